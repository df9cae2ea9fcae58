// A stem (1) that a bar crosses (2). It may end in a hook to the right (3), and have a stroke that leads into it.
#include "StrokesAtStem.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0956_CrossedStemWithHook {

// Finds and rates a stem, the bar across it, a hook that may replace the stem's lower part, and a
// stroke that may lead into the stem. The stem is found first and read as Segment( 1 ), then the
// bar as Segment( 2 ) and the hook as Arc( 3 ). The bar and the hook both run over points of the
// stem, so their setups first lift its image lock. If there is no hook, the position of the bar on
// the stem is rated instead, and the leading stroke is refused.
static void NativePatternC956( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 1024, 512 ), -90, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 512, 921, 1024 ), 100, CFit( 512 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 215, 0, 1024, 307 ), CFit( 307 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->SetMinHeight( Part( 307, s.Height() ) );
	generator->SetDirection( 100 );
}

static void NativePatternC957( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance line = q.LineThickness();
	// These two do not take part in the chain below: a stem that bows to the right or has no free
	// start is rated down for the generator but still goes on to the main ratings.
	q.ForGenerator().AtMost( stem->RightDimentionlessLinearity(), 0, 409 );
	q.ForGenerator().Test( stem->IsBareStart( 0 ), 614 );
	// One rating keeps the stem's first point close to its highest, so the stem cannot begin with
	// a deep curl. The sharpest bend is asked for only if some point has a curvature at this line
	// thickness.
	q.Direction( stem->Angle(), 50, 65, 130, 150, 512, 440 )
		&& q.AtMost( stem->MaxJumpLength(), 102, 204, q.Height(), 307 )
		&& q.AtLeast( stem->Height(), 409, 512, q.Height(), 512 )
		&& q.AtMost( LinearitySum( stem ), 122, 307, 307 )
		&& q.AtMost( LowerBy( stem->First(), stem->Extremum( -87 ) ), 0, 102, stem->Height(), 102 )
		&& stem->HasPointWithCurvature( line, true )
		&& q.AngleAtMost( stem->MaxPointCurvature( line, true ), 50, 150, 307 );
}

// ---- The bar ----

static void NativePatternC958( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The bar has to pass through the stem, which the stem's lock would prevent. The lock is put
	// back for localization only, so that the bar's ends are not sought on the stem.
	generator->RemoveImageLock( stem );
	generator->AddImageLockForLocalizationOnly( stem );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 512, 1024 ), -165, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 512, 0, 1024, 1024 ), -15, CFit( 512 ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetEndIndent( Part( 153, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetDirection( 0 );
	// This goes with NativePatternC960, which wants exactly one intersection of the two strokes.
	generator->AcceptSingleIntersections( stem, Part( 512, s.Width() ), 1 );
}

static void NativePatternC959( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.Direction( bar->Angle(), -40, -30, 30, 45, 102, 102 )
		&& q.AtMost( bar->MaxJumpLength(), 102, 204, q.Width(), 307 )
		&& q.AtLeast( bar->Width(), 102, 256, q.Width(), 307 )
		&& q.AtMost( LinearitySum( bar ), 153, 358, 358 )
		&& q.AtMost( bar->RightLinearity(), 102, 307, q.Height(), 512 )
		&& q.Test( q.Style( 2 ) || bar->IsBareStart( Part( 102, q.Width() ) ), 512 );
}

// The crossing lies inside both strokes, and the stem is straight above and below it.
static bool RateCrossing( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const auto shared = commonPart( stem, bar );
	// With no shared part there is nothing to measure, and true lets the caller's chain go on. The
	// caller has by then tested that the strokes have common points.
	if( !shared->IsDefined() ) {
		return true;
	}
	// The strokes can share a run of several points, so the middle of that run stands for the
	// crossing.
	const CImagePoint middle = GetMiddlePoint( CImageSegment{ shared->First(), shared->Last() }, 512 );
	const TDistance line = q.LineThickness();
	// Projections run from 0 at a stroke's start to 1024 at its end. A crossing at 300 is within
	// the inner marks of both strokes; one at 60 is within neither. The stem is then measured in
	// two pieces, before and after the shared run, so that a jog at the crossing itself does not
	// count as a bow.
	return q.InRange( ProjectionPointToSegment( middle, stem->GetSegment() ), -102, 102, 716, 921, 215, 0 )
		&& q.InRange( ProjectionPointToSegment( middle, bar->GetSegment() ), 0, 256, 716, 1024, 204, 215 )
		&& ( !stem->HasPoint( bar->Last() ) || q.Direction( bar->Angle(), -40, -10, 15, 30, 102, 102 ) )
		&& q.AtMost( stem->GetPartBetween( stem->First(), shared->First() )->RightLinearity(), 716, 1536, line, 358 )
		&& q.AtMost( stem->GetPartBetween( shared->Last(), stem->Last() )->LeftLinearity(), 512, 1331, line, 307 );
}

static void NativePatternC960( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const TDistance height = stem->Height();
	// The bar's width is rated against the stem's height, and the distance from its left end to
	// the stem is limited. Common points are tested before intersections are counted and before
	// RateCrossing. The last two ratings apply only when the bar passes through the stem's first
	// point: there the bar must begin well to the left and off the stem, or the two would form a
	// corner and not a crossing.
	q.InRange( bar->Width(), 102, 153, 2048, 3072, height, 512, 307 )
		&& q.AtLeast( LowerBy( stem->Last(), bar->Extremum( 90 ) ), -102, 204, q.Height(), 102 )
		&& q.Test( hasCommonPoints( stem, bar ) )
		&& q.Test( numberOfIntersections( stem, bar ) == 1 )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( bar->GetSegment() ), SafeSegmentAngle( stem->GetSegment() ) ),
			50, 65, 145, 165, 204, 102 )
		&& q.AtMost( stem->DistanceTo( bar->First() ), 512, 1331, height, 102 )
		&& RateCrossing( q )
		&& RateCornerOverLeftArm( q )
		&& bar->HasPoint( stem->First() )
		&& q.AtLeast( RighterBy( stem->First(), bar->First() ), 102, 204, q.Width(), 153 )
		&& q.Test( !stem->HasPoint( bar->First() ) );
}

// ---- The hook ----

static void NativePatternC961( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bar = s.Segment( 2 );
	// The hook runs down the lower stem before it turns, so the stem is unlocked for it. The bar
	// is locked, as the hook only starts there and must not follow it.
	generator->RemoveImageLock( s.Segment( 1 ) );
	generator->AddImageLock( bar );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 716, 307, 1024, 1024 ), CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 716, 1024, 1024 ), CFit() );
	generator->LocalizeStartByChainEnd( bar->Rect(), CFit( 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->BranchingStopAtStart();
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC962( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	// A hook has to bend by more than about 0.7 of a line: with a line of 10, a curvature of 6
	// fails and 8 passes.
	q.Test( !hook->SelfCrossAtEnd() ) && q.Test( hook->Curvature() > Part( 716, q.LineThickness() ) );
}

// The hook begins at the crossing, and takes in the rest of the stem.
static void NativePatternC963( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	// The first three tests pin the hook to the crossing and to the stem's foot, and the next two
	// make its tail leave both strokes. Because it shares the rest of the stem, its length may
	// reach twice the stem's before the rating falls. The shared stretch must be one run, hence a
	// single intersection.
	q.Test( bar->HasPoint( hook->First() ) )
		&& q.Test( stem->HasPoint( hook->First() ) )
		&& q.Test( hook->HasPoint( stem->Last() ) )
		&& q.Test( !bar->HasPoint( hook->Last() ) )
		&& q.Test( !stem->HasPoint( hook->Last() ) )
		&& q.AtMost( hook->TotalLength(), 2048, 2816, stem->Length(), 102 )
		&& q.AtLeast( LowerBy( hook->Last(), bar->Extremum( -87 ) ), 0, 102, stem->Height(), 512 )
		&& q.Test( hasCommonPoints( stem, hook ) )
		&& q.Test( numberOfIntersections( stem, hook ) == 1 );
}

// Without a hook, the bar should lie neither at the top of the stem nor low on it.
static void NativePatternC964( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( q.Arc().IsPresent() ) {
		return;
	}
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	// The unsigned distance is used because the stem's top may lie on either side of the bar.
	const TDistance head = NonSignedDistanceFromPointToSegment( stem->First(), bar->GetSegment() );
	const TDistance height = stem->Height();
	// On a stem 100 high the marks are about 40 and 50. With 45 above the bar, the bar is low only
	// if it is at least as long as the stem; with 55 it is low in any case.
	const bool isBarLow =
		head > Part( 409, height ) && ( stem->Length() <= bar->Length() || head > Part( 512, height ) );
	// The bar has to be at least one line thickness from the stem's top. The constant at the end
	// is reached only if the ratings before it hold, and marks a stem without a hook as a lesser
	// match.
	q.Test( head >= q.LineThickness(), 512 )
		&& q.Test( !isBarLow, 716 )
		&& q.AtLeast( LowerBy( stem->Last(), bar->Bottom() ), 102, 256, height )
		&& q.Constant( 870 );
}

// ---- The stroke that leads in ----

static void NativePatternC965( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 307, 512, 1024 ), CFit() );
	generator->LocalizeEndByChainEnd( s.Segment( 1 )->Rect(), CFit() );
	generator->SetLinearity( Part( 153, s.Width() ) );
	generator->SetDirection( -45 );
	s.MakeOptional( generator );
}

static void NativePatternC966( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 );
	// The stroke is accepted only together with a hook. It must come from a free start off the
	// stem and well away from the bar's line, and meet the stem above its foot: on a stem 100
	// high, by more than about 10. Its length must stay below one and a half stems.
	q.Test( q.Arc( 3 ).IsPresent() )
		&& q.Test( !stem->HasPoint( lead->First() ) )
		&& q.Test( lead->IsTouchedByEndFromRight( stem ) )
		&& q.Test( LowerBy( stem->Last(), lead->Last() ) > Part( 102, stem->Height() ), 512 )
		&& q.AtLeast( DistanceFromPointToLine( lead->First(), CreateImageLine( bar->First(), bar->Last() ) ), 102, 204,
			q.Height(), 307 )
		&& q.Test( lead->Length() < Part( 1536, stem->Length() ) )
		&& q.Test( lead->IsBareStart( q.LineThickness() ) );
}

// The last two numbers have no method here: SameAs points them to patterns 827 and 232, so a
// change to either of those also changes this element.
extern const CNativePatterns Patterns = {
	{ 956, NativePatternC956 }, { 957, NativePatternC957 }, { 958, NativePatternC958 }, { 959, NativePatternC959 },
	{ 960, NativePatternC960 }, { 961, NativePatternC961 }, { 962, NativePatternC962 }, { 963, NativePatternC963 },
	{ 964, NativePatternC964 }, { 965, NativePatternC965 }, { 966, NativePatternC966 }, { 967, SameAs( 827 ) },
	{ 968, SameAs( 232 ) } };

} // namespace Native::C0956_CrossedStemWithHook
