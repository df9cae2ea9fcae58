// The stem on the left of a character that has two arms to its right. In the styles 1 and 2 it may be short.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0853_StemOfArms {

// Proposes a straight stem that falls from the upper part of the character to its lower left, then
// rates its course, straightness and gaps. The rating also feeds separate values to the generator.
static void NativePatternC853( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 400 );
	generator->ProcessedSegmentsBound( 50 );
	generator->LocalizeStartByDirection( Region( s, 0, 0, 819, 512 ), -130 );
	generator->LocalizeEndByDirection( Region( s, 0, 512, 512, 1024 ), 130 );
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 358 ) );
	// Gaps may be bridged only if the image has more than one contour; in a single connected one
	// the stem must run without a jump.
	generator->SetMaxJump( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? Part( 358, s.Height() ) : 0 );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	// For a character 100 high the least height is about 75, or 50 in these two styles.
	generator->SetMinHeight( Part( s.Style( 1 ) || s.Style( 2 ) ? 512 : 768, s.Height() ) );
}

static void NativePatternC854( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	// The results of these four are not used here, so they cannot refuse a stem; the chain below
	// does that. This is why the bend is rated twice, with a stricter first limit for the
	// generator.
	q.ForGenerator().AtMost( RighterBy( stem->Last(), rect.left ), 0, 768, q.Width() );
	q.ForGenerator().AtMost( RighterBy( stem->First(), rect.left ), 0, 1024, q.Width() );
	q.ForGenerator().AtMost( LowerBy( stem->First(), rect.top ), 0, 819, q.Height() );
	q.ForGenerator().AtMost( LinearitySum( stem ), 102, 337 );
	q.Test( stem->IsBareEnd( 0 ), 819 )
		&& q.Test( stem->LeftLinearity() < Part( 358, stem->Length() ) )
		&& q.AtMost( stem->RightLinearity(), 153, 307, stem->Length() )
		&& q.AtMost( LinearitySum( stem ), 204, 337 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.Direction( stem->Angle(), 45, 65, 135, 150 );
}

extern const CNativePatterns Patterns = {
	{ 853, NativePatternC853 }, { 854, NativePatternC854 } };

} // namespace Native::C0853_StemOfArms
