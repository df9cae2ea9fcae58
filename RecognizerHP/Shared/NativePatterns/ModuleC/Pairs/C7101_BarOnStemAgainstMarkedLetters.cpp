// The first grapheme is a bar (1) on top of a stem (2). It is told from letters with a dot or a mark, which may have
// been taken for the bar, and from other narrow shapes.
#include "SideHollows.h"
#include "TopAndBody.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7101_BarOnStemAgainstMarkedLetters {

// From the bar to the stem.
static CFeature BarToStemAngle( const CCompoundRef& h )
{
	// The order of the arguments sets the sense of the turn: swapped, they would give the turn
	// from the stem to the bar.
	return h.IsPresent() ? ClockwiseTurn( h.Segment( 1 ), h.Segment( 2 ) ) : Undefined;
}

// 4: whether the top is apart; if so its height and that of the body by its width, and the gap between them.
static void AddTopOverGap( CDiffFrame& d )
{
	// The flag goes first and is written either way. The three fillers then keep the total at four
	// when top and body are one contour.
	d.Add( IsTopApart( d ) );
	if( !IsTopApart( d ) ) {
		d.AddUndefined( 3 );
		return;
	}
	const auto top = OutermostContour( d, -90 ), body = OutermostContour( d, 90 );
	d.Add( { top->Height() / top->Width(), body->Height() / top->Width() } );
	// The white rows between the top's lowest and the body's highest point. A gap of 2 over a body
	// 40 high gives 0.05.
	d.Add( LowerBy( body->Extremum( -90 ), top->Extremum( 90 ) ) / body->Height() );
}

// 3: whether the top is apart; if so its height by its width, and the height of the body by its height.
static void AddTopShape( CDiffFrame& d )
{
	d.Add( IsTopApart( d ) );
	if( !IsTopApart( d ) ) {
		d.AddUndefined( 2 );
		return;
	}
	const auto top = OutermostContour( d, -90 );
	// Unlike in AddTopOverGap, the body is divided by the height of the top, not by its width. A
	// top 4 high and 10 wide over a body 30 high gives 0.4 and 7.5 here, but 0.4 and 3 there.
	d.Add( { top->Height() / top->Width(), OutermostContour( d, 90 )->Height() / top->Height() } );
}

// Rests on the recognisers, the covering and a single black difference. No outline is measured.
static void NativePatternC7101( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
}

// The second grapheme has two patterns. The narrow lead of the first needs a bar that is on its stem, or else flat and
// either free or close to it.
static void NativePatternC7102( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), other = d.Hypothesis( 5 );
	const auto bar = h1.Segment( 1 ), stem = h1.Segment( 2 );
	// Free means that both ends are bare. Close is a signed distance, so a stem that starts on the
	// negative side of the bar passes as well.
	const auto isFreeOrClose = [&] {
		return ( bar->IsBareStart( 0 ) && bar->IsBareEnd( 0 ) )
			|| bar->SignedDistanceToPoint( stem->First() ) < Part( 204, d.Height() );
	};
	const auto isRealBar = [&] {
		// The sector runs from 145 over 180 to -145, so the bar must point to the left within 35
		// degrees of level. A bar that holds the start of its stem passes at whatever angle.
		return bar->HasPoint( stem->First() ) || ( IsInSector( bar->Angle(), 145, -145 ) && isFreeOrClose() );
	};
	// Both lambdas read the parts of the first hypothesis without a presence test. They stand
	// behind the lead test, so they are not run before it holds.
	if( !( d.Guard() && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isRealBar() )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddScores( d );
	// Covering is taken from the third hypothesis when it is present, else from the second. The
	// black and white differences below stay with the second.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( other.IsPresent() ? other : h2 ) } );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	AddTopOverGap( d );
	d.Add( { BarToStemAngle( h1 ), SegmentAngle( h1, 1 ) } );
	// Positive where the bar reaches below the start of the stem: a bar bottom at row 12, a stem
	// start at row 10 and a height of 40 give 0.05.
	d.Add( h1.IsPresent() ? LowerBy( bar->Bottom(), stem->First() ) / d.Height() : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
}

// Of three hypotheses the last is not looked at.
static void NativePatternC7103( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	// Scores, then the four features of a separate top, then the turn from bar to stem, which is
	// Undefined without the first hypothesis.
	AddScoresBothBlacksAndWhite( d );
	AddTopOverGap( d );
	d.Add( BarToStemAngle( h1 ) );
}

// The second grapheme is an arc (2) under a flat lid, which it keeps in its first variable: where the arc's ends meet
// the lid.
static void NativePatternC7104( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The lid is not among the numbered parts of the pattern but in its variables. Like the arc,
	// it is read only once the second hypothesis is known to be present.
	const auto lid = h2.Vars().Segment( 0 );
	const auto arc = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	if( h2.IsPresent() ) {
		// The end of the arc comes first and its start second. The third feature is their
		// difference in height, positive where the start lies lower.
		d.Add( ProjectionPointToSegment( arc->Last(), lid->GetSegment() ) );
		d.Add( ProjectionPointToSegment( arc->First(), lid->GetSegment() ) );
		d.Add( LowerBy( arc->First(), arc->Last() ) / arc->Height() );
	} else {
		d.AddUndefined( 3 );
	}
}

// This function serves two numbers in the table, 7105 and 7106, so a change here alters both.
static void NativePatternC7105( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresBlackAndWhite( d );
	AddTopShape( d );
	d.Add( { BarToStemAngle( h1 ), SegmentAngle( h1, 1 ), SegmentBend( h1, 1 ), SegmentBend( h2, 1 ) } );
	// The part goes on past the top and down the right side to the lower right, so dents below the
	// bar count too.
	d.Add( UpCrashOf( d.GetContourPart( -135, 45 ), d.LineThickness() ) );
}

// Whether both ends of the bar are connected with the stem.
static void NativePatternC7107( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	const auto bar = h1.Segment( 1 ), stem = h1.Segment( 2 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddStandardWithoutLevels( d );
	// The proportions of the image are written with or without the first hypothesis. The three
	// features after them need its bar and stem.
	d.Add( d.Width() / d.Height() );
	if( h1.IsPresent() ) {
		d.Add( bar->DistanceTo( stem->Top() ) / d.Height() );
		// A way that is defined means that the end of the bar is joined to the start of the stem.
		// Two answers are written, for the bar's start and then its end, so a bar that hangs on at
		// one side shows as one true and one false.
		d.Add( tools->GetShortestWay( bar->First(), stem->First() )->IsDefined() );
		d.Add( tools->GetShortestWay( bar->Last(), stem->First() )->IsDefined() );
	} else {
		d.AddUndefined( 3 );
	}
}

// Weighs the bend of the stem against the arc of the second grapheme, and adds how uneven the top
// outline is.
static void NativePatternC7108( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ), SegmentRightBend( h1, 2 ) } );
	d.Add( h2.IsPresent() ? arc->Curvature() / arc->Height() : Undefined );
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -150 ), d.Extremum( -45 ) );
	// The strays to both sides are added up, so a wavy top and a one-sided bulge can score alike.
	// With 2 to the right and 3 to the left in a frame 50 high the feature is 0.1.
	d.Add( top->IsDefined() ? ( top->RightDeviation() + top->LeftDeviation() ) / d.FrameHeight() : Undefined );
}

// The clear lead needs a stem that starts near the bar.
static void NativePatternC7109( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 2 );
	const auto arc = h2.Arc( 1 ), mark = h2.Arc( 3 );
	// The distance is judged by the length of the stem, not by the image. A clear lead with a stem
	// that starts too far off is passed on to the weak rules.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 808, 614 )
			&& h1.Segment( 1 )->DistanceTo( stem->First() ) < Part( 204, stem->Height() ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresBlackAndWhite( d );
	AddTopShape( d );
	d.Add( { BarToStemAngle( h1 ), SegmentAngle( h1, 1 ), SegmentBend( h1, 1 ) } );
	if( h2.IsPresent() ) {
		// The curve of the arc, then the width and the bend of the mark. The filler below must
		// stay at three to match.
		d.Add( { arc->Curvature() / arc->Height(), mark->Width() / d.Height(), mark->RightDimentionlessLinearity() } );
	} else {
		d.AddUndefined( 3 );
	}
}

// 21: the scores and differences, the shape of a separate top, the dent of the upper right outline, the stem's bend.
static void AddTopAndStem( CDiffFrame& d )
{
	// The top shape gives three features and the last two calls one each, so 16 of the 21 come
	// from this call.
	AddScoresBothBlacksAndWhite( d );
	AddTopShape( d );
	d.Add( UpCrashOf( d.GetContourPart( -135, 45 ), d.LineThickness() ) );
	d.Add( SegmentRightBend( d.Hypothesis( 3 ), 2 ) );
}

// Shares its features with the next pattern and differs in the rules: a clear lead for V1, then
// the weak weights rules.
static void NativePatternC7110( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) {
		AddTopAndStem( d );
	}
}

// The same features as in the pattern before, behind the plain weights rules.
static void NativePatternC7111( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && WeightsRules( d ) ) {
		AddTopAndStem( d );
	}
}

// The second grapheme has a curved mark (6), which may lie on the bar.
static void NativePatternC7112( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h1.Segment( 1 );
	const auto mark = h2.Arc( 6 );
	// The narrow lead of V1 also needs a stem that does not start on the negative side of the bar,
	// and less black left over by its strokes than a line thickness. V2 has no such conditions.
	if( !( d.Guard() && d.Lead( V1, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && bar->SignedDistanceToPoint( h1.Segment( 2 )->First() ) >= 0
			&& blackRemainderInRect( h1, d.Rect() ) < d.LineThickness() )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddScoresBlackAndWhite( d );
	AddBodyByTop( d );
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, 45 ), d.LineThickness() ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	if( h2.IsPresent() ) {
		d.Add( { mark->Height() / d.Height(), TangentAngle( mark ), mark->RightDimentionlessLinearity() } );
		// True if either end of the mark lies on the bar. This needs both hypotheses, so it has a
		// presence test of its own inside that for the second one.
		d.Add( h1.IsPresent() ? bar->HasPoint( mark->Last() ) || bar->HasPoint( mark->First() ) : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
}

// The second grapheme has a curved stroke (5), which may just go on from its segment 2.
static void NativePatternC7113( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 5 );
	const auto stem = h2.Segment( 2 );
	// A strong vote holds the second grapheme back: at a vote of 2 its clear lead still counts, at
	// 3 it does not.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < 3 )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	if( h2.IsPresent() ) {
		d.Add( { TangentAngle( arc ), LinearitySum( arc ) } );
		// The angle between stem and arc is taken only where the stem runs into the arc and the
		// arc is nearly straight. On a curved arc the tangent would not stand for its direction.
		d.Add( RunsInto( stem, arc ) && LinearitySum( arc ) < Ratio( 51 )
			? CFeature::Angle( AngleClockWise( TangentAngle( arc ), stem->Angle() ) ) : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
}

// The second grapheme has two strokes (1, 2) and a curved mark (5).
static void NativePatternC7114( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto first = h2.Segment( 1 ), second = h2.Segment( 2 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddFullComparison( d );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	if( h2.IsPresent() ) {
		// Positive where the middle of the second stroke lies below the start of the first, in
		// line thicknesses.
		d.Add( LowerBy( second->GetMiddlePoint( Ratio( 512 ) ), first->First() ) / d.LineThickness() );
		d.Add( second->HasPoint( first->First() ) );
		d.Add( { LinearitySum( h2.Arc( 5 ) ), TangentAngle( h2.Arc( 5 ) ) } );
	} else {
		d.AddUndefined( 4 );
	}
}

// The second grapheme has a stroke (4) and two optional ones (2, 3).
static void NativePatternC7115( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the number of contours come before the rules, so they are written even when a
	// rule then ends the method. A failed guard leaves nothing.
	AddVoteAndContours( d, Px( 1 ) );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	if( h2.IsPresent() ) {
		d.Add( stroke->Width() / d.Width() );
		// True only for the pair of conditions together: stroke 3 is there and stroke 2 is not.
		d.Add( HasSegment( h2, 3 ) && LacksSegment( h2, 2 ) );
		d.Add( stroke->Angle() );
		// The starts are compared by point index, not by distance, so two strokes that start close
		// together but at different points give false.
		d.Add( HasSegment( h2, 3 ) ? h2.Segment( 3 )->SourcePointIndex() == stroke->SourcePointIndex() : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
}

// The second grapheme has a stroke (3) and two dots (4, 5). A top in two contours over an upright stroke speaks for it.
static void NativePatternC7116( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 3 );
	// V2 may win as the sole candidate only with both of its dots present. The last rule stands
	// behind the others, so it is tried only when none of them has decided.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && h2.Point( 4 ).IsPresent() && h2.Point( 5 ).IsPresent() ) ) )
	{
		return;
	}
	// The differences come first here and the recognisers third, unlike in the neighbouring
	// patterns. The order belongs to the pattern.
	AddBlackAndWhite( d, h1, h2 );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	AddSeparateDots( d, h2 );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->RightDimentionlessLinearity() : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->Width() / d.Width() : Undefined );
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -155 ), TopHalfExtremum( d, -35 ) );
	d.Add( top->IsDefined() ? SafeRectWidth( top->Rect() ) / d.LineThickness() : Undefined );
	d.Add( top->IsDefined() ? SafeRectHeight( top->Rect() ) / d.LineThickness() : Undefined );
	// A last word after the features: V2 wins when its quality will do, V1 has the worst one, the
	// vote is at -2 or below, no single outline joins the two tips of the top, and the stroke is
	// higher than it is wide. Nothing follows, so the result of the call is not looked at.
	d.Prefer( V2, d.Quality( V2 ) >= Ratio( 368 ) && d.Quality( V1 ) == WORST_QUALITY && d.Vote() <= -2
		&& !top->IsDefined() && stroke->Height() > stroke->Width() );
}

// The two graphemes have different bounds for the narrow lead and for standing alone. Standard
// features, hollows and the bend of the stem follow.
static void NativePatternC7117( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	AddHollowsAndLeftCrashes( d );
	d.Add( SegmentBend( h1, 2 ) );
}

// Adds the dents of the left side (135 to -135) and of the right side (-45 to 45), both against
// the frame width.
static void NativePatternC7119( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( DownCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( DownCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
}

// Goes by the vote rules, then compares the underside of the image with the arc of the second
// grapheme.
static void NativePatternC7120( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( { SegmentLeftBend( h1, 1 ), FirstArcTurn( d, h2, true ) } );
}

// Goes by the confidence rules and adds the unevenness of the top, this time against the frame
// width, and the bends of bar and arc.
static void NativePatternC7123( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( top->IsDefined() ? ( top->RightDeviation() + top->LeftDeviation() ) / d.FrameWidth() : Undefined );
	d.Add( { SegmentBend( h1, 1 ), FirstArcTurn( d, h2, true ) } );
}

// Numbers and functions do not match one to one: 7106 uses the function of 7105, and four entries
// refer to a pattern by its number through SameAs. These five have no function of their own here.
extern const CNativePatterns Patterns = {
	{ 7101, NativePatternC7101 }, { 7102, NativePatternC7102 }, { 7103, NativePatternC7103 },
	{ 7104, NativePatternC7104 }, { 7105, NativePatternC7105 }, { 7106, NativePatternC7105 },
	{ 7107, NativePatternC7107 }, { 7108, NativePatternC7108 }, { 7109, NativePatternC7109 },
	{ 7110, NativePatternC7110 }, { 7111, NativePatternC7111 }, { 7112, NativePatternC7112 },
	{ 7113, NativePatternC7113 }, { 7114, NativePatternC7114 }, { 7115, NativePatternC7115 },
	{ 7116, NativePatternC7116 }, { 7117, NativePatternC7117 }, { 7118, SameAs( 5410 ) },
	{ 7119, NativePatternC7119 }, { 7120, NativePatternC7120 }, { 7121, SameAs( 5494 ) }, { 7122, SameAs( 6912 ) },
	{ 7123, NativePatternC7123 }, { 7124, SameAs( 5495 ) } };

} // namespace Native::C7101_BarOnStemAgainstMarkedLetters
