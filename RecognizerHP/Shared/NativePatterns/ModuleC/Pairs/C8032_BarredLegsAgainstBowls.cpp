// The first grapheme has two legs (segments 1, 2), a bar (3) and an optional arc (4). It is told from shapes with
// bowls, hooks and branches.
#include "RecurringRuns.h"
#include "StrokeAndBodyFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8032_BarredLegsAgainstBowls {

static void NativePatternC8032( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The leads are tried in this order: the first variant by majority, the second by majority
	// with a higher second figure, then the first again when unanimous. A false result leaves
	// before any of the measurements below.
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& d.Lead( V1, 307, 512, Unanimous ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	if( h1.IsPresent() ) {
		const auto leg = h1.Segment( 2 );
		// The directions 60 and 120 lean towards each other, so the points found lie on the inner
		// sides of the two feet. The contour from the second foot to the first then runs through
		// the gap between the legs.
		const CContourPixel firstFoot = d.Tools()->TakeNearestPoint( h1.Segment( 1 )->Last(), 60 );
		const CContourPixel secondFoot = d.Tools()->TakeNearestPoint( leg->Last(), 120 );
		d.Add( DownCrashOf( d.Tools()->GetContourPart( secondFoot, firstFoot ), d.FrameHeight() ) );
		// This part starts at the right of the second leg's top and runs down its outer side to
		// the foot, so it is measured by the frame's width rather than its height.
		d.Add( UpCrashOf( d.Tools()->GetContourPart( d.Tools()->TakeNearestPoint( leg->First(), 0 ), secondFoot ),
			d.FrameWidth() ) );
		d.Add( LinearitySum( leg ) );
		d.Add( leg->Height() / d.Height() );
	} else {
		d.AddUndefined( 4 );
	}
	const auto upper = h2.Arc( 2 ), lower = h2.Arc( 3 );
	// Arcs 2 and 3 are both optional, so each is tested before use. The way between them may still
	// be undefined, which costs the first of the three values and leaves the other two.
	if( h2.IsPresent() && upper.IsPresent() && lower.IsPresent() ) {
		const auto way = d.Tools()->GetShortestWay( upper->Extremum( -45 ), lower->Extremum( 45 ) );
		d.Add( way->IsDefined() ? way->RightLinearity() / d.Width() : Undefined );
		// This is how far the end of the lower arc is drawn back from its rightmost edge. With the
		// edge at 40, the end at 31 and a width of 30 it is 0.3.
		d.Add( RighterBy( lower->SafeRect().right, lower->Last() ) / d.Width() );
		d.Add( upper->Height() / d.Height() );
	} else {
		d.AddUndefined( 3 );
	}
}

// How much lower the left foot reaches than the right one, by the frame's height; only of a tall contour.
static CFeature LeftFootDrop( const CDiffFrame& d )
{
	const CContourPixel right = d.Extremum( 0 ), left = d.Extremum( 180 );
	const auto underside = d.Tools()->GetContourPart( right, left );
	if( !( underside->IsDefined() && IsTallerThan( d, d.Tools()->GetContour( right ), 819 ) ) ) {
		return Undefined;
	}
	// The deepest point of the white that rises from below splits the underside in two. Going from
	// right to left, the right foot comes before the crotch and the left foot after it.
	const CContourPixel crotch = underside->WhiteHillLocation( -90 );
	const auto leftFoot = d.Tools()->GetContourPart( crotch, left ), rightFoot = d.Tools()->GetContourPart( right,
		crotch );
	// With the left foot's bottom at 58, the right one's at 52 and a frame 60 high the result is
	// 0.1. It is negative when the right foot reaches lower.
	return leftFoot->IsDefined() && rightFoot->IsDefined()
		? LowerBy( leftFoot->Rect().bottom, rightFoot->Rect().bottom ) / d.FrameHeight() : Undefined;
}

static void NativePatternC8033( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V2, 870, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	// The one special value comes from the contour alone, so this pattern does not fetch the
	// hypotheses itself.
	d.Add( LeftFootDrop( d ) );
}

static void NativePatternC8034( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V1, 307, 512, Unanimous )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 512 ) && d.Vote() == -3 ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	const auto bar = h1.Segment( 3 );
	// The bar is optional, so HasSegment is asked before its height is read. A bar with a height
	// of zero gives Undefined as well.
	d.Add( HasSegment( h1, 3 ) && bar->Height() != 0 ? bar->DistanceTo( h1.Segment( 1 )->First() ) / d.Width()
		: Undefined );
	d.Add( h1.IsPresent() ? max( h1.Segment( 2 )->Height(), h1.Segment( 1 )->Height() ) / d.Height() : Undefined );
}

static void NativePatternC8035( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// The height of the joined rectangle is the span of both legs, not the height of the taller
	// one as in 8034. Legs from 0 to 40 and from 10 to 50 give 50 here, where the taller leg has
	// 40.
	d.Add( h1.IsPresent() ? SafeRectHeight( RectUnion( h1.Segment( 1 )->Rect(), h1.Segment( 2 )->Rect() ) ) / d.Height()
		: Undefined );
	d.Add( d.Tools()->NumberOfContours( 3 * d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		const CImageRect half = d.Frame().BottomHalf();
		// Both ends are sought in the lower half of the frame, so that a wide upper part of the
		// body cannot pull them up and turn the part into more than the underside.
		const auto underside = d.Tools()->GetContourPart( body->ExtremumInRect( 10, half ),
			body->ExtremumInRect( 170, half ) );
		d.Add( WhiteHillOf( underside, -90, body->Height() ) );
	} else {
		d.Add( Undefined );
	}
}

// The second grapheme has two legs (1, 2), an optional bar (3) and a mark (7).
static void NativePatternC8036( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and contour values are added once the guard has passed but before the lead rules,
	// so they are already in place if those rules end the pattern.
	AddVoteAndContours( d, Px( 1 ) );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ), d.White( h1, h2 ) } );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( SegmentBend( h1, 2 ) );
	if( h2.IsPresent() ) {
		const auto first = h2.Segment( 1 ), second = h2.Segment( 2 ), mark = h2.Segment( 7 );
		// The mark must end exactly where one of the legs starts, and its angle must lie between
		// those of the legs. A mark at 90 over legs at 70 and 110 passes the second test; one at
		// 130 does not.
		d.Add( ( mark->DestPointIndex() == first->SourcePointIndex() || mark->DestPointIndex()
			== second->SourcePointIndex() ) && IsInSector( mark->Angle(), second->Angle(), first->Angle() ) );
		d.Add( mark->IsBareStart( 0 ) && mark->IsBareEnd( 0 ) );
	} else {
		d.AddUndefined( 2 );
	}
	// The difference in height of the two leg tops is set against the taller leg. Tops at 10 and
	// 16 with legs 30 and 24 high give 6 / 30, or 0.2, whichever leg starts higher.
	d.Add( h1.IsPresent() ? abs( LowerBy( h1.Segment( 2 )->First(), h1.Segment( 1 )->First() ) )
		/ max( h1.Segment( 2 )->Height(), h1.Segment( 1 )->Height() ) : Undefined );
	d.Add( SegmentPresence( h2, 3 ) );
	d.Add( HasSegment( h2, 3 ) ? h2.Segment( 3 )->Length() / d.LineThickness() : Undefined );
	d.Add( HollowFromAbove( d ) );
	// The part from -45 to 45 is the right side of the shape, and the direction 180 looks for
	// white that cuts into it towards the left.
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
}

static void NativePatternC8037( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Segment( 3 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	// A unanimous lead of the second variant counts here just when the mark, segment 3, has a free
	// end. The lead is asked first, so the mark is not touched without it.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && mark->IsBareEnd( 0 ) ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( LeftBendOfArc( h2, 2 ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
	d.Add( h2.IsPresent() ? mark->IsBareEnd( 0 ) && mark->IsBareStart( 0 ) : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( SegmentBend( h1, 2 ) );
	d.Add( HasFoundArc( h1, 4 ) ? h1.Arc( 4 )->RightDimentionlessLinearity() : Undefined );
}

static void NativePatternC8041( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2, d.Rect().BottomHalf(), d.Height() ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( ClockwiseTurn( h1, 1, 2 ) );
	d.Add( SegmentLeftBend( h1, 2 ) );
	d.Add( h1.IsPresent() ? DistanceBetweenPoints( h1.Segment( 1 )->First(), h1.Segment( 2 )->First() ) / d.Width()
		: Undefined );
	// This is the width of the top as the contour shows it, while the value before it takes the
	// same spread from the starts of the two legs. They can differ where the strokes end in curves
	// or serifs.
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameWidth() );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC8042( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() >= 0 ) && d.Lead( V2, 819, 614 )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// The right end of the part is sought in the upper half alone, so the part stays on the top of
	// the shape, and the direction 90 measures the white that sinks into it.
	d.Add( WhiteHillOf( d.Tools()->GetContourPart( d.Extremum( -135 ), TopHalfExtremum( d, -45 ) ), 90,
		d.FrameHeight() ) );
}

static void NativePatternC8043( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( HollowFromBelow( d ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
	// The value is negative while the first leg ends to the left of the second. Ends at 12 and 42
	// with a width of 40 give -0.75.
	d.Add( h1.IsPresent() ? RighterBy( h1.Segment( 1 )->Last(), h1.Segment( 2 )->Last() ) / d.Width() : Undefined );
}

static void NativePatternC8044( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( HollowFromBelow( d ) );
	// The last argument is false here and true in 8043, and the closing value differs too. The two
	// patterns are otherwise alike, but they cannot share one body without passing these on.
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC8045( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( d.Height() / SmallLetterHeight( d ) );
	// Both values need the optional segment 3, so they are added or left Undefined together.
	if( HasSegment( h2, 3 ) ) {
		d.Add( h2.Segment( 3 )->Angle() );
		d.Add( StartDropOfSegment( h2, 3, 1 ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8046( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	const auto underside = d.GetContourPart( 0, 180 );
	const auto body = OutermostContour( d, 180 );
	d.Add( underside->IsDefined() && IsTallerThan( d, body, 512 ) ? underside->WhiteHillHeight( -90 ) / body->Height()
		: Undefined );
}

static void NativePatternC8047( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	// True means that the top and the bottom of the character belong to one contour, so nothing at
	// the top stands apart.
	d.Add( sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) );
	// The two search areas cover the upper strip of the frame and overlap in the middle, from 204
	// to 819. Each leaves out the far side, so the left point cannot come from the right edge, nor
	// the right point from the left.
	const CContourPixel left = d.Tools()->ExtremumInRect( RelativeRect( d.Frame(), 0, 0, 819, 307 ), -170 );
	const CContourPixel right = d.Tools()->ExtremumInRect( RelativeRect( d.Frame(), 204, 0, 1024, 307 ), -10 );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( left, right ), d.LineThickness() ) );
}

// SameAs entries may share a target: 8039, 8040 and 8049 all point to 5494. The enclosing
// namespace keeps this table apart from others that are also named Patterns.
extern const CNativePatterns Patterns = {
	{ 8032, NativePatternC8032 }, { 8033, NativePatternC8033 }, { 8034, NativePatternC8034 },
	{ 8035, NativePatternC8035 }, { 8036, NativePatternC8036 }, { 8037, NativePatternC8037 },
	{ 8038, SameAs( 5410 ) }, { 8039, SameAs( 5494 ) }, { 8040, SameAs( 5494 ) },
	{ 8041, NativePatternC8041 }, { 8042, NativePatternC8042 }, { 8043, NativePatternC8043 },
	{ 8044, NativePatternC8044 }, { 8045, NativePatternC8045 }, { 8046, NativePatternC8046 },
	{ 8047, NativePatternC8047 }, { 8048, SameAs( 5495 ) }, { 8049, SameAs( 5494 ) },
	{ 8050, SameAs( 6882 ) } };

} // namespace Native::C8032_BarredLegsAgainstBowls
