// Pairs whose first grapheme is mostly a stem (element 1) and an arc (element 2): told apart by how the arc lies
// against the stem, by what either hypothesis leaves over, and by the hills and dents of the outline.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5308_StemsAndBowls {

// How far the arc reaches from the stem on either side.
struct CReach {
	// Right and Left are meant as seen along the stem's own direction, not on the page: a stem
	// that runs the opposite way swaps them.
	TDistance Right = 0;
	TDistance Left = 0;
};

// Takes the arc's extreme points in the two directions square to the stem and measures how far
// each lies from the stem. A stem at 90 asks for 180 and 0; one at 120 asks for 210 and 30, and
// sums like 210 are why the angle is normalized. Both references are dereferenced at once, so the
// caller must know that the hypothesis is present.
static CReach ReachOf( const CArcRef& arc, const CSegmentRef& stem )
{
	const TDirection along = stem->Angle();
	const CImagePoint right = arc->Extremum( NormalizeAngle( along + 90 ) );
	const CImagePoint left = arc->Extremum( NormalizeAngle( along - 90 ) );
	return { stem->DistanceTo( right ), stem->DistanceTo( left ) };
}

// Guards, rules and 14 features, with the weight differences in place of the confidence differences.
static bool BeginWithWeights( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A false result leaves before the first Add, and the callers must then return without adding
	// their own features.
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return false;
	}
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferencesVectorFirst( d );
	AddCoveredOrUndefined( d );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	return true;
}

// Add takes bare values with no names, so a feature is known only by its position. That is why a
// missing hypothesis still adds Undefined instead of skipping the slot, here and in the patterns
// below; keep the order and the count when changing one.
static void NativePatternC5308( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !d.RectGuard() ) {
		return;
	}
	d.Add( d.Pair()->DiffRasterWeights() );
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	d.AddQualities();
	// The arc is read only after the presence check. Dividing by the line thickness makes the
	// curvature relative to the pen instead of the image size.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->Curvature() / d.LineThickness() : Undefined );
	AddCoveredOrUndefined( d );
}

static void NativePatternC5309( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The rules run before any feature is added, so when they end the pattern none of the work
	// below is done.
	if( !( d.RectGuard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->Angle() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->Angle() : Undefined );
	d.Add( d.FrameWidth() / d.FrameHeight() );
}

static void NativePatternC5310( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// This stretch of outline is fetched once and read twice: the hill is scaled by the frame
	// width, the crash by the line thickness.
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( BlackHillOf( right, 0, d.FrameWidth() ) );
	d.Add( UpCrashOf( right, d.LineThickness() ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
}

static void NativePatternC5311( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// The two calls name the same extremes in swapped order, so they give the two complementary
	// stretches of the outline, and each side gets its own feature.
	d.Add( UpCrashOf( d.GetContourPart( -90, 90 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( 90, -90 ), d.FrameHeight() ) );
	// This slot has three outcomes: the part is there, the part is missing, or Undefined because
	// the whole hypothesis is missing. The next feature uses parts 1 and 3 as soon as h2 is
	// present; only part 2 is treated as optional.
	d.Add( h2.IsPresent() ? h2.Segment( 2 ).IsPresent() : Undefined );
	d.Add( h2.IsPresent()
		? LowerBy( h2.Segment( 1 )->Last(), h2.Segment( 3 )->GetSegment().Middle() ) / d.LineThickness() : Undefined );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 1 ) ) : Undefined );
}

static void NativePatternC5312( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddBlackOrOtherRest( d, h1, h2 );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	// The stretch is cut with explicit pixels, because one end is an extremum of the top half
	// alone and the call that takes two angles has no way to ask for that.
	const auto left = tools->GetContourPart( d.Extremum( 135 ), TopHalfExtremum( d, -135 ) );
	d.Add( WhiteHillOf( left, 0, d.FrameHeight() ) );
}

static void NativePatternC5313( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
}

static void NativePatternC5314( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// These parts are taken before it is known whether either hypothesis exists. That works
	// because each later dereference stands behind a presence check; keep it so when adding
	// features.
	const auto bowl = h1.Arc( 2 );
	const auto second = h2.Segment( 2 ), third = h2.Segment( 3 ), bar = h2.Segment( 5 );
	// The guards come first in the chain, so the gap and the quality are looked at only for a pair
	// that has passed them.
	if( !( d.StructGuard() && d.RectGuard() && d.Prefer( V1, d.Gap( V1 ) > Ratio( 819 ) )
		&& d.Prefer( V1, d.IsBacked( V1, TwoWeights ) && d.Quality( V1 ) > Ratio( 307 ) ) ) )
	{
		return;
	}

	// The longest jump is asked for only when the bowl has white stretches. A bowl without them
	// gives Undefined, the same value as a missing h1.
	d.Add( h1.IsPresent() && bowl->WhiteSegmentsLength() > 0 ? preciseDistance( bowl->MaxJump() ) / bowl->Width()
		: Undefined );
	if( h2.IsPresent() ) {
		d.Add( bar.IsPresent() );
		d.Add( h2.Segment( 8 ).IsPresent() );
		// The extra pixel keeps the divisor above zero for a level part: with a height of 0, a
		// difference of 4 pixels is divided by 1 pixel and gives 4.
		d.Add( LowerBy( third->First(), h2.Segment( 1 )->First() ) / ( third->Height() + Px( 1 ) ) );
		d.Add( third->RightDimentionlessLinearity() + second->RightDimentionlessLinearity() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( BelowBaseLine( d, d.Extremum( 90 ) ) / d.Height() );
	d.Add( OutermostContour( d, 90 )->NumberOfLargeInside( Px( 2 ) ) );
	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.White( h1, h2, d.Rect(), d.Width() ) } );
	if( h1.IsPresent() ) {
		const auto [right, left] = ReachOf( bowl, h1.Segment( 1 ) );
		// The first value tells how lopsided the arc is, the second also to which side. Reaches of
		// 30 and 10 give 20/40 = 0.5 and 31/11, about 2.8; reaches of 10 and 30 give 0.5 again but
		// 11/31, about 0.35. The added pixel lets the second value cope with a left reach of 0.
		d.Add( abs( right - left ) / ( right + left ) );
		d.Add( ( right + Px( 1 ) ) / ( left + Px( 1 ) ) );
	} else {
		d.AddUndefined( 2 );
	}

	// The bowl closes only by a long jump from an end of the second grapheme's straight, level bar.
	const auto jumpsFromBar = [&] {
		// Uses bowl and bar without checks of its own, so it may be called only once both are
		// known to be present. The jump must start or end exactly on an end point of the bar; a
		// point merely close to it does not count.
		const CImageSegment jump = bowl->MaxJump();
		return jump.IsDefined() && preciseDistance( jump ) > Part( 256, d.Width() )
			&& ( jump.source == bar->First() || jump.source == bar->Last() );
	};
	// The order of the conditions matters: the presence tests shield the dereferences of bar and
	// second, and the jump is examined last. This exit comes after the features above have been
	// added, so they stay in the frame when the pattern leaves here.
	if( !d.Prefer( V2, h1.IsPresent() && h2.IsPresent() && bar.IsPresent() && bar->Length() > second->Length()
		&& bar->RightDimentionlessLinearity() == 0 && IsInSector( bar->Angle(), -30, 30 ) && jumpsFromBar() ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( h1.IsPresent() ? d.Turn( bowl, d.LineThickness(), true ) : Undefined );
}

static void NativePatternC5315( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The shared beginning has already reached its verdict when it returns false, so nothing may
	// be added after it.
	if( !BeginWithWeights( d ) ) {
		return;
	}
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	d.Add( RighterBy( d.Extremum( -60 ), d.Extremum( -120 ) ) / d.LineThickness() );
}

static void NativePatternC5316( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !BeginWithWeights( d ) ) {
		return;
	}
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	// Here the stem is optional even when h1 is present, and the value is given just for an h1
	// without one. Undefined therefore covers two cases: no h1 at all, or an h1 that has its stem.
	d.Add( h1.IsPresent() && !h1.Segment( 1 ).IsPresent()
		? UpCrashOf( d.GetContourPart( 100, -100 ), d.LineThickness() ) : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -135, -100 ), d.LineThickness() ) );
}

static void NativePatternC5317( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	d.Add( BelowBaseLine( d, d.Extremum( 90 ) ) / d.Height() );
	// The black is taken over the whole rectangle, but the white over its top half only.
	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.White( h1, h2, d.Rect().TopHalf(), d.Width() ) } );
	// This slot and the next are filled for a lone hypothesis: h2 alone fills this one, h1 alone
	// fills the next, and with both present the two are Undefined.
	d.Add( h1.IsPresent() ? Undefined : RestOf( d, h2, d.Width() ) );
	d.Add( h1.IsPresent() && !h2.IsPresent() ? h1.Arc( 2 )->WhiteSegmentsLength() / d.Width() : Undefined );
	d.Add( d.Pair()->DiffRasterWeights() );
	// The confidences come before the qualities here, the reverse of the shared beginning above,
	// so the two orders must not be mixed up.
	AddConfidencesContourLast( d );
	d.AddQualities();
}

// The second grapheme has two bowls, one above the other.
static void NativePatternC5318( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h2.Arc( 1 ), lower = h2.Arc( 2 );
	// The checks run from left to right and stop at the first that fails, so the lead and the
	// weights are consulted only when the quality test has not ended the pattern.
	if( !( GuardAndVote( d )
		&& d.Prefer( V2, d.Quality( V2 ) >= Ratio( 634 ) && d.Quality( V1 ) < Ratio( 71 ) && d.Vote() <= 0 )
		&& d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	// An open bowl that hangs on a ring by both ends.
	if( h2.IsPresent() && !lower->IsCircle() && upper->IsCircle() && upper->HasPoint( lower->First() )
		&& upper->HasPoint( lower->Last() ) && lower->SourcePointIndex() != lower->DestPointIndex() )
	{
		d.Add( preciseDistance( lower->Tangent() ) / d.Height() );
		d.Add( TangentAngle( lower ) );
		// Both ends of the lower arc were found on the upper one and to be different points, so
		// they can bound a part of the ring. Its linearity describes the piece of the ring that
		// the open bowl spans.
		d.Add( LinearitySum( upper->GetPartBetween( lower->First(), lower->Last() ) ) );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( h2.IsPresent() ? SafeSegmentAngle( { SafeRectCenter( upper->Rect() ), SafeRectCenter( lower->Rect() ) } )
		: Undefined );
	// Positive when the bottom of the upper arc lies below the top of the lower one, so that their
	// heights overlap.
	d.Add( h2.IsPresent() ? LowerBy( upper->Bottom(), lower->Top() ) / d.Height() : Undefined );
}

// Whether the first grapheme's stem is only a part of the second one's two arcs.
static void NativePatternC5319( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto bowl = h1.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	const TDistance thickness = d.LineThickness();
	const bool areBoth = h1.IsPresent() && h2.IsPresent();
	// What the stem shares with an arc of the second hypothesis; null when nothing.
	const auto sharedWith = [&]( int arc ) {
		// The common part is built only after common points were found, and the result is still
		// checked for null and for being defined. Callers thus have a single test to make, against
		// nullptr.
		CCalligraphLinearObject* const part
			= areBoth && hasCommonPoints( stem, h2.Arc( arc ) ) ? commonPart( stem, h2.Arc( arc ) ) : nullptr;
		return part != nullptr && part->IsDefined() ? part : nullptr;
	};
	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	d.Add( areBoth ? h2.Arc( 1 )->DistanceTo( stem->First() ) / thickness : Undefined );
	CCalligraphLinearObject* const withFirst = sharedWith( 1 );
	// The share of the stem that the arc covers: 30 shared out of a length of 40 gives 0.75, and a
	// value near 1 means that nearly the whole stem belongs to the arc. The number of parts then
	// tells one unbroken piece from several short ones.
	d.Add( withFirst != nullptr ? withFirst->TotalLength() / stem->Length() : Undefined );
	d.Add( withFirst != nullptr ? withFirst->NumberOfParts() : Undefined );
	CCalligraphLinearObject* const withSecond = sharedWith( 2 );
	d.Add( withSecond != nullptr ? withSecond->TotalLength() / stem->Length() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 5 ).IsPresent() : Undefined );
	d.Add( h1.IsPresent() ? stem->IsBareStart( 0 ) : Undefined );

	if( h1.IsPresent() ) {
		const auto [right, left] = ReachOf( bowl, stem );
		// The test for left above 0 must stay before the quotient, which would otherwise divide by
		// zero for an arc that lies wholly on one side. Reaches of 30 and 10 give a quotient of 3.
		// The stem must also start well below the top of the bowl, and V2 must have the better
		// quality.
		if( !d.Prefer( V2, stem->LeftDimentionlessLinearity() > Ratio( 204 )
			&& LowerBy( stem->Bottom(), stem->Last() ) > Part( 512, thickness )
			&& LowerBy( stem->First(), bowl->Top() ) > thickness
			&& left > 0 && right / left > Ratio( 2048 )
			&& d.Quality( V2 ) > d.Quality( V1 ) && d.Quality( V2 ) > Ratio( 307 ) ) )
		{
			return;
		}
		d.Add( LinearitySum( stem ) );
		// The same quotient as in the test above, with Undefined in place of a division by zero.
		d.Add( left > 0 ? right / left : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	// The two stretches meet at the extremum of -30, so the first ends where the second begins and
	// no outline between -135 and 90 is left out.
	d.Add( UpCrashOf( d.GetContourPart( -135, -30 ), thickness ) );
	d.Add( UpCrashOf( d.GetContourPart( -30, 90 ), thickness ) );
	d.AddQualities();
	d.AddConfidenceDifferences();
	AddConfidencesContourLast( d );
	d.AddDiffLevels();
}

static void NativePatternC5320( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// The crash is scaled by the frame height here, while the same stretch is scaled by the line
	// thickness in C5318; the two values are not comparable.
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->Angle() : Undefined );
}

static void NativePatternC5321( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// No rules follow the guard, so each pair that passes it gets the full set of features.
	if( !d.Guard() ) {
		return;
	}
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Width() ) );
	AddCoveredOrUndefined( d );
	AddRecognisersWithoutDifferences( d );
}

static void NativePatternC5322( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// With one hypothesis alone the black and the white change places.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.White( h1, h2, d.Rect(), d.Width() ) } );
	} else {
		// At least one of the two hypotheses is absent here, yet both are passed on, so these
		// helpers have to cope with an absent one. Two values are added, as in the other branch,
		// which keeps the later features in place.
		d.Add( { GapsOf( d, h1, d.Width() ), RestOf( d, h2, d.Width() ) } );
	}
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
}

// The second grapheme is a ring, with or without a bar.
static void NativePatternC5323( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), bar = h2.Segment( 3 );
	const auto bowl = h1.Arc( 2 ), ring = h2.Arc( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	// A lone h2 with a nearly level bar is dealt with here, after a single feature. The bar's
	// angle is read only once the bar is known to exist.
	if( !d.Prefer( V2, h2.IsPresent() && bar.IsPresent() && IsInSector( bar->Angle(), -15, 15 ) && !h1.IsPresent() ) ) {
		return;
	}

	CConnectedContour* const body = OutermostContour( d, 90 );
	// The outline's crash and inner contours are used only when this one contour covers enough of
	// the height; a smaller piece would not speak for the whole image.
	if( body->Height() > Part( 819, d.Height() ) ) {
		d.Add( body->ConvexityCrash() / d.FrameHeight() );
		d.Add( body->NumberOfLargeInside( Px( 1 ) ) );
	} else {
		d.AddUndefined( 2 );
	}
	// The margins that the stem leaves above its start and below its end, as shares of the height.
	// Both are near 0 for a stem that runs from top to bottom.
	d.Add( h1.IsPresent() ? LowerBy( stem->First(), d.Rect().top ) / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? LowerBy( d.Rect().bottom, stem->Last() ) / d.Height() : Undefined );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	// All conditions must hold together: a closed ring without white stretches, the worst quality
	// for V1, and little black left outside the ring. The presence test comes first because ring
	// is dereferenced right after it.
	if( !d.Prefer( V2, h2.IsPresent() && ring->IsCircle() && d.Quality( V1 ) == WORST_QUALITY
		&& d.Quality( V2 ) >= Ratio( 204 ) && ring->WhiteSegmentsLength() == 0 && d.Vote() <= -1
		&& blackRemainderInRect( h2, d.Rect() ) < ring->Width() ) )
	{
		return;
	}

	if( h1.IsPresent() ) {
		d.Add( stem->Angle() );
		d.Add( stem->Height() / bowl->Height() );
		// The sign is kept because it tells on which side of the arc each end of the stem lies; a
		// plain distance would lose that.
		d.Add( bowl->SignedDistanceToPoint( stem->First() ) / d.Width() );
		d.Add( bowl->SignedDistanceToPoint( stem->Last() ) / d.Width() );
	} else {
		d.AddUndefined( 4 );
	}
	// The dents below and above the middle of the height, unless the outline is open there.
	const auto dent = [&]( CContourPixel from, CContourPixel to, TDirection inwards ) {
		const auto half = tools->GetContourPart( from, to );
		return half->IsDefined() && half->WhiteHillHeight( inwards ) < Part( 512, d.FrameHeight() )
			? half->ConvexityUpCrash() / d.LineThickness() : Undefined;
	};
	const CContourPixel left = TopHalfExtremum( d, 135 );
	const CContourPixel right = TopHalfExtremum( d, 45 );
	// The ends and the inward direction have to change together: swapping the ends selects the
	// other half of the outline, and its inside is then seen from the opposite direction.
	d.Add( dent( right, left, -90 ) );
	d.Add( dent( left, right, 90 ) );
	d.Add( h2.IsPresent() && !bar.IsPresent() ? ring->Height() / d.Height() : Undefined );
}

static void NativePatternC5324( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Dereferences the first segment of h2 without a check. It is called only to the right of a
	// test that V2 leads, and must not be moved in front of it.
	const auto isStraight = [&] { return LinearitySum( h2.Segment( 1 ) ) == 0; };
	// The weights decide alone only when both qualities are 0.
	const auto byWeights = [&]( TVariant v ) { return d.Quality( v ) == WORST_QUALITY && d.IsSole( v, Weights ); };
	// The variants are not treated alike: for V1 a lead is enough, while V2 also needs a perfectly
	// straight first segment. The plain lead is tried first, then the smaller lead with the
	// backing of two weights, and the weights alone come last.
	if( !( d.Guard()
		&& d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && isStraight() )
		&& d.Lead( V1, 307, 153, TwoWeights ) && d.Prefer( V2, d.Leads( V2, 307, 153, TwoWeights ) && isStraight() )
		&& d.Prefer( V1, byWeights( V1 ) ) && d.Prefer( V2, byWeights( V2 ) ) ) )
	{
		return;
	}

	AddBlackOrOwnRest( d, h1, h2 );
	const CImageRect frame = d.Frame();
	const auto upper = tools->GetContourPart( TopHalfExtremum( d, 150 ), TopHalfExtremum( d, 30 ) );
	d.Add( upper->IsDefined() && upper->WhiteHillHeight( 90 ) < d.LineThickness()
		? upper->ConvexityUpCrash() / d.Height() : Undefined );
	// How far the middle of the frame lies to the right of the centre of mass. With a frame 100
	// wide, its middle at 50 and the mass at 40, this gives 0.1; ink heavier on the right makes it
	// negative.
	d.Add( RighterBy( SafeRectCenter( frame ), tools->CenterOfMass( frame ) ) / d.FrameWidth() );
	AddScoresWithStructDifference( d );
}

static void NativePatternC5325( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto stem = h1.Segment( 1 );
	const auto bowl = h1.Arc( 2 );
	if( !( d.Guard() && TwoWeightsRules( d ) ) ) {
		return;
	}
	// All five values depend on h1 alone. The distances and the height are divided by the height
	// of the bowl, so they do not change with the size of the writing.
	if( h1.IsPresent() ) {
		d.Add( stem->Angle() );
		d.Add( LinearitySum( stem ) );
		d.Add( stem->Height() / bowl->Height() );
		d.Add( bowl->SignedDistanceToPoint( stem->First() ) / bowl->Height() );
		d.Add( LowerBy( bowl->Top(), stem->First() ) / bowl->Height() );
	} else {
		d.AddUndefined( 5 );
	}
	AddCoveredOrUndefined( d );
	d.AddQualities();
	d.AddConfidences();
}

static void NativePatternC5326( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	// The sole-support tests differ on purpose of the variant: V1 is asked for with TwoWeights, V2
	// with Weights, so the two calls cannot be folded into one.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, TwoWeights ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}

	d.AddRecognisers();
	// With one hypothesis alone the second and the third change their meaning.
	if( h1.IsPresent() && h2.IsPresent() ) {
		AddBlackAndWhite( d, h1, h2 );
	} else {
		d.Add( { RestOf( d, h1, d.Height() ), GapsOf( d, h1, d.Height() ), RestOf( d, h2, d.Height() ) } );
	}
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	d.Add( h1.IsPresent() ? stem->Angle() : Undefined );
	d.Add( h1.IsPresent() ? LinearitySum( stem ) : Undefined );
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( WhiteHillOf( bottom, -90, d.LineThickness() ) );
	// The location is asked for only when the hill passes the same direction and threshold as in
	// the line above, so both features describe the same hill. Change the threshold in both
	// places.
	d.Add( HasWhiteHill( bottom, -90, d.LineThickness() )
		? RighterBy( bottom->WhiteHillLocation( -90 ), SafeRectCenter( d.Frame() ) ) / d.FrameWidth() : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
}

// A const object at namespace scope is local to its source file by default; extern makes this
// table visible to the linker. Each row ties a number to its function, so a new pattern needs a
// row here besides its code.
extern const CNativePatterns Patterns = {
	{ 5308, NativePatternC5308 }, { 5309, NativePatternC5309 }, { 5310, NativePatternC5310 },
	{ 5311, NativePatternC5311 }, { 5312, NativePatternC5312 }, { 5313, NativePatternC5313 },
	{ 5314, NativePatternC5314 }, { 5315, NativePatternC5315 }, { 5316, NativePatternC5316 },
	{ 5317, NativePatternC5317 }, { 5318, NativePatternC5318 }, { 5319, NativePatternC5319 },
	{ 5320, NativePatternC5320 }, { 5321, NativePatternC5321 }, { 5322, NativePatternC5322 },
	{ 5323, NativePatternC5323 }, { 5324, NativePatternC5324 }, { 5325, NativePatternC5325 },
	{ 5326, NativePatternC5326 } };

} // namespace Native::C5308_StemsAndBowls
