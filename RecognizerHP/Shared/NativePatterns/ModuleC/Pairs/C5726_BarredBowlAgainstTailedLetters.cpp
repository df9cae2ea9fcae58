// A bowl under a bar against letters with tails, hooks, dots and small rings.
#include "BarredBowl.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5726_BarredBowlAgainstTailedLetters {

// The width of the arc from its top on.
static TDistance ArchWidth( CCalligraphArc* arc )
{
	// The stretch before the top adds nothing to the width, so a long rise on the left does not
	// make an arch count as wide.
	return arc->GetEndPart( arc->Top() )->Width();
}

// The white that enters the lowest contour from below on its right, by the frame's height.
static CFeature HollowUnderArch( const CDiffFrame& d )
{
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( body->Height() <= Part( 409, d.FrameHeight() ) ) {
		return Undefined;
	}
	// The foot is the rightmost point in the lowest fifth of the frame, from 819/1024 down, so in
	// a frame 100 high it is looked for from about 80 on. A bulge higher up cannot be taken for
	// it.
	const CContourPixel foot = body->ExtremumInRect( 0, RelativeRect( d.Frame(), 0, 819, 1024, 1024 ) );
	// The outline is followed from just right of the contour's top to the foot, and the white is
	// measured upwards, at -90.
	return WhiteHillOf( d.Tools()->GetContourPart( body->Extremum( -85 ), foot ), -90, d.FrameHeight() );
}

// The second grapheme: an arch (2) and a further arc (3). Its narrow lead needs a wide arch.
static void NativePatternC5726( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto arch = h2.Arc( 2 ), arc = h2.Arc( 3 );
	// The arch is measured only after V2 is known to lead, since && stops before it otherwise. The
	// limit of 2560/1024 is two and a half lines: with a line of 4 the arch must be wider than 10.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && ArchWidth( arch ) > Part( 2560, d.LineThickness() ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 2 ) ) : Undefined );
	d.Add( HasNeck( h1 ) ? h1.Segment( 3 )->RightDimentionlessLinearity() : Undefined );
	if( h2.IsPresent() ) {
		// Four of the five values below are scaled by the line thickness, so its reciprocal is
		// formed once.
		const CReciprocal perLine( d.LineThickness() );
		d.Add( arc->Rect().DiagonalLength() * perLine );
		d.Add( arc->AntiCurvature() * perLine );
		d.Add( arc->Curvature() * perLine );
		// The arcs count as touching if either end of the further arc lies on the arch, or if the
		// arch's end lies on that arc.
		d.Add( arch->HasPoint( arc->First() ) || arch->HasPoint( arc->Last() ) || arc->HasPoint( arch->Last() ) );
		d.Add( ArchWidth( arch ) * perLine );
	} else {
		// Stands for the five values of the other branch, which keeps the features after it in
		// place.
		d.AddUndefined( 5 );
	}
	// Only the upper three tenths of the frame, 307/1024, are searched for the two corners. The
	// outline between them is the top side, and its sag is measured downwards, at 90.
	const CImageRect band = RelativeRect( d.Frame(), 0, 0, 1024, 307 );
	const auto top = tools->GetContourPart( tools->ExtremumInRect( band, -135 ), tools->ExtremumInRect( band, -45 ) );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	d.Add( sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) );
	d.Add( HollowUnderArch( d ) );
}

// Of three struct patterns only the first two are looked at.
static void NativePatternC5727( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// The slant is taken only of a present hypothesis, and this is the one value here that
	// describes the second letter by itself.
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->Angle() : Undefined );
}

// The second grapheme: a bar (1), a stem (2) and an arc (5).
static void NativePatternC5728( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h2.Segment( 1 ), stem = h2.Segment( 2 );
	const auto arc = h2.Arc( 5 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	// The wide lead of V2 is accepted only with a vote below 3, while that of V1 has no such
	// condition. The contour count has been added by then, so it is recorded whatever these rules
	// do.
	if( !( d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < 3 )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
	if( h2.IsPresent() ) {
		d.Add( LinearitySum( stem ) );
		// This and the next ratio compare parts of the same letter with each other, so neither
		// depends on the size of the image. An arc 30 wide under a bar 40 wide gives 0.75.
		d.Add( arc->Width() / bar->Width() );
		d.Add( arc->Height() / stem->Height() );
		d.Add( TangentAngle( arc ) );
		d.Add( bar->Angle() );
	} else {
		d.AddUndefined( 5 );
	}
}

// The second grapheme: a ring (1), which may be open, with a stem (2).
static void NativePatternC5729( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	if( !VoteRules( d ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { d.White( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->Angle() : Undefined );
	AddRingClosure( d, h2 );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Angle() : Undefined );
	// The black that the second hypothesis leaves over in the character's whole rectangle, scaled
	// by the height of its ring.
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, d.Rect() ) / h2.Arc( 1 )->Height() : Undefined );
	// Positive when the upper right extremum lies further right than the upper left one. It reads
	// the image and no hypothesis, so it needs no presence test.
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.LineThickness() );
}

// The second grapheme: an arc (1) under two optional dots.
static void NativePatternC5731( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	// Here these values come before the covered part and the recognisers, unlike in the
	// neighbouring functions. The features are told apart by their order, so the calls must not be
	// rearranged.
	AddBlackAndWhite( d, h1, h2 );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	AddSeparateDots( d, h2 );
	// How far the character goes on below the arc's end. With its bottom at 100, the arc's end at
	// 85 and an arc 60 high, the value is 0.25.
	d.Add( h2.IsPresent() ? LowerBy( d.Rect().bottom, arc->Last() ) / arc->Height() : Undefined );
	d.Add( h2.IsPresent() ? arc->LeftDimentionlessLinearity() : Undefined );
}

// 6: how far the bar reaches beyond the bowl's start, how open and how smooth the bowl is, the flaws of its outer and
// its inner outline, and the depth of its hollow.
static void AddBowlShape( CDiffFrame& d, const CCompoundRef& h )
{
	// NativePatternC5732 goes on adding features after this run, so an absent bowl has to take up
	// the same six places as a present one.
	if( !h.IsPresent() ) {
		d.AddUndefined( 6 );
		return;
	}
	CImageTools* const tools = d.Tools();
	const auto bowl = h.Arc( 1 );
	d.Add( RighterBy( h.Segment( 2 )->Last(), bowl->First() ) / d.Width() );
	d.Add( DistanceBetweenPoints( bowl->First(), bowl->Last() ) / d.Height() );
	d.Add( bowl->MaxStrictness() / d.Height() );

	// A ring has no free ends, so its top and bottom take the place of start and end. The outline
	// points below can then be looked up in the same way for open and closed bowls.
	const bool isClosed = bowl->IsCircle();
	const CImagePoint start = isClosed ? bowl->Top() : bowl->First(), end = isClosed ? bowl->Bottom() : bowl->Last();
	// The bowl's rightmost point. From it, direction 0 leads to the outer outline and 180 to the
	// inner one, which is how the stretches below are kept apart.
	const CImagePoint back = bowl->Extremum( 0 );
	const CContourPixel innerStart = tools->TakeNearestPoint( start, 180 );
	// With a neck the outer outline is taken from the neck's start, so the neck's own edge is
	// included. Without one it begins at the bowl's start.
	const CContourPixel outerStart = HasNeck( h ) ? tools->TakeNearestPoint( h.Segment( 3 )->First(), 45 )
		: tools->TakeNearestPoint( start, 20 );
	const TDistance width = d.FrameWidth();
	// The outer edge is followed from the start to the back, and the inner edge from the back to
	// the start. That is why one asks for the downward crash and the other for the upward one.
	d.Add( DownCrashOf( tools->GetContourPart( outerStart, tools->TakeNearestPoint( back, 0 ) ), width ) );
	d.Add( UpCrashOf( tools->GetContourPart( tools->TakeNearestPoint( back, 180 ), innerStart ), width ) );
	// The hollow spans the inner outline from the bowl's end back to its start, and is measured
	// towards the right, at 0.
	d.Add( WhiteHillOf( tools->GetContourPart( tools->TakeNearestPoint( end, 180 ), innerStart ), 0, width ) );
}

static void NativePatternC5732( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 614 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	AddBowlShape( d, h1 );
	const TDistance width = d.FrameWidth();
	// Each side is cut out once and then measured several times, so the features of a side all
	// describe the same stretch of outline.
	const auto left = d.GetContourPart( 135, -135 ), right = d.GetContourPart( -45, 45 );
	d.Add( WhiteHillOf( left, 0, width ) );
	d.Add( DownCrashOf( left, width ) );
	d.Add( UpCrashOf( left, width ) );
	// A tenth of the frame's width, 102/1024, is the limit for counting a hollow. The depth above
	// has no such limit, so a shallow hollow can show there and still not be counted.
	d.Add( WhiteHillCountOf( left, 0, Part( 102, width ) ) );
	d.Add( WhiteHillOf( right, 180, width ) );
	d.Add( WhiteHillCountOf( right, 180, Part( 102, width ) ) );
	d.Add( UpCrashOf( right, width ) );
}

// The second grapheme: two arcs (1, 2) and a mark (3).
static void NativePatternC5733( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	const auto mark = h2.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// A single contour is required only for the narrower lead of V1. V2 wins with the same lead
	// whatever the number of contours.
	if( !( d.Lead( 819, 614, Majority ) && d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && contours == 1 )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	if( h2.IsPresent() ) {
		// How far the second arc's end falls back from its rightmost point, in lines. It is 0 for
		// an arc that ends at its rightmost point.
		d.Add( RighterBy( second->Extremum( 0 ), second->Last() ) / d.LineThickness() );
		d.Add( LowerBy( second->Extremum( -90 ), first->Extremum( -90 ) ) / first->Height() );
		// An upright mark can have a width of 0, so at least one pixel is used as the divisor. A
		// mark 12 pixels high without width gives 12.
		d.Add( mark->Height() / max( mark->Width(), Px( 1 ) ) );
	} else {
		d.AddUndefined( 3 );
	}
	const auto bottom = d.GetContourPart( 45, 135 );
	// The lower side has to be defined before its rectangle is read, and one pixel is again the
	// least width to divide by.
	d.Add( bottom->IsDefined()
		? bottom->WhiteHillHeight( -90 ) / max( SafeRectWidth( bottom->Rect() ), Px( 1 ) ) : Undefined );
}

static void NativePatternC5734( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && WeakMixedRules( d, { .FirstGap = 614 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// These six values are the same as in NativePatternC5732, so a change to AddBowlShape affects
	// both functions.
	AddBowlShape( d, h1 );
}

static void NativePatternC5735( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 ), ring = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	const TDistance line = d.LineThickness();
	d.Add( WhiteHillOf( d.GetContourPart( 100, -100 ), 0, d.FrameWidth() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), line ) );
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( HasNeck( h1 ) ? h1.Segment( 3 )->RightDimentionlessLinearity() : Undefined );
	// Only an open bowl has two separate ends to compare. The value is positive when it starts
	// further right than it ends.
	d.Add( h1.IsPresent() && !bowl->IsCircle() ? RighterBy( bowl->First(), bowl->Last() ) / line : Undefined );
	// White along the ring is measured only if the ring is closed. An open one gives an undefined
	// value, not a large one.
	d.Add( h2.IsPresent() && ring->IsCircle() ? ring->WhiteSegmentsLength() / ring->Height() : Undefined );
	// Tells apart the two cases in which the neck's linearity above is undefined: here the value
	// is false for a bowl without a neck and undefined for an absent hypothesis.
	d.Add( h1.IsPresent() ? HasNeck( h1 ) : Undefined );
}

// How much lower its first arc starts than it ends, by the arc's height; undefined of an absent hypothesis.
static CFeature FirstArcRise( const CCompoundRef& h )
{
	const auto arc = h.Arc( 1 );
	// An arc 80 high that starts at 90 and ends at 30 gives 0.75. One that starts above its end
	// gives a negative value.
	return h.IsPresent() ? LowerBy( arc->First(), arc->Last() ) / arc->Height() : Undefined;
}

// The second grapheme: an arc (1) and a stroke (4).
static void NativePatternC5736( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->Angle() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 4 )->RightDimentionlessLinearity() : Undefined );
	// The second hypothesis comes first here, so the last two features stand in the opposite order
	// to the hypotheses.
	d.Add( FirstArcRise( h2 ) );
	d.Add( FirstArcRise( h1 ) );
}

// The same elements.
static void NativePatternC5737( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	// Only the sole test of V2 carries the limit of 0, so the two variants cannot share one call.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	d.Add( FirstArcRise( h2 ) );
	// Whether the stroke touches the arc. An absent hypothesis gives undefined, which is not the
	// same as parts that stand apart.
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Segment( 4 ), h2.Arc( 1 ) ) : Undefined );
}

static void NativePatternC5740( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The limit for the count follows the frame's width, at 307/1024 of it, and not a fixed number
	// of pixels. In a frame 100 wide it is about 30.
	d.Add( d.Tools()->NumberOfContours( Part( 307, d.FrameWidth() ) ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
}

static void NativePatternC5741( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// The same lower side as in NativePatternC5740, but in line thicknesses instead of the frame's
	// height, so the two values cannot be compared directly.
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxStrictness() / d.LineThickness() : Undefined );
}

// The second grapheme: two arcs (1, 2) and an optional third. Most leads of the first variant need its neck.
static void NativePatternC5744( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 ), first = h2.Arc( 1 ), second = h2.Arc( 2 ), third = h2.Arc( 3 );
	const auto neck = h1.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const CQuality q1 = d.Quality( V1 );
	// The wider the gap, the lower the vote that is needed: above one half a vote of 1 is enough,
	// while above 307/1024 it must exceed 1. With a gap of 0.4 and a vote of 1 neither rule
	// applies. Both also need the neck.
	if( !( d.Prefer( V1, q1 == BEST_QUALITY && d.Gap( V1 ) > Ratio( 512 ) && d.Vote() >= 1 && neck.IsPresent() )
		&& d.Prefer( V1, q1 == BEST_QUALITY && d.Gap( V1 ) > Ratio( 307 ) && d.Vote() > 1 && neck.IsPresent() ) ) )
	{
		return;
	}
	// Decides nothing, but an arc that ends where it starts is an error here.
	if( d.Leads( V1, 716, 307, Unanimous ) && h2.IsPresent() && !third.IsPresent() ) {
		LinearitySum( second );
	}
	// The first of these rules does without the neck. It wants a quality of at least three
	// quarters for V1, below about a tenth for V2, and a vote of 2 or more.
	if( !( d.Prefer( V1, q1 >= Ratio( 768 ) && d.Quality( V2 ) < Ratio( 102 ) && d.Vote() >= 2 )
		&& d.Lead( V1, 819, 614 ) && d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && neck.IsPresent() )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const TDistance line = d.LineThickness();
	d.Add( RightDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, line ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), -90, line ) );
	// A ring has neither a free start nor a free end, so the two values that describe the ends are
	// taken only when this is true.
	const bool isOpen = h1.IsPresent() && !bowl->IsCircle();
	d.Add( isOpen ? TangentAngle( bowl ) : Undefined );
	// Compares the indices of the two starting points, not their positions, so it is true only if
	// both letters begin at the same point.
	d.Add( HasNeck( h1 ) && h2.IsPresent() ? neck->SourcePointIndex() == first->SourcePointIndex() : Undefined );
	d.Add( isOpen ? bowl->LeftDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? first->TotalStrictness() / line : Undefined );
	// Has three outcomes: undefined unless the second arc is present with a right linearity of
	// exactly 0, then true without a third arc and false with one.
	d.Add( h2.IsPresent() && second.IsPresent() && second->RightDimentionlessLinearity() == 0
		? !third.IsPresent() : Undefined );
}

static void NativePatternC5745( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The limit is half the character's own width, where NativePatternC5740 uses about three
	// tenths of the frame's.
	d.Add( d.Tools()->NumberOfContours( Part( 512, d.Width() ) ) );
	if( !( d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
}

static void NativePatternC5746( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// The left side is searched downwards, at 90, and not sideways as in most functions here,
	// which is why the height is the scale.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 90, d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->LeftDimentionlessLinearity() : Undefined );
}

// The width of bar and neck together, with the stroke that goes on from the bar.
static TDistance TopWidth( const CCompoundRef& h )
{
	// The rectangles are joined before the width is taken, so overlaps count once. A bar from 10
	// to 50 and a neck from 45 to 55 give about 45, and a further stroke from 50 to 70 makes it
	// about 60.
	const CImageRect corner = RectUnion( h.Segment( 2 )->Rect(), h.Segment( 3 )->Rect() );
	return SafeRectWidth( h.Segment( 4 ).IsPresent() ? RectUnion( h.Segment( 4 )->Rect(), corner ) : corner );
}

static void NativePatternC5747( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( h1.IsPresent() ? TopWidth( h1 ) / d.Height() : Undefined );
	// Measured from the arc's leftmost point on, so what comes before that point does not add to
	// the width.
	d.Add( h2.IsPresent() ? arc->GetEndPart( arc->Left() )->Width() / d.Height() : Undefined );
	CConnectedContour* const body = OutermostContour( d, 85 );
	// The contour has to exceed 614/1024 of the frame, about three fifths, or both hollows are
	// undefined.
	if( body->Height() > Part( 614, d.FrameHeight() ) ) {
		// From the bottom to the top is the contour's left side. Its hollow is measured sideways
		// and downwards, both by the frame's height.
		const auto left = d.Tools()->GetContourPart( body->Extremum( 90 ), body->Extremum( -90 ) );
		d.Add( WhiteHillOf( left, 0, d.FrameHeight() ) );
		d.Add( WhiteHillOf( left, 90, d.FrameHeight() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// The arc's end is free, and the image has no short way from its start to its end.
static bool IsWideOpen( const CDiffFrame& d, CCalligraphArc* arc )
{
	CCalligraphLinearObject* const way = d.Tools()->GetShortestWay( arc->First(), arc->Last() );
	// A way counts as short up to 716/1024 of the arc's length: for an arc of 100, a way of 69
	// closes the bowl and one of 70 does not. If there is no way at all, only the bare end
	// decides.
	return !( way->IsDefined() && way->TotalLength() <= Part( 716, arc->TotalLength() ) )
		&& arc->IsBareEnd( d.LineThickness() );
}

// Against a ring (1). An open bowl that ends well below the bar and covers that ring settles the pair.
static void NativePatternC5748( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 ), ring = h2.Arc( 1 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// The three values below relate the bowl to the ring, so both hypotheses are needed. Without
	// them the final rule is not asked either.
	if( !( h1.IsPresent() && h2.IsPresent() ) ) {
		d.AddUndefined( 3 );
		return;
	}
	const bool isOpen = IsWideOpen( d, bowl );
	d.Add( isOpen );
	const CFixedNumber missed = blackRemainderInRect( h1, ring->Rect() ) / ring->TotalLength();
	d.Add( missed );
	// The bowl's end is compared with the lower edge of the bar. A bar that ends at 20 and a bowl
	// that ends at 65 give 0.45 in a character 100 high, which is above the limit of 409/1024
	// below.
	const CFixedNumber drop = LowerBy( bowl->Last(), h1.Segment( 2 )->SafeRect().bottom ) / d.Height();
	d.Add( drop );
	// This rule comes after the features because it uses three of them, so they are recorded
	// whether it applies or not. Its result is dropped, as nothing is left to skip.
	d.Prefer( V1, drop > Ratio( 409 ) && isOpen && missed < Ratio( 307 ) && d.Quality( V1 ) > Ratio( 102 ) );
}

// The second grapheme: a stem (1), and a bowl whose rectangle is its variable 4.
static void NativePatternC5749( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto neck = h1.Segment( 3 ), stem = h2.Segment( 1 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .Gap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddStandardWithoutLevels( d );
	if( h2.IsPresent() ) {
		d.Add( LinearitySum( stem ) );
		d.Add( stem->MaxJumpLength() / d.Width() );
		// This bowl is known only by a rectangle among the hypothesis's variables, so its
		// proportions and height are all that is measured. A rectangle 30 wide and 40 high gives
		// 0.75.
		const CImageRect bowl = h2.Vars().Rect( 4 );
		d.Add( SafeRectWidth( bowl ) / SafeRectHeight( bowl ) );
		d.Add( SafeRectHeight( bowl ) / d.Height() );
	} else {
		d.AddUndefined( 4 );
	}
	// Keeps a missing neck (false) apart from a missing hypothesis (undefined), which the two
	// values after it do not.
	d.Add( h1.IsPresent() ? neck.IsPresent() : Undefined );
	d.Add( HasNeck( h1 ) ? neck->Height() / d.Height() : Undefined );
	// How far the neck begins below the character's top, so 0 means that it starts right at the
	// top.
	d.Add( HasNeck( h1 ) ? LowerBy( neck->SafeRect().top, d.Rect().top ) / d.Height() : Undefined );
}

static void NativePatternC5750( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 );
	const auto bar = h1.Segment( 2 ), neck = h1.Segment( 3 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	if( h1.IsPresent() ) {
		// The point that should meet the bar from below is the neck's top, or the bowl's own top
		// if there is no neck. The next two values give its distance from the bar's lower edge and
		// from the bar's start.
		const CImagePoint underBar = neck.IsPresent() ? neck->Top() : bowl->Top();
		d.Add( LowerBy( underBar, bar->SafeRect().bottom ) / d.Height() );
		d.Add( RighterBy( underBar, bar->First() ) / d.Width() );
		d.Add( bar->Width() / d.Width() );
		// This is 0 for a bowl that starts at its highest point and grows the further its outline
		// rises above the start.
		d.Add( LowerBy( bowl->First(), bowl->SafeRect().top ) / bowl->Height() );
	} else {
		d.AddUndefined( 4 );
	}
}

// The number 5730 refers to 5706, whose function stands in the table of
// C5702_BarredBowlAgainstLetters, so a change there has to suit this pair as well. Three numbers,
// 5742, 5743 and 5751, refer to 5404.
extern const CNativePatterns Patterns = {
	{ 5726, NativePatternC5726 }, { 5727, NativePatternC5727 }, { 5728, NativePatternC5728 },
	{ 5729, NativePatternC5729 }, { 5730, SameAs( 5706 ) }, { 5731, NativePatternC5731 },
	{ 5732, NativePatternC5732 }, { 5733, NativePatternC5733 }, { 5734, NativePatternC5734 },
	{ 5735, NativePatternC5735 }, { 5736, NativePatternC5736 }, { 5737, NativePatternC5737 },
	{ 5738, SameAs( 5549 ) }, { 5739, SameAs( 5495 ) }, { 5740, NativePatternC5740 }, { 5741, NativePatternC5741 },
	{ 5742, SameAs( 5404 ) }, { 5743, SameAs( 5404 ) }, { 5744, NativePatternC5744 }, { 5745, NativePatternC5745 },
	{ 5746, NativePatternC5746 }, { 5747, NativePatternC5747 }, { 5748, NativePatternC5748 },
	{ 5749, NativePatternC5749 }, { 5750, NativePatternC5750 }, { 5751, SameAs( 5404 ) } };

} // namespace Native::C5726_BarredBowlAgainstTailedLetters
