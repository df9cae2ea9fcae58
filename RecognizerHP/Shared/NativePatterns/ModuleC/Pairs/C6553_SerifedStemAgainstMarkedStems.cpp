// The first grapheme is a stem (1) with an optional head (2) and foot serif (3). It is told from stems with a dot, an
// accent or a tail, mostly by whether the mark is a contour of its own, and from narrow curved letters.
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C6553_SerifedStemAgainstMarkedStems {

// How far the head serif, or without one the stem, is below the character's top.
static CFeature RoomAbove( const CDiffFrame& d, const CCompoundRef& h )
{
	// Presence is tested first, so an absent hypothesis ends in Undefined before a segment is
	// asked for. Dividing by the height frees the result of the character's size: a head serif
	// starting 4 below the top of a character 40 high gives 4/40.
	return h.IsPresent()
		? LowerBy( h.Segment( HasSegment( h, 2 ) ? 2 : 1 )->SafeRect().top, d.Rect().top ) / d.Height() : Undefined;
}

// Total deviation of segment i as a share of the character's height. A missing segment gives
// Undefined and not 0, so a serif that was not found cannot be taken for one without deviation.
static CFeature SerifSway( const CDiffFrame& d, const CCompoundRef& h, int i )
{
	return HasSegment( h, i ) ? TotalDeviationOf( h.Segment( i ) ) / d.Height() : Undefined;
}

// The shape shared by the patterns here: take the hypotheses, let the guard and the rules end the
// pattern early, then add features in a fixed order. Features are told apart by their position, so
// a new one in the middle shifts all that follow.
static void NativePatternC6553( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The order matters: && stops at the first false, so the rules are not tried when the guard
	// fails.
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	// The second hypothesis goes first here and in C6568, while the other callers of this helper
	// pass h1 first. Keep the order of each call as it is.
	AddBlackBothWays( d, h2, h1 );
	// Negated, so true stands for a character in more than one piece. C6556 adds the same test
	// without the negation.
	d.Add( !IsInOneContour( d ) );
}

// The second grapheme: a stem with two optional dots (3, 4).
static void NativePatternC6554( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Segments and points are fetched before anything is known to be present. They may be used
	// only behind the presence tests further down.
	const auto stem = h1.Segment( 1 );
	const auto leftDot = h2.Point( 3 ), rightDot = h2.Point( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Counted once and used three times: as a feature, as a condition for preferring the first
	// grapheme, and to decide whether the head serif's bend is measured. It is added before the
	// rules, so it is there even if they end the pattern.
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// A unanimous lead of V1 counts only with a single contour, because a second contour may be a
	// dot. V2 needs no such support. With two contours the V1 condition is false, however large
	// the lead.
	if( !( d.Lead( 819, 614, Majority ) && d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && contours == 1 )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}

	AddRecognisersAndSurplus( d );
	// Directions are angles: 0 is right, 90 down, 180 left and -90 up. From -135 to -45 is
	// therefore the top side, from the upper left to the upper right.
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( HasSegment( h1, 2 ) && contours == 1 ? SegmentBend( h1, 2 ) : Undefined );
	d.Add( h1.IsPresent() ? blackRemainderInRect( h1, d.Rect().TopHalf() ) / d.LineThickness() : Undefined );
	d.Add( RoomAbove( d, h1 ) );
	// Each flag joins the presence of the hypothesis with that of its dot, so the lines below can
	// follow the pointers after one test.
	const bool hasLeft = h2.IsPresent() && leftDot.IsPresent(), hasRight = h2.IsPresent() && rightDot.IsPresent();
	// Needs both dots. If only the left one was found and it has a contour, this is Undefined, the
	// next feature is true, and the two features of the right dot are Undefined.
	d.Add( hasLeft && hasRight ? leftDot->HasContour() || rightDot->HasContour() : Undefined );
	d.Add( hasLeft ? leftDot->HasContour() : Undefined );
	d.Add( hasLeft ? h2.Segment( 2 ).IsPresent() : Undefined );
	// Height over width of the dot. The divisor is at least one pixel, so a dot without a width
	// does not cause a division by zero.
	d.Add( hasRight
		? SafeRectHeight( rightDot->Rect() ) / max( SafeRectWidth( rightDot->Rect() ), Px( 1 ) ) : Undefined );
	d.Add( hasRight ? rightDot->HasContour() : Undefined );
	// True only if both serifs share points with the stem; a single joined serif gives false.
	d.Add( h1.IsPresent()
		? hasCommonPoints( stem, h1.Segment( 2 ) ) && hasCommonPoints( stem, h1.Segment( 3 ) ) : Undefined );
}

static void NativePatternC6555( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// The top side is measured against the frame's height here but against the line thickness in
	// C6554, so the two values are on different scales.
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

// The second grapheme has two struct patterns: h2 or other holds its hypothesis.
static void NativePatternC6556( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto other = d.Hypothesis( 5 );
	if( !d.Guard() ) {
		return;
	}
	// Added before the rules, which use it too: V2 is preferred only when more than one contour is
	// found.
	const int contours = d.Tools()->NumberOfContours( Px( 3 ) );
	d.Add( contours );
	// Counts the recognisers, from 0 to 3, that put V1 strictly ahead. A tie counts for neither
	// side: 5 to 3, 4 to 4 and 2 to 6 give one win.
	const int wins = ( d.Raster( V1 ) > d.Raster( V2 ) ) + ( d.Vector( V1 ) > d.Vector( V2 ) )
		+ ( d.Contour( V1 ) > d.Contour( V2 ) );
	// The last two rules trade quality against wins. With V2 below 15, a V1 above 307 is enough
	// but needs two wins; with V1 above 614, V2 may be as high as just under 35 and one win will
	// do. A V2 of 20 can thus meet only the last rule.
	if( !( d.Lead( 819, 614 )
		&& d.Lead( V1, 307, 153, Weights ) && d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && contours > 1 )
		&& d.Sole( V1, Weights ) && d.Prefer( V2, d.IsSole( V2, Weights ) && contours > 1 )
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 307 ) && d.Quality( V2 ) < Ratio( 15 ) && wins >= 2 )
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 614 ) && d.Quality( V2 ) < Ratio( 35 ) && wins >= 1 ) ) )
	{
		return;
	}

	d.AddRecognisers();
	// One place serves both struct patterns of the second grapheme. If both hypotheses are
	// present, other is the one whose cover is used.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( other.IsPresent() ? other : h2 ) } );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ), d.White( h1, other ) } );
	d.Add( { SerifSway( d, h1, 3 ), SerifSway( d, h1, 2 ) } );
	// The same kind of height is read from segment 4 in one struct pattern and from segment 3 in
	// the other. Each has a place of its own, which stays Undefined without its hypothesis.
	d.Add( h2.IsPresent() ? h2.Segment( 4 )->Height() / d.Height() : Undefined );
	d.Add( other.IsPresent() ? other.Segment( 3 )->Height() / d.Height() : Undefined );
	d.Add( RoomAbove( d, h1 ) );
	d.Add( IsInOneContour( d ) );
	// A second count, whose limit grows with the line thickness. The one in the rules uses a fixed
	// limit in pixels.
	d.Add( d.Tools()->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
}

// Of the second grapheme's two struct patterns only the first is looked at.
static void NativePatternC6557( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && CleanTopRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	const bool isWhole = IsInOneContour( d );
	d.Add( !isWhole );
	// The top side is measured only on a character in one piece. True in the place before this one
	// therefore comes with Undefined here.
	d.Add( isWhole ? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
}

static void NativePatternC6558( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	// From 135 to -135 the part runs through 180, so it is the left side, from the lower left to
	// the upper left.
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

static void NativePatternC6559( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// Tilt of the top, positive when its left end is the lower one. With the ends at rows 12 and 4
	// in a frame 40 high the result is 8/40.
	d.Add( LowerBy( d.Extremum( -135 ), d.Extremum( -45 ) ) / d.FrameHeight() );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), -135, d.LineThickness() ) );
	d.Add( HasSegment( h2, 2 ) ? h2.Segment( 2 )->Angle() : Undefined );
	d.Add( SegmentRightBend( h2, 1 ) );
}

static void NativePatternC6560( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.Tools()->NumberOfContours( Px( 3 ) ) );
	// The helper also returns whether the mark stands apart. C6563 branches on that; here only the
	// features are needed.
	AddSeparateMark( d );
}

static void NativePatternC6561( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A strong lead of V1 settles nothing for a low frame: its height must also exceed a part of
	// the small letter height. Otherwise the weaker rules that follow have their say.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.FrameHeight() > Part( 819, SmallLetterHeight( d ) ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}

	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// The ends of this part are extrema of the bottom half, not of the whole character, so a head
	// serif that sticks out further cannot move them.
	const auto bottom = d.Tools()->GetContourPart( BottomHalfExtremum( d, 0 ), BottomHalfExtremum( d, 150 ) );
	d.Add( UpCrashOf( bottom, d.FrameWidth() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 5 )->Height() / d.LineThickness() : Undefined );
}

// The second grapheme: two strokes (1, 2) that do not touch. A character without a width is the stem.
static void NativePatternC6562( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), foot = h1.Segment( 3 );
	// A lambda and not a value, so that the strokes are not compared until the guards have passed.
	// In the rules it is reached only if the lead or the sole test before it holds.
	const auto touches = [&] { return hasCommonPoints( h2.Segment( 1 ), h2.Segment( 2 ) ); };
	// The guard is taken in two halves to fit the width test between them. Zero width is thus
	// dealt with before the code below divides by the width.
	if( !( d.HeightGuard() && d.Prefer( V1, d.Width() == 0 ) && d.StructGuard() ) ) {
		return;
	}
	d.AddVote();
	// V2 is preferred only while its two strokes stay apart. If they touch, neither its lead nor
	// its being the sole candidate is enough.
	if( !( d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && !touches() )
		&& d.Sole( V1, Weights, 0 ) && d.Prefer( V2, d.IsSole( V2, Weights, 0 ) && !touches() ) ) )
	{
		return;
	}

	const CImageRect rect = d.Rect();
	AddStandardWithoutLevels( d );
	d.Add( SegmentPresence( h1, 3 ) );
	if( HasSegment( h1, 3 ) ) {
		const CFixedNumber joint = ProjectionPointToSegment( stem->Last(), foot->GetSegment() );
		// Both are kept as distances because they are compared with each other below; only the
		// feature is divided by the width.
		const TDistance toLeft = stem->SignedDistanceToPoint( foot->First() ), slack = Part( 102, d.Width() );
		d.Add( { joint, toLeft / d.Width(), stem->SignedDistanceToPoint( foot->Last() ) / d.Width() } );
		// Joins the character's top edge with the start of the stem, which gives a band across the
		// whole width down to where the stem begins.
		const CImageRect aboveStem = RectUnion( rect.TopSide().Rect(), Rect( stem->First() ) );
		// Prefers the stem if it has a head serif, leaves little black unexplained around its top,
		// and has a foot that either reaches clearly to the left or is met by the stem beyond 512.
		// The rule stands here because it needs values computed for the features, so the pattern
		// may end with some features already added.
		if( !d.Prefer( V1, HasSegment( h1, 2 )
			&& blackRemainderInRect( h1, RelativeRect( aboveStem, 0, 0, 1024, 1536 ) ) < slack
			&& ( toLeft > slack || joint > Ratio( 512 ) ) ) )
		{
			return;
		}
	} else {
		// Stands for the joint and the two distances of the other branch. Keep the number equal on
		// both sides, or the features after it change places.
		d.AddUndefined( 3 );
	}
	if( h2.IsPresent() ) {
		// The lower right corner of the area: its column comes from the second stroke, its row
		// from the character's bottom.
		const CImagePoint corner( h2.Segment( 2 )->Extremum( 45 ).x, rect.bottom );
		d.Add( blackRemainderInRect( h2, newRect( d.GetMiddlePoint( 0, 870 ), corner ) ) / d.Width() );
		d.Add( touches() );
	} else {
		d.AddUndefined( 2 );
	}
}

// The second grapheme: a stem (1) with a segment (2) at its foot and an arc (4) above it.
static void NativePatternC6563( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), foot = h1.Segment( 3 ), post = h2.Segment( 1 );
	const auto mark = h2.Arc( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	const bool isApart = AddSeparateMark( d );
	const auto upper = OutermostContour( d, -80 );
	// Looks at the upper contour only if the mark stands apart and is low beside the contour at
	// the lower left. The test of isApart comes first, since in a character of one piece both
	// directions can lead to the same contour.
	if( isApart && upper->Height() < Part( 675, OutermostContour( d, 120 )->Height() ) ) {
		const auto top = d.Tools()->GetContourPart( upper->Extremum( -135 ), upper->Extremum( -45 ) );
		d.Add( top->IsDefined() ? top->WhiteHillHeight( 90 ) / PixelsAcross( top ) : Undefined );
		// Asked only for a low, separate upper contour. V2 must have the best quality there is,
		// and V1 must be below 20.
		if( !d.Prefer( V2, d.Quality( V2 ) == BEST_QUALITY && d.Quality( V1 ) < Ratio( 20 ) ) ) {
			return;
		}
	} else {
		d.Add( Undefined );
	}
	d.Add( UpCrashOf( d.GetContourPart( 120, -80 ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? mark->Height() / post->Height() : Undefined );
	d.Add( HasSegment( h1, 1 ) ? LinearitySum( stem ) : Undefined );
	if( h2.IsPresent() ) {
		d.Add( { TangentAngle( mark ), RighterBy( mark->Left(), post->First() ) / d.Width(),
			RighterBy( h2.Segment( 2 )->Left(), post->Last() ) / d.Width() } );
	} else {
		d.AddUndefined( 3 );
	}
	// Balance of the foot serif around the stem: its reach to the right less its reach to the
	// left, over its width. A foot from 10 to 30 under a stem ending at 18 gives (12 - 8) / 20, or
	// 0.2, and a centred one gives 0. A foot without a width is left out to avoid dividing by
	// zero.
	d.Add( HasSegment( h1, 3 ) && foot->Width() > 0
		? ( RighterBy( foot->Last(), stem->Last() ) - RighterBy( stem->Last(), foot->First() ) ) / foot->Width()
		: Undefined );
}

static void NativePatternC6564( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto bowl = h2.Arc( 2 ), arc = h2.Arc( 3 );
	// Being the sole candidate is not enough for V2: the lowest contour must also have no large
	// hole, measured against the line thickness.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights )
			&& !OutermostContour( d, 90 )->HasLargeInside( d.LineThickness() ) ) ) )
	{
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h2.IsPresent() ? arc->Curvature() / d.LineThickness() : Undefined );
	const bool isWhole = IsInOneContour( d );
	d.Add( isWhole );
	const CImageRect head = RelativeRect( d.Frame(), 0, 0, 1024, 307 );
	// Both ends are sought inside the upper strip of the frame, so parts that stick out lower down
	// do not affect which piece of contour is measured.
	const auto top = tools->GetContourPart( tools->ExtremumInRect( head, -135 ), tools->ExtremumInRect( head, -45 ) );
	d.Add( UpCrashOf( top, d.LineThickness() ) );

	const TDistance height = d.FrameHeight();
	// The contour furthest down and the one furthest up. In a character of one piece they can be
	// the same, so the comparisons below also require !isWhole.
	const auto body = OutermostContour( d, 90 ), mark = OutermostContour( d, -90 );
	d.Add( IsTallerThan( d, body, 307 ) && mark->Height() < Part( 563, height ) && !isWhole
		? LowerBy( body->Rect().top, mark->Rect().bottom ) / height : Undefined );
	// Exactly two contours are required. With a third piece, the gap between the highest and the
	// lowest would not be that of a mark and its body.
	if( !isWhole && tools->NumberOfContours( Part( 102, height ) ) == 2 ) {
		d.Add( { mark->Height() / height, LowerBy( body->Extremum( -90 ), mark->Extremum( 90 ) ) / height } );
	} else {
		d.AddUndefined( 2 );
	}
	if( !isWhole && IsTallerThan( d, body, 409 ) ) {
		// The band between the two is not used, but one without a row is an error.
		const int above = CY( mark->Extremum( 90 ) ).y, below = CY( body->Extremum( -90 ) ).y;
		if( LowerBy( below, above ) > min( Part( 102, d.Height() ), Px( 2 ) ) ) {
			newRect( CImagePoint( d.Rect().left, above + 1 ), CImagePoint( d.Rect().right, below - 1 ) );
		}
	}
	if( h2.IsPresent() ) {
		// A circle gives no curvature, but its jump and its distance to the arc are still added.
		// Together they are the three places filled in the other branch.
		d.Add( bowl->IsCircle() ? Undefined : bowl->Curvature() / d.Height() );
		d.Add( { bowl->MaxJumpLength() / d.Height(), arc->DistanceTo( bowl->Last() ) / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC6565( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 5 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
	// Everything from here on needs the second hypothesis, so its five places are filled at once:
	// four from the list and one for the angle.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	d.Add( { mark->Width() / h2.Segment( 1 )->Width(), mark->Height() / h2.Segment( 2 )->Height(), TangentAngle( mark ),
		LinearitySum( mark ) } );
	// The angle between the mark and segment 2 is taken only while the mark's linearity sum is
	// under the limit. Otherwise the place is kept as Undefined.
	d.Add( LinearitySum( mark ) < Ratio( 102 )
		? CFeature::Angle( AngleClockWise( TangentAngle( mark ), h2.Segment( 2 )->Angle() ) ) : Undefined );
}

static void NativePatternC6566( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contours go in before the rules are tried, so they are present even when
	// the rules end the pattern.
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	AddFullComparison( d );
	// Width of the top between its upper right and upper left extrema. Columns 30 and 12 in a
	// frame 36 wide give one half.
	d.Add( RighterBy( d.Extremum( -60 ), d.Extremum( -120 ) ) / d.FrameWidth() );
	if( !h2.IsPresent() ) {
		// One offset, two values of arc 5 and one turn make the four places.
		d.AddUndefined( 4 );
		return;
	}
	d.Add( LowerBy( h2.Segment( 2 )->GetMiddlePoint( Ratio( 512 ) ), h2.Segment( 1 )->First() ) / d.LineThickness() );
	d.Add( { LinearitySum( h2.Arc( 5 ) ), TangentAngle( h2.Arc( 5 ) ) } );
	d.Add( h2.Arc( 3 ).IsPresent() ? d.Turn( h2.Arc( 3 ), d.LineThickness(), false ) : Undefined );
}

// The second grapheme: a body of up to eight strokes (2 to 9) with a mark (10).
static void NativePatternC6567( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 3 ), mark = h2.Arc( 10 );
	// Only the named settings are changed; the others keep the defaults of the settings type.
	// C6571 calls the same rules with the first of these two alone.
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	if( h2.IsPresent() && mark.IsPresent() && arc.IsPresent() ) {
		d.Add( LowerBy( mark->SafeRect().bottom, arc->SafeRect().top ) / d.Height() );
		// Starts from arc 3 and grows by each stroke from 2 to 9 that was found. Arc 3 is left out
		// of the list as it is already included, and the mark (10) because the body is compared
		// with it. The order of the numbers does not change the union.
		CImageRect body = arc->Rect();
		for( const int i : { 6, 2, 4, 7, 5, 8, 9 } ) {
			if( h2.Linear( i ).IsPresent() ) {
				body = RectUnion( body, h2.Linear( i )->Rect() );
			}
		}
		// Together the two values place the mark beside the body. A body from 10 to 30 and a mark
		// from 33 to 38 at width 30 give 3/30 and 28/30: a positive first value means wholly to
		// the right, a negative second one wholly to the left.
		d.Add( RighterBy( mark->SafeRect().left, body.right ) / d.Width() );
		d.Add( RighterBy( mark->SafeRect().right, body.left ) / d.Width() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( HasSegment( h1, 3 )
		? ProjectionPointToSegment( h1.Segment( 1 )->Last(), h1.Segment( 3 )->GetSegment() ) : Undefined );
}

static void NativePatternC6568( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( SegmentAngle( h2, 4 ) );
	// Distance between the ends of segments 4 and 3, which is zero where they end in the same
	// point.
	d.Add( h2.IsPresent()
		? DistanceBetweenPoints( h2.Segment( 4 )->Last(), h2.Segment( 3 )->Last() ) / d.Width() : Undefined );
}

// The second grapheme: a stem (1) with an optional head serif (3) and an accent (4).
static void NativePatternC6569( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto serif = h2.Segment( 3 ), accent = h2.Segment( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}

	AddRecognisersAndSurplus( d );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( SerifSway( d, h1, 2 ) );
	if( HasSegment( h2, 3 ) ) {
		// Tells which end of the accent, if either, sits on the start of the head serif. The
		// points are compared by index, so merely lying close does not count.
		d.Add( { accent->SourcePointIndex() == serif->SourcePointIndex(),
			accent->DestPointIndex() == serif->SourcePointIndex() } );
		// A turn makes sense only where the two meet, so it is measured only if the accent
		// contains the serif's first point.
		d.Add( accent->HasPoint( serif->First() ) ? ClockwiseTurn( h2, 3, 4 ) : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( { SegmentAngle( h2, 4 ), SegmentBend( h2, 1 ) } );
	d.Add( h2.IsPresent() ? accent->Height() / d.Height() : Undefined );
	d.Add( RoomAbove( d, h1 ) );
}

// 16, or 15 without the hollow of the right side: the frame's proportions, the bulges and hollows of all four sides,
// and the course of a stem that has both serifs.
static void AddWavySides( CDiffFrame& d, bool withRightHollow )
{
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	const TDistance width = d.FrameWidth(), height = d.FrameHeight(), line = d.LineThickness();
	d.Add( height / width );
	// The thickness is inverted once and then multiplied with, here and for the stem's deviation
	// at the end.
	const CReciprocal perLine( line );
	d.Add( width * perLine );
	// The right side starts at -60, where the top below ends, and the left side ends at -135,
	// where the top starts, so the three parts follow one another without overlap.
	const auto right = d.GetContourPart( -60, 45 ), left = d.GetContourPart( 135, -135 );
	d.Add( { UpCrashOf( right, width ), BlackHillOf( right, 0, width ), WhiteHillCountOf( right, 180, line ) } );
	// Sits in the middle of the sequence: without it all later features move up by one. C6570 and
	// C6572 therefore have different layouts and cannot share positions beyond this point.
	if( withRightHollow ) {
		d.Add( WhiteHillOf( right, 180, width ) );
	}
	d.Add( { UpCrashOf( left, width ), BlackHillOf( left, 180, width ),
		left->IsDefined() ? left->WhiteHillFoundation( 0 ) / height : Undefined, WhiteHillCountOf( left, 0, line ) } );
	const auto top = d.GetContourPart( -135, -60 );
	d.Add( { WhiteHillOf( top, 90, height ), DownCrashOf( top, height ) } );
	const CImageRect lower = d.RelativeRect( 0, 409, 1024, 1024 );
	// The bottom runs from the rightmost to the leftmost point of the lower part only, so a wide
	// head does not set its ends.
	const auto bottom = tools->GetContourPart( tools->ExtremumInRect( lower, 0 ), tools->ExtremumInRect( lower, 180 ) );
	d.Add( { BlackHillOf( bottom, 90, height ), DownCrashOf( bottom, height ) } );
	// Both serifs are needed; with just one of them the two places stay Undefined.
	if( HasSegment( h1, 2 ) && HasSegment( h1, 3 ) ) {
		const auto stem = h1.Segment( 1 );
		d.Add( { TotalDeviationOf( stem ) * perLine, LowerBy( d.Rect().bottom, stem->Last() ) / d.Height() } );
	} else {
		d.AddUndefined( 2 );
	}
}

// The holes of the biggest contour; only beside a second hypothesis.
static CFeature HolesOfBody( const CDiffFrame& d )
{
	const auto body = d.Tools()->GetBiggestContour( d.Frame() );
	return body->IsDefined() && d.Hypothesis( 4 ).IsPresent()
		? body->NumberOfLargeInside( Part( 102, d.FrameHeight() ) ) : Undefined;
}

static bool WavySidesRules( CDiffFrame& d )
{
	// Shared by C6570 and C6572, so a changed limit affects both. The common rule comes first,
	// then those with separate limits for each variant.
	return d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 102 );
}

static void NativePatternC6570( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WavySidesRules( d ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	AddWavySides( d, true );
	d.Add( HolesOfBody( d ) );
}

// Undefined unless the side comes near the middle of that edge of the frame.
static CFeature BulgeTowards( const CDiffFrame& d, CSingleContourPart* side, CImageSegment edge )
{
	if( !side->IsDefined() ) {
		return Undefined;
	}
	// The nearest pixel is sought in the whole image, not just on this side. If another part of
	// the character is closer to the edge's middle, the side must pass close to that pixel, or the
	// result is Undefined.
	const CContourPixel nearest = d.Tools()->TakeNearestPoint( edge.Middle() );
	return nearest.IsDefined()
		&& ( side->HasPixel( nearest ) || distance( nearest.Point(), side ) < Part( 102, d.FrameWidth() ) )
		? side->ConvexityDownCrash() / d.FrameWidth() : Undefined;
}

static void NativePatternC6571( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( DownCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( DownCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	// The left and right sides count only if they come near the middle of their edge, while the
	// top and bottom above are measured without that condition.
	d.Add( BulgeTowards( d, d.GetContourPart( -45, 45 ), d.Frame().RightSide() ) );
	d.Add( BulgeTowards( d, d.GetContourPart( 135, -135 ), d.Frame().LeftSide() ) );
}

static void NativePatternC6572( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WavySidesRules( d ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	AddWavySides( d, false );
	const CReciprocal perLine( d.LineThickness() );
	// Adds two values whether or not the hypothesis is present. The arcs are fetched beforehand
	// but followed only behind the test.
	for( const auto& arc : { h2.Arc( 1 ), h2.Arc( 2 ) } ) {
		d.Add( h2.IsPresent() ? TotalDeviationOf( arc->GetPartBetween( arc->Top(), arc->Bottom() ) ) * perLine
			: Undefined );
	}
	d.Add( HolesOfBody( d ) );
}

static void NativePatternC6574( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), head = h1.Segment( 2 ), foot = h1.Segment( 3 );
	// Only V2 can win by the strong lead here. V1 needs a unanimous lead, with a larger second
	// limit than V2 has: 512 against 460.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( V1, 307, 512, Unanimous )
		&& d.Lead( V2, 307, 460, Unanimous ) && d.Sole( V1, Unanimous ) && d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( { DownCrashOf( right, d.LineThickness() ), BlackHillOf( right, 0, d.LineThickness() ) } );
	d.Add( SegmentBend( h1, 1 ) );
	// How far the stem's start lies from that of the head serif, in lengths of the serif: 2 away
	// from a serif 10 long gives 0.2.
	d.Add( h1.IsPresent() ? DistanceBetweenPoints( stem->First(), head->First() ) / head->Length() : Undefined );
	d.Add( h1.IsPresent() ? DistanceBetweenPoints( stem->Last(), foot->First() ) / foot->Length() : Undefined );
}

static void NativePatternC6575( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto foot = h1.Segment( 3 );
	const auto arc = h2.Arc( 1 );
	// Quality alone decides for V2 only when the raster, vector and contour weights are all level
	// and so favour neither side.
	if( !( d.Guard()
		&& d.Prefer( V2, d.Quality( V2 ) > Ratio( 307 ) && d.Quality( V1 ) < Ratio( 102 )
			&& d.Pair()->DiffRasterWeights() == 0 && d.Pair()->DiffVectorWeights() == 0
			&& d.Pair()->DiffContourWeights() == 0 )
		&& WideLeadRulesOfBoth( d )
		&& d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	for( const int serif : { 2, 3 } ) {
		// A lacking serif counts as length 0 and not as Undefined, which puts short and absent
		// serifs on one scale.
		d.Add( LacksSegment( h1, serif ) ? 0 : LengthOfSegment( h1, serif, d.Width() ) );
	}
	if( HasSegment( h1, 3 ) ) {
		d.Add( { RighterBy( h1.Segment( 1 )->SafeRect().left, foot->SafeRect().left ) / d.Width(), foot->Angle(),
			LinearitySum( foot ) } );
	} else {
		d.AddUndefined( 3 );
	}
	if( h2.IsPresent() ) {
		// Cuts out the contour between the pixels found near the arc's two ends, going from its
		// last point back to its first.
		const auto inside = tools->GetContourPart( tools->TakeNearestPoint( arc->Last(), 70 ),
			tools->TakeNearestPoint( arc->First(), 135 ) );
		d.Add( UpCrashOf( inside, d.FrameWidth() ) );
		d.Add( { arc->MaxJumpLength() / d.Height(), arc->MaxStrictness() / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC6577( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( HollowFromRight( d ) );
	d.Add( h2.IsPresent()
		? DistanceBetweenPoints( h2.Segment( 1 )->Last(), h2.Segment( 3 )->First() ) / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->DistanceTo( h2.Segment( 3 )->Last() ) / d.Height() : Undefined );
}

static void NativePatternC6578( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The same rules as in C6557; a change to them reaches both patterns.
	if( !( d.Guard() && CleanTopRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( CrossingsFrom( d, d.Frame().LeftSide(), 512, 0 ) );
}

// A const object at namespace scope is local to its source file unless declared extern, so the
// keyword is what lets other code link to the table. The numbers run from 6553 to 6580 without a
// gap. Four entries have no function here and refer by number to patterns outside this table.
extern const CNativePatterns Patterns = {
	{ 6553, NativePatternC6553 }, { 6554, NativePatternC6554 }, { 6555, NativePatternC6555 },
	{ 6556, NativePatternC6556 }, { 6557, NativePatternC6557 }, { 6558, NativePatternC6558 },
	{ 6559, NativePatternC6559 }, { 6560, NativePatternC6560 }, { 6561, NativePatternC6561 },
	{ 6562, NativePatternC6562 }, { 6563, NativePatternC6563 }, { 6564, NativePatternC6564 },
	{ 6565, NativePatternC6565 }, { 6566, NativePatternC6566 }, { 6567, NativePatternC6567 },
	{ 6568, NativePatternC6568 }, { 6569, NativePatternC6569 }, { 6570, NativePatternC6570 },
	{ 6571, NativePatternC6571 }, { 6572, NativePatternC6572 }, { 6573, SameAs( 5410 ) },
	{ 6574, NativePatternC6574 }, { 6575, NativePatternC6575 }, { 6576, SameAs( 5495 ) },
	{ 6577, NativePatternC6577 }, { 6578, NativePatternC6578 }, { 6579, SameAs( 5404 ) }, { 6580, SameAs( 5508 ) } };

} // namespace Native::C6553_SerifedStemAgainstMarkedStems
