// An arc open to the right (1) with a tongue from the middle of its back (2). Variable 0 is the thickness of a line.
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1933_ArcWithTongue {

static void NativePatternC1933( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImageRect frame = s.Frame();
	generator->SetBound( 350 );
	generator->LocalizeEndByChainEnd( newRect( GetMiddlePoint( frame, 0, 512 ), GetMiddlePoint( frame, 1024, 1024 ) ),
		CFit() );
	// The arc's middle is sought in the left three quarters of the frame. Together with the
	// counterclockwise course and an end in the lower half, this gives a curve that passes its
	// back on the way down.
	generator->LocalizeMiddle( newRect( SafeRectLeftTop( frame ), GetMiddlePoint( frame, 768, 819 ) ),
		CFit().Place( -90 ).Course( 90 ) );
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetCounterClockwise();
	generator->DirectionStopAtStart( 90 );
	// Several contours suggest a broken line, so a longer gap is allowed: about 30 instead of 20
	// for a height of 100.
	generator->SetMaxJump( Part( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? 307 : 204, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetMinHeight( Part( 716, s.Height() ) );
	generator->SetMinWidth( Part( 307, s.Width() ) );
}

// From the arc's start to its top.
static CCalligraphArc* UpperArmOf( const CArcRef& arc )
{
	// The arc runs counterclockwise from the upper right, so the top comes before the back. The
	// stretch between the top and the bottom belongs to neither arm.
	return arc->GetStartPart( arc->Top() );
}

// From its bottom to its end.
static CCalligraphArc* LowerArmOf( const CArcRef& arc )
{
	return arc->GetEndPart( arc->Bottom() );
}

static void NativePatternC1934( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	CCalligraphArc* const upperArm = UpperArmOf( arc );
	// The longest gap in the upper arm matters only if the arm has gaps. It is rated for the
	// generator, and the result does not stop the checks below.
	if( upperArm->WhiteSegmentsLength() > 0 ) {
		q.ForGenerator().AtMost( upperArm->MaxJumpLength(), 0, 204, arc->Rect().DiagonalLength(), 512 );
	}

	const TDistance width = arc->Width(), height = arc->Height(), thickness = q.LineThickness();
	const TDistance white = arc->WhiteSegmentsLength();
	const CImagePoint start = arc->First(), end = arc->Last();
	const bool isFreer = q.Style( 1 );
	// This is asked only when the leftmost point lies less than about a third of the height below
	// the top, where the arc may have a corner instead of a round back.
	const auto isRoundBelowCorner = [&] {
		CCalligraphArc* const rest = arc->GetEndPart( arc->Left() );
		return q.AtLeast( rest->Curvature(), 0, 409, TangentExtent( rest ), 512 );
	};
	if( !( q.Test( StartLoopOf( arc )->Rect().DiagonalLength() < min( Part( 337, q.Height() ), 4 * thickness ) )
		&& ( !arc->HasStartCurl() || q.AtMost( arc->StartCurl()->Width(), 358, 460, width ) )
		&& q.AtMost( arc->EndCurlLength(), 204, 409, width )
		&& q.Test( EndLoopOf( arc )->Rect().DiagonalLength() < min( Part( 337, q.Height() ), 3 * thickness ) )
		&& q.AtLeast( height, 716, 921, q.Height(), 512 )
		&& q.InRange( width, 204, 512, 1536, 2048, height, 512, 512 )
		&& q.AtLeast( LowerBy( arc->Bottom(), start ), 307, 614, height )
		&& q.AtMost( LowerBy( arc->Bottom(), end ), 256, 512, height )
		&& q.AtMost( arc->TotalStrictness(), 0, 307, height, 307 )
		&& q.AtMost( arc->MaxStrictness(), 204, 307, height )
		&& q.AtMost( white, 51, 307, arc->TotalLength(), 512 )
		&& q.AtMost( arc->MaxJumpLength(), 716, 1024, max( white, Part( 204, arc->TotalLength() ) ) )
		&& q.InRange( arc->Curvature(), 204, 409, 3072, 4096, TangentExtent( arc ), 512, 307 )
		&& q.AtLeast( RighterBy( end, arc->Left() ), 204, 358, max( 4 * thickness, width ) )
		&& q.AtLeast( LowerBy( end, start ), 153, 358, height )
		&& q.AtLeast( arc->GetEndPart( arc->Extremum( isFreer ? 170 : 180 ) )->DistanceTo( start ), 102, 204,
			q.Height() )
		&& ( isFreer ? q.AtLeast( RighterBy( start, arc->Extremum( 180 ) ), 0, 204, width, 307 )
			: q.AtLeast( RighterBy( start, arc->Extremum( 180 ) ), 102, 307, width, 307 ) )
		&& ( LowerBy( arc->Left(), arc->SafeRect().top ) >= Part( 307, height ) || isRoundBelowCorner() )
		&& q.AtMost( LowerBy( arc->Rect().top, q.Rect().top ), 1433, 4096,
			max( thickness, Part( 51, q.Height() ) ) ) ) )
	{
		return;
	}
	// The overhang is positive when the upper arm reaches farther right. For a width of 50 the
	// upper limits are about 20 and 40, or 20 and 45 in the freer style. The rating stays in q, so
	// the result of the expression is dropped.
	const TDistance overhang = RighterBy( upperArm->Right(), LowerArmOf( arc )->Right() );
	isFreer ? q.InRange( overhang, -1024, -512, 409, 921, width, 307, 307 )
		: q.InRange( overhang, -819, -409, 409, 819, width, 307, 307 );
}

static void NativePatternC1935( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 1 );
	// The box is laid on the arc found before, not on the frame, and goes a fifth of the width
	// beyond its right edge, so a tongue may stick out of the opening.
	generator->LocalizeMiddle(
		newRect( GetMiddlePoint( arc->Rect(), 0, 204 ), GetMiddlePoint( arc->Rect(), 1228, 819 ) ),
		CFit().Place( 180 ).Course( 0 ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->AcceptSingleIntersections( arc, Part( 256, arc->Height() ), 1 );
	generator->AddImageLockForLocalizationOnly( arc );
	generator->SetMinLength( s.LineThickness() );
}

static void NativePatternC1936( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tongue = q.Segment();
	const TDistance length = tongue->Length(), white = tongue->WhiteSegmentsLength();
	const bool isWide = tongue->Width() > 3 * q.LineThickness();
	// A wide tongue must have straighter sides and a flatter angle than a thin one. For a length
	// of 40 the first limit is about 6 instead of 8.
	const int straight = isWide ? 153 : 204;
	q.AtMost( white, 51, 409, length, 112 )
		&& q.AtMost( tongue->MaxJumpLength(), 819, 1024, max( white, Part( 307, q.Width() ) ) )
		&& q.AtMost( tongue->LeftLinearity(), straight, 512, length, 307 )
		&& q.AtMost( tongue->RightLinearity(), straight, 512, length, 409 )
		&& ( isWide ? q.Direction( tongue->Angle(), -50, -20, 20, 50, 307, 204 )
			: q.Direction( tongue->Angle(), -60, -20, 20, 60, 512, 512 ) );
}

// The tongue and the arms end freely, or an arm ends in a loop that the tongue keeps off.
static bool RateFreeEnds( CQualityFrame& q, TDistance thickness )
{
	const auto tongue = q.Segment();
	const auto arc = q.Arc( 1 );
	const TDistance tolerance = Part( 1536, thickness );
	const bool hasStartLoop = arc->SelfCrossAtStart(), hasEndLoop = arc->SelfCrossAtEnd();
	const auto keepsOff = [&]( CCalligraphArc* loop ) {
		return q.Test( !hasCommonPoints( tongue, loop ) && tongue->IsBareEnd( tolerance ), 512 );
	};
	// An end with a loop cannot be free, so with two loops the common test is skipped and keepsOff
	// judges both. With one loop or none, the tongue must not touch both arms at once, and the
	// ends must be free. The tongue's start may instead lie within two thicknesses of the arc.
	return ( ( hasStartLoop && hasEndLoop )
			|| q.Test( !( hasCommonPoints( tongue, UpperArmOf( arc ) ) && hasCommonPoints( tongue, LowerArmOf( arc ) ) )
				&& tongue->IsBareEnd( tolerance ) && arc->IsBareStart( tolerance )
				&& arc->IsBareEnd( tolerance ), 512 ) )
		&& ( !hasStartLoop || keepsOff( StartLoopOf( arc ) ) )
		&& ( !hasEndLoop || keepsOff( EndLoopOf( arc ) ) )
		&& q.Test( tongue->IsBareStart( thickness ) || arc->DistanceTo( tongue->First() ) < 2 * thickness, 512 );
}

static void NativePatternC1937( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tongue = q.Segment();
	const auto arc = q.Arc( 1 );
	const TDistance thickness = q.LineThickness();
	// Variable 0 is set before the rating, so it does not depend on how the checks turn out.
	q.Vars().Set( 0, thickness );
	const bool meetsArc = hasCommonPoints( tongue, arc );
	// The smaller value serves as the unit, so thick lines in a narrow image do not demand an
	// overlong tongue. A width of 60 and a thickness of 4 give 4.
	const TDistance width = arc->Width(), height = arc->Height(), unit = min( Part( 102, q.Width() ), thickness );
	const CImagePoint start = tongue->First(), end = tongue->Last();
	// Contact at a mere point passes. If tongue and arc share some length, part of it must lie on
	// the back, so a tongue that runs along an arm alone fails.
	const auto runsAlongBackOnly = [&] {
		CCalligraphLinearObject* const common = commonPart( tongue, arc );
		return !( common->IsDefined() && common->TotalLength() > 0 )
			|| q.Test( commonPartLength( tongue, arc->GetPartBetween( arc->Top(), arc->Bottom() ) ) > 0 );
	};
	CAny any;
	// Both distances have to satisfy all, or the constant 307 takes their place, so a tongue that
	// ends close to the arc is still rated further. A tongue that starts more than about a third
	// of the width inside the arc must also be long enough for the width: for a width of 50 the
	// limits are about 10 and 15.
	CAll all;
	( meetsArc ? q.AtLeast( tongue->Length(), 2048, 3072, unit )
			: q.AtLeast( tongue->Length(), 1024, 3072, unit, 307 ) )
		&& q.Take( any, any.Take( all, all.AtLeast( arc->DistanceTo( end ), 0, 2048, unit )
				&& all.AtLeast( distanceBetweenHypotheses( tongue, UpperArmOf( arc ) ), 0, 1536, unit ) )
			|| any.Constant( 307 ) )
		&& q.AtMost( arc->DistanceTo( start ), 102, 1024, width, 204 )
		&& ( arc->SignedDistanceToPoint( start ) <= 0 || q.Test( meetsArc ) )
		&& q.AtLeast( RighterBy( end, arc->Left() ), 102, 307, min( width, 5 * thickness ) )
		&& q.InRange( LowerBy( tongue->Top(), arc->Top() ), 0, 204, 614, 819, height )
		&& q.InRange( LowerBy( arc->Bottom(), tongue->Bottom() ), 0, 204, 614, 819, height )
		&& q.AtLeast( LowerBy( LowerArmOf( arc )->Top(), start ), -102, 102, height )
		&& q.AtLeast( LowerBy( tongue->Rect().top, arc->Rect().top ), 102, 307, height, 512 )
		&& runsAlongBackOnly()
		&& ( RighterBy( start, arc->Left() ) <= Part( 307, width ) || q.AtLeast( tongue->Length(), 204, 307, width ) )
		&& q.Test( !EndLoopOf( arc )->HasPoint( start ) )
		&& RateFreeEnds( q, thickness );
}

// Setup and rating alternate here: 1933 and 1934 for the arc, 1935 and 1936 for the tongue. C1937
// then rates the two together, so it needs both.
extern const CNativePatterns Patterns = {
	{ 1933, NativePatternC1933 }, { 1934, NativePatternC1934 }, { 1935, NativePatternC1935 },
	{ 1936, NativePatternC1936 }, { 1937, NativePatternC1937 } };

} // namespace Native::C1933_ArcWithTongue
