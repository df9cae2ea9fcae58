// The first grapheme is a stem (1) with an upper (2) and a lower arm (3), both arcs, on its right. It is told from
// other shapes of a stem and diagonals by the hollows above, below and between the arms.
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6633_ArmedStemAgainstStems {

// The pattern has two stages that recur in the functions below: a chain of rules that may end it
// at once, then features appended to one vector. The && chain stops at its first false result, so
// GuardAndVote stands first and the later rules run only once it has passed. Features appended
// after the chain exist only for cases the rules left open. The order of the Add calls sets the
// place of each feature, so moving or dropping one shifts all that follow.
static void NativePatternC6633( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && WeightsAloneRule( d ) ) ) {
		return;
	}

	const CImageRect upperHalf = d.Rect().TopHalf();
	// One feature either way: without the first hypothesis there is nothing to compare from its
	// side, so MissedInRect fills the same place for the same upper half.
	d.Add( h1.IsPresent() ? d.Black( h1, h2, upperHalf, d.Width() ) : MissedInRect( d, h1, h2, upperHalf ) );
	// Angles grow clockwise on the screen: 0 is right, 90 down, 180 left and -90 up. The top
	// therefore runs from the upper left (-135) to the upper right (-45) and its hollow is sought
	// downwards at 90, while the bottom runs from 45 to 135 and is sought upwards at -90.
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -135 ), TopHalfExtremum( d, -45 ) );
	const auto bottom = tools->GetContourPart( BottomHalfExtremum( d, 45 ), BottomHalfExtremum( d, 135 ) );
	d.Add( { WhiteHillOf( top, 90, d.Height() ), WhiteHillOf( bottom, -90, d.Height() ) } );
	d.AddQualities();
	d.AddConfidences();
	AddDiffLevelsVectorFirst( d );
	d.AddConfidenceDifferences();
}

// Features and rules alternate here. The place where the second arm forks off is added before the
// first choice and the hollow on the right before the second, so a case that stops at a later rule
// already carries the features that rule looked at.
static void NativePatternC6634( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 );
	// Both lambdas read the arms when they are called, not here, so they can be defined before the
	// guard. Each call below comes after h1.IsPresent() or d.Leads( V1 ) has held, and a new call
	// needs such a check before it.
	const auto startTogether = [&] { return upper->SourcePointIndex() == lower->SourcePointIndex(); };
	const auto toFork = [&] { return SafeSegmentAngle( { upper->First(), lower->First() } ); };
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Measures the fork only if the lower arm starts on the upper arm but not at its very start.
	// When the arms start together, or the lower one is not attached to the upper, two undefined
	// values keep the places.
	if( h1.IsPresent() && upper->HasPoint( lower->First() ) && !startTogether() ) {
		d.Add( { DistanceBetweenPoints( upper->First(), lower->First() ) / d.Width(), toFork() } );
	} else {
		d.AddUndefined( 2 );
	}
	// V1 needs the lower arm to start on the upper one, either at the same point or up and to the
	// right of its start. With the upper arm starting at (10, 60) and the lower at (20, 40), the
	// direction is about -63, which lies between -90 and -30. A lower start straight to the right
	// gives 0 and fails.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && upper->HasPoint( lower->First() )
			&& ( startTogether() || IsInSector( toFork(), -90, -30 ) ) && d.Vote() > 0 )
		&& d.Lead( V2, 819, 614 ) ) )
	{
		return;
	}
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	// An undefined right side does not speak against V1. Only a side that was found and has a
	// hollow shallower than the line thickness does. The IsDefined test must stay in front, as it
	// keeps WhiteHillHeight from being asked of an undefined part.
	if( !( d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous )
			&& ( !right->IsDefined() || right->WhiteHillHeight( 180 ) >= d.LineThickness() ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	// Cover is compared only when both hypotheses are there. Otherwise two undefined values take
	// its places, so the black features after it do not move.
	if( h1.IsPresent() && h2.IsPresent() ) {
		AddCoveredOr0( d );
	} else {
		d.AddUndefined( 2 );
	}
	AddBlackBothWays( d, h2, h1 );
	d.Add( WhiteHillCountOf( d.GetContourPart( 45, 135 ), 90, Px( 2 ) ) );
	d.Add( SegmentBend( h2, 2 ) );
	d.Add( h1.IsPresent() ? lower->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC6635( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// V1 has to lead and also leave no black unexplained in the upper half. Without that second
	// condition, a picture with extra ink at the top could be settled for V1 on weights alone.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && blackRemainderInRect( h1, d.Rect().TopHalf() ) == 0 )
		&& d.Lead( V2, 819, 614 ) && WeakMixedRules( d ) ) )
	{
		return;
	}

	AddCoveredOrUndefined( d );
	const CImageRect upperHalf = d.Rect().TopHalf();
	// Both branches add three features: two black and one white in the first, two missed amounts
	// and one white length in the second. A feature added to one branch needs a partner in the
	// other.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h2, h1, upperHalf, d.Width() ), d.White( h2, h1, upperHalf, d.Width() ),
			d.Black( h1, h2, upperHalf, d.Width() ) } );
	} else {
		d.Add( { MissedInRect( d, h2, h1, upperHalf ), MissedInRect( d, h1, h2, upperHalf ) } );
		d.Add( h2.IsPresent() ? whiteLengthInRect( h2, upperHalf ) / d.Height() : Undefined );
	}
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->DistanceTo( h1.Arc( 2 )->Last() ) / d.Width() : Undefined );
	const auto top = d.Tools()->GetContourPart( TopHalfExtremum( d, -135 ), TopHalfExtremum( d, -45 ) );
	d.Add( WhiteHillOf( top, 90, d.Height() ) );
	// The width at the neck is asked for only when the hollow at the top is at least a line
	// thickness deep. A shallower dent gives an undefined value instead of a width that means
	// little.
	d.Add( HasWhiteHill( top, 90, d.LineThickness() ) ? WhiteHillWidthByNeck( top, 90 ) : Undefined );
	d.AddRecognisers();
	d.Add( ArcTurn( d, h2, 2, Part( 1536, d.LineThickness() ), true ) );
}

static void NativePatternC6636( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( 307, 153, TwoWeights ) && WeightsAloneRule( d ) ) ) {
		return;
	}

	d.Add( MissedInRect( d, h1, h2, d.Rect().BottomHalf() ) );
	d.AddRecognisers();
}

// The second grapheme: two arcs (1, 2) back to back.
static void NativePatternC6637( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto stem = h1.Segment( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	// With a stem, the left side runs from beside its lower end to beside its upper end. The
	// search goes left and slightly up from the bottom, and left and slightly down from the top,
	// so it leans away from both tips. Without a stem the outermost points at 140 and -140 stand
	// in.
	const auto left = h1.IsPresent()
		? tools->GetContourPart( tools->TakeNearestPoint( stem->Last(), -170, -150 ),
			tools->TakeNearestPoint( stem->First(), 150, 170 ) )
		: tools->GetContourPart( BottomHalfExtremum( d, 140 ), TopHalfExtremum( d, -140 ) );
	const auto right = tools->GetContourPart( TopHalfExtremum( d, -40 ), BottomHalfExtremum( d, 40 ) );
	const bool hasSides = left->IsDefined() && right->IsDefined();
	// hasSides comes before both deviations because either part may be undefined. V1 then needs a
	// left side that strays by less than the line thickness and a right side that strays by more
	// than the given part of the width, as with a straight stem and spreading arms.
	if( !( d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && hasSides && left->RightDeviation() < line
			&& right->RightDeviation() > Part( 512, d.Width() ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	d.Add( line / d.FrameHeight() );
	d.Add( SegmentPresence( h1, 7 ) );
	d.Add( left->IsDefined() ? left->RightDeviation() / HeightInRows( left ) : Undefined );
	// Px( 1 ) is the least divisor, so a right side without a hollow does not divide by zero. A
	// left hollow of 4 pixels against none on the right gives 4.
	d.Add( hasSides ? left->WhiteHillHeight( 0 ) / max( right->WhiteHillHeight( 180 ), Px( 1 ) ) : Undefined );
	// The straightness of the stem counts only when the line is thin against the stem's height. In
	// a short, thick stem the edge says little. The presence test comes first because the height
	// is read from the stem.
	d.Add( h1.IsPresent() && line < Part( 204, stem->Height() ) ? stem->LeftDimentionlessLinearity() : Undefined );
	d.Add( { ArcMaxStrictness( h2, 2, line ), SegmentPresence( h2, 3 ) } );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->Curvature() / max( h2.Arc( 2 )->Curvature(), Px( 1 ) ) : Undefined );
	// The difference keeps its sign: it is positive when the right side is hollowed more deeply
	// than the left, and negative the other way round.
	d.Add( hasSides ? ( right->WhiteHillHeight( 180 ) - left->WhiteHillHeight( 0 ) ) / d.Width() : Undefined );
	AddCoveredOr0( d );
	AddScoresThenVectorLevel( d );
}

static void NativePatternC6638( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && TwoWeightsRules( d ) ) ) {
		return;
	}

	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d, 45, 135 ), -90, d.FrameHeight() ) );
	AddScoresThenVectorLevel( d );
}

static void NativePatternC6639( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	d.Add( HollowFromAbove( d ) );
	d.Add( LeftSideBulge( d ) );
	const auto body = OutermostContour( d, -135 );
	// The count serves twice. As a feature it is undefined when the contour is not tall enough,
	// but the rule below uses the plain number whatever the height, and V1 can be preferred only
	// if it is 0.
	const int holes = body->NumberOfLargeInside( Px( 1 ) );
	d.Add( IsTallerThan( d, body, 614 ) ? holes : Undefined );
	if( !( d.Lead( 819, 614 ) && d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && holes == 0 )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
}

static void NativePatternC6640( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenVectorLevel( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( { HollowFromBelow( d ), HollowFromAbove( d ) } );
	d.Add( LeftSideBulge( d ) );
}

static void NativePatternC6642( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenVectorLevel( d );
	AddCoveredOrUndefined( d );
	AddBlackOrOtherRest( d, h1, h2 );
	// Length of segment 6 measured in lengths of segment 1, which makes it independent of the size
	// of the picture. HasSegment guards it, as the second hypothesis may come without that
	// segment.
	d.Add( HasSegment( h2, 6 ) ? h2.Segment( 6 )->Length() / h2.Segment( 1 )->Length() : Undefined );
	d.Add( HollowBetweenHalves( d, -135, -45 ) );
	const auto right = d.Tools()->GetContourPart( RightHalfExtremum( d, -45 ), RightHalfExtremum( d, 45 ) );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
}

static void NativePatternC6643( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Segment( 1 ), second = h2.Segment( 2 );
	// Only SoleAbove is set here. The other options of VoteRules keep their defaults.
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// Shows where the end of the upper arm falls when it is projected on the stem, so the reach of
	// the arm is judged along the stem even if the stem leans.
	d.Add( h1.IsPresent()
		? ProjectionPointToSegment( h1.Arc( 2 )->Last(), h1.Segment( 1 )->GetSegment() ) : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( second->Last(), first->First() ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? first->DistanceTo( second->Last() ) / first->Height() : Undefined );
	d.Add( { ClockwiseTurn( h2, 2, 1 ), SegmentLeftBend( h2, 2 ) } );
}

static void NativePatternC6644( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( { SegmentRightBend( h1, 1 ), SegmentLeftBend( h1, 1 ) } );
	d.Add( h1.IsPresent() && HasSegment( h2, 3 )
		? CFeature::Angle( AngleClockWise( h1.Segment( 1 )->Angle(), h2.Segment( 3 )->Angle() ) ) : Undefined );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( d.Extremum( -135 ), TopHalfExtremum( d, -45 ) ), d.FrameHeight() ) );
	AddCoveredOrUndefined( d );
	AddScoresThenVectorLevel( d );
}

static void NativePatternC6645( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillCountOf( d.GetContourPart( 45, 135 ), -90, Px( 2 ) ) );
}

static void NativePatternC6646( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 614 )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	// Two features in either case. Without the first hypothesis the second is described alone, by
	// its rest and its gaps, in the places of the white and black comparisons.
	if( h1.IsPresent() ) {
		d.Add( { d.White( h2, h1 ), d.Black( h1, h2 ) } );
	} else {
		d.Add( { RestOf( d, h2, d.Height() ), GapsOf( d, h2, d.Height() ) } );
	}
	const TDistance line = d.LineThickness();
	d.Add( { ArcTurn( d, h2, 1, Part( 1536, line ), true ), ArcTotalStrictness( h2, 1, line ) } );
	d.Add( TangentAngleOfArc( h1, 2 ) );
	// Two corners on the upper right: the outermost point at -60 in the right half, and the one at
	// -10 in the top half. With topRight at (40, 5) and shoulder at (50, 15), the features are 10
	// over the frame's width and 10 over its height. A shoulder to the left or higher makes the
	// value negative.
	const CContourPixel topRight = RightHalfExtremum( d, -60 ), shoulder = TopHalfExtremum( d, -10 );
	d.Add( { RighterBy( shoulder, topRight ) / d.FrameWidth(), LowerBy( shoulder, topRight ) / d.FrameHeight() } );
	d.Add( HollowBetweenHalves( d, -120, -60 ) );
	const auto right = d.Tools()->GetContourPart( topRight, d.Extremum( 45 ) );
	d.Add( WhiteHillOf( right, 180, d.FrameHeight() ) );
	// This choice comes after all the features, and its result is dropped because nothing follows.
	// V1 must explain all black in the rectangle, while V2 leaves more than a line thickness in
	// the area of the upper arm. The lower arm must also start clearly below the upper, with a
	// real hollow on the right. Both presence tests come first, since the later terms read the
	// arms and both remainders.
	d.Prefer( V1, h1.IsPresent() && h2.IsPresent() && d.Gap( V1 ) >= Ratio( 512 )
		&& blackRemainderInRect( h1, d.Rect() ) == 0 && blackRemainderInRect( h2, upper->Rect() ) > line
		&& LowerBy( lower->First(), upper->First() ) > line && HasWhiteHill( right, 180, Part( 1536, line ) ) );
}

static void NativePatternC6647( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( WhiteHillOf( d.GetContourPart( 60, 110 ), -90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameHeight() ) );
	d.Add( RighterBy( d.Extremum( 60 ), d.Extremum( 110 ) ) / d.FrameWidth() );
}

static void NativePatternC6648( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddBlackOrOtherRest( d, h2, h1 );
	const auto left = d.Tools()->GetContourPart( BottomHalfExtremum( d, 110 ), TopHalfExtremum( d, -110 ) );
	d.Add( UpCrashOf( left, d.LineThickness() ) );
	d.Add( HollowBetweenHalves( d, -135, -45 ) );
	d.AddQualities();
	d.AddConfidences();
	AddDiffLevelsVectorFirst( d );
}

static void NativePatternC6649( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( d.Tools()->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	// The hollow at the top is taken between the extremes of the lowest contour itself, not of the
	// whole picture, so a separate piece above it does not change the measured part.
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 614 )
		? WhiteHillOf( d.Tools()->GetContourPart( body->Extremum( -135 ), body->Extremum( -45 ) ), 90, d.FrameHeight() )
		: Undefined );
}

static void NativePatternC6650( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && blackRemainderInRect( h1, d.Rect().TopHalf() ) == 0 )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Unanimous ) ) )
	{
		return;
	}

	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC6651( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( SegmentBend( h1, 1 ) );
	const TDistance line = d.LineThickness();
	d.Add( WhiteHillCountOf( d.GetContourPart( -135, -45 ), 90, line ) );
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( { WhiteHillCountOf( bottom, -90, line ), WhiteHillOf( bottom, 90, line ) } );
}

// The second grapheme: a left post (1), a diagonal (2) and a right post (3).
static void NativePatternC6652( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 );
	const auto post = h2.Segment( 1 );
	// V1 is preferred at the second step only if the second hypothesis is present too, so a win by
	// default is not accepted there.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, h2.IsPresent() && d.Leads( V1, 307, 102, Weights ) ) && d.Lead( V2, 307, 112, Weights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddRecognisers();
	d.Add( RightDeviationOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	d.Add( h2.IsPresent() ? d.Turn( h2.Segment( 3 ), d.LineThickness(), false ) : Undefined );
	d.Add( CoveredLead( d, h2, h1 ) );
	d.Add( h1.IsPresent() ? upper->RightDimentionlessLinearity() : Undefined );
	// A lower arm that is a vertical line has no width, so the test for 0 prevents a division by
	// zero. Its place after h1.IsPresent() matters, as the width is read from the arm.
	d.Add( h1.IsPresent() && lower->Width() != 0
		? RighterBy( upper->Last(), lower->First() ) / lower->Width() : Undefined );
	// Shows how high on the post the diagonal begins. With a post from 0 to 40 and a diagonal
	// starting at 10 the value is 30 / 40 = 0.75; a start at the foot gives 0 and one at the top
	// gives 1.
	d.Add( h2.IsPresent() ? LowerBy( post->Last(), h2.Segment( 2 )->First() ) / post->Height() : Undefined );
	d.Add( SegmentRightBend( h2, 3 ) );
}

// The functions above are static, so they are reached through this table alone. The extern is
// needed because a const at namespace level would otherwise be visible in this source only. The
// number 6641 has no function here and takes the pattern of 6546.
extern const CNativePatterns Patterns = {
	{ 6633, NativePatternC6633 }, { 6634, NativePatternC6634 }, { 6635, NativePatternC6635 },
	{ 6636, NativePatternC6636 }, { 6637, NativePatternC6637 }, { 6638, NativePatternC6638 },
	{ 6639, NativePatternC6639 }, { 6640, NativePatternC6640 }, { 6641, SameAs( 6546 ) },
	{ 6642, NativePatternC6642 }, { 6643, NativePatternC6643 }, { 6644, NativePatternC6644 },
	{ 6645, NativePatternC6645 }, { 6646, NativePatternC6646 }, { 6647, NativePatternC6647 },
	{ 6648, NativePatternC6648 }, { 6649, NativePatternC6649 }, { 6650, NativePatternC6650 },
	{ 6651, NativePatternC6651 }, { 6652, NativePatternC6652 } };

} // namespace Native::C6633_ArmedStemAgainstStems
