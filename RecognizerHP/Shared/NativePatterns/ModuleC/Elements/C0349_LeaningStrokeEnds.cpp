// What may close two strokes that lean against each other (1 on the left, 2 on the right) with a bar (3) between them:
// hooks at their lower ends (4 on the left, 5 on the right), an arc (6) from top to top, and short strokes at the lower
// ends where no hook was found. Any of them may be absent, the bar too. Variable 0 is the number of the character's
// contours.
#include "SlantedLegs.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0349_LeaningStrokeEnds {

// Shared tail of both hook generators, C349 and C353, which first fix where the hook lies and then
// call this. Part counts in 1024ths, so the tolerance is about a tenth of the character's height:
// 10 at a height of 100. The null hypothesis set here lets the search give no hook at all, which
// is why the later methods ask Arc().IsPresent().
static void SetUpHook( const CSetupFrame& s, CArcGenerator* generator, TDistance maxJump )
{
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( maxJump );
	generator->IgnoreCircle();
	generator->SetMinLength( s.LineThickness() );
	generator->SetCanCreateNullHypothesis( true );
}

// Looks for the left hook (4). It is tied to the stroke by its end, while the right hook in C353
// is tied by its start. So the free end is First() on the left and Last() on the right, and C351
// and C355 pass just those points to RateFootSerifAgainstLeg.
static void NativePatternC349( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 1 ), bar = s.Segment( 3 );
	const TDistance reach = Part( 204, left->Length() );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	generator->LocalizeEndByHypothesisEnd( left );
	generator->LocalizeEndByChainEnd( RectAround( left->Last(), reach, reach ) );
	// Ratio( 1024 ) is one, so this needs at least two contours. Only then may the hook also end
	// at the bar's start, and C351 uses the same contour condition before it asks IsRestOfLeftLeg.
	// Change the two together. The presence check must come before the bar is read.
	if( s.Vars().Number( 0 ) > Ratio( 1024 ) && bar.IsPresent() && !bar->IsBareStart( 0 ) ) {
		generator->LocalizeEndByHypothesisStart( bar );
	}
	generator->SetWrongArcsAbility();
	SetUpHook( s, generator, Part( 204, s.Height() ) );
}

// A flat arc in the lower half of the character.
static void RateHook( CQualityFrame& q, int strictness, int flatQuality )
{
	// For a height of 64 the arc's bottom must lie less than 32 above the character's bottom, and
	// its top more than about 21 below the character's top. The shape is rated only after both
	// tests hold.
	q.Test( LowerBy( q.Rect().bottom, q.Arc()->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( LowerBy( q.Arc()->Top(), q.Rect().top ) > Part( 337, q.Height() ) )
		&& RateShapeOfFootSerif( q, strictness, flatQuality );
}

static void NativePatternC350( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateHook( q, 256, 819 );
}

// A straight hook that leads on to the bar may continue the stroke.
static void NativePatternC351( CProgramState& state, CTypifiedObjectBase* out )
{
	// Reads the hook without asking whether it is there; C352 covers the hypothesis without one.
	// An absent bar skips the first condition and also makes the last argument false, so the bar
	// isn't dereferenced here in that case.
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc();
	const auto left = q.Segment( 1 ), bar = q.Segment( 3 );
	( !bar.IsPresent() || q.Test( LowerBy( hook->Bottom(), bar->First() ) > q.LineThickness() ) )
		&& RateFootSerifAgainstLeg( q, left, hook->First() )
		&& RateSerifOfLeftLeg( q, left, bar,
			bar.IsPresent() && q.Vars().Number( 0 ) > Ratio( 1024 ) && IsRestOfLeftLeg( hook, left, bar ) );
}

static void NativePatternC352( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment( 3 );
	// With no hook the stroke itself must reach down at least to the level of the bar's start;
	// equal height is enough. C351 asks more of a hook, whose bottom must be over a line thickness
	// lower than that point.
	if( !q.Arc().IsPresent() && bar.IsPresent() ) {
		q.Test( LowerBy( q.Segment( 1 )->Last(), bar->First() ) >= 0 );
	}
}

static void NativePatternC353( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto right = s.Segment( 2 ), bar = s.Segment( 3 );
	// Unlike the box for the left hook, this one isn't even: a stroke 100 long gives about 20 for
	// the first two margins and 25 for the other two.
	const TDistance before = Part( 204, right->Length() ), behind = Part( 256, right->Length() );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	generator->LocalizeStartByHypothesisEnd( right );
	generator->LocalizeStartByChainEnd( RectAround( right->Last(), before, before, behind, behind ) );
	if( s.Vars().Number( 0 ) > Ratio( 1024 ) && bar.IsPresent() && !bar->IsBareEnd( 0 ) ) {
		generator->LocalizeStartByHypothesisEnd( bar );
	}
	// The right hook gets a maximum jump of 0, where the left one may bridge a gap of a fifth of
	// the height.
	SetUpHook( s, generator, 0 );
}

static void NativePatternC354( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateHook( q, 204, 512 );
}

static void NativePatternC355( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Beyond what C351 asks on the left, the hook may not end at the very point where the bar
	// ends. If the hook's free end lies on the stroke, the hook must also begin exactly at the
	// stroke's last point, otherwise it would merely run along the stroke.
	const auto hook = q.Arc();
	const auto right = q.Segment( 2 ), bar = q.Segment( 3 );
	( !bar.IsPresent() || ( q.Test( LowerBy( hook->Bottom(), bar->Last() ) > q.LineThickness() )
			&& q.Test( hook->DestPointIndex() != bar->DestPointIndex() ) ) )
		&& RateFootSerifAgainstLeg( q, right, hook->Last() )
		&& ( !right->HasPoint( hook->Last() ) || q.Test( right->DestPointIndex() == hook->SourcePointIndex() ) )
		&& RateSerifOfRightLeg( q, right, bar,
			bar.IsPresent() && q.Vars().Number( 0 ) > Ratio( 1024 ) && IsRestOfRightLeg( hook, right, bar ) );
}

// One of the strokes with the hook at its lower end, and how far down both reach. Without a hook, and where the outline
// is hollow below, the stroke goes on to its outline.
struct CLeg {
	CSegmentRef Stroke;
	CArcRef Hook;
	// Starts at the stroke's end and is only moved to something lower, so it is never above
	// Stroke->Last(). C356 relies on it to compare how far down the two sides reach.
	CImagePoint Lowest;

	CLeg( const CQualityFrame& q, const CSegmentRef& stroke, const CArcRef& hook, const CSegmentRef& bar,
			bool isLeft ) :
		Stroke( stroke ), Hook( hook ), Lowest( stroke->Last() )
	{
		// A hook settles the matter: its bottom counts if it is lower than the stroke's end, and
		// the outline below isn't looked at.
		if( hook.IsPresent() ) {
			if( LowerBy( hook->Bottom(), Lowest ) > 0 ) {
				Lowest = hook->Bottom();
			}
			return;
		}
		CImageTools* const tools = q.Tools();
		// Takes the outline between the lowest points towards the lower right and the lower left,
		// that is, the underside of the character.
		CSingleContourPart* const below = tools->GetContourPart( tools->ExtremumInRect( q.Frame().RightHalf(), 60 ),
			tools->ExtremumInRect( q.Frame().LeftHalf(), 120 ) );
		// The stroke is prolonged only over a hollow at least as deep as the line is thick. This
		// return also guarantees a bar for the comparison further down, which dereferences it.
		if( !below->IsDefined() || q.LineThickness() > below->WhiteHillHeight( -90 ) || !bar.IsPresent() ) {
			return;
		}
		// Follows the stroke's own direction from its end until black turns to white. The pixel
		// must be more than three quarters of the line thickness lower, so with a thickness of 8
		// it needs over 6. The stroke's end also may not be higher than the bar's end on the same
		// side; otherwise Lowest stays as it was.
		const CContourPixel pixel = tools->FindContourPixelFromBlackToWhite( CImageLine( Lowest, stroke->Angle() ) );
		if( pixel.IsDefined() && LowerBy( pixel, Lowest ) > Part( 768, q.LineThickness() )
			&& LowerBy( Lowest, isLeft ? bar->First() : bar->Last() ) >= 0 )
		{
			Lowest = pixel.Point();
		}
	}

	// The bar's end lies below the stroke's upper end and above the lowest point.
	bool RateBarEnd( CQualityFrame& q, CImagePoint barEnd ) const
	{
		// The second half depends on where the bar's end lies. If it is on a stroke without a
		// hook, the gap to Lowest is measured as a straight distance. A distance has no sign, so a
		// separate test makes sure that Lowest isn't above the bar's end.
		return q.AtLeast( LowerBy( barEnd, Stroke->First() ), 0, 256, Stroke->Height() )
			&& ( Hook.IsPresent() || !Stroke->HasPoint( barEnd )
				? q.AtLeast( LowerBy( Lowest, barEnd ), 0, 204, Stroke->Height() )
				: q.AtLeast( DistanceBetweenPoints( barEnd, Lowest ), 0, 204, Stroke->Height() )
					&& q.Test( LowerBy( Lowest, barEnd ) >= 0 ) );
	}
};

static void NativePatternC356( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment( 3 );
	// The right-hand counterpart of C352, kept in the same method as the rating of both sides. A
	// failed test ends the method before the legs are built.
	if( !q.Arc().IsPresent() && bar.IsPresent() && !q.Test( LowerBy( q.Segment( 2 )->Last(), bar->Last() ) >= 0 ) ) {
		return;
	}

	// The element being rated is the right hook, so Arc() is 5, while the left one is fetched by
	// its number. The two AtMost calls compare the lowest points in both directions, and only one
	// difference can be positive at a time. For a left side 100 tall, the limits on reaching lower
	// than the right are about 30 and 60. A left stroke with neither a hook nor a bare end is
	// given the constant 665.
	const CLeg left( q, q.Segment( 1 ), q.Arc( 4 ), bar, true ), right( q, q.Segment( 2 ), q.Arc(), bar, false );
	( !bar.IsPresent() || ( left.RateBarEnd( q, bar->First() ) && right.RateBarEnd( q, bar->Last() ) ) )
		&& q.AtMost( LowerBy( left.Lowest, right.Lowest ), 307, 614, LowerBy( left.Lowest, left.Stroke->First() ) )
		&& q.AtMost( LowerBy( right.Lowest, left.Lowest ), 307, 614, LowerBy( right.Lowest, right.Stroke->First() ) )
		&& ( left.Hook.IsPresent() || left.Stroke->IsBareEnd( 0 ) || q.Constant( 665 ) );
}

// Strokes that meet need no arc between their tops.
static void NativePatternC357( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 10 );
	// CleanUp doesn't leave the method: the settings below are still made, including the one that
	// allows the arc to be absent. C360 then accepts strokes with common points without further
	// conditions.
	if( hasCommonPoints( left, right ) ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisStart( left );
	generator->LocalizeStartByChainEnd( AroundHeadOfLeg( left ), CFit( 816 ) );
	generator->LocalizeEndByHypothesisStart( right );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// The gap allowed is about 35 % of the smaller side, so a wide, low character doesn't permit a
	// long jump.
	generator->SetMaxJump( Part( 358, min( s.Width(), s.Height() ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC358( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// Gaps are measured against the arc's length, its unevenness against the diagonal and its
	// curvature against TangentExtent. For an extent of 100 the curvature limits are about -10, 0,
	// 60 and 100, so an almost flat arc is still possible. The tangent may slope up to 70 degrees
	// either way.
	q.AtMost( arc->WhiteSegmentsLength(), 0, 204, arc->TotalLength(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 102, 337, arc->Rect().DiagonalLength() )
		&& q.InRange( arc->Curvature(), -102, 0, 614, 1024, TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), -70, -70, 70, 70 );
}

static void NativePatternC359( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	// C358 lets the arc slope by 70 degrees on its own; here, seen together with both strokes, its
	// tilt is held to 45. The chain stops at the first rating that fails.
	RateArchAcrossGap( q, left, right, 0, 512 )
		&& RateArchAmidHeads( q, left, right, 512, 665 )
		&& q.Direction( TiltOfArch( q, left, right ), -45, -45, 45, 45 )
		&& RateArchFromLeftToRight( q, left, right );
}

// Where no arc joins the tops, the strokes must meet or come close.
static void NativePatternC360( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const TDistance height = max( right->Height(), left->Height() );
	// These are lambdas so that a distance or an angle is worked out only when the chain gets to
	// it.
	const auto toRight = [&] { return right->DistanceTo( left->First() ); };
	const auto toLeft = [&] { return left->DistanceTo( right->First() ); };
	const auto turn = [&] { return AngleClockWise( right->Angle(), left->Angle() ); };
	// With an arc it is enough that one stroke's top is closer to the other stroke than the
	// greater height of the two, and the angle between them may be as low as -20.
	if( q.Arc().IsPresent() ) {
		q.Test( toRight() < height || toLeft() < height ) && q.Direction( turn(), -20, -10, 150, 170 );
		return;
	}
	// The alternatives are tried on a CAny and Take hands the outcome to q; the second is reached
	// only if the first gives false. For a height of 100 the limits are about 20 and 50. The
	// distance between the two tops is then rated as well.
	CAny any;
	if( !hasCommonPoints( left, right ) ) {
		q.Take( any, any.AtMost( toRight(), 204, 512, height ) || any.AtMost( toLeft(), 204, 512, height ) )
			&& q.AtMost( DistanceBetweenPoints( left->First(), right->First() ), 204, 512, height, 307 )
			&& q.Direction( turn(), 0, 20, 150, 170 );
	}
}

// A stroke from the bar to the end of the right one.
static void NativePatternC361( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	// The stroke is sought only if there is a bar and no right hook, and C363 tests the same two
	// conditions again. The settings that follow are made in either case, so the null hypothesis
	// stays possible.
	if( !s.Segment( 3 ).IsPresent() || s.Arc( 5 ).IsPresent() ) {
		generator->CleanUp();
	}
	const auto reach = [&]( int n ) { return Part( n, right->Height() ); };
	generator->LocalizeEndByHypothesisEnd( right );
	generator->LocalizeEndByChainEnd(
		RectAround( right->Last(), reach( 256 ), reach( 358 ), reach( 204 ), reach( 102 ) ) );
	// Straightness is measured by the width here, for a stroke sought at 60 degrees. C365, which
	// looks straight down at 90, measures it by the height.
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetDirection( 60 );
	generator->AcceptSingleIntersections( left, Part( 256, left->Length() ), 1 );
	generator->SetCanCreateNullHypothesis( true );
}

// Shared by both closing strokes. A stroke 40 long must bulge less than 10 to either side. The
// bounds from and to are each passed twice, which leaves no transition zone between a good and a
// bad angle.
static void RateClosingStroke( CQualityFrame& q, int gapQuality, TDirection from, TDirection to )
{
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length();
	q.Test( stroke->LeftLinearity() < Part( 256, length ) )
		&& q.Test( stroke->RightLinearity() < Part( 256, length ) )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 307, length, gapQuality )
		&& q.Direction( stroke->Angle(), from, from, to, to );
}

static void NativePatternC362( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateClosingStroke( q, 307, 0, 90 );
}

static void NativePatternC363( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	// The bar has to be tested first, for everything below measures by it or reads its points.
	if( !( q.Test( bar.IsPresent() ) && q.Test( !q.Arc( 5 ).IsPresent() ) ) ) {
		return;
	}

	const TDistance barLength = bar->Length();
	const auto isNearBar = [&]( CImagePoint p, int n ) {
		return q.Test( DistanceBetweenPoints( bar->First(), p ) < Part( n, barLength ) );
	};
	// Three cases follow. If stroke and bar both meet the left stroke, the start must be near the
	// bar: less than about 30 for a bar 100 long. Otherwise a start off the bar passes, and one on
	// the bar must be less than about 60 from the bar's own start.
	const bool startsOnLeft = left->HasPoint( stroke->First() ), barMeetsLeft = hasCommonPoints( left, bar );
	if( !( q.InRange( stroke->Length(), 102, 204, 1792, 3072, barLength )
		&& ( startsOnLeft && barMeetsLeft ? q.Test( bar->DistanceTo( stroke->First() ) < Part( 307, barLength ) )
			: !bar->HasPoint( stroke->First() ) || isNearBar( stroke->First(), 614 ) ) ) )
	{
		return;
	}
	// Where the bar doesn't reach the left stroke, this looks from the new stroke's start towards
	// the bar's start. The first black met must be less than about a third of the bar's length
	// from that start, so nothing else stands between them. Finding no pixel is no objection.
	if( startsOnLeft && !barMeetsLeft ) {
		const CContourPixel pixel = q.Tools()->FindContourPixelFromWhiteToBlack(
			CImageLine( stroke->First(), SafeSegmentAngle( { stroke->First(), bar->First() } ) ) );
		if( pixel.IsDefined() && !isNearBar( pixel.Point(), 337 ) ) {
			return;
		}
	}
	// The stroke must end near the right one's end and touch the left stroke or the bar. It may
	// neither begin at the left stroke's last point nor pass through it.
	q.Test( DistanceBetweenPoints( right->Last(), stroke->Last() ) < Part( 337, right->Height() ) )
		&& q.Test( hasCommonPoints( stroke, left ) || hasCommonPoints( stroke, bar ) )
		&& q.Test( left->DestPointIndex() != stroke->SourcePointIndex() )
		&& ( !hasCommonPoints( left, stroke ) || q.Test( !stroke->HasPoint( left->Last() ) ) );
}

static void NativePatternC364( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment( 3 );
	// Rates only the case without a closing stroke. A bar whose start neither meets the left
	// stroke nor is bare gets 512, and a right hook on a stroke whose end isn't bare gets 665.
	if( q.Segment().IsPresent() ) {
		return;
	}
	( !bar.IsPresent() || hasCommonPoints( q.Segment( 1 ), bar ) || bar->IsBareStart( Part( 1536, q.LineThickness() ) )
			|| q.Constant( 512 ) )
		&& ( !q.Arc( 5 ).IsPresent() || q.Segment( 2 )->IsBareEnd( 0 ) || q.Constant( 665 ) );
}

// A stroke down to the end of the left one.
static void NativePatternC365( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	if( s.Arc( 4 ).IsPresent() || !s.Segment( 3 ).IsPresent() ) {
		generator->CleanUp();
	}
	// A left stroke 40 high gives a reach of 30 up and down. The sideways reach is the stroke's
	// own width, and a quarter more on one side.
	const TDistance height = Part( 768, left->Height() );
	generator->LocalizeEndByHypothesisChainEnd( RectAround( left->Last(), Part( 1280, left->Width() ), height,
		left->Width(), height ), left, CFit() );
	generator->LocalizeEndByHypothesisEnd( left );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC366( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateClosingStroke( q, 204, 60, 120 );
}

static void NativePatternC367( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 1 );
	const auto top = q.Arc( 6 );
	// The top arc's height is added because the stroke's length alone leaves out what the arc
	// contributes; without an arc, zero is added.
	const auto height = [&] { return left->Length() + ( top.IsPresent() ? top->Height() : Px( 0 ) ); };
	q.Test( q.Segment( 3 ).IsPresent() )
		&& q.Test( stroke->IsTouchedByEndFromRight( left ) )
		&& q.Test( DistanceBetweenPoints( left->Last(), stroke->Last() ) < Part( 870, height() ) )
		&& q.AtMost( left->DistanceTo( stroke->First() ), 204, 512, left->Length(), 256 )
		&& q.Direction( AngleClockWise( stroke->Angle(), left->Angle() ), 0, 0, 30, 45 );
}

// The whole character. Without hooks, the strokes' lower ends shouldn't be joined by a way that starts at the left one
// and passes the bar by.
static void NativePatternC368( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	if( !bar.IsPresent() || q.Arc( 4 ).IsPresent() || q.Arc( 5 ).IsPresent()
		|| bar->HasPoint( left->Last() ) || bar->HasPoint( right->Last() ) )
	{
		return;
	}
	// The way found needn't begin exactly at the left stroke's end, so its start is checked: for a
	// way 100 long it must be less than about 20 off. Only then, and if it shares no point with
	// the bar, is 512 applied.
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( left->Last(), right->Last() );
	if( way->IsDefined() && !hasCommonPoints( bar, way )
		&& DistanceBetweenPoints( left->Last(), way->First() ) < Part( 204, way->TotalLength() ) )
	{
		q.Constant( 512 );
	}
}

// C358 and C362 are each entered under two numbers, so a change to either also affects patterns
// 3774 and 460.
extern const CNativePatterns Patterns = {
	{ 349, NativePatternC349 }, { 350, NativePatternC350 }, { 351, NativePatternC351 }, { 352, NativePatternC352 },
	{ 353, NativePatternC353 }, { 354, NativePatternC354 }, { 355, NativePatternC355 }, { 356, NativePatternC356 },
	{ 357, NativePatternC357 }, { 358, NativePatternC358 }, { 3774, NativePatternC358 }, { 359, NativePatternC359 },
	{ 360, NativePatternC360 }, { 361, NativePatternC361 }, { 362, NativePatternC362 }, { 460, NativePatternC362 },
	{ 363, NativePatternC363 }, { 364, NativePatternC364 }, { 365, NativePatternC365 }, { 366, NativePatternC366 },
	{ 367, NativePatternC367 }, { 368, NativePatternC368 } };

} // namespace Native::C0349_LeaningStrokeEnds
