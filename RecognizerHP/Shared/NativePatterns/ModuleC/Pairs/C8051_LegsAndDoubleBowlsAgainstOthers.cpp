// Up to entry 8059 the first grapheme has two legs (segments 1, 2) and a bar (3); from there on it is a stem (1) with
// an upper (arc 2) and a lower bowl (arc 3).
#include "SideHollows.h"
#include "StrokeAndBodyFeatures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8051_LegsAndDoubleBowlsAgainstOthers {

// How far an extreme of the outline is from a corner of the frame, by the frame's width.
static CFixedNumber CornerDistance( const CDiffFrame& d, TDirection direction, CImagePoint corner )
{
	// The extreme is a contour pixel while the corner is an image point, so it is converted before
	// the distance is taken. Dividing by the frame's width keeps the value comparable between
	// images of different size: 6 pixels off in a frame 60 wide gives 0.1.
	return DistanceBetweenPoints( ContourPixelToImagePoint( d.Extremum( direction ) ), corner ) / d.FrameWidth();
}

// The second grapheme has a mark (3), which should stand free.
static void NativePatternC8051( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Segment( 3 );
	// Written as a lambda so that the mark is touched only when it is called. Each call below
	// stands behind a test of the second variant's scores or of h2.IsPresent(), and has to stay
	// behind it, since h2 may be absent.
	const auto isFree = [&] { return mark->IsBareEnd( 0 ) && mark->IsBareStart( 0 ); };
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	// The count is added before the rules run, so it is among the features even when a rule ends
	// the function early. The last rule needs the same number, hence the local.
	d.Add( contours );
	// The chain stops at the first step that gives false, and then none of the features below are
	// added. The wide lead comes first. With the narrow one or as the sole candidate, V2 also
	// needs a free mark, which V1 does not. The last step asks for all its conditions at once:
	// with a vote of -2 and 2 contours it can hold, with -1 or with 3 contours it cannot.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isFree() ) && d.Sole( V1, Unanimous, 0 )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && isFree() )
		&& d.Prefer( V2, d.Quality( V1 ) < Ratio( 10 ) && d.Quality( V2 ) >= Ratio( 184 ) && d.Vote() <= -2
			&& contours == 2 && isFree() ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	// The width is raised to at least one pixel, so a perfectly upright mark does not divide by
	// zero: 12 high and 0 wide gives 12.
	d.Add( h2.IsPresent() ? mark->Height() / max( mark->Width(), Px( 1 ) ) : Undefined );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
	// Undefined stands for an absent hypothesis and false for a mark that touches something, so
	// the two cases stay apart.
	d.Add( h2.IsPresent() ? isFree() : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( SegmentBend( h1, 3 ) );
	d.Add( SegmentAngle( h1, 3 ) );
}

// Standard features and sides are followed by the distances of the two upper extremes from their
// corners, which show how well the top fills the frame.
static void NativePatternC8052( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Besides the gap, V2 needs a vote of exactly -3; at -2 this step does not favour it. The sole
	// rules are split in two because V2 is given a bound of its own, 563.
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 921 ) && d.Vote() == -3 ) && d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 563 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	AddSidesWithFootCrash( d, 150 );
	// Negative directions point upwards: -45 is up to the right and -135 up to the left. Each
	// extreme must be paired with the corner on its own side, or the distance would span the
	// frame.
	d.Add( CornerDistance( d, -45, SafeRectRightTop( d.Frame() ) ) );
	d.Add( CornerDistance( d, -135, SafeRectLeftTop( d.Frame() ) ) );
}

// The shared guard also takes the contours into account before VoteRules is asked. Black and white
// are both added in the two orders, and the hollow between the feet closes the list.
static void NativePatternC8054( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { d.White( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( HollowFromBelow( d ) );
}

// V1 has to pass its own lead before the weaker confidence rules are tried. The features then
// describe the legs and the bar of h1, the top of the outline and the turn of the first arc of h2.
static void NativePatternC8056( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( ClockwiseTurn( h1, 1, 3 ) );
	d.Add( SegmentLeftBend( h1, 2 ) );
	// The piece of outline from up left to up right is the top of the image; its deviation is
	// taken relative to the frame's height.
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC8057( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The quality of V2 is compared before IsSole is asked, so a sole second variant of less than
	// 563 is not preferred here.
	if( !( d.Guard() && WideLeadRules( d ) && d.Lead( V2, 307, 512, Unanimous ) && d.Sole( V1, Weights )
		&& d.Prefer( V2, d.Quality( V2 ) >= Ratio( 563 ) && d.IsSole( V2, Weights ) ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	AddDentsOfThreeSides( d );
}

// The second grapheme is a ring (1) with a tail (2).
static void NativePatternC8060( CProgramState& state, CTypifiedObjectBase* out )
{
	// Entries 8060 and 8065 both run this function, so a change here alters the features of two
	// pairs.
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 ), ring = h2.Arc( 1 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	const TDistance line = d.LineThickness();
	// A narrow lead of V2 counts only when the ring is closed and the black that h2 leaves
	// unexplained is less than one line. With a line of 4, a remainder of 3 passes and 4 does not.
	// The ring is looked at after Leads, not before.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && ring->IsCircle() && blackRemainderInRect( h2, d.Rect() )
			< line )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddLevelsThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// The strictness of both bowls is added up before the division: 3 and 5 with a line of 4 give
	// 2.
	d.Add( h1.IsPresent() ? ( upper->TotalStrictness() + h1.Arc( 3 )->TotalStrictness() ) / line : Undefined );
	d.Add( h1.IsPresent() ? upper->WhiteSegmentsLength() / upper->TotalLength() : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, d.Rect() ) / ring->Height() : Undefined );
	// Positive when the ring ends above the bottom of the rectangle: 15 pixels of room under a
	// ring 30 high give 0.5.
	d.Add( h2.IsPresent() ? LowerBy( d.Rect().bottom, ring->Bottom() ) / ring->Height() : Undefined );
	// A curl is asked for only on an open ring that reports one. The other branch adds two
	// undefined values, because the features are told apart by their place and the next one must
	// not move up.
	if( h2.IsPresent() && !ring->IsCircle() && ring->HasStartCurl() ) {
		const auto curl = ring->StartCurl();
		d.Add( curl->Height() / ring->Height() );
		d.Add( CFeature::Angle( AngleClockWise( TangentAngle( curl ), h2.Segment( 2 )->Angle() ) ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), line ) );
}

// The second grapheme is a stem (1) with a bowl (2) and an optional hook (4).
static void NativePatternC8061( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto bowl = h2.Arc( 2 ), hook = h2.Arc( 4 );
	// The lead of V1 counts only if the lower bowl ends on the stem and the vote is above zero; V2
	// needs a majority instead. The points of h1 are read after Leads has accepted V1.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && h1.Segment( 1 )->HasPoint( h1.Arc( 3 )->Last() ) && d.Vote() > 0 )
		&& d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}
	AddLevelsThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	if( h2.IsPresent() ) {
		d.Add( LowerBy( bowl->First(), bowl->Last() ) / bowl->Height() );
		d.Add( LowerBy( bowl->Top(), stem->First() ) / bowl->Height() );
		// The hook is optional, so just one of this feature and the next is defined: the bend of
		// the hook, or the gap between bowl and stem's end. The flag after them says which case it
		// is. The branch adds six values, as many as AddUndefined fills in.
		d.Add( hook.IsPresent() ? hook->RightDimentionlessLinearity() : Undefined );
		d.Add( !hook.IsPresent() ? bowl->DistanceTo( stem->Last() ) / stem->Length() : Undefined );
		d.Add( !hook.IsPresent() );
		d.Add( bowl->MaxStrictness() / d.LineThickness() );
	} else {
		d.AddUndefined( 6 );
	}
}

// The two variants have different bounds for the wide lead, 819 for V1 and 921 for V2. The exact
// vote of -3 is asked for on top of the gap.
static void NativePatternC8063( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 921 ) && d.Vote() == -3 ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( SegmentAngle( h1, 1 ) );
}

static void NativePatternC8068( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d, 0, 0 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// Positive when the first arc ends above the bottom of the rectangle, as it does if something
	// else of the image hangs lower.
	d.Add( h2.IsPresent() ? LowerBy( d.Rect().bottom, h2.Arc( 1 )->SafeRect().bottom ) / d.Height() : Undefined );
}

// The counterpart of C8052 for the lower corners: 45 points down to the right and 135 down to the
// left, so these distances grow when the feet are rounded or drawn in.
static void NativePatternC8069( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( CornerDistance( d, 45, SafeRectRightBottom( d.Frame() ) ) );
	d.Add( CornerDistance( d, 135, SafeRectLeftBottom( d.Frame() ) ) );
}

static void NativePatternC8070( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d, 0, 0 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	if( h2.IsPresent() ) {
		const auto stem = h2.Segment( 1 );
		const auto bowl = h2.Arc( 2 ), tail = h2.Arc( 3 );
		// The distance is signed, so the side of the stem on which the bowl starts matters. It is
		// taken only when the two strokes share points.
		d.Add( hasCommonPoints( bowl, stem ) ? stem->SignedDistanceToPoint( bowl->First() ) / d.Width() : Undefined );
		// True if any loose end is found. The tail may be missing, so its presence is tested
		// before its ends are read.
		d.Add( bowl->IsBareEnd( 0 ) || ( tail.IsPresent() && ( tail->IsBareStart( 0 ) || tail->IsBareEnd( 0 ) ) ) );
	} else {
		d.AddUndefined( 2 );
	}
	if( h1.IsPresent() ) {
		const auto stem = h1.Segment( 1 );
		const auto upper = h1.Arc( 2 );
		d.Add( upper->MaxJumpLength() / d.Height() );
		d.Add( stem->DistanceTo( upper->First() ) / d.Width() );
		d.Add( stem->DistanceTo( upper->Last() ) / d.Width() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC8071( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddHollowsAndLeftCrashes( d );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	// The upper bowl must have a height, though the lower one divides.
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 );
	// With the lower bowl's bottom 40 below the upper bowl's top and a lower bowl 20 high the
	// value is 2. The presence tests come first, as both arcs are dereferenced after them.
	d.Add( h1.IsPresent() && upper.IsPresent() && lower.IsPresent() && upper->Height() != 0
		? LowerBy( lower->SafeRect().bottom, upper->SafeRect().top ) / lower->Height() : Undefined );
}

static void NativePatternC8072( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// Without a second arc in h2 both places are filled with undefined values, so the feature of
	// h1 below keeps its position.
	if( HasFoundArc( h2, 2 ) ) {
		d.Add( RighterBy( h2.Arc( 2 )->First(), h2.Arc( 1 )->SafeRect().left ) / d.Width() );
		d.Add( RighterBy( h2.Arc( 2 )->Last(), d.Rect().left ) / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
	const auto lower = h1.Arc( 3 );
	d.Add( HasFoundArc( h1, 3 ) ? LowerBy( lower->SafeRect().bottom, h1.Segment( 1 )->SafeRect().top ) / lower->Height()
		: Undefined );
}

static void NativePatternC8075( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 614 ) && d.Vote() == -3 ) && d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 716 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	if( h1.IsPresent() ) {
		const auto stem = h1.Segment( 1 );
		const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 );
		// The bowls count as joined when either of them contains the starting point of the other,
		// so it does not matter which one was traced through the joint. Only separate bowls get a
		// distance from the stem to the lower one.
		const bool areJoined = upper->ContainsPoint( lower->SourcePointIndex() )
			|| lower->ContainsPoint( upper->SourcePointIndex() );
		d.Add( !areJoined ? stem->DistanceTo( lower->First() ) / d.Width() : Undefined );
		// The smaller of the two gaps is taken, so one touching start is enough for a value of 0.
		d.Add( min( upper->DistanceTo( lower->First() ), lower->DistanceTo( upper->First() ) ) / d.Height() );
		d.Add( min( DistanceBetweenPoints( upper->First(), lower->First() ),
			DistanceBetweenPoints( upper->First(), stem->First() ) ) / d.Height() );
		d.Add( ( upper->WhiteSegmentsLength() + lower->WhiteSegmentsLength() ) / d.Height() );
	} else {
		d.AddUndefined( 4 );
	}
	// Holes are counted in the biggest contour alone, and the size they need grows with the
	// height, so specks do not change the number.
	d.Add( d.Tools()->GetBiggestContour( d.Frame() )->NumberOfLargeInside( Part( 102, d.Height() ) ) );
}

static void NativePatternC8078( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddSidesWithFootCrash( d );
}

// Each number from 8051 to 8079 has a row, with a function or with a reference to another entry. A
// const at namespace scope is local to its file in C++, so extern is needed to make the table
// visible outside; the functions themselves are static.
extern const CNativePatterns Patterns = {
	{ 8051, NativePatternC8051 }, { 8052, NativePatternC8052 }, { 8053, SameAs( 5494 ) },
	{ 8054, NativePatternC8054 }, { 8055, SameAs( 5494 ) }, { 8056, NativePatternC8056 },
	{ 8057, NativePatternC8057 }, { 8058, SameAs( 5494 ) }, { 8059, SameAs( 5494 ) },
	{ 8060, NativePatternC8060 }, { 8061, NativePatternC8061 }, { 8062, SameAs( 5494 ) },
	{ 8063, NativePatternC8063 }, { 8064, SameAs( 5494 ) }, { 8065, NativePatternC8060 },
	{ 8066, SameAs( 5494 ) }, { 8067, SameAs( 5495 ) }, { 8068, NativePatternC8068 },
	{ 8069, NativePatternC8069 }, { 8070, NativePatternC8070 }, { 8071, NativePatternC8071 },
	{ 8072, NativePatternC8072 }, { 8073, SameAs( 5494 ) }, { 8074, SameAs( 5494 ) },
	{ 8075, NativePatternC8075 }, { 8076, SameAs( 5494 ) }, { 8077, SameAs( 5494 ) },
	{ 8078, NativePatternC8078 }, { 8079, SameAs( 5508 ) } };

} // namespace Native::C8051_LegsAndDoubleBowlsAgainstOthers
