// The first grapheme is a cup (arc 1) with optional strokes (3, 4). It is told from pointed cups, from cups with a
// tail, and from cups under dots and marks that may have run into their rims.
#include "CupMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7125_CupAgainstMarkedCups {

// 4, in line thicknesses: how far the inner outline strays to either side, down to its lowest point and up from it.
static void AddInnerSides( CDiffFrame& d )
{
	const auto inner = d.GetContourPart( -120, -60 );
	if( inner->IsDefined() ) {
		// The lowest point of the inner outline, not of the image, whose lowest point lies on the
		// outer side of the line.
		const CContourPixel lowest = inner->Extremum( 90 );
		const auto down = d.Tools()->GetContourPart( d.Extremum( -120 ), lowest );
		const auto up = d.Tools()->GetContourPart( lowest, d.Extremum( -60 ) );
		// If one half is missing, control falls out of both tests to the common filler at the end.
		// So the count stays at four whether the whole outline or just a half is undefined.
		if( down->IsDefined() && up->IsDefined() ) {
			const CReciprocal perLine( d.LineThickness() );
			// The factor is one over the line thickness: strays of 6 and 3 at a thickness of 3
			// give 2 and 1.
			d.Add( { down->RightDeviation() * perLine, down->LeftDeviation() * perLine } );
			d.Add( { up->RightDeviation() * perLine, up->LeftDeviation() * perLine } );
			return;
		}
	}
	d.AddUndefined( 4 );
}

// 2: the bends of the cup before and behind its lowest point.
static void AddBendsOfHalves( CDiffFrame& d, const CCompoundRef& h )
{
	if( h.IsPresent() ) {
		// Here the cut is at the lowest point of the arc itself, so these bends describe the
		// pattern's curve and not the image outline.
		const CImagePoint lowest = h.Arc( 1 )->Extremum( 90 );
		const auto down = h.Arc( 1 )->GetStartPart( lowest ), up = h.Arc( 1 )->GetEndPart( lowest );
		if( down->IsDefined() && up->IsDefined() ) {
			d.Add( { down->RightDimentionlessLinearity(), up->RightDimentionlessLinearity() } );
			return;
		}
	}
	d.AddUndefined( 2 );
}

// Round or pointed; not to be told below five pixels.
static void NativePatternC7125( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// One short side is enough to leave the choice open: an image 4 high and 20 wide is not
	// decided. The test stands before the guard.
	if( !( d.DontChoose( d.Height() < Px( 5 ) || d.Width() < Px( 5 ) ) && d.StructGuard() ) ) {
		return;
	}
	d.AddVote();
	if( !VoteRules( d, { .FirstGap = 163 } ) ) {
		return;
	}
	AddInnerSides( d );
	// The outer sides: the left one runs from the bottom up to the left rim, the right one from
	// the right rim down to the bottom. The feature needs both, as it adds up their strays.
	const auto left = d.GetContourPart( 90, -120 ), right = d.GetContourPart( -60, 90 );
	d.Add( right->IsDefined() && left->IsDefined()
		? ( right->LeftDeviation() + left->LeftDeviation() ) / d.Height() : Undefined );
	// The lower right point against the lower left one. On a steep pointed cup both fall near the
	// tip and the value is small; a broad bottom sets them apart.
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.Width() );
	d.Add( FirstArcTurn( d, h2, false ) );
	AddBendsOfHalves( d, h2 );
	d.AddRecognisers();
}

// The cup leads only without a hollow from below.
static void NativePatternC7126( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The bottom outline is needed by the rules, so its feature is written ahead of them.
	const auto bottom = OutlineAroundLowerHalf( d );
	d.Add( UpCrashOf( bottom, d.FrameHeight() ) );
	// An undefined outline counts as not closed, so it keeps V1 from winning by a lead.
	const auto isClosedBelow = [&] { return bottom->IsDefined() && bottom->WhiteHillHeight( -90 ) < Px( 2 ); };
	// V1 must be closed below for the clear lead and for the narrow one, V2 for neither. The sole
	// rule at the end does not ask for it at all.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && isClosedBelow() )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isClosedBelow() )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.Add( MissedByFirst( d, d.Rect().BottomHalf() ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	// Two scans towards each other at the same height, from the left and from the right side of
	// the frame. They look for the change from black to white, so they pass through the wall and
	// stop at its inner side.
	const CImageLine fromLeft( GetMiddlePoint( d.Frame().LeftSide(), 337 ), 0 );
	const CImageLine fromRight( GetMiddlePoint( d.Frame().RightSide(), 337 ), 180 );
	const CContourPixel innerLeft = tools->FindContourPixelFromBlackToWhite( fromLeft );
	const auto inner = tools->GetContourPart( innerLeft, tools->FindContourPixelFromBlackToWhite( fromRight ) );
	// How high black rises from the floor between the two inner sides, against the frame height.
	d.Add( BlackHillOf( inner, -90, d.FrameHeight() ) );
	const auto upper = tools->GetContourPart( BottomHalfExtremum( d, -120 ), BottomHalfExtremum( d, -60 ) );
	// Counts the hollows that go down into the lower half.
	d.Add( WhiteHillCountOf( upper, 90, Px( 1 ) ) );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	// True if either optional stroke is there; Undefined, not false, without the second
	// hypothesis.
	d.Add( h2.IsPresent() ? HasSegment( h2, 3 ) || HasSegment( h2, 4 ) : Undefined );
	d.AddRecognisers();
}

// Takes the white difference in the upper half alone, and the dents of the outline around the
// lower half.
static void NativePatternC7127( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .FirstGap = 163, .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOrUndefined( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h2, h1, d.Rect().TopHalf(), d.Width() ) );
	d.Add( UpCrashOf( OutlineAroundLowerHalf( d ), d.FrameHeight() ) );
}

// Like the pattern before it, this one takes the white difference in the upper half alone, but
// behind lead rules of its own. It adds the hollow in the right side and the one from above.
static void NativePatternC7128( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h2, h1, d.Rect().TopHalf(), d.Width() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameHeight() ) );
	d.Add( HollowFromAbove( d ) );
}

// Asks whether a top stands apart from the body and how level the rims of the cup are.
static void NativePatternC7129( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority )
		&& WeakConfidenceRules( d, { .FirstGap = 163, .SoleAbove = 0 } ) ) )
	{
		return;
	}
	AddScoresBothBlacksAndWhite( d );
	d.Add( IsTopApart( d ) );
	// The arc runs from the left rim to the right one, so the value is positive where the right
	// rim is the lower.
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 1 )->Last(), h1.Arc( 1 )->First() ) / d.Height() : Undefined );
}

// The same scores and the same question about the top as in NativePatternC7134, but behind the
// guard with the vote.
static void NativePatternC7130( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresBothBlacksAndWhite( d );
	d.Add( IsTopApart( d ) );
}

// The second grapheme has a mark (2) at the right of its cup.
static void NativePatternC7131( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto cup = h2.Arc( 1 );
	const auto mark = h2.Segment( 2 );
	const auto isAlone = [&] { return tools->NumberOfContours( 3 * d.LineThickness() ) < 2; };
	// V1 wins by a clear lead or by standing alone only if the image has fewer than two contours
	// at three line thicknesses. The narrow lead between them has no such condition.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && isAlone() )
		&& d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && isAlone() )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	// How far the mark sticks out beyond the right side of the cup, in cup widths: 4 columns
	// beyond a cup of 20 give 0.2. It is negative when the mark stays inside.
	d.Add( h2.IsPresent() ? RighterBy( mark->SafeRect().right, cup->SafeRect().right ) / cup->Width() : Undefined );
	d.Add( h2.IsPresent() ? mark->Length() / d.Height() : Undefined );
	// Counted anew with half the measure used by the rules, so the two numbers may differ.
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	d.Add( UpCrashOf( tools->GetContourPart( RightHalfExtremum( d, -70 ), d.Extremum( 80 ) ), d.FrameHeight() ) );
}

// The second grapheme has two dots (3, 4); a single one that is no contour of its own may be just the rim.
static void NativePatternC7132( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h2.Arc( 1 );
	const auto leftDot = h2.Point( 3 ), rightDot = h2.Point( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Written before the rules, so the vote and the contours are there even when the method ends
	// right after.
	AddVoteAndContours( d, Px( 1 ) );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.Add( WeightsVerdict( d ) );
	AddUpperHalfAgainstDots( d );
	AddDotsLevel( d, h2 );
	// The rim step of the second cup is taken only when the image is a single contour. That of the
	// first cup has no such condition.
	d.Add( tools->NumberOfContours( Px( 1 ) ) == 1 ? RimStepByRows( h2 ) : Undefined );
	d.Add( RimStepByRows( h1 ) );
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferencesVectorFirst( d );
	d.AddDiffLevels();

	// One dot has merged with the cup and the other was not found at all. This is the case where
	// the dot may be nothing but a rim.
	const bool hasOnlyLeft = !HasFoundPoint( h2, 4 ) && HasMergedDot( h2, 3 );
	const bool hasOnlyRight = !HasFoundPoint( h2, 3 ) && HasMergedDot( h2, 4 );
	d.Add( hasOnlyLeft ? DotSlimness( leftDot ) : Undefined );
	d.Add( hasOnlyRight ? DotSlimness( rightDot ) : Undefined );
	d.Add( hasOnlyLeft ? DotFullness( d, leftDot ) : Undefined );
	d.Add( hasOnlyRight ? DotFullness( d, rightDot ) : Undefined );
	// The order turns here: slimness and fullness have the left dot first, the gap has the right
	// one first. With a dot ending at row 8 and a cup 20 high starting at row 6 the gap is -0.1.
	d.Add( hasOnlyRight ? LowerBy( cup->Rect().top, rightDot->Rect().bottom ) / cup->Height() : Undefined );
	d.Add( hasOnlyLeft ? LowerBy( cup->Rect().top, leftDot->Rect().bottom ) / cup->Height() : Undefined );
	// True when neither dot is detached. It needs both hypotheses, unlike the features above.
	d.Add( h1.IsPresent() && h2.IsPresent() ? !( HasDetachedPoint( h2, 3 ) || HasDetachedPoint( h2, 4 ) ) : Undefined );
}

// The second grapheme has a stem (arc 2) at the end of its cup (1); the plain cup leads only with a smooth bottom.
static void NativePatternC7133( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h2.Arc( 1 ), stem = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The line is measured in the upper half of the frame, and this value serves in place of the
	// usual line thickness throughout the method.
	const TDistance thickness = tools->ThicknessInRect( d.Frame().TopHalf() );
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( UpCrashOf( bottom, thickness ) );
	d.Add( h2.IsPresent() ? stem->DistanceTo( cup->Last() ) / thickness : Undefined );
	// The bound does not fall under two pixels, however thin the line is. A bottom outline that is
	// undefined counts as not smooth.
	const bool isSmooth = bottom->IsDefined() && bottom->ConvexityUpCrash() < max( Px( 2 ), Part( 409, thickness ) );
	// V1 can win in three ways: by better quality when its arc runs into the second cup and the
	// stem sits on that cup's end, by a clear lead, or by a narrow one. Each needs a smooth
	// bottom. V2 has the last rule alone, without that condition.
	if( !( d.Prefer( V1, h2.IsPresent() && h1.IsPresent() && bottom->IsDefined() && d.Quality( V1 ) > d.Quality( V2 )
			&& stem->HasPoint( cup->Last() ) && RunsInto( h1.Arc( 1 ), cup ) && isSmooth )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && isSmooth )
		&& d.Prefer( V1, ReachesLead( d, V1, 307, 204, Weights ) && isSmooth )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, Weights ) ) ) )
	{
		return;
	}
	d.Add( MissedByFirst( d, d.Rect().BottomHalf() ) );
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferencesVectorFirst( d );
	d.AddDiffLevels();
}

// Serves 7134 and 7141 in the table, so a change here alters both.
static void NativePatternC7134( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresBothBlacksAndWhite( d );
	d.Add( IsTopApart( d ) );
}

// The cup has neither of its optional strokes.
static bool IsBareCup( const CCompoundRef& h )
{
	// Says nothing of the cup itself; callers test it behind a lead of the hypothesis.
	return !h.Segment( 3 ).IsPresent() && !h.Segment( 4 ).IsPresent();
}

// The hypothesis has its cup, and that has a height.
static bool HasTallCup( const CCompoundRef& h )
{
	// The order matters: the height may be read only once both the hypothesis and its arc are
	// known to be there.
	return h.IsPresent() && h.Arc( 1 ).IsPresent() && h.Arc( 1 )->Height() != 0;
}

// Undefined for a cup without height.
static CFeature RimStepIfTall( const CCompoundRef& h )
{
	return h.IsPresent() && h.Arc( 1 )->Height() != 0 ? RimStep( h.Arc( 1 ) ) / h.Arc( 1 )->Height() : Undefined;
}

// 2: whether the mark ends at the start of the cup, and whether at its end.
static void AddMarkOnRims( CDiffFrame& d, const CCompoundRef& h, int mark, int cup )
{
	d.Add( h.IsPresent() ? RunsInto( h.Segment( mark ), h.Arc( cup ) ) : Undefined );
	// Both end at the same point of the skeleton when the indices agree. The test goes by index,
	// not by distance.
	d.Add( h.IsPresent() ? h.Segment( mark )->DestPointIndex() == h.Arc( cup )->DestPointIndex() : Undefined );
}

// The second grapheme has a straight mark (2).
static void NativePatternC7135( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h2.Arc( 1 );
	// V1 needs a cup without its optional strokes for both leads, but not for standing alone. With
	// such a stroke a lead goes on to the later rules.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && IsBareCup( h1 ) )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && IsBareCup( h1 ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresBlackAndWhite( d );
	AddBodyByTop( d );
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	// The step between the rims is divided by the height of the cup, so a cup without height gets
	// the two fillers.
	if( HasTallCup( h2 ) ) {
		d.Add( { h2.Segment( 2 )->Angle(), LowerBy( cup->Last(), cup->First() ) / cup->Height() } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( RimStepIfTall( h1 ) );
	AddMarkOnRims( d, h2, 2, 1 );
}

// The number of contours is both a feature and a condition. V1 needs exactly one for the narrow
// lead and for standing alone, while its clear lead goes without.
static void NativePatternC7136( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	if( !( d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && contours == 1 )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous ) && contours == 1 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddScoresBothBlacksAndWhite( d );
}

// The second grapheme has an optional arc (2) and an optional mark (3).
static void NativePatternC7137( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto mark = h2.Point( 3 );
	if( !d.Guard() ) {
		return;
	}
	// Counted before the rules, which use it, but written after the scores.
	const int contours = tools->NumberOfContours( Px( 2 ) );
	if( !( d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && ( !h2.IsPresent() || contours == 1 ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	AddScoresBlackAndWhite( d );
	AddBodyByTop( d );
	d.Add( contours );
	d.Add( h2.IsPresent() ? h2.Arc( 2 ).IsPresent() : Undefined );
	// The way along the mark needs two different ends, so a mark whose left and right extremes are
	// the same point gives Undefined.
	d.Add( HasFoundPoint( h2, 3 ) && mark->LeftExtremum() != mark->RightExtremum()
		? LinearitySum( tools->GetShortestWay( mark->Left(), mark->Right() ) ) : Undefined );
}

// The vote and the contours are written before the vote rules. The last feature judges how
// strictly the arc of the first cup fits.
static void NativePatternC7138( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
}

// Whether the outer outline reaches the bottom, and how smooth it is.
static void NativePatternC7139( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddStandardWithoutLevels( d );
	// From the right rim around the bottom to the left one. Next to the inner outline, from -150
	// to -30, it is the rest of the contour.
	const auto outer = d.GetContourPart( -30, -150 );
	// Zero when the outline touches the bottom of the frame. A frame ending at row 40 and an
	// outline ending at row 36 with a height of 40 give 0.1.
	d.Add( outer->IsDefined() ? LowerBy( d.Frame().bottom, outer->Extremum( 90 ) ) / d.FrameHeight() : Undefined );
	d.Add( UpCrashOf( outer, d.FrameHeight() ) );
}

// The second grapheme has two dots (4, 5) above two arcs.
static void NativePatternC7140( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	// The scores come last in this pattern and the two differences first.
	d.Add( { d.BlackOrRest( h2, h1, h1, d.Width() ), d.WhiteOrGaps( h1, h2, h1, d.Width() ) } );
	AddDotsAboveArcs( d, h2 );
	for( const int dot : { 4, 5 } ) {
		// A dot that was not found is Undefined, which keeps it apart from one that was found but
		// has no contour of its own.
		d.Add( HasFoundPoint( h2, dot ) ? h2.Point( dot )->HasContour() : Undefined );
	}
	d.Add( UpCrashOf( OutlineAroundLowerHalf( d ), d.FrameWidth() ) );
	d.AddQualities();
	d.AddConfidences();
}

// The second grapheme has a horn (2) at its ring (1).
static void NativePatternC7142( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto horn = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	const auto top = d.GetContourPart( -135, -45 );
	// The neck is measured only over a hollow that is deep enough for the line thickness; on a
	// nearly flat top there is none to speak of.
	d.Add( HasWhiteHill( top, 90, d.LineThickness() ) ? NeckByHillWidth( top, 90 ) : Undefined );
	if( h2.IsPresent() ) {
		d.Add( { horn->TotalLength() / d.LineThickness(), horn->LeftDimentionlessLinearity() } );
		// Positive where the horn starts below the start of the ring.
		d.Add( LowerBy( horn->First(), h2.Arc( 1 )->First() ) / d.LineThickness() );
	} else {
		d.AddUndefined( 3 );
	}
}

// 5: how near the mark's ends come to the rims; how far the rims lie below its top, and the cup below its bottom; how
// centrally it ends between the rims.
static void AddMarkBetweenRims( CDiffFrame& d, CCalligraphArc* cup, CCalligraphSegment* mark )
{
	const TDistance atStart = DistanceBetweenPoints( cup->First(), mark->First() );
	// Start is paired with start and end with end, and the nearer pair counts: distances of 5 and
	// 2 give 2, divided by the height of the image.
	d.Add( min( atStart, DistanceBetweenPoints( cup->Last(), mark->Last() ) ) / d.Height() );
	const CImageRect rect = mark->SafeRect();
	d.Add( { LowerBy( cup->Last(), rect.top ) / d.Height(), LowerBy( cup->First(), rect.top ) / d.Height() } );
	d.Add( LowerBy( cup->SafeRect().top, rect.bottom ) / d.Height() );
	// A closed circle has no opening between its rims. The 0 makes the last feature Undefined
	// instead of a division by zero.
	const TDistance opening = cup->IsCircle() ? 0 : preciseDistance( cup->Tangent() );
	// The distance to the nearer rim, negative outside of them. With level rims at columns 10 and
	// 30 a mark ending at 16 gives 6 by 20, or 0.3; one ending midway gives 0.5, the largest value
	// for level rims.
	const TDistance margin = min( RighterBy( cup->Last(), mark->Last() ), RighterBy( mark->Last(), cup->First() ) );
	d.Add( opening != 0 ? margin / opening : Undefined );
}

// The second grapheme has a straight mark (4).
static void NativePatternC7143( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h2.Arc( 1 );
	const auto mark = h2.Segment( 4 );
	// V2 has no clear lead here, just the one by weights and the sole rule with its own bound. The
	// leads of V1 again need a cup without strokes.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && IsBareCup( h1 ) )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && IsBareCup( h1 ) )
		&& d.Lead( V2, 307, 512, Weights ) && d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 102 ) ) )
	{
		return;
	}
	AddScoresBlackAndWhite( d );
	AddBodyByTop( d );
	d.Add( tools->NumberOfContours( Part( 102, d.Height() ) ) );
	// This test also asks for a height of the cup, while the five features further down ask for
	// the hypothesis alone. So the two groups may be filled in separately.
	if( HasTallCup( h2 ) ) {
		d.Add( { mark->Angle(), LowerBy( cup->Last(), cup->First() ) / cup->Height(), mark->Height() / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( RimStepIfTall( h1 ) );
	if( h2.IsPresent() ) {
		AddMarkBetweenRims( d, cup, mark );
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxJumpLength() / d.Height() : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, d.Height() ) );
}

// The second grapheme has a straight mark (4) and two dots (5, 6).
static void NativePatternC7144( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h2.Arc( 1 );
	const auto mark = h2.Segment( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// Positive where the top of the cup lies below the top of the mark.
	d.Add( h2.IsPresent() ? LowerBy( cup->Extremum( -90 ), mark->Extremum( -90 ) ) / cup->Height() : Undefined );
	d.Add( h1.IsPresent() ? RimStep( h1.Arc( 1 ) ) / h1.Arc( 1 )->Height() : Undefined );
	if( h2.IsPresent() ) {
		d.Add( hasCommonPoints( cup, mark ) );
		for( const int dot : { 5, 6 } ) {
			// A dot that was not found counts as true. False is left for a dot that was found and
			// lies free of the mark.
			d.Add( !HasFoundPoint( h2, dot ) || h2.Point( dot )->HasCommonPointsWith( mark ) );
		}
		// True if the mark ends at either end of the cup.
		d.Add( RunsInto( mark, cup ) || mark->DestPointIndex() == cup->DestPointIndex() );
		d.Add( mark->Length() / d.LineThickness() );
		// How far from the middle of the cup the mark ends, to either side alike: column 18
		// against a middle at 14 in a cup 20 wide gives 0.2.
		d.Add( Px( std::abs( mark->Last().x - SafeRectCenter( cup->Rect() ).x ) ) / cup->Width() );
	} else {
		// One for the contact with the cup, two for the dots and three for the end, length and
		// place of the mark make six.
		d.AddUndefined( 6 );
	}
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
}

// A peak between the rims.
static void NativePatternC7145( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights, 0 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// Each rim is looked for in its own half, so a peak in the middle does not keep the lower rim
	// from being found.
	const auto top = tools->GetContourPart( LeftHalfExtremum( d, -100 ), RightHalfExtremum( d, -80 ) );
	d.Add( { DownCrashOf( top, d.FrameHeight() ), BlackHillOf( top, -90, d.FrameHeight() ) } );
}

// The second grapheme has a straight mark (4) above its cup (2). A smooth, level cup that is all there is wins at once.
static void NativePatternC7147( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h1.Arc( 1 );
	const auto mark = h2.Segment( 4 );
	if( !d.Guard() ) {
		return;
	}
	const TDistance thickness = d.LineThickness();
	const int contours = tools->NumberOfContours( Px( 2 ) );
	// The quick win needs a good quality, no second hypothesis, a single contour, rims no further
	// apart in height than a line, and a close fit of the arc. The cup is read last, behind the
	// quality test.
	if( !( d.Prefer( V1, d.Quality( V1 ) > Ratio( 665 ) && !h2.IsPresent() && contours == 1
			&& RimStep( cup ) <= thickness && cup->MaxStrictness() < Part( 768, thickness ) )
		&& WeightsRules( d ) ) )
	{
		return;
	}
	AddScoresBlackAndWhite( d );
	AddBodyByTop( d );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), thickness ) );
	d.Add( contours );
	if( h2.IsPresent() ) {
		d.Add( mark->Angle() );
		const CReciprocal perLine( thickness );
		d.Add( { mark->Length() * perLine, h2.Arc( 2 )->DistanceTo( mark->Last() ) * perLine } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( h1.IsPresent() ? RimStep( cup ) / cup->Height() : Undefined );
	// The fit is given only for a single contour, while the step of the rims before it needs just
	// the hypothesis.
	d.Add( h1.IsPresent() && contours == 1 ? cup->MaxStrictness() / cup->Height() : Undefined );
	// The helper takes the mark first and the cup second: 4 and 2 here, where NativePatternC7135
	// has 2 and 1.
	AddMarkOnRims( d, h2, 4, 2 );
}

// Compares the underside of the image and the strokes of the second grapheme with the turn of the
// cup and the step between its rims.
static void NativePatternC7148( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h1.Arc( 1 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( { SegmentBend( h2, 1 ), SegmentRightBend( h2, 2 ), FirstArcTurn( d, h1, false ) } );
	d.Add( h1.IsPresent() ? LowerBy( cup->First(), cup->Last() ) / cup->Height() : Undefined );
}

// Against a closed shape: how deep and how wide the top is open. A good cup wins in the end anyway.
static void NativePatternC7150( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const TDistance height = d.FrameHeight(), thickness = d.LineThickness();
	d.Add( UpCrashOf( d.GetContourPart( -45, 60 ), height ) );
	const auto body = tools->GetBiggestContour( d.Frame() );
	// Counts the larger contours inside the biggest one, the sign of a closed shape.
	d.Add( body->IsDefined() ? body->NumberOfLargeInside( Part( 512, height ) ) : Undefined );
	const auto top = d.GetContourPart( -135, -45 );
	// The line thickness is added to the depth of the hollow: 17 deep at a thickness of 3 in a
	// frame 40 high gives 0.5.
	d.Add( top->IsDefined() ? ( top->WhiteHillHeight( 90 ) + thickness ) / height : Undefined );
	// The depth is tested here without the line thickness, unlike in the feature above. A shallow
	// hollow has no neck worth measuring and gets three fillers.
	if( top->IsDefined() && top->WhiteHillHeight( 90 ) / height > Ratio( 307 ) ) {
		const CImageSegment neck = top->WhiteHillNeck( 90 );
		d.Add( LowerBy( d.Frame().bottom, SafeSegmentTop( neck ) ) / height );
		d.Add( SafeSegmentAngle( neck ) );
		// The neck spans white alone, so the two walls beside it are added: a neck of 8 with lines
		// of 3 in a frame 20 wide gives 0.7.
		d.Add( ( 2 * thickness + SafeSegmentWidth( neck ) ) / d.FrameWidth() );
		// A wide neck lets V1 win at a lower quality than the last rule asks for, provided that V2
		// is poor. The features are complete by then, so returning here drops none.
		if( !d.Prefer( V1, h1.IsPresent() && d.Quality( V1 ) > Ratio( 409 ) && d.Quality( V2 ) < Ratio( 102 )
			&& SafeSegmentWidth( neck ) > Part( 204, d.FrameWidth() ) ) )
		{
			return;
		}
	} else {
		d.AddUndefined( 3 );
	}
	// Reached with or without a neck. It is the last step, so its result is not looked at.
	d.Prefer( V1, h1.IsPresent() && d.Quality( V1 ) > Ratio( 768 ) );
}

// 7141 uses the function of 7134, and 7146 and 7149 refer to other patterns by number through
// SameAs. Without extern the const table would stay private to this file.
extern const CNativePatterns Patterns = {
	{ 7125, NativePatternC7125 }, { 7126, NativePatternC7126 }, { 7127, NativePatternC7127 },
	{ 7128, NativePatternC7128 }, { 7129, NativePatternC7129 }, { 7130, NativePatternC7130 },
	{ 7131, NativePatternC7131 }, { 7132, NativePatternC7132 }, { 7133, NativePatternC7133 },
	{ 7134, NativePatternC7134 }, { 7135, NativePatternC7135 }, { 7136, NativePatternC7136 },
	{ 7137, NativePatternC7137 }, { 7138, NativePatternC7138 }, { 7139, NativePatternC7139 },
	{ 7140, NativePatternC7140 }, { 7141, NativePatternC7134 }, { 7142, NativePatternC7142 },
	{ 7143, NativePatternC7143 }, { 7144, NativePatternC7144 }, { 7145, NativePatternC7145 },
	{ 7146, SameAs( 5495 ) }, { 7147, NativePatternC7147 }, { 7148, NativePatternC7148 }, { 7149, SameAs( 5508 ) },
	{ 7150, NativePatternC7150 } };

} // namespace Native::C7125_CupAgainstMarkedCups
