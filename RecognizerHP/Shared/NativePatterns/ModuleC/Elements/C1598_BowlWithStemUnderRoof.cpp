// A bowl (1), closed or almost, with a stem (2, an arc) down its right side, under a roof of a left (3) and a right
// slope (4). Variable 0 is the line thickness.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/SteepRoofs.h>

namespace Native::C1598_BowlWithStemUnderRoof {

// ---- The bowl ----

// The lower left contour is tall and has a big hole.
static bool HasClosedBowl( const CSetupFrame& s )
{
	// Angles run clockwise from 0 at the right through 90 straight down, so 135 points to the
	// lower left, and the contour at the extreme point in that direction is taken.
	// NativePatternC1599 uses the answer to set how wide a gap the bowl may have.
	CImageTools* const tools = s.Tools();
	CConnectedContour* const outline = tools->GetContour( tools->ExtremumInRect( s.Frame(), 135 ) );
	if( outline->Height() <= Part( 409, s.FrameHeight() ) ) {
		return false;
	}
	CConnectedContour* const hole = tools->GetInternalContour( outline, outline->Rect() );
	// IsDefined() goes first, as sizes mean nothing without a hole. Height and diagonal together
	// rule out a narrow slit: in a character 100 high, a hole 31 high passes the limit of about
	// 30, but has to be about 25 wide to bring its diagonal past 40.
	return hole->IsDefined() && hole->Height() > Part( 307, s.Height() )
		&& hole->Rect().DiagonalLength() > Part( 409, s.Height() );
}

static void NativePatternC1599( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 400 );
	generator->ProcessedSegmentsBound( 100 );
	generator->LocalizeMiddle( s.RelativeRect( 0, 614, 716, 1024 ), CFit().Place( 135 ).Course( -135 ) );
	generator->SetStrictness( Part( 256, s.Width() ) );
	generator->SetClockwise();
	generator->SetMinHeight( Part( 256, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetReverseSearchDirection();
	// A closed outline can be followed without leaving the ink, so no jump is allowed. Otherwise
	// the arc may cross a gap of up to 460/1024 of the larger of the height and three quarters of
	// the width: at 80 wide and 100 high that is max( 60, 100 ), a gap of about 44.
	generator->SetMaxJump( HasClosedBowl( s ) ? TDistance( 0 )
		: Part( 460, max( Part( 768, s.Width() ), s.Height() ) ) );
}

// The loops and curls at the ends of an open bowl are small.
static bool RateOpenBowlCurls( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const TDistance width = bowl->Width(), line = q.LineThickness();
	// At the start a loop is measured against the line thickness and a curl against the bowl's
	// width. At the end a self-crossing is judged by direction, and otherwise a curl has to be
	// narrow. Without an end curl the end must lie farther from the bowl's left edge for full
	// marks, 614/1024 of the width instead of 307/1024.
	return ( !bowl->SelfCrossAtStart()
		|| q.AtMost( bowl->GetStartPart( start )->Rect().DiagonalLength(), 2048, 4096, line ) )
		&& ( !bowl->HasStartCurl()
			|| q.AtMost( SafeSegmentWidth( { start, bowl->Tangent().source } ), 665, 819, width ) )
		&& ( bowl->SelfCrossAtEnd()
			? q.Direction( TangentAngle( bowl->GetStartPart( end ) ), 90, 90, 150, 200, 512, 614 )
			: !bowl->HasEndCurl() || ( q.Test( SafeSegmentWidth( { end, bowl->Tangent().dest } ) < Part( 665, width ) )
				&& q.Test( bowl->IsBareEnd( line ), 512 ) ) )
		&& q.AtMost( bowl->EndCurlLength(), 716, 1536, width, 153 )
		&& q.AtLeast( RighterBy( end, bowl->SafeRect().left ), 102, bowl->HasEndCurl() ? 307 : 614, width, 307 );
}

// It opens to the right, where the stem will close it, and is round up to its back.
static void RateOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const TDistance width = bowl->Width(), height = bowl->Height();
	// The arc runs clockwise from the lower lip to the upper one, so its tangent points upwards.
	// In a bowl 50 high the start gets full marks from 10 above the end to 15 below it, and the
	// rating falls until 25 above or 45 below.
	if( !( q.InRange( width, 204, 409, 1536, 3072, height, 614, 512 )
		&& q.AtLeast( LowerBy( bowl->SafeRect().bottom, start ), 0, 1536, q.LineThickness(), 716 )
		&& q.InRange( LowerBy( start, end ), -512, -204, 307, 921, height, 716, 102 )
		&& q.Direction( TangentAngle( bowl ), -220, -135, -20, -10, 819, 819 )
		&& q.InRange( bowl->Curvature(), 307, 614, 2048, 3072, TangentExtent( bowl ), 204, 204 )
		&& RateOpenBowlCurls( q ) ) )
	{
		return;
	}
	// The mouth is the smallest of up to three gaps, so a curl that reaches towards the other end
	// narrows it. The character's width stands in for an absent curl: with ends 50 apart, an end
	// curl 30 from the start and a width of 90, min( 50, 30, 90 ) gives 30.
	const TDistance mouth = min( DistanceBetweenPoints( start, end ),
		bowl->HasEndCurl() ? bowl->EndCurl()->DistanceTo( start ) : q.Width(),
		bowl->HasStartCurl() ? bowl->StartCurl()->DistanceTo( end ) : q.Width() );
	// A wide mouth has to face right, which the line from start to end shows by running upwards.
	// For a bowl 60 high and 40 wide the limit is about 36, so a mouth of 30 skips the direction
	// test.
	if( mouth > Part( 614, max( height, width ) )
		&& !q.Direction( SafeSegmentAngle( { start, end } ), -140, -110, -70, -30, 0, 512 ) )
	{
		return;
	}
	// Turning the tangent by -90 gives the direction of the back: a tangent of -90, straight up,
	// becomes -180, which is left. The part from the start to that extreme point then has to bulge
	// by at least 307/1024 of the distance between its ends for full marks.
	CCalligraphArc* const lower = bowl->GetStartPart( bowl->Extremum( NormalizeAngle( TangentAngle( bowl ) - 90 ) ) );
	q.Test( !lower->IsCircle() )
		&& q.AtLeast( lower->LeftLinearity(), 0, 307, preciseDistance( { lower->First(), lower->Last() } ), 614 );
}

static void NativePatternC1600( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.ForGenerator().AtMost( bowl->WhiteSegmentsLength(), 0, 307, bowl->TotalLength(), 512 );
	q.ForGenerator().Test( bowl->IsCircle(), 512 );
	const CImageRect rect = bowl->SafeRect(), character = q.Rect();
	if( !( q.AtMost( RighterBy( rect.left, character.left ), 307, 512, q.Width(), 921 )
		&& q.InRange( LowerBy( rect.top, character.top ), 204, 358, 614, 819, q.Height(), 819, 512 )
		&& q.AtMost( LowerBy( character.bottom, rect.bottom ), 153, 307, q.Height(), 409 )
		&& q.AtMost( bowl->MaxStrictness(), 102, 179, Part( 768, LargerSide( q ) ), 307 )
		&& q.AtMost( bowl->MaxJumpLength(), 716, 1024, bowl->Width(), 716 )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 102, 512, bowl->TotalLength(), 51 ) ) )
	{
		return;
	}
	if( !bowl->IsCircle() ) {
		RateOpenBowl( q );
		return;
	}
	// A ring has no mouth, so its proportions are checked instead. A chord of 60 across an extent
	// of 20 is a ratio of 3 and still gets full marks; the rating then falls until a ratio of 5.
	q.AtMost( bowl->InternalPartLength(), 307, 614, bowl->Height(), 614 )
		&& q.AtMost( preciseDistance( bowl->Chord() ), 3072, 5120,
			bowl->Extent( NormalizeAngle( SafeSegmentAngle( bowl->Chord() ) + 90 ) ), 614 );
}

// ---- The stem ----

static void NativePatternC1601( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	// The stem may run along the bowl's own stroke, so the full lock on the bowl is swapped for
	// one that holds during localization alone.
	generator->RemoveImageLock( bowl );
	generator->AddImageLockForLocalizationOnly( bowl );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 307, 1024, 1024 ), CFit().Place( 60 ) );
	// Where the bowl starts well above the bottom of the character, the stem is sought from that
	// very point, and then even the localization lock has to go. With a height of 100, a bowl
	// starting 40 above the bottom passes the limit of about 30; one starting 20 above it does
	// not.
	if( LowerBy( s.Rect().bottom, bowl->First() ) > Part( 307, s.Height() ) ) {
		generator->RemoveImageLock( bowl );
		generator->LocalizeStartByHypothesisStart( bowl );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->SetMinLength( Part( 256, s.Height() ) );
	generator->SetMaxJump( Part( 2560, s.Tools()->GetImagesHolder().GetStrokeWidthFromLine() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC1602( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	const TDistance arm = Part( 1536, q.LineThickness() );
	q.Test( !stem->SelfCrossAtStart() )
		&& q.AtMost( stem->StartCurlLength(), 2048, 4096, q.LineThickness() )
		&& q.AtMost( stem->EndCurlLength(), 204, 409, q.Width(), 512 )
		&& q.AtLeast( DistanceBetweenPoints( stem->First(), stem->Last() ), 102, 307, stem->Height() )
		&& q.Direction( TangentAngle( stem ), -15, 15, 110, 150, 716, 307 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->TotalLength(), 102 )
		&& q.AtMost( stem->TotalStrictness(), 51, 307, TangentExtent( stem ), 409 )
		&& q.InRange( LowerBy( stem->SafeRect().top, q.Rect().top ), 204, 307, 819, 921, q.Height(), 921, 512 )
		&& ( !stem->HasPointWithCurvature( arm, false )
			|| q.AngleAtLeast( stem->MaxPointCurvature( arm, false ), -150, -120, 409 ) );
}

static CImageSegment GetEnds( CCalligraphLinearObject* part )
{
	return { part->First(), part->Last() };
}

// The stem shares one stretch with the bowl, has a tail after it, and not much before it.
static bool RateStemAroundJoint( CQualityFrame& q, CCalligraphLinearObject* common, TDistance line )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	// Equal lengths show that the shared stretch is unbroken. Had the stem left the bowl for 5
	// between shared pieces of 10 and 8, its own part between the outer ends would measure 23
	// against 18, and the joint would be refused.
	if( !( q.AtLeast( RighterBy( common->SafeRect().left, bowl->SafeRect().left ), 0, 102, bowl->Width() )
		&& q.Test( stem->GetPartBetween( common->First(), common->Last() )->TotalLength() == common->TotalLength() ) ) )
	{
		return false;
	}
	CCalligraphArc* const tail = stem->GetEndPart( common->Last() );
	const TDistance height = bowl->Height(), lift = LowerBy( bowl->SafeRect().bottom, common->Last() );
	// A tail that closes on itself has no direction and gets a fixed mark. Otherwise a tail turned
	// more than 70 degrees clockwise from the right needs less lift: with a bowl 100 high, leaving
	// it 25 above the bottom meets the full limit of about 20, but not the 30 asked of a flatter
	// tail.
	if( !( q.AtLeast( tail->TotalLength(), 1024, 3072, max( line, Part( 153, height ) ), 563 )
		&& ( tail->IsCircle() || tail->SourcePointIndex() == tail->DestPointIndex()
			? q.Constant( 307 )
			: ( IsAngleMore( AngleClockWise( 0, SafeSegmentAngle( GetEnds( tail ) ) ), 70 )
					? q.AtLeast( lift, 0, 204, height, 409 ) : q.AtLeast( lift, 0, 307, height, 819 ) )
				&& q.AtMost( tail->LeftLinearity(), 409, 512, preciseDistance( GetEnds( tail ) ) ) ) ) )
	{
		return false;
	}
	CCalligraphArc* const head = stem->GetStartPart( common->First() );
	return q.AtMost( head->TotalLength(), 307, 614, stem->TotalLength(), 409 )
		&& ( head->TotalLength() <= Part( 2560, line )
			|| q.Direction( SafeSegmentAngle( GetEnds( head ) ), 70, 90, 135, 210, 512, 512 ) );
}

// The shared stretch runs straight down.
static void RateSharedSide( CQualityFrame& q, CCalligraphLinearObject* common )
{
	const auto bowl = q.Arc( 1 );
	const CImageSegment ends = GetEnds( common );
	// The indices are compared first because a single shared point has no direction or length to
	// rate.
	q.Test( common->SourcePointIndex() != common->DestPointIndex() )
		&& q.Direction( SafeSegmentAngle( ends ), 60, 80, 135, 150, 512, 512 )
		&& q.AtMost( common->RightLinearity(), 102, 307, preciseDistance( ends ), 716 )
		&& q.AtMost( common->LeftLinearity(), 102, 307, preciseDistance( ends ), 716 )
		// Always 1: no point is left of the rectangle.
		&& q.AtMost( RighterBy( bowl->SafeRect().left,
			bowl->Extremum( NormalizeAngle( SafeSegmentAngle( ends ) + 90 ) ) ),
			307, 512, bowl->Width(), 512 );
}

static void NativePatternC1603( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const TDistance line = q.LineThickness();
	// Stored before the first check, so that it is set even when the rating stops early;
	// NativePatternC1609 reads it back to test whether the stem's start is bare.
	q.Vars().Set( 0, line );
	const CImageRect rect = stem->SafeRect(), bowlRect = bowl->SafeRect();
	const TDistance height = max( stem->Height(), bowl->Height() );
	if( !( q.InRange( LowerBy( rect.top, bowlRect.top ), -409, -204, 307, 1024, height, 409, 819 )
		&& q.InRange( LowerBy( rect.bottom, bowlRect.bottom ), -409, -153, 307, 716, height, 409, 307 )
		&& q.AtMost( distanceBetweenHypotheses( bowl, stem ), 0, 204, bowl->Width() )
		&& q.AtLeast( RighterBy( rect.left, bowlRect.left ), 0, 1024, line )
		&& q.AtLeast( bowl->TotalLength(), 307, 716, stem->TotalLength(), 102 )
		&& ( bowl->IsCircle()
			? q.AtLeast( bowl->SignedDistanceToPoint( stem->Last() ), 1024, 3072, line, 819 )
			: q.AtLeast( RighterBy( stem->Last(), bowl->Last() ), 0, 2048, line, 819 )
				&& ( !bowl->HasStartCurl()
					|| q.Test( bowl->IsBareStart( line ) || stem->HasPoint( bowl->First() ) ) ) ) ) )
	{
		return;
	}
	CCalligraphLinearObject* const common = commonPart( stem, bowl );
	// Stem and bowl need not share a stretch. Without one, the distance between them, rated above,
	// is what ties them together, and the joint is not rated.
	if( common->IsDefined() && !RateStemAroundJoint( q, common, line ) ) {
		return;
	}
	CCalligraphLinearObject* const alongBowl = commonPart( bowl, stem );
	if( alongBowl->IsDefined() && alongBowl->TotalLength() > 0 ) {
		RateSharedSide( q, common );
	}
}

// ---- The roof ----

static void NativePatternC1604( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetSteepLeftSlope( s, 512 );
	LetSlopeCross( s, s.Arc( 1 ) );
}

static void NativePatternC1605( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSlopeCourse( q, 80, 110, 150, 180 ) && RateSlopeFinish( q )
		&& RateSlopeStartsAt( q, q.Segment()->SafeRect().top );
}

// What the slope shares with the bowl is one straight stretch.
static void NativePatternC1606( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment();
	CCalligraphLinearObject* const common = commonPart( slope, q.Arc( 1 ) );
	!common->IsDefined()
		|| q.Test( slope->GetPartBetween( common->First(), common->Last() )->Length() == common->TotalLength() );
}

static void NativePatternC1607( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 0, 1024, 716 ), CFit().Place( 0 ).Course( 60 ) );
	// Both slopes run down from the ridge, so the right one starts where the left one does.
	generator->LocalizeStartByHypothesisStart( s.Segment( 3 ) );
	SetSteepSlope( s, 60 );
	generator->AllowBlockedJump( s.Segment( 3 ), true );
	LetSlopeCross( s, s.Arc( 1 ) );
}

static void NativePatternC1608( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slope = q.Segment();
	RateSlopeCourse( q, 0, 60, 80, 120 )
		&& q.AtMost( slope->LeftDimentionlessLinearity(), 102, 307, 204 )
		&& q.AtMost( slope->RightDimentionlessLinearity(), 204, 409, 716 )
		&& q.Test( slope->IsBareEnd( q.LineThickness() ), 716 )
		&& RateSlopeStartsAt( q, slope->SafeRect().top );
}

// The roof is wide enough, and its ridge is over the bowl.
static void NativePatternC1609( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment(), left = q.Segment( 3 );
	const auto bowl = q.Arc( 1 ), stem = q.Arc( 2 );
	// Both slopes together are measured against the smaller of the character's width and one and a
	// half bowl widths. For a width of 100 and a bowl 40 wide the unit is 60, so full marks start
	// at a joint length of about 66.
	if( !( RateSteepRidge( q, left )
		&& q.AtLeast( slope->Length() + left->Length(), 512, 1126, min( q.Width(), Part( 1536, bowl->Width() ) ),
			102 ) ) )
	{
		return;
	}
	CCalligraphLinearObject* const ridge = commonPart( left, slope );
	// The reach has to be tested as not negative before it serves as the unit of the next measure.
	// A shared ridge is optional, but if there is one it must be in one piece with its centre near
	// the bowl's: under a roof 80 wide, up to 40 to either side gets full marks.
	const TDistance reach = RighterBy( slope->SafeRect().right, left->SafeRect().right );
	( !ridge->IsDefined()
			|| ( q.Test( ridge->NumberOfParts() == 1 )
				&& q.InRange( RighterBy( SafeRectCenter( ridge->Rect() ), SafeRectCenter( bowl->Rect() ) ),
					-1228, -512, 512, 1228, SafeRectWidth( RectUnion( slope->Rect(), left->Rect() ) ), 307, 512 ) ) )
		&& q.Test( reach >= 0 )
		&& q.AtLeast( RighterBy( slope->Last(), left->Last() ), 512, 819, reach )
		&& RateSlopesMatch( q, left )
		&& q.Test( slope->HasPoint( stem->First() ) || bowl->HasPoint( stem->First() )
			|| stem->IsBareStart( Part( 1536, q.Vars().Distance( 0 ) ) ), 819 )
		&& ( !bowl->IsCircle() || q.Test( bowl->SignedDistanceToPoint( slope->Last() ) >= 0 ) );
}

// The whole compound. Sets the upper base line over the bowl or the stem.
static void NativePatternC1610( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc( 1 ), stem = q.Arc( 2 );
	const auto touches = [&]( const CSegmentRef& slope ) {
		return hasCommonPoints( bowl, slope ) || hasCommonPoints( stem, slope );
	};
	// The smaller y is the higher point: with the bowl's top at 40 and the stem's at 32, the
	// stem's is taken.
	const CImagePoint top = bowl->Top().y > stem->SafeRect().top ? stem->Top() : bowl->Top();
	q.PlaceUpperBaseLine( top, !touches( q.Segment( 3 ) ) && !touches( q.Segment( 4 ) ) );
}

extern const CNativePatterns Patterns = {
	{ 1598, SameAs( 117 ) }, { 1599, NativePatternC1599 }, { 1600, NativePatternC1600 }, { 1601, NativePatternC1601 },
	{ 1602, NativePatternC1602 }, { 1603, NativePatternC1603 }, { 1604, NativePatternC1604 },
	{ 1605, NativePatternC1605 }, { 1606, NativePatternC1606 }, { 1607, NativePatternC1607 },
	{ 1608, NativePatternC1608 }, { 1609, NativePatternC1609 }, { 1610, NativePatternC1610 } };

} // namespace Native::C1598_BowlWithStemUnderRoof
