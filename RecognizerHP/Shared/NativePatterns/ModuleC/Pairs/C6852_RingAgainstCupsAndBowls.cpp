// The first grapheme is a ring (arc 1). It is told from cups with dots, bowls on stems and rings with marks, by how
// well it closes and how smooth its sides are.
#include "MarksOnRings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6852_RingAgainstCupsAndBowls {

// 2: how deep and how wide the top of the body is open.
static void AddTopOpening( CDiffFrame& d, CConnectedContour* body )
{
	// Two features are added on both paths: a body too low to be measured gives two undefined
	// ones, so whatever the caller adds next keeps its place.
	if( !IsTallerThan( d, body, 409 ) ) {
		d.AddUndefined( 2 );
		return;
	}
	// Directions run clockwise on the screen, with -90 at the top and 90 at the bottom. The part
	// from -150 to -30 is therefore the upper edge walked from left to right, and a hill in
	// direction 90 is white reaching down into it.
	const auto top = d.Tools()->GetContourPart( body->ExtremumInRect( -150, body->Rect().LeftHalf() ),
		body->ExtremumInRect( -30, body->Rect().RightHalf() ) );
	d.Add( WhiteHillOf( top, 90, body->Height() ) );
	// The width is read at the neck of the hollow, and only once the hollow is deep enough by the
	// height of the body. A slight dip in the edge gives Undefined, not a misleading width.
	d.Add( HasWhiteHill( top, 90, Part( 204, body->Height() ) )
		? SafeSegmentWidth( top->WhiteHillNeck( 90 ) ) / body->Width() : Undefined );
}

// The extent of a separate contour at the top across its diameter, by that diameter.
static CFeature UpperContourRoundness( const CDiffFrame& d )
{
	// When the topmost and the bottommost points lie on one contour, there is no separate mark
	// above to measure.
	if( sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) ) {
		return Undefined;
	}
	const auto mark = OutermostContour( d, -90 );
	const CImageSegment diameter = mark->Diameter();
	const TDistance length = preciseDistance( diameter );
	// The extent is taken square to the diameter, so the result does not depend on how the mark is
	// turned: a diameter at 30 is crossed at 120. A round mark comes out near 1, a thin bar near
	// 0. The length test keeps a mark of a pixel or less from being a divisor.
	return length > Px( 1 ) ? mark->Extent( NormalizeAngle( SafeSegmentAngle( diameter ) + 90 ) ) / length : Undefined;
}

// What was taken for a dot is just the convex top of the ring, which leaves no more black than isCovered allows.
static bool IsTopOfRing( const CDiffFrame& d, CCalligraphPoint* dot, CCalligraphArc* ring, bool isCovered )
{
	// These are the left and right ends of the dot, both taken slightly below the horizontal. The
	// way between them runs from left to right, so a bend to its left alone is a bulge upward,
	// which is what the last line of the condition asks for.
	const CImagePoint from = dot->Extremum( 160 ), to = dot->Extremum( 20 );
	const auto way = d.Tools()->GetShortestWay( from, to );
	return d.Quality( V1 ) > Ratio( 512 ) && d.Quality( V1 ) > d.Quality( V2 ) && way->IsDefined()
		&& dot->BlackSegmentsLength() == way->TotalLength() && ring->HasPoint( from ) && ring->HasPoint( to )
		&& isCovered && ring->MaxStrictness() <= max( Part( 512, d.LineThickness() ), Px( 2 ) )
		&& way->LeftDimentionlessLinearity() > Ratio( 51 ) && way->RightDimentionlessLinearity() == Ratio( 0 );
}

// The second grapheme is a cup (1) with two dots (3, 4), which may have closed it.
static void NativePatternC6852( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), cup = h2.Arc( 1 );
	const auto leftDot = h2.Point( 3 ), rightDot = h2.Point( 4 );
	// A lambda, so the black is counted only when a rule gets that far, and not before the guard
	// has passed. Zero means that the ring accounts for all the black in the upper half.
	const auto coversTop = [&] { return blackRemainderInRect( h1, d.Rect().TopHalf() ) == 0; };
	if( !d.Guard() ) {
		return;
	}
	// These features go in before the rules, so they are there even when a rule ends the pattern.
	// Everything after the rules is measured only for pairs that the rules left open.
	AddVoteAndContours( d, Px( 1 ) );
	// The rules are tried in order, and the first to return false ends the pattern. A lead of V1
	// in the second step counts only for a closed ring that has no white in it or hardly strays,
	// and the last step covers the case where the second grapheme was not found at all.
	if( !( d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && ring->IsCircle()
			&& ( ring->WhiteSegmentsLength() == 0 || ring->MaxStrictness() < Px( 1 ) ) )
		&& d.Sole( V1, Unanimous )
		&& d.Prefer( V1, !h2.IsPresent() && h1.IsPresent() && ring->IsCircle() && coversTop() ) ) )
	{
		return;
	}

	const TDistance thickness = d.LineThickness();
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
	// The order of the two hypotheses matters: black is taken both ways round, as two separate
	// features.
	d.Add( d.Black( h2, h1, d.Rect(), d.Width() ) );
	d.Add( d.White( h1, h2, d.Rect(), d.Width() ) );
	d.Add( d.Black( h1, h2, d.Rect(), d.Width() ) );
	const auto body = OutermostContour( d, 90 );
	AddTopOpening( d, body );
	// Exactly one dot has to be found: with both or with neither, the two flags are false. They
	// choose below between the left and the right dot, and which of the two rules on dots may
	// apply.
	const bool hasOnlyLeft = HasFoundPoint( h2, 3 ) && !HasFoundPoint( h2, 4 );
	const bool hasOnlyRight = HasFoundPoint( h2, 4 ) && !HasFoundPoint( h2, 3 );
	d.Add( h2.IsPresent() && !leftDot.IsPresent() && IsTallerThan( d, body, 614 )
		? UpperContourRoundness( d ) : Undefined );
	d.Add( h1.IsPresent() ? ring->IsCircle() : Undefined );
	d.Add( ArcTotalStrictness( h1, 1, thickness ) );
	// The sideways offset between the ends of an open ring, as a signed share of its width. A
	// closed ring has no such opening and gives Undefined.
	d.Add( h1.IsPresent() && !ring->IsCircle() ? RighterBy( ring->First(), ring->Last() ) / ring->Width() : Undefined );
	d.Add( h1.IsPresent() && HasMergedDot( h2, 3 ) ? DotDistance( d, leftDot, ring ) : Undefined );
	d.Add( h1.IsPresent() && HasMergedDot( h2, 4 ) ? DotDistance( d, rightDot, ring ) : Undefined );
	d.Add( h1.IsPresent() && hasOnlyRight ? LowerBy( ring->Rect().top, rightDot->Rect().top ) / thickness : Undefined );
	// The added pixel keeps the divisor above zero and tempers the ratio of tiny dots: 5 high and
	// 2 wide gives 6 / 3 = 2, and a dot of no width is still measured.
	d.Add( HasMergedDot( h2, 3 ) ? ( leftDot->Height() + Px( 1 ) ) / ( leftDot->Width() + Px( 1 ) ) : Undefined );
	if( h2.IsPresent() ) {
		// One feature here and two in the list below match the three undefined ones of the other
		// branch. Keep them in step when adding one.
		d.Add( LowerBy( cup->Top(), d.Rect().top ) / cup->Width() );
		d.Add( { cup->IsBareEnd( 0 ), cup->IsBareStart( 0 ) } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( hasOnlyLeft && HasMergedDot( h2, 3 ) ? DotFullness( d, leftDot ) : Undefined );
	d.Add( hasOnlyRight && HasMergedDot( h2, 4 ) ? DotFullness( d, rightDot ) : Undefined );
	d.Add( HasMergedDot( h2, 3 ) ? DotSlimness( leftDot ) : Undefined );
	d.Add( HasMergedDot( h2, 4 ) ? DotSlimness( rightDot ) : Undefined );
	// No feature is added below this point, so the return leaves the set complete. What remains
	// are rules that read the ring.
	if( !h1.IsPresent() ) {
		return;
	}

	const bool hasGaps = ring->WhiteSegmentsLength() > 0;
	// A ring can count as closed and still cross white. If its longest jump is under two line
	// thicknesses, the gap may be just a break in the line, and the lone dot of the second
	// grapheme a piece of the ring's top.
	if( h2.IsPresent() && ring->IsCircle() && hasGaps && preciseDistance( ring->MaxJump() ) < 2 * thickness ) {
		const TDistance rest = blackRemainderInRect( h1, d.Rect() );
		// The sides are not treated alike. With a thickness of 6 and 4 of black left uncovered,
		// the left dot may still pass as the top of the ring, while the right dot needs a
		// remainder of exactly 0.
		if( !( d.Prefer( V1, hasOnlyLeft && IsTopOfRing( d, leftDot, ring, rest < thickness ) )
			&& d.Prefer( V1, hasOnlyRight && IsTopOfRing( d, rightDot, ring, rest == 0 ) ) ) )
		{
			return;
		}
	}
	// The last rule, so its result is not needed. A ring with white in it must also lead by a gap,
	// while one without white passes on quality, zero strictness, a covered top half and a single
	// contour.
	d.Prefer( V1, d.Quality( V1 ) > Ratio( 122 ) && ( !hasGaps || d.Gap( V1 ) > Ratio( 102 ) )
		&& ring->TotalStrictness() == 0 && coversTop() && tools->NumberOfContours( Px( 1 ) ) == 1 );
}

// A hollow in the right side.
static void NativePatternC6853( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	// Unlike in 6852, the scores and the coverage come last here. The order of the features
	// belongs to each pattern, so do not bring them into line with one another.
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( { d.BlackOrRest( h2, h1, h1, d.Height() ), WhiteOrUpperGaps( d, h1, h2 ) } );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( DentOfShallowPart( right, 180, Part( 614, d.FrameWidth() ), d.LineThickness() ) );
	d.Add( HasWhiteHill( right, 180, 0 ) ? WhiteHillWidthByNeck( right, 180 ) : Undefined );
	// How much lower the outline reaches at the bottom left than at the bottom right. With 58
	// against 50 and a frame 40 wide, this is 8 / 40 = 0.2; a negative value means that the right
	// side hangs lower.
	d.Add( LowerBy( d.Extremum( 135 ), RightHalfExtremum( d, 45 ) ) / d.FrameWidth() );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
}

// Tells the ring from a stem by what becomes of the stem's end and by whether the topmost contour
// has a sizeable inside.
static void NativePatternC6854( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	// The end of the stem counts as explained if it is bare or runs into arc 4. That arc may be
	// missing, so its presence is tested before it is used.
	d.Add( h2.IsPresent() ? stem->IsBareEnd( 0 ) || ( h2.Arc( 4 ).IsPresent() && RunsInto( stem, h2.Arc( 4 ) ) )
		: Undefined );
	const auto upper = OutermostContour( d, -90 );
	// A low contour at the top may be a mark of its own, whose inside says nothing about the ring,
	// so it gives Undefined.
	d.Add( IsTallerThan( d, upper, 716 ) ? upper->HasLargeInside( Part( 512, d.LineThickness() ) ) : Undefined );
}

// Weighs the flaws of the ring, its strictness and its longest jump, against the hollow in the top
// of the outline.
static void NativePatternC6857( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	d.Add( h1.IsPresent() && ring->IsCircle() && ring->WhiteSegmentsLength() > 0
		? preciseDistance( ring->MaxJump() ) / d.LineThickness() : Undefined );
	d.Add( { d.BlackOrRest( h2, h1, h1, d.Height() ), WhiteOrUpperGaps( d, h1, h2 ) } );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( HasWhiteHill( top, 90, 0 ) ? WhiteHillWidthByNeck( top, 90 ) : Undefined );
	d.AddQualities();
	d.AddConfidences();
	d.Add( d.StructDifference() );
	AddWeightDifferencesVectorFirst( d );
}

// Looks at how the character divides into contours, and at the hollow under the lowest of them. It
// works from the outline alone and needs neither hypothesis by name.
static void NativePatternC6858( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	const auto upper = OutermostContour( d, -90 ), body = OutermostContour( d, 90 );
	// Whether top and bottom hang together is asked only when both contours have some height by
	// the frame. Otherwise a speck at either end would pass for a separate part.
	d.Add( min( SafeRectHeight( upper->Rect() ), SafeRectHeight( body->Rect() ) ) > Part( 102, d.FrameHeight() )
		? sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) : Undefined );
	// The body must be neither too low to measure nor so tall that it nearly fills the frame; the
	// upper bound leaves room for something above it.
	if( IsTallerThan( d, body, 409 ) && body->Height() < Part( 819, d.FrameHeight() ) ) {
		const CImageRect lower = d.Frame().BottomHalf();
		// Both ends are sought in the lower half of the frame. Clockwise from 10 to 170 is the
		// underside walked from right to left, and the hill in direction -90 is white rising into
		// it.
		const auto bottom = tools->GetContourPart( body->ExtremumInRect( 10, lower ),
			body->ExtremumInRect( 170, lower ) );
		d.Add( WhiteHillOf( bottom, -90, body->Height() ) );
	} else {
		d.AddUndefined( 1 );
	}
}

// Compares the left side of the outline with the rest of it, once V2 has had the chance to win by
// its lead.
static void NativePatternC6859( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( sameContours( d.Extremum( -120 ), d.Extremum( 120 ) ) );
	// The two parts complete each other when the outline is one contour: 120 to -120 is the left
	// side, and -120 to 120 goes round by the top, the right and the bottom.
	d.Add( DentOfShallowPart( d.GetContourPart( 120, -120 ), -90, d.LineThickness(), d.FrameHeight() ) );
	d.Add( DentOfShallowPart( d.GetContourPart( -120, 120 ), -90, d.LineThickness(), d.FrameHeight() ) );
	d.Add( HeightInLetters( d ) );
}

// The entry for 6878 in C6869_RingAgainstMarkedLetters refers to this pattern through SameAs( 6860
// ), so a change in its features or rules concerns that pair too.
static void NativePatternC6860( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	const auto stroke = h2.Segment( 2 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( h2.IsPresent() ? arc->MaxStrictness() / arc->Height() : Undefined );
	// The length of the stroke means something only where it joins the arc; a detached one gives
	// Undefined.
	d.Add( h2.IsPresent() && hasCommonPoints( arc, stroke ) ? stroke->Length() / arc->Width() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
}

// The height of the hole in a body that is no speck, by that of the frame.
static CFeature HoleHeight( const CDiffFrame& d )
{
	// The hole is sought inside the lowest contour. One whose diagonal is two pixels or less is
	// passed over as noise.
	const auto body = OutermostContour( d, 90 );
	const auto hole = d.Tools()->GetInternalContour( body, body->Rect() );
	return IsTallerThan( d, body, 256 ) && hole->IsDefined() && hole->Rect().DiagonalLength() > Px( 2 )
		? SafeRectHeight( hole->Rect() ) / d.FrameHeight() : Undefined;
}

// The second grapheme has two patterns; in the second of them a mark (3) stands above an arc (1).
static void NativePatternC6861( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), plain = d.Hypothesis( 4 ), marked = d.Hypothesis( 5 );
	const auto ring = h1.Arc( 1 );
	const auto mark = marked.Segment( 3 );
	// The direction from the start of the arc to the start of the mark has to be negative, which
	// on this scale points upward.
	const auto isMarkAbove = [&] {
		return IsAngleLess( AngleClockWise( 0, SafeSegmentAngle( { marked.Arc( 1 )->First(), mark->First() } ) ), 0 );
	};
	if( !d.Guard() ) {
		return;
	}
	// A constant in the first place. Without it, all the features after it would move up by one.
	d.Add( 0 );
	// A lead of V2 counts only if the marked pattern is absent or its mark really stands above the
	// arc, so a misplaced mark does not win the pair by its weight.
	if( !( d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && ( !marked.IsPresent() || isMarkAbove() ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddRecognisers();
	// One coverage feature stands for both patterns of the second grapheme, and the marked one
	// goes first when it is present. The black and white below are taken for each pattern
	// separately.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( marked.IsPresent() ? marked : plain ) } );
	AddBlackAndWhite( d, h1, plain );
	AddBlackAndWhite( d, h1, marked );
	AddSeparateContours( d, 120, -80 );
	d.Add( HoleHeight( d ) );
	if( h1.IsPresent() && marked.IsPresent() ) {
		d.Add( CFeature::Angle( AngleClockWise( SafeSegmentAngle( d.Rect().TopSide() ), mark->Angle() ) ) );
		d.Add( mark->Height() / d.LineThickness() );
		d.Add( mark->LeftDimentionlessLinearity() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( RingFaultsByHeight( h1 ) );
	d.Add( h1.IsPresent() && !ring->IsCircle() ? preciseDistance( ring->Tangent() ) / ring->Height() : Undefined );
	d.Add( h1.IsPresent() ? ring->IsCircle() : Undefined );
}

// Follows the left side and the bottom of the outline, where a stem that ends in a foot would
// differ from a ring.
static void NativePatternC6862( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// Both parts below start or end at this point, so the left side and the bottom meet here
	// without overlapping.
	const CContourPixel foot = LeftHalfExtremum( d, 120 );
	d.Add( LeftDeviationOf( tools->GetContourPart( foot, d.Extremum( -135 ) ), d.LineThickness() ) );
	const auto bottom = tools->GetContourPart( d.Extremum( 45 ), foot );
	d.Add( DentOfShallowPart( bottom, -90, Part( 614, d.FrameHeight() ), d.LineThickness() ) );
	// The sign tells to which side the stem bends: 0.20 on the right and 0.05 on the left give
	// 0.15, and the mirrored stem gives -0.15.
	d.Add( h2.IsPresent() ? stem->RightDimentionlessLinearity() - stem->LeftDimentionlessLinearity() : Undefined );
	d.Add( RingFaultsByHeight( h1 ) );
}

// Rests mainly on the hollow in the right side, as the depth of the hill by the length of its
// neck.
static void NativePatternC6863( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	const auto right = d.GetContourPart( -45, 45 );
	// The test for a hill comes first, because without one there is no neck to divide by.
	d.Add( HasWhiteHill( right, 180, d.LineThickness() )
		? right->WhiteHillHeight( 180 ) / preciseDistance( right->WhiteHillNeck( 180 ) ) : Undefined );
}

// Sets the bulge of the bottom and the bends of two strokes of the second grapheme against the
// turn of the ring.
static void NativePatternC6864( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// The outline is walked clockwise, so its outer side lies to the left, and a deviation to the
	// left at the bottom is a bulge downward.
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( { SegmentRightBend( h2, 3 ), SegmentLeftBend( h2, 1 ) } );
	d.Add( FirstArcTurn( d, h1, true ) );
}

// How far the character reaches above the ring, in line thicknesses.
static CFeature HeadroomOverRing( const CDiffFrame& d, const CCompoundRef& h )
{
	return h.IsPresent() && h.Arc( 1 ).IsPresent()
		? LowerBy( h.Arc( 1 )->SafeRect().top, d.Rect().top ) / d.LineThickness() : Undefined;
}

static void NativePatternC6865( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( HeadroomOverRing( d, h1 ) );
}

// The second grapheme has a curved mark (8).
static void NativePatternC6866( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 8 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.LineThickness() ) );
	// The list holds two features and each of the next two lines one, which makes up the four
	// undefined ones below.
	if( h2.IsPresent() ) {
		d.Add( { mark->Width() / d.Width(), mark->Height() / d.Height() } );
		d.Add( mark->LeftDimentionlessLinearity() - mark->RightDimentionlessLinearity() );
		d.Add( TangentAngle( mark ) );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( SegmentPresence( h2, 3 ) );
}

// The second grapheme has a wave of two arcs (2, 3): how high it swings, and how much of it lies off the ring.
static void NativePatternC6867( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), crest = h2.Arc( 2 ), trough = h2.Arc( 3 );
	// There are no rules after this guard: the pattern supplies features and leaves the choice
	// open.
	if( !d.RectGuard() ) {
		return;
	}
	d.AddConfidenceDifferences();
	d.Add( HeadroomOverRing( d, h1 ) );
	if( !( h2.IsPresent() && crest.IsPresent() && trough.IsPresent() ) ) {
		d.AddUndefined( 2 );
		return;
	}
	const CImageSegment axis{ crest->First(), trough->Last() };
	// An axis no longer than the line is thick has no dependable direction, so the swing is then
	// left undefined.
	if( axis.IsDefined() && preciseDistance( axis ) > d.LineThickness() ) {
		// For an axis running level to the right, at angle 0, this looks towards -90, that is, for
		// the highest point of the crest. Subtracting from the angle of the axis makes it follow a
		// tilted wave.
		const CImagePoint summit = crest->Extremum( NormalizeAngle( SafeSegmentAngle( axis ) - 90 ) );
		d.Add( DistanceFromPointToSegment( summit, axis ) / d.LineThickness() );
	} else {
		d.AddUndefined( 1 );
	}
	if( h1.IsPresent() && ring.IsPresent() ) {
		const TDistance common = commonPartLength( ring, trough ) + commonPartLength( ring, crest );
		// Zero when both arcs lie wholly on the ring, and negative otherwise. Arcs of 40 and 30
		// with 50 in common give -20, which is -0.2 for a frame 100 wide. The floor on the next
		// line keeps long stray arcs from stretching the range.
		const TDistance lack = common - crest->TotalLength() - trough->TotalLength();
		d.Add( max( lack, Part( -307, d.FrameWidth() ) ) / d.FrameWidth() );
	} else {
		d.AddUndefined( 1 );
	}
}

// The second grapheme is a cup (2) under a flat lid, which it keeps in its first variable.
static void NativePatternC6868( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), cup = h2.Arc( 2 );
	const auto lid = h2.Vars().Segment( 0 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( ArcTotalStrictness( h1, 1, d.Width() ) );
	d.Add( h1.IsPresent() && ring->WhiteSegmentsLength() > 0
		? preciseDistance( ring->MaxJump() ) / d.Width() : Undefined );
	if( h2.IsPresent() ) {
		const CImageRect rect = d.Rect();
		d.Add( lid->LeftDimentionlessLinearity() - lid->RightDimentionlessLinearity() );
		d.Add( lid->Width() / d.Width() );
		d.Add( DistanceBetweenPoints( lid->First(), SafeRectLeftTop( rect ) ) / rect.DiagonalLength() );
		d.Add( DistanceBetweenPoints( lid->Last(), SafeRectRightTop( rect ) ) / rect.DiagonalLength() );
		// The sum tells how far the cup stays from the lid as a whole, the minimum whether at
		// least one end comes near. Distances of 12 and 4 at a height of 80 give 0.2 and 0.05.
		const TDistance atEnd = lid->DistanceTo( cup->Last() ), atStart = lid->DistanceTo( cup->First() );
		d.Add( { ( atEnd + atStart ) / d.Height(), min( atEnd, atStart ) / d.Height() } );
	} else {
		d.AddUndefined( 6 );
	}
	d.Add( ArcMaxStrictness( h1, 1, d.Height() ) );
	const TDistance arm = d.LineThickness();
	// The ring may have no point with room for an arm of this length on both sides, so this is
	// asked before the sharpest corner is taken.
	if( h1.IsPresent() && ring->HasPointWithCurvature( arm, true ) ) {
		d.Add( d.Turn( ring, arm, true ) );
		const CImagePoint corner = ring->PointOfMaxCurvature( arm, true );
		// The corner is compared with the upper left and the upper right of the ring and the
		// nearer one is kept, so a corner at either shoulder gives a small value.
		const TDistance toLeft = DistanceBetweenPoints( ring->Extremum( -135 ), corner );
		d.Add( min( toLeft, DistanceBetweenPoints( ring->Extremum( -45 ), corner ) ) / ring->Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

// A const at namespace level is local to its file unless it is declared extern. The name Patterns
// can recur in other files because the namespace differs.
extern const CNativePatterns Patterns = {
	{ 6852, NativePatternC6852 }, { 6853, NativePatternC6853 }, { 6854, NativePatternC6854 },
	{ 6855, SameAs( 5470 ) }, { 6856, SameAs( 5549 ) }, { 6857, NativePatternC6857 }, { 6858, NativePatternC6858 },
	{ 6859, NativePatternC6859 }, { 6860, NativePatternC6860 }, { 6861, NativePatternC6861 },
	{ 6862, NativePatternC6862 }, { 6863, NativePatternC6863 }, { 6864, NativePatternC6864 },
	{ 6865, NativePatternC6865 }, { 6866, NativePatternC6866 }, { 6867, NativePatternC6867 },
	{ 6868, NativePatternC6868 } };

} // namespace Native::C6852_RingAgainstCupsAndBowls
