// A curved stem on the right (1), a cup that joins it from the left (2), perhaps a lead-in to the cup and an arch over
// both. Variables: 0 the stem and 1 the cup down to their lowest points; 2 the rectangle of both; 3 the line thickness.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2024_CupBesideStem {

// Searches for and rates the elements of a compound shape in steps that build on one another. For
// each element one function tells a generator where and how to search, and later functions rate
// the result through a quality frame. Rating the stem leaves the line thickness and the stem's
// descent in the variables; rating the cup adds the joint rectangle and the cup's descent. The
// ratings of the lead-in and the arch read these values, so stem and cup have to be rated first.
// Most ratings are chains of && that stop at the first check to return false.
static void NativePatternC2024( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 250 );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 204, 1024, 1024 ), CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 307, 0, 1024, 716 ), -50, CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 337, 204, 1024, 819 ), CFit( 819 ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
}

// Leaves variables 3 and 0.
static void NativePatternC2025( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc();
	const auto vars = q.Vars();
	const TDistance length = stem->TotalLength(), diagonal = stem->Rect().DiagonalLength();
	// This stands outside the chain below, so it is also rated for a stem that the chain goes on
	// to reject.
	q.ForGenerator().AtLeast( length, 204, 1280, q.Height() );
	// Variable 3 has to be set before the chain, because the second alternative for the reverse
	// bend reads it.
	vars.Set( 3, q.LineThickness() );
	const TDistance extent = TangentExtent( stem );
	CAny any;
	// SetArc comes last, so variable 0 is written only for a stem that has passed the other checks
	// of this chain. The reverse bend is measured against the stem's extent first and against the
	// line thickness only if that fails. Once the reverse bend reaches its part of the extent, the
	// strictness check is skipped.
	if( !( q.AtMost( stem->Curvature(), 1228, 2048, extent )
		&& q.Take( any, any.AtMost( stem->AntiCurvature(), 51, 204, extent, 204 )
			|| any.AtMost( stem->AntiCurvature(), 512, 1024, vars.Distance( 3 ), 204 ) )
		&& q.Direction( TangentAngle( stem ), q.Style( 1 ) ? -20 : 0, 15, 135, 150 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 337, length, 204 )
		&& ( stem->AntiCurvature() >= Part( 102, extent )
			|| q.AtMost( stem->TotalStrictness(), 102, 256, diagonal, 204 ) )
		&& q.Test( RighterBy( stem->Left(), q.Rect().left ) > Part( 204, q.Width() ) )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& ( !stem->HasEndCurl() || q.AtMost( stem->EndCurl()->TotalLength(), 102, 204, length, 307 ) )
		&& ( !stem->HasStartCurl() || q.Test( stem->StartCurl()->TotalLength() < Part( 337, length ) ) )
		&& ( !stem->SelfCrossAtStart()
			|| q.Test( stem->GetStartPart( stem->First() )->Rect().DiagonalLength() < Part( 512, diagonal ) ) )
		&& vars.SetArc( 0, stem->GetStartPart( stem->Bottom() ) ) ) )
	{
		return;
	}

	// A curl at the end is represented by its highest point; without one, the tip is where the
	// tangent ends.
	const CImagePoint tip = stem->HasEndCurl() ? stem->EndCurl()->Top() : stem->Tangent().dest;
	// LowerBy is positive when its first point lies below its second, with y growing downwards.
	// With the head at y 20 and the tip at y 50 this gives 30. Style 1 rates -30 against upper
	// limits, so it restrains only a tip that rises above the head; the other styles rate 30
	// against lower limits and so ask for a tip below the head.
	const TDistance belowHead = LowerBy( tip, vars.Arc( 0 )->Top() );
	( q.Style( 1 ) ? q.AtMost( -belowHead, 0, 204, stem->Height() ) : q.AtLeast( belowHead, 0, 307, stem->Height() ) )
		&& q.AtMost( stem->GetStartPart( stem->Top() )->Rect().DiagonalLength(), 256, 512, diagonal, 409 );
}

// Only the middle and the start of the cup get a search area, both towards the left. The end gets
// none here; RateEndOfCup judges its place once the cup exists.
static void NativePatternC2026( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 0, 409, 512, 1024 ), CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 716, 512 ), -80, CFit() );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtEnd();
	generator->IgnoreCircle();
}

// Keeps a length usable as the unit of a limit. A flat arc has height 0, and parts of 0 would all
// shrink to the same zero limit; here 0 becomes Px( 1 ), while larger lengths pass unchanged.
static TDistance AtLeastPixel( TDistance length )
{
	return max( Px( 1 ), length );
}

// The middle of the lower half of an arc's rectangle.
static CImagePoint LowerMiddle( CCalligraphArc* arc )
{
	// For a rectangle from y 0 to y 100 this is the point at y 75, halfway across.
	return SafeRectCenter( arc->Rect().BottomHalf() );
}

// The cup ends on the stem, or freely before it. The opening is the room between the cup's left side and the stem.
static bool RateEndOfCup( CQualityFrame& q, TDistance height, TDistance opening )
{
	const auto cup = q.Arc(), stem = q.Arc( 1 );
	const CImagePoint end = cup->Last(), head = stem->First();
	// If the arcs share points, the cup's own end has to be on the stem and the two may intersect
	// only once, so a cup that merely crosses the stem fails. The end may lie only slightly above
	// the stem's head.
	if( hasCommonPoints( cup, stem ) ) {
		return q.Test( stem->HasPoint( end ) )
			&& q.Test( numberOfIntersections( cup, stem ) == 1 )
			&& q.AtMost( LowerBy( head, end ), 102, 153, height )
			&& q.AtMost( LowerBy( end, stem->Bottom() ), 0, 102, height )
			&& q.Test( DistanceFromPointToLine( head, SafeSegmentLine( cup->Tangent() ) ) <= 0 )
			&& q.Test( cup->IsTouchedByEndFromRight( stem ) );
	}
	// Without contact the end has to be bare, or close in a loop smaller than the line thickness.
	// Its height is treated more loosely than above. Below the head its room is measured to the
	// stem itself; at or above the head there is no stem beside it, so the horizontal offset from
	// the head is used, with more tolerance to the left than to the right.
	return q.Test( cup->SelfCrossAtEnd() ? cup->GetEndPart( end )->Rect().DiagonalLength() < q.LineThickness()
			: cup->IsBareEnd( 0 ) )
		&& q.AtMost( LowerBy( head, end ), 409, 870, height )
		&& q.AtMost( LowerBy( end, stem->Bottom() ), 0, 102, height )
		&& ( end.y > head.y ? q.InRange( stem->SignedDistanceToPoint( end ), 0, 0, 460, 768, opening )
			: q.InRange( RighterBy( end, head ), -768, -460, 102, 204, opening ) );
}

// How far the stem may reach below the cup is a matter of style.
static bool RateFootOfStem( CQualityFrame& q )
{
	const auto cup = q.Arc(), stem = q.Arc( 1 );
	// Taking the smaller height keeps one tall arc from loosening the limit: a stem of 120 and a
	// cup of 90 give 90.
	const TDistance below = LowerBy( stem->Bottom(), cup->Bottom() ), height = min( stem->Height(), cup->Height() );
	if( q.Style( 2 ) ) {
		// The axis runs from the stem's top to its extremum at 120. Its end points are compared
		// before the projection, which needs a segment of nonzero length.
		const CImageSegment axis{ q.Vars().Arc( 0 )->Top(), stem->Extremum( 120 ) };
		CAny any;
		return q.Test( axis.source != axis.dest )
			&& q.Take( any, any.AtMost( below, 204, 614, height )
				|| any.AtLeast( ProjectionPointToSegment( cup->Bottom(), axis ), 512, 819 ) );
	}
	// Style 2 has already returned, and style 1 is tested before style 3. Style 3 takes the height
	// of the whole frame as its unit, not that of the arcs.
	return q.Style( 1 ) ? q.AtMost( below, 307, 1024, height )
		: q.Style( 3 ) ? q.AtMost( below, 307, 614, q.Height() ) : q.AtMost( below, 256, 716, height );
}

// Beside a straight stem the whole cup stays on its left.
static bool RateBottomOfCup( CQualityFrame& q, TDistance height )
{
	const auto cup = q.Arc(), stem = q.Arc( 1 );
	const TDistance below = LowerBy( cup->Bottom(), stem->Bottom() );
	// Beside a stem bent more than this the cup may reach further below it. If such a stem does
	// not end at its lowest point, its end is also compared with the middle of the cup's lower
	// half.
	if( stem->Curvature() > Part( 153, TangentExtent( stem ) ) ) {
		return q.AtMost( below, 512, 1024, stem->Height() )
			&& ( stem->DestPointIndex() == stem->BottomExtremum()
				|| q.AtMost( LowerBy( LowerMiddle( cup ), stem->Last() ), 358, 768, height ) );
	}
	// The distance is signed, and its positive side is the cup's side. The cup's leftmost point is
	// tested for a positive value first because that value is then the unit for the cup's start.
	const auto aside = [&]( CImagePoint point ) { return DistanceFromPointToSegment( point, stem->Tangent() ); };
	return q.AtMost( below, 256, 665, stem->Height() )
		&& q.Test( aside( cup->Left() ) > 0 )
		&& q.AtLeast( aside( cup->First() ), 256, 358, aside( cup->Left() ) );
}

// The cup comes down about as the stem does, and rises again without turning back. The lead is its part before its top.
static void RateSidesOfCup( CQualityFrame& q, TDistance height, CCalligraphArc* lead )
{
	// Reads variable 1, so it may be called only after the cup's descent has been stored.
	const auto cup = q.Arc(), stem = q.Arc( 1 ), descent = q.Vars().Arc( 1 );
	const CImagePoint top = descent->Top(), end = cup->Last();
	if( !( q.AtMost( SafeSegmentHeight( { cup->First(), top } ), 512, 768, height )
		&& q.AtMost( SafeSegmentWidth( { cup->First(), top } ), 358, 512,
			AtLeastPixel( SafeSegmentWidth( { stem->First(), top } ) ) ) ) )
	{
		return;
	}
	// The rise runs from the cup's lowest point to its end. It may not meet the lead, and it may
	// bulge to the right of its end only by less than the larger of two allowances: with a line
	// thickness of 6 and a part of the width of 4, by less than 6.
	CCalligraphArc* const rise = cup->GetEndPart( cup->Bottom() );
	if( !( q.Test( !hasCommonPoints( rise, lead ) )
		&& q.Test( RighterBy( rise->Right(), end ) < max( Part( 102, cup->Width() ), q.Vars().Distance( 3 ) ) ) ) )
	{
		return;
	}

	// The extremum is taken at right angles to the cup's tangent, so a tilted cup is measured
	// along its own depth: a tangent at 20 looks for the extremum at 110.
	const auto deepest = cup->FindExtremum( NormalizeAngle( TangentAngle( cup ) + 90 ) );
	// The first two tests make sure that the segments compared below have distinct end points,
	// since otherwise they would have no direction. The comparison is skipped when the cup's
	// deepest point is its end. The last check applies only if the cup ends on the stem away from
	// the stem's head and below the middle of the cup's lower half.
	q.Test( stem->TopExtremum() != stem->FindExtremum( 120 ) )
		&& q.Test( descent->TopExtremum() != deepest )
		&& ( deepest == cup->DestPointIndex()
			|| q.Direction( AngleClockWise( SafeSegmentAngle( { stem->Top(), stem->Extremum( 120 ) } ),
				SafeSegmentAngle( { top, q.At( deepest ) } ) ), -60, -25, 45, 90 ) )
		&& q.Test( cup->DistanceTo( stem->Last() ) != 0, 307 )
		&& ( !( stem->HasPoint( end ) && stem->SourcePointIndex() != cup->DestPointIndex()
				&& end.y > LowerMiddle( cup ).y )
			|| q.Direction( SafeSegmentAngle( { stem->First(), end } ), 45, 60, 125, 160 ) );
}

// Leaves variables 2 and 1.
static void NativePatternC2027( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	// Variable 0 comes from the rating of the stem. Variable 1 is set only in the second chain
	// below, so descent must not be dereferenced before that.
	const auto cup = q.Arc(), stem = q.Arc( 1 ), stemDescent = vars.Arc( 0 ), descent = vars.Arc( 1 );
	q.ForGenerator().AtLeast( cup->Height(), 256, 1024, q.Height() );
	if( !( q.InRange( cup->Curvature(), 102, 256, 1536, 2560, TangentExtent( cup ) )
		&& q.AtMost( cup->TotalStrictness(), 102, 307, cup->Height(), 307 )
		&& q.AtMost( cup->WhiteSegmentsLength(), 0, 460, cup->TotalLength(), 204 )
		&& ( !cup->HasStartCurl() || q.Test( cup->StartCurl()->TotalLength() < Part( 256, cup->Width() ) ) )
		&& q.Direction( TangentAngle( cup ), -45, -20, 120, 135 )
		&& q.InRange( cup->Height(), 204, 614, 3072, 5120, AtLeastPixel( stem->Height() ) ) ) )
	{
		return;
	}

	const CImagePoint start = cup->First(), end = cup->Last();
	const TDistance height = AtLeastPixel( cup->Height() ), depth = stem->DistanceTo( cup->Left() );
	// The smaller of the distance to the stem and the horizontal room counts: 30 and 24 give 24.
	// If the cup's left side is not left of the stem's head, the result is not positive and the
	// first test below rejects the cup.
	const TDistance opening = min( depth, RighterBy( stem->First(), cup->Left() ) );
	// A cup that starts at its top may qualify by its plain distance from the stem's top instead
	// of the horizontal room, and the width of its lead is not rated later.
	const bool startsAtTop = cup->SourcePointIndex() == cup->TopExtremum();
	CAny any;
	// The order matters. The opening is proved positive before it serves as a unit, variable 2 is
	// stored before its height is used, and variable 1 is stored before descent is read.
	if( !( q.Test( opening > 0 )
		&& RateEndOfCup( q, height, opening )
		&& q.AtMost( LowerBy( start, end ), 0, 512, height )
		&& q.AtMost( LowerBy( end, cup->Bottom() ), 0, 153, height )
		&& q.AtLeast( RighterBy( stem->Left(), cup->Left() ), 337, 460, AtLeastPixel( cup->Width() ) )
		&& q.AtLeast( stem->DistanceTo( start ), 256, 614, opening )
		&& q.Take( any, any.AtLeast( RighterBy( stemDescent->Top(), start ), 256, 614, opening )
			|| ( startsAtTop && any.AtLeast( DistanceBetweenPoints( start, stemDescent->Top() ), 256, 614, opening ) ) )
		&& vars.Set( 2, RectUnion( cup->Rect(), stem->Rect() ) )
		&& q.AtMost( SafeSegmentHeight( { cup->Top(), stem->Top() } ), 409, 819, SafeRectHeight( vars.Rect( 2 ) ) )
		&& vars.SetArc( 1, cup->GetStartPart( cup->Bottom() ) )
		&& q.AtLeast( descent->DistanceTo( stem->First() ), 256, 614, opening ) ) )
	{
		return;
	}

	// Needs variable 1, so it has to stay after the chain that sets it.
	CCalligraphArc* const lead = cup->GetStartPart( descent->Top() );
	if( q.Test( !hasCommonPoints( lead, stem ) )
		&& ( startsAtTop || q.AtMost( SafeRectWidth( lead->Rect() ), 307, 409, height ) )
		&& q.Take( any, any.Test( stem->HasPoint( end ) ) || any.AtMost( stem->DistanceTo( end ), 204, 614, depth )
			|| any.Test( cup->DistanceTo( stem->First() ) < 2 * vars.Distance( 3 ) ) )
		&& RateFootOfStem( q )
		&& RateBottomOfCup( q, height ) )
	{
		RateSidesOfCup( q, height, lead );
	}
}

// In style 2 a cup that ends on a straight stem, or at the foot of a curved one, has to rise before it does.
static void NativePatternC2028( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc(), stem = q.Arc( 1 );
	if( q.Style( 2 ) && stem->HasPoint( cup->Last() )
		&& ( ( stem->RightDimentionlessLinearity() < Ratio( 102 )
				&& stem->DestPointIndex() == stem->FindExtremum( 100 ) )
			|| cup->Last().y >= stem->Extremum( 110 ).y ) )
	{
		// Outside the case above nothing is rated. The rise from the cup's lowest side to its end
		// is measured in line thicknesses, not in parts of the cup.
		q.AtLeast( LowerBy( cup->Extremum( 90 ), cup->Last() ), 0, 1536, q.LineThickness(), 512 );
	}
}

// The lead-in has to run into the start of the cup and turns the opposite way. It is optional, so
// C2031 asks whether it is present before reading it.
static void NativePatternC2029( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeEndByHypothesisStart( s.Arc( 2 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 512, 1024 ), CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

static void NativePatternC2030( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto lead = q.Arc(), cup = q.Arc( 2 );
	const TDistance extent = TangentExtent( lead ), line = q.LineThickness();
	const auto endsAtBottom = [&] { return lead->DestPointIndex() == cup->BottomExtremum(); };
	// The lead may bend either way, but if it bends both ways each bend has to stay below the line
	// thickness. With a line of 4, bends of 5 and 0 pass this pair of tests, and so do 3 and 3,
	// but 5 and 3 fail. A lead that ends at the cup's lowest point has its length limited by the
	// line thickness, any other by the cup's length.
	q.AtMost( lead->Curvature(), 1331, 2048, extent, 307 )
		&& q.Test( lead->AntiCurvature() < Part( 307, extent ) )
		&& ( lead->AntiCurvature() <= 0 || q.Test( lead->Curvature() < line ) )
		&& ( lead->Curvature() <= 0 || q.Test( lead->AntiCurvature() < line ) )
		&& q.Direction( TangentAngle( lead ), -90, -90, 60, 60 )
		&& q.Test( cup->SourcePointIndex() == lead->DestPointIndex() || lead->IsTouchedByEndFromRight( vars.Arc( 1 ) ) )
		&& q.Test( !cup->HasPoint( lead->First() ), q.Style( 3 ) ? 716 : 0 )
		&& q.AtMost( cup->DistanceTo( lead->First() ), 870, 1024, cup->Rect().DiagonalLength(), 307 )
		&& q.Test( cup->GetStartPart( lead->Last() )->TotalLength() < Part( 665, cup->TotalLength() ) )
		&& q.Test( lead->IsBareStart( 0 ) || ( q.Style( 3 ) && cup->ContainsPoint( lead->SourcePointIndex() ) ) )
		&& ( endsAtBottom()
			? q.Test( lead->TotalLength() <= Part( 1536, vars.Distance( 3 ) ) )
				&& q.AtMost( LowerBy( lead->Bottom(), vars.Rect( 2 ).bottom ), 153, 307, cup->Height(), 307 )
			: q.AtMost( lead->TotalLength(), 512, 1024, cup->TotalLength(), 409 )
				&& q.AtLeast( LowerBy( cup->Bottom(), lead->Bottom() ), -102, 409, cup->Height(), 307 ) )
		&& q.AtMost( LowerBy( vars.Arc( 0 )->Top(), lead->Top() ), 614, 870, cup->Height() );
}

// The stem against the cup together with its lead-in.
static void NativePatternC2031( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto lead = q.Arc(), stem = q.Arc( 1 ), cup = q.Arc( 2 );
	TDistance height = AtLeastPixel( cup->Height() );
	// A lead that rises above the cup extends the height to its own top. With the cup from y 40 to
	// y 100 and the lead's top at y 25, the height is 75 instead of 60.
	if( lead.IsPresent() && cup->Top().y > lead->Top().y ) {
		height = LowerBy( cup->Bottom(), lead->Top() );
	}
	// The tops of stem and cup are compared only without a lead; with one, C2030 has already
	// compared the lead's top with the stem's.
	q.InRange( stem->Height(), 204, 409, 1536, 2560, height )
		&& ( lead.IsPresent()
			|| q.InRange( LowerBy( vars.Arc( 0 )->Top(), vars.Arc( 1 )->Top() ), -1024, -512, 614, 819, height ) );
}

// The arch may start at the cup's start or at a chain end in the given area, but it has to end at
// the stem's start. The null hypothesis allows the shape to do without an arch.
static void NativePatternC2032( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeEndByHypothesisStart( s.Arc( 1 ) );
	generator->LocalizeStartByHypothesisStart( s.Arc( 2 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 1024, 819 ), CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2033( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	// Sharing points with both descents, variables 0 and 1, is what ties the arch to stem and cup;
	// contact with the stem's foot or the cup's rise alone is not enough.
	q.Test( arch->Curvature() < Part( 3072, TangentExtent( arch ) ) )
		&& q.Test( arch->AntiCurvature() < Part( 512, TangentExtent( arch ) ) )
		&& q.Test( hasCommonPoints( q.Vars().Arc( 0 ), arch ) )
		&& q.Test( hasCommonPoints( q.Vars().Arc( 1 ), arch ) );
}

// The numbers connect the steps to their functions, so a new function has no effect until it is
// listed here. Entry 2034 has no function of its own and refers to 186.
extern const CNativePatterns Patterns = {
	{ 2024, NativePatternC2024 }, { 2025, NativePatternC2025 }, { 2026, NativePatternC2026 },
	{ 2027, NativePatternC2027 }, { 2028, NativePatternC2028 }, { 2029, NativePatternC2029 },
	{ 2030, NativePatternC2030 }, { 2031, NativePatternC2031 }, { 2032, NativePatternC2032 },
	{ 2033, NativePatternC2033 }, { 2034, SameAs( 186 ) } };

} // namespace Native::C2024_CupBesideStem
