// Two small letters with an ogonek: a bowl (1) with a hood (2) and perhaps a tail (3), and a bowl (1) with a stem (2).
#include "BowlsAndHoods.h"
#include "Ogoneks.h"
#include "SmallLetterBodies.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2493_BowlsWithOgonek {

// ---- The bowl with a hood ----

static void NativePatternC2493( CProgramState& state, CTypifiedObjectBase* )
{
	// The middle of the arc is sought at the lower left: in a box of 100 by 100, up to about 40
	// from the left and from about 30 down to the bottom. Strictness, jumps and the minimum length
	// all scale with the width, so a wider box demands a longer arc but also forgives more.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 0, 307, 409, 1024 ), CFit() );
	generator->SetMinLength( s.Width() );
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetClockwise();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( 45 );
	generator->StopAtBadCurvatureAtStart();
}

// Rates the bowl before there is a hood to compare it with. Closedness is reported to the
// generator outside the chain, so it is counted even when the chain breaks off at its first
// measure.
static void NativePatternC2494( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.ForGenerator().Test( bowl->IsCircle(), 716 );
	// The bare !bowl->IsCircle() is a gate, not a rating: a closed bowl leaves the chain there,
	// and the levels of the ends, the curvature and the curls are measured on an open bowl. Keep
	// it ahead of RateEndLevelsOfBowl.
	q.AtMost( bowl->MaxStrictness(), 51, 153, q.Width(), 307 )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 512, bowl->TotalLength(), 512 )
		&& q.AtLeast( LowerBy( bowl->Extremum( -87 ), q.Rect().top ), 0, 204, q.Height(), 204 )
		&& q.InRange( bowl->Width(), 512, 1024, 1740, 3584, bowl->Height(), 0, 512 )
		&& q.Test( !bowl->IsBareStart( 0 ) || bowl->SourcePointIndex() != bowl->FindExtremum( 5 ), 675 )
		&& !bowl->IsCircle()
		&& RateEndLevelsOfBowl( q )
		&& q.AtLeast( bowl->Curvature(), 204, 409, q.Width(), 153 )
		&& q.Test( !bowl->HasStartCurl() || !bowl->HasEndCurl() );
}

// 2496 calls this first and gives up when it returns false. Curls are treated differently at the
// two ends: one at the start may stay if it is shorter than two line thicknesses (under 16 for a
// line of 8), one at the end is refused. The hood must also end near its lowest point, less than
// one line above it.
static bool RateShapeOfHood( CQualityFrame& q )
{
	const auto hood = q.Arc();
	return q.Test( !hood->SelfCrossAtStart() )
		&& q.Test( !hood->SelfCrossAtEnd() )
		&& q.AtMost( hood->MaxJumpLength(), 102, 204, q.Width(), 307 )
		&& q.Test( !hood->HasStartCurl() || hood->StartCurl()->TotalLength() < 2 * q.LineThickness() )
		&& q.Test( !hood->HasEndCurl() )
		&& q.Test( LowerBy( hood->Bottom(), hood->Last() ) < q.LineThickness() )
		&& q.AtMost( hood->MaxStrictness(), 102, 153, q.Width(), 665 );
}

// Rates the hood, the current element, against the bowl, sub-element 1. A closed bowl and an open
// one take different branches. An open bowl needs its gap accounted for: either both its ends lie
// near the hood, or they lie near each other. For a bowl 200 long, the bounds of that second
// distance are about 20 and 80.
static void NativePatternC2496( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( !RateShapeOfHood( q ) ) {
		return;
	}
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = hood->First(), end = hood->Last();
	const TDistance width = bowl->Width(), height = bowl->Height();
	// These collect alternative and joint measures. The tests on them run while the arguments of
	// Take are evaluated, thus before Take itself, and the same two objects serve several Take
	// calls further down the chain.
	CAny any;
	CAll all;
	// The level of the hood's end is counted from the top of the bowl. With a bowl 100 high, the
	// four bounds of InRange are 0, about 20, about 87 and 150, so an end 50 below the top falls
	// between the inner two. The tests that follow scale mostly with the bowl, not with the whole
	// character, so that a small bowl gets proportionally tight bounds.
	q.Test( bowl->HasPoint( end ) || hood->IsBareEnd( 0 ), 512 )
		&& q.InRange( LowerBy( end, bowl->Extremum( -90 ) ), 0, 204, 890, 1536, height, 102, 102 )
		&& q.AtLeast( RighterBy( end, bowl->Extremum( 175 ) ), 0, 870, width )
		&& q.AtLeast( RighterBy( q.Rect().right, start ), 102, 440, q.Width() )
		&& RateStartOfHoodOverBowl( q )
		&& ( hood->LeftDimentionlessLinearity() >= Ratio( 153 ) || q.Direction( TangentAngle( hood ), 0, 0, 60, 90 ) )
		&& q.Take( any, any.InRange( LowerBy( bowl->Extremum( -87 ), hood->Extremum( -87 ) ), 0, 204, 512, 1024,
				q.Height(), 204, 0 )
			|| any.Take( all, all.Test( hood->IsBareStart( 0 ) )
				&& all.AtMost( RighterBy( start, q.Rect().left ), 102, 307, q.Width() )
				&& all.AtLeast( bowl->DistanceTo( start ), 1024, 2560, q.LineThickness() ) ) )
		&& q.AtLeast( LowerBy( end, start ), 307, 716, height, 440 )
		&& q.Test( !bowl->HasPoint( start ), 512 )
		&& ( bowl->IsCircle() ? q.Test( !MeetsRiseOfHood( q, -80 ) || bowl->HasPoint( start ) )
			: q.Take( any, any.Take( all, all.AtMost( hood->DistanceTo( bowl->First() ), 0, 204, width, 716 )
						&& all.AtMost( hood->DistanceTo( bowl->Last() ), 0, 563, width, 256 ) )
					|| any.AtMost( DistanceBetweenPoints( bowl->First(), bowl->Last() ), 102, 409, bowl->TotalLength(),
						307 ) )
				&& ( !MeetsRiseOfHood( q, -70 )
					|| ( RateEndOfBowlNearRightSide( q ) && q.Test( bowl->HasPoint( start ) ) ) ) )
		&& ( bowl->FindExtremum( -50 ) == bowl->FindExtremum( 145 )
			|| q.Take( any, any.AtMost( DistanceFromPointToSegment( end,
					{ bowl->Extremum( -50 ), bowl->Extremum( 145 ) } ), -204, 0, q.Width(), 307 )
				|| any.Test( hood->DestPointIndex() == bowl->FindExtremum( -50 ) )
				|| any.Test( hood->DestPointIndex() == bowl->DestPointIndex() ) ) )
		&& q.Test( !bowl->HasPoint( hood->Extremum( -70 ) ), 819 )
		&& q.Take( any, any.Test( hood->IsBareStart( Part( 307, q.Height() ) ) )
			|| any.AtLeast( height, 256, 409, q.Height(), 307 )
			|| any.Test( LowerBy( bowl->Top(), hood->Top() ) < height ) )
		&& q.AtMost( commonPartLength( bowl, hood ), 307, 819, hood->TotalLength() )
		&& q.AtMost( LowerBy( bowl->Extremum( -90 ), hood->Extremum( -90 ) ), 1280, 5120, height )
		&& q.AtMost( RighterBy( bowl->Left(), hood->Left() ), 512, 2048, width );
}

// The tail leaves the lower half of the hood.
static void NativePatternC2497( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 ), hood = s.Arc( 2 );
	// The tail may run over ink held by the bowl; the hood is not released here. It may start at
	// the end of the hood or at a chain end in the hood's lower half.
	generator->RemoveImageLock( bowl );
	generator->LocalizeStartByHypothesisEnd( hood );
	generator->LocalizeStartByChainEnd( hood->Rect().BottomHalf() );
	generator->SetStrictness( Part( 153, bowl->TotalLength() ) );
	// The bowl is searched clockwise, the tail the other way round, so the two searches cannot
	// settle on the same turn.
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->IgnoreCircle();
	// The tail may be missing, which is why the ogonek's functions ask tail.IsPresent() before
	// they pick their branch.
	s.MakeOptional( generator );
}

static void NativePatternC2498( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	q.Test( !tail->HasStartCurl() )
		&& q.AtMost( tail->MaxStrictness(), 51, 153, q.Width(), 307 )
		&& q.Test( tail->Curvature() >= 0 );
}

static void NativePatternC2499( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), bowl = q.Arc( 1 ), hood = q.Arc( 2 );
	// The tail has to stay on the right of the bowl's centre: for a bowl 100 wide, the bounds for
	// its leftmost point are 0 and about 20 past the centre. It starts on the hood but must not
	// end on it, and may meet it in fewer than two places, so a stroke that merely retraces the
	// hood's end back onto it is refused.
	q.AtLeast( RighterBy( tail->Extremum( 177 ), SafeRectCenter( bowl->Rect() ) ), 0, 204, bowl->Width(), 102 )
		&& q.AtLeast( LowerBy( tail->Last(), bowl->SafeRect().top ), 0, 512, bowl->Height() )
		&& q.AtLeast( LowerBy( tail->First(), SafeRectCenter( hood->Rect() ) ), 0, 512, hood->Height() )
		&& q.AtLeast( bowl->DistanceTo( tail->Last() ), 512, 1536, q.LineThickness(), 870 )
		&& q.Test( hood->HasPoint( tail->First() ) )
		&& q.Test( !hood->HasPoint( tail->Last() ) )
		&& q.AtMost( tail->Width(), 716, 2560, bowl->Width(), 512 )
		&& q.Test( numberOfIntersections( hood, tail ) < 2 );
}

static void NativePatternC2500( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 ), tail = s.Arc( 3 );
	generator->LocalizeStartByHypothesisEnd( tail );
	generator->LocalizeStartByChainEnd( newRect( SafeRectCenter( s.Rect() ), SafeRectRightBottom( s.Rect() ) ) );
	// An open bowl without a tail offers one more place to start, its own first point. A closed
	// bowl has no free start to offer, and a tail takes precedence.
	if( !bowl->IsCircle() && !tail.IsPresent() ) {
		generator->LocalizeStartByHypothesisStart( bowl );
	}
	SetOgonekSearch( s, 307 );
	// These locks concern the choice of the starting place only. They do not themselves keep the
	// arc, once started, from touching the bowl or the hood.
	generator->AddImageLockForLocalizationOnly( bowl );
	generator->AddImageLockForLocalizationOnly( s.Arc( 2 ) );
}

static void NativePatternC2501( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfOgonek( q, 819, 1536 );
}

// An ogonek that starts on the stroke ends freely, and away from it.
static bool RateOgonekLeaving( CQualityFrame& q, const CArcRef& stroke )
{
	// Used with the tail in 2502 and with the stem in 2511. The first test is an implication: an
	// ogonek that does not start on the stroke passes it, whatever its end is like. The second
	// holds in either case and refuses an end that lies on the stroke.
	const auto hook = q.Arc();
	return q.Test( !stroke->HasPoint( hook->First() ) || hook->IsBareEnd( 0 ) )
		&& q.Test( stroke->DistanceTo( hook->Last() ) > 0 );
}

static void NativePatternC2502( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), bowl = q.Arc( 1 ), hood = q.Arc( 2 ), tail = q.Arc( 3 );
	// Without a tail, the depth below the bowl decides, and it is judged by how the hook bends.
	// For a bowl 100 high the bounds are 25 and about 33 when the curvature exceeds the
	// anti-curvature, otherwise about 10 and 20. With a tail, depth is not used: the tail may
	// reach below the hook by less than one line, and the hook must keep off the bowl.
	const TDistance line = q.LineThickness(), depth = LowerBy( hook->Bottom(), bowl->Bottom() );
	// It is the size of the tail that is rated here, not that of the ogonek.
	( tail.IsPresent()
		? q.Test( LowerBy( tail->Bottom(), hook->Bottom() ) < line )
			&& RateSizeOfHook( q, tail, hood, bowl )
			&& RateOgonekLeaving( q, tail )
			&& q.Test( !hasCommonPoints( bowl, hook ) )
		: ( hook->AntiCurvature() < hook->Curvature()
				? q.AtLeast( depth, 256, 337, bowl->Height() ) && q.Constant( 675 )
				: q.AtLeast( depth, 102, 204, bowl->Height() ) )
			&& q.Test( LowerBy( hook->Bottom(), hook->Last() ) < Part( 512, line ) )
			&& q.Constant( 675 ) )
		&& q.Test( !bowl->IsCircle() || !hasCommonPoints( bowl, hook ) )
		&& q.Test( hook->TotalLength() >= line )
		&& q.Test( hook->SourcePointIndex() == hood->DestPointIndex() || !tail.IsPresent()
			|| tail->DistanceTo( hook->First() ) < bowl->DistanceTo( hook->First() ) )
		&& q.Test( hook->Last().y > SafeRectCenter( bowl->Rect() ).y );
}

// ---- The bowl with a stem ----

// The cycle around a tall hole in the upper left contour, if there is one.
static CCalligraphLinearObject* FindTallRing( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	CConnectedContour* const hole =
		tools->GetInternalContour( tools->GetContour( tools->ExtremumInRect( s.Frame(), -135 ) ), s.Rect() );
	// Hole and cycle are both held to the same minimum, a quarter of the height, so in a box 120
	// high each must exceed 30. A small hole ends the work before a cycle is built around it.
	if( !hole->IsDefined() || hole->Height() <= Part( 256, s.Height() ) ) {
		return nullptr;
	}
	CCalligraphLinearObject* const cycle = tools->GetCircumscribingCycle( hole );
	return cycle->IsDefined() && cycle->Height() > Part( 256, s.Height() ) ? cycle : nullptr;
}

static void NativePatternC2504( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 150 );
	// A ring found beforehand settles the shape: the search is confined to it, takes closed arcs
	// alone and needs no jumps. Otherwise the arc is free and must be halted by branchings, bad
	// curvature and direction. The settings after the branches apply to both.
	if( CCalligraphLinearObject* const ring = FindTallRing( s ) ) {
		s.SearchOnlyAlong( generator, ring );
		generator->IgnoreNonCircle();
		generator->SetMaxJump( 0 );
	} else {
		generator->BranchingStopAtStart();
		generator->BranchingStopAtEnd();
		generator->StopAtBadCurvatureAtStart();
		generator->StopAtBadCurvatureAtEnd();
		generator->DirectionStopAtEnd( -75 );
		generator->DirectionStopAtStart( -65 );
		// The width enters at three quarters, so that it prevails only in a clearly wide box. For
		// 160 by 100, the larger of 120 and 100 is 120, and the longest jump is about 48.
		generator->SetMaxJump( Part( 409, max( Part( 768, s.Width() ), s.Height() ) ) );
	}
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 409, 819 ), CFit() );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 0, 512, 512 ), -135, CFit( 512 ) );
	generator->SetStrictness( Part( 256, s.Width() ) );
	generator->SetClockwise();
	generator->SetMinLength( Part( 512, s.Height() ) );
}

// 2505 calls this for a bowl that is not closed, after the general tests have passed. The first
// group checks the curve and its curls; if it fails, neither the floor nor the tangent is
// examined.
static void RateOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const TDistance width = bowl->Width(), line = q.LineThickness();
	if( !( q.InRange( bowl->Curvature(), 307, 614, 2048, 3072, TangentExtent( bowl ), 204, 204 )
		&& q.Test( !bowl->HasStartCurl() || bowl->IsBareStart( 0 ) )
		&& q.Test( !bowl->HasEndCurl() || bowl->IsBareEnd( 0 ) )
		&& RateCurlsOfOpenBowl( q )
		&& ( !IsBowlWideOpen( q )
			|| q.Direction( SafeSegmentAngle( { start, end } ), -140, -110, -70, -30, 0, 512 ) ) ) )
	{
		return;
	}

	CCalligraphArc* const floor = FloorOfBowl( bowl );
	const CImageSegment tangent = bowl->Tangent();
	// The bowl is wrapped when its right side bulges past the source of the tangent by more than a
	// fifth of the width and its end lies lower than its start by more than a fifth of the height.
	// The tangent must then be short: for a line of 8, the bounds are 4 and 12.
	const bool isWrapped = RighterBy( bowl->Extremum( 10 ), tangent.source ) > Part( 204, width )
		&& LowerBy( end, start ) > Part( 204, bowl->Height() );
	( floor->SourcePointIndex() == floor->DestPointIndex()
		|| q.AtLeast( floor->LeftDimentionlessLinearity(), 102, 204, 307 ) )
		&& ( !isWrapped || q.AtMost( preciseDistance( tangent ), 512, 1536, line ) )
		&& ( RighterBy( SafeRectCenter( bowl->Rect() ), min( tangent.source.x, start.x ) ) <= Part( 215, width )
			|| q.AtLeast( LowerBy( start, end ), -1024, 2150, line ) )
		&& q.Test( !( bowl->SelfCrossAtStart() && bowl->SelfCrossAtEnd() ) )
		&& RateLeadInOfOpenBowl( q )
		&& RateBellyOfOpenBowl( q, Part( 665, q.Height() ) )
		&& q.AtMost( RighterBy( start, end ), 102, 512, LargerSide( q ), 307 )
		&& q.ForGenerator().Constant( 512 );
}

static void NativePatternC2505( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// A wide box counts with three quarters of its width: 100 by 90 gives 90, while 160 by 90
	// gives 120. The three measures for the generator come next, ahead of the early return, so
	// that they are taken for a rejected bowl too.
	const TDistance height = q.Height(), size = max( Part( 768, q.Width() ), height );
	q.ForGenerator().AtMost( RighterBy( bowl->Left(), q.Rect().left ), 0, 307, q.Width() );
	q.ForGenerator().AtMost( bowl->MaxStrictness(), 0, 256, size );
	q.ForGenerator().AtLeast( bowl->Height(), 409, 1024, height );
	if( !( q.AtMost( bowl->MaxStrictness(), 102, 179, size, 307 )
		&& q.AtMost( bowl->MaxJumpLength(), 102, 440, LargerSide( q ), 307 )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 409, 645, LargerSide( q ), 102 )
		&& q.AtMost( LowerBy( bowl->Extremum( -87 ), q.Rect().top ), 102, 460, height, 215 )
		&& q.AtLeast( LowerBy( bowl->Extremum( 87 ), q.Rect().top ), 204, 409, height, 307 )
		&& q.InRange( bowl->Width(), 256, 563, 1536, 3072, bowl->Height(), 307, 409 ) ) )
	{
		return;
	}
	// A closed bowl has no gap, so its inner part is compared with its width instead; ends, curls
	// and tangent matter for an open bowl and are left to RateOpenBowl.
	if( bowl->IsCircle() ) {
		q.AtMost( bowl->InternalPartLength(), 215, 512, bowl->Width() );
	} else {
		RateOpenBowl( q );
	}
}

static void NativePatternC2506( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	generator->ProcessedSegmentsBound( 25 );
	generator->SetBound( 150 );
	// The stem may share ink with the bowl, since the two can run together for a while; 2508 later
	// limits how long that common part may be.
	generator->RemoveImageLock( bowl );
	generator->LocalizeStartByDirection( s.RelativeRect( 307, 0, 1024, 512 ), -30, CFit( 512 ) );
	// The region covers the right half of the bowl and goes on below it: for a bowl 100 high, it
	// ends about 120 below the bowl's top, which leaves room for a stem that descends further.
	generator->LocalizeMiddle( RelativeRect( bowl->Rect(), 512, 0, 1024, 1228 ), CFit( 409 ) );
	// The start of an open bowl may serve as the start of the stem if it is high enough: in a box
	// 100 high, more than about 60 above the bottom. A lower start would leave the stem hardly any
	// height.
	if( !bowl->IsCircle() && LowerBy( s.Rect().bottom, bowl->First() ) > Part( 614, s.Height() ) ) {
		generator->LocalizeStartByHypothesisStart( bowl );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 235, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtStart( -45 );
	generator->SetMinLength( Part( 256, s.Height() ) );
	generator->SetMaxJump( Part( 2560, s.LineThickness() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC2507( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	const TDistance line = q.LineThickness();
	CAny any;
	// The stem must progress from start to end, and either direction will do: far enough down in
	// relation to its height, or far enough right in relation to its width. The angle of its fall
	// is skipped if the stem starts at its own lowest point, as there is no fall to measure then.
	q.Test( stem->Left().x > q.Rect().left )
		&& q.Test( !stem->SelfCrossAtStart() )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& q.AtLeast( DistanceBetweenPoints( stem->First(), stem->Last() ), 307, 512, stem->Height() )
		&& q.Direction( TangentAngle( stem ), -15, 15, 110, 150, 358, 307 )
		&& q.AtLeast( LowerBy( stem->Extremum( 87 ), q.Rect().top ), 256, 358, q.Height(), 512 )
		&& q.AtLeast( stem->TotalLength(), 1024, 2560, line )
		&& q.AtLeast( stem->Rect().DiagonalLength(), 716, 1740, line, 307 )
		&& q.AtMost( stem->MaxStrictness(), 102, 204, stem->TotalLength(), 102 )
		&& q.AtMost( stem->MaxJumpLength(), 0, 2560, line, 440 )
		&& q.Take( any, any.AtLeast( LowerBy( stem->Last(), stem->First() ), 102, 358, stem->Height(), 665 )
			|| any.AtLeast( RighterBy( stem->Last(), stem->First() ), 102, 512, stem->Width(), 215 ) )
		&& ( stem->SourcePointIndex() == stem->FindExtremum( 87 ) || q.AngleAtLeast( FallOfStem( q, stem ), 5, 35 ) )
		&& q.AtLeast( LowerBy( stem->Bottom(), stem->First() ), 102, 358, stem->Height(), 665 )
		&& q.ForGenerator().Test( stem->IsBareStart( 0 ), 921 );
}

// The heel is the lower left extreme of the stem, the point most likely to intrude into the bowl.
// For a closed bowl the signed distance from its outline suffices. An open bowl has a gap in that
// outline, so the distance from its tangent, which bridges the gap, is accepted as an alternative.
static bool RateStemOutsideBowl( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint heel = stem->Extremum( 157 );
	const TDistance height = q.Height(), line = q.LineThickness();
	if( bowl->IsCircle() ) {
		return q.AtLeast( bowl->SignedDistanceToPoint( heel ), -102, 0, height )
			&& q.AtLeast( bowl->SignedDistanceToPoint( stem->Last() ), 0, 512, line )
			&& q.AtMost( RighterBy( bowl->Extremum( 0 ), stem->Extremum( 177 ) ), 307, 716, bowl->Width(), 102 )
			&& RateOneCommonPart( q, bowl );
	}
	CAny any;
	return q.Take( any, any.AtMost( bowl->SignedDistanceToPoint( heel ), 0, 102, height )
			|| any.AtLeast( DistanceFromPointToSegment( heel, bowl->Tangent() ), -204, 0, height ) )
		&& RateFootOutsideBowl( q, bowl )
		&& q.Test( !( bowl->IsBareStart( Part( 921, line ) )
			&& LowerBy( bowl->First(), stem->Last() ) > Part( 153, height ) ), 256 )
		&& ( LowerBy( bowl->Last(), q.Rect().top ) >= Part( 215, height )
			|| q.AtMost( RighterBy( stem->First(), bowl->Last() ), 512, 890, bowl->Width(), 102 ) );
}

static void NativePatternC2508( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = stem->First(), end = stem->Last();
	const TDistance width = bowl->Width(), height = bowl->Height(), line = q.LineThickness();
	CAny any;
	// As in 2494, !bowl->IsCircle() near the end is a gate, so the last two helpers see an open
	// bowl only. commonPart is asked for its number of parts after hasCommonPoints has confirmed
	// that there is one. The scale max( 4 * line, width ) keeps the bounds from shrinking on a
	// narrow bowl: for a line of 8 and a width of 25, it is 32.
	q.AtMost( LowerBy( stem->Bottom(), bowl->Bottom() ), 204, 1024, height, 307 )
		&& q.AtLeast( LowerBy( bowl->Bottom(), start ), 0, 102, height, 102 )
		&& q.AtLeast( RighterBy( stem->Extremum( 177 ), bowl->Extremum( 177 ) ), 512, 1536, line )
		&& q.InRange( stem->TotalLength(), 51, 153, 819, 1228, bowl->TotalLength(), 102, 215 )
		&& q.AtMost( LowerBy( bowl->Bottom(), stem->Bottom() ), 307, 614, height )
		&& RateStemOutsideBowl( q )
		&& ( !hasCommonPoints( bowl, stem )
			|| ( q.AtMost( commonPartLength( bowl, stem ), 409, 972, stem->TotalLength(), 512 )
				&& q.Test( commonPart( bowl, stem )->NumberOfParts() == 1 ) ) )
		&& q.Test( bowl->HasPoint( start ) || stem->IsBareStart( 0 ) )
		&& q.Test( bowl->IsCircle() || stem->SignedDistanceToPoint( bowl->First() ) >= 0 )
		&& ( bowl->IsCircle() || LowerBy( bowl->Last(), q.Rect().top ) >= Part( 204, q.Height() )
			|| q.Take( any, any.AtLeast( LowerBy( q.Rect().bottom, start ), 409, 716, q.Height(), 204 )
				|| any.AtLeast( RighterBy( end, bowl->SafeRect().right ), 102, 307, width ) ) )
		&& q.Take( any, any.InRange( RighterBy( bowl->Last(), start ), -665, -307, 307, 512, width )
			|| any.InRange( RighterBy( bowl->Extremum( -35 ), start ), -819, -307, 307, 716, max( 4 * line, width ),
				307, 102 ) )
		&& q.AtLeast( RighterBy( stem->Extremum( 175 ), bowl->Extremum( 175 ) ), 256, 512, width, 307 )
		&& q.Test( !bowl->HasPoint( end ) )
		&& RateCommonBase( q, bowl, 70, 102 )
		&& !bowl->IsCircle()
		&& RateStartOfBowlOnStem( q, bowl )
		&& RateStemPastStartOfBowl( q, bowl );
}

static void NativePatternC2509( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByHypothesisEnd( s.Arc( 2 ) );
	// The area reaches further left than the one for the first letter: in a box of 100 by 100 it
	// starts at 25, 50 instead of 50, 50, and ends at the lower right corner in both cases.
	generator->LocalizeStartByChainEnd(
		newRect( SafeRectCenter( s.Rect().LeftHalf() ), SafeRectRightBottom( s.Rect() ) ) );
	SetOgonekSearch( s, 307 );
}

static void NativePatternC2510( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	// The same 819 and 1536 go to RateShapeOfOgonek in 2501; here place and bulges are rated
	// separately, so that further tests fit in between. A hook that crosses itself at the start
	// may spend less than half of its length on that loop: under 30 of 60.
	RatePlaceOfOgonek( q, 819 )
		&& ( hook->AntiCurvature() >= hook->Curvature()
			|| q.AtMost( hook->TotalStrictness(), 153, 512, hook->Rect().DiagonalLength() ) )
		&& RateBulgesOfOgonek( q, 1536 )
		&& q.AtLeast( DistanceBetweenPoints( hook->First(), hook->Last() ), 0, 1024, q.LineThickness() )
		&& RateCourseOfOgonek( q )
		&& q.Test( !hook->SelfCrossAtStart()
			|| hook->GetStartPart( hook->First() )->TotalLength() < Part( 512, hook->TotalLength() ) );
}

static void NativePatternC2511( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), bowl = q.Arc( 1 ), stem = q.Arc( 2 );
	const CImagePoint start = hook->First();
	const TDistance line = q.LineThickness();
	// A hook that starts on the bowl must end freely; any other hook may not touch the bowl at
	// all. Its end may lie above the bowl's bottom by less than half a line, under 5 for a line of
	// 10, and must in any case be below the bowl's centre.
	q.Test( LowerBy( stem->Bottom(), hook->Bottom() ) < line )
		&& RateSizeOfHook( q, hook, stem, bowl )
		&& RateOgonekLeaving( q, stem )
		&& q.Test( bowl->HasPoint( start ) ? hook->IsBareEnd( 0 ) : !hasCommonPoints( bowl, hook ) )
		&& q.Test( LowerBy( bowl->Bottom(), hook->Last() ) < Part( 512, line ) )
		&& q.Test( hook->TotalLength() >= line )
		&& q.Test( hook->SourcePointIndex() == stem->DestPointIndex() || !stem.IsPresent() || bowl->HasPoint( start )
			|| stem->DistanceTo( start ) < bowl->DistanceTo( start ) )
		&& q.Test( hook->Last().y > SafeRectCenter( bowl->Rect() ).y );
}

// A stem that joins neither the bowl nor the ogonek has a free end.
static void NativePatternC2512( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc( 2 );
	// The current element is the ogonek, and the stem is sub-element 2: this check needs all three
	// strokes, so it cannot be made while the stem itself is rated.
	q.Test( hasCommonPoints( q.Arc( 1 ), stem ) || q.Arc()->HasPoint( stem->Last() ) || stem->IsBareStart( 0 )
		|| stem->IsBareEnd( 0 ) );
}

// A const object at namespace scope has internal linkage by default; extern makes the table
// visible to other translation units. 2495 and 2503 have no function here and refer to 757 and
// 710, so they follow whatever those numbers do.
extern const CNativePatterns Patterns = {
	{ 2493, NativePatternC2493 }, { 2494, NativePatternC2494 }, { 2495, SameAs( 757 ) },
	{ 2496, NativePatternC2496 }, { 2497, NativePatternC2497 }, { 2498, NativePatternC2498 },
	{ 2499, NativePatternC2499 }, { 2500, NativePatternC2500 }, { 2501, NativePatternC2501 },
	{ 2502, NativePatternC2502 }, { 2503, SameAs( 710 ) }, { 2504, NativePatternC2504 },
	{ 2505, NativePatternC2505 }, { 2506, NativePatternC2506 }, { 2507, NativePatternC2507 },
	{ 2508, NativePatternC2508 }, { 2509, NativePatternC2509 }, { 2510, NativePatternC2510 },
	{ 2511, NativePatternC2511 }, { 2512, NativePatternC2512 } };

} // namespace Native::C2493_BowlsWithOgonek
