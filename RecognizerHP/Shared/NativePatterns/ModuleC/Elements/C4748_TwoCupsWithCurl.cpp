// Two counter-clockwise cups side by side (2, 3). The right one rises high and may end in a ring (1) at the top, and in
// a short stroke to the right (4). A stroke up from the bottom (5) costs.
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4748_TwoCupsWithCurl {

// Looks for an optional ring at the top, a left cup, a right cup and two optional strokes, and
// grades how they fit together. Setup functions tell a generator where to search, and rating
// functions judge what it finds. The left cup comes before the right one, whose search starts from
// the left cup's end and may reuse the ring's image. NativePatternC4754 then compares both cups,
// and the strokes are placed by them. Angles are in degrees with 0 to the right and 90 down, so y
// grows downwards, and shares are in 1024ths.
static CImagePoint CornerOfLowerHalf( const CNativeFrame& f, TDirection direction )
{
	return f.At( f.Tools()->VectorExtremumInRect( f.Rect().BottomHalf(), direction ) );
}

// Measures how broad arc is at right angles to the diameter of part. The sum is normalized since
// it can pass 180: a diameter at 120 gives 210, which is -150. Given the same loop twice, it tells
// an open loop from a flat one.
static TDistance ExtentAcrossDiameter( CCalligraphArc* arc, CCalligraphArc* part )
{
	return arc->Extent( NormalizeAngle( SafeSegmentAngle( part->Diameter() ) + 90 ) );
}

// ---- The ring ----

static void NativePatternC4748( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The ring may be absent, so later code asks IsPresent before it relies on one.
	generator->SetCanCreateNullHypothesis( true );
	// The middle is sought near the topmost point, within a margin of a tenth of the height.
	generator->LocalizeMiddleByDirection( newRect3( s.At( s.Tools()->VectorExtremumInRect( s.Rect(), -90 ) ),
		Part( 102, s.Height() ) ), -90 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	// Closed arcs are for the ring alone; both cup searches ignore circles.
	generator->IgnoreNonCircle();
}

static void NativePatternC4749( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	// In an image 50 wide the ring's diameter must exceed about 10, and its right edge must lie
	// more than about 5 right of the centre. That keeps out a ring over the left cup.
	q.Test( ring->Height() < Part( 716, q.Height() ) )
		&& q.Test( preciseDistance( ring->Diameter() ) > Part( 204, q.Width() ) )
		&& q.Test( !ring->HasInternalPart() )
		&& q.Test( RighterBy( ring->SafeRect().right, SafeRectCenter( q.Rect() ) ) > Part( 102, q.Width() ) );
}

// ---- The left cup ----

static void NativePatternC4750( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 204, 307, 716 ), CFit( 512 ) );
	const auto bottom = s.Tools()->VectorExtremumInRect( s.Rect().BottomHalf(), 110 );
	// Without a point found in the lower half there is nothing to centre a box on, and the wider
	// area below has to do.
	if( bottom != NOT_FOUND ) {
		generator->LocalizeMiddle( newRect3( s.At( bottom ), Part( 102, s.Height() ) ), CFit() );
	}
	generator->LocalizeMiddle( s.RelativeRect( 0, 819, 614, 1024 ), CFit( 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->DirectionStopAtEnd( -45 );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtStart( -135 );
	generator->IgnoreCircle();
}

// The generator prefers a cup that covers the left dip and leaves the right one, and that ends in a loop or freely.
static bool PreferLeftCup( CQualityFrame& q )
{
	const auto cup = q.Arc();
	// Positive when the right side tops out lower than the left. With tops at y 20 on the left and
	// 10 on the right the step is -10, inside the outer limit of -20 for an image 40 high.
	const TDistance step = LowerBy( cup->GetEndPart( cup->Bottom() )->SafeRect().top,
		cup->GetStartPart( cup->Bottom() )->SafeRect().top );
	// Direction 100 leans a little left of straight down and 70 a little right, so they pick the
	// two dips. Of the last two tests, a cup ending in a loop passes both, a free end fails one,
	// and an end joined to something else fails both.
	return q.ForGenerator().AtMost( RighterBy( cup->SafeRect().right, q.Rect().left ), 512, 819, q.Width(), 614 )
		&& q.ForGenerator().AtLeast( step, -512, 0, q.Height(), 819 )
		&& q.ForGenerator().AtMost( cup->DistanceTo( CornerOfLowerHalf( q, 100 ) ), 0, 512, q.Width() )
		&& q.ForGenerator().AtLeast( cup->DistanceTo( CornerOfLowerHalf( q, 70 ) ), 0, 307, q.Width(), 512 )
		&& q.ForGenerator().Test( cup->IsBareEnd( 0 ) || cup->SelfCrossAtEnd(), 921 )
		&& q.ForGenerator().Test( cup->SelfCrossAtEnd(), 819 );
}

// The cup's right side stays clear of its left one.
static bool RateOpeningOfLeftCup( CQualityFrame& q, TDistance mouth )
{
	const auto cup = q.Arc();
	// The side begins at the cup's right, slightly below level. If it is no more than a fifth of
	// the cup's length there is too little of it to measure, and the distance between the tips
	// decides instead.
	const auto side = cup->GetEndPart( cup->Extremum( 20 ) );
	if( side->TotalLength() <= Part( 204, cup->TotalLength() ) ) {
		return q.AtLeast( mouth, 0, 307, cup->Width() );
	}
	const TDistance gap = RighterBy( side->SafeRect().left, cup->SafeRect().left );
	// Any one of the three measures is enough, so they are rated through any and not one by one in
	// q, and || stops at the first that holds.
	CAny any;
	return q.Take( any, any.AtLeast( gap, 0, 204, q.Width() )
		|| any.AtLeast( gap, 0, 512, cup->Width() )
		|| any.AtLeast( side->DistanceTo( cup->Left() ), 0, 512, ExtentAcrossDiameter( cup, side ) ) );
}

static void NativePatternC4751( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	const CImageRect rect = cup->SafeRect();
	// The cup as a whole is judged first; its end loops are worked out only if it passes.
	if( !( q.AtMost( cup->MaxStrictness(), 102, 204, q.Height() )
		&& q.AtMost( cup->Width(), 716, 819, q.Width(), 512 )
		&& q.AtMost( cup->Height(), 819, 1024, q.Height(), 409 )
		&& q.AtMost( cup->WhiteSegmentsLength(), 102, 614, q.Height() )
		&& PreferLeftCup( q )
		&& q.AtLeast( RighterBy( q.Rect().right, rect.right ), 102, 307, q.Width(), 512 )
		&& q.AtMost( LowerBy( q.Rect().bottom, rect.bottom ), 307, 512, q.Height() ) ) )
	{
		return;
	}
	const auto start = StartLoopOf( cup ), end = EndLoopOf( cup );
	// Positive when the right tip is lower than the left one. In an image 100 high, a step of 90
	// is beyond the first range, which ends near 80, but still within the second, which ends at
	// 100 and is open only to a cup with a free end.
	const TDistance step = LowerBy( end->Top(), start->Top() );
	CAny any;
	q.Test( preciseDistance( start->Diameter() ) < 2 * q.LineThickness() )
		&& q.AtLeast( LowerBy( rect.bottom, start->Top() ), 102, 204, q.Height() )
		&& q.Test( end->Width() < Part( 614, cup->Width() ) )
		&& ( end->HasOnlyOnePoint() || q.AtMost( RighterBy( rect.right, end->SafeRect().right ), 51, 102, q.Width() ) )
		&& q.AtLeast( LowerBy( rect.bottom, end->Top() ), 0, 102, q.Height(), 512 )
		&& q.Take( any, any.InRange( step, -716, -460, 665, 819, q.Height() )
			|| ( cup->IsBareEnd( q.LineThickness() ) && any.InRange( step, -204, -102, 819, 1024, q.Height() ) ) )
		&& q.AtLeast( cup->RightDimentionlessLinearity(), 204, 307, 614 )
		&& q.Test( cup->RightLinearity() > q.LineThickness() )
		&& RateOpeningOfLeftCup( q, RighterBy( end->Top(), start->Top() ) )
		&& ( !cup->HasStartCurl() || q.AtMost( cup->StartCurlLength(), 307, 358, q.Width() ) );
}

// ---- The right cup ----

static void NativePatternC4752( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ring = s.Arc( 1 ), left = s.Arc( 2 );
	// The right cup may end in the ring, so the ring's image has to be unlocked before the cup can
	// run through it. The middle is then tied to the ring's arc from its upper right over the top
	// to its left.
	if( ring.IsPresent() ) {
		generator->RemoveImageLock( ring );
		generator->DefineLocalizationMiddleElement( ring->GetPartBetween( ring->Extremum( -30 ), ring->Left() ) );
		generator->SetReverseSearchDirection();
	}
	// The corner is the lower right of the left cup. It adds a second place to start from, and is
	// skipped when no such point is found.
	const auto corner = left->FindExtremum( 30 );
	if( corner != NOT_FOUND ) {
		generator->LocalizeStartByHypothesisChainEnd( newRect3( s.At( corner ),
			Part( 204, max( s.Width(), s.Height() ) ) ), left, CFit() );
	}
	generator->LocalizeStartByHypothesisEnd( left );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 716, 0, 1024, 307 ), CFit( 512 ) );
	generator->LocalizeMiddle( s.RelativeRect( 614, 614, 1024, 1024 ), CFit( 409 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetMinLength( Part( 614, s.Height() ) );
	generator->IgnoreCircle();
	// The cups may share a stretch as long as the image is high; RateOverlapOfCups later judges
	// where that stretch lies.
	generator->AcceptSingleIntersections( left, s.Height(), 2 );
}

static void NativePatternC4753( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	// The height is rated twice with different aims: from half the image height on it meets the
	// upper limit for the grade, while the generator goes on favouring taller cups up to nine
	// tenths. A missing end curl only lowers the grade.
	q.Test( cup->HasEndCurl(), 921 )
		&& q.ForGenerator().AtMost( cup->DistanceTo( CornerOfLowerHalf( q, 60 ) ), 102, 716, q.Width() )
		&& q.AtMost( cup->WhiteSegmentsLength(), 102, 614, q.Height() )
		&& q.AtLeast( cup->Height(), 204, 512, q.Height() )
		&& q.AtLeast( cup->Width(), 102, 307, q.Width() )
		&& q.AtLeast( cup->RightDimentionlessLinearity(), 0, 102 )
		&& q.ForGenerator().AtLeast( cup->Height(), 512, 921, q.Height() )
		&& q.AtMost( cup->MaxStrictness(), 102, 204, q.Height() );
}

// Without a ring, the cup itself swings back over the left one, or ends in a full loop.
static bool RateCurlOfRightCup( CQualityFrame& q )
{
	const auto cup = q.Arc();
	// Both length and breadth count, so a stroke that doubles back on itself is no full loop. At a
	// width of 60 the diameter must exceed about 12 and the breadth about 9. It is asked only
	// after the cup is known to cross itself.
	const auto hasFullLoop = [&] {
		const auto loop = EndLoopOf( cup );
		return preciseDistance( loop->Diameter() ) > Part( 204, q.Width() )
			&& ExtentAcrossDiameter( loop, loop ) > Part( 153, q.Width() );
	};
	// Negative when the end of the right cup reaches back over the left one.
	const TDistance gap = RighterBy( cup->GetEndPart( cup->Right() )->SafeRect().left, q.Arc( 2 )->SafeRect().right );
	CAny any;
	return q.Take( any, any.AtMost( gap, 0, 102, q.Width(), 307 )
		|| any.Test( cup->SelfCrossAtEnd() && hasFullLoop(), 307 ) );
}

// The right cup starts at the outside of the left one, or that ends at the outside of the right one.
static bool RateMeetingOfCups( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 2 );
	const CImageRect rect = cup->SafeRect(), leftRect = left->SafeRect();
	const auto start = StartLoopOf( cup );
	const CImagePoint head = start->Top();
	CAny any;
	// A start off the left cup, or exactly at its end, needs no further check. A start elsewhere
	// on the left cup must touch it from the right of its course, which is its outside.
	if( !( ( !left->ContainsPoint( cup->SourcePointIndex() ) || left->DestPointIndex() == cup->SourcePointIndex()
		|| q.Test( cup->IsTouchedByStartFromRight( left ) ) )
		&& q.Test( preciseDistance( start->Diameter() ) < 3 * q.LineThickness() )
		&& q.Take( any, any.AtLeast( LowerBy( rect.bottom, head ), 0, 102, q.Height(), 716 )
			|| any.AtLeast( LowerBy( leftRect.bottom, cup->First() ), 0, 102, q.Height(), 716 ) )
		&& q.AtLeast( RighterBy( head, rect.left ), -307, -102, q.Width() ) ) )
	{
		return false;
	}
	// A cup that crosses itself is judged by its loop even if it has a curl as well.
	const auto curl = !cup->SelfCrossAtEnd() && cup->HasEndCurl() ? cup->EndCurl() : EndLoopOf( cup );
	const CImagePoint tip = curl->Top(), leftTip = EndLoopOf( left )->Top();
	// The lower of the two inner tips is the one measured against the other cup. With the right
	// cup's head at y 30 and the left tip at y 20, the head is lower, and its distance from the
	// left cup counts. At equal heights both ways are open.
	return q.AtLeast( LowerBy( leftRect.top, curl->SafeRect().bottom ), -819, -204, left->Height(), 512 )
		&& q.InRange( LowerBy( head, tip ), -409, -102, 1024, 1024, q.Height() )
		&& q.Take( any,
			( head.y >= leftTip.y && any.InRange( left->SignedDistanceToPoint( head ), 0, 0, 102, 204, q.Width() ) )
			|| ( leftTip.y >= head.y && left->IsBareEnd( q.LineThickness() )
				&& any.InRange( cup->SignedDistanceToPoint( left->Last() ), 0, 0, 102, 307, q.Width() ) ) )
		&& q.Test( left->IsBareEnd( Part( 102, q.Width() ) ) || left->SelfCrossAtEnd()
			|| cup->ContainsPoint( left->DestPointIndex() ), 819 )
		&& q.Test( left->SignedDistanceToPoint( head ) >= 0 || RighterBy( leftRect.right, head ) < q.LineThickness() )
		&& q.Test( left->SignedDistanceToPoint( tip ) >= 0
			|| LowerBy( left->Last(), rect.top ) > Part( 102, q.Height() ) )
		&& q.Test( left->SignedDistanceToPoint( cup->Bottom() ) >= 0 || cup->Bottom().x > leftRect.right )
		&& q.InRange( LowerBy( leftRect.bottom, rect.bottom ), -512, -512, 256, 512, q.Height() );
}

// What the left cup has beyond the start of the right one is a straight spike.
static bool RateSpikeBetweenCups( CQualityFrame& q )
{
	// The caller makes sure that the right cup starts on the left one, so the cut point lies on
	// the left cup. Only a spike taller than about seven tenths of the image has to point upwards.
	const auto spike = q.Arc( 2 )->GetEndPart( q.Arc()->First() );
	return q.AtMost( spike->MaxStrictness(), 102, 153, q.Width() )
		&& ( spike->Height() <= Part( 716, q.Height() ) || q.Direction( TangentAngle( spike ), -150, -130, -70, -60 ) )
		&& q.AtMost( spike->LeftLinearity() + spike->RightLinearity(), 153, 204, q.Width() );
}

// The right cup runs along the left one only after its own top.
static bool RateOverlapOfCups( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 2 );
	const auto tail = cup->GetEndPart( cup->Top() );
	const auto shared = commonPart( left, cup );
	// The shared stretch and the part shared with the tail must be equally long. If the cups share
	// 12 and the tail accounts for 8, the other 4 lie before the top and the cup is refused. A
	// single common point is no overlap.
	return !shared->IsDefined() || shared->HasOnlyOnePoint()
		|| ( q.Test( !tail->HasOnlyOnePoint() || left->ContainsPoint( cup->DestPointIndex() ) )
			&& q.Test( commonPart( left, tail )->IsDefined() )
			&& q.Test( shared->TotalLength() == commonPart( left, tail )->TotalLength() ) );
}

// A curl of the left cup is short, or stays close to it and to the start of the right one.
static bool RateCurlOfLeftCup( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 2 );
	// Neither may be a ring or a single point.
	left->Tangent();
	cup->Tangent();
	// The order matters: the curl is taken only after HasEndCurl has said there is one. A curl
	// shorter than about 15 hundredths of the width passes at once.
	return left->SelfCrossAtEnd() || !left->HasEndCurl() || left->EndCurlLength() < Part( 153, q.Width() )
		|| ( q.AtMost( left->GetStartPart( left->EndCurl()->First() )->DistanceTo( left->Last() ), 204, 204, q.Width() )
			&& q.AtMost( DistanceBetweenPoints( left->Last(), cup->First() ), 204, 204, q.Width() ) );
}

// A right cup that starts off the left one is joined to it only through its own end.
static bool RateWayBetweenCups( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 2 );
	// If a way leads from the start to the bottom of the left cup, it has to be longer than the
	// right cup and pass close to its end, so it goes through the cup and not past it. With no way
	// at all the cups are separate, which is accepted.
	const auto way = q.Tools()->GetShortestWay( cup->First(), left->Bottom() );
	return !way->IsDefined()
		|| ( q.Test( left->ContainsPoint( cup->DestPointIndex() ) )
			&& q.AtMost( way->DistanceTo( cup->Last() ), 51, 102, q.Height() )
			&& q.Test( cup->TotalLength() < way->TotalLength() ) );
}

// The stroke between the cups points up.
static bool RateCourseBetweenCups( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 2 );
	// By default the stroke rises from the left cup's lower right to the top of its end. It is
	// shortened if the right cup branches off on the way, and taken from the right cup's own
	// beginning if the left cup ends lower than that starts.
	CImageSegment rise{ left->Extremum( 45 ), EndLoopOf( left )->Extremum( -90 ) };
	if( left->ContainsPoint( cup->SourcePointIndex() ) ) {
		rise.source = cup->First();
	} else if( left->Last().y > cup->First().y ) {
		rise = { cup->Extremum( 135 ), cup->First() };
	}
	// A rise of no more than a tenth of the height is too short for its angle to mean much.
	return DistanceBetweenPoints( rise.source, rise.dest ) <= Part( 102, q.Height() )
		|| q.Direction( SafeSegmentAngle( rise ), -140, -135, -45, -40 );
}

// The lower of the two inner ends lies beside the other cup.
static bool RateInnerEndsOfCups( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 2 );
	const CImagePoint start = cup->First(), leftEnd = left->Last(), leftTip = EndLoopOf( left )->Top();
	const int bottom = cup->SafeRect().bottom, leftBottom = left->SafeRect().bottom;
	// A start level with the left cup's bottom or below it must prove that it stands well to the
	// right. Cups that meet end to start have no lower inner end, hence the third alternative.
	return ( start.y < left->Bottom().y
			|| ( q.AtLeast( RighterBy( cup->Last(), left->First() ), 409, 409, q.Width() )
				&& q.AtLeast( RighterBy( start, left->SafeRect().left ), 102, 204, q.Width() ) ) )
		&& q.Test( ( start.y > leftTip.y && LowerBy( leftBottom, start ) > -q.LineThickness()
			&& left->SignedDistanceToPoint( start ) >= 0 )
			|| ( start.y < leftTip.y && LowerBy( leftTip, bottom ) < q.LineThickness()
				&& cup->SignedDistanceToPoint( leftEnd ) >= 0 )
			|| left->DestPointIndex() == cup->SourcePointIndex() )
		&& ( leftEnd.y != leftBottom || q.Test( start.y <= leftEnd.y ) )
		&& ( start.y != bottom || q.Test( leftEnd.y <= bottom ) );
}

// How high the stroke rises between the two dips.
static TDistance HumpBetweenCups( const CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 2 );
	const auto leftDip = left->FindExtremum( 110 ), rightDip = cup->FindExtremum( 80 );
	const CImageSegment base{ q.At( leftDip ), q.At( rightDip ) };
	const auto rise = left->GetEndPart( base.source ), fall = cup->GetStartPart( base.dest );
	// With one dip for both cups the base is a single point and has no direction, so plain
	// distances to the tops are used.
	if( leftDip == rightDip ) {
		return max( DistanceBetweenPoints( fall->Top(), base.dest ),
			DistanceBetweenPoints( rise->Top(), base.source ) );
	}
	// The height is taken at right angles to the line through the dips, so a slanting pair is not
	// misjudged: a base at 10 degrees gives -80 as up.
	const TDirection up = NormalizeAngle( SafeSegmentAngle( base ) - 90 );
	return max( NonSignedDistanceFromPointToSegment( fall->Extremum( up ), base ),
		NonSignedDistanceFromPointToSegment( rise->Extremum( up ), base ) );
}

static void NativePatternC4754( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc(), left = q.Arc( 2 );
	// Decides which check applies: a spike can be left over only if the right cup starts on the
	// left one, and a way between them matters only if it does not. Cups joined end to start also
	// need less of a hump than others.
	const bool startsOnLeft = left->ContainsPoint( cup->SourcePointIndex() );
	( q.Arc( 1 ).IsPresent() || RateCurlOfRightCup( q ) )
		&& RateMeetingOfCups( q )
		&& ( !startsOnLeft || left->SelfCrossAtEnd() || RateSpikeBetweenCups( q ) )
		&& RateOverlapOfCups( q )
		&& RateCurlOfLeftCup( q )
		&& ( startsOnLeft || RateWayBetweenCups( q ) )
		&& q.AtMost( min( LowerBy( left->Last(), left->First() ), LowerBy( cup->SafeRect().top, left->First() ) ), 512,
			614, q.Height() )
		&& RateCourseBetweenCups( q )
		&& RateInnerEndsOfCups( q )
		&& ( left->DestPointIndex() == cup->SourcePointIndex() ? q.AtLeast( HumpBetweenCups( q ), 0, 102, q.Height() )
			: q.AtLeast( HumpBetweenCups( q ), 51, 153, q.Height() ) );
}

// ---- The strokes ----

// Sought only after a curl.
static void NativePatternC4755( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto cup = s.Arc( 3 );
	generator->SetCanCreateNullHypothesis( true );
	if( !cup->HasEndCurl() ) {
		generator->CleanUp();
	}
	const CImageRect around = newRect1( cup->Last(), Part( 409, s.Width() ), Part( -204, s.Width() ),
		Part( 204, s.Height() ), Part( -102, s.Height() ) );
	// Ends of chains on the cup itself may lie a tenth of the window's size outside it on each
	// side; other ends must lie within the window.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( around, -102, -102, 1126, 1126 ), cup, CFit() );
	generator->LocalizeStartByChainEnd( around, CFit( 512 ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetMaxLength( Part( 819, s.Width() ) );
	generator->SetDirection( 0 );
}

static void NativePatternC4756( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The stroke may rise more steeply than it falls: up to -70 above level, but only 45 below,
	// before the outer limits are entered.
	q.Direction( stroke->Angle(), -90, -70, 45, 60 )
		&& q.AtMost( stroke->LeftLinearity() + stroke->RightLinearity(), 102, 204, q.Height() )
		&& q.AtMost( RighterBy( q.Rect().right, stroke->Last() ), 102, 204, q.Width(), 307 );
}

static void NativePatternC4757( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto cup = q.Arc( 3 );
	// Only the cup up to its top is measured, which leaves out the curl that follows; the stroke
	// has to begin near the rising side.
	q.Test( cup->SignedDistanceToPoint( stroke->First() ) > 0 || stroke->IsTouchedByStartFromRight( cup ) )
		&& q.AtMost( cup->GetStartPart( cup->Top() )->DistanceTo( stroke->First() ), 51, 153, q.Width() );
}

// Sought only when neither cup reaches the bottom; it may have any shape.
static void NativePatternC4758( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetPenalizing();
	if( s.Rect().bottom == s.Arc( 2 )->SafeRect().bottom || s.Rect().bottom == s.Arc( 3 )->SafeRect().bottom ) {
		generator->CleanUp();
	}
	generator->SetMinLength( Part( 204, s.Height() ) );
	generator->LocalizeStartByChainEnd( Rect( s.At( s.Tools()->VectorExtremumInRect( s.Rect(), 90 ) ) ) );
	generator->SetDirection( -90 );
	// Ten times the image height, 500 for a height of 50, is more than a stroke could normally
	// bend, so the limit has no practical effect.
	generator->SetLinearity( Part( 10240, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 10240 ) );
}

static void NativePatternC4759( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Nothing is measured; a stroke found here gets the same fixed grade whatever its form.
	q.Constant( 307 );
}

static void NativePatternC4760( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The left cup gives the line because the right one may rise far above it.
	q.PlaceUpperBaseLine( q.Arc( 2 )->SafeRect().top );
}

// The functions are static and reachable from other files only through these numbers, so a new
// function has no effect until it is entered here.
extern const CNativePatterns Patterns = {
	{ 4748, NativePatternC4748 }, { 4749, NativePatternC4749 }, { 4750, NativePatternC4750 },
	{ 4751, NativePatternC4751 }, { 4752, NativePatternC4752 }, { 4753, NativePatternC4753 },
	{ 4754, NativePatternC4754 }, { 4755, NativePatternC4755 }, { 4756, NativePatternC4756 },
	{ 4757, NativePatternC4757 }, { 4758, NativePatternC4758 }, { 4759, NativePatternC4759 },
	{ 4760, NativePatternC4760 } };

} // namespace Native::C4748_TwoCupsWithCurl
