// A stem on the right (1, an arc) with a cup (2) hung to its upper left. A lead-in stroke (3) may precede the cup, and
// a lid (4) counts against it. Variables: 0 the stem down to its bottom, 1 the left side of the cup, 2 the rectangle of
// both, 3 the line thickness.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CombStrokes.h>

namespace Native::C1305_CupOnRightStem {

// ---- The stem ----

static void NativePatternC1305( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImageRect rect = s.Rect();
	// The stem is expected to run from a point up and to the right down to one at the lower right,
	// so the path between these two extrema is tried first.
	const TVectorImagePointIndex top = s.Tools()->VectorExtremumInRect( rect.TopHalf(), -30 );
	const TVectorImagePointIndex bottom = s.Tools()->VectorExtremumInRect( rect.BottomHalf(), 45 );
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( s.At( top ), s.At( bottom ) );
	// The path is taken as the stem only if both ends are free, it is taller than half the frame
	// and it comes within a tenth of the bottom and right edges. Its topmost point must also be
	// the very point the search began from; otherwise the path climbs higher somewhere and is not
	// a plain stem.
	if( way->IsDefined()
		&& way->Height() > Part( 512, s.Height() )
		&& way->IsBareEnd( 0 ) && way->IsBareStart( 0 )
		&& LowerBy( rect.bottom, way->Bottom() ) < Part( 102, s.Height() )
		&& RighterBy( rect.right, way->Right() ) < Part( 102, s.Width() )
		&& ( way->RightDimentionlessLinearity() < Ratio( 102 ) || RighterBy( s.At( bottom ), s.At( top ) ) > 0 )
		&& way->FindExtremum( -90 ) == top )
	{
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect(), CFit() );
		generator->LocalizeStartByHypothesisStart( way );
	} else {
		// Without a usable path the stem is sought by regions, with its start in the upper right
		// part and its end at a lowest point in the lower half.
		generator->LocalizeStartByBareChainEnd( s.RelativeRect( 307, 0, 1024, 716 ), CFit( 819 ) );
		generator->LocalizeStartByExtremum( s.RelativeRect( 307, 0, 1024, 716 ), -50, CFit() );
		generator->LocalizeMiddle( s.RelativeRect( 337, 204, 1024, 819 ), CFit( 819 ) );
		generator->LocalizeEndByExtremum( s.RelativeRect( 256, 512, 1024, 1024 ), 90, CFit( 716 ) );
	}
	// These settings apply to both branches above. The stem bends counterclockwise, as does the
	// cup in C1308, while the lead-in stroke and the lid bend clockwise.
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCounterClockwise();
}

static void NativePatternC1306( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	const TDistance span = TangentExtent( stem ), length = stem->TotalLength(), size = stem->Rect().DiagonalLength();
	// Rates the stem alone. The limits for the bend are 1.2 and 2 times its extent, and the
	// general direction is downwards, ideally between 15 and 135 degrees. Straightness is checked
	// only when the stem bends back by less than a tenth of its extent, and curls are measured
	// only where they exist.
	q.AtMost( stem->Curvature(), 1228, 2048, span )
		&& q.Direction( TangentAngle( stem ), 0, 15, 135, 150 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 337, length, 204 )
		&& ( stem->AntiCurvature() >= Part( 102, span ) || q.AtMost( stem->MaxStrictness(), 51, 204, size ) )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& q.Test( !stem->SelfCrossAtStart() )
		&& ( !stem->HasEndCurl() || q.AtMost( stem->EndCurl()->Width(), 102, 204, length, 256 ) )
		&& ( !stem->HasStartCurl() || q.Test( stem->StartCurl()->TotalLength() < Part( 337, length ) ) )
		&& ( !stem->SelfCrossAtStart()		// always so by now
			|| q.Test( stem->GetStartPart( stem->First() )->Rect().DiagonalLength() < Part( 512, size ) ) )
		&& q.AtMost( stem->GetStartPart( stem->Bottom() )->RightDimentionlessLinearity(), 337, 768, 307 )
		&& q.Test( stem->IsBareEnd( q.LineThickness() ), 409 );
}

// The foot of the stem does not rise back to its top.
static void NativePatternC1307( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const CVariables vars = q.Vars();
	const auto stem = q.Arc();
	CAny any;
	// Has to be set before the test below, which reads variable 3 as its second measure. C1310,
	// C1312 and C1315 read it later.
	vars.Set( 3, q.LineThickness() );
	// Some bending back is allowed, measured either against the extent of the stem or against the
	// line thickness. The second way helps short stems in thick lines: with a thickness of 10 its
	// limits are 5 and 10 pixels.
	if( !q.Take( any, any.AtMost( stem->AntiCurvature(), 51, 204, TangentExtent( stem ), 204 )
		|| any.AtMost( stem->AntiCurvature(), 512, 1024, vars.Distance( 3 ), 204 ) ) )
	{
		return;
	}
	vars.SetArc( 0, stem->GetStartPart( stem->Bottom() ) );
	// If the foot ends in a curl, the top of the curl is what could rise too high, so that point
	// is used instead of the end of the stem.
	const CImagePoint tip = stem->HasEndCurl() ? stem->EndCurl()->Top() : stem->Tangent().dest;
	// The tip is compared with the top of the shaft just stored in variable 0. For a stem 100 high
	// the limits are 0 and about 30 below that top.
	q.AtLeast( LowerBy( tip, vars.Arc( 0 )->Top() ), 0, 307, stem->Height() )
		&& q.AtMost( stem->GetStartPart( stem->Top() )->Rect().DiagonalLength(), 256, 512,
			stem->Rect().DiagonalLength(), 409 );
}

// ---- The cup ----

static void NativePatternC1308( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The left half of the frame is enough for the middle of the cup, since the stem stands on the
	// right. The jump and the strictness are the same as for the stem.
	generator->LocalizeMiddle( s.RelativeRect( 0, 204, 512, 819 ), CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 716, 512 ), -120, CFit() );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtEnd();
	generator->IgnoreCircle();
}

static void NativePatternC1309( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	// The height is rated separately, for the generator; its result does not stop the chain below.
	q.ForGenerator().AtLeast( cup->Height(), 256, 1024, q.Height() );
	q.InRange( cup->Curvature(), 102, 256, 1536, 2560, TangentExtent( cup ), 512 )
		&& q.AtMost( cup->MaxStrictness(), 102, 204, cup->Rect().DiagonalLength() )
		&& q.AtMost( cup->WhiteSegmentsLength(), 0, 460, cup->TotalLength(), 204 )
		&& ( !cup->HasStartCurl() || q.Test( cup->StartCurl()->TotalLength() < Part( 256, cup->Width() ) ) )
		&& q.Direction( TangentAngle( cup ), -45, -20, 120, 135 );
}

// The cup hangs left of the upper part of the stem, and is open at the top.
static bool RateCupPlace( CQualityFrame& q, TDistance height )
{
	// Needs the stem in variable 0 from C1307 and the common box in variable 2, which C1310 sets
	// just before the call.
	const CVariables vars = q.Vars();
	const auto cup = q.Arc(), stem = q.Arc( 1 ), shaft = vars.Arc( 0 );
	const CImagePoint start = cup->First(), end = cup->Last();
	const CImageSegment bottoms = { cup->Bottom(), stem->Bottom() };
	// The common box must be less than 3.8 times as high as wide: under 76 for a width of 20. The
	// two bottoms must differ before the angle between them is taken, since a segment of no length
	// has no direction. That angle, from 15 to 180 degrees, puts the stem's bottom below the
	// cup's.
	if( !( q.Test( SafeRectHeight( vars.Rect( 2 ) ) < Part( 3891, SafeRectWidth( vars.Rect( 2 ) ) ) )
		&& q.AtLeast( RighterBy( stem->First(), start ), 102, 256, q.Width() )
		&& q.Test( DistanceBetweenPoints( stem->First(), start ) > Part( 563, cup->Width() ) )
		&& q.Test( preciseDistance( bottoms ) > 0 )
		&& q.Direction( SafeSegmentAngle( bottoms ), 15, 30, 180, 180, 378, 1024 )
		&& q.InRange( LowerBy( cup->Bottom(), stem->First() ), 153, 204, 614, 870, stem->Height(), 512, 307 )
		&& q.InRange( cup->Height(), 102, 307, 921, 1536, max( stem->Height(), Px( 1 ) ), 0, 512 ) ) )
	{
		return false;
	}
	// This is the room inside the cup, the smaller of the horizontal and the true distance from
	// its leftmost point to the stem. It is the scale of the tests below, so it is checked to be
	// positive first.
	const TDistance inside = min( RighterBy( stem->First(), cup->Left() ), stem->DistanceTo( cup->Left() ) );
	CAny any;
	// A cup that touches the stem must meet it exactly once. One that does not must have a free
	// end, or an end loop smaller than the line thickness. The start has to keep its distance from
	// the stem so that the mouth stays open: with a room of 40 the limits are about 10 and 24.
	return q.Test( inside > 0 )
		&& ( hasCommonPoints( cup, stem )
			? q.Test( numberOfIntersections( cup, stem ) == 1 )
				&& q.Test( DistanceFromPointToLine( stem->First(), SafeSegmentLine( cup->Tangent() ) ) <= 0 )
			: q.Test( cup->SelfCrossAtEnd() ? cup->GetEndPart( end )->Rect().DiagonalLength() < q.LineThickness()
				: cup->IsBareEnd( 0 ) ) )
		&& q.AtMost( LowerBy( start, end ), 0, 512, height )
		&& q.AtMost( LowerBy( end, cup->Bottom() ), 0, 153, height )
		&& q.AtLeast( stem->DistanceTo( start ), 256, 614, inside )
		&& q.Take( any, any.AtLeast( RighterBy( shaft->Top(), start ), 256, 614, inside )
			|| ( cup->SourcePointIndex() == cup->TopExtremum()
				&& any.AtLeast( DistanceBetweenPoints( start, shaft->Top() ), 256, 614, inside ) ) )
		&& q.AtMost( SafeSegmentHeight( { cup->Top(), stem->Top() } ), 409, 819, SafeRectHeight( vars.Rect( 2 ) ) );
}

static void NativePatternC1310( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const CVariables vars = q.Vars();
	const auto cup = q.Arc(), stem = q.Arc( 1 ), side = vars.Arc( 1 );
	// Must be stored before RateCupPlace, which reads it; C1312 uses it too.
	vars.Set( 2, RectUnion( cup->Rect(), stem->Rect() ) );
	// At least one pixel, because the height serves as a scale below and a flat cup would make it
	// zero.
	const TDistance height = max( cup->Height(), Px( 1 ) );
	if( !RateCupPlace( q, height ) ) {
		return;
	}

	// Must come before peak is read, as side stands for this variable. It is filled only after the
	// place of the cup has passed.
	vars.SetArc( 1, cup->GetStartPart( cup->Bottom() ) );
	const CImagePoint start = cup->First(), end = cup->Last(), peak = side->Top();
	// The hook is what comes before the highest point of the left side, so it shrinks to nothing
	// when the cup starts at its top.
	CCalligraphArc* const hook = cup->GetStartPart( peak );
	const TDistance reach = RighterBy( end, cup->Left() );
	CAny any;
	// The hook must stay off the stem. Its width matters only if the start is more than 1.5 line
	// thicknesses from the cup's top: 6 pixels for a thickness of 4. The gap between cup and stem
	// is judged against reach, from either side, and one good result is enough.
	if( !( q.Test( !hasCommonPoints( hook, stem ) )
		&& ( DistanceBetweenPoints( start, cup->Top() ) <= Part( 1536, q.LineThickness() )
			|| q.AtMost( SafeRectWidth( hook->Rect() ), 307, 409, height ) )
		&& q.Take( any, any.AtMost( stem->DistanceTo( end ), 1024, 2048, reach )
			|| any.AtMost( cup->DistanceTo( stem->First() ), 1024, 2048, reach ) )
		&& q.AtMost( SafeSegmentHeight( { start, peak } ), 512, 768, height )
		&& q.AtMost( SafeSegmentWidth( { start, peak } ), 358, 512,
			max( SafeSegmentWidth( { stem->First(), peak } ), Px( 1 ) ) ) ) )
	{
		return;
	}
	CCalligraphArc* const rise = cup->GetEndPart( cup->Bottom() );
	// The right part may not run back into the hook, which would close the cup. It may bulge
	// beyond the end point by less than the larger of a tenth of the cup's width and the line
	// thickness.
	if( !( q.Test( !hasCommonPoints( rise, hook ) )
		&& q.Test( RighterBy( rise->Right(), end ) < max( Part( 102, cup->Width() ), vars.Distance( 3 ) ) ) ) )
	{
		return;
	}

	// The belly is the farthest point at a right angle to the cup's general direction. For a cup
	// that runs level to the right (0) this is its lowest point (90); for a slanted cup it turns
	// along.
	const TVectorImagePointIndex belly = cup->FindExtremum( NormalizeAngle( TangentAngle( cup ) + 90 ) );
	const CImageSegment chord = { start, end }, toJoint = { stem->First(), end };
	// Covers a cup that ends on the stem at its own lowest point. The two length checks come along
	// because the angle taken in this case needs segments that are not empty.
	const auto dropsOntoStem = [&] {
		return stem->HasPoint( end ) && preciseDistance( chord ) > 0 && preciseDistance( toJoint ) > 0
			&& cup->DestPointIndex() == cup->BottomExtremum();
	};
	// The last test sorts out the cup's end: it must coincide with the start of the stem, lie on
	// the stem, or be free. The angle at the belly is skipped when the cup ends there, as no side
	// remains to be compared.
	q.Test( stem->TopExtremum() != stem->FindExtremum( 120 ) )
		&& q.Test( side->TopExtremum() != belly )
		&& ( belly == cup->DestPointIndex()
			|| q.Direction( AngleClockWise( SafeSegmentAngle( { stem->Top(), stem->Extremum( 120 ) } ),
				SafeSegmentAngle( { peak, q.At( belly ) } ) ), -60, -25, 45, 90 ) )
		&& q.Test( cup->DistanceTo( stem->Last() ) != 0, 307 )
		&& ( !dropsOntoStem() || q.Direction( AngleClockWise( SafeSegmentAngle( chord ), SafeSegmentAngle( toJoint ) ),
			0, 0, 90, 100, 1024, 1024 ) )
		&& q.Test( cup->DestPointIndex() == stem->SourcePointIndex() || stem->HasPoint( end ) || cup->IsBareEnd( 0 ) );
}

// ---- The lead-in stroke and the lid ----

static void SetClockwiseStroke( const CSetupFrame& s )
{
	// Shared by the lead-in stroke and the lid; where they start and end is left to the caller.
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC1311( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeEndByHypothesisStart( s.Arc( 2 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 512, 716 ), CFit() );
	SetClockwiseStroke( s );
	// The stroke may be missing; C1313 handles that case.
	s.MakeOptional( generator );
}

// How far the point is from the belly of the cup, less a margin that grows with the element.
static TDistance GetClearanceOfBelly( const CQualityFrame& q, CImagePoint point )
{
	// The margin is the larger of 1.5 line thicknesses and 65 percent of the tangent length of the
	// arc being rated, so q.Arc() is the lead-in in C1312 and the lid in C1315. With a thickness
	// of 4 and a tangent of 20 the margin is max( 6, 13 ) = 13, and a point 10 away from the belly
	// gives -3: it counts as near.
	const auto cup = q.Arc( 2 );
	return DistanceBetweenPoints( point, cup->Extremum( NormalizeAngle( TangentAngle( cup ) + 90 ) ) )
		- max( Part( 1536, q.Vars().Distance( 3 ) ), Part( 665, preciseDistance( q.Arc()->Tangent() ) ) );
}

static void NativePatternC1312( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const CVariables vars = q.Vars();
	const auto leadIn = q.Arc(), cup = q.Arc( 2 );
	// A lead-in that ends at the cup's bottom is measured against the bottom of the common box;
	// any other must stay above the cup's bottom. The last test keeps its end clear of the belly.
	RateLeadInOfCup( q, cup )
		&& q.AtMost( leadIn->TotalLength(), 409, 819, cup->TotalLength(), 409 )
		&& ( leadIn->DestPointIndex() == cup->BottomExtremum()
			? q.AtMost( LowerBy( leadIn->Bottom(), vars.Rect( 2 ).bottom ), 153, 307, cup->Height(), 307 )
			: q.AtLeast( LowerBy( cup->Bottom(), leadIn->Bottom() ), 0, 409, cup->Height(), 307 ) )
		&& q.AtMost( LowerBy( vars.Arc( 0 )->Top(), leadIn->Top() ), 614, 870, cup->Height() )
		&& q.Test( GetClearanceOfBelly( q, leadIn->Last() ) > 0 );
}

// Without a lead-in stroke the cup starts freely.
static void NativePatternC1313( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc( 2 );
	// The || acts as a guard: the cup's start is tested only if there is no lead-in.
	q.Arc().IsPresent() || q.Test( cup->IsBareStart( Part( 460, cup->Rect().DiagonalLength() ) ) );
}

static void NativePatternC1314( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Two kinds of start are offered, the start of the cup and chain ends in the upper part of the
	// frame, while the end is tied to the start of the stem.
	generator->CleanUp();
	generator->LocalizeEndByHypothesisStart( s.Arc( 1 ) );
	generator->LocalizeStartByHypothesisStart( s.Arc( 2 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 1024, 819 ), CFit() );
	SetClockwiseStroke( s );
	generator->SetPenalizing();
}

// It leads from the start of the cup to the stem, or leaves the cup at its belly.
static void NativePatternC1315( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const CVariables vars = q.Vars();
	const auto lid = q.Arc(), cup = q.Arc( 2 );
	// The tolerance grows with the lid but never drops below 1.5 line thicknesses. With a
	// thickness of 4 and a tangent of 20, margin( 512 ) is 10 and margin( 665 ) about 13.
	const auto margin = [&]( int n ) {
		return max( Part( 1536, vars.Distance( 3 ) ), Part( n, preciseDistance( lid->Tangent() ) ) );
	};
	// In the second case, where the lid starts near the belly, it must be longer than two line
	// thicknesses, so that a mere stub does not count against the cup.
	q.Test( lid->Curvature() < Part( 3072, TangentExtent( lid ) ) )
		&& q.Test( lid->AntiCurvature() < Part( 512, TangentExtent( lid ) ) )
		&& q.Test( ( DistanceBetweenPoints( lid->First(), cup->First() ) < margin( 512 )
				&& vars.Arc( 0 )->DistanceTo( lid->Last() ) < margin( 665 ) )
			|| ( GetClearanceOfBelly( q, lid->First() ) < 0 && lid->TotalLength() > 2 * q.LineThickness() ) );
}

// The order of the strokes matters for the variables: 1307 fills 0 and 3 from the stem, and 1310
// fills 1 and 2 once a cup is rated. The patterns of the lead-in stroke and the lid read 0, 2 and
// 3, so they need both strokes in place.
extern const CNativePatterns Patterns = {
	{ 1305, NativePatternC1305 }, { 1306, NativePatternC1306 }, { 1307, NativePatternC1307 },
	{ 1308, NativePatternC1308 }, { 1309, NativePatternC1309 }, { 1310, NativePatternC1310 },
	{ 1311, NativePatternC1311 }, { 1312, NativePatternC1312 }, { 1313, NativePatternC1313 },
	{ 1314, NativePatternC1314 }, { 1315, NativePatternC1315 }, { 1316, SameAs( 186 ) } };

} // namespace Native::C1305_CupOnRightStem
