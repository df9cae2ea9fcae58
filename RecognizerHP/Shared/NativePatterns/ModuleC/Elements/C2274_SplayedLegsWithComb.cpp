// A ligature: two legs (1 and 2) with a bar (3), and on the right one a comb of a back (4) and three teeth (5 to 7).
// The upper and the lower tooth may end in hooks (8 and 9), and a short stroke may join the back to the leg (10).
// Variables: 0 above 1 when the bar's end is to be indented; 1 the line thickness; 2 the rectangle of the comb.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/LegsWithBar.h>
#include <NativePatterns/ModuleC/Elements/SlantedLegs.h>

namespace Native::C2274_SplayedLegsWithComb {

static void NativePatternC2275( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	SetLegSearch( s, 120 );
	generator->BranchingStopAtStart();
	generator->LocalizeStartByDirection( Region( s, 0, 0, 512, 512 ), -150 );
	generator->LocalizeEndByDirection( Region( s, 0, 614, 1024, 1024 ), 120, CFit().Place( 150 ).Course( 120 ) );
}

static void NativePatternC2276( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	const TDistance length = leg->Length();
	const auto top = [&] { return q.At( q.Tools()->VectorExtremumInRect( Region( q, 0, 0, 1024, 409 ), -110 ) ); };
	CAny any;
	RateFootOfLeftLeg( q )
		&& q.Test( leg->Height() > Part( 409, q.Height() ) )
		&& q.ForGenerator().AtLeast( leg->Height(), 409, 614, q.Height() )
		&& q.ForGenerator().Take( any,
			any.AtMost( LowerBy( leg->First(), top() ), 0, 409, q.Height() ) || any.Constant( 512 ) )
		&& q.AtMost( leg->LeftLinearity() + leg->RightLinearity(), 215, 307, length, 204 )
		&& q.AtMost( leg->LeftLocalLinearity( length + Px( 1 ) )
			+ leg->RightLocalLinearity( Part( 614, length ) + Px( 1 ) ), 215, 307, length, 204 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 460, length, 204 )
		&& q.Direction( leg->Angle(), 45, 70, 145, 170 );
}

static void NativePatternC2278( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->SetBound( 200 );
	SetLegSearch( s, 60 );
	generator->LocalizeStartByDirection( s.Rect().TopHalf(), -30, CFit( 921 ).Place( 30 ).Course( -70 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 614, 409 ) );
	generator->LocalizeStartByHypothesisStart( left );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( left->Rect(), 0, 0, 614, 614 ), left, CFit() );
}

static void NativePatternC2279( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	const TDistance length = leg->Length();
	RateFootOfRightLeg( q )
		&& q.Test( length > Part( 409, q.Height() ) )
		&& q.ForGenerator().AtLeast( length, 307, 512, q.Height() )
		&& q.AtMost( leg->LeftLinearity() + leg->RightLinearity(), 184, 307, length, 204 )
		&& q.AtMost( leg->RightLocalLinearity( length + Px( 1 ) ) + leg->LeftLocalLinearity( Part( 614, length ) ),
			266, 307, length, 204 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 460, length, 204 )
		&& q.Direction( leg->Angle(), 10, 35, 130, 160 );
}

static void NativePatternC2280( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	q.Test( !left->HasPoint( right->Last() ) )
		&& q.Test( !right->HasPoint( left->Last() ) )
		&& RateHeadsOfLegs( q, 1024, -20 )
		&& q.AtMost( abs( LowerBy( right->Last(), left->Last() ) ), 204, 614, HeightOfLegs( q, 0 ) )
		&& q.InRange( left->Length(), 307, 614, 2560, 3072, right->Length() );
}

static void NativePatternC2281( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 75 );
	generator->LocalizeMiddle( Region( s, 0, 0, 512, 819 ) );
	AllowBarAcrossLegs( s );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 0 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	if( s.Vars().Number( 0 ) > Ratio( 1024 ) ) {
		generator->SetEndIndent( Part( 51, s.Height() ) );
	}
}

static void NativePatternC2282( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	q.ForGenerator().AtLeast( length, 51, 133, q.Width() );
	q.Test( bar->LeftLinearity() < Part( 307, length ) )
		&& q.Test( bar->RightLinearity() < Part( 307, length ) )
		&& q.AtMost( bar->WhiteSegmentsLength(), 204, 512, length, 204 )
		&& q.Direction( bar->Angle(), -60, -35, 50, 80 );
}

static void NativePatternC2283( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const CBarEnds ends( q );
	if( !RateCourseOfBar( q, ends ) ) {
		return;
	}
	const TDistance stride = StrideOfLegs( q, true );
	( stride > 0
			? q.InRange( ends.StartFromLeft, -768, -409, 768, 1536, stride )
				&& q.AtMost( bar->Length(), 1228, 3072, stride, 307 )
				&& q.InRange( ends.EndFromRight, -2048, -1024, 358, 716, stride )
			: RateBarWithoutStride( q, ends ) )
		&& q.Test( bar->Length() > Part( 76, q.Width() ) )
		&& RateDepthOfBar( q )
		&& RateAnglesOfBar( q )
		&& RateBarOverLeg( q, left, bar->First() )
		&& RateBarOverLeg( q, right, bar->Last() )
		&& q.Test( hasCommonPoints( right, bar ) || bar->IsBareEnd( 2 * q.LineThickness() ), 512 );
}

// The back of the comb may be the right leg itself.
static void NativePatternC2285( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto leg = s.Segment( 2 );
	CCalligraphSegment* const shaft = leg->GetPartBetween( leg->Top(), leg->Bottom() );
	generator->RemoveImageLock( shaft );
	if( shaft->HasPoint( leg->First() ) || shaft->HasPoint( leg->Last() ) ) {
		generator->RemoveImageLock( leg->GetStartPart( leg->Bottom() ) );
	}
	const TDistance reach = Part( 307, leg->Height() );
	generator->LocalizeMiddle( newRect1( SafeRectCenter( leg->Rect() ), 2 * leg->Width(), 0, reach, -reach ),
		CFit().Place( -90 ).Course( 90 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetDeflectionOfDirection( 50 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMinHeight( Part( 512, s.Height() ) );
}

static void NativePatternC2286( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto back = q.Segment();
	q.ForGenerator().Direction( back->Angle(), 70, 79, 100, 110, 819, 819 );
	q.AtMost( back->RightDimentionlessLinearity(), 256, 358, 819 )
		&& q.Direction( back->Angle(), 50, 79, 120, 150, 0, 102 )
		&& q.AtMost( back->WhiteSegmentsLength(), 0, 409, back->Length(), 51 );
}

// Leaves variable 1.
static void NativePatternC2287( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto back = q.Segment(), leg = q.Segment( 2 );
	q.Vars().Set( 1, q.LineThickness() );
	if( !( ( !leg->HasPoint( back->Last() ) || q.Test( back->IsTouchedByEndFromLeft( leg ) ) )
		&& ( !leg->HasPoint( back->First() ) || q.Test( back->IsTouchedByStartFromLeft( leg ) ) ) ) )
	{
		return;
	}

	CCalligraphLinearObject* const common = commonPart( back, leg );
	const TDistance size = back->Rect().DiagonalLength(), legSize = leg->Rect().DiagonalLength();
	( common->IsDefined() && common->Rect() == back->Rect()
			? q.AtMost( back->LeftDimentionlessLinearity(), 143, 256, 256 )
			: q.AtMost( back->LeftDimentionlessLinearity(), 153, 358, 614 ) )
		&& ( common->IsDefined() && common->TotalLength() > Part( 307, leg->Height() )
			? q.InRange( legSize, 716, 819, 2048, 3072, size, 102, 409 )
			: q.InRange( legSize, 716, 1024, 2048, 3072, size, 614, 409 ) );
}

// A tooth may run along the back for so long.
static void SetToothSearch( const CSetupFrame& s, int relativeLinearity, TDistance alongBack )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetDirection( 0 );
	generator->SetDeflectionOfDirection( 60 );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( relativeLinearity ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetMinLength( s.Vars().Distance( 1 ) );
	generator->SetEndIndent( Part( 10, s.Width() ) );
	generator->SetStartIndent( Part( 10, s.Width() ) );
	generator->AcceptSingleIntersections( s.Segment( 4 ), alongBack, 1 );
}

static void NativePatternC2288( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto back = s.Segment( 4 );
	const TDistance reach = Part( 307, s.Height() );
	generator->LocalizeStartByHypothesisStart( back );
	generator->LocalizeMiddle( newRect1( back->First(), s.Width(), 0, reach, -reach ),
		CFit( 716 ).Place( 180 ).Course( 0 ) );
	SetToothSearch( s, 409, 2 * s.LineThickness() );
}

// The upper tooth may as well begin at the head of the left leg.
static void NativePatternC2290( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tooth = q.Segment(), back = q.Segment( 4 ), leg = q.Segment( 1 );
	const CImagePoint root = tooth->First();
	CAny any;
	const auto beginsAt = [&]( const CSegmentRef& stem ) {
		return any.InRange( stem->SignedDistanceToPoint( root ), -1638, -307, 204, 409, tooth->Length(), 819, 819 );
	};
	q.Test( back->SignedDistanceToPoint( tooth->Last() ) < 0 )
		&& q.Take( any, any.AtMost( distanceBetweenHypotheses( back, tooth ), 0, 307, q.Height(), 819 )
			|| any.AtMost( distanceBetweenHypotheses( leg, tooth ), 0, 307, q.Height(), 716 ) )
		&& q.Take( any, beginsAt( back ) || beginsAt( leg ) )
		&& ( !back->HasPoint( root )
			|| q.AtMost( back->GetStartPart( root )->Length(), 460, 716, back->Length(), 614 ) )
		&& q.Direction( AngleClockWise( tooth->Angle(), back->Angle() ), 30, 60, 140, 165, 819, 819 );
}

static void NativePatternC2291( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto back = s.Segment( 4 );
	generator->LocalizeStartByChainEnd( newRect3( SafeRectCenter( back->Rect() ), Part( 256, s.Height() ) ),
		CFit().Place( 180 ).Course( 0 ) );
	const TDistance alongBack = 2 * s.Vars().Distance( 1 );
	SetToothSearch( s, 460, alongBack );
	CCalligraphLinearObject* const shared = commonPart( back, s.Segment( 2 ) );
	if( shared->IsDefined() ) {
		generator->AcceptSingleIntersections( shared, alongBack, 1 );
	}
}

static void NativePatternC2293( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tooth = q.Segment(), back = q.Segment( 4 );
	const CImagePoint root = tooth->First();
	q.AtMost( distanceBetweenHypotheses( back, tooth ), 102, 307, q.Height(), 512 )
		&& q.InRange( back->SignedDistanceToPoint( root ), -1024, -819, 204, 409, tooth->Length(), 716, 716 )
		&& ( !back->HasPoint( root )
			|| q.InRange( back->GetStartPart( root )->Length(), 102, 307, 716, 921, back->Length(), 819, 819 ) )
		&& q.Direction( AngleClockWise( tooth->Angle(), back->Angle() ), 30, 60, 140, 160 )
		&& q.AtLeast( distanceBetweenHypotheses( q.Segment( 5 ), tooth ), 512, 716, q.Vars().Distance( 1 ), 819 )
		&& q.Test( back->SignedDistanceToPoint( tooth->Last() ) < 0 )
		&& q.AtLeast( tooth->Length(), 102, 204, back->Length(), 307 );
}

static void NativePatternC2294( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto back = s.Segment( 4 );
	generator->LocalizeStartByHypothesisEnd( back );
	generator->LocalizeMiddle( newRect3( back->Last(), Part( 256, s.Height() ) ),
		CFit( 716 ).Place( 180 ).Course( 0 ) );
	SetToothSearch( s, 460, 2 * s.Vars().Distance( 1 ) );
}

// Leaves variable 2. The comb stands level with the right leg.
static void NativePatternC2296( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tooth = q.Segment(), leg = q.Segment( 2 ), back = q.Segment( 4 ), middle = q.Segment( 6 );
	const CImagePoint root = tooth->First();
	if( !( q.Test( distanceBetweenHypotheses( back, tooth ) < Part( 307, q.Height() ) )
		&& q.InRange( back->SignedDistanceToPoint( root ), -512, 0, 102, 512, tooth->Length(), 921, 819 )
		&& ( !back->HasPoint( root ) || q.AtMost( back->GetEndPart( root )->Length(), 153, 307, back->Length(), 819 ) )
		&& q.Direction( AngleClockWise( tooth->Angle(), back->Angle() ), 30, 60, 140, 160 )
		&& q.Test( back->SignedDistanceToPoint( tooth->Last() ) < 0 ) ) )
	{
		return;
	}

	const CImageRect comb = RectUnion( back->Rect(), q.Segment( 5 )->Rect(), middle->Rect(), tooth->Rect() );
	q.Vars().Set( 2, comb );
	const TDistance height = min( SafeRectHeight( comb ), leg->Height() );
	q.InRange( LowerBy( comb.top, leg->Rect().top ), -614, -512, 204, 614, height, 512, 512 )
		&& q.InRange( LowerBy( comb.bottom, leg->Rect().bottom ), -614, -307, 307, 716, height, 512, 512 )
		&& q.AtLeast( distanceBetweenHypotheses( middle, tooth ), 1024, 2048, q.Vars().Distance( 1 ), 819 );
}

static void SetUpHook( const CSetupFrame& s, const CSegmentRef& tooth, int strictness )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByHypothesisEnd( tooth );
	generator->SetWrongArcsAbility();
	generator->SetStrictness( Part( strictness, s.Height() ) );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxJump( 2 * s.Vars().Distance( 1 ) );
	generator->SetMaxLength( Part( 614, s.Height() ) );
}

static void NativePatternC2297( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	SetUpHook( s, s.Segment( 5 ), 102 );
	generator->SetClockwise();
	generator->IgnoreCircle();
}

static void NativePatternC2299( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto tooth = q.Segment( 5 );
	CAny any;
	q.Test( !hasCommonPoints( hook, q.Segment( 6 ) ), 716 )
		&& q.Take( any,
			any.AtMost( RighterBy( hook->SafeRect().right, tooth->SafeRect().right ), 204, 512, tooth->Length(), 716 )
				|| any.Constant( 614 ) );
}

// Without a hook the tooth should end freely.
static bool RateTipOfTooth( CQualityFrame& q, const CSegmentRef& tooth )
{
	return q.Test( q.Linear().IsPresent() || tooth->IsBareEnd( 2 * q.LineThickness() ), 675 );
}

static bool RateLengthOfTooth( CQualityFrame& q, const CSegmentRef& tooth )
{
	const auto hook = q.Linear();
	const TDistance back = q.Segment( 4 )->Length();
	return hook.IsPresent() ? q.AtLeast( hook->TotalLength() + tooth->Length(), 102, 307, back, 307 )
		: q.AtLeast( tooth->Length(), 102, 204, back, 307 );
}

static void NativePatternC2300( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateTipOfTooth( q, q.Segment( 5 ) ) && RateLengthOfTooth( q, q.Segment( 5 ) );
}

static void NativePatternC2301( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	SetUpHook( s, s.Segment( 7 ), 153 );
	generator->SetCounterClockwise();
}

// The lower hook, too, is measured by the upper tooth.
static void NativePatternC2303( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	q.Test( !hasCommonPoints( hook, q.Segment( 6 ) ), 716 )
		&& q.AtMost( RighterBy( hook->SafeRect().right, q.Segment( 7 )->SafeRect().right ), 102, 307,
			q.Segment( 5 )->Length(), 512 );
}

// Widens variable 2 by the hooks.
static void NativePatternC2304( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lowerHook = q.Linear(), upperHook = q.Linear( 8 );
	const auto vars = q.Vars();
	RateTipOfTooth( q, q.Segment( 7 ) )
		&& ( !upperHook.IsPresent() || vars.Widen( 2, upperHook ) )
		&& ( !lowerHook.IsPresent() || vars.Widen( 2, lowerHook ) )
		&& q.AtLeast( q.Segment( 1 )->Width(), 102, 153, SafeRectWidth( vars.Rect( 2 ) ), 307 )
		&& RateLengthOfTooth( q, q.Segment( 7 ) );
}

// Nothing is to be joined when the back is for the most part the leg.
static void NativePatternC2305( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto leg = s.Segment( 2 ), back = s.Segment( 4 );
	if( commonPart( leg, back )->IsDefined() && commonPart( back, leg )->TotalLength() > Part( 614, leg->Height() ) ) {
		generator->CleanUp();
	}
	const CImagePoint root = s.Segment( 6 )->First();
	const bool isLeftOfBack = back->SignedDistanceToPoint( root ) > 0;
	const TDistance reach = Part( isLeftOfBack ? 204 : 307, s.Height() );
	generator->LocalizeMiddle(
		newRect1( root, isLeftOfBack ? Part( 102, s.Width() ) : 0, Part( -307, s.Width() ), reach, -reach ),
		CFit().Place( 0 ).Course( 120 ) );
	generator->SetDirection( 120 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetMaxJump( 2 * s.Vars().Distance( 1 ) );
	s.MakeOptional( generator );
}

static void NativePatternC2306( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Linear();
	const auto leg = q.Segment( 2 ), back = q.Segment( 4 );
	q.Test( back->SignedDistanceToPoint( link->Last() ) > 0 )
		&& q.Test( leg->SignedDistanceToPoint( link->First() ) >= 0 )
		&& q.AtMost( back->SignedDistanceToPoint( link->First() ), 0, 2048, q.Vars().Distance( 1 ), 512 )
		&& q.AtMost( leg->SignedDistanceToPoint( link->Last() ), 0, 2048, q.Vars().Distance( 1 ), 512 );
}

extern const CNativePatterns Patterns = {
	{ 2274, SameAs( 1881 ) }, { 2275, NativePatternC2275 }, { 2276, NativePatternC2276 }, { 2277, SameAs( 341 ) },
	{ 2278, NativePatternC2278 }, { 2279, NativePatternC2279 }, { 2280, NativePatternC2280 },
	{ 2281, NativePatternC2281 }, { 2282, NativePatternC2282 }, { 2283, NativePatternC2283 },
	{ 2284, SameAs( 348 ) }, { 2285, NativePatternC2285 }, { 2286, NativePatternC2286 },
	{ 2287, NativePatternC2287 }, { 2288, NativePatternC2288 }, { 2289, SameAs( 1888 ) },
	{ 2290, NativePatternC2290 }, { 2291, NativePatternC2291 }, { 2292, SameAs( 1891 ) },
	{ 2293, NativePatternC2293 }, { 2294, NativePatternC2294 }, { 2295, SameAs( 1894 ) },
	{ 2296, NativePatternC2296 }, { 2297, NativePatternC2297 }, { 2298, SameAs( 1897 ) },
	{ 2299, NativePatternC2299 }, { 2300, NativePatternC2300 }, { 2301, NativePatternC2301 },
	{ 2302, SameAs( 1897 ) }, { 2303, NativePatternC2303 }, { 2304, NativePatternC2304 },
	{ 2305, NativePatternC2305 }, { 2306, NativePatternC2306 } };

} // namespace Native::C2274_SplayedLegsWithComb
