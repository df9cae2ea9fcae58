// A long stem on the right (1), an arm that falls to it from the left (2), perhaps a spur where the arm runs on through
// the stem (3), and a left and a right dot (4 and 5).
// Variables: 0 and 1 the upper right and left extreme of the character; 2 the line from the arm's start to the stem's,
// 3 how far apart these are, 4 the depth of the fork.
#include "DotsOverFork.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2820_ArmOnStemWithDots {

// Finds and rates a character made of a long stem, an arm that meets it from the left, an optional
// spur beyond the stem and two dots. The stem is sought first, since the arm's search and rating
// refer to it, and the spur and dots refer to both. The joint rating of arm and stem also stores
// the line between their starts, the distance between them and the depth of the fork, and the dot
// ratings measure with these. Failed tests end a chain early, so cheap or necessary conditions
// stand before those that rely on them. A final check looks at how the parts are joined and sets
// the base line.
static void NativePatternC2820( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Angles grow clockwise with 90 pointing down, as in the stem's direction below. So -145 looks
	// up and to the left, and -40 up and to the right.
	s.Vars().Set( 1, s.At( s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), -145 ) ) );
	s.Vars().Set( 0, s.At( s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), -40 ) ) );
	// Both ends of the stem are localized in two ways, at chain ends or extremes near the top for
	// the start and by extremes in two directions at the bottom for the end.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 102, 1024, 512 ), CFit( 819 ) );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 768, 1024, 1024 ), 80, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 204, 102, 1024, 512 ), -50, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 768, 1024, 1024 ), 45, CFit() );
	// The limits below scale with the height. In a character 100 high, the stem is at least 25
	// long and its indents are about 5.
	const TDistance height = s.Height();
	generator->SetMinLength( Part( 256, height ) );
	generator->SetLinearity( Part( 307, height ) );
	generator->SetStartIndent( Part( 51, height ) );
	generator->SetEndIndent( Part( 51, height ) );
	generator->SetMaxJump( Part( 256, height ) );
	generator->SetDirection( 90 );
}

static void NativePatternC2822( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 102, 1024, 665 ), CFit() );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 204, 102, 1024, 819 ), CFit() );
	// The arm may end exactly where the stem begins, not just at a chain end. This needs the
	// stem's hypothesis to exist already.
	generator->LocalizeEndByHypothesisStart( s.Segment( 1 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtStart();
}

// The arm falls to the right, sags or is straight, and has at most a small curl at its start.
static bool RateShapeOfArm( CQualityFrame& q )
{
	const auto arm = q.Arc();
	// Gaps are measured against the arm's own length first, and an arm that fails here is never
	// reported to the generator in the next step.
	if( !q.AtMost( arm->WhiteSegmentsLength(), 0, 512, arm->TotalLength(), 204 ) ) {
		return false;
	}
	q.ForGenerator().AtMost( arm->WhiteSegmentsLength(), 0, 307, q.Height() );
	// The tangent has to reach the arm's very end, so a curl is tolerated at the start alone. A
	// nearly straight arm gets other angle limits than a bent one. The height that the start curl
	// is compared with is raised to at least one pixel, because a level arm could have a height of
	// 0.
	return q.Test( arm->Tangent().dest == arm->Last() )
		&& q.Test( arm->Curvature() < 2 * TangentExtent( arm ) )
		&& q.AtMost( arm->AntiCurvature(), 102, 337, preciseDistance( arm->Tangent() ) )
		&& ( arm->AntiCurvature() >= arm->Curvature()
			|| q.AtMost( arm->TotalStrictness(), 51, 204, arm->Rect().DiagonalLength() ) )
		&& ( arm->RightDimentionlessLinearity() <= Ratio( 153 )
			? q.Direction( TangentAngle( arm ), -30, 10, 120, 150 )
			: q.Direction( TangentAngle( arm ), -45, 0, 120, 150 ) )
		&& ( !arm->SelfCrossAtStart()
			|| q.Test( arm->GetStartPart( arm->First() )->TotalLength() < Part( 512, arm->TotalLength() ) ) )
		&& ( arm->First() == arm->Tangent().source
			|| q.AtMost( arm->StartCurl()->Height(), 307, 512, max( arm->Height(), Px( 1 ) ) ) );
}

// The arm starts left of the stem, and reaches it, or comes near it, only past its belly.
static bool RateApproachOfArm( CQualityFrame& q )
{
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	// Positive on the left of the stem, because the stem runs downwards. Turning the stem round
	// would change the sign of all the tests that use this.
	const auto leftOfStem = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, stem->GetLine() ); };
	// The point of the arm that lies furthest in a direction 95 degrees clockwise from its
	// tangent. For a tangent at 30 this is 125, down and to the left, so it is the lowest part of
	// the sag.
	const CImagePoint belly = arm->Extremum( NormalizeAngle( TangentAngle( arm ) + 95 ) );
	const TDistance bulge = leftOfStem( belly ), height = stem->Height(), diagonal = arm->Rect().DiagonalLength();
	// If the belly lies on the stem's line or beyond it, bulge is no use as a measure, and the
	// tangent's start is compared with half the larger of stem height and arm diagonal instead.
	// Otherwise the arm's start is measured against the bulge: with a bulge of 12, the upper limit
	// is 12. The part up to the belly must not touch the stem in either case.
	if( !( ( bulge <= 0
			? q.AtLeast( leftOfStem( arm->Tangent().source ), -204, 204, Part( 512, max( height, diagonal ) ) )
			: q.AtLeast( leftOfStem( arm->First() ), 0, 1024, bulge ) )
		&& q.Test( !hasCommonPoints( stem, arm->GetStartPart( belly ) ) )
		&& q.InRange( LowerBy( stem->First(), arm->First() ), -768, -409, 2048, 2560, height ) ) )
	{
		return false;
	}
	// Contact settles the matter: the side from which the stem meets the arm decides, and the
	// tests of nearness below are meant for an arm that stops short.
	if( hasCommonPoints( stem, arm ) ) {
		return q.Test( arm->IsTouchedByEndFromRight( stem ) );
	}
	if( !( q.Test( arm->IsBareEnd( 0 ) )
		&& q.InRange( leftOfStem( arm->Last() ), -256, -102, 256, 1024, diagonal ) ) )
	{
		return false;
	}
	CCalligraphArc* const rise = arm->GetEndPart( belly );
	CAny any;
	// One of two kinds of nearness is enough: the arm's end is close to the stem, or the part
	// after the belly passes close to the stem's start. The second is tried only if the first
	// fails.
	return q.Take( any, any.AtMost( stem->DistanceTo( arm->Last() ), 204, 870, height, 307 )
		|| any.AtMost( rise->DistanceTo( stem->First() ), 204, 768, height, 307 ) );
}

// The straighter the arm, the lower on the stem it has to end.
static void NativePatternC2824( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The shape is rated first, and the approach is skipped if it fails. Nothing below runs unless
	// both hold.
	if( !( RateShapeOfArm( q ) && RateApproachOfArm( q ) ) ) {
		return;
	}
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	// Positive when the arm ends below the stem's start.
	const TDistance drop = LowerBy( arm->Last(), stem->First() ), height = stem->Height(), length = stem->Length();
	const TDistance slightBend = Part( 102, TangentExtent( arm ) );
	// The required drop grows in steps as the arm gets flatter. For a stem 100 high, an arm with
	// little curvature must end below the stem's start, one with no curvature more than about 5
	// below it, and one that bends slightly the wrong way more than 25. The last two lines concern
	// an arm that ends at its lowest point exactly where the stem starts. There the quality falls
	// with straightness: a linearity of 0.4 gives 0.6, and from two thirds upwards it is 1. For
	// other arms the chain ends there without a change.
	q.Test( arm->GetStartPart( arm->Tangent().source )->TotalLength() < Part( 256, arm->TotalLength() ) )
		&& ( arm->Curvature() >= Part( 122, preciseDistance( arm->Tangent() ) ) || q.Test( drop > 0 ) )
		&& ( arm->Curvature() != 0 || ( q.Test( drop > Part( 51, height ) )
			&& q.Test( DistanceBetweenPoints( stem->First(), arm->Last() ) > Part( 153, height ) ) ) )
		&& ( arm->Curvature() >= slightBend || arm->AntiCurvature() <= slightBend
			|| q.Test( drop > Part( 256, height ) ) )
		&& q.Test( arm->TotalLength() > Part( 122, length ) )
		&& ( hasCommonPoints( stem, arm )
			? q.Test( arm->TotalLength() < 3 * length ) && q.AtMost( arm->Extent( stem->Angle() ), 1024, 1536, length )
			: q.Test( arm->TotalLength() < 5 * length )
				&& q.AtMost( arm->Extent( stem->Angle() ), 1536, 2048, length ) )
		&& q.Direction( AngleClockWise( TangentAngle( arm ), stem->Angle() ), 0, 20, 110, 140 )
		&& q.AtLeast( RighterBy( stem->First(), arm->First() ), -204, 0, q.Width(), 307 )
		&& arm->DestPointIndex() == stem->SourcePointIndex() && arm->DestPointIndex() == arm->BottomExtremum()
		&& q.Take( SafeQuality( min( Ratio( 1536 ) * arm->RightDimentionlessLinearity(), Ratio( 1024 ) ) ) );
}

// The arm comes down to about the middle of the stem.
static void NativePatternC2825( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	const auto vars = q.Vars();
	// The three variables are set ahead of the first test, so they do not depend on its outcome.
	// The ratings of both dots read them.
	vars.Set( 2, CreateImageLine( arm->First(), stem->First() ) );
	vars.Set( 3, abs( RighterBy( stem->First(), arm->First() ) ) );
	// The arm's own height is the lower bound, for an arm that starts above the stem. With an arm
	// from 10 to 50 and a stem top at 30, the difference is 20, but the depth becomes 40.
	vars.Set( 4, max( LowerBy( arm->SafeRect().bottom, stem->SafeRect().top ), arm->Height() ) );

	const CImageRect letter = RectUnion( arm->Rect(), stem->Rect() );
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) ), bottom = arm->Bottom();
	// The operands of LowerBy change places between the two cases. For a nearly straight arm and a
	// stem 100 high, the inner limits allow about 30 either way from the stem's middle, and the
	// stem itself must be straight. For a bent arm they allow about 30 above the middle but 20
	// below, and an arm that does not end at its lowest point has its end checked as well.
	if( !( q.AtLeast( LowerBy( bottom, letter.top ), 102, 204, SafeRectHeight( letter ) )
		&& q.Test( stem->Last().y > arm->Last().y )
		&& ( arm->Curvature() < Part( 204, TangentExtent( arm ) )
			? q.InRange( LowerBy( middle, bottom ), -512, -307, 307, 512, stem->Height() )
				&& q.AtMost( stem->RightDimentionlessLinearity(), 102, 204 )
			: q.InRange( LowerBy( bottom, middle ), -512, -307, 204, 409, stem->Height() )
				&& ( arm->DestPointIndex() == arm->BottomExtremum()
					|| q.InRange( LowerBy( arm->Last(), middle ), -819, -409, 204, 409, stem->Height() ) )
				&& q.Direction( stem->Angle(), 70, 90, 160, 180 ) )
		&& q.InRange( arm->Rect().DiagonalLength(), 102, 307, 1536, 2560, stem->Length() ) ) )
	{
		return;
	}
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( stem->First(), arm->First() );
	// The two starts should be joined through the end of the arm or not at all. Any other way
	// between them closes the fork at the top and lowers the quality.
	q.Test( !way->IsDefined() || way->HasPoint( arm->Last() ), 307 );
}

// The spur goes on from the end of the arm, in its direction.
static void NativePatternC2827( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment(), stem = q.Segment( 1 );
	const auto arm = q.Arc( 2 );
	const TDistance thickness = q.LineThickness();
	// Small spurs are let off: if both deviations together are under half a line thickness, say
	// under 2 for a thickness of 4, the relative linearity is not tested, and a spur shorter than
	// about 0.55 of the width is not compared with the arm. The spur may start on the stem's line
	// but has to end strictly beyond it, and it must begin near the height of the arm's end or
	// near the foot of the stem.
	if( !( q.Test( IsInSector( spur->Angle(), -90, 90 ) )
		&& ( spur->LeftLinearity() + spur->RightLinearity() < Part( 512, thickness )
			|| ( q.AtMost( spur->LeftDimentionlessLinearity(), 204, 409, 307 )
				&& q.AtMost( spur->RightDimentionlessLinearity(), 204, 409, 307 ) ) )
		&& q.Test( DistanceFromPointToSegment( spur->First(), stem->GetSegment() ) > Part( -204, stem->Height() ) )
		&& q.Test( stem->SignedDistanceToPoint( spur->First() ) <= 0 )
		&& q.Test( stem->SignedDistanceToPoint( spur->Last() ) < 0 )
		&& ( spur->Length() < Part( 563, q.Width() )
			|| q.AtMost( spur->Length(), 819, 1228, preciseDistance( arm->Tangent() ) ) )
		&& q.Test( stem->HasPoint( arm->Last() ) )
		&& q.Test( LowerBy( spur->First(), arm->Last() ) < 2 * thickness
			|| LowerBy( stem->Last(), spur->First() ) < 2 * thickness )
		&& q.Test( LowerBy( arm->Last(), spur->First() ) < thickness ) ) )
	{
		return;
	}
	// Only the last, nearly straight piece of the arm shows its direction at the stem, as the
	// whole arm may be bent. If there is no such piece, the direction is not tested, but the
	// spur's start still must not be a bare end.
	CCalligraphArc* const end = arm->GetPartFromEndByLinearity( thickness, thickness );
	( !end->IsDefined() || q.Direction( AngleClockWise( TangentAngle( end ), spur->Angle() ), -45, -45, 45, 45 ) )
		&& q.Test( spur->IsBareEnd( 0 ) );
}

// Shared by the two dots. Touching the stem is allowed for both, touching the arm only on request,
// and the arm and the stem must have been found before.
static void SetUpDot( const CSetupFrame& s, bool mayTouchArm )
{
	CPointGenerator* const generator = s.PointGenerator();
	generator->SetMaxSize( MaxSizeOfFirstDot( s ) );
	generator->LocalizeInRect( RegionOfDots( s ) );
	if( mayTouchArm ) {
		generator->AllowTouchingWith( s.Arc( 2 ) );
	}
	generator->AllowTouchingWith( s.Segment( 1 ) );
	s.MakeOptional( generator );
}

static void NativePatternC2828( CProgramState& state, CTypifiedObjectBase* )
{
	// The left dot sits over the arm, so it may touch it.
	SetUpDot( CSetupFrame( state, 5 ), true );
}

static CImageRect RectOfFork( const CQualityFrame& q )
{
	// The dot ratings take the fork's top and centre from this common box, since either the arm or
	// the stem may reach higher.
	return RectUnion( q.Segment( 1 )->Rect(), q.Arc( 2 )->Rect() );
}

// The left dot.
static void NativePatternC2829( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto arm = q.Arc( 2 );
	const auto vars = q.Vars();
	// The same gate as for any attached dot on the left: without its own contour it must share
	// points with the arm, or the rating ends here.
	if( !( ( dot->HasContour() || q.Test( dot->HasCommonPointsWith( arm ) ) )
		&& RateDotBetweenArms( q, arm, q.Segment( 1 ) ) ) )
	{
		return;
	}
	const CImageRect fork = RectOfFork( q );
	const TDistance aside = RighterBy( CentreOf( dot ), SafeRectCenter( fork ) );
	// Reported on its own, outside the chains below, so its result does not decide whether they
	// run.
	q.ForGenerator().AtMost( aside, 0, 1536, arm->Width() );

	if( !dot->HasContour() ) {
		q.Test( SizeOfDot( dot ) > 2 * q.LineThickness() )
			&& q.AtMost( aside, 0, 337, vars.Distance( 3 ) )
			&& q.Test( SizeOfDot( dot ) < Part( 768, q.Frame().DiagonalLength() ) );
		return;
	}
	const CImageRect rect = dot->RasterRect();
	// If the upper left corner is above the line between the two starts, the lower left corner is
	// measured from that line. Otherwise, as with a steep line, the dot can still pass if its
	// bottom is no lower than the fork's top, but at the reduced factor 716.
	q.Test( IsLargerThanPixel( dot ) )
		&& ( DistanceFromPointToLine( rect.LeftSide().source, vars.Line( 2 ) ) < 0
			? q.InRange( DistanceFromPointToLine( rect.LeftSide().dest, vars.Line( 2 ) ), -1894, -1536, 0, 409,
				vars.Distance( 4 ), 307, 307 )
			: q.InRange( LowerBy( fork.top, rect.bottom ), 0, 0, 1536, 1894, vars.Distance( 4 ), 307, 307 )
				&& q.Constant( 716 ) )
		&& q.InRange( RighterBy( SafeRectCenter( rect ), arm->Left() ), -1536, -1228, 1228, 1536, vars.Distance( 3 ) )
		&& q.Test( SizeOfDot( dot ) < Part( 768, q.Frame().DiagonalLength() ) );
}

static void NativePatternC2830( CProgramState& state, CTypifiedObjectBase* )
{
	// The right dot may touch the stem but not the arm.
	SetUpDot( CSetupFrame( state, 5 ), false );
}

// The right dot.
static void NativePatternC2831( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto stem = q.Segment( 1 );
	const auto arm = q.Arc( 2 );
	const auto vars = q.Vars();
	const auto thickness = [&] { return q.LineThickness(); };
	const auto depthInFork = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, vars.Line( 2 ) ); };
	q.ForGenerator().AtMost( RighterBy( CentreOf( arm ), CentreOf( dot ) ), -512, 1536, arm->Width() );
	// A detached dot is measured both from the top of the fork and from the line between the
	// starts, because that line may slope. Its upper left corner has to be above the line, without
	// the second chance that the left dot gets. An attached dot is judged by the stem's top and
	// the fork's centre. The likeness of the dots is rated last in both cases.
	RateDotBetweenArms( q, arm, stem )
		&& RateRightDotBesideLeft( q, thickness, 2560, 819 )
		&& ( dot->HasContour()
			? q.Test( IsLargerThanPixel( dot ) )
				&& q.InRange( LowerBy( RectOfFork( q ).top, dot->SafeRect().bottom ), -337, 0, 1536, 1894,
					vars.Distance( 4 ), 307, 307 )
				&& q.InRange( depthInFork( dot->RasterRect().LeftSide().dest ), -1894, -1536, 0, 358,
					vars.Distance( 4 ), 307, 307 )
				&& q.Test( depthInFork( dot->RasterRect().LeftSide().source ) < 0 )
				&& q.InRange( RighterBy( stem->Right(), SafeRectCenter( dot->RasterRect() ) ), -1280, -1024, 1024, 1228,
					vars.Distance( 3 ) )
			: q.Test( SizeOfDot( dot ) > 2 * thickness() )
				&& q.AtMost( LowerBy( dot->SafeRect().bottom, stem->Top() ), 0, 256, vars.Distance( 4 ) )
				&& q.AtMost( RighterBy( SafeRectCenter( RectOfFork( q ) ), CentreOf( dot ) ), 0, 337,
					vars.Distance( 3 ) ) )
		&& RateLikenessOfDots( q );
}

static void NativePatternC2832( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The arm is passed twice, as the body of the fork and as its left side, with the stem as the
	// right side.
	RateDotsOverFork( q, q.Arc( 2 ), q.Arc( 2 ), q.Segment( 1 ), [&] { return q.LineThickness(); } );
}

// The way from the arm's start to the stem's end bends more than the stem. The base line runs under the arm.
static void NativePatternC2833( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 );
	const auto arm = q.Arc( 2 );
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( arm->First(), stem->Last() );
	// The window is one pixel longer than the stem, so the stem's deviation is taken over its full
	// length. A way that deviates no more than this runs as straight as the stem itself, and the
	// quality is lowered.
	q.Test( !way->IsDefined() || stem->RightLocalLinearity( stem->Length() + Px( 1 ) ) < way->LeftLinearity(), 409 );
	// Since y grows downwards, this picks the higher of the two tops: with the stem's at 20 and
	// the arm's at 12, the arm's is taken.
	const CImagePoint top = stem->SafeRect().top > arm->SafeRect().top ? arm->Top() : stem->Top();
	PlaceBaseLineUnderDots( q, top, q.Point( 4 ), q.Point( 5 ) );
	// Set after the call above, so that the base line follows the arm's bottom, one line thickness
	// below it, and not the foot of the long stem.
	q.Tools()->SetBaseLine( arm->SafeRect().bottom + Round( q.LineThickness() ) );
}

// The numbers must agree with the order in which the parts are numbered above, as the ratings
// fetch stem, arm and dots by fixed indices.
extern const CNativePatterns Patterns = {
	{ 2820, NativePatternC2820 }, { 2821, SameAs( 944 ) }, { 2822, NativePatternC2822 },
	{ 2823, SameAs( 946 ) }, { 2824, NativePatternC2824 }, { 2825, NativePatternC2825 },
	{ 2826, SameAs( 951 ) }, { 2827, NativePatternC2827 }, { 2828, NativePatternC2828 },
	{ 2829, NativePatternC2829 }, { 2830, NativePatternC2830 }, { 2831, NativePatternC2831 },
	{ 2832, NativePatternC2832 }, { 2833, NativePatternC2833 } };

} // namespace Native::C2820_ArmOnStemWithDots
