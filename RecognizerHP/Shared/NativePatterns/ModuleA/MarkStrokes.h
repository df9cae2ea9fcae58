// What the strokes of marks, crosses, ticks and boxes, have in common. Everywhere the sub-elements 1 and 2 are the
// strokes of the mark, or the left and the right side of the box, and variable 0 is what these two have in common.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// The distance of an end from a point counts against the length, but never to the full.
inline bool RateEndDistance( CQualityFrame& q, CImagePoint end, CImagePoint point, int near, int far, TDistance length )
{
	CAny any;
	return q.Take( any, any.AtMost( DistanceBetweenPoints( end, point ), near, far, length, 307 )
		|| any.Constant( 204 ) );
}

// The element joins two strokes on one side: from the first point of the one to the last point of the other, or nearly.
// Where the two cross, its middle must lie closer to the line between these points than their common part does.
inline bool RateJoint( CQualityFrame& q, const CSegmentRef& first, const CSegmentRef& last, int near, int far )
{
	const auto side = q.Segment();
	const auto common = q.Vars().Linear( 0 );
	CAny any;
	if( hasCommonPoints( first, last ) && common->IsDefined() ) {
		const CImageSegment between = { first->First(), last->Last() };
		const TDistance depth = common->DistanceTo( GetMiddlePoint( between, 512 ) );
		const CImagePoint middle = GetMiddlePoint( side->GetSegment(), 512 );
		const TDistance apart = NonSignedDistanceFromPointToSegment( middle, between );
		return q.Take( any, any.AtMost( apart, near, far, depth, 307 ) || any.Constant( 204 ) );
	}
	return RateEndDistance( q, side->First(), first->First(), 51, 409, first->Length() )
		&& RateEndDistance( q, side->Last(), last->Last(), 51, 409, last->Length() );
}

// How far the element bends to both sides.
inline TDistance Bend( const CSegmentRef& stroke ) { return stroke->LeftLinearity() + stroke->RightLinearity(); }

// A side of the box may be missing, and may cross the strokes of the mark that are there.
inline void AllowCrossing( CSegmentGenerator* generator, const CSegmentRef& stroke )
{
	if( stroke.IsPresent() ) {
		generator->AcceptSingleIntersections( stroke, Part( 409, stroke->Length() ), 1 );
	}
}

// The strokes of a cross may bend and be broken, as far as the size of the character allows.
inline void AllowCrossStroke( const CSetupFrame& s, CSegmentGenerator* generator, TDirection direction )
{
	const TDistance size = s.Rect().DiagonalLength();
	generator->SetLinearity( Part( 409, size ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 512, size ) );
	generator->SetDirection( direction );
}

// A stroke of a tick.
inline void AllowTickStroke( const CSetupFrame& s, CSegmentGenerator* generator, TDirection direction )
{
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( direction );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtEnd();
}

// The two strokes of a cross (the element is the second one) that were found: they cross away from their ends. Leaves
// their common part in variable 0.
inline void RateCrossing( CQualityFrame& q )
{
	const auto stroke = q.Segment(), crossed = q.Segment( 1 );
	const auto common = q.Vars().Linear( 0 );
	const auto ends = [&] { return DistanceBetweenPoints( stroke->Last(), crossed->Last() ); };
	const auto starts = [&] { return DistanceBetweenPoints( stroke->First(), crossed->First() ); };
	q.Test( crossed->DestPointIndex() != stroke->DestPointIndex() )
		&& q.Test( crossed->SourcePointIndex() != stroke->SourcePointIndex() )
		&& ( !crossed->HasPoint( stroke->Last() ) || q.AtLeast( ends(), 102, 256, crossed->Length() ) )
		&& ( !stroke->HasPoint( crossed->Last() ) || q.AtLeast( ends(), 102, 256, stroke->Length() ) )
		&& ( !crossed->HasPoint( stroke->First() ) || q.AtLeast( starts(), 102, 256, crossed->Length() ) )
		&& ( !stroke->HasPoint( crossed->First() ) || q.AtLeast( starts(), 102, 256, stroke->Length() ) )
		&& q.Vars().SetLinear( 0, commonPart( crossed, stroke ) )
		&& ( !hasCommonPoints( crossed, stroke ) || !common->IsDefined()
			|| q.Test( common->TotalLength() < Part( 675, max( stroke->Length(), crossed->Length() ) ) ) )
		&& common->IsDefined()
		&& ( stroke->HasPoint( crossed->Last() ) || stroke->HasPoint( crossed->First() )
			|| crossed->HasPoint( stroke->Last() )
			|| crossed->HasPoint( stroke->First() ) )
		&& q.Test( common->TotalLength() <= Px( 1 ) );
}

} // namespace Native
