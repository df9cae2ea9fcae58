// The first grapheme has a stem (1) with a bowl. It is told from curves and rings by the foot of the stem and by the
// hollows beside it.
#include "JointsAndDents.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6913_StemWithBowlAgainstCurves {

static void NativePatternC6913( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h2.Linear( 2 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, TwoWeights ) && WeightsAloneRule( d ) ) ) {
		return;
	}
	AddBlackOrOtherRest( d, h2, h1 );
	d.Add( h1.IsPresent() ? h1.Linear( 1 )->RightDimentionlessLinearity() : Undefined );
	// A tail no longer than the line is thick says little about direction, so its end is measured
	// only beyond that length. The value is negative if the end lies left of the centre.
	d.Add( h2.IsPresent() && tail.IsPresent() && tail->TotalLength() > d.LineThickness()
		? RighterBy( tail->Last(), SafeRectCenter( d.Rect() ) ) / d.Width() : Undefined );
	// The waist is the highest point of the bottom half, taken slightly to the left, and the foot
	// is the lowest point, taken slightly to the right.
	const CContourPixel waist = BottomHalfExtremum( d, -100 ), foot = d.Extremum( 80 );
	d.Add( RighterBy( foot, waist ) / d.FrameWidth() );
	const auto side = tools->GetContourPart( foot, waist );
	// The part from foot to waist must not rise above the waist. If its top lies 2 higher, LowerBy
	// gives 2 and the feature is Undefined. The added pixel keeps the divisor above zero for a
	// flat part.
	d.Add( side->IsDefined() && LowerBy( waist, side->Extremum( -90 ) ) <= 0
		? side->ConvexityUpCrash() / ( SafeRectHeight( side->Rect() ) + Px( 1 ) ) : Undefined );
	AddScoresWithStructDifference( d );
}

// The second grapheme leads clearly only where its stem (1) reaches below its bowl (2).
static void NativePatternC6914( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The bottom edge is measured before the rules, so both features are there even if a lead ends
	// the pattern. The start is sought in the bottom half only.
	const auto bottom = tools->GetContourPart( BottomHalfExtremum( d, 60 ), d.Extremum( 120 ) );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	d.Add( HasWhiteHill( bottom, -90, d.LineThickness() ) ? WhiteHillWidthByNeck( bottom, -90 ) : Undefined );
	// For the second hypothesis the lead is tested before the strokes are followed. Its stem must
	// end more than one line thickness below the bowl: with a thickness of 5, an end 5 below is
	// not enough and 6 is.
	if( !( d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 )
			&& LowerBy( h2.Linear( 1 )->Last(), h2.Linear( 2 )->Bottom() ) > d.LineThickness() )
		&& d.Lead( 307, 102, Weights ) && WeightsAloneRule( d ) ) )
	{
		return;
	}
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.AddRecognisers();
}

static void NativePatternC6915( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	// The two values mirror each other. In both, the third argument is the hypothesis that stands
	// second in the comparison.
	d.Add( { d.BlackOrRest( h2, h1, h1, d.Width() ), d.BlackOrRest( h1, h2, h2, d.Width() ) } );
	AddCoveredOrUndefined( d );
	// The clockwise part goes up the left side, from lower left to upper left. Both ends are
	// sought in the left half, so ink further right can't supply them.
	const auto left = tools->GetContourPart( LeftHalfExtremum( d, 120 ), LeftHalfExtremum( d, -120 ) );
	d.Add( UpCrashOf( left, d.LineThickness() ) );
	AddScoresWithStructDifference( d );
}

// Whether the top is closed.
static void NativePatternC6916( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}
	const CImageRect upper = d.Rect().TopHalf();
	// If only the first hypothesis is present there is no pair to compare, so the white under it
	// in the top half is taken alone. It is divided by the same height, which keeps both cases on
	// one scale.
	d.Add( h1.IsPresent() && !h2.IsPresent()
		? whiteLengthInRect( h1, upper ) / d.Height() : d.White( h1, h2, upper, d.Height() ) );
	d.Add( d.Black( h1, h2, upper, d.Height() ) );
	// The hills are sought downwards from the top edge, since an open top lets the white in from
	// above.
	d.Add( WhiteHillOf( d.GetContourPart( -120, -60 ), 90, d.FrameHeight() ) );
	d.AddRecognisers();
}

// All four numbers have patterns of their own here, and none is shared through SameAs.
extern const CNativePatterns Patterns = {
	{ 6913, NativePatternC6913 }, { 6914, NativePatternC6914 }, { 6915, NativePatternC6915 },
	{ 6916, NativePatternC6916 } };

} // namespace Native::C6913_StemWithBowlAgainstCurves
