// The first grapheme is a stem (1) with one bowl (2) of its whole height; the second is made of arcs.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C6344_FullBowlAgainstArcs {

// The vote and the rules by the confidences, then 16: recognisers, covered shares, and what the second one lacks.
static bool RulesAndCoverage( CDiffFrame& d )
{
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return false;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	return true;
}

static void NativePatternC6344( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( RulesAndCoverage( d ) ) {
		d.Add( h2.IsPresent() ? h2.Arc( 1 )->LeftDimentionlessLinearity() : Undefined );
	}
}

// How closely the bowl's ends meet those of the stem.
static void NativePatternC6345( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto bowl = h1.Arc( 2 ), other = h2.Arc( 2 );
	if( !RulesAndCoverage( d ) ) {
		return;
	}

	d.Add( h2.IsPresent() ? other->Curvature() / other->Height() : Undefined );
	d.Add( h1.IsPresent() ? DistanceBetweenPoints( bowl->First(), stem->First() ) / bowl->Height() : Undefined );
	d.Add( h1.IsPresent() ? DistanceBetweenPoints( bowl->Last(), stem->Last() ) / bowl->Height() : Undefined );
}

extern const CNativePatterns Patterns = {
	{ 6344, NativePatternC6344 }, { 6345, NativePatternC6345 }, { 6346, NativePatternC6345 } };

} // namespace Native::C6344_FullBowlAgainstArcs
