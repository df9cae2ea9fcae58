// Pairs whose first grapheme is made of joined arcs (1, 2) or of strokes that meet at a corner: told from the second by
// the roof and the left side of the outline, and by marks on contours of their own.
#include "TwoArcRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7344_JoinedArcsAndCorners {

// 17: the vote, the recognisers, the covered shares and the dent of the left side; or a decision after the vote.
static bool DescribeLeftDent( CDiffFrame& d, CRuleBounds bounds )
{
	// The order matters: && stops at the first step that returns false, so ConfidenceRules runs
	// only after the guard and the vote have passed. False tells the caller that the pattern has
	// ended and nothing more may be added. C7381 relies on this.
	if( !( GuardAndVote( d ) && ConfidenceRules( d, bounds ) ) ) {
		return false;
	}
	AddRecognisersThenCover( d );
	// The dent is added last, so a caller that adds a measure of its own, as C7381 does, puts it
	// after the dent. The stretch from 120 round to -120 is the left side.
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.LineThickness() ) );
	return true;
}

// The clear lead needs no backing, the narrow one all three confidences, the sole result the weights.
static bool PlainMixedRules( CDiffFrame& d )
{
	// A false from Lead skips WeakMixedRules. C7346 and C7347 then return before they add any
	// scores or measures, so a rule placed before Lead would change which pairs reach the weaker
	// rules.
	return d.Lead( 819, 614 ) && WeakMixedRules( d );
}

// 19: the recognisers, the covered shares, then the black differences and the gaps, each with the second's first.
static void AddScoresAndDifferencesOfSecond( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersThenCover( d );
	// The hypotheses are passed as h2, h1 here but as h1, h2 to White below, so the two calls look
	// at the pair from opposite sides. Swapping the arguments in either call changes what the
	// added value means.
	AddBlackAndWhite( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
}

static void NativePatternC7344( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	// Directions are in degrees, with -90 at the top and 90 at the foot. So -45 to 45 is the right
	// side of the outline, and -135 to -45, used below, is its top.
	d.Add( LeftDeviationOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	// This is the tilt of the roof: how much lower the upper right corner lies than the upper left
	// one. It is divided by the width, so the size of the character drops out.
	d.Add( LowerBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameWidth() );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
	// The arc is reached only when the hypothesis is present. Undefined takes the value's place
	// otherwise, so the number of added values does not depend on which hypotheses were found.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC7345( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// One stretch of the left side serves two measures with different scales: the white hill is
	// divided by the frame width, the crash by the line thickness.
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( d.White( h2, h1 ) );
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
	d.Add( UpCrashOf( left, d.LineThickness() ) );
}

static void NativePatternC7346( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && PlainMixedRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddBlackBothWays( d, h1, h2 );
	// Both points are sought in the top half only. Counted as a full turn, the directions 135, 240
	// (-120) and 300 (-60) increase, so the left side measured below ends at the point where the
	// roof begins.
	const CContourPixel left = TopHalfExtremum( d, -120 ), right = TopHalfExtremum( d, -60 );
	d.Add( WhiteHillOf( tools->GetContourPart( BottomHalfExtremum( d, 135 ), left ), 0, d.Height() ) );
	d.Add( LeftDeviationOf( tools->GetContourPart( left, right ), d.LineThickness() ) );
	d.Add( RighterBy( right, left ) / d.LineThickness() );
	// The value is positive when the top of the second arc lies lower than that of the first.
	// C7351 passes the same two tops in the opposite order, so its sign is reversed.
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 2 )->Top(), h1.Arc( 1 )->Top() ) / d.Height() : Undefined );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	// There are three possible outcomes: Undefined without the hypothesis, otherwise yes or no for
	// its third arc. A missing hypothesis is thus kept apart from a hypothesis that merely lacks
	// the arc.
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
}

static void NativePatternC7347( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && PlainMixedRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddBlackBothWays( d, h1, h2 );
	d.Add( FrameShareAboveBaseLine( d ) );
}

// No rules; the variants may lack a structural result.
static void NativePatternC7348( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	// Only the height is tested here, and no Lead or Sole rule follows. Once this guard passes,
	// all the values below are added.
	if( !d.HeightGuard() ) {
		return;
	}
	d.Add( { d.Pair()->DiffRasterWeights(), d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	d.AddQualities();
	AddCoveredOrUndefined( d );
	// How far the frame reaches below the base line is measured in small letter heights, not in
	// frame heights, so a tall upper part of the character does not dilute it.
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / SmallLetterHeight( d ) );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

static void NativePatternC7349( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && TwoWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddBlackBothWays( d, h1, h2 );
	// The stretch runs from the right of the top half through the foot to the left of the bottom
	// half, and the hill is sought in the direction of the top, -90.
	d.Add( WhiteHillOf( tools->GetContourPart( TopHalfExtremum( d, 45 ), BottomHalfExtremum( d, 135 ) ), -90,
		d.FrameHeight() ) );
}

static void NativePatternC7350( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
	d.Add( OutermostContour( d, -90 )->Height() / d.FrameHeight() );
	// The side is measured only on a contour that passes the height limit. Without it a low
	// contour at the foot would be taken for the body, and its dent would mean nothing.
	d.Add( IsTallerThan( d, body, 409 ) ? UpCrashOf( SideOf( d, body, 120, -120 ), d.FrameHeight() ) : Undefined );
}

static void NativePatternC7351( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && FirstLeadWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	// The first arc's top comes first here, so the value is positive when the first arc begins
	// lower than the second.
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 1 )->Top(), h1.Arc( 2 )->Top() ) / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 3 ).IsPresent() : Undefined );
}

static void NativePatternC7352( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// The limit given to the count follows the line thickness and not a fixed number of pixels, so
	// it grows with the pen. C7353 ties its limit to the frame height instead.
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
}

static void NativePatternC7353( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	d.Add( d.Black( h1, h2 ) );
	// The same body gives both the test and the divisor: its height must pass the limit before the
	// hill in its left side is divided by that height.
	d.Add( IsTallerThan( d, body, 512 ) ? WhiteHillOf( SideOf( d, body, 120, -120 ), 0, body->Height() ) : Undefined );
	d.Add( tools->NumberOfContours( Part( 102, d.FrameHeight() ) ) );
}

// The number of contours, and if there is but one, the dent in its side between the two directions.
static void CompareByContours( CDiffFrame& d, TDirection from, TDirection to )
{
	// C7354 and C7362 differ only in the directions they pass, so a change to the rules or to the
	// order of the values here affects both.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	// The count is taken once, since it is both a value of its own and the condition for the last
	// one. With two contours the list ends in 2 and Undefined; with one, in 1 and the dent.
	const int count = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	d.Add( count );
	d.Add( count == 1 ? UpCrashOf( d.GetContourPart( from, to ), d.LineThickness() ) : Undefined );
}

static void NativePatternC7354( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// From -135 to -45 is the top of the outline, so this pattern looks for a dent in the roof.
	CompareByContours( d, -135, -45 );
}

// Against an arc (1) with a mark of one or two strokes (2, 3).
static void NativePatternC7355( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// These handles are taken before any test of presence. They may be dereferenced only below,
	// after h1 or h2, and the optional parts themselves, have been found present.
	const auto first = h1.Arc( 1 ), tail = h1.Arc( 3 );
	const auto left = h2.Segment( 2 ), right = h2.Segment( 3 );
	if( !( GuardVoteAndContours( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndDifferencesOfSecond( d );
	if( h1.IsPresent() ) {
		// The stretch shared by the two arcs shows where they join. Its place is given as a share
		// of the first arc's width: with an arc 40 wide from x = 10 and a shared part from x = 30,
		// the value is 20 / 40, a half.
		const auto common = commonPart( h1.Arc( 2 ), first );
		// IsDefined must be asked first, as the rectangle is read right after it. The shared
		// stretch counts only if its bottom is near enough to the bottom of the first arc; a
		// junction higher up gives Undefined.
		d.Add( common->IsDefined()
			&& LowerBy( first->SafeRect().bottom, common->SafeRect().bottom ) < Part( 512, first->Height() )
			? RighterBy( common->SafeRect().left, first->SafeRect().left ) / first->Width() : Undefined );
		d.Add( tail.IsPresent()
			? LowerBy( tail->SafeRect().bottom, first->SafeRect().bottom ) / first->Height() : Undefined );
	} else {
		// Two values stand in for the two added in the other branch. Whoever adds a measure to one
		// branch must raise or match the count in the other.
		d.AddUndefined( 2 );
	}
	AddSeparateContours( d, 60, -90 );
	d.Add( tools->NumberOfContours( 3 * d.LineThickness() ) );
	d.Add( h1.IsPresent() ? tail.IsPresent() : Undefined );
	// The mark is measured only when the character is a single contour, so that the other cases,
	// where the mark may stand apart, give Undefined for both values.
	if( h2.IsPresent() && tools->NumberOfContours( Px( 2 ) ) == 1 ) {
		// The rectangle is that of whichever stroke exists, or the union when both do. When the
		// left one is missing the right one is taken without a test, so the code counts on at
		// least one of them being there.
		const CImageRect mark = !left.IsPresent() ? right->Rect() : !right.IsPresent()
			? left->Rect() : RectUnion( left->Rect(), right->Rect() );
		d.Add( SafeRectHeight( mark ) / h2.Arc( 1 )->Height() );
		// The angle is that of the line between the ends of the two strokes, so it needs both,
		// while the height above is content with one.
		d.Add( left.IsPresent() && right.IsPresent()
			? SafeSegmentAngle( { left->Last(), right->Last() } ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7356( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The narrow rule on the weights is given for V1 only: the second grapheme can win here by the
	// clear lead or as the sole result, but not by a small advantage.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	// The count decides whether the roof is measured at all. For more than one contour the next
	// two values, the dent and the width of the roof, are Undefined.
	const int count = tools->NumberOfContours( Px( 1 ) );
	d.Add( count );
	d.Add( count == 1 ? UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) : Undefined );
	d.Add( count == 1 ? RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.LineThickness() : Undefined );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
	d.Add( CoveredLead( d, h1, h2 ) );
	// Both branches add three values. With both hypotheses they are differences between them; with
	// one missing there is nothing to subtract, so the rests and gaps of each hypothesis alone
	// take those places.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	} else {
		d.Add( { RestOf( d, h1, d.Height() ), GapsOf( d, h1, d.Height() ), RestOf( d, h2, d.Height() ) } );
	}
	// The scores close the list here, after the measures of shape, whereas most neighbouring
	// patterns add them first. The position of a value is part of the pattern, so the call should
	// stay last.
	AddScores( d );
}

static void NativePatternC7357( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Each rule is reached only if those before it have not ended the chain. The second grapheme
	// is preferred when its quality is high and the first's is 0; the first, as a sole result,
	// must also be a single contour. The contours are counted only after IsSole has held.
	if( !( GuardVoteAndContours( d )
		&& d.Lead( 819, 614, Majority )
		&& d.Prefer( V2, d.Quality( V2 ) >= Ratio( 716 ) && d.Quality( V1 ) == 0 )
		&& d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && tools->NumberOfContours( Px( 2 ) ) == 1 )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	AddSeparateContours( d, 90, -90 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
}

static void NativePatternC7358( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// This function is entered in the table under 7358 and again under 7363, so any change to its
	// rules or values applies to both numbers.
	if( !( GuardVoteAndContours( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndDifferencesOfSecond( d );
	AddSeparateContours( d, 90, -90 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
}

static void NativePatternC7359( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// The stretch goes from the left of the top half over the top to its right. It serves two
	// values: how far the highest point of the roof lies below the frame's top, and the hollow in
	// the roof.
	const auto roof = tools->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, 45 ) );
	// A part can be defined while its extremum is not, so both are tested before the point is
	// compared with the frame.
	d.Add( roof->IsDefined() && roof->Extremum( -90 ).IsDefined()
		? LowerBy( roof->Extremum( -90 ), d.Frame().top ) / d.FrameHeight() : Undefined );
	d.Add( WhiteHillOf( roof, -90, d.FrameHeight() ) );
}

static void NativePatternC7360( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
}

static void NativePatternC7361( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.White( h1, h2 ) );
	d.Add( LeftExcessOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	// The hollow is measured only if the top and the foot lie on different contours, that is, if
	// something stands apart above the body, and only if that body is tall enough.
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) && IsTallerThan( d, body, 409 )
		? WhiteHillOf( SideOf( d, body, 135, -135 ), 0, d.FrameHeight() ) : Undefined );
	d.Add( h2.IsPresent() ? LeftwardBend( mark ) : Undefined );
	// The question is whether the mark ends on the body of the letter. Either arc will do, and the
	// second is asked only if the first does not have the point.
	d.Add( h2.IsPresent()
		? h2.Arc( 1 )->HasPoint( mark->Last() ) || h2.Arc( 2 )->HasPoint( mark->Last() ) : Undefined );
	// This compares parts of different hypotheses, the second arc of h1 and the mark of h2, so
	// both must be present.
	d.Add( h1.IsPresent() && h2.IsPresent() ? h1.Arc( 2 )->ContainsObject( mark ) : Undefined );
}

static void NativePatternC7362( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// From 45 to 135 is the foot of the outline, so this is the mirror case of C7354, which looks
	// at the top.
	CompareByContours( d, 45, 135 );
}

static void NativePatternC7365( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the first grapheme's sole result carries the extra limit 0. C7366 puts that limit on
	// the second one instead, so the two chains are not interchangeable.
	if( !( GuardAndVote( d )
		&& d.Lead( 819, 614 )
		&& d.Lead( 307, 153, Weights )
		&& d.Sole( V1, Weights, 0 )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( SegmentAngle( h2, 3 ) );
	d.Add( SegmentLeftBend( h2, 3 ) );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 409 ) ? WhiteHillOf( SideOf( d, body, 120, -120 ), 0, body->Height() ) : Undefined );
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
}

static void NativePatternC7366( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Both leads are tested for V1 alone. The second grapheme can be chosen only as the sole
	// result, and then under the extra limit 0.
	if( !( d.Guard()
		&& d.Lead( V1, 819, 614, Majority )
		&& d.Lead( V1, 307, 256, Unanimous )
		&& d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	// The two sides are measured as mirror images: the left one with hills in direction 0, the
	// right one in direction 180. All the values are divided by the frame width, so left and right
	// can be compared.
	const auto left = d.GetContourPart( 135, -135 ), right = d.GetContourPart( -45, 45 );
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
	d.Add( DownCrashOf( left, d.FrameWidth() ) );
	d.Add( UpCrashOf( left, d.FrameWidth() ) );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( right, 180, Part( 102, d.FrameWidth() ) ) );
}

static void NativePatternC7369( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -60, 90 ), d.FrameWidth() ) );
	const auto body = tools->GetBiggestContour( d.Frame() );
	// The biggest contour must be nearly as tall and as wide as the character, or its left side
	// would describe only a fragment. IsDefined comes first because Width reads the contour.
	if( body->IsDefined() && IsTallerThan( d, body, 819 ) && body->Width() > Part( 819, d.FrameWidth() ) ) {
		const auto left = SideOf( d, body, 150, -135 );
		// The same hill is described twice: its width as a share of the body's height here, its
		// depth as a share of the body's width in the next line.
		d.Add( left->IsDefined() ? left->WhiteHillWidth( 0 ) / body->Height() : Undefined );
		d.Add( WhiteHillOf( left, 0, body->Width() ) );
	} else {
		d.AddUndefined( 2 );
	}
	// When the arc crosses itself at its end, its last point also lies earlier on its way, and the
	// part from there to the end is the loop. A loop that takes up nearly the whole arc is left
	// out, and an arc of zero height would make the division impossible.
	if( h2.IsPresent() && arc->SelfCrossAtEnd() ) {
		const auto loop = arc->GetEndPart( arc->Last() );
		d.Add( loop->TotalLength() < Part( 921, arc->TotalLength() ) && arc->Height() != 0
			? loop->Height() / arc->Height() : Undefined );
	} else {
		d.AddUndefined( 1 );
	}
}

static void NativePatternC7372( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 2 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) ) ) {
		return;
	}
	d.Add( d.Black( h1, h2 ) );
	AddCoveredOrUndefined( d );
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, d.RelativeRect( 0, 0, 512, 512 ) ) / d.Width() : Undefined );
	if( h1.IsPresent() && h2.IsPresent() ) {
		// The difference is positive when the second hypothesis leaves more black in the top half
		// than the first. With remainders of 30 and 10 and a total length of 200 it is 20 / 200,
		// or 0.1.
		const CImageRect top = d.Rect().TopHalf();
		d.Add( ( blackRemainderInRect( h2, top ) - blackRemainderInRect( h1, top ) )
			/ tools->GetImagesHolder().GetVectorImage().TotalLength() );
	} else {
		d.AddUndefined( 1 );
	}
	d.AddRecognisers();
	d.Add( h2.IsPresent() ? RighterBy( h2.Arc( 1 )->SafeRect().right, stroke->Last() ) / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? RighterBy( stroke->Top(), stroke->First() ) / d.Width() : Undefined );
}

static void NativePatternC7373( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h1.Arc( 1 ), second = h1.Arc( 2 );
	const auto stem = h2.Segment( 2 ), stroke = h2.Segment( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contours are added before the rules, so they stay in the list even when a
	// rule decides the pair. This is why the guard is tested separately above.
	AddVoteAndContours( d, Px( 1 ) );
	if( !( d.Lead( V1, 819, 614, Majority )
		&& d.Lead( V2, 819, 768, Majority )
		&& WeakConfidenceRules( d, { .Gap = 307, .FirstGap = 153 } ) ) )
	{
		return;
	}
	d.Add( d.White( h1, h2 ) );
	d.AddStandard( h1, h2 );
	if( h1.IsPresent() ) {
		d.Add( LowerBy( second->First(), second->SafeRect().top ) / first->Height() );
		d.Add( RighterBy( second->SafeRect().right, second->First() ) / d.LineThickness() );
		// The arc can be cut at the end of the stroke only if that point lies on it. If the stroke
		// ends where the arc itself starts, the part before the cut would be empty, so this case
		// gives Undefined.
		d.Add( h2.IsPresent() && second->HasPoint( stroke->Last() )
			&& second->SourcePointIndex() != stroke->DestPointIndex()
			? second->GetStartPart( stroke->Last() )->LeftDimentionlessLinearity() : Undefined );
		d.Add( first->DistanceTo( second->First() ) / first->Height() );
	} else {
		d.AddUndefined( 4 );
	}
	if( h2.IsPresent() ) {
		d.Add( stem->LeftDimentionlessLinearity() );
		// Points are compared by index and not by distance: yes means that the stem starts at the
		// very point where the stroke ends.
		d.Add( stem->SourcePointIndex() == stroke->DestPointIndex() );
		d.Add( LinearitySum( stroke ) );
		// A pixel is added to both sides, so an upright stroke of zero width does not divide by
		// zero: a height of 9 pixels and a width of 0 give 10 / 1.
		d.Add( ( stroke->Height() + Px( 1 ) ) / ( stroke->Width() + Px( 1 ) ) );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( UpCrashOf( tools->GetContourPart( d.Extremum( -90 ), TopHalfExtremum( d, 45 ) ), d.LineThickness() ) );
}

static void NativePatternC7378( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The stretch is taken before the rules because two of them ask for its dent. Its value is
	// also added before them, so it is in the list even if the pair is decided there.
	const auto back = d.GetContourPart( 135, -60 );
	d.Add( UpCrashOf( back, d.LineThickness() ) );
	const auto isDented = [&] {
		return back->IsDefined() && back->ConvexityUpCrash() > Part( 768, d.LineThickness() );
	};
	// The first grapheme wins by a lead alone, while the second must also show a dent in its back.
	// isDented stands to the right of Leads, so the outline is examined only when the second
	// really leads.
	if( !( d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isDented() )
		&& d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isDented() )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( h2.IsPresent() ? LowerBy( first->SafeRect().top, d.Rect().top ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
	const auto common = h2.IsPresent() ? commonPart( first, second ) : nullptr;
	// The null pointer stands for a missing hypothesis and must be tested before IsDefined is
	// called through it.
	if( common != nullptr && common->IsDefined() ) {
		const CContourPixel top = tools->TakeNearestPoint( first->Extremum( -91 ), -91 );
		// This is the length of the second arc from its start to the top of the stretch it shares
		// with the first. It is the divisor of the next value, so a length of 0 gives Undefined.
		const TDistance overshoot = second->GetStartPart( common->Extremum( -70 ) )->TotalLength();
		d.Add( top.IsDefined() && overshoot > 0 ? LowerBy( top, d.Rect().top ) / overshoot : Undefined );
	} else {
		d.AddUndefined( 1 );
	}
}

// The variants may lack a structural result.
static void NativePatternC7379( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 ), ring = h2.Arc( 3 );
	// The test is a function so that the arc is read only where it is needed: in both rules below
	// it follows Leads for V2 and is skipped if the second grapheme does not lead.
	const auto isSmooth = [&] { return arc->MaxStrictness() < Part( 512, d.LineThickness() ); };
	if( !( d.RectGuard()
		&& d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isSmooth() )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, TwoWeights ) && isSmooth() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	d.Add( d.HaveStruct() ? d.StructDifference() : Undefined );
	d.AddConfidenceDifferences();
	AddBlackOrOwnRest( d, h1, h2 );
	if( h2.IsPresent() && !h2.Segment( 4 ).IsPresent() ) {
		const auto corner = tools->GetContourPart( BottomHalfExtremum( d, 45 ), LeftHalfExtremum( d, -135 ) );
		// The crash counts only while the white hill of the corner is lower than the line
		// thickness. A deeper hollow means another shape, for which the value is left Undefined.
		d.Add( corner->IsDefined() && corner->WhiteHillHeight( 0 ) < d.LineThickness()
			? corner->ConvexityUpCrash() / d.LineThickness() : Undefined );
	} else {
		d.AddUndefined( 1 );
	}
	d.Add( h2.IsPresent() && arc.IsPresent() ? arc->MaxStrictness() / d.LineThickness() : Undefined );
	d.Add( d.Pair()->DiffRasterWeights() );
	AddConfidencesContourLast( d );
	d.AddQualities();

	const CContourPixel right = d.Extremum( 55 ), left = d.Extremum( 150 );
	const auto base = tools->GetContourPart( right, left );
	// The direction is set from the chord between the two points, so the hollow is measured across
	// the base even if the letter is slanted. Adding 95 can leave the usual range: a chord at 150
	// gives 245, the same direction as -115, hence NormalizeAngle.
	d.Add( base->IsDefined()
		? base->WhiteHillHeight( NormalizeAngle( SafeSegmentAngle( { right.Point(), left.Point() } ) + 95 ) )
			/ tools->LineThicknessInRect( d.Frame() )
		: Undefined );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	if( h2.IsPresent() && ring.IsPresent() && !ring->IsCircle() ) {
		// The two points are sought on opposite sides of the ring's tangent, 91 degrees one way
		// and 87 the other. Their distances from it are unsigned and so add up: 3 and 5 with a
		// height of 40 give 0.2.
		const CImagePoint inner = ring->Extremum( NormalizeAngle( TangentAngle( ring ) - 91 ) );
		const CImagePoint outer = arc->Extremum( NormalizeAngle( TangentAngle( ring ) + 87 ) );
		d.Add( ( NonSignedDistanceFromPointToSegment( inner, ring->Tangent() )
			+ NonSignedDistanceFromPointToSegment( outer, ring->Tangent() ) ) / d.Height() );
	} else {
		d.AddUndefined( 1 );
	}
}

static void NativePatternC7380( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The result is ignored because nothing is added after the shared part.
	DescribeLeftDent( d, {} );
}

static void NativePatternC7381( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The extra value belongs only to a complete list, so it is added just when the rules have
	// left the pair undecided.
	if( DescribeLeftDent( d, { .SoleAbove = 0 } ) ) {
		d.Add( FrameShareAboveBaseLine( d ) );
	}
}

static void NativePatternC7382( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && TwoWeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddBlackOrOwnRest( d, h1, h2 );
	// Without both hypotheses there is no difference to take. The white length of the first alone
	// fills the place, divided by the same width, and if the first is missing the value is
	// Undefined.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( d.White( h1, h2, d.Rect().BottomHalf(), d.Width() ) );
	} else {
		d.Add( h1.IsPresent() ? whiteLengthInRect( h1, d.Rect().BottomHalf() ) / d.Width() : Undefined );
	}
	const CContourPixel foot = LeftHalfExtremum( d, 135 );
	// The contour is the one that holds the lower left point, and its large insides are counted
	// only if it is nearly as tall as the character, so a separate fragment there is not mistaken
	// for the letter.
	const auto body = tools->GetContour( foot );
	d.Add( IsTallerThan( d, body, 819 ) ? body->NumberOfLargeInside( Px( 1 ) ) : Undefined );
	const auto left = tools->GetContourPart( foot, LeftHalfExtremum( d, -120 ) );
	d.Add( left->IsDefined() && !HasSegment( h2, 5 ) ? left->LeftDeviation() / d.FrameHeight() : Undefined );
}

static void NativePatternC7383( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddBlackOrOwnRest( d, h1, h2 );
	// The corner is described only for the form of the second grapheme that has no third segment;
	// for the other forms its dent is Undefined.
	if( LacksSegment( h2, 3 ) ) {
		const auto corner = tools->GetContourPart( BottomHalfExtremum( d, 45 ), LeftHalfExtremum( d, -135 ) );
		d.Add( corner->IsDefined() && corner->WhiteHillHeight( 0 ) < d.LineThickness()
			? corner->ConvexityUpCrash() / d.LineThickness() : Undefined );
	} else {
		d.AddUndefined( 1 );
	}
	d.Add( ArcMaxStrictness( h2, 1, d.LineThickness() ) );
}

static void NativePatternC7384( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && TwoWeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddBlackOrOwnRest( d, h1, h2 );
	const auto lower = OutlineBetweenFeet( d, 45, 135 );
	// The crash is read straight from the part, so IsDefined is asked here in the open.
	d.Add( lower->IsDefined() ? lower->ConvexityUpCrash( d.LineThickness() ) / d.FrameHeight() : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
}

// The handlers are static, so this table is the only way to reach them: a new one must be entered
// here. A const object at namespace scope is private to its file by default, hence the extern.
// SameAs entries take the pattern of another number, so a change there carries over to them.
extern const CNativePatterns Patterns = {
	{ 7344, NativePatternC7344 }, { 7345, NativePatternC7345 }, { 7346, NativePatternC7346 },
	{ 7347, NativePatternC7347 }, { 7348, NativePatternC7348 }, { 7349, NativePatternC7349 },
	{ 7350, NativePatternC7350 }, { 7351, NativePatternC7351 }, { 7352, NativePatternC7352 },
	{ 7353, NativePatternC7353 }, { 7354, NativePatternC7354 }, { 7355, NativePatternC7355 },
	{ 7356, NativePatternC7356 }, { 7357, NativePatternC7357 }, { 7358, NativePatternC7358 },
	{ 7359, NativePatternC7359 }, { 7360, NativePatternC7360 }, { 7361, NativePatternC7361 },
	{ 7362, NativePatternC7362 }, { 7363, NativePatternC7358 }, { 7364, SameAs( 5404 ) },
	{ 7365, NativePatternC7365 }, { 7366, NativePatternC7366 }, { 7367, SameAs( 5410 ) },
	{ 7368, SameAs( 6964 ) }, { 7369, NativePatternC7369 }, { 7370, SameAs( 5404 ) },
	{ 7371, SameAs( 5404 ) }, { 7372, NativePatternC7372 }, { 7373, NativePatternC7373 },
	{ 7374, SameAs( 5410 ) }, { 7375, SameAs( 5508 ) }, { 7376, SameAs( 5404 ) },
	{ 7377, SameAs( 5404 ) }, { 7378, NativePatternC7378 }, { 7379, NativePatternC7379 },
	{ 7380, NativePatternC7380 }, { 7381, NativePatternC7381 }, { 7382, NativePatternC7382 },
	{ 7383, NativePatternC7383 }, { 7384, NativePatternC7384 } };

} // namespace Native::C7344_JoinedArcsAndCorners
