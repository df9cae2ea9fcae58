// Pairs whose first grapheme carries a mark and is written in two ways: of straight strokes (slot 3, the mark is
// segment 4) or with an arc (slot 4, the body is arc 1). The second grapheme's hypothesis is in slot 5. Body and mark
// are also measured as the lowest and the highest contour.
#include "ArcEnds.h"
#include "ArcMarks.h"
#include "PatternChoice.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8512_TwoFormsUnderMark {

// The three accessors tie the slot numbers to a role in one place. C8527 must not use them, since
// its slot 4 holds the second grapheme, not a round form.
static CCompoundRef AngularForm( const CDiffFrame& d )
{
	return d.Hypothesis( 3 );
}

static CCompoundRef RoundForm( const CDiffFrame& d )
{
	return d.Hypothesis( 4 );
}

static CCompoundRef Rival( const CDiffFrame& d )
{
	return d.Hypothesis( 5 );
}

// 2: the covered shares of the form that was found, and of the rival.
static void AddFormAndRivalCover( CDiffFrame& d )
{
	// The round form wins if both were found. If neither was, the absent angular reference is
	// passed on, so AddCoverOfBoth has to cope with that and still add its two shares.
	AddCoverOfBoth( d, RoundForm( d ).IsPresent() ? RoundForm( d ) : AngularForm( d ), Rival( d ) );
}

// 4: the black differences between the rival and either form.
static void AddBlackAgainstForms( CDiffFrame& d )
{
	// Both forms are compared even if only one was found, so the first two values belong to the
	// angular form and the last two to the round one.
	AddBlackBothWays( d, Rival( d ), AngularForm( d ) );
	AddBlackBothWays( d, Rival( d ), RoundForm( d ) );
}

// 19: the recognisers and those two runs.
static void AddScoresOfForms( CDiffFrame& d )
{
	// The recognisers make 13 of the 19, the covered shares 2 and the black differences 4. Their
	// order fixes the places of the features that callers add afterwards, so a change here shifts
	// those too.
	d.AddRecognisers();
	AddFormAndRivalCover( d );
	AddBlackAgainstForms( d );
}

static CFeature RoundBodyDescent( const CDiffFrame& d )
{
	// The presence test comes first, so arc 1 is taken only from a round form that was found.
	return RoundForm( d ).IsPresent() ? DescentOfEnds( RoundForm( d ).Arc( 1 ) ) : Undefined;
}

// The dents of the highest contour in lines, if its height is that of a mark.
static CFeature MarkDents( const CDiffFrame& d, TDistance depth = Px( -1 ) )
{
	// Angles grow clockwise on the screen, with -90 straight up and 90 straight down, so -80 looks
	// up and slightly to the right.
	const auto mark = OutermostContour( d, -80 );
	return mark->Height() > d.LineThickness() && mark->Height() < Part( 716, d.FrameHeight() )
		? mark->ConvexityCrash( depth ) / d.LineThickness() : Undefined;
}

// The height of the body by that of the highest contour, if that is another one and neither is too low.
static CFeature BodyByMarkHeight( const CDiffFrame& d, CConnectedContour* body )
{
	const auto mark = OutermostContour( d, -80 );
	// If mark and body touch, both directions land on the same contour and the ratio would be a
	// meaningless 1. The lower bound on the mark's height also guards the division. A body of 60
	// over a mark of 20 gives 3.
	return mark->Contour() != body->Contour() && IsTallerThan( d, body, 256 ) && mark->Height() >= d.LineThickness()
		? body->Height() / mark->Height() : Undefined;
}

// The hole is there, and its diameter is above n/1024 of a line.
static bool IsWiderThanLines( const CDiffFrame& d, CConnectedContour* hole, int n )
{
	// IsDefined stands first, so a missing hole is never asked for its diameter. With n = 1536 the
	// hole must be wider than one and a half lines, with 512 wider than half a line.
	return hole->IsDefined() && preciseDistance( hole->Diameter() ) > Part( n, d.LineThickness() );
}

static void NativePatternC8512( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// The chain stops at the first call that returns false, and the pattern then ends with only
	// what the opening had added. The order of the rules therefore matters, and no measuring is
	// done for a pair they have settled.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	AddScoresOfForms( d );
	d.Add( AngularForm( d ).IsPresent() );
	const auto hole = BiggestHoleIn( d, OutermostContour( d, 90 ) );
	// Half a line is enough for the hole here, where C8515, C8517 and C8518 ask for one and a
	// half. The diameter goes by the frame's height, not by the body's as it does in C8518.
	d.Add( IsWiderThanLines( d, hole, 512 ) ? preciseDistance( hole->Diameter() ) / d.FrameHeight() : Undefined );
	// Half a line is passed on to ConvexityCrash as its depth, while C8516 and C8519 keep the
	// default of Px( -1 ).
	d.Add( MarkDents( d, Part( 512, d.LineThickness() ) ) );
}

static void NativePatternC8513( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// The two variants are not treated alike: the second number of the narrow lead is 256 for the
	// first and 153 for the second, and only the second has a Sole rule.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	// Nothing is measured on the outline here; the pattern ends with the recognisers.
	d.AddRecognisers();
}

static void NativePatternC8514( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto angular = AngularForm( d );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddScoresOfForms( d );
	d.Add( RoundBodyDescent( d ) );
	// Y grows downwards, so max picks the lower of the two bottoms kept for the mark. With bottoms
	// 30 and 34, an outline top of 10 and a height of 80 the feature is ( 34 - 10 ) / 80 = 0.3.
	d.Add( angular.IsPresent() ? LowerBy( max( angular.Vars().Rect( 4 ).bottom, angular.Segment( 4 )->Rect().bottom ),
		d.Rect().top ) / d.Height() : Undefined );
	d.Add( BodyByMarkHeight( d, OutermostContour( d, 90 ) ) );
}

// How much the round body curves after its sharpest turn to the left, by its whole extent.
static CFeature CurvatureAfterTurn( const CDiffFrame& d )
{
	const auto arc = RoundForm( d ).Arc( 1 );
	const TDistance arm = Part( 1536, d.LineThickness() );
	// The form's presence is tested before the arc is touched. The curvature test then makes sure
	// there is a left turn, measured with an arm of one and a half lines, before its point is
	// asked for.
	if( !( RoundForm( d ).IsPresent() && arc->HasPointWithCurvature( arm, false ) ) ) {
		return Undefined;
	}
	const CImagePoint turn = arc->PointOfMaxCurvature( arm, false );
	// A turn at the very end leaves no part after it to measure.
	if( turn == arc->Last() ) {
		return Undefined;
	}
	const TDistance extent = TangentExtent( arc );
	return arc->GetEndPart( turn )->Curvature() / extent;
}

// 26, against a closed body: the usual scores; how the round form ends; the body's hollow, height and hole.
static bool DescribeAgainstClosedBody( CDiffFrame& d )
{
	// The vote, the 19 scores of the forms and the six features below make 26. True is returned
	// only when all of them are in place, so a caller may then append its own.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return false;
	}
	AddScoresOfForms( d );
	d.Add( AngularForm( d ).IsPresent() );
	d.Add( RoundBodyDescent( d ) );
	d.Add( CurvatureAfterTurn( d ) );
	const auto body = OutermostContour( d, 90 );
	// The side runs clockwise from the upper left over the top and down the right. In a white hill
	// the angle is the way into the hollow: 90 enters it from above, -90 from below, 180 from the
	// right.
	d.Add( RoundForm( d ).IsPresent() && IsTallerThan( d, body, 256 )
		? WhiteHillOf( SideOf( d, body, -150, 70 ), 90, d.FrameHeight() ) : Undefined );
	d.Add( BodyByMarkHeight( d, body ) );
	const auto hole = BiggestHoleIn( d, body );
	// This is the room between the hole's foot and the frame's. With a frame bottom of 100, a hole
	// bottom of 88 and a body 60 high it is 12 / 60 = 0.2.
	d.Add( IsWiderThanLines( d, hole, 1536 )
		? LowerBy( d.Frame().bottom, hole->Rect().bottom ) / body->Height() : Undefined );
	return true;
}

static void NativePatternC8515( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( DescribeAgainstClosedBody( d ) ) {
		// The 27th feature, and the one difference from C8517. It must stay behind the test, or it
		// would be added to a pair that had already been settled.
		d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	}
}

static void NativePatternC8516( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( !( GuardAndVote( d ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddFormAndRivalCover( d );
	// The rival is compared with the one form MatchedOfTwo returns, not with each form in turn as
	// in AddBlackAgainstForms, so there is no separate run for the other form.
	AddBlacksThenWhites( d, Rival( d ), MatchedOfTwo( d, 3 ) );
	AddThirdArcAsMark( d, Rival( d ), d.Height() );
	d.Add( MarkDents( d ) );
	const auto mark = OutermostContour( d, -80 ), body = OutermostContour( d, 90 );
	// This is the inverse of BodyByMarkHeight and has stricter limits, so the two can't be
	// exchanged: a mark of 20 over a body of 60 gives about 0.33 here and 3 there.
	d.Add( body->Contour() != mark->Contour() && mark->Height() > d.LineThickness() && IsTallerThan( d, body, 307 )
		? mark->Height() / body->Height() : Undefined );
}

static void NativePatternC8517( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// The result can be dropped because nothing is added after the shared 26.
	DescribeAgainstClosedBody( d );
}

static void NativePatternC8518( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( !( GuardAndVote( d ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V2, Unanimous ) ) ) {
		return;
	}
	AddScoresOfForms( d );
	d.Add( AngularForm( d ).IsPresent() );
	// False only if the round form was found and its flag 8 is set. An absent round form gives
	// true, just like a found one without the flag.
	d.Add( !( RoundForm( d ).IsPresent() && RoundForm( d ).Vars().Flag( 8 ) ) );
	const auto body = OutermostContour( d, 90 );
	d.Add( BodyByMarkHeight( d, body ) );
	const auto hole = BiggestHoleIn( d, body );
	const bool hasHole = IsWiderThanLines( d, hole, 1536 );
	d.Add( hasHole );
	if( hasHole ) {
		const CImageSegment diameter = hole->Diameter();
		// The hole is measured across its diameter, then along it. Adding 90 can leave the range
		// of angles, as 120 becomes 210, hence NormalizeAngle. In a body 60 high, a hole 30 long
		// and 12 across gives 0.2 and 0.5; a round hole gives two nearly equal values.
		d.Add( hole->Extent( NormalizeAngle( SafeSegmentAngle( diameter ) + 90 ) ) / body->Height() );
		d.Add( preciseDistance( diameter ) / body->Height() );
	} else {
		// Stands in for the two hole measures, so that the body's width keeps its place.
		d.AddUndefined( 2 );
	}
	d.Add( IsTallerThan( d, body, 256 ) ? body->Width() / d.FrameHeight() : Undefined );
}

// 3: the hollow and the dent of the body's right side down to its foot, and the hollow of its underside.
static void AddRightSideAndUnderside( CDiffFrame& d, CConnectedContour* body )
{
	const TDistance height = d.FrameHeight();
	// The side runs clockwise from just right of the top to the rightmost point in the lowest
	// fifth of the frame: 819/1024 is about 0.8, so in a frame 100 high the band starts near 80.
	const auto right = d.Tools()->GetContourPart( body->Extremum( -85 ),
		body->ExtremumInRect( 0, RelativeRect( d.Frame(), 0, 819, 1024, 1024 ) ) );
	// A side that spans 0.9 of the frame or more leaves hardly any room for a separate mark above,
	// so it isn't measured as the side of a body.
	if( right->IsDefined() && SafeRectHeight( right->Rect() ) < Part( 921, height ) ) {
		d.Add( { right->WhiteHillHeight( 90 ) / height, right->ConvexityUpCrash() / height } );
	} else {
		d.AddUndefined( 2 );
	}
	// From the lowest point the underside goes on clockwise to the upper left corner of the
	// frame's lower half. Its hollow is given in lines, unlike the two features above, which go by
	// the frame's height.
	const auto underside = d.Tools()->GetContourPart( body->Extremum( 90 ),
		body->ExtremumInRect( -135, d.Frame().BottomHalf() ) );
	d.Add( WhiteHillOf( underside, -90, d.LineThickness() ) );
}

static void NativePatternC8519( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// The second variant's narrow lead counts only if the rival has no segment 5. Leads just
	// supplies the condition, and Prefer makes a rule of it.
	if( !( d.Guard() && d.Lead( 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && !Rival( d ).Segment( 5 ).IsPresent() )
		&& d.Sole( V2, Weights, 0 ) ) ) {
		return;
	}
	AddScores( d );
	AddFormAndRivalCover( d );
	AddBlacksThenWhites( d, AngularForm( d ), Rival( d ) );
	d.Add( SegmentAngle( AngularForm( d ), 4 ) );
	d.Add( TangentAngleOfArc( Rival( d ), 3 ) );
	const auto body = OutermostContour( d, 90 );
	// AddRightSideAndUnderside adds three features on every path, and the other branch must add as
	// many, or the mark's dents would change place.
	if( IsTallerThan( d, body, 307 ) ) {
		AddRightSideAndUnderside( d, body );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( MarkDents( d ) );
}

// How far the hollow from below lies to the right of the hollow from above, in lines; undefined without both.
static CFeature HollowsOffset( const CDiffFrame& d, CConnectedContour* body )
{
	// The first part goes from the upper right around the bottom to the upper left, the second
	// from the upper left over the top nearly to the foot. They overlap on the right side, so a
	// hollow there is within reach of both.
	const auto under = SideOf( d, body, -50, -150 ), over = SideOf( d, body, -135, 80 );
	// Both hollows must exist before their locations are compared. At x = 60 for the lower and 44
	// for the upper, with lines of 8, the result is 2; it is negative if the lower one lies
	// further left.
	return HasWhiteHill( under, -90, 0 ) && HasWhiteHill( over, 90, 0 )
		? RighterBy( under->WhiteHillLocation( -90 ), over->WhiteHillLocation( 90 ) ) / d.LineThickness() : Undefined;
}

static void NativePatternC8520( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddScoresOfForms( d );
	const TDistance line = d.LineThickness();
	const CContourPixel top = d.Extremum( -80 ), foot = d.Extremum( 90 );
	const auto mark = d.Tools()->GetContour( top ), body = d.Tools()->GetContour( foot );
	// The highest contour counts as a mark only if the picture has exactly two contours, top and
	// foot lie on different ones, and it is lower than 0.3 of the frame: under about 30 in a frame
	// of 100.
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) == 2 && !sameContours( top, foot )
		&& mark->Height() < Part( 307, d.FrameHeight() )
		? mark->ConvexityCrash( Part( 512, line ) ) / line : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), line ) );
	d.Add( SegmentAngle( AngularForm( d ), 4 ) );
	d.Add( SegmentAngle( RoundForm( d ), 3 ) );
	d.Add( RoundBodyDescent( d ) );
	d.Add( d.Tools()->NumberOfContours( line ) );
	// HollowsOffset doesn't check the form or the body's height itself, so both are tested here.
	d.Add( RoundForm( d ).IsPresent() && IsTallerThan( d, body, 256 ) ? HollowsOffset( d, body ) : Undefined );
}

static void NativePatternC8521( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// The 5 is the rival's slot; C8525 passes it for the same reason.
	if( !OpenByVoteAndWeights( d, { .Gap = 358, .FirstGap = 256 }, 5 ) ) {
		return;
	}
	AddDentsOfTopAndRight( d );
	if( HasSegment( Rival( d ), 2 ) ) {
		const CImageRect mark = Rival( d ).Segment( 2 )->SafeRect(), body = Rival( d ).Arc( 1 )->SafeRect();
		// Both edges of the mark are measured from the body's right edge. With that edge at 70, a
		// mark from 40 to 90 and a width of 80 the values are 0.25 and -0.375. The signs show
		// whether the mark reaches past the body or lies wholly to one side.
		d.Add( { RighterBy( mark.right, body.right ) / d.Width(), RighterBy( mark.left, body.right ) / d.Width() } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
}

// 4: the body's proportions, the bulge of its underside, the course of its upper left side, and the dent of its left.
static void AddBodyOutline( CDiffFrame& d, CConnectedContour* body )
{
	const CImageRect rect = body->Rect();
	// The body's height can divide here because the caller has tested it with HasHeightBetween.
	d.Add( body->Width() / body->Height() );
	const CContourPixel leftmost = body->Extremum( 180 );
	auto underside = d.Tools()->GetContourPart( body->ExtremumInRect( 0, rect ), leftmost );
	// If the rightmost point lies high, the part from it to the leftmost point takes in much of
	// the right side too. A part longer than half the contour, such as 120 of 200, is therefore
	// taken again from the rightmost point of the lower half.
	if( underside->IsDefined() && underside->Length() > Part( 512, body->Length() ) ) {
		underside = d.Tools()->GetContourPart( body->ExtremumInRect( 0, rect.BottomHalf() ), leftmost );
	}
	d.Add( LeftDeviationOf( underside, d.FrameWidth() ) );
	// The half sets where the shoulder ends. A body 20 wide and 60 high is narrower than half its
	// height and uses its top half; one 40 wide uses its left half.
	const CImageRect half = body->Width() < Part( 512, body->Height() ) ? rect.TopHalf() : rect.LeftHalf();
	const auto shoulder = d.Tools()->GetContourPart( leftmost, body->ExtremumInRect( -10, half ) );
	d.Add( shoulder->IsDefined() ? shoulder->ContourDirection() : Undefined );
	const auto left = SideOf( d, body, 90, -100 );
	d.Add( left->IsDefined() ? left->ConvexityUpCrash() / SafeRectHeight( left->Rect() ) : Undefined );
}

static void NativePatternC8522( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddFormAndRivalCover( d );
	// Positive if the ink lies above the middle of the frame: a centre of mass at 42 in a frame
	// from 0 to 100 gives 0.08.
	d.Add( HigherBy( d.Tools()->CenterOfMass( d.Frame() ), SafeRectCenter( d.Frame() ) ) / d.FrameHeight() );
	d.Add( SegmentAngle( Rival( d ), 2 ) );
	d.Add( SegmentAngle( AngularForm( d ), 1 ) );
	const auto body = OutermostContour( d, 90 );
	if( HasHeightBetween( d, body, 307, 921 ) ) {
		AddBodyOutline( d, body );
	} else {
		d.AddUndefined( 4 );
	}
}

// 4: the bulge of the body's left side, the hollow and the slant of its right side, and its proportions. What cannot be
// measured is 0.
static void AddBodySides( CDiffFrame& d, CConnectedContour* body )
{
	if( !HasHeightBetween( d, body, 307, 921 ) ) {
		// Zeros, not AddUndefined: here an unmeasured side and a perfectly even one give the same
		// value.
		d.Add( { 0, 0, 0, 0 } );
		return;
	}
	const TDistance height = d.FrameHeight();
	const auto left = SideOf( d, body, 90, -90 ), right = SideOf( d, body, -90, 90 );
	const CContourPixel upper = body->ExtremumInRect( 0, body->Rect().TopHalf() );
	const CContourPixel lower = body->ExtremumInRect( 0, body->Rect().BottomHalf() );
	// The third value is the slant between the rightmost points of the lower and the upper half.
	// At x = 70 and 60 in a frame 100 high it is 0.1, positive if the side moves outwards on its
	// way down.
	d.Add( { left->IsDefined() ? left->LeftDeviation() / height : CFeature( 0 ),
		right->IsDefined() ? right->WhiteHillHeight( 180 ) / height : CFeature( 0 ),
		upper.IsDefined() && lower.IsDefined() ? RighterBy( lower, upper ) / height : CFeature( 0 ),
		body->Width() / body->Height() } );
}

static void NativePatternC8523( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto angular = AngularForm( d ), rival = Rival( d );
	// The rival's mark sits one level deeper, in its compound 3. It is measured only once both the
	// rival and this arc are known to be present.
	const auto rivalMark = rival.Compound( 3 ).Arc( 1 );
	const auto mark = angular.Segment( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d, { .FirstGap = 204 } ) ) ) {
		return;
	}
	AddScores( d );
	AddFormAndRivalCover( d );
	// One direction only: what each form has beyond the rival. C8526 takes the opposite direction.
	d.Add( { d.Black( angular, rival ), d.Black( RoundForm( d ), rival ) } );
	AddBodySides( d, OutermostContour( d, 90 ) );
	const bool hasArcMark = rival.IsPresent() && rivalMark.IsPresent();
	d.Add( hasArcMark ? TangentAngle( rivalMark ) : Undefined );
	// An arc with no width can't be a divisor, so that case is Undefined.
	d.Add( hasArcMark && rival.Arc( 1 )->Width() != 0 ? rivalMark->Width() / rival.Arc( 1 )->Width() : Undefined );
	if( HasSegment( angular, 4 ) ) {
		d.Add( { mark->RightDimentionlessLinearity(), mark->LeftDimentionlessLinearity(),
			preciseDistance( { mark->First(), mark->Last() } ) / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
}

// 3, of the mark's contour: the dent and the course of its upper side, and the dent of its lower side.
static void AddMarkSides( CDiffFrame& d, CConnectedContour* mark )
{
	// The two parts leave out the stretches near 0 and 180, so the tips of the mark belong to
	// neither side.
	const auto upper = SideOf( d, mark, -150, -10 ), lower = SideOf( d, mark, 10, 150 );
	d.Add( upper->IsDefined() ? upper->ConvexityUpCrash() / upper->Length() : Undefined );
	d.Add( upper->IsDefined() ? upper->ContourDirection() : Undefined );
	d.Add( lower->IsDefined() ? lower->ConvexityUpCrash() / lower->Length() : Undefined );
}

static void NativePatternC8524( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto rounded = RoundForm( d );
	if( !( d.Guard() && d.Lead( V1, 819, 819 ) && d.Lead( V1, 307, 204, Weights ) && d.Lead( V2, 614, 153, Weights )
		&& d.Sole( V1, Weights ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddFormAndRivalCover( d );
	AddBlackAgainstForms( d );
	const CImageRect frame = d.Frame();
	const TDistance height = d.FrameHeight();
	// The part starts on the right in the lowest two fifths of the frame and ends on the left
	// flank, where a line going right from the left edge at 0.6 of the height first meets black.
	const auto underside = d.Tools()->GetContourPart(
		d.Tools()->ExtremumInRect( RelativeRect( frame, 0, 614, 1024, 1024 ), 10 ),
		d.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( frame, 0, 614 ), 0 ) ) );
	d.Add( { BlackHillOf( underside, 180, height ), WhiteHillOf( underside, -90, height ) } );
	const auto body = OutermostContour( d, 90 ), mark = OutermostContour( d, -90 );
	d.Add( IsTallerThan( d, body, 512 ) ? body->HasLargeInside( d.LineThickness() ) : Undefined );
	d.Add( height / d.FrameWidth() );
	d.Add( IsTallerThan( d, body, 409 ) && IsTallerThan( d, mark, 102 )
		? preciseDistance( shortest3( body, mark ) ) / height : Undefined );
	// AddMarkSides adds three features, which the other branch replaces to keep the later ones in
	// place.
	if( HasHeightBetween( d, mark, 102, 512 ) ) {
		AddMarkSides( d, mark );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( SegmentAngle( AngularForm( d ), 4 ) );
	d.Add( SegmentRightBend( AngularForm( d ), 4 ) );
	if( HasSegment( rounded, 3 ) ) {
		const CImageRect arc = rounded.Arc( 1 )->SafeRect(), stroke = rounded.Segment( 3 )->SafeRect();
		// Negative if the stroke reaches lower than the arc. With bottoms of 70 for the arc and 90
		// for the stroke, and a union from 10 to 90, it is -20 / 80 = -0.25.
		d.Add( LowerBy( arc.bottom, stroke.bottom ) / SafeRectHeight( RectUnion( stroke, arc ) ) );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8525( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto angular = AngularForm( d ), rival = Rival( d );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256 }, 5 ) ) {
		return;
	}
	// The comparison is confined to the rectangle of the rival's variable 3, which can be read
	// only if the rival was found; the angular form must be there to compare with.
	d.Add( angular.IsPresent() && rival.IsPresent()
		? d.Black( rival, angular, rival.Vars().Linear( 3 )->Rect(), d.Height() ) : Undefined );
}

static void NativePatternC8526( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	AddScores( d );
	AddFormAndRivalCover( d );
	d.Add( { d.Black( Rival( d ), AngularForm( d ) ), d.Black( Rival( d ), RoundForm( d ) ) } );
	const auto body = OutermostContour( d, 90 ), mark = OutermostContour( d, -90 );
	if( HasHeightBetween( d, body, 460, 921 ) ) {
		// The side stops 10 degrees short of straight down and straight up, which keeps the middle
		// of the foot and of the top out of it.
		const auto left = SideOf( d, body, 100, -100 );
		d.Add( { UpCrashOf( left, body->Height() ), WhiteHillOf( left, 0, body->Height() ) } );
	} else {
		d.AddUndefined( 2 );
	}
	// The two limits have different bases: the upper one is half the frame's height, the lower one
	// a tenth of the outline's. Changing one height for the other would move a limit.
	d.Add( mark->Height() < Part( 512, d.FrameHeight() ) && mark->Height() > Part( 102, d.Height() )
		? mark->Rect().DiagonalLength() / d.FrameHeight() : Undefined );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	d.Add( SegmentAngle( RoundForm( d ), 2 ) );
	d.Add( SegmentLeftBend( RoundForm( d ), 2 ) );
}

// Here each grapheme has one struct pattern, and the first is an arc.
static void NativePatternC8527( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Slot 4 is the second grapheme here, so RoundForm would return the wrong one.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	// The rules are evaluated as an argument, so they have run before ScoreIfUndecided does its
	// work.
	if( !ScoreIfUndecided( d, GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddBlacksThenWhites( d, h2, h1 );
	AddThirdArcAsMark( d, h2, d.Width() );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( h1.IsPresent() ? DescentOfEnds( arc ) : Undefined );
	d.Add( h1.IsPresent() ? arc->Width() / arc->Height() : Undefined );
}

// A const at namespace scope is private to its source file unless declared extern. The enclosing
// namespace keeps this table apart from others also called Patterns. The functions are static, so
// this table is the only way to reach them.
extern const CNativePatterns Patterns = {
	{ 8512, NativePatternC8512 }, { 8513, NativePatternC8513 }, { 8514, NativePatternC8514 },
	{ 8515, NativePatternC8515 }, { 8516, NativePatternC8516 }, { 8517, NativePatternC8517 },
	{ 8518, NativePatternC8518 }, { 8519, NativePatternC8519 }, { 8520, NativePatternC8520 },
	{ 8521, NativePatternC8521 }, { 8522, NativePatternC8522 }, { 8523, NativePatternC8523 },
	{ 8524, NativePatternC8524 }, { 8525, NativePatternC8525 }, { 8526, NativePatternC8526 },
	{ 8527, NativePatternC8527 } };

} // namespace Native::C8512_TwoFormsUnderMark
