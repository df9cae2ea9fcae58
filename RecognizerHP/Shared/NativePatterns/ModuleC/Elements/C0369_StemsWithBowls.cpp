// A stem (1) with bowls on its right side: an upper one (2) that begins at the stem's top and a lower one that ends at
// its bottom, or a single one from top to bottom.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0369_StemsWithBowls {

// The stem is known when a steep, nearly straight way leads down the left side and the outline isn't hollow above.
static void NativePatternC369( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	const CImageRect frame = s.Frame();
	// The method goes on after CleanUp, so the calls below must cope with a width of zero.
	if( s.Width() == 0 ) {
		generator->CleanUp();
	}
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 200 );
	generator->SetLinearity( Part( 230, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMinHeight( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );

	// Directions are in degrees with 0 to the right and 90 down, so -135 gives the upper left
	// corner of the ink and 135 the lower left one.
	const CImagePoint leftTop = s.At( tools->VectorExtremumInRect( s.Rect(), -135 ) );
	const CImagePoint leftBottom = s.At( tools->VectorExtremumInRect( s.Rect(), 135 ) );
	// The outline between the two upper corners. A dip in it of at least a quarter of the height
	// rules out the short cut below, and the stem is then sought in the ordinary way.
	CSingleContourPart* const outline = tools->GetContourPart( tools->ExtremumInRect( frame, -135 ),
		tools->ExtremumInRect( frame, -45 ) );
	CCalligraphLinearObject* const way = tools->GetShortestWay( leftTop, leftBottom );
	const bool isHollow = outline->IsDefined() && outline->WhiteHillHeight( 90 ) >= Part( 256, s.Height() );
	// The way must cover over three quarters of the height. How straight it must be depends on its
	// width: in a character 80 wide, a way under 20 passes with a LinearitySum below about 0.15,
	// one from 20 to under 40 needs less than about 0.1, and a wider one is refused.
	if( !isHollow && way->IsDefined() && way->Height() > Part( 768, s.Height() )
		&& ( way->Width() < Part( 256, s.Width() )
			|| ( way->Width() < Part( 512, s.Width() ) && LinearitySum( way ) < Ratio( 102 ) ) )
		&& LinearitySum( way ) < Ratio( 153 ) )
	{
		// The search is bound to the way found, and the return keeps the looser places below from
		// being added to it.
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect() );
		return;
	}
	// Without such a way the stem's middle is looked for in a box starting at the left side, and
	// its start at a bare chain end within about a line thickness of the upper left corner.
	generator->LocalizeMiddle( newRect( GetMiddlePoint( frame.LeftSide(), 409 ), GetMiddlePoint( frame, 716, 768 ) ),
		CFit().Place( 180 ).Course( -80 ) );
	generator->LocalizeStartByBareChainEnd( newRect3( leftTop, s.LineThickness() ) );
}

static void NativePatternC370( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	const TDistance length = stem->Length(), span = length + Px( 1 );
	// The reference point is sought in the left half only, so a bowl reaching far out on the right
	// can't shift it.
	const auto leftmost = [&]( TDirection direction ) {
		return q.At( q.Tools()->VectorExtremumInRect( rect.LeftHalf(), direction ) );
	};
	// These three ratings stand outside the chain below, so each is made whatever the others
	// return. The last two compare the stem's ends with the ink's outermost points on the upper
	// and lower left: for a width of 64 the first limit is about 6 to the right of them.
	q.ForGenerator().AtLeast( stem->Height(), 0, 1024, q.Height() );
	q.ForGenerator().AtMost( RighterBy( stem->First(), leftmost( -110 ) ), 102, 1024, q.Width() );
	q.ForGenerator().AtMost( RighterBy( stem->Last(), leftmost( 120 ) ), 102, 1024, q.Width() );
	// Both ends must lie less than 60 % of the height from the top and bottom sides. That is wide
	// enough for a stem that stops well short of either. The chain then rates straightness, gaps
	// and slope, and stops at the first failure.
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), rect.BottomSide() ) < Part( 614, q.Height() ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->First(), rect.TopSide() ) < Part( 614, q.Height() ) )
		&& q.Test( stem->LeftLinearity() < Part( 256, length ) )
		&& q.Test( stem->RightLinearity() < Part( 256, length ) )
		&& q.AtMost( stem->LeftLocalLinearity( span ) + stem->RightLocalLinearity( span ), 153, 337, length, 204 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 45, 65, 135, 150 );
}

static void NativePatternC371( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// Both bowls are traced clockwise, which puts their bulge on the stem's right. This one is
	// tied by its start to the stem's top and the lower one in C374 by its end to the stem's
	// bottom, so the stem has to be there before either is sought.
	generator->LocalizeMiddleByDirection( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 512 ) ), -40 );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, max( s.Width(), s.Height() ) ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->IgnoreCircle();
	generator->AddImageLock( s.Tools()->GetSuspiciousSegmentsObject() );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 2 );
}

// White gaps are short, and the longest one isn't most of the arc.
static bool RateGaps( CQualityFrame& q, const CArcRef& arc, int maxPart )
{
	// Callers choose the share of white: 512 for the upper and the single bowl, 409 for the lower.
	// An arc without gaps skips the check of the longest one. Otherwise that gap must stay below
	// 80 % in both directions: in an arc 50 wide and 30 high, under about 40 across and 24 down.
	return q.AtMost( arc->WhiteSegmentsLength(), 0, maxPart, arc->TotalLength(), 204 )
		&& ( arc->WhiteSegmentsLength() <= 0
			|| ( q.Test( SafeSegmentWidth( arc->MaxJump() ) < Part( 819, arc->Width() ) )
				&& q.Test( SafeSegmentHeight( arc->MaxJump() ) < Part( 819, arc->Height() ) ) ) );
}

static void NativePatternC372( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.ForGenerator().AtLeast( arc->Height(), 0, 337, q.Height() );
	q.ForGenerator().AtLeast( arc->TotalLength(), 0, 1024, q.Height() );
	// Places the bowl in the upper part: for a height of 100 its bottom must be more than about 15
	// above the character's bottom, and its top less than about 33 below the character's top. The
	// tangent and the bulge are worked out only if the whole chain holds.
	if( !( q.Test( LowerBy( q.Rect().bottom, arc->Bottom() ) > Part( 153, q.Height() ) )
		&& q.Test( LowerBy( arc->Top(), q.Rect().top ) < Part( 337, q.Height() ) )
		&& q.Test( !arc->SelfCrossAtStart() )
		&& RateGaps( q, arc, 512 )
		&& q.AtMost( arc->MaxStrictness(), 81, 204, arc->Rect().DiagonalLength() )
		&& q.InRange( arc->Curvature(), 102, 204, 3072, 5120, TangentExtent( arc ), 204 ) ) )
	{
		return;
	}

	const CImageSegment tangent = arc->Tangent();
	// A quarter turn back from the tangent points away from the open side: for a tangent running
	// straight down, at 90, the bulge is the rightmost point.
	const CImagePoint bulge = arc->Extremum( NormalizeAngle( TangentAngle( arc ) - 90 ) );
	// If the bulge coincides with an end of the tangent, the arc doesn't really swell out, so it
	// is refused. How far the arc comes back up is measured at its last point when the tangent
	// ends there, otherwise at the top of the curl at its end. An arc whose first point is both
	// its highest and its rightmost gets 675.
	q.Test( bulge != tangent.source )
		&& q.Test( bulge != tangent.dest )
		&& q.AtLeast( arc->GetPartBetween( tangent.source, bulge )->Rect().DiagonalLength(), 0, 256,
			SafeRectWidth( arc->Rect() ) )
		&& ( tangent.dest == arc->Last()
			? q.AtMost( LowerBy( arc->Bottom(), arc->Last() ), 256, 768, arc->Height() )
			: q.AtMost( LowerBy( arc->Bottom(), arc->EndCurl()->Top() ), 409, 614, arc->Height() ) )
		&& q.Test( !arc->GetStartPart( arc->Top() )->HasPoint( arc->Last() ) )
		&& ( arc->SourcePointIndex() != arc->TopExtremum() || arc->SourcePointIndex() != arc->RightExtremum()
			|| q.Constant( 675 ) );
}

// The upper bowl begins at the stem's top, lies on its right and comes back to it, or near it.
static void NativePatternC373( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto stem = q.Segment( 1 );
	// For an upright stem at 90 across is 0, to the right; for one at 100 it is 10. Measuring
	// along and across the stem rather than by rows and columns lets the same limits serve slanted
	// stems.
	const TDirection along = stem->Angle(), across = NormalizeAngle( along - 90 );
	// The lowest angle allowed for the tangent depends on the arc's start: 0 if it lies on the
	// bowl's side of the stem, -15 if the stem touches the start from the left, and -10 otherwise.
	const TDirection from = stem->SignedDistanceToPoint( arc->First() ) < 0 ? 0
		: arc->IsTouchedByStartFromLeft( stem ) ? -15 : -10;
	CAny any;
	// Several positions are accepted either by height or by projection onto the stem, for on a
	// slanted stem a point may be further along it without being much lower. The chain keeps the
	// bowl's start near the stem's top and limits how far down its bottom may reach: for a stem
	// 100 high the limits are about 70 and 85.
	if( !( q.Direction( TangentAngle( arc ), from, 10, 130, 160, 307, 307 )
		&& q.ForGenerator().AtLeast( arc->Extent( across ), 0, 1024, arc->Extent( along ) )
		&& ( stem->HasPoint( arc->Last() ) || arc->IsBareEnd( 0 ) || q.ForGenerator().Constant( 675 ) )
		&& ( arc->Extremum( across ) != arc->Tangent().source || q.Constant( 512 ) )
		&& q.AtMost( LowerBy( stem->First(), arc->Top() ), 204, 512, q.Height(), 307 )
		&& q.Test( LowerBy( arc->Last(), stem->First() ) > 0
			|| ProjectionPointToSegment( arc->Last(), stem->GetSegment() ) > 0 )
		&& q.Take( any, any.AtLeast( LowerBy( arc->Bottom(), stem->First() ), 0, 153, stem->Height(), 102 )
			|| any.AtLeast( ProjectionPointToSegment( arc->Bottom(), stem->GetSegment() ), 0, 153, 102 ) )
		&& q.AtMost( LowerBy( arc->First(), stem->First() ), 204, 512, stem->Height(), 512 )
		&& ( arc->SourcePointIndex() == arc->TopExtremum()
			|| q.AtMost( LowerBy( stem->First(), arc->First() ), 307, 870, stem->Height(), 307 ) )
		&& q.AtMost( LowerBy( arc->Bottom(), stem->First() ), 716, 870, stem->Height(), 204 )
		&& q.AtMost( LowerBy( arc->Bottom(), arc->Last() ), 256, 512, arc->Height() ) ) )
	{
		return;
	}

	const CImageLine line = stem->GetLine();
	const CImageSegment tangent = arc->Tangent();
	const CImagePoint bulge = arc->Extremum( across );
	// Signed distances from the stem's line, negative on the bowl's side, as the minus sign in the
	// depth below shows.
	const TDistance start = DistanceFromPointToLine( tangent.source, line );
	// The greater value counts, so the end is judged by whichever of the two points lies less far
	// out on the bowl's side or further past the line.
	const TDistance end = max( DistanceFromPointToLine( arc->Last(), line ),
		DistanceFromPointToLine( tangent.dest, line ) );
	// The bowl's depth is the yardstick for both ends. With a depth of 40, a start level with the
	// bulge has the distance -40, which is -1024 parts and lies between the limits -1536 and -768.
	const TDistance depth = max( stem->DistanceTo( bulge ), -DistanceFromPointToLine( bulge, line ) );
	// An arc that starts beyond the line and doesn't end beyond it leans across the stem, so it
	// must also show enough curvature.
	if( !( q.InRange( start, -1536, -768, 768, 2048, depth )
		&& q.InRange( end, -1024, -512, 614, 1228, depth, 256, 204 )
		&& ( start <= 0 || end > 0 || q.AtLeast( arc->Curvature(), 204, 307, TangentExtent( arc ) ) ) ) )
	{
		return;
	}
	// The bowl may share a short stretch with the stem but mustn't follow it. With a depth of 30,
	// an arc 90 long and a stem 100 long, the three limits are 15, about 30 and 25, so the common
	// part must be shorter than 15. No common part at all is fine.
	CCalligraphLinearObject* const common = commonPart( stem, arc );
	( !common->IsDefined() || q.Test( common->TotalLength()
			< min( Part( 512, depth ), Part( 337, arc->TotalLength() ), Part( 256, stem->Length() ) ) ) )
		&& q.Test( DistanceBetweenPoints( stem->First(), arc->First() ) < Part( 409, arc->TotalLength() ) );
}

static void NativePatternC374( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// The places for the two ends overlap: the start lies from about 20 to 70 % of the height, the
	// end from about 40 % to the bottom. This leaves room for bowls that meet high or low.
	generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 0, 204 ), s.GetMiddlePoint( 1024, 716 ) ) );
	generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 0, 409 ), s.GetMiddlePoint( 1024, 1024 ) ) );
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 409, max( s.Width(), s.Height() ) ) );
	generator->IgnoreCircle();
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->AddImageLock( s.Tools()->GetSuspiciousSegmentsObject() );
}

static void NativePatternC375( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// Rated apart from the chain, so the length counts even if the bowl is refused below.
	// Curvature is taken twice in the chain: once against a permitted range and once more through
	// ForGenerator.
	q.ForGenerator().AtLeast( arc->TotalLength(), 0, 1024, q.Rect().DiagonalLength() );
	q.Test( LowerBy( q.Rect().bottom, arc->Bottom() ) < Part( 337, q.Height() ) )
		&& q.Test( !arc->SelfCrossAtStart() )
		&& RateGaps( q, arc, 409 )
		&& q.AtMost( arc->MaxStrictness(), 81, 179, arc->TotalLength() )
		&& q.InRange( arc->Curvature(), 51, 204, 1536, 2560, TangentExtent( arc ) )
		&& q.ForGenerator().AtLeast( arc->Curvature(), 0, 1024, TangentExtent( arc ) );
}

// The lower bowl's end against the stem. One that crosses itself there is measured at its tangent.
static bool RateLowerEnd( CQualityFrame& q, const CArcRef& arc, const CSegmentRef& stem, TDistance depth,
	bool isClosed )
{
	// The angle from the stem to the bowl's tangent, 0 when they are parallel; a lambda, since it
	// isn't needed once the distance has failed.
	const auto turn = [&] { return AngleClockWise( stem->Angle(), TangentAngle( arc ) ); };
	// An open bowl may stay further from the stem's line than a closed one. With a depth of 32 the
	// upper limits are about 10 and 45 for an open end, but 8 and 32 for a closed one. The limits
	// on the bowl's own side are the same for both.
	if( isClosed ) {
		return q.InRange( DistanceFromPointToLine( arc->Last(), stem->GetLine() ), -1024, -409, 256, 1024,
				depth, 307, 307 )
			&& q.Direction( turn(), -60, -35, 60, 90 );
	}
	const CImagePoint end = arc->SelfCrossAtEnd() ? arc->Tangent().dest : arc->Last();
	return q.InRange( DistanceFromPointToLine( end, stem->GetLine() ), -1024, -409, 337, 1433, depth, 307, 307 )
		&& q.Direction( turn(), -60, -35, 60, 100, 204, 204 );
}

// Bowls that meet have a common tangent, and both come near it between them; others end near the stem or each other.
static bool RateWaist( CQualityFrame& q, const CArcRef& upper, const CArcRef& arc, const CSegmentRef& stem,
	TDirection across )
{
	// Without common points, the upper bowl's end must be near the stem or near the lower bowl,
	// measured by the upper bowl's diagonal. The second is tried only if the first fails.
	if( !hasCommonPoints( upper, arc ) ) {
		const TDistance size = upper->Rect().DiagonalLength();
		CAny any;
		return q.Take( any, any.AtMost( stem->DistanceTo( upper->Last() ), 337, 675, size, 307 )
			|| any.AtMost( arc->DistanceTo( upper->Last() ), 337, 716, size, 307 ) );
	}

	const CImageSegment tangent = commonTangent( upper, arc, across );
	if( !q.Test( tangent.IsDefined() ) ) {
		return false;
	}
	// The smaller of the two distances counts, so one bowl running in deeply can't make up for
	// another that barely leaves the tangent. As a lambda it isn't worked out when the tangent is
	// a single point, which has no direction and gets 512 instead.
	const auto depth = [&] {
		const CImageLine line = SafeSegmentLine( tangent );
		return min( DistanceFromPointToLine( upper->Last(), line ), DistanceFromPointToLine( arc->First(), line ) );
	};
	return ( tangent.source == tangent.dest ? q.Constant( 512 )
			: q.AtLeast( depth(), 0, 256, stem->DistanceTo( GetMiddlePoint( tangent, 512 ) ), 307 ) )
		&& q.Test( numberOfIntersections( upper, arc ) < 2 );
}

static void NativePatternC376( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc(), upper = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// Both bowls together are compared with the stem's right edge, so one that begins further
	// right is no fault as long as the other comes close.
	const CImageRect bowls = RectUnion( upper->Rect(), arc->Rect() );
	// Settles the vertical order before any measuring across the stem: the lower bowl ends near
	// the stem's bottom and begins near or above the upper one's bottom. If the two bowls have
	// common points, the lower one's start must be among them.
	if( !( q.AtMost( RighterBy( bowls.left, stem->Rect().right ), 153, 768, SafeRectWidth( bowls ) )
		&& q.AtMost( LowerBy( arc->Bottom(), stem->Last() ), 358, 870, stem->Height(), 307 )
		&& ( LowerBy( stem->Last(), arc->Last() ) <= Part( 153, stem->Height() )
			|| q.AtMost( LowerBy( arc->Bottom(), arc->Last() ), 409, 1024, arc->Height(), 337 ) )
		&& q.AtMost( LowerBy( stem->Last(), arc->Last() ), 337, 614, stem->Height() )
		&& q.AtMost( LowerBy( stem->Last(), arc->Top() ), 716, 870, q.Height(), 337 )
		&& q.Test( LowerBy( arc->Top(), upper->Bottom() ) < Part( 614, max( arc->Height(), upper->Height() ) ) )
		&& q.AtMost( LowerBy( upper->Bottom(), arc->First() ), 337, 614, upper->Height() )
		&& q.Test( upper->HasPoint( arc->First() ) || !hasCommonPoints( upper, arc ) ) ) )
	{
		return;
	}

	const TDirection along = stem->Angle(), across = NormalizeAngle( along - 90 );
	const CImagePoint bulge = arc->Extremum( across );
	const TDistance depth = stem->DistanceTo( bulge );
	// If the upper bowl ends at its own furthest point and the lower one begins at its own, there
	// is no waist between them, and 307 is applied. Sizes are then compared: for a lower bowl 40
	// long along the stem, the inner limits for the upper are 20 and about 76. The end counts as
	// closed if the part after the bulge shares a point with the stem.
	if( !( ( upper->DestPointIndex() != upper->FindExtremum( across )
			|| arc->SourcePointIndex() != arc->FindExtremum( across ) || q.Constant( 307 ) )
		&& q.InRange( upper->Extent( along ), 102, 512, 1945, 3072, arc->Extent( along ) )
		&& q.InRange( upper->Extent( across ), 102, 307, 1536, 4096, arc->Extent( across ) )
		&& RateLowerEnd( q, arc, stem, depth, hasCommonPoints( stem, arc->GetEndPart( bulge ) ) ) ) )
	{
		return;
	}

	// The lower bowl's start touches neither the upper bowl nor the stem. On the bowl's side,
	// where the signed distance is negative, being near either of them will do; on the other side
	// only the distance to the stem counts.
	if( !hasCommonPoints( upper, arc ) && !stem->HasPoint( arc->First() ) ) {
		const TDistance side = stem->SignedDistanceToPoint( arc->First() );
		CAny any;
		if( !( side < 0
			? q.Take( any, any.AtMost( -side, 409, 1024, depth, 204 )
				|| any.AtMost( upper->DistanceTo( arc->First() ), 409, 768, depth ) )
			: q.AtMost( side, 409, 1024, depth, 204 ) ) )
		{
			return;
		}
	}
	if( !RateWaist( q, upper, arc, stem, across ) ) {
		return;
	}
	// As in C373, the bowl may run along the stem only briefly: with an arc 100 and a stem 80
	// long, the limits are about 33 and 16, and the smaller holds. If the stem's last point lies
	// on the bowl, the stem must also meet it by its end from the right side.
	CCalligraphLinearObject* const common = commonPart( stem, arc );
	( !common->IsDefined()
			|| q.Test( common->TotalLength() < min( Part( 337, arc->TotalLength() ), Part( 204, stem->Length() ) ) ) )
		&& ( !arc->HasPoint( stem->Last() ) || q.Test( stem->IsTouchedByEndFromRight( arc ) ) );
}

// The stem of a single bowl.
static void NativePatternC381( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// In a frame of 100 by 100 the middle is sought from 0 to about 65 across and 30 to 80 down.
	// Unlike C369, nothing is traced beforehand, so this box and the start's direction in the
	// upper half guide the search.
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 0, 307 ), s.GetMiddlePoint( 665, 819 ) ) );
	generator->LocalizeStartByDirection( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 512 ) ), -130 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetDirection( 90 );
	generator->BranchingStopAtEnd();
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMinLength( Part( 256, s.Height() ) );
}

static void NativePatternC382( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	// Both distances are used twice: first as ratings for the generator, then as firm limits. For
	// a height of 100 a stem that starts 50 below the top still passes, one that starts 65 below
	// doesn't.
	const TDistance below = LowerBy( q.Rect().bottom, stem->Last() ), above = LowerBy( stem->First(), q.Rect().top );
	q.ForGenerator().AtMost( below, 204, 614, q.Height() );
	q.ForGenerator().AtMost( above, 204, 768, q.Height() );
	// Measures the room to the right of the stem, which the bowl needs.
	q.ForGenerator().AtLeast( RighterBy( q.Rect().right, stem->Right() ), 0, 337, q.Width() );
	q.Test( below < Part( 614, q.Height() ) )
		&& q.Test( above < Part( 614, q.Height() ) )
		&& q.AtMost( stem->LeftLinearity(), 153, 256, length, 204 )
		&& q.AtMost( stem->RightLinearity(), 0, 204, length )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 30, 50, 135, 150 );
}

static void NativePatternC383( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 307, 0 ), s.GetMiddlePoint( 1024, 819 ) ) );
	generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 512 ) ) );
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 614, max( s.Height(), s.Width() ) ) );
	generator->IgnoreCircle();
	// The stem is locked for the bowl, and the next call makes an exception for single crossings,
	// which a bowl needs in order to reach or cross it.
	generator->AddImageLock( stem );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 2 );
	// A single bowl spans the whole character, so its path must be at least as long as the
	// character is high.
	generator->SetMinLength( s.Height() );
}

static void NativePatternC384( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// Judged without the stem, so TangentExtent is the measure for both unevenness and curvature.
	// At an extent of 40 the curvature limits are about 4, 8, 120 and 200, which admits flat bowls
	// as well as very deep ones.
	q.Test( !arc->SelfCrossAtStart() )
		&& q.Test( !arc->SelfCrossAtEnd() )
		&& RateGaps( q, arc, 512 )
		&& q.AtMost( arc->MaxStrictness(), 51, 204, TangentExtent( arc ) )
		&& q.InRange( arc->Curvature(), 102, 204, 3072, 5120, TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), -18, 0, 130, 160 );
}

static void NativePatternC385( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto stem = q.Segment( 1 );
	// The larger of the two serves as the measure for the ends' distances, so a narrow bowl on a
	// long stem isn't held to a tiny tolerance.
	const TDistance height = stem->Height(), size = max( arc->Width(), stem->Length() );
	const auto bulge = [&] { return arc->Extremum( NormalizeAngle( stem->Angle() - 90 ) ); };
	// Negative on the bowl's side of the stem's line and positive once the point has crossed it.
	const auto toLine = [&]( CImagePoint p ) { return DistanceFromPointToLine( p, stem->GetLine() ); };
	CAny any;
	// The ends may be judged by the stem's prolonged line or by the stem itself, since a bowl may
	// begin or end past the stem's tips. The final limit depends on the side: for a stem 100 high,
	// an end on the bowl's side or on the line has 40 as its upper limit above the stem's bottom,
	// one that has crossed has about 55.
	if( !( q.AtMost( LowerBy( stem->First(), arc->Top() ), 409, 1740, height, 256 )
		&& q.AtMost( LowerBy( arc->Bottom(), stem->Last() ), 307, 1024, height, 307 )
		&& q.AtMost( LowerBy( arc->First(), stem->First() ), 337, 614, height, 256 )
		&& ( !commonPart( stem, arc )->IsDefined()
			|| q.Test( commonPart( stem, arc )->TotalLength() < Part( 337, stem->Length() ) ) )
		&& q.InRange( -DistanceFromPointToSegment( bulge(), stem->GetSegment() ), 153, 307, 2048, 3072, arc->Height() )
		&& q.InRange( TangentExtent( arc ), 409, 614, 1792, 4096, height )
		&& q.Take( any, any.InRange( toLine( arc->First() ), -512, 0, 512, 870, size, 0, 512 )
			|| any.InRange( stem->SignedDistanceToPoint( arc->First() ), -512, 0, 512, 870, size, 0, 512 ) )
		&& q.Take( any, any.InRange( toLine( arc->Last() ), -512, -102, 512, 870, size, 204, 512 )
			|| any.InRange( stem->SignedDistanceToPoint( arc->Last() ), -512, -102, 512, 870, size, 204, 512 ) )
		&& q.AtMost( LowerBy( stem->Last(), arc->Last() ), 204, toLine( arc->Last() ) <= 0 ? 409 : 563,
			height, 512 ) ) )
	{
		return;
	}
	// A bowl that ends on the stem must share its last point or come in with the stem on its left.
	// The return keeps the rules for a crossing bowl from being applied to it.
	if( stem->HasPoint( arc->Last() ) ) {
		q.Test( stem->DestPointIndex() == arc->DestPointIndex() || arc->IsTouchedByEndFromLeft( stem ) );
		return;
	}

	// The bowl may cross the stem near its bottom and go on a little.
	CCalligraphArc* const lower = arc->GetPartBetween( arc->Right(), arc->Last() );
	// Only the part after the rightmost point is looked at, so a contact near the bowl's start
	// doesn't count. If it has no stretch in common with the stem, there is no tail to judge and
	// the ratings above stand.
	if( !hasCommonPoints( stem, lower ) || !commonPart( stem, lower )->IsDefined() ) {
		return;
	}
	// What is left of the bowl after it leaves the stem. It must be under half the arc, so at most
	// 49 of 100, have the stem on its right as it sets off, and begin below the stem's middle.
	CCalligraphArc* const tail = arc->GetEndPart( commonPart( lower, stem )->Last() );
	q.Test( tail->TotalLength() < Part( 512, arc->TotalLength() ) )
		&& q.Test( tail->IsTouchedByStartFromRight( stem ) )
		&& q.Test( LowerBy( tail->First(), stem->GetMiddlePoint( Ratio( 512 ) ) ) > 0 )
		&& q.AtMost( LowerBy( stem->Last(), tail->First() ), 204, 337, height, 512 );
}

// Numbers 369 to 376 deal with a stem and two bowls, 381 to 385 with a stem and a single one.
// RateGaps serves both groups, so a change there affects C372, C375 and C384.
extern const CNativePatterns Patterns = {
	{ 369, NativePatternC369 }, { 370, NativePatternC370 }, { 371, NativePatternC371 }, { 372, NativePatternC372 },
	{ 373, NativePatternC373 }, { 374, NativePatternC374 }, { 375, NativePatternC375 }, { 376, NativePatternC376 },
	{ 381, NativePatternC381 }, { 382, NativePatternC382 }, { 383, NativePatternC383 }, { 384, NativePatternC384 },
	{ 385, NativePatternC385 } };

} // namespace Native::C0369_StemsWithBowls
