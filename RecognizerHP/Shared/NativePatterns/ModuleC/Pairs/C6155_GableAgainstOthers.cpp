// The first grapheme is a gable: a left (1) and a right leg (2) that run down from the top, an optional bar (3),
// optional arcs at the left (4) and right foot (5), and an optional arc (6) that joins the tops. It is told from
// accented gables (7), from triangles and arches, and from shapes that only their outline tells apart.
#include "FrameMeasures.h"
#include "JoinedArcs.h"
#include "StrokeMeasures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6155_GableAgainstOthers {

// The second grapheme: a stem (1) and an arc (2), joined by a bar (3).
static void NativePatternC6155( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	const auto arc = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.White( h2, h1 ), d.Black( h2, h1 ) } );
	if( h2.IsPresent() ) {
		// The bar runs from the stem to the arc, so its start is measured against the stem and its
		// end against the arc. Both are 0 where the bar touches; a gap of 5 in a character 50 wide
		// gives 0.1.
		d.Add( stem->DistanceTo( bar->First() ) / d.Width() );
		d.Add( arc->DistanceTo( bar->Last() ) / d.Width() );
		// The clockwise turn from the arc's tangent to the stem. The order of the two angles
		// matters, since the turn the other way round is a different value.
		d.Add( CFeature::Angle( AngleClockWise( TangentAngle( arc ), stem->Angle() ) ) );
		d.Add( arc->LeftDimentionlessLinearity() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( SegmentLeftBend( h1, 2 ) );
	// From -60 to 60 the clockwise outline runs down the right side, so this measures how far that
	// side deviates to the left.
	d.Add( LeftDeviationOf( d.GetContourPart( -60, 60 ), d.FrameHeight() ) );
}

static void NativePatternC6156( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
}

// The second grapheme is an arc (1) with an optional mark (2).
static void NativePatternC6157( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 2 );
	if( !d.Guard() ) {
		return;
	}
	// The products, the vote and the contour count enter the vector before the rules are asked,
	// and the rest after them. Moving these calls below the rules would leave the features in
	// place but change what has been added when a rule decides.
	d.AddConfidenceProducts();
	AddVoteAndContours( d, Px( 2 ) );
	if( !VoteRules( d ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	// True if at least one end of the mark is free, false if both are joined. Undefined covers
	// both a missing hypothesis and a missing mark, as the mark is optional.
	d.Add( h2.IsPresent() && mark.IsPresent() ? mark->IsBareStart( 0 ) || mark->IsBareEnd( 0 ) : Undefined );
	d.Add( { SegmentRightBend( h1, 1 ), SegmentRightBend( h1, 2 ) } );
	d.Add( FirstArcTurn( d, h2, false ) );
}

// The accent (7) ends where that leg starts.
static bool AccentRunsInto( const CCompoundRef& h, int leg )
{
	// Goes by the vector point index and not by distance, so an accent that ends one pixel from
	// the leg does not run into it. The hypothesis is read without a test here; the callers check
	// IsPresent() first and have to go on doing so.
	return h.Segment( 7 )->DestPointIndex() == h.Segment( leg )->SourcePointIndex();
}

static CFeature AccentTurnInto( const CCompoundRef& h, int leg )
{
	// An angle stands for a real junction: an accent that misses this leg gives Undefined, just as
	// a missing hypothesis does.
	return h.IsPresent() && AccentRunsInto( h, leg ) ? ClockwiseTurn( h, 7, leg ) : Undefined;
}

static void NativePatternC6159( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto accent = h2.Segment( 7 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteWeightsRules( d ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	// The black is compared in the lower half alone, where the two gables should agree and an
	// accent at the top plays no part. The white is compared over the whole character.
	d.Add( { d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ), d.White( h1, h2 ) } );
	d.Add( h2.IsPresent() ? AccentRunsInto( h2, 1 ) || AccentRunsInto( h2, 2 ) : Undefined );
	d.Add( { AccentTurnInto( h2, 1 ), AccentTurnInto( h2, 2 ) } );
	// The length is added where the accent's end is joined; a bare end gives Undefined.
	d.Add( h2.IsPresent() && !accent->IsBareEnd( 0 ) ? accent->Length() / d.LineThickness() : Undefined );
}

// A free accent wins where the plain gable needs a gap in its right leg to take it in.
static void NativePatternC6160( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto accent = h2.Segment( 7 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	const TDistance line = d.LineThickness();
	// The accented gable needs a quality of about 0.71 (727 of 1024) while the plain one stays
	// under 0.36, and a vote below 3. The accent must share no point with a leg, and the plain
	// gable must be absent or have more than one line thickness of white in its right leg. The
	// quality test stands first and shows that the second hypothesis exists before its segments
	// are read.
	if( !( d.Prefer( V2, d.Quality( V2 ) >= Ratio( 727 ) && d.Quality( V1 ) < Ratio( 368 ) && d.Vote() < 3
			&& !hasCommonPoints( h2.Segment( 1 ), accent ) && !hasCommonPoints( h2.Segment( 2 ), accent )
			&& ( !h1.IsPresent() || h1.Segment( 2 )->WhiteSegmentsLength() > line ) )
		&& VoteRules( d, { .SoleAbove = 0 } ) ) )
	{
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h2.IsPresent() ? accent->Length() / line : Undefined );
	d.Add( h2.IsPresent() ? AccentRunsInto( h2, 1 ) : Undefined );
	d.Add( SegmentAngle( h2, 7 ) );
	// Undefined without the first hypothesis; otherwise it tells whether the tops of the legs
	// needed the optional arc to join them.
	d.Add( h1.IsPresent() ? h1.Arc( 6 ).IsPresent() : Undefined );
	d.Add( AccentTurnInto( h2, 1 ) );
	// The angle between the legs as each hypothesis sees it, measured alike so that the two can be
	// compared.
	d.Add( { ClockwiseTurn( h1, 1, 2 ), ClockwiseTurn( h2, 1, 2 ) } );
	// The clockwise part from upper left to upper right is the top, and direction 90 looks for a
	// notch that sinks into it from above. The result is in line thicknesses.
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, line ) );
}

static void NativePatternC6161( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( tools->NumberOfContours( Px( 3 ) ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The lowest contour is measured once it is tall enough, so that a small piece at the bottom
	// does not pass for the body. The hollow lies between its lower right (60) and lower left
	// (120).
	d.Add( IsTallerThan( d, body, 409 ) ? HollowUnder( d, body, 60, 120 ) : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// How far above the bottom of the frame a large hole of the biggest contour ends, in lines.
static CFeature HoleLift( const CDiffFrame& d )
{
	// Starts from the biggest contour, so that a hole in a small separate piece is not considered.
	CConnectedContour* const body = d.Tools()->GetBiggestContour( d.Frame() );
	if( !body->IsDefined() ) {
		return Undefined;
	}
	CConnectedContour* const hole = d.Tools()->GetInternalContour( body, d.Frame() );
	// A hole counts if its diagonal exceeds a fifth of the frame's. The distance includes the
	// stroke that closes the hole below: one line thickness of base at the bottom of the frame
	// gives 1.
	return hole->IsDefined() && hole->Rect().DiagonalLength() > Part( 204, d.Frame().DiagonalLength() )
		? LowerBy( d.Frame().bottom, hole->Extremum( 90 ) ) / d.LineThickness() : Undefined;
}

// How far above the bottom of the character, by its height.
static CFixedNumber Elevation( const CDiffFrame& d, CY y )
{
	// 0 is the bottom of the character and 1 its top. With the bottom at 100, y at 70 and a height
	// of 60 the result is 0.5. The character's own rectangle is the measure here, while HoleLift
	// works with the frame.
	return LowerBy( d.Rect().bottom, y ) / d.Height();
}

// 7: where the bar lies and how the feet reach below it. A high curl at the left foot decides after the first four.
static bool AddBarAndFeet( CDiffFrame& d, const CCompoundRef& h )
{
	const auto bar = h.Segment( 3 );
	const auto leftFoot = h.Arc( 4 ), rightFoot = h.Arc( 5 );
	const CImageRect barRect = bar->SafeRect();
	d.Add( { Elevation( d, barRect.bottom ), Elevation( d, barRect.top ) } );
	d.Add( { Elevation( d, bar->First() ), Elevation( d, bar->First() ) } );

	// The lowest point of a leg together with its optional foot arc. Larger y is lower, so a leg
	// that ends at 90 with an arc down to 94 gives 94, and a leg without an arc gives its own
	// bottom.
	const auto bottomOf = [&]( int leg, const CArcRef& foot ) -> int {
		const int bottom = h.Segment( leg )->SafeRect().bottom;
		return foot.IsPresent() ? max<int>( bottom, foot->SafeRect().bottom ) : bottom;
	};
	const int left = bottomOf( 1, leftFoot ), right = bottomOf( 2, rightFoot );
	// How far each foot reaches below the bar; positive where the foot is lower than the bar's
	// bottom.
	const TDistance leftDrop = LowerBy( left, barRect.bottom ), rightDrop = LowerBy( right, barRect.bottom );
	// Reads the left foot without a test, so it is a lambda that is called where the foot is known
	// to be present, in the rule and in the feature below.
	const auto curlWidth = [&] { return RighterBy( leftFoot->SafeRect().right, leftFoot->First() ); };
	TDistance leftRise = 0;
	// The arc must first go down from its start before it can curl up. Its leftmost point, taken
	// slightly upwards (-170), then tells how far it rises again; without such a curl leftRise
	// stays 0.
	if( leftFoot.IsPresent() && LowerBy( leftFoot->SafeRect().bottom, leftFoot->First() ) > 0 ) {
		leftRise = LowerBy( left, leftFoot->Extremum( -170 ) );
		// With a character 100 high and 80 wide the curl must rise more than about 20 and be wider
		// than about 8, and the higher of the two feet must lie more than about 10 below the bar.
		// A decision here skips the last three features, and false tells C6162 to stop with the
		// vector unfinished.
		if( !d.Prefer( V1, leftRise > Part( 204, d.Height() ) && min( leftDrop, rightDrop ) > Part( 102, d.Height() )
				&& curlWidth() > Part( 102, d.Width() ) ) )
		{
			return false;
		}
	}
	const TDistance rightRise = rightFoot.IsPresent() ? LowerBy( right, rightFoot->Last() ) : Px( 0 );
	d.Add( max( leftRise, rightRise ) / d.Height() );
	d.Add( leftFoot.IsPresent() ? curlWidth() / d.Width() : Undefined );
	d.Add( max( leftDrop, rightDrop ) / d.Height() );
	return true;
}

// How much the way between the lower corners of the vector image rises, where it is wide and flat enough for a base.
static CFeature BaseBend( const CDiffFrame& d )
{
	// The lower left (135) and lower right (45) points are taken as the ends of a possible base.
	TVectorImagePointIndex left = VectorExtremum( d, 135 ), right = VectorExtremum( d, 45 );
	// One point may be lowest in both directions, as with a shape that stands on a tip. It then
	// keeps the role of the side it lies on, and the other end is sought again almost level, at 10
	// or 170. A point exactly in the middle leaves both ends equal, and their distance of 0 fails
	// the width test below.
	if( left == right ) {
		const TDistance offset = RighterBy( SafeRectCenter( d.Rect() ), d.At( left ) );
		if( offset > 0 ) {
			right = VectorExtremum( d, 10 );
		} else if( offset < 0 ) {
			left = VectorExtremum( d, 170 );
		}
	}
	const auto way = d.Tools()->GetShortestWay( d.At( left ), d.At( right ) );
	// The ends must be more than 40 % of the width apart, and the way between them must bulge by
	// less than half the height. A way that climbs over the top of the letter is no base, and its
	// bend would mislead.
	return DistanceBetweenPoints( d.At( left ), d.At( right ) ) > Part( 409, d.Width() ) && way->IsDefined()
		&& way->LeftLinearity() < Part( 512, d.Height() ) ? way->LeftDimentionlessLinearity() : Undefined;
}

// The second grapheme stands on a base (1) with two strokes (2, 3). The plane expects each start's elevation twice.
static void NativePatternC6162( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto base = h2.Segment( 1 );
	// The rules differ by side. A gap over 0.8 decides for V1 if the vote is positive too, while
	// V2 has lead rules of its own, among them the smaller lead, which V1 does not get here.
	if( !( GuardAndVote( d ) && d.Prefer( V1, d.Gap( V1 ) > Ratio( 819 ) && d.Vote() > 0 )
		&& d.Lead( V2, 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( HoleLift( d ) );
	if( h2.IsPresent() ) {
		const int bottom = base->SafeRect().bottom;
		d.Add( { base->Height() / d.Height(), Elevation( d, bottom ) } );
		d.Add( { Elevation( d, base->First() ), Elevation( d, base->First() ) } );
		// Starts from the lower of the two stroke starts. The sign is opposite to Elevation: a
		// start at 80 over a base bottom at 90, with height 50, gives -0.2.
		d.Add( LowerBy( max( h2.Segment( 3 )->First().y, h2.Segment( 2 )->First().y ), bottom ) / d.Height() );
	} else {
		d.AddUndefined( 5 );
	}
	// Seven is the number of features AddBarAndFeet adds when it returns true. The two have to be
	// changed together, or BaseBend would slip to another place.
	if( !HasSegment( h1, 3 ) ) {
		d.AddUndefined( 7 );
	} else if( !AddBarAndFeet( d, h1 ) ) {
		return;
	}
	d.Add( BaseBend( d ) );
}

// The second grapheme: two arcs (1, 2) with an accent (3).
static void NativePatternC6163( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto accent = h2.Segment( 3 );
	const auto isAccentFree = [&] {
		return !hasCommonPoints( h2.Arc( 1 ), accent ) && !hasCommonPoints( h2.Arc( 2 ), accent );
	};
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The contours and the holes are both features and part of a rule below, so they are counted
	// before the rules. The holes are those of the contour that reaches furthest to the lower
	// right.
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	const int holes = OutermostContour( d, 45 )->NumberOfLargeInside( Px( 2 ) );
	d.Add( holes );
	// The smaller lead of V2 is not taken where a single contour has a large hole, because the
	// accent may then be part of a closed shape. A second contour, or the lack of holes, lifts
	// this. Being the sole candidate is a rule for V1 here; V2 alone is dealt with at the end.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && ( contours > 1 || holes == 0 ) )
		&& d.Sole( V1, Unanimous, 0 ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
	// The accent has to be free in two ways: its end is bare and it shares no point with either
	// arc.
	d.Add( h2.IsPresent() ? accent->IsBareEnd( 0 ) && isAccentFree() : Undefined );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
	d.Add( SegmentAngle( h1, 1 ) );

	// Runs after the vector is complete, for the case that the second hypothesis stands alone. A
	// stronger vote lowers the quality asked for: about 0.55 at -1 and 0.25 at -2, so a quality of
	// 0.4 passes with -2 and fails with -1. The accent must also be free, longer than a line is
	// thick, and there must be two contours. As nothing follows, the result of Prefer is not
	// needed.
	if( h2.IsPresent() && !h1.IsPresent() ) {
		const CQuality quality = h2->Quality();
		d.Prefer( V2, ( ( quality >= Ratio( 563 ) && d.Vote() <= -1 ) || ( quality >= Ratio( 256 ) && d.Vote() <= -2 ) )
			&& contours >= 2 && isAccentFree() && accent->Length() > d.LineThickness() );
	}
}

static void NativePatternC6164( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leg = h1.Segment( 1 ), bar = h1.Segment( 3 );
	if( !GuardedWideRules( d ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	AddLowerSide( d );
	// From lower left to upper left the clockwise outline is the left side; direction 0 looks for
	// hollows that run into it to the right.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	if( !h1.IsPresent() ) {
		d.AddUndefined( 2 );
		return;
	}
	// The stand-in is the whole number 1, which is far less in the vector than the ratio 1.
	d.Add( bar.IsPresent() ? bar->Width() / d.Width() : CFeature( 0 ) );
	// The bar is tested before it is read, and the leg's height before it divides. With the leg's
	// end at 100, the bar's start at 70 and a leg 60 high the result is 0.5.
	d.Add( bar.IsPresent() && leg->Height() != 0 ? LowerBy( leg->Last(), bar->First() ) / leg->Height()
		: CFeature( 1 ) );
}

static void NativePatternC6167( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	AddLeftSide( d );
	const auto right = d.GetContourPart( -45, 45 );
	// Hollows of the right side that run in to the left: first their size by the frame's width,
	// then how many pass a tenth of it. The threshold keeps ragged edges out of the count.
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( right, 180, Part( 102, d.FrameWidth() ) ) );
}

// How deep under the top the bar lies, also against the second grapheme's arc (1).
static void NativePatternC6168( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), bar = h1.Segment( 3 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 60, 120 ), -90, d.FrameHeight() ) );
	// The bar is optional, and the five measures below need it together with both legs, so one
	// test covers them and five placeholders replace them.
	if( h1.IsPresent() && left.IsPresent() && right.IsPresent() && bar.IsPresent() ) {
		// Measured from the higher of the two leg tops: bar at 40, legs at 10 and 14 and a height
		// of 100 give 0.3.
		d.Add( LowerBy( bar->SafeRect().top, min( left->Rect().top, right->Rect().top ) ) / d.Height() );
		d.Add( bar->DistanceTo( d.At( VectorExtremum( d, -90 ) ) ) / d.Height() );
		d.Add( bar->Angle() );
		// Where no arc joins the tops, this is the gap between the legs. The smaller of the two
		// distances is taken, so a leg that starts anywhere on the other one gives 0, even if
		// their starts lie apart.
		d.Add( !h1.Arc( 6 ).IsPresent()
			? min( right->DistanceTo( left->First() ), left->DistanceTo( right->First() ) ) / d.Width() : Undefined );
		d.Add( left->Angle() );
	} else {
		d.AddUndefined( 5 );
	}
	// Positive if the bar lies lower than the bottom of the second grapheme's arc, negative if it
	// lies higher. It needs both hypotheses at once, so it can't join the block above.
	d.Add( HasSegment( h1, 3 ) && h2.IsPresent() && h2.Arc( 1 ).IsPresent()
		? LowerBy( bar->SafeRect().top, h2.Arc( 1 )->SafeRect().bottom ) / d.Height() : Undefined );
	CConnectedContour* const body = tools->GetBiggestContour( d.Frame() );
	d.Add( body->IsDefined() ? body->HasLargeInside( Part( 102, d.FrameHeight() ) ) : Undefined );
}

static void NativePatternC6170( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
}

// 3: of the outline under an arch: its concavity, its height, and whether it is what lies across from its end.
static void AddInsideOfArch( CDiffFrame& d, const CArcRef& arch )
{
	CImageTools* const tools = d.Tools();
	// From the arch's first point the search goes right and slightly down (20), from its last one
	// left and slightly down (160), so both look under the arch. The clockwise part starts at the
	// last point's side, which makes this pixel its end.
	const CContourPixel end = tools->TakeNearestPoint( arch->First(), 20 );
	const auto inside = tools->GetContourPart( tools->TakeNearestPoint( arch->Last(), 160 ), end );
	if( !inside->IsDefined() ) {
		d.AddUndefined( 3 );
		return;
	}
	d.Add( inside->ConvexityDownCrash() / d.FrameWidth() );
	d.Add( inside->Extent( 90 ) / d.FrameHeight() );
	// Looks from the end pixel up and to the right, across the space under the arch. If the sight
	// meets the same piece of outline, or comes within a line thickness of it, the space is
	// undivided; a bar in between would be met first.
	const CContourPixel across = tools->TakeNearestPoint( ContourPixelToImagePoint( end ), -30, -70 );
	d.Add( across.IsDefined()
		? inside->HasPixel( across ) || inside->DistanceToPoint( across.Point() ) < d.LineThickness() : Undefined );
}

static void NativePatternC6171( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	if( h2.IsPresent() ) {
		AddInsideOfArch( d, h2.Arc( 1 ) );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( SegmentPresence( h1, 3 ) );
}

// 3: the holes of the biggest contour, and how the lower outline rises into it. The last two may decide.
static bool AddBodyAndBottom( CDiffFrame& d, CSingleContourPart* bottom )
{
	CConnectedContour* const body = d.Tools()->GetBiggestContour( d.Frame() );
	// The height divides the reach below, so a flat or missing contour is sent away here with
	// three placeholders. If the contour is too small or the underside undefined, the hole count
	// stays and two placeholders follow.
	if( !( body->IsDefined() && body->Height() > 0 ) ) {
		d.AddUndefined( 3 );
		return true;
	}
	const TDistance line = d.LineThickness(), least = Part( 102, d.FrameHeight() );
	d.Add( body->NumberOfLargeInside( least ) );
	if( !( preciseDistance( body->Diameter() ) > least && bottom->IsDefined() ) ) {
		d.AddUndefined( 2 );
		return true;
	}
	const TDistance drop = LowerBy( bottom->Extremum( -90 ), body->Extremum( 90 ) );
	// Includes the whole height, so its bound always holds.
	const TDistance reach = bottom->WhiteHillHeight( -90 ) + body->Height() + 2 * line;
	d.Add( { drop / line, reach / body->Height() } );
	return d.Prefer( V1, reach > Part( 819, body->Height() ) && drop > -line && d.Quality( V1 ) > Ratio( 204 ) );
}

static void NativePatternC6172( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leg = h1.Segment( 2 ), bar = h1.Segment( 3 );
	// The smaller lead is treated differently by side: V1 needs a gap above 0.3 together with a
	// vote of exactly 3, while V2 goes by the usual lead rule.
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Prefer( V1, d.Gap( V1 ) > Ratio( 307 ) && d.Vote() == 3 )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( { UpCrashOf( bottom, d.FrameHeight() ), DownCrashOf( bottom, d.FrameWidth() ) } );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->MaxJumpLength() / d.Width() : Undefined );
	// False means that the rule inside has decided, so the features of the legs and the bar are
	// not added.
	if( !AddBodyAndBottom( d, bottom ) ) {
		return;
	}
	if( !HasSegment( h1, 3 ) ) {
		// Eight places for what follows: two bare ends, the missing contact, the detour, two
		// bends, and the leg's angle and height.
		d.AddUndefined( 8 );
		return;
	}
	d.Add( { leg->IsBareEnd( d.LineThickness() ), bar->IsBareEnd( d.LineThickness() ) } );
	d.Add( !hasCommonPoints( leg, bar ) );
	// The detour along the strokes from the end of the right leg to the end of the bar, against
	// the straight distance: a way of 60 between points 20 apart gives 3. The ends must be
	// different vector points, because a shared one would make the divisor 0.
	const auto way = tools->GetShortestWay( leg->Last(), bar->Last() );
	d.Add( way->IsDefined() && leg->DestPointIndex() != bar->DestPointIndex()
		? way->TotalLength() / DistanceBetweenPoints( leg->Last(), bar->Last() ) : Undefined );
	d.Add( { SegmentBend( h1, 1 ), SegmentBend( h1, 2 ) } );
	d.Add( leg->Angle() );
	d.Add( leg->Height() / d.Height() );
}

// A clear lead of an arch counts only where the gable is absent or its bar is shorter than a line is thick.
static void NativePatternC6173( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h1.Segment( 3 );
	// A gable that is present but has no bar also holds back the clear lead of V2, since the bar
	// must exist before its length is compared. The function then goes on to the weaker rules.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 )
			&& ( !h1.IsPresent() || ( bar.IsPresent() && bar->Length() < d.LineThickness() ) ) )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( { SegmentRightBend( h1, 1 ), SegmentLeftBend( h1, 2 ) } );
}

// The second grapheme: a bowl (1, 2) at a stem (3) with a bar (5) and an optional hook (4).
static void NativePatternC6175( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 3 ), bar = h2.Segment( 5 );
	const auto hook = h2.Arc( 4 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	if( !h2.IsPresent() ) {
		d.AddUndefined( 3 );
		return;
	}
	// The two arcs of the bowl are treated as one, so that its rectangle covers both. They are
	// joined after the presence test, which has added placeholders for the three measures below.
	const auto bowl = JoinedArcs( h2 );
	d.Add( stem->DistanceTo( bar->Last() ) / d.Width() );
	// Positive if the bowl reaches further right than the start of the stem, negative if it stays
	// to the left of it.
	d.Add( RighterBy( bowl->SafeRect().right, stem->First() ) / d.Width() );
	// Takes the piece of the hook from its lowest point to its end, so the part that comes down
	// from the stem does not count. Its top is compared with the bar's bottom: 80 against 60 with
	// height 100 gives 0.2, a hook that ends below the bar.
	d.Add( hook.IsPresent()
		? LowerBy( hook->GetEndPart( hook->Bottom() )->SafeRect().top, bar->SafeRect().bottom ) / d.Height()
		: Undefined );
}

static void NativePatternC6176( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d ) ) ) {
		return;
	}

	// Black, coverage and recognisers come in the reverse of the order used by the other patterns
	// here, and the vector depends on it.
	d.Add( d.Black( h1, h2 ) );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
}

static void NativePatternC6178( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Lead( V2, 307, 204, Unanimous ) && d.Sole( Weights ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	AddDentsOfThreeSides( d );
}

// Seven numbers have no function of their own: SameAs points 6158 and 6174 to 5404, 6165, 6166,
// 6169 and 6177 to 5410, and 6179 to 5881. A change to one of those three patterns therefore
// reaches these pairs as well. As in the other table, extern gives the const object external
// linkage.
extern const CNativePatterns Patterns = {
	{ 6155, NativePatternC6155 }, { 6156, NativePatternC6156 }, { 6157, NativePatternC6157 },
	{ 6158, SameAs( 5404 ) }, { 6159, NativePatternC6159 }, { 6160, NativePatternC6160 },
	{ 6161, NativePatternC6161 }, { 6162, NativePatternC6162 }, { 6163, NativePatternC6163 },
	{ 6164, NativePatternC6164 }, { 6165, SameAs( 5410 ) }, { 6166, SameAs( 5410 ) }, { 6167, NativePatternC6167 },
	{ 6168, NativePatternC6168 }, { 6169, SameAs( 5410 ) }, { 6170, NativePatternC6170 },
	{ 6171, NativePatternC6171 }, { 6172, NativePatternC6172 }, { 6173, NativePatternC6173 },
	{ 6174, SameAs( 5404 ) }, { 6175, NativePatternC6175 }, { 6176, NativePatternC6176 }, { 6177, SameAs( 5410 ) },
	{ 6178, NativePatternC6178 }, { 6179, SameAs( 5881 ) } };

} // namespace Native::C6155_GableAgainstOthers
