// A bowl that is open on the right (1), perhaps with a short stroke (2) that comes down to its upper end. Variable 0 is
// the bowl from its start to its lowest point.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0377_OpenBowls {

// The bowl is known when the way from the upper left to the bottom spans the character and goes on at both ends.
static void NativePatternC377( CProgramState& state, CTypifiedObjectBase* )
{
	// Angles are in degrees, with 0 to the right and 90 straight down, as y grows downwards. So
	// -135 seeks the point furthest to the upper left, and 100 the lowest one with a slight
	// preference for the left.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const TVectorImagePointIndex leftTop = s.Tools()->VectorExtremumInRect( s.Rect(), -135 );
	const TVectorImagePointIndex bottom = s.Tools()->VectorExtremumInRect( s.Rect(), 100 );
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( s.At( leftTop ), s.At( bottom ) );
	// IsDefined() comes first because the other questions need a way. Factors are in 1024ths, so
	// with a character 100 high the way must be higher than about 80. The last condition wants no
	// point of the way further to the upper right than its start.
	if( way->IsDefined() && way->Height() > Part( 819, s.Height() ) && !way->IsBareStart( 0 ) && !way->IsBareEnd( 0 )
		&& way->FindExtremum( -45 ) == leftTop )
	{
		generator->DefineLocalizationMiddleElement( way );
	} else {
		// Without such a way the middle of the bowl is sought in the left two fifths of the
		// character, over its full height.
		generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 409, 1024 ) ) );
	}
	// A bowl open on the right that starts at its upper end runs left, down and right again, which
	// is counterclockwise.
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 460, s.Height() ) );
	generator->IgnoreCircle();
}

// Size, smoothness and direction of the bowl. In style 1 it may begin lower and end higher.
static bool RateOpenBowl( CQualityFrame& q, const CArcRef& arc, bool isLoose )
{
	// Positive when the end of the arc lies lower than its start, negative when it lies higher.
	const auto rise = [&] { return LowerBy( arc->Last(), arc->First() ); };
	// The chain stops at the first condition that fails, so EndCurl() is asked for only after
	// HasEndCurl(). The leftmost point may be neither the start nor the end, else there would be
	// no back with an arm on both sides. When the end is itself the lowest point, the height of
	// the start above the bottom is not rated. For an arc 100 high, the lower limit of rise() is
	// about -20, or -50 in style 1.
	return q.Test( LowerBy( q.Rect().bottom, arc->Bottom() ) < Part( 307, q.Height() ) )
		&& q.Test( arc->DestPointIndex() != arc->LeftExtremum() )
		&& q.Test( arc->SourcePointIndex() != arc->LeftExtremum() )
		&& q.Test( LowerBy( arc->Top(), q.Rect().top ) < Part( 512, q.Height() ) )
		&& ( !arc->HasEndCurl()
			|| ( q.AtMost( arc->EndCurl()->Width(), 614, 1024,
					max( Part( 256, arc->Width() ), 2 * q.LineThickness() ), 307 )
				&& q.Test( arc->EndCurl()->Height() < Part( 512, arc->Height() ) ) ) )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 337, arc->TotalLength(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 51, 153, arc->Rect().DiagonalLength() )
		&& q.InRange( arc->Curvature(), 102, 204, 1536, 3072, TangentExtent( arc ) )
		&& ( isLoose ? q.Direction( TangentAngle( arc ), -20, 20, 150, 165, 204, 204 )
			: q.Direction( TangentAngle( arc ), 0, 30, 150, 165, 204, 204 ) )
		&& q.AtLeast( preciseDistance( arc->Tangent() ), 51, 153, arc->Height() )
		&& ( LowerBy( arc->Bottom(), arc->Last() ) <= 0
			|| q.AtLeast( LowerBy( arc->Bottom(), arc->First() ), 102, 409, arc->Height() ) )
		&& ( isLoose ? q.AtLeast( rise(), -512, 102, arc->Height(), 307 )
			: q.AtLeast( rise(), -204, 204, arc->Height(), 204 ) );
}

// The parts before and after the deepest point turn the same way as the whole.
static bool RateBothSides( CQualityFrame& q, const CArcRef& arc, CImagePoint deepest )
{
	CCalligraphArc* const after = arc->GetEndPart( deepest );
	// A single point has no curvature to rate, and a closed part is not asked for its curvature
	// either. In both cases the part before the deepest point is skipped too, but the width below
	// is still rated.
	if( !after->HasOnlyOnePoint() && !after->IsCircle() ) {
		// Positive curvature is the bowl's own turn, since RateOpenBowl asks for a positive value
		// from the whole arc. The limits here reach slightly below zero, so a nearly straight part
		// can pass.
		if( !q.AtLeast( after->Curvature(), -102, 0, TangentExtent( after ) ) ) {
			return false;
		}
		CCalligraphArc* const before = arc->GetStartPart( deepest );
		if( !before->HasOnlyOnePoint() && !q.AtLeast( before->Curvature(), -102, 102, TangentExtent( before ), 102 ) ) {
			return false;
		}
	}
	return q.AtLeast( after->Width(), 0, 358, arc->Width() );
}

// Rates the bowl in stages and leaves at the first one that fails. The return type is void, so a
// result can reach the caller only through the frame. On the way it stores variable 0, which
// NativePatternC380 reads later.
static void NativePatternC378( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const bool isLoose = q.Style( 1 );
	if( !RateOpenBowl( q, arc, isLoose ) ) {
		return;
	}

	const TDistance height = arc->Height();
	const CImagePoint top = arc->Top(), bottom = arc->Bottom();
	const CImageSegment tangent = arc->Tangent();
	// The opening runs from the top to the far end of the tangent. If the top is that end, the
	// near end takes its place, as a segment between equal points has no direction. An opening
	// straight down has the angle 90, and 90 + 90 = 180 then seeks the deepest point on the left.
	const CImageSegment opening = { top == tangent.dest ? tangent.source : top, tangent.dest };
	const CImagePoint deepest = arc->Extremum( NormalizeAngle( SafeSegmentAngle( opening ) + 90 ) );
	const TDistance depth = NonSignedDistanceFromPointToSegment( deepest, tangent );
	const TDistance endRise = LowerBy( bottom, arc->Last() );
	// SetArc must stay before the last condition, which reads variable 0 back. Only outside style
	// 1 is there an upper limit for the height of the end above the bottom: with a height of 100,
	// 512 and 870 mean about 50 and 85.
	if( !( q.AtMost( NonSignedDistanceFromPointToSegment( arc->First(), tangent ), 409, 819, depth, 153 )
		&& ( isLoose ? q.AtLeast( endRise, 0, 51, height, 819 )
			: q.InRange( endRise, 0, 51, 512, 870, height, 819, 102 ) )
		&& q.Vars().SetArc( 0, arc->GetStartPart( bottom ) )
		&& ( !isLoose || q.AtMost( LowerBy( q.Vars().Arc( 0 )->Top(), arc->Last() ), -204, 307, height, 307 ) ) ) )
	{
		return;
	}

	// What lies before and after the tangent.
	CCalligraphArc* const startCurl = arc->GetStartPart( tangent.source );
	if( !( q.AtMost( RighterBy( tangent.source, startCurl->Left() ), 409, 819,
			RighterBy( startCurl->Right(), arc->Left() ), 153 )
		&& RateBothSides( q, arc, deepest ) ) )
	{
		return;
	}
	CCalligraphArc* const endCurl = arc->GetEndPart( tangent.dest );
	const CImageSegment gap = { startCurl->Bottom(), endCurl->Top() };
	// Positive when the gap between the two curls sits above the centre of the bowl. For a bowl
	// from y = 0 to 100 and a gap from 20 to 60, the middle is 40 and the value 50 - 40 = 10,
	// within the inner limits of about 20 each way.
	const TDistance offCentre = LowerBy( SafeRectCenter( arc->Rect() ), gap.Middle() );
	// If both curls had the same extremum, there would be no gap to speak of. When the end curl is
	// highest at the very end of the arc, its height above the bottom is not rated here.
	if( !( q.Test( startCurl->BottomExtremum() != endCurl->TopExtremum() )
		&& q.AtMost( LowerBy( gap.source, top ), 409, 870, height, 204 )
		&& ( endCurl->TopExtremum() == arc->DestPointIndex()
			|| q.AtMost( LowerBy( bottom, gap.dest ), 409, 870, height ) )
		&& ( isLoose ? q.InRange( offCentre, -409, -204, 307, 512, height, 102, 307 )
			: q.InRange( offCentre, -409, -204, 204, 409, height, 102, 102 ) ) ) )
	{
		return;
	}

	CAny any;
	// The back must curve by itself unless the bowl goes on beyond it at both ends; a back of one
	// point is not rated. In the last group the constant is reached only when neither the lead-in
	// nor the size of the start curl has satisfied its condition.
	CCalligraphArc* const back = arc->GetPartBetween( top, bottom );
	( back->HasOnlyOnePoint()
			|| q.Take( any, any.Test( arc->SourcePointIndex() != back->SourcePointIndex()
					&& arc->DestPointIndex() != back->DestPointIndex() )
				|| any.AtLeast( back->Curvature(), 0, 153, TangentExtent( back ), 153 ) ) )
		&& q.AtMost( NonSignedDistanceFromPointToSegment( endCurl->Left(), tangent ), 102, 409, depth )
		&& q.Take( any, any.AtLeast( RighterBy( tangent.source, arc->Left() ), 204, 307, height )
			|| any.AtLeast( startCurl->Rect().DiagonalLength(), 102, 153, height )
			|| any.Constant( 675 ) );
}

static void NativePatternC379( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	generator->SetCanCreateNullHypothesis( true );
	// The stroke may end at a chain end anywhere above the level where the bowl starts, or at the
	// start of the bowl itself.
	generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 0, 0 ),
		CImagePoint( s.Rect().right, bowl->First().y ) ) );
	generator->LocalizeEndByHypothesisStart( bowl );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( 90 );
	generator->AddImageLock( bowl );
}

static void NativePatternC380( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto bowl = q.Arc( 1 );
	const auto turnFrom = [&]( CImageSegment s ) { return AngleClockWise( SafeSegmentAngle( s ), stroke->Angle() ); };
	// The stroke must end on the bowl, in the upper half and not left of the top of variable 0, so
	// NativePatternC378 must have stored that arc before. When both share the same end point, the
	// direction from one to the other is left out, as there is no distance between them to give an
	// angle.
	q.Test( stroke->Last().y <= SafeRectCenter( q.Rect() ).y )
		&& q.Test( bowl->HasPoint( stroke->Last() ) )
		&& q.Test( stroke->IsTouchedByEndFromRight( bowl ) )
		&& q.Test( bowl->First().y >= stroke->First().y )
		&& q.AtMost( stroke->Length(), 409, 512, bowl->Rect().DiagonalLength(), 512 )
		&& q.Test( stroke->IsBareStart( Part( 204, stroke->Length() ) ) )
		&& q.Direction( turnFrom( q.Rect().LeftSide() ), -45, -45, 60, 60 )
		&& q.Test( stroke->Last().x >= q.Vars().Arc( 0 )->Top().x )
		&& ( stroke->DestPointIndex() == bowl->SourcePointIndex()
			|| q.Direction( turnFrom( { stroke->Last(), bowl->First() } ), -60, -60, 60, 60 ) );
}

// The functions above are static, so this table is the only way to them from outside. A new
// pattern has no effect until it has a row here.
extern const CNativePatterns Patterns = {
	{ 377, NativePatternC377 }, { 378, NativePatternC378 }, { 379, NativePatternC379 }, { 380, NativePatternC380 } };

} // namespace Native::C0377_OpenBowls
