// The first grapheme is a slanting stem (1) under a roof (2), with an optional hook at the roof's start (3), bar (4)
// and foot (5). It is told from letters with branches, tails and hooks: by its bar and foot, and by theirs.
#include "FrameMeasures.h"
#include "JoinedArcs.h"
#include "RoofedStem.h"
#include "SideHollows.h"
#include "SubElementFeatures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5884_RoofedStemAgainstBranchedLetters {

// Against a bar (1) and a stem (2) with an accent (5).
static void NativePatternC5884( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	// Hypothesis 3 goes with V1 and hypothesis 4 with V2 throughout the file: rules that prefer V1
	// look at h1, and rules that prefer V2 look at h2.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 2 );
	// The accent and the stem are followed only behind V2's lead or the presence test below, since
	// the second hypothesis may be absent.
	const auto accent = h2.Arc( 5 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The count is both a feature and the test in V1's second rule, so one value with one limit of
	// two pixels serves both.
	const int contours = tools->NumberOfContours( Px( 2 ) );
	d.Add( contours );
	// The rules run in order, and the first that decides ends the chain and the method. A wide
	// lead of V2 does not count against a vote of 3. V1's other rule checks the outline against
	// the sub-elements: a stem that touches the roof must give one contour, and a stem apart from
	// it must give two.
	if( !( d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < 3 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous )
			&& contours == ( hasCommonPoints( h1.Segment( 1 ), h1.Arc( 2 ) ) ? 1 : 2 ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && accent->LeftDimentionlessLinearity() > Ratio( 102 ) )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( SegmentBend( h1, 1 ) );
	// Both branches add six features, here four, the bend and the angle. A feature added to one
	// branch needs its match in the other, or the vector's length would depend on whether the
	// second hypothesis was found.
	if( h2.IsPresent() ) {
		d.Add( { accent->Width() / h2.Segment( 1 )->Width(), accent->Height() / stem->Height(), TangentAngle( accent ),
			stem->Angle() } );
		const CFixedNumber bend = LinearitySum( accent );
		d.Add( bend );
		// The angle to the stem is taken only while the accent is nearly straight, with a bend
		// below about a tenth (102/1024).
		d.Add( bend < Ratio( 102 )
			? CFeature::Angle( AngleClockWise( TangentAngle( accent ), stem->Angle() ) ) : Undefined );
	} else {
		d.AddUndefined( 6 );
	}
}

// The third hypothesis is not looked at.
static void NativePatternC5885( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { CoveredLead( d, h1, h2 ), d.Black( h2, h1 ), d.White( h1, h2 ) } );
}

// How far a stroke's start is from a point, by how far its end is, which counts as a pixel at least.
static CFixedNumber StartByEndDistance( CCalligraphSegment* stroke, CImagePoint point )
{
	// A value below 1 means that the stroke starts nearer to the point than it ends, so the
	// feature also tells which way the stroke runs: 3 and 12 pixels give 0.25, and the same stroke
	// reversed gives 4. The lower limit keeps the divisor from being zero where the end lies on
	// the point.
	return DistanceBetweenPoints( stroke->First(), point )
		/ max( DistanceBetweenPoints( stroke->Last(), point ), Px( 1 ) );
}

// 9, of a diagonal (1) with an optional base (2) and top (3), and an accent (4).
static void AddDiagonalWithAccent( CDiffFrame& d, const CCompoundRef& h )
{
	// The caller has already tested that the hypothesis is present. Only the base and the top are
	// optional here, and each of them is replaced by three undefined features when it is missing,
	// which keeps the sum at nine.
	const auto diagonal = h.Segment( 1 ), base = h.Segment( 2 ), top = h.Segment( 3 ), accent = h.Segment( 4 );
	d.Add( { accent->Width() / d.Width(), top.IsPresent() && !base.IsPresent(), accent->Angle() } );
	if( top.IsPresent() ) {
		// Equal source point indices mean that the accent and the top start from the same point,
		// which is also what the early rule for V1 in NativePatternC5886 asks for.
		d.Add( { StartByEndDistance( top, diagonal->First() ), accent->SourcePointIndex() == top->SourcePointIndex(),
			LinearitySum( top ) } );
	} else {
		d.AddUndefined( 3 );
	}
	if( base.IsPresent() ) {
		const CImagePoint foot = diagonal->Last();
		d.Add( { StartByEndDistance( base, foot ), base->SignedDistanceToPoint( foot ) / diagonal->Height() } );
		// The height of the foot above the frame's bottom counts only where the base passes
		// through the foot. Otherwise the signed distance just added already tells on which side
		// of the base the foot lies, and how far off.
		d.Add( base->HasPoint( foot )
			? NonSignedDistanceFromPointToSegment( foot, d.Rect().BottomSide() ) / diagonal->Height() : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
}

// A stem with a long bar and a hook wins where the other's accent only branches off its top.
static void NativePatternC5886( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h1.Segment( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	// The order inside the condition matters: the bar is tested for presence before its length is
	// read, and segment 3 of the second hypothesis before its source point is compared. In a frame
	// 60 wide the bar must be longer than 30.
	if( !( d.Prefer( V1, d.Quality( V1 ) >= Ratio( 296 ) && d.Quality( V2 ) < Ratio( 71 ) && d.Vote() >= 0
			&& bar.IsPresent() && bar->Length() > Part( 512, d.Width() ) && HasSegment( h1, 3 ) && HasSegment( h2, 3 )
			&& h2.Segment( 3 )->SourcePointIndex() == h2.Segment( 4 )->SourcePointIndex() )
		&& VoteRules( d, { .SoleAbove = 0 } ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	if( h2.IsPresent() ) {
		AddDiagonalWithAccent( d, h2 );
	} else {
		d.AddUndefined( 9 );
	}
	d.Add( { SegmentRightBend( h1, 1 ), SegmentPresence( h1, 4 ) } );
	d.Add( RightDeviationOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
}

// Measures the hollows on both sides and then the right side's dent, the sub-elements that were
// found and the straightness of the stem. Right hollows are judged by a limit of about a tenth of
// the frame's width.
static void NativePatternC5887( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	if( !( GuardAndLeads( d ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddLeftSide( d );
	AddRightHollows( d, Part( 102, d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	d.Add( { SegmentPresence( h1, 4 ), SegmentPresence( h1, 5 ), SegmentBend( h1, 1 ) } );
	// Straightness is measured over stretches of about three tenths of the height, 18 pixels for a
	// height of 60. The deviations to both sides are added up, so a bend counts the same whichever
	// way it goes.
	const TDistance span = Part( 307, d.Height() );
	d.Add( h1.IsPresent()
		? ( stem->LeftLocalLinearity( span ) + stem->RightLocalLinearity( span ) ) / d.Height() : Undefined );
}

// Looks at the hollow that opens downwards between the ends of the bottom and at the one that
// opens to the left, and then at where the bar sits on the stem.
static void NativePatternC5888( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h1.Segment( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	if( HasSegment( h1, 4 ) ) {
		// Positive where the stem ends below the start of the bar: a stem that ends at 90 and a
		// bar that starts at 60 give 0.3 in a frame 100 high.
		d.Add( { bar->Angle(), LowerBy( h1.Segment( 1 )->Last(), bar->First() ) / d.FrameHeight() } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( SegmentBend( h1, 1 ) );
}

// How far one pixel lies to the right of another, by the frame's width; undefined unless both were found.
static CFeature SpreadOf( const CDiffFrame& d, CContourPixel right, CContourPixel left )
{
	// Both pixels are tested because a search for an extremum may find nothing. Pixels at 70 and
	// 20 in a frame 100 wide give 0.5.
	return right.IsDefined() && left.IsDefined() ? RighterBy( right, left ) / d.FrameWidth() : Undefined;
}

// How straight the stem is above its bar, and how long its foot is.
static void NativePatternC5890( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), bar = h1.Segment( 4 ), foot = h1.Segment( 5 );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	// The band covers about the lowest three tenths of the frame, from 716/1024 of its height
	// down. The spread of its two lower corners therefore measures the foot alone, whatever the
	// roof's width.
	const CImageRect band = RelativeRect( d.Frame(), 0, 716, 1024, 1024 );
	d.Add( SpreadOf( d, tools->ExtremumInRect( band, 45 ), tools->ExtremumInRect( band, 135 ) ) );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
	if( HasSegment( h1, 1 ) && bar.IsPresent() && commonPart( stem, bar )->IsDefined() ) {
		// The stem is cut where it first meets the bar, so that the foot cannot affect the
		// straightness. If the bar meets the stem at its very start, one point is left, which has
		// no straightness, and the feature is undefined.
		CCalligraphSegment* const upper = stem->GetStartPart( commonPart( stem, bar )->First() );
		d.Add( !upper->HasOnlyOnePoint() ? LinearitySum( upper ) : Undefined );
		// With stem and bar known, a missing foot is a finding and counts as length 0, not as
		// undefined. A foot is also taken as 0 where V1's quality is not above about 0.05.
		d.Add( ( foot.IsPresent() && d.Quality( V1 ) > Ratio( 51 ) ? foot->Length() : Px( 0 ) ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

// Only V1 can win by a wide lead here; V2 has to go through the weak confidence rules. The last
// feature is the hollow in the middle of the bottom, taken between 60 and 120 degrees so that the
// corners stay out.
static void NativePatternC5891( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 60, 120 ), -90, d.FrameHeight() ) );
}

// How high the ends of the bar are.
static void NativePatternC5892( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h1.Segment( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	if( HasSegment( h1, 4 ) ) {
		// The end comes first and the start second, and this order is part of the vector. A bar
		// end at 60 above a bottom at 100 gives 0.5 for a height of 80.
		d.Add( LowerBy( d.Rect().bottom, bar->Last() ) / d.Height() );
		d.Add( LowerBy( d.Rect().bottom, bar->First() ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

// The guards for height and structure are called one by one here. After the scores come two
// features on black and white, and then how far the top deviates to the right.
static void NativePatternC5894( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.HeightGuard() && d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	// Where the first hypothesis is absent there is nothing to compare, so the second one's own
	// gaps and unexplained rest take the two places.
	if( h1.IsPresent() ) {
		d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	} else {
		d.Add( { GapsOf( d, h2, d.Height() ), RestOf( d, h2, d.Height() ) } );
	}
	d.Add( RightDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

static void NativePatternC5896( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 614 )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameHeight() ) );
	d.Add( { SegmentRightBend( h2, 1 ), SegmentPresence( h1, 3 ) } );
}

// The contours are counted before the confidence rules, so this feature is added even where a rule
// then ends the method.
static void NativePatternC5897( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( SegmentAngle( h1, 1 ) );
}

// Against two joined arcs (1, 2) with a stem (3) and an optional tail (4).
static void NativePatternC5898( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h2.Arc( 4 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( h2.IsPresent() ) {
		d.Add( { tail.IsPresent(), tail.IsPresent() ? tail->Width() / d.Width() : Undefined } );
		// Positive where the arcs reach further right than the start of the stem, and negative
		// where the stem starts outside them.
		d.Add( RighterBy( JoinedArcs( h2 )->SafeRect().right, h2.Segment( 3 )->First() ) / d.Width() );
	} else {
		d.AddUndefined( 3 );
	}
}

// Describes the second grapheme's stroke (3) by its height, its slant and its lift above the
// bottom, and the first one's roof by how far down from the top it reaches.
static void NativePatternC5899( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 3 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( HasSegment( h2, 3 ) ) {
		d.Add( { stroke->Height() / d.Height(), stroke->Angle(),
			LowerBy( d.Rect().bottom, stroke->SafeRect().bottom ) / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 2 )->SafeRect().bottom, d.Rect().top ) / d.Height() : Undefined );
}

// Compares bends to the left on both sides: the roof and the stem of the first grapheme, and the
// first arc of the second one.
static void NativePatternC5900( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( SegmentLeftBend( h1, 1 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// Against an arc (1) that ends in a hook.
static void NativePatternC5901( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && FootlessLeadRule( d ) && d.Lead( V2, 819, 614 ) && LowLeadRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	// Zero where the arc ends at its lower right extremum; the further the hook runs on from
	// there, the larger the value.
	d.Add( h2.IsPresent() ? DistanceBetweenPoints( arc->Extremum( 60 ), arc->Last() ) / d.Height() : Undefined );
	AddStemAgainstHook( d );
	BareEndRule( d );
}

static void NativePatternC5903( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
}

// Against an arc (1) with a tail and a stroke (5); it keeps a part in variable 1 and a length in variable 7.
static void NativePatternC5904( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto arc = h2.Arc( 1 ), part = h2.Vars().Arc( 1 );
	// A stem whose left linearity is not 0 keeps V1 from winning by a lead. The stem is read only
	// after V1 is known to lead, so the order of the two tests must stay.
	if( !( GuardAndVote( d ) && d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && stem->LeftLinearity() == 0 )
		&& d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && stem->LeftLinearity() == 0 )
		&& d.Lead( V2, 307, 460, Weights ) && d.Sole( V1, Weights, 102 ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOrUndefined( d );
	AddBlackOrOwnRest( d, h2, h1 );
	d.Add( RighterBy( d.Extremum( 60 ), d.Extremum( 120 ) ) / d.FrameWidth() );
	d.Add( SegmentAngle( h1, 1 ) );
	d.Add( WhiteHillCountOf( d.GetContourPart( 135, -135 ), 0, d.LineThickness() ) );
	// Everything below reads the second hypothesis, so the method must end here without it. The
	// six undefined features stand for the six added below, and V1 is preferred if it was found at
	// all.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 6 );
		d.Prefer( V1, h1.IsPresent() );
		return;
	}

	d.Add( part->LeftLinearity() / d.Width() );
	d.Add( arc->GetEndPart( arc->Extremum( 45 ) )->TotalLength() / d.Height() );
	d.Add( arc->GetEndPart( arc->Extremum( 91 ) )->Height() / d.Height() );
	const TDistance length = h2.Vars().Distance( 7 );
	d.Add( length / d.Width() );
	CCalligraphArc* const end = arc->GetPartFromEndByLinearity( Part( 102, d.Width() ), 0 );
	d.Add( end->IsDefined() ? SafeSegmentAngle( { end->First(), end->Last() } ) : Undefined );
	// The length was added as a share of the width but is judged by the height: at a height of 100
	// a length of 9 decides for V1, and the last feature is then not added.
	if( !d.Prefer( V1, length < Part( 102, d.Height() ) ) ) {
		return;
	}
	d.Add( RighterBy( part->Left(), h2.Segment( 5 )->First() ) / d.Width() );
}

// Against an arc (1) with a tail.
static void NativePatternC5905( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 30, 150 ), d.FrameHeight() ) );
	d.Add( SpreadOf( d, d.Extremum( 30 ), d.Extremum( 150 ) ) );
	d.Add( h2.IsPresent() ? arc->GetEndPart( arc->Extremum( 45 ) )->Width() / d.Width() : Undefined );
}

// The word extern gives the constant external linkage, which a const at namespace scope would
// lack. Numbers without a method of their own, such as 5889, take over another pattern through
// SameAs. A new method has no effect until it is entered here under its number.
extern const CNativePatterns Patterns = {
	{ 5884, NativePatternC5884 }, { 5885, NativePatternC5885 }, { 5886, NativePatternC5886 },
	{ 5887, NativePatternC5887 }, { 5888, NativePatternC5888 }, { 5889, SameAs( 5410 ) },
	{ 5890, NativePatternC5890 }, { 5891, NativePatternC5891 }, { 5892, NativePatternC5892 },
	{ 5893, SameAs( 5494 ) }, { 5894, NativePatternC5894 }, { 5895, SameAs( 5495 ) },
	{ 5896, NativePatternC5896 }, { 5897, NativePatternC5897 }, { 5898, NativePatternC5898 },
	{ 5899, NativePatternC5899 }, { 5900, NativePatternC5900 }, { 5901, NativePatternC5901 },
	{ 5902, SameAs( 5508 ) }, { 5903, NativePatternC5903 }, { 5904, NativePatternC5904 },
	{ 5905, NativePatternC5905 } };

} // namespace Native::C5884_RoofedStemAgainstBranchedLetters
