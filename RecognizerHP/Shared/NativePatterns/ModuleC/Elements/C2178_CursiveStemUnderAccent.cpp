// A stem that may turn to the right at its foot (1), an upstroke that leads into it (2), an accent above (3), and
// perhaps a link between the stem and the accent (4). Variables: 0 the line thickness; 2 the stem's heel; 3 whether it
// has a foot; 4 whether that is short or missing; 5 the stem down to its lowest point; 6 the rectangle of the stem and
// the upstroke; 7 whether the accent hangs on them; 8 whether they form a loop.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/AccentOverStem.h>
#include <NativePatterns/ModuleC/Elements/Diacritics.h>
#include <NativePatterns/ModuleC/Elements/StrokesAtStem.h>

namespace Native::C2178_CursiveStemUnderAccent {

// A character that is a single plain stroke has no accent.
static bool IsSingleStroke( const CSetupFrame& s )
{
	// The way runs from the lowest point, direction 91 being downwards, up to the highest one at
	// -90. IsBareStart therefore asks about the lower end of the stroke.
	CImageTools* const tools = s.Tools();
	CConnectedContour* const outline = tools->GetContour( tools->Extremum( -90 ) );
	CCalligraphLinearObject* const way = tools->GetShortestWay( s.At( tools->VectorExtremumInRect( s.Rect(), 91 ) ),
		s.At( tools->VectorExtremumInRect( s.Rect(), -90 ) ) );
	// All conditions must hold: a single contour, a real way between the extremes, a bare lower
	// end and an outline whose convexity is not broken. IsDefined comes first, so that an absent
	// way is never asked about its points.
	return tools->NumberOfContours( Px( 2 ) ) == 1 && way->IsDefined() && !way->HasOnlyOnePoint()
		&& way->IsBareStart( 0 ) && outline->ConvexityCrash( Part( 1536, s.LineThickness() ) ) == 0;
}

// When the lowest contour is a letter's body by its height, the stem may end at its lower right tip.
static void LocalizeTipOfFoot( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	const auto tip = tools->VectorExtremumInRect( s.RelativeRect( 307, 716, 1024, 1024 ), 55 );
	CConnectedContour* const body = tools->GetContour( tools->Extremum( 90 ) );
	// The highest point is sought inside the rectangle of the lowest contour only, so an accent
	// above that has a contour of its own does not set where the way ends.
	const auto top = tools->VectorExtremumInRect( body->Rect(), -90 );
	// Both extremes may be missing. They are compared with NOT_FOUND here because s.At is applied
	// to them inside the block. The height window leaves out a contour too low to be a body and
	// one that fills nearly the whole frame.
	if( body->Height() < Part( 716, s.FrameHeight() ) && body->Height() > Part( 307, s.FrameHeight() )
		&& tip != NOT_FOUND && top != NOT_FOUND )
	{
		// The way starts at the tip, so the bare start required below is that of the foot. A way
		// that climbs too little is ignored, and the generator then keeps only the general
		// settings of the caller.
		CCalligraphLinearObject* const way = tools->GetShortestWay( s.At( tip ), s.At( top ) );
		if( way->IsDefined() && way->Height() > Part( 256, s.Height() ) && way->IsBareStart( 0 ) ) {
			s.ArcGenerator()->LocalizeEndByBareChainEnd( Rect( s.At( tip ) ), CFit( 512 ) );
		}
	}
}

static void NativePatternC2179( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	if( s.Height() < Px( 5 ) && s.Width() < Px( 5 ) ) {
		generator->CleanUp();
	}
	if( IsSingleStroke( s ) ) {
		generator->CleanUp();
	}
	// The rectangle spans the full width but only the lower part of the height, so the search is
	// tied to the region of the stem and not to that of the accent.
	generator->LocalizeMiddle( s.RelativeRect( 0, 614, 1024, 1024 ), CFit().Place( 90 ).Course( -90 ) );
	LocalizeTipOfFoot( s );
	// Strictness, here and the jump below are shares of the character's height, so the tolerance
	// grows with the size of the writing and not with the thickness of the pen.
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetCounterClockwise();
	generator->IgnoreCircle();
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	generator->DirectionStopAtStart( -110 );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetWrongArcsAbility();
}

static void NativePatternC2180( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	const TDistance line = q.LineThickness(), arm = 2 * line;
	// What the ForGenerator ratings return is dropped, here and for the height below, so neither
	// of them can end the function. The chain further down decides that.
	q.ForGenerator().AtMost( stem->MaxJumpLength(), 51, 307, stem->TotalLength(), 512 );
	const TDistance height = stem->Height();
	const CImageRect rect = stem->Rect();
	q.ForGenerator().AtLeast( height, 256, 358, q.Height(), 819 );
	// This holds a rating with a fallback: if the stem is too wide for its height, the first
	// alternative gives false and the constant 819 is used in its place.
	CAny any;
	// Each term runs only if those before it gave true, so the order matters. The last term asks
	// for a sharp bend with arms of two line thicknesses. It looks for the bend's place only when
	// there is one, and excuses a bend close to the top of the stem.
	if( !( q.Test( height > Part( 256, q.Height() ) )
		&& q.AtLeast( LowerBy( stem->GetEndPart( stem->Bottom() )->SafeRect().top, q.Rect().top ), 307, 512, q.Height(),
			409 )
		&& q.Test( LowerBy( q.Rect().bottom, rect.bottom ) < Part( 307, q.Height() ) )
		&& q.AtLeast( LowerBy( rect.top, q.Rect().top ), 0, 256, q.Height(), 921 )
		&& q.Take( any, any.AtMost( stem->Width(), 1024, 1536, height, 819 ) || any.Constant( 819 ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 409, max( stem->Width(), height ), 307 )
		&& q.AtMost( stem->Curvature(), 1536, 2560, TangentExtent( stem ), 512 )
		&& q.AtMost( TangentExtent( stem ), 1740, 2048, preciseDistance( stem->Tangent() ), 512 )
		&& q.Test( IsInSector( TangentAngle( stem ), -15, 130 ) )
		&& q.Test( !stem->SelfCrossAtStart() )
		&& ( !( stem->HasPointWithCurvature( arm, true )
				&& LowerBy( stem->PointOfMaxCurvature( arm, true ), rect.top ) > Part( 204, height ) )
			|| q.AngleAtMost( stem->MaxPointCurvature( arm, true ), 50, 80 ) ) ) )
	{
		return;
	}

	const CImagePoint start = stem->First();
	// This is the arc from its start to its lowest point. What follows that point is the foot,
	// which may rise again and must not disturb the tests of the head.
	CCalligraphArc* const descent = stem->GetStartPart( stem->Bottom() );
	// The start must be level with the top of the descent. The length up to the extremum at -95 is
	// then limited, which keeps any hook at the head short. The last term lets the whole stem
	// reach higher than its start only when the signed distance of the start from the tangent is
	// not positive.
	q.Test( start.y == descent->Top().y )
		&& q.AtMost( stem->GetStartPart( descent->Extremum( -95 ) )->TotalLength(), 1024, 2048,
			min( line, Part( 153, height ) ), 512 )
		&& ( DistanceFromPointToSegment( start, stem->GetPartBetween( stem->Top(), stem->Bottom() )->Tangent() ) <= 0
			|| q.Test( rect.top == start.y ) );
}

static CImagePoint HeelOf( CCalligraphArc* stem )
{
	// The heel is the point farthest out at a right angle to the stem's general direction. With 90
	// pointing down, a stem at 90 is searched at 180, its left side. One drawn to the right by its
	// foot, at 45, is searched at 135, its lower left.
	return stem->Extremum( NormalizeAngle( TangentAngle( stem ) + 90 ) );
}

// The stem in two parts, before and behind its heel. Sets variable 3 when there are two.
static bool RateStemWithFoot( CQualityFrame& q, CImagePoint heel )
{
	const auto stem = q.Arc();
	const TDistance line = q.LineThickness();
	const TDirection direction = TangentAngle( stem );
	// A heel at either end of the arc would leave one of the two parts empty, so both ends are
	// ruled out before the flag is set and the arc is cut. The flag is written before the
	// direction is rated, so it alone does not say that the stem was accepted.
	if( !( q.Test( heel != stem->First() )
		&& q.Test( heel != stem->Last() )
		&& q.Vars().Set( 3, true )
		&& ( IsInSector( direction, -15, 10 ) ? q.Constant( 512 )
			: q.Direction( direction, 10, 40, 90, 120, 512, 512 ) ) ) )
	{
		return false;
	}

	CCalligraphArc* const shin = stem->GetStartPart( heel );
	CCalligraphArc* const foot = stem->GetEndPart( heel );
	// A foot is measured on one of two scales by its length. With a line thickness of 4, a foot of
	// 20 still counts as short, and one of 21 is held to the narrower limits. At the far end, a
	// stem that crosses itself is judged by the size of that loop, any other by its bare end and
	// its curl, if it has one.
	return q.AtMost( shin->TotalStrictness(), 51, 256, shin->Height(), 512 )
		&& ( foot->TotalLength() > 5 * line ? q.AtMost( foot->TotalStrictness(), 51, 184, foot->TotalLength(), 409 )
			: q.AtMost( foot->TotalStrictness(), 51, 256, foot->TotalLength(), 512 ) )
		&& q.AtMost( shin->RightLinearity(), 307, 512, preciseDistance( shin->Tangent() ), 716 )
		&& q.AtLeast( foot->RightLinearity(), 0, 102, preciseDistance( foot->Tangent() ), 921 )
		&& q.Direction( TangentAngle( shin ), 50, 80, 150, 150, 716, 1024 )
		&& ( !stem->HasStartCurl() || q.AtMost( stem->StartCurl()->TotalLength(), 512, 1536, line, 921 ) )
		&& ( stem->SelfCrossAtEnd()
			? q.AtMost( stem->GetEndPart( stem->Last() )->Rect().DiagonalLength(), 102, 307, stem->Height(), 716 )
			: q.Test( stem->IsBareEnd( line ), 716 ) && ( !stem->HasEndCurl()
				|| q.AtMost( stem->EndCurl()->Rect().DiagonalLength(), 0, 307, stem->Height(), 614 ) ) );
}

// The stem has no foot, or one that is a small part of it.
static bool HasShortFoot( const CQualityFrame& q, CCalligraphArc* stem )
{
	// Without a foot the first condition settles the answer, and the heel is not computed.
	// Variable 3 must be set before this is called.
	return !q.Vars().Flag( 3 ) || stem->GetEndPart( HeelOf( stem ) )->TotalLength() < Part( 204, stem->TotalLength() );
}

// Leaves variables 0, 2 to 5 and 8.
static void NativePatternC2181( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc();
	const auto vars = q.Vars();
	// The thickness is stored so that the later patterns compare the upstroke, the accent and the
	// link with the same value.
	vars.Set( 0, q.LineThickness() );
	const CImagePoint heel = HeelOf( stem );
	vars.Set( 2, heel );
	// Two signs make a stem straight: its chord is nearly as long as its extent, and its heel lies
	// within one line thickness of the chord. In that case it has no foot, and curls or a crossing
	// at the end are refused. Otherwise it is rated in two parts. The variables are set inside the
	// chain, which relies on Set giving true even when it stores false, and variable 4 comes after
	// 3 because it is computed from it.
	const bool isStraight = preciseDistance( stem->Tangent() ) > Part( 921, TangentExtent( stem ) )
		&& NonSignedDistanceFromPointToSegment( heel, stem->Tangent() ) < q.LineThickness();
	( isStraight
			? vars.Set( 3, false )
				&& q.Direction( TangentAngle( stem ), 60, 80, 120, 130, 409, 0 )
				&& q.AtMost( stem->TotalStrictness(), 51, 256, max( stem->Height(), Part( 716, stem->TotalLength() ) ),
					512 )
				&& q.Test( !stem->HasStartCurl() )
				&& q.Test( !stem->HasEndCurl() )
				&& q.Test( !stem->SelfCrossAtEnd() )
			: RateStemWithFoot( q, heel ) )
		&& vars.SetArc( 5, stem->GetStartPart( stem->Bottom() ) )
		&& vars.Set( 4, HasShortFoot( q, stem ) )
		&& vars.Set( 8, false );
}

// The upstroke is followed backwards, from the stem. A stem with a foot can do without it.
static void NativePatternC2182( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto vars = s.Vars();
	// Variable 5 is left by the stem's pattern, so the stem has to be rated before the upstroke is
	// searched for.
	const auto stem = s.Arc( 1 ), descent = vars.Arc( 5 );
	// The upstroke may begin on the descent or at the stem's own start. The rectangle stops short
	// of the bottom of the descent, so a stroke that leaves at the very foot is not taken for an
	// upstroke.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( descent->Rect(), 0, 0, 1024, 921 ), descent, CFit() );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->SetClockwise();
	generator->SetStrictness( Part( 307, stem->Height() ) );
	generator->IgnoreCircle();
	generator->SetMaxJump( 3 * vars.Distance( 0 ) );
	generator->SetWrongArcsAbility();
	// Because the upstroke becomes optional here, the patterns that come after it must ask
	// IsPresent before they use it.
	if( vars.Flag( 3 ) ) {
		s.MakeOptional( generator );
		generator->AcceptSingleIntersections( descent, Part( 512, descent->Height() ), 1 );
	}
}

static void NativePatternC2183( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto upstroke = q.Arc();
	// As the upstroke is followed away from the stem, it should run down and to the left, between
	// 90 and 180. The allowed directions depend on how far the arc bulges to its left: with a
	// clear bulge they reach up to 200, otherwise they end at 180.
	q.Test( upstroke->TotalLength() > Part( 512, q.LineThickness() ) )
		&& q.AtMost( upstroke->WhiteSegmentsLength(), 102, 409, upstroke->TotalLength(), 204 )
		&& ( upstroke->LeftDimentionlessLinearity() >= Ratio( 204 )
			? q.Direction( TangentAngle( upstroke ), 75, 80, 180, 200, 819, 1024 )
			: q.Direction( TangentAngle( upstroke ), 80, 100, 150, 180, 1024, 307 ) )
		&& q.Test( !upstroke->HasStartCurl() )
		&& q.Test( upstroke->Curvature() < TangentExtent( upstroke ) )
		&& q.AtMost( upstroke->Curvature(), 153, 409, q.Height(), 512 )
		&& q.AtMost( upstroke->TotalStrictness(), 102, 409, preciseDistance( upstroke->Diameter() ), 614 )
		&& q.Test( !upstroke->SelfCrossAtStart() )
		&& q.Test( !upstroke->SelfCrossAtEnd() )
		&& q.Test( upstroke->LeftDimentionlessLinearity() < Ratio( 1024 ) )
		&& q.Test( upstroke->RightLinearity() < Part( 307, q.Height() ) );
}

// Of two arcs that do not meet, 0.
static int CountJoints( CCalligraphArc* a, CCalligraphArc* b )
{
	// Arcs that do not meet give an object that is not defined, not a null pointer, so IsDefined
	// has to be asked before the parts are counted.
	CCalligraphLinearObject* const common = commonPart( a, b );
	return common->IsDefined() ? common->NumberOfParts() : 0;
}

// Its far end lies clear of the stem, on the left.
static bool RateTipOfUpstroke( CQualityFrame& q )
{
	const auto upstroke = q.Arc();
	// The distance is signed, and positive on the left of the descent. It is measured against the
	// smaller of the line thickness and a share of the upstroke's length, so a short upstroke need
	// not reach as far out as a long one.
	return q.AtLeast( q.Vars().Arc( 5 )->SignedDistanceToPoint( upstroke->Last() ), 1024, 2560,
		min( q.Vars().Distance( 0 ), Part( 409, upstroke->TotalLength() ) ), 512 );
}

static bool RateUpstrokeWithOneJoint( CQualityFrame& q )
{
	const auto vars = q.Vars();
	const auto upstroke = q.Arc(), stem = q.Arc( 1 ), descent = vars.Arc( 5 );
	const CImagePoint start = upstroke->First(), end = upstroke->Last();
	const TDistance line = vars.Distance( 0 );
	// The two flags choose the terms below, each of which has the form "not this case, or this
	// rating". An upstroke that ends on the stem, or that starts there and ends on its right,
	// needs a stem with a foot. One that starts there and ends on its left needs a tip that lies
	// clear, and must not be long if it runs nearly level.
	const bool startsOnStem = descent->HasPoint( start ), endsOnStem = descent->HasPoint( end );
	return q.Test( startsOnStem || endsOnStem )
		&& q.AtMost( descent->DistanceTo( start ), 0, 1024, min( line, Part( 512, upstroke->TotalLength() ) ), 716 )
		&& ( !endsOnStem || ( q.Test( vars.Flag( 3 ) )
			&& q.Test( descent->SignedDistanceToPoint( start ) < 0 )
			&& RateReachOverFoot( q ) ) )
		&& ( !( startsOnStem && descent->SignedDistanceToPoint( end ) < 0 ) || ( q.Test( vars.Flag( 3 ) )
			&& q.AtMost( descent->DistanceTo( end ), 0, 1024, line, 716 )
			&& RateReachOverFoot( q ) ) )
		&& ( !( startsOnStem && descent->SignedDistanceToPoint( end ) > 0 ) || ( RateTipOfUpstroke( q )
			&& ( !IsInSector( TangentAngle( upstroke ), 150, -160 )
				|| q.AtMost( upstroke->TotalLength(), 409, 716, q.Height(), 716 ) ) ) )
		&& ( stem->Curvature() >= Part( 307, TangentExtent( stem ) )
			|| q.AtMost( LowerBy( upstroke->SafeRect().bottom, stem->SafeRect().bottom ), 307, 819, descent->Height(),
				512 ) );
}

// With two joints the upstroke closes a loop on the right of the stem. Sets variable 8.
static bool RateLoopOfUpstroke( CQualityFrame& q, CCalligraphLinearObject* common )
{
	const auto vars = q.Vars();
	const auto upstroke = q.Arc(), stem = q.Arc( 1 ), descent = vars.Arc( 5 );
	// The last point shared with the descent divides both arcs: it splits the upstroke into the
	// pieces before and after the crossing, and marks where the rest of the stem below the loop
	// begins.
	const CImagePoint crossing = common->Last();
	const TDistance height = stem->Height();
	const auto belowLoop = [&] { return stem->GetEndPart( crossing )->TotalLength(); };
	// Variable 8 is set before the tests. The loop needs a foot and an upstroke that starts on the
	// descent. Enough of the stem must remain below the crossing, the tops of both arcs must be
	// near each other in height, and beyond the last point common to stem and upstroke exactly one
	// vertex may still be shared.
	return vars.Set( 8, true )
		&& q.Test( vars.Flag( 3 ) )
		&& q.Test( descent->HasPoint( upstroke->First() ) )
		&& q.Test( upstroke->IsTouchedByEndFromLeft( descent )
			|| ( upstroke->GetEndPart( crossing )->IsTouchedByStartFromRight( descent )
				&& upstroke->GetStartPart( crossing )->IsTouchedByEndFromLeft( descent ) ) )
		&& ( upstroke->GetStartPart( crossing )->TotalLength() <= 0 || RateReachOverFoot( q ) )
		&& ( upstroke->IsTouchedByEndFromLeft( descent ) ? q.AtLeast( belowLoop(), 204, 409, height, 307 )
			: q.AtLeast( belowLoop(), 102, 307, height, 614 ) )
		&& q.InRange( LowerBy( upstroke->SafeRect().top, descent->SafeRect().top ), -358, -102, 102, 358, height,
			819, 819 )
		&& q.Test( stem->SourcePointIndex() == upstroke->SourcePointIndex()
			|| upstroke->IsTouchedByStartFromLeft( stem ) )
		&& q.Test( stem->GetEndPart( commonPart( upstroke, stem )->Last() )->CountCommonVerticesWith( common ) == 1 );
}

static bool RateJointsOfUpstroke( CQualityFrame& q )
{
	const auto upstroke = q.Arc(), stem = q.Arc( 1 ), descent = q.Vars().Arc( 5 );
	const TDistance line = q.Vars().Distance( 0 );
	CCalligraphLinearObject* const common = commonPart( descent, upstroke );
	// The descent ends at the lowest point of the stem, so an upstroke can miss it and still touch
	// the foot. That is why the whole stem is tested again here. An upstroke that stays apart has
	// to start close to the descent, on its left, and end clear of it.
	if( !common->IsDefined() ) {
		return q.Test( !hasCommonPoints( upstroke, stem ) )
			&& q.InRange( descent->SignedDistanceToPoint( upstroke->First() ), 0, 0, 0, 2560, line, 716, 409 )
			&& RateTipOfUpstroke( q )
			&& q.AtMost( LowerBy( upstroke->SafeRect().bottom, stem->SafeRect().bottom ), 0, 204, descent->Height() );
	}

	const int joints = common->NumberOfParts();
	// Length is measured along the upstroke from its extremum at -20, to the right and slightly
	// up. The first shared point must be nearer to it than the last, which fixes the order in
	// which the upstroke passes the stem.
	const auto fromShoulder = [&]( CImagePoint point ) {
		return upstroke->GetPartBetween( upstroke->Extremum( -20 ), point )->TotalLength();
	};
	CAny any;
	// More than two joints are refused at once, so exactly one of the two closing terms can apply.
	// The comparison of shared points is skipped when the common part has no length, as there is
	// then no order to check.
	return q.Test( joints <= 2 )
		&& q.Test( descent->HasPoint( upstroke->Last() ) || upstroke->IsBareEnd( line ), 716 )
		&& ( !( stem->SourcePointIndex() == upstroke->SourcePointIndex() && joints == 1 )
			|| q.Take( any, any.Direction( TangentAngle( upstroke ), 70, 80, 120, 140 )
				|| any.AtLeast( LowerBy( stem->SafeRect().bottom, upstroke->Last() ), 409, 614, stem->Height(),
					512 ) ) )
		&& ( common->TotalLength() <= 0 || q.Test( fromShoulder( common->First() ) < fromShoulder( common->Last() ) ) )
		&& ( !common->HasPoint( stem->Bottom() )
			|| q.AtMost( RighterBy( common->Last(), stem->SafeRect().left ), 307, 512, stem->Height() ) )
		&& ( joints != 1 || RateUpstrokeWithOneJoint( q ) )
		&& ( joints != 2 || RateLoopOfUpstroke( q, common ) );
}

// Where the lowest contour has a hole, the search prefers an upstroke that closes a loop.
static void NativePatternC2184( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upstroke = q.Arc(), stem = q.Arc( 1 );
	const TDistance line = q.Vars().Distance( 0 ), length = upstroke->TotalLength();
	CImageTools* const tools = q.Tools();
	CConnectedContour* const body = tools->GetContour( tools->Extremum( 90 ) );
	CConnectedContour* const hole = tools->GetInternalContour( body, body->Rect() );
	// Only a hole larger than the pen could leave by chance counts. With a line thickness of 4, a
	// diameter of 8 changes nothing and one of 9 makes the generator favour two joints. An
	// upstroke with one joint is not refused by this.
	if( hole->IsDefined() && preciseDistance( hole->Diameter() ) > 2 * line ) {
		q.ForGenerator().Test( CountJoints( stem, upstroke ) == 2, 665 );
	}
	q.ForGenerator().Test( upstroke->IsBareEnd( 0 ) || stem->HasPoint( upstroke->Last() ), 307 );
	// The upstroke must not end near the end of the stem, and its length is bounded three times:
	// against the whole stem, against the descent and, from below, against the stem's height. The
	// joints are rated only for arcs that pass these simpler tests.
	if( !( q.Test( DistanceBetweenPoints( upstroke->Last(), stem->Last() ) > Part( 1536, line ) )
		&& q.Test( length < Part( 1638, stem->TotalLength() ) )
		&& q.AtMost( length, 1228, 1792, q.Vars().Arc( 5 )->TotalLength(), 614 )
		&& q.AtLeast( length, 102, 153, stem->Height(), 614 )
		&& RateJointsOfUpstroke( q )
		&& q.AtMost( LowerBy( q.Rect().bottom, max( stem->Rect().bottom, upstroke->Rect().bottom ) ), 2048, 5120, line,
			204 ) ) )
	{
		return;
	}

	CCalligraphArc* const fall = upstroke->GetStartPart( upstroke->Bottom() );
	// If the upstroke falls only briefly to its lowest point, the top of the whole arc is used,
	// otherwise that of the falling part. With a line thickness of 4, a fall of 11 takes the whole
	// arc and one of 12 takes the fall alone.
	const int top = ( fall->TotalLength() < 3 * line ? upstroke->SafeRect() : fall->SafeRect() ).top;
	( !HasShortFoot( q, stem ) || CountJoints( stem, upstroke ) >= 2
			|| q.AtMost( LowerBy( upstroke->First(), top ), 0, 1024, line, 716 ) )
		&& ( LowerBy( upstroke->SafeRect().top, stem->SafeRect().top ) > Part( 204, stem->Height() )
			? q.AtMost( upstroke->RightLinearity(), 102, 153, q.Height(), 614 )
			: q.AtMost( upstroke->RightLinearity(), 153, 256, q.Height(), 512 ) );
}

// The head of the stem is free or joins the upstroke, and does not bend over from the right.
static void NativePatternC2185( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	// The upstroke may be absent, so each use of it here is guarded. Without one, only a bare
	// start can satisfy the test of the head.
	const auto upstroke = q.Linear();
	const auto stem = q.Arc( 1 );
	q.Test( ( upstroke.IsPresent() && stem->SourcePointIndex() == upstroke->SourcePointIndex() )
		|| stem->IsBareStart( vars.Distance( 0 ) ), 921 );
	// The shoulder is the upper left extreme of the descent. A head bends over from the right when
	// the way from the start to the shoulder runs leftwards: an angle of 180 leaves 90 after the
	// subtraction, which is more than 60, while 100 leaves only 10. A loop is exempt. The length
	// is rated last, so a stem that meets none of the earlier conditions is not charged.
	const auto shoulder = vars.Arc( 5 )->FindExtremum( -135 );
	if( shoulder != stem->SourcePointIndex()
		&& LowerBy( q.At( shoulder ), stem->SafeRect().top ) < Part( 307, stem->Height() )
		&& IsAngleMore( NormalizeAngle( SafeSegmentAngle( { stem->First(), q.At( shoulder ) } ) - 90 ), 60 )
		&& !vars.Flag( 8 )
		&& !q.AtMost( stem->GetStartPart( q.At( shoulder ) )->TotalLength(), 2048, 4096, vars.Distance( 0 ), 409 ) )
	{
		return;
	}
	// A stem whose end climbs back nearly to its own height is charged only if there is an
	// upstroke. Without one, the function adds nothing more.
	const bool endsHigh = LowerBy( stem->SafeRect().bottom, stem->Last() ) > Part( 716, stem->Height() );
	if( upstroke.IsPresent() ) {
		q.Test( !endsHigh, 716 ) && q.AtLeast( stem->Curvature(), 102, 204, TangentExtent( stem ), 614 );
	}
}

static void NativePatternC2186( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpAccentOverStem( s, 91 );
}

static void NativePatternC2187( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const TDistance line = q.LineThickness(), length = accent->Length();
	CAny any;
	// The first two tests of the ends concern short accents only and are passed by length alone
	// otherwise. The two further down ask for bare ends whatever the length, with a lower rating
	// as the price. A direction outside the range falls back to the constant 512.
	q.Test( length >= line )
		&& q.Test( length >= Part( 2560, line ) || accent->IsBareStart( 0 ) )
		&& q.Test( length >= Part( 1536, line ) || accent->IsBareEnd( Part( 1536, line ) ), 716 )
		&& RateLevelAndGapsOfAccent( q )
		&& q.Take( any, any.Direction( accent->Angle(), 30, 60, 140, 180, 512, 512 ) || any.Constant( 512 ) )
		&& q.Test( accent->IsBareStart( line ), 716 )
		&& q.Test( accent->IsBareEnd( line ), 921 )
		&& RateShapeOfAccent( q, 307, 409 )
		&& q.AtLeast( length, 1024, 2560, line, 512 );
}

static bool RateAccentOnStem( CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto stem = q.Arc( 1 );
	// The caller has made sure that stem and accent share points, so there is a common part to
	// work with. If the accent does not end where that part begins, the piece of it beyond the
	// first contact is rated by its own direction.
	CCalligraphLinearObject* const common = commonPart( stem, accent );
	return RateContactOfAccent( q, common, 921 )
		&& ( accent->DestPointIndex() == common->SourcePointIndex()
			|| q.Direction( accent->GetEndPart( common->First() )->Angle(), 10, 30, 150, 170 ) )
		&& ( stem->SourcePointIndex() != accent->DestPointIndex() || q.Vars().Flag( 8 )
			|| q.Test( IsAngleLess( accent->Angle(), 140 ) ) );
}

// A way of less than two line thicknesses leads from the start of the arc to the end of the accent.
static bool IsTiedTo( const CQualityFrame& q, CCalligraphArc* arc )
{
	// If no way exists, the answer is no. With a line thickness of 4, a way of 7 ties the two
	// together and one of 8 does not.
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( arc->First(), q.Segment()->Last() );
	return way->IsDefined() && way->TotalLength() < 2 * q.Vars().Distance( 0 );
}

// The accent ends at the start of the upstroke, or runs on into a part of it.
static bool RunsIntoUpstroke( const CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto upstroke = q.Arc( 2 );
	const CImagePoint end = accent->Last();
	// Two directions count as parallel when they differ by less than about 20 degrees: an accent
	// at 130 runs on into a part at 145, but not into one at 170. The comparisons of the end
	// points keep an empty part of the upstroke from being asked for its direction.
	const auto isParallel = [&]( CCalligraphArc* part ) {
		return IsInSector( AngleClockWise( accent->Angle(), TangentAngle( part ) ), -20, 20 );
	};
	return upstroke->HasPoint( end ) && ( upstroke->SourcePointIndex() == accent->DestPointIndex()
		|| isParallel( upstroke->GetStartPart( end ) )
		|| ( upstroke->DestPointIndex() != accent->DestPointIndex() && isParallel( upstroke->GetEndPart( end ) ) ) );
}

// An accent that hangs on the body costs. In a character without height every accent does. Sets variable 7.
static bool RateDetachmentOfAccent( CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto stem = q.Arc( 1 ), upstroke = q.Arc( 2 );
	const auto vars = q.Vars();
	// With a height of zero both flags become false, so the accent is treated as hanging on the
	// body without regard to where it ends.
	const bool isOffStem = !stem->HasPoint( accent->Last() ) && !IsTiedTo( q, stem ) && q.Height() != 0;
	const bool isOffUpstroke = !( upstroke.IsPresent() && ( RunsIntoUpstroke( q ) || IsTiedTo( q, upstroke ) ) )
		&& q.Height() != 0;
	if( isOffUpstroke ) {
		// The result is not used, so a contact lowers the rating but does not stop the function.
		// In a loop only the part of the upstroke after its last joint with the stem is examined.
		// Variable 8 is set only while an upstroke is being rated, which is why that branch does
		// not ask whether there is one.
		q.Test( !( vars.Flag( 8 )
			? hasCommonPoints( upstroke->GetEndPart( commonPart( stem, upstroke )->Last() ), accent )
			: upstroke.IsPresent() && upstroke->SourcePointIndex() != accent->DestPointIndex()
				&& hasCommonPoints( upstroke, accent ) ), 512 );
	}
	// A gap of exactly one line thickness already counts as detached: with a thickness of 4, a
	// distance of 4 does and one of 3 does not. An attached accent pays the constant first, and
	// then more if the upstroke forms no double joint or the stem has no foot.
	if( isOffStem && isOffUpstroke && distanceBetweenHypotheses( accent, stem ) >= vars.Distance( 0 ) ) {
		return vars.Set( 7, false );
	}
	return q.Constant( 512 )
		&& vars.Set( 7, true )
		&& q.Test( upstroke.IsPresent() && CountJoints( stem, upstroke ) == 2, 716 )
		&& q.Test( vars.Flag( 3 ), 614 );
}

// Leaves variables 6 and 7.
static void NativePatternC2188( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto stem = q.Arc( 1 ), upstroke = q.Arc( 2 );
	const auto vars = q.Vars();
	const CImagePoint start = accent->First();
	// An accent wholly on the right of the stem, with a start of its own, may not begin below and
	// to the left of the stem's start. Variable 6 must be set and widened by the upstroke before
	// the overlap of the accent with the body is measured. An accent that starts at the stem's own
	// starting point is refused later in the same chain.
	const bool startsApart = accent->SourcePointIndex() != stem->SourcePointIndex();
	( !( stem->SignedDistanceToPoint( start ) < 0 && stem->SignedDistanceToPoint( accent->Last() ) < 0 && startsApart )
			|| q.Test( !IsInSector( SafeSegmentAngle( { stem->First(), start } ), 90, 170 ) ) )
		&& vars.Set( 6, stem->Rect() )
		&& ( !upstroke.IsPresent() || vars.Widen( 6, upstroke ) )
		&& RateDepthOfAccent( q, vars.Distance( 0 ) )
		&& q.Test( startsApart )
		&& ( !upstroke.IsPresent() || q.Test( !upstroke->HasPoint( start ) ) )
		&& ( !hasCommonPoints( stem, accent ) || RateAccentOnStem( q ) )
		&& q.AtLeast( LowerBy( vars.Rect( 6 ).bottom, accent->SafeRect().bottom ), 307, 512,
			SafeRectHeight( vars.Rect( 6 ) ), 409 )
		&& RateDetachmentOfAccent( q )
		&& q.AtMost( LowerBy( min( vars.Rect( 6 ).top, accent->Rect().top ), q.Rect().top ), 2048, 5120,
			vars.Distance( 0 ), 409 );
}

static void NativePatternC2189( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto descent = s.Vars().Arc( 5 );
	const auto accent = s.Segment( 3 );
	// The link may start at the head of the stem, on its descent or at the end of the accent, but
	// the search looks for its end only on the accent.
	generator->LocalizeStartByHypothesisStart( s.Arc( 1 ) );
	generator->LocalizeStartByHypothesisChainEnd( descent->Rect(), descent, CFit() );
	generator->LocalizeStartByHypothesisEnd( accent );
	generator->LocalizeEndByHypothesisChainEnd( accent->Rect(), accent, CFit() );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetPenalizing();
}

static void NativePatternC2190( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// A link no longer than the line is thick would be lost within the strokes it joins.
	q.Test( q.Linear()->TotalLength() > q.LineThickness() );
}

static void NativePatternC2191( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Linear();
	const auto stem = q.Arc( 1 ), upstroke = q.Arc( 2 );
	const auto accent = q.Segment( 3 );
	const auto vars = q.Vars();
	const CImagePoint start = link->First(), end = link->Last();
	// One end has to lie exactly on its stroke, while the other may stop short by less than one
	// line thickness. A link that starts on the stem may also end on the upstroke instead of near
	// the accent.
	q.Test( ( stem->HasPoint( start )
			&& ( accent->DistanceTo( end ) < vars.Distance( 0 )
				|| ( upstroke.IsPresent() && upstroke->HasPoint( end ) ) ) )
		|| ( accent->HasPoint( end ) && stem->DistanceTo( start ) < vars.Distance( 0 ) ) );
}

// A link costs, unless it rises straight from the peak in which the stem and the upstroke meet.
static void RateLinkInWhole( CQualityFrame& q )
{
	const auto stem = q.Arc( 1 ), upstroke = q.Arc( 2 ), link = q.Arc( 4 );
	const auto vars = q.Vars();
	const TDistance line = vars.Distance( 0 ), length = link->TotalLength();
	const bool startsAtHead = stem->SourcePointIndex() == link->SourcePointIndex();
	// The exemption needs all three arcs to start at one point and the link to run almost straight
	// up, as -90 is upwards.
	if( !( startsAtHead && upstroke.IsPresent() && stem->SourcePointIndex() == upstroke->SourcePointIndex()
		&& IsInSector( TangentAngle( link ), -110, -80 ) ) )
	{
		// With a line thickness of 4, a link of 9 always costs here, and one of 6 only if it
		// starts at the stem's head. An accent that already hangs on the body has been charged for
		// it, so variable 7 spares the link this first cost, though not the second.
		if( ( length > 2 * line || ( length > line && startsAtHead ) ) && !vars.Flag( 7 ) ) {
			q.Constant( 614 );
		} else if( startsAtHead && link->DestPointIndex() == q.Segment( 3 )->SourcePointIndex() ) {
			q.Constant( 409 );
		}
	}
	// This cost is separate and can come on top of the one above. It concerns a link that closes a
	// second connection between stem and upstroke, well away from the upstroke's start, where
	// variable 8 has recorded no loop.
	if( upstroke.IsPresent() && upstroke->HasPoint( link->Last() ) && stem->HasPoint( link->First() ) && !vars.Flag( 8 )
		&& length > Part( 1536, line ) && DistanceBetweenPoints( upstroke->First(), link->First() ) > 2 * line
		&& DistanceBetweenPoints( upstroke->First(), link->Last() ) > Part( 1536, line ) )
	{
		q.Constant( 307 );
	}
}

// The whole. The upper base line lies on the stem or on the upstroke.
static void NativePatternC2192( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc( 1 ), upstroke = q.Arc( 2 );
	const auto accent = q.Segment( 3 );
	if( q.Arc( 4 ).IsPresent() ) {
		RateLinkInWhole( q );
	}
	// The second argument is true only for an accent that touches neither the stem nor the
	// upstroke. The upstroke is passed on even when it is absent.
	q.PlaceUpperBaseLine( TopOfStemWithHead( q.Linear( 1 ), q.Linear( 2 ) ),
		!hasCommonPoints( stem, accent ) && !( upstroke.IsPresent() && hasCommonPoints( upstroke, accent ) ) );
}

// A constant at namespace scope is local to its source file in C++ unless it is declared extern,
// so the word is needed for the table to be visible elsewhere. The entries go from stem to
// upstroke, accent, link and whole, which is also the order in which the shared variables are
// written and read.
extern const CNativePatterns Patterns = {
	{ 2178, SameAs( 232 ) }, { 2179, NativePatternC2179 }, { 2180, NativePatternC2180 },
	{ 2181, NativePatternC2181 }, { 2182, NativePatternC2182 }, { 2183, NativePatternC2183 },
	{ 2184, NativePatternC2184 }, { 2185, NativePatternC2185 }, { 2186, NativePatternC2186 },
	{ 2187, NativePatternC2187 }, { 2188, NativePatternC2188 }, { 2189, NativePatternC2189 },
	{ 2190, NativePatternC2190 }, { 2191, NativePatternC2191 }, { 2192, NativePatternC2192 } };

} // namespace Native::C2178_CursiveStemUnderAccent
