// The pairs whose first grapheme is two bowls, one above the other and both open to the left. Its hypothesis has an
// optional arc 1, which settles the pair when it is found; arc 2 is the upper bowl, arc 3 the lower one.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

inline bool HasSettlingArc( const CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	return h1.IsPresent() && h1.Arc( 1 ).IsPresent();
}

inline bool SettlingArcRule( CDiffFrame& d )
{
	return d.Prefer( V1, HasSettlingArc( d ) );
}

// The whole guard, then that rule.
inline bool GuardAndSettle( CDiffFrame& d )
{
	return d.Guard() && SettlingArcRule( d );
}

// The same; when the pair is still open, the vote is its first feature.
inline bool GuardSettleAndVote( CDiffFrame& d )
{
	if( !GuardAndSettle( d ) ) {
		return false;
	}
	d.AddVote();
	return true;
}

// The guard with that rule between its halves: the arc wins even where a structural result is missing.
inline bool TwoBowlsGuard( CDiffFrame& d )
{
	return d.RectGuard() && SettlingArcRule( d ) && d.StructGuard();
}

// Touches both bowls from the right; may be undefined.
inline CImageSegment BowlsTangent( CCalligraphArc* upper, CCalligraphArc* lower )
{
	return commonTangent( upper, lower, NormalizeAngle( SafeSegmentAngle( { upper->Top(), lower->Bottom() } ) - 90 ) );
}

// How far from that tangent the bowls meet.
inline TDistance WaistDepth( CCalligraphArc* upper, CCalligraphArc* lower, CImageSegment tangent )
{
	return min( NonSignedDistanceFromPointToSegment( lower->First(), tangent ),
		NonSignedDistanceFromPointToSegment( upper->Last(), tangent ) );
}

// From the end of the lower bowl to the waist.
inline TDistance LowerBowlOpening( CCalligraphArc* upper, CCalligraphArc* lower )
{
	return min( DistanceBetweenPoints( lower->Last(), lower->First() ),
		DistanceBetweenPoints( lower->Last(), upper->Last() ) );
}

// 12: the differences between the variants, then their qualities and confidences. The vector recogniser's two
// differences may be withheld.
inline void AddDifferencesAndConfidences( CDiffFrame& d, bool trustsVector = true )
{
	d.Add( d.StructDifferenceOfTwo() );
	if( trustsVector ) {
		d.Add( { d.Pair()->DiffVectorWeights(), d.Vector( V1 ) - d.Vector( V2 ) } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( d.Pair()->DiffRasterWeights() );
	d.AddQualities();
	d.AddConfidences();
}

// 2: whether the bowls have their tangent, and the depth of the waist in lines. Undefined unless the bowls meet and
// both are open.
inline void AddWaist( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 );
	if( !( h1.IsPresent() && hasCommonPoints( upper, lower ) && !upper->IsCircle() && !lower->IsCircle() ) ) {
		d.AddUndefined( 2 );
		return;
	}
	const CImageSegment tangent = BowlsTangent( upper, lower );
	d.Add( tangent.IsDefined() );
	d.Add( WaistDepth( upper, lower, tangent ) / d.LineThickness() );
}

// The worst dent of an arc between its top and its bottom.
inline TDistance FlankStrictness( CCalligraphArc* arc )
{
	return arc->GetPartBetween( arc->Extremum( -90 ), arc->Extremum( 90 ) )->MaxStrictness();
}

} // namespace Native
