// Two legs that lean together (1 and 2) with a bar (3), perhaps hooks at their feet (4 and 5) and an arch over their
// heads, and above them the crest of a tilde. Variables: 0 the line thickness; 2 the slope of the crest.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/Diacritics.h>
#include <NativePatterns/ModuleC/Elements/LegsWithBar.h>
#include <NativePatterns/ModuleC/Elements/TildeArcs.h>

namespace Native::C2364_LegsUnderTilde {

static void NativePatternC2366( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	const TDistance height = q.Height(), length = leg->Length();
	q.ForGenerator().AtLeast( leg->Height(), 204, 307, height );
	const CImagePoint corner = q.At( q.Tools()->VectorExtremumInRect( Region( q, 0, 614, 1024, 1024 ), 135 ) );
	const TDistance fromSide = NonSignedDistanceFromPointToSegment( leg->Last(), q.Rect().RightSide() );
	// The leg's end should come close to the lower left corner of the shape: with a height of 100
	// it may stay 14 above it, and 50 is the limit. Beyond that the constant takes over, so a
	// short leg gets a fixed rating instead of failing this step.
	CAny any;
	q.ForGenerator().Take( any, any.AtMost( LowerBy( corner, leg->Last() ), 143, 512, height ) || any.Constant( 512 ) );
	// Here the ForGenerator ratings stand inside the chain, so unlike the ones above they can end
	// it. A shape of more than one contour asks for a leg of about 0.3 of the height, where the
	// test before it is content with 0.2.
	q.Test( fromSide > Part( 337, q.Width() ) )
		&& q.ForGenerator().AtLeast( fromSide, 337, 614, q.Width() )
		&& q.Test( leg->Height() > Part( 204, height ) )
		&& ( q.Tools()->NumberOfContours( Px( 1 ) ) <= 1
			|| q.ForGenerator().AtLeast( leg->Height(), 307, 337, height ) )
		&& q.AtMost( leg->Height(), 839, 921, height )
		&& q.ForGenerator().AtLeast( LowerBy( leg->First(), q.Rect().top ), 0, 112, height, 204 )
		&& q.ForGenerator().AtMost( leg->WhiteSegmentsLength(), 0, 512, length )
		&& q.AtMost( leg->LeftLinearity() + leg->RightLinearity(), 153, 307, length, 204 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 460, length, 204 )
		&& q.Direction( leg->Angle(), 45, 70, 136, 170 );
}

// Does for the right leg what 2366 does for the left one, with the distance taken from the
// opposite side. This leg may slope much further to the right: its inner limits are 35 and 130
// degrees, against 70 and 136 there.
static void NativePatternC2369( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	const TDistance length = leg->Length();
	q.Test( NonSignedDistanceFromPointToSegment( leg->Last(), q.Rect().LeftSide() ) > Part( 204, q.Width() ) )
		&& q.Test( length > Part( 204, q.Height() ) )
		&& q.ForGenerator().AtMost( leg->WhiteSegmentsLength(), 0, 512, length )
		&& q.AtMost( leg->LeftLinearity() + leg->RightLinearity(), 204, 307, length, 204 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( leg->Angle(), 10, 35, 130, 160 );
}

static void NativePatternC2370( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	// Neither leg may end on the other. For a right leg of 50 the left one fits between about 30
	// and 100, and is out of range below 15 or above 125.
	q.Test( !left->HasPoint( right->Last() ) )
		&& q.Test( !right->HasPoint( left->Last() ) )
		&& RateHeadsOfLegs( q, 1280, -30 )
		&& q.AtMost( abs( LowerBy( right->Last(), left->Last() ) ), 307, 614, HeightOfLegs( q, 0 ) )
		&& q.InRange( left->Length(), 307, 614, 2048, 2560, right->Length() );
}

static void NativePatternC2371( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	// The middle of the bar is confined twice: to the rectangle around both legs, and to one made
	// from the left leg's midpoint, the full width and half the leg's height. Both legs must have
	// been found before this runs.
	generator->LocalizeMiddle( RectUnion( left->Rect(), right->Rect() ) );
	generator->LocalizeMiddle(
		newRect2( left->GetMiddlePoint( Ratio( 512 ) ), s.Width(), Part( 512, left->Height() ) ) );
	generator->LocalizeEndByChainEnd( right->Rect() );
	generator->AddImageLockForLocalizationOnly( left );
	generator->AddImageLockForLocalizationOnly( right );
	AllowBarAcrossLegs( s );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetStartIndent( Part( 51, s.Width() ) );
}

static void NativePatternC2372( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	q.Test( bar->LeftLinearity() < Part( 307, length ) )
		&& q.Test( bar->RightLinearity() < Part( 307, length ) )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 225, 337, length, 204 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 204, 409, length, 204 )
		&& q.Direction( bar->Angle(), -60, -35, 50, 80 );
}

static void NativePatternC2373( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	if( !RateBarOffHeads( q ) ) {
		return;
	}

	const TDistance stride = StrideOfLegs( q, false );
	const CBarEnds ends( q );
	// The signs tell on which side of a leg an end lies: the bar must start before the right leg
	// and end behind the left one. It may stick out on the left in proportion to its reach past
	// the left leg; with EndFromLeft at -40 that is 40, and 120 at the limit. A stride of zero or
	// less can't serve as a scale, so the bar then gets its own rating.
	q.Test( ends.StartFromRight > 0 )
		&& q.Test( ends.EndFromLeft < 0 )
		&& ( ends.StartFromLeft <= 0 || q.AtMost( ends.StartFromLeft, 1024, 3072, -ends.EndFromLeft ) )
		&& ( ends.EndFromRight >= 0 || q.AtMost( -ends.EndFromRight, 2048, 4096, ends.StartFromRight ) )
		&& ( stride > 0
			? q.InRange( ends.StartFromLeft, -768, -409, 768, 1536, stride )
				&& q.AtLeast( ends.StartFromRight, 102, 204, stride )
				&& q.AtMost( bar->Length(), 1638, 3072, stride, 307 )
				&& q.InRange( ends.EndFromRight, -2048, -1024, 399, 716, stride )
			: RateBarWithoutStride( q, ends ) )
		&& q.AtLeast( bar->Length(), 76, 286, q.Width(), 716 )
		&& ( hasCommonPoints( left, right ) ? q.AtLeast( DepthOfBar( q ), 102, 215, HeightOfLegs( q, 2 ), 307 )
			: q.AtLeast( DepthOfBar( q ), 0, 204,
				SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() ), 307 ) )
		&& q.AtMost( abs( ends.StartFromLeft ), 2560, 3584, ends.StartFromRight )
		&& q.AtMost( abs( ends.EndFromRight ), 2560, 3584, -ends.EndFromLeft )
		&& q.Test( left->Last().y >= bar->First().y )
		&& q.Test( right->Last().y >= bar->Last().y )
		&& RateAnglesOfBar( q )
		&& RateBarOverLeg( q, left, bar->First() )
		&& RateBarOverLeg( q, right, bar->Last() )
		&& q.Test( hasCommonPoints( right, bar ) || bar->IsBareEnd( 0 ), 512 );
}

// A hook is smooth up to so much of its diagonal, and bent by at least so much of its extent.
static bool RateBendOfHook( CQualityFrame& q, int smooth, int leastBend )
{
	// Both callers share the upper limits and differ in the two arguments. With an extent of 100 a
	// least bend of 92 puts the lower limit at about 9 and the good value at 10, while 0 admits a
	// nearly straight hook at a lower rating.
	const auto hook = q.Arc();
	return q.Test( hook->Height() < Part( 512, q.Height() ) )
		&& q.AtMost( hook->MaxStrictness(), smooth, 204, hook->Rect().DiagonalLength() )
		&& q.AtMost( hook->Curvature(), 1024, 1024, TangentExtent( hook ), 512 )
		&& q.AtLeast( hook->Curvature(), leastBend, 102, TangentExtent( hook ), 512 );
}

static void NativePatternC2375( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	q.Test( LowerBy( hook->Top(), q.Rect().top ) > Part( 512, q.Height() ) )
		&& RateBendOfHook( q, 112, 92 )
		&& q.Direction( TangentAngle( hook ), -90, -90, 150, 150 );
}

static void NativePatternC2378( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	q.Test( LowerBy( q.Rect().bottom, hook->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( LowerBy( hook->Top(), q.Rect().top ) > Part( 337, q.Height() ) )
		&& RateBendOfHook( q, 81, 0 )
		&& q.Direction( TangentAngle( hook ), -145, -143, 80, 80 );
}

// The lowest point of a leg and its hook. Where the outline has a notch between the legs, a leg without a hook may go
// on in a blot below the bar.
static CImagePoint FootOf( const CQualityFrame& q, const CSegmentRef& leg, const CLinearRef& hook, bool isLeft,
	CSingleContourPart* underside )
{
	const CImagePoint end = leg->Last();
	if( hook.IsPresent() ) {
		return hook->Bottom().y > end.y ? hook->Bottom() : end;
	}
	// The notch has to be at least as deep as the line thickness kept in variable 0, which must
	// have been set before this runs.
	if( underside->IsDefined() && underside->WhiteHillHeight( -90 ) >= q.Vars().Distance( 0 ) ) {
		const auto bar = q.Segment( 3 );
		const CContourPixel sole = q.Tools()->FindContourPixelFromBlackToWhite( CImageLine( end, leg->Angle() ) );
		// The contour pixel counts only if it exists, lies more than 0.75 of a line below the
		// leg's end, and that end isn't above its own side of the bar. With a line of 8, an edge 5
		// further down leaves the leg's end as the foot, and one 7 further down replaces it.
		if( sole.IsDefined() && LowerBy( sole, end ) > Part( 768, q.Vars().Distance( 0 ) ) && bar.IsPresent()
			&& end.y >= ( isLeft ? bar->First() : bar->Last() ).y )
		{
			return sole.Point();
		}
	}
	return end;
}

// The bar lies between the heads and the feet, and the feet stand about level.
static void NativePatternC2380( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	const auto leftHook = q.Linear( 4 ), rightHook = q.Linear();
	CImageTools* const tools = q.Tools();
	// The underside runs from the lower right of the right half to the lower left of the left
	// half, so a gap between the legs shows in it as a notch.
	CSingleContourPart* const underside = tools->GetContourPart( tools->ExtremumInRect( q.Frame().RightHalf(), 60 ),
		tools->ExtremumInRect( q.Frame().LeftHalf(), 120 ) );
	const CImagePoint leftFoot = FootOf( q, left, leftHook, true, underside );
	const CImagePoint rightFoot = FootOf( q, right, rightHook, false, underside );
	// Where the bar ends on a leg without a hook, its distance from the foot is measured, and the
	// foot may not lie above it; otherwise the drop to the foot counts. On a leg 50 high, 204 asks
	// for about 10. On the leg itself the left side asks for half as much as the right.
	const auto rateEndOfBar = [&]( CImagePoint end, const CSegmentRef& leg, const CLinearRef& hook, CImagePoint foot,
		int clear, int atFoot )
	{
		return q.AtLeast( LowerBy( end, leg->First() ), 0, 256, leg->Height() )
			&& ( !hook.IsPresent() && leg->HasPoint( end )
				? q.AtLeast( DistanceBetweenPoints( end, foot ), 0, clear, leg->Height(), atFoot )
					&& q.Test( foot.y >= end.y )
				: q.AtLeast( LowerBy( foot, end ), 0, 204, leg->Height() ) );
	};
	( !bar.IsPresent() || ( rateEndOfBar( bar->First(), left, leftHook, leftFoot, 102, 0 )
			&& rateEndOfBar( bar->Last(), right, rightHook, rightFoot, 204, 512 ) ) )
		&& q.AtMost( LowerBy( leftFoot, rightFoot ), 307, 614, LowerBy( leftFoot, left->First() ) )
		&& q.AtMost( LowerBy( rightFoot, leftFoot ), 307, 614, LowerBy( rightFoot, right->First() ) )
		&& q.Test( leftHook.IsPresent() || left->IsBareEnd( 0 ), 665 );
}

static void NativePatternC2383( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateArchOverHeads( q, { { 409, 768 }, { 307, 614 }, 0, { 460, 512 }, { 1126, 2048 } } );
}

static void NativePatternC2388( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	LocalizeCrestOverStem( s );
	SetCrestSearch( s );
}

// This crest may run either way.
static void NativePatternC2389( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto crest = q.Arc();
	const bool isFree = crest->IsBareEnd( 0 ) || CrestStartsFreely( q );
	// Positive for a crest that runs from left to right. A run of -40 on a crest 40 wide fails the
	// first alternative and passes the second, which asks for more: 0.75 of the width for a good
	// rating, against 0.55.
	const TDistance run = RighterBy( crest->Last(), crest->First() );
	CAny any;
	RateEndsOfCrest( q, isFree, 614 )
		&& q.InRange( crest->Curvature(), 0, 0, 1331, 1740, preciseDistance( crest->Tangent() ) )
		&& q.Take( any, any.AtLeast( run, 307, 563, crest->Width(), 409 )
			|| any.AtLeast( -run, 307, 768, crest->Width(), 409 ) )
		&& q.AtMost( crest->Height(), 358, 512, q.Height(), 716 )
		&& q.AtMost( crest->WhiteSegmentsLength(), 51, 512, crest->TotalLength(), 51 )
		&& q.AtMost( crest->TotalStrictness(), 163, 307, crest->TotalLength(), 409 )
		&& q.AtLeast( LowerBy( q.Rect().bottom, crest->SafeRect().bottom ), 409, 512, q.Height(), 716 )
		&& q.AtMost( LowerBy( crest->SafeRect().top, q.Rect().top ), 204, 409, q.Height(), 716 )
		&& q.Test( isFree, 972 );
}

// Leaves variable 2.
static void NativePatternC2390( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto crest = q.Arc();
	const auto left = q.Segment( 1 );
	// Called before the ratings, so it isn't skipped when one of them fails. The crest's top may
	// then lie below the left leg's by up to a tenth of the height, at a lower rating.
	KeepSlopeOfCrest( q, 2 );
	RateSingleJoint( q, crest, left )
		&& RateSingleJoint( q, crest, q.Segment( 2 ) )
		&& q.AtLeast( LowerBy( left->SafeRect().top, crest->SafeRect().top ), -102, 0, q.Height(), 716 );
}

// SameAs ties a number to a pattern with another number, so those steps have no function of their
// own here, and a change to the named pattern concerns this element too. The numbers run without a
// gap from 2364 to 2390.
extern const CNativePatterns Patterns = {
	{ 2364, SameAs( 1567 ) }, { 2365, SameAs( 1568 ) }, { 2366, NativePatternC2366 }, { 2367, SameAs( 1570 ) },
	{ 2368, SameAs( 1571 ) }, { 2369, NativePatternC2369 }, { 2370, NativePatternC2370 },
	{ 2371, NativePatternC2371 }, { 2372, NativePatternC2372 }, { 2373, NativePatternC2373 },
	{ 2374, SameAs( 1577 ) }, { 2375, NativePatternC2375 }, { 2376, SameAs( 1579 ) }, { 2377, SameAs( 1580 ) },
	{ 2378, NativePatternC2378 }, { 2379, SameAs( 1582 ) }, { 2380, NativePatternC2380 }, { 2381, SameAs( 1584 ) },
	{ 2382, SameAs( 1585 ) }, { 2383, NativePatternC2383 }, { 2384, SameAs( 1587 ) }, { 2385, SameAs( 1588 ) },
	{ 2386, SameAs( 362 ) }, { 2387, SameAs( 1590 ) }, { 2388, NativePatternC2388 }, { 2389, NativePatternC2389 },
	{ 2390, NativePatternC2390 } };

} // namespace Native::C2364_LegsUnderTilde
