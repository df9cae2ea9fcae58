// The first grapheme is a bowl (1) with a tail (2) that hangs below the base line. It is told from other shapes by the
// dents of the outline's upper and left side and by its place in the line.
#include "MarkedStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7572_BowlWithTail {

static void NativePatternC7572( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByVoteCounting( d ) ) {
		AddBlackAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		// Looks for a hollow that enters from the left: the part is the left side and 0 points
		// right.
		d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.LineThickness() ) );
	}
}

// A tail that curls up to a free end decides late.
static void NativePatternC7573( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	// Arc and segment references are fetched once for the values and for the final preference.
	// Dereferencing them still needs a test of the hypothesis, and for the bar a test of segment 4
	// as well.
	const auto tail = h1.Arc( 2 );
	const auto stem = h2.Segment( 2 ), bar = h2.Segment( 4 );
	const TDistance line = d.LineThickness();
	// Kept in a variable because the preference at the end must judge the same side that the
	// hollow value describes.
	const auto left = d.GetContourPart( 135, -135 );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( left, 90, line ) );
	d.Add( SegmentBend( h2, 2 ) );
	// The bar is optional even in a present second hypothesis, so its angle and length depend on
	// HasSegment.
	d.Add( HasSegment( h2, 4 ) ? bar->Angle() : Undefined );
	d.Add( h1.IsPresent() ? tail->TotalStrictness() / tail->TotalLength() : Undefined );
	d.Add( HasSegment( h2, 4 ) ? bar->Length() / line : Undefined );
	// How far the tail's end rises above its lowest point. A bottom at 90, an end at 78 and a line
	// thickness of 6 give 2; a tail that ends at its lowest point gives 0.
	d.Add( h1.IsPresent() ? LowerBy( tail->Bottom(), tail->Last() ) / line : Undefined );
	d.Add( h1.IsPresent() ? tail->Curvature() / line : Undefined );
	// The result is ignored because nothing follows, and the values are already added. The tail
	// must bend to the left only, and by enough in two ways: relative to its own size and by more
	// than one line thickness, which keeps out tiny tails. The second hypothesis can block this
	// only if it is present and its stem bends too little to the left.
	d.Prefer( V1, h1.IsPresent() && d.Leads( V1, 358, 102 ) && tail->LeftDimentionlessLinearity() > Ratio( 266 )
		&& tail->RightDimentionlessLinearity() == Ratio( 0 ) && tail->IsBareEnd( 0 ) && tail->LeftLinearity() > line
		&& ( !h2.IsPresent() || stem->LeftDimentionlessLinearity() > Ratio( 143 ) ) && HasWhiteHill( left, 90, line ) );
}

static void NativePatternC7574( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByVote( d ) ) {
		// A tail under the base line lowers the share of the frame above it, which makes that
		// share a measure of the letter's place in the line.
		d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), HollowFromAbove( d ), FrameShareAboveBaseLine( d ) } );
	}
}

static void NativePatternC7575( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( { OutlineDentInLines( d, 135, -135 ), FrameShareAboveBaseLine( d ) } );
}

static void NativePatternC7576( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The second variant's narrow lead has an extra condition: its arc 3 must bend little to the
	// right. The arc is read only once that lead is established, and the same bend is added as the
	// last value.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous )
			&& h2.Arc( 3 )->RightDimentionlessLinearity() < Ratio( 204 ) )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { OutlineDentInLines( d, 45, 135 ), FrameShareAboveBaseLine( d ) } );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 3 )->RightDimentionlessLinearity() : Undefined );
}

static void NativePatternC7577( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeights( d ) ) {
		d.Add( d.Black( d.Hypothesis( 4 ), d.Hypothesis( 3 ) ) );
		// The size limit grows with the pen: twice the line thickness, so the count does not
		// change merely because the letter is written larger with a thicker line.
		d.Add( d.Tools()->NumberOfContours( 2 * d.LineThickness() ) );
	}
}

// The holes and the left dent of the lowest contour.
static void NativePatternC7578( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( d.Tools()->NumberOfContours( 3 * d.LineThickness() ) );
	// Direction 90 picks the contour that reaches lowest. The height test after it keeps a small
	// separate piece, such as a dot, from being measured as the body; two undefined values then
	// stand in for the holes and the dent.
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		d.Add( { body->NumberOfLargeInside( 2 * d.LineThickness() ), LeftDentOf( d, body ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7579( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The whole pattern is its opening, so the result is not looked at.
	OpenByWeightsFavouring( d, V1 );
}

// 3: the dents of the upper and the left side, and the share above the base line.
static void AddDentsAndPlace( CDiffFrame& d )
{
	// The upper side comes first, then the left. Callers count on exactly three values with the
	// place in the line as the last.
	d.Add( { OutlineDentInLines( d, -135, -45 ), OutlineDentInLines( d, 135, -135 ) } );
	d.Add( FrameShareAboveBaseLine( d ) );
}

// 9: against another grapheme that begins with a bowl.
static void AddTwoBowlsCompared( CDiffFrame& d )
{
	// The maximum strictness is added for the second hypothesis first and for the first one after
	// it, the reverse of the order in the differences. The arc number is 1 for both, since both
	// graphemes begin with a bowl.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddBlacksThenWhites( d, h1, h2 );
	AddDentsAndPlace( d );
	d.Add( { ArcMaxStrictness( h2, 1, d.LineThickness() ), ArcMaxStrictness( h1, 1, d.LineThickness() ) } );
}

static void NativePatternC7580( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByVoteCounting( d ) ) {
		AddTwoBowlsCompared( d );
	}
}

// How much lower the arc ends than it starts, by the height of another.
static CFixedNumber FallOf( const CArcRef& arc, const CArcRef& unit )
{
	// Signed: an arc that starts at 20 and ends at 50, with a unit 60 high, gives 0.5, and one
	// that ends above its start gives a negative number. Neither reference is tested, so the
	// caller must know that both arcs exist.
	return LowerBy( arc->Last(), arc->First() ) / unit->Height();
}

// The second grapheme: an arc (1) under two optional dots (3, 4).
static void NativePatternC7581( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVoteCounting( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	AddDentsAndPlace( d );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	const auto leftDot = h2.Point( 3 ), rightDot = h2.Point( 4 );
	// The dots count only as a pair; with one of them missing the second hypothesis is treated as
	// having none.
	const bool hasDots = h2.IsPresent() && leftDot.IsPresent() && rightDot.IsPresent();
	// The value is the negation: true means that the second hypothesis is there but lacks its pair
	// of dots.
	d.Add( h2.IsPresent() ? !hasDots : Undefined );
	// A dot may be present in the hypothesis without a contour of its own, and then there is no
	// raster rectangle to compare.
	if( hasDots && leftDot->HasContour() && rightDot->HasContour() ) {
		const CImageRect right = rightDot->RasterRect(), left = leftDot->RasterRect();
		// How unevenly the dots sit, by the taller of them. Bottoms at 14 and 11 with heights of 6
		// and 5 give 3 / 6 = 0.5, whichever dot is the lower.
		d.Add( abs( LowerBy( right.bottom, left.bottom ) ) / max( SafeRectHeight( right ), SafeRectHeight( left ) ) );
	} else {
		d.Add( Undefined );
	}
	const auto arc = h2.Arc( 1 );
	// Measured only when the letter is a single contour. The order of the points is the reverse of
	// that in FallOf, so an arc that ends higher than it starts is positive here.
	d.Add( h2.IsPresent() && d.Tools()->NumberOfContours( Px( 1 ) ) == 1
		? LowerBy( arc->First(), arc->Last() ) / arc->Height() : Undefined );
	// How far the tail's end hangs below the bowl, in letter heights; negative if it ends above
	// the bowl's bottom.
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 2 )->Last(), h1.Arc( 1 )->Bottom() ) / d.Height() : Undefined );
}

static void NativePatternC7582( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the second variant can win by the narrow lead, while a sole result may decide for
	// either.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { OutlineDentInLines( d, 135, -135 ), OutlineDentInLines( d, -45, 45 ), FrameShareAboveBaseLine( d ) } );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
}

static void NativePatternC7583( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByVote( d ) ) {
		AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		d.Add( { OutlineDentInLines( d, 135, -135 ), FrameShareAboveBaseLine( d ) } );
	}
}

static void NativePatternC7584( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The rules end here, yet the scores are not added until the end, after the shape values. The
	// order of the calls below is the order of the values.
	if( !( d.Guard() && d.Lead( 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	// The black and white differences compare two hypotheses. With one missing, the gaps and rests
	// are used in their stead.
	if( h1.IsPresent() && h2.IsPresent() ) {
		AddBlackAndWhite( d, h1, h2 );
	} else {
		AddGapsAndRests( d );
	}
	const auto bowl = h2.Arc( 1 ), tail = h2.Arc( 2 );
	// The bowl and tail here belong to the second hypothesis. The value is how much lower the tail
	// reaches than the bowl, in bowl heights: bottoms at 90 and 70 with a bowl 40 high give 0.5.
	d.Add( h2.IsPresent() ? LowerBy( tail->Bottom(), bowl->Bottom() ) / bowl->Height() : Undefined );
	d.Add( d.StructDifferenceOfTwo() );
	AddWeightDifferencesVectorFirst( d );
	AddScores( d );
	AddCoveredOrUndefined( d );
}

static void NativePatternC7585( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// There is no narrow lead and no sole rule; whatever the wide lead leaves open goes straight
	// to the values.
	if( d.Guard() && d.Lead( 819, 614 ) ) {
		d.AddConfidenceDifferences();
		d.Add( BlackAboveSecondsArc( d ) );
	}
}

static void NativePatternC7586( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !GuardVoteAndCount( d, Px( 1 ) ) ) {
		return;
	}
	// Counted after the guard and the vote have let the letter through, then used twice. The first
	// variant must be in one piece to win by the narrow lead or as the sole result; the second is
	// free of that condition.
	const bool isWhole = d.Tools()->NumberOfContours( Px( 1 ) ) == 1;
	if( !( d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isWhole ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous, 0 ) && isWhole ) && d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddTwoBowlsCompared( d );
}

static void NativePatternC7587( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardVoteAndContours( d ) ) {
		return;
	}
	// The opening is split in two because this count is wanted both in the rules and for the
	// values. Here it restricts only the first variant's sole result, not its lead.
	const bool isWhole = d.Tools()->NumberOfContours( Px( 2 ) ) == 1;
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous ) && isWhole ) && d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddDifferencesAndSeparateTop( d );
	// The tail is compared with the bowl only in a letter of one piece. The first value is the gap
	// between the tail's end and the bowl, the second how far the tail falls, both in bowl
	// heights; two undefined values replace them otherwise.
	if( h1.IsPresent() && isWhole ) {
		const auto bowl = h1.Arc( 1 ), tail = h1.Arc( 2 );
		d.Add( { bowl->DistanceTo( tail->Last() ) / bowl->Height(), FallOf( tail, bowl ) } );
	} else {
		d.AddUndefined( 2 );
	}
	// The same arc is passed twice, so the fall is expressed in its own height.
	d.Add( h2.IsPresent() ? FallOf( h2.Arc( 1 ), h2.Arc( 1 ) ) : Undefined );
}

// 15: ends with what the second hypothesis alone has in the upper half.
static bool OpenWithUpperHalf( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The final sole rule for the second variant takes an extra argument of 0, unlike the one for
	// the first, so the two cannot be merged into one call.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights )
		&& d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) )
	{
		return false;
	}
	d.AddQualities();
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// The black that the second hypothesis has and the first has not, counted in the upper half
	// only. It is divided by the full height, not by the height of that half.
	d.Add( d.Black( h2, h1, d.Rect().TopHalf(), d.Height() ) );
	return true;
}

// The hollow in the topmost contour.
static void NativePatternC7589( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenWithUpperHalf( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	// Direction -90 picks the topmost contour, which is the whole letter if nothing stands apart
	// above it.
	const auto mark = OutermostContour( d, -90 );
	// A contour lower than one line thickness is too flat for a hollow, so the value is left
	// undefined. The side from -175 to -5 is nearly the whole upper side, from the left end to the
	// right.
	d.Add( mark->Height() >= d.LineThickness()
		? WhiteHillOf( SideOf( d, mark, -175, -5 ), 90, d.FrameHeight() ) : Undefined );
}

static void NativePatternC7590( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Adds nothing beyond the shared opening, which has already added its values when it returns
	// true.
	OpenWithUpperHalf( d );
}

static void NativePatternC7594( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->MaxJumpLength() / d.Height() : Undefined );
	// How far the top of the optional third segment lies below the top of the letter. It is 0 when
	// the segment reaches the top.
	d.Add( HasSegment( h1, 3 ) ? LowerBy( h1.Segment( 3 )->SafeRect().top, d.Rect().top ) / d.Height() : Undefined );
}

// The second grapheme: a bowl (1) on a stem (2).
static void NativePatternC7596( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( { UpCrashOf( right, d.FrameWidth() ), DownCrashOf( right, d.FrameWidth() ) } );
	// The bowl has to be found and not merely expected, because its leftmost point is measured.
	// The three values of the other branch match the distance, the angle and the bend.
	if( HasFoundArc( h2, 1 ) ) {
		const auto stem = h2.Segment( 2 );
		// A full line through the stem's ends, not the segment itself, so a bowl point beyond the
		// stem's end still counts by its sideways distance alone.
		const CImageLine upwards = CreateImageLine( stem->Last(), stem->First() );
		d.Add( DistanceFromPointToLine( h2.Arc( 1 )->Left(), upwards ) / d.Height() );
		d.Add( { stem->Angle(), LinearitySum( stem ) } );
	} else {
		d.AddUndefined( 3 );
	}
}

// Every number from 7572 to 7597 has an entry. Those with SameAs use a pattern from outside this
// table, so changing such a pattern changes these pairs as well.
extern const CNativePatterns Patterns = {
	{ 7572, NativePatternC7572 }, { 7573, NativePatternC7573 }, { 7574, NativePatternC7574 },
	{ 7575, NativePatternC7575 }, { 7576, NativePatternC7576 }, { 7577, NativePatternC7577 },
	{ 7578, NativePatternC7578 }, { 7579, NativePatternC7579 }, { 7580, NativePatternC7580 },
	{ 7581, NativePatternC7581 }, { 7582, NativePatternC7582 }, { 7583, NativePatternC7583 },
	{ 7584, NativePatternC7584 }, { 7585, NativePatternC7585 }, { 7586, NativePatternC7586 },
	{ 7587, NativePatternC7587 }, { 7588, SameAs( 7527 ) }, { 7589, NativePatternC7589 }, { 7590, NativePatternC7590 },
	{ 7591, SameAs( 5495 ) }, { 7592, SameAs( 5404 ) }, { 7593, SameAs( 5404 ) }, { 7594, NativePatternC7594 },
	{ 7595, SameAs( 5881 ) }, { 7596, NativePatternC7596 }, { 7597, SameAs( 5404 ) } };

} // namespace Native::C7572_BowlWithTail
