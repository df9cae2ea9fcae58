// The first grapheme has a left (1) and a right stem (2) that a stroke (3) joins, and in some styles an arc (5). It is
// told from letters with tails, dots and marks above them.
#include "JointsAndDents.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6768_TwoStemsAgainstMarkedLetters {

// The second grapheme has a tail (6) at the end of its segment 2.
static void NativePatternC6768( CProgramState& state, CTypifiedObjectBase* out )
{
	// The frame is built first because each later step goes through it: it hands out the two
	// hypotheses, runs the rules and takes the features.
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only handles are taken here. The arrows that read through them stand behind IsPresent or
	// HasSegment tests below, and a new use needs such a test too.
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), stem = h2.Segment( 2 );
	// The guard comes first and && stops at the first false, so WeightsRules runs only past the
	// guard. When either one fails, the function leaves before adding a feature.
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	AddBlackOrOwnRest( d, h1, h2 );
	// Where a hypothesis is missing, each ternary here puts Undefined in the slot instead of
	// skipping it, so the features behind it keep their positions.
	d.Add( h2.IsPresent() ? RunsInto( stem, h2.Arc( 6 ) ) : Undefined );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Arc( 6 ) ) : Undefined );
	// LowerBy( a, b ) is positive when a lies below b. If the stem ends 10 lower than segment 3
	// and is 40 high, the feature is 0.25.
	d.Add( HasSegment( h2, 3 ) ? LowerBy( stem->Last(), h2.Segment( 3 )->Last() ) / stem->Height() : Undefined );
	AddRightFoot( d );
	d.Add( h1.IsPresent() ? ClockwiseTurn( left, right ) : Undefined );
	d.Add( SegmentBend( h1, 2 ) );
	// Zero means that the stems end level, and a positive value that the right one reaches lower.
	// The scale is the left stem's height, so the size of the writing cancels out.
	d.Add( h1.IsPresent() ? LowerBy( right->Last(), left->Last() ) / left->Height() : Undefined );
}

static void NativePatternC6769( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( h2.IsPresent() ? h2.Segment( 5 )->Length() / d.LineThickness() : Undefined );
	d.Add( h2.IsPresent() ? RunsInto( h2.Segment( 5 ), h2.Segment( 2 ) ) : Undefined );
}

static void NativePatternC6770( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto firstArc = h2.Arc( 1 ), secondArc = h2.Arc( 2 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	if( h2.IsPresent() ) {
		// Direction 90 points down in these patterns, so -60 is up and to the right. The feature
		// is positive when segment 3 ends to the right of that point of the second arc.
		d.Add( RighterBy( h2.Segment( 3 )->Last(), secondArc->Extremum( -60 ) ) / secondArc->Height() );
		d.Add( LowerBy( secondArc->Extremum( -60 ), firstArc->Extremum( -70 ) ) / firstArc->Height() );
	} else {
		// The count has to match the two features of the branch above, or the stem feature below
		// would change its position with the presence of h2.
		d.AddUndefined( 2 );
	}
	d.Add( h1.IsPresent() ? LowerBy( right->First(), left->First() ) / right->Height() : Undefined );
}

// The second grapheme has a curved mark (5) above it.
static void NativePatternC6771( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 5 );
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && blackRemainderInRect( h1, d.Rect() ) == 0 )
		&& WeakMixedRules( d ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	AddSeparateMark( d );
	if( h2.IsPresent() ) {
		d.Add( TangentAngle( mark ) );
		d.Add( mark->Height() / d.Height() );
		// The sign tells which side of the mark departs more from a straight line, so the order of
		// the operands matters. C6801 subtracts the other way round.
		d.Add( mark->RightDimentionlessLinearity() - mark->LeftDimentionlessLinearity() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC6772( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto arc = h1.Arc( 5 );
	// Only the named options are set; the others keep the defaults of their type.
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddStandardWithoutLevels( d );
	// The arc has a test of its own because h1 can be present in a style without it. Both features
	// describe the arc's end and are given or left out together.
	if( h1.IsPresent() && arc.IsPresent() ) {
		// How far the arc climbs again after its lowest point: 0 if it ends at the bottom, 0.2 if
		// it ends 8 higher in a letter 40 high. The next feature is positive if that end lies
		// right of the lowest point.
		d.Add( LowerBy( arc->SafeRect().bottom, arc->Last() ) / d.Height() );
		d.Add( RighterBy( arc->Last(), arc->Bottom() ) / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6774( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// These are the lower right and lower left points of the frame itself, not of a hypothesis, so
	// no presence test is needed. The value is positive when the right one is lower.
	d.Add( LowerBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameHeight() );
}

// The second grapheme has two dots above two arcs.
static void NativePatternC6776( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	d.Add( { d.Black( h2, h1, d.Rect(), d.Width() ), d.Black( h1, h2, d.Rect(), d.Width() ) } );
	d.Add( d.White( h1, h2, d.Rect(), d.Width() ) );
	AddDotsAboveArcs( d, h2 );
	// Direction 90 picks the lowest contour, which keeps dots standing apart above it out of the
	// measures. If it does not pass as a body, both hollow features are Undefined.
	const auto body = OutermostContour( d, 90 );
	if( IsBodyContour( d, body ) ) {
		// Contour parts run clockwise, so the lower edge goes from the lower right (45) to the
		// lower left (135). With the ends swapped, this would be the way round over the top.
		const auto bottom = tools->GetContourPart( body->Extremum( 45 ), body->Extremum( 135 ) );
		d.Add( WhiteHillOf( bottom, -90, body->Height() ) );
		d.Add( WhiteHillCountOf( bottom, -90, d.LineThickness() ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.AddQualities();
	d.AddConfidences();
}

// The second grapheme has a mark (7), which may have run into one of its stems (1, 2).
static void NativePatternC6778( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Segment( 7 ), left = h2.Segment( 1 );
	if( !d.Guard() ) {
		return;
	}
	// This stands between the guard and the rules, so the features it adds are already there when
	// VoteRules makes the function leave.
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( SegmentBend( h1, 1 ) );
	if( h2.IsPresent() ) {
		d.Add( LinearitySum( h2.Segment( 2 ) ) );
		d.Add( mark->Length() / d.LineThickness() );
		d.Add( { RunsInto( mark, left ), RunsInto( mark, h2.Segment( 2 ) ) } );
		d.Add( mark->Angle() );
		d.Add( h2.Segment( 3 )->RightDimentionlessLinearity() );
	} else {
		// Six, because the braces above hold two features: one linearity sum, one length, two
		// joints, one angle and one right linearity.
		d.AddUndefined( 6 );
	}
	d.Add( h1.IsPresent() ? h1.Arc( 5 )->RightDimentionlessLinearity() : Undefined );
	// The turn has a meaning only where the mark joins the left stem. The presence test comes
	// first, so the joint is not looked for without h2.
	d.Add( h2.IsPresent() && RunsInto( mark, left ) ? ClockwiseTurn( mark, left ) : Undefined );
	d.Add( WhiteHillCountOf( d.GetContourPart( 45, 135 ), -90, Px( 2 ) ) );
}

static void NativePatternC6779( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h2.Segment( 3 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && bar->IsBareEnd( 0 ) )
		&& d.Sole( V1, Unanimous, 0 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	AddHollowsAndBarredArc( d, h2 );
	// The bar belongs to h2 and the stem to h1, so both must be present. What is projected onto
	// the stem is the bar's topmost point, in direction -90.
	d.Add( h1.IsPresent() && h2.IsPresent()
		? ProjectionPointToSegment( bar->Extremum( -90 ), h1.Segment( 1 )->GetSegment() ) : Undefined );
}

static void NativePatternC6780( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( HollowFromAbove( d ) );
}

static void NativePatternC6783( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The size passed here is a part of the frame's width and grows with the writing, while C6778
	// and C6779 pass a fixed Px( 1 ).
	AddVoteAndContours( d, Part( 256, d.FrameWidth() ) );
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// From the upper left (-120) clockwise to the upper right (-60), which is the top edge. Both
	// measures below use this same part.
	const auto top = d.GetContourPart( -120, -60 );
	d.Add( WhiteHillCountOf( top, 90, d.LineThickness() ) );
	d.Add( UpCrashOf( top, d.LineThickness() ) );
}

static void NativePatternC6785( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( ArcMaxStrictness( h1, 5, d.LineThickness() ) );
}

// The second grapheme has a straight mark (4) above it.
static void NativePatternC6786( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	AddSeparateMark( d );
	// HollowFromAbove looks at the whole frame, where a separate mark would disturb it, so it is
	// taken only for a single contour. With two contours the count feature is 2 and this one is
	// Undefined.
	d.Add( contours == 1 ? HollowFromAbove( d ) : Undefined );
	d.Add( SegmentAngle( h2, 4 ) );
	d.Add( h2.IsPresent() ? h2.Segment( 4 )->Height() / d.Height() : Undefined );
	// The absolute value drops which stem starts higher and keeps only the amount: starts at y 12
	// and 18 in a letter 40 high give 0.15, and so do 18 and 12.
	d.Add( h1.IsPresent() && contours == 1
		? Px( std::abs( h1.Segment( 2 )->First().y - h1.Segment( 1 )->First().y ) ) / d.Height() : Undefined );
}

static void NativePatternC6788( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( WhiteHillOf( bottom, -90, d.LineThickness() ) );
	d.Add( LeftDeviationOf( bottom, d.LineThickness() ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Segment( 3 ), h2.Arc( 1 ) ) : Undefined );
}

// Without extern, a const at namespace scope would be local to this file. The table covers 6768 to
// 6788 without a gap; the SameAs entries name numbers that lie outside it.
extern const CNativePatterns Patterns = {
	{ 6768, NativePatternC6768 }, { 6769, NativePatternC6769 }, { 6770, NativePatternC6770 },
	{ 6771, NativePatternC6771 }, { 6772, NativePatternC6772 }, { 6773, SameAs( 5881 ) },
	{ 6774, NativePatternC6774 }, { 6775, SameAs( 5404 ) }, { 6776, NativePatternC6776 }, { 6777, SameAs( 6766 ) },
	{ 6778, NativePatternC6778 }, { 6779, NativePatternC6779 }, { 6780, NativePatternC6780 },
	{ 6781, SameAs( 5494 ) }, { 6782, SameAs( 5494 ) }, { 6783, NativePatternC6783 }, { 6784, SameAs( 5495 ) },
	{ 6785, NativePatternC6785 }, { 6786, NativePatternC6786 }, { 6787, SameAs( 6713 ) },
	{ 6788, NativePatternC6788 } };

} // namespace Native::C6768_TwoStemsAgainstMarkedLetters
