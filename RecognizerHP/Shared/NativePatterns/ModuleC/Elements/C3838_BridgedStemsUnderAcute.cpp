// Two stems (1, 2) joined by a bar (3), with optional curls at their feet (4, 5) and at the head of the right one (6),
// and an accent (7). Variables: 0 the thickness of the line, 1 how far the stems are apart.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/BarsBetweenStems.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/FreeAccents.h>

namespace Native::C3838_BridgedStemsUnderAcute {

// Looks for the left stem. It starts in the upper left quarter, has its middle near the left edge
// at three quarters of the height, and ends in the lowest part of the frame. The slant of 100
// degrees lets the foot lie further left than the head.
static void NativePatternC3839( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->ProcessedSegmentsBound( 100 );
	generator->SetBound( 200 );
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 0, 768 ), Part( 768, s.Width() ),
		Part( 337, s.Height() ) ) );
	generator->LocalizeEndByDirection( Region( s, 0, 768, 614, 1024 ), 100 );
	generator->LocalizeStartByChainEnd( Region( s, 0, 0, 512, 512 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
}

// Rates the left stem by itself. The ForGenerator lines only guide the search; gaps appear both
// there and in the chain, because the first use orders the candidates and the second one rates the
// stem.
static void NativePatternC3840( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.ForGenerator().AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->Length() );
	q.ForGenerator().AtMost( LinearitySum( stem ), 102, 307 );
	// Both ends are drawn away from the right edge, which keeps the search from taking the right
	// stem for the left one. In a frame 60 wide the preference grows until an end is 30 from that
	// edge. The foot is also drawn towards the bottom.
	q.ForGenerator().AtLeast( RighterBy( q.Rect().right, stem->First() ), 0, 512, q.Width() );
	q.ForGenerator().AtLeast( RighterBy( q.Rect().right, stem->Last() ), 0, 512, q.Width() );
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, stem->Last() ), 0, 512, q.Height() );
	q.Test( stem->Height() > Part( 204, q.Height() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->Length(), 204 )
		&& q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 153, 337, stem->Length(), 307 )
		&& q.Direction( stem->Angle(), 40, 55, 130, 150 );
}

// Looks for the right stem in the right three quarters of the frame. The left stem is not
// consulted, so the same stroke may turn up twice; C3843 sorts that out by refusing stems with
// common points.
static void NativePatternC3841( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( Region( s, 256, 204, 1024, 512 ) );
	generator->LocalizeEndByDirection( Region( s, 256, 512, 1024, 1024 ), 80 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
}

// Rates the right stem by itself. Its foot must be more than a fifth of the width away from the
// left side, which the left stem would not be asked for.
static void NativePatternC3842( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// A stem that bulges to the left at all is graded by both bulges together. One that bulges
	// only to the right gets a plain yes or no at about a third of its length: for a stem 60 long,
	// anything below 19.7 passes without loss.
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().LeftSide() ) > Part( 204, q.Width() ) )
		&& q.AtLeast( stem->Height(), 204, 409, q.Height() )
		&& ( stem->LeftLinearity() > 0
			? q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 153, 337, stem->Length(), 204 )
			: q.Test( stem->RightLinearity() < Part( 337, stem->Length() ) ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.Direction( stem->Angle(), 40, 55, 130, 150 );
}

// Rates the two stems as a pair and stores their distance in variable 1, which the programs for
// the bar rely on.
static void NativePatternC3843( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	// The right stem has to be on the right, measured at the middles, since slanting stems may
	// have heads or feet close together. Heads may differ in height more freely than feet: each
	// head may be lower than the other by half of its own partner's height without loss, the feet
	// by a fifth of the taller stem. If any of this is refused, variable 1 stays unset.
	if( !( q.Test( !hasCommonPoints( left, right ) )
		&& q.InRange( RighterBy( right->GetMiddlePoint( Ratio( 512 ) ), left->GetMiddlePoint( Ratio( 512 ) ) ),
			76, 153, 2048, 3072, max( left->Height(), right->Height() ) )
		&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -50, -15, 12, 45 )
		&& q.AtMost( LowerBy( right->First(), left->First() ), 512, 768, left->Height() )
		&& q.AtMost( LowerBy( left->First(), right->First() ), 512, 768, right->Height() )
		&& q.AtMost( abs( LowerBy( right->Last(), left->Last() ) ), 204, 665, max( left->Height(), right->Height() ),
			307 )
		&& q.InRange( left->Length(), 256, 614, 2048, 2560, right->Length(), 307, 307 ) ) )
	{
		return;
	}

	// Measured to the endless line through the right stem, so it works for stems of unequal
	// length. Positive means on the left of that line. If both ends are there, their ratio limits
	// how far the stems may spread: with 40 at the foot, 16 to 80 at the head is the preferred
	// range. If only one is, the larger distance is kept, and it must be above zero because the
	// bar is scaled by it.
	const TDistance atTop = DistanceFromPointToLine( left->First(), right->GetLine() );
	const TDistance atFoot = DistanceFromPointToLine( left->Last(), right->GetLine() );
	( !( atTop > 0 && atFoot > 0 ) || q.InRange( atTop, 204, 409, 2048, 3072, atFoot ) )
		&& q.Vars().Set( 1, max( atTop, atFoot ) )
		&& q.Test( q.Vars().Distance( 1 ) > 0 );
}

// Looks for the bar, from left to right. It needs both stems, as it reads their lengths to limit
// how much of each may be shared.
static void NativePatternC3844( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	// Two ways to find the right end, each around the right edge of the frame: a chain end a
	// little below the middle, or a point with a course of 0 at the middle.
	generator->LocalizeEndByChainEnd(
		newRect2( s.GetMiddlePoint( 1024, 665 ), Part( 768, s.Width() ), Part( 409, s.Height() ) ) );
	generator->LocalizeEndByDirection(
		newRect2( s.GetMiddlePoint( 1024, 512 ), Part( 512, s.Width() ), Part( 409, s.Height() ) ), 0 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AddImageLock( left );
	generator->AddImageLock( right );
	generator->AcceptSingleIntersections( left, Part( 256, left->Length() ), 1 );
	generator->AcceptSingleIntersections( right, Part( 256, right->Length() ), 1 );
	// The stop at branchings and the allowance for an indent are set for the start only, which is
	// the left end.
	generator->BranchingStopAtStart();
	generator->SetStartIndent( Part( 102, s.Height() ) );
}

// Rates the bar by itself. The slope may be up to 15 degrees either way without loss; beyond that,
// a falling bar is allowed 60 degrees and a rising one 50. The extra pixel keeps the scale above
// zero for a bar without length.
static void NativePatternC3845( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.AtMost( bar->WhiteSegmentsLength(), 0, 409, bar->Length(), 204 )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 153, 460, bar->Length() + Px( 1 ), 204 )
		&& q.Direction( bar->Angle(), -50, -15, 15, 60 );
}

// Rates the bar against both stems, with their distance from variable 1 as the main scale. It also
// stores the thickness of the line in variable 0 for itself and for the programs of the feet.
static void NativePatternC3846( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto vars = q.Vars();
	CAny any;
	// This has to come first. The check right below reads it, and so do C3849, C3852 and C3853
	// later on.
	vars.Set( 0, q.LineThickness() );
	if( bar->LeftDimentionlessLinearity() < Ratio( 102 ) && !q.Take( any,
		any.AtLeast( NonSignedDistanceFromPointToSegment( bar->First(), { left->Last(), bar->Last() } ), 0, 1536,
			vars.Distance( 0 ) ) || any.Constant( 512 ) ) )
	{
		return;
	}

	// A stem runs downwards, so a positive distance is on its left and a negative one on its
	// right. A bar that spans the gap exactly has 0 for startToLeft and endToRight, a positive
	// startToRight and a negative endToLeft.
	const TDistance startToLeft = left->SignedDistanceToPoint( bar->First() );
	const TDistance startToRight = right->SignedDistanceToPoint( bar->First() );
	const TDistance endToLeft = left->SignedDistanceToPoint( bar->Last() );
	const TDistance endToRight = right->SignedDistanceToPoint( bar->Last() );
	// The bar must begin left of the right stem and end right of the left one. It may jut out or
	// fall short at both sides, but not equally: with stems 40 apart, the start may be 30 outside
	// or 16 inside without loss, the end 32 outside or 14 inside. A part that juts out is also
	// held against the part between the stems. Neither foot may be higher than its end of the bar,
	// and a good angle to one of the stems is enough. A right end that misses its stem should be
	// bare.
	q.Test( startToRight > 0 )
		&& q.Test( endToLeft < 0 )
		&& ( startToLeft <= 0 || q.AtMost( startToLeft, 1024, 3072, abs( endToLeft ) ) )
		&& ( endToRight >= 0 || q.AtMost( -endToRight, 1024, 3072, abs( startToRight ) ) )
		&& q.InRange( startToLeft, -768, -409, 768, 1536, vars.Distance( 1 ) )
		&& q.AtLeast( startToRight, 102, 204, vars.Distance( 1 ) )
		&& q.AtLeast( bar->Length(), 76, 307, q.Width() )
		&& ( !( startToLeft > 0 || endToRight < 0 ) || q.AtMost( bar->Length(), 1536, 3072, vars.Distance( 1 ), 307 ) )
		&& q.AtLeast( LowerBy( bar->GetMiddlePoint( Ratio( 512 ) ), max( right->First().y, left->First().y ) ), 0, 204,
			SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() ), 307 )
		&& q.AtMost( abs( startToLeft ), 2048, 3072, abs( startToRight ) )
		&& q.AtMost( abs( endToRight ), 2048, 3072, abs( endToLeft ) )
		&& q.Test( left->Last().y >= bar->First().y )
		&& q.Test( right->Last().y >= bar->Last().y )
		&& q.AtMost( abs( LowerBy( bar->Last(), bar->First() ) ), 307, 512, max( right->Height(), left->Height() ) )
		&& q.InRange( endToRight, -1792, -819, 358, 716, vars.Distance( 1 ) )
		&& q.Take( any, any.Direction( AngleClockWise( bar->Angle(), left->Angle() ), 30, 65, 120, 150 )
			|| any.Direction( AngleClockWise( bar->Angle(), right->Angle() ), 30, 65, 120, 150 ) )
		&& ( !hasCommonPoints( left, bar ) || RateBarAlongStem( q, left, bar->First() ) )
		&& ( hasCommonPoints( right, bar ) ? RateBarAlongStem( q, right, bar->Last() )
			: q.Test( bar->IsBareEnd( 0 ), 512 ) );
}

// Settings shared by both curls; the callers add only the end that is fixed to a stem. No jump is
// allowed, unlike for stems and bar, and an empty result is valid because curls are optional.
static void SetFootCurl( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

// The left curl ends at the foot of the left stem. Since both curls run counterclockwise, this one
// comes in from the left, so its first point is the free end that C3849 measures.
static void NativePatternC3847( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	s.ArcGenerator()->LocalizeEndByHypothesisEnd( s.Segment( 1 ) );
	SetFootCurl( s );
}

// A curl at a foot is low, small and shallow.
static bool RateFootCurl( CQualityFrame& q )
{
	const auto curl = q.Arc();
	// In a frame 80 high, the curl must come within 40 of the bottom, keep more than 26 away from
	// the top, and be less than 40 high itself.
	return q.Test( LowerBy( q.Rect().bottom, curl->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( LowerBy( curl->Top(), q.Rect().top ) > Part( 337, q.Height() ) )
		&& q.Test( curl->Height() < Part( 512, q.Height() ) )
		&& q.AtMost( curl->MaxStrictness(), 81, 204, curl->Rect().DiagonalLength() )
		&& q.AtMost( curl->Curvature(), 1024, 1024, TangentExtent( curl ), 512 );
}

// Rates the left curl by itself. A curl that is almost flat loses something here; for the right
// one that step is in C3852, where the shape of the stem is known.
static void NativePatternC3848( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto curl = q.Arc();
	RateFootCurl( q )
		&& q.AtLeast( curl->Curvature(), 0, 102, TangentExtent( curl ), 768 )
		&& q.Direction( TangentAngle( curl ), -90, -90, 150, 150 );
}

// Rates the left curl against its stem and the bar. It must be longer than the line is thick, and
// its lowest point must be below the start of the bar by more than that, so that the curl is not a
// piece of the bar. Its size is held against the stem: for one 50 long, a diagonal of 60 is free
// and 87.5 is the bound. The free end has to lie on the left.
static void NativePatternC3849( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 3 );
	q.Test( q.Vars().Distance( 0 ) < curl->TotalLength() )
		&& q.Test( q.Vars().Distance( 0 ) < LowerBy( curl->Bottom(), bar->First() ) )
		&& q.AtLeast( LowerBy( curl->First(), stem->First() ), 0, 409, stem->Height() )
		&& q.AtMost( curl->Rect().DiagonalLength(), 1228, 1792, stem->Length() )
		&& q.AtMost( curl->Height(), 1024, 1024, stem->Height() )
		&& q.InRange( stem->SignedDistanceToPoint( curl->First() ), 0, 51, 307, 512, stem->Length(), 512, 512 )
		&& q.Test( stem->SignedDistanceToPoint( curl->Right() ) >= 0 );
}

// The mirror case: the right curl starts at the foot of the right stem and runs away from it, so
// its last point is the free one.
static void NativePatternC3850( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	s.ArcGenerator()->LocalizeStartByHypothesisEnd( s.Segment( 2 ) );
	SetFootCurl( s );
}

static void NativePatternC3851( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateFootCurl( q ) && q.Direction( TangentAngle( q.Arc() ), -120, -120, 80, 80 );
}

// Rates the right curl against the right stem and the bar. The free end is now on the right of the
// stem, hence the minus sign before its distance, which turns it into a positive length.
static void NativePatternC3852( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc();
	const auto stem = q.Segment( 2 ), bar = q.Segment( 3 );
	// Decides what a nearly flat curl is given: 512 if the stem has hardly any bulge to the right,
	// otherwise 972.
	const int whenStraight = stem->RightDimentionlessLinearity() < Ratio( 102 ) ? 512 : 972;
	// The curl may not end at the point where the bar ends. If its free end comes back to the
	// stem, the curl must at least have started from the foot of that stem.
	q.AtLeast( curl->Curvature(), 0, 102, TangentExtent( curl ), whenStraight )
		&& q.Test( q.Vars().Distance( 0 ) < curl->TotalLength() )
		&& q.Test( LowerBy( curl->Bottom(), bar->Last() ) > q.Vars().Distance( 0 ) )
		&& q.Test( curl->DestPointIndex() != bar->DestPointIndex() )
		&& q.AtLeast( LowerBy( curl->Last(), stem->First() ), 0, 409, stem->Height() )
		&& q.InRange( -stem->SignedDistanceToPoint( curl->Last() ), 0, 51, 409, 972, stem->Length(), 512, 512 )
		&& q.Test( stem->SignedDistanceToPoint( curl->Left() ) <= 0 )
		&& q.AtMost( curl->Rect().DiagonalLength(), 1228, 1792, stem->Length() )
		&& q.AtMost( curl->Height(), 1024, 1024, stem->Height() )
		&& ( !stem->HasPoint( curl->Last() ) || q.Test( stem->DestPointIndex() == curl->SourcePointIndex() ) );
}

// The element is the right curl, found or not. The feet are about level, and the bar is well above them.
static void NativePatternC3853( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	const auto leftCurl = q.Arc( 4 ), rightCurl = q.Arc();
	// Without a curl, a bar that ends exactly at the foot of a stem would itself be the foot, so
	// that is refused. A curl that was found lifts the condition for its side.
	if( !( q.Test( leftCurl.IsPresent() || bar->SourcePointIndex() != left->DestPointIndex() )
		&& q.Test( rightCurl.IsPresent() || bar->DestPointIndex() != right->DestPointIndex() ) ) )
	{
		return;
	}

	// The foot depends on the curl as well as on the stem, so heights are taken from these points
	// and not from the stems' own ends.
	const CImagePoint leftFoot = FootOfStem( q, left, leftCurl, bar->First() );
	const CImagePoint rightFoot = FootOfStem( q, right, rightCurl, bar->Last() );
	const TDistance leftHeight = LowerBy( leftFoot, left->First() ), rightHeight = LowerBy( rightFoot, right->First() );
	// For a height of 60, the bar should meet the stem 12 to 42 above the foot; 0 and 60 are the
	// outer bounds. Each foot may be lower than the other by about a third of its own stem's
	// height. A stem without a curl should have a bare end; the left one gets a tolerance of 1.35
	// times the thickness of the line, the right one none.
	q.InRange( LowerBy( leftFoot, bar->First() ), 0, 204, 716, 1024, leftHeight )
		&& q.InRange( LowerBy( rightFoot, bar->Last() ), 0, 204, 716, 1024, rightHeight )
		&& q.AtMost( LowerBy( leftFoot, rightFoot ), 307, 614, leftHeight )
		&& q.AtMost( LowerBy( rightFoot, leftFoot ), 307, 614, rightHeight )
		&& q.Test( leftCurl.IsPresent() || left->IsBareEnd( Part( 1382, q.Vars().Distance( 0 ) ) ), 512 )
		&& q.Test( rightCurl.IsPresent() || right->IsBareEnd( 0 ), 512 );
}

static void NativePatternC3857( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFreeAccent( s, 100 );
}

// An accent that is lower than the heads of both stems lies outside them.
static bool RateSideOfLowAccent( CQualityFrame& q )
{
	const auto accent = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	// As y grows downwards, the larger value is the lower head. With heads at 20 and 26, an accent
	// whose top is at 24 passes at once, and one at 30 has to be checked for its side.
	if( accent->Top().y <= max( left->First().y, right->First().y ) ) {
		return true;
	}
	// Outside means left of the endless line through the left stem or right of the one through the
	// right stem. The lower end may lie on that line, but the start must be clear of it.
	return q.Test( ( DistanceFromPointToLine( accent->Last(), left->GetLine() ) >= 0
			&& DistanceFromPointToLine( accent->First(), left->GetLine() ) > 0 )
		|| ( DistanceFromPointToLine( accent->Last(), right->GetLine() ) <= 0
			&& DistanceFromPointToLine( accent->First(), right->GetLine() ) < 0 ) );
}

// Rates the accent: first its own shape, its side and its start, then its place relative to the
// letter. A short upright stroke ending on the left stem is more likely the top of that stem and
// loses rating, as does one that is too flat or too far from upright.
static void NativePatternC3858( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	const TDistance line = q.LineThickness();
	if( !( RateShapeOfFreeAccent( q, 307 )
		&& ( !left->HasPoint( accent->Last() )
			|| ( q.Test( !( accent->Length() < Part( 1536, line ) && IsInSector( accent->Angle(), 70, 110 ) ), 675 )
				&& q.Direction( accent->Angle(), 20, 30, 150, 160 ) ) )
		&& RateSideOfLowAccent( q )
		&& RateStartOfFreeAccent( q ) ) )
	{
		return;
	}

	// The box holds the stems and the bar but not the curls, so an optional element does not
	// change the scale.
	const CImageRect letter = RectUnion( left->Rect(), right->Rect(), bar->Rect() );
	const TDistance height = SafeRectHeight( letter ), size = max( SafeRectWidth( letter ), height );
	// For a letter 60 high the accent may end from 30 below the top to 60 above it without loss.
	// If it touches the left stem, it must be longer than the line is thick and meet the stem with
	// exactly one end; otherwise the length rule for free accents holds. A contact with the bar is
	// always refused.
	q.InRange( RighterBy( letter.left, accent->First() ), -2048, -768, 1024, 2048, size, 307, 307 )
		&& q.InRange( RighterBy( letter.left, accent->Last() ), -1536, -512, 1024, 2048, size, 307, 307 )
		&& q.InRange( LowerBy( letter.top, accent->First() ), -512, -204, 1536, 2048, height )
		&& q.InRange( LowerBy( letter.top, accent->Last() ), -768, -512, 1024, 1536, height )
		&& q.AtMost( accent->Height() / height, 1536, 3584 )
		&& ( hasCommonPoints( left, accent ) ? q.Test( accent->Length() > line ) && q.Test( HasEndOfAccent( q, left ) )
			: RateLengthOfDetachedAccent( q ) )
		&& ( !left->HasPoint( accent->First() ) || q.Test( accent->IsTouchedByStartFromRight( left ) ) )
		&& q.Test( !HasBothEndsOfAccent( q, left ) )
		&& q.Test( !hasCommonPoints( bar, accent ) );
}

// Puts the upper base line at the highest point of the letter without its accent. The flag is true
// only if the accent touches neither stem nor the curl at the head.
static void NativePatternC3859( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), accent = q.Segment( 7 );
	const auto curl = q.Arc( 6 );
	// If both stems are equally high, the right one is taken.
	CImagePoint top = right->SafeRect().top > left->SafeRect().top ? left->Top() : right->Top();
	// The curl is optional, so its presence is checked before its box is read. It replaces the
	// stem only if it is strictly higher.
	if( curl.IsPresent() && top.y > curl->SafeRect().top ) {
		top = curl->Top();
	}
	q.PlaceUpperBaseLine( top, !( hasCommonPoints( accent, right ) || hasCommonPoints( accent, left )
		|| ( curl.IsPresent() && hasCommonPoints( accent, curl ) ) ) );
}

// The search and the first ratings of a stroke have numbers of their own, followed by its rating
// within the compound. Numbers entered with SameAs share the program of another pattern and change
// along with it.
extern const CNativePatterns Patterns = {
	{ 3838, SameAs( 32 ) }, { 3839, NativePatternC3839 }, { 3840, NativePatternC3840 },
	{ 3841, NativePatternC3841 }, { 3842, NativePatternC3842 }, { 3843, NativePatternC3843 },
	{ 3844, NativePatternC3844 }, { 3845, NativePatternC3845 }, { 3846, NativePatternC3846 },
	{ 3847, NativePatternC3847 }, { 3848, NativePatternC3848 }, { 3849, NativePatternC3849 },
	{ 3850, NativePatternC3850 }, { 3851, NativePatternC3851 }, { 3852, NativePatternC3852 },
	{ 3853, NativePatternC3853 }, { 3854, SameAs( 3706 ) }, { 3855, SameAs( 457 ) },
	{ 3856, SameAs( 458 ) }, { 3857, NativePatternC3857 }, { 3858, NativePatternC3858 },
	{ 3859, NativePatternC3859 } };

} // namespace Native::C3838_BridgedStemsUnderAcute
