// A cross of a stem (1) and a bar (2), with another bar below it. Variable 0: the thickness of the line.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1025_CrossAboveBar {

// Finds and rates a stem, a bar that crosses it and a second bar underneath. The strokes are
// handled in this order: for each, a setup function tells the segment generator where to look,
// then the stroke is rated alone and then together with those before it. The stem's compound
// rating also stores the line thickness, which the rating of the cross reads back, so it has to
// come first. The last bar is compared with both strokes of the cross.
static void NativePatternC1025( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( Band( s, 0, 153 ) );
	generator->LocalizeStartByDirection( Band( s, 0, 256 ), -90 );
	generator->LocalizeEndByChainEnd( Region( s, 256, 256, 819, 819 ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetDirection( 90 );
	generator->BranchingStopAtEnd();
}

static void NativePatternC1026( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance belowTop = LowerBy( stem->First(), q.Rect().top );
	// These two ratings for the generator stand outside the chain below, so they are made even for
	// a stem that the chain goes on to reject. In a character 50 high the chain itself refuses a
	// stem that starts 10 or more below the top.
	q.ForGenerator().Direction( stem->Angle(), 45, 60, 135, 150 );
	q.ForGenerator().AtMost( belowTop, 0, 256, q.Height() );
	q.AtMost( LinearitySum( stem ), 102, 337, 409 )
		&& q.Direction( stem->Angle(), 45, 60, 135, 150, 102, 409 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 51, 307, q.Height(), 307 )
		&& q.AtMost( abs( RighterBy( stem->GetMiddlePoint( Ratio( 512 ) ), q.GetMiddlePoint( 512, 512 ) ) ), 204, 337,
			q.Width(), 307 )
		&& q.Test( belowTop < Part( 204, q.Height() ) );
}

// Leaves the thickness.
static void NativePatternC1027( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const TDistance line = q.LineThickness();
	// The thickness is stored before the tests, as 1030 compares it with the length of the bar.
	q.Vars().Set( 0, line );
	const TDistance length = q.Segment()->Length();
	q.Test( line < length ) && q.AtLeast( length, 256, 512, q.Width() );
}

static void NativePatternC1028( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByChainEnd( Region( s, 0, 0, 512, 819 ) );
	generator->LocalizeEndByDirection( Region( s, 512, 102, 1024, 819 ), 0 );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	// The bar has to pass through the stem, so the generator is told how to deal with that stroke.
	// The limit depends on the stem's length: 20 for a stem of 50.
	generator->AcceptSingleIntersections( stem, Part( 409, stem->Length() ), 1 );
	generator->AllowBlockedJump( stem, true );
}

static void NativePatternC1029( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.Direction( bar->Angle(), -50, -15, 15, 50, 614, 512 )
		&& q.AtMost( LinearitySum( bar ), 153, 337, 307 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 51, 307, q.Width(), 307 )
		&& q.AtLeast( bar->Length(), 337, 512, q.Width() );
}

// The strokes cross about their middles, and all four ends stand out.
static void NativePatternC1030( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	// Sharing points while no end lies on the other stroke is what separates a cross from a T or a
	// corner. The middles may be 0.2 to 0.4 of the longer stroke apart, which is 10 to 20 for a
	// length of 50. The directions 0 and 90 set for the generators give a turn of 90 degrees, well
	// within 45 to 120.
	q.Test( hasCommonPoints( stem, bar ) )
		&& q.Test( q.Vars().Distance( 0 ) < bar->Length() )
		&& q.InRange( stem->Length() / bar->Length(), 102, 665, 1536, 10240, 614, 614 )
		&& q.AtMost( DistanceBetweenPoints( bar->GetMiddlePoint( Ratio( 512 ) ), stem->GetMiddlePoint( Ratio( 512 ) ) ),
			204, 409, max( stem->Length(), bar->Length() ), 307 )
		&& q.Test( !stem->HasPoint( bar->Last() ) )
		&& q.Test( !stem->HasPoint( bar->First() ) )
		&& q.Test( !bar->HasPoint( stem->Last() ) )
		&& q.Test( !bar->HasPoint( stem->First() ) )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 45, 120, 145 );
}

// ---- The bar below ----

static void NativePatternC1031( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The start may be a chain end in the lower left quarter or the leftmost ink of a somewhat
	// taller region, so a bar whose left end is not a chain end can be found too.
	generator->LocalizeStartByChainEnd( Region( s, 0, 512, 512, 1024 ), CFit( 512 ) );
	generator->LocalizeStartByDirection( Region( s, 0, 337, 512, 1024 ), 180 );
	generator->LocalizeEndByDirection( Region( s, 512, 204, 1024, 1024 ), 0 );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
}

static void NativePatternC1032( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// An end may be up to 0.55 of the width away from its side, 22 in a character 40 wide. The
	// length rule, with limits at 0.33 and 0.75 of the width, keeps out bars that meet this but
	// are short.
	q.Direction( bar->Angle(), -40, -15, 15, 40, 307, 307 )
		&& q.Test( NonSignedDistanceFromPointToSegment( bar->First(), q.Rect().LeftSide() ) < Part( 563, q.Width() ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( bar->Last(), q.Rect().RightSide() ) < Part( 563, q.Width() ) )
		&& q.AtMost( LinearitySum( bar ), 102, 337, 307 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 51, 204, q.Width(), 307 )
		&& q.AtLeast( bar->Length(), 337, 768, q.Width(), 307 );
}

static void NativePatternC1033( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 ), upper = q.Segment( 2 );
	// The bar runs to the right, so points above it have negative distances; the minus sign turns
	// the height of the stem's foot above the bar into a positive number. The foot may rest on the
	// bar's level but not pass below it, and the two bars must not touch.
	q.AtLeast( LowerBy( bar->GetMiddlePoint( Ratio( 512 ) ), upper->GetMiddlePoint( Ratio( 512 ) ) ), 204, 307,
			q.Height(), 307 )
		&& q.InRange( -bar->SignedDistanceToPoint( stem->Last() ), 0, 0, 337, 512, q.Height(), 307, 307 )
		&& q.Test( !hasCommonPoints( upper, bar ) )
		&& q.InRange( bar->Length(), 337, 768, 1843, 3072, upper->Length(), 307, 307 );
}

extern const CNativePatterns Patterns = {
	{ 1025, NativePatternC1025 }, { 1026, NativePatternC1026 }, { 1027, NativePatternC1027 },
	{ 1028, NativePatternC1028 }, { 1029, NativePatternC1029 }, { 1030, NativePatternC1030 },
	{ 1031, NativePatternC1031 }, { 1032, NativePatternC1032 }, { 1033, NativePatternC1033 } };

} // namespace Native::C1025_CrossAboveBar
