// A clockwise bow (1) with a flag that leaves its start to the right: a clockwise arc (2), a counter-clockwise one (3),
// or one after the other.
// Variables: 0 the number of contours; 1 and 2 the curvature and anti-curvature of the flag's first arc; 3 the way to
// the upper right corner and 4 that corner.
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4565_BowWithFlag {

// Searches for a clockwise bow and the one or two arcs that leave its start, then rates what was
// found. Functions on a CSetupFrame narrow the arc generator, those on a CQualityFrame opened with
// Alone judge an arc by its own shape, and those opened with InCompound judge it against its
// neighbours. The first flag arc may be missing, so the functions for the second arc and for the
// whole check that it is present before using it. Variable 0, set in the bow's setup, decides the
// jumps allowed in the three setups; variables 1 and 2, set when the flag is rated, steer the
// later ratings.
static bool IsBroken( const CSetupFrame& s )
{
	// Ratio( 1024 ) is one, so a single contour gives false and two give true. Variable 0 must be
	// set before this is called.
	return s.Vars().Number( 0 ) > Ratio( 1024 );
}

static void NativePatternC4565( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	generator->ProcessedSegmentsBound( 150 );
	// Angles are taken with y growing downwards, so -90 is up and 180 is left; -135 picks the
	// point furthest to the upper left.
	const CImagePoint head = s.At( tools->VectorExtremumInRect( s.Rect().TopHalf(), -135 ) );
	const auto way = tools->GetShortestWay( head, s.At( tools->VectorExtremumInRect( s.Rect().BottomHalf(), -150 ) ) );
	// IsDefined() comes first because the other conditions measure the way. It must span over half
	// the frame's height yet hold less than about nine tenths of the line length in the image:
	// with a height of 100 and 300 of line, a height above 50 and a length below about 270.
	if( way->IsDefined() && way->Height() > Part( 512, s.Height() )
		&& way->TotalLength() < Part( 921, tools->GetImagesHolder().GetVectorImage().TotalLength() ) )
	{
		generator->LocalizeMiddle( way->Rect() );
		generator->SetReverseSearchDirection();
		// If the way's end is not bare, the search is still centred on the way's rectangle but may
		// leave the way itself.
		if( way->IsBareEnd( 0 ) ) {
			s.SearchOnlyAlong( generator, way );
		}
	} else {
		// The corner lies a full frame width to the right of the head, so the rectangle spans the
		// whole width; only its lower edge depends on the head. With height 100 and the head at y
		// = 10, that edge is at about 40.
		const CImagePoint corner = newPoint( head.x + Round( s.Width() ), head.y + Round( Part( 307, s.Height() ) ) );
		generator->LocalizeStartByExtremum( newRect( SafeRectLeftTop( s.Rect() ), corner ), -135, CFit() );
		generator->LocalizeMiddle( AroundPlace( s, 512, 1024, 512, 409 ), CFit( 716 ) );
	}
	generator->SetClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMinHeight( Part( 337, s.Height() ) );
	// Has to precede the IsBroken() call below, and the setups of both flag arcs read the same
	// count later.
	s.Vars().Set( 0, CFixedNumber( tools->NumberOfContours( Px( 1 ) ) ) );
	generator->SetMaxJump( IsBroken( s ) ? Part( 409, LargerSide( s ) ) : 0 );
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtStart();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

static void NativePatternC4566( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bow = q.Arc();
	// Stands outside the chain below, so its result does not decide whether the other tests run.
	q.ForGenerator().AtLeast( bow->Height(), 0, 1024, q.Height() );
	// The share 337 also appears as the minimum height in the bow's setup, so the two limits
	// belong together.
	q.Test( bow->Height() > Part( 337, q.FrameHeight() ) )
		&& q.Test( !bow->HasStartCurl() )
		&& q.AtMost( bow->WhiteSegmentsLength(), 0, 409, bow->TotalLength() )
		&& RateConvexityOfArc( q )
		&& q.InRange( bow->Curvature(), 0, 256, 1382, 2048, TangentExtent( bow ) )
		&& q.Direction( TangentAngle( bow ), 45, 60, 135, 180 );
}

// The bow starts at its top, and its hook stays low.
static void NativePatternC4567( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc();
	const CImagePoint start = bow->First();
	const TDistance offTop = DistanceBetweenPoints( start, bow->Extremum( -85 ) ), height = bow->Height();
	// Two ways to accept the start, tried in order. With a line thickness of 4 and a bow 40 wide,
	// the first measures the distance from the top between 4 and 10; if it refuses, a distance
	// below 20 still earns the fixed 512.
	CAny any;
	if( !( q.Test( bow->Tangent().dest != bow->Right(), 675 )
		&& q.Take( any, any.AtMost( offTop, 1024, 2560, q.LineThickness(), 204 )
			|| ( offTop < Part( 512, bow->Width() ) && any.Constant( 512 ) ) )
		&& q.AtMost( RighterBy( bow->Right(), start ), 307, 614, max( bow->Width(), height ) ) ) )
	{
		return;
	}
	// The part from the lowest point to the end; for a bow that ends at its lowest point it has
	// next to no height.
	const auto hook = bow->GetEndPart( bow->Bottom() );
	// The last measure applies only to a bow that rises again after its lowest point without
	// crossing itself: its end may not drop far below the top of the hook.
	q.AtMost( hook->Height(), 512, 1024, height, 204 )
		&& q.AtLeast( hook->DistanceTo( start ), 76, 512, height, 204 )
		&& ( bow->Bottom().y <= bow->Last().y || bow->SelfCrossAtEnd()
			|| q.AtMost( LowerBy( bow->Last(), hook->Top() ), 204, 337, height ) );
}

static void NativePatternC4568( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bow = s.Arc( 1 );
	const auto vars = s.Vars();
	generator->LocalizeStartByHypothesisStart( bow );
	generator->LocalizeStartByHypothesisChainEnd( bow->Rect().TopHalf(), bow, CFit() );
	// Runs from the bow's start to the right edge and about 0.65 of the way down. With a frame 100
	// wide and the start at x = 40 it covers 40 to 100, and the corner is sought in its right
	// half, 70 to 100.
	const CImageRect right = newRect( newPoint( bow->First().x, s.Rect().top ), s.GetMiddlePoint( 1024, 665 ) );
	const auto corner = s.Tools()->VectorExtremumInRect( right.RightHalf(), -60 );
	vars.SetIndex( 4, corner );
	// NOT_FOUND is ruled out before the index is used. A corner above the bow's start counts only
	// if it is less than two line thicknesses from the frame's top.
	const bool hasCorner = corner != NOT_FOUND
		&& ( s.At( corner ).y >= bow->First().y || LowerBy( s.At( corner ), s.Rect().top ) < 2 * s.LineThickness() );
	if( hasCorner ) {
		vars.SetLinear( 3, s.Tools()->GetShortestWay( bow->First(), s.At( corner ) ) );
	}
	// Variable 3 is filled only when there is a corner, so hasCorner must be tested before it is
	// read.
	if( hasCorner && vars.Linear( 3 )->IsDefined() ) {
		generator->LocalizeMiddle( vars.Linear( 3 )->Rect().LeftHalf(), CFit( 716 ) );
		s.SearchOnlyAlong( generator, vars.Linear( 3 ) );
		generator->AddImageLock( bow );
	} else {
		generator->LocalizeMiddle( AroundPlace( s, 512, 0, 512, 409 ), CFit( 716 ) );
	}
	generator->SetClockwise();
	generator->SetStrictness( Part( 337, s.Height() ) );
	generator->SetMaxJump( IsBroken( s ) ? Part( 204, s.Width() ) : 0 );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// Lets the flag be absent, which is why the later functions test flag.IsPresent().
	generator->SetCanCreateNullHypothesis( true );
}

// Curvature is left to the compound rating, which first has to tell a plain clockwise flag from
// one that bends back.
static void NativePatternC4569( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flag = q.Arc();
	q.Test( !flag->HasStartCurl() )
		&& q.Test( !flag->HasEndCurl() )
		&& q.AtMost( flag->WhiteSegmentsLength(), 0, 307, flag->TotalLength() )
		&& q.Direction( TangentAngle( flag ), -90, -60, 60, 80, 307, 307 );
}

// Serves both flag arcs: q.Arc() is the one being rated. For a bow 80 high, the arc's bottom
// should lie 40 or more above the bow's bottom, and the rating falls off towards 0.
static bool RateFlagStaysHigh( CQualityFrame& q )
{
	const auto bow = q.Arc( 1 );
	return q.AtLeast( LowerBy( bow->Bottom(), q.Arc()->Bottom() ), 0, 512, bow->Height() );
}

// The flag leaves the bow near its start, by a measure of the given length, and does not come back.
static bool RateFlagOnBow( CQualityFrame& q, int good, int worst, TDistance length )
{
	const auto flag = q.Arc(), bow = q.Arc( 1 );
	return q.Test( bow->SourcePointIndex() == flag->SourcePointIndex() || flag->IsTouchedByStartFromLeft( bow ) )
		&& q.AtMost( DistanceBetweenPoints( bow->First(), flag->First() ), good, worst, length )
		&& q.Test( !bow->HasPoint( flag->Last() ) )
		&& q.Test( numberOfIntersections( bow, flag ) == 1 );
}

// The bow runs clockwise, so a negative signed distance puts the arc's end on its outer side. The
// length is good up to 0.6 of the bow's; the caller sets where it becomes too long, one bow length
// for the flag and one and a half for the tip.
static bool RateReachOfFlag( CQualityFrame& q, int worst )
{
	const auto flag = q.Arc(), bow = q.Arc( 1 );
	return q.AtMost( flag->TotalLength(), 614, worst, bow->TotalLength() )
		&& q.Test( bow->SignedDistanceToPoint( flag->Last() ) < 0 );
}

static void NativePatternC4570( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Arc(), bow = q.Arc( 1 );
	const auto rateBend = [&]( TDistance bend ) { return q.InRange( bend, 0, 153, 1024, 1536, TangentExtent( flag ),
		768, 307 ); };
	// The curvatures are stored within the chain, before the bend is rated, for use by the tip and
	// the whole. Curvature 30 with anti-curvature 0 rates 30 and convexity; curvature 30 with
	// anti-curvature 12 rates just 12. A flag that shares no point with the bow needs a bare start
	// at nearly the same height as the bow's.
	RateFlagStaysHigh( q )
		&& q.Vars().Set( 1, flag->Curvature() )
		&& q.Vars().Set( 2, flag->AntiCurvature() )
		&& ( flag->Curvature() >= 0 && flag->AntiCurvature() == 0
			? rateBend( flag->Curvature() ) && RateConvexityOfArc( q ) : rateBend( flag->AntiCurvature() ) )
		&& ( hasCommonPoints( bow, flag ) ? RateFlagOnBow( q, 102, 409, bow->TotalLength() )
			: q.Test( flag->IsBareStart( 0 ) )
				&& q.AtMost( abs( LowerBy( flag->First(), bow->First() ) ), 102, 409, bow->Height() )
				&& q.InRange( RighterBy( flag->First(), bow->First() ), -102, 0, 0, 256, bow->Height() ) )
		&& RateReachOfFlag( q, 1024 );
}

static void NativePatternC4571( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bow = s.Arc( 1 ), flag = s.Arc( 2 );
	// After a flag, the arc continues from the flag's end. Without one it takes the flag's place,
	// starting at the bow and ending in the upper right quarter.
	if( flag.IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( flag );
		generator->LocalizeStartByHypothesisChainEnd( flag->Rect().TopHalf(), flag, CFit() );
	} else {
		generator->LocalizeStartByHypothesisStart( bow );
		generator->LocalizeStartByHypothesisChainEnd( bow->Rect().TopHalf(), bow, CFit() );
		generator->LocalizeEndByChainEnd( Region( s, 512, 0, 1024, 512 ), CFit( 716 ) );
		generator->LocalizeMiddle( AroundPlace( s, 512, 0, 512, 409 ), CFit( 716 ) );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( IsBroken( s ) ? Part( 204, s.Width() ) : 0 );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC4572( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tip = q.Arc();
	q.Test( !tip->HasStartCurl() )
		&& q.AtMost( tip->WhiteSegmentsLength(), 0, 307, tip->TotalLength() )
		&& RateConvexityOfArc( q )
		&& q.InRange( tip->Curvature(), 0, 153, 1382, 2048, TangentExtent( tip ), 512, 307 )
		&& q.Direction( TangentAngle( tip ), -100, -65, 60, 90, 204, 204 )
		&& q.Test( tip->TotalLength() > q.LineThickness() );
}

static void NativePatternC4573( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tip = q.Arc(), bow = q.Arc( 1 ), flag = q.Arc( 2 );
	const auto vars = q.Vars();
	// Compares the flag's anti-curvature (2) with its curvature (1). At 0 the tip must begin at
	// the very point where the flag ends. At 12 against 5 it must join or touch the flag and start
	// close to its end. At 5 against 20 no joint is demanded.
	const auto followsFlag = [&] {
		const bool joins = flag->DestPointIndex() == tip->SourcePointIndex();
		return ( vars.Distance( 2 ) != 0 || q.Test( joins ) )
			&& ( vars.Distance( 2 ) <= vars.Distance( 1 )
				|| ( q.Test( joins || tip->IsTouchedByStartFromRight( flag ) )
					&& q.AtMost( DistanceBetweenPoints( flag->Last(), tip->First() ), 307, 512,
						flag->TotalLength() ) ) );
	};
	// The presence test guards followsFlag(), which reads the flag and the variables its rating
	// stored. A tip that shares points with the bow is refused when there is a flag, as it would
	// then have to leave the flag instead.
	RateFlagStaysHigh( q )
		&& ( !flag.IsPresent() || followsFlag() )
		&& q.Test( !tip->SelfCrossAtEnd() )
		&& ( hasCommonPoints( bow, tip ) ? q.Test( !flag.IsPresent() )
			&& RateFlagOnBow( q, 307, 1024, tip->TotalLength() )
			: ( !tip->IsBareStart( 0 )
				|| q.AtMost( DistanceBetweenPoints( tip->First(), bow->First() ), 102, 307, tip->TotalLength() ) )
				&& q.Test( tip->IsBareEnd( Part( 1536, q.LineThickness() ) ) )
				&& RateReachOfFlag( q, 1536 ) );
}

// The flag as a whole.
static void NativePatternC4574( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tip = q.Linear();
	const auto flag = q.Arc( 2 );
	// The first test leaves at least one arc, so where the tip is missing the flag can be used
	// without another check. A missing arc adds 0 to the length: with a line thickness of 4 the
	// sum is measured between 6 and 10, so a lone flag of 7 falls in between.
	q.Test( flag.IsPresent() || tip.IsPresent() )
		&& ( !( flag.IsPresent() && q.Vars().Distance( 1 ) > q.Vars().Distance( 2 )
			&& flag->LeftDimentionlessLinearity() > Ratio( 204 ) ) || q.Test( tip.IsPresent(), 512 ) )
		&& ( tip.IsPresent() || ( q.Test( flag->RightDimentionlessLinearity() >= Ratio( 102 ), 675 )
			&& q.Test( flag->IsBareEnd( 2 * q.LineThickness() ) ) ) )
		&& q.AtLeast( ( flag.IsPresent() ? flag->TotalLength() : 0 ) + ( tip.IsPresent() ? tip->TotalLength() : 0 ),
			1536, 2560, q.LineThickness() );
}

// A const at namespace scope is internal to its source file by default; extern gives the table
// external linkage.
extern const CNativePatterns Patterns = {
	{ 4565, NativePatternC4565 }, { 4566, NativePatternC4566 }, { 4567, NativePatternC4567 },
	{ 4568, NativePatternC4568 }, { 4569, NativePatternC4569 }, { 4570, NativePatternC4570 },
	{ 4571, NativePatternC4571 }, { 4572, NativePatternC4572 }, { 4573, NativePatternC4573 },
	{ 4574, NativePatternC4574 }, { 4575, SameAs( 4169 ) } };

} // namespace Native::C4565_BowWithFlag
