// The first grapheme is a round or an angular body with an accent (segment 3). It is told from other letters by the
// hole and the hollows of the body, and by the place and the course of the mark.
#include "BodyAndMark.h"
#include "PatternChoice.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8214_AccentedRoundLettersAgainstOthers {

// Of the two hypotheses of the second grapheme, in slots 4 and 5, the later one if it is present.
static CCompoundRef SecondHypothesis( const CDiffFrame& d )
{
	// If slot 5 is empty, slot 4 is returned without a test of its own, so the result can still be
	// absent and must be treated as such by whoever receives it.
	return d.Hypothesis( d.Hypothesis( 5 ).IsPresent() ? 5 : 4 );
}

// Whether the body has a hole larger than three lines; undefined unless it is taller than 0.4 of the frame.
static CFeature HasWideHole( const CDiffFrame& d, CConnectedContour* body )
{
	// The definedness and height tests come first, so the hole question is not put to an undefined
	// contour or to a low one such as a detached mark. In a frame 100 high the body must exceed
	// about 40; with a line of 4 the hole must exceed 12. A low body gives Undefined, which is
	// kept distinct from a tall body without a hole.
	return body->IsDefined() && IsTallerThan( d, body, 409 ) ? body->HasLargeInside( 3 * d.LineThickness() )
		: Undefined;
}

// How far above its lowest point the arc ends, by the character's height.
static CFeature EndRise( const CDiffFrame& d, const CCompoundRef& h, int i )
{
	// The value is zero when the arc ends at its lowest point and grows as the end climbs: an end
	// 10 above the bottom in a character 50 high gives 0.2.
	return h.IsPresent() ? LowerBy( h.Arc( i )->Bottom(), h.Arc( i )->Last() ) / d.Height() : Undefined;
}

static void NativePatternC8214( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 );
	// The rules are joined by && and run from left to right, so the weights are judged only after
	// the guard has passed. A refusal returns before the features below are computed.
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoverOfBoth( d, h1, SecondHypothesis( d ) );
	d.Add( UpCrashByOwnLength( LowerRightOutline( d ) ) );
	// The body is found here by going left (180) from the right side of the frame, at 614 of 1024
	// along it, and taking the contour of the first black met. The later pairs take the contour at
	// the lowest point instead. If nothing is found, the undefined contour turns into Undefined
	// inside the helper.
	d.Add( HasWideHole( d, d.Tools()->GetContour( FirstBlackFrom( d, d.Frame().RightSide(), 614, 180 ) ) ) );
}

static void NativePatternC8215( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The second bound differs between the variants, 819 for the first and 614 for the second, so
	// the two calls cannot be merged into one without a variant.
	if( !( d.Guard() && d.Lead( V1, 819, 819 ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.CoveredOr0( h1 ) );
	d.Add( d.Black( h2, h1 ) );
	const TDistance height = d.FrameHeight();
	// Angles run clockwise on the image: 0 is right, 90 down, 180 left and -90 up. The mark is
	// therefore the contour at the top of the character and the body the one at its bottom. When
	// the two have grown together, both names stand for the same contour, and the tests below have
	// to sort that case out.
	const auto mark = OutermostContour( d, -90 ), body = OutermostContour( d, 90 );
	// A contour that reaches half the frame height is no longer taken as a mark; this also drops a
	// mark joined to its body, since that contour spans the character from top to bottom.
	d.Add( mark->Height() < Part( 512, height ) ? MarkCourse( d, 10, 180 ) : Undefined );
	// The hole is measured by the diagonal of its box against the body height: a hole of 30 by 40
	// has a diagonal of 50, which in a body 60 high gives 0.83. The height test also keeps the
	// divisor well above zero. A tall body without a hole and a low body both end as Undefined.
	if( IsTallerThan( d, body, 512 ) ) {
		const auto hole = d.Tools()->GetInternalContour( body, body->Rect() );
		d.Add( hole->IsDefined() ? hole->Rect().DiagonalLength() / body->Height() : Undefined );
	} else {
		// Both branches add exactly one value. Features are told apart by their order, so a
		// skipped Add would shift those that follow.
		d.Add( Undefined );
	}
	// From 120 to -120 the outline runs up the left side of the body, and the hollow is measured
	// in direction 0, to the right.
	d.Add( BodyHollow( d, 512, 120, -120, 0 ) );
	const TDistance size = mark->Rect().DiagonalLength();
	// The size of the mark counts only if it stands clear of the body, is larger than about 0.1 of
	// the frame height and sits with a body higher than 0.4 of it. In a frame 100 high, a mark of
	// 20 over a body of 60 gives 0.33, while a speck of 8 gives Undefined. The last test also
	// protects the division.
	d.Add( !interectsClosedClosed( body, mark ) && size > Part( 102, height ) && SafeRectHeight( body->Rect() )
		> Part( 409, height ) ? size / body->Height() : Undefined );
}

static void NativePatternC8216( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The lead of the second variant is checked before the weights, and the weights then use
	// different first bounds, 358 for the first variant and 307 for the second.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( V1, 358, 153, Weights ) && d.Lead( V2, 307, 153, Weights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.White( h2, h1 ) );
	const auto mark = OutermostContour( d, -90 );
	// The mark is bounded on both sides here: above 0.1 of the frame, so that a speck has no
	// course, and below 0.5, so that a mark joined to the body is not measured as one.
	d.Add( IsTallerThan( d, mark, 102 ) && mark->Height() < Part( 512, d.FrameHeight() ) ? MarkCourse( d, 10, 180 )
		: Undefined );
	d.Add( HasWideHole( d, OutermostContour( d, 90 ) ) );
}

static void NativePatternC8217( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 972, 614 ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	// The black excess is taken in one direction only, so exchanging the two arguments would
	// change the feature.
	d.Add( d.Black( h1, h2 ) );
	d.Add( HasWideHole( d, OutermostContour( d, 90 ) ) );
	d.Add( BodyHollow( d, 409, 120, -120, 0 ) );
}

static void NativePatternC8218( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// An absent first hypothesis gives Undefined and not false, so a missing ring is not mistaken
	// for an open one.
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->IsCircle() : Undefined );
	// The count is kept because it serves twice, as a feature and as the condition for measuring
	// the top of the body.
	const int contours = d.Tools()->NumberOfContours( d.LineThickness() );
	d.Add( contours );
	const auto body = OutermostContour( d, 90 );
	// More than one contour is required because a joined mark would become part of the top outline
	// and spoil its hollow. The outline starts at the upper left (-150), and its end at the upper
	// right is sought in the top half of the body, so that a bulge low on the right cannot be
	// taken for the end.
	if( IsTallerThan( d, body, 409 ) && contours > 1 ) {
		const auto top = d.Tools()->GetContourPart( body->Extremum( -150 ),
			body->ExtremumInRect( -30, body->Rect().TopHalf() ) );
		d.Add( WhiteHillOf( top, 90, body->Height() ) );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8219( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	// The last value is the difference of the first two, so the gap between the contour scores is
	// given directly beside the scores themselves.
	d.Add( { d.Contour( V1 ), d.Contour( V2 ), d.Vector( V1 ), d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( UpCrashByOwnLength( LowerRightOutline( d ) ) );
	const auto body = OutermostContour( d, 90 );
	// The top outline is taken almost from side to side (-170 to -10), and its hollow is scaled by
	// the frame height, not by the body height as in the pair before.
	d.Add( IsTallerThan( d, body, 512 ) ? WhiteHillOf( SideOf( d, body, -170, -10 ), 90, d.FrameHeight() )
		: Undefined );
}

static void NativePatternC8220( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// The limit grows with the pen: with a line of 4 it is 12, and with a line of 2 it is 6.
	d.Add( d.Tools()->NumberOfContours( 3 * d.LineThickness() ) );
	// Here the hollow is sought in the top of the body, from upper left to upper right, facing
	// down.
	d.Add( BodyHollow( d, 409, -150, -30, 90 ) );
}

static void NativePatternC8221( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( SegmentAngle( h1, 3 ) );
	d.Add( d.Tools()->NumberOfContours( 3 * d.LineThickness() ) );
	const auto corner = LowerRightOutline( d );
	// The dent is measured only if the outline has less than a line of hollow towards -135. A deep
	// bay thus gives Undefined instead of passing for a large dent.
	d.Add( corner->IsDefined() && corner->WhiteHillHeight( -135 ) < d.LineThickness() ? UpCrashByOwnLength( corner )
		: Undefined );
}

static void NativePatternC8222( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( SegmentAngle( h1, 3 ) );
	d.Add( SegmentRightBend( h2, 4 ) );
	// The limit follows the frame diagonal rather than the line: a frame of 30 by 40 has a
	// diagonal of 50, which puts it at about 5.
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Frame().DiagonalLength() ) ) );
}

static void NativePatternC8223( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// This merely names the arc before the rules have run; the arc itself is read further down,
	// behind the test that the first hypothesis is present.
	const auto ring = h1.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Lead( V2, 307, 409, Unanimous ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	// Of this value and the next at most one is defined. A ring that is a circle but has gaps
	// gives its largest jump in line thicknesses; a circle without gaps gives Undefined, not zero.
	// A ring that is no circle is measured below by how far its end lies from arc 2, in ring
	// widths.
	d.Add( h1.IsPresent() && ring->IsCircle() && ring->WhiteSegmentsLength() > 0
		? preciseDistance( ring->MaxJump() ) / d.LineThickness() : Undefined );
	d.Add( h1.IsPresent() && !ring->IsCircle() ? h1.Arc( 2 )->DistanceTo( ring->Last() ) / ring->Width() : Undefined );
	d.Add( h2.IsPresent() ? DistanceBetweenPoints( h2.Arc( 2 )->First(), h2.Arc( 1 )->First() ) / d.LineThickness()
		: Undefined );
}

static void NativePatternC8224( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( HollowFromBelow( d ) );
	// Segment 3, the accent, is tested before it is read, as the first hypothesis may be there
	// without it.
	d.Add( HasSegment( h1, 3 ) ? h1.Segment( 3 )->Angle() : Undefined );
	d.Add( FirstArcTurn( d, h2, false ) );
}

// The narrow lead of the second variant counts only for a body without a hole under a mark.
static void NativePatternC8225( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	if( !( d.Guard() && d.Lead( V1, 870, 614 ) && d.Lead( V2, 819, 614 ) && d.Lead( V1, 307, 153, Weights ) ) ) {
		return;
	}
	// The body is needed before the features, because the second group of rules depends on its
	// shape.
	const auto body = OutermostContour( d, 90 );
	// In a frame 100 high the body must be taller than about 30 and lower than about 90, which
	// leaves at least a tenth of the height for a mark.
	const bool isTall = IsTallerThan( d, body, 307 ), leavesRoom = body->Height() < Part( 921, d.FrameHeight() );
	// The conditions on the body come before the lead, so the narrow lead is not even asked for
	// when the body is too low, fills the frame or has a hole larger than half a line.
	if( !( d.Prefer( V2, isTall && leavesRoom && !body->HasLargeInside( Part( 512, d.LineThickness() ) )
			&& d.Leads( V2, 307, 153, Weights ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoverOfBoth( d, h1, SecondHypothesis( d ) );
	d.Add( d.Black( h1, h2 ) );
	// Slot 4 was compared in one direction above; slot 5 is compared in both, so the two are not
	// interchangeable.
	AddBlackBothWays( d, h1, h3 );
	d.Add( SegmentPresence( h1, 3 ) );
	if( isTall ) {
		d.Add( body->HasLargeInside( d.LineThickness() ) );
		const CImageRect rect = body->Rect();
		// The box runs from halfway across and 0.3 down the body to its lower right corner. In a
		// body 40 wide and 100 high it starts at 20, 30. Bounding the end point in this way keeps
		// the right outline from stopping at a bulge near the top.
		const CImageRect lowerRight = newRect( GetMiddlePoint( rect, 512, 307 ), GetMiddlePoint( rect, 1024, 1024 ) );
		const auto right = d.Tools()->GetContourPart( body->Extremum( -80 ), body->ExtremumInRect( 5, lowerRight ) );
		d.Add( leavesRoom ? RightDeviationOf( right, SafeRectHeight( rect ) ) : Undefined );
	} else {
		// Two places are filled for the hole and the right outline, which the other branch adds.
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8226( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( HollowFromBelow( d ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( SegmentLeftBend( h1, 2 ) );
}

// The second grapheme has a tilde of two arcs (8, 9).
static void NativePatternC8227( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 8 ), second = h2.Arc( 9 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( EndRise( d, h2, 9 ) );
	if( h2.IsPresent() && first.IsPresent() && second.IsPresent() ) {
		// The value is signed: it is positive when the first arc starts lower than the second
		// ends. A difference of 6 in a character 60 high gives 0.1.
		d.Add( LowerBy( first->First(), second->Last() ) / d.Height() );
		// The stretch shared by both arcs is the middle of the tilde. Its highest point may not be
		// found, so the index is compared with NOT_FOUND before it is turned into a point.
		const auto common = commonPart( first, second );
		if( common->IsDefined() ) {
			const TVectorImagePointIndex top = common->FindExtremum( -90 );
			d.Add( top != NOT_FOUND ? LowerBy( d.At( top ), d.Frame().top ) / d.FrameHeight() : Undefined );
			d.Add( common->LeftLinearity() / d.FrameHeight() );
		} else {
			d.AddUndefined( 2 );
		}
	} else {
		// Three values are replaced: the slope and the two taken from the shared stretch.
		d.AddUndefined( 3 );
	}
}

// An accent (segment 9) against a curved mark (arc 8).
static void NativePatternC8228( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	const TDistance line = d.LineThickness();
	// With a single contour the mark is joined to the letter, so the upper outline of the whole
	// character is measured. With more contours the mark has an outline of its own and is handled
	// below.
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) == 1
		? WhiteHillOf( d.Tools()->GetContourPart( TopHalfExtremum( d, 120 ), TopHalfExtremum( d, 60 ) ), -90, line )
		: Undefined );
	const auto mark = OutermostContour( d, -90 );
	// The mark must be a contour other than the one at the bottom and lower than 0.4 of the frame.
	// If there are several contours but top and bottom lie on the same one, this group and the
	// value above are both Undefined.
	if( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) && mark->Height() < Part( 409, d.FrameHeight() ) ) {
		// The upper edge of the mark runs from left over the top to the right, the lower edge back
		// from right to left. A hollow in the upper edge is sought downwards and one in the lower
		// edge upwards.
		const auto top = SideOf( d, mark, 180, 0 ), bottom = SideOf( d, mark, 0, 180 );
		d.Add( { WhiteHillOf( top, 90, d.FrameWidth() ), LeftExcessOf( top, line ) } );
		d.Add( { WhiteHillOf( bottom, -90, d.FrameWidth() ), LeftExcessOf( bottom, line ) } );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( h2.IsPresent() ? LeftwardBend( h2.Arc( 8 ) ) : Undefined );
	d.Add( ArcTurn( d, h2, 8, Part( 512, line ), false ) );
	d.Add( SegmentAngle( h1, 9 ) );
}

static void NativePatternC8229( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( WhiteHillOf( d.GetContourPart( 135, 45 ), 90, d.FrameHeight() ) );
	d.Add( HasSegment( h1, 3 ) ? h1.Segment( 3 )->Angle() : Undefined );
}

// A tail at the lower right speaks against the second variant, a ring (1) with an optional arc (4).
static void NativePatternC8230( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The black that the second hypothesis leaves unexplained in the lower half is computed on
	// demand: in the first rule only once the variant leads, and later again as a feature.
	const auto restBelow = [&] { return blackRemainderInRect( h2, d.Rect().BottomHalf() ); };
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && restBelow() == 0 )
		&& d.Lead( V1, 307, 153, Unanimous ) ) )
	{
		return;
	}
	const auto body = OutermostContour( d, 90 );
	const auto corner = d.Tools()->GetContourPart( body->ExtremumInRect( -65, d.Frame().BottomHalf() ),
		body->Extremum( 100 ) );
	// A missing corner gets a negative dent. It then yields Undefined as a feature but still
	// passes the limit of half a line below, so the lack of a corner does not count against the
	// second variant.
	const TDistance dent = corner->IsDefined() ? corner->ConvexityUpCrash() : Px( -10 );
	// This value is added between two groups of rules, because the dent also decides the second
	// group. A refusal there therefore leaves it already added.
	d.Add( dent >= 0 ? dent / d.FrameHeight() : Undefined );
	// With a line of 4, a dent of 2 or more is enough to withhold the preference from the second
	// variant.
	if( !( d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && dent < Part( 512, d.LineThickness() ) )
		&& d.Sole( V1, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h2.IsPresent() ? restBelow() / d.Height() : Undefined );
	const TVectorImagePointIndex tip = d.Tools()->VectorExtremumInRect( d.RelativeRect( 307, 716, 1024, 1024 ), 75 );
	// A tip that lies on arc 4 is already explained by the second hypothesis and is not measured
	// as a tail. The arc is optional, so its presence is tested before it is asked about the
	// point.
	if( tip != NOT_FOUND && h2.IsPresent() && !( h2.Arc( 4 ).IsPresent() && h2.Arc( 4 )->ContainsPoint( tip ) ) ) {
		const auto ring = h2.Arc( 1 );
		d.Add( ring->DistanceTo( d.At( tip ) ) / d.Height() );
		// The length of the tail is the way from the tip to the lower part of the ring less the
		// stretch that runs along the ring. A way of 30 with 18 on the ring leaves 12, which in a
		// character 60 high gives 0.2.
		const auto way = d.Tools()->GetShortestWay( d.At( tip ), ring->Extremum( 75 ) );
		d.Add( way->IsDefined() ? ( way->TotalLength() - commonPartLength( way, ring ) ) / d.Height() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
}

// An accent (segments 3, 4) against a tilde (arcs 3, 4). The plane expects several values twice.
static void NativePatternC8231( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 3 ), second = h2.Arc( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	const bool hasTilde = h2.IsPresent() && first.IsPresent() && second.IsPresent();
	d.Add( HasFoundArc( h2, 3 ) ? first->IsBareStart( 0 ) : Undefined );
	// The rise and the slope are kept in variables because both are added again further down. The
	// repeated Adds hold places of their own and must stay.
	const CFeature rise = EndRise( d, h2, 4 );
	d.Add( rise );
	const CFeature slope = hasTilde ? LowerBy( first->First(), second->Last() ) / d.Height() : Undefined;
	d.Add( slope );
	d.Add( hasTilde ? LowerBy( first->First(), first->Top() ) / d.Height() : Undefined );
	AddRecognisersWithoutQualities( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( rise );
	// Ratio counts in parts of 1024, so this is 1 when the lowest point of the second arc is not
	// its end, and 0 when the arc ends at its lowest point.
	d.Add( HasFoundArc( h2, 4 ) ? Ratio( second->BottomExtremum() != second->DestPointIndex() ? 1024 : 0 )
		: Undefined );
	d.Add( HasSegment( h1, 3 ) ? h1.Segment( 3 )->RightLinearity() / d.Height() : Undefined );
	d.Add( HasSegment( h1, 3 ) && h1.Segment( 4 ).IsPresent()
		? DistanceBetweenPoints( ContourPixelToImagePoint( TopHalfExtremum( d, -90 ) ), h1.Segment( 3 )->First() )
		/ d.Height() : Undefined );
	if( !hasTilde ) {
		// The six places stand for the six Adds that follow the return; a value added there needs
		// one more here.
		d.AddUndefined( 6 );
		return;
	}
	const auto common = commonPart( first, second );
	d.Add( common->IsDefined() ? DistanceBetweenPoints( common->First(), first->First() ) / d.Width() : Undefined );
	d.Add( common->IsDefined() ? DistanceBetweenPoints( common->Last(), second->Last() ) / d.Width() : Undefined );
	d.Add( slope );
	d.Add( RighterBy( second->Right(), second->Last() ) / d.Width() );
	const CImageSegment cut = intersection( second, CreateImageLine( first->First(), second->Last() ) );
	// The chord from the start to the end of the tilde is cut with the second arc. No cut means a
	// length of zero, not an undefined value, since the tilde itself is known to be present.
	d.Add( cut.IsDefined() ? preciseDistance( cut ) / d.Width() : Ratio( 0 ) );
	d.Add( second->MaxStrictness() / d.Height() );
}

static void NativePatternC8232( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The initializer sets FirstGap alone; the other members of the options keep their defaults.
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddDentsOfTopAndRight( d );
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
}

static void NativePatternC8233( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	// There are three cases with one value each: a joined character is measured along its whole
	// top, a body under a separate mark along its own top, and a character with several contours
	// but a single one from top to bottom is left Undefined.
	if( d.Tools()->NumberOfContours( Px( 2 ) ) == 1 ) {
		d.Add( WhiteHillOf( d.Tools()->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, 45 ) ), 90,
			d.LineThickness() ) );
	} else if( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) ) {
		d.Add( WhiteHillOf( SideOf( d, OutermostContour( d, 90 ), 180, 0 ), 90, d.LineThickness() ) );
	} else {
		d.Add( Undefined );
	}
	const auto second = h2.Arc( 2 );
	// The indices are compared for equality, so this tells whether arc 2 starts at the very
	// contour point where segment 4 ends; a start one point away already gives false.
	d.Add( h2.IsPresent() ? second->SourcePointIndex() == h2.Segment( 4 )->DestPointIndex() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->SourcePointIndex() == h2.Segment( 5 )->DestPointIndex() : Undefined );
	d.Add( h2.IsPresent() ? RighterBy( second->First(), second->Left() ) / second->Width() : Undefined );
}

static void NativePatternC8235( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	d.Add( HollowFromBelow( d ) );
}

static void NativePatternC8236( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoverOfBoth( d, h1, SecondHypothesis( d ) );
	d.Add( { d.Black( h1, h2 ), d.Black( h1, h3 ) } );
	d.Add( h1.IsPresent() && h1.Point( 8 ).IsPresent() ? h1.Point( 8 )->Width() / d.FrameHeight() : Undefined );
	const TDistance line = d.LineThickness();
	const auto mark = OutermostContour( d, -90 );
	// The mark must be higher than one line and lower than 0.7 of the frame. This leaves out a
	// flat stroke as well as a contour that takes in most of the letter.
	d.Add( mark->Height() > line && mark->Height() < Part( 716, d.FrameHeight() ) ? mark->ConvexityCrash() / line
		: Undefined );
	d.Add( d.Tools()->NumberOfContours( line ) );
}

// A const object at namespace scope is local to its source unit unless declared extern, so the
// word is needed for the table to be reached from outside. Number 8234 has no function here and is
// entered by reference to 6176.
extern const CNativePatterns Patterns = {
	{ 8214, NativePatternC8214 }, { 8215, NativePatternC8215 }, { 8216, NativePatternC8216 },
	{ 8217, NativePatternC8217 }, { 8218, NativePatternC8218 }, { 8219, NativePatternC8219 },
	{ 8220, NativePatternC8220 }, { 8221, NativePatternC8221 }, { 8222, NativePatternC8222 },
	{ 8223, NativePatternC8223 }, { 8224, NativePatternC8224 }, { 8225, NativePatternC8225 },
	{ 8226, NativePatternC8226 }, { 8227, NativePatternC8227 }, { 8228, NativePatternC8228 },
	{ 8229, NativePatternC8229 }, { 8230, NativePatternC8230 }, { 8231, NativePatternC8231 },
	{ 8232, NativePatternC8232 }, { 8233, NativePatternC8233 }, { 8234, SameAs( 6176 ) },
	{ 8235, NativePatternC8235 }, { 8236, NativePatternC8236 } };

} // namespace Native::C8214_AccentedRoundLettersAgainstOthers
