// The first grapheme is a stem (1) with an arm (2) and an optional hook (3), stroke (4) and arc (5). It is told from
// letters of other alphabets mostly by the sides of the outline.
#include "MarkedStrokes.h"
#include "SideHollows.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7862_StemWithArmAgainstWideLetters {

// The second grapheme: a stem (1) under an accent (4). A lead of the first needs an arm that touches its stem.
static void NativePatternC7862( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), post = h2.Segment( 1 ), accent = h2.Segment( 4 );
	const auto arm = h1.Arc( 2 );
	// The rules go from strict to lax. A top quality with a wide gap in one contour decides at
	// once, with no look at the shape. The later leads of the first variant, clear or unanimous,
	// both need the arm to share a point with the stem, and the second variant's leads need no
	// such thing.
	if( !( GuardVoteAndContours( d )
		&& d.Prefer( V1, d.Quality( V1 ) == BEST_QUALITY && d.Gap( V1 ) > Ratio( 512 ) && HasContourCount( d, 1 ) )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() >= 0 && hasCommonPoints( arm, stem ) )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && hasCommonPoints( arm, stem ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddDifferencesAndSeparateTop( d );
	d.Add( OutlineDentInLines( d, -45, 45 ) );
	if( h1.IsPresent() ) {
		d.Add( { LinearitySum( stem ), stem->DistanceTo( arm->Last() ) / d.FrameWidth(),
			arm->RightDimentionlessLinearity(), hasCommonPoints( arm, stem ) } );
	} else {
		d.AddUndefined( 4 );
	}
	// With the post from y = 30, 50 high, and an accent from y = 5 to y = 35, this is 25 / 50, how
	// far above the post the accent starts. The next value is 5 / 50, how far its end reaches
	// below the post's top; it is negative for an accent that ends higher.
	d.Add( h2.IsPresent() ? LowerBy( post->First(), accent->First() ) / post->Height() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( accent->Last(), post->First() ) / post->Height() : Undefined );
	d.Add( { SegmentAngle( h2, 1 ), ClockwiseTurn( h2, 1, 4 ) } );
}

// A lead of the first variant needs a wide hook.
static void NativePatternC7863( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto stem = h1.Segment( 1 );
	// A lambda, so the hook is read only once a lead of the first variant has been found. Its
	// width is read only after its presence is known, since the hook is optional.
	const auto hasWideHook = [&] { return h1.Arc( 3 ).IsPresent() && h1.Arc( 3 )->Width() > Part( 256, d.Width() ); };
	// The first variant's smaller lead needs both the wide hook and a vote of exactly 3, while its
	// larger lead needs the hook and a majority. The second variant is never asked for a feature
	// of shape.
	if( !DescribeSidesIfUndecided( d, d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 819, Majority ) && hasWideHook() ) && d.Lead( V2, 819, 921, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 256 ) && hasWideHook() && d.Vote() == 3 ) && SecondByGapRule( d, 921 )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	d.Add( h1.IsPresent() ? stem->RightLinearity() / d.Width() : Undefined );
	d.Add( h1.IsPresent() ? stem->LeftLinearity() / d.Width() : Undefined );
	d.Add( OptionalArcWidth( d, h1, 3 ) );
}

// 21: d.AddStandard; the hollow and the dent of the left side; the right side's deepest hollow and their number.
static bool OpenWithBothSides( CDiffFrame& d, int secondAbove )
{
	// The callers differ only in the limit for the second variant as the sole one: 0 in one
	// pattern and -1 in the other. The first variant has two leads to win by and the second one
	// only the unanimous lead.
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, secondAbove ) ) )
	{
		return false;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddLeftSide( d );
	AddRightHollows( d, Part( 102, d.FrameWidth() ) );
	return true;
}

static void NativePatternC7864( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !OpenWithBothSides( d, 0 ) ) {
		return;
	}
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	AddUpperSide( d );
	// The top is tested before its span is measured; a top that isn't defined leaves Undefined in
	// this place.
	d.Add( d.GetContourPart( -135, -45 )->IsDefined() ? SpanOfTop( d ) / d.FrameWidth() : Undefined );
	if( !h1.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	const auto arm = h1.Arc( 2 ), hook = h1.Arc( 3 );
	const auto stroke = h1.Segment( 4 );
	d.Add( hook.IsPresent() ? LowerBy( hook->SafeRect().bottom, hook->First() ) / d.Height() : Undefined );
	// Missing elements are entered in two ways. Without an arm or a stroke the sizes are 0, but
	// the hook's depth and the arm's final rise are Undefined. A closed arm also counts as having
	// no curvature.
	d.Add( arm.IsPresent() ? LowerBy( arm->SafeRect().bottom, arm->First() ) / d.Height() : Ratio( 0 ) );
	d.Add( arm.IsPresent() && !arm->IsCircle() ? arm->Curvature() / d.Height() : Ratio( 0 ) );
	d.Add( stroke.IsPresent() ? stroke->Length() / d.Height() : Ratio( 0 ) );
	// How far the arm rises again from its lowest point. A bottom at y = 70, an end at y = 55 and
	// a height of 30 give 15 / 30, a half; an arm that ends at its bottom gives 0. The height is
	// tested because it is the divisor.
	d.Add( arm.IsPresent() && arm->Height() != 0
		? LowerBy( arm->SafeRect().bottom, arm->Last() ) / arm->Height() : Undefined );
}

// The second grapheme: two arcs under an accent (3).
static void NativePatternC7865( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVoteCounting( d ) ) {
		return;
	}
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	const auto accent = h2.Segment( 3 );
	const bool has2 = h2.IsPresent();
	AddBlackReversedAndWhite( d, h1, h2 );
	const auto bottom = d.GetContourPart( 45, 135 );
	// The hollow is divided by the width of the bottom part itself, not of the frame. The lower
	// limit of one pixel keeps a part without width from giving a division by zero, and the arcs
	// below are treated in the same way.
	d.Add( bottom->IsDefined()
		? bottom->WhiteHillHeight( -90 ) / max( SafeRectWidth( bottom->Rect() ), Px( 1 ) ) : Undefined );
	d.Add( has2 ? second->HasPoint( accent->Last() ) || first->HasPoint( accent->Last() ) : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
	// How far the second arc turns back from its rightmost point: with that point at x = 50, the
	// end at x = 44 and a width of 24, it is 6 / 24, a quarter. It is 0 if the arc ends at its
	// rightmost point.
	d.Add( has2 ? RighterBy( second->Extremum( 0 ), second->Last() ) / max( second->Width(), Px( 1 ) ) : Undefined );
	d.Add( has2 ? LowerBy( second->First(), first->Extremum( -90 ) ) / max( first->Height(), Px( 1 ) ) : Undefined );
}

static void NativePatternC7866( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	DescribeSidesIfUndecided( d, d.Guard() && WideLeadRules( d ) && SecondByGapRule( d, 921 ) && d.Sole( Weights ) );
}

static void NativePatternC7867( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenWithBothSides( d, -1 ) ) {
		d.Add( { HollowFromAbove( d ), UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) } );
	}
}

static void NativePatternC7868( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Only the first variant can win by a lead here. The second can be chosen by no rule but the
	// last, Sole.
	DescribeSidesIfUndecided( d,
		d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V1, 307, 256, Unanimous ) && d.Sole( Weights ) );
}

static void NativePatternC7869( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	const auto left = d.GetContourPart( 135, -135 );
	// The divisor is the height of the left part itself, so the value doesn't depend on how much
	// of the frame that part takes up.
	d.Add( left->IsDefined() ? left->WhiteHillHeight( 0 ) / SafeRectHeight( left->Rect() ) : Undefined );
	const auto arc = h2.Arc( 1 );
	d.Add( h2.IsPresent() ? LowerBy( arc->First(), arc->Last() ) / arc->Height() : Undefined );
}

static void NativePatternC7872( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( { UpCrashOf( top, d.FrameHeight() ), DownCrashOf( top, d.FrameHeight() ) } );
	d.Add( { UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ), ArcMaxStrictness( h2, 1, d.Width() ) } );
	const auto arc = h2.Arc( 1 );
	// A closed arc is left out, as the second value needs an end to run to. It is the height of
	// the stretch from the rightmost point to the end: a stretch from y = 25 to y = 45 in an arc
	// 40 high gives 20 / 40.
	if( h2.IsPresent() && !arc->IsCircle() ) {
		d.Add( { LowerBy( arc->Extremum( -135 ), d.Rect().top ) / d.Height(),
			arc->GetEndPart( arc->Extremum( 0 ) )->Height() / arc->Height() } );
	} else {
		d.AddUndefined( 2 );
	}
}

// 17: a clear lead must be a wide one; d.AddStandard.
static bool OpenByWideLeads( CDiffFrame& d )
{
	// Three patterns open with this. On false nothing has been added by it, and on true the
	// standard features are in place, so a caller may add its own only after true.
	if( !( d.Guard() && d.Lead( 819, 819, Majority ) && WeakMixedRules( d ) ) ) {
		return false;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	return true;
}

static void NativePatternC7874( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !OpenByWideLeads( d ) ) {
		return;
	}
	d.Add( SegmentPresence( h2, 3 ) );
	if( HasSegment( h2, 3 ) ) {
		const auto stroke = h2.Segment( 3 );
		// The last value is the room under the stroke: with the frame's bottom at y = 100, the
		// stroke's at y = 40 and a height of 100, it is 60 / 100. The stroke's presence is a
		// feature of its own and is added in either case.
		d.Add( { stroke->Height() / d.Height(), stroke->Angle(),
			LowerBy( d.Rect().bottom, stroke->SafeRect().bottom ) / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7875( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		d.Add( { UpCrashOf( d.GetContourPart( -45, 60 ), d.FrameWidth() ), SegmentBend( d.Hypothesis( 3 ), 1 ) } );
	}
}

static void NativePatternC7876( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// A unanimous lead of the first variant is turned down if the second one has found its stroke
	// 3 or 4. The lead with a majority, tried earlier, pays no heed to them.
	if( ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && !HasSegment( h2, 3 ) && !HasSegment( h2, 4 ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		d.Add( { HollowFromAbove( d ), ClockwiseTurn( h2, 2, 1 ) } );
	}
}

static void NativePatternC7878( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !DescribeSidesIfUndecided( d,
		d.Guard() && WideLeadRules( d ) && SecondByGapRule( d, 921 ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	if( !h1.IsPresent() ) {
		// Seven places: three for the arm and the stem, three lengths and the bend below the arm.
		d.AddUndefined( 7 );
		return;
	}
	const auto stem = h1.Segment( 1 ), stroke = h1.Segment( 4 );
	const auto arm = h1.Arc( 2 ), hook = h1.Arc( 3 ), curl = h1.Arc( 5 );
	d.Add( { LinearitySum( arm ), LinearitySum( stem ), stem->Angle() } );
	// Once the variant is present, a missing hook, stroke or curl counts as one of length 0, not
	// as Undefined.
	d.Add( hook.IsPresent() ? hook->TotalLength() / d.Width() : Ratio( 0 ) );
	d.Add( stroke.IsPresent() ? stroke->Length() / d.Width() : Ratio( 0 ) );
	d.Add( curl.IsPresent() ? curl->TotalLength() / d.Width() : Ratio( 0 ) );
	// The bend of the stem below the point where the arm ends on it.
	d.Add( stem->ContainsPoint( arm->DestPointIndex() ) && stem->DestPointIndex() != arm->DestPointIndex()
		? stem->GetEndPart( arm->Last() )->RightLinearity() / d.Width() : Undefined );
}

// The second grapheme: a bowl (2) with a leg (5).
static void NativePatternC7879( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWideLeads( d ) ) {
		return;
	}
	const auto leg = h2.Segment( 5 );
	// Negative if the leg starts above the bottom of the bowl: a start at y = 64 against a bottom
	// at y = 70 in a height of 100 gives -6 / 100.
	d.Add( h2.IsPresent() ? LowerBy( leg->First(), h2.Arc( 2 )->SafeRect().bottom ) / d.Height() : Undefined );
	// The black is compared only within the leg's own rectangle, so differences elsewhere in the
	// character don't count.
	d.Add( h2.IsPresent() ? d.Black( h2, h1, leg->Rect(), d.Width() ) : Undefined );
	d.Add( RighterBy( d.Extremum( 60 ), d.Extremum( 120 ) ) / d.FrameWidth() );
	const auto bottom = d.GetContourPart( 60, 120 );
	d.Add( { UpCrashOf( bottom, d.FrameHeight() ), BlackHillOf( bottom, 90, d.FrameHeight() ) } );
	d.Add( bottom->IsDefined() ? bottom->BlackHillWidth( 90 ) / d.FrameHeight() : Undefined );
}

static void NativePatternC7880( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( OpenByWideLeads( d ) ) {
		d.Add( HollowFromAbove( d ) );
		// How deep the arm reaches from the top of the frame: a frame from y = 10 with an arm down
		// to y = 70 and a height of 100 give 60 / 100.
		d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 2 )->SafeRect().bottom, d.Rect().top ) / d.Height() : Undefined );
	}
}

static void NativePatternC7881( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && VoteRules( d ) ) ) {
		d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
		const auto body = OutermostContour( d, 90 );
		// The height is tested before the contour is asked about its inside, which is judged
		// against the thickness of the line. A contour that is too low gives Undefined, not false.
		d.Add( IsTallerThan( d, body, 614 ) ? body->HasLargeInside( d.LineThickness() ) : Undefined );
	}
}

static void NativePatternC7882( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( GuardAndVote( d ) && VoteRules( d ) ) {
		d.AddRecognisers();
		AddBlackBothWays( d, h1, h2 );
		AddCoveredOr0( d );
		d.Add( { HollowFromAbove( d ), h2.IsPresent() ? h2.Arc( 2 )->RightDimentionlessLinearity() : Undefined } );
	}
}

// Every number from 7862 to 7882 has an entry. Those with SameAs have no function here and share
// the pattern of the number given, so a change to that pattern changes them too.
extern const CNativePatterns Patterns = {
	{ 7862, NativePatternC7862 }, { 7863, NativePatternC7863 }, { 7864, NativePatternC7864 },
	{ 7865, NativePatternC7865 }, { 7866, NativePatternC7866 }, { 7867, NativePatternC7867 },
	{ 7868, NativePatternC7868 }, { 7869, NativePatternC7869 }, { 7870, SameAs( 5410 ) }, { 7871, SameAs( 5494 ) },
	{ 7872, NativePatternC7872 }, { 7873, SameAs( 5404 ) }, { 7874, NativePatternC7874 }, { 7875, NativePatternC7875 },
	{ 7876, NativePatternC7876 }, { 7877, SameAs( 5508 ) }, { 7878, NativePatternC7878 }, { 7879, NativePatternC7879 },
	{ 7880, NativePatternC7880 }, { 7881, NativePatternC7881 }, { 7882, NativePatternC7882 } };

} // namespace Native::C7862_StemWithArmAgainstWideLetters
