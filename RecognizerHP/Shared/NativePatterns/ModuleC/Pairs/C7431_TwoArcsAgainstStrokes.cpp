// Pairs whose first grapheme is made of two arcs (1, 2), against letters with a straight stroke or a mark at an arc.
#include "ArcEnds.h"
#include "TwoArcRuns.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C7431_TwoArcsAgainstStrokes {

// Turns two competing hypotheses about a letter image into a row of numeric features, unless a
// rule settles the pair first. A pattern function builds a CDiffFrame over state and out, runs a
// chain of rules whose false result ends the function, and then adds scores, coverage and
// measurements of the outline and of hypotheses 3 and 4. What can't be measured is added as
// Undefined, and the two arms of a branch add equally many values, so what follows keeps its place
// in the row. The table at the end ties pattern numbers to the functions.
static void NativePatternC7431( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 3 );
	if( !( GuardVoteAndContours( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( h1.IsPresent() && h2.IsPresent()
		? stroke->SourcePointIndex() == h1.Arc( 2 )->SourcePointIndex() : Undefined );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
	d.Add( SegmentAngle( h2, 3 ) );
	d.Add( h2.IsPresent() ? RighterBy( stroke->SafeRect().left, d.Rect().left ) / d.Width() : Undefined );
	d.Add( LengthOfSegment( h2, 3, d.LineThickness() ) );
	d.Add( RighterBy( d.Extremum( -60 ), d.Extremum( -120 ) ) / d.LineThickness() );
}

static void NativePatternC7432( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// The bar is fetched before it is known whether the second hypothesis exists, so it may be
	// dereferenced only in the branch below that tests h2.
	const auto bar = h2.Segment( 3 );
	// The guard stands alone here because AddVoteAndContours gets a limit of its own, one pixel.
	// It still has to come first, and the vote has to be in place before VoteRules uses it.
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	AddScoresCoverAndSurplus( d );
	const auto lower = d.GetContourPart( 45, 135 );
	// The depth of the hollow in the lower side relative to the width of that side. The floor of
	// one pixel keeps a part with no width from dividing by zero.
	d.Add( lower->IsDefined()
		? lower->WhiteHillHeight( -90 ) / max( SafeRectWidth( lower->Rect() ), Px( 1 ) ) : Undefined );
	// Five values depend on the second hypothesis. The other arm must add exactly as many
	// Undefined ones, so change both together.
	if( h2.IsPresent() ) {
		// True when the bar's last point lies on either arc, false when the bar ends away from
		// both.
		d.Add( h2.Arc( 2 )->HasPoint( bar->Last() ) || h2.Arc( 1 )->HasPoint( bar->Last() ) );
		d.Add( LinearitySum( bar ) );
		// An upright bar can have no width at all, hence the floor: a bar 20 pixels high and 0
		// wide gives 20 / 1 = 20.
		d.Add( bar->Height() / max( bar->Width(), Px( 1 ) ) );
		d.Add( h2.Arc( 1 )->RightDimentionlessLinearity() );
		d.Add( h2.Arc( 2 )->MaxStrictness() / d.LineThickness() );
	} else {
		d.AddUndefined( 5 );
	}
}

static void NativePatternC7433( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddLowerSide( d );
	AddLeftSide( d );
	// Twice the same.
	d.Add( DownCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	AddRightSide( d );
	AddUpperSide( d );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxJumpLength() / h1.Arc( 1 )->TotalLength() : Undefined );
	if( h2.IsPresent() ) {
		// Both distances start at the first point of arc 1. One goes to the nearest place on arc
		// 2, the other to its last point, so the first is at most the second.
		const TDistance toArc = h2.Arc( 2 )->DistanceTo( h2.Arc( 1 )->First() );
		const TDistance toEnd = DistanceBetweenPoints( h2.Arc( 1 )->First(), h2.Arc( 2 )->Last() );
		d.Add( toArc / d.Height() );
		d.Add( toEnd / d.Height() );
		// Nearly closed arcs without a third one speak for the first variant, provided its quality
		// is above 102 / 1024, about a tenth. All features are in by now, so the result of Prefer
		// needs no test.
		d.Prefer( V1, toArc < d.LineThickness() && toEnd < 2 * d.LineThickness() && !h2.Arc( 3 ).IsPresent()
			&& d.Quality( V1 ) > Ratio( 102 ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7434( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	// The first Lead names no variant and covers the pair. The next two are split because their
	// last limits differ, 256 for V1 and 153 for V2.
	if( !( d.Guard()
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	const auto left = d.GetContourPart( 135, -135 ), right = d.GetContourPart( -45, 45 );
	// The direction given for a hollow points into the letter: 0 is rightwards, for the left side,
	// and 180 is leftwards, for the right side. Angles grow clockwise on the image, with -90 at
	// the top.
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
	d.Add( DownCrashOf( left, d.FrameWidth() ) );
	d.Add( UpCrashOf( left, d.FrameWidth() ) );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( right, 180, Part( 102, d.FrameWidth() ) ) );
	d.Add( DownCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( HollowFromBelow( d ) );
	// The order of the tests matters: the hypothesis, then its arc, then a height other than zero,
	// before the arc is read and its height divides.
	d.Add( h1.IsPresent() && arc.IsPresent() && arc->Height() != 0 ? arc->MaxJumpLength() / arc->Height() : Undefined );
}

static void NativePatternC7436( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	// Compares the upper right extreme of the whole image with the lower right extreme of its top
	// half. The value is positive when the first lies further right.
	d.Add( RighterBy( d.Extremum( -45 ), TopHalfExtremum( d, 45 ) ) / d.FrameHeight() );
	if( h2.IsPresent() ) {
		d.Add( arc->TotalLength() / d.LineThickness() );
		d.Add( arc->LeftDimentionlessLinearity() );
		// How far the second arc starts below the top of the first, in line thicknesses. It is
		// negative when the second arc starts higher.
		d.Add( LowerBy( arc->First(), h2.Arc( 1 )->Top() ) / d.LineThickness() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7437( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	// For the second variant being the sole one is not enough: its hypothesis must also leave no
	// black uncovered in the bottom half. That remainder is computed only after IsSole has held,
	// since it stands second in the condition.
	if( !( GuardAndVote( d )
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && blackRemainderInRect( h2, d.Rect().BottomHalf() ) == 0 ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentAngle( h2, 4 ) );
	// The signed step from the start of the arc to its end as a share of its width. An arc that
	// ends left of its start gives a negative number.
	d.Add( h2.IsPresent() ? RighterBy( arc->Last(), arc->First() ) / arc->Width() : Undefined );
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

static void NativePatternC7438( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto arc = h1.Arc( 2 );
	if( !GuardedWideRules( d, -1, 409 ) ) {
		return;
	}
	AddStandardThenSides( d );
	if( h1.IsPresent() ) {
		// Both offsets are taken from the right edge of the image, so 0 means touching it. With
		// that edge at 50, the arc's at 45 and a width of 40, the first value is 5 / 40 = 0.125.
		d.Add( RighterBy( d.Rect().right, arc->SafeRect().right ) / d.Width() );
		d.Add( RighterBy( d.Rect().right, arc->First() ) / d.Width() );
		d.Add( arc->Curvature() / d.Width() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7440( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !d.Guard() ) {
		return;
	}
	// The contour limit scales with the letter: 256 / 1024 is a quarter, so a frame 40 pixels wide
	// gives a limit of 10.
	AddVoteAndContours( d, Part( 256, d.FrameWidth() ) );
	if( !( d.Lead( 819, 614, Majority )
		&& d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous, 5 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillCountOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	if( h2.IsPresent() ) {
		// The second arc is the divisor in both ratios, and the floor of one pixel covers an arc
		// that is perfectly flat or upright.
		d.Add( first->Width() / max( second->Width(), Px( 1 ) ) );
		d.Add( first->Height() / max( second->Height(), Px( 1 ) ) );
		// Where the first arc starts within its own width: 0 at its left edge, 1 at its right
		// edge.
		d.Add( RighterBy( first->First(), first->Left() ) / first->Width() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7441( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	// Compares the two arcs by the diagonals of their rectangles, so a tall narrow arc and a low
	// wide one can come out equal in size.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->Rect().DiagonalLength() / h2.Arc( 2 )->Rect().DiagonalLength() : Undefined );
}

static void NativePatternC7442( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	const auto lower = d.GetContourPart( 45, 135 );
	d.Add( d.Black( h1, h2 ) );
	// The hollow is measured only if it passes a limit of half the frame height, 15 pixels for a
	// frame of 30. Otherwise the ratio of width to neck is left Undefined.
	d.Add( HasWhiteHill( lower, -90, Part( 512, d.FrameHeight() ) ) ? WhiteHillWidthByNeck( lower, -90 ) : Undefined );
	d.Add( ArcMaxStrictness( h2, 1, d.LineThickness() ) );
	d.Add( h2.IsPresent() ? DescentOfEnds( h2.Arc( 1 ) ) : Undefined );
}

// Against an arc (3) under a roof, which is variable 0 of the second hypothesis.
static void NativePatternC7443( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), arc = h2.Arc( 3 );
	const auto roof = h2.Vars().Segment( 0 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddStandardWithoutLevels( d );
	if( h2.IsPresent() ) {
		d.Add( roof->LeftDimentionlessLinearity() );
		d.Add( roof->Angle() );
		d.Add( roof->Width() / d.Width() );
		// 0 when the roof starts exactly in the top left corner of the image. Dividing by the
		// diagonal makes the value independent of the letter's size.
		d.Add( DistanceBetweenPoints( roof->First(), SafeRectLeftTop( d.Rect() ) ) / d.Rect().DiagonalLength() );
		// The vertical gap between the roof and the arc under it. It turns negative when the arc
		// reaches above the roof's lower edge.
		d.Add( LowerBy( arc->SafeRect().top, roof->SafeRect().bottom ) / d.Height() );
	} else {
		d.AddUndefined( 5 );
	}

	// Where both start at one point, they may be one smooth stroke.
	if( h2.IsPresent() && arc->SourcePointIndex() == roof->SourcePointIndex() ) {
		// The limit of 307 / 1024, about 0.3, must lie between the two qualities. If Prefer
		// returns false the function ends here, and neither the corner value nor the four ring
		// values are added.
		if( !d.Prefer( V1, d.Quality( V1 ) > Ratio( 307 ) && d.Quality( V2 ) < Ratio( 307 ) ) ) {
			return;
		}
		// Joins the beginning of the arc, up to its lower left extreme, to the roof. The two share
		// their starting point, so the joined line runs through it and the bend at the joint can
		// be measured.
		const auto corner = arc->GetStartPart( arc->Extremum( 135 ) )->UniteWith( roof );
		// The union may be undefined, and the greatest curvature is asked for only after a point
		// with curvature is known to exist at the same scale, one line thickness.
		if( corner->IsDefined() && corner->HasPointWithCurvature( d.LineThickness(), false ) ) {
			const TAngle turn = corner->MaxPointCurvature( d.LineThickness(), false );
			d.Add( CFeature::Angle( turn ) );
			// The decision needs three things at once: a turn beyond the limit of -65, a good
			// first variant, and a roof whose left linearity exceeds the line thickness.
			if( !d.Prefer( V1, IsAngleMore( turn, -65 ) && d.Quality( V1 ) > Ratio( 307 )
				&& roof->LeftLinearity() > d.LineThickness() ) )
			{
				return;
			}
		} else {
			d.AddUndefined( 1 );
		}
	} else {
		d.AddUndefined( 1 );
	}

	if( h1.IsPresent() ) {
		const CImagePoint from = ring->Extremum( 150 );
		const auto end = ring->GetEndPart( from );
		// The piece starts at the lower left extreme. An open arc is followed from there to its
		// end, but a closed ring has no natural end, so its piece is stopped at the upper right
		// extreme.
		const auto back = ring->IsCircle() ? ring->GetPartBetween( from, ring->Extremum( -45 ) ) : end;
		d.Add( back->MaxJumpLength() / d.Height() );
		d.Add( back->MaxStrictness() / d.Height() );
		// Near 0 when the piece fills the top left corner of its rectangle, and larger the rounder
		// its shoulder is.
		d.Add( DistanceBetweenPoints( back->Extremum( -135 ), SafeRectLeftTop( back->Rect() ) ) / d.Width() );
		d.Add( d.Turn( back, d.LineThickness(), true ) );
	} else {
		d.AddUndefined( 4 );
	}
}

// Against a body (2) with a mark, which is an arc (3) or a stroke (4).
static void NativePatternC7444( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !GuardVoteAndContours( d ) ) {
		return;
	}
	// Counted once, because the answer is used twice: it limits the sole rule for the first
	// variant and decides whether the mark is described below.
	const bool isOnePiece = tools->NumberOfContours( Px( 2 ) ) == 1;
	if( !( d.Lead( 819, 614 )
		&& d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && isOnePiece )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresCoverAndSurplus( d );
	AddSeparateContours( d, 90, -90 );
	// The second arc can be missing even when the hypothesis is there, so both are tested before
	// the arc is read.
	d.Add( h1.IsPresent() && h1.Arc( 2 ).IsPresent() ? h1.Arc( 2 )->TotalStrictness() / d.LineThickness() : Undefined );
	if( h2.IsPresent() && isOnePiece ) {
		// This value tells a mark that is an arc from one that is not. The next two can be defined
		// only for the arc, the last only for the stroke.
		d.Add( mark.IsPresent() );
		d.Add( mark.IsPresent() ? mark->Width() / d.LineThickness() : Undefined );
		d.Add( mark.IsPresent() ? hasCommonPoints( h2.Arc( 2 ), mark ) : Undefined );
		d.Add( h2.Segment( 4 ).IsPresent() ? hasCommonPoints( h2.Arc( 2 ), h2.Segment( 4 ) ) : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
}

static void NativePatternC7445( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto mark = h2.Segment( 4 );
	if( !GuardVoteAndContours( d ) ) {
		return;
	}
	const bool isOnePiece = tools->NumberOfContours( Px( 2 ) ) == 1;
	// The sole test is made for the first variant alone, and it counts only for an image of one
	// contour.
	if( !( d.Lead( 819, 614 )
		&& d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous ) && isOnePiece ) ) )
	{
		return;
	}
	AddScoresCoverAndSurplus( d );
	AddSeparateContours( d, 90, -90 );
	if( h1.IsPresent() ) {
		d.Add( arc->TotalStrictness() / d.LineThickness() );
		d.Add( arc->WhiteSegmentsLength() / d.LineThickness() );
		// The absolute value drops the direction: only the difference in height between the two
		// tops counts, not which arc is higher.
		d.Add( abs( LowerBy( h1.Arc( 2 )->Top(), arc->Top() ) ) / d.Height() );
		// Mixes the hypotheses: the stroke of the second is tested against the arc of the first.
		// Its angle is taken only when both its ends lie on that arc, so h2 needs its own test
		// inside the h1 branch.
		d.Add( h2.IsPresent() && arc->HasPoint( mark->First() ) && arc->HasPoint( mark->Last() )
			? mark->Angle() : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
	// Stands outside the branch above because it depends on the second hypothesis and the number
	// of contours, not on the first hypothesis.
	d.Add( isOnePiece ? LengthOfSegment( h2, 4, d.LineThickness() ) : Undefined );
}

// Against two arcs with a mark of two strokes (4, 5).
static void NativePatternC7446( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	const auto left = h2.Segment( 4 ), right = h2.Segment( 5 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersCoverAndInk( d );
	// One value either way. A single contour is measured by the hollow between the lower extremes
	// of its top half; otherwise the bulge of the topmost contour is taken, if top and bottom
	// really lie on different contours.
	if( tools->NumberOfContours( Px( 2 ) ) == 1 ) {
		d.Add( WhiteHillOf( tools->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, 45 ) ), -90,
			d.LineThickness() ) );
	} else {
		d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) )
			? OutermostContour( d, -90 )->ConvexityCrash() / d.LineThickness() : Undefined );
	}
	if( h2.IsPresent() ) {
		// These two test how the mark is attached: the left stroke ends where the second arc
		// starts, and the right stroke ends where the first arc starts.
		d.Add( arc->SourcePointIndex() == left->DestPointIndex() );
		d.Add( h2.Arc( 1 )->SourcePointIndex() == right->DestPointIndex() );
		d.Add( left->RightDimentionlessLinearity() + right->LeftDimentionlessLinearity() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->WhiteSegmentsLength() / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? RighterBy( arc->First(), arc->Left() ) / arc->Width() : Undefined );
	// The mark is measured as a peak only if it is free of the arc and its strokes end at
	// different points. Different ends also give the base below a length to divide by.
	if( h2.IsPresent() && !hasCommonPoints( arc, left ) && !hasCommonPoints( arc, right )
		&& left->DestPointIndex() != right->DestPointIndex() )
	{
		const CImageSegment base{ left->Last(), right->Last() };
		// The height of the peak is the greater distance from the base to the start of either
		// stroke. Starts 6 and 4 pixels away over a base of 12 give 6 / 12 = 0.5.
		const TDistance rise = max( NonSignedDistanceFromPointToSegment( right->First(), base ),
			NonSignedDistanceFromPointToSegment( left->First(), base ) );
		d.Add( rise / preciseDistance( base ) );
	} else {
		d.AddUndefined( 1 );
	}
}

static void NativePatternC7447( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( h2.IsPresent() ? DescentOfEnds( h2.Arc( 1 ) ) : Undefined );
}

// The width by the height of the hollow between the tops of the two, in square pixels; 0 unless the arc has a hole.
static CFixedNumber AreaBetweenTops( const CDiffFrame& d, CCalligraphArc* arc, CCalligraphSegment* stroke )
{
	CImageTools* const tools = d.Tools();
	const CContourPixel from = tools->TakeNearestPoint( arc->Extremum( -90 ), -90 );
	const auto between = tools->GetContourPart( from, tools->TakeNearestPoint( stroke->Extremum( -90 ), -90 ) );
	// The outline between the tops is checked before it is measured, and 0 is returned as an
	// ordinary number, not as Undefined.
	if( !between->IsDefined() || !tools->GetContour( from )->IsNotEmpty() ) {
		return 0;
	}
	// Part multiplies by its first argument in 1024ths, so passing a raw width makes it multiply
	// two lengths. A hollow 3 pixels wide and 4 high gives 12.
	return Ratio( Part( between->WhiteHillWidth( 90 ).Raw(), between->HillHeight( 90 ) ).Raw() );
}

// How much longer than its chord the way from the stroke's right end down the arc is, by its greater deviation; a half
// for a straight one. Where they don't meet, how many lines lie between them.
static CFixedNumber DetourDownTheArc( const CDiffFrame& d, CCalligraphArc* arc, CCalligraphSegment* stroke )
{
	const auto common = commonPart( arc, stroke );
	if( !common->IsDefined() ) {
		return arc->DistanceTo( stroke->Last() ) / d.LineThickness();
	}
	const CImagePoint joint = common->Top();
	// The way has two legs that meet at the top of the shared part: along the stroke from its
	// right end to the joint, then along the arc from the joint to its bottom.
	const auto way = stroke->GetPartBetween( stroke->Right(),
		joint )->UniteWith( arc->GetPartBetween( joint, arc->Bottom() ) );
	CFixedNumber detour = 0;
	// If the way already begins on the arc, the stroke adds no leg of its own and the value for a
	// straight way is used.
	if( arc->HasPoint( way->First() ) ) {
		detour = Ratio( 512 );
	} else if( LinearitySum( way ) > 0 && way->TotalLength() > 0 ) {
		// The reciprocal is taken once and serves both terms. The tests above keep the deviation
		// from being zero. A way of 50 over a chord of 40 with a deviation of 10 gives 5 - 4 = 1.
		const CReciprocal perDeviation( max( way->RightLinearity(), way->LeftLinearity() ) );
		detour = way->TotalLength() * perDeviation - DistanceBetweenPoints( way->First(), way->Last() ) * perDeviation;
	}
	// This test comes last and overrides the detour: a way that strays by less than one line
	// thickness counts as straight, whatever was computed above.
	return TotalDeviationOf( way ) < d.LineThickness() ? Ratio( 512 ) : detour;
}

// Against an arc (1) at which a higher stroke (2) and a second arc (3) end.
static void NativePatternC7448( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	const auto stroke = h2.Segment( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 716, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 1 )->SafeRect().top, d.Rect().top ) / d.Height() : Undefined );
	// A missing hypothesis gives a step of 0, which fails the test below. That test therefore also
	// protects the arc and the stroke from being read when they don't exist.
	const CFixedNumber step = h2.IsPresent()
		? LowerBy( arc->SafeRect().top, stroke->SafeRect().top ) / d.Height() : Ratio( 0 );
	d.Add( h2.IsPresent() ? step : Undefined );
	// The stroke must rise above the arc, but by less than 460 / 1024 of the height, about 0.45. A
	// rise of 30 in a height of 100 passes, one of 50 does not.
	if( step > 0 && step < Ratio( 460 ) ) {
		d.Add( AreaBetweenTops( d, arc, stroke ) );
		d.Add( arc->DistanceTo( stroke->Bottom() ) / d.Width() );
		d.Add( DetourDownTheArc( d, arc, stroke ) );
		const auto lower = commonPart( h2.Arc( 3 ), arc ), upper = commonPart( stroke, arc );
		if( lower->IsDefined() || upper->IsDefined() ) {
			// Where only one of the two joints exists it supplies both ends of the span, its top
			// and its bottom. The test above makes sure that there is at least one.
			const CImagePoint from = ( upper->IsDefined() ? upper : lower )->Top();
			const CImagePoint to = ( lower->IsDefined() ? lower : upper )->Bottom();
			d.Add( arc->GetPartBetween( from, to )->TotalLength() / d.Height() );
		} else {
			d.AddUndefined( 1 );
		}
	} else {
		d.AddUndefined( 4 );
	}
	const auto back = d.GetContourPart( 160, -60 );
	d.Add( UpCrashOf( back, d.FrameWidth() ) );
	// A nearly smooth back, with a crash under 81 / 1024 or about 0.08 of the frame width, speaks
	// for the first variant. The outline has to be defined before it is measured. Nothing follows,
	// so the result is not tested.
	d.Prefer( V1, back->IsDefined() && back->ConvexityUpCrash() / d.FrameWidth() < Ratio( 81 ) );
}

static void NativePatternC7449( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d )
		&& d.Lead( V1, 819, 614 )
		&& d.Lead( V1, 307, 716, Unanimous )
		&& d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	// Positive when the second arc starts above the top of the first, in heights of the first arc.
	d.Add( h1.IsPresent()
		? LowerBy( h1.Arc( 1 )->Extremum( -90 ), h1.Arc( 2 )->First() ) / h1.Arc( 1 )->Height() : Undefined );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Height() / h2.Arc( 1 )->Height() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 135, -90 ), d.LineThickness() ) );
}

static void NativePatternC7450( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !GuardedWideRules( d ) ) {
		return;
	}
	AddStandardThenSides( d );
	d.Add( ArcMaxStrictness( h1, 1, d.Width() ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Width() / d.Width() : Undefined );
}

static void NativePatternC7452( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	AddRecognisersCoverAndInk( d );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
}

// How high above the foot the second element of each leaves the first, reaches down to, and ends.
static void NativePatternC7453( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// 0 at the foot and 1 at the top. With the foot at 100, a point at 70 and a height of 60 the
	// result is 30 / 60 = 0.5.
	const auto lift = [&]( CY y ) { return LowerBy( d.Rect().bottom, y ) / d.Height(); };
	// The point where the tail leaves the body is the last point they share. A tail that shares
	// nothing with the body is taken from its own start.
	const auto fork = []( CCalligraphLinearObject* tail, CCalligraphArc* body ) {
		const auto common = commonPart( tail, body );
		return common->IsDefined() ? common->Last() : tail->First();
	};
	if( !( d.Guard() && d.Lead( V2, 819, 614, Majority ) && WeakMixedRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( h1.IsPresent() ) {
		const CImagePoint from = fork( h1.Arc( 2 ), h1.Arc( 1 ) );
		const auto end = h1.Arc( 2 )->GetEndPart( from );
		// The tail counts only if something remains after the fork, its end is bare, and it is
		// longer than one line thickness. The single-point case is ruled out first.
		if( !end->HasOnlyOnePoint() && end->IsBareEnd( d.LineThickness() ) && end->TotalLength() > d.LineThickness() ) {
			d.Add( { lift( from ), lift( end->SafeRect().bottom ), lift( h1.Arc( 2 )->Last() ) } );
		} else {
			d.AddUndefined( 3 );
		}
	} else {
		d.AddUndefined( 3 );
	}
	if( h2.IsPresent() ) {
		const CImagePoint from = fork( h2.Segment( 2 ), h2.Arc( 1 ) );
		const auto end = h2.Segment( 2 )->GetEndPart( from );
		// The order differs from that of the first hypothesis: here the fork comes last, there it
		// comes first.
		d.Add( { lift( end->SafeRect().bottom ), lift( end->Last() ), lift( from ) } );
	} else {
		d.AddUndefined( 3 );
	}
}

// Uses no hypothesis, only the scores, the coverage and the ink, which lets the table give it to
// three patterns.
static void NativePatternC7454( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersCoverAndInk( d );
}

static void NativePatternC7455( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
}

static void NativePatternC7456( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && WeakConfidenceRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersCoverAndInk( d );
	d.Add( WhiteHillOf( tools->GetContourPart( BottomHalfExtremum( d, 45 ), BottomHalfExtremum( d, 135 ) ), -90,
		d.Height() ) );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->MaxStrictness() / h1.Arc( 2 )->Height() : Undefined );
	d.Add( SegmentBend( h2, 1 ) );
}

static void NativePatternC7457( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto first = h1.Arc( 1 ), second = h1.Arc( 2 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersCoverAndInk( d );
	// Measures how far an open first arc stops short of the second, provided the second ends where
	// the first starts. The added pixel keeps the divisor above zero: a gap of 4 with a width of
	// 15 gives 4 / 16 = 0.25.
	d.Add( h1.IsPresent() && !first->IsCircle() && !second->HasPoint( first->Last() )
		&& second->DestPointIndex() == first->SourcePointIndex()
		? second->DistanceTo( first->Last() ) / ( first->Width() + Px( 1 ) ) : Undefined );
	d.Add( UpCrashOf( OutlineBetweenFeet( d, 80 ), d.LineThickness() ) );
	d.Add( h1.IsPresent() ? first->IsCircle() : Undefined );
	d.Add( h1.IsPresent() ? first->HasPoint( second->Last() ) : Undefined );
}

static void NativePatternC7460( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// Positive when the upper left extreme lies lower than the upper right one, as when the top
	// rises to the right.
	d.Add( LowerBy( d.Extremum( -135 ), d.Extremum( -45 ) ) / d.FrameHeight() );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
}

static void NativePatternC7461( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d ), -90, d.FrameHeight() ) );
}

// The functions above are static and are reached through this table, so a new one has no effect
// until it is listed. SameAs names another pattern by its number instead of a function.
extern const CNativePatterns Patterns = {
	{ 7431, NativePatternC7431 }, { 7432, NativePatternC7432 }, { 7433, NativePatternC7433 },
	{ 7434, NativePatternC7434 }, { 7435, SameAs( 5410 ) }, { 7436, NativePatternC7436 },
	{ 7437, NativePatternC7437 }, { 7438, NativePatternC7438 }, { 7439, SameAs( 5494 ) },
	{ 7440, NativePatternC7440 }, { 7441, NativePatternC7441 }, { 7442, NativePatternC7442 },
	{ 7443, NativePatternC7443 }, { 7444, NativePatternC7444 }, { 7445, NativePatternC7445 },
	{ 7446, NativePatternC7446 }, { 7447, NativePatternC7447 }, { 7448, NativePatternC7448 },
	{ 7449, NativePatternC7449 }, { 7450, NativePatternC7450 }, { 7451, SameAs( 5508 ) },
	{ 7452, NativePatternC7452 }, { 7453, NativePatternC7453 }, { 7454, NativePatternC7454 },
	{ 7455, NativePatternC7455 }, { 7456, NativePatternC7456 }, { 7457, NativePatternC7457 },
	{ 7458, NativePatternC7454 }, { 7459, NativePatternC7454 }, { 7460, NativePatternC7460 },
	{ 7461, NativePatternC7461 } };

} // namespace Native::C7431_TwoArcsAgainstStrokes
