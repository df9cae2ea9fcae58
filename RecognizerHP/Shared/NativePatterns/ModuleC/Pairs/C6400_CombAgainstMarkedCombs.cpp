// The first grapheme is a comb: a stem (1) with an upper (2), a middle (3) and a lower bar (4) on its right. It is told
// from combs and bowls under an accent or dots, from a comb with a tail, and from signs made of bars.
#include "FrameMeasures.h"
#include "RecurringRuns.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6400_CombAgainstMarkedCombs {

// Between the starts of the stem and the upper bar.
static TDistance CornerGap( const CCompoundRef& comb )
{
	return DistanceBetweenPoints( comb.Segment( 1 )->First(), comb.Segment( 2 )->First() );
}

// 17: recognisers, coverage, the bends of the comb's stem and upper bar, and the length of that accent of the other.
static void AddScoresAndAccent( CDiffFrame& d, int accent )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( { SegmentBend( h1, 1 ), SegmentBend( h1, 2 ) } );
	d.Add( h2.IsPresent() ? h2.Segment( accent )->Length() / d.LineThickness() : Undefined );
}

// 3: the accent's direction, the gap in the comb's upper corner, and the dent in the top.
static void AddAccentAndTop( CDiffFrame& d, int accent )
{
	const auto comb = d.Hypothesis( 3 );
	d.Add( SegmentAngle( d.Hypothesis( 4 ), accent ) );
	d.Add( comb.IsPresent() ? CornerGap( comb ) / d.LineThickness() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
}

// The second grapheme is a comb with an accent (5).
static void NativePatternC6400( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 2 ), accent = h2.Segment( 5 );
	const auto leadRules = [&]( int quality, int gap, TBacking backing ) {
		return d.Prefer( V1, d.Leads( V1, quality, gap, backing ) && CornerGap( h1 ) < d.LineThickness() )
			&& d.Lead( V2, quality, gap, backing );
	};
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !( leadRules( 819, 614, Majority ) && leadRules( 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) ) {
		return;
	}

	AddScoresAndAccent( d, 5 );
	if( h2.IsPresent() ) {
		const bool meetsStem = RunsInto( accent, stem ), meetsBar = RunsInto( accent, bar );
		d.Add( { meetsStem, meetsBar } );
		d.Add( meetsStem ? ClockwiseTurn( stem, accent ) : Undefined );
		d.Add( meetsBar ? ClockwiseTurn( bar, accent ) : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
	AddAccentAndTop( d, 5 );
	d.Add( UpCrashOf( tools->GetContourPart( TopHalfExtremum( d, 120 ), d.Extremum( -135 ) ), d.LineThickness() ) );
}

// The second grapheme: an arc (2) with an accent (3). The plane expects the test whether they meet twice.
static void NativePatternC6402( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), bar = h1.Segment( 2 ), accent = h2.Segment( 3 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	AddScoresAndAccent( d, 3 );
	const CFeature meetsArc = h2.IsPresent() ? RunsInto( accent, h2.Arc( 2 ) ) : Undefined;
	d.Add( { meetsArc, meetsArc } );
	const bool hasBoth = h1.IsPresent() && h2.IsPresent();
	d.Add( hasBoth && RunsInto( accent, stem ) ? ClockwiseTurn( stem, accent ) : Undefined );
	d.Add( hasBoth && ( RunsInto( accent, bar ) || accent->DestPointIndex() == bar->DestPointIndex() )
		? ClockwiseTurn( bar, accent ) : Undefined );
	AddAccentAndTop( d, 3 );
}

// The second grapheme has two optional dots (4, 5).
static void NativePatternC6403( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && h2.Point( 4 ).IsPresent() && h2.Point( 5 ).IsPresent() ) ) )
	{
		return;
	}

	AddBlackAndWhite( d, h1, h2 );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	AddSeparateDots( d, h2 );
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->Width() / d.Width() : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->Height() / d.Height() : Undefined );
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
}

// The black of the tail; 0 where it is mostly the comb's lower bar, or takes most of that bar.
static TDistance OwnTailLength( const CArcRef& tail, const CSegmentRef& bar )
{
	const auto common = commonPart( tail, bar );
	if( common->IsDefined() && ( common->TotalLength() > Part( 512, tail->TotalLength() )
		|| common->TotalLength() > Part( 512, bar->Length() ) ) )
	{
		return 0;
	}
	return tail->TotalLength() - tail->WhiteSegmentsLength();
}

// The second grapheme is a comb with an optional tail (5).
static void NativePatternC6404( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto tail = h2.Arc( 5 );
	if( !( d.Guard() && d.Sole( V2, Majority, 819 ) && d.Lead( V1, 307, 921, Unanimous )
		&& d.Lead( V2, 307, 614, Unanimous ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	if( h1.IsPresent() && h2.IsPresent() ) {
		const TDistance length = tail.IsPresent() ? OwnTailLength( tail, h1.Segment( 4 ) ) : Px( 0 );
		// The left linearity twice, and not the right one.
		d.Add( tail.IsPresent() && !tail->IsCircle()
			? tail->LeftDimentionlessLinearity() + tail->LeftDimentionlessLinearity() : Undefined );
		d.Add( length / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h1.IsPresent() ? stem->Height() / d.Height() : Undefined );
	const auto back = d.GetContourPart( 135, -135 );
	d.Add( back->IsDefined()
		? back->WhiteHillHeight( HasSegment( h1, 1 ) ? NormalizeAngle( stem->Angle() - 90 ) : 0 ) / d.FrameHeight()
		: Undefined );
}

// The second grapheme has no middle bar, and two optional strokes (2, 3).
static void NativePatternC6405( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto middle = h1.Segment( 3 );
	const auto hasStrokes = [&] { return HasSegment( h2, 2 ) && HasSegment( h2, 3 ); };
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.IsSole( V1, Unbacked, 204 ) && middle->Length() > Part( 409, d.Width() ) ) ) )
	{
		return;
	}
	// The angle between two long strokes decides nothing, but it has to be there.
	if( hasStrokes() && d.IsSole( V2, Unbacked, 153 )
		&& min( h2.Segment( 2 )->Length(), h2.Segment( 3 )->Length() ) > Part( 256, d.Height() ) )
	{
		ClockwiseTurn( h2, 2, 3 );
	}
	if( !( d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h1.IsPresent() ? middle->Length() / d.Width() : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->SignedDistanceToPoint( middle->First() ) / d.LineThickness() : Undefined );
	d.Add( hasStrokes() ? ClockwiseTurn( h2, 2, 3 ) : Undefined );
	const auto back = tools->GetContourPart( LeftHalfExtremum( d, 110 ), LeftHalfExtremum( d, -120 ) );
	d.Add( { DownCrashOf( back, d.FrameHeight() ), WhiteHillOf( back, 0, d.FrameWidth() ) } );
}

// The second grapheme: two arcs (1, 2).
static void NativePatternC6406( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( { SegmentRightBend( h1, 1 ), SegmentRightBend( h1, 4 ) } );
	const auto back = tools->GetContourPart( BottomHalfExtremum( d, 150 ), TopHalfExtremum( d, -150 ) );
	d.Add( LeftDeviationOf( back, d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// The second grapheme has an accent (4).
static void NativePatternC6408( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameWidth() ) );
	d.Add( { SegmentBend( h2, 4 ), SegmentAngle( h2, 4 ) } );
}

// Against separate bars: the contours above n/1024 of the frame's width count. Then 17: recognisers and coverage.
static bool RulesAgainstBars( CDiffFrame& d, int n )
{
	if( !d.Guard() ) {
		return false;
	}
	AddVoteAndContours( d, Part( n, d.FrameWidth() ) );
	if( !ConfidenceRules( d ) ) {
		return false;
	}
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	return true;
}

static void NativePatternC6410( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !RulesAgainstBars( d, 512 ) ) {
		return;
	}

	const CImageRect left = d.Rect().LeftHalf();
	d.Add( h1.IsPresent() ? whiteLengthInRect( h1, left ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, left ) / d.Height() : Undefined );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
}

static void NativePatternC6411( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !RulesAgainstBars( d, 256 ) ) {
		return;
	}

	d.Add( LowerBy( d.Extremum( -145 ), d.Extremum( 150 ) ) / d.FrameHeight() );
	d.Add( SegmentLeftBend( h2, 2 ) );
}

static void NativePatternC6412( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( UpperHalfOutline( d ), -90, d.LineThickness() ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
}

extern const CNativePatterns Patterns = {
	{ 6400, NativePatternC6400 }, { 6401, SameAs( 6378 ) }, { 6402, NativePatternC6402 },
	{ 6403, NativePatternC6403 }, { 6404, NativePatternC6404 }, { 6405, NativePatternC6405 },
	{ 6406, NativePatternC6406 }, { 6407, SameAs( 5410 ) }, { 6408, NativePatternC6408 }, { 6409, SameAs( 5494 ) },
	{ 6410, NativePatternC6410 }, { 6411, NativePatternC6411 }, { 6412, NativePatternC6412 } };

} // namespace Native::C6400_CombAgainstMarkedCombs
