// The first grapheme is a cup made of two arcs (1, 2) that start at about the same height. It is told from cups with
// marks and from other letters.
#include "BodyAndMark.h"
#include "RecurringRuns.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C8434_CupOfTwoArcsAgainstOthers {

// How much lower the first arc starts than the second.
static TDistance StepBetweenStarts( const CCompoundRef& h )
{
	// Coordinates grow downwards, so a positive step means that arc 1 starts lower. Both arcs are
	// read without a check, so the hypothesis has to be known to exist before this is called.
	return LowerBy( h.Arc( 1 )->First(), h.Arc( 2 )->First() );
}

// Its size by the height of the second arc; undefined unless the character is a single contour.
static CFeature UnevenStarts( const CDiffFrame& d, const CCompoundRef& h )
{
	// Presence is tested first, since the step reads both arcs. The sign is dropped: starts 6
	// apart either way on a second arc 30 high give 0.2. With a separate mark there are two
	// contours and the feature stays undefined.
	return h.IsPresent() && d.Tools()->NumberOfContours( Px( 2 ) ) == 1
		? abs( StepBetweenStarts( h ) ) / h.Arc( 2 )->Height() : Undefined;
}

// How much lower the first arc reaches than the second, by the character's height.
static CFeature StepBetweenFeet( const CDiffFrame& d, const CCompoundRef& h )
{
	// The sign is kept here, unlike in UnevenStarts: bottoms at 50 and 44 in a character 60 high
	// give 0.1, and the reverse gives -0.1.
	return h.IsPresent() ? LowerBy( h.Arc( 1 )->Bottom(), h.Arc( 2 )->Bottom() ) / d.Height() : Undefined;
}

// The sole result; that of the second variant only if there are two contours, a body and a mark.
static bool SoleWithMark( CDiffFrame& d )
{
	// A false from either step ends the calling pattern. When the second variant is the sole
	// result but the contours number one or three, Prefer gets a false condition and the case is
	// left to what follows.
	return d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous ) && d.Tools()->NumberOfContours( Px( 2 ) ) == 2 );
}

// Against an arc (1) with an accent (2). A clear lead counts for the first variant only if its arcs start level.
static void NativePatternC8435( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const TDistance line = d.LineThickness();
	// The steps run from left to right and the first false one leaves the function before the
	// features below are added. Leads stands before the step between the starts, so the arcs of
	// the first hypothesis are read only once that variant leads. With a line of 4 the starts may
	// differ by less than 8 in either direction.
	if( !( GuardVoteAndContours( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && abs( StepBetweenStarts( h1 ) ) < 2 * line )
		&& d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	// The second hypothesis is passed first here, while some other patterns pass the first one
	// first. Swapping the arguments would keep the length of the vector but change what its places
	// mean, so the mistake would not show up as a wrong count.
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	if( !IsInOneContour( d ) ) {
		// The topmost contour is taken for the mark only if it is lower than the given part of the
		// frame; a taller one gives Undefined. Each path through these branches adds exactly one
		// feature.
		const auto mark = OutermostContour( d, -90 );
		d.Add( mark->Height() < Part( 307, d.FrameHeight() ) ? mark->ConvexityCrash( Part( 512, line ) ) / line
			: Undefined );
	} else {
		d.Add( Undefined );
	}
	d.Add( UnevenStarts( d, h1 ) );
	if( h2.IsPresent() ) {
		const auto arc = h2.Arc( 1 );
		const auto accent = h2.Segment( 2 );
		d.Add( accent->Angle() );
		d.Add( accent->Length() / line );
		// Positive when the accent ends above the top of the arc: an arc top at 30 and an accent
		// bottom at 24 in a character 60 high give 0.1. An accent that reaches below the arc's top
		// makes it negative.
		d.Add( LowerBy( arc->Top(), accent->Bottom() ) / d.Height() );
		d.Add( hasCommonPoints( arc, accent ) );
		// Two ways to be joined: the arc begins where the accent ends, or both end in the same
		// point. The line above also accepts other shared points.
		d.Add( { arc->SourcePointIndex() == accent->DestPointIndex(),
			arc->DestPointIndex() == accent->DestPointIndex() } );
	} else {
		// Six stands for the angle, the length, the gap, the common points and the pair of joints
		// above. A feature added to that branch has to be counted here too, or later places in the
		// vector would shift.
		d.AddUndefined( 6 );
	}
}

// Much like the pattern before it, but without the contour count in the opening. It adds the
// signed step between the starts and compares stroke thickness at the top and at the bottom.
static void NativePatternC8436( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The step is compared without abs, so only a first arc that starts too low holds back the
	// clear lead. With a line of 4, a step of 5 blocks it, while -20 still lets it count.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && StepBetweenStarts( h1 ) < d.LineThickness() )
		&& d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOrUndefined( d );
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( h1.IsPresent() ? StepBetweenStarts( h1 ) / d.Height() : Undefined );
	// The thickness of the strokes in the upper third by that in the lower one.
	const CImageRect frame = d.Frame();
	// Turns a share of the frame's height into a pixel row, counted from the top of the frame. The
	// cuts at 337 and 675 leave out the middle band, where the thickness should not influence the
	// ratio below.
	const auto level = [&]( int n ) { return frame.top + Round( Part( n, d.FrameHeight() ) ); };
	const CImageRect upper = newRect( CImagePoint( frame.left, frame.top ), CImagePoint( frame.right, level( 337 ) ) );
	const CImageRect lower = newRect( CImagePoint( frame.left, level( 675 ) ),
		CImagePoint( frame.right, frame.bottom ) );
	// Above 1 when the strokes are thicker at the top; 6 above and 4 below give 1.5.
	d.Add( d.Tools()->ThicknessInRect( upper ) / d.Tools()->ThicknessInRect( lower ) );
}

// 21: the recognisers, the covered shares, the differences, the mark against the body, and how the arcs start.
static void AddAgainstMarkedCup( CDiffFrame& d )
{
	// Shared by patterns 8438 and 8439, which add their own features after these. Any change in
	// number or order here moves the places of both vectors.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	AddSeparateContours( d, -90, 90 );
	d.Add( UnevenStarts( d, h1 ) );
}

// The second grapheme has an accent (4).
static void NativePatternC8438( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The clear lead is tried before the narrow one, and the narrow one needs the recognisers to
	// be unanimous. The sole result comes last, with the demand for a second contour on the side
	// of the second variant.
	if( !( GuardVoteAndContours( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && SoleWithMark( d ) ) ) {
		return;
	}
	AddAgainstMarkedCup( d );
	d.Add( SegmentAngle( h2, 4 ) );
	d.Add( LengthOfSegment( h2, 4, d.LineThickness() ) );
	d.Add( StepBetweenFeet( d, h1 ) );
}

// Against a stem (1) and an arc (2) with an accent (6). A narrow lead does not count for an accent that runs into the
// arc.
static void NativePatternC8439( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), accent = h2.Segment( 6 );
	const auto arc = h2.Arc( 2 );
	// The narrow lead is split by variant so that only the second one carries the extra condition.
	// The accent and the arc are read after Leads has returned true, which is why the order inside
	// Prefer matters.
	if( !( GuardVoteAndContours( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && accent->DestPointIndex() != arc->SourcePointIndex() )
		&& SoleWithMark( d ) ) )
	{
		return;
	}
	AddAgainstMarkedCup( d );
	// All three strokes are needed, as the features below read the accent, the arc and the stem.
	// If one is missing, nine undefined values take the place of six single features and a group
	// of three.
	if( HasSegment( h2, 6 ) && arc.IsPresent() && stem.IsPresent() ) {
		d.Add( accent->Angle() );
		d.Add( accent->Length() / d.LineThickness() );
		d.Add( arc->Height() / stem->Height() );
		// Positive when the stem ends below the arc's lowest point: a stem 40 high that ends 4
		// lower gives 0.1.
		d.Add( LowerBy( stem->Last(), arc->Bottom() ) / stem->Height() );
		d.Add( stem->RightDimentionlessLinearity() );
		d.Add( stem->Angle() );
		d.Add( { accent->DestPointIndex() == arc->SourcePointIndex(), accent->DestPointIndex()
			== stem->SourcePointIndex(), accent->SourcePointIndex() == arc->SourcePointIndex() } );
	} else {
		d.AddUndefined( 9 );
	}
	d.Add( StepBetweenFeet( d, h1 ) );
	// Unlike UnevenStarts this is measured by the height of the whole character and is defined for
	// any number of contours.
	d.Add( h1.IsPresent() ? abs( StepBetweenStarts( h1 ) ) / d.Height() : Undefined );
}

// An ordinary pattern with two measures of the right side at the end: how the outline between -45
// and 45 degrees breaks upwards, by the frame's width, and the hollow seen from the right.
static void NativePatternC8441( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Fields that are not named keep their defaults. Designated initialisers have to follow the
	// order in which the fields are declared, so new ones cannot be put in at will.
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddStandardWithoutLevels( d );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	d.Add( HollowFromRight( d ) );
}

// The arc stands well right of the left edge, near the bottom, and what lies left of it reaches nearly as low.
static bool HasFootOnItsLeft( const CDiffFrame& d, CCalligraphArc* arc )
{
	const CImageRect all = d.Rect(), own = arc->SafeRect();
	const TDistance margin = Part( 204, d.Width() );
	// Exactly the margin is not enough. Leaving early also keeps the rectangle below from turning
	// inside out: with a left edge at 0, a margin of 20 and an arc that begins at 30, it spans 0
	// to 10.
	if( RighterBy( own.left, all.left ) <= margin ) {
		return false;
	}
	const CImageRect beside = newRect( CImagePoint( all.left, all.top ),
		CImagePoint( own.left - Round( margin ), all.bottom ) );
	// The foot is the pixel farthest towards the lower left, at 140 degrees, within that strip.
	// The first test is one-sided: a foot lower than the arc gives a negative distance and passes.
	// The second keeps the arc itself near the bottom of the character.
	return LowerBy( own.bottom, d.At( d.Tools()->VectorExtremumInRect( beside, 140 ) ) ) < Part( 153, d.Height() )
		&& LowerBy( all.bottom, own.bottom ) < Part( 102, d.Height() );
}

// Besides its features this pattern has a late rule for the first variant, which needs the
// measured step and the shape to the left of the first arc and so can only run at the end.
static void NativePatternC8442( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// The two variants are treated unevenly. The first may win by a majority, the second only by
	// unanimity, and the second has the higher last bound both for the lead (819 against 512) and
	// for a sole result (614 against 0).
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 512, Unanimous )
		&& d.Lead( V2, 307, 819, Unanimous ) && d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 614 ) ) )
	{
		return;
	}
	AddStandardWithoutLevels( d );
	d.Add( UpCrashOf( d.GetContourPart( -10, 45 ), d.FrameWidth() ) );
	d.Add( LowerBy( d.Extremum( -10 ), d.Frame().top ) / d.FrameHeight() );
	// Compares the two feet of the outline, at the lower right and the lower left; positive when
	// the right one is lower.
	d.Add( LowerBy( d.Extremum( 45 ), d.Extremum( 150 ) ) / d.FrameHeight() );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 150 ), -90, d.FrameHeight() ) );
	d.Add( d.Height() / d.Width() );
	if( h1.IsPresent() ) {
		const auto first = h1.Arc( 1 ), second = h1.Arc( 2 );
		// The smaller of two drops is taken, so the step is large only if both are: first arc
		// starting 20 lower, second arc ending 12 below its own start, height 100, gives 0.12.
		const CFixedNumber step = min( StepBetweenStarts( h1 ), LowerBy( second->Last(), second->First() ) )
			/ d.Height();
		d.Add( step );
		d.Add( first->RightDimentionlessLinearity() );
		d.Add( LowerBy( first->SafeRect().bottom, second->SafeRect().bottom ) / d.Height() );
		d.Add( d.Turn( second, Part( 512, d.LineThickness() ), false ) );
		// The result of Prefer is not used, since nothing follows that it could skip. By now all
		// features are in the vector, so a decision here does not shorten it.
		d.Prefer( V1, d.Quality( V1 ) > Ratio( 102 ) && step < Ratio( 153 ) && HasFootOnItsLeft( d, first ) );
	} else {
		d.AddUndefined( 4 );
	}
}

// 17, against a letter with a further segment (3).
static void AddAgainstFurtherSegment( CDiffFrame& d )
{
	// Used by patterns 8443 and 8462. The former adds one more feature after these, the latter
	// ends with them.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddScoresThenCover( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( LengthOfSegment( h2, 3, d.LineThickness() ) );
}

static void NativePatternC8443( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddAgainstFurtherSegment( d );
	// Here the step is measured by the character's width, while other patterns in this namespace
	// divide it by a height.
	d.Add( h1.IsPresent() ? abs( StepBetweenStarts( h1 ) ) / d.Width() : Undefined );
}

static void NativePatternC8444( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	// These two pixels cut the outline in two pieces that meet at the lower right: one runs from
	// there along the bottom to the lower left, the other comes down the right side to it.
	const CContourPixel lowerRight = BottomHalfExtremum( d, 30 ), upperRight = d.Extremum( -45 );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( lowerRight, BottomHalfExtremum( d, 135 ) ), d.LineThickness() ) );
	d.Add( DownCrashOf( d.Tools()->GetContourPart( upperRight, lowerRight ), d.LineThickness() ) );
	// Tells whether both ends of the right side lie on one contour, which puts the two features
	// before it in context when the right side is broken.
	d.Add( sameContours( lowerRight, upperRight ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
}

// Against a cup with two optional dots (4, 5).
static void NativePatternC8445( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddCoveredOr0( d );
	// Only the upper half is compared for two of the three differences, as dots matter there; the
	// black of the first hypothesis beyond the second is taken over the whole character.
	const CImageRect upper = d.Rect().TopHalf();
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h1, h2 ), d.Black( h2, h1, upper, d.Height() ), d.White( h1, h2, upper, d.Height() ) } );
	} else {
		// With one hypothesis missing, each place keeps its owner: black for the first, the rest
		// for the second, white for the first. The count stays at three, as in the other branch.
		d.Add( h1.IsPresent() ? blackRemainderInRect( h1, upper ) / d.Height() : Undefined );
		d.Add( RestOf( d, h2, d.Height() ) );
		d.Add( h1.IsPresent() ? whiteLengthInRect( h1, upper ) / d.Height() : Undefined );
	}
	const auto left = h2.Point( 4 ), right = h2.Point( 5 );
	// True when either dot is missing, and also when both are; undefined without the second
	// hypothesis.
	d.Add( h2.IsPresent() ? !left.IsPresent() || !right.IsPresent() : Undefined );
	if( h2.IsPresent() && left.IsPresent() && right.IsPresent() && left->HasContour() && right->HasContour() ) {
		const CImageRect a = left->RasterRect(), b = right->RasterRect();
		// How unevenly the two dots sit. The extra pixel keeps the divisor above zero: bottoms 3
		// apart with heights of 5 and 8 give 3 / 9.
		d.Add( abs( LowerBy( b.bottom, a.bottom ) ) / ( max( SafeRectHeight( a ), SafeRectHeight( b ) ) + Px( 1 ) ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	// Two separate loops fix the order as left flag, right flag, left width, right width. Merging
	// them would interleave the values and change the vector without changing its length.
	for( const auto& dot : { left, right } ) {
		d.Add( h2.IsPresent() && dot.IsPresent() ? !dot->HasContour() : Undefined );
	};
	// A width is given only for a dot without a contour of its own; a dot that has one is covered
	// by the comparison of the bottoms above.
	for( const auto& dot : { left, right } ) {
		d.Add( h2.IsPresent() && dot.IsPresent() && !dot->HasContour()
			? SafeRectWidth( dot->Rect() ) / d.LineThickness() : Undefined );
	};
	AddScoresWithStructDifference( d );
	d.AddDiffLevels();
}

static void NativePatternC8449( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d, -1, 153 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// Positive when segment 2 reaches lower than arc 4; reaching 9 lower in a character 60 high
	// gives 0.15.
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 2 )->SafeRect().bottom, h2.Arc( 4 )->SafeRect().bottom ) / d.Height()
		: Undefined );
}

static void NativePatternC8450( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d, 0, 0 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// Both arcs have to be found, a stronger demand than the presence of the hypothesis alone. The
	// sign tells which one reaches lower, positive for arc 1.
	d.Add( HasFoundArc( h1, 2 ) && HasFoundArc( h1, 1 )
		? LowerBy( h1.Arc( 1 )->SafeRect().bottom, h1.Arc( 2 )->SafeRect().bottom ) / d.Height() : Undefined );
}

static void NativePatternC8451( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The second variant has no lead by majority here: it needs a very wide gap and a vote of -3,
	// which means that all recognisers stand against the first variant.
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 921 ) && d.Vote() == -3 ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// How high an arc climbs behind its lowest point.
	const auto topOfEnd = [&]( int i ) { return h2.Arc( i )->GetEndPart( h2.Arc( i )->Bottom() )->SafeRect().top; };
	// Each arc is cut at its lowest point and only the part after it is measured. Tops at 40 and
	// 25 in a character 60 high give 0.25, so a positive value means that arc 1 climbs less high.
	d.Add( h2.IsPresent() ? LowerBy( topOfEnd( 1 ), topOfEnd( 2 ) ) / d.Height() : Undefined );
	// Each foot is searched in its own half, so a long stroke on one side cannot supply both. The
	// difference is positive when the right foot is lower.
	const CImagePoint rightFoot = d.At( d.Tools()->VectorExtremumInRect( d.Rect().RightHalf(), 45 ) );
	d.Add( LowerBy( rightFoot, d.At( d.Tools()->VectorExtremumInRect( d.Rect().LeftHalf(), 135 ) ) ) / d.Height() );
}

static void NativePatternC8453( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	// Compares the sizes of the two arcs by the diagonals of their boxes, which works for flat
	// arcs as well as for tall ones.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->Rect().DiagonalLength() / h2.Arc( 2 )->Rect().DiagonalLength() : Undefined );
}

// The second grapheme has a tail (8) that follows its arc 3.
static void NativePatternC8454( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( h2.IsPresent() ) {
		const auto tail = h2.Arc( 8 );
		// A tail closed into a circle has neither a deviation nor a tangent angle here, so those
		// two places become undefined. The distance to arc 3 and the length are still measured;
		// the distance is 0 when the tail starts exactly where arc 3 ends.
		d.Add( !tail->IsCircle() ? TotalDeviationOf( tail ) / d.Height() : Undefined );
		d.Add( DistanceBetweenPoints( tail->First(), h2.Arc( 3 )->Last() ) / d.Height() );
		d.Add( tail->TotalLength() / d.Height() );
		d.Add( !tail->IsCircle() ? TangentAngle( tail ) : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
}

// 5: the ways in which the accent (4) is joined to the two arcs of the cup.
static void AddAccentJoints( CDiffFrame& d, const CCompoundRef& h )
{
	const auto first = h.Arc( 1 ), second = h.Arc( 2 );
	const auto accent = h.Segment( 4 );
	// Equal indices mean that two strokes meet in the same point at the named ends; the common
	// points below also catch other contacts. The strokes are read unchecked, so both callers
	// first make sure of the second hypothesis.
	d.Add( { accent->DestPointIndex() == second->SourcePointIndex(), accent->DestPointIndex()
		== first->SourcePointIndex(), accent->SourcePointIndex() == second->SourcePointIndex() } );
	d.Add( { hasCommonPoints( accent, second ), hasCommonPoints( accent, first ) } );
}

static void NativePatternC8455( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( V2, 819, 614 ) && d.Lead( 307, 153, Unanimous ) && SoleWithMark( d ) ) )
	{
		return;
	}
	AddRecognisersAndSurplus( d );
	AddSeparateContours( d, -90, 90 );
	d.Add( UnevenStarts( d, h1 ) );
	d.Add( SegmentPresence( h2, 3 ) );
	if( HasSegment( h2, 4 ) ) {
		d.Add( h2.Segment( 4 )->Angle() );
		d.Add( h2.Segment( 4 )->Length() / d.LineThickness() );
		AddAccentJoints( d, h2 );
	} else {
		// Seven is the angle, the length and the five joints of AddAccentJoints. A change in that
		// function has to be carried over here and to the nine in pattern 8456.
		d.AddUndefined( 7 );
	}
}

static void NativePatternC8456( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The guard stands alone because the contours are counted right after it and that count is
	// used twice, in the rules and again for the strictness of the arcs.
	if( !GuardVoteAndContours( d ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 2 ) );
	// The extra rule lets the second variant win by a wide gap without unanimity: a vote of -2 is
	// enough, -1 is not, but body and mark have to be two contours.
	if( !( d.Lead( V2, 819, 614 )
		&& d.Prefer( V2, d.Quality( V2 ) >= Ratio( 716 ) && d.Gap( V2 ) > Ratio( 512 ) && d.Vote() < -1
			&& contours == 2 )
		&& d.Lead( 307, 153, Unanimous ) && SoleWithMark( d ) ) )
	{
		return;
	}
	AddRecognisersAndSurplus( d );
	AddSeparateContours( d, -90, 90 );
	const CReciprocal perLine( d.LineThickness() );
	d.Add( RighterBy( d.Extremum( -50 ), d.Extremum( -120 ) ) * perLine );
	d.Add( UnevenStarts( d, h1 ) );
	// The arcs' strictness is measured only if everything is one contour; with a separate mark
	// both places are undefined. The second arc comes first.
	if( h1.IsPresent() && contours == 1 ) {
		d.Add( h1.Arc( 2 )->MaxStrictness() * perLine );
		d.Add( h1.Arc( 1 )->MaxStrictness() * perLine );
	} else {
		d.AddUndefined( 2 );
	}
	if( h2.IsPresent() ) {
		const auto accent = h2.Segment( 4 );
		const CImageRect cup = RectUnion( h2.Arc( 2 )->Rect(), h2.Arc( 1 )->Rect() );
		const CReciprocal perCup( SafeRectHeight( cup ) );
		// Positive while the accent's edge lies above the cup. With the cup's top at 40 and a
		// height of 50, an accent from 10 to 25 gives 0.6 and 0.3; one that dips to 45 gives -0.1
		// for its lower edge.
		d.Add( LowerBy( cup.top, accent->SafeRect().top ) * perCup );
		d.Add( LowerBy( cup.top, accent->SafeRect().bottom ) * perCup );
		d.Add( accent->Angle() );
		d.Add( accent->Length() * perLine );
		AddAccentJoints( d, h2 );
	} else {
		d.AddUndefined( 9 );
	}
}

static void NativePatternC8457( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 512 ) && d.Vote() == -3 )
		&& d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 256 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 2 )->SafeRect().bottom, h1.Arc( 1 )->SafeRect().bottom ) / d.Height()
		: Undefined );
	d.Add( SegmentAngle( h2, 1 ) );
}

static void NativePatternC8458( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contours enter the vector before VoteRules runs, so they are there even if
	// the rules then decide. They have to come after the guard.
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->SourcePointIndex() == h2.Segment( 3 )->DestPointIndex() : Undefined );
}

static void NativePatternC8459( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( SegmentRightBend( h2, 3 ) );
	// Positive when segment 1 ends to the right of where segment 3 begins; an overlap of 12 on a
	// segment 24 wide gives 0.5.
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 1 )->Last(), h2.Segment( 3 )->First() ) / h2.Segment( 3 )->Width()
		: Undefined );
}

static void NativePatternC8460( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	// The differences come first and the scores last in this vector, the reverse of most
	// neighbours, so the lines cannot be reordered to match them.
	d.Add( { d.BlackOrRest( h2, h1, h1, d.Height() ), d.WhiteOrGaps( h1, h2, h1, d.Height() ) } );
	d.Add( UpCrashOf( d.GetContourPart( -120, -60 ), d.FrameWidth() ) );
	AddScores( d );
}

static void NativePatternC8461( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( RightBendOfArc( h1, 2 ) );
	d.Add( SegmentPresence( h1, 3 ) );
}

// Only a clear lead counts for the second variant.
static void NativePatternC8462( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Sole( V1, Weights ) ) {
		AddAgainstFurtherSegment( d );
	}
}

// Against two segments (1, 2) with a tail (5). A clear lead counts unless all recognisers are against it.
static void NativePatternC8463( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The vote runs from 3, all for the first variant, to -3, all for the second. A clear lead of
	// the first therefore still counts at -2 and fails only at -3, and the other way round for the
	// second.
	if( !( GuardVoteAndContours( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() > -3 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < 3 ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	if( h2.IsPresent() ) {
		const auto tail = h2.Arc( 5 );
		const auto second = h2.Segment( 2 );
		d.Add( tail->Width() / h2.Segment( 1 )->Width() );
		d.Add( tail->Height() / second->Height() );
		d.Add( TangentAngle( tail ) );
		const CFixedNumber bend = LinearitySum( tail );
		d.Add( bend );
		// The angle between tail and segment is taken only if the tail starts where the segment
		// ends and its linearity sum is small, as one direction says little about a strongly bent
		// tail. The sum is also a feature of its own, so both uses share one value.
		d.Add( tail->SourcePointIndex() == second->DestPointIndex() && bend < Ratio( 51 )
			? CFeature::Angle( AngleClockWise( TangentAngle( tail ), second->Angle() ) ) : Undefined );
	} else {
		d.AddUndefined( 5 );
	}
}

static void NativePatternC8464( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( FirstArcTurn( d, h1, false ) );
}

// Numbers with SameAs share the pattern registered under another number and have no function here.
// The functions are static, so this table is the way to reach them, and extern is needed because a
// const at namespace scope would otherwise be local to the file.
extern const CNativePatterns Patterns = {
	{ 8434, SameAs( 5508 ) }, { 8435, NativePatternC8435 }, { 8436, NativePatternC8436 },
	{ 8437, SameAs( 5758 ) }, { 8438, NativePatternC8438 }, { 8439, NativePatternC8439 },
	{ 8440, SameAs( 5758 ) }, { 8441, NativePatternC8441 }, { 8442, NativePatternC8442 },
	{ 8443, NativePatternC8443 }, { 8444, NativePatternC8444 }, { 8445, NativePatternC8445 },
	{ 8446, SameAs( 5758 ) }, { 8447, SameAs( 5410 ) }, { 8448, SameAs( 5758 ) },
	{ 8449, NativePatternC8449 }, { 8450, NativePatternC8450 }, { 8451, NativePatternC8451 },
	{ 8452, SameAs( 5494 ) }, { 8453, NativePatternC8453 }, { 8454, NativePatternC8454 },
	{ 8455, NativePatternC8455 }, { 8456, NativePatternC8456 }, { 8457, NativePatternC8457 },
	{ 8458, NativePatternC8458 }, { 8459, NativePatternC8459 }, { 8460, NativePatternC8460 },
	{ 8461, NativePatternC8461 }, { 8462, NativePatternC8462 }, { 8463, NativePatternC8463 },
	{ 8464, NativePatternC8464 } };

} // namespace Native::C8434_CupOfTwoArcsAgainstOthers
