// A ring (1) over a base, which is one stroke (2), or else a left foot (3) and a right one (4). The second pattern,
// from 4783 on, has a mark (5) above the ring.
// Variables: 0 the thickness of a line; 1 the opening of a ring that is not closed.
#include <NativePatterns/ModuleC/Elements/DotsAbove.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>
#include <NativePatterns/ModuleC/Elements/RingsOnFeet.h>

namespace Native::C4771_RingOnBase {

// ---- The ring ----

// The ring is no sliver along a diagonal: not both extremes of an axis lie in the same corner.
static bool RateRoundCorners( CQualityFrame& q )
{
	// Directions one degree off an axis settle ties: 179 leans downwards, so of points equally far
	// to the left the lowest is taken, and -179 takes the highest.
	const auto ring = q.Arc();
	const CImageRect rect = ring->SafeRect();
	const auto at = [&]( TDirection direction ) { return ring->Extremum( direction ); };
	// The larger distance decides, so it is enough if one of the two extremes is away from the
	// edge. In a ring 100 high, extremes 5 and 30 above the bottom pass, while 5 and 8 fail, as
	// both are under a tenth.
	const auto upright = [&]( TDistance a, TDistance b ) { return q.AtLeast( max( a, b ), 102, 204, ring->Height() ); };
	const auto level = [&]( TDistance a, TDistance b ) { return q.AtLeast( max( a, b ), 0, 102, ring->Width() ); };
	return upright( LowerBy( rect.bottom, at( 179 ) ), LowerBy( rect.bottom, at( 1 ) ) )
		&& upright( LowerBy( at( -179 ), rect.top ), LowerBy( at( -1 ), rect.top ) )
		&& level( RighterBy( at( -91 ), rect.left ), RighterBy( at( 91 ), rect.left ) )
		&& level( RighterBy( rect.right, at( -89 ) ), RighterBy( rect.right, at( 89 ) ) );
}

// The least distance between the ends of an open ring, with their curls.
static TDistance GapOfRing( CCalligraphArc* ring )
{
	// The plain distance between the ends is the starting value, and curls can only make it
	// smaller.
	TDistance gap = DistanceBetweenPoints( ring->First(), ring->Last() );
	if( ring->HasStartCurl() ) {
		gap = min( gap, ring->StartCurl()->DistanceTo( ring->Last() ) );
	}
	if( ring->HasEndCurl() ) {
		gap = min( gap, ring->EndCurl()->DistanceTo( ring->First() ) );
	}
	// Two curls may come closer to each other than either does to the opposite end, so this case
	// is measured as well.
	if( ring->HasStartCurl() && ring->HasEndCurl() ) {
		gap = min( gap, distanceBetweenHypotheses( ring->StartCurl(), ring->EndCurl() ) );
	}
	return gap;
}

static bool RateOpenRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const TDistance length = ring->TotalLength();
	// An open ring starts from a fixed 819, before anything else about it is rated.
	return q.Constant( 819 )
		&& q.Test( ring->IsBareEnd( 0 ), 409 )
		&& q.Test( ring->IsBareStart( 0 ), 409 )
		&& ( !ring->SelfCrossAtStart()
			|| q.AtMost( ring->GetStartPart( ring->First() )->TotalLength(), 102, 204, length ) )
		&& ( !ring->SelfCrossAtEnd() || q.AtMost( ring->GetEndPart( ring->Last() )->TotalLength(), 102, 204, length ) )
		&& ( !ring->HasStartCurl() || q.AtMost( ring->StartCurlLength(), 307, 512, length ) )
		&& ( !ring->HasEndCurl() || q.AtMost( ring->EndCurlLength(), 102, 512, length ) )
		&& q.AtMost( GapOfRing( ring ), 102, 409, q.Height() );
}

// ---- The base and the feet ----

static bool IsBaseJoinedToRing( const CQualityFrame& q )
{
	// There is a way if ink connects the two points. One joined end is enough for the base to
	// count as joined.
	const auto leadsTo = [&]( CImagePoint end ) { return q.Tools()->GetShortestWay( q.Arc( 1 )->Bottom(),
		end )->IsDefined(); };
	return leadsTo( q.Segment()->First() ) || leadsTo( q.Segment()->Last() );
}

// The base passes under the ring's centre, and does not wave.
static bool RateSpanOfBase( CQualityFrame& q, TRounding rounding )
{
	const auto base = q.Segment();
	const CImagePoint centre = CentreOf( q.Arc( 1 ) );
	// In a frame 100 wide, the base should reach 10 beyond the centre of the ring on both sides.
	// Negative limits let it stop short, by 30 at the most.
	if( !( q.AtLeast( RighterBy( centre, base->First() ), -307, 102, q.Width() )
		&& q.AtLeast( RighterBy( base->Last(), centre ), -307, 102, q.Width() ) ) )
	{
		return false;
	}
	// The callers choose the rounding: RoundedQuotients in the first pattern and RoundedReciprocal
	// in the second. Ratings near a limit can depend on it, so the two should not be merged
	// without a check.
	const CFixedNumber excess = ExcessOf( base, rounding );
	// A bend of up to a tenth of the width passes without a look at the excess.
	return BendOf( base ) <= Part( 102, q.Width() ) || q.AtMost( excess, 1024, 1843, 512 );
}

// The feet are sought only where there is no base.
static void SkipIfBaseFound( const CSetupFrame& s )
{
	// With a base in place, the foot may be an empty hypothesis, so that the compound can still be
	// completed without it. Both patterns number the base 2, which lets them share this.
	if( s.Segment( 2 ).IsPresent() ) {
		s.SegmentGenerator()->SetCanCreateNullHypothesis( true );
		s.SegmentGenerator()->CleanUp();
	}
}

// How wide a foot may be, in parts of the character's width, and what a tip costs that is not free within a part of its
// height.
struct CFootLimits {
	// The first two are in 1024ths of the width: 512 and 614 mean that in a frame 200 wide a foot
	// up to 100 wide is good and one of 120 is at the limit. The third is handed on as the last
	// argument of that rating.
	int GoodWidth, MaxWidth, WideQuality;
	// The tolerance is a part of the height, unlike the widths above: 102 means about 20 in a
	// frame 200 high.
	int TipTolerance, TipQuality;
};

// Feet are sought from left to right, so the outer tip of this one is its start and its heel at
// the ring is its end. The bare tip is therefore tested at the start, and the distance to the
// frame on the left.
static void RateLeftFoot( CQualityFrame& q, const CFootLimits& limits )
{
	const auto foot = q.Segment();
	q.AtMost( foot->LeftLinearity() + foot->RightLinearity(), 102, 204, q.Width() )
		&& q.AtMost( foot->MaxJumpLength(), 51, 102, q.Width() )
		&& q.AtMost( foot->Width(), limits.GoodWidth, limits.MaxWidth, q.Width(), limits.WideQuality )
		&& q.Direction( foot->Angle(), -50, -30, 30, 50, 512, 512 )
		&& q.AtMost( RighterBy( foot->SafeRect().left, q.Rect().left ), 102, 409, q.Width(), 819 )
		&& RateLevelOfFoot( q )
		&& q.Test( foot->IsBareStart( Part( limits.TipTolerance, q.Height() ) ), limits.TipQuality )
		&& q.Test( foot->Length() > Part( 102, q.Width() ) );
}

// The mirror image of RateLeftFoot: the outer tip is the end, and the heel is the start. Only the
// bend to the left of its course is limited here, which for a stroke running right means upwards,
// so a foot that sags is not held back by this rating.
static void RateRightFoot( CQualityFrame& q, const CFootLimits& limits )
{
	const auto foot = q.Segment();
	q.AtMost( foot->LeftLinearity(), 51, 102, q.Width() )
		&& q.AtMost( foot->MaxJumpLength(), 51, 102, q.Width() )
		&& q.AtMost( foot->Width(), limits.GoodWidth, limits.MaxWidth, q.Width(), limits.WideQuality )
		&& q.Direction( foot->Angle(), -60, -50, 30, 50, 512, 512 )
		&& q.AtMost( RighterBy( q.Rect().right, foot->SafeRect().right ), 102, 409, q.Width() )
		&& RateLevelOfFoot( q )
		&& q.Test( foot->IsBareEnd( Part( limits.TipTolerance, q.Height() ) ), limits.TipQuality )
		&& q.Test( foot->Length() > Part( 102, q.Width() ) );
}

// The height comes from the caller because the second pattern leaves the mark out of it. A heel
// level with the bottom of the ring or above it is good; with a height of 200, one that lies 20
// below is at the limit.
static bool RateHeelAtBottomOfRing( CQualityFrame& q, CImagePoint heel, TDistance height )
{
	const CImagePoint bottom = q.Arc( 1 )->Bottom();
	return q.AtMost( DistanceBetweenPoints( heel, bottom ), 409, 512, q.Width() )
		&& q.AtLeast( LowerBy( bottom, heel ), -102, 0, height, 512 );
}

// Joins the tests of the left heel for both patterns, which differ in the height and the rounding
// they pass. In a frame 100 wide the outer tip should lie 10 to 70 to the left of the ring's
// bottom. The two upper limits are equal, so there is no gradual loss past 70.
static bool RateLeftFootAtRing( CQualityFrame& q, TDistance height, TRounding rounding )
{
	const auto foot = q.Segment();
	const CImagePoint bottom = q.Arc( 1 )->Bottom();
	return RateHeelOnRing( q, foot->DestPointIndex() )
		&& q.InRange( RighterBy( bottom, foot->First() ), 51, 102, 716, 716, q.Width() )
		&& q.AtLeast( RighterBy( bottom, foot->Last() ), -51, 0, q.Width() )
		&& RateHeelAtBottomOfRing( q, foot->Last(), height )
		&& RateEvenFoot( q, rounding );
}

// The ring is widest in the upper half of the letter, and narrows towards the feet.
static bool RateRingAboveFeet( CQualityFrame& q, TDistance height )
{
	// The extremes are kept as indices, since they are compared below with the lowest extremes of
	// the same side.
	const auto ring = q.Arc( 1 );
	const auto left = ring->FindExtremum( -170 ), right = ring->FindExtremum( -10 );
	// Heights are counted up from the bottom of the frame, so a larger lift means a higher point.
	const auto liftOf = [&]( CImagePoint point ) { return LowerBy( q.Rect().bottom, point ); };
	// The direction is normalized because the callers add to an angle: 90 + 115 gives 205, which
	// stands for -155.
	const auto bulgesHigh = [&]( TDirection direction ) {
		return q.AtLeast( liftOf( ring->Extremum( NormalizeAngle( direction ) ) ), 512, 614, height );
	};
	// The higher of the two side extremes counts, so a ring that leans may have one of them low.
	if( !( q.AtLeast( RighterBy( ring->Extremum( -20 ), ring->Extremum( -160 ) ), 102, 204, q.Width(), 512 )
		&& q.AtLeast( max( liftOf( q.At( left ) ), liftOf( q.At( right ) ) ), 409, 512, height ) ) )
	{
		return false;
	}
	// The left side is tried first and, if its extreme is high enough, settles the matter without
	// the right one. The second condition makes sure that there are two points to draw a line
	// through.
	if( liftOf( q.At( left ) ) > Part( 512, height ) && left != ring->FindExtremum( 100 ) ) {
		const TDirection side = SafeSegmentAngle( { ring->Extremum( 100 ), q.At( left ) } );
		// The line goes up from the low point. At -120 it leans out to the left and the ring
		// widens upwards, which is enough. At -90 it does not, so the ring must bulge high in the
		// direction -25, on the opposite side.
		return IsAngleLess( side, -100 ) || bulgesHigh( side + 65 );
	}
	if( liftOf( q.At( right ) ) > Part( 512, height ) && right != ring->FindExtremum( 80 ) ) {
		const TDirection side = SafeSegmentAngle( { q.At( right ), ring->Extremum( 80 ) } );
		// Here the line goes down, so narrowing towards the feet means more than 100. A side that
		// falls straight at 90 asks for a high bulge at -155, on the left.
		return IsAngleMore( side, 100 ) || bulgesHigh( side + 115 );
	}
	// Reached if neither side has a high extreme that is distinct from its low one.
	return q.Test( false );
}

// The feet lie in one line, on both sides of the ring's bottom. The right one reaches up to n/1024 of the width from
// it.
static bool RateRightFootAtRing( CQualityFrame& q, TDistance height, int maxReach )
{
	const auto foot = q.Segment(), left = q.Segment( 3 );
	const auto ring = q.Arc( 1 );
	// If the outer tips were one point, the line between them would have no direction, so this is
	// settled before the course is taken.
	if( !q.Test( foot->DestPointIndex() != left->SourcePointIndex() ) ) {
		return false;
	}
	const CImageSegment base{ left->First(), foot->Last() };
	const TDirection course = SafeSegmentAngle( base );
	const CImagePoint bottom = ring->Bottom(), heel = foot->First();
	// The two distances are without sign and are added up below. If the left foot strays 12 to one
	// side of the line and 8 to the other, the sum is 20, which is the full value up to a height
	// of 100.
	const auto offBase = [&]( TAngle side ) {
		return NonSignedDistanceFromPointToSegment( left->Extremum( NormalizeAngle( course + side ) ), base );
	};
	// The ring's shape is rated in the midst of this, and again for the frame's height given by
	// the caller. The left foot must be found by now, as the line and several distances are taken
	// from it.
	return q.Direction( course, -60, -50, 30, 50, 512, 512 )
		&& q.AtMost( offBase( -90 ) + offBase( 90 ), 204, 256, q.Height() )
		&& RateRingAboveFeet( q, height )
		&& RateHeelOnRing( q, foot->SourcePointIndex() )
		&& q.InRange( RighterBy( foot->Last(), bottom ), 0, 102, maxReach, maxReach, q.Width(), 512, 512 )
		&& q.AtLeast( RighterBy( heel, bottom ), -102, 0, q.Width(), 512 )
		&& RateHeelAtBottomOfRing( q, heel, height )
		&& RateEvenFoot( q, RoundedReciprocal )
		&& q.AtLeast( RighterBy( bottom, min( left->SafeRect().left, ring->SafeRect().left ) ), 0, 204, q.Width(), 512 )
		&& q.AtLeast( RighterBy( max( ring->SafeRect().right, foot->SafeRect().right ), bottom ), 0, 204, q.Width(),
			512 )
		&& q.AtLeast( foot->Length() + left->Length(), 307, 409, q.Width() )
		&& q.AtMost( LowerBy( q.Rect().bottom, heel ), 204, 307, q.Height(), 512 )
		&& q.AtMost( LowerBy( q.Rect().bottom, left->Last() ), 307, 409, q.Height(), 512 )
		&& q.AtMost( DistanceBetweenPoints( left->Last(), heel ), 716, 1024, ring->Width() );
}

// ---- The first pattern ----

static void NativePatternC4771( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The ring is sought in the top half, which leaves the lower half to the base or the feet.
	SetUpRing( s, s.Rect().TopHalf() );
}

static void NativePatternC4772( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	const CImageRect rect = ring->SafeRect(), whole = q.Rect();
	// The ring may be much wider than high but not much narrower: with a height of 100, a width
	// from 40 to 350 is good, and 30 and 400 are the limits. The ratings for an open ring are
	// added only if it is not closed, as they measure its ends.
	q.InRange( ring->Width(), 307, 409, 3584, 4096, ring->Height() )
		&& ( ring->IsCircle() || RateOpenRing( q ) )
		&& q.AtMost( ring->WhiteSegmentsLength(), 204, 409, q.Height(), 307 )
		&& q.AtMost( ring->MaxStrictness(), 102, 153, q.Width(), 512 )
		&& q.AtLeast( preciseDistance( ring->Diameter() ), 409, 512, q.Height() )
		&& q.AtMost( LowerBy( rect.top, whole.top ), 102, 204, q.Height(), 512 )
		&& q.AtMost( RighterBy( whole.right, rect.right ), 307, 716, q.Width() )
		&& q.AtMost( RighterBy( rect.left, whole.left ), 307, 512, q.Width(), 512 )
		&& q.AtMost( LowerBy( whole.bottom, rect.bottom ), 512, 716, q.Height() )
		&& q.AtLeast( ring->Width(), 307, 409, q.Width() )
		&& ( !ring->IsCircle() || !ring->HasInternalPart()
			|| q.AtMost( ring->InternalPartLength(), 51, 153, q.Height() ) )
		&& RateRoundCorners( q );
}

static void NativePatternC4774( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The base must be allowed to be missing, or the feet would never get their turn.
	s.MakeOptional( generator );
	// Both ends are sought in two ways: at a bare chain end in the lower corner on their side, or,
	// at a lower fit, by direction in the lower half. The second pattern uses this setup too,
	// under 4786.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 512, 512, 1024 ), CFit() );
	generator->LocalizeStartByDirection( s.Rect().BottomHalf(), 180, CFit( 512 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 512, 1024, 1024 ), CFit() );
	generator->LocalizeEndByDirection( s.Rect().BottomHalf(), 0, CFit( 512 ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
}

static void NativePatternC4775( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto base = q.Segment();
	// The bends to both sides are added up, so a base that waves pays for both. This rating also
	// serves the second pattern, as 4787.
	q.AtMost( base->LeftLinearity() + base->RightLinearity(), 153, 256, q.Height() )
		&& q.AtMost( base->MaxJumpLength(), 102, 409, q.Height() )
		&& q.Direction( base->Angle(), -40, -30, 30, 40 )
		&& q.AtLeast( base->Length(), 102, 409, q.Width() )
		&& q.AtMost( LowerBy( q.Rect().bottom, base->SafeRect().bottom ), 102, 204, q.Height() );
}

static void NativePatternC4776( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment();
	// A base joined to the ring takes a flat 512 and is spared the tests of its ends; one that
	// stands apart must show both of them bare. Joined means connected through ink, while the two
	// hypotheses themselves must not share points.
	const auto ring = q.Arc( 1 );
	( IsBaseJoinedToRing( q ) ? q.Constant( 512 )
			: q.Test( base->IsBareEnd( Part( 153, q.Height() ) ), 614 )
				&& q.Test( base->IsBareStart( Part( 153, q.Height() ) ), 716 ) )
		&& q.AtMost( LowerBy( ring->SafeRect().bottom, base->SafeRect().top ), 0, 204, q.Height() )
		&& q.AtLeast( LowerBy( base->SafeRect().top, ring->SafeRect().top ), 409, 614, q.Height() )
		&& q.Test( !hasCommonPoints( ring, base ) )
		&& RateSpanOfBase( q, RoundedQuotients );
}

static void NativePatternC4777( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Both foot setups begin with this call, before any place or limit is set for the foot. The
	// second pattern takes over this setup as 4789.
	SkipIfBaseFound( s );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 512, 512, 1024 ), CFit() );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 512, 512, 1024 ), -170, CFit( 512 ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetDirection( 0 );
	generator->SetMaxJump( Part( 102, s.Width() ) );
}

static void NativePatternC4778( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// A wide foot is given no quality beyond the good width here, unlike in 4790.
	RateLeftFoot( q, { .GoodWidth = 512, .MaxWidth = 614, .WideQuality = 0, .TipTolerance = 102, .TipQuality = 614 } );
}

static void NativePatternC4779( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The whole height of the frame counts, as this pattern has no mark above the ring.
	RateLeftFootAtRing( q, q.Height(), RoundedQuotients );
}

static void NativePatternC4780( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	SkipIfBaseFound( s );
	// The right foot is sought by its end, the outer tip, while the left one is sought by its
	// start. Its heel is left open here and rated afterwards.
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 512, 1024, 1024 ), CFit() );
	generator->LocalizeEndByDirection( s.RelativeRect( 512, 512, 1024, 1024 ), -10, CFit( 512 ) );
	generator->SetLinearity( Part( 512, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 819 ) );
	generator->SetNonPrologateAngle( 110 );
	generator->SetDirection( 0 );
	generator->SetMaxJump( Part( 102, s.Width() ) );
}

static void NativePatternC4781( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateRightFoot( q, { .GoodWidth = 512, .MaxWidth = 614, .WideQuality = 0, .TipTolerance = 102, .TipQuality = 512 } );
}

static void NativePatternC4782( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The foot may reach 716/1024 of the width to the right of the ring's bottom, about 70 of 100;
	// in the second pattern it may reach 80.
	RateRightFootAtRing( q, q.Height(), 716 );
}

// ---- The second pattern ----

static void NativePatternC4783( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The ring is sought further right and lower than in the first pattern, in the right half from
	// a tenth to seven tenths of the height, which leaves room above it.
	SetUpRing( s, s.RelativeRect( 512, 102, 1024, 716 ) );
}

static void NativePatternC4784( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	const CImageRect rect = ring->SafeRect(), whole = q.Rect();
	// The ring may begin half way down the frame at no cost, where 4772 allows a tenth, because
	// the mark stands above it. An open ring is not refused here; its ends are rated in 4785.
	q.InRange( ring->Width(), 307, 409, 3584, 4096, ring->Height() )
		&& q.AtMost( ring->WhiteSegmentsLength(), 204, 409, q.Height() )
		&& q.AtMost( ring->MaxJumpLength(), 102, 204, ring->TotalLength() )
		&& q.AtMost( ring->MaxStrictness(), 102, 153, q.Width(), 716 )
		&& q.AtLeast( preciseDistance( ring->Diameter() ), 204, 307, q.Height(), 512 )
		&& q.AtMost( LowerBy( rect.top, whole.top ), 512, 614, q.Height(), 512 )
		&& q.AtMost( RighterBy( whole.right, rect.right ), 512, 716, q.Width() )
		&& q.AtMost( RighterBy( rect.left, whole.left ), 512, 716, q.Width(), 819 )
		&& q.AtMost( LowerBy( whole.bottom, rect.bottom ), 512, 716, q.Height(), 512 )
		&& q.AtLeast( ring->Width(), 204, 307, q.Width() )
		&& ( !ring->IsCircle() || !ring->HasInternalPart()
			|| q.AtMost( ring->InternalPartLength(), 307, 512, q.Height(), 512 ) )
		&& RateRoundCorners( q );
}

// Leaves variable 0, and of an open ring variable 1.
static void NativePatternC4785( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Arc();
	const auto vars = q.Vars();
	// This is set before the return below, because 4797 reads it for closed rings as well.
	vars.Set( 0, q.LineThickness() );
	// A closed ring has no opening, so variable 1 stays unset. RateMarkOutsideRing does not read
	// it in that case.
	if( ring->IsCircle() ) {
		return;
	}
	// The opening is first drawn between the two ends, and then a curl moves its own side of it.
	// The end curl is handled last and keeps the source found so far. If the opening were drawn
	// afresh after the curls, they would be lost. Measured against the ring's extent in the same
	// direction, it may take half at no cost: of 40, 20 is good and 36 the limit.
	q.Constant( 921 )
		&& q.Test( ring->IsBareEnd( 0 ), 716 )
		&& q.Test( ring->IsBareStart( 0 ), 716 )
		&& q.Test( ring->SourcePointIndex() != ring->DestPointIndex() )
		&& vars.Set( 1, CImageSegment{ ring->First(), ring->Last() } )
		&& ( !ring->HasStartCurl() || ( q.AtMost( ring->StartCurlLength(), 307, 512, ring->TotalLength() )
			&& vars.Set( 1, CImageSegment{ ring->StartCurl()->Last(), ring->Last() } ) ) )
		&& ( !ring->HasEndCurl() || ( q.AtMost( ring->EndCurlLength(), 307, 512, ring->TotalLength() )
			&& vars.Set( 1, CImageSegment{ vars.Span( 1 ).source, ring->EndCurl()->First() } ) ) )
		&& q.AtMost( GapOfRing( ring ), 307, 819, preciseDistance( ring->Diameter() ) )
		&& q.AtMost( preciseDistance( vars.Span( 1 ) ), 512, 921, ring->Extent( SafeSegmentAngle( vars.Span( 1 ) ) ),
			512 );
}

static void NativePatternC4788( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment();
	const auto ring = q.Arc( 1 );
	// The wide tolerance is never below the narrow one. At a height of 100 and a width of 150 they
	// are about 30 and 60. A joined base needs one end bare within the narrow one, a separate base
	// both ends within the wide one.
	const TDistance narrow = Part( 307, q.Height() ), wide = max( narrow, Part( 409, q.Width() ) );
	( IsBaseJoinedToRing( q ) ? q.Constant( 819 )
		&& q.Test( base->IsBareEnd( narrow ) || base->IsBareStart( narrow ), 409 )
			: q.Test( base->IsBareEnd( wide ), 512 ) && q.Test( base->IsBareStart( wide ), 512 ) )
		&& q.AtMost( LowerBy( ring->SafeRect().bottom, base->SafeRect().top ), 102, 204, q.Height() )
		&& q.AtLeast( LowerBy( base->SafeRect().top, ring->SafeRect().top ), 307, 614, HeightWithoutMark( q ) )
		&& RateSpanOfBase( q, RoundedReciprocal )
		&& q.Test( !hasCommonPoints( ring, base ), 307 );
}

static void NativePatternC4790( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// More generous than 4778: the foot may be wider, and its tip is tested with a quarter of the
	// height in place of a tenth.
	RateLeftFoot( q, { .GoodWidth = 614, .MaxWidth = 716, .WideQuality = 819, .TipTolerance = 256,
		.TipQuality = 307 } );
}

static void NativePatternC4791( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The outer tip must also keep away from the ring, by 10 in a frame 100 wide and better by 15,
	// which the first pattern does not ask.
	RateLeftFootAtRing( q, HeightWithoutMark( q ), RoundedReciprocal )
		&& q.AtLeast( q.Arc( 1 )->DistanceTo( q.Segment()->First() ), 102, 153, q.Width(), 512 );
}

static void NativePatternC4793( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The right foot may grow wider than the left one, up to 819/1024 of the width, but a wide one
	// is given 307 where the left has 819.
	RateRightFoot( q, { .GoodWidth = 614, .MaxWidth = 819, .WideQuality = 307, .TipTolerance = 256,
		.TipQuality = 307 } );
}

// The heels stand in under the ring.
static void NativePatternC4794( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Segment(), left = q.Segment( 3 );
	const auto ring = q.Arc( 1 );
	// The left inset is counted from the ring's left edge inwards, and an absent foot adds 0.
	const TDistance leftInset = left.IsPresent() ? RighterBy( left->Last(), ring->SafeRect().left ) : 0;
	// The insets are added up, so one heel can make up for the other: in a frame 100 wide, 5 on
	// the right and 20 on the left give 25, which is over the 20 asked for.
	q.AtLeast( RighterBy( ring->SafeRect().right, foot->First() ) + leftInset, 102, 204, q.Width() )
		&& RateRightFootAtRing( q, HeightWithoutMark( q ), 819 )
		&& q.AtLeast( ring->DistanceTo( foot->Last() ), 102, 153, q.Width(), 512 );
}

static void NativePatternC4795( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The mark starts in the top half and is drawn downwards. A start that leans to the left, at
	// -120, is taken too, at a lower fit.
	generator->LocalizeStartByDirection( s.Rect().TopHalf(), -90, CFit() );
	generator->LocalizeStartByDirection( s.Rect().TopHalf(), -120, CFit( 512 ) );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 614 ) );
	generator->SetMaxLength( s.Height() );
}

static void NativePatternC4796( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The mark may take six tenths of the height at no cost and the whole height at the limit,
	// which is also the greatest length the setup lets through.
	q.AtMost( q.Segment()->Length(), 614, 1024, q.Height(), 716 );
}

// A mark that is not a small contour of its own has each end free, or at the ring.
static bool RateEndsOfMark( CQualityFrame& q )
{
	CImageTools* const tools = q.Tools();
	const auto mark = q.Segment();
	const auto ring = q.Arc( 1 );
	CConnectedContour* contour = tools->GetContour( tools->TakeNearestPoint( mark->First() ) );
	// The nearest contour may be an inner one, so the outer one around it is taken if there is
	// one. Otherwise a small hole near the mark could pass for a small contour.
	if( contour->IsDefined() && tools->GetExternalContour( contour )->IsDefined() ) {
		contour = tools->GetExternalContour( contour );
	}
	// The outline of a thin stroke is about twice as long as the stroke, so three times leaves
	// room for its thickness. With a mark of 20 and a height of 100, a contour shorter than 60
	// passes, and the ends are not tested.
	return ( contour->IsDefined() && contour->Length() < min( q.Height(), 3 * mark->Length() ) )
		|| ( q.Test( mark->IsBareStart( Part( 204, q.Height() ) )
			|| ring->DistanceTo( mark->First() ) <= Part( 102, q.Width() ) )
			&& q.Test( mark->IsBareEnd( Part( 204, q.Height() ) )
				|| ring->DistanceTo( mark->Last() ) <= Part( 102, q.Width() ) ) );
}

// The mark lies outside a closed ring. It sticks out of an open one, and at most dips into its opening.
static bool RateMarkOutsideRing( CQualityFrame& q )
{
	const auto mark = q.Segment();
	const auto ring = q.Arc( 1 );
	const CImagePoint start = mark->First(), end = mark->Last();
	// Both ends are tested, and 0 is allowed, so a mark may still end on the line of the ring.
	if( ring->IsCircle() ) {
		return q.Test( ring->SignedDistanceToPoint( start ) >= 0 ) && q.Test( ring->SignedDistanceToPoint( end ) >= 0 );
	}
	// One end well away from the ring is enough, so the larger distance is taken.
	if( !q.AtLeast( max( ring->DistanceTo( start ), ring->DistanceTo( end ) ), 102, 204, q.Height() ) ) {
		return false;
	}
	// Variable 1 is read only here, after closed rings have returned. It must have been set by
	// 4785.
	const CImageSegment opening = q.Vars().Span( 1 );
	const auto offOpening = [&]( CImagePoint point ) { return NonSignedDistanceFromPointToSegment( point, opening ); };
	CAny any;
	// One of three cases is enough: the mark does not meet the opening; it passes through without
	// touching the ring and one end stays close to the opening; or it ends exactly at an end of
	// the opening.
	return q.Take( any, any.Test( !hasCommonPoints( mark, opening ) )
		|| ( !hasCommonPoints( mark, ring )
			&& any.AtMost( min( offOpening( end ), offOpening( start ) ), 0, 102, q.Height() ) )
		|| any.Test( end == opening.dest || end == opening.source ) );
}

static void NativePatternC4797( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Segment(), base = q.Segment( 2 ), left = q.Segment( 3 ), right = q.Segment( 4 );
	const auto ring = q.Arc( 1 );
	const CImageRect ringRect = ring->SafeRect(), rect = mark->SafeRect();
	// Whether the mark touches the ring is worked out once, as it chooses between two sets of
	// ratings below.
	const bool touches = hasCommonPoints( ring, mark );
	// A stroke that is absent passes, so the same test serves a letter with a base and one with
	// feet.
	const auto misses = [&]( const CSegmentRef& stroke ) { return q.Test( !( stroke.IsPresent()
		&& hasCommonPoints( stroke, mark ) ) ); };
	// A mark that touches the ring takes a flat 716 and must have an end on it. Its length is then
	// measured against a tenth of the height or the line thickness in variable 0, whichever is
	// more: with 10 and 8, a mark of 5 is the limit and 20 is good. This keeps a mere bump in the
	// line from counting as a mark. The distance to the strokes below is taken from the base, or
	// else from the nearer foot.
	RateEndsOfMark( q )
		&& ( touches ? q.Constant( 716 )
			: q.Test( !q.Tools()->GetShortestWay( mark->Last(), ring->Top() )->IsDefined(), 512 ) )
		&& RateMarkOutsideRing( q )
		&& ( !touches || q.Test( ring->ContainsPoint( mark->DestPointIndex() )
			|| ring->ContainsPoint( mark->SourcePointIndex() ) ) )
		&& q.Test( numberOfIntersections( ring, mark ) <= 1 )
		&& misses( left ) && misses( right ) && misses( base )
		&& ( touches
			? q.AtLeast( mark->Length(), 512, 2048, max( Part( 102, q.Height() ), q.Vars().Distance( 0 ) ) )
				&& q.AtLeast( mark->Length(), 153, 204, ring->Height() )
			: q.AtLeast( mark->Length(), 0, 102, q.Height() ) )
		&& q.AtLeast( base.IsPresent() ? distanceBetweenHypotheses( mark, base )
			: min( distanceBetweenHypotheses( mark, right ), distanceBetweenHypotheses( mark, left ) ), 204, 307,
				q.Height() )
		&& q.AtLeast( LowerBy( q.Rect().bottom, rect.bottom ), 204, 256, q.Height(), 921 )
		&& q.Test( !( ringRect.PtInRect( mark->First() ) && ringRect.PtInRect( mark->Last() ) ) )
		&& q.Test( RighterBy( ringRect.left, rect.left ) > Part( 102, q.Width() )
			|| RighterBy( rect.right, ringRect.right ) > Part( 102, q.Width() )
			|| LowerBy( ringRect.top, rect.top ) > Part( 102, q.Height() )
			|| ( LowerBy( rect.top, q.Rect().top ) < Part( 102, q.Height() )
				&& ring->DistanceTo( mark->Top() ) > Part( 102, q.Width() ) ) );
}

static void NativePatternC4798( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc( 1 );
	// The line is placed at the top of the ring, so the mark does not add to the height of the
	// letter. The flag says whether the mark stands clear of the ring.
	q.PlaceUpperBaseLine( ring->Top(), !hasCommonPoints( ring, q.Segment( 5 ) ) );
}

// The second pattern repeats four functions of the first: the setup and the single rating of the
// base, and the setups of both feet. A change to one of these acts on both patterns. Entry 4773
// has no function here and refers to pattern 756.
extern const CNativePatterns Patterns = {
	{ 4771, NativePatternC4771 }, { 4772, NativePatternC4772 }, { 4773, SameAs( 756 ) },
	{ 4774, NativePatternC4774 }, { 4775, NativePatternC4775 }, { 4776, NativePatternC4776 },
	{ 4777, NativePatternC4777 }, { 4778, NativePatternC4778 }, { 4779, NativePatternC4779 },
	{ 4780, NativePatternC4780 }, { 4781, NativePatternC4781 }, { 4782, NativePatternC4782 },
	{ 4783, NativePatternC4783 }, { 4784, NativePatternC4784 }, { 4785, NativePatternC4785 },
	{ 4786, NativePatternC4774 }, { 4787, NativePatternC4775 }, { 4788, NativePatternC4788 },
	{ 4789, NativePatternC4777 }, { 4790, NativePatternC4790 }, { 4791, NativePatternC4791 },
	{ 4792, NativePatternC4780 }, { 4793, NativePatternC4793 }, { 4794, NativePatternC4794 },
	{ 4795, NativePatternC4795 }, { 4796, NativePatternC4796 }, { 4797, NativePatternC4797 },
	{ 4798, NativePatternC4798 } };

} // namespace Native::C4771_RingOnBase
