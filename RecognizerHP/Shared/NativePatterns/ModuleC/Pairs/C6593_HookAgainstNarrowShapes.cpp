// The first grapheme is a hook (1), an arc that runs down and turns to the left, with an optional head bar (2) and an
// optional segment (3) at its foot. It is told from digits, brackets and signs with dots.
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6593_HookAgainstNarrowShapes {

// The second grapheme: a bowl (1) with a tail (2).
static void NativePatternC6593( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto hook = h1.Arc( 1 ), bowl = h2.Arc( 1 ), tail = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Style 4 of the first variant changes the rules below: V2 then needs a wider gap, and V1 can
	// win by the gap alone.
	const bool isLooped = d.Style( V1, 4 );
	const int vote = d.Vote();
	// The order goes from the particular to the general. With style 4 and a vote of -3, a gap
	// between Ratio( 102 ) and Ratio( 256 ) passes the first rule by but is caught by the fifth. A
	// vote of 3 is enough for V1 without any gap.
	if( !( d.Prefer( V2, isLooped && vote < 0 && d.Gap( V2 ) > Ratio( 256 ) )
		&& d.Prefer( V1, isLooped && vote > 0 && d.Gap( V1 ) > Ratio( 256 ) )
		&& d.Prefer( V1, isLooped && d.Gap( V1 ) > Ratio( 921 ) )
		&& d.Prefer( V2, !isLooped && vote < 0 && d.Gap( V2 ) > Ratio( 102 ) )
		&& d.Prefer( V2, vote == -3 && d.Gap( V2 ) > Ratio( 102 ) )
		&& d.Prefer( V1, vote == 3 ) ) )
	{
		return;
	}

	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	// How far an open bowl stays from closing on its tail. It has a value only if the tail ends
	// where the bowl begins and does not already hold the end of the bowl. The added pixel keeps
	// the divisor above zero for a bowl without width.
	d.Add( h2.IsPresent() && !bowl->IsCircle() && !tail->HasPoint( bowl->Last() )
		&& tail->DestPointIndex() == bowl->SourcePointIndex()
		? tail->DistanceTo( bowl->Last() ) / ( bowl->Width() + Px( 1 ) ) : Undefined );
	AddScores( d );
	d.Add( VectorDiffLevel( d ) );
	d.Add( h1.IsPresent() ? hook->SelfCrossAtEnd() : Undefined );
	d.Add( { SegmentPresence( h1, 2 ), SegmentPresence( h1, 3 ) } );
	// V1 wins if the hook has both head and foot, crosses itself at the end, and reaches to the
	// right of its start by more than half its own width.
	if( !d.Prefer( V1, HasSegment( h1, 2 ) && HasSegment( h1, 3 ) && hook->SelfCrossAtEnd()
		&& RighterBy( hook->Extremum( -45 ), hook->First() ) > Part( 512, hook->Width() ) ) )
	{
		return;
	}

	const TDistance line = d.LineThickness();
	const auto bottom = d.Tools()->GetContourPart( BottomHalfExtremum( d, 45 ), BottomHalfExtremum( d, 145 ) );
	d.Add( UpCrashOf( bottom, line ) );
	// The spread of the top between the directions -120 and -60, counted in line thicknesses.
	d.Add( RighterBy( d.Extremum( -60 ), d.Extremum( -120 ) ) / line );
	d.Add( h2.IsPresent() ? bowl->IsCircle() : Undefined );
	d.Add( h2.IsPresent() ? bowl->HasPoint( tail->Last() ) : Undefined );
	d.Add( SegmentPresence( h1, 2 ) );
	// Only for a closed bowl without jumps whose tail ends more than a line thickness away from
	// it. The signed distance keeps the side, so a tail ending on the other side does not count.
	d.Add( h2.IsPresent() && bowl.IsPresent() && bowl->IsCircle() && bowl->MaxJumpLength() == 0 && tail.IsPresent()
		&& bowl->SignedDistanceToPoint( tail->Last() ) > line
		? LowerBy( bowl->SafeRect().top, tail->SafeRect().bottom ) / d.Height() : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -170, -80 ), 90, d.FrameHeight() ) );
}

// Uses the same guard and rules as pattern 6583, but measures the black both ways and looks at the
// upper left of the contour.
static void NativePatternC6594( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && CleanTopRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	const auto left = d.Tools()->GetContourPart( d.Extremum( 135 ), TopHalfExtremum( d, -150 ) );
	d.Add( WhiteHillOf( left, 0, d.LineThickness() ) );
}

// The second grapheme: a bowl (1) with a tail (2).
static void NativePatternC6595( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 1 ), tail = h2.Arc( 2 );
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// Read twice, in different units: the hills are counted against the line thickness, the crash
	// is divided by the frame width.
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( { WhiteHillCountOf( left, 0, d.LineThickness() ), DownCrashOf( left, d.FrameWidth() ) } );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	if( h2.IsPresent() && bowl.IsPresent() ) {
		const TDistance jump = bowl->MaxJumpLength();
		// The largest jump is compared with the extent of the bowl in the same direction: a jump
		// of 10 across an extent of 40 gives 0.25. No jump gives 0 directly, since it has no
		// direction to ask for.
		d.Add( jump == 0 ? Ratio( 0 ) : jump / bowl->Extent( SafeSegmentAngle( bowl->MaxJump() ) ) );
		// Only the stretch of the tail between its highest and lowest points, so that a flourish
		// beyond them does not shorten the distance to the end of the bowl.
		const auto descent = tail->GetPartBetween( tail->Top(), tail->Bottom() );
		d.Add( !bowl->IsCircle() && bowl->Width() > 0 && !descent->HasOnlyOnePoint() && !descent->IsCircle()
			&& tail->ContainsPoint( bowl->SourcePointIndex() )
			? descent->DistanceTo( bowl->Last() ) / bowl->Width() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	// Stands after the last feature, so its result is not needed to leave early.
	d.Prefer( V1, !h2.IsPresent() && d.Quality( V1 ) > Ratio( 204 ) );
}

// Has no deciding rules after its two guards: when they pass, the whole row of features is filled.
static void NativePatternC6596( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.HeightGuard() && d.StructGuard() ) ) {
		return;
	}

	d.AddVote();
	AddConfidencesContourLast( d );
	d.AddConfidenceDifferences();
	d.AddDiffLevels();
	d.AddQualities();
	AddCoveredOrUndefined( d );
	AddBlackAndWhite( d, h1, h2 );
	// Places the bottom of the frame against the base line, in heights of a small letter, which
	// the shape alone cannot tell.
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / SmallLetterHeight( d ) );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

static void NativePatternC6597( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// The line runs to the right, so it enters black at a left edge and leaves it at a right edge.
	// Going clockwise from the right edge to the left one follows the contour below the line.
	const CImageLine line( GetMiddlePoint( d.Frame().LeftSide(), 675 ), 0 );
	const auto lower = tools->GetContourPart( tools->FindContourPixelFromBlackToWhite( line ),
		tools->FindContourPixelFromWhiteToBlack( line ) );
	d.Add( lower->IsDefined() ? lower->ConvexityUpCrash( Px( 1 ) ) / d.FrameWidth() : Undefined );
	d.Add( SegmentLeftBend( h2, 1 ) );
}

static void NativePatternC6598( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	// Presence is tested before the height of the arc is read. The two limits differ at the edge:
	// for a height of 100, an arc of exactly 25 passes the strong rule, which allows equality, but
	// not the weak one.
	if( !( GuardAndVote( d )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && h2.IsPresent() && arc->Height() >= Part( 256, d.Height() ) )
		&& d.Lead( V1, 307, 102, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 102 ) && h2.IsPresent() && arc->Height() > Part( 256, d.Height() )
			&& d.IsBacked( V2, Weights ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	const auto top = d.Tools()->GetContourPart( LeftHalfExtremum( d, -120 ), RightHalfExtremum( d, -60 ) );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	// At least one pixel is taken as the width, so a part that is a single column does not divide
	// by zero.
	d.Add( top->IsDefined() ? top->RightDeviation() / max( SafeRectWidth( top->Rect() ), Px( 1 ) ) : Undefined );
	AddRecognisersWithoutDifferences( d );
	d.AddConfidenceDifferences();
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOr0( d );
	d.Add( h2.IsPresent() ? arc->RightDimentionlessLinearity() : Undefined );
}

// Has the rules of pattern 6597, with the same settings, and adds nothing to the standard
// features.
static void NativePatternC6599( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
}

// Has the leads of pattern 6592, but the extra 0 in the last rules goes with V2 here and with V1
// there.
static void NativePatternC6600( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( d.Width() / d.Height() );
}

static void NativePatternC6601( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	const TDistance line = d.LineThickness(), height = d.FrameHeight();
	// The argument is one and a half line thicknesses: 6 for a line of 4.
	d.Add( d.Tools()->NumberOfContours( Part( 1536, line ) ) );
	// The lowest and the highest contour. In an image with a single contour both are the same one,
	// which the height limits below help to sort out.
	const auto body = OutermostContour( d, 90 ), dot = OutermostContour( d, -90 );
	// With a frame 100 high the body must stay under about 90; a taller one leaves hardly any room
	// for a dot above it.
	d.Add( IsTallerThan( d, body, 307 ) && body->Height() < Part( 921, height )
		? body->Height() / body->Width() : Undefined );
	// Higher than the line is thick but less than half the frame, so neither a speck nor the body
	// itself is measured as a dot.
	d.Add( dot->Height() > line && dot->Height() < Part( 512, height )
		? dot->Rect().DiagonalLength() / height : Undefined );
}

static void NativePatternC6602( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( d.White( h2, h1 ) );
	const auto body = OutermostContour( d, 90 );
	// The hollow is judged against twice the line thickness, so the test follows the width of the
	// pen.
	d.Add( IsTallerThan( d, body, 409 ) ? body->HasLargeInside( 2 * d.LineThickness() ) : Undefined );
	d.Add( body->Width() / body->Height() );
}

static void NativePatternC6603( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	// Adds one feature for each of the two points, also when the second variant or its point is
	// absent.
	for( const auto& dot : { h2.Point( 3 ), h2.Point( 4 ) } ) {
		d.Add( h2.IsPresent() && dot.IsPresent() ? dot->HasContour() : Undefined );
	}
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	// The left side is measured only on a body that is tall enough; the other branch fills the
	// same two places.
	if( IsTallerThan( d, body, 307 ) ) {
		d.Add( body->Height() / d.FrameHeight() );
		const auto left = d.Tools()->GetContourPart( body->Extremum( 100 ), body->Extremum( -100 ) );
		d.Add( WhiteHillOf( left, 0, d.FrameHeight() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6604( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	// Needs both variants and a closed first arc in the second. The four values then cover white
	// and black both ways, in the left half only.
	if( h1.IsPresent() && h2.IsPresent() && h2.Arc( 1 )->IsCircle() ) {
		const CImageRect left = d.Rect().LeftHalf();
		d.Add( { d.White( h1, h2, left, d.Height() ), d.White( h2, h1, left, d.Height() ),
			d.Black( h1, h2, left, d.Height() ), d.Black( h2, h1, left, d.Height() ) } );
	} else {
		d.AddUndefined( 4 );
	}
	AddScoresWithStructDifference( d );
}

static void NativePatternC6605( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && d.Lead( V2, 819, 716 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	d.AddQualities();
	// The contour comes before the vector among the confidences, but after it among the
	// differences; the places must stay as they are.
	d.Add( { d.Contour( V1 ), d.Contour( V2 ), d.Vector( V1 ), d.Vector( V2 ), d.Vector( V1 ) - d.Vector( V2 ),
		d.Contour( V1 ) - d.Contour( V2 ) } );
	AddCoveredOr0( d );
	// How far the left edge of the second segment lies to the right of that of the arc, in widths
	// of the arc.
	d.Add( h2.IsPresent()
		? RighterBy( h2.Segment( 2 )->SafeRect().left, arc->SafeRect().left ) / arc->Width() : Undefined );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	// From the leftmost point over the top to the direction -30, so the part covers the upper left
	// of the body.
	d.Add( IsTallerThan( d, body, 409 )
		? WhiteHillOf( d.Tools()->GetContourPart( body->Extremum( 180 ), body->Extremum( -30 ) ), 0, d.FrameWidth() )
		: Undefined );
}

// Uses no variant directly: beyond the shared scores it adds only a count of contours and the
// proportions of the frame.
static void NativePatternC6606( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( d.Tools()->NumberOfContours( Part( 307, d.FrameHeight() ) ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

// Shares its name with the table of the other patterns; the namespace keeps the two apart. The
// numbers run on without a gap from 6593 to 6606, each with a pattern of its own.
extern const CNativePatterns Patterns = {
	{ 6593, NativePatternC6593 }, { 6594, NativePatternC6594 }, { 6595, NativePatternC6595 },
	{ 6596, NativePatternC6596 }, { 6597, NativePatternC6597 }, { 6598, NativePatternC6598 },
	{ 6599, NativePatternC6599 }, { 6600, NativePatternC6600 }, { 6601, NativePatternC6601 },
	{ 6602, NativePatternC6602 }, { 6603, NativePatternC6603 }, { 6604, NativePatternC6604 },
	{ 6605, NativePatternC6605 }, { 6606, NativePatternC6606 } };

} // namespace Native::C6593_HookAgainstNarrowShapes
