// A stem (1) with a bar on its head (2), optional serifs at the bar's right (3) and left end (4), an optional stroke
// from the left end to the stem (5), and a caron above (6). Variables: 0 the rectangle of all, 1 and 2 how far the bar
// reaches to the left and to the right of the stem, 3 the rectangle of the letter, 4 the stroke width.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3375_BarOnStemUnderCaron {

// Only the lower end of the stem is tied to a place. The start has no rectangle and is held by the
// indent, the largest jump and the direction alone, so the height of the head is left open.
static void NativePatternC3376( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect foot = newRect2( s.Rect().BottomSide().Middle(), Part( 512, s.Width() ), Part( 256, s.Height() ) );
	generator->LocalizeEndByDirection( foot, 110, CFit( 819 ) );
	generator->LocalizeEndByDirection( foot, 89, CFit( 921 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 1024, 1024 ), CFit( 819 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 870, 1024, 1024 ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetLinearity( Part( 256, s.Height() ) );
}

// Rates the stem by itself. The chain stops at the first check that fails, and two of those made
// through ForGenerator come ahead of the rest.
static void NativePatternC3377( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.ForGenerator().AtMost( LinearitySum( stem ), 102, 512 )
		&& q.ForGenerator().InRange( stem->Height(), 0, 307, 819, 1024, q.Height() )
		&& q.ForGenerator().AtMost( HigherBy( stem->Last(), q.Rect().bottom ), 102, 307, q.Height() )
		&& RateSegmentGaps( q )
		&& RateEachDeviation( q, 102, 256, q.Height() )
		&& q.Direction( stem->Angle(), 45, 73, 138, 150 );
}

// Looks for the bar at the stem's first point, which 3381 takes as the head, so the stem must
// already be there as segment 1. It is also named as a line the bar may meet, since a bar lying on
// the head shares points with it.
static void NativePatternC3379( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeMiddle( newRect2( stem->First(), Part( 409, s.Width() ), Part( 409, s.Height() ) ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->SetEndIndent( Part( 51, s.Width() ) );
	generator->AcceptSingleIntersections( stem, Part( 337, stem->TotalLength() ), 1 );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 307, s.Width() ) );
}

static void NativePatternC3380( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	RateSegmentGaps( q )
		&& q.AtMost( bar->LeftLinearity(), 215, 307, q.Width() )
		&& q.AtMost( bar->RightLinearity(), 174, 256, q.Width() )
		&& q.Direction( bar->Angle(), -60, -30, 30, 60 );
}

static void NativePatternC3381( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const CVariables vars = q.Vars();
	// This stands outside the chain below, so the rectangle takes in the bar before anything is
	// rated.
	vars.Widen( 0, bar );
	const CImagePoint head = stem->First(), centre = CentreOfChord( bar );
	CAny any;
	CAll all;
	// Used only for a bar that touches the stem: the centre of the shared part has to lie close to
	// the head, and the bar must not start exactly on the line of the stem. A shared part that is
	// not defined passes as it is.
	const auto rateJoint = [&] {
		CCalligraphLinearObject* const common = commonPart( stem, bar );
		return !common->IsDefined()
			|| ( q.AtMost( preciseDistance( { head, SafeRectCenter( common->Rect() ) } ), 174, 512, stem->Length() )
				&& q.Test( stem->SignedDistanceToPoint( bar->First() ) != 0 ) );
	};
	// The signed distance is positive to the left of the stem, and the minus for variable 2 turns
	// the right reach positive too. Distances 30 and -50 store 30 and 50 and pass; 30 and 10 store
	// 30 and -10 and fail, as both ends lie on one side. The variables have to be set before the
	// test that reads them. The two reaches are then compared with each other, and only if that
	// fails does the second alternative measure how far the head lies from the bar's centre.
	q.InRange( bar->Length(), 204, 481, 2949, 5120, stem->Length() )
		&& ( hasCommonPoints( bar, stem ) ? rateJoint()
			: q.AtMost( HigherBy( centre, head ), 256, 1024, HigherBy( PointAlong( stem, -1536 ), head ) ) )
		&& vars.Set( 1, stem->SignedDistanceToPoint( bar->First() ) )
		&& vars.Set( 2, -stem->SignedDistanceToPoint( bar->Last() ) )
		&& q.Test( vars.Distance( 1 ) >= 0 && vars.Distance( 2 ) >= 0 )
		&& q.Take( any, any.InRange( vars.Distance( 1 ), 153, 583, 3584, 6144, vars.Distance( 2 ) )
			|| any.Take( all, all.AtMost( RighterBy( head, centre ), 512, 1126, RighterBy( bar->Last(), centre ) )
				&& all.AtMost( LefterBy( head, centre ), 716, 1024, LefterBy( PointAlong( bar, 102 ), centre ),
					512 ) ) )
		&& RateLevelOnStem( q, bar->First(), stem, 0, 512, 716, 512, -1689 )
		&& q.Direction( abs( AngleClockWise( bar->Angle(), stem->Angle() ) ), 30, 65, 145, 160 )
		&& q.AtMost( bar->Length(), 1331, 2662, stem->Length() );
}

// Shared by both serifs, whose searches differ only in the end of the bar passed as tip. Its sizes
// follow the stem, so the stem must be found first. The null hypothesis lets the search end
// without a serif, which is why 3388 and 3391 ask IsPresent.
static void SetUpSerifOfBar( const CSetupFrame& s, CImagePoint tip )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByChainEnd( newRect3( tip, Part( 204, stem->Length() ) ) );
	generator->SetDirection( 110 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxJump( PartOfDiagonal( s, 768 ) );
	generator->SetLinearity( Part( 128, stem->Height() ) );
}

static void NativePatternC3382( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpSerifOfBar( s, s.Segment( 2 )->Last() );
}

static void NativePatternC3383( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegmentGaps( q ) && q.Test( q.Segment()->IsBareEnd( 0 ) )
		&& q.Direction( q.Segment()->Angle(), 30, 30, 145, 145 );
}

// The serif has to grow from the bar and stay clear of the stem. To the right of the stem the
// signed distance is negative, so the upper limits -256 and 0 keep the serif's last point on that
// side. That point must also stay well above the foot, or a second stem could pass for a serif.
static void NativePatternC3384( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 );
	RateEachDeviation( q, 102, 128, stem->Height() )
		&& q.Vars().Widen( 0, serif )
		&& q.Test( hasCommonPoints( serif, bar ) )
		&& q.Test( !hasCommonPoints( serif, stem ) )
		&& q.AtMost( DistanceBetweenPoints( bar->Last(), serif->First() ), 81, 153, stem->Length() )
		&& q.AtMost( serif->Length(), 481, 716, stem->Length() )
		&& q.Direction( abs( AngleClockWise( serif->Angle(), bar->Angle() ) ), 50, 50, 150, 150 )
		&& q.AtMost( stem->SignedDistanceToPoint( serif->Last() ), -256, 0, bar->Length() )
		&& q.AtLeast( HigherBy( serif->Last(), stem->Last() ), 256, 532, stem->Height() )
		&& q.AtMost( LinearitySum( serif ), 204, 307 );
}

static void NativePatternC3385( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpSerifOfBar( s, s.Segment( 2 )->First() );
}

static void NativePatternC3386( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegmentGaps( q ) && q.Direction( q.Segment()->Angle(), 30, 30, 145, 145 );
}

// Mirrors 3384 for the left end of the bar: here the signed distance of the last point has lower
// limits, as the left side is positive.
static void NativePatternC3387( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 );
	// The longer share rules. With stem and bar both 1024 long, and shares counted out of 1024,
	// 614 beats 512, and the limits for the serif's length become 128 + 307 = 435 and 614. With a
	// bar of 512 the stem decides, 512 against 307, which gives 384 and 512.
	const TDistance longest = max( Part( 614, bar->Length() ), Part( 512, stem->Length() ) );
	q.AtMost( serif->LeftLinearity(), 102, 128, stem->Height() )
		&& q.AtMost( serif->RightLinearity(), 81, 102, stem->Height() )
		&& q.Vars().Widen( 0, serif )
		&& q.Test( hasCommonPoints( serif, bar ) )
		&& q.AtMost( DistanceBetweenPoints( bar->First(), serif->First() ), 102, 204, stem->Length() )
		&& q.Test( !hasCommonPoints( serif, stem ) )
		&& q.AtMost( serif->Length(), Part( 128, stem->Length() ) + Part( 512, longest ), longest )
		&& q.Direction( abs( AngleClockWise( serif->Angle(), bar->Angle() ) ), 30, 30, 135, 150 )
		&& q.AtLeast( stem->SignedDistanceToPoint( serif->Last() ), 0, 256, bar->Length() )
		&& q.AtLeast( HigherBy( serif->Last(), stem->Last() ), 256, 532, stem->Height() );
}

// Serifs come in pairs.
static void NativePatternC3388( CProgramState& state, CTypifiedObjectBase* out )
{
	// Segment 3 is the right serif and the current one the left. The two values differ when just
	// one is present, so a lone serif is marked down, while both or neither cost nothing.
	CQualityFrame q( state, out, InCompound );
	if( q.Segment( 3 ).IsPresent() != q.Segment().IsPresent() ) {
		Discount( q, q, 942 );
	}
}

// The stroke that the pen draws on its way from the bar's left end to the stem.
static void NativePatternC3389( CProgramState& state, CTypifiedObjectBase* )
{
	// The start is given no place, because the stroke may leave either the bar or the tip of the
	// left serif; 3391 tells the two cases apart.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeEndByChainEnd( newRect3( stem->Last(), Part( 870, stem->Length() ) ) );
	generator->SetDirection( 60 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxJump( PartOfDiagonal( s, 768 ) );
	generator->SetLinearity( Part( 307, stem->Height() ) );
}

static void NativePatternC3390( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegmentGaps( q ) && q.Direction( q.Segment()->Angle(), 30, 30, 110, 110 );
}

static void NativePatternC3391( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Segment 4 may be a null hypothesis, so each use of it below comes after IsPresent. With a
	// serif, the stroke has to start near the serif's last point; without one, near the bar and
	// towards its left end. Its own last point may stop only a little to the left of the stem.
	const auto link = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 ), serif = q.Segment( 4 );
	q.AtMost( link->LeftLinearity(), 133, 256, stem->Height() )
		&& q.AtMost( link->RightLinearity(), 153, 307, stem->Height() )
		&& q.Vars().Widen( 0, link )
		&& q.Test( hasCommonPoints( stem, link ) )
		&& q.Test( hasCommonPoints( bar, link ) || ( serif.IsPresent() && hasCommonPoints( serif, link ) ) )
		&& ( serif.IsPresent()
			? q.Test( DistanceBetweenPoints( serif->Last(), link->First() ) <= Part( 204, stem->Length() ) )
			: q.Test( bar->DistanceTo( link->First() ) <= Part( 102, bar->Length() ) )
				&& q.AtMost( RighterBy( link->First(), bar->First() ), 1024, 1024,
					RighterBy( PointAlong( bar, 307 ), bar->First() ) ) )
		&& q.InRange( link->Length(), 153, 153, 2048, 2048, stem->Length() )
		&& q.InRange( stem->SignedDistanceToPoint( link->Last() ), 0, 0, 102, 102, stem->Length() );
}

// Angles turn clockwise from the right: the stem goes down at about 100, so -135 and -45 point up
// to the left and up to the right, the way the arms of a caron open.
static void NativePatternC3392( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	const CImageRect top = AroundRightTop( s, 1024, 512 );
	generator->LocalizeEndByDirection( top, -45 );
	generator->LocalizeStartByDirection( top, -135 );
	generator->SetCounterClockwise();
	// Releases the bar's part of the image, so that a caron running into the bar can be found;
	// 3394 limits how much the two may share.
	generator->RemoveImageLock( s.Segment( 2 ) );
	SetCaronShape( s );
}

static void NativePatternC3393( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto caron = q.Arc();
	RateArcGaps( q )
		&& q.Test( !caron->SelfCrossAtStart() )
		&& q.Test( !caron->SelfCrossAtEnd() )
		&& RateArcDepth( q, -102, -102, 1228, 2048 )
		&& q.AtMost( caron->MaxStrictness(), 81, 153, q.Rect().DiagonalLength() )
		&& q.Direction( TangentAngle( caron ), -100, -70, 70, 100 );
}

static void NativePatternC3394( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto caron = q.Arc();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	const CVariables vars = q.Vars();
	CCalligraphLinearObject* const common = commonPart( bar, caron );
	// If the two share too much of the bar, the work ends here, before variables 0, 3 and 4 are
	// touched.
	if( common->IsDefined() && !q.Test( common->TotalLength() < Part( 460, bar->TotalLength() ) ) ) {
		return;
	}
	vars.Widen( 0, caron );
	const CImageRect letter = RectUnion( stem->Rect(), bar->Rect() );
	vars.Set( 3, letter );
	const TDistance line = q.Tools()->LineThicknessInRect( q.Frame() );
	vars.Set( 4, line );

	const TDistance size = caron->Rect().DiagonalLength();
	// The negative lower limits let the caron dip slightly below the top of the bar. A free caron
	// has to be large against the stroke width, or a dot would do; one that touches the stem or
	// the bar goes to RateAttachedCaron instead. The last check keeps the two ends apart, in
	// proportion to the tangent.
	q.InRange( size, 102, 194, 1484, 2560, letter.DiagonalLength() )
		&& q.InRange( HigherBy( caron->Bottom(), bar->Top() ), -358, -245, 1474, 1792, SafeRectHeight( letter ) )
		&& RateCaronOverLetter( q, letter, 1536 )
		&& ( hasCommonPoints( stem, caron ) || hasCommonPoints( bar, caron ) ? RateAttachedCaron( q, bar, line )
			: q.AtLeast( size, 1228, 2007, line ) )
		&& q.AtLeast( preciseDistance( { caron->First(), caron->Last() } ), 512, 768,
			preciseDistance( caron->Tangent() ) );
}

static void NativePatternC3395( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment( 2 );
	q.PlaceUpperBaseLine( bar->Top(), !hasCommonPoints( bar, q.Arc( 6 ) ) );
}

// The functions are static, so they are reached through this table by number. Entries 3375 and
// 3378 have no function here and follow 3083 and 2196. The extern gives the constant external
// linkage, which a const does not have by default.
extern const CNativePatterns Patterns = {
	{ 3375, SameAs( 3083 ) }, { 3376, NativePatternC3376 }, { 3377, NativePatternC3377 },
	{ 3378, SameAs( 2196 ) }, { 3379, NativePatternC3379 }, { 3380, NativePatternC3380 },
	{ 3381, NativePatternC3381 }, { 3382, NativePatternC3382 }, { 3383, NativePatternC3383 },
	{ 3384, NativePatternC3384 }, { 3385, NativePatternC3385 }, { 3386, NativePatternC3386 },
	{ 3387, NativePatternC3387 }, { 3388, NativePatternC3388 }, { 3389, NativePatternC3389 },
	{ 3390, NativePatternC3390 }, { 3391, NativePatternC3391 }, { 3392, NativePatternC3392 },
	{ 3393, NativePatternC3393 }, { 3394, NativePatternC3394 }, { 3395, NativePatternC3395 } };

} // namespace Native::C3375_BarOnStemUnderCaron
