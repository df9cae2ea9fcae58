// A bowl (1), closed or almost, with a stem (2, an arc) down its right side, and an accent (3) above that falls to the
// right.
#include "TailedBowls.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1558_BowlWithStemUnderFallingAccent {

// ---- The bowl ----

static void NativePatternC1558( CProgramState& state, CTypifiedObjectBase* )
{
	// The middle of the arc is sought only in the left and lower half of the rectangle, as the
	// stem takes the right side and the accent the top. Running clockwise, an open bowl goes from
	// its lower right along the bottom and the left side to its upper right. The ratings of
	// First() and Last() below rest on this order.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 0, 512, 512, 1024 ), CFit().Place( 90 ).Course( 180 ).ShortChain( 0 ) );
	generator->SetStrictness( Part( 133, s.Height() ) );
	generator->SetClockwise();
	// The jump limit, about 30 for a height of 100, and the stops at bad curvature are set only
	// when the search around a hole returns false.
	if( !SearchBowlAroundHole( s, s.Tools()->GetImagesHolder().GetStrokeWidthFromLine() ) ) {
		generator->SetMaxJump( Part( 307, s.Height() ) );
		generator->StopAtBadCurvatureAtStart();
		generator->StopAtBadCurvatureAtEnd();
	}
}

// A wide mouth opens to the right, where the stem will close it; one that opens elsewhere is almost shut.
static void RateOpenBowlMouth( CQualityFrame& q, TDistance size, TDistance stroke )
{
	// Reached only for a bowl that is no circle and has passed the roundness rating. The gap is
	// taken in three ways, between the ends and from each curl to the opposite end, so a curl can
	// show that the bowl is nearly shut even where its ends lie apart.
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const bool startCurls = bowl->HasStartCurl(), endCurls = bowl->HasEndCurl();
	const TDistance width = bowl->Width(), mouth = preciseDistance( bowl->Tangent() );
	const TDistance endsGap = DistanceBetweenPoints( start, end );
	// Without a curl the bowl's width stands in for the gap, so that a missing curl does not make
	// the mouth look narrow in the minimum below.
	const TDistance startCurlGap = startCurls ? bowl->StartCurl()->DistanceTo( end ) : width;
	const TDistance endCurlGap = endCurls ? bowl->EndCurl()->DistanceTo( start ) : width;
	CAny any;
	CAll all;
	// The direction from start to end is rated only if the smallest gap is too wide: with a size
	// of 100, a gap of 60 is under the limit of about 70 and skips it. The mouth is then compared
	// with the stroke only where the end lies well below the start and the right side bulges far
	// beyond the tangent's source.
	if( !( ( min( endsGap, endCurlGap, startCurlGap ) <= Part( 716, size )
			|| q.Direction( SafeSegmentAngle( { start, end } ), -140, -110, -70, -30, 0, 512 ) )
		&& ( !( RighterBy( bowl->Extremum( 10 ), bowl->Tangent().source ) > Part( 204, width )
				&& LowerBy( end, start ) > Part( 204, bowl->Height() ) )
			|| q.Take( any, any.AtMost( mouth, 512, 1536, stroke ) || any.Constant( 716 ) ) )
		&& q.Test( !( startCurls && IsInSector( TangentAngle( bowl->StartCurl() ), -45, 45 )
			&& bowl->StartCurlLength() > Part( 716, stroke ) ), 512 ) ) )
	{
		return;
	}
	const auto isShutBy = [&]( bool curls, TDistance length, TDistance gap ) {
		return any.Take( all, all.Test( curls ) && all.AtLeast( length, 1024, 2048, stroke )
			&& all.AtMost( gap, 2048, 4096, stroke ) );
	};
	// Sectors run clockwise, with 90 pointing down. A bowl open to the right has a tangent that
	// points up, near -90, which is outside both sectors, so neither the mouth nor the curls are
	// rated here. They matter when the tangent points down, that is, when the mouth is on the
	// other side.
	RateBellyOfOpenBowl( q, Part( 665, q.Height() ) )
		&& ( !IsInSector( TangentAngle( bowl ), 0, -160 ) || q.AtMost( mouth, 614, 819, TangentExtent( bowl ), 614 ) )
		&& ( !IsInSector( TangentAngle( bowl ), 0, -140 )
			|| q.Take( any, isShutBy( startCurls, bowl->StartCurlLength(), startCurlGap )
				|| isShutBy( endCurls, bowl->EndCurlLength(), endCurlGap )
				|| any.AtMost( endsGap, 2048, 4096, stroke ) ) )
		&& q.Test( start.y != bowl->Rect().bottom, 307 );
}

static void NativePatternC1559( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const TDistance width = bowl->Width(), height = bowl->Height(), size = max( width, height );
	PreferLowRing( q );

	const TDistance stroke = q.Tools()->GetImagesHolder().GetStrokeWidthFromLine();
	// Limits scale with the larger side, except that width is held against height: for a height of
	// 100 its four limits are 25, 50, 150 and 300. The jump test can be tighter than the search:
	// in a frame 100 high the search without a hole allows jumps of about 30, but a bowl of size
	// 40 must stay below about 18.
	if( !( q.AtMost( bowl->MaxStrictness(), 51, 307, size, 307 )
		&& q.Test( bowl->MaxJumpLength() < Part( 460, size ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 102, 665, size, 153 )
		&& q.InRange( width, 256, 512, 1536, 3072, height, 614, 409 )
		&& q.AtLeast( height, 307, 409, q.Height(), 819 ) ) )
	{
		return;
	}
	// A circle has no mouth, so only its internal part is limited. An open bowl must pass the
	// roundness rating before its mouth is looked at.
	if( bowl->IsCircle() ) {
		q.AtMost( bowl->InternalPartLength(), 614, 921, size, 819 );
	} else if( RateRoundnessOfOpenBowl( q, 665 ) ) {
		RateOpenBowlMouth( q, size, stroke );
	}
}

// ---- The stem ----

static void NativePatternC1560( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetTailSearchAlongBowl( s, 204, s.Tools()->GetImagesHolder().GetStrokeWidthFromLine() );
}

static void NativePatternC1561( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	// These two ratings stand outside the chain below, so they are applied whatever the chain
	// gives.
	q.ForGenerator().AtMost( stem->MaxStrictness(), 102, 204, stem->TotalLength(), 102 );
	q.ForGenerator().Test( stem->IsBareEnd( 0 ), 716 );
	const CImagePoint start = stem->First();
	const TVectorImagePointIndex foot = stem->FindExtremum( 87 );
	// If the stem starts at its own foot, there is no direction from start to foot to measure, so
	// the angle is skipped. Otherwise it is counted clockwise from the horizontal: straight down
	// gives 90, well above the upper limit of 35. For a stem 100 high, the drop from start to
	// bottom has the limits 10 and 35.
	RateCourseOfTail( q, -90, -60 )
		&& ( stem->SourcePointIndex() == foot
			|| q.AngleAtLeast( AngleClockWise( 0, SafeSegmentAngle( { start, q.At( foot ) } ) ), 5, 35 ) )
		&& q.AtLeast( LowerBy( stem->Bottom(), start ), 102, 358, stem->Height(), 665 )
		&& q.Test( stem->AntiCurvature() < q.LineThickness() )
		&& q.ForGenerator().Test( stem->IsBareStart( 0 ), 921 );
}

// The stem is on the outside of a closed bowl, and meets it in one stretch.
static bool RateStemBesideRing( CQualityFrame& q )
{
	// Distances to the ring are positive outside it. The start must not be inside at all, while in
	// a frame 100 high the stem's left side may dip in by up to about 10. The ring's right edge
	// may pass the stem's left side only so far: 40 and 80 are the limits for a ring 100 wide.
	const auto stem = q.Arc(), ring = q.Arc( 1 );
	return q.Test( ring->SignedDistanceToPoint( stem->First() ) >= 0 )
		&& q.AtLeast( ring->SignedDistanceToPoint( stem->Extremum( 157 ) ), -102, 0, q.Height() )
		&& q.AtLeast( ring->SignedDistanceToPoint( stem->Last() ), 0, 512, q.Tools()->LineThicknessInRect( q.Frame() ) )
		&& q.AtMost( RighterBy( ring->Extremum( 0 ), stem->Extremum( 177 ) ), 409, 819, ring->Width(), 819 )
		&& RateOneCommonPart( q, ring );
}

static bool EndsAtTop( const CQualityFrame& q, const CArcRef& bowl, TDistance fullHeight )
{
	// The distance is taken from the top of the frame, but scaled by the joint height of stem and
	// bowl: if that is 100, the bowl must end less than about 20 below the frame's top.
	return LowerBy( bowl->Last(), q.Rect().top ) < Part( 204, fullHeight );
}

// The stem runs along the mouth of an open bowl.
static bool RateStemAtMouth( CQualityFrame& q, TDistance fullHeight )
{
	// A bare start of the bowl counts against it when it hangs below the stem's end by more than
	// 15 in a full height of 100. If the bowl ends at the top, the stem must not start far to the
	// right of that end: for a width of 40 the limits are 20 and about 35.
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint heel = stem->Extremum( 157 ), end = stem->Last();
	CAny any;
	return q.Take( any, any.AtMost( bowl->SignedDistanceToPoint( heel ), 0, 102, fullHeight )
			|| any.AtLeast( DistanceFromPointToSegment( heel, bowl->Tangent() ), -204, 0, fullHeight ) )
		&& q.AtLeast( stem->GetStartPart( stem->Extremum( 91 ) )->DistanceTo( bowl->Extremum( 45 ) ), -512, 0,
			q.Tools()->LineThicknessInRect( q.Frame() ) )		// always 1: the distance has no sign
		&& RateFootOutsideBowl( q, bowl )
		&& q.Test( !( bowl->IsBareStart( Part( 921, q.LineThickness() ) )
			&& LowerBy( bowl->First(), end ) > Part( 153, fullHeight ) ), 256 )
		&& ( !EndsAtTop( q, bowl, fullHeight )
			|| q.AtMost( RighterBy( stem->First(), bowl->Last() ), 512, 890, bowl->Width(), 102 ) );
}

// Where they touch, they share one stretch that runs down, and the stem goes on beyond it.
static bool RateSharedSide( CQualityFrame& q )
{
	// Called only when stem and bowl have common points.
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	CCalligraphLinearObject* const common = commonPart( stem, bowl );
	const TDistance line = q.LineThickness();
	CAny any;
	// After the shared stretch the stem must go on for at least a line thickness less one pixel: 4
	// pixels for a line of 5, and 1 for a line of 1. For a stem that runs down, positive distances
	// lie to its left, so the start and the left side of an open bowl must be there. A contact of
	// no length has no direction, so the last condition is skipped for it.
	return q.Test( common->IsDefined() )
		&& q.Test( stem->GetEndPart( common->Last() )->TotalLength() + Px( 1 ) >= max( Px( 2 ), line ) )
		&& q.Test( common->NumberOfParts() == 1 )
		&& q.Test( bowl->HasPoint( stem->First() ) || stem->IsBareStart( 2 * line ), 716 )
		&& ( bowl->IsCircle()
			|| ( q.Test( stem->SignedDistanceToPoint( bowl->First() ) >= 0 )
				&& q.Test( stem->SignedDistanceToPoint( bowl->Left() ) >= 0 )
				&& ( !stem->HasPoint( bowl->Last() )
					|| q.AtMost( stem->DistanceTo( bowl->First() ), 512, 819, stem->DistanceTo( bowl->Left() ) ) ) ) )
		&& ( common->TotalLength() <= 0
			|| q.Take( any,
				any.Direction( SafeSegmentAngle( { common->First(), common->Last() } ), 30, 60, 120, 140, 1024 )
				|| any.AtLeast( RighterBy( stem->SafeRect().right, bowl->SafeRect().right ), 102, 204,
					bowl->Width() ) ) );
}

// The stem starts at the upper right of the bowl, and its foot is about level with the bowl's bottom.
static bool RateStemEnds( CQualityFrame& q, TDistance fullHeight )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = stem->First();
	// The reach keeps the limits from becoming too tight on a narrow bowl: with a line of 6 and a
	// width of 16 it is 24, not 16.
	const TDistance width = bowl->Width(), reach = max( 4 * q.LineThickness(), width );
	const TDistance fromShoulder = RighterBy( bowl->Extremum( -35 ), start );
	CAny any;
	// A ring has no end to compare with, so the stem's start is placed by the ring's upper right
	// shoulder alone. For an open bowl either its last point or the shoulder will do. If that bowl
	// ends at the top, the stem must also start high enough above the frame's bottom or finish to
	// the right of the bowl.
	if( !( ( bowl->IsCircle()
			? q.InRange( fromShoulder, -819, -512, 307, 716, reach, 716, 102 )
			: ( !EndsAtTop( q, bowl, fullHeight )
					|| q.Take( any, any.AtLeast( LowerBy( q.Rect().bottom, start ), 409, 716, fullHeight, 204 )
						|| any.AtLeast( RighterBy( stem->Last(), bowl->SafeRect().right ), 102, 307, width ) ) )
				&& q.Take( any, any.InRange( RighterBy( bowl->Last(), start ), -665, -307, 307, 512, width )
					|| any.InRange( fromShoulder, -819, -307, 307, 716, reach, 307, 102 ) ) )
		&& q.AtLeast( RighterBy( stem->Extremum( 175 ), bowl->Extremum( 175 ) ), 256, 512, width, 716 )
		&& q.Test( !bowl->HasPoint( stem->Last() ) ) ) )
	{
		return false;
	}
	return RateCommonBase( q, bowl, 70, 102 );
}

// An open bowl turns up at its start, and comes near the stem at its end.
static bool RateLipsOfOpenBowl( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	// The tangent's far point is used to cut the bowl in two below, so it must be a point of the
	// bowl.
	const auto touchesBowl = [&]( CImageSegment tangent ) { return tangent.IsDefined()
		&& bowl->HasPoint( tangent.dest ); };
	// Applies to a bowl that starts almost at its lowest point. The part before the tangent point
	// must have some length: for a bowl 100 high the limits are 5 and 20.
	if( bowl->GetStartPart( bowl->Bottom() )->TotalLength() < q.LineThickness()
		&& IsInSector( TangentAngle( bowl ), 180, 0 ) )
	{
		const CImageSegment tangent = commonTangent( bowl, stem, 5 );
		if( touchesBowl( tangent ) ) {
			CCalligraphArc* const lower = bowl->GetStartPart( tangent.dest );
			if( lower->IsDefined() && !q.AtLeast( lower->TotalLength(), 51, 204, bowl->Height(), 614 ) ) {
				return false;
			}
		}
	}
	// Only a tangent that points roughly up, within 60 degrees of -90, has an upper end that faces
	// the stem; other bowls are done here.
	if( !IsInSector( TangentAngle( bowl ), -150, -30 ) ) {
		return true;
	}
	const CImageSegment tangent = commonTangent( bowl, stem, 180 );
	// If the bowl crosses itself at its end, or the tangent misses it, the cut falls back to the
	// last point.
	CCalligraphArc* const upper =
		bowl->GetEndPart( !bowl->SelfCrossAtEnd() && touchesBowl( tangent ) ? tangent.dest : bowl->Last() );
	return q.AtMost( distanceBetweenHypotheses( upper, stem->GetStartPart( stem->Bottom() ) ), 102, 512, bowl->Height(),
		307 );
}

static void NativePatternC1562( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const CImageRect both = RectUnion( stem->Rect(), bowl->Rect() );
	const TDistance height = bowl->Height(), fullHeight = SafeRectHeight( both ), line = q.LineThickness();
	const TDistance lift = LowerBy( q.Rect().bottom, both.bottom ), sag = LowerBy( stem->Bottom(), bowl->Bottom() );
	const bool isRing = bowl->IsCircle();
	// The chain stops at the first failure, so RateSharedSide is not asked for a common part where
	// there is no contact. Lift is rated twice: with a line of 5 the limits are 5 and 15, then 10
	// and 25. Sag is limited both ways: for a bowl 50 high the stem may end lower with limits of
	// about 10 and 50, or higher with 15 and 30.
	q.AtMost( lift, 1024, 3072, line, 614 )
		&& q.Test( stem->TotalLength() >= Part( 256, height ) )
		&& q.AtMost( sag, 204, 1024, height, 307 )
		&& q.AtLeast( LowerBy( bowl->Bottom(), stem->First() ), 0, 102, height, 102 )
		&& q.AtLeast( RighterBy( stem->Extremum( 177 ), bowl->Extremum( 177 ) ), 512, 1536,
			q.Tools()->GetImagesHolder().GetStrokeWidthFromLine(), 409 )
		&& q.InRange( stem->TotalLength(), 51, 153, 819, 1228, bowl->TotalLength(), 102, 215 )
		&& q.AtMost( -sag, 307, 614, height )
		&& q.AtMost( LowerBy( bowl->SafeRect().top, stem->SafeRect().top ), 204, 512, height, 409 )
		&& ( isRing ? RateStemBesideRing( q ) : RateStemAtMouth( q, fullHeight ) )
		&& ( !hasCommonPoints( bowl, stem ) || RateSharedSide( q ) )
		&& RateStemEnds( q, fullHeight )
		&& ( isRing || RateTailAtOpenBowl( q ) )
		&& q.AtMost( lift, 2048, 5120, line, 307 )
		&& ( isRing || RateLipsOfOpenBowl( q ) )
		&& q.AtMost( distanceBetweenHypotheses( bowl, stem ), 102, 409, max( stem->Height(), height ), 614 )
		&& q.Test( bowl->HasPoint( stem->Last() ) || stem->IsBareEnd( line ) );
}

// ---- The accent ----

static void NativePatternC1563( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The strip is the top 30 percent of the rectangle over its full width, so the accent may
	// stand off to either side of the bowl.
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 307 ), CFit().Place( -90 ).Course( 60 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 50 );
	generator->SetMaxJump( 2 * s.LineThickness() );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC1564( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const TDistance stroke = q.Tools()->GetImagesHolder().GetStrokeWidthFromLine(), length = accent->Length();
	// A fifth of the length overtakes the stroke at about five strokes, which is also where the
	// branch below changes. With a stroke of 10 and a length of 100 the unit is about 20, so the
	// limits are about 40 and 80 for a bend to the right, but 20 and 50 to the left. A short
	// accent has both sides summed and held against the stroke.
	const TDistance unit = max( stroke, Part( 204, length ) );
	q.AtMost( length, 819, 1024, q.Height(), 307 )
		&& ( length > 5 * stroke
			? q.AtMost( accent->RightLinearity(), 2048, 4096, unit, 512 )
				&& q.AtMost( accent->LeftLinearity(), 1024, 2560, unit, 204 )
			: q.AtMost( accent->LeftLinearity() + accent->RightLinearity(), 1536, 4096, stroke, 409 ) )
		&& q.AtMost( LowerBy( accent->SafeRect().top, q.Rect().top ), 0, 204, q.Height(), 819 )
		&& q.Direction( accent->Angle(), -40, 20, 90, 150, 819, 307 )
		&& q.AtMost( accent->WhiteSegmentsLength(), 512, 1536, max( stroke, Part( 307, length ) ), 409 );
}

// It stands over the letter; every contact costs.
static void NativePatternC1565( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 ), stem = q.Arc( 2 );
	const CImagePoint start = accent->First(), end = accent->Last();
	const CImageRect rect = accent->SafeRect(), body = RectUnion( bowl->Rect(), stem->Rect() );
	const TDistance length = accent->Length(), line = q.LineThickness();
	const TVectorImagePointIndex last = accent->DestPointIndex();
	const bool endsOnLetter = bowl->HasPoint( end ) || stem->HasPoint( end );
	// An accent that ends on the letter must be longer than a free one: with a line of 8 its
	// limits are 8 and 16, while a free one needs just over 6. Its bottom may reach below the top
	// of the letter: for a body 100 high, 50 is within the first limit and 90 is the last. An end
	// on the bowl must also come from above, at 10 to 150 degrees.
	if( !( ( endsOnLetter ? q.AtLeast( length, 1024, 2048, line, 307 ) : q.Test( length > Part( 768, line ) ) )
		&& q.Test( bowl->IsCircle() || bowl->DestPointIndex() != last )
		&& q.Test( !bowl->HasPoint( start ) )
		&& q.AtMost( length, 819, 2048, max( stem->Height(), preciseDistance( bowl->Chord() ) ), 614 )
		&& q.AtLeast( length, 51, 102, max( stem->Height(), bowl->Height() ) )
		&& q.AtLeast( LowerBy( body.top, rect.top ), 0, 204, SafeRectHeight( body ), 204 )
		&& q.AtLeast( LowerBy( body.top, rect.bottom ), -921, -512, SafeRectHeight( body ), 307 )
		&& q.AtLeast( RighterBy( rect.right, body.left ), -102, 307, bowl->Width(), 204 )
		&& q.AtLeast( RighterBy( body.right, rect.left ), -819, -409, SafeRectWidth( body ), 409 )
		&& RateJointsOfAccent( q )
		&& ( !bowl->HasPoint( end )
			|| ( q.Test( IsInSector( accent->Angle(), 10, 150 ) )
				&& q.Constant( 716 )
				&& q.Test( bowl->IsCircle()
					|| ( last != bowl->DestPointIndex() && last != bowl->SourcePointIndex() ), 512 ) ) ) ) )
	{
		return;
	}
	// An end on the letter is charged a constant instead of being tested for bareness; the start
	// is treated likewise.
	RateAccentOnRiseOfTail( q )
		&& ( endsOnLetter ? q.Constant( 768 ) : q.Test( accent->IsBareEnd( line ) ) )
		&& ( bowl->HasPoint( start ) || stem->HasPoint( start ) ? q.Constant( 512 )
			: q.Test( accent->IsBareStart( line ), 307 ) );
}

// The whole compound. Sets the upper base line over the bowl.
static void NativePatternC1566( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc( 1 );
	const auto accent = q.Segment( 3 );
	// The second argument is true only when the accent touches neither the bowl nor the stem.
	q.PlaceUpperBaseLine( bowl->Top(), !hasCommonPoints( accent, bowl ) && !hasCommonPoints( accent, q.Arc( 2 ) ) );
}

// The bowl, 1558 and 1559, has no rating in the compound because nothing comes before it to
// compare with. The stem and the accent have a setup, a rating alone and a rating in the compound,
// in that order.
extern const CNativePatterns Patterns = {
	{ 1558, NativePatternC1558 }, { 1559, NativePatternC1559 }, { 1560, NativePatternC1560 },
	{ 1561, NativePatternC1561 }, { 1562, NativePatternC1562 }, { 1563, NativePatternC1563 },
	{ 1564, NativePatternC1564 }, { 1565, NativePatternC1565 }, { 1566, NativePatternC1566 } };

} // namespace Native::C1558_BowlWithStemUnderFallingAccent
