// A stem (1) with a bar and an arch on its right, in four shapes. The capitals have the bar (2) on top and then the
// arch; the small letters have the arch (2) and then a bar across the stem. The arch either stands on the base line, or
// curls back under itself. Variables of the small letters: 0 the thickness of the line, 1 the letter's rectangle.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/BarredCapitals.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokesAtStem.h>

namespace Native::C3601_BarredStemsWithArch {

// Recognizes the letters stroke by stroke: a setup function aims a generator, then a candidate is
// rated alone and after that against the strokes found before it, reached by index. The two
// capitals share their rating helpers and differ in the numbers passed to them, and so do the two
// small letters. A helper that returns a bool lets its caller's chain stop at the first failure,
// while the rating itself gathers in the quality frame. The order of strokes matters, because
// later ratings read the stem and the arch, and because the letter's rectangle is stored with the
// stem and widened when the bar is accepted.
static void NativePatternC3603( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateCapitalStem( q, 614, 174, 199 );
}

static void NativePatternC3604( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RatePlaceOfCapitalStem( q, 747 );
}

// The bar on top. The region of its end has no height.
static void NativePatternC3605( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The stem must already be found, since the bar is allowed to meet it and the tolerance for
	// that meeting is measured by the stem's length.
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByChainEnd( Region( s, 0, 0, 102, 204 ) );
	generator->LocalizeEndByChainEnd( Region( s, 307, 204, 1024, 204 ) );
	generator->SetLinearity( Part( 281, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 0 );
	generator->BranchingStopAtEnd();
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->AcceptSingleIntersections( stem, Part( 153, stem->Length() ), 1 );
}

static void NativePatternC3606( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// Kept out of the chain, so that a short bar is less preferred without stopping the checks
	// that follow.
	q.ForGenerator().AtLeast( bar->Length(), 0, 512, q.Width(), 512 );
	// Each side's bend is rated and then the two are added: in a bar 100 long they must stay under
	// 35 together, so a bar that waves to both sides cannot use up both limits.
	q.AtMost( bar->LeftLinearity(), 358, 512, bar->Length(), 204 )
		&& q.AtMost( bar->RightLinearity(), 204, 307, bar->Length(), 204 )
		&& q.Test( bar->LeftLinearity() + bar->RightLinearity() < Part( 358, bar->Length() ) )
		&& q.Direction( bar->Angle(), -60, -48, 80, 80, 0, 1024 );
}

// The bar lies at the head of the stem. It ends right of it by n/1024 of its own length at least, and may start lower
// than the stem by as much of the stem's height.
static bool RateBarOnTop( CQualityFrame& q, int n )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	// Distances to the right of the stem are negative here, hence the minus signs: the end of the
	// bar lies between two stem lengths and n/1024 of a bar length to the right. Both limits are
	// already distances, so the range below takes 1024 as its base, which leaves them unscaled.
	// With n of 307 and a bar of 100, the end is at least 30 to the right.
	const TDistance farthest = Part( -2048, stem->Length() ), nearest = Part( -n, bar->Length() );
	return q.AtMost( LowerBy( bar->Last(), stem->First() ), 512, 716, stem->Height() )
		&& q.Test( LowerBy( bar->Top(), q.Rect().top ) < Part( 256, q.Height() ) )
		&& q.Test( stem->Length() > Part( 153, bar->Length() ) )
		&& q.InRange( DistanceFromPointToLine( bar->Last(), stem->GetLine() ), farthest, farthest, nearest, nearest,
			1024, 1024 )
		&& q.InRange( LowerBy( stem->First(), bar->First() ), -614, -n, 358, 716, stem->Height(), 307, 204 )
		&& q.InRange( bar->Length(), 102, 256, 2048, 2048, stem->Length(), 0, 1024 )
		&& q.Direction( AngleCounterClockWise( stem->Angle(), bar->Angle() ), 30, 75, 130, 140, 307, 102 );
}

static void NativePatternC3607( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	// The bar may stick out to the left of the stem, but by less than twice what it has on the
	// right: with 30 on the right, less than 60 on the left. If the head of the stem lies on the
	// bar, the same proportion is measured from that point; if not, the head must come within
	// about 0.15 of the stem's length of the bar.
	RateBarOnTop( q, 307 )
		&& q.Test( NonSignedDistanceFromPointToSegment( bar->First(), stem->GetSegment() )
			< 2 * NonSignedDistanceFromPointToSegment( bar->Last(), stem->GetSegment() ) )
		&& RateCornerOfBar( q )
		&& q.Test( bar->HasPoint( stem->First() )
			? DistanceBetweenPoints( bar->First(), stem->First() )
				< 2 * DistanceBetweenPoints( bar->Last(), stem->First() )
			: NonSignedDistanceFromPointToSegment( stem->First(), bar->GetSegment() ) < Part( 153, stem->Length() ) );
}

static void NativePatternC3609( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateCapitalArch( q, { 153, 358, 4, 10, 5632 } );
}

static void NativePatternC3610( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 );
	// The arch may be at most 3.8 times as long as it is wide, which leaves no room for a curl;
	// NativePatternC3633 allows 9.8. The drop below the stem is measured by the taller of arch and
	// stem, so that a tall arch beside a short stem is not refused for its size alone.
	RateEndsOfCapitalArch( q, 1126, 1228 )
		&& q.Test( arch->TotalLength() < Part( 3891, arch->Width() ) )
		&& q.InRange( LowerBy( arch->Last(), stem->Last() ), -409, -409, 819, 921, stem->Height(), 1024, 1024 )
		&& RateBellyOfCapitalArch( q, 1536, 2048, 409, 512 )
		&& q.InRange( LowerBy( arch->First(), stem->GetMiddlePoint( Ratio( 409 ) ) ), -307, -204, 870, 921,
			stem->Height(), 0, 307 )
		&& RateStartOfCapitalArch( q, 440, 204, 819 )
		&& q.AtMost( LowerBy( arch->Bottom(), stem->Last() ), 716, 819, max( arch->Height(), stem->Height() ) )
		&& RateArchUnderBar( q, 409, 86 );
}

// What is asked of the stem of a small letter.
struct CSmallStemLimits {
	int RightBend, Length;			// by the character's height
	// The lower end of the allowed angles: From is the limit and GoodFrom the angle from which the
	// direction counts as good. The upper end, 130 and 150, is the same for both letters and is
	// fixed in RateSmallStem.
	TDirection From, GoodFrom;
	int Height;						// by the character's width
	int PreferredHeight;			// by its height
};

// Rates the stem of either small letter by the limits given. The preference for a tall stem closes
// the chain, so it is reached only by a stem that passed everything else.
static void RateSmallStem( CQualityFrame& q, const CSmallStemLimits& limits )
{
	const auto stem = q.Segment();
	q.AtMost( stem->LeftLinearity(), 153, 256, q.Height(), 204 )
		&& q.AtMost( stem->RightLinearity(), limits.RightBend, 204, q.Height(), 102 )
		&& q.AtMost( LinearitySum( stem ), 204, 307, 102 )
		&& q.AtLeast( stem->Length(), 409, limits.Length, q.Height(), 307 )
		&& q.Direction( stem->Angle(), limits.From, limits.GoodFrom, 130, 150, 307, 307 )
		&& q.AtLeast( stem->Height(), 307, limits.Height, q.Width(), 307 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->Length(), 204 )
		&& q.ForGenerator().AtLeast( stem->Height(), 102, limits.PreferredHeight, q.Height(), 512 );
}

static void NativePatternC3612( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The numbers follow the order of the fields. In a frame 100 high, the stem must be about 40
	// long and is good from 70; its angle may start at 43 and is good from 65.
	RateSmallStem( q, { 153, 716, 43, 65, 716, 798 } );
}

static void NativePatternC3613( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Begins the letter's rectangle with the stem. NativePatternC3623 later widens this variable
	// by the bar, so it has to be set here first.
	q.Vars().Set( 1, q.Linear()->Rect() );
}

// The arch of a small letter stays n/1024 of the height below the top, and has few dents.
static bool RateSmallArch( CQualityFrame& q, int headroom, int freeDents )
{
	// Angle 90 points down the stem, so -91 asks for the highest point of the arch. Dents are
	// measured by the shorter side of the frame, which keeps a narrow letter from being allowed
	// too many.
	const auto arch = q.Arc();
	return q.AtLeast( LowerBy( arch->Extremum( -91 ), q.Rect().top ), 102, headroom, q.Height(), 102 )
		&& q.Test( !arch->HasStartCurl() )
		&& q.AtMost( arch->TotalStrictness(), freeDents, 204, min( q.Height(), q.Width() ), 153 );
}

static void NativePatternC3615( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	// An arch that crosses itself at the end is let through at 512 of 1024, and only if the curl
	// is under a fifth of its length. Here the arch should stand on the base line, so its end may
	// be at most about a third of the height above the bottom.
	q.AtMost( LowerBy( q.Rect().bottom, arch->Last() ), 204, 358, q.Height(), 358 )
		&& RateSmallArch( q, 184, 133 )
		&& q.Direction( TangentAngle( arch ), -30, 0, 90, 125 )
		&& ( !arch->SelfCrossAtEnd()
			|| ( q.Test( arch->EndCurlLength() < Part( 204, arch->TotalLength() ) ) && q.Constant( 512 ) ) );
}

// An arch that is hardly bent has to branch off the middle of the stem.
static bool RateBendOfSmallArch( CQualityFrame& q, int least, int good )
{
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 );
	CAny any;
	CAll all;
	// Either the bend is enough by itself, or all three conditions of the other way hold. The last
	// of them keeps the arch's start at least a line's thickness off the straight line from the
	// head of the stem to the end of the arch, so that stem and arch still form a visible corner.
	return q.Take( any, any.AtLeast( arch->Curvature(), least, good, arch->TotalLength(), 102 )
		|| any.Take( all,
			all.InRange( LowerBy( arch->First(), q.Rect().top ), 307, 378, 716, 870, q.Height(), 102, 102 )
			&& all.Test( stem->HasPoint( arch->First() ) )
			&& all.Test( NonSignedDistanceFromPointToSegment( arch->First(), { stem->First(), arch->Last() } )
				>= q.LineThickness() ) ) );
}

static void NativePatternC3616( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 );
	// These checks settle the places of the ends before anything is projected on the stem. If the
	// arch starts on the stem, it has to touch it in the proper way; its end must be off the stem
	// and to the right of its foot, good from 1.3 line thicknesses.
	if( !( ( !stem->HasPoint( arch->First() ) || q.Test( arch->IsTouchedByStartFromLeft( stem ) ) )
		&& q.Test( !stem->HasPoint( arch->Last() ) )
		&& q.AtLeast( RighterBy( arch->Last(), stem->Last() ), 716, 1331, q.LineThickness(), 256 )
		&& q.Test( stem->Last().y >= arch->First().y )
		&& q.AtMost( arch->Height(), 819, 1228, stem->Height(), 102 ) ) )
	{
		return;
	}

	// Both values are positions along the stem and not distances, so the limits below need no
	// base: 102 is a tenth of the stem. They tell where the arch comes closest on the left and how
	// far down it reaches.
	const CFixedNumber top = ProjectionPointToSegment( ExtremeOfArch( q, -180 ), stem->GetSegment() );
	const CFixedNumber bottom = ProjectionPointToSegment( arch->Extremum( stem->Angle() ), stem->GetSegment() );
	CAny any;
	// The arch must leave the stem below its head. It may leave it very low if its top is still
	// clearly above the foot, and it may span little of the stem if its end is clearly lower than
	// its start. The end has to be right of the stem before the belly is checked, because the
	// belly's distance is measured by the end's: with the end 20 away, the belly may reach 32 to
	// 40.
	q.AtLeast( top, 102, 184 )
		&& q.Take( any, any.AtMost( top, 716, 1024, 204 )
			|| any.AtLeast( LowerBy( stem->Last(), arch->Top() ), 102, 204, stem->Height() ) )
		&& q.Take( any, any.AtLeast( bottom - top, 102, 204 )
			|| any.AtLeast( LowerBy( arch->Last(), arch->First() ), 102, 204, stem->Height() ) )
		&& q.Test( RightOfStem( q, arch->Last() ) > 0 )
		&& q.AtMost( RightOfStem( q, ExtremeOfArch( q, -91 ) ), 1638, 2048, RightOfStem( q, arch->Last() ), 307 )
		&& q.AtMost( stem->DistanceTo( arch->First() ), 614, 1024, q.Width(), 307 )
		&& q.Take( any, any.AtMost( LowerBy( arch->Last(), stem->Last() ), 716, 1024, arch->Height() )
			|| any.AtLeast( arch->Curvature(), 204, 358, arch->TotalLength(), 307 ) )
		&& q.AtMost( LowerBy( arch->Last(), stem->Last() ), 512, 1024, stem->Height() )
		&& RateBendOfSmallArch( q, 51, 102 );
}

// An exit stroke, which may run along the arch.
static void NativePatternC3617( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Lifts the arch's claim on its points, so that the exit stroke may retrace them.
	// RateOverlapOfExit decides how much of that is acceptable.
	generator->RemoveImageLock( s.Arc( 2 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 665, 307, 1024, 1024 ), CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 358, 716, 1024, 1024 ), CFit() );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
	// The letter is complete without this stroke too; NativePatternC3620 then asks more of the
	// arch.
	s.MakeOptional( generator );
}

static void NativePatternC3618( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flick = q.Arc();
	// The stroke must end near its own right edge: one that hooks back by more than half its width
	// is refused, and the rating is full up to a fifth.
	q.Test( flick->Curvature() > 0 )
		&& q.AtMost( flick->MaxStrictness(), 512, 1024, q.LineThickness(), 102 )
		&& q.Test( !flick->HasStartCurl() )
		&& q.Test( !flick->SelfCrossAtEnd() )
		&& q.AtMost( RighterBy( flick->Right(), flick->Last() ), 204, 512, flick->Width() );
}

// The exit stroke shares the end of the arch, away from the stem, and has little before that.
static bool RateOverlapOfExit( CQualityFrame& q )
{
	const auto flick = q.Arc(), arch = q.Arc( 2 );
	CCalligraphLinearObject* const common = commonPart( arch, flick );
	// Strokes that share nothing have no overlap to judge, so this counts as success and the
	// caller's other checks decide.
	if( !common->IsDefined() ) {
		return true;
	}
	// The shared stretch must include the end of the arch, stay away from the stem and be no
	// longer than about 0.8 of the height. Otherwise the exit stroke would be a second copy of the
	// arch.
	if( !( q.Test( common->HasPoint( arch->Last() ) )
		&& q.AtLeast( q.Segment( 1 )->DistanceTo( common->Last() ), 102, 204, q.Height(), 153 )
		&& q.AtMost( common->TotalLength(), 614, 819, q.Height(), 153 )
		&& q.Test( common->DistanceTo( flick->First() ) < Part( 2560, q.LineThickness() ) ) ) )
	{
		return false;
	}
	// What comes before the shared stretch has to begin at its top and be less than a quarter of
	// the stroke.
	CCalligraphArc* const stub = flick->GetStartPart( common->First() );
	return q.Test( flick->SourcePointIndex() == stub->TopExtremum() )
		&& q.Test( stub->TotalLength() < Part( 256, flick->TotalLength() ) );
}

static void NativePatternC3619( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Arc(), arch = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// The exit stroke has to come within 2.5 thicknesses of the arch's end and start within 3 of
	// the arch, yet not at its very last point. It must meet the arch exactly once, and its top
	// stays below the head of the stem by a tenth to a fifth of the stem's height.
	q.AtMost( flick->DistanceTo( arch->Last() ), 716, 2560, ThicknessInFrame( q ), 307 )
		&& q.AtMost( arch->DistanceTo( flick->First() ), 921, 3072, q.LineThickness(), 440 )
		&& q.Test( arch->DestPointIndex() != flick->SourcePointIndex() )
		&& RateOverlapOfExit( q )
		&& q.Test( numberOfIntersections( arch, flick ) == 1 )
		&& q.AtLeast( LowerBy( flick->Top(), stem->First() ), 102, 204, stem->Height() );
}

// Without an exit stroke the arch has to be bent or steep.
static void NativePatternC3620( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// With an exit stroke present the function leaves at once and adds nothing to the rating,
	// because the shape of the arch then matters less.
	if( q.Arc().IsPresent() ) {
		return;
	}
	const auto arch = q.Arc( 2 );
	CAny any;
	// One of three signs is enough: a bend to the left, a slant against the stem, or a slant
	// against the upright left side of the frame. The last one helps when the stem itself leans
	// along with the arch.
	q.Take( any, any.Test( arch->LeftDimentionlessLinearity() > Ratio( 102 ) )
		|| any.Direction( AngleClockWise( TangentAngle( arch ), q.Segment( 1 )->Angle() ), 10, 10, 60, 60 )
		|| any.Direction( AngleClockWise( TangentAngle( arch ), SafeSegmentAngle( q.Rect().LeftSide() ) ),
			0, 0, 60, 60 ) );
}

// Aims the search for the bar of either small letter. The regions are built around the middle of
// the stem and not taken from the frame, so they follow a stem that is shifted or leaning. The
// stem must therefore be found first.
static void SetUpCrossbar( const CSetupFrame& s, int linearity, int relativeLinearity )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	generator->LocalizeEndByChainEnd( newRect2( middle, Part( 768, s.Width() ), Part( 512, s.Height() ) ) );
	generator->LocalizeMiddle( newRect2( middle, Part( 512, s.Width() ), Part( 512, s.Height() ) ) );
	generator->SetLinearity( Part( linearity, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( relativeLinearity ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetMaxJump( Part( 256, stem->Length() ) );
	generator->AcceptSingleIntersections( stem, stem->Length(), 1 );
	generator->SetDirection( 0 );
	// This touches hypothesis 4 and not the generator: it is allowed a null child as well, so both
	// letters that call this function must keep that number in the same role.
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
}

static void NativePatternC3621( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// About twice the bend that NativePatternC3639 permits, 563 and 645 against 256 and 337. The
	// ratings that follow are what narrows the choice.
	SetUpCrossbar( s, 563, 645 );
}

static void NativePatternC3622( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// The bends of both sides are added, so in a bar 100 long they may come to 26 freely and to 30
	// at most. The place of the bar is left to NativePatternC3623.
	q.AtMost( bar->WhiteSegmentsLength(), 0, 337, bar->Length(), 204 )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 266, 307, bar->Length() )
		&& q.Direction( bar->Angle(), -60, -50, 60, 80 );
}

// The bar crosses the stem above the arch. It may start right of the stem, by these parts of its length.
static bool RateCrossbar( CQualityFrame& q, int farthestStart, int goodStart )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const auto arch = q.Arc( 2 );
	// Variable 0 is filled by the first condition and read by the second, so their order must be
	// kept. The bar has to be longer than the line is thick, share no point with the arch and
	// start above it; y grows downwards.
	if( !( q.Vars().Set( 0, q.LineThickness() )
		&& q.Test( q.Vars().Distance( 0 ) < bar->Length() )
		&& q.Test( !hasCommonPoints( arch, bar ) )
		&& q.Test( arch->First().y > bar->First().y ) ) )
	{
		return false;
	}

	// Strokes that do not meet give an undefined common part, so it has to be tested before its
	// rectangle is asked for.
	CCalligraphLinearObject* const crossing = commonPart( stem, bar );
	// The start of the bar is limited twice on the left, by its own length and by 1.5 stem
	// lengths, so a long bar on a short stem is stopped by the second limit. A bar that does not
	// meet the stem must still end near it, from a fifth of its length on the left to 1.2 lengths
	// on the right.
	const TDistance height = stem->Height();
	return q.AtLeast( crossing->IsDefined() ? LowerBy( arch->Last(), crossing->SafeRect().bottom )
			: LowerBy( bar->First(), arch->Last() ), 51, 204, height )
		&& q.AtLeast( distanceBetweenHypotheses( bar, arch ), 0, 153, stem->Length() )
		&& q.InRange( bar->Length(), 51, 51, 2048, 3072, stem->Length(), 204, 307 )
		&& q.InRange( stem->SignedDistanceToPoint( bar->First() ), farthestStart, goodStart, 1024, 1228, bar->Length() )
		&& q.AtMost( stem->SignedDistanceToPoint( bar->First() ), 1024, 1536, stem->Length() )
		&& q.Test( DistanceBetweenPoints( stem->Last(), bar->Last() ) > Part( 204, height ) )
		&& q.Test( DistanceBetweenPoints( stem->Last(), bar->First() ) > Part( 102, height ) )
		&& ( hasCommonPoints( stem, bar )
			|| q.InRange( -RightOfStem( q, bar->Last() ), -1228, -1024, 0, 204, bar->Length() ) )
		&& q.AtLeast( LowerBy( stem->Last(), bar->Bottom() ), -102, 102, height )
		&& q.AtLeast( LowerBy( stem->Last(), bar->Top() ), 102, 307, height );
}

static void NativePatternC3623( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	if( !( RateCrossbar( q, -102, 0 )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 65, 150, 170 ) ) )
	{
		return;
	}

	// Positive if the stem goes lower than the arch, and it may be negative down to 19 pixels.
	// That is why the next check measures by the absolute value: with 40 between them, the line of
	// the bar must pass at least 3 from the stem's foot and is good from 6.
	const TDistance belowArch = LowerBy( stem->Last(), q.Arc( 2 )->Bottom() );
	q.Test( belowArch >= -Px( 19 ) )
		&& q.AtLeast( DistanceFromPointToLine( stem->Last(), bar->GetLine() ), 76, 153, abs( belowArch ) )
		&& q.Test( stem->SignedDistanceToPoint( bar->First() ) >= 0, 768 )
		&& ( stem->SignedDistanceToPoint( bar->Last() ) < 0 ? q.Test( bar->IsBareEnd( Part( 204, q.Height() ) ), 307 )
			: q.Constant( 768 ) )
		&& q.Vars().Widen( 1, bar )
		&& q.Test( LowerBy( bar->First(), stem->First() ) > Px( 6 ) && !bar->HasPoint( stem->First() ) );
}

// The capital whose arch curls back.
static void NativePatternC3626( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateCapitalStem( q, 593, 153, 179 );
}

static void NativePatternC3627( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RatePlaceOfCapitalStem( q, 645 );
}

static void NativePatternC3630( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// A fifth of the bar's length to the right of the stem is enough here, where
	// NativePatternC3607 wants 0.3. The two sides of the bar are not compared either, so a bar
	// lying mostly left of the stem can pass.
	RateBarOnTop( q, 204 ) && RateCornerOfBar( q );
}

static void NativePatternC3632( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateCapitalArch( q, { 51, 174, 25, 51, 1024 } );
}

static void NativePatternC3633( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 );
	// The curl adds length but hardly any width, which is why 9.8 widths are allowed. For the same
	// reason the end may lie from 0.7 of the stem's height above its foot to 1.7 below it. The
	// last condition makes sure the arch really goes out to the right: with a path of 100, more
	// than 20 beyond the head of the stem.
	RateEndsOfCapitalArch( q, 440, 675 )
		&& q.Test( arch->TotalLength() < Part( 10035, arch->Width() ) )
		&& q.InRange( LowerBy( arch->Last(), stem->Last() ), -716, -614, 1433, 1740, stem->Height(), 1024, 1024 )
		&& RateBellyOfCapitalArch( q, 1003, 1024, 819, 921 )
		&& q.InRange( LowerBy( arch->First(), stem->GetMiddlePoint( Ratio( 409 ) ) ), -307, -204, 614, 716,
			stem->Height(), 0, 307 )
		&& RateStartOfCapitalArch( q, 337, 512, 716 )
		&& RateArchUnderBar( q, 307, 73 )
		&& q.Test( RighterBy( arch->Right(), stem->First() ) > Part( 204, arch->TotalLength() ) );
}

// The small letter whose arch curls back.
static void NativePatternC3634( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->ProcessedSegmentsBound( 1000 );
	generator->SetBound( 400 );
	// The regions for the two ends overlap widely, so they do not tell top from bottom. The
	// direction of 90 and the least height of 0.3 of the frame do that. The permitted bend is
	// almost the full height, and RateSmallStem sorts out the crooked ones.
	generator->LocalizeStartByChainEnd( Region( s, 0, 0, 614, 921 ) );
	generator->LocalizeEndByChainEnd( Region( s, 0, 0, 819, 716 ) );
	generator->LocalizeEndByDirection( Region( s, 0, 0, 819, 1024 ), 90 );
	generator->SetLinearity( Part( 972, s.Height() ) );
	generator->SetStartIndent( Part( 71, s.Height() ) );
	generator->SetEndIndent( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetMinHeight( Part( 307, s.Height() ) );
	generator->SetDirection( 90 );
}

static void NativePatternC3635( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Looser than NativePatternC3612 in length and height but stricter in the bend to the right,
	// 102 against 153. The angles start at -100, so together with the fixed upper end they run
	// from -100 to 150 and hardly restrict the stem.
	RateSmallStem( q, { 102, 430, -100, -98, 512, 409 } );
}

static void NativePatternC3637( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	// The end curls up, so it may lie over half the height above the bottom. A closed curl may
	// take up to 0.8 of the arch and costs nothing here, unlike in NativePatternC3615.
	q.AtMost( LowerBy( q.Rect().bottom, arch->Last() ), 409, 563, q.Height(), 358 )
		&& RateSmallArch( q, 153, 153 )
		&& q.Direction( TangentAngle( arch ), -30, 0, 129, 130 )
		&& ( !arch->SelfCrossAtEnd() || q.Test( arch->EndCurlLength() < Part( 819, arch->TotalLength() ) ) );
}

static void NativePatternC3638( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 );
	CAny any;
	// The end may return under the stem and beyond it, by up to 3.5 line thicknesses left of its
	// foot and less than about 57 pixels left of its line. The distance of the end can thus be
	// zero or negative, so the belly is measured by the width of the frame and not by that
	// distance as in NativePatternC3616.
	q.Test( !stem->HasPoint( arch->Last() ) )
		&& q.AtLeast( RighterBy( arch->Last(), stem->Last() ), -3584, -3481, q.LineThickness(), 256 )
		&& q.AtMost( arch->Height(), 1843, 2048, stem->Height(), 102 )
		&& q.AtLeast( LowerBy( arch->Bottom(), arch->First() ), 102, 122, stem->Height() )
		&& q.Test( RightOfStem( q, arch->Last() ) > Part( -58265, Px( 1 ) ) )
		&& q.AtMost( RightOfStem( q, ExtremeOfArch( q, -91 ) ), 3584, 4096, q.Width(), 307 )
		&& q.AtMost( stem->DistanceTo( arch->First() ), 204, 512, q.Width(), 307 )
		&& q.Take( any, any.AtMost( LowerBy( arch->Last(), stem->Last() ), 819, 1024, arch->Height() )
			|| any.AtLeast( arch->Curvature(), 204, 225, arch->TotalLength(), 307 ) )
		&& q.AtLeast( LowerBy( arch->Bottom(), stem->Last() ), 204, 256, stem->Height() )
		&& RateBendOfSmallArch( q, 102, 204 )
		&& ( arch->TotalLength() > DistanceBetweenPoints( stem->First(), arch->Last() )
			|| q.Test( LowerBy( arch->Last(), stem->First() ) > Part( 409, arch->TotalLength() ) ) );
}

static void NativePatternC3639( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpCrossbar( s, 256, 337 );
}

static void NativePatternC3641( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	// The bar may start to the right of the stem by up to 0.8 of its own length, far more than the
	// tenth in NativePatternC3623, so it need not cross. The angle is taken from the stem to the
	// bar, the other way round from that function, and its limits are not interchangeable.
	RateCrossbar( q, -819, -716 )
		&& q.Direction( AngleClockWise( stem->Angle(), bar->Angle() ), -130, -120, 30, 50 )
		&& q.Test( bar->IsBareStart( Part( 204, bar->Length() ) ), 716 )
		&& q.Test( bar->IsBareEnd( Part( 204, q.Height() ) ), 307 )
		&& q.Test( LowerBy( bar->First(), stem->First() ) > Px( 6 )
			|| ( LowerBy( bar->First(), stem->Last() ) > Px( 6 ) && !bar->HasPoint( stem->First() ) ) );
}

// Both capitals borrow 1098, 1099 and 1105, and both small letters borrow 811, so a change to one
// of those reaches two letters at once. A function renamed or renumbered above has to be changed
// here as well.
extern const CNativePatterns Patterns = {
	{ 3601, SameAs( 1098 ) }, { 3602, SameAs( 1099 ) }, { 3603, NativePatternC3603 },
	{ 3604, NativePatternC3604 }, { 3605, NativePatternC3605 }, { 3606, NativePatternC3606 },
	{ 3607, NativePatternC3607 }, { 3608, SameAs( 1105 ) }, { 3609, NativePatternC3609 },
	{ 3610, NativePatternC3610 }, { 3611, SameAs( 809 ) }, { 3612, NativePatternC3612 },
	{ 3613, NativePatternC3613 }, { 3614, SameAs( 811 ) }, { 3615, NativePatternC3615 },
	{ 3616, NativePatternC3616 }, { 3617, NativePatternC3617 }, { 3618, NativePatternC3618 },
	{ 3619, NativePatternC3619 }, { 3620, NativePatternC3620 }, { 3621, NativePatternC3621 },
	{ 3622, NativePatternC3622 }, { 3623, NativePatternC3623 }, { 3624, SameAs( 1098 ) },
	{ 3625, SameAs( 1099 ) }, { 3626, NativePatternC3626 }, { 3627, NativePatternC3627 },
	{ 3628, SameAs( 1102 ) }, { 3629, SameAs( 1103 ) }, { 3630, NativePatternC3630 },
	{ 3631, SameAs( 1105 ) }, { 3632, NativePatternC3632 }, { 3633, NativePatternC3633 },
	{ 3634, NativePatternC3634 }, { 3635, NativePatternC3635 }, { 3636, SameAs( 811 ) },
	{ 3637, NativePatternC3637 }, { 3638, NativePatternC3638 }, { 3639, NativePatternC3639 },
	{ 3640, SameAs( 3450 ) }, { 3641, NativePatternC3641 } };

} // namespace Native::C3601_BarredStemsWithArch
