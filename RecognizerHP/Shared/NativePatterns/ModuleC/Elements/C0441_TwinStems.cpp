// Two stems side by side (1 and 2) and a bar (3) that joins them.
// Variable 0 is the stroke width, 1 the distance between the stems.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0441_TwinStems {

static void NativePatternC441( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 150 );
	// The start of the left stem is sought in two ways: by direction around the top left corner,
	// and by extremum in the left three quarters of the top two fifths.
	generator->LocalizeStartByDirection(
		newRect2( s.GetMiddlePoint( 0, 0 ), Part( 512, s.Width() ), Part( 512, s.Height() ) ), -60 );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 768, 409 ), -100, CFit() );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetMinHeight( Part( 204, s.Height() ) );
}

// Judges the left stem alone, first by its place in the rectangle and then by its shape.
static void NativePatternC442( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	// These four limits are separate statements whose results are not used, so one that fails does
	// not keep the others from running. The ends of the stem are rated from the middle of the
	// width up to the full width.
	q.ForGenerator().AtMost( RighterBy( stem->First(), rect.left ), 512, 1024, q.Width() );
	q.ForGenerator().AtMost( RighterBy( stem->Last(), rect.left ), 512, 1024, q.Width() );
	q.ForGenerator().AtMost( LowerBy( stem->First(), rect.top ), 0, 614, q.Height() );
	q.ForGenerator().AtMost( LowerBy( rect.bottom, stem->Last() ), 0, 614, q.Height() );

	const TDistance length = stem->Length();
	// Style 5 halves the lower limit for the height: in a frame 100 high it drops from about 40 to
	// 20, while the upper one stays near 60.
	if( !( q.AtLeast( stem->Height(), q.Style( 5 ) ? 204 : 409, 614, q.Height() )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 153, 307, length, 204 ) ) )
	{
		return;
	}
	// The extra pixel keeps the measuring window above zero even for a stem without length.
	const TDistance right = stem->RightLocalLinearity( Part( 512, length ) + Px( 1 ) );
	const TDistance left = stem->LeftLocalLinearity( length + Px( 1 ) );
	q.Test( right + left < Part( 337, length ) ) && q.Direction( stem->Angle(), 40, 55, 130, 150 );
}

// The way between the outermost points on the right, when it looks like a stem; or else the null object.
static CCalligraphLinearObject* FindRightStem( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	// Failure is reported by this object and not by a null pointer, so the caller can ask
	// IsDefined() on any result.
	CCalligraphLinearObject* const none = &tools->GetNullLinearObject();
	const auto left = s.Segment( 1 );
	const CImageRect rect = s.Rect();
	const auto head = tools->VectorExtremumInRect( rect.TopHalf(), -45 );
	const auto foot = tools->VectorExtremumInRect( rect.BottomHalf(), 60 );
	// Both indices are checked before they are turned into points. Style 5 does without this
	// shortcut and leaves the stem to the ordinary search.
	if( head == NOT_FOUND || foot == NOT_FOUND || s.Style( 5 ) ) {
		return none;
	}

	const CImagePoint bottom = s.At( foot ), top = s.At( head );
	CCalligraphLinearObject* const way = tools->GetShortestWay( top, bottom );
	// IsDefined() comes first, since the other conditions read the way. In a frame 80 wide and 100
	// high, the way must be over 50 high, with its top within 40 and its bottom within 48 of the
	// right edge. It may not share points with the left stem, and its foot must project beyond the
	// middle of that stem.
	const bool isStem = way->IsDefined()
		&& way->Height() > Part( 512, s.Height() )
		&& RighterBy( rect.right, top ) < Part( 512, s.Width() )
		&& RighterBy( rect.right, bottom ) < Part( 614, s.Width() )
		&& LowerBy( top, rect.top ) < Part( 409, s.Height() )
		&& LowerBy( bottom, rect.top ) > Part( 614, s.Height() )
		&& LinearitySum( way ) < Ratio( 337 )
		&& !hasCommonPoints( left, way )
		&& ProjectionPointToSegment( bottom, left->GetSegment() ) > Ratio( 512 );
	return isStem ? way : none;
}

static void NativePatternC443( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CCalligraphLinearObject* const way = FindRightStem( s );
	// A way that looks like a stem narrows the search to itself. Otherwise the end is sought in
	// the lower half, by extremum and by direction. The left stem must be known already, because
	// FindRightStem compares the way with it.
	if( way->IsDefined() ) {
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect(), CFit() );
	} else {
		const CImagePoint corner = s.GetMiddlePoint( 1024, 1024 );
		generator->LocalizeEndByExtremum( newRect( s.GetMiddlePoint( 204, 512 ), corner ), 80, CFit() );
		generator->LocalizeEndByDirection( newRect( s.GetMiddlePoint( 256, 512 ), corner ), 150 );
	}
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
}

static void NativePatternC444( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	// The end has to be more than a fifth of the width away from the left side. If the stem does
	// not bulge to the left, one hard limit on the right is enough; otherwise the sum of both
	// sides is graded.
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().LeftSide() ) > Part( 204, q.Width() ) )
		&& q.Test( stem->Height() > Part( 409, q.Height() ) )
		&& ( stem->LeftLinearity() <= 0 ? q.Test( stem->RightLinearity() < Part( 337, length ) )
			: q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 153, 337, length, 204 ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 40, 55, 130, 150 );
}

// Stems of a like height and length, one beside the other. Style 5 allows more.
static void NativePatternC445( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	const bool isFree = q.Style( 5 );
	const auto apart = [&] { return RighterBy( right->GetSegment().Middle(), left->GetSegment().Middle() ); };
	const auto lower = [&] { return LowerBy( right->Last(), left->Last() ); };
	const auto higher = [&] { return max( left->Height(), right->Height() ); };
	// Stems with shared points are refused before anything is measured. In the usual style, a left
	// stem between about 0.6 and 2 times as long as the right one is within the inner limits, and
	// 0.3 and 2.5 are the outer ones.
	if( !( q.Test( !hasCommonPoints( left, right ) )
		&& ( isFree ? q.InRange( apart(), 51, 204, 2048, 3072, q.Height(), 307, 204 )
			: q.InRange( apart(), 102, 204, 2048, 3072, q.Height() ) )
		&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -50, -15, 12, 45 )
		&& q.AtMost( LowerBy( right->First(), left->First() ), 512, 768, left->Height() )
		&& q.AtMost( LowerBy( left->First(), right->First() ), 512, 768, right->Height() )
		&& ( isFree ? q.InRange( lower(), -614, -204, 307, 614, higher(), 0, 614 )
			: q.AtMost( abs( lower() ), 204, 614, higher() ) )
		&& ( isFree ? q.InRange( left->Length(), 256, 614, 2048, 4096, right->Length(), 614, 614 )
			: q.InRange( left->Length(), 307, 614, 2048, 2560, right->Length() ) ) ) )
	{
		return;
	}

	// The distances from the ends of the left stem to the line of the right one are signed. Their
	// ratio is checked only when both are positive, and the larger is stored in variable 1. So 20
	// and 30 store 30, while -5 and 12 skip the ratio and store 12. If neither is positive, the
	// last test fails, which keeps the unit used for rating the bar above zero.
	const TDistance above = DistanceFromPointToLine( left->First(), right->GetLine() );
	const TDistance below = DistanceFromPointToLine( left->Last(), right->GetLine() );
	( above <= 0 || below <= 0
			|| ( isFree ? q.InRange( above, 256, 512, 2048, 4096, below, 614, 614 )
				: q.InRange( above, 307, 512, 2048, 3072, below ) ) )
		&& q.Vars().Set( 1, max( above, below ) )
		&& q.Test( q.Vars().Distance( 1 ) > 0 );
}

// ---- The bar ----

static void NativePatternC446( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	const CImagePoint side = s.GetMiddlePoint( 1024, 512 );
	generator->SetBound( 75 );
	// Two windows around the middle of the right edge guide the end of the bar: a wider one for
	// chain ends and a narrower one for the direction.
	generator->LocalizeEndByChainEnd( newRect2( side, Part( 665, s.Width() ), Part( 358, s.Height() ) ) );
	generator->LocalizeEndByDirection( newRect2( side, Part( 512, s.Width() ), Part( 358, s.Height() ) ), 0 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 0 );
	// The bar has to be able to cross the stems. The limit follows the length of each stem, so one
	// of 80 gives 20.
	generator->AcceptSingleIntersections( left, Part( 256, left->Length() ), 1 );
	generator->AcceptSingleIntersections( right, Part( 256, right->Length() ), 1 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
}

static void NativePatternC447( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	q.AtMost( bar->WhiteSegmentsLength(), 0, 409, length, 204 )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 153, 460, length + Px( 1 ), 204 )
		&& ( q.Style( 6 ) ? q.Direction( bar->Angle(), -50, -15, 30, 60, 0, 307 )
			: q.Direction( bar->Angle(), -60, -30, 15, 50, 307, 0 ) );
}

// Where the bar runs along a stem, it does not end there, and the stem goes on below.
static bool RateOverlap( CQualityFrame& q, const CSegmentRef& stem, CImagePoint end )
{
	// No overlap, or one without length, passes at no cost. Callers give the end of the bar that
	// belongs to the stem: the first point for the left stem, the last for the right.
	const auto shared = commonPart( stem, q.Segment() );
	return !shared->IsDefined() || shared->TotalLength() <= 0
		|| ( q.Test( !stem->HasPoint( end ) ) && q.Test( !shared->HasPoint( stem->Last() ) ) );
}

// The bar is about level: against the height of the stems or, in style 5, along the longer one.
static bool RateSlant( CQualityFrame& q )
{
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	// With stems 100 high, the ends of the bar may differ in height by about 30 before the limits
	// begin, and 50 is the outer one.
	if( !q.Style( 5 ) ) {
		return q.AtMost( abs( LowerBy( bar->Last(), bar->First() ) ), 307, 512,
			max( left->Height(), right->Height() ) );
	}
	// The ends are projected onto the longer stem, so the slant is measured along a leaning stem
	// too. Projections are already fractions and need no unit: 0.4 and 0.6 differ by 0.2, below
	// the limit of 0.3. Stems of equal length use the left one.
	const CImageSegment longer = ( left->Length() < right->Length() ? right : left )->GetSegment();
	const CFixedNumber end = ProjectionPointToSegment( bar->Last(), longer );
	return q.AtMost( abs( ProjectionPointToSegment( bar->First(), longer ) - end ), 307, 512 );
}

static void NativePatternC448( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto vars = q.Vars();
	const bool isFree = q.Style( 5 ), isStyle6 = q.Style( 6 );
	CAny any;
	// Stored first, because the bulge below is measured in stroke widths.
	vars.Set( 0, q.LineThickness() );
	// In style 6, a bar that is almost straight on its left is rated by how far its start lies
	// from the line between the foot of the left stem and the end of the bar. For a stroke 6 wide
	// the limits are 0 and 9, and a constant stands in if that fails.
	if( isStyle6 && bar->LeftDimentionlessLinearity() < Ratio( 102 ) ) {
		const CImageSegment ends = { left->Last(), bar->Last() };
		const TDistance bulge = NonSignedDistanceFromPointToSegment( bar->First(), ends );
		q.Take( any, any.AtLeast( bulge, 0, 1536, vars.Distance( 0 ) ) || any.Constant( 512 ) );
	}

	// From the stems to the ends of the bar: the start to the left one and to the right one, then the end.
	const TDistance startToLeft = left->SignedDistanceToPoint( bar->First() );
	const TDistance startToRight = right->SignedDistanceToPoint( bar->First() );
	const TDistance endToLeft = left->SignedDistanceToPoint( bar->Last() );
	const TDistance endToRight = right->SignedDistanceToPoint( bar->Last() );
	// This is the distance stored when the two stems were rated against each other, so that rating
	// has to run first.
	const auto apart = [&] { return vars.Distance( 1 ); };
	// A positive distance means left of a stem, a negative one right of it, so the start must be
	// left of the right stem and the end right of the left one. With stems 40 apart in the usual
	// style, the bar may stick out about 30 on the left and 32 on the right within the inner
	// limits, or stop short by 16 and 14.
	if( !( q.Test( startToRight > 0 )
		&& q.Test( endToLeft < 0 )
		&& ( startToLeft <= 0 || q.AtMost( startToLeft, 1024, 3072, abs( endToLeft ) ) )
		&& ( endToRight >= 0 || q.AtMost( -endToRight, 1024, 3072, abs( startToRight ) ) )
		&& q.InRange( startToLeft, -768, -409, 768, isFree ? 3072 : 1536, apart() )
		&& q.AtLeast( startToRight, 102, 204, apart() )
		&& q.AtLeast( bar->Length(), 76, 307, q.Width() )
		&& ( ( startToLeft <= 0 && endToRight >= 0 )
			|| ( isFree ? q.AtMost( bar->Length(), 1536, 8192, apart() )
				: q.AtMost( bar->Length(), 1536, 3072, apart(), 307 ) ) )
		&& q.AtLeast( LowerBy( bar->GetSegment().Middle(), max( right->First().y, left->First().y ) ), 0, 204,
			SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() ), 307 )
		&& q.AtMost( abs( startToLeft ), 2048, 3072, abs( startToRight ) )
		&& q.AtMost( abs( endToRight ), 2048, 3072, abs( endToLeft ) )
		&& q.Test( left->Last().y >= bar->First().y )
		&& q.Test( right->Last().y >= bar->Last().y )
		&& RateSlant( q )
		&& q.InRange( endToRight, isFree ? -3072 : -1792, -819, 358, 716, apart() ) ) )
	{
		return;
	}

	const auto rateTurn = [&]( const CSegmentRef& stem ) {
		return any.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 65, 120, 150, isStyle6 ? 409 : 0,
			isStyle6 ? 0 : 409 );
	};
	// A good angle with one stem is enough, which lets the other lean.
	if( !( q.Take( any, rateTurn( left ) || rateTurn( right ) )
		&& ( !hasCommonPoints( left, bar ) || RateOverlap( q, left, bar->First() ) ) ) )
	{
		return;
	}
	// A bar that meets the right stem is checked for running along it. One that does not has to
	// end freely.
	if( hasCommonPoints( right, bar ) ) {
		RateOverlap( q, right, bar->Last() );
	} else {
		q.Test( bar->IsBareEnd( 0 ), 512 );
	}
}

// The extern is needed because a const object at namespace level is otherwise visible only in its
// own source file.
extern const CNativePatterns Patterns = {
	{ 441, NativePatternC441 }, { 442, NativePatternC442 }, { 443, NativePatternC443 }, { 444, NativePatternC444 },
	{ 445, NativePatternC445 }, { 446, NativePatternC446 }, { 447, NativePatternC447 }, { 448, NativePatternC448 } };

} // namespace Native::C0441_TwinStems
