// The first grapheme is a hook (1), an arc that runs down and turns to the left, with an optional head bar (2). It is
// told from curved letters, most of them with dots or an accent that the bar may be taken for.
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6607_HookAgainstMarkedLetters {

// 2: the gaps of the hook and the worst fault of its convexity, in lines.
static void AddHookFaults( CDiffFrame& d, const CCompoundRef& h )
{
	// The arc is read only when the hypothesis is present. An absent one still adds Undefined, so
	// this helper adds two features whatever it is given. C6610 and C6617 both rely on that count.
	d.Add( h.IsPresent() ? h.Arc( 1 )->WhiteSegmentsLength() / d.LineThickness() : Undefined );
	d.Add( ArcMaxStrictness( h, 1, d.LineThickness() ) );
}

// The rules run first and may settle the pair, in which case no features are added. Otherwise the
// features go to the frame in a fixed order. C6620 notes that its plane was trained on such
// values, so moving, adding or dropping an Add changes what a trained weight is applied to.
static void NativePatternC6607( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	const CImageRect upperHalf = d.Rect().TopHalf();
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	// Each branch adds one feature, so those after it keep their places. With the second
	// hypothesis the white is compared between the two. Without it, the white length of the hook
	// alone in the upper half is taken, over the same height.
	if( h2.IsPresent() ) {
		d.Add( d.White( h1, h2, upperHalf, d.Height() ) );
	} else {
		d.Add( h1.IsPresent() ? whiteLengthInRect( h1, upperHalf ) / d.Height() : Undefined );
	}
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	// One feature for each of the two dots: how far its centre lies from the hook's arc, in line
	// thicknesses. If a dot or either hypothesis is absent, that slot becomes Undefined instead of
	// being skipped. With a distance of 30 and a line of 10 the feature is 3.
	for( const auto& dot : { h2.Point( 3 ), h2.Point( 4 ) } ) {
		d.Add( h2.IsPresent() && dot.IsPresent() && h1.IsPresent()
			? h1.Arc( 1 )->DistanceTo( SafeRectCenter( dot->Rect() ) ) / d.LineThickness() : Undefined );
	}
	d.Add( FirstArcFall( h2 ) );
	AddScores( d );
}

// The second grapheme: a bowl (1) with a tail (2) and an optional mark (3).
static void NativePatternC6608( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 1 ), tail = h2.Arc( 2 );
	// The designated initialiser changes FirstGap alone; the other settings of the rules keep
	// their defaults.
	if( !( GuardAndVote( d ) && VoteRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	const TDistance line = d.LineThickness();
	d.AddRecognisers();
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), d.Black( h2, h1 ) } );
	AddCoveredOrUndefined( d );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameWidth() ) );
	// Contour angles run clockwise on the screen, with -90 at the top and 90 at the bottom. From
	// 135 to -135 is therefore the left side, read upwards, and from 45 to 135 is the bottom, read
	// leftwards.
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( left->IsDefined() ? left->WhiteHillWidth( 0 ) / d.FrameHeight() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), line ) );
	// How far the bowl's top lies below the start of the tail, in bowl heights. It is negative
	// when the tail starts lower. With the top at y 20, the start at y 50 and a height of 60 it is
	// -0.5.
	d.Add( h2.IsPresent() ? LowerBy( bowl->Extremum( -90 ), tail->First() ) / bowl->Height() : Undefined );
	d.Add( FirstArcFall( h1 ) );
	// The three Undefined stand for the three features added below. Returning here also keeps the
	// bowl and the tail from being read when there is no second hypothesis.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 3 );
		return;
	}
	d.Add( { h2.Arc( 3 ).IsPresent(), bowl->IsCircle(), d.Turn( tail, line, true ) } );
	// A last preference for V1, which needs all of this at once: a strong V1 beside a weak V2, an
	// open bowl that starts at the very point where the tail ends, and a bend in the tail sharper
	// than the limit. HasPointWithCurvature must stay ahead of MaxPointCurvature, so that the bend
	// is asked for only when there is one.
	d.Prefer( V1, h1.IsPresent() && d.Quality( V1 ) >= Ratio( 655 ) && d.Quality( V2 ) < Ratio( 512 )
		&& !bowl->IsCircle() && bowl->SourcePointIndex() == tail->DestPointIndex()
		&& tail->HasPointWithCurvature( line, true ) && IsAngleMore( tail->MaxPointCurvature( line, true ), 130 ) );
}

// 5, of the loop in which the hook ends: its length by its breadth and by the image's extent along it, its height, and
// where in its rectangle it closes.
static void AddEndLoop( CDiffFrame& d, const CArcRef& hook )
{
	// The caller has checked that the hook crosses itself at its end, so its last point is the
	// knot and the part belonging to that point is the loop.
	const CImagePoint knot = hook->Last();
	const auto loop = hook->GetEndPart( knot );
	// The loop is measured along its own diameter and at right angles to it, so a slanted loop
	// gives the same proportions as an upright one. The sum is normalised because adding 90 can
	// leave the range of angles.
	const TDirection along = SafeSegmentAngle( loop->Diameter() ), across = NormalizeAngle( along + 90 );
	const TDistance length = preciseDistance( loop->Diameter() ), breadth = loop->Extent( across );
	d.Add( breadth > 0 ? length / breadth : Undefined );
	const auto image = d.Tools()->UniverseObject();
	// The image's extent along the loop: a line is laid across that direction through the image's
	// rearmost point, and the distance of the foremost point from it is taken. An undefined line
	// gives 0, which turns the feature into Undefined.
	const CImageLine back( image->Extremum( NormalizeAngle( along + 180 ) ), across );
	const TDistance extent = back.IsDefined() ? DistanceFromPointToLine( image->Extremum( along ), back ) : Px( 0 );
	// The sign of the distance is dropped, so only its size counts. A loop of length 20 in an
	// image with an extent of -80 gives 20 / 80 = 0.25.
	d.Add( extent != 0 ? length / abs( extent ) : Undefined );
	d.Add( loop->Height() > 0 ? loop->Height() / d.Height() : Undefined );
	// The place of the knot is measured for a tall loop only. The height test also rules out a
	// zero height as divisor, while the width needs its own test. For a loop with its left edge at
	// 10 and a width of 40, a knot at x 30 gives 0.5; 0 is the left edge and 1 the right.
	if( loop->Height() > Part( 307, d.Height() ) && loop->Width() > 0 ) {
		d.Add( RighterBy( knot, loop->SafeRect().left ) / loop->Width() );
		d.Add( LowerBy( knot, loop->SafeRect().top ) / loop->Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6609( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto hook = h1.Arc( 1 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d, { .Gap = 256, .FirstGap = 153 } ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? hook->WhiteSegmentsLength() / d.Height() : Undefined );
	// The end loop is measured only on a hook without gaps that crosses itself at its end. In all
	// other cases five Undefined stand in, so this number must change together with the count of
	// features in AddEndLoop.
	if( h1.IsPresent() && hook->SelfCrossAtEnd() && hook->WhiteSegmentsLength() == 0 ) {
		AddEndLoop( d, hook );
	} else {
		d.AddUndefined( 5 );
	}
}

static void NativePatternC6610( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// AddSeparateMark adds its features and also tells whether a mark stands apart. If it does,
	// the slope between the top corners is left Undefined. Otherwise it is positive when the left
	// corner is the lower one: y 30 against y 10 in a frame of height 100 gives 0.2.
	const bool isApart = AddSeparateMark( d );
	d.Add( isApart ? Undefined : LowerBy( d.Extremum( -135 ), d.Extremum( -45 ) ) / d.FrameHeight() );
	d.Add( UpCrashOf( d.GetContourPart( 120, -80 ), d.LineThickness() ) );
	AddHookFaults( d, h1 );
	// The height of segment 2 in heights of the arc. The arc's presence is tested before its
	// height is read, and a flat arc of height 0 gives Undefined instead of a division by zero.
	d.Add( h2.IsPresent() && arc.IsPresent() && arc->Height() != 0 && h2.Segment( 2 ).IsPresent()
		? h2.Segment( 2 )->Height() / arc->Height() : Undefined );
}

static void NativePatternC6611( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// Both sides are cut out once and then used for two features each.
	const auto right = d.GetContourPart( -45, 45 ), left = d.GetContourPart( 135, -135 );
	d.Add( { UpCrashOf( right, d.FrameWidth() ), WhiteHillOf( right, 160, d.FrameWidth() ) } );
	d.Add( HollowFromBelow( d ) );
	d.Add( { WhiteHillOf( left, 0, d.FrameWidth() ), WhiteHillCountOf( left, 0, Part( 102, d.Width() ) ) } );
	d.Add( d.Tools()->UniverseObject()->BlackSegmentsLength() / d.Height() );
}

static void NativePatternC6612( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	// The segment is optional, so HasSegment has to be asked before its angle is read.
	d.Add( HasSegment( h2, 2 ) ? h2.Segment( 2 )->Angle() : Undefined );
	d.Add( { SegmentBend( h2, 1 ), SegmentRightBend( h2, 3 ) } );
}

static void NativePatternC6614( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contours are added before the confidence rules run, so these features are
	// there even when the rules settle the pair and the function returns.
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	AddFullComparison( d );
	const TDistance line = d.LineThickness();
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), line ) );
	const auto body = OutermostContour( d, 90 );
	// When the character is in several contours and the lowest is tall enough, the left side of
	// that contour is measured by itself, from its lower left to its upper left corner. The
	// feature is Undefined for a single contour.
	d.Add( !IsInOneContour( d ) && IsTallerThan( d, body, 409 )
		? UpCrashOf( d.Tools()->GetContourPart( body->Extremum( 135 ), body->Extremum( -135 ) ), line ) : Undefined );
	if( h2.IsPresent() ) {
		d.Add( { mark->Width() / d.Width(), mark->RightDimentionlessLinearity(), TangentAngle( mark ) } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC6615( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Counted before the rules because two of them use it; the same value is then also the first
	// feature added here.
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// The steps run in order, and the chain stops at the first that returns false, which is how
	// Prefer reports that it has decided. For V1, both a lead in weights and being the sole
	// candidate count only if the image is one contour. V2 has no such condition.
	if( !( d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && contours == 1 ) && d.Lead( V2, 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights, 0 ) && contours == 1 ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}

	AddRecognisersWithoutDifferences( d );
	d.AddConfidenceDifferences();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( { d.White( h1, h2 ), d.White( h2, h1 ) } );
	// True when the lower left and upper left corners belong to different contours, that is, when
	// the left side is broken.
	d.Add( !sameContours( d.Extremum( 135 ), d.Extremum( -135 ) ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
}

static void NativePatternC6616( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !d.Guard() ) {
		return;
	}
	// Added ahead of the rules, so the vote and the contour count are kept even if VoteRules ends
	// the comparison.
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	AddRecognisersAndSurplus( d );
	// Scaled by Width(), whereas C6615 and C6611 scale the same hill by FrameWidth(). The two are
	// separate measures, so do not unify them.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.Width() ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	d.Add( FirstArcFall( h1 ) );
}

static void NativePatternC6617( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// The same chain as in C6610, but here the early lead is tested for V1 instead of V2.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}

	AddFullComparison( d );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	AddSeparateContours( d, 120, -80 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	AddHookFaults( d, h1 );
}

// The second grapheme: a bowl (1) with a tail (2) and an accent (4).
static void NativePatternC6618( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 1 ), tail = h2.Arc( 2 );
	const auto accent = h2.Segment( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// Both hypotheses are tested here because the bowl's height is the scale. It must not be read
	// without the second one.
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.White( h2, h1, d.Rect(), bowl->Height() ) : Undefined );
	if( h2.IsPresent() ) {
		// Three features, matched by three Undefined below. The last says how far below the tail's
		// start the accent begins: at y 40 against y 20, with a tail of height 80, it is 0.25.
		d.Add( { bowl->TotalStrictness() / bowl->Height(), tail->HasPoint( accent->First() ),
			LowerBy( accent->First(), tail->First() ) / tail->Height() } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 90, d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
}

static void NativePatternC6619( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto bowl = h2.Arc( 2 ), arc = h2.Arc( 3 );
	// Counting is put off until a rule needs it. In the conditions below it stands after Leads, so
	// it is skipped when there is no lead. The size limit keeps small specks out of the count.
	const auto contours = [&] { return tools->NumberOfContours( Part( 102, d.Height() ) ); };
	// The first two steps tie the lead to the number of contours: V1 needs exactly one, V2 more
	// than one. V2 also has to pass higher limits than V1, 870 against 819 and then 358 against
	// 307.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && contours() == 1 )
		&& d.Prefer( V2, d.Leads( V2, 870, 614 ) && contours() > 1 )
		&& d.Lead( V1, 307, 153, Weights ) && d.Lead( V2, 358, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	AddScores( d );
	d.Add( GapsOf( d, h1, d.Height() ) );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( HasSegment( h1, 2 ) ? distanceBetweenHypotheses( h1.Arc( 1 ), h1.Segment( 2 ) ) / d.Height() : Undefined );
	// Whether the two arcs touch at an end: either end of the arc on the bowl, or the end of the
	// bowl on the arc. One contact is enough.
	d.Add( h2.IsPresent()
		? bowl->HasPoint( arc->First() ) || bowl->HasPoint( arc->Last() ) || arc->HasPoint( bowl->Last() )
		: Undefined );

	const TDistance line = d.LineThickness(), height = d.FrameHeight();
	const CImageRect frame = d.Frame();
	// The lowest and the highest contour. In an image of one contour both are the same one, so the
	// comparison of the two at the end of this function first checks for that.
	const auto body = OutermostContour( d, 90 ), mark = OutermostContour( d, -90 );
	const bool isBodyTall = IsTallerThan( d, body, 307 );
	d.Add( isBodyTall && mark->Height() > line ? interectsClosedClosed( mark, body ) : Undefined );
	d.Add( tools->NumberOfContours( 2 * line ) );
	d.Add( WhiteHillOf( d.GetContourPart( -90, 90 ), -90, height ) );
	if( isBodyTall ) {
		// A missing or tiny hole gives false, while a body that is not tall enough gives
		// Undefined. The two cases must stay distinct: one says that there is no hole, the other
		// that none was looked for.
		const auto hole = tools->GetInternalContour( body, RelativeRect( frame, 0, 0, 1024, 819 ) );
		d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > 2 * line );
	} else {
		d.Add( Undefined );
	}
	// The top edge runs between an upper left and an upper right corner, each sought in a band at
	// the top of the frame that leaves out a strip on the opposite side.
	const auto top = tools->GetContourPart( tools->ExtremumInRect( RelativeRect( frame, 0, 0, 921, 307 ), -135 ),
		tools->ExtremumInRect( RelativeRect( frame, 102, 0, 1024, 307 ), -45 ) );
	d.Add( DownCrashOf( top, line ) );
	if( h2.IsPresent() ) {
		d.Add( arc.IsPresent() ? arc->Curvature() / d.Height() : Undefined );
		// A closed or absent bowl gives 0 here, not Undefined; Undefined is kept for an absent
		// second hypothesis. The arc is scaled by height and the bowl by width.
		d.Add( bowl.IsPresent() && !bowl->IsCircle() ? bowl->Curvature() / d.Width() : Ratio( 0 ) );
	} else {
		d.AddUndefined( 2 );
	}
	// Exactly two contours of some size are needed, so that the highest and the lowest make up the
	// whole character. The second feature is the gap between them: a body starting at y 50 under a
	// mark ending at y 30, in a frame of height 100, gives 0.2.
	if( contours() == 2 && !IsInOneContour( d ) ) {
		d.Add( { mark->Height() / height, LowerBy( body->Extremum( -90 ), mark->Extremum( 90 ) ) / height } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6620( CProgramState& state, CTypifiedObjectBase* out )
{
	// Unlike the other patterns here, this one passes a third argument to its frame.
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// The left linearity twice, not both: so the plane was trained.
	d.Add( HasSegment( h1, 2 ) ? 2 * h1.Segment( 2 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameHeight() ) );
}

// The second grapheme: a roof (1) on a stem (2), with a mark (5).
static void NativePatternC6621( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto roof = h2.Segment( 1 ), stem = h2.Segment( 2 );
	const auto mark = h2.Arc( 5 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	// V2 needs a vote below 3 for its early lead to count, while V1 needs only the lead.
	if( !( d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < 3 )
		&& d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) && d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}

	AddRecognisersAndSurplus( d );
	// Five Undefined for the four features of the mark and the one of the stem. The roof and the
	// stem serve as divisors below, so nothing may be read from them here.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	d.Add( { mark->Width() / roof->Width(), mark->Height() / stem->Height(), TangentAngle( mark ),
		LinearitySum( mark ) } );
	// How far the stem is off the middle of the roof, from -1 at the roof's start to 1 at its end.
	// For a roof from x 10 to 50, a stem at 30 gives (20 - 20) / 40 = 0 and one at 40 gives (30 -
	// 10) / 40 = 0.5.
	d.Add( ( RighterBy( stem->First(), roof->First() ) - RighterBy( roof->Last(), stem->First() ) ) / roof->Width() );
}

static void NativePatternC6622( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto first = h2.Segment( 1 ), second = h2.Segment( 2 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	// Being the sole candidate is enough for V2 only if the second segment does not end on the
	// first one. The same contact returns below as part of a feature.
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && !first->HasPoint( second->Last() ) ) ) )
	{
		return;
	}

	AddFullComparison( d );
	// The width of the top, from its left to its right extremum, in frame heights.
	d.Add( RighterBy( d.Extremum( -60 ), d.Extremum( -120 ) ) / d.FrameHeight() );
	if( h2.IsPresent() ) {
		d.Add( LowerBy( second->GetMiddlePoint( Ratio( 512 ) ), first->First() ) / d.LineThickness() );
		d.Add( first->HasPoint( second->Last() ) || second->HasPoint( first->First() ) );
		d.Add( h2.Arc( 3 ).IsPresent() );
	} else {
		d.AddUndefined( 3 );
	}
}

// 4, of a character in an upper and a lower contour: the upper one's height, the gap, and how wide each is at the gap.
// A wide gap with next to no ink in it decides for V2.
static bool AddStackedContours( CDiffFrame& d )
{
	const TDistance height = d.FrameHeight(), large = Part( 153, height ), line = d.LineThickness();
	// The size limit drops small contours before counting. Anything but two separate contours
	// gives four Undefined and returns true, which tells the caller that nothing is decided and
	// that it should go on.
	if( d.Tools()->NumberOfContours( large ) != 2 || IsInOneContour( d ) ) {
		d.AddUndefined( 4 );
		return true;
	}
	const auto upper = OutermostContour( d, -90 ), lower = OutermostContour( d, 90 );
	// The two edges that face each other: the bottom of the upper contour and the top of the lower
	// one. As y grows downwards, below minus above is the gap, so 70 and 40 in a frame of height
	// 100 give 0.3.
	const int above = CY( upper->Extremum( 90 ) ).y, below = CY( lower->Extremum( -90 ) ).y;
	// If either contour is too short along its diameter, the features become Undefined, but the
	// test of the gap further down still runs.
	if( preciseDistance( upper->Diameter() ) >= large && preciseDistance( lower->Diameter() ) >= large ) {
		d.Add( { upper->Height() / height, LowerBy( below, above ) / height } );
		d.Add( RighterBy( upper->Extremum( 45 ), upper->Extremum( 135 ) ) / d.FrameWidth() );
		d.Add( RighterBy( lower->Extremum( -45 ), lower->Extremum( -135 ) ) / d.FrameWidth() );
	} else {
		d.AddUndefined( 4 );
	}
	// The gap must exceed the larger of the two limits. If two line thicknesses make 20 and the
	// share of the height makes 25, a gap of 25 still leaves the pair open and 26 goes on to the
	// ink test.
	if( LowerBy( below, above ) <= max( 2 * line, Part( 204, height ) ) ) {
		return true;
	}
	// The gap is narrowed by this margin above and below, so that ink right at the edges of the
	// two contours is not counted as lying between them.
	const int margin = Round( Part( 512, line ) );
	const CImageRect gap =
		newRect( CImagePoint( d.Frame().left, above + margin ), CImagePoint( d.Frame().right, below - margin ) );
	// Less than one line thickness of ink in the whole gap decides for V2. Prefer then returns
	// false, which makes the caller stop.
	return d.Prefer( V2, d.Tools()->GetImagesHolder().GetVectorImage().LengthInRect( gap ) < line );
}

// What the hypothesis leaves out between its bar and the end of its hook, left of the arc in its variable 4.
static CFeature RestUnderBar( const CDiffFrame& d, const CCompoundRef& h )
{
	const auto hook = h.Arc( 1 ), back = h.Vars().Arc( 4 );
	const auto bar = h.Segment( 2 );
	// HasSegment comes first because the bar is read right after it. The two distances leave room
	// for the rectangle built below: with the image's left edge at 10 and the back's at 13, it
	// spans x 10 to 12.
	if( !( HasSegment( h, 2 ) && hook->SafeRect().top - bar->SafeRect().bottom > 2
		&& back->SafeRect().left - d.Rect().left > 2 ) )
	{
		return Undefined;
	}
	const CImageRect inside = newRect( CImagePoint( d.Rect().left, bar->SafeRect().bottom + 1 ),
		CImagePoint( back->SafeRect().left - 1, hook->Last().y - 1 ) );
	// The ink in that rectangle which the hypothesis does not explain, in image heights.
	return blackRemainderInRect( h, inside ) / d.Height();
}

static void NativePatternC6623( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	// False means that V2 has been chosen, so the last two features are not added. Those of the
	// stacked contours have been added by then.
	if( !AddStackedContours( d ) ) {
		return;
	}
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxJumpLength() / d.Height() : Undefined );
	d.Add( RestUnderBar( d, h1 ) );
}

// The second grapheme: a bowl (1) with a tail (2).
static void NativePatternC6625( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto hook = h1.Arc( 1 ), bowl = h2.Arc( 1 ), tail = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( WhiteHillOf( d.GetContourPart( 100, -100 ), 0, d.FrameWidth() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? tail->LeftDimentionlessLinearity() : Undefined );
	// A closed bowl gives Undefined, as does an absent hypothesis.
	d.Add( h2.IsPresent() && !bowl->IsCircle() ? FirstArcFall( h2 ) : Undefined );
	d.Add( FirstArcFall( h1 ) );
	d.Add( h2.IsPresent() ? LowerBy( bowl->Top(), tail->Top() ) / d.Height() : Undefined );
	d.Add( HasSegment( h1, 2 ) ? LeftwardBend( h1.Segment( 2 ) ) : Undefined );
	d.Add( h1.IsPresent()
		? DistanceBetweenPoints( hook->Last(), hook->Tangent().GetDest() ) / hook->Height() : Undefined );
	// The linearity of the hook's right side, between its upper right and lower right extrema. If
	// both fall on the same point there is no part to measure, so they are compared before the
	// part is cut out.
	d.Add( h1.IsPresent() && hook->FindExtremum( -45 ) != hook->FindExtremum( 45 )
		? hook->GetPartBetween( hook->Extremum( -45 ), hook->Extremum( 45 ) )->LeftDimentionlessLinearity()
		: Undefined );
}

// The second grapheme: an arc (1) under an accent (4) between two optional dots (5, 6).
static void NativePatternC6626( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto accent = h2.Segment( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) && d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentAngle( h2, 4 ) );
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Arc( 1 ), accent ) : Undefined );
	// A missing dot counts as touching the accent and gives true. Undefined is left for the case
	// where the whole second hypothesis is absent, so the two are not mixed up.
	for( const auto& dot : { h2.Point( 5 ), h2.Point( 6 ) } ) {
		d.Add( h2.IsPresent() ? !dot.IsPresent() || dot->HasCommonPointsWith( accent ) : Undefined );
	}
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
}

// Where the head stroke begins: at the start of the second hypothesis' open arc unless most of that is a loop, else at
// that of the hook, else at the top left.
static TVectorImagePointIndex FindHeadStart( const CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	// A closed arc has no start worth using, and one whose end loop takes up most of its length is
	// treated the same way. The order of the tests matters: the end part is asked for only after
	// the arc is known to cross itself at its end.
	if( h2.IsPresent() && !arc->IsCircle() && !( arc->SelfCrossAtEnd()
		&& arc->GetEndPart( arc->Last() )->TotalLength() > Part( 614, arc->TotalLength() ) ) )
	{
		return arc->SourcePointIndex();
	}
	// The result is an index into the vector image, not a point, so the caller converts it with
	// At().
	return h1.IsPresent()
		? h1.Arc( 1 )->SourcePointIndex() : d.Tools()->VectorExtremumInRect( d.Rect().TopHalf(), -100 );
}

static void NativePatternC6627( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && d.Lead( V2, 819, 614, Majority ) && WeakMixedRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	const CImageRect upperHalf = d.Rect().TopHalf(), lowerHalf = d.Rect().BottomHalf();
	const TVectorImagePointIndex shoulder = tools->VectorExtremumInRect( upperHalf, -45 );
	const TVectorImagePointIndex heel = tools->VectorExtremumInRect( lowerHalf, 45 );
	// The slope of the right side. If both searches find the same point there is no direction,
	// hence Undefined.
	d.Add( shoulder != heel ? SafeSegmentAngle( { d.At( shoulder ), d.At( heel ) } ) : Undefined );
	d.Add( RighterBy( d.At( heel ), d.At( tools->VectorExtremumInRect( lowerHalf, 135 ) ) ) / d.Width() );
	// The head is the shortest way from the start found above to the topmost point of the upper
	// half, so it is measured even where no hypothesis has a stroke for it.
	const auto head =
		tools->GetShortestWay( d.At( FindHeadStart( d ) ), d.At( tools->VectorExtremumInRect( upperHalf, -80 ) ) );
	// The five Undefined stand for the angle and the four measures that follow.
	if( !head->IsDefined() ) {
		d.AddUndefined( 5 );
		return;
	}
	// A head of a single point has no angle, but its other measures are still added.
	d.Add( head->HasOnlyOnePoint() ? Undefined : SafeSegmentAngle( { head->First(), head->Last() } ) );
	d.Add( { head->LeftLinearity() / d.Height(), head->RightLinearity() / d.Height(), head->Width() / d.Width(),
		LowerBy( d.Rect().bottom, head->SafeRect().bottom ) / d.Height() } );
}

static void NativePatternC6628( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( LeftDeviationOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	// A vertical distance, scaled by width like the deviations around it. It is positive when the
	// top falls to the right.
	d.Add( LowerBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameWidth() );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
	d.Add( h2.IsPresent() ? arc->LeftDimentionlessLinearity() : Undefined );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( h2.IsPresent() ? LowerBy( arc->Last(), arc->First() ) / d.Height() : Undefined );
}

static void NativePatternC6629( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto hook = h1.Arc( 1 );
	// The hook has a head if it has its own bar, or if its upper right extremum lies more than a
	// line thickness to the right of its start. For a start at x 20 and a line of 5, an extremum
	// at 25 is not enough, but one at 26 is.
	const auto hasHead = [&] {
		return h1.Segment( 2 ).IsPresent() || RighterBy( hook->Extremum( -50 ), hook->First() ) > d.LineThickness();
	};
	// V1 needs a head in its hook and no segment 3 in the second hypothesis, both for its early
	// lead and for its unanimous one. V2 is held to the limits alone.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && hasHead() && !HasSegment( h2, 3 ) ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && hasHead() && !HasSegment( h2, 3 ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	const auto bottom = d.GetContourPart( 45, 135 );
	// The deviation of the bottom counts only while the white hill in it stays below two line
	// thicknesses; a deeper one gives Undefined. The contour part is checked before it is
	// measured.
	d.Add( bottom->IsDefined() && bottom->WhiteHillHeight( -90 ) < 2 * d.LineThickness()
		? bottom->LeftDeviation() / d.LineThickness() : Undefined );
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameHeight() );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( { SegmentRightBend( h2, 2 ), SegmentPresence( h2, 4 ), SegmentPresence( h2, 3 ) } );
}

static void NativePatternC6630( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	const auto body = d.Tools()->GetBiggestContour( d.Frame() );
	// Counts the inner contours of the biggest contour that pass the size limit.
	d.Add( body->IsDefined() ? body->NumberOfLargeInside( Part( 102, d.FrameHeight() ) ) : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->SelfCrossAtEnd() : Undefined );
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( { UpCrashOf( left, d.FrameWidth() ), DownCrashOf( left, d.FrameWidth() ) } );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->MaxJumpLength() / d.Height() : Undefined );
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
}

static void NativePatternC6631( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// This pair has no measures of its own: after the rules it uses the shared set as it is.
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddStandardWithoutLevels( d );
}

static void NativePatternC6632( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 3 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	// The distance needs both the stroke and arc 5. If either is missing, both features become
	// Undefined, even the stroke's height, which could be had without the arc.
	if( HasSegment( h2, 3 ) && h2.Arc( 5 ).IsPresent() ) {
		d.Add( { h2.Arc( 5 )->DistanceTo( stroke->First() ) / d.Height(), stroke->Height() / d.Height() } );
	} else {
		d.AddUndefined( 2 );
	}
	// The same two measures as in AddHookFaults, but in the opposite order and scaled by the
	// height instead of the line thickness. That helper cannot replace these lines.
	d.Add( ArcMaxStrictness( h1, 1, d.Height() ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->WhiteSegmentsLength() / d.Height() : Undefined );
}

// The functions above are static and are reached through this table, so a new pattern needs its
// entry here. Numbers 6613 and 6624 have no function of their own and refer to 5479 and 5494. A
// const at namespace scope is local to its file by default, so extern is needed to make the table
// visible outside.
extern const CNativePatterns Patterns = {
	{ 6607, NativePatternC6607 }, { 6608, NativePatternC6608 }, { 6609, NativePatternC6609 },
	{ 6610, NativePatternC6610 }, { 6611, NativePatternC6611 }, { 6612, NativePatternC6612 },
	{ 6613, SameAs( 5479 ) }, { 6614, NativePatternC6614 }, { 6615, NativePatternC6615 },
	{ 6616, NativePatternC6616 }, { 6617, NativePatternC6617 }, { 6618, NativePatternC6618 },
	{ 6619, NativePatternC6619 }, { 6620, NativePatternC6620 }, { 6621, NativePatternC6621 },
	{ 6622, NativePatternC6622 }, { 6623, NativePatternC6623 }, { 6624, SameAs( 5494 ) },
	{ 6625, NativePatternC6625 }, { 6626, NativePatternC6626 }, { 6627, NativePatternC6627 },
	{ 6628, NativePatternC6628 }, { 6629, NativePatternC6629 }, { 6630, NativePatternC6630 },
	{ 6631, NativePatternC6631 }, { 6632, NativePatternC6632 } };

} // namespace Native::C6607_HookAgainstMarkedLetters
