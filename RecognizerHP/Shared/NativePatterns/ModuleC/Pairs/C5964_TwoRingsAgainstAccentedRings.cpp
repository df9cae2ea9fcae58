// The first grapheme is two rings, an upper (1) and a lower one (2), with an optional stroke (3). It is told from round
// letters with accents, dots and tails: by separate contours, by the holes of the body, and by gaps in the rings.
#include "RecurringRuns.h"
#include "SubElementFeatures.h"
#include "TwoRings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5964_TwoRingsAgainstAccentedRings {

// The thickness of the lower half by that of the upper one, where the rings were not found.
static CFeature ThickeningWithoutRings( const CDiffFrame& d )
{
	// A defined value also tells that the first hypothesis is missing, since its presence alone
	// makes the result Undefined.
	if( d.Hypothesis( 3 ).IsPresent() ) {
		return Undefined;
	}
	const CHalfThicknesses thickness( d );
	// An upper half without thickness would mean a division by zero and gives Undefined instead.
	// With 4 above and 6 below the result is 1.5.
	return thickness.Upper > 0 ? thickness.Lower / thickness.Upper : Undefined;
}

// 21: the recognisers, what the hypotheses cover and have beyond each other, and whether the top is a separate contour.
static void AddScoresAndSeparateTop( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	AddSeparateContours( d, 120, -120 );
}

static void NativePatternC5964( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	// The rules run from left to right and stop at the first that returns false. The pattern then
	// ends before the features below are added, so their code may count on all these rules having
	// passed.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) ) {
		return;
	}
	AddScoresAndSeparateTop( d );
	// Directions are degrees that grow clockwise, with 0 to the right and 90 downwards. A part
	// runs from its first direction to its second, so 45 to 135 is the bottom of the outline and
	// -135 to -45 its top.
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	d.Add( ThickeningWithoutRings( d ) );
}

static void NativePatternC5965( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// Only the hypothesis is tested here, not the segment, so this relies on segment 3 being there
	// whenever the hypothesis is.
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->Length() / d.Width() : Undefined );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
}

static void NativePatternC5966( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The reference is taken before it is known whether the hypothesis exists, and is followed
	// only behind the IsPresent test further down.
	const auto bowl = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) && d.Sole( V2, Unanimous, 102 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( h2.IsPresent() ? bowl->TotalStrictness() / bowl->Height() : Undefined );
	d.Add( SegmentBend( h2, 4 ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
}

// The holes of the biggest contour, and how far the lower one lies below the upper one. A character without width is
// the second grapheme.
static void NativePatternC5967( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The width is tested between the two guards, so the case of zero width comes up before the
	// structure is checked and before any feature is measured.
	if( !( d.HeightGuard() && d.Prefer( V2, d.Width() == 0 ) && d.StructGuard() ) ) {
		return;
	}
	d.AddVote();
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 409, Unanimous ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 102 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	CConnectedContour* const body = tools->GetBiggestContour( d.Frame() );
	if( !body->IsDefined() ) {
		// Three values stand in for the hole count, the test of the lower hole and the distance
		// between the holes, so that both paths add the same number of features. A feature added
		// below needs one more here.
		d.AddUndefined( 3 );
		return;
	}
	const TDistance least = Part( 102, d.FrameHeight() );
	d.Add( body->NumberOfLargeInside( least ) );
	// The two windows overlap: this one starts at 409 and the upper one ends at 614. The wall
	// between the holes may therefore lie somewhat above or below the middle.
	CConnectedContour* const lower = tools->GetInternalContour( body, RelativeRect( d.Frame(), 0, 409, 1024, 1024 ) );
	// A missing lower hole gives false here, not Undefined, and the test of IsDefined keeps its
	// diameter from being read.
	d.Add( lower->IsDefined() && preciseDistance( lower->Diameter() ) > least );
	CConnectedContour* const upper = tools->GetInternalContour( body, RelativeRect( d.Frame(), 0, 0, 1024, 614 ) );
	// This is the top of the lower hole against the bottom of the upper one. If the upper hole
	// ends at 45 and the lower one starts at 55 in a frame 100 high, the result is 0.1. A single
	// hole found by both windows would give a negative value.
	d.Add( upper->IsDefined() && lower->IsDefined()
		? LowerBy( lower->Extremum( -90 ), upper->Extremum( 90 ) ) / d.FrameHeight() : Undefined );
}

// 2: the hollows that open downwards on the right of a contour, and upwards on its left.
static void AddSideHollows( CDiffFrame& d, CConnectedContour* body )
{
	const CImageRect foot = RelativeRect( d.Frame(), 0, 819, 1024, 1024 );
	// The part starts just right of the top and goes clockwise down to the rightmost point of the
	// foot, so it holds the right side only. The left one below climbs from just left of the
	// bottom to the upper left.
	const auto right = d.Tools()->GetContourPart( body->Extremum( -85 ), body->ExtremumInRect( 0, foot ) );
	d.Add( WhiteHillOf( right, -90, d.FrameHeight() ) );
	const auto left = d.Tools()->GetContourPart( body->ExtremumInRect( 95, foot ), body->Extremum( -135 ) );
	d.Add( WhiteHillOf( left, 90, d.FrameHeight() ) );
}

// Against a winding stroke with a curved accent (3).
static void NativePatternC5968( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto accent = h2.Arc( 3 );
	// For the second grapheme, being the sole candidate is not enough: the lowest contour must
	// also have no large hole. That contour is looked up only after IsSole has held.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights )
			&& !OutermostContour( d, 90 )->HasLargeInside( d.LineThickness() ) ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// This is 0 where the upper ring reaches the top of the character, and grows with whatever
	// stands above the ring. A ring starting 25 below the top of a character 100 high gives 0.25.
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 1 )->SafeRect().top, d.Rect().top ) / d.Height() : Undefined );
	d.Add( GapsOf( d, h1, d.Height() ) );
	// True means that the highest and the lowest point belong to one contour, so an accent that
	// stands apart on top makes it false.
	d.Add( sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) );
	const TDistance line = d.LineThickness();
	const CImageRect head = RelativeRect( d.Frame(), 0, 0, 1024, 307 );
	const auto top = tools->GetContourPart( tools->ExtremumInRect( head, -135 ), tools->ExtremumInRect( head, -45 ) );
	d.Add( UpCrashOf( top, line ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The hole count and the hollows have different limits. A body taller than 358 parts of the
	// frame but not taller than 409 gets a hole count, while its two hollows stay Undefined.
	d.Add( body->Height() > Part( 358, d.FrameHeight() ) ? body->NumberOfLargeInside( line ) : Undefined );
	if( body->Height() > Part( 409, d.FrameHeight() ) ) {
		AddSideHollows( d, body );
	} else {
		d.AddUndefined( 2 );
	}
	if( h2.IsPresent() && accent.IsPresent() ) {
		d.Add( { TangentAngle( accent ), accent->Curvature() / d.Height(), accent->MaxStrictness() / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
}

// The third hypothesis is not looked at.
static void NativePatternC5969( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	// The test is negated, so true means that the upper right and the lower left lie on separate
	// contours.
	d.Add( !sameContours( d.Extremum( -45 ), d.Extremum( 135 ) ) );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
}

static void NativePatternC5970( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 ) ) ) {
		return;
	}
	AddScoresAndSeparateTop( d );
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.LineThickness() );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	d.Add( ThickeningWithoutRings( d ) );
}

// Against a ring (1) with an optional tail (2).
static void NativePatternC5971( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 ), tail = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( h2.IsPresent() && ring->IsCircle() ? ring->TotalStrictness() / ring->Width() : Undefined );
	// The tail is optional and has its own test. The ring has none, although its width is the
	// divisor, so it must exist in every present second hypothesis.
	d.Add( h2.IsPresent() && tail.IsPresent() ? tail->TotalLength() / ring->Width() : Undefined );
}

static void NativePatternC5974( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The count is added ahead of the lead rules, so it is already there when one of them ends the
	// pattern.
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentBend( h2, 3 ) );
	const auto bottom = d.GetContourPart( 45, 135 );
	// A hollow at least as deep as the part is wide gives no value. In a part 30 wide, a hollow of
	// 12 is measured and one of 30 is not.
	d.Add( bottom->IsDefined() && bottom->WhiteHillHeight( -90 ) < SafeRectWidth( bottom->Rect() )
		? bottom->ConvexityUpCrash() / d.LineThickness() : Undefined );
}

static void NativePatternC5975( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = tools->NumberOfContours( Px( 2 ) );
	// Counts from three upwards fall together as Undefined, so the feature separates only the
	// small counts from each other.
	d.Add( contours < 3 ? contours : Undefined );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), d.Black( h2, h1 ) } );
}

// Against an arc (1) with two dots (4, 5).
static void NativePatternC5976( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	// The second grapheme can win as sole candidate only with both dots found; one missing dot is
	// enough to rule that out.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && h2.Point( 4 ).IsPresent() && h2.Point( 5 ).IsPresent() ) ) )
	{
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	AddSeparateDots( d, h2 );
	d.Add( h2.IsPresent() ? arc->TotalStrictness() / arc->Height() : Undefined );
	d.Add( h2.IsPresent() ? arc->LeftDimentionlessLinearity() : Undefined );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// A low contour of 512 parts or less, which a detached dot could be, gives Undefined rather
	// than a count of no holes.
	d.Add( body->Height() > Part( 512, d.FrameHeight() ) ? body->NumberOfLargeInside( Px( 1 ) ) : Undefined );
}

// The functions are static, so this table is their only way out, and extern gives the constant the
// external linkage that a const would otherwise lack. Numbers with SameAs have no function here
// and refer to another pattern's number.
extern const CNativePatterns Patterns = {
	{ 5964, NativePatternC5964 }, { 5965, NativePatternC5965 }, { 5966, NativePatternC5966 },
	{ 5967, NativePatternC5967 }, { 5968, NativePatternC5968 }, { 5969, NativePatternC5969 },
	{ 5970, NativePatternC5970 }, { 5971, NativePatternC5971 }, { 5972, SameAs( 5404 ) },
	{ 5973, SameAs( 5955 ) }, { 5974, NativePatternC5974 }, { 5975, NativePatternC5975 },
	{ 5976, NativePatternC5976 } };

} // namespace Native::C5964_TwoRingsAgainstAccentedRings
