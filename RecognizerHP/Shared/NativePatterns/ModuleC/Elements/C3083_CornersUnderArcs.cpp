// Two like patterns of a stem (1) with a foot to the right (2), perhaps a serif at the end of the foot (3), and a small
// arc (4): a wedge above the stem in the first pattern, a stroke right of its head in the second.
// Variables: 0 the rectangle of what was found; 1 and 2 how far the foot's start and end are from the stem; 3 the
// thickness of a line; 4 the rectangle of stem and foot.
#include "ArcAndStemMeasures.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3083_CornersUnderArcs {

// Stem, foot, serif and arc are found one after another: a setup step limits the search, one step
// rates the stroke by itself, and another rates it against the strokes found before. That order is
// needed, since later steps read earlier strokes back by number. Variables carry measures between
// steps: the stem sets variable 0, later strokes widen it, and RateSizeOfMark sets 3 and 4 for the
// checks on the arc. The two patterns differ mostly in the numbers they pass to shared helpers,
// and some steps, this one among them, serve both.
static void NativePatternC3083( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 600 );
}

// Shared by both patterns; only the second asks for seekHeel, which adds a search for the stem's
// end in the lower left quarter, towards 135 degrees. Angles grow clockwise from 0 at the right,
// so 90 is down, and 135 is down and to the left.
static void SetUpStem( const CSetupFrame& s, bool seekHeel )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance height = s.Height();
	// Part( n, x ) is n/1024 of x. The box lies around a point on the left edge, 716/1024 of the
	// way down: in a character 100 high that is a level of about 70, and the box is 25 high.
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 0, 716 ), Part( 768, s.Width() ), Part( 256, height ) ) );
	if( seekHeel ) {
		generator->LocalizeEndByDirection( s.Rect().BottomHalf().LeftHalf(), 135 );
	}
	generator->SetStartIndent( Part( 51, height ) );
	generator->SetEndIndent( Part( 51, height ) );
	generator->SetMaxJump( Part( 307, height ) );
	// 100 degrees is downwards with a slight lean to the left. The stem's first point is therefore
	// its head and its last point the heel, which the foot steps depend on.
	generator->SetDirection( 100 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetLinearity( Part( 256, height ) );
}

static void NativePatternC3084( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpStem( s, false );
}

// Rates the stem by itself. The two middle angles bound the good range and the outer two the
// limits: 70 to 130 is good, and beyond 40 or 160 the stem fails. The linearity limit is the one
// SetUpStem searches with, but here a stem that just reaches it is refused, unlike in the second
// pattern.
static void NativePatternC3085( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.Gaps( stem, stem->Length() )
		&& q.Test( max( stem->LeftLinearity(), stem->RightLinearity() ) < Part( 256, q.Height() ) )
		&& q.Direction( stem->Angle(), 40, 70, 130, 160 );
}

// Serves both patterns, as 3086 and 3108. It starts variable 0 with the stem's rectangle; the
// steps for foot, serif and arc merely widen that, so it has to run before them.
static void NativePatternC3086( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	q.Vars().Set( 0, stem->Rect() )
		&& q.Test( stem->Length() >= Part( 307, q.Height() ) )
		&& q.AtMost( LinearitySum( stem ), 122, 256 );
}

static CImageRect AroundHeel( const CSetupFrame& s )
{
	return newRect2( SafeRectLeftBottom( s.Rect() ), Part( 870, s.Width() ), Part( 512, s.Height() ) );
}

// Needs the stem to be found already. The foot may start at the stem's end or at a chain end on
// the stem near the lower left corner. Both callers add a third way, a start sought towards the
// left in the same corner box.
static void SetUpFootFromStem( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByHypothesisChainEnd( AroundHeel( s ), stem, CFit() );
	// The foot may meet the stem once, over at most 307/1024 of the stem's length. For a stem 100
	// long that is about 30.
	generator->AcceptSingleIntersections( stem, Part( 307, stem->TotalLength() ), 1 );
	generator->SetEndIndent( Part( 102, s.Width() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 256, s.Width() ) );
}

static void NativePatternC3087( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	s.SegmentGenerator()->LocalizeStartByDirection( AroundHeel( s ), 180 );
	SetUpFootFromStem( s );
}

// Serves both patterns, as 3088 and 3110. The range of angles is lopsided: a foot may fall to the
// right by up to 68 degrees at no cost, but rise by only 45.
static void NativePatternC3088( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto foot = q.Segment();
	q.Gaps( foot, foot->Length() )
		&& q.AtMost( foot->LeftLinearity(), 133, 256, q.Width() )
		&& q.AtMost( foot->RightLinearity(), 133, 256, q.Width() )
		&& q.Direction( foot->Angle(), -60, -45, 68, 90 );
}

// The foot starts near the stem, at about the level of its end. Its least lengths are parts of the stem's.
static void RateFoot( CQualityFrame& q, int shortest, int good )
{
	const auto foot = q.Segment(), stem = q.Segment( 1 );
	const auto vars = q.Vars();
	const CImagePoint start = foot->First(), end = foot->Last();
	// y grows downwards and the stem is followed down, so this is the level of its lower end.
	const int heel = stem->Last().y;
	CAll all;
	// Each step runs only if the one before it held, so variables 1 and 2 are set before they are
	// read. Distances from the stem are signed, hence abs. The start has to be much nearer the
	// stem than the end is: with the end 60 away, a start up to about 23 away is good and 30 is
	// the limit. The last step takes the turn from foot to stem: a level foot under a stem at 100
	// degrees gives 100, well within 70 to 143.
	vars.Widen( 0, foot )
		&& q.Take( all, RateNotPast( all, start.y, heel, LevelOnStem( stem, 1331 ), 512 )
			&& RateNotBefore( all, start.y, heel, LevelOnStem( stem, 512 ), 409 ) )
		&& q.Take( all, RateNotPast( all, end.y, heel, LevelOnStem( stem, 1792 ), 512 )
			&& RateNotBefore( all, end.y, heel, LevelOnStem( stem, 409 ), 512 ) )
		&& vars.Set( 1, stem->SignedDistanceToPoint( start ) )
		&& vars.Set( 2, stem->SignedDistanceToPoint( end ) )
		&& q.AtMost( abs( vars.Distance( 1 ) ), 389, 512, abs( vars.Distance( 2 ) ) )
		&& q.InRange( foot->Length(), shortest, good, 1525, 3584, stem->Length() )
		&& q.AtMost( abs( vars.Distance( 1 ) ), 256, 337, stem->Height() )
		&& q.Direction( AngleClockWise( foot->Angle(), stem->Angle() ), 30, 70, 143, 160 );
}

// With a stem 100 long, a foot must be about 7 long and is good from about 24. The second pattern
// asks for about 10 and 26.
static void NativePatternC3089( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateFoot( q, 71, 245 );
}

// Needs stem and foot. The serif is followed downwards, so it is its end that is sought around the
// end of the foot, within 204/1024 of the foot's length. An empty result is allowed, which is why
// NativePatternC3093 has to deal with an absent serif.
static void SetUpSerif( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto foot = s.Segment( 2 );
	generator->LocalizeEndByChainEnd( newRect3( foot->Last(), Part( 204, foot->Length() ) ) );
	generator->SetDirection( 110 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 128, s.Segment( 1 )->Height() ) );
}

static void NativePatternC3090( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpSerif( s );
}

static void NativePatternC3091( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.Gaps( serif, serif->Length() )
		&& q.Direction( serif->Angle(), 20, 43, 170, 170 )
		&& q.Test( serif->IsBareStart( 0 ) );
}

// The serif is short and straight, and comes down to the end of the foot: nearer than a fifth of the foot's length, or
// where that is allowed just as near.
static void RateSerif( CQualityFrame& q, bool allowsLimit )
{
	const auto serif = q.Segment(), stem = q.Segment( 1 ), foot = q.Segment( 2 );
	// For a foot 100 long the limit is about 19.9. A gap of just that size passes in the second
	// pattern and fails in the first; nothing else in this rating differs between them.
	const TDistance gap = DistanceBetweenPoints( foot->Last(), serif->Last() ), limit = Part( 204, foot->Length() );
	// The length is held against both foot and stem, and the stricter limit wins: with a foot of
	// 20 and a stem of 100 the limits are 50 and 60, so 50 counts. The serif must also start at
	// least a quarter of the stem's height below the stem's head, and is good from half.
	q.AtMost( serif->LeftLinearity(), 97, 128, stem->Height() )
		&& q.AtMost( serif->RightLinearity(), 97, 128, stem->Height() )
		&& q.Vars().Widen( 0, serif )
		&& q.Test( allowsLimit ? gap <= limit : gap < limit )
		&& RateNotBefore( q, serif->First().y, LevelOnStem( stem, 819 ), LevelOnStem( stem, 307 ), 768 )
		&& q.AtMost( serif->Length(), 2109, 2560, foot->Length() )
		&& q.AtLeast( LowerBy( serif->First(), stem->First() ), 256, 512, stem->Height() )
		&& q.AtMost( serif->Length(), 491, 614, stem->Length() )
		&& q.Direction( AngleClockWise( foot->Angle(), serif->Angle() ), 20, 60, 120, 140 );
}

static void NativePatternC3092( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateSerif( q, false );
}

// Without a serif the foot should not arch.
static void NativePatternC3093( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CAny any;
	// A serif that was found settles this. Otherwise the foot's left linearity is rated, good at 0
	// and at its limit at 102/1024, with a height penalty as the other way out.
	q.Take( any, any.Test( q.Segment().IsPresent() )
		|| any.AtMost( q.Segment( 2 )->LeftDimentionlessLinearity(), 0, 102 )
		|| TakeHeightPenalty( any, q, 921 ) );
}

// The mark ends near the top, around n/1024 of the character's width.
static void SetUpMark( const CSetupFrame& s, int place, int crossings )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// The place is 337 in the first pattern and 675 in the second, so about a third and two thirds
	// of the way across.
	generator->LocalizeEndByChainEnd(
		newRect2( s.GetMiddlePoint( place, 0 ), Part( 716, s.Width() ), Part( 665, s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->AcceptSingleIntersections( stem, Part( 256, stem->TotalLength() ), crossings );
	// RateShapeOfMark ends its range at the same 153/1024 of the diagonal. If one of the two is
	// changed, the other should follow, or arcs are found that are then refused, or good ones are
	// not sought.
	generator->SetStrictness( Part( 153, s.Rect().DiagonalLength() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->SetMaxJump( Part( 768, s.Rect().DiagonalLength() ) );
}

static void NativePatternC3094( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpMark( s, 337, 1 );
}

// Holds what the arcs of both patterns share. The result tells whether to go on: the first pattern
// adds a limit on direction, the second adds none.
static bool RateShapeOfMark( CQualityFrame& q )
{
	const auto mark = q.Arc();
	return q.Gaps( mark, mark->TotalLength() )
		&& q.Test( !mark->SelfCrossAtStart() )
		&& q.Test( !mark->SelfCrossAtEnd() )
		&& q.InRange( mark->Curvature(), -102, -102, 1740, 3072, SizeOfArc( mark ) )
		&& q.AtMost( mark->MaxStrictness(), 81, 153, q.Rect().DiagonalLength() );
}

static void NativePatternC3095( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfMark( q ) && q.Direction( TangentAngle( q.Arc() ), -100, -100, 120, 120 );
}

// Sets the variables. The mark is open and above the letter; its good sizes are parts of the letter's height.
static bool RateSizeOfMark( CQualityFrame& q, int smallest, int largest )
{
	const auto mark = q.Arc();
	const auto vars = q.Vars();
	// Stem and foot alone make up the letter here; a serif does not enlarge it.
	const CImageRect letter = RectUnion( q.Segment( 1 )->Rect(), q.Segment( 2 )->Rect() );
	// Variables 3 and 4 are set on the way, so callers may read them only after this returned
	// true. The last range tells how far the arc's bottom is above the letter's top, negative when
	// it hangs lower: for a letter 100 high, 42 below the top is still good and about 65 is the
	// limit.
	return vars.Widen( 0, mark )
		&& vars.Set( 3, q.Tools()->LineThicknessInRect( q.Frame() ) )
		&& vars.Set( 4, letter )
		&& q.InRange( mark->Rect().DiagonalLength(), 51, smallest, largest, 1792, SafeRectHeight( letter ) )
		&& q.AtLeast( preciseDistance( { mark->First(), mark->Last() } ), 256, 640, mark->Width() )
		&& q.InRange( LowerBy( letter.top, mark->Bottom() ), -665, -430, 1484, 1792, SafeRectHeight( letter ) );
}

static TDistance LargerSideOf( CImageRect rect )
{
	return max( SafeRectHeight( rect ), SafeRectWidth( rect ) );
}

// The mark is not far to either side of the letter. One that touches the stem is larger, has an end at its top, and
// should have none at its bottom.
static bool RatePlaceOfMark( CQualityFrame& q, CImageRect letter, TDistance leftReach )
{
	const auto mark = q.Arc();
	const int centre = CentreOf( mark ).x, middle = SafeRectCenter( letter ).x;
	const TDistance size = mark->Rect().DiagonalLength(), thickness = q.Vars().Distance( 3 );
	CAll all;
	CAny any;
	const auto isAtTop = [&]( CImagePoint end ) {
		return any.AtMost( preciseDistance( { mark->Top(), end } ), 122, 153, mark->Height() );
	};
	const auto rateOffBottom = [&]( CImagePoint end ) {
		return preciseDistance( { mark->Bottom(), end } ) > 0 || TakeHeightPenalty( all, q, 819 );
	};
	// The rating falls off from the letter's middle to both sides. For a letter from x = 100 to
	// 160 and 100 high, the middle is 130 and the right limit 260. The left limit is 0 in the
	// first pattern, which passes the larger side, and 40 in the second, which passes the width.
	// An arc on the stem needs one and a half line thicknesses, a free one just one.
	return q.Take( all, RateNotPast( all, centre, middle, letter.right + Round( LargerSideOf( letter ) ), 768 )
			&& RateNotBefore( all, centre, middle, letter.left - Round( leftReach ), 768 ) )
		&& ( hasCommonPoints( q.Segment( 1 ), mark )
			? q.Take( all, all.Test( size >= Part( 1536, thickness ) )
				&& all.Take( any, isAtTop( mark->First() ) || isAtTop( mark->Last() ) )
				&& rateOffBottom( mark->First() )
				&& rateOffBottom( mark->Last() ) )
			: q.Test( size >= thickness ) );
}

// Takes the straight line from the arc's start to its end, whatever its bend. A level arc over an
// upright stem gives 90 degrees, an arc along the stem about 0.
static TAngle TurnFromMarkToStem( const CQualityFrame& q )
{
	return AngleClockWise( SafeSegmentAngle( { q.Arc()->First(), q.Arc()->Last() } ), q.Segment( 1 )->Angle() );
}

// Touching the stem costs, and a flat mark then has to turn away from it.
static bool RateMarkOnStem( CQualityFrame& q )
{
	// A free arc passes at no cost. One on the stem pays first, and passes with a right linearity
	// of about a fifth or more; a flatter one must turn by 60 to 180 degrees, with no slack.
	return !hasCommonPoints( q.Segment( 1 ), q.Arc() ) || ( TakeHeightPenalty( q, q, 921 )
		&& ( q.Arc()->RightDimentionlessLinearity() >= Ratio( 204 )
			|| q.Direction( TurnFromMarkToStem( q ), 60, 60, 180, 180 ) ) );
}

static void NativePatternC3096( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Has to come first, as it sets the letter's rectangle and the thickness used below. When it
	// fails, those variables may not have been set, so the step ends here.
	if( !RateSizeOfMark( q, 194, 1105 ) ) {
		return;
	}
	const auto wedge = q.Arc();
	const CImageRect letter = q.Vars().Rect( 4 );
	CAny any;
	q.InRange( LowerBy( letter.top, wedge->Top() ), -256, -61, 2355, 2816, SafeRectHeight( letter ) )
		&& RatePlaceOfMark( q, letter, LargerSideOf( letter ) )
		&& q.Take( any, any.Direction( TurnFromMarkToStem( q ), 30, 45, 135, 150 ) || any.Constant( 512 )
			|| ( wedge->RightDimentionlessLinearity() >= Ratio( 307 )
				&& any.Direction( TurnFromMarkToStem( q ), 30, 60, 120, 150 ) ) )
		&& RateMarkOnStem( q );
}

// Serves both patterns, as 3097 and 3119. The line is put at the stem's top and not the arc's, and
// the flag tells whether the arc is clear of the stem.
static void NativePatternC3097( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 );
	const CImagePoint top = stem->Top();
	q.PlaceUpperBaseLine( top, !hasCommonPoints( stem, q.Arc( 4 ) ) );
}

// ---- The second pattern

static void NativePatternC3106( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpStem( s, true );
}

static void NativePatternC3107( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.Gaps( stem, stem->Length() )
		&& q.Test( max( stem->LeftLinearity(), stem->RightLinearity() ) <= Part( 256, q.Height() ) )
		&& q.Direction( stem->Angle(), 40, 70, 130, 160 );
}

static void NativePatternC3109( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFootFromStem( s );
	s.SegmentGenerator()->LocalizeStartByDirection( AroundHeel( s ), 180 );
	s.SegmentGenerator()->SetRelativeLinearity( Ratio( 716 ) );
}

// Both lower bounds are higher than in the first pattern, 102 and 266 instead of 71 and 245.
static void NativePatternC3111( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateFoot( q, 102, 266 );
}

static void NativePatternC3112( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpSerif( s );
	s.SegmentGenerator()->SetMaxJump( Part( 768, s.Rect().DiagonalLength() ) );
}

static void NativePatternC3113( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.Gaps( serif, serif->Length() )
		&& q.Test( serif->IsBareStart( 0 ) )
		&& q.Direction( serif->Angle(), 20, 43, 170, 170 );
}

static void NativePatternC3114( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateSerif( q, true );
}

static void NativePatternC3116( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpMark( s, 675, 2 );
}

static void NativePatternC3117( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfMark( q );
}

// A straight mark runs along the stem; a bent one, which costs, across it.
static void NativePatternC3118( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( !RateSizeOfMark( q, 235, 1157 ) ) {
		return;
	}
	const auto mark = q.Arc();
	const CImageRect letter = q.Vars().Rect( 4 );
	CAny any;
	CAll all;
	// Bends are split at 307/1024, and an arc of just that bend may be rated either way. A
	// straight one is good within 45 degrees of the stem's direction; a bent one is good from 60
	// to 162 degrees.
	q.AtLeast( LowerBy( letter.top, mark->Top() ), -256, -61, SafeRectHeight( letter ) )
		&& RatePlaceOfMark( q, letter, SafeRectWidth( letter ) )
		&& q.Take( any, ( mark->RightDimentionlessLinearity() <= Ratio( 307 )
				&& any.Direction( TurnFromMarkToStem( q ), -60, -45, 45, 60 ) )
			|| ( mark->RightDimentionlessLinearity() >= Ratio( 307 ) && any.Take( all, TakeHeightPenalty( all, q, 921 )
				&& all.Direction( TurnFromMarkToStem( q ), 30, 60, 162, 180 ) ) )
			|| any.Constant( 409 ) )
		&& RateMarkOnStem( q );
}

// Ties pattern numbers to functions. Numbers 3105, 3108, 3110, 3115 and 3119 reuse functions of
// the first pattern, so a change to one of those alters both. The extern is needed because a const
// at namespace level is otherwise local to its file.
extern const CNativePatterns Patterns = {
	{ 3083, NativePatternC3083 }, { 3084, NativePatternC3084 }, { 3085, NativePatternC3085 },
	{ 3086, NativePatternC3086 }, { 3087, NativePatternC3087 }, { 3088, NativePatternC3088 },
	{ 3089, NativePatternC3089 }, { 3090, NativePatternC3090 }, { 3091, NativePatternC3091 },
	{ 3092, NativePatternC3092 }, { 3093, NativePatternC3093 }, { 3094, NativePatternC3094 },
	{ 3095, NativePatternC3095 }, { 3096, NativePatternC3096 }, { 3097, NativePatternC3097 },
	{ 3105, NativePatternC3083 }, { 3106, NativePatternC3106 }, { 3107, NativePatternC3107 },
	{ 3108, NativePatternC3086 }, { 3109, NativePatternC3109 }, { 3110, NativePatternC3088 },
	{ 3111, NativePatternC3111 }, { 3112, NativePatternC3112 }, { 3113, NativePatternC3113 },
	{ 3114, NativePatternC3114 }, { 3115, NativePatternC3093 }, { 3116, NativePatternC3116 },
	{ 3117, NativePatternC3117 }, { 3118, NativePatternC3118 }, { 3119, NativePatternC3097 } };

} // namespace Native::C3083_CornersUnderArcs
