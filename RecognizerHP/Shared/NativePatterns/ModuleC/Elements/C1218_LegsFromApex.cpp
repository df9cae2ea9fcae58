// A left (1) and a right leg (2) that spread from the top. There may be a spike on their apex (3), a hook at the foot
// of each (4 and 5), an arc between their heads (6), a flick, and a bar that closes them below (8) and so speaks
// against the letter. Variables: 0 the thickness of the line, 1 the upper left extreme, 2 the number of contours.
#include "CharacterRegions.h"
#include "LegsWithBar.h"
#include "SlantedLegs.h"
#include "StrokesAtStem.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1218_LegsFromApex {

// A way from the top that goes far down.
static bool IsWayOfLeg( const CSetupFrame& s, CCalligraphLinearObject* way, CImagePoint foot )
{
	return way->IsDefined() && way->Height() > Part( 665, s.Height() )
		&& LowerBy( foot, s.Rect().top ) > Part( 614, s.Height() );
}

// A character of one contour has no gaps.
static void SetUpLeg( const CSetupFrame& s, TDirection direction, int indent )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( s.Vars().Number( 2 ) > CFixedNumber( 1 ) ? Part( 358, s.Height() ) : 0 );
	generator->SetDirection( direction );
	generator->SetEndIndent( Part( indent, s.Height() ) );
	generator->SetStartIndent( Part( indent, s.Height() ) );
}

// A strip along the first ink from the left, if that lies in the left half.
static CImageRect RegionOfLeftLeg( const CSetupFrame& s )
{
	const CImageRect frame = s.Frame();
	const CContourPixel ink =
		s.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( frame, 0, 337 ), 0 ) );
	if( !ink.IsDefined() || ink.Point().x >= SafeRectCenter( frame ).x ) {
		return Region( s, 0, 256, 768, 768 );
	}
	const TDistance line = s.LineThickness();
	return newRect( newPoint( ink.Point().x - Round( Part( 512, line ) ), GetMiddlePoint( frame, 0, 204 ).y ),
		newPoint( ink.Point().x + Round( 2 * line ), GetMiddlePoint( frame, 0, 716 ).y ) );
}

// Leaves variables 1 and 2.
static void NativePatternC1218( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	const CImagePoint top = s.At( tools->VectorExtremumInRect( s.Rect().TopHalf(), -135 ) );
	s.Vars().Set( 1, top );
	const CImagePoint foot = s.At( tools->VectorExtremumInRect( s.Rect(), 135 ) );
	const auto way = tools->GetShortestWay( top, foot );
	if( IsWayOfLeg( s, way, foot ) && foot.x < SafeRectCenter( s.Rect() ).x ) {
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect(), CFit() );
		generator->LocalizeStartByHypothesisStart( way );
	} else {
		generator->LocalizeMiddle( RegionOfLeftLeg( s ), CFit( 819 ) );
		generator->LocalizeStartByDirection( Band( s, 0, 512 ), -80 );
		generator->LocalizeEndByExtremum( Band( s, 614, 1024 ), 120, CFit().Place( 150 ).Course( 120 ) );
	}
	s.Vars().Set( 2, CFixedNumber( tools->NumberOfContours( Px( 1 ) ) ) );
	SetUpLeg( s, 120, 51 );
}

static void NativePatternC1219( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	RateFootOfLeftLeg( q )
		&& q.ForGenerator().AtLeast( leg->Height(), 204, 614, q.Height() )
		&& q.AtMost( LinearitySum( leg ), 102, 337, 307 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 460, leg->Length(), 204 )
		&& q.Direction( leg->Angle(), 45, 70, 145, 170 );
}

// Leaves the thickness. The leg should end near the lower left corner of the outline.
static void NativePatternC1220( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Vars().Set( 0, q.LineThickness() );
	const CContourPixel corner = q.Tools()->ExtremumInRect( q.Frame(), 120 );
	q.Test( RighterBy( q.Segment()->Last(), corner ) <= Part( 512, q.FrameWidth() ), 307 );
}

static void NativePatternC1221( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImagePoint foot = s.At( s.Tools()->VectorExtremumInRect( s.Rect(), 45 ) ), top = s.Vars().Point( 1 );
	if( LowerBy( foot, top ) <= Part( 665, s.Height() ) ) {
		generator->LocalizeEndByDirection( Region( s, 256, 512, 1024, 1024 ), 70 );
		generator->LocalizeMiddle( Region( s, 337, 204, 1024, 819 ), CFit( 614 ) );
	} else if( const auto way = s.Tools()->GetShortestWay( top, foot );
		IsWayOfLeg( s, way, foot ) && foot.x > SafeRectCenter( s.Rect() ).x )
	{
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect(), CFit() );
	} else {
		generator->LocalizeMiddle( Region( s, 256, 204, 1024, 512 ), CFit( 614 ) );
		generator->LocalizeStartByExtremum( Band( s, 0, 512 ), -70, CFit().Place( 30 ).Course( -70 ) );
		generator->LocalizeEndByDirection( Region( s, 256, 512, 1024, 1024 ), 90 );
	}
	SetUpLeg( s, 60, 76 );
	generator->BranchingStopAtStart();
}

static void NativePatternC1222( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	RateFootOfRightLeg( q )
		&& q.ForGenerator().AtLeast( leg->Length(), 307, 819, q.Height(), 512 )
		&& q.AtMost( LinearitySum( leg ), 102, 337, 307 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 358, leg->Length(), 204 )
		&& q.Direction( leg->Angle(), 10, 35, 130, 160 );
}

static void NativePatternC1223( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Segment(), left = q.Segment( 1 );
	const CImagePoint middle = leg->GetMiddlePoint( Ratio( 512 ) ), leftMiddle = left->GetMiddlePoint( Ratio( 512 ) );
	( !hasCommonPoints( left, leg ) || q.Test( DistanceFromPointToSegment( leg->First(), left->GetSegment() )
			< Part( 204, NonSignedDistanceFromPointToSegment( leg->Last(), left->GetSegment() ) ) ) )
		&& q.Test( !left->HasPoint( leg->Last() ) )
		&& q.Test( !leg->HasPoint( left->Last() ) )
		&& q.Test( middle.y > leftMiddle.y ? left->SignedDistanceToPoint( middle ) < 0
			: leg->SignedDistanceToPoint( leftMiddle ) > 0 )
		&& q.Direction( AngleClockWise( leg->Angle(), left->Angle() ), -5, 5, 150, 170, 307, 307 )
		&& q.AtMost( LowerBy( leg->First(), left->First() ), 512, 768, left->Height() )
		&& q.AtMost( LowerBy( left->First(), leg->First() ), 512, 768, leg->Height() )
		&& q.InRange( left->Length(), 307, 614, 2048, 2560, leg->Length() )
		&& q.Test( DistanceBetweenPoints( left->Last(), leg->Last() ) > q.LineThickness() );
}

// ---- The spike ----

// It is sought only where the legs meet, and leave room above them.
static void NativePatternC1224( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	if( !hasCommonPoints( left, right )
		|| LowerBy( min( left->Rect().top, right->Rect().top ), s.Rect().top ) <= Px( 1 ) )
	{
		generator->CleanUp();
	}
	generator->LocalizeEndByChainEnd( newRect3( left->First(), s.LineThickness() ) );
	generator->LocalizeStartByChainEnd( Band( s, 0, 204 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 102, s.Width() ) );
	generator->SetDirection( 100 );
	s.MakeOptional( generator );
}

static void NativePatternC1225( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto spike = q.Segment();
	q.AtMost( spike->LeftLinearity() + spike->RightLinearity(), 204, 307, spike->Length(), 102 )
		&& q.Test( spike->IsBareStart( 0 ) );
}

// Its direction lies between those of the legs.
static void NativePatternC1226( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spike = q.Segment();
	q.Direction( AngleClockWise( spike->Angle(), q.Segment( 1 )->Angle() ), 0, 20, 90, 90 )
		&& q.Direction( AngleClockWise( q.Segment( 2 )->Angle(), spike->Angle() ), 0, 20, 90, 90 );
}

// ---- The hooks ----

static void SetUpHook( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

static void NativePatternC1227( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto leg = s.Segment( 1 );
	generator->LocalizeEndByHypothesisEnd( leg );
	generator->LocalizeEndByChainEnd( AroundFoot( leg ) );
	SetUpHook( s );
	generator->SetWrongArcsAbility();
}

static void NativePatternC1228( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	q.Test( LowerBy( q.Rect().bottom, hook->Bottom() ) < Part( 512, q.Height() ) )
		&& q.AtLeast( LowerBy( hook->Top(), q.Rect().top ), 204, 337, q.Height(), 512 )
		&& q.Test( hook->Height() < Part( 614, q.Height() ) )
		&& RateShallowHook( q )
		&& q.Direction( TangentAngle( hook ), -90, -90, 150, 150 );
}

// The left hook is small against the leg with its spike, and lies outside the leg.
static void NativePatternC1229( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc();
	const auto leg = q.Segment( 1 ), spike = q.Segment( 3 );
	const CImageSegment whole{ spike.IsPresent() ? spike->First() : leg->First(), leg->Last() };
	q.Test( leg->SourcePointIndex() != hook->SourcePointIndex() )
		&& ( !spike.IsPresent() || q.Test( !hasCommonPoints( hook, spike ) ) )
		&& q.Test( hook->TotalLength() > q.Vars().Distance( 0 ) )
		&& q.Test( !leg->HasPoint( hook->First() ) )
		&& q.AtLeast( LowerBy( hook->First(), whole.source ), 256, 512, SafeSegmentHeight( whole ) )
		&& q.AtMost( hook->Rect().DiagonalLength(), 1228, 1792, preciseDistance( whole ) )
		&& q.Test( hook->Height() <= SafeSegmentHeight( whole ) )
		&& q.Test( leg->SignedDistanceToPoint( hook->First() ) >= 0 )
		&& q.Test( leg->SignedDistanceToPoint( hook->Right() ) >= 0 );
}

// A right leg that ends at its leftmost has no hook.
static void NativePatternC1230( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto leg = s.Segment( 2 );
	if( leg->DestPointIndex() == leg->LeftExtremum() ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisEnd( leg );
	generator->LocalizeStartByChainEnd( AroundFoot( leg ) );
	SetUpHook( s );
	generator->AddImageLock( s.Segment( 1 ) );
	generator->AddImageLock( leg );
}

static void NativePatternC1231( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	q.Test( LowerBy( q.Rect().bottom, hook->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( LowerBy( hook->Top(), q.Rect().top ) > Part( 337, q.Height() ) )
		&& q.Test( hook->Height() < Part( 512, q.Height() ) )
		&& RateShallowHook( q )
		&& q.Direction( TangentAngle( hook ), -120, -120, 80, 80 );
}

// The right hook, likewise.
static void NativePatternC1232( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc();
	const auto leg = q.Segment( 2 ), spike = q.Segment( 3 );
	const CImageRect whole = spike.IsPresent() ? RectUnion( leg->Rect(), spike->Rect() ) : leg->Rect();
	q.Test( hook->TotalLength() > q.Vars().Distance( 0 ) )
		&& q.AtLeast( LowerBy( hook->Last(), spike.IsPresent() ? spike->First() : leg->First() ), 0, 409,
			SafeRectHeight( whole ) )
		&& q.Test( leg->SignedDistanceToPoint( hook->Last() ) <= 0 )
		&& q.Test( leg->SignedDistanceToPoint( hook->Left() ) <= 0 )
		&& q.AtMost( hook->Rect().DiagonalLength(), 1228, 1792, whole.DiagonalLength() )
		&& q.Test( hook->Height() <= SafeRectHeight( whole ) )
		&& ( !leg->HasPoint( hook->Last() ) || q.Test( leg->DestPointIndex() == hook->SourcePointIndex() ) )
		&& ( !spike.IsPresent() || q.Test( !hasCommonPoints( spike, hook ) ) )
		&& q.Test( !hasCommonPoints( leg, hook ), 307 );
}

// The right leg with its hook is taller than a thin line. A left hook alone begins well aside of that leg's direction.
static void NativePatternC1233( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), leftHook = q.Arc( 4 );
	const auto left = q.Segment( 1 ), leg = q.Segment( 2 );
	const TDistance line = q.LineThickness();
	( line >= Part( 204, q.Height() )
			|| q.Test( ( hook.IsPresent() ? LowerBy( hook->Bottom(), leg->First() ) : leg->Height() ) > line ) )
		&& leftHook.IsPresent() && !hook.IsPresent() && !q.Segment( 3 ).IsPresent()
		&& left->SourcePointIndex() != leftHook->SourcePointIndex()
		&& q.Test( IsAngleMore(
			AngleCounterClockWise( SafeSegmentAngle( { left->First(), leftHook->First() } ), leg->Angle() ), 23 ) );
}

// ---- The arc between the heads ----

static void NativePatternC1234( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	if( hasCommonPoints( left, right ) ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisStart( left );
	generator->LocalizeStartByChainEnd( AroundHeadOfLeg( left ) );
	generator->LocalizeEndByHypothesisStart( right );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	generator->IgnoreCircle();
	generator->AddImageLock( left );
	generator->AddImageLock( right );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetWrongArcsAbility();
}

static void NativePatternC1235( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.AtMost( arc->WhiteSegmentsLength(), 0, 204, arc->TotalLength(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 102, 337, arc->Rect().DiagonalLength() )
		&& q.Test( arc->Tangent().source == arc->First() )
		&& q.Test( arc->Tangent().dest == arc->Last() )
		&& q.AtMost( arc->LeftDimentionlessLinearity(), 409, 716 )
		&& q.AtMost( arc->RightDimentionlessLinearity(), 0, 102 )
		&& q.Direction( TangentAngle( arc ), -70, -70, 70, 70 );
}

static void NativePatternC1236( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	q.Test( q.Arc()->TotalLength() < max( right->Length(), left->Length() ) )
		&& q.Test( !hasCommonPoints( left, right ) )
		&& RateArchOverHeads( q, { { 307, 512 }, { 204, 409 }, 307, { 409, 512 }, { 1228, 2048 } } );
}

// ---- The flick ----

static void NativePatternC1237( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 6 );
	generator->LocalizeStartByHypothesisEnd( s.Segment( 1 ) );
	if( arc.IsPresent() ) {
		generator->LocalizeStartByChainEnd( newRect3( arc->Last(), s.LineThickness() ) );
	}
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( 0 );
	generator->SetDirection( 45 );
	generator->SetCanCreateNullHypothesis( true );
}

// It is sought from the ends of the left leg and of the arc, but may touch them only at their starts.
static void NativePatternC1238( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment(), left = q.Segment( 1 );
	const auto arc = q.Arc( 6 );
	q.Test( flick->IsBareEnd( 0 ) )
		&& ( !hasCommonPoints( left, flick ) || q.Test( left->SourcePointIndex() == flick->SourcePointIndex() ) )
		&& ( !hasCommonPoints( arc, flick ) || ( q.Test( arc->HasPoint( flick->First() ) )
			&& q.Test( DistanceBetweenPoints( flick->First(), arc->First() ) < q.LineThickness() ) ) )
		&& q.Test( flick->Length() < Part( 337, q.Width() ) )
		&& q.Direction( flick->Angle(), -90, -90, 0, 0 );
}

// ---- The bar that closes the legs ----

static void NativePatternC1239( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByHypothesisEnd( s.Segment( 1 ) );
	generator->LocalizeEndByHypothesisEnd( s.Segment( 2 ) );
	generator->LocalizeMiddle( Region( s, 204, 256, 768, 1024 ) );
	generator->SetLinearity( Part( 716, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 614 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetDirection( 0 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetPenalizing();
}

static void NativePatternC1240( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto arc = q.Arc( 6 );
	const CImagePoint start = bar->First(), end = bar->Last();
	const TDistance length = bar->Length(), line = q.LineThickness();
	const bool joinsFeet =
		left->DestPointIndex() == bar->SourcePointIndex() && right->DestPointIndex() == bar->DestPointIndex();
	q.Test( !left->HasPoint( end ) )
		&& ( !( left->HasPoint( start ) && right->HasPoint( end ) ) || q.Test( length > line
			&& max( bar->DistanceTo( right->First() ), bar->DistanceTo( left->First() ) ) > Part( 921, line ) ) )
		&& q.Test( left->DistanceTo( start ) < max( Part( 1843, line ), Part( 512, length ) ) )
		&& q.Test( right->DistanceTo( end ) < Part( 614, length ) )
		&& q.Test( joinsFeet || line > Part( 317, q.Width() ) || length > 2 * line )
		&& ( q.Arc( 4 ).IsPresent() || q.Arc( 5 ).IsPresent() || q.Test( !bar->HasPoint( right->First() )
			&& bar->Bottom().y >= left->First().y
			&& right->Right().x >= bar->Left().x
			&& RighterBy( end, right->Last() ) < RighterBy( right->Last(), left->Last() ) ) )
		&& ( !hasCommonPoints( bar, left ) || q.Test( left->HasPoint( start ) ) )
		&& RateBarOffHeads( q )
		&& ( !arc.IsPresent() || q.Test( !hasCommonPoints( bar, arc ) ) );
}

// Legs that nothing joins are nearer at the top than at the bottom.
static bool RateSpread( CQualityFrame& q )
{
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto leftHook = q.Arc( 4 ), rightHook = q.Arc( 5 );
	if( hasCommonPoints( left, right ) || q.Arc( 6 ).IsPresent() ) {
		return true;
	}
	const TDistance stance = RighterBy( rightHook.IsPresent() ? rightHook->Last() : right->Last(),
		leftHook.IsPresent() ? leftHook->First() : left->Last() );
	return q.Test( stance > 0 ) && q.AtMost( RighterBy( right->First(), left->First() ), 256, 819, stance );
}

// The figure reaches up to the top of the ink, and stands about level on its feet.
static void NativePatternC1241( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), spike = q.Segment( 3 );
	const auto leftHook = q.Arc( 4 ), rightHook = q.Arc( 5 );
	const CImagePoint apex =
		spike.IsPresent() ? spike->First() : right->First().y > left->First().y ? left->First() : right->First();
	if( q.Tools()->NumberOfContours( q.Vars().Distance( 0 ) ) == 1 ) {
		const CContourPixel top = q.Tools()->ExtremumInRect( q.Frame(), -90 );
		q.Test( LowerBy( min( apex.y, right->First().y ), top ) <= Part( 337, q.FrameHeight() ), 307 );
	}
	if( !RateSpread( q ) ) {
		return;
	}

	const CImageSegment floor{
		FootWithSerif( left, leftHook ), rightHook.IsPresent() ? rightHook->Bottom() : right->Last() };
	const TDistance height =
		max( SafeSegmentHeight( { apex, right->Last() } ), SafeSegmentHeight( { apex, left->Last() } ) );
	q.Test( floor.source != floor.dest )
		&& ( q.Style( 2 )
			? q.Direction( SafeSegmentAngle( floor ), -60, -35, 45, 70, 102, 204 )
				&& q.AtMost( SafeSegmentHeight( floor ), 337, 819, height, 204 )
			: q.Direction( SafeSegmentAngle( floor ), -50, -35, 30, 45, 102, 204 )
				&& q.AtMost( SafeSegmentHeight( floor ), 256, 716, height, 204 ) );
}

// The whole.
static void NativePatternC1242( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( !q.Segment( 8 ).IsPresent(), 204 );
}

extern const CNativePatterns Patterns = {
	{ 1218, NativePatternC1218 }, { 1219, NativePatternC1219 }, { 1220, NativePatternC1220 },
	{ 1221, NativePatternC1221 }, { 1222, NativePatternC1222 }, { 1223, NativePatternC1223 },
	{ 1224, NativePatternC1224 }, { 1225, NativePatternC1225 }, { 1226, NativePatternC1226 },
	{ 1227, NativePatternC1227 }, { 1228, NativePatternC1228 }, { 1229, NativePatternC1229 },
	{ 1230, NativePatternC1230 }, { 1231, NativePatternC1231 }, { 1232, NativePatternC1232 },
	{ 1233, NativePatternC1233 }, { 1234, NativePatternC1234 }, { 1235, NativePatternC1235 },
	{ 1236, NativePatternC1236 }, { 1237, NativePatternC1237 }, { 1238, NativePatternC1238 },
	{ 1239, NativePatternC1239 }, { 1240, NativePatternC1240 }, { 1241, NativePatternC1241 },
	{ 1242, NativePatternC1242 } };

} // namespace Native::C1218_LegsFromApex
