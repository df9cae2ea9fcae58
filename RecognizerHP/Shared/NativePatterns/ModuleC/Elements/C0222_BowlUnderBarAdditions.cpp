// A bowl (1) under a bar (2), with a stem (3) between them or without one. What else may be there: a hook at the end of
// the bar (4), a second way from the bar to the bowl (5), and one across the opening of the bowl (6).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0222_BowlUnderBarAdditions {

// The direction of the bar as seen from that between two points.
static TAngle GetTurnToBar( const CQualityFrame& q, CImagePoint from, CImagePoint to )
{
	// The order of the two points matters, as the opposite order turns the line round. The callers
	// go from the bowl's end to its start, or from its lowest point to a higher one, so that their
	// bounds can be compared.
	return AngleClockWise( SafeSegmentAngle( { from, to } ), q.Segment( 2 )->Angle() );
}

// The bar rises straight to the right, and the bowl begins near its top with a straight piece: it needs no stem.
static bool ReplacesBowlStem( const CQualityFrame& q )
{
	// RateMissingStem picks its tolerances by this answer. Only plain comparisons are made, so
	// that asking rates nothing through q.
	const auto bowl = q.Arc( 1 );
	const auto bar = q.Segment( 2 );
	// A bowl that starts at its own rightmost point has a start part whose two ends are one point,
	// with no curvature worth asking for. The index test therefore comes first.
	const auto isHeadFlat = [&] {
		CCalligraphArc* const head = bowl->GetStartPart( bowl->Right() );
		return head->SourcePointIndex() != head->DestPointIndex() && head->Curvature() < q.LineThickness();
	};
	// The bowl's right has to lie well below its start, and the start close to its top: for the
	// same height the first limit, 307, is three times the second, 102. The start part is cut out
	// last, once the cheaper comparisons hold.
	return IsAngleLess( bar->Angle(), 0 )
		&& bar->RightLinearity() < Part( 512, q.LineThickness() )
		&& bar->Height() > Part( 102, q.Height() )
		&& LowerBy( bowl->Right(), bowl->First() ) > Part( 307, bowl->Height() )
		&& LowerBy( bowl->First(), bowl->Top() ) < Part( 102, bowl->Height() )
		&& isHeadFlat();
}

// Without a stem an open bowl begins at the bar or just below it.
static void RateMissingStem( CQualityFrame& q )
{
	const auto bowl = q.Arc( 1 );
	const auto bar = q.Segment( 2 );
	const TDistance width = bowl->Width(), height = bowl->Height();
	// With a common first point the height of the bar over the bowl needs no rating, so rateBar
	// skips it. It also ends the function after the chain below.
	const bool startTogether = bowl->SourcePointIndex() == bar->SourcePointIndex();
	// The two LowerBy calls measure the same gap in opposite directions, so at most one of them is
	// positive. The first limits how far the bowl's top may lie below the bar's start, the second
	// how far above it, which is tighter and goes by the height alone.
	const auto rateBar = [&]( int straight, int bent, int above, int below, int farBelow ) {
		return q.AtMost( bar->LeftLinearity(), straight, bent, bar->Length() )
			&& ( startTogether || ( q.AtMost( LowerBy( bowl->Top(), bar->First() ), above, 716, max( width, height ) )
				&& q.AtMost( LowerBy( bar->First(), bowl->Top() ), below, farBelow, height ) ) );
	};
	// Either of two lines through the bowl may show the slant of the bar. They are tried on an
	// object of their own, and Take brings the outcome back to q.
	CAny any;
	// A bowl that does not replace its stem costs the constant 768 and gets tighter limits, such
	// as 102 instead of 204 for the straightness of the bar. The common start is asked about last
	// on purpose: asked first, it would skip all the ratings in this chain. A bar that begins far
	// enough from the bowl passes without the last Test; a closer one has to begin near the bowl's
	// start or its right side.
	if( !( ( ReplacesBowlStem( q )
			? rateBar( 204, 307, 204, 102, 204 )
			: q.Constant( 768 ) && rateBar( 102, 256, 153, 51, 153 ) )
		&& q.Test( bar->IsBareEnd( 0 ), 512 )
		&& q.AtMost( LowerBy( bowl->First(), bowl->Top() ), 460, 640, height )
		&& q.AtLeast( RighterBy( bar->GetMiddlePoint( Ratio( 512 ) ), bowl->First() ), 102, 337, bar->Width() )
		&& q.InRange( RighterBy( bar->Last(), bowl->First() ), 102, 307, 3584, 5120, max( Part( 512, height ), width ) )
		&& q.Take( any, any.Direction( GetTurnToBar( q, bowl->Last(), bowl->First() ), 0, 55, 125, 160 )
			|| any.Direction( GetTurnToBar( q, bowl->Bottom(), bowl->Top() ), 15, 60, 125, 160 ) )
		&& q.AtLeast( bar->Width(), 204, 614, width )
		&& ( bowl->DistanceTo( bar->First() ) >= Part( 204, width )
			|| q.Test( RighterBy( bar->First(), bowl->First() ) < Part( 563, width )
				|| RighterBy( bowl->Right(), bar->First() ) < Part( 245, width ) ) ) )
		|| startTogether )
	{
		return;
	}
	// Reached only when the whole chain held and the two do not start together. Nothing follows,
	// so the returned value is dropped.
	if( hasCommonPoints( bowl, bar ) || q.Tools()->NumberOfContours( Px( 3 ) ) == 1 ) {
		q.AtMost( RighterBy( bar->First(), bowl->Extremum( -120 ) ), 512, 1024, width );
	}
}

// How the bar lies to an open bowl.
static bool RateBarOverOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc( 1 );
	const auto bar = q.Segment( 2 );
	// When the bowl ends at its topmost point, the line from bottom to top would lead to its end
	// and not to its start, so the source of the tangent takes the place of the top. It must
	// differ from the lowest point, or the line would have no direction. A turn of 128 lies within
	// the inner bounds in style 3, up to 130, but beyond them elsewhere, where they stop at 125.
	if( bowl->DestPointIndex() == bowl->TopExtremum() ) {
		return q.Test( bowl->Tangent().source != bowl->Bottom() )
			&& q.Direction( GetTurnToBar( q, bowl->Bottom(), bowl->Tangent().source ),
				15, 60, q.Style( 3 ) ? 130 : 125, 160 );
	}
	// Both alternatives keep a bar that is nearly parallel to the line it is compared with out of
	// the inner bounds. One goes by the tangent, the other by the line from the lowest point to
	// the top.
	CAny any;
	return q.Take( any, any.Direction( AngleClockWise( bar->Angle(), TangentAngle( bowl ) ), 0, 30, 150, 180, 307, 307 )
		|| any.Direction( GetTurnToBar( q, bowl->Bottom(), bowl->Top() ), 15, 60, 125, 160 ) );
}

// The proportions of bowl, bar and stem.
static void RateFoundStem( CQualityFrame& q )
{
	// The stem is used here without asking whether it is present, so this may be called only after
	// that has been settled.
	const auto stem = q.Segment(), bar = q.Segment( 2 );
	const auto bowl = q.Arc( 1 );
	// A closed bowl has no opening, so the ratings that use its tangent, or where it starts, are
	// passed over for it.
	const bool isOpen = !bowl->IsCircle(), isThirdStyle = q.Style( 3 );
	if( !( q.Test( stem->HasPoint( bar->First() ) || bar->IsBareStart( Part( 512, bar->Length() ) ), 512 )
		&& ( !isOpen || RateBarOverOpenBowl( q ) ) ) )
	{
		return;
	}

	// The share of the bowl in the full height depends on the style: a share of 900 is still
	// within the inner bounds 307 to 921 of style 3, but past the 819 of the others, and style 2
	// sets no upper bound. At the end of the chain the comparison of line thickness and stem
	// length is a plain condition: with a longer stem the width of the bar is left unrated, at no
	// cost.
	const TDistance width = bowl->Width(), height = bowl->Height();
	const TDistance fullHeight = SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() );
	const CImageRect both = RectUnion( stem->Rect(), bowl->Rect() );
	// The larger of two distances counts, so that a short tangent does not hide a wide gap between
	// the stem's end and the far end of the tangent. It is worked out only for an open bowl.
	const auto opening = [&] {
		return max( preciseDistance( bowl->Tangent() ), DistanceBetweenPoints( stem->Last(), bowl->Tangent().dest ) );
	};
	( q.Style( 2 ) ? q.AtLeast( height, 204, 409, fullHeight )
			: isThirdStyle ? q.InRange( height, 204, 307, 921, 972, fullHeight )
			: q.InRange( height, 204, 409, 819, 972, fullHeight ) )
		&& q.AtMost( RighterBy( bar->Last(), bowl->Right() ), 512, 1024,
			max( { 3 * SafeRectWidth( both ), 3 * stem->Length(), SafeRectHeight( both ) } ) )
		&& q.AtLeast( bar->Length(), 81, 409, max( stem->Length(), Part( 768, width ) ) )
		&& ( !isOpen || q.AtMost( LowerBy( bowl->First(), bowl->Top() ), 512, 768, fullHeight ) )
		&& ( !isOpen || opening() <= Part( 337, height )
			|| q.AtMost( bar->LeftLinearity() + stem->RightLinearity(), isThirdStyle ? 460 : 204, 512,
				Part( 512, bar->Length() + stem->Length() ), 307 ) )
		&& q.LineThickness() > stem->Length()
		&& q.AtLeast( bar->Width(), 204, 614, width );
}

// Rates the stem, or the lack of one, once bowl and bar are known. A closed bowl must have a stem;
// for an open one the Test is not even made, so that a missing stem costs nothing before
// RateMissingStem has looked at the bar.
static void NativePatternC222( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const bool hasStem = q.Segment().IsPresent();
	if( q.Arc( 1 )->IsCircle() && !q.Test( hasStem ) ) {
		return;
	}
	if( hasStem ) {
		RateFoundStem( q );
	} else {
		RateMissingStem( q );
	}
}

static void NativePatternC223( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 2 );
	// The hook may be absent. NativePatternC225 then looks at the bare end of the bar instead.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByHypothesisEnd( bar );
	// Besides the bar's own end, chain ends in a small box at that point will do; the box grows
	// with the bar.
	generator->LocalizeStartByHypothesisChainEnd( newRect3( bar->Last(), Part( 102, bar->Length() ) ), bar, CFit() );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetMaxJump( 0 );
}

// The hook hangs down from the bar and stays above the bowl. On the right of the outline there is room between them.
static void NativePatternC224( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Segment(), bar = q.Segment( 2 ), stem = q.Segment( 3 );
	const auto bowl = q.Arc( 1 );
	// The hook has to begin on the bar and end clear of the bowl, no lower than the bowl's top;
	// the same height is still allowed. The stem is optional, so its presence is asked before its
	// points are compared.
	if( !( q.AtMost( LinearitySum( hook ), 204, 307 )
		&& q.Test( hook->IsBareEnd( 0 ) )
		&& q.Test( hasCommonPoints( bar, hook ) )
		&& q.Test( bar->HasPoint( hook->First() ) )
		&& q.Test( !hasCommonPoints( bowl, hook ) )
		&& q.Test( bowl->DistanceTo( hook->Last() ) > Part( 102, hook->Length() ) )
		&& ( !stem.IsPresent() || q.Test( !hasCommonPoints( stem, hook ) ) )
		&& q.Test( hook->Length() < Part( 1536, bar->Length() ) )
		&& q.Test( LowerBy( bowl->Top(), hook->Last() ) >= 0 )
		&& q.Direction( AngleClockWise( bar->Angle(), hook->Angle() ), 40, 40, 160, 160 ) ) )
	{
		return;
	}

	CImageTools* const tools = q.Tools();
	const CContourPixel upper = tools->Extremum( -45 ), lower = tools->Extremum( 45 );
	const auto side = tools->GetContourPart( upper, lower );
	// Both hollows must exist before their locations are used. Without them the rating so far
	// stands.
	if( side->IsDefined() && side->WhiteHillHeight( 180 ) > 0 && side->WhiteHillHeight( -90 ) > 0 ) {
		// The outline is cut at the two hollows. What is left above and below are the sides of
		// hook and bowl, and the shortest distance between them is the room, measured against the
		// line thickness.
		const auto above = tools->GetContourPart( upper, side->WhiteHillLocation( -90 ) );
		const auto below = tools->GetContourPart( side->WhiteHillLocation( 180 ), lower );
		q.AtLeast( preciseDistance( shortest( above, below ) ), 102, 1228, q.LineThickness() );
	}
}

static void NativePatternC225( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment( 2 );
	// A hook that was found accounts for the end of the bar, so the bar is tested only without
	// one.
	if( !q.Segment().IsPresent() ) {
		q.Test( bar->IsBareEnd( Part( 512, bar->Length() ) ), 307 );
	}
}

static void NativePatternC226( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 2 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByHypothesisEnd( bar );
	generator->LocalizeStartByChainEnd( newRect3( bar->First(), bar->Length() ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->AddImageLock( bar );
	generator->AddImageLock( s.Arc( 1 ) );
	// Hook and stem are optional, unlike bar and bowl, so each is asked for before it is locked.
	for( const int i : { 4, 3 } ) {
		if( s.Segment( i ).IsPresent() ) {
			generator->AddImageLock( s.Segment( i ) );
		}
	}
	generator->SetDirection( 100 );
	generator->SetMaxJump( 0 );
	generator->SetPenalizing();
}

static void NativePatternC227( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto way = q.Segment(), bar = q.Segment( 2 ), stem = q.Segment( 3 ), hook = q.Segment( 4 );
	// The second way must lead down to the bowl or the stem. One that touches both stem and bar
	// has to be long against the stem, or it would be little more than the stem again. One that
	// begins on the bar must keep its distance from the bar's start, in proportion to what remains
	// up to the bar's end.
	q.Test( q.Arc( 1 )->HasPoint( way->Last() ) || ( stem.IsPresent() && stem->HasPoint( way->Last() ) ) )
		&& q.Test( bar->HasPoint( way->First() ) || ( hook.IsPresent() && hook->HasPoint( way->First() ) )
			|| RighterBy( way->Last(), bar->First() ) > Part( 102, bar->Length() ) )
		&& ( !stem.IsPresent() || !hasCommonPoints( way, stem ) || !hasCommonPoints( way, bar )
			|| q.Test( way->Length() > Part( 819, stem->Length() ) ) )
		&& ( !bar->HasPoint( way->First() ) || q.Test( DistanceBetweenPoints( bar->First(), way->First() )
			> Part( 409, DistanceBetweenPoints( bar->Last(), way->First() ) ) ) );
}

static void NativePatternC228( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	const auto stem = s.Segment( 3 );
	// There is no opening to cross in a closed bowl. The function goes on all the same, so the
	// settings below, the null hypothesis among them, are made after the clean-up.
	if( bowl->IsCircle() ) {
		generator->CleanUp();
	}
	generator->SetCanCreateNullHypothesis( true );
	if( stem.IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( stem );
	}
	generator->LocalizeStartByHypothesisStart( bowl );
	generator->LocalizeStartByChainEnd( bowl->Rect() );
	generator->LocalizeEndByHypothesisEnd( bowl );
	generator->SetLinearity( Part( 512, s.Height() ) );
	generator->AddImageLock( s.Segment( 2 ) );
	generator->AddImageLock( bowl );
	if( stem.IsPresent() ) {
		generator->AddImageLock( stem );
	}
	generator->SetDirection( 90 );
	generator->SetMaxJump( 0 );
	generator->SetPenalizing();
}

// From the upper half of the bowl to the lower one, on its left.
static void NativePatternC229( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto way = q.Segment(), stem = q.Segment( 3 );
	const auto bowl = q.Arc( 1 );
	// The rightmost point divides the bowl: the way has to start on the part before it, or on the
	// stem, and end on the part behind it.
	CCalligraphArc* const upper = bowl->GetPartBetween( bowl->First(), bowl->Right() );
	CCalligraphArc* const lower = bowl->GetEndPart( bowl->Right() );
	// The middle of the way must lie to the left of the bowl's centre. Where it shares points with
	// the lower part, they have to form one piece, so it may not leave the bowl and join it again.
	q.Test( upper->HasPoint( way->First() ) || ( stem.IsPresent() && stem->HasPoint( way->First() ) ) )
		&& q.Test( lower->HasPoint( way->Last() ) )
		&& q.Test( RighterBy( SafeRectCenter( bowl->Rect() ), way->GetMiddlePoint( Ratio( 512 ) ) ) > 0 )
		&& ( !hasCommonPoints( way, lower ) || q.Test( commonPart( way, lower )->NumberOfParts() == 1 ) );
}

static void NativePatternC230( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto way = q.Segment(), stem = q.Segment( 3 );
	if( way.IsPresent() ) {
		// The conditional operator binds more loosely than the alternatives before it, so both
		// starts, at the bowl's first point or on the stem, give 716, and any other gives 819.
		q.Constant( way->SourcePointIndex() == q.Arc( 1 )->SourcePointIndex()
			|| ( stem.IsPresent() && stem->HasPoint( way->First() ) ) ? 716 : 819 );
	}
}

// The whole character: the second ways speak against it.
static void NativePatternC231( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment( 2 ), way = q.Segment( 5 );
	if( q.Style( 3 ) ) {
		return;
	}
	// Uses the way without asking for it, so it is called only behind the presence test. A way
	// that closes the bowl, or is not short against the bar, gets 204, another one 409, and 512
	// follows in both cases. Style 3 has returned before this.
	const auto closesBowl = [&] {
		return way->SourcePointIndex() == bar->DestPointIndex() && hasCommonPoints( way, q.Arc( 1 ) );
	};
	( !way.IsPresent()
			|| ( q.Constant( !closesBowl() && way->Length() < Part( 512, bar->Length() ) ? 409 : 204 )
				&& q.Constant( 512 ) ) )
		&& ( !q.Segment( 6 ).IsPresent() || q.Constant( 716 ) );
}

// Any character whose search may go on for long.
static void NativePatternC232( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 2000 );
}

// The functions above are static and reached only through this table, so a new one needs its entry
// here under its own number. A const object has internal linkage by default; extern makes the
// table visible to other units.
extern const CNativePatterns Patterns = {
	{ 222, NativePatternC222 }, { 223, NativePatternC223 }, { 224, NativePatternC224 }, { 225, NativePatternC225 },
	{ 226, NativePatternC226 }, { 227, NativePatternC227 }, { 228, NativePatternC228 }, { 229, NativePatternC229 },
	{ 230, NativePatternC230 }, { 231, NativePatternC231 }, { 232, NativePatternC232 } };

} // namespace Native::C0222_BowlUnderBarAdditions
