// First a small arc high above the base line. Then a body, which is a loop (1) or else a stem (2), with a left (3) and
// a right horn (4) on it and an optional spur below. Variables: 0 the body, 1 its slant, 2 the biggest contour.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C3896_LoopWithTwoHorns {

static TDistance SmallLetterHeight( const CNativeFrame& frame )
{
	return frame.Tools()->GetImagesHolder().GetMetrImage().SmallLetterHeight();
}

// Positive when the level is higher on the image than the base line, since y grows downwards. With
// the base line at y 100, a level of 70 gives 30 and a level of 110 gives a negative value.
static TDistance AboveBaseLine( const CNativeFrame& frame, CY level )
{
	return LowerBy( frame.Tools()->GetImagesHolder().GetMetrImage().AbsoluteBaseLine(), level );
}

// Rates the small arc. The checks are joined with &&, so the first one that returns false ends the
// rating, and the result of the whole expression is dropped because the outcome is kept through q.
// In the ratios here 1024 stands for the whole, so 512 means half.
static void NativePatternC3897( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	CAny any;
	q.Test( !arc->HasStartCurl() )
		&& q.Direction( TangentAngle( arc ), 35, 50, 125, 150, 512, 307 )
		&& q.AtLeast( LowerBy( arc->Last(), q.Rect().bottom ), -307, 0, q.Height(), 512 )
		&& ( arc->MaxStrictness() < q.LineThickness()
			|| q.AtMost( arc->MaxStrictness(), 51, 153, arc->Rect().DiagonalLength() ) )
		&& q.AtMost( arc->Curvature(), 768, 2048, preciseDistance( arc->Chord() ) )
		&& q.Take( any, any.AtLeast( AboveBaseLine( q, arc->Bottom() ), 256, 409, SmallLetterHeight( q ) )
			|| any.Constant( 512 ) )
		&& q.Test( !( AboveBaseLine( q, arc->Top() ) < SmallLetterHeight( q )
			&& AboveBaseLine( q, arc->Bottom() ) < Part( 512, SmallLetterHeight( q ) ) ), 512 )
		&& q.AtLeast( AboveBaseLine( q, q.Rect().bottom ), 204, 307, SmallLetterHeight( q ) );
}

// The way from the left to the right side of the loop runs over its top, or under its bottom.
static void PinLoopToWay( const CSetupFrame& s, CCalligraphLinearObject* way )
{
	CArcGenerator* const generator = s.ArcGenerator();
	// The way runs from left to right while the loop is drawn clockwise. The loop therefore meets
	// the last point of the way before the first one, and the points below are handed over in that
	// order: right end, bottom, left end.
	const TVectorImagePointIndex first = way->SourcePointIndex(), last = way->DestPointIndex();
	const TVectorImagePointIndex top = way->TopExtremum(), bottom = way->BottomExtremum();
	const bool startsFreely = way->IsBareStart( 0 ), endsFreely = way->IsBareEnd( 0 );
	// The top counts only if it lies inside the way and the left linearity is at least as large as
	// the right one. When both are equal, a way with its top at an end falls to the branch for the
	// bottom instead.
	if( top != first && top != last && way->LeftLinearity() >= way->RightLinearity() ) {
		// With two bare ends the way says nothing about how the loop closes, so just its top is
		// pinned as a middle point and the ends are left to the search.
		if( startsFreely && endsFreely ) {
			generator->LocalizeMiddleByPoint( s.At( top ), 0, CFit() );
			return;
		}
		// The loop starts at the top and passes the right end only if that end is attached to
		// something. The left end is added after the branches under the same condition, so a bare
		// end is never forced into the loop.
		generator->DefineLocalizationStartPoint( top );
		if( !endsFreely ) {
			generator->DefineLocalizationMiddleElement( way->GetEndPart( s.At( top ) ) );
		}
	} else {
		// A way that is a single point, or one that leans to the top although its top is one of
		// its ends, gives no usable hint. The generator then keeps what the caller has set.
		if( way->HasOnlyOnePoint() || way->LeftLinearity() > way->RightLinearity() ) {
			return;
		}
		if( startsFreely && endsFreely ) {
			generator->LocalizeMiddleByPoint( s.At( bottom ), 180, CFit() );
			return;
		}
		if( !endsFreely ) {
			generator->DefineLocalizationMiddlePoint( last );
		}
		// When the bottom is itself an end of the way it is not added here, as the end points are
		// dealt with on their own.
		if( bottom != first && bottom != last ) {
			generator->DefineLocalizationMiddlePoint( bottom );
		}
	}
	if( !startsFreely ) {
		generator->DefineLocalizationMiddlePoint( first );
	}
}

// Without a hole the loop is sought between the sides of the lower half.
static void LocalizeOpenLoop( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 716, 1024, 1024 ), 90 );
	// Angles grow from right (0) to down (90), so -170 and -10 look left and right and slightly
	// upwards. This finds the sides of the lower half rather than its corners.
	const CImagePoint left = s.At( tools->VectorExtremumInRect( s.Rect().BottomHalf(), -170 ) );
	const CImagePoint right = s.At( tools->VectorExtremumInRect( s.Rect().BottomHalf(), -10 ) );
	const auto way = tools->GetShortestWay( left, s.At( tools->TakeNearestVectorPoint( right ) ) );
	if( way->IsDefined() ) {
		PinLoopToWay( s, way );
	} else {
		// Without a way between the two sides nothing can be pinned. The jump limit is then set
		// anew from the line width instead of the height of the character.
		generator->SetMaxJump( 5 * StrokeWidthFromLine( s ) );
	}
}

// Sets up the search for the loop, which is optional because a stem may take its place. Direction
// and strictness are set first, since both the open and the closed case below build on them.
static void NativePatternC3898( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	const TDistance twoLines = 2 * StrokeWidthFromLine( s );
	s.MakeOptional( generator );
	generator->SetClockwise();
	generator->SetStrictness( twoLines );

	CConnectedContour* const outer = tools->GetBiggestContour( s.Rect() );
	s.Vars().Set( 2, outer );
	CConnectedContour* const hole = outer->IsDefined() ? tools->GetInternalContour( outer, s.Rect() ) : nullptr;
	// The case of no hole at all is joined here with that of a contour holding three or more large
	// holes, where large is measured by two line widths.
	if( hole == nullptr || outer->NumberOfLargeInside( twoLines ) >= 3 ) {
		generator->CleanUp();
	}
	// A hole shapes the loop only if it is bigger than two line widths and reaches low enough. At
	// a height of 100 its bottom must be less than 40 above the bottom of the character, otherwise
	// it is treated like an open loop. The null check has to come first.
	if( !( hole != nullptr && hole->IsDefined() && hole->Rect().DiagonalLength() > twoLines
		&& hole->Rect().bottom > s.Rect().bottom - Round( Part( 409, s.Height() ) ) ) )
	{
		LocalizeOpenLoop( s );
		return;
	}

	const auto ring = tools->GetCircumscribingCycle( hole );
	if( ring->IsDefined() ) {
		// Start and end are the same top point and the bottom lies between them, which makes the
		// search go once round the hole. If no ring is found, nothing is pinned and the open
		// search is not tried either.
		generator->DefineLocalizationStartPoint( ring->TopExtremum() );
		generator->DefineLocalizationMiddlePoint( ring->BottomExtremum() );
		generator->DefineLocalizationEndPoint( ring->TopExtremum() );
	}
}

// The search prefers a body at the bottom, with room for the horns above it.
static void PreferLowBody( CQualityFrame& q, CImageRect body )
{
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, body.bottom ), 0, 512, q.Height() );
	q.ForGenerator().AtLeast( LowerBy( body.top, q.Rect().top ), 0, 204, q.Height() );
}

// A long jump is forgiven at the very bottom of the character.
static bool RateJumpOfLoop( CQualityFrame& q )
{
	const auto loop = q.Arc();
	if( loop->MaxJumpLength() < Px( 1 ) ) {
		return true;
	}
	const CImageSegment jump = loop->MaxJump();
	// Both ends of the jump must lie in this strip, the lowest tenth of the character, for the
	// constant 819 to apply. If either is outside, that alternative is worth 0 and just the ratio
	// of the jump to the loop's extent along it can help.
	const CImageRect floor = q.RelativeRect( 0, 921, 1024, 1024 );
	CAny any;
	return q.Take( any, any.AtMost( loop->MaxJumpLength(), 512, 921, loop->Extent( SafeSegmentAngle( jump ) ) )
		|| any.Constant( floor.PtInRect( jump.source ) && floor.PtInRect( jump.dest ) ? 819 : 0 ) );
}

static void NativePatternC3899( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	PreferLowBody( q, loop->SafeRect() );
	// The mouth is the gap between the two ends. Up to one line width the loop counts as closed
	// and the group of checks for open loops is skipped. A wider mouth is measured twice, against
	// the height of the character and against the length of the loop.
	const TDistance line = StrokeWidthFromLine( q ), mouth = DistanceBetweenPoints( loop->First(), loop->Last() );
	( mouth <= line
			|| ( q.Test( !loop->IsCircle() )
				&& q.Test( !loop->SelfCrossAtEnd() )
				&& q.Test( !loop->SelfCrossAtStart() )
				&& q.AtMost( mouth, 153, 460, q.Height() )
				&& q.AtMost( mouth, 102, 614, loop->TotalLength() ) ) )
		&& ( !( loop->SelfCrossAtStart() && loop->SelfCrossAtEnd() )
			|| q.Test( loop->SourcePointIndex() == loop->DestPointIndex() ) )
		&& q.AtMost( loop->TotalStrictness(), 2048, 3072, line )
		&& q.AtMost( loop->MaxStrictness(), 1024, 1536, line )
		&& q.AtMost( loop->WhiteSegmentsLength(), 0, 614, loop->TotalLength() )
		&& q.AtLeast( loop->Rect().DiagonalLength(), 1024, 2048, line )
		&& RateJumpOfLoop( q );
}

// The stem is sought only when there is no loop.
static void NativePatternC3900( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// This relies on the loop having been decided already. When it is present, an empty stem is
	// allowed, so that the character can go on with element 1 as its body.
	if( s.Arc( 1 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 716, 1024, 1024 ), 90 );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 1024, 1024 ), CFit( 512 ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetMinLength( Part( 102, s.Height() ) );
}

// Rates the stem. It takes in a fixed 409 whatever its shape, and its place is passed to the
// search only when the direction is acceptable, with straight down (90) in the middle of the
// range.
static void NativePatternC3901( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	if( q.Constant( 409 ) && q.Direction( stem->Angle(), 30, 60, 120, 150 ) ) {
		PreferLowBody( q, stem->SafeRect() );
	}
}

// Leaves the body and its slant. A body whose top is well inside its sides is upright.
static void NativePatternC3902( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto body = vars.Linear( 0 );
	// Slot 0 has to be filled before the body is measured below. The horns read body and slant
	// from slots 0 and 1 and need not know whether the body is a loop or a stem.
	if( q.Arc( 1 ).IsPresent() ) {
		vars.SetLinear( 0, q.Arc( 1 ) );
	} else {
		vars.SetLinear( 0, q.Segment() );
	}
	if( !q.Test( body->Height() > Px( 1 ) ) ) {
		return;
	}
	const CImageRect rect = body->SafeRect();
	const CImagePoint top = body->Top();
	const int margin = Round( 2 * StrokeWidthFromLine( q ) );
	// With a line width of 3 the margin is 6, so sides at 10 and 50 make a top strictly between 16
	// and 44 upright. A body no wider than two margins can never pass this and gets its slant from
	// the angle. A top at the left corner with the centre 20 right and 20 below gives 45 - 90 =
	// -45.
	vars.SetDirection( 1, top.x > rect.left + margin && top.x < rect.right - margin ? 0
		: NormalizeAngle( SafeSegmentAngle( { top, SafeRectCenter( rect ) } ) - 90 ) );
}

// Settings common to both horns. The direction of turning is left to the callers, because the left
// horn turns clockwise and the right one counterclockwise.
static void SetHorn( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetStrictness( Part( 256, SmallLetterHeight( s ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// The left horn.
static void NativePatternC3903( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto body = s.Vars().Linear( 0 );
	const CImageRect rect = s.Rect();
	generator->SetClockwise();
	SetHorn( s );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	// The zone reaches one line width below the top of the body, so that an end touching the
	// body's stroke is still inside.
	const CImageRect above = newRect( SafeRectLeftTop( rect ),
		newPoint( rect.right, body->Rect().top + Round( StrokeWidthFromLine( s ) ) ) );
	generator->LocalizeEndByHypothesisChainEnd( above, body, CFit() );
	// A weaker second choice: the zone grows by half its size on every side, so 100 by 40 becomes
	// 200 by 80, and ends found there get the lower fit of 819.
	generator->LocalizeEndByChainEnd( RelativeRect( above, -512, -512, 1536, 1536 ), CFit( 819 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 512, 512 ), CFit( 512 ) );
}

// A horn runs down and inwards, and is neither a speck nor the whole character.
static bool RateRunOfHorn( CQualityFrame& q, bool runsOutwards )
{
	const auto horn = q.Linear();
	// The caller says what outwards means, since it is the opposite side for each horn. A horn
	// whose ends are level or exactly above each other passes both direction checks.
	return q.Test( horn->Last().y >= horn->First().y, 716 )
		&& q.Test( !runsOutwards, 716 )
		&& q.AtLeast( horn->TotalLength(), 716, 1536, StrokeWidthFromLine( q ) )
		&& q.AtMost( horn->Height(), 819, 921, q.FrameHeight() );
}

// Rates the left horn on its own. The result of the check for a bare start is not used to stop, so
// an attached start only costs quality. The hints for the search ask for a horn near the left and
// top edges with room to its right.
static void NativePatternC3904( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto horn = q.Linear();
	q.Test( horn->IsBareStart( Part( 153, q.Height() ) ), 819 );
	const CImageRect rect = horn->SafeRect();
	q.ForGenerator().AtMost( RighterBy( rect.left, q.Rect().left ), 0, 512, q.Width() );
	q.ForGenerator().AtLeast( RighterBy( q.Rect().right, rect.right ), 0, 204, q.Width() );
	q.ForGenerator().AtMost( LowerBy( rect.top, q.Rect().top ), 0, 409, q.Height(), 512 );
	RateRunOfHorn( q, horn->Last().x < horn->First().x )
		&& q.AtMost( horn->MaxJumpLength(), 51, 204, q.Height() )
		&& q.AtLeast( LowerBy( q.Rect().bottom, rect.bottom ), 102, 153, q.Height() );
}

// On a stem the horns have to be smoother than on a loop.
static bool RateDentsOfHorn( CQualityFrame& q )
{
	// At a height of 200 the lower limit is about 20 on a stem and 50 on a loop, while the upper
	// one is about 80 for both.
	return q.AtMost( q.Arc()->MaxStrictness(), q.Segment( 2 ).IsPresent() ? 102 : 256, 409, q.Height() );
}

// The part of a horn from its top on is long enough to have a direction of its own.
static bool HasOwnCourse( const CQualityFrame& q, CCalligraphArc* fall )
{
	// The caller takes the direction of this part only when this holds, and that of the whole horn
	// otherwise. A part that is too short, or that returns to its own start, would give a
	// meaningless angle.
	return q.LineThickness() < fall->TotalLength() && fall->SourcePointIndex() != fall->DestPointIndex();
}

static bool RateBendOfHorn( CQualityFrame& q )
{
	const auto horn = q.Arc();
	// Bending the wrong way is tolerated up to half of the main bend. The second condition keeps
	// nearly straight horns: with bends of 4 and 3 the first fails, but a line thickness of 5
	// still lets the horn through.
	return q.Test( horn->AntiCurvature() < Part( 512, horn->Curvature() )
		|| horn->AntiCurvature() < q.LineThickness() );
}

static void NativePatternC3905( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto horn = q.Arc();
	const auto body = q.Vars().Linear( 0 );
	if( !RateDentsOfHorn( q ) ) {
		return;
	}
	// Splits the horn at its highest point. The direction is judged on the falling part, so that a
	// curl or an upstroke before the top does not distort it.
	CCalligraphArc* const rise = horn->GetStartPart( horn->Top() );
	CCalligraphArc* const fall = horn->GetEndPart( horn->Top() );
	if( !( ( HasOwnCourse( q, fall ) ? q.Direction( TangentAngle( fall ), -30, 0, 90, 120 )
			: q.Direction( TangentAngle( horn ), -30, 0, 120, 170 ) )
		&& ( body->HasPoint( horn->Last() ) || q.AtMost( body->DistanceTo( horn->Last() ), 0, 307, q.Height() ) )
		&& q.Test( commonPartLength( body, horn ) == 0 )
		&& q.AtMost( LowerBy( horn->First(), body->Rect().top ), 204, 716, SafeRectHeight( body->Rect() ) ) ) )
	{
		return;
	}

	if( !q.Segment( 2 ).IsPresent() ) {
		// On a loop, a horn starting at least one line thickness away needs no further check. If
		// it starts closer it could be mistaken for a piece of the loop, so its bend is rated too.
		// The value of the expression is not needed, as the rating is made in the call.
		q.Arc( 1 )->DistanceTo( horn->First() ) >= q.LineThickness() || RateBendOfHorn( q );
		return;
	}
	CAny any;
	// These checks are for horns on a stem only, where no loop supports the reading: the horn must
	// be long, smooth and have a real falling part.
	q.AtLeast( horn->TotalLength(), 1024, 3072, StrokeWidthFromLine( q ) )
		&& q.AtMost( horn->TotalStrictness(), 1024, 1536, StrokeWidthFromLine( q ) )
		&& q.Test( fall->IsDefined() )
		&& q.Test( !fall->HasOnlyOnePoint() )
		&& q.Test( q.LineThickness() < fall->Height() || Part( 512, rise->Height() ) < fall->Height() )
		&& q.AtLeast( horn->Height(), 0, 102, q.Height(), 102 )
		&& q.Test( fall->SourcePointIndex() != fall->DestPointIndex() )
		&& q.Take( any, any.Direction( TangentAngle( fall ), 0, 30, 110, 110, 102, 102 ) || any.Constant( 102 ) );
}

// A tip that lies in a speck gives way to the extreme of the biggest contour. It counts as lying in the speck when it
// is on or below its bottom.
static CImagePoint AvoidSpeck( const CSetupFrame& s, CImagePoint tip )
{
	CImageTools* const tools = s.Tools();
	const TDistance reach = StrokeWidthFromLine( s );
	CConnectedContour* const speck = tools->GetBiggestContour( RectAround( tip, reach, reach ) );
	if( !speck->IsDefined() ) {
		return tip;
	}
	const CImageRect rect = speck->Rect();
	// For a speck spanning 10 to 14 across and 5 to 8 down, a tip at (12, 8) counts as lying in
	// it, but one at (12, 7) does not and is kept.
	if( !( rect.left <= tip.x && tip.x <= rect.right && rect.top <= tip.y && rect.bottom <= tip.y ) ) {
		return tip;
	}
	CConnectedContour* const letter = tools->GetBiggestContour( s.Frame() );
	if( !letter->IsDefined() ) {
		return tip;
	}
	// The contour's extreme is a pixel, while the search works with vector points, so the nearest
	// vector point is taken. The angle follows the slant of the body.
	const CContourPixel extreme = letter->Extremum( NormalizeAngle( s.Vars().Direction( 1 ) - 20 ) );
	return s.At( tools->TakeNearestVectorPoint( ContourPixelToImagePoint( extreme ) ) );
}

// The right horn starts at the extreme of what lies right of the left one.
static void NativePatternC3906( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Arc( 3 );
	const CImageRect rect = s.Rect();
	generator->SetCounterClockwise();
	SetHorn( s );
	// The left horn must be known by now, as its right side bounds this zone. The zone goes three
	// line widths below the top of the body, so it also covers tips that hang beside it.
	const CImageRect region = newRect( newPoint( left->Rect().right, rect.top ),
		newPoint( rect.right, s.Vars().Linear( 0 )->Rect().top + Round( 3 * StrokeWidthFromLine( s ) ) ) );
	// The slant turns the direction of search: for an upright body it is -35, up and to the right.
	// A slant of -45 makes it -80, nearly straight up, and one of 45 makes it 10, almost level to
	// the right.
	const TVectorImagePointIndex tip
		= s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( region, NormalizeAngle( s.Vars().Direction( 1 ) - 35 ) );
	// The index must be checked before it is turned into a point below.
	if( tip == NOT_FOUND ) {
		generator->CleanUp();
	} else {
		generator->LocalizeStartByChainEnd( newRect3( AvoidSpeck( s, s.At( tip ) ), Part( 102, s.Height() ) ) );
	}
	// The end is sought around the end of the left horn, because the two should come together at
	// the body.
	generator->LocalizeEndByChainEnd( newRect1( left->Last(), Part( 256, s.Width() ), Part( -256, s.Width() ),
		Part( 102, s.Height() ), Part( -307, s.Height() ) ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
}

static void NativePatternC3907( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto horn = q.Linear();
	// Unlike for the left horn, the check for a bare start heads the chain here, so the later
	// checks run only if it returns true.
	q.Test( horn->IsBareStart( Part( 153, q.Height() ) ), 819 )
		&& RateRunOfHorn( q, horn->Last().x > horn->First().x )
		&& q.AtLeast( LowerBy( q.Rect().bottom, horn->SafeRect().bottom ), 102, 204, q.Height() );
}

// The horns part well below their common top. The neck is what the left one has from their joint on.
static bool RateNotchBetweenHorns( CQualityFrame& q, CCalligraphLinearObject* common, CCalligraphLinearObject* neck )
{
	const auto right = q.Arc(), left = q.Arc( 3 );
	const auto stem = q.Segment( 2 );
	const CImageSegment top = commonTangent( left, right, -90 );
	// The distance has no sign, so it gives the depth below the line that joins both tops. The
	// checks before its use make sure that this line exists and has a length.
	const auto depthOf = [&]( CImagePoint point ) { return NonSignedDistanceFromPointToSegment( point, top ); };
	return q.Test( top.IsDefined() )
		&& q.Test( DistanceBetweenPoints( top.source, top.dest ) != 0 )
		&& ( stem.IsPresent()
			? q.Test( neck->IsDefined() && neck->HasOnlyOnePoint() )
				&& q.AtLeast( stem->Length(), 102, 409, max( right->TotalLength(), left->TotalLength() ) )
				&& q.AtLeast( LowerBy( stem->Top(), right->Top() ), 512, 819, right->Height() )
				&& q.AtLeast( depthOf( common->First() ), 0, 153, q.Height() )
			: q.AtLeast( min( depthOf( right->Last() ), depthOf( left->Last() ) ), 0, 153, q.Height(), 409 ) );
}

// Joined horns each have a part of their own, and end together.
static bool RateJoinedHorns( CQualityFrame& q, CCalligraphLinearObject* neck )
{
	const auto right = q.Arc(), left = q.Arc( 3 );
	const CImageRect both = RectUnion( right->Rect(), left->Rect() );
	return q.Test( neck->NumberOfParts() == 1 )
		&& q.Test( right->SafeRect().left >= neck->SafeRect().left, 716 )
		&& q.Test( left->SafeRect().right >= neck->SafeRect().right, 716 )
		&& q.AtLeast( right->TotalLength(), 512, 1228, StrokeWidthFromLine( q ) )
		&& q.AtLeast( left->TotalLength() - neck->TotalLength(), 512, 1228, StrokeWidthFromLine( q ) )
		&& q.Test( left->SelfCrossAtStart() || !right->HasPoint( left->First() ) )
		&& q.Test( right->SelfCrossAtStart() || !left->HasPoint( right->First() ) )
		&& q.Test( neck->HasPoint( left->Last() ) == neck->HasPoint( right->Last() ) )
		&& q.AtMost( SafeRectWidth( both ), 6144, 10240, SafeRectHeight( both ) );
}

// From its top the right horn falls to the left, down to the body.
static bool RateFallOfRightHorn( CQualityFrame& q )
{
	const auto horn = q.Arc();
	CCalligraphArc* const fall = horn->GetEndPart( horn->Top() );
	CAny any;
	return q.Test( !fall->HasOnlyOnePoint(), 716 )
		&& q.AtLeast( LowerBy( q.Vars().Linear( 0 )->SafeRect().top, fall->SafeRect().bottom ), -102, -51, q.Height() )
		&& ( HasOwnCourse( q, fall ) ? q.Direction( TangentAngle( fall ), 60, 90, 180, 180 )
			: q.Direction( TangentAngle( horn ), 60, 90, 210, 240 ) )
		&& ( !q.Segment( 2 ).IsPresent()
			|| ( q.Test( !fall->HasOnlyOnePoint() )
				&& q.Take( any, any.Direction( SafeSegmentAngle( fall->IsCircle() ? fall->Diameter()
					: fall->Tangent() ),
					70, 70, 150, 180, 102, 102 ) || any.Constant( 102 ) ) ) );
}

// Rates the right horn against the body and the left horn. First it must reach both, then the
// joint is worked out, and last come the notch, the joint itself, the distance to the loop and the
// level of the tops.
static void NativePatternC3908( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Arc(), loop = q.Arc( 1 ), left = q.Arc( 3 );
	const auto body = q.Vars().Linear( 0 );
	if( !( RateDentsOfHorn( q )
		&& ( body->HasPoint( right->Last() ) || q.AtMost( body->DistanceTo( right->Last() ), 204, 409, q.Height(),
			512 ) )
		&& ( left->HasPoint( right->Last() ) || q.AtMost( left->DistanceTo( right->Last() ), 0, 307, q.Height() ) )
		&& q.Test( commonPartLength( body, right ) == 0 ) ) )
	{
		return;
	}

	CCalligraphLinearObject* const common = commonPart( left, right );
	// If the horns share nothing, the neck stays undefined as well, and the checks below use this
	// to tell separate horns from joined ones.
	CCalligraphLinearObject* neck = common;
	if( common->IsDefined() ) {
		// The right horn comes down on the left one, which leads on to the body: so it is its own end that touches.
		if( !( q.Test( right->IsTouchedByEndFromLeft( left ) ) && q.Test( common->NumberOfParts() == 1 ) ) ) {
			return;
		}
		neck = left->GetEndPart( common->Last() );
	}
	RateNotchBetweenHorns( q, common, neck )
		&& ( neck->IsDefined() ? RateJoinedHorns( q, neck )
			: q.Test( IsAngleMore( q.Vars().Direction( 1 ), 10 ) || left->SafeRect().right < right->SafeRect().left ) )
		&& ( !( loop.IsPresent() && loop->ContainsPoint( left->SourcePointIndex() ) )
			|| ( q.AtLeast( loop->DistanceTo( right->First() ), 0, 256, q.Height() ) && RateBendOfHorn( q ) ) )
		&& RateFallOfRightHorn( q )
		&& q.AtMost( abs( LowerBy( right->SafeRect().top, left->SafeRect().top ) ), 512, 716, q.Height() );
}

// A spur is sought when something reaches below the loop.
static void NativePatternC3909( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto loop = s.Arc( 1 );
	generator->SetCanCreateNullHypothesis( true );
	if( loop.IsPresent() ) {
		generator->SetDirection( 90 );
		generator->SetLinearity( 5 * StrokeWidthFromLine( s ) );
		// If the lowest vector point of the character belongs to the loop as its own bottom, there
		// is nothing below to look for. Otherwise the spur is pinned to that lowest point and the
		// return skips the clean-up at the end.
		if( loop->BottomExtremum() != s.Tools()->VectorExtremumInRect( s.Rect(), 90 ) ) {
			generator->LocalizeEndByExtremum( s.Rect(), 90, CFit() );
			return;
		}
	}
	generator->CleanUp();
}

// Rates the spur, which must start on the lower half of the loop and meet it exactly once. One
// crossing or touching it again would be part of the loop's own drawing.
static void NativePatternC3910( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto loop = q.Arc( 1 );
	const CImageRect rect = loop->Rect();
	q.Test( loop->HasPoint( spur->First() ) )
		&& q.Test( numberOfIntersections( loop, spur ) == 1 )
		&& q.Test( spur->First().y >= rect.bottom - Round( Part( 512, SafeRectHeight( rect ) ) ) )
		&& ( !( IsAngleMore( spur->Angle(), 120 ) || IsAngleLess( spur->Angle(), 60 ) )
			|| q.AtMost( spur->Length(), 2048, 4096, StrokeWidthFromLine( q ) ) )
		&& q.AtMost( SafeRectWidth( RectUnion( spur->Rect(), rect ) ), 1126, 1331, SafeRectWidth( rect ), 512 );
}

// The letter does not float above the line. Its own base line is where the horns end.
static void NativePatternC3911( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const TCoordY bottom = q.Compound()->GetBoundingRectWithoutLastSubHypothesis().bottom;
	if( q.AtMost( AboveBaseLine( q, bottom ), 512, 716, SmallLetterHeight( q ) ) ) {
		// As y grows downwards, the smaller value is the higher of the two ends. The base line is
		// placed only after the height check has passed.
		q.PlaceLowerBaseLine( min( q.Arc( 3 )->Last().y, q.Arc( 4 )->Last().y ) );
	}
}

// Ties each pattern number to its function. Element numbers 1 to 4 are written into the functions,
// so the loop, stem and horns must keep their places when the structure of the character is
// changed.
extern const CNativePatterns Patterns = {
	{ 3896, SameAs( 74 ) }, { 3897, NativePatternC3897 }, { 3898, NativePatternC3898 },
	{ 3899, NativePatternC3899 }, { 3900, NativePatternC3900 }, { 3901, NativePatternC3901 },
	{ 3902, NativePatternC3902 }, { 3903, NativePatternC3903 }, { 3904, NativePatternC3904 },
	{ 3905, NativePatternC3905 }, { 3906, NativePatternC3906 }, { 3907, NativePatternC3907 },
	{ 3908, NativePatternC3908 }, { 3909, NativePatternC3909 }, { 3910, NativePatternC3910 },
	{ 3911, NativePatternC3911 } };

} // namespace Native::C3896_LoopWithTwoHorns
