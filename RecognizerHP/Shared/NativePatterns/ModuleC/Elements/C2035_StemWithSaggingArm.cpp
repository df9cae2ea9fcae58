// A curved stem (1), a sagging arm that joins its head from the left (2), and perhaps a stroke that hangs from the
// arm's start (3). Variables: 0 the stem down to its lowest point; 1 its knee, where it turns into its foot.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C2035_StemWithSaggingArm {

// Searches for a stem, then an arm that leads to its head, then a straight stroke at the arm's
// start, and rates each alone or against the elements before it. Setup functions configure a
// generator, and rating functions judge its result through a quality frame. The second rating of
// the stem stores its descent and its knee, which the rating of the arm reads, so it has to come
// first. The stroke may be absent, and the last rating makes up for that with stricter demands on
// the arm.
static void NativePatternC2035( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 409, 1024, 1024 ), CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 307, 0, 1024, 716 ), -50, CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 337, 204, 1024, 819 ), CFit( 819 ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->IgnoreCircle();
}

// The frame is opened as Alone, and the function keeps to the stem itself: it reads no other
// element and no variable.
static void NativePatternC2036( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	const TDistance fromSide = NonSignedDistanceFromPointToSegment( stem->Right(), q.Rect().RightSide() );
	q.ForGenerator().AtMost( fromSide, 0, 665, q.Width() );
	const TDistance extent = TangentExtent( stem );
	CAny any;
	// The bend is limited from above first. For the lower limit there is a constant as second
	// alternative, so a nearly straight stem is not turned away by that check alone.
	q.AtMost( stem->Curvature(), 1228, 2048, extent )
		&& q.Take( any, any.AtLeast( stem->Curvature(), 0, 204, extent ) || any.Constant( 512 ) )
		&& q.Take( any, any.AtMost( stem->AntiCurvature(), 51, 204, extent, 204 )
			|| any.AtMost( stem->AntiCurvature(), 512, 1024, q.LineThickness(), 204 ) )
		&& q.Direction( TangentAngle( stem ), -70, 0, 135, 150 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 337, stem->TotalLength(), 204 )
		&& q.AtMost( stem->TotalStrictness(), 51, 512, max( stem->Width(), stem->Height() ), 204 );
}

// Leaves variables 0 and 1.
static void NativePatternC2037( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc();
	const auto vars = q.Vars();
	const CImagePoint start = stem->First(), end = stem->Last(), top = stem->Top(), bottom = stem->Bottom();
	const TDistance height = stem->Height(), diagonal = stem->Rect().DiagonalLength();
	// Looks for the extremum 80 degrees on from the line between the stem's top and the given
	// point. For a point straight below the top the line is at 90 and the search goes to 170,
	// almost directly left, where the stem bulges.
	const auto kneeTowards = [&]( CImagePoint point ) {
		return stem->Extremum( NormalizeAngle( SafeSegmentAngle( { top, point } ) + 80 ) );
	};
	// Variable 0 is stored midway because the next test reads its top. A bare start has to lie
	// closer to the height of that top than one that is not bare. Top and bottom are proved
	// distinct before the knee is sought, since the line between them needs a direction; variable
	// 1 is therefore set last.
	if( !( ( !stem->HasStartCurl() || q.AtMost( stem->StartCurl()->TotalLength(), 51, 256, stem->TotalLength() ) )
		&& ( !stem->SelfCrossAtStart() || q.Test( LowerBy( start, top ) < Part( 337, height ) ) )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& q.Test( height > Part( 307, q.Height() ) )
		&& vars.SetArc( 0, stem->GetStartPart( bottom ) )
		&& q.Test( SafeSegmentHeight( { vars.Arc( 0 )->Top(), start } )
			< Part( stem->IsBareStart( 0 ) ? 256 : 768, height ) )
		&& q.Test( stem->GetEndPart( stem->Tangent().dest )->Rect().DiagonalLength() < Part( 337, diagonal ) )
		&& q.AtMost( LowerBy( bottom, end ), 819, 1536, max( Px( 1 ), height ) )
		&& q.AtMost( RighterBy( stem->Right(), end ), 512, 1024, max( Px( 1 ), stem->Width() ) )
		&& q.Test( stem->TopExtremum() != stem->BottomExtremum() )
		&& q.Test( stem->GetPartBetween( top, bottom )->DistanceTo( start ) < Part( 409, diagonal ) )
		&& vars.Set( 1, kneeTowards( bottom ) ) ) )
	{
		return;
	}

	const CImageSegment tangent = stem->Tangent();
	// The knee found towards the lowest point is only provisional and is replaced by the one
	// towards the end of the tangent. If that end is the top itself there is no line to follow,
	// and the first knee stays.
	if( top != tangent.dest ) {
		vars.Set( 1, kneeTowards( tangent.dest ) );
	}
	const CImagePoint knee = vars.Point( 1 );
	// A knee at the top has no direction to rate, so that check is skipped. The stem's start has
	// to be the lowest point of the stretch before the tangent begins, so the stem may not dip
	// below its start there.
	CAny any;
	( knee == top || q.Direction( SafeSegmentAngle( { top, knee } ), 30, 60, 130, 160 ) )
		&& q.Test( stem->SourcePointIndex() == stem->GetStartPart( tangent.source )->BottomExtremum() )
		&& q.AtLeast( DistanceBetweenPoints( start, end ), 204, 614, height )
		&& q.Test( end != knee )
		&& q.Take( any, any.AtLeast( stem->GetEndPart( knee )->RightDimentionlessLinearity(), 0, 153 )
			|| any.Constant( 716 ) );
}

static void NativePatternC2038( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Arc( 1 );
	// The search areas for both ends of the arm scale with the stem, not with the image, so the
	// stem has to be found first.
	const TDistance diagonal = stem->Rect().DiagonalLength();
	generator->LocalizeEndByHypothesisStart( stem );
	generator->LocalizeEndByChainEnd( newRect3( stem->First(), Part( 512, diagonal ) ), CFit() );
	generator->LocalizeStartByChainEnd( newRect3( s.GetMiddlePoint( 0, 0 ), Part( 337, diagonal ) ), CFit( 819 ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->IgnoreCircle();
	generator->BranchingStopAtStart();
	generator->SetWrongArcsAbility();
	// The arm may share points with the stem, and both RateOverlapOfArm and RateEndOfArm have a
	// branch for that, so the lock is lifted for the stem.
	generator->RemoveImageLock( stem );
}

// What the arm shares with the stem lies at its own end and at the stem's head.
static bool RateOverlapOfArm( CQualityFrame& q )
{
	const auto arm = q.Arc(), stem = q.Arc( 1 );
	if( hasCommonPoints( stem, arm ) ) {
		// The arcs can have common points although their common part is undefined. Control then
		// leaves this branch and the arm is rated by the position of the stem's head, as if they
		// were apart.
		CCalligraphLinearObject* const common = commonPart( stem, arm );
		if( common->IsDefined() ) {
			return q.AtLeast( RighterBy( common->Left(), arm->First() ), 102, 307, arm->Width(), 204 )
				&& q.AtMost( LowerBy( common->Bottom(), stem->First() ), 307, 665, stem->Height(), 409 );
		}
	}
	return q.AtLeast( RighterBy( stem->First(), arm->First() ), 0, 256, arm->Width(), 204 );
}

static bool RateEndOfArm( CQualityFrame& q )
{
	const auto arm = q.Arc(), stem = q.Arc( 1 );
	const CImagePoint end = arm->Last();
	// Positive when the arm ends to the right of the stem's head. With the end at x 40 and the
	// head at x 50 it is -10, and reachesHead asks whether the shortfall of 10 is below the
	// allowed part of the stem's larger side.
	const TDistance beyondHead = RighterBy( end, stem->First() );
	const bool reachesHead = -beyondHead < Part( 512, max( stem->Width(), stem->Height() ) );
	if( !hasCommonPoints( stem, arm ) ) {
		return q.Test( reachesHead )
			&& q.Test( beyondHead < Part( 307, arm->Width() ) )
			&& q.AtMost( stem->DistanceTo( end ), 256, 1024, arm->Rect().DiagonalLength() );
	}

	// Sharing points is not enough: the arm's last point itself has to be on the stem. The minimum
	// of one pixel lets a very narrow arm still end exactly under or over the head.
	if( !( q.Test( stem->HasPoint( end ) )
		&& q.Test( reachesHead )
		&& q.Test( beyondHead < max( Px( 1 ), Part( 512, arm->Width() ) ) ) ) )
	{
		return false;
	}
	CCalligraphArc* const rest = stem->GetEndPart( end );
	// The stem has to go on bending after the arm joins it. A remainder of at most one pixel has
	// no bend to measure and is accepted at once.
	return rest->TotalLength() <= Px( 1 ) || q.Test( rest->Curvature() > Part( 204, rest->TotalLength() ), 337 );
}

static void NativePatternC2039( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The descent is variable 0, left by C2037, and serves as the unit for the heights of the
	// arm's bottom and start.
	const auto arm = q.Arc(), stem = q.Arc( 1 ), descent = q.Vars().Arc( 0 );
	const TDistance extent = TangentExtent( arm ), diagonal = arm->Rect().DiagonalLength();
	const CImagePoint start = arm->First(), end = arm->Last();
	if( !( q.AtMost( arm->Curvature(), 1024, 2560, extent )
		&& q.AtMost( arm->AntiCurvature(), 102, 337, extent, 307 )
		&& q.Test( LowerBy( arm->Bottom(), SafeRectCenter( descent->Rect().TopHalf() ) )
			< Part( 337, descent->Height() ) )
		&& q.AtMost( LowerBy( descent->Top(), start ), 921, 1536, descent->Height() )
		&& RateOverlapOfArm( q )
		&& q.AtLeast( stem->DistanceTo( start ), 256, 1024, stem->DistanceTo( arm->Left() ) )
		&& q.AtMost( LowerBy( stem->Top(), end ), 409, 512, stem->Height() )
		&& q.AtMost( LowerBy( end, descent->Top() ), 358, 512, stem->Height() )
		&& RateEndOfArm( q )
		&& q.InRange( diagonal, 102, 307, 1228, 1792, stem->Rect().DiagonalLength(), 307, 0 )
		&& q.AtLeast( stem->SignedDistanceToPoint( start ), 0, 153, stem->Height() )
		&& q.AtLeast( DistanceBetweenPoints( start, end ), 512, 768, diagonal ) ) )
	{
		return;
	}

	const CImagePoint knee = q.Vars().Point( 1 );
	// A knee at the stem's top gives a segment without direction, so nothing more is rated.
	if( knee != stem->Top() ) {
		const TDirection course = SafeSegmentAngle( { stem->Top(), knee } );
		// Beside a curved arm the course of the stem is rated by itself; beside a flatter one it
		// is rated relative to the arm's tangent. With the arm at 10 and the course at 95, the
		// second case rates 85, so a tilt shared by both does not count.
		arm->Curvature() > Part( 153, extent ) ? q.Direction( course, 10, 55, 130, 150 )
			: q.Direction( AngleClockWise( TangentAngle( arm ), course ), 30, 60, 125, 160 );
	}
}

// The stroke starts at the arm's start or at a chain end within a small square around it, whose
// size follows the line thickness. The null hypothesis lets the search go on without a stroke.
static void NativePatternC2040( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arm = s.Arc( 2 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByHypothesisStart( arm );
	generator->LocalizeStartByChainEnd( newRect3( arm->First(), 2 * s.LineThickness() ) );
	generator->LocalizeEndByChainEnd( Region( s, 0, 0, 512, 1024 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 100 );
}

static void NativePatternC2041( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The two sides have different limits, so the stroke may bow a little further to one side than
	// to the other.
	q.Test( stroke->LeftDimentionlessLinearity() < Ratio( 409 ) )
		&& q.Test( stroke->RightDimentionlessLinearity() < Ratio( 563 ) )
		&& q.Test( stroke->IsBareEnd( Part( 1536, q.LineThickness() ) ), 512 )
		&& q.Direction( stroke->Angle(), 30, 45, 180, 180 );
}

static void NativePatternC2042( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto stem = q.Arc( 1 ), arm = q.Arc( 2 );
	// Contact with the stem does not rule the stroke out, but it brings in a constant rating and
	// requires the touch to come from the right. A stroke without contact has its end rated by its
	// signed distance from the stem instead.
	const bool touchesStem = hasCommonPoints( stem, stroke );
	const CImagePoint start = stroke->First(), end = stroke->Last(), centre = SafeRectCenter( stem->Rect() );
	const TDistance length = stroke->Length();
	// The distance between the two starts. If stroke and arm meet, one of those starts has to lie
	// on the other element, so a crossing midway fails, and the larger of two allowances applies.
	// If they do not meet, the limit is a single part of the longer element.
	const auto gap = [&] { return DistanceBetweenPoints( arm->First(), start ); };
	( !touchesStem || ( q.Constant( 614 ) && q.Test( stroke->IsTouchedByEndFromRight( stem ) ) ) )
		&& q.AtMost( LowerBy( centre, end ), 768, 1024, stem->Height(), 307 )
		&& q.AtMost( LowerBy( end, centre ), 512, 1024, stem->Height(), 204 )
		&& q.AtMost( arm->DistanceTo( start ), 819, 1024, max( Part( 337, arm->Rect().DiagonalLength() ), length ) )
		&& ( hasCommonPoints( stroke, arm )
			? q.Test( arm->HasPoint( start ) || stroke->HasPoint( arm->First() ) )
				&& q.Test( gap() < max( Part( 819, length ), Part( 409, arm->TotalLength() ) ) )
			: q.Test( gap() < Part( 409, max( length, arm->TotalLength() ) ) ) )
		&& ( hasCommonPoints( stroke, stem )
			|| q.AtLeast( stem->SignedDistanceToPoint( end ), 0, 204, stem->TotalLength(), 409 ) )
		&& q.AtLeast( arm->SignedDistanceToPoint( end ), 0, 512, length )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( { arm->First(), arm->Last() } ), stroke->Angle() ),
			20, 40, 150, 170 )
		&& q.Test( length < Part( 1536, RectUnion( arm->Rect(), stem->Rect() ).DiagonalLength() ) )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( { end, arm->Tangent().dest } ),
			SafeSegmentAngle( { stem->Top(), stem->Bottom() } ) ), 20, 55, 175, 175 );
}

// The arm has to be long enough together with the stroke; without one it begins freely.
static void NativePatternC2043( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto stem = q.Arc( 1 ), arm = q.Arc( 2 );
	// Presence has to be checked before the stroke is read. With a stroke, a short arm can pass
	// because the two lengths are added: 15 and 30 count as 45 against the stem's length.
	if( stroke.IsPresent() ) {
		q.AtLeast( stroke->Length() + arm->TotalLength(), 102, 204, stem->TotalLength() )
			&& q.Direction( TangentAngle( arm ), -70, -40, 80, 120 );
	} else {
		// Without a stroke the arm has to reach the same limits by its own length, its tangent may
		// point less steeply down, and its start has to be bare or lie in a loop of its own.
		q.AtLeast( arm->TotalLength(), 102, 204, stem->TotalLength() )
			&& q.Direction( TangentAngle( arm ), -70, -40, 70, 90, 0, 307 )
			&& q.Test( arm->IsBareStart( q.LineThickness() ) || arm->SelfCrossAtStart() );
	}
}

// C2037 has to be rated before C2039, which reads variables 0 and 1. C2043 reads stroke, stem and
// arm together and therefore belongs at the end.
extern const CNativePatterns Patterns = {
	{ 2035, NativePatternC2035 }, { 2036, NativePatternC2036 }, { 2037, NativePatternC2037 },
	{ 2038, NativePatternC2038 }, { 2039, NativePatternC2039 }, { 2040, NativePatternC2040 },
	{ 2041, NativePatternC2041 }, { 2042, NativePatternC2042 }, { 2043, NativePatternC2043 } };

} // namespace Native::C2035_StemWithSaggingArm
