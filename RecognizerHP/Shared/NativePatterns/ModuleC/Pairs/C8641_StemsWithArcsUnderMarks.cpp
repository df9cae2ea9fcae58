// Pairs whose first grapheme is a stem (1) with arcs (2, 3), for the most part under a mark. They are told apart by the
// dents of the left side and the top, and by how the arcs meet the stem and each other.
#include "AttachedStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8641_StemsWithArcsUnderMarks {

static void NativePatternC8641( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Height() / h1.Arc( 2 )->Rect().DiagonalLength() : Undefined );
	AddRightSideInPixels( d, OutermostContour( d, 90 ), 85, 0 );
}

// 3, of the highest contour if it is tall: both dents of its left side in lines, and the hollow of its underside.
static void AddLeftSideOfHighest( CDiffFrame& d )
{
	const auto body = OutermostContour( d, -90 );
	if( !( body->IsDefined() && IsTallerThan( d, body, 512 ) ) ) {
		d.AddUndefined( 3 );
		return;
	}
	const CContourPixel leftFoot = body->ExtremumInRect( 135, body->Rect().LeftHalf() );
	const auto left = d.Tools()->GetContourPart( leftFoot, body->Extremum( -135 ) );
	const CReciprocal perLine( d.LineThickness() );
	d.Add( { left->ConvexityUpCrash() * perLine, left->ConvexityDownCrash() * perLine } );
	d.Add( WhiteHillOf( d.Tools()->GetContourPart( body->Extremum( 45 ), leftFoot ), -90, d.FrameHeight() ) );
}

// The widest gap in the arc between its upper corners, by the character's width; 0 where that part has no width.
static CFixedNumber GapBetweenShoulders( const CDiffFrame& d, CCalligraphArc* arc )
{
	const auto top = arc->GetPartBetween( arc->Extremum( -30 ), arc->Extremum( -150 ) );
	return top->Width() == 0 ? CFixedNumber( 0 ) : top->MaxJumpLength() / d.Width();
}

// 2, of the optional segment 4: how far it reaches below arc 3, and how it turns from the way that leads to it from
// that arc's upper left corner.
static void AddTailOfThirdArc( CDiffFrame& d, const CCompoundRef& h )
{
	const auto arc = h.Arc( 3 );
	const auto tail = h.Segment( 4 );
	if( !tail.IsPresent() ) {
		d.AddUndefined( 2 );
		return;
	}
	d.Add( LowerBy( tail->SafeRect().bottom, arc->SafeRect().bottom ) / d.Height() );
	const TVectorImagePointIndex corner = arc->FindExtremum( -120 );
	if( corner == tail->SourcePointIndex() ) {
		d.Add( Undefined );
	} else {
		const TDirection approach = SafeSegmentAngle( { d.At( corner ), tail->First() } );
		d.Add( CFeature::Angle( std::abs( AngleClockWise( approach, tail->Angle() ) ) ) );
	}
}

static void NativePatternC8642( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto upper = h1.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .Gap = 256, .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto top = d.Tools()->GetContourPart( d.Extremum( -135 ), TopHalfExtremum( d, -10 ) );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	AddLeftSideOfHighest( d );
	if( h2.IsPresent() ) {
		const bool hasSecondArc = h2.Arc( 2 ).IsPresent();
		d.Add( hasSecondArc ? GapBetweenShoulders( d, h2.Arc( 2 ) ) : Undefined );
		d.Add( h1.IsPresent() && !hasSecondArc
			? blackRemainderInRect( h2, upper->Rect() ) / upper->TotalLength() : Undefined );
		AddTailOfThirdArc( d, h2 );
	} else {
		d.AddUndefined( 4 );
	}
	if( h1.IsPresent() ) {
		d.Add( LinearitySum( stem ) );
		const auto joint = commonPart( stem, h1.Arc( 3 ) );
		d.Add( joint->IsDefined() ? stem->GetEndPart( joint->Last() )->Length() / d.Height() : Undefined );
		d.Add( upper->IsBareEnd( d.LineThickness() ) );
	} else {
		d.AddUndefined( 3 );
	}
}

// Where the body lies: as one of the hypotheses keeps it, or else from the frame's top side over the biggest contour of
// its upper half.
static CImageRect BodyZone( const CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( h2.IsPresent() ) {
		return h2.Vars().Rect( 5 );
	}
	if( h1.IsPresent() ) {
		return h1.Vars().Rect( 6 );
	}
	const auto biggest = d.Tools()->GetBiggestContour( d.Frame().TopHalf() );
	CImageRect topSide = d.Frame();
	topSide.bottom = topSide.top;
	return biggest->IsDefined() ? RectUnion( topSide, biggest->Rect() ) : d.Frame();
}

// How far the lower arc starts from the line that touches both arcs from the right, by the character's width.
static CFeature WaistBehindTangent( const CDiffFrame& d, CCalligraphArc* upper, CCalligraphArc* lower )
{
	const auto flank = lower->GetStartPart( lower->Extremum( 120 ) );
	const CImageSegment tangent = commonTangent( upper, flank, 0 );
	return flank->HasOnlyOnePoint() || !tangent.IsDefined() || preciseDistance( tangent ) == 0
		? Undefined : NonSignedDistanceFromPointToSegment( lower->First(), tangent ) / d.Width();
}

static void NativePatternC8643( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 ), arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const CImageRect zone = BodyZone( d );
	const auto right = d.Tools()->GetContourPart( d.Tools()->ExtremumInRect( zone, -45 ),
		d.Tools()->ExtremumInRect( zone, 45 ) );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( HollowFromAbove( d ) );
	d.Add( ArcTotalStrictness( h2, 1, d.Width() ) );
	d.Add( h2.IsPresent()
		? arc->GetEndPart( arc->Extremum( -45 ) )->WhiteSegmentsLength() / arc->Height() : Undefined );
	if( h1.IsPresent() ) {
		d.Add( upper->SignedDistanceToPoint( lower->First() ) / d.Height() );
		d.Add( RighterBy( upper->Last(), lower->First() ) / d.Width() );
		d.Add( WaistBehindTangent( d, upper, lower ) );
	} else {
		d.AddUndefined( 3 );
	}
}

static CFeature SteepLeftDent( const CDiffFrame& d )
{
	return UpCrashOf( d.GetContourPart( 120, -120 ), d.FrameHeight() );
}

static void NativePatternC8644( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( SteepLeftDent( d ) );
	d.Add( SegmentRightBend( h1, 1 ) );
}

static void NativePatternC8645( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SteepLeftDent( d ) );
	d.Add( SegmentAngle( h1, 1 ) );
}

static void NativePatternC8646( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 );
	if( !OpenWithFirstGaps( d ) ) {
		return;
	}
	d.Add( SteepLeftDent( d ) );
	d.Add( SegmentRightBend( h1, 1 ) );
}

// The rows of segment 2, from its left side to the right side of the whole hypothesis, and a fifth of the character's
// width more on either side.
static CImageRect RowsOfSecondSegment( const CDiffFrame& d, const CCompoundRef& h )
{
	const int margin = Round( Part( 204, d.Width() ) );
	const CImageRect stroke = h.Segment( 2 )->SafeRect(), whole = h->ImageObjectPtr()->SafeRect();
	return newRect( CImagePoint( stroke.left - margin, stroke.top ),
		CImagePoint( whole.right + margin, stroke.bottom ) );
}

static void NativePatternC8647( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Weights ) ) ) {
		return;
	}
	d.Add( d.Black( h1, h2 ) );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, RowsOfSecondSegment( d, h2 ) ) / d.Width() : Undefined );
	const auto corner = OutermostContour( d, -135 );
	if( corner->IsDefined() ) {
		d.Add( { std::abs( 1 - corner->NumberOfChildren() ), corner->IsNotEmpty() } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h1.IsPresent() && h2.IsPresent()
		? blackRemainderInRect( h1, h2.Arc( 1 )->Rect() ) / d.Height() : Undefined );
}

static void NativePatternC8648( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenWithFirstGaps( d ) ) {
		return;
	}
	d.Add( RightDeviationOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
}

static void NativePatternC8649( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 );
	if( !OpenAgainstSeparateMark( d ) ) {
		return;
	}
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), false ) );
}

extern const CNativePatterns Patterns = {
	{ 8641, NativePatternC8641 }, { 8642, NativePatternC8642 }, { 8643, NativePatternC8643 },
	{ 8644, NativePatternC8644 }, { 8645, NativePatternC8645 }, { 8646, NativePatternC8646 },
	{ 8647, NativePatternC8647 }, { 8648, NativePatternC8648 }, { 8649, NativePatternC8649 },
	{ 8650, SameAs( 5495 ) }, { 8651, SameAs( 8630 ) } };

} // namespace Native::C8641_StemsWithArcsUnderMarks
