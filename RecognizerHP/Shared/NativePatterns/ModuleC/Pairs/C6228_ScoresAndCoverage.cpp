// A program that many pairs share: it looks at the recognisers and at what the hypotheses cover, at no shape.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C6228_ScoresAndCoverage {

static void NativePatternC6228( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) {
		d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	}
}

extern const CNativePatterns Patterns = { { 6228, NativePatternC6228 } };

} // namespace Native::C6228_ScoresAndCoverage
