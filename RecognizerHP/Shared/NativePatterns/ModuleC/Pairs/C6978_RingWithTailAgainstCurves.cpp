// The first grapheme is a ring (arc 1) with a tail (arc 2 or 3) at its lower right. It is told from other rings with a
// stroke, by where and how that stroke leaves the ring.
#include "JointsAndDents.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6978_RingWithTailAgainstCurves {

// Measures how well two readings of a character, hypotheses 3 and 4, fit the image, and adds the
// results as features for telling them apart. Each pattern builds a CDiffFrame over state and out,
// then tests a chain of rules; the first that gives false ends the method before its measurements
// are added. Features go in without names, so their order and count must hold on each path, and
// Undefined fills the place of what can't be measured. Covers serves the rules: it holds when a
// hypothesis leaves no black over in a rectangle. The closing table ties pattern numbers to these
// methods.
static bool Covers( const CCompoundRef& h, CImageRect rect )
{
	return blackRemainderInRect( h, rect ) == 0;
}

static void NativePatternC6978( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), tail = h1.Arc( 2 );
	// The && inside each Prefer runs Covers only after Leads has held, so the black left in the
	// bottom half is measured just for a side that already leads. The wide pair 819, 614 is asked
	// before the narrow 307, 153.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, TwoWeights ) && Covers( h1, d.Rect().BottomHalf() ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, TwoWeights ) && Covers( h2, d.Rect().BottomHalf() ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.Add( h1.IsPresent() ? ring->TotalStrictness() / ring->Height() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->Height() / d.Height() : Undefined );
	const auto lower = tools->GetContourPart( BottomHalfExtremum( d, -60 ), BottomHalfExtremum( d, -120 ) );
	d.Add( lower->IsDefined() ? lower->NumberOfBlackHills( -90, d.LineThickness() ) : Undefined );
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { RestOf( d, h1, d.Height() ), GapsOf( d, h1, d.Height() ) } );
	d.Add( h1.IsPresent() && tail.IsPresent() ? tail->TotalLength() / ring->Height() : Undefined );
}

static void NativePatternC6979( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h2, h1 );
	d.Add( WhiteHillCountOf( d.GetContourPart( -135, -45 ), 90, Px( 1 ) ) );
	d.Add( WhiteHillOf( d.GetContourPart( -45, -135 ), -90, d.FrameHeight() ) );
}

static void NativePatternC6980( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// Three outcomes are kept apart: arc 3 is there, arc 3 is missing, or h1 itself is absent.
	// Only the last gives Undefined, so a missing hypothesis is never taken for a ring without
	// that arc.
	d.Add( h1.IsPresent() ? h1.Arc( 3 ).IsPresent() : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.LineThickness() ) );
}

// The second grapheme has a bowl (1) and a curved stem (2); it leads only where it explains all of the image.
static void NativePatternC6981( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), tail = h1.Arc( 2 ), hook = h1.Arc( 3 ), bowl = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && Covers( h2, d.Rect() ) )
		&& d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && Covers( h2, d.Rect() ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	const TDistance thickness = d.LineThickness();
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -60, 60 ), 180, thickness ) );
	d.Add( ArcTurn( d, h2, 2, thickness, false ) );
	// The comparison is strict and signed. With a thickness of 5, a distance of -6 gives true,
	// while -5 and +6 give false. A bowl that is not a circle gives Undefined, not false.
	d.Add( h2.IsPresent() && bowl->IsCircle()
		? bowl->SignedDistanceToPoint( h2.Arc( 2 )->First() ) < -thickness : Undefined );
	d.Add( h1.IsPresent() && tail.IsPresent() ? RighterBy( ring->Right(), tail->First() ) / ring->Width() : Undefined );
	d.Add( ArcMaxStrictness( h2, 2, thickness ) );
	d.Add( h1.IsPresent() && hook.IsPresent() ? hook->TotalLength() / thickness : Undefined );
	// For a present h1, either the hook's length above or these two features are defined, never
	// both. Without arc 3 the tail has to be arc 2, which is why it is used here with no presence
	// test of its own. The else branch must add as many places as this one.
	if( h1.IsPresent() && !hook.IsPresent() ) {
		d.Add( LowerBy( ring->Bottom(), tail->Last() ) / thickness );
		d.Add( TangentAngle( tail ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6982( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && TwoWeightsRules( d ) ) ) {
		return;
	}
	// Width is used only when both hypotheses are there. A character 40 wide and 60 high gives 40
	// for the pair and 60 when either one is missing, and both features below share that length.
	const TDistance length = h1.IsPresent() && h2.IsPresent() ? d.Width() : d.Height();
	d.Add( { d.BlackOrRest( h1, h2, h1, length ), d.BlackOrRest( h2, h1, h2, length ) } );
	d.Add( UpCrashOf( tools->GetContourPart( LeftHalfExtremum( d, 135 ), d.Extremum( -100 ) ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->MaxStrictness() / h2.Arc( 2 )->Height() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxStrictness() / h1.Arc( 1 )->Height() : Undefined );
	AddScoresWithStructDifference( d );
	d.Add( d.Pair()->RasterRecognizerDiffLevel() );
}

static void NativePatternC6983( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	if( !( GuardAndVote( d )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && Covers( h2, d.Rect() ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, TwoWeights ) && Covers( h2, d.Rect() ) )
		&& d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && ( !h2.IsPresent() || Covers( h2, d.Rect() ) ) ) ) )
	{
		return;
	}
	// Here the length hangs on h1 alone, so the width is used even where h2 is missing.
	d.Add( d.BlackOrRest( h1, h2, h2, h1.IsPresent() ? d.Width() : d.Height() ) );
	// One point ends the first of the two contour parts below and ends the second as well, so they
	// meet exactly. Finding it separately for each could let them drift apart when an angle is
	// changed.
	const CContourPixel shoulder = RightHalfExtremum( d, -60 );
	d.Add( WhiteHillOf( tools->GetContourPart( shoulder, RightHalfExtremum( d, 60 ) ), 180, d.Width() ) );
	d.Add( LacksSegment( h2, 4 )
		? UpCrashOf( tools->GetContourPart( d.Extremum( 90 ), shoulder ), d.FrameWidth() ) : Undefined );
	// Arc 2 gets its own presence test because h2 may be there without it.
	d.Add( h2.IsPresent() && arc.IsPresent() ? arc->MaxStrictness() / arc->Width() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 3 ).IsPresent() : Undefined );
	d.Add( RestOf( d, h2, d.Width() ) );
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
}

// How much of the character lies above the base line.
static void NativePatternC6984( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	AddScores( d );
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
}

// A const at namespace scope is private to its source file unless declared extern, so the word is
// needed for the table to be seen from outside. The enclosing namespace keeps this Patterns apart
// from others of the same name. Each number must stay paired with its own method.
extern const CNativePatterns Patterns = {
	{ 6978, NativePatternC6978 }, { 6979, NativePatternC6979 }, { 6980, NativePatternC6980 },
	{ 6981, NativePatternC6981 }, { 6982, NativePatternC6982 }, { 6983, NativePatternC6983 },
	{ 6984, NativePatternC6984 } };

} // namespace Native::C6978_RingWithTailAgainstCurves
