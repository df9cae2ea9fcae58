// A clockwise arc (1) from the lower right along the bottom and up, under two dots (5 and 6). It may go on in a head
// that curls back to it (2), and may have a stroke to the left (3) and a tip that points up (4).
// Variables 0 and 1: how thick the character is above and below the middle of the arc.
#include "BowlWithHead.h"
#include "DotsAbove.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1051_HeadedBowlWithDots {

// Builds a bowl-shaped character part by part: the arc, an optional head, stroke and tip, and then
// two dots. Setup functions steer a generator, others rate the part found alone or against the
// parts before it. The arc comes first, since the later parts are placed or rated relative to it,
// and its compound rating stores two thicknesses that the head and dot ratings read back. Because
// parts may be absent, several functions ask whether one is present, and some rate its absence.
// The last function places the base line once the arc and both dots are known.
static void NativePatternC1051( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	if( s.Height() < Px( 5 ) || s.Width() < Px( 5 ) ) {
		generator->CleanUp();
	}
	// Going clockwise from a free end at the lower right leads left along the bottom and then up,
	// so the start region covers the right 0.3 and the lower half, and the middle is sought in a
	// direction close to straight down.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 716, 512, 1024, 1024 ), CFit() );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 307, 921, 1024 ), 100, CFit( 512 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 1740, s.LineThickness() ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->DirectionStopAtEnd( 3 );
	generator->DirectionStopAtStart( 53 );
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMinLength( Part( 358, s.Height() ) );
	generator->SetMinHeight( Part( 409, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
}

static void NativePatternC1052( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Linear();
	// Refuses an arc whose first point is both its lowest and its leftmost, because such an arc
	// has no run along the bottom.
	q.Test( arc->First().y != arc->Bottom().y || arc->First().x != arc->Left().x )
		&& q.AtMost( arc->MaxJumpLength(), 153, 512, q.Height(), 153 );
}

// The arc is smooth, and curls little at its end.
static bool RateShapeOfArc( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const TDistance line = q.LineThickness(), size = min( q.Height(), q.Width() );
	// The arm for measuring curvature is 1.15 times the thickness, but the thickness counts for no
	// more than 0.07 of the height. For a height of 100 and a thickness of 10 it is about 8 and
	// not 11.5.
	const TDistance arm = Part( 1177, min( line, Part( 71, q.Height() ) ) );
	const auto aside = [&]( CImagePoint p ) { return NonSignedDistanceFromPointToSegment( p, arc->Tangent() ); };
	CAny any;
	// The end may curl a little, or curl more if it stops at the lowest point of its curl and
	// stays near the tangent. The sharpest bend is asked for only after a check that a bend of
	// that kind exists; an arc without one passes.
	return q.Test( !arc->SelfCrossAtEnd() )
		&& q.Test( !arc->SelfCrossAtStart() )
		&& q.Take( any, any.AtMost( arc->EndCurlLength(), 0, 204, q.Width() )
			|| ( arc->DestPointIndex() == arc->EndCurl()->BottomExtremum()
				&& any.AtMost( aside( arc->Last() ), 153, 215, q.Width(), 204 ) ) )
		&& ( !arc->HasPointWithCurvature( arm, true )
			|| q.AngleAtMost( arc->MaxPointCurvature( arm, true ), 80, 135, 307 ) )
		&& q.AtLeast( arc->LeftLinearity(), 153, 307, q.Width(), 102 )
		&& q.AtMost( arc->TotalStrictness(), 102, 337, size, 153 )
		&& q.AtMost( arc->GetStartPart( arc->Extremum( 120 ) )->MaxStrictness(), 102, 204, size )
		&& q.AtMost( aside( arc->First() ), 512, 1536, line );
}

// Leaves the variables.
static void NativePatternC1053( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const CImagePoint start = arc->First(), end = arc->Last();
	// Heights are settled first: the start must lie lower than the end, the arc must come down
	// near the bottom, and its end must be within the upper 0.7 of the character.
	if( !( q.AtLeast( LowerBy( start, end ), 81, 204, q.Height(), 215 )
		&& q.AtMost( LowerBy( q.Rect().bottom, arc->Extremum( 90 ) ), 102, 419, q.Height() )
		&& q.InRange( LowerBy( end, q.Rect().top ), 0, 0, 716, 716, q.Height(), 1024, 1024 )
		&& RateShapeOfArc( q ) ) )
	{
		return;
	}
	// An arc that starts at its lowest point has no part rising to the right, so the lead of its
	// start over its end is limited by the arc's width, and otherwise by its height. For an arc 40
	// wide and 30 high the limits are 20 and 26 in the first case, 30 and 60 in the second.
	const bool beginsAtBottom = arc->SourcePointIndex() == arc->BottomExtremum();
	if( !( ( beginsAtBottom ? q.AtMost( RighterBy( start, end ), 512, 675, arc->Width() )
			: q.AtMost( RighterBy( start, end ), 1024, 2048, arc->Height() ) )
		&& q.AtLeast( RighterBy( start, arc->Extremum( 177 ) ), 0, 512, arc->Width(), beginsAtBottom ? 0 : 153 )
		&& q.Test( RighterBy( arc->Right(), end ) <= Part( 1536, RighterBy( end, arc->Left() ) ), 768 ) ) )
	{
		return;
	}

	const CImageRect frame = q.Frame();
	// The split is at the middle of the arc, not of the frame, so dots above the arc do not shift
	// it.
	const int middle = CentreOf( arc ).y;
	const auto thicknessBetween = [&]( int top, int bottom ) {
		return q.Tools()->ThicknessInRect( newRect( newPoint( frame.left, top ), newPoint( frame.right, bottom ) ) );
	};
	// Reached only after both blocks of rules have passed. 1057, 1067 and 1069 read these values,
	// so the numbers must keep their meaning.
	q.Vars().Set( 0, thicknessBetween( frame.top, middle ) );
	q.Vars().Set( 1, thicknessBetween( middle, frame.bottom ) );
}

// ---- The head ----

static void NativePatternC1054( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arc = s.Arc( 1 );
	const TDistance width = s.Width(), height = s.Height();
	generator->LocalizeStartByHypothesisEnd( arc );
	// The box is laid around the end of the arc, so it moves with it. In a character 100 wide it
	// reaches 60 to the right of that point but 35 to the left, as the head normally goes on to
	// the right.
	generator->LocalizeStartByBareChainEnd(
		newRect1( arc->Last(), Part( 614, width ), Part( -358, width ), Part( 409, height ), Part( -102, height ) ),
		CFit( 512 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, width ) );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 204, width ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// Allows the head to be missing, which is why later functions test for its presence.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1055( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto head = q.Arc();
	// One pixel is taken off the extent before it is compared, so that rounding does not spoil
	// small heads. For a tangent 20 long an extent of 23 is still within the first limit.
	q.Test( !head->SelfCrossAtEnd() )
		&& q.Test( !head->SelfCrossAtStart() )
		&& q.Test( !head->HasStartCurl() )
		&& q.Direction( TangentAngle( head ), 80, 100, 230, 250 )
		&& q.AtMost( head->LeftDimentionlessLinearity(), 512, 1331, 512 )
		&& q.AtMost( TangentExtent( head ) - Px( 1 ), 1126, 1228, preciseDistance( head->Tangent() ) );
}

// Where the head begins to the right of the arc's end, there is no deep notch between the two.
static bool RateGapBeforeHead( CQualityFrame& q )
{
	const auto head = q.Arc(), arc = q.Arc( 1 );
	// A head that begins no further right than one line thickness leaves no gap to judge.
	if( RighterBy( head->First(), arc->Last() ) <= q.LineThickness() ) {
		return true;
	}
	const CImageSegment across{ arc->Top(), head->First() };
	// The segment runs from the arc's top to the head's start, and 90 degrees less points upwards
	// from it, so the common tangent lies like a roof over both. The arc's end may sink below this
	// roof by 0.1 to 0.25 of the segment's length: 4 to 10 for a length of 40.
	const CImageSegment roof = commonTangent( arc, head, NormalizeAngle( SafeSegmentAngle( across ) - 90 ) );
	// A roof with equal ends gives no line to measure from, so it is accepted before the line is
	// built.
	return !roof.IsDefined() || roof.source == roof.dest
		|| q.AtMost( DistanceFromPointToLine( arc->Last(), CreateImageLine( roof.source, roof.dest ) ), 102, 256,
			preciseDistance( across ) );
}

// The head keeps off the arc's free tip at the lower right; where it ends on the arc, that is past the bottom.
static void NativePatternC1056( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto head = q.Arc(), arc = q.Arc( 1 );
	const CImagePoint start = head->First(), end = head->Last();
	const TDistance height = arc->Height();
	const bool endsAtLowest = head->DestPointIndex() == head->FindExtremum( 91 ), endsOnArc = arc->HasPoint( end );
	// The rating calls take effect as they are made, while the plain comparisons near the end
	// merely decide whether the chain goes on. The direction rule in the last line therefore
	// applies to a head that ends off the arc, more than 0.4 of the arc's width from its left
	// edge, with a left linearity below 0.2. For other heads the chain stops there without a
	// further rating.
	q.AtLeast( DistanceFromPointToSegment( end, -arc->Tangent() ), 102, 307, q.Width(), 102 )
		&& q.AtLeast( LowerBy( arc->First(), start ), 102, 256, height, 307 )
		&& q.AtLeast( LowerBy( head->Extremum( 91 ), arc->Extremum( -91 ) ), 0, 307, height, 204 )
		&& q.AtLeast( LowerBy( arc->Extremum( 91 ), head->Extremum( 91 ) ), 0, 204, height, endsAtLowest ? 307 : 0 )
		&& ( !endsOnArc || ( q.Test( !arc->GetStartPart( arc->Bottom() )->HasPoint( end ) )
			&& q.Test( !arc->GetStartPart( arc->Extremum( 120 ) )->HasPoint( end ), 675 ) ) )
		&& q.AtMost( DistanceBetweenPoints( start, arc->Last() ), 153, 512, height, 153 )
		&& RateGapBeforeHead( q )
		&& q.AtLeast( arc->SignedDistanceToPoint( end ), 0, 102, q.Width(), 1024 )
		&& q.Test( !head->HasPoint( arc->First() ) )
		&& ( !endsOnArc || head->DestPointIndex() == arc->SourcePointIndex() || RateArcBelowHead( q ) )
		&& q.AtMost( head->TotalLength(), 716, 921, arc->TotalLength() )
		&& !endsOnArc && RighterBy( end, arc->Left() ) > Part( 409, arc->Width() )
		&& head->LeftDimentionlessLinearity() < Ratio( 204 )
		&& q.Direction( TangentAngle( head ), 110, 135, 220, 230 );
}

// A missing head has been filled with ink: the upper half is thicker than the lower one.
static void NativePatternC1057( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// A head that was found needs no explanation for its absence, so nothing is rated.
	if( q.Arc().IsPresent() ) {
		return;
	}
	const auto arc = q.Arc( 1 );
	const auto vars = q.Vars();
	// A thickness of five pixels or less above the middle is too little to hold a filled head.
	// With 10 below the middle, the upper thickness has its limits at 13 and about 15.
	q.Test( vars.Distance( 0 ) > Px( 5 ) )
		&& q.AtLeast( vars.Distance( 0 ) / vars.Distance( 1 ), 1331, 1536, 102 )
		&& q.Test( arc->DestPointIndex() != arc->TopExtremum() || arc->SourcePointIndex() != arc->BottomExtremum(),
			512 )
		&& q.Test( arc->IsBareEnd( 0 ) )
		&& q.Test( arc->LeftDimentionlessLinearity() > Ratio( 256 ) );
}

// ---- The stroke to the left ----

static void NativePatternC1058( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto head = s.Arc( 2 );
	const TDistance width = s.Width(), height = s.Height();
	// The start is tied to the head's end if there is a head. Without one, just the free end at
	// the left and the direction guide the search.
	if( head.IsPresent() ) {
		generator->LocalizeStartByChainEnd( newRect1( head->Last(), Part( 102, width ), Part( -102, width ),
			Part( 307, height ), Part( -204, height ) ), CFit() );
	}
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 307, 1024 ), CFit( 716 ) );
	generator->SetLinearity( Part( 256, height ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetDirection( 160 );
	generator->SetEndIndent( Part( 51, height ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1059( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length(), rise = LowerBy( stroke->First(), stroke->Last() );
	// A stroke longer than half the height with a left linearity over 0.2 must rise by less than
	// half its length. The two plain comparisons before the last rule are guards and reject
	// nothing: with a height of 60 and a thickness of 6, the distance from the top is rated only
	// for a rise over 18 and a length over 12.6.
	q.Test( stroke->IsBareEnd( Part( 512, length ) ) )
		&& q.Test( stroke->RightDimentionlessLinearity() < Ratio( 256 ) )
		&& ( !( length > Part( 512, q.Height() ) && stroke->LeftDimentionlessLinearity() > Ratio( 204 ) )
			|| q.Test( rise < Part( 512, length ) ) )
		&& rise > Part( 307, q.Height() ) && length > Part( 2150, q.LineThickness() )
		&& q.AtMost( LowerBy( stroke->First(), q.Rect().top ), 409, 716, q.Height(), 102 );
}

static void NativePatternC1060( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Linear();
	const auto arc = q.Arc( 1 ), head = q.Arc( 2 );
	// The stroke has to start on the arc, and near the level of the head's end if there is a head.
	// In a character 100 high the inner range is from 7 above that end to 30 below it.
	q.Test( arc->DistanceTo( stroke->Last() ) < arc->Height() )
		&& ( !head.IsPresent()
			|| q.InRange( LowerBy( stroke->First(), head->Last() ), -204, -71, 307, 409, q.Height(), 307, 102 ) )
		&& q.Test( arc->HasPoint( stroke->First() ) );
}

// The stroke belongs to a head. Without the stroke, a head that points down ends well above the bottom, or leaves no
// notch in the lower outline.
static void NativePatternC1061( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const bool hasStroke = q.Segment().IsPresent();
	const auto head = q.Arc( 2 );
	// Without a head the stroke is unexpected, and the outline rules below would have nothing to
	// refer to.
	if( !head.IsPresent() ) {
		q.Test( !hasStroke, 716 );
		return;
	}
	// The lowest points towards the left and the right corner bound the underside, and the contour
	// between them is what a notch would show in.
	const CContourPixel left = q.Tools()->Extremum( 133 ), right = q.Tools()->Extremum( 45 );
	const auto underside = q.Tools()->GetContourPart( right, left );
	if( !underside->IsDefined() || !IsInSector( TangentAngle( head ), 45, 120 ) ) {
		return;
	}
	// For two points on a level the segment from right to left has the angle 180, and adding 91
	// gives 271, one degree past straight up. Deriving it from the points keeps the measure right
	// for a slanted character.
	const TDirection up = NormalizeAngle( SafeSegmentAngle( { right.Point(), left.Point() } ) + 91 );
	CAny any;
	// One of the three is enough, and the stroke comes last, so a present stroke excuses a deep
	// notch as well as a low end of the head.
	q.Take( any, any.AtMost( underside->WhiteHillHeight( up ), 307, 1126, q.LineThickness() )
		|| any.AtLeast( LowerBy( q.Rect().bottom, head->Last() ), 204, 307, q.Height() )
		|| any.Test( hasStroke ) );
}

// ---- The tip ----

static void NativePatternC1062( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The tip grows out of the end of the arc, and its linearity limit is zero whatever the
	// height.
	generator->LocalizeStartByHypothesisEnd( s.Arc( 1 ), CFit() );
	generator->SetLinearity( Part( 0, s.Height() ) );
	generator->SetDirection( -43 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1063( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tip = q.Segment();
	// The direction goes from straight up to the right, and the length is held to a few
	// thicknesses at most: with a thickness of 10 the limits are 7 and 21.
	q.Direction( tip->Angle(), -100, -90, 0, 10 ) && q.AtMost( tip->Length(), 716, 2150, q.LineThickness(), 512 );
}

static void NativePatternC1064( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto head = q.Arc( 2 );
	// The tip makes sense only beside a head, so the presence test must come before the head's
	// centre is used.
	q.Test( head.IsPresent() ) && q.Test( q.Linear()->First().x > CentreOf( head ).x );
}

static void NativePatternC1065( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const TDistance belowTop = LowerBy( q.Arc( 1 )->Extremum( -90 ), q.Rect().top );
	// With a tip the arc itself may begin lower, because the tip fills the space above it. In a
	// character 100 high the limits are 40 and 60 with a tip, 30 and 55 without.
	q.Segment().IsPresent() ? q.AtMost( belowTop, 409, 614, q.Height(), 307 )
		: q.AtMost( belowTop, 307, 563, q.Height(), 921 );
}

// ---- The dots ----

static void NativePatternC1066( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	generator->SetMaxSize( max( Part( 512, s.FrameHeight() ), s.FrameWidth() ) );
	generator->LocalizeInRect( RegionOfDots( s ) );
	generator->AllowTouchingWith( s.Arc( 1 ) );
	s.MakeOptional( generator );
}

static void NativePatternC1067( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto arc = q.Arc( 1 ), head = q.Arc( 2 );
	const auto stroke = q.Segment( 3 );
	// The letter is measured by the arc and the head together, without the dots, so that a dot is
	// not compared with a size it adds to itself.
	const CImageRect letter = RectUnion( arc->Rect(), head->Rect() );
	const CImagePoint centre = CentreOf( dot );
	const TDistance diagonal = dot->Rect().DiagonalLength();
	// Steers the generator towards points left of the character's centre, as this is to be the
	// left dot. The right dot has the mirrored rule.
	q.ForGenerator().AtMost( RighterBy( centre, SafeRectCenter( q.Rect() ) ), 0, 1536, q.Width() );
	if( !q.Test( diagonal < Part( 1740, head->Rect().DiagonalLength() ) ) ) {
		return;
	}
	// A dot with a contour of its own is separate from the letter and has its own rules. What
	// follows is for a dot that has run into other ink.
	if( dot->HasContour() ) {
		RateDetachedDot( q, arc, RighterBy( centre, arc->SafeRect().left ), letter );
		return;
	}
	// A merged dot must be clearly bigger than the stroke, or a mere thickening would do: with a
	// thickness of 6 above the middle its diagonal must exceed 9. If it touches the arc it must
	// also stand out from it; if not, the stroke to the left decides, where there is one.
	q.Test( diagonal > Part( 1536, q.Vars().Distance( 0 ) ) )
		&& q.AtMost( LowerBy( dot->SafeRect().bottom, letter.top ), 102, 337, SafeRectHeight( letter ) )
		&& ( dot->HasCommonPointsWith( arc )
			? q.AtMost( RighterBy( centre, CentreOf( arc ) ), 0, 337, SafeRectWidth( letter ) )
				&& q.Test( StandsOut( q, -arc->SignedDistanceToPoint( centre ) ) )
			: !stroke.IsPresent() || RateLeftDotAtHead( q, stroke, SafeRectWidth( letter ) ) )
		&& q.Test( diagonal < Part( 512, q.Frame().DiagonalLength() ) );
}

static void NativePatternC1068( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	generator->SetMaxSize( s.FrameWidth() );
	generator->LocalizeInRect( RegionOfDots( s ) );
	generator->AllowTouchingWith( s.Arc( 1 ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1069( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point(), left = q.Point( 5 );
	const auto arc = q.Arc( 1 ), head = q.Arc( 2 );
	const auto tip = q.Segment( 4 );
	const CImageRect letter = RectUnion( arc->Rect(), head->Rect() ), rect = dot->Rect();
	const CImagePoint centre = CentreOf( dot );
	const TDistance width = SafeRectWidth( letter );
	// Read on demand, when a rule needs the thickness that 1053 stored.
	const auto line = [&] { return q.Vars().Distance( 0 ); };
	q.ForGenerator().AtMost( RighterBy( SafeRectCenter( letter ), centre ), -409, 1536, width );
	// The right dot's centre must be to the right of the left one's. The vertical gap is checked
	// in both directions, so neither dot may hang far below the other: with a thickness of 8 the
	// limits are 8 and 20. Without a left dot these comparisons are skipped.
	if( !( ( !left.IsPresent() || q.Test( centre.x > CentreOf( left ).x ) )
		&& q.Test( rect.DiagonalLength() < Part( 1740, head->Rect().DiagonalLength() ) )
		&& ( !left.IsPresent() || ( q.AtMost( LowerBy( rect.top, left->Rect().bottom ), 1024, 2560, line(), 307 )
			&& q.AtMost( LowerBy( left->Rect().top, rect.bottom ), 1024, 2560, line() ) ) ) ) )
	{
		return;
	}
	if( dot->HasContour() ) {
		// The distance is taken from the arc's right edge, the mirror image of the left dot's
		// rule, so one helper serves both sides.
		RateDetachedDot( q, arc, RighterBy( arc->SafeRect().right, centre ), letter )
			&& RateSizeOfDot( q, q, dot->RasterRect(), !left.IsPresent() );
		return;
	}
	q.Test( rect.DiagonalLength() > Part( 1536, line() ) )
		&& ( dot->HasCommonPointsWith( arc )
			? q.AtMost( RighterBy( CentreOf( arc ), centre ), 0, 337, width )
				&& q.Test( StandsOut( q, -arc->SignedDistanceToPoint( centre ) ) )
			: !tip.IsPresent() || RateRightDotAtHead( q, tip, width, left.IsPresent() ) )
		&& RateSizeOfDot( q, q, rect, false );
}

static void NativePatternC1070( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Point( 5 ), right = q.Point();
	// Waits until both dots have been searched, since either may be missing. The left dot's size
	// is judged against the right one, and just if there is a left dot.
	RatePresenceOfDots( q, left, right, 768 ) && left.IsPresent() && RateSizeOfLeftDot( q, left, right );
}

static void NativePatternC1071( CProgramState& state, CTypifiedObjectBase* out )
{
	// Takes the top of the arc and both dots, so it has to run after point 6 has been settled.
	CQualityFrame q( state, out, Alone );
	PlaceBaseLineUnderDots( q, q.Arc( 1 )->Top(), q.Point( 5 ), q.Point( 6 ) );
}

extern const CNativePatterns Patterns = {
	{ 1051, NativePatternC1051 }, { 1052, NativePatternC1052 }, { 1053, NativePatternC1053 },
	{ 1054, NativePatternC1054 }, { 1055, NativePatternC1055 }, { 1056, NativePatternC1056 },
	{ 1057, NativePatternC1057 }, { 1058, NativePatternC1058 }, { 1059, NativePatternC1059 },
	{ 1060, NativePatternC1060 }, { 1061, NativePatternC1061 }, { 1062, NativePatternC1062 },
	{ 1063, NativePatternC1063 }, { 1064, NativePatternC1064 }, { 1065, NativePatternC1065 },
	{ 1066, NativePatternC1066 }, { 1067, NativePatternC1067 }, { 1068, NativePatternC1068 },
	{ 1069, NativePatternC1069 }, { 1070, NativePatternC1070 }, { 1071, NativePatternC1071 } };

} // namespace Native::C1051_HeadedBowlWithDots
