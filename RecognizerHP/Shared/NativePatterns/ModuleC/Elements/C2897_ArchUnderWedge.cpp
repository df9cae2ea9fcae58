// A stem (1), an arch from it to the right and down (2), and a wedge above them (3).
// Variables: 0 the rectangle of what was found, 2 how far the arch reaches right of the stem, 3 the arch from its
// rightmost point on.
#include "ArcAndStemMeasures.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2897_ArchUnderWedge {

// Sets up the search for the stem, the element on which the arch and the wedge are later placed.
static void NativePatternC2897( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The region reaches a tenth beyond the character at the left and at the bottom. For one 100
	// by 100 it spans -10 to 90 across and 60 to 110 down, so a foot right on the edge is not
	// lost.
	const CImageRect foot = s.RelativeRect( -102, 614, 921, 1126 );
	generator->LocalizeEndByChainEnd( foot );
	generator->LocalizeEndByDirection( foot, 120 );
	// The upper tenth is left out of the region for the stem's start, so that the ends of a wedge
	// up there are not taken for its head.
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 102, 1024, 512 ), -90 );
	generator->SetEndIndent( Part( 51, s.Width() ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->SetMaxJump( Part( 256, s.Width() ) );
	generator->SetDirection( 100 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetLinearity( Part( 256, s.Width() ) );
}

// Rates the stem's shape alone. As 90 is straight down, the inner limits 65 and 125 let it lean 25
// degrees one way and 35 the other.
static void NativePatternC2898( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.Gaps( stem, stem->Length() )
		&& q.AtMost( stem->LeftLinearity(), 81, 256, q.Width() )
		&& q.AtMost( stem->RightLinearity(), 71, 204, q.Width() )
		&& q.Direction( stem->Angle(), 30, 65, 125, 150 );
}

// The stem starts below the top of the character.
static void NativePatternC2899( CProgramState& state, CTypifiedObjectBase* out )
{
	// Variable 0 starts here as the stem's rectangle and is widened by the arch and then by the
	// wedge, so this rating has to come before theirs. In a character 100 high, the levels for the
	// stem's start are about 20 and 10 below the top.
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	const CImageSegment side = q.Rect().LeftSide();
	q.Vars().Set( 0, stem->Rect() )
		&& RateNotBefore( q, stem->First().y, GetMiddlePoint( side, 204 ).y, GetMiddlePoint( side, 102 ).y, 512 )
		&& q.AtLeast( stem->Height(), 256, 337, q.Height() );
}

// Around a point, by parts of the character's width and height.
static CImageRect Around( const CSetupFrame& s, CImagePoint centre, int width, int height )
{
	return newRect2( centre, Part( width, s.Width() ), Part( height, s.Height() ) );
}

static void NativePatternC2900( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->IgnoreCircle();
	// The arch's middle is sought around a point about two thirds of the way along the right side,
	// as the arch descends there.
	generator->LocalizeMiddle( Around( s, GetMiddlePoint( s.Rect().RightSide(), 665 ), 870, 409 ) );
	// Clockwise, the arch goes up from the stem, over to the right and down. The ratings call the
	// part up to its top the rise and the part after its rightmost point the fall.
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->DirectionStopAtStart( -90 );
	generator->DirectionStopAtEnd( -90 );
	generator->AcceptSingleIntersections( stem, Part( 409, stem->TotalLength() ), 3 );
	generator->SetMaxJump( Part( 512, s.Width() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
}

// Rates the arch without the stem. From its first to its last point it must head right and down,
// with the inner limits at 10 and 138 degrees.
static void NativePatternC2901( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	q.Gaps( arch, arch->TotalLength() )
		&& q.Test( !arch->SelfCrossAtEnd() )
		&& q.Test( !arch->SelfCrossAtStart() )
		&& q.InRange( arch->Curvature(), 102, 276, 1177, 1536, SizeOfArc( arch ) )
		&& q.Direction( TangentAngle( arch ), -10, 10, 138, 160 );
}

// Both RateRiseOfArch and RateFallOfArch measure against this, so a change here shifts the two
// together.
static TDistance HalfHeightOfArch( const CQualityFrame& q )
{
	return Px( Round( Part( 512, q.Arc()->Height() ) ) );
}

// The rise of the arch begins, or meets the stem, near the stem's head.
static bool RateRiseOfArch( CQualityFrame& q, CCalligraphArc* rise )
{
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 );
	const int head = stem->First().y;
	CCalligraphLinearObject* const common = commonPart( stem, rise );
	// Without a shared stretch the arch's own first point is compared with the stem's head. It may
	// lie well above the head, but not far down the stem.
	if( !common->IsDefined() ) {
		return RateNotPast( q, arch->First().y, head, LevelOnStem( stem, 614 ), 512 )
			&& RateNotBefore( q, arch->First().y, head, LevelOnStem( stem, -1228 ), 768 );
	}
	// With a shared stretch its centre counts as the joint. The best place is a tenth of the way
	// down the stem, and the range runs from the head to the middle.
	const int joint = CentreOf( common ).y, best = LevelOnStem( stem, 102 );
	return RateNotPast( q, joint, best, LevelOnStem( stem, 512 ), 768 )
		&& RateNotBefore( q, joint, best, head, 1024 )
		&& q.AtMost( LowerBy( joint, arch->Top() ), 337, 1024, HalfHeightOfArch( q ) );
}

// Its fall ends, or meets the stem, at about the level of the stem's foot.
static bool RateFallOfArch( CQualityFrame& q, const CLinearRef& fall )
{
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 );
	const int foot = stem->Last().y, end = arch->Last().y;
	// The ratings of one case are gathered here first and then handed to q as a single result.
	CAll all;
	if( !hasCommonPoints( stem, fall ) ) {
		return q.Take( all, RateNotPast( all, end, foot, LevelOnStem( stem, 1894 ), 512 )
			&& RateNotBefore( all, end, foot, LevelOnStem( stem, 409 ), 512 )
			&& all.AtMost( LowerBy( arch->Bottom(), max( foot, end ) ), 512, 1024, HalfHeightOfArch( q ) ) );
	}
	// A joint is best at nine tenths of the stem, a little above the foot, whereas a free end is
	// best level with the foot itself.
	const int joint = CentreOf( commonPart( stem, fall ) ).y, best = LevelOnStem( stem, 921 );
	return q.Take( all, RateNotPast( all, joint, best, foot, 1024 )
		&& RateNotBefore( all, joint, best, LevelOnStem( stem, 409 ), 512 )
		&& all.AtMost( LowerBy( arch->Bottom(), joint ), 512, 1024, HalfHeightOfArch( q ) ) );
}

// The rise of the arch may stay clear of the stem or run along it, but may not just cross it.
static void NativePatternC2902( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 );
	const auto vars = q.Vars();
	CCalligraphArc* const rise = arch->GetStartPart( arch->Top() );
	// A common point without a common stretch is a mere crossing and ends the rating. The stretch
	// is sought along the whole arch, not just its rise.
	if( !q.Test( !hasCommonPoints( stem, rise ) || commonPart( stem, arch )->IsDefined() ) ) {
		return;
	}
	// Variable 3 is filled by SetLinear inside the chain below. RateFallOfArch and the later lines
	// use it after that step, so they may not be moved ahead of it.
	const auto fall = vars.Linear( 3 );
	const TDistance width = arch->Width();
	// The stem's end further to the left counts, so that a slanting stem is measured in full: with
	// the arch reaching 90 and the ends at 30 and 20, the reach is 70. It must be tested as
	// positive before it serves as a scale.
	const TDistance reach = max( RighterBy( arch->Right(), stem->Last() ), RighterBy( arch->Right(), stem->First() ) );
	// Levels are compared with the stem's middle, its head and its foot. An arch that starts on
	// the right of the stem passes too, but takes a penalty on the way.
	const int middle = SafeRectCenter( stem->GetSegment().Rect() ).y;
	vars.Widen( 0, arch )
		&& q.InRange( stem->SignedDistanceToPoint( arch->Right() ), -1484, -1157, -143, 307, width )
		&& RateNotPast( q, CentreOf( arch ).y, middle, stem->Last().y, 512 )
		&& RateNotBefore( q, CentreOf( arch ).y, middle, stem->First().y, 768 )
		&& RateRiseOfArch( q, rise )
		&& vars.Set( 2, reach )
		&& q.Test( reach > 0 )
		&& q.InRange( stem->SignedDistanceToPoint( rise->Left() ), -614, -174, 1413, 2560, reach )
		&& vars.SetLinear( 3, arch->GetEndPart( arch->Right() ) )
		&& RateFallOfArch( q, fall )
		&& ( stem->SignedDistanceToPoint( arch->First() ) >= 0 || TakeHeightPenalty( q, q, 921 ) )
		&& q.InRange( stem->SignedDistanceToPoint( fall->Left() ), Part( -921, reach ),
			Part( -461, reach ) + Part( 76, width ), Part( 588, width ), width )
		&& q.AtLeast( LowerBy( arch->Last(), arch->First() ), 204, 614, arch->Height() );
}

static void NativePatternC2903( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	const auto arch = s.Arc( 2 );
	generator->IgnoreCircle();
	generator->LocalizeEndByChainEnd( Around( s, GetMiddlePoint( s.Rect().TopSide(), 675 ), 716, 665 ) );
	// Running counterclockwise from left to right, the wedge dips below the line between its ends,
	// so it opens upwards.
	generator->SetCounterClockwise();
	// The wedge may cross the stem and the arch, each within about a third of that stroke's own
	// length. NativePatternC2905 decides what such a contact costs.
	generator->AcceptSingleIntersections( stem, Part( 358, stem->TotalLength() ), 1 );
	generator->AcceptSingleIntersections( arch, Part( 358, arch->TotalLength() ), 1 );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
}

// The lower limit for the curvature is slightly negative, so a flat wedge still passes here. Its
// flatness is charged for later, when its neighbours are known.
static void NativePatternC2904( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto wedge = q.Arc();
	q.Gaps( wedge, wedge->TotalLength() )
		&& q.Test( !wedge->SelfCrossAtStart() )
		&& q.Test( !wedge->SelfCrossAtEnd() )
		&& q.InRange( wedge->Curvature(), -102, -102, 1740, 3072, SizeOfArc( wedge ) )
		&& q.AtMost( wedge->MaxStrictness(), 81, 153, q.Height() )
		&& q.Direction( TangentAngle( wedge ), -100, -70, 70, 100 );
}

// The wedge is open and stands over the arch. One that touches the letter, or is flat, costs.
static void NativePatternC2905( CProgramState& state, CTypifiedObjectBase* out )
{
	// The last steps of the chain work as conditions. A wedge clear of the stem is done at
	// hasCommonPoints, one that touches it takes a penalty, and only a flat one among these is
	// also compared with the stem's direction, since it could be a plain stroke across it.
	CQualityFrame q( state, out, InCompound );
	const auto wedge = q.Arc(), arch = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const TDistance size = wedge->Rect().DiagonalLength();
	// A wedge counts as bent if it bulges by at least about a fifth of its length.
	const auto isBent = [&] { return wedge->RightDimentionlessLinearity() >= Ratio( 204 ); };
	CAll all;
	CAny any;
	// Asked only of a wedge that touches the arch. One of its ends must then be close to its
	// highest point, with limits at 0.12 and 0.15 of its height, so that a tip still stands up.
	const auto isAtTop = [&]( CImagePoint end ) {
		return any.AtMost( preciseDistance( { wedge->Top(), end } ), 122, 153, wedge->Height() );
	};
	q.Vars().Widen( 0, wedge )
		&& q.AtLeast( preciseDistance( { wedge->First(), wedge->Last() } ), 256, 640, wedge->Width() )
		&& q.InRange( size, 102, 184, 1280, 2048, arch->Rect().DiagonalLength() )
		&& q.InRange( LowerBy( arch->Top(), wedge->Bottom() ), -512, -337, 1474, 1792, arch->Height() )
		&& q.Take( all, RateNotPast( all, CentreOf( wedge ).x, CentreOf( arch ).x,
				arch->Right().x + Round( max( Part( 819, arch->Height() ), arch->Width() ) ), 768 )
			&& RateNotBefore( all, CentreOf( wedge ).x, CentreOf( arch ).x, arch->Left().x - Round( arch->Width() ),
				768 ) )
		&& ( !hasCommonPoints( arch, wedge )
			|| q.Take( all, all.InRange( size, 153, 204, 716, 1024, arch->Rect().DiagonalLength() )
				&& all.Test( arch->SignedDistanceToPoint( wedge->Bottom() ) <= 0 )
				&& all.Take( any, isAtTop( wedge->First() ) || isAtTop( wedge->Last() ) ) ) )
		&& ( isBent() || TakeHeightPenalty( q, q, 819 ) )
		&& ( !hasCommonPoints( arch, wedge ) || TakeHeightPenalty( q, q, 921 ) )
		&& hasCommonPoints( stem, wedge )
		&& TakeHeightPenalty( q, q, 921 )
		&& !isBent()
		&& q.Direction( AngleClockWise( SafeSegmentAngle( { wedge->First(), wedge->Last() } ), stem->Angle() ),
			0, 45, 135, 180 );
}

static void NativePatternC2906( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 );
	const auto arch = q.Arc( 2 ), wedge = q.Arc( 3 );
	// The higher of the two tops is used. Since y grows downwards, an arch top at 30 and a stem
	// top at 24 give the stem's.
	const CImagePoint top = arch->SafeRect().top > stem->SafeRect().top ? stem->Top() : arch->Top();
	q.PlaceUpperBaseLine( top, !hasCommonPoints( stem, wedge ) && !hasCommonPoints( arch, wedge ) );
}

// Each number must match the function beside it, because the static functions are reached from
// outside through this table alone.
extern const CNativePatterns Patterns = {
	{ 2897, NativePatternC2897 }, { 2898, NativePatternC2898 }, { 2899, NativePatternC2899 },
	{ 2900, NativePatternC2900 }, { 2901, NativePatternC2901 }, { 2902, NativePatternC2902 },
	{ 2903, NativePatternC2903 }, { 2904, NativePatternC2904 }, { 2905, NativePatternC2905 },
	{ 2906, NativePatternC2906 } };

} // namespace Native::C2897_ArchUnderWedge
