// A head in the upper left, which is a ring (1) or else an open bowl (2), with a stem (3) that descends from its right
// side. An arc at the stem's foot (4) costs; a short stroke to the left (5) is optional.
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/LenientRatings.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4829_HeadWithDescender {

// ---- The head ----

static void NativePatternC4829( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The ring may stay empty, so the patterns after it ask Arc( 1 ).IsPresent() before they use
	// it. Shares are in 1024ths: on a diagonal of 200, Part( 256, diagonal ) is 50.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 409, 460 ), -100 );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 358, 716 ), -170 );
	generator->SetMaxJump( Part( 256, s.Rect().DiagonalLength() ) );
	generator->SetStrictness( Part( 153, s.Rect().DiagonalLength() ) );
	generator->SetCounterClockwise();
	generator->IgnoreNonCircle();
	// These limits on length, height and width are the outer limits that NativePatternC4830 rates
	// by: 512 and 2560, 153 and 870, and 307. Change both places together, or the generator drops
	// rings that the rating would still accept.
	generator->SetMinLength( Part( 512, s.Rect().DiagonalLength() ) );
	generator->SetMaxLength( Part( 2560, s.Rect().DiagonalLength() ) );
	generator->SetMinHeight( Part( 153, s.Height() ) );
	generator->SetMaxHeight( Part( 870, s.Height() ) );
	generator->SetMinWidth( Part( 307, s.Width() ) );
}

// The tests are chained by &&, so the first one that returns false ends the rating. For an image
// 100 high, a ring 25 to 75 high lies within the inner limits, and one of 15 to 25 or 75 to 85
// falls between the inner and outer ones. The last test demands a closed ring, whose first and
// last vertex are the same.
static void NativePatternC4830( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	q.InRange( ring->Height(), 153, 256, 768, 870, q.Height(), 512, 512 )
		&& q.AtLeast( ring->Width(), 307, 460, q.Width(), 512 )
		&& q.InRange( ring->TotalLength(), 512, 665, 2048, 2560, q.Rect().DiagonalLength(), 512, 512 )
		&& q.AtMost( ring->TotalStrictness(), 102, 153, q.Rect().DiagonalLength(), 512 )
		&& q.Test( ring->SourcePointIndex() == ring->DestPointIndex() );
}

static void NativePatternC4831( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// An empty bowl is permitted only beside a ring, so one of the two heads has to be found. The
	// settings below the branch are made in both cases.
	if( s.Arc( 1 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	// Closed arcs are left to the ring, whose generator does the reverse with IgnoreNonCircle.
	generator->IgnoreCircle();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 409, 512 ) );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 409, 614 ), -170 );
	// Jumps and strictness are held tighter than for the ring: on a diagonal of 200, about 30 and
	// 10 here against 50 and 30 there.
	generator->SetMaxJump( Part( 153, s.Rect().DiagonalLength() ) );
	generator->SetStrictness( Part( 51, s.Rect().DiagonalLength() ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMinLength( Part( 409, s.Rect().DiagonalLength() ) );
	generator->SetMaxLength( Part( 1638, s.Rect().DiagonalLength() ) );
	generator->SetMinHeight( Part( 204, s.Height() ) );
	generator->SetMaxHeight( Part( 716, s.Height() ) );
	generator->SetMinWidth( Part( 256, s.Width() ) );
}

// The bowl has to bulge to the left: its leftmost point may be neither of its ends, and its last
// point must lie clearly to the right of that point. The ratings through floored go to the same
// frame as those through q, so both kinds can stand in one chain.
static void NativePatternC4832( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	CFlooredRating floored( q );
	// This runs last in the chain. It looks at the piece from the bowl's start to its lowest
	// point, as direction 90 is down. A piece of one point or a closed piece passes before its
	// curvature is asked for.
	const auto rateDescent = [&] {
		const auto descent = bowl->GetStartPart( bowl->Extremum( 90 ) );
		return descent->HasOnlyOnePoint() || descent->IsCircle()
			|| floored.Test( descent->Curvature() > Part( 51, q.Rect().DiagonalLength() ) );
	};
	q.ForGenerator().Constant( 512 )
		&& floored.AtLeast( bowl->Width(), 358, 563, q.Width(), 307 )
		&& q.AtMost( bowl->TotalStrictness(), 0, 51, q.Rect().DiagonalLength(), 512 )
		&& q.Test( !bowl->SelfCrossAtStart(), 768 )
		&& q.Test( !bowl->SelfCrossAtEnd(), 768 )
		&& floored.Test( bowl->LeftExtremum() != bowl->SourcePointIndex() )
		&& floored.Test( bowl->LeftExtremum() != bowl->DestPointIndex() )
		&& floored.AtLeast( bowl->Curvature(), 102, 153, q.Rect().DiagonalLength(), 512 )
		&& floored.AtLeast( RighterBy( bowl->Last(), bowl->Left() ), 102, 153, q.Height(), 512 )
		&& rateDescent();
}

// ---- The stem ----

static void NativePatternC4833( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Both heads are fetched, but each branch uses only its own, since the other may be absent. If
	// both are present, the ring decides where the stem starts.
	const auto ring = s.Arc( 1 ), bowl = s.Arc( 2 );
	if( ring.IsPresent() ) {
		generator->RemoveImageLock( ring );
		generator->LocalizeStartByHypothesisChainEnd( RelativeRect( ring->Rect(), 512, 0, 1024, 1024 ), ring,
			CFit().Place( -45 ) );
	} else {
		generator->AcceptSingleIntersections( bowl, bowl->Height(), 1 );
		generator->LocalizeStartByHypothesisChainEnd( RelativeRect( bowl->Rect(), 512, 0, 1024, 1024 ), bowl,
			CFit().Place( -45 ) );
		// An open bowl has two ends that the stem can continue from. A ring has none, which is why
		// its branch offers only chain ends in the right half of its rectangle.
		generator->LocalizeStartByHypothesisEnd( bowl );
		generator->LocalizeStartByHypothesisStart( bowl );
	}
	generator->LocalizeStartByDirection( s.RelativeRect( 512, 0, 1024, 512 ), -55, CFit( 512 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 512, 1024, 1024 ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
	// The generator lets stems through from about 33% of the height, while NativePatternC4834
	// tests for more than 40%. A stem of 35 in an image of 100 is therefore built and then fails
	// that test.
	generator->SetMinHeight( Part( 337, s.Height() ) );
	generator->SetDirection( 90 );
}

// The outline on the stem's right has neither a spur nor a deep dent.
static bool RateRightSideOfStem( CQualityFrame& q )
{
	CImageTools* const tools = q.Tools();
	const auto stem = q.Segment();
	// The outline is followed only to a point a fifth of the stem's height above its foot, so that
	// a hook at the foot is not taken for a spur. As y grows downwards, a foot at y 180 on a stem
	// 100 high gives y 160.
	const CImagePoint aboveFoot = newPoint( stem->Last().x, stem->Last().y - Round( Part( 204, stem->Height() ) ) );
	const CContourPixel from = tools->TakeNearestPoint( stem->First(), -45 ),
		to = tools->TakeNearestPoint( aboveFoot, 0 );
	// An outline that can't be measured counts as passed, here and when the contour part is
	// undefined, so it costs the stem nothing.
	if( !from.IsDefined() || !to.IsDefined() ) {
		return true;
	}
	CSingleContourPart* const side = tools->GetContourPart( from, to );
	// A hill narrower than three line thicknesses is judged as a spur, by its height; a wider one
	// is judged by the dent. With a thickness of 4, a hill 10 wide must be less than 8 high, while
	// one 12 wide goes to the dent test.
	return !side->IsDefined()
		|| ( side->BlackHillWidth( 0 ) < 3 * q.LineThickness() ? q.Test( side->BlackHillHeight( 0 )
			< 2 * q.LineThickness(), 512 ) : q.Test( side->ConvexityDownCrash() < Px( 4 ), 307 ) );
}

static void NativePatternC4834( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	CFlooredRating floored( q );
	// The height test stands ahead of the ratio that divides by the height. That ratio is 1024 for
	// a straight upright stem; a path of 52 over a height of 40 gives 1331, just at the inner
	// limit.
	floored.Test( stem->Height() > Part( 409, q.Height() ) )
		&& floored.AtMost( stem->TotalLength() / stem->Height(), 1331, 1587, 307 )
		&& floored.Direction( stem->Angle(), 35, 55, 110, 115, 512, 512 )
		&& floored.AtMost( stem->LeftDimentionlessLinearity(), 153, 204, 512 )
		&& floored.AtMost( stem->RightDimentionlessLinearity(), 204, 256, 512 )
		&& floored.AtMost( stem->RightLinearity(), 256, 307, q.Width(), 512 )
		&& floored.AtMost( stem->LeftLinearity(), 204, 256, q.Width(), 512 )
		&& RateRightSideOfStem( q );
}

static bool RateStemBesideRing( CQualityFrame& q )
{
	const auto stem = q.Segment();
	const auto ring = q.Arc( 1 );
	const TDistance width = ring->Width();
	CFlooredRating floored( q );
	// The stem has to keep to the ring's right side and reach below it. On a ring 100 wide, a stem
	// that starts 30 left of the right edge scores 307, within the limit of 409. With more than
	// one common vertex the side of contact is checked; a single common vertex is handled like
	// none, by distance.
	return floored.AtMost( RighterBy( ring->Right(), stem->First() ), 409, 512, width, 307 )
		&& floored.AtMost( RighterBy( ring->Right(), stem->GetMiddlePoint( Ratio( 512 ) ) ), 409, 563, width, 307 )
		&& floored.AtLeast( LowerBy( stem->Last(), ring->Bottom() ), 358, 409, ring->Height(), 307 )
		&& q.AtMost( LowerBy( ring->Top(), stem->First() ), 204, 307, q.Height(), 307 )
		&& ( ring->CountCommonVerticesWith( stem ) > 1
			? stem->IsTouchedByStartFromRight( ring )
				|| q.InRange( stem->SignedDistanceToPoint( ring->Right() ), -512, -102, 102, 1536, width )
			: floored.AtMost( distanceBetweenHypotheses( ring, stem ), 204, 460, q.Width(), 307 ) );
}

static bool RateStemBesideBowl( CQualityFrame& q )
{
	const auto stem = q.Segment();
	const auto bowl = q.Arc( 2 );
	const TDistance width = bowl->Width();
	// Compared with the ring, the middle of the stem may lie further in, up to 921 instead of 563
	// of the head's width. The stem may begin less far above the head, though: 153 instead of 307
	// of the image's height.
	return q.AtMost( RighterBy( bowl->Right(), stem->First() ), 409, 614, width )
		&& q.AtMost( RighterBy( bowl->Right(), stem->GetMiddlePoint( Ratio( 512 ) ) ), 409, 921, width )
		&& q.AtLeast( LowerBy( stem->Last(), bowl->Bottom() ), 307, 819, bowl->Height() )
		&& q.AtMost( LowerBy( bowl->Top(), stem->First() ), 0, 153, q.Height() )
		&& ( stem->IsTouchedByStartFromRight( bowl )
			|| q.InRange( stem->SignedDistanceToPoint( bowl->Right() ), -921, -102, 102, 1536, width, 307, 307 ) );
}

static void NativePatternC4835( CProgramState& state, CTypifiedObjectBase* out )
{
	// A head that is absent counts as passed, and if both are present both are rated. The value of
	// the expression is dropped because the ratings are already recorded in q.
	CQualityFrame q( state, out, InCompound );
	( !q.Arc( 1 ).IsPresent() || RateStemBesideRing( q ) ) && ( !q.Arc( 2 ).IsPresent() || RateStemBesideBowl( q ) );
}

// ---- What else there may be ----

static void NativePatternC4836( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 3 );
	const CImageRect around = RectAround( stem->Last(), Part( 102, s.Height() ), Part( 102, s.Height() ) );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByHypothesisChainEnd( around, stem, CFit().Place( 180 ) );
	generator->LocalizeStartByBareChainEnd( around );
	// The hook turns the opposite way to the head's arcs, which are counter-clockwise.
	generator->SetClockwise();
	generator->SetStrictness( Part( 358, s.Rect().DiagonalLength() ) );
	generator->SetWrongArcsAbility();
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetPenalizing();
	generator->SetMinLength( Part( 102, s.Height() ) );
}

static void NativePatternC4837( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The arc may end at most one pixel to the left of its start; if it runs further left, the
	// test fails.
	q.Test( RighterBy( q.Linear()->First(), q.Linear()->Last() ) <= Px( 1 ), 512 );
}

static void NativePatternC4838( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The ring takes precedence again. Without one, index 2 can be relied on, because the bowl may
	// be empty only beside a ring.
	const auto head = s.Arc( s.Arc( 1 ).IsPresent() ? 1 : 2 );
	const auto stem = s.Segment( 3 );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( head->Rect(), 0, 614, 1024, 1024 ), head,
		CFit().Place( 90 ) );
	// The stroke may leave the stem between about 15% and 65% of its height, or the head in its
	// lower 40%. Its direction of 160 is to the left and slightly down.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 153, 1024, 665 ), stem,
		CFit().Place( 90 ) );
	generator->SetDirection( 160 );
	generator->SetLinearity( Part( 71, s.Rect().DiagonalLength() ) );
	generator->SetMinLength( Part( 51, s.Rect().DiagonalLength() ) );
	generator->SetMaxLength( Part( 512, s.Rect().DiagonalLength() ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC4839( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The permitted sector runs from 125 through 180 to -165, across the point where angles change
	// sign, so it takes two tests: 150 passes by the first and -170 by the second.
	q.Test( IsAngleMore( stroke->Angle(), 125 ) || IsAngleLess( stroke->Angle(), -165 ) )
		&& q.Test( stroke->IsBareEnd( Px( 1 ) ) );
}

static void NativePatternC4840( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const TDistance diagonal = q.Rect().DiagonalLength();
	q.AtMost( q.Tools()->RemainingBlackTotalLength( q.Compound(), Part( 204, diagonal ), Part( 51, diagonal ),
		Part( 51, diagonal ) ), 0, 768, diagonal, 307 );
}

// A const at namespace scope is local to its source file unless it is declared extern. The
// enclosing namespace keeps this table apart from those of the same name elsewhere.
extern const CNativePatterns Patterns = {
	{ 4829, NativePatternC4829 }, { 4830, NativePatternC4830 }, { 4831, NativePatternC4831 },
	{ 4832, NativePatternC4832 }, { 4833, NativePatternC4833 }, { 4834, NativePatternC4834 },
	{ 4835, NativePatternC4835 }, { 4836, NativePatternC4836 }, { 4837, NativePatternC4837 },
	{ 4838, NativePatternC4838 }, { 4839, NativePatternC4839 }, { 4840, NativePatternC4840 } };

} // namespace Native::C4829_HeadWithDescender
