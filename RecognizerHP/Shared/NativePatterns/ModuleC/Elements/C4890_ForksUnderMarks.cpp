// A fork: a long stem (1) that falls to the right, an arm (2) that comes down on it from the right, an optional hook
// into its foot (3) and an optional stroke (4). The first pattern, up to 4904, has a mark above (5); the second, from
// 4924 on, a right dot (5) and a left one (6).
// Variables of the second: 0 the line from the arm's head to the stem's; 1 the fork's width and 2 its depth.
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/Diacritics.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokesAtStem.h>

namespace Native::C4890_ForksUnderMarks {

// The letter without its marks.
static CImageRect RectOfFork( const CElementFrame& f )
{
	// Both strokes have to be present. The marks and dots are measured against this rectangle and
	// not the character's, which they would stretch themselves.
	return RectUnion( f.Segment( 1 )->Rect(), f.Arc( 2 )->Rect() );
}

// ---- The arm ----

// The arm bends one way, and runs down or to the left.
static bool RateBendOfArm( CQualityFrame& q )
{
	const auto arm = q.Arc();
	// The bend to the wrong side is measured against the straight distance between the tangent's
	// ends: 15 of 100 cost nothing, 50 are the limit. Smoothness is rated only if the arm bends
	// more to its proper side. The best directions, 90 to 170, run from straight down to nearly
	// straight left.
	return q.AtMost( arm->AntiCurvature(), 153, 512, preciseDistance( arm->Tangent() ), 307 )
		&& ( arm->AntiCurvature() >= arm->Curvature()
			|| q.AtMost( arm->MaxStrictness(), 51, 204, arm->Rect().DiagonalLength() ) )
		&& q.Direction( TangentAngle( arm ), 45, 90, 170, 200 );
}

// The arm starts about as high as the stem, and ends on it, or freely near it; a flat one below its head.
static bool RateArmAtStem( CQualityFrame& q )
{
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	// The rise is positive when the arm ends above the stem's head.
	const TDistance height = stem->Height(), rise = LowerBy( stem->First(), arm->Last() );
	// The arm may start up to two stem heights above the stem's head at no loss, but only two
	// fifths of one below it. An arm counts as flat when it bends by less than about 12 in 100; it
	// then has to end strictly below the stem's head, while a bent one may end a little above it.
	return q.InRange( LowerBy( stem->First(), arm->First() ), -768, -409, 2048, 2560, height )
		&& ( hasCommonPoints( stem, arm ) ? q.Test( arm->IsTouchedByEndFromLeft( stem ) )
			: q.Test( arm->IsBareEnd( 0 ) )
				&& q.InRange( RightOfStem( q, arm->Last() ), -256, -102, 256, 1024,
					min( height, arm->Rect().DiagonalLength() ) )
				&& q.AtMost( stem->DistanceTo( arm->Last() ), 204, 512, height ) )
		&& q.Test( arm->GetStartPart( arm->Tangent().source )->TotalLength() < Part( 256, arm->TotalLength() ) )
		&& ( arm->Curvature() < Part( 122, preciseDistance( arm->Tangent() ) ) ? q.Test( rise < 0 )
			: q.AtMost( rise, 0, 256, min( arm->Height(), height ) ) );
}

// Where the arm ends, from the stem's head (0) to its foot (1).
static CFixedNumber JointOnStem( const CQualityFrame& q )
{
	// Callers multiply the stem's length by this to get the part above the joint, so they first
	// require a least value.
	return ProjectionPointToSegment( q.Arc()->Last(), q.Segment( 1 )->GetSegment() );
}

static TAngle OpeningOfFork( const CQualityFrame& q )
{
	// An arm that runs at 120 and a stem that falls at 60 open by 60.
	return AngleCounterClockWise( TangentAngle( q.Arc() ), q.Segment( 1 )->Angle() );
}

// The stem goes on below the arm, and the way between their heads leads through the arm's end.
static bool RateLegOfFork( CQualityFrame& q, int worst, int good )
{
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	// The leg is measured from the arm's furthest point along the stem, not from the arm's end,
	// because an arm may sag below its end. With 102 and 256, a stem 100 long has to go on for 10
	// at worst and 25 for full marks.
	if( !q.AtLeast( LowerBy( stem->Last(), arm->Extremum( stem->Angle() ) ), worst, good, stem->Length() ) ) {
		return false;
	}
	// If the heads are joined by a way that misses the arm's end by more than the line's
	// thickness, another line closes the fork. Heads that are not joined at all pass.
	const auto way = q.Tools()->GetShortestWay( stem->First(), arm->First() );
	return q.Test( !way->IsDefined() || way->HasPoint( arm->Last() )
		|| way->DistanceTo( arm->Last() ) <= q.LineThickness(), 307 );
}

// ---- The whole letter ----

// Short cuts between the strokes cost.
static void RateWaysThroughFork( CQualityFrame& q )
{
	const auto stem = q.Segment( 1 );
	const auto arm = q.Arc( 2 ), hook = q.Arc( 3 );
	// Each test here stands alone: the results are not chained, so one bad way does not keep the
	// next from being rated. Elements 1 and 2 have to be present.
	const auto toFoot = q.Tools()->GetShortestWay( arm->First(), stem->Last() );
	q.Test( !toFoot->IsDefined()
		|| stem->LeftLocalLinearity( stem->Length() + Px( 1 ) ) < toFoot->RightLinearity(), 409 );
	// The hook is optional, so it is asked for before it is used. It ends at the stem's foot, and
	// a way from the arm to its free start should therefore come in through that end.
	if( hook.IsPresent() ) {
		const auto toHook = q.Tools()->GetShortestWay( arm->First(), hook->First() );
		q.Test( !toHook->IsDefined() || toHook->HasPoint( hook->Last() ), 307 );
	}
}

static CImagePoint TopOfFork( const CQualityFrame& q )
{
	return TopOfStemWithHead( q.Linear( 1 ), q.Linear( 2 ) );
}

// ---- The first pattern ----

static void NativePatternC4894( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	// The arm's own shape is rated first, then its place at the stem. The joint has to lie more
	// than a fifth down the stem before the arm is compared with the part above it, which would
	// otherwise be a unit close to zero. With a stem of 100 and the joint halfway, that part is
	// 50, and an arm of 30 to 100 is best, with 25 and 150 as the limits.
	q.Test( arm->LeftLinearity() + arm->RightLinearity() < Part( 153, q.Height() ) )
		&& q.AtMost( arm->WhiteSegmentsLength(), 0, 337, arm->TotalLength(), 204 )
		&& q.Test( !arm->HasEndCurl() )
		&& q.AtMost( LinearitySum( arm ), 768, 1536 )
		&& RateBendOfArm( q )
		&& q.Test( !arm->SelfCrossAtStart() )
		&& q.Test( !arm->HasStartCurl() )
		&& RateArmAtStem( q )
		&& q.Test( JointOnStem( q ) > Ratio( 204 ) )
		&& q.InRange( arm->TotalLength(), 512, 614, 2048, 3072,
			MulDistanceFixedNumber( stem->Length(), JointOnStem( q ) ), 0, 614 )
		&& q.InRange( arm->TotalLength(), 122, 337, 819, 1228, stem->Length(), 0, 614 )
		&& q.Direction( OpeningOfFork( q ), 10, 25, 110, 140 )
		&& q.AtLeast( RighterBy( arm->First(), stem->First() ), 102, 307, q.Width(), 307 )
		&& RateLegOfFork( q, 102, 256 );
}

// Only style 1 has the hook.
static void NativePatternC4895( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	if( !s.Style( 1 ) ) {
		generator->CleanUp();
	}
	// The region around the foot grows with the stem: for one 100 long, two of its reaches are
	// about 20. A hook may thus miss the foot a little.
	const TDistance length = stem->Length(), along = Part( 204, length );
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->LocalizeEndByChainEnd(
		RectAround( stem->Last(), Part( 409, s.Height() ), along, Part( 153, length ), along ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// The hook is optional also in style 1, so the search may come back empty.
	generator->SetCanCreateNullHypothesis( true );
}

static bool TouchesFork( const CQualityFrame& q, const CSegmentRef& mark )
{
	return hasCommonPoints( mark, q.Arc( 2 ) ) || hasCommonPoints( mark, q.Segment( 1 ) );
}

static bool PassesHeadOfFork( const CQualityFrame& q )
{
	// The whole mark is looked at here, not only its ends: a mark that runs across a head counts
	// as well.
	return q.Segment()->HasPoint( q.Arc( 2 )->First() ) || q.Segment()->HasPoint( q.Segment( 1 )->First() );
}

// The mark stands above the letter; a long straight one that is apart from it may reach down along its left half.
static bool RatePlaceOfMark( CQualityFrame& q )
{
	const auto mark = q.Segment();
	const CImageRect fork = RectOfFork( q );
	// The sideways unit is at least 0.85 of the fork's height. A fork 40 wide and 100 high is
	// measured by 85, as its bare width would make the limits too tight.
	const TDistance width = SafeRectWidth( fork ), height = SafeRectHeight( fork ),
		size = max( Part( 870, height ), width );
	const CImagePoint start = mark->First(), end = mark->Last();
	// Two ways to be well placed. The second is tried only if the first fails, and the outcome
	// goes into the rating as a single one. It needs a mark that is nearly straight, longer than
	// 0.3 of the height, clear of the letter, and with its right edge left of the fork's middle:
	// for a fork from 100 to 160, left of 130.
	CAny any;
	return q.InRange( RighterBy( fork.left, start ), -2048, -768, 1024, 2048, size, 512, 512 )
		&& q.InRange( RighterBy( fork.left, end ), -2048, -512, 1024, 2048, size, 512, 512 )
		&& q.InRange( LowerBy( fork.top, start ), -716, -204, 1536, 2048, height, 409, 409 )
		&& q.Take( any, any.InRange( LowerBy( fork.top, end ), -819, -716, 1024, 1536, height, 409, 409 )
			|| any.Test( fork.bottom > end.y && mark->Length() > Part( 307, height )
				&& RighterBy( fork.left, mark->SafeRect().right ) > Part( -512, width )
				&& !TouchesFork( q, mark ) && LinearitySum( mark ) < Ratio( 204 ) ) )
		&& q.Test( q.Segment( 1 )->Last().y > end.y )
		&& q.AtMost( mark->Height() / height, 768, 1536 );
}

// A mark that touches the letter does so with one of its ends, or at a head. From the wrong side it comes from above.
static bool RateContactOfMark( CQualityFrame& q )
{
	const auto mark = q.Segment(), stem = q.Segment( 1 );
	const auto arm = q.Arc( 2 );
	const CImagePoint start = mark->First(), end = mark->Last();
	// The mark starts above both heads. This is asked of a mark that ends on the arm or the stem
	// from the side where it could be a branch of that stroke.
	const bool startsHigher = arm->First().y > start.y && stem->First().y > start.y;
	// A touching mark has to be longer than a line's thickness, since a shorter one may be just
	// the roughness of the joint. A free mark may be shorter, at a loss. Where a stroke begins at
	// the mark's end, the rest of the letter also has to be high enough to stand by itself.
	return ( TouchesFork( q, mark )
			? q.AtLeast( mark->Length(), 1024, 1536, q.LineThickness(), 307 )
				&& q.Test( LiesOnFork( q, end ) || LiesOnFork( q, start ) || PassesHeadOfFork( q ) )
			: q.AtLeast( mark->Length(), 0, 1536, q.LineThickness(), 307 ) )
		&& ( !stem->HasPoint( start ) || q.Test( stem->SignedDistanceToPoint( end ) > 0 ) )
		&& q.Test( !( LiesOnFork( q, start ) && LiesOnFork( q, end ) ) )
		&& ( !( arm->HasPoint( end ) && mark->IsTouchedByEndFromLeft( arm ) ) || q.Test( startsHigher ) )
		&& ( !( stem->HasPoint( end ) && stem->SignedDistanceToPoint( start ) > 0 ) || q.Test( startsHigher ) )
		&& ( arm->SourcePointIndex() != mark->DestPointIndex()
			|| q.AtLeast( arm->Height(), 1024, 1536, q.LineThickness() ) )
		&& ( stem->SourcePointIndex() != mark->DestPointIndex()
			|| q.AtLeast( LowerBy( arm->Bottom(), stem->First() ), 1024, 1536, q.LineThickness() ) );
}

// The mark is no part of the stem or of the arm: it does not lead down into either, nor is it joined to them in
// passing.
static bool RateMarkApartFromHeads( CQualityFrame& q )
{
	const auto mark = q.Segment(), stem = q.Segment( 1 );
	const auto arm = q.Arc( 2 );
	const bool touches = TouchesFork( q, mark );
	const auto wayTo = [&]( CCalligraphLinearObject* stroke ) { return q.Tools()->GetShortestWay( mark->Last(),
		stroke->First() ); };
	// A stroke with a bare head has nothing leading into it and passes. Otherwise the way from the
	// mark's end must not have that head as its lowest point, for then the mark is the upper piece
	// of the stroke.
	const auto rateWayDown = [&]( CCalligraphLinearObject* stroke ) {
		if( stroke->IsBareStart( 0 ) ) {
			return true;
		}
		const auto way = wayTo( stroke );
		return q.Test( !way->IsDefined() || way->BottomExtremum() != stroke->SourcePointIndex(), 307 );
	};
	// A mark that rises into one head has to reach above the other head too; otherwise it is only
	// a side branch at the top of that stroke.
	const auto rateRise = [&]( CCalligraphLinearObject* stroke, CImagePoint otherHead ) {
		return !( IsInSector( mark->Angle(), -120, -60 ) && mark->DestPointIndex() == stroke->SourcePointIndex() )
			|| q.AtLeast( LowerBy( otherHead, mark->SafeRect().top ), 102, 307, q.Height() );
	};
	// The same for a mark that falls onto a head, or ends within a tenth of the height from it: it
	// has to start above the other head.
	const auto rateFall = [&]( CCalligraphLinearObject* stroke, CImagePoint otherHead ) {
		return !( DistanceBetweenPoints( mark->Last(), stroke->First() ) < Part( 102, q.Height() )
			&& hasCommonPoints( stroke, mark ) && IsInSector( mark->Angle(), 45, 135 ) )
			|| q.AtLeast( LowerBy( otherHead, mark->First() ), 102, 153, q.Height() );
	};
	// The ways down matter only for a mark that is apart and does not end freely. A mark that is
	// connected to a head by lines must touch the fork itself, and be longer than a tenth of the
	// height.
	return ( touches || mark->IsBareEnd( 0 ) || ( rateWayDown( arm ) && rateWayDown( stem ) ) )
		&& q.Test( !stem->ContainsPoint( mark->SourcePointIndex() ), 512 )
		&& q.Test( !arm->ContainsPoint( mark->SourcePointIndex() ) )
		&& rateRise( arm, stem->First() ) && rateRise( stem, arm->First() )
		&& ( !hasCommonPoints( mark, stem )
			|| q.Test( !hasCommonPoints( mark, arm ) && mark->DistanceTo( arm->First() ) > Part( 204, q.Height() ) ) )
		&& ( !( wayTo( arm )->IsDefined() || wayTo( stem )->IsDefined() )
			|| q.Test( touches && mark->Length() > Part( 102, q.Height() ) ) )
		&& rateFall( arm, stem->First() ) && rateFall( stem, arm->First() );
}

static void NativePatternC4902( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Segment(), stem = q.Segment( 1 );
	const auto arm = q.Arc( 2 );
	// The mark's start may have other lines within a tenth of the height and still count as bare.
	const TDistance tolerance = Part( 102, q.Height() );
	// The first three tests carry a value of their own for failing, so contact with the letter
	// lowers the rating in steps. The ratings of place, contact and separation come last, as they
	// build on each other's measures and search for ways.
	q.Test( !stem->HasPoint( mark->First() ), 819 )
		&& q.Test( !TouchesFork( q, mark ), 614 )
		&& q.Test( mark->IsBareStart( tolerance ), mark->IsBareEnd( tolerance ) ? 819 : 716 )
		&& q.AtLeast( DistanceBetweenPoints( mark->Last(), arm->Bottom() ), 1024, 2048, q.LineThickness() )
		&& ( arm->SourcePointIndex() == mark->DestPointIndex() || stem->SourcePointIndex() == mark->DestPointIndex()
			|| !LiesOnFork( q, mark->Last() ) || q.Test( !PassesHeadOfFork( q ) ) )
		&& RatePlaceOfMark( q )
		&& RateContactOfMark( q )
		&& RateMarkApartFromHeads( q );
}

// Without a mark the arm has to rise above the stem, and both heads are free.
static void NativePatternC4903( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 1 ), stroke = q.Segment( 4 );
	const auto arm = q.Arc( 2 );
	// The mark may be missing, so it is only asked for its presence here and never measured.
	const bool hasMark = q.Linear().IsPresent();
	// The optional stroke is measured by the fork's height. One that runs downwards has the
	// tighter limit: 25 of 100 at no loss and 50 at worst, against 50 and 60 for the others.
	const auto rateStroke = [&] {
		const TDistance height = SafeRectHeight( RectOfFork( q ) );
		return IsAngleMore( stroke->Angle(), 0 ) ? q.AtMost( stroke->Length(), 256, 512, height )
			: q.AtMost( stroke->Length(), 512, 614, height );
	};
	( hasMark || ( q.Constant( 307 ) && q.AtLeast( LowerBy( stem->First(), arm->First() ), 51, 307, q.Height() ) ) )
		&& ( !stroke.IsPresent() || rateStroke() )
		&& ( hasMark || q.Test( stem->IsBareStart( q.LineThickness() ) && arm->IsBareStart( q.LineThickness() ) ) );
}

static void NativePatternC4904( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto mark = q.Segment( 5 );
	RateWaysThroughFork( q );
	const CImagePoint top = TopOfFork( q );
	// The line is told of a mark only if there is one that stands clear of the letter. Presence is
	// checked first, since the contact test needs a mark.
	q.PlaceUpperBaseLine( top, mark.IsPresent() && !TouchesFork( q, mark ) );
}

// ---- The second pattern ----

// The third region has its top below its bottom.
static void NativePatternC4924( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The stem starts at a bare end between a tenth and a half of the way down. Its end is sought
	// in the lowest quarter, and its direction of 60 is steeply down to the right.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 102, 1024, 512 ), CFit( 819 ) );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 768, 1024, 1024 ), 80, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 921, 1024, 512 ), -120, CFit() );
	generator->SetMinLength( Part( 256, s.Height() ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetDirection( 60 );
}

// The second region has its left side to the right of the other.
static void NativePatternC4926( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Only the start has to be bare. The end may be any chain end, because it normally lies on the
	// stem.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 102, 1024, 512 ), CFit() );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 819, 102, 0, 819 ), CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 256, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtStart();
}

// The arm starts well to the right of the stem, and keeps off it down to its belly.
static bool RateHeadOfArm( CQualityFrame& q )
{
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	// The belly is the furthest point to the side of the arm's run: for an arm that runs at 135 it
	// is sought at 40, to the lower right.
	const CImagePoint belly = arm->Extremum( NormalizeAngle( TangentAngle( arm ) - 95 ) );
	const TDistance depth = RightOfStem( q, belly );
	// With the belly to the right of the stem, its depth is the unit: at a depth of 40, the head
	// has to lie 20 to the right of the stem at worst and 36 for full marks. Without such a depth
	// there is no usable unit, and the sizes of the strokes take its place.
	return ( depth > 0 ? q.AtLeast( RightOfStem( q, arm->First() ), 512, 921, depth )
			: q.AtLeast( RightOfStem( q, arm->Tangent().source ), 102, 204,
				Part( 512, max( stem->Height(), arm->Rect().DiagonalLength() ) ) ) )
		&& q.Test( !hasCommonPoints( stem, arm->GetStartPart( belly ) ) );
}

// Leaves variables 0 to 2.
static void NativePatternC4928( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	const auto vars = q.Vars();
	// An arm that bends only to the wrong side. It has to join the stem lower, more than a fifth
	// down instead of 0.15.
	const auto bendsBack = [&] {
		const TDistance flat = Part( 102, TangentExtent( arm ) );
		return arm->Curvature() < flat && arm->AntiCurvature() > flat;
	};
	// For an arm that ends exactly at the stem's head. It must bulge to the left side of its run,
	// or the two strokes are merely one bent line. The quality is one and a half times the bulge,
	// up to 1: a bulge of 0.4 gives 0.6.
	const auto rateBulge = [&] {
		const CFixedNumber bulge = arm->LeftDimentionlessLinearity() - arm->RightDimentionlessLinearity();
		return q.Test( bulge > 0 ) && q.Take( SafeQuality( min( bulge * Ratio( 1536 ), Ratio( 1024 ) ) ) );
	};
	// The order follows 4894, with wider limits: the arm may be up to four times as long as the
	// stem's part above the joint at no loss. The variables come at the end of the chain, so they
	// are set only for a fork that has passed everything before them. The ratings of the dots read
	// them and have to run later.
	q.AtMost( arm->WhiteSegmentsLength(), 0, 337, arm->TotalLength(), 204 )
		&& q.ForGenerator().AtMost( arm->WhiteSegmentsLength(), 0, 307, q.Height() )
		&& q.Test( !arm->HasEndCurl() )
		&& q.AtMost( arm->LeftDimentionlessLinearity(), 768, 1536 )
		&& RateBendOfArm( q )
		&& ( !arm->SelfCrossAtStart()
			|| q.Test( arm->GetStartPart( arm->First() )->TotalLength() < Part( 512, arm->TotalLength() ) ) )
		&& ( !arm->HasStartCurl() || q.AtMost( arm->StartCurl()->Height(), 307, 512, max( arm->Height(), Px( 1 ) ) ) )
		&& RateHeadOfArm( q )
		&& RateArmAtStem( q )
		&& q.Test( JointOnStem( q ) > Ratio( bendsBack() ? 204 : 153 ) )
		&& q.InRange( arm->TotalLength(), 153, 256, 4096, 6144,
			MulDistanceFixedNumber( stem->Length(), JointOnStem( q ) ) )
		&& q.InRange( arm->TotalLength(), 122, 337, 2048, 3072, stem->Length() )
		&& ( arm->LeftDimentionlessLinearity() > Ratio( 102 ) ? q.Direction( OpeningOfFork( q ), 0, 20, 110, 140 )
			: q.Direction( OpeningOfFork( q ), 10, 25, 110, 140 ) )
		&& q.AtLeast( RighterBy( arm->First(), stem->First() ), -204, 0, q.Width(), 307 )
		&& ( arm->DestPointIndex() != stem->SourcePointIndex() || rateBulge() )
		&& RateLegOfFork( q, 0, 153 )
		&& vars.Set( 0, CreateImageLine( arm->First(), stem->First() ) )
		&& vars.Set( 1, abs( RighterBy( arm->First(), stem->First() ) ) )
		&& vars.Set( 2, max( LowerBy( arm->SafeRect().bottom, stem->SafeRect().top ), arm->Height() ) );
}

// A dot that hangs on both heads is a dash between them.
static bool RateDotOnBothHeads( CQualityFrame& q )
{
	const auto dot = q.Point();
	// A dot that touches both heads has to be more than two and a half times as wide as high: 30
	// by 10 passes, 20 by 10 does not.
	return !( dot->HasCommonPointsWith( q.Arc( 2 ) ) && dot->HasCommonPointsWith( q.Segment( 1 ) ) )
		|| q.Test( dot->Width() > Part( 2560, dot->Height() ) );
}

// How far the point lies above the line through the heads.
static TDistance AboveHeads( const CQualityFrame& q, CImagePoint point )
{
	// The sign depends on the line's order, from the arm's head to the stem's, as 4928 stores it.
	// Swapping the two points there would turn above into below.
	return DistanceFromPointToLine( point, q.Vars().Line( 0 ) );
}

// The right dot.
static void NativePatternC4935( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto arm = q.Arc( 2 );
	const auto vars = q.Vars();
	const CImageRect fork = RectOfFork( q );
	// Positive when the dot lies to the left of the fork's middle, which is the wrong side for
	// this one.
	const TDistance toLeft = RighterBy( SafeRectCenter( fork ), CentreOf( dot ) ),
		maxSize = Part( 768, q.Frame().DiagonalLength() );
	// A dot without a contour of its own is made of lines. It has to touch the arm, and be larger
	// than two line thicknesses, so that a thick joint is not taken for a dot.
	if( !dot->HasContour() ) {
		q.Test( dot->HasCommonPointsWith( arm ) )
			&& RateDotOnBothHeads( q )
			&& q.ForGenerator().AtMost( toLeft, 0, 1536, arm->Width() )
			&& q.Test( dot->Rect().DiagonalLength() > 2 * q.LineThickness() )
			&& q.AtMost( toLeft, 0, 337, vars.Distance( 1 ) )
			&& q.Test( dot->Rect().DiagonalLength() < maxSize );
		return;
	}
	// Only a dot with a contour gets here. If its top left corner is above the line through the
	// heads, its height is measured from that line, which allows for a slanted letter. If not, it
	// is measured from the fork's top, at a fixed loss.
	const CImageRect rect = dot->RasterRect();
	q.ForGenerator().AtMost( toLeft, 0, 1536, arm->Width() )
		&& q.Test( IsLargerThanPixel( dot ) )
		&& ( AboveHeads( q, SafeRectLeftTop( rect ) ) > 0
			? q.InRange( -AboveHeads( q, SafeRectLeftBottom( rect ) ), -1894, -1536, 0, 409, vars.Distance( 2 ), 307,
				307 )
			: q.InRange( LowerBy( fork.top, rect.bottom ), 0, 0, 1536, 1894, vars.Distance( 2 ), 307, 307 )
				&& q.Constant( 716 ) )
		&& q.InRange( RighterBy( arm->Left(), SafeRectCenter( rect ) ), -1536, -1228, 1228, 1536, vars.Distance( 1 ) )
		&& q.Test( rect.DiagonalLength() < maxSize );
}

static bool RateDotBeforeRightOne( CQualityFrame& q )
{
	const auto dot = q.Point(), right = q.Point( 5 );
	const CImageRect rect = dot->SafeRect(), other = right->SafeRect();
	return q.Test( CentreOf( right ).x > CentreOf( dot ).x )
		&& q.Test( other.left > rect.left )
		&& q.AtMost( RighterBy( rect.left, other.right ), 102, 512, max( dot->Width(), right->Width() ) )
		&& q.AtMost( LowerBy( rect.top, other.bottom ), 1536, 2560, q.LineThickness(), 819 )
		&& q.AtMost( LowerBy( other.top, rect.bottom ), 1536, 2560, q.LineThickness(), 819 );
}

static bool RatePlaceOfLeftDot( CQualityFrame& q )
{
	const auto dot = q.Point();
	const auto stem = q.Segment( 1 );
	const auto vars = q.Vars();
	const CImageRect fork = RectOfFork( q );
	// A dot made of lines may hang down to the stem's top at no loss, and at worst a quarter of
	// the fork's depth below it.
	if( !dot->HasContour() ) {
		return q.Test( dot->Rect().DiagonalLength() > 2 * q.LineThickness() )
			&& q.AtMost( LowerBy( dot->SafeRect().bottom, stem->Top() ), 0, 256, vars.Distance( 2 ) )
			&& q.AtMost( RighterBy( CentreOf( dot ), SafeRectCenter( fork ) ), 0, 337, vars.Distance( 1 ) );
	}
	// Unlike the right dot, this one has no second way of measuring: its top left corner has to be
	// above the line through the heads.
	const CImageRect rect = dot->RasterRect();
	return q.Test( IsLargerThanPixel( dot ) )
		&& q.InRange( LowerBy( fork.top, dot->SafeRect().bottom ), -337, 0, 1536, 1894, vars.Distance( 2 ), 307, 307 )
		&& q.InRange( -AboveHeads( q, SafeRectLeftBottom( rect ) ), -1894, -1536, 0, 358, vars.Distance( 2 ), 307, 307 )
		&& q.Test( AboveHeads( q, SafeRectLeftTop( rect ) ) > 0 )
		&& q.InRange( RighterBy( SafeRectCenter( rect ), stem->Right() ), -1280, -1024, 1024, 1228,
			vars.Distance( 1 ) );
}

// The left dot.
static void NativePatternC4937( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point(), right = q.Point( 5 );
	// A single blot with its own contour may be both dots run together, and its size is then rated
	// by its raster.
	const bool standsForBoth = !right.IsPresent() && dot->HasContour();
	// The right dot is optional, so each comparison with it asks for its presence first. The sizes
	// should be within two and a half times of each other, and at most five times: beside a right
	// dot of 10, a left one of 4 to 25 is best.
	q.ForGenerator().AtMost( RighterBy( CentreOf( dot ), CentreOf( q.Arc( 2 ) ) ), -512, 1536, q.Vars().Distance( 1 ) )
		&& ( dot->HasContour() || RateDotOnBothHeads( q ) )
		&& ( !right.IsPresent() || RateDotBeforeRightOne( q ) )
		&& RateSizeOfDot( q, q, standsForBoth ? dot->RasterRect() : dot->Rect(), standsForBoth )
		&& RatePlaceOfLeftDot( q )
		&& ( !right.IsPresent() || q.InRange( SizeOfDot( dot ), 204, 409, 2560, 5120, SizeOfDot( right ) ) );
}

// Both dots, found or not. Tall dots that sit on the heads are rather parts of the letter.
static void NativePatternC4938( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Point(), right = q.Point( 5 );
	const auto stem = q.Segment( 1 );
	const auto arm = q.Arc( 2 );
	const bool hasLeft = left.IsPresent(), hasRight = right.IsPresent();
	// One wide blot, at least half as wide as the arm, can stand for both dots. It is asked of one
	// dot only when the other is missing; the first test has by then ended the chain if both are,
	// so the dot in question exists.
	const auto mayBeBoth = [&]( const CPointRef& dot ) { return dot->Width() >= Part( 512, arm->Width() )
		&& dot->HasContour(); };
	const auto isSpeck = [&]( const CPointRef& dot ) { return IsAttachedDot( dot )
		&& dot->Rect().DiagonalLength() < q.LineThickness(); };
	const auto isTall = []( const CPointRef& dot ) { return dot.IsPresent() && dot->Height() > 3 * dot->Width(); };
	// Each dot that was found sits on the head on its own side. A missing dot does not count
	// against this.
	const auto sitOnHeads = [&] {
		return ( !hasLeft || left->ContainsPoint( stem->SourcePointIndex() ) )
			&& ( !hasRight || right->ContainsPoint( arm->SourcePointIndex() ) );
	};
	// A lone right dot with a contour is rated by the rules for a lone dot. Any other right dot is
	// measured by the frame's diagonal: 0.3 of it at no loss, and at worst 0.5 beside a left dot
	// or 0.6 without one.
	q.Test( hasRight || hasLeft )
		&& q.Test( hasRight || mayBeBoth( left ), 768 )
		&& q.Test( hasLeft || mayBeBoth( right ), 768 )
		&& q.Test( !isSpeck( right ), 512 )
		&& q.Test( !isSpeck( left ), 512 )
		&& ( !hasRight
			|| ( !hasLeft && right->HasContour() ? RateSizeOfLoneDot( q, right, [&] { return q.LineThickness(); } )
			: q.AtMost( right->Rect().DiagonalLength(), 307, hasLeft ? 512 : 614, q.Frame().DiagonalLength(), 307 ) ) )
		&& q.Test( !( hasRight && hasLeft && right->HasCommonPointsWith( arm ) && left->HasCommonPointsWith( arm ) ),
			512 )
		&& q.Test( !( sitOnHeads() && isTall( right ) ), 512 )
		&& q.Test( !( sitOnHeads() && isTall( left ) ), 512 );
}

static void NativePatternC4939( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The ways are rated only here, when the hook and the dots are settled. What follows rates
	// nothing of the fork's shape: it sets the upper line from the fork's top and the dots, left
	// one first, and the lower line at the frame's bottom.
	RateWaysThroughFork( q );
	PlaceBaseLineUnderDots( q, TopOfFork( q ), q.Point( 6 ), q.Point( 5 ) );
	q.Tools()->SetBaseLine( q.Frame().bottom );
}

// SameAs takes over a pattern under another number. 2344, 946 and 2349 to 2352 serve both forks,
// so a change to one of them is felt in both.
extern const CNativePatterns Patterns = {
	{ 4890, SameAs( 2343 ) }, { 4891, SameAs( 2344 ) }, { 4892, SameAs( 2345 ) },
	{ 4893, SameAs( 946 ) }, { 4894, NativePatternC4894 }, { 4895, NativePatternC4895 },
	{ 4896, SameAs( 2349 ) }, { 4897, SameAs( 2350 ) }, { 4898, SameAs( 2351 ) },
	{ 4899, SameAs( 2352 ) }, { 4900, SameAs( 2799 ) }, { 4901, SameAs( 2800 ) },
	{ 4902, NativePatternC4902 }, { 4903, NativePatternC4903 }, { 4904, NativePatternC4904 },
	{ 4924, NativePatternC4924 }, { 4925, SameAs( 2344 ) }, { 4926, NativePatternC4926 },
	{ 4927, SameAs( 946 ) }, { 4928, NativePatternC4928 }, { 4929, SameAs( 2348 ) },
	{ 4930, SameAs( 2349 ) }, { 4931, SameAs( 2350 ) }, { 4932, SameAs( 2351 ) },
	{ 4933, SameAs( 2352 ) }, { 4934, SameAs( 2828 ) }, { 4935, NativePatternC4935 },
	{ 4936, SameAs( 2830 ) }, { 4937, NativePatternC4937 }, { 4938, NativePatternC4938 },
	{ 4939, NativePatternC4939 } };

} // namespace Native::C4890_ForksUnderMarks
