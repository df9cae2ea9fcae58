#include "Stems.h"
#include "Ink.h"
#include <algorithm>

namespace {

class CStem {
public:
	explicit CStem( const CRLEImage& );

	VObj::CPoint Top() const { return top; }
	VObj::CPoint Bottom() const { return bottom; }
	int PercentOfHeight( int from, int to, std::mt19937& random ) const
		{ return height * std::uniform_int_distribution( from, to )( random ) / 100; }
	void Draw( VObj::CPoint from, VObj::CPoint to );
	CRLEImage Finish() const { return TrimToInk( canvas ); }

private:
	const int height;
	const int pen;
	CRasterImage canvas;					// with a margin of the stem's height
	VObj::CPoint top;
	VObj::CPoint bottom;
};

CStem::CStem( const CRLEImage& stem ) :
	height( stem->Height() ), pen( std::clamp( stem.GetBlackPixelCount() / height * 9 / 10, 1, height / 6 + 1 ) ),
	canvas( stem->Width() + 2 * height, 3 * height )
{
	ForEachBlackPixel( stem, [&]( int x, int y ) { canvas.SetBlack( height + x, height + y ); } );
	const auto middleOf = [&]( const CRLERun* row ) { return height + ( row->start + row->end ) / 2; };
	top = { middleOf( stem->Rows() ), height + pen / 2 };
	bottom = { middleOf( RLENextRow( stem->Rows(), height - 1 ) ), 2 * height - 1 - pen / 2 };
}

void CStem::Draw( VObj::CPoint from, VObj::CPoint to )
{
	const int length = std::max( { std::abs( to.x - from.x ), std::abs( to.y - from.y ), 1 } );
	for( int step = 0; step <= length; step++ ) {
		for( int i = 0; i < pen * pen; i++ ) {
			const int dx = i % pen - pen / 2;
			const int dy = i / pen - pen / 2;
			if( 4 * ( dx * dx + dy * dy ) <= pen * pen ) {
				canvas.SetBlack( from.x + ( to.x - from.x ) * step / length + dx, from.y + ( to.y - from.y ) * step / length + dy );
			}
		}
	}
}

} // namespace

CRLEImage AddUpstroke( const CRLEImage& image, std::mt19937& random )
{
	CStem stem( image );
	const int drop = stem.PercentOfHeight( 17, 50, random );
	const int run = drop * std::uniform_int_distribution( 60, 130 )( random ) / 100;
	stem.Draw( stem.Top(), { stem.Top().x - run, stem.Top().y + drop } );
	return stem.Finish();
}

CRLEImage AddBars( const CRLEImage& image, std::mt19937& random )
{
	CStem stem( image );
	const int half = stem.PercentOfHeight( 18, 42, random );
	for( const VObj::CPoint end : { stem.Top(), stem.Bottom() } ) {
		const int shift = stem.PercentOfHeight( -7, 7, random );
		const int rise = stem.PercentOfHeight( -3, 7, random );
		stem.Draw( { end.x + shift - half, end.y + rise }, { end.x + shift + half, end.y - rise } );
	}
	return stem.Finish();
}
