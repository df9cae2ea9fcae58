// Two small letters under a breve: a bowl (1) with a hood (2) and a tail (3), where the breve is sub-element 4, and a
// bowl (1) with a stem (2), where it is sub-element 3.
#include "BowlsAndHoods.h"
#include "BreveArcs.h"
#include "SmallLetterBodies.h"
#include "TailedBowls.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2448_BowlsUnderBreve {

// ---- The bowl with a hood ----

static void NativePatternC2449( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// The bare !bowl->IsCircle() rates nothing: for a closed ring it just ends the chain, so end
	// levels, curvature, curls and self-crossing are rated for an open bowl only. A ring therefore
	// stays possible here, and NativePatternC2452 has a branch for it. An open bowl may have a
	// curl at one end, but not at both.
	q.AtMost( bowl->MaxStrictness(), 51, 153, q.Width(), 307 )
		&& q.AtMost( bowl->MaxJumpLength(), 102, 307, q.Width(), 512 )
		&& q.InRange( bowl->Width(), 256, 512, 1740, 3584, bowl->Height(), 0, 512 )
		&& !bowl->IsCircle()
		&& RateEndLevelsOfBowl( q )
		&& q.AtLeast( bowl->Curvature(), 204, 409, q.Width(), 153 )
		&& q.Test( !bowl->HasStartCurl() || !bowl->HasEndCurl() )
		&& q.Test( !bowl->SelfCrossAtStart() );
}

static void NativePatternC2450( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	// The hood may run onto the bowl: NativePatternC2452 accepts a hood whose end is a point of
	// the bowl and limits the length they share. The full lock on the bowl is therefore exchanged
	// for one that counts in localization only.
	generator->RemoveImageLock( bowl );
	generator->AddImageLockForLocalizationOnly( bowl );
	generator->LocalizeEndByChainEnd( bowl->Rect(), CFit() );
	// The hood is traced from its free start to the bowl, so in the later functions First() is the
	// free tip and Last() the end at the bowl. The rules of NativePatternC2452 depend on this
	// direction.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 204, 716, 665 ), CFit( 819 ) );
	generator->LocalizeMiddle( s.RelativeRect( 307, 307, 1024, 665 ), CFit( 512 ) );
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
	generator->DirectionStopAtEnd( 45 );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->IgnoreCircle();
}

static void NativePatternC2452( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = hood->First(), end = hood->Last();
	const TDistance width = bowl->Width(), height = bowl->Height();
	// One CAny and one CAll serve all the groups of the chain in turn, each group being closed by
	// its Take before the next one begins. An alternative nested inside an any group would need an
	// object of its own.
	CAny any;
	CAll all;
	// Within a group, a later alternative is tried only if the earlier one has not returned true,
	// so the distance to the bowl is measured only for an end that is not on it. The bowl's own
	// ends are compared with the hood only when the bowl is not a ring. If its extrema at -50 and
	// 145 are the same point, there is no segment between them to measure from, and that rule is
	// passed over.
	q.Take( any, any.Test( bowl->HasPoint( end ) ) || any.AtMost( bowl->DistanceTo( end ), 0, 204, q.Width(), 307 ) )
		&& q.InRange( LowerBy( end, bowl->Extremum( -90 ) ), 0, 0, 1024, 1536, height, 102, 102 )
		&& q.AtLeast( RighterBy( end, bowl->Extremum( 175 ) ), 0, 870, width )
		&& q.AtLeast( LefterBy( start, q.Rect().right ), 102, 440, q.Width() )
		&& RateStartOfHoodOverBowl( q )
		&& q.Take( any, any.InRange( LowerBy( bowl->Extremum( -87 ), hood->Extremum( -87 ) ), 0, 153, 1024, 2048,
				max( width, height ), 307, 307 )
			|| any.Take( all, all.Test( hood->IsBareStart( 0 ) )
				&& all.AtMost( RighterBy( start, bowl->SafeRect().left ), 102, 409, width )
				&& all.AtLeast( bowl->DistanceTo( start ), 1024, 2560, q.LineThickness() ) ) )
		&& q.AtLeast( LowerBy( end, start ), 307, 716, height, 440 )
		&& q.AtLeast( DistanceBetweenPoints( bowl->Last(), start ), 307, 512, width, 307 )
		&& q.Test( !bowl->HasPoint( start ), 512 )
		&& ( bowl->IsCircle()
			|| ( q.Take( any, any.Take( all, all.AtMost( hood->DistanceTo( bowl->First() ), 0, 256, width, 716 )
						&& all.AtMost( hood->DistanceTo( bowl->Last() ), 0, 563, width, 256 ) )
					|| any.AtMost( DistanceBetweenPoints( bowl->First(), bowl->Last() ), 102, 409, bowl->TotalLength(),
						307 ) )
				&& ( !MeetsRiseOfHood( q, -70 ) || RateEndOfBowlNearRightSide( q ) ) ) )
		&& ( bowl->FindExtremum( -50 ) == bowl->FindExtremum( 145 )
			|| q.Take( any, any.AtMost( DistanceFromPointToSegment( end,
					{ bowl->Extremum( -50 ), bowl->Extremum( 145 ) } ), -204, 0, q.Width(), 307 )
				|| any.Test( hood->DestPointIndex() == bowl->FindExtremum( -50 ) ) ) )
		&& q.Test( !bowl->HasPoint( hood->Extremum( -70 ) ), 819 )
		&& q.Take( any, any.Test( hood->IsBareStart( Part( 307, q.Height() ) ) )
			|| any.AtLeast( height, 512, 716, q.Width(), 307 ) )
		&& q.AtMost( commonPartLength( bowl, hood ), 307, 819, hood->TotalLength() );
}

// A hood that ends on the bowl should have a tail.
static void NativePatternC2456( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The tail is optional, so its presence is asked first, and the end of the hood is looked up
	// only when there is no tail. A hood that stops short of the bowl passes without one.
	q.Test( q.Linear().IsPresent() || !q.Arc( 1 )->HasPoint( q.Arc( 2 )->Last() ), 768 );
}

static void NativePatternC2457( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// Both letters search for the breve in the same way and differ only in the arc it may cross:
	// the hood here, the bowl in NativePatternC2466. It is the same arc that the overlap and end
	// rules are later applied to, so the two choices have to change together.
	SetBreveSearch( s );
	AcceptCrossingOfArc( s.ArcGenerator(), s.Arc( 2 ), 204 );
}

static void NativePatternC2458( CProgramState& state, CTypifiedObjectBase* out )
{
	// The table lists this function under 2458 and 2467, so it rates the breve of both letters and
	// a changed bound affects both. It can serve both because it reads only the breve itself and
	// no numbered sub-element, the breve being number 4 in one letter and 3 in the other.
	CQualityFrame q( state, out, Alone );
	const auto breve = q.Arc();
	// Bending in either direction is set against the breve's extent along its tangent, not against
	// the character's width, so a small and a large breve of the same form are rated alike. The
	// ForGenerator rating is a link of the chain, so the tests after it depend on its result too.
	q.Test( breve->Height() < Part( 512, q.Height() ) )
		&& q.ForGenerator().AtLeast( breve->Width(), 102, 337, q.Width() )
		&& q.AtMost( breve->WhiteSegmentsLength(), 0, 307, breve->Width(), 204 )
		&& q.AtMost( breve->MaxStrictness(), 51, 307, breve->Rect().DiagonalLength() )
		&& q.InRange( breve->Curvature(), 0, 0, 1024, 2048, TangentExtent( breve ), 1024, 307 )
		&& q.AtMost( breve->AntiCurvature(), 102, 307, TangentExtent( breve ) )
		&& RateOpeningOfBreve( q );
}

static void NativePatternC2459( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto breve = q.Arc(), hood = q.Arc( 2 );
	// The smaller of two limits is taken, so that a short breve in thick writing may not have a
	// large share of its length hidden at the ends. With a line thickness of 10 the first limit is
	// 30; if the share of the length comes to 20, the tolerance is 20.
	const TDistance tolerance = min( 3 * q.LineThickness(), Part( 256, breve->TotalLength() ) );
	// Each end of the breve has to be free, lie on the hood or be closed by the breve crossing
	// itself; lying on the bowl is not one of the listed excuses. The linearity rule concerns only
	// a breve that shares points with the hood, and one that stands clear passes it at once.
	q.Test( breve->IsBareStart( tolerance ) || hood->HasPoint( breve->First() ) || breve->SelfCrossAtStart() )
		&& q.Test( breve->IsBareEnd( tolerance ) || hood->HasPoint( breve->Last() ) || breve->SelfCrossAtEnd() )
		&& RateCurlsOfBreve( q, breve )
		&& RateBreveOverArc( q, q.Arc( 1 ), hood )
		&& q.Test( !hasCommonPoints( breve, hood ) || breve->RightDimentionlessLinearity() >= Ratio( 102 ), 675 )
		&& RateOverlapOfBreve( q, hood )
		&& RateEndsOfBreveOnArc( q, hood );
}

static void NativePatternC2460( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const CImagePoint top = q.Arc( 2 )->Top();
	// The base line goes to the top of the hood, since the breve stands above the body of the
	// letter. The flag is true when breve and hood are apart and false when they share points.
	q.PlaceUpperBaseLine( top, !hasCommonPoints( q.Arc( 4 ), q.Arc( 2 ) ) );
}

// ---- The bowl with a stem ----

static void NativePatternC2461( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Only the middle and the end are given a place. The start is found by tracing, and the stops
	// at branches, at bad curvature and at direction -65 decide where it falls.
	generator->LocalizeMiddleByDirection( Region( s, 0, 512, 409, 1024 ), 135, CFit() );
	generator->LocalizeEndByDirection( s.RelativeRect( 409, 409, 1024, 768 ), -45, CFit( 512 ) );
	generator->SetStrictness( Part( 256, s.Width() ) );
	generator->SetClockwise();
	generator->SetMinLength( Part( 512, s.Height() ) );
	// The longest jump follows the larger side of the character, so a narrow character does not
	// shrink it.
	generator->SetMaxJump( Part( 307, LargerSide( s ) ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtEnd( -30 );
	generator->DirectionStopAtStart( -65 );
}

// Called by NativePatternC2462 only for a bowl that is not a circle, because it works with the two
// ends, the curls and the tangent across the mouth. The verdict is left in q; the early return
// merely skips the finer tests once a basic one has failed.
static void RateOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last(), centre = SafeRectCenter( bowl->SafeRect() );
	const TDistance width = bowl->Width(), line = q.LineThickness();
	if( !( q.AtMost( RighterBy( start, end ), 409, 1024, width, 204 )
		&& q.InRange( bowl->Curvature(), 307, 614, 2048, 3072, TangentExtent( bowl ), 204, 204 )
		&& q.Test( !bowl->HasEndCurl() || bowl->IsBareEnd( 0 ) )
		&& RateCurlsOfOpenBowl( q )
		&& ( !IsBowlWideOpen( q )
			|| q.Direction( SafeSegmentAngle( { start, end } ), -140, -110, -55, -30, 0, 512 ) ) ) )
	{
		return;
	}

	// The floor can shrink to a single point, with equal source and destination indices. Its
	// linearity is then not asked for.
	CCalligraphArc* const floor = FloorOfBowl( bowl );
	const CImageSegment tangent = bowl->Tangent();
	// A wrapped bowl is one whose end has curled round below its start, recognised in two ways.
	// For the second, take a centre at x 55, a tangent with its middle at x 50, a start at y 40
	// and an end at y 70: 55 > 50 and 70 > 40, so the bowl is wrapped. Its mouth then has to be
	// narrow, measured in line thicknesses; other bowls skip that test.
	const bool isWrapped = ( RighterBy( bowl->Extremum( 10 ), tangent.source ) > Part( 204, width )
			&& LowerBy( end, start ) > Part( 204, bowl->Height() ) )
		|| ( centre.x > GetMiddlePoint( tangent, 512 ).x && end.y > start.y );
	( floor->SourcePointIndex() == floor->DestPointIndex()
		|| q.AtLeast( floor->LeftDimentionlessLinearity(), 51, 153, 409 ) )
		&& ( !isWrapped || q.AtMost( preciseDistance( tangent ), 512, 1536, line ) )
		&& ( RighterBy( centre, min( tangent.source.x, start.x ) ) <= Part( 215, width )
			|| q.AtLeast( LowerBy( start, end ), -1024, 2150, line ) )
		&& q.Test( !( bowl->SelfCrossAtStart() && bowl->SelfCrossAtEnd() ) )
		&& RateLeadInOfOpenBowl( q )
		&& RateBellyOfOpenBowl( q, Part( 256, q.Height() ) );
}

static void NativePatternC2462( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	// The results of these three ratings are dropped, so an open, short or top-touching bowl still
	// goes on to the tests below.
	q.ForGenerator().AtLeast( bowl->TotalLength(), 256, 1024, q.Rect().DiagonalLength() );
	q.ForGenerator().Test( bowl->IsCircle(), 512 );
	q.ForGenerator().Test( bowl->Extremum( -90 ).y != q.Rect().top );
	// The total white length is tested only if it exceeds the longest jump, because the test
	// before has already covered a single gap. With a longest jump of 8 and a total of 13 the
	// total is tested; with 8 and 8 it is not.
	if( !( q.AtMost( bowl->MaxStrictness(), 102, 153, LargerSide( q ), 307 )
		&& q.AtMost( bowl->MaxJumpLength(), 102, 440, q.Width(), 307 )
		&& ( bowl->WhiteSegmentsLength() <= bowl->MaxJumpLength()
			|| q.AtMost( bowl->WhiteSegmentsLength(), 409, 645, q.Width(), 102 ) )
		&& q.InRange( bowl->Width(), 256, 563, 1536, 3072, bowl->Height(), 307, 409 )
		&& q.Test( bowl->Height() > Part( 153, q.Height() ) )
		&& q.AtMost( LowerBy( q.Rect().bottom, bowl->Bottom() ), 256, 1536, bowl->Height(), 512 ) ) )
	{
		return;
	}
	// A ring has no mouth or free ends, so only its inner part is rated, and everything about ends
	// is left to RateOpenBowl.
	if( bowl->IsCircle() ) {
		q.AtMost( bowl->InternalPartLength(), 215, 512, bowl->Width() );
	} else {
		RateOpenBowl( q );
	}
}

static void NativePatternC2463( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetTailSearchBesideBowl( s );
}

// The first gate of NativePatternC2464: when it returns false, the stem is not compared with the
// bowl any further. The stem is measured mostly in line thicknesses. The bowl enters only through
// its top and height, and as a place where the stem may end if that end is not bare.
static bool RateShapeOfStem( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const TDistance line = q.LineThickness();
	CAny any;
	return q.Test( !stem->SelfCrossAtEnd() )
		&& q.AtLeast( DistanceBetweenPoints( stem->First(), stem->Last() ), 307, 512, stem->Height() )
		&& q.Direction( TangentAngle( stem ), -15, 15, 110, 150, 358, 307 )
		&& q.AtLeast( LowerBy( stem->Extremum( 87 ), bowl->SafeRect().top ), 460, 583, bowl->Height(), 512 )
		&& q.AtLeast( stem->TotalLength(), 1024, 2560, line )
		&& q.AtLeast( stem->Rect().DiagonalLength(), 716, 1740, line, 307 )
		&& q.AtMost( stem->MaxStrictness(), 512, 2355, line, 102 )
		&& q.AtMost( stem->MaxJumpLength(), 870, 2560, line, 440 )
		&& q.Take( any, any.AtLeast( LowerBy( stem->Last(), stem->First() ), 102, 358, stem->Height(), 665 )
			|| any.AtLeast( RighterBy( stem->Last(), stem->First() ), 102, 512, stem->Width(), 215 ) )
		&& ( stem->SourcePointIndex() == stem->FindExtremum( 87 ) || q.AngleAtLeast( FallOfStem( q, stem ), 0, 25 ) )
		&& q.Test( bowl->HasPoint( stem->Last() ) || stem->IsBareEnd( Part( 512, line ) ) );
}

// The extremum at 157 is wanted at a large signed distance here, but at a small one in the first
// alternative of RateStemBesideOpenBowl, so the two functions cannot simply be merged. Only one
// end of the stem has to lie off the ring: the last point is tried first, then the first point.
static bool RateStemBesideRing( CQualityFrame& q )
{
	const auto stem = q.Arc(), ring = q.Arc( 1 );
	CAny any;
	return q.AtLeast( ring->SignedDistanceToPoint( stem->Extremum( 157 ) ), -102, 0, q.Height() )
		&& q.AtMost( -ring->SignedDistanceToPoint( stem->First() ), 0, 256, ring->Width() )
		&& q.Take( any, any.AtLeast( ring->SignedDistanceToPoint( stem->Last() ), 0, 512, q.LineThickness() )
			|| any.AtLeast( ring->SignedDistanceToPoint( stem->First() ), 0, 512, q.LineThickness() ) )
		&& q.AtMost( RighterBy( ring->Extremum( 0 ), stem->Extremum( 177 ) ), 307, 716, ring->Width(), 102 )
		&& RateOneCommonPart( q, ring );
}

static bool RateStemBesideOpenBowl( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	// This is the height of the character, whereas RateStemAtMouthOfBowl uses the same name for
	// the height of the bowl; bounds cannot be moved between the two unchanged. The last rule
	// below looks at how far the stem starts to the right of the bowl's end only if that end lies
	// high in the character.
	const TDistance height = q.Height();
	CAny any;
	return q.Take( any, any.AtMost( bowl->SignedDistanceToPoint( stem->Extremum( 157 ) ), 0, 102, height )
			|| any.AtLeast( DistanceFromPointToSegment( stem->Extremum( 157 ), bowl->Tangent() ), -204, 0, height ) )
		&& RateFootOutsideBowl( q, bowl )
		&& q.Test( !( bowl->IsBareStart( Part( 921, q.LineThickness() ) )
			&& LowerBy( bowl->First(), stem->Last() ) > Part( 102, height ) ), 256 )
		&& ( LowerBy( bowl->Last(), q.Rect().top ) >= Part( 256, height )
			|| q.AtMost( RighterBy( stem->First(), bowl->Last() ), 512, 890, bowl->Width(), 102 ) );
}

// The stem shuts the mouth of the open bowl.
static bool RateStemAtMouthOfBowl( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const TDistance height = bowl->Height();
	CAny any;
	// There are three ways to show that the mouth is closed, and one is enough: the bowl's start
	// is not far below its end, the tangent across the mouth is short, or the stem passes close to
	// the bowl's end.
	return RateStartOfBowlOnStem( q, bowl )
		&& q.Take( any, any.AtMost( LowerBy( bowl->First(), bowl->Last() ), 204, 716, height )
			|| any.AtMost( preciseDistance( bowl->Tangent() ), 204, 716, height )
			|| any.AtMost( stem->DistanceTo( bowl->Last() ), 102, 409, height ) )
		&& RateStemPastStartOfBowl( q, bowl );
}

static void NativePatternC2464( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	// Rated before the gate, so that it also counts for a stem that RateShapeOfStem turns down.
	q.ForGenerator().Test( stem->IsBareStart( 0 ), 921 );
	if( !RateShapeOfStem( q ) ) {
		return;
	}

	const CImagePoint start = stem->First(), end = stem->Last();
	const TDistance width = bowl->Width(), height = bowl->Height(), line = q.LineThickness();
	CAny any;
	// The bottoms are compared twice because each test limits one direction: a stem reaching 10
	// below the bowl gives 10 in the first and -10 in the later one. commonPart is read only once
	// shared points are known to exist. A stem that ends on the bowl may not start there too, and
	// takes a fixed rating of 675. Taking max( width, 4 * line ) keeps the reference from getting
	// too small: for a width of 30 and a line of 10 it is 40.
	q.AtMost( LowerBy( stem->Bottom(), bowl->Bottom() ), 337, 1228, height )
		&& q.AtMost( LowerBy( bowl->Top(), stem->Top() ), 512, 1228, height )
		&& q.AtLeast( RighterBy( stem->Extremum( 177 ), bowl->Extremum( 177 ) ), 512, 1536, line )
		&& q.InRange( stem->TotalLength(), 51, 153, 819, 1228, bowl->TotalLength(), 102, 215 )
		&& q.AtMost( LowerBy( bowl->Bottom(), stem->Bottom() ), 307, 614, height )
		&& ( bowl->IsCircle() ? RateStemBesideRing( q ) : RateStemBesideOpenBowl( q ) )
		&& ( !hasCommonPoints( bowl, stem )
			|| ( q.AtMost( commonPartLength( bowl, stem ), 409, 972, stem->TotalLength(), 512 )
				&& q.Test( commonPart( bowl, stem )->NumberOfParts() == 1 ) ) )
		// These two heights are measured by the character's width.
		&& ( bowl->IsCircle() || LowerBy( bowl->Last(), q.Rect().top ) >= Part( 204, q.Width() )
			|| q.Take( any, any.AtLeast( LowerBy( q.Rect().bottom, start ), 409, 716, q.Width(), 204 )
				|| any.AtLeast( RighterBy( end, bowl->SafeRect().right ), 102, 307, width ) ) )
		&& q.Take( any, any.InRange( RighterBy( bowl->Last(), start ), -665, -307, 307, 512, width )
			|| any.InRange( RighterBy( bowl->Extremum( -35 ), start ), -819, -307, 307, 716, max( width, 4 * line ),
				307, 102 ) )
		&& q.AtLeast( RighterBy( stem->Extremum( 175 ), bowl->Extremum( 175 ) ), 256, 512, width, 307 )
		&& ( !bowl->HasPoint( end ) || ( q.Test( !bowl->HasPoint( start ) ) && q.Constant( 675 ) ) )
		&& RateCommonBase( q, bowl, 70, 102 )
		&& ( bowl->IsCircle() || RateStemAtMouthOfBowl( q ) );
}

// A curl at the start of the bowl is free, or lies on the stem.
static void NativePatternC2465( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc( 1 );
	// The stem is consulted last, and only for an open bowl with a start curl that is not bare;
	// every other bowl passes before that.
	q.Test( bowl->IsCircle() || !bowl->HasStartCurl() || bowl->IsBareStart( 0 )
		|| q.Linear()->HasPoint( bowl->First() ) );
}

static void NativePatternC2466( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetBreveSearch( s );
	AcceptCrossingOfArc( s.ArcGenerator(), s.Arc( 1 ), 204 );
}

static void NativePatternC2468( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto breve = q.Arc(), bowl = q.Arc( 1 ), stem = q.Arc( 2 );
	const TDistance tolerance = 3 * q.LineThickness();
	const auto isOnLetter = [&]( CImagePoint point ) { return bowl->HasPoint( point ) || stem->HasPoint( point ); };
	// Kept as a lambda so that the shared points are looked for only if the chain gets that far.
	const auto meetsBoth = [&] { return hasCommonPoints( breve, bowl ) && hasCommonPoints( breve, stem ); };
	// The letter under the breve is bowl and stem together, so an end of the breve may lie on
	// either. If breve and stem touch, the contact has to take in the start of the stem. An open
	// bowl does not allow the breve to touch both parts, nor to hold both ends of the bowl; a ring
	// allows the double contact, unless the breve ends exactly where the stem starts.
	q.Test( breve->IsBareStart( tolerance ) || isOnLetter( breve->First() ) || breve->SelfCrossAtStart() )
		&& q.Test( breve->IsBareEnd( tolerance ) || isOnLetter( breve->Last() ) || breve->SelfCrossAtEnd() )
		&& RateCurlsOfBreve( q, bowl )
		&& RateBreveOverArc( q, bowl, bowl )
		&& q.Test( !( hasCommonPoints( breve, bowl ) || hasCommonPoints( breve, stem ) )
			|| breve->RightDimentionlessLinearity() >= Ratio( 102 ), 675 )
		&& q.Test( !meetsBoth() || stem->SourcePointIndex() != breve->DestPointIndex() )
		&& q.Test( !hasCommonPoints( stem, breve ) || stem->SourcePointIndex() == breve->SourcePointIndex()
			|| stem->SourcePointIndex() == breve->DestPointIndex() || breve->HasPoint( stem->First() ) )
		&& RateOverlapOfBreve( q, bowl )
		&& q.Test( bowl->IsCircle() || !( breve->HasPoint( bowl->First() ) && breve->HasPoint( bowl->Last() ) ) )
		&& RateEndsOfBreveOnArc( q, bowl )
		&& q.Test( bowl->IsCircle() || !meetsBoth() );
}

static void NativePatternC2469( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc( 1 ), breve = q.Arc( 3 );
	// The top of the bowl alone sets the base line, even if the stem rises higher. Contact of the
	// breve with either part turns the flag to false.
	const CImagePoint top = bowl->Top();
	q.PlaceUpperBaseLine( top, !( hasCommonPoints( breve, bowl ) || hasCommonPoints( breve, q.Arc( 2 ) ) ) );
}

// Each number ties a function to one step of one letter, so functions may be renamed but the
// numbers have to stay. The SameAs entries take their behaviour from patterns registered under
// other numbers, and a change to those reaches this table as well.
extern const CNativePatterns Patterns = {
	{ 2448, SameAs( 1641 ) }, { 2449, NativePatternC2449 }, { 2450, NativePatternC2450 },
	{ 2451, SameAs( 1644 ) }, { 2452, NativePatternC2452 }, { 2453, SameAs( 1646 ) },
	{ 2454, SameAs( 760 ) }, { 2455, SameAs( 1648 ) }, { 2456, NativePatternC2456 },
	{ 2457, NativePatternC2457 }, { 2458, NativePatternC2458 }, { 2459, NativePatternC2459 },
	{ 2460, NativePatternC2460 }, { 2461, NativePatternC2461 }, { 2462, NativePatternC2462 },
	{ 2463, NativePatternC2463 }, { 2464, NativePatternC2464 }, { 2465, NativePatternC2465 },
	{ 2466, NativePatternC2466 }, { 2467, NativePatternC2458 }, { 2468, NativePatternC2468 },
	{ 2469, NativePatternC2469 } };

} // namespace Native::C2448_BowlsUnderBreve
