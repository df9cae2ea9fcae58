// Two legs that part from a common head (1 and 2).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

static void SetLegSearch( const CSetupFrame& s, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( direction );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

static void NativePatternC2275( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	SetLegSearch( s, 120 );
	generator->BranchingStopAtStart();
	generator->LocalizeStartByDirection( Region( s, 0, 0, 512, 512 ), -150 );
	generator->LocalizeEndByDirection( Region( s, 0, 614, 1024, 1024 ), 120, CFit().Place( 150 ).Course( 120 ) );
}

static void NativePatternC2276( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto leg = q.Segment();
	const TDistance fromSide = NonSignedDistanceFromPointToSegment( leg->Last(), q.Rect().RightSide() );
	const TDistance length = leg->Length();
	const auto top = [&] { return q.At( q.Tools()->VectorExtremumInRect( Region( q, 0, 0, 1024, 409 ), -110 ) ); };
	CAny any;
	q.Test( fromSide > Part( 337, q.Width() ) )
		&& q.ForGenerator().AtLeast( fromSide, 337, 512, q.Width() )
		&& q.Test( leg->Height() > Part( 409, q.Height() ) )
		&& q.ForGenerator().AtLeast( leg->Height(), 409, 614, q.Height() )
		&& q.ForGenerator().Take( any,
			any.AtMost( LowerBy( leg->First(), top() ), 0, 409, q.Height() ) || any.Constant( 512 ) )
		&& q.AtMost( leg->LeftLinearity() + leg->RightLinearity(), 215, 307, length, 204 )
		&& q.AtMost( leg->LeftLocalLinearity( length + Px( 1 ) )
			+ leg->RightLocalLinearity( Part( 614, length ) + Px( 1 ) ), 215, 307, length, 204 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 460, length, 204 )
		&& q.Direction( leg->Angle(), 45, 70, 145, 170 );
}

static void NativePatternC2278( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->SetBound( 200 );
	SetLegSearch( s, 60 );
	generator->LocalizeStartByDirection( s.Rect().TopHalf(), -30, CFit( 921 ).Place( 30 ).Course( -70 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 614, 409 ) );
	generator->LocalizeStartByHypothesisStart( left );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( left->Rect(), 0, 0, 614, 614 ), left, CFit() );
}

static void NativePatternC2279( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto leg = q.Segment();
	const TDistance length = leg->Length();
	q.Test( NonSignedDistanceFromPointToSegment( leg->Last(), q.Rect().LeftSide() ) > Part( 204, q.Width() ) )
		&& q.Test( length > Part( 409, q.Height() ) )
		&& q.ForGenerator().AtLeast( length, 307, 512, q.Height() )
		&& q.AtMost( leg->LeftLinearity() + leg->RightLinearity(), 184, 307, length, 204 )
		&& q.AtMost( leg->RightLocalLinearity( length + Px( 1 ) ) + leg->LeftLocalLinearity( Part( 614, length ) ),
			266, 307, length, 204 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 460, length, 204 )
		&& q.Direction( leg->Angle(), 10, 35, 130, 160 );
}

static void NativePatternC2280( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto right = q.Segment(), left = q.Segment( 1 );
	if( !( q.Test( !left->HasPoint( right->Last() ) ) && q.Test( !right->HasPoint( left->Last() ) ) ) ) {
		return;
	}

	const CImagePoint rightMiddle = right->GetSegment().Middle(), leftMiddle = left->GetSegment().Middle();
	const TDistance height = max( left->Height(), right->Height() );
	q.Test( rightMiddle.y > leftMiddle.y ? left->SignedDistanceToPoint( rightMiddle ) < 0
			: right->SignedDistanceToPoint( leftMiddle ) > 0 )
		&& ( hasCommonPoints( left, right )
			? q.Test( left->HasPoint( right->First() ) || right->HasPoint( left->First() ) )
				&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -5, 10, 150, 170 )
			: q.Test( DistanceBetweenPoints( left->First(), right->First() ) < height )
				&& q.Test( IsAngleMore( AngleClockWise( right->Angle(), left->Angle() ), -20 ) ) )
		&& q.AtMost( LowerBy( right->First(), left->First() ), 512, 768, left->Height() )
		&& q.AtMost( LowerBy( left->First(), right->First() ), 512, 768, right->Height() )
		&& q.AtMost( abs( LowerBy( right->Last(), left->Last() ) ), 204, 614, height )
		&& q.InRange( left->Length(), 307, 614, 2560, 3072, right->Length() );
}

NATIVE_PATTERNS( C2274_SplayedLegs,
	{ 2274, SameAs( 1881 ) }, { 2275, NativePatternC2275 }, { 2276, NativePatternC2276 }, { 2277, SameAs( 341 ) },
	{ 2278, NativePatternC2278 }, { 2279, NativePatternC2279 }, { 2280, NativePatternC2280 } )
