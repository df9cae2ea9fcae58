// A stem (1) with a shoulder (2), under a caron (3); an entry stroke may come to the stem's head, and an exit stroke
// rise from the shoulder's end. Variables: 0 the rectangle of all, 1 that of the letter, 2 the stroke width.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3301_ShoulderUnderCaron {

// The stem's end is sought in one rectangle in two ways, by direction and at a bare chain end,
// while its start is bound just by an indent. Angles turn clockwise from the right, with 90
// pointing down, so a direction of 100 traces the stem from head to foot with a slight lean to the
// left. For the patterns below, First() is therefore the head and Last() the foot.
static void NativePatternC3302( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect foot = AroundPlace( s, 0, 819, 1126, 307 );
	generator->LocalizeEndByDirection( foot, 120 );
	generator->LocalizeEndByBareChainEnd( foot );
	// Shares are counted in 1024ths, as the relative rectangles that end at 1024 show: at a height
	// of 200 this indent is about 10 and the jump below about 70.
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetLinearity( Part( 383, s.Height() ) );
}

// Looks at the segment by itself. The ratings are chained, so one that fails ends the rest. The
// angle bounds lie about evenly round 90: a lean of 40 degrees to either side stays within the
// inner pair, 48 and 130.
static void NativePatternC3303( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegmentGaps( q ) && RateEachDeviation( q, 191, 383, q.Height() )
		&& q.Direction( q.Segment()->Angle(), 30, 48, 130, 150 );
}

static void NativePatternC3304( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	// Variable 0 begins as the stem's rectangle, and the shoulder, the caron and both strokes
	// widen it later, so it has to be set before them. A foot that runs into other ink is accepted
	// at a price.
	q.Vars().Set( 0, stem->Rect() )
		&& q.Test( stem->Height() >= Part( 256, q.Height() ) )
		&& ( stem->IsBareEnd( 0 ) || Discount( q, q, 921 ) );
}

static void NativePatternC3305( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->IgnoreCircle();
	// The rectangle takes its width from the frame but its height from the stem, so the search for
	// the middle shrinks with a short stem.
	generator->LocalizeMiddle(
		newRect2( PointAlong( stem, 512 ), Part( 512, s.Width() ), Part( 768, stem->Height() ) ) );
	// The shoulder may start at a chain end within the stem's rectangle or at the stem's foot; the
	// foot carries a fit of 921 in place of the default.
	generator->LocalizeStartByHypothesisChainEnd( stem->Rect(), stem, CFit() );
	generator->LocalizeStartByHypothesisEnd( stem, CFit( 921 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 716, 102, 1024, 614 ) );
	// Clockwise is up from the stem, over the top and down on the right, the opposite turn to the
	// caron's.
	generator->SetClockwise();
	generator->SetStrictness( PartOfDiagonal( s, 153 ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 512, s.Width() ) );
	generator->SetWrongArcsAbility();
}

// A tangent of 0 points to the right, so the inner bounds of -76 and 45 let the shoulder end far
// above its start, but less far below it.
static void NativePatternC3306( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateArcGaps( q )
		&& q.Test( !q.Arc()->HasStartCurl() )
		&& RateArcDepth( q, -102, -102, 942, 1536 )
		&& q.Direction( TangentAngle( q.Arc() ), -90, -76, 45, 90 );
}

// Places the shoulder against the stem. A flat arc is not refused at once: if its curvature is too
// small for its size, its angle to the frame's left side has to fit instead. Then come the levels
// of its start, top and end, the distances of both ends from the stem, and its size against the
// stem's length.
static void NativePatternC3307( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto shoulder = q.Arc();
	// Signed distances from the stem are negative on the side where the shoulder ends, as the
	// bounds for its end show. The patterns of the two strokes rely on the same sign.
	const auto stem = q.Segment( 1 );
	// Stands outside the chain, so variable 0 takes in the shoulder whatever the ratings give.
	q.Vars().Widen( 0, shoulder );
	const CImagePoint start = shoulder->First(), end = shoulder->Last(), top = shoulder->Top(), head = stem->First();
	const TDistance length = stem->Length(), width = shoulder->Width(), size = shoulder->Rect().DiagonalLength();
	CAll all;
	// The limits are places on the stem turned into heights, so they follow its length and slant.
	// On an upright stem 400 long, a lowest of 1024 is the foot, 400 under the head, and a highest
	// of -256 lies beyond the head, 100 above it.
	const auto nearHead = [&]( CImagePoint point, int freeBelow, int lowest, int highest ) {
		return RateNearLevel( all, point, head, freeBelow, LowerBy( PointAlong( stem, lowest ), head ),
			512, HigherBy( PointAlong( stem, highest ), head ) );
	};
	// The level of an end that is not the top counts twice.
	( shoulder->Curvature() >= Part( 102, SizeOfArc( shoulder ) )
		|| q.Direction( abs( AngleClockWise( SafeSegmentAngle( q.Rect().LeftSide() ), TangentAngle( shoulder ) ) ),
			30, 60, 162, 180 ) )
		&& q.Take( all, nearHead( start, 1024, 1024, -256 ) )
		&& q.Take( all, nearHead( top, 512, 716, -1024 ) && ( top == end || nearHead( end, 614, 1024, -1024 ) ) )
		&& q.Take( all, nearHead( end, 614, 1024, -1024 ) )
		&& q.InRange( stem->SignedDistanceToPoint( start ),
			Part( -409, length ), Part( -205, length ), Part( 128, width ), Part( 256, width ) )
		&& q.InRange( stem->SignedDistanceToPoint( end ),
			Part( -3072, size ), Part( -1536, size ), Part( -614, size ), Part( -204, size ) )
		&& q.Test( preciseDistance( { start, shoulder->Left() } ) <= Part( 102, q.Width() ) )
		&& q.InRange( size, 102, 307, 1792, 3072, length );
}

static void NativePatternC3308( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto shoulder = s.Arc( 2 );
	generator->IgnoreCircle();
	// The middle is sought downwards and the end up to the right, so the caron runs from its left
	// end down to the tip and up again, which is counterclockwise.
	generator->LocalizeMiddleByDirection( AroundPlace( s, 614, 0, 614, 665 ), 90 );
	generator->LocalizeEndByDirection( s.RelativeRect( 307, 0, 1024, 409 ), -45 );
	generator->SetCounterClockwise();
	generator->AcceptSingleIntersections( shoulder, Part( 337, shoulder->TotalLength() ), 1 );
	SetCaronShape( s );
}

// Strictness is measured against the diagonal of the whole rectangle, not the caron's own, so a
// small caron may be rougher in proportion.
static void NativePatternC3309( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto caron = q.Arc();
	RateArcGaps( q )
		&& q.Test( !caron->SelfCrossAtEnd() )
		&& RateArcDepth( q, -102, -102, 2252, 4096 )
		&& q.AtMost( caron->MaxStrictness(), 81, 153, q.Rect().DiagonalLength() )
		&& q.Direction( TangentAngle( caron ), -90, -67, 75, 100 );
}

static void NativePatternC3310( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto caron = q.Arc(), shoulder = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const CVariables vars = q.Vars();
	// All three variables are set before the ratings. Variable 1 joins just the stem and the
	// shoulder, so it remains the letter's own rectangle while variable 0 grows.
	vars.Widen( 0, caron );
	const CImageRect letter = RectUnion( stem->Rect(), shoulder->Rect() );
	vars.Set( 1, letter );
	const TDistance line = q.Tools()->LineThicknessInRect( q.Frame() );
	vars.Set( 2, line );

	const TDistance size = caron->Rect().DiagonalLength();
	CAll all, flat;
	// The caron's bottom may dip below the shoulder's top: in a letter 200 high, by about 22 at
	// the inner bound and 50 at the outer. A caron that touches the letter is left to
	// RateAttachedCaron. A free one has to be large against the stroke width, and if it is not
	// bent, it pays a discount and must have a fitting tilt.
	q.InRange( size, 102, 194, 1484, 2560, letter.DiagonalLength() )
		&& q.AtMost( caron->Height(), 1054, 1792, stem->Height() )
		&& q.InRange( HigherBy( caron->Bottom(), shoulder->Top() ), -256, -112, 1699, 2048, SafeRectHeight( letter ) )
		&& RateCaronOverLetter( q, letter, 1536 )
		&& ( hasCommonPoints( stem, caron ) || hasCommonPoints( shoulder, caron )
			? RateAttachedCaron( q, shoulder, line, 204, 256 )
			: q.Take( all, all.AtLeast( size, 1228, 2007, line ) && ( IsBentCaron( caron ) || all.Take( flat,
				Discount( flat, q, 819 ) && flat.Direction( TiltOfCaron( q ), -100, -80, 80, 100 ) ) ) ) )
		&& q.AtLeast( preciseDistance( { caron->First(), caron->Last() } ), 307, 665, caron->Width() );
}

// The entry stroke.
static void NativePatternC3311( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->IgnoreCircle();
	// The entry stroke is held by its end, which is sought in this small rectangle at the stem's
	// head or at the stem's start. Its own start is left open.
	const CImageRect head = newRect2( stem->First(), Part( 204, s.Width() ), Part( 204, s.Height() ) );
	generator->LocalizeEndByChainEnd( head );
	generator->LocalizeEndByHypothesisChainEnd( head, stem, CFit() );
	generator->LocalizeEndByHypothesisStart( stem );
	generator->SetClockwise();
	generator->SetStrictness( PartOfDiagonal( s, 102 ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	// A null hypothesis stands for a letter without this stroke.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetWrongArcsAbility();
}

// Equal numbers in a pair, such as -80 and -80, leave nothing between the outer and the inner
// bound, so the angle is cut off sharply at -80 and at 60.
static void NativePatternC3312( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto entry = q.Arc();
	RateArcGaps( q )
		&& q.Test( !entry->HasStartCurl() )
		&& q.Test( !entry->HasEndCurl() )
		&& RateArcDepth( q, -102, 81, 430, 614 )
		&& q.Direction( TangentAngle( entry ), -80, -80, 60, 60 );
}

// A signed distance of at most 0 keeps the stroke's end on the stem or on the shoulder's side of
// it. A start that is not bare and a contact with the shoulder are priced separately, so both may
// be charged.
static void NativePatternC3313( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto entry = q.Arc();
	const auto stem = q.Segment( 1 );
	q.Vars().Widen( 0, entry )
		&& q.Test( preciseDistance( { entry->Last(), stem->First() } ) <= Part( 153, stem->Length() ) )
		&& q.Test( stem->SignedDistanceToPoint( entry->Last() ) <= 0 )
		&& q.InRange( entry->Rect().DiagonalLength(), 102, 102, 1280, 2048, stem->Length() )
		&& q.Direction( abs( AngleClockWise( TangentAngle( entry ), stem->Angle() ) ), 20, 20, 118, 145 )
		&& ( entry->IsBareStart( 0 ) || Discount( q, q, 921 ) )
		&& ( !hasCommonPoints( q.Arc( 2 ), entry ) || Discount( q, q, 921 ) );
}

// The exit stroke.
static void NativePatternC3314( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The exit stroke hangs on the shoulder's end and leads up to the right. It may be null, and
	// NativePatternC3317 rates the letter in either case.
	generator->LocalizeStartByHypothesisEnd( s.Arc( 2 ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetDirection( -45 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 184, s.Width() ) );
}

// The stroke may bulge further to one side than to the other, 184 against 122 parts of the width.
// Its angle lies between -80 and 0, so it rises or runs level but does not fall.
static void NativePatternC3315( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Segment();
	RateSegmentGaps( q )
		&& q.Test( tail->LeftLinearity() <= Part( 122, q.Width() ) )
		&& q.Test( tail->RightLinearity() <= Part( 184, q.Width() ) )
		&& q.Test( tail->IsBareEnd( 0 ) )
		&& q.Direction( tail->Angle(), -80, -80, 0, 0 );
}

static void NativePatternC3316( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Segment(), stem = q.Segment( 1 );
	const auto shoulder = q.Arc( 2 );
	// Kept as a lambda so that the angle is worked out after the tests before it have passed.
	const auto turn = [&] { return abs( AngleClockWise( TangentAngle( shoulder ), tail->Angle() ) ); };
	// A shoulder that is deep for the length of the stroke allows a smaller turn into it. With a
	// stroke 100 long the divide is a curvature of about 15: a turn of 20 degrees is within the
	// inner bounds above it, but short of the inner bound of 28 below it.
	q.Vars().Widen( 0, tail )
		&& q.Test( shoulder->DistanceTo( tail->First() ) <= 0 )
		&& q.AtLeast( -stem->SignedDistanceToPoint( tail->Last() ), 102, 563, shoulder->Width() )
		&& q.AtMost( tail->Length(), 1177, 1536, stem->Length() )
		&& RateLevelOnStem( q, tail->Last(), stem, 0, 768, 512, 512, -1024 )
		&& ( shoulder->Curvature() >= Part( 153, tail->Length() ) ? q.Direction( turn(), -10, 4, 86, 100 )
			: q.Direction( turn(), 10, 28, 113, 130 ) )
		&& q.AtMost( preciseDistance( { stem->First(), tail->Last() } ), 1536, 2048, stem->Length() );
}

// The shoulder, with the exit stroke if there is one, spreads from the stem.
static void NativePatternC3317( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Segment(), stem = q.Segment( 1 );
	const auto shoulder = q.Arc( 2 );
	const auto spread = [&]( CImageSegment span ) {
		return abs( AngleClockWise( SafeSegmentAngle( span ), stem->Angle() ) );
	};
	// The exit stroke carries the letter's right side, so the spread is measured to its end and
	// the shoulder's own end is not rated.
	if( tail.IsPresent() ) {
		q.Direction( spread( { shoulder->First(), tail->Last() } ), 30, 60, 125, 160 );
		return;
	}

	CAny any;
	// Without the stroke the shoulder has to finish the letter itself. Its start should not be too
	// high: on an upright stem 400 long, the point at 102 is 160 above the centre, so the start
	// may be 80 above the centre at the inner bound and 160 at the outer. Beyond that a discount
	// applies.
	q.Direction( spread( shoulder->Tangent() ), 20, 30, 125, 160 )
		&& q.AtMost( SafeSegmentWidth( { shoulder->Last(), shoulder->Right() } ), 307, 614, shoulder->Width(), 716 )
		&& ( shoulder->IsBareEnd( 0 ) || Discount( q, q, 921 ) )
		&& q.Take( any, any.AtMost( HigherBy( shoulder->First(), CentreOfChord( stem ) ), 512, 1024,
				HigherBy( PointAlong( stem, 102 ), CentreOfChord( stem ) ) )
			|| Discount( any, q, 921 ) );
}

// The line goes by the higher of the shoulder's top and the stem. The flag is true when the caron
// touches neither; contacts with the strokes are not asked about.
static void NativePatternC3318( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 );
	const auto shoulder = q.Arc( 2 ), caron = q.Arc( 3 );
	q.PlaceUpperBaseLine( HigherTop( shoulder->Top(), stem ),
		!( hasCommonPoints( stem, caron ) || hasCommonPoints( caron, shoulder ) ) );
}

// The stem, shoulder, caron, entry and exit stroke have three patterns apiece, in the order of
// search setup, rating alone and rating in the compound. 3317 and 3318 then rate the whole, so a
// function moved to another number would run at the wrong step.
extern const CNativePatterns Patterns = {
	{ 3301, SameAs( 2623 ) }, { 3302, NativePatternC3302 }, { 3303, NativePatternC3303 },
	{ 3304, NativePatternC3304 }, { 3305, NativePatternC3305 }, { 3306, NativePatternC3306 },
	{ 3307, NativePatternC3307 }, { 3308, NativePatternC3308 }, { 3309, NativePatternC3309 },
	{ 3310, NativePatternC3310 }, { 3311, NativePatternC3311 }, { 3312, NativePatternC3312 },
	{ 3313, NativePatternC3313 }, { 3314, NativePatternC3314 }, { 3315, NativePatternC3315 },
	{ 3316, NativePatternC3316 }, { 3317, NativePatternC3317 }, { 3318, NativePatternC3318 } };

} // namespace Native::C3301_ShoulderUnderCaron
