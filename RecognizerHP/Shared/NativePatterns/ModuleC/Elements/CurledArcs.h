// What the patterns share whose element is an arc that is open to the right and curls in at its end.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// Its parts are left in the given variables.
inline bool RateCurledArc( CQualityFrame& q, int tailIndex, int headIndex, int crownIndex )
{
	const auto arc = q.Arc();
	const auto vars = q.Vars();
	const auto tail = vars.Arc( tailIndex ), head = vars.Arc( headIndex );		// set on the way
	const TDistance width = arc->Width(), height = arc->Height();
	if( !( q.InRange( height, Part( 409, width ), Part( 614, width ), 4 * width, 6 * width )
		&& q.AtLeast( DistanceBetweenPoints( arc->First(), arc->Last() ), 51, 256, height )
		&& q.AtLeast( preciseDistance( arc->Tangent() ), 102, 153, height ) ) )
	{
		return false;
	}

	const CImagePoint bend = arc->Tangent().source, left = arc->Extremum( 175 ), low = arc->Extremum( 120 );
	const CImagePoint top = arc->Top();
	return q.AtLeast( RighterBy( bend, left ), 0, 512, width )
		&& vars.SetArc( headIndex, arc->GetStartPart( bend ) )
		&& vars.SetArc( tailIndex, arc->GetEndPart( low ) )
		&& q.AtLeast( tail->TotalLength(), 102, 307, width )
		&& q.AtLeast( RighterBy( tail->Right(), left ), 204, 358, width )
		&& q.AtLeast( tail->DistanceTo( head->Bottom() ), 0, 102, height )
		&& q.AtLeast( LowerBy( tail->Top(), head->Bottom() ), -102, 102, height )
		&& q.AtLeast( LowerBy( tail->Top(), top ), 153, 307, height )
		&& q.AtMost( RighterBy( bend, head->Left() ), 409, 768, width )
		&& q.AtMost( LowerBy( head->Bottom(), bend ), 512, 614, height )
		&& q.Test( !hasCommonPoints( tail, head ) )
		&& vars.SetLinear( crownIndex, arc->GetPartBetween( top, low ) )
		&& ( !vars.Linear( crownIndex )->HasPoint( arc->First() )
			|| q.AtLeast( LowerBy( SafeRectCenter( arc->Rect() ), arc->First() ), 0, 307, height ) );
}

// An arc that starts at its left side is unlikely; of one that starts at its top, the way down to the left is kept.
inline void RateStartOfCurl( CQualityFrame& q, int sideIndex )
{
	const auto arc = q.Arc(), side = q.Vars().Arc( sideIndex );
	if( arc->FindExtremum( 175 ) == arc->SourcePointIndex() ) {
		q.Constant( 153 );
	} else if( arc->TopExtremum() == arc->SourcePointIndex() ) {
		q.Vars().SetArc( sideIndex, arc->GetPartBetween( arc->Top(), arc->Extremum( 175 ) ) );
		q.AtLeast( side->Curvature(), 0, 256, TangentExtent( side ), 307 );
	}
}

} // namespace Native
