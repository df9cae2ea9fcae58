// Two strokes down (1 on the left, 2 on the right) across two level ones (3 above, and one below).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0021_StrokeGrids {

// Builds the grid one stroke at a time: the left upright, the right one, the upper level stroke
// and then the lower one. Each search leans on the strokes before it, which it locks, lets itself
// cross once, or takes its regions from, so the sub-elements must be numbered in that order. The
// searches are loose in places, and the ratings narrow them: alone for slope and bend, in the
// compound for lengths, distances and how far the strokes stand out past each other. Uprights run
// down and level strokes run right, and the signs of the distances depend on that.
static void NativePatternC21( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByDirection( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 716, 307 ) ), -100 );
	generator->LocalizeEndByDirection( newRect( s.GetMiddlePoint( 0, 614 ), s.GetMiddlePoint( 614, 1024 ) ), 90 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetMinHeight( Part( 512, s.Height() ) );
	generator->SetDirection( 90 );
}

// The sooner tried, the closer it runs from an upper corner of the character to the one below; and it is straight in
// each half.
static bool RateUpright( CQualityFrame& q, TDirection top, TDirection bottom, int maxBend )
{
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length(), half = Part( 512, length );
	const auto corner = [&]( TDirection direction ) {
		return q.At( q.Tools()->VectorExtremumInRect( q.Rect(), direction ) );
	};
	// The results of these two calls are dropped, so a stroke far from the corners isn't turned
	// down here. Only the bend decides what is returned.
	q.ForGenerator().AtMost( DistanceBetweenPoints( corner( top ), stroke->First() ), 204, 512, q.Width() );
	q.ForGenerator().AtMost( DistanceBetweenPoints( corner( bottom ), stroke->Last() ), 204, 512, q.Width() );
	// The bends to both sides are added, so an S-shaped stroke can't hide one behind the other. At
	// a length of 100 the sum is good up to 15, and the limit is 30 for the left upright and about
	// 33 for the right one.
	return q.AtMost( stroke->RightLocalLinearity( half ) + stroke->LeftLocalLinearity( half ), 153, maxBend, length );
}

static void NativePatternC22( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The directions -120 and 120 are the upper and lower left corners. Angles over 90 lean to the
	// left at the foot, and the good range of 80 to 140 favours that slant over the opposite one.
	// A single bare end is enough, since the other may run into a level stroke.
	RateUpright( q, -120, 120, 307 )
		&& q.Test( stroke->LeftLinearity() < Part( 204, stroke->Length() ) )
		&& q.AtMost( stroke->RightLinearity(), 102, 204, stroke->Length() )
		&& q.Direction( stroke->Angle(), 55, 80, 140, 160, 614, 102 )
		&& q.Test( stroke->IsBareStart( 0 ) || stroke->IsBareEnd( 0 ) );
}

static void NativePatternC23( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	// The lock keeps the search off the left upright, and the single intersection below still lets
	// the two cross, sharing at most about 15 of every 100 of its length.
	generator->AddImageLock( left );
	generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 307, 0 ), s.GetMiddlePoint( 1024, 409 ) ) );
	generator->LocalizeEndByDirection( newRect( s.GetMiddlePoint( 0, 614 ), s.GetMiddlePoint( 1024, 1024 ) ), 90 );
	// Looser than for the left upright; the rating of this stroke then holds the bend to each side
	// under a quarter of its length.
	generator->SetLinearity( Part( 542, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->AcceptSingleIntersections( left, Part( 153, left->Length() ), 1 );
	generator->SetMinHeight( Part( 512, s.Height() ) );
	generator->SetDirection( 100 );
}

static void NativePatternC24( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// Now the corners are those on the right, -60 and 60.
	RateUpright( q, -60, 60, 337 )
		&& q.Test( stroke->LeftLinearity() < Part( 256, stroke->Length() ) )
		&& q.Test( stroke->RightLinearity() < Part( 256, stroke->Length() ) )
		&& q.Direction( stroke->Angle(), 50, 60, 140, 160 )
		&& q.Test( stroke->IsBareStart( 0 ) || stroke->IsBareEnd( 0 ) );
}

// The right one is as long as the left one and doesn't touch it; one of them begins at the top.
static void NativePatternC25( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	// In a character 100 high, a stroke that starts 8 below the top counts as beginning there, and
	// one that starts 12 below doesn't.
	const auto beginsAtTop = [&]( const CSegmentRef& stroke ) {
		return LowerBy( stroke->First(), q.Rect().top ) <= Part( 102, q.Height() );
	};
	const auto middle = [&] { return GetMiddlePoint( left->GetSegment(), 512 ); };
	// The distance from the left one's middle comes first, so that two finds of the same stroke
	// are dropped at once. A touch or a late beginning costs quality. The left one may be from 0.4
	// to 2 times as long as the right one, and 0.7 to 1.25 is good.
	q.Test( DistanceFromPointToSegment( middle(), right->GetSegment() ) > q.LineThickness() )
		&& q.AtLeast( right->Length(), 307, 819, q.Height(), 512 )
		&& q.Test( !hasCommonPoints( left, right ), 512 )
		&& q.InRange( left->Length(), 409, 716, 1280, 2048, right->Length() )
		&& q.Test( beginsAtTop( left ) || beginsAtTop( right ), 512 );
}

// Sets up the upper level stroke, which starts in the left part and ends at the far right, in the
// upper half. It has to pass both uprights, so each is locked but may be crossed once, along up to
// a quarter of its length.
static void NativePatternC26( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->AddImageLock( left );
	generator->AddImageLock( right );
	generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 409, 614 ) ) );
	generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 819, 0 ), s.GetMiddlePoint( 1024, 512 ) ) );
	generator->AcceptSingleIntersections( left, Part( 256, left->Length() ), 1 );
	generator->AcceptSingleIntersections( right, Part( 256, right->Length() ), 1 );
	generator->SetLinearity( Part( 542, s.Height() ) );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetMaxJump( Part( 563, s.Height() ) );
	generator->SetDirection( 0 );
}

static void NativePatternC27( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	CAny any;
	// The second choice helps short strokes. At a length of 20 and a line of 3, a bend of 5 is
	// past the limit of about 4, but still under the two line thicknesses, 6.
	q.Take( any, any.AtMost( stroke->LeftLinearity(), 102, 204, stroke->Length() )
			|| any.Test( stroke->LeftLinearity() < 2 * q.LineThickness() ) )
		&& q.AtMost( stroke->RightLinearity(), 122, 307, stroke->Length() )
		&& q.Direction( stroke->Angle(), -45, -25, 35, 45 )
		&& q.AtMost( LowerBy( GetMiddlePoint( stroke->GetSegment(), 512 ), q.Rect().top ), 512, 716, q.Height() )
		&& q.Test( stroke->IsBareStart( 0 ) || stroke->IsBareEnd( 0 ), 512 );
}

// A level stroke reaches beyond the uprights, and they beyond it.
static bool ReachesBeyond( CQualityFrame& q, TDistance distance, TDistance scale )
{
	// A negative distance means that the stroke falls short. On a scale of 100, 5 short is still
	// allowed at a lower quality, 10 to 50 beyond is good, and 85 beyond is too far.
	return q.InRange( distance, -102, 102, 512, 819, scale );
}

static void NativePatternC28( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upper = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	// Distances are positive on the right-hand side of a stroke's course: below a level stroke,
	// and to the left of an upright. The tops above the upper stroke and its end beyond the right
	// upright are thus negative, and are negated to count as reaching beyond.
	ReachesBeyond( q, -DistanceFromPointToSegment( right->First(), upper->GetSegment() ), q.Height() )
		&& ReachesBeyond( q, -DistanceFromPointToSegment( left->First(), upper->GetSegment() ), q.Height() )
		&& ReachesBeyond( q, DistanceFromPointToSegment( upper->First(), left->GetSegment() ), q.Width() )
		&& ReachesBeyond( q, -DistanceFromPointToSegment( upper->Last(), right->GetSegment() ), q.Height() );
}

static void NativePatternC29( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 ), upper = s.Segment( 3 );
	// These locks act only where the ends are looked for, so the ends are not taken from the three
	// strokes already found.
	generator->AddImageLockForLocalizationOnly( left );
	generator->AddImageLockForLocalizationOnly( right );
	generator->AddImageLockForLocalizationOnly( upper );
	// The start lies no higher than that of the upper stroke and no further right than the
	// rightmost point of the left upright. This is what puts the new stroke below the upper one.
	generator->LocalizeStartByChainEnd( newRect( newPoint( s.Rect().left, upper->First().y ),
		newPoint( left->Extremum( 0 ).x, s.Rect().bottom ) ) );
	generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 512, 307 ), s.GetMiddlePoint( 1024, 921 ) ) );
	generator->LocalizeEndByDirection( newRect( s.GetMiddlePoint( 614, 307 ), s.GetMiddlePoint( 1024, 1024 ) ), 0 );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( left, Part( 256, left->Length() ), 1 );
	generator->AcceptSingleIntersections( right, Part( 256, right->Length() ), 1 );
}

// Rates slope and bend only. Its height in the character is left to the rating in the compound,
// where the upper stroke is at hand.
static void NativePatternC30( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.AtMost( stroke->LeftLinearity(), 122, 307, stroke->Length() )
		&& q.AtMost( stroke->RightLinearity(), 122, 307, stroke->Length() )
		&& q.Direction( stroke->Angle(), -45, -25, 25, 45 )
		&& q.Test( stroke->IsBareStart( 0 ) || stroke->IsBareEnd( 0 ), 512 );
}

static void NativePatternC31( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 ), upper = q.Segment( 3 );
	CAny any;
	// A lower stroke much shorter than the upper one still passes if it spans over 70% of the
	// width. The gap between the two is good from 20% to 57% of the height, which keeps one stroke
	// from being taken for both. The feet are below the lower stroke and so already positive; only
	// its end beyond the right upright is negated.
	q.Take( any, any.InRange( lower->Length(), 307, 716, 1382, 2048, upper->Length() )
			|| any.Test( lower->Length() > Part( 716, q.Width() ) ) )
		&& q.InRange( DistanceBetweenSegments( upper->GetSegment(), lower->GetSegment() ), 0, 204, 583, 819,
			q.Height() )
		&& ReachesBeyond( q, lower->SignedDistanceToPoint( right->Last() ), q.Height() )
		&& ReachesBeyond( q, lower->SignedDistanceToPoint( left->Last() ), q.Height() )
		&& ReachesBeyond( q, left->SignedDistanceToPoint( lower->First() ), q.Width() )
		&& ReachesBeyond( q, -right->SignedDistanceToPoint( lower->Last() ), q.Height() );
}

extern const CNativePatterns Patterns = {
	{ 21, NativePatternC21 }, { 22, NativePatternC22 }, { 23, NativePatternC23 }, { 24, NativePatternC24 },
	{ 25, NativePatternC25 }, { 26, NativePatternC26 }, { 27, NativePatternC27 }, { 28, NativePatternC28 },
	{ 29, NativePatternC29 }, { 30, NativePatternC30 }, { 31, NativePatternC31 } };

} // namespace Native::C0021_StrokeGrids
