/*
 * Rounds the measures of an image to whole numbers first, then relates them to each other in
 * rounded percentages.
 */
#include <Patterns/ShapeFeatures.h>
#include <Character/ImageWithMetrics.h>

namespace {

int Percent( int part, int whole )
	{ return whole == 0 ? 0 : Round( CFixedNumber( 100.0 * part / whole ) ); }

} // namespace

std::array<int, 6> CalculateShapeFeatures( const CImageWithMetrics& image )
{
	const int letter = Round( image.SmallLetterHeight() );
	const int width = Round( image.ImageWidth() );
	const int height = Round( image.ImageHeight() );
	const int baseLine = image.BaseLine();
	return { Percent( height, letter ), Percent( ( 2 * baseLine - height ) / 2, letter ), Percent( baseLine, letter ),
		Percent( height - baseLine, letter ), Percent( width, letter ), Percent( width, height ) };
}
