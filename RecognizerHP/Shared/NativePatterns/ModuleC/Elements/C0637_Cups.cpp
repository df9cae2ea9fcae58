// A cup as tall as the character (1), whose left and right wall are kept in the variables 0 and 1. A hook (2, in style
// 6) or a flag (3) may lead into the left wall, and a flag may leave the right one.
#include "CupsAndFlags.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0637_Cups {

// Where the way between the two upper corners dips deep, the cup is sought on that way alone.
static void LocalizeCup( const CSetupFrame& s )
{
	// LocalizeCup returns nothing. It asks the frame for the arc generator and leaves its settings
	// there, and NativePatternC637 fetches the generator from the same frame before adding the
	// rest.
	CArcGenerator* const generator = s.ArcGenerator();
	// Style 6 skips the corners and takes the rectangle at the end of the function. Other styles
	// reach that rectangle only when the corners are found but no deep way exists.
	if( !s.Style( 6 ) ) {
		const CUpperCorners corners( s );
		if( !corners.AreFound() ) {
			// Without both corners no place for the middle is set. The caller still runs through
			// its remaining settings, because nothing reports this return to it.
			return;
		}
		if( CCalligraphLinearObject* const way = corners.DeepWay() ) {
			// The restriction and the rectangle for the middle come from the same way, so they
			// agree. The return below keeps the general rectangle from being added as a second
			// place.
			s.SearchOnlyAlong( generator, way );
			generator->LocalizeMiddle( way->Rect(), CFit() );
			return;
		}
	}
	generator->LocalizeMiddle(
		newRect2( s.GetMiddlePoint( 512, 1024 ), Part( 512, s.Width() ), Part( 256, s.Height() ) ) );
}

static void NativePatternC637( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	LocalizeCup( s );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// A jump is allowed only if the picture has more than one contour. With one contour the
	// condition 1 > 1 fails and the jump is 0; with two it is Part( 512, width ).
	generator->SetMaxJump( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? Part( 512, s.Width() ) : 0 );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtStart( -120 );
	generator->DirectionStopAtEnd( -60 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->IgnoreCircle();
}

// Judges the cup without looking at its walls, which NativePatternC639 cuts out. Angles grow
// clockwise with 90 pointing down, so a negative tangent angle means that the right end lies
// higher. Style 6 accepts a steeper rise than the other styles, down to -90 instead of -50.
static void NativePatternC638( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	const TDistance height = cup->Height();
	// The height is first a plain condition and then graded through ForGenerator(). The checks are
	// chained with &&, so a cup that is too low is not measured further.
	q.Test( height > Part( 614, q.Height() ) )
		&& q.ForGenerator().AtLeast( height, 614, 870, q.Height() )
		&& q.AtMost( cup->WhiteSegmentsLength(), 0, 409, height, 204 )
		&& q.AtMost( cup->MaxStrictness(), 51, 153, cup->Rect().DiagonalLength() )
		&& q.InRange( cup->Curvature(), 256, 409, 3072, 4096, TangentExtent( cup ) )
		&& ( q.Style( 6 ) ? q.Direction( TangentAngle( cup ), -90, -60, 40, 60 )
			: q.Direction( TangentAngle( cup ), -50, -37, 37, 50 ) );
}

// The walls stand apart and are about equally tall; outside style 6 they are also bent.
static bool RateWalls( CQualityFrame& q, TDirection inwards )
{
	// The variables 0 and 1 must already hold the walls, so NativePatternC639 calls this after
	// both SetArc calls.
	const auto cup = q.Arc(), left = q.Vars().Arc( 0 ), right = q.Vars().Arc( 1 );
	const TDistance width = cup->Width(), height = cup->Height();
	// Each wall is measured to the top of the other one and the smaller distance counts. With 40
	// and 25 the mouth is 25, so one wall leaning over the other is enough to narrow it.
	const TDistance mouth =
		min( left->DistanceTo( right->Extremum( -90 ) ), right->DistanceTo( left->Extremum( -90 ) ) );
	// The sign is dropped, so it does not matter which wall is higher: tops at 10 and 18 give 8
	// either way round. The step is graded itself and also decides how the proportions are taken
	// below: from the tangent while it is small, else from height and width.
	const TDistance step = abs( LowerBy( right->Top(), left->Top() ) );
	CAny any;
	// Both walls rate into the same collector, captured by reference. The right wall is measured
	// only if the left one fails, and the constant 307 is the last alternative.
	const auto isBent = [&]( const CArcRef& wall ) {
		return any.AtLeast( wall->Curvature(), 102, 204, preciseDistance( wall->Tangent() ), 512 );
	};
	return ( q.Style( 6 ) ? q.AtLeast( mouth, 102, 409, width, 307 ) && q.AtMost( step, 409, 870, height )
			: q.AtLeast( mouth, 256, 512, width )
				&& q.AtLeast( left->Curvature(), 0, 153, preciseDistance( left->Tangent() ), 512 )
				&& q.Take( any, isBent( left ) || isBent( right ) || any.Constant( 307 ) )
				&& q.AtMost( step, 337, 675, height ) )
		&& ( step < Part( 204, height )
			? q.InRange( cup->Extent( inwards ), 256, 819, 2560, 5120, TangentExtent( cup ) )
			: q.InRange( height, 337, 819, 2560, 5120, width ) );
}

// Leaves the walls in the variables 0 and 1.
static void NativePatternC639( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	if( !q.Test( cup->Height() > Part( q.Style( 6 ) ? 512 : 768, q.Height() ) ) ) {
		return;
	}

	// This is the direction from the mouth to the bottom. A level tangent of 0 gives 90, straight
	// down; a tangent of -30 gives 60, so the bottom is sought square to a tilted mouth.
	const TDirection inwards = NormalizeAngle( TangentAngle( cup ) + 90 );
	const auto bottom = cup->FindExtremum( inwards );
	// Both walls are cut at the same bottom point. They are stored before the ratings because
	// RateWalls reads them, as do the later patterns for the hook, the flags and the curls.
	q.Vars().SetArc( 0, cup->GetStartPart( q.At( bottom ) ) );
	q.Vars().SetArc( 1, cup->GetEndPart( q.At( bottom ) ) );
	// If the bottom is an end of the cup, one wall has no length, so the || chain below passes
	// over RateWalls and goes straight to the curls. The larger side serves as size there, so a
	// low, wide cup is not measured by its small height.
	const TDistance size = max( cup->Height(), cup->Width() );
	( bottom == cup->SourcePointIndex() || bottom == cup->DestPointIndex() || RateWalls( q, inwards ) )
		&& RateCurlsAtRims( q, size );
}

static void NativePatternC640( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// There is no return after the clean-up: the remaining settings and MakeOptional run in every
	// style.
	if( !s.Style( 6 ) ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByChainEnd( AroundLeftTop( s, 512, 1024 ) );
	// The hook turns against the cup, which runs counterclockwise: it arches over and comes down
	// into the left wall.
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

static void NativePatternC641( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	q.AtMost( hook->WhiteSegmentsLength(), 0, 256, hook->TotalLength(), 204 )
		&& q.AtMost( hook->MaxStrictness(), 51, 153, hook->Rect().DiagonalLength() )
		&& q.AtMost( hook->Curvature(), 768, 1280, TangentExtent( hook ) )
		&& q.Direction( TangentAngle( hook ), -90, -90, 60, 60 );
}

static void NativePatternC642( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), cup = q.Arc( 1 ), wall = q.Vars().Arc( 0 );
	// The hook must be lower than the cup and end on the left wall, within a line thickness of the
	// wall's first point. The last test then accepts three kinds of joint: the same contour point,
	// an end on the positive side of the cup, or a touch from the right. The wall comes from
	// NativePatternC639, which therefore has to run first.
	q.Test( hook->Height() < cup->Height() )
		&& q.Test( wall->ContainsPoint( hook->DestPointIndex() ), 716 )
		&& q.Test( DistanceBetweenPoints( wall->First(), hook->Last() ) < q.LineThickness() )
		&& q.Test( cup->SourcePointIndex() == hook->DestPointIndex() || cup->SignedDistanceToPoint( hook->Last() ) > 0
			|| hook->IsTouchedByEndFromRight( cup ) );
}

static void NativePatternC643( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto cup = s.Arc( 1 );
	// A closed cup has no rim for a flag to lead into. As in the hook's set-up, the function
	// continues after the clean-up.
	if( cup->IsCircle() ) {
		generator->CleanUp();
	}
	// Hook and entry flag exclude each other: where element 2 is present, the flag's generator is
	// cleaned up.
	if( s.Arc( 2 ).IsPresent() ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByChainEnd( AroundLeftTop( s, 409, 512 ) );
	generator->LocalizeEndByHypothesisStart( cup );
	s.Style( 6 ) ? SetUpFlag( s, cup, 358, 1024, 307 ) : SetUpFlag( s, cup, 358, 307 );
	generator->AddImageLock( cup );
	s.MakeOptional( generator );
}

static void NativePatternC644( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flag = q.Segment();
	if( q.Style( 6 ) ) {
		q.AtMost( flag->LeftDimentionlessLinearity(), 102, 512, 307 )
			&& q.AtMost( flag->RightDimentionlessLinearity(), 102, 307 )
			&& q.Direction( flag->Angle(), -90, -60, 60, 60 );
	} else {
		q.AtMost( flag->LeftDimentionlessLinearity(), 102, 204 )
			&& q.AtMost( flag->RightDimentionlessLinearity(), 153, 307 )
			&& q.Direction( flag->Angle(), -60, -60, 60, 60 );
	}
}

// At most one end of the entry flag lies on the cup, at its left wall; the other is free.
static void NativePatternC645( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Segment();
	const auto cup = q.Arc( 1 ), leftWall = q.Vars().Arc( 0 ), rightWall = q.Vars().Arc( 1 );
	const CImagePoint start = flag->First(), end = flag->Last();
	const TDistance tolerance = min( flag->Length(), q.LineThickness() );
	// The two tests on the ends work as a pair. If neither end is on the cup, both must be bare
	// within the tolerance. If one is, it must join the cup properly and the other must be off the
	// cup and bare with tolerance 0. With both ends on the cup, the first of the two already
	// fails. Before that, the end may reach the further right of two middles: with 40 between the
	// rims and 46 in the box, an end at 44 passes.
	q.AtMost( flag->Length(), 665, 921, cup->Height() )
		&& RateReachOfFlag( q, cup, cup->First() )
		&& q.Test( GetMiddlePoint( CImageSegment{ cup->First(), cup->Last() }, 512 ).x >= end.x
			|| SafeRectCenter( cup->Rect() ).x >= end.x )
		&& q.Test( leftWall->HasPoint( end ) || !cup->HasPoint( end ) )
		&& q.Test( !hasCommonPoints( rightWall, flag ) )
		&& q.Test( !cup->HasPoint( start ) ? flag->IsBareStart( tolerance )
			: ( cup->SourcePointIndex() == flag->SourcePointIndex() || flag->IsTouchedByStartFromLeft( cup ) )
				&& !cup->HasPoint( end ) && flag->IsBareEnd( 0 ) )
		&& q.Test( !cup->HasPoint( end ) ? flag->IsBareEnd( tolerance )
			: ( cup->SourcePointIndex() == flag->DestPointIndex() || flag->IsTouchedByEndFromRight( cup ) )
				&& !cup->HasPoint( start ) && flag->IsBareStart( 0 ) )
		&& ( hasCommonPoints( cup, flag ) || q.Test( cup->First().y > start.y || cup->First().x > start.x ) );
}

static void NativePatternC646( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpExitFlagToCorner( s, s.Segment( 3 ), 358 );
	s.MakeOptional( s.SegmentGenerator() );
}

// The twin cups use this shape rating for their entry flag too, through SameAs( 647 ), so a change
// to the limits reaches both elements.
static void NativePatternC647( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfFlag( q, 204, -60, 60 );
}

static void NativePatternC648( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Segment();
	const auto cup = q.Arc( 1 ), leftWall = q.Vars().Arc( 0 ), rightWall = q.Vars().Arc( 1 );
	const CImagePoint start = flag->First(), end = flag->Last();
	// Mirrors the entry flag: here the start must not lie left of the cup's centre, and if it is
	// on the cup it must be on the right wall. A flag that does not touch the cup must end higher
	// than the cup's end or to the right of it; y grows downwards.
	q.AtMost( flag->Length(), 665, 921, cup->Height() )
		&& RateReachOfFlag( q, cup, cup->Last() )
		&& q.Test( start.x >= SafeRectCenter( cup->Rect() ).x )
		&& q.Test( rightWall->HasPoint( start ) || !cup->HasPoint( start ) )
		&& q.Test( !hasCommonPoints( leftWall, flag ) )
		&& ( hasCommonPoints( cup, flag ) || q.Test( cup->Last().y > end.y || end.x > cup->Last().x ) );
}

// Without flags, a curl of the cup must not come near the opposite wall.
static void NativePatternC649( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Either flag ends the check with no demand on the curls.
	if( q.Linear().IsPresent() || q.Segment( 3 ).IsPresent() ) {
		return;
	}
	const auto cup = q.Arc( 1 );
	// The distance from the tip to the opposite wall is set against the distance from the curl's
	// root, where the tangent touches, to that wall. With 8 at the tip and 20 at the root, 8 is
	// rated against 20. A start curl is held against the right wall, an end curl against the left
	// one.
	const auto keepsOff = [&]( const CArcRef& wall, CImagePoint tip, CImagePoint root ) {
		return q.AtLeast( wall->DistanceTo( tip ), 307, 512, wall->DistanceTo( root ) );
	};
	( !cup->HasStartCurl() || keepsOff( q.Vars().Arc( 1 ), cup->First(), cup->Tangent().source ) )
		&& ( !cup->HasEndCurl() || keepsOff( q.Vars().Arc( 0 ), cup->Last(), cup->Tangent().dest ) );
}

// Another table can refer to an entry by its number, as the twin cups do with 647, so a number
// must not be reused for a different function.
extern const CNativePatterns Patterns = {
	{ 637, NativePatternC637 }, { 638, NativePatternC638 }, { 639, NativePatternC639 }, { 640, NativePatternC640 },
	{ 641, NativePatternC641 }, { 642, NativePatternC642 }, { 643, NativePatternC643 }, { 644, NativePatternC644 },
	{ 645, NativePatternC645 }, { 646, NativePatternC646 }, { 647, NativePatternC647 }, { 648, NativePatternC648 },
	{ 649, NativePatternC649 } };

} // namespace Native::C0637_Cups
