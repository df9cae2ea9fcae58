// The end of a pattern of two arcs (1, 2) with a mark above them, which is an arc (3) or a segment (4), and with an
// optional arc (5) that leads into the second one.
// Variables: 0 the rectangle of the elements so far; 7 a point and 10 a way along the letter; 9 the letter's rectangle;
// 16 a segment along its top; 17 the thickness of a line; 18 the mark's centre; 19 and 20 the outline's ends at that
// height; 21 the mark's size.
#include <NativePatterns/ModuleC/Elements/ArcAndStemMeasures.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4543_MarkOverTwoArcs {

static void NativePatternC4543( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegmentGaps( q ) && RateEachDeviation( q, 389, 512, q.Width() )
		&& q.Direction( q.Segment()->Angle(), -120, -120, 120, 120 );
}

// The mark lies above the letter, at the top of the character.
static bool RateLevelOfMark( CQualityFrame& q )
{
	const auto mark = q.Linear();
	const CImageRect letter = q.Vars().Rect( 9 );
	const TDistance height = SafeRectHeight( letter ), rise = WholePixels( Part( 256, height ) );
	const int middle = GetMiddlePoint( q.Vars().Span( 16 ), 512 ).y;
	const int bottomLevel = letter.top - Round( rise ), topLevel = letter.top - Round( Part( 337, height ) );
	CAll all;
	return q.Take( all, RateNearLevel( all, mark->Bottom(), bottomLevel,
			512, LowerBy( middle + Round( Part( 153, height ) ), bottomLevel ), 512, 2 * height - rise ) )
		&& RateNotPast( q, mark->Top().y, topLevel, middle, 512 )
		&& q.Test( abs( LowerBy( mark->Top(), q.Rect().top ) ) <= Part( 204, q.Height() ) );
}

// A mark that touches the letter may not be tiny either.
static bool RateSizeOfMark( CQualityFrame& q )
{
	const auto mark = q.Linear();
	const TDistance size = mark->Rect().DiagonalLength(), letterSize = q.Vars().Rect( 9 ).DiagonalLength();
	return hasCommonPoints( mark, q.Arc( 2 ) ) || hasCommonPoints( mark, q.Arc( 1 ) )
		? q.InRange( size, 204, 256, 768, 1024, letterSize ) : q.AtMost( size, 737, 1024, letterSize );
}

// Leaves variables 17 to 21.
static void MeasureMark( const CQualityFrame& q )
{
	CImageTools* const tools = q.Tools();
	const auto mark = q.Linear();
	const auto vars = q.Vars();
	const CImageRect frame = q.Frame();
	vars.Set( 17, tools->LineThicknessInRect( frame ) );
	vars.Set( 18, CentreOf( mark ) );
	const int y = vars.Point( 18 ).y, half = Round( Part( 51, q.Width() ) );
	const CImageRect band = newRect( newPoint( frame.left, y - half ), newPoint( frame.right, y + half ) );
	vars.Set( 19, ContourPixelToImagePoint( tools->ExtremumInRect( band, 180 ) ) );
	vars.Set( 20, ContourPixelToImagePoint( tools->ExtremumInRect( band, 0 ) ) );
	vars.Set( 21, max( mark->Rect().DiagonalLength(), SafeSegmentWidth( { vars.Point( 19 ), vars.Point( 20 ) } ) ) );
}

// Every contact with the letter's arcs has its price.
static bool RateContactsOfMark( CQualityFrame& q )
{
	const auto mark = q.Linear();
	const auto first = q.Arc( 1 ), second = q.Arc( 2 );
	const auto prefer = [&]( bool holds, int price = 921 ) { return holds || Discount( q, q, price ); };
	const auto apart = [&]( CImagePoint a, CImagePoint b ) { return prefer( preciseDistance( { a, b } ) > 0 ); };
	return prefer( !hasCommonPoints( mark, second ) )
		&& prefer( !hasCommonPoints( mark, first ) )
		&& prefer( !( hasCommonPoints( mark, second ) && hasCommonPoints( mark, first ) ), 716 )
		&& apart( second->First(), mark->Last() )
		&& apart( first->First(), mark->Last() )
		&& apart( second->First(), mark->First() )
		&& apart( first->First(), mark->First() );
}

static void NativePatternC4544( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Linear();
	const auto vars = q.Vars();
	if( !( vars.Widen( 0, mark ) && RateLevelOfMark( q ) && RateSizeOfMark( q ) ) ) {
		return;
	}
	MeasureMark( q );

	const TDistance sunk = DistanceFromPointToSegment( mark->Bottom(), vars.Span( 16 ) );
	const CImageRect letter = vars.Rect( 9 );
	const int x = CentreOf( mark ).x, middle = SafeRectCenter( letter ).x, width = Round( SafeRectWidth( letter ) );
	CAny any;
	CAll all;
	q.Take( any, any.Take( all, all.AtMost( sunk, 0, 0, q.Arc( 2 )->Height() )
				&& all.AtLeast( vars.Distance( 21 ), 1024, 1024, vars.Distance( 17 ) ) )
			|| any.Take( all, all.AtLeast( sunk, 0, 0, q.Arc( 2 )->Height() )
				&& all.Test( mark->Rect().DiagonalLength() >= Part( 1536, vars.Distance( 17 ) ) ) ) )
		&& q.Take( all, RateNotPast( all, x, middle, letter.right + width, 768 )
			&& RateNotBefore( all, x, middle, letter.left - width, 768 ) )
		&& RateContactsOfMark( q );
}

// One form of the mark is there; the arc is the better one.
static void NativePatternC4545( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curvedMark = q.Arc( 3 );
	q.Test( curvedMark.IsPresent() || q.Linear().IsPresent() ) && ( curvedMark.IsPresent() || Discount( q, q, 972 ) );
}

static void NativePatternC4546( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto second = s.Arc( 2 );
	generator->IgnoreCircle();
	generator->LocalizeEndByChainEnd( newRect3( second->First(), second->Height() ) );
	generator->LocalizeEndByHypothesisStart( second );
	generator->LocalizeEndByHypothesisChainEnd( second->Rect().LeftHalf(), second, CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetWrongArcsAbility();
}

static void NativePatternC4547( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateArcGaps( q ) && RateArcDepth( q, -102, -102, 1177, 2048 )
		&& q.Direction( TangentAngle( q.Arc() ), -90, -90, 90, 90 );
}

// The lead-in ends on the way in variable 10, and starts off the second arc.
static void NativePatternC4548( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Linear();
	const auto second = q.Arc( 2 );
	const auto vars = q.Vars();
	if( !( vars.Widen( 0, lead )
		&& q.Test( vars.Linear( 10 )->DistanceTo( lead->Last() ) <= 0 )
		&& q.Test( second->DistanceTo( lead->First() ) > 0 ) ) )
	{
		return;
	}
	const CImagePoint centre = CentreOf( second );
	const TDistance drop = SafeSegmentHeight( { vars.Point( 7 ), second->Top() } );
	CAll all;
	q.Take( all, RateNearLevel( all, lead->First(), centre, 768, LowerBy( vars.Point( 7 ), centre ) + drop,
			512, LowerBy( centre, second->First() ) + second->Height() ) )
		&& RateNotPast( q, lead->Last().x, second->Left().x, centre.x, 768 )
		&& q.AtLeast( drop, 512, 512, lead->Height() );
}

// The first arc against the second, with its lead-in if there is one. That does not run into the mark.
static void NativePatternC4549( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Linear();
	const auto first = q.Arc( 1 ), second = q.Arc( 2 ), curvedMark = q.Arc( 3 );
	const auto straightMark = q.Segment( 4 );
	const TDistance height = second->Height();
	CAll all;
	const auto rateTop = [&]( int level, int freeBelow ) {
		return RateNearLevel( all, first->Top(), level, freeBelow, WholePixels( Part( 819, height ) ), 512, height );
	};
	if( !lead.IsPresent() ) {
		q.Take( all, all.InRange( first->Height(), Part( 204, height ), Part( 409, height ), Part( 2176, height ),
			Part( 2560, height ) )
			&& rateTop( q.Vars().Linear( 10 )->Top().y, 768 ) );
		return;
	}
	const TDistance whole = max( SafeSegmentHeight( { second->Bottom(), lead->Top() } ), height );
	q.Take( all, all.InRange( first->Height(), 204, 409, 2048, 2560, whole )
		&& rateTop( second->Bottom().y - Round( whole ), 512 ) )
		&& q.Test( !( ( curvedMark.IsPresent() || straightMark.IsPresent() )
			&& ( !curvedMark.IsPresent() || hasCommonPoints( curvedMark, lead ) )
			&& ( !straightMark.IsPresent() || hasCommonPoints( straightMark, lead ) ) ) );
}

// The upper base line. The outline counts unless the mark touches the letter.
static void NativePatternC4550( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto first = q.Arc( 1 ), second = q.Arc( 2 ), lead = q.Arc( 5 );
	const auto touches = [&]( const CLinearRef& mark ) {
		return mark.IsPresent() && ( hasCommonPoints( mark, second ) || hasCommonPoints( mark, first )
			|| ( lead.IsPresent() && hasCommonPoints( mark, lead ) ) );
	};
	const CImagePoint top = second->SafeRect().top > first->SafeRect().top ? first->Top() : second->Top();
	q.PlaceUpperBaseLine( top, !touches( q.Linear( 3 ) ) && !touches( q.Linear( 4 ) ) );
}

extern const CNativePatterns Patterns = {
	{ 4543, NativePatternC4543 }, { 4544, NativePatternC4544 }, { 4545, NativePatternC4545 },
	{ 4546, NativePatternC4546 }, { 4547, NativePatternC4547 }, { 4548, NativePatternC4548 },
	{ 4549, NativePatternC4549 }, { 4550, NativePatternC4550 } };

} // namespace Native::C4543_MarkOverTwoArcs
