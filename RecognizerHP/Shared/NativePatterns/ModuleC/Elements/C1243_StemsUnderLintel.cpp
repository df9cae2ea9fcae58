// Two stems (1 and 2) under a lintel (3). An arc that closes them below, and a third stem that hangs from the lintel,
// speak against the letter. In style 2 one stem may be short. Variable 0: the thickness of the line.
#include "CharacterRegions.h"
#include "TwoUprights.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1243_StemsUnderLintel {

// Readies the generators for the strokes of the character and rates the strokes they yield. A
// stroke is set up first and then rated, alone or in the compound with strokes of lower numbers.
// Strokes are fetched by number, so both stems must be there before the lintel is set up. Variable
// 0 is written when the left stem is rated in the compound, and the compound ratings of the right
// stem, the lintel and the arc read it. The table at the end ties the functions to their pattern
// numbers.
static void LocalizeFoot( CSegmentGenerator* generator, CImageRect region )
{
	generator->LocalizeEndByChainEnd( region );
	generator->LocalizeEndByDirection( region, 90 );
}

// Serves both stems, with direction 100, and the lintel, with direction 0. Straightness and start
// indent go by the height of the character, the jump by its width. The relative bound comes in
// parts of 1024: 337 is a ratio of about 0.33.
static void SetUpStroke( const CSetupFrame& s, int relativeLinearity, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( relativeLinearity ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( direction );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

// The left stem may be short only where the lower left of the character is empty.
static void NativePatternC1243( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto side = CSideExtremes::Left( s );
	if( const auto way = side.StraightWay() ) {
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect(), CFit() );
		generator->LocalizeEndByChainEnd( way->Rect() );
	} else {
		// The region of the foot begins at half the height, or at a fifth when no extremes were
		// found and the style is 2; && binds before ?:, so both must hold. In a character 40 high
		// that is from 20 down, or from about 8 down.
		LocalizeFoot( generator, Region( s, 0, !side.AreFound() && s.Style( 2 ) ? 204 : 512, 768, 1024 ) );
	}
	SetUpStroke( s, 337, 100 );
	generator->BranchingStopAtStart();
}

// The ratings are joined by &&, so the first that gives false ends the chain. The bool itself is
// dropped: the outcome leaves through q, which is built on out.
static void NativePatternC1244( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length(), chord = length + Px( 1 );
	// The bend to the left is rated only when the one to the right exceeds the line. With a line
	// of 5, a right bend of 4 passes at once; with 6, the left bend is rated too.
	q.AtMost( LinearitySum( stem ), 122, 337, 307 )
		&& ( stem->RightLocalLinearity( chord ) <= q.LineThickness()
			|| q.AtMost( stem->LeftLocalLinearity( chord ), 102, 153, length, 51 ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 40, 55, 145, 160 )
		&& q.Test( stem->IsBareEnd( Part( 307, length ) ), 307 );
}

// Leaves the thickness.
static void NativePatternC1245( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Stored before the length is tested, so the value is set whatever the test gives.
	q.Vars().Set( 0, q.LineThickness() );
	q.Test( q.Segment()->Length() >= Part( q.Style( 2 ) ? 204 : 409, q.Height() ) );
}

static void NativePatternC1246( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	if( const auto way = CSideExtremes::Right( s, -60 ).StraightWay() ) {
		s.SearchOnlyAlong( generator, way );
		generator->AddImageLock( s.Segment( 1 ) );
		generator->LocalizeMiddle( way->Rect(), CFit() );
		generator->LocalizeEndByChainEnd( way->Rect() );
	} else {
		// This region overlaps that of the left foot between a quarter and three quarters of the
		// width, so LiesLeftOf in the compound rating has to settle which stem is the left one.
		LocalizeFoot( generator, Region( s, 256, s.Style( 2 ) ? 204 : 512, 1024, 1024 ) );
	}
	SetUpStroke( s, 337, 100 );
	generator->BranchingStopAtStart();
}

static void NativePatternC1247( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.AtMost( stem->RightLinearity() + stem->LeftLinearity(), 122, 337, stem->Length(), 307 )
		&& q.Direction( stem->Angle(), 40, 52, 148, 160 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->Length(), 204 );
}

static void NativePatternC1248( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), left = q.Segment( 1 );
	const bool mayDiffer = q.Style( 2 );
	const TDistance step = abs( LowerBy( left->Last(), stem->Last() ) ), taller = max( stem->Height(), left->Height() );
	const TDirection steepest = mayDiffer ? 80 : 60;
	// In style 2 the length may run from about 0.2 to 2.85 of the left stem, otherwise from about
	// 0.45 to 2.5: beside a left stem of 40 that is 8 to 114, or 18 to 100.
	q.Test( LiesLeftOf( left, stem ) )
		&& ( mayDiffer ? q.InRange( stem->Length(), 204, 803, 1792, 2918, left->Length(), 0, 307 )
			: q.InRange( stem->Length(), 460, 803, 1792, 2560, left->Length() ) )
		&& q.AtMost( abs( LowerBy( left->First(), stem->First() ) ), 307, 614,
			min( stem->Height(), left->Height() ) + q.Vars().Distance( 0 ), 204 )
		&& ( mayDiffer ? q.AtMost( step, 337, 768, taller, 307 ) : q.AtMost( step, 307, 512, taller ) )
		&& q.Direction( AngleClockWise( left->Angle(), stem->Angle() ), -45, -33, 45, 45, 1024, 1024 )
		&& RateFeetApart( q )
		&& q.Direction( SafeSegmentAngle( { left->Last(), stem->Last() } ), -60, -45, steepest, steepest, 1024, 1024 )
		&& q.Test( !hasCommonPoints( left, stem ) );
}

// ---- The lintel ----

static void NativePatternC1249( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->LocalizeStartByHypothesisStart( left, CFit() );
	// Besides the head itself, a start is sought up and to the left, in a rectangle sized by a
	// third of the stem's length, about 10 for a stem of 30. The end is handled likewise, up and
	// to the right.
	generator->LocalizeStartByDirection( newRect3( left->First(), Part( 337, left->Length() ) ), -150, CFit( 716 ) );
	generator->LocalizeEndByHypothesisStart( right, CFit() );
	generator->LocalizeEndByDirection( newRect3( right->First(), Part( 337, right->Length() ) ), -45, CFit( 716 ) );
	SetUpStroke( s, 358, 0 );
}

static void NativePatternC1250( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto lintel = q.Segment();
	const TDistance length = lintel->Length();
	// Each side has its own limit of 307 parts and the sum one of 358, so a lintel cannot use up
	// both allowances: bends of 200 and 200 keep within the first two limits, but make 400 and
	// fail the third.
	q.AtMost( lintel->LeftLinearity(), 102, 307, length, 307 )
		&& q.AtMost( lintel->RightLinearity(), 102, 307, length, 102 )
		&& q.Test( LinearitySum( lintel ) < Ratio( 358 ) )
		&& q.Direction( lintel->Angle(), -60, -45, 60, 60, 0, 1024 )
		&& q.AtMost( lintel->WhiteSegmentsLength(), 0, 409, length, 204 );
}

// The ends of the lintel are about level with the heads of the stems.
static bool RateLevelOfLintel( CQualityFrame& q )
{
	const auto lintel = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const TDistance height = min( right->Height(), left->Height() ) + q.Vars().Distance( 0 );
	const TDistance leftStep = abs( LowerBy( left->First(), lintel->First() ) );
	const TDistance rightStep = abs( LowerBy( right->First(), lintel->Last() ) );
	if( q.Style( 2 ) ) {
		return q.AtMost( leftStep, 204, 768, height, 512 ) && q.AtMost( rightStep, 204, 768, height );
	}
	// Level ends do not show a sagging lintel, so its middle is compared with both heads and the
	// larger difference counts. Heads at 10 and a middle at 22 differ by 12; on a scale of 40 that
	// is 0.3, between the limits 256 and 512.
	const CImagePoint middle = lintel->GetMiddlePoint( Ratio( 512 ) );
	return q.AtMost( max( abs( LowerBy( right->First(), middle ) ), abs( LowerBy( left->First(), middle ) ) ), 256, 512,
			height )
		&& q.AtMost( leftStep, 204, 512, height )
		&& q.AtMost( rightStep, 204, 512, height );
}

// A stem that the lintel touches with this end stands out little above it, against its own length and the lintel's.
static bool RateHeadAboveLintel( CQualityFrame& q, const CSegmentRef& stem, CImagePoint end, int atHalf )
{
	const auto lintel = q.Segment();
	const TDistance head = DistanceBetweenPoints( stem->First(), end );
	// Without a common point the result is true and neither quotient is formed. Otherwise the head
	// is a share of the whole way from head to foot through the touching end: 3 above and 27 below
	// give 0.1, about 102 parts.
	return !hasCommonPoints( stem, lintel )
		|| ( q.AtMost( head / ( head + DistanceBetweenPoints( end, stem->Last() ) ), 204, 512, atHalf )
			&& q.AtMost( head / DistanceBetweenPoints( lintel->First(), lintel->Last() ), 204, 1024, 153 ) );
}

// The upper left corner stands out from the line between the left foot and the lintel's end.
static void NativePatternC1251( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lintel = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const CImagePoint start = lintel->First(), end = lintel->Last();
	const CImageSegment heads{ left->First(), right->First() }, feet{ left->Last(), right->Last() };
	const CImageSegment across{ left->Last(), end }, side{ start, left->Last() };
	const CImagePoint corner = GetMiddlePoint( CImageSegment{ left->First(), start }, 512 );
	const bool endsAtHead = lintel->DestPointIndex() == right->SourcePointIndex();
	const auto axis = [&] { return SafeSegmentAngle( { GetMiddlePoint( heads, 512 ), GetMiddlePoint( feet, 512 ) } ); };
	// A lintel that shares its points with both heads skips the corner test; for others the line
	// across is tested to be longer than zero before it divides. For heads 50 apart, the inner
	// range of the lintel's length is about 40 to 60, the outer 15 to 100. The bare endsAtHead
	// records nothing in q: it just keeps the last rating for lintels that end at the right head.
	q.InRange( preciseDistance( { corner, right->First() } ) / lintel->Length(), 337, 337, 3072, 5120 )
		&& q.AngleAtMost( AngleCounterClockWise( left->Angle(), lintel->Angle() ), 125, 150, 307 )
		&& q.Direction( AngleClockWise( lintel->Angle(), axis() ), 30, 40, 160, 160, 0, 1024 )
		&& RateTaper( q, right )
		&& q.Direction( AngleClockWise( lintel->Angle(), right->Angle() ), 30, 50, 150, 160, 307, 307 )
		&& RateLevelOfLintel( q )
		&& ( ( lintel->SourcePointIndex() == left->SourcePointIndex() && endsAtHead )
			|| ( q.Test( preciseDistance( across ) > 0 )
				&& q.InRange( NonSignedDistanceFromPointToSegment( start, across ) / preciseDistance( across ),
					102, 256, 819, 1536, 307, 0 ) ) )
		&& RateHeadAboveLintel( q, left, start, 204 )
		&& RateHeadAboveLintel( q, right, end, 307 )
		&& q.InRange( lintel->Length(), 307, 819, 1228, 2048, preciseDistance( heads ), 512, 512 )
		&& endsAtHead
		&& q.AtLeast( NonSignedDistanceFromPointToSegment( end, side ), 153, 307, preciseDistance( side ), 409 );
}

// ---- The arc below ----

static void NativePatternC1252( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 1 );
	generator->SetCounterClockwise();
	generator->LocalizeStartByHypothesisEnd( left );
	generator->LocalizeEndByHypothesisEnd( s.Segment( 2 ) );
	generator->LocalizeMiddle(
		newRect2( left->GetSegment().Middle(), Part( 512, s.Width() ), Part( 512, s.Height() ) ) );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetPenalizing();
}

// It comes near both stems.
static void NativePatternC1253( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const TDistance span = CImageSegment{ left->First(), right->First() }.Length();
	// The larger of the two, so a near stem cannot make up for a distant one.
	const TDistance gap = max( distanceBetweenHypotheses( right, arc ), distanceBetweenHypotheses( left, arc ) );
	CAny any;
	// Either the gap is small against the distance of the heads, or the arc touches the right stem
	// and also touches the left one or starts close to its foot. Close is counted in line
	// thicknesses: limits of 4 and 8 for a line of 4.
	q.Take( any, any.InRange( gap, 0, 0, 307, 614, span, 1024, 0 )
			|| ( hasCommonPoints( right, arc ) && ( any.Test( hasCommonPoints( left, arc ) )
				|| any.AtMost( DistanceBetweenPoints( left->Last(), arc->First() ), 1024, 2048, q.Vars().Distance( 0 ),
					204 ) ) ) )
		&& q.InRange( arc->Width() / left->Length(), 51, 102, 3072, 4096, 512, 1024 );
}

// ---- The third stem ----

// It is provided for, but not sought.
static void NativePatternC1255( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->CleanUp();
	generator->LocalizeMiddle( Region( s, 256, 0, 768, 512 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetDirection( 100 );
	generator->BranchingStopAtStart();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1256( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), 40, 55, 145, 160 );
}

static void NativePatternC1257( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	// Element 3 is the lintel. The length is held against the shorter main stem: with stems of 40
	// and 50 it must exceed about 12.
	q.Test( hasCommonPoints( q.Segment( 3 ), stem ) )
		&& q.Test( !hasCommonPoints( stem, left ) )
		&& q.Test( !hasCommonPoints( stem, right ) )
		&& q.Test( stem->Length() > Part( 307, min( left->Length(), right->Length() ) ) );
}

// 1254 and 1258 refer to patterns 186 and 167 instead of a function above. The functions are
// static, so a new one needs an entry here to be reached from outside.
extern const CNativePatterns Patterns = {
	{ 1243, NativePatternC1243 }, { 1244, NativePatternC1244 }, { 1245, NativePatternC1245 },
	{ 1246, NativePatternC1246 }, { 1247, NativePatternC1247 }, { 1248, NativePatternC1248 },
	{ 1249, NativePatternC1249 }, { 1250, NativePatternC1250 }, { 1251, NativePatternC1251 },
	{ 1252, NativePatternC1252 }, { 1253, NativePatternC1253 }, { 1254, SameAs( 186 ) }, { 1255, NativePatternC1255 },
	{ 1256, NativePatternC1256 }, { 1257, NativePatternC1257 }, { 1258, SameAs( 167 ) } };

} // namespace Native::C1243_StemsUnderLintel
