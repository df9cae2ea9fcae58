// The first grapheme is a comb: a stem (1) with an upper (2), a middle (3) and a lower bar (4) on its right. It is told
// from letters built on one arc (1), by how straight its strokes are and how sharply that arc has to turn.
#include "FrameMeasures.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6413_CombAgainstRoundLetters {

// 3: how far the stem, the upper and the lower bar bend outwards.
static void AddCombBends( CDiffFrame& d, const CCompoundRef& comb )
{
	// The stem (1) and the lower bar (4) are measured on their right side, the upper (2) on its
	// left; the middle bar (3) is left out. C6415 and C6416 call this without testing that the
	// comb is present, so that is left to the helpers.
	d.Add( { SegmentRightBend( comb, 1 ), SegmentLeftBend( comb, 2 ), SegmentRightBend( comb, 4 ) } );
}

static void NativePatternC6413( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// && stops at the first false, so the confidence rules run only on a pair that got past
	// GuardAndVote. A false from either ends the pattern before the measures below are taken.
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	// Directions are in degrees, with 0 to the right, 90 down and -90 up, and a contour part runs
	// clockwise. So -60 to 60 is the right side, and the hill is sought towards the right.
	d.Add( BlackHillOf( d.GetContourPart( -60, 60 ), 0, d.FrameWidth() ) );
	d.Add( FirstArcTurn( d, h2, false ) );
	d.Add( SegmentRightBend( h1, 1 ) );
}

static void NativePatternC6414( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Part( 512, d.Width() ) );
	if( !( d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( FirstArcTurn( d, h2, false ) );
	d.Add( { SegmentBend( h1, 1 ), SegmentLeftBend( h1, 2 ) } );
}

static void NativePatternC6415( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Sole( Unanimous ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( ArcTotalStrictness( h2, 1, d.Height() ) );
	d.Add( RestOf( d, h1, d.Height() ) );
	// Three sides in turn: 135 to -135 is the left side from the bottom up, -135 to -45 the top,
	// and 45 to 135 the bottom.
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h2, false ) );
	AddCombBends( d, h1 );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

// The second grapheme has an accent (3), which may be just the top of the comb's stem.
static void NativePatternC6416( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// These are taken before presence is known and are dereferenced only under has2 or hasBoth
	// below. A new measure has to keep to that.
	const auto stem = h1.Segment( 1 ), bar = h1.Segment( 2 ), accent = h2.Segment( 3 );
	const auto arc = h2.Arc( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	const bool has2 = h2.IsPresent(), hasBoth = h1.IsPresent() && has2;
	const TDistance line = d.LineThickness();
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	AddCombBends( d, h1 );
	d.Add( has2 && hasCommonPoints( arc, accent ) ? accent->Length() / line : Undefined );
	d.Add( has2 ? accent->DestPointIndex() == arc->SourcePointIndex() : Undefined );
	d.Add( SegmentAngle( h2, 3 ) );
	// The accent belongs to one hypothesis and the bar to the other, so point indexes are compared
	// across the two. The turn is measured only if the accent ends at either end of the bar.
	d.Add( hasBoth
		&& ( accent->DestPointIndex() == bar->DestPointIndex() || accent->DestPointIndex() == bar->SourcePointIndex() )
		? ClockwiseTurn( accent, bar ) : Undefined );
	d.Add( hasBoth
		? accent->SourcePointIndex() == stem->SourcePointIndex() && stem->HasPoint( accent->Last() ) : Undefined );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), line ) );
	d.Add( contours == 1 ? UpCrashOf( d.GetContourPart( -135, -45 ), line ) : Undefined );
	d.Add( FirstArcTurn( d, h2, false ) );
}

static void NativePatternC6417( CProgramState& state, CTypifiedObjectBase* out )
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

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( { SegmentRightBend( h1, 1 ), SegmentRightBend( h1, 4 ) } );
}

// A const at namespace scope is local to its source file unless it is declared extern, so the word
// is what lets the table be reached from outside. The namespace keeps it apart from the Patterns
// of other pairs.
extern const CNativePatterns Patterns = {
	{ 6413, NativePatternC6413 }, { 6414, NativePatternC6414 }, { 6415, NativePatternC6415 },
	{ 6416, NativePatternC6416 }, { 6417, NativePatternC6417 } };

} // namespace Native::C6413_CombAgainstRoundLetters
