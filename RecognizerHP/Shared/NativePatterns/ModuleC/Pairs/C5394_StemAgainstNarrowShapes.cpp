// Pairs whose first grapheme is a stem (element 1) that may have a flag (2), against brackets, shapes of several arcs
// and shapes of several contours; and the function for any pair that has no measures of its own.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5394_StemAgainstNarrowShapes {

// The bulge of the left side. Needs no structural results.
static void NativePatternC5394( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.RectGuard() && TwoWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	const CContourPixel top = TopHalfExtremum( d, -150 );
	const CContourPixel bottom = BottomHalfExtremum( d, 150 );
	d.Add( LeftExcessOf( tools->GetContourPart( bottom, top ), d.FrameHeight() ) );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	AddCoveredOrUndefined( d );
	d.AddQualities();
	d.AddConfidences();
}

// Against a segment (2) and an arc (8).
static void NativePatternC5395( CProgramState& state, CTypifiedObjectBase* out )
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
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( LeftExcessOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	if( h2.IsPresent() ) {
		const auto arc = h2.Arc( 8 );
		d.Add( arc->Width() / d.Width() );
		d.Add( arc->LeftDimentionlessLinearity() - arc->RightDimentionlessLinearity() );
		d.Add( TangentAngle( arc ) );
		d.Add( d.Turn( arc, d.LineThickness(), false ) );
		d.Add( h2.Segment( 2 )->Angle() );
	} else {
		d.AddUndefined( 5 );
	}
}

// Against a segment (2) that an arc (6) may continue.
static void NativePatternC5396( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 6 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	d.Add( { d.WhiteOrGaps( h1, h2, h1, d.Height() ), d.BlackOrRest( h2, h1, h1, d.Height() ) } );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->DestPointIndex() == arc->SourcePointIndex() : Undefined );
	d.Add( h2.IsPresent() ? LinearitySum( arc ) : Undefined );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 1 ) ) : Undefined );
}

// The bounds of its backed lead are inclusive.
static void NativePatternC5397( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	AddBlackOrOwnRest( d, h1, h2 );
	AddScores( d );
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( { covered1, covered2, covered1 - covered2 } );
}

// Against a grapheme of several contours, which also gets every character without a width.
static void NativePatternC5398( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto contours = [&]( TDistance height ) { return tools->NumberOfContours( Part( 102, height ) ); };
	if( !( d.HeightGuard() && d.Prefer( V2, d.Width() == 0 ) && d.StructGuard() ) ) {
		return;
	}
	d.AddVote();
	if( !( d.Lead( V1, 819, 716, Majority )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && contours( d.FrameHeight() ) >= 2 && d.Vote() < 0 )
		&& d.Lead( V1, 307, 409, Unanimous )
		&& d.Lead( V2, 307, 358, Unanimous )
		&& d.Prefer( V1, ( d.Quality( V1 ) > Ratio( 204 ) || contours( d.FrameHeight() ) == 1 )
			&& d.IsSole( V1, Weights ) )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	d.Add( d.Width() / d.Height() );
	d.Add( contours( d.Height() ) );
	d.Add( d.LineThickness() / d.Width() );

	// The slant of a straight way from top to bottom decides nothing, but the errors of measuring it count.
	const auto way = tools->GetShortestWay( d.At( tools->VectorExtremumInRect( d.Rect(), -90 ) ),
		d.At( tools->VectorExtremumInRect( d.Rect(), 90 ) ) );
	if( way->IsDefined() && way->LeftLinearity() + way->RightLinearity() < Part( 102, d.Height() ) ) {
		SafeSegmentAngle( { way->First(), way->Last() } );
	}
}

// The rules backed by the weights, the recognisers, and how much of the image each hypothesis explains. 17 features.
static bool CompareCoverage( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return false;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	return true;
}

// Against two arcs.
static void NativePatternC5399( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !CompareCoverage( d ) ) {
		return;
	}
	d.Add( h2.IsPresent() ? LowerBy( first->First(), second->Extremum( -60 ) ) / first->Height() : Undefined );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 1 ) ) : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 135, -60 ), d.LineThickness() ) );
}

// The vote, rules in which the first variant needs the wider gap, the black that each hypothesis has alone, and the
// covered shares. 5 features.
static bool OpenAgainstFirst( CDiffFrame& d, int firstGap )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = firstGap, .SoleAbove = 0 } ) ) ) {
		return false;
	}
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	return true;
}

static void NativePatternC5400( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenAgainstFirst( d, 409 ) ) {
		return;
	}
	AddScores( d );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

// Against a grapheme with much ink and two optional arcs (3, 10): how far they overlap in height.
static void NativePatternC5401( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto upper = h2.Arc( 10 ), lower = h2.Arc( 3 );
	if( !OpenAgainstFirst( d, 256 ) ) {
		return;
	}
	d.Add( h2.IsPresent() && upper.IsPresent() && lower.IsPresent()
		? LowerBy( upper->SafeRect().bottom, lower->SafeRect().top ) / d.Height() : Undefined );
	d.Add( d.Width() / d.Height() );
	d.Add( d.LineThickness() / d.Width() );
	d.Add( d.Tools()->UniverseObject()->BlackSegmentsLength() / d.Height() );
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -120 ) ) / d.LineThickness() );
}

// The coverage, and the slants of a segment of each grapheme. Of three struct patterns the last is not looked at.
// 19 features.
static bool CompareSlants( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !CompareCoverage( d ) ) {
		return false;
	}
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->Angle() : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->Angle() : Undefined );
	return true;
}

static void NativePatternC5402( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	CompareSlants( d );
}

// Also whether the top and the bottom lie on different contours.
static void NativePatternC5403( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( !CompareSlants( d ) ) {
		return;
	}
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) );
}

// Serves many pairs: it looks at no element.
static void NativePatternC5404( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( 819, 819, Majority ) && WeakMixedRules( d ) ) ) {
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
}

// A good stem with its flag in one contour wins whatever the vote.
static void NativePatternC5406( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	if( !( d.Prefer( V1, d.Quality( V1 ) > Ratio( 634 ) && d.Quality( V2 ) < Ratio( 35 ) && contours == 1
			&& flag.IsPresent() )
		&& VoteRules( d, { .SoleAbove = 0 } ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const bool hasFlag = h1.IsPresent() && flag.IsPresent();
	d.Add( hasFlag ? LinearitySum( flag ) : Undefined );
	d.Add( hasFlag ? stem->HasPoint( flag->Last() ) : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -135, 60 ), d.LineThickness() ) );
}

extern const CNativePatterns Patterns = {
	{ 5394, NativePatternC5394 }, { 5395, NativePatternC5395 }, { 5396, NativePatternC5396 },
	{ 5397, NativePatternC5397 }, { 5398, NativePatternC5398 }, { 5399, NativePatternC5399 },
	{ 5400, NativePatternC5400 }, { 5401, NativePatternC5401 }, { 5402, NativePatternC5402 },
	{ 5403, NativePatternC5403 }, { 5404, NativePatternC5404 }, { 5405, SameAs( 5393 ) },
	{ 5406, NativePatternC5406 } };

} // namespace Native::C5394_StemAgainstNarrowShapes
