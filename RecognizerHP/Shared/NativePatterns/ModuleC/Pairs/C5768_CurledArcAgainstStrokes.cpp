// The first grapheme is one long arc (1) that curls into a loop below, with an optional stroke (2). It is told from
// shapes of straight strokes and open arcs: by the hollows of the outline, and by how evenly the arc bends.
#include "SubElementFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5768_CurledArcAgainstStrokes {

// The rules are tried first, and only a pair that they leave open reaches the features. These are
// appended one after another, so the order of the calls gives each value its position.
static void NativePatternC5768( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The chain stops at the first call that returns false, so its order is the priority of the
	// rules: guard and vote, then the lead by majority, then the weights.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddCoveredOrUndefined( d );
	d.Add( { d.BlackOrRest( h2, h1, h2, d.Height() ), d.BlackOrRest( h1, h2, h1, d.Height() ),
		d.WhiteOrGaps( h1, h2, h1, d.Height() ) } );
	// Angles run clockwise with 0 to the right and 90 down, so a part from 45 to 135 follows the
	// bottom from lower right to lower left. The hill direction of -90 then points up into the
	// shape.
	const auto bottom = tools->GetContourPart( RightHalfExtremum( d, 45 ), LeftHalfExtremum( d, 135 ) );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
}

// Without the arc, a loop shows as a thick lower part or as a hole in the lowest contour.
static void NativePatternC5769( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Sole( V1, Weights ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	// Kept in variables because the closing rule tests the same two values that go in as features.
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( { covered1, covered2 } );
	// Both branches add two features, so the count does not depend on which hypotheses exist. With
	// the arc at hand its own crossing is asked for, otherwise the outline has to show the loop.
	if( h1.IsPresent() ) {
		d.Add( { Undefined, arc->SelfCrossAtEnd() } );
	} else {
		// The lower part starts at 614 of 1024 and the upper one ends at 512, so the strip between
		// them counts in neither. A thickness of 6 below and 4 above gives 1.5.
		d.Add( tools->ThicknessInRect( RelativeRect( d.Frame(), 0, 614, 1024, 1024 ) )
			/ tools->ThicknessInRect( RelativeRect( d.Frame(), 0, 0, 1024, 512 ) ) );
		CConnectedContour* const body = OutermostContour( d, 90 );
		// Holes are counted only in a contour wider than half the frame: more than 20 in a frame
		// 40 wide. A narrower one gives Undefined, which stays distinct from a count of 0.
		d.Add( body->Width() > Part( 512, d.FrameWidth() ) ? body->NumberOfLargeInside( Px( 1 ) ) : Undefined );
	}
	// A late rule, tried when the features are already in; nothing follows it, so its result is
	// not tested. The first hypothesis must cover everything (1024 of 1024) and the second less
	// than 921, about nine tenths. The arc is read last, behind these tests.
	d.Prefer( V1, d.Quality( V1 ) > d.Quality( V2 ) && covered1 == Ratio( 1024 ) && covered2 < Ratio( 921 )
		&& arc->SelfCrossAtEnd() && arc->WhiteSegmentsLength() == 0 );
}

// The last rule is asked for V1 alone, so the two graphemes are not treated alike. What stays open
// is described by the recognisers, the cover, and the white and black that h1 has beyond h2.
static void NativePatternC5770( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Weights )
		&& d.Sole( V1, Weights ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.White( h1, h2 ), d.Black( h1, h2 ) } );
}

// 16: the scores, what either hypothesis has beyond the other, and what they cover.
static void AddScoresAndExcess( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Both callers append one hollow after these values, so a change of count or order here shifts
	// the last feature of both patterns.
	AddScores( d );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	AddCoveredOr0( d );
}

// A hollow from below.
static void NativePatternC5771( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndExcess( d );
	// The depth of a hollow from below runs vertically, hence the frame height as its measure.
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
}

// A hollow from the right.
static void NativePatternC5772( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndExcess( d );
	// The right side runs from -45 to 45, and a hill pointing left, 180, is a hollow open to the
	// right. Its depth is horizontal and is set against the width.
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
}

// Hollows from above and from the left.
static void NativePatternC5773( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// This point ends the left side and begins the top, so the two stretches meet there.
	// Clockwise, the left side climbs from 135 to it and the top goes on to -45.
	const CContourPixel topLeft = LeftHalfExtremum( d, -135 );
	d.Add( WhiteHillOf( tools->GetContourPart( topLeft, RightHalfExtremum( d, -45 ) ), 90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( tools->GetContourPart( d.Extremum( 135 ), topLeft ), 0, d.FrameWidth() ) );
}

// A lead by majority is enough for V2, but V1 must also show an arc that crosses less than one
// line thickness of white. A leading V1 with wider gaps passes on to the weights and the features.
static void NativePatternC5774( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Leads stands before the arc in the condition, so the arc is read only once V1 leads.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && h1.Arc( 1 )->WhiteSegmentsLength() < d.LineThickness() )
		&& d.Lead( V2, 819, 614, Majority ) && WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
}

// Against a plain stem (1): a loop that has run together makes the lower half thicker.
static void NativePatternC5775( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance upper = tools->ThicknessInRect( d.Frame().TopHalf() );
	const TDistance lower = tools->ThicknessInRect( d.Frame().BottomHalf() );
	const TDistance line = d.LineThickness();
	// The first rule needs an upper half much thinner than the lower: 5 against 10 gives 512 of
	// 1024 and passes the limit of 563, 6 against 10 gives 614 and does not. The other two accept
	// a vote of 3 either way only for lines under Px( 8 ), and only if the gap has the same sign
	// as the vote.
	if( !( d.Prefer( V1, d.Quality( V1 ) > Ratio( 665 ) && d.Quality( V2 ) < Ratio( 51 )
			&& upper / lower < Ratio( 563 ) )
		&& d.Prefer( V2, line < Px( 8 ) && d.Vote() == -3 && d.Gap( V1 ) < 0 )
		&& d.Prefer( V1, line < Px( 8 ) && d.Vote() == 3 && d.Gap( V1 ) > 0 ) ) )
	{
		return;
	}

	d.Add( SegmentBend( h2, 1 ) );
	// The stem's extent across its own direction, in lines. The angle is normalised because the
	// sum can pass 180, as 100 + 90 does.
	d.Add( h2.IsPresent() ? stem->Extent( NormalizeAngle( stem->Angle() + 90 ) ) / line : Undefined );
	// Taken once for the three measures below that are expressed in lines.
	const CReciprocal perLine( line );
	d.Add( d.FrameWidth() * perLine );
	d.Add( d.Black( h1, h2 ) );
	const auto right = d.GetContourPart( -80, 80 );
	d.Add( right->IsDefined() ? right->ConvexityUpCrash() * perLine : Undefined );
	const auto left = d.GetContourPart( 100, -100 );
	d.Add( left->IsDefined() ? left->LeftDeviation() * perLine : Undefined );
	CConnectedContour* const body = OutermostContour( d, -80 );
	// Holes are looked for only if the image is a single contour taller than 819 of 1024 of the
	// frame, about 40 in a frame of 50. The thickness ratio goes in only when no hole is found at
	// the smaller limit, so it speaks for a filled loop and not for an open one.
	if( body->Height() > Part( 819, d.FrameHeight() ) && tools->NumberOfContours( Px( 1 ) ) == 1 ) {
		d.Add( body->NumberOfLargeInside( Px( 3 ) ) );
		d.Add( body->NumberOfLargeInside( Px( 1 ) ) == 0 ? upper / lower : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	AddConfidencesContourLast( d );
	AddWeightDifferencesVectorFirst( d );
	d.AddQualities();
}

// Against a stem (1) and a bar (2) that meet in a corner at the top left.
static void NativePatternC5776( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 2 );
	// A lead does not decide by itself here: the vote must be at least 2 on the same side. With a
	// vote of 1 the pair goes on to the confidence rules.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() > 1 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < -1 )
		&& WeakConfidenceRules( d, { .SoleAbove = 0 } ) ) )
	{
		return;
	}
	d.AddConfidenceDifferences();
	AddConfidencesContourLast( d );
	d.AddQualities();
	d.AddDiffLevels();
	d.Add( SegmentPresence( h1, 2 ) );
	d.Add( SegmentAngle( h2, 2 ) );
	// The turn is taken between the arc's upper right and lower left extremes, not over its whole
	// length.
	d.Add( h1.IsPresent()
		? d.Turn( arc->GetPartBetween( arc->Extremum( -45 ), arc->Extremum( 135 ) ), d.LineThickness(), false )
		: Undefined );
	d.Add( h2.IsPresent() ? CFeature::Angle( AngleClockWise( bar->Angle(), stem->Angle() ) ) : Undefined );
	d.Add( h2.IsPresent() ? stem->RightDimentionlessLinearity() + bar->LeftDimentionlessLinearity() : Undefined );

	// The left side runs from the foot up to the corner and the top starts from that same corner,
	// so moving the corner changes both parts. The foot serves again below, for the height
	// difference.
	const CContourPixel foot = BottomHalfExtremum( d, 150 ), corner = TopHalfExtremum( d, -150 );
	const auto left = tools->GetContourPart( foot, corner );
	const auto top = tools->GetContourPart( corner, d.Extremum( -45 ) );
	// The added pixel keeps the divisor from being zero when the part has no height.
	d.Add( left->IsDefined() ? left->LeftDeviation() / ( SafeRectHeight( left->Rect() ) + Px( 1 ) ) : Undefined );
	if( top->IsDefined() ) {
		const TDistance width = SafeRectWidth( top->Rect() ) + Px( 1 );
		d.Add( { top->LeftDeviation() / width, ( SafeRectHeight( top->Rect() ) + Px( 1 ) ) / width } );
	} else {
		d.AddUndefined( 2 );
	}
	// The two extremes lie 20 degrees to either side of straight up, so they are close together on
	// a pointed top and far apart on a flat one.
	d.Add( RighterBy( d.Extremum( -70 ), d.Extremum( -110 ) ) / d.FrameWidth() );
	d.Add( LowerBy( foot, d.Extremum( 45 ) ) / d.FrameHeight() );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
}

// The size of the loop against the whole arc.
static void NativePatternC5777( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( HasSegment( h2, 3 ) ? SegmentLeftBend( h2, 3 ) : Undefined );
	// HasEndCurl is asked before the loop is fetched. A loop 10 high in an arc 40 high gives 0.25;
	// an arc without a loop gives two Undefined, not zeros.
	if( h1.IsPresent() && arc->HasEndCurl() ) {
		CCalligraphArc* const loop = arc->EndCurl();
		d.Add( loop->Height() / arc->Height() );
		d.Add( loop->Width() / arc->Width() );
	} else {
		d.AddUndefined( 2 );
	}
}

// The last feature is a hollow from above, with its hill pointing down. The black is taken with h2
// first, the reverse of 5777, so the two patterns cannot share positions.
static void NativePatternC5778( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
}

// The hollow from the right is measured by the height.
static void NativePatternC5779( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	// The black goes in before the cover, while 5778 adds the cover first.
	AddBlackBothWays( d, h2, h1 );
	AddCoveredOr0( d );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameHeight() ) );
}

// Against a stem (1) with a bowl (2).
static void NativePatternC5780( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), bowl = h2.Arc( 2 );
	const auto stem = h2.Segment( 1 );
	if( !d.Guard() ) {
		return;
	}
	// These products go in between the guard and the vote rules, so they are already there when
	// the vote settles the pair.
	d.AddConfidenceProducts();
	if( !VoteRules( d ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	const TDistance line = d.LineThickness();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2, d.Rect(), d.Width() ) );
	const auto left = d.GetContourPart( 135, -80 );
	d.Add( left->IsDefined() && !HasSegment( h1, 2 ) ? left->LeftDeviation() / line : Undefined );
	d.Add( SegmentAngle( h2, 1 ) );
	d.Add( SegmentRightBend( h2, 1 ) );
	// The bowl's furthest point in the stem's own direction, projected on the stem, shows how far
	// along it the bowl reaches.
	d.Add( h2.IsPresent()
		? ProjectionPointToSegment( bowl->Extremum( stem->Angle() ), stem->GetSegment() ) : Undefined );
	d.Add( h1.IsPresent() ? RighterBy( arc->First(), SafeRectCenter( d.Rect() ) ) / d.Width() : Undefined );
	// The test for a point of such curvature guards both values, so the maximum is asked only of
	// an arc that has one.
	if( h1.IsPresent() && arc->HasPointWithCurvature( line, false ) ) {
		d.Add( CFeature::Angle( arc->MaxPointCurvature( line, false ) ) );
		d.Add( d.Turn( arc->GetStartPart( arc->Extremum( 135 ) ), line, false ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// Against a stem (1) with two bowls (2, 3).
static void NativePatternC5781( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h2.Arc( 2 ), lower = h2.Arc( 3 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	// These values show how the bowls meet: the upper one's height, how near its end comes to the
	// stem, and how far below that end the lower one begins. A drop of 3 in a height of 60 gives
	// 0.05.
	if( h2.IsPresent() ) {
		d.Add( upper->Height() / d.Height() );
		d.Add( h2.Segment( 1 )->DistanceTo( upper->Last() ) / d.Width() );
		d.Add( LowerBy( lower->Top(), upper->Last() ) / d.Height() );
	} else {
		d.AddUndefined( 3 );
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( LacksSegment( h1, 2 ) ? UpCrashOf( d.GetContourPart( 90, -100 ), d.LineThickness() ) : Undefined );
}

// The plain lead can decide only for V1. The bottom is described by its dent in lines, where 5771
// uses a hill against the frame height.
static void NativePatternC5782( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
}

// Whether the lowest contour reaches the top, and how many hollows it has on the right.
static void NativePatternC5784( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( body->Height() > Part( 512, d.FrameHeight() ) ) {
		// True when the topmost point of the image lies on the lowest contour, so that one contour
		// spans the whole height.
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		// The ends are the contour's own extremes, which keeps the stretch on this contour even
		// when others reach further.
		const auto right = tools->GetContourPart( body->Extremum( -80 ), body->Extremum( 80 ) );
		// The limit is one and a half lines: 6 for a line of 4.
		d.Add( WhiteHillCountOf( right, 180, Part( 1536, d.LineThickness() ) ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// The functions are static, so this table is the only way to reach them from outside. 5783 has
// none of its own and takes the pattern of 5155. A const at namespace scope is local to its file
// by default, hence the extern.
extern const CNativePatterns Patterns = {
	{ 5768, NativePatternC5768 }, { 5769, NativePatternC5769 }, { 5770, NativePatternC5770 },
	{ 5771, NativePatternC5771 }, { 5772, NativePatternC5772 }, { 5773, NativePatternC5773 },
	{ 5774, NativePatternC5774 }, { 5775, NativePatternC5775 }, { 5776, NativePatternC5776 },
	{ 5777, NativePatternC5777 }, { 5778, NativePatternC5778 }, { 5779, NativePatternC5779 },
	{ 5780, NativePatternC5780 }, { 5781, NativePatternC5781 }, { 5782, NativePatternC5782 },
	{ 5783, SameAs( 5155 ) }, { 5784, NativePatternC5784 } };

} // namespace Native::C5768_CurledArcAgainstStrokes
