// Pairs whose first grapheme is made of two arcs (1, 2) side by side, mostly against one with straight stems.
#include "ArcEnds.h"
#include "TwoArcRuns.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7211_TwoArcsAgainstStems {

// The usual six rules, which hold for the first variant only if its arcs end at one level, and for the second only if
// its optional stroke (4) ends well above the foot.
static bool LevelFeetRules( CDiffFrame& d, TBacking soleBacking )
{
	// Patterns 7213 and 7228 both run these rules and differ here only in the backing they ask of
	// a sole variant, so a changed limit moves both pairs. Pattern 7264 keeps its own copy of the
	// two tests below.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto isLevel = [&]( int n ) { return FirstArcDrop( h1 ) < Part( n, d.LineThickness() ); };
	const auto isClear = [&] {
		return !h2.Segment( 4 ).IsPresent()
			|| LowerBy( d.Rect().bottom, h2.Segment( 4 )->Last() ) > 2 * d.LineThickness();
	};
	// A rule that applies must stop the chain by returning false. The first two rules ask for
	// votes of opposite sign and are still joined by &&, so going on means that nothing is settled
	// yet. The order runs from the widest lead with a matching vote, through smaller unanimous
	// leads, to a variant that stands alone.
	return d.Prefer( V1, d.Leads( V1, 819, 614 ) && isLevel( 2048 ) && d.Vote() > 0 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && h2.IsPresent() && isClear() && d.Vote() < 0 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isLevel( 1536 ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && h2.IsPresent() && isClear() )
		&& d.Prefer( V1, d.IsSole( V1, soleBacking ) && ( !h1.IsPresent() || isLevel( 2048 ) ) )
		&& d.Prefer( V2, d.IsSole( V2, soleBacking ) && ( !h2.IsPresent() || isClear() ) );
}

// Five features more when the second variant has style 4.
static void NativePatternC7211( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Features are added only if every rule leaves the pair open. The second variant has a rule of
	// its own, which needs both a large gap and unanimous backing; either one alone lets the chain
	// go on.
	if( !( d.Guard()
		&& d.Lead( V1, 819, 819, Majority )
		&& d.Lead( V1, 307, 256, Unanimous )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 921 ) && d.IsBacked( V2, Unanimous ) )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	if( !d.Style( V2, 4 ) ) {
		return;
	}

	const auto arc = h2.Arc( 1 ), tail = h2.Arc( 3 );
	const auto bar = h2.Segment( 4 );
	if( h2.IsPresent() ) {
		// The piece of the arc from its start up to its topmost point. If the arc starts at its
		// top, the piece shrinks to a single point, which has no tangent, so the feature is left
		// undefined.
		const auto start = arc->GetStartPart( arc->Extremum( -90 ) );
		d.Add( start->SourcePointIndex() != start->DestPointIndex() ? TangentAngle( start ) : Undefined );
	} else {
		// Each branch has to add as many features as its counterpart, one here and two further
		// down, or the later features would shift to other positions.
		d.AddUndefined( 1 );
	}
	if( h2.IsPresent() && bar.IsPresent() ) {
		// A stroke no longer than the line is thick is little more than a blot, and its angle
		// would say nothing about its direction.
		d.Add( bar->TotalLength() > d.LineThickness() ? bar->Angle() : Undefined );
		// The outline is followed from the start of the bar to the foot of the tail. The tail is
		// optional, and without it the end of the arc takes its place.
		const auto between = tools->GetContourPart( tools->TakeNearestPoint( bar->First(), 0 ),
			tail.IsPresent()
				? tools->TakeNearestPoint( tail->Bottom(), -70 ) : tools->TakeNearestPoint( arc->Last(), 0 ) );
		d.Add( UpCrashOf( between, d.FrameWidth() ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Curvature() / d.Width() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->MaxStrictness() / d.Width() : Undefined );
}

// Three features are added before the rules run, since they are wanted even when a rule settles
// the pair. The rules then ask again for the hollow below.
static void NativePatternC7212( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const auto lower = d.GetContourPart( 45, 135 );
	// The direction given for a hollow points into the shape: 0 enters from the left, 180 from the
	// right, 90 from above and -90 from below. It has to match the side that the contour part
	// covers, here the left one.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.LineThickness() ) );
	const TDistance span = RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) );
	const CReciprocal perLine( d.LineThickness() );
	d.Add( span * perLine );
	d.Add( lower->IsDefined() ? lower->WhiteHillHeight( -90 ) * perLine : Undefined );
	// An undefined lower contour does not count as flat, so it can never help the second variant
	// through a rule. The height must be exactly zero.
	const auto isFlatBelow = [&] { return lower->IsDefined() && lower->WhiteHillHeight( -90 ) == 0; };
	// The first variant wins on its lead alone, but the second also needs a flat foot in both of
	// its rules, and a nearly straight first stroke in the earlier one. A wide lead without them
	// falls through to the rules below.
	if( !( d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && h2.Segment( 1 )->LeftDimentionlessLinearity() < Ratio( 102 )
			&& isFlatBelow() )
		&& d.Lead( V1, 307, 153, Weights )
		&& d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && isFlatBelow() ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	// The second hypothesis is passed first here, whereas 7227 passes the first one first. The two
	// patterns therefore cannot share one reading of these features.
	AddBlackBothWays( d, h2, h1 );
	d.Add( SegmentLeftBend( h2, 1 ) );
}

static void NativePatternC7213( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && LevelFeetRules( d, Weights ) ) ) {
		return;
	}
	AddCoveredOr0( d );
	// The right side of the image, from near the top down to the lower right. Pattern 7228 takes
	// the mirror image: -60 becomes -120, 45 becomes 135, and the direction 180 becomes 0.
	AddFeetAndArcs( d, tools->GetContourPart( RightHalfExtremum( d, -60 ), d.Extremum( 45 ) ), 180 );
	d.AddRecognisers();
}

static void NativePatternC7214( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The initialiser names two limits; any field it leaves out keeps the default of its type. The
	// lead of the second variant is tried before these weaker rules.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d, { .Gap = 102, .FirstGap = 153 } ) ) ) {
		return;
	}
	d.Add( HollowFromAbove( d ) );
	d.Add( SegmentAngle( h2, 2 ) );
	AddCoveredOrUndefined( d );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( SegmentBend( h2, 2 ) );
	// Both arcs are summed before the division, so one bad arc weighs as much as two that share
	// the same total.
	d.Add( h1.IsPresent()
		? ( h1.Arc( 1 )->TotalStrictness() + h1.Arc( 2 )->TotalStrictness() ) / d.LineThickness() : Undefined );
	d.Add( d.Black( h1, h2, d.Rect(), d.Width() ) );
	d.Add( d.Black( h2, h1, d.Rect(), d.Width() ) );
	d.Add( d.White( h1, h2, d.Rect(), d.Width() ) );
	d.AddRecognisers();
}

static void NativePatternC7215( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const auto upper = d.GetContourPart( -135, -45 ), lower = d.GetContourPart( 45, 135 );
	// An undefined upper contour gives 0 for the rules but Undefined as a feature, so that a
	// missing outline is not mistaken for a top without hollows.
	const int hollows = upper->IsDefined() ? upper->NumberOfWhiteHills( 90, d.LineThickness() ) : 0;
	d.Add( upper->IsDefined() ? CFixedNumber( hollows ) : Undefined );
	d.Add( BlackHillOf( upper, -90, d.LineThickness() ) );
	// The widest lead demands exactly one hollow, while the later rules for the first variant also
	// accept an undefined contour. With no upper contour, hollows is 0: the first rule fails, yet
	// this flag is true. With two hollows, none of the three rules can choose the first variant.
	const bool mayBeFirst = !upper->IsDefined() || hollows == 1;
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && hollows == 1 )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && mayBeFirst )
		&& d.Lead( V2, 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && mayBeFirst )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// The hollows below are counted only while the deepest stays under a share of the frame
	// height; a deeper one makes the count undefined.
	d.Add( lower->IsDefined() && lower->WhiteHillHeight( -90 ) < Part( 614, d.FrameHeight() )
		? lower->NumberOfWhiteHills( -90, Px( 2 ) ) : Undefined );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	d.Add( h1.IsPresent() ? distanceBetweenHypotheses( h1.Arc( 1 ), h1.Arc( 2 ) ) / d.Height() : Undefined );
}

// Against two stems, which must not cross far from their tops.
static void NativePatternC7216( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// These are only fetched here, before the guard has run. They are followed inside the lambdas,
	// after a lead has been found, or behind a test for presence.
	const auto first = h1.Arc( 1 ), second = h1.Arc( 2 );
	const auto left = h2.Segment( 1 ), right = h2.Segment( 2 );
	const auto topsApart = [&] { return DistanceBetweenPoints( left->First(), right->First() ); };
	const auto isUncrossed = [&] { return !hasCommonPoints( left, right ) || topsApart() <= d.LineThickness(); };
	if( !( GuardAndVote( d )
		&& d.Lead( V1, 819, 614, Majority )
		&& d.Prefer( V2, d.Leads( V2, 819, 614, Majority ) && isUncrossed() )
		&& d.Lead( V1, 307, 102, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 102, Unanimous ) && isUncrossed() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.Add( CoveredLead( d, h1, h2 ) );
	d.Add( d.Black( h1, h2, d.Rect(), d.Width() ) );
	d.AddRecognisers();
	// One corner ends the left side and starts the top, so the two hollows are measured on
	// neighbouring stretches of outline that meet without gap or overlap.
	const CContourPixel corner = TopHalfExtremum( d, -135 );
	d.Add( WhiteHillOf( tools->GetContourPart( corner, TopHalfExtremum( d, -45 ) ), 90, d.LineThickness() ) );
	d.Add( WhiteHillOf( tools->GetContourPart( d.Extremum( 135 ), corner ), 0, d.FrameWidth() ) );
	// The gap between the starts of the arcs over the gap between their ends: 20 against 40 gives
	// 0.5, and arcs that run parallel give about 1.
	d.Add( h1.IsPresent() ? preciseDistance( { first->First(), second->First() } )
		/ preciseDistance( { first->Last(), second->Last() } ) : Undefined );
	// Undefined for stems that do not touch, which keeps them distinct from stems that meet right
	// at their tops, where the value is near 0.
	d.Add( h2.IsPresent() && hasCommonPoints( left, right ) ? topsApart() / d.LineThickness() : Undefined );
}

static void NativePatternC7217( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The lead without a variant serves both sides alike, but the rule for a sole variant covers
	// the first one only and carries its own limit.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Sole( V1, Majority, 512 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, d.Rect().BottomHalf() ) / d.Height() : Undefined );
	d.Add( HollowFromBelow( d ) );
}

static void NativePatternC7218( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	// The hollow is measured against the height of the body and not of the frame, so a body that
	// fills only part of the image is judged by its own size.
	d.Add( IsTallerThan( d, body, 307 ) ? WhiteHillOf( SideOf( d, body, -170, -30 ), 90, body->Height() ) : Undefined );
	// The size limit grows with the line, so specks are left out in proportion to the pen and not
	// by a fixed number of pixels as in 7220.
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
}

static void NativePatternC7219( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 ), mark = OutermostContour( d, -90 );
	const bool isTall = IsTallerThan( d, body, 409 );
	// Tells whether the highest and the lowest point belong to one outline. Both outlines must be
	// tall enough first, or a speck at the edge of the image would pass for a mark or a body.
	d.Add( isTall && IsTallerThan( d, mark, 102 ) ? mark->Contour() == body->Contour() : Undefined );
	d.Add( isTall ? WhiteHillOf( SideOf( d, body, 100, -100 ), 0, body->Height() ) : Undefined );
}

static void NativePatternC7220( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard()
		&& d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && h2.Segment( 1 )->LeftDimentionlessLinearity() < Ratio( 102 ) )
		&& d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && tools->NumberOfContours( Px( 1 ) ) == 1 )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 135 ) ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( SegmentBend( h2, 2 ) );
}

static void NativePatternC7221( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// True when the outline that holds the lowest point also reaches the highest one, so that
		// no separate piece stands above it.
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		const auto hole = tools->GetInternalContour( body, body->Rect() );
		d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > 2 * d.LineThickness() );
	} else {
		d.AddUndefined( 2 );
	}
}

// Against a stem (1) with two dots (3, 4).
static void NativePatternC7222( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto left = h2.Point( 3 ), right = h2.Point( 4 );
	// A dot may be absent, so its presence is tested before its contour is asked for.
	const auto standsApart = []( const CPointRef& dot ) { return dot.IsPresent() && dot->HasContour(); };
	if( !GuardedWideRules( d, 0, 0 ) ) {
		return;
	}
	AddStandardThenSides( d );
	if( h2.IsPresent() ) {
		// Read together, the two flags tell the three cases apart: no dot apart gives false and
		// false, one gives false and true, both give true and true.
		d.Add( standsApart( left ) && standsApart( right ) );
		d.Add( standsApart( left ) || standsApart( right ) );
		d.Add( h2.Segment( 1 )->Height() / d.Height() );
		d.Add( h2.Segment( 1 )->Angle() );
		d.Add( left.IsPresent() ? SafeRectHeight( left->Rect() ) / d.Height() : Undefined );
		d.Add( right.IsPresent() ? SafeRectHeight( right->Rect() ) / d.Height() : Undefined );
	} else {
		d.AddUndefined( 6 );
	}
}

static void NativePatternC7224( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h2.Segment( 1 ), right = h2.Segment( 2 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteWeightsRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ) );
	d.Add( d.White( h1, h2 ) );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( SegmentBend( h2, 2 ) );
	// The difference in level of the two starts as a share of the taller stroke: starts 6 apart on
	// strokes 40 and 30 high give 0.15. The sign is dropped, so it does not matter which starts
	// higher.
	d.Add( h2.IsPresent()
		? abs( LowerBy( right->First(), left->First() ) ) / max( right->Height(), left->Height() ) : Undefined );
	d.Add( SegmentPresence( h2, 3 ) );
	d.Add( HollowFromAbove( d ) );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
}

static void NativePatternC7225( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( h1.IsPresent() ? LowerBy( d.Rect().bottom, h1.Arc( 2 )->Last() ) / d.Height() : Undefined );
	d.Add( tools->NumberOfContours( 3 * d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		const CContourPixel to = body->ExtremumInRect( 0, d.Frame().BottomHalf() );
		// A body that nearly fills the frame is followed from near its top on the right side only.
		// A lower one is followed from its left shoulder, so the hollow is sought across its whole
		// top.
		const CContourPixel from = body->Height() >= Part( 921, d.FrameHeight() )
			? body->ExtremumInRect( -80, d.Frame().RightHalf() ) : body->ExtremumInRect( -150, d.Frame().LeftHalf() );
		d.Add( WhiteHillOf( tools->GetContourPart( from, to ), 90, d.FrameHeight() ) );
	} else {
		d.AddUndefined( 1 );
	}
}

// Against a body (1 to 4) with a mark of two arcs (5, 6).
static void NativePatternC7226( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	if( h2.IsPresent() ) {
		// The box of the body grows piece by piece, since arc 3 and stroke 4 are optional and have
		// no box to add when absent. The mark is kept out, because it is compared with the body
		// below: 12 over 48 gives 0.25.
		CImageRect body = RectUnion( h2.Arc( 1 )->Rect(), h2.Arc( 2 )->Rect() );
		if( h2.Arc( 3 ).IsPresent() ) {
			body = RectUnion( body, h2.Arc( 3 )->Rect() );
		}
		if( h2.Segment( 4 ).IsPresent() ) {
			body = RectUnion( body, h2.Segment( 4 )->Rect() );
		}
		d.Add( SafeRectHeight( RectUnion( h2.Arc( 6 )->Rect(), h2.Arc( 5 )->Rect() ) ) / SafeRectHeight( body ) );
	} else {
		d.AddUndefined( 1 );
	}
	d.Add( tools->NumberOfContours( Part( 102, d.FrameHeight() ) ) );
}

static void NativePatternC7227( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( SegmentRightBend( h2, 3 ) );
}

static void NativePatternC7228( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && LevelFeetRules( d, Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddFeetAndArcs( d, tools->GetContourPart( d.Extremum( 135 ), LeftHalfExtremum( d, -120 ) ), 0 );
}

static void NativePatternC7230( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( HollowFromAbove( d ) );
	d.Add( h2.IsPresent() ? h2.Arc( 8 )->Height() / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? LeftwardBend( h2.Arc( 8 ) ) : Undefined );
	d.Add( ArcTurn( d, h2, 8, d.LineThickness(), false ) );
	d.Add( SegmentPresence( h2, 3 ) );
}

static void NativePatternC7231( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !( GuardVoteAndContours( d )
		&& d.Lead( 819, 614 )
		&& d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	AddFullComparison( d );
	// With several pieces the lower left and upper left extremes may lie on different outlines,
	// and the stretch between them would then mean little, so one contour is required.
	d.Add( tools->NumberOfContours( Px( 2 ) ) == 1
		? WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) : Undefined );
	const auto body = OutermostContour( d, 90 );
	// The opposite case: the hollow in the top of the body is measured only if the highest point
	// belongs to another outline, because otherwise the top of the body is not covered by a
	// separate mark.
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) && IsTallerThan( d, body, 409 )
		? WhiteHillOf( SideOf( d, body, -135, -45 ), 90, d.FrameWidth() ) : Undefined );
	d.Add( h2.IsPresent() ? mark->Width() / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? mark->RightDimentionlessLinearity() : Undefined );
	d.Add( TangentAngleOfArc( h2, 3 ) );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// Against a stem (1) and a bowl (2) with an optional mark (6).
static void NativePatternC7232( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 2 );
	const auto stem = h2.Segment( 1 ), mark = h2.Segment( 6 );
	// The arguments go by role and not by number. Pattern 7244 makes the same call with its bowl
	// in 1 and its stem in 2.
	if( !OpenAgainstMarkedBowl( d, stem, bowl, mark ) ) {
		return;
	}
	AddWaistAndSecondArc( d );
	if( h2.IsPresent() ) {
		d.Add( bowl->Height() / d.Height() );
		d.Add( LowerBy( d.Rect().bottom, bowl->SafeRect().bottom ) / d.Height() );
		// The tangent is asked for only when the right side scores under the limit and the arc
		// does not end at the point where it starts.
		d.Add( bowl->RightDimentionlessLinearity() < Ratio( 307 ) && bowl->SourcePointIndex() != bowl->DestPointIndex()
			? TangentAngle( bowl ) : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
}

// A const object at namespace scope is private to its source file unless declared extern, and the
// functions above are static, so this table is the way to reach them. Entries made with SameAs
// name the pattern whose number they reuse.
extern const CNativePatterns Patterns = {
	{ 7211, NativePatternC7211 }, { 7212, NativePatternC7212 }, { 7213, NativePatternC7213 },
	{ 7214, NativePatternC7214 }, { 7215, NativePatternC7215 }, { 7216, NativePatternC7216 },
	{ 7217, NativePatternC7217 }, { 7218, NativePatternC7218 }, { 7219, NativePatternC7219 },
	{ 7220, NativePatternC7220 }, { 7221, NativePatternC7221 }, { 7222, NativePatternC7222 },
	{ 7223, SameAs( 5758 ) }, { 7224, NativePatternC7224 }, { 7225, NativePatternC7225 },
	{ 7226, NativePatternC7226 }, { 7227, NativePatternC7227 }, { 7228, NativePatternC7228 },
	{ 7229, SameAs( 5494 ) }, { 7230, NativePatternC7230 }, { 7231, NativePatternC7231 },
	{ 7232, NativePatternC7232 } };

} // namespace Native::C7211_TwoArcsAgainstStems
