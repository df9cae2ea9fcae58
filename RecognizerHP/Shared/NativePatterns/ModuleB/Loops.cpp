// A pair of which one grapheme is a loop: one piece of black around two holes, or two strokes side by side.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::Loops {

// 2: how far the part of the outline bulges to the left of its chord, by the width of the strokes, and how much longer
// than the distance it is. Both are undefined when the distance is short.
static void AddBend( CDiffFrame& d, CSingleContourPart* part, TDistance distance, TDistance width )
{
	if( part->IsDefined() && distance > 2 * width ) {
		d.Add( part->LeftDeviation() * CReciprocal( width ) );
		d.Add( part->Length() / distance - Ratio( 1024 ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternB0( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 6 );
	CImageTools* const tools = d.Tools();
	const auto h = d.Hypothesis( 3 );
	if( !d.Prefer( V1, d.Quality( V1 ) > Ratio( 716 ) ) ) {
		return;
	}
	CConnectedContour* const outline = tools->GetBiggestContour( d.Frame() );
	if( !d.Prefer( V2, !outline->IsDefined() ) ) {
		return;
	}
	d.Add( { tools->ImageFullness(), d.Raster( V1 ), d.Contour( V1 ), d.Vector( V1 ), d.Quality( V1 ) } );
	const TDistance width = tools->GetImagesHolder().GetStrokeWidthFromLine();
	d.Add( h.IsPresent() ? tools->RemainingBlackTotalLength( h, 2 * width, 2 * width, 0 ) / ( 2 * width ) : Undefined );

	// Across the outline from both sides, to the two contours inside.
	const auto point = []( CContourPixel pixel ) { return ContourPixelToImagePoint( pixel ); };
	const auto distance = [&]( CContourPixel a, CContourPixel b ) {
		return DistanceBetweenPoints( point( a ), point( b ) );
	};
	const CContourPixel rightTop = outline->Extremum( -45 ), leftBottom = outline->Extremum( 135 );
	const TDirection along = SafeSegmentAngle( { point( leftBottom ), point( rightTop ) } );
	const TDirection left = NormalizeAngle( along - 90 ), right = NormalizeAngle( along + 90 );
	const auto across = [&]( TDirection from, TDirection to ) {
		const CImageLine line( point( outline->Extremum( from ) ), to );
		return tools->GetContour( tools->FindContourPixelFromBlackToWhite( line ) );
	};
	CConnectedContour* const first = across( left, right );
	CConnectedContour* const second = across( right, left );

	// Where the two come closest to each other, and the pixels of the outline beside these places.
	const CContourPixel secondTop = second->Extremum( -90 ), firstBottom = first->Extremum( 90 );
	const CContourPixel firstNear = first->NearestPixel( point( secondTop ) ),
		secondNear = second->NearestPixel( point( firstBottom ) );
	CSingleContourPart* const lower = tools->GetContourPart( rightTop, leftBottom );
	CSingleContourPart* const upper = tools->GetContourPart( leftBottom, rightTop );
	const CContourPixel lowerBegin = lower->NearestPixel( point( secondTop ) ),
		lowerEnd = lower->NearestPixel( point( secondNear ) );
	const CContourPixel upperEnd = upper->NearestPixel( point( firstNear ) ),
		upperBegin = upper->NearestPixel( point( firstBottom ) );
	const TDistance apart = max( distance( firstNear, secondNear ), distance( secondTop, firstBottom ) );
	const TDistance toCorner = distance( rightTop, lowerBegin );

	const auto detour = [&]( CContourPixel from, CContourPixel to ) -> CFeature {
		CSingleContourPart* const part = tools->GetContourPart( from, to );
		return part->IsDefined() ? ( part->Length() - apart ) / width : Undefined;
	};
	d.Add( { detour( firstBottom, firstNear ), detour( secondTop, secondNear ) } );
	CSingleContourPart* const upperMiddle = tools->GetContourPart( upperBegin, upperEnd );
	CSingleContourPart* const lowerMiddle = tools->GetContourPart( lowerBegin, lowerEnd );
	d.Add( firstNear == firstBottom || upperBegin == upperEnd ? Undefined
		: ( upperMiddle->Length() - tools->GetContourPart( firstNear, firstBottom )->Length() ) / width );
	d.Add( lowerBegin == lowerEnd || secondNear == secondTop ? Undefined
		: ( lowerMiddle->Length() - tools->GetContourPart( secondNear, secondTop )->Length() ) / width );
	const CReciprocal perWidth( width );
	d.Add( { distance( lowerBegin, upperEnd ) * perWidth, distance( lowerEnd, upperBegin ) * perWidth } );
	AddBend( d, tools->GetContourPart( upperEnd, rightTop ), toCorner, width );
	AddBend( d, tools->GetContourPart( rightTop, lowerBegin ), toCorner, width );
	AddBend( d, tools->GetContourPart( leftBottom, upperBegin ), toCorner, width );
	AddBend( d, tools->GetContourPart( lowerEnd, leftBottom ), toCorner, width );
	if( first->IsDefined() && second->IsDefined() && upperMiddle->IsDefined() && lowerMiddle->IsDefined()
		&& first->Rect() != second->Rect() )
	{
		const TDistance around = upperMiddle->Length() + lowerMiddle->Length() + 2 * toCorner + apart;
		d.Add( tools->GetVectorImage().TotalLength() / around - Ratio( 1024 ) );
	} else {
		d.AddUndefined( 1 );
	}
}

extern const CNativePatterns Patterns = { { 0, NativePatternB0 } };

} // namespace Native::Loops
