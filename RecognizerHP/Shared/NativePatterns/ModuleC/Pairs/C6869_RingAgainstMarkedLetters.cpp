// The first grapheme is a ring (arc 1). It is told from letters with dots, bars and accents, and from angular shapes.
#include "MarksOnRings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6869_RingAgainstMarkedLetters {

// A smooth ring that is all there is beats a second variant without quality.
static bool LoneRingRule( CDiffFrame& d, const CCompoundRef& h, int contours )
{
	// The count of contours comes from the caller, which also adds it as a feature. The ring is
	// read last, after the cheaper tests, and the result goes straight into the caller's chain of
	// rules, where false ends the pattern.
	return d.Prefer( V1, d.IsSole( V1, Unbacked, 512 ) && contours == 1 && blackRemainderInRect( h, d.Rect() ) == 0
		&& h.Arc( 1 )->MaxStrictness() < Px( 2 ) );
}

// Looks for a mark that stands apart from the ring, by the number of contours and by the slant,
// height and bend of point 3.
static void NativePatternC6869( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Point( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Counted once for three uses: the rule on a lone ring, the feature itself, and the choice of
	// whether the ring's strictness is added at the end.
	const int contours = tools->NumberOfContours( Px( 2 ) );
	if( !( WeightsRules( d ) && LoneRingRule( d, h1, contours ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	AddSeparateContours( d, 120, -80 );
	d.Add( contours );
	d.Add( h2.IsPresent() ? h2.Arc( 2 ).IsPresent() : Undefined );
	// A mark whose left and right extremes are the same point has no width, hence no angle and no
	// way to follow, and is treated like a missing one.
	if( HasFoundPoint( h2, 3 ) && mark->LeftExtremum() != mark->RightExtremum() ) {
		d.Add( SafeSegmentAngle( { mark->Left(), mark->Right() } ) );
		d.Add( mark->Height() / d.LineThickness() );
		d.Add( tools->GetShortestWay( mark->Left(), mark->Right() )->LeftDimentionlessLinearity() );
	} else {
		d.AddUndefined( 3 );
	}
	// With more than one contour the ring cannot be the whole character, so its strictness is left
	// undefined.
	d.Add( contours == 1 ? ArcMaxStrictness( h1, 1, d.LineThickness() ) : Undefined );
}

// Weighs the hollow in the top of the outline and the strictness of the ring against the bend of
// the second grapheme's segment 2. The vote is added ahead of the rules and so outlives an early
// return.
static void NativePatternC6870( CProgramState& state, CTypifiedObjectBase* out )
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
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.Width() ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	d.Add( SegmentRightBend( h2, 2 ) );
}

// Has the same opening rules as 6869 but no features of the mark itself: it relies on black, white
// and the separate contours.
static void NativePatternC6873( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = tools->NumberOfContours( Px( 2 ) );
	if( !( WeightsRules( d ) && LoneRingRule( d, h1, contours ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	AddSeparateContours( d, 120, -80 );
	d.Add( contours );
}

// The second grapheme has a bar (3) across the middle of its stem (1).
static void NativePatternC6874( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// The six features below all read the stem or the bar, so an absent second grapheme is
	// answered with six undefined ones.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 6 );
		return;
	}
	d.Add( stem->SignedDistanceToPoint( bar->First() ) / d.LineThickness() );
	d.Add( stem->SignedDistanceToPoint( bar->Last() ) / d.LineThickness() );
	d.Add( bar->Length() / d.LineThickness() );
	d.Add( bar->Angle() );
	d.Add( stem->RightDimentionlessLinearity() );
	// The end of the bar farther from the middle decides. With the middle at 50, ends at 44 and 58
	// and a stem 80 high, this is max( 8, 6 ) / 80 = 0.1.
	const int middle = GetMiddlePoint( stem->GetSegment(), 512 ).y;
	d.Add( Px( max( std::abs( middle - bar->Last().y ), std::abs( middle - bar->First().y ) ) ) / stem->Height() );
}

// Depends on whether the second grapheme has its arc 2 and on how that arc is attached. The
// confidence products and the vote are added before the rules, so a pair settled early still
// carries them.
static void NativePatternC6875( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 2 );
	if( !d.Guard() ) {
		return;
	}
	d.AddConfidenceProducts();
	AddVoteAndContours( d, Px( 2 ) );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( h2.IsPresent() ? mark.IsPresent() : Undefined );
	// The presence of the mark is a feature of its own just above. Its length, angle and bare ends
	// follow only when it exists, with three undefined ones in their place otherwise.
	if( h2.IsPresent() && mark.IsPresent() ) {
		d.Add( mark->TotalLength() / h2.Arc( 1 )->Width() );
		d.Add( TangentAngle( mark ) );
		d.Add( mark->IsBareStart( 0 ) || mark->IsBareEnd( 0 ) );
	} else {
		d.AddUndefined( 3 );
	}
}

// 2: the dents of the lower and of the right side of the body.
static void AddBodyDents( CDiffFrame& d )
{
	const auto body = OutermostContour( d, 90 );
	// Both dents are measured on the lowest contour itself and not on the whole character, so dots
	// standing apart above it do not disturb them.
	if( !IsBodyContour( d, body ) ) {
		d.AddUndefined( 2 );
		return;
	}
	const auto bottom = d.Tools()->GetContourPart( body->Extremum( 45 ), body->Extremum( 135 ) );
	// The dent of the bottom is scaled by the height of the body and the dent of the right side by
	// its width, each along the direction in which it cuts in.
	d.Add( DentOfShallowPart( bottom, -90, Part( 512, body->Height() ), body->Height() ) );
	const auto right = d.Tools()->GetContourPart( body->Extremum( -45 ), body->Extremum( 45 ) );
	d.Add( DentOfShallowPart( right, 180, Part( 512, body->Width() ), body->Width() ) );
}

// The second grapheme has two dots (4, 5) above two arcs.
static void NativePatternC6877( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	const TDistance thickness = d.LineThickness();
	d.Add( ArcMaxStrictness( h1, 1, thickness ) );
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( WhiteOrUpperGaps( d, h1, h2 ) );
	d.Add( CoveredLead( d, h1, h2 ) );
	AddDotsAboveArcs( d, h2 );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	AddBodyDents( d );

	// These are the lower corners of whatever lies in the top half, and the part from the right
	// one to the left one is its underside.
	const CContourPixel left = TopHalfExtremum( d, 135 ), right = TopHalfExtremum( d, 45 );
	const auto under = tools->GetContourPart( right, left );
	// The underside is plain if its hollow is low, absent or no wider than its neck. A hollow 26
	// wide behind a neck of 20 is undercut, and unless it is low, the crash below is not measured.
	const bool isPlain = under->IsDefined()
		&& ( under->WhiteHillHeight( -90 ) < Part( 512, d.FrameHeight() ) || under->WhiteHillHeight( -90 ) == 0
		|| under->WhiteHillWidth( -90 ) == SafeSegmentWidth( under->WhiteHillNeck( -90 ) ) );
	d.Add( isPlain ? under->ConvexityUpCrash() / thickness : Undefined );
	// The dent between the dots is meaningful only if the lower and the upper corner on each side
	// belong to the same contour.
	d.Add( sameContours( left, d.Extremum( -135 ) ) && sameContours( right, d.Extremum( -45 ) )
		? DentOfShallowPart( d.GetContourPart( -135, -45 ), 90, Part( 614, d.FrameHeight() ), thickness ) : Undefined );

	// The loops group the features by measure: distance for dots 4 and 5, then slimness for both,
	// then fullness for both. Merging them into one loop would interleave the measures and change
	// the order.
	for( const int dot : { 4, 5 } ) {
		d.Add( h1.IsPresent() && HasMergedDot( h2, dot ) ? DotDistance( d, h2.Point( dot ), h1.Arc( 1 ) ) : Undefined );
	}
	// Not symmetric: the right dot counts only beside the left one.
	d.Add( h2.IsPresent() ? HasFoundPoint( h2, 4 ) && HasMergedDot( h2, HasFoundPoint( h2, 5 ) ? 5 : 4 ) : Undefined );
	for( const int dot : { 4, 5 } ) {
		d.Add( HasMergedDot( h2, dot ) ? DotSlimness( h2.Point( dot ) ) : Undefined );
	}
	for( const int dot : { 4, 5 } ) {
		d.Add( HasMergedDot( h2, dot ) ? DotFullness( d, h2.Point( dot ) ) : Undefined );
	}
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferencesVectorFirst( d );
	d.AddDiffLevels();
}

// Uses the slant of the second grapheme's segment 3 and the dent in the bottom of the outline.
static void NativePatternC6879( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentAngle( h2, 3 ) );
	d.Add( tools->NumberOfContours( Px( 3 ) ) );
	const auto bottom = d.GetContourPart( 45, 135 );
	// The limit for the dent is the width of the bottom itself, so the part has to be defined
	// before its rectangle is read.
	d.Add( bottom->IsDefined()
		? DentOfShallowPart( bottom, -90, SafeRectWidth( bottom->Rect() ), d.LineThickness() ) : Undefined );
}

// The second grapheme has a bar (3) in its arc (1), and two dots (4, 5).
static void NativePatternC6880( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h2.Segment( 3 );
	// The two variants do not win on equal terms: the second margin asked of V1 is larger, and V2
	// wins as the sole variant only when both of its dots are there.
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
	d.Add( ArcTotalStrictness( h1, 1, d.Width() ) );
	// On a bar that is short by the thickness of the line, the bend is mostly noise, so it is left
	// undefined.
	d.Add( h2.IsPresent() && bar->Length() > Part( 2560, d.LineThickness() ) ? LinearitySum( bar ) : Undefined );
	d.Add( h2.IsPresent() ? RighterBy( bar->Last(), h2.Arc( 1 )->First() ) / d.LineThickness() : Undefined );
}

// 6: how far the ring is from a triangle on its base: where it is widest, its sharpest turn, how flat its bottom is,
// its slant, and how deep it reaches below the line between its sides' extremes.
static void AddRingShape( CDiffFrame& d, CCalligraphArc* ring )
{
	// The height must be above zero, since it becomes a divisor on the next line; the caller
	// checks this before the call.
	const TDistance height = ring->Height();
	const CReciprocal perHeight( height );
	const int bottom = ring->SafeRect().bottom;
	// Height above the bottom of the ring: with the bottom at 100 and an extremum at 70, the lift
	// is 30.
	const auto lift = [&]( TDirection direction ) { return LowerBy( bottom, ring->Extremum( direction ) ); };
	// Two nearby directions can pick points at opposite ends of a side that is almost straight and
	// upright. If the upper one jumps up by that much of the height, the lower point is kept;
	// otherwise the upper one stands.
	const auto sideLift = [&]( TDirection lower, TDirection upper ) {
		return lift( lift( upper ) - lift( lower ) >= Part( 716, height ) ? lower : upper );
	};
	// A circle 100 high has its points at 10 and 170 about 41 above the bottom, which gives 0.41.
	// A triangle has both corners on its base, close to 0.
	d.Add( min( lift( 10 ), lift( 170 ) ) * perHeight );
	d.Add( max( sideLift( 20, -10 ), sideLift( 160, -170 ) ) * perHeight );
	d.Add( d.Turn( ring, Part( 307, height ), true ) );
	// On a flat bottom these two points lie at the ends of the base. On a circle 100 wide they are
	// only about 26 apart, which gives 0.26. Points that coincide or have changed places give
	// Undefined.
	const TDistance base = RighterBy( ring->Extremum( 80 ), ring->Extremum( 110 ) );
	d.Add( base > 0 ? base / ring->Width() : Undefined );
	d.Add( RighterBy( ring->Extremum( 70 ), ring->Extremum( -110 ) ) / ring->Width() );
	// If both directions find the same point, there is no line to measure from. The depth is then
	// 0 and not undefined, and it still counts as the sixth feature.
	if( ring->FindExtremum( -170 ) == ring->FindExtremum( -10 ) ) {
		d.Add( 0 );
		return;
	}
	const CImageSegment across{ ring->Extremum( -170 ), ring->Extremum( -10 ) };
	// The line runs from the left extreme to the right one, so adding 90 to its angle points below
	// it, whatever its tilt.
	const CImagePoint deepest = ring->Extremum( NormalizeAngle( SafeSegmentAngle( across ) + 90 ) );
	d.Add( NonSignedDistanceFromPointToSegment( deepest, across ) * perHeight );
}

// The second grapheme is a triangle: a base (1) and two sides (2, 3).
static void NativePatternC6881( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto base = h2.Segment( 1 ), left = h2.Segment( 2 ), right = h2.Segment( 3 );
	// To win by its gap, the ring needs both a larger gap and unanimous backing, while a majority
	// is enough for the triangle.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 716, Majority )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 512 ) && d.IsBacked( V2, Majority ) )
		&& d.Prefer( V1, d.Gap( V1 ) > Ratio( 614 ) && d.IsBacked( V1, Unanimous ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	// A ring of no height would make the reciprocal in AddRingShape divide by zero, so it is
	// answered with undefined values instead.
	if( h1.IsPresent() && h1.Arc( 1 )->Height() > 0 ) {
		AddRingShape( d, h1.Arc( 1 ) );
	} else {
		d.AddUndefined( 6 );
	}
	if( h2.IsPresent() ) {
		d.Add( ( right->RightLinearity() + base->RightLinearity() + left->LeftLinearity() ) / d.Width() );
		const TAngle atLeft = AngleClockWise( left->Angle(), base->Angle() );
		// Both angles are taken to the base, so its own slant drops out of the difference, and
		// what remains is the angle between the two sides. Normalising undoes a passage over a
		// full turn.
		d.Add( CFeature::Angle( NormalizeAngle( atLeft - AngleClockWise( right->Angle(), base->Angle() ) ) ) );
		d.Add( { base->Width() / d.Width(), base->RightLinearity() / d.Width(), base->LeftLinearity() / d.Width() } );
	} else {
		d.AddUndefined( 5 );
	}
}

// Serves both 6882 and 6884 in the table below, so a change here affects two pairs. It compares
// the hollows of the left and the right side, and also counts those on the right.
static void NativePatternC6882( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( right, 180, Part( 102, d.FrameWidth() ) ) );
}

// Beyond the standard features it relies on the sides of the outline. The bounds for a sole
// variant differ: V2 is given an explicit 0, V1 the default.
static void NativePatternC6883( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddSidesWithFootCrash( d, 150 );
}

static void NativePatternC6886( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// How far the character reaches below the arc. With bottoms at 90 and 70 and a height of 80,
	// this is 20 / 80 = 0.25.
	d.Add( h2.IsPresent() && arc.IsPresent()
		? LowerBy( d.Rect().bottom, arc->SafeRect().bottom ) / d.Height() : Undefined );
}

// How much of the second grapheme's stroke 2 lies off the ring.
static void NativePatternC6887( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 );
	const auto stroke = h2.Linear( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	d.Add( h2.IsPresent() ? stroke->Width() / h2.Linear( 1 )->Width() : Undefined );
	d.Add( h2.IsPresent() ? RingFaultsByHeight( h1 ) : Undefined );
	// The share of the stroke that the ring does not cover: 40 long with 30 in common gives 0.25.
	// If they share no point there is no common part to measure, and the result is Undefined, not
	// 1.
	d.Add( h1.IsPresent() && h2.IsPresent() && hasCommonPoints( ring, stroke )
		? ( stroke->TotalLength() - commonPart( ring, stroke )->TotalLength() ) / stroke->TotalLength() : Undefined );
}

// Entries may share a pattern: 6884 names the function of 6882 directly, while SameAs refers to
// another pair by its number, as 6878 does to 6860 in the table of C6852_RingAgainstCupsAndBowls.
extern const CNativePatterns Patterns = {
	{ 6869, NativePatternC6869 }, { 6870, NativePatternC6870 }, { 6871, SameAs( 5495 ) }, { 6872, SameAs( 6631 ) },
	{ 6873, NativePatternC6873 }, { 6874, NativePatternC6874 }, { 6875, NativePatternC6875 },
	{ 6876, SameAs( 5404 ) }, { 6877, NativePatternC6877 }, { 6878, SameAs( 6860 ) }, { 6879, NativePatternC6879 },
	{ 6880, NativePatternC6880 }, { 6881, NativePatternC6881 }, { 6882, NativePatternC6882 },
	{ 6883, NativePatternC6883 }, { 6884, NativePatternC6882 }, { 6885, SameAs( 5495 ) },
	{ 6886, NativePatternC6886 }, { 6887, NativePatternC6887 }, { 6888, SameAs( 5410 ) } };

} // namespace Native::C6869_RingAgainstMarkedLetters
