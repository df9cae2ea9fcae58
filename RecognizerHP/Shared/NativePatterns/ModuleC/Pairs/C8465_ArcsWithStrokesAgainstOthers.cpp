// Pairs whose first grapheme is, for the most part, an arc (1) with further strokes. They are told from marked letters
// by their contours, and from other shapes by the hollows of the outline and by how the strokes meet.
#include "AttachedStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8465_ArcsWithStrokesAgainstOthers {

// The shared opening decides or adds its features; two more follow, the turn of the first arc and
// the size of a dot that has merged with a stroke.
static void NativePatternC8465( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto dot = h2.Point( 5 );
	if( !OpenAgainstSeparateMark( d ) ) {
		return;
	}
	d.Add( FirstArcTurn( d, h1, false ) );
	// The dot is optional, so its presence is tested before it is read. It counts only without a
	// contour of its own and when it touches segment 2 or 3; a detached dot gives Undefined.
	const bool isDotOnStroke = h2.IsPresent() && dot.IsPresent() && !dot->HasContour()
		&& ( dot->HasCommonPointsWith( h2.Segment( 2 ) ) || dot->HasCommonPointsWith( h2.Segment( 3 ) ) );
	d.Add( isDotOnStroke ? dot->Rect().DiagonalLength() / d.LineThickness() : Undefined );
}

static void NativePatternC8466( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The guard and the rules are evaluated before ScoreIfUndecided is entered, as arguments are
	// in C++. Their joint result tells it whether the case is still open, and a false return ends
	// the pattern.
	if( !ScoreIfUndecided( d, GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	// Angles grow clockwise, so the part from 135 to -135 is the left side, passing through 180,
	// and not the long way over the right.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), -90, d.FrameHeight() ) );
}

// 4: what the second hypothesis has beyond the first, the gaps of the first, and whether the top stands apart.
static void AddSurplusAndTopContour( CDiffFrame& d )
{
	// Patterns 8467 and 8468 both put these four values before the three that describe their mark.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	AddSeparateContours( d, -90, 90 );
}

// The mark (4) of the second hypothesis is a segment here. If the first variant fits but leaves
// ink in the upper half, that may be the mark, and the rules below take it into account.
static void NativePatternC8467( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Segment( 4 );
	// The clear lead of the first variant counts only if it leaves no black at all in the upper
	// half; the test is for exactly 0. The remainder is computed after Leads, so only for a first
	// variant that does lead.
	if( !( GuardVoteAndContours( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && blackRemainderInRect( h1, d.Rect().TopHalf() ) == 0 )
		&& d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddSurplusAndTopContour( d );
	if( h2.IsPresent() ) {
		d.Add( { mark->Angle(), mark->Length() / d.LineThickness(), hasCommonPoints( mark, h2.Arc( 2 ) ) } );
	} else {
		d.AddUndefined( 3 );
	}
}

// Works like the pattern before it, but the mark (4) is an arc. Its direction is therefore a
// tangent angle and its size the diagonal of its box, in place of a segment's angle and length.
static void NativePatternC8468( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddSurplusAndTopContour( d );
	if( h2.IsPresent() ) {
		d.Add( { TangentAngle( mark ), mark->Rect().DiagonalLength() / d.LineThickness(),
			hasCommonPoints( mark, h2.Segment( 3 ) ) } );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC8469( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreIfUndecided( d, GuardVoteAndContours( d ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.Add( d.Black( h2, h1 ) );
	AddUpperHalfOutline( d );
	// True when the optional segment 3 is missing, so the flag is inverted compared with the
	// features that report presence.
	d.Add( h2.IsPresent() ? !h2.Segment( 3 ).IsPresent() : Undefined );
}

// 2, of the underside's part from the right foot on: its black hill to the left, and how its foot slopes.
static void AddRightLegOfUnderside( CDiffFrame& d, CSingleContourPart* underside, CContourPixel rightFoot )
{
	// Both extents are divisors below, so a flat or empty underside must not get that far. Failing
	// this test, or having no corner or leg, leads to the common line at the end, which adds the
	// two undefined values.
	if( underside->IsDefined() && underside->Extent( 0 ) > 0 && underside->Extent( 90 ) > 0 ) {
		const CContourPixel corner = underside->Extremum( -45 );
		const auto leg = d.Tools()->GetContourPart( rightFoot, corner );
		if( corner.IsDefined() && leg->IsDefined() ) {
			d.Add( leg->BlackHillHeight( 180 ) / underside->Extent( 0 ) );
			// Compares the lowest pixel of the leg with the one farthest to the lower left. It is
			// 0 when they are at the same height and grows as the foot slopes.
			d.Add( LowerBy( leg->Extremum( 90 ), leg->Extremum( 135 ) ) / underside->Extent( 90 ) );
			return;
		}
	}
	d.AddUndefined( 2 );
}

// The lowest pixel of the outline between two pixels; the given one where there is no such part.
static CContourPixel LowestBetween( const CDiffFrame& d, CContourPixel from, CContourPixel to, CContourPixel otherwise )
{
	const auto part = d.Tools()->GetContourPart( from, to );
	return part->IsDefined() ? part->Extremum( 90 ) : otherwise;
}

// 9: the holes of the body, and the arch between its feet.
static void AddArchUnderBody( CDiffFrame& d, CConnectedContour* body )
{
	const TDistance line = d.LineThickness();
	// First guesses by direction only, at 45 and 150 degrees. They may sit on the outer side of
	// the feet, so they are refined below. The flank and the bottom are cut before that, from the
	// guesses.
	CContourPixel rightFoot = body->Extremum( 45 ), leftFoot = body->Extremum( 150 );
	const auto flank = d.Tools()->GetContourPart( body->Extremum( -80 ), leftFoot );
	const auto bottom = d.Tools()->GetContourPart( rightFoot, leftFoot );
	d.Add( body->NumberOfLargeInside( Px( 1 ) ) );
	// Only hollows at least as deep as the given part of the underside's own height are counted,
	// which keeps ragged edges from passing for arches.
	d.Add( bottom->IsDefined() ? bottom->NumberOfWhiteHills( -90, Part( 512, bottom->Extent( 90 ) ) ) : Undefined );

	if( bottom->IsDefined() ) {
		const CContourPixel apex = bottom->Extremum( -90 );
		if( apex.IsDefined() ) {
			// The underside runs from the right foot over the apex to the left one, and each foot
			// moves to the lowest pixel on its side of the apex. A guess at row 90 moves to 94 if
			// the leg reaches that far; without such a part it stays.
			leftFoot = LowestBetween( d, apex, leftFoot, leftFoot );
			rightFoot = LowestBetween( d, rightFoot, apex, rightFoot );
		}
	}
	const auto arch = d.Tools()->GetContourPart( rightFoot, leftFoot );
	AddRightLegOfUnderside( d, arch, rightFoot );

	// The hole is looked for only if the arch exists and the body has inner contours; otherwise
	// the pointer is null and has to be tested before IsDefined.
	const auto hole = arch->IsDefined() && body->NumberOfChildren() > 0 ? BiggestHoleIn( d, body ) : nullptr;
	if( hole != nullptr && hole->IsDefined() ) {
		// Where the arch's apex lies against the hole's top and bottom, in lines. With a line of
		// 4, an apex at 60 and a hole from 20 to 52, the values are 10 and 2, the second being the
		// ink between hole and arch.
		d.Add( LowerBy( arch->Extremum( -90 ), hole->Extremum( -90 ) ) / line );
		d.Add( LowerBy( arch->Extremum( -90 ), hole->Extremum( 90 ) ) / line );
	} else {
		d.AddUndefined( 2 );
	}
	// How much taller the flank is than the arch: extents of 80 and 30 with a line of 5 give 10.
	d.Add( flank->IsDefined() && arch->IsDefined() ? ( flank->Extent( 90 ) - arch->Extent( 90 ) ) / line : Undefined );
	// The next two features have different conditions. The first needs more than one contour in
	// the character, the second a body without a hole that is large by the line's measure; a
	// smaller hole can still be counted by the one-pixel measure above.
	d.Add( arch->IsDefined() && !IsInOneContour( d ) ? arch->WhiteHillHeight( -90 ) / body->Height() : Undefined );
	d.Add( arch->IsDefined() && body->NumberOfLargeInside( line ) == 0
		? arch->ConvexityDownCrash() / d.Width() : Undefined );
}

// The features after the black differences describe the contour that reaches lowest, as the body,
// and the arch below it. The last two concern arc 5 of the second hypothesis.
static void NativePatternC8470( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidences( d ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	const auto body = OutermostContour( d, 90 );
	// A contour that is too short is not taken for a body; nine undefined values then replace
	// those of AddArchUnderBody.
	if( IsTallerThan( d, body, 409 ) ) {
		AddArchUnderBody( d, body );
	} else {
		d.AddUndefined( 9 );
	}
	d.Add( RightBendOfArc( h2, 5 ) );
	d.Add( TangentAngleOfArc( h2, 5 ) );
}

// The strokes are picked before the opening has run, but each is read only behind a presence test.
// The outline features come before those of the two hypotheses.
static void NativePatternC8471( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	const auto bar = h2.Segment( 3 );
	if( !OpenByVote( d ) ) {
		return;
	}
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ), d.White( h2, h1 ) } );
	const auto bottom = d.GetContourPart( 45, 135 );
	// The hollow is measured by its width, with at least one pixel as divisor so that a very
	// narrow part does not divide by zero.
	d.Add( bottom->IsDefined()
		? bottom->WhiteHillHeight( -90 ) / max( SafeRectWidth( bottom->Rect() ), Px( 1 ) ) : Undefined );
	// Clockwise from 120 to 60 is the way round over the left side and the top, so this is the
	// upper outline and the hill is looked for downwards.
	d.Add( WhiteHillOf( d.Tools()->GetContourPart( TopHalfExtremum( d, 120 ), TopHalfExtremum( d, 60 ) ), 90,
		d.FrameHeight() ) );
	d.Add( SegmentPresence( h1, 3 ) );
	d.Add( SegmentLeftBend( h1, 2 ) );
	d.Add( h1.IsPresent() ? hasCommonPoints( h1.Segment( 1 ), h1.Segment( 2 ) ) : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( second->Extremum( -90 ), first->Extremum( -90 ) ) / first->Height() : Undefined );
	// Measured only if end 0 of the bar is attached; a bare end gives Undefined, as does a missing
	// second hypothesis.
	d.Add( h2.IsPresent() && !bar->IsBareEnd( 0 ) ? bar->Length() / second->Height() : Undefined );
	// Compares points across the two hypotheses: whether the bar of the second starts in the same
	// point as segment 1 or 2 of the first. Hence both have to be present.
	d.Add( h1.IsPresent() && h2.IsPresent() ? bar->SourcePointIndex() == h1.Segment( 1 )->SourcePointIndex()
		|| bar->SourcePointIndex() == h1.Segment( 2 )->SourcePointIndex() : Undefined );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
}

// 18: the vote; VoteRules; the recognisers, the black differences and the covered shares.
static bool OpenWithBlackThenCover( CDiffFrame& d )
{
	// False means that the caller has to return at once. Patterns 8472 and 8483 open this way and
	// add their own features only after true.
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return false;
	}
	d.AddRecognisers();
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddCoveredOrUndefined( d );
	return true;
}

static void NativePatternC8472( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	if( !OpenWithBlackThenCover( d ) ) {
		return;
	}
	d.Add( h2.IsPresent() ? ring->IsCircle() : Undefined );
	// The white along the ring is its gap, which makes sense only for a ring taken as closed; the
	// flag before it tells an open one from a missing hypothesis.
	d.Add( h2.IsPresent() && ring->IsCircle() ? ring->WhiteSegmentsLength() / d.LineThickness() : Undefined );
}

static void NativePatternC8473( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenWithOwnSurplus( d ) ) {
		return;
	}
	const auto body = OutermostContour( d, 90 );
	// The right side stays null unless the lowest contour is defined and tall enough. That is why
	// null is tested before IsDefined below.
	const auto right = body->IsDefined() && IsTallerThan( d, body, 409 ) ? SideOf( d, body, -60, 60 ) : nullptr;
	if( right != nullptr && right->IsDefined() ) {
		d.Add( { right->ConvexityUpCrash() / d.FrameHeight(), right->BlackHillHeight( 0 ) / d.FrameHeight(),
			right->WhiteHillHeight( 170 ) / d.Width(), right->NumberOfWhiteHills( 170, d.LineThickness() ) } );
	} else {
		d.AddUndefined( 4 );
	}
}

// The last feature is there also without the first hypothesis: the plane takes no shorter vector.
static void NativePatternC8474( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenWithOwnSurplus( d, { .FirstGap = 307 } ) ) {
		d.Add( SegmentRightBend( d.Hypothesis( 3 ), 2 ) );
	}
}

// The contours are counted with a limit that grows with the line's thickness, so specks beside
// thick strokes are judged by the same measure as those beside thin ones.
static void NativePatternC8475( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.Tools()->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	AddUpperHalfOutline( d );
}

// VoteRules that ask more of the first variant's narrow lead, and of a sole result a quality above 0.
static bool CautiousVoteRules( CDiffFrame& d )
{
	// Shared by four patterns, 8476, 8477, 8481 and 8484; other limits keep the defaults of
	// VoteRules.
	return VoteRules( d, { .FirstGap = 256, .SoleAbove = 0 } );
}

static void NativePatternC8476( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && CautiousVoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), d.Black( h2, h1 ) } );
	AddCoveredOrUndefined( d );
	d.Add( HollowFromBelow( d ) );
	d.Add( FirstArcTurn( d, h1, true ) );
}

// 18: the recognisers, the black differences with the second one's gaps between them, and the covered shares.
static void AddScoresAndSecondGaps( CDiffFrame& d )
{
	// Opens the vectors of patterns 8477, 8481 and 8484. The white of the second hypothesis stands
	// between the two black differences, an order that differs from that of pattern 8476.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.AddRecognisers();
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ), d.Black( h2, h1 ) } );
	AddCoveredOrUndefined( d );
}

// 2, of the first hypothesis: the bend of its segment 4, and whether it has its optional arc 3.
static void AddLastStrokes( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	d.Add( SegmentRightBend( h1, 4 ) );
	d.Add( h1.IsPresent() ? h1.Arc( 3 ).IsPresent() : Undefined );
}

static void NativePatternC8477( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The extra rule stands before the general ones, so it can settle a case first. It needs a
	// single contour, a vote of -2 or -3, a fair second quality and a first quality close to
	// nothing.
	if( !( GuardVoteAndCount( d, Px( 1 ) )
		&& d.Prefer( V2, d.Tools()->NumberOfContours( Px( 1 ) ) == 1 && d.Vote() <= -2
			&& d.Quality( V2 ) > Ratio( 409 ) && d.Quality( V1 ) < Ratio( 32 ) )
		&& CautiousVoteRules( d ) ) ) {
		return;
	}
	AddScoresAndSecondGaps( d );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	AddLastStrokes( d );
}

// Shares its frame with pattern 8477, but has no extra rule for the second variant and measures
// the hollow of the right side instead of the one at the top.
static void NativePatternC8481( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && CautiousVoteRules( d ) ) ) {
		return;
	}
	AddScoresAndSecondGaps( d );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
	AddLastStrokes( d );
}

static void NativePatternC8483( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenWithBlackThenCover( d ) ) {
		return;
	}
	d.Add( SegmentAngle( h2, 4 ) );
	// Both ratios here use the height of an arc 1 as their measure, each from its own hypothesis.
	// The next one is 0 when arc 2 starts on arc 1.
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Length() / h2.Arc( 1 )->Height() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->DistanceTo( h1.Arc( 2 )->First() ) / h1.Arc( 1 )->Height() : Undefined );
}

static void NativePatternC8484( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && CautiousVoteRules( d ) ) ) {
		return;
	}
	AddScoresAndSecondGaps( d );
	AddLastStrokes( d );
}

static void NativePatternC8485( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the second variant can win by a lead here, clear or unanimous; the first can win only
	// as the sole result.
	if( !( GuardVoteAndContours( d ) && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	AddUpperHalfOutline( d );
	d.Add( HasSegment( h1, 3 )
		? LowerBy( h1.Segment( 3 )->Bottom(), h1.Arc( 1 )->Bottom() ) / d.FrameHeight() : Undefined );
}

// 4: the black and the white that the first hypothesis has beyond the second, and the covered shares.
static void AddFirstSurplusAndCover( CDiffFrame& d )
{
	// Patterns 8486 and 8487 both start with these four values, before the scores.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	AddCoveredOrUndefined( d );
}

// The second grapheme loses late if its stroke (2) does not reach its arc (1), or only over a wide gap.
static void NativePatternC8486( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	const auto stroke = h2.Segment( 2 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .Gap = 409, .FirstGap = 153 } ) ) ) {
		return;
	}
	AddFirstSurplusAndCover( d );
	d.AddQualities();
	d.Add( { d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ), d.Vector( V1 ), d.Vector( V2 ),
		d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	d.Add( VectorDiffLevel( d ) );
	const TDistance line = d.LineThickness();
	// A stroke with a bare end 0 does not reach the arc, and only then is its distance from the
	// arc a feature.
	const bool endsFreely = h2.IsPresent() && stroke->IsBareEnd( 0 );
	d.Add( endsFreely ? distanceBetweenHypotheses( stroke, arc ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? stroke->MaxJumpLength() / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? RighterBy( arc->Right(), stroke->Last() ) / line : Undefined );
	// The late rule is held back when the first quality is good and the second is not. In other
	// cases a free end or a wide jump in the stroke decides for the first variant.
	const bool isOnlyFirstGood = d.Quality( V2 ) < Ratio( 307 ) && d.Quality( V1 ) >= Ratio( 307 );
	if( !d.Prefer( V1, !isOnlyFirstGood && h2.IsPresent()
		&& ( endsFreely || stroke->MaxJumpLength() > Part( 2560, line ) ) ) ) {
		return;
	}
	// Added only if the late rule did not decide, so it must stay last.
	d.Add( d.Tools()->NumberOfContours( Part( 204, d.FrameHeight() ) ) );
}

static void NativePatternC8487( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto ring = h1.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority )
		&& WeakMixedRules( d, { .Gap = 409, .FirstGap = 153 } ) ) ) {
		return;
	}
	AddFirstSurplusAndCover( d );
	d.AddRecognisers();
	// At most one of these two features is defined: the first needs a closed ring with white in
	// it, the second an open one, where the distance from its end to arc 2 is taken.
	d.Add( h1.IsPresent() && ring->IsCircle() && ring->WhiteSegmentsLength() > 0
		? preciseDistance( ring->MaxJump() ) / d.LineThickness() : Undefined );
	d.Add( h1.IsPresent() && !ring->IsCircle() ? h1.Arc( 2 )->DistanceTo( ring->Last() ) / ring->Width() : Undefined );
}

// How deep the optional arc 3 ends in the body (arcs 1, 2 and the optional segment 4); 1 without that arc.
static CFeature ThirdArcEndInBody( const CCompoundRef& h )
{
	// The box takes in segment 4 only if it is there. With a top at 20 and a height of 50, an arc
	// that ends at 45 gives 0.5; one that ends above the body gives a negative value. The 1 for a
	// missing arc equals an end level with the body's foot.
	CImageRect body = RectUnion( h.Arc( 1 )->Rect(), h.Arc( 2 )->Rect() );
	if( h.Segment( 4 ).IsPresent() ) {
		body = RectUnion( body, h.Segment( 4 )->Rect() );
	}
	if( !h.Arc( 3 ).IsPresent() ) {
		return 1;
	}
	return LowerBy( h.Arc( 3 )->Last(), body.top ) / SafeRectHeight( body );
}

static void NativePatternC8488( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreIfUndecided( d, d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	// Defined only when the first hypothesis stands alone. With the sides' top at 20 and a height
	// of 40, a segment 2 that starts at 30 gives -0.25.
	if( h1.IsPresent() && !h2.IsPresent() ) {
		const CImageRect sides = RectUnion( h1.Segment( 1 )->Rect(), h1.Segment( 3 )->Rect() );
		d.Add( HigherBy( h1.Segment( 2 )->First(), sides.top ) / SafeRectHeight( sides ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( h2.IsPresent() ? ThirdArcEndInBody( h2 ) : Undefined );
	const auto body = OutermostContour( d, 90 );
	// A body outside the two bounds gives Undefined, so neither a small fragment nor one that
	// fills nearly the whole frame is measured.
	d.Add( HasHeightBetween( d, body, 307, 921 ) ? body->Height() / d.FrameHeight() : Undefined );
}

static void NativePatternC8489( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreIfUndecided( d, d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( d.Tools()->NumberOfContours( 3 * d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		const CImageRect low = d.Frame().BottomHalf();
		// Both feet are searched in the lower half of the frame, almost straight to the right and
		// left, so the part between them is the underside even if the body is wider higher up.
		const auto under = d.Tools()->GetContourPart( body->ExtremumInRect( 10, low ),
			body->ExtremumInRect( 170, low ) );
		d.Add( WhiteHillOf( under, -90, body->Height() ) );
	} else {
		d.Add( Undefined );
	}
}

// The numbers run on from the table of pattern 8434's namespace, and both tables are called
// Patterns, kept apart by their namespaces. A new function takes effect only once it is entered
// here.
extern const CNativePatterns Patterns = {
	{ 8465, NativePatternC8465 }, { 8466, NativePatternC8466 }, { 8467, NativePatternC8467 },
	{ 8468, NativePatternC8468 }, { 8469, NativePatternC8469 }, { 8470, NativePatternC8470 },
	{ 8471, NativePatternC8471 }, { 8472, NativePatternC8472 }, { 8473, NativePatternC8473 },
	{ 8474, NativePatternC8474 }, { 8475, NativePatternC8475 }, { 8476, NativePatternC8476 },
	{ 8477, NativePatternC8477 }, { 8478, SameAs( 5758 ) }, { 8479, SameAs( 6882 ) }, { 8480, SameAs( 5494 ) },
	{ 8481, NativePatternC8481 }, { 8482, SameAs( 8232 ) }, { 8483, NativePatternC8483 },
	{ 8484, NativePatternC8484 }, { 8485, NativePatternC8485 }, { 8486, NativePatternC8486 },
	{ 8487, NativePatternC8487 }, { 8488, NativePatternC8488 }, { 8489, NativePatternC8489 } };

} // namespace Native::C8465_ArcsWithStrokesAgainstOthers
