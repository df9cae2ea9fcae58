// A stem (1), a bow from its head to its foot on the right (2), and a bar across the stem's middle (3). The bow may end
// in a curl (4), or else the stem in a hook (5).
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2935_BarredStemWithBow {

// Finds one glyph stroke by stroke: setup functions steer a segment or arc generator, and rating
// functions score the candidates that come back. The stem comes first, because the bow is sought
// from its two ends, the bar around its middle, and the curl and hook at its foot or at the bow's
// end. Ratings marked Alone look at a stroke by itself, while those marked InCompound relate it to
// strokes fetched by element number. Bare numbers are mostly 1024ths of a reference distance, so
// 512 is a half. Ratings are chained with &&, so the first failure ends the chain.
static void NativePatternC2935( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( Region( s, 0, 307, 665, 819 ) );
	generator->LocalizeStartByDirection( Band( s, 0, 512 ), -130 );
	const TDistance height = s.Height();
	generator->SetLinearity( Part( 307, height ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	// Part scales by 1024ths, so at a height of 40 the stem may jump a gap of 10 and must itself
	// be at least 10 long.
	generator->SetMaxJump( Part( 256, height ) );
	// Angles follow image coordinates with y growing downwards: 90 points down and 0 points right.
	// The stem therefore runs from head to foot, and later code relies on First being the head and
	// Last the foot.
	generator->SetDirection( 90 );
	generator->BranchingStopAtEnd();
	generator->SetStartIndent( Part( 51, height ) );
	generator->SetEndIndent( Part( 51, height ) );
	generator->SetMinLength( Part( 256, height ) );
	generator->SetAngleJumpCoefficient( Ratio( 51 ) );
}

static void NativePatternC2936( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	const TDistance height = q.Height();
	// Both are gaps between the frame and the stem's ends: how far the frame's bottom lies below
	// the foot, and how far the head lies below the frame's top.
	const TDistance fromBottom = LowerBy( rect.bottom, stem->Last() ), fromTop = LowerBy( stem->First(), rect.top );
	// What goes through ForGenerator only guides the search. Its results are not looked at here,
	// so a poor value does not end the rating.
	q.ForGenerator().AtMost( fromBottom, 204, 614, height );
	q.ForGenerator().AtMost( fromTop, 102, 768, height );
	q.ForGenerator().AtLeast( RighterBy( rect.right, stem->Right() ), 0, 337, q.Width() );
	// These two tests are hard limits at 614/1024 of the height. At a height of 100 a stem whose
	// foot or head stays 60 away from the frame's edge is dropped, although the preference for the
	// head runs on to 768.
	q.Test( fromBottom < Part( 614, height ) )
		&& q.Test( fromTop < Part( 614, height ) )
		&& q.AtMost( LinearitySum( stem ), 102, 307 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.Direction( stem->Angle(), 30, 50, 135, 150 )
		&& q.AtLeast( stem->Height(), 204, 409, height, 307 );
}

static void NativePatternC2937( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The stem has to be found already, since both ends of the bow are searched from its ends.
	const auto stem = s.Segment( 1 );
	generator->LocalizeMiddleByDirection( Band( s, 0, 1024 ), 0 );
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// The bow may bridge a much wider gap than the stem, up to 614/1024 of the larger side. The
	// cost of such gaps is settled afterwards, when the white length and the largest jump of the
	// bow are rated.
	generator->SetMaxJump( Part( 614, LargerSide( s ) ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->IgnoreCircle();
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 2 );
	generator->SetMinLength( Part( 819, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 51 ) );
}

static void NativePatternC2938( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bow = q.Arc();
	// The direction -135 points up and to the left, so this is the outermost ink towards the upper
	// left corner. The search favours a bow that passes near it.
	const CImagePoint corner = q.At( q.Tools()->VectorExtremumInRect( q.Rect(), -135 ) );
	q.ForGenerator().AtMost( bow->DistanceTo( corner ), 0, 512, q.Height() );
	q.ForGenerator().AtMost( RighterBy( q.Rect().right, bow->Right() ), 0, 256, q.Width() );
	const TDistance white = bow->WhiteSegmentsLength();
	q.ForGenerator().AtMost( white, 0, 512, bow->TotalLength() );
	// A bow without white has no jump to measure, so the jump tests are skipped for it. Otherwise
	// its largest jump must stay below 819/1024, about four fifths, of the bow's width and also of
	// its height, or the gap would stand for nearly the whole shape.
	q.Test( !bow->SelfCrossAtStart() )
		&& q.Test( !bow->SelfCrossAtEnd() )
		&& q.AtMost( white, 0, 409, bow->TotalLength() )
		&& ( white <= 0 || ( q.Test( SafeSegmentWidth( bow->MaxJump() ) < Part( 819, bow->Width() ) )
			&& q.Test( SafeSegmentHeight( bow->MaxJump() ) < Part( 819, bow->Height() ) ) ) )
		&& q.AtMost( bow->MaxStrictness(), 51, 204, TangentExtent( bow ) )
		&& q.InRange( bow->Curvature(), 102, 204, 3072, 5120, TangentExtent( bow ) )
		&& q.Direction( TangentAngle( bow ), -18, 0, 130, 160 );
}

// The bow ends on the stem from the right, or runs through its lower half and a little beyond.
static bool RateBowAtFoot( CQualityFrame& q )
{
	const auto bow = q.Arc();
	const auto stem = q.Segment( 1 );
	// An end lying on the stem is settled here: it must be the stem's own last point or touch the
	// stem from the proper side.
	if( stem->HasPoint( bow->Last() ) ) {
		return q.Test( stem->DestPointIndex() == bow->DestPointIndex() || bow->IsTouchedByEndFromLeft( stem ) );
	}
	// Taking just the part from the rightmost point onwards keeps the contact at the stem's head
	// out of the search for a crossing at the foot.
	CCalligraphArc* const floor = bow->GetPartBetween( bow->Right(), bow->Last() );
	// A bow that does not reach the stem is not faulted here, because the caller has already rated
	// how near its end comes.
	if( !hasCommonPoints( stem, floor ) || !commonPart( stem, floor )->IsDefined() ) {
		return true;
	}
	CCalligraphArc* const beyond = bow->GetEndPart( commonPart( floor, stem )->Last() );
	// What runs on past the stem must be less than half of the bow, and must leave the stem below
	// its midpoint. The last rating also limits how far above the foot the crossing lies.
	return q.Test( beyond->TotalLength() < Part( 512, bow->TotalLength() ) )
		&& q.Test( beyond->IsTouchedByStartFromRight( stem ) )
		&& q.Test( beyond->First().y > stem->GetMiddlePoint( Ratio( 512 ) ).y )
		&& q.AtMost( HigherBy( beyond->First(), stem->Last() ), 204, 337, stem->Height(), 512 );
}

// The bow is about as tall as the stem, bulges to its right, and has both ends near it.
static void NativePatternC2939( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc();
	const auto stem = q.Segment( 1 );
	const CImagePoint start = bow->First(), end = bow->Last();
	const TDistance height = stem->Height();
	if( !( q.AtMost( HigherBy( bow->Top(), stem->First() ), 409, 1331, height, 307 )
		&& q.AtMost( LowerBy( bow->Bottom(), stem->Last() ), 307, 1024, height, 307 )
		&& q.AtMost( LowerBy( start, stem->First() ), 337, 614, height, 256 ) ) )
	{
		return;
	}
	// Sharing line with the stem is allowed up to 337/1024, about a third, of the stem's length.
	// Beyond that the bow would mostly retrace the stem.
	CCalligraphLinearObject* const common = commonPart( stem, bow );
	if( common->IsDefined() && !q.Test( common->TotalLength() < Part( 337, stem->Length() ) ) ) {
		return;
	}
	// The belly is sought at a right angle to the stem, so a leaning stem is treated fairly: an
	// upright stem at 90 gives direction 0, and one at 110 gives 20.
	const CImagePoint belly = bow->Extremum( NormalizeAngle( stem->Angle() - 90 ) );
	// Positive values lie to the left of the stem's line and negative ones to the right. The line
	// goes on beyond the stem, so ends above the head or below the foot can be measured too.
	const auto leftOfStem = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, stem->GetLine() ); };
	const TDistance size = max( bow->Width(), stem->Length() );
	// Each end of the bow may qualify by its distance from the stem's straight line or from the
	// stem itself. The second way is tried just when the first fails, which helps when the stem is
	// bent.
	CAny any;
	// An end left of the line may stop higher above the foot, 563 instead of 409. An end on the
	// line or to its right must also stand clear of the belly: with the end at -2 and the belly at
	// -10 the difference is 8, which has to exceed the line thickness. The touch at the start is a
	// plain condition without a rating, so it only decides whether the last test is made.
	q.InRange( -DistanceFromPointToSegment( belly, stem->GetSegment() ), 153, 307, 2048, 3072, bow->Height() )
		&& q.InRange( TangentExtent( bow ), 409, 614, 1792, 4096, bow->Height() )
		&& q.Take( any, any.InRange( leftOfStem( start ), -512, 0, 512, 870, size, 0, 512 )
			|| any.InRange( stem->SignedDistanceToPoint( start ), -512, 0, 512, 870, size, 0, 512 ) )
		&& q.Take( any, any.InRange( leftOfStem( end ), -870, -204, 512, 870, size, 204, 512 )
			|| any.InRange( stem->SignedDistanceToPoint( end ), -870, -204, 512, 870, size, 204, 512 ) )
		&& q.AtMost( HigherBy( end, stem->Last() ), 204, leftOfStem( end ) <= 0 ? 409 : 563, height, 512 )
		&& q.Test( leftOfStem( belly ) < 0 )
		&& ( leftOfStem( end ) > 0 || q.Test( leftOfStem( end ) - leftOfStem( belly ) > q.LineThickness() ) )
		&& RateBowAtFoot( q )
		&& bow->IsTouchedByStartFromRight( stem )
		&& q.Test( bow->Top().y < start.y );
}

static void NativePatternC2940( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The bar's middle is looked for around the middle of the stem, across the full width but only
	// within about a third of the height.
	generator->LocalizeMiddle( newRect2( stem->GetMiddlePoint( Ratio( 512 ) ), s.Width(), Part( 337, s.Height() ) ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	// Direction 0 makes First the left end and Last the right one, which the ratings of the bar
	// against stem and bow depend on.
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->AllowBlockedJump( stem, true );
}

static void NativePatternC2941( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// Bends to the left and to the right are rated apart, so a bar may sway to both sides as long
	// as neither sway gets near a third of its length.
	q.AtMost( bar->LeftLinearity(), 153, 337, bar->Length(), 307 )
		&& q.AtMost( bar->RightLinearity(), 153, 337, bar->Length(), 307 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 256, bar->Length(), 204 )
		&& q.Direction( bar->Angle(), -60, -30, 45, 60 );
}

// The bar meets the stem at about its middle. One that only starts or ends there costs.
static void NativePatternC2942( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const auto bow = q.Arc( 2 );
	if( !q.Test( hasCommonPoints( stem, bar ) ) ) {
		return;
	}
	const CImagePoint start = bar->First(), end = bar->Last();
	const bool startsOnStem = stem->HasPoint( start ), endsOnStem = stem->HasPoint( end );
	const TDistance thickness = q.LineThickness(), length = bar->Length();
	// The projection runs from 0 at the stem's head to 1024 at its foot, so 512 is the middle and
	// a joint between 307 and 716 lies in the favoured zone.
	const auto alongStem = [&]( CImagePoint point ) { return ProjectionPointToSegment( point, stem->GetSegment() ); };
	const auto rateJoint = [&]( CImagePoint joint ) { return q.InRange( alongStem( joint ), 0, 307, 716, 1024 ); };
	// The constant is applied once for a start on the stem and once for an end on it, so a bar
	// with both ends there pays twice. Sharing its last point with the end of the bow rules the
	// bar out.
	if( !( q.Test( startsOnStem || bow->HasPoint( start ) || bar->IsBareStart( thickness ), 512 )
		&& q.Test( endsOnStem || bow->HasPoint( end ) || bar->IsBareEnd( thickness ), 512 )
		&& ( !startsOnStem || ( rateJoint( start ) && q.Constant( 675 ) ) )
		&& ( !endsOnStem || ( rateJoint( end ) && q.Constant( 675 ) ) )
		&& q.Test( bar->DestPointIndex() != bow->DestPointIndex() ) ) )
	{
		return;
	}
	CCalligraphLinearObject* const common = commonPart( stem, bar );
	if( common->IsDefined() ) {
		// The bow has to span the joint, with its top above and its end below. The place of the
		// joint is rated here just for a bar that passes through, as one that starts or ends on
		// the stem has had it rated above.
		const CImagePoint joint = SafeRectCenter( common->Rect() );
		if( !( q.Test( bow->Last().y > joint.y ) && q.Test( bow->Top().y < joint.y )
			&& ( startsOnStem || endsOnStem || rateJoint( joint ) ) ) )
		{
			return;
		}
	}
	// Measured from the stem, the start should lie to the left, by no more than about the bar's
	// own length. The closing comparison with the line thickness is made only for bars no longer
	// than Px( 5 ).
	q.InRange( stem->SignedDistanceToPoint( start ), -102, 102, 819, 1126, length, 512, 512 )
		&& q.InRange( alongStem( bar->GetMiddlePoint( Ratio( 512 ) ) ), 102, 204, 819, 921 )
		&& q.AtLeast( bow->SignedDistanceToPoint( end ), -337, 0, bow->Width(), 307 )
		&& q.AtMost( length, 1024, 1536, max( bow->Width(), bow->Height() ) )
		&& length <= Px( 5 )
		&& q.AtLeast( length, 1024, 1536, thickness );
}

static void SetSmallArcAtFoot( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetMaxHeight( Part( 409, s.Height() ) );
	// Both the curl and the hook may be missing, so the search is allowed to answer with nothing.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2943( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The curl is tied to the bow by its end, not by its start: both strokes finish in the same
	// point.
	s.ArcGenerator()->LocalizeEndByHypothesisEnd( s.Arc( 2 ) );
	SetSmallArcAtFoot( s );
}

// The curl rises to its end, and does not turn in at either end.
static void NativePatternC2944( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto curl = q.Arc();
	// The last point has to be the topmost one. The tangent must touch the curl at its two end
	// points, for an end that turned inwards would leave the tangent resting on some other point.
	q.Test( curl->DestPointIndex() == curl->TopExtremum() )
		&& q.Test( curl->First() == curl->Tangent().source )
		&& q.Test( curl->Last() == curl->Tangent().dest )
		&& q.InRange( curl->LeftDimentionlessLinearity(), 0, 102, 512, 1024 );
}

static void NativePatternC2945( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), bow = q.Arc( 2 );
	q.Test( curl->DestPointIndex() == bow->DestPointIndex() )
		&& q.AtMost( curl->Rect().DiagonalLength(), 307, 512, bow->Rect().DiagonalLength() );
}

static void NativePatternC2946( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Curl and hook exclude each other, so element 4 has to be settled first. When it is present
	// the generator is cleared, and the settings below are still applied, including the leave to
	// find nothing.
	if( s.Arc( 4 ).IsPresent() ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisEnd( s.Segment( 1 ) );
	SetSmallArcAtFoot( s );
}

static void NativePatternC2947( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( q.Linear()->Width() < Part( 1536, q.Linear()->Height() ) );
}

// The hook comes back to the stem, or to the end of the bow.
static void NativePatternC2948( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto stem = q.Segment( 1 );
	// The hook must start in the very point where the stem ends, and stay below 358/1024, about a
	// third, of the stem's height.
	q.Test( stem->HasPoint( hook->Last() ) || hook->DestPointIndex() == q.Arc( 2 )->DestPointIndex() )
		&& q.Test( stem->DestPointIndex() == hook->SourcePointIndex() )
		&& q.Test( hook->Height() < Part( 358, stem->Height() ) );
}

// The numbers bind the functions to the elements in order: 2935 and 2936 for the stem, then three
// each for bow, bar, curl and hook, namely setup, rating alone and rating in the compound. The
// stem needs no compound rating here, having nothing before it.
extern const CNativePatterns Patterns = {
	{ 2935, NativePatternC2935 }, { 2936, NativePatternC2936 }, { 2937, NativePatternC2937 },
	{ 2938, NativePatternC2938 }, { 2939, NativePatternC2939 }, { 2940, NativePatternC2940 },
	{ 2941, NativePatternC2941 }, { 2942, NativePatternC2942 }, { 2943, NativePatternC2943 },
	{ 2944, NativePatternC2944 }, { 2945, NativePatternC2945 }, { 2946, NativePatternC2946 },
	{ 2947, NativePatternC2947 }, { 2948, NativePatternC2948 } };

} // namespace Native::C2935_BarredStemWithBow
