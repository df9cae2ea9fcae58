// The first grapheme is one long arc (1) that curls into a loop below, with an optional stroke (2). It is told from
// letters with dots, accents and tails: by the number of contours, and by the gaps that the arc has to jump.
#include "RecurringRuns.h"
#include "SubElementFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5785_CurledArcAgainstMarkedLetters {

// The white hill of a contour between two of its extremes, by a length; undefined unless the contour is higher than
// that share of the frame.
static CFeature HollowOfTall( const CDiffFrame& d, CConnectedContour* body, int share, TDirection from, TDirection to,
	TDirection hill, TDistance length )
{
	// The share is in 1024ths: 307 in a frame 40 high asks for a contour higher than about 12. The
	// ends are the contour's own extremes, so a dot or accent elsewhere does not move them.
	return body->Height() > Part( share, d.FrameHeight() )
		? WhiteHillOf( d.Tools()->GetContourPart( body->Extremum( from ), body->Extremum( to ) ), hill, length )
		: Undefined;
}

// The dent in the outline of the upper half, in lines.
static CFeature UpperDent( const CDiffFrame& d )
{
	// Clockwise from lower left to upper right, this takes in the left side and the top. Both ends
	// are sought in the upper half, which keeps the loop below out of the measure.
	const auto upper = d.Tools()->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, -45 ) );
	return UpCrashOf( upper, d.LineThickness() );
}

// The gaps of the first hypothesis in the upper half that the second lacks.
static CFeature UpperGaps( const CDiffFrame& d )
{
	// Only the top half is searched, but the scale is the full height: gaps of 6 in a height of 60
	// give 0.1.
	return d.White( d.Hypothesis( 3 ), d.Hypothesis( 4 ), d.Rect().TopHalf(), d.Height() );
}

// The second grapheme has two struct patterns: h2 begins with a segment, h3 with an arc.
static void NativePatternC5785( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	// The terms differ by side. V1 wins as the sole unanimous choice without further proof, while
	// V2 also needs a lower half thinner than one line on average; a heavier one leaves the pair
	// to the features.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Lead( V2, 358, 153, Unanimous )
		&& d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous )
			&& tools->ThicknessInRect( d.Frame().BottomHalf() ) < d.LineThickness() ) ) )
	{
		return;
	}
	d.AddRecognisers();
	// One position serves both struct patterns of the second grapheme: h3 is taken if it is there,
	// otherwise h2.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( h3.IsPresent() ? h3 : h2 ) } );
	d.Add( { d.Black( h1, h2 ), d.Black( h1, h3 ) } );
	// The left edge of the first element against that of the whole. Each struct pattern has its
	// own position, since one begins with a segment and the other with an arc, and the absent one
	// leaves Undefined.
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 1 )->SafeRect().left, d.Rect().left ) / d.Width() : Undefined );
	d.Add( h3.IsPresent() ? RighterBy( h3.Arc( 1 )->SafeRect().left, d.Rect().left ) / d.Width() : Undefined );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
	// A hollow open to the right in the lowest contour, which must be higher than 307 of 1024 of
	// the frame, about three tenths.
	d.Add( HollowOfTall( d, OutermostContour( d, 90 ), 307, -90, 90, 180, d.FrameWidth() ) );
}

// The direction of an accent of one or two strokes (2, 3).
static TDirection AccentDirection( const CCompoundRef& h )
{
	// At least one of the two strokes must be present, as the second is read untested when the
	// first is missing. With both, the direction is that of the line from the end of one to the
	// end of the other, not the angle of either.
	const auto first = h.Segment( 2 ), second = h.Segment( 3 );
	if( !first.IsPresent() ) {
		return second->Angle();
	}
	return second.IsPresent() ? SafeSegmentAngle( { first->Last(), second->Last() } ) : first->Angle();
}

// Against an arc (1) with such an accent.
static void NativePatternC5786( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	// V1 wins on its lead only if the arc crosses no white at all. The unanimous lead of V2 does
	// not count when stroke 2 touches the arc; the stroke's presence is tested before the two are
	// compared.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && arc->WhiteSegmentsLength() == 0 )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous )
			&& !( h2.Segment( 2 ).IsPresent() && hasCommonPoints( h2.Arc( 1 ), h2.Segment( 2 ) ) ) )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const TDistance line = d.LineThickness();
	d.Add( ArcMaxStrictness( h1, 1, line ) );
	d.Add( h1.IsPresent() ? arc->WhiteSegmentsLength() / d.Height() : Undefined );
	d.Add( FirstArcTurn( d, h1, false ) );
	d.Add( h2.IsPresent() ? AccentDirection( h2 ) : Undefined );
	// True when a point near the bottom and one near the top lie on different contours, as with an
	// accent that stands apart; an image in one piece gives false.
	d.Add( !sameContours( d.Extremum( 100 ), d.Extremum( -100 ) ) );
	d.Add( LacksSegment( h1, 2 ) ? UpCrashOf( d.GetContourPart( 120, -120 ), line ) : Undefined );
	// The topmost contour must be higher than 716 of 1024 of the frame, about seven tenths, so a
	// detached accent on top gives Undefined and not a hollow of its own.
	d.Add( HollowOfTall( d, OutermostContour( d, -90 ), 716, -80, 80, 180, d.FrameHeight() ) );
}

// Against an arc (1) with two dots (2, 3), of which one may be missing.
static void NativePatternC5787( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Point( 2 ), second = h2.Point( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The count goes in before the lead rules and so is present even when they settle the pair. It
	// is kept because the dent further down depends on it.
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	if( !( d.Lead( 819, 614, Majority ) && d.Prefer( V1, ReachesLead( d, V1, 307, 204, Unanimous ) ) ) ) {
		return;
	}
	d.Add( { UpperGaps( d ), d.Black( h2, h1 ), d.Black( h1, h2 ) } );
	// With several contours the upper outline may belong to more than one of them, so the dent is
	// measured only on a single one.
	d.Add( contours == 1 ? UpperDent( d ) : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	d.Add( h2.IsPresent() ? second.IsPresent() : Undefined );
	// The order of the arguments says which dot is alone. The presence of h2 and of the dot is
	// tested here, so the expressions below may read the dot once this holds.
	const auto hasOnly = [&]( const CPointRef& dot, const CPointRef& other ) {
		return h2.IsPresent() && dot.IsPresent() && !other.IsPresent();
	};
	// A pixel is added to both diagonals, so a dot of a single pixel does not vanish and the
	// divisor is not zero. Diagonals of 3 and 39 give 4 / 40, or 0.1.
	const auto size = [&]( const CPointRef& dot ) {
		return ( dot->Rect().DiagonalLength() + Px( 1 ) ) / ( h2.Arc( 1 )->Rect().DiagonalLength() + Px( 1 ) );
	};
	// True when neither hypothesis leaves any black uncovered, so that the black alone cannot
	// separate them. It is asked only when dot 3 is alone and has no contour of its own.
	d.Add( h1.IsPresent() && hasOnly( second, first ) && !second->HasContour()
		? blackRemainderInRect( h1, d.Rect() ) == 0 && blackRemainderInRect( h2, d.Rect() ) == 0 : Undefined );
	d.Add( hasOnly( second, first ) ? size( second ) : Undefined );
	// Dot 2 is measured only if it has no contour of its own, while dot 3 above is measured either
	// way.
	d.Add( hasOnly( first, second ) && !first->HasContour() ? size( first ) : Undefined );
	AddWeightDifferencesVectorFirst( d );
	AddRecognisersWithoutDifferences( d );
}

// The last feature is a hollow from above in the lowest contour, set against that contour's own
// height and not the frame's. Contours are counted with a limit of one and a half lines, which is
// 6 for a line of 4.
static void NativePatternC5788( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.White( h1, h2 ) );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	d.Add( HollowOfTall( d, body, 409, -135, -45, 90, body->Height() ) );
}

// Against a letter with two dots (3, 4).
static void NativePatternC5789( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Added ahead of the lead rules, so the count is in place even if one of them decides.
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	// V2 is asked first, so 1 stands if both are backed. 0 means that only V1 is, and Undefined
	// that neither is.
	d.Add( d.IsBacked( V2, Weights ) ? 1 : d.IsBacked( V1, Weights ) ? 0 : Undefined );
	const auto standsApart = [&]( int dot ) { return h2.Point( dot ).IsPresent() && h2.Point( dot )->HasContour(); };
	// One position, filled in three ways: nothing without h1, the white of h1 alone in the upper
	// half without h2, and with both the gaps that h2 lacks. The last also needs a dot with its
	// own contour.
	if( !h1.IsPresent() ) {
		d.Add( Undefined );
	} else if( !h2.IsPresent() ) {
		d.Add( whiteLengthInRect( h1, d.Rect().TopHalf() ) / d.Height() );
	} else {
		d.Add( standsApart( 3 ) || standsApart( 4 ) ? UpperGaps( d ) : Undefined );
	}
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferencesVectorFirst( d );
}

// Against a stem (1) with an optional upper bowl (2) and a lower one (3).
static void NativePatternC5790( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto lower = h2.Arc( 3 );
	if( !( GuardAndVote( d ) && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	if( h1.IsPresent() && !h2.IsPresent() ) {
		// Here the black comes first.
		d.Add( { RestOf( d, h1, d.Height() ), whiteLengthInRect( h1, d.Rect().TopHalf() ) / d.Height() } );
	} else {
		// The reverse of the order above: the gaps come first and the black second. What the two
		// positions mean therefore depends on whether h1 stands alone, and swapping them in one
		// branch would change the features.
		d.Add( { UpperGaps( d ), d.Black( h2, h1 ) } );
	}
	// Clockwise from 120 to 60 the stretch passes the left side, the top and the right side and
	// leaves out only the bottom. Both readings are set against the frame width.
	const auto outline = tools->GetContourPart( LeftHalfExtremum( d, 120 ), RightHalfExtremum( d, 60 ) );
	d.Add( { UpCrashOf( outline, d.FrameWidth() ), WhiteHillOf( outline, -90, d.FrameWidth() ) } );
	d.Add( SegmentBend( h2, 1 ) );
	// Without the upper bowl the start of the stem may be bare, and the lower bowl is measured
	// from its start to its extreme near the top. With that bowl, or without h2, two Undefined
	// hold the positions.
	if( h2.IsPresent() && !h2.Arc( 2 ).IsPresent() ) {
		d.Add( stem->IsBareStart( d.LineThickness() ) );
		d.Add( DistanceBetweenPoints( lower->First(), lower->Extremum( -80 ) ) / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
	// How far the shape goes below the base line, in heights of a small letter: 5 below with a
	// height of 20 gives 0.25.
	d.Add( BelowBaseLine( d, d.Rect().bottom ) / SmallLetterHeight( d ) );
	AddCoveredOr0( d );
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferencesVectorFirst( d );
}

// Against an arc (1) with a straight bar (2).
static void NativePatternC5791( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	const auto bar = h2.Segment( 2 );
	// A bar counts as straight below 102 of 1024, about a tenth. This is a lambda so that the bar
	// is read only when called, which happens after V2 is known to lead.
	const auto isStraight = [&] { return bar->LeftDimentionlessLinearity() < Ratio( 102 ); };
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && isStraight() )
		&& d.Lead( V1, 307, 153, Weights ) && d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isStraight() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
	if( h2.IsPresent() ) {
		d.Add( bar->LeftDimentionlessLinearity() );
		// Compares how far the bar's end is from the arc's start and from the arc's end: 10 and 39
		// give 10 / 40, or 0.25. The added pixel keeps the divisor above zero when bar and arc end
		// at the same point.
		d.Add( preciseDistance( { arc->First(), bar->Last() } )
			/ ( preciseDistance( { arc->Last(), bar->Last() } ) + Px( 1 ) ) );
		// Only the distance is kept, not the side on which the bar ends.
		d.Add( abs( RighterBy( bar->Last(), arc->Last() ) ) / d.Width() );
	} else {
		d.AddUndefined( 3 );
	}
}

// Weighs the left hollow and the number of right hollows against how the arcs themselves bend. The
// strictness of h1's arc goes in twice, once by the height and once by the width, and these are
// separate positions.
static void NativePatternC5793( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameHeight() ) );
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, Px( 2 ) ) );
	d.Add( { ArcMaxStrictness( h1, 1, d.Height() ), ArcMaxStrictness( h2, 1, d.Height() ) } );
	d.Add( !HasSegment( h1, 2 ) ? UpCrashOf( d.GetContourPart( 90, -90 ), d.FrameWidth() ) : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, d.Width() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->IsCircle() : Undefined );
}

// The arc's strictness stands twice, once after each dent.
static void NativePatternC5794( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	// Run only after Leads has held for V1, so the arc is not read before that.
	const auto isConvex = [&] { return h1.Arc( 1 )->MaxStrictness() < line; };
	// V1 has to prove more than V2 does. Its plain lead needs a convex arc and a positive vote,
	// and its lead by weights needs a convex arc that leaves no black uncovered.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && isConvex() && d.Vote() > 0 ) && d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isConvex() && blackRemainderInRect( h1, d.Rect() ) == 0 )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { UpCrashOf( d.GetContourPart( 135, -135 ), line ), ArcTotalStrictness( h1, 1, line ) } );
	d.Add( { UpCrashOf( d.GetContourPart( -135, -45 ), line ), ArcTotalStrictness( h1, 1, line ) } );
}

// The left side is examined twice between the same ends, 120 and -120: for separate contours, and
// for a dent when h1 has no stroke 2. If one pair of ends is moved, the two values no longer
// describe the same stretch.
static void NativePatternC5795( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	AddSeparateContours( d, 120, -120 );
	d.Add( LacksSegment( h1, 2 ) ? UpCrashOf( d.GetContourPart( 120, -120 ), d.LineThickness() ) : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h1, false ) );
}

// A nearly perfect arc of one contour with a smooth top wins late.
static void NativePatternC5796( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Each grapheme has one lead rule: V2 by the plain lead, V1 by the weights. A plain lead of V1
	// is left to the late rule and the features.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	const TDistance line = d.LineThickness();
	const int contours = tools->NumberOfContours( line );
	d.Add( contours );
	if( contours == 1 ) {
		const auto top = tools->GetContourPart( TopHalfExtremum( d, -150 ), d.Extremum( -45 ) );
		d.Add( UpCrashOf( top, line ) );
		// This rule needs the top stretch and so waits inside the branch, after several features
		// have gone in. It asks for a quality of at least 993 of 1024 against at most 768, and a
		// dent under half a line, so below 3 for a line of 6. IsDefined guards the reading of the
		// dent.
		if( !d.Prefer( V1, d.Quality( V1 ) >= Ratio( 993 ) && d.Quality( V2 ) <= Ratio( 768 ) && top->IsDefined()
			&& top->ConvexityUpCrash() < Part( 512, line ) ) )
		{
			return;
		}
	} else {
		// Holds the position of the dent when there is more than one contour.
		d.Add( Undefined );
	}
	d.Add( ArcMaxStrictness( h1, 1, line ) );
	d.Add( SegmentRightBend( h2, 2 ) );
}

// Against a ring (1) with an accent (2).
static void NativePatternC5797( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	const auto accent = h2.Segment( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// The slack is in 1024ths of a line: for a line of 8, 512 allows a strictness below 4 and 768
	// one below 6. The contour count is tested first, so the arc is not read for an image in
	// several pieces.
	const auto isOneArc = [&]( int slack ) {
		return contours == 1 && h1.Arc( 1 )->MaxStrictness() < Part( slack, line );
	};
	// Until the last rule, V1 can win only with an arc in one contour, with the looser slack for
	// the unanimous lead. V2 takes its leads without such a condition.
	if( !( d.Prefer( V1, d.Quality( V1 ) == BEST_QUALITY && d.Quality( V2 ) <= Ratio( 512 ) && d.Vote() >= 0
			&& isOneArc( 512 ) )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && isOneArc( 512 ) ) && d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isOneArc( 768 ) ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( ArcMaxStrictness( h1, 1, line ) );
	AddRingClosure( d, h2 );
	d.Add( SegmentBend( h2, 2 ) );
	// The accent is compared with the ring only where the two touch; one that stands apart gives
	// Undefined.
	d.Add( h2.IsPresent() && hasCommonPoints( ring, accent ) ? accent->Length() / ring->Height() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
}

// Beyond the guard and the vote, the one rule lets V1 win when only its hypothesis exists and two
// weights back it. No outline is measured here: the features are confidences, weight differences
// and qualities.
static void NativePatternC5798( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Prefer( V1, h1.IsPresent() && !h2.IsPresent() && d.IsBacked( V1, TwoWeights ) ) ) ) {
		return;
	}
	AddConfidencesContourLast( d );
	AddWeightDifferencesVectorFirst( d );
	d.AddQualities();
}

// Describes the bottom by its deviation and the right side by its dent, both in lines. The right
// stretch runs on to 60 and so overlaps the bottom one, which begins at 45.
static void NativePatternC5799( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( DownCrashOf( d.GetContourPart( -45, 60 ), d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h1, false ) );
	d.Add( { SegmentBend( h2, 1 ), SegmentRightBend( h2, 3 ) } );
}

// Against a letter with an accent of two optional strokes (2, 3).
static void NativePatternC5800( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	const TDistance line = d.LineThickness();
	// For the lead by majority the arc may cross up to one line of white. For the unanimous lead
	// it must cross none, unless the quality of V1 is at least 921 of 1024, about nine tenths.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && arc->WhiteSegmentsLength() <= line )
		&& d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, ReachesLead( d, V1, 307, 204, Unanimous )
			&& ( arc->WhiteSegmentsLength() == 0 || d.Quality( V1 ) >= Ratio( 921 ) ) )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, Unanimous ) ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( { UpperGaps( d ), d.Black( h2, h1 ), d.Black( h1, h2 ) } );
	d.Add( contours == 1 ? UpperDent( d ) : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, line ) );
	// Either stroke may be missing, so each bend is tested by itself and the angle between them
	// needs both.
	d.Add( HasSegment( h2, 2 ) ? SegmentBend( h2, 2 ) : Undefined );
	d.Add( HasSegment( h2, 3 ) ? SegmentBend( h2, 3 ) : Undefined );
	d.Add( HasSegment( h2, 2 ) && HasSegment( h2, 3 )
		? CFeature::Angle( AngleClockWise( h2.Segment( 2 )->Angle(), h2.Segment( 3 )->Angle() ) ) : Undefined );
}

// The contour count precedes the vote rules and is present even when they decide. The hollow from
// above is set against the width here, not the height.
static void NativePatternC5801( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.Width() ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
}

// 5792 has no function here and takes the pattern of 5470. The table has the same name as those of
// sibling files, and the namespace keeps them apart.
extern const CNativePatterns Patterns = {
	{ 5785, NativePatternC5785 }, { 5786, NativePatternC5786 }, { 5787, NativePatternC5787 },
	{ 5788, NativePatternC5788 }, { 5789, NativePatternC5789 }, { 5790, NativePatternC5790 },
	{ 5791, NativePatternC5791 }, { 5792, SameAs( 5470 ) }, { 5793, NativePatternC5793 },
	{ 5794, NativePatternC5794 }, { 5795, NativePatternC5795 }, { 5796, NativePatternC5796 },
	{ 5797, NativePatternC5797 }, { 5798, NativePatternC5798 }, { 5799, NativePatternC5799 },
	{ 5800, NativePatternC5800 }, { 5801, NativePatternC5801 } };

} // namespace Native::C5785_CurledArcAgainstMarkedLetters
