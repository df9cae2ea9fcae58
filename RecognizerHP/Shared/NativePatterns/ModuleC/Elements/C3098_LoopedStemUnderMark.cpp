// A tall stroke that may loop at its head and hooks to the right at its foot (1), perhaps a lead-in on its left, which
// is followed away from the stroke (2), and a small arc at its head (3).
#include "DotsAbove.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3098_LoopedStemUnderMark {

// The jump is the only tolerance in which the two arcs differ.
static void SetArcSearch( const CSetupFrame& s, TDistance maxJump )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( maxJump );
	generator->IgnoreCircle();
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
	generator->SetWrongArcsAbility();
}

// The stroke is sought from the top half, down through the bottom half, to an end at the lower
// right. The four numbers of a relative rectangle are its left, top, right and bottom in 1024ths:
// in a character 100 by 100 the end lies at x from 60 and y from 50.
static void NativePatternC3098( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 614, 512, 1024, 1024 ), CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit( 716 ) );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 512, 1024, 1024 ), 90, CFit( 716 ) );
	SetArcSearch( s, Part( 512, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
}

static void NativePatternC3099( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	const TDistance white = stem->WhiteSegmentsLength(), height = stem->Height();
	// These two ratings stand outside the chain below, so they are made even if the stroke then
	// fails.
	q.ForGenerator().AtMost( white, 0, 409, stem->TotalLength() );
	q.ForGenerator().AtLeast( height, 337, 512, q.Height() );
	// A condition without q rates nothing and just ends the chain when false. So the last two
	// tests apply only to a stroke with a curl at its start; one without is finished by then, not
	// refused. The limit on the opposite bend is two line thicknesses, so it grows with the pen
	// and not with the character.
	q.AtMost( white, 51, 409, stem->TotalLength(), 153 )
		&& ( !stem->HasEndCurl() || q.AtMost( NonSignedDistanceFromPointToSegment( stem->Last(), stem->Tangent() ),
			102, 204, stem->Curvature() ) )
		&& q.AtLeast( stem->Curvature(), 0, 204, q.Width(), 512 )
		&& q.Test( stem->AntiCurvature() < 2 * q.LineThickness() )
		&& q.AtMost( stem->TotalStrictness(), 102, 307, max( height, q.Width() ), 153 )
		&& q.Direction( TangentAngle( stem ), 0, 30, 145, 160 )
		&& q.AtLeast( DistanceBetweenPoints( stem->First(), stem->Last() ), 102, 204, height )
		&& stem->HasStartCurl()
		&& q.Test( stem->AntiCurvature() <= stem->Curvature() )
		&& q.Test( stem->GetStartPart( stem->Top() )->Height() > Part( 153, height ) );
}

static void NativePatternC3100( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 512, 1024 ), CFit( 512 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	// 160 degrees is to the left and slightly down, so the line's first point is the one at the
	// stroke.
	generator->SetDirection( 160 );
	s.MakeOptional( generator );
}

// The lead-in goes on from the loop, or else from the head of the stem.
static void NativePatternC3101( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Segment();
	const auto stem = q.Arc( 1 );
	const CImagePoint start = leadIn->First(), end = leadIn->Last(), head = stem->First();
	const TDistance height = stem->Height();
	// What holds with or without a loop: the line is fairly straight, starts on the stroke, is
	// shorter than the stroke is high, and does not end too far out on its left.
	if( !( q.Test( leadIn->RightDimentionlessLinearity() < Ratio( 204 ) )
		&& q.Test( leadIn->LeftDimentionlessLinearity() < Ratio( 409 ) )
		&& q.AtMost( stem->SignedDistanceToPoint( end ), 512, 1024, height, 204 )
		&& q.Test( stem->HasPoint( start ) )
		&& q.Test( leadIn->IsTouchedByStartFromRight( stem ) )
		&& q.Test( leadIn->Length() < height ) ) )
	{
		return;
	}
	if( stem->HasStartCurl() ) {
		const CImagePoint centre = CentreOf( stem );
		// With a crossing the start is measured from the stroke's head, otherwise from the level
		// of the arc's centre. For a stroke 100 high with its centre at 50, the start must lie
		// between about 15 and 85, and the end between about 30 and 116.
		q.Test( stem->SelfCrossAtStart()
				? LowerBy( head, start ) < Part( 153, height ) && LowerBy( start, head ) < Part( 409, height )
				: abs( LowerBy( centre, start ) ) < Part( 358, height ) )
			&& q.Test( LowerBy( centre, end ) < Part( 204, height ) )
			&& q.Test( LowerBy( end, centre ) < Part( 675, height ) )
			&& q.Direction( leadIn->Angle(), 90, 110, 180, 200 );
	} else {
		q.Test( DistanceBetweenPoints( start, head ) < Part( 204, height ) )
			&& q.Test( LowerBy( end, head ) < Part( 675, height ) )
			&& q.Direction( leadIn->Angle(), 120, 135, 180, 200 );
	}
}

static void NativePatternC3102( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit() );
	SetArcSearch( s, Part( 307, s.Width() ) );
}

// Touching a stroke costs. A straight mark must not come down on the stroke's very top.
static bool RateMarkOnStroke( CQualityFrame& q, CCalligraphLinearObject* stroke )
{
	const auto mark = q.Arc();
	// A free arc passes at no cost. The last test fails only if all five things hold together: the
	// arc is nearly straight, ends on the stroke, does not start on it, ends within a line
	// thickness of the stroke's top, and heads downwards between 45 and 135 degrees.
	return !hasCommonPoints( stroke, mark ) || ( q.Constant( 819 )
		&& q.AtLeast( mark->TotalLength(), 1024, 2048, q.LineThickness() )
		&& q.Test( LinearitySum( mark ) >= Ratio( 102 ) || !stroke->HasPoint( mark->Last() )
			|| stroke->HasPoint( mark->First() )
			|| DistanceBetweenPoints( mark->Last(), stroke->Top() ) > q.LineThickness()
			|| !IsInSector( TangentAngle( mark ), 45, 135 ) ) );
}

// A sagging mark may point almost anywhere, a straight one downwards.
static bool RateDirectionOfMark( CQualityFrame& q )
{
	const auto mark = q.Arc();
	const CFixedNumber left = mark->LeftDimentionlessLinearity(), right = mark->RightDimentionlessLinearity();
	// Both bends up to 163/1024 count as straight. Beyond that, an arc that bends no more to the
	// right than to the left has no limit on direction: 0.3 left and 0.1 right passes at once.
	return max( left, right ) <= Ratio( 163 ) ? q.Direction( TangentAngle( mark ), 0, 30, 150, 180, 512, 512 )
		: right <= left || q.Direction( TangentAngle( mark ), -135, -135, 120, 120 );
}

static void NativePatternC3103( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Arc(), stem = q.Arc( 1 );
	const auto leadIn = q.Segment( 2 );
	// The lead-in is optional, so its presence is tested before it is used as a stroke. Heights
	// are measured from the stroke's top: for a stroke 100 high, the arc's bottom is good from
	// about 33 below that top to 75 above it, with limits at 60 and 150. Sideways it may stick out
	// by 100 at no cost.
	q.AtMost( mark->Rect().DiagonalLength(), 1024, 1536, stem->Rect().DiagonalLength() )
		&& q.AtMost( mark->WhiteSegmentsLength(), 0, 256, mark->TotalLength(), 153 )
		&& q.Test( !mark->SelfCrossAtStart() )
		&& q.AtMost( mark->Curvature(), 1536, 2560, preciseDistance( mark->Tangent() ), 512 )
		&& q.Test( mark->AntiCurvature() < 2 * q.LineThickness() )
		&& q.AtMost( mark->TotalStrictness(), 204, 409, TangentExtent( mark ), 153 )
		&& RateDirectionOfMark( q )
		&& RateMarkOnStroke( q, stem )
		&& ( !leadIn.IsPresent() || RateMarkOnStroke( q, leadIn ) )
		&& q.InRange( LowerBy( stem->Top(), mark->Top() ), -256, 0, 1024, 2048, stem->Height(), 204, 204 )
		&& q.InRange( LowerBy( stem->Top(), mark->Bottom() ), -614, -337, 768, 1536, stem->Height(), 204, 204 )
		&& q.AtMost( RighterBy( mark->Right(), stem->Right() ), 1024, 1536, stem->Height() )
		&& q.AtMost( RighterBy( stem->Left(), mark->Left() ), 1024, 1536, stem->Height() );
}

static void NativePatternC3104( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc( 1 );
	const CImagePoint top = stem->Top();
	q.PlaceUpperBaseLine( top, !hasCommonPoints( stem, q.Arc( 3 ) ) );
}

// The steps run from the stroke to the lead-in and then the arc, since the ratings of the later
// two read the earlier ones back as 1 and 2.
extern const CNativePatterns Patterns = {
	{ 3098, NativePatternC3098 }, { 3099, NativePatternC3099 }, { 3100, NativePatternC3100 },
	{ 3101, NativePatternC3101 }, { 3102, NativePatternC3102 }, { 3103, NativePatternC3103 },
	{ 3104, NativePatternC3104 } };

} // namespace Native::C3098_LoopedStemUnderMark
