// The first grapheme is two posts (1, 2) with a bar (3) between them. It is told from shapes that are round or closed
// at the bottom.
#include "StrokeFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6534_BarredPostsAgainstRounds {

// Tells a barred pair of posts from rounder shapes: each method first applies its guard and rules,
// which may end it, then adds scores, leftover ink and measures of the lower outline.
static void NativePatternC6534( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
	// Tells whether segment 3 and arc 1 of the second hypothesis touch or share a stretch.
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Segment( 3 ), h2.Arc( 1 ) ) : Undefined );
}

static void NativePatternC6535( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	const auto body = d.Tools()->GetBiggestContour( d.Frame() );
	// Only the biggest contour is measured, so loose specks can't shift the extremes that bound
	// its lower outline. Without such a contour two undefined features hold the places.
	if( body->IsDefined() ) {
		d.Add( body->NumberOfLargeInside( Part( 102, d.Height() ) ) );
		const auto bottom = d.Tools()->GetContourPart( body->Extremum( 45 ), body->Extremum( 135 ) );
		d.Add( UpCrashOf( bottom, d.FrameHeight() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

extern const CNativePatterns Patterns = {
	{ 6534, NativePatternC6534 }, { 6535, NativePatternC6535 } };

} // namespace Native::C6534_BarredPostsAgainstRounds
