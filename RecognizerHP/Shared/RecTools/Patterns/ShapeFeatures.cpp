#include <Patterns/ShapeFeatures.h>
#include <Images/ImageWithMetrics.h>

namespace {

int percent( int part, int whole )
	{ return whole == 0 ? 0 : Round( CFixedNumber( 100.0 * part / whole ) ); }

} // namespace

std::array<int, 6> CalculateShapeFeatures( const CImageWithMetrics& image )
{
	const int letter = Round( image.SmallLetterHeight() );
	const int width = Round( image.ImageWidth() );
	const int height = Round( image.ImageHeight() );
	const int baseLine = image.BaseLine();
	return { percent( height, letter ), percent( ( 2 * baseLine - height ) / 2, letter ), percent( baseLine, letter ),
		percent( height - baseLine, letter ), percent( width, letter ), percent( width, height ) };
}
