// Pairs whose first grapheme is made of two arcs (1, 2), against letters with a mark above them or with straight stems.
#include "ArcEnds.h"
#include "TwoArcRuns.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7233_TwoArcsAgainstMarkedLetters {

// 19: the scores, the covered shares and their difference, the surplus of each, and the worst faults of the two arcs.
static void AddCoverAndArcFaults( CDiffFrame& d )
{
	// Shared by 7241 and 7242, which differ in their rules; a feature added or moved here changes
	// the layout of both.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddScoresThenCover( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	for( const int i : { 1, 2 } ) {
		// Each arc is measured against its own height, so the same fault weighs more in a short
		// arc than in a tall one.
		d.Add( h1.IsPresent() ? h1.Arc( i )->MaxStrictness() / h1.Arc( i )->Height() : Undefined );
	}
}

static void NativePatternC7233( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( tools->NumberOfContours( Part( 102, d.Height() ) ) );
	// Takes the second hypothesis alone, as the dots belong to the letter that the arcs are
	// compared with.
	AddDotsOverStemAndArc( d, h2 );
}

static void NativePatternC7234( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && FirstLeadWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( OutlineBetweenFeet( d ), d.LineThickness() ) );
}

// The rules and features are those of 7234 with one more, the white of the second hypothesis
// against the first. It stands before the last feature, so the two layouts agree only up to that
// point.
static void NativePatternC7235( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && FirstLeadWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( UpCrashOf( OutlineBetweenFeet( d ), d.LineThickness() ) );
}

static void NativePatternC7236( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	// Zero if the arc starts right at its upper right extreme, and larger the further it travels
	// before reaching it. Dividing by the height of the arc makes the value independent of size.
	d.Add( h2.IsPresent() ? DistanceBetweenPoints( arc->First(), arc->Extremum( -60 ) ) / arc->Height() : Undefined );
	// How far apart in level the tops of the two arcs are. The sign is dropped, so it does not
	// tell which one is higher.
	d.Add( h1.IsPresent()
		? abs( LowerBy( h1.Arc( 2 )->Extremum( -90 ), h1.Arc( 1 )->Extremum( -90 ) ) ) / d.Width() : Undefined );
}

static void NativePatternC7237( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 4 );
	// The second variant is held back if its mark starts at the very point where the first arc
	// starts, since both readings then explain the same ink. With no first hypothesis there is
	// nothing to compare and the lead is enough. A sole second variant has no rule and goes on to
	// the features.
	if( !( GuardVoteAndContours( d )
		&& d.Lead( 819, 614 )
		&& d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights )
			&& ( !h1.IsPresent() || mark->SourcePointIndex() != h1.Arc( 1 )->SourcePointIndex() ) )
		&& d.Sole( V1, Weights ) ) )
	{
		return;
	}
	AddScoresCoverAndSurplus( d );
	AddSeparateContours( d, 45, -135 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.LineThickness() ) );
	d.Add( TangentAngleOfArc( h2, 4 ) );
	// The mark is measured against the stem of its own letter, where 7239 takes the height of the
	// whole image.
	d.Add( h2.IsPresent() ? mark->Height() / h2.Segment( 1 )->Height() : Undefined );
}

static void NativePatternC7238( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto body = h2.Arc( 1 ), mark = h2.Arc( 5 );
	if( !( GuardVoteAndContours( d ) && FirstLeadWeightsRules( d ) ) ) {
		return;
	}
	AddScoresCoverAndSurplus( d );
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	const bool areApart = !sameContours( top, bottom );
	d.Add( areApart );
	// The top contour is the divisor, so a flat one, of height 0, has to be ruled out first. In an
	// image of one piece both points lie on the same contour and the ratio would say nothing.
	d.Add( areApart && tools->GetContour( top )->Height() != 0 ? ContourHeightsRatio( d, bottom, top ) : Undefined );
	d.Add( TangentAngleOfArc( h2, 5 ) );
	// The sign is turned round, so a mark that bends to the right gives a positive value.
	d.Add( h2.IsPresent() ? -LeftwardBend( mark ) : Undefined );
	d.Add( h2.IsPresent() && body->Height() != 0 ? mark->Height() / body->Height() : Undefined );
}

static void NativePatternC7239( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// The two sole rules are not alike: the second variant is given an explicit limit of 0, while
	// the first relies on the default.
	if( !( GuardVoteAndContours( d )
		&& d.Lead( 819, 614 )
		&& d.Lead( 307, 153, Weights )
		&& d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	AddScoresCoverAndSurplus( d );
	AddSeparateContours( d, 90, -90 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.LineThickness() ) );
	d.Add( TangentAngleOfArc( h2, 3 ) );
	d.Add( h2.IsPresent() ? -LeftwardBend( h2.Arc( 3 ) ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 3 )->Height() / d.Height() : Undefined );
}

static void NativePatternC7240( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresCoverAndSurplus( d );
	AddSeparateContours( d, 90, -90 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.LineThickness() ) );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.LineThickness() ) );
	// One test covers all five features, and the branch for an absent hypothesis has to supply the
	// same number of undefined ones.
	if( h2.IsPresent() ) {
		d.Add( TangentAngle( h2.Arc( 3 ) ) );
		d.Add( -LeftwardBend( h2.Arc( 3 ) ) );
		d.Add( h2.Arc( 3 )->Height() / h2.Arc( 2 )->Height() );
		d.Add( h2.Segment( 1 )->Angle() );
		d.Add( LeftwardBend( h2.Segment( 1 ) ) );
	} else {
		d.AddUndefined( 5 );
	}
}

static void NativePatternC7241( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 );
	// The arcs must run over ink all the way, as a single stretch of white blocks both leads of
	// the first variant. The last rule, for a sole variant, does not ask for it.
	const auto hasNoGaps = [&] { return whiteLengthInRect( h1, d.Rect() ) == 0; };
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && hasNoGaps() )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && hasNoGaps() )
		&& d.Lead( V2, 307, 153, Weights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddCoverAndArcFaults( d );
}

static void NativePatternC7242( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 );
	if( !d.Guard() ) {
		return;
	}
	// Worked out once, ahead of the rules, because it is a feature as well as a condition. As it
	// is added first, it is there even when a rule settles the pair.
	const bool isOnePiece = sameContours( d.Extremum( -90 ), d.Extremum( 90 ) );
	d.Add( CFixedNumber( isOnePiece ? 1 : 0 ) );
	// The first variant has no rule for the wide lead, so even a large one must pass the test for
	// white and for one piece below. A sole first variant needs the single piece but may have
	// gaps.
	if( !( d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && whiteLengthInRect( h1, d.Rect() ) == 0 && isOnePiece )
		&& d.Lead( V2, 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && isOnePiece )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddCoverAndArcFaults( d );
}

// Against a bowl (1) and a stem (2) with an optional mark (3).
static void NativePatternC7244( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 1 );
	const auto stem = h2.Segment( 2 ), mark = h2.Segment( 3 );
	// The same call as in 7232, with the pieces under other numbers: the roles of stem, bowl and
	// mark decide the order of the arguments.
	if( !OpenAgainstMarkedBowl( d, stem, bowl, mark ) ) {
		return;
	}
	AddWaistAndSecondArc( d );
	d.Add( h2.IsPresent() ? bowl->Height() / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( d.Rect().bottom, bowl->SafeRect().bottom ) / d.Height() : Undefined );
	// Presence is tested first because the other two conditions read the bowl. A bowl that starts
	// and ends at one point is left out, as in 7232.
	if( h2.IsPresent() && bowl->RightDimentionlessLinearity() < Ratio( 307 )
		&& bowl->SourcePointIndex() != bowl->DestPointIndex() )
	{
		d.Add( TangentAngle( bowl ) );
		// The result is not needed, since no feature follows. The first variant is chosen here if
		// the bowl leans to a negative tangent angle and the second hypothesis has low quality;
		// otherwise the features stand alone.
		d.Prefer( V1, IsAngleLess( TangentAngle( bowl ), 0 ) && h2->Quality() < Ratio( 102 ) );
	} else {
		d.AddUndefined( 1 );
	}
}

// Against strokes (1, 3) with a separate one (4).
static void NativePatternC7245( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Stroke 4 must share no point with stroke 1, nor with stroke 3 if there is one. An absent
	// stroke 3 cannot spoil the separation.
	const auto isApart = [&] {
		return !hasCommonPoints( h2.Segment( 1 ), h2.Segment( 4 ) )
			&& ( !h2.Segment( 3 ).IsPresent() || !hasCommonPoints( h2.Segment( 3 ), h2.Segment( 4 ) ) );
	};
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !( d.Lead( 819, 614, Majority )
		&& d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isApart() )
		&& d.Sole( V1, Unanimous, 0 )
		&& d.Prefer( V2, h2.IsPresent() && d.IsSole( V2, Unanimous, 0 ) && isApart()
			&& tools->NumberOfContours( Px( 1 ) ) == 2 ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( LengthOfSegment( h2, 4, d.Width() ) );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( SegmentBend( h2, 4 ) );
	d.Add( SegmentAngle( h2, 4 ) );
	// One stretch runs from the lower right along the foot and up the left side to just before the
	// top. It therefore serves two hollows, one entered from the left and one from below.
	const auto around = d.GetContourPart( 45, -100 );
	d.Add( WhiteHillOf( around, 0, d.FrameWidth() ) );
	d.Add( WhiteHillOf( around, -90, d.FrameHeight() ) );
	d.Add( HollowFromAbove( d ) );
}

// The table uses this function for 7256 too, so a change here alters both pairs.
static void NativePatternC7246( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 102 ) ) ) {
		return;
	}
	AddStandardThenSides( d );
}

static void NativePatternC7247( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && WeakMixedRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	// Only hollows deeper than a share of the frame width are counted, which keeps small dents of
	// a rough edge out of the number, though not out of the depth above.
	d.Add( WhiteHillCountOf( right, 180, Part( 102, d.FrameWidth() ) ) );
	if( h1.IsPresent() ) {
		// The path runs from the second arc to the first because the outline is followed
		// clockwise, and so passes the foot of the image from right to left.
		const auto between = tools->GetContourPart( tools->TakeNearestPoint( h1.Arc( 2 )->Last(), 90 ),
			tools->TakeNearestPoint( h1.Arc( 1 )->Last(), 90 ) );
		d.Add( WhiteHillOf( between, -90, d.FrameHeight() ) );
		d.Add( UpCrashOf( between, d.FrameHeight() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// Against two arcs with a bar (3).
static void NativePatternC7248( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	const auto bar = h2.Segment( 3 );
	// The bar has to be free at both ends. Both leads and the sole rule of the second variant
	// depend on it in part: the wide lead does without it, the other two do not.
	const auto isBare = [&] { return bar->IsBareEnd( 0 ) && bar->IsBareStart( 0 ); };
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !( d.Lead( 819, 614, Majority )
		&& d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isBare() )
		&& d.Sole( V1, Unanimous, 0 )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && isBare() ) ) )
	{
		return;
	}
	AddScoresCoverAndSurplus( d );
	const auto right = d.GetContourPart( -45, 45 ), upper = d.GetContourPart( -135, -45 );
	// The hollow is measured against the width of its own stretch of contour. The lower bound of
	// one pixel keeps the divisor from being zero when the stretch is a vertical line.
	d.Add( right->IsDefined()
		? right->WhiteHillHeight( 180 ) / max( SafeRectWidth( right->Rect() ), Px( 1 ) ) : Undefined );
	d.Add( upper->IsDefined()
		? upper->WhiteHillHeight( 90 ) / max( SafeRectWidth( upper->Rect() ), Px( 1 ) ) : Undefined );
	if( h2.IsPresent() ) {
		d.Add( isBare() );
		// Whether the end of the bar lies on either arc; it does not tell which of the two.
		d.Add( arc->HasPoint( bar->Last() ) || h2.Arc( 1 )->HasPoint( bar->Last() ) );
		d.Add( LinearitySum( bar ) );
		// The steepness of the bar. An upright one has width 0, so one pixel is used instead: a
		// height of 8 then gives 8.
		d.Add( bar->Height() / max( bar->Width(), Px( 1 ) ) );
		// How far the arc swings out to the right beyond the point where it ends, as a share of
		// its width. It is 0 if the arc ends at its rightmost point.
		d.Add( RighterBy( arc->Right(), arc->Last() ) / max( arc->Width(), Px( 1 ) ) );
	} else {
		d.AddUndefined( 5 );
	}
}

static void NativePatternC7249( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	const auto first = h1.Arc( 1 ), second = h1.Arc( 2 );
	if( !GuardedWideRules( d ) ) {
		return;
	}
	AddStandardThenSides( d );
	if( h1.IsPresent() ) {
		// Positive if the first arc starts lower than the second: tops at rows 14 and 10 in an
		// image 80 high give 0.05.
		d.Add( LowerBy( first->SafeRect().top, second->SafeRect().top ) / d.Height() );
		// From the top of the first arc across to the second and down its right side, so the notch
		// where the arcs join lies on this path.
		const auto between = tools->GetContourPart( tools->TakeNearestPoint( first->Top(), -45 ),
			tools->TakeNearestPoint( second->Last(), 0 ) );
		d.Add( UpCrashOf( between, d.FrameHeight() ) );
		d.Add( WhiteHillOf( between, 90, d.FrameHeight() ) );
		d.Add( first->Height() / d.Height() );
		d.Add( second->Height() / d.Height() );
	} else {
		d.AddUndefined( 5 );
	}
}

static void NativePatternC7250( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d, -1, 204 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddLowerSide( d );
	AddLeftSide( d );
	// Both sides are taken once and used for several features. On the left it is a bulge that is
	// sought, so the direction points outwards, 180, where a hollow on that side would take 0.
	const auto left = d.GetContourPart( 135, -135 ), right = d.GetContourPart( -45, 45 );
	d.Add( BlackHillOf( left, 180, d.FrameWidth() ) );
	d.Add( left->IsDefined() ? left->BlackHillFoundation( 180 ) / d.FrameWidth() : Undefined );
	d.Add( UpCrashOf( right, d.FrameWidth() ) );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	AddUpperSide( d );
	d.Add( ArcMaxStrictness( h1, 2, d.Height() ) );
}

static void NativePatternC7251( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h1.Arc( 1 ), second = h1.Arc( 2 );
	// The second variant needs a large gap and a vote of exactly -3; a vote of -2 leaves the pair
	// open, however large the gap is.
	if( !( d.Guard()
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( V1, 307, 256, Unanimous )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 512 ) && d.Vote() == -3 )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	if( h1.IsPresent() ) {
		// The outer sides of the arcs, each in the direction of the outline: up the left side from
		// the end of the first arc to its start, then down the right side from the start of the
		// second arc to its end. Swapping the points would take the rest of the outline instead.
		d.Add( DownCrashOf( tools->GetContourPart( tools->TakeNearestPoint( first->Last(), 180 ),
			tools->TakeNearestPoint( first->First(), 180 ) ), d.Width() ) );
		d.Add( DownCrashOf( tools->GetContourPart( tools->TakeNearestPoint( second->First(), 0 ),
			tools->TakeNearestPoint( second->Last(), 0 ) ), d.Width() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7253( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h1.Arc( 1 ), second = h1.Arc( 2 );
	const auto link = h1.Segment( 3 ), a = h2.Segment( 3 ), b = h2.Segment( 4 );
	if( !GuardedWideRules( d, 0, 0 ) ) {
		return;
	}
	AddStandardThenSides( d );
	// The nearest approach of either start to the other stroke. Both directions are tried, since a
	// short stroke may begin beside the middle of a long one; the next feature does the same for
	// the ends.
	d.Add( h2.IsPresent() ? min( a->DistanceTo( b->First() ), b->DistanceTo( a->First() ) ) / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? min( a->DistanceTo( b->Last() ), b->DistanceTo( a->Last() ) ) / d.Width() : Undefined );
	// The three undefined features stand for the three at the end of the function, which all need
	// the first hypothesis.
	if( !h1.IsPresent() ) {
		d.AddUndefined( 3 );
		return;
	}

	// Where the arcs meet, and where each of them goes its own way again.
	const CImageSegment roof = commonTangent( first, second, -90 );
	const auto common = commonPart( first, second );
	// The starts of the arcs serve as the answer when no meeting is found. The last feature
	// recognises that case by comparing with the start of the first arc, and the two before it
	// then measure the arcs whole.
	auto meeting = first->SourcePointIndex(), firstFrom = meeting, secondFrom = second->SourcePointIndex();
	// Arcs that share a stretch meet where it begins and part where it ends. The shared stretch
	// comes before the link, which is looked at only if there is none.
	if( common->IsDefined() ) {
		meeting = common->SourcePointIndex();
		firstFrom = secondFrom = common->DestPointIndex();
	} else if( link.IsPresent() ) {
		meeting = link->SourcePointIndex();
		// The link moves the start of the first arc's own part only if it really begins on that
		// arc; otherwise the whole arc is kept.
		if( first->ContainsPoint( link->SourcePointIndex() ) ) {
			firstFrom = link->SourcePointIndex();
		}
		// Asked of the first arc, though it is used for the second.
		if( first->ContainsPoint( link->DestPointIndex() ) ) {
			secondFrom = link->DestPointIndex();
		}
	}
	// If the arc ends where the shared part does, nothing of its own is left to measure, so the
	// feature is undefined.
	d.Add( firstFrom != first->DestPointIndex()
		? first->GetEndPart( d.At( firstFrom ) )->AntiCurvature() / d.Width() : Undefined );
	d.Add( secondFrom != second->DestPointIndex()
		? second->GetEndPart( d.At( secondFrom ) )->AntiCurvature() / d.Width() : Undefined );
	// The depth of the notch between the arcs, taken from the line that touches both from above: a
	// meeting point 18 below it in an image 60 high gives 0.3.
	d.Add( roof.IsDefined() && meeting != first->SourcePointIndex()
		? NonSignedDistanceFromPointToSegment( d.At( meeting ), roof ) / d.Height() : Undefined );
}

static void NativePatternC7254( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d, 0, 0 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddLowerSide( d );
	AddLeftSide( d );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( UpCrashOf( right, d.FrameWidth() ) );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( DownCrashOf( right, d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( right, 180, Part( 102, d.Height() ) ) );
	AddUpperSide( d );
	// The ink inside the box of the first arc that the second hypothesis leaves unexplained. It
	// takes the box from one hypothesis and the strokes from the other, so both must be present.
	d.Add( h1.IsPresent() && h2.IsPresent()
		? blackRemainderInRect( h2, h1.Arc( 1 )->Rect() ) / d.Height() : Undefined );
	const auto fromCorner = [&]( int i ) {
		return DistanceBetweenPoints( h2.Segment( i )->First(), d.At( VectorExtremum( d, -150 ) ) ) / d.Width();
	};
	// The two features exclude each other: stroke 3 is measured only when stroke 2 is lacking.
	// Keeping them in separate places tells which stroke the distance belongs to.
	d.Add( HasSegment( h2, 2 ) ? fromCorner( 2 ) : Undefined );
	d.Add( LacksSegment( h2, 2 ) && h2.Segment( 3 ).IsPresent() ? fromCorner( 3 ) : Undefined );
}

static void NativePatternC7260( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 3 ), bar = h2.Segment( 5 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( h2.IsPresent() ) {
		// Either end of the bar may be the one near the stem, so the smaller distance is taken.
		d.Add( min( stem->DistanceTo( bar->First() ), stem->DistanceTo( bar->Last() ) ) / d.Width() );
		d.Add( stem->Angle() );
		// Arc 4 is optional. Its presence is a feature in itself, and its width is undefined
		// without it.
		d.Add( h2.Arc( 4 ).IsPresent() );
		d.Add( h2.Arc( 4 ).IsPresent() ? h2.Arc( 4 )->Width() / d.Width() : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
	// Positive if the second arc reaches further down than the first, and negative the other way
	// round.
	d.Add( h1.IsPresent()
		? LowerBy( h1.Arc( 2 )->SafeRect().bottom, h1.Arc( 1 )->SafeRect().bottom ) / d.Height() : Undefined );
}

static void NativePatternC7262( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	d.Add( StrictVote( d ) );
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) ) {
		return;
	}
	AddScoresCoverAndSurplus( d );
	AddSeparateContours( d, 90, -90 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.LineThickness() ) );
	d.Add( TangentAngleOfArc( h2, 4 ) );
	d.Add( h2.IsPresent() ? -LeftwardBend( h2.Arc( 4 ) ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 4 )->Height() / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->Width() / h1.Arc( 1 )->Width() : Undefined );
	// The outer sides of the pair are compared, the right of the second arc with the left of the
	// first. Arcs that mirror each other give a value near 0.
	d.Add( h1.IsPresent()
		? h1.Arc( 2 )->RightDimentionlessLinearity() - h1.Arc( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
}

static void NativePatternC7263( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// After the shared wide rules the second variant gets one more chance, with a smaller second
	// limit but unanimous backing.
	if( !( d.Guard() && WideLeadRules( d ) && d.Lead( V2, 614, 153, Unanimous ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddDentsOfThreeSides( d );
}

// The first variant needs arcs that end at one level, the second a stroke (4) that ends well above the foot.
static void NativePatternC7264( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto isLevel = [&]( int n ) { return FirstArcDrop( h1 ) < Part( n, d.LineThickness() ); };
	const auto isClear = [&] {
		return !h2.Segment( 4 ).IsPresent()
			|| LowerBy( d.Rect().bottom, h2.Segment( 4 )->Last() ) > 2 * d.LineThickness();
	};
	// The rules are those of LevelFeetRules with unanimous backing for a sole variant, less the
	// one for a wide lead of the second variant with a negative vote. Such a lead has to pass the
	// unanimous rule instead. The order still matters, as the first rule that applies ends the
	// chain.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && isLevel( 2048 ) && d.Vote() > 0 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isLevel( 1536 ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && h2.IsPresent() && isClear() )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous ) && ( !h1.IsPresent() || isLevel( 2048 ) ) )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous ) && ( !h2.IsPresent() || isClear() ) ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddFeetAndArcs( d, tools->GetContourPart( d.Extremum( 135 ), LeftHalfExtremum( d, -120 ) ), 0 );
}

// Against a stem (1) that a bar (5) crosses.
static void NativePatternC7265( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 5 );
	const auto arc = h2.Arc( 2 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( h2.IsPresent() ) {
		d.Add( bar->Angle() );
		// If the arc starts where the bar ends, the line between these points has no length and no
		// distance from it can be taken. Both features are then undefined.
		if( arc->SourcePointIndex() != bar->DestPointIndex() ) {
			d.Add( NonSignedDistanceFromPointToSegment( bar->First(), { arc->First(), bar->Last() } ) / d.Height() );
			d.Add( arc->RightLinearity() / d.Height() );
		} else {
			d.AddUndefined( 2 );
		}
		// The distance is signed, so it also tells on which side of the stem the bar begins.
		const CFixedNumber overhang = stem->SignedDistanceToPoint( bar->First() ) / d.Width();
		d.Add( overhang );
		d.Add( bar->IsBareStart( 0 ) );
		// The second variant is settled here if the bar truly crosses the stem: its start lies
		// clearly on one side, its end clearly on the other, it is bare at the start, and its
		// angle stays between -25 and 25. A sufficient gap is needed as well. The return then
		// leaves out the last feature.
		if( !d.Prefer( V2, overhang > Ratio( 102 ) && bar->IsBareStart( Part( 102, d.Width() ) )
			&& IsAngleLess( bar->Angle(), 25 ) && IsAngleMore( bar->Angle(), -25 )
			&& stem->SignedDistanceToPoint( bar->Last() ) / d.Width() < Ratio( -102 ) && d.Gap( V2 ) > Ratio( 256 ) ) )
		{
			return;
		}
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( h1.IsPresent() ? LowerBy( d.Rect().bottom, h1.Arc( 2 )->SafeRect().bottom ) / d.Height() : Undefined );
}

// An entry may name a function of this file directly, as 7256 does with that of 7246, or refer to
// another pattern by number, as 7243 does with 7224 from the table of the 7211 group.
extern const CNativePatterns Patterns = {
	{ 7233, NativePatternC7233 }, { 7234, NativePatternC7234 }, { 7235, NativePatternC7235 },
	{ 7236, NativePatternC7236 }, { 7237, NativePatternC7237 }, { 7238, NativePatternC7238 },
	{ 7239, NativePatternC7239 }, { 7240, NativePatternC7240 }, { 7241, NativePatternC7241 },
	{ 7242, NativePatternC7242 }, { 7243, SameAs( 7224 ) }, { 7244, NativePatternC7244 },
	{ 7245, NativePatternC7245 }, { 7246, NativePatternC7246 }, { 7247, NativePatternC7247 },
	{ 7248, NativePatternC7248 }, { 7249, NativePatternC7249 }, { 7250, NativePatternC7250 },
	{ 7251, NativePatternC7251 }, { 7252, SameAs( 6882 ) }, { 7253, NativePatternC7253 },
	{ 7254, NativePatternC7254 }, { 7255, SameAs( 5494 ) }, { 7256, NativePatternC7246 },
	{ 7257, SameAs( 5494 ) }, { 7258, SameAs( 5494 ) }, { 7259, SameAs( 5404 ) },
	{ 7260, NativePatternC7260 }, { 7261, SameAs( 5404 ) }, { 7262, NativePatternC7262 },
	{ 7263, NativePatternC7263 }, { 7264, NativePatternC7264 }, { 7265, NativePatternC7265 } };

} // namespace Native::C7233_TwoArcsAgainstMarkedLetters
