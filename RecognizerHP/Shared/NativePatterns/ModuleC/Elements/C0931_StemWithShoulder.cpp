// A stem (1) with a shoulder (2), an arch that leaves it to the right. An arc may lead into the stem from the left,
// and a flick may rise from the shoulder's end.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0931_StemWithShoulder {

// Finds and rates the strokes of a shape made of a stem, an arch, an optional arc that leads in,
// and a flick. For each stroke one method sets up a generator, and the methods after it rate the
// candidate, alone or against strokes already found. Found strokes are read by number, such as
// Segment( 1 ) and Arc( 2 ), so these have to exist before the setups and ratings that use them.
// Ratings are joined by &&, so one that yields false ends the chain. A condition there that does
// not go through q only decides whether the ratings behind it are made.
static void NativePatternC931( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 819, 1024, 1024 ), CFit( 716 ) );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 768, 1024, 1024 ), 100, CFit( 716 ) );
	generator->SetLinearity( Part( 358, s.Width() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->SetMaxJump( Part( s.Style( 3 ) ? 256 : 153, s.Height() ) );
	generator->SetDirection( 90 );
}

static void NativePatternC932( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// Style 3 lets the generator jump wider gaps, so here the gaps are also measured against the
	// height, before anything else is rated. The last rating of the chain measures them against
	// the stem's own length in every style.
	if( q.Style( 3 ) && !q.AtMost( stem->WhiteSegmentsLength(), 153, 256, q.Height() ) ) {
		return;
	}
	const CFixedNumber left = stem->LeftDimentionlessLinearity(), right = stem->RightDimentionlessLinearity();
	// A stem that bows to one side only is not wavy, however small the other value is. Sides of 60
	// and 80 are both over 51 but add up to 140, so the stem still passes; 60 and 100 add up to
	// 160 and make it wavy.
	const bool isWavy = left > Ratio( 51 ) && right > Ratio( 51 ) && left + right > Ratio( 153 );
	// LowerBy( a, b ) is how far a lies below b, so this grows as the foot of the stem rises from
	// the bottom edge.
	const TDistance aboveBottom = LowerBy( q.Rect().bottom, stem->Extremum( 91 ) );
	CAny any;
	// The right side has two ways to pass: its bow relative to the stem, or, if that yields false,
	// its bow measured in line thicknesses. The second way serves short stems, where a bow of
	// about a line's width is already a large share of the length.
	q.AtMost( left, 153, 307, 307 )
		&& q.Take( any, any.AtMost( right, 102, 204, 307 )
			|| any.AtMost( stem->RightLinearity(), 512, 921, q.LineThickness(), 102 ) )
		&& q.Test( !isWavy, 819 )
		&& q.Direction( stem->Angle(), 40, 50, 130, 145, 204, 307 )
		&& q.AtLeast( stem->Height(), 307, 563, q.Height(), 153 )
		&& ( q.Style( 3 ) ? q.AtMost( aboveBottom, 153, 307, q.Height() )
			: q.AtMost( aboveBottom, 102, 153, q.Height(), 512 ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 337, stem->Length() );
}

// ---- The shoulder ----

static void NativePatternC933( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 1024 ), CFit() );
	generator->LocalizeStartByChainEnd(
		newRect3( GetMiddlePoint( stem->GetSegment(), 307 ), Part( 512, s.Height() ) ), CFit() );
	generator->LocalizeStartByHypothesisStart( stem, CFit( 890 ) );
	generator->LocalizeStartByHypothesisEnd( stem, CFit( 890 ) );
	generator->SetClockwise();
	// Style 3 scales the allowed deviation by the height and other styles by the width.
	// NativePatternC934 rates MaxStrictness on the same two scales, with these same numbers, 409
	// and 307, as its outer marks, so change them together.
	generator->SetStrictness( s.Style( 3 ) ? Part( 409, s.Height() ) : Part( 307, s.Width() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// The arch's length has a lower limit scaled by the width and an upper one scaled by the height.
// Its end has to stay clear of the bottom edge. The last condition asks for little counter-bend
// only if the arch is deeper than a line: with a line of 4, a depth of 3 passes at once, while a
// depth of 10 needs a counter-bend below 2.
static void NativePatternC934( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	( q.Style( 3 ) ? q.AtMost( arch->MaxStrictness(), 204, 409, q.Height(), 307 )
			: q.AtMost( arch->MaxStrictness(), 102, 307, q.Width(), 307 ) )
		&& q.AtLeast( arch->TotalLength(), 256, 512, q.Width(), 307 )
		&& q.AtMost( arch->TotalLength(), 1536, 2560, q.Height(), 256 )
		&& q.AtLeast( LowerBy( q.Rect().bottom, arch->Last() ), 204, 337, q.Height(), 307 )
		&& q.Direction( TangentAngle( arch ), -80, -55, 60, 80, 102, 102 )
		&& q.AtMost( arch->Curvature(), 1228, 2560, TangentExtent( arch ), 102 )
		&& q.AtMost( TangentExtent( arch ), 1024, 1740, DistanceBetweenPoints( arch->First(), arch->Last() ), 307 )
		&& ( arch->Curvature() <= q.LineThickness()
			|| q.Test( arch->AntiCurvature() < Part( 512, q.LineThickness() ) ) );
}

static void NativePatternC935( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 );
	// SignedDistanceToPoint is positive on the left of the stem; the minus makes distances to the
	// right positive for all the comparisons below.
	const auto rightOfStem = [&]( CImagePoint p ) { return -stem->SignedDistanceToPoint( p ); };
	// Turning from the stem's own angle, not from the vertical, keeps the sides right for a
	// slanted stem: -90 gives the arch's rightmost point and 90 its leftmost.
	const auto reach = [&]( TAngle turn ) {
		return rightOfStem( arch->Extremum( NormalizeAngle( stem->Angle() + turn ) ) );
	};
	const TDistance start = rightOfStem( arch->First() );
	// An arch may begin left of the stem only if its leftmost point stays within one and a half
	// line thicknesses. With a line of 4 the limit is 6, so a reach of 5 to the left passes and 7
	// does not. A start too far to the right is rated down as well.
	if( !( q.Test( start >= 0 || -reach( 90 ) <= Part( 1536, q.LineThickness() ) )
		&& ( q.Style( 3 ) ? q.AtMost( start, 102, 409, q.Width() ) : q.AtMost( start, 0, 307, q.Width() ) ) ) )
	{
		return;
	}

	const TDistance farthest = reach( -90 ), end = rightOfStem( arch->Last() );
	const auto opening = [&] { return AngleCounterClockWise( stem->Angle(), TangentAngle( arch ) ); };
	// Farthest has to be positive before it can serve as the scale for end, which lowers the
	// rating of an arch that curls back to the stem. The opening angle is held to a narrower range
	// when the arch is nearly flat on its left side and begins in the lower half of the stem. The
	// final test, on how the two strokes join, is made only when the arch contains the stem's
	// first point.
	q.Test( farthest > 0 )
		&& q.Test( end > 0 )
		&& q.Test( end > start )
		&& q.AtLeast( end, 307, 512, farthest, 102 )
		&& q.AtMost( LowerBy( arch->Extremum( -87 ), stem->First() ), 307, 665, stem->Height(), 153 )
		&& q.Test( !stem->HasPoint( arch->Last() ) )
		&& ( arch->LeftDimentionlessLinearity() < Ratio( 102 )
				&& LowerBy( stem->Last(), arch->First() ) < Part( 512, stem->Height() )
			? q.Direction( opening(), 80, 120, 135, 160, 204, 204 )
			: q.Direction( opening(), 20, 45, 135, 170, 512, 0 ) )
		&& q.AtLeast( arch->TotalLength(), 1024, 1536, max( Part( 153, stem->Length() ), q.LineThickness() ) )
		&& arch->HasPoint( stem->First() )
		&& q.Test( stem->SourcePointIndex() == arch->SourcePointIndex() || stem->IsTouchedByStartFromRight( arch ) );
}

// ---- The arc that leads in ----

static void NativePatternC936( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeEndByHypothesisStart( s.Arc( 2 ), CFit() );
	generator->LocalizeEndByHypothesisStart( stem, CFit() );
	// Style 3 also accepts an end on the upper part of the stem, which fits the larger belowTop
	// that NativePatternC938 allows in this style.
	if( s.Style( 3 ) ) {
		generator->LocalizeEndByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 716 ), stem, CFit( 768 ) );
	}
	generator->SetClockwise();
	// The same 153 of the width is the outer mark for MaxStrictness in NativePatternC937.
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( s.Style( 3 ) ? 256 : 153, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

static void NativePatternC937( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto lead = q.Arc();
	( !q.Style( 3 ) || q.AtMost( lead->WhiteSegmentsLength(), 153, 256, q.Height() ) )
		&& q.AtMost( lead->MaxStrictness(), 51, 153, q.Width(), 153 )
		&& q.Test( !lead->SelfCrossAtEnd() )
		&& q.Test( !lead->SelfCrossAtStart() );
}

static void NativePatternC938( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Arc(), arch = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const bool isStyle3 = q.Style( 3 );
	// Positive when the arc meets the stem below its first point. Outside style 3 it has to lie
	// between -102 and 409 parts of the height: on a stem 100 high, from about 10 above to 40
	// below.
	const TDistance height = stem->Height(), belowTop = LowerBy( lead->Last(), stem->First() );
	const TDistance aboveArch = LowerBy( arch->First(), lead->Last() );
	// Kept as a function so that the angle is worked out only if the chain gets that far. An arc
	// that is tall next to the stem, in style 3, is expected to turn more sharply into it than
	// others.
	const auto turn = [&] { return AngleClockWise( TangentAngle( lead ), stem->Angle() ); };
	( isStyle3
			? q.AtMost( belowTop, 409, 768, height, 512 )
				&& q.AtMost( LowerBy( lead->SafeRect().top, stem->SafeRect().top ), 204, 512, height, 307 )
				&& q.AtMost( aboveArch, 1024, 1536, height )
			: q.Test( belowTop < Part( 409, height ) ) && q.Test( aboveArch < height ) )
		&& q.Test( stem->HasPoint( lead->Last() ) )
		&& q.Test( -belowTop < Part( 102, height ) )
		&& q.Test( numberOfIntersections( stem, lead ) < 2 )
		&& ( isStyle3 ? q.AtMost( lead->Height(), 512, 1024, q.Height(), 512 )
			: q.AtMost( lead->Height(), 307, 716, q.Height(), 102 ) )
		&& q.AtMost( lead->Width(), 512, 870, q.Width(), 102 )
		&& ( isStyle3 && lead->Height() > Part( 409, height ) ? q.Direction( turn(), 100, 120, 160, 180, 307, 307 )
			: q.Direction( turn(), 30, 60, 120, 150, 307, 307 ) )
		&& q.Test( stem->SourcePointIndex() != arch->SourcePointIndex() || lead->HasPoint( stem->First() ), 512 );
}

// Without that arc, the stem is straight above the shoulder.
static void NativePatternC939( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 1 );
	const auto arch = q.Arc( 2 );
	// These cases leave without a rating. The arch's first point must be on the stem because the
	// stem is cut there next, and if both strokes share their source point there is no piece above
	// the shoulder to judge.
	if( !stem->HasPoint( arch->First() ) || stem->SourcePointIndex() == arch->SourcePointIndex()
		|| q.Arc().IsPresent() )
	{
		return;
	}
	const auto head = stem->GetStartPart( arch->First() );
	// In style 3 a head no wider than two lines is let through unrated: with a line of 4, a width
	// of 8 is skipped and 9 is rated.
	if( !( q.Style( 3 ) && head->Width() <= 2 * q.LineThickness() ) ) {
		q.AtMost( LinearitySum( head ), 153, 337, 307 );
	}
}

// ---- The flick ----

static void NativePatternC940( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arch = s.Arc( 2 );
	if( s.Style( 1 ) ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisEnd( arch, CFit() );
	generator->LocalizeStartByChainEnd( newRect3( arch->Last(), Part( 409, arch->Width() ) ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetDirection( -70 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC941( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtLeast( LowerBy( q.Rect().bottom, q.Linear()->First() ), 204, 358, q.Height(), 102 );
}

// A shoulder that bends the wrong way is not continued by a flick.
static void NativePatternC942( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment();
	const auto arch = q.Arc( 2 );
	const TDistance line = q.LineThickness();
	// Joined means that the flick starts at the very point where the arch ends. An arch whose
	// counter-bend exceeds both a line and its main bend must not be joined. Any other must be,
	// save that style 3 accepts a gap below one and a half lines: with a line of 4, a gap of 5
	// passes and 6 does not.
	const bool isJoined = arch->DestPointIndex() == flick->SourcePointIndex();
	q.Test( arch->AntiCurvature() > line && arch->AntiCurvature() > arch->Curvature() ? !isJoined
			: isJoined
				|| ( q.Style( 3 ) && DistanceBetweenPoints( arch->Last(), flick->First() ) < Part( 1536, line ) ) )
		&& q.AtLeast( RighterBy( flick->GetMiddlePoint( Ratio( 512 ) ), arch->SafeRect().right ), 0, 307,
			flick->Width(), 102 )
		&& q.AtLeast( LowerBy( arch->Last(), flick->Last() ), 307, 512, flick->Height(), 102 )
		&& q.Test( arch->Tangent().dest == arch->Last() )
		&& ( arch->LeftDimentionlessLinearity() >= Ratio( 153 )
			|| q.Direction( AngleClockWise( flick->Angle(), TangentAngle( arch ) ), 30, 45, 150, 150 ) )
		&& q.Test( flick->IsBareEnd( line ) )
		&& q.Test( flick->Length() < arch->TotalLength() );
}

// A const at namespace level is private to its source file unless declared extern, so without that
// word other files could not link to the table. Each number is paired with the method that bears
// it.
extern const CNativePatterns Patterns = {
	{ 931, NativePatternC931 }, { 932, NativePatternC932 }, { 933, NativePatternC933 }, { 934, NativePatternC934 },
	{ 935, NativePatternC935 }, { 936, NativePatternC936 }, { 937, NativePatternC937 }, { 938, NativePatternC938 },
	{ 939, NativePatternC939 }, { 940, NativePatternC940 }, { 941, NativePatternC941 }, { 942, NativePatternC942 } };

} // namespace Native::C0931_StemWithShoulder
