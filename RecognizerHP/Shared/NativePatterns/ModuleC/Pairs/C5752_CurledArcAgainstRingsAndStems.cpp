// The first grapheme is one long arc (1) that comes down on the left and curls into a loop below, with an optional
// stroke (2). It is told from two rings, from stems with bowls, and from arcs without a loop. A loop that has run
// together shows as a lower half that is thicker than the upper one.
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5752_CurledArcAgainstRingsAndStems {

static TDistance UpperThickness( const CDiffFrame& d )
{
	return d.Tools()->ThicknessInRect( d.Frame().TopHalf() );
}

static TDistance LowerThickness( const CDiffFrame& d )
{
	return d.Tools()->ThicknessInRect( d.Frame().BottomHalf() );
}

// The hypothesis is present, and its arc has an end curl.
static bool HasCurl( const CCompoundRef& h )
{
	return h.IsPresent() && h.Arc( 1 )->HasEndCurl();
}

// The length of that curl by the arc's width.
static CFeature CurlLengthOf( const CCompoundRef& h )
{
	return HasCurl( h ) ? h.Arc( 1 )->EndCurl()->TotalLength() / h.Arc( 1 )->Width() : Undefined;
}

// The hypothesis is present, and has its optional stroke.
static bool HasStroke( const CCompoundRef& h )
{
	return h.IsPresent() && h.Segment( 2 ).IsPresent();
}

// ---- Against two rings (1, 2), either of which may be open, with an optional stroke (3) across them

// Where the second variant has no quality at all, the first needs the less of it the more else speaks for it.
static bool OnlyCurledArcRules( CDiffFrame& d, CSingleContourPart* left, TDistance upper, TDistance lower )
{
	const auto h1 = d.Hypothesis( 3 );
	const CQuality q1 = d.Quality( V1 );
	return !( d.Quality( V2 ) == WORST_QUALITY && d.Vote() >= 1 )
		|| ( d.Prefer( V1, q1 > Ratio( 501 ) && left->IsDefined()
				&& left->ConvexityUpCrash() < Part( 256, d.LineThickness() ) )
			&& d.Prefer( V1, q1 > Ratio( 358 ) && upper < Part( 1126, lower )
				&& d.Tools()->NumberOfContours( Px( 1 ) ) == 1 && whiteLengthInRect( h1, d.Rect() ) == 0 )
			&& d.Prefer( V1, q1 >= Ratio( 716 ) )
			&& d.Prefer( V1, q1 >= Ratio( 604 ) && d.Vote() >= 2
				&& blackRemainderInRect( h1, h1.Arc( 1 )->Rect() ) == 0 ) );
}

// 3: how far the hollow on the right goes in, how much more the left side is dented than the right one, and how far
// the two hollows pass each other. Undefined where a side has a second large hollow.
static void AddWaistHollows( CDiffFrame& d, CSingleContourPart* left, CSingleContourPart* right, int holes )
{
	const TDistance line = d.LineThickness();
	const TDistance least = max( Part( 512, line ), Px( 2 ) );
	if( !left->IsDefined() || !right->IsDefined() || left->NumberOfWhiteHills( 180, least ) >= 2
		|| right->NumberOfWhiteHills( 0, least ) >= 2 )
	{
		d.AddUndefined( 3 );
		return;
	}
	const bool isHollow = right->WhiteHillHeight( 180 ) > 0;
	d.Add( holes < 2 && isHollow
		? ( RighterBy( SafeRectCenter( d.Frame() ), right->WhiteHillLocation( 180 ) ) + line ) / d.FrameWidth()
		: Undefined );
	d.Add( ( left->ConvexityUpCrash() - right->ConvexityUpCrash() ) / d.FrameWidth() );
	d.Add( left->WhiteHillHeight( 0 ) > 0 && isHollow
		? RighterBy( left->WhiteHillLocation( 0 ), right->WhiteHillLocation( 180 ) ) / line : Undefined );
}

// 7: the stroke against the two rings, and their sizes against each other.
static void AddStrokeAcrossRings( CDiffFrame& d, const CCompoundRef& h )
{
	const auto first = h.Arc( 1 ), second = h.Arc( 2 );
	const auto stroke = h.Segment( 3 );
	d.Add( stroke->Length() / second->Height() );
	d.Add( stroke->RightDimentionlessLinearity() );
	d.Add( RighterBy( stroke->Last(), SafeRectCenter( second->Rect() ) ) / second->Width() );
	d.Add( RighterBy( stroke->First(), SafeRectCenter( first->Rect() ) ) / first->Width() );
	d.Add( first->Height() / second->Height() );
	const auto overhang = [&]( const CArcRef& ring, TAngle across ) {
		return stroke->SignedDistanceToPoint( ring->Extremum( NormalizeAngle( stroke->Angle() + across ) ) )
			/ ring->Width();
	};
	d.Add( overhang( first, 89 ) );
	d.Add( overhang( second, 91 ) );
}

static void NativePatternC5752( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const TDistance upper = UpperThickness( d ), lower = LowerThickness( d );
	d.Add( !has2 ? upper / lower : Undefined );
	const auto left = d.GetContourPart( 90, -135 );
	d.Add( !HasStroke( h1 ) ? UpCrashOf( left, d.FrameHeight() ) : Undefined );
	if( !( OnlyCurledArcRules( d, left, upper, lower ) && VoteRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( covered1 - covered2 );
	if( !d.Prefer( V2, d.IsSole( V2, Unbacked, 307 ) && covered2 == Ratio( 1024 ) && covered1 == 0
			&& d.Vote() <= -2 ) )
	{
		return;
	}

	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ), d.Black( h1, h2 ) } );
	CConnectedContour* const body = OutermostContour( d, 90 );
	const int holes = body->NumberOfLargeInside( Px( 2 ) );
	d.Add( body->Height() > Part( 819, d.FrameHeight() ) ? holes : Undefined );
	AddWaistHollows( d, left, d.GetContourPart( -90, 90 ), holes );
	if( has2 && h2.Segment( 3 ).IsPresent() ) {
		AddStrokeAcrossRings( d, h2 );
	} else {
		d.AddUndefined( 7 );
	}
	d.Add( HasCurl( h1 ) ? arc->EndCurl()->DistanceTo( arc->First() ) / arc->Height() : Undefined );
	d.Add( has2 && first->IsCircle() && !second->IsCircle() && first->HasPoint( second->First() )
		? first->DistanceTo( second->Last() ) / second->Height() : Undefined );
	d.Add( has1 ? arc->MaxStrictness() / d.LineThickness() : Undefined );
}

// ---- Against the others

// How far above the bottom of the frame the hole of a tall contour ends, in lines.
static CFeature HoleLift( const CDiffFrame& d, CConnectedContour* body )
{
	if( !( body->IsDefined() && body->Height() > Part( 819, d.FrameHeight() ) ) ) {
		return Undefined;
	}
	CConnectedContour* const hole = d.Tools()->GetInternalContour( body, body->Rect() );
	return hole->IsDefined() ? LowerBy( d.Frame().bottom, hole->Extremum( 90 ) ) / d.LineThickness() : Undefined;
}

// By the outline alone. Its corners are sought in the halves of the character rectangle, not of the frame.
static void NativePatternC5753( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && d.Prefer( V1, d.Quality( V1 ) > d.Quality( V2 ) && d.IsBacked( V1, TwoWeights ) )
		&& d.Prefer( V2, d.Quality( V1 ) < d.Quality( V2 ) && d.IsBacked( V2, TwoWeights ) ) ) )
	{
		return;
	}

	const CContourPixel bottomLeft = tools->ExtremumInRect( d.Rect().BottomHalf(), 135 );
	const auto left = tools->GetContourPart( bottomLeft, tools->ExtremumInRect( d.Rect().TopHalf(), -135 ) );
	if( left->IsDefined() ) {
		const CReciprocal perLine( d.LineThickness() );
		const TDistance depth = left->WhiteHillHeight( 0 );
		d.Add( { depth * perLine, left->ConvexityUpCrash() * perLine } );
		const bool isDeep = depth > d.LineThickness();
		d.Add( isDeep ? LowerBy( d.Frame().bottom, left->WhiteHillLocation( 0 ) ) * perLine : Undefined );
		d.Add( isDeep ? WhiteHillWidthByNeck( left, 0 ) : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( HoleLift( d, tools->GetContour( bottomLeft ) ) );
	AddConfidencesContourLast( d );
	AddWeightDifferences( d );
	d.AddQualities();
}

// The second grapheme: a stem (1) with an upper (2) and a lower bowl (3).
static void NativePatternC5754( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), upper = h2.Arc( 2 ), lower = h2.Arc( 3 );
	const auto stem = h2.Segment( 1 );
	if( !( GuardAndVote( d )
		&& d.Prefer( V2, d.Quality( V1 ) < Ratio( 102 ) && d.Quality( V2 ) > Ratio( 716 )
			&& stem->SourcePointIndex() == upper->SourcePointIndex() && stem->HasPoint( upper->Last() )
			&& upper->HasPoint( lower->First() ) ) ) )
	{
		return;
	}
	// The weights are asked about a narrow lead of the first variant, too, but it decides nothing.
	d.Leads( V1, 307, 153, TwoWeights );
	if( !( d.Lead( V2, 307, 153, TwoWeights ) && WeightsAloneRule( d ) ) ) {
		return;
	}

	const bool has1 = h1.IsPresent();
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), -90, d.FrameHeight() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( { d.Black( h2, h1, d.Rect(), d.Width() ), d.White( h2, h1, d.Rect(), d.Width() ) } );
	d.Add( has1 ? d.Turn( arc, Part( 153, arc->Width() ), false ) : Undefined );
	d.Add( has1 ? LowerBy( arc->Last(), arc->Top() ) / arc->Height() : Undefined );
	if( h2.IsPresent() ) {
		const CFixedNumber waistGap = lower->DistanceTo( upper->Last() ) / d.Height();
		d.Add( waistGap );
		d.Add( LowerBy( upper->Last(), upper->Top() ) / d.Width() );
		d.Add( TangentAngle( upper ) );
		d.Add( stem->RightDimentionlessLinearity() );
		d.Add( LowerBy( stem->First(), upper->Top() ) / stem->Height() );
		d.Add( upper->Height() / lower->Height() );
		d.Add( waistGap );
	} else {
		// The curled arc stands in for the bowls in the first two.
		d.Add( HasCurl( h1 ) ? arc->EndCurl()->DistanceTo( arc->First() ) / d.Height() : Undefined );
		d.Add( HasCurl( h1 ) ? LowerBy( arc->Last(), arc->Top() ) / d.Width() : Undefined );
		d.AddUndefined( 5 );
	}
	d.AddRecognisers();
}

// The narrow lead of a grapheme without a loop: it covers the whole image, which is hardly thicker below than above.
static bool LooplessLeadRule( CDiffFrame& d, TDistance upper, TDistance lower )
{
	return d.Prefer( V2, d.Leads( V2, 307, 153, TwoWeights ) && lower / upper < Ratio( 1280 )
		&& blackRemainderInRect( d.Hypothesis( 4 ), d.Rect() ) == 0 );
}

// The second grapheme is one arc without a loop.
static void NativePatternC5755( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) ) ) {
		return;
	}
	const TDistance upper = UpperThickness( d ), lower = LowerThickness( d );
	// A clear lead of the second variant decides nothing, but it needs the ratio of the thicknesses.
	CheckInterpreterCondition( !d.Leads( V2, 819, 614 ) || upper != 0, "Division by zero" );
	if( !( d.Lead( V1, 307, 153, TwoWeights ) && LooplessLeadRule( d, upper, lower ) && WeightsAloneRule( d ) ) ) {
		return;
	}

	const bool has2 = h2.IsPresent();
	d.Add( has2 && !HasCurl( h1 ) ? lower / upper : Undefined );
	d.Add( CurlLengthOf( h1 ) );
	d.Add( has2 && arc->SourcePointIndex() == arc->TopExtremum()
		? LowerBy( arc->Bottom(), arc->Last() ) / arc->Height() : Undefined );
	d.Add( has2 && !arc->HasEndCurl() ? LowerBy( arc->First(), arc->Top() ) / arc->Height() : Undefined );
	AddScoresWithStructDifference( d );
	d.AddDiffLevels();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
}

// The second grapheme: a stem (1) with three bars (2, 3, 4). A lead of the arc counts only if it is unbroken.
static void NativePatternC5756( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && arc->WhiteSegmentsLength() == 0 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, TwoWeights ) && arc->WhiteSegmentsLength() == 0 )
		&& d.Lead( V2, 307, 153, TwoWeights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	d.Add( { d.White( h1, h2 ), d.Black( h1, h2 ) } );
	d.Add( FirstArcTurn( d, h1, false ) );
	if( h2.IsPresent() ) {
		d.Add( h2.Segment( 1 )->RightDimentionlessLinearity() );
		d.Add( h2.Segment( 2 )->Angle() );
		d.Add( h2.Segment( 2 )->LeftDimentionlessLinearity() );
		d.Add( LinearitySum( h2.Segment( 3 ) ) );
		d.Add( h1.IsPresent() && arc->WhiteSegmentsLength() == 0
			? arc->HasPoint( h2.Segment( 3 )->Last() ) && arc->HasPoint( h2.Segment( 4 )->Last() ) : Undefined );
	} else {
		d.AddUndefined( 5 );
	}
	AddScores( d );
	AddCoveredOr0( d );
}

// How far the outline on the left of the stroke's course bulges, by its own length.
static CFeature BulgeAbove( const CDiffFrame& d, CCalligraphSegment* stroke )
{
	CImageTools* const tools = d.Tools();
	const TDirection across = NormalizeAngle( stroke->Angle() - 90 );
	const CContourPixel start = tools->FindContourPixelFromBlackToWhite( CImageLine( stroke->First(), across ) );
	const CContourPixel end = tools->FindContourPixelFromBlackToWhite( CImageLine( stroke->Last(), across ) );
	const auto side = tools->GetContourPart( start, end );
	return side->IsDefined() ? BulgeByLength( side ) : Undefined;
}

// The second grapheme: an arc (1) with an optional bar (2).
static void NativePatternC5757( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), otherArc = h2.Arc( 1 );
	const auto bar = h2.Segment( 2 );
	if( !d.Guard() ) {
		return;
	}
	d.AddConfidenceProducts();
	if( !( d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	const bool has1 = h1.IsPresent();
	if( has1 && h2.IsPresent() ) {
		d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	} else {
		// Gaps and black change places in the last two.
		d.Add( { RestOf( d, h1, d.Height() ), GapsOf( d, h1, d.Height() ), RestOf( d, h2, d.Height() ) } );
	}
	const TDistance line = d.LineThickness();
	d.Add( has1 ? d.Turn( arc->GetEndPart( arc->Bottom() ), 2 * line, false ) : Undefined );
	d.Add( has1 && arc->SelfCrossAtEnd()
		? RighterBy( arc->Tangent().GetDest(), arc->Last() ) / arc->Width() : Undefined );
	if( HasStroke( h2 ) ) {
		d.Add( otherArc->HasPoint( bar->Last() ) || !hasCommonPoints( bar, otherArc )
			? bar->LeftDimentionlessLinearity() : Undefined );
		d.Add( !hasCommonPoints( bar, otherArc ) );
		d.Add( BulgeAbove( d, bar ) );
	} else {
		d.AddUndefined( 3 );
	}
	const auto bottom = d.Tools()->GetContourPart( BottomHalfExtremum( d, 30 ), BottomHalfExtremum( d, 135 ) );
	d.Add( UpCrashOf( bottom, line ) );
	d.AddRecognisers();
	AddCoveredOr0( d );
}

// The rules for the second variant that follow the wide leads, then the sole result of either.
static bool UnanimousGapRules( CDiffFrame& d )
{
	return d.Prefer( V2, d.Gap( V2 ) > Ratio( 256 ) && d.Vote() == -3 ) && d.Sole( Weights, 0 );
}

// Asks nothing of the graphemes' elements, and serves many other pairs.
static void NativePatternC5758( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && UnanimousGapRules( d ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
}

static void NativePatternC5759( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& UnanimousGapRules( d ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
}

// The second grapheme is two straight strokes (1, 2).
static void NativePatternC5760( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !GuardAndVote( d ) ) {
		return;
	}
	const CImageRect frame = d.Frame();
	const TDistance lower = tools->ThicknessInRect(
		newRect( GetMiddlePoint( frame.LeftSide(), 675 ), CImagePoint( frame.right, frame.bottom ) ) );
	const TDistance upper = UpperThickness( d );
	if( !( d.Lead( V1, 819, 614, Majority )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && lower / upper < Ratio( 1280 ) && d.Vote() < 0 )
		&& d.Lead( V1, 307, 153, TwoWeights ) && LooplessLeadRule( d, upper, lower ) && d.Sole( Weights ) ) )
	{
		return;
	}

	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	d.Add( h2.IsPresent() && !HasCurl( h1 ) ? lower / upper : Undefined );
	d.Add( CurlLengthOf( h1 ) );
	const CContourPixel bottom = d.Extremum( 100 );
	CConnectedContour* const body = tools->GetContour( bottom );
	if( body->Height() > Part( 614, d.FrameHeight() ) ) {
		d.Add( body->NumberOfLargeInside( Px( 1 ) ) );
		const auto left = tools->GetContourPart( bottom, body->Extremum( -100 ) );
		d.Add( LeftDeviationOf( left, d.FrameWidth() ) );
		// The lower right part is only asked for: what is measured is the left side once more.
		d.Add( tools->GetContourPart( body->Extremum( 45 ), bottom )->IsDefined()
			? left->LeftDeviation() / d.FrameWidth() : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( h2.IsPresent()
		? h2.Segment( 2 )->RightDimentionlessLinearity() + h2.Segment( 1 )->RightDimentionlessLinearity() : Undefined );
	d.Add( h1.IsPresent() ? HasStroke( h1 ) : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->SelfCrossAtEnd() : Undefined );
	d.Add( FirstArcTurn( d, h1, false ) );
	d.AddRecognisers();
	AddCoveredOr0( d );
}

// 4, by the arc's height: how far its start is from its curl and above it, and the length of what comes before the
// loop; then how that bends.
static void AddCurlShape( CDiffFrame& d, CCalligraphArc* arc )
{
	const auto curl = arc->GetEndPart( arc->Tangent().GetDest() );
	d.Add( curl->DistanceTo( arc->First() ) / arc->Height() );
	d.Add( LowerBy( curl->Extremum( -90 ), arc->First() ) / arc->Height() );
	if( arc->SelfCrossAtEnd() ) {
		const auto lead = arc->GetStartPart( arc->Last() );
		d.Add( lead->TotalLength() / arc->Height() );
		d.Add( lead->RightDimentionlessLinearity() );
	} else {
		d.AddUndefined( 2 );
	}
}

// 4, of a ring that is open: whether both its ends curl, the start's curl by two lengths, and how its ends pass.
static void AddOpenRingCurls( CDiffFrame& d, CCalligraphArc* ring )
{
	const bool startCurls = ring->HasStartCurl(), bothCurl = startCurls && ring->HasEndCurl();
	const TDistance curl = startCurls ? ring->StartCurl()->TotalLength() : Px( 0 );
	d.Add( bothCurl );
	d.Add( startCurls ? curl / d.Height() : Undefined );
	d.Add( curl / ring->Width() );
	d.Add( bothCurl ? LowerBy( ring->First(), ring->Last() ) / ring->Height() : Undefined );
}

// In a character of one contour: an unbroken ring with a smooth right side, or a loop with a hollow above it.
static bool RingOrLoopRules( CDiffFrame& d, CSingleContourPart* right, TDistance upper )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), ring = h2.Arc( 1 );
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	const auto isUnbroken = [&]( const CCompoundRef& h ) {
		return d.Tools()->NumberOfContours( Px( 1 ) ) == 1 && whiteLengthInRect( h, d.Rect() ) == 0;
	};
	const auto isRingWhole = [&] { return ring->IsCircle() && ring->WhiteSegmentsLength() == 0; };
	const auto rest = [&]( const CCompoundRef& h ) { return blackRemainderInRect( h, d.Rect() ); };
	return d.Prefer( V2, q2 >= Ratio( 256 ) && q1 < Ratio( 43 ) && d.Vote() <= -2 && isUnbroken( h2 ) && isRingWhole()
			&& ( !h1.IsPresent() || rest( h2 ) < rest( h1 ) )
			&& right->IsDefined() && right->ConvexityUpCrash() < Part( 40, d.Height() ) )
		&& d.Prefer( V1, q1 > Ratio( 471 ) && q2 <= Ratio( 128 ) && isUnbroken( h1 )
			&& arc->SelfCrossAtEnd() && !arc->SelfCrossAtStart()
			&& ( !h2.IsPresent() || ( isRingWhole() && rest( h2 ) > upper ) )
			&& right->IsDefined() && right->WhiteHillHeight( -90 ) >= Px( 3 ) );
}

// The second grapheme: a ring (1), which may be open, with an optional stroke (2).
static void NativePatternC5761( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), ring = h2.Arc( 1 );
	const auto stroke = h2.Segment( 2 );
	if( !d.Guard() ) {
		return;
	}
	d.AddConfidenceProducts();
	d.AddVote();
	const TDistance upper = UpperThickness( d ), lower = LowerThickness( d );
	if( !( d.Prefer( V2, d.IsSole( V2, Unbacked, 256 ) && !ring->IsCircle()
			&& ( !ring->HasStartCurl() || ring->StartCurl()->TotalLength() < upper ) && lower < Part( 1126, upper ) )
		&& VoteRules( d ) ) )
	{
		return;
	}

	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const bool isClosed = has2 && ring->IsCircle(), isOpen = has2 && !isClosed;
	AddRecognisersWithoutDifferences( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( has2 ? isClosed && LowerBy( ring->Extremum( -90 ), d.Rect().top ) == 0 : Undefined );
	if( HasCurl( h1 ) ) {
		AddCurlShape( d, arc );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( has1 ? TangentAngle( arc ) : Undefined );
	d.Add( has1 ? preciseDistance( arc->Tangent() ) / arc->Height() : Undefined );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( right->IsDefined() && right->WhiteHillHeight( -90 ) < upper && isClosed
		? right->ConvexityUpCrash() / d.Height() : Undefined );
	if( !RingOrLoopRules( d, right, upper ) ) {
		return;
	}

	d.Add( !HasStroke( h1 ) ? UpCrashOf( d.GetContourPart( 135, -100 ), upper ) : Undefined );
	d.Add( HasStroke( h2 ) ? stroke->RightDimentionlessLinearity() : Undefined );
	d.Add( HasStroke( h2 ) ? LowerBy( ring->Extremum( -90 ), stroke->First() ) / ring->Height() : Undefined );
	if( isOpen ) {
		AddOpenRingCurls( d, ring );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( upper / lower );
	d.Prefer( V2, upper > lower && isOpen && !has1 && !ring->HasStartCurl() && !ring->HasEndCurl()
		&& blackRemainderInRect( h2, d.Rect() ) == 0 );
}

static void NativePatternC5762( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	AddCoveredOrUndefined( d );
	d.Add( BlackHillOf( d.GetContourPart( 45, 135 ), 60, d.FrameHeight() ) );
	d.Add( !h1.IsPresent() ? UpperThickness( d ) / LowerThickness( d ) : Undefined );
}

// A lead of the arc counts only if it has no dent at all.
static void NativePatternC5763( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	if( !d.Guard() ) {
		return;
	}
	d.AddConfidenceProducts();
	d.AddVote();
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && arc->MaxStrictness() < Px( 1 ) )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, TwoWeights ) && arc->MaxStrictness() < Px( 1 ) )
		&& d.Lead( V2, 307, 153, TwoWeights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.Add( { d.BlackOrRest( h1, h2, h2, d.Width() ), d.WhiteOrGaps( h1, h2, h1, d.Width() ) } );
	d.Add( h1.IsPresent() ? arc->MaxStrictness() / arc->Width() : Undefined );
	const auto left = d.GetContourPart( 120, -120 );
	d.Add( UpCrashOf( left, d.FrameWidth() ) );

	// Straight up from the middle of the frame's bottom: out of the lowest contour, into the next one.
	const CImageLine up( GetMiddlePoint( d.Frame().BottomSide(), 512 ), -90 );
	const CContourPixel exit = tools->FindContourPixelFromBlackToWhite( up );
	const CContourPixel entry = tools->FindContourPixelFromWhiteToBlack( up );
	if( !exit.IsDefined() || sameContours( exit, entry ) ) {
		d.AddUndefined( 2 );
	} else {
		CConnectedContour* const lower = tools->GetContour( exit );
		const CImageSegment gap = shortest3( lower, tools->GetContour( entry ) );
		const TDistance shift = RighterBy( SafeRectCenter( lower->Rect() ), gap.Middle() );
		d.Add( shift / lower->Width() );
		d.Add( shift > 0 ? preciseDistance( gap ) / d.LineThickness() : Undefined );
	}
	d.AddRecognisers();
}

static void NativePatternC5764( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && TwoWeightsRules( d ) ) ) {
		return;
	}

	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -60, 60 ), 180, d.FrameWidth() ) );
	AddScoresWithStructDifference( d );
}

// The dent of the left side, from the lower half up to the top, by the frame's width.
static CFeature BackDent( const CDiffFrame& d )
{
	return UpCrashOf( d.Tools()->GetContourPart( BottomHalfExtremum( d, 150 ), d.Extremum( -100 ) ), d.FrameWidth() );
}

// The second grapheme: a ring (1) with a tail (2). Has no guard at all.
static void NativePatternC5765( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto ring = h2.Arc( 1 ), tail = h2.Arc( 2 );
	AddUnguardedScores( d );
	d.Add( h2.IsPresent() && tail->RightDimentionlessLinearity() > Ratio( 256 )
		? ring->HasPoint( tail->Last() ) : Undefined );
	d.Add( BackDent( d ) );
	const CImageRect above = RelativeRect( d.Frame(), 0, 0, 1024, 819 );
	const auto right = tools->GetContourPart( d.Extremum( -60 ), tools->ExtremumInRect( above, 80 ) );
	d.Add( right->IsDefined() && right->WhiteHillHeight( 90 ) == 0
		? right->ConvexityUpCrash() / d.FrameWidth() : Undefined );
	AddCoveredOrUndefined( d );
	if( h2.IsPresent() ) {
		d.Add( RighterBy( tail->Left(), SafeRectCenter( ring->Rect() ) ) / ring->Width() );
		d.Add( d.Turn( tail, Part( 102, d.Height() ), false ) );
		d.Add( tail->MaxStrictness() / tail->Height() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC5766( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.DontChoose( d.Height() < Px( 4 ) || d.Width() < Px( 4 ) ) && d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddBlackBothWays( d, h2, h1 );
	AddCoveredOr0( d );
	d.Add( !h1.IsPresent() ? UpperThickness( d ) / LowerThickness( d ) : Undefined );
	d.Add( BackDent( d ) );
}

static void NativePatternC5767( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddBlackBothWays( d, h2, h1 );
	AddCoveredOr0( d );
	d.Add( WhiteHillOf( d.GetContourPart( 120, -120 ), 0, d.FrameWidth() ) );
	d.Add( AboveBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

extern const CNativePatterns Patterns = {
	{ 5752, NativePatternC5752 }, { 5753, NativePatternC5753 }, { 5754, NativePatternC5754 },
	{ 5755, NativePatternC5755 }, { 5756, NativePatternC5756 }, { 5757, NativePatternC5757 },
	{ 5758, NativePatternC5758 }, { 5759, NativePatternC5759 }, { 5760, NativePatternC5760 },
	{ 5761, NativePatternC5761 }, { 5762, NativePatternC5762 }, { 5763, NativePatternC5763 },
	{ 5764, NativePatternC5764 }, { 5765, NativePatternC5765 }, { 5766, NativePatternC5766 },
	{ 5767, NativePatternC5767 } };

} // namespace Native::C5752_CurledArcAgainstRingsAndStems
