// Pairs of mostly round shapes. They are told apart by what either hypothesis leaves over or jumps, also where the
// other one is missing, by the faults of their arcs, and by the dents and hollows of the outline.
#include "AttachedStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8562_RestsAndGapsOfRoundShapes {

// The white that a has beyond b, or alone its gaps; by the height.
static CFeature WhiteOrOwnGaps( const CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	// The third argument repeats a, so when b is missing it is a's own gaps that are measured.
	// Swapping a and b at a call therefore changes both the comparison and the fallback.
	return d.WhiteOrGaps( a, b, a, d.Height() );
}

// The shape shared by much of this table: the rules come first and may decide the pair, in which
// case nothing is added. Otherwise the order of the Add calls fixes the place of each value in the
// vector, so calls must not be reordered or made conditional without filling the gap.
static void NativePatternC8562( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The guard is tested before the rules, and the short circuit keeps the rules from running
	// when it fails.
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	// Both values look from the second hypothesis: its own rest stands in for the black
	// difference, and its own gaps for the white one.
	d.Add( { d.BlackOrRest( h1, h2, h2, d.Height() ), WhiteOrOwnGaps( d, h2, h1 ) } );
	d.Add( ArcMaxStrictness( h2, 1, d.Width() ) );
	// Only segment 3 is tested. Segment 1 is then read as given, so the grapheme must have it
	// wherever it has segment 3. The value is positive when segment 1 ends lower than segment 3
	// starts.
	d.Add( HasSegment( h1, 3 ) ? LowerBy( h1.Segment( 1 )->Last(), h1.Segment( 3 )->First() ) / d.Width() : Undefined );
	AddScores( d );
}

static void NativePatternC8563( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	const auto highest = OutermostContour( d, -90 );
	// The height test comes first so that a small mark on top is not taken for the body; its inner
	// contours say nothing about the shape, and the place is left undefined.
	d.Add( IsTallerThan( d, highest, 409 ) ? highest->NumberOfLargeInside( Px( 4 ) ) : Undefined );
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( WhiteOrOwnGaps( d, h2, h1 ) );
	AddScores( d );
}

// 2: the dent of the outline between the feet, and how much lower the right foot is.
static void AddDentBetweenFeet( CDiffFrame& d )
{
	// The dent is measured against the frame's width, the difference of the feet below against its
	// height.
	d.Add( UpCrashOf( OutlineBetweenFeet( d ), d.FrameWidth() ) );
	// The angles grow clockwise from the right, with 90 pointing down, so 60 finds the right foot
	// and 120 the left one. Level feet give 0, and a right foot that ends higher gives a negative
	// value.
	d.Add( LowerBy( RightHalfExtremum( d, 60 ), LeftHalfExtremum( d, 120 ) ) / d.FrameHeight() );
}

static void NativePatternC8564( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( WhiteOrOwnGaps( d, h2, h1 ) );
	// The strictness is taken from arc 2 and against the frame's width here, while pattern 8562
	// takes arc 1 and the other width. The two values are not comparable.
	d.Add( ArcMaxStrictness( h2, 2, d.FrameWidth() ) );
	AddDentBetweenFeet( d );
	AddScores( d );
}

// 6: the black and the white of either hypothesis, and the feet.
static void AddRestsGapsAndFeet( CDiffFrame& d )
{
	// The hypotheses are fetched again from the frame, so a caller need not hold them. Patterns
	// 8565 and 8566 both build their vectors on these six places: two of black, two of white, two
	// of the feet.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddBlackOrOwnRest( d, h1, h2 );
	// White is taken in both directions, so with one hypothesis missing the gaps of the one that
	// is there still reach the vector.
	d.Add( { WhiteOrOwnGaps( d, h1, h2 ), WhiteOrOwnGaps( d, h2, h1 ) } );
	AddDentBetweenFeet( d );
}

static void NativePatternC8565( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRestsGapsAndFeet( d );
	AddScores( d );
}

static void NativePatternC8566( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRestsGapsAndFeet( d );
	// The part from -120 to -60 is the top of the outline. Its dent becomes the seventh value and
	// moves the scores one place further than in pattern 8565.
	d.Add( UpCrashOf( d.GetContourPart( -120, -60 ), d.FrameWidth() ) );
	AddScores( d );
}

static void NativePatternC8567( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		return;
	}
	// The size limit follows the frame's height, so the count of contours does not depend on the
	// scale of the image and small specks drop out.
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.FrameHeight() ) ) );
	// From 135 clockwise to -135 is the left side, from the lower corner to the upper one. Its
	// dents are then measured both ways.
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( { UpCrashOf( left, d.FrameWidth() ), DownCrashOf( left, d.FrameWidth() ) } );
}

// 18: how the hypotheses differ, the faults of one arc by its rows, the struct difference, the scores and the covered
// shares. Where a hypothesis is missing, the first three places hold other measures, and in another order.
static void AddAroundArcFaults( CDiffFrame& d, const CCompoundRef& owner, int arcNumber )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The arc is fetched before its owner is known to be there; it must not be read until the test
	// of the owner below.
	const auto arc = owner.Arc( arcNumber );
	// Either branch adds three values, so the strictness stays in the fourth place whichever
	// hypotheses are present. The meaning of the first three depends on the branch.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	} else {
		d.Add( { GapsOf( d, h2, d.Height() ), RestOf( d, h1, d.Height() ), RestOf( d, h2, d.Height() ) } );
	}
	// One pixel is added to the height so that an arc of no height does not divide by zero. The
	// owner's presence is the only test, so the arc number passed in must be one that the grapheme
	// has whenever it is present.
	d.Add( owner.IsPresent() ? arc->TotalStrictness() / ( arc->Height() + Px( 1 ) ) : Undefined );
	d.Add( d.StructDifferenceOfTwo() );
	AddScores( d );
	AddCoveredOrUndefined( d );
}

static void NativePatternC8568( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h2 = d.Hypothesis( 4 );
	// The features are gathered only if the guard holds and neither lead rule has decided. The
	// first lead rule is open to both variants here.
	if( d.Guard() && d.Lead( 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) {
		AddAroundArcFaults( d, h2, 5 );
	}
}

static void NativePatternC8569( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// Here the first lead rule can decide for the first variant only, and the faults are those of
	// arc 1 instead of arc 5.
	if( d.Guard() && d.Lead( V1, 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) {
		AddAroundArcFaults( d, h2, 1 );
	}
}

static void NativePatternC8570( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	// The neck is measured only where the hollow of the top is deep enough against the line
	// thickness. A shallower one has no neck worth measuring and leaves the place undefined.
	d.Add( HasWhiteHill( top, 90, d.LineThickness() ) ? WhiteHillWidthByNeck( top, 90 ) : Undefined );
}

static void NativePatternC8572( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
}

// 2: the dents of the outline above the arc, between its shoulders; undefined unless there is room above them.
static void AddDentsOverShoulders( CDiffFrame& d, CCalligraphArc* arc )
{
	// The shoulders are sought in the vector image within the arc's box: the upper left corner in
	// its left half, the upper right one from 614/1024 of its width on. For an arc 1024 wide that
	// strip is 410 wide, so the two searches do not overlap.
	CImageTools* const tools = d.Tools();
	const auto leftIndex = tools->VectorExtremumInRect( arc->Rect().LeftHalf(), -135 );
	const auto rightIndex = tools->VectorExtremumInRect( RelativeRect( arc->Rect(), 614, 0, 1024, 1024 ), -45 );
	if( leftIndex != NOT_FOUND && rightIndex != NOT_FOUND ) {
		// The contour is looked for upwards and inwards from both shoulders, at -60 from the left
		// one and at -120 from the right one, so the part between them lies above the arc.
		const CContourPixel left = tools->TakeNearestPoint( d.At( leftIndex ), -60 );
		const CContourPixel right = tools->TakeNearestPoint( d.At( rightIndex ), -120 );
		const auto top = tools->GetContourPart( left, right );
		// Both ends and the part itself must be defined before the dents are read. The nearer of
		// the two ends to the frame's top decides about the room: with a line of 10 and distances
		// of 25 and 8 the minimum is 8, and the dents are left undefined.
		if( left.IsDefined() && right.IsDefined() && top->IsDefined()
			&& min( LowerBy( left, d.Frame().top ), LowerBy( right, d.Frame().top ) ) > d.LineThickness() ) {
			d.Add( { top->ConvexityDownCrash() / d.FrameWidth(), top->ConvexityUpCrash() / d.FrameWidth() } );
			return;
		}
	}
	// Reached when a shoulder was not found as well as when the test of the ends failed, so the
	// helper adds two values on either way.
	d.AddUndefined( 2 );
}

// The first grapheme's element 2 is one of two arcs; its variable 7 holds the body.
static void NativePatternC8574( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// These are mere references at this point. Each is asked for its presence below before it is
	// read.
	const auto cap = h1.Compound( 2 ).Arc( 1 ), hook = h1.Compound( 2 ).Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority )
		&& WeakMixedRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// This rule comes after the standard values, so when it decides the vector holds those and
	// nothing more.
	if( !d.Sole( V2, Unbacked, 512 ) ) {
		return;
	}
	if( !h1.IsPresent() ) {
		// Five places stand for one of the cap, two of the hook and two of the dents. The number
		// must follow any change below.
		d.AddUndefined( 5 );
		return;
	}
	// The part between the extremes at -170 and -10 is the upper side of the cap, and its longest
	// jump is set against the cap's width.
	d.Add( cap.IsPresent()
		? cap->GetPartBetween( cap->Extremum( -170 ), cap->Extremum( -10 ) )->MaxJumpLength() / cap->Width()
		: Undefined );
	if( hook.IsPresent() ) {
		const CImagePoint end = hook->Last(), top = hook->GetStartPart( hook->First() )->Top();
		d.Add( CFeature::Angle( NormalizeAngle( SafeSegmentAngle( { end, top } ) ) ) );
		// The absolute value drops the side: an end 5 to the left of the top counts the same as
		// one 5 to the right.
		d.Add( Px( std::abs( top.x - end.x ) ) / hook->Width() );
	} else {
		d.AddUndefined( 2 );
	}
	AddDentsOverShoulders( d, h1.Vars().Arc( 7 ) );
}

static void NativePatternC8575( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !d.RectGuard() ) {
		return;
	}
	// The confidence differences are added before the lead rule, so they are in the vector even
	// when that rule decides.
	d.AddConfidenceDifferences();
	if( !d.Lead( V2, 716, 614 ) ) {
		return;
	}
	d.Add( HasFoundArc( h1, 1 ) ? UndersideSpan( d, h1.Arc( 1 ) ) : Undefined );
}

static void NativePatternC8576( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	// Both ends are upper corners sought within the bottom half, so the part between them can dip
	// as a cup.
	const auto cup = d.Tools()->GetContourPart( BottomHalfExtremum( d, -135 ), BottomHalfExtremum( d, -45 ) );
	d.Add( cup->IsDefined() ? cup->WhiteHillHeight( 90 ) / SafeRectWidth( cup->Rect() ) : Undefined );
	d.Add( LeftDeviationOf( cup, d.LineThickness() ) );
}

static void NativePatternC8577( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The limits are not symmetric: 256 for a lead of the first variant against 153 for the
	// second. The rules for a sole result are split by variant for the same reason, the second one
	// having a limit of its own.
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddDentsOfTopAndRight( d );
	d.Add( UpCrashOf( d.GetContourPart( -170, -135 ), d.FrameHeight() ) );
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
}

static void NativePatternC8578( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 ), mark = h2.Compound( 3 ).Arc( 1 );
	if( !d.Guard() ) {
		return;
	}
	// A positive vote speaks for the first variant, a negative one for the second. It is added
	// before the rules and so stays in the vector when they decide.
	const int vote = VoteWithRasterHandicap( d );
	d.Add( CFixedNumber( vote ) );
	// The weaker the lead, the more votes it needs. A strong lead needs a vote on its own side,
	// while a lead by the lower limits needs all three: with a vote of 2 such a lead decides
	// nothing and the features are gathered.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && vote > 0 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && vote < 0 )
		&& d.Prefer( V1, d.Leads( V1, 307, 256 ) && vote == 3 ) && d.Prefer( V2, d.Leads( V2, 307, 307 ) && vote == -3 )
		&& d.Sole( Weights, 0 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// Width and height are tested because both serve as divisors below.
	if( HasFoundArc( h2, 1 ) && arc->Width() != 0 && arc->Height() != 0 ) {
		d.Add( arc->GetStartPart( arc->Extremum( -170 ) )->Width() / arc->Width() );
		d.Add( arc->GetEndPart( arc->Bottom() )->Height() / arc->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h2.IsPresent() && mark.IsPresent() ? mark->RightLinearity() / d.Height() : Undefined );
}

static void NativePatternC8579( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.Add( d.Gap( V1 ) );
	AddConfidencesAndDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const auto body = OutermostContour( d, 90 );
	if( !IsTallerThan( d, body, 307 ) ) {
		// Four undefined places match the three of the left side and the one of the shoulder
		// below.
		d.AddUndefined( 4 );
		return;
	}
	const TDistance height = body->Height();
	// The left side of the body, from a point low on the left in its lower half to one high on the
	// left in its upper half. Splitting the box keeps the two ends from falling together.
	const auto left = d.Tools()->GetContourPart( body->ExtremumInRect( 150, body->Rect().BottomHalf() ),
		body->ExtremumInRect( -170, body->Rect().TopHalf() ) );
	d.Add( { UpCrashOf( left, height ), RightDeviationOf( left, height ), WhiteHillOf( left, -45, height ) } );
	const auto shoulder = SideOf( d, body, -80, -5 );
	// The upper right part must be longer than two line thicknesses before its hollow is measured:
	// with a line of 12 a part of 24 is still too short.
	d.Add( shoulder->IsDefined() && shoulder->Length() > 2 * d.LineThickness()
		? shoulder->WhiteHillHeight( 110 ) / height : Undefined );
}

static void NativePatternC8580( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenWithFirstGaps( d ) ) {
		return;
	}
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( { UpCrashOf( bottom, d.LineThickness() ), LeftDeviationOf( bottom, d.LineThickness() ) } );
}

// The mark is an arc (2), or a dot (3) that is not flat.
static bool HasUprightMark( const CCompoundRef& h )
{
	// An arc settles the question at once, and the dot is not measured then.
	const auto dot = h.Point( 3 );
	return h.Arc( 2 ).IsPresent()
		|| ( dot.IsPresent() && SafeRectHeight( dot->Rect() ) > Part( 819, SafeRectWidth( dot->Rect() ) ) );
}

// The vector confidences are left out.
static void NativePatternC8581( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	const auto leftDot = h2.Point( 4 ), rightDot = h2.Point( 5 );
	// A sole first variant wins early only if the image has exactly two contours and its mark is
	// upright, which keeps a stray second contour from deciding.
	if( !( GuardVoteAndContours( d )
		&& d.Prefer( V1, d.IsSole( V1, Unbacked, 614 ) && d.Tools()->NumberOfContours( Px( 2 ) ) == 2
			&& HasUprightMark( h1 ) )
		&& ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ), d.Raster( V1 ) - d.Raster( V2 ),
		d.Contour( V1 ) - d.Contour( V2 ) } );
	d.AddDiffLevels();
	AddCoveredOr0( d );
	AddBlackReversedAndWhite( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	// With the second hypothesis present both its arcs are read without a further test, while the
	// dots are optional and are tested one by one.
	if( h2.IsPresent() ) {
		d.Add( LowerBy( second->Bottom(), first->Bottom() ) / second->Height() );
		d.Add( second->DistanceTo( first->Last() ) / d.LineThickness() );
		d.Add( leftDot.IsPresent() && rightDot.IsPresent() && leftDot->HasContour() && rightDot->HasContour() );
	} else {
		d.AddUndefined( 3 );
	}
	// A missing hypothesis gives undefined, which is kept apart from a hypothesis that is there
	// but has no arc 2.
	d.Add( h1.IsPresent() ? h1.Arc( 2 ).IsPresent() : Undefined );
}

static void NativePatternC8585( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( d.Guard() && d.Lead( V1, 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) {
		AddAroundArcFaults( d, h1, 1 );
	}
}

static void NativePatternC8586( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// The opening is the whole pattern. Its result is dropped because nothing follows that would
	// depend on it.
	OpenWithFirstGaps( d );
}

// No rule decides for the first variant unless the character is one contour from top to foot.
static void NativePatternC8587( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Computed once and joined to each rule for the first variant but to none for the second. A
	// clear lead of the first variant on a broken character therefore stays undecided and goes on
	// to the features.
	const bool isWhole = IsInOneContour( d );
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && isWhole ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isWhole ) && d.Lead( V2, 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && isWhole ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( FirstArcTurn( d, h1, false ) );
}

static void NativePatternC8588( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	d.AddRecognisers();
}

static void NativePatternC8589( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	DescribeIfUndecided( d, GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) );
}

static void NativePatternC8590( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	DescribeIfUndecided( d, GuardAndVote( d ) && d.Sole( V2, Unanimous ) );
}

// Where the first variant is the sole result, it needs the fewer votes the better it is.
static bool GradedSoleRule( CDiffFrame& d )
{
	// The tiers apply only while the second variant has the worst quality. A quality above 778
	// needs no votes; one above 675 wins with a vote of -1 but not of -2; from 307 on it needs at
	// least 1. Exactly 675 falls into the last tier, because that comparison is strict.
	const CQuality quality = d.Quality( V1 );
	return d.Prefer( V1, d.Quality( V2 ) == WORST_QUALITY && ( quality > Ratio( 778 )
		|| ( quality > Ratio( 675 ) && d.Vote() >= -1 ) || ( quality >= Ratio( 307 ) && d.Vote() >= 1 ) ) );
}

static void NativePatternC8591( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	DescribeIfUndecided( d,
		GuardAndVote( d ) && GradedSoleRule( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) );
}

static void NativePatternC8592( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// A lead of the first variant counts only if its hypothesis leaves no black in the character's
	// box. A lead of the second has no such condition.
	if( !DescribeIfUndecided( d, GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && blackRemainderInRect( h1, d.Rect() ) == 0 )
		&& d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	const auto body = OutermostContour( d, 90 );
	// The lowest contour is described only where the character falls into several contours and
	// that one is tall enough to be the body.
	if( !IsInOneContour( d ) && IsTallerThan( d, body, 614 ) ) {
		d.Add( body->NumberOfLargeInside( Px( 1 ) ) );
		d.Add( UpCrashOf( SideOf( d, body, -135, -45 ), d.LineThickness() ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
}

// The word extern gives the constant external linkage, which a const at namespace scope would
// otherwise lack; the functions are static and are reached through this table. SameAs refers a
// number to another number's pattern, so 8573, 8594 and 8595 share one and follow its changes.
extern const CNativePatterns Patterns = {
	{ 8562, NativePatternC8562 }, { 8563, NativePatternC8563 }, { 8564, NativePatternC8564 },
	{ 8565, NativePatternC8565 }, { 8566, NativePatternC8566 }, { 8567, NativePatternC8567 },
	{ 8568, NativePatternC8568 }, { 8569, NativePatternC8569 }, { 8570, NativePatternC8570 },
	{ 8571, SameAs( 6176 ) }, { 8572, NativePatternC8572 }, { 8573, SameAs( 5881 ) }, { 8574, NativePatternC8574 },
	{ 8575, NativePatternC8575 }, { 8576, NativePatternC8576 }, { 8577, NativePatternC8577 },
	{ 8578, NativePatternC8578 }, { 8579, NativePatternC8579 }, { 8580, NativePatternC8580 },
	{ 8581, NativePatternC8581 }, { 8582, SameAs( 8232 ) }, { 8583, SameAs( 5155 ) }, { 8584, SameAs( 8232 ) },
	{ 8585, NativePatternC8585 }, { 8586, NativePatternC8586 }, { 8587, NativePatternC8587 },
	{ 8588, NativePatternC8588 }, { 8589, NativePatternC8589 }, { 8590, NativePatternC8590 },
	{ 8591, NativePatternC8591 }, { 8592, NativePatternC8592 }, { 8593, SameAs( 6631 ) }, { 8594, SameAs( 5881 ) },
	{ 8595, SameAs( 5881 ) } };

} // namespace Native::C8562_RestsAndGapsOfRoundShapes
