#include "FieldStrokes.h"
#include <numeric>

using VObj::CRect;

int FieldStrokes::MeasureInk( const CInkImage& image, const CRect& stroke )
{
	const CRect place = Widen( stroke, 1 ).Intersection( image.Rect() );
	int sum = 0;
	for( int y = place.top; y < place.bottom; y++ ) {
		sum = std::accumulate( image.Row( y ) + place.left, image.Row( y ) + place.right, sum );
	}
	return sum / std::max( { place.Width(), place.Height(), 1 } );
}

bool FieldStrokes::HasGaps( const CInkImage& image, const CRect& stroke, int corner )
{
	const bool isLevel = stroke.Width() > stroke.Height();
	const int first = ( isLevel ? stroke.left : stroke.top ) + corner;
	const int end = ( isLevel ? stroke.right : stroke.bottom ) - corner;
	int count = 0;
	for( int i = first; i < end; i++ ) {
		const bool hasInk = HasInk( image, isLevel ? CRect{ i, stroke.top - 1, i + 1, stroke.bottom + 1 }
			: CRect{ stroke.left - 1, i, stroke.right + 1, i + 1 } );
		count += hasInk ? 1 : 0;
	}
	return 10 * count < 9 * ( end - first );
}

bool FieldStrokes::HasEdge( const CInkImage& image, const CRule& rule, int CRule::CRows::* edge, double left, double right )
{
	const int inside = edge == &CRule::CRows::Bottom ? 1 : 0;
	return IsWhole( static_cast<int>( left ), std::min( static_cast<int>( right ), image.Width() ), [&]( int x ) {
		const int y = std::clamp( rule.At( x ).*edge - inside, 1, image.Height() - 2 );
		return image.Darkness( x, y - 1 ) + image.Darkness( x, y ) + image.Darkness( x, y + 1 );
	} );
}
