// A cup (1) on a stem (2), with bars across the stem or at its foot (3 to 5), and arcs that tie a bar to the stem.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/BarsUnderCups.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C1983_CupOnStem {

// Start, end and middle share one region, the top 307 of 1024 of the height. The counterclockwise
// course leads from the left end down and up to the right one, and NativePatternC1985 relies on it
// when it takes the start part for the left side.
static void NativePatternC1983( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImageRect top = Region( s, 0, 0, 1024, 307 );
	generator->LocalizeStartByBareChainEnd( top );
	generator->LocalizeEndByBareChainEnd( top );
	generator->LocalizeMiddle( top );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->IgnoreCircle();
}

static void NativePatternC1984( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	const TDistance third = Part( 337, q.Height() );
	if( q.LineThickness() < third ) {
		q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, cup->Bottom() ), q.LineThickness(), third );
	}
	const TDistance diagonal = cup->Rect().DiagonalLength();
	// Gaps and strictness are measured against the diagonal, so that neither a flat cup nor a
	// narrow one is judged by its short side. The character may be 3.5 times as wide as the cup:
	// 70 for a cup of 20.
	q.AtMost( cup->WhiteSegmentsLength(), 0, 512, diagonal, 204 )
		&& q.AtMost( cup->MaxStrictness(), 153, 204, diagonal )
		&& q.InRange( cup->Curvature(), 204, 307, 2048, 3072, TangentExtent( cup ), 307, 307 )
		&& q.Direction( TangentAngle( cup ), -60, -55, 45, 60 )
		&& q.AtMost( q.Width(), 3584, 3993, cup->Width() )
		&& q.Test( !cup->SelfCrossAtStart() )
		&& q.Test( !cup->SelfCrossAtEnd() );
}

// The two sides of the cup, which meet at its lowest point.
static void NativePatternC1985( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const TDistance width = cup->Width();
	// The mouth comes first: if the ends of the cup are too close together, its sides are not
	// compared.
	if( !q.AtLeast( preciseDistance( cup->Tangent() ), 409, 768, width, 307 ) ) {
		return;
	}

	// The cup is split at its lowest point. The sides may differ a good deal in height: against a
	// right side of 40, a left one from about 14 to 90 is free. The ends must also not lean over
	// each other: in a cup from x = 0 to x = 80 the last point should be at 52 or more and the
	// first at 28 or less.
	CCalligraphArc* const left = cup->GetStartPart( cup->Bottom() );
	CCalligraphArc* const right = cup->GetEndPart( cup->Bottom() );
	q.InRange( left->Height(), 337, 358, 2304, 3072, right->Height() )
		&& q.AtLeast( left->DistanceTo( cup->Last() ), 204, 337, width )
		&& q.AtLeast( right->DistanceTo( cup->First() ), 204, 337, width )
		&& q.AtLeast( RighterBy( cup->Last(), SafeRectCenter( cup->Rect().LeftHalf() ) ), 0, 409, width )
		&& q.AtLeast( RighterBy( SafeRectCenter( cup->Rect().RightHalf() ), cup->First() ), 0, 409, width )
		&& q.AtLeast( left->TotalLength(), 1024, 1536, q.LineThickness() )
		&& q.AtLeast( right->TotalLength(), 1024, 1536, q.LineThickness() );
}

static void NativePatternC1986( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto cup = s.Arc( 1 );
	// The stem's start is sought about the cup's lowest point, in a rectangle sized by the cup and
	// not by the character. The cup therefore has to be found before the stem.
	generator->LocalizeStartByChainEnd(
		newRect2( cup->Bottom(), Part( 512, cup->Width() ), Part( 358, cup->Height() ) ) );
	generator->LocalizeEndByChainEnd( Region( s, 204, 716, 1024, 1024 ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetMaxJump( Part( 153, s.Width() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetDirection( 90 );
	generator->AcceptSingleIntersections( cup, Part( 256, cup->Height() ), 1 );
}

static void NativePatternC1987( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The direction has no slope at its lower bound, so 39 degrees is refused outright, while
	// quality fades gradually from 125 to 160.
	q.AtMost( stem->LeftLinearity(), 102, 307, stem->Length() )
		&& q.AtMost( stem->RightLinearity(), 256, 307, stem->Length() )
		&& q.Direction( stem->Angle(), 40, 40, 125, 160 );
}

static void NativePatternC1988( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	const auto cup = q.Arc( 1 );
	// Place and size are settled before the angles. The stem's head may lie above the cup's lowest
	// point or below it: with a larger side of 50, from about 10 above to 31 below is free. Its
	// foot must be clearly below the cup in either case.
	if( !( q.InRange( stem->Height(), 204, 307, 5632, 6144, cup->Height() )
		&& q.InRange( LowerBy( stem->First(), cup->Bottom() ), -337, -204, 645, 849,
			max( cup->Width(), cup->Height() ), 307, 307 )
		&& q.Test( LowerBy( stem->Last(), cup->Bottom() ) > Part( 204, cup->Height() ) )
		&& q.InRange( RighterBy( stem->First(), SafeRectCenter( cup->Rect() ) ), -665, -307, 460, 614,
			cup->Width() ) ) )
	{
		return;
	}

	const CImagePoint head = stem->First(), mouth = GetMiddlePoint( cup->Tangent(), 512 );
	// This is how far the stem turns from the line that leads from the point to its head. With the
	// mouth straight above the head and a stem at 90 degrees it is 0. A point that coincides with
	// the head gives no direction, so the conditions below check for that before they call it.
	const auto turnFrom = [&]( CImagePoint point ) {
		return AngleClockWise( stem->Angle(), SafeSegmentAngle( { point, head } ) );
	};
	( mouth == head || q.Direction( turnFrom( mouth ), -65, -60, 45, 60 ) )
		&& ( cup->RightExtremum() == stem->SourcePointIndex()
			|| q.Direction( turnFrom( cup->Right() ), -20, -11, 70, 90 ) )
		&& ( hasCommonPoints( stem, cup ) || q.Test( head.y > cup->Bottom().y ) )
		&& q.Test( LowerBy( head, cup->First() ) > Part( 204, cup->TotalLength() ) );
}

static void NativePatternC1989( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpBar( s, Region( s, 0, 614, 1024, 1024 ), 358, 337, 204 );
	// This bar may be missing; the setups of the other two bars make no such allowance.
	s.SegmentGenerator()->SetCanCreateNullHypothesis( true );
}

// The bar at the foot.
static void NativePatternC1990( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 2 );
	const TDistance length = bar->Length();
	// The bar should begin no further right than the stem's foot and reach past it: with a length
	// of 40, a start at the same x and an end about 8 to the right cost nothing. A bar that shares
	// points with the stem is rated as a crossing, and another by its distance from the stem's
	// foot.
	RateCourseOfBar( q )
		&& q.Test( bar->IsBareEnd( Part( 204, length ) ) )
		&& q.AtMost( bar->LeftLinearity(), 153, 307, length, 307 )
		&& q.AtMost( bar->RightLinearity(), 102, 204, length, 307 )
		&& q.AtLeast( RighterBy( bar->Last(), stem->Last() ), 0, 204, length, 614 )
		&& q.AtLeast( RighterBy( stem->Last(), bar->First() ), -512, 0, length, 512 )
		&& ( commonPart( stem, bar )->IsDefined() ? RateBarAcrossStem( q, { 0, 153, 120, -57, -30 } )
			: q.InRange( bar->SignedDistanceToPoint( stem->Last() ), -102, -102, 256, 256, stem->Length() ) )
		&& q.Test( length < Part( 3840, stem->Length() ) )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 160 );
}

// The character from n/1024 of its height down.
static CImageRect LowerBand( const CSetupFrame& s, int n )
{
	const CImageRect rect = s.Rect();
	// Rows are counted from the top: with n = 409 and a height of 100 the band starts about 40
	// down and goes to the right bottom corner.
	return newRect( GetMiddlePoint( rect.LeftSide(), n ), newPoint( rect.right, rect.bottom ) );
}

static void NativePatternC1991( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// NativePatternC1995 reads this bar's first point without asking whether the bar is there, so
	// it must not be made optional like the bar at the foot.
	SetUpBar( s, LowerBand( s, 409 ), 972, 337, 204 );
}

static void NativePatternC1992( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 2 );
	const TDistance length = bar->Length();
	RateCourseOfBar( q )
		&& q.AtMost( bar->LeftLinearity(), 153, 307, length, 307 )
		&& q.AtMost( bar->RightLinearity(), 163, 307, length, 307 )
		&& q.AtLeast( RighterBy( stem->Last(), bar->First() ), 0, 71, length, 512 )
		&& ( commonPart( stem, bar )->IsDefined() ? RateBarAcrossStem( q, { 870, 1024, 130, -40, -30 } )
			: q.InRange( bar->SignedDistanceToPoint( stem->Last() ), -2150, -2048, 256, 256, stem->Length() ) )
		&& q.Test( max( Part( 102, stem->Length() ), q.LineThickness() ) < length )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 160 );
}

// The upper bar may lie on the cup.
static void NativePatternC1993( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	const auto cup = s.Arc( 1 );
	SetUpBar( s, LowerBand( s, 204 ), 972, 102, 307 );
	// A level bar can meet both sides of the cup, hence two intersections, which may take up to
	// nine tenths of the cup's length.
	s.SegmentGenerator()->AcceptSingleIntersections( cup, Part( 921, cup->TotalLength() ), 2 );
}

static void NativePatternC1994( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.AtMost( bar->LeftLinearity(), 276, 337, bar->Length() )
		&& q.AtMost( bar->RightLinearity(), 256, 307, bar->Length() )
		&& q.Direction( bar->Angle(), -45, -45, 60, 60 );
}

static void NativePatternC1995( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 2 ), lowerBar = q.Segment( 4 );
	const TDistance length = bar->Length();
	// Two ways to be near the stem are collected here and one is enough: the bar's first point
	// within about 1.7 of its own length, or its last within half of it. The last condition of the
	// chain keeps the two bars apart: for an upper bar of 40 the lower one should start about 16
	// further down.
	CAny any;
	RateCourseOfBar( q )
		&& q.AtMost( bar->LeftLinearity(), 286, 307, length, 307 )
		&& q.AtMost( bar->RightLinearity(), 204, 307, length, 307 )
		&& q.AtLeast( RighterBy( stem->Last(), bar->First() ), 0, 102, length, 512 )
		&& q.Take( any, any.AtMost( stem->DistanceTo( bar->First() ), 1740, 1843, length )
			|| any.AtMost( stem->DistanceTo( bar->Last() ), 0, 512, length ) )
		&& ( !commonPart( stem, bar )->IsDefined() || RateBarAcrossStem( q, { 1536, 1945, 130, -30, -20 } ) )
		&& q.Test( max( Part( 102, stem->Length() ), q.LineThickness() ) < length )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 150, 160 )
		&& q.AtLeast( LowerBy( lowerBar->First(), bar->First() ), 307, 409, length );
}

// A tie begins in the region and ends on a half of the stem.
static void SetUpTie( const CSetupFrame& s, CImageRect start, CImageRect end )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByChainEnd( start );
	// The end is bound to the stem, so the stem must exist before a tie is set up. The tie itself
	// is optional, and RateNeedOfTie deals with both cases.
	generator->LocalizeEndByHypothesisChainEnd( end, s.Segment( 2 ), CFit() );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC1996( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The tie of the upper bar starts on the right at middle height, where that bar may end, and
	// goes back to the upper half of the stem.
	SetUpTie( s, Region( s, 409, 307, 1024, 614 ), s.Segment( 2 )->Rect().TopHalf() );
}

// The generator prefers a tie that ends so high above the bottom and is so long.
static void RateShapeOfTie( CQualityFrame& q, int elevation, int length )
{
	const auto tie = q.Arc();
	// These three results are not used as conditions, so a tie that fails one of them is still
	// rated below. There its bulge is limited: for a length of 60 the two linearities may add up
	// to 30 at no cost, and about 36 is refused.
	q.ForGenerator().AtLeast( tie->Width(), 0, 102, q.Width() );
	q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, tie->Last() ), 0, elevation, q.Height() );
	q.ForGenerator().AtLeast( tie->TotalLength(), 0, length, q.Width() );
	q.AtMost( tie->WhiteSegmentsLength(), 0, 256, tie->TotalLength(), 204 )
		&& q.AtMost( tie->LeftLinearity() + tie->RightLinearity(), 512, 614, tie->TotalLength() );
}

static void NativePatternC1997( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The upper tie is expected to end high: half the height above the bottom and a quarter of the
	// width in length bring the full preference. NativePatternC2001 asks for less height and more
	// length from the lower tie.
	RateShapeOfTie( q, 512, 256 );
}

static void NativePatternC1998( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tie = q.Arc();
	const auto stem = q.Segment( 2 ), bar = q.Segment( 5 );
	// The tie must end on the stem and start on the bar or the stem. The distances after that
	// place its start near the bar's last point: for a tie of 40 it has to be closer than 10.
	q.Test( stem->HasPoint( tie->Last() ) && ( bar->HasPoint( tie->First() ) || stem->HasPoint( tie->First() ) ) )
		&& q.Test( DistanceBetweenPoints( tie->First(), bar->Last() ) < Part( 256, tie->TotalLength() ) )
		&& q.Test( bar->DistanceTo( tie->First() ) < Part( 768, bar->Length() ) )
		&& q.Test( stem->DistanceTo( tie->First() ) < Part( 409, stem->Length() ) )
		&& q.Test( stem->DistanceTo( tie->Last() ) < Part( 153, stem->Height() ) );
}

// A tied bar has to touch the stem; an untied one should have a free end, or end on the stem.
static void RateNeedOfTie( CQualityFrame& q, const CSegmentRef& bar )
{
	const auto stem = q.Segment( 2 );
	if( q.Arc().IsPresent() ) {
		q.Test( hasCommonPoints( stem, bar ), 337 );
	} else if( bar.IsPresent() && !stem->HasPoint( bar->First() ) && !stem->HasPoint( bar->Last() ) ) {
		// The tolerance for a bare end grows with the bar: about 10 for a length of 50. One bare
		// end is enough, and a bar without any is marked down but not refused.
		const TDistance tolerance = Part( 204, bar->Length() );
		q.Test( bar->IsBareEnd( tolerance ) || bar->IsBareStart( tolerance ), 675 );
	}
}

static void NativePatternC1999( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateNeedOfTie( q, q.Segment( 5 ) );
}

static void NativePatternC2000( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The tie of the lower bar starts on the left and lower than the other, and ends on the left
	// half of the stem.
	SetUpTie( s, Region( s, 0, 409, 614, 819 ), s.Segment( 2 )->Rect().LeftHalf() );
}

static void NativePatternC2001( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfTie( q, 307, 409 );
}

// The tie may run either way between the stem and the lower bar.
static void NativePatternC2002( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tie = q.Arc();
	const auto stem = q.Segment( 2 ), bar = q.Segment( 4 );
	// When the two points do not lie on the stem and the bar in this order, the answer is true
	// without a rating, so the call for the other order can decide. Distances are then checked for
	// the order that fits, from the bar's first point and not from its last as in
	// NativePatternC1998.
	const auto rateEnds = [&]( CImagePoint onStem, CImagePoint onBar ) {
		return !( stem->HasPoint( onStem ) && bar->HasPoint( onBar ) )
			|| ( q.Test( DistanceBetweenPoints( onBar, bar->First() ) < Part( 256, tie->TotalLength() ) )
				&& q.Test( bar->DistanceTo( onBar ) < Part( 768, bar->Length() ) )
				&& q.Test( stem->DistanceTo( onStem ) < Part( 409, stem->Length() ) )
				&& q.Test( stem->DistanceTo( onBar ) < Part( 368, stem->Height() ) ) );
	};
	rateEnds( tie->First(), tie->Last() ) && rateEnds( tie->Last(), tie->First() );
}

static void NativePatternC2003( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// This is the counterpart of NativePatternC1999 for the lower bar: the tie is the pattern's
	// own arc again, and just the number of the bar differs.
	RateNeedOfTie( q, q.Segment( 4 ) );
}

// The numbers follow the order in which the elements depend on each other: cup (1983 to 1985),
// stem (1986 to 1988), the three bars (1989 to 1995), then the tie of the upper bar (1996 to 1999)
// and that of the lower one (2000 to 2003).
extern const CNativePatterns Patterns = {
	{ 1983, NativePatternC1983 }, { 1984, NativePatternC1984 }, { 1985, NativePatternC1985 },
	{ 1986, NativePatternC1986 }, { 1987, NativePatternC1987 }, { 1988, NativePatternC1988 },
	{ 1989, NativePatternC1989 }, { 1990, NativePatternC1990 }, { 1991, NativePatternC1991 },
	{ 1992, NativePatternC1992 }, { 1993, NativePatternC1993 }, { 1994, NativePatternC1994 },
	{ 1995, NativePatternC1995 }, { 1996, NativePatternC1996 }, { 1997, NativePatternC1997 },
	{ 1998, NativePatternC1998 }, { 1999, NativePatternC1999 }, { 2000, NativePatternC2000 },
	{ 2001, NativePatternC2001 }, { 2002, NativePatternC2002 }, { 2003, NativePatternC2003 } };

} // namespace Native::C1983_CupOnStem
