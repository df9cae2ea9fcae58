// Pairs whose first grapheme is a cup or a pair of arcs (1, 2), against letters with stems, bowls or a dot above them.
#include "TwoArcRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7385_CupsAgainstStemsAndDots {

// The guard, the vote, and the confidence rules, in which a sole result needs a quality above 0.
static bool VoteThenPositiveRules( CDiffFrame& d )
{
	// ConfidenceRules is reached only if the guard and the vote returned true. Six patterns below
	// share this chain, so a looser or stricter limit here changes all of them.
	return GuardAndVote( d ) && ConfidenceRules( d, { .SoleAbove = 0 } );
}

// 2: whether the top belongs to the contour of the foot, and the hollow of that contour's right side.
static void AddWholenessAndRightHollow( CDiffFrame& d )
{
	const auto body = OutermostContour( d, 90 );
	// A low contour at the foot may be no more than a fragment, so both questions are left
	// Undefined for it, which keeps the number of values at two.
	if( IsTallerThan( d, body, 409 ) ) {
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		d.Add( WhiteHillOf( SideOf( d, body, -80, 80 ), 180, body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7385( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The body, its holes and its height are worked out before the rules, because one rule uses
	// them and the count of holes is added ahead of the rules.
	const auto body = OutermostContour( d, 135 );
	const int holes = body->NumberOfLargeInside( Px( 1 ) );
	const bool isTall = IsTallerThan( d, body, 819 );
	d.Add( isTall ? holes : Undefined );
	// On a narrow lead the first grapheme needs only the backing of the confidences. The second
	// must also have a tall body without a single large hole, so one hole, or a body that is too
	// low, leaves the pair open.
	if( !( d.Lead( 819, 614, Majority )
		&& d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isTall && holes == 0 )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddScoresWithStructDifference( d );
	d.AddDiffLevels();
	d.Add( d.BlackOrRest( h2, h1, h2, d.Height() ) );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	d.Add( d.LineThickness() / d.FrameHeight() );
	d.Add( HollowFromBelow( d ) );
	d.Add( ArcTotalStrictness( h2, 1, d.LineThickness() ) );
	d.Add( UpCrashOf( tools->GetContourPart( d.Extremum( 135 ), LeftHalfExtremum( d, -35 ) ), d.LineThickness() ) );
	// Two levels are tested: the hypothesis, then its second arc, which may be missing in a
	// hypothesis that was found.
	d.Add( h2.IsPresent() && h2.Arc( 2 ).IsPresent() ? h2.Arc( 2 )->IsBareStart( 0 ) : Undefined );
}

static void NativePatternC7386( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !VoteThenPositiveRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.LineThickness() ) );
	// This is the tilt of the foot: positive when the lower right corner lies lower than the lower
	// left one.
	d.Add( LowerBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameHeight() );
	d.Add( FrameShareBelowBaseLine( d ) );
	if( h1.IsPresent() ) {
		// The first arc's diameter serves as an axis. The second arc's farthest point in the
		// direction of that axis is projected onto it, which tells how far along the first arc the
		// second one reaches.
		const CImageSegment diameter = h1.Arc( 1 )->Diameter();
		d.Add( ProjectionPointToSegment( h1.Arc( 2 )->Extremum( SafeSegmentAngle( diameter ) ), diameter ) );
	} else {
		d.AddUndefined( 1 );
	}
}

static void NativePatternC7387( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !VoteThenPositiveRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
}

static void NativePatternC7388( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !VoteThenPositiveRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	// The upper right corner is shared by two stretches: the top ends in it and the right side
	// begins in it. Moving it changes the three values below together.
	const CContourPixel corner = RightHalfExtremum( d, -45 );
	const auto right = tools->GetContourPart( corner, RightHalfExtremum( d, 45 ) );
	d.Add( UpCrashOf( tools->GetContourPart( LeftHalfExtremum( d, -135 ), corner ), d.LineThickness() ) );
	d.Add( WhiteHillOf( right, 180, d.LineThickness() ) );
	// The neck is compared with the width of the hollow, so a neck of 10 pixels before a width of
	// 20 gives 0.5. The hill must first reach two line thicknesses, which also keeps its width
	// from being 0 in the division.
	d.Add( HasWhiteHill( right, 180, 2 * d.LineThickness() )
		? preciseDistance( right->WhiteHillNeck( 180 ) ) / right->WhiteHillWidth( 180 ) : Undefined );
}

static void NativePatternC7389( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !VoteThenPositiveRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), false ) );
	// Bends to opposite sides are summed: the left one of the arc and the right one of the
	// segment. The arc is optional, so its own presence is tested as well.
	d.Add( h2.IsPresent() && h2.Arc( 4 ).IsPresent()
		? h2.Arc( 4 )->LeftDimentionlessLinearity() + h2.Segment( 2 )->RightDimentionlessLinearity() : Undefined );
	d.Add( SegmentPresence( h2, 5 ) );
	// The distance between the end of the second segment and the start of the first is of use only
	// when no fifth segment fills that place, so this value and the one above complement each
	// other.
	d.Add( LacksSegment( h2, 5 )
		? RighterBy( h2.Segment( 2 )->Last(), h2.Segment( 1 )->First() ) / d.LineThickness() : Undefined );
}

static void NativePatternC7390( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	if( !VoteThenPositiveRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h2.IsPresent() && stem->IsBareStart( 0 ) ? stem->RightDimentionlessLinearity() : Undefined );
	// The bare start is reported only for an almost straight stem with no fourth arc. The value
	// above works the other way round, giving the bend only if the start is bare.
	d.Add( h2.IsPresent() && !h2.Arc( 4 ).IsPresent() && stem->RightDimentionlessLinearity() <= Ratio( 128 )
		? stem->IsBareStart( 0 ) : Undefined );
}

// Against two stems (1, 3) with a bar (2) and a dot (4).
static void NativePatternC7391( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h2.Segment( 1 ), right = h2.Segment( 3 );
	const auto dot = h2.Point( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	if( h2.IsPresent() ) {
		// Whether the dot touches the stem is asked by the index of the stem's starting point, so
		// it does not depend on any distance limit.
		d.Add( dot->ContainsPoint( left->SourcePointIndex() ) );
		d.Add( left->RightDimentionlessLinearity() );
		d.Add( right->RightDimentionlessLinearity() );
		// On the right the dot may be joined either to the start of the stem or to the end of the
		// bar; one of them is enough.
		d.Add( dot->ContainsPoint( right->SourcePointIndex() )
			|| dot->ContainsPoint( h2.Segment( 2 )->DestPointIndex() ) );
		// The comparison is made before the choice, so the value is yes or no and not a distance.
		// It belongs to h2 but is given only when h1 was found too.
		d.Add( h1.IsPresent() ? LowerBy( dot->SafeRect().bottom, max( left->First().y, right->First().y ) )
			> 2 * d.LineThickness() : Undefined );
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
}

static void NativePatternC7392( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// On a small gap only the first grapheme can be preferred, and it must be backed by the
	// weights. The second has to win by the clear lead or as the sole result.
	if( !( GuardAndVote( d )
		&& d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Gap( V1 ) > Ratio( 61 ) && d.IsBacked( V1, Weights ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddScoresCoverAndSurplus( d );
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->IsBareEnd( 0 ) : Undefined );
}

static void NativePatternC7393( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( SegmentBend( h2, 1 ) );
	// The divisor is at least one pixel, so a flat third arc of zero height does not break the
	// ratio.
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->Height() / max( h2.Arc( 3 )->Height(), Px( 1 ) ) : Undefined );
}

static void NativePatternC7394( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	d.Add( LowerBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameHeight() );
	d.Add( h1.IsPresent()
		? LowerBy( h1.Arc( 2 )->Bottom(), h1.Arc( 1 )->Bottom() ) / h1.Arc( 1 )->Height() : Undefined );
}

// Against a stem (1) with two arcs (2, 3) and an optional bar (4).
static void NativePatternC7395( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	const auto bar = h2.Segment( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto lower = d.GetContourPart( 45, 135 );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	d.Add( WhiteHillOf( lower, -90, d.LineThickness() ) );
	// The width is read straight from the part, so IsDefined is tested here; the foundation in the
	// next line needs more, namely that there is a hill at all.
	d.Add( lower->IsDefined() ? lower->WhiteHillWidth( -90 ) / d.FrameWidth() : Undefined );
	d.Add( HasWhiteHill( lower, -90, 0 ) ? lower->WhiteHillFoundation( -90 ) / d.FrameWidth() : Undefined );
	// This rule comes after part of the values, so a pair decided here keeps a shorter list and
	// skips the four measures below. HasSegment must stay first, as it covers the reading of the
	// bar. The second grapheme is preferred for a high, wide bar, a first result of low or lower
	// quality, and little black left over.
	if( !d.Prefer( V2, HasSegment( h2, 4 )
		&& LowerBy( d.Rect().bottom, bar->SafeRect().bottom ) > Part( 512, d.Height() )
		&& bar->Width() > Part( 512, arc->Width() ) && ( d.Quality( V1 ) < d.Quality( V2 )
		|| d.Quality( V1 ) < Ratio( 256 ) ) && blackRemainderInRect( h2, d.Rect() ) < Part( 307, d.Height() ) ) )
	{
		return;
	}
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 3 )->DistanceTo( arc->Right() ) / d.Height() : Undefined );
	d.Add( HasSegment( h2, 4 ) ? RighterBy( arc->SafeRect().right, bar->SafeRect().left ) / d.Height() : Undefined );
	// The lower left point of the second arc is measured against the first arc: a small value
	// means that the second begins or turns close to the first.
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->DistanceTo( h1.Arc( 2 )->Extremum( 135 ) ) / d.Height() : Undefined );
}

static void NativePatternC7396( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
}

// The width of its rectangle, a pixel at least.
static TDistance SpanOf( CSingleContourPart* part )
{
	// The result is used as a divisor, so a part that is a vertical line, with a width of 0, must
	// not give 0. The caller has to make sure that the part is defined.
	return max( SafeRectWidth( part->Rect() ), Px( 1 ) );
}

// An arc against two arcs with a dot (4) above them.
static void NativePatternC7397( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto dot = h2.Point( 4 );
	if( !( GuardAndVote( d )
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	// The count is a value here and is used once more at the end, where the first grapheme is
	// preferred only for a single contour.
	const int count = tools->NumberOfContours( Px( 1 ) );
	d.Add( d.White( h1, h2 ) );
	d.Add( count );
	if( h2.IsPresent() ) {
		// A dot with a contour of its own is measured by its raster rectangle, any other by the
		// rectangle of its strokes. All the extremes of its outline below are sought inside this
		// rectangle.
		const bool isDrawn = dot->HasContour();
		const CImageRect r = isDrawn ? dot->RasterRect() : dot->Rect();
		const auto upper = tools->GetContourPart( tools->ExtremumInRect( r, -150 ), tools->ExtremumInRect( r, -30 ) );
		d.Add( UpCrashOf( upper, d.LineThickness() ) );
		// SpanOf reads the rectangle of the part, so IsDefined has to be tested before it is
		// called.
		d.Add( upper->IsDefined() ? LeftExcessOf( upper, SpanOf( upper ) ) : Undefined );
		// The lower side runs from right to left. For a dot without a contour its ends are sought
		// close to the foot, at 100 in the right half and 80 in the left, ten degrees to either
		// side of 90.
		const auto lower = isDrawn
			? tools->GetContourPart( tools->ExtremumInRect( r, 45 ), tools->ExtremumInRect( r, 135 ) )
			: tools->GetContourPart( tools->ExtremumInRect( r.RightHalf(), 100 ),
			tools->ExtremumInRect( r.LeftHalf(), 80 ) );
		// The sign shows to which side the lower edge bulges more: deviations of 6 to the right
		// and 2 to the left over a span of 20 give 0.2, and the reverse gives -0.2.
		d.Add( lower->IsDefined()
			? ( lower->RightDeviation() - lower->LeftDeviation() ) / SpanOf( lower ) : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	if( h2.IsPresent() ) {
		d.Add( dot->HasCommonPointsWith( h2.Arc( 1 ) ) );
		d.Add( dot->HasCommonPointsWith( h2.Arc( 2 ) ) );
		// The extra pixel on both sides makes the ratio 1 for a dot of no size and keeps the
		// divisor above 0.
		d.Add( ( SafeRectHeight( dot->Rect() ) + Px( 1 ) ) / ( SafeRectWidth( dot->Rect() ) + Px( 1 ) ) );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( FirstArcTurn( d, h1, true ) );
	// The rest needs both hypotheses. The one value still due is filled in before leaving, so the
	// list has the same length on either way out.
	if( !h1.IsPresent() || !h2.IsPresent() ) {
		d.AddUndefined( 1 );
		return;
	}
	// The shortest way covers the dot when its length equals all the black of the dot. Any branch
	// off the way makes the black longer, and the dot is then not a single line.
	const auto isWholeDot = [&]( CCalligraphLinearObject* way ) {
		return way->IsDefined() && dot->BlackSegmentsLength() == way->TotalLength();
	};
	const CImagePoint left = dot->Extremum( 160 ), right = dot->Extremum( 20 );
	const auto way = tools->GetShortestWay( left, right );
	d.Add( isWholeDot( way ) ? LeftwardBend( way ) : Undefined );

	// The dot may be an end of the arc of the other hypothesis.
	if( d.Quality( V1 ) > Ratio( 512 ) && d.Gap( V1 ) > Ratio( 256 ) && count == 1 ) {
		const CImagePoint low = dot->Extremum( 120 );
		// The lower point is taken as the start if it differs from the right end and lies to the
		// left of the dot's top; otherwise the left end stays. This lets a hook that hangs down on
		// the left begin at its tip.
		const CImagePoint start = low != right && low.x < dot->Extremum( -90 ).x ? low : left;
		// Nothing follows, so the result is not needed. The first grapheme is preferred only if
		// the dot is one line with both ends on the arc, the arc leaves no black over and is
		// smooth enough, and the way has no bend to the right.
		d.Prefer( V1, isWholeDot( tools->GetShortestWay( start, right ) ) && arc->HasPoint( start )
			&& arc->HasPoint( right ) && blackRemainderInRect( h1, d.Rect() ) == 0
			&& arc->MaxStrictness() <= max( Part( 512, d.LineThickness() ), Px( 2 ) )
			&& way->RightDimentionlessLinearity() == 0 && ( arc->TotalStrictness() == 0
			|| arc->WhiteSegmentsLength() == 0 || way->LeftDimentionlessLinearity() > Ratio( 153 ) ) );
	}
}

// The character's rectangle is not tested.
static void NativePatternC7398( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	// With at least one hypothesis the helper gives the difference or that hypothesis's own rest;
	// with neither, two Undefined values take their place.
	if( h1.IsPresent() || h2.IsPresent() ) {
		AddBlackOrOwnRest( d, h1, h2 );
	} else {
		d.AddUndefined( 2 );
	}
	AddCoveredOrUndefined( d );
	const auto lower = OutlineBetweenFeet( d );
	d.Add( WhiteHillOf( lower, -90, d.FrameHeight() ) );
	// The ratio is taken only for a hollow at least a line thickness deep, as both the neck and
	// the width belong to that hollow.
	d.Add( HasWhiteHill( lower, -90, d.LineThickness() )
		? preciseDistance( lower->WhiteHillNeck( -90 ) ) / lower->WhiteHillWidth( -90 ) : Undefined );
	d.Add( SmallLetterHeight( d ) / d.FrameHeight() );
	d.AddQualities();
	d.AddConfidences();
	d.Add( { d.StructDifference(), d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
}

static void NativePatternC7399( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	// The hollow under the letter is measured on the contour that reaches the foot, and only if it
	// is not too low, so a mark below or a speck does not count.
	d.Add( IsTallerThan( d, body, 307 ) ? HollowUnder( d, body, 45, 135 ) : Undefined );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
}

static void NativePatternC7400( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( tools->NumberOfContours( 2 * d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	// The hollow is divided by the height of the body and not of the frame, so a separate mark
	// above the letter does not change it.
	d.Add( IsTallerThan( d, body, 409 ) ? WhiteHillOf( SideOf( d, body, 120, -120 ), 0, body->Height() ) : Undefined );
}

static void NativePatternC7401( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 3 );
	if( !( GuardVoteAndContours( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// The value asks whether the second's stroke starts at the very point where the first's second
	// arc starts. The indices come from different hypotheses, so both must be present.
	d.Add( h1.IsPresent() && h2.IsPresent()
		? stroke->SourcePointIndex() == h1.Arc( 2 )->SourcePointIndex() : Undefined );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
	d.Add( SegmentAngle( h2, 3 ) );
	d.Add( h2.IsPresent() ? RighterBy( stroke->SafeRect().left, d.Rect().left ) / d.Width() : Undefined );
	const auto mark = OutermostContour( d, -90 ), body = OutermostContour( d, 90 );
	// Yes means that the top and the foot belong to one contour. The question is asked only if the
	// upper contour is larger than a speck and the lower one tall enough; otherwise the answer
	// would say nothing about the letter.
	d.Add( mark->Rect().DiagonalLength() > Part( 1536, d.LineThickness() ) && IsTallerThan( d, body, 409 )
		? body->Contour() == mark->Contour() : Undefined );
}

static void NativePatternC7402( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && FirstLeadWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	const int count = tools->NumberOfContours( Px( 2 ) );
	d.Add( d.White( h1, h2 ) );
	d.Add( count );
	// The hollow of the right side is measured only on a single contour, since otherwise the
	// outline from -45 to 45 could be made of separate pieces.
	d.Add( count == 1 ? WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) : Undefined );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
}

static void NativePatternC7403( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The first grapheme's sole result has the extra limit 0, the second's has not, as in C7365;
	// the leads treat both alike.
	if( !( d.Guard()
		&& d.Lead( 819, 614 )
		&& d.Lead( 307, 153, Weights )
		&& d.Sole( V1, Weights, 0 )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	AddWholenessAndRightHollow( d );
}

static void NativePatternC7404( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddWholenessAndRightHollow( d );
}

// The second grapheme has two struct patterns.
static void NativePatternC7405( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The second pattern of the second grapheme is kept next to h2 in a place of its own, and
	// either of the two may be absent.
	const auto other = d.Hypothesis( 5 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	// The second grapheme gives one covered share although it has two patterns: that of the other
	// pattern if it was found, and of h2 if not. The black differences below are still added for
	// each of them.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( other.IsPresent() ? other : h2 ) } );
	d.Add( d.Black( h1, h2 ) );
	d.Add( d.Black( h1, other ) );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 307 ) ? body->Width() / d.FrameHeight() : Undefined );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC7406( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && FirstLeadWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( h2.IsPresent()
		? DistanceBetweenPoints( h2.Arc( 1 )->First(), h2.Segment( 2 )->First() ) / d.Height() : Undefined );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	const auto body = OutermostContour( d, 120 );
	if( IsTallerThan( d, body, 307 ) ) {
		// The stretch leads from the lower left of the character up to the top of the same body,
		// so it follows the left side, and its hollow is looked for from below.
		const auto back = tools->GetContourPart( d.Extremum( 120 ), body->Extremum( -80 ) );
		const TDistance hollow = back->WhiteHillHeight( 90 );
		d.Add( hollow / body->Height() );
		// The neck is measured only for a hollow deep enough in relation to the frame; in a
		// shallow one its width would be noise. The depth itself is added in either case.
		d.Add( hollow > Part( 204, d.FrameHeight() )
			? SafeSegmentWidth( back->WhiteHillNeck( 90 ) ) / body->Width() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7407( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Arc( 1 ), h2.Segment( 2 ) ) : Undefined );
	d.Add( tools->NumberOfContours( Part( 307, d.LineThickness() ) ) );
	// From 90 round to -90 is the whole left half of the outline, from the foot to the top.
	d.Add( UpCrashOf( d.GetContourPart( 90, -90 ), d.FrameWidth() ) );
}

// The functions above are static and can be reached only through this table, so a number without
// an entry has no pattern. The extern is needed because a const object at namespace scope would
// otherwise stay private to the file.
extern const CNativePatterns Patterns = {
	{ 7385, NativePatternC7385 }, { 7386, NativePatternC7386 }, { 7387, NativePatternC7387 },
	{ 7388, NativePatternC7388 }, { 7389, NativePatternC7389 }, { 7390, NativePatternC7390 },
	{ 7391, NativePatternC7391 }, { 7392, NativePatternC7392 }, { 7393, NativePatternC7393 },
	{ 7394, NativePatternC7394 }, { 7395, NativePatternC7395 }, { 7396, NativePatternC7396 },
	{ 7397, NativePatternC7397 }, { 7398, NativePatternC7398 }, { 7399, NativePatternC7399 },
	{ 7400, NativePatternC7400 }, { 7401, NativePatternC7401 }, { 7402, NativePatternC7402 },
	{ 7403, NativePatternC7403 }, { 7404, NativePatternC7404 }, { 7405, NativePatternC7405 },
	{ 7406, NativePatternC7406 }, { 7407, NativePatternC7407 } };

} // namespace Native::C7385_CupsAgainstStemsAndDots
