// A body, followed clockwise from its foot (1), and the arc that closes its eye (2); perhaps a spur on its left (3) and
// a stub at its end (4). The left and the right slope of a roof stand above them (5 and 6).
#include "Diacritics.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1742_EyedBodyUnderRoof {

static void NativePatternC1742( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	if( s.Height() < Px( 5 ) || s.Width() < Px( 5 ) ) {
		generator->CleanUp();
	}
	generator->LocalizeMiddle( s.RelativeRect( 0, 614, 716, 819 ), CFit().Place( 90 ).Course( -90 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, min( Part( 1331, s.Width() ), s.Height() ) ) );
	generator->SetMaxJump( Part( 512, s.Height() ) );
	generator->DirectionStopAtEnd( 0 );
	generator->DirectionStopAtStart( 53 );
	generator->BranchingStopAtEnd();
	generator->IgnoreCircle();
	generator->SetMinLength( Part( 512, s.Height() ) );
	generator->SetMinHeight( Part( 256, s.Height() ) );
	generator->SetMaxHeight( Part( 921, s.Height() ) );
}

static void NativePatternC1743( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto body = q.Arc();
	const TDistance width = body->Width(), height = body->Height(), thickness = q.LineThickness();
	const TDistance lift = LowerBy( q.Rect().bottom, body->SafeRect().bottom );
	const CImagePoint start = body->First(), end = body->Last();
	CAny any;
	CAll all;
	q.ForGenerator().AtMost( lift, 0, 307, q.Height(), 307 );
	if( !( q.Test( start != SafeRectLeftBottom( body->Rect() ) )
		&& q.AtMost( body->WhiteSegmentsLength(), 102, 512, min( width, Part( 716, height ) ) )
		&& q.AtMost( lift, 102, 409, q.Height(), 51 )
		&& q.AtLeast( LowerBy( body->SafeRect().top, q.Rect().top ), 102, 307, q.Height(), 512 )
		&& q.Test( !body->SelfCrossAtEnd() )
		&& ( body->SelfCrossAtStart()
			? q.AtLeast( RighterBy( start, body->Bottom() ), 0, 0, q.Width(), 307 )
				&& q.AtMost( body->GetStartPart( start )->Rect().DiagonalLength(), 1536, 4096, thickness, 307 )
			: q.Test( body->IsBareStart( thickness ), 819 )
				&& q.AtMost( NonSignedDistanceFromPointToSegment( start, body->Tangent() ), 1024, 3072, thickness ) )
		&& q.Take( any, any.AtMost( body->EndCurlLength(), 174, 307, height, 512 )
			|| any.Take( all, all.Test( body->DestPointIndex() == body->EndCurl()->BottomExtremum() )
				&& all.AtMost( NonSignedDistanceFromPointToSegment( end, body->Tangent() ), 256, 409, height, 307 ) ) )
		&& q.AtLeast( body->LeftLinearity(), 153, 307, q.Width(), 409 )
		&& q.AtMost( body->TotalStrictness(), 102, 358, min( Part( 716, q.Height() ), q.Width() ), 153 ) ) )
	{
		return;
	}

	CCalligraphArc* const foot = body->GetStartPart( body->Extremum( 120 ) );
	const bool startsAtBottom = body->SourcePointIndex() == body->BottomExtremum();
	q.AtMost( foot->MaxStrictness(), 102, 204, min( height, width ) )
		&& q.AtLeast( LowerBy( foot->SafeRect().top, end ), 102, 276, height, 512 )
		&& ( startsAtBottom ? q.AtMost( RighterBy( start, end ), 614, 675, width )
			: q.AtMost( RighterBy( start, end ), 1024, 2048, height ) )
		&& q.AtLeast( RighterBy( start, body->Extremum( 177 ) ), 0, 512, width, startsAtBottom ? 0 : 153 )
		&& q.AtMost( RighterBy( body->Right(), end ), 614, 921, width, 512 );
}

static void NativePatternC1744( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto body = s.Arc( 1 );
	generator->LocalizeStartByHypothesisEnd( body );
	const TDistance width = s.Width(), height = s.Height();
	generator->LocalizeStartByBareChainEnd(
		newRect1( body->Last(), Part( 614, width ), -Part( 358, width ), Part( 307, height ), -Part( 102, height ) ),
		CFit( 716 ).Place( 0 ).Course( 180 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, width ) );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 256, width ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC1745( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto eye = q.Arc();
	q.Test( !eye->SelfCrossAtEnd() )
		&& q.Test( !eye->SelfCrossAtStart() )
		&& q.Test( !eye->HasStartCurl() )
		&& q.Direction( TangentAngle( eye ), 80, 98, 230, 250 )
		&& q.AtMost( eye->TotalStrictness(), 0, 307, TangentExtent( eye ), 307 )
		&& q.AtMost( eye->WhiteSegmentsLength(), 0, 512, eye->TotalLength(), 153 )
		&& q.AtMost( eye->LeftDimentionlessLinearity(), 512, 1331, 512 )
		&& q.AtMost( TangentExtent( eye ), 1126, 1228, preciseDistance( eye->Tangent() ) );
}

// The eye ends on the body's back, or not far to the right of it.
static bool RateEndOfEye( CQualityFrame& q )
{
	const auto eye = q.Arc(), body = q.Arc( 1 );
	const CImagePoint end = eye->Last();
	CCalligraphArc* const back = body->GetPartBetween( body->Bottom(), body->Top() );
	if( body->HasPoint( end ) ) {
		CCalligraphArc* const foot = body->GetStartPart( end );
		CAny any;
		return q.Take( any, any.AtLeast( foot->LeftDimentionlessLinearity(), 0, 102 )
				|| any.Direction( SafeSegmentAngle( safeOrient( foot->Tangent(), 30 ) ), -50, -45, 50, 65 ) )
			&& q.InRange( foot->TotalLength(), 153, 256, 870, 921, body->TotalLength() )
			&& q.Test( back->HasPoint( end ) )
			&& q.InRange( back->GetEndPart( end )->TotalLength(), 102, 163, 819, 1024, back->TotalLength(), 512, 512 );
	}
	if( !q.Test( LowerBy( end, body->SafeRect().top ) > 0 ) ) {
		return false;
	}
	const CImageSegment opposite = intersection( back, CImageLine( end, 180 ) );
	return !opposite.IsDefined() || q.AtMost( SafeSegmentWidth( { opposite.source, end } ), 0, 512,
		SafeSegmentWidth( { end, eye->Right() } ), 716 );
}

// Where the eye starts after a gap, the body must not have turned inwards before it.
static bool RateGapBeforeEye( CQualityFrame& q )
{
	const auto eye = q.Arc(), body = q.Arc( 1 );
	if( RighterBy( eye->First(), body->Last() ) <= q.LineThickness() ) {
		return true;
	}
	const CImageSegment span{ body->Top(), eye->First() };
	const CImageSegment tangent = commonTangent( body, eye, NormalizeAngle( SafeSegmentAngle( span ) - 90 ) );
	return !tangent.IsDefined() || tangent.source == tangent.dest || q.AtMost(
		DistanceFromPointToLine( body->Last(), SafeSegmentLine( tangent ) ), 102, 256, preciseDistance( span ) );
}

static void NativePatternC1746( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto eye = q.Arc(), body = q.Arc( 1 );
	const CImagePoint start = eye->First(), end = eye->Last();
	const bool isClosed = body->HasPoint( end );
	const TDistance width = body->Width(), height = body->Height(), thickness = q.LineThickness();
	if( !isClosed ) {
		q.ForGenerator().Constant( 512 );
	}
	if( !( q.Test( !eye->HasPoint( body->First() ) )
		&& q.AtMost( eye->TotalLength(), 716, 921, body->TotalLength() )
		&& q.Test( body->SignedDistanceToPoint( end ) >= 0 )
		&& q.AtLeast( DistanceFromPointToSegment( end, -body->Tangent() ), 102, 307, width, 102 )
		&& q.AtLeast( LowerBy( body->First(), start ), 0, 204, height, 307 )
		&& q.AtLeast( LowerBy( eye->SafeRect().bottom, body->SafeRect().top ), 102, 276, height, 204 )
		&& q.AtMost( DistanceBetweenPoints( start, body->Last() ), 0, 307, min( Part( 1536, width ), height ), 307 )
		&& q.AtLeast( eye->DistanceTo( body->First() ), 1024, 3072, min( Part( 102, q.Width() ), thickness ), 614 )
		&& ( eye->DestPointIndex() == eye->FindExtremum( 91 )
			? q.AtLeast( LowerBy( body->Extremum( 91 ), end ), 0, 112, height, 307 )
			: q.AtLeast( LowerBy( body->Extremum( 91 ), eye->Extremum( 91 ) ), 0, 204, height ) )
		&& RateEndOfEye( q )
		&& RateGapBeforeEye( q )
		&& ( !( !isClosed && RighterBy( end, body->Left() ) > Part( 409, width )
				&& eye->LeftDimentionlessLinearity() < Ratio( 204 ) )
			|| q.Direction( TangentAngle( eye ), 110, 135, 220, 230 ) ) ) )
	{
		return;
	}

	// The outline should have a bay between the body's ends.
	const auto outlineRightOf = [&]( CImagePoint point ) {
		return q.Tools()->FindContourPixelFromBlackToWhite( CImageLine( point, 0 ) );
	};
	CSingleContourPart* const side
		= q.Tools()->GetContourPart( outlineRightOf( body->Last() ), outlineRightOf( body->First() ) );
	const TDistance shallow = Part( 1536, thickness );
	if( side->IsDefined() && side->WhiteHillHeight( 180 ) < shallow && side->WhiteHillHeight( 120 ) < shallow ) {
		q.Constant( 614 );
	}
}

static void NativePatternC1747( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto body = s.Arc( 1 ), eye = s.Arc( 2 );
	const CImageRect rect = s.Rect();
	const TDistance width = s.Width(), reach = Part( 204, body->Height() );
	generator->LocalizeStartByChainEnd( newRect1( eye->Last(), Part( 102, width ), -Part( 153, width ), reach, -reach ),
		CFit() );
	const CImagePoint corner = SafeRectLeftTop( body->Rect() );
	generator->LocalizeEndByBareChainEnd( newRect1( corner, 0, -SafeSegmentWidth( { corner, SafeRectLeftTop( rect ) } ),
		SafeSegmentHeight( { corner, SafeRectRightBottom( rect ) } ), 0 ), CFit( 716 ) );
	generator->SetLinearity( Part( 307, width ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetDirection( 160 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	s.MakeOptional( generator );
	generator->SetMaxWidth( body->Height() );
}

static void NativePatternC1748( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto spur = q.Segment();
	q.Test( spur->IsBareEnd( Part( 512, spur->Length() ) ) )
		&& q.Test( spur->RightDimentionlessLinearity() < Ratio( 256 ) );
}

static void NativePatternC1749( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto body = q.Arc( 1 ), eye = q.Arc( 2 );
	const TDistance height = body->Height();
	( !( spur->Length() > Part( 512, height ) && spur->LeftDimentionlessLinearity() > Ratio( 204 ) )
			|| q.Test( LowerBy( spur->First(), spur->Last() ) < Part( 512, spur->Length() ) ) )
		&& q.Test( body->DistanceTo( spur->Last() ) < height )
		&& q.InRange( LowerBy( spur->First(), eye->Last() ), -307, -204, 204, 307, height, 307, 819 )
		&& q.Test( body->HasPoint( spur->First() ) )
		&& q.InRange( LowerBy( spur->First(), body->SafeRect().top ), 102, 204, 921, 1024, height, 307, 307 );
}

static TDistance StubLength( const CElementFrame& frame )
{
	return min( Part( 204, frame.Arc( 1 )->Height() ), Part( 1536, frame.LineThickness() ) );
}

static void NativePatternC1750( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByHypothesisEnd( s.Arc( 1 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 204, 1024, 512 ), CFit( 512 ) );
	generator->SetLinearity( 0 );
	generator->SetDirection( -43 );
	s.MakeOptional( generator );
	generator->SetMaxLength( StubLength( s ) );
}

static void NativePatternC1751( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), -100, -90, 0, 10 );
}

static void NativePatternC1752( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stub = q.Segment();
	const auto body = q.Arc( 1 ), eye = q.Arc( 2 );
	q.AtMost( stub->Length(), 1536, 2560, StubLength( q ), 819 )
		&& q.Test( body->HasPoint( stub->First() ) || eye->HasPoint( stub->First() ) )
		&& q.Test( RighterBy( stub->First(), SafeRectCenter( eye->Rect() ) ) > 0 );
}

static void NativePatternC1753( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpRequiredLeftSlope( s, min( Part( 102, s.Height() ), Part( 1536, s.LineThickness() ) ) );
	s.SegmentGenerator()->AcceptSingleIntersections( s.Arc( 1 ), 2 * s.LineThickness(), 1 );
}

static void NativePatternC1754( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slope = q.Segment();
	q.AtMost( slope->WhiteSegmentsLength(), 0, 409, slope->Length(), 102 )
		&& ( slope->LeftDimentionlessLinearity() < Ratio( 102 ) && slope->RightDimentionlessLinearity() < Ratio( 102 )
			? q.Direction( slope->Angle(), 80, 95, 166, 185, 921, 921 )
			: q.Direction( slope->Angle(), 80, 110, 150, 185, 512, 512 ) )
		&& q.Test( slope->IsBareEnd( q.LineThickness() ), 768 )
		&& q.AtMost( slope->LeftDimentionlessLinearity(), 204, 409, 614 )
		&& q.AtMost( slope->RightLinearity(), 204, 409,
			min( Part( 512, q.Height() ), preciseDistance( slope->GetSegment() ) ), 716 )
		&& RateStartOfSlope( q );
}

static void NativePatternC1755( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment();
	const auto body = q.Arc( 1 );
	CCalligraphLinearObject* const common = commonPart( slope, body );
	( !common->IsDefined() || ( q.Test( !hasCommonPoints( body->GetStartPart( body->Bottom() ), slope ) )
			&& q.Test( common->NumberOfParts() == 1 ) ) )
		&& q.Test( body->SignedDistanceToPoint( slope->Last() ) <= 0 );
}

static void NativePatternC1756( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto body = s.Arc( 1 ), eye = s.Arc( 2 );
	const auto left = s.Segment( 5 );
	const TDistance thickness = s.LineThickness();
	SetUpRightSlopeFromRidge( s, left, min( Part( 1536, thickness ), Part( 102, s.Height() ) ) );
	generator->AllowBlockedJump( left, true );
	generator->AcceptSingleIntersections( body->GetEndPart( body->Left() ), 2 * thickness, 1 );
	generator->AcceptSingleIntersections( eye, Part( 1536, thickness ), 1 );
}

static void NativePatternC1757( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slope = q.Segment();
	q.AtMost( slope->WhiteSegmentsLength(), 0, 409, slope->Length(), 102 )
		&& ( slope->LeftDimentionlessLinearity() < Ratio( 102 ) && slope->RightDimentionlessLinearity() < Ratio( 102 )
			? q.Direction( slope->Angle(), -10, 32, 80, 120, 512, 512 )
			: q.Direction( slope->Angle(), -10, 33, 80, 120, 307, 307 ) )
		&& q.AtMost( slope->LeftDimentionlessLinearity(), 143, 358, 512 )
		&& q.AtMost( slope->RightLinearity(), 204, 512,
			min( preciseDistance( slope->GetSegment() ), Part( 512, q.Height() ) ), 409 )
		&& q.Test( slope->IsBareEnd( q.LineThickness() ), 819 )
		&& RateStartOfSlope( q );
}

static void NativePatternC1758( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment(), stub = q.Segment( 4 ), left = q.Segment( 5 );
	const auto body = q.Arc( 1 );
	if( !( RateEndsOfSlopes( q, left, q.LineThickness(), 409 )
		&& q.AtLeast( left->Length() + slope->Length(), 512, 614, min( Part( 1536, body->Width() ), q.Width() ), 614 )
		&& q.InRange( left->Length(), 102, 307, 2355, 10240, slope->Length(), 307, 307 )
		&& q.AngleAtMost( AngleClockWise( slope->Angle(), left->Angle() ), 130, 170, 307 )
		&& RateSingleJoint( q, left, slope ) ) )
	{
		return;
	}
	CCalligraphLinearObject* const common = commonPart( slope, body );
	( !common->IsDefined() || ( q.Test( !hasCommonPoints( body->GetStartPart( body->Left() ), slope ) )
			&& q.Test( common->NumberOfParts() == 1 ) ) )
		&& q.Test( !hasCommonPoints( slope, body ), 819 )
		&& q.Test( !( stub.IsPresent() && hasCommonPoints( slope, stub ) ), 819 );
}

static void NativePatternC1759( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto body = q.Arc( 1 );
	const CImagePoint top = body->Top();
	q.PlaceUpperBaseLine( top, !hasCommonPoints( body, q.Segment( 5 ) ) && !hasCommonPoints( body, q.Segment( 6 ) ) );
}

extern const CNativePatterns Patterns = {
	{ 1742, NativePatternC1742 }, { 1743, NativePatternC1743 }, { 1744, NativePatternC1744 },
	{ 1745, NativePatternC1745 }, { 1746, NativePatternC1746 }, { 1747, NativePatternC1747 },
	{ 1748, NativePatternC1748 }, { 1749, NativePatternC1749 }, { 1750, NativePatternC1750 },
	{ 1751, NativePatternC1751 }, { 1752, NativePatternC1752 }, { 1753, NativePatternC1753 },
	{ 1754, NativePatternC1754 }, { 1755, NativePatternC1755 }, { 1756, NativePatternC1756 },
	{ 1757, NativePatternC1757 }, { 1758, NativePatternC1758 }, { 1759, NativePatternC1759 } };

} // namespace Native::C1742_EyedBodyUnderRoof
