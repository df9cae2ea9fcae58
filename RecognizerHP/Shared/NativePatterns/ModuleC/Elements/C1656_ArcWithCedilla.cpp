// An arc open to the right (1) with a hook below it (2), which a short stroke may continue (3). Serifs may cross the
// arc's start (4) and end (5), and a second hook may turn the other way (6).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1656_ArcWithCedilla {

// Finds and rates the strokes of one character in a fixed order: arc, hook, stroke, upper serif,
// lower serif, second hook. Functions with a CSetupFrame tell a generator where and how to look
// for the next element. Those with a CQualityFrame then rate it, first by its own shape (Alone)
// and then against the elements found before it (InCompound), which they fetch by number. A chain
// of ratings joined by && stops at the first that returns false. The last function places the
// lower base line by the arc. Sizes are mostly in 1024ths of the character or of another element.
static void NativePatternC1656( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 645, 665 ), -150 );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 614, 0, 1024, 256 ), CFit( 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->IgnoreCircle();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMinHeight( Part( 307, s.Height() ) );
	generator->SetMinLength( Part( 716, s.Height() ) );
}

static void NativePatternC1657( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const TDistance height = arc->Height(), length = arc->TotalLength();
	CAny any;
	CAll all;
	// The start of the arc may cross itself if the curl there is short: on an arc 1000 long, the
	// bounds lie at about 150 and 250. The end gets no such alternative; its curl is measured
	// against line thickness instead.
	q.Take( any, any.Test( !arc->SelfCrossAtStart() ) || any.AtMost( arc->StartCurlLength(), 153, 256, length, 614 ) )
		&& q.Test( !arc->SelfCrossAtEnd() )
		&& q.AtLeast( arc->GetEndPart( arc->Extremum( -175 ) )->DistanceTo( arc->Tangent().source ), 102, 204, height )
		&& q.AtMost( arc->EndCurlLength(), 1536, 3072, q.Tools()->LineThicknessInRect( q.Frame() ), 204 )
		&& q.AtMost( arc->TotalStrictness(), 102, 409, q.Width(), 512 )
		&& q.Take( any, any.InRange( arc->RightDimentionlessLinearity(), 307, 512, 1740, 2764, 307, 307 )
			|| any.Take( all, all.AtLeast( preciseDistance( arc->Tangent() ), 0, 307, height )
				&& all.Test( arc->RightDimentionlessLinearity() > Ratio( 1024 ) ) ) )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 409, length, 307 )
		&& q.AtMost( LowerBy( arc->Top(), q.Rect().top ), 204, 307, q.Height() )
		&& q.AtMost( RighterBy( arc->Left(), q.Rect().left ), 204, 409, q.Width(), 307 )
		&& q.InRange( LowerBy( arc->Bottom(), arc->Left() ), 0, 204, 819, 1024, height, 307, 204 )
		&& q.AtLeast( LowerBy( arc->Last(), arc->Extremum( -155 ) ), 0, 102, height, 512 )
		&& q.AtLeast( LowerBy( arc->Last(), arc->Extremum( -90 ) ), 307, 512, height, 512 )
		&& q.Direction( TangentAngle( arc ), 20, 50, 120, 135, 409, 512 )
		&& q.ForGenerator().AtMost( arc->WhiteSegmentsLength(), 0, 512, length, 921 );
}

// A hook is followed upwards from the bottom of the character, and may cross the arc.
static void SetUpHook( const CSetupFrame& s )
{
	// Used for both hooks. It sets no turning direction, so the caller must do that, and it reads
	// arc 1, so the arc has to be in place before it runs.
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arc = s.Arc( 1 );
	generator->LocalizeStartByBareChainEnd( s.Rect().BottomHalf(), CFit().ShortChain( 215 ) );
	generator->LocalizeStartByExtremum( s.Rect().BottomHalf(), 90,
		CFit( 512 ).Place( 150 ).Course( 180 ).ShortChain( 0 ) );
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetWrongArcsAbility();
	// Lets the hook cross the arc once, over a tenth of the arc's length at most. RatePlaceOfHook
	// tests for the same count of one, so a larger number here would only produce hooks that fail
	// there.
	generator->AcceptSingleIntersections( arc, Part( 102, arc->TotalLength() ), 1 );
	generator->AllowBlockedJump( arc, true );
}

static void NativePatternC1658( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	s.ArcGenerator()->SetCounterClockwise();
	SetUpHook( s );
}

static bool RateShapeOfHook( CQualityFrame& q )
{
	// Both hooks are rated here, so a changed bound moves both. The result is returned for C1659
	// to add its own tests; C1671 ignores it, as the ratings already stand in q.
	const auto hook = q.Arc();
	return q.AtMost( hook->WhiteSegmentsLength(), 102, 512, hook->TotalLength(), 614 )
		&& q.Direction( TangentAngle( hook ), -180, -120, -40, -20, 102, 409 )
		&& q.InRange( hook->Height(), 0, 102, 614, 768, q.Height(), 0, 409 )
		&& q.Test( !hook->HasEndCurl() );
}

static void NativePatternC1659( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	RateShapeOfHook( q )
		&& q.AtMost( LowerBy( q.Rect().bottom, hook->Bottom() ), 0, 102, q.Height() )
		&& q.AtMost( hook->MaxStrictness(), 204, 512, q.Width(), 307 );
}

static CCalligraphArc* UpperPartOf( const CArcRef& arc )
{
	// The arc is followed counter-clockwise from its upper tip, so a part counted from its start
	// is the upper one, and LowerPartOf counts back from its end. The cuts lie at different
	// extrema, -155 and 175, so the two parts are not halves of one split.
	return arc->GetStartPart( arc->Extremum( -155 ) );
}

static CCalligraphArc* LowerPartOf( const CArcRef& arc )
{
	return arc->GetEndPart( arc->Extremum( 175 ) );
}

// A hook hangs from the lower part of the arc, or lies under it.
static bool RatePlaceOfHook( CQualityFrame& q )
{
	// Linear() is the element now being rated: the first hook when C1660 calls, the second when
	// C1672 does. Arc 1 is the big arc in both cases.
	const auto hook = q.Linear();
	const auto arc = q.Arc( 1 );
	CAny any;
	// For a hook 50 high, the bounds put its bottom between 10 above the arc's bottom and 5 below
	// it. After that one of three places will do: touching the arc, centred under its lower part,
	// or starting not far to the right of its end.
	return q.AtLeast( LowerBy( hook->Bottom(), arc->Bottom() ), -204, 102, hook->Height() )
		&& q.Test( !hasCommonPoints( hook, UpperPartOf( arc ) ) )
		&& q.Test( numberOfIntersections( arc, hook ) <= 1 )
		&& q.Take( any, any.Test( hasCommonPoints( hook, arc ) )
			|| any.InRange( RighterBy( SafeRectCenter( hook->Rect() ), arc->Left() ), -102, 102, 921, 2048,
				LowerPartOf( arc )->Width() )
			|| any.AtMost( RighterBy( hook->Rect().left, arc->Last() ), 102, 512, LowerPartOf( arc )->Width(), 512 ) );
}

static void NativePatternC1660( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), arc = q.Arc( 1 );
	if( !RatePlaceOfHook( q ) ) {
		return;
	}
	// A hook that lies clear of the arc shares nothing with it, and the whole block is skipped.
	CCalligraphLinearObject* const common = commonPart( arc, hook );
	if( common->IsDefined() ) {
		// The hook runs upwards, so what comes before the end of the shared piece hangs below the
		// arc, and what comes after sticks out beyond it. With 20 below, the bounds for the rest
		// are 30 and 60.
		const TDistance below = hook->GetStartPart( common->Last() )->TotalLength();
		CCalligraphArc* const above = hook->GetEndPart( common->Last() );
		if( !( q.AtMost( above->TotalLength(), 1536, 3072, below, 614 )
			&& q.AtMost( above->MaxStrictness(), 102, 204, q.Width(), 307 )
			&& ( RighterBy( arc->Left(), q.Rect().left ) >= Part( 204, q.Width() )
				|| q.AtLeast( RighterBy( common->Rect().left, arc->Left() ), 102, 204, arc->Width(), 819 ) ) ) )
		{
			return;
		}
	}
	CAny any;
	// The constant is an alternative for a hook whose length does not suit the arc, so that this
	// ratio alone does not throw it out. The height test that follows has no such way round.
	q.Take( any, any.InRange( hook->TotalLength(), 0, 102, 563, 614, arc->TotalLength(), 0, 512 )
			|| any.Constant( 307 ) )
		&& q.InRange( hook->Height(), 102, 204, 921, 1740, arc->Height() );
}

static void NativePatternC1661( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByHypothesisEnd( s.Arc( 2 ) );
	generator->SetDirection( -150 );
	generator->SetLinearity( Part( 102, s.Width() ) );
	// Lets the character go on without the stroke, which is why C1665 and C1668 ask whether it is
	// present before they compare it with a serif.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1662( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto arc = q.Arc( 1 ), hook = q.Arc( 2 );
	// The hook's curvature is used as a length in this chain: the stroke is bounded by 1.5 and 2
	// times its value, besides the bounds taken from the hook's length.
	q.AtMost( stroke->Length(), 512, 716, hook->TotalLength(), 665 )
		&& q.Direction( AngleClockWise( stroke->Angle(), TangentAngle( hook ) ), 0, 5, 100, 120, 512, 512 )
		&& q.InRange( SafeRectWidth( RectUnion( hook->Rect(), stroke->Rect() ) ), 0, 102, 716, 1331, arc->Width(),
			1024, 512 )
		&& q.AtMost( stroke->Length(), 1536, 2048, hook->Curvature() )
		&& q.Test( !hasCommonPoints( stroke, UpperPartOf( arc ) ) );
}

static void SetUpSerif( const CSetupFrame& s )
{
	// The callers choose where the serif starts, and the rest is common to both: downwards, at
	// most one crossing of the arc, and leave to be absent.
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->AcceptSingleIntersections( s.Arc( 1 ), Part( 51, s.Arc( 1 )->TotalLength() ), 1 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1663( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	s.SegmentGenerator()->LocalizeStartByBareExtremum( s.Rect().TopHalf(), -80, CFit().ShortChain( 307 ) );
	SetUpSerif( s );
}

static void NativePatternC1664( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	// In a character 100 high, a serif is at its best between 15 and 40 long; the outer bounds are
	// 10 and 50.
	q.InRange( serif->Length(), 102, 153, 409, 512, q.Height(), 0, 512 )
		&& q.Direction( serif->Angle(), 45, 55, 100, 110 );
}

static void NativePatternC1665( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stroke = q.Segment( 3 );
	const auto arc = q.Arc( 1 ), hook = q.Arc( 2 );
	// Shows how centred the serif is on the arc's tip. For a serif 20 long with the tip at its
	// middle, the ratio below is 0 / (10 + 10); with the tip at one end it is 10 / (0 + 20), or a
	// half, which lies between the bounds of 0.3 and 0.6.
	const auto fromTip = [&]( CImagePoint point ) { return DistanceBetweenPoints( arc->First(), point ); };
	( !stroke.IsPresent() || q.Test( !hasCommonPoints( stroke, serif ) ) )
		&& q.Test( !hasCommonPoints( serif, hook ) )
		&& q.Test( !hasCommonPoints( serif, LowerPartOf( arc ) ) )
		&& q.AtMost( serif->DistanceTo( arc->First() ), 1024, 3072, q.Tools()->LineThicknessInRect( q.Frame() ), 512 )
		&& q.AtMost( fromTip( serif->GetMiddlePoint( Ratio( 512 ) ) ), 307, 614,
			fromTip( serif->Last() ) + fromTip( serif->First() ), 512 )
		&& q.AtLeast( DistanceFromPointToLine( arc->First(), serif->GetLine() ), -102, 0, serif->Length() );
}

static void NativePatternC1666( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// Takes a chain end that need not be bare, unlike the upper serif, which starts from a bare
	// extremum.
	s.SegmentGenerator()->LocalizeStartByChainEnd( s.Rect().BottomHalf(), CFit() );
	SetUpSerif( s );
}

static void NativePatternC1667( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.InRange( serif->Length(), 102, 153, 307, 409, q.Height() ) && q.Direction( serif->Angle(), 45, 55, 110, 120 );
}

static void NativePatternC1668( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The stroke and the upper serif may both be absent, so each comparison with them is guarded.
	// Beside an upper serif 30 long, this one is best between 18 and 39 long, with outer bounds of
	// 12 and 60.
	const auto serif = q.Segment(), stroke = q.Segment( 3 ), upper = q.Segment( 4 );
	const auto arc = q.Arc( 1 );
	( !upper.IsPresent() || q.Test( !hasCommonPoints( upper, serif ) ) )
		&& ( !stroke.IsPresent() || q.Test( !hasCommonPoints( stroke, serif ) ) )
		&& ( !upper.IsPresent() || q.InRange( serif->Length(), 409, 614, 1331, 2048, upper->Length(), 716, 716 ) )
		&& q.AtMost( serif->DistanceTo( arc->Last() ), 0, 1536, q.Tools()->LineThicknessInRect( q.Frame() ), 614 )
		&& q.AtLeast( DistanceFromPointToLine( arc->Last(), serif->GetLine() ), -307, 0, serif->Length() );
}

// Serifs come in pairs.
static void NativePatternC1669( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Two absent serifs count as a pair too. A lone one gets 512 instead of being ruled out.
	q.Test( q.Segment().IsPresent() == q.Segment( 4 ).IsPresent(), 512 );
}

static void NativePatternC1670( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto hook = s.Arc( 2 );
	generator->SetClockwise();
	SetUpHook( s );
	generator->LocalizeStartByHypothesisStart( hook );
	// The second hook may share up to 307/1024 of the first one's length, as both can start at the
	// same point.
	generator->AcceptSingleIntersections( hook, Part( 307, hook->TotalLength() ), 1 );
	s.MakeOptional( generator );
}

static void NativePatternC1671( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfHook( q );
}

static void NativePatternC1672( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto second = q.Linear();
	const auto hook = q.Arc( 2 );
	// An absent second hook is left unrated, so it neither helps nor harms the character.
	if( second.IsPresent() ) {
		RatePlaceOfHook( q ) && q.AtMost( LowerBy( hook->First(), second->First() ), 204, 409, hook->Height(), 512 );
	}
}

static void NativePatternC1673( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Taken from the arc and not from the whole character, so that the hook hangs below the base
	// line.
	q.PlaceLowerBaseLine( q.Arc( 1 )->SafeRect().bottom );
}

// A const at namespace scope has internal linkage by default; extern is what lets other source
// files refer to this table.
extern const CNativePatterns Patterns = {
	{ 1656, NativePatternC1656 }, { 1657, NativePatternC1657 }, { 1658, NativePatternC1658 },
	{ 1659, NativePatternC1659 }, { 1660, NativePatternC1660 }, { 1661, NativePatternC1661 },
	{ 1662, NativePatternC1662 }, { 1663, NativePatternC1663 }, { 1664, NativePatternC1664 },
	{ 1665, NativePatternC1665 }, { 1666, NativePatternC1666 }, { 1667, NativePatternC1667 },
	{ 1668, NativePatternC1668 }, { 1669, NativePatternC1669 }, { 1670, NativePatternC1670 },
	{ 1671, NativePatternC1671 }, { 1672, NativePatternC1672 }, { 1673, NativePatternC1673 } };

} // namespace Native::C1656_ArcWithCedilla
