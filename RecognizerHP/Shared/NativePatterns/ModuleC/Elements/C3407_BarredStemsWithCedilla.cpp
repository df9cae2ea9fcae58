// Two letters with a cedilla at the foot of their stem: a bar (1) on the head of a stem (2), and a stem (1) crossed by
// a bar (2), with an optional hook (3).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>
#include <NativePatterns/ModuleC/Elements/StrokesAtStem.h>

namespace Native::C3407_BarredStemsWithCedilla {

// Places the search for the bar of the first letter, which the later patterns read as segment 1.
// The middle is sought around the middle of the top edge and the start around the left top corner,
// and the stroke runs in direction 0. Part( n, x ) takes n/1024 of x, so the jump limit of 358 in
// a frame 100 wide is about 35.
static void NativePatternC3407( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle(
		newRect2( s.Rect().TopSide().Middle(), Part( 512, s.Width() ), Part( 409, s.Height() ) ) );
	generator->LocalizeStartByDirection( AroundLeftTop( s, 409, 307 ), -135 );
	generator->SetLinearity( Part( 409, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->SetEndIndent( Part( 51, s.Width() ) );
}

// Places the search for the stem of the first letter. It needs segment 1 to be found already,
// because the bar sets the width of the search area and is named in both the image lock and the
// single intersection that is accepted.
static void NativePatternC3409( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 1 );
	// The width of the area comes from the bar and not from the frame. With a bar 40 wide in a
	// frame 100 wide the value is 20, where the frame would give 50, so stems beside a short bar
	// are not sought as widely.
	generator->LocalizeMiddle(
		newRect2( SafeRectCenter( s.Rect() ), Part( 512, bar->Width() ), Part( 409, s.Height() ) ) );
	// These limits are shares of the height, where those of the bar are shares of the width, since
	// the stem runs down the letter.
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	// The bar is locked first and then named as the one stroke that the stem may cross, once and
	// within a quarter of the bar's length. Without that exception a stem that passes through the
	// bar would conflict with the lock.
	generator->AddImageLock( bar );
	generator->AcceptSingleIntersections( bar, Part( 256, bar->Length() ), 1 );
	generator->BranchingStopAtEnd();
	generator->SetEndIndent( Part( 30, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

// Rates the stem by itself, before NativePatternC3411 compares it with the bar. The tests are
// joined by &&, so the first failure ends the rating and the verdict stays in q.
static void NativePatternC3410( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	// Each side's deviation has its own limit, and their sum has another, so a wavy stem fails
	// where a simple bow may pass. For a length of 100, deviations of 20 to the left and 25 to the
	// right keep within their limits of 25 and about 30, but their sum of 45 is beyond the outer
	// limit of about 30.
	q.Test( stem->Height() >= Part( 307, q.Height() ), 307 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 460, length, 204 )
		&& q.Test( stem->LeftLinearity() < Part( 256, length ) )
		&& q.Test( stem->RightLinearity() < Part( 307, length ) )
		&& q.AtMost( stem->RightLinearity() + stem->LeftLinearity(), 102, 307, length )
		&& q.Direction( stem->Angle(), 45, 60, 140, 150, 307, 307 );
}

// Rates how bar and stem fit together, in three steps: length of the bar and closeness to the
// head, then the two arms and the angle, then the stretch that both strokes share. Each step runs
// only if the one before it passed.
static void NativePatternC3411( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), bar = q.Segment( 1 );
	const CImagePoint head = stem->First(), left = bar->First(), right = bar->Last(), middle = PointAlong( bar, 512 );
	const TDistance length = stem->Length(), height = stem->Height();
	// The choice made here holds for both conditions below. A touching bar is measured by its
	// distance from the head and may not have an end on the stem; a loose one is measured by how
	// far the head lies below the bar's middle, and the stem's start must then be bare.
	const bool touches = hasCommonPoints( stem, bar );
	if( !( q.InRange( bar->Length(), 204, 460, 3072, 5120, length )
		&& ( touches
			? q.AtMost( -bar->SignedDistanceToPoint( head ), 102, 512, length )
				&& q.Test( !stem->HasPoint( left ) && !stem->HasPoint( right ) )
			: q.AtMost( LowerBy( head, middle ), 409, 1536, height )
				&& q.Test( stem->IsBareStart( max( 2 * q.LineThickness(), Part( 204, q.Width() ) ) ) ) ) ) )
	{
		return;
	}

	// The distance to the stem's line is signed, positive on the left. The right one is negated so
	// that both arms are positive when the ends lie on opposite sides: distances of 12 and -15
	// give arms of 12 and 15. If both ends lie left of the stem, the right arm turns negative and
	// the test below fails.
	const TDistance leftArm = DistanceFromPointToLine( left, stem->GetLine() );
	const TDistance rightArm = -DistanceFromPointToLine( right, stem->GetLine() );
	// The alternatives for a loose bar are rated in this object and handed to q together, so that
	// the failure of the first is not rated in q before the second has been tried.
	CAny any;
	// The arms of a loose bar may differ, but not without limit. A left arm of 10 against a right
	// arm of 20 is a ratio of 512/1024, which lies in the graded zone between 153 and 614; if that
	// fails, the bar's middle may still lie close enough to the head.
	if( !( q.Test( leftArm > 0 && rightArm > 0 && head.x > left.x && right.x > head.x )
		&& ( touches ? q.InRange( DistanceBetweenPoints( left, head ), 204, 768, 1536, 5120,
				DistanceBetweenPoints( right, head ), 204, 204 )
			: q.Take( any, any.InRange( leftArm, 153, 614, 1843, 6144, rightArm )
				|| any.InRange( RighterBy( middle, head ), -409, -204, 256, 512, bar->Length() ) ) )
		&& q.AtMost( LowerBy( left, head ), 358, 716, height )
		&& q.AtMost( LowerBy( right, head ), 358, 716, height )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 65, 115, 150 ) ) )
	{
		return;
	}
	// Strokes that run along each other share a long stretch and are no bar on a stem. With a bar
	// of 40 and a stem of 60 the shared part must stay under 10, a quarter of the shorter one. A
	// common part that is not defined passes, and is asked for its length in no case.
	CCalligraphLinearObject* const common = commonPart( stem, bar );
	q.Test( !common->IsDefined() || common->TotalLength() < Part( 256, min( bar->Length(), length ) ) );
}

// Places the search for the cedilla of either letter. NativePatternC3418 and NativePatternC3433
// share it and differ just in the number of the stem. The arc may start at the end of the stem
// itself or at a chain end in the area to the right of and below a corner near the foot.
static void SetUpCedillaAtFoot( const CSetupFrame& s, const CSegmentRef& stem )
{
	CArcGenerator* const generator = s.ArcGenerator();
	// The corner lies up and to the left of the foot. In a frame of 100 by 100 with the foot at
	// (50, 90) it is at (20, 65), and the area runs from there to the right bottom of the frame.
	const CImagePoint corner( stem->Last().x - Round( Part( 307, s.Width() ) ),
		stem->Last().y - Round( Part( 256, s.Height() ) ) );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByChainEnd( newRect( corner, SafeRectRightBottom( s.Rect() ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 512, s.Height() ) );
	// With no jump allowed the cedilla has to be one unbroken stroke. A cedilla that is apart from
	// the stem is still found, through its own chain end.
	generator->SetMaxJump( 0 );
	// Arcs that bend against the counterclockwise course are let in as well, which is why
	// RateFallOfCedilla has to look at AntiCurvature().
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// In the first letter the stem is segment 2, since the bar was found before it.
static void NativePatternC3418( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpCedillaAtFoot( s, s.Segment( 2 ) );
}

// The cedilla is open, and hangs down from its start to the stem's foot at least.
static bool RateFallOfCedilla( CQualityFrame& q, const CSegmentRef& stem )
{
	const auto cedilla = q.Arc();
	const CImagePoint start = cedilla->First();
	// The fall is measured to the lowest point and not to the end, so a cedilla that curls up
	// again is judged by its full depth.
	const TDistance fall = LowerBy( cedilla->Bottom(), start );
	// The gap between the ends is compared with the length, so a nearly closed loop fails. A rise
	// above the start is limited only for a cedilla that starts on the stem and has no opposite
	// bend. A curved one without opposite bend must fall by more than a line's thickness, while
	// for others any fall will do. The bottom may stay a little above the foot, up to about 15 for
	// a stem 100 high.
	return q.AtLeast( DistanceBetweenPoints( start, cedilla->Last() ), 0, 512, cedilla->TotalLength() )
		&& ( !( cedilla->AntiCurvature() == 0 && stem->HasPoint( start ) )
			|| q.AtMost( LowerBy( start, cedilla->Top() ), 204, 819, fall ) )
		&& ( cedilla->AntiCurvature() == 0 && cedilla->Curvature() > Px( 1 ) ? q.Test( fall > q.LineThickness() )
			: q.Test( fall > 0, 512 ) )
		&& q.AtMost( HigherBy( cedilla->Bottom(), stem->Last() ), 0, 153, stem->Height() );
}

// It is longer than a line is thick, lies well below the middle of the letter, and is not wholly left of the stem.
static bool RatePlaceOfCedilla( CQualityFrame& q, const CSegmentRef& stem, bool touches, CY middle, TDistance height )
{
	const auto cedilla = q.Arc();
	// The distance is signed and no absolute value is taken, so only ends to the left are limited.
	// With a thickness of 4 and a width of 100 the limit is 25: an end 30 to the left is too far,
	// while one 60 to the right gives -60 and passes.
	const auto isNear = [&]( CImagePoint end ) {
		return DistanceFromPointToLine( end, stem->GetLine() ) < max( 2 * q.LineThickness(), Part( 256, q.Width() ) );
	};
	// The caller supplies the middle and the height, since a letter with a hook is measured by
	// more than its stem. A cedilla that touches nothing gets Px( 2 ) added to its length before
	// it is compared with the thickness.
	return q.AtLeast( cedilla->TotalLength() + Px( touches ? 0 : 2 ), 1024, 1536, q.LineThickness(), 307 )
		&& q.AtLeast( LowerBy( cedilla->First(), middle ), 204, 409, height )
		&& q.Test( LowerBy( cedilla->Last(), middle ) >= Part( 204, height ) )
		&& q.Test( isNear( cedilla->Last() ) || isNear( cedilla->First() ) );
}

// One of its ends lies on the stroke and the other is free. One that leads away level has to be bent.
static bool RateCedillaOnStroke( CQualityFrame& q, CCalligraphLinearObject* stroke )
{
	const auto cedilla = q.Arc();
	const TDistance line = q.LineThickness();
	// Decides which end has to be free and which set of limits applies below.
	const bool startsOn = stroke->HasPoint( cedilla->First() );
	// The inequality holds when exactly one end is on the stroke, so a cedilla with both ends on
	// it, or neither, fails. The stroke and the cedilla must also meet in a single part. The fall
	// from the joined end must exceed half the thickness if the start is joined but a quarter if
	// the end is: 4 and 2 for a line of 8.
	return q.Test( startsOn != stroke->HasPoint( cedilla->Last() ) )
		&& q.Test( commonPart( cedilla, stroke )->NumberOfParts() == 1 )
		&& ( startsOn
			? q.Test( cedilla->IsBareEnd( line ) )
				&& q.Test( LowerBy( cedilla->Bottom(), cedilla->First() ) > Part( 512, line ) )
				&& ( !IsInSector( TangentAngle( cedilla ), -90, 10 )
					|| q.AtLeast( cedilla->RightDimentionlessLinearity(), 153, 307 ) )
			: q.Test( cedilla->IsBareStart( line ) )
				&& q.Test( LowerBy( cedilla->Bottom(), cedilla->Last() ) > Part( 256, line ) )
				&& ( !IsInSector( TangentAngle( cedilla ), 90, -170 )
					|| q.AtLeast( cedilla->LeftDimentionlessLinearity(), 153, 307 ) ) );
}

// One that touches nothing stays near the bottom of the letter, and is no dash.
static bool RateLooseCedilla( CQualityFrame& q, CY bottom, TDistance height )
{
	const auto cedilla = q.Arc();
	const TDistance line = q.LineThickness();
	// The two middle conditions apply just to level arcs and ask those for a bend. The sector from
	// 165 to -165 runs across 180, so 170 and -170 are inside it. In the opposite direction, arcs
	// no longer than the line is thick are let off, as a short blot has no clear bend.
	return q.AtMost( LowerBy( cedilla->Top(), bottom ), 204, 972, height )
		&& ( !IsInSector( TangentAngle( cedilla ), 165, -165 )
			|| q.AtLeast( cedilla->LeftDimentionlessLinearity(), 153, 307 ) )
		&& ( !( IsInSector( TangentAngle( cedilla ), -15, 15 ) && cedilla->TotalLength() > line )
			|| q.AtLeast( cedilla->RightDimentionlessLinearity(), 153, 307 ) )
		&& q.Test( cedilla->IsBareStart( line ) && cedilla->IsBareEnd( line ) );
}

// A straight one that goes on in line with the stem may be the stem itself.
static bool RateCedillaInLine( CQualityFrame& q, const CSegmentRef& stem, int straight )
{
	const auto cedilla = q.Arc();
	// It fails only if three things come together: the cedilla starts at the very point where the
	// stem ends, it is straight, and its direction is within 15 degrees of the stem's, 85 to 115
	// for a stem at 100. The angles are normalized because the sum may leave the range. The caller
	// sets how straight is too straight.
	return q.Test( !( cedilla->SourcePointIndex() == stem->DestPointIndex()
		&& LinearitySum( cedilla ) < Ratio( straight ) && IsInSector( TangentAngle( cedilla ),
			NormalizeAngle( stem->Angle() - 15 ), NormalizeAngle( stem->Angle() + 15 ) ) ), 512 );
}

// Rates the cedilla of the first letter against stem (2) and bar (1). General fall and position
// come first, then the rating that suits a joined or a loose cedilla. This letter has no hook, so
// the stem alone supplies the middle, the bottom and the height.
static void NativePatternC3420( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cedilla = q.Arc();
	const auto stem = q.Segment( 2 );
	const bool touches = hasCommonPoints( cedilla, stem );
	RateFallOfCedilla( q, stem )
		&& RatePlaceOfCedilla( q, stem, touches, PointAlong( stem, 512 ), stem->Height() )
		&& q.AtMost( cedilla->Rect().DiagonalLength(), 768, 1792, stem->Rect().DiagonalLength() )
		&& q.Test( !hasCommonPoints( q.Segment( 1 ), cedilla ) )
		&& ( touches ? RateCedillaOnStroke( q, stem ) : RateLooseCedilla( q, stem->Last(), stem->Height() ) )
		&& RateCedillaInLine( q, stem, 51 );
}

// The base line is taken from the stem and not from the frame, so the cedilla does not pull it
// down: with the stem ending at 80 and the cedilla at 95 it is placed at 80.
static void NativePatternC3421( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.PlaceLowerBaseLine( q.Segment( 2 )->SafeRect().bottom );
}

// The stem of the second letter.
static void NativePatternC3422( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The stem may start at an uppermost point in the upper half or at a chain end in the upper
	// 307/1024 of the frame. The first way finds a stem whose head is joined to other ink and so
	// has no chain end.
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 1024, 512 ), -90, CFit() );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 1024, 307 ), CFit( 307 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->SetMinHeight( Part( 307, s.Height() ) );
	generator->SetDirection( 100 );
}

// Rates the second letter's stem alone. In a frame 100 high, a stem of 35 lies in the graded zone
// between 30 and 40, just above the least height that NativePatternC3422 asks for.
static void NativePatternC3423( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.ForGenerator().AtMost( stem->RightDimentionlessLinearity(), 0, 409 )
		&& q.ForGenerator().Test( stem->IsBareStart( 0 ), 614 )
		&& q.Direction( stem->Angle(), 50, 65, 130, 150, 512, 440 )
		&& q.AtMost( stem->MaxJumpLength(), 102, 204, q.Height(), 307 )
		&& q.AtLeast( stem->Height(), 307, 409, q.Height(), 512 )
		&& q.AtMost( LinearitySum( stem ), 215, 307, 307 );
}

// Places the search for the bar of the second letter, from a leftmost point in the left half to a
// rightmost one in the right half. From here on segment 1 is the stem and segment 2 the bar, the
// reverse of the first letter, so the numbers must not be carried over between the two groups.
static void NativePatternC3424( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 512, 1024 ), -165, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 512, 0, 1024, 1024 ), -15, CFit( 512 ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetEndIndent( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

// Rates the bar by itself: direction, gaps, width within the frame and straightness. Its place on
// the stem is left to NativePatternC3426.
static void NativePatternC3425( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.Direction( bar->Angle(), -40, -30, 30, 50, 102, 102 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 307, bar->Length(), 307 )
		&& q.AtLeast( bar->Width(), 102, 204, q.Width(), 307 )
		&& q.AtMost( LinearitySum( bar ), 153, 358, 358 );
}

// The strokes cross away from their ends, and the stem is straight on both sides of the crossing.
static bool RateCrossingOfBar( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	CCalligraphLinearObject* const common = commonPart( stem, bar );
	if( !common->IsDefined() ) {
		// Strokes may touch without a defined common part. There is no crossing to measure then,
		// and true lets the caller's further tests go on.
		return true;
	}
	// The shared stretch has some length, so its middle stands for the crossing point.
	const CImagePoint crossing = GetMiddlePoint( CImageSegment{ common->First(), common->Last() }, 512 );
	const TDistance line = q.LineThickness();
	// A projection gives the place along a segment in 1/1024 of its length, so the middle of the
	// bar is 512 and well inside its limits. On the stem the crossing may lie slightly before the
	// start, down to -102, but not near the foot. The parts of the stem above and below are then
	// checked for straightness apart, against the thickness of the line.
	return q.InRange( ProjectionPointToSegment( crossing, stem->GetSegment() ), -102, 102, 716, 921, 215 )
		&& q.InRange( ProjectionPointToSegment( crossing, bar->GetSegment() ), 0, 256, 716, 1024, 358, 215 )
		&& ( !stem->HasPoint( bar->Last() ) || q.Direction( bar->Angle(), -40, -10, 25, 40, 102, 102 ) )
		&& q.AtMost( stem->GetPartBetween( stem->First(), common->First() )->RightLinearity(), 716, 1536, line, 358 )
		&& q.AtMost( stem->GetPartBetween( common->Last(), stem->Last() )->LeftLinearity(), 512, 1331, line, 307 );
}

// Rates the crossing of bar and stem, with RateCrossingOfBar for the geometry at the crossing
// itself.
static void NativePatternC3426( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const CImagePoint start = bar->First();
	// An end of the bar that is not on the stem must be bare. Near the end of the chain
	// bar->HasPoint() stands outside q: it takes nothing off, but ends the chain, so the last two
	// tests concern only a bar that passes through the stem's head.
	q.Test( stem->HasPoint( start ) || bar->IsBareStart( Part( 1792, q.LineThickness() ) ), 512 )
		&& q.Test( stem->HasPoint( bar->Last() ) || bar->IsBareEnd( Part( 102, q.Width() ) ), 512 )
		&& q.InRange( bar->Width(), 102, 153, 2048, 3072, stem->Height(), 512, 307 )
		&& q.AtLeast( HigherBy( bar->Extremum( 90 ), stem->Last() ), -102, 204, q.Height(), 102 )
		&& q.Test( hasCommonPoints( stem, bar ) )
		&& q.Test( numberOfIntersections( stem, bar ) == 1 )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( bar->GetSegment() ), SafeSegmentAngle( stem->GetSegment() ) ),
			40, 50, 145, 165, 204, 102 )
		&& q.AtMost( stem->DistanceTo( start ), 512, 1331, stem->Height(), 102 )
		&& RateCrossingOfBar( q )
		&& RateCornerOverLeftArm( q )
		&& bar->HasPoint( stem->First() )
		&& q.AtLeast( LefterBy( start, stem->First() ), 102, 204, q.Width(), 153 )
		&& q.Test( !stem->HasPoint( start ) );
}

// The hook.
static void NativePatternC3427( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The hook leads on from strokes already found, so the stem is released before the search.
	generator->RemoveImageLock( s.Segment( 1 ) );
	// The two areas form an L along the right and the bottom of the frame: right of 716 and below
	// 307, or below 716 and right of 307.
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 716, 307, 1024, 1024 ), CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 716, 1024, 1024 ), CFit() );
	generator->LocalizeStartByChainEnd( s.Segment( 2 )->Rect(), CFit( 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->BranchingStopAtStart();
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->IgnoreCircle();
	// The hook may be absent, so patterns that use arc 3 have to ask IsPresent() before they read
	// from it.
	generator->SetCanCreateNullHypothesis( true );
	generator->StopAtBadCurvatureAtEnd();
}

// A stroke that leads from the lower stem back up to the stem or the bar; only a letter with a hook has one.
static void NativePatternC3432( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 );
	// The hook is asked for first, and without one nothing else is measured. A link may end on the
	// bar instead of the stem only if its end is at most half a line's thickness to the left of
	// the stem, 4 for a line of 8.
	q.Test( q.Arc( 3 ).IsPresent() )
		&& q.Test( stem->HasPoint( link->First() ) )
		&& q.Test( link->IsTouchedByEndFromRight( stem ) || ( link->IsTouchedByEndFromRight( bar )
			&& stem->SignedDistanceToPoint( link->Last() ) <= Part( 512, q.LineThickness() ) ) )
		&& q.Test( HigherBy( link->Last(), stem->Last() ) > Part( 256, stem->Height() ), 512 )
		&& q.AtLeast( DistanceFromPointToLine( link->First(), bar->GetLine() ), 102, 204, q.Height(), 307 )
		&& q.Test( link->Length() < Part( 1536, stem->Length() ) );
}

static void NativePatternC3433( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpCedillaAtFoot( s, s.Segment( 1 ) );
}

// Rates the cedilla of the second letter, which may hang on the stem, on the hook, on both or on
// neither. It uses the same ratings as NativePatternC3420 but measures the letter together with
// its hook.
static void NativePatternC3435( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cedilla = q.Arc(), hook = q.Arc( 3 );
	const auto stem = q.Segment( 1 );
	if( !RateFallOfCedilla( q, stem ) ) {
		return;
	}

	// The presence of the hook is tested before its points are, so an absent hook is not asked for
	// any.
	const bool onStem = hasCommonPoints( cedilla, stem ), onHook = hook.IsPresent() && hasCommonPoints( cedilla, hook );
	const CImageRect letter = hook.IsPresent() ? RectUnion( stem->Rect(), hook->Rect() ) : stem->Rect();
	const TDistance height = SafeRectHeight( letter );
	// Where the cedilla touches the stem and also the hook's part from the stem's foot on, it has
	// to begin or end exactly at the foot. Being on the stem and on the hook are rated apart, and
	// both ratings apply if both hold. RateCedillaInLine is used only without a hook.
	RatePlaceOfCedilla( q, stem, onStem || onHook, SafeRectCenter( letter ), height )
		&& q.AtMost( cedilla->Rect().DiagonalLength(), 512, 1536, letter.DiagonalLength() )
		&& q.Test( !hasCommonPoints( q.Segment( 2 ), cedilla ) )
		&& q.Test( !( onStem && hook.IsPresent() ) || !hasCommonPoints( cedilla, hook->GetEndPart( stem->Last() ) )
			|| cedilla->SourcePointIndex() == stem->DestPointIndex()
			|| cedilla->DestPointIndex() == stem->DestPointIndex() )
		&& ( !onStem || RateCedillaOnStroke( q, stem ) )
		&& ( !onHook || ( RateCedillaOnStroke( q, hook ) && q.Test( hook->HasPoint( cedilla->First() )
			? cedilla->IsTouchedByStartFromRight( hook ) : cedilla->IsTouchedByEndFromRight( hook ) ) ) )
		&& ( onStem || onHook || RateLooseCedilla( q, letter.bottom, height ) )
		&& ( hook.IsPresent() || RateCedillaInLine( q, stem, 102 ) );
}

static void NativePatternC3436( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc( 3 );
	const int bottom = q.Segment( 1 )->SafeRect().bottom;
	// Downward is the larger coordinate, so the maximum picks the lower stroke: a stem ending at
	// 80 and a hook at 84 give 84. Without a hook the stem decides alone.
	q.PlaceLowerBaseLine( hook.IsPresent() ? max<int>( bottom, hook->SafeRect().bottom ) : bottom );
}

// The functions above are static, so they are reached from outside through this table alone, and a
// new one has no effect until it has an entry. SameAs() names the number of another pattern that
// serves for the entry.
extern const CNativePatterns Patterns = {
	{ 3407, NativePatternC3407 }, { 3408, SameAs( 623 ) }, { 3409, NativePatternC3409 },
	{ 3410, NativePatternC3410 }, { 3411, NativePatternC3411 }, { 3412, SameAs( 627 ) },
	{ 3413, SameAs( 628 ) }, { 3414, SameAs( 629 ) }, { 3415, SameAs( 630 ) },
	{ 3416, SameAs( 631 ) }, { 3417, SameAs( 632 ) }, { 3418, NativePatternC3418 },
	{ 3419, SameAs( 2682 ) }, { 3420, NativePatternC3420 }, { 3421, NativePatternC3421 },
	{ 3422, NativePatternC3422 }, { 3423, NativePatternC3423 }, { 3424, NativePatternC3424 },
	{ 3425, NativePatternC3425 }, { 3426, NativePatternC3426 }, { 3427, NativePatternC3427 },
	{ 3428, SameAs( 962 ) }, { 3429, SameAs( 963 ) }, { 3430, SameAs( 964 ) },
	{ 3431, SameAs( 965 ) }, { 3432, NativePatternC3432 }, { 3433, NativePatternC3433 },
	{ 3434, SameAs( 2682 ) }, { 3435, NativePatternC3435 }, { 3436, NativePatternC3436 } };

} // namespace Native::C3407_BarredStemsWithCedilla
