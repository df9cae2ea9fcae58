// Two patterns of two straight strokes. Up to 4819 they meet at the bottom: the left one (1), the right one (2) and an
// optional beak (3) at the start of the left one. From 4820 on they meet at the top: the left leg (1), the right leg
// (2) and an optional bar (3) that joins legs which do not touch.
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/LenientRatings.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4812_PointedAngles {

// ---- Pointing down ----

static void NativePatternC4812( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetMinLength( Part( 256, LengthOfAllStrokes( s ) ) );
	generator->SetMaxLength( Part( 716, LengthOfAllStrokes( s ) ) );
	generator->SetMaxJump( Part( 153, s.Rect().DiagonalLength() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->LocalizeStartByBareExtremum( s.RelativeRect( 0, 0, 409, 1024 ), -120, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 512, 1024 ), -100, CFit( 768 ) );
	generator->DirectionStopAtEnd( 90 );
	generator->SetDirection( 10 );
	generator->SetLinearity( Part( 307, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMinTrustyLength( Part( 102, s.Rect().DiagonalLength() ) );
}

static void NativePatternC4813( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto left = q.Segment();
	CCalligraphImageObject* const whole = q.Tools()->UniverseObject();
	CFlooredRating floored( q );
	q.Test( whole->Height() > 2 * q.LineThickness() )
		&& q.Test( whole->Width() > 2 * q.LineThickness() )
		&& q.ForGenerator().AtMost( NonSignedDistanceFromPointToSegment( left->Last(), q.Rect().BottomSide() ), 0, 1024,
			q.Height() )
		&& floored.Direction( left->Angle(), 20, 25, 85, 90, 512, 512 )
		&& floored.AtLeast( left->Length(), 460, 563, q.Rect().DiagonalLength(), 307 )
		&& floored.InRange( left->TotalLength(), 307, 358, 665, 716, LengthOfAllStrokes( q ), 512, 512 )
		&& floored.AtMost( left->RightLinearity(), 204, 256, left->Length(), 307 )
		&& floored.AtMost( left->LeftLocalLinearity( Part( 686, left->Length() ) ), 102, 153, left->Length(), 307 );
}

static void NativePatternC4814( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->SetMinLength( Part( 204, LengthOfAllStrokes( s ) ) );
	generator->SetMaxLength( Part( 665, LengthOfAllStrokes( s ) ) );
	generator->SetMaxJump( Part( 102, s.Rect().DiagonalLength() ) );
	generator->LocalizeEndByHypothesisEnd( left, CFit() );
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( left->Rect(), 0, 512, 1024, 1024 ), left, CFit() );
	generator->SetDirection( 150 );
	generator->SetLinearity( Part( 204, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
}

static void NativePatternC4815( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto right = q.Segment();
	CFlooredRating floored( q );
	floored.Direction( right->Angle(), 70, 80, 135, 145, 307, 512 )
		&& floored.AtLeast( right->Length(), 307, 409, q.Rect().DiagonalLength(), 512 )
		&& floored.InRange( right->TotalLength(), 204, 256, 614, 716, LengthOfAllStrokes( q ), 512, 307 )
		&& floored.AtMost( right->LeftLinearity(), 204, 307, right->Length(), 512 );
}

// There is no short cut between the tops.
static void NativePatternC4816( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	if( !( CFlooredRating( q, 296 ).Direction( NormalizeAngle( right->Angle() - left->Angle() ), 10, 20, 90, 100, 307,
		307 )
		&& q.Test( right->IsTouchedByEndFromLeft( left ) )
		&& q.AtMost( RighterBy( right->Last(), left->Last() ), 71, 153, q.Width(), 307 )
		&& CFlooredRating( q ).InRange( LowerBy( left->First(), right->First() ), -563, -409, 512, 614, q.Height(), 307,
			307 ) ) )
	{
		return;
	}
	const auto way = q.Tools()->GetShortestWay( left->First(), right->First() );
	const auto descent = left->GetStartPart( right->Last() );
	if( way->IsDefined() ) {
		q.AtLeast( way->TotalLength(), 716, 870, right->TotalLength() + descent->TotalLength(), 307 );
	}
}

static void NativePatternC4817( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxJump( 0 );
	generator->LocalizeStartByHypothesisStart( left, CFit() );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( left->Rect(), 0, 0, 1024, 512 ), left, CFit() );
	generator->SetDirection( 135 );
	generator->SetLinearity( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
}

static void NativePatternC4818( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto beak = q.Segment();
	q.Test( beak->IsBareEnd( 0 ) )
		&& q.InRange( beak->Length() / q.Rect().DiagonalLength(), 20, 51, 307, 512, 307, 307 );
}

static void NativePatternC4819( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto beak = q.Segment();
	q.AtMost( ( beak->LeftLinearity() + beak->RightLinearity() ) / beak->Length(), 204, 337, 307 );
}

// ---- Pointing up ----

static void NativePatternC4820( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetMinLength( Part( 153, LengthOfAllStrokes( s ) ) );
	generator->SetMaxLength( Part( 716, LengthOfAllStrokes( s ) ) );
	generator->SetMinHeight( Part( 256, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Rect().DiagonalLength() ) );
	generator->LocalizeStartByBareExtremum( s.RelativeRect( 0, 0, 1024, 512 ), -120, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 1024, 512 ), -100, CFit( 768 ) );
	generator->LocalizeEndByBareExtremum( s.RelativeRect( 0, 512, 512, 1024 ), 110, CFit( 512 ) );
	generator->DirectionStopAtEnd( 90 );
	generator->SetDirection( 160 );
	generator->SetLinearity( Part( 204, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
	generator->SetMinTrustyLength( Part( 102, s.Rect().DiagonalLength() ) );
}

static void NativePatternC4821( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	CFlooredRating floored( q );
	floored.Direction( leg->Angle(), 75, 85, 140, 160, 512, 307 )
		&& floored.Test( leg->Length() > Part( 307, q.Rect().DiagonalLength() ) )
		&& floored.Test( leg->TotalLength() < Part( 1228, leg->Length() ) )
		&& floored.InRange( leg->TotalLength(), 153, 256, 665, 716, LengthOfAllStrokes( q ), 307, 512 )
		&& floored.AtMost( leg->RightLinearity(), 204, 256, leg->Length(), 512 );
}

// The second least length replaces the first.
static void NativePatternC4822( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->SetMinLength( Part( 153, LengthOfAllStrokes( s ) ) );
	generator->SetMinLength( Part( 256, s.Rect().DiagonalLength() ) );
	generator->SetMinHeight( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Rect().DiagonalLength() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->LocalizeEndByBareExtremum( s.RelativeRect( 512, 512, 1024, 1024 ), 80, CFit() );
	generator->LocalizeStartByHypothesisStart( left, CFit( 768 ) );
	generator->LocalizeStartByHypothesisChainEnd(
		RectAround( left->First(), Part( 409, s.Width() ), Part( 409, s.Height() ) ), left, CFit( 768 ) );
	generator->LocalizeEndByBareExtremum( s.RelativeRect( 512, 0, 1024, 1024 ), 0, CFit( 512 ) );
	generator->DirectionStopAtEnd( 90 );
	generator->DirectionStopAtStart( -90 );
	generator->SetDirection( 20 );
	generator->SetLinearity( Part( 204, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
}

static void NativePatternC4823( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	CFlooredRating floored( q );
	floored.Direction( leg->Angle(), 10, 25, 85, 92, 512, 512 )
		&& floored.AtLeast( leg->Length(), 307, 460, q.Rect().DiagonalLength(), 512 )
		&& floored.Test( leg->TotalLength() < Part( 1228, leg->Length() ) )
		&& floored.InRange( leg->TotalLength(), 204, 256, 614, 716, LengthOfAllStrokes( q ), 512, 512 );
}

static void NativePatternC4824( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	CFlooredRating floored( q );
	floored.Direction( NormalizeAngle( left->Angle() - right->Angle() ), 20, 25, 105, 115, 512, 512 )
		&& q.Test( !hasCommonPoints( left, right ) || right->IsTouchedByStartFromLeft( left ) )
		&& q.Test( right->SourcePointIndex() != left->DestPointIndex() )
		&& q.InRange( left->Length(), 337, 512, 2048, 3072, right->Length(), 307, 307 )
		&& ( !left->ContainsPoint( right->SourcePointIndex() )
			|| floored.AtLeast( left->GetEndPart( right->First() )->Length(), 512, 614, left->TotalLength(), 512 ) )
		&& floored.AtMost( LowerBy( right->First(), left->First() ), 409, 512, q.Height(), 512 )
		&& floored.InRange( LowerBy( right->Last(), left->Last() ), -716, -512, 512, 614, q.Height(), 512, 512 )
		&& q.AtLeast( LowerBy( left->Last(), right->First() ), 512, 614, right->Height(), 512 );
}

static void NativePatternC4825( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->SetCanCreateNullHypothesis( true );
	if( left->HasCommonPointsWith( s.Segment( 2 ) ) ) {
		generator->CleanUp();
	}
	generator->SetMinLength( Part( 204, LengthOfAllStrokes( s ) ) );
	generator->SetMaxLength( Part( 614, LengthOfAllStrokes( s ) ) );
	generator->SetMaxJump( Part( 51, s.Rect().DiagonalLength() ) );
	generator->LocalizeStartByHypothesisChainEnd( left->Rect(), left, CFit() );
	generator->LocalizeStartByHypothesisEnd( left, CFit() );
	generator->LocalizeStartByHypothesisStart( left, CFit() );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 204, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
}

static void NativePatternC4826( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Constant( 768 );
}

// The bar is the shortest way between the tops of the legs.
static void NativePatternC4827( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const TDistance step = LowerBy( right->Last(), left->Last() );
	const auto hasShortCut = [&] {
		const auto way = q.Tools()->GetShortestWay( left->First(), right->First() );
		const TDistance overBar = left->GetStartPart( bar->First() )->Length()
			+ right->GetStartPart( bar->Last() )->Length() + bar->Length();
		return way->IsDefined() && way->TotalLength() < Part( 921, overBar );
	};
	q.Test( right->HasPoint( bar->Last() ) )
		&& q.Test( bar->SourcePointIndex() != left->SourcePointIndex()
			|| bar->DestPointIndex() != right->SourcePointIndex(), 307 )
		&& q.Test( bar->IsTouchedByStartFromLeft( left ) )
		&& q.Test( bar->IsTouchedByEndFromRight( right ) )
		&& q.Test( hasCommonPoints( left, right ) || !hasShortCut() )
		&& ( bar->SourcePointIndex() != left->DestPointIndex() || q.Test( step < Part( 409, q.Height() ), 307 ) )
		&& q.InRange( step, -512, -358, 460, 614, q.Height(), 307, 307 );
}

// The legs are joined at the top and nowhere else. When both bulge outwards, little else is in the image.
static void NativePatternC4828( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	const TDistance diagonal = q.Rect().DiagonalLength();
	if( !left->HasPoint( right->First() ) && !bar.IsPresent() ) {
		CFlooredRating( q ).AtMost( DistanceBetweenPoints( left->First(), right->First() ), 153, 358, diagonal, 307 );
	}
	if( !bar.IsPresent() && right->IsTouchedByStartFromLeft( left ) ) {
		const auto way = q.Tools()->GetShortestWay( left->Last(), right->Last() );
		const TDistance overApex = left->GetEndPart( right->First() )->TotalLength() + right->TotalLength();
		q.Test( !way->IsDefined() || way->TotalLength() >= Part( 768, overApex ), 307 );
	}
	if( left->RightLinearity() > Px( 2 ) && right->LeftLinearity() > Px( 2 ) ) {
		const TDistance rest = q.Tools()->RemainingBlackTotalLength( q.Compound(), Part( 512, diagonal ),
			Part( 51, diagonal ), Part( 512, diagonal ) );
		q.AtMost( rest, 0, 1228, diagonal, 512 )
			&& ( ( left->IsBareEnd( 0 ) && right->IsBareEnd( 0 ) ) || q.AtMost( rest, 0, 716, diagonal ) );
	}
}

extern const CNativePatterns Patterns = {
	{ 4812, NativePatternC4812 }, { 4813, NativePatternC4813 }, { 4814, NativePatternC4814 },
	{ 4815, NativePatternC4815 }, { 4816, NativePatternC4816 }, { 4817, NativePatternC4817 },
	{ 4818, NativePatternC4818 }, { 4819, NativePatternC4819 }, { 4820, NativePatternC4820 },
	{ 4821, NativePatternC4821 }, { 4822, NativePatternC4822 }, { 4823, NativePatternC4823 },
	{ 4824, NativePatternC4824 }, { 4825, NativePatternC4825 }, { 4826, NativePatternC4826 },
	{ 4827, NativePatternC4827 }, { 4828, NativePatternC4828 } };

} // namespace Native::C4812_PointedAngles
