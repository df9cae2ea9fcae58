// The first grapheme is a loop (1) with a tail (2) that runs down on its right. It is told from descenders, from round
// letters with accents, and from open arcs: by its place in the line, its sides, and how well the loop is closed.
#include "FrameMeasures.h"
#include "JoinedArcs.h"
#include "LoopWithTail.h"
#include "RecurringRuns.h"
#include "SubElementFeatures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6030_LoopWithTailAgainstMarkedLetters {

// Against two legs (1, 2): which corners of the outline lie on one contour.
static void NativePatternC6030( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The guard stands alone because the rules below need the corners, which are looked for only
	// once it has passed.
	if( !d.Guard() ) {
		return;
	}
	const CContourPixel rightFoot = RightHalfExtremum( d, 60 ), leftFoot = LeftHalfExtremum( d, 135 );
	const CContourPixel topRight = RightHalfExtremum( d, -45 );
	// Two comparisons with the right foot are enough to show that all three corners lie on one
	// contour, as the loop's rule demands. The legs can win early when the loop's quality is next
	// to nothing and the right foot is cut off from the top right corner, but only with the
	// weights behind them.
	if( !( d.Prefer( V2, d.Quality( V1 ) < Ratio( 10 ) && d.Quality( V2 ) > Ratio( 102 )
			&& !sameContours( rightFoot, topRight ) && d.IsBacked( V2, Weights ) )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && sameContours( rightFoot, leftFoot )
			&& sameContours( rightFoot, topRight ) )
		&& d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddScores( d );
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.White( h1, h2 ), d.Black( h2, h1 ), d.Black( h1, h2 ) } );
	} else {
		AddGapsAndRests( d );
	}
	d.Add( { SegmentBend( h2, 1 ), SegmentBend( h2, 2 ) } );
	const auto bottom = tools->GetContourPart( rightFoot, leftFoot );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	// The depth above is given for any hollow, but its width by the neck only for one that passes
	// the limit of a line.
	d.Add( HasWhiteHill( bottom, -90, d.LineThickness() ) ? WhiteHillWidthByNeck( bottom, -90 ) : Undefined );
	d.Add( sameContours( rightFoot, leftFoot ) );
	d.Add( UpCrashOf( tools->GetContourPart( topRight, rightFoot ), d.FrameWidth() ) );
	d.Add( sameContours( rightFoot, topRight ) );
}

// The character reaches less than a line below the base line.
static bool StandsOnBaseLine( const CDiffFrame& d )
{
	// The comparison is strict: with a line of 4, a bottom 3 below the base line still stands on
	// it and one 4 below does not. It reads only the frame, so it needs no hypothesis.
	return BelowBaseLine( d, d.Frame().bottom ) < d.LineThickness();
}

// 15: the scores, the depth below the base line, the first hypothesis' gaps, and what either has beyond the other.
static void AddScoresAndDepth( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddScores( d );
	// A character 60 high whose bottom lies 12 below the base line gives 0.2.
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	AddBlackOrOwnRest( d, h1, h2 );
}

// How far the bottom of a bowl (1) lies above the base line, by its height.
static CFeature BowlLift( const CDiffFrame& d, const CCompoundRef& h )
{
	// The presence test must come first, as both the bottom and the height are read from the arc.
	// A bowl 30 high that ends 6 above the base line gives 0.2.
	return h.IsPresent() ? AboveBaseLine( d, h.Arc( 1 )->Bottom() ) / h.Arc( 1 )->Height() : Undefined;
}

// Against a bowl (1) with a descending stem (2) and a hook (3).
static void NativePatternC6031( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 1 );
	// All three rules for the loop ask that the character stands on the base line; those for the
	// rival do not. A lead of the loop in a character that hangs lower is therefore passed over,
	// and the rules after it may still decide for V2.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && StandsOnBaseLine( d ) ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && StandsOnBaseLine( d ) ) && d.Lead( V2, 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && StandsOnBaseLine( d ) ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresAndDepth( d );
	d.Add( h2.IsPresent() ? h2.Arc( 3 )->Height() / bowl->Height() : Undefined );
	// Tells how far the stem ends below the bowl. An end 20 lower than the bottom of a bowl 25
	// high gives 0.8.
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 2 )->Last(), bowl->Bottom() ) / bowl->Height() : Undefined );
	d.Add( BowlLift( d, h2 ) );
	d.Add( UpCrashOf( OutlineBetweenFeet( d ), d.FrameHeight() ) );
	const auto right = tools->GetContourPart( RightHalfExtremum( d, -45 ), RightHalfExtremum( d, 60 ) );
	d.Add( UpCrashOf( right, d.FrameWidth() ) );
}

// Against a bowl (1) with a descender.
static void NativePatternC6032( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// Looser than NativePatternC6031 for a sole result, which here does not depend on the base
	// line. The rival has no rule on the qualities and can lead only on the weights.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && StandsOnBaseLine( d ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddScoresAndDepth( d );
	d.Add( ArcMaxStrictness( h2, 1, d.Width() ) );
	d.Add( BowlLift( d, h2 ) );
}

// Against a stem (1) with a branch (2) and an optional stroke (6).
static void NativePatternC6033( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto loop = h1.Arc( 1 ), branch = h2.Arc( 2 );
	const auto stroke = h2.Segment( 6 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// The stroke is optional, so this block asks for it and not only for the hypothesis. It adds
	// length, angle, distance and offset, the four that the other branch fills with Undefined.
	if( HasSegment( h2, 6 ) ) {
		d.Add( { stroke->Length() / d.Height(), stroke->Angle() } );
		// The smaller distance counts, so the value is near 0 whether the stroke begins at the
		// stem or at the branch. Distances of 15 and 5 in a character 50 high give 5 / 50 = 0.1.
		d.Add( min( stroke->DistanceTo( h2.Segment( 1 )->First() ), stroke->DistanceTo( branch->First() ) )
			/ d.Height() );
		d.Add( RighterBy( stroke->SafeRect().left, branch->SafeRect().left ) / d.Width() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( h2.IsPresent() ? branch->RightDimentionlessLinearity() : Undefined );
	// Adds the break between loop and tail to the gaps within the loop, so it is 0 only when
	// neither is there. A break of 3 and gaps of 2 in a height of 50 give 0.1.
	d.Add( h1.IsPresent()
		? ( loop->DistanceTo( h1.Arc( 2 )->First() ) + loop->WhiteSegmentsLength() ) / d.Height() : Undefined );
}

// Against a stroke (1) beside a round letter (2), whose narrow lead counts only where the stroke does not start on it.
static void NativePatternC6034( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A stroke that starts on the round letter's own arc could just as well be the tail of the
	// loop, so a narrow lead of V2 does not count then. The arc is read only after that lead has
	// held.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 409, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous )
			&& !h2.Compound( 2 ).Arc( 1 )->ContainsPoint( h2.Segment( 1 )->SourcePointIndex() ) )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	AddStandardWithoutLevels( d );
	d.Add( h1.IsPresent() ? LowerBy( d.Rect().bottom, h1.Arc( 1 )->SafeRect().bottom ) / d.Height() : Undefined );
	d.Add( DownCrashOf( d.GetContourPart( 45, 170 ), d.FrameHeight() ) );
}

// Uses the same settings for its rules as NativePatternC6056, and adds no measures of its own to
// the standard ones.
static void NativePatternC6035( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) {
		AddStandardWithoutLevels( d );
	}
}

// Against a letter (2) with a separate accent. A contour of the whole height with a hole in it is the loop.
static void NativePatternC6036( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	const TDistance height = d.FrameHeight();
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	CConnectedContour* const body = tools->GetContour( bottom );
	if( body->IsDefined() ) {
		d.Add( { body->Height() / height, body->NumberOfChildren() } );
		// Asked after the two features on which it rests have been added. In a frame 60 high the
		// contour must be taller than about 54 and have a child, which is its hole; the qualities
		// must also leave the loop possible and the rival weak. When the rule fires, the rest of
		// the vector is not built.
		if( !d.Prefer( V1, IsTallerThan( d, body, 921 ) && body->NumberOfChildren() >= 1
			&& d.Quality( V1 ) > Ratio( 204 ) && d.Quality( V2 ) < Ratio( 307 ) ) )
		{
			return;
		}
	} else {
		d.AddUndefined( 2 );
	}
	// Exactly two contours of this size, with the top and the bottom on different ones, are read
	// as an accent over a letter. With more pieces it would be unclear what the topmost one is.
	if( tools->NumberOfContours( d.LineThickness() ) == 2 && !sameContours( top, bottom ) ) {
		CConnectedContour* const accent = tools->GetContour( top );
		// The second value is the white space between them. With the accent ending at y 10, the
		// letter starting at y 16 and a height of 60 it is 0.1; it turns negative when the two
		// overlap in height.
		d.Add( { accent->Height() / height, LowerBy( body->Extremum( -90 ), accent->Extremum( 90 ) ) / height } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 2 )->SafeRect().top, d.Rect().top ) / d.Height() : Undefined );
	d.Add( { UpCrashOf( d.GetContourPart( -135, -45 ), height ), UpCrashOf( d.GetContourPart( -45, 45 ), height ) } );
}

// Against a ring (1) with an optional hook (2): where the tail ends.
static void NativePatternC6037( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h1.Arc( 2 ), ring = h2.Arc( 1 ), hook = h2.Arc( 2 );
	// A lead counts only for the loop, first by a majority and then with all in agreement. The
	// ring can win here only through the rule for a sole result.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( h2.IsPresent() && ring->IsCircle() ? ring->TotalStrictness() / ring->Width() : Undefined );
	d.Add( h2.IsPresent() && hook.IsPresent() ? LinearitySum( hook ) : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->DistanceTo( tail->Last() ) / d.Height() : Undefined );
	// Is 0 when the tail ends at the very bottom of the character. An end 10 above it in a height
	// of 50 gives 0.2, as with a tail that turns up again.
	d.Add( h1.IsPresent() ? LowerBy( d.Rect().bottom, tail->Last() ) / d.Height() : Undefined );
}

// 2: the depth of a side's hollow by the frame's width, and the number of hollows above a tenth of that.
static void AddHollows( CDiffFrame& d, CSingleContourPart* side, TDirection hill )
{
	// The limit keeps small waves of the edge out of the count: with a frame 40 wide, only hollows
	// deeper than about 4 are counted.
	d.Add( { WhiteHillOf( side, hill, d.FrameWidth() ), WhiteHillCountOf( side, hill, Part( 102, d.FrameWidth() ) ) } );
}

// The sides of the outline, and where on the loop the tail begins.
static void NativePatternC6038( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto loop = h1.Arc( 1 ), tail = h1.Arc( 2 );
	// The rule for a sole result is split by side because V2 gets a limit of 0 of its own, while
	// V1 keeps the usual one.
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	const auto right = d.GetContourPart( -45, 45 );
	AddLeftSide( d );
	AddHollows( d, right, 180 );
	d.Add( UpCrashOf( right, d.FrameWidth() ) );
	if( h1.IsPresent() ) {
		d.Add( { tail->MaxStrictness() / d.Width(), loop->IsCircle() } );
		// A loop without height would mean a division by zero. For a loop 20 high with its bottom
		// at y 40, a tail that starts at y 30 gives 10 / 20 = 0.5, half way up; the next feature
		// does the same from the right edge.
		d.Add( loop->Height() != 0 ? LowerBy( loop->SafeRect().bottom, tail->First() ) / loop->Height() : Undefined );
		d.Add( loop->Width() != 0 ? RighterBy( loop->SafeRect().right, tail->First() ) / loop->Width() : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
}

// Against a letter with an arc (2) and an accent (3).
static void NativePatternC6039( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	const auto accent = h2.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Counted before the rules because one of them needs it: a narrow lead of the loop counts only
	// when the character is a single contour. A detached accent makes it two and leaves the pair
	// open.
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	if( !( d.Lead( 819, 614, Majority ) && d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && contours == 1 )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// Is 0 when the arc ends at its own rightmost point. An end that has turned back by 6 with a
	// line of 4 gives 1.5.
	d.Add( h2.IsPresent() ? RighterBy( arc->Extremum( 0 ), arc->Last() ) / d.LineThickness() : Undefined );
	// An upright accent may have no width at all. Dividing by at least one pixel turns 12 high and
	// 0 wide into 12.
	d.Add( h2.IsPresent() ? accent->Height() / max( Px( 1 ), accent->Width() ) : Undefined );
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( bottom->IsDefined()
		? bottom->WhiteHillHeight( -90 ) / max( Px( 1 ), SafeRectWidth( bottom->Rect() ) ) : Undefined );
}

static void NativePatternC6040( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// The spread of the two lower corners in lines: corners 24 apart with a line of 4 give 6.
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.LineThickness() );
	d.Add( d.Height() / d.Width() );
}

static void NativePatternC6041( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto left = d.GetContourPart( 135, -135 );
	// The direction points from the side into the letter, 0 from the left and 180 from the right.
	// With the two swapped, the hollows would be sought on the wrong side of the edge.
	AddHollows( d, left, 0 );
	d.Add( DownCrashOf( left, d.FrameWidth() ) );
	AddHollows( d, d.GetContourPart( -45, 45 ), 180 );
}

static void NativePatternC6042( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The rival's lead has to meet two conditions at once, a gap above Ratio( 921 ) and a vote of
	// -3. The loop gets by with ordinary leads.
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 921 ) && d.Vote() == -3 ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC6043( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Passes its own settings to the rules, where NativePatternC6040 takes the defaults. The
	// features are the same except for the last two there.
	if( !GuardedWideRules( d, -1, 102 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
}

// Whether the top is a separate contour, and how high that is.
static void NativePatternC6045( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	// The height is tested before anything else, so a character lower than four pixels is stopped
	// before its structure is looked at.
	if( !( d.DontChoose( d.Height() < Px( 4 ) ) && d.StructGuard() && d.Lead( V2, 819, 614 )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	// When top and bottom share a contour there is no separate piece on top, and both measures
	// below are Undefined. Otherwise a top contour 8 high with a line of 4 gives 2 for the second
	// of them.
	const bool areJoined = sameContours( top, bottom );
	d.Add( areJoined );
	d.Add( !areJoined ? ContourHeightsRatio( d, top, bottom ) : Undefined );
	d.Add( !areJoined ? tools->GetContour( top )->Height() / d.LineThickness() : Undefined );
}

static void NativePatternC6046( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -30 ), d.FrameWidth() ) );
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( { UpCrashOf( bottom, d.FrameHeight() ), DownCrashOf( bottom, d.FrameHeight() ) } );
}

// Against a bowl of two arcs (1, 2) on a stem (3) with a bar (5).
static void NativePatternC6048( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 3 ), bar = h2.Segment( 5 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( h2.IsPresent() ) {
		// The bowl is made of two arcs, and joining them gives one rectangle around both; either
		// arc alone would put its edge in the wrong place. The call stands behind the presence
		// test because it goes into h2.
		CCalligraphLinearObject* const bowl = JoinedArcs( h2 );
		d.Add( stem->DistanceTo( bar->Last() ) / d.Width() );
		d.Add( RighterBy( bowl->SafeRect().right, stem->First() ) / d.Width() );
		// Negative when the bar starts above the bottom of the bowl. A bar that starts at y 42
		// under a bowl that ends at y 30 gives 12 / 60 = 0.2 in a height of 60.
		d.Add( LowerBy( bar->SafeRect().top, bowl->SafeRect().bottom ) / d.Height() );
	} else {
		d.AddUndefined( 3 );
	}
	// Negative when the tail reaches further right than the loop: right edges at 30 and 35 in a
	// width of 40 give -0.125.
	d.Add( h1.IsPresent()
		? RighterBy( h1.Arc( 1 )->SafeRect().right, h1.Arc( 2 )->SafeRect().right ) / d.Width() : Undefined );
}

static void NativePatternC6050( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto loop = h1.Arc( 1 );
	// Before the usual leads, the loop wins outright if the rival has the worst quality there is,
	// the loop leaves no black over and the vote is not against it. The remainder is taken only
	// after the qualities have passed, since it reads h1.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Quality( V1 ) >= Ratio( 563 ) && d.Quality( V2 ) == WORST_QUALITY
			&& blackRemainderInRect( h1, d.Rect() ) == 0 && d.Vote() >= 0 )
		&& d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? loop->TotalStrictness() / loop->Height() : Undefined );
	d.Add( FirstArcTurn( d, h1, false ) );
}

static void NativePatternC6051( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Comes between the guard and the rules, so these features are already in the vector when the
	// rules stop the pair.
	AddVoteAndContours( d, Part( 512, d.Width() ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
}

// Against an open arc with a bar.
static void NativePatternC6052( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && BarredArcRules( d ) ) ) {
		return;
	}
	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	// Here the shared measures come before the recognisers, while NativePatternC6021 adds them
	// last. The order belongs to each pattern's vector, so the two can't be brought into line
	// without changing what a position means.
	AddLoopAgainstBarredArc( d );
	d.AddRecognisers();
	AddCoveredOr0( d );
}

// Of a contour of nearly the whole height: the hollow under the loop, a large hole, and the dent on the right.
static void NativePatternC6053( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	CConnectedContour* const body = OutermostContour( d, 85 );
	// A lower contour is only a part of the letter, and its sides would mislead. Three Undefined
	// values then take the places of the three measures below.
	if( !IsTallerThan( d, body, 921 ) ) {
		d.AddUndefined( 3 );
		return;
	}
	d.Add( WhiteHillOf( tools->GetContourPart( body->Extremum( 90 ), body->Extremum( -90 ) ), -90, d.FrameHeight() ) );
	// The hole must be large against the stroke: with a line of 4 the limit is 12.
	d.Add( body->HasLargeInside( 3 * d.LineThickness() ) );
	d.Add( UpCrashOf( tools->GetContourPart( body->Extremum( -85 ), body->Extremum( 85 ) ), d.FrameHeight() ) );
}

// How far the tail reaches below the loop.
static void NativePatternC6054( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto loop = h1.Arc( 1 ), tail = h1.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d ) ) ) {
		return;
	}
	d.Add( d.Black( h1, h2 ) );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	// The arcs are tested one by one, because the hypothesis may be present without one of them. A
	// tail that ends 10 below the loop in a height of 50 gives 0.2.
	d.Add( h1.IsPresent() && loop.IsPresent() && tail.IsPresent()
		? LowerBy( tail->SafeRect().bottom, loop->SafeRect().bottom ) / d.Height() : Undefined );
}

static void NativePatternC6055( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddStandardWithoutLevels( d );
	// The limit grows with the character: at a height of 50 it is about 5, so that specks are not
	// counted as parts.
	d.Add( tools->NumberOfContours( Part( 102, d.Height() ) ) );
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->LeftLinearity() / d.Height() : Undefined );
}

static void NativePatternC6056( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -30 ), d.FrameHeight() ) );
}

// Against an open arc (1) with an optional stroke (5) at its start.
static void NativePatternC6057( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddLoopOpening( d );
	// The rule needs the opening measured just above, and it comes before the last feature. A pair
	// that it settles therefore has a vector without that feature, unlike in NativePatternC6004,
	// where the rule stands at the very end.
	if( !ClosedLoopRule( d, 307 ) ) {
		return;
	}
	// Near 0 when the stroke begins where the arc does. Starts that lie 4 apart in a width of 40
	// give 0.1.
	d.Add( HasSegment( h2, 5 )
		? DistanceBetweenPoints( h2.Segment( 5 )->First(), h2.Arc( 1 )->First() ) / d.Width() : Undefined );
}

// Each number from 6030 to 6059 has one entry, so a new method takes effect only once it is named
// here. 6044 refers to pattern 5494, and 6047, 6049, 6058 and 6059 share pattern 5404.
extern const CNativePatterns Patterns = {
	{ 6030, NativePatternC6030 }, { 6031, NativePatternC6031 }, { 6032, NativePatternC6032 },
	{ 6033, NativePatternC6033 }, { 6034, NativePatternC6034 }, { 6035, NativePatternC6035 },
	{ 6036, NativePatternC6036 }, { 6037, NativePatternC6037 }, { 6038, NativePatternC6038 },
	{ 6039, NativePatternC6039 }, { 6040, NativePatternC6040 }, { 6041, NativePatternC6041 },
	{ 6042, NativePatternC6042 }, { 6043, NativePatternC6043 }, { 6044, SameAs( 5494 ) },
	{ 6045, NativePatternC6045 }, { 6046, NativePatternC6046 }, { 6047, SameAs( 5404 ) },
	{ 6048, NativePatternC6048 }, { 6049, SameAs( 5404 ) }, { 6050, NativePatternC6050 },
	{ 6051, NativePatternC6051 }, { 6052, NativePatternC6052 }, { 6053, NativePatternC6053 },
	{ 6054, NativePatternC6054 }, { 6055, NativePatternC6055 }, { 6056, NativePatternC6056 },
	{ 6057, NativePatternC6057 }, { 6058, SameAs( 5404 ) }, { 6059, SameAs( 5404 ) } };

} // namespace Native::C6030_LoopWithTailAgainstMarkedLetters
