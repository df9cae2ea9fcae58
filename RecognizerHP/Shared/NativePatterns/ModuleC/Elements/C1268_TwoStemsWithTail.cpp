// A printed comb of two stems with a tail: the left stem (1), the base (2), the tail (3, an arc) and the right stem
// (4). A lid (5) over the stems counts against it. Variable 0 is the line thickness, 1 the foot of the left stem.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CombStrokes.h>

namespace Native::C1268_TwoStemsWithTail {

// Readies the generators for the strokes of the comb and rates what they yield, with helpers
// shared through CombStrokes.h. The strokes build on one another: the base is rated against the
// left stem, the tail against both, and the right stem against these three. The tail is therefore
// weighed again once the right stem is known, and that second look is the stricter one. Variable 0
// is stored with the left stem and read when the right stem is rated. The base line is taken from
// the base.
static void NativePatternC1268( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 1900 );
}

// ---- The left stem ----

static void NativePatternC1269( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	LocalizeLeftStem( s, -135, 125 );
	SetCombStroke( s, 100, s.Height() );
	s.SegmentGenerator()->SetEndIndent( Part( 102, s.Height() ) );
}

static void NativePatternC1270( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The two ratings for the generator are made outside the && chain, so a poor one does not keep
	// the rest from running.
	q.ForGenerator().AtMost( RighterBy( stem->First(), q.Rect().left ), 0, 1024, q.Width(), 512 );
	q.ForGenerator().AtLeast( stem->Height(), 0, 819, q.Height() );
	RateLeftStemBends( q )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->Length(), 512 )
		&& RateStemDirection( q );
}

static void NativePatternC1271( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Stored ahead of the length test, so C1280 does not depend on its result. The stem needs
	// about 0.35 of the height, 21 in a character 60 high.
	q.Vars().Set( 0, q.LineThickness() );
	q.Test( q.Segment()->Length() >= Part( 358, q.Height() ) );
}

// ---- The base ----

static void NativePatternC1272( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	LocalizeBaseAtLeftStem( s );
	SetCombStroke( s, 0, s.Width() );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->BranchingStopAtEnd();
}

static void NativePatternC1273( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto base = q.Segment();
	q.AtMost( base->LeftLinearity(), 153, 307, base->Length(), 153 )
		&& q.AtMost( base->RightLinearity(), 204, 307, base->Length(), 102 )
		&& RateBothDeviations( q, base, 256, 358, 102 )
		&& q.Direction( base->Angle(), -60, -45, 60, 60, 512, 1024 )
		&& q.AtMost( base->WhiteSegmentsLength(), 0, 460, base->Length(), 204 );
}

static void NativePatternC1274( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment(), stem = q.Segment( 1 );
	// The last two limits of the length are equal, so there is no gradual margin at the long end:
	// beside a stem of 40 the base is best from about 13 to 108, with a margin down to 8. Its
	// start may lie about 13 to the left of the stem's foot or 20 to the right.
	q.InRange( base->Length(), 204, 337, 2764, 2764, stem->Length(), 81, 1024 )
		&& q.Direction( AngleClockWise( base->Angle(), stem->Angle() ), 30, 30, 137, 137, 1024 )
		&& q.InRange( RighterBy( base->First(), stem->Last() ), -337, -337, 512, 512, stem->Height(), 1024, 1024 )
		&& q.InRange( LowerBy( base->First(), stem->Last() ), -307, -153, 512, 512, stem->Height(), 409, 1024 )
		&& q.AtMost( LowerBy( stem->Last(), base->Last() ), 409, 614, stem->Height(), 307 );
}

// ---- The tail ----

static void NativePatternC1275( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto base = s.Segment( 2 );
	generator->LocalizeStartByHypothesisEnd( base );
	// The union adds the surroundings of the base's end to the lower right quarter, so a tail can
	// also be found where the base ends outside that quarter.
	generator->LocalizeEndByBareChainEnd(
		RectUnion( newRect3( base->Last(), base->Width() ), s.RelativeRect( 512, 512, 1024, 1024 ) ) );
	SetCombTail( s, Part( 204, s.Width() ) );
}

static void NativePatternC1276( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( TangentAngle( q.Arc() ), -5, 10, 170, 170, 716, 1024 ) && RateCombTailShape( q );
}

// The tail is longer than what sticks out at the left corner, and hangs below the base.
static void NativePatternC1277( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc();
	const auto stem = q.Segment( 1 ), base = q.Segment( 2 );
	// True for a tail that reaches less than the base's height below it, bends more against its
	// own sense than with it, and has another lowest point. The last test below then limits how
	// far the base's end may stray to one side of the line between the two lowest points; the
	// distance there is signed.
	const auto bendsBack = [&] {
		return LowerBy( base->Bottom(), tail->Bottom() ) > -base->Height()
			&& tail->AntiCurvature() > tail->Curvature()
			&& tail->BottomExtremum() != base->BottomExtremum();
	};
	// What sticks out at the left is the part of the base before the stem's foot, so GetStartPart
	// is called only when the base holds that point. For a tail 24 long the limits are 12 and 24.
	// The drop from the base's start to the foot is rated only when that start is less than a line
	// thickness from the stem.
	q.Test( !hasCommonPoints( stem, tail ) )
		&& q.Test( !base->HasPoint( tail->Last() ) )
		&& ( !base->HasPoint( stem->Last() )
			|| q.AtMost( base->GetStartPart( stem->Last() )->Length(), 512, 1024, tail->TotalLength(), 307 ) )
		&& ( stem->DistanceTo( base->First() ) >= q.LineThickness()
			|| q.AtMost( LowerBy( stem->Last(), base->First() ), 512, 1024, tail->Height(), 307 ) )
		&& q.Test( tail->Height() >= base->Height(), 307 )
		&& ( !bendsBack() || q.Test(
			DistanceFromPointToSegment( base->Last(), { base->Bottom(), tail->Bottom() } ) > -q.LineThickness() ) );
}

// ---- The right stem ----

static void NativePatternC1278( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByHypothesisEnd( s.Segment( 2 ) );
	// The end is already tied to the base's end, so the region here concerns the head: the upper
	// half without the leftmost quarter.
	generator->LocalizeStartByChainEnd( s.RelativeRect( 256, 0, 1024, 512 ) );
	SetCombStroke( s, 100, s.Width() );
}

static void NativePatternC1279( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	RateBothDeviations( q, stem, 153, 368, 153 )
		&& RateStemDirection( q )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 460, stem->Length(), 204 );
}

// It stands beside the left stem at the end of the base.
static bool RateRightStemPlace( CQualityFrame& q )
{
	const auto stem = q.Segment(), left = q.Segment( 1 ), base = q.Segment( 2 );
	const TDistance length = left->Length();
	// For a left stem of 40 the corners of the length are about 12, 26, 70 and 80. The feet are
	// tested to be in order before their distance serves as the scale for the heads: feet 30 apart
	// want heads at least 12 to 21 apart. The turn from base to stem must miss 180 by more than
	// 15, so a stem folded back along the base is turned away.
	return q.Test( !hasCommonPoints( left, stem ) )
		&& RateFootOnBase( q )
		&& q.InRange( stem->Length(), Part( 307, length ), Part( 675, length ),
			Part( 1536, length ) + Part( 256, length ), Part( 2048, length ), 179 )
		&& RateParallelToLeftStem( q )
		&& q.Test( RighterBy( stem->Last(), base->Last() ) > Part( -665, base->Width() ) )
		&& q.Test( RighterBy( stem->Last(), left->Last() ) > 0 )
		&& q.AtLeast( RighterBy( stem->First(), left->First() ), 409, 716, RighterBy( stem->Last(), left->Last() ),
			512 )
		&& q.Test( IsAngleMore( abs( NormalizeAngle( AngleClockWise( base->Angle(), stem->Angle() ) - 180 ) ), 15 ) )
		&& q.AtMost( DistanceBetweenPoints( base->Last(), stem->Last() ), 256, 512, max( stem->Length(), length ) )
		&& q.Direction( SafeSegmentAngle( { left->First(), stem->First() } ), -60, -35, 60, 60, 716, 1024 );
}

// The tail starts at the foot of the right stem, is small, and does not merely prolong the stem.
static void NativePatternC1280( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( !RateRightStemPlace( q ) ) {
		return;
	}
	const auto stem = q.Segment(), left = q.Segment( 1 ), base = q.Segment( 2 );
	const auto tail = q.Arc( 3 );
	const TDistance length = stem->Length(), longer = max( length, base->Length() ), line = q.LineThickness();
	// Signed, positive when the tail starts to the right of the foot, whereas the gap is a plain
	// distance.
	const TDistance shift = RighterBy( tail->First(), stem->Last() );
	const TDistance gap = DistanceBetweenPoints( stem->Last(), tail->First() );
	const CImageRect corner = RectUnion( left->Rect(), base->Rect() ), body = RectUnion( corner, stem->Rect() );
	const TDistance bodyHeight = SafeRectHeight( body ), cornerHeight = SafeRectHeight( corner );
	// Means an almost straight tail within -20 to +15 of the stem's angle: 80 to 115 for a stem at
	// 100.
	const auto prolongsStem = [&] {
		return tail->Curvature() <= Px( 1 ) && tail->AntiCurvature() <= Px( 1 ) && IsInSector( TangentAngle( tail ),
			NormalizeAngle( stem->Angle() - 20 ), NormalizeAngle( stem->Angle() + 15 ) );
	};
	CAny any;
	// A narrow tail, under about 0.35 of its height, must also be lower than about 0.85 of the
	// left stem. The shift may be slightly negative: with a stem of 40 and a base of 50 it runs
	// from about -2 to 30. A tail that would prolong the stem is rated on its shift to the right
	// in line thicknesses. Where q.Take gets several alternatives joined by ||, a later one is
	// tried only if those before it gave false.
	if( !( ( tail->Width() >= Part( 358, tail->Height() )
			|| ( q.Test( tail->Height() < Part( 870, left->Height() ) )
				&& ( gap != 0 || q.AtMost( tail->Height(), 460, 870, stem->Height(), 307 ) ) ) )
		&& q.Test( -shift <= Part( 51, length ) )
		&& q.Test( shift <= Part( 614, longer ) )
		&& q.Take( any, any.AtMost( DistanceBetweenPoints( tail->First(), base->Last() ), 204, 358, longer, 409 )
			|| any.AtMost( gap, 102, 204, length, 512 )
			|| ( gap < Part( 409, length ) && any.Constant( 204 ) ) )
		&& ( !prolongsStem() || q.AtLeast( shift, 0, 1280, line, 204 ) )
		&& q.AtMost( RighterBy( tail->Right(), tail->First() ), 614, 921, max( SafeRectWidth( body ), bodyHeight ),
			307 )
		&& q.Test( RighterBy( tail->Left(), left->Last() ) >= 0 )
		&& q.Take( any, any.InRange( LowerBy( base->Last(), tail->First() ), Part( -204, bodyHeight ),
				Part( -204, bodyHeight ), Part( 512, cornerHeight ), Part( 512, cornerHeight ), 1024, 1024 )
			|| any.Test( gap < Part( 102, length ) ) )
		&& q.InRange( tail->Rect().DiagonalLength(), 102, 163, 1536, 1536, bodyHeight, 409, 1024 )
		&& q.Take( any, any.Test( shift > Part( 102, length ) || tail->LeftDimentionlessLinearity() > Ratio( 102 ) )
			|| ( tail->IsBareEnd( 0 )
				&& any.AtLeast( DistanceFromPointToLine( tail->Bottom(), base->GetLine() ), 0, 51, length, 102 ) ) )
		&& q.Test( stem->HasPoint( tail->First() ) || !hasCommonPoints( stem, tail ) )
		&& ( !( abs( shift ) < q.Vars().Distance( 0 ) && tail->Height() > 0 )
			|| q.Take( any,
				any.AtLeast( tail->Extent( NormalizeAngle( stem->Angle() + 90 ) ), 102, 204, tail->Height(), 512 )
				|| any.Constant( 409 ) ) )
		&& q.Test( LowerBy( tail->First(), stem->GetMiddlePoint( Ratio( 512 ) ) ) > Px( 1 ) ) ) )
	{
		return;
	}
	// An almost straight tail at the common end of stem and base gets one more rating, on its turn
	// from the stem or on starting to the right of both. The floor of two pixels matters for thin
	// lines: a line of 2 would give just 1.1.
	if( tail->Curvature() + tail->AntiCurvature() <= max( Part( 563, line ), Px( 2 ) )
		&& stem->DestPointIndex() == base->DestPointIndex() )
	{
		q.Take( any, any.Direction( AngleClockWise( SafeSegmentAngle( { tail->First(), stem->First() } ),
				TangentAngle( tail ) ), 0, 0, 120, 160, 1024, 307 )
			|| any.Test( tail->First().x > max( base->Rect().right, stem->Rect().right ), 256 ) );
	}
}

// A tail that drops straight from the very corner is less convincing.
static void NativePatternC1281( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Linear();
	const auto tail = q.Arc( 3 );
	// All three strokes must meet in one point, compared by index. The tail is then marked down if
	// it has no curvature or reaches right by less than three quarters of the line, 6 for a line
	// of 8. Otherwise nothing is rated here.
	if( q.Segment( 2 )->DestPointIndex() == stem->DestPointIndex() && tail->SourcePointIndex() == stem->DestPointIndex()
		&& ( tail->Curvature() == 0
			|| RighterBy( tail->Extremum( 30 ), tail->First() ) < Part( 768, q.LineThickness() ) ) )
	{
		q.Constant( 675 );
	}
}

// ---- The lid ----

static void NativePatternC1282( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 1 );
	generator->SetClockwise();
	generator->LocalizeStartByHypothesisStart( left );
	generator->LocalizeEndByHypothesisStart( s.Segment( 4 ) );
	generator->LocalizeMiddle( newRect2( left->GetSegment().Middle(), Part( 512, s.Width() ),
		Part( 512, s.Height() ) ) );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetPenalizing();
}

static void NativePatternC1283( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 ), right = q.Segment( 4 );
	// The lid joins the heads, but the span handed on is the distance of the feet.
	RateLid( q, left, right, CImageSegment{ left->Last(), right->Last() }.Length(), left->First(), left->Length() );
}

// The whole compound: the base line runs under the base, within the raster frame.
static void NativePatternC1285( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Half a line is added below the base: a bottom at 70 and a line of 6 give 73, which a frame
	// ending at 72 cuts to 72.
	const int y = q.Segment( 2 )->SafeRect().bottom + Round( Part( 512, q.LineThickness() ) );
	q.Tools()->SetBaseLine( min<int>( y, q.Frame().bottom ) );
}

// 1284 refers to pattern 186 and stands between the rating of the lid and the base line; the other
// entries name functions above.
extern const CNativePatterns Patterns = {
	{ 1268, NativePatternC1268 }, { 1269, NativePatternC1269 }, { 1270, NativePatternC1270 },
	{ 1271, NativePatternC1271 }, { 1272, NativePatternC1272 }, { 1273, NativePatternC1273 },
	{ 1274, NativePatternC1274 }, { 1275, NativePatternC1275 }, { 1276, NativePatternC1276 },
	{ 1277, NativePatternC1277 }, { 1278, NativePatternC1278 }, { 1279, NativePatternC1279 },
	{ 1280, NativePatternC1280 }, { 1281, NativePatternC1281 }, { 1282, NativePatternC1282 },
	{ 1283, NativePatternC1283 }, { 1284, SameAs( 186 ) }, { 1285, NativePatternC1285 } };

} // namespace Native::C1268_TwoStemsWithTail
