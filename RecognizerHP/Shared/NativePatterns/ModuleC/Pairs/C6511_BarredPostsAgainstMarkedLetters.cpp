// The first grapheme is a left (1) and a right post (2), both running down, with a bar (3) from the one to the other.
// It is told from letters that have a mark above or a tail below, and from crossed strokes.
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C6511_BarredPostsAgainstMarkedLetters {

// Turns one image and its two hypotheses into a row of features that tell a pair of letters apart.
// Each pattern method builds a CDiffFrame over the state and the output, then runs a chain of
// guards and rules, and a false result ends the method before the remaining features are added.
// After that come recogniser scores, leftover black and white, and measures of outline and
// strokes. The order and number of features count, so a branch that lacks its data adds as many
// undefined ones as its counterpart would. The table at the end ties pattern numbers to methods.
static void NativePatternC6511( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Taking the reference needs no hypothesis; it is followed with -> only below, after both h2
	// and the tail have been found present.
	const auto tail = h2.Arc( 3 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, Unanimous ) ) ) )
	{
		return;
	}

	AddBlackBothWays( d, h1, h2 );
	const auto bottom = OutlineBetweenFeet( d, 80, 120 );
	// Both branches add three features, so what follows keeps its place whether or not there is an
	// outline between the feet.
	if( bottom->IsDefined() ) {
		d.Add( bottom->WhiteHillHeight( -90 ) / d.FrameHeight() );
		const CContourPixel left = bottom->WhiteHillLocation( -110 ), right = bottom->WhiteHillLocation( -70 );
		d.Add( left.IsDefined() ? RighterBy( left, LeftHalfExtremum( d, 120 ) ) / d.Width() : Undefined );
		d.Add( left.IsDefined() && right.IsDefined() ? RighterBy( right, left ) / PixelsAcross( bottom ) : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	// Contour parts run clockwise on the screen, so from the top of the right half to the top of
	// the left half the way leads down the right side, along the bottom and up the left side.
	const auto underside = d.Tools()->GetContourPart( RightHalfExtremum( d, -70 ), LeftHalfExtremum( d, -120 ) );
	d.Add( underside->IsDefined() ? ExtremesApart( underside, 120, 80 ) / d.Width() : Undefined );
	AddWeightDifferencesVectorFirst( d );
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	// The tail is optional even when h2 is present, so both are tested. The first feature tells
	// whether the tail ends exactly at the lowest point of arc 2, the second gives its length in
	// line thicknesses.
	if( h2.IsPresent() && tail.IsPresent() ) {
		d.Add( { tail->DestPointIndex() == h2.Arc( 2 )->BottomExtremum(), tail->TotalLength() / d.LineThickness(),
			TangentAngle( tail ) } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( { SegmentRightBend( h1, 3 ), SegmentLeftBend( h1, 3 ), SegmentRightBend( h1, 1 ) } );
}

// The gap between the tops of two legs (1, 2), or between either and the optional arc (6) that joins them.
static TDistance ApexGap( const CCompoundRef& h )
{
	const auto left = h.Segment( 1 ), right = h.Segment( 2 );
	const auto apex = h.Arc( 6 );
	// Strokes run down, so First() is the top. Measuring each top against the whole other leg also
	// catches a leg that meets the other below its top. With 6 and 4 pixels the gap is 4; if the
	// arc's ends lie 2 and 3 pixels from the legs, it is 2.
	const TDistance gap = min( left->DistanceTo( right->First() ), right->DistanceTo( left->First() ) );
	return apex.IsPresent() ? min( gap, right->DistanceTo( apex->Last() ), left->DistanceTo( apex->First() ) ) : gap;
}

// The second grapheme: a gable with a stroke (7) above it.
static void NativePatternC6512( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 );
	// The rules run from left to right and stop at the first false. The pair 819, 614 is asked
	// without a vote condition, the lower pair 307, 153 only together with Unanimous.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}

	AddRecognisersThenCover( d );
	const CImageRect upperHalf = d.Rect().TopHalf();
	d.Add( { d.Black( h2, h1, upperHalf, d.Height() ), d.White( h1, h2, upperHalf, d.Height() ) } );
	AddSeparateContours( d, 120, -60 );
	const CContourPixel topLeft = LeftHalfExtremum( d, -135 );
	d.Add( WhiteHillOf( tools->GetContourPart( topLeft, d.Extremum( -45 ) ), 90, d.FrameHeight() ) );
	d.Add( h2.IsPresent() ? ApexGap( h2 ) / d.Width() : Undefined );
	if( h1.IsPresent() ) {
		// Rows grow downwards, so min picks the higher post. With post tops in rows 12 and 14, the
		// outline's corner in row 2 and a frame 40 high, the feature is (12 - 2) / 40 = 0.25: much
		// ink above the posts makes it large.
		d.Add( topLeft.IsDefined()
			? LowerBy( min( left->Rect().top, right->Rect().top ), topLeft ) / d.FrameHeight() : Undefined );
		// The way along the strokes from one post top to the other, by the straight distance. A
		// way that ends where it starts is left out, since its distance would be zero and is the
		// divisor.
		const auto way = tools->GetShortestWay( left->First(), right->First() );
		d.Add( way->IsDefined() && way->SourcePointIndex() != way->DestPointIndex()
			? way->TotalLength() / DistanceBetweenPoints( way->First(), way->Last() ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	// Counted with two limits, about 0.1 and 0.8 of the height. With 2 contours at the lower limit
	// and 1 at the higher, the first feature is 1 - 1 + 2 = 2, one more than the difference of the
	// counts.
	const int contours = tools->NumberOfContours( Part( 102, d.Height() ) );
	d.Add( { 1 - tools->NumberOfContours( Part( 819, d.Height() ) ) + contours, contours } );
	d.Add( SegmentRightBend( h1, 2 ) );
	d.Add( SegmentAngle( h2, 1 ) );
	// The turn between the legs is undefined both without h2 and when arc 6 joins them; the next
	// feature tells these two cases apart.
	d.Add( h2.IsPresent() && !h2.Arc( 6 ).IsPresent() ? ClockwiseTurn( h2, 1, 2 ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 6 ).IsPresent() : Undefined );
	d.Add( { SegmentAngle( h2, 7 ), LengthOfSegment( h2, 7, d.Width() ) } );
}

static void NativePatternC6513( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 8 );
	if( !d.Guard() ) {
		return;
	}
	// These features are added before the rules are asked, so they are there even when the rules
	// end the method.
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( HollowFromAbove( d ) );
	if( h2.IsPresent() ) {
		d.Add( { mark->Height() / d.Height(), LeftwardBend( mark ), d.Turn( mark, d.LineThickness(), false ) } );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC6514( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), leg = h2.Segment( 2 );
	const auto tail = h2.Arc( 6 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	d.Add( { d.WhiteOrGaps( h1, h2, h1, d.Height() ), d.BlackOrRest( h2, h1, h1, d.Height() ) } );
	// Equal point indexes mean that the leg runs straight on into the tail, with no gap or branch
	// between them.
	d.Add( h2.IsPresent() ? leg->DestPointIndex() == tail->SourcePointIndex() : Undefined );
	d.Add( h2.IsPresent() ? LinearitySum( tail ) : Undefined );
	// Segment 3 may be absent while h2 is present, hence the separate test. If the leg ends in row
	// 30, segment 3 in row 26 and the leg is 40 high, the feature is 4 / 40 = 0.1.
	d.Add( HasSegment( h2, 3 ) ? LowerBy( leg->Last(), h2.Segment( 3 )->Last() ) / leg->Height() : Undefined );
	const CContourPixel rightFoot = RightHalfExtremum( d, 60 );
	d.Add( LowerBy( rightFoot, LeftHalfExtremum( d, 120 ) ) / d.FrameHeight() );
	// Compares the lower and the upper extreme of the right half: on different contours, the right
	// side is broken into pieces.
	d.Add( sameContours( rightFoot, RightHalfExtremum( d, -60 ) ) );
	d.Add( { ClockwiseTurn( h1, 1, 2 ), SegmentBend( h1, 2 ) } );
	d.Add( h1.IsPresent() ? LowerBy( right->Last(), left->Last() ) / left->Height() : Undefined );
}

// Indexes of points in the vector image, each of which may be NOT_FOUND. The order of the fields
// matters: the braced initialisers fill them, and the caller unpacks them, by position.
struct CPostEnds {
	TVectorImagePointIndex LeftTop, LeftFoot, RightTop, RightFoot;
};

// From the hypothesis; without it they are sought in the image.
static CPostEnds FindPostEnds( const CDiffFrame& d, const CCompoundRef& h )
{
	if( h.IsPresent() ) {
		const auto left = h.Segment( 1 ), right = h.Segment( 2 );
		return { left->FindExtremum( -135 ), left->FindExtremum( 45 ), right->FindExtremum( -45 ),
			right->FindExtremum( 45 ) };
	}
	// Without a hypothesis the ends are extremes within parts of the frame, given in 1/1024 of its
	// sides. The left foot stays NOT_FOUND here because its search area depends on the right foot.
	CImageTools* const tools = d.Tools();
	const CImageRect lowerRight = d.RelativeRect( 204, 716, 1024, 1024 );
	CPostEnds ends{ tools->VectorExtremumInRect( d.RelativeRect( 0, 0, 614, 409 ), -135 ), NOT_FOUND,
		tools->VectorExtremumInRect( lowerRight, -45 ), tools->VectorExtremumInRect( lowerRight, 45 ) };
	if( ends.RightFoot != NOT_FOUND ) {
		// The search for the left foot stops one pixel short of the right one, so that the same
		// point can't serve as both. With a width of 64 and the right foot 49 pixels from the left
		// edge, (49 - 1) / 64 = 0.75, which is 768 of 1024.
		const CFixedNumber before = ( RighterBy( d.At( ends.RightFoot ), d.Rect().left ) - Px( 1 ) ) / d.Width();
		ends.LeftFoot = tools->VectorExtremumInRect( d.RelativeRect( 0, 512, before.Raw(), 1024 ), 45 );
	}
	return ends;
}

static void NativePatternC6515( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	const auto [leftTop, leftFoot, rightTop, rightFoot] = FindPostEnds( d, h1 );
	// Both feet are needed for any of the four features. Without them four undefined ones are
	// added; with them but no usable left top, only the last two are undefined.
	if( rightFoot != NOT_FOUND && leftFoot != NOT_FOUND ) {
		d.Add( d.Tools()->OutgoingEdgesCount( leftFoot, Part( 409, d.Height() ) ) );
		d.Add( LowerBy( d.At( leftFoot ), d.At( rightFoot ) ) / d.Height() );
		// The top and the foot may turn out to be the same point, which would give a segment
		// without length or direction.
		if( leftTop != NOT_FOUND && leftTop != leftFoot ) {
			const CImageSegment left{ d.At( leftTop ), d.At( leftFoot ) };
			const auto way = d.Tools()->GetShortestWay( left.source, left.dest );
			d.Add( way->IsDefined() ? TotalDeviationOf( way ) / d.Width() : Undefined );
			d.Add( rightTop != NOT_FOUND && rightTop != rightFoot ? CFeature::Angle( AngleClockWise(
				SafeSegmentAngle( left ), SafeSegmentAngle( { d.At( rightTop ), d.At( rightFoot ) } ) ) ) : Undefined );
		} else {
			d.AddUndefined( 2 );
		}
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( h1.IsPresent() ? TotalDeviationOf( h1.Segment( 3 ) ) / d.Height() : Undefined );
	d.Add( SegmentAngle( h1, 3 ) );
}

static void NativePatternC6516( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( d.White( h2, h1 ) );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentLeftBend( h1, 2 ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -60, 60 ), d.LineThickness() ) );
}

static void NativePatternC6517( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddStandardWithoutLevels( d );
	const auto side = d.GetContourPart( -45, 60 );
	d.Add( { UpCrashOf( side, d.FrameHeight() ), WhiteHillOf( side, 180, d.FrameHeight() ) } );
	// Each end is sought in its own half of the image, so the way leads from the upper right to
	// the lower right even if the strokes make a detour.
	const auto way = tools->GetShortestWay( d.At( tools->VectorExtremumInRect( d.Rect().TopHalf(), -45 ) ),
		d.At( tools->VectorExtremumInRect( d.Rect().BottomHalf(), 60 ) ) );
	// The right linearity twice, not both: so the plane was trained.
	d.Add( way->IsDefined() ? 2 * way->RightLinearity() / d.Width() : Undefined );
}

static void NativePatternC6518( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( LengthOfSegment( h2, 5, d.LineThickness() ) );
	// True when segment 5 ends at the very point where segment 2 starts.
	d.Add( h2.IsPresent() ? h2.Segment( 5 )->DestPointIndex() == h2.Segment( 2 )->SourcePointIndex() : Undefined );
}

static void NativePatternC6519( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	if( h2.IsPresent() ) {
		// Both offsets are divided by the height of an arc, which makes them independent of the
		// image's size. If the end of segment 3 lies 5 pixels to the right of the second arc's
		// upper extreme and that arc is 20 high, the feature is 0.25.
		d.Add( RighterBy( h2.Segment( 3 )->Last(), second->Extremum( -60 ) ) / second->Height() );
		d.Add( LowerBy( second->Extremum( -60 ), first->Extremum( -70 ) ) / first->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h1.IsPresent() ? LowerBy( right->First(), left->First() ) / right->Height() : Undefined );
}

// 20: the recognisers, how the hypotheses explain the image, and the depth and flatness of the hollow from below.
static void AddScoresAndLowerHollow( CDiffFrame& d )
{
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	const auto bottom = d.GetContourPart( 45, 135 );
	// The depth of the hollow is measured upwards but divided by the frame's width, so the same
	// depth counts for more in a narrow image.
	d.Add( WhiteHillOf( bottom, -90, d.FrameWidth() ) );
	d.Add( HollowFlatness( bottom, -110, -70 ) );
}

static void NativePatternC6520( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresAndLowerHollow( d );
	// The helper above keeps its outline to itself, so the same part is taken again. The feature
	// shows how the roof of the hollow slants: its upper right extreme against its upper left one.
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( bottom->IsDefined()
		? LowerBy( bottom->Extremum( -70 ), bottom->Extremum( -110 ) ) / HeightInRows( bottom ) : Undefined );
}

static void NativePatternC6521( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	// Added before the rule that reads it, so the feature is there even if the rule ends the
	// method.
	const int contours = d.Tools()->NumberOfContours( Px( 3 ) );
	d.Add( contours );
	// Asks for a single contour, a quality above 0.6 for V1 and below 0.01 for V2, and less than 3
	// pixels of black that h1 leaves over in the upper half. The remainder is worked out last,
	// after the cheaper tests have passed.
	if( !d.Prefer( V1, contours == 1 && d.Quality( V1 ) > Ratio( 614 ) && d.Quality( V2 ) < Ratio( 10 )
		&& blackRemainderInRect( h1, d.Rect().TopHalf() ) < Px( 3 ) ) )
	{
		return;
	}

	AddScoresAndLowerHollow( d );
	d.Add( TangentAngleOfArc( h2, 5 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 5 )->Height() / d.Height() : Undefined );
}

static void NativePatternC6522( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 409, Unanimous )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	AddStandardWithoutLevels( d );
	const CContourPixel rightFoot = d.Extremum( 45 ), leftFoot = d.Extremum( 135 );
	// The feet must be more than 0.3 of the frame's width apart; closer extremes may belong to one
	// and the same foot. In a frame 100 wide, feet 20 apart give an undefined feature.
	d.Add( RighterBy( rightFoot, leftFoot ) > Part( 307, d.FrameWidth() )
		? LowerBy( rightFoot, leftFoot ) / d.FrameHeight() : Undefined );
	d.Add( DownCrashOf( d.Tools()->GetContourPart( rightFoot, leftFoot ), d.FrameHeight() ) );
	const auto side = d.GetContourPart( -45, 45 );
	d.Add( { DownCrashOf( side, d.FrameWidth() ), UpCrashOf( side, d.FrameWidth() ) } );
	// Segment 2 is measured only where LacksSegment holds for segment 6; otherwise the feature is
	// undefined.
	d.Add( LacksSegment( h2, 6 ) ? TotalDeviationOf( h2.Segment( 2 ) ) / d.FrameWidth() : Undefined );
	d.Add( SegmentAngle( h1, 3 ) );
}

// What the second hypothesis alone has in the lower right corner: around the ends of the right post and of its own
// stroke, and at its optional tail.
static CFeature BlackAtRightFoot( const CDiffFrame& d, const CLinearRef& stroke, const CArcRef& tail )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( h1.IsPresent() && h2.IsPresent() ) ) {
		return Undefined;
	}
	// The corner of the image is included so that ink beyond both stroke ends still falls into the
	// area.
	const CImageRect ends = RectUnion( Rect( SafeRectRightBottom( d.Rect() ) ), Rect( h1.Segment( 2 )->Last() ),
		Rect( stroke->Last() ) );
	// Adds 0.3 of the area's width on the left and on the right, and 0.3 of its height above and
	// below: an area of 20 by 10 pixels grows to about 32 by 16.
	const CImageRect around = RelativeRect( ends, -307, -307, 1331, 1331 );
	// An absent tail is allowed and leaves the area as it is; a present one widens it to hold the
	// whole tail.
	return d.Black( h2, h1, tail.IsPresent() ? RectUnion( around, tail->Rect() ) : around, d.Height() );
}

static void NativePatternC6523( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && WeakMixedRules( d ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( SegmentBend( h1, 2 ) );
	d.Add( BlackAtRightFoot( d, h2.Linear( 2 ), h2.Arc( 6 ) ) );
}

static void NativePatternC6524( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto left = h2.Segment( 1 ), right = h2.Segment( 2 );
	// A vote of -3 goes with the second variant, so here V2 needs both a gap above one half and
	// the full vote.
	if( !( d.Guard() && WideLeadRules( d ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 512 ) && d.Vote() == -3 )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
	if( h2.IsPresent() ) {
		d.Add( ClockwiseTurn( h2, 2, 1 ) );
		// The outline starts and ends at the contour points nearest to the stroke tops, not at
		// extremes of the image, so the dent measured is the one between these two strokes.
		const auto top = tools->GetContourPart( tools->TakeNearestPoint( left->First(), -90 ),
			tools->TakeNearestPoint( right->First(), -90 ) );
		// The depth is taken along the direction of the left stroke, so a slanted pair is measured
		// along its slant and not straight down.
		d.Add( WhiteHillOf( top, left->Angle(), d.FrameHeight() ) );
		// With arc 6 joining the strokes the distance of their tops is left undefined, and so it
		// is told from a real distance.
		d.Add( h2.Arc( 6 ).IsPresent()
			? Undefined : DistanceBetweenPoints( left->First(), right->First() ) / d.Width() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( ClockwiseTurn( h1, 2, 1 ) );
}

// The second grapheme: a gable with a stroke (7) above it, which may run into either leg.
static void NativePatternC6525( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), mark = h2.Segment( 7 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The count serves three times: as a feature, in the rule for V1, and at the end of the method
	// as the condition for comparing the post tops.
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	if( !( d.Prefer( V1, d.IsSole( V1, Unbacked, 614 ) && contours == 1 ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( SegmentBend( h1, 1 ) );
	AddStrokeAboveGable( d, h2 );
	// One feature for each post, left before right. The angle is defined only if the mark starts
	// at the very point where the post starts, which requires both hypotheses.
	for( const auto& post : { left, right } ) {
		d.Add( h1.IsPresent() && h2.IsPresent() && mark->SourcePointIndex() == post->SourcePointIndex()
			? CFeature::Angle( AngleClockWise( mark->Angle(), post->Angle() ) ) : Undefined );
	}
	// The sign is dropped: it matters how uneven the post tops are, not which is higher. If they
	// are 6 rows apart and the line is 4 thick, the feature is 1.5.
	d.Add( contours == 1 && h1.IsPresent()
		? abs( LowerBy( right->First(), left->First() ) ) / d.LineThickness() : Undefined );
}

static void NativePatternC6526( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	// The two hollows are measured in opposite directions: the lower one upwards (-90) and the
	// upper one downwards (90), each into the letter.
	d.Add( HollowSteepness( d.GetContourPart( 45, 135 ), -90 ) );
	d.Add( HollowSteepness( d.GetContourPart( -135, -45 ), 90 ) );
	// The average is asked for only when a point with a curvature exists at this thickness; both
	// calls must therefore use the same thickness.
	d.Add( h2.IsPresent() && arc->HasPointWithCurvature( d.LineThickness(), true )
		? CFeature::Angle( arc->AveragePointCurvature( d.LineThickness() ) ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->IsBareEnd( 0 ) : Undefined );
}

static void NativePatternC6527( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), bar = h1.Segment( 3 );
	if( !GuardedWideRules( d ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
	// Stands in for the five stroke features below. The return also skips the last rule, which
	// follows pointers into h1.
	if( !h1.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	d.Add( { LinearitySum( bar ), bar->Width() / d.Width(), right->SignedDistanceToPoint( bar->Last() ) / d.Width(),
		right->Height() / d.Height(), left->RightDimentionlessLinearity() } );
	// The result is not needed, as nothing follows this rule. V1 must have a quality above 0.3,
	// the left post must be less than 1.5 times as high as the right one (below 60 for a right
	// post of 40), and the bar must have no right linearity.
	d.Prefer( V1, d.Quality( V1 ) > Ratio( 307 ) && left->Height() < Part( 1536, right->Height() )
		&& bar->RightDimentionlessLinearity() == 0 );
}

static void NativePatternC6528( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), bar = h1.Segment( 3 );
	const auto arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) && d.Sole( V2, Unanimous, 102 ) ) )
	{
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// A hypothesis of quality 0.1 or less is not used to place the ends of the outlines; extremes
	// of the image replace the post ends. The same flag leaves the two projections undefined.
	const bool isTrusted = h1.IsPresent() && d.Quality( V1 ) > Ratio( 102 );
	// The nearest points are taken on the inner sides of the posts, to the right (0) of the left
	// one and to the left (180) of the right one, so the outline covers just the space between
	// them.
	const auto top = isTrusted ? tools->GetContourPart( tools->TakeNearestPoint( left->First(), 0 ),
		tools->TakeNearestPoint( right->First(), 180 ) ) : d.GetContourPart( -135, -45 );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	const auto bottom = isTrusted ? tools->GetContourPart( tools->TakeNearestPoint( right->Last(), 180 ),
		tools->TakeNearestPoint( left->Last(), 0 ) ) : d.GetContourPart( 30, 135 );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	if( h1.IsPresent() ) {
		// Where the bar shares a part with a post, the joint is the top of that part; where they
		// share nothing, the bar's own end stands in.
		const auto onLeft = commonPart( left, bar ), onRight = commonPart( right, bar );
		const CImagePoint leftJoint = onLeft->IsDefined() ? onLeft->Top() : bar->First();
		const CImagePoint rightJoint = onRight->IsDefined() ? onRight->Top() : bar->Last();
		d.Add( isTrusted ? ProjectionPointToSegment( leftJoint, left->GetSegment() ) : Undefined );
		d.Add( isTrusted ? ProjectionPointToSegment( rightJoint, right->GetSegment() ) : Undefined );
		// The lower joint first, then the higher one, as heights above the bottom. With the bottom
		// in row 40, joints in rows 22 and 20 and a height of 40, the features are 0.45 and 0.5.
		// They need h1 but not a good quality.
		d.Add( LowerBy( d.Rect().bottom, max( leftJoint.y, rightJoint.y ) ) / d.Height() );
		d.Add( LowerBy( d.Rect().bottom, min( leftJoint.y, rightJoint.y ) ) / d.Height() );
	} else {
		d.AddUndefined( 4 );
	}
	// From the left end of the arc clockwise to its right end, which is the outline over its top.
	d.Add( h2.IsPresent() ? UpCrashOf( tools->GetContourPart( tools->TakeNearestPoint( arc->Left(), 180 ),
		tools->TakeNearestPoint( arc->Right(), 0 ) ), d.FrameHeight() ) : Undefined );
}

static void NativePatternC6529( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
	d.Add( { SegmentBend( h2, 4 ), SegmentAngle( h2, 4 ) } );
}

static void NativePatternC6531( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 819, Majority ) && WeakMixedRules( d ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( SegmentBend( h1, 2 ) );
	// Here the second hypothesis has its own stroke in segment 3 and its tail in arc 8, not in 2
	// and 6 as in C6523.
	d.Add( BlackAtRightFoot( d, h2.Linear( 3 ), h2.Arc( 8 ) ) );
}

static void NativePatternC6532( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	d.Add( d.Tools()->NumberOfContours( Px( 3 ) ) );
	AddScoresAndLowerHollow( d );
}

// Without extern a const at namespace level would be visible in this source file alone. Numbers
// 6530 and 6533 have no method here and refer to pattern 5494.
extern const CNativePatterns Patterns = {
	{ 6511, NativePatternC6511 }, { 6512, NativePatternC6512 }, { 6513, NativePatternC6513 },
	{ 6514, NativePatternC6514 }, { 6515, NativePatternC6515 }, { 6516, NativePatternC6516 },
	{ 6517, NativePatternC6517 }, { 6518, NativePatternC6518 }, { 6519, NativePatternC6519 },
	{ 6520, NativePatternC6520 }, { 6521, NativePatternC6521 }, { 6522, NativePatternC6522 },
	{ 6523, NativePatternC6523 }, { 6524, NativePatternC6524 }, { 6525, NativePatternC6525 },
	{ 6526, NativePatternC6526 }, { 6527, NativePatternC6527 }, { 6528, NativePatternC6528 },
	{ 6529, NativePatternC6529 }, { 6530, SameAs( 5494 ) }, { 6531, NativePatternC6531 },
	{ 6532, NativePatternC6532 }, { 6533, SameAs( 5494 ) } };

} // namespace Native::C6511_BarredPostsAgainstMarkedLetters
