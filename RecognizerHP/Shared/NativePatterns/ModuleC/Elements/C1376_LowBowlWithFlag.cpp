// A stem (1) with a bowl (2) on the right of its lower half, and a flag (3) that comes to its top from the left. A
// serif (4) may hang from the tip of the flag.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/LowBowls.h>

namespace Native::C1376_LowBowlWithFlag {

// ---- The stem ----

static void NativePatternC1376( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The middle is sought around the middle of the frame's left side and the start by direction
	// in the upper left, so two separate conditions hold the stem to the left and leave room for
	// the bowl.
	generator->LocalizeMiddle(
		newRect2( GetMiddlePoint( s.Rect().LeftSide(), 512 ), Part( 716, s.Width() ), Part( 512, s.Height() ) ) );
	generator->LocalizeStartByDirection( Region( s, 0, 0, 614, 768 ), -60 );
	SetStemOfLowBowl( s, s.Height() );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC1377( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStemOfLowBowl( q, 409, 153, 204 );
}

// ---- The bowl ----

static void NativePatternC1378( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetLowBowl( s, 614, true );
}

static void NativePatternC1379( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	RateLowBowlLoops( q )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 512, bowl->Rect().DiagonalLength(), 204 )
		&& RateLowBowlBulge( q );
}

// A ring and an open bowl take separate paths, because a ring has no ends to measure from. The
// ring is rated by the gap between its near side and the stem, the open bowl by where its two ends
// lie.
static void NativePatternC1380( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	// The sign is turned because the bowl lies on the side of the stem where the signed distance
	// is negative. After that a positive depth means that the belly is on the proper side.
	const auto depth = [&] { return -stem->SignedDistanceToPoint( GetBelly( bowl, stem ) ); };
	if( bowl->IsCircle() ) {
		if( !RateLowRingLevel( q ) ) {
			return;
		}
		// The order matters: depth is tested to be positive before it serves as the measure for
		// the gap. A ring 10 away from the stem with its belly at 40 is judged by 10 against 40,
		// so a large ring may stand farther off than a small one.
		const TDistance gap = -stem->SignedDistanceToPoint( GetBack( bowl, stem ) );
		q.Test( depth() > 0 ) && q.Test( gap >= 0 ) && q.AtMost( gap, 256, 512, depth() ) && RateLowRingSize( q );
		return;
	}
	// The bowl has to bend more than the stem does by itself. If the stem strays by 3, a curvature
	// of 6 is still refused and 7 passes, which keeps a wavy double of the stem from being taken
	// for a bowl.
	if( !( q.Test( bowl->Curvature() > 2 * stem->LeftLocalLinearity( stem->Length() + Px( 1 ) ) )
		&& RateOpenBowlStart( q ) ) )
	{
		return;
	}
	// A start on the stem or beyond it gives a gap of zero or less and needs no rating. Only a
	// start that stands off on the bowl's side is compared with the depth.
	const TDistance gap = -stem->SignedDistanceToPoint( bowl->First() );
	( gap <= 0 || q.AtMost( gap / depth(), 256, 972 ) )
		&& RateOpenBowlMouth( q, 972 )
		&& q.AtMost( LowerBy( bowl->Bottom(), stem->Last() ), 358, 768, stem->Height() )
		&& RateOpenBowlEnd( q, 10 );
}

// ---- The flag and its serif ----

static void LocalizeStartInUpperLeft( const CSetupFrame& s )
{
	s.SegmentGenerator()->LocalizeStartByDirection( Region( s, 0, 0, 512, 512 ), -120 );
}

// Flag and serif share these limits and differ only in the direction passed in, 0 for the flag and
// 100 for the serif. A change here therefore moves both.
static void SetFlagStroke( const CSetupFrame& s, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->SetDirection( direction );
}

static void NativePatternC1381( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	LocalizeStartInUpperLeft( s );
	// The flag is tied to the stem through the stem's start, so the stem must have been chosen
	// before this runs.
	generator->LocalizeEndByHypothesisStart( s.Segment( 1 ) );
	SetFlagStroke( s, 0 );
}

static void NativePatternC1382( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flag = q.Segment();
	// The right side has no limit of its own and is held only through the sum. A flag that is
	// straight on the left may thus spend the whole allowance of the sum on a bow to the right.
	q.AtMost( flag->LeftLinearity(), 153, 256, flag->Length(), 307 )
		&& q.AtMost( flag->LeftLinearity() + flag->RightLinearity(), 153, 512, flag->Length() )
		&& q.Direction( flag->Angle(), -50, -50, 50, 75, 1024 );
}

// It ends at the top of the stem, well above the bowl.
static void NativePatternC1383( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Segment(), stem = q.Segment( 1 );
	const CImagePoint tip = flag->First(), root = flag->Last(), top = stem->First(), joint = q.Arc( 2 )->First();
	const TDistance line = q.LineThickness(), gap = DistanceBetweenPoints( top, root );
	// The chain stops at the first check that returns false. If the flag's end touches the stem
	// and the bowl starts on the stem, the root must be nearer in height to the top than to the
	// joint: 20 below the top and 70 above the joint passes. Otherwise the gap at the top is
	// compared with the distance from the top to the tip. The checks on the joint then keep flag
	// and bowl apart, so that the bowl's own start is not read as a flag.
	q.Test( flag->Length() > Part( 1228, line ) )
		&& q.Test( gap < Part( 409, stem->Length() ) )
		&& ( flag->IsTouchedByEndFromRight( stem ) && stem->HasPoint( joint )
			? q.Test( LowerBy( root, top ) < LowerBy( joint, root ) )
			: q.AtMost( gap, 665, 921, DistanceBetweenPoints( top, tip ) ) )
		&& q.Test( DistanceBetweenPoints( joint, root ) > line )
		&& q.Test( LowerBy( joint, root ) > 0 )
		&& q.InRange( LowerBy( tip, top ), -409, -307, 204, 512, stem->Height() )
		&& q.InRange( LowerBy( root, top ), -409, -276, 256, 512, stem->Height() )
		&& q.Direction( AngleClockWise( flag->Angle(), stem->Angle() ), 30, 45, 150, 150, 204, 1024 )
		&& q.AtLeast( DistanceFromPointToSegment( tip, { top, stem->Last() } ), 51, 256, stem->Length() )
		&& q.Test( DistanceBetweenPoints( joint, tip ) > line )
		&& q.Test( DistanceBetweenPoints( joint, tip ) > stem->SignedDistanceToPoint( tip ) )
		&& ( !stem->HasPoint( root ) || q.Test( flag->Length() > gap ) );
}

static void NativePatternC1384( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto flag = s.Segment( 3 );
	LocalizeStartInUpperLeft( s );
	generator->LocalizeStartByHypothesisStart( flag );
	SetFlagStroke( s, 100 );
	generator->AcceptSingleIntersections( flag, Part( 614, flag->Length() ), 1 );
	// The serif may be missing, so the rating of the whole compound has to ask for its presence
	// before using it.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1385( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	const TDistance length = serif->Length();
	CAny any;
	// The left side is a hard limit, while the right side has a fallback: when its rating returns
	// false, the constant 409 is taken instead. The sum of both is rated in either case.
	q.Test( serif->LeftLinearity() < Part( 256, length ) )
		&& q.Take( any, any.AtMost( serif->RightLinearity(), 307, 819, length, 409 ) || any.Constant( 409 ) )
		&& q.AtMost( serif->LeftLinearity() + serif->RightLinearity(), 179, 358, length, 307 )
		&& q.Direction( serif->Angle(), 20, 20, 170, 170, 1024, 1024 );
}

static void NativePatternC1386( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Where flag and serif share points, the start of one must lie on the other, so a serif that
	// crosses the flag farther along is refused. The distance between the two starts is bounded by
	// the serif's own length as well as by the flag, which keeps a short serif from standing off
	// by more than it measures.
	const auto serif = q.Segment(), stem = q.Segment( 1 ), flag = q.Segment( 3 );
	const TDistance length = serif->Length();
	( !hasCommonPoints( flag, serif )
		|| q.Test( flag->HasPoint( serif->First() ) || serif->HasPoint( flag->First() ) ) )
		&& q.Test( length > q.LineThickness() )
		&& q.Test( DistanceBetweenPoints( flag->First(), serif->First() ) < min( Part( 409, flag->Length() ), length ) )
		&& q.AtMost( length, 614, 819, stem->Length() )
		&& q.Test( stem->SignedDistanceToPoint( serif->Last() ) >= 0 )
		&& q.Direction( AngleClockWise( flag->Angle(), serif->Angle() ), 20, 20, 150, 150, 1024, 1024 );
}

// The whole compound: a serif that comes back to the stem or the bowl would close a loop.
static void NativePatternC1387( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 ), serif = q.Segment( 4 );
	// Presence is tested first because the serif is optional and the later terms use it. Closeness
	// of its end to the stem is enough, even without a common point. When none of the terms holds,
	// nothing is rated here.
	if( serif.IsPresent() && ( stem->DistanceTo( serif->Last() ) < 2 * q.LineThickness()
		|| hasCommonPoints( stem, serif ) || hasCommonPoints( q.Arc( 2 ), serif ) ) )
	{
		q.Constant( 204 );
	}
}

extern const CNativePatterns Patterns = {
	{ 1376, NativePatternC1376 }, { 1377, NativePatternC1377 }, { 1378, NativePatternC1378 },
	{ 1379, NativePatternC1379 }, { 1380, NativePatternC1380 }, { 1381, NativePatternC1381 },
	{ 1382, NativePatternC1382 }, { 1383, NativePatternC1383 }, { 1384, NativePatternC1384 },
	{ 1385, NativePatternC1385 }, { 1386, NativePatternC1386 }, { 1387, NativePatternC1387 } };

} // namespace Native::C1376_LowBowlWithFlag
