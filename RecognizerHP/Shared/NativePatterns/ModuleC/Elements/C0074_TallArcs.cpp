// Single arcs as tall as the character, open to the left or to the right, and the small strokes that may stand at their
// start.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0074_TallArcs {

// Open to the left, with a bare end below.
static void SeekLeftOpenArc( const CSetupFrame& s, int maxJump )
{
	// Used by C74 and C104, which differ only in the gap they allow. The arc is followed from top
	// to bottom, and in that direction a clockwise turn is what makes it open to the left.
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 512, 1024, 1024 ), CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 307, 0, 1024, 1024 ), CFit( 512 ) );
	generator->IgnoreCircle();
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( -90 );
	generator->DirectionStopAtEnd( 90 );
	generator->SetWrongArcsAbility();
	generator->SetMaxJump( Part( maxJump, s.Height() ) );
	// Half the character's height at least, which keeps small hooks from being taken for the tall
	// arc.
	generator->SetMinHeight( Part( 512, s.Height() ) );
}

// The stricter of the two searches: for a height of 100 it bridges gaps of 25, where C104 goes to
// about 30.
static void NativePatternC74( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SeekLeftOpenArc( s, 256 );
}

static void NativePatternC75( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const CImageWithMetrics& metrics = q.Tools()->GetImagesHolder().GetMetrImage();
	const TDistance letter = metrics.SmallLetterHeight();
	// Positive for points above the base line and negative below it, because y grows downwards.
	const auto aboveBaseLine = [&]( CImagePoint p ) { return LowerBy( metrics.AbsoluteBaseLine(), p ); };
	CAny any;
	// An arc whose strictness stays under the line thickness skips the second, relative limit. The
	// alternatives in any are worked out before Take itself runs, and the constant one depends on
	// no measurement, so a low bottom has something to fall back on. In the last test, with small
	// letters 40 high, the top has to be at least 40 above the base line or the bottom at least
	// 20.
	q.Test( !arc->HasStartCurl() )
		&& q.Direction( TangentAngle( arc ), 35, 50, 125, 150, 512, 307 )
		&& q.AtLeast( LowerBy( arc->Last(), q.Rect().bottom ), -307, 0, q.Height(), 512 )
		&& ( arc->MaxStrictness() < q.LineThickness()
			|| q.AtMost( arc->MaxStrictness(), 51, 153, arc->Rect().DiagonalLength() ) )
		&& q.AtMost( arc->Curvature(), 768, 2048, preciseDistance( arc->Chord() ) )
		&& q.Take( any, any.AtLeast( aboveBaseLine( arc->Bottom() ), 256, 409, letter ) || any.Constant( 512 ) )
		&& q.Test( aboveBaseLine( arc->Top() ) >= letter || aboveBaseLine( arc->Bottom() ) >= Part( 512, letter ), 512 );
}

// A small arc that leads into the tall one (1).
static void NativePatternC76( CProgramState& state, CTypifiedObjectBase* )
{
	// Arc 1 must exist, since its start places the search. The small arc may be missing, so an
	// empty result is allowed. Numbers 76 and 106 both lead here, and a change affects both.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit() );
	generator->LocalizeMiddle( newRect3( s.Arc( 1 )->First(), Part( 512, s.Width() ) ), CFit( 716 ) );
	generator->IgnoreCircle();
	generator->SetClockwise();
	generator->SetStrictness( Part( 51, s.Height() ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC77( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc(), tall = q.Arc( 1 );
	// Width and height of the small arc are both measured against the height of the tall one, so a
	// narrow tall arc does not narrow the limit: for a height of 100 each has to stay under 80.
	// The two LowerBy tests only bound how far the small arc hangs below the tall one's start;
	// lying higher passes. If its end is not on the tall arc, its start has to be.
	q.Test( arc->Height() < Part( 819, tall->Height() ) )
		&& q.Test( arc->Width() < Part( 819, tall->Height() ) )
		&& q.Test( hasCommonPoints( tall, arc ) )
		&& q.Test( LowerBy( arc->Last(), tall->First() ) < Part( 256, tall->Height() ) )
		&& q.Test( LowerBy( arc->First(), tall->First() ) < Part( 614, tall->Height() ) )
		&& ( tall->HasPoint( arc->Last() ) || ( q.Test( tall->HasPoint( arc->First() ) )
			&& q.AtMost( tall->SignedDistanceToPoint( arc->Last() ), 307, 512, arc->Width() ) ) );
}

// Both are small, or else high above the base line.
static void NativePatternC78( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const CImageWithMetrics& metrics = q.Tools()->GetImagesHolder().GetMetrImage();
	CAny any;
	// There is no constant alternative here, so one of the two has to hold. With small letters 40
	// high, the two arcs together are best up to 20 and may reach 52. For the other way, a frame
	// 50 high should have its bottom 10 to 25 or more above the base line.
	q.Take( any, any.AtMost( SafeRectHeight( RectUnion( q.Arc( 1 )->Rect(), q.Arc()->Rect() ) ), 512, 1331,
			metrics.SmallLetterHeight() )
		|| any.AtLeast( LowerBy( metrics.AbsoluteBaseLine(), q.Frame().bottom ), 204, 512, q.FrameHeight(), 307 ) );
}

static void NativePatternC79( CProgramState& state, CTypifiedObjectBase* out )
{
	// Rates nothing, which is why the frame can be const. Its whole effect is on the tools, where
	// the top of the frame becomes the upper base line.
	const CQualityFrame q( state, out, Alone );
	q.Tools()->SetUpperBaseLine( q.Frame().top );
}

// Limits common to the arc open to the right (C80) and the one open to the left (C86). The length
// has to be at least 70 for a height of 100.
static void AllowTallArc( const CSetupFrame& s, CArcGenerator* generator )
{
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetMinLength( Part( 716, s.Height() ) );
	generator->IgnoreCircle();
}

// Both ends have to be bare chain ends, the start in the upper half and the end in the lower one.
// Followed downwards, a counterclockwise arc is open to the right.
static void NativePatternC80( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 512, 1024, 1024 ), CFit() );
	generator->SetCounterClockwise();
	AllowTallArc( s, generator );
}

// Where the arc is farthest from its tangent, along it; the direction is a little less than square.
static CFixedNumber HillPosition( const CArcRef& arc, TAngle turn )
{
	// The sign of turn picks the side of the bulge. For an arc that runs straight down (90), a
	// turn of 87 looks towards 177, to the left, and -87 towards 3, to the right. The sum can
	// leave the usual range of angles, so it is normalized first.
	return ProjectionPointToSegment( arc->Extremum( NormalizeAngle( TangentAngle( arc ) + turn ) ), arc->Tangent() );
}

static void NativePatternC81( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// An arc open to the right strays to the right hand of its downward course, so the Right
	// measure holds its bulge. The hill should lie between 102 and 921 parts along the tangent,
	// which keeps the bulge away from the ends. The start may be only a little below the arc's own
	// top.
	q.InRange( arc->RightDimentionlessLinearity(), 51, 102, 307, 512 )
		&& q.InRange( HillPosition( arc, 87 ), 0, 102, 921, 1024 )
		&& q.Test( !arc->HasStartCurl() )
		&& q.Test( !arc->HasEndCurl() )
		&& q.AtMost( LowerBy( arc->First(), arc->Top() ), 102, 204, arc->Height() )
		&& q.AtLeast( LowerBy( arc->Last(), q.Rect().bottom ), -204, 0, q.Height() )
		&& q.Direction( TangentAngle( arc ), 60, 80, 105, 130, 512, 409 )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 512, arc->TotalLength() )
		&& q.AtMost( arc->TotalStrictness(), 0, 153, arc->Height() );
}

// A short stroke down from the start of the arc (1).
static void SeekSerif( const CSetupFrame& s, CSegmentGenerator* generator )
{
	// Needs arc 1 for the starting point. An arc without this stroke is normal, so an empty result
	// is allowed.
	generator->LocalizeStartByHypothesisStart( s.Arc( 1 ) );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetMaxHeight( Part( 204, s.Height() ) );
	generator->SetDirection( 70 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC82( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Has to stay ahead of SeekSerif, so that the settings made there come after whatever is
	// cleared. C88 uses the same settings without this step.
	generator->CleanUp();
	SeekSerif( s, generator );
}

static void NativePatternC83( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The range leans towards flatter strokes than the one in C89: 50 to 110 is best here, 70 to
	// 120 there. The search direction of 70 fits both.
	q.Direction( q.Segment()->Angle(), 20, 50, 110, 120, 512, 102 ) && q.Test( q.Segment()->IsBareEnd( 0 ) );
}

// For an arc whose tangent is 100 long, the stroke should measure at most 10 and in no case much
// over 20. C84 uses this check alone, C90 as the first of three.
static bool RateSerifLength( CQualityFrame& q )
{
	return q.AtMost( q.Segment()->Length(), 102, 204, preciseDistance( q.Arc( 1 )->Tangent() ) );
}

static void NativePatternC84( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateSerifLength( q );
}

// The character without the last element.
static CImageRect GetBody( const CQualityFrame& q )
{
	// The index is fixed, so this and the helpers built on it only suit patterns in which
	// hypothesis 4 is the compound to be measured.
	return q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis();
}

static bool RateBodyHeight( CQualityFrame& q )
{
	// With small letters 40 high, a body of 40 is fully good and one of 16 is the lower limit.
	return q.AtLeast( SafeRectHeight( GetBody( q ) ), 409, 1024,
		q.Tools()->GetImagesHolder().GetMetrImage().SmallLetterHeight(), 204 );
}

// The character stands on the base line, or is tall and reaches below it.
static bool StandsOnBaseLine( const CQualityFrame& q, CAny& any )
{
	const CImageWithMetrics& metrics = q.Tools()->GetImagesHolder().GetMetrImage();
	// Positive when the frame reaches below the base line, negative when it ends above it.
	const TDistance below = LowerBy( q.Frame().bottom, metrics.AbsoluteBaseLine() );
	CAll all;
	// For a frame 100 high, the first way prefers a bottom within 10 of the base line. The second
	// is tried only if the first returns false: a body 1 to 1.5 small letters high or more may
	// then reach 30 below the line, at the utmost 50. Both of its conditions have to hold, which
	// is why they are gathered in all before any takes them.
	return any.InRange( below, -716, -102, 102, 204, q.FrameHeight(), 102, 307 )
		|| any.Take( all, all.AtLeast( SafeRectHeight( GetBody( q ) ), 1024, 1536, metrics.SmallLetterHeight(), 512 )
			&& all.InRange( below, -102, 0, 307, 512, q.FrameHeight(), 512, 307 ) );
}

static void NativePatternC85( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CAny any;
	// The constant alternative keeps a character away from the base line in play. C90 has none, so
	// there one of the two ways to stand on the line must hold.
	RateBodyHeight( q ) && q.Take( any, StandsOnBaseLine( q, any ) || any.Constant( 512 ) );
}

// The mirror image of C80: the same halves for the ends and the same limits, but a clockwise turn,
// and stops on the direction at both ends.
static void NativePatternC86( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 512, 1024, 1024 ), CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit( 512 ) );
	generator->SetClockwise();
	AllowTallArc( s, generator );
	generator->DirectionStopAtStart( -90 );
	generator->DirectionStopAtEnd( 90 );
}

static void NativePatternC87( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// Opposite to C81: an arc open to the left strays to the left hand of its downward course, so
	// the Left measure has to be the larger one and the hill is sought with -87. The start is
	// compared with the top of the character, not with the top of the arc itself.
	q.Test( arc->RightDimentionlessLinearity() < arc->LeftDimentionlessLinearity() )
		&& q.InRange( arc->LeftDimentionlessLinearity(), 30, 102, 204, 512, 512, 204 )
		&& q.InRange( HillPosition( arc, -87 ), 0, 102, 921, 1024 )
		&& q.Test( !arc->HasStartCurl() )
		&& q.Test( !arc->HasEndCurl() )
		&& q.AtLeast( LowerBy( q.Rect().top, arc->First() ), -204, -102, q.Height() )
		&& q.AtLeast( LowerBy( arc->Last(), q.Rect().bottom ), -204, 0, q.Height() )
		&& q.Direction( TangentAngle( arc ), 60, 80, 105, 130, 512, 409 )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 512, arc->TotalLength() )
		&& q.AtMost( arc->MaxStrictness(), 0, 153, arc->Height() );
}

static void NativePatternC88( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SeekSerif( s, s.SegmentGenerator() );
}

static void NativePatternC89( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	// The constant is reached only after the angle and the bare end have both passed.
	q.Direction( serif->Angle(), 50, 70, 120, 150, 512, 102 ) && q.Test( serif->IsBareEnd( 0 ) ) && q.Constant( 716 );
}

static void NativePatternC90( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CAny any;
	RateSerifLength( q ) && RateBodyHeight( q ) && q.Take( any, StandsOnBaseLine( q, any ) );
}

static void NativePatternC91( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const CImageRect body = GetBody( q );
	// Asks how much of the body is above the base line: for a body 100 high at least 40, better 60
	// or more.
	q.AtLeast( LowerBy( q.Tools()->GetImagesHolder().GetMetrImage().AbsoluteBaseLine(), body.top ), 409, 614,
		SafeRectHeight( body ) );
}

static void NativePatternC104( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SeekLeftOpenArc( s, 307 );
}

// Rates the arc found by C104. Unlike C75 it does not consult the base line or the letter height,
// but it also rates the bulge and the longest jump, and lets the end stay less far above the
// bottom.
static void NativePatternC105( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.Test( !arc->HasStartCurl() )
		&& q.InRange( arc->LeftDimentionlessLinearity(), 0, 102, 307, 1024, 716, 307 )
		&& q.Direction( TangentAngle( arc ), 50, 80, 125, 150, 512, 307 )
		&& q.AtLeast( LowerBy( arc->Last(), q.Rect().bottom ), -204, 0, q.Height(), 512 )
		&& q.AtMost( arc->MaxStrictness(), 30, 153, arc->TotalLength() )
		&& q.InRange( arc->Curvature(), -102, 204, 768, 2048, preciseDistance( arc->Chord() ) )
		&& q.AtMost( arc->MaxJumpLength(), 102, 307, q.Height(), 307 );
}

static void NativePatternC107( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto small = q.Linear();
	const auto tall = q.Arc( 1 );
	// As in C77, both sides are measured against the tall arc's height, but with a gradual zone
	// from 409 to 819 parts instead of a single limit.
	q.AtMost( small->Height(), 409, 819, tall->Height() )
		&& q.AtMost( small->Width(), 409, 819, tall->Height() )
		&& q.Test( hasCommonPoints( tall, small ) );
}

// The character is no taller than a small letter, and hardly rises above the base line. A small arc on the left counts
// with it.
static void NativePatternC108( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto small = q.Linear();
	const auto tall = q.Arc( 1 );
	const CImageWithMetrics& metrics = q.Tools()->GetImagesHolder().GetMetrImage();
	const TDistance letter = metrics.SmallLetterHeight(), above = LowerBy( metrics.AbsoluteBaseLine(), q.Frame().top );
	TDistance height = tall->Height();
	// Presence is tested first because the small element may be missing. If its top lies to the
	// left of the tall arc's top, the height is taken from there: with the tall arc from 20 to 60
	// and the small top at 12, it is 48 instead of 40.
	if( small.IsPresent() && small->Top().x < tall->Top().x ) {
		height = LowerBy( tall->Bottom(), small->Top() );
	}
	// The top of the frame may even lie below the base line, as above can be negative. Upwards, it
	// is bounded twice, by the frame's own height and by that of a small letter.
	q.AtMost( height, 512, 1331, letter )
		&& q.InRange( above, -1024, -512, 716, 1024, q.FrameHeight() )
		&& q.AtMost( above, 512, 768, letter );
}

// The base line runs under the head of the tall arc (1) and the small one (2).
static void NativePatternC109( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto tall = q.Arc( 1 ), small = q.Arc( 2 );
	// Only the piece from the start of the tall arc to its highest point counts as the head, so
	// the long part going down does not pull the base line with it. Arc 1 must be present; only
	// the small one may be missing.
	int bottom = tall->GetStartPart( tall->Top() )->SafeRect().bottom;
	if( small.IsPresent() ) {
		bottom = max<int>( bottom, small->SafeRect().bottom );
	}
	// Half a line thickness is added, but the line never goes below the frame. With a head ending
	// at 50, a small arc at 54 and a thickness of 6, the sum is 57; a frame that ends at 56 limits
	// it to 56.
	q.Tools()->SetBaseLine( min<int>( q.Frame().bottom, bottom + Round( Part( 512, q.LineThickness() ) ) ) );
}

// Numbers 92 to 103 are left out because C0092_PlusStrokes uses them, so a new pattern here must
// not take one of those.
extern const CNativePatterns Patterns = {
	{ 74, NativePatternC74 }, { 75, NativePatternC75 }, { 76, NativePatternC76 }, { 106, NativePatternC76 },
	{ 77, NativePatternC77 }, { 78, NativePatternC78 }, { 79, NativePatternC79 }, { 80, NativePatternC80 },
	{ 81, NativePatternC81 }, { 82, NativePatternC82 }, { 83, NativePatternC83 }, { 84, NativePatternC84 },
	{ 85, NativePatternC85 }, { 86, NativePatternC86 }, { 87, NativePatternC87 }, { 88, NativePatternC88 },
	{ 89, NativePatternC89 }, { 90, NativePatternC90 }, { 91, NativePatternC91 }, { 104, NativePatternC104 },
	{ 105, NativePatternC105 }, { 107, NativePatternC107 }, { 108, NativePatternC108 }, { 109, NativePatternC109 } };

} // namespace Native::C0074_TallArcs
