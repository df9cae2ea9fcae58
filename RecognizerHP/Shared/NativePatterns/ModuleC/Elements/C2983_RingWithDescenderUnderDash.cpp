// A ring (1), a descender on its right that hooks to the left (2), perhaps a stroke that leads out of the descender (3)
// and an ear on the ring (4), and a dash above (5).
// Variables: 0 the rectangle of what was found; the descender 1 from its lowest point on, 2 from its top to its lowest
// point, 3 from the end of its tangent on, 4 up to its lowest point.
#include "ArcAndStemMeasures.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2983_RingWithDescenderUnderDash {

// Assembles a letter from a closed ring, a clockwise descender and a dash, with a lead-out stroke
// and an ear that may be missing. Each stroke is searched for in a box, rated by its own shape,
// and then rated against the strokes before it. The ring starts the common rectangle, the
// descender's compound rating fills variables 1 to 3, and the lead-out's fills variable 4. The
// dash reads both the descender and variable 3, so the descender has to be settled before it. The
// ring alone gives the heights of the base lines.
static void NativePatternC2983( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreNonCircle();
	generator->SetClockwise();
	generator->LocalizeMiddleByDirection(
		newRect2( s.GetMiddlePoint( 0, 307 ), Part( 512, s.Width() ), Part( 256, s.Height() ) ), 180 );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
}

// Tests how round the ring is by dividing its extent across the chord by the chord's length. An
// extent of 40 over a chord of 40 gives 1024, well between 286 and 2580. The angle is normalized
// because adding 90 may carry it past the usual range.
static void NativePatternC2984( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	q.Gaps( ring, ring->TotalLength() )
		&& q.InRange( ring->Extent( NormalizeAngle( SafeSegmentAngle( ring->Chord() ) + 90 ) )
			/ preciseDistance( ring->Chord() ), 204, 286, 2580, 3072 );
}

// The ring's top must lie within about three fifths of the character's height from the character's
// top: less than 60 for a height of 100. The rectangle is set first, as later strokes widen it.
static void NativePatternC2985( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Arc();
	q.Vars().Set( 0, ring->Rect() ) && q.Test( abs( LowerBy( ring->Top(), q.Rect().top ) ) < Part( 614, q.Height() ) );
}

// The descender may share the right side of the ring.
static void NativePatternC2986( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ring = s.Arc( 1 );
	generator->IgnoreCircle();
	generator->LocalizeMiddleByDirection(
		newRect2( s.GetMiddlePoint( 819, 921 ), Part( 768, s.Width() ), Part( 256, s.Height() ) ), 80 );
	generator->SetReverseSearchDirection();
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// Only the stretch of the ring between these two extrema is released for sharing. The rest
	// stays locked, so the descender cannot be traced around the whole ring.
	generator->RemoveImageLock( ring->GetPartBetween( ring->Extremum( -135 ), ring->Extremum( 135 ) ) );
	generator->DirectionStopAtStart( -90 );
	generator->DirectionStopAtEnd( -90 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	// The smaller share wins. The width decides once it is below about four fifths of the height
	// (409 / 512).
	generator->SetMaxJump( min( Part( 409, s.Height() ), Part( 512, s.Width() ) ) );
}

// The slightly negative lower limit for the curvature leaves room for a descender that is almost
// straight, whose hook hardly bends it.
static void NativePatternC2987( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto descender = q.Arc();
	q.Gaps( descender, descender->TotalLength() )
		&& q.AtMost( descender->MaxStrictness(), 51, 153, q.Height() )
		&& q.InRange( descender->Curvature(), -102, 112, 1300, 1536, SizeOfArc( descender ) )
		&& q.Direction( TangentAngle( descender ), 45, 83, 180, 200 );
}

// The descender starts at the ring's upper right if it runs along it, or else beside it.
static bool RateStartOfDescender( CQualityFrame& q )
{
	const auto descender = q.Arc(), ring = q.Arc( 1 );
	const CImagePoint start = descender->First(), centre = CentreOf( ring );
	const int top = ring->Top().y, bottom = ring->Bottom().y, right = ring->Right().x;
	const TDistance width = ring->Width(), height = ring->Height();
	const int above = top - Round( Part( 512, height ) );
	CAll all;
	// Apart from the ring, the start is bounded on four sides. For a ring from 100 to 200 in
	// height, 80 wide with its right side at 180, y may run from 50 to 220 and x from 112 to 220.
	if( !hasCommonPoints( ring, descender ) ) {
		return q.Take( all, RateNotPast( all, start.y, centre.y, bottom + Round( Part( 204, height ) ), 768 )
			&& RateNotBefore( all, start.y, centre.y, above, 512 )
			&& RateNotPast( all, start.x, right, right + Round( Part( 512, width ) ), 512 )
			&& RateNotBefore( all, start.x, right, right - Round( Part( 870, width ) ), 716 ) );
	}
	// A shared part that is not defined passes without any rating. A very small one, under about 5
	// across for a ring 100 high, skips the two checks on where the descender runs along the ring,
	// but the start point is still rated.
	CCalligraphLinearObject* const common = commonPart( ring, descender );
	return !common->IsDefined() || q.Take( all, ( common->Rect().DiagonalLength() < Part( 51, height )
			|| ( all.AtLeast( RighterBy( CentreOf( common ), SafeRectCenter( ring->Rect().LeftHalf() ) ), 0, 133,
				width )
				&& all.AtLeast( descender->SignedDistanceToPoint( centre ), 102, 184, width ) ) )
		&& RateNotPast( all, start.x, centre.x, right + Round( width ), 512 )
		&& RateNotBefore( all, start.x, centre.x, ring->Left().x, 512 )
		&& RateNotPast( all, start.y, top, bottom, 1024 )
		&& RateNotBefore( all, start.y, top, above, 716 ) );
}

// The hook ends below the ring, or on its lower right.
static bool RateEndOfHook( CQualityFrame& q, const CLinearRef& hook )
{
	const auto ring = q.Arc( 1 );
	const CImagePoint end = q.Arc()->Last();
	const int bottom = ring->Bottom().y;
	// Away from the ring only the height of the hook's end counts. For a ring with its centre at
	// 150, its bottom at 200 and a height of 100, the reference is 250 and the limit 150.
	if( !hasCommonPoints( ring, hook ) ) {
		return RateNotBefore( q, end.y, bottom + Round( Part( 512, ring->Height() ) ), CentreOf( ring ).y, 512 );
	}
	CAll all;
	// Here the hook itself meets the ring, not just the upper part of the descender. Its end then
	// has to lie on the ring, and the letter takes a height penalty on top of the position checks.
	return q.Take( all, all.Test( ring->DistanceTo( end ) <= 0 )
		&& RateNotBefore( all, commonPart( ring, hook )->Rect().left, ring->Right().x, ring->Left().x, 512 )
		&& RateNotBefore( all, end.y, bottom, SafeRectCenter( ring->Rect().BottomHalf() ).y, 512 )
		&& TakeHeightPenalty( all, q, 921 ) );
}

// A long curl at the end that crosses the shaft does so to the right and upwards.
static void NativePatternC2988( CProgramState& state, CTypifiedObjectBase* out )
{
	// The descender must begin at its topmost point and may share less than about two thirds of
	// the ring's length with it. Its parts are cut off as the chain goes on, so each Set call has
	// to stay ahead of the checks that use its slot. A descender that fails early leaves the later
	// slots unfilled by this function.
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto descender = q.Arc(), ring = q.Arc( 1 ), shaft = vars.Arc( 2 );
	// Handles to slots that are still to be filled: hook is read only after slot 1 is set, shaft
	// after slot 2 and curl after slot 3.
	const auto hook = vars.Linear( 1 ), curl = vars.Linear( 3 );
	CCalligraphLinearObject* const common = commonPart( descender, ring );
	const CImagePoint start = descender->First(), end = descender->Last(), ringBottom = ring->Bottom();
	// Two heights serve as scales below: the descender's for the shape of its own hook, the ring's
	// for how far the descender hangs down. Near the end of the chain, the length of the curl and
	// its contact with the shaft are plain conditions not handed to q. If either is false the
	// chain just stops and the curl goes unrated. For a descender 50 wide the curl counts from a
	// length of about 10.
	const TDistance height = descender->Height(), ringHeight = ring->Height();
	( !common->IsDefined() || q.Test( common->TotalLength() < Part( 665, ring->TotalLength() ) ) )
		&& vars.Widen( 0, descender )
		&& q.Test( start.y == descender->Top().y )
		&& q.InRange( ring->SignedDistanceToPoint( start ), 0, 0, 409, 512, ringHeight )
		&& RateStartOfDescender( q )
		&& vars.SetLinear( 1, descender->GetEndPart( descender->Bottom() ) )
		&& q.AtMost( abs( LowerBy( hook->Top(), end ) ), 102, 204, height )
		&& RateEndOfHook( q, hook )
		&& q.AtLeast( LowerBy( hook->Top(), ring->Top() ), 512, 768, ringHeight )
		&& q.AtLeast( hook->Rect().DiagonalLength(), 0, 153, descender->Rect().DiagonalLength(), 307 )
		&& ( RighterBy( ringBottom, end ) <= abs( RighterBy( ringBottom, hook->Left() ) )
			|| TakeHeightPenalty( q, q, 716 ) )
		&& RateNotBefore( q, end.y, CentreOf( descender ).y, start.y - Round( Part( 102, height ) ), 512 )
		&& RateNotBefore( q, descender->Bottom().y, ringBottom.y + 2 * Round( ringHeight ),
			ringBottom.y + Round( Part( 256, ringHeight ) ), 819 )
		&& q.InRange( height, 204, 1095, 4997, 6144, ringHeight )
		&& q.AtMost( descender->Width(), 2693, 4096, ring->Width() )
		&& vars.SetArc( 2, descender->GetPartBetween( descender->Top(), descender->Bottom() ) )
		&& q.AtLeast( shaft->SignedDistanceToPoint( ring->Left() ), 0, 512, ring->Width() )
		&& vars.SetLinear( 3, descender->GetPartBetween( descender->Tangent().dest, end ) )
		&& preciseDistance( { descender->Tangent().dest, end } ) >= Part( 204, descender->Width() )
		&& hasCommonPoints( shaft, curl )
		&& q.Test( descender->Tangent().dest != end )
		&& q.Direction( SafeSegmentAngle( { descender->Tangent().dest, end } ), -90, -90, 5, 20 );
}

static void NativePatternC2989( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto descender = s.Arc( 2 );
	// The search starts from the descender's first point and scales with its height, so a long
	// descender gets a larger area.
	generator->LocalizeStartByChainEnd( newRect3( descender->First(), Part( 921, descender->Height() ) ) );
	generator->SetDirection( -45 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 153, s.Width() ) );
}

// The left side is held straighter than the right, with 102 and 128 against 122 and 153. The
// angles run from steeply rising at -80 to gently falling at 30.
static void NativePatternC2990( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leadOut = q.Segment();
	q.Gaps( leadOut, leadOut->Length() )
		&& q.AtMost( leadOut->LeftLinearity(), 102, 128, q.Width() )
		&& q.AtMost( leadOut->RightLinearity(), 122, 153, q.Width() )
		&& q.Direction( leadOut->Angle(), -80, -62, 30, 30 );
}

// The stroke starts on the descender or the ring, at about the level of the hook's end, and goes to the right.
static void NativePatternC2991( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadOut = q.Segment();
	const auto ring = q.Arc( 1 ), descender = q.Arc( 2 );
	const auto vars = q.Vars();
	vars.Widen( 0, leadOut );
	// Slot 4 is filled outside the chain, because the very first check already reads it. It ends
	// at the lowest point, so a start on the hook beyond that point counts only if it lies on the
	// ring.
	vars.SetLinear( 4, descender->GetStartPart( descender->Bottom() ) );
	const CImagePoint start = leadOut->First(), end = leadOut->Last();
	const TDistance length = leadOut->Length();
	// The level of the hook's end is the reference for the start of the stroke. It may lie below
	// that level by a quarter of the descender's height, 30 for a height of 120, and above it as
	// far as the ring's centre. A stroke that starts on the ring and not on slot 4 must also lead
	// clearly away from the ring.
	const int hookEnd = descender->Last().y;
	( vars.Linear( 4 )->DistanceTo( start ) == 0
			|| ( q.Test( ring->DistanceTo( start ) == 0 )
				&& q.AtLeast( ring->SignedDistanceToPoint( end ), 102, 563, length ) ) )
		&& RateNotPast( q, start.y, hookEnd, hookEnd + Round( Part( 256, descender->Height() ) ), 1024 )
		&& RateNotBefore( q, start.y, hookEnd, CentreOf( ring ).y, 1024 )
		&& q.AtMost( descender->SignedDistanceToPoint( end ), -563, -102, length )
		&& q.AtMost( length, 1484, 2560, ring->Rect().DiagonalLength() )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( { descender->Tangent().dest, descender->Tangent().source } ),
			leadOut->Angle() ), -20, 5, 86, 100 );
}

static void NativePatternC2992( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd(
		newRect2( s.GetMiddlePoint( 1024, 256 ), Part( 512, s.Width() ), Part( 512, s.Height() ) ) );
	generator->SetDirection( 0 );
	// The ear may be missing, and nothing after it in this pattern list reads it by its number.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 230, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 716 ) );
}

// Both sides have the same limits, measured against the height as in the ear's generator, whose
// share of 230 is the outer limit here.
static void NativePatternC2993( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ear = q.Segment();
	q.Gaps( ear, ear->Length() )
		&& q.AtMost( ear->LeftLinearity(), 114, 230, q.Height() )
		&& q.AtMost( ear->RightLinearity(), 114, 230, q.Height() )
		&& q.Direction( ear->Angle(), -60, -60, 90, 90 );
}

// The ear starts on the ring and touches nothing else.
static void NativePatternC2994( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ear = q.Segment(), leadOut = q.Segment( 3 );
	const auto ring = q.Arc( 1 );
	// These are plain tests without graded limits. The ear must leave the ring, so its end may not
	// lie on it, and it must be shorter than the ring's diagonal: under 100 for a ring of 60 by
	// 80. The lead-out is asked for common points only if it is present.
	q.Vars().Widen( 0, ear )
		&& q.Test( hasCommonPoints( ring, ear ) )
		&& q.Test( !leadOut.IsPresent() || !hasCommonPoints( leadOut, ear ) )
		&& q.Test( !hasCommonPoints( q.Arc( 2 ), ear ) )
		&& q.Test( ear->Length() < ring->Rect().DiagonalLength() )
		&& q.Test( ring->DistanceTo( ear->First() ) == 0 )
		&& q.Test( ring->DistanceTo( ear->Last() ) != 0 );
}

static void NativePatternC2995( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	// The height of the box comes from the descender, not from the ring, so a long descender
	// widens the search for the dash upwards and downwards.
	generator->LocalizeEndByDirection( newRect2( s.GetMiddlePoint( 1024, 0 ), Part( 716, s.Width() ),
		Part( 460, SafeRectHeight( s.Arc( 2 )->Rect() ) ) ), -45 );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->AcceptSingleIntersections( ring, Part( 102, ring->TotalLength() ), 1 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( 0 );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 252, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 1024 ) );
}

static void NativePatternC2997( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dash = q.Segment();
	const auto ring = q.Arc( 1 ), descender = q.Arc( 2 );
	const CImagePoint start = dash->First(), hookEnd = descender->Last();
	const int top = q.Rect().top;
	// The dash has to start left of the ring's right side: with the hook's end at 40 and that side
	// at 100, 768 stands for x = 85 and 1024 for 100. Slot 3 keeps it off the end of the
	// descender. Its top must lie at least a descender's height above the descender's lowest
	// point: 150 for a height of 100 gives 1536, between 1095 and 1863.
	q.Vars().Widen( 0, dash )
		&& q.AtMost( dash->LeftDimentionlessLinearity(), 256, 337 )
		&& q.AtMost( dash->RightDimentionlessLinearity(), 307, 337 )
		&& q.Test( !hasCommonPoints( q.Vars().Linear( 3 ), dash ) )
		&& q.AtMost( RighterBy( start, hookEnd ), 768, 1024, abs( RighterBy( ring->Right(), hookEnd ) ) )
		&& RateNotPast( q, start.y, top, ring->Top().y, 921 )
		&& q.Test( start.y >= top )
		&& q.InRange( SafeSegmentHeight( { descender->Bottom(), dash->Top() } ), 1024, 1095, 1863, 5120,
			descender->Height() )
		&& q.InRange( dash->Length(), 512, 512, 1925, 4096, descender->Width() );
}

// The lower line follows the bottom of the ring, so the descender hangs below it. The flag for the
// upper line tells whether the dash is clear of the ring.
static void NativePatternC2998( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc( 1 );
	const CImagePoint top = ring->Top();
	q.PlaceUpperBaseLine( top, !hasCommonPoints( ring, q.Segment( 5 ) ) );
	q.PlaceLowerBaseLine( ring->SafeRect().bottom );
}

// The dash takes its stand-alone rating from 2967, the tongue's function in the bowl's pattern
// list, so its bulge limits are changed there and not here.
extern const CNativePatterns Patterns = {
	{ 2983, NativePatternC2983 }, { 2984, NativePatternC2984 }, { 2985, NativePatternC2985 },
	{ 2986, NativePatternC2986 }, { 2987, NativePatternC2987 }, { 2988, NativePatternC2988 },
	{ 2989, NativePatternC2989 }, { 2990, NativePatternC2990 }, { 2991, NativePatternC2991 },
	{ 2992, NativePatternC2992 }, { 2993, NativePatternC2993 }, { 2994, NativePatternC2994 },
	{ 2995, NativePatternC2995 }, { 2996, SameAs( 2967 ) }, { 2997, NativePatternC2997 },
	{ 2998, NativePatternC2998 } };

} // namespace Native::C2983_RingWithDescenderUnderDash
