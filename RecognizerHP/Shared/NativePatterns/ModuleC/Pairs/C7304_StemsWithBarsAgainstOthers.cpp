// Pairs whose first grapheme is built on a stem (1) with bars or arcs at it.
#include "ArcEnds.h"
#include "TwoArcRuns.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7304_StemsWithBarsAgainstOthers {

// Only the second variant is ever preferred.
static bool SecondOnlyRules( CDiffFrame& d )
{
	// The second call runs only if the first returns true. It settles for 409 and 153 instead of
	// 819 and 614, but asks for Unanimous in return.
	return d.Lead( V2, 819, 614 ) && d.Lead( V2, 409, 153, Unanimous );
}

// The dent of a tall stretch of the outline between two different points, by the frame's width.
static CFeature DentOfTallStretch( const CDiffFrame& d, CContourPixel from, CContourPixel to, int minHeight )
{
	CImageTools* const tools = d.Tools();
	// Points are compared, not pixels, and before the contour is asked for: ends that coincide
	// leave no stretch to measure.
	if( from.Point() == to.Point() ) {
		return Undefined;
	}
	const auto stretch = tools->GetContourPart( from, to );
	// IsDefined has to come first, since the next test already calls into the stretch. A stretch
	// that is exactly the minimum height still counts as too short and gives Undefined, which
	// keeps "not measured" apart from a dent of 0.
	return stretch->IsDefined() && stretch->Extent( 90 ) > Part( minHeight, d.FrameHeight() )
		? stretch->ConvexityDownCrash() / d.FrameWidth() : Undefined;
}

// Preferences are settled first, then eight measures follow the standard ones: four on the first
// hypothesis and four on the second. A missing hypothesis still takes up its four places as
// Undefined, so a measure keeps its position whichever hypotheses exist.
static void NativePatternC7304( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// These handles are taken before it is known whether the hypotheses exist. They are first used
	// below, inside the IsPresent branches, and new uses belong there too.
	const auto stem = h1.Segment( 1 ), bar = h1.Segment( 3 );
	const auto loop = h1.Arc( 6 ), arc = h2.Arc( 1 );
	// The chain stops at the first call that returns false, and then none of the measures below is
	// added. The order of the rules therefore matters: a later rule sees only the pairs that the
	// earlier ones let through.
	if( !( d.Guard()
		&& WideLeadRules( d )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 512 ) && d.Vote() == -3 )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddStandardThenSides( d );
	if( h1.IsPresent() ) {
		// A missing loop counts as length 0, while a missing hypothesis gives Undefined in the
		// branch below. The two cases stay distinguishable.
		d.Add( loop.IsPresent() ? loop->TotalLength() / d.Height() : Ratio( 0 ) );
		// The opening between the loop's ends is measured only if both ends lie on the stem. A
		// loop with one end elsewhere gives 0, the same as no loop.
		d.Add( loop.IsPresent() && stem->ContainsPoint( loop->SourcePointIndex() )
			&& stem->ContainsPoint( loop->DestPointIndex() )
			? preciseDistance( loop->Diameter() ) / d.Height() : Ratio( 0 ) );
		// Takes the part of the stem from the bar's start to the stem's end, in glyph heights. It
		// has a meaning only where the bar starts on the stem, hence the test on the source point.
		d.Add( stem->ContainsPoint( bar->SourcePointIndex() )
			? stem->GetEndPart( bar->First() )->Length() / d.Height() : Undefined );
		d.Add( h1.Segment( 7 ).IsPresent() ? h1.Segment( 7 )->Angle() : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
	if( h2.IsPresent() ) {
		d.Add( blackRemainderInRect( h2, d.Rect().BottomHalf() ) / d.Height() );
		// Compares where the arc reaches furthest to the lower left with where the lower half of
		// the image does. The distance is 0 when the arc itself forms that corner.
		d.Add( DistanceBetweenPoints( arc->Extremum( 135 ),
			d.At( tools->VectorExtremumInRect( d.Rect().BottomHalf(), 135 ) ) ) / d.Width() );
		d.Add( arc->MaxStrictness() / d.Width() );
		d.Add( TangentAngle( h2.Arc( 2 ) ) );
	} else {
		d.AddUndefined( 4 );
	}
}

static void NativePatternC7305( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddFullComparison( d );
	// The top side is measured only when the count of contours is exactly one. With more, the
	// measure is left Undefined.
	d.Add( tools->NumberOfContours( Px( 2 ) ) == 1
		? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
	const auto body = OutermostContour( d, 90 );
	// This applies when the topmost and bottommost points lie on different contours. The contour
	// reaching lowest is then measured alone along its left side, provided it is tall enough, so
	// that the separate upper piece does not enter the result.
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) && IsTallerThan( d, body, 409 )
		? WhiteHillOf( SideOf( d, body, 135, -135 ), 0, d.FrameWidth() ) : Undefined );
	d.Add( h2.IsPresent() ? mark->Width() / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? mark->RightDimentionlessLinearity() : Undefined );
	d.Add( TangentAngleOfArc( h2, 3 ) );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC7307( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( SegmentAngle( h1, 1 ) );
}

static void NativePatternC7308( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The designated initialisers replace just the named settings; the others keep their defaults.
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 1 )->Last(), h2.Segment( 2 )->First() ) / d.Width() : Undefined );
	d.Add( SegmentAngle( h1, 1 ) );
}

static void NativePatternC7309( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && FirstLeadWeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h2, h1 );
	// The hypotheses are passed the other way round from the call above.
	d.Add( d.White( h1, h2 ) );
	AddSeparateContours( d, 60, -90 );
}

static void NativePatternC7310( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A tie counts as not behind, but one lower score out of the three is enough to fail. With
	// 900, 700, 500 against 900, 600, 501 the test fails both ways: the first loses on Contour,
	// the second on Vector. With three ties it holds both ways, and IsSole has to tell the
	// variants apart.
	const auto isNotBehind = [&]( TVariant v, TVariant other ) {
		return d.Raster( v ) >= d.Raster( other ) && d.Vector( v ) >= d.Vector( other )
			&& d.Contour( v ) >= d.Contour( other );
	};
	if( !( GuardAndVote( d )
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unbacked, 0 ) && isNotBehind( V1, V2 ) )
		&& d.Prefer( V2, d.IsSole( V2, Unbacked, 0 ) && isNotBehind( V2, V1 ) ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// Contour parts run clockwise, with -90 pointing up and 90 down. From 135 to -135 is thus the
	// left side taken upwards, and swapping the two ends would ask for the rest of the outline
	// instead.
	const auto left = d.GetContourPart( 135, -135 );
	// Strictness is divided by the arc's own height, not the glyph's, so the measure describes the
	// arc's shape whatever its size.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->MaxStrictness() / h2.Arc( 1 )->Height() : Undefined );
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( left, 0, Part( 204, d.FrameWidth() ) ) );
	d.Add( RighterBy( d.Extremum( -60 ), d.Extremum( -120 ) ) / d.FrameHeight() );
}

static void NativePatternC7311( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentAngle( h2, 1 ) );
	// The start is sought in the left half and the end in the right half, so the part between them
	// runs over the top.
	d.Add( UpCrashOf( tools->GetContourPart( LeftHalfExtremum( d, -135 ), RightHalfExtremum( d, -45 ) ),
		d.FrameHeight() ) );
}

static void NativePatternC7312( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !( GuardVoteAndContours( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresCoverAndSurplus( d );
	AddSeparateContours( d, 60, -90 );
	// All five measures depend on both conditions together. If the second hypothesis is missing or
	// the contour count is not one, five Undefined values hold their places.
	if( h2.IsPresent() && tools->NumberOfContours( Px( 2 ) ) == 1 ) {
		d.Add( TangentAngle( mark ) );
		d.Add( LeftwardBend( mark ) );
		d.Add( LeftwardBend( h2.Segment( 1 ) ) );
		d.Add( h2.Segment( 1 )->Angle() );
		d.Add( mark->Height() / d.LineThickness() );
	} else {
		d.AddUndefined( 5 );
	}
}

// Measures how the bar of the second hypothesis meets its stem, then the shape of two
// optional-looking strokes beside them. Seven values follow the top side's crash in either branch,
// so an addition to one branch needs its match in the other.
static void NativePatternC7313( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 2 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddFullComparison( d );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	if( h2.IsPresent() ) {
		// Offset in height between the middle of the bar and the start of the stem, in line
		// thicknesses. The next value tells whether the bar actually passes through that start.
		d.Add( LowerBy( bar->GetMiddlePoint( Ratio( 512 ) ), stem->First() ) / d.LineThickness() );
		d.Add( bar->HasPoint( stem->First() ) );
		d.Add( LinearitySum( stem ) );
		d.Add( stem->Angle() );
		d.Add( LinearitySum( h2.Arc( 5 ) ) );
		d.Add( TangentAngle( h2.Arc( 5 ) ) );
		// Arc 3 can be missing even when the hypothesis is there, so it has its own test and its
		// own Undefined.
		d.Add( h2.Arc( 3 ).IsPresent() ? d.Turn( h2.Arc( 3 ), d.LineThickness(), false ) : Undefined );
	} else {
		d.AddUndefined( 7 );
	}
}

static void NativePatternC7314( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 870, 614 ) && WeakWeightsRules( d, { .FirstGap = 409 } ) ) ) {
		return;
	}
	AddScores( d );
	AddBlackBothWays( d, h2, h1 );
	// The yes or no itself is the feature: whether the highest and lowest points belong to one
	// contour.
	d.Add( sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) );
	AddCoveredOr0( d );
	d.Add( GapsOf( d, h1, d.Height() ) );
	// The band spans the full width of the frame but only 102 to 409 of its height, on a scale
	// where the width runs to 1024. The roof goes from the leftmost point in this band over the
	// top to the rightmost, so the outline's lower part stays out.
	const CImageRect band = RelativeRect( d.Frame(), 0, 102, 1024, 409 );
	const auto roof = tools->GetContourPart( tools->ExtremumInRect( band, 180 ), tools->ExtremumInRect( band, 0 ) );
	// The hills are counted by a direct call on the part, which needs the IsDefined test first.
	d.Add( roof->IsDefined() ? roof->NumberOfBlackHills( -90, Part( 512, d.LineThickness() ) ) : Undefined );
	d.Add( UpCrashOf( roof, d.FrameHeight() ) );
}

static void NativePatternC7315( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	d.Add( SegmentAngle( h2, 4 ) );
	d.Add( h2.IsPresent()
		? DistanceBetweenPoints( h2.Segment( 4 )->Last(), h2.Segment( 2 )->First() ) / d.Width() : Undefined );
}

static void NativePatternC7316( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const bool isOnePiece = sameContours( d.Extremum( -90 ), d.Extremum( 90 ) );
	// Added before the preferences are tried, so it is there even when the function returns early.
	// The bool is turned into the number 1 or 0.
	d.Add( CFixedNumber( isOnePiece ? 1 : 0 ) );
	// The first variant can be preferred only when the image is in one piece, both at the wide
	// lead and at the sole rule. The second has no such condition. For the wide lead the strokes
	// must also cross no white at all, as the length is compared with exactly 0.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && whiteLengthInRect( h1, d.Rect() ) == 0 && isOnePiece )
		&& d.Lead( V2, 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && isOnePiece )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
}

// Against strokes (1, 3) with a separate one (4).
static void NativePatternC7317( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contour count have to be added between the guard and the rules: they then
	// stand in the list even if the rules end the function.
	AddVoteAndContours( d, Px( 1 ) );
	// The last rule favours the second variant only if its stroke 4 touches neither stroke 1 nor
	// stroke 3. Stroke 3 is optional, and a missing one does not block the preference. IsPresent
	// comes first so that the strokes are examined only when the hypothesis exists.
	if( !( d.Lead( 819, 614, Majority )
		&& d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous, 0 )
		&& d.Prefer( V2, h2.IsPresent() && d.IsSole( V2, Unanimous, 0 )
			&& !hasCommonPoints( h2.Segment( 1 ), h2.Segment( 4 ) )
			&& ( !h2.Segment( 3 ).IsPresent() || !hasCommonPoints( h2.Segment( 3 ), h2.Segment( 4 ) ) ) ) ) )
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
	d.Add( tools->NumberOfContours( Px( 1 ) ) == 1
		? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
}

// Against two arcs with a bar (3).
static void NativePatternC7319( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto bar = h2.Segment( 3 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	AddScoresCoverAndSurplus( d );
	const auto right = d.GetContourPart( -45, 45 ), upper = d.GetContourPart( -135, -45 );
	// The divisor is held to at least one pixel, since a straight vertical side may have a rect of
	// width 0. A dent of such a part is then divided by 1 pixel and not by 0.
	d.Add( right->IsDefined()
		? right->WhiteHillHeight( 180 ) / max( SafeRectWidth( right->Rect() ), Px( 1 ) ) : Undefined );
	d.Add( upper->IsDefined()
		? upper->WhiteHillHeight( 90 ) / max( SafeRectWidth( upper->Rect() ), Px( 1 ) ) : Undefined );
	if( h2.IsPresent() ) {
		d.Add( bar->IsBareEnd( 0 ) && bar->IsBareStart( 0 ) );
		// Either arc will do: the question is whether the bar's end lies on the bowls at all, not
		// on which one.
		d.Add( h2.Arc( 2 )->HasPoint( bar->Last() ) || h2.Arc( 1 )->HasPoint( bar->Last() ) );
		d.Add( LinearitySum( bar ) );
		// Height over width grows as the bar turns upright. A width of 0 is replaced by one pixel,
		// so an exactly vertical bar still gives a number.
		d.Add( bar->Height() / max( bar->Width(), Px( 1 ) ) );
	} else {
		d.AddUndefined( 4 );
	}
}

// The dents of the left and the right side, without the serifs at their corners.
static void NativePatternC7321( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && WeakMixedRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// Builds a small rect about a corner of the glyph, scaled by the line thickness, so that the
	// search for the serif's edge does not wander along the side.
	const auto around = [&]( TDirection corner ) {
		return newRect3( ContourPixelToImagePoint( d.Extremum( corner ) ), d.LineThickness() );
	};
	const auto left = d.GetContourPart( 135, -135 ), right = d.GetContourPart( -45, 45 );
	if( left->IsDefined() ) {
		// The side is taken from the upper edge of the lower left corner, not from the corner
		// itself. Searching towards -135 inside the rect about corner 135 climbs past the serif,
		// whose own hollow would otherwise be counted as a dent of the side.
		const CContourPixel top = left->Extremum( -60 ), foot = left->ExtremumInRect( -135, around( 135 ) );
		d.Add( top.IsDefined() && foot.IsDefined() ? DentOfTallStretch( d, foot, top, 614 ) : Undefined );
	} else {
		d.AddUndefined( 1 );
	}
	// Here the part goes from top to foot, because the right side runs downwards in clockwise
	// order. The stretch has to exceed 512 of the frame height, against 614 on the left.
	if( right->IsDefined() ) {
		const CContourPixel top = right->ExtremumInRect( 0, around( -45 ) );
		const CContourPixel foot = right->ExtremumInRect( -45, around( 45 ) );
		d.Add( foot.IsDefined() ? DentOfTallStretch( d, top, foot, 512 ) : Undefined );
	} else {
		d.AddUndefined( 1 );
	}
}

// Describes the left side, the heel, the back, the lower edge and the right side, nearly all from
// the outline alone. The second variant is weighed only after these measures, and one last
// comparison of the hypotheses follows it.
static void NativePatternC7322( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( left, 0, Part( 204, d.FrameWidth() ) ) );
	const auto heel = tools->GetContourPart( d.Extremum( 100 ),
		tools->ExtremumInRect( RelativeRect( d.Frame(), 0, 512, 1024, 1024 ), -170 ) );
	// The part can be defined and yet have length 0 when both ends fall together, so both
	// conditions are tested before the crash is asked for.
	d.Add( heel->IsDefined() && heel->Length() != 0 ? heel->ConvexityUpCrash() / d.FrameHeight() : Undefined );
	const auto back = d.GetContourPart( 100, -135 );
	d.Add( back->IsDefined() ? back->NumberOfBlackHills( 180, Part( 102, d.Width() ) ) : Undefined );

	// Where the lower corners all but meet, the right one is sought higher up.
	const auto foot = d.GetContourPart( 45, 135 );
	// For a glyph whose lower edge is shorter than 102 of its height, direction 45 would leave
	// almost nothing to measure, and 30 is used instead. An undefined edge keeps 45. The same
	// corner ends the right side and starts the lower one, so the two parts meet without a gap or
	// an overlap.
	const TDirection corner = foot->IsDefined() && foot->Length() < Part( 102, d.Height() ) ? 30 : 45;
	const auto lower = d.GetContourPart( corner, 135 ), right = d.GetContourPart( -45, corner );
	d.Add( DownCrashOf( lower, d.FrameHeight() ) );
	d.Add( WhiteHillOf( lower, -90, d.FrameHeight() ) );
	d.Add( UpCrashOf( lower, d.FrameHeight() ) );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( right, 180, Part( 204, d.FrameWidth() ) ) );
	// The second variant needs at least two white hills on the right side and no first hypothesis.
	// The result of Prefer also decides whether the last measure is added.
	if( !d.Prefer( V2, right->IsDefined() && right->NumberOfWhiteHills( 180, Part( 204, d.FrameWidth() ) ) > 1
		&& !h1.IsPresent() ) )
	{
		return;
	}
	// The comparison is confined to the rect of arc 5, so all three objects have to exist.
	d.Add( h1.IsPresent() && h2.IsPresent() && h2.Arc( 5 ).IsPresent()
		? d.Black( h2, h1, h2.Arc( 5 )->Rect(), d.Height() ) : Undefined );
}

// A stem (1) that an arc (2) runs into, with an optional stroke (4) at the arc's start.
static void NativePatternC7323( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), stroke = h1.Segment( 4 );
	const auto arc = h1.Arc( 2 );
	// At the Unanimous step the two variants face different figures: 307 and 153 for the first,
	// 307 and 409 for the second. The sole rules come after the leads and are reached only when
	// those return true.
	if( !( d.Guard()
		&& d.Sole( V1, Majority, 614 )
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( V1, 307, 153, Unanimous )
		&& d.Lead( V2, 307, 409, Unanimous )
		&& d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 1 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( DownCrashOf( right, d.FrameWidth() ) );
	d.Add( BlackHillOf( right, 0, d.FrameWidth() ) );
	d.Add( UpCrashOf( tools->GetContourPart( d.Extremum( -60 ), TopHalfExtremum( d, 60 ) ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	// Sideways offset, in glyph widths, between the upper right corner of the top half and the
	// start of a stroke. It is shared by both hypotheses so that their values can be compared.
	const auto fromCorner = [&]( const CSegmentRef& s ) {
		return RighterBy( d.At( tools->VectorExtremumInRect( d.Rect().TopHalf(), -45 ) ), s->First() ) / d.Width();
	};
	d.Add( HasSegment( h1, 1 ) ? fromCorner( stem ) : Undefined );
	// Segment 2 is used if there is one, otherwise segment 3. The outer test ensures that at least
	// one of them exists.
	d.Add( HasSegment( h2, 2 ) || HasSegment( h2, 3 )
		? fromCorner( h2.Segment( 2 ).IsPresent() ? h2.Segment( 2 ) : h2.Segment( 3 ) ) : Undefined );
	// The five values match the five measures at the end. Returning here also skips the final
	// preferences, which rely on the arc and the stem.
	if( !h1.IsPresent() || !arc.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}

	// Tells how far one stroke runs on before the other begins. If the stroke starts 12 pixels
	// along the arc in a glyph 60 high, the result is 0.2. When the arc starts on the stroke as
	// well, the second test replaces that value with the stroke's own lead-in, so the order of the
	// two tests matters. With no contact it stays 0.
	CFixedNumber overshoot = 0;
	if( stroke.IsPresent() && arc->ContainsPoint( stroke->SourcePointIndex() ) ) {
		overshoot = arc->GetStartPart( stroke->First() )->TotalLength() / d.Height();
	}
	if( stroke.IsPresent() && stroke->ContainsPoint( arc->SourcePointIndex() ) ) {
		overshoot = stroke->GetStartPart( arc->First() )->Length() / d.Height();
	}
	// The largest curvature is asked for only where a point with curvature exists; otherwise the
	// turn is 0, which the final rule reads as a clean arc.
	const TAngle turn = arc->HasPointWithCurvature( d.LineThickness(), false )
		? arc->MaxPointCurvature( d.LineThickness(), false ) : 0;
	// The remainder and the gap are kept as plain distances, because the final rule compares them
	// with exactly 0 before any division.
	const TDistance rest = blackRemainderInRect( h1, d.Rect().TopHalf() );
	const TDistance gap = DistanceBetweenPoints( arc->Last(), stem->First() );
	d.Add( overshoot );
	d.Add( CFeature::Angle( turn ) );
	d.Add( rest / d.Height() );
	d.Add( gap / d.Height() );
	d.Add( stem->RightDimentionlessLinearity() );
	// The second rule is tried only if the first returns true. The first wants a flawless fit,
	// with all five measures at 0, and quality above 563. The second drops the fit and accepts
	// quality above 512, but only without a second hypothesis. At quality 540 the first condition
	// fails and the second holds if that hypothesis is missing. Nothing follows, so the result is
	// not used.
	d.Prefer( V1, rest == 0 && gap == 0 && turn == 0 && stem->RightDimentionlessLinearity() == 0 && overshoot == 0
		&& h1->Quality() > Ratio( 563 ) ) && d.Prefer( V1, h1->Quality() > Ratio( 512 ) && !h2.IsPresent() );
}

static void NativePatternC7324( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	// From 100 to -100 the part begins and ends closer to the middle of the bottom and top than
	// one from 135 to -135, so it takes in more of the rounded corners.
	d.Add( WhiteHillOf( d.GetContourPart( 100, -100 ), 0, d.FrameWidth() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC7329( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h2.Segment( 3 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	if( h2.IsPresent() ) {
		d.Add( DistanceBetweenPoints( bar->First(), h2.Segment( 1 )->Last() ) / d.Width() );
		d.Add( DistanceBetweenPoints( bar->Last(), h2.Segment( 2 )->First() ) / d.Width() );
		// This differs from the value above, which is measured to the start of segment 2 only. A
		// bar ending halfway along that segment is far from its start but at distance 0 from the
		// segment.
		d.Add( h2.Segment( 2 )->DistanceTo( bar->Last() ) / d.Width() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7330( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// One stroke has to begin on the other, in either order. Strokes that touch only with their
	// last points are not counted as joined.
	const auto areJoined = []( const CCompoundRef& h ) {
		return h.Segment( 1 )->HasPoint( h.Segment( 3 )->First() )
			|| h.Segment( 3 )->HasPoint( h.Segment( 1 )->First() );
	};
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Part( 256, d.FrameWidth() ) );
	// The first variant needs quality exactly equal to 1024, the second variant below 665, and
	// joined strokes. The join is examined last, after both quality tests have held.
	if( !( d.Prefer( V1, d.Quality( V1 ) == Ratio( 1024 ) && d.Quality( V2 ) < Ratio( 665 ) && areJoined( h1 ) )
		&& d.Lead( V2, 819, 614 )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( ClockwiseTurn( h2, 1, 2 ) );
	d.Add( ClockwiseTurn( h2, 1, 3 ) );
	d.Add( h2.IsPresent() ? areJoined( h2 ) : Undefined );
	const CContourPixel right = d.Extremum( -60 ), left = d.Extremum( -120 );
	// The two extremes coincide on a narrow tip, and a point has no direction to itself, so that
	// case is Undefined.
	d.Add( right != left ? DirectionOfPixels( left, right ) : Undefined );
}

static void NativePatternC7331( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	d.Add( SegmentAngle( h1, 1 ) );
}

// Against a bowl of one or two arcs (1, 2) on a stem (3) with a bar (5).
static void NativePatternC7333( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	const auto stem = h2.Segment( 3 ), bar = h2.Segment( 5 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( !h2.IsPresent() ) {
		d.AddUndefined( 4 );
		return;
	}
	// Starts with whichever arc exists, the first by choice. The pointer has the type of the
	// common base because the united line assigned below need not be an arc.
	CCalligraphLinearObject* bowl = static_cast<CCalligraphArc*>( first.IsPresent() ? first : second );
	if( first.IsPresent() && second.IsPresent() ) {
		const auto common = commonPart( second, first );
		if( common->IsDefined() ) {
			// Joins the second arc up to the shared part with the first arc from there on, which
			// gives one line for the whole bowl. If the arcs share nothing, the first alone stands
			// for the bowl.
			bowl = second->GetStartPart( common->First() )->UniteWith( first->GetEndPart( common->First() ) );
		}
	}
	d.Add( stem->DistanceTo( bar->First() ) / d.Width() );
	// Uses the right edge of the whole bowl, which is why the arcs had to be united first.
	d.Add( RighterBy( bowl->SafeRect().right, stem->First() ) / d.Width() );
	d.Add( LowerBy( d.Rect().bottom, bar->SafeRect().bottom ) / d.Height() );
	d.Add( stem->Angle() );
}

static void NativePatternC7334( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// Looks at the left side of the top half only, from its lower left to its upper left corner,
	// and only when the contour count is one.
	d.Add( tools->NumberOfContours( Px( 2 ) ) == 1 ? WhiteHillOf( tools->GetContourPart( TopHalfExtremum( d, 135 ),
		TopHalfExtremum( d, -135 ) ), 0, d.LineThickness() ) : Undefined );
	d.Add( SegmentAngle( h2, 4 ) );
}

static void NativePatternC7336( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Part( 512, d.FrameWidth() ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( SegmentAngle( h2, 2 ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	// Presence is tested first, so a missing hypothesis gives Undefined and not "no contact".
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Arc( 1 ), h2.Segment( 2 ) ) : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC7338( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Lead( V2, 307, 512, Unanimous ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddDentsOfThreeSides( d );
}

static void NativePatternC7339( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && SecondOnlyRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	const CImageSegment side = d.Frame().LeftSide();
	// Two rays enter from the left edge of the frame, at 768 and at 256 of its height, and stop at
	// the first black. The lower one comes first, as the left side runs upwards. The outline
	// between the hits is the middle of the side, without the corners.
	const auto middle = tools->GetContourPart( FirstBlackFrom( d, side, 768, 0 ), FirstBlackFrom( d, side, 256, 0 ) );
	d.Add( middle->IsDefined()
		? middle->ConvexityUpCrash( Part( 512, d.LineThickness() ) ) / d.FrameHeight() : Undefined );
	d.Add( BlackHillOf( middle, 180, d.FrameHeight() ) );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC7340( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( d.Black( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
	d.Add( WhiteHillCountOf( right, 180, Px( 2 ) ) );
	d.Add( BlackHillOf( right, 0, d.Width() ) );
	d.Add( SegmentLeftBend( h1, 1 ) );
}

static void NativePatternC7341( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// The waist is the highest point of the body inside the middle band, from 409 to 614 of
		// the frame height, with a slight pull to the right. The part from there to the bottom
		// covers just the lower right side, while the line before it in the list covers the whole
		// left side.
		const CContourPixel waist = body->ExtremumInRect( -80, RelativeRect( d.Frame(), 0, 409, 1024, 614 ) );
		d.Add( UpCrashOf( SideOf( d, body, 100, -100 ), d.FrameHeight() ) );
		d.Add( UpCrashOf( tools->GetContourPart( waist, body->Extremum( 80 ) ), d.FrameHeight() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7342( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && SecondOnlyRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	const CImageSegment side = d.Frame().RightSide();
	// The right side runs downwards, so the ray at 256 comes first here and the one at 768 second;
	// both look leftwards, direction 180.
	const auto middle = tools->GetContourPart( FirstBlackFrom( d, side, 256, 180 ),
		FirstBlackFrom( d, side, 768, 180 ) );
	d.Add( UpCrashOf( middle, d.FrameWidth() ) );
	d.Add( BlackHillOf( middle, 0, d.FrameWidth() ) );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC7343( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// The offset is divided by the width of segment 3 itself, so it tells where along that segment
	// the end of segment 1 falls, whatever the glyph's width.
	d.Add( h2.IsPresent()
		? RighterBy( h2.Segment( 1 )->Last(), h2.Segment( 3 )->First() ) / h2.Segment( 3 )->Width() : Undefined );
	d.Add( HasSegment( h2, 2 ) ? h2.Segment( 2 )->Angle() : Undefined );
	d.Add( SegmentAngle( h1, 2 ) );
}

// The functions above are static and reachable only through this table, so a new one does nothing
// until it is entered here. Each number from 7304 to 7343 has one entry, either a function or a
// SameAs reference to another number; 7320 and 7325 share the same one. A namespace-level const
// has internal linkage by default, and extern is what makes the table visible to other units.
extern const CNativePatterns Patterns = {
	{ 7304, NativePatternC7304 }, { 7305, NativePatternC7305 }, { 7306, SameAs( 5881 ) },
	{ 7307, NativePatternC7307 }, { 7308, NativePatternC7308 }, { 7309, NativePatternC7309 },
	{ 7310, NativePatternC7310 }, { 7311, NativePatternC7311 }, { 7312, NativePatternC7312 },
	{ 7313, NativePatternC7313 }, { 7314, NativePatternC7314 }, { 7315, NativePatternC7315 },
	{ 7316, NativePatternC7316 }, { 7317, NativePatternC7317 }, { 7318, SameAs( 7291 ) },
	{ 7319, NativePatternC7319 }, { 7320, SameAs( 5410 ) }, { 7321, NativePatternC7321 },
	{ 7322, NativePatternC7322 }, { 7323, NativePatternC7323 }, { 7324, NativePatternC7324 },
	{ 7325, SameAs( 5410 ) }, { 7326, SameAs( 5494 ) }, { 7327, SameAs( 5495 ) },
	{ 7328, SameAs( 7049 ) }, { 7329, NativePatternC7329 }, { 7330, NativePatternC7330 },
	{ 7331, NativePatternC7331 }, { 7332, SameAs( 5404 ) }, { 7333, NativePatternC7333 },
	{ 7334, NativePatternC7334 }, { 7335, SameAs( 5502 ) }, { 7336, NativePatternC7336 },
	{ 7337, SameAs( 6176 ) }, { 7338, NativePatternC7338 }, { 7339, NativePatternC7339 },
	{ 7340, NativePatternC7340 }, { 7341, NativePatternC7341 }, { 7342, NativePatternC7342 },
	{ 7343, NativePatternC7343 } };

} // namespace Native::C7304_StemsWithBarsAgainstOthers
