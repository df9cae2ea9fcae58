// The first grapheme is a ring (arc 1). It is told from cups under a mark, spirals, and other curves that may close.
#include "MarksOnRings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6889_RingAgainstOpenCurves {

// 3, of a cup (1) under a straight mark (4): the mark's direction, how far its extreme in that direction lies above the
// cup, and the cup's opening.
static void AddMarkOverCup( CDiffFrame& d, const CCompoundRef& h, TDirection extreme )
{
	// The handles of the cup and the mark are taken and followed after this test, so an absent
	// hypothesis is never measured.
	if( !h.IsPresent() ) {
		// Three placeholders stand for the three values added below, so whatever the caller adds
		// next keeps its position.
		d.AddUndefined( 3 );
		return;
	}
	const auto cup = h.Arc( 1 );
	const auto mark = h.Segment( 4 );
	d.Add( mark->Angle() );
	// Dividing by the cup's height makes the gap independent of the size of the image. If the
	// cup's top lies 15 below the mark's extreme and the cup is 30 high, the feature is 0.5.
	d.Add( LowerBy( cup->Extremum( -90 ), mark->Extremum( extreme ) ) / cup->Height() );
	d.Add( RighterBy( cup->Last(), cup->First() ) / cup->Width() );
}

// 2, of a closed ring: whether that mark lies on it from end to end, and its faults.
static void AddMarkOnRing( CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	const auto ring = h1.Arc( 1 );
	const auto mark = h2.Segment( 4 );
	// Presence is tested before the ring is followed. Both features below rest on this flag, so an
	// open curve gives Undefined in both places.
	const bool isClosed = h1.IsPresent() && ring->IsCircle();
	// Both ends must lie on the ring for a true value. False means a mark that leaves the ring,
	// while Undefined means that there was no closed ring or no second hypothesis to ask about.
	d.Add( isClosed && h2.IsPresent() ? ring->HasPoint( mark->First() ) && ring->HasPoint( mark->Last() ) : Undefined );
	d.Add( isClosed ? RingFaultsByWidth( h1 ) : Undefined );
}

static void NativePatternC6889( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The calls are joined by &&, so a later rule is asked only if the one before it returned
	// true. The first false ends the pattern before the adders below run.
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// Directions are in degrees with 90 pointing down, so the mark is measured here by its lowest
	// point. NativePatternC6890 passes -90 and measures the highest one.
	AddMarkOverCup( d, h2, 90 );
	AddMarkOnRing( d, h1, h2 );
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
}

// The second grapheme has two dots (5, 6) beside the mark.
static void NativePatternC6890( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Segment( 4 );
	// The wider pair of numbers is asked first with Majority, and the narrower pair, 307 and 153,
	// with Unanimous. The second is reached only if the first returned true, so the order decides
	// which rule settles a sample.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	AddMarkOverCup( d, h2, -90 );
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Arc( 1 ), mark ) : Undefined );
	for( const int dot : { 5, 6 } ) {
		// A dot that wasn't found counts as touching. False is thus left for one case, a dot that
		// was found and stands clear of the mark.
		d.Add( h2.IsPresent() ? !HasFoundPoint( h2, dot ) || h2.Point( dot )->HasCommonPointsWith( mark ) : Undefined );
	}
	AddMarkOnRing( d, h1, h2 );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
}

static void NativePatternC6892( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// These features are added ahead of the rules, so they are there even if a rule ends the
	// pattern below.
	AddVoteAndContours( d, Part( 256, d.FrameWidth() ) );
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// Contour parts run clockwise on the screen, from the first direction to the second. From 45
	// to 135 is the bottom edge, from lower right to lower left, and the dent is sought upwards,
	// at -90.
	d.Add( DentOfShallowPart( d.GetContourPart( 45, 135 ), -90, Part( 716, d.FrameHeight() ), d.LineThickness() ) );
	// This is the top edge, from upper left to upper right, where white enters from above and the
	// hills are therefore counted downwards, at 90.
	d.Add( WhiteHillCountOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
}

// The second grapheme is a spiral (1) with an optional stroke (2).
static void NativePatternC6895( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto spiral = h2.Arc( 1 );
	// The distance is put in a lambda because the spiral may be absent at this point. Computing it
	// here would follow the arc before any test of the second hypothesis.
	const auto opening = [&] { return DistanceBetweenPoints( spiral->First(), spiral->Last() ); };
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && WeakMixedRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto body = tools->GetBiggestContour( d.Frame() );
	// The dent is measured on a body with exactly one large hole. With none, or with two or more,
	// the else branch puts one placeholder in its position.
	if( body->IsDefined() && body->NumberOfLargeInside( Part( 102, d.Width() ) ) == 1 ) {
		const CFixedNumber dent = body->ConvexityCrash() / d.LineThickness();
		d.Add( dent );
		// A shallow dent counts for the first hypothesis only together with a line that is thick
		// against the width. If this ends the pattern, the dent is the last feature added.
		if( !d.Prefer( V1, dent < Ratio( 512 ) && d.LineThickness() > Part( 204, d.Width() ) ) ) {
			return;
		}
	} else {
		d.AddUndefined( 1 );
	}
	// The order of the conditions matters: opening() follows the spiral, so it comes last, behind
	// the test on the second hypothesis.
	if( !d.Prefer( V1, h1.IsPresent() && d.Quality( V1 ) > Ratio( 819 ) && LacksSegment( h2, 2 )
		&& opening() < Part( 358, d.Height() ) ) )
	{
		return;
	}
	// From 80 to -100 the contour part goes from the bottom round the left side to the top.
	d.Add( UpCrashOf( d.GetContourPart( 80, -100 ), d.Height() ) );
	if( !h2.IsPresent() ) {
		// The four placeholders match the opening, the circle flag, the relative height and the
		// height of the end, which are added below.
		d.AddUndefined( 4 );
		return;
	}
	// With the stroke (2) present the distance between the spiral's ends is not used, and the
	// feature is Undefined.
	d.Add( LacksSegment( h2, 2 ) ? opening() / d.Height() : Undefined );
	d.Add( spiral->IsCircle() );
	d.Add( spiral->Height() / d.Height() );
	// A curve that crosses itself at its end counts as all loop if the part from that end point on
	// makes up more than the given share of its whole length. Such a curve has no separate tail
	// whose height could be measured.
	const bool isAllLoop = spiral->IsCircle()
		|| ( spiral->SelfCrossAtEnd()
		&& spiral->GetEndPart( spiral->Last() )->TotalLength() > Part( 921, spiral->TotalLength() ) );
	// This is how far the spiral's end lies above its lowest edge, in heights. It is 0 if the
	// spiral ends at its very bottom.
	d.Add( !isAllLoop ? LowerBy( spiral->SafeRect().bottom, spiral->Last() ) / d.Height() : Undefined );
}

static void NativePatternC6896( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	const auto bottom = d.GetContourPart( 45, 135 );
	// The width is taken only after a hill of the required depth has been found, since without a
	// hill there is no neck to compare it with.
	d.Add( HasWhiteHill( bottom, -90, Part( 512, d.FrameHeight() ) )
		? WhiteHillWidthByNeck( bottom, -90 ) : Undefined );
}

static void NativePatternC6898( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Segment( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	// The order of the two hypotheses is part of the question: black is asked with the second one
	// first, white with the first one first. Exchanging them would change the meaning of the
	// feature.
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	AddSeparateContours( d, 120, -80 );
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	// False says that the second hypothesis has no arc 3. Undefined says that there is no second
	// hypothesis.
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
	if( HasSegment( h2, 4 ) ) {
		d.Add( { mark->Angle(), mark->Height() / d.LineThickness(), mark->LeftDimentionlessLinearity() } );
	} else {
		d.AddUndefined( 3 );
	}
}

// The second grapheme has a roof of two strokes (4, 5) above its arc; a good ring without a corner has none.
static void NativePatternC6899( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	const CQuality quality = d.Quality( V1 );
	// This flag is used twice, in the early rule for the first hypothesis and in the final
	// preference.
	const bool isUnrivalled = d.Quality( V2 ) < Ratio( 10 );
	// A lead of the first hypothesis is not enough by itself. The top half of its ring must have
	// no white under it, or its quality must be high while the second has almost none. Leads is
	// asked first, so the ring is followed only after it.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 )
			&& ( whiteLengthInRect( h1, ring->Rect().TopHalf() ) == 0 || ( quality >= Ratio( 911 ) && isUnrivalled ) ) )
		&& d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const TDistance thickness = d.LineThickness();
	const CContourPixel left = TopHalfExtremum( d, 135 ), right = TopHalfExtremum( d, 45 );
	// This part runs from left to right, and the one below from right to left, so the two cover
	// opposite stretches between the same points. The hill is measured only if exactly one contour
	// is counted.
	d.Add( tools->NumberOfContours( Px( 2 ) ) == 1
		? WhiteHillOf( tools->GetContourPart( left, right ), -90, thickness ) : Undefined );
	d.Add( UpCrashOf( tools->GetContourPart( right, left ), thickness ) );
	d.Add( h2.IsPresent() ? RunsInto( h2.Segment( 5 ), h2.Arc( 1 ) ) : Undefined );
	// The bends of both roof strokes go into one feature, the left bend of stroke 5 and the right
	// bend of stroke 4.
	d.Add( h2.IsPresent() ? h2.Segment( 5 )->LeftDimentionlessLinearity()
		+ h2.Segment( 4 )->RightDimentionlessLinearity() : Undefined );
	const bool hasTurn = h1.IsPresent() && ring->HasPointWithCurvature( thickness, true );
	// Without a point of curvature the angle is 0. The feature is then Undefined, but the last
	// rule reads the 0 as an angle below 100, so a ring without a corner passes that test.
	const TAngle turn = hasTurn ? ring->MaxPointCurvature( thickness, true ) : 0;
	d.Add( hasTurn ? CFeature::Angle( turn ) : Undefined );
	d.Add( ArcTotalStrictness( h1, 1, thickness ) );
	// A lower quality needs a stronger vote. A quality of Ratio( 600 ) passes with a vote of 2 but
	// not with 1, while one of Ratio( 800 ) passes with 1.
	const bool isBacked = ( quality > Ratio( 716 ) && d.Vote() >= 1 ) || ( quality > Ratio( 512 ) && d.Vote() >= 2 );
	// The result is ignored because nothing follows. The rule comes last so that all the features
	// are already added when it is asked.
	d.Prefer( V1, isBacked && isUnrivalled && IsAngleLess( turn, 100 ) );
}

static void NativePatternC6900( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( h2.IsPresent() ? arc->LeftDimentionlessLinearity() : Undefined );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	// The value is positive if the arc ends below its start, and negative if it ends above it.
	d.Add( h2.IsPresent() ? LowerBy( arc->Last(), arc->First() ) / d.Height() : Undefined );
}

static void NativePatternC6901( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
}

// A narrow ring that has run together is crossed only once.
static void NativePatternC6902( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	// Both values are ratios of lengths, so they don't change with the scale of the image.
	d.Add( { d.FrameHeight() / d.FrameWidth(), d.FrameHeight() / d.LineThickness() } );
	// The line starts on the left side of the frame and runs to the right, direction 0. A ring
	// with white between its walls gives two crossings there.
	d.Add( CrossingsFrom( d, d.Frame().LeftSide(), 512, 0 ) );
}

static void NativePatternC6904( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// The bottom, the right side and the left side are measured in this order. The depth of a dent
	// in the bottom is compared with the height, and that of a dent in a side with the width,
	// because each dent goes in that direction.
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( -60, 60 ), d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
}

// Of three hypotheses the last is not looked at.
static void NativePatternC6908( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
}

static void NativePatternC6910( CProgramState& state, CTypifiedObjectBase* out )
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
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	// This is the distance from the end of the second piece to the first piece, in line
	// thicknesses. It is 0 if the second ends on the first.
	d.Add( h2.IsPresent() ? h2.Linear( 1 )->DistanceTo( h2.Linear( 2 )->Last() ) / d.LineThickness() : Undefined );
}

static void NativePatternC6912( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && WeakMixedRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
}

// Each number from 6889 to 6912 has one entry. SameAs gives a number the pattern of another, so
// 6906, 6907 and 6909 all follow 5155 and a change there reaches all three. The word extern is
// needed because a const at namespace scope is otherwise visible in its own file only.
extern const CNativePatterns Patterns = {
	{ 6889, NativePatternC6889 }, { 6890, NativePatternC6890 }, { 6891, SameAs( 5494 ) },
	{ 6892, NativePatternC6892 }, { 6893, SameAs( 5549 ) }, { 6894, SameAs( 5410 ) }, { 6895, NativePatternC6895 },
	{ 6896, NativePatternC6896 }, { 6897, SameAs( 5404 ) }, { 6898, NativePatternC6898 },
	{ 6899, NativePatternC6899 }, { 6900, NativePatternC6900 }, { 6901, NativePatternC6901 },
	{ 6902, NativePatternC6902 }, { 6903, SameAs( 5410 ) }, { 6904, NativePatternC6904 }, { 6905, SameAs( 5495 ) },
	{ 6906, SameAs( 5155 ) }, { 6907, SameAs( 5155 ) }, { 6908, NativePatternC6908 }, { 6909, SameAs( 5155 ) },
	{ 6910, NativePatternC6910 }, { 6911, SameAs( 5881 ) }, { 6912, NativePatternC6912 } };

} // namespace Native::C6889_RingAgainstOpenCurves
