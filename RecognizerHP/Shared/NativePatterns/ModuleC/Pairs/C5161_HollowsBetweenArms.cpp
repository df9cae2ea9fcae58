// Pairs told apart by the hollows between the corners of the outline, and by the angles and joints of their strokes.
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5161_HollowsBetweenArms {

// 14: the scores, the covered shares, and the black of the first hypothesis alone.
static void AddScoresAndFirstsBlack( CDiffFrame& d )
{
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
}

static void NativePatternC5161( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndFirstsBlack( d );
	const CContourPixel right = d.Extremum( -45 ), left = d.Extremum( -135 );
	d.Add( RightDeviationOf( d.Tools()->GetContourPart( left, right ), d.FrameHeight() ) );
	d.Add( RighterBy( right, left ) / d.FrameWidth() );
	d.Add( ClockwiseTurn( d.Hypothesis( 4 ), 2, 1 ) );
}

// The hollows on the right and on the left, then those below and above together.
static void NativePatternC5162( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndFirstsBlack( d );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	const auto top = d.GetContourPart( -135, -45 ), bottom = d.GetContourPart( 45, 135 );
	d.Add( top->IsDefined() && bottom->IsDefined()
		? ( bottom->WhiteHillHeight( -90 ) + top->WhiteHillHeight( 90 ) ) / d.FrameHeight() : Undefined );
}

static void NativePatternC5163( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	const auto top = d.Tools()->GetContourPart( TopHalfExtremum( d, -150 ), TopHalfExtremum( d, -30 ) );
	d.Add( UpCrashOf( top, d.FrameHeight() ) );
}

// Counts the arms to the left and upwards of the contour that is met from the right, a little below the middle.
static void NativePatternC5164( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndFirstsBlack( d );
	const CImageLine leftwards( GetMiddlePoint( d.Frame().RightSide(), 614 ), 180 );
	CConnectedContour* const body = tools->GetContour( tools->FindContourPixelFromWhiteToBlack( leftwards ) );
	if( !body->IsDefined() || body->Height() <= Part( 409, d.FrameHeight() ) ) {
		d.AddUndefined( 2 );
		return;
	}
	const auto addArms = [&]( TDirection from, TDirection to, TDirection direction ) {
		const auto side = tools->GetContourPart( body->Extremum( from ), body->Extremum( to ) );
		d.Add( side->IsDefined() ? side->NumberOfBlackHills( direction, Part( 1536, d.LineThickness() ) ) : Undefined );
	};
	addArms( 90, -100, 180 );
	addArms( -175, -30, -90 );
}

// A clear lead of the second variant does not count when its sixth element is there and nearly straight.
static void NativePatternC5165( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 6 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 )
			&& ( !arc.IsPresent() || arc->LeftDimentionlessLinearity() > Ratio( 153 ) ) )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.White( h1, h2 ) );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	d.Add( ClockwiseTurn( h1, 1, 2 ) );
	d.Add( h2.IsPresent() && arc.IsPresent() ? arc->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC5166( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	if( !h2.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	const auto arc = h2.Arc( 8 );
	d.Add( arc->Width() / d.Width() );
	d.Add( arc->LeftDimentionlessLinearity() - arc->RightDimentionlessLinearity() );
	d.Add( TangentAngle( arc ) );
	d.Add( d.Turn( arc, d.LineThickness(), false ) );
	d.Add( h2.Segment( 2 )->Angle() );
}

// The hollow above, then the one below.
static void NativePatternC5167( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
}

// The hollow below, then the one above.
static void NativePatternC5168( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
}

// 3: the black of the second hypothesis alone, that of the first, the gaps of the second alone. Without the first
// hypothesis black and white change places: the gaps of the second come first, the black that it leaves last.
static void AddDifferencesOrRests( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const bool isSecondAlone = h2.IsPresent() && !h1.IsPresent();
	d.Add( isSecondAlone ? whiteLengthInRect( h2, d.Rect() ) / d.Height() : d.Black( h2, h1 ) );
	d.Add( d.BlackOrRest( h1, h2, h1, d.Height() ) );
	d.Add( isSecondAlone ? blackRemainderInRect( h2, d.Rect() ) / d.Height() : d.White( h2, h1 ) );
}

static void NativePatternC5169( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddDifferencesOrRests( d );
}

// How the two arcs of the first hypothesis join its stem.
static void NativePatternC5170( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddDifferencesOrRests( d );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
	if( !h1.IsPresent() ) {
		d.AddUndefined( 4 );
		return;
	}
	const auto stem = h1.Segment( 1 );
	const auto upper = h1.Arc( 3 ), lower = h1.Arc( 4 );
	d.Add( upper->HasPoint( stem->First() ) );
	d.Add( lower->HasPoint( stem->Last() ) );
	d.Add( stem->SignedDistanceToPoint( upper->Left() ) / d.Width() );
	d.Add( h1.Segment( 2 ).IsPresent() );
}

extern const CNativePatterns Patterns = {
	{ 5161, NativePatternC5161 }, { 5162, NativePatternC5162 }, { 5163, NativePatternC5163 },
	{ 5164, NativePatternC5164 }, { 5165, NativePatternC5165 }, { 5166, NativePatternC5166 },
	{ 5167, NativePatternC5167 }, { 5168, NativePatternC5168 }, { 5169, NativePatternC5169 },
	{ 5170, NativePatternC5170 } };

} // namespace Native::C5161_HollowsBetweenArms
