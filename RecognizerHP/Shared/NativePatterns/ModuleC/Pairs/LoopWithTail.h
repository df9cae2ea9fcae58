// Rules and runs of features where the first grapheme is a loop (1) with a tail (2) that runs down on its right.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// 4: the depth and the mouth of the hollow under the loop, how far the ends of an open loop pass each other, and its
// widest gap by its extent along that gap.
inline void AddLoopOpening( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	const auto loop = h1.Arc( 1 );
	const auto left = d.GetContourPart( 100, -135 );
	d.Add( WhiteHillOf( left, -90, d.FrameHeight() ) );
	d.Add( HasWhiteHill( left, -90, 0 ) && left->WhiteHillNeck( -90 ).IsDefined()
		? SafeSegmentWidth( left->WhiteHillNeck( -90 ) ) / d.FrameWidth() : Undefined );
	if( !h1.IsPresent() ) {
		d.AddUndefined( 2 );
		return;
	}
	d.Add( !loop->IsCircle() && loop->Width() > 0
		? RighterBy( loop->Last(), loop->First() ) / loop->Width() : Undefined );
	const TDistance jump = loop->MaxJumpLength();
	d.Add( jump > 0 ? jump / loop->Extent( SafeSegmentAngle( loop->MaxJump() ) ) : CFixedNumber( 0 ) );
}

// A large loop that is closed and has no gaps wins with any lead, if its quality is above n/1024.
inline bool ClosedLoopRule( CDiffFrame& d, int quality )
{
	const auto h1 = d.Hypothesis( 3 );
	const auto loop = h1.Arc( 1 );
	return d.Prefer( V1, h1.IsPresent() && loop->IsCircle() && loop->WhiteSegmentsLength() == 0
		&& loop->Height() > Part( 204, d.Height() ) && d.Leads( V1, quality, 0 ) );
}

// ---- Against an open arc (1) with a bar (2)

// After the usual rules the loop wins where it has no gaps and no rival, or where the arc curls back by more than the
// bar is long. The vector weights are not asked for that.
inline bool BarredArcRules( CDiffFrame& d )
{
	const auto h2 = d.Hypothesis( 4 );
	const auto loop = d.Hypothesis( 3 ).Arc( 1 ), arc = h2.Arc( 1 );
	const auto isBacked = [&] { return d.Pair()->DiffRasterWeights() < 0 && d.Pair()->DiffContourWeights() < 0; };
	return WeightsRules( d, { .Gap = 102 } )
		&& d.Prefer( V1, d.Quality( V1 ) >= Ratio( 204 ) && !h2.IsPresent() && loop->WhiteSegmentsLength() == 0
			&& isBacked() )
		&& d.Prefer( V1, d.Quality( V1 ) > d.Quality( V2 ) && d.Quality( V1 ) > Ratio( 768 ) && h2.IsPresent()
			&& RighterBy( arc->First(), arc->GetStartPart( arc->Top() )->Left() ) > h2.Segment( 2 )->Length()
			&& isBacked() );
}

// 4: how much farther the bar's start is from the arc's start than from its end, the height of the loop's widest gap,
// whether the bar starts freely, and if so its direction.
inline void AddLoopAgainstBarredArc( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto loop = h1.Arc( 1 ), arc = h2.Arc( 1 );
	const auto bar = h2.Segment( 2 );
	const auto fromBar = [&]( CImagePoint point ) { return DistanceBetweenPoints( point, bar->First() ); };
	d.Add( h2.IsPresent() ? ( fromBar( arc->First() ) - fromBar( arc->Last() ) ) / d.Height() : Undefined );
	if( h1.IsPresent() ) {
		d.Add( loop->WhiteSegmentsLength() > 0
			? SafeSegmentHeight( loop->MaxJump() ) / ( loop->Height() + Px( 1 ) ) : CFixedNumber( 0 ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( h2.IsPresent() ? bar->IsBareStart( 0 ) : Undefined );
	d.Add( h2.IsPresent() && bar->IsBareStart( 0 ) ? bar->Angle() : Undefined );
}

} // namespace Native
