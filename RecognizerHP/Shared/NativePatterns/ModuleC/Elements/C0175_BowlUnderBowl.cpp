// How the lower one of two arcs, both open to the left, fits to the upper one (2). Of the variables, 0 is their common
// tangent and 1 the line thickness; 2 and 3 are the thickness in the upper half and in the lower third of the
// character.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0175_BowlUnderBowl {

// Rates how a lower arc, q.Arc(), lies to an upper one, q.Arc( 2 ), through checks joined by &&,
// so that the first to give false ends the rating. RateMeeting has to run first, because it stores
// the common tangent in variable 0, which RateUnderRing and RateWaist read back. Then one branch
// is taken: RateUnderRing when the upper arc is a circle, otherwise RateUnderOpen, which calls the
// helpers for place, lower end, lower start and waist in turn. Variables 2 and 3 are set only
// after the branch has succeeded, while variable 1 is just read here.
static bool EndTogether( const CArcRef& a, const CArcRef& b ) { return a->DestPointIndex() == b->DestPointIndex(); }

static TDistance GetSize( const CArcRef& arc ) { return max( arc->Width(), arc->Height() ); }

// Where the two meet, or how they lie when they don't.
static bool RateMeeting( CQualityFrame& q )
{
	const auto lower = q.Arc(), upper = q.Arc( 2 );
	const auto vars = q.Vars();
	// Arcs with the same last point pass only when the lower one has no white segments; for other
	// pairs && stops before the length is looked at.
	if( EndTogether( upper, lower ) && !q.Test( lower->WhiteSegmentsLength() == 0 ) ) {
		return false;
	}
	const bool meet = hasCommonPoints( upper, lower );
	// If the arcs touch, it must be at the start of the lower or the end of the upper one; a
	// crossing elsewhere is not enough. The tangent is looked for at 90 less than the angle from
	// the upper top to the lower bottom, so 100 gives 10. Set comes before the read of Span( 0 ),
	// which holds the tangent only from then on.
	if( !( ( !meet || q.Test( upper->HasPoint( lower->First() ) || lower->HasPoint( upper->Last() ) ) )
		&& vars.Set( 0, commonTangent( upper, lower,
			NormalizeAngle( SafeSegmentAngle( { upper->Top(), lower->Bottom() } ) - 90 ) ) )
		&& q.Test( vars.Span( 0 ).source.IsDefined() ) ) )
	{
		return false;
	}
	// What follows is for arcs with a gap between them. The three conditions are checked
	// separately, more than one can apply, and as their results are not used the function still
	// returns true.
	if( meet ) {
		return true;
	}
	// Both facing ends lie on the tangent itself, so the outline shows no waist between the arcs.
	if( !upper->IsCircle() && !lower->IsCircle()
		&& NonSignedDistanceFromPointToSegment( upper->Last(), vars.Span( 0 ) ) == 0
		&& NonSignedDistanceFromPointToSegment( lower->First(), vars.Span( 0 ) ) == 0 )
	{
		q.Constant( 204 );
	}
	// The lower arc starts to the right of the upper end, and the arcs come closer to each other
	// somewhere else than at that start.
	if( RighterBy( lower->First(), upper->Last() ) > 0
		&& distanceBetweenHypotheses( upper, lower ) < upper->DistanceTo( lower->First() ) )
	{
		q.Constant( 409 );
	}
	// The lower arc starts nearer to the start of the upper one than to its end, and all of it
	// stays left of that end.
	if( DistanceBetweenPoints( upper->First(), lower->First() ) < DistanceBetweenPoints( upper->Last(), lower->First() )
		&& RighterBy( lower->Right(), upper->Last() ) < 0 )
	{
		q.Constant( 512 );
	}
	return true;
}

// Where the lower arc starts and ends beside an open upper one, and how large it is.
static bool RatePlaceUnderOpen( CQualityFrame& q, CImagePoint outermost )
{
	const auto lower = q.Arc(), upper = q.Arc( 2 );
	const CImagePoint tangentStart = upper->Tangent().source;
	// The first limit is scaled by the larger of two parts: for an upper arc 100 wide and 160 high
	// these are about 70 and 80, so the height counts. An upper arc that bulges enough between
	// tangent start and outermost point skips the check of how low the lower one starts; over a
	// distance of 200 a LeftLinearity of 10 is enough.
	return q.AtMost( RighterBy( upper->Left(), lower->First() ), 512, 1024,
			max( Part( 716, upper->Width() ), Part( 512, upper->Height() ) ) )
		&& q.AtMost( RighterBy( lower->First(), upper->Right() ), 256, 512, GetSize( upper ) )
		&& ( upper->GetPartBetween( tangentStart, outermost )->LeftLinearity()
				>= Part( 51, DistanceBetweenPoints( tangentStart, outermost ) )
			|| q.AtLeast( LowerBy( lower->First(), outermost ), 0, 102, upper->Height(), 409 ) )
		&& q.AtMost( RighterBy( upper->Left(), lower->Last() ), 1024, 2560, lower->Height() )
		&& q.AtMost( DistanceBetweenPoints( upper->Last(), lower->First() ), 1331, 1536,
			max( lower->Width(), upper->Width() ) )
		&& q.AtMost( abs( RighterBy( lower->Right(), upper->Right() ) ), 1126, 2560, GetSize( upper ) )
		&& q.InRange( upper->Height(), 102, 307, 2560, 3072, lower->Height(), 204, 204 )
		&& q.InRange( upper->Width(), 102, 307, 2457, 5120, lower->Width() );
}

// The lower end runs free: neither back to its own start nor into the upper arc.
static bool RateLowerEnd( CQualityFrame& q, CCalligraphArc* start )
{
	const auto lower = q.Arc(), upper = q.Arc( 2 );
	const TDistance height = lower->Height();
	CCalligraphArc* const end = lower->GetEndPart( lower->Bottom() );
	// Must not be called for arcs with a common last point, since the end part would then touch
	// the upper arc and the second test could not hold. The bare end is not asked for when the
	// upper arc crosses itself there or the lower one starts at that very point.
	const auto isApart = [&] {
		return q.Test( !hasCommonPoints( upper->GetStartPart( upper->Top() ), lower ) )
			&& q.Test( !hasCommonPoints( end, upper ) )
			&& q.AtLeast( DistanceBetweenPoints( upper->Last(), lower->Last() ), 0, 122, height )
			&& ( upper->SelfCrossAtEnd() || upper->DestPointIndex() == lower->SourcePointIndex()
				|| q.Test( upper->IsBareEnd( Part( 409, upper->Height() ) ) ) );
	};
	const auto lowerCenter = [&] { return SafeRectCenter( lower->Rect() ); };
	// With a line thickness of 10 the start may bulge to the right about 13 more than to the left.
	// With the lower centre 100 below the upper one, the lower arc must end less than 150 above
	// its own centre. The last two distances matter only for an upper arc that is nearly closed,
	// its ends less than about 0.3 of its height apart.
	return q.Test( !hasCommonPoints( end, lower->GetStartPart( start->Top() ) ) )
		&& q.Test( start->RightLinearity() <= start->LeftLinearity() + Part( 1331, q.Vars().Distance( 1 ) ) )
		&& q.AtMost( LowerBy( lower->Last(), end->Top() ), 368, 614, height )
		&& ( EndTogether( upper, lower ) ? q.Constant( 307 ) : isApart() )
		&& q.AtLeast( end->DistanceTo( lower->First() ), 0, 256, height )
		&& q.Test( LowerBy( lowerCenter(), lower->Last() )
			< Part( 1536, LowerBy( lowerCenter(), SafeRectCenter( upper->Rect() ) ) ) )
		&& ( DistanceBetweenPoints( upper->First(), upper->Last() ) >= Part( 307, upper->Height() )
			|| ( q.AtLeast( DistanceBetweenPoints( lower->First(), lower->Last() ), 102, 358, height )
				&& q.AtLeast( upper->DistanceTo( lower->Last() ), 102, 307, height ) ) );
}

// The lower arc starts at the end of the upper one, not at its start.
static bool RateLowerStart( CQualityFrame& q, CImagePoint outermost, CCalligraphArc* upperEnd )
{
	const auto lower = q.Arc(), upper = q.Arc( 2 );
	// The upper end part may be at most about 15 percent farther from the lower start than from
	// the lower end: with 100 to the end, 114 passes and 116 does not. A lower arc that starts at
	// its own top skips the check of how far that top lies above the upper bottom.
	if( !( ( upper->SelfCrossAtStart() || q.AtLeast( DistanceBetweenPoints( lower->First(), upper->First() ), 0, 921,
			max( upper->DistanceTo( lower->First() ), lower->DistanceTo( upper->Last() ) ) ) )
		&& q.Test( upperEnd->DistanceTo( lower->First() ) <= Part( 1177, upperEnd->DistanceTo( lower->Last() ) ) )
		&& q.AtLeast( DistanceBetweenPoints( lower->Tangent().dest, upper->First() ), 102, 256,
			DistanceBetweenPoints( upper->Top(), lower->Bottom() ), 307 )
		&& q.InRange( LowerBy( lower->Top(), upper->Top() ), 204, 460, 1024, 2713, upper->Height() )
		&& ( q.Style( 3 ) || q.Test( LowerBy( lower->First(), outermost ) > 0
			|| LowerBy( lower->First(), upper->Right() ) > 0, 675 ) )
		&& ( lower->TopExtremum() == lower->SourcePointIndex()
			|| q.AtMost( LowerBy( upper->Bottom(), lower->Top() ), 614, 768, lower->Height() ) ) ) )
	{
		return false;
	}

	const TVectorImagePointIndex lowerOutermost = lower->FindExtremum( NormalizeAngle( TangentAngle( lower ) - 90 ) );
	// Here the upper arc runs on past the point where the lower one leaves it. This tail counts
	// when longer than 1.25 times the thickness, so above 10 for a thickness of 8, and its tip may
	// then lie no more than one pixel on the negative side of the line. The outermost point must
	// differ from the start, or that line would have no direction.
	if( upper->HasPoint( lower->First() ) && !upper->SelfCrossAtEnd() && lowerOutermost != lower->SourcePointIndex()
		&& Part( 1280, q.Vars().Distance( 1 ) ) < DistanceBetweenPoints( upper->Last(), lower->First() )
		&& !q.Test( DistanceFromPointToLine( upper->Last(),
			SafeSegmentLine( { lower->First(), q.At( lowerOutermost ) } ) ) >= Px( -1 ) ) )
	{
		return false;
	}
	// If the upper end lies on the lower arc without being its end too, the lower arc must not
	// start to the right of it.
	return EndTogether( upper, lower ) || !lower->HasPoint( upper->Last() )
		|| q.Test( RighterBy( upper->Last(), lower->First() ) >= 0 );
}

// Between the two the line goes back to the left of their common tangent.
static bool RateWaist( CQualityFrame& q )
{
	const auto lower = q.Arc(), upper = q.Arc( 2 );
	const CImageSegment tangent = q.Vars().Span( 0 );
	const bool meet = hasCommonPoints( upper, lower );
	// A tangent with equal ends gives no line to measure a depth from, so arcs that meet get a
	// constant before the depths are computed.
	if( meet && tangent.source == tangent.dest ) {
		return q.Constant( 512 );
	}
	const TDistance upperDepth = DistanceFromPointToLine( upper->Last(), SafeSegmentLine( tangent ) );
	const TDistance lowerDepth = DistanceFromPointToLine( lower->First(), SafeSegmentLine( tangent ) );
	const TDistance depth = max( upperDepth, lowerDepth );
	const TDistance narrow = min( lower->Width(), upper->Width() ), wide = max( lower->Width(), upper->Width() );
	// Where the arcs meet, both depths count: the smaller against the narrower arc, the larger
	// against the wider one. Across a gap only the larger is used, against the narrower arc.
	if( meet ) {
		return q.AtLeast( min( upperDepth, lowerDepth ), 0, 153, narrow, 512 )
			&& q.AtLeast( depth, 0, 153, wide, 204 )
			&& ( q.Style( 3 ) || q.Test( q.LineThickness() < depth, 675 ) );
	}
	const TDistance drop = LowerBy( lower->First(), upper->Last() );
	// For an upper arc 200 high with an end curl, a drop of 19 costs nothing and one of 21 brings
	// in the constant. The last test fails only when the lower arc starts both above and to the
	// left of the upper end.
	return q.AtLeast( depth, 0, 153, narrow, 204 )
		&& ( !upper->HasEndCurl() || drop <= Part( 102, upper->Height() ) || q.Constant( 307 ) )
		&& q.Test( lower->IsBareStart( Part( 102, lower->TotalLength() ) ) )
		&& q.Test( drop >= 0 || RighterBy( lower->First(), upper->Last() ) >= 0 );
}

static bool RateUnderOpen( CQualityFrame& q )
{
	const auto lower = q.Arc(), upper = q.Arc( 2 );
	const auto startsBeforeEnd = [&] {
		return upper->HasPoint( lower->First() )
			&& DistanceBetweenPoints( upper->Last(), lower->First() ) >= q.Vars().Distance( 1 );
	};
	// A lower arc that leaves the upper one at least a line thickness before its end may be
	// flatter: its lower limits are 51 and 204 in place of 128 and 256.
	const auto rateCurvature = [&] {
		return startsBeforeEnd() ? q.InRange( lower->Curvature(), 51, 204, 1536, 2560, TangentExtent( lower ) )
			: q.InRange( lower->Curvature(), 128, 256, 1536, 2560, TangentExtent( lower ) );
	};
	// With a common last point the segment between the two ends would have no length, so the
	// tangent of the lower arc gives the direction instead.
	if( !( ( lower->HasPoint( upper->Last() ) || upper->SelfCrossAtEnd()
			|| q.Test( upper->IsBareEnd( max( Part( 225, upper->Width() ), Part( 204, upper->Height() ) ) ) ) )
		&& ( EndTogether( upper, lower ) || lower->SelfCrossAtEnd()
			? q.Direction( TangentAngle( lower ), 30, 55, 190, 210 )
			: q.Direction( SafeSegmentAngle( { upper->Last(), lower->Last() } ), -10, 20, 190, 230 ) )
		&& rateCurvature()
		&& ( !upper->SelfCrossAtStart() || q.Test( !lower->SelfCrossAtEnd() ) ) ) )
	{
		return false;
	}

	const CImagePoint outermost = upper->Extremum( NormalizeAngle( TangentAngle( upper ) - 90 ) );
	if( !RatePlaceUnderOpen( q, outermost ) ) {
		return false;
	}
	CCalligraphArc* const lowerStart = lower->GetStartPart( lower->Bottom() );
	if( !RateLowerEnd( q, lowerStart ) ) {
		return false;
	}
	CCalligraphArc* const upperEnd = upper->GetPartBetween( upper->Top(), upper->Last() );
	// Asked only when the upper end is not the very point where the lower arc starts. Arcs of
	// which neither has the other's facing end on it pass without a test.
	const auto leavesOnLeft = [&] {
		return upper->HasPoint( lower->First() ) ? q.Test( lower->IsTouchedByStartFromLeft( upper ) )
			: !lower->HasPoint( upper->Last() ) || q.Test( upper->IsTouchedByEndFromLeft( lowerStart ) );
	};
	// Style 3 allows a higher lower arc, with 4096 for 3072. The test on the upper start fails
	// only if three things come together: the upper arc does not start at its top, its end part
	// runs through its start, and the lower arc ends on it.
	return RateLowerStart( q, outermost, upperEnd )
		&& q.InRange( lower->Height(), 204, 512, q.Style( 3 ) ? 4096 : 3072, 7168, lower->Width() )
		&& q.Direction( SafeSegmentAngle( { SafeRectCenter( upper->Rect() ), SafeRectCenter( lower->Rect() ) } ),
			0, 38, 145, 180 )
		&& q.Test( upper->SourcePointIndex() == upper->TopExtremum() || !upperEnd->HasPoint( upper->First() )
			|| !upper->HasPoint( lower->Last() ) )
		&& ( upper->DestPointIndex() == lower->SourcePointIndex() || leavesOnLeft() )
		&& q.Direction( AngleClockWise( TangentAngle( upper ), TangentAngle( lower ) ), -100, -40, 160, 180 )
		&& RateWaist( q )
		&& q.InRange( upper->TotalLength(), 102, 204, 2048, 4096, lower->TotalLength() );
}

// Under a ring the lower arc starts on it, near its bottom.
static bool RateUnderRing( CQualityFrame& q )
{
	const auto lower = q.Arc(), upper = q.Arc( 2 );
	const CImageSegment tangent = q.Vars().Span( 0 );
	// Contact is tested first, so that commonPart is asked about arcs that touch; they may share
	// just one stretch. On a ring 80 high the start must lie less than 20 above the bottom. The
	// test for two different tangent ends has to precede the line built from them below.
	if( !( q.Test( upper->HasPoint( lower->First() ) )
		&& q.Test( commonPart( upper, lower )->NumberOfParts() == 1 )
		&& q.Test( LowerBy( upper->Bottom(), lower->First() ) < Part( 256, upper->Height() ) )
		&& q.InRange( lower->Curvature(), 204, 307, 1536, 2560, TangentExtent( lower ) )
		&& q.Test( upper->DistanceTo( lower->Last() ) > Part( 204, upper->Height() ) )
		&& q.Direction( TangentAngle( lower ), 45, 60, 190, 210 )
		&& q.InRange( upper->TotalLength(), 512, 716, 3072, 5120, lower->TotalLength() )
		&& q.Test( tangent.source != tangent.dest ) ) )
	{
		return false;
	}
	const TDistance depth = DistanceFromPointToLine( lower->First(), CreateImageLine( tangent.source, tangent.dest ) );
	// The same depth has to suffice twice, against the narrower arc and against the line
	// thickness.
	return q.AtLeast( depth, 0, 337, min( lower->Width(), upper->Width() ) )
		&& q.AtLeast( depth, 0, 1024, q.Vars().Distance( 1 ), 337 );
}

static void NativePatternC175( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Arc(), upper = q.Arc( 2 );
	if( !( RateMeeting( q ) && ( upper->IsCircle() ? RateUnderRing( q ) : RateUnderOpen( q ) ) ) ) {
		return;
	}
	const CImageRect frame = q.Frame();
	q.Vars().Set( 2, q.Tools()->ThicknessInRect( frame.TopHalf() ) );
	// The rectangle starts at 675 of 1024 parts of the height, so at about 198 in a frame 300
	// high.
	q.Vars().Set( 3, q.Tools()->ThicknessInRect( newRect( GetMiddlePoint( frame, 0, 675 ),
		newPoint( frame.right, frame.bottom ) ) ) );
	// For a lower arc that ends at its bottom. With its end at x 40, the upper right edge at 50
	// and its own at 60, -10 is less than 20 and the test holds; with 60, 40 and 70 it does not,
	// as 20 is more than 10.
	if( lower->DestPointIndex() == lower->BottomExtremum() && !q.Style( 3 ) ) {
		q.Test( RighterBy( lower->Last(), upper->Right() ) < RighterBy( lower->Right(), lower->Last() ), 512 );
	}
}

extern const CNativePatterns Patterns = { { 175, NativePatternC175 } };

} // namespace Native::C0175_BowlUnderBowl
