// The first grapheme is an open arc (1) with two optional segments (2, 3) at its lower end, a spur. It is told from
// other curved shapes by the evenness of the arc, the size of the spur and the dents of the outline.
#include "StrokeFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6477_SpurredArcAgainstCurves {

// Measures how evenly an arc is drawn, how its spur sits and how the outline is dented, to choose
// between hypothesis 3 and hypothesis 4. A guard and rules come first and can end a function; the
// features that follow are appended to one shared CDiffFrame, so their order matters. In 6479 and
// 6483 the vote and contour values are added between the guard and the rules, and 6480 can still
// prefer V1 after its last feature. Absent strokes are replaced by an equal number of Undefined.
static void NativePatternC6477( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), bowl = h2.Arc( 4 );
	// V2 is preferred only with a good quality against a very poor V1, and these tests stand first
	// so that the strokes are measured last. Little ink may be left over, no length may lie on
	// white, and the bowl must be curved enough.
	if( !( d.Guard() && WeightsRules( d, { .SoleAbove = 0 } )
		&& d.Prefer( V2, d.Quality( V2 ) > Ratio( 512 ) && d.Quality( V1 ) < Ratio( 10 )
			&& blackRemainderInRect( h2, d.Rect() ) < d.LineThickness() && whiteLengthInRect( h2, d.Rect() ) == 0
			&& bowl->RightDimentionlessLinearity() > Ratio( 409 ) ) ) )
	{
		return;
	}

	AddFullComparison( d );
	d.Add( d.Tools()->NumberOfContours( Px( 3 ) ) );
	AddSeparateContours( d, 120, -80 );
	// The bowl is compared with the second grapheme's own first segment, so the size of the
	// writing cancels out: 20 against 50 gives 0.4.
	d.Add( h2.IsPresent() ? bowl->Height() / h2.Segment( 1 )->Height() : Undefined );
	d.Add( h1.IsPresent() ? arc->GetStartPart( arc->Bottom() )->MaxStrictness() / d.LineThickness() : Undefined );
	d.Add( HasSegment( h1, 2 ) ? h1.Segment( 2 )->Angle() : Undefined );
	d.Add( TangentAngleOfArc( h2, 4 ) );
	d.Add( FirstArcTurn( d, h1, false ) );
}

// The rules are uneven: either variant may lead by majority, but the unanimous lead is for V1. The
// standard features suffice, with no measure of single strokes.
static void NativePatternC6478( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 409, Unanimous )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
}

static void NativePatternC6479( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// These values go in before the rules, so they are present even when the rules end the
	// function. Moving the call below them would lose that.
	AddVoteAndContours( d, Px( 2 ) );
	if( !WeightsRules( d, { .Gap = 102 } ) ) {
		return;
	}

	AddCoveredOr0( d );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Width() ) );
	// One value is added either way, for the top half and in widths: the ink between the two
	// hypotheses if the first exists, otherwise the ink the second leaves over. With neither, it
	// is Undefined.
	if( h1.IsPresent() ) {
		d.Add( d.Black( h1, h2, d.Rect().TopHalf(), d.Width() ) );
	} else {
		d.Add( h2.IsPresent() ? blackRemainderInRect( h2, d.Rect().TopHalf() ) / d.Width() : Undefined );
	}
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Width() ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 307 ) ) {
		// The upper right corner ends the top stretch and starts the right one, so the two
		// features meet at one pixel without a gap or an overlap.
		const CContourPixel corner = body->Extremum( -45 );
		d.Add( WhiteHillOf( d.Tools()->GetContourPart( corner, body->Extremum( 45 ) ), 180, body->Height() ) );
		d.Add( UpCrashOf( d.Tools()->GetContourPart( body->Extremum( -135 ), corner ), body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.AddRecognisers();
}

static void NativePatternC6480( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), upper = h2.Arc( 1 ), lower = h2.Arc( 2 );
	const auto spur = h1.Segment( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V2, Unanimous ) ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 100, -100 ), d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	if( h2.IsPresent() ) {
		d.Add( { TangentAngle( lower ), lower->LeftDimentionlessLinearity(),
			LowerBy( upper->Top(), lower->Top() ) / d.Height(), upper->TotalStrictness() / upper->Width() } );
	} else {
		d.AddUndefined( 4 );
	}
	const bool hasSpur = HasSegment( h1, 2 );
	// Point indexes are compared, so the ends must be the same point, not merely near. Undefined
	// keeps a missing spur distinct from one that ends elsewhere.
	d.Add( hasSpur ? arc->DestPointIndex() == spur->DestPointIndex() : Undefined );
	d.Add( hasSpur ? LeftwardBend( spur ) : Undefined );
	d.Add( SegmentPresence( h1, 3 ) );
	// The overhang has a meaning only if the spur runs through the arc's end. Otherwise one
	// placeholder is added, and the return also skips the late preference for V1.
	if( !( hasSpur && spur->HasPoint( arc->Last() ) ) ) {
		d.Add( Undefined );
		return;
	}
	const TDistance overhang = DistanceBetweenPoints( arc->Last(), spur->Last() );
	// An overhang of 6 on a spur of 24 gives 0.25; a spur that stops at the arc's end gives 0.
	d.Add( overhang / spur->Length() );
	// The overhang must exceed the line thickness in both cases. Then either a majority lead or a
	// better quality together with a vote of exactly 3 is enough.
	d.Prefer( V1, overhang > d.LineThickness()
		&& ( d.Leads( V1, 307, 204, Majority ) || ( d.Quality( V1 ) > d.Quality( V2 ) && d.Vote() == 3 ) ) );
}

static void NativePatternC6481( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto stroke = h2.Vars().Segment( 0 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddStandardWithoutLevels( d );
	// The height is tested before the division, as a flat arc would give a zero divisor. The
	// result is 0 when the arc ends at its lowest level.
	d.Add( h1.IsPresent() && arc->Height() > 0
		? LowerBy( arc->SafeRect().bottom, arc->Last() ) / arc->Height() : Undefined );
	if( h2.IsPresent() ) {
		d.Add( { DistanceBetweenPoints( h2.Arc( 3 )->First(), stroke->First() ) / d.Height(),
			stroke->LeftLinearity() / d.Height(), stroke->Width() / d.Width(), stroke->Height() / d.Height() } );
	} else {
		d.AddUndefined( 4 );
	}
}

static void NativePatternC6482( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	// The segments are tested independently, so the second is measured even if the first is
	// missing, and two features are added in any case.
	for( const int spur : { 2, 3 } ) {
		d.Add( HasSegment( h1, spur ) ? h1.Segment( spur )->Length() / d.LineThickness() : Undefined );
	}
	d.Add( h1.IsPresent() ? LowerBy( arc->Bottom(), arc->Last() ) / arc->Height() : Undefined );
}

static void NativePatternC6483( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Segment( 3 ), h2.Arc( 1 ) ) : Undefined );
}

static void NativePatternC6484( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( HollowFromAbove( d ) );
	// Zero when the upper right extremum touches the top of the frame; 12 pixels below it in a
	// frame 60 high give 0.2.
	d.Add( LowerBy( d.Extremum( -45 ), d.Frame().top ) / d.FrameHeight() );
}

static void NativePatternC6485( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddStandardWithoutLevels( d );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
	// Zero when the arc itself reaches the top; a larger value means that something else stands
	// above it.
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 1 )->SafeRect().top, d.Rect().top ) / d.LineThickness() : Undefined );
}

static void NativePatternC6486( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// The right corners are set against the left ones, first at the bottom, then at the top. The
	// next four features go round the outline: bottom, top, left and right.
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameWidth() );
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameWidth() );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
	if( h2.IsPresent() ) {
		const auto alternatives = h2.Compound( 4 );
		// The second arc is taken when it is present, otherwise the first. Width and height are
		// both divided by the height, so the arc's proportions survive: 30 by 20 at a height of 50
		// gives 0.6 and 0.4.
		const auto arc = alternatives.Arc( alternatives.Arc( 2 ).IsPresent() ? 2 : 1 );
		d.Add( { arc->Width() / d.Height(), arc->Height() / d.Height() } );
	} else {
		d.AddUndefined( 2 );
	}
}

// The number in an entry has to match its function, since the compiler accepts any pairing of the
// same signature.
extern const CNativePatterns Patterns = {
	{ 6477, NativePatternC6477 }, { 6478, NativePatternC6478 }, { 6479, NativePatternC6479 },
	{ 6480, NativePatternC6480 }, { 6481, NativePatternC6481 }, { 6482, NativePatternC6482 },
	{ 6483, NativePatternC6483 }, { 6484, NativePatternC6484 }, { 6485, NativePatternC6485 },
	{ 6486, NativePatternC6486 } };

} // namespace Native::C6477_SpurredArcAgainstCurves
