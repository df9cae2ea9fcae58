// The first grapheme has two stems (1, 2), a stroke (3) between them and an optional segment (4). It is told from
// letters with tails, bowls and marks, and by the hollows of the outline's four sides.
#include "JointsAndDents.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6798_JoinedStemsAgainstOthers {

// Whether the lowest contour has a hole.
static void NativePatternC6798( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// The clear space between the arc and segment 3. A segment starting at 30 and an arc 20 wide
	// ending at 26 give 0.2; a negative value means that their boxes overlap.
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 3 )->SafeRect().left, arc->SafeRect().right ) / arc->Width()
		: Undefined );
	d.Add( tools->NumberOfContours( 2 * d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	// A hole is looked for only in a contour that is tall enough. For a smaller one the answer is
	// Undefined, which is not the same as having no hole.
	d.Add( IsTallerThan( d, body, 409 ) ? body->HasLargeInside( 2 * d.LineThickness() ) : Undefined );
}

static void NativePatternC6799( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	// The part starts at 60 and not at 45 as elsewhere, so its right end is chosen more for being
	// low than for lying far to the right.
	d.Add( WhiteHillOf( d.GetContourPart( 60, 135 ), -90, d.FrameHeight() ) );
}

static void NativePatternC6800( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	d.Add( HasSegment( h2, 3 ) ? LowerBy( h2.Arc( 1 )->Bottom(), h2.Segment( 3 )->Bottom() ) / d.Height() : Undefined );
	// Above 1 when the first grapheme covers more than the second. A ratio needs both sides, so
	// one missing hypothesis is enough for Undefined.
	d.Add( h1.IsPresent() && h2.IsPresent() ? fixedNumberDiv( d.CoveredOr0( h1 ), d.CoveredOr0( h2 ) ) : Undefined );
	d.Add( { d.BlackOrRest( h1, h2, h1, d.Width() ), d.BlackOrRest( h2, h1, h2, d.Width() ) } );
	AddRecognisersWithoutDifferences( d );
}

// The second grapheme has a curved mark (8).
static void NativePatternC6801( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 8 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contours are added before the rules are asked, so they remain when
	// ConfidenceRules ends the function.
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( HollowFromAbove( d ) );
	if( h2.IsPresent() ) {
		d.Add( { mark->Width() / d.Width(), mark->Height() / d.Height() } );
		d.Add( mark->LeftDimentionlessLinearity() - mark->RightDimentionlessLinearity() );
		d.Add( TangentAngle( mark ) );
		d.Add( d.Turn( mark, d.LineThickness(), false ) );
	} else {
		// Five: width and height in one pair of braces, then the linearity difference, the tangent
		// angle and the turn.
		d.AddUndefined( 5 );
	}
	d.Add( SegmentAngle( h1, 1 ) );
	d.Add( SegmentPresence( h2, 3 ) );
}

// The second grapheme has a tail (6) at the end of its segment 2.
static void NativePatternC6802( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( h2.IsPresent() ? RunsInto( h2.Segment( 2 ), h2.Arc( 6 ) ) : Undefined );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Arc( 6 ) ) : Undefined );
	AddRightFoot( d );
	d.Add( SegmentBend( h1, 2 ) );
	d.Add( h1.IsPresent() ? LowerBy( h1.Segment( 2 )->Last(), left->Last() ) / left->Height() : Undefined );
}

// No rule holds while the second grapheme's mark (5) may be just the top of its right stem.
static void NativePatternC6804( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h2.Segment( 1 ), right = h2.Segment( 2 ), mark = h2.Segment( 5 );
	if( !d.Guard() ) {
		return;
	}
	// When h2 is missing, or its mark runs into the right stem, the rules are skipped and the
	// features below are taken in any case. The rules inside ask for a lead of the first variant
	// only.
	if( h2.IsPresent() && !RunsInto( mark, right ) ) {
		if( !( d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
			return;
		}
	}
	AddScores( d );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	if( h2.IsPresent() ) {
		d.Add( { RunsInto( mark, right ), RunsInto( mark, left ) } );
		// Compares the two pieces of what may be one stroke, and only where they join: a stem 30
		// long with a mark of 10 gives 3.
		d.Add( RunsInto( mark, right ) ? right->Length() / mark->Length() : Undefined );
		// Touching is asked separately from running into each other, because strokes may share
		// points without one continuing the other. A turn needs only the shared point.
		d.Add( hasCommonPoints( right, mark ) ? ClockwiseTurn( right, mark ) : Undefined );
		d.Add( hasCommonPoints( left, mark ) ? ClockwiseTurn( left, mark ) : Undefined );
	} else {
		d.AddUndefined( 5 );
	}
	// The line goes left (180) from the frame's right side, so it first meets the outer edge of
	// the right stem, going from white to black, and then the inner edge, going from black to
	// white.
	const CImageLine across( GetMiddlePoint( d.Frame().RightSide(), 512 ), 180 );
	const CContourPixel outer = tools->FindContourPixelFromWhiteToBlack( across );
	// Clockwise from the inner edge to the outer one leads up over the top of the stem. Swapped
	// ends would give the rest of the contour instead.
	const auto stemTop = tools->GetContourPart( tools->FindContourPixelFromBlackToWhite( across ), outer );
	d.Add( stemTop->IsDefined() ? stemTop->ConvexityUpCrash( d.LineThickness() ) / d.LineThickness() : Undefined );
	// True only for a mark that stands free of both stems and of segment 3.
	d.Add( h2.IsPresent() ? !( hasCommonPoints( left, mark ) || hasCommonPoints( h2.Segment( 3 ), mark )
		|| hasCommonPoints( right, mark ) ) : Undefined );
}

static void NativePatternC6805( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.White( h1, h2 ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
	d.Add( HollowFromAbove( d ) );
}

// The second grapheme has a curved mark (4) above it.
static void NativePatternC6806( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	// Counted ahead of the rule because the rule and a later feature both use the number.
	const int contours = tools->NumberOfContours( Px( 2 ) );
	// One contour is required since a second one could be the mark above the other grapheme. The
	// rule follows WeightsRules, so it is reached only by a pair that those have let through.
	if( !d.Prefer( V1, d.IsSole( V1, Unbacked, 512 ) && contours == 1 ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	AddSeparateMark( d );
	d.Add( WhiteHillOf( d.GetContourPart( -145, -40 ), 90, d.FrameHeight() ) );
	d.Add( contours );
	if( h2.IsPresent() ) {
		// The mark is measured against the left stem and not against the page. If the whole letter
		// leans, both angles shift alike and the difference stays the same.
		d.Add( CFeature::Angle( AngleClockWise( h2.Segment( 1 )->Angle(), TangentAngle( mark ) ) ) );
		// The added pixel keeps the division defined for a mark without width and keeps flat marks
		// apart: 0 high and 9 wide gives 1 / 10.
		d.Add( ( mark->Height() + Px( 1 ) ) / ( mark->Width() + Px( 1 ) ) );
		d.Add( mark->Rect().DiagonalLength() / d.LineThickness() );
	} else {
		d.AddUndefined( 3 );
	}
}

// 2: how far the right stem (2) reaches below the left one (1), and below the end of the stroke between them (3).
// Answers whether it hardly reaches below the left one while the first variant is fair.
static bool AddRightStemDescent( CDiffFrame& d, const CCompoundRef& h )
{
	// The foot is the bottom of the stem's box, so it does not depend on where the stroke ends if
	// the stem curls up again. Segments 1 to 3 are read without a test, which leaves their
	// presence to the caller.
	const int foot = h.Segment( 2 )->SafeRect().bottom;
	const CFixedNumber descent = LowerBy( foot, h.Segment( 1 )->SafeRect().bottom ) / d.Height();
	d.Add( descent );
	d.Add( LowerBy( foot, h.Segment( 3 )->Last() ) / d.Height() );
	// The descent is signed, so a right stem that ends above the left one gives a negative value
	// and passes as level too.
	return d.Quality( V1 ) > Ratio( 307 ) && descent < Ratio( 153 );
}

// A straight right stem that ends level with the left one speaks for the first grapheme.
static void NativePatternC6807( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h2.Segment( 6 ), stem = h2.Segment( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 409, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	AddStandardWithoutLevels( d );
	// A tail counts as the second grapheme's own only if neither stem runs into it. Without
	// segment 6 the result is false at once and the joints are not examined.
	const bool hasOwnTail = HasSegment( h2, 6 ) && !RunsInto( h2.Segment( 1 ), tail ) && !RunsInto( stem, tail );
	d.Add( h2.IsPresent() ? !hasOwnTail : Undefined );
	// A length and not a ratio: it is compared with RightLinearity and LeftLinearity, not with
	// their dimensionless versions, and so has to grow with the letter's width.
	const TDistance straight = Part( 102, d.Width() );
	if( LacksSegment( h2, 6 ) ) {
		const bool isLevel = AddRightStemDescent( d, h2 );
		// If this rule holds, the function ends here and the two features for h1 are not added.
		// Both sides of the stem count together, so a bend to either side speaks against
		// straightness.
		if( !d.Prefer( V1, isLevel && stem->RightLinearity() + stem->LeftLinearity() < straight ) ) {
			return;
		}
	} else {
		d.AddUndefined( 2 );
	}
	// All three segments are tested because AddRightStemDescent reads each of them.
	if( HasSegment( h1, 1 ) && HasSegment( h1, 3 ) && HasSegment( h1, 2 ) ) {
		const bool isLevel = AddRightStemDescent( d, h1 );
		// Nothing follows this rule, so its result is not needed. It looks at the left side of the
		// stem only, and a tail of the second grapheme's own rules it out.
		d.Prefer( V1, isLevel && h1.Segment( 2 )->LeftLinearity() < straight && !hasOwnTail );
	} else {
		d.AddUndefined( 2 );
	}
}

// How far right of the body's middle the hollow from below has its summit.
static CFeature BottomHollowOffset( const CDiffFrame& d )
{
	const auto body = OutermostContour( d, 90 );
	if( !IsBodyContour( d, body ) ) {
		return Undefined;
	}
	const auto bottom = d.Tools()->GetContourPart( body->Extremum( 45 ), body->Extremum( 135 ) );
	// The hill is tested first, as its location is used only when there is one. A summit at x 36
	// in a body 40 wide with its middle at 30 gives 0.15; a summit left of the middle gives a
	// negative value.
	return HasWhiteHill( bottom, -90, 0 )
		? RighterBy( bottom->WhiteHillLocation( -90 ), SafeRectCenter( body->Rect() ) ) / body->Width() : Undefined;
}

static void NativePatternC6809( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	// The dots and the hollow are measured before the scores here, so the qualities and
	// confidences stand last. Moving them would change the position of each feature.
	AddDotsAboveArcs( d, h2 );
	d.Add( BottomHollowOffset( d ) );
	d.AddQualities();
	d.AddConfidences();
}

static void NativePatternC6810( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	AddHollowsAndBarredArc( d, h2 );
	d.Add( SegmentPresence( h1, 4 ) );
}

static void NativePatternC6811( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 512 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddSidesWithFootCrash( d );
	// How far below the letter's top the left stem begins: 0 if it reaches the top, 0.2 if it
	// starts 8 lower in a letter 40 high.
	d.Add( h1.IsPresent() ? LowerBy( h1.Segment( 1 )->SafeRect().top, d.Rect().top ) / d.Height() : Undefined );
}

static void NativePatternC6812( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto right = h1.Segment( 2 );
	const auto arc = h2.Arc( 3 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( h1.IsPresent() ? LowerBy( h1.Segment( 1 )->SafeRect().top, right->SafeRect().top ) / d.Height()
		: Undefined );
	// The height is tested for zero before it divides, and the presence tests come before that
	// because the height is read from the arc.
	d.Add( h1.IsPresent() && h2.IsPresent() && arc.IsPresent() && arc->Height() != 0
		? right->Height() / arc->Height() : Undefined );
}

static void NativePatternC6814( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights, 0 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	if( HasSegment( h1, 4 ) ) {
		d.Add( h1.Segment( 4 )->Height() / d.Height() );
	} else {
		// Two cases are kept apart: a first grapheme without segment 4 gives 0, a missing first
		// grapheme gives Undefined.
		d.Add( h1.IsPresent() ? 0 : Undefined );
	}
}

// The second grapheme has a cup (1), another arc (2) and an optional mark (3) above them.
static void NativePatternC6815( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h2.Arc( 1 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights, 0 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( tools->NumberOfContours( Part( 102, d.Height() ) ) );
	if( h2.IsPresent() ) {
		// The part runs between the outline points nearest to the cup's two ends, sought with the
		// direction up. Direction 90 then measures the hollow that opens above the cup.
		const CContourPixel from = tools->TakeNearestPoint( cup->First(), -90 );
		const CContourPixel to = tools->TakeNearestPoint( cup->Last(), -90 );
		d.Add( WhiteHillOf( tools->GetContourPart( from, to ), 90, d.FrameHeight() ) );
	} else {
		d.AddUndefined( 1 );
	}
	if( HasSegment( h2, 3 ) ) {
		// A smaller y is higher, so min picks whichever arc reaches further up. Tops at 20 and 24
		// with a mark ending at 14 in a letter 60 high give 6 / 60 = 0.1; a mark reaching below
		// that top gives a negative value.
		const int top = min( h2.Arc( 2 )->SafeRect().top, cup->SafeRect().top );
		d.Add( LowerBy( top, h2.Segment( 3 )->SafeRect().bottom ) / d.Height() );
	} else {
		d.AddUndefined( 1 );
	}
	// From the leftmost point (180) clockwise over the top to the rightmost (0), a longer stretch
	// than the top edges taken between two upper corners.
	d.Add( WhiteHillCountOf( d.GetContourPart( 180, 0 ), 90, d.LineThickness() ) );
	d.Add( h1.IsPresent() ? RighterBy( h1.Segment( 3 )->First(), d.Rect().left ) / d.Width() : Undefined );
}

// The numbers run from 6798 to 6815 without a gap. 6803, 6808 and 6813 have no function here and
// refer to numbers outside this table.
extern const CNativePatterns Patterns = {
	{ 6798, NativePatternC6798 }, { 6799, NativePatternC6799 }, { 6800, NativePatternC6800 },
	{ 6801, NativePatternC6801 }, { 6802, NativePatternC6802 }, { 6803, SameAs( 5495 ) },
	{ 6804, NativePatternC6804 }, { 6805, NativePatternC6805 }, { 6806, NativePatternC6806 },
	{ 6807, NativePatternC6807 }, { 6808, SameAs( 5881 ) }, { 6809, NativePatternC6809 },
	{ 6810, NativePatternC6810 }, { 6811, NativePatternC6811 }, { 6812, NativePatternC6812 },
	{ 6813, SameAs( 5494 ) }, { 6814, NativePatternC6814 }, { 6815, NativePatternC6815 } };

} // namespace Native::C6798_JoinedStemsAgainstOthers
