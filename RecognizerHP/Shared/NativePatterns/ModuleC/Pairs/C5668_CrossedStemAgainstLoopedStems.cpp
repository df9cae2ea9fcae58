// A stem crossed by a bar against stems that carry a loop, a cup or a mark.
#include "CrossedStem.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5668_CrossedStemAgainstLoopedStems {

// 5: where the loop of the second grapheme starts and ends, against its own height, the image around it, and the stem
// (1). The loop is one arc (2), or else two (3, 4).
static void AddLoopEnds( CDiffFrame& d, const CCompoundRef& h )
{
	CImageTools* const tools = d.Tools();
	// Arcs 3 and 4 are read without a test of their own, so a hypothesis that lacks arc 2 has to
	// have both of them.
	const bool isOneArc = h.Arc( 2 ).IsPresent();
	const CImagePoint start = h.Arc( isOneArc ? 2 : 3 )->First(), end = h.Arc( isOneArc ? 2 : 4 )->Last();
	const CImageRect loop = isOneArc ? h.Arc( 2 )->SafeRect() : RectUnion( h.Arc( 3 )->Rect(), h.Arc( 4 )->Rect() );
	// The loop's height divides the four distances below, which makes them comparable between
	// small and large characters.
	const TDistance height = SafeRectHeight( loop );
	d.Add( LowerBy( loop.bottom, end ) / height );
	d.Add( LowerBy( end, start ) / height );
	// Parts count in 1024ths, so for a loop 100 wide and 100 high the search reaches about 20
	// further left and 40 further down.
	const CImageRect around = RelativeRect( loop, -204, 0, 1024, 1433 );
	const CImagePoint outerCorner = d.At( tools->VectorExtremumInRect( around, 135 ) );
	// The outer corner counts only if it lies more than a fifth of the loop's width left of its
	// centre: about 20 for a width of 100. Elsewhere Undefined holds the place.
	d.Add( LefterBy( outerCorner, SafeRectCenter( loop ) ) > Part( 204, SafeRectWidth( loop ) )
		? LowerBy( loop.bottom, outerCorner ) / height : Undefined );
	const CImagePoint corner = d.At( tools->VectorExtremumInRect( loop, 135 ) );
	// If the corner is the end itself, the segment between them has no direction, hence the test
	// before the angle is taken.
	d.Add( corner == end ? Undefined : SafeSegmentAngle( { corner, end } ) );
	d.Add( LowerBy( h.Segment( 1 )->First(), end ) / height );
}

// 3: how the way from the upper right to the lower right corner bends, and how far left it goes; only of a tall one.
static void AddRightWay( CDiffFrame& d )
{
	const auto corner = [&]( TDirection direction ) {
		return d.At( d.Tools()->VectorExtremumInRect( d.Rect(), direction ) );
	};
	CCalligraphLinearObject* const way = d.Tools()->GetShortestWay( corner( -45 ), corner( 45 ) );
	// The way must be defined before its height is asked for. At a height of 100 it has to span at
	// least 60; a shorter way says too little about the right side.
	if( way->IsDefined() && way->Height() > Part( 614, d.Height() ) ) {
		d.Add( way->RightDimentionlessLinearity() );
		d.Add( way->LeftDimentionlessLinearity() );
		d.Add( RighterBy( d.Rect().right, way->SafeRect().left ) / d.Width() );
	} else {
		// Both branches add three features, so those added after this call keep their places.
		d.AddUndefined( 3 );
	}
}

// 7: the spur against the arms, and how far the image and the bar reach away from the stem.
static void AddSpurAndReach( CDiffFrame& d, const CCompoundRef& h )
{
	// The stem, slant and bar are read below without a test, and only the spur is optional. The
	// caller therefore has to make sure that the hypothesis is present.
	const auto stem = h.Segment( 1 ), slant = h.Segment( 2 ), bar = h.Segment( 3 ), spur = h.Segment( 5 );
	d.Add( spur.IsPresent() );
	// The height of the bar is a divisor, so a level bar with no height gives Undefined for both
	// ratios, just as a missing spur does.
	if( spur.IsPresent() && bar->Height() > 0 ) {
		d.Add( spur->Height() / bar->Height() );
		d.Add( spur->Length() / ( slant->Length() + bar->Length() ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( slant->Angle() );
	// The search covers the right half of the image between a fifth and four fifths of its height,
	// which leaves out what sticks out near the top and the bottom. Direction 10 points right and
	// slightly down.
	const TVectorImagePointIndex tip = d.Tools()->VectorExtremumInRect( d.RelativeRect( 512, 204, 1024, 819 ), 10 );
	// The search can come back empty, and NOT_FOUND must not be used as an index, so it is tested
	// before the point is fetched.
	d.Add( tip != NOT_FOUND ? stem->DistanceTo( d.At( tip ) ) / d.Width() : Undefined );
	d.Add( bar->RightDimentionlessLinearity() );
	d.Add( stem->DistanceTo( bar->First() ) / d.Width() );
}

// The rules run first, and the features are added only if no rule ends the chain. A missing
// hypothesis is filled up with 5 or 7 Undefined, so 18 features follow the standard ones in every
// case: 1 + 5 + 3 + 7 + 2.
static void NativePatternC5668( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Hypothesis 3 belongs to variant V1 and hypothesis 4 to V2, here and in the other patterns.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The chain stops at the first term that returns false, so the order of the terms is the
	// priority of the rules. A negative vote speaks for V2, which is why the second rule asks for
	// one besides the gap.
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 819 ) && d.Vote() < 0 )
		&& WeakMixedRules( d, { .Gap = 409, .FirstGap = 256 } ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	// An inside contour counts from about a tenth of the character's height, so specks do not pass
	// as holes: at a height of 50 the limit is about 5.
	d.Add( d.Tools()->GetBiggestContour( d.Frame() )->NumberOfLargeInside( Part( 102, d.Height() ) ) );
	if( h2.IsPresent() ) {
		AddLoopEnds( d, h2 );
	} else {
		d.AddUndefined( 5 );
	}
	AddRightWay( d );
	if( h1.IsPresent() ) {
		AddSpurAndReach( d, h1 );
	} else {
		d.AddUndefined( 7 );
	}
	d.Add( DownCrashOf( d.GetContourPart( -135, -30 ), d.FrameHeight() ) );
	// The rightmost place, sought slightly upwards, has to lie more than about 70 above the bottom
	// of a frame 100 high. Only then is the side from there down to the bottom long enough for its
	// hollow to be measured.
	d.Add( LowerBy( d.Frame().bottom, d.Extremum( -10 ) ) > Part( 716, d.FrameHeight() )
		? WhiteHillOf( d.GetContourPart( -10, 80 ), -150, d.FrameWidth() ) : Undefined );
}

// The second grapheme: an arc (1) and an optional stroke (2); the way between their starts is measured.
static void NativePatternC5670( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	const auto stroke = h2.Segment( 2 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// Directions grow clockwise, with 0 to the right and 90 down, and a part runs clockwise from
	// its first direction to its second. The first part thus covers the top, the second the left
	// side.
	const auto top = d.GetContourPart( -135, 10 ), left = d.GetContourPart( 150, -135 );
	d.Add( UpCrashOf( top, d.FrameHeight() ) );
	d.Add( WhiteHillOf( top, 135, d.Height() ) );
	d.Add( UpCrashOf( left, d.FrameWidth() ) );
	d.Add( DownCrashOf( left, d.FrameWidth() ) );
	// A null way means that there are no two open starts to join, because the hypothesis or the
	// stroke is missing or the arc is a circle.
	const auto way = h2.IsPresent() && stroke.IsPresent() && !arc->IsCircle()
		? d.Tools()->GetShortestWay( stroke->First(), arc->First() ) : nullptr;
	// The null test has to come first, since the other two read the way. Equal ends are left out
	// because such a way joins a point to itself.
	if( way != nullptr && way->IsDefined() && way->SourcePointIndex() != way->DestPointIndex() ) {
		d.Add( ( way->RightLinearity() + way->LeftLinearity() ) / d.LineThickness() );
		d.Add( way->TotalLength() / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

// Nothing is measured before the rules have passed, so a decision by rule leaves without any of
// the features below.
static void NativePatternC5671( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameHeight() ) );
}

// The second grapheme: a stem (1), a loop (2) and an optional leg (3).
static void NativePatternC5673( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leg = h2.Segment( 3 );
	if( !( d.Guard() && d.Lead( 819, 819, Majority ) && WeakMixedRules( d ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// The leg is taken from the second hypothesis, so both are tested: the hypothesis may be
	// present without its optional leg.
	if( h2.IsPresent() && leg.IsPresent() ) {
		d.Add( LowerBy( h2.Arc( 2 )->SafeRect().bottom, leg->First() ) / d.Height() );
		d.Add( leg->Angle() );
		d.Add( leg->Length() / d.Height() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->Angle() : Undefined );
}

static void NativePatternC5674( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// The exact fit of V1 is tried before the lead of V2, at both levels. Where both would hold,
	// V1 is preferred because it comes first.
	if( !( d.Guard() && d.Prefer( V1, IsSoleExactFit( d ) ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, LeadsWithExactFit( d ) ) && d.Lead( V2, 307, 153, Unanimous ) ) )
	{
		return;
	}

	AddAgainstMarkedLetter( d );
	AddStemAndBarStarts( d, h1 );
}

// The turn from the stem or the bar to a mark that ends where that stroke starts.
static CFeature TurnToMark( const CCompoundRef& h, CCalligraphSegment* mark )
{
	// The stem stands first in the list, so it gives the turn if the stem and the bar both start
	// at the mark's end. The indices must be equal; ends that are merely close do not count.
	for( const CSegmentRef& stroke : { h.Segment( 1 ), h.Segment( 3 ) } ) {
		if( stroke->SourcePointIndex() == mark->DestPointIndex() ) {
			// Both angles follow the direction of travel, so a mark that runs straight on into the
			// stroke has the same angle as the stroke.
			return CFeature::Angle( AngleClockWise( stroke->Angle(), mark->Angle() ) );
		}
	}
	return Undefined;
}

// The second grapheme: two arcs (1, 2) under a mark (4). The first variant wins by a rule only where the character
// has a foot: its lowest place is more than a line below that of its left half.
static void NativePatternC5675( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), spur = h1.Segment( 5 ), mark = h2.Segment( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	// The contour count, the split and the foot are measured and added before the rules, because
	// the rules read them. They are there even when a rule then decides.
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	const CContourPixel bottom = d.Extremum( 90 ), top = d.Extremum( -100 );
	// If the lowest and the topmost place lie on different contours, the character is in at least
	// two pieces, such as a body and a detached mark.
	const bool areApart = !sameContours( bottom, top );
	d.Add( areApart );
	// With a line of 4, a bottom that lies 6 below the lowest place of the left half gives the
	// feature 1.5 and passes the test foot > line.
	const TDistance foot = LowerBy( bottom, LeftHalfExtremum( d, 100 ) );
	const CReciprocal perLine( line );
	d.Add( foot * perLine );
	// Rules for V1 and V2 alternate, so moving one changes who wins when several hold. A mark that
	// touches either arc blocks the first rule for V2, but not the later unanimous one.
	if( !( d.Prefer( V1, IsSoleExactFit( d ) && foot > line && d.Vote() > 0
			&& stem->RightDimentionlessLinearity() < Ratio( 102 ) && stem->IsBareEnd( 0 ) )
		&& d.Prefer( V2, d.Leads( V2, 819, 614, Majority )
			&& !hasCommonPoints( first, mark ) && !hasCommonPoints( second, mark ) )
		&& d.Prefer( V1, LeadsWithExactFit( d ) && contours == 1 && foot > line )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous ) && contours == 1 && foot > line ) ) )
	{
		return;
	}

	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// Four places are filled either way: the ratio of the contour heights for separate pieces, or
	// the starts of stem and bar for a joined character. AddStemAndBarStarts must therefore go on
	// adding three.
	if( areApart ) {
		d.Add( ContourHeightsRatio( d, bottom, top ) );
		d.AddUndefined( 3 );
	} else {
		d.Add( Undefined );
		AddStemAndBarStarts( d, h1 );
	}
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( has1 && !spur.IsPresent() && right->IsDefined() ? right->ConvexityUpCrash( Px( 1 ) ) * perLine : Undefined );
	// One contour is required because the turn is found through a skeleton point that mark and
	// stroke share.
	d.Add( has1 && has2 && contours == 1 ? TurnToMark( h1, mark ) : Undefined );
	// False means that the hypothesis was found without a spur, while Undefined means that there
	// is no hypothesis to ask.
	d.Add( has1 ? spur.IsPresent() : Undefined );
	d.Add( has1 ? stem->RightDimentionlessLinearity() : Undefined );
	d.Add( has1 ? stem->IsBareEnd( 0 ) : Undefined );
	d.Add( has2 ? second->IsBareStart( 0 ) && first->IsBareStart( 0 ) : Undefined );
}

static void NativePatternC5676( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// This part runs along the bottom from the lower right to the lower left, and the next one up
	// the left side.
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( 120, -135 ), d.FrameHeight() ) );
}

// The second grapheme: a stem (1) and a loop (2).
static void NativePatternC5677( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto loop = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( h2.IsPresent() ? d.Turn( loop, d.LineThickness(), false ) : Undefined );
	// These are the strokes that AddSpurAndReach calls slant and bar, and their order here is the
	// order of the two features.
	for( const int arm : { 2, 3 } ) {
		d.Add( h1.IsPresent() ? h1.Segment( arm )->RightDimentionlessLinearity() : Undefined );
	}
	// The joint may be found from either side: the loop passes through the stem's start, or the
	// stem through the loop's start.
	d.Add( h2.IsPresent() ? loop->HasPoint( stem->First() ) || stem->HasPoint( loop->First() ) : Undefined );
	d.Add( h2.IsPresent() ? loop->TotalStrictness() / loop->Width() : Undefined );
}

static void NativePatternC5678( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Weights alone are enough for V1, whereas V2 also needs a quality of about 0.3 or more.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Lead( V2, 307, 307, Unanimous ) && d.Sole( V1, Weights )
		&& d.Prefer( V2, d.Quality( V2 ) >= Ratio( 307 ) && d.IsSole( V2, Weights ) ) ) )
	{
		return;
	}

	d.Add( d.Black( h1, h2 ) );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
}

static void NativePatternC5680( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && InclusiveLead( d, 307, 204, Unanimous ) ) ) {
		return;
	}

	AddAgainstStemWithCup( d );
}

static void NativePatternC5681( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The count is added ahead of the rules, so it is present even when VoteRules ends the method.
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
	d.Add( ArmsBendOf( h1 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->SourcePointIndex() == h2.Segment( 3 )->DestPointIndex() : Undefined );
}

// The second grapheme: a stem (1), a loop (2) and a leg (5).
static void NativePatternC5682( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 819, Majority ) && WeakMixedRules( d ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// The leg is read without a test of its own, so a present hypothesis has to include it. In
	// C5673 the leg is optional and tested.
	d.Add( h2.IsPresent()
		? LowerBy( h2.Arc( 2 )->SafeRect().bottom, h2.Segment( 5 )->First() ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->Angle() : Undefined );
}

// A const at namespace scope is local to its file unless declared extern, and the namespace keeps
// this table apart from others of the same name. Patterns 5669, 5672 and 5679 have no function
// here and refer to another number instead.
extern const CNativePatterns Patterns = {
	{ 5668, NativePatternC5668 }, { 5669, SameAs( 5410 ) }, { 5670, NativePatternC5670 },
	{ 5671, NativePatternC5671 }, { 5672, SameAs( 5404 ) }, { 5673, NativePatternC5673 },
	{ 5674, NativePatternC5674 }, { 5675, NativePatternC5675 }, { 5676, NativePatternC5676 },
	{ 5677, NativePatternC5677 }, { 5678, NativePatternC5678 }, { 5679, SameAs( 5508 ) },
	{ 5680, NativePatternC5680 }, { 5681, NativePatternC5681 }, { 5682, NativePatternC5682 } };

} // namespace Native::C5668_CrossedStemAgainstLoopedStems
