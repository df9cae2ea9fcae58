// The first grapheme is a stem (1) with a shoulder (2), an arc that leaves it to the right and comes down again. It is
// told from other shapes by the hollow under the shoulder, by where the shoulder meets the stem, and by marks above.
#include "MarkedStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7598_StemWithShoulder {

// The point of the shoulder that lies farthest in the stem's direction less that angle.
static CImagePoint ShoulderExtreme( const CCompoundRef& h, TAngle turn )
{
	// For a stem that runs straight down, at 90, a turn of 90 gives 0, the rightmost point, and a
	// turn of 180 gives -90, the topmost. For a slanted stem the directions slant with it. The
	// difference can leave the usual range, as -90 - 180 = -270 does, and is therefore normalized.
	return h.Arc( 2 )->Extremum( NormalizeAngle( h.Segment( 1 )->Angle() - turn ) );
}

// The distance from the stem to the shoulder's outermost point, and to its end.
static TDistance ShoulderReach( const CCompoundRef& h )
{
	// Reads segment 1 and arc 2 without testing them. ShoulderOpening, ShoulderReturn,
	// OpeningByReach and Ascender share this precondition: the caller must have established that
	// the hypothesis is there.
	return h.Segment( 1 )->DistanceTo( ShoulderExtreme( h, 90 ) );
}

// The distance from the stem to where the shoulder ends, which is the width of the opening at the
// foot.
static TDistance ShoulderOpening( const CCompoundRef& h )
{
	return h.Segment( 1 )->DistanceTo( h.Arc( 2 )->Last() );
}

// How far the shoulder comes back towards the stem.
static TDistance ShoulderReturn( const CCompoundRef& h )
{
	// A reach of 30 and an opening of 12 give 18. A shoulder that ends at its outermost point
	// gives 0, and one that closes on the stem gives its whole reach.
	return ShoulderReach( h ) - ShoulderOpening( h );
}

// The opening as a share of the reach: 12 / 30 = 0.4. Small values mean that the shoulder comes
// back to the stem. The divisor is at least one pixel, so a shoulder lying on the stem does not
// divide by zero.
static CFixedNumber OpeningByReach( const CCompoundRef& h )
{
	return ShoulderOpening( h ) / max( ShoulderReach( h ), Px( 1 ) );
}

// Where along the stem the top of the shoulder lies.
static CFeature ShoulderLevel( const CCompoundRef& h )
{
	// Unlike the distances above this tests for the arc itself, so it may be called for an absent
	// hypothesis and then gives Undefined.
	return HasFoundArc( h, 2 )
		? ProjectionPointToSegment( ShoulderExtreme( h, 180 ), h.Segment( 1 )->GetSegment() ) : Undefined;
}

// How far the stem stands out above the shoulder.
static TDistance Ascender( const CCompoundRef& h )
{
	// With the shoulder's top at 40 and the stem's start at 10 this is 30. It is negative when the
	// shoulder rises above the stem.
	return LowerBy( h.Arc( 2 )->Extremum( -90 ), h.Segment( 1 )->First() );
}

static void NativePatternC7598( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByVote( d ) ) {
		AddBlackBothWays( d, h1, h2 );
		d.Add( { SegmentRightBend( h2, 3 ), ClockwiseTurn( h2, 3, 1 ) } );
	}
}

static void NativePatternC7599( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	// The hypotheses are passed with the second one first, so the roles of the two in the
	// differences are swapped. The result differs from that of a call with h1 and h2 in their
	// usual order.
	AddBlackReversedAndWhite( d, h2, h1 );
	d.Add( { ArcMaxStrictness( h2, 1, d.LineThickness() ), SegmentBend( h1, 1 ) } );
	// A free start of the stem means that no other stroke joins it there.
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->IsBareEnd( 0 ) : Undefined );
}

static void NativePatternC7600( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddCoveredOrUndefined( d );
	AddBlackOrOwnRest( d, h2, h1 );
	// Counts the hollows between the feet, seen from below. More than one points to a letter with
	// more than two feet.
	d.Add( WhiteHillCountOf( OutlineBetweenFeet( d, 45, 135 ), -90, Px( 2 ) ) );
	d.Add( ArcMaxStrictness( h1, 2, d.Height() ) );
}

// The second grapheme has no ascender.
static void NativePatternC7601( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// An absent first hypothesis counts as having no ascender, so it does not stand in the second
	// variant's way. Otherwise the stem must rise less than one line thickness above the shoulder.
	const auto lacksAscender = [&] { return !h1.IsPresent() || Ascender( h1 ) < d.LineThickness(); };
	if( !( GuardAndVote( d )
		&& d.Lead( V1, 819, 614, Majority ) && d.Prefer( V2, d.Leads( V2, 819, 614, Majority ) && lacksAscender() )
		&& d.Lead( V1, 307, 153, Unanimous ) && d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && lacksAscender() )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	const TDistance line = d.LineThickness();
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	if( h1.IsPresent() ) {
		const auto stem = h1.Segment( 1 );
		// The reverse of the stem's direction: 90 for a stem that runs down becomes -90.
		const TDirection up = NormalizeAngle( stem->Angle() - 180 );
		// Goes up from the stem's start to the edge where black turns white. That gives the
		// outline above the stem rather than the middle of the stroke; the same is done above the
		// shoulder's crest.
		const auto overStem = tools->FindContourPixelFromBlackToWhite( CImageLine( stem->First(), up ) );
		const CImagePoint crest = ShoulderExtreme( h1, 180 );
		const auto overShoulder = tools->FindContourPixelFromBlackToWhite( CImageLine( crest, up ) );
		// Either search may find no edge. Two undefined values then replace the crest's level
		// along the stem and its drop.
		if( overStem.IsDefined() && overShoulder.IsDefined() ) {
			d.Add( ProjectionPointToSegment( overShoulder.Point(), stem->GetSegment() ) );
			// How far the outline over the shoulder lies below that over the stem. Pixels at 24
			// and 12 with a line thickness of 6 give 2, which is a clear ascender.
			d.Add( LowerBy( overShoulder, overStem ) / line );
		} else {
			d.AddUndefined( 2 );
		}
		// The dent of the upper outline between the two pixels. It stands outside the test, so
		// this branch adds three values, as many as the branch without a first hypothesis.
		d.Add( UpCrashOf( tools->GetContourPart( overStem, overShoulder ), line ) );
	} else {
		d.AddUndefined( 3 );
	}
	// The small letter height and the line thickness tie the letter to its line of text, which its
	// shape alone cannot do.
	d.Add( { SmallLetterHeight( d ) / d.FrameHeight(), d.FrameHeight() / line } );
}

static void NativePatternC7602( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByVote( d ) ) {
		AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	}
}

static void NativePatternC7603( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The narrow lead and the sole result can decide only for the second variant; a likely first
	// variant goes on to the values.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { SmallLetterHeight( d ) / d.FrameHeight(), d.FrameHeight() / d.LineThickness() } );
	// Compares the two feet: positive when the stem ends lower than the shoulder.
	d.Add( h1.IsPresent() ? LowerBy( h1.Segment( 1 )->Last(), h1.Arc( 2 )->Last() ) / d.Height() : Undefined );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d, 45, 135 ), -90, d.FrameHeight() ) );
}

static void NativePatternC7604( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( d.Guard() && d.Lead( 819, 819, Majority ) && WeakMixedRules( d ) ) {
		d.AddStandard( h1, h2 );
		// Arc 3 is optional in the first hypothesis. Its bend is divided by the letter's height
		// and not by its own length.
		d.Add( HasFoundArc( h1, 3 ) ? h1.Arc( 3 )->LeftLinearity() / d.Height() : Undefined );
	}
}

// 6: the differences of the hypotheses; the hollow between the feet along the stem and across it, and its neck.
static void AddHollowAlongStem( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddBlackReversedAndWhite( d, h2, h1 );
	const auto hollow = OutlineBetweenFeet( d, 45, 135 );
	// Takes the stem of the first hypothesis, else that of the second, else straight down, so the
	// two hollow values below can be measured even without a hypothesis.
	const TDirection down = h1.IsPresent() ? h1.Segment( 1 )->Angle() : h2.IsPresent() ? h2.Segment( 1 )->Angle() : 90;
	// With the stem at 90 this looks up, at -90, and the next line looks right, at 0. The depth
	// along the stem is set against the frame's height, the one across it against its width.
	d.Add( WhiteHillOf( hollow, NormalizeAngle( down - 180 ), d.FrameHeight() ) );
	d.Add( WhiteHillOf( hollow, NormalizeAngle( down - 90 ), d.FrameWidth() ) );
	// The neck is asked for only where the hollow has at least two pixels. This one uses the fixed
	// direction -90 and not the stem's.
	d.Add( HasWhiteHill( hollow, -90, Px( 2 ) ) ? WhiteHillWidthByNeck( hollow, -90 ) : Undefined );
}

// The second grapheme's arc closes on its stem.
static void NativePatternC7605( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Open means that the shoulder comes back by less than one line thickness. ShoulderReturn does
	// not test for the hypothesis, so in the rules this stands behind a lead of the first variant.
	const auto staysOpen = [&] { return ShoulderReturn( h1 ) < d.LineThickness(); };
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && staysOpen() ) && d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && staysOpen() ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddHollowAlongStem( d );
	if( h1.IsPresent() ) {
		d.Add( OpeningByReach( h1 ) );
	} else {
		// Without a first hypothesis the same ratio is taken from the second, whose segment 1 and
		// arc 2 play the same parts, but only if that arc's start is free.
		d.Add( h2.IsPresent() && h2.Arc( 2 )->IsBareEnd( 0 ) ? OpeningByReach( h2 ) : Undefined );
	}
}

static void NativePatternC7606( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( OpenByVote( d ) ) {
		AddHollowAlongStem( d );
		// Here the ratio is taken from the first hypothesis alone, with no substitute from the
		// second.
		d.Add( h1.IsPresent() ? OpeningByReach( h1 ) : Undefined );
	}
}

static void NativePatternC7607( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByVoteCounting( d ) ) {
		AddBlackAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	}
}

static void NativePatternC7608( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	// The first arc's width is the divisor, so an arc without width gives Undefined. Right edges
	// at 50 and 40 with a width of 20 give 0.5.
	d.Add( h2.IsPresent() && first->Width() > 0
		? RighterBy( second->SafeRect().right, first->SafeRect().right ) / first->Width() : Undefined );
	d.Add( h1.IsPresent()
		? LowerBy( h1.Arc( 2 )->SafeRect().bottom, h1.Segment( 1 )->SafeRect().bottom ) / d.Height() : Undefined );
	const auto body = OutermostContour( d, 90 );
	// The limit is stricter than a mere test for a body: a lowest contour that falls short of it
	// gets two undefined values, and its hollows from below and from the right are not measured.
	if( IsTallerThan( d, body, 921 ) ) {
		d.Add( { HollowUnder( d, body, 45, 135 ), WhiteHillOf( SideOf( d, body, -80, 80 ), 180, body->Height() ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7609( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	// The two differences go opposite ways: black of the first against the second, white of the
	// second against the first.
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ), d.Tools()->NumberOfContours( Px( 1 ) ) } );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
}

static void NativePatternC7610( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && ShoulderReturn( h1 ) < d.LineThickness() )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	const auto bottom = d.GetContourPart( 60, 120 );
	// The limit of 0 admits even a very shallow hollow, and the part from 60 to 120 is narrower
	// than the usual lower side.
	d.Add( HasWhiteHill( bottom, -90, 0 ) ? WhiteHillWidthByNeck( bottom, -90 ) : Undefined );
	d.Add( h1.IsPresent() ? ShoulderReturn( h1 ) / d.LineThickness() : Undefined );
}

static void NativePatternC7611( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlacksThenWhites( d, h1, h2 );
	// The corners are sought in the lower half only, so the part runs from the right foot to the
	// left one even when something higher up sticks out farther.
	const auto bottom = d.Tools()->GetContourPart( BottomHalfExtremum( d, 45 ), BottomHalfExtremum( d, 135 ) );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	// The length of the neck by the width of the hollow. A hollow smaller than the line thickness
	// is passed over, so the division is made only where there is a width to divide by.
	d.Add( HasWhiteHill( bottom, -90, d.LineThickness() )
		? preciseDistance( bottom->WhiteHillNeck( -90 ) ) / bottom->WhiteHillWidth( -90 ) : Undefined );
	d.Add( ShoulderLevel( h1 ) );
	// Positive when the upper right lies lower than the upper left, as it does where a stem rises
	// above its shoulder.
	d.Add( LowerBy( RightHalfExtremum( d, -45 ), TopHalfExtremum( d, -135 ) ) / d.FrameHeight() );
	d.Add( h1.IsPresent() ? Ascender( h1 ) / d.Height() : Undefined );
	d.Add( SegmentRightBend( h1, 1 ) );
}

static void NativePatternC7612( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	// The feet are kept because three values share them: the hollow between them, their difference
	// in height and the dent of the left side.
	const CContourPixel rightFoot = BottomHalfExtremum( d, 45 ), leftFoot = BottomHalfExtremum( d, 135 );
	d.Add( WhiteHillOf( d.Tools()->GetContourPart( rightFoot, leftFoot ), -90, d.FrameHeight() ) );
	// Positive when the left foot is the lower one: 95 against 89 in a frame 60 high gives 0.1.
	d.Add( LowerBy( leftFoot, rightFoot ) / d.FrameHeight() );
	d.Add( ShoulderLevel( h1 ) );
	// Runs from the left foot up to the upper left corner, clockwise along the outline. Exchanging
	// the two ends would take the rest of the contour instead.
	d.Add( UpCrashOf( d.Tools()->GetContourPart( leftFoot, d.Extremum( -135 ) ), d.LineThickness() ) );
}

static void NativePatternC7613( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	AddBlackReversedAndWhite( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
	d.Add( HollowFromBelow( d ) );
	d.Add( UpperByLowerThickness( d ) );
}

static void NativePatternC7614( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	// The upper part reaches to -30, past the usual corner at -45, so it takes in the beginning of
	// the right side.
	d.Add( { HollowFromBelow( d ), WhiteHillOf( d.GetContourPart( -135, -30 ), 90, d.FrameHeight() ) } );
	d.Add( { SegmentBend( h2, 1 ), SegmentBend( h2, 3 ) } );
}

// The second grapheme has a mark (8) on top.
static void NativePatternC7615( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	const TDistance width = RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) );
	// One division serves both values, which are products with it.
	const CReciprocal perLine( d.LineThickness() );
	const auto top = d.GetContourPart( -135, -45 );
	// The crash is read straight from the contour part, so the part has to be tested for being
	// defined first.
	d.Add( { width * perLine, top->IsDefined() ? top->ConvexityUpCrash() * perLine : Undefined } );
	AddEighthArcMark( d );
}

static void NativePatternC7616( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeights( d ) ) {
		AddWhiteThenBlacksOrRests( d );
		d.Add( SegmentBend( d.Hypothesis( 4 ), 2 ) );
	}
}

// The second grapheme: two posts (1, 5) and a stroke (2) from the one to the other.
static void NativePatternC7617( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// Both leads can decide only for the first variant; the second can win just as the sole
	// result.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 409, Unanimous )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	AddStandardWithoutLevels( d );
	// The five values below describe the second hypothesis alone, so without it they are all
	// undefined and the pattern ends here.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	const auto left = h2.Segment( 1 ), link = h2.Segment( 2 ), right = h2.Segment( 5 );
	// Where along the right post the link arrives. The last value adds how far from that post it
	// stops, since a projection alone does not show a gap.
	d.Add( ProjectionPointToSegment( link->Last(), right->GetSegment() ) );
	d.Add( LowerBy( right->Last(), left->Last() ) / d.Height() );
	d.Add( LowerBy( left->Last(), link->First() ) / d.Height() );
	d.Add( RighterBy( left->SafeRect().left, d.Rect().left ) / d.Width() );
	d.Add( right->DistanceTo( link->Last() ) / d.Width() );
}

// A character without width is the second grapheme.
static void NativePatternC7618( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A zero width is decided between HeightGuard and GuardAndVote, so what follows deals only
	// with letters that have a width. Moving the test later would let such a letter into rules and
	// divisions that need one.
	if( !( d.HeightGuard() && d.Prefer( V2, d.Width() == 0 ) && GuardAndVote( d )
		&& VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	// How high above the stem's foot the shoulder begins. A foot at 90, a start at 50 and a height
	// of 80 give 0.5.
	d.Add( h1.IsPresent() ? LowerBy( h1.Segment( 1 )->Last(), h1.Arc( 2 )->First() ) / d.Height() : Undefined );
}

static void NativePatternC7619( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	AddBlackReversedAndWhite( d, h1, h2 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	// A horizontal distance by the height of the second arc. It is positive when the third segment
	// ends to the right of the first arc's start.
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 3 )->Last(), first->First() ) / second->Height() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( second->Extremum( -60 ), first->First() ) / first->Height() : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
}

// 3: whether the topmost contour is apart from the body; if so the body's height by its own, else whether it has a
// hole. A flat one is an error unless it is allowed.
static void AddTopContour( CDiffFrame& d, bool mayBeFlat )
{
	// Direction 60, at the lower right, stands for the body, because the top and that corner
	// belong to one contour unless something is apart above.
	const CContourPixel top = d.Extremum( -90 ), side = d.Extremum( 60 );
	const bool areApart = !sameContours( top, side );
	const auto upper = d.Tools()->GetContour( top );
	d.Add( areApart );
	// A joined top gives false, Undefined and the answer about the hole; a separate one gives
	// true, the ratio of heights and Undefined. A top of zero height would be the divisor, so with
	// mayBeFlat the ratio is skipped for it.
	d.Add( areApart && !( mayBeFlat && upper->Height() == 0 ) ? ContourHeightsRatio( d, side, top ) : Undefined );
	d.Add( !areApart ? d.Tools()->GetInternalContour( upper, upper->Rect() )->IsDefined() : Undefined );
}

// The second grapheme: a stem (1) under a mark (4).
static void NativePatternC7620( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) && d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackReversedAndWhite( d, h1, h2 );
	// A flat top contour is not tolerated here, whereas the next pattern passes true.
	AddTopContour( d, false );
	if( h2.IsPresent() ) {
		const auto stem = h2.Segment( 1 );
		const auto mark = h2.Arc( 4 );
		// The bend has its sign turned, so a mark that bends to the right is positive. The
		// diagonal gives the mark's size whatever its direction, and the last value tells whether
		// it touches the stem.
		d.Add( { -LeftwardBend( mark ), mark->Height() / stem->Height(),
			mark->Rect().DiagonalLength() / d.LineThickness(), hasCommonPoints( stem, mark ) } );
	} else {
		d.AddUndefined( 4 );
	}
}

// The second grapheme: an arc (1) under a mark (5).
static void NativePatternC7621( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddBlackReversedAndWhite( d, h1, h2 );
	AddTopContour( d, true );
	d.Add( UpCrashOf( d.GetContourPart( -120, -60 ), d.FrameHeight() ) );
	if( h2.IsPresent() ) {
		const auto arc = h2.Arc( 1 ), mark = h2.Arc( 5 );
		// The arc may be flat, so its height is tested before it divides; the stem in the pattern
		// above is used without such a test. With an arc 40 high, a mark of 10 gives 0.25.
		d.Add( { -LeftwardBend( mark ), arc->Height() != 0 ? mark->Height() / arc->Height() : Undefined,
			mark->Rect().DiagonalLength() / d.LineThickness(), hasCommonPoints( arc, mark ) } );
	} else {
		d.AddUndefined( 4 );
	}
}

// All numbers from 7598 to 7621 have functions of their own here. The number is what ties a
// function to its pair, so the two must be changed together.
extern const CNativePatterns Patterns = {
	{ 7598, NativePatternC7598 }, { 7599, NativePatternC7599 }, { 7600, NativePatternC7600 },
	{ 7601, NativePatternC7601 }, { 7602, NativePatternC7602 }, { 7603, NativePatternC7603 },
	{ 7604, NativePatternC7604 }, { 7605, NativePatternC7605 }, { 7606, NativePatternC7606 },
	{ 7607, NativePatternC7607 }, { 7608, NativePatternC7608 }, { 7609, NativePatternC7609 },
	{ 7610, NativePatternC7610 }, { 7611, NativePatternC7611 }, { 7612, NativePatternC7612 },
	{ 7613, NativePatternC7613 }, { 7614, NativePatternC7614 }, { 7615, NativePatternC7615 },
	{ 7616, NativePatternC7616 }, { 7617, NativePatternC7617 }, { 7618, NativePatternC7618 },
	{ 7619, NativePatternC7619 }, { 7620, NativePatternC7620 }, { 7621, NativePatternC7621 } };

} // namespace Native::C7598_StemWithShoulder
