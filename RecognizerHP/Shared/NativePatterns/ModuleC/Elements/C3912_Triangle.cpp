// A triangle: its base (1), its left side (2), which is sought upwards, and its right side. Variable 0 is the thickness
// of the line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

static void NativePatternC3912( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByDirection( s.RelativeRect( 512, 512, 1024, 1024 ), 45, CFit() );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 512, 512, 1024 ), 135, CFit( 768 ) );
	generator->LocalizeMiddle( Region( s, 256, 614, 768, 1024 ), CFit( 512 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 716 ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->DirectionStopAtStart( 135 );
	generator->SetMaxLength( 3 * s.Width() );
}

static void NativePatternC3913( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto base = q.Segment();
	const auto offCorner = [&]( CImagePoint tip, int top, TDirection direction ) {
		return DistanceBetweenPoints( tip,
			q.At( q.Tools()->VectorExtremumInRect( q.RelativeRect( 0, top, 1024, 1024 ), direction ) ) );
	};
	q.AtMost( base->MaxJumpLength(), 102, 307, q.Width() )
		&& q.AtMost( base->RightDimentionlessLinearity(), 204, 409 )
		&& q.AtMost( base->LeftDimentionlessLinearity(), 204, 716 )
		&& q.AtLeast( base->Width(), 102, 819, q.Width(), 512 )
		&& q.Direction( base->Angle(), -70, -50, 30, 70 )
		&& q.AtMost( RighterBy( base->First(), q.Rect().left ), 512, 819, q.Width(), 512 )
		&& q.AtLeast( LowerBy( base->Top(), q.GetMiddlePoint( 0, 307 ) ), 0, 358, q.Height() )
		&& q.AtMost( offCorner( base->First(), 512, 135 ), 102, 716, q.Height(), 512 )
		&& q.AtMost( offCorner( base->Last(), 307, 45 ), 102, 1024, q.Height() )
		&& q.AtLeast( LowerBy( base->Bottom(), q.GetMiddlePoint( 0, 512 ) ), 0, 307, q.Height() );
}

// A side that strays far from its chord makes no detour that is long for that. Only a bent one is asked.
static bool RateDetourOfSide( CQualityFrame& q, const auto& isBent )
{
	const auto side = q.Segment();
	const TDistance deviation = max( side->RightLinearity(), side->LeftLinearity() );
	if( q.LineThickness() > deviation || Part( 112, q.Width() ) > deviation || !isBent() || side->Length() < Px( 1 ) ) {
		return true;
	}
	const CReciprocal perDeviation( deviation );
	return q.AtMost( side->PreciseTotalLength() * perDeviation - side->Length() * perDeviation, 819, 1536, 512 );
}

static void NativePatternC3914( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto base = q.Segment();
	const TDistance line = q.LineThickness();
	q.Vars().Set( 0, line );
	q.Test( 2 * line < q.Width() )
		&& q.Test( 4 * line < q.Height() )
		&& RateDetourOfSide( q, [&] {
			return base->LeftDimentionlessLinearity() > Ratio( 102 )
				&& base->RightDimentionlessLinearity() > Ratio( 102 );
		} );
}

static void NativePatternC3915( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( Region( s, 0, 256, 716, 768 ) );
	generator->LocalizeStartByDirection( Region( s, 0, 614, 307, 1024 ), 120 );
	generator->LocalizeEndByDirection( Band( s, 0, 307 ), -90 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetDirection( -60 );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
	generator->SetMinLength( Part( 307, s.Height() ) );
	generator->AcceptSingleIntersections( s.Segment( 1 ), Part( 204, s.Height() ), 1 );
}

static void NativePatternC3916( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto side = q.Segment();
	const TCoordY middle = q.GetMiddlePoint( 0, 512 ).y;
	q.AtMost( side->MaxJumpLength(), 204, 409, q.Height() )
		&& q.AtMost( side->RightDimentionlessLinearity(), 102, 307, 307 )
		&& q.AtMost( side->LeftDimentionlessLinearity(), 102, 307, 307 )
		&& q.Direction( side->Angle(), -120, -100, -40, -30, 512, 512 )
		&& q.AtLeast( side->Length(), 307, 512, q.Height() )
		&& q.AtMost( RighterBy( side->First(), q.Rect().left ), 307, 716, q.Width() )
		&& q.Test( side->First().y > middle )
		&& q.Test( side->Last().y < middle );
}

static TDistance OffLine( CImagePoint point, const CSegmentRef& side )
{
	return abs( DistanceFromPointToLine( point, CImageLine( side->First(), side->Last() ) ) );
}

static void NativePatternC3917( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto side = q.Segment(), base = q.Segment( 1 );
	q.Direction( AngleClockWise( side->Angle(), base->Angle() ), 10, 20, 90, 125, 819, 819 )
		&& q.InRange( side->Length(), 409, 512, 6144, 15360, base->Length() )
		&& q.AtMost( OffLine( side->First(), base ), 512, 1024, OffLine( side->Last(), base ), 512 )
		&& q.AtLeast( side->SignedDistanceToPoint( base->Last() ), 102, 204, q.Width() )
		&& q.AtMost( OffLine( base->First(), side ), 512, 1945, OffLine( base->Last(), side ), 204 )
		&& q.AtMost( base->SignedDistanceToPoint( side->Last() ), -204, -102, q.Height() )
		&& ( hasCommonPoints( side, base ) || q.AtMost(
			DistanceBetweenPoints( side->First(), base->ProjectionOf( side->First() ) ), 0, 614, q.Height(), 512 ) )
		&& RateDetourOfSide( q, [&] { return LinearitySum( side ) > Ratio( 0 ); } );
}

NATIVE_PATTERNS( C3912_Triangle,
	{ 3912, NativePatternC3912 }, { 3913, NativePatternC3913 }, { 3914, NativePatternC3914 },
	{ 3915, NativePatternC3915 }, { 3916, NativePatternC3916 }, { 3917, NativePatternC3917 } )
