// Two stems (1 and 2), a diagonal from the head of the left one to the foot of the right one (3), and above them the
// crest (4) and the trough (5) of a tilde.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/Diacritics.h>
#include <NativePatterns/ModuleC/Elements/TildeArcs.h>

namespace Native::C2110_ZigzagUnderTilde {

// Holds the search settings common to both stems, so a change here affects both. Only the indents
// differ: 102 and 102 for the left stem, 51 and 40 for the right. They are shares of the height in
// 1024ths: at height 512, an indent of 102 gives 51 and one of 40 gives 20.
static void SetStemSearch( const CSetupFrame& s, int startIndent, int endIndent )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( startIndent, s.Height() ) );
	generator->SetEndIndent( Part( endIndent, s.Height() ) );
	generator->BranchingStopAtStart();
}

// Prepares the search for the left stem. Unlike the right stem, it has its end localized as well
// as its middle, in the lower part of the same left-hand strip.
static void NativePatternC2110( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// One short side is enough: 4 by 20 pixels meets the condition, 5 by 5 does not.
	if( s.Height() < Px( 5 ) || s.Width() < Px( 5 ) ) {
		generator->CleanUp();
	}
	// The window reaches past the centre, and that of the right stem starts before it. At width
	// 256 the left one ends near 179 and the right one begins near 102, which leaves room for
	// stems that are slanted or close together.
	generator->LocalizeMiddle( s.RelativeRect( 0, 409, 716, 1024 ), CFit().Place( -90 ).Course( 100 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 614, 716, 1024 ), CFit( 614 ).Place( 100 ).Course( -100 ) );
	SetStemSearch( s, 102, 102 );
}

// Rates the left stem by itself. It is the first element, so it has no compound rating; its
// relation to the others is rated when they are added.
static void NativePatternC2111( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The cap stops a long stem from earning a larger bend allowance. At height 100, a stem of 90
	// is measured against about 60, while one of 40 is measured against its own length.
	const TDistance height = q.Height(), scale = min( Part( 614, height ), stem->Length() );
	// These three ratings go to the generator and do not steer the chain below, which rates the
	// same white segments, angle and bare end again with its own bounds. Changing one set leaves
	// the other as it was.
	q.ForGenerator().AtMost( stem->WhiteSegmentsLength(), 0, 307, height, 614 );
	q.ForGenerator().Direction( stem->Angle(), 45, 85, 110, 145, 614, 614 );
	q.ForGenerator().Test( stem->IsBareEnd( 0 ), 614 );
	q.AtMost( LowerBy( q.Rect().bottom, stem->Last() ), 204, 409, height, 614 )
		&& q.InRange( stem->Height(), 307, 409, 819, 921, height, 614, 921 )
		&& q.AtMost( RighterBy( stem->Left(), q.Rect().left ), 409, 716, q.Width(), 409 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 409, stem->Length(), 102 )
		&& q.AtMost( stem->LeftLinearity(), 153, 307, scale, 204 )
		&& q.AtMost( stem->RightLinearity(), 153, 307, scale, 358 )
		&& q.Direction( stem->Angle(), 50, 70, 120, 160, 409, 409 )
		&& q.Test( stem->IsBareEnd( 0 ), 819 );
}

// Prepares the search for the right stem. Only the middle is localized here; the rest comes from
// SetStemSearch with smaller indents than the left stem has.
static void NativePatternC2112( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 409, 409, 1024, 1024 ), CFit().Place( 90 ).Course( 100 ) );
	SetStemSearch( s, 51, 40 );
}

// Rates the right stem by itself. It differs from the left one in what has to be free: here the
// bare start is rated, and only for the generator, while the left stem has its bare end rated in
// both places.
static void NativePatternC2113( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance height = q.Height(), scale = min( Part( 614, height ), stem->Length() );
	q.ForGenerator().AtLeast( LowerBy( stem->SafeRect().top, q.Rect().top ), 0, 184, height, 819 );
	q.ForGenerator().Test( stem->IsBareStart( 0 ), 921 );
	// The space to the right of the stem must be less than half the width: at width 60, a gap of
	// 29 passes and one of 30 does not.
	q.AtMost( LowerBy( q.Rect().bottom, stem->Last() ), 266, 409, height, 614 )
		&& q.Test( RighterBy( q.Rect().right, stem->SafeRect().right ) < Part( 512, q.Width() ) )
		&& q.InRange( stem->Height(), 204, 256, 921, 1024, height, 921, 819 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->Length() )
		&& q.AtMost( stem->LeftLinearity(), 256, 307, scale, 409 )
		&& q.AtMost( stem->RightLinearity(), 153, 307, scale, 409 )
		&& q.Direction( stem->Angle(), 51, 55, 120, 160, 409, 716 );
}

// Leaves the line thickness in variable 0.
static void NativePatternC2114( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The right stem is the current element here, so it has no index, and the left one is element
	// 1.
	const auto right = q.Segment(), left = q.Segment( 1 );
	CAny any;
	// Constant is the fallback: it is reached only when the comparison of the two heads gives
	// false.
	q.ForGenerator().Take( any,
		any.AtLeast( LowerBy( left->SafeRect().top, right->SafeRect().top ), 0, 153, q.Height(), 1013 )
			|| any.Constant( 1013 ) );
	// Stored ahead of the chain, so it is set even if a test below fails. NativePatternC2117 reads
	// it back as Distance( 0 ) when it rates the diagonal, so the slot must not be reused in
	// between.
	q.Vars().Set( 0, q.LineThickness() );
	const TDistance height = max( right->Height(), left->Height() );
	// The offsets are signed, and a positive one means that the right stem's point is lower or
	// further right. The head may lie much further above the left head than below it, and the foot
	// much further below than above, so the right stem may outreach the left at both ends. Both
	// horizontal offsets have positive bounds, which keeps the stems in order.
	q.Test( !hasCommonPoints( left, right ) )
		&& q.InRange( right->Length(), 204, 512, 3072, 5120, left->Length() )
		&& q.InRange( LowerBy( right->First(), left->First() ), -2048, -1638, 358, 665, left->Height(), 0, 614 )
		&& q.InRange( LowerBy( right->Last(), left->Last() ), -819, -614, 1433, 2048, left->Height() )
		&& q.InRange( RighterBy( right->First(), left->First() ), 102, 204, 2048, 3072, height )
		&& q.InRange( RighterBy( right->Last(), left->Last() ), 102, 204, 2048, 3072, height, 307, 0 )
		&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -45, -30, 39, 45 );
}

// Prepares the search for the diagonal, and needs the left stem to be in place. The start is tied
// to the start of that stem, and also to a rectangle near its head whose size follows its length:
// for a stem of 200 the two sizes passed are 100 and 150.
static void NativePatternC2115( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->LocalizeStartByHypothesisStart( left );
	generator->LocalizeStartByChainEnd(
		newRect2( left->GetMiddlePoint( Ratio( 204 ) ), Part( 512, left->Length() ), Part( 768, left->Length() ) ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 358 ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetDirection( 60 );
	generator->SetNonPrologateAngle( 110 );
}

static void NativePatternC2116( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto diagonal = q.Segment();
	// Bends are measured against at most half the height. At height 120, a diagonal of 90 is
	// measured against 60 and one of 40 against 40.
	const TDistance scale = min( Part( 512, q.Height() ), diagonal->Length() );
	q.AtMost( diagonal->WhiteSegmentsLength(), 0, 358, diagonal->Length(), 204 )
		&& q.AtMost( diagonal->LeftLinearity(), 204, 409, scale, 102 )
		&& q.AtMost( diagonal->RightLinearity(), 225, 337, scale )
		&& q.Direction( diagonal->Angle(), 0, 16, 120, 130, 204, 307 )
		&& q.AtMost( LowerBy( diagonal->First(), diagonal->SafeRect().top ), 0, 2048, q.LineThickness(), 921 );
}

// Rates the diagonal against both stems. It relies on the line thickness that NativePatternC2114
// left in variable 0.
static void NativePatternC2117( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto diagonal = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto vars = q.Vars();
	const TDistance length = diagonal->Length();
	// A diagonal of unsuitable length is given up here, before the distances to the stems are
	// worked out.
	if( !q.InRange( length, 102, 153, 2048, 3072, left->Length(), 102, 0 ) ) {
		return;
	}

	const auto middleOf = []( CCalligraphSegment* segment ) { return segment->GetMiddlePoint( Ratio( 512 ) ); };
	const CImagePoint start = diagonal->First(), middle = middleOf( diagonal ), end = diagonal->Last();
	// The distance between the middles of the stems is the yardstick for how far the diagonal's
	// ends may stray from the stem lines, so widely set stems allow more.
	const TDistance span = DistanceBetweenPoints( middleOf( left ), middleOf( right ) ), width = diagonal->Width();
	CAny any;
	// Distances to the stem lines are signed. The middle of the diagonal has to come out negative
	// for the left line and positive for the right one; as both stems are searched in the same
	// direction, that places it between them. The ends may fall on either side, within limits. The
	// angle is compared with the left stem first, and with the right one only if that gives false.
	q.InRange( LowerBy( start, left->First() ), -870, -665, 563, 870, left->Height(), 0, 102 )
		&& q.InRange( DistanceFromPointToLine( start, left->GetLine() ), -614, -204, 256, 358, span, 409, 409 )
		&& q.AtMost( DistanceFromPointToLine( middle, left->GetLine() ), -204, -102, min( width, length ), 921 )
		&& q.InRange( LowerBy( right->Last(), end ), -512, -358, 563, 716, right->Height() )
		&& q.AtLeast( DistanceFromPointToLine( middle, right->GetLine() ), 102, 307, min( 2 * width, length ), 614 )
		&& q.InRange( DistanceFromPointToLine( end, right->GetLine() ), -256, -153, 256, 512, span, 0, 716 )
		&& q.AtLeast( DistanceBetweenPoints( left->Last(), middle ), 1024, 2048, vars.Distance( 0 ) )
		&& q.Take( any, any.Direction( AngleClockWise( diagonal->Angle(), left->Angle() ), 0, 10, 55, 100, 102, 307 )
			|| any.Direction( AngleClockWise( diagonal->Angle(), right->Angle() ), 0, 10, 95, 110, 102, 307 ) )
		&& q.Test( diagonal->DestPointIndex() == right->DestPointIndex() || right->IsBareEnd( vars.Distance( 0 ) ),
			921 );
}

static void NativePatternC2118( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	LocalizeCrestOverStem( s );
	SetCrestSearch( s );
	AllowDentedCrest( s );
}

static void NativePatternC2119( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto crest = q.Arc();
	// CrestStartsFreely is used twice: as an input to the rating of the ends, and as a test of its
	// own at the close. Style 1 skips the curvature range altogether.
	RateEndsOfCrest( q, CrestStartsFreely( q ), 614 )
		&& ( q.Style( 1 )
			|| q.InRange( crest->Curvature(), 0, 51, 1024, 1740, preciseDistance( crest->Tangent() ), 716, 0 ) )
		&& RateBodyOfCrest( q, 358, 512, 409, 512 )
		&& q.Test( CrestStartsFreely( q ), 972 );
}

// Rates the crest against the three strokes. KeepSlopeOfCrest runs first, whatever follows; then
// the joints with the left stem, the diagonal and the right stem are rated in that order, and the
// first failure ends the chain. Last, the top of the crest is compared with that of the left stem.
static void NativePatternC2120( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 );
	KeepSlopeOfCrest( q, 1 );
	RateSingleJoint( q, q.Arc(), left )
		&& RateSingleJoint( q, q.Arc(), q.Segment( 3 ) )
		&& RateSingleJoint( q, q.Arc(), q.Segment( 2 ) )
		&& q.AtLeast( LowerBy( left->SafeRect().top, q.Arc()->SafeRect().top ), -102, 0, q.Height(), 716 );
}

// Prepares the search for the trough from the crest, so element 4 must already have been found.
static void NativePatternC2121( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpTrough( s, s.Arc( 4 ), 102 );
}

static void NativePatternC2122( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto trough = q.Arc();
	// The end has to lie to the right of the start by a fair share of the width: for a trough 40
	// wide, the bounds 307 and 768 are about 12 and 30. An arc that curls back under its own start
	// falls short of this.
	RateEndsOfTrough( q )
		&& q.AtMost( trough->Curvature(), 716, 1126, preciseDistance( trough->Tangent() ) )
		&& q.AtLeast( RighterBy( trough->Last(), trough->First() ), 307, 768, trough->Width(), 307 )
		&& q.AtMost( trough->TotalStrictness(), 51, 307, trough->TotalLength(), 409 )
		&& q.AtMost( trough->WhiteSegmentsLength(), 0, 512, trough->Width(), 204 )
		&& q.Test( trough->IsBareEnd( 0 ), 921 );
}

// The arcs overlap, or leave a short level gap; together they are about as long as the stems are high.
static bool RateJointOfTilde( CQualityFrame& q )
{
	const auto trough = q.Arc(), crest = q.Arc( 4 );
	const bool isFlat = q.Style( 1 );
	const TDistance line = q.LineThickness();
	// Half the sum is the mean height of the stems, capped at about three fifths of the whole
	// height. Stems of 60 and 80 give 70, but in an image 100 high the cap brings that down to
	// about 60.
	const TDistance body = min( Part( 512, q.Segment( 1 )->Height() + q.Segment( 2 )->Height() ),
		Part( 614, q.Height() ) );
	CCalligraphLinearObject* const common = commonPart( crest, trough );
	// With nothing in common, the arcs are joined by an imagined gap from the end of the crest to
	// the start of the trough. It must be nearly level and short next to the line thickness, and
	// its length is counted in that of the whole tilde.
	if( !common->IsDefined() ) {
		const CImageSegment gap{ crest->Last(), trough->First() };
		return q.Direction( SafeSegmentAngle( gap ), -30, -20, 20, 30, 512, 512 )
			&& q.AtMost( preciseDistance( gap ), 0, 2048, line, 409 )
			&& q.InRange( trough->TotalLength() + crest->TotalLength() + preciseDistance( gap ), 307, 819, 2048, 3072,
				body, 204, 409 );
	}
	// If the crest ends at the very point where the trough starts, the common length must be zero.
	// A common part of one point has no direction, so the angle test is skipped for it. Style 1
	// relaxes the bounds on the common length, its angle and the total length.
	return RateOverlapOfTilde( q, crest, common )
		&& q.AtLeast( common->TotalLength(), 0, isFlat ? 307 : 1024, min( Part( 204, q.Width() ), 3 * line ), 819 )
		&& ( crest->DestPointIndex() != trough->SourcePointIndex() || q.Test( common->TotalLength() == 0 ) )
		&& ( common->HasOnlyOnePoint() || q.Direction( SafeSegmentAngle( { common->First(), common->Last() } ),
			-20, isFlat ? -10 : 0, 81, 100, 921, 921 ) )
		&& RateOwnPartsOfTilde( q, crest, common )
		&& q.InRange( LengthOfTilde( crest, common, trough ), 307, 614, isFlat ? 3891 : 2457, isFlat ? 4096 : 3072,
			body, 409, 819 );
}

// The heads of the stems are free, or end in the tilde.
static bool RateHeadsOfStems( CQualityFrame& q )
{
	const auto trough = q.Arc(), crest = q.Arc( 4 );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), diagonal = q.Segment( 3 );
	const auto isOnTilde = [&]( CImagePoint head ) { return crest->HasPoint( head ) || trough->HasPoint( head ); };
	CAny any;
	// The left head has three chances, tried in order: it meets the tilde (not in style 1), shares
	// the diagonal's start or is bare; it lies near the diagonal; or it takes the constant. The
	// right head's sideways distance from the trough is rated only if the tilde does not rise
	// above that stem.
	return q.Take( any, any.Test( ( !q.Style( 1 ) && isOnTilde( left->First() ) )
				|| left->SourcePointIndex() == diagonal->SourcePointIndex() || left->IsBareStart( q.LineThickness() ) )
			|| any.AtMost( diagonal->DistanceTo( left->First() ), 307, 409, diagonal->Length() )
			|| any.Constant( 716 ) )
		&& q.Test( isOnTilde( right->First() ) || right->IsBareStart( 2 * q.LineThickness() ), 716 )
		&& q.Test( trough->DestPointIndex() != right->SourcePointIndex(), 921 )
		&& ( min( trough->Rect().top, crest->Rect().top ) < right->SafeRect().top
			|| q.AtMost( RighterBy( right->First(), trough->SafeRect().right ), 102, 307, q.Width(), 819 ) );
}

// Rates the trough against the crest and the strokes. Point-sharing tests come first and rule out
// a trough that touches the diagonal, or ends at the head of the left stem or at the start of the
// crest; the helpers for joints and heads follow.
static void NativePatternC2123( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto trough = q.Arc(), crest = q.Arc( 4 );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), diagonal = q.Segment( 3 );
	q.ForGenerator().AtLeast( commonPartLength( crest, trough ), 0, q.Style( 1 ) ? 81 : 307, q.Width(), 819 );
	// Style 1 accepts a shorter trough: beside a crest of 200, the inner lower bound is about 28
	// instead of 46. The closing test objects only when three things hold together: the crest
	// touches the left stem, the trough touches the right one, and the trough ends on the crest.
	q.Test( !hasCommonPoints( trough, diagonal ) )
		&& q.Test( trough->DestPointIndex() != left->SourcePointIndex() )
		&& q.Test( crest->SourcePointIndex() != trough->DestPointIndex() )
		&& q.Direction( SafeSegmentAngle( { crest->First(), trough->Last() } ), -70, -45, 15, 40, 819, 819 )
		&& q.InRange( trough->TotalLength(), 102, q.Style( 1 ) ? 143 : 235, 7168, 10240, crest->TotalLength(),
			409, 409 )
		&& q.AtLeast( LowerBy( diagonal->SafeRect().top, trough->SafeRect().bottom ), -204, 0, q.Height(), 307 )
		&& RateJointOfTilde( q )
		&& RateSingleJoint( q, q.Arc(), right )
		&& RateSingleJoint( q, q.Arc(), left )
		&& RateHeadsOfStems( q )
		&& q.Test( !( hasCommonPoints( crest, left ) && hasCommonPoints( trough, right )
			&& crest->HasPoint( trough->Last() ) ), 614 );
}

// The whole. The upper base line lies on the strokes, below the tilde.
static void NativePatternC2124( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), diagonal = q.Segment( 3 );
	// Picks the highest of the three tops; y grows downwards, so the smaller value wins. With tops
	// at 40 (left), 38 (diagonal) and 35 (right), the first step takes 38 and the second 35. On a
	// tie the left stem is kept.
	CImagePoint top = left->SafeRect().top > diagonal->SafeRect().top ? diagonal->Top() : left->Top();
	if( top.y > right->SafeRect().top ) {
		top = right->Top();
	}
	const auto touchesTilde = [&]( const CSegmentRef& stroke ) {
		return hasCommonPoints( stroke, q.Arc( 4 ) ) || hasCommonPoints( stroke, q.Arc( 5 ) );
	};
	// The second argument is true only when none of the three strokes has a point in common with
	// the crest or the trough.
	q.PlaceUpperBaseLine( top, !( touchesTilde( left ) || touchesTilde( diagonal ) || touchesTilde( right ) ) );
}

// The entries follow the order in which the elements build on each other: left stem 2110 and 2111,
// right stem up to 2114, diagonal up to 2117, crest up to 2120, trough up to 2123, and the whole
// in 2124. Later ratings read earlier elements by index, so renumbering an element means changing
// those indices too.
extern const CNativePatterns Patterns = {
	{ 2110, NativePatternC2110 }, { 2111, NativePatternC2111 }, { 2112, NativePatternC2112 },
	{ 2113, NativePatternC2113 }, { 2114, NativePatternC2114 }, { 2115, NativePatternC2115 },
	{ 2116, NativePatternC2116 }, { 2117, NativePatternC2117 }, { 2118, NativePatternC2118 },
	{ 2119, NativePatternC2119 }, { 2120, NativePatternC2120 }, { 2121, NativePatternC2121 },
	{ 2122, NativePatternC2122 }, { 2123, NativePatternC2123 }, { 2124, NativePatternC2124 } };

} // namespace Native::C2110_ZigzagUnderTilde
