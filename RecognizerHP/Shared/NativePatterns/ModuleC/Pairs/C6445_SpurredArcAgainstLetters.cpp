// The first grapheme is an arc (1), open to the right, whose lower end rises to an optional spur (2) and further
// optional strokes (3 to 5). It is told from rings by its opening, and from letters with a stem by its round back.
#include "FrameMeasures.h"
#include "NarrowRules.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6445_SpurredArcAgainstLetters {

// A sole result wins where each recogniser is ahead by ten or more.
static bool SoleByMarginRules( CDiffFrame& d )
{
	// All three recognisers have to agree, and the limit itself counts: 30 against 20 is enough,
	// 29 against 20 is not, however far ahead the other two are. As each margin must be positive,
	// the test cannot hold in both directions at once.
	const auto isAhead = [&]( TVariant a, TVariant b ) {
		return d.Vector( a ) - d.Vector( b ) >= 10 && d.Raster( a ) - d.Raster( b ) >= 10
			&& d.Contour( a ) - d.Contour( b ) >= 10;
	};
	return d.Prefer( V1, d.IsSole( V1, Unbacked ) && isAhead( V1, V2 ) )
		&& d.Prefer( V2, d.IsSole( V2, Unbacked ) && isAhead( V2, V1 ) );
}

// The second grapheme is a ring (1).
static void NativePatternC6445( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Neither variant has more than the worst quality. Only then are the margin rules tried below.
	// Otherwise the || is true at once and the pair goes on to the measures without them.
	const bool haveNoQuality = d.Quality( V1 ) == WORST_QUALITY && d.Quality( V2 ) == WORST_QUALITY;
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && whiteLengthInRect( h2, d.Rect() ) == 0 )
		&& d.Lead( 307, 102, TwoWeights ) && ( !haveNoQuality || SoleByMarginRules( d ) ) ) )
	{
		return;
	}

	// If only the ring is present, what it leaves unexplained is measured by its own height. In
	// the other three cases the two hypotheses are compared over the rectangle.
	d.Add( !h1.IsPresent() && h2.IsPresent()
		? RestOf( d, h2, h2.Arc( 1 )->Height() ) : d.Black( h1, h2, d.Rect(), d.Width() ) );
	d.Add( d.WhiteOrGaps( h2, h1, h2, d.Width() ) );
	d.Add( ArcMaxStrictness( h2, 1, d.Height() ) );
	d.AddRecognisers();
}

// The gap between the highest contour and the one under its top, in lines, if it lies in the ring's right half.
static CFeature GapInRing( const CDiffFrame& d, const CArcRef& ring )
{
	CImageTools* const tools = d.Tools();
	const CContourPixel top = d.Extremum( -90 );
	// Goes straight down from the topmost pixel to the next place where black turns to white. In
	// an unbroken ring that is the inner edge of the upper stroke.
	const CContourPixel below =
		tools->FindContourPixelFromBlackToWhite( CImageLine( ContourPixelToImagePoint( top ), 90 ) );
	// Meeting the same contour again means that inside and outside are joined, so there are no two
	// edges to measure between.
	if( sameContours( top, below ) ) {
		return Undefined;
	}
	const CImageSegment gap = shortest3( tools->GetContour( top ), tools->GetContour( below ) );
	// The gap's left end has to lie right of the ring's centre, which places the whole gap in the
	// right half. The ring is dereferenced without a test, and C6446 calls this only for a
	// present, closed one.
	return SafeSegmentLeftExtremum( gap ).x > SafeRectCenter( ring->Rect() ).x
		? preciseDistance( gap ) / d.LineThickness() : Undefined;
}

// The second grapheme: a ring (1) with a tail of one or two arcs (2, 3).
static void NativePatternC6446( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 ), first = h2.Arc( 2 ), second = h2.Arc( 3 );
	// A wide lead of the second needs a closed ring and no white in the rectangle. The narrow lead
	// asks for neither but must be unanimous. Unlike in C6445, the margin rules are tried whatever
	// the qualities are.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && whiteLengthInRect( h2, d.Rect() ) == 0 && ring->IsCircle() )
		&& d.Lead( 307, 102, Unanimous ) && SoleByMarginRules( d ) ) )
	{
		return;
	}

	const bool has2 = h2.IsPresent(), isClosed = has2 && ring->IsCircle();
	const bool hasFirst = has2 && first.IsPresent(), hasSecond = has2 && second.IsPresent();
	// How far above the ring's bottom the tail ends, by the ring's height. With y growing
	// downwards, a bottom at 60, an end at 50 and a height of 40 give (60 - 50) / 40 = 0.25. A
	// tail that ends below the ring gives a negative value. It reads the ring, so it needs
	// hasFirst or hasSecond, which both include has2.
	const auto endLift = [&]( const CArcRef& tail ) {
		return LowerBy( ring->Bottom(), tail->Last() ) / ring->Height();
	};
	d.Add( isClosed ? d.WhiteOrGaps( h2, h1, h2, d.Width() ) : Undefined );
	// One signed value instead of two shares: above 0 the first covers more, below 0 the second
	// does.
	d.Add( d.CoveredOr0( h1 ) - d.CoveredOr0( h2 ) );
	d.Add( isClosed ? ring->MaxStrictness() / d.Width() : Undefined );
	d.Add( hasFirst ? TangentAngle( first ) : Undefined );
	d.Add( hasFirst ? endLift( first ) : Undefined );
	d.Add( hasSecond ? endLift( second ) : Undefined );
	d.Add( hasSecond ? TangentAngle( second ) : Undefined );
	d.Add( hasFirst && hasSecond
		? CFeature::Angle( AngleClockWise( TangentAngle( first ), TangentAngle( second ) ) ) : Undefined );
	d.Add( has2 ? hasFirst && hasSecond : Undefined );
	d.Add( isClosed ? GapInRing( d, ring ) : Undefined );
	AddScores( d );
}

static void NativePatternC6447( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V2, 307, 102, TwoWeights ) && d.Sole( Weights ) ) ) {
		return;
	}

	const CImageRect lower = d.Rect().BottomHalf();
	d.Add( h1.IsPresent() && !h2.IsPresent()
		? blackRemainderInRect( h1, lower ) / d.Height() : d.Black( h1, h2, lower, d.Width() ) );
	d.Add( ArcMaxStrictness( h1, 1, d.Height() ) );
	const auto back = tools->GetContourPart( LeftHalfExtremum( d, 135 ), LeftHalfExtremum( d, -135 ) );
	d.Add( UpCrashOf( back, d.FrameHeight() ) );
	AddScores( d );
	AddDiffLevelsVectorFirst( d );
}

// The second grapheme: a ring (1) with an arc (2) beside it. A lead needs the spur, or a ring without gaps.
static void NativePatternC6448( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), ring = h2.Arc( 1 ), side = h2.Arc( 2 );
	const auto spur = h1.Segment( 2 );
	const auto isWholeRing = [&] { return ring->IsCircle() && whiteLengthInRect( h2, d.Rect() ) == 0; };
	// The same two conditions guard the wide and the narrow leads, and the wide ones must also
	// agree with the vote: a majority for the first, a negative vote for the second. A lead
	// without its spur or whole ring is passed over, not turned into a win for the other side. The
	// sole rule at the end has no such condition.
	if( !( GuardAndVote( d ) && d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && spur.IsPresent() )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isWholeRing() && d.Vote() < 0 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && spur.IsPresent() )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isWholeRing() ) && d.Sole( Weights ) ) )
	{
		return;
	}

	const bool has2 = h2.IsPresent();
	d.Add( { d.Black( h2, h1, d.Rect(), d.Width() ), d.Black( h1, h2, d.Rect(), d.Width() ) } );
	d.Add( d.White( h2, h1, d.Rect(), d.Width() ) );
	AddCoveredOr0( d );
	d.Add( HasSegment( h1, 2 ) ? spur->Angle() : Undefined );
	d.Add( has2 ? !ring->IsCircle() : Undefined );
	d.Add( has2 ? d.Turn( side, side->Width(), false ) : Undefined );
	// Only for a closed ring that the side arc does not start on. It then tells how near the arc's
	// other end comes to the ring, with 0 for touching it.
	d.Add( has2 && ring->IsCircle() && !ring->HasPoint( side->First() )
		? ring->DistanceTo( side->Last() ) / ring->Width() : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -60, 60 ), 180, d.LineThickness() ) );
	AddScores( d );
	// How far below the rectangle's top the arc ends. With the top at 10, the end at 34 and an arc
	// 30 high it is 24 / 30 = 0.8; an arc that curls back up gives less.
	d.Add( h1.IsPresent() ? LowerBy( arc->Last(), d.Rect().top ) / arc->Height() : Undefined );
	d.Add( HasSegment( h1, 2 ) ? spur->Width() / arc->Width() : Undefined );
}

// 16: the scores, the covered shares, the black of the second alone, of the first alone, and the second's gaps.
static void AddScoresAndDifferences( CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	AddScores( d );
	AddCoveredOr0( d );
	// The second hypothesis is passed first on purpose, as the gaps are taken for whichever comes
	// first. C6451 and C6455 add the first's gaps themselves, right after this call.
	AddBlackAndWhite( d, h2, h1 );
}

// 2: the dent in the back, and the worst fault of the arc's convexity, in lines.
static void AddBackDents( CDiffFrame& d, const CCompoundRef& h )
{
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h, 1, d.LineThickness() ) );
}

static void NativePatternC6449( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresAndDifferences( d, h1, h2 );
	AddBackDents( d, h1 );
}

static void NativePatternC6450( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	const auto right = d.GetContourPart( -80, 80 );
	d.Add( BlackHillOf( right, 0, d.FrameHeight() ) );
	// The height is asked for only if there is a white hill at all, so a side without one is told
	// apart from one with a very low one.
	d.Add( HasWhiteHill( right, 180, 0 ) ? right->WhiteHillHeight( 0 ) / d.FrameHeight() : Undefined );
}

static void NativePatternC6451( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresAndDifferences( d, h1, h2 );
	d.Add( d.White( h1, h2 ) );
	AddBackDents( d, h1 );
}

// By the place of the base line; never decides by itself.
static void NativePatternC6452( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// No lead or confidence rule follows, so every pair that gets past this line reaches the
	// measures.
	if( !GuardAndVote( d ) ) {
		return;
	}

	AddScores( d );
	// The share of the frame that lies above the base line. A frame from 20 to 60 with the line at
	// 60 gives 40 / 40 = 1; with the line at 50 it is 30 / 40 = 0.75, as for a letter with a
	// descender.
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
	AddCoveredOrUndefined( d );
}

static void NativePatternC6453( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOrUndefined( d );
	AddBlackOrOtherRest( d, h1, h2 );
}

static void NativePatternC6454( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h2, 1, d.LineThickness() ) );
}

// The second grapheme has a descender.
static void NativePatternC6455( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Wide leads count for both sides as they are. In the narrow lead and the sole result the
	// second must also reach below the line. That is why the sole rule is written out for each
	// variant instead of one call for both.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && ReachesBelowLine( d ) )
		&& d.Sole( V1, Weights ) && d.Prefer( V2, d.IsSole( V2, Weights ) && ReachesBelowLine( d ) ) ) )
	{
		return;
	}

	AddScoresAndDifferences( d, h1, h2 );
	d.Add( d.White( h1, h2 ) );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

static void NativePatternC6456( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && NearlySoleWeightsRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackOrOtherRest( d, h1, h2 );
	// Both ends are sought in the left half, so the part covers the round back without running
	// onto the spur or the strokes at the right.
	const auto back = tools->GetContourPart( LeftHalfExtremum( d, 120 ), LeftHalfExtremum( d, -120 ) );
	d.Add( UpCrashOf( back, d.FrameHeight() ) );
}

static void NativePatternC6457( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
}

// The second grapheme: a stem (1) with a roof (2) and a lower bowl (3).
static void NativePatternC6458( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto roof = h2.Segment( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	const TDistance line = d.LineThickness();
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -135 ), line ) );
	// The width between the upper left and the upper right extreme. A flat roof keeps them far
	// apart, while a round top brings them closer.
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameWidth() );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), line ) );
	d.Add( h2.IsPresent()
		? roof->LeftDimentionlessLinearity() + h2.Segment( 1 )->RightDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? roof->Width() / d.Width() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->SelfCrossAtEnd() : Undefined );
	d.Add( HasSegment( h1, 2 ) ? h1.Segment( 2 )->IsBareStart( 0 ) : Undefined );
	d.Add( { FirstArcTurn( d, h1, false ), ArcTurn( d, h2, 3, line, true ) } );
}

// The second grapheme: a stem (1) with a lower bowl (2). An arc with two strokes that explains everything wins late.
static void NativePatternC6459( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	// The second's wide lead counts only if its stem is nearly straight on the right and the vote
	// is negative. A stem that bends more than that may be the back of the first grapheme's arc.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && h2.Segment( 1 )->RightDimentionlessLinearity() < Ratio( 102 )
			&& d.Vote() < 0 )
		&& NearlySoleWeightsRules( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	// How many times more the first covers than the second, so equal shares give 1. It needs both
	// hypotheses, as a missing one leaves nothing to divide.
	d.Add( h1.IsPresent() && h2.IsPresent() ? fixedNumberDiv( d.CoveredOr0( h1 ), d.CoveredOr0( h2 ) ) : Undefined );
	AddBlackOrOtherRest( d, h1, h2 );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( ArcTurn( d, h2, 2, Part( 1536, d.LineThickness() ), true ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 120, -120 ), d.FrameHeight() ) );
	d.Add( HasSegment( h1, 2 ) ? SegmentRightBend( h1, 2 ) : Undefined );
	if( h1.IsPresent() && !arc->SelfCrossAtStart() ) {
		// Cuts the arc off at its lower left extreme, so the bottom turn and the rising end do not
		// count. What is left is the part that corresponds to the second's stem.
		const auto back = arc->GetStartPart( arc->Extremum( 135 ) );
		d.Add( { back->RightDimentionlessLinearity(), TangentAngle( back ) } );
		d.Add( RighterBy( arc->Extremum( 0 ), back->Extremum( 0 ) ) / arc->Width() );
	} else {
		// Stands for the two values and the one value of the branch above, so the number of
		// measures does not depend on which branch is taken.
		d.AddUndefined( 3 );
	}

	// The one preference made after the measures. They are already in place when it decides, and
	// its result is not needed because nothing follows. Both optional strokes must be there, no
	// black may be left over in the rectangle, and the quality must be above the limit.
	d.Prefer( V1, HasSegment( h1, 2 ) && HasSegment( h1, 3 ) && blackRemainderInRect( h1, d.Rect() ) == 0
		&& d.Quality( V1 ) > Ratio( 460 ) );
}

// The second grapheme: a stem (1) with a bowl (2) that closes on it.
static void NativePatternC6460( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	if( !( GuardAndVote( d ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	// 0 if the bowl's end meets the stem, which is what closing on it means; an end that stops
	// short gives the size of the opening.
	d.Add( h2.IsPresent() ? stem->DistanceTo( h2.Arc( 2 )->Last() ) / d.Height() : Undefined );
	CConnectedContour* const top = OutermostContour( d, -90 );
	// Counts the contours enclosed by the topmost one, so a closed bowl shows up as a hole. A
	// small piece above the letter fails the height test and gives no count, instead of a
	// misleading 0.
	d.Add( IsTallerThan( d, top, 819 ) ? top->NumberOfLargeInside( Px( 1 ) ) : Undefined );
	// RightLinearity is a length here and has to be divided by the height, unlike
	// RightDimentionlessLinearity, which the other patterns use as it is.
	d.Add( h2.IsPresent() ? stem->RightLinearity() / d.Height() : Undefined );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
}

extern const CNativePatterns Patterns = {
	{ 6445, NativePatternC6445 }, { 6446, NativePatternC6446 }, { 6447, NativePatternC6447 },
	{ 6448, NativePatternC6448 }, { 6449, NativePatternC6449 }, { 6450, NativePatternC6450 },
	{ 6451, NativePatternC6451 }, { 6452, NativePatternC6452 }, { 6453, NativePatternC6453 },
	{ 6454, NativePatternC6454 }, { 6455, NativePatternC6455 }, { 6456, NativePatternC6456 },
	{ 6457, NativePatternC6457 }, { 6458, NativePatternC6458 }, { 6459, NativePatternC6459 },
	{ 6460, NativePatternC6460 } };

} // namespace Native::C6445_SpurredArcAgainstLetters
