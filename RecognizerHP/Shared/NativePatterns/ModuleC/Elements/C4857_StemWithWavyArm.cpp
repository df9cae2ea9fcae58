// A stem (1) with an arm from its head to the right, of one counter-clockwise arc (2) or of two (3).
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4857_StemWithWavyArm {

static void NativePatternC4857( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->ProcessedSegmentsBound( 150 );
	// The head is sought in the first quarter and the foot in the last fifth. The stem runs
	// downwards, slightly to the left, so First() is the head, and the arm's patterns measure from
	// there.
	generator->LocalizeStartByChainEnd( Band( s, 0, 256 ) );
	generator->LocalizeEndByExtremum( Band( s, 819, 1024 ), 110, CFit().Place( 100 ).Course( -80 ) );
	generator->LocalizeEndByChainEnd( Band( s, 819, 1024 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->SetMinHeight( Part( 337, s.Height() ) );
}

static void NativePatternC4858( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// These four ratings are separate statements, so each is made whatever the others return. The
	// last one favours a stem with at least a third of the image's width to its right, where the
	// arm has to fit.
	q.ForGenerator().AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->Length() );
	q.ForGenerator().AtMost( LinearitySum( stem ), 0, 307 );
	q.ForGenerator().AtLeast( stem->Length(), 0, 1024, q.Rect().DiagonalLength() );
	q.ForGenerator().AtLeast( RighterBy( q.Rect().right, stem->First() ), 0, 337, q.Width() );
	// The chain is stricter than the generator: it asks for more than 40% of the height, where the
	// generator is content with 33%.
	q.Test( stem->Height() > Part( 409, q.Height() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.AtMost( LinearitySum( stem ), 102, 307 )
		&& q.Direction( stem->Angle(), 30, 50, 135, 150, 307, 307 );
}

// ---- Either arc of the arm ----

static void LimitArm( const CSetupFrame& s )
{
	// The caller sets where the arc starts and adds what the two arcs don't share: the first stops
	// at bad curvature, and the second may be empty.
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 150 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// The arc is shallow, smooth, and longer than a line is thick.
static bool RateArmShape( CQualityFrame& q, int deepQuality )
{
	const auto arm = q.Arc();
	// The caller chooses how hard a deep curve is judged: 0 for the first arc and 307 for the
	// second. An arc with no curvature is flat or bends the other way, so its bend is held below a
	// line's thickness instead. With a thickness of 4, a length of 3 plus 1 is just at the outer
	// limit, and 7 plus 1 at the inner one.
	return q.AtMost( arm->Curvature(), 1536, 3072, TangentExtent( arm ), deepQuality )
		&& ( arm->Curvature() == 0 ? q.Test( arm->AntiCurvature() < q.LineThickness() )
			: q.AtMost( arm->MaxStrictness(), 153, 307, arm->Rect().DiagonalLength(), 307 ) )
		&& q.AtLeast( arm->TotalLength() + Px( 1 ), 1024, 2048, q.LineThickness() );
}

// Where the point lies from the stem's head (0) to its foot (1024): by its height, or else along the stem.
static bool RateLevelOnStem( CQualityFrame& q, CImagePoint point, int a, int b, int c, int d, int quality )
{
	const auto stem = q.Segment( 1 );
	CAny any;
	// Either measure is enough, and the one along the stem is tried only if the one by height
	// returns false; the two differ when the stem leans. Negative values lie above the head: for
	// an upright stem 100 high, a point 50 above it is at -512.
	return q.Take( any,
		any.InRange( ProjectionPointToSegment( point, stem->Rect().RightSide() ), a, b, c, d, quality, quality )
		|| any.InRange( ProjectionPointToSegment( point, stem->GetSegment() ), a, b, c, d, quality, quality ) );
}

static bool RateEndRightOfStem( CQualityFrame& q )
{
	// The sign depends on the stem running from head to foot. If it were followed the other way,
	// its right side would change sign.
	return q.Test( DistanceFromPointToLine( q.Arc()->Last(), q.Segment( 1 )->GetLine() ) < 0 );
}

// The arc has no loops, and runs to the right; it may rise as steeply as the given direction for free.
static bool RateCourseOfArm( CQualityFrame& q, TDirection steepest )
{
	const auto arm = q.Arc();
	return q.Test( !arm->SelfCrossAtStart() ) && q.Test( !arm->SelfCrossAtEnd() )
		&& q.Direction( TangentAngle( arm ), -100, steepest, 60, 60, 307, 307 );
}

// ---- The first arc ----

static void NativePatternC4859( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByChainEnd( newRect2( stem->First(), Part( 614, s.Width() ),
		Part( 870, stem->Height() ) ) );
	generator->LocalizeStartByHypothesisStart( stem );
	LimitArm( s );
	// The second arc is sought from the point where this one ends.
	generator->StopAtBadCurvatureAtEnd();
}

static void NativePatternC4860( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Arc();
	q.ForGenerator().AtMost( arm->MaxStrictness(), 0, 204, q.Height() );
	q.AtMost( arm->WhiteSegmentsLength(), 0, 512, arm->TotalLength(), 307 );
}

static void NativePatternC4861( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	const CImagePoint start = arm->First(), head = stem->First();
	// The arm may rise above the stem, so distances are compared with the height of both together.
	const TDistance height = SafeRectHeight( RectUnion( arm->Rect(), stem->Rect() ) );
	const bool touches = hasCommonPoints( stem, arm ), startsAtHead = stem->SourcePointIndex()
		== arm->SourcePointIndex();
	// The angle is worked out only when one of the last two conditions needs it.
	const auto turn = [&] { return AngleClockWise( TangentAngle( arm ), stem->Angle() ); };
	CAny any;
	// The strokes can meet in two ways: the arm starts on the stem, or the stem's head lies on the
	// arm. The next rating takes the smaller of the two distances accordingly.
	q.ForGenerator().Test( stem->HasPoint( start ) || arm->HasPoint( head ), 512 );
	q.ForGenerator().AtMost( min( stem->DistanceTo( start ), arm->DistanceTo( head ) ), 0, 512, q.Width() );
	// Strokes with common points are judged by the side of contact, others by the gap in line
	// thicknesses. Contact also lets the arm start further from the head: with a stem 100 long and
	// a joint height of 120, less than 90 away instead of 60. The angle to the stem is checked
	// only for an arm that starts at the head or is almost straight on its right side.
	RateArmShape( q, 0 )
		&& RateLevelOnStem( q, start, -768, -512, 337, 614, 307 )
		&& RateLevelOnStem( q, arm->Last(), -665, -256, 204, 409, 337 )
		&& ( touches ? q.Test( stem->IsTouchedByStartFromRight( arm ) || arm->IsTouchedByStartFromLeft( stem ) )
			: q.Take( any, any.InRange( arm->SignedDistanceToPoint( head ), 0, 0, 512, 1024, q.LineThickness() )
				|| any.AtMost( -stem->SignedDistanceToPoint( start ), 0, 2048, q.LineThickness() ) ) )
		&& RateEndRightOfStem( q )
		&& q.Test( DistanceBetweenPoints( head, start )
			< ( touches ? max( Part( 665, stem->Length() ), Part( 768, height ) ) : Part( 512, height ) ) )
		&& q.Test( arm->Width() < Part( 1536, height ) )
		&& RateCourseOfArm( q, -60 )
		&& ( !( arm->RightDimentionlessLinearity() < Ratio( 51 ) || startsAtHead )
			|| q.Direction( turn(), 30, 30, 150, 170 ) )
		&& ( !startsAtHead
			|| q.Test( arm->SourcePointIndex() != arm->BottomExtremum() || IsAngleLess( turn(), 160 ) ) );
}

// ---- The second arc ----

static void NativePatternC4862( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arm = s.Arc( 2 );
	// The larger of the two sizes is used, so that a flat first arc still gives an area to search.
	generator->LocalizeStartByChainEnd( newRect3( arm->Last(), max( arm->Height(), arm->Width() ) ) );
	generator->LocalizeStartByHypothesisEnd( arm );
	LimitArm( s );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC4863( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tip = q.Arc();
	// Among the candidates, these favour a smooth arc that ends high above the image's bottom and
	// is long.
	q.ForGenerator().AtMost( tip->MaxStrictness(), 0, 204, q.Height() );
	q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, tip->Last() ), 0, 1024, q.Height() );
	q.ForGenerator().AtLeast( tip->TotalLength(), 0, 768, q.Width() );
	q.AtMost( tip->WhiteSegmentsLength(), 0, 512, tip->TotalLength(), 307 );
}

// The second arc lies level with the first, or, if that is flat, with the stem's head.
static bool RateLevelOfTip( CQualityFrame& q )
{
	const auto tip = q.Arc(), arm = q.Arc( 2 );
	// The right side of a flat arc's rectangle is too short to measure levels by, so the stem
	// serves as the scale. Otherwise 0 is the top of the first arc and 1024 its bottom.
	if( arm->Height() < q.LineThickness() ) {
		return q.Test( arm->HasPoint( tip->First() ) ) && RateLevelOnStem( q, tip->Last(), -768, -256, 204, 409, 337 );
	}
	const CImageSegment side = arm->Rect().RightSide();
	return q.InRange( ProjectionPointToSegment( tip->First(), side ), -1024, -1024, 512, 1024, 1024, 512 )
		&& q.InRange( ProjectionPointToSegment( tip->Last(), side ), -2048, -1024, 1024, 2048, 1024, 512 );
}

static void NativePatternC4864( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tip = q.Arc(), arm = q.Arc( 2 );
	const bool touches = hasCommonPoints( tip, arm );
	CAny any;
	q.ForGenerator().AtMost( arm->DistanceTo( tip->First() ), 0, 768, q.Width() );
	// At least one of the two arcs must really curve, or the pair would be no more than a straight
	// arm. The length limits mirror each other: a fifth to five times the first arc, and a half to
	// twice it for free.
	q.Test( ( arm->Curvature() != 0 && arm->Curvature() > arm->AntiCurvature() ) || tip->Curvature() > Px( 1 ) )
		&& RateArmShape( q, 307 )
		&& RateLevelOfTip( q )
		&& ( touches ? q.Test( tip->IsTouchedByStartFromRight( arm ) || arm->IsTouchedByStartFromRight( tip ) )
			: q.Take( any, any.InRange( arm->SignedDistanceToPoint( tip->First() ), 0, 0, 512, 2048, q.LineThickness() )
				|| any.InRange( tip->SignedDistanceToPoint( arm->Last() ), 0, 0, 512, 2048, q.LineThickness() ) ) )
		&& RateEndRightOfStem( q )
		&& q.Test( DistanceBetweenPoints( tip->First(), arm->Last() )
			< Part( touches ? 1024 : 512, tip->TotalLength() ) )
		&& q.Test( tip->Width() < Part( 768, q.Segment( 1 )->Length() ) )
		&& RateCourseOfArm( q, -80 )
		&& q.InRange( tip->TotalLength(), 204, 512, 2048, 5120, arm->TotalLength(), 307, 307 );
}

// An arm of one arc ends freely, and had better sag if it starts at the stem's head.
static void NativePatternC4865( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Arc( 2 );
	// With a second arc nothing is rated here. Without one, the constant makes the single arc cost
	// something, which favours a reading with two arcs.
	if( !q.Linear().IsPresent() ) {
		q.Constant( 675 )
			&& q.Test( arm->IsBareEnd( q.LineThickness() ) )
			&& q.Test( DistanceBetweenPoints( q.Segment( 1 )->First(), arm->First() ) >= q.LineThickness()
				|| arm->RightDimentionlessLinearity() > 0, 512 );
	}
}

// Unless a wide second arc stands clear of the stem, the upper outline has to show a dip, and no hump.
static void NativePatternC4866( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CImageTools* const tools = q.Tools();
	const auto tip = q.Arc( 3 );
	if( tip.IsPresent() && q.Segment( 1 )->DistanceTo( tip->First() ) > Part( 1536, q.LineThickness() )
		&& tip->Width() >= 2 * q.LineThickness() )
	{
		return;
	}
	// The outline runs from the upper left extremum to the upper right one. With a thickness of 4,
	// it must dip by more than 3 and rise by less than 4. If it is undefined, the rating stays as
	// it was.
	CSingleContourPart* const top = tools->GetContourPart( tools->Extremum( -135 ), tools->Extremum( -45 ) );
	if( top->IsDefined() ) {
		q.Test( top->RightDeviation() > Part( 768, q.LineThickness() ), 307 )
			&& q.Test( top->LeftDeviation() < q.LineThickness(), 307 );
	}
}

extern const CNativePatterns Patterns = {
	{ 4857, NativePatternC4857 }, { 4858, NativePatternC4858 }, { 4859, NativePatternC4859 },
	{ 4860, NativePatternC4860 }, { 4861, NativePatternC4861 }, { 4862, NativePatternC4862 },
	{ 4863, NativePatternC4863 }, { 4864, NativePatternC4864 }, { 4865, NativePatternC4865 },
	{ 4866, NativePatternC4866 } };

} // namespace Native::C4857_StemWithWavyArm
