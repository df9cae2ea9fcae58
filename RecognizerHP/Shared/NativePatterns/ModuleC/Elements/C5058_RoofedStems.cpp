// A stem (1) that runs from the upper right down to the left, under a roof (2); a beak at the stem's head (3) or at the
// start of the roof (4), a bar across the stem (5) and a tail at its foot (6). A second pattern, 5116 to 5128, has the
// first four of them with somewhat wider limits.
// Variables: 0 the stem up to its corner, 1 from the corner on, 2 from the corner to the bottom; 3 whether the corner
// is a loop; 4 the rectangle of the elements so far; 5 the straight middle of the stem and 6 whether it is known; 7 how
// far the stem winds.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5058_RoofedStems {

// ---- The stem ----

// The vector point at p, when the way passes there, else the given one.
static CImagePoint PointOnWay( const CNativeFrame& f, CCalligraphLinearObject* way, CImagePoint p,
	CImagePoint otherwise )
{
	const auto index = f.Tools()->VectorExtremumInRect( Rect( p ), 0 );
	return index != NOT_FOUND && way->HasPoint( f.At( index ) ) ? f.At( index ) : otherwise;
}

// The way across the character without its hooks. Leaves variables 5 and 6.
static void FindStemMiddle( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	const auto vars = s.Vars();
	const CImagePoint corner = s.At( tools->VectorExtremumInRect( s.Rect(), -45 ) );
	const auto way = tools->GetShortestWay( corner, s.At( tools->VectorExtremumInRect( s.Rect(), 100 ) ) );
	vars.SetLinear( 5, way );
	vars.Set( 6, false );
	if( !way->IsDefined() || way->Height() <= Part( 819, s.Height() )
		|| way->RightLinearity() >= Part( 389, s.Width() ) )
	{
		return;
	}

	CImagePoint from = way->ProjectionOf( GetMiddlePoint( way->Rect(), 716, 307 ) );
	if( !way->HasPoint( from ) || from == way->First() ) {
		const CImageSegment edge = safeOrient( tools->FindImageSegment( { newPoint( from.x, from.y - 1 ), 90 } ), 120 );
		from = edge.dest.y <= SafeRectCenter( way->Rect() ).y ? edge.dest : edge.source;
	}
	CImagePoint to = way->ProjectionOf( GetMiddlePoint( way->Rect(), 102, 921 ) );
	if( !way->HasPoint( to ) || to == way->Last() ) {
		to = safeOrient( tools->FindImageSegment( { newPoint( to.x + 1, to.y ), 180 } ), -60 ).dest;
	}
	const auto middle = way->GetPartBetween( PointOnWay( s, way, from, way->First() ),
		PointOnWay( s, way, to, way->Last() ) );
	vars.SetLinear( 5, middle );
	vars.Set( 6, middle->IsDefined() && !middle->HasOnlyOnePoint()
		&& IsAngleMore( SafeSegmentAngle( { middle->First(), middle->Last() } ), 0 ) );
}

// The longest jump is n/1024 of the character's height, here and in the rating.
static void SetUpStem( const CSetupFrame& s, int maxJump )
{
	CArcGenerator* const generator = s.ArcGenerator();
	if( s.Vars().Flag( 6 ) ) {
		generator->DefineLocalizationMiddleElement( s.Vars().Linear( 5 ) );
	}
	generator->SetClockwise();
	const auto corner = s.Tools()->VectorExtremumInRect( s.Rect(), -45 );
	if( corner != NOT_FOUND ) {
		generator->LocalizeStartByChainEnd( newRect3( s.At( corner ), Part( 102, s.Height() ) ), CFit() );
	}
	generator->LocalizeMiddle( s.RelativeRect( 0, 716, 1024, 1024 ), CFit( 819 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 409 ), -45, CFit( 512 ).Place( -90 ) );
	generator->SetStrictness( Part( 409, s.Height() ) );
	generator->SetMaxJump( Part( maxJump, s.Height() ) );
	generator->SetMinHeight( Part( 614, s.Height() ) );
	generator->IgnoreCircle();
}

static void RateStem( CQualityFrame& q, int maxJump )
{
	const auto stem = q.Arc();
	const CImagePoint knee = stem->Extremum( 45 );
	const auto foot = stem->GetEndPart( knee );
	q.AtMost( foot->MaxJumpLength(), 153, 614, q.Width() )
		&& q.AtMost( stem->GetStartPart( knee )->MaxJumpLength(), 51, maxJump, q.Height() )
		&& q.AtMost( LowerBy( q.Rect().bottom, stem->SafeRect().bottom ), 102, 204, q.Height() )
		&& q.ForGenerator().AtMost( LowerBy( stem->First(), stem->Extremum( -135 ) ), 0, 512, stem->Height() )
		&& q.ForGenerator().AtLeast( foot->Width(), 0, 819, q.Width(), 512 );
}

// From its corner on the stem is one smooth curve, or else tall and nearly straight down to a smooth foot.
static bool RateSmoothness( CQualityFrame& q )
{
	const auto stem = q.Arc();
	const auto shaft = stem->GetPartBetween( stem->Extremum( -45 ), stem->Extremum( 30 ) );
	CAny any;
	return q.Take( any, any.AtMost( q.Vars().Arc( 1 )->MaxStrictness(), 102, 204, q.Height() )
		|| any.Test( shaft->Height() > Part( 614, stem->Height() ) && !shaft->IsCircle()
			&& stem->GetEndPart( stem->Extremum( 45 ) )->MaxStrictness() < Part( 102, q.Height() )
			&& shaft->Curvature() < Part( 102, q.Height() ) && shaft->AntiCurvature() < Part( 614, q.Width() ) ) );
}

// Cuts the stem at its corner, and leaves variables 0 to 4. A corner without a loop lies at most maxDrop/1024 of the
// character's height below the top.
static bool RateStemParts( CQualityFrame& q, int maxDrop )
{
	const auto stem = q.Arc();
	const auto vars = q.Vars();
	const auto descent = vars.Arc( 2 );
	const auto hook = stem->GetEndPart( stem->Bottom() );
	const auto cornerIndex = stem->FindExtremum( -45 );
	CImagePoint corner = q.At( cornerIndex );
	vars.SetArc( 1, stem->GetEndPart( corner ) );
	vars.SetArc( 2, stem->GetPartBetween( corner, stem->Bottom() ) );
	if( !q.Test( descent->Height() > Part( 102, q.Height() ) ) ) {
		return false;
	}

	vars.SetArc( 0, stem->GetStartPart( corner ) );
	vars.Set( 3, false );
	if( stem->SelfCrossAtStart() ) {
		const auto loop = stem->GetStartPart( stem->First() );
		if( loop->ContainsPoint( cornerIndex ) && preciseDistance( loop->Diameter() ) > Part( 102, q.Width() ) ) {
			corner = stem->First();
			vars.SetArc( 0, loop );
			vars.SetArc( 1, stem->GetEndPart( corner ) );
			vars.Set( 3, true );
		}
	}

	const TDistance drop = LowerBy( corner, stem->SafeRect().top );
	return q.AtMost( hook->Height(), 512, 614, stem->Height() )
		&& ( vars.Flag( 3 ) ? q.AtMost( drop, 409, 614, q.Height() ) : q.AtMost( drop, 153, maxDrop, q.Height(), 512 ) )
		&& q.InRange( stem->Height(), 614, 819, 1024, 1024, q.Height() )
		&& RateSmoothness( q )
		&& ( hook->TotalLength() == 0 || q.Test( descent->SignedDistanceToPoint( stem->Last() ) >= 0 ) )
		&& vars.Set( 4, stem->Rect() );
}

// From its corner on the stem bends, and runs down or to the left.
static bool RateStemCourse( CQualityFrame& q )
{
	const auto leg = q.Vars().Arc( 1 );
	return q.AtLeast( leg->Curvature(), 0, 102, q.Height(), 512 )
		&& q.Direction( TangentAngle( leg ), 75, 80, 180, 180 );
}

// How far the stem swings from one side of its course to the other. Leaves variable 7.
static bool RateWinding( CQualityFrame& q )
{
	const auto stem = q.Arc();
	const auto shaft = stem->GetPartBetween( stem->Extremum( -30 ), stem->Bottom() );
	if( !q.Test( !shaft->HasOnlyOnePoint() ) ) {
		return false;
	}
	const TDirection course = TangentAngle( shaft );
	const CImagePoint outer = stem->Extremum( NormalizeAngle( course - 90 ) );
	const CImagePoint inner = stem->GetEndPart( outer )->Extremum( NormalizeAngle( course + 90 ) );
	return q.Vars().Set( 7, DistanceFromPointToLine( inner, CImageLine( outer, course ) ) )
		&& q.AtLeast( q.Vars().Distance( 7 ), 0, 102, q.Height(), 512 );
}

static void NativePatternC5058( CProgramState& state, CTypifiedObjectBase* )
{
	FindStemMiddle( CSetupFrame( state, 4 ) );
}

static void NativePatternC5059( CProgramState& state, CTypifiedObjectBase* )
{
	SetUpStem( CSetupFrame( state, 5 ), 204 );
}

static void NativePatternC5060( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStem( q, 204 );
}

static void NativePatternC5061( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateStemParts( q, 204 ) && RateStemCourse( q ) && RateWinding( q );
}

// ---- The roof ----

// It may be missing when the stem has a wide head or a loop of its own.
static void LocalizeRoof( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto head = s.Vars().Arc( 0 );
	generator->RemoveImageLock( head );
	if( head->Width() > Part( 204, s.Width() ) && !s.Vars().Flag( 3 ) ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->LocalizeMiddle( head->Rect() );
	}
	if( s.Vars().Flag( 3 ) ) {
		generator->SetCanCreateNullHypothesis( true );
	}
	generator->SetCounterClockwise();
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 512, 409 ), -120 );
	generator->LocalizeEndByDirection( s.RelativeRect( 512, 0, 1024, 409 ), -45 );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 102, 716, 614 ), CFit( 512 ) );
}

static void LimitRoof( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
	generator->IgnoreCircle();
}

// The roof comes from the left and ends at the stem's corner, at most maxGap/1024 of the character's width away.
static bool RateRoofPlace( CQualityFrame& q, int maxGap )
{
	const auto roof = q.Linear();
	const auto leg = q.Vars().Arc( 1 ), descent = q.Vars().Arc( 2 );
	const CImagePoint corner = leg->First();
	return q.AtMost( min( roof->DistanceTo( corner ), leg->DistanceTo( roof->Last() ) ), 102, maxGap, q.Width() )
		&& q.AtMost( DistanceBetweenPoints( corner, roof->Last() ), 358, 614, q.Height() )
		&& q.Test( leg->DistanceTo( roof->First() ) > Part( 102, q.Width() ) )
		&& q.Test( corner.x > roof->First().x )
		&& q.Test( descent->Height() > Part( 102, q.Height() ) )
		&& q.Test( descent->SignedDistanceToPoint( roof->First() ) > 0 );
}

static bool HasLongHead( const CQualityFrame& q )
{
	return q.Vars().Arc( 0 )->TotalLength() > Part( 204, q.Height() ) && !q.Vars().Flag( 3 );
}

// The roof meets the stem once at most, and a stem with a loop in no other point than the given one.
static bool RateRoofJoint( CQualityFrame& q, TVectorImagePointIndex joint )
{
	const auto roof = q.Linear();
	const auto stem = q.Arc( 1 );
	const auto vars = q.Vars();
	return q.AtMost( roof->Height(), 512, 768, stem->Height() )
		&& q.Test( numberOfIntersections( roof, stem ) < 2 )
		&& ( !vars.Flag( 3 ) || q.Test( ( stem->ContainsPoint( joint ) && commonPart( stem, roof )->HasOnlyOnePoint() )
			|| !hasCommonPoints( roof, stem ) ) )
		&& ( !hasCommonPoints( roof, stem ) || stem->ContainsPoint( roof->DestPointIndex() )
			|| q.AtMost( vars.Arc( 1 )->SignedDistanceToPoint( roof->Last() ), 0, 102, q.Width() ) )
		&& vars.Widen( 4, roof );
}

// Stem and roof together are wider than n/1024 of their height.
static void RateProportions( CQualityFrame& q, int n )
{
	const CImageRect rect = q.Vars().Rect( 4 );
	q.Test( SafeRectWidth( rect ) > Part( n, SafeRectHeight( rect ) ) );
}

static void NativePatternC5062( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	LocalizeRoof( s );
	LimitRoof( s );
}

// The roof runs along a long head. Unlike in 5120, it is its start that may lie on a stem with a loop.
static void NativePatternC5063( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto roof = q.Arc();
	RateRoofPlace( q, 358 )
		&& ( !HasLongHead( q ) || q.Test( commonPart( q.Vars().Arc( 0 ), roof )->IsDefined() ) )
		&& RateRoofJoint( q, roof->SourcePointIndex() );
}

static void NativePatternC5064( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateProportions( q, 256 );
}

// ---- The beak at the stem's head: sought only at a loop without a roof ----

static void NativePatternC5065( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto leg = s.Vars().Arc( 1 );
	if( !s.Vars().Flag( 3 ) || s.Arc( 2 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( leg->Rect(), 0, 0, 1024, 307 ), leg, CFit( 102 ) );
	generator->LocalizeStartByChainEnd( RelativeRect( leg->Rect(), -102, -204, 1024, 307 ), CFit( 512 ) );
	generator->SetDirection( 120 );
	generator->SetLinearity( Part( 102, s.Height() ) );
}

static void NativePatternC5067( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto beak = q.Segment();
	const auto vars = q.Vars();
	const auto stem = q.Arc( 1 ), head = vars.Arc( 0 ), leg = vars.Arc( 1 );
	const auto rateJoint = [&] {
		const auto shared = commonPart( beak, stem );
		return q.Test( shared->IsDefined() )
			&& q.Test( shared->NumberOfParts() == 1 )
			&& q.Test( beak->IsTouchedByStartFromRight( leg ) || beak->IsTouchedByStartFromLeft( head ) );
	};
	q.AtMost( beak->Height(), 512, 716, leg->Height() )
		&& ( hasCommonPoints( beak, stem ) ? rateJoint()
			: q.InRange( leg->SignedDistanceToPoint( beak->First() ), 0, 0, 102, 153, q.Width() ) )
		&& q.Test( leg->SignedDistanceToPoint( beak->Last() ) > 0 )
		&& vars.Widen( 4, beak );
}

// ---- The beak at the start of the roof ----

static void NativePatternC5068( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto roof = s.Arc( 2 );
	generator->SetCanCreateNullHypothesis( true );
	generator->RemoveImageLock( s.Vars().Arc( 0 ) );
	generator->SetDirection( 90 );
	if( roof.IsPresent() ) {
		generator->LocalizeStartByHypothesisChainEnd( RelativeRect( roof->Rect(), -102, 0, 512, 1024 ), roof, CFit() );
		generator->LocalizeStartByChainEnd( newRect3( roof->First(), Part( 256, s.Height() ) ) );
		generator->LocalizeStartByHypothesisStart( roof );
	} else {
		generator->CleanUp();
	}
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 614 ) );
	generator->SetMaxLength( s.Height() );
	generator->SetMinLength( s.LineThickness() );
}

static void NativePatternC5069( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto beak = q.Segment();
	q.Direction( beak->Angle(), 30, 45, 135, 150, 614, 614 )
		&& q.InRange( beak->Height(), 0, 0, 512, 1024, q.Height() )
		&& q.Test( beak->IsBareEnd( q.LineThickness() ), 512 );
}

// The beak starts on the roof or just above it.
static bool RateBeakStart( CAny& any, const CQualityFrame& q )
{
	const auto beak = q.Segment();
	const auto roof = q.Arc( 2 );
	return any.Test( roof->ContainsPoint( beak->SourcePointIndex() ) )
		|| any.InRange( roof->SignedDistanceToPoint( beak->First() ), -204, -204, 0, 0, q.Width() );
}

// It hangs down from the roof, clear of the stem.
static bool RateBeakCourse( CQualityFrame& q )
{
	const auto beak = q.Segment();
	const auto roof = q.Arc( 2 ), leg = q.Vars().Arc( 1 );
	if( hasCommonPoints( roof, beak ) && !q.Test( beak->IsTouchedByStartFromRight( roof ) ) ) {
		return false;
	}
	const auto shared = commonPart( beak, roof );
	return ( !shared->IsDefined() || q.Test( !beak->GetEndPart( shared->Last() )->HasOnlyOnePoint() ) )
		&& q.Test( !hasCommonPoints( leg, beak ) )
		&& q.AtLeast( distanceBetweenHypotheses( beak, leg ), 102, 204, q.Width() )
		&& q.Vars().Widen( 4, beak );
}

static void NativePatternC5070( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CAny any;
	q.Take( any, RateBeakStart( any, q ) ) && RateBeakCourse( q );
}

// Roof and beak cover a long head of the stem, and little is left over along the top of the character.
static void NativePatternC5071( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CImageTools* const tools = q.Tools();
	const auto beak = q.Linear();
	const auto stem = q.Arc( 1 ), roof = q.Arc( 2 ), head = q.Vars().Arc( 0 );
	CAny any;
	if( head->IsDefined() && roof.IsPresent() && HasLongHead( q ) ) {
		const auto underRoof = commonPart( roof, head );
		if( !q.Test( underRoof->IsDefined() ) ) {
			return;
		}
		TDistance uncovered = head->TotalLength() - underRoof->TotalLength();
		if( beak.IsPresent() ) {
			const auto underBeak = commonPart( beak, head );
			if( underBeak->IsDefined() ) {
				uncovered = uncovered - underBeak->TotalLength();
			}
		}
		q.Take( any, any.AtMost( uncovered, 1024, 2048, q.LineThickness() ) || any.Constant( 102 ) );
	}

	const CImagePoint left = q.At( tools->VectorExtremumInRect( q.Rect(), -120 ) );
	const CImagePoint right = q.At( tools->VectorExtremumInRect( q.Rect(), -60 ) );
	const auto top = tools->GetShortestWay( left, right );
	const auto isHigh = [&]( CImagePoint p ) { return LowerBy( stem->SafeRect().top, p ) > Part( -102, q.Height() ); };
	if( isHigh( left ) && isHigh( right ) && top->IsDefined() && !top->HasOnlyOnePoint() ) {
		q.Take( any, any.AtMost( blackRemainderInRect( q.Hypothesis( 4 ), top->Rect() ), 307, 512, q.Width(), 256 )
			|| any.Constant( 256 ) );
	}
}

// ---- The bar ----

static void NativePatternC5072( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Arc( 1 );
	generator->AcceptSingleIntersections( stem, Part( 204, s.Height() ), 1 );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 204, 819, 819 ), 180 );
	generator->LocalizeEndByDirection( s.RelativeRect( 614, 204, 1024, 819 ), 0 );
	generator->SetMaxJump( Part( 153, s.Width() ) );
	generator->AllowBlockedJump( stem, true );
	generator->SetMinWidth( Part( 102, s.Width() ) );
}

static void NativePatternC5073( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.Direction( bar->Angle(), -45, -30, 30, 45 )
		&& q.AtMost( bar->MaxJumpLength(), 51, 153, q.Width() )
		&& q.AtLeast( bar->Width(), 153, 307, q.Width(), 512 )
		&& q.ForGenerator().AtMost( RighterBy( q.Rect().right, bar->Last() ), 0, 512, q.Width() );
}

// The bar shares a piece with the stem: in the middle of its descent, which goes on smoothly below.
static bool RateBarOnStem( CQualityFrame& q, CCalligraphLinearObject* shared, CCalligraphArc* descent )
{
	const auto bar = q.Segment();
	const auto stem = q.Arc( 1 );
	if( !( q.Test( !stem->ContainsPoint( bar->SourcePointIndex() ), 512 )
		&& q.Test( descent->ContainsObject( shared ) )
		&& q.AtLeast( bar->TotalLength() - shared->TotalLength(), 102, 204, q.Width() )
		&& q.Test( bar->SignedDistanceToPoint( stem->Extremum( -45 ) ) < 0 ) ) )
	{
		return false;
	}
	const auto above = descent->GetStartPart( shared->First() ), below = descent->GetEndPart( shared->Last() );
	return q.AtLeast( above->TotalLength(), 102, 204, descent->TotalLength(), 307 )
		&& q.Test( below->Height() > Part( 204, descent->Height() ) )
		&& q.Test( above->IsTouchedByEndFromLeft( bar ) || above->ContainsPoint( bar->DestPointIndex() ) )
		&& q.Test( below->IsTouchedByStartFromRight( bar ) )
		&& q.AtMost( stem->GetEndPart( shared->Last() )->MaxStrictness(), 51, 153, stem->Rect().DiagonalLength() );
}

// The bar misses the stem: it ends a little before it or starts a little behind, at half its height.
static bool RateBarBesideStem( CQualityFrame& q )
{
	const auto bar = q.Segment();
	const auto stem = q.Arc( 1 ), descent = q.Vars().Arc( 2 );
	CAny any;
	return q.Take( any, any.InRange( descent->SignedDistanceToPoint( bar->Last() ), 0, 0, 204, 819, stem->Width() )
			|| any.InRange( descent->SignedDistanceToPoint( bar->First() ), -204, 0, 0, 0, stem->Width() ) )
		&& q.AtLeast( LowerBy( stem->SafeRect().bottom, bar->SafeRect().bottom ), 256, 358, stem->Height() )
		&& q.AtLeast( LowerBy( bar->SafeRect().top, stem->SafeRect().top ), 256, 358, stem->Height() );
}

// The bar keeps clear of the roof's beak.
static bool RateBarUnderBeak( CQualityFrame& q )
{
	const auto bar = q.Segment(), beak = q.Segment( 4 );
	const CImagePoint start = bar->First();
	return q.AtLeast( LowerBy( start, beak->SafeRect().bottom ), -512, 102, q.Height(), 614 )
		&& q.Test( min( bar->DistanceTo( beak->Last() ), beak->DistanceTo( start ) ) > q.LineThickness() )
		&& q.Test( !hasCommonPoints( beak, bar ) )
		&& q.Test( start.y > beak->SafeRect().bottom || beak->SignedDistanceToPoint( start ) < 0 );
}

// A way from the start of the roof to that of the bar leads through the piece that bar and stem share.
static bool RateWayToBar( CQualityFrame& q, CCalligraphLinearObject* shared )
{
	const auto stem = q.Arc( 1 ), roof = q.Arc( 2 );
	const CImagePoint from = roof.IsPresent() && !stem->ContainsObject( roof ) ? roof->First() : stem->Extremum( -135 );
	const auto way = q.Tools()->GetShortestWay( from, q.Segment()->First() );
	if( !way->IsDefined() ) {
		return true;
	}
	if( !shared->IsDefined() ) {
		return q.Constant( 256 );
	}
	const TDistance toRoof = way->DistanceTo( roof.IsPresent() ? roof->First() : stem->Extremum( -50 ) );
	CAny any;
	CAll all;
	return q.Take( any, any.Take( all, all.AtMost( way->DistanceTo( shared->First() ), 102, 153, q.Height(), 256 )
			&& all.AtMost( toRoof, 153, 256, q.Height(), 256 ) )
		|| any.Constant( 256 ) );
}

// The stem has no sharp turn where the bar ends on it.
static bool RateTurnAtBarEnd( CQualityFrame& q )
{
	const auto bar = q.Segment();
	const auto descent = q.Vars().Arc( 2 );
	const TDistance arm = Part( 102, q.Height() );
	CAny any;
	return !q.Arc( 1 )->ContainsPoint( bar->DestPointIndex() ) || !descent->HasPointWithCurvature( arm, false )
		|| DistanceBetweenPoints( descent->PointOfMaxCurvature( arm, false ), bar->Last() ) >= Part( 153, q.Height() )
		|| q.Take( any, any.AngleAtLeast( descent->MaxPointCurvature( arm, false ), -90, -45 ) || any.Constant( 102 ) );
}

static void NativePatternC5074( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	const auto stem = q.Arc( 1 ), roof = q.Arc( 2 );
	const auto vars = q.Vars();
	const auto shared = commonPart( stem, bar );
	const auto descent = stem->GetPartBetween( stem->Extremum( -45 ), stem->Bottom() );
	const auto overhang = [&] { return vars.Arc( 2 )->SignedDistanceToPoint( bar->First() ); };
	( !shared->IsDefined() || RateBarOnStem( q, shared, descent ) )
		&& ( hasCommonPoints( bar, descent ) || RateBarBesideStem( q ) )
		&& ( !q.Segment( 4 ).IsPresent() || RateBarUnderBeak( q ) )
		&& q.AtLeast( LowerBy( stem->SafeRect().bottom, bar->SafeRect().bottom ), 153, 204, stem->Height() )
		&& q.AtLeast( LowerBy( bar->SafeRect().top, stem->SafeRect().top ), 51, 153, stem->Height() )
		&& q.Test( bar->First().y > vars.Arc( 0 )->First().y )
		&& RateWayToBar( q, shared )
		&& ( !roof.IsPresent()
			|| q.Test( LowerBy( roof->SafeRect().bottom, bar->SafeRect().top ) < q.LineThickness() ) )
		&& RateTurnAtBarEnd( q )
		&& ( vars.Arc( 1 )->Curvature() >= Part( 204, q.Height() ) || q.Test( overhang() > 0, 256 ) )
		&& ( !stem->SelfCrossAtEnd() || stem->GetEndPart( stem->Last() )->Height() <= Part( 102, q.Height() )
			|| q.Test( overhang() > q.LineThickness() ) );
}

// ---- The tail: sought only where the stem ends in a tall loop ----

static void NativePatternC5075( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Arc( 1 );
	const auto hasTallLoop = [&] {
		const auto loop = stem->GetEndPart( stem->Last() );
		return loop->Height() > Part( 204, s.Height() ) && loop->ContainsPoint( stem->BottomExtremum() );
	};
	generator->SetCanCreateNullHypothesis( true );
	if( !( stem->SignedDistanceToPoint( s.Segment( 5 )->Last() ) <= -s.LineThickness() && !s.Vars().Flag( 3 )
		&& stem->SelfCrossAtEnd() && hasTallLoop() ) )
	{
		generator->CleanUp();
	}
	generator->SetLinearity( s.LineThickness() );
	generator->SetMaxHeight( Part( 204, s.Height() ) );
	generator->SetMinLength( Part( 153, s.Height() ) );
	generator->LocalizeStartByHypothesisChainEnd( newRect3( stem->Last(), Part( 204, s.Height() ) ).TopHalf(), stem,
		CFit() );
	generator->SetDirection( -10 );
}

static void NativePatternC5076( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), -20, -20, 20, 20 );
}

static void NativePatternC5077( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Segment(), bar = q.Segment( 5 );
	const auto stem = q.Arc( 1 ), roof = q.Arc( 2 );
	q.Test( tail->IsTouchedByStartFromLeft( stem ) )
		&& q.Test( !hasCommonPoints( tail, bar ) )
		&& q.Test( bar->SignedDistanceToPoint( tail->Last() ) > q.LineThickness() )
		&& ( !roof.IsPresent() || q.Test( !hasCommonPoints( tail, roof ) ) )
		&& q.Test( LowerBy( q.Rect().bottom, tail->SafeRect().bottom ) > Part( 204, q.Height() ) );
}

// ---- The second pattern ----

static void NativePatternC5116( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	FindStemMiddle( s );
	SetUpStem( s, 307 );
}

static void NativePatternC5117( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStem( q, 307 );
}

static void NativePatternC5118( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateStemParts( q, 256 ) && ( q.Vars().Arc( 1 )->HasOnlyOnePoint() || RateStemCourse( q ) ) && RateWinding( q );
}

// Of a stem without a head the roof may end anywhere near the top.
static void NativePatternC5119( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	const auto stem = s.Arc( 1 );
	LocalizeRoof( s );
	if( s.Vars().Arc( 0 )->HasOnlyOnePoint() ) {
		s.ArcGenerator()->LocalizeEndByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 204 ), stem,
			CFit( 819 ) );
	}
	LimitRoof( s );
}

static void NativePatternC5120( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto roof = q.Linear();
	RateRoofPlace( q, 512 )
		&& ( !HasLongHead( q ) || q.Test( commonPart( q.Vars().Arc( 0 ), roof )->IsDefined() ) )
		&& RateRoofJoint( q, roof->DestPointIndex() );
}

static void NativePatternC5121( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateProportions( q, 204 );
}

// The beak may also be a stroke of its own that starts near the roof's start.
static void NativePatternC5127( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto beak = q.Segment();
	const auto roof = q.Arc( 2 );
	CAny any;
	q.Take( any, RateBeakStart( any, q )
			|| ( beak->IsBareStart( 0 ) && roof->IsBareStart( 0 )
				&& any.AtMost( DistanceBetweenPoints( beak->First(), roof->First() ), 0, 204, q.Width(), 307 ) ) )
		&& RateBeakCourse( q );
}

extern const CNativePatterns Patterns = {
	{ 5058, NativePatternC5058 }, { 5059, NativePatternC5059 }, { 5060, NativePatternC5060 },
	{ 5061, NativePatternC5061 }, { 5062, NativePatternC5062 }, { 5063, NativePatternC5063 },
	{ 5064, NativePatternC5064 }, { 5065, NativePatternC5065 }, { 5066, SameAs( 4990 ) },
	{ 5067, NativePatternC5067 }, { 5068, NativePatternC5068 }, { 5069, NativePatternC5069 },
	{ 5070, NativePatternC5070 }, { 5071, NativePatternC5071 }, { 5072, NativePatternC5072 },
	{ 5073, NativePatternC5073 }, { 5074, NativePatternC5074 }, { 5075, NativePatternC5075 },
	{ 5076, NativePatternC5076 }, { 5077, NativePatternC5077 },
	{ 5116, NativePatternC5116 }, { 5117, NativePatternC5117 }, { 5118, NativePatternC5118 },
	{ 5119, NativePatternC5119 }, { 5120, NativePatternC5120 }, { 5121, NativePatternC5121 },
	{ 5122, NativePatternC5065 }, { 5123, SameAs( 4990 ) }, { 5124, NativePatternC5067 },
	{ 5125, NativePatternC5068 }, { 5126, NativePatternC5069 }, { 5127, NativePatternC5127 },
	{ 5128, NativePatternC5071 } };

} // namespace Native::C5058_RoofedStems
