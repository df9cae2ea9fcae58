// Two angles that point to the left, one inside the other: the upper and the lower arm of the left one (1 and 2), those
// of the right one (3 and 4), and perhaps a short spur at the tip of each.
#include "CharacterRegions.h"
#include "DoubleAngles.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1006_AnglesToLeft {

// Sets up and rates the strokes of two nested angles with their tips on the left. For a stroke,
// one function points the segment generator at likely places, another rates the stroke found by
// itself, and usually a third rates it against earlier strokes. Strokes are fetched by number, so
// later ones depend on earlier ones: arm 2 can start where arm 1 ends, arm 3 must lie inside both,
// and arm 4 starts where arm 3 ends. Angles grow clockwise from 0 at the right, with 90 downwards;
// shares are in 1024ths, so 512 is half.
static void NativePatternC1006( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The arm runs from a free end near the top to the leftmost ink, hence the direction of 130
	// below. In a character 100 wide and high the start is sought at x 30 to 100 and y 0 to 20,
	// the end at x 0 to 30 and y 30 to 100.
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 307, 307, 1024 ), 175, CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 307, 0, 1024, 204 ), CFit( 921 ).ShortChain( 0 ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->SetMinLength( Part( 512, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( 130 );
}

static void NativePatternC1007( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Segment();
	CAny any;
	// A condition runs only if those before it held. For an arm that starts too low the
	// alternative offers a fixed 204 instead, so that its linearity can still be rated.
	if( q.Direction( arm->Angle(), 80, 100, 150, 160, 204, 512 )
		&& q.AtMost( RighterBy( arm->Last(), q.Rect().left ), 204, 409, arm->Length() )
		&& q.Take( any, any.AtMost( LowerBy( arm->First(), q.Rect().top ), 153, 256, q.Height(), 512 )
			|| any.Constant( 204 ) )
		&& q.AtMost( arm->LeftDimentionlessLinearity(), 51, 153, 307 )
		&& q.AtMost( arm->RightDimentionlessLinearity(), 102, 307, 409 ) )
	{
		PreferStraightArm( q );
		q.ForGenerator().Test( !arm->IsBareEnd( 0 ), 716 );
	}
}

static void NativePatternC1008( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The lower arm starts at the left tip and runs down to the right, so arms 1 and 2 form one
	// path through the tip.
	generator->LocalizeStartByHypothesisEnd( s.Segment( 1 ), CFit().ShortChain( 512 ) );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 307, 153, 1024 ), 180, CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 512, 1024, 1024 ), CFit( 921 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( 35 );
}

static void NativePatternC1009( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Segment();
	// Length is rated twice, in line thicknesses. With a thickness of 10 the first rule has its
	// limits at 10 and 21, the generator's rule at 0 and 35. An arm of 25 is thus long enough for
	// the first, while the generator still prefers longer ones.
	q.Direction( arm->Angle(), -10, 15, 80, 90, 512, 102 )
		&& q.AtMost( arm->LeftDimentionlessLinearity(), 51, 153, 307 )
		&& q.AtMost( arm->RightDimentionlessLinearity(), 102, 409, 307 )
		&& q.AtLeast( arm->Length(), 1024, 2150, q.LineThickness(), 307 )
		&& q.ForGenerator().AtLeast( arm->Length(), 0, 3584, q.LineThickness(), 512 );
}

static void NativePatternC1010( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), upper = q.Segment( 1 );
	// The arms must join at the tip. With the directions set for the generators, 35 here and 130
	// for arm 1, the clockwise turn between them is 95 degrees, the middle of the span from 50 to
	// 140.
	q.Test( upper->HasPoint( arm->First() ) )
		&& q.AtMost( DistanceBetweenPoints( upper->Last(), arm->First() ), 204, 1024, StrokeWidthFromLine( q ) )
		&& q.Direction( AngleClockWise( arm->Angle(), upper->Angle() ), 30, 50, 140, 160 );
}

// ---- The right angle ----

static void NativePatternC1011( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 307, 0, 1024, 409 ), CFit().ShortChain( 0 ) );
	// The right tip has no fixed place, so the whole character is searched for it, in a direction
	// just off straight left.
	generator->LocalizeEndByDirection( s.Rect(), -170, CFit( 716 ).ShortChain( 0 ) );
	generator->SetLinearity( Part( 512, s.Height() ) );
	generator->SetStartIndent( Part( 153, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( 130 );
}

static void NativePatternC1012( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Segment();
	q.Direction( arm->Angle(), 70, 90, 165, 185, 102, 307 )
		&& q.AtLeast( RighterBy( arm->First(), q.Rect().left ), 204, 307, q.Width(), 307 )
		&& q.AtMost( arm->LeftDimentionlessLinearity(), 51, 153, 307 )
		&& q.AtMost( arm->RightDimentionlessLinearity(), 102, 409, 307 );
}

static void NativePatternC1013( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Linear();
	const auto upper = q.Segment( 1 ), lower = q.Segment( 2 );
	const TDistance line = StrokeWidthFromLine( q );
	// Distances from arms 1 and 2 are negative inside the left angle, because both follow one path
	// through its tip. Limits up to 512 and 0 therefore keep this arm inside, with half a stroke
	// width of play at its tip. The last rule compares the heights of the two tips and is more
	// lenient when the right one is higher: for an arm 1 that is 40 high, the inner range goes
	// from 12 above to 8 below.
	if( q.AtMost( upper->SignedDistanceToPoint( arm->Last() ), -1536, 512, line )
		&& q.AtMost( upper->SignedDistanceToPoint( arm->First() ), -1536, 0, line, 307 )
		&& q.AtMost( lower->SignedDistanceToPoint( arm->Last() ), -1536, 0, line, 307 )
		&& q.AtLeast( LowerBy( upper->Last(), arm->First() ), 0, 204, upper->Height(), 204 )
		&& q.InRange( LowerBy( arm->Last(), upper->Last() ), -768, -307, 204, 563, upper->Height(), 204, 0 ) )
	{
		PreferStraightArm( q );
	}
}

static void NativePatternC1014( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto lower = s.Segment( 2 );
	generator->LocalizeStartByHypothesisEnd( s.Segment( 3 ), CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 307, 1024, 1024 ), CFit( 921 ).ShortChain( 0 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( 35 );
	generator->AcceptSingleIntersections( lower, Part( 614, lower->Length() ), 1 );
}

static void NativePatternC1015( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Segment();
	q.AtMost( arm->LeftDimentionlessLinearity(), 51, 153, 409 )
		&& q.AtMost( arm->RightDimentionlessLinearity(), 102, 409, 307 )
		&& q.AtLeast( arm->Length(), 1024, 2150, q.LineThickness(), 307 );
}

static void NativePatternC1016( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The distance is taken from the line through arm 2 and not from the stroke, so it has a
	// meaning even where this arm reaches beyond the end of arm 2.
	q.AtMost( DistanceFromPointToLine( q.Linear()->Last(), q.Segment( 2 )->GetLine() ), -1536, 102,
		StrokeWidthFromLine( q ) );
}

// ---- The spurs ----

static void NativePatternC1017( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 307, 307, 1024 ), 175, CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 204, 102, 1024 ), CFit( 921 ) );
	SetUpSpurOfAngle( s, 2560 );
}

// Serves both spurs, as 1018 and as 1020, so a change here affects the two alike.
static void NativePatternC1018( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), -70, -50, 50, 60 );
}

static void NativePatternC1019( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The right spur ends where arm 3 ends, so that arm must be found first, and the spur's first
	// point is its free end.
	s.SegmentGenerator()->LocalizeEndByHypothesisEnd( s.Segment( 3 ), CFit() );
	SetUpSpurOfAngle( s, 3072 );
}

static void NativePatternC1021( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const CImagePoint start = q.Linear()->First();
	// The free end must stay inside the left angle. Arm 1 has to be cleared by at least half a
	// stroke width, while for arm 2 the limit starts at zero.
	q.AtMost( q.Segment( 1 )->SignedDistanceToPoint( start ), -1536, -512, StrokeWidthFromLine( q ) )
		&& q.AtMost( q.Segment( 2 )->SignedDistanceToPoint( start ), -1536, 0, StrokeWidthFromLine( q ), 614 );
}

extern const CNativePatterns Patterns = {
	{ 1006, NativePatternC1006 }, { 1007, NativePatternC1007 }, { 1008, NativePatternC1008 },
	{ 1009, NativePatternC1009 }, { 1010, NativePatternC1010 }, { 1011, NativePatternC1011 },
	{ 1012, NativePatternC1012 }, { 1013, NativePatternC1013 }, { 1014, NativePatternC1014 },
	{ 1015, NativePatternC1015 }, { 1016, NativePatternC1016 }, { 1017, NativePatternC1017 },
	{ 1018, NativePatternC1018 }, { 1019, NativePatternC1019 }, { 1020, NativePatternC1018 },
	{ 1021, NativePatternC1021 } };

} // namespace Native::C1006_AnglesToLeft
