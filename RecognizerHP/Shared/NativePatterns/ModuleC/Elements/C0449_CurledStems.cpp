// Two stems (1 and 2) with a bar between them (3), and the curls at their ends: an arc at the foot of the left stem
// (4), at the foot (5) and the head (6) of the right one, a slanting stroke in place of the right foot (7), an arc at
// the head of the left stem (8) and a stroke down from its start (9). Each curl may be missing.
// Variable 0 is the stroke width.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0449_CurledStems {

// ---- The feet ----

static void NativePatternC449( CProgramState& state, CTypifiedObjectBase* )
{
	// Sets up the search for the left foot (4). Both localizations bind the end of the arc to the
	// foot of stem 1; the right foot in NativePatternC452 is bound by its start instead.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->LocalizeEndByChainEnd( AroundFoot( stem ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// A missing foot is a valid result, so code that reads element 4 later has to ask IsPresent()
	// first, as FindLowestPoint does.
	generator->SetCanCreateNullHypothesis( true );
	// The limits scale with the stroke width and the character height, not with fixed pixel
	// counts, so they hold for images of different sizes.
	generator->SetMinLength( s.Vars().Distance( 0 ) );
	generator->SetMaxHeight( Part( 512, s.Height() ) );
}

// A foot keeps to the lower part of the character.
static bool RateLevelOfFoot( CQualityFrame& q )
{
	// Serves both feet. Shares count in 1024ths: in a character 1024 high, the arc's bottom must
	// lie less than 512 above the character's bottom, and its top more than 337 below the
	// character's top. The result lets callers stop their own chain on failure.
	const auto arc = q.Arc();
	return q.Test( LowerBy( q.Rect().bottom, arc->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( LowerBy( arc->Top(), q.Rect().top ) > Part( 337, q.Height() ) );
}

// Rates the shape of the left foot without looking at a stem. Style 5 widens the strictness band
// from 102..204 to 204..512 of the diagonal and drops the demand for a minimum curvature.
static void NativePatternC450( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const bool isFree = q.Style( 5 );
	const TDistance diagonal = arc->Rect().DiagonalLength();
	// The ratings work through q, so the value of the whole expression is dropped. The && stops at
	// the first failure, and the ratings after it are not made.
	RateLevelOfFoot( q )
		&& ( isFree ? q.AtMost( arc->MaxStrictness(), 204, 512, diagonal, 307 )
			: q.AtMost( arc->MaxStrictness(), 102, 204, diagonal ) )
		&& q.Test( arc->Curvature() <= TangentExtent( arc ) )
		&& ( isFree || q.AtLeast( arc->Curvature(), 0, 102, TangentExtent( arc ), 870 ) )
		&& q.Direction( TangentAngle( arc ), -90, -90, 150, 150 );
}

// Rates the left foot against stem 1 and the bar. NativePatternC454 does much the same for the
// right foot, with the free end and the side swapped.
static void NativePatternC451( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 3 );
	// Two different things lead to the return: a failed test, or a short arc that has passed them
	// all. The length is looked at only after the tests, and a short arc is spared the side
	// ratings below. In a character 1000 high the limit is about 100, so an arc of length 80 stops
	// here.
	if( !( q.Test( LowerBy( arc->Bottom(), bar->First() ) > q.Vars().Distance( 0 ) )
		&& q.AtLeast( LowerBy( arc->First(), stem->First() ), 0, 409, stem->Height() )
		&& q.AtMost( arc->Rect().DiagonalLength(), 1228, 1792, stem->Length() )
		&& q.Test( arc->Height() <= stem->Height() ) )
		|| arc->TotalLength() <= Part( 102, q.Height() ) )
	{
		return;
	}
	// The free start of the arc has to lie on the positive side of the stem, and style 5 lets it
	// lie farther out. The rightmost point is tested as well, so that an arc that starts on the
	// proper side but swings across the stem fails.
	const bool isFree = q.Style( 5 );
	q.InRange( stem->SignedDistanceToPoint( arc->First() ), 0, 51, isFree ? 409 : 307, isFree ? 768 : 512,
			stem->Length(), 512, 512 )
		&& q.Test( stem->SignedDistanceToPoint( arc->Right() ) >= 0 );
}

// Sets up the search for the right foot (5). This arc leaves its stem, so its start is bound to
// the foot of stem 2, while the left foot arrives at its stem. Both turn counter-clockwise.
static void NativePatternC452( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 2 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByChainEnd( AroundFoot( stem ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMinLength( s.Vars().Distance( 0 ) );
	generator->SetMaxHeight( Part( 512, s.Height() ) );
}

// Rates the shape of the right foot. The last test compares the distance between the ends with the
// length along the arc and so drops a curl that comes back towards its start: with a length of 100
// the ends must be more than about 40 apart.
static void NativePatternC453( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	RateLevelOfFoot( q )
		&& q.AtMost( arc->MaxStrictness(), 81, 204, arc->Rect().DiagonalLength() )
		&& q.Test( arc->Curvature() <= TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), -120, -120, 80, 80 )
		&& q.Test( DistanceBetweenPoints( arc->First(), arc->Last() ) > Part( 409, arc->TotalLength() ) );
}

static void NativePatternC454( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto stem = q.Segment( 2 ), bar = q.Segment( 3 );
	// Changes only the last argument of the curvature rating; the band 0..102 is the same for
	// straight and bent stems.
	const bool isStraight = stem->RightDimentionlessLinearity() < Ratio( 102 );
	// The right foot lies on the negative side of its stem, hence the minus before the signed
	// distance and the <= 0 for the leftmost point. The foot may not end at the same point as the
	// bar. If its end lies on the stem, the arc must begin exactly where the stem ends.
	q.AtLeast( arc->Curvature(), 0, 102, TangentExtent( arc ), isStraight ? 870 : 972 )
		&& q.Test( LowerBy( arc->Bottom(), bar->Last() ) > q.Vars().Distance( 0 ) )
		&& q.Test( arc->DestPointIndex() != bar->DestPointIndex() )
		&& q.AtLeast( LowerBy( arc->Last(), stem->First() ), 0, 409, stem->Height() )
		&& q.InRange( -stem->SignedDistanceToPoint( arc->Last() ), 0, 51, 409, 972, stem->Length(), 512, 512 )
		&& q.Test( stem->SignedDistanceToPoint( arc->Left() ) <= 0 )
		&& q.AtMost( arc->Rect().DiagonalLength(), 1228, 1792, stem->Length() )
		&& q.Test( arc->Height() <= stem->Height() )
		&& ( !stem->HasPoint( arc->Last() ) || q.Test( stem->DestPointIndex() == arc->SourcePointIndex() ) );
}

// The lowest point of a stem with its foot. A stem without one may go on to the outline, and does not end at the bar.
static bool FindLowestPoint( CQualityFrame& q, const CSegmentRef& stem, const CArcRef& foot,
	TVectorImagePointIndex barEnd, CImagePoint& lowest )
{
	// y grows downwards. With the stem ending at y 90, a foot reaching down to 97 gives 97, while
	// one reaching only to 85 leaves the result at 90.
	const CImagePoint end = stem->Last();
	lowest = end;
	if( foot.IsPresent() ) {
		if( foot->Bottom().y > end.y ) {
			lowest = foot->Bottom();
		}
		return true;
	}
	// Callers pass the bar's source point for the left stem and its destination point for the
	// right one. On failure, lowest already holds the stem's end, but the caller stops and does
	// not use it.
	if( !q.Test( barEnd != stem->DestPointIndex() ) ) {
		return false;
	}
	// Follows the stem's own direction to the place where black turns to white. The edge is taken
	// only if it is lower than the end by more than three quarters of the stroke width: with a
	// width of 8, an edge 5 lower is ignored and one 9 lower is taken. A stem that ends above the
	// given end of the bar is not prolonged.
	const CContourPixel edge = q.Tools()->FindContourPixelFromBlackToWhite( CImageLine( end, stem->Angle() ) );
	if( edge.IsDefined() && LowerBy( edge, end ) > Part( 768, q.Vars().Distance( 0 ) ) && end.y >= q.At( barEnd ).y ) {
		lowest = edge.Point();
	}
	return true;
}

// Both stems with what has been found of their feet: the bar joins them in the upper middle, and they end about level.
static void NativePatternC455( CProgramState& state, CTypifiedObjectBase* out )
{
	// Arc() without a number is the element being rated, here the right foot. The left foot is
	// fetched by its number and has to be settled before.
	CQualityFrame q( state, out, InCompound );
	const auto rightFoot = q.Arc(), leftFoot = q.Arc( 4 );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	CImagePoint leftEnd, rightEnd;
	if( !( FindLowestPoint( q, left, leftFoot, bar->SourcePointIndex(), leftEnd )
		&& FindLowestPoint( q, right, rightFoot, bar->DestPointIndex(), rightEnd ) ) )
	{
		return;
	}

	// The heights run down to the lowest points found above, not to the stems' own ends, so a foot
	// counts towards the height that the bar's position is measured against.
	const TDistance leftHeight = LowerBy( leftEnd, left->First() ), rightHeight = LowerBy( rightEnd, right->First() );
	// Positive when the left side ends lower. With the ends at y 100 and 92 it is 8, and the
	// ratings below weigh 8 against the left height and -8 against the right one. A difference is
	// thus measured by the stem that hangs lower.
	const TDistance lower = LowerBy( leftEnd, rightEnd );
	q.InRange( LowerBy( leftEnd, bar->First() ), 0, 204, 716, 1024, leftHeight )
		&& q.InRange( LowerBy( rightEnd, bar->Last() ), 0, 204, 716, 1024, rightHeight )
		&& ( q.Style( 5 )
			? q.AtMost( lower, 409, 716, leftHeight, 614 ) && q.AtMost( -lower, 409, 716, rightHeight, 614 )
			: q.AtMost( lower, 307, 614, leftHeight ) && q.AtMost( -lower, 307, 614, rightHeight ) )
		&& ( leftFoot.IsPresent() || q.Test( left->IsBareEnd( Part( 102, q.Height() ) ), 512 ) )
		&& ( rightFoot.IsPresent() || q.Test( right->IsBareEnd( q.Vars().Distance( 0 ) ), 512 ) );
}

// ---- The head of the right stem ----

static void NativePatternC456( CProgramState& state, CTypifiedObjectBase* )
{
	// Sets up the search for the head of the right stem (6), an arc that starts near the top of
	// stem 2. The search area grows with the length of the stem, not with the character.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 2 );
	const TDistance reach = Part( 153, stem->Length() );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByChainEnd( RectAround( stem->First(), reach, reach ) );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetMaxHeight( Part( 512, stem->Height() ) );
}

// Rates the shape of the right head. NativePatternC456 is the one arc setup here that allows a
// jump above 0, and this is the one arc rating that weighs white segments. Self-crossing at either
// end is ruled out first.
static void NativePatternC457( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.Test( !arc->SelfCrossAtStart() )
		&& q.Test( !arc->SelfCrossAtEnd() )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 337, arc->TotalLength(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 81, 153, arc->Rect().DiagonalLength() )
		&& q.InRange( arc->Curvature(), 51, 51, 614, 1024, TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), 50, 80, 155, 170 );
}

// Ties both ends of the arc to stem 2. The start must be near the head of the stem, within the
// same share of its length as the search area, and also nearer to the stem than half the arc's own
// length: an arc of length 40 has to start less than 20 away.
static void NativePatternC458( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto stem = q.Segment( 2 );
	q.Test( !arc->IsTouchedByStartFromRight( stem ) )
		&& q.Test( stem->HasPoint( arc->First() ), 870 )
		&& q.Test( stem->HasPoint( arc->Last() ), 870 )
		&& q.Test( DistanceBetweenPoints( arc->First(), stem->First() ) < Part( 153, stem->Length() ) )
		&& q.Test( stem->DistanceTo( arc->First() ) < Part( 512, arc->TotalLength() ) )
		&& q.InRange( ProjectionPointToSegment( arc->First(), stem->GetSegment() ), 0, 0, 512, 512 )
		&& q.Test( stem->DistanceTo( arc->Last() ) < Part( 102, stem->Length() ) )
		&& q.Test( arc->Height() < Part( 512, stem->Height() ) );
}

// ---- The slanting stroke in place of the right foot ----

static void NativePatternC459( CProgramState& state, CTypifiedObjectBase* )
{
	// Sets up the search for the slanting stroke (7), which ends near the foot of stem 2.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	// The stroke takes the place of the right foot, so the two exclude each other, and
	// NativePatternC461 tests this again. The settings below are made in either case.
	if( s.Arc( 5 ).IsPresent() ) {
		generator->CleanUp();
	}
	generator->LocalizeEndByHypothesisEnd( right );
	const TDistance height = right->Height();
	generator->LocalizeEndByChainEnd(
		RectAround( right->Last(), Part( 256, height ), Part( 358, height ), Part( 204, height ), Part( 102, height ) ) );
	// The locks are for localization only, since NativePatternC461 demands that the stroke share
	// points with the left stem or the bar.
	generator->AddImageLockForLocalizationOnly( left );
	generator->AddImageLockForLocalizationOnly( s.Segment( 3 ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetDirection( 45 );
	generator->AcceptSingleIntersections( left, Part( 256, left->Length() ), 1 );
	generator->SetCanCreateNullHypothesis( true );
}

// Rates the stroke against both stems and the bar. Its start may be farther from the bar's start
// if it is not on the left stem: with a bar 50 long the limit is about 30 instead of 10. It must
// not start at the very point where the left stem ends.
static void NativePatternC461( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	q.Test( !q.Arc( 5 ).IsPresent() )
		&& q.InRange( stroke->Length(), 102, 204, 1792, 2560, bar->Length() )
		&& q.Test( DistanceBetweenPoints( bar->First(), stroke->First() )
			< Part( left->HasPoint( stroke->First() ) ? 204 : 614, bar->Length() ) )
		&& q.Test( DistanceBetweenPoints( right->Last(), stroke->Last() ) < Part( 337, right->Height() ) )
		&& q.Test( hasCommonPoints( stroke, left ) || hasCommonPoints( stroke, bar ) )
		&& q.Test( left->DestPointIndex() != stroke->SourcePointIndex() );
}

// Without the stroke, the bar starts at the left stem or freely.
static void NativePatternC462( CProgramState& state, CTypifiedObjectBase* out )
{
	// The stroke may be missing here, so nothing but its presence is asked. If it is there, the ||
	// ends at once and the start of the bar does not matter.
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment( 3 );
	q.Test( q.Segment().IsPresent() || hasCommonPoints( q.Segment( 1 ), bar ) || bar->IsBareStart( 0 ), 512 );
}

// ---- The head of the left stem ----

static void NativePatternC463( CProgramState& state, CTypifiedObjectBase* )
{
	// Sets up the search for the head of the left stem (8). The arc arrives at the stem, so its
	// end is bound to the top of stem 1.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	if( !s.Style( 5 ) ) {
		generator->CleanUp();
	}
	generator->SetCanCreateNullHypothesis( true );
	const TDistance reach = Part( 256, s.Width() );
	generator->LocalizeEndByHypothesisChainEnd(
		RectAround( stem->First(), reach, Part( 102, s.Height() ), reach, Part( 337, s.Height() ) ), stem, CFit() );
	generator->LocalizeEndByHypothesisStart( stem );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 256, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// NativePatternC465 tests the same two limits again, so widening them here alone lets nothing
	// more through.
	generator->SetMaxHeight( Part( 512, stem->Height() ) );
	generator->SetMaxWidth( Part( 819, stem->Height() ) );
}

// The arc bulges to one side, or is rated by how little it reaches to the other one.
static void NativePatternC464( CProgramState& state, CTypifiedObjectBase* out )
{
	// The stronger bulge picks the branch, and a tie goes to the second: 12 against 5 rates
	// strictness and curvature, 5 against 5 rates only how small the other bulge is. The
	// parentheses make the direction rating follow either branch.
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	if( !( q.Test( !arc->SelfCrossAtStart() ) && q.Test( !arc->SelfCrossAtEnd() ) ) ) {
		return;
	}
	( arc->AntiCurvature() < arc->Curvature()
			? q.AtMost( arc->MaxStrictness(), 81, 153, arc->Rect().DiagonalLength() )
				&& q.InRange( arc->Curvature(), 51, 51, 614, 1024, TangentExtent( arc ) )
			: q.AtMost( arc->AntiCurvature(), 614, 1024, TangentExtent( arc ) ) )
		&& q.Direction( TangentAngle( arc ), -60, -45, 45, 60 );
}

// The arc must come in from outside: its start is off stem 1, while its end touches the stem from
// the right, near the top.
static void NativePatternC465( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto stem = q.Segment( 1 );
	q.Test( !stem->HasPoint( arc->First() ) )
		&& q.Test( arc->IsTouchedByEndFromRight( stem ) )
		&& q.Test( DistanceBetweenPoints( arc->Last(), stem->First() ) < Part( 307, stem->Length() ) )
		&& q.Test( arc->Height() < Part( 512, stem->Height() ) )
		&& q.Test( arc->Width() < Part( 819, stem->Height() ) );
}

// Sets up the stroke (9) that runs down from the start of the left head, so element 8 has to be
// settled before this one.
static void NativePatternC466( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto head = s.Arc( 8 );
	if( !head.IsPresent() ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByChainEnd( head->Rect().LeftHalf() );
	generator->LocalizeStartByHypothesisStart( head );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( 0 );
	generator->SetDirection( 90 );
	generator->SetCanCreateNullHypothesis( true );
}

// Allows 45 degrees to either side of the direction 90 set in NativePatternC466. The bend is
// bounded on each side separately, so a bow to one side cannot make up for one to the other.
static void NativePatternC467( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.Test( stroke->LeftDimentionlessLinearity() < Ratio( 307 ) )
		&& q.Test( stroke->RightDimentionlessLinearity() < Ratio( 307 ) )
		&& q.Direction( stroke->Angle(), 45, 45, 135, 135 );
}

// The presence of the head is tested first, because the later tests read it and the && keeps them
// from running without it.
static void NativePatternC468( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto head = q.Arc( 8 );
	q.Test( head.IsPresent() )
		&& q.Test( head->HasPoint( stroke->First() ) )
		&& q.Test( stroke->SourcePointIndex() == head->SourcePointIndex() || stroke->IsTouchedByStartFromRight( head ) )
		&& q.Test( !head->HasPoint( stroke->Last() ) )
		&& q.Test( stroke->Length() < head->Rect().DiagonalLength() )
		&& q.Test( !hasCommonPoints( stroke, q.Segment( 1 ) ) );
}

// The whole character: the heads of the stems are not joined but over the bar.
static void NativePatternC469( CProgramState& state, CTypifiedObjectBase* out )
{
	// Only a way that exists and shares no point with the bar is rated. Stems that are not
	// connected, or are connected by way of the bar, leave the quality as it is.
	CQualityFrame q( state, out, Alone );
	const auto way = q.Tools()->GetShortestWay( q.Segment( 1 )->First(), q.Segment( 2 )->First() );
	if( way->IsDefined() && !hasCommonPoints( way, q.Segment( 3 ) ) ) {
		q.Constant( 102 );
	}
}

// The static functions above are reached through this table. Each number matches its function's
// name except 3715, a second entry for NativePatternC469, so a change to that function affects
// both.
extern const CNativePatterns Patterns = {
	{ 449, NativePatternC449 }, { 450, NativePatternC450 }, { 451, NativePatternC451 }, { 452, NativePatternC452 },
	{ 453, NativePatternC453 }, { 454, NativePatternC454 }, { 455, NativePatternC455 }, { 456, NativePatternC456 },
	{ 457, NativePatternC457 }, { 458, NativePatternC458 }, { 459, NativePatternC459 }, { 461, NativePatternC461 },
	{ 462, NativePatternC462 }, { 463, NativePatternC463 }, { 464, NativePatternC464 }, { 465, NativePatternC465 },
	{ 466, NativePatternC466 }, { 467, NativePatternC467 }, { 468, NativePatternC468 }, { 469, NativePatternC469 },
	{ 3715, NativePatternC469 } };

} // namespace Native::C0449_CurledStems
