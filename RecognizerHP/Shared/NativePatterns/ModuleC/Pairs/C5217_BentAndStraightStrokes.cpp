// Pairs of a bent stroke against straight ones, told apart by how far the sides of the outline leave
// their course, by the sharpest turn of an arc and by the linearity of segments.
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5217_BentAndStraightStrokes {

// The direction in which a segment ends: from the point of its upper half farthest to its right, or else as a whole.
static TDirection EndCourse( const CDiffFrame& d, const CSegmentRef& line )
{
	const TDirection course = line->Angle();
	// The search direction is the course turned by 90 and normalised, so a line with a course of
	// 30 looks for the point farthest along 120.
	const auto knee = d.Tools()->VectorExtremumInRect( line->Rect().TopHalf(), NormalizeAngle( course + 90 ) );
	// The search goes by rectangle, so the point counts only if it belongs to the line. It must
	// not be the end point either, because a piece from the end to itself has no course. If either
	// test fails, the angle of the whole line is used.
	return knee != line->DestPointIndex() && line->HasPoint( d.At( knee ) )
		? SafeSegmentAngle( CImageSegment( d.At( knee ), line->Last() ) ) : course;
}

// The guard and the rules come first, and a failure of either ends the function before the
// features below are added. Past that point each feature is added in every case, as Undefined
// where it cannot be measured, so that the ones after it keep their places.
static void NativePatternC5217( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	// The presence test has to come before the arcs are read. The ratio is free of scale: arcs of
	// 60 and 40 give 1.5 at whatever size the character has.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->TotalLength() / h2.Arc( 2 )->TotalLength() : Undefined );
	d.Add( d.FrameHeight() / d.LineThickness() );
	const auto body = OutermostContour( d, 90 );
	// The dent is measured on one contour, so that contour must take up most of the frame's
	// height. When the lowest contour is just a small separate piece, its sides say nothing about
	// the character and the feature is Undefined.
	d.Add( body->Height() > Part( 819, d.FrameHeight() ) ? LeftDentOf( d, body ) : Undefined );
}

// The last two features come from the image and not from the hypotheses, so they do not depend on
// a structural result.
static void NativePatternC5218( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	// The order of the arguments is part of the feature, with h1 first here. Swapping them would
	// ask for something else.
	d.Add( d.White( h1, h2 ) );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	// Thickness of the upper half only, over the width of the whole frame: 6 in a frame 24 wide
	// gives 0.25.
	d.Add( d.Tools()->ThicknessInRect( d.Frame().TopHalf() ) / d.FrameWidth() );
}

// How much of a blot the character is, and where it stands in its line.
static void NativePatternC5219( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// FirstGap is the one option set here; any other option keeps its default.
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// Both ratios are needed to recognise a blot. A thickness of 10 in a frame 12 high and 40 wide
	// gives 0.83 and 0.25, which is a bar, while in a frame of 12 by 12 both are 0.83.
	d.Add( d.LineThickness() / d.FrameHeight() );
	d.Add( d.LineThickness() / d.FrameWidth() );
	d.Add( LiftInLetters( d ) );
	d.Add( HeightInLetters( d ) );
}

// One structural result is enough to go on here; one feature more when there are both.
static void NativePatternC5221( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The arc and the line are taken before it is known that their hypotheses are present. They
	// are read inside the lambdas, which run after the lead of their variant has been found, and
	// further down behind a presence test.
	const auto arc = h1.Arc( 1 );
	const auto line = h2.Segment( 1 );
	const auto startsNear = [&] { return RighterBy( arc->First(), arc->Last() ) < Part( 409, d.Height() ); };
	const auto isStraight = [&] { return line->RightDimentionlessLinearity() < Ratio( 102 ); };
	// The steps run in order and stop at the first one that returns false. A lead alone is not
	// enough for Prefer: the first variant also needs an arc that starts near its end, the second
	// a straight line. The same two checks are then repeated with smaller gaps on Weights, so the
	// wide leads are tried before the narrow ones.
	if( !( d.RectGuard() && d.DontChoose( !d.HasStruct( V1 ) && !d.HasStruct( V2 ) )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && startsNear() )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isStraight() )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && startsNear() )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isStraight() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	AddScoresWithStructDifference( d );
	// Directions grow from 0 at the right through 90 at the bottom, so 100 and -100 lean ten
	// degrees to the left. Among pixels nearly equally low the left one is taken: one that lies 20
	// further left wins unless it is more than about 3.5 higher.
	const CContourPixel top = d.Extremum( -100 ), bottom = d.Extremum( 100 );
	d.Add( RighterBy( top, bottom ) / d.FrameHeight() );
	// The order of the two pixels chooses the side: from bottom to top the part runs along the
	// left side, from top to bottom along the right.
	d.Add( LeftDeviationOf( d.Tools()->GetContourPart( bottom, top ), d.FrameHeight() ) );
	// The guard above lets a character through with one structural result, so h2 may be absent
	// here.
	d.Add( h2.IsPresent() ? line->RightDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? line->Angle() : Undefined );
}

// A wide lead of the first variant does not decide for it: the pair is left as it is.
static void NativePatternC5222( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// The first variant is tested just once, and its lead is handed to DontChoose. No Lead here
	// names it, so the rules are not symmetric and the variants cannot be exchanged.
	if( !( d.Guard()
		&& d.DontChoose( d.Leads( V1, 819, 614 ) )
		&& d.Lead( V2, 819, 614 )
		&& d.Lead( V2, 307, 153, Weights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddScoresCoverAndBlack( d );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
	// The left side from the lower left to the upper left. Ends at 120 and -120 leave out more of
	// the bottom and top edges than 90 and -90 would.
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.FrameHeight() ) );
}

// The rules treat the variants differently: the lead of the second is asked for with Majority,
// that of the first without it. The confidence rules are reached if neither lead ends the
// function.
static void NativePatternC5223( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( V2, 819, 614, Majority )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}
	d.AddRecognisers();
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( RightDeviationOf( right, d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, false ) );
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->RightDimentionlessLinearity() : Undefined );
}

// An arc against an arc that may begin with a hook below its top.
static void NativePatternC5224( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	const auto hooked = h2.Arc( 1 );
	// How far the arc starts below its highest point. An arc that begins at its top gives 0; a
	// start 12 below the top in a character 40 high gives 0.3.
	d.Add( h2.IsPresent() ? LowerBy( hooked->First(), hooked->Extremum( -90 ) ) / d.Height() : Undefined );
	d.Add( LeftDeviationOf( d.GetContourPart( 90, -90 ), d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->RightDimentionlessLinearity() : Undefined );
	d.Add( FirstArcTurn( d, h2, false ) );
}

// An arc against the two arms of an angle.
static void NativePatternC5225( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Segment( 1 ), second = h2.Segment( 2 );
	// The sum makes both arms share one limit, so a bend in one leaves less room for the other. It
	// is a lambda because h2 may be absent at this point; both uses below check for the second
	// variant first.
	const auto bend = [&] { return first->RightDimentionlessLinearity() + second->RightDimentionlessLinearity(); };
	if( !( d.StructGuard()
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && bend() < Ratio( 102 ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresCoverAndBlack( d );
	d.Add( LeftDeviationOf( d.GetContourPart( 110, -110 ), d.FrameHeight() ) );
	d.Add( h2.IsPresent() ? bend() : Undefined );
	d.Add( FirstArcTurn( d, h1, false ) );
	// The first arm enters with the course it has at its end and not with its angle as a whole, so
	// a bend on its way does not distort the angle at the corner.
	d.Add( h2.IsPresent() ? CFeature::Angle( AngleClockWise( second->Angle(), EndCourse( d, first ) ) ) : Undefined );
}

// An arc against a stem with two arms.
static void NativePatternC5226( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Both leads name no variant, and the second one accepts a smaller gap, 409 instead of 819,
	// but under Unanimous. No weight or confidence rules follow.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 409, 153, Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	const auto stem = h2.Segment( 1 );
	// The sign tells which side of the stem is the less straight one: 0.02 on the right and 0.08
	// on the left give -0.06, and equal sides give 0.
	d.Add( h2.IsPresent() ? stem->RightDimentionlessLinearity() - stem->LeftDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Angle() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->Angle() : Undefined );
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, false ) );
}

// By the recognisers alone.
static void NativePatternC5227( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The recognisers are added when the rules return true; otherwise the function ends without
	// them, like the early returns of the other patterns.
	if( VoteWeightsRules( d, { .FirstGap = 256 } ) ) {
		d.AddRecognisers();
	}
}

// Both sides are cut at the same two pixels, so on a single contour the two parts together make up
// the whole outline. The left side is measured by its up crash, the right one by its down crash.
static void NativePatternC5228( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresCoverAndBlack( d );
	const CContourPixel bottom = d.Extremum( 90 ), top = d.Extremum( -90 );
	d.Add( UpCrashOf( tools->GetContourPart( bottom, top ), d.FrameHeight() ) );
	const auto right = tools->GetContourPart( top, bottom );
	d.Add( DownCrashOf( right, d.FrameHeight() ) );
}

// Whether the top is a contour of its own, and how far the stroke runs to the right.
static void NativePatternC5229( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	const CContourPixel top = d.Extremum( -90 ), corner = d.Extremum( 45 );
	// If the two pixels lie on different contours, the distance between them would compare
	// separate pieces, so it is Undefined and the flag carries the information instead.
	const bool areApart = !sameContours( top, corner );
	d.Add( areApart );
	d.Add( areApart ? Undefined : RighterBy( corner, top ) / d.LineThickness() );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( corner, top ), d.FrameHeight() ) );
	const auto arc = h2.Arc( 1 );
	// Measured in stroke thicknesses: an end 30 to the right of the start at a thickness of 10
	// gives 3.
	d.Add( h2.IsPresent() ? RighterBy( arc->Last(), arc->First() ) / d.LineThickness() : Undefined );
}

// Needs no structural result; one feature more when there are both.
static void NativePatternC5230( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.RectGuard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	d.Add( MissedInRect( d, h2, h1, d.Rect().TopHalf() ) );
	// Here the directions lean 20 degrees to the right, so the left side taken below also includes
	// the parts of the top and bottom edges up to these pixels.
	const CContourPixel top = d.Extremum( -70 ), bottom = d.Extremum( 70 );
	d.Add( RighterBy( top, bottom ) / d.Height() );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( bottom, top ), d.FrameHeight() ) );
}

// The dent and the strictness are both divided by the line thickness and not by the height of the
// frame, so a dent of 5 at a thickness of 10 gives 0.5 in tall and low characters alike.
static void NativePatternC5231( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 409, 153, Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->TotalStrictness() / d.LineThickness() : Undefined );
}

// Both sides between the highest and the lowest pixel, and the level at which the left one bulges most.
static void NativePatternC5232( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );

	const CContourPixel bottom = d.Extremum( 90 ), top = d.Extremum( -90 );
	const auto right = tools->GetContourPart( top, bottom ), left = tools->GetContourPart( bottom, top );
	// The deviation is divided by the height of the side itself, not of the frame, so it describes
	// the shape of the side however much of the character it covers.
	d.Add( right->IsDefined() ? right->RightDeviation() / SafeRectHeight( right->Rect() ) : Undefined );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	// Both branches add two features, which keeps the length of the list fixed. A change in one
	// needs the same change in the other.
	if( left->IsDefined() ) {
		d.Add( left->RightDeviation() / SafeRectHeight( left->Rect() ) );
		const CImageSegment axis( ContourPixelToImagePoint( top ), ContourPixelToImagePoint( bottom ) );
		// Across the axis of the character and not simply to the left, so that a slant is not
		// taken for a bulge. An upright axis of 90 gives 180, a slanted one of 80 gives 170.
		const TDirection across = NormalizeAngle( SafeSegmentAngle( axis ) + 90 );
		// A hill of no height has no location worth asking for, hence the test. A bulge 30 below
		// the top of a frame 40 high gives 0.75.
		d.Add( left->BlackHillHeight( across ) > 0
			? LowerBy( left->BlackHillLocation( across ).Point(), d.Frame().top ) / d.FrameHeight() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
}

// An arc against straight strokes, of which the third may be missing.
static void NativePatternC5233( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Segment( 1 ), third = h2.Segment( 3 );
	// Reads the third stroke, which may be missing even when h2 is present. Each use therefore
	// tests the third stroke before calling it.
	const auto bend = [&] { return third->LeftDimentionlessLinearity() + first->RightDimentionlessLinearity(); };
	if( !d.StructGuard() ) {
		return;
	}
	// The vote is added before the rules, so it is there even when they end the function.
	d.AddVote();
	if( !( d.Prefer( V2, d.Leads( V2, 819, 614 ) && third.IsPresent() && bend() < Ratio( 102 ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}

	AddScoresCoverAndBlack( d );
	const CContourPixel top = d.Extremum( -110 ), bottom = d.Extremum( 110 );
	d.Add( LeftDeviationOf( tools->GetContourPart( bottom, top ), d.FrameHeight() ) );
	// The part ends at the upper left of the bottom half, so it covers the lower piece of the left
	// side and shows a bend that the whole side would even out.
	const auto lower = tools->GetContourPart( bottom, BottomHalfExtremum( d, -120 ) );
	// The extra Px( 1 ) weighs most when the part is very short, where a small deviation would
	// otherwise give a large ratio; on long parts it hardly matters.
	d.Add( lower->IsDefined() ? lower->LeftDeviation() / ( SafeRectHeight( lower->Rect() ) + Px( 1 ) ) : Undefined );
	d.Add( h2.IsPresent() && third.IsPresent() ? bend() : Undefined );
	d.Add( FirstArcTurn( d, h1, false ) );
}

// No hypothesis is read directly here. The last feature is height over width, so a frame 40 high
// and 20 wide gives 2; patterns such as C5236 add the inverse, 0.5, and the two must not be mixed
// up.
static void NativePatternC5234( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

// Black takes h1 first here, while C5229 and C5231 pass h2 first, so the feature is not the same
// as theirs.
static void NativePatternC5235( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
}

// Without extern a const object at namespace scope would be visible in this source file only. The
// functions are static and are reached through this table, so a new one needs an entry. 5220 has
// no function of its own and refers to 5215.
extern const CNativePatterns Patterns = {
	{ 5217, NativePatternC5217 }, { 5218, NativePatternC5218 }, { 5219, NativePatternC5219 },
	{ 5220, SameAs( 5215 ) }, { 5221, NativePatternC5221 }, { 5222, NativePatternC5222 },
	{ 5223, NativePatternC5223 }, { 5224, NativePatternC5224 }, { 5225, NativePatternC5225 },
	{ 5226, NativePatternC5226 }, { 5227, NativePatternC5227 }, { 5228, NativePatternC5228 },
	{ 5229, NativePatternC5229 }, { 5230, NativePatternC5230 }, { 5231, NativePatternC5231 },
	{ 5232, NativePatternC5232 }, { 5233, NativePatternC5233 }, { 5234, NativePatternC5234 },
	{ 5235, NativePatternC5235 } };

} // namespace Native::C5217_BentAndStraightStrokes
