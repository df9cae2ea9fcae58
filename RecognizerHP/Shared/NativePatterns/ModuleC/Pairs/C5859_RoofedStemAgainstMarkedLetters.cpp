// The first grapheme is a slanting stem (1) under a roof (2), with an optional hook at the roof's start (3), bar (4)
// and foot (5). It is told from letters with hooks, dots and accents: by its foot's width, and by separate contours.
#include "RoofedStem.h"
#include "StrokeMeasures.h"
#include "SubElementFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5859_RoofedStemAgainstMarkedLetters {

// How wide the outline is at its foot, in lines.
static CFixedNumber FootInLines( const CDiffFrame& d )
{
	// Directions are in degrees with 90 pointing down, so these are the lower right and the lower
	// left extremes. A foot 12 wide drawn with a line of 4 gives 3, whatever the size of the
	// image.
	return RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.LineThickness();
}

// The hollow from the left, by the frame's width.
static CFeature LeftHollow( const CDiffFrame& d )
{
	// The part runs up the left side, from the lower left to the upper left corner, and the hollow
	// is measured rightwards (0). As its depth is horizontal, it is divided by the width and not
	// by the height.
	return WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() );
}

// Relies on the hollow in the left side and on how sharply the second grapheme's arc bends at its
// strictest place.
static void NativePatternC5859( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h2, h1 );
	d.Add( LeftHollow( d ) );
	d.Add( ArcMaxStrictness( h2, 2, d.LineThickness() ) );
}

static void NativePatternC5860( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
	// The left side again, but measured upwards (-90), so it finds a hollow that is open below,
	// such as the one under a hook.
	d.Add( WhiteHillOf( d.GetContourPart( 120, -135 ), -90, d.FrameHeight() ) );
	d.Add( SegmentAngle( h1, 1 ) );
	// The hook is asked about only if the roof bends to its right by more than a quarter. For a
	// flatter roof the answer is undefined and not "no hook".
	d.Add( h1.IsPresent() && h1.Arc( 2 )->RightDimentionlessLinearity() > Ratio( 256 )
		? SegmentPresence( h1, 3 ) : Undefined );
}

static void NativePatternC5861( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	// The black difference is taken in both directions, the white one only for the second variant
	// against the first.
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( FootInLines( d ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// Against an arc (1) that ends in a hook.
static void NativePatternC5862( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	// The vote is added along with the guard, and the rules that follow may then settle the pair
	// before any other feature is added.
	if( !( GuardAndVote( d ) && FootlessLeadRule( d ) && LowLeadRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	// How far the arc goes on after its lowest point. It is zero when the arc ends at the bottom
	// and grows with the hook.
	d.Add( h2.IsPresent() ? DistanceBetweenPoints( arc->Bottom(), arc->Last() ) / d.Width() : Undefined );
	AddStemAgainstHook( d );
	// This rule comes last, after all the features, so its answer need not be checked: nothing is
	// left to skip.
	BareEndRule( d );
}

static void NativePatternC5863( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// By the higher limits only the first variant can win here. A leading second variant is left
	// to the weaker rules after it.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( FootInLines( d ) );
	// The arc is optional in the second grapheme, so its presence is checked as well as that of
	// the hypothesis.
	d.Add( h2.IsPresent() && h2.Arc( 1 ).IsPresent() ? FirstArcTurn( d, h2, true ) : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC5864( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	// Pieces are counted with a limit of one and a half lines, which keeps specks out of the
	// count.
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// A lowest contour no higher than three tenths of the frame may be a mark or a fragment, and
	// whether it has an inner contour would say nothing about the letter.
	d.Add( body->Height() > Part( 307, d.FrameHeight() ) ? body->HasLargeInside( d.LineThickness() ) : Undefined );
}

static void NativePatternC5865( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( FootInLines( d ) );
	// True when the topmost point and the lower left one belong to different contours, as they do
	// where a mark stands free above the letter.
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 135 ) ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// The left side of the lowest contour, when that is nearly as high as the character.
static void NativePatternC5866( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The contour must exceed eight tenths of the frame's height. In a frame 50 high, one of 39 is
	// too low and one of 41 will do.
	if( body->Height() > Part( 819, d.FrameHeight() ) ) {
		// The ends are the contour's own extremes and not the image's, so a separate mark cannot
		// shift them. Both values are divided by the contour's height for the same reason.
		const auto left = tools->GetContourPart( body->Extremum( 120 ), body->Extremum( -120 ) );
		d.Add( { UpCrashOf( left, body->Height() ), BlackHillOf( left, 180, body->Height() ) } );
	} else {
		// Stands for the two values of the other branch, so that the number of features does not
		// depend on the image.
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5867( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.White( h1, h2 ) );
	// The length along the roof, not the distance between its ends, so a bent roof counts for more
	// than a straight one of the same span.
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->TotalLength() / d.Height() : Undefined );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
	d.Add( d.FrameWidth() / d.FrameHeight() );
}

// Against an arc (1) with such an accent.
static void NativePatternC5868( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentBend( h1, 1 ) );
	// The height of the accent against that of the arc it belongs to. An accent 10 high over an
	// arc of 40 gives a quarter.
	d.Add( h2.IsPresent() ? SafeRectHeight( RectOfMarkStrokes( h2 ) ) / h2.Arc( 1 )->Height() : Undefined );
	AddSeparateContours( d, 120, -120 );
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.LineThickness() ) );
	d.Add( OutermostContour( d, 90 )->HasLargeInside( Part( 1536, d.LineThickness() ) ) );
}

static void NativePatternC5869( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	const auto left = tools->GetContourPart( d.Extremum( 100 ), LeftHalfExtremum( d, -100 ) );
	// The left side is judged only if the part found is higher than half the frame. The test for a
	// defined part must come first, as its rectangle is used next.
	d.Add( left->IsDefined() && SafeRectHeight( left->Rect() ) > Part( 512, d.FrameHeight() )
		? left->ConvexityUpCrash() / d.FrameWidth() : Undefined );
}

// Has a lead for the first variant only, and adds little beyond the recognisers' results: the
// black that the first variant covers and the second does not.
static void NativePatternC5872( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
}

static void NativePatternC5873( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// The bends to the right and to the left are kept apart, so a stem that curves both ways can
	// be told from one that curves to one side.
	d.Add( { SegmentRightBend( h1, 1 ), SegmentLeftBend( h1, 1 ) } );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->IsBareEnd( 0 ) : Undefined );
	d.Add( FirstArcTurn( d, h2, false ) );
}

// Against a stem (1) that stands on a base (3).
static void NativePatternC5874( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto base = h2.Segment( 3 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const TDistance foot = RighterBy( d.Extremum( 60 ), d.Extremum( 120 ) );
	// The three lengths below are all measured in lines, so the division is prepared once and each
	// length is multiplied by it.
	const CReciprocal perLine( d.LineThickness() );
	d.Add( foot * perLine );
	d.Add( h2.IsPresent() ? base->Length() * perLine : Undefined );
	// Signed, so it tells on which side of the base the stem ends as well as how far away. It is
	// zero when the stem stands exactly on the base.
	d.Add( h2.IsPresent() ? base->SignedDistanceToPoint( h2.Segment( 1 )->Last() ) * perLine : Undefined );
}

static void NativePatternC5875( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	// The white difference is taken both ways, and each time the variant named first also supplies
	// the gaps.
	d.Add( { d.WhiteOrGaps( h1, h2, h1, d.Height() ), d.WhiteOrGaps( h2, h1, h2, d.Height() ) } );
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Arc( 3 ) ) : Undefined );
	d.Add( { SegmentBend( h1, 1 ), RightBendOfArc( h1, 2 ) } );
	d.Add( UpCrashOf( d.GetContourPart( -120, -60 ), d.FrameHeight() ) );
}

// 7, of a stem (1) with a branch (2) and an optional stroke (6): the branch's course and place, the stroke's width, the
// point of the skeleton that is farthest from the stem and the way to it, and the branch's height.
static void AddBranchOfStem( CDiffFrame& d, const CCompoundRef& h )
{
	// The hypothesis must be present: the stem and the branch are used without a check, and only
	// the stroke is tested. Each way through adds exactly seven values, the number that the caller
	// fills with undefined ones when there is no hypothesis.
	const auto stem = h.Segment( 1 ), stroke = h.Segment( 6 );
	const auto branch = h.Arc( 2 );
	d.Add( TangentAngle( branch ) );
	d.Add( branch->RightLinearity() / d.Height() );
	// Zero when the branch reaches the top of the image, and larger the lower it starts.
	d.Add( LowerBy( branch->SafeRect().top, d.Rect().top ) / d.Height() );
	d.Add( stroke.IsPresent() ? stroke->Width() / d.Width() : Undefined );
	// The leftmost and the uppermost fifth are left out of the search, so points there cannot be
	// chosen. The direction is square to the stem: for a stem running straight down (90) it is 0,
	// to the right.
	const TVectorImagePointIndex farthest =
		d.Tools()->VectorExtremumInRect( d.RelativeRect( 204, 204, 1024, 1024 ), NormalizeAngle( stem->Angle() - 90 ) );
	if( farthest != NOT_FOUND ) {
		d.Add( stem->DistanceTo( d.At( farthest ) ) / d.Width() );
		const auto way = d.Tools()->GetShortestWay( branch->First(), d.At( farthest ) );
		// A way is missing when the branch and the point are not joined in the skeleton. The
		// deviations to both sides are added, so a winding way gives a larger value than a
		// straight one.
		d.Add( way->IsDefined() ? ( way->RightLinearity() + way->LeftLinearity() ) / d.Height() : Undefined );
	} else {
		// With no point in the rectangle, both the distance and the way are left out, so two
		// values are filled in.
		d.AddUndefined( 2 );
	}
	// The test keeps a stem without height, one lying flat, from making the divisor zero.
	d.Add( stem->Height() > 0 ? branch->Height() / stem->Height() : Undefined );
}

static void NativePatternC5876( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614, Majority ) && WeakMixedRules( d, { .FirstGap = 358 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// Both branches add seven values. Whoever changes the number in AddBranchOfStem must change it
	// below too, or the features after it would move.
	if( h2.IsPresent() ) {
		AddBranchOfStem( d, h2 );
	} else {
		d.AddUndefined( 7 );
	}
	d.Add( SegmentPresence( h1, 4 ) );
	d.Add( HasSegment( h1, 4 ) ? SegmentAngle( h1, 4 ) : Undefined );
	const auto corner = [&]( TDirection side ) {
		return d.At( tools->VectorExtremumInRect( d.Rect().TopHalf(), side ) );
	};
	// The way along the skeleton between the upper left and the upper right extreme of the top
	// half. Its deviation to the right shows how curved the top is. Where the two are not joined
	// there is no way, and the value is undefined.
	const auto top = tools->GetShortestWay( corner( -135 ), corner( -45 ) );
	d.Add( top->IsDefined() ? top->RightLinearity() / d.Height() : Undefined );
}

// The third hypothesis is not looked at.
static void NativePatternC5878( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// The right side, from the upper to the lower corner, measured leftwards (180) into the
	// character. It is divided by the width because its depth is horizontal.
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Arc( 5 ) ) : Undefined );
}

// Against a roof (1) and a stem (2): whether and where they are joined.
static void NativePatternC5879( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto roof = h2.Segment( 1 ), stem = h2.Segment( 2 );
	// The vote comes before these rules, which take both the votes and the weights into account.
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	AddScores( d );
	if( h2.IsPresent() ) {
		d.Add( roof->DistanceTo( stem->Top() ) / d.Height() );
		// Two answers, one for each end of the roof. If both are true the stem is joined to the
		// whole roof, if one is true the roof is broken, and if none is the stem stands apart.
		d.Add( { tools->GetShortestWay( roof->First(), stem->First() )->IsDefined(),
			tools->GetShortestWay( roof->Last(), stem->First() )->IsDefined() } );
		d.Add( stem->Angle() );
		// Where the stem's top falls along the roof. Together with the distance above it gives the
		// stem's place even when the two do not touch.
		d.Add( ProjectionPointToSegment( stem->Top(), roof->GetSegment() ) );
	} else {
		// Fills the places of the distance, the two answers, the angle and the projection.
		d.AddUndefined( 5 );
	}
}

static void NativePatternC5880( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h2, h1 );
	d.Add( LeftHollow( d ) );
	// Bends of both graphemes are added, the second's stem and arc first and the first's stem
	// last.
	d.Add( { SegmentBend( h2, 1 ), RightBendOfArc( h2, 2 ), SegmentBend( h1, 1 ) } );
}

// The rules do the special work here; the features are the standard set alone.
static void NativePatternC5881( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
}

// The first variant is the better one, has its hook and its bar, and alone explains the whole image without gaps.
static bool CleanCoverRule( CDiffFrame& d )
{
	// Both hypotheses are checked first because the later conditions look into them. The last
	// condition matters too: if the second variant also left no black uncovered, a full cover
	// would be no argument for the first. Like the other rules, this one answers whether the pair
	// is still open, and adds no measures of its own.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	return d.Prefer( V1, h1.IsPresent() && h2.IsPresent() && d.Quality( V1 ) > d.Quality( V2 )
		&& HasSegment( h1, 4 ) && HasSegment( h1, 3 ) && blackRemainderInRect( h1, d.Rect() ) == 0
		&& whiteLengthInRect( h1, d.Rect() ) == 0 && blackRemainderInRect( h2, d.Rect() ) > 0 );
}

// Against a letter with a curved accent (6).
static void NativePatternC5882( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	AddSeparateContours( d, 120, -120 );
	const auto top = d.GetContourPart( -135, -45 );
	// How deep the top is hollowed against its width: a dent 6 deep in a top 24 wide gives a
	// quarter. The width is raised to at least one pixel so that a very narrow part does not
	// divide by zero.
	d.Add( top->IsDefined() ? top->WhiteHillHeight( 90 ) / max( SafeRectWidth( top->Rect() ), Px( 1 ) ) : Undefined );
	d.Add( SegmentAngle( h1, 1 ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), false ) );
	d.Add( h2.IsPresent() ? TangentAngle( h2.Arc( 6 ) ) : Undefined );
	d.Add( { RightBendOfArc( h2, 6 ), SegmentRightBend( h2, 2 ) } );
	// All features are already added, so the answer is not needed. In 5883 the same rule stands in
	// the middle and is checked.
	CleanCoverRule( d );
}

// Against a letter with an arc (2) under a curved accent (3).
static void NativePatternC5883( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto roof = h1.Arc( 2 ), accent = h2.Arc( 3 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	AddSeparateContours( d, 120, -120 );
	d.Add( WhiteHillOf( d.GetContourPart( 120, -120 ), 0, d.FrameWidth() ) );
	d.Add( SegmentAngle( h1, 1 ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), false ) );
	d.Add( RightBendOfArc( h2, 3 ) );
	// If the rule settles the pair, the four features below are left out, while those above stay.
	if( !CleanCoverRule( d ) ) {
		return;
	}
	d.Add( h2.IsPresent() ? TangentAngle( accent ) : Undefined );
	// How far the arc's start lies to the right of the accent's middle, negative when it is to the
	// left.
	d.Add( h2.IsPresent()
		? RighterBy( h2.Arc( 2 )->First(), SafeRectCenter( accent->Rect() ) ) / d.Width() : Undefined );
	d.Add( SegmentRightBend( h1, 1 ) );
	// The height difference between the roof's end and the stem's start, by the roof's length. It
	// is near zero when the roof runs level from the stem, and positive when its end is lower.
	d.Add( h1.IsPresent() ? LowerBy( roof->Last(), h1.Segment( 1 )->First() ) / roof->TotalLength() : Undefined );
}

// Numbers 5870, 5871 and 5877 have no function of their own but share those of 5470, 5404 and
// 5640, so a change to one of these changes both pairs. The namespace keeps this table apart from
// others of the same name.
extern const CNativePatterns Patterns = {
	{ 5859, NativePatternC5859 }, { 5860, NativePatternC5860 }, { 5861, NativePatternC5861 },
	{ 5862, NativePatternC5862 }, { 5863, NativePatternC5863 }, { 5864, NativePatternC5864 },
	{ 5865, NativePatternC5865 }, { 5866, NativePatternC5866 }, { 5867, NativePatternC5867 },
	{ 5868, NativePatternC5868 }, { 5869, NativePatternC5869 }, { 5870, SameAs( 5470 ) },
	{ 5871, SameAs( 5404 ) }, { 5872, NativePatternC5872 }, { 5873, NativePatternC5873 },
	{ 5874, NativePatternC5874 }, { 5875, NativePatternC5875 }, { 5876, NativePatternC5876 },
	{ 5877, SameAs( 5640 ) }, { 5878, NativePatternC5878 }, { 5879, NativePatternC5879 },
	{ 5880, NativePatternC5880 }, { 5881, NativePatternC5881 }, { 5882, NativePatternC5882 },
	{ 5883, NativePatternC5883 } };

} // namespace Native::C5859_RoofedStemAgainstMarkedLetters
