// The first grapheme is a stem (1) with a foot (2) that runs to the right from its lower end, and optional short
// segments (3, 4). It is told from arcs, wedges and marked letters by how straight the two strokes are and how sharp
// the corner between them.
#include "CoverFeatures.h"
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6718_FootedStemAgainstOthers {

// Each method decides between a footed stem and one rival shape, or leaves features for that
// decision. Guards and rules come first, joined by && so that the first one to return false ends
// the method; what is left undecided is described by scores, by how well the hypotheses cover the
// image, and by measures of the strokes and the outline. All of it goes through one CDiffFrame,
// whose features must keep their number and order, hence the Undefined values in the branches
// where a part is missing. Directions grow clockwise from 0 at the right, with 90 at the bottom
// and -90 at the top.
static void NativePatternC6718( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const CImageRect upperHalf = d.Rect().TopHalf();
	// A lead with the lower thresholds isn't enough here: the leading hypothesis must also leave
	// no black unexplained in the upper half. Prefer with Leads inside is thus a Lead with an
	// extra condition.
	if( !( d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && blackRemainderInRect( h1, upperHalf ) == 0 )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && blackRemainderInRect( h2, upperHalf ) == 0 )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	// Measured in the upper half alone, the same area the rules above looked at, and once in each
	// direction.
	d.Add( { d.Black( h2, h1, upperHalf, d.Height() ), d.Black( h1, h2, upperHalf, d.Height() ) } );
	d.Add( h2.IsPresent() ? preciseDistance( h2.Arc( 2 )->Tangent() ) / h2.Segment( 3 )->Length() : Undefined );
	d.Add( SegmentAngle( h2, 1 ) );
	AddScoresThenVectorLevel( d );
}

static void NativePatternC6719( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The first variant needs more than one vote besides its lead, while for the second the lead
	// is enough.
	if( !( GuardAndVote( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() > 1 ) && d.Lead( V2, 819, 614 )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Length() / h2.Segment( 3 )->Length() : Undefined );
	// The distance between the upper right and upper left extremes along the horizontal, as a
	// share of the frame width.
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameWidth() );
}

static void NativePatternC6720( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	AddCoveredOrUndefined( d );
	d.Add( UpCrashOf( OutlineBetweenFeet( d ), d.Height() ) );
	d.Add( SegmentBend( h1, 2 ) );
	AddScoresWithStructDifference( d );
}

// The second grapheme: a stem (1) with an arch (2).
static void NativePatternC6721( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto stem = h1.Segment( 1 ), foot = h1.Segment( 2 ), post = h2.Segment( 1 );
	const auto arch = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// With a second hypothesis the outline runs from the point nearest the end of the arch to the
	// point nearest the end of the stem; without one, from the lower right to the lower left
	// extreme. Both go from right to left along the bottom, so the measures keep their meaning.
	const auto bottom = h2.IsPresent() ? tools->GetContourPart( tools->TakeNearestPoint( arch->Last(), 60 ),
		tools->TakeNearestPoint( post->Last(), 120 ) ) : d.GetContourPart( 45, 135 );
	d.Add( RightDeviationOf( bottom, d.FrameHeight() ) );
	// The second variant must also show a white hill in the bottom outline, the opening under its
	// arch. This is why the outline is found before the rules.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && HasWhiteHill( bottom, -90, d.LineThickness() ) )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}

	AddScoresThenVectorLevel( d );
	d.Add( h2.IsPresent() ? arch->LeftDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? arch->Height() / post->Height() : Undefined );
	AddCoveredOrUndefined( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { SegmentLeftBend( h1, 2 ), SegmentAngle( h1, 2 ) } );
	// The gap between the end of the stem and the start of the foot. A gap of 3 after a stem of
	// length 30 gives 0.1, and strokes that meet give 0.
	d.Add( h1.IsPresent() ? DistanceBetweenPoints( stem->Last(), foot->First() ) / stem->Length() : Undefined );
}

// Two straight strokes at less than 120 degrees, and nothing else.
static bool IsPlainCorner( const CCompoundRef& h )
{
	const auto stem = h.Segment( 1 ), foot = h.Segment( 2 );
	// The angle runs clockwise from the foot to the stem. With the stem pointing down (90) and the
	// foot level (0) it is 90 and passes; a foot rising at -40 makes it 130 and fails. The strokes
	// are read with no presence test, so the caller must ask about a hypothesis that has them.
	return stem->RightDimentionlessLinearity() < Ratio( 51 ) && stem->LeftDimentionlessLinearity() < Ratio( 51 )
		&& foot->RightDimentionlessLinearity() < Ratio( 51 ) && !h.Segment( 3 ).IsPresent()
		&& IsAngleLess( AngleClockWise( foot->Angle(), stem->Angle() ), 120 );
}

// The second grapheme: an arc (1), perhaps with a dot above it.
static void NativePatternC6722( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = tools->NumberOfContours( Px( 1 ) );
	// IsPlainCorner comes last because it dereferences the strokes; the contour and quality tests
	// must hold before it is called.
	if( !d.Prefer( V1, contours == 1 && d.Quality( V1 ) == BEST_QUALITY && d.Quality( V2 ) < Ratio( 614 )
		&& IsPlainCorner( h1 ) ) )
	{
		return;
	}
	// Tests for a dot over a body: of exactly two contours the highest must be small, under about
	// a quarter of the frame height, and the lowest tall. In a frame 40 high the dot must be lower
	// than about 10. Other counts give Undefined, not false.
	d.Add( contours == 2 ? OutermostContour( d, -90 )->Height() < Part( 256, d.FrameHeight() )
		&& IsTallerThan( d, OutermostContour( d, 90 ), 614 ) : Undefined );
	if( !VoteRules( d ) ) {
		return;
	}

	const CImageRect rect = d.Rect();
	d.Add( { d.Black( h2, h1, rect, d.Width() ), d.Black( h1, h2, rect, d.Width() ),
		d.White( h1, h2, rect, d.Width() ) } );
	AddCoveredOr0( d );
	d.Add( { SegmentPresence( h1, 3 ), SegmentRightBend( h1, 1 ), SegmentRightBend( h1, 2 ), SegmentAngle( h1, 2 ) } );
	d.Add( contours );
	// The turn is taken over about one and a half line thicknesses, wider than the single
	// thickness used in most such calls.
	d.Add( ArcTurn( d, h2, 1, Part( 1536, d.LineThickness() ), false ) );
	// The arc and the stem on the next line are both measured against the small letter height,
	// which puts their sizes on one scale.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->Height() / SmallLetterHeight( d ) : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->Height() / SmallLetterHeight( d ) : Undefined );
	const auto bottom = d.GetContourPart( 45, 135 );
	// The sign tells the side: deviations of 6 to the right and 2 to the left in a frame 40 wide
	// give 0.1, and swapped they give -0.1. The part may be undefined, so it is tested before use.
	d.Add( bottom->IsDefined() ? ( bottom->RightDeviation() - bottom->LeftDeviation() ) / d.FrameWidth() : Undefined );
	d.Add( WhiteHillOf( bottom, -90, d.FrameWidth() ) );
	// A level line cuts the character, and the outline is followed from where the line enters
	// black to where it leaves it. Both ends must lie on one contour for such a part to exist,
	// hence the test for a single contour.
	if( contours == 1 ) {
		const CImageLine line( GetMiddlePoint( d.Frame(), 0, 675 ), 0 );
		const auto upper = tools->GetContourPart( tools->FindContourPixelFromWhiteToBlack( line ),
			tools->FindContourPixelFromBlackToWhite( line ) );
		d.Add( UpCrashOf( upper, d.LineThickness() ) );
	} else {
		d.Add( Undefined );
	}
	d.AddRecognisers();
}

static void NativePatternC6723( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( ClockwiseTurn( h2, 3, 1 ) );
	// How far the end of the stem lies below the start of segment 3. With the stem's end at 40,
	// the other start at 10 and a stem height of 40, the value is 0.75.
	d.Add( h2.IsPresent() ? LowerBy( stem->Last(), h2.Segment( 3 )->First() ) / stem->Height() : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
}

// No rule decides for the first variant.
static void NativePatternC6724( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The three rules all name the second variant, from the strictest thresholds to the loosest,
	// so an image that favours the first one goes on to the features.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Weights )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}

	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( { SegmentRightBend( h1, 1 ), SegmentRightBend( h1, 2 ), SegmentAngle( h1, 2 ) } );
	d.Add( h2.IsPresent() ? h2.Arc( 2 ).IsPresent() : Undefined );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
}

static void NativePatternC6725( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( HollowFromAbove( d ) );
	// The same distance as in C6719, but in line thicknesses and not in frame widths, so the two
	// values are on different scales.
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.LineThickness() );
}

static void NativePatternC6726( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && WeakMixedRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	AddCoveredOrUndefined( d );
	// The arc is optional even when the hypothesis is there, so both are tested before the turn is
	// measured.
	d.Add( h2.IsPresent() && h2.Arc( 3 ).IsPresent() ? d.Turn( h2.Arc( 3 ), d.LineThickness(), false ) : Undefined );
	// The two calls mirror each other: the third argument changes along with the order of the
	// hypotheses.
	d.Add( { d.BlackOrRest( h1, h2, h2, d.Width() ), d.BlackOrRest( h2, h1, h1, d.Width() ) } );
	d.AddRecognisers();
}

// The second grapheme: a stem (1) with a bowl (2).
static void NativePatternC6727( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	AddCoveredOrUndefined( d );
	if( h2.IsPresent() ) {
		const TDistance line = d.LineThickness();
		// The first value is 0 when the bowl starts on the stem. The turn is asked with true, the
		// opposite side to the left turn of CornerOfArc.
		d.Add( { h2.Segment( 1 )->DistanceTo( bowl->First() ) / bowl->Width(), bowl->IsCircle(),
			d.Turn( bowl, line, true ), bowl->MaxStrictness() / line } );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Width() ) );
	d.AddRecognisers();
}

static void NativePatternC6728( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V2, 819, 768 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	const auto lowest = OutermostContour( d, 90 ), highest = OutermostContour( d, -90 );
	// The lowest contour must be tall enough to be a body before its bottom is measured. The ends
	// are sought in its right and left halves separately, so they can't both fall on the same
	// foot.
	if( IsTallerThan( d, lowest, 409 ) ) {
		const auto bottom = d.Tools()->GetContourPart( lowest->ExtremumInRect( 60, lowest->Rect().RightHalf() ),
			lowest->ExtremumInRect( 120, lowest->Rect().LeftHalf() ) );
		d.Add( bottom->IsDefined() ? bottom->ContourDirection() : Undefined );
	} else {
		d.Add( Undefined );
	}
	// The highest contour has to pass a much stricter height test, 921 against 409, so a separate
	// mark on top doesn't have its right side measured as if it were the body.
	d.Add( IsTallerThan( d, highest, 921 ) ? HollowOfContour( d, highest, -80, 80, 180 ) : Undefined );
}

// With the weights undecided, the scores and the cover are all that is added; no stroke is
// measured.
static void NativePatternC6729( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
}

static void NativePatternC6730( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && CleanTopRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ), LeftSideBulge( d ), SegmentBend( h1, 1 ) } );
	// True when the topmost point and the lower left one belong to different contours, as with a
	// mark that stands apart from the body.
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 135 ) ) );
}

// The sharpest left turn of the arc, measured over a fifth of its width.
static CFeature CornerOfArc( const CDiffFrame& d, const CCompoundRef& h, int i )
{
	// The window grows with the arc: at a width of 50 the turn is taken over about 10. The
	// presence test must come first, because the width is read from the arc itself.
	return h.IsPresent() ? d.Turn( h.Arc( i ), Part( 204, h.Arc( i )->Width() ), false ) : Undefined;
}

static void NativePatternC6731( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	AddCoveredOrUndefined( d );
	// The corner is sought in arc 2. C6732 measures arc 1 the same way, so the two methods aren't
	// interchangeable.
	d.Add( CornerOfArc( d, h2, 2 ) );
	AddBlackOrOwnRestAcross( d );
	AddRecognisersWithoutDifferences( d );
}

static void NativePatternC6732( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	d.Add( CoveredSharesQuotient( d ) );
	d.Add( CornerOfArc( d, h2, 1 ) );
	AddBlackOrOwnRestAcross( d );
	AddRecognisersWithoutDifferences( d );
}

static void NativePatternC6733( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto stem = h1.Segment( 1 ), foot = h1.Segment( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance thickAbove = tools->ThicknessInRect( d.Frame().TopHalf() );
	const TDistance thickBelow = tools->ThicknessInRect( d.Frame().BottomHalf() );
	// A thickness of 6 above and 4 below gives 1.5. With nothing measured below there is no
	// quotient; the rule that follows compares the two thicknesses directly and needs no division.
	d.Add( thickBelow > 0 ? thickAbove / thickBelow : Undefined );
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && thickAbove >= thickBelow ) && d.Lead( V2, 307, 102, Weights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.Add( CoveredSharesQuotient( d ) );
	AddBlackOrOwnRestAcross( d );
	d.Add( FirstArcTurn( d, h2, false ) );
	// The heel is the end of one part and the start of the other: the first measure follows the
	// outline from it up the left side, the second follows the bottom into it from the right.
	const CContourPixel heel = BottomHalfExtremum( d, 135 );
	d.Add( LeftExcessOf( tools->GetContourPart( heel, BottomHalfExtremum( d, -120 ) ), d.LineThickness() ) );
	d.Add( LeftExcessOf( tools->GetContourPart( BottomHalfExtremum( d, 45 ), heel ), d.LineThickness() ) );
	if( h1.IsPresent() ) {
		d.Add( foot->RightDimentionlessLinearity() + stem->RightDimentionlessLinearity() );
		// For a stem pointing down (90) and a level foot (0) the angle is 90. This line, the one
		// above and the pair below make the four values that AddUndefined( 4 ) stands for.
		d.Add( CFeature::Angle( AngleCounterClockWise( stem->Angle(), foot->Angle() ) ) );
		d.Add( { foot->Angle(), LinearitySum( stem ) } );
	} else {
		d.AddUndefined( 4 );
	}
	// Segment 3 is optional in the first grapheme, so its absence gives Undefined and not a length
	// of 0.
	d.Add( HasSegment( h1, 3 ) ? LengthOfSegment( h1, 3, d.Height() ) : Undefined );
	d.AddRecognisers();
}

// The second grapheme: a stem (1) with an optional head (2) and a foot serif (3).
static void NativePatternC6734( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto serif = h2.Segment( 3 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentPresence( h2, 2 ) );
	// The head is optional, so its angle is read only once it is known to be there; the line above
	// records whether it is.
	d.Add( HasSegment( h2, 2 ) ? h2.Segment( 2 )->Angle() : Undefined );
	// Where the stem meets the serif: with the serif starting at 10, 20 wide, and the stem ending
	// at 20, the value is 0.5, the middle.
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 1 )->Last(), serif->First() ) / serif->Width() : Undefined );
}

static void NativePatternC6735( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The first variant also needs a frame higher than about four fifths of a small letter: with
	// small letters of 50 it must exceed about 40.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.FrameHeight() > Part( 819, SmallLetterHeight( d ) ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	const auto bottom = d.Tools()->GetContourPart( BottomHalfExtremum( d, 30 ), BottomHalfExtremum( d, 150 ) );
	d.Add( UpCrashOf( bottom, d.FrameWidth() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 5 )->Height() / d.LineThickness() : Undefined );
}

static void NativePatternC6736( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( RightDeviationOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h2, false ) );
	// Shows where on its width the arc begins: 0 at its leftmost point, towards 1 near its right
	// side.
	d.Add( h2.IsPresent() ? RighterBy( arc->First(), arc->Left() ) / arc->Width() : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
}

// 20: the recognisers, how the hypotheses explain the image, and whether a mark stands apart.
static void AddScoresAndContours( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersThenCover( d );
	// Three of the twenty values; the calls before and after add the rest. Both C6737 and C6738
	// build on this block, so a change here shifts their later features.
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ), d.Tools()->NumberOfContours( Px( 1 ) ) } );
	AddSeparateContours( d, 120, -80 );
}

static void NativePatternC6737( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto serif = h1.Segment( 4 );
	// The first rule needs no lead. A character in one piece decides for the first variant if its
	// quality is the best, its rival's is low and it has a nearly level segment 4, within 15
	// degrees. The presence test must stand before the angle is read.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Quality( V1 ) == BEST_QUALITY && d.Quality( V2 ) < Ratio( 665 )
			&& d.Tools()->NumberOfContours( Px( 1 ) ) == 1
			&& serif.IsPresent() && IsInSector( serif->Angle(), -15, 15 ) )
		&& d.Lead( 819, 614 ) && WeakMixedRules( d ) ) )
	{
		return;
	}

	AddScoresAndContours( d );
	d.Add( TangentAngleOfArc( h2, 4 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 4 )->Height() / d.Height() : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->Height() / d.Height() : Undefined );
}

static void NativePatternC6738( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto mark = h2.Arc( 4 );
	// A lambda, so the stem isn't read until the rules before it in the chain hold. It must be
	// nearly straight and have no white stretches.
	const auto isStemClean = [&] { return LinearitySum( stem ) < Ratio( 102 ) && stem->WhiteSegmentsLength() == 0; };
	// The first variant is tried twice. The stricter lead also demands that no black is left
	// unexplained anywhere; the looser one, which must be unanimous, asks again for a clean stem
	// but not for that.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && blackRemainderInRect( h1, d.Rect() ) == 0 && isStemClean() )
		&& d.Lead( V2, 819, 614 ) && d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isStemClean() )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights ) ) )
	{
		return;
	}

	AddScoresAndContours( d );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) == 1
		? UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) : Undefined );
	d.Add( h2.IsPresent() ? mark->Height() / d.Height() : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h2.IsPresent() ? mark->DistanceTo( h2.Segment( 1 )->First() ) / d.Height() : Undefined );
}

static void NativePatternC6739( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto foot = h2.Segment( 2 ), tail = h2.Segment( 5 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddStandardWithoutLevels( d );
	if( h2.IsPresent() ) {
		// The units differ on purpose of place: the first and third values are in widths, the
		// second in heights and the last in frame widths. Exchanging them would change the
		// features.
		d.Add( { tail->DistanceTo( foot->Last() ) / d.Width(), foot->DistanceTo( tail->Last() ) / d.Height(),
			RighterBy( tail->First(), h2.Segment( 1 )->Last() ) / d.Width(), foot->Width() / d.FrameWidth() } );
	} else {
		d.AddUndefined( 4 );
	}
	// Follows the outline from the lower right extreme round the bottom, left and top to the upper
	// right one. It is used when it spans more than about 85 percent of the frame height: in a
	// frame 40 high, more than about 34.
	const auto around = d.GetContourPart( 45, -45 );
	d.Add( around->IsDefined() && around->Extent( 90 ) > Part( 870, d.FrameHeight() )
		? around->ConvexityUpCrash() / d.FrameHeight() : Undefined );
}

// The second grapheme: a stem (1) crossed by a stroke (3). A character without a width is that one.
static void NativePatternC6740( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), foot = h1.Segment( 2 ), post = h2.Segment( 1 );
	const auto cross = h2.Arc( 3 );
	// The width test has to stay among the guards. At zero width Prefer decides for the second
	// variant and returns false, so the method ends before the divisions by d.Width() below.
	if( !( d.HeightGuard() && d.Prefer( V2, d.Width() == 0 ) && d.StructGuard() ) ) {
		return;
	}
	d.AddVote();
	if( !VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	if( h2.IsPresent() && hasCommonPoints( post, cross ) ) {
		const CImageRect a = post->SafeRect(), b = cross->SafeRect();
		d.Add( LowerBy( post->Last(), b.bottom ) / d.Width() );
		// How far the two boxes overlap sideways, counted from the nearer side. A stem from 10 to
		// 14 and a stroke from 5 to 25 give min( 9, 15 ) = 9; a stem from 23 to 27 gives 2. The
		// value is negative when the boxes lie apart.
		d.Add( min( RighterBy( a.right, b.left ), RighterBy( b.right, a.left ) ) / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
	if( h1.IsPresent() ) {
		d.Add( { stem->Height() / d.Height(), LinearitySum( stem ), foot->Width() / d.Width(), LinearitySum( foot ) } );
	} else {
		d.AddUndefined( 4 );
	}
}

static void NativePatternC6741( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && CleanTopRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	// White is taken with the hypotheses in the other order than in C6730, so the two methods'
	// values differ in meaning.
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 135 ) ) );
}

static void NativePatternC6742( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 180, -60 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h2, false ) );
	d.Add( SegmentAngle( h1, 1 ) );
	d.Add( HasSegment( h1, 2 ) ? h1.Segment( 2 )->Angle() : Undefined );
	d.Add( SegmentRightBend( h1, 1 ) );
	// Only the stretch from the start of the arc to its leftmost point is measured, so a bend
	// further on has no effect.
	d.Add( h2.IsPresent() ? arc->GetStartPart( arc->Left() )->RightDimentionlessLinearity() : Undefined );
}

// The second grapheme: a loop (1) above a stroke (2).
static void NativePatternC6743( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto loop = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}

	d.Add( d.Black( h1, h2 ) );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	if( h2.IsPresent() ) {
		// The band is as high as the stroke and reaches about a fifth of the width beyond the
		// stroke on the left and beyond the whole object on the right. At a width of 40 the margin
		// is 8, so a stroke starting at 12 and an object ending at 46 give a band from 4 to 54.
		// Black in it that the hypothesis doesn't explain counts against the stroke.
		const int margin = Round( Part( 204, d.Width() ) );
		const CImageRect stroke = h2.Segment( 2 )->SafeRect();
		const CImageRect band = newRect( CImagePoint( stroke.left - margin, stroke.top ),
			CImagePoint( h2->ImageObjectPtr()->SafeRect().right + margin, stroke.bottom ) );
		const CFixedNumber loopSize = loop->Rect().DiagonalLength() / d.Height();
		d.Add( { blackRemainderInRect( h2, band ) / d.Width(), loopSize } );
		// A rule among the features: it needs the loop size, which is also a feature. The loop
		// must be closed, unbroken and large enough, with little black left over. If it decides,
		// the features below aren't added.
		if( !d.Prefer( V2, loop->IsCircle() && loop->WhiteSegmentsLength() == 0
			&& blackRemainderInRect( h2, d.Rect() ) < Part( 102, d.Height() ) && loopSize > Ratio( 358 ) ) )
		{
			return;
		}
	} else {
		d.AddUndefined( 2 );
	}
	const auto body = OutermostContour( d, -135 );
	// 0 for a body with exactly one inner contour, 1 for none or two, 2 for three, so it measures
	// the distance from a shape with a single hole.
	d.Add( body->IsDefined() ? abs( 1 - body->NumberOfChildren() ) : Undefined );
	d.Add( body->IsDefined() ? body->IsNotEmpty() : Undefined );
	// Needs both hypotheses, because it looks inside the second one's loop for black that the
	// first one leaves unexplained.
	d.Add( h1.IsPresent() && h2.IsPresent() ? blackRemainderInRect( h1, loop->Rect() ) / d.Height() : Undefined );
}

static void NativePatternC6744( CProgramState& state, CTypifiedObjectBase* out )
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

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// C6717 runs the same sequence but measures the left side at this point, where this method
	// takes the bottom outline.
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Segment( 3 ), h2.Arc( 1 ) ) : Undefined );
}

// Each number is paired with the method of the same number; a mismatch would compile, as the
// methods share one signature. The namespace keeps this table apart from others called Patterns.
extern const CNativePatterns Patterns = {
	{ 6718, NativePatternC6718 }, { 6719, NativePatternC6719 }, { 6720, NativePatternC6720 },
	{ 6721, NativePatternC6721 }, { 6722, NativePatternC6722 }, { 6723, NativePatternC6723 },
	{ 6724, NativePatternC6724 }, { 6725, NativePatternC6725 }, { 6726, NativePatternC6726 },
	{ 6727, NativePatternC6727 }, { 6728, NativePatternC6728 }, { 6729, NativePatternC6729 },
	{ 6730, NativePatternC6730 }, { 6731, NativePatternC6731 }, { 6732, NativePatternC6732 },
	{ 6733, NativePatternC6733 }, { 6734, NativePatternC6734 }, { 6735, NativePatternC6735 },
	{ 6736, NativePatternC6736 }, { 6737, NativePatternC6737 }, { 6738, NativePatternC6738 },
	{ 6739, NativePatternC6739 }, { 6740, NativePatternC6740 }, { 6741, NativePatternC6741 },
	{ 6742, NativePatternC6742 }, { 6743, NativePatternC6743 }, { 6744, NativePatternC6744 } };

} // namespace Native::C6718_FootedStemAgainstOthers
