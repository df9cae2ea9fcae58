// The first grapheme is a stem (segment 1) with two dots (3, 4); from entry 8312 on, a body (arc 1) under a wedge of
// two segments (2, 3). It is told from letters with other marks.
#include "DotsAboveBody.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8303_DottedStemAgainstOthers {

// Tells the dotted stem by its sides and by the size of its dots.
static void CompareSidesAndDots( CDiffFrame& d )
{
	// Either hypothesis can be absent, so h1 is dereferenced below only after IsPresent() has been
	// asked.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The operands run from left to right, and the first false one ends the comparison before any
	// of the features below is added.
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// Lengths are given in 1024ths, so 102 is just under a tenth: for a frame 200 wide the hill
	// count works with a bound of about 19.9.
	const TDistance width = d.FrameWidth(), tenth = Part( 102, width );
	// Directions run from 0 at the right over 90 at the bottom, with -90 at the top. So 135 to
	// -135 passes 180 and is the left side, and -45 to 45 passes 0 and is the right one.
	const auto left = d.GetContourPart( 135, -135 ), right = d.GetContourPart( -45, 45 );
	// Hills on the left side are sought towards 0 and those on the right towards 180, so both look
	// into the letter. The depth is set against the whole width, the count against a tenth of it.
	d.Add( { WhiteHillOf( left, 0, width ), WhiteHillCountOf( left, 0, tenth ) } );
	d.Add( { WhiteHillOf( right, 180, width ), WhiteHillCountOf( right, 180, tenth ) } );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( { DownCrashOf( top, d.FrameHeight() ), UpCrashOf( top, d.FrameHeight() ) } );
	d.Add( top->IsDefined() ? top->Extent( 0 ) / width : Undefined );
	if( h1.IsPresent() ) {
		// A missing dot counts as 0 wide, so the sum below stays defined with one dot: widths 12
		// and none in a frame 60 wide give 0.2.
		const auto dotWidth = [&]( int i ) { return h1.Point( i ).IsPresent() ? h1.Point( i )->Width() : Px( 0 ); };
		// Together with the next feature this tells how many dots stand apart: none gives 0 and 0,
		// one gives 1 and 0, both give 1 and 1.
		d.Add( IsDotSeparate( h1, 3 ) || IsDotSeparate( h1, 4 ) );
		d.Add( IsDotSeparate( h1, 3 ) && IsDotSeparate( h1, 4 ) );
		d.Add( ( dotWidth( 3 ) + dotWidth( 4 ) ) / width );
	} else {
		// Stands in for the three features of the other branch, so that the contour count after it
		// keeps its place. A feature added above needs a higher number here.
		d.AddUndefined( 3 );
	}
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
}

// 2: the direction between the ends of the wedge, and how far its first stroke ends right of its own left edge.
static void AddWedge( CDiffFrame& d, const CCompoundRef& h )
{
	// These are references that may be empty. They are dereferenced only behind the tests below,
	// where HasSegment answers for the first stroke and the second is asked separately.
	const auto first = h.Segment( 2 ), second = h.Segment( 3 );
	d.Add( HasSegment( h, 2 ) && second.IsPresent() ? SafeSegmentAngle( { first->Last(), second->Last() } )
		: Undefined );
	// For a stroke that ends at x = 30 with its left edge at 10, in a height of 100, this is 0.2.
	// It is 0 when the stroke ends at its own leftmost point.
	d.Add( HasSegment( h, 2 ) ? RighterBy( first->Last(), first->SafeRect().left ) / d.Height() : Undefined );
}

// As ConfidenceRules; before them a second hypothesis wins that explains all, with two separate dots (3, 4).
static bool TwoDotsRules( CDiffFrame& d )
{
	const auto h2 = d.Hypothesis( 4 );
	// IsPresent() has to come first, as the remainders are taken from h2. Three contours fit a
	// body and two dots that touch nothing, and the quality of V2 must both reach its bound and
	// exceed that of V1. ConfidenceRules run only if Prefer returns true.
	return d.Prefer( V2, h2.IsPresent() && blackRemainderInRect( h2, d.Rect() ) == 0
			&& whiteLengthInRect( h2, d.Rect() ) == 0 && d.Quality( V2 ) >= Ratio( 307 ) && d.Quality( V2 )
			> d.Quality( V1 ) && d.Vote() <= 0 && d.Tools()->NumberOfContours( Px( 2 ) ) == 3
			&& AreDotsSeparate( h2, 3 ) )
		&& ConfidenceRules( d );
}

// The contour has a hole within the rectangle that is larger than two lines; else null.
static CConnectedContour* LargeHole( const CDiffFrame& d, CConnectedContour* contour, CImageRect rect )
{
	CConnectedContour* const hole = d.Tools()->GetInternalContour( contour, rect );
	return hole->IsDefined() && hole->Rect().DiagonalLength() > 2 * d.LineThickness() ? hole : nullptr;
}

// Such a hole ends less than n/1024 of the frame's height above its bottom.
static bool HasLowHole( const CDiffFrame& d, CConnectedContour* body, CImageRect rect, int n )
{
	CConnectedContour* const hole = LargeHole( d, body, rect );
	// The rectangle limits only where the hole is sought; the height is measured from the frame's
	// bottom in any case. With n = 307 and a frame 100 high, a hole ending 25 above the bottom
	// counts and one ending 30 above it doesn't, the bound being 29.98.
	return hole != nullptr && LowerBy( d.Frame().bottom, hole->Rect().bottom ) < Part( n, d.FrameHeight() );
}

// Serves entries 8303 and 8305, so a change here alters both.
static void NativePatternC8303( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Taken before h2 is known to be present; it is dereferenced only after the test further down.
	const auto arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { d.White( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( ArcTotalStrictness( h2, 1, d.LineThickness() ) );
	// An arc can have no jump, which is Undefined and not 0. A jump 15 high in an arc 60 high
	// gives 0.25.
	d.Add( h2.IsPresent() && arc->MaxJump().IsDefined() ? SafeSegmentHeight( arc->MaxJump() ) / arc->Height()
		: Undefined );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( HasSegment( h1, 2 ) ? h1.Segment( 2 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC8306( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The guard stands apart from the rules because the vote and the contour count are to be added
	// between them, whether or not a rule then ends the pattern.
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !( d.Lead( V2, 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( LengthOfSegment( h2, 4, d.LineThickness() ) );
	// 512 of 1024 is the middle of segment 4. Only h2 itself is tested, so this relies on segments
	// 1 and 4 being there in a present h2.
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 1 )->First(), GetMiddlePoint( h2.Segment( 4 )->GetSegment(), 512 ) )
		/ d.Width() : Undefined );
}

// The second grapheme is an arc (1) with a bar (3) and optional dots (4, 5).
static void NativePatternC8307( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Counted once and used three times: as a feature, in the early rule and in the dot feature
	// further down, which therefore agree.
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// Three contours are the stem and two dots. A third stray contour, or a dot joined to the
	// stem, makes the count differ and the answer false.
	const auto hasBothDots = [&] { return IsDotSeparate( h1, 3 ) && IsDotSeparate( h1, 4 ) && contours == 3; };
	// The qualities are compared first, so the dots are examined only when V1 is good and V2 is
	// poor. VoteRules follow if this preference hasn't ended the chain.
	if( !( d.Prefer( V1, d.Quality( V1 ) >= Ratio( 768 ) && d.Quality( V2 ) < Ratio( 102 ) && hasBothDots() )
		&& VoteRules( d, { .SoleAbove = 0 } ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	const TDistance line = d.LineThickness();
	// The dots are optional, so this is read with the next feature: both there and separate give 1
	// and 0, only one there and separate gives 1 and 1, none gives 0 and 1.
	d.Add( h2.IsPresent() ? IsDotSeparate( h2, 4 ) || IsDotSeparate( h2, 5 ) : Undefined );
	d.Add( h2.IsPresent() ? !h2.Point( 4 ).IsPresent() || !h2.Point( 5 ).IsPresent() : Undefined );
	d.Add( h1.IsPresent() ? hasBothDots() : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->WhiteSegmentsLength() / line : Undefined );
	if( h2.IsPresent() ) {
		const auto arc = h2.Arc( 1 );
		const auto bar = h2.Segment( 3 );
		// A level bar can have height 0, hence the lower bound of one pixel: a width of 30 then
		// gives 30.
		d.Add( bar->Width() / max( Px( 1 ), bar->Height() ) );
		d.Add( bar->Length() / line );
		d.Add( abs( RighterBy( bar->Last(), arc->First() ) ) / line );
		// Adds one feature for each dot, always in the order 4, 5, and Undefined for a missing
		// one, so the number of features doesn't depend on the dots.
		for( const auto& dot : { h2.Point( 4 ), h2.Point( 5 ) } ) {
			// Positive when the dot ends above the start of the arc: a start at y = 40, a dot
			// ending at 25 and an arc 60 high give 0.25.
			d.Add( dot.IsPresent() ? LowerBy( arc->First(), dot->Rect().bottom ) / arc->Height() : Undefined );
		};
		// True if the bar ends at the very point where the arc starts. The distance above is
		// horizontal only and can be 0 without such a joint.
		d.Add( arc->SourcePointIndex() == bar->DestPointIndex() );
	} else {
		// Three features of the bar, two of the dots and one of the joint.
		d.AddUndefined( 6 );
	}
}

// Serves entries 8308 and 8309; the whole comparison is in the shared function.
static void NativePatternC8308( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CompareSidesAndDots( d );
}

static void NativePatternC8310( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The bounds are not symmetrical: the second one is 819 for V1 and 921 for V2, so exchanging
	// the hypotheses would change the outcome.
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	// Sought in the upper half of the frame, but measured as a whole. If it runs down to the
	// frame's bottom the first feature is 0; a mark whose lowest point is 70 above the bottom of a
	// frame 100 high gives 0.7.
	const auto mark = d.Tools()->GetBiggestContour( d.Frame().TopHalf() );
	if( mark->IsDefined() ) {
		d.Add( LowerBy( d.Frame().bottom, mark->Extremum( 90 ) ) / d.FrameHeight() );
		d.Add( mark->Extent( 90 ) / d.FrameHeight() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8311( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), foot = h1.Segment( 5 );
	const auto left = h1.Point( 3 ), right = h1.Point( 4 );
	// True when none of the three kinds of weights tells the hypotheses apart. The two early
	// preferences below then go by quality alone.
	const auto areWeightsEqual = [&] {
		return d.Pair()->DiffRasterWeights() == 0 && d.Pair()->DiffVectorWeights() == 0
			&& d.Pair()->DiffContourWeights() == 0;
	};
	// The two preferences can't both hold, as each wants its own quality above 307 and the other
	// one below 102. Their order therefore doesn't matter, but both come before the wider rules.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 307 ) && d.Quality( V2 ) < Ratio( 102 ) && areWeightsEqual() )
		&& d.Prefer( V2, d.Quality( V2 ) > Ratio( 307 ) && d.Quality( V1 ) < Ratio( 102 ) && areWeightsEqual() )
		&& WideLeadRules( d ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	if( h1.IsPresent() ) {
		// Both dots come first here and either dot second, the reverse of CompareSidesAndDots, so
		// the two lists of features can't be exchanged.
		d.Add( IsDotSeparate( h1, 3 ) && IsDotSeparate( h1, 4 ) );
		d.Add( IsDotSeparate( h1, 3 ) || IsDotSeparate( h1, 4 ) );
		// The foot is optional even in a present h1, so its two features have their own test.
		d.Add( foot.IsPresent() ? foot->Width() / d.Width() : Undefined );
		d.Add( foot.IsPresent() ? DistanceBetweenPoints( foot->First(), stem->Last() ) / d.Width() : Undefined );
		// Measures from the stem to the dot's inner edge: the left dot is asked for its rightmost
		// point (0), the right dot for its leftmost (180). A missing dot gives 0, so the larger
		// distance is that of the dot that exists.
		const auto offStem = [&]( const CPointRef& dot, TDirection inwards ) {
			return dot.IsPresent() ? stem->DistanceTo( dot->Extremum( inwards ) ) : Px( 0 );
		};
		d.Add( left.IsPresent() || ( right.IsPresent() && stem.IsPresent() )
			? max( offStem( left, 0 ), offStem( right, 180 ) ) / d.Width() : Undefined );
	} else {
		d.AddUndefined( 5 );
	}
	// The rectangle is the lowest 308/1024 of the height, about 30 percent, over the full width.
	// It holds the ink at the foot that h2 leaves unexplained.
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, d.RelativeRect( 0, 716, 1024, 1024 ) ) / d.Width() : Undefined );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	const auto isNarrowDot = [&]( int i ) {
		return IsDotSeparate( h1, i ) && h1.Point( i )->Width() < Part( 512, d.Width() );
	};
	// This preference comes after the features, so they are complete whatever it decides, and its
	// result isn't needed. It accepts V1 from a lower quality than the early rule, 204 and not
	// 307, but wants a separate dot narrower than half the width.
	d.Prefer( V1, d.Quality( V1 ) > Ratio( 204 ) && d.Quality( V2 ) < Ratio( 102 )
		&& ( isNarrowDot( 3 ) || isNarrowDot( 4 ) ) );
}

static void NativePatternC8312( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersAndSurplus( d );
	d.Add( SingleMarkDents( d, 90 ) );
	const auto mark = OutermostContour( d, -90 );
	// The topmost contour is measured only if it can be a mark: higher than one line, yet below
	// 716/1024 of the frame. In a frame 100 high, a contour 75 high is taken to include the body
	// and gives Undefined.
	d.Add( mark->Height() > d.LineThickness() && mark->Height() < Part( 716, d.FrameHeight() )
		? UpCrashOf( SideOf( d, mark, 0, 180 ), d.LineThickness() ) : Undefined );
	d.Add( h2.IsPresent() ? IsDotSeparate( h2, 2 ) && IsDotSeparate( h2, 3 ) : Undefined );
	AddWedge( d, h1 );
}

static void NativePatternC8313( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	if( h2.IsPresent() ) {
		const auto arc = h2.Arc( 1 );
		// The side of the arc's left or right flank on which its last point lies. Only the sign is
		// used, so the feature is -1, 0 or 1 whatever the size.
		const TDistance side = arc->GetPartBetween( arc->Bottom(), arc->Top() )->SignedDistanceToPoint( arc->Last() );
		d.Add( ( side > 0 ) - ( side < 0 ) );
		d.Add( DistanceBetweenPoints( arc->First(), arc->Last() ) / TangentExtent( arc ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( d.Tools()->NumberOfContours( Part( 307, d.FrameHeight() ) ) );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 307 ) ? body->HasLargeInside( 3 * d.LineThickness() ) : Undefined );
}

static void NativePatternC8314( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && TwoDotsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( SingleMarkDents( d, 90 ) );
	// Both ends have to be bare; one end that is not makes the feature 0, while an absent h2
	// leaves it Undefined.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->IsBareStart( d.LineThickness() ) && h2.Arc( 1 )->IsBareEnd( d.LineThickness() )
		: Undefined );
	d.Add( BothDotsSeparate( h2, 3 ) );
	AddWedge( d, h1 );
	d.Add( h1.IsPresent() ? SafeRectHeight( RectOfMarkStrokes( h1 ) ) / h1.Arc( 1 )->Height() : Undefined );
	// Positive when the marks reach below the top of the arc, negative when there is a gap: marks
	// ending at y = 30 over an arc starting at 26, in a height of 80, give 0.05.
	d.Add( h1.IsPresent() ? LowerBy( RectOfMarkStrokes( h1 ).bottom, h1.Arc( 1 )->SafeRect().top ) / d.Height()
		: Undefined );
	const TDistance height = d.FrameHeight();
	const auto body = OutermostContour( d, 90 );
	const bool isTall = IsTallerThan( d, body, 307 );
	d.Add( isTall ? body->HasLargeInside( Part( 102, height ) ) : Undefined );
	// The body must also stay below 972/1024 of the frame, about 95 percent. A contour that fills
	// the frame leaves no room for a mark above it, and its top would not be that of the body
	// alone.
	d.Add( isTall && body->Height() < Part( 972, height ) ? WhiteHillOf( SideOf( d, body, -120, -60 ), 90, height )
		: Undefined );
}

static void NativePatternC8315( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && TwoDotsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( SingleMarkDents( d, 45 ) );
	d.Add( ShallowFootDent( d, d.GetContourPart( 45, 135 ), 409 ) );
	d.Add( BothDotsSeparate( h2, 3 ) );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 307 ) ) {
		// The band runs from 204 to 512, which is y = 20 to 50 in a frame 100 high, so the outline
		// starts below the uppermost fifth. From there it goes down the right side to the point at
		// 120.
		const CContourPixel shoulder = body->ExtremumInRect( -75, RelativeRect( d.Frame(), 0, 204, 1024, 512 ) );
		d.Add( UpCrashOf( d.Tools()->GetContourPart( shoulder, body->Extremum( 120 ) ), d.FrameHeight() ) );
	} else {
		d.Add( Undefined );
	}
}

// A wedge against an accent (segment 2).
static void NativePatternC8316( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, d.Rect().TopHalf() ) / d.Height() : Undefined );
	AddWedge( d, h1 );
	d.Add( h1.IsPresent() ? SafeRectHeight( RectOfMarkStrokes( h1 ) ) / h1.Arc( 1 )->Height() : Undefined );
	d.Add( SegmentAngle( h2, 2 ) );
	// Only h2 is tested, so the accent has to be a part that a present h2 has.
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Height() / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->IsBareStart( d.LineThickness() ) : Undefined );
	d.Add( SingleMarkDents( d, 45 ) );
	d.Add( ShallowFootDent( d, d.GetContourPart( 45, 135 ), 409 ) );
	const auto mark = OutermostContour( d, -90 );
	// The mark has to be higher than one and a half lines and lower than three quarters of the
	// frame: with lines of 4 and a frame of 80, between 6 and 60. The underside runs from 5 to
	// 175, which leaves out the outermost points at both sides.
	d.Add( mark->Height() > Part( 1536, d.LineThickness() ) && mark->Height() < Part( 768, d.FrameHeight() )
		? UpCrashOf( SideOf( d, mark, 5, 175 ), d.FrameHeight() ) : Undefined );
}

static void NativePatternC8317( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
}

static void NativePatternC8318( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h2.IsPresent() ? whiteLengthInRect( h2, d.Rect().TopHalf() ) / d.Height() : Undefined );
	// A missing stroke counts as free, so a present h1 with neither segment gives 1. The test for
	// h1 itself is made at the call.
	const auto endsFree = [&]( int i ) { return !h1.Segment( i ).IsPresent() || h1.Segment( i )->IsBareEnd( 0 ); };
	d.Add( h1.IsPresent() ? endsFree( 2 ) && endsFree( 3 ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 2 ).IsPresent() : Undefined );
	d.Add( SingleMarkDents( d, 45 ) );
	d.Add( ShallowFootDent( d, d.GetContourPart( 45, 135 ), 409 ) );
	const auto mark = OutermostContour( d, -90 ), body = OutermostContour( d, 90 );
	// LargeHole returns null for a hole that is too small as well as for none, so both give 0
	// here. Undefined is kept for a mark that is too low to be judged.
	d.Add( mark->Height() > 2 * d.LineThickness() ? LargeHole( d, mark, d.Frame().TopHalf() ) != nullptr : Undefined );
	if( !IsTallerThan( d, body, 256 ) ) {
		// The early return has to leave as many features as the full path: the hole and the crash
		// of the top.
		d.AddUndefined( 2 );
		return;
	}
	const bool hasHole = HasLowHole( d, body, d.Frame(), 307 );
	d.Add( hasHole );
	// The top is measured only for a body without a low hole, with at most three contours, and
	// with more than one line left free in the frame's height.
	if( !hasHole && d.Tools()->NumberOfContours( Px( 2 ) ) <= 3 && body->Height() < d.FrameHeight()
		- d.LineThickness() )
	{
		// The ends are sought in separate halves of the body, upper left and upper right, so the
		// part between them is its top outline.
		const CContourPixel left = body->ExtremumInRect( -135, body->Rect().LeftHalf() );
		const CContourPixel right = body->ExtremumInRect( -45, body->Rect().RightHalf() );
		d.Add( UpCrashOf( d.Tools()->GetContourPart( left, right ), d.FrameHeight() ) );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8319( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h1.IsPresent() ? h1.Segment( 2 ).IsPresent() && h1.Segment( 3 ).IsPresent() : Undefined );
	const auto body = OutermostContour( d, 90 ), mark = OutermostContour( d, -90 );
	// The hole is sought in the body's own rectangle and must end within a quarter of the frame's
	// height above the bottom. In entry 8318 the whole frame is searched and the bound is 307.
	d.Add( IsTallerThan( d, body, 307 ) ? HasLowHole( d, body, body->Rect(), 256 ) : Undefined );
	if( mark->Height() >= d.LineThickness() && mark->Height() < Part( 614, d.FrameHeight() ) ) {
		// The lower and the upper outline of the mark are measured apart. Both leave out 5 degrees
		// at the left and right ends.
		d.Add( DownCrashOf( SideOf( d, mark, 5, 175 ), d.FrameHeight() ) );
		d.Add( DownCrashOf( SideOf( d, mark, -175, -5 ), d.FrameHeight() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// A const object at namespace scope is local to its file unless declared extern, so the word is
// needed for the table to be visible outside. Entry 8304 has no function here but refers to 5495.
extern const CNativePatterns Patterns = {
	{ 8303, NativePatternC8303 }, { 8304, SameAs( 5495 ) }, { 8305, NativePatternC8303 },
	{ 8306, NativePatternC8306 }, { 8307, NativePatternC8307 }, { 8308, NativePatternC8308 },
	{ 8309, NativePatternC8308 }, { 8310, NativePatternC8310 }, { 8311, NativePatternC8311 },
	{ 8312, NativePatternC8312 }, { 8313, NativePatternC8313 }, { 8314, NativePatternC8314 },
	{ 8315, NativePatternC8315 }, { 8316, NativePatternC8316 }, { 8317, NativePatternC8317 },
	{ 8318, NativePatternC8318 }, { 8319, NativePatternC8319 } };

} // namespace Native::C8303_DottedStemAgainstOthers
