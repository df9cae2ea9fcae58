// A zigzag of base (1), diagonal (2) and top bar (3) under a dot (5), with an optional serif at the top bar (4), exit
// stroke (6) and loop at the lower corner (7).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedZigzags.h>

namespace Native::C3516_StraightZigzagUnderDot {

// Builds a straight zigzag from the bottom upwards, base, diagonal and top bar, and then judges
// the dot and the optional strokes against it. Searches are prepared by setups, shapes are rated
// Alone and positions InCompound, each reading earlier strokes by their number. The dot takes one
// of two paths: with a contour of its own it is rated by its distance from the letter, otherwise
// by how it stands on the top bar. Later steps look back at that dot to excuse a bar that does not
// start freely, to rate the exit stroke and to place the upper base line.
static void NativePatternC3519( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The larger measure wins, so a narrow character does not lower the limit too far. A width of
	// 50 and a height of 100 give about 20 and 30, hence 30.
	SetUpDiagonalToBase( s, max( Part( 409, s.Width() ), Part( 307, s.Height() ) ) );
}

static void NativePatternC3520( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfZigzagDiagonal( q, q.Segment()->Length() );
}

static void NativePatternC3521( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateDiagonalAgainstBase( q, 512, 140 );
}

static void NativePatternC3523( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfZigzagTop( q, 409 );
}

static void NativePatternC3524( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Segment 1 is the base, so this compares the bar with the base and not with the diagonal: the
	// two run within 45 degrees of each other, or 80 at the outer bounds.
	RateTopAgainstDiagonal( q )
		&& q.Direction( AngleClockWise( q.Segment( 1 )->Angle(), q.Segment()->Angle() ), -80, -45, 45, 80 );
}

static void NativePatternC3525( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpSerifOfZigzagTop( s, 307, 409 );
}

static void NativePatternC3528( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	const CImageRect frame = s.Frame();
	generator->SetMaxSize( max( Part( 512, s.FrameHeight() ), s.FrameWidth() ) );
	// The search area reaches from the frame's top left corner to about 70% along its right side.
	// Touching the diagonal or the bar is allowed because C3529 has a rating for dots that hang on
	// the letter.
	generator->LocalizeInRect( newRect( SafeRectLeftTop( frame ), GetMiddlePoint( frame.RightSide(), 716 ) ) );
	generator->AllowTouchingWith( s.Segment( 2 ) );
	generator->AllowTouchingWith( s.Segment( 3 ) );
}

// Rates a dot that has its own contour. Its lower edge may dip into the letter or float above it:
// for a letter 40 high the outer bounds are about 12 below the letter's top and 80 above it. A dot
// of a single pixel is refused.
static void RateFreeDotOverZigzag( CQualityFrame& q, CImageRect letter )
{
	const auto dot = q.Point();
	q.Test( letter.top > dot->SafeRect().top )
		&& q.Test( SafeRectWidth( dot->RasterRect() ) > Px( 1 ) || SafeRectHeight( dot->RasterRect() ) > Px( 1 ) )
		&& q.InRange( HigherBy( dot->SafeRect().bottom, letter.top ), -307, 102, 1536, 2048, SafeRectHeight( letter ) )
		&& q.InRange( RighterBy( SafeRectCenter( dot->Rect() ), letter.left ), -1024, -819, 1228, 1536,
			SafeRectWidth( letter ) )
		&& q.AtMost( dot->RasterRect().DiagonalLength(), 256, 460, q.Frame().DiagonalLength() );
}

// A dot that hangs on the letter stands up from its top bar.
static void RateAttachedDotOverZigzag( CQualityFrame& q, CImageRect letter )
{
	const auto dot = q.Point();
	const auto bar = q.Segment( 3 ), serif = q.Segment( 4 );
	const CImagePoint centre = SafeRectCenter( dot->Rect() );
	const TDistance size = dot->Rect().DiagonalLength();
	// Contact is graded. Touching the diagonal fails the test with 768, and so does touching the
	// bar with a dot smaller than two line thicknesses: at thickness 3, size 5 fails and size 6
	// does not. Touching both strokes fails the test with 512 as well. A serif may be touched only
	// if the bar is touched too.
	const bool onDiagonal = dot->HasCommonPointsWith( q.Segment( 2 ) ), onBar = dot->HasCommonPointsWith( bar );
	// The bar's negative side is the upper one when it runs to the right, so the dot's centre must
	// stand above it by more than a quarter of the dot's size, that is by more than 2 for a size
	// of 8.
	q.Test( dot->Height() > Px( 1 ) )
		&& q.Test( dot->Height() > Part( 512, dot->Width() ) )
		&& q.Test( letter.top > dot->SafeRect().top )
		&& q.AtMost( LowerBy( dot->SafeRect().top, q.Rect().top ), 0, 102, q.Height() )
		&& q.AtLeast( size, 1024, 1536, q.LineThickness() )
		&& q.AtMost( LowerBy( dot->SafeRect().bottom, letter.top ), 102, 337, SafeRectHeight( letter ) )
		&& q.InRange( RighterBy( centre, letter.left ), -512, -307, 1331, 1536, SafeRectWidth( letter ) )
		&& q.Test( -bar->SignedDistanceToPoint( centre ) > Part( 256, size ) )
		&& q.AtMost( size, 153, 358, q.Frame().DiagonalLength() )
		&& q.Test( !( onDiagonal || ( onBar && size < 2 * q.LineThickness() ) ), 768 )
		&& q.Test( !( onDiagonal && onBar ), 512 )
		&& q.Test( !serif.IsPresent() || onBar || !dot->HasCommonPointsWith( serif ) );
}

static void NativePatternC3529( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	// The serif is left out, so it cannot shift the letter's top or sides against which the dot is
	// measured.
	const CImageRect letter = RectUnion( q.Segment( 2 )->Rect(), q.Segment( 1 )->Rect(), q.Segment( 3 )->Rect() );
	q.ForGenerator().AtMost( RighterBy( SafeRectCenter( dot->Rect() ), SafeRectCenter( q.Rect() ) ), 0, 1536,
		q.Width() );
	if( dot->HasContour() ) {
		RateFreeDotOverZigzag( q, letter );
	} else {
		RateAttachedDotOverZigzag( q, letter );
	}
}

// A top bar without a serif should start freely. If it doesn't, the dot on its start is the best excuse.
static void NativePatternC3530( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto bar = q.Segment( 3 );
	// With a serif or a bare start nothing is rated here. Otherwise the dot counts as the reason
	// only if it has no own contour, touches the bar and reaches at least as far left as the bar's
	// start.
	if( !q.Segment( 4 ).IsPresent() && !bar->IsBareStart( 0 ) ) {
		q.Constant( 675 );
		q.Test( !dot->HasContour() && dot->HasCommonPointsWith( bar ) && dot->Rect().left <= bar->First().x, 512 );
	}
}

static void NativePatternC3533( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The contact between dot and exit stroke is passed as a function, so it is worked out only
	// when the rating calls for it.
	RateExitOfZigzag( q, [&] { return q.Point( 5 )->HasCommonPointsWith( q.Arc() ); } );
}

static void NativePatternC3535( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateLoopOfZigzag( q, q.Segment( 4 ), true );
}

static void NativePatternC3536( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.PlaceUpperBaseLine( TopOfStraightZigzag( q ), q.Point( 5 )->HasContour() );
}

// The numbers follow the order of the strokes. Patterns for the base and several setups are
// borrowed from other numbers, so their behaviour changes with those.
extern const CNativePatterns Patterns = {
	{ 3516, SameAs( 32 ) }, { 3517, SameAs( 3472 ) }, { 3518, SameAs( 3473 ) },
	{ 3519, NativePatternC3519 }, { 3520, NativePatternC3520 }, { 3521, NativePatternC3521 },
	{ 3522, SameAs( 3477 ) }, { 3523, NativePatternC3523 }, { 3524, NativePatternC3524 },
	{ 3525, NativePatternC3525 }, { 3526, SameAs( 3484 ) }, { 3527, SameAs( 3485 ) },
	{ 3528, NativePatternC3528 }, { 3529, NativePatternC3529 }, { 3530, NativePatternC3530 },
	{ 3531, SameAs( 3487 ) }, { 3532, SameAs( 3488 ) }, { 3533, NativePatternC3533 },
	{ 3534, SameAs( 3491 ) }, { 3535, NativePatternC3535 }, { 3536, NativePatternC3536 } };

} // namespace Native::C3516_StraightZigzagUnderDot
