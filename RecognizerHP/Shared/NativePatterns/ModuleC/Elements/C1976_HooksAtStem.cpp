// Two optional arcs of a pattern made of a stem (1), a stroke that leaves it (2) and further arcs (3 and 4): a hook at
// the stem's head, and a curl at its foot.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C1976_HooksAtStem {

static void NativePatternC1976( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByHypothesisStart( s.Segment( 1 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
	// The hook is optional, so NativePatternC1979 has to ask IsPresent before it reads the hook.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1977( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	q.Test( !hook->SelfCrossAtEnd() )
		&& q.AtLeast( hook->Curvature(), -512, 0, q.LineThickness(), 307 )
		&& q.ForGenerator().AtLeast( hook->TotalLength(), 102, 133, q.Height(), 512 )
		&& q.Test( RighterBy( hook->Top(), hook->First() ) >= 0 );
}

static void NativePatternC1978( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), other = q.Arc( 3 );
	const auto stem = q.Segment( 1 ), stroke = q.Segment( 2 );
	const bool touchesStem = hasCommonPoints( stem, hook );
	// A hook that touches the stem has to start nearer to its head than one that stands apart: for
	// a stem of 100 the limit is about 35 in the first case, while in the second a gap of up to
	// about 60 is free.
	const TDistance gap = DistanceBetweenPoints( stem->First(), hook->First() );
	// A hook and a stroke that end in the same point are marked down if the stroke meets the stem,
	// and refused if it does not, since nothing then ties the stroke to the stem itself.
	const auto endsWithStroke = [&] { return stroke->DestPointIndex() == hook->DestPointIndex(); };
	( touchesStem ? q.Test( gap < Part( 358, stem->Length() ) ) : q.AtMost( gap, 614, 716, stem->Length(), 307 ) )
		&& q.InRange( hook->Height(), 0, 2, 972, 1003, stem->Height(), 307, 307 )
		&& ( hasCommonPoints( stem, stroke ) ? q.Test( !endsWithStroke(), 675 ) : q.Test( !endsWithStroke() ) )
		&& q.Test( stem->SourcePointIndex() != hook->DestPointIndex() )
		&& q.Test( !hasCommonPoints( hook, stroke ) || endsWithStroke() || hook->IsTouchedByStartFromLeft( stroke ) )
		&& ( !hasCommonPoints( stroke, hook ) || q.Test( numberOfIntersections( stroke, hook ) == 1 ) )
		&& ( !other.IsPresent() || q.Test( !hasCommonPoints( hook, other ) ) )
		&& q.AtMost( hook->TotalLength(), 583, 665, stem->Length() )
		&& q.Test( RighterBy( hook->Last(), stem->First() ) > Part( 204, hook->TotalLength() ) );
}

// With a hook the stroke may stand closer to the stem.
static void NativePatternC1979( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc();
	const auto stem = q.Segment( 1 ), stroke = q.Segment( 2 );
	const bool crosses = hasCommonPoints( stem, stroke ) && !stem->HasPoint( stroke->First() );
	// A hook no longer than the line is thick does not earn the wider range of angles. The last
	// condition below, about the stroke's free end, goes by the hook's presence alone.
	const bool isHooked = hook.IsPresent() && hook->TotalLength() > q.LineThickness();
	// The three cases differ mainly in where full quality begins: 60 degrees with a hook, 80 for a
	// stroke that crosses the stem, 90 otherwise. An opening of 75 is thus free with a hook and
	// loses quality without one.
	const TAngle opening = AngleClockWise( stroke->Angle(), stem->Angle() );
	( isHooked ? q.Direction( opening, 30, 60, 175, 180, 307, 307 )
			: crosses ? q.Direction( opening, 30, 80, 165, 175, 307, 307 )
			: q.Direction( opening, 30, 90, 175, 180, 307, 307 ) )
		&& ( hook.IsPresent()
			|| q.Test( !stem->HasPoint( stroke->Last() ) && stroke->IsBareEnd( Part( 153, q.Height() ) ), 675 ) );
}

static void NativePatternC1980( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByChainEnd( Region( s, 0, 716, 716, 1024 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1981( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), third = q.Arc( 3 ), fourth = q.Arc( 4 );
	const auto stem = q.Segment( 1 ), stroke = q.Segment( 2 );
	// Arc 3 is required first because its starting point is read further down; arc 4 is optional
	// and is asked for its presence where it is used. The curl's proportions are wide: at a width
	// of 40, heights from about 2 to 200 are accepted in full.
	q.Test( third.IsPresent() )
		&& ( curl->IsCircle() || q.Test( !curl->HasEndCurl() ) )
		&& q.Test( curl->DistanceTo( stem->Last() ) < Part( 512, q.Height() ) )
		&& q.Test( stem->Last().x > curl->Left().x )
		&& q.Test( third->First().x > curl->Left().x )
		&& q.InRange( curl->Height(), 20, 51, 5120, 5120, curl->Width() )
		&& q.Test( !hasCommonPoints( stroke, curl ) )
		&& ( !fourth.IsPresent() || q.Test( !hasCommonPoints( fourth, curl ) ) )
		&& q.AtLeast( LowerBy( curl->Top(), stem->First() ), 256, 512, stem->Height() )
		&& q.AtMost( LowerBy( curl->Bottom(), stem->Last() ), 604, 665, stem->Height() );
}

// Without the curl and arc 4, a right angle between the stem and the stroke counts against the pattern.
static void NativePatternC1982( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), third = q.Arc( 3 ), fourth = q.Arc( 4 );
	const auto stem = q.Segment( 1 ), stroke = q.Segment( 2 );
	// The gap to arc 3 starts where the line before it stops: at the end of an open curl, or at
	// the stem's end if the curl is missing or closed.
	if( !( curl.IsPresent() && !curl->IsCircle()
		? q.AtMost( DistanceBetweenPoints( curl->Last(), third->First() ), 286, 337, stem->Length(), 307 )
		: !third.IsPresent()
			|| q.AtMost( DistanceBetweenPoints( stem->Last(), third->First() ), 256, 337, stem->Length(), 307 ) ) )
	{
		return;
	}

	if( hasCommonPoints( stem, stroke ) && !fourth.IsPresent() && !curl.IsPresent() ) {
		// The same object serves twice. It first grades how close the opening is to a right angle,
		// and Release hands that quality over; then it collects the alternatives, the inverse of
		// that quality or a constant 512. The constant limits the loss: an opening of 90 is left
		// with 512, and one of 60 or 120 loses nothing.
		CAny any;
		any.Direction( AngleClockWise( stroke->Angle(), stem->Angle() ), 70, 90, 90, 110 );
		const CQuality isOblique = !any.Release();
		q.Take( any, any.Take( isOblique ) || any.Constant( 512 ) );
	}
	if( curl.IsPresent() ) {
		// The curl should not start to the right of the stem's end. In a frame 100 wide the
		// tolerance is about one pixel.
		q.AtLeast( RighterBy( stem->Last(), curl->First() ), -10, 0, q.FrameWidth() );
	}
}

extern const CNativePatterns Patterns = {
	{ 1976, NativePatternC1976 }, { 1977, NativePatternC1977 }, { 1978, NativePatternC1978 },
	{ 1979, NativePatternC1979 }, { 1980, NativePatternC1980 }, { 1981, NativePatternC1981 },
	{ 1982, NativePatternC1982 } };

} // namespace Native::C1976_HooksAtStem
