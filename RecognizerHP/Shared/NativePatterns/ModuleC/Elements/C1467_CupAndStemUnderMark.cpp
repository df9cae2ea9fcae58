// A stem on the right (1, an arc) with a cup (2) on its left, perhaps a lead-in stroke (3), and a mark (4, a point)
// above them. Variables: 0 the stem down to its bottom, 1 the left side of the cup, 2 the rectangle of both.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CombStrokes.h>

namespace Native::C1467_CupAndStemUnderMark {

// ---- The stem ----

static void NativePatternC1468( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 150 );
	// Both ends are sought as bare chain ends, each in its own window. The start window leaves out
	// the leftmost 307 of 1024 parts of the frame, where the cup lies, and the end window is
	// placed at the right edge, 870 parts down.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 307, 0, 1024, 716 ), CFit( 819 ) );
	generator->LocalizeEndByBareChainEnd(
		newRect2( s.GetMiddlePoint( 1024, 870 ), Part( 768, s.Width() ), Part( 512, s.Height() ) ), CFit() );
	SetCup( s, 204, Part( 358, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtStart();
}

// Rates the stem by itself. The results of the first two ratings, which measure the gaps from the
// stem to the right and bottom edges, are not tested, so the last one runs whatever they return.
// Strictness is measured against the stem's own diagonal, so the bounds grow with the stem.
static void NativePatternC1469( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	q.ForGenerator().AtMost( RighterBy( q.Rect().right, stem->First() ), 0, 1024, q.Width(), 512 );
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, stem->Bottom() ), 0, 512, q.Height() );
	q.AtMost( stem->TotalStrictness(), 51, 256, stem->Rect().DiagonalLength(), 307 );
}

// It is fairly straight, with small curls, and its foot does not rise back to its top.
static void NativePatternC1470( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// shaft is bound to variable 0 before that variable is set further down. It must not be read
	// until SetArc has run; the closing ratings are the first to use it.
	const auto stem = q.Arc(), shaft = q.Vars().Arc( 0 );
	const TDistance span = TangentExtent( stem ), length = stem->TotalLength(), size = stem->Rect().DiagonalLength();
	CAny any;
	// A stem that fails here leaves with variable 0 untouched. Anti-curvature may pass against the
	// tangent's extent or against the line thickness, so a short stem in a thick line is not
	// judged by its span alone. EndCurl() and StartCurl() are reached only behind the matching Has
	// test; keep that order when adding conditions.
	if( !( q.AtMost( stem->Curvature(), 1228, 2048, span )
		&& q.Take( any, any.AtMost( stem->AntiCurvature(), 51, 204, span, 204 )
			|| any.AtMost( stem->AntiCurvature(), 512, 1024, q.LineThickness(), 204 ) )
		&& q.Direction( TangentAngle( stem ), -15, 10, 135, 150, 102 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 337, length, 204 )
		&& ( stem->AntiCurvature() >= Part( 102, span ) || q.AtMost( stem->MaxStrictness(), 102, 204, size ) )
		&& q.Test( RighterBy( stem->Left(), q.Rect().left ) > Part( 204, q.Width() ) )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& ( !stem->HasEndCurl() || q.AtMost( stem->EndCurl()->TotalLength(), 102, 204, length, 307 ) )
		&& ( !stem->HasStartCurl() || q.Test( stem->StartCurl()->TotalLength() < Part( 337, length ) ) )
		&& ( !stem->SelfCrossAtStart()
			|| q.Test( stem->GetStartPart( stem->First() )->Rect().DiagonalLength() < Part( 512, size ) ) ) ) )
	{
		return;
	}
	// Cuts off whatever follows the lowest point, so that the top of the shaft is not taken from a
	// foot that curls up. With a start at y 10, a bottom at y 90 and a foot rising to y 5, the
	// stem's top is 5 but the shaft's is 10. The cup and the lead-in stroke are measured from the
	// shaft for this reason.
	q.Vars().SetArc( 0, stem->GetStartPart( stem->Bottom() ) );
	// The tip is the highest point of the end curl or, without a curl, the end of the tangent.
	// With the shaft's top at y 10, a tip at y 50 and a stem 80 high, it lies 40 lower, which is
	// rated against 80.
	const CImagePoint tip = stem->HasEndCurl() ? stem->EndCurl()->Top() : stem->Tangent().dest;
	q.AtLeast( LowerBy( tip, shaft->Top() ), 0, 307, stem->Height(), 51 )
		&& ( !stem->HasStartCurl()
			|| q.AtMost( stem->GetStartPart( shaft->Top() )->Rect().DiagonalLength(), 256, 512, size, 409 ) );
}

// ---- The cup ----

static void NativePatternC1471( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 0, 409, 512, 1024 ), CFit() );
	// Needs the stem as element 1. The window for the cup's end begins half a stem width left of
	// the stem and level with its top, then runs to the far corner of the frame, so an end on the
	// stem and one just short of it are both found. A stem 20 wide with its left side at x 60 puts
	// the corner at x 50.
	const CImageRect stem = s.Arc( 1 )->Rect();
	const CImagePoint corner( stem.left - Round( Part( 512, SafeRectWidth( stem ) ) ), stem.top );
	generator->LocalizeEndByChainEnd( newRect( corner, s.GetMiddlePoint( 1024, 1024 ) ) );
	SetCup( s, 204, Part( 358, s.Width() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( -120 );
}

// Judges the cup without the stem, so it can run before any test that needs both. The measures are
// taken against the cup's own size. A start curl is allowed while it stays small: in a cup 80 wide
// and 60 high it must be narrower than 20 and lower than about 18.
static bool RateCupShape( CQualityFrame& q )
{
	const auto cup = q.Arc();
	return q.InRange( cup->Curvature(), 102, 256, 1536, 2560, TangentExtent( cup ) )
		&& q.AtMost( cup->MaxStrictness(), 102, 204, cup->Rect().DiagonalLength() )
		&& q.AtMost( cup->WhiteSegmentsLength(), 0, 337, cup->TotalLength(), 204 )
		&& ( !cup->HasStartCurl() || ( q.Test( cup->StartCurl()->Width() < Part( 256, cup->Width() ) )
			&& q.Test( cup->StartCurl()->Height() < Part( 307, cup->Height() ) ) ) )
		&& q.Direction( TangentAngle( cup ), -45, -20, 120, 135 );
}

// The cup ends on the stem or freely near it. inside is the room between its left side and the stem.
static bool RateCupEnd( CQualityFrame& q, TDistance height, TDistance inside )
{
	const auto cup = q.Arc(), stem = q.Arc( 1 );
	const CImagePoint end = cup->Last(), top = stem->First();
	// Where the arcs share points, the cup's last point must itself lie on the stem and the two
	// may intersect just once, so a cup that crosses the stem a second time is turned down.
	if( hasCommonPoints( cup, stem ) ) {
		return q.Test( stem->HasPoint( end ) )
			&& q.Test( numberOfIntersections( cup, stem ) == 1 )
			&& q.AtMost( LowerBy( top, end ), 102, 153, height )
			&& q.AtMost( LowerBy( end, stem->Bottom() ), 0, 102, height )
			&& q.Test( DistanceFromPointToLine( top, SafeSegmentLine( cup->Tangent() ) ) <= 0 );
	}
	// A free end must be bare, or closed by a loop smaller than the line thickness. Level with or
	// above the stem's start there is no stem beside it, so the horizontal gap to that start is
	// rated and may have either sign. Lower down the signed distance to the stem is used, with a
	// range that begins at 0.
	return q.Test( cup->SelfCrossAtEnd() ? cup->GetEndPart( end )->Rect().DiagonalLength() < q.LineThickness()
			: cup->IsBareEnd( 0 ) )
		&& q.AtMost( LowerBy( top, end ), 409, 870, height )
		&& q.AtMost( LowerBy( end, stem->Bottom() ), 102, 204, height )
		&& ( end.y <= top.y ? q.InRange( RighterBy( end, top ), -768, -460, 102, 204, inside )
			: q.InRange( stem->SignedDistanceToPoint( end ), 0, 0, 460, 768, inside ) );
}

// Gives the height that leaves a quarter of the arc's box beneath it, as the centre of the bottom
// half. An arc from y 0 to y 100 has its bottom half from 50 to 100 and gives 75.
static TCoordY GetLowerQuarter( const CArcRef& arc )
{
	return SafeRectCenter( arc->Rect().BottomHalf() ).y;
}

// Both reach down about equally far; a straight stem may stop higher, but has the whole cup on its left.
static bool RateBottoms( CQualityFrame& q, TDistance height )
{
	const auto cup = q.Arc(), stem = q.Arc( 1 );
	// Positive when the cup hangs lower than the stem: bottoms at y 95 and y 90 give 5. The curved
	// case below bounds both signs, while the straight case bounds only the positive one.
	const TDistance sag = LowerBy( cup->Bottom(), stem->Bottom() );
	// Curvature above 153 parts in 1024 of the tangent's extent counts as a curved stem. If such a
	// stem goes on past its lowest point, its end is also held to the cup's lower quarter, so that
	// it cannot rise far above it.
	if( stem->Curvature() > Part( 153, TangentExtent( stem ) ) ) {
		return q.AtMost( -sag, 256, 921, min( stem->Height(), cup->Height() ) )
			&& q.AtMost( sag, 512, 1024, stem->Height() )
			&& ( stem->DestPointIndex() == stem->BottomExtremum()
				|| q.AtMost( HigherBy( stem->Last(), GetLowerQuarter( cup ) ), 358, 768, height ) );
	}
	// A nearly straight stem is replaced by its tangent. depth must be tested for being positive
	// before it serves as the scale for the cup's start, which has to lie on the same side. With a
	// depth of 40 the bounds for the start are 10 and 14.
	const TDistance depth = DistanceFromPointToSegment( cup->Left(), stem->Tangent() );
	return q.AtMost( sag, 256, 1331, stem->Height() )
		&& q.Test( depth > 0 )
		&& q.AtLeast( DistanceFromPointToSegment( cup->First(), stem->Tangent() ), 256, 358, depth );
}

// Rates the cup against the stem in three stages and returns after the first or second if it
// fails. It reads variable 0, so the stem must have been rated before. The second stage sets
// variable 2, the box of both arcs, and variable 1, the cup from its start to its bottom; the
// lead-in stroke and the mark are rated with them later.
static void NativePatternC1472( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const CVariables vars = q.Vars();
	// side refers to variable 1, which is still unset here. Its first use must stay behind the
	// SetArc( 1 ) call in the second stage.
	const auto cup = q.Arc(), stem = q.Arc( 1 ), shaft = vars.Arc( 0 ), side = vars.Arc( 1 );
	const CImagePoint start = cup->First(), end = cup->Last();
	q.ForGenerator().AtMost( RighterBy( start, q.Rect().left ), 0, 1024, q.Width(), 512 );
	if( !( RateCupShape( q )
		&& q.Test( LowerBy( cup->Bottom(), stem->Top() ) > Part( 512, q.LineThickness() ) )
		&& q.InRange( cup->Height(), 204, 614, 3072, 5120, max( Px( 1 ), stem->Height() ) ) ) )
	{
		return;
	}
	// Both serve as scales below. The floor of one pixel keeps a flat cup from giving a scale of
	// zero.
	const TDistance height = max( Px( 1 ), cup->Height() ), width = max( Px( 1 ), cup->Width() );
	// Takes the smaller of the true distance and the horizontal gap, so a leaning stem does not
	// make the room look larger. Gaps of 40 and 32 give 32. It is zero or less when the cup's left
	// side is not to the left of the stem's start.
	const TDistance inside = min( stem->DistanceTo( cup->Left() ), RighterBy( stem->First(), cup->Left() ) );
	CAny any;
	// The order carries meaning. inside must prove positive before it scales later ratings,
	// variable 2 must be set before its height is read, and variable 1 before side is used. The
	// cup has to start higher than the shaft's top by a share of inside; a cup whose first point
	// is its highest may instead be just far enough away in any direction.
	if( !( q.Test( inside > 0 )
		&& q.Test( LowerBy( stem->Bottom(), cup->Bottom() ) < Part( 716, max( stem->Height(), cup->Height() ) ) )
		&& RateCupEnd( q, height, inside )
		&& q.AtMost( LowerBy( start, end ), 0, 512, height )
		&& q.AtMost( LowerBy( end, cup->Bottom() ), 0, 153, height )
		&& q.AtLeast( RighterBy( stem->Left(), cup->Left() ), 337, 460, width )
		&& q.AtLeast( stem->DistanceTo( start ), 256, 614, inside )
		&& q.Take( any, any.AtLeast( LowerBy( shaft->Top(), start ), 256, 614, inside )		// heights, against a width
			|| ( cup->SourcePointIndex() == cup->TopExtremum()
				&& any.AtLeast( DistanceBetweenPoints( start, shaft->Top() ), 256, 614, inside ) ) )
		&& vars.Set( 2, RectUnion( cup->Rect(), stem->Rect() ) )
		&& q.AtMost( SafeSegmentHeight( { cup->Top(), stem->Top() } ), 409, 819, SafeRectHeight( vars.Rect( 2 ) ) )
		&& vars.SetArc( 1, cup->GetStartPart( cup->Bottom() ) )
		&& q.AtLeast( side->DistanceTo( stem->First() ), 256, 614, inside ) ) )
	{
		return;
	}

	// hook is what the cup draws before it reaches the highest point of its left side. If the cup
	// starts at its top, hook has no length and its width is not rated.
	const CImagePoint peak = side->Top();
	CCalligraphArc* const hook = cup->GetStartPart( peak );
	const TDistance reach = RighterBy( end, cup->Left() );
	// The hook must stay clear of the stem. The gap between cup and stem is then compared with
	// reach, the horizontal way from the cup's left side to its end, and it is enough if either
	// the cup's end or the stem's start is near the other arc.
	if( !( q.Test( !hasCommonPoints( hook, stem ) )
		&& ( cup->SourcePointIndex() == cup->TopExtremum()
			|| q.AtMost( SafeRectWidth( hook->Rect() ), 307, 460, height ) )
		&& q.Take( any, any.AtMost( stem->DistanceTo( end ), 1024, 2048, reach )
			|| any.AtMost( cup->DistanceTo( stem->First() ), 1024, 2048, reach ) )
		&& RateBottoms( q, height )
		&& q.AtMost( SafeSegmentHeight( { start, peak } ), 512, 768, height )
		&& q.AtMost( SafeSegmentWidth( { start, peak } ), 358, 512,
			max( Px( 1 ), SafeSegmentWidth( { stem->First(), peak } ) ) ) ) )
	{
		return;
	}

	CCalligraphArc* const rise = cup->GetEndPart( cup->Bottom() );
	const TVectorImagePointIndex belly = cup->FindExtremum( NormalizeAngle( TangentAngle( cup ) + 90 ) );
	// The rising part may not meet the hook, which would close the cup. The two slopes are
	// compared only where belly is not the cup's last point. The closing direction test concerns a
	// cup that ends on the stem, but not at the stem's start, and below its own lower quarter.
	q.Test( !hasCommonPoints( rise, hook ) )
		&& q.Test( RighterBy( rise->Right(), end ) < max( Part( 102, cup->Width() ), q.LineThickness() ) )
		&& q.Test( stem->TopExtremum() != stem->FindExtremum( 120 ) )
		&& q.Test( side->TopExtremum() != belly )
		&& ( belly == cup->DestPointIndex()
			|| q.Direction( AngleClockWise( SafeSegmentAngle( { stem->Top(), stem->Extremum( 120 ) } ),
				SafeSegmentAngle( { peak, q.At( belly ) } ) ), -60, -25, 45, 90 ) )
		&& q.Test( cup->DistanceTo( stem->Last() ) != 0, 307 )
		&& ( !( stem->HasPoint( end ) && stem->SourcePointIndex() != cup->DestPointIndex()
			&& end.y > GetLowerQuarter( cup ) )
			|| q.Direction( SafeSegmentAngle( { stem->First(), end } ), 45, 60, 125, 160 ) );
}

// ---- The lead-in stroke ----

static void NativePatternC1473( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The stroke has to run into the start of the cup, so element 2 must already exist.
	generator->LocalizeEndByHypothesisStart( s.Arc( 2 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 512, 1024 ), CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// Lets the compound go on without this stroke. Element 3 may therefore be absent, which is why
	// the height rating, the mark's setup and the base line ask IsPresent() first.
	generator->SetCanCreateNullHypothesis( true );
}

// Compares the stroke with the cup and, through the variables, with the whole body: variable 2
// tells how far it hangs below both arcs, variable 0 how far it rises above the shaft. Both must
// have been set by the earlier ratings.
static void NativePatternC1474( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const CVariables vars = q.Vars();
	const auto leadIn = q.Arc(), cup = q.Arc( 2 );
	RateLeadInOfCup( q, cup )
		&& q.AtMost( leadIn->TotalLength(), 512, 1024, cup->TotalLength(), 409 )
		&& q.AtMost( LowerBy( leadIn->Bottom(), vars.Rect( 2 ).bottom ), 153, 307, cup->Height(), 307 )
		&& q.AtLeast( LowerBy( cup->Bottom(), leadIn->Last() ), 307, 512, cup->Height(), 307 )
		&& q.AtMost( LowerBy( vars.Arc( 0 )->Top(), leadIn->Top() ), 614, 870, cup->Height() );
}

// The stem is about as tall as the cup with its lead-in stroke.
static void NativePatternC1475( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Arc(), cup = q.Arc( 2 );
	// The lead-in stroke counts only if it rises above the cup. With the cup from y 40 to y 100
	// and the stroke's top at y 20 the height is 80 instead of 60.
	const TDistance height = leadIn.IsPresent() && cup->Top().y > leadIn->Top().y
		? LowerBy( cup->Bottom(), leadIn->Top() ) : max( Px( 1 ), cup->Height() );
	q.InRange( q.Arc( 1 )->Height(), 204, 409, 1536, 2560, height );
}

// ---- The mark ----

static void NativePatternC1476( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	generator->SetMaxSize( Part( 1280, s.Height() ) );
	// The window reaches half a frame beyond the left, right and upper edges, since the mark may
	// stick out there, and stops 665 parts of 1024 down.
	generator->LocalizeInRect( s.RelativeRect( -512, -512, 1536, 665 ) );
	generator->AllowTouchingWith( s.Arc( 2 ) );
	generator->AllowTouchingWith( s.Arc( 1 ) );
	if( s.Arc( 3 ).IsPresent() ) {
		generator->AllowTouchingWith( s.Arc( 3 ) );
	}
}

// It is over the opening of the cup, and not too big.
static bool RateMarkPlace( CQualityFrame& q )
{
	const auto stem = q.Arc( 1 ), cup = q.Arc( 2 );
	// body takes in the lead-in stroke as well, which variable 2 leaves out.
	const CImageRect mark = q.Point()->Rect(), body = RectUnion( q.Arc( 3 )->Rect(), stem->Rect(), cup->Rect() );
	const CImageSegment rim = { stem->First(), cup->First() };
	const TDistance width = SafeRectWidth( body ), height = SafeRectHeight( body );
	// Measures the middle of the mark's upper edge (0) or lower edge (1024) from the line across
	// the cup's opening. The lower edge may dip further through that line: for a body 100 high,
	// about 40 against 10.
	const auto overRim = [&]( int y ) { return DistanceFromPointToLine( GetMiddlePoint( mark, 512, y ),
		SafeSegmentLine( rim ) ); };
	return q.AtLeast( mark.DiagonalLength(), 51, 153, cup->Width() )
		&& q.AtMost( mark.DiagonalLength(), 1740, 2560, width, 307 )
		&& q.Test( q.Point()->Height() < Part( 1792, height ) )
		&& q.Test( LowerBy( mark.bottom, SafeSegmentBottom( rim ) )
			<= Part( 409, LowerBy( body.bottom, SafeSegmentBottom( rim ) ) ) )
		&& q.InRange( overRim( 0 ), -102, -102, 2201, 2816, height )
		&& q.InRange( overRim( 1024 ), -409, -409, 1945, 2560, height )
		&& q.AtMost( RighterBy( stem->First(), mark.right ), 768, 1024, RighterBy( stem->First(), cup->Left() ) )
		&& q.AtMost( RighterBy( mark.left, stem->First() ), 184, 337, width )
		&& q.Test( GetLowerQuarter( cup ) > mark.bottom )
		&& q.Test( SafeRectCenter( stem->Rect() ).y > mark.bottom );
}

// It may touch one side, in one point, if it does not merely prolong that side.
static bool RateMarkContacts( CQualityFrame& q )
{
	const auto mark = q.Point();
	const auto stem = q.Arc( 1 ), cup = q.Arc( 2 ), leadIn = q.Arc( 3 ), shaft = q.Vars().Arc( 0 );
	const auto side = q.Vars().Arc( 1 );
	const bool onStem = mark->HasCommonPointsWith( stem ), onCup = mark->HasCommonPointsWith( cup );
	// Narrower than half its height: 10 by 24 is upright, 10 by 18 is not. An upright mark on one
	// side must have its top above the top of the other side.
	const bool isUpright = mark->Width() < Part( 512, mark->Height() );
	const CImageRect rect = mark->Rect();
	// Contact with one side costs a factor of 716. The factor is 0 when the mark touches the stem
	// together with the cup or the lead-in stroke, so it cannot bridge them.
	return ( !onStem || q.Constant( onCup ? 0 : 716 ) )
		&& ( !onCup || q.Constant( 716 ) )
		&& ( !( leadIn.IsPresent() && mark->HasCommonPointsWith( leadIn ) ) || q.Constant( onStem ? 0 : 716 ) )
		&& ( !onCup || q.Test( cup->CountCommonVerticesWith( mark ) == 1 ) )
		&& ( !onStem || q.Test( stem->CountCommonVerticesWith( mark ) == 1 ) )
		&& q.Test( mark->Height() < max( stem->Height(), cup->Height() ), 512 )
		&& ( mark->HasContour()
			|| ( q.AtLeast( rect.DiagonalLength(), 1024, 1536, q.LineThickness() )
				&& ( !( stem->DestPointIndex() != stem->BottomExtremum() && mark->HasCommonPointsWith( shaft ) )
					|| q.Test( !mark->HasCommonPointsWith( stem->GetEndPart( stem->Bottom() ) ) ) ) ) )
		&& q.Test( !( ( onStem || onCup ) && mark->Width() < mark->Height() ), 512 )
		&& ( !( onStem && isUpright ) || q.Test( cup->Rect().top > rect.top ) )
		&& ( !( onCup && isUpright ) || q.Test( stem->Rect().top > rect.top ) )
		&& ( !( onCup && !mark->HasCommonPointsWith( side ) && isUpright ) || q.Test( side->Rect().top > rect.top ) );
}

static void NativePatternC1477( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Point();
	// When both extremums are the same point there is no way between them to follow, and the mark
	// keeps the rating it has from place and contacts.
	if( !( RateMarkPlace( q ) && RateMarkContacts( q ) ) || mark->FindExtremum( 160 ) == mark->FindExtremum( 20 ) ) {
		return;
	}
	// A mark of one stroke sags in the middle.
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( mark->Extremum( 160 ), mark->Extremum( 20 ) );
	// Equal lengths mean that the way uses up the whole mark. With a side branch of 5 on a way of
	// 30, the black length is 35 and the sag is not rated.
	if( way->IsDefined() && mark->BlackSegmentsLength() == way->TotalLength() ) {
		CAny any;
		q.AtLeast( way->RightDimentionlessLinearity(), 0, 102, 512 )
			&& ( mark->HasContour()
				|| q.Take( any, any.AtMost( way->LeftDimentionlessLinearity(), 102, 512, 307 )
					|| any.Constant( 512 ) ) );
	}
}

// The stem may reach further below the cup where the mark stands by itself.
static void NativePatternC1478( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc( 1 ), cup = q.Arc( 2 );
	// Positive when the stem reaches lower. At a height of 100, the bounds are about 40 and 70 for
	// a mark with a contour and about 33 and 60 for another.
	const TDistance height = max( stem->Height(), cup->Height() ), excess = LowerBy( stem->Bottom(), cup->Bottom() );
	q.Point()->HasContour() ? q.AtMost( excess, 409, 716, height, 409 ) : q.AtMost( excess, 337, 614, height );
}

// The whole compound. Sets the upper base line over the highest stroke.
static void NativePatternC1479( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc( 2 ), leadIn = q.Arc( 3 );
	// y grows downwards, so the smallest one wins. Tops at y 30 for the stem, 25 for the cup and
	// 28 for the lead-in stroke leave the cup's point.
	CImagePoint top = q.Arc( 1 )->Top();
	if( top.y > cup->SafeRect().top ) {
		top = cup->Top();
	}
	if( leadIn.IsPresent() && top.y > leadIn->SafeRect().top ) {
		top = leadIn->Top();
	}
	q.PlaceUpperBaseLine( top, q.Point( 4 )->HasContour() );
}

// The functions are static, so they can be reached from elsewhere only through this table. A new
// pattern needs an entry under its number.
extern const CNativePatterns Patterns = {
	{ 1467, SameAs( 232 ) }, { 1468, NativePatternC1468 }, { 1469, NativePatternC1469 }, { 1470, NativePatternC1470 },
	{ 1471, NativePatternC1471 }, { 1472, NativePatternC1472 }, { 1473, NativePatternC1473 },
	{ 1474, NativePatternC1474 }, { 1475, NativePatternC1475 }, { 1476, NativePatternC1476 },
	{ 1477, NativePatternC1477 }, { 1478, NativePatternC1478 }, { 1479, NativePatternC1479 } };

} // namespace Native::C1467_CupAndStemUnderMark
