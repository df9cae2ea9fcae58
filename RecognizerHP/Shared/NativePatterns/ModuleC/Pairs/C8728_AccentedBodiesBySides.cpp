// Mostly letters whose body of legs or of two arcs (1, 2) bears an accent. They are told from others by the sides of
// the outline between its diagonal extremes, and by the size and course of the mark.
#include "ArcEnds.h"
#include "LowerHalfComparison.h"
#include "SideHollows.h"
#include "StrokeAndBodyFeatures.h"
#include "StrokeMeasures.h"
#include "WholeOpenings.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C8728_AccentedBodiesBySides {

// 17, behind an opening that has let the function go on: VoteRules; the recognisers, the covered shares, and the black
// both ways.
static bool CompareByVote( CDiffFrame& d )
{
	// False means that the caller must return at once, because none of the features below have
	// been added. The guard is not called here, so it must come first in the caller.
	if( !VoteRules( d ) ) {
		return false;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	return true;
}

// The height of the accent (segment 3) by its width.
static CFeature AccentSteepness( const CCompoundRef& h )
{
	// The width is held at Px( 1 ) or more, so an upright accent of width 0 gives a large finite
	// value. An accent 12 high and 4 wide gives 3.
	return h.IsPresent() ? h.Segment( 3 )->Height() / max( h.Segment( 3 )->Width(), Px( 1 ) ) : Undefined;
}

// The contour count uses a threshold that grows with the height of the character, so large and
// small images are treated alike.
static void NativePatternC8728( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
	AddHollowsOfBothSides( d );
}

// How straight the way from the mark (4) down the first leg is; without a way, how far the mark stands off.
static void NativePatternC8729( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The strong lead may decide for either variant, but the weaker unanimous one is accepted for
	// the first variant only.
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
	// Without the mark neither of the two features can be measured. All three ways out add exactly
	// two values.
	if( !HasSegment( h1, 4 ) ) {
		d.AddUndefined( 2 );
		return;
	}
	const auto leg = h1.Segment( 1 ), bar = h1.Segment( 3 ), mark = h1.Segment( 4 );
	const auto way = d.Tools()->GetShortestWay( mark->First(), leg->Last() );
	if( way->IsDefined() ) {
		// The second value is 0 because a mark that is joined to the leg stands off by nothing.
		// The pair thus reads either as a deviation with 0, or as Undefined with a distance.
		d.Add( { TotalDeviationOf( way ) / d.Height(), 0 } );
		return;
	}
	d.Add( Undefined );
	const TDistance toLeg = leg->DistanceTo( mark->Last() );
	// The nearer of leg and bar counts, and the bar only if it was found. With 12 to the leg, 5 to
	// the bar and a height of 50 the result is 0.1; without a bar it is 0.24.
	d.Add( ( bar.IsPresent() ? min( toLeg, bar->DistanceTo( mark->Last() ) ) : toLeg ) / d.Height() );
}

static void NativePatternC8730( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The two sole results are treated differently: the first variant needs no more than the
	// unanimous result, while the second must also have its hypothesis present.
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous, 0 ) && d.Prefer( V2, h2.IsPresent() && d.IsSole( V2, Unanimous, 0 ) ) ) )
	{
		return;
	}
	AddLevelsThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// The black has been added both ways, the white only this way round.
	d.Add( d.White( h2, h1 ) );
	d.Add( LengthOfSegment( h1, 4, d.LineThickness() ) );
	d.Add( { SegmentBend( h1, 1 ), SegmentBend( h1, 4 ), SegmentAngle( h1, 4 ) } );
	AddRightHollows( d, Px( 2 ) );
}

// The contour count comes last and is scaled by the height of the frame.
static void NativePatternC8731( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( GuardedWideRules( d ) ) {
		AddStandardThenSides( d );
		d.Add( d.Tools()->NumberOfContours( Part( 102, d.FrameHeight() ) ) );
	}
}

// 3, of an arc that is split at its shoulder: the bends of both parts, the course of the first, and its share of the
// width. Undefined when the shoulder is an end.
static void AddShoulderOfArc( CDiffFrame& d, CCalligraphArc* arc )
{
	// The arc is cut at its point furthest up and to the right. What lies before it is the rising
	// part and what lies behind it the descent.
	const CImagePoint shoulder = arc->Extremum( -30 );
	const auto end = arc->GetEndPart( shoulder ), start = arc->GetStartPart( shoulder );
	// A part that starts and ends at the same index has no length, so it has neither a bend nor a
	// course. The test precedes the first feature, which keeps the count at three on both paths.
	if( start->SourcePointIndex() == start->DestPointIndex() || end->SourcePointIndex() == end->DestPointIndex() ) {
		d.AddUndefined( 3 );
		return;
	}
	d.Add( end->LeftDimentionlessLinearity() + start->LeftDimentionlessLinearity() );
	d.Add( TangentAngle( start ) );
	// The share of the width that is covered before the shoulder: 15 of 20 gives 0.75.
	d.Add( start->Width() / arc->Width() );
}

// Two legs with a bar (3) against two arcs under an accent (3).
static void NativePatternC8732( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	// Elements of both hypotheses are fetched up front, and dereferenced only where their
	// hypothesis is known to be present.
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), accent = h2.Segment( 3 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	AddBlackReversedAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( HollowSteepness( d.GetContourPart( 45, 135 ), -90 ) );
	// The same measure as on the line above, now for the outline that passes over the top, and
	// looking down into it instead of up.
	d.Add( HollowSteepness( d.Tools()->GetContourPart( TopHalfExtremum( d, 120 ), TopHalfExtremum( d, 60 ) ), 90 ) );
	if( h2.IsPresent() ) {
		d.Add( LowerBy( second->Extremum( -90 ), first->Extremum( -90 ) ) / first->Height() );
		// Adds three values, which together with the four single ones in this branch make the 7
		// Undefined of the other.
		AddShoulderOfArc( d, second );
		d.Add( h1.IsPresent() ? left->SourcePointIndex() == accent->SourcePointIndex()
			|| right->SourcePointIndex() == accent->SourcePointIndex() : Undefined );
		// True if the accent ends on the second arc, that is, if it is joined to the body instead
		// of floating above it.
		d.Add( second->HasPoint( accent->Last() ) );
		d.Add( d.Turn( second, d.LineThickness(), true ) );
	} else {
		d.AddUndefined( 7 );
	}
	// Stands outside the branch because it depends on the first hypothesis alone. The sign tells
	// on which side of the right leg the bar ends, so a bar that pokes through differs from one
	// that stops short.
	d.Add( h1.IsPresent() ? right->SignedDistanceToPoint( h1.Segment( 3 )->Last() ) / d.LineThickness() : Undefined );
}

// Dents are measured on the left side and on the lower side. The element features come from the
// first hypothesis only.
static void NativePatternC8736( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardAndVote( d ) && CompareByVote( d ) ) ) {
		return;
	}
	d.Add( OutlineDentInLines( d, 135, -135 ) );
	d.Add( OutlineDentInLines( d, 45, 135 ) );
	d.Add( SegmentBend( h1, 3 ) );
	d.Add( ArcHeightsRatio( h1, 2, 1 ) );
}

// Follows the course of the left and the lower side, then the second and first arcs of the first
// hypothesis. CompareByVote has to follow the guard, since it writes the features that precede
// these.
static void NativePatternC8737( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardVoteAndContours( d ) && CompareByVote( d ) ) ) {
		return;
	}
	d.Add( LeftSideBulge( d ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( RightBendOfArc( h1, 2 ) );
	d.Add( FirstArcTurn( d, h1, true ) );
}

// Differs from 8744 only in the last feature: here the accent is judged by its steepness, there by
// its length.
static void NativePatternC8738( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && CompareByVote( d ) ) ) {
		return;
	}
	d.Add( d.White( h2, h1 ) );
	d.Add( OutlineDentInLines( d, 45, 135 ) );
	d.Add( AccentSteepness( h1 ) );
}

// Here too the left and lower sides are compared in line thicknesses, but the bend of the second
// arc is not used.
static void NativePatternC8740( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardVoteAndContours( d ) && CompareByVote( d ) ) ) {
		return;
	}
	d.Add( LeftExcessOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( FirstArcTurn( d, d.Hypothesis( 3 ), true ) );
}

// A pair that is never told apart.
static void NativePatternC8741( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// No guard and no measurement come first, and the function serves two entries of the table,
	// 8741 and 8742.
	d.DontChoose( true );
}

// The same sides as in 8731, but with both optional arguments of the rules set to 0 and without
// the count of contours.
static void NativePatternC8743( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( GuardedWideRules( d, 0, 0 ) ) {
		AddStandardThenSides( d );
	}
}

static void NativePatternC8744( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && CompareByVote( d ) ) ) {
		return;
	}
	d.Add( d.White( h2, h1 ) );
	d.Add( OutlineDentInLines( d, 45, 135 ) );
	d.Add( LengthOfSegment( h1, 3, d.LineThickness() ) );
}

static void NativePatternC8745( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	// The opening is written out instead of using CompareByVote, since here the covered shares
	// come after the black and may be Undefined.
	d.AddRecognisers();
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	// Added before the first hypothesis is tested, so the early return below has just two places
	// left to fill.
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Length() / h2.Arc( 1 )->Height() : Undefined );
	if( !h1.IsPresent() ) {
		d.AddUndefined( 2 );
		return;
	}
	const auto first = h1.Arc( 1 ), second = h1.Arc( 2 );
	// Tells how far the second arc starts from the top of the first one, as a share of the first
	// arc's height.
	d.Add( LowerBy( first->Extremum( -90 ), second->First() ) / first->Height() );
	// The common part is asked for only when the arcs share points at all. A null or undefined
	// result ends as Undefined, not as a length of 0.
	const auto common = hasCommonPoints( first, second ) ? commonPart( first, second ) : nullptr;
	d.Add( common != nullptr && common->IsDefined() ? common->TotalLength() / d.LineThickness() : Undefined );
}

// Combines the last features of 8738 and 8744, and adds the dent of the upper side, where an
// accent would show.
static void NativePatternC8746( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && CompareByVote( d ) ) ) {
		return;
	}
	d.Add( d.White( h2, h1 ) );
	d.Add( OutlineDentInLines( d, -135, -45 ) );
	d.Add( OutlineDentInLines( d, 45, 135 ) );
	d.Add( LengthOfSegment( h1, 3, d.LineThickness() ) );
	d.Add( AccentSteepness( h1 ) );
}

static void NativePatternC8747( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The sole result of the second variant carries an extra argument of 0 which that of the first
	// does not have. The two calls are therefore kept apart and cannot be merged into one.
	if( !( GuardAndLeads( d ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) ) {
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddHollowsAndLeftCrashes( d );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

// The accent may be the top of the second grapheme's stem (1).
static void NativePatternC8748( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	// The eight places are the ratio of widths, the joint of arc and accent, four values of accent
	// and turns, and two of the stem.
	if( !h1.IsPresent() ) {
		d.AddUndefined( 8 );
		return;
	}
	const auto first = h1.Arc( 1 ), second = h1.Arc( 2 );
	const auto accent = h1.Segment( 3 ), stem = h2.Segment( 1 );
	const TDistance line = d.LineThickness();
	d.Add( second->Width() / max( first->Width(), Px( 1 ) ) );
	// True if the second arc starts at either end of the accent. Both ends are tried because the
	// accent may have been traced in either direction.
	d.Add( second->SourcePointIndex() == accent->DestPointIndex()
		|| second->SourcePointIndex() == accent->SourcePointIndex() );
	d.Add( { accent->Length() / line, accent->Angle(), d.Turn( second, line, false ), d.Turn( first, line, false ) } );
	// Both ends must lie within one line thickness of the stem. An accent that touches it with one
	// end only branches off from it, and then the jump and the bend of the stem would say nothing
	// about the accent.
	if( h2.IsPresent() && accent.IsPresent() && stem->DistanceTo( accent->First() ) < line
		&& stem->DistanceTo( accent->Last() ) < line )
	{
		d.Add( { stem->MaxJumpLength() / d.Height(), stem->RightLinearity() / d.Height() } );
	} else {
		d.AddUndefined( 2 );
	}
}

// Whether one of the dots (4, 5) stands apart, and whether the outline runs through from corner to corner.
static void NativePatternC8750( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// No rule on votes or leads follows the guard here, so whenever it passes the three features
	// are added.
	if( !GuardVoteAndCount( d, Px( 1 ) ) ) {
		return;
	}
	// Presence is tested before the contour, so a dot that was not found counts as not standing
	// apart.
	const auto standsApart = [&]( int dot ) { return h1.Point( dot ).IsPresent() && h1.Point( dot )->HasContour(); };
	d.Add( h1.IsPresent() ? standsApart( 4 ) || standsApart( 5 ) : Undefined );
	const auto outline = d.GetContourPart( -135, 45 );
	// Whether the outline runs through is a feature by itself, added next to the crash measured
	// along it.
	d.Add( outline->IsDefined() );
	d.Add( UpCrashOf( outline, d.LineThickness() ) );
}

// 5: the left side before and behind its highest pixel, the bulge of the right side, the loop with which arc 4 begins,
// and the opening of arc 1.
static void AddSidesLoopAndOpening( CDiffFrame& d, const CCompoundRef& h )
{
	CImageTools* const tools = d.Tools();
	const TDistance height = d.FrameHeight();
	const CContourPixel lower = d.Extremum( 135 ), upper = d.Extremum( -135 );
	const auto left = tools->GetContourPart( lower, upper );
	if( left->IsDefined() ) {
		// The highest pixel splits the left side in two. The first stretch is searched for a
		// descent on the way up, and from the second only its downward extent is taken.
		const CContourPixel peak = left->Extremum( -90 );
		d.Add( DownCrashOf( tools->GetContourPart( lower, peak ), height ) );
		const auto rest = tools->GetContourPart( peak, upper );
		d.Add( rest->IsDefined() ? rest->Extent( 90 ) / height : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( DownCrashOf( d.GetContourPart( -45, 45 ), height ) );
	const auto first = h.Arc( 1 ), looped = h.Arc( 4 );
	// An arc that crosses itself at its start returns to its first point, and the part up to there
	// is the loop. Without such a crossing there is no loop to measure, so the result is
	// Undefined.
	d.Add( HasFoundArc( h, 4 ) && looped->SelfCrossAtStart()
		? looped->GetStartPart( looped->First() )->Height() / d.Height() : Undefined );
	// The distance between the two ends of the arc: 0 if they meet, and 0.3 for ends 15 apart at a
	// height of 50.
	d.Add( HasFoundArc( h, 1 ) ? DistanceBetweenPoints( first->First(), first->Last() ) / d.Height() : Undefined );
}

static void NativePatternC8751( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		return;
	}
	const TDistance height = d.FrameHeight();
	const auto top = d.GetContourPart( -135, -45 );
	// The three values describe the same stretch of the upper side, so it is fetched once.
	d.Add( { DownCrashOf( top, height ), UpCrashOf( top, height ), WhiteHillOf( top, 90, height ) } );
	AddSidesLoopAndOpening( d, h1 );
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 4 )->SafeRect().top, h1.Arc( 3 )->SafeRect().top ) / d.Height()
		: Undefined );
	// The two rectangles meet at 307 of 1024 parts, so each pixel of the frame belongs to the head
	// or to the body. Direction 0 picks the rightmost pixel of each.
	const CContourPixel head = d.Tools()->ExtremumInRect( RelativeRect( d.Frame(), 0, 0, 1024, 307 ), 0 );
	const CContourPixel body = d.Tools()->ExtremumInRect( RelativeRect( d.Frame(), 0, 307, 1024, 1024 ), 0 );
	// How far head and body differ at the right edge, as a share of the frame. In a frame 100
	// wide, right edges at 70 and 90 differ by 0.2.
	d.Add( RighterBy( head, body ) / d.FrameWidth() );
}

static void NativePatternC8754( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		return;
	}
	// The stretch ends at -30 instead of the -45 of 8751, so it reaches somewhat further round
	// into the right side.
	const auto top = d.GetContourPart( -135, -30 );
	d.Add( { DownCrashOf( top, d.FrameHeight() ), WhiteHillOf( top, 90, d.FrameHeight() ) } );
	AddSidesLoopAndOpening( d, d.Hypothesis( 3 ) );
}

// Looks for one hollow from above and counts those that enter the right side from the right. Px( 2
// ) is passed to the count as its limit.
static void NativePatternC8755( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && CompareByVote( d ) ) ) {
		return;
	}
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, Px( 2 ) ) );
}

static void NativePatternC8756( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	// The features of CompareByVote are repeated here because that helper would apply VoteRules,
	// whereas this pair uses WeakConfidenceRules.
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
}

// A sole result decides for the first variant only.
static void NativePatternC8759( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( V1, Weights ) ) ) {
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	// Only the outline is compared. No element of either hypothesis is looked at, so no presence
	// check is needed.
	AddDentsOfThreeSides( d );
}

static void NativePatternC8760( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && CompareByVote( d ) ) ) {
		return;
	}
	d.Add( OutlineDentInLines( d, -45, 45 ) );
	d.Add( HollowFromAbove( d ) );
	// The distance between the two lower corners as a share of the frame width, which tells a
	// broad foot from a narrow one.
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameWidth() );
}

// The detour of the way between the two right corners.
static void NativePatternC8765( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && VoteWeightsRules( d ) ) ) {
		return;
	}
	AddLowerHalfComparison( d );
	const TVectorImagePointIndex upper = d.Tools()->VectorExtremumInRect( d.Rect().TopHalf(), -45 );
	const TVectorImagePointIndex lower = d.Tools()->VectorExtremumInRect( d.Rect().BottomHalf(), 45 );
	// In a character with few vector points both searches can end at the same one. The distance
	// below would then be 0, so this case has to leave before the division.
	if( upper == lower ) {
		d.Add( Undefined );
		return;
	}
	const CImagePoint from = d.At( upper ), to = d.At( lower );
	const auto way = d.Tools()->GetShortestWay( from, to );
	// The length of the way is divided by the straight distance: 1 is a straight stroke, and a way
	// of 60 between points 50 apart gives 1.2. Corners that no way connects give Undefined.
	d.Add( way->IsDefined() ? way->TotalLength() / DistanceBetweenPoints( from, to ) : Undefined );
}

static void NativePatternC8766( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	AddCoveredOr0( d );
	// The hypotheses are passed in reverse, the second first, unlike in the other functions here
	// that call this helper.
	AddBlackBothWays( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
	// From the leftmost to the highest pixel, so only the upper left quarter of the outline is
	// searched.
	d.Add( WhiteHillOf( d.GetContourPart( 180, -90 ), 90, d.FrameHeight() ) );
}

// The numbers continue the preceding table, from 8728 to 8773 without a gap. Four entries refer to
// 8721, which is defined in C8703_MarkedGableAgainstOthers, so they depend on a number that is not
// in this table.
extern const CNativePatterns Patterns = {
	{ 8728, NativePatternC8728 }, { 8729, NativePatternC8729 }, { 8730, NativePatternC8730 },
	{ 8731, NativePatternC8731 }, { 8732, NativePatternC8732 }, { 8733, SameAs( 5410 ) }, { 8734, SameAs( 6964 ) },
	{ 8735, SameAs( 5494 ) }, { 8736, NativePatternC8736 }, { 8737, NativePatternC8737 },
	{ 8738, NativePatternC8738 }, { 8739, SameAs( 6964 ) }, { 8740, NativePatternC8740 },
	{ 8741, NativePatternC8741 }, { 8742, NativePatternC8741 }, { 8743, NativePatternC8743 },
	{ 8744, NativePatternC8744 }, { 8745, NativePatternC8745 }, { 8746, NativePatternC8746 },
	{ 8747, NativePatternC8747 }, { 8748, NativePatternC8748 }, { 8749, SameAs( 5494 ) },
	{ 8750, NativePatternC8750 }, { 8751, NativePatternC8751 }, { 8752, SameAs( 6883 ) }, { 8753, SameAs( 5410 ) },
	{ 8754, NativePatternC8754 }, { 8755, NativePatternC8755 }, { 8756, NativePatternC8756 },
	{ 8757, SameAs( 5410 ) }, { 8758, SameAs( 5494 ) }, { 8759, NativePatternC8759 }, { 8760, NativePatternC8760 },
	{ 8761, SameAs( 6964 ) }, { 8762, SameAs( 6883 ) }, { 8763, SameAs( 8721 ) }, { 8764, SameAs( 5410 ) },
	{ 8765, NativePatternC8765 }, { 8766, NativePatternC8766 }, { 8767, SameAs( 5494 ) }, { 8768, SameAs( 8721 ) },
	{ 8769, SameAs( 8721 ) }, { 8770, SameAs( 6176 ) }, { 8771, SameAs( 5410 ) }, { 8772, SameAs( 5508 ) },
	{ 8773, SameAs( 8721 ) } };

} // namespace Native::C8728_AccentedBodiesBySides
