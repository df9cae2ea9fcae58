// A stem (1) with a bowl to the right of its head (2). Where the pen went up the stem again, it has left the other side
// of a loop (3), or a stroke that branches off.
#include "RingsAndLoops.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0573_StemWithUpperBowl {

// Places a stem, then the bowl at its head, then a loop or a branch along the stem, and finally
// sets the base line by the bowl. Each stroke has a setup and a rating of it alone, and those
// after the stem are also rated against strokes found before. Later setups take areas and
// directions from the stem, so the stem has to come first. The loop and the branch may be missing,
// and a present loop clears the branch's generator. Distances from the stem's line are negative on
// its right, where the bowl reaches out, and positive on its left.
static void NativePatternC573( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect frame = s.Frame();
	generator->LocalizeMiddle( newRect( GetMiddlePoint( frame.LeftSide(), 409 ), GetMiddlePoint( frame, 768, 819 ) ),
		CFit().Place( 180 ).Course( 100 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtStart();
}

// Each of its two bulges is below a quarter of the stroke's length, and together they are small.
static bool RateStraightness( CQualityFrame& q )
{
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length();
	// For a length of 100, bulges of 24 on both sides each pass the limit of 25, yet their sum of
	// 48 is beyond the outer limit of about 30.
	return q.Test( stroke->LeftLinearity() < Part( 256, length ) )
		&& q.Test( stroke->RightLinearity() < Part( 256, length ) )
		&& q.AtMost( stroke->LeftLinearity() + stroke->RightLinearity(), 153, 307, length );
}

static void NativePatternC574( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance height = q.Height();
	// Used twice: graded for the generator up to a quarter of the height, and further down as a
	// plain cut at half of it.
	const TDistance fromBottom = NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() );
	q.ForGenerator().AtMost( fromBottom, 0, 256, height );
	if( !q.Test( stem->Height() > Part( 409, height ) ) ) {
		return;
	}

	q.ForGenerator().AtLeast( stem->Length(), 409, 819, height );
	const TAngle lean = AngleClockWise( stem->Angle(), SafeSegmentAngle( q.Rect().LeftSide() ) );
	q.ForGenerator().Direction( lean, -70, -45, 45, 70 );
	q.Test( fromBottom < Part( 512, height ) )
		&& RateStraightness( q )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.Direction( stem->Angle(), 35, 55, 145, 160 );
}

static void NativePatternC575( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	const CImagePoint corner = newPoint( s.Rect().left, s.Rect().top );
	generator->LocalizeMiddleByDirection( newRect( corner, s.GetMiddlePoint( 1024, 512 ) ), -40 );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->LocalizeStartByChainEnd( newRect( corner, s.GetMiddlePoint( 768, 512 ) ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, max( s.Width(), s.Height() ) ) );
	// The stem's direction turned round: a stem at 100 gives -80, which points up, the way the
	// bowl sets off from the stem.
	generator->DirectionStopAtStart( NormalizeAngle( stem->Angle() - 180 ) );
	generator->IgnoreCircle();
	generator->AddImageLock( stem );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 2 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
}

static void NativePatternC576( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const TDistance size = bowl->Rect().DiagonalLength();
	q.Test( LowerBy( bowl->Top(), q.Rect().top ) < Part( 512, q.Height() ) )
		&& q.Test( !bowl->SelfCrossAtStart() )
		&& q.Test( !bowl->SelfCrossAtEnd() )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 512, size, 204 )
		&& q.AtMost( bowl->MaxStrictness(), 81, 204, size )
		&& q.InRange( bowl->Curvature(), 102, 204, 1792, 3072, TangentExtent( bowl ), 204, 0 );
}

// The bowl's proportions, and its place at the stem's head.
static bool RateSizeOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	// A difference in height only, taken without sign, so it serves equally for points above and
	// below the centre of the bowl.
	const auto fromCentre = [&]( CImagePoint point ) {
		return abs( LowerBy( point, SafeRectCenter( bowl->Rect() ) ) );
	};
	// The last test holds the stem's head against its foot: with the bowl's centre at 30, a stem
	// from 10 to 100 gives 20 against 70, well inside the inner limit of about nine tenths. A bowl
	// that ends where the stem starts also has to be curved more deeply.
	return q.Direction( AngleClockWise( TangentAngle( bowl ), stem->Angle() ), -90, -70, 80, 120, 307, 307 )
		&& ( stem->SourcePointIndex() != bowl->DestPointIndex()
			|| q.AtLeast( bowl->Curvature(), 307, 512, TangentExtent( bowl ), 102 ) )
		&& q.InRange( bowl->Height(), 153, 358, 1126, 1536, stem->Height() )
		&& q.InRange( bowl->Height(), 204, 409, 3072, 6144, bowl->Width() )
		&& q.Test( !bowl->HasPoint( stem->Last() ) )
		&& q.AtMost( fromCentre( stem->First() ), 921, 1331, fromCentre( stem->Last() ) );
}

// Both ends of the bowl are near the stem, compared with how far the bowl reaches out from it.
static bool RateEndsOfBowl( CQualityFrame& q, TDistance reach )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	// At most zero means that the bowl starts on the right of the stem or on its line. For a reach
	// of 40 the limits are then 20 and 44; to the left they are wider, and widest in style 1.
	const TDistance start = stem->SignedDistanceToPoint( bowl->First() );
	if( !( ( !stem->HasPoint( bowl->First() ) || q.Test( stem->SourcePointIndex() == bowl->SourcePointIndex()
			|| bowl->IsTouchedByStartFromLeft( stem ) ) )
		&& ( start <= 0 ? q.AtMost( -start, 512, 1126, reach, 204 )
			: q.Style( 1 ) ? q.AtMost( start, 1126, 2560, reach, 204 ) : q.AtMost( start, 921, 2048, reach, 204 ) ) ) )
	{
		return false;
	}

	// The limits for the end are tighter than those for the start. An end exactly on the line
	// skips both tests of distance, and a bowl with both ends to the right of the stem must not
	// touch it.
	const TDistance end = stem->SignedDistanceToPoint( bowl->Last() );
	return ( !stem->HasPoint( bowl->Last() ) || q.Test( bowl->IsTouchedByEndFromLeft( stem ) ) )
		&& ( end >= 0 || q.AtMost( -end, 307, 972, reach, 512 ) )
		&& ( end <= 0 || ( q.Style( 1 ) || q.Style( 6 ) ? q.AtMost( end, 512, 1536, reach, 307 )
			: q.AtMost( end, 307, 768, reach, 307 ) ) )
		&& ( !( start < 0 && end < 0 ) || q.Test( !hasCommonPoints( bowl, stem ) ) );
}

// The stem's head may lie on the bowl, and its foot stands out below it.
static bool RateStemAgainstBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	const bool startTogether = stem->SourcePointIndex() == bowl->SourcePointIndex();
	// Applies only to a stem head that lies on the bowl elsewhere than at the bowl's end. If both
	// strokes share their first point, both tests hold, and no angle is taken between two points
	// that are the same.
	if( bowl->HasPoint( stem->First() ) && stem->SourcePointIndex() != bowl->DestPointIndex()
		&& !( q.Test( stem->IsTouchedByStartFromRight( bowl ) || startTogether )
			&& ( startTogether
				|| q.Direction( SafeSegmentAngle( { bowl->First(), stem->First() } ), -90, -60, 45, 90 ) ) ) )
	{
		return false;
	}

	const auto lowest = bowl->FindExtremum( stem->Angle() );
	// Goes from 0 at the stem's head to 1024 at its foot. A lowest point of the bowl at 70 of 100
	// is inside the inner limit of 819, but past the 675 used when that point is the bowl's own
	// end.
	const CFixedNumber place = ProjectionPointToSegment( q.At( lowest ), stem->GetSegment() );
	return ( lowest != bowl->DestPointIndex() ? q.AtMost( place, 819, 1024, 102 ) : q.AtMost( place, 675, 921, 102 ) )
		&& q.AtLeast( place, 0, 204, 204 )
		&& q.AtLeast( LowerBy( stem->Last(), bowl->Bottom() ), 0, 256, stem->Height() );
}

// The bowl has two tips: the farthest point across its own tangent, and that across the stem.
static void NativePatternC577( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	if( !RateSizeOfBowl( q ) ) {
		return;
	}
	// A tangent running straight down at 90 gives 0 here, so the tip is then the point farthest to
	// the right.
	const auto ownTip = bowl->FindExtremum( NormalizeAngle( TangentAngle( bowl ) - 90 ) );
	if( !( q.Test( q.At( ownTip ) != bowl->Tangent().source ) && q.Test( q.At( ownTip ) != bowl->Tangent().dest ) ) ) {
		return;
	}

	const TDirection across = NormalizeAngle( stem->Angle() - 90 );
	const auto tip = bowl->FindExtremum( across );
	const auto first = bowl->SourcePointIndex(), last = bowl->DestPointIndex(), leftmost = bowl->LeftExtremum();
	// The bowl lies on the negative side of the stem, so the signs are turned. The chain below
	// checks that reach is positive before a test uses it as a base.
	const TDistance reach =
		max( -stem->SignedDistanceToPoint( q.At( ownTip ) ), -stem->SignedDistanceToPoint( q.At( tip ) ) );
	CAny any;
	// Where the bowl's leftmost point is not one of its ends, it may pass to the left of the stem
	// only so far: for a reach of 40 the limits are about 28 and 53.
	q.Test( first != ownTip && first != tip, 102 )
		&& q.Test( last != ownTip && last != tip, 204 )
		&& q.Test( reach > 0 )
		&& q.AtLeast( reach, 256, 337, bowl->Extent( across ) )
		&& q.Take( any, any.AtLeast( RighterBy( q.At( ownTip ), bowl->Last() ), 0, 256, reach, 102 )
			|| any.AtLeast( RighterBy( q.At( tip ), bowl->Last() ), 0, 256, reach, 102 ) )
		&& RateEndsOfBowl( q, reach )
		&& ( leftmost == first || leftmost == last
			|| q.AtMost( DistanceFromPointToLine( q.At( leftmost ), stem->GetLine() ), 716, 1361, reach ) )
		&& RateStemAgainstBowl( q );
}

static void NativePatternC578( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeEndByChainEnd( newRect3( stem->Last(), Part( 512, stem->Length() ) ) );
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->DirectionStopAtStart( NormalizeAngle( stem->Angle() - 180 ) );
	generator->IgnoreCircle();
	generator->AddImageLock( stem );
	generator->AddImageLock( s.Arc( 2 ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC579( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	q.Test( !loop->HasStartCurl() )
		&& q.Test( !loop->HasEndCurl() )
		&& q.AtMost( loop->WhiteSegmentsLength(), 0, 337, loop->TotalLength(), 204 )
		&& q.AtMost( loop->MaxStrictness(), 81, 256, loop->Rect().DiagonalLength() )
		&& q.InRange( loop->Curvature(), 0, 0, 337, 614, TangentExtent( loop ), 204, 307 )
		&& q.Direction( TangentAngle( loop ), 0, 30, 150, 165, 307, 307 );
}

static void NativePatternC580( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), bowl = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const auto start = loop->SourcePointIndex();
	// A loop that starts together with the bowl must do so at the stem's own start or at the
	// bowl's extreme point against the stem's direction, which is its top when the stem runs down.
	RateLoopAlongStem( q, 76, 256 )
		&& q.AtMost( loop->Curvature(), 512, 768, bowl->Curvature(), 204 )
		&& ( start != bowl->SourcePointIndex()
			|| q.Test( start == bowl->FindExtremum( NormalizeAngle( stem->Angle() - 180 ) )
				|| start == stem->SourcePointIndex() ) );
}

static void NativePatternC581( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	const auto loop = s.Arc( 3 );
	if( loop.IsPresent() ) {
		generator->CleanUp();
	}
	generator->LocalizeEndByChainEnd( stem->Rect() );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetDirection( 90 );
	generator->AddImageLock( stem );
	generator->AddImageLock( s.Arc( 2 ) );
	if( loop.IsPresent() ) {
		generator->AddImageLock( loop );
	}
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC582( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto branch = q.Segment();
	RateStraightness( q )
		&& q.AtMost( branch->WhiteSegmentsLength(), 0, 307, branch->Length(), 204 )
		&& q.Direction( branch->Angle(), 45, 55, 135, 150 );
}

static void NativePatternC583( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto branch = q.Segment(), stem = q.Segment( 1 );
	// The branch joins the lower half of the stem from the left, where distances are positive. For
	// one 40 long the start may lie up to about 12 away, with an outer limit near 24.
	q.Test( branch->IsBareStart( 0 ) )
		&& q.Test( stem->HasPoint( branch->Last() ) )
		&& q.Test( LowerBy( branch->Last(), stem->First() ) > Part( 512, stem->Height() ) )
		&& q.InRange( DistanceFromPointToLine( branch->First(), stem->GetLine() ), 0, 0, 307, 614, branch->Length(),
			1024, 512 );
}

// The bowl stands on the base line.
static void NativePatternC584( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Taken from the bowl and not from the stem, whose foot may reach below the bowl and then
	// hangs under this line.
	q.PlaceLowerBaseLine( q.Arc( 2 )->SafeRect().bottom );
}

extern const CNativePatterns Patterns = {
	{ 573, NativePatternC573 }, { 574, NativePatternC574 }, { 575, NativePatternC575 }, { 576, NativePatternC576 },
	{ 577, NativePatternC577 }, { 578, NativePatternC578 }, { 579, NativePatternC579 }, { 580, NativePatternC580 },
	{ 581, NativePatternC581 }, { 582, NativePatternC582 }, { 583, NativePatternC583 }, { 584, NativePatternC584 } };

} // namespace Native::C0573_StemWithUpperBowl
