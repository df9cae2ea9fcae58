// The first grapheme is a stem (1) with an upper (2) and a lower bowl (3) on its right. It is told from stems with a
// lower bowl, from letters with marks or tails, and from shapes that stand on legs.
#include "FrameMeasures.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6202_DoubleBowlAgainstMarkedLetters {

// The second grapheme: a stem with a roof (2), a lower bowl (3), and an optional serif (4) that hangs from the roof.
static void NativePatternC6202( CProgramState& state, CTypifiedObjectBase* out )
{
	// The programs in this namespace share one shape. The frame d gives hypothesis h1 for the
	// first grapheme and h2 for the second, then a chain of rules runs, and a chain that comes out
	// false ends the program before the later values are added. Those values are appended in a
	// fixed order, with Undefined in the place of one that cannot be measured, so their count does
	// not depend on which hypotheses are present.
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto roof = h2.Segment( 2 ), serif = h2.Segment( 4 );
	const auto bowl = h2.Arc( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.AddConfidenceProducts();
	// The rules run from left to right and stop at the first false. A lead by 819 and 614 is
	// enough for the first variant, while the second must also have no serif. The first variant's
	// narrow lead needs h2 to be present, which is tested before its bowl is read. A sole first
	// result counts if its vector or its raster score is no higher than the second's.
	if( !( d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && !serif.IsPresent() )
		&& d.Prefer( V1, d.Leads( V1, 307, 102 ) && h2.IsPresent() && bowl->WhiteSegmentsLength() > 0
			&& d.IsBacked( V1, Weights ) )
		&& d.Lead( V2, 307, 102, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights )
			&& ( d.Vector( V1 ) <= d.Vector( V2 ) || d.Raster( V1 ) <= d.Raster( V2 ) ) )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}

	d.AddQualities();
	d.Add( d.Gap( V1 ) );
	AddRecognisersWithoutQualities( d );
	AddCoveredOr0( d );
	// The measures are not symmetric, and the two calls take the hypotheses in opposite order.
	// Swapping the arguments of one of them changes what the value means.
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( SegmentRightBend( h2, 2 ) );
	const TDistance line = d.LineThickness();
	d.Add( ArcTurn( d, h1, 2, line, true ) );
	// This shows how near the serif's end comes to the bowl, whatever the size of the letter: a
	// distance of 6 from a serif 12 long gives a half. Without a serif there is no length to
	// divide by, hence the test first.
	d.Add( HasSegment( h2, 4 ) ? bowl->DistanceTo( serif->Last() ) / serif->Length() : Undefined );
	// The part runs over the top of the letter. Its start is sought in the left half alone, its
	// end on the whole frame.
	d.Add( LeftExcessOf( tools->GetContourPart( LeftHalfExtremum( d, -130 ), d.Extremum( -45 ) ), line ) );

	// The result of this last rule is dropped because no value follows it. Both roof and serif
	// must have a left linearity of exactly 0, and the serif must end more than a line away from
	// the bowl, so a serif that closes the gap does not count.
	d.Prefer( V2, d.Quality( V2 ) > Ratio( 563 ) && d.Quality( V1 ) < Ratio( 204 )
		&& roof->LeftDimentionlessLinearity() == 0 && serif.IsPresent() && serif->LeftDimentionlessLinearity() == 0
		&& bowl->DistanceTo( serif->Last() ) > line
		&& IsAngleMore( AngleClockWise( roof->Angle(), serif->Angle() ), 80 ) );
}

// The vote and the rules by the weights, then 18: the recognisers, the covered shares, and the differences.
static bool VoteRulesAndDifferences( CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	// The guard and the vote come before the rules by the weights. When false comes back, none of
	// the values below has been added, and the callers have to leave at once.
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return false;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	// The second hypothesis is passed first here, while NativePatternC6218 passes the first one
	// first. Both callers get their values in this order.
	AddBlackAndWhite( d, h2, h1 );
	return true;
}

static void NativePatternC6203( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !VoteRulesAndDifferences( d, h1, h2 ) ) {
		return;
	}

	const TDistance line = d.LineThickness();
	// Angles grow clockwise on the page: 0 is right, 90 is the bottom, 180 is left and -90 is the
	// top. A contour part runs from its first angle to its second in that direction, so 45 to 135
	// is the bottom and 120 to -120 is the left side.
	const auto bottom = d.GetContourPart( 45, 135 );
	// IsDefined comes first because the part may not exist. A white hill of Part( 307 ) of the
	// frame height or more also gives Undefined, so a letter that is deeply open from below gets
	// no value here.
	d.Add( bottom->IsDefined() && bottom->WhiteHillHeight( -90 ) < Part( 307, d.FrameHeight() )
		? bottom->ConvexityUpCrash() / line : Undefined );
	d.Add( { ArcTurn( d, h1, 2, line, true ), ArcTurn( d, h1, 3, line, true ) } );
}

// The second grapheme wins where its arc (2) holds the whole upper bowl of a poor first one.
static void NativePatternC6204( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The leads are tried first, so the rule about the bowls is reached when they have decided
	// nothing. The common part of the two arcs has the same rectangle as the upper bowl only if
	// the second arc reaches as far as the bowl on all four sides. If it covers just the bowl's
	// upper half, the rectangles differ and the rule does not hold.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( 307, 102, Weights )
		&& d.Prefer( V2, h1.IsPresent() && d.Gap( V2 ) > Ratio( 153 ) && d.Quality( V1 ) < Ratio( 51 )
			&& d.Pair()->DiffRasterWeights() >= 0 && d.Pair()->DiffContourWeights() > 0
			&& commonPart( h1.Arc( 2 ), h2.Arc( 2 ) )->Rect() == h1.Arc( 2 )->Rect() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	d.Add( { d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	// This value has three states: Undefined without the second hypothesis, otherwise true or
	// false for whether the first was found beside it.
	d.Add( h2.IsPresent() ? h1.IsPresent() : Undefined );
}

// The second grapheme: a stem (1) with a lower bowl only. An upper bowl that has run together makes the top thicker.
static void NativePatternC6205( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The thickness is taken for each half by itself, since the line thickness of the whole letter
	// would hide the difference. An upper half of 6 over a lower half of 4 gives a ratio of 1.5.
	const TDistance upper = tools->ThicknessInRect( d.Frame().TopHalf() );
	const TDistance lower = tools->ThicknessInRect( d.Frame().BottomHalf() );
	const CImageRect corner = d.Rect().RightHalf().TopHalf();
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	// The ratio is added before the rules, so it is in the output even when one of them ends the
	// program. It is given when the second grapheme alone was found; the rules below use the bare
	// ratio.
	d.Add( !h1.IsPresent() && h2.IsPresent() ? upper / lower : Undefined );
	// The first rule lets the second variant win before the first one's lead is looked at. It
	// needs a missing h1 and no black left over in the upper right quarter, where an upper bowl
	// would lie. The second variant's wide lead later allows a somewhat larger ratio but asks for
	// a straight stem as well.
	if( !( d.Prefer( V2, q2 > Ratio( 389 ) && !h1.IsPresent() && blackRemainderInRect( h2, corner ) == 0
			&& upper / lower <= Ratio( 1024 ) )
		&& d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && upper / lower < Ratio( 1331 )
			&& LinearitySum( h2.Segment( 1 ) ) < Ratio( 102 ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	// The contour that reaches farthest to the upper right is taken for the letter. If it is not
	// tall enough it is a fragment, and the number of its holes tells nothing about the bowls, so
	// the count is replaced by Undefined.
	CConnectedContour* const body = OutermostContour( d, -60 );
	const int holes = body->NumberOfLargeInside( Px( 1 ) );
	const bool isWhole = IsTallerThan( d, body, 819 );
	d.Add( isWhole ? holes : Undefined );
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, corner ) / d.Width() : Undefined );
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( { covered1, covered2 } );
	// Two closed bowls leave two holes, which speaks for the first grapheme if it also covers
	// clearly more than the second. By now the scores, the holes and the coverage have been added;
	// a decision here leaves out just the three values below.
	if( !( d.Prefer( V1, q1 > Ratio( 512 ) && q2 < Ratio( 409 ) && covered1 > Ratio( 983 )
			&& covered1 - covered2 > Ratio( 102 ) && isWhole && holes == 2 ) ) )
	{
		return;
	}

	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->Width() / d.LineThickness() : Undefined );
}

static void NativePatternC6206( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !VoteRulesAndDifferences( d, h1, h2 ) ) {
		return;
	}

	d.Add( SegmentBend( h1, 1 ) );
	const TDistance line = d.LineThickness();
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( UpCrashOf( bottom, line ) );
	// The width is divided by the neck of the hill, so a hill at least as large as the line
	// thickness has to be there first.
	d.Add( HasWhiteHill( bottom, -90, line ) ? WhiteHillWidthByNeck( bottom, -90 ) : Undefined );
	const CImageSegment side = d.Rect().LeftSide();
	// The left outline is cut at two black points met from the left edge and not at extrema. The
	// hollow is then measured toward the right, angle 0, as the hill's angle points from the white
	// into the letter.
	const auto left = tools->GetContourPart( FirstBlackFrom( d, side, 819, 0 ), FirstBlackFrom( d, side, 256, 0 ) );
	d.Add( WhiteHillOf( left, 0, line ) );
}

static void NativePatternC6207( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// This program asks the guard alone and takes no vote, unlike NativePatternC6203 and
	// NativePatternC6206, so its values start differently from theirs.
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC6208( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// Both branches add two values, which keeps the contour count below in its place. A lowest
	// contour that is too short may be a dot or a fragment, and its holes and hollow would
	// mislead.
	if( IsTallerThan( d, body, 307 ) ) {
		d.Add( { body->NumberOfLargeInside( d.LineThickness() ), HollowUnder( d, body, 45, 135 ) } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC6209( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	// The limit is two line thicknesses, where NativePatternC6208 takes one, so small pieces that
	// are counted there can be left out here.
	d.Add( tools->NumberOfContours( 2 * d.LineThickness() ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The hollow of the left side is divided by the height of the contour and not of the frame, so
	// a separate mark above the letter does not change it.
	d.Add( IsTallerThan( d, body, 307 ) ? WhiteHillOf( SideOf( d, body, 120, -120 ), 0, body->Height() ) : Undefined );
}

static void NativePatternC6210( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( IsTopOnBody( d ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// This is the right side, so the hollow is measured toward the left, angle 180.
	d.Add( IsTallerThan( d, body, 409 ) ? WhiteHillOf( SideOf( d, body, -60, 60 ), 180, body->Height() ) : Undefined );
}

static void NativePatternC6211( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	d.Add( d.Black( h1, h2 ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// One test serves both values below: either both are measured on a contour of nearly full
	// height or both are Undefined.
	const bool isWhole = IsTallerThan( d, body, 819 );
	d.Add( isWhole ? body->HasLargeInside( 2 * d.LineThickness() ) : Undefined );
	d.Add( isWhole ? UpCrashOf( SideOf( d, body, 60, 120 ), body->Height() ) : Undefined );
}

static void NativePatternC6212( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const body = OutermostContour( d, 180 );
	// The leftmost contour has to reach Part( 972 ) of the frame height, a stricter limit than the
	// 819 of NativePatternC6211, and a height equal to the limit still counts.
	const bool isWhole = body->Height() >= Part( 972, d.FrameHeight() );
	d.Add( isWhole ? body->HasLargeInside( 2 * d.LineThickness() ) : Undefined );
	d.Add( isWhole ? WhiteHillOf( SideOf( d, body, 120, -90 ), 0, body->Height() ) : Undefined );
}

// The holes of the lowest contour, and how far above its bottom the biggest one under its top two lines ends.
static void NativePatternC6213( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	AddCoveredOr0( d );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The two Undefined values stand for the hole count and the hole position below, so this early
	// end gives as many values as the full run.
	if( !IsTallerThan( d, body, 409 ) ) {
		d.AddUndefined( 2 );
		return;
	}
	const CImageRect rect = body->Rect();
	const TDistance height = body->Height(), least = Part( 204, height );
	d.Add( body->NumberOfLargeInside( least ) );
	// The search for the hole starts at the left edge, two lines below the top. With a line of 3
	// and a height of 60 the share is 6 / 60, so the rectangle begins 6 rows down and runs to the
	// lower right corner.
	const CImagePoint corner = rect.GetMiddlePoint( Ratio( 0 ), 2 * d.LineThickness() / height );
	CConnectedContour* const hole =
		tools->GetInternalContour( body, newRect( corner, CImagePoint( rect.right, rect.bottom ) ) );
	// A hole whose diagonal is not above the least size is treated as missing. In a contour 60
	// high, a hole that ends 12 above the bottom gives 0.2.
	d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > least
		? LowerBy( rect.bottom, hole->Rect().bottom ) / height : Undefined );
}

static void NativePatternC6214( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( right->IsDefined() ? right->ConvexityUpCrash( Px( 1 ) ) / d.LineThickness() : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
	// True means that the upper right and the lower right end of the letter belong to different
	// contours, so its right side is in pieces.
	d.Add( !sameContours( d.Extremum( -45 ), d.Extremum( 45 ) ) );
}

// 3: how many of the optional marks (2, 3) touch the ring (1), the line between their ends, and where the second ends.
static void AddMarksOnRing( CDiffFrame& d, const CCompoundRef& h )
{
	const auto ring = h.Arc( 1 );
	const auto first = h.Segment( 2 ), second = h.Segment( 3 );
	// A missing mark counts as not touching, so the sum below runs from 0 to 2 and is defined even
	// without marks.
	const auto touches = [&]( const CSegmentRef& mark ) { return mark.IsPresent() && hasCommonPoints( mark, ring ); };
	d.Add( touches( first ) + touches( second ) );
	d.Add( first.IsPresent() && second.IsPresent()
		? SafeSegmentAngle( { first->Last(), second->Last() } ) : Undefined );
	// The end is measured from the left edge of the ring in ring widths. With the edge at 10, a
	// width of 20 and an end at 25 the value is 0.75; an end to the left of the ring gives a
	// negative one.
	d.Add( second.IsPresent() ? RighterBy( second->Last(), ring->SafeRect().left ) / ring->Width() : Undefined );
}

static void NativePatternC6215( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The contours are counted when a rule asks for it, after the second variant has already
	// passed its test of the weights. Pieces below the given share of the frame height do not
	// count.
	const auto isInPieces = [&] { return tools->NumberOfContours( Part( 204, d.FrameHeight() ) ) > 1; };
	// A wide lead of the first variant needs a straight stem too. The second variant can win a
	// narrow lead or a sole result only if the letter is in pieces, while its wide lead has no
	// such condition.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && h1.Segment( 1 )->RightDimentionlessLinearity() < Ratio( 81 ) )
		&& d.Lead( V2, 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isInPieces() )
		&& d.Sole( V1, Weights ) && d.Prefer( V2, d.IsSole( V2, Weights ) && isInPieces() ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	if( h2.IsPresent() ) {
		AddMarksOnRing( d, h2 );
	} else {
		d.AddUndefined( 3 );
	}
	CConnectedContour* const top = OutermostContour( d, -90 );
	if( IsTallerThan( d, top, 512 ) ) {
		// The search is limited to the top half, so a closed lower bowl alone does not pass for an
		// upper one.
		CConnectedContour* const hole = tools->GetInternalContour( top, d.Frame().TopHalf() );
		d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > 2 * d.LineThickness() );
	} else {
		d.Add( Undefined );
	}
	d.Add( sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) );
	const auto left = d.GetContourPart( 100, -100 );
	d.Add( left->IsDefined() ? left->WhiteHillHeight( 0 ) / SafeRectHeight( left->Rect() ) : Undefined );
	CConnectedContour* const lowHole = LargeLowHole( d, OutermostContour( d, 100 ) );
	// A missing hole is a null pointer here, unlike the internal contour above, which is asked
	// with IsDefined.
	d.Add( lowHole != nullptr ? lowHole->Rect().DiagonalLength() / d.FrameHeight() : Undefined );
}

// 2: how far the left side bulges, in lines, and the hollow in the top.
static void AddLeftAndTop( CDiffFrame& d )
{
	d.Add( LeftDeviationOf( d.GetContourPart( 120, -120 ), d.LineThickness() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
}

// The second grapheme has two optional dots (2, 3).
static void NativePatternC6216( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contour count are added before the rules and stay in the output when a rule
	// ends the program.
	AddVoteAndContours( d, Px( 1 ) );
	// After the leads, a variant that the weights back can still win if the quality of its rival
	// is below Ratio( 10 ). If both are that poor, the first variant is tried first.
	if( !( d.Lead( V1, 819, 614 ) && d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, d.Quality( V2 ) < Ratio( 10 ) && d.IsBacked( V1, Weights ) )
		&& d.Prefer( V2, d.Quality( V1 ) < Ratio( 10 ) && d.IsBacked( V2, Weights ) ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.White( h1, h2 ), d.Black( h1, h2 ) } );
	} else {
		// Gaps and black change places here.
		d.Add( { RestOf( d, h2, d.Height() ), GapsOf( d, h1, d.Height() ) } );
	}
	d.Add( { SegmentRightBend( h1, 1 ), ArcHeightsRatio( h1, 2, 3 ) } );
	AddLeftAndTop( d );
	// The loop adds exactly two values. A dot with a contour of its own gives Undefined, as a
	// missing one does, so the size is reported just for dots without a contour.
	for( const auto dot : { h2.Point( 2 ), h2.Point( 3 ) } ) {
		d.Add( h2.IsPresent() && dot.IsPresent() && !dot->HasContour()
			? dot->Rect().DiagonalLength() / d.Height() : Undefined );
	}
}

// The second grapheme is alike, but its stem reaches below the base line and its lower bowl stays open.
static void NativePatternC6217( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	// A positive result means that the frame ends below the base line. The first variant's leads
	// count only without such an overhang, because a stem that reaches down speaks for the second
	// grapheme.
	const auto overhang = [&] { return BelowBaseLine( d, d.Frame().bottom ); };
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && overhang() <= 0 ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 102, Weights ) && overhang() <= 0 ) && d.Lead( V2, 307, 102, Weights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	d.Add( d.StructDifference() );
	// The lower left end is compared with the lower right one. The value is positive when the left
	// end, where a long stem stands, is the lower of the two.
	d.Add( LowerBy( d.Extremum( 135 ), d.Extremum( 45 ) ) / d.FrameWidth() );
	CConnectedContour* const body = OutermostContour( d, 45 );
	if( IsTallerThan( d, body, 819 ) ) {
		// The longest extent is divided by the extent across it, which tells a slender body from a
		// round one even when it is slanted. An axis at -100 gives -190 for the direction across,
		// hence the normalisation.
		const CImageSegment axis = body->Diameter();
		d.Add( preciseDistance( axis ) / body->Extent( NormalizeAngle( SafeSegmentAngle( axis ) - 90 ) ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( h1.IsPresent() ? LowerBy( stem->Last(), h1.Arc( 3 )->Bottom() ) / stem->Height() : Undefined );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	// An open lower bowl ends away from the stem, so the distance of its last point from the line
	// of the stem shows how open it is.
	d.Add( h2.IsPresent()
		? DistanceFromPointToLine( h2.Arc( 3 )->Last(), h2.Segment( 1 )->GetLine() ) / d.Width() : Undefined );
	d.Add( overhang() / SmallLetterHeight( d ) );
	// The distance is signed, and the comparison keeps just the side of the stem's line on which
	// the upper bowl starts.
	d.Add( h1.IsPresent() ? DistanceFromPointToLine( h1.Arc( 2 )->First(), stem->GetLine() ) > 0 : Undefined );
}

// The second grapheme: an arc (1) and a loop (2), open to the right.
static void NativePatternC6218( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 ), loop = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( { WhiteHillOf( right, 90, d.FrameHeight() ), WhiteHillOf( right, -90, d.FrameHeight() ) } );
	d.Add( WhiteHillCountOf( right, 180, Px( 2 ) ) );
	// The location is asked for only if there is a hill of at least Px( 1 ). It is positive when
	// the hollow lies above the middle of the letter and negative below it.
	d.Add( HasWhiteHill( right, 180, Px( 1 ) )
		? HigherBy( right->WhiteHillLocation( 180 ), SafeRectCenter( d.Rect() ) ) / d.Height() : Undefined );
	// On a closed arc the last point is no real end, so its height would mean nothing.
	d.Add( h2.IsPresent() && !arc->IsCircle() ? LowerBy( arc->Bottom(), arc->Last() ) / arc->Height() : Undefined );
	d.Add( h2.IsPresent() && loop->SelfCrossAtEnd()
		? DistanceBetweenPoints( loop->First(), loop->Last() ) / d.LineThickness() : Undefined );
	d.Add( UpCrashOf( right, d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// How far the left side of a closed ring bulges.
static CFeature RingBulge( const CArcRef& ring )
{
	// The side is cut out between the lower left and the upper left extremum. If both fall on one
	// point there is no side to measure, and an open arc may lack it altogether.
	if( !ring->IsCircle() || ring->FindExtremum( 135 ) == ring->FindExtremum( -135 ) ) {
		return Undefined;
	}
	const auto side = ring->GetPartBetween( ring->Extremum( 135 ), ring->Extremum( -135 ) );
	return side->IsDefined() ? side->LeftDimentionlessLinearity() : Undefined;
}

// The second grapheme: a ring (1) with an accent (2).
static void NativePatternC6219( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	const auto accent = h2.Segment( 2 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	// A wide lead needs just the majority, a narrow one needs all recognisers. The two sole
	// results are asked separately because the first variant takes an explicit limit of 0.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}

	const bool has2 = h2.IsPresent();
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { d.White( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
	d.Add( has2 ? ring->MaxStrictness() / ring->Height() : Undefined );
	d.Add( has2 ? accent->Length() / ring->Height() : Undefined );
	d.Add( { SegmentBend( h1, 1 ), SegmentLeftBend( h2, 2 ) } );
	// The ratio is the same as two values above but is given just when the accent touches the
	// ring. Equal values therefore mean an attached accent, and Undefined here beside a number
	// there means a detached one.
	d.Add( has2 && hasCommonPoints( ring, accent ) ? accent->Length() / ring->Height() : Undefined );
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -150 ), TopHalfExtremum( d, -30 ) );
	d.Add( UpCrashOf( top, d.FrameWidth() ) );
	d.Add( has2 ? RingBulge( ring ) : Undefined );
}

static void NativePatternC6220( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( ArcHeightsRatio( h1, 2, 3 ) );
	// Arc 4 can be missing from a hypothesis that is present, so it needs a test of its own.
	d.Add( h2.IsPresent() && h2.Arc( 4 ).IsPresent() ? ArcHeightsRatio( h2, 4, 2 ) : Undefined );
}

// The last rule, too, asks for a second variant without quality: then the weights decide either way.
static bool RulesAgainstLegs( CDiffFrame& d )
{
	return d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 102, TwoWeights ) && d.Sole( V1, Weights )
		&& d.Prefer( V2, d.Quality( V2 ) == WORST_QUALITY && d.IsBacked( V2, Weights ) );
}

// 13: how much lower the right foot is than the left one, the scores, and each hypothesis' own black by the width.
static void AddFeetAndScores( CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	d.Add( LowerBy( RightHalfExtremum( d, 60 ), LeftHalfExtremum( d, 120 ) ) / d.Height() );
	d.AddQualities();
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.Add( { d.BlackOrRest( h1, h2, h1, d.Width() ), d.BlackOrRest( h2, h1, h2, d.Width() ) } );
}

static void NativePatternC6221( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !RulesAgainstLegs( d ) ) {
		return;
	}

	// Two shape values come before the shared thirteen here and one in NativePatternC6222, so the
	// same measure stands at different places in the two outputs.
	d.Add( SegmentBend( h2, 2 ) );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d ), -90, d.FrameHeight() ) );
	AddFeetAndScores( d, h1, h2 );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Width() ) );
}

static void NativePatternC6222( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !RulesAgainstLegs( d ) ) {
		return;
	}

	d.Add( UpCrashOf( OutlineBetweenFeet( d ), d.FrameWidth() ) );
	AddFeetAndScores( d, h1, h2 );
}

// The second grapheme has a mark of two strokes (2, 3).
static void NativePatternC6223( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// The second variant needs more than one contour and a vote of exactly -3, the side of the
	// vote that is its own. Then either a narrow lead is enough, or a first variant of almost no
	// quality beside a second with some.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, contours > 1 && d.Vote() == -3
			&& ( d.Leads( V2, 307, 153 ) || ( d.Quality( V1 ) < Ratio( 10 ) && d.Quality( V2 ) > Ratio( 0 ) ) ) ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	d.Add( d.White( h1, h2 ) );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentRightBend( h1, 1 ) );
	// The turn needs both strokes, so with one of them missing both values are Undefined, even
	// though the other stroke could be measured.
	if( HasSegment( h2, 2 ) && HasSegment( h2, 3 ) ) {
		d.Add( ClockwiseTurn( h2, 2, 3 ) );
		d.Add( LinearitySum( h2.Segment( 2 ) ) + LinearitySum( h2.Segment( 3 ) ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( ArcHeightsRatio( h1, 2, 3 ) );
	d.Add( h1.IsPresent() ? upper->Width() / h1.Arc( 3 )->Width() : Undefined );
	d.Add( h1.IsPresent() ? upper->TotalStrictness() / upper->Height() : Undefined );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
	AddLeftAndTop( d );
}

// The second grapheme has a mark that is found as an arc (2) or as a blot (3).
static void NativePatternC6224( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto blot = h2.Point( 3 );
	if( !( GuardVoteAndContours( d ) && WeightsRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	AddSeparateContours( d, 120, -80 );
	d.Add( h2.IsPresent() ? h2.Arc( 2 ).IsPresent() : Undefined );
	// If the blot's left and right extrema are one point, the line between them has no direction
	// and the way between them no length. All three values are then left Undefined.
	if( h2.IsPresent() && blot.IsPresent() && blot->LeftExtremum() != blot->RightExtremum() ) {
		d.Add( SafeSegmentAngle( { blot->Left(), blot->Right() } ) );
		d.Add( blot->Height() / d.LineThickness() );
		d.Add( tools->GetShortestWay( blot->Left(), blot->Right() )->LeftDimentionlessLinearity() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( SegmentBend( h1, 1 ) );
}

// The second grapheme: a ring (1) with a tail (3) under the base line.
static void NativePatternC6225( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	// The sole first result counts only if the letter reaches less than one line below the base
	// line; a deeper end may be the tail. The second variant's sole result has no such condition.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && BelowBaseLine( d, d.Frame().bottom ) < d.LineThickness() )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}

	AddScores( d );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	AddBlackOrOwnRest( d, h1, h2 );
	// This pair of values places the tail and the ring: how far the tail ends below the ring, and
	// how far the ring stands above the base line, both in ring heights.
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 3 )->Last(), ring->Bottom() ) / ring->Height() : Undefined );
	d.Add( h2.IsPresent() ? AboveBaseLine( d, ring->Bottom() ) / ring->Height() : Undefined );
	d.Add( SegmentRightBend( h1, 1 ) );
}

// A const at namespace scope is local to its file unless it is declared extern, so the keyword is
// what makes the table reachable from outside. Number 6235 uses NativePatternC6219 too, so a
// change to that program affects two pairs.
extern const CNativePatterns Patterns = {
	{ 6202, NativePatternC6202 }, { 6203, NativePatternC6203 }, { 6204, NativePatternC6204 },
	{ 6205, NativePatternC6205 }, { 6206, NativePatternC6206 }, { 6207, NativePatternC6207 },
	{ 6208, NativePatternC6208 }, { 6209, NativePatternC6209 }, { 6210, NativePatternC6210 },
	{ 6211, NativePatternC6211 }, { 6212, NativePatternC6212 }, { 6213, NativePatternC6213 },
	{ 6214, NativePatternC6214 }, { 6215, NativePatternC6215 }, { 6216, NativePatternC6216 },
	{ 6217, NativePatternC6217 }, { 6218, NativePatternC6218 }, { 6219, NativePatternC6219 },
	{ 6220, NativePatternC6220 }, { 6221, NativePatternC6221 }, { 6222, NativePatternC6222 },
	{ 6223, NativePatternC6223 }, { 6224, NativePatternC6224 }, { 6225, NativePatternC6225 },
	{ 6235, NativePatternC6219 } };

} // namespace Native::C6202_DoubleBowlAgainstMarkedLetters
