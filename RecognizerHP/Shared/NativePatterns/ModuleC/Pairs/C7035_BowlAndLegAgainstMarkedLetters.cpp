// The first grapheme is a stem (1) with a bowl (arc 2) and a leg (arc 3) under it. It is told from letters whose mark
// or tail may have been taken for the bowl or the leg, and from rounder shapes.
#include "BowlAndLeg.h"
#include "DifferenceRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7035_BowlAndLegAgainstMarkedLetters {

// Decides between the stem with bowl and leg and a second grapheme, often one with a mark or tail,
// and describes the characters that no rule settles. The functions share one course: guard, rules,
// then features appended to a CDiffFrame, with Undefined in the place of whatever cannot be
// measured. Much of the work goes into the second grapheme's extra stroke: its size, bend and
// angle, and whether it touches the rest. DescribeMarkAbove holds the common part of C7044 and
// C7046, which add only their own last features.
static void NativePatternC7035( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( RightDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( SegmentBend( h2, 1 ) );
}

// The second grapheme has a curved mark (8).
static void NativePatternC7036( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 8 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// The top side, from the upper left clockwise to the upper right, where a mark joined to the
	// letter would change the outline.
	d.Add( LeftExcessOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	if( h2.IsPresent() ) {
		d.Add( { mark->Width() / d.Width(), mark->Height() / d.Height() } );
		// The sign tells to which side the mark is curved; a straight mark gives about 0.
		d.Add( mark->LeftDimentionlessLinearity() - mark->RightDimentionlessLinearity() );
		d.Add( TangentAngle( mark ) );
	} else {
		// Four places: two for the size of the mark, one for its bend and one for its angle.
		d.AddUndefined( 4 );
	}
	d.Add( { SegmentAngle( h1, 1 ), SegmentPresence( h2, 3 ) } );
}

// The second grapheme has a curved mark (3).
static void NativePatternC7037( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddFullComparison( d );
	// Measured only for a character in one piece. With a separate mark the upper left and upper
	// right extrema may belong to different contours.
	d.Add( tools->NumberOfContours( Px( 2 ) ) == 1
		? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
	if( h2.IsPresent() ) {
		d.Add( { mark->Width() / d.Width(), mark->RightDimentionlessLinearity(), TangentAngle( mark ) } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( SegmentRightBend( h1, 1 ) );
}

// The second grapheme has a tail (6) at the end of its segment 2.
static void NativePatternC7038( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 2 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( h2.IsPresent() ? RunsInto( stem, h2.Arc( 6 ) ) : Undefined );
	d.Add( SegmentBend( h2, 1 ) );
	// Segment 3 is optional, so its own presence is tested and not just that of the hypothesis.
	// The value is positive if the stem ends lower than segment 3.
	d.Add( HasSegment( h2, 3 ) ? LowerBy( stem->Last(), h2.Segment( 3 )->Last() ) / stem->Height() : Undefined );
	AddRightFoot( d );
}

// Being the sole result helps the first grapheme only where nothing hangs below the base line.
static void NativePatternC7039( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && BelowBaseLine( d, d.Frame().bottom ) < d.LineThickness() )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScores( d );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	d.Add( ArcMaxStrictness( h2, 1, d.Width() ) );
	// Signed: positive if arc 1 ends to the right of where arc 3 starts, negative if it stops
	// short of it.
	d.Add( h2.IsPresent() ? RighterBy( h2.Arc( 1 )->Last(), h2.Arc( 3 )->First() ) / d.Width() : Undefined );
}

// The second grapheme has a bowl (2), and a bar (3) across the middle of its stem (1).
static void NativePatternC7041( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	const auto bowl = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	if( h2.IsPresent() ) {
		// How far the bar starts from the middle of the stem, above or below alike. For a stem
		// from y = 10 to 50 the middle is 30, so a bar that starts at 33 gives 3 / 40.
		d.Add( Px( std::abs( GetMiddlePoint( stem->GetSegment(), 512 ).y - bar->First().y ) ) / stem->Height() );
		d.Add( LowerBy( bowl->Tangent().dest, bar->Last() ) / bowl->Height() );
		// The two ends of the bar are measured separately with their signs: opposite signs mean
		// that the bar crosses the stem, equal ones that it stays on one side.
		d.Add( stem->SignedDistanceToPoint( bar->First() ) / d.LineThickness() );
		d.Add( stem->SignedDistanceToPoint( bar->Last() ) / d.LineThickness() );
		d.Add( bar->Angle() );
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( UpCrashOf( d.GetContourPart( -45, 90 ), d.FrameHeight() ) );
}

static void NativePatternC7042( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !DescribeUnlessFlawless( d ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( HollowFromAbove( d ) );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
}

// A character without width is the second grapheme.
static void NativePatternC7043( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The height is tested first, then a width of zero gives the second variant, and only then is
	// the structural guard asked. Past this line neither side of the character is zero, which the
	// division of width by height below relies on.
	if( !( d.HeightGuard() && d.Prefer( V2, d.Width() == 0 ) && d.StructGuard() ) ) {
		return;
	}
	// Written before the rules, so the vote is in the output even if they end the function.
	d.AddVote();
	if( !VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( d.Width() / d.Height() );
	d.Add( HollowFromBelow( d ) );
}

// The rules and 21 features against a letter under a mark; answers whether the function goes on.
static bool DescribeMarkAbove( CDiffFrame& d )
{
	// False means that the guard or a rule has ended the matter; the caller must then add nothing
	// more.
	if( !( d.Guard() && d.Lead( 819, 614 ) && WeightsThenConfidenceRules( d ) ) ) {
		return false;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	// The hypotheses are fetched from the frame here, so a caller need not pass them.
	AddBlackAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddSeparateMark( d );
	return true;
}

static void NativePatternC7044( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( DescribeMarkAbove( d ) ) {
		d.Add( SegmentBend( h1, 1 ) );
	}
}

// Whether the second grapheme's mark (4) is a part of the stem or of the bowl.
static void NativePatternC7045( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Segment( 4 ), stem = h2.Segment( 1 );
	// Both ends of the mark must lie on the stroke; one shared end is only a touch. It reads the
	// mark, so it may be called only when the second hypothesis is present.
	const auto holdsMark = [&]( CCalligraphLinearObject* way ) {
		return way->HasPoint( mark->First() ) && way->HasPoint( mark->Last() );
	};
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	AddSeparateContours( d, 120, -80 );
	const int contours = tools->NumberOfContours( Px( 2 ) );
	d.Add( contours );
	if( h2.IsPresent() ) {
		// The length counts only if the character is one contour. A separate mark leaves it
		// Undefined.
		d.Add( contours == 1 ? mark->Length() / d.LineThickness() : Undefined );
		d.Add( RunsInto( mark, stem ) );
		// A turn between stem and mark has a meaning only where they meet. Otherwise the feature
		// before says no and this one is Undefined.
		d.Add( RunsInto( mark, stem ) ? ClockwiseTurn( stem, mark ) : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( SegmentBend( h1, 1 ) );
	// Needs both: the mark comes from the second hypothesis, the stem and bowl that may hold it
	// from the first.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { holdsMark( h1.Segment( 1 ) ), holdsMark( h1.Arc( 2 ) ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7046( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	// False leaves the output as the helper made it; the two features below belong only to
	// characters still undecided.
	if( !DescribeMarkAbove( d ) ) {
		return;
	}
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -150 ), TopHalfExtremum( d, -30 ) );
	d.Add( tools->NumberOfContours( Px( 2 ) ) == 1 ? UpCrashOf( top, d.LineThickness() ) : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
}

// The second grapheme has two strokes (1, 2) and a curved mark (5).
static void NativePatternC7047( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto first = h2.Segment( 1 ), second = h2.Segment( 2 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddFullComparison( d );
	d.Add( UpCrashOf( d.GetContourPart( 135, -120 ), d.LineThickness() ) );
	if( h2.IsPresent() ) {
		d.Add( LowerBy( second->GetMiddlePoint( Ratio( 512 ) ), first->First() ) / d.LineThickness() );
		// Asked both ways, as either stroke may be the one that holds the start of the other.
		d.Add( first->HasPoint( second->First() ) || second->HasPoint( first->First() ) );
		d.Add( { LinearitySum( first ), LinearitySum( h2.Arc( 5 ) ), TangentAngle( h2.Arc( 5 ) ) } );
	} else {
		d.AddUndefined( 5 );
	}
}

// Of three hypotheses the last is not looked at.
static void NativePatternC7048( CProgramState& state, CTypifiedObjectBase* out )
{
	// The frame gets a third argument here, but the two hypotheses compared are still numbers 3
	// and 4.
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( { SegmentLeftBend( h2, 3 ), SegmentLeftBend( h2, 2 ) } );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
}

static void NativePatternC7049( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	// The proportion of the frame: 60 high and 40 wide gives 1.5, and a value below 1 means wider
	// than high.
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC7050( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	// From the lower left clockwise to the lower right the outline runs over the left side, the
	// top and the right side, so only the bottom is left out.
	d.Add( UpCrashOf( d.GetContourPart( 135, 45 ), d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h2, 1, d.LineThickness() ) );
}

// The second grapheme has a roof of two strokes (4, 5) above its arc.
static void NativePatternC7051( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( tools->NumberOfContours( Px( 2 ) ) == 1
		? WhiteHillOf( UpperHalfOutline( d ), -90, d.LineThickness() ) : Undefined );
	d.Add( h2.IsPresent() ? RunsInto( h2.Segment( 5 ), h2.Arc( 1 ) ) : Undefined );
	// The two strokes of the roof are measured on opposite sides, the left of 5 and the right of
	// 4, and one sum stands for both.
	d.Add( h2.IsPresent() ? h2.Segment( 5 )->LeftDimentionlessLinearity()
		+ h2.Segment( 4 )->RightDimentionlessLinearity() : Undefined );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
}

static void NativePatternC7052( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The limit for the contours depends on the frame's width, so the guard comes first, and the
	// vote is added here instead of by GuardVoteAndContours.
	AddVoteAndContours( d, Part( 512, d.FrameWidth() ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( SegmentRightBend( h2, 2 ) );
	d.Add( HollowFromBelow( d ) );
}

// The narrow lead of the first grapheme needs a straight stem.
static void NativePatternC7053( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	// The bend of the stem is read only after the first variant is known to lead. A bent stem does
	// not hand the choice to the second variant; it only withholds this rule, and the later ones
	// are still tried.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && LinearitySum( h1.Segment( 1 ) ) < Ratio( 153 ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
	d.Add( SegmentBend( h1, 1 ) );
	// The sum of the deviations along the arc, not the largest one, so many small ones count as
	// well.
	d.Add( h2.IsPresent() ? arc->TotalStrictness() / arc->Width() : Undefined );
}

static void NativePatternC7054( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( HollowFromAbove( d ) );
}

// Declared extern so that the constant can be used from other source files; the namespace keeps it
// apart from tables of the same name. 7040 has no function of its own and takes that of 5227.
extern const CNativePatterns Patterns = {
	{ 7035, NativePatternC7035 }, { 7036, NativePatternC7036 }, { 7037, NativePatternC7037 },
	{ 7038, NativePatternC7038 }, { 7039, NativePatternC7039 }, { 7040, SameAs( 5227 ) },
	{ 7041, NativePatternC7041 }, { 7042, NativePatternC7042 }, { 7043, NativePatternC7043 },
	{ 7044, NativePatternC7044 }, { 7045, NativePatternC7045 }, { 7046, NativePatternC7046 },
	{ 7047, NativePatternC7047 }, { 7048, NativePatternC7048 }, { 7049, NativePatternC7049 },
	{ 7050, NativePatternC7050 }, { 7051, NativePatternC7051 }, { 7052, NativePatternC7052 },
	{ 7053, NativePatternC7053 }, { 7054, NativePatternC7054 } };

} // namespace Native::C7035_BowlAndLegAgainstMarkedLetters
