// The first grapheme is a ring (arc 1) with marks above it, mostly two dots (2, 3). It is told from cups, from rings
// with other marks and from letters without any.
#include "BowlUnderMarks.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8320_DottedRingAgainstOthers {

// The gaps of the first hypothesis' ring are less than n/1024 of its width.
static bool IsNearlyWhole( const CCompoundRef& h, int n )
{
	// Reads the arc without a test, so the caller must know that h is present. With n = 256 and a
	// ring 60 wide the gaps must total less than 15.
	return h.Arc( 1 )->WhiteSegmentsLength() < Part( n, h.Arc( 1 )->Width() );
}

// The narrowest place between the walls of a deep cup, by their distance at its centre. Its rim ends in these pixels.
static CFeature CupNarrowing( const CDiffFrame& d, CConnectedContour* body, CContourPixel left, CContourPixel right )
{
	CImageTools* const tools = d.Tools();
	const CImagePoint centre = SafeRectCenter( body->Rect() );
	// The hollow has to be at least half as deep as the body and its centre white. Otherwise the
	// two rays below would not start between the walls.
	if( !HasWhiteHill( tools->GetContourPart( left, right ), 90, Part( 512, body->Height() ) )
		|| tools->IsPixelBlack( centre ) )
	{
		return Undefined;
	}
	// From the centre one ray goes right and one left, each to the pixel where white turns to
	// black, which is the inner face of a wall.
	const CContourPixel onRight = tools->FindContourPixelFromWhiteToBlack( CImageLine( centre, 0 ) );
	const CContourPixel onLeft = tools->FindContourPixelFromWhiteToBlack( CImageLine( centre, 180 ) );
	// The outline runs from the left rim down the left wall and up the right wall to the right
	// rim. Hence the left part ends at its ray's pixel and the right part begins at one; exchanged
	// ends would take in the rest of the contour.
	const auto rightWall = tools->GetContourPart( onRight, right ), leftWall = tools->GetContourPart( left, onLeft );
	// About 1 for walls that don't close in above the centre, and less the more they do: 18
	// between them at the centre and 12 at the narrowest place give 0.67. The two pixels must
	// differ, or the distance below the line could be 0.
	return rightWall->IsDefined() && leftWall->IsDefined() && onRight != onLeft
		? preciseDistance( shortest( rightWall, leftWall ) ) / DistanceOfPixels( onRight, onLeft ) : Undefined;
}

static void NativePatternC8320( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// The measure for the count is about a tenth of the frame's height, so it grows with the
	// letter and not with the thickness of its lines.
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.FrameHeight() ) ) );
}

static void NativePatternC8321( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// V1 has to prove its ring where V2 needs no such proof: gaps below 337/1024 of the ring's
	// width for the lead, below a quarter for standing alone. In a ring 60 wide, gaps of 18 pass
	// the first bound (19.7) but not the second (15). An absent h1 must be tested before its ring
	// is read.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && IsNearlyWhole( h1, 337 ) )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous ) && ( !h1.IsPresent() || IsNearlyWhole( h1, 256 ) ) )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	const TDistance line = d.LineThickness();
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), line ) );
	const auto body = OutermostContour( d, 90 );
	d.Add( body->NumberOfLargeInside( line ) );
	// If the highest and the lowest point belong to the same contour, marks and body are joined,
	// and the top outline would not be that of the body.
	if( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) && IsTallerThan( d, body, 409 ) ) {
		const auto top = SideOf( d, body, -135, -45 );
		d.Add( { WhiteHillOf( top, 90, d.FrameWidth() ), WhiteHillOf( top, -90, d.FrameWidth() ) } );
		// The neck and the width by it exist only where there is a hill, so both features wait for
		// this answer.
		const bool isHollow = HasWhiteHill( top, 90, 0 );
		d.Add( isHollow ? preciseDistance( top->WhiteHillNeck( 90 ) ) / line : Undefined );
		d.Add( isHollow ? WhiteHillWidthByNeck( top, 90 ) : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
}

static void NativePatternC8322( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.FrameHeight() ) ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	// The ring is read under the same test, which therefore has to fail for an absent h1 as well
	// as for a missing accent.
	if( HasSegment( h1, 2 ) ) {
		const auto ring = h1.Arc( 1 );
		const auto accent = h1.Segment( 2 );
		// Positive when the accent begins left of the ring's right edge, so a larger value means
		// that it reaches further in over the ring.
		d.Add( RighterBy( ring->SafeRect().right, accent->SafeRect().left ) / d.FrameWidth() );
		// The gap between the accent's bottom and the ring's top; it turns negative once the
		// accent reaches down beside or into the ring.
		d.Add( LowerBy( ring->SafeRect().top, accent->SafeRect().bottom ) / d.FrameHeight() );
		d.Add( ring->DistanceTo( accent->Last() ) / d.FrameHeight() );
		const TDistance side = ring->SignedDistanceToPoint( accent->Last() );
		d.Add( ( ring->IsCircle() ? -side : side ) / d.LineThickness() );
	} else {
		d.AddUndefined( 4 );
	}
}

static void NativePatternC8323( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Both arcs may belong to absent hypotheses; they are dereferenced only behind the tests of h1
	// and h2 below.
	const auto ring = h1.Arc( 1 ), cup = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( h2.IsPresent() ? RighterBy( cup->Last(), cup->First() ) / cup->Width() : Undefined );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// The outline starts at the leftmost point of the body's upper half and passes over the
		// top to the point at -35 in its right half, so it crosses the opening of a cup.
		const CContourPixel right = body->ExtremumInRect( -35, body->Rect().RightHalf() );
		const auto top = d.Tools()->GetContourPart( body->ExtremumInRect( 180, body->Rect().TopHalf() ), right );
		d.Add( WhiteHillOf( top, 90, d.FrameWidth() ) );
		// Large for a narrow neck: a body 60 wide with a neck of 12 gives 5. The lower bound of
		// one pixel keeps an upright neck from dividing by 0, and hollows shallower than half the
		// body are left out.
		d.Add( HasWhiteHill( top, 90, Part( 512, body->Height() ) )
			? body->Width() / max( Px( 1 ), SafeSegmentWidth( top->WhiteHillNeck( 90 ) ) ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	// A closed ring is left out, as its ends mark no opening. The points stand in the reverse
	// order to those of the cup above: positive here means that the arc starts right of its end.
	d.Add( h1.IsPresent() && !ring->IsCircle() ? RighterBy( ring->First(), ring->Last() ) / ring->Width() : Undefined );
	// How far the cup's start lies inside its leftmost point; the next feature does the same for
	// its end at the right. Both are 0 for a cup that is widest at the rim and grow as the rim
	// curls inwards.
	d.Add( h2.IsPresent() ? RighterBy( cup->First(), cup->Left() ) / cup->Width() : Undefined );
	d.Add( h2.IsPresent() ? RighterBy( cup->Right(), cup->Last() ) / cup->Width() : Undefined );
}

static void NativePatternC8324( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	// Remainders of one hypothesis against the other need both. With one missing, the other branch
	// fills the places with what can still be measured.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	} else {
		// The gaps are those of the absent first hypothesis: always 0.
		d.Add( h2.IsPresent() ? whiteLengthInRect( h1, d.Rect() ) / d.Height() : Undefined );
		d.Add( RestOf( d, h1, d.Height() ) );
	}
	// The top outline and then the bottom one, both set against the frame's width though they are
	// measured vertically.
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameWidth() ) );
}

// The second grapheme is a bowl (1) with a tail (2).
static void NativePatternC8325( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), tail = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// The ring comes from one hypothesis and the tail from the other, so both must be present. The
	// distances of the tail's start and end together tell whether it leaves the ring or stays near
	// it.
	d.Add( h1.IsPresent() && h2.IsPresent() ? ring->DistanceTo( tail->First() ) / d.Height() : Undefined );
	d.Add( h1.IsPresent() && h2.IsPresent() ? ring->DistanceTo( tail->Last() ) / d.Height() : Undefined );
	if( h1.IsPresent() ) {
		// The corner runs from the middle of the ring's width and three quarters of its height to
		// the lower right of the whole. For a ring 80 by 80 at the origin it starts at (40, 60).
		// Ink there that the ring doesn't explain speaks for a tail.
		const CImageRect corner = newRect( GetMiddlePoint( ring->Rect(), 512, 768 ), d.GetMiddlePoint( 1024, 1024 ) );
		d.Add( blackRemainderInRect( h1, corner ) / d.Height() );
	} else {
		d.Add( Undefined );
	}
	// Measured from the tail's own bowl and in line thicknesses, unlike the two distances from the
	// ring above, which are shares of the height.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->DistanceTo( tail->Last() ) / d.LineThickness() : Undefined );
	d.Add( ShallowFootDent( d, OutlineBetweenFeet( d, 45, 135 ), 512 ) );
}

static void NativePatternC8326( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Dereferenced below once h2 is known to be present, so segment 3 has to be a part that such a
	// hypothesis has.
	const auto accent = h2.Segment( 3 );
	if( !d.StructGuard() ) {
		return;
	}
	// Added before the rules are asked, so the vote and the contour count are there even if a rule
	// ends the pattern.
	AddVoteAndContours( d, Px( 2 ) );
	if( !VoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( ShallowFootDent( d, d.GetContourPart( 45, 135 ), 409 ) );
	if( h2.IsPresent() ) {
		d.Add( LinearitySum( accent ) );
		d.Add( accent->Angle() );
		d.Add( accent->Height() / d.Height() );
		// One pixel is added to both sides, so that a level accent doesn't divide by 0: 20 wide
		// and 0 high gives 21, an upright one of the same length 1/21.
		d.Add( ( accent->Width() + Px( 1 ) ) / ( accent->Height() + Px( 1 ) ) );
	} else {
		d.AddUndefined( 4 );
	}
}

static void NativePatternC8327( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h2, h1 );
	// Counted once, so that the feature and the helper that examines the accent work with the same
	// number.
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	AddAccentAboveBowl( d, h2, contours );
}

static void NativePatternC8328( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	AddAccentAboveBowl( d, h2, d.Tools()->NumberOfContours( Px( 2 ) ) );
}

static void NativePatternC8329( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.StructGuard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( SingleMarkDents( d, 90 ) );
	// Exactly two contours, with the highest and the lowest point on different ones, are a mark
	// and a body. Only then is the direction of the topmost contour that of the mark.
	if( d.Tools()->NumberOfContours( Px( 2 ) ) == 2 && !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) ) {
		// The diameter is oriented towards 0 first, so that its angle doesn't depend on which end
		// comes first. A diameter of one pixel or less has no usable direction and gives
		// Undefined.
		const CImageSegment diameter = safeOrient( OutermostContour( d, -90 )->Diameter(), 0 );
		d.Add( preciseDistance( diameter ) > Px( 1 ) ? SafeSegmentAngle( diameter ) : Undefined );
	} else {
		d.Add( Undefined );
	}
}

// Two dots against a tilde; needs no structural results.
static void NativePatternC8330( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.RectGuard() ) {
		return;
	}
	d.AddConfidenceDifferences();
	// The confidence differences are added before this, and only V1 can take the lead here. A
	// strong V2 still goes on to the comparison of the marks.
	if( !d.Lead( V1, 716, 512 ) ) {
		return;
	}
	TellDotsFromTilde( d, 2 );
}

static void NativePatternC8331( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LengthOfSegment( h2, 2, d.LineThickness() ) );
	// Segment 3 is optional in h2, so its absence gives Undefined and not a length of 0.
	d.Add( HasSegment( h2, 3 ) ? h2.Segment( 3 )->Length() / d.LineThickness() : Undefined );
}

static void NativePatternC8332( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( LengthOfSegment( h2, 2, d.LineThickness() ) );
	d.Add( HasSegment( h2, 3 ) ? h2.Segment( 3 )->Length() / d.LineThickness() : Undefined );
	d.Add( HasSegment( h2, 3 ) ? ClockwiseTurn( h2, 3, 2 ) : Undefined );
	// Taken without a sign, as either end may be the lower one: ends at y = 12 and 18 in a cup 60
	// high give 0.1. The horizontal distance after it keeps its sign.
	d.Add( h2.IsPresent() ? abs( LowerBy( cup->Last(), cup->First() ) ) / cup->Height() : Undefined );
	d.Add( h2.IsPresent() ? RighterBy( cup->Last(), cup->First() ) / cup->Width() : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameWidth() ) );
}

// The mark of the second grapheme (3) is one of several alternatives, the first of them an arc.
static void NativePatternC8333( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), mark = h2.Compound( 3 ).Arc( 1 );
	// The bounds for V1 (358, 460) and V2 (307, 153) differ, and only V2 has a rule for standing
	// alone, so the two can't be exchanged.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 358, 460, Weights ) && d.Lead( V2, 307, 153, Weights )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	// A present h2 isn't enough: its mark may have been explained by another alternative, and then
	// there is no arc to measure.
	if( h2.IsPresent() && mark.IsPresent() ) {
		d.Add( mark->WhiteSegmentsLength() / d.Width() );
		d.Add( mark->MaxStrictness() / d.LineThickness() );
		d.Add( mark->Width() / ( mark->Height() + Px( 1 ) ) );
	} else {
		d.AddUndefined( 3 );
	}
	if( h1.IsPresent() ) {
		// An open arc gets the fixed value 1, a closed ring the share of its gaps: 6 of gaps in a
		// ring 60 high give 0.1. An arc that doesn't close thus counts like a ring with gaps as
		// long as its height.
		d.Add( ring->IsCircle() ? ring->WhiteSegmentsLength() / ring->Height() : CFeature( 1 ) );
	} else {
		d.Add( Undefined );
	}
	const auto body = OutermostContour( d, 90 );
	// The body must be lower than 921/1024 of the frame, about 90 percent, which leaves room for
	// marks above it, and still high enough to be a body.
	if( body->Height() < Part( 921, d.FrameHeight() ) && IsTallerThan( d, body, 307 ) ) {
		const auto right = SideOf( d, body, -90, 90 );
		d.Add( UpCrashOf( right, d.FrameWidth() ) );
		// The height of the hill and its neck are read only if there is a hill towards the left.
		// The crash before it needs no such test.
		const bool isHollow = HasWhiteHill( right, 180, 0 );
		d.Add( isHollow ? right->WhiteHillHeight( 180 ) / d.FrameWidth() : Undefined );
		d.Add( isHollow ? SafeSegmentHeight( right->WhiteHillNeck( 180 ) ) / d.FrameHeight() : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	// The measure for the count is half a line here, so it follows the thickness of the pen and
	// not the size of the letter.
	d.Add( d.Tools()->NumberOfContours( Part( 512, d.LineThickness() ) ) );
}

static void NativePatternC8334( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.StructGuard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	if( !( d.Lead( 819, 614 ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V2, Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	if( h2.IsPresent() ) {
		const auto stem = h2.Segment( 1 );
		const auto mark = h2.Arc( 3 );
		d.Add( stem->RightDimentionlessLinearity() );
		// Compares the stem with the arc beside it: 90 against 60 gives 1.5. It relies on segment
		// 1 and arcs 2 and 3 being there in a present h2.
		d.Add( stem->Height() / h2.Arc( 2 )->Height() );
		d.Add( mark->RightDimentionlessLinearity() );
		d.Add( mark->LeftDimentionlessLinearity() );
		// The added pixel keeps a flat mark with height 0 from dividing by 0.
		d.Add( ( mark->Width() + Px( 1 ) ) / ( mark->Height() + Px( 1 ) ) );
		d.Add( TangentAngle( mark ) );
		d.Add( mark->WhiteSegmentsLength() / d.LineThickness() );
	} else {
		// Has to equal the number of features in the branch above: two with the stem and five of
		// the mark alone.
		d.AddUndefined( 7 );
	}
}

static void NativePatternC8335( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h2, h1 );
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// Two contours mean one mark apart from the body. With more or fewer, the dents could not be
	// assigned to the mark, so both features are Undefined even if h2 is present.
	if( h2.IsPresent() && contours == 2 ) {
		d.Add( h2.Segment( 5 )->Height() / d.Height() );
		d.Add( LowMarkDents( d ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8336( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	const TDistance line = d.LineThickness(), height = d.FrameHeight();
	const auto body = OutermostContour( d, 90 ), mark = OutermostContour( d, -90 );
	// The body must be high enough, yet below about 90 percent of the frame. Otherwise the sides
	// would include the marks, and all four side features become 0.
	const bool leavesRoom = IsTallerThan( d, body, 409 ) && body->Height() < Part( 921, height );
	// What can't be measured of a side is 0 here.
	const auto addSide = [&]( CImageRect half, TDirection from, TDirection hill ) {
		const auto side = d.Tools()->GetContourPart( body->ExtremumInRect( from, half ),
			body->ExtremumInRect( -from, half ) );
		d.Add( leavesRoom && side->IsDefined() ? side->WhiteHillHeight( hill ) / height : Ratio( 0 ) );
		d.Add( leavesRoom && side->IsDefined() ? side->ConvexityUpCrash() / height : Ratio( 0 ) );
	};
	// The right side runs from top to bottom and the left one from bottom to top, following the
	// outline in one sense. The hills are sought inwards, towards 180 and then towards 0.
	addSide( body->Rect().RightHalf(), -90, 180 );
	addSide( body->Rect().LeftHalf(), 90, 0 );
	d.Add( d.Tools()->NumberOfContours( line ) );
	if( mark->Height() > line && mark->Rect().DiagonalLength() > 2 * line ) {
		// The ends are sought in the upper 307/1024 of the frame, so a topmost contour that runs
		// further down is measured only along its upper part.
		const CImageRect band = RelativeRect( d.Frame(), 0, 0, 1024, 307 );
		const auto top = d.Tools()->GetContourPart( mark->ExtremumInRect( -175, band ),
			mark->ExtremumInRect( -5, band ) );
		d.Add( DownCrashOf( top, line ) );
	} else {
		d.Add( Undefined );
	}
}

// A ring against a cup.
static void NativePatternC8337( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	const CImageRect rect = d.Rect();
	const TDistance height = d.Height();
	// A function and not a value, because the arc can be read only once h1 is known to be present;
	// it is called in such places alone.
	const auto ringTop = [&] { return h1.Arc( 1 )->Rect().TopHalf(); };
	// With both hypotheses, the ink is compared where a ring and a cup differ, at the ring's top,
	// and then in the lower half. With only one, its own remainder in one half takes the place, so
	// there are three features either way.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( d.Black( h1, h2, ringTop(), height ) );
		d.Add( d.Black( h2, h1, rect.BottomHalf(), height ) );
		d.Add( d.White( h1, h2, ringTop(), height ) );
	} else {
		d.Add( h1.IsPresent() ? blackRemainderInRect( h1, rect.BottomHalf() ) / height : Undefined );
		d.Add( h2.IsPresent() ? blackRemainderInRect( h2, rect.TopHalf() ) / height : Undefined );
		d.Add( h1.IsPresent() ? whiteLengthInRect( h1, ringTop() ) / height : Undefined );
	}
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// Both ends lie in the upper half of the body. From left to right the outline crosses the
		// opening of a cup; from right to left, as used for the crash, it goes round underneath.
		const CContourPixel right = body->ExtremumInRect( -5, body->Rect().TopHalf() );
		const CContourPixel left = body->ExtremumInRect( 180, body->Rect().TopHalf() );
		d.Add( WhiteHillOf( d.Tools()->GetContourPart( left, right ), 90, d.FrameWidth() ) );
		d.Add( CupNarrowing( d, body, left, right ) );
		d.Add( UpCrashOf( d.Tools()->GetContourPart( right, left ), d.LineThickness() ) );
	} else {
		d.AddUndefined( 3 );
	}
	// The scores come last here, after the features of the shape, while the other patterns add
	// them first. The order is part of the list and can't be changed alone.
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferencesVectorFirst( d );
	d.AddDiffLevels();
}

// Without extern the const table would be local to this file. Its name is the same as in other
// tables, so the namespace is what keeps them apart.
extern const CNativePatterns Patterns = {
	{ 8320, NativePatternC8320 }, { 8321, NativePatternC8321 }, { 8322, NativePatternC8322 },
	{ 8323, NativePatternC8323 }, { 8324, NativePatternC8324 }, { 8325, NativePatternC8325 },
	{ 8326, NativePatternC8326 }, { 8327, NativePatternC8327 }, { 8328, NativePatternC8328 },
	{ 8329, NativePatternC8329 }, { 8330, NativePatternC8330 }, { 8331, NativePatternC8331 },
	{ 8332, NativePatternC8332 }, { 8333, NativePatternC8333 }, { 8334, NativePatternC8334 },
	{ 8335, NativePatternC8335 }, { 8336, NativePatternC8336 }, { 8337, NativePatternC8337 } };

} // namespace Native::C8320_DottedRingAgainstOthers
