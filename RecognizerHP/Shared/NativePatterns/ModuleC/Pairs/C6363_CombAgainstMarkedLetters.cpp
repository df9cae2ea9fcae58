// The first grapheme is a comb: a stem (1) with an upper (2), a middle (3) and a lower bar (4) on its right. It is told
// from letters with a mark above, which its upper bar may pass for, mostly by contours and the hollows on the right.
#include "FrameMeasures.h"
#include "RecurringRuns.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6363_CombAgainstMarkedLetters {

// Decides between a comb, hypothesis 3, and a second grapheme, hypothesis 4, or describes the pair
// by features if no rule settles it. Each function builds a CDiffFrame on state and out and runs a
// chain of guards and rules, where the first false result ends it. It then adds features in the
// order the plane expects, so a missing hypothesis or a contour of the wrong size gives Undefined
// instead of fewer values. Many features first pick the lowest or the highest contour, to measure
// the body or the mark alone. The table at the end ties the functions to their numbers.
static void NativePatternC6363( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && FirstLeadWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The lowest contour may be a mere fragment, such as a detached lower bar, whose right side
	// tells nothing about the comb's hollows. Only a tall enough one is measured.
	d.Add( IsTallerThan( d, body, 512 )
		? WhiteHillCountOf( SideOf( d, body, -80, 80 ), 180, d.LineThickness() ) : Undefined );
}

// The second grapheme has two optional dots (8, 9).
static void NativePatternC6364( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// Each dot fills two slots, present or not. With dot 8 alone the loop adds its two values and
	// then two undefined ones, so the contour count below stays in its place.
	for( const auto dot : { h2.Point( 8 ), h2.Point( 9 ) } ) {
		if( h2.IsPresent() && dot.IsPresent() ) {
			d.Add( { dot->HasContour(), dot->Rect().DiagonalLength() / d.FrameHeight() } );
		} else {
			d.AddUndefined( 2 );
		}
	}
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
}

// The second grapheme has a lower bowl (3) where the comb has two bars with free ends.
static void NativePatternC6365( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto middle = h1.Segment( 3 ), lower = h1.Segment( 4 );
	const auto bowl = h2.Arc( 3 );
	// V1's lower lead counts only if h2's bowl crosses white somewhere, which speaks for two free
	// bars. Presence is tested before the bowl is read, and the backing by the weights is asked
	// last. V2 needs the backing alone.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 102 ) && h2.IsPresent() && bowl->WhiteSegmentsLength() > 0
			&& d.IsBacked( V1, Weights ) )
		&& d.Lead( V2, 307, 102, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddRecognisers();
	d.Add( CoveredLead( d, h2, h1 ) );
	d.Add( { d.BlackOrRest( h2, h1, h1, d.Height() ), d.WhiteOrGaps( h2, h1, h2, d.Height() ) } );
	// There are three outcomes. Without h2, or with a bowl of no height to divide by, the slot is
	// undefined; a bowl wholly on black gives 0, and its longest jump is not asked for; otherwise
	// a jump of 5 on a height of 20 gives 0.25.
	if( h2.IsPresent() && bowl->Height() > 0 ) {
		d.Add( bowl->WhiteSegmentsLength() > 0 ? preciseDistance( bowl->MaxJump() ) / bowl->Height() : Ratio( 0 ) );
	} else {
		d.Add( Undefined );
	}
	// A lambda, because the bars may be read only once h1 is known to be present. It fills two
	// slots: one only if both bars end freely, the last for every comb. Bars that touch something
	// thus leave the first undefined and still give the second.
	const auto roundness = [&] { return middle->LeftDimentionlessLinearity() + lower->RightDimentionlessLinearity(); };
	d.Add( h1.IsPresent() && middle->IsBareEnd( 0 ) && lower->IsBareEnd( 0 ) ? roundness() : Undefined );
	d.Add( tools->GetInternalContour( OutermostContour( d, 60 ), d.Rect() )->IsDefined() );
	d.Add( h1.IsPresent() ? roundness() : Undefined );
}

static void NativePatternC6366( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( SegmentAngle( h2, 3 ) );
	d.Add( tools->NumberOfContours( 3 * d.LineThickness() ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// One test of height covers both slots, since both use the same right side. The hollow's depth
	// is taken by the body's own height, not by the frame's, so a mark above does not change it.
	if( IsTallerThan( d, body, 409 ) ) {
		const auto right = SideOf( d, body, -60, 60 );
		d.Add( WhiteHillCountOf( right, 180, Part( 204, d.FrameWidth() ) ) );
		d.Add( WhiteHillOf( right, 180, body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// The second grapheme: an arc (1) with a tail (2).
static void NativePatternC6367( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && FirstLeadWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	// This places the tail's left edge across the arc, 0 at the arc's left edge and 1 at its
	// right. With an arc from 10 to 50 and a tail starting at 40 it is 30 / 40 = 0.75. The test of
	// the width prevents a division by zero.
	d.Add( h2.IsPresent() && arc->Width() > 0
		? RighterBy( h2.Arc( 2 )->SafeRect().left, arc->SafeRect().left ) / arc->Width() : Undefined );
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 819 ) ) {
		const auto right = SideOf( d, body, -60, 60 );
		d.Add( { BlackHillOf( right, 0, body->Height() ), WhiteHillCountOf( right, 180, d.LineThickness() ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

// The highest contour: the hollow in its back if it is the whole character, its slope if it is an accent.
static void NativePatternC6368( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Besides the usual lead, V1 wins with a modest quality, above 204, if the comb leaves little
	// black and V2's quality is the worst there is. The weaker rules by weights come only after
	// both.
	if( !( d.Guard() && d.Lead( V1, 819, 614 )
		&& d.Prefer( V1, h1.IsPresent() && d.Quality( V1 ) > Ratio( 204 )
			&& blackRemainderInRect( h1, d.Rect() ) < Part( 358, d.Width() ) && d.Quality( V2 ) == WORST_QUALITY )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	CConnectedContour* const top = OutermostContour( d, -90 );
	// The two height limits, 972 and 307, cannot both be met, so a contour is taken as the whole
	// character, as an accent or as neither. One in between gives an undefined hollow, false and
	// an undefined slope.
	d.Add( top->Height() >= Part( 972, d.FrameHeight() )
		? WhiteHillOf( SideOf( d, top, 120, -90 ), 0, top->Height() ) : Undefined );
	if( top->Height() < Part( 307, d.FrameHeight() ) && top->Rect().DiagonalLength() > Part( 102, d.FrameHeight() ) ) {
		const auto underside = SideOf( d, top, 10, 170 );
		// The flag says that an accent was found, even if its underside, from 10 through 90 to
		// 170, is undefined and gives no slope.
		d.Add( { true, underside->IsDefined() ? underside->ContourDirection() : Undefined } );
	} else {
		d.Add( { false, Undefined } );
	}
}

// Serves 6369 and 6371 alike, so a change here alters both patterns.
static void NativePatternC6369( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	// True if the highest point and the lower left one lie on different contours, as they do when
	// a mark stands apart above the letter.
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 135 ) ) );
}

static void NativePatternC6370( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && FirstLeadWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	// From 135 through 180 to -90 this is the left side and the upper left corner, up to the
	// highest point.
	d.Add( UpCrashOf( d.GetContourPart( 135, -90 ), d.LineThickness() ) );
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 135 ) ) );
}

static void NativePatternC6372( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( WhiteHillOf( UpperHalfOutline( d ), -90, d.FrameHeight() ) );
}

// The second grapheme is a ring under a curved mark.
static void NativePatternC6374( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	const TDistance line = d.LineThickness();
	if( h1.IsPresent() ) {
		d.Add( LinearitySum( h1.Segment( 1 ) ) );
		// A mark taken for the upper bar tends to stand off from the stem, which a real bar
		// touches. The three values of this branch match the three undefined ones below.
		d.Add( distanceBetweenHypotheses( h1.Segment( 1 ), h1.Segment( 2 ) ) / d.Height() );
		d.Add( h1.Segment( 3 )->IsBareEnd( 3 * line ) && h1.Segment( 4 )->IsBareEnd( 3 * line ) );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) );
	d.Add( tools->NumberOfContours( Part( 204, d.FrameHeight() ) ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 307 ) ) {
		d.Add( body->HasLargeInside( 2 * line ) );
		// The search for the upper right point leaves out the strip above 307. Otherwise a mark
		// joined to the body could supply the point, and the hollow would be measured from the
		// mark.
		const CContourPixel shoulder = body->ExtremumInRect( -80, RelativeRect( d.Frame(), 0, 307, 1024, 1024 ) );
		d.Add( WhiteHillOf( tools->GetContourPart( shoulder, body->Extremum( 80 ) ), 180, line ) );
	} else {
		d.AddUndefined( 2 );
	}
	CConnectedContour* const mark = OutermostContour( d, -90 );
	// The upper limit keeps out a character of one contour, whose highest contour is also its
	// body; the lower one keeps out specks. From -170 to -10 is the upper side of the mark.
	d.Add( IsTallerThan( d, mark, 102 ) && mark->Height() < Part( 716, d.FrameHeight() )
		? LeftDeviationOf( SideOf( d, mark, -170, -10 ), line ) : Undefined );
}

// Declines a character below four pixels, then appends the vote.
static bool SizeGuardAndVote( CDiffFrame& d )
{
	// The limits are strict: 4 by 4 pixels goes on, 3 by 20 is declined. The size is tested first,
	// so a declined character gets no vote in its features.
	return d.DontChoose( d.Height() < Px( 4 ) || d.Width() < Px( 4 ) ) && GuardAndVote( d );
}

// How far the upper and the lower bar bend outwards.
static CFixedNumber OuterBarsBend( const CCompoundRef& h )
{
	// The segments are read without a test, so callers must make sure that h is present.
	return h.Segment( 2 )->LeftDimentionlessLinearity() + h.Segment( 4 )->RightDimentionlessLinearity();
}

// The second grapheme is round (1). The plane expects the comb's whole roundness twice.
static void NativePatternC6375( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( SizeGuardAndVote( d ) && FirstLeadWeightsRules( d ) ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	d.AddConfidenceDifferences();
	AddCoveredOr0( d );
	// Held in a CFeature so that an absent comb gives Undefined in both of its slots, the first of
	// this group and the last of the pattern.
	const CFeature roundness =
		h1.IsPresent() ? OuterBarsBend( h1 ) + h1.Segment( 1 )->RightDimentionlessLinearity() : Undefined;
	d.Add( roundness );
	d.Add( h1.IsPresent() ? OuterBarsBend( h1 ) : Undefined );
	d.Add( ClockwiseTurn( h1, 2, 4 ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameWidth() );
	d.Add( FirstArcTurn( d, h2, false ) );
	d.Add( roundness );
}

static void NativePatternC6376( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// No rule here lets V1 win by a lead; apart from the guards, only V2's lead and d.Sole can
	// settle the pair.
	if( !( SizeGuardAndVote( d ) && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h2, false ) );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 1 ) ) + OuterBarsBend( h1 ) : Undefined );
}

// What sticks out to the right under the upper bar: two bars, or one bowl.
static void NativePatternC6377( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	d.AddQualities();
	// The gap is given only if both qualities reach 40, since a difference from a near-worthless
	// quality says little.
	d.Add( d.Quality( V1 ) >= Ratio( 40 ) && d.Quality( V2 ) >= Ratio( 40 ) ? d.Gap( V1 ) : Undefined );
	AddConfidencesAndDifferences( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	const auto right = tools->GetContourPart( FirstBlackFrom( d, d.Frame().RightSide(), 256, 180 ), d.Extremum( 90 ) );
	// The part must be defined before its hill is measured. A side without any bulge is treated
	// like a missing one, with all three slots undefined.
	if( right->IsDefined() && right->BlackHillHeight( 0 ) > 0 ) {
		d.Add( right->BlackHillFoundation( 0 ) / d.FrameHeight() );
		d.Add( right->NumberOfBlackHills( 0, Part( 102, d.Height() ) ) );
		d.Add( right->ConvexityUpCrash() / d.FrameHeight() );
	} else {
		d.AddUndefined( 3 );
	}
	for( const int bar : { 3, 4 } ) {
		d.Add( h1.IsPresent() ? h1.Segment( bar )->IsBareEnd( 2 * d.LineThickness() ) : Undefined );
	}
}

// The second grapheme: a ring (1) with an accent (2).
static void NativePatternC6378( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { d.White( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( { SegmentRightBend( h1, 3 ), SegmentRightBend( h2, 2 ) } );
	d.Add( { SegmentRightBend( h1, 1 ), SegmentRightBend( h1, 4 ) } );
	if( h2.IsPresent() ) {
		d.Add( ring->MaxStrictness() / ring->Height() );
		// A closed ring has no two ends to measure between, so its gaps are the white it crosses.
		// An open one with ends 6 apart and a height of 24 gives 0.25.
		d.Add( ( ring->IsCircle() ? ring->WhiteSegmentsLength() : DistanceBetweenPoints( ring->First(), ring->Last() ) )
			/ ring->Height() );
		// The two sizes below are given only when ring and accent form one contour, and are left
		// undefined when the accent stands apart.
		const bool isOneContour = tools->NumberOfContours( Px( 1 ) ) == 1;
		d.Add( isOneContour ? h2.Segment( 2 )->Length() / ring->Width() : Undefined );
		d.Add( isOneContour ? ring->Height() / d.Height() : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -135 ), TopHalfExtremum( d, -30 ) );
	d.Add( UpCrashOf( top, d.FrameWidth() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// The second grapheme has two struct patterns, in slots 4 and 5.
static void NativePatternC6379( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto alternative = d.Hypothesis( 5 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) ) {
		return;
	}

	d.AddRecognisers();
	// The alternative pattern replaces h2 in the covered share when it is present. The black and
	// white features below are added for both patterns in turn, each with slots of its own.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( alternative.IsPresent() ? alternative : h2 ) } );
	AddBlackAndWhite( d, h1, h2 );
	AddBlackAndWhite( d, h1, alternative );
	AddSeparateContours( d, 120, -120 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 256 ) ? body->HasLargeInside( Part( 512, d.LineThickness() ) ) : Undefined );
}

static void NativePatternC6380( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// Clockwise from -45 to -135 is the long way round, over the right side, the bottom and the
	// left side, leaving out only the top.
	d.Add( LeftDeviationOf( d.GetContourPart( -45, -135 ), d.FrameHeight() ) );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	d.Add( FirstArcTurn( d, h2, false ) );
}

// Where the second grapheme's arc (1) has its longest gap and its opening.
static void NativePatternC6381( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto arc = h2.Arc( 1 );
	if( !d.RectGuard() ) {
		return;
	}
	// Added before the only lead rule, so these differences are in the vector even if V1 wins by
	// that rule.
	d.AddConfidenceDifferences();
	if( !d.Lead( V1, 716, 614 ) ) {
		return;
	}

	const bool hasArc = h2.IsPresent() && arc.IsPresent();
	// The jump may run either way, so the smaller x of its two ends is its left edge. It is placed
	// across the arc, 0 being the arc's left edge.
	d.Add( hasArc && arc->MaxJump().IsDefined()
		? RighterBy( min( arc->MaxJump().GetSource().x, arc->MaxJump().GetDest().x ), arc->SafeRect().left )
			/ arc->Width()
		: Undefined );
	// A circle has no opening, so both slots stay undefined. For an open arc they are the middle
	// of the opening across the character and its height by that of the arc.
	if( hasArc && !arc->IsCircle() ) {
		const CImageSegment opening( arc->First(), arc->Last() );
		d.Add( RighterBy( GetMiddlePoint( opening, 512 ), d.Rect().left ) / d.Width() );
		d.Add( SafeSegmentHeight( opening ) / arc->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	if( HasSegment( h1, 1 ) && d.Height() > 0 ) {
		d.Add( { stem->LeftDimentionlessLinearity(), stem->RightDimentionlessLinearity() } );
	} else {
		d.AddUndefined( 2 );
	}
}

// Three struct patterns, of which the last is not looked at.
static void NativePatternC6382( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	// Covered shares that cannot be computed become undefined here, where most patterns of this
	// table put 0.
	AddCoveredOrUndefined( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

// Two numbers have no function of their own: 6371 reuses that of 6369, and 6373 shares pattern
// 5758. Without extern the const table would stay local to this source file.
extern const CNativePatterns Patterns = {
	{ 6363, NativePatternC6363 }, { 6364, NativePatternC6364 }, { 6365, NativePatternC6365 },
	{ 6366, NativePatternC6366 }, { 6367, NativePatternC6367 }, { 6368, NativePatternC6368 },
	{ 6369, NativePatternC6369 }, { 6370, NativePatternC6370 }, { 6371, NativePatternC6369 },
	{ 6372, NativePatternC6372 }, { 6373, SameAs( 5758 ) }, { 6374, NativePatternC6374 },
	{ 6375, NativePatternC6375 }, { 6376, NativePatternC6376 }, { 6377, NativePatternC6377 },
	{ 6378, NativePatternC6378 }, { 6379, NativePatternC6379 }, { 6380, NativePatternC6380 },
	{ 6381, NativePatternC6381 }, { 6382, NativePatternC6382 } };

} // namespace Native::C6363_CombAgainstMarkedLetters
