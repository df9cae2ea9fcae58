// Pairs of tall narrow signs, such as braces and upright bars, told from letters and from each other by what stands
// out from their sides.
#include "MarkedStrokes.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7916_BracesAndBars {

// The contour count is added before ConfidenceRules runs, so it is recorded even when those rules
// decide. The scores, the cover and the last three measures follow only while the pair is still
// undecided.
static void NativePatternC7916( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Part( 256, d.FrameWidth() ) ) );
	if( ConfidenceRules( d ) ) {
		AddRecognisersThenCover( d );
		d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), UpCrashOf( d.GetContourPart( 135, -120 ), d.FrameWidth() ) } );
	}
}

static void NativePatternC7917( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The && chain stops at the first rule that decides. A lead of the first variant counts only
	// when the vote is not negative, while the second variant needs no such backing.
	if( ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() >= 0 )
		&& d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) )
	{
		// Contour parts run clockwise in the image, where 90 points down: 135 to -135 climbs the
		// left side. Swapping the two angles would select the rest of the outline.
		d.Add( BlackHillOf( d.GetContourPart( 135, -135 ), 180, d.FrameWidth() ) );
	}
}

static void NativePatternC7918( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d ) ) ) {
		return;
	}
	d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	AddCoveredOrUndefined( d );
	d.AddQualities();
	d.AddConfidences();
	// The difference is signed, so its operands must stay in this order.
	d.Add( d.Contour( V1 ) - d.Contour( V2 ) );
	d.AddDiffLevels();
}

static void NativePatternC7919( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) {
		d.AddStandard( h1, h2 );
		// The arc is dereferenced only after HasFoundArc confirms it. Otherwise Undefined holds
		// the feature's place.
		d.Add( HasFoundArc( h1, 3 ) ? AboveBaseLine( d, h1.Arc( 3 )->SafeRect().bottom ) / d.Height() : Undefined );
	}
}

static void NativePatternC7920( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidences( d ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	d.Add( BlackHillOf( d.GetContourPart( -45, 45 ), 0, d.FrameWidth() ) );
	d.Add( { FirstArcTurn( d, h1, false ), ArcTurn( d, h1, 2, d.LineThickness(), false ) } );
	d.Add( d.FrameWidth() / d.FrameHeight() );
}

// The sides of the lowest contour: both where it fills the frame, the right one where it fills more than half.
static void NativePatternC7921( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	const TDistance height = d.FrameHeight();
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 819 ) ) {
		// These are the leftmost points of the bottom and top three tenths of the frame. The part
		// starts at the lower one because the left side is followed upwards.
		const CContourPixel lower = body->ExtremumInRect( 180, RelativeRect( d.Frame(), 0, 716, 1024, 1024 ) );
		const CContourPixel upper = body->ExtremumInRect( 180, RelativeRect( d.Frame(), 0, 0, 1024, 307 ) );
		d.Add( BlackHillOf( d.Tools()->GetContourPart( lower, upper ), 180, height ) );
		d.Add( WhiteHillCountOf( SideOf( d, body, -90, 90 ), 180, Part( 102, height ) ) );
	} else {
		d.AddUndefined( 2 );
	}
	// In a frame 100 high, a body of 85 fills the first two features, one of 60 only this one, and
	// one of 40 none. The places stay the same in each case.
	d.Add( body->Height() < Part( 819, height ) && IsTallerThan( d, body, 512 )
		? WhiteHillOf( SideOf( d, body, -80, 80 ), 180, height ) : Undefined );
}

static void NativePatternC7923( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );

	// A long bar that leaves the start of the stem at a right angle decides late.
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	// The sector lies 85 to 95 degrees below the stem's angle: for a stem pointing down at 90, the
	// bar must point between -5 and 5, to the right. IsPresent is tested before the bar is read.
	if( !d.Prefer( V2, d.Quality( V2 ) > Ratio( 665 ) && d.Quality( V1 ) < d.Quality( V2 )
		&& bar.IsPresent() && bar->SourcePointIndex() == stem->SourcePointIndex()
		&& IsInSector( bar->Angle(), NormalizeAngle( stem->Angle() - 95 ), NormalizeAngle( stem->Angle() - 85 ) )
		&& bar->Length() > 2 * d.LineThickness() ) )
	{
		return;
	}
	const TDistance span = SpanOfTop( d );
	const CReciprocal perLine( d.LineThickness() );
	d.Add( span * perLine );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( top->IsDefined() ? top->ConvexityUpCrash() * perLine : Undefined );
	d.Add( HasSegment( h2, 3 ) ? stem->DistanceTo( bar->Last() ) * perLine : Undefined );
	d.Add( SegmentRightBend( h1, 1 ) );
}

// The table binds each number to its function. 7922 has no function here and refers to 5310
// instead.
extern const CNativePatterns Patterns = {
	{ 7916, NativePatternC7916 }, { 7917, NativePatternC7917 }, { 7918, NativePatternC7918 },
	{ 7919, NativePatternC7919 }, { 7920, NativePatternC7920 }, { 7921, NativePatternC7921 }, { 7922, SameAs( 5310 ) },
	{ 7923, NativePatternC7923 } };

} // namespace Native::C7916_BracesAndBars
