// The first grapheme is a stem (1) with an upper (2) and a lower arm (3), both arcs, on its right. It is told from
// letters with a tail, a hook or a mark, and from others of a stem with bowls.
#include "StrokeFeatures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C6707_ArmedStemAgainstTailedLetters {

// Each method here separates one pair of candidates. It opens a CDiffFrame on the state and the
// output, takes hypothesis 3 for the first grapheme and 4 for the second, and runs its guards and
// rules. As soon as one of them returns false the method ends; otherwise it adds features to the
// frame in a fixed order. The frame is what the helpers share, so the order of their calls is the
// order of the features. A value that can't be measured is added as Undefined, which keeps the
// later features in their places.
static void NativePatternC6707( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 3 );
	if( !GuardedWideRules( d, 0, 102 ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
	// The longest jump as a share of the whole arc: a jump of 5 in an arc of length 50 gives 0.1.
	// Both the hypothesis and its arc have to be there before the arc is read.
	d.Add( h2.IsPresent() && arc.IsPresent() ? arc->MaxJumpLength() / arc->TotalLength() : Undefined );
}

static void NativePatternC6708( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The chain stops at the first rule that returns false, so the strict leads come first and the
	// looser ones, which ask for unanimity, are tried after them.
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 102 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	// How far the lower right extreme lies to the right of the lower left one, as a share of the
	// width.
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.Width() );
	d.Add( { HollowFromBelow( d ), BlackHillOf( d.GetContourPart( 45, 135 ), 90, d.FrameHeight() ) } );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.Width() ) );
}

// 2, of a straight tail (8) that starts near the end of the lower arm (3): how far it reaches below the stem, and the
// turn from the arm into it.
static void AddStraightTail( CDiffFrame& d, const CCompoundRef& h )
{
	const auto arm = h.Arc( 3 ), tail = h.Arc( 8 );
	// A circle has no ends to start or finish at, and a bent tail has no single direction, so both
	// give two Undefined values, as many as the full path adds.
	if( !( h.IsPresent() && !tail->IsCircle() && !arm->IsCircle()
		&& TotalDeviationOf( tail ) < Part( 102, d.Width() ) ) )
	{
		d.AddUndefined( 2 );
		return;
	}
	// The tangent is given a fixed orientation first, because its source is then taken as the root
	// of the tail, whichever way the arc was traced.
	const CImageSegment course = safeOrient( tail->Tangent(), -10 );
	const CImagePoint root = course.GetSource();
	// The root must lie on the arm and close to its last point. It must not be the first point,
	// since the part of the arm from its start to the root, measured below, would then have no
	// direction.
	if( !( arm->HasPoint( root ) && arm->First() != root
		&& DistanceBetweenPoints( root, arm->Last() ) < Part( 102, d.Height() ) ) )
	{
		d.AddUndefined( 2 );
		return;
	}
	// Positive when the tail ends below the stem. With the tail's bottom at 48, the stem's at 40
	// and a height of 40, the value is 0.2.
	d.Add( LowerBy( SafeSegmentBottom( course ), h.Segment( 1 )->SafeRect().bottom ) / d.Height() );
	d.Add( CFeature::Angle( AngleClockWise( TangentAngle( arm->GetStartPart( root ) ), SafeSegmentAngle( course ) ) ) );
}

static void NativePatternC6709( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h2.Arc( 8 );
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && WeakMixedRules( d ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// Deviation and tangent angle describe a line with two ends, so a circular tail gets two
	// Undefined values. The height below is outside this branch because a circle has one too.
	if( h2.IsPresent() && !tail->IsCircle() ) {
		d.Add( { TotalDeviationOf( tail ) / d.Height(), TangentAngle( tail ) } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h2.IsPresent() ? tail->Height() / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? DistanceBetweenPoints( tail->First(), h2.Arc( 3 )->Last() ) / d.Height() : Undefined );
	AddStraightTail( d, h2 );
}

// 5: the number of contours, AddSeparateMark, and the dent of the outline from that extreme to the upper left one.
static void AddMarkAndDent( CDiffFrame& d, TDirection from )
{
	// AddSeparateMark accounts for three of the five values, as this line and the last one add one
	// each.
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	AddSeparateMark( d );
	// The start decides how much outline is searched. From 120 it begins near the lower left,
	// while from 45 it takes in the whole bottom as well. The two callers' values are therefore
	// not comparable.
	d.Add( UpCrashOf( d.GetContourPart( from, -135 ), d.LineThickness() ) );
}

// 3: its direction, length and height.
static void AddAccent( CDiffFrame& d, const CSegmentRef& accent, bool isThere )
{
	// The caller decides whether the accent is there, and it is not dereferenced otherwise. Both
	// branches add three values.
	if( isThere ) {
		d.Add( { accent->Angle(), accent->Length() / d.Width(), accent->Height() / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC6710( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// Starts at 120, unlike C6711 and C6712, which pass 45, so the bottom outline stays out of the
	// dent.
	AddMarkAndDent( d, 120 );
	AddMarkSize( d, 4 );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h2.IsPresent() ? mark->RightDimentionlessLinearity() : Undefined );
}

static void NativePatternC6711( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}

	AddFullComparison( d );
	AddMarkAndDent( d, 45 );
	AddAccent( d, h2.Segment( 4 ), HasSegment( h2, 4 ) );
	// This feature has three states: the arc is there, the arc is missing, or there is no second
	// hypothesis to ask.
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC6712( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	AddMarkAndDent( d, 45 );
	// The accent is read whenever the second hypothesis is present, whereas C6711 asks for segment
	// 4 itself.
	AddAccent( d, h2.Segment( 4 ), h2.IsPresent() );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC6713( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 2 ) );
	// Added before the rules, so its place is ahead of the recognisers. The same count later
	// decides whether the upper outline is measured.
	d.Add( contours );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// Runs from the lower left to the lower right extreme of the top half, that is, over the top
	// of the character.
	const auto upper = d.Tools()->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, 45 ) );
	d.Add( contours == 1 ? WhiteHillOf( upper, -90, d.LineThickness() ) : Undefined );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
}

// The second grapheme: a stem (1) with an arc (2) beside it.
static void NativePatternC6714( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto arc = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 3 )->RightDimentionlessLinearity() : Undefined );
	if( h2.IsPresent() ) {
		d.Add( arc->TotalStrictness() / arc->Width() );
		// The angle is turned by 90 degrees to look across the stem: for a stem that points
		// straight down (90) the extreme is taken at 180, the left side of the arc. Normalizing
		// keeps the sum a valid direction for steeper angles.
		d.Add( stem->DistanceTo( arc->Extremum( NormalizeAngle( stem->Angle() + 90 ) ) ) / arc->Width() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6715( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	const auto leg = h2.Segment( 2 ), stroke = h2.Segment( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contour count are added between the guard and the rules, so they precede
	// the other features.
	AddVoteAndContours( d, Px( 1 ) );
	if( !( d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 768, Majority )
		&& WeakConfidenceRules( d, { .Gap = 307, .FirstGap = 153 } ) ) )
	{
		return;
	}

	d.Add( d.White( h1, h2 ) );
	d.AddStandard( h1, h2 );
	// The left linearity twice, not both: so the plane was trained.
	d.Add( h1.IsPresent() ? 2 * h1.Segment( 1 )->LeftDimentionlessLinearity() : Undefined );
	if( h2.IsPresent() ) {
		// Five values, matched by AddUndefined( 5 ) below. The second is true when the leg starts
		// at the very point where the stroke ends.
		d.Add( { LinearitySum( leg ), leg->SourcePointIndex() == stroke->DestPointIndex(),
			arc->Height() / stroke->Length(), hasCommonPoints( arc, stroke ), arc->Height() / d.LineThickness() } );
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( HollowFromAbove( d ) );
	// A last rule for the first variant, tried after the features are in. Nothing follows it, so
	// its result isn't used. The presence test must stay before h2->Quality(), as a missing second
	// hypothesis also satisfies the condition.
	d.Prefer( V1, h1.IsPresent() && h1->Quality() > Ratio( 532 ) && ( !h2.IsPresent() || h2->Quality() < Ratio( 51 ) )
		&& d.Vote() >= 1 );
}

static void NativePatternC6716( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( V2, 819, 819 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( WhiteHillOf( d.GetContourPart( 60, 110 ), -90, d.FrameHeight() ) );
	// The hill is sought towards 0, to the right, so on the left side of the outline it is a dent
	// into the character.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameHeight() ) );
	d.Add( RighterBy( d.Extremum( 60 ), d.Extremum( 110 ) ) / d.FrameWidth() );
}

static void NativePatternC6717( CProgramState& state, CTypifiedObjectBase* out )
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
	d.Add( { LeftSideBulge( d ), SegmentBend( h1, 1 ) } );
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Segment( 3 ), h2.Arc( 1 ) ) : Undefined );
}

// The methods are static, so this table is how other files reach them, and a new method needs an
// entry here. Without extern a const object at namespace scope would have internal linkage.
extern const CNativePatterns Patterns = {
	{ 6707, NativePatternC6707 }, { 6708, NativePatternC6708 }, { 6709, NativePatternC6709 },
	{ 6710, NativePatternC6710 }, { 6711, NativePatternC6711 }, { 6712, NativePatternC6712 },
	{ 6713, NativePatternC6713 }, { 6714, NativePatternC6714 }, { 6715, NativePatternC6715 },
	{ 6716, NativePatternC6716 }, { 6717, NativePatternC6717 } };

} // namespace Native::C6707_ArmedStemAgainstTailedLetters
