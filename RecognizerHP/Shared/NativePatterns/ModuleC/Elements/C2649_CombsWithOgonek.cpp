// Three letters with an ogonek at their lower right: a stem with three bars, two bowls open to the right, and a body
// with an eye.
#include "CharacterRegions.h"
#include "EyeArcs.h"
#include "Ogoneks.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2649_CombsWithOgonek {

// ---- A stem (1), an upper, a middle and a lower bar (2, 3, 4) ----
// Variable 0 is the extent of the stem with the upper bar.

// The stem is sought where three rows first meet ink.
static void NativePatternC2649( CProgramState& state, CTypifiedObjectBase* )
{
	// The loop adds one middle region for each of the three rows that meets ink, so up to three
	// guesses at the stem are registered with the generator. A row that finds none is skipped by
	// the IsDefined test, because its point could not be used to build a region.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect frame = s.Frame();
	for( const int row : { 128, 256, 460 } ) {
		const CContourPixel ink =
			s.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( frame.LeftSide(), row ), 0 ) );
		if( ink.IsDefined() ) {
			const TDistance reach = Part( 256, s.Width() );
			generator->LocalizeMiddle(
				RectAround( ink.Point(), reach, Part( 102, s.Height() ), reach, Part( 256, s.Height() ) ) );
		}
	}
	// This region is added whatever the rows found, so the search still has a place to start from
	// when none of them met ink. It carries a CFit of 102, while the regions around the found
	// points carry none.
	generator->LocalizeMiddle( newRect( GetMiddlePoint( frame, 0, 153 ), GetMiddlePoint( frame, 256, 409 ) ),
		CFit( 102 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	// The search direction of 90 makes the stem run from top to bottom. Later patterns rely on
	// that order: the upper bar is sought at stem->First() and the lower bar at stem->Last().
	generator->SetDirection( 90 );
	generator->DirectionStopAtStart( -120 );
	generator->DirectionStopAtEnd( 135 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
}

// Rates the stem by itself, before any bar exists. The && chain ends at the first rating that
// returns false, so the later ones are then not evaluated. The bool result of the whole chain is
// dropped, because the outcome is gathered in q.
static void NativePatternC2650( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.AtLeast( stem->Height(), 204, 307, q.Height() )
		&& q.Direction( stem->Angle(), 40, 60, 135, 160 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 409, q.Height() )
		&& q.AtMost( LinearitySum( stem ), 153, 307 );
}

// Sets up the upper bar from the finished stem. Its start is tied to the stem's start, and its
// bare end is sought in a region at the upper right, so the stem has to be found first.
static void NativePatternC2651( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->LocalizeEndByBareChainEnd( Region( s, 512, 0, 1024, 307 ) );
	generator->LocalizeMiddle( newRect3( stem->First(), Part( 337, s.Height() ) ), CFit( 102 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 0 );
	generator->BranchingStopAtStart();
	generator->DirectionStopAtEnd( -30 );
	generator->DirectionStopAtStart( -90 );
}

// Looks at the bar without the stem: it has to be fairly level, near the top of the rectangle, and
// nearly straight with little white in it. How it joins the stem is left to NativePatternC2653.
static void NativePatternC2652( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.Direction( bar->Angle(), -60, -45, 45, 60 )
		&& q.AtMost( LowerBy( bar->Top(), q.Rect().top ), 153, 256, q.Height() )
		&& q.AtMost( bar->WhiteSegmentsLength(), 51, 358, q.Height() )
		&& q.AtMost( LinearitySum( bar ), 153, 409 );
}

// Shared by the three bars. The width is measured against the whole element and not against the
// stem, so a stub beside a long stem is judged by the same scale as one beside a short stem.
static bool RateWidthOfBar( CQualityFrame& q )
{
	return q.AtLeast( q.Segment()->Width(), 51, 153, q.Width() );
}

static bool RateBarAcrossStem( CQualityFrame& q )
{
	// The angle is taken between bar and stem and not against the page, so a slanted letter is not
	// punished. A bar at 10 and a stem at 100 differ by 90, just as a bar at 0 and a stem at 90
	// do, and 90 lies inside the bounds.
	return q.Direction( AngleClockWise( q.Segment()->Angle(), q.Segment( 1 )->Angle() ), 30, 45, 135, 160 );
}

static void NativePatternC2653( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const CImageRect corner = RectUnion( stem->Rect(), bar->Rect() );
	// Stores the rectangle around stem and upper bar in variable 0, which NativePatternC2656 and
	// NativePatternC2659 read back as their scale of height. It is set before the first rating, so
	// that it is there however the chain below ends.
	q.Vars().Set( 0, corner );
	const TDistance height = SafeRectHeight( corner );
	// The absolute value makes a bar that starts a little left of the stem's line count the same
	// as one that starts as far to the right. The same holds for offLevel, where the bar may start
	// above or below the stem's top.
	const TDistance aside = abs( DistanceFromPointToLine( bar->First(), stem->GetLine() ) );
	const TDistance offLevel = abs( LowerBy( bar->First(), stem->First() ) );
	const TDistance reach = RighterBy( bar->Last(), stem->First() );
	CAny any;
	CAll all;
	// The start of the bar may miss the stem sideways or in height. For each miss there is a plain
	// limit and, as an alternative, a wider one that is combined with a constant of 512. The reach
	// is then bounded twice: from below by the bar's own width, so that most of the bar lies
	// beyond the stem, and from above by the stem's length, so that a long line is not taken for a
	// bar.
	q.Take( any, any.AtMost( aside, 204, 409, height )
			|| any.Take( all, all.Constant( 512 ) && all.AtMost( aside, 102, 512, height ) ) )
		&& RateWidthOfBar( q )
		&& q.Take( any, any.AtMost( offLevel, 204, 409, height )
			|| any.AtMost( bar->DistanceTo( stem->First() ), 204, 512, height )
			|| any.Take( all, all.Constant( 512 ) && all.AtMost( offLevel, 0, 563, height ) ) )
		&& RateBarAcrossStem( q )
		&& q.AtLeast( reach, 512, 768, bar->Width(), 307 )
		&& q.AtMost( reach, 1024, 2560, stem->Length() );
}

// Sets up the middle bar. Unlike the two other bars it has no end of the stem to start from, so no
// start is localized: the bar is sought by a middle near a point part of the way down the stem,
// and by a bare end to the right that lies no lower than a point further down the stem.
static void NativePatternC2654( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeEndByBareChainEnd(
		newRect( stem->First(), CImagePoint( s.Rect().right, stem->GetMiddlePoint( Ratio( 870 ) ).y ) ) );
	generator->LocalizeMiddle( newRect3( stem->GetMiddlePoint( Ratio( 460 ) ), Part( 307, stem->Height() ) ),
		CFit( 819 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->DirectionStopAtEnd( -30 );
	generator->SetMaxJump( Part( 204, s.Height() ) );
}

static void NativePatternC2655( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	CAny any;
	// Two measures of straightness are offered and either may carry the rating. The second
	// compares the deviation to both sides with the line thickness, which helps a short bar whose
	// small wobble is large for its length but small for the pen.
	q.Direction( bar->Angle(), -60, -45, 45, 60 )
		&& q.Test( bar->IsBareEnd( Part( 51, q.Height() ) ), 512 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 51, 256, q.Height() )
		&& q.Take( any, any.AtMost( LinearitySum( bar ), 153, 337 )
			|| any.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 337, 1228, q.LineThickness() ) );
}

static void NativePatternC2656( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The call without an index gives the element being rated, and the indexed calls give those
	// found before it: 1 is the stem and 2 the upper bar.
	const auto bar = q.Segment(), stem = q.Segment( 1 ), upper = q.Segment( 2 );
	// The next ink above the bar should be the upper bar.
	const auto isUnderUpperBar = [&] {
		// The ray leaves the middle of the bar along the stem from its last point to its first,
		// that is upwards, and so follows the slant of the letter. Meeting nothing is accepted,
		// and so is ink close to this bar, since the ray can hit the bar's own stroke. Other ink
		// has to lie near the upper bar; otherwise something stands between the two.
		const CContourPixel ink = q.Tools()->FindContourPixelFromWhiteToBlack(
			CImageLine( bar->GetMiddlePoint( Ratio( 512 ) ), SafeSegmentAngle( { stem->Last(), stem->First() } ) ) );
		return !ink.IsDefined() || bar->DistanceTo( ink.Point() ) <= Part( 102, q.Height() )
			|| upper->DistanceTo( ink.Point() ) < Part( 153, q.Height() );
	};
	// Points to the right of the stem have a negative signed distance, hence the minus: a bar 40
	// long that ends at -30 counts as reaching 30 out. The gap to the upper bar is scaled by the
	// larger of the stored height and the stem's length, because a leaning stem is longer than it
	// is high: 30 across and 40 down give 50. The two last tests forbid a middle bar that starts
	// no lower than the upper one or shares points with it.
	q.AtMost( stem->DistanceTo( bar->First() ), 102, 512, q.Width() )
		&& q.AtLeast( -stem->SignedDistanceToPoint( bar->Last() ), 512, 768, bar->Length(), 307 )
		&& q.AtMost( RighterBy( bar->Last(), stem->GetMiddlePoint( Ratio( 512 ) ) ), 1024, 2560, stem->Length() )
		&& RateWidthOfBar( q )
		&& RateBarAcrossStem( q )
		&& q.Test( isUnderUpperBar(), 512 )
		&& q.InRange( upper->SignedDistanceToPoint( bar->First() ), 153, 256, 870, 972,
			max( SafeRectHeight( q.Vars().Rect( 0 ) ), stem->Length() ) )
		&& q.Test( bar->First().y > upper->First().y )
		&& q.Test( !hasCommonPoints( upper, bar ) );
}

// Sets up the lower bar as the counterpart of the upper one: its start is tied to the stem's end.
// The region for its bare end begins at the start of the middle bar, so segment 3 has to be found
// before this runs.
static void NativePatternC2657( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeEndByBareChainEnd( newRect( s.Segment( 3 )->First(), SafeRectRightBottom( s.Rect() ) ),
		CFit( 307 ) );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeMiddle( newRect3( stem->Last(), Part( 204, s.Height() ) ), CFit( 102 ) );
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtEnd( -60 );
	generator->SetDirection( 0 );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
}

// Applies the limits of the upper bar for slope, white and straightness, but not its limit on the
// distance from the top. The height of the lower bar is judged in NativePatternC2659 against the
// two other bars.
static void NativePatternC2658( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.Direction( bar->Angle(), -60, -45, 45, 60 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 51, 358, q.Height() )
		&& q.AtMost( LinearitySum( bar ), 153, 409 );
}

static void NativePatternC2659( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 ), upper = q.Segment( 2 ), middle = q.Segment( 3 );
	// A lambda, so variable 0 is read at the moment a rating needs it and not when the chain has
	// already ended. The value is the rectangle stored by NativePatternC2653.
	const auto height = [&] { return SafeRectHeight( q.Vars().Rect( 0 ) ); };
	// The side of the stem is tested at a point shortly before the bar's end and not at the end
	// itself, so a small hook at the tip does not decide it. The bar is then compared with both
	// others: its width and slope with the upper bar, its start and end with the middle one. The
	// last rating keeps the ends of the middle and lower bars apart, so that the two do not close
	// into a bowl.
	q.Test( !hasCommonPoints( middle, bar ) )
		&& q.InRange( bar->Width() / upper->Width(), 204, 337, 3072, 5120 )
		&& q.Test( stem->SignedDistanceToPoint( bar->GetMiddlePoint( Ratio( 921 ) ) ) < 0 )
		&& q.AtMost( stem->DistanceTo( bar->First() ), 102, 307, q.Height() )
		&& q.AtMost( RighterBy( bar->Last(), stem->Last() ), 1024, 2560, stem->Length() )
		&& RateWidthOfBar( q )
		&& RateBarAcrossStem( q )
		&& q.Direction( AngleClockWise( bar->Angle(), upper->Angle() ), -90, -60, 60, 90 )
		&& q.InRange( LowerBy( bar->First(), middle->First() ), 102, 204, 819, 921, height() )
		&& q.Test( LowerBy( bar->Last(), upper->Last() ) > Part( 409, height() ) )
		&& q.AtLeast( middle->DistanceTo( bar->Last() ), 0, 256, stem->Height() );
}

static void NativePatternC2660( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 ), lower = s.Segment( 4 );
	// Both ends of the lower bar are offered as starts, because the ogonek may go on from the tip
	// of the bar or leave it where the bar begins at the stem.
	generator->LocalizeStartByHypothesisEnd( lower );
	generator->LocalizeStartByHypothesisStart( lower );
	// The x passed on lies one bar length and one pixel left of the bar's end: an end at 100 and a
	// length of 40 give 59. The start of a level bar is thus still to the right of it. The y lies
	// above the bar's end by a share of the stem's length.
	LocalizeOgonekBeyond( s, lower->Last().x - Round( lower->Length() ) - 1,
		lower->Last().y - Round( Part( 512, stem->Length() ) ) );
	SetOgonekSearch( s, 307 );
	// The stem and the middle bar are locked while the ogonek is being localized, so that their
	// ink does not offer places for it. The lower bar is left out on purpose, as the ogonek may
	// start on it.
	generator->AddImageLockForLocalizationOnly( stem );
	generator->AddImageLockForLocalizationOnly( s.Segment( 3 ) );
}

// Rates the hook without regard to the letter, by the ratings shared with the other ogoneks. They
// are chained with &&, so winding and bulges are looked at only if the place is accepted.
static void NativePatternC2661( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RatePlaceOfOgonek( q, 819 ) && RateWindingOfOgonek( q ) && RateBulgesOfOgonek( q, 1536 );
}

// The length is measured in line thicknesses, so the demand grows with the pen and not with the
// size of the letter. A thickening or a blot at the end of a stroke is too short to pass for a
// hook.
static bool RateLengthOfOgonek( CQualityFrame& q )
{
	return q.AtLeast( q.Linear()->TotalLength(), 1024, 1536, q.LineThickness(), 307 );
}

static void NativePatternC2662( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto stem = q.Segment( 1 ), middle = q.Segment( 3 ), lower = q.Segment( 4 );
	// The first test is a hard one: the hook's lowest point may be above the end of the lower bar
	// by less than one line thickness. Further down the chain the same relation is graded, so that
	// a hook which really hangs below rates better.
	q.Test( LowerBy( lower->Last(), hook->Bottom() ) < q.LineThickness() )
		&& RateLengthOfOgonek( q )
		&& q.Test( !hasCommonPoints( middle, hook ) )
		&& q.AtLeast( LowerBy( hook->Last(), middle->Last() ), 204, 204, hook->Height() )
		&& q.AtLeast( LowerBy( hook->Bottom(), lower->Last() ), 102, 204, stem->Height() )
		&& q.Test( lower->DistanceTo( hook->Last() ) > 0 )
		&& q.AtMost( hook->Rect().DiagonalLength(), 665, 1792,
			RectUnion( lower->Rect(), stem->Rect() ).DiagonalLength() )
		&& q.Test( !hasCommonPoints( stem, hook ), stem->DestPointIndex() == hook->SourcePointIndex() ? 512 : 0 )
		&& ( !lower->HasPoint( hook->First() ) || ( q.Test( hook->IsBareEnd( 0 ) )
			&& q.AtMost( DistanceBetweenPoints( hook->First(), lower->Last() ), 665, 1024, lower->Length(), 512 ) ) )
		&& q.AtMost( lower->DistanceTo( hook->First() ), 337, 768, stem->Length() );
}

// The lower base line is placed at the bottom of the lower bar. Taking the bottom of the whole
// element would put the line under the ogonek, which hangs below the body of the letter.
static void NativePatternC2663( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	q.PlaceLowerBaseLine( q.Segment( 4 )->SafeRect().bottom );
}

// ---- An upper (1) and a lower bowl (2), both open to the right ----

static void NativePatternC2664( CProgramState& state, CTypifiedObjectBase* )
{
	// Only the middle of the upper bowl is localized, in the upper left of the frame, so its ends
	// are left to the stops. Going counter-clockwise it runs from its upper right end round the
	// left to the point where the lower bowl takes over. The allowed jump is scaled by the larger
	// side, so that it does not shrink for a wide, flat letter.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( Region( s, 0, 0, 716, 256 ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	generator->IgnoreCircle();
}

// In pixels, both ends counted.
static CFixedNumber AspectOf( CCalligraphArc* bowl )
{
	// Counting both ends adds one pixel to each side, which also keeps the divisor above zero for
	// a flat bowl. A width of 9 and a height of 19 give 10 / 20, or one half.
	return ( bowl->Width() + Px( 1 ) ) / ( bowl->Height() + Px( 1 ) );
}

static void NativePatternC2665( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const TDistance height = q.Height();
	// Height and width are tested first, because the ratings after them are measured against the
	// height. The bottom of the bowl is then bounded from both sides: too high and the bowl is
	// just a curl, too low and no room is left for the lower bowl.
	q.Test( height > 0 )
		&& q.Test( q.Width() > 0 )
		&& q.ForGenerator().InRange( LowerBy( bowl->Bottom(), q.Rect().top ), 102, 409, 512, 819, height )
		&& q.AtMost( bowl->TotalStrictness(), 51, 122, height, 307 )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 358, height )
		&& q.AtMost( LowerBy( bowl->Top(), q.Rect().top ), 102, 307, height )
		&& q.InRange( bowl->Height(), 102, 358, 716, 870, height, 614, 0 )
		&& q.InRange( AspectOf( bowl ), 204, 409, 2560, 3072 );
}

// Judges the finer shape of the upper bowl. A curl is tested for presence before it is read, since
// || skips the second half when there is none. A crossing at the start is tolerated if the loop
// back to the first point is a limited part of the whole arc.
static void NativePatternC2666( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	q.AtLeast( bowl->Curvature(), 102, 204, TangentExtent( bowl ) )
		&& q.Direction( TangentAngle( bowl ), 30, 45, 150, 170 )
		&& q.Test( !bowl->HasStartCurl() || bowl->StartCurl()->Height() < Part( 614, bowl->Height() ) )
		&& q.Test( !bowl->HasEndCurl() || bowl->EndCurl()->TotalLength() < Part( 204, bowl->TotalLength() ) )
		&& q.AtMost( bowl->MaxStrictness(), 81, 204, bowl->Rect().DiagonalLength() )
		&& q.Test( !bowl->SelfCrossAtStart()
			|| bowl->GetStartPart( bowl->First() )->TotalLength() < Part( 716, bowl->TotalLength() ) );
}

static void NativePatternC2667( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto upper = s.Arc( 1 );
	// Two kinds of start are offered: exactly the end of the upper bowl, for bowls drawn in one
	// stroke, and a chain end in a region around that point, for bowls drawn apart or with a gap.
	generator->LocalizeStartByHypothesisEnd( upper );
	generator->LocalizeStartByChainEnd( newRect2( upper->Last(), s.Width(), Part( 204, s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	generator->IgnoreCircle();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtEnd();
}

// The limits on curls are the reverse of those for the upper bowl. Here the start joins the other
// bowl and its curl is limited by length, while the end is free and its curl is limited by height.
// The distance between the first and last points has to be large enough for the bowl to stay open.
static void NativePatternC2668( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.AtMost( bowl->WhiteSegmentsLength(), 0, 358, q.Height() )
		&& q.InRange( bowl->Height(), 102, 358, 716, 870, q.Height(), 614, 614 )
		&& q.InRange( AspectOf( bowl ), 102, 358, 3072, 4096 )
		&& q.AtLeast( bowl->Curvature(), 51, 153, TangentExtent( bowl ) )
		&& q.Direction( TangentAngle( bowl ), 0, 25, 150, 170 )
		&& q.Test( !bowl->HasStartCurl() || bowl->StartCurl()->TotalLength() < Part( 204, bowl->TotalLength() ) )
		&& q.Test( !bowl->HasEndCurl() || bowl->EndCurl()->Height() < Part( 307, bowl->Height() ) )
		&& q.AtLeast( DistanceBetweenPoints( bowl->First(), bowl->Last() ), 102, 256, bowl->Height() )
		&& q.AtMost( bowl->MaxStrictness(), 81, 204, bowl->Rect().DiagonalLength() );
}

// If the element meets the bowl, it starts on it and leaves it for good.
static bool RateLeavingOnce( CQualityFrame& q, CCalligraphLinearObject* first, CCalligraphLinearObject* second,
	const CArcRef& bowl )
{
	// The element rated is q.Linear(), whichever of first and second it is. Exactly one shared
	// part, together with a first point on the bowl, means that it runs along the bowl once and
	// does not come back to it.
	return q.Test( !hasCommonPoints( first, second )
		|| ( bowl->HasPoint( q.Linear()->First() ) && commonPart( first, second )->NumberOfParts() == 1 ) );
}

static void NativePatternC2669( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	// The curvatures are made independent of size and then added, so a round bowl can make up for
	// a flat one: 0.2 and 0.6 count as much as 0.4 and 0.4. The two ratings of top against bottom
	// measure one distance with opposite signs. With the upper bottom at 50, a lower top at 60 is
	// a gap of 10, and one at 45 is an overlap of 5; each has its own limit.
	q.AtLeast( lower->Curvature() / TangentExtent( lower ) + upper->Curvature() / TangentExtent( upper ), 307, 512 )
		&& q.Test( lower->Height() > Part( 1331, q.LineThickness() ) )
		&& q.InRange( ( upper->Width() + Px( 1 ) ) / ( lower->Width() + Px( 1 ) ), 102, 512, 2048, 6144 )
		&& q.InRange( upper->Height(), 102, 512, 2048, 6144, lower->Height() )
		&& q.AtMost( RighterBy( lower->Left(), upper->Left() ), 512, 1228, max( lower->Width(), upper->Width() ) )
		&& q.AtMost( DistanceBetweenPoints( lower->First(), upper->Last() ), 204, 1024, upper->Width(), 409 )
		&& q.AtMost( LowerBy( lower->Top(), upper->Bottom() ), 0, 256, lower->Height() )
		&& q.AtMost( LowerBy( upper->Bottom(), lower->Top() ), 204, 665, min( lower->Height(), upper->Height() ) )
		&& RateLeavingOnce( q, upper, lower, upper );
}

// Used for both letters whose ogonek hangs on an arc. The point passed on is left of the tip by a
// share of the bowl's width and above it by a share of its height, so the area grows with the bowl
// in each direction separately.
static void LocalizeOgonekNear( const CSetupFrame& s, const CArcRef& bowl, CImagePoint tip )
{
	LocalizeOgonekBeyond( s, tip.x - Round( Part( 1228, bowl->Width() ) ),
		tip.y - Round( Part( 512, bowl->Height() ) ) );
}

// Sets up the ogonek from the end of the lower bowl. The upper bowl is locked for the localization
// so that it is not taken for the hook; the lower one stays free, because the hook may start on
// it.
static void NativePatternC2670( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	const auto lower = s.Arc( 2 );
	s.ArcGenerator()->LocalizeStartByHypothesisEnd( lower );
	LocalizeOgonekNear( s, lower, lower->Last() );
	SetOgonekSearch( s, 307 );
	s.ArcGenerator()->AddImageLockForLocalizationOnly( s.Arc( 1 ) );
}

// It rises above its start much less than it falls below it.
static bool RateRiseOfOgonek( CQualityFrame& q )
{
	const auto hook = q.Arc();
	// Rise and fall are both measured from the first point. A start at 100, a top at 90 and a
	// bottom at 130 give a rise of 10 against a fall of 30. A hook that never rises has a rise of
	// zero.
	return q.AtMost( LowerBy( hook->First(), hook->Top() ), 204, 819, LowerBy( hook->Bottom(), hook->First() ) );
}

static void NativePatternC2671( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The rise is rated just for a hook that bends one way. One with curvature to the other side
	// as well may go up before it comes down, so for it the rating is skipped.
	RatePlaceOfOgonek( q, 819 )
		&& RateWindingOfOgonek( q )
		&& RateBulgesOfOgonek( q, 1536 )
		&& ( q.Arc()->AntiCurvature() != 0 || RateRiseOfOgonek( q ) )
		&& RateCourseOfOgonek( q );
}

// Ties the ogonek to the bowls. It has to fall more than a line thickness below its start and may
// end no more than slightly above the lower bowl. Its end must lie off that bowl. If it starts on
// the bowl, its end has to be bare as well, so that it is a hanging hook and not a stretch that
// joins other ink.
static void NativePatternC2672( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	const TDistance line = q.LineThickness();
	q.Test( LowerBy( hook->Bottom(), hook->First() ) > line )
		&& q.Test( LowerBy( lower->Last(), hook->Bottom() ) < line )
		&& q.AtMost( LowerBy( lower->Bottom(), hook->Bottom() ), 0, 256, lower->Height() )
		&& RateLengthOfOgonek( q )
		&& q.AtLeast( LowerBy( hook->Last(), lower->First() ), 204, 204, lower->Height() )
		&& q.AtMost( DistanceBetweenPoints( lower->Last(), hook->First() ), 256, 870,
			max( lower->Width(), lower->Height() ) )
		&& q.Test( lower->DistanceTo( hook->Last() ) > 0 )
		&& q.AtMost( hook->Rect().DiagonalLength(), 1024, 2048,
			max( lower->Rect().DiagonalLength(), upper->Rect().DiagonalLength() ) )
		&& q.Test( !hasCommonPoints( upper, hook ) )
		&& q.Test( !lower->HasPoint( hook->First() ) || hook->IsBareEnd( line ) )
		&& RateLeavingOnce( q, hook, lower, lower );
}

// As with the stem and bars, the base line follows the lower bowl (2) and leaves the ogonek out.
static void NativePatternC2673( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	q.PlaceLowerBaseLine( q.Arc( 2 )->SafeRect().bottom );
}

// ---- A clockwise body (1), the arc that closes its eye (2), the ogonek (3), and two strokes beside them ----

static void NativePatternC2675( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 400 );
	generator->SetBound( 700 );
	const TDistance height = s.Height();
	if( height < Px( 5 ) || s.Width() < Px( 5 ) ) {
		generator->CleanUp();
	}
	// The furthest vector point towards the upper left of the top half marks the shoulder of the
	// body. There may be no such point, so the index is compared with NOT_FOUND before it is used
	// to fetch coordinates.
	const TVectorImagePointIndex shoulder = s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), -135 );
	if( shoulder != NOT_FOUND ) {
		generator->LocalizeMiddleByDirection( newRect3( s.At( shoulder ), Part( 204, height ) ), -120 );
	}
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 819, 512 ), -135, CFit() );
	const CImagePoint tip = s.At( s.Tools()->VectorExtremumInRect( s.RelativeRect( 0, 0, 1024, 358 ), -43 ) );
	generator->LocalizeEndByDirection( Rect( tip ), -50, CFit( 307 ) );
	// Clockwise fixes the order on which the following patterns rely: the body starts at the lower
	// right, runs along the floor and up the left side, and ends at the upper right. The ogonek is
	// therefore sought at its first point and the start of the eye is compared with its last.
	generator->SetClockwise();
	// The strictness is scaled by the line thickness and not by the height, unlike for the two
	// bowls, so a small letter written with a thick pen keeps its tolerance.
	generator->SetStrictness( Part( 1740, s.LineThickness() ) );
	generator->SetMaxJump( Part( 460, height ) );
	generator->DirectionStopAtEnd( 3 );
	generator->DirectionStopAtStart( 53 );
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtEnd();
	// The least length and height are given to the generator, so short arcs are dropped there and
	// do not reach the ratings.
	generator->SetMinLength( Part( 512, height ) );
	generator->SetMinHeight( Part( 307, height ) );
	generator->IgnoreCircle();
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
}

static void NativePatternC2676( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto body = q.Arc();
	const CImagePoint start = body->First(), end = body->Last();
	const TDistance line = q.LineThickness(), size = min( q.Height(), q.Width() );
	// The length over which local curvature is measured follows the height of the element, but is
	// capped by the line thickness, so that on a tall letter the measure still catches a sharp
	// bend.
	const TDistance arm = Part( 1177, min( Part( 71, q.Height() ), line ) );
	// Point indices are compared and not coordinates, so this is true only if the start is the
	// very point that counts as the lowest. It selects between two sets of limits below.
	const bool startsAtBottom = body->SourcePointIndex() == body->BottomExtremum();
	CAny any;
	CAll all;
	// The first test fails only when the start is both the lowest and the leftmost point, a body
	// that has no floor to its right. The end may have a short curl, or a longer one that ends at
	// its lowest point close to the tangent. Curvature is read only after HasPointWithCurvature
	// has confirmed that there is a point to measure. How far the start may lie right of the end
	// depends on startsAtBottom: the scale is then the width, otherwise the height.
	q.Test( start.y != body->Bottom().y || start.x != body->Left().x )
		&& q.AtMost( body->WhiteSegmentsLength(), 0, 512, body->TotalLength() )
		&& q.AtMost( body->MaxJumpLength(), 0, 460, q.Height(), 153 )
		&& q.AtLeast( LowerBy( start, end ), 102, 307, body->Height(), 215 )
		&& q.InRange( LowerBy( end, q.Rect().top ), 0, 0, 614, 716, body->Height(), 1024, 102 )
		&& q.Test( !body->SelfCrossAtEnd() )
		&& q.Test( !body->SelfCrossAtStart() )
		&& q.Take( any, any.AtMost( body->EndCurlLength(), 0, 204, q.Width() )
			|| any.Take( all, all.Test( body->DestPointIndex() == body->EndCurl()->BottomExtremum() )
				&& all.AtMost( NonSignedDistanceFromPointToSegment( end, body->Tangent() ), 153, 215, q.Width(),
					204 ) ) )
		&& ( !body->HasPointWithCurvature( arm, true )
			|| q.AngleAtMost( body->MaxPointCurvature( arm, true ), 80, 135, 307 ) )
		&& q.AtLeast( body->LeftLinearity(), 153, 307, q.Width(), 102 )
		&& q.AtMost( body->TotalStrictness(), 102, 337, size, 153 )
		&& q.AtMost( body->GetStartPart( body->Extremum( 120 ) )->MaxStrictness(), 102, 204, size )
		&& q.AtMost( NonSignedDistanceFromPointToSegment( start, body->Tangent() ), 512, 1536, line )
		&& ( startsAtBottom
			? q.AtMost( RighterBy( start, end ), 768, 880, body->Width() )
				&& q.AtLeast( RighterBy( start, body->Extremum( 177 ) ), 0, 337, body->Width(), 307 )
			: q.AtMost( RighterBy( start, end ), 1024, 2048, body->Height() )
				&& q.AtLeast( RighterBy( start, body->Extremum( 177 ) ), 0, 512, body->Width(), 153 ) )
		&& q.Test( RighterBy( body->Right(), end ) <= Part( 1536, RighterBy( end, body->Left() ) ), 768 )
		&& q.Test( start.x > SafeRectCenter( body->Rect() ).x || !startsAtBottom, 768 );
}

static void NativePatternC2678( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto eye = q.Arc();
	// The eye closes the body, so it may not cross itself or begin with a curl. Its tangent has to
	// point down or back to the left, and its extent along the tangent may exceed the distance
	// between its ends by a limited factor.
	q.Test( !eye->SelfCrossAtEnd() )
		&& q.Test( !eye->SelfCrossAtStart() )
		&& q.Test( !eye->HasStartCurl() )
		&& q.Direction( TangentAngle( eye ), 80, 100, 230, 250 )
		&& q.AtMost( eye->LeftDimentionlessLinearity(), 512, 1331, 512 )
		&& q.Test( TangentExtent( eye ) < Part( 1536, preciseDistance( eye->Tangent() ) ) )
		&& q.AtMost( eye->WhiteSegmentsLength(), 0, 409, eye->TotalLength() );
}

// The floor is the body up to where the eye ends on it.
static bool RateFloorBelowEye( CQualityFrame& q, CCalligraphArc* floor )
{
	// Either a bulge or a suitable slope is enough for the floor. Its tangent is oriented first,
	// so the angle does not depend on the direction in which the body was traced. The length is
	// then bounded on both sides, so that the eye meets the body neither right at its start nor
	// near its end.
	CAny any;
	return q.Take( any, any.AtLeast( floor->LeftDimentionlessLinearity(), 0, 102 )
			|| any.Direction( SafeSegmentAngle( safeOrient( floor->Tangent(), 30 ) ), -50, -45, 80, 100, 307, 307 ) )
		&& q.InRange( floor->TotalLength(), 71, 102, 768, 921, q.Arc( 1 )->TotalLength() );
}

static void NativePatternC2679( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto eye = q.Arc(), body = q.Arc( 1 );
	const CImagePoint end = eye->Last();
	const TDistance height = body->Height();
	// Kept as a flag because several ratings make sense only for one of the two cases: an eye that
	// closes on the body, and one that stops short of it.
	const bool endsOnBody = body->HasPoint( end );
	// An eye that ends on the body may not do so on the first stretch, up to the body's bottom.
	// The notch is looked at only if the eye starts more than a line thickness to the right of the
	// body's end. The floor is skipped when the eye ends at the body's own first point, since
	// there is no stretch between them. The three conditions before the last rating are plain
	// bools and rate nothing: they confine it to a nearly straight eye that ends off the body,
	// well to the right.
	q.AtLeast( DistanceFromPointToSegment( end, { body->Tangent().dest, body->Tangent().source } ), 102, 307, q.Width(),
		102 )
		&& q.AtLeast( LowerBy( body->First(), eye->First() ), 102, 256, height, 307 )
		&& q.AtLeast( LowerBy( eye->Extremum( 91 ), body->Extremum( -91 ) ), 0, 307, height, 204 )
		&& q.AtLeast( LowerBy( body->Extremum( 91 ), eye->Extremum( 91 ) ), 0, 204, height,
			eye->DestPointIndex() == eye->FindExtremum( 91 ) ? 307 : 0 )
		&& ( !endsOnBody || ( q.Test( !body->GetStartPart( body->Extremum( 120 ) )->HasPoint( end ), 675 )
			&& q.Test( !body->GetStartPart( body->Bottom() )->HasPoint( end ), 512 ) ) )
		&& q.AtMost( DistanceBetweenPoints( eye->First(), body->Last() ), 153, 512, height, 153 )
		&& ( RighterBy( eye->First(), body->Last() ) <= q.LineThickness() || RateNotchAtEye( q, body ) )
		&& q.AtLeast( body->SignedDistanceToPoint( end ), 0, 102, q.Width(), 1024 )
		&& q.Test( !eye->HasPoint( body->First() ), 409 )
		&& ( !endsOnBody || body->SourcePointIndex() == eye->DestPointIndex()
			|| RateFloorBelowEye( q, body->GetStartPart( end ) ) )
		&& q.AtMost( eye->TotalLength(), 716, 921, body->TotalLength() )
		&& !endsOnBody && RighterBy( end, body->Left() ) > Part( 512, body->Width() )
		&& eye->LeftDimentionlessLinearity() < Ratio( 102 )
		&& q.Direction( TangentAngle( eye ), 110, 135, 220, 230 );
}

// An eye that is not found is filled in: the upper half of the body is thick.
static void NativePatternC2680( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// With an eye present there is nothing to make up for, so the pattern leaves without rating.
	// The rest applies to a body alone.
	if( q.Arc().IsPresent() ) {
		return;
	}
	const auto body = q.Arc( 1 );
	const CImageRect frame = q.Frame();
	// The split is at the middle of the body and not of the frame, so an ogonek hanging below does
	// not move it. Both halves still take the full width of the frame, which lets the ink of a
	// filled eye at the right count in the upper one.
	const int middle = SafeRectCenter( body->Rect() ).y;
	const TDistance upper = q.Tools()->ThicknessInRect( newRect4( frame.left, frame.top, frame.right, middle ) );
	q.Test( upper > Px( 5 ) )
		&& q.AtLeast( upper / q.Tools()->ThicknessInRect( newRect4( frame.left, middle, frame.right, frame.bottom ) ),
			1331, 1536, 102 )
		&& q.Test( body->DestPointIndex() != body->TopExtremum() || body->SourcePointIndex() != body->BottomExtremum(),
			512 )
		&& q.Test( body->IsBareEnd( 0 ) )
		&& q.Test( body->LeftDimentionlessLinearity() > Ratio( 256 ) );
}

// Sets up the ogonek of the third letter. The clockwise body begins at the lower right, so the
// hook is tied to its first point, where the bowl letter uses the last. The search value is 512
// here and 307 for the two other letters.
static void NativePatternC2681( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	const auto body = s.Arc( 1 );
	s.ArcGenerator()->LocalizeStartByHypothesisStart( body );
	LocalizeOgonekNear( s, body, body->First() );
	SetOgonekSearch( s, 512 );
}

static void NativePatternC2682( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	// Place and winding are shared with the other ogoneks, but the bulges are limited here
	// directly: curvature to each side has its own rating against the extent of the tangent, so a
	// hook may bend either way or both.
	RatePlaceOfOgonek( q, 819 )
		&& RateWindingOfOgonek( q )
		&& q.AtMost( hook->Curvature(), 1536, 2048, TangentExtent( hook ), 512 )
		&& q.AtMost( hook->AntiCurvature(), 1536, 2048, TangentExtent( hook ), 512 )
		&& q.Test( !hook->SelfCrossAtEnd() )
		&& q.Test( !hook->SelfCrossAtStart() );
}

// The given end should lie to the right of a point low on the body's left side. The hook may be
// traced from either end, so the caller says which end is the attached or upper one.
static bool RateEndUnderBody( CQualityFrame& q, CImagePoint end )
{
	const auto body = q.Arc( 1 );
	return q.AtLeast( RighterBy( end, body->Extremum( 150 ) ), 0, 512, body->Width(), 409 );
}

// One end of the ogonek lies on the body. At the body's tip, a straight ogonek does not just prolong a straight floor.
static void RateAttachedOgonek( CQualityFrame& q )
{
	const auto hook = q.Arc(), body = q.Arc( 1 );
	const CImagePoint start = hook->First(), end = hook->Last();
	const TDistance line = q.LineThickness();
	// The inequality holds if exactly one end lies on the body; a hook with both ends or neither
	// on it is turned away. The single shared part also rules out a hook that leaves the body and
	// meets it again in between.
	if( !( q.Test( body->HasPoint( start ) != body->HasPoint( end ) )
		&& q.Test( commonPart( hook, body )->NumberOfParts() == 1 ) ) )
	{
		return;
	}

	CCalligraphArc* const floor = body->GetStartPart( body->Extremum( 120 ) );
	// A floor whose ends are the same point is excluded first, because it has no direction to
	// compare. Floor and hook have to be nearly straight together; if one of them bends, the join
	// can be told from its shape and the turn is not rated.
	const auto areStraight = [&] {
		return floor->SourcePointIndex() != floor->DestPointIndex()
			&& floor->LeftDimentionlessLinearity() < Ratio( 102 )
			&& hook->RightDimentionlessLinearity() < Ratio( 102 );
	};
	// The rating is turned round: inLine measures how well the hook goes on in the given
	// direction, and its negation is what q takes. A hook that just prolongs the floor therefore
	// rates badly, and one that turns off rates well.
	const auto rateTurnFrom = [&]( TDirection course ) {
		CAny inLine;
		inLine.Direction( AngleClockWise( course, TangentAngle( hook ) ), -90, -90, 20, 45 );
		return q.Take( !inLine.Release() );
	};
	// The two branches mirror each other. If both strokes start at one point, the floor is taken
	// backwards, from last to first, to get the direction in which it arrives there: from (10, 0)
	// to (50, 0) it points right, and a hook going right prolongs it. If the hook ends where the
	// body starts, the tangent of the floor is used as it is. IsInSector rates nothing itself; it
	// limits the last rating, of the bulge, to one range of directions.
	if( body->HasPoint( start ) ) {
		( body->SourcePointIndex() == hook->SourcePointIndex()
			? !areStraight() || rateTurnFrom( SafeSegmentAngle( { floor->Last(), floor->First() } ) )
			: q.Test( hook->IsTouchedByStartFromLeft( body ) ) && RateEndUnderBody( q, start ) )
			&& q.Test( hook->IsBareEnd( line ) )
			&& q.Test( LowerBy( hook->Bottom(), start ) > Part( 512, line ) )
			&& IsInSector( TangentAngle( hook ), -90, 10 )
			&& q.AtMost( hook->RightDimentionlessLinearity(), 153, 307 );
	} else {
		( body->SourcePointIndex() == hook->DestPointIndex()
			? !areStraight() || rateTurnFrom( TangentAngle( floor ) )
			: q.Test( hook->IsTouchedByEndFromLeft( body ) ) && RateEndUnderBody( q, end )
				&& q.AtMost( DistanceBetweenPoints( end, body->First() ), 768, 1024, body->Width(), 204 ) )
			&& q.Test( hook->IsBareStart( line ) )
			&& q.Test( LowerBy( hook->Bottom(), end ) > Part( 256, line ) )
			&& IsInSector( TangentAngle( hook ), 90, -170 )
			&& q.AtMost( hook->LeftDimentionlessLinearity(), 153, 307 );
	}
}

static void NativePatternC2683( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The eye is optional, since a body without one is accepted too. It is therefore tested for
	// presence before its points are read.
	const auto hook = q.Arc(), body = q.Arc( 1 ), eye = q.Arc( 2 );
	const CImagePoint start = hook->First(), end = hook->Last(), centre = SafeRectCenter( body->Rect() );
	const TDistance line = q.LineThickness(), height = body->Height(), fall = LowerBy( hook->Bottom(), start );
	// These demands hold whether or not the hook touches the body. The rise is rated for a hook
	// that bends one way and starts on the body. The fall has to exceed the line thickness when a
	// one-way hook is clearly curved; a straighter or double-bent one needs only to fall at all.
	// At least one end must be off the body, and an eye may meet the hook only where it ends and
	// the hook starts.
	if( !( q.AtLeast( DistanceBetweenPoints( start, end ), 0, 512, hook->TotalLength() )
		&& ( hook->AntiCurvature() != 0 || !body->HasPoint( start ) || RateRiseOfOgonek( q ) )
		&& ( hook->AntiCurvature() == 0 && hook->Curvature() > Px( 1 ) ? q.Test( fall > line )
			: q.Test( fall > 0, 512 ) )
		&& q.Test( LowerBy( body->First(), hook->Bottom() ) < line )
		&& q.AtMost( LowerBy( body->Bottom(), hook->Bottom() ), 0, 153, height )
		&& RateLengthOfOgonek( q )
		&& q.Test( LowerBy( hook->Top(), centre ) >= Part( 204, height ) )
		&& q.Test( body->DistanceTo( end ) > 0 || body->DistanceTo( start ) > 0 )
		&& q.AtMost( hook->Rect().DiagonalLength(), 768, 1792, body->Rect().DiagonalLength() )
		&& q.Test( !eye.IsPresent() || !hasCommonPoints( eye, hook )
			|| eye->DestPointIndex() == hook->SourcePointIndex() ) ) )
	{
		return;
	}
	// Contact decides which set of ratings follows. RateAttachedOgonek takes it for granted that
	// hook and body share points, so it may be called only from here, and the ratings for a free
	// hook are left out.
	if( hasCommonPoints( hook, body ) ) {
		RateAttachedOgonek( q );
		return;
	}
	// A free hook has no join to prove that it belongs to the letter, so it must start low, stay
	// close under the body and have two bare ends. If it runs nearly level, to the left or to the
	// right, it must also bulge, or it would be no more than a dash below the letter.
	q.Test( LowerBy( start, centre ) >= Part( 204, height ) )
		&& q.AtMost( LowerBy( hook->Top(), body->Bottom() ), 204, 768, height )
		&& RateEndUnderBody( q, start )
		&& ( !IsInSector( TangentAngle( hook ), 165, -165 )
			|| q.AtLeast( hook->LeftDimentionlessLinearity(), 153, 307 ) )
		&& ( !IsInSector( TangentAngle( hook ), -15, 15 )
			|| q.AtLeast( hook->RightDimentionlessLinearity(), 153, 307 ) )
		&& q.Test( hook->IsBareStart( line ) )
		&& q.Test( hook->IsBareEnd( line ) );
}

// A stroke that goes on from the eye to the left of the body.
static void NativePatternC2684( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto eye = s.Arc( 2 );
	// Without an eye there is no point from which the stroke could go on, so no start is
	// localized. The region for a bare end at the left is added in both cases.
	if( eye.IsPresent() ) {
		generator->LocalizeStartByChainEnd( newRect1( eye->Last(), Part( 102, s.Width() ), Part( -102, s.Width() ),
			Part( 307, s.Height() ), Part( -204, s.Height() ) ), CFit() );
	}
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 307, 819 ), CFit( 716 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetDirection( 160 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	// The stroke is made optional, because the letter is complete without it. Whether it may stand
	// without an eye is judged in NativePatternC2687.
	s.MakeOptional( generator );
}

static void NativePatternC2686( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Linear();
	const auto body = q.Arc( 1 ), eye = q.Arc( 2 );
	// The stroke has to begin on the body, either at the body's first point or from its left side,
	// and end no further away than the body is high. If there is an eye, the stroke's start is
	// compared in height with the eye's end, so that the one carries on the other. It may not
	// share points with the ogonek (3).
	q.Test( body->DistanceTo( stroke->Last() ) < body->Height() )
		&& ( !eye.IsPresent() || q.InRange( LowerBy( stroke->First(), eye->Last() ), -204, -71, 307, 409, q.Height(),
			307, 102 ) )
		&& q.Test( body->HasPoint( stroke->First() ) )
		&& q.Test( body->SourcePointIndex() == stroke->SourcePointIndex() || stroke->IsTouchedByStartFromLeft( body ) )
		&& q.Test( !hasCommonPoints( stroke, q.Arc( 3 ) ) );
}

static void NativePatternC2687( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// This fails in one case out of four: a stroke without an eye. Both present, both absent, or
	// an eye alone all pass.
	q.Test( q.Arc( 2 ).IsPresent() || !q.Linear().IsPresent(), 716 );
}

// A stroke that rises from the top of the eye.
static void NativePatternC2688( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The stroke belongs to the eye, so the generator is cleared when arc 2 was not found.
	if( !s.Arc( 2 ).IsPresent() ) {
		generator->CleanUp();
	}
	// The start is tied to the end of the body (1), which is where the eye begins, and the bare
	// end is sought in a strip along the top of the frame.
	generator->LocalizeStartByHypothesisEnd( s.Arc( 1 ), CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 1024, 102 ), CFit( 512 ) );
	generator->SetLinearity( Part( 0, s.Height() ) );
	generator->SetDirection( -45 );
	s.MakeOptional( generator );
}

// The stroke has to start on the body, at its last point or from its left side, and to the right
// of the middle of the eye. That keeps out a line that goes up from the left shoulder. As with the
// first stroke, contact with the ogonek is forbidden.
static void NativePatternC2690( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Linear();
	const auto body = q.Arc( 1 );
	q.Test( body->HasPoint( stroke->First() ) )
		&& q.Test( stroke->First().x > SafeRectCenter( q.Arc( 2 )->Rect() ).x )
		&& q.Test( !hasCommonPoints( stroke, q.Arc( 3 ) ) )
		&& q.Test( body->DestPointIndex() == stroke->SourcePointIndex() || stroke->IsTouchedByStartFromLeft( body ) );
}

// Under that stroke the body may be lower.
static void NativePatternC2691( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The depth is the distance from the top of the frame to the top of the body. A rising stroke
	// raises the top of the frame and so pushes the body down in it, which is why wider limits
	// apply when the stroke is present.
	const TDistance depth = LowerBy( q.Arc( 1 )->Extremum( -90 ), q.Rect().top );
	q.Linear().IsPresent() ? q.AtMost( depth, 204, 409, q.Height(), 307 ) : q.AtMost( depth, 102, 307, q.Height() );
}

// Ties each number to its function; the numbers run from 2649 to 2692 without a gap. Five entries
// have no function here and refer by SameAs to a pattern with another number. The extern is needed
// because a const at namespace scope would otherwise be visible in this source alone.
extern const CNativePatterns Patterns = {
	{ 2649, NativePatternC2649 }, { 2650, NativePatternC2650 }, { 2651, NativePatternC2651 },
	{ 2652, NativePatternC2652 }, { 2653, NativePatternC2653 }, { 2654, NativePatternC2654 },
	{ 2655, NativePatternC2655 }, { 2656, NativePatternC2656 }, { 2657, NativePatternC2657 },
	{ 2658, NativePatternC2658 }, { 2659, NativePatternC2659 }, { 2660, NativePatternC2660 },
	{ 2661, NativePatternC2661 }, { 2662, NativePatternC2662 }, { 2663, NativePatternC2663 },
	{ 2664, NativePatternC2664 }, { 2665, NativePatternC2665 }, { 2666, NativePatternC2666 },
	{ 2667, NativePatternC2667 }, { 2668, NativePatternC2668 }, { 2669, NativePatternC2669 },
	{ 2670, NativePatternC2670 }, { 2671, NativePatternC2671 }, { 2672, NativePatternC2672 },
	{ 2673, NativePatternC2673 }, { 2674, SameAs( 32 ) }, { 2675, NativePatternC2675 },
	{ 2676, NativePatternC2676 }, { 2677, SameAs( 1054 ) }, { 2678, NativePatternC2678 },
	{ 2679, NativePatternC2679 }, { 2680, NativePatternC2680 }, { 2681, NativePatternC2681 },
	{ 2682, NativePatternC2682 }, { 2683, NativePatternC2683 }, { 2684, NativePatternC2684 },
	{ 2685, SameAs( 1059 ) }, { 2686, NativePatternC2686 }, { 2687, NativePatternC2687 },
	{ 2688, NativePatternC2688 }, { 2689, SameAs( 1063 ) }, { 2690, NativePatternC2690 },
	{ 2691, NativePatternC2691 }, { 2692, SameAs( 1673 ) } };

} // namespace Native::C2649_CombsWithOgonek
