// The beginning of a zigzag: under an optional mark that is taken as a blot (1), a leaning stem (2) with an arm that
// comes to its head from the left (3).
// Variables: 0 the stroke width, 1 the rectangle of the letter, 3 the contour at the lower left.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C3437_StemWithArmUnderMark {

// Counts contours with the line's thickness as the measure. Three patterns below share it, so they
// agree on whether the image falls into two large pieces.
static int CountLargeContours( const CNativeFrame& frame )
{
	return frame.Tools()->NumberOfContours( frame.LineThickness() );
}

// Looks for the mark in the upper half of the frame. The mark may be absent, so later patterns ask
// Point( 1 ).IsPresent().
static void NativePatternC3438( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxSize( s.FrameWidth() );
	generator->LocalizeInRect( s.Frame().TopHalf() );
}

// The mark has to lie at the very top and be more than a speck. In a frame of 100 by 100 with a
// line of 4, a mark of 12 by 9 that starts 5 below the top passes: 12 exceeds 4, and the sum of 21
// exceeds about 20.
static void NativePatternC3439( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto mark = q.Point();
	q.Test( mark->HasContour() )
		&& q.Test( LowerBy( mark->SafeRect().top, q.Rect().top ) < Part( 102, q.Height() ) )
		&& q.Test( mark->Width() > q.LineThickness() )
		&& q.Test( mark->Width() + mark->Height() > Part( 204, q.Width() ) );
}

// Nothing else is as high as the mark, unless it is a contour of its own beside a large letter.
static void NativePatternC3440( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Point();
	CImageTools* const tools = q.Tools();
	const TDistance tenth = Part( 102, q.Height() );
	// Measures the black that is left in a strip over the full width, from the top of the frame to
	// a tenth of its height below the mark. With a mark ending at 15 in a frame 100 high the strip
	// ends at 25.
	const TDistance rest = blackRemainderInRect( q.Hypothesis( 4 ), newRect( SafeRectLeftTop( q.Rect() ),
		CImagePoint( q.Rect().right, mark->SafeRect().bottom + Round( tenth ) ) ) );
	CConnectedContour* const letter = tools->GetContour( tools->ExtremumInRect( q.Frame(), 135 ) );
	// The contour is stored before the return below, so it is there for NativePatternC3441 even
	// when the rating ends early. Moved below that return, it would be missing in the case where
	// little black remains.
	q.Vars().Set( 3, letter );
	// With less than a tenth left, the mark stands as it is and the contours are not counted.
	// Otherwise there must be exactly two large ones, and the letter's is examined further.
	if( rest < tenth || !q.Test( CountLargeContours( q ) == 2 ) ) {
		return;
	}

	// Goes left from the lowest point of the mark to where black turns to white. The edge has to
	// be defined before its point is used, and a point close to the letter's contour would mean
	// that the mark belongs to the letter.
	const CContourPixel edge = tools->FindContourPixelFromBlackToWhite( CImageLine( mark->Extremum( 90 ), 180 ) );
	q.Test( edge.IsDefined() )
		&& q.Test( letter->DistanceToPoint( edge.Point() ) > q.LineThickness() )
		&& q.Test( preciseDistance( letter->Diameter() ) > Part( 512, q.Height() ) );
}

// Places the search for the leaning stem, from the upper right to the lower left. If a mark and
// exactly two large contours were found, the letter's own contour supplies extra places for both
// ends; the general places for the lower end are added in either case.
static void NativePatternC3441( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->ProcessedSegmentsBound( 50 );
	if( s.Point( 1 ).IsPresent() && CountLargeContours( s ) == 2 ) {
		// This is the contour that NativePatternC3440 stored, so that pattern has to run first.
		CConnectedContour* const letter = s.Vars().Contour( 3 );
		// The extremes toward the upper right and the lower left serve as head and foot, and the
		// areas around them are sized by the letter's contour, so the mark does not enlarge them.
		const CImagePoint head = letter->Extremum( -45 ).Point(), foot = letter->Extremum( 135 ).Point();
		const TDistance width = letter->Width(), height = letter->Height();
		generator->LocalizeStartByChainEnd(
			RectAround( head, Part( 307, width ), Part( 102, height ), Part( 102, width ), Part( 307, height ) ) );
		generator->LocalizeEndByChainEnd(
			RectAround( foot, Part( 102, width ), Part( 307, height ), Part( 307, width ), Part( 102, height ) ) );
	}
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 819, 1126 ), CFit( 819 ).Place( 100 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 512, 819, 1126 ), 145, CFit().Place( 90 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 512, 512, 1024 ), 170, CFit().Place( 90 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	// A jump over white is allowed only if the image has more than one large contour. With a
	// single one the stem's ink is connected.
	if( CountLargeContours( s ) > 1 ) {
		generator->SetMaxJump( Part( 409, s.Height() ) );
	}
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
}

// Checks the stem's length and the position of its ends in the frame. In a frame 100 high, the
// foot must be less than 50 from the bottom side, but the head may be up to about 90 from the top
// side.
static void NativePatternC3442( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	q.ForGenerator().AtLeast( stem->Length(), 0, 819, rect.DiagonalLength() )
		&& q.ForGenerator().AtLeast( RighterBy( stem->First(), rect.left ), 0, 337, q.Width() )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), rect.BottomSide() ) < Part( 512, q.Height() ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->First(), rect.TopSide() ) < Part( 921, q.Height() ) );
}

// Rates the stem's straightness, slope and height, and prepares the variables that the arm's
// patterns read.
static void NativePatternC3443( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	// The stroke width is stored before the first return, so it does not depend on the outcome of
	// the tests. NativePatternC3446 compares the arm with it.
	q.Vars().Set( 0, q.LineThickness() );
	const TDistance length = stem->Length();
	if( !q.AtMost( stem->WhiteSegmentsLength(), Part( 102, Px( 1 ) ), Part( 512, length ) ) ) {
		return;
	}

	const TDistance right = stem->RightLocalLinearity( length + Px( 1 ) );
	const TDistance left = stem->LeftLocalLinearity( length + Px( 1 ) );
	// The larger deviation gets a wider limit than the smaller one, so a bow to one side is borne
	// better than a wave to both. Without a mark the head may lie lower at most by stricter or
	// looser limits as chosen by the presence of point 1. The rectangle is stored as the last
	// operand, hence only for a stem that passed everything before it.
	q.AtMost( max( right, left ), 204, 337, length, 614 )
		&& q.AtMost( min( right, left ), 102, 307, length, 204 )
		&& q.Direction( stem->Angle(), 45, 70, 160, 180 )
		&& q.AtLeast( LowerBy( stem->SafeRect().top, q.Rect().top ), 0, q.Point( 1 ).IsPresent() ? 102 : 204,
			q.Height(), 512 )
		&& q.Vars().Set( 1, stem->Rect() );
}

// Places the search for the arm, which runs counterclockwise and ends at the stem's head: either
// at a chain end in the area around it or at the start of the stem itself. Jumps depend on the
// number of large contours, as they do for the stem. One crossing with the stem is accepted,
// within a quarter of its length.
static void NativePatternC3444( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 2 );
	generator->ProcessedSegmentsBound( 50 );
	generator->LocalizeEndByChainEnd( RectAround( stem->First(), Part( 512, s.Width() ),
		Part( 512, stem->Height() ), Part( 716, s.Width() ), Part( 716, stem->Height() ) ) );
	generator->LocalizeEndByHypothesisStart( stem );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 307, LargerSide( s ) ) );
	if( CountLargeContours( s ) > 1 ) {
		generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	}
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

// Rates the arm by itself: both ends high in the frame, enough length, few gaps. An arm without a
// clear bend to the right may have a tangent as far as -80, while a bent one is held to -60.
static void NativePatternC3445( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Arc();
	q.ForGenerator().AtLeast( HigherBy( arm->Last(), q.Rect().bottom ), 0, 512, q.Height() )
		&& q.ForGenerator().AtLeast( HigherBy( arm->First(), q.Rect().bottom ), 0, 512, q.Height() )
		&& q.ForGenerator().AtLeast( arm->TotalLength(), 0, 512, q.Width() )
		&& q.AtMost( arm->WhiteSegmentsLength(), 0, 512, arm->TotalLength(), 204 )
		&& ( arm->RightDimentionlessLinearity() > Ratio( 102 )
			? q.Direction( TangentAngle( arm ), -60, -45, 60, 110, 307, 307 )
			: q.Direction( TangentAngle( arm ), -80, -45, 60, 110, 307 ) )
		&& q.Test( !arm->SelfCrossAtStart(), 512 );
}

// The arm ends on the stem or passes through its head, and lies mostly to the left of the joint.
static bool RateArmOnStem( CQualityFrame& q, CCalligraphLinearObject* common )
{
	const auto arm = q.Arc();
	const auto stem = q.Segment( 2 );
	const bool passesHead = arm->HasPoint( stem->First() );
	// If the arm ends exactly where the stem starts, the contact is accepted at once. Otherwise
	// the strokes must meet in a single part, and an arm that passes through the head must also be
	// touched by the stem from its right side.
	if( !( q.Test( stem->HasPoint( arm->Last() ) || passesHead )
		&& q.Test( stem->SourcePointIndex() == arm->DestPointIndex()
			|| ( ( !passesHead || stem->IsTouchedByStartFromRight( arm ) ) && common->NumberOfParts() == 1 ) ) ) )
	{
		return false;
	}
	const CImagePoint joint = SafeRectCenter( common->Rect() );
	const TDistance right = DistanceBetweenPoints( arm->Right(), joint );
	const TDistance left = DistanceBetweenPoints( arm->Left(), joint );
	// Compares how far the arm reaches to each side of the joint. With 30 to the left and 15 to
	// the right the ratio is 2, which meets the full limit of either case. An arm that crosses
	// itself at the end has to reach at least as far left as right.
	return arm->SelfCrossAtEnd() ? q.AtLeast( left, 1024, 1536, right ) : q.AtLeast( left, 0, 2048, right, 307 );
}

// A loose arm ends near the line of the stem.
static bool RateArmNearStem( CQualityFrame& q )
{
	const auto arm = q.Arc();
	const auto stem = q.Segment( 2 );
	if( !q.Test( distanceBetweenHypotheses( stem, arm ) < max( Part( 512, stem->Length() ), arm->TotalLength() ) ) ) {
		return false;
	}
	const CImageLine axis = stem->GetLine();
	// The sign tells the side, positive on the left. An arm 50 long gets full marks if it ends up
	// to about 10 short of the stem's line or up to 30 beyond it. The start must lie farther from
	// the line than the end, by half as much again at least.
	const TDistance gap = DistanceFromPointToLine( arm->Last(), axis );
	return q.InRange( gap, -819, -614, 204, 512, arm->TotalLength() )
		&& q.AtLeast( DistanceFromPointToLine( arm->First(), axis ), 1536, 2048, abs( gap ) )
		&& q.AtMost( HigherBy( arm->Bottom(), stem->First() ), 512, 1024, arm->Width() );
}

// Rates the arm against the stem: first the shape and the height of its ends, then its reach to
// the left and the contact, for which it picks RateArmOnStem or RateArmNearStem.
static void NativePatternC3446( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Arc();
	const auto stem = q.Segment( 2 );
	const CVariables vars = q.Vars();
	const CImagePoint start = arm->First(), end = arm->Last(), head = stem->First();
	const TDistance extent = TangentExtent( arm ), height = stem->Height();
	const bool touches = hasCommonPoints( stem, arm );
	CAny any;
	// An arm without curvature may still have some opposite bend, if that is small for its extent
	// or less than the stroke width in variable 0. The alternatives are rated in a separate
	// object, so that q receives one result for each pair.
	if( !( q.AtMost( arm->Curvature(), 1024, 2048, extent )
		&& ( arm->Curvature() == 0
			? q.Take( any, any.AtMost( arm->AntiCurvature(), 51, 337, extent, 409 )
				|| any.Test( arm->AntiCurvature() < vars.Distance( 0 ) ) )
			: q.AtMost( arm->MaxStrictness(), 102, 256, arm->Rect().DiagonalLength(), 102 ) )
		&& q.Test( arm->TotalLength() + Px( 1 ) > vars.Distance( 0 ) )
		&& ( touches || q.InRange( HigherBy( end, head ), -665, -337, 337, 665, height ) )
		&& q.Take( any, any.InRange( HigherBy( start, head ), -512, -358, 768, 2048, height )
			|| any.InRange( ProjectionPointToSegment( start, stem->GetSegment() ), -665, -409, 614, 921 ) ) ) )
	{
		return;
	}

	// Has to be positive before it may serve as the scale for the start's distance, which is why
	// the chain below tests it first.
	const TDistance reach = stem->SignedDistanceToPoint( arm->Left() );
	// Being a lambda, this is worked out only when the chain gets to it. Strokes that touch but
	// have no defined common part are rated like loose ones, since there is no joint to measure
	// from.
	const auto rateContact = [&] {
		CCalligraphLinearObject* const common = touches ? commonPart( stem, arm ) : nullptr;
		return common != nullptr && common->IsDefined() ? RateArmOnStem( q, common ) : RateArmNearStem( q );
	};
	// The curl is looked at only after HasStartCurl() has confirmed it. Widening the letter's
	// rectangle in variable 1 comes last, so an arm that fails does not enlarge it.
	q.Test( reach > 0 )
		&& q.AtLeast( stem->SignedDistanceToPoint( start ), 0, 256, reach, 102 )
		&& ( arm->DestPointIndex() == arm->BottomExtremum()
			|| q.AtMost( LowerBy( arm->Bottom(), head ), 512, 716, height ) )
		&& rateContact()
		&& ( !stem->HasPoint( end ) || q.AtMost( DistanceBetweenPoints( end, head ), 256, 665, stem->Length() ) )
		&& q.AtMost( arm->Height(), 2048, 4096, preciseDistance( arm->Tangent() ) )
		&& q.Test( !( arm->SelfCrossAtStart() && arm->HasStartCurl() )
			|| arm->StartCurl()->TotalLength() < Part( 337, arm->TotalLength() ) )
		&& ( q.Point( 1 ).IsPresent()
			|| q.AtLeast( LowerBy( arm->SafeRect().top, q.Rect().top ), 0, 204, q.Height(), 512 ) )
		&& vars.Widen( 1, arm );
}

// Ties the numbers to the static functions above, which are not reachable otherwise. Entry 3437 is
// served by pattern 1157.
extern const CNativePatterns Patterns = {
	{ 3437, SameAs( 1157 ) }, { 3438, NativePatternC3438 }, { 3439, NativePatternC3439 },
	{ 3440, NativePatternC3440 }, { 3441, NativePatternC3441 }, { 3442, NativePatternC3442 },
	{ 3443, NativePatternC3443 }, { 3444, NativePatternC3444 }, { 3445, NativePatternC3445 },
	{ 3446, NativePatternC3446 } };

} // namespace Native::C3437_StemWithArmUnderMark
