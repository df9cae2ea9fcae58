// The first grapheme is a stem (1) with a bowl (arc 2) at its upper right. It is told from the remaining shapes, mostly
// by the hollows of the outline's sides.
#include "BowlOrOpenTop.h"
#include "SideHollows.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6957_StemWithBowlAgainstOutlines {

static void NativePatternC6957( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	// Being the sole candidate is not enough for the second grapheme: its quality must reach the
	// bound, or the outline must consist of exactly two contours. Otherwise the features below are
	// still added.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 )
			&& ( d.Quality( V2 ) >= Ratio( 102 ) || tools->NumberOfContours( Px( 1 ) ) == 2 ) ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// The length is taken against the width of the character, so a stroke spanning it gives about
	// 1 whatever the size.
	d.Add( h2.IsPresent() ? h2.Segment( 4 )->Length() / d.Width() : Undefined );
	d.Add( { SegmentBend( h2, 4 ), SegmentAngle( h2, 4 ) } );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
}

// The second grapheme has a bar (3) in its arc (1), and two dots (4, 5).
static void NativePatternC6958( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h2.Segment( 3 );
	// The second grapheme wins as sole candidate only with both dots found. The first needs a
	// wider gap by weights than the second, 256 against 153.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && h2.Point( 4 ).IsPresent() && h2.Point( 5 ).IsPresent() ) ) )
	{
		return;
	}
	// The black and white measures come before the recognisers here, the reverse of the order in
	// C6957.
	AddBlackAndWhite( d, h1, h2 );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	AddSeparateDots( d, h2 );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->RightDimentionlessLinearity() : Undefined );
	// The linearity of a short bar says little, so it is given only for a bar that is long
	// compared with the line thickness.
	d.Add( h2.IsPresent() && bar->Length() > Part( 2560, d.LineThickness() ) ? LinearitySum( bar ) : Undefined );
}

// 7: how straight and upright the stem is, how far it reaches below the bowl and into the lower left corner; then, if
// it clearly does, the bowl's sharpest turn and how far that lies from the lower right extremes.
static void AddStemAndBowlCorner( CDiffFrame& d, const CSegmentRef& stem, const CArcRef& bowl )
{
	const auto extreme = [&]( TDirection direction ) {
		return d.At( d.Tools()->VectorExtremumInRect( d.Rect(), direction ) );
	};
	// Measured from the lowest edge of the stem, not from its last point. A stem reaching y = 90
	// with a bowl ending at y = 50 has a leg of 40, which in a character 100 high is added as 0.4.
	const TDistance arm = d.LineThickness(), leg = LowerBy( stem->SafeRect().bottom, bowl->Last() );
	// Both sides are summed, so a bend either way moves the value and opposite bends do not hide
	// each other by sign.
	d.Add( ( stem->RightLinearity() + stem->LeftLinearity() ) / d.Width() );
	d.Add( stem->Angle() );
	d.Add( leg / d.Height() );
	d.Add( DistanceBetweenPoints( stem->Last(), extreme( 135 ) ) / d.Height() );
	// The corner is sought only if the bowl has a sharp point for this arm, the stem does not lean
	// past 100 and the leg is long enough. The first test must use the same arm and flag as the
	// search for the corner below.
	if( bowl->HasPointWithCurvature( arm, true ) && IsAngleLess( stem->Angle(), 100 )
		&& leg > Part( 204, d.Height() ) )
	{
		d.Add( d.Turn( bowl, arm, true ) );
		const CImagePoint corner = bowl->PointOfMaxCurvature( arm, true );
		d.Add( DistanceBetweenPoints( corner, bowl->Extremum( 30 ) ) / d.Height() );
		d.Add( DistanceBetweenPoints( corner, extreme( 30 ) ) / d.Height() );
	} else {
		// Four values are already added at this point, so three undefined ones complete the seven
		// that the caller also fills in when there is no first grapheme.
		d.AddUndefined( 3 );
	}
}

// The second grapheme is a triangle: whether the lower side is hollow under the bowl.
static void NativePatternC6959( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// These three pixels are used again below: the lower side runs clockwise from right to left,
	// and the left one is the origin for the position of its nook.
	const CContourPixel left = d.Extremum( 135 ), top = d.Extremum( -100 ), right = d.Extremum( 45 );
	d.Add( RighterBy( top, left ) / d.FrameWidth() );
	d.Add( RighterBy( top, d.Frame().left ) / d.FrameWidth() );
	if( h1.IsPresent() ) {
		AddStemAndBowlCorner( d, h1.Segment( 1 ), h1.Arc( 2 ) );
	} else {
		d.AddUndefined( 7 );
	}
	d.Add( LowerBy( d.Frame().bottom, right ) / d.FrameHeight() );
	const auto bottom = tools->GetContourPart( right, left );
	// Equal ends would make a chord without length, and so without a direction to measure the
	// hollow in.
	if( bottom->IsDefined() && right != left ) {
		const CImageSegment chord{ ContourPixelToImagePoint( right ), ContourPixelToImagePoint( left ) };
		// The hollow is measured at a right angle to the chord, into the letter. A level chord
		// from right to left has the angle 180, and 180 + 90 = 270 normalizes to -90, straight up;
		// on a tilted base the direction tilts too.
		d.Add( bottom->WhiteHillHeight( NormalizeAngle( SafeSegmentAngle( chord ) + 90 ) ) / d.FrameHeight() );
		const CContourPixel nook = bottom->Extremum( -135 );
		d.Add( RighterBy( nook, left ) / d.LineThickness() );
		// The rise of the nook above the left corner as a share of the side's height. A side
		// without height gives an undefined value instead of a division by zero.
		d.Add( bottom->Extent( 90 ) > 0 ? LowerBy( left, nook ) / bottom->Extent( 90 ) : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( { SegmentAngle( h2, 1 ), SegmentBend( h2, 1 ) } );
}

// 22: the standard run; the hollow and both crashes of the left side; the deepest hollow of the right side and how many
// it has.
static void AddLeftAndRightSide( CDiffFrame& d )
{
	// Shared by C6960 and C6964, which differ in their rules alone, so a change here alters the
	// features of both.
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddHollowsAndLeftCrashes( d );
}

static void NativePatternC6960( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	AddLeftAndRightSide( d );
}

// The second grapheme has two arcs (1, 2) and a bar (3).
static void NativePatternC6961( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	const auto bar = h2.Segment( 3 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	const auto bottom = d.GetContourPart( 45, 135 );
	// The lower bound of one pixel keeps the division valid for a part without width.
	d.Add( bottom->IsDefined()
		? bottom->WhiteHillHeight( -90 ) / max( SafeRectWidth( bottom->Rect() ), Px( 1 ) ) : Undefined );
	// Positive when the lower right extreme is the lower one. Divided by the width, it acts as a
	// slope of the base.
	d.Add( LowerBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameWidth() );
	if( h2.IsPresent() ) {
		d.Add( LowerBy( arc->Bottom(), h2.Arc( 2 )->Bottom() ) / arc->Height() );
		d.Add( bar->IsBareEnd( 0 ) && bar->IsBareStart( 0 ) );
		d.Add( arc->HasPoint( bar->Last() ) );
		// Equal source indices mean that the first grapheme's stem and the second's bar come from
		// the same place in the source, so both graphemes must be present.
		d.Add( h1.IsPresent() ? h1.Segment( 1 )->SourcePointIndex() == bar->SourcePointIndex() : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
}

static void NativePatternC6962( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( ArcMaxStrictness( h1, 2, d.Width() ) );
}

static void NativePatternC6963( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Differs from C6962 in letting only the first variant win as sole candidate, and in leaving
	// out the strictness of the arc.
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( V1, Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
}

static void NativePatternC6964( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndLeads( d ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) ) {
		return;
	}
	AddLeftAndRightSide( d );
}

static void NativePatternC6966( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// This feature alone separates the function from C6963 in what it measures: the bend of the
	// stem follows the same standard run and sides.
	d.Add( SegmentBend( h1, 1 ) );
}

// How much longer the way between the bowl's ends is than their distance; 0 where they meet, or nearly.
static CFixedNumber DetourBetweenEnds( const CDiffFrame& d, CCalligraphArc* bowl )
{
	const auto way = d.Tools()->GetShortestWay( bowl->First(), bowl->Last() );
	const TDistance chord = DistanceBetweenPoints( bowl->First(), bowl->Last() );
	// Nearly meeting ends are caught before the division, where a tiny chord would blow up the
	// ratio. A way much shorter than the bowl itself also counts as meeting.
	if( chord < Part( 51, d.Height() )
		|| ( way->IsDefined() && way->TotalLength() < Part( 204, bowl->TotalLength() ) ) )
	{
		return Ratio( 0 );
	}
	// Without a way the bowl's own length is used. A way of 100 between ends 40 apart gives 2.5,
	// and a straight connection gives about 1.
	return ( way->IsDefined() ? way->TotalLength() : bowl->TotalLength() ) / chord;
}

// The second grapheme has on its stem (1) one arc (2) or two (3, 4).
static void NativePatternC6967( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 2 ), whole = h2.Arc( 2 ), upper = h2.Arc( 3 ), lower = h2.Arc( 4 );
	if( !( GuardAndLeads( d ) && d.Sole( V1, Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 135, -150 ), d.FrameWidth() ) );
	// The vertical distance between the end of the upper arc and the start of the lower one. It
	// has no sign, so a gap and an overlap of the same size look alike.
	d.Add( h2.IsPresent() && upper.IsPresent() && lower.IsPresent()
		? Px( std::abs( lower->First().y - upper->Last().y ) ) / d.Height() : Undefined );
	// Takes the end of the single arc if there is one and of the lower arc otherwise, so that the
	// same spot is measured in both forms of the grapheme.
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->DistanceTo( ( whole.IsPresent() ? whole : lower )->Last() )
		/ d.FrameWidth() : Undefined );
	const bool hasBowl = h1.IsPresent() && bowl.IsPresent();
	// The detour is taken only for a bowl without white stretches, while the longest jump below is
	// given for any bowl that is present.
	d.Add( hasBowl && bowl->WhiteSegmentsLength() == 0 ? DetourBetweenEnds( d, bowl ) : Undefined );
	d.Add( hasBowl ? bowl->MaxJumpLength() / d.Height() : Undefined );
}

static void NativePatternC6970( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto hook = h2.Arc( 4 );
	if( !( d.Guard() && d.Lead( 819, 819, Majority ) && WeakMixedRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( h2.IsPresent() && hook.IsPresent() ) {
		// The part after the lowest point is the hook's rise, and the top of its rectangle is how
		// high it gets. The feature is positive while that stays beneath the bottom of stroke 5,
		// and negative once the hook rises above it.
		const int tip = hook->GetEndPart( hook->Bottom() )->SafeRect().top;
		d.Add( LowerBy( tip, h2.Segment( 5 )->SafeRect().bottom ) / d.Height() );
	} else {
		d.AddUndefined( 1 );
	}
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->MaxJumpLength() / d.Height() : Undefined );
}

// Both graphemes have a stem (1) and an arc (2).
static void NativePatternC6972( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem1 = h1.Segment( 1 ), stem2 = h2.Segment( 1 );
	const auto bowl = h1.Arc( 2 ), arc = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( h2.IsPresent() ? arc->Curvature() / arc->Height() : Undefined );
	// Near 0 when bowl and stem start at the same point. The next feature compares their ends,
	// where a stem going on below the bowl makes the distance large.
	d.Add( h1.IsPresent() ? DistanceBetweenPoints( bowl->First(), stem1->First() ) / bowl->Height() : Undefined );
	d.Add( h1.IsPresent() ? DistanceBetweenPoints( bowl->Last(), stem1->Last() ) / bowl->Height() : Undefined );
	if( h2.IsPresent() ) {
		// The sideways offset of the arc's ends, without sign: 0 when one lies exactly above the
		// other, and 1 when they are a full arc width apart.
		d.Add( Px( std::abs( arc->First().x - arc->Last().x ) ) / arc->Width() );
		d.Add( stem2->Angle() );
		// Positive when the arc begins beneath the start of the stem, negative when it rises above
		// it.
		d.Add( LowerBy( arc->Top(), stem2->First() ) / stem2->Height() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC6975( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( GuardAndVote( d ) && ConfidenceRules( d ) ) {
		AddAgainstOpenTop( d );
	}
}

// Several numbers point to the same pattern, such as 6969, 6971 and 6977 to 5404, so those are
// handled alike. The numbers given to SameAs have no entry in this table.
extern const CNativePatterns Patterns = {
	{ 6957, NativePatternC6957 }, { 6958, NativePatternC6958 }, { 6959, NativePatternC6959 },
	{ 6960, NativePatternC6960 }, { 6961, NativePatternC6961 }, { 6962, NativePatternC6962 },
	{ 6963, NativePatternC6963 }, { 6964, NativePatternC6964 }, { 6965, SameAs( 5410 ) },
	{ 6966, NativePatternC6966 }, { 6967, NativePatternC6967 }, { 6968, SameAs( 5495 ) }, { 6969, SameAs( 5404 ) },
	{ 6970, NativePatternC6970 }, { 6971, SameAs( 5404 ) }, { 6972, NativePatternC6972 }, { 6973, SameAs( 5410 ) },
	{ 6974, SameAs( 5508 ) }, { 6975, NativePatternC6975 }, { 6976, SameAs( 5495 ) }, { 6977, SameAs( 5404 ) } };

} // namespace Native::C6957_StemWithBowlAgainstOutlines
