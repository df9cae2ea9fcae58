// The first grapheme is two arches (1, 2) side by side. It is told from other wide letters by the hollows that open
// upwards and downwards.
#include "Arches.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7724_TwoArches {

// 2: the number of the side's hollows, and its dents together by the frame's height; both count above one pixel.
static void AddHollowsAndDents( CDiffFrame& d, CSingleContourPart* side, TDirection inwards )
{
	// Directions run clockwise from 0 on the right, so 90 points down and -90 up. A bottom side is
	// therefore asked with -90 and a top side with 90.
	d.Add( WhiteHillCountOf( side, inwards, Px( 1 ) ) );
	// The side is tested here because its dents are read straight from it. An undefined side still
	// fills this place with Undefined.
	d.Add( side->IsDefined() ? side->ConvexityUpCrash( Px( 1 ) ) / d.FrameHeight() : Undefined );
}

// How the outer legs of the arches spread.
static void NativePatternC7724( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Either hypothesis may be absent, so their parts are read only behind IsPresent.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	const auto arc = h2.Arc( 1 );
	d.Add( d.Black( h1, h2 ) );
	// The test of the height keeps a flat arc from becoming a zero divisor.
	d.Add( h2.IsPresent() && arc->Height() > 0 ? arc->MaxStrictness() / arc->Height() : Undefined );
	const auto bottom = d.Tools()->GetContourPart( BottomHalfExtremum( d, 45 ), BottomHalfExtremum( d, 135 ) );
	AddHollowsAndDents( d, bottom, -90 );
	AddHollowsAndDents( d, d.GetContourPart( -135, -45 ), 90 );
	if( !h1.IsPresent() ) {
		// Two Undefined take the place of the two angles below, so the number of elements is the
		// same on both paths.
		d.AddUndefined( 2 );
		return;
	}
	// The left leg runs from the upper left of arc 1 to its start, the right one from the upper
	// right of arc 2 to its end.
	const CImageSegment left{ h1.Arc( 1 )->Extremum( -120 ), h1.Arc( 1 )->First() };
	const CImageSegment right{ h1.Arc( 2 )->Extremum( -60 ), h1.Arc( 2 )->Last() };
	// A leg of one pixel or less gives no usable direction. A short right leg loses only the angle
	// between the legs, a short left one loses both elements.
	const bool hasLeft = preciseDistance( left ) > Px( 1 );
	d.Add( hasLeft && preciseDistance( right ) > Px( 1 )
		? CFeature::Angle( AngleClockWise( SafeSegmentAngle( left ), SafeSegmentAngle( right ) ) ) : Undefined );
	d.Add( hasLeft ? SafeSegmentAngle( left ) : Undefined );
}

static void NativePatternC7725( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	// The width between the feet by the height of the frame: feet at x 70 and 20 in a frame 50
	// high give 1.
	d.Add( RighterBy( d.Extremum( 60 ), d.Extremum( 120 ) ) / d.FrameHeight() );
	d.Add( WhiteHillCountOf( d.GetContourPart( 60, 120 ), -90, Part( 512, d.LineThickness() ) ) );
	d.Add( { ArcMaxStrictness( h2, 2, d.LineThickness() ), d.FrameHeight() / d.FrameWidth() } );
}

// Each side is asked for its hollow in the direction that leads inwards: the left with 0, the
// right with 180, the top with 90, and the bottom through HollowFromBelow.
static void NativePatternC7726( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.LineThickness() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	// The place of a hollow is asked for only after HasWhiteHill has found one. The result is
	// positive where the hollow lies below the start of segment 5: y 40 against y 28 in a frame 60
	// high gives 0.2.
	d.Add( HasSegment( h1, 5 ) && HasWhiteHill( top, 90, 0 )
		? LowerBy( top->WhiteHillLocation( 90 ), h1.Segment( 5 )->First() ) / d.FrameHeight() : Undefined );
	d.Add( HollowFromBelow( d ) );
}

// How many hollows deeper than a line open downwards.
static CFeature ArchCount( const CDiffFrame& d )
{
	return WhiteHillCountOf( d.GetContourPart( 45, 135 ), -90, d.LineThickness() );
}

// The hollows are measured only while the opening rules leave the case undecided.
static void NativePatternC7727( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByVote( d ) ) {
		d.Add( { d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ), HollowFromAbove( d ), ArchCount( d ) } );
	}
}

static void NativePatternC7728( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeights( d ) ) {
		AddCoveredOr0( d );
		AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		d.Add( ArchCount( d ) );
	}
}

static void NativePatternC7729( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( OpenByWeightsFavouring( d, V1 ) ) {
		AddCoveredOr0( d );
		AddBlacksThenWhites( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		d.Add( { HollowFromAbove( d ), HollowFromBelow( d ) } );
	}
}

static void NativePatternC7730( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// The chain stops at the first rule that returns false, so the order of the rules is their
	// priority. The lead in the middle can settle the case for the first variant only.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && WeakMixedRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	const auto top = d.GetContourPart( -135, -45 ), bottom = d.GetContourPart( 45, 135 );
	d.Add( { WhiteHillOf( top, 90, d.FrameHeight() ), WhiteHillOf( bottom, -90, d.FrameHeight() ) } );
	// Both sides must be defined, as both heights are read directly. Hollows of 18 above and 6
	// below in a frame 60 high give 0.2, and a deeper lower hollow gives a negative value.
	d.Add( top->IsDefined() && bottom->IsDefined()
		? ( top->WhiteHillHeight( 90 ) - bottom->WhiteHillHeight( -90 ) ) / d.FrameHeight() : Undefined );
}

static void NativePatternC7731( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlacksThenWhites( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	d.Add( HollowFromAbove( d ) );
	// Positive where the right foot stands lower than the left one.
	d.Add( LowerBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.LineThickness() );
	d.Add( HollowFromBelow( d ) );
}

static void NativePatternC7732( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The rules run as the argument, before the helper is entered, so the helper sees only whether
	// the case is still open.
	ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && FlatSecondArcRule( d ) && VoteRules( d ) );
}

static void NativePatternC7733( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeights( d ) ) {
		AddCoveredOr0( d );
		// The second hypothesis goes first here, unlike in the patterns above.
		AddBlackReversedAndWhite( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
		d.Add( { HollowFromBelow( d ), WhiteHillCountOf( d.GetContourPart( 45, 135 ), -90, Px( 2 ) ) } );
	}
}

// The sole result of the first variant needs both hollows.
static void NativePatternC7734( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Guard() ) {
		return;
	}
	const auto bottom = OutlineBetweenFeet( d, 45, 135 );
	// The 0 for an undefined outline serves only the rule below. The element itself stays
	// Undefined, so a missing outline is not taken for one without hollows.
	const int hollows = bottom->IsDefined() ? bottom->NumberOfWhiteHills( -90, d.LineThickness() ) : 0;
	d.Add( bottom->IsDefined() ? hollows : Undefined );
	// With one hollow or three, a sole result of the first variant is not preferred, and the rule
	// for the second variant is tried next.
	if( d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Prefer( V1, d.IsSole( V1, Weights ) && hollows == 2 )
		&& d.Sole( V2, Weights ) )
	{
		AddScores( d );
		AddWhiteThenBlacksOrRests( d );
	}
}

static void NativePatternC7735( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	const auto arc = h2.Arc( 1 );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	// The arc is dereferenced only on the branch where the hypothesis is present.
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 3 )->Last(), arc->First() ) / arc->Height() : Undefined );
	d.Add( FirstArcFall( h2 ) );
}

static void NativePatternC7736( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddBlackBothWays( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
	AddSeparateTopUnlessFlat( d );
	d.Add( WhiteHillCountOf( d.GetContourPart( 45, 135 ), -90, Part( 512, d.FrameHeight() ) ) );
	AddFifthArcMark( d );
}

// A const at namespace scope has internal linkage by default, so extern is needed for other units
// to reach the table. The pattern functions are static and leave this file only through it. SameAs
// entries name the number of another pattern instead of a function.
extern const CNativePatterns Patterns = {
	{ 7724, NativePatternC7724 }, { 7725, NativePatternC7725 }, { 7726, NativePatternC7726 },
	{ 7727, NativePatternC7727 }, { 7728, NativePatternC7728 }, { 7729, NativePatternC7729 },
	{ 7730, NativePatternC7730 }, { 7731, NativePatternC7731 }, { 7732, NativePatternC7732 },
	{ 7733, NativePatternC7733 }, { 7734, NativePatternC7734 }, { 7735, NativePatternC7735 },
	{ 7736, NativePatternC7736 }, { 7737, SameAs( 6035 ) }, { 7738, SameAs( 6783 ) } };

} // namespace Native::C7724_TwoArches
