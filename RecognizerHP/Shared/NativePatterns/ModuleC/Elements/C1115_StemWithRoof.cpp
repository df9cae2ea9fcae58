// A stem (1) with a roof to the right: a bar (3), or an arc (2) that rises on the stem's left and crosses over it, or
// both. A serif may hang from the bar's end, a flick may leave the arc's end.
// Variable 0: 1 when the arc does not get across the stem and so needs the bar, else 0.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1115_StemWithRoof {

// Sets up the search for the stem. It is sought downwards, at about 100 to 110 degrees, so First()
// is its top and Last() its foot, and the ratings below count on that order. Lengths are given as
// shares of 1024: 337 of the height is about a third of it. Angles are in degrees.
static void NativePatternC1115( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByDirection( Band( s, 768, 1024 ), 110 );
	generator->LocalizeMiddle( Region( s, 0, 337, 768, 512 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 100 );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->BranchingStopAtStart();
}

static void NativePatternC1116( CProgramState& state, CTypifiedObjectBase* out )
{
	// The two ratings for the generator stand outside the chain that follows, so they are made
	// whatever that chain yields. On a height of 100, the stem should begin at least 30 above the
	// bottom, fully good from 50, and should end no more than 25 above it.
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, stem->First() ), 307, 512, q.Height() );
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, stem->Last() ), 0, 256, q.Height() );
	// AtMost takes the share that still counts fully, then the limit, then the scale. On a stem
	// 100 long, its bends to both sides together count fully up to about 15 and reach the limit at
	// 25. The chain stops at the first rating that returns false.
	q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 153, 256, stem->Length(), 102 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.Direction( stem->Angle(), 40, 60, 145, 160, 307, 307 );
}

static void NativePatternC1117( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// A plain yes or no: the foot lies within a quarter of the height from the bottom. C1116
	// grades the same distance, but for the generator.
	q.Test( LowerBy( q.Rect().bottom, q.Segment()->Last() ) < Part( 256, q.Height() ) );
}

// ---- The arc ----

static void NativePatternC1118( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// The arc may begin at a chain end around the middle of the stem, or at the stem's own foot.
	// It may also be missing, which is why C1121, C1124 and C1128 ask for its presence.
	generator->LocalizeStartByChainEnd(
		newRect2( stem->GetMiddlePoint( Ratio( 512 ) ), Part( 409, s.Width() ), Part( 512, s.Height() ) ) );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->SetClockwise();
	generator->SetStrictness( Part( 204, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1119( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.Test( !arc->SelfCrossAtStart() )
		&& q.Test( !arc->SelfCrossAtEnd() )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 409, arc->TotalLength() )
		&& q.AtMost( arc->TotalStrictness(), Px( 1 ), 2 * q.LineThickness() );
}

// An arc that ends off the stem gets across it, or else stops shortly before it. A flat one then needs the bar.
static bool RateFreeEndOfArc( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const auto stem = q.Segment( 1 );
	// With a stem 100 long, the arc's end may lie up to 70 to the right of the stem's top at full
	// value, and 120 at the limit.
	if( !( q.Test( arc->SignedDistanceToPoint( stem->First() ) >= 0 )
		&& q.AtMost( RighterBy( arc->Last(), stem->First() ), 716, 1228, stem->Length() ) ) )
	{
		return false;
	}
	const TDistance gap = DistanceFromPointToLine( arc->Last(), stem->GetLine() );
	// Distances to the stem's line are positive on its left and negative on its right. A negative
	// gap therefore means that the arc got across, and variable 0 keeps the 0 that C1120 has set.
	if( gap < 0 ) {
		return true;
	}
	// Set comes last in this chain, so the variable turns to 1 only after the gap and the
	// direction have passed.
	if( arc->LeftDimentionlessLinearity() <= Ratio( 256 ) ) {
		return q.Test( gap < Part( 512, stem->Height() ) )
			&& q.Direction( TangentAngle( arc ), -140, -140, -45, -45 )
			&& q.Vars().Set( 0, Ratio( 1024 ) );
	}
	// A curved arc that stops short is accepted in style 2 alone. The variable stays 0 here, so
	// such an arc counts as a roof without a bar.
	return q.Test( q.Style( 2 ) )
		&& q.Test( gap < Part( 256, arc->Width() ) )
		&& q.Test( stem->First().y > arc->Extremum( -90 ).y );
}

// Leaves the variable.
static void NativePatternC1120( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto stem = q.Segment( 1 );
	const TDistance height = stem->Height();
	// The arc's point furthest out at a right angle to the stem. For a stem that runs straight
	// down, at 90 degrees, this is direction 180, the leftmost point.
	const auto bulge = [&] {
		return DistanceFromPointToLine( arc->Extremum( NormalizeAngle( stem->Angle() + 90 ) ), stem->GetLine() );
	};
	// The arc must reach well down beside the stem: if the stem runs from y 0 to 1000, the arc's
	// lowest point must lie below about 301. It must also bulge to the left, by no more than the
	// stem's height.
	if( !( q.Test( LowerBy( stem->Last(), arc->Extremum( 90 ) ) < Part( 716, height ) )
		&& q.Test( bulge() > 0 )
		&& q.AtMost( bulge(), 768, 1024, height, 307 )
		&& q.Test( arc->IsTouchedByStartFromRight( stem ) ) ) )
	{
		return;
	}

	const bool endsOnStem = stem->HasPoint( arc->Last() );
	// Set before the ratings that follow, because RateFreeEndOfArc may still change it. An arc
	// that ends on the stem gives 1, and must end there at its own highest point. An arc that ends
	// off the stem starts with 0 and gets 1 only if it is flat and stops short.
	q.Vars().Set( 0, Ratio( endsOnStem ? 1024 : 0 ) );
	( !endsOnStem
			|| q.Test( arc->DestPointIndex() == stem->SourcePointIndex() || arc->IsTouchedByEndFromRight( stem ) ) )
		&& ( !( arc->IsTouchedByEndFromRight( stem ) && stem->DestPointIndex() == arc->SourcePointIndex() )
			|| q.Test( arc->Height() > Part( 716, height ) ) )
		&& ( !endsOnStem || q.Test( arc->DestPointIndex() == arc->TopExtremum() ) )
		&& q.AtMost( LowerBy( stem->First(), arc->Extremum( -90 ) ), 512, 1024, height )
		&& q.Test( stem->GetMiddlePoint( Ratio( 409 ) ).y > arc->Last().y )
		&& ( endsOnStem || RateFreeEndOfArc( q ) )
		&& q.Test( arc->RightDimentionlessLinearity() < Ratio( 102 ) );
}

// ---- The bar ----

// None is sought under an arc that makes the roof by itself.
static void NativePatternC1121( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// Without an arc the bar is sought whatever the variable holds. Only in this branch is a
	// missing bar allowed, and C1124 then relies on the arc.
	if( s.Arc( 2 ).IsPresent() && s.Vars().Number( 0 ) == 0 ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisStart( stem, CFit() );
	generator->LocalizeStartByDirection( newRect3( stem->First(), Part( 337, stem->Length() ) ), -150, CFit( 716 ) );
	// The bar runs from left to right: its start is sought at the stem's top, its end in the upper
	// right quarter. First() and Last() are used in that sense below.
	generator->LocalizeEndByDirection( Region( s, 512, 0, 1024, 512 ), -45, CFit( 716 ) );
	generator->SetLinearity( Part( 460, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 0 );
	generator->BranchingStopAtEnd();
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

static void NativePatternC1122( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.AtMost( bar->LeftLinearity(), 153, 512, bar->Length(), 204 )
		&& q.AtMost( bar->RightLinearity(), 153, 512, bar->Length(), 409 );
}

// A bar that crosses the stem lies mostly on its right.
static bool RateOverhangOfBar( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const CImageLine axis = stem->GetLine();
	const TDistance overhang = abs( stem->SignedDistanceToPoint( bar->First() ) );
	// The signs differ on the two sides of the stem, hence the minus. If the bar ends 100 to the
	// right, its distance is -100, and the start must lie less than 60 to the left. A start on the
	// right is negative and passes at once.
	return q.Test( DistanceFromPointToLine( bar->First(), axis )
			< Part( 614, -DistanceFromPointToLine( bar->Last(), axis ) ) )
		&& q.AtMost( overhang, 460, 614, abs( stem->SignedDistanceToPoint( bar->Last() ) ) )
		&& q.AtMost( overhang, 307, 409, stem->Height(), 512 );
}

static void NativePatternC1123( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const TDistance length = bar->Length(), stemLength = stem->Length();
	const CImagePoint start = bar->First(), end = bar->Last(), head = stem->First();
	// The angle is worked out only when the chain gets as far as the direction. Style 2 lets the
	// bar climb as steeply as -90 and limits the corner from above only; otherwise -60 is the
	// limit and the corner must also reach 30.
	const auto corner = [&] { return AngleClockWise( bar->Angle(), stem->Angle() ); };
	// The size is the larger of the bar's length and the width from the stem's top to the bar's
	// end, so a short bar that stands off to the right counts by its reach. Against a stem of 100,
	// it counts fully from 25 to 90, with limits at 10 and 250.
	q.InRange( max( SafeSegmentWidth( { head, end } ), length ), 102, 256, 921, 2560, stemLength, 358, 409 )
		&& q.AtLeast( length, 1024, 2048, q.LineThickness() )
		&& q.AtMost( NonSignedDistanceFromPointToSegment( end, stem->GetSegment() ), 1024, 2560, stemLength, 307 )
		&& q.Test( abs( DistanceFromPointToLine( start, stem->GetLine() ) ) <= length )
		&& q.InRange( DistanceFromPointToLine( head, bar->GetLine() ), -614, -409, 1024, 1024, stemLength, 0, 1024 )
		&& ( !hasCommonPoints( stem, bar ) || RateOverhangOfBar( q ) )
		&& q.AtMost( LowerBy( end, head ), 204, 614, stemLength )
		&& q.AtMost( LowerBy( start, head ), 153, 512, stemLength )
		&& ( q.Style( 2 )
			? q.Direction( bar->Angle(), -90, -60, 45, 60, 409, 512 ) && q.AngleAtMost( corner(), 120, 160, 307 )
			: q.Direction( bar->Angle(), -60, -45, 45, 60, 10, 512 )
				&& q.Direction( corner(), 30, 60, 127, 150, 0, 307 ) );
}

// A bar that misses the stem still begins about its top.
static bool RateDetachedBar( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const TDistance overhang = DistanceFromPointToLine( bar->First(), stem->GetLine() );
	const TDistance reach = abs( DistanceFromPointToLine( bar->Last(), stem->GetLine() ) );
	// A start on the right of the stem's line has no overhang to rate. In height there is more
	// room above the stem's top than below it: at a scale of 100, fully good from 50 above to 25
	// below, with limits at 80 and 50.
	return ( overhang <= 0 || q.AtMost( overhang, 409, 512, reach, 1024 ) )
		&& q.InRange( LowerBy( bar->First(), stem->First() ), -819, -512, 256, 512,
			max( SafeSegmentWidth( { stem->First(), bar->Last() } ), bar->Width() ), 512, 0 );
}

// There is a roof of one kind or the other.
static void NativePatternC1124( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const auto arc = q.Arc( 2 );
	// Without a bar the arc decides alone, and the return keeps the ratings below from using a bar
	// that is not there. With a bar but no arc, the stem's foot must also leave room on its right.
	if( !bar.IsPresent() ) {
		q.Test( arc.IsPresent() );
		return;
	}
	( hasCommonPoints( stem, bar ) || RateDetachedBar( q ) )
		&& q.AtMost( RighterBy( stem->First(), bar->First() ), 153, 358, bar->Width(), 409 )
		&& ( arc.IsPresent() || q.AtLeast( RighterBy( q.Rect().right, stem->Last() ), 0, 307, q.Width(), 204 ) );
}

// ---- The serif ----

static void NativePatternC1125( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 3 );
	// C1127 measures the bar without asking whether there is one, so a serif may be sought only
	// where this branch has found a bar.
	if( bar.IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( bar );
	} else {
		generator->CleanUp();
	}
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 70 );
	s.MakeOptional( generator );
}

static void NativePatternC1126( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	const TDistance length = serif->Length();
	// The sum has a limit of its own, so that a serif cannot use up both bends. At a length of
	// 100, bends of 30 and 40 are each within their limits, but their sum of 70 is beyond 45.
	q.AtMost( serif->LeftLinearity(), 204, 337, length, 204 )
		&& q.AtMost( serif->RightLinearity(), 358, 512, length, 307 )
		&& q.AtMost( serif->LeftLinearity() + serif->RightLinearity(), 256, 460, length, 204 )
		&& q.Direction( serif->Angle(), -20, -20, 160, 160, 1024, 1024 );
}

static void NativePatternC1127( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 3 );
	const TDistance barLength = bar->Length();
	// If the bar begins above the stem, the figure is taller than the stem, so the larger measure
	// is used. With a height of 200 and a bar of 80, the serif's scale is about 90: it may be 76
	// long at full value and 126 at the limit.
	const TDistance height = max( DistanceBetweenPoints( stem->Last(), bar->First() ), stem->Length() );
	q.Test( !hasCommonPoints( stem, serif ) )
		&& q.Test( bar->SignedDistanceToPoint( serif->First() ) < Part( 204, barLength ) )
		&& q.Test( SafeSegmentWidth( { bar->Last(), serif->First() } ) < Part( 512, barLength ) )
		&& q.AtMost( serif->Length(), 870, 1433, max( Part( 460, height ), Part( 921, barLength ) ), 409 )
		&& q.AtMost( LowerBy( serif->Last(), stem->First() ), 614, 768, stem->Height(), 204 )
		&& q.Direction( AngleClockWise( bar->Angle(), serif->Angle() ), 30, 30, 135, 150, 1024, 307 )
		&& q.Test( stem->DistanceTo( serif->Last() ) > max( Part( 1792, q.LineThickness() ), Part( 512, barLength ) ) )
		&& q.Test( stem->DistanceTo( serif->Last() ) < height )
		&& q.AtLeast( RighterBy( serif->Last(), bar->First() ), 1024, 1536, serif->Width(), 512 );
}

// ---- The flick ----

static void NativePatternC1128( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 2 );
	// With a bar present the roof ends in the bar, whose end belongs to the serif. So a flick and
	// a serif are not both sought.
	if( arc.IsPresent() && !s.Segment( 3 ).IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( arc );
	} else {
		generator->CleanUp();
	}
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 665 ) );
	generator->SetDirection( -45 );
	s.MakeOptional( generator );
}

static void NativePatternC1129( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flick = q.Segment();
	// The flick may bend far to its right side, up to 65% of its length, but hardly to its left,
	// where 10% is the limit.
	q.Test( flick->LeftDimentionlessLinearity() < Ratio( 102 ) )
		&& q.Test( flick->RightDimentionlessLinearity() < Ratio( 665 ) )
		&& q.Direction( flick->Angle(), -90, -90, 60, 60, 1024, 1024 );
}

static void NativePatternC1130( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment(), stem = q.Segment( 1 );
	const auto arc = q.Arc( 2 );
	// The flick must continue the arc from exactly its last point and end clear of the stem, more
	// than a line thickness to the right of its top. Its start has equal inner and outer limits,
	// so it counts fully up to half the stem's height above or below.
	q.Test( !hasCommonPoints( stem, flick ) )
		&& q.Test( flick->SourcePointIndex() == arc->DestPointIndex() )
		&& q.Test( flick->Length() < arc->Width() )
		&& q.InRange( LowerBy( stem->First(), flick->First() ), -512, -512, 512, 512, stem->Height() )
		&& q.Test( RighterBy( flick->Last(), stem->First() ) > q.LineThickness() );
}

// The functions are static, so this table is the way to them from outside. A const at namespace
// scope is local to its file unless declared extern. Each part takes three numbers in turn, for
// the setup, the rating alone and the rating in the compound; the bar has a fourth, 1124.
extern const CNativePatterns Patterns = {
	{ 1115, NativePatternC1115 }, { 1116, NativePatternC1116 }, { 1117, NativePatternC1117 },
	{ 1118, NativePatternC1118 }, { 1119, NativePatternC1119 }, { 1120, NativePatternC1120 },
	{ 1121, NativePatternC1121 }, { 1122, NativePatternC1122 }, { 1123, NativePatternC1123 },
	{ 1124, NativePatternC1124 }, { 1125, NativePatternC1125 }, { 1126, NativePatternC1126 },
	{ 1127, NativePatternC1127 }, { 1128, NativePatternC1128 }, { 1129, NativePatternC1129 },
	{ 1130, NativePatternC1130 } };

} // namespace Native::C1115_StemWithRoof
