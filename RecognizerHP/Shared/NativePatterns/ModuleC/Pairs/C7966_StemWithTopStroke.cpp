// The first grapheme is a stem (segment 1) with a bar or a flag at its top (2, 3). It is told from hooked, curved and
// dotted graphemes by the straightness and the directions of these strokes and by the hollows of the outline.
#include "CoverFeatures.h"
#include "MarkedStrokes.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7966_StemWithTopStroke {

// 12, unless the rules have decided: AddRecognisersWithoutDifferences, AddCoveredOr0.
static bool ScoreBrieflyIfUndecided( CDiffFrame& d, bool isUndecided )
{
	// The caller's rule chain is evaluated as the argument, so the rules have run before anything
	// here. True means that none of them decided, and it goes straight back so that the caller can
	// add its own features behind the same test.
	if( isUndecided ) {
		AddRecognisersWithoutDifferences( d );
		AddCoveredOr0( d );
	}
	return isUndecided;
}

static CFeature BlackByWidth( const CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	// The rectangle and the width are passed explicitly, unlike in the two-argument Black used
	// elsewhere. The order of a and b matters: swapping them gives a separate feature, and several
	// patterns add both.
	return d.Black( a, b, d.Rect(), d.Width() );
}

// The first half of VoteRules with a gap of 102: the clear leads, and the narrow lead of the first variant.
static bool ClearOrFirstsNarrowLead( CDiffFrame& d )
{
	// The narrow lead is asked for V1 alone. Callers test the second variant's narrow lead next,
	// through SecondLeadsNarrowly, because they tie it to further conditions on the strokes or the
	// vote.
	return d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 102, Unanimous );
}

// The second variant's narrow lead, with both hypotheses present.
static bool SecondLeadsNarrowly( const CDiffFrame& d )
{
	// The presence tests come first and callers rely on them: C7967 and C7973 read a segment of
	// the second hypothesis right after this call in the same && chain.
	return d.Hypothesis( 3 ).IsPresent() && d.Hypothesis( 4 ).IsPresent() && d.Leads( V2, 307, 102 );
}

static void NativePatternC7966( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	// Directions are in degrees with 0 to the right, 90 down, 180 to the left and -90 up. So -45
	// to 45 is the right side, and its hollow is measured towards 180, into the shape.
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameHeight() ) );
	const auto stem = h1.Segment( 1 ), bar = h1.Segment( 2 );
	// Where the bar ends relative to the start of the stem, in widths of the bar. The handles
	// above are taken whether or not the hypothesis exists, so the strokes are read behind the
	// presence test.
	d.Add( h1.IsPresent() ? RighterBy( bar->Last(), stem->First() ) / bar->Width() : Undefined );
	d.Add( h1.IsPresent() && h2.IsPresent() ? bar->Length() / h2.Segment( 3 )->Length() : Undefined );
	d.Add( SegmentPresence( h2, 4 ) );
}

static void NativePatternC7967( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), bar = h1.Segment( 2 ), rival = h2.Segment( 1 );
	// A rule that returns false ends the chain, and the rules after it are not run. The second
	// variant's narrow lead counts only if its stroke is nearly straight on the right and touches
	// the bar, and if the vote is -3; negative votes speak for the second variant.
	if( !ScoreIfUndecided( d, GuardAndVote( d ) && ClearOrFirstsNarrowLead( d )
		&& d.Prefer( V2, SecondLeadsNarrowly( d ) && rival->RightDimentionlessLinearity() < Ratio( 148 )
			&& hasCommonPoints( bar, rival ) && d.Vote() == -3 )
		&& d.Sole( Unanimous ) && d.Prefer( V1, HasSegment( h1, 4 ) && d.Gap( V1 ) > Ratio( 102 ) ) ) )
	{
		return;
	}
	d.Add( { BlackByWidth( d, h1, h2 ), BlackByWidth( d, h2, h1 ) } );
	d.Add( h1.IsPresent() ? CFeature::Angle( AngleCounterClockWise( stem->Angle(), bar->Angle() ) ) : Undefined );
	d.Add( h1.IsPresent() ? bar->Width() / d.LineThickness() : Undefined );
	d.Add( SegmentRightBend( h2, 1 ) );
}

static void NativePatternC7968( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( GuardAndVote( d ) && ClearOrFirstsNarrowLead( d ) && d.Prefer( V2, SecondLeadsNarrowly( d ) && d.Vote() == -3 )
		&& d.Sole( Unanimous ) )
	{
		AddScoresThenCover( d );
		AddBlackBothWays( d, h2, h1 );
		d.Add( ArcTurn( d, h1, 3, d.LineThickness(), true ) );
		d.Add( { OutlineDentInLines( d, -135, -45 ), HollowFromBelow( d ) } );
	}
}

static void NativePatternC7969( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( ScoreBrieflyIfUndecided( d, GuardAndVote( d ) && d.Lead( 819, 614, Majority )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		AddBlackAndWhite( d, h1, h2 );
		d.Add( LeftSideBulge( d ) );
		const auto stem = h1.Segment( 1 ), bar = h1.Segment( 2 );
		// The bar is taken by its left side and the stem by its right, and the two are added, so a
		// bend of either raises the same feature.
		d.Add( h1.IsPresent() ? bar->LeftDimentionlessLinearity() + stem->RightDimentionlessLinearity() : Undefined );
	}
}

// A lead counts for the first variant only with a straight stem.
static void NativePatternC7970( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	// Clear leads are tried before narrow ones, and the limit on the stem is looser in the second
	// test. A linearity sum of Ratio( 110 ) fails against 92 but passes against 133, so a first
	// variant refused at the clear lead can still be accepted if it also meets the terms of the
	// narrow one.
	if( !ScoreBrieflyIfUndecided( d, GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && LinearitySum( stem ) < Ratio( 92 ) )
		&& d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && LinearitySum( stem ) < Ratio( 133 ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	d.Add( { SegmentBend( h1, 1 ), SegmentBend( h1, 2 ), ClockwiseTurn( h1, 2, 1 ), TangentAngleOfArc( h2, 3 ) } );
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( { UpCrashOf( left, d.FrameHeight() ), LeftDeviationOf( left, d.LineThickness() ) } );
	d.Add( WhiteHillOf( left, 0, d.FrameHeight() ) );
	d.Add( left->IsDefined() ? left->ContourDirection() : Undefined );
	const auto ring = h2.Arc( 1 );
	const auto stroke = h2.Segment( 2 );
	// Where over the ring the stroke starts: with the ring's left edge at 20 and a width of 40, a
	// start at 50 gives 30 / 40. An arc that is not a circle gives Undefined.
	d.Add( h2.IsPresent() && ring->IsCircle()
		? RighterBy( stroke->First(), ring->SafeRect().left ) / ring->Width() : Undefined );
	d.Add( HasSegment( h2, 2 ) ? stroke->Angle() : Undefined );
}

static void NativePatternC7971( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( ScoreIfUndecided( d, d.Guard() && WeightsRules( d ) ) ) {
		d.Add( d.Black( h1, h2 ) );
		// An absent hypothesis gives Undefined rather than false, which keeps it apart from arcs
		// that do not touch.
		d.Add( h2.IsPresent() ? hasCommonPoints( h2.Arc( 2 ), h2.Arc( 5 ) ) : Undefined );
		d.Add( { IsInOneContour( d ), OutlineDentInLines( d, -135, -45 ) } );
	}
}

static void NativePatternC7972( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByWeights( d ) ) {
		AddCoveredOr0( d );
		AddBlackBothWays( d, h1, h2 );
		d.Add( { UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ), SegmentBend( h1, 1 ) } );
	}
}

static void NativePatternC7973( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto flag = h1.Segment( 3 ), rival = h2.Segment( 1 );
	// As in C7967, but the stroke that must touch the rival is segment 3, which can be missing, so
	// its presence is tested before hasCommonPoints gets it.
	if( ScoreBrieflyIfUndecided( d, GuardAndVote( d ) && ClearOrFirstsNarrowLead( d )
		&& d.Prefer( V2, SecondLeadsNarrowly( d ) && rival->RightDimentionlessLinearity() < Ratio( 148 )
			&& flag.IsPresent() && hasCommonPoints( flag, rival ) && d.Vote() == -3 )
		&& d.Sole( Unanimous ) ) )
	{
		d.Add( BlackByWidth( d, h2, h1 ) );
		// 135 points down and left, 45 down and right, so this compares the two lower corners, and
		// the sign shows which side of the foot hangs lower.
		d.Add( LowerBy( d.Extremum( 135 ), d.Extremum( 45 ) ) / d.FrameHeight() );
		d.Add( SegmentAngle( h1, 1 ) );
		d.Add( HasSegment( h1, 3 ) ? flag->Width() / d.Width() : Undefined );
	}
}

// A narrow lead counts for the first variant only when its second leg (4) is missing or ends high above the foot.
static void NativePatternC7974( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), leg = h1.Segment( 4 );
	// A missing second leg satisfies the first variant's condition at once, and || keeps the
	// heights from being compared without one. The second variant's narrow lead has no such
	// condition.
	if( !ScoreBrieflyIfUndecided( d, GuardAndVote( d ) && d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous )
			&& ( !leg.IsPresent() || LowerBy( stem->Last(), leg->Last() ) > Part( 512, d.Height() ) ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	d.Add( d.Black( h2, h1 ) );
	// Three cases are kept apart: no third segment gives Undefined, a third segment without leg 4
	// gives 0, and otherwise the feature is the leg's length over the stem's, as 30 / 60 for a leg
	// half as long.
	if( HasSegment( h1, 3 ) ) {
		d.Add( leg.IsPresent() ? leg->Length() / stem->Length() : Ratio( 0 ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->Length() / h2.Segment( 2 )->Length() : Undefined );
	d.Add( LowerBy( RightHalfExtremum( d, 60 ), LeftHalfExtremum( d, 120 ) ) / d.FrameHeight() );
}

static void NativePatternC7975( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( DescribeSidesIfUndecided( d, GuardedWideRules( d, 0, 0 ) ) ) {
		d.Add( h1.IsPresent() ? RighterBy( h1.Segment( 1 )->SafeRect().left, d.Rect().left ) / d.Width() : Undefined );
		d.Add( HasFoundArc( h1, 2 ) ? LowerBy( h1.Arc( 2 )->SafeRect().top, d.Rect().top ) / d.Height() : Undefined );
	}
}

static void NativePatternC7976( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeights( d ) ) {
		d.Add( d.Black( d.Hypothesis( 4 ), d.Hypothesis( 3 ) ) );
		d.Add( d.Tools()->NumberOfContours( 2 * d.LineThickness() ) );
		d.Add( d.FrameHeight() / d.FrameWidth() );
		// The body is the contour picked by direction 90, downwards, and the hollow is that of its
		// left side. A contour that fails the height test still adds one value, Undefined.
		const auto body = OutermostContour( d, 90 );
		d.Add( IsTallerThan( d, body, 512 ) ? HollowOfContour( d, body, 135, -135, 0 ) : Undefined );
	}
}

// How far the start of the stem is from the optional flag (3), by the height.
static CFeature StemToFlag( const CDiffFrame& d, const CCompoundRef& h )
{
	return HasSegment( h, 3 ) ? h.Segment( 3 )->DistanceTo( h.Segment( 1 )->First() ) / d.Height() : Undefined;
}

static void NativePatternC7977( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// A negative vote overrules a clear lead of the first variant: Prefer then gets false, and the
	// chain goes on to the second variant and the confidences.
	if( ScoreIfUndecided( d, GuardVoteAndContours( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() >= 0 )
		&& d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) ) )
	{
		AddDifferencesAndSeparateTop( d );
		d.Add( { OutlineDentInLines( d, 120, -135 ), SegmentBend( h1, 1 ), StemToFlag( d, h1 ) } );
	}
}

// How the second grapheme's stroke (3) meets its arc (2), and the left outline where it spans the frame.
static void NativePatternC7978( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	// First minus second, so a positive value speaks for the first variant.
	d.Add( { d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	d.AddDiffLevels();
	if( h2.IsPresent() ) {
		const auto arc = h2.Arc( 2 );
		const auto stroke = h2.Segment( 3 );
		// The smaller of the two keeps the unit from growing with a heavy line: a thickness of 6
		// against a frame part of 4 gives 4, and a distance of 8 then counts as 2.
		const TDistance unit = min( d.LineThickness(), Part( 102, d.FrameHeight() ) );
		d.Add( arc->DistanceTo( stroke->Last() ) / unit );
		d.Add( commonPartLength( stroke, arc ) / stroke->Length() );
		// One tangent can stand for the whole arc only when the arc is nearly flat, so the angle
		// is given just for a curvature below a part of the arc's extent along the tangent.
		d.Add( arc->Curvature() < Part( 204, TangentExtent( arc ) )
			? CFeature::Angle( AngleClockWise( stroke->Angle(), TangentAngle( arc ) ) ) : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	// Wider than the left side taken elsewhere: from 100, just left of the bottom, to -100, just
	// left of the top. IsDefined is tested before the rectangle is read.
	const auto left = d.GetContourPart( 100, -100 );
	if( left->IsDefined() && SafeRectHeight( left->Rect() ) > Part( 921, d.FrameHeight() ) ) {
		d.Add( left->ConvexityUpCrash() / left->Length() );
		d.Add( left->ContourDirection() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7979( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto hook = h1.Arc( 2 );
	// A clear lead of the first variant is accepted only without the hook, arc 2. With a hook the
	// pair stays open at this rule, and the features of the hook's size below can come into play.
	if( !ScoreBrieflyIfUndecided( d, GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && !hook.IsPresent() )
		&& d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}
	AddBlackAndWhite( d, h2, h1 );
	const TDistance line = d.LineThickness();
	d.Add( { LeftSideBulge( d ), WhiteHillOf( d.GetContourPart( -45, 45 ), 180, line ), SegmentBend( h1, 1 ) } );
	d.Add( HasSegment( h1, 3 ) ? SegmentBend( h1, 3 ) : Undefined );
	// Three Undefined values stand for the three hook features below. The function returns here,
	// so a feature added after that group would be skipped whenever there is no hook.
	if( !HasFoundArc( h1, 2 ) ) {
		d.AddUndefined( 3 );
		return;
	}
	// The hook is measured along and across the stem rather than along the image axes. The sum is
	// normalised because it can leave the signed range of directions: a stem at 100 gives 190.
	const TDistance across = hook->Extent( NormalizeAngle( stem->Angle() + 90 ) ),
		along = hook->Extent( stem->Angle() );
	d.Add( line > 0 ? across / line : Undefined );
	// The divisors are tested first: a hook may have no extent along the stem, and a level stem
	// has no height. Such cases give Undefined instead of a division by zero.
	d.Add( along > 0 ? across / along : Undefined );
	d.Add( stem->Height() > 0 ? along / stem->Height() : Undefined );
}

// Also entered in the table for 7986, so a change here alters both patterns.
static void NativePatternC7980( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreBrieflyIfUndecided( d, GuardVoteAndCount( d, Px( 1 ) ) && d.Lead( 819, 614, Majority )
		&& d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 ) && d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	const auto arc = h2.Arc( 1 );
	const auto stroke = h2.Segment( 2 );
	d.Add( h2.IsPresent() ? arc->MaxStrictness() / arc->Height() : Undefined );
	// The stroke is related to the arc only where the two touch; otherwise, and without the
	// hypothesis, two Undefined values take the place of its length and angle.
	if( h2.IsPresent() && hasCommonPoints( arc, stroke ) ) {
		d.Add( { stroke->Length() / arc->Width(), stroke->Angle() } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( { SegmentBend( h1, 1 ), FirstArcTurn( d, h2, true ) } );
}

// The second grapheme has a mark (4) over its body (arc 1); its variables 1 and 2 are an arc and a length.
static void NativePatternC7981( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredWithStandIn( d );
	AddBlackReversedAndWhite( d, h1, h2 );
	AddBlackBothWays( d, h1, h3 );
	AddSeparateContours( d, 60, -90 );
	d.Add( { OutlineDentInLines( d, 120, -135 ), SegmentBend( h1, 1 ) } );
	if( h2.IsPresent() ) {
		const auto body = h2.Arc( 1 );
		const auto mark = h2.Segment( 4 );
		d.Add( mark->Angle() );
		// The body is Arc( 1 ) of the hypothesis, while the start below comes from Arc( 1 ) of its
		// variables; the two must not be mixed up. Variable 2 scales the width of the mark alone,
		// and the other distances here are divided by the image height.
		const TDistance unit = h2.Vars().Distance( 2 );
		d.Add( { mark->Width() / unit, mark->Height() / d.Height() } );
		const CImagePoint start = h2.Vars().Arc( 1 )->First();
		d.Add( DistanceBetweenPoints( mark->Last(), start ) / d.Height() );
		d.Add( { LowerBy( mark->Bottom(), body->Top() ) / d.Height(),
			LowerBy( mark->Top(), body->Top() ) / d.Height() } );
	} else {
		// Six, to match the other branch: an angle, two sizes, one distance and two heights. The
		// flag feature after it depends on the first hypothesis and is added in both cases.
		d.AddUndefined( 6 );
	}
	d.Add( StemToFlag( d, h1 ) );
}

static void NativePatternC7982( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), OutlineDentInLines( d, 135, -120 ) } );
	// True when the lower left and the upper left extremes lie on different contours, as they can
	// when the flag is detached.
	d.Add( !sameContours( d.Extremum( 135 ), d.Extremum( -120 ) ) );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 3 );
	// The flag is described just when it stands apart from the stem. A missing flag and a touching
	// one both give two Undefined values.
	if( HasSegment( h1, 3 ) && !hasCommonPoints( stem, flag ) ) {
		d.Add( flag->Angle() );
		d.Add( DistanceBetweenPoints( stem->First(), flag->First() ) / d.LineThickness() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7983( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Naming one member changes that setting alone; the others keep their defaults, which C7984
	// uses throughout.
	if( ScoreBrieflyIfUndecided( d, GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		d.Add( d.Black( h2, h1 ) );
		d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( 45 ) ) / d.FrameHeight() );
		d.Add( { FirstArcTurn( d, h2, false ), UpperByLowerThickness( d ), LeftSideBulge( d ) } );
	}
}

// 4: the hollow from above, the directions of the stem and of the flag (3), and where along the stem the flag starts.
static void AddFork( CDiffFrame& d, const CCompoundRef& h )
{
	d.Add( { HollowFromAbove( d ), SegmentAngle( h, 1 ) } );
	if( HasSegment( h, 3 ) ) {
		d.Add( h.Segment( 3 )->Angle() );
		d.Add( ProjectionPointToSegment( h.Segment( 3 )->First(), h.Segment( 1 )->GetSegment() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7984( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( ScoreBrieflyIfUndecided( d, GuardAndVote( d ) && VoteRules( d ) ) ) {
		d.Add( { BlackByWidth( d, h1, h2 ), BlackByWidth( d, h2, h1 ) } );
		AddFork( d, h1 );
	}
}

static void NativePatternC7985( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The rules differ from those of C7984 in the guard, which takes Px( 1 ) here; the fork
	// features are common to both.
	if( ScoreBrieflyIfUndecided( d, GuardVoteAndCount( d, Px( 1 ) ) && VoteRules( d ) ) ) {
		d.Add( { BlackByWidth( d, h1, h2 ), BlackByWidth( d, h2, h1 ), d.White( h1, h2, d.Rect(), d.Width() ) } );
		AddFork( d, h1 );
	}
}

static void NativePatternC7987( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByVote( d ) ) {
		d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), d.Black( h2, h1 ), d.Tools()->NumberOfContours( Px( 1 ) ) } );
		d.Add( { SegmentAngle( h2, 3 ), PointDetachment( h2, 4 ), PointDetachment( h2, 5 ), SegmentBend( h1, 1 ) } );
	}
}

static void NativePatternC7988( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The narrow lead is tested for the second variant alone, so a first variant that leads by as
	// little is left to the Sole rule and the features.
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( { HollowFromAbove( d ), SegmentLeftBend( h1, 1 ) } );
	if( HasSegment( h1, 3 ) ) {
		d.Add( { SegmentLeftBend( h1, 3 ), SegmentAngle( h1, 3 ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

// The rules behind the clear leads: the narrow ones, and a sole result that the weights back.
static bool NarrowLeadOrWeights( CDiffFrame& d )
{
	// The third number is the gap that a lead needs, and the first variant needs the larger one: a
	// gap of 200 is enough for the second at 153 but not for the first at 256. The weights are
	// asked about a sole result only after both leads.
	return d.Lead( V1, 307, 256, Unanimous ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 );
}

// 3: the hollow of the left side and its dents of both kinds, by the frame's width.
static void AddLeftSideWithBothDents( CDiffFrame& d, CSingleContourPart* left )
{
	const TDistance width = d.FrameWidth();
	d.Add( { WhiteHillOf( left, 0, width ), DownCrashOf( left, width ), UpCrashOf( left, width ) } );
}

// 6: three of the right side, the dent of the top, the stem's bend, and how far the flag is from the upper left corner.
static void AddRightSideTopAndStem( CDiffFrame& d, const CCompoundRef& h )
{
	const TDistance width = d.FrameWidth();
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( { WhiteHillOf( right, 180, width ), WhiteHillCountOf( right, 180, Part( 102, width ) ) } );
	d.Add( { DownCrashOf( right, width ), UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) } );
	d.Add( SegmentBend( h, 1 ) );
	d.Add( HasSegment( h, 3 ) ? h.Segment( 3 )->DistanceTo( SafeRectLeftTop( d.Rect() ) ) / d.Height() : Undefined );
}

static void NativePatternC7989( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Unlike in C7992, the clear lead is tested for the first variant alone.
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && NarrowLeadOrWeights( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto left = d.GetContourPart( 135, -135 );
	AddLeftSideWithBothDents( d, left );
	d.Add( BlackHillOf( left, 180, d.FrameWidth() ) );
	AddRightSideTopAndStem( d, h1 );
	// The length below is corrected by strokes of the second hypothesis, so without it one
	// Undefined takes the place of that single last feature.
	if( !h2.IsPresent() ) {
		d.Add( Undefined );
		return;
	}
	// The length of the image without the second grapheme's optional strokes.
	TDistance length = d.Tools()->GetVectorImage().LengthInRect( d.Rect() );
	// Both strokes are optional and are taken off separately: a total of 300 with a segment of 50
	// and an arc of 30 leaves 220, which gives 2 for a height of 110.
	if( h2.Segment( 3 ).IsPresent() ) {
		length = length - h2.Segment( 3 )->Length();
	}
	if( h2.Arc( 5 ).IsPresent() ) {
		length = length - h2.Arc( 5 )->TotalLength();
	}
	d.Add( length / d.Height() );
}

static void NativePatternC7990( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreIfUndecided( d, GuardVoteAndCount( d, Px( 1 ) ) && d.Lead( 819, 614, Majority )
		&& d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 ) && d.Sole( V2, Unanimous, 1 ) ) )
	{
		return;
	}
	AddBlackReversedAndWhite( d, h1, h2 );
	d.Add( HollowSteepness( d.GetContourPart( 45, 145 ), -90 ) );
	const auto mark = h2.Segment( 3 );
	d.Add( h2.IsPresent()
		? h2.Arc( 2 )->HasPoint( mark->Last() ) || h2.Arc( 1 )->HasPoint( mark->Last() ) : Undefined );
	// The length is given only when the image forms one contour; with more, the mark may be a
	// separate piece, and the feature is Undefined.
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) == 1 ? LengthOfSegment( h2, 3, d.LineThickness() ) : Undefined );
}

static void NativePatternC7991( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( DescribeSidesIfUndecided( d, GuardedWideRules( d ) ) ) {
		d.Add( HasSegment( h1, 3 )
			? LowerBy( h1.Segment( 3 )->SafeRect().top, d.Rect().top ) / d.Height() : Undefined );
	}
}

static void NativePatternC7992( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// AddLeftSideWithBothDents and AddRightSideTopAndStem also serve C7989, so a change to either
	// helper affects both patterns.
	if( d.Guard() && d.Lead( 819, 614, Majority ) && NarrowLeadOrWeights( d ) ) {
		d.AddStandard( h1, h2 );
		AddLeftSideWithBothDents( d, d.GetContourPart( 135, -135 ) );
		AddRightSideTopAndStem( d, h1 );
	}
}

static void NativePatternC7993( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( ScoreIfUndecided( d, GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous, 0 ) && d.Sole( V2, Unanimous ) ) )
	{
		d.Add( { d.Black( h2, h1 ), HollowFromBelow( d ) } );
		d.Add( HasSegment( h1, 4 )
			? LowerBy( h1.Segment( 1 )->Last(), h1.Segment( 4 )->Last() ) / d.Height() : Undefined );
		d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 3 )->Last(), h2.Segment( 4 )->Last() ) / d.Height() : Undefined );
	}
}

static void NativePatternC7994( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !DescribeSidesIfUndecided( d, GuardedWideRules( d ) ) ) {
		return;
	}
	d.Add( HasFoundArc( h2, 1 ) ? h2.Arc( 1 )->MaxJumpLength() / h2.Arc( 1 )->Height() : Undefined );
	if( HasFoundArc( h1, 2 ) ) {
		const CImagePoint start = h1.Segment( 1 )->First();
		const CImageRect hook = h1.Arc( 2 )->SafeRect();
		// The hook's reach to the left and to the right of the stem's start: a start at 30 and a
		// hook from 20 to 60 in a width of 50 give 10 / 50 and 30 / 50. A hook wholly on one side
		// makes one of the values negative.
		d.Add( { RighterBy( start, hook.left ) / d.Width(), RighterBy( hook.right, start ) / d.Width() } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h1.IsPresent() ? blackRemainderInRect( h1, d.RelativeRect( 0, 0, 512, 512 ) ) / d.Height() : Undefined );
	d.Add( HasSegment( h1, 3 ) ? SegmentBend( h1, 3 ) : Undefined );
}

// A const at namespace scope has internal linkage unless it is declared extern, so without the
// word other source files could not link to the table. The entry for 7986 uses the function of
// 7980.
extern const CNativePatterns Patterns = {
	{ 7966, NativePatternC7966 }, { 7967, NativePatternC7967 }, { 7968, NativePatternC7968 },
	{ 7969, NativePatternC7969 }, { 7970, NativePatternC7970 }, { 7971, NativePatternC7971 },
	{ 7972, NativePatternC7972 }, { 7973, NativePatternC7973 }, { 7974, NativePatternC7974 },
	{ 7975, NativePatternC7975 }, { 7976, NativePatternC7976 }, { 7977, NativePatternC7977 },
	{ 7978, NativePatternC7978 }, { 7979, NativePatternC7979 }, { 7980, NativePatternC7980 },
	{ 7981, NativePatternC7981 }, { 7982, NativePatternC7982 }, { 7983, NativePatternC7983 },
	{ 7984, NativePatternC7984 }, { 7985, NativePatternC7985 }, { 7986, NativePatternC7980 },
	{ 7987, NativePatternC7987 }, { 7988, NativePatternC7988 }, { 7989, NativePatternC7989 },
	{ 7990, NativePatternC7990 }, { 7991, NativePatternC7991 }, { 7992, NativePatternC7992 },
	{ 7993, NativePatternC7993 }, { 7994, NativePatternC7994 } };

} // namespace Native::C7966_StemWithTopStroke
