// A wave traced upwards, its lower bowl (1) and then its upper one (2), under a caron (3). Optional segments: a spur
// between the wave's top and the caron's tip (4), a lead-in at the upper bowl (5), a flick at the lower bowl's start
// (6). Variables: 0 the stroke width, 1 the rising end of the lower bowl, 2 the rectangle of the wave.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3319_WaveUnderCaron {

// Finds the extreme point of the frame in the given direction and takes the contour it lies on: 90
// gives the lowest contour, -90 the highest. With all the ink joined, both calls give the same
// one.
static CConnectedContour* OutermostContour( const CNativeFrame& frame, TDirection direction )
{
	return frame.Tools()->GetContour( frame.Tools()->ExtremumInRect( frame.Frame(), direction ) );
}

// A count of 1 means that the strokes are joined. The bowls' patterns use this to refuse jumps and
// to doubt a bare end where one bowl should run into the other.
static int CountContours( const CNativeFrame& frame )
{
	return frame.Tools()->NumberOfContours( Px( 1 ) );
}

// When the lowest contour is the whole wave, the search keeps to the way from its lower left end to its top.
static void SearchAlongWave( const CSetupFrame& s )
{
	CConnectedContour* const lowest = OutermostContour( s, 90 );
	CConnectedContour* const highest = OutermostContour( s, -90 );
	const TDistance height = s.FrameHeight();
	// At a frame height of 1000, a lowest contour over about 700 high is enough by itself. One
	// over 400 will do if the highest contour is under 300, which then leaves the caron apart.
	// Otherwise the search stays unrestricted.
	if( !( lowest->Height() > Part( 716, height )
		|| ( lowest->Height() > Part( 409, height ) && highest->Height() < Part( 307, height ) ) ) )
	{
		return;
	}
	// The way starts at the leftmost ink low down, direction 170, and goes to the upper left
	// extreme of the lowest contour. Both indices have to be checked before At() turns them into
	// points.
	const TVectorImagePointIndex from = s.Tools()->VectorExtremumInRect( s.RelativeRect( 0, 716, 921, 1024 ), 170 );
	const TVectorImagePointIndex to = s.Tools()->VectorExtremumInRect( lowest->Rect(), -120 );
	if( from == NOT_FOUND || to == NOT_FOUND ) {
		return;
	}
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( s.At( from ), s.At( to ) );
	// The way is used if it looks like a wave: it starts at a bare end, touches the bottom of the
	// rectangle, is high enough and spreads sideways. The spread is taken across the line between
	// its ends: for a line at -90 it is measured at 0, and a straight stroke would have almost
	// none. IsDefined() comes first because the other tests need points.
	if( way->IsDefined() && !way->HasOnlyOnePoint() && way->IsBareStart( 0 )
		&& way->Extent( NormalizeAngle( SafeSegmentAngle( { way->First(), way->Last() } ) + 90 ) ) > Part( 204, height )
		&& way->SafeRect().bottom == s.Rect().bottom && way->Height() > Part( 409, s.Height() ) )
	{
		s.SearchOnlyAlong( s.ArcGenerator(), way );
	}
}

// Common to both bowls, which differ in strictness: 153 for the lower one and 102 for the upper.
static void SetBowlOfWave( const CSetupFrame& s, int strictness )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetStrictness( Part( strictness, s.Height() ) );
	// With one contour there is no gap to bridge, so the jump is set just for ink in several
	// pieces.
	if( CountContours( s ) > 1 ) {
		generator->SetMaxJump( Part( 358, s.Height() ) );
	}
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
}

// The lower bowl is sought by its middle, in about the lowest third of the rectangle.
// Counterclockwise takes it from the lower left along the bottom and up on the right, the way
// SearchAlongWave runs too.
static void NativePatternC3320( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	SearchAlongWave( s );
	generator->LocalizeMiddle( s.RelativeRect( 0, 665, 1024, 1024 ), CFit().Place( 90 ) );
	generator->SetCounterClockwise();
	SetBowlOfWave( s, 153 );
}

// Serves both bowls when they are rings, in place of the tests on tangents and curls, which need
// two separate ends. The chord is compared with the extent across it: 20 against 20 gives 1024,
// well inside the inner bounds, while 8 against 20 falls at the outer bound of 409.
static bool RateClosedBowl( CQualityFrame& q )
{
	const auto ring = q.Arc();
	return q.Constant( 768 )
		&& q.InRange( preciseDistance( ring->Chord() ), 409, 819, 3072, 5120,
			ring->Extent( NormalizeAngle( SafeSegmentAngle( ring->Chord() ) - 90 ) ) )
		&& q.Test( !ring->HasInternalPart() );
}

// Rates the lower bowl by itself in three steps: ratings for the generator, a gate that ends the
// pattern when it fails, and then separate tests for a ring and for an open bowl.
static void NativePatternC3321( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const TDistance height = q.Height(), size = bowl->Rect().DiagonalLength();
	// The results of the ForGenerator() ratings are dropped, so none of them ends the pattern; the
	// gate further down does that.
	q.ForGenerator().AtLeast( bowl->TotalLength(), 204, 409, height, 921 );
	q.ForGenerator().AtMost( HigherBy( bowl->Bottom(), q.Rect().bottom ), 0, 307, height, 716 );
	// A ring, or a start that crosses the bowl itself, has no free tip whose height above the
	// bottom could be rated.
	if( !bowl->IsCircle() && !bowl->SelfCrossAtStart() ) {
		q.ForGenerator().AtLeast( HigherBy( bowl->First(), bowl->SafeRect().bottom ), 0, 102, height, 819 );
	}
	q.ForGenerator().Test( !bowl->IsBareEnd( 0 ), 921 );

	// The length needed depends on the lowest contour. At a height of 100 for both rectangle and
	// frame, a bowl over 20 long is enough if that contour is at most 25 high; otherwise the bowl
	// must be over 25 itself. Where all the ink is one contour, a bare end is marked down, since
	// the bowl should run on into the upper one.
	if( !( q.Test( HigherBy( bowl->SafeRect().bottom, q.Rect().bottom ) < 6 * q.LineThickness() )
		&& q.Test( bowl->TotalLength() > Part( 204, height ) )
		&& q.Test( OutermostContour( q, 90 )->Height() <= Part( 256, q.FrameHeight() )
			|| bowl->TotalLength() > Part( 256, height ) )
		&& q.Test( CountContours( q ) != 1 || !bowl->IsBareEnd( 0 ), 204 )
		&& q.InRange( bowl->Height(), 102, 204, 4096, 8192, bowl->Width(), 512, 512 )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 614, size, 204 )
		&& q.AtMost( bowl->MaxStrictness(), 51, 153, size ) ) )
	{
		return;
	}
	if( bowl->IsCircle() ) {
		RateClosedBowl( q );
		return;
	}

	// A bowl whose tangent points roughly to the right may be flatter than one that turns back.
	// For a tangent extent of 100 the inner bound of the curvature is 25 in the first case and
	// about 35 in the second.
	const bool opensUp = IsInSector( TangentAngle( bowl ), -85, 30 );
	q.Direction( TangentAngle( bowl ), -140, -100, -10, 35, 614, 512 )
		&& q.AtLeast( preciseDistance( bowl->Tangent() ), 102, 307, bowl->Height(), 204 )
		&& q.InRange( bowl->Curvature(), opensUp ? 71 : 153, opensUp ? 256 : 358, 2048, 3072, TangentExtent( bowl ),
			0, 614 )
		&& q.Test( !bowl->HasEndCurl() )
		&& q.Test( bowl->SelfCrossAtStart() || bowl->IsBareStart( 2 * q.LineThickness() ), 819 );
}

// Leaves two variables for the patterns after it: the stroke width in 0 and the rising end in 1. A
// ring has no such end and leaves 1 unset, so NativePatternC3323 reads it just for an open bowl.
static void NativePatternC3322( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const CVariables vars = q.Vars();
	const TDistance line = q.LineThickness();
	vars.Set( 0, line );
	if( bowl->IsCircle() ) {
		return;
	}
	// The rising end runs from the lowest point, direction 87, to the bowl's end. It is stored
	// before it is rated, so an open bowl has variable 1 set even if the ratings stop here.
	CCalligraphArc* const rise = bowl->GetEndPart( bowl->Extremum( 87 ) );
	vars.SetArc( 1, rise );
	// A bowl that ends at its own top has nothing beyond it, so the rising end stands as it is.
	if( !( q.AtLeast( rise->TotalLength(), 1024, 2560, line, 512 ) && q.Test( !rise->IsCircle() )
		&& q.Direction( TangentAngle( rise ), -160, -120, -60, -25, 716, 614 ) )
		|| bowl->DestPointIndex() == rise->TopExtremum() )
	{
		return;
	}

	// The bowl goes on past its top.
	CCalligraphArc* const rest = bowl->GetEndPart( bowl->Top() );
	CAny any;
	// The length is compared outside q, so a short rest costs nothing and variable 1 keeps the
	// rising end. At a stroke width of 10 a rest of 30 is ignored and one of 31 is looked at. It
	// replaces the rising end if it leads to the left or if the bowl's first limb is long enough.
	q.Test( !rest->IsCircle() ) && rest->TotalLength() > 3 * line
		&& q.Take( any, any.Direction( TangentAngle( rest ), 135, 170, 180, 180, 204, 1024 )
			|| any.AtLeast( bowl->GetStartPart( bowl->Bottom() )->TotalLength(), 512, 3072, line, 614 ) )
		&& vars.SetArc( 1, rest );
}

// The straight end of the lower bowl, which the upper one may share.
static CCalligraphArc* StraightEndOf( const CArcRef& lower, TDistance line )
{
	// The allowed deviation is half a stroke width. The other limit is the larger of a share of
	// the height and three stroke widths: at a width of 10, a bowl 80 high gives 30 and one 200
	// high about 60. The result may be undefined, so callers check it.
	return lower->GetPartFromEndByLinearity( Part( 512, line ), max( Part( 307, lower->Height() ), 3 * line ) );
}

// Sets up the upper bowl from what the lower one has left. After a ring it starts on the ring's
// upper part; after an open bowl it starts at that bowl's end and may run over its straight end.
static void NativePatternC3323( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto lower = s.Arc( 1 );
	const TDistance line = s.Vars().Distance( 0 );
	CCalligraphArc* shared = nullptr;
	if( lower->IsCircle() ) {
		const CImagePoint corner = SafeRectLeftTop( lower->Rect() );
		// The strip at the ring's top is kept shallow by both sizes: for a ring 60 high and a
		// stroke width of 10 it is 15 deep, not 30.
		const TDistance depth = min( Part( 512, lower->Height() ), Part( 1536, line ) );
		generator->LocalizeStartByHypothesisChainEnd( newRect1( corner, lower->Width(), 0, depth, 0 ), lower, CFit() );
	} else {
		shared = StraightEndOf( lower, line );
		// If the lower bowl has no end straight enough, the rising end from variable 1 serves as
		// the shared stretch.
		if( !shared->IsDefined() ) {
			shared = s.Vars().Arc( 1 );
		}
		generator->LocalizeMiddle( RectUnion( newRect3( lower->Last(), 2 * line ), shared->Rect() ), CFit( 614 ) );
		generator->LocalizeStartByHypothesisEnd( lower );
	}
	generator->SetClockwise();
	SetBowlOfWave( s, 102 );
	// The lock is lifted from the shared stretch so that the upper bowl can pass over ink the
	// lower one uses as well. After a ring nothing is shared, and a second ring is ignored.
	if( shared != nullptr ) {
		generator->RemoveImageLock( shared );
	} else {
		generator->IgnoreCircle();
	}
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
}

// Rates the upper bowl by itself, much as the lower one is rated but with the ends exchanged: here
// it is the start that should not be bare when the ink is one contour. Its end has to lie well
// above the bottom of the rectangle, and this holds for a ring too.
static void NativePatternC3324( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// The tests of an open bowl wait in a lambda, so they are not run for a ring. They ask among
	// other things that the bowl does not sink far below its start, and that it reaches back to
	// the right from its leftmost point.
	const auto rateOpenBowl = [&] {
		return q.Direction( TangentAngle( bowl ), -140, -100, 20, 50, 614, 307 )
			&& q.AtLeast( preciseDistance( bowl->Tangent() ), 102, 307, bowl->Height() )
			&& q.InRange( bowl->Curvature(), 10, 256, 2048, 3584, TangentExtent( bowl ), 409 )
			&& q.Test( !bowl->HasStartCurl() )
			&& q.Test( LowerBy( bowl->Bottom(), bowl->First() ) < min( bowl->Width(), bowl->Height() ) )
			&& q.AtLeast( SafeRectWidth( bowl->GetEndPart( bowl->Extremum( -177 ) )->Rect() ), 0, 358, bowl->Width() )
			&& q.Test( bowl->SelfCrossAtEnd() || bowl->IsBareEnd( q.LineThickness() ), 819 );
	};
	q.Test( CountContours( q ) != 1 || !bowl->IsBareStart( 0 ), 204 )
		&& q.Test( bowl->TotalLength() > Part( 204, q.Height() ) )
		&& q.InRange( bowl->Height(), 102, 204, 5120, 8192, bowl->Width(), 512, 716 )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 614, bowl->Rect().DiagonalLength(), 307 )
		&& q.AtMost( bowl->MaxStrictness(), 51, 153, bowl->Rect().DiagonalLength() )
		&& ( bowl->IsCircle() ? RateClosedBowl( q ) : rateOpenBowl() )
		&& q.AtLeast( HigherBy( bowl->Last(), q.Rect().bottom ), 307, 409, bowl->Height(), 409 );
}

// More than one part would mean that two strokes meet, separate and meet again. IsDefined() guards
// the count.
static bool RateOneStretch( CQualityFrame& q, CCalligraphLinearObject* common )
{
	return q.Test( common->IsDefined() && common->NumberOfParts() == 1 );
}

// A bowl that is a ring meets the other one at its top, or at its bottom.
static bool RateJointAtRing( CQualityFrame& q, TDistance line )
{
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	// On a lower ring the upper bowl has to start in the common stretch, close to the ring's top:
	// at a stroke width of 10, at most 5 below it at the inner bound and 15 at the outer.
	if( lower->IsCircle() ) {
		CCalligraphLinearObject* const common = commonPart( upper, lower );
		if( !( RateOneStretch( q, common ) && q.Test( common->HasPoint( upper->First() ) )
			&& q.AtMost( LowerBy( upper->First(), lower->Top() ), 512, 1536, line, 819 ) ) )
		{
			return false;
		}
	}
	if( !upper->IsCircle() ) {
		return true;
	}
	// An upper ring may share no more than a point with the lower bowl, hence the total length of
	// 0, and that point has to be the lower bowl's end.
	CCalligraphLinearObject* const common = commonPart( lower, upper );
	return RateOneStretch( q, common ) && q.Test( common->HasPoint( lower->Last() ) )
		&& q.Test( common->TotalLength() == 0 )
		&& q.AtMost( LowerBy( upper->Bottom(), lower->Last() ), 512, 1536, line, 819 );
}

// The gap between the bowls is short, and a clear one leads upwards.
static bool RateGapOfWave( CQualityFrame& q, TDistance line, TDistance height )
{
	// Takes bowls that do not touch, and also those that meet at a ring once RateJointAtRing has
	// passed them. Where both are open, the two facing ends have to be bare, or the rating is
	// lowered.
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	CImageSegment gap{ lower->Last(), upper->First() };
	if( upper->IsCircle() ) {
		gap = { upper->ProjectionOf( lower->Last() ), lower->Last() };
	} else if( lower->IsCircle() ) {
		gap.source = lower->ProjectionOf( upper->First() );
	} else if( !( q.Test( lower->IsBareEnd( line ), 819 ) && q.Test( upper->IsBareStart( line ), 819 ) ) ) {
		return false;
	}
	// The angle of a very short gap says little, so the direction is asked for just when the gap
	// is longer than the stroke width: with a width of 10, a gap of 8 passes on its length alone.
	const TDistance length = preciseDistance( gap );
	return q.AtMost( length, 0, 307, height, 204 )
		&& ( length <= line || q.Direction( SafeSegmentAngle( gap ), -135, -110, -80, -60 ) );
}

// Two open bowls share one stretch. What the upper one has before it is a short straight spur.
static bool RateJointOfOpenBowls( CQualityFrame& q, TDistance line, TDistance height )
{
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	// Bowls may touch and still have no defined common part, so this is tested before anything is
	// measured on it.
	CCalligraphLinearObject* const common = commonPart( lower, upper );
	if( !( q.Test( common->IsDefined() ) && q.AtLeast( common->TotalLength(), 0, 3072, line, 614 )
		&& q.Test( common->NumberOfParts() == 1 ) ) )
	{
		return false;
	}
	// The spur is what the upper bowl has before the common stretch; its length is 0 when the bowl
	// starts right there.
	CCalligraphArc* const spur = upper->GetStartPart( common->First() );
	const TDistance length = spur->TotalLength();
	// Two limits hold for the spur. With bowls 50 and 60 high it must be shorter than about 65;
	// with a stroke width of 10 in a wave 100 high it should stay within 30, or 60 at the outer
	// bound. A spur of some length must also be straight, lead up to the left and leave enough of
	// the lower bowl before the joint. The last two tests keep one bowl from lying wholly within
	// the other: the stretch may reach an outer end just if both bowls have that end in common.
	return q.Test( !spur->IsCircle() )
		&& q.Test( length < Part( 1331, min( upper->Height(), lower->Height() ) ) )
		&& q.AtMost( length, 3072, 6144, min( line, Part( 204, height ) ), 512 )
		&& ( length <= 0 || ( q.Test( LinearitySum( spur ) == 0 )
			&& q.Direction( TangentAngle( spur ), -180, -170, -100, -90, 409, 819 )
			&& q.AtMost( HigherBy( spur->Last(), lower->SafeRect().bottom ), 2048, 3072, line )
			&& q.AtLeast( lower->GetStartPart( common->First() )->TotalLength(), 409, 819, length, 614 ) ) )
		&& q.Test( upper->HasPoint( lower->Last() ) )
		&& q.Test( !common->HasPoint( lower->First() ) || upper->SourcePointIndex() == lower->SourcePointIndex() )
		&& q.Test( !common->HasPoint( upper->Last() ) || lower->DestPointIndex() == upper->DestPointIndex() );
}

// The outer end of a bowl stays in its half of the wave. At a price it may go further, if it curls in, or is free and
// near the other bowl.
static bool RateStartOfLowerBowl( CQualityFrame& q, TDistance line, CImageRect wave )
{
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	const TDistance height = SafeRectHeight( wave );
	if( lower->IsCircle() ) {
		return q.AtMost( HigherBy( lower->SafeRect().top, wave.bottom ), 512, 716, height, 512 );
	}
	// This is the highest level of the limb from the bowl's start to its bottom. Since y grows
	// downwards, a top greater than that of the wave lies below it.
	const int top = lower->GetStartPart( lower->Bottom() )->SafeRect().top;
	CAny any;
	CAll all;
	// In a wave 100 high, a limb up to 40 high meets the inner bound and one of 70 the outer. The
	// second choice is worth no more than its constant of 512, and needs a start that crosses its
	// own bowl or a bare one near the upper bowl.
	return q.Take( any, any.AtMost( HigherBy( top, wave.bottom ), 409, 716, height, 512 )
		|| any.Take( all, all.Constant( 512 ) && all.Test( top > wave.top )
			&& ( lower->SelfCrossAtStart() || ( all.Test( lower->IsBareStart( line ) )
				&& all.AtMost( upper->DistanceTo( lower->First() ), 307, 716, height, 512 ) ) ) ) );
}

// The mirror image of RateStartOfLowerBowl, measured down from the wave's top. It is stricter: the
// inner bound is 307 instead of 409, and the second choice starts from 307 instead of 512.
static bool RateEndOfUpperBowl( CQualityFrame& q, TDistance line, CImageRect wave )
{
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	const TDistance height = SafeRectHeight( wave );
	if( upper->IsCircle() ) {
		return q.AtMost( LowerBy( upper->SafeRect().bottom, wave.top ), 512, 716, height, 512 );
	}
	const int bottom = upper->GetEndPart( upper->Top() )->SafeRect().bottom;
	CAny any;
	CAll all;
	return q.Take( any, any.AtMost( LowerBy( bottom, wave.top ), 307, 716, height, 409 )
		|| any.Take( all, all.Constant( 307 ) && all.Test( bottom < wave.bottom )
			&& ( upper->SelfCrossAtEnd() || ( all.Test( upper->IsBareEnd( line ) )
				&& all.AtMost( lower->DistanceTo( upper->Last() ), 307, 716, height, 512 ) ) ) ) );
}

// Bowls that cross without a common point are rejected at the joint, before the end of their common part is taken.
static void NativePatternC3325( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	const CImageRect wave = RectUnion( lower->Rect(), upper->Rect() );
	// Set before the ratings. The patterns of the caron, the lead-in and the flick measure by this
	// rectangle, so it must hold both bowls and nothing else at this point.
	q.Vars().Set( 2, wave );
	const bool touch = hasCommonPoints( lower, upper );
	// Two open bowls that touch are rated by their shared stretch, and other pairs by the gap,
	// after the ring's joint if they touch. The lengths are bound by 307 and 3409, nearly inverse
	// ratios, so either bowl may be about 3.3 times as long as the other. Lastly, an open upper
	// bowl has to go on past the common part.
	const TDistance line = q.Vars().Distance( 0 ), height = SafeRectHeight( wave );
	( touch && !lower->IsCircle() && !upper->IsCircle() ? RateJointOfOpenBowls( q, line, height )
		: ( !touch || RateJointAtRing( q, line ) ) && RateGapOfWave( q, line, height ) )
		&& RateStartOfLowerBowl( q, line, wave )
		&& RateEndOfUpperBowl( q, line, wave )
		&& q.InRange( lower->TotalLength(), 256, 307, 3409, 4198, upper->TotalLength(), 409, 409 )
		&& ( !hasCommonPoints( upper, lower ) || upper->IsCircle()
			|| q.Test( upper->GetEndPart( commonPart( upper, lower )->Last() )->TotalLength() > 0 ) );
}

// The way between the two upper extremes of what is still free, if it is plainly the caron; else null.
static CCalligraphLinearObject* FindWayOfCaron( const CSetupFrame& s, CImageRect band, TVectorImagePointIndex left,
	TVectorImagePointIndex right )
{
	// An index that was not found cannot be turned into a point, so this comes before the way is
	// asked for.
	if( left == NOT_FOUND || right == NOT_FOUND ) {
		return nullptr;
	}
	CImageTools* const tools = s.Tools();
	CCalligraphLinearObject* const way = tools->GetShortestWay( s.At( left ), s.At( right ) );
	if( !way->IsDefined() ) {
		return nullptr;
	}
	// From both extremes a line goes straight up to the edge of the ink. If the two edge pixels
	// lie on the same contour, the extremes belong to one stroke.
	const CContourPixel overLeft = tools->FindContourPixelFromBlackToWhite( CImageLine( s.At( left ), -90 ) );
	const CContourPixel overRight = tools->FindContourPixelFromBlackToWhite( CImageLine( s.At( right ), -90 ) );
	if( !overLeft.IsDefined() ) {
		return nullptr;
	}
	CConnectedContour* const contour = tools->GetContour( overLeft );
	const auto upper = s.Arc( 2 );
	const TDistance line = s.Vars().Distance( 0 );
	// The way is taken for the caron under several conditions at once: few contours, a way longer
	// than four stroke widths, no inner contour in the band, and at most three stroke widths
	// shared with the upper bowl. A way clear of that bowl must also lie on a contour lower than
	// half the frame, which keeps out the wave itself. The checks with IsDefined() have to stay
	// before the uses of the same object.
	const bool isCaron = tools->NumberOfContours( line ) <= 2 && way->TotalLength() > 4 * line && contour->IsDefined()
		&& contour->Rect().bottom >= way->SafeRect().bottom && contour->Rect().right >= way->SafeRect().right
		&& overRight.IsDefined() && way->LeftLinearity() < Part( 153, s.Height() )
		&& !tools->GetInternalContour( contour, band )->IsDefined() && contour->HasPixel( overRight )
		&& commonPartLength( upper, way ) <= 3 * line
		&& ( hasCommonPoints( way, upper ) || SafeRectHeight( contour->Rect() ) < Part( 512, s.FrameHeight() ) );
	return isCaron ? way : nullptr;
}

// The caron is searched for in one of two ways. If a plain way joins the two upper extremes, the
// generator is held to these points; if not, it gets rectangles and may jump. The turn, the
// strictness and the crossings with the upper bowl are then the same for both.
static void NativePatternC3326( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto upper = s.Arc( 2 );
	generator->AddImageLock( s.Tools()->GetSuspiciousSegmentsObject() );
	const CImageRect band = s.RelativeRect( 0, 0, 1024, 409 );
	// The directions -135 and -50 pick the upper left and the upper right extreme, within the top
	// two fifths of the rectangle.
	const TVectorImagePointIndex left = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( band, -135 );
	const TVectorImagePointIndex right = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( band, -50 );
	const TDistance line = s.Vars().Distance( 0 );
	if( CCalligraphLinearObject* const way = FindWayOfCaron( s, band, left, right ) ) {
		// A left extreme that is no bare end, on a way that bulges by more than a stroke width,
		// may lie inside the caron. It is then a point to pass through, not the start.
		if( way->RightLinearity() > line && !way->IsBareStart( 0 ) ) {
			generator->DefineLocalizationMiddlePoint( left );
		} else {
			generator->DefineLocalizationStartPoint( left );
		}
		// The right extreme is treated likewise: it is the caron's end if the way ends bare there,
		// and otherwise a point on its course.
		if( way->IsBareEnd( 0 ) ) {
			generator->DefineLocalizationEndPoint( right );
		} else {
			generator->DefineLocalizationMiddlePoint( right );
		}
	} else {
		// The rectangle ends at the level of the upper bowl's top, so the caron's middle is sought
		// above the wave.
		generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 0, 0 ), CImagePoint( s.Rect().right, upper->Top().y ) ),
			CFit().Place( -90 ) );
		generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 819, 307 ), -150, CFit( 512 ).Place( 180 ) );
		generator->LocalizeEndByExtremum( s.RelativeRect( 204, 0, 1024, 307 ), -30, CFit( 102 ).Place( 0 ) );
		// Jumps are allowed just here, because a way found above is already one connected line.
		generator->SetMaxJump( 3 * line );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->AcceptSingleIntersections( upper, 3 * line, 1 );
}

// Rates the caron by itself. The rating for the generator heads the chain here, unlike in
// NativePatternC3321, so its result counts for what follows. The strictness is measured against at
// least four stroke widths: with a width of 10 and a tangent extent of 30 the unit is 40, which
// keeps a small caron from being judged too harshly.
static void NativePatternC3327( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto caron = q.Arc();
	const TDistance line = q.LineThickness();
	q.ForGenerator().Test( caron->IsBareStart( line ) && caron->IsBareEnd( line ), 819 )
		&& q.AtMost( caron->WhiteSegmentsLength(), 0, 512, caron->TotalLength() )
		&& q.Direction( TangentAngle( caron ), -90, -90, 90, 90 )
		&& q.AtMost( caron->TotalStrictness(), 102, 358, max( 4 * line, TangentExtent( caron ) ), 614 )
		&& q.AtMost( caron->Curvature(), 3072, 5120, TangentExtent( caron ) )
		&& q.AtMost( caron->GetStartPart( caron->First() )->Rect().DiagonalLength(), 512, 1536, line, 307 )
		&& q.Test( !caron->SelfCrossAtEnd() )
		&& q.Test( caron->IsBareStart( 2 * line ), 921 )
		&& q.Test( caron->IsBareEnd( line ), 921 )
		&& q.AtLeast( HigherBy( caron->SafeRect().bottom, q.Rect().bottom ), 409, 614, q.Height(), 614 )
		&& q.AtMost( LowerBy( caron->SafeRect().top, q.Rect().top ), 0, 204, q.Height(), 716 )
		&& q.Test( caron->TotalLength() > Part( 1536, line ) );
}

// The caron meets the lower bowl only in the joint of the bowls, and the upper one from outside, near its top.
static bool RateCaronOnWave( CQualityFrame& q )
{
	const auto caron = q.Arc(), lower = q.Arc( 1 ), upper = q.Arc( 2 );
	// A caron that reaches the lower bowl does so through the place where the bowls join. It must
	// share a point with the joint and pass through the lower bowl's end, so contact with the
	// belly alone is refused. The joint is checked for being defined before it is used.
	if( hasCommonPoints( caron, lower ) ) {
		if( !RateOneStretch( q, commonPart( caron, lower ) ) ) {
			return false;
		}
		CCalligraphLinearObject* const joint = commonPart( lower, upper );
		if( !q.Test( joint->IsDefined() && hasCommonPoints( caron, joint ) && caron->HasPoint( lower->Last() ) ) ) {
			return false;
		}
	}
	if( !hasCommonPoints( caron, upper ) ) {
		return true;
	}
	// Contact with the upper bowl is accepted at that bowl's end, or where the bowl touches the
	// caron from the left both before and after the common stretch. In a wave 200 high the stretch
	// may reach about 20 below the bowl's top at the inner bound and 60 at the outer.
	CCalligraphLinearObject* const common = commonPart( caron, upper );
	return RateOneStretch( q, common )
		&& q.Test( caron->HasPoint( upper->Last() )
			|| ( caron->GetEndPart( common->Last() )->IsTouchedByStartFromLeft( upper )
				&& caron->GetStartPart( common->First() )->IsTouchedByEndFromLeft( upper ) ) )
		&& q.AtMost( LowerBy( common->SafeRect().bottom, upper->SafeRect().top ), 102, 307,
			SafeRectHeight( q.Vars().Rect( 2 ) ), 512 );
}

static void NativePatternC3328( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto caron = q.Arc(), lower = q.Arc( 1 ), upper = q.Arc( 2 );
	if( !RateCaronOnWave( q ) ) {
		return;
	}

	const CImageRect wave = q.Vars().Rect( 2 ), rect = caron->SafeRect();
	const TDistance height = SafeRectHeight( wave ), line = q.Vars().Distance( 0 );
	// The slack is at least a stroke width, so that a low wave is not held to less than the pen's
	// own thickness: for a stroke of 10 it is about 20 in a wave 200 high, and 10 in one 80 high.
	const TDistance slack = max( Part( 102, height ), line );
	const TDistance startRise = HigherBy( caron->First(), wave.top ), endRise = HigherBy( caron->Last(), wave.top );
	const TDistance rise = max( endRise, startRise );
	const bool touches = hasCommonPoints( caron, upper );
	CAny any;
	// An end of the caron may not lie half the wave's height or more below the wave's top. Down to
	// one slack below the top it meets the inner bound; lower ends still have a second choice,
	// worth 614, if the caron is clear of the upper bowl.
	const auto rateTip = [&]( TDistance tipRise ) {
		return q.Test( tipRise > Part( -512, height ) ) && q.Take( any,
			any.AtLeast( tipRise, -2048, -1024, slack, 614 ) || ( !touches && any.Constant( 614 ) ) );
	};
	// The higher end has to reach the wave's top, or miss it by less than the slack where the
	// strokes do not touch. A caron attached to the wave also gets no allowance in its least
	// length. A lower bowl that is a ring stops here, as it has no straight end for the last test.
	if( !( q.AtMost( RighterBy( rect.left, wave.right ), 102, 409, q.Width(), 512 )
		&& q.AtMost( LefterBy( rect.right, wave.left ), 102, 307, q.Width(), 512 )
		&& q.AtLeast( HigherBy( rect.bottom, wave.top ), -716, -409, height, 716 )
		&& rateTip( startRise ) && rateTip( endRise )
		&& q.Test( rise >= 0 || ( rise > -slack && !touches ) )
		&& q.Test( !( caron->HasPoint( upper->Last() ) || caron->HasPoint( upper->First() )
			|| upper->HasPoint( caron->First() ) || upper->HasPoint( caron->Last() ) ), 819 )
		&& q.Test( caron->DestPointIndex() != upper->DestPointIndex()
			&& caron->SourcePointIndex() != upper->DestPointIndex(), 819 )
		&& q.AtLeast( caron->TotalLength(), 102, 307, wave.DiagonalLength(), touches ? 0 : 204 )
		&& q.AtMost( caron->TotalLength(), 1536, 2918, height, 409 ) )
		|| lower->IsCircle() )
	{
		return;
	}

	// The straight end leads to the joint, where the caron may touch, so it is cut off first. What
	// remains of the lower bowl should be at least two stroke widths from the caron, or one at the
	// outer bound.
	CCalligraphArc* const straight = StraightEndOf( lower, line );
	if( straight->IsDefined() ) {
		CCalligraphArc* const belly = lower->GetStartPart( straight->First() );
		if( belly->IsDefined() ) {
			q.AtLeast( distanceBetweenHypotheses( belly, caron ), 1024, 2048, line );
		}
	}
}

// The spur between the wave's top and the caron's tip.
static void NativePatternC3329( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Arc( 2 ), caron = s.Arc( 3 );
	// When the caron already touches the bowl there is no space between them for a spur. The setup
	// still goes on to MakeOptional at the end.
	if( hasCommonPoints( upper, caron ) ) {
		generator->CleanUp();
	}
	// If the bowl ends at its top, a segment from there would just continue the bowl, and
	// NativePatternC3330 turns down a spur that starts at the bowl's end.
	if( upper->TopExtremum() != upper->DestPointIndex() ) {
		generator->LocalizeStartByHypothesisChainEnd( newRect3( upper->Top(), 2 * s.Vars().Distance( 0 ) ), upper,
			CFit() );
	}
	// The tip has to be an inner point of the caron. If its lowest point is one of its ends, there
	// is no tip to aim at.
	const TVectorImagePointIndex tip = caron->BottomExtremum();
	if( tip != caron->SourcePointIndex() && tip != caron->DestPointIndex() ) {
		generator->LocalizeMiddleByPoint( s.At( tip ), -90, CFit() );
	}
	generator->SetLinearity( 0 );
	generator->SetDirection( -90 );
	s.MakeOptional( generator );
}

// A spur has to be anchored on at least one side, at the caron's tip or on the upper bowl, and the
// side that is not anchored has to be bare. One up to two stroke widths long gets wider angle
// bounds on the right, since its angle is less certain.
static void NativePatternC3330( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto upper = q.Arc( 2 ), caron = q.Arc( 3 );
	if( !q.Test( upper->DestPointIndex() != spur->SourcePointIndex() ) ) {
		return;
	}

	const TDistance line = q.Vars().Distance( 0 );
	const bool endsAtTip = spur->DestPointIndex() == caron->BottomExtremum();
	const bool startsOnWave = upper->HasPoint( spur->First() );
	( spur->Length() > 2 * line ? q.Direction( spur->Angle(), -135, -120, -60, -45 )
		: q.Direction( spur->Angle(), -135, -120, -50, -35, 512, 512 ) )
		&& q.Test( endsAtTip || startsOnWave )
		&& q.Test( endsAtTip || spur->IsBareEnd( Part( 1536, line ) ) )
		&& q.Test( startsOnWave || spur->IsBareStart( 0 ) )
		&& q.Test( !spur->HasPoint( caron->First() ) )
		&& q.Test( !spur->HasPoint( caron->Last() ) );
}

// The lead-in is traced backwards, from the back of the upper bowl down to the left.
static void NativePatternC3331( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto lower = s.Arc( 1 ), upper = s.Arc( 2 );
	// A ring, or a lower bowl that passes through its own start again on its way up, leaves no
	// place for a lead-in.
	if( lower->IsCircle() || lower->GetEndPart( lower->Bottom() )->HasPoint( lower->First() ) ) {
		generator->CleanUp();
	}
	CCalligraphArc* const back = upper->GetPartBetween( upper->Bottom(), upper->Top() );
	// A level line at half the wave's height cuts the back of the upper bowl. The start is sought
	// from the bowl's top down to that crossing, or down to its bottom if the line misses the
	// back.
	const CImagePoint halfWay( s.Rect().left, SafeRectCenter( s.Vars().Rect( 2 ) ).y );
	const CImagePoint crossing = intersection( back, CImageLine( halfWay, 0 ) ).dest;
	generator->LocalizeStartByHypothesisChainEnd(
		newRect( CImagePoint( upper->Left().x, upper->Top().y ), crossing.IsDefined() ? crossing : upper->Bottom() ),
		back, CFit() );
	// A ring has no start of its own to offer; an open bowl does.
	if( !upper->IsCircle() ) {
		generator->LocalizeStartByHypothesisStart( upper );
	}
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetDirection( 120 );
	s.MakeOptional( generator );
}

// The distance has no sign, so an end above the bottom side and one below it count alike. At a
// height of 100 the lead-in may end up to about 35 away and the flick about 20.
static bool RateEndNearBottom( CQualityFrame& q, int within )
{
	return q.Test( NonSignedDistanceFromPointToSegment( q.Segment()->Last(), q.Rect().BottomSide() )
		< Part( within, q.Height() ) );
}

// Direction comes in two equal pairs, so the angle is cut off sharply at 100 and 170: the lead-in
// goes down and to the left. The nearness to the bottom is tested first and ends the chain if it
// fails.
static void NativePatternC3332( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto lead = q.Segment();
	RateEndNearBottom( q, 358 )
		&& q.Direction( lead->Angle(), 100, 100, 170, 170 )
		&& q.AtMost( lead->RightDimentionlessLinearity(), 153, 307 )
		&& q.Test( lead->Length() < PartOfDiagonal( q, 614 ) );
}

// The lead-in has to leave the upper bowl, at the bowl's own start or as a branch from the left,
// and end on the bowl's negative side. The last two tests hold its place against the lower bowl,
// so that it is not a second trace of that bowl.
static void NativePatternC3333( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Segment();
	const auto lower = q.Arc( 1 ), upper = q.Arc( 2 );
	q.Test( upper->HasPoint( lead->First() ) )
		&& q.Test( upper->SourcePointIndex() == lead->SourcePointIndex() || lead->IsTouchedByStartFromLeft( upper ) )
		&& q.Test( upper->SignedDistanceToPoint( lead->Last() ) < 0 )
		&& q.Test( lower->GetEndPart( lower->Bottom() )->SignedDistanceToPoint( lead->Last() ) < 0
			|| lead->SignedDistanceToPoint( lower->Bottom() ) < 0 )
		&& q.Test( lead->SignedDistanceToPoint( lower->Last() ) > Part( -337, upper->Width() ) );
}

// Without a lead-in the upper bowl should not close on itself.
static void NativePatternC3334( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Arc( 1 ), upper = q.Arc( 2 );
	// With a lead-in the upper bowl may well cross it and close up, so these tests are left out. A
	// ring was rated as such before.
	if( q.Segment().IsPresent() || upper->IsCircle() ) {
		return;
	}
	const auto curlsThroughStart = [&] {
		return upper->HasEndCurl() && upper->GetPartBetween( upper->Top(), upper->Last() )->HasPoint( upper->First() );
	};
	// The bowl may run through its own start if the part up to that point is short against the
	// whole. If it crosses itself at the end, its two ends have to be more than a quarter of its
	// length apart: over 50 for a bowl 200 long.
	q.Test( upper->SelfCrossAtEnd() || lower->IsBareStart( 0 ), 819 )
		&& ( !curlsThroughStart()
			|| q.AtMost( upper->GetStartPart( upper->First() )->TotalLength(), 204, 512, upper->TotalLength() ) )
		&& q.Test( !upper->SelfCrossAtEnd()
			|| DistanceBetweenPoints( upper->First(), upper->Last() ) > Part( 256, upper->TotalLength() ) );
}

// The flick at the start of the lower bowl.
static void NativePatternC3335( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto lower = s.Arc( 1 );
	if( lower->IsCircle() ) {
		generator->CleanUp();
	}
	// The lower bowl's start may be the flick's start or a point within it, so the flick can also
	// pass through.
	generator->LocalizeStartByHypothesisStart( lower );
	generator->LocalizeMiddleByHypothesisStart( lower, CFit() );
	// The bend allowed here goes by the wave's height, not the rectangle's, so variable 2 has to
	// be set by now.
	generator->SetLinearity( Part( 256, SafeRectHeight( s.Vars().Rect( 2 ) ) ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( 100 );
	s.MakeOptional( generator );
}

// The flick may lead down to either side, from 35 to 150 degrees, but must end bare to within one
// and a half stroke widths.
static void NativePatternC3336( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateEndNearBottom( q, 204 )
		&& q.Direction( q.Segment()->Angle(), 35, 35, 150, 150 )
		&& q.Test( q.Segment()->IsBareEnd( Part( 1536, q.LineThickness() ) ) );
}

// The flick has to leave the lower bowl for good and keep clear of the upper bowl and the caron.
// It starts low: in a wave 200 high, up to about 70 above the bottom at the inner bound and 100 at
// the outer.
static void NativePatternC3337( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment();
	const auto lower = q.Arc( 1 );
	q.Test( !lower->HasPoint( flick->Last() ) )
		&& q.Test( flick->Length() < Part( 921, lower->Rect().DiagonalLength() ) )
		&& q.Test( !hasCommonPoints( flick, q.Arc( 2 ) ) )
		&& q.Test( !hasCommonPoints( flick, q.Arc( 3 ) ) )
		&& q.AtMost( HigherBy( flick->First(), q.Vars().Rect( 2 ).bottom ), 358, 512,
			SafeRectHeight( q.Vars().Rect( 2 ) ), 409 );
}

// With its flick, the wave comes down to the bottom of the character.
static void NativePatternC3338( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const CVariables vars = q.Vars();
	// Widening comes after NativePatternC3337 has measured the flick against the wave alone; done
	// earlier, the flick would be compared with a rectangle that holds it.
	if( q.Segment().IsPresent() ) {
		vars.Widen( 2, q.Segment() );
	}
	// At a stroke width of 10 the wave may end 20 above the bottom at the inner bound and 50 at
	// the outer.
	q.AtMost( HigherBy( vars.Rect( 2 ).bottom, q.Rect().bottom ), 2048, 5120, vars.Distance( 0 ) );
}

// The line goes by the top of the upper bowl. The flag is true when the caron touches neither that
// bowl nor the lead-in; the lead-in is optional, so its presence is asked before its points are
// compared.
static void NativePatternC3339( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto upper = q.Arc( 2 ), caron = q.Arc( 3 );
	const auto lead = q.Segment( 5 );
	q.PlaceUpperBaseLine( upper->Top(),
		!hasCommonPoints( upper, caron ) && !( lead.IsPresent() && hasCommonPoints( lead, caron ) ) );
}

// The patterns follow the order in which the parts are found, from the lower bowl to the flick.
// The order matters, because each variable is set by a pattern ahead of those that read it. 3334
// follows the lead-in and 3338 the flick to rate the letter with or without them, and 3339 comes
// last.
extern const CNativePatterns Patterns = {
	{ 3319, SameAs( 117 ) }, { 3320, NativePatternC3320 }, { 3321, NativePatternC3321 },
	{ 3322, NativePatternC3322 }, { 3323, NativePatternC3323 }, { 3324, NativePatternC3324 },
	{ 3325, NativePatternC3325 }, { 3326, NativePatternC3326 }, { 3327, NativePatternC3327 },
	{ 3328, NativePatternC3328 }, { 3329, NativePatternC3329 }, { 3330, NativePatternC3330 },
	{ 3331, NativePatternC3331 }, { 3332, NativePatternC3332 }, { 3333, NativePatternC3333 },
	{ 3334, NativePatternC3334 }, { 3335, NativePatternC3335 }, { 3336, NativePatternC3336 },
	{ 3337, NativePatternC3337 }, { 3338, NativePatternC3338 }, { 3339, NativePatternC3339 } };

} // namespace Native::C3319_WaveUnderCaron
