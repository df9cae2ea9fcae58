// A stem (1) that may curve to the right at its foot, under a bar made of a trough (2) on the right, a crest (3) on the
// left, or both. A stroke across the hook (4) costs. Variables, of the bar: 0 its right and 1 its left point, 2 its
// start.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4170_HookedStemUnderWave {

// The stem.
static void NativePatternC4170( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The middle and the end are localized but not the start, so where the head lies is left to
	// the ratings, which compare it with the bar.
	generator->LocalizeMiddle( s.RelativeRect( 0, 716, 1024, 1024 ) );
	generator->LocalizeEndByDirection( s.Rect().BottomHalf(), 90 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->SetWrongArcsAbility();
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetMinHeight( Part( 307, s.Height() ) );
}

static void NativePatternC4171( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	// A loop at the start is judged by its diameter and one at the end by its length. With a line
	// of 10, a start loop must stay below 20 across and an end loop below 30 in length. Each loop
	// or curl is asked for only after the check that it exists.
	q.AtMost( stem->MaxJumpLength(), 102, 409, q.Height(), 512 )
		&& q.AtMost( stem->MaxStrictness(), 51, 204, q.Height(), 307 )
		&& q.AtLeast( stem->Height(), 307, 409, q.Height(), 512 )
		&& q.AtLeast( SafeSegmentHeight( stem->Tangent() ), 102, 409, stem->Height() )
		&& q.AtLeast( RighterBy( stem->Last(), stem->First() ), -614, -409, q.Width(), 512 )
		&& q.AtMost( LowerBy( stem->Tangent().GetSource(), stem->First() ), 0, 153, q.Height() )
		&& q.AtLeast( DistanceBetweenPoints( stem->First(), stem->Last() ), 102, 204, q.Height() )
		&& q.Test( !stem->HasStartCurl() )
		&& ( !stem->SelfCrossAtStart() || q.Test( DiameterLengthOf( StartLoopOf( stem ) ) < 2 * q.LineThickness() ) )
		&& ( !stem->SelfCrossAtEnd() || q.Test( EndLoopOf( stem )->TotalLength() < 3 * q.LineThickness() ) )
		&& ( !stem->HasEndCurl()
			|| q.AtMost( stem->EndCurl()->Extent( TangentAngle( stem ) ), 204, 512,
				preciseDistance( stem->Tangent() ) ) )
		&& q.Direction( TangentAngle( stem ), -10, 10, 120, 135 );
}

// The bar ends in the upper half, from a little left of the stem's head on.
static void LocalizeRightEndOfBar( const CSetupFrame& s )
{
	// The region starts at the top of the frame and reaches left of the stem's head by the given
	// overhang, so the stem must have been found before this is called. A larger overhang moves
	// the left edge further left.
	const auto region = [&]( int overhang ) {
		return newRect( { s.Arc( 1 )->First().x - Round( Part( overhang, s.Width() ) ), s.Rect().top },
			s.GetMiddlePoint( 1024, 512 ) );
	};
	s.ArcGenerator()->LocalizeEndByChainEnd( region( 204 ) );
	// Wider to the left than the region for the end, since the middle of the bar lies before its
	// right end.
	s.ArcGenerator()->LocalizeMiddle( region( 307 ) );
}

// The trough.
static void NativePatternC4172( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The bar may consist of a crest alone, so whatever uses the trough later has to check
	// IsPresent first.
	s.MakeOptional( generator );
	LocalizeRightEndOfBar( s );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
}

static void NativePatternC4173( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto trough = q.Arc();
	// The start loop is limited by the line thickness, as on the stem, but the end loop only by a
	// share of the trough's own length. C4178 looks at that end loop again when the trough is
	// deep.
	q.AtMost( trough->MaxJumpLength(), 102, 307, q.Height(), 512 )
		&& q.AtMost( trough->Height(), 512, 716, q.Height(), 512 )
		&& q.AtLeast( SafeSegmentWidth( trough->Tangent() ), 102, 512, trough->Width(), 512 )
		&& q.AtMost( RighterBy( trough->Last(), trough->Tangent().GetDest() ), 0, 153, q.Width() )
		&& ( !trough->SelfCrossAtStart()
			|| q.Test( DiameterLengthOf( StartLoopOf( trough ) ) < 2 * q.LineThickness() ) )
		&& ( !trough->SelfCrossAtEnd()
			|| q.Test( EndLoopOf( trough )->TotalLength() < Part( 921, trough->TotalLength() ) ) )
		&& q.AtMost( RighterBy( trough->Tangent().GetSource(), trough->SafeRect().left ), 204, 409, q.Width() )
		&& q.Direction( TangentAngle( trough ), -80, -60, 45, 60 )
		&& q.AtMost( RighterBy( q.Rect().right, trough->SafeRect().right ), 409, 614, q.Width(), 512 );
}

static void NativePatternC4174( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Ties the trough to the stem by height alone: its lowest point may lie only a limited way
	// below the stem's head.
	q.AtMost( LowerBy( q.Arc()->SafeRect().bottom, q.Arc( 1 )->First() ), 102, 307, q.Height() );
}

// The crest.
static void NativePatternC4175( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto trough = s.Arc( 2 );
	// With a trough the crest may be missing, and if drawn it has to lead into the trough's start.
	// Without one the crest is the whole bar, so it takes the trough's place at the right end and
	// no null hypothesis is enabled.
	if( trough.IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->LocalizeEndByHypothesisStart( trough );
		// Besides the trough's own start, two kinds of chain end near it are accepted: a bare one,
		// which allows a break between crest and trough, and one belonging to the trough.
		const CImageRect joint = newRect3( trough->First(), Part( 153, s.Height() ) );
		generator->LocalizeEndByBareChainEnd( joint, CFit( 512 ) );
		generator->LocalizeEndByHypothesisChainEnd( joint, trough, CFit( 512 ) );
	} else {
		LocalizeRightEndOfBar( s );
	}
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetClockwise();
}

static void NativePatternC4176( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto crest = q.Arc();
	q.AtMost( crest->MaxJumpLength(), 102, 307, q.Height(), 512 )
		&& ( !crest->SelfCrossAtStart() || q.Test( DiameterLengthOf( StartLoopOf( crest ) ) < Part( 512, q.Width() ) ) )
		&& ( !crest->SelfCrossAtEnd()
			|| q.Test( EndLoopOf( crest )->TotalLength() < Part( 716, crest->TotalLength() ) ) )
		&& q.AtMost( crest->MaxStrictness(), 102, 153, q.Height(), 409 )
		&& q.AtMost( RighterBy( crest->SafeRect().left, q.Rect().left ), 204, 563, q.Width() );
}

static void NativePatternC4177( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Both links that use the trough are skipped when it is absent. The distance from the trough
	// to the crest's start is measured against the smaller of a share of the width and the crest's
	// length, so a crest 30 long is held to 30 even where the width would give 50.
	const auto crest = q.Arc(), stem = q.Arc( 1 ), trough = q.Arc( 2 );
	( !trough.IsPresent() || q.AtMost( DistanceBetweenPoints( crest->Last(), trough->First() ), 102, 204, q.Width() ) )
		&& q.AtLeast( LowerBy( stem->SafeRect().bottom, crest->SafeRect().bottom ), 204, 409, q.Height() )
		&& q.AtMost( LowerBy( stem->First(), crest->SafeRect().top ), 409, 614, q.Height(), 512 )
		&& ( !trough.IsPresent()
			|| q.AtLeast( trough->DistanceTo( crest->First() ), 102, 204,
				min( Part( 204, q.Width() ), crest->TotalLength() ) ) )
		&& q.AtMost( RighterBy( crest->First(), stem->First() ), -102, 102, q.Width() );
}

// The bar as a whole, whatever it is made of.
struct CWholeBar {
	// Start and End follow the direction of the stroke, the other four are extreme points. The
	// struct is filled by position, so the order of the fields must match the lists in
	// RateUnbrokenBar and RateBrokenBar.
	CImagePoint Start, End, Right, Left, Bottom, Top;
	bool IsCorner = false;		// it is straight, and ends at the head of a straight stem
};

static void KeepBar( const CQualityFrame& q, TVectorImagePointIndex start, const CWholeBar& bar )
{
	// Called before the bar is tested, so the variables are written even for a bar that is then
	// rejected.
	q.Vars().SetIndex( 2, start );
	q.Vars().Set( 0, bar.Right );
	q.Vars().Set( 1, bar.Left );
}

static bool RateUnbrokenBar( CQualityFrame& q, CCalligraphLinearObject* stroke, CWholeBar& bar )
{
	const auto stem = q.Arc( 1 );
	const bool isStraight = TotalDeviationOf( stroke ) < Part( 153, q.Height() );
	// A corner needs both strokes straight and the bar's last point to be the very index at which
	// the stem starts.
	const bool isCorner = isStraight && TotalDeviationOf( stem ) < Part( 153, q.Height() )
		&& stroke->DestPointIndex() == stem->SourcePointIndex();
	bar = { stroke->First(), stroke->Last(), stroke->Right(), stroke->Left(), stroke->Bottom(), stroke->Top(),
		isCorner };
	KeepBar( q, stroke->SourcePointIndex(), bar );
	// Evaluated at each use, after bar has been filled. The test for distinct end indices comes
	// first in the chain, so no angle is taken for a stroke that returns to its starting index.
	const auto course = [&] { return SafeSegmentAngle( { bar.Start, bar.End } ); };
	// A corner is excused from the bare end, because its end lies on the stem's head; the angle
	// between bar and stem is checked instead. The course matters twice: for a straight bar, and
	// for one whose left linearity is less than a line.
	return q.Test( stroke->SourcePointIndex() != stroke->DestPointIndex() )
		&& ( !isStraight || q.Direction( course(), -45, -30, 30, 45 ) )
		&& ( stroke->LeftLinearity() >= q.LineThickness() || q.Direction( course(), -60, -20, 45, 45, 512, 0 ) )
		&& q.Test( stroke->IsBareStart( Part( 204, q.Width() ) ), 716 )
		&& q.Test( stroke->IsBareEnd( Part( 204, q.Width() ) ) || isCorner, 716 )
		&& ( !isCorner || q.Direction( AngleClockWise( course(), TangentAngle( stem ) ), 60, 70, 100, 130 ) );
}

// The crest and the trough have no point in common.
static bool RateBrokenBar( CQualityFrame& q, CWholeBar& bar )
{
	const auto crest = q.Arc(), trough = q.Arc( 2 );
	// Applied to every broken bar before anything is measured, whereas an unbroken bar gets no
	// such constant.
	q.Constant( 819 );
	// Left comes from the crest and Right from the trough, but bottom and top come from whichever
	// arc reaches further. With y growing downwards, bottoms of 60 for the trough and 40 for the
	// crest select the trough. IsCorner is not listed and so stays false.
	bar = { crest->First(), trough->Last(), trough->Right(), crest->Left(),
		( trough->SafeRect().bottom > crest->SafeRect().bottom ? trough : crest )->Bottom(),
		( crest->SafeRect().top > trough->SafeRect().top ? trough : crest )->Top() };
	KeepBar( q, crest->SourcePointIndex(), bar );
	const CImageSegment chord{ bar.Start, bar.End };
	// The extreme point is sought at a right angle to the chord, so a slanting bar is measured
	// across itself: a chord at 30 gives the direction -60.
	const auto rise = [&]( const CArcRef& arc ) {
		return NonSignedDistanceFromPointToSegment( arc->Extremum( NormalizeAngle( SafeSegmentAngle( chord ) - 90 ) ),
			chord );
	};
	// The slope counts only if the bar is nearly flat. With a line of 10, rises of 4 and 10 skip
	// the direction test, while 4 and 9 go through it.
	return q.Test( crest->IsBareStart( Part( 204, q.Width() ) ), 716 )
		&& q.Test( trough->IsBareEnd( Part( 204, q.Width() ) ), 716 )
		&& ( max( rise( crest ), rise( trough ) ) >= q.LineThickness()
			|| q.Direction( SafeSegmentAngle( chord ), -45, -20, 45, 45 ) );
}

static bool RateBarByItself( CQualityFrame& q, CWholeBar& bar )
{
	const auto crest = q.Arc(), trough = q.Arc( 2 );
	// Either arc may form the bar alone, but not neither: with both absent the test fails and bar
	// keeps its initial values.
	if( !trough.IsPresent() ) {
		return q.Test( crest.IsPresent() ) && RateUnbrokenBar( q, crest, bar );
	}
	if( !crest.IsPresent() ) {
		return RateUnbrokenBar( q, trough, bar );
	}
	const auto common = commonPart( crest, trough );
	if( !common->IsDefined() ) {
		return RateBrokenBar( q, bar );
	}
	// Arcs that share a longer stretch are refused. At a single common point the crest up to it
	// and the trough from it are joined and rated as one stroke.
	return q.Test( common->HasOnlyOnePoint() )
		&& RateUnbrokenBar( q,
			crest->GetStartPart( common->First() )->UniteWith( trough->GetEndPart( common->First() ) ), bar );
}

// The element is the crest, found or not.
static void NativePatternC4178( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto crest = q.Arc(), stem = q.Arc( 1 ), trough = q.Arc( 2 );
	CWholeBar bar;
	CAny any;
	// This call fills bar and stores the three variables, so it must precede everything below,
	// which reads bar.
	if( !RateBarByItself( q, bar ) ) {
		return;
	}
	const CImagePoint head = stem->First();
	// For a curved stem the arm is the horizontal distance from the head. For a straight one it is
	// the distance from the stem's line, so a slant does not change the arm's length. The line is
	// drawn back from the foot, a tangent of 80 giving -100.
	const auto rightArm = [&] {
		return TotalDeviationOf( stem ) >= Part( 102, q.Height() ) ? RighterBy( bar.Right, head )
			: abs( DistanceFromPointToLine( bar.Right,
				CImageLine( stem->Last(), NormalizeAngle( TangentAngle( stem ) - 180 ) ) ) );
	};
	// What makes up for a short right arm.
	const auto hasClearHook = [&] {
		return q.AtLeast( stem->Curvature(), 102, 204, q.Height() )
			&& q.AtMost( LowerBy( bar.Bottom, q.Rect().top ), 307, 614, q.Height(), 307 )
			&& q.Take( any, any.AtMost( blackRemainderInRect( q.Hypothesis( 4 ),
				q.RelativeRect( 0, 819, 1024, 1024 ) ), 1024, 3072, q.LineThickness() ) || any.Constant( 307 ) )
			&& ( !stem->HasEndCurl() || q.AtMost( stem->EndCurl()->TotalLength(), 102, 204, q.Height() ) );
	};
	// True when no way can be found from the tip of the bar to the head of the stem.
	const auto isCutOff = [&]( CImagePoint tip ) { return !q.Tools()->GetShortestWay( tip, head )->IsDefined(); };
	// The cheap position checks come first, then the exceptions. A trough that is deep for its
	// width needs one of four excuses: a long enough crest, a long end loop, little deviation, or
	// ends at clearly different heights. If neither arc shares a point with the stem, both tips
	// must be cut off from its head, so a bar connected to it in some other way is refused.
	q.AtMost( LowerBy( stem->SafeRect().top, bar.Bottom ), 102, 307, q.Height() )
		&& q.AtLeast( LowerBy( stem->SafeRect().top, bar.Top ), -51, 0, q.Height() )
		&& q.AtLeast( RighterBy( bar.End, bar.Start ), 0, 102, q.Width(), 819 )
		&& q.AtLeast( DistanceBetweenPoints( bar.End, bar.Start ), 204, 409, q.Width() )
		&& q.Direction( SafeSegmentAngle( { bar.Start, bar.End } ), -95, -90, 45, 60 )
		&& q.Test( stem->SourcePointIndex() != stem->FindExtremum( 110 ) )
		&& q.AtLeast( RighterBy( bar.Right, head ), -102, 0, q.Width() )
		&& q.AtLeast( DistanceFromPointToSegment( bar.Left, { head, stem->Extremum( 110 ) } ), 0, 204, q.Width(), 512 )
		&& q.Test( bar.Right.x >= head.x )
		&& q.Test( RighterBy( head, bar.Left ) > Part( 102, stem->Height() ), 512 )
		&& ( rightArm() >= Part( 204, q.Width() ) || bar.IsCorner || hasClearHook() )
		&& ( !trough.IsPresent() || trough->Height() <= Part( 512, trough->Width() )
			|| q.Test( ( crest.IsPresent() && crest->TotalLength() > Part( 102, q.Height() ) )
				|| EndLoopOf( trough )->TotalLength() > Part( 512, trough->TotalLength() )
				|| TotalDeviationOf( trough ) < Part( 102, q.Height() )
				|| abs( LowerBy( trough->Last(), trough->First() ) ) > Part( 716, trough->Height() ) ) )
		&& ( stem->DistanceTo( bar.Start ) >= Part( 102, q.Width() )
			|| q.AtMost( DistanceBetweenPoints( head, bar.Start ), 102, 204, q.Width() ) )
		&& ( ( trough.IsPresent() && hasCommonPoints( trough, stem ) )
			|| ( crest.IsPresent() && hasCommonPoints( crest, stem ) )
			|| q.Test( isCutOff( bar.Start ) && isCutOff( bar.End ) ) )
		&& ( q.GetMiddlePoint( 512, 0 ).x <= stem->Last().x || q.Test( head.x > q.GetMiddlePoint( 102, 0 ).x ) )
		&& ( RighterBy( stem->Top(), bar.Left ) >= Part( 102, q.Width() )
			|| q.Test( stem->Curvature() > Part( 204, q.Width() ) ) );
}

// Any stroke that closes the hook.
static void NativePatternC4179( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Arc( 1 );
	generator->SetPenalizing();
	// Both ends are sought at chain ends of the stem within the same region, so the segment starts
	// and finishes on the stem itself.
	generator->LocalizeStartByHypothesisChainEnd( s.RelativeRect( 0, 409, 1024, 1024 ), stem, CFit() );
	generator->LocalizeEndByHypothesisChainEnd( s.RelativeRect( 0, 409, 1024, 1024 ), stem, CFit() );
	generator->SetDirection( 0 );
	// Ten times the height, 400 for a height of 40, leaves the shape of the stroke almost free;
	// direction and minimum length do the selecting.
	generator->SetLinearity( 10 * s.Height() );
	generator->SetRelativeLinearity( CFixedNumber( 10 ) );
	generator->SetMinLength( Part( 256, s.Height() ) );
}

static void NativePatternC4180( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Nothing is measured, so each stroke found gets the same rating whatever its length or place.
	q.Constant( 204 );
}

// Setups and ratings share one table, so a number has to keep its own function. The extern gives
// the const table external linkage, and the namespace keeps its name apart from other tables
// called Patterns.
extern const CNativePatterns Patterns = {
	{ 4170, NativePatternC4170 }, { 4171, NativePatternC4171 }, { 4172, NativePatternC4172 },
	{ 4173, NativePatternC4173 }, { 4174, NativePatternC4174 }, { 4175, NativePatternC4175 },
	{ 4176, NativePatternC4176 }, { 4177, NativePatternC4177 }, { 4178, NativePatternC4178 },
	{ 4179, NativePatternC4179 }, { 4180, NativePatternC4180 } };

} // namespace Native::C4170_HookedStemUnderWave
