// The small strokes at two arcs one below the other, both open to the left (2 and 3): up from the lower one, up from
// the end of the upper one, down to the end of the lower one, and one between the two that speaks against the
// character. Each may be missing, and is when one way (1) runs along the whole character.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0176_TwoBowlStrokes {

// Begins the set-up of such a stroke; false when there is nothing to look for.
static bool BeginStroke( const CSetupFrame& s, CSegmentGenerator* generator, int bound )
{
	generator->SetBound( bound );
	generator->ProcessedSegmentsBound( 5 );
	generator->SetCanCreateNullHypothesis( true );
	if( s.Arc( 1 ).IsPresent() ) {
		generator->CleanUp();
		return false;
	}
	return true;
}

static void StartOnPart( CSegmentGenerator* generator, CCalligraphArc* part )
{
	generator->LocalizeStartByHypothesisChainEnd( part->Rect(), part, CFit() );
	generator->LocalizeStartByHypothesisStart( part );
	generator->LocalizeStartByHypothesisEnd( part );
}

// From the lower arc before its bottom. Only a line that grows thicker below can hide such a stroke.
static void NativePatternC176( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Arc( 2 ), lower = s.Arc( 3 );
	if( !BeginStroke( s, generator, 20 ) ) {
		return;
	}
	const auto isThinBelow = [&] { return s.Vars().Distance( 3 ) <= Part( 1228, s.Vars().Distance( 2 ) ); };
	if( lower->IsBareEnd( 0 ) && isThinBelow() ) {
		generator->CleanUp();
	}
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetDirection( -50 );
	generator->SetMaxLength( lower->TotalLength() );

	CCalligraphArc* const start = lower->GetStartPart( lower->Bottom() );
	const auto isThickInLowerHalf = [&] {
		return s.Tools()->ThicknessInRect( s.Frame().BottomHalf() )
			> Part( 1331, s.Tools()->ThicknessInRect( s.Frame().TopHalf() ) );
	};
	if( upper->DestPointIndex() == lower->DestPointIndex()
		|| ( lower->DestPointIndex() == lower->BottomExtremum() && isThinBelow() )
		|| ( !start->HasPoint( lower->Last() ) && !isThickInLowerHalf() ) )
	{
		generator->CleanUp();
	}
	StartOnPart( generator, start );
}

static void NativePatternC177( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto lower = q.Arc( 3 );
	const auto rateStart = [&] {
		const TDistance above = LowerBy( lower->Last(), stroke->First() );
		return lower->HasEndCurl() ? q.InRange( above, -512, -512, 512, 512, lower->Height(), 307, 307 )
			: q.InRange( above, 51, 153, 512, 768, lower->Height(), 307, 307 );
	};
	q.Test( !q.Arc( 2 )->IsCircle() )
		&& q.Test( stroke->IsBareEnd( Part( 153, stroke->Length() ) ) )
		&& q.Test( lower->SignedDistanceToPoint( stroke->Last() ) < 0 )
		&& rateStart()
		&& q.InRange( LowerBy( lower->Last(), stroke->Last() ), -409, -409, 768, 1228, lower->Height(), 307, 307 );
}

// Without the stroke the lower arc should not run back into itself near its top.
static void NativePatternC178( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Arc( 3 );
	if( !q.Arc( 1 ).IsPresent() && !q.Hypothesis( 2 ).IsPresent() && lower->SelfCrossAtEnd()
		&& LowerBy( SafeRectCenter( lower->Rect().TopHalf() ), lower->Last() ) > 0 )
	{
		q.Constant( 675 );
	}
}

// From the upper arc behind its top. That part is left in variable 6.
static void NativePatternC179( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Arc( 2 );
	if( !BeginStroke( s, generator, 20 ) ) {
		return;
	}
	if( upper->IsCircle() ) {
		generator->CleanUp();
	}
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
	s.Vars().SetArc( 6, upper->GetPartBetween( upper->Top(), upper->Last() ) );
	StartOnPart( generator, s.Vars().Arc( 6 ) );
	generator->SetLinearity( Part( 128, s.Width() ) );
	generator->SetDirection( -50 );
	generator->SetMaxLength( Part( 1228, upper->Width() ) );
}

static void NativePatternC180( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto upper = q.Arc( 2 );
	q.Test( stroke->IsBareEnd( Part( 153, stroke->Length() ) ) )
		&& q.Test( q.Vars().Arc( 6 )->DistanceTo( stroke->Last() ) > 0 )
		&& q.Test( LowerBy( GetMiddlePoint( upper->Rect(), 0, 675 ), stroke->First() ) > 0 )
		&& q.Test( LowerBy( stroke->First(), stroke->Last() ) >= 0 )
		&& q.Test( stroke->Length() < Part( 1228, DistanceBetweenPoints( upper->First(), stroke->First() ) ) )
		&& q.Test( stroke->IsTouchedByStartFromLeft( upper ) )
		&& q.Test( !hasCommonPoints( stroke, q.Arc( 3 ) ) );
}

static void NativePatternC181( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto lower = s.Arc( 3 );
	if( !BeginStroke( s, generator, 20 ) ) {
		return;
	}
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
	if( LowerBy( SafeRectCenter( lower->Rect() ), lower->Last() ) > 0 ) {
		generator->CleanUp();
	}
	generator->LocalizeEndByHypothesisEnd( lower );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetDirection( -90 );
}

static void NativePatternC182( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto lower = q.Arc( 3 );
	q.Test( stroke->IsBareStart( Part( 153, stroke->Length() ) ) )
		&& q.Test( stroke->Length() < Part( 512, lower->TotalLength() ) )
		&& q.Direction( stroke->Angle(), -135, -135, 45, 45 )
		&& q.Test( LowerBy( stroke->Top(), SafeRectCenter( lower->Rect().TopHalf() ) ) > 0 );
}

// Without the stroke the end of the lower arc should be free.
static void NativePatternC183( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Arc( 3 );
	if( !q.Arc( 1 ).IsPresent() && !q.Hypothesis( 2 ).IsPresent() && !lower->SelfCrossAtEnd()
		&& !q.Arc( 2 )->HasPoint( lower->Last() ) )
	{
		q.Test( lower->IsBareEnd( Part( 1536, q.LineThickness() ) ), 512 );
	}
}

static void NativePatternC184( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Arc( 2 );
	if( !BeginStroke( s, generator, 10 ) ) {
		return;
	}
	generator->ProcessedSegmentsBound( 150 );
	generator->LocalizeStartByChainEnd( upper->Rect() );
	generator->LocalizeStartByHypothesisStart( upper );
	generator->SetLinearity( Part( 512, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 120 );
	generator->SetPenalizing();
}

// A stroke that closes the upper arc, or joins the two, on the left.
static void NativePatternC185( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment();
	const auto upper = q.Arc( 2 ), lower = q.Arc( 3 );
	const auto isOnLeft = [&] {
		const CImagePoint center = SafeRectCenter( upper->Rect() );
		return RighterBy( center, link->First() ) > 0 && RighterBy( center, link->Last() ) > 0;
	};
	q.Test( ( upper->HasPoint( link->First() ) && lower->HasPoint( link->Last() ) )
			|| ( upper->SourcePointIndex() == link->SourcePointIndex() && upper->HasPoint( link->Last() ) ) )
		&& q.Test( isOnLeft() || link->Length() > Part( 256, max( upper->Width(), upper->Height() ) ) );
}

// Any element that should be missing.
static void NativePatternC186( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Test( !q.Hypothesis( 2 ).IsPresent(), 102 );
}

// The whole character: nothing long lies inside a closed upper arc.
static void NativePatternC187( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto upper = q.Arc( 2 );
	if( !q.Arc( 1 ).IsPresent() && upper->IsCircle() && upper->HasInternalPart() ) {
		q.Test( upper->InternalPart()->TotalLength() <= q.LineThickness() );
	}
}

extern const CNativePatterns Patterns = {
	{ 176, NativePatternC176 }, { 177, NativePatternC177 }, { 178, NativePatternC178 }, { 179, NativePatternC179 },
	{ 180, NativePatternC180 }, { 181, NativePatternC181 }, { 182, NativePatternC182 }, { 183, NativePatternC183 },
	{ 184, NativePatternC184 }, { 185, NativePatternC185 }, { 186, NativePatternC186 }, { 421, NativePatternC186 },
	{ 439, NativePatternC186 }, { 3753, NativePatternC186 }, { 187, NativePatternC187 } };

} // namespace Native::C0176_TwoBowlStrokes
