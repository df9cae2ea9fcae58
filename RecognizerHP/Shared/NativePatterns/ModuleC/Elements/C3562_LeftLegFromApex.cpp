// The left leg of a letter whose legs part from an apex.
#include "SlantedLegs.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3562_LeftLegFromApex {

// Rates the leg by itself, first its foot, then straightness, gaps and a downward direction, while
// the search is steered towards legs taller than 614/1024 of the character; the steps before and
// after it are borrowed patterns.
static void NativePatternC3563( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	RateFootOfLeftLeg( q )
		&& q.ForGenerator().AtLeast( leg->Height(), 204, 614, q.Height() )
		&& q.AtMost( LinearitySum( leg ), 256, 337, 307 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 460, leg->Length(), 204 )
		&& q.Direction( leg->Angle(), 45, 70, 145, 170 );
}

extern const CNativePatterns Patterns = {
	{ 3562, SameAs( 1218 ) }, { 3563, NativePatternC3563 }, { 3564, SameAs( 756 ) } };

} // namespace Native::C3562_LeftLegFromApex
