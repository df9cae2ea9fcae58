// The first grapheme is one long arc (1) that curls into a loop below, with an optional stroke (2). It is told from
// other round letters: by dents in the outline, and by where its arc and theirs begin and end.
#include "SubElementFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5802_CurledArcAgainstCurves {

// The deepest dent in the left side of the outline, by a length.
static CFeature LeftDent( const CDiffFrame& d, TDistance length )
{
	// Angles run clockwise, with 90 at the bottom and -90 at the top, and a part is named by its
	// start and then its end. This one therefore climbs the left side from the lower corner to the
	// upper one.
	return UpCrashOf( d.GetContourPart( 135, -135 ), length );
}

// The patterns here try their rules first and add most of their features after them. The && chain
// stops at the first call that returns false, so the order of the rules matters, and a return
// there skips the features below. A value that cannot be measured is added as Undefined instead of
// being left out, which keeps the later features in their places.
static void NativePatternC5802( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { SegmentAngle( h2, 3 ), SegmentRightBend( h2, 1 ) } );
	d.Add( LeftDent( d, d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
}

// Against a stroke (1) beside an imported round letter (2). The loop is what follows the arc's lowest point.
static void NativePatternC5803( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto own = h1.Segment( 2 ), stroke = h2.Segment( 1 );
	// A narrow lead of the first variant counts only if its stroke (2) is absent or shorter than a
	// line is thick. The test for presence comes first because the length is read through the
	// reference. The second variant has a further rule with other limits, which fails if the arc
	// in its letter also contains the start of the stroke.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority )
			&& ( !own.IsPresent() || own->Length() < d.LineThickness() ) )
		&& d.Lead( V2, 819, 614, Majority ) && d.Lead( V1, 307, 409, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous )
			&& !h2.Compound( 2 ).Arc( 1 )->ContainsPoint( stroke->SourcePointIndex() ) )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	AddScores( d );
	// The width is a divisor below, so a flat or absent arc must take the other branch. That
	// branch adds four Undefined values, one for each d.Add here, and the two counts have to
	// change together.
	if( h1.IsPresent() && arc->Height() != 0 && arc->Width() != 0 ) {
		const CImageRect rect = arc->SafeRect();
		d.Add( LowerBy( d.Rect().bottom, rect.bottom ) / d.Height() );
		CCalligraphArc* const loop = arc->GetEndPart( arc->Extremum( 90 ) );
		d.Add( loop->MaxJumpLength() / d.Height() );
		d.Add( RighterBy( loop->SafeRect().left, rect.left ) / arc->Width() );
		// The end of the arc is measured against the loop's own height, which is zero when the arc
		// stops at its lowest level. That case gives Undefined instead of a division by zero.
		d.Add( loop->Height() > 0 ? LowerBy( rect.bottom, arc->Last() ) / loop->Height() : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
	// The black that the second hypothesis has over the first is measured in the rectangle of the
	// stroke alone, and in stroke lengths. It is of use only when the first hypothesis has no
	// stroke (2) of its own.
	d.Add( h2.IsPresent() && LacksSegment( h1, 2 ) ? d.Black( h2, h1, stroke->Rect(), stroke->Length() ) : Undefined );
}

static void NativePatternC5804( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The last rule lets the first variant win on quality alone, without a minimum gap, provided
	// that the weights back it. A second variant with WORST_QUALITY passes the quality test
	// whatever the first one has.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V1, ( d.Quality( V2 ) == WORST_QUALITY || d.Quality( V1 ) > d.Quality( V2 ) )
			&& d.IsBacked( V1, Weights ) ) ) )
	{
		return;
	}
	AddScores( d );
	// Both branches add three values. Without both hypotheses there is nothing to compare, so gaps
	// and rests of the single hypotheses take the places of the differences.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	} else {
		d.Add( { GapsOf( d, h1, d.Height() ), RestOf( d, h1, d.Height() ), RestOf( d, h2, d.Height() ) } );
	}
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( { covered1, covered2, covered1 - covered2 } );
	d.Add( ArcTurn( d, h1, 1, Part( 1536, d.LineThickness() ), false ) );
}

// The third hypothesis is not looked at.
static void NativePatternC5805( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( LeftDent( d, d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
}

// Against a ring (1) with an optional tail (2).
static void NativePatternC5806( CProgramState& state, CTypifiedObjectBase* out )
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
	// This value and the one for the end curl exclude each other, since one needs a closed ring
	// and the other an open one. The curl is also measured only when there is no tail, so it never
	// appears together with the tail's linearity.
	d.Add( h2.IsPresent() && ring->IsCircle() ? ring->TotalStrictness() / ring->Width() : Undefined );
	d.Add( h2.IsPresent() && tail.IsPresent() ? LinearitySum( tail ) : Undefined );
	d.Add( h2.IsPresent() && !ring->IsCircle() && !tail.IsPresent() && ring->HasEndCurl()
		? ring->EndCurl()->DistanceTo( ring->First() ) / ring->Height() : Undefined );
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 1 )->First(), d.Rect().top ) / d.Height() : Undefined );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( WhiteHillOf( right, 180, d.FrameHeight() ) );
	// The neck is asked for only after a hill has been found on the same part and in the same
	// direction.
	d.Add( HasWhiteHill( right, 180, Px( 1 ) )
		? preciseDistance( right->WhiteHillNeck( 180 ) ) / d.LineThickness() : Undefined );
}

static void NativePatternC5808( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h1, false ) );
	// The share of the arc's height that is taken up by what follows its lowest point. An arc that
	// ends at the bottom gives about 0, and one that climbs back halfway gives about 0.5.
	d.Add( h1.IsPresent() ? arc->GetEndPart( arc->Bottom() )->Height() / arc->Height() : Undefined );
}

// Where in a ring (1) its tail (2) ends, and where the curled arc begins.
static void NativePatternC5809( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), ring = h2.Arc( 1 ), tail = h2.Arc( 2 );
	// Votes below zero speak for the second variant and votes above zero for the first. The second
	// variant therefore needs a vote of -3 here as well as the gap.
	if( !( d.Guard() && WideLeadRules( d ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 256 ) && d.Vote() == -3 )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// Ring and tail are both read below, and the ring's width and height are divisors. If any of
	// these tests fails, two Undefined values keep the places.
	if( h2.IsPresent() && ring.IsPresent() && tail.IsPresent() && ring->Width() != 0 && ring->Height() != 0 ) {
		d.Add( RighterBy( tail->Last(), ring->SafeRect().left ) / ring->Width() );
		d.Add( LowerBy( tail->Last(), ring->SafeRect().top ) / ring->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	if( h1.IsPresent() ) {
		d.Add( RighterBy( d.Rect().right, arc->First() ) / d.Width() );
		d.Add( LowerBy( arc->First(), arc->SafeRect().top ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

// The table also uses this function for 5812, so a change here affects both pairs.
static void NativePatternC5810( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( LeftDent( d, d.FrameWidth() ) );
}

// Against two arcs (1, 2).
static void NativePatternC5813( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// This part is wider than the one in LeftDent: it starts near the bottom and ends near the
	// top, so it also takes in dents close to the corners.
	d.Add( UpCrashOf( d.GetContourPart( 100, -100 ), d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	if( h2.IsPresent() ) {
		d.Add( { TangentAngle( second ), second->LeftDimentionlessLinearity(),
			LowerBy( first->Top(), second->Top() ) / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
}

// Whether the second grapheme's accent (4) is only a stretch of the curled arc.
static void NativePatternC5815( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto accent = h2.Segment( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The number of contours is added between the guard and the rules. A pattern that is settled
	// by the rules has therefore already added this one feature.
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameWidth() ) );
	d.Add( LeftDent( d, d.LineThickness() ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	d.Add( SegmentLeftBend( h2, 4 ) );
	// Only the two ends of the accent are looked up in the arc, not the points between them. Both
	// hypotheses must be present, as each gives one side of the comparison.
	d.Add( h1.IsPresent() && h2.IsPresent()
		? arc->HasPoint( accent->First() ) && arc->HasPoint( accent->Last() ) : Undefined );
}

// Against an arc (1) with an accent (4).
static void NativePatternC5816( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( LeftDent( d, d.FrameWidth() ) );
	// Above zero when the arc starts lower than it ends, in heights of the arc.
	d.Add( h2.IsPresent() ? LowerBy( arc->First(), arc->Last() ) / arc->Height() : Undefined );
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Segment( 4 ), arc ) : Undefined );
}

// Where the loop closes, and at what height the other arc is widest.
static void NativePatternC5820( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), other = h2.Arc( 1 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const TDistance width = d.FrameWidth();
	// This part, the bottom and the left side meet at 30 and at 135. Together they cover the
	// outline from the upper right corner round to the upper left one and leave out the top.
	d.Add( UpCrashOf( d.GetContourPart( -45, 30 ), width ) );
	const auto bottom = d.GetContourPart( 30, 135 );
	d.Add( { UpCrashOf( bottom, width ), WhiteHillOf( bottom, 180, width ) } );
	d.Add( LeftDent( d, width ) );
	// The end of the arc marks where the loop closes only if the arc crosses itself there. The
	// width is tested because it is a divisor.
	if( h1.IsPresent() && arc->SelfCrossAtEnd() && arc->Width() > 0 ) {
		const TDistance indent = RighterBy( arc->Last(), arc->SafeRect().left );
		d.Add( indent / arc->Width() );
		d.Add( indent / d.LineThickness() );
	} else {
		d.AddUndefined( 2 );
	}
	if( h2.IsPresent() && other->Height() > 0 ) {
		// The directions are a little below the horizontal, on the left (170) and on the right
		// (10). Each turn adds one value, which is why the other branch adds two.
		for( const TDirection side : { 170, 10 } ) {
			d.Add( LowerBy( other->SafeRect().bottom, other->Extremum( side ) ) / other->Height() );
		}
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5821( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The size limit grows with the width of the image here, while 5815, 5816 and 5823 use a fixed
	// number of pixels.
	d.Add( tools->NumberOfContours( Part( 512, d.Width() ) ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, false ) );
}

static void NativePatternC5822( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	// The hypotheses are passed in the opposite order to the other patterns in this file, and the
	// order of the values follows from it.
	AddBlackBothWays( d, h2, h1 );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// Both ends are taken from the contour itself and not from the whole frame, so they are sure
	// to lie on one contour. A contour that is too low for the frame gives Undefined.
	d.Add( body->Height() > Part( 512, d.FrameHeight() )
		? UpCrashOf( tools->GetContourPart( body->Extremum( 100 ), body->Extremum( -100 ) ), d.FrameHeight() )
		: Undefined );
}

// Against an arc (1) with an accent (3), which may run into the arc's start.
static void NativePatternC5823( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto accent = h2.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Kept because it is used twice: as a feature, and at the end to decide whether the top is
	// measured. With a count of 2 the last value is Undefined.
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( h1.IsPresent() ? arc->TotalStrictness() / arc->Height() : Undefined );
	if( h2.IsPresent() ) {
		// The second of the three values compares point indices, so it is true only if the accent
		// ends at the very point where the arc starts. Points that are merely close do not count.
		d.Add( { accent->Length() / d.LineThickness(), accent->DestPointIndex() == h2.Arc( 1 )->SourcePointIndex(),
			accent->Angle() } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( contours == 1 ? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
}

static void NativePatternC5826( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( LeftDent( d, d.FrameWidth() ) );
	// The result is ignored because nothing follows. The features are complete before this rule is
	// tried, unlike with the rules above, which can return early.
	d.Prefer( V1, d.Gap( V1 ) > Ratio( 102 ) );
}

// A const at namespace level is local to its file unless it is declared extern, and the table has
// to be visible outside. SameAs refers to a pair by number, and none of the numbers it is given is
// a key in this table.
extern const CNativePatterns Patterns = {
	{ 5802, NativePatternC5802 }, { 5803, NativePatternC5803 }, { 5804, NativePatternC5804 },
	{ 5805, NativePatternC5805 }, { 5806, NativePatternC5806 }, { 5807, SameAs( 5797 ) },
	{ 5808, NativePatternC5808 }, { 5809, NativePatternC5809 }, { 5810, NativePatternC5810 },
	{ 5811, SameAs( 5410 ) }, { 5812, NativePatternC5810 }, { 5813, NativePatternC5813 },
	{ 5814, SameAs( 5410 ) }, { 5815, NativePatternC5815 }, { 5816, NativePatternC5816 },
	{ 5817, SameAs( 5549 ) }, { 5818, SameAs( 5494 ) }, { 5819, SameAs( 5549 ) },
	{ 5820, NativePatternC5820 }, { 5821, NativePatternC5821 }, { 5822, NativePatternC5822 },
	{ 5823, NativePatternC5823 }, { 5824, SameAs( 5410 ) }, { 5825, SameAs( 5495 ) },
	{ 5826, NativePatternC5826 } };

} // namespace Native::C5802_CurledArcAgainstCurves
