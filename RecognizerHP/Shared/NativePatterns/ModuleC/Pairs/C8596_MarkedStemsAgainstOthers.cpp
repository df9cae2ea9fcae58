// Pairs whose first grapheme is, for the most part, a stem (1) with arcs (2, 3, 5) under an optional straight mark (6).
// They are told apart by where that mark lies and what it touches, and by the marks and dots of the other grapheme.
#include "AttachedStrokes.h"
#include "SideHollows.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8596_MarkedStemsAgainstOthers {

static void NativePatternC8596( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// Segment 1 is read on the strength of the hypothesis alone, so the grapheme must have it
	// whenever it is present.
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->RightLinearity() / d.Height() : Undefined );
}

static void NativePatternC8597( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( !OpenWithFirstGaps( d ) ) {
		return;
	}
	// The left side, from the lower corner clockwise to the upper one, measured against the
	// frame's height.
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
}

// One place of the vector always holds 0.
static void NativePatternC8598( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Compound( 3 ).Arc( 1 );
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	const TDistance line = d.LineThickness();
	const auto highest = OutermostContour( d, -90 ), body = OutermostContour( d, 90 );
	// The highest contour passes for a separate mark if its diagonal exceeds the line thickness,
	// which drops specks, and if it is low against the frame, which drops the body itself.
	if( highest->Rect().DiagonalLength() > line && highest->Height() < Part( 614, d.FrameHeight() ) ) {
		d.Add( RighterBy( highest->Rect().left, d.Frame().left ) / d.FrameWidth() );
		d.Add( highest->Rect().DiagonalLength() / d.FrameWidth() );
	} else {
		d.AddUndefined( 2 );
	}
	// This fills a place that carries no measure. Taking it out would shift the values after it.
	d.Add( 0 );
	// The height is bounded on both sides: a low contour is no body, and one nearly as high as the
	// frame has probably run together with the mark.
	d.Add( HasHeightBetween( d, body, 409, 921 ) ? body->NumberOfLargeInside( line ) : Undefined );
	if( h2.IsPresent() && mark.IsPresent() ) {
		// The length of the mark's tangent is set against arc 1 of the same hypothesis, so that
		// arc must be there together with the mark.
		d.Add( { TangentAngle( mark ), preciseDistance( mark->Tangent() ) / h2.Arc( 1 )->Height(),
			mark->RightDimentionlessLinearity() } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( UpCrashOf( SideOf( d, body, -100, 100 ), d.FrameHeight() ) );
}

static void NativePatternC8599( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 2 );
	// The strong lead has different limits for the two variants, 614 for the first and 921 for the
	// second, so the rule must be kept as two calls.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& WeakConfidenceRules( d, { .Gap = 768, .FirstGap = 153 } ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	if( h2.IsPresent() ) {
		// The bend and the two tests of the stroke's ends share one condition, since segment 2
		// exists only within the second hypothesis.
		d.Add( { stroke->RightLinearity() / d.Height(), stroke->IsBareStart( 0 ), stroke->IsBareEnd( 0 ) } );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC8601( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndLeads( d, 512 ) && d.Sole( V1, Weights, 102 ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( h2.IsPresent() ) {
		// Positive when arc 1 reaches lower than arc 2, and 0 when both end level.
		d.Add( LowerBy( h2.Arc( 1 )->SafeRect().bottom, h2.Arc( 2 )->SafeRect().bottom ) / d.Height() );
		// Arc 3 is optional, so its mere presence is the value here; a missing hypothesis gives
		// undefined instead.
		d.Add( h2.Arc( 3 ).IsPresent() );
	} else {
		d.AddUndefined( 2 );
	}
}

// How far the mark reaches below the higher of the tops of two strokes.
static TDistance MarkOverlap( CCalligraphImageObject* mark, CCalligraphImageObject* a, CCalligraphImageObject* b )
{
	// With y growing downwards the smaller top is the higher one. A mark that ends at 40 over
	// strokes starting at 30 and 55 gives 40 - 30 = 10, and a mark that ends above both gives a
	// negative value.
	return LowerBy( mark->SafeRect().bottom, min( a->SafeRect().top, b->SafeRect().top ) );
}

// Here the mark is segment 1 of the first grapheme, and its body lies in the variables 3 and 4.
static void NativePatternC8602( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h1.Segment( 1 ), stem = h2.Segment( 1 );
	const auto secondStroke = h2.Vars().Linear( 3 );
	if( !ScoreIfUndecided( d, GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	if( h2.IsPresent() ) {
		// The head is the contour point met to the left of the stem's start, the foot is the lower
		// left extreme of the whole outline. Together they bound the left side of the character.
		const CContourPixel head = d.Tools()->TakeNearestPoint( stem->First(), 180 ), foot = d.Extremum( 135 );
		const auto left = d.Tools()->GetContourPart( foot, head );
		// Both ends and the part between them are tested, since either search may fail. The two
		// places are filled on either path.
		if( head.IsDefined() && foot.IsDefined() && left->IsDefined() ) {
			d.Add( { left->ConvexityUpCrash() / d.FrameWidth(), RighterBy( foot, head ) / d.FrameWidth() } );
		} else {
			d.AddUndefined( 2 );
		}
		d.Add( stem->LeftLinearity() / d.Width() );
		d.Add( { secondStroke->RightLinearity() / d.FrameHeight(), secondStroke->LeftLinearity() / d.FrameHeight() } );
	} else {
		// Five places: two of the left side, one of the stem and two of the second stroke.
		d.AddUndefined( 5 );
	}
	if( h1.IsPresent() ) {
		// The order of the two variables does not matter, as the overlap takes the higher of their
		// tops.
		d.Add( MarkOverlap( mark, h1.Vars().Linear( 4 ), h1.Vars().Linear( 3 ) ) / d.Height() );
		d.Add( mark->Height() / d.LineThickness() );
	} else {
		d.AddUndefined( 2 );
	}
}

// The second variant is an arc (1) with two optional dots (4, 5). It loses where a dot touches the arc, or where there
// is no dot, or only one that can't be two run together; it wins with two dots that stand well apart.
static bool TwoDotsRules( CDiffFrame& d, const CCompoundRef& h )
{
	const auto left = h.Point( 4 ), right = h.Point( 5 );
	const TDistance line = d.LineThickness();
	// An absent dot touches nothing, and the test of its presence must come before the reading.
	const auto touchesArc = [&]( const CPointRef& dot ) {
		return dot.IsPresent() && dot->HasCommonPointsWith( h.Arc( 1 ) );
	};
	// A lone dot may be two run together only if it is wider than four lines and ends near the
	// top. With a line of 5, a dot 20 wide is ruled out, while one of 24 high up leaves the pair
	// open.
	const auto isNoDoubleDot = [&]( const CPointRef& dot ) {
		return !dot.IsPresent() || dot->Width() <= 4 * line
			|| LowerBy( dot->SafeRect().bottom, d.Rect().top ) >= Part( 204, d.Height() );
	};
	// False means that a rule has decided, and the caller then stops. Contact with the arc is
	// tested first, so it outweighs two dots that stand well apart.
	if( !d.Prefer( V1, touchesArc( left ) || touchesArc( right ) ) ) {
		return false;
	}
	// With one dot missing the other is judged. With both missing the absent right one is passed
	// on, which counts as no double dot, and the first variant wins.
	if( !( left.IsPresent() && right.IsPresent() ) ) {
		return d.Prefer( V1, isNoDoubleDot( left.IsPresent() ? left : right ) );
	}
	// The second variant needs both dots as contours of their own, more than three lines between
	// their facing edges, and a fair quality. If one of these fails the pair stays open.
	return d.Prefer( V2, left->HasContour() && right->HasContour()
		&& DistanceBetweenPoints( left->Right(), right->Left() ) > 3 * line && h->Quality() > Ratio( 307 ) );
}

static void NativePatternC8603( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		return;
	}
	// Three outcomes: without the second hypothesis the place is undefined, with a decision by the
	// dots nothing is added, and otherwise the reach of the dots is.
	if( !h2.IsPresent() ) {
		d.Add( Undefined );
	} else if( TwoDotsRules( d, h2 ) ) {
		// The reach is that of the rightmost dot. At least one is there, because the rules above
		// decide when both are missing. Right edges at 30 and 70 from the left of a box 100 wide
		// give 0.7.
		TDistance reach = 0;
		if( h2.Point( 4 ).IsPresent() ) {
			reach = RighterBy( h2.Point( 4 )->SafeRect().right, d.Rect().left );
		}
		if( h2.Point( 5 ).IsPresent() ) {
			reach = max( reach, RighterBy( h2.Point( 5 )->SafeRect().right, d.Rect().left ) );
		}
		d.Add( reach / d.Width() );
	}
}

static void NativePatternC8605( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	// The second variant can't win as the sole result while its hypothesis holds segment 5; such a
	// case goes on to the features.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights, 0 ) && !HasSegment( h2, 5 ) ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	if( HasSegment( h1, 6 ) ) {
		d.Add( { SegmentLeftBend( h1, 6 ), SegmentRightBend( h1, 6 ) } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( TangentAngleOfArc( h2, 3 ) );
	// A circle is excluded before the part from the top to the arc's end is measured, and the
	// presence of the hypothesis is tested before the arc is asked.
	d.Add( h2.IsPresent() && !arc->IsCircle() ? arc->GetEndPart( arc->Top() )->TotalLength() / d.Height() : Undefined );
	const TDistance height = d.FrameHeight();
	const auto body = OutermostContour( d, 90 ), mark = OutermostContour( d, -90 );
	if( HasHeightBetween( d, body, 307, 921 ) ) {
		const CImageRect half = body->Rect().TopHalf();
		// Both corners are sought in the upper half of the body, so the hollow measured is that of
		// its top and not one lower down.
		const auto top = d.Tools()->GetContourPart( body->ExtremumInRect( -170, half ),
			body->ExtremumInRect( -10, half ) );
		d.Add( WhiteHillOf( top, 90, height ) );
	} else {
		d.Add( Undefined );
	}
	// A highest contour that takes up much of the frame is no separate mark, and its dents are
	// left undefined.
	if( mark->Height() < Part( 614, height ) ) {
		// The upper side of the mark first, then its lower side, which runs from 5 to 175 through
		// the bottom.
		d.Add( UpCrashOf( SideOf( d, mark, -175, -5 ), height ) );
		d.Add( UpCrashOf( SideOf( d, mark, 5, 175 ), height ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8606( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) {
		return;
	}
	// This function also serves number 8608 in the table, so a change here alters both pairs.
	AddHollowsAndLeftCrashes( d );
	d.Add( HollowFromAbove( d ) );
}

static void NativePatternC8607( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	// The guard and the vote stand apart from the rules because the first rule already reads the
	// vote and the line thickness.
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	// An early win for the second variant: the first is missing, the vote is -2 or lower, and arc
	// 2 does not reach far below arc 1. The quality is tested first, before the arcs are read.
	if( !( d.Prefer( V2, d.Quality( V2 ) >= Ratio( 256 ) && !h1.IsPresent() && d.Vote() <= -2
			&& LowerBy( second->Rect().bottom, first->Rect().bottom ) < Part( 1536, line ) )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority )
			&& ( h1.Arc( 3 ).IsPresent() || d.Vote() == 3 || !h2.IsPresent() ) )
		&& d.Lead( V2, 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ), d.White( h2, h1 ) } );
	// The angle runs from the middle of the mark to the centre of the character's box, so it tells
	// on which side the mark sits.
	d.Add( HasSegment( h1, 6 )
		? SafeSegmentAngle( { h1.Segment( 6 )->GetMiddlePoint( Ratio( 512 ) ), SafeRectCenter( d.Rect() ) } )
		: Undefined );
	d.Add( HasFoundArc( h1, 3 ) ? h1.Arc( 3 )->Curvature() / line : Undefined );
	d.Add( RightBendOfArc( h1, 2 ) );
	d.Add( SegmentAngle( h1, 1 ) );
	d.Add( h2.IsPresent() ? LowerBy( second->Bottom(), first->Bottom() ) / first->Height() : Undefined );
}

// 4: how deep the mark reaches into the body, and the extents and dents of its contour. A small contour at the very top
// decides for a good first variant.
static bool AddMarkContour( CDiffFrame& d, const CCompoundRef& h )
{
	// True means that the caller may go on. The early exits return it too, after filling up to
	// four places: four here, or three once the overlap has been added.
	if( !HasSegment( h, 6 ) ) {
		d.AddUndefined( 4 );
		return true;
	}
	d.Add( MarkOverlap( h.Segment( 6 ), h.Arc( 2 ), h.Segment( 1 ) ) / d.Height() );
	// The contour is found by going up from the mark's start, so what is measured is whatever
	// contour lies there, even if it is the body's as well.
	const CContourPixel pixel = d.Tools()->TakeNearestPoint( h.Segment( 6 )->First(), -90 );
	if( !pixel.IsDefined() ) {
		d.AddUndefined( 3 );
		return true;
	}
	const auto mark = d.Tools()->GetContour( pixel );
	const TDistance height = d.FrameHeight(), width = d.FrameWidth();
	d.Add( { mark->Extent( 90 ) / height, mark->Extent( 0 ) / width, mark->ConvexityCrash() / width } );
	// The rule comes after the four values, so they are in the vector even when it decides. The
	// contour must be neither tiny nor large, and its top must lie within one line thickness of
	// the frame's.
	return d.Prefer( V1, mark->Extent( 90 ) < Part( 512, height ) && mark->Extent( 90 ) > Part( 153, height )
		&& mark->Extent( 0 ) < Part( 512, width ) && LowerBy( mark->Extremum( -90 ), d.Frame().top ) < d.LineThickness()
		&& d.Quality( V1 ) > Ratio( 512 ) );
}

static void NativePatternC8609( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& d.Sole( Weights, 0 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// A decision by the mark's contour ends the pattern, and the values of the second hypothesis
	// are not added.
	if( !AddMarkContour( d, h1 ) ) {
		return;
	}
	if( h2.IsPresent() ) {
		int top = h2.Segment( 2 )->SafeRect().top;
		// The optional arcs may only raise the top found so far. With segment 2 at 40, arc 3 at 25
		// and no arc 4 the result is 25.
		for( const int i : { 3, 4 } ) {
			if( h2.Arc( i ).IsPresent() ) {
				top = min<int>( top, h2.Arc( i )->SafeRect().top );
			}
		}
		d.Add( LowerBy( top, d.Rect().top ) / d.Height() );
	} else {
		d.Add( Undefined );
	}
	d.Add( HasFoundArc( h2, 1 ) ? h2.Arc( 1 )->Width() / d.Width() : Undefined );
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
}

// From the nearer end of the mark to the nearest stroke of the body.
static TDistance MarkClearance( const CCompoundRef& h )
{
	// The mark must be present, as it is read without a test; the caller sees to that.
	const CImagePoint start = h.Segment( 6 )->First(), end = h.Segment( 6 )->Last();
	const auto from = [&]( CCalligraphLinearObject* stroke ) {
		return min( stroke->DistanceTo( end ), stroke->DistanceTo( start ) );
	};
	// Arc 2 and segment 1 are required parts, so they start the minimum. Arcs 3 and 5 are optional
	// and can only lower it.
	TDistance clearance = min( from( h.Arc( 2 ) ), from( h.Segment( 1 ) ) );
	for( const int i : { 3, 5 } ) {
		if( h.Arc( i ).IsPresent() ) {
			clearance = min( clearance, from( h.Arc( i ) ) );
		}
	}
	return clearance;
}

// The bend of the way from the upper right corner of the vector image to the lower right one.
static CFeature RightWayBend( const CDiffFrame& d )
{
	const auto upper = d.Tools()->VectorExtremumInRect( d.Rect().TopHalf(), -45 );
	const auto lower = d.Tools()->VectorExtremumInRect( d.Rect().BottomHalf(), 45 );
	// An index that was not found must not be turned into a point, so both are checked before the
	// way is sought.
	if( upper == NOT_FOUND || lower == NOT_FOUND ) {
		return Undefined;
	}
	const auto way = d.Tools()->GetShortestWay( d.At( upper ), d.At( lower ) );
	return way->IsDefined() ? way->RightDimentionlessLinearity() : Undefined;
}

// The first variant loses late where its mark lies beside the stem, reaches far down and hangs together with it.
static void NativePatternC8610( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), mark = h1.Segment( 6 );
	const auto arc = h1.Arc( 2 );
	if( !OpenByVoteAndWeights( d, { .Gap = 204, .FirstGap = 256 } ) ) {
		return;
	}
	if( h1.IsPresent() ) {
		const CImagePoint joint = stem->ProjectionOf( arc->Bottom() );
		// If the arc's lowest point projects onto the very end of the stem, there is no distance
		// left to take a direction from.
		d.Add( joint == stem->Last() ? Undefined : SafeSegmentAngle( { joint, stem->Last() } ) );
		d.Add( LinearitySum( stem ) );
		d.Add( mark.IsPresent() ? LefterBy( mark->First(), d.Rect().right ) / d.Width() : Undefined );
		// Without a mark the clearance is 0, unlike the place before it, which is undefined then.
		d.Add( mark.IsPresent() ? MarkClearance( h1 ) / mark->Length() : CFeature( 0 ) );
		d.Add( d.Turn( stem, d.LineThickness(), false ) );
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( RightWayBend( d ) );
	d.Add( HasFoundArc( h2, 2 ) ? LowerBy( d.Rect().bottom, h2.Arc( 2 )->SafeRect().bottom ) / d.Height() : Undefined );
	// This rule comes last, so the vector is complete whether or not it decides, and its result is
	// not needed. The test for the mark must stay first, since stem, mark and arc are read after
	// it. The mark's start must lie strictly on the negative side of the stem, while its end may
	// lie on the stem's line. A defined way between the two ends shows that mark and stem hang
	// together.
	d.Prefer( V2, HasSegment( h1, 6 ) && stem->SignedDistanceToPoint( mark->First() ) < 0
		&& stem->SignedDistanceToPoint( mark->Last() ) <= 0
		&& d.Tools()->GetShortestWay( mark->Last(), stem->Last() )->IsDefined()
		&& LowerBy( mark->Last(), stem->First() ) > Part( 512, arc->Height() ) && d.Quality( V2 ) > Ratio( 102 ) );
}

static void NativePatternC8612( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
	// The top of the outline, between the upper left and the upper right; its dents are taken in
	// both directions.
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( { UpCrashOf( top, d.FrameHeight() ), DownCrashOf( top, d.FrameHeight() ) } );
}

static void NativePatternC8613( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreIfUndecided( d, GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	// Positive when the lower left extreme lies below the lower right one. It needs no hypothesis,
	// so it is added in either case.
	d.Add( LowerBy( d.Extremum( 135 ), d.Extremum( 45 ) ) / d.LineThickness() );
	d.Add( SegmentAngle( h1, 1 ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( h1.IsPresent() ? h1.Arc( 3 ).IsPresent() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 1 )->Bottom(), h2.Arc( 2 )->Bottom() ) / d.LineThickness() : Undefined );
	d.Add( h2.IsPresent() ? LeftwardBend( h2.Arc( 1 ) ) : Undefined );
}

// 7, of the mark: its direction and size, its foot against the stem's top, the turn where it runs into the stem, and
// whether it runs into the stem or into the arc.
static void AddMarkAtStem( CDiffFrame& d, const CCompoundRef& h )
{
	// Seven places: direction and size, two offsets of the foot, the turn and the two tests of
	// where the mark runs.
	if( !HasSegment( h, 6 ) ) {
		d.AddUndefined( 7 );
		return;
	}
	const auto stem = h.Segment( 1 ), mark = h.Segment( 6 );
	d.Add( { mark->Angle(), mark->Rect().DiagonalLength() / d.LineThickness() } );
	d.Add( LowerBy( mark->Bottom(), stem->First() ) / d.Width() );
	d.Add( RighterBy( mark->Bottom(), stem->First() ) / d.Width() );
	// Equal point indices mean that the mark ends at the very point where the stem starts. A mark
	// that merely comes close does not count.
	const bool runsIntoStem = mark->DestPointIndex() == stem->SourcePointIndex();
	// The turn has a meaning only at a shared point. Its absolute value drops the side to which
	// the mark leans.
	d.Add( runsIntoStem ? CFeature::Angle( std::abs( AngleClockWise( stem->Angle(), mark->Angle() ) ) ) : Undefined );
	d.Add( runsIntoStem );
	d.Add( mark->DestPointIndex() == h.Arc( 2 )->SourcePointIndex() );
}

static void NativePatternC8614( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	// The first variant's lead counts only if the vote is not against it and the other's stem is
	// almost straight. The presence of the second hypothesis is tested before its stem is
	// measured.
	if( !( GuardVoteAndContours( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() >= 0 && h2.IsPresent()
			&& LinearitySum( stem ) < Ratio( 102 ) )
		&& WeakConfidenceRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	// The second hypothesis comes first here, so the two places must not be read in the usual
	// order.
	d.Add( { d.CoveredOr0( h2 ), d.CoveredOr0( h1 ) } );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	AddSeparateContours( d, 60, -90 );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( SegmentBend( h2, 1 ) );
	// The arc's start may lie above or below the stem's; the absolute value makes both count
	// alike.
	d.Add( h2.IsPresent() ? Px( std::abs( h2.Arc( 2 )->First().y - stem->First().y ) ) / d.FrameWidth() : Undefined );
	AddMarkAtStem( d, h1 );
}

static void NativePatternC8616( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		return;
	}
	AddStemStartAtBowl( d, h2, ByQuotient );
	// A dot stands apart if it is there and has a contour of its own; one that has run into a
	// stroke does not count.
	const auto standsApart = [&]( int dot ) { return h1.Point( dot ).IsPresent() && h1.Point( dot )->HasContour(); };
	// This place and the next together tell the number of such dots: none gives false and false,
	// one gives false and true, two give true twice.
	d.Add( h1.IsPresent() ? standsApart( 4 ) && standsApart( 5 ) : Undefined );
	d.Add( h1.IsPresent() ? standsApart( 4 ) || standsApart( 5 ) : Undefined );
}

// Number 8608 uses the function of 8606 directly, while SameAs names a pattern by its number, as
// for 8600 and 8604, which share one.
extern const CNativePatterns Patterns = {
	{ 8596, NativePatternC8596 }, { 8597, NativePatternC8597 }, { 8598, NativePatternC8598 },
	{ 8599, NativePatternC8599 }, { 8600, SameAs( 5495 ) }, { 8601, NativePatternC8601 },
	{ 8602, NativePatternC8602 }, { 8603, NativePatternC8603 }, { 8604, SameAs( 5495 ) },
	{ 8605, NativePatternC8605 }, { 8606, NativePatternC8606 }, { 8607, NativePatternC8607 },
	{ 8608, NativePatternC8606 }, { 8609, NativePatternC8609 }, { 8610, NativePatternC8610 },
	{ 8611, SameAs( 5494 ) }, { 8612, NativePatternC8612 }, { 8613, NativePatternC8613 },
	{ 8614, NativePatternC8614 }, { 8615, SameAs( 5155 ) }, { 8616, NativePatternC8616 }, { 8617, SameAs( 5758 ) } };

} // namespace Native::C8596_MarkedStemsAgainstOthers
