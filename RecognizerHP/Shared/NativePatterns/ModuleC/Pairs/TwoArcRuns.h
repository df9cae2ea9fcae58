// Runs of features for pairs whose first grapheme is made of two arcs (1, 2) side by side.
#pragma once
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include "StrokeMeasures.h"

namespace Native {

// How much lower the first arc reaches than the second.
inline TDistance FirstArcDrop( const CCompoundRef& h )
{
	return LowerBy( h.Arc( 1 )->Bottom(), h.Arc( 2 )->Bottom() );
}

// 10: the black difference, the feet, the hollow of one side, the second one's optional stroke, and the two arcs.
inline void AddFeetAndArcs( CDiffFrame& d, CSingleContourPart* side, TDirection hill )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 4 );
	d.Add( d.Black( h1, h2 ) );
	d.Add( LowerBy( d.Extremum( 135 ), d.Extremum( 45 ) ) / d.FrameHeight() );
	d.Add( HollowFromBelow( d ) );
	d.Add( WhiteHillOf( side, hill, d.FrameWidth() ) );
	if( HasSegment( h2, 4 ) ) {
		d.Add( LowerBy( h2.Segment( 1 )->Last(), stroke->Last() ) / d.Height() );
		d.Add( stroke->Length() / preciseDistance( h2.Arc( 2 )->Tangent() ) );
		d.Add( stroke->Angle() );
	} else {
		d.AddUndefined( 3 );
	}
	if( h1.IsPresent() ) {
		d.Add( h1.Arc( 1 )->DistanceTo( h1.Arc( 2 )->Last() ) / d.LineThickness() );
		d.Add( h1.Arc( 1 )->TotalLength() / h1.Arc( 2 )->TotalLength() );
		d.Add( FirstArcDrop( h1 ) / d.Height() );
	} else {
		d.AddUndefined( 3 );
	}
}

// 11: the slant of the right side, the first arc's jump, the four hollows and the spans, and how the second arc ends.
inline void AddWaistAndSecondArc( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	const auto first = h1.Arc( 1 ), second = h1.Arc( 2 );
	d.Add( RighterBy( d.At( tools->VectorExtremumInRect( d.Rect().TopHalf(), -45 ) ), d.At( VectorExtremum( d, 45 ) ) )
		/ d.Width() );
	d.Add( h1.IsPresent() && first.IsPresent() ? first->MaxJumpLength() / d.Height() : Undefined );

	const CContourPixel topLeft = LeftHalfExtremum( d, -120 ), topRight = RightHalfExtremum( d, -60 );
	const CContourPixel footLeft = BottomHalfExtremum( d, 135 ), footRight = BottomHalfExtremum( d, 45 );
	d.Add( WhiteHillOf( tools->GetContourPart( topLeft, topRight ), 90, d.FrameHeight() ) );
	d.Add( RighterBy( footRight, footLeft ) / d.FrameWidth() );
	d.Add( ( RighterBy( topRight, topLeft ) + Px( 1 ) ) / ( RighterBy( footRight, footLeft ) + Px( 1 ) ) );
	d.Add( WhiteHillOf( tools->GetContourPart( topRight, footRight ), 180, d.FrameWidth() ) );
	d.Add( WhiteHillOf( tools->GetContourPart( footLeft, topLeft ), 0, d.FrameWidth() ) );
	d.Add( WhiteHillOf( tools->GetContourPart( footRight, footLeft ), -90, d.FrameHeight() ) );

	if( h1.IsPresent() && second->FindExtremum( 45 ) != second->SourcePointIndex() ) {
		const auto turn = second->GetStartPart( second->Extremum( 45 ) )->FindExtremum( 180 );
		const auto end = second->GetEndPart( d.At( turn ) );
		d.Add( end->TotalLength() / d.Height() );
		d.Add( turn != second->DestPointIndex() ? end->LeftDimentionlessLinearity() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h1.IsPresent() ? LowerBy( second->Last(), first->Last() ) / d.Height() : Undefined );
}

// 5, of a stem (1) and an arc (2) with optional dots (4, 5): whether one and whether both stand apart, the shorter and
// the longer way from a dot to the top of a stroke, and the room under the dots.
inline void AddDotsOverStemAndArc( CDiffFrame& d, const CCompoundRef& h )
{
	AddSeparateDots( d, h );
	if( !h.IsPresent() ) {
		d.AddUndefined( 3 );
		return;
	}
	const auto stem = h.Segment( 1 );
	const auto arc = h.Arc( 2 );
	const auto left = h.Point( 4 ), right = h.Point( 5 );
	const auto clearance = [&]( const CPointRef& dot ) {
		return dot.IsPresent() && dot->HasContour() ? min( DistanceBetweenPoints( dot->Bottom(), stem->First() ),
			DistanceBetweenPoints( dot->Bottom(), arc->First() ) ) : Px( 0 );
	};
	const TDistance ofLeft = clearance( left ), ofRight = clearance( right );
	d.Add( min( ofLeft, ofRight ) / d.Height() );
	d.Add( max( ofLeft, ofRight ) / d.Height() );
	CImageRect dots = left.IsPresent() ? left->Rect() : d.RelativeRect( 0, 0, 0, 0 );
	if( right.IsPresent() ) {
		dots = RectUnion( dots, right->Rect() );
	}
	d.Add( LowerBy( min<int>( stem->Rect().top, arc->Rect().top ), dots.bottom ) / d.Height() );
}

// The recognisers for the first less the others: a tie counts for the second.
inline CFixedNumber StrictVote( const CDiffFrame& d )
{
	const int ahead = ( d.Raster( V1 ) > d.Raster( V2 ) ) + ( d.Vector( V1 ) > d.Vector( V2 ) )
		+ ( d.Contour( V1 ) > d.Contour( V2 ) );
	return CFixedNumber( 2 * ahead - 3 );
}

// 18: the recognisers, the covered shares, the black differences with the second's first, and the gaps of the first.
inline void AddScoresCoverAndSurplus( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
}

// The whole opening against a stem (1) with a bowl (2) and a bar (3) across it. Answers whether the function goes on.
inline bool OpenAgainstBarredStem( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	const auto bowl = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return false;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	if( h2.IsPresent() ) {
		d.Add( abs( LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), bar->First() ) ) / stem->Height() );
		d.Add( LowerBy( bowl->Tangent().GetDest(), bar->Last() ) / bowl->Height() );
		d.Add( stem->SignedDistanceToPoint( bar->First() ) / d.LineThickness() );
		d.Add( stem->SignedDistanceToPoint( bar->Last() ) / d.LineThickness() );
		d.Add( LinearitySum( stem ) );
		d.Add( bar->Angle() );
	} else {
		d.AddUndefined( 6 );
	}
	return true;
}

// The same against a stem and a bowl with an optional mark, up to how far the ends of the mark keep from both.
inline bool OpenAgainstMarkedBowl( CDiffFrame& d, const CSegmentRef& stem, const CArcRef& bowl,
	const CSegmentRef& mark )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard()
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 102 ) ) )
	{
		return false;
	}
	d.AddStandard( h1, h2 );
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
	if( h2.IsPresent() ) {
		const TDistance clearance = mark.IsPresent()
			? min( stem->DistanceTo( mark->First() ), stem->DistanceTo( mark->Last() ),
				bowl->DistanceTo( mark->First() ), bowl->DistanceTo( mark->Last() ) ) : Px( 0 );
		d.Add( clearance / d.Height() );
	} else {
		d.AddUndefined( 1 );
	}
	return true;
}

} // namespace Native
