// A clockwise arc (1) from the lower right along the bottom and up to the top of the character. It may go on in a head
// that curls back to it (2), and may have a stroke to the left (3) and a tip that points up.
// Variables: 0 the arc up to its top corner, 1 that corner.
#include "BowlWithHead.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0862_TallBowlWithHead {

static void NativePatternC862( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 614, 358, 1024, 1024 ), CFit() );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 1024, 307 ), -100, CFit( 716 ) );
	generator->SetReverseSearchDirection();
	generator->SetClockwise();
	generator->SetStrictness( Part( 1740, s.LineThickness() ) );
	generator->SetMaxJump( Part( 512, s.Height() ) );
	if( s.Style( 3 ) ) {
		generator->StopAtBadCurvatureAtEnd();
	} else {
		generator->SetMinLength( Part( 1228, s.Height() ) );
	}
	generator->IgnoreCircle();
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
}

static void NativePatternC863( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const bool isStyle3 = q.Style( 3 );
	if( !( q.AtMost( arc->WhiteSegmentsLength(), 0, 409, arc->TotalLength(), 102 )
		&& ( !q.Style( 1 ) || q.AtMost( arc->MaxJumpLength(), 153, 512, q.Width(), 153 ) )
		&& ( isStyle3 ? q.AtLeast( LowerBy( arc->First(), arc->Extremum( -80 ) ), 204, 409, q.Height(), 307 )
			: q.AtLeast( LowerBy( arc->First(), arc->Extremum( -70 ) ), 307, 512, q.Height(), 307 ) )
		&& q.AtMost( LowerBy( q.Rect().bottom, arc->Extremum( 90 ) ), 102, 307, q.Height(), 153 )
		&& q.Test( !arc->SelfCrossAtStart() ) ) )
	{
		return;
	}

	const auto rest = arc->GetEndPart( arc->Extremum( -90 ) );
	const auto startAside = [&] { return NonSignedDistanceFromPointToSegment( arc->First(), arc->Tangent() ); };
	q.Test( LowerBy( rest->Extremum( 90 ), arc->Last() ) < q.LineThickness() )
		&& q.Test( !rest->SelfCrossAtEnd() )
		&& ( !arc->HasStartCurl() || q.AtMost( startAside(), 102, 204, arc->Curvature() ) )
		&& q.AtLeast( arc->Curvature(), 102, 204, q.Width(), 204 )
		&& ( isStyle3 ? q.AtMost( arc->TotalStrictness(), 153, 307, q.Height(), 153 )
			: q.AtMost( arc->MaxStrictness(), 153, 307, min( q.Height(), q.Width() ), 153 ) )
		&& q.AtMost( startAside(), 512, 1536, q.LineThickness() )
		&& ( isStyle3 ? q.Direction( TangentAngle( arc ), -170, -140, -45, -30, 307, 0 )
			: q.Direction( TangentAngle( arc ), -150, -130, -45, -30 ) )
		&& q.AtLeast( DistanceBetweenPoints( arc->First(), arc->Last() ), 102, 204, arc->Height() );
}

// Leaves the variables. An arc that begins with a straight rise to its sharpest turn is a poor one.
static void NativePatternC864( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto vars = q.Vars();
	if( !q.Test( arc->First().x > arc->Left().x ) ) {
		return;
	}
	const auto rising = arc->GetEndPart( arc->Extremum( 150 ) );
	const TDistance width = rising->Width();
	const CImagePoint top = arc->Extremum( -87 );
	const CImagePoint corner = width > 0 && rising->HasPointWithCurvature( Part( 512, width ), true )
		? rising->PointOfMaxCurvature( Part( 512, width ), true ) : top;
	vars.Set( 1, corner.y > top.y ? top : corner );
	vars.SetArc( 0, arc->GetStartPart( vars.Point( 1 ) ) );
	if( !q.AtMost( LowerBy( vars.Arc( 0 )->Last(), q.Rect().top ), 102, 235, q.Height(), 307 ) ) {
		return;
	}

	const TDistance line = q.LineThickness();
	if( arc->HasPointWithCurvature( Part( 512, line ), true ) ) {
		const CImagePoint turn = arc->PointOfMaxCurvature( Part( 512, line ), true );
		const auto before = arc->GetStartPart( turn );
		if( turn != arc->First() && before->LeftLinearity() + before->RightLinearity() < Part( 204, line )
			&& IsInSector( SafeSegmentAngle( { arc->First(), turn } ), -120, -45 ) )
		{
			q.Constant( 102 );
		}
	}
	q.AtLeast( q.FrameHeight(), 1013, 1024, q.Tools()->GetImagesHolder().GetMetrImage().SmallLetterHeight() );
}

static void NativePatternC865( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto body = s.Vars().Arc( 0 );
	const TDistance width = s.Width(), height = s.Height();
	generator->RemoveImageLock( s.Arc( 1 ) );
	generator->AddImageLock( body );
	generator->LocalizeStartByHypothesisEnd( body );
	generator->LocalizeStartByBareChainEnd(
		newRect1( body->Last(), Part( 614, width ), Part( -358, width ), Part( 409, height ), Part( -102, height ) ),
		CFit( 512 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 102 ), -87, CFit( 307 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 307, width ) );
	generator->SetMaxJump( Part( 409, height ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->AcceptSingleIntersections( body, Part( 716, height ), 1 );
	generator->AllowBlockedJump( body, true );
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
	generator->SetCanCreateNullHypothesis( true );
}

// A head has no sharp turn except at its start, or else it ends at its lowest.
static void NativePatternC866( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto head = q.Arc();
	if( !( q.Test( !head->SelfCrossAtEnd() )
		&& q.Test( !head->SelfCrossAtStart() )
		&& q.Test( !head->HasStartCurl() )
		&& q.Direction( TangentAngle( head ), 80, 90, 145, 165, 215, 512 )
		&& q.AtMost( head->LeftDimentionlessLinearity(), 1024, 1945 )
		&& q.AtMost( head->MaxJumpLength(), 102, 409, head->TotalLength(), 102 )
		&& q.AtMost( head->MaxStrictness(), 153, 307, min( q.Height(), q.Width() ), 153 )
		&& q.AtMost( TangentExtent( head ) - Px( 1 ), 1126, 1228, preciseDistance( head->Tangent() ) ) ) )
	{
		return;
	}

	const TDistance line = q.LineThickness(), arm = Part( 512, line );
	CAny any;
	q.Take( any, ( head->HasPointWithCurvature( arm, true )
			&& ( any.AngleAtMost( head->MaxPointCurvature( arm, true ), 40, 100, 512 )
				|| any.Test( DistanceBetweenPoints( head->PointOfMaxCurvature( arm, true ), head->First() )
					< Part( 890, line ) ) ) )
		|| any.AtMost( LowerBy( head->Extremum( 90 ), head->Last() ), 102, 337, head->Height(), 409 ) )
		&& q.AtMost( head->AntiCurvature(), 1024, 2150, line, 102 );
}

static void NativePatternC867( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto head = q.Linear();
	const auto arc = q.Arc( 1 ), body = q.Vars().Arc( 0 );
	if( !( q.AtMost( DistanceFromPointToSegment( head->Last(), { body->First(), body->Last() } ),
			-307, -102, q.Width(), 102 )
		&& q.Test( LowerBy( arc->First(), head->First() ) > Part( 256, q.Height() ) )
		&& q.AtLeast( LowerBy( head->Extremum( 91 ), arc->Extremum( -91 ) ), 0, 307, q.Height(), 204 )
		&& q.AtMost( RighterBy( head->First(), body->Last() ), 102, 614, q.Width(), 256 )
		&& q.AtMost( LowerBy( head->First(), body->Last() ), 102, 512, q.Height(), 153 )
		&& q.AtMost( body->SignedDistanceToPoint( head->Last() ), 204, 512, arc->Curvature(), 307 )
		&& q.Test( head->HasPoint( arc->Last() ) )
		&& q.Test( !head->HasPoint( arc->First() ) )
		&& ( !body->HasPoint( head->Last() ) || arc->SourcePointIndex() == head->DestPointIndex()
			|| RateArcBelowHead( q ) )
		&& q.InRange( head->TotalLength(), 102, 204, 716, 921, arc->TotalLength() )
		&& ( arc->FindExtremum( -87 ) != arc->DestPointIndex() || q.Test( !head.IsPresent() ) ) ) )
	{
		return;
	}

	if( body->HasPoint( arc->Last() ) && arc->Width() > arc->Height() ) {
		const TDirection along = TangentAngle( arc );
		const TDistance depth =
			NonSignedDistanceFromPointToSegment( arc->Extremum( NormalizeAngle( along - 87 ) ), arc->Tangent() );
		if( !q.AtLeast( DistanceBetweenPoints( arc->Extremum( along ), arc->Last() ), 716, 1331, depth, 153 ) ) {
			return;
		}
	}
	!hasCommonPoints( arc, head ) || q.Test( numberOfIntersections( arc, head ) == 1 );
}

// A missing head may have been filled with ink: the top is thicker than the bottom then. A head that is there ends
// near the arc's back.
static void NativePatternC868( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto head = q.Linear();
	if( !head.IsPresent() ) {
		const TDistance lower = q.Tools()->ThicknessInRect( RelativeRect( q.Frame(), 0, 614, 1024, 1024 ) );
		const TDistance upper = q.Tools()->ThicknessInRect( RelativeRect( q.Frame(), 0, 0, 1024, 512 ) );
		CAny any;
		q.Take( any, any.AtLeast( upper / lower, 1126, 1740, 307 ) || any.Constant( 768 ) );
		return;
	}
	const auto arc = q.Arc( 1 );
	const auto back = arc->GetPartBetween( arc->Extremum( 125 ), arc->Extremum( -125 ) );
	const auto rising = arc->GetEndPart( arc->Extremum( 125 ) );
	arc->SelfCrossAtEnd() || q.AtMost( back->DistanceTo( head->Last() ), 0, 819, rising->Width() );
}

// ---- The stroke to the left ----

static void NativePatternC869( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 307, 1024 ), CFit( 512 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( s.Style( 3 ) ? 512 : 337 ) );
	generator->SetDirection( 160 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	s.MakeOptional( generator );
}

static void NativePatternC870( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length(), fall = LowerBy( stroke->Last(), stroke->First() );
	if( length > Part( 512, q.Height() ) && stroke->LeftDimentionlessLinearity() > Ratio( 204 )
		&& !q.AtLeast( fall, 0, 204, length, 102 ) )
	{
		return;
	}
	if( -fall > Part( 307, q.Height() ) && length > Part( 2150, q.LineThickness() ) ) {
		q.AtMost( LowerBy( stroke->First(), q.Rect().top ), 409, 716, q.Height(), 102 );
	}
}

static void NativePatternC871( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto arc = q.Arc( 1 );
	const TDistance belowMiddle = LowerBy( stroke->First(), ( q.Rect().top + q.Rect().bottom ) / 2 );
	q.Test( arc->SignedDistanceToPoint( stroke->Last() ) < 0 )
		&& q.AtMost( arc->DistanceTo( stroke->Last() ), 1024, 1331, stroke->Length(), 307 )
		&& ( q.Style( 1 ) || q.Style( 3 ) ? q.InRange( belowMiddle, -512, -512, 307, 409, q.Height(), 768, 307 )
			: q.InRange( belowMiddle, -409, -204, 307, 409, q.Height(), 307, 307 ) )
		&& q.Test( arc->HasPoint( stroke->First() ) );
}

// The stroke continues the head, if there is one. Whichever of them is the last ends above the bottom.
static void NativePatternC872( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto head = q.Arc( 2 );
	CAny any;
	if( head.IsPresent() && stroke.IsPresent()
		&& !q.Take( any, any.AtMost( stroke->Length(), 716, 1331, q.LineThickness(), 716 )
			|| any.Test( stroke->First().y > head->Last().y
				&& DistanceBetweenPoints( stroke->First(), head->Last() ) < Part( 512, q.Arc( 1 )->Height() ) ) ) )
	{
		return;
	}
	if( stroke.IsPresent() ) {
		q.AtLeast( LowerBy( q.Rect().bottom, stroke->Last() ), 0, 204, q.Height(), 512 );
	} else if( head.IsPresent() ) {
		q.AtLeast( LowerBy( q.Rect().bottom, head->Last() ), -102, 102, q.Height(), 512 );
	} else {
		q.Constant( 512 );
	}
}

// ---- The tip ----

static void NativePatternC873( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByHypothesisEnd( s.Vars().Arc( 0 ), CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 1024, 102 ), CFit( 512 ) );
	generator->SetLinearity( Part( 0, s.Height() ) );
	generator->SetDirection( -43 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC874( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tip = q.Segment();
	CAny any;
	q.Direction( tip->Angle(), -100, -90, -30, -10 )
		&& q.Take( any, any.AtMost( tip->Length(), 716, 2560, q.Tools()->LineThicknessInRect( q.Frame() ), 512 )
			|| any.AtMost( tip->Height(), 153, 204, q.Height(), 153 ) );
}

static void NativePatternC875( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tip = q.Linear();
	const auto arc = q.Arc( 1 ), head = q.Arc( 2 );
	q.Test( head.IsPresent() )
		&& q.Test( hasCommonPoints( tip, arc ) || hasCommonPoints( tip, head ) )
		&& q.Test( tip->IsBareEnd( 0 ) );
}

// The arc reaches the top, nearly so under a tip. With nothing added to it, it ends there.
static void NativePatternC876( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc( 1 );
	const CImagePoint top = arc->Extremum( -90 );
	const TDistance belowTop = LowerBy( top, q.Rect().top );
	if( !( q.Linear().IsPresent() ? q.AtMost( belowTop, 204, 409, q.Height(), 307 )
			: q.AtMost( belowTop, 102, 307, q.Height() ) )
		|| q.Segment( 3 ).IsPresent() || q.Arc( 2 ).IsPresent() )
	{
		return;
	}
	if( q.Style( 3 ) ) {
		q.Test( LowerBy( arc->Last(), top ) < Part( 1536, q.LineThickness() ) );
	} else {
		q.Test( arc->FindExtremum( -90 ) == arc->DestPointIndex() )
			&& q.Direction( SafeSegmentAngle( { arc->Last(), arc->First() } ), 45, 65, 120, 150 );
	}
}

// The whole: without a head, the left outline has no dent.
static void NativePatternC877( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	if( q.Style( 3 ) || q.Arc( 2 ).IsPresent() ) {
		return;
	}
	CImageTools* const tools = q.Tools();
	const auto side =
		tools->GetContourPart( tools->ExtremumInRect( q.Frame(), 135 ), tools->ExtremumInRect( q.Frame(), -135 ) );
	if( side->IsDefined() ) {
		q.AtMost( side->WhiteHillHeight( 0 ), 204, 1024, q.LineThickness() );
	}
}

extern const CNativePatterns Patterns = {
	{ 862, NativePatternC862 }, { 863, NativePatternC863 }, { 864, NativePatternC864 }, { 865, NativePatternC865 },
	{ 866, NativePatternC866 }, { 867, NativePatternC867 }, { 868, NativePatternC868 }, { 869, NativePatternC869 },
	{ 870, NativePatternC870 }, { 871, NativePatternC871 }, { 872, NativePatternC872 }, { 873, NativePatternC873 },
	{ 874, NativePatternC874 }, { 875, NativePatternC875 }, { 876, NativePatternC876 }, { 877, NativePatternC877 } };

} // namespace Native::C0862_TallBowlWithHead
