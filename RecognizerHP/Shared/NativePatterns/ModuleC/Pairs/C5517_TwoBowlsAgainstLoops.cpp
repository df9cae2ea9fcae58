// Two bowls, one above the other, against graphemes with one loop or bowl. They are told apart by the depth of the
// waist, by how open the bowls are, and by the wall around a hole.
#include "StrokeMeasures.h"
#include "TwoBowls.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5517_TwoBowlsAgainstLoops {

// 5: the upper bowl has closed into a ring. The outline from the waist up to the left, and the wall between it and
// the hole.
static void AddClosedUpperBowl( CDiffFrame& d, CCalligraphArc* upper, CCalligraphArc* lower )
{
	// Adds five features on either path, one before the check on the hole's edge and four after
	// it, to match the five undefined ones the caller adds when the bowl is not closed.
	CImageTools* const tools = d.Tools();
	const TDistance line = d.LineThickness();
	const CContourPixel topLeft = TopHalfExtremum( d, -150 );
	const auto underside = tools->GetContourPart( tools->TakeNearestPoint( lower->First(), 135, 150 ), topLeft );
	d.Add( UpCrashOf( underside, line ) );
	const CImagePoint centre = SafeRectCenter( upper->Rect() );
	// The ray leaves the centre to the left and stops at the first black. A black centre gives it
	// no white to start from, so the edge stays empty and the four wall features become undefined.
	const CContourPixel edge = underside->IsDefined() && !tools->IsPixelBlack( centre )
		? tools->FindContourPixelFromWhiteToBlack( CImageLine( centre, 180 ) ) : CContourPixel();
	if( !edge.IsDefined() ) {
		d.AddUndefined( 4 );
		return;
	}

	CConnectedContour* const hole = tools->GetContour( edge );
	// Both walls are measured with the outline as first argument and the hole as second. Keep that
	// order in the two calls, because their source points are compared below.
	const CImageSegment wall = shortest1( underside, hole );
	const CReciprocal perLine( line );
	d.Add( preciseDistance( wall ) * perLine );
	const auto holeSide = tools->GetContourPart( hole->Extremum( -90 ), hole->Extremum( 90 ) );
	d.Add( holeSide->IsDefined() ? holeSide->ConvexityDownCrash() * perLine : Undefined );
	const CImageSegment thinnestWall = shortest3( tools->GetContour( topLeft ), hole );
	// Shows how much thicker the wall under the bowl is than the thinnest wall of the whole
	// contour. With walls of 6 and 4 and a line of 4 it is (6 - 4) / 4 = 0.5. It is zero if the
	// thinnest place lies on this stretch.
	d.Add( ( preciseDistance( wall ) - preciseDistance( thinnestWall ) ) * perLine );
	d.Add( DistanceBetweenPoints( wall.GetSource(), thinnestWall.GetSource() ) / upper->Width() );
}

// The second grapheme: a ring (1) with a tail below it (2). Its style decides on the number of features.
static void NativePatternC5517( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 ), ring = h2.Arc( 1 ), tail = h2.Arc( 2 );
	// Frames below the minimum in either direction are handed to DontChoose before the guard runs.
	// A false result from either ends the pattern with no features added.
	if( !( d.DontChoose( d.FrameHeight() < Px( 5 ) || d.FrameWidth() < Px( 5 ) ) && TwoBowlsGuard( d ) ) ) {
		return;
	}
	// The vote and the confidence products go in ahead of the rules, so they are in the vector
	// even if a rule ends the pattern early.
	d.AddVote();
	d.AddConfidenceProducts();
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	const TDistance line = d.LineThickness();
	// The rules run in this order, and the first that returns false ends the pattern. The lower
	// bound on q2 must stay ahead of the division, as it keeps the divisor above zero. In 1024ths,
	// 12800 asks for a quotient above 12.5.
	if( !( d.Prefer( V1, q2 > Ratio( 10 ) && CFixedNumber( q1.Double() / q2.Double() ) > Ratio( 12800 )
			&& d.Vote() > 0 )
		&& d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, ( d.Leads( V2, 307, 153 ) || ( q2 > Ratio( 204 ) && q1 < Ratio( 25 ) ) )
			&& ( ring->WhiteSegmentsLength() == 0 || ring->WhiteSegmentsLength() < 2 * line )
			&& d.IsBacked( V2, Unanimous ) )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}

	// The rules can leave either hypothesis absent, so each measure of an arc below is guarded by
	// one of these flags and otherwise gives Undefined.
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	d.AddQualities();
	AddConfidencesVectorFirst( d );
	AddWeightDifferences( d );
	d.AddDiffLevels();
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	AddCoveredOr0( d );
	// Takes the upper bowl from its rightmost point to its end and measures how far that piece
	// dips below the end. A ring or a bowl that crosses itself at the end is left out.
	d.Add( has1 && !upper->IsCircle() && !upper->SelfCrossAtEnd()
		? LowerBy( upper->GetEndPart( upper->Right() )->Bottom(), upper->Last() ) / line : Undefined );
	// The style changes the length of the vector here: styles 4 and 7 add nothing in these two
	// blocks, style 6 adds two features and other styles add one.
	if( d.Style( V2, 6 ) ) {
		d.Add( has2 ? DistanceBetweenPoints( tail->Last(), tail->Bottom() ) / d.Width() : Undefined );
	}
	if( !d.Style( V2, 4 ) && !d.Style( V2, 7 ) ) {
		if( has1 && upper->HasPoint( lower->First() ) ) {
			const CImageSegment tangent = BowlsTangent( upper, lower );
			// Evaluated on demand, since the distance needs a defined tangent. Both uses test the
			// tangent first.
			const auto waist = [&] { return NonSignedDistanceFromPointToSegment( lower->First(), tangent ); };
			d.Add( tangent.IsDefined() ? waist() / upper->Width() : Undefined );
			// This late rule prefers the bowls if the waist is deeper than a fifth of the width
			// and the qualities are far apart. If it ends the pattern, the features below are not
			// added.
			if( !d.Prefer( V1, tangent.IsDefined() && q1 > Ratio( 716 ) && q2 < Ratio( 102 )
				&& waist() > Part( 204, d.Width() ) ) )
			{
				return;
			}
		} else {
			d.Add( Undefined );
		}
	}

	// The wall features make sense only if both hypotheses see a closed ring, the second one
	// without gaps, and the lower bowl starts on the upper one.
	if( has1 && upper->IsCircle() && has2 && ring->IsCircle() && ring->WhiteSegmentsLength() == 0
		&& upper->HasPoint( lower->First() ) )
	{
		AddClosedUpperBowl( d, upper, lower );
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( has2 ? RighterBy( tail->Right(), tail->First() ) / ring->Width() : Undefined );
	d.Add( has2 ? RighterBy( ring->Right(), tail->First() ) / ring->Width() : Undefined );
	d.Add( has1 && !upper->IsCircle() ? ArcOpening( upper ) / upper->Height() : Undefined );
	d.Add( has2 && ring->IsCircle() ? ring->MaxStrictness() / ring->Height() : Undefined );
	d.Add( has2 && ring->IsCircle() && has1 && !upper->IsCircle() && ring->WhiteSegmentsLength() > 0
		? preciseDistance( ring->MaxJump() ) / ring->Height() : Undefined );
	// These last two features split the upper bowl three ways: a ring gives 1 and 0, an open bowl
	// without gaps 0 and 1, an open bowl with gaps 0 and 0. Both are undefined without the first
	// hypothesis.
	d.Add( has1 ? upper->IsCircle() : Undefined );
	d.Add( has1 ? !upper->IsCircle() && upper->WhiteSegmentsLength() == 0 : Undefined );
}

static void NativePatternC5518( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( TwoBowlsGuard( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	const CContourPixel bottomRight = d.Extremum( 60 );
	// True if the top and the lower right end of the figure lie on different contours, that is, if
	// the writing is broken between them.
	d.Add( !sameContours( d.Extremum( -90 ), bottomRight ) );
	// The spread of the foot from its lower left to its lower right extremum. Extrema at 6 and 30
	// in a frame 40 wide give 24 / 40 = 0.6.
	d.Add( RighterBy( bottomRight, d.Extremum( 120 ) ) / d.FrameWidth() );
	d.Add( h1.IsPresent() ? h1.Arc( 3 )->MaxStrictness() / d.Height() : Undefined );
}

static void NativePatternC5519( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The vote is signed, positive for the first variant and negative for the second. The second
	// one is therefore preferred at -3 with a sufficient gap, before the rule on the weights is
	// tried.
	if( !( TwoBowlsGuard( d ) && WideLeadRules( d ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 256 ) && d.Vote() == -3 )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
}

static void NativePatternC5520( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto lower = h1.Arc( 3 );
	// Kept as a lambda so that the lower bowl is measured only after a lead of the first variant
	// has been found. The lead has to stay on the left of each && below.
	const auto descends = [&] { return LowerBy( lower->Last(), lower->First() ) > Px( 1 ); };
	if( !TwoBowlsGuard( d ) ) {
		return;
	}
	d.AddVote();
	// Clear leads are tried before narrow ones. The bowls must also have a lower bowl that ends
	// below its start, while the second variant needs its lead alone.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && descends() )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, ReachesLead( d, V1, 307, 204, TwoWeights ) && descends() )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, TwoWeights ) ) ) )
	{
		return;
	}

	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( d.WhiteOrGaps( h2, h1, h2, d.Height() ) );
	d.Add( h2.IsPresent()
		? DistanceFromPointToLine( h2.Arc( 2 )->First(), h2.Segment( 1 )->GetLine() ) / d.Width() : Undefined );
	CConnectedContour* const body = OutermostContour( d, -120 );
	// Holes are counted only if the contour is taller than four fifths of the frame. In a frame 40
	// high a contour of 35 counts and one of 30 does not, so a fragment does not speak for the
	// whole grapheme.
	d.Add( body->Height() > Part( 819, d.FrameHeight() ) ? body->NumberOfLargeInside( Px( 2 ) ) : Undefined );
	AddDifferencesAndConfidences( d );
	d.AddDiffLevels();
}

// The bump on the arc's inner side, between its lowest and its highest place.
static CFeature InnerBumpOf( const CDiffFrame& d, CCalligraphArc* arc )
{
	CImageTools* const tools = d.Tools();
	const CContourPixel start = tools->TakeNearestPoint( arc->First(), 90 );
	const auto inside = tools->GetContourPart( tools->TakeNearestPoint( arc->Extremum( 135 ), -135 ), start );
	// This check has to precede the extrema below, which are taken on the piece itself.
	if( !inside->IsDefined() ) {
		return Undefined;
	}
	const auto back = tools->GetContourPart( inside->Extremum( 60 ), inside->Extremum( -90 ) );
	return DownCrashOf( back, d.FrameWidth() );
}

// The second grapheme is one arc, which may end in a loop.
static void NativePatternC5521( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 ), arc = h2.Arc( 1 );
	if( !GuardAndSettle( d ) ) {
		return;
	}
	d.AddVote();
	const auto hasPlainLeftSide = [&] {
		const auto left = d.GetContourPart( 135, -135 );
		return left->IsDefined() && left->BlackHillHeight( 180 ) == 0;
	};
	// A vote of 3 is enough for the first variant unless the second has style 5, when the gap must
	// also exceed 307. Past 614 the gap decides without the vote. The second variant needs a clear
	// lead and a left side with no black hill.
	if( !( d.Prefer( V1, d.Vote() == 3 && ( !d.Style( V2, 5 ) || d.Gap( V1 ) > Ratio( 307 ) ) )
		&& d.Prefer( V1, d.Gap( V1 ) > Ratio( 614 ) )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && hasPlainLeftSide() ) ) )
	{
		return;
	}

	AddDifferencesAndConfidences( d );
	const CContourPixel topLeft = TopHalfExtremum( d, -135 );
	const CContourPixel topRight = TopHalfExtremum( d, -45 );
	d.Add( topLeft.IsDefined() && topRight.IsDefined() ? RighterBy( topRight, topLeft ) / d.FrameWidth() : Undefined );
	const auto right = tools->GetContourPart( topRight, BottomHalfExtremum( d, 45 ) );
	if( right->IsDefined() ) {
		const CReciprocal perLine( d.LineThickness() );
		d.Add( { right->ConvexityUpCrash() * perLine, right->ConvexityDownCrash() * perLine } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h2.IsPresent() ? InnerBumpOf( d, arc ) : Undefined );

	// Where the lower bowl starts on the upper one, the rest of the upper one is a tongue.
	const bool areJoined = h1.IsPresent() && upper.IsPresent() && lower.IsPresent()
		&& upper->ContainsPoint( lower->SourcePointIndex() );
	const auto tongue = [&] { return upper->GetEndPart( lower->First() )->Width(); };
	const auto overhang = [&] { return RighterBy( upper->SafeRect().right, upper->First() ); };
	// All conditions must hold together, and they read cheap checks before the geometry. For a
	// width of 40 the tongue has to exceed 8, a fifth, and the overhang has to exceed half the
	// upper bowl.
	if( !d.Prefer( V1, areJoined && d.Style( V2, 4 ) && tongue() > Part( 204, d.Width() )
		&& overhang() > Part( 512, upper->Width() ) && d.Quality( V1 ) > Ratio( 102 ) && d.Quality( V2 ) < Ratio( 512 )
		&& LowerBowlOpening( upper, lower ) > Part( 512, lower->Height() ) ) )
	{
		return;
	}

	// If the arc crosses itself at its end, the part of it taken from its last point is the loop.
	// Otherwise two undefined features keep the places of those that follow.
	if( h2.IsPresent() && arc->SelfCrossAtEnd() ) {
		const auto loop = arc->GetEndPart( arc->Last() );
		d.Add( loop->Height() / d.Height() );
		d.Add( loop->WhiteSegmentsLength() / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
	if( areJoined ) {
		d.Add( tongue() / d.Width() );
		d.Add( overhang() / upper->Width() );
		d.Add( LowerBowlOpening( upper, lower ) / lower->Height() );
	} else {
		d.AddUndefined( 3 );
	}
}

// 3: the black that the first hypothesis lacks, the black that the second lacks, and the gaps of the second.
static void AddRemainders( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddBlackOrOtherRest( d, h2, h1 );
	d.Add( d.WhiteOrGaps( h2, h1, h2, d.Height() ) );
}

static void NativePatternC5522( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 );
	if( !GuardAndSettle( d ) ) {
		return;
	}
	d.AddVote();
	if( !InclusiveLead( d, 307, 204, TwoWeights ) ) {
		return;
	}

	AddRemainders( d );
	if( h1.IsPresent() ) {
		// The distance between the free ends is given only if the first hypothesis leaves no black
		// unexplained in the left half, where the bowls open.
		d.Add( blackRemainderInRect( h1, d.Rect().LeftHalf() ) == 0
			? preciseDistance( { upper->First(), lower->Last() } ) / d.Height() : Undefined );
		const CImageSegment tangent = BowlsTangent( upper, lower );
		d.Add( tangent.IsDefined() ? WaistDepth( upper, lower, tangent ) / d.Width() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}

	const int contours = tools->NumberOfContours( Px( 1 ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The dent is trusted only for a single tall contour whose second hypothesis covers no white.
	// With several contours it could describe just one piece.
	d.Add( body->Height() > Part( 819, d.FrameHeight() ) && contours == 1
		&& h2.IsPresent() && whiteLengthInRect( h2, d.Rect() ) == 0
		? body->ConvexityCrash( Part( 819, Px( 1 ) ) ) / d.FrameWidth() : Undefined );
	const auto right = d.GetContourPart( -90, 90 );
	// A right side with a white hill of half the frame's width or more is left out, as is one that
	// could not be traced.
	d.Add( right->IsDefined() && right->WhiteHillHeight( 180 ) < Part( 512, d.FrameWidth() )
		? right->ConvexityUpCrash() / d.FrameWidth() : Undefined );
	AddDifferencesAndConfidences( d, contours <= 2 );
}

// How far right of the middle of a ring's hole its wall is thinnest, by the hole's width.
static CFeature ThinnestPlaceOf( const CDiffFrame& d, CCalligraphArc* ring, CContourPixel outline )
{
	CImageTools* const tools = d.Tools();
	const CImagePoint centre = SafeRectCenter( ring->Rect() );
	// A hole can be sought only from a white centre, because the ray below looks for the step from
	// white to black.
	if( tools->IsPixelBlack( centre ) ) {
		return Undefined;
	}
	CConnectedContour* const body = tools->GetContour( outline );
	const CContourPixel edge = tools->FindContourPixelFromWhiteToBlack( CImageLine( centre, 0 ) );
	CConnectedContour* const hole = tools->GetContour( edge );
	// If the ray meets the outline itself, the white inside is joined to the outside and there is
	// no hole to measure. A contour up to half as tall as the frame is rejected too.
	if( !( edge.IsDefined() && hole->IsDefined() && body->Height() > Part( 512, d.FrameHeight() )
		&& !sameContours( outline, edge ) ) )
	{
		return Undefined;
	}
	// Takes the midpoint of the thinnest wall, so the sign tells the side: positive is right of
	// the hole's centre, negative left. A midpoint at 30, a centre at 20 and a hole 16 wide give
	// 10 / 16 = 0.625.
	return RighterBy( GetMiddlePoint( shortest3( body, hole ), 512 ), SafeRectCenter( hole->Rect() ) ) / hole->Width();
}

static void NativePatternC5523( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	// The bowls win a narrow lead only if the upper one is open, and if they either explain all
	// the black in the frame or lead by a gap of at least 512.
	if( !( GuardAndSettle( d ) && d.Lead( 819, 614 )
		&& d.Prefer( V1, ReachesLead( d, V1, 307, 204, TwoWeights ) && !h1.Arc( 2 )->IsCircle()
			&& ( blackRemainderInRect( h1, d.Rect() ) == 0 || d.Gap( V1 ) >= Ratio( 512 ) ) )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, TwoWeights ) ) ) )
	{
		return;
	}

	AddRemainders( d );
	d.Add( h2.IsPresent() ? ring->MaxStrictness() / ring->Width() : Undefined );
	const CContourPixel topLeft = d.Extremum( -120 );
	// The order of the ends picks the side: from the lower left to the upper left is the left
	// side. Swapping them would ask for the rest of the contour.
	const auto left = d.Tools()->GetContourPart( d.Extremum( 120 ), topLeft );
	d.Add( WhiteHillOf( left, -90, d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( left, 0, Part( 102, d.FrameWidth() ) ) );
	d.Add( UpCrashOf( d.GetContourPart( -60, 60 ), d.FrameWidth() ) );
	d.Add( h2.IsPresent() && ring->IsCircle() ? ThinnestPlaceOf( d, ring, topLeft ) : Undefined );
	d.Add( d.StructDifferenceOfTwo() );
	d.AddQualities();
	d.AddConfidences();
}

// The table of the stroke patterns refers its number 5535 to 5524, so a change here reaches that
// pair as well.
static void NativePatternC5524( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndSettle( d ) && WideLeadRules( d ) && d.Sole( Weights, 0 ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
}

// The extern is needed because a const at namespace scope is otherwise local to its file. Each
// number must stay with its function, and other tables may refer to it by number.
extern const CNativePatterns Patterns = {
	{ 5517, NativePatternC5517 }, { 5518, NativePatternC5518 }, { 5519, NativePatternC5519 },
	{ 5520, NativePatternC5520 }, { 5521, NativePatternC5521 }, { 5522, NativePatternC5522 },
	{ 5523, NativePatternC5523 }, { 5524, NativePatternC5524 } };

} // namespace Native::C5517_TwoBowlsAgainstLoops
