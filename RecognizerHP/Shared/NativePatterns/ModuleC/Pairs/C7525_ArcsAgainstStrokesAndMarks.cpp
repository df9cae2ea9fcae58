// Pairs whose first grapheme is a bowl (1) with further arcs (2 to 4), against letters with straight strokes, dots or
// other marks. A mark that has run into the body makes the strokes of the upper half thicker than those of the lower.
#include "ArcEnds.h"
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include "TwoArcRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7525_ArcsAgainstStrokesAndMarks {

// 18: the recognisers, the covered shares, the black differences both ways, and the gaps of the given one.
static void AddRecognisersAndGaps( CDiffFrame& d, const CCompoundRef& own, const CCompoundRef& other )
{
	// Slot 3 holds the bowl with its further arcs and slot 4 the letter it is weighed against; the
	// patterns below rely on the same numbering.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersThenCover( d );
	// The black differences always go in as h1, h2, whatever order the caller chose for own and
	// other. Only the gap feature below depends on that order.
	AddBlackBothWays( d, h1, h2 );
	// Callers decide the direction: 7534, 7535 and 7537 pass h1 first, while 7542, 7543, 7547 and
	// 7552 pass h2 first. Swapping the arguments changes the meaning of this one feature and
	// leaves the rest as they were.
	d.Add( d.White( own, other ) );
}

static void NativePatternC7525( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	// The && chain stops at the first refusal, so no feature below is added once the guard or the
	// weights rules have ended the pattern.
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresCoverAndInk( d );
	// Arcs 2 and 3 are optional, so both are tested before their points are read. The gap runs
	// from the start of arc 3 to the end of arc 2 and is divided by the width, which makes it
	// independent of the size of the character.
	d.Add( h1.IsPresent() && h1.Arc( 3 ).IsPresent() && h1.Arc( 2 ).IsPresent()
		? DistanceBetweenPoints( h1.Arc( 3 )->First(), h1.Arc( 2 )->Last() ) / d.Width() : Undefined );
	// This is filled only when the bowl hypothesis is absent, the opposite case to the feature
	// above, so at most one of the two has a value. An upper half twice as thick as the lower
	// gives 2, equal halves give 1.
	d.Add( !h1.IsPresent() ? tools->ThicknessInRect( d.Frame().TopHalf() )
		/ tools->ThicknessInRect( d.Frame().BottomHalf() ) : Undefined );
}

static void NativePatternC7526( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	if( !d.Guard() ) {
		return;
	}
	// Both thicknesses are needed inside the condition below, so they are measured before any rule
	// runs.
	const TDistance upper = tools->LineThicknessInRect( d.Frame().TopHalf() );
	const TDistance lower = tools->LineThicknessInRect( d.Frame().BottomHalf() );
	// V1 needs only its lead, but V2 must also show an upper half that is not much thicker than
	// the lower one. A thick upper half hints at a mark merged into the body, and then the lead of
	// V2 alone does not settle the matter.
	if( !( d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && upper / lower < Ratio( 1146 ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresCoverAndInk( d );
	// When the extremes at 90 and -135 lie on different contours, that fact itself is the feature,
	// and the crash of the outline below is left undefined. The flag is added in both cases, so
	// the number of features stays the same.
	const bool isApart = !sameContours( d.Extremum( 90 ), d.Extremum( -135 ) );
	d.Add( isApart );
	d.Add( !isApart ? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
	d.Add( h1.IsPresent() && h1.Arc( 2 ).IsPresent() ? h1.Arc( 2 )->TotalStrictness() / d.LineThickness() : Undefined );
}

// Against a stem (1) with a bowl (2) and a bar (3) across the stem.
static void NativePatternC7527( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// A false result ends the pattern at once; the crash below is the only feature this function
	// adds by itself.
	if( !OpenAgainstBarredStem( d ) ) {
		return;
	}
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
}

static void NativePatternC7528( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Options not named in the braces keep the defaults of their type. Designated initialisers
	// must follow the order in which the members are declared, so a new option has to be inserted
	// at its proper place.
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddStandardWithoutLevels( d );
	// Two separate stretches of the outline are measured, both as shares of the frame height, so
	// that their values can be compared with each other.
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -30 ), d.FrameHeight() ) );
}

static void NativePatternC7529( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresCoverAndInk( d );
	d.Add( SegmentAngle( h2, 1 ) );
	// Each end of the stretch is sought in its own half of the image, which the plain angle
	// version of GetContourPart does not ask for. That is why the extremes are found first and
	// handed to the image tools.
	d.Add( UpCrashOf( tools->GetContourPart( LeftHalfExtremum( d, 135 ), RightHalfExtremum( d, -135 ) ),
		d.FrameHeight() ) );
}

// Against a ring (1), closed or not, with an optional tail (2).
static void NativePatternC7530( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// These are taken before it is known whether h2 is present, and they are dereferenced only
	// inside the presence test further down. Any new use has to stay under the same test.
	const auto ring = h2.Arc( 1 ), tail = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	if( h2.IsPresent() ) {
		// The first and third features of this block exclude each other. A closed ring with a tail
		// fills the first two and leaves the third undefined; an open ring without a tail but with
		// a curl at its start fills only the third.
		d.Add( ring->IsCircle() ? ring->TotalStrictness() / ring->Width() : Undefined );
		d.Add( tail.IsPresent() ? LinearitySum( tail ) : Undefined );
		// For an open ring this tells how near the curled start comes to the end of the ring, in
		// heights of the ring.
		d.Add( !ring->IsCircle() && !tail.IsPresent() && ring->HasStartCurl()
			? ring->StartCurl()->DistanceTo( ring->Last() ) / ring->Height() : Undefined );
	} else {
		// The branch above adds three features, so three undefined ones are added here. Change
		// both branches together, or the features that follow shift their places.
		d.AddUndefined( 3 );
	}
	d.Add( h1.IsPresent() && h1.Arc( 2 ).IsPresent()
		? LowerBy( h1.Arc( 2 )->First(), h1.Arc( 2 )->Last() ) / d.Height() : Undefined );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( WhiteHillOf( right, 180, d.FrameHeight() ) );
	// The neck is asked for only after a hill of at least Px( 1 ) has been found from the same
	// direction on the same stretch; otherwise there is no neck to measure.
	d.Add( HasWhiteHill( right, 180, Px( 1 ) )
		? preciseDistance( right->WhiteHillNeck( 180 ) ) / d.LineThickness() : Undefined );
}

static void NativePatternC7531( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Segment( 3 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and contour features go in before VoteRules, so unlike in 7525 they have already
	// been added when the rules end the pattern.
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	// The total strictness is divided by the height of the arc here, by the line thickness in 7526
	// and by the frame width in 7534. The values of these patterns are therefore on different
	// scales.
	d.Add( h1.IsPresent() && h1.Arc( 2 ).IsPresent()
		? h1.Arc( 2 )->TotalStrictness() / h1.Arc( 2 )->Height() : Undefined );
	if( h2.IsPresent() ) {
		// Only the presence of h2 is tested, so this block counts on segment 3 and arc 2 existing
		// in every h2 that is present.
		d.Add( mark->Length() / d.LineThickness() );
		// Point indices are compared, not coordinates: the answer is true only if the mark ends in
		// the very point of the grapheme where arc 2 starts, not merely close to it.
		d.Add( mark->DestPointIndex() == h2.Arc( 2 )->SourcePointIndex() );
		d.Add( mark->Angle() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
}

// Against an arc (1) with a stroke (3) under two optional dots (4, 5).
static void NativePatternC7532( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 3 );
	// The rules go from a majority lead for either side to unanimous leads, where V2 is content
	// with a smaller second bound (153) than V1 (256). The last rule takes V2 only if both dots
	// were found; with a single dot its condition is false even when V2 is the sole answer.
	if( !( GuardAndVote( d )
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && h2.Point( 4 ).IsPresent() && h2.Point( 5 ).IsPresent() ) ) )
	{
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	AddSeparateDots( d, h2 );
	if( h2.IsPresent() ) {
		d.Add( RighterBy( stroke->Last(), h2.Arc( 1 )->First() ) / d.LineThickness() );
		d.Add( stroke->Length() / d.LineThickness() );
		// The bend of a very short stroke says little, so it is measured only above two line
		// thicknesses. With a thickness of 5, a stroke of length 10 still gives Undefined and one
		// of 11 is measured.
		d.Add( stroke->Length() > 2 * d.LineThickness() ? LinearitySum( stroke ) : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	// Both ends are sought in the top half only, and the stretch may turn out undefined, so it is
	// tested before its rectangle is read.
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -155 ), TopHalfExtremum( d, -35 ) );
	d.Add( top->IsDefined() ? SafeRectWidth( top->Rect() ) / d.LineThickness() : Undefined );
	d.Add( top->IsDefined() ? SafeRectHeight( top->Rect() ) / d.LineThickness() : Undefined );
}

static void NativePatternC7534( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersAndGaps( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
	d.Add( h1.IsPresent() && h1.Arc( 2 ).IsPresent() ? h1.Arc( 2 )->TotalStrictness() / d.FrameWidth() : Undefined );
	// This needs neither hypothesis, so it has a value whichever of them is present.
	d.Add( d.LineThickness() / d.FrameHeight() );
}

// Against two arcs with a mark of two strokes (4, 5).
static void NativePatternC7535( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	const auto left = h2.Segment( 4 ), right = h2.Segment( 5 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersAndGaps( d, h1, h2 );
	// Both paths add exactly one feature in the same place. With one contour it is the hollow seen
	// from -90 in the upper outline; with several it is the crash of the outermost contour from
	// that side, or Undefined if IsInOneContour still finds the character whole.
	if( tools->NumberOfContours( Px( 2 ) ) == 1 ) {
		d.Add( WhiteHillOf( UpperHalfOutline( d ), -90, d.LineThickness() ) );
	} else {
		d.Add( !IsInOneContour( d ) ? OutermostContour( d, -90 )->ConvexityCrash() / d.LineThickness() : Undefined );
	}
	if( h2.IsPresent() ) {
		// The strokes pair up crosswise with the arcs: the left one is checked against the start
		// of arc 2, the right one against the start of arc 1. Again only a shared point counts,
		// not closeness.
		d.Add( arc->SourcePointIndex() == left->DestPointIndex() );
		d.Add( h2.Arc( 1 )->SourcePointIndex() == right->DestPointIndex() );
		d.Add( right->LeftDimentionlessLinearity() + left->RightDimentionlessLinearity() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( h1.IsPresent() && h1.Arc( 2 ).IsPresent() ? h1.Arc( 2 )->TotalStrictness() / d.LineThickness() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->WhiteSegmentsLength() / d.Width() : Undefined );
	// The start of the arc is measured from its leftmost point, so 0 means that the arc begins at
	// its left edge and larger shares mean that it reaches back to the right.
	d.Add( h2.IsPresent() ? RighterBy( arc->First(), arc->Left() ) / arc->Width() : Undefined );
	// The shape of the mark is measured only where it stands clear: neither stroke touches arc 2,
	// and the strokes end in different points, so that the base between those ends can serve as
	// divisor.
	if( h2.IsPresent() && !hasCommonPoints( arc, left ) && !hasCommonPoints( arc, right )
		&& left->DestPointIndex() != right->DestPointIndex() )
	{
		const CImageSegment base{ left->Last(), right->Last() };
		// The farther of the two starts decides. If the ends lie 20 apart and the starts are 10
		// and 8 away from the base, the feature is 10 / 20 = 0.5.
		const TDistance rise = max( NonSignedDistanceFromPointToSegment( right->First(), base ),
			NonSignedDistanceFromPointToSegment( left->First(), base ) );
		d.Add( rise / preciseDistance( base ) );
	} else {
		d.AddUndefined( 1 );
	}
	d.Add( SegmentPresence( h1, 4 ) );
}

// The size of the character is not asked beforehand.
static void NativePatternC7536( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	// StructGuard takes the place of Guard here, and the vote is then added explicitly before any
	// rule is tried.
	if( !d.StructGuard() ) {
		return;
	}
	d.AddVote();
	const TDistance upper = tools->ThicknessInRect( d.Frame().TopHalf() );
	const TDistance lower = tools->ThicknessInRect( d.Frame().BottomHalf() );
	// The ratio becomes a feature only for a bowl without arc 3, yet the rules below use it in
	// every case.
	d.Add( h1.IsPresent() && !h1.Arc( 3 ).IsPresent() ? upper / lower : Undefined );
	// The same bound on the ratio limits V2 twice, first for the ordinary lead and then for the
	// weaker but unanimous one. If only one of the two bounds were changed, V2 could be held back
	// at one step and pass at the other.
	if( !( d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && upper / lower < Ratio( 1382 ) )
		&& d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && upper / lower < Ratio( 1382 ) )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( h2.IsPresent() ? DescentOfEnds( arc ) : Undefined );
	d.Add( h2.IsPresent() ? RestOf( d, h2, arc->Height() ) : Undefined );
}

static void NativePatternC7537( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The contour threshold grows with the width of the character here, while 7531, 7538 and 7548
	// use the fixed Px( 1 ).
	AddVoteAndContours( d, Part( 512, d.Width() ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	AddRecognisersAndGaps( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
}

static void NativePatternC7538( CProgramState& state, CTypifiedObjectBase* out )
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
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( SegmentAngle( h2, 3 ) );
	d.Add( ArcMaxStrictness( h2, 1, d.LineThickness() ) );
	// The greatest strictness is used here rather than the total one of the patterns above, for
	// the bowl as well as for arc 1 of the other letter in the line before.
	d.Add( h1.IsPresent() && h1.Arc( 2 ).IsPresent() ? h1.Arc( 2 )->MaxStrictness() / d.LineThickness() : Undefined );
}

static void NativePatternC7540( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
}

static void NativePatternC7541( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( HollowFromBelow( d ) );
}

static void NativePatternC7542( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	// The gaps are those of the second grapheme against the first, the reverse of 7534.
	AddRecognisersAndGaps( d, h2, h1 );
	d.Add( h2.IsPresent() ? RighterBy( h2.Arc( 1 )->First(), h2.Arc( 1 )->Left() ) / d.FrameWidth() : Undefined );
}

static void NativePatternC7543( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersAndGaps( d, h2, h1 );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( SegmentBend( h2, 2 ) );
}

static void NativePatternC7544( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// The order of the angles chooses the side: from 120 to -120 the stretch runs along the left,
	// and with the angles swapped it covers the rest of the outline, as used two features below.
	const auto left = d.GetContourPart( 120, -120 );
	d.Add( UpCrashOf( left, d.LineThickness() ) );
	d.Add( WhiteHillOf( left, 90, d.LineThickness() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -120, 120 ), 180, d.LineThickness() ) );
	// The start is sought in the right half only, while the end is the plain extreme of the whole
	// character; mixing the two needs the tools version of GetContourPart.
	d.Add( BlackHillOf( tools->GetContourPart( RightHalfExtremum( d, -45 ), d.Extremum( 60 ) ), 0, d.FrameWidth() ) );
	// Arc 3 is optional in 7525, but here it is read whenever h1 is present, so this pattern
	// counts on a bowl with at least three arcs.
	d.Add( h1.IsPresent() ? h1.Arc( 3 )->Height() / d.Height() : Undefined );
}

static void NativePatternC7545( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( HollowFromAbove( d ) );
	d.Add( SegmentAngle( h2, 1 ) );
}

static void NativePatternC7546( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( h1.IsPresent() ? LeftwardBend( h1.Arc( 3 ) ) : Undefined );
	// Only the fourth arc is treated as optional; the third is used above under the test of h1
	// alone.
	d.Add( h1.IsPresent() && h1.Arc( 4 ).IsPresent() ? LeftwardBend( h1.Arc( 4 ) ) : Undefined );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( SegmentLeftBend( h2, 1 ) );
}

static void NativePatternC7547( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersAndGaps( d, h2, h1 );
}

static void NativePatternC7548( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	AddFullComparison( d );
	d.Add( HollowFromBelow( d ) );
	// True when the extremes at -90 and 45 belong to different contours, that is, when the
	// character is in separate pieces there.
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 45 ) ) );
}

static void NativePatternC7549( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	// V2 is preferred only if its second arc is really bent. The && reads the bend only after V2
	// is known to lead, so keep the lead test first.
	if( !( d.Guard()
		&& d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && LinearitySum( second ) > Ratio( 102 ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresCoverAndInk( d );
	// This measures the piece of the first arc that runs on beyond the end of the second. It needs
	// that end to lie on the first arc, and the two arcs must not end in the same point, since
	// nothing would then be left over.
	d.Add( h2.IsPresent() && first->HasPoint( second->Last() ) && first->DestPointIndex() != second->DestPointIndex()
		? first->GetEndPart( second->Last() )->RightDimentionlessLinearity() : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( SegmentRightBend( h1, 2 ) );
	d.Add( h2.IsPresent() ? first->RightDimentionlessLinearity() + second->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC7550( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	// Both features describe the contour reached from 90, and they are taken only if it is tall
	// enough; a small separate piece gives two undefined values instead.
	if( IsTallerThan( d, body, 409 ) ) {
		// Tells whether the opposite extreme, at -90, lies on the same contour, so that one body
		// spans the character from end to end.
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		d.Add( BlackHillOf( SideOf( d, body, -80, 80 ), 0, body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7551( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 614 ) ) {
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		// Unlike 7550, which takes the size of a black hill, this counts the white hills that
		// reach two line thicknesses, and it asks for a taller body (614 against 409).
		d.Add( WhiteHillCountOf( SideOf( d, body, -80, 80 ), 180, 2 * d.LineThickness() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7552( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersAndGaps( d, h2, h1 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( BlackHillOf( d.GetContourPart( -60, 60 ), 0, d.FrameWidth() ) );
}

// A const at namespace scope is local to its file, so extern is needed for the table to be seen
// from outside. The numbers run from 7525 to 7552 without a gap: 7533 and 7539 have no function
// here and point to patterns 5410 and 5495 through SameAs. A new static function does nothing
// until it is entered here.
extern const CNativePatterns Patterns = {
	{ 7525, NativePatternC7525 }, { 7526, NativePatternC7526 }, { 7527, NativePatternC7527 },
	{ 7528, NativePatternC7528 }, { 7529, NativePatternC7529 }, { 7530, NativePatternC7530 },
	{ 7531, NativePatternC7531 }, { 7532, NativePatternC7532 }, { 7533, SameAs( 5410 ) },
	{ 7534, NativePatternC7534 }, { 7535, NativePatternC7535 }, { 7536, NativePatternC7536 },
	{ 7537, NativePatternC7537 }, { 7538, NativePatternC7538 }, { 7539, SameAs( 5495 ) },
	{ 7540, NativePatternC7540 }, { 7541, NativePatternC7541 }, { 7542, NativePatternC7542 },
	{ 7543, NativePatternC7543 }, { 7544, NativePatternC7544 }, { 7545, NativePatternC7545 },
	{ 7546, NativePatternC7546 }, { 7547, NativePatternC7547 }, { 7548, NativePatternC7548 },
	{ 7549, NativePatternC7549 }, { 7550, NativePatternC7550 }, { 7551, NativePatternC7551 },
	{ 7552, NativePatternC7552 } };

} // namespace Native::C7525_ArcsAgainstStrokesAndMarks
