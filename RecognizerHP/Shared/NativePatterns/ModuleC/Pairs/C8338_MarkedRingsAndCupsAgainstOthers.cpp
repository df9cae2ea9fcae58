// The first grapheme is a ring or a cup (arc 1) with two dots or an accent (segment 2). It is told from the same bodies
// with other marks, and from other bodies.
#include "BowlUnderMarks.h"
#include "PatternChoice.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8338_MarkedRingsAndCupsAgainstOthers {

// The second hypothesis is a ring that leaves less than a line of the image over.
static bool IsCleanRing( const CDiffFrame& d, const CCompoundRef& h )
{
	return h.Arc( 1 )->IsCircle() && blackRemainderInRect( h, d.Rect() ) < d.LineThickness();
}

// 24: a dotted cup against a ring (1) with an accent (2).
static void AddCupAgainstAccentedRing( CDiffFrame& d )
{
	// The arcs are taken before it is known whether their hypotheses are present, so each use of
	// cup below stands behind h1.IsPresent() and each use of ring behind h2.IsPresent(). Keep that
	// when adding a value.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h1.Arc( 1 ), ring = h2.Arc( 1 );
	const TDistance line = d.LineThickness();
	AddLevelsThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( SegmentAngle( h2, 2 ) );
	d.Add( SegmentBend( h2, 2 ) );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Height() / line : Undefined );
	// Joins presence and closure in one flag, so the lines below can use the ring without asking
	// again whether the hypothesis is there.
	const bool isClosed = h2.IsPresent() && ring->IsCircle();
	d.Add( isClosed ? ring->TotalStrictness() / line : Undefined );
	// The largest jump is described only when the ring has some white length. Otherwise two
	// undefined values take the place of its size and direction, which keeps the number of values
	// the same.
	if( isClosed && ring->WhiteSegmentsLength() > 0 ) {
		d.Add( preciseDistance( ring->MaxJump() ) / ring->Width() );
		d.Add( SafeSegmentAngle( ring->MaxJump() ) );
	} else {
		d.AddUndefined( 2 );
	}
	// Positive when the cup's first point lies to the right of its last. With the ends at x 30 and
	// 10 and a cup 40 wide the value is 20 / 40, or 0.5.
	d.Add( h1.IsPresent() ? RighterBy( cup->First(), cup->Last() ) / cup->Width() : Undefined );
	const auto body = OutermostContour( d, 90 );
	const auto top = SideOf( d, body, -135, -45 );
	if( IsTallerThan( d, body, 512 ) && top->IsDefined() ) {
		const TDistance depth = top->WhiteHillHeight( 90 );
		d.Add( depth / body->Height() );
		// The depth is recorded even when it is small, but the width of the hollow counts only if
		// it is deeper than a line. With a line of 4, a depth of 4 still leaves the width
		// undefined.
		d.Add( depth > line ? top->WhiteHillHeight( 180 ) / body->Width() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
}

// Dots on both sides of the ring's middle, apart from each other, decide for the first variant.
static void NativePatternC8338( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The checks run from left to right and the first that gives false ends the method. The first
	// lead names no variant, whereas the unanimous one names the second alone; the first gets its
	// own chance through the dots at the end.
	if( !( GuardVoteAndContours( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	AddAccentAboveBowl( d, h2, d.Tools()->NumberOfContours( Px( 2 ) ) );
	if( h1.IsPresent() ) {
		const auto left = h1.Point( 2 ), right = h1.Point( 3 );
		// Kept as a function so that the arc's rectangle is asked for only when the test of the
		// dots below has already held.
		const auto middle = [&] { return SafeRectCenter( h1.Arc( 1 )->Rect() ); };
		const bool hasBothDots = IsDotSeparate( h1, 2 ) && IsDotSeparate( h1, 3 );
		d.Add( hasBothDots );
		d.Add( IsDotSeparate( h1, 2 ) || IsDotSeparate( h1, 3 ) );
		const TDistance line = d.LineThickness();
		// With a line of 4 and the ring's middle at x 50, the left dot must begin left of 46, the
		// right one must end right of 54, and more than 4 must lie between them. A single wide
		// mark over the middle therefore cannot pass for two dots. This comes after the values
		// have been added, so it does not change them.
		d.Prefer( V1, hasBothDots && RighterBy( middle(), left->SafeRect().left ) > line
			&& RighterBy( right->SafeRect().right, middle() ) > line && DistanceBetweenPoints( left->Right(),
			right->Left() ) > line && h1->Quality() > Ratio( 512 ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// Adds the standard values, a count of contours and the dent of the upper right outline, and only
// then lets the geometry of the second hypothesis speak for the first variant.
static void NativePatternC8339( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -10 ), d.FrameHeight() ) );
	// HasSegment comes first because the arc and the segment are read only after it. The segment
	// must rise above the arc's top by more than the first limit, and the ends of the arc must lie
	// closer together than the second, so the arc has to be nearly closed.
	d.Prefer( V1, HasSegment( h2, 4 ) && LowerBy( arc->SafeRect().top, h2.Segment( 4 )->SafeRect().top )
		> Part( 102, d.Height() ) && DistanceBetweenPoints( arc->First(), arc->Last() ) < Part( 307, d.Height() ) );
}

// Differs from the pattern before it in the rules, which also set SoleAbove to 0, and in
// describing the dots of the first hypothesis instead of deciding by them.
static void NativePatternC8340( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( { UpCrashOf( top, d.FrameHeight() ), WhiteHillOf( top, 100, d.FrameHeight() ) } );
	if( h1.IsPresent() ) {
		const auto left = h1.Point( 2 ), right = h1.Point( 3 );
		d.Add( left.IsPresent() && right.IsPresent() );
		d.Add( left.IsPresent() || right.IsPresent() );
		// A missing dot counts as height 0, so the taller one is taken whichever is there. With
		// only the right dot, 6 high in an image 60 high, the value is 0.1; with neither dot it is
		// 0, not undefined.
		d.Add( max( left.IsPresent() ? left->Height() : Px( 0 ), right.IsPresent() ? right->Height() : Px( 0 ) )
			/ d.Height() );
	} else {
		d.AddUndefined( 3 );
	}
}

// Two low marks above a body decide for the second variant.
static void NativePatternC8341( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	// The count is kept because it selects the branches below: two contours allow a body with one
	// mark, three allow a body with two marks.
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	if( h1.IsPresent() && contours == 2 ) {
		d.Add( h1.Segment( 2 )->Angle() );
		d.Add( LowMarkDents( d ) );
	} else {
		d.AddUndefined( 2 );
	}
	if( contours == 3 ) {
		// Angles here grow clockwise from the right, with 90 pointing down, so these are the
		// extreme points at the upper left, the upper right and the foot.
		const CContourPixel left = d.Extremum( -130 ), right = d.Extremum( -50 ), foot = d.Extremum( 90 );
		const TDistance quarter = Part( 256, d.FrameHeight() );
		// All three pairs must differ. If left and right shared a contour it would be one wide
		// mark, and if either shared one with the foot it would be part of the body. Both marks
		// must also stay lower than the quarter computed above.
		d.Prefer( V2, !sameContours( left, right ) && !sameContours( left, foot ) && !sameContours( right, foot )
			&& d.Tools()->GetContour( left )->Height() < quarter && d.Tools()->GetContour( right )->Height()
			< quarter );
	}
}

// Compares the raster and contour results directly, then looks at the lower outline, the contour
// count and the height of the body.
static void NativePatternC8342( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.Tools()->GetContourPart( BottomHalfExtremum( d, 60 ), LeftHalfExtremum( d, 135 ) ), -90,
		d.FrameHeight() ) );
	d.Add( d.Tools()->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	const auto body = OutermostContour( d, 90 );
	// A lowest contour that is too short may be only a fragment, so its height is recorded only
	// above the limit.
	d.Add( IsTallerThan( d, body, 409 ) ? body->Height() / d.FrameHeight() : Undefined );
}

static void NativePatternC8343( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 );
	const auto accent = h1.Segment( 2 );
	// The first variant can win by the smaller lead only if its accent is narrower than the given
	// part of the ring; the second needs no such proof. The accent and the ring are read only once
	// d.Leads( V1, ... ) has held.
	if( !( d.Guard() && d.Lead( V1, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && accent->Width() < Part( 614, ring->Width() ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	const auto mark = OutermostContour( d, -90 );
	const auto body = d.Tools()->GetContour( FirstBlackFrom( d, d.Frame().LeftSide(), 716, 0 ) );
	if( mark->Height() < Part( 614, d.FrameHeight() ) && IsTallerThan( d, mark, 102 ) ) {
		// The body must be defined, tall enough and clear of the mark. If it fails, the mark is
		// measured against the whole frame: a mark 10 wide gives 0.5 over a body of 20, but 0.25
		// in a frame of 40.
		const bool hasBody = body->IsDefined() && IsTallerThan( d, body, 307 ) && !interectsClosedClosed( body, mark );
		d.Add( mark->Width() / ( hasBody ? body->Width() : d.FrameWidth() ) );
	} else {
		d.Add( Undefined );
	}
	if( h2.IsPresent() ) {
		// What the hypothesis covers is the total length of the vector image less what it leaves
		// over. With a total of 100 and 20 left over, a segment of 40 makes up 40 / 80, or 0.5 of
		// the covered length.
		const TDistance covered = d.Tools()->GetVectorImage().TotalLength() - blackRemainderInRect( h2, d.Rect() );
		d.Add( h2.Vars().Segment( 0 )->Length() / covered );
	} else {
		d.Add( Undefined );
	}
	d.Add( h1.IsPresent() ? RighterBy( accent->SafeRect().left, ring->SafeRect().left ) / ring->Width() : Undefined );
	d.Add( SegmentRightBend( h1, 2 ) );
}

// Measures openness twice: between the ends of the first hypothesis's arc, and at the neck of the
// hollow in the top of the lowest contour.
static void NativePatternC8347( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( h1.IsPresent() ? SafeSegmentWidth( { ring->First(), ring->Last() } ) / ring->Height() : Undefined );
	const auto body = OutermostContour( d, 90 );
	// Tells whether the uppermost and the lowest contours meet or overlap, which they also do when
	// both are the same contour.
	d.Add( interectsClosedClosed( OutermostContour( d, -90 ), body ) );
	if( IsTallerThan( d, body, 409 ) ) {
		// The two ends are sought in opposite halves of the body's rectangle, so the part between
		// them runs over its top and not along one side.
		const CContourPixel left = body->ExtremumInRect( -150, body->Rect().LeftHalf() );
		const auto top = d.Tools()->GetContourPart( left, body->ExtremumInRect( -30, body->Rect().RightHalf() ) );
		// The neck is measured only if the hollow passes the limit, because a shallow dent has no
		// opening worth comparing.
		d.Add( HasWhiteHill( top, 90, Part( 256, d.FrameHeight() ) ) ? SafeSegmentWidth( top->WhiteHillNeck( 90 ) )
			/ body->Height() : Undefined );
	} else {
		d.Add( Undefined );
	}
}

// The second grapheme is a bowl (1) with a tail (2).
static void NativePatternC8348( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( BottomHalfExtremum( d, -45 ), d.Extremum( 135 ) ),
		d.LineThickness() ) );
	if( h2.IsPresent() ) {
		const auto bowl = h2.Arc( 1 ), tail = h2.Arc( 2 );
		// Two of the values below are lengths in line thicknesses, so the reciprocal is formed
		// once and multiplied in.
		const CReciprocal perLine( d.LineThickness() );
		d.Add( tail->DistanceTo( bowl->Last() ) * perLine );
		// Shows how far the tail hangs below the bowl. With the bottoms at y 30 and 24 and a tail
		// 12 high the value is 0.5; it turns negative when the tail ends higher than the bowl.
		d.Add( LowerBy( tail->Bottom(), bowl->Bottom() ) / tail->Height() );
		d.Add( bowl->TotalStrictness() * perLine );
		// The distance has meaning only if the tail's last point lies on the bowl. A tail that
		// ends elsewhere gives an undefined value rather than a large one.
		d.Add( bowl->HasPoint( tail->Last() ) ? DistanceBetweenPoints( tail->Last(), bowl->Last() )
			/ bowl->TotalLength() : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Height() / SmallLetterHeight( d ) : Undefined );
}

// Needs only the second hypothesis: whether its arc 2 and segment 1 share points, followed by the
// contour count and the right side of the outline.
static void NativePatternC8349( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Arc( 2 ), h2.Segment( 1 ) ) : Undefined );
	d.Add( d.Tools()->NumberOfContours( Part( 307, d.LineThickness() ) ) );
	d.Add( UpCrashOf( d.GetContourPart( -90, 90 ), d.FrameWidth() ) );
}

static void NativePatternC8350( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddExcessOfSecond( d );
	// Serves both as the start of the lower outline and as the point that picks the contour whose
	// inner contours are counted.
	const CContourPixel right = BottomHalfExtremum( d, -60 );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( right, BottomHalfExtremum( d, -120 ) ), d.LineThickness() ) );
	d.Add( d.Tools()->GetContour( right )->NumberOfLargeInside( Px( 2 ) ) );
}

static void NativePatternC8351( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Point( 3 ), right = h1.Point( 4 );
	// The smaller lead decides for the first variant only if both points are present and at least
	// one has a contour. Presence is tested before HasContour, so a missing point is not asked for
	// one.
	if( !( d.Guard() && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && left.IsPresent() && right.IsPresent()
			&& ( left->HasContour() || right->HasContour() ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddExcessOfSecond( d );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 409 ) ? UpCrashOf( SideOf( d, body, -45, 135 ), d.LineThickness() ) : Undefined );
	// Compares point indices, not coordinates, to learn whether both arcs end at the same point.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->DestPointIndex() == h2.Arc( 2 )->DestPointIndex() : Undefined );
}

static void NativePatternC8352( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the second variant can win by a lead here; the first has to rely on the last check or
	// on the values.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h2, h1 );
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// With exactly two contours there can be one body and one separate mark, so the accent can be
	// measured against the ring. Otherwise seven undefined values stand in for the seven added
	// here.
	if( h2.IsPresent() && contours == 2 ) {
		const auto ring = h2.Arc( 1 );
		const auto accent = h2.Segment( 2 );
		d.Add( { accent->LeftDimentionlessLinearity(), accent->RightDimentionlessLinearity() } );
		d.Add( accent->Angle() );
		d.Add( accent->Height() / d.Height() );
		// Negative while the accent stays clear above the ring, positive once it reaches below the
		// ring's top.
		d.Add( LowerBy( accent->Bottom(), ring->Top() ) / d.Height() );
		d.Add( RighterBy( accent->Right(), ring->Right() ) / d.Width() );
		d.Add( LowMarkDents( d ) );
	} else {
		d.AddUndefined( 7 );
	}
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 512 ) ) {
		const auto top = SideOf( d, body, -135, -45 );
		d.Add( WhiteHillOf( top, 90, body->Height() ) );
		d.Add( HasWhiteHill( top, 90, d.LineThickness() ) ? WhiteHillWidthByNeck( top, 90 ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8353( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A wide lead of the first variant needs both dots present. A small unanimous lead needs one
	// separate dot for the first variant, or a ring that leaves almost nothing over for the
	// second.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && h1.Point( 3 ).IsPresent() && h1.Point( 4 ).IsPresent() )
		&& d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && ( IsDotSeparate( h1, 3 ) || IsDotSeparate( h1, 4 ) ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && IsCleanRing( d, h2 ) ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddCupAgainstAccentedRing( d );
}

static void NativePatternC8354( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	// The separate dots are demanded at both sizes of lead for the first variant, but nothing more
	// is asked of the second. Three hypotheses are read here, with h2 and h3 both set against h1.
	if( !( GuardVoteAndContours( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && AreDotsSeparate( h1, 3 ) )
		&& d.Lead( V2, 819, 614 ) && d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && AreDotsSeparate( h1, 3 ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoverOfBoth( d, h1, MatchedOfTwo( d, 4 ) );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.Black( h3, h1 ) );
	d.Add( SingleMarkDents( d, 90 ) );
	d.Add( d.Tools()->NumberOfContours( Part( 512, d.LineThickness() ) ) );
	d.Add( BothDotsSeparate( h1, 3 ) );
	d.Add( h1.IsPresent() ? h1.Point( 3 ).IsPresent() && h1.Point( 4 ).IsPresent() : Undefined );
	if( h1.IsPresent() ) {
		const auto cup = h1.Arc( 1 );
		// Cuts the cup at its lowest point and compares the tops of the two sides. With the end
		// side's top at y 14, the start side's at y 10 and a cup 20 high, the value is 0.2.
		const CImagePoint bottom = cup->Bottom();
		d.Add( LowerBy( cup->GetEndPart( bottom )->SafeRect().top, cup->GetStartPart( bottom )->SafeRect().top )
			/ cup->Height() );
	} else {
		d.Add( Undefined );
	}
	if( h3.IsPresent() ) {
		const auto body = h3.Arc( 1 );
		const auto accent = h3.Segment( 3 );
		d.Add( accent->Angle() );
		d.Add( accent->Length() / d.LineThickness() );
		d.Add( LowerBy( body->Top(), accent->Bottom() ) / d.Height() );
		// The absolute value ignores the side to which the accent is shifted; only the size of the
		// shift counts.
		d.Add( abs( RighterBy( body->Left(), accent->Left() ) ) / d.Width() );
	} else {
		d.AddUndefined( 4 );
	}
}

// Only the second variant can win by a lead. The dots of the first hypothesis and the presence of
// the second's arc 2 enter as values.
static void NativePatternC8355( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h2, h1 );
	d.Add( SingleMarkDents( d, 90 ) );
	d.Add( BothDotsSeparate( h1, 3 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 2 ).IsPresent() : Undefined );
}

static void NativePatternC8356( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	d.Add( LengthOfSegment( h2, 2, d.LineThickness() ) );
	// Segment 3 may be missing from a hypothesis that is itself present, hence HasSegment and not
	// IsPresent.
	d.Add( HasSegment( h2, 3 ) ? h2.Segment( 3 )->Length() / d.LineThickness() : Undefined );
}

static void NativePatternC8357( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	// The measured values go before the recognisers in this pattern, unlike in most of its
	// neighbours. Keep the order, since values are added by position and not by name.
	d.Add( d.BlackOrRest( h2, h1, h1, d.Width() ) );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( BottomHalfExtremum( d, -60 ), BottomHalfExtremum( d, -120 ) ),
		d.FrameWidth() ) );
	d.AddRecognisers();
}

// Uses the same values as 8353. The checks differ in one step: a small unanimous lead of the first
// variant does not decide here, even with a separate dot.
static void NativePatternC8358( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && h1.Point( 3 ).IsPresent() && h1.Point( 4 ).IsPresent() )
		&& d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && IsCleanRing( d, h2 ) ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddCupAgainstAccentedRing( d );
}

// Two dots that stand apart and clear of the cup decide for the first variant.
static void NativePatternC8362( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h1.Arc( 1 );
	const auto left = h1.Point( 3 ), right = h1.Point( 4 );
	// Tests presence itself, so it can be called both in the checks, before anything is known of
	// h1, and after them.
	const auto hasBothDots = [&] { return h1.IsPresent() && IsDotSeparate( h1, 3 ) && IsDotSeparate( h1, 4 ); };
	// Two separate dots block a lead of the second variant at this step, since they speak for the
	// first.
	if( !( d.Guard() && d.Lead( V1, 819, 768 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && !hasBothDots() )
		&& WeakWeightsRules( d, { .Gap = 256 } ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	if( h2.IsPresent() ) {
		const auto accent = h2.Segment( 4 );
		d.Add( accent->Angle() );
		d.Add( accent->Height() / d.Height() );
		d.Add( LinearitySum( accent ) );
		d.Add( blackRemainderInRect( h2, accent->Rect() ) / d.Height() );
		d.Add( LowMarkDents( d ) );
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( h1.IsPresent() ? hasBothDots() : Undefined );
	d.Add( h1.IsPresent() ? IsDotSeparate( h1, 3 ) || IsDotSeparate( h1, 4 ) : Undefined );
	// The dots must have a gap between them and each must end more than a line above the cup. With
	// a line of 4 and the cup's top at y 20, a dot whose bottom is at y 15 passes and one at y 16
	// does not.
	d.Prefer( V1, hasBothDots() && RighterBy( right->Left(), left->Right() ) > Part( 102, d.Width() )
		&& LowerBy( cup->SafeRect().top, left->SafeRect().bottom ) > d.LineThickness() && LowerBy( cup->SafeRect().top,
		right->SafeRect().bottom ) > d.LineThickness() && d.Quality( V1 ) > Ratio( 512 ) );
}

// Both graphemes have two dots: 3 and 4 in the first, 5 and 6 in the second.
static void NativePatternC8363( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h1.Arc( 1 );
	const auto left = h1.Point( 3 ), right = h1.Point( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Counted and added before the leads are checked, so the value is there even if the method
	// returns at the next step.
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	if( !( d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// The lower bound of one pixel keeps the divisor from being zero when the right dot has no
	// height.
	d.Add( h1.IsPresent() && left.IsPresent() && right.IsPresent()
		? SafeRectHeight( left->Rect() ) / max( SafeRectHeight( right->Rect() ), Px( 1 ) ) : Undefined );
	// The ends are in the opposite order to those in AddCupAgainstAccentedRing, so the sign is
	// reversed: positive means that the last point lies to the right.
	d.Add( h1.IsPresent() ? RighterBy( cup->Last(), cup->First() ) / cup->Width() : Undefined );
	const bool secondHasDots = h2.IsPresent() && h2.Point( 5 ).IsPresent() && h2.Point( 6 ).IsPresent();
	d.Add( h2.IsPresent() ? secondHasDots : Undefined );
	// A hypothesis without both dots gives false above and undefined here, so missing dots are
	// kept apart from dots that touch something.
	d.Add( secondHasDots ? AreDotsSeparate( h2, 5 ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 2 ).IsPresent() : Undefined );
	if( contours == 3 && h1.IsPresent() && IsDotSeparate( h1, 3 ) && IsDotSeparate( h1, 4 ) ) {
		const CImageRect a = left->RasterRect(), b = right->RasterRect();
		const CReciprocal perLine( d.LineThickness() );
		// Absolute differences make the pair symmetric: it does not matter which dot is larger or
		// higher.
		d.Add( abs( SafeRectHeight( a ) - SafeRectHeight( b ) ) * perLine );
		d.Add( abs( LowerBy( SafeRectCenter( a ), SafeRectCenter( b ) ) ) * perLine );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8366( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The two variants have different limits for the wide lead, and only the second can win by the
	// small unanimous one.
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	AddDentsOfThreeSides( d );
}

// The word extern is needed because a const object at namespace scope would otherwise be visible
// only in its own translation unit. The functions are static and are reached only through this
// table, so a new pattern must be entered here. SameAs entries refer to another pattern's number.
extern const CNativePatterns Patterns = {
	{ 8338, NativePatternC8338 }, { 8339, NativePatternC8339 }, { 8340, NativePatternC8340 },
	{ 8341, NativePatternC8341 }, { 8342, NativePatternC8342 }, { 8343, NativePatternC8343 },
	{ 8344, SameAs( 5495 ) }, { 8345, SameAs( 5495 ) }, { 8346, SameAs( 8232 ) },
	{ 8347, NativePatternC8347 }, { 8348, NativePatternC8348 }, { 8349, NativePatternC8349 },
	{ 8350, NativePatternC8350 }, { 8351, NativePatternC8351 }, { 8352, NativePatternC8352 },
	{ 8353, NativePatternC8353 }, { 8354, NativePatternC8354 }, { 8355, NativePatternC8355 },
	{ 8356, NativePatternC8356 }, { 8357, NativePatternC8357 }, { 8358, NativePatternC8358 },
	{ 8359, SameAs( 6882 ) }, { 8360, SameAs( 5495 ) }, { 8361, SameAs( 5410 ) },
	{ 8362, NativePatternC8362 }, { 8363, NativePatternC8363 }, { 8364, SameAs( 5494 ) },
	{ 8365, SameAs( 5495 ) }, { 8366, NativePatternC8366 } };

} // namespace Native::C8338_MarkedRingsAndCupsAgainstOthers
