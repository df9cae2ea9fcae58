// Up to entry 8379 the first grapheme is a stem (segment 1) with two bowls (arcs 2, 3), or a like shape; then an open
// arc (1), in the last pairs with two dots (3, 4).
#include "BowlUnderMarks.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8367_BowlsAndOpenArcsAgainstOthers {

// The worst fault in the convexity of the side of arc 1, or else of arc 3, from its top down; 0 without either.
static TDistance SideStrictness( const CCompoundRef& h )
{
	// Arc 1 takes precedence: arc 3 is looked at only when arc 1 is missing, so the two are not
	// combined.
	const auto first = h.Arc( 1 ), third = h.Arc( 3 );
	if( first.IsPresent() ) {
		return first->GetPartBetween( first->Top(), first->Bottom() )->MaxStrictness();
	}
	if( !third.IsPresent() ) {
		return 0;
	}
	// Two cuts are made in turn. The second uses the lowest point of the remaining part, not of
	// the whole arc, so that it lies on the part being cut.
	const auto fromTop = third->GetEndPart( third->Top() );
	return fromTop->GetStartPart( fromTop->Bottom() )->MaxStrictness();
}

// 7: the waist between two bowls, in the outer and in the inner outline, and against their common tangent.
static void AddWaist( CDiffFrame& d, const CArcRef& upper, const CArcRef& lower )
{
	CImageTools* const tools = d.Tools();
	const TDistance width = d.FrameWidth();
	// The lower end is taken at 80 degrees, a little to the right of straight down, and the two
	// points anchor both outlines below.
	const CImagePoint top = upper->Top(), bottom = lower->Extremum( 80 );
	const auto outer = tools->GetContourPart( tools->TakeNearestPoint( top, -90 ),
		tools->TakeNearestPoint( bottom, 45 ) );
	d.Add( { UpCrashOf( outer, width ), WhiteHillOf( outer, 180, width ) } );
	// Runs back from the bottom to the top, against the direction of the outer outline, and is
	// therefore measured with the opposite kinds of crash and hill.
	const auto inner = tools->GetContourPart( tools->TakeNearestPoint( bottom, -90 ),
		tools->TakeNearestPoint( top, 90 ) );
	d.Add( { DownCrashOf( inner, width ), BlackHillOf( inner, 180, width ) } );
	const CImageSegment tangent = commonTangent( upper, lower, 0 );
	const TDistance height = LowerBy( lower->SafeRect().bottom, upper->SafeRect().top );
	// The tangent's height as a share of both bowls together: 30 out of 60 gives 0.5. No tangent
	// or no height gives 0 here, while the next value becomes undefined without a tangent.
	d.Add( height != 0 && tangent.IsDefined() ? SafeSegmentHeight( tangent ) / height : Ratio( 0 ) );
	const auto depth = [&]( CImagePoint point ) { return NonSignedDistanceFromPointToSegment( point, tangent ); };
	// Takes the deeper of the two arc ends that meet at the waist. The function is called only
	// when the tangent is defined.
	d.Add( tangent.IsDefined() ? max( depth( lower->First() ), depth( upper->Last() ) ) / d.Width() : Undefined );
	// Zero when the upper arc ends exactly where the lower one begins, and larger the further the
	// bowls stand apart.
	d.Add( DistanceBetweenPoints( upper->Last(), lower->First() ) / d.Width() );
}

// 2: the dents and the direction of a single mark; its body and it are the extreme contours within that rectangle.
static void AddSingleMark( CDiffFrame& d, CImageRect rect )
{
	const CContourPixel top = d.Tools()->ExtremumInRect( rect, -90 );
	// There must be exactly two contours, and the highest and lowest points must lie on different
	// ones. If one contour reaches both, the other is no mark above a body, and both values stay
	// undefined.
	if( d.Tools()->NumberOfContours( Px( 2 ) ) != 2 || sameContours( top, d.Tools()->ExtremumInRect( rect, 90 ) ) ) {
		d.AddUndefined( 2 );
		return;
	}
	const auto mark = d.Tools()->GetContour( top );
	// A mark that is too tall gives no dents, but its direction is still measured below.
	d.Add( mark->Height() < Part( 307, d.FrameHeight() ) ? mark->ConvexityCrash( Part( 512, d.LineThickness() ) )
		/ d.LineThickness() : Undefined );
	const CImageSegment diameter = safeOrient( mark->Diameter(), 0 );
	// A diameter of one pixel or less has no reliable direction, so a dot yields an undefined
	// angle and not an arbitrary one.
	d.Add( preciseDistance( diameter ) > Px( 1 ) ? SafeSegmentAngle( diameter ) : Undefined );
}

// Checks how arc 6 and segment 4 of the first hypothesis join, then counts hollows on the right
// side and openings inside the leftmost upper contour.
static void NativePatternC8367( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	const TDistance line = d.LineThickness();
	d.Add( HasFoundArc( h1, 6 ) ? hasCommonPoints( h1.Arc( 6 ), h1.Segment( 4 ) ) : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 4 )->IsBareEnd( line ) : Undefined );
	d.Add( WhiteHillCountOf( d.GetContourPart( -80, 80 ), 180, 2 * line ) );
	const auto whole = OutermostContour( d, -80 );
	// Reduces the count to two classes: 0 and 1 both give 1, while 2, 3 and more give 2. Undefined
	// is kept for a contour that is not tall enough.
	d.Add( IsTallerThan( d, whole, 819 ) ? ( whole->NumberOfLargeInside( 2 * line ) > 1 ? 2 : 1 ) : Undefined );
}

static void NativePatternC8368( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// Counts hollows on the same right side as 8367 does, but with a lower limit, so shallower
	// hollows are counted too.
	d.Add( WhiteHillCountOf( d.GetContourPart( -80, 80 ), 180, Part( 1536, d.LineThickness() ) ) );
}

static void NativePatternC8369( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	const auto body = OutermostContour( d, 180 );
	d.Add( IsTallerThan( d, body, 716 ) ? body->NumberOfLargeInside( d.LineThickness() ) : Undefined );
	const auto top = d.GetContourPart( 180, 0 );
	// The part must be defined before its hollow is measured. The depth is related to the height
	// of the rightmost contour, not to that of the frame.
	d.Add( top->IsDefined() ? top->WhiteHillHeight( 90 ) / OutermostContour( d, 0 )->Height() : Undefined );
}

static void NativePatternC8370( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Asks for the height and the structural results separately and reads no hypothesis, because
	// only the scores and the cover are added.
	if( !( d.HeightGuard() && d.StructGuard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
}

static void NativePatternC8371( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d ) ) ) {
		return;
	}
	// The black left by the hypotheses comes first, then the cover, and the recognisers last. Keep
	// this order, since the values carry no names.
	d.Add( d.Black( h2, h1 ) );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
}

static void NativePatternC8372( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The second variant wins on this gap only together with a vote of -3; neither condition is
	// enough alone.
	if( !( d.Guard() && WideLeadRules( d ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 256 ) && d.Vote() == -3 )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( SegmentBend( h2, 2 ) );
	// Measures how far apart segments 2 and 3 end, and needs HasSegment because the third may be
	// missing.
	d.Add( HasSegment( h2, 3 ) ? DistanceBetweenPoints( h2.Segment( 2 )->Last(), h2.Segment( 3 )->Last() ) / d.Height()
		: Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Height() / d.Height() : Undefined );
}

static void NativePatternC8373( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The last check is made once for each variant because their limits differ, 0 for the first
	// and 102 for the second.
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 102 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddSidesWithFootCrash( d );
}

static void NativePatternC8374( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const TDistance width = d.FrameWidth();
	// The two sides are measured as mirror images: hollows in the left one along 0 and in the
	// right one along 180. Hollows are counted on the right side only.
	const auto left = d.GetContourPart( 135, -135 ), right = d.GetContourPart( -45, 45 );
	d.Add( { DownCrashOf( left, width ), UpCrashOf( left, width ), WhiteHillOf( left, 0, width ) } );
	d.Add( { DownCrashOf( right, width ), UpCrashOf( right, width ), WhiteHillOf( right, 180, width ) } );
	d.Add( WhiteHillCountOf( right, 180, Part( 102, width ) ) );
}

static void NativePatternC8375( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( h2.IsPresent() ? SideStrictness( h2 ) / d.Width() : Undefined );
	// Both bowls of the first hypothesis are needed for the waist. Without either, seven undefined
	// values replace the seven that AddWaist adds.
	if( HasFoundArc( h1, 2 ) && h1.Arc( 3 ).IsPresent() ) {
		AddWaist( d, h1.Arc( 2 ), h1.Arc( 3 ) );
	} else {
		d.AddUndefined( 7 );
	}
}

static void NativePatternC8376( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	// Positive when the top of arc 1 lies below that of arc 2, so the sign tells which begins
	// higher.
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 1 )->Top(), h2.Arc( 2 )->Top() ) / d.Height() : Undefined );
	d.Add( LeftDeviationOf( d.GetContourPart( 100, -135 ), d.LineThickness() ) );
	d.Add( SegmentRightBend( h1, 1 ) );
}

static void NativePatternC8377( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddLowerSide( d );
	AddLeftSide( d );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	AddRightSide( d );
	AddUpperSide( d );
	if( HasFoundArc( h2, 4 ) && h2.Arc( 3 ).IsPresent() ) {
		const CImageRect third = h2.Arc( 3 )->SafeRect(), fourth = h2.Arc( 4 )->SafeRect();
		// With right edges at x 40 and 34 and an image 60 wide, the value is 0.1. A negative value
		// means that arc 4 reaches further to the right.
		d.Add( RighterBy( third.right, fourth.right ) / d.Width() );
		// Positive when arc 3 begins below the end of arc 4, negative when their heights overlap.
		d.Add( LowerBy( third.top, fourth.bottom ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8379( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The unanimous lead is open to the second variant alone, and the last check asks a different
	// limit of each variant.
	if( !( d.Guard() && WideLeadRules( d ) && d.Lead( V2, 307, 409, Unanimous ) && d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 512 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	const TDistance width = d.FrameWidth();
	d.Add( UpCrashOf( d.GetContourPart( 30, 150 ), d.FrameHeight() ) );
	const auto right = d.GetContourPart( -60, 60 );
	d.Add( UpCrashOf( right, width ) );
	d.Add( right->IsDefined() ? right->BlackHillFoundation( 0 ) / width : Undefined );
	d.Add( BlackHillOf( right, 0, width ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), width ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// A lead of the second variant counts only against an arc that is dented or missing.
static void NativePatternC8380( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// A missing first hypothesis counts as dented. It is tested first, so arc 1 is not read from a
	// hypothesis that is absent.
	const auto isDented = [&] { return !h1.IsPresent() || h1.Arc( 1 )->MaxStrictness()
		> Part( 512, d.LineThickness() ); };
	// The dent is demanded for both leads of the second variant and is measured only after the
	// lead itself has held. The first variant's small lead is tried between them.
	if( !( d.Guard() && d.Prefer( V2, d.Leads( V2, 819, 614 ) && isDented() ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isDented() ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
}

static void NativePatternC8381( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), ring = h2.Arc( 1 );
	// The second variant's small lead counts only if its arc is a circle that leaves less than a
	// line over, the same condition as for the marked rings. The first variant needs no such
	// support. Entry 8383 uses this method too, so a change here affects both pairs.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && ring->IsCircle() && blackRemainderInRect( h2, d.Rect() )
			< d.LineThickness() )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddLevelsThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	d.Add( h1.IsPresent() ? arc->WhiteSegmentsLength() / arc->TotalLength() : Undefined );
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, d.Rect() ) / ring->Height() : Undefined );
	// The limit is at least two pixels, so that in very thin writing a step of a single pixel is
	// not taken for a hollow.
	d.Add( WhiteHillCountOf( d.GetContourPart( -90, 90 ), 180, max( d.LineThickness(), Px( 2 ) ) ) );
	// True when the highest and the lowest points belong to one contour, which means that no
	// separate mark stands at the top.
	d.Add( sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) );
}

static void NativePatternC8382( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), ring = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	// The ring's unevenness is compared only if it is closed; for an open arc the value is
	// undefined even though the hypothesis is present.
	d.Add( h2.IsPresent() && ring->IsCircle() ? ring->TotalStrictness() / ring->Width() : Undefined );
	d.Add( HasFoundArc( h2, 2 ) ? h2.Arc( 2 )->TotalLength() / ring->Width() : Undefined );
	d.Add( h1.IsPresent() ? LowerBy( arc->Last(), arc->First() ) / arc->Height() : Undefined );
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
}

static void NativePatternC8384( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contours are added before the rules are tried, so they are among the values
	// even when the method returns just below.
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	AddLevelsThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->TotalStrictness() / h1.Arc( 1 )->Height() : Undefined );
	d.Add( LengthOfSegment( h2, 3, d.LineThickness() ) );
	// Tells by point index whether segment 3 ends at the very point where arc 2 begins, without
	// comparing coordinates.
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->DestPointIndex() == h2.Arc( 2 )->SourcePointIndex() : Undefined );
	d.Add( SegmentAngle( h2, 3 ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
}

static void NativePatternC8387( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The limit of the last check is given for the second variant only; the first uses the
	// default.
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 337 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
}

static void NativePatternC8388( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	const auto body = OutermostContour( d, 90 );
	// Records only whether there is a large inner contour, not how many, and only for a body that
	// is tall enough.
	d.Add( IsTallerThan( d, body, 614 ) ? body->HasLargeInside( d.LineThickness() ) : Undefined );
}

static void NativePatternC8389( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	const bool forSecond = d.IsBacked( V2, Weights );
	// Gives three outcomes: true if the weights back the second variant, false if they back only
	// the first, and undefined if they back neither. If both were backed, the second would
	// prevail.
	d.Add( forSecond || d.IsBacked( V1, Weights ) ? forSecond : Undefined );
	d.Add( MissedInRect( d, h1, h2, d.Rect().TopHalf() ) );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 409 ) ? WhiteHillOf( SideOf( d, body, -135, -45 ), 90, d.FrameWidth() ) : Undefined );
	d.AddQualities();
	d.AddConfidences();
	d.Add( d.StructDifference() );
	AddWeightDifferencesVectorFirst( d );
}

static void NativePatternC8390( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.StructGuard() ) {
		return;
	}
	// Added ahead of the leads, so a decision taken by them still leaves the vote and the contours
	// among the values.
	AddVoteAndContours( d, Px( 2 ) );
	if( !( d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	// Uses the whole frame, margin included, whereas 8391 passes a trimmed rectangle.
	AddSingleMark( d, d.Frame() );
	d.Add( BothDotsSeparate( h1, 3 ) );
	d.Add( SegmentAngle( h2, 3 ) );
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->Length() / d.Height() : Undefined );
}

static void NativePatternC8391( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.StructGuard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	// Either variant can win by the small unanimous lead, but the wide one is open only to the
	// first and the last check only to the second.
	if( !( d.Lead( V1, 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V2, Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	// The contours' own rectangle, without the margin of the frame.
	CImageRect contours = d.Frame();
	// Changes a copy, so the frame itself is untouched. Only the left and top edges move in by one
	// pixel; the right and bottom ones stay.
	contours.left++;
	contours.top++;
	AddSingleMark( d, contours );
}

// Two dots against a tilde. The plane expects the differences of the confidences twice.
static void NativePatternC8392( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.AddConfidenceDifferences();
	// Tried after the recognisers and the differences have been added. If the method returns here
	// those values remain, and only the comparison of dots and tilde is left out.
	if( !d.Lead( V2, 716, 614 ) ) {
		return;
	}
	TellDotsFromTilde( d, 3 );
}

// Needs no structural results.
static void NativePatternC8393( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.RectGuard() ) {
		return;
	}
	d.AddConfidenceDifferences();
	if( !d.Lead( V1, 716, 512 ) ) {
		return;
	}
	// The structural results are tested before the gap is used, since they may be absent here. The
	// size of the gap is tested without its sign but recorded with it: gaps of 300 and -300 units
	// both pass the limit of 256, while 100 gives an undefined value.
	d.Add( d.HaveStruct() && abs( d.Gap( V1 ) ) > Ratio( 256 ) ? d.Gap( V1 ) : Undefined );
	d.Add( OuterByInnerEdge( d ) );
	d.Add( DentUnderBowl( d ) );
}

// Entry 8383 shares the function of 8381, and the SameAs entries refer to patterns by number. The
// word extern gives this const table external linkage, so it can be used outside this file
// although the functions are static.
extern const CNativePatterns Patterns = {
	{ 8367, NativePatternC8367 }, { 8368, NativePatternC8368 }, { 8369, NativePatternC8369 },
	{ 8370, NativePatternC8370 }, { 8371, NativePatternC8371 }, { 8372, NativePatternC8372 },
	{ 8373, NativePatternC8373 }, { 8374, NativePatternC8374 }, { 8375, NativePatternC8375 },
	{ 8376, NativePatternC8376 }, { 8377, NativePatternC8377 }, { 8378, SameAs( 5410 ) },
	{ 8379, NativePatternC8379 }, { 8380, NativePatternC8380 }, { 8381, NativePatternC8381 },
	{ 8382, NativePatternC8382 }, { 8383, NativePatternC8381 }, { 8384, NativePatternC8384 },
	{ 8385, SameAs( 6167 ) }, { 8386, SameAs( 5410 ) }, { 8387, NativePatternC8387 },
	{ 8388, NativePatternC8388 }, { 8389, NativePatternC8389 }, { 8390, NativePatternC8390 },
	{ 8391, NativePatternC8391 }, { 8392, NativePatternC8392 }, { 8393, NativePatternC8393 } };

} // namespace Native::C8367_BowlsAndOpenArcsAgainstOthers
