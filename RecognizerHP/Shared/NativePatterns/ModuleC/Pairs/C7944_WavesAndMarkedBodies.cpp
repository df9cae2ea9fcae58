// Pairs of small wavy signs, told apart by their turns and their size in the line, and pairs of letters under dots or
// marks, told apart by the lowest contour, the body: its hole and the hills of its right side.
#include "MarkedStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7944_WavesAndMarkedBodies {

// The border between low and tall signs for the two pairs below: small letters 30 high put it at
// 15.
static TDistance HalfLetterHeight( const CDiffFrame& d )
{
	return Part( 512, SmallLetterHeight( d ) );
}

static void NativePatternC7944( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The lead of the second variant decides only for a sign above half a small letter and with a
	// negative vote. There is no matching rule for the first variant, which can win only through
	// WeakConfidenceRules.
	if( !( GuardAndVote( d )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.FrameHeight() > HalfLetterHeight( d ) && d.Vote() < 0 )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	// The underside runs from 45 to 135, right to left, and its hollow is measured upwards in line
	// widths.
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( h2.IsPresent() ? h2.Arc( 5 ).IsPresent() : Undefined );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

static void NativePatternC7945( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Each lead must agree with the size: the first variant needs a sign below half a small
	// letter, the second one above it. A sign of exactly that height is decided by neither rule
	// and goes on to WeakWeightsRules.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.FrameHeight() < HalfLetterHeight( d ) )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.FrameHeight() > HalfLetterHeight( d ) )
			&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( LeftExcessOf( d.GetContourPart( 135, -136 ), d.LineThickness() ) );
	d.Add( { FirstArcTurn( d, h1, true ), HeightInLetters( d ) } );
}

static void NativePatternC7946( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const TDistance line = d.LineThickness();
	const int contours = d.Tools()->NumberOfContours( line );
	// The count is a feature and also a condition of both leads below, so it is taken once and
	// added before they can decide.
	d.Add( contours );
	// The first variant needs exactly two contours, and its segment 1 may exceed segment 2 by less
	// than half the height. With a height of 40, lengths of 25 and 10 pass, as 15 is below 20. The
	// second variant needs a single contour.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && contours == 2
			&& h1.Segment( 1 )->Length() - h1.Segment( 2 )->Length() < Part( 512, d.Height() ) )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && contours == 1 ) && WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// Compares the lower left with the upper left corner. The value is positive when the lower one
	// lies further right.
	d.Add( RighterBy( d.Extremum( 135 ), d.Extremum( -120 ) ) / d.FrameWidth() );
	d.Add( { HollowFromRight( d ), ArcTurn( d, h2, 2, line, false ), ArcTurn( d, h2, 1, line, false ) } );
	d.Add( { SegmentRightBend( h1, 2 ), SegmentRightBend( h1, 4 ) } );
}

// 17: the vote and the number of contours above n/1024 of the frame's width; ConfidenceRules; AddRecognisersThenCover.
static bool OpenCountingWideContours( CDiffFrame& d, int n )
{
	if( !GuardAndVote( d ) ) {
		return false;
	}
	// Added ahead of ConfidenceRules, so the count is recorded even when those rules decide and
	// the function answers false.
	d.Add( d.Tools()->NumberOfContours( Part( n, d.FrameWidth() ) ) );
	return ScoreIfUndecided( d, ConfidenceRules( d ) );
}

static void NativePatternC7947( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenCountingWideContours( d, 256 ) ) {
		AddBlackBothWays( d, h1, h2 );
		// The distance from segment 2 to the end of segment 3 carries a sign, which tells on which
		// side of the segment that end lies.
		d.Add( h2.IsPresent()
			? h2.Segment( 2 )->SignedDistanceToPoint( h2.Segment( 3 )->Last() ) / d.Height() : Undefined );
		d.Add( SegmentAngle( h2, 3 ) );
	}
}

static void NativePatternC7948( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The limit is about three tenths of the frame's width here, where the function before uses a
	// quarter, so contours between the two are counted there but not here.
	if( OpenCountingWideContours( d, 307 ) ) {
		AddBlackBothWays( d, h2, h1 );
		d.Add( { LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ), FirstArcTurn( d, h2, true ) } );
	}
}

// How many arms, each longer than a line and a half, the body stretches to the right.
static CFeature RightArmCount( const CDiffFrame& d, CConnectedContour* body )
{
	const auto right = SideOf( d, body, -45, 45 );
	return right->IsDefined() ? right->NumberOfBlackHills( 0, Part( 1536, d.LineThickness() ) ) : Undefined;
}

// 2: whether the body has a hole, and its RightArmCount; undefined when it is low.
static void AddHoleAndArms( CDiffFrame& d, CConnectedContour* body )
{
	// Hole and arms share one height limit. A body below three tenths of the frame leaves both
	// Undefined, so zero arms on a measured body keeps its own meaning.
	if( IsTallerThan( d, body, 307 ) ) {
		d.Add( { body->HasLargeInside( Part( 512, d.LineThickness() ) ), RightArmCount( d, body ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7949( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The named fields replace the defaults of OpenByWeights for this pair alone.
	if( OpenByWeights( d, { .Gap = 307, .FirstGap = 153 } ) ) {
		AddCoveredOr0( d );
		const auto body = OutermostContour( d, 90 );
		AddHoleAndArms( d, body );
		// The limit repeats the one in AddHoleAndArms, so a low body leaves all three body
		// features Undefined.
		d.Add( IsTallerThan( d, body, 307 )
			? LeftDeviationOf( SideOf( d, body, 135, -135 ), d.LineThickness() ) : Undefined );
	}
}

static void NativePatternC7950( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlacksThenWhites( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	const TDistance line = d.LineThickness();
	d.Add( d.Tools()->NumberOfContours( Part( 256, line ) ) );
	const auto body = OutermostContour( d, 90 );
	// A low body gives null, and the next statement tests for null before it asks whether a hole
	// was found.
	const auto hole = IsTallerThan( d, body, 409 ) ? d.Tools()->GetInternalContour( body, body->Rect() ) : nullptr;
	// Measures how far the bottom of the hole lies above the bottom of the frame. With the frame
	// ending at 100, the hole at 80 and a height of 100 it gives 0.2. Holes with a diagonal of up
	// to one and a half line widths are ignored.
	d.Add( hole != nullptr && hole->IsDefined() && hole->Rect().DiagonalLength() > Part( 1536, line )
		? LowerBy( d.Frame().bottom, hole->Rect().bottom ) / d.FrameHeight() : Undefined );
}

static void NativePatternC7951( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 307 ) ) {
		// The part ends at the rightmost point of the body's lower half, not at a lower corner, so
		// the curve beneath that point does not enter the two measures.
		const auto right = d.Tools()->GetContourPart( body->Extremum( -45 ),
			body->ExtremumInRect( 0, body->Rect().BottomHalf() ) );
		// Both values are scaled by the height of the body and not of the frame, so the size of a
		// mark above does not change them.
		d.Add( { UpCrashOf( right, body->Height() ), WhiteHillOf( right, 180, body->Height() ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

// The table uses this function for four numbers: 7952, 7954, 7960 and 7962. A change made for one
// of them changes all four.
static void NativePatternC7952( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeights( d ) ) {
		AddCoveredOr0( d );
		AddHoleAndArms( d, OutermostContour( d, 90 ) );
	}
}

// The lowest contour is larger than half the frame, and that variant is good and the better one.
static bool HasLargeBodyAndLead( const CDiffFrame& d, TVariant v )
{
	// The size is judged by the diagonal, so a wide, low body can qualify. Equal qualities fail
	// the strict comparison and are no lead.
	return OutermostContour( d, 90 )->Rect().DiagonalLength() > Part( 512, d.FrameHeight() )
		&& d.Quality( v ) > Ratio( 512 ) && d.Quality( v == V1 ? V2 : V1 ) < d.Quality( v );
}

// 1: whether the two upper corners and the foot lie on three contours. Two small dots over a large body decide for the
// first variant instead. Answers whether the function goes on.
static bool AddTwoDotsOrDecide( CDiffFrame& d, TDirection leftCorner, TDirection rightCorner )
{
	const CContourPixel left = d.Extremum( leftCorner ), right = d.Extremum( rightCorner ), foot = d.Extremum( 90 );
	// All three pairs are compared because a dot may be joined to the other dot or to the body.
	// One shared contour is enough to make this false.
	const bool areApart = !sameContours( left, right ) && !sameContours( left, foot ) && !sameContours( foot, right );
	// A dot has a diagonal below about a fifth of the frame's height: under 10 in a frame of 50.
	const auto isDot = [&]( CContourPixel pixel ) {
		return d.Tools()->GetContour( pixel )->Rect().DiagonalLength() < Part( 204, d.FrameHeight() );
	};
	// When this decides, areApart is not added, and the caller must add nothing more. The rule is
	// tied to the first variant, so a pair that uses it must have the dotted letter first.
	if( !d.Prefer( V1, areApart && isDot( left ) && isDot( right ) && HasLargeBodyAndLead( d, V1 ) ) ) {
		return false;
	}
	d.Add( areApart );
	return true;
}

static void NativePatternC7953( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeightsFavouring( d, V2 ) ) {
		AddCoveredOr0( d );
		d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
		// The answer can be dropped because nothing follows. A feature added after this call would
		// have to depend on it.
		AddTwoDotsOrDecide( d, -140, -40 );
	}
}

static void NativePatternC7955( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByWeightsFavouring( d, V2 ) ) {
		AddCoveredOr0( d );
		// The limit of one pixel lets even very small contours count, unlike limits tied to the
		// line width.
		d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), d.Tools()->NumberOfContours( Px( 1 ) ) } );
	}
}

static void NativePatternC7956( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeightsFavouring( d, V2 ) ) {
		AddCoveredOr0( d );
		// The hypotheses are passed second first, the reverse of the function before.
		d.Add( d.Black( d.Hypothesis( 4 ), d.Hypothesis( 3 ) ) );
		const auto body = OutermostContour( d, 90 );
		// The hole is sought only in a body above three tenths of the frame's height, so a low
		// piece does not count as a body without a hole.
		d.Add( IsTallerThan( d, body, 307 ) ? body->HasLargeInside( Part( 307, d.LineThickness() ) ) : Undefined );
	}
}

static void NativePatternC7957( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByVote( d ) ) {
		d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
		// The same count is taken with two limits, one that grows with the line width and one
		// fixed at a pixel. Where they differ, the character has contours of a size between the
		// two.
		d.Add( { d.Tools()->NumberOfContours( Part( 256, d.LineThickness() ) ),
			d.Tools()->NumberOfContours( Px( 1 ) ) } );
		d.Add( OutlineDentInLines( d, -135, -45 ) );
	}
}

static void NativePatternC7958( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeights( d ) ) {
		AddCoveredOr0( d );
		const TDistance line = d.LineThickness();
		// Only contours above one and a half line widths are counted here, so small specks and
		// thin dots drop out.
		d.Add( d.Tools()->NumberOfContours( Part( 1536, line ) ) );
		const auto body = OutermostContour( d, 90 );
		// The hollows of the right side are counted from 80 degrees above to 80 below, and only
		// for a body above six tenths of the frame.
		d.Add( IsTallerThan( d, body, 614 ) ? WhiteHillCountOf( SideOf( d, body, -80, 80 ), 180, line ) : Undefined );
	}
}

// Two dots (points 8 and 9 of the first grapheme) against a single mark of middling height.
static void NativePatternC7959( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The second limit is stricter for the second variant, 768 against 614.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V2, 819, 768 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	for( const int dot : { 8, 9 } ) {
		// The comparison is confined to the rectangle of each dot, so differences elsewhere in the
		// letter do not enter. It needs both graphemes, and the dot must have been found.
		d.Add( h2.IsPresent() && HasFoundPoint( h1, dot )
			? d.Black( h1, h2, h1.Point( dot )->Rect(), d.Height() ) : Undefined );
	}
	// On false the first variant has already been chosen, so the function must stop before the
	// rule for the second one.
	if( !AddTwoDotsOrDecide( d, -135, -50 ) ) {
		return;
	}
	// Exactly two contours are allowed, the mark and the body. Two separate dots over a body make
	// three and fail.
	const bool hasOneMark = !IsInOneContour( d ) && d.Tools()->NumberOfContours( Px( 1 ) ) == 2;
	const auto mark = OutermostContour( d, -90 );
	// The mark must be between about 15% and 33% of the frame's height: in a frame of 100, one of
	// 25 passes and one of 10 or 40 does not. HasLargeBodyAndLead must hold for the second variant
	// as well.
	if( d.Prefer( V2, hasOneMark && mark->Height() < Part( 337, d.FrameHeight() ) && IsTallerThan( d, mark, 153 )
		&& HasLargeBodyAndLead( d, V2 ) ) )
	{
		d.Add( hasOneMark );
	}
}

static void NativePatternC7961( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( d.Guard() && WeakWeightsRules( d ) ) {
		AddScoresThenCover( d );
		d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	}
}

static void NativePatternC7963( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( ScoreIfUndecided( d, GuardVoteAndContours( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
		// The hollow in the top is measured only for a character in one contour. With a separate
		// mark, the upper outline would be that of the mark and not of the letter.
		d.Add( HasContourCount( d, 1 ) ? WhiteHillOf( UpperHalfOutline( d ), -90, d.FrameHeight() ) : Undefined );
	}
}

static void NativePatternC7964( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeights( d ) ) {
		AddCoveredOr0( d );
		d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
		const auto body = OutermostContour( d, 90 );
		// A low body gives Undefined here and not a count of zero.
		d.Add( IsTallerThan( d, body, 307 ) ? RightArmCount( d, body ) : Undefined );
	}
}

static void NativePatternC7965( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByVote( d ) ) {
		d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
		d.Add( { d.Tools()->NumberOfContours( Part( 256, d.LineThickness() ) ),
			d.Tools()->NumberOfContours( Px( 1 ) ) } );
		const auto body = OutermostContour( d, 90 );
		// The left dent needs a body above six tenths of the frame's height.
		d.Add( IsTallerThan( d, body, 614 ) ? LeftDentOf( d, body ) : Undefined );
	}
}

// Several numbers may share one function, as 7954, 7960 and 7962 do with 7952. Each still has an
// entry of its own.
extern const CNativePatterns Patterns = {
	{ 7944, NativePatternC7944 }, { 7945, NativePatternC7945 }, { 7946, NativePatternC7946 },
	{ 7947, NativePatternC7947 }, { 7948, NativePatternC7948 }, { 7949, NativePatternC7949 },
	{ 7950, NativePatternC7950 }, { 7951, NativePatternC7951 }, { 7952, NativePatternC7952 },
	{ 7953, NativePatternC7953 }, { 7954, NativePatternC7952 }, { 7955, NativePatternC7955 },
	{ 7956, NativePatternC7956 }, { 7957, NativePatternC7957 }, { 7958, NativePatternC7958 },
	{ 7959, NativePatternC7959 }, { 7960, NativePatternC7952 }, { 7961, NativePatternC7961 },
	{ 7962, NativePatternC7952 }, { 7963, NativePatternC7963 }, { 7964, NativePatternC7964 },
	{ 7965, NativePatternC7965 } };

} // namespace Native::C7944_WavesAndMarkedBodies
