// The first grapheme is built of arcs, in some pairs with a stem (1) or a dot (4). It is told from others by the
// hollows of its sides and by what stands above its body.
#include "BodyAndMark.h"
#include "RecurringRuns.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8128_ArcsAndBowlsAgainstOthers {

// As VoteWeightsRules with a wider narrow lead for the first variant, whose sole result may have any quality.
static bool MixedRules( CDiffFrame& d )
{
	// The chain stops at the first rule that returns false, and the caller then returns without
	// adding features. The majority lead for both variants is therefore tried first, and the sole
	// results last. The second number of the unanimous lead is 256 for V1 against 153 for V2, so
	// the variants are not interchangeable here.
	return d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 );
}

// 6: the hollows and dents of the left and of the right side, by the frame's height.
static void AddFlanks( CDiffFrame& d )
{
	const TDistance height = d.FrameHeight();
	// Angles turn from the right through 90 at the bottom and 180 at the left, with negative ones
	// above. The left side thus runs from 135 through 180 to -135, and swapping its ends would
	// select another stretch of the contour.
	const auto left = d.GetContourPart( 135, -135 ), right = d.GetContourPart( -45, 45 );
	d.Add( { WhiteHillOf( left, 0, height ), DownCrashOf( left, height ), UpCrashOf( left, height ) } );
	d.Add( WhiteHillOf( right, 180, height ) );
	// Counts hollows with a floor of Part( 102, height ), which shifts with the frame, so the
	// count does not depend on the size of the image in pixels.
	d.Add( WhiteHillCountOf( right, 180, Part( 102, height ) ) );
	d.Add( UpCrashOf( right, height ) );
}

// 3: the faults of the first hypothesis' arc, and what the second one has beyond it at the top.
static void AddArcFaultsAndTop( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Both faults become Undefined when arc 1 is not found, so two values are added either way.
	// They are divided by the height, whereas NativePatternC8129 divides its jump length by the
	// width.
	d.Add( HasFoundArc( h1, 1 ) ? h1.Arc( 1 )->MaxStrictness() / d.Height() : Undefined );
	d.Add( HasFoundArc( h1, 1 ) ? h1.Arc( 1 )->MaxJumpLength() / d.Height() : Undefined );
	d.Add( d.Black( h2, h1, d.RelativeRect( 0, 0, 1024, 204 ), d.Height() ) );
}

// 2: the size of the dot (4) if it is a contour of its own, and its width by its height.
static void AddDotShape( CDiffFrame& d, const CCompoundRef& h )
{
	const auto dot = h.Point( 4 );
	// The diagonal needs a dot with its own contour, but the proportion below needs just the
	// hypothesis. A dot that has merged with the body therefore gives Undefined here and still a
	// number there.
	d.Add( h.IsPresent() && dot->HasContour() ? dot->RasterRect().DiagonalLength() / d.FrameWidth() : Undefined );
	// The added pixel keeps the divisor above zero for a dot of no height. A width of 5 and a
	// height of 2 give 6 / 3 = 2, and a dot with both at zero gives 1.
	d.Add( h.IsPresent() ? ( SafeRectWidth( dot->Rect() ) + Px( 1 ) ) / ( SafeRectHeight( dot->Rect() ) + Px( 1 ) )
		: Undefined );
}

static void NativePatternC8128( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && MixedRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddFlanks( d );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( DownCrashOf( top, d.FrameHeight() ) );
	// The extent along angle 0 is divided by the frame's height, so this value also reflects the
	// proportions of the image. The part must be defined before its extent is read.
	d.Add( top->IsDefined() ? top->Extent( 0 ) / d.FrameHeight() : Undefined );
	AddArcFaultsAndTop( d );
	if( HasFoundArc( h1, 1 ) ) {
		const auto arc = h1.Arc( 1 );
		// An arc without an end curl gives 0, which differs from the Undefined given when the arc
		// itself is not found. The curl is measured from the left edge of its own rectangle to its
		// last point.
		const TDistance curl = arc->HasEndCurl() ? RighterBy( arc->EndCurl()->Last(), arc->EndCurl()->SafeRect().left )
			: Px( 0 );
		d.Add( curl / d.Width() );
		d.Add( LowerBy( arc->SafeRect().top, d.Rect().top ) / d.Height() );
	} else {
		// Stands for the two values of the other branch. Add takes no index, so a value is known
		// by its place, and a branch that added fewer would shift whatever follows it.
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8129( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d, -1, 0 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const TDistance height = d.FrameHeight();
	// The four parts of this method meet at 150, -135, -45 and 45 and so go once round the contour
	// without a gap or an overlap. The bottom reaches up to 150 here, so the left side is shorter
	// than the one in AddFlanks. Move a shared angle in both parts.
	const auto bottom = d.GetContourPart( 45, 150 ), left = d.GetContourPart( 150, -135 );
	d.Add( { WhiteHillOf( bottom, -90, height ), DownCrashOf( bottom, height ), UpCrashOf( bottom, height ) } );
	d.Add( { WhiteHillOf( left, 0, height ), DownCrashOf( left, height ) } );
	const auto right = d.GetContourPart( -45, 45 ), top = d.GetContourPart( -135, -45 );
	d.Add( { UpCrashOf( right, height ), WhiteHillOf( right, 180, height ) } );
	d.Add( { UpCrashOf( top, height ), WhiteHillOf( top, 90, height ) } );
	d.Add( HasFoundArc( h1, 1 ) ? h1.Arc( 1 )->MaxJumpLength() / d.Width() : Undefined );
}

static void NativePatternC8130( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// These are the rules of MixedRules without the unanimous lead for V1. A narrow lead of the
	// first variant is therefore not settled here by a rule of its own.
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	AddFlanks( d );
	AddArcFaultsAndTop( d );
}

static void NativePatternC8135( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	AddVectorAndRasterDifferences( d );
	AddCoveredOr0( d );
	// The hollow is looked for from -170 to -30, which leans to the left of the top, since a
	// centred range would end at -10.
	d.Add( BodyHollow( d, 307, -170, -30, 90 ) );
}

static void NativePatternC8136( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.White( h2, h1 ) );
	d.Add( SegmentAngle( h2, 4 ) );
	// The range from -150 to -30 is centred on the top at -90, and NativePatternC8137 ends with
	// the same measurement.
	d.Add( BodyTopHalfHollow( d, -150, -30, 90 ) );
}

static void NativePatternC8137( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.White( h2, h1 ) );
	d.Add( OpeningOfArc( h2, 1 ) );
	d.Add( BodyTopHalfHollow( d, -150, -30, 90 ) );
}

static void NativePatternC8138( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// Measures dents of the bottom side alone, as 45 to 135 is centred on 90.
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
}

// A deep cup that is nowhere wider than at its mouth speaks for the first variant.
static void NativePatternC8139( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	const auto body = OutermostContour( d, 90 );
	// The cup is measured when there are at least two contours and the lowest one is tall enough.
	// With a single contour the body may include what stands above it, so both values become
	// Undefined.
	if( d.Tools()->NumberOfContours( Px( 1 ) ) >= 2 && IsTallerThan( d, body, 409 ) ) {
		const auto top = SideOf( d, body, -135, -45 );
		d.Add( WhiteHillOf( top, 90, body->Height() ) );
		// The hill must reach Part( 337 ) of the body's height for this feature, while the
		// preference below asks for Part( 512 ). A cup of Part( 400 ) thus has its neck measured
		// but cannot win by it.
		d.Add( NeckByWidthOfHill( top, 90, Part( 337, body->Height() ) ) );
		// The neck equals the width exactly when the hollow has no narrower place above a wider
		// one. HasWhiteHill is tested before the neck and width are read, and the cheap tests of
		// presence and gap come first. If Prefer returns false the method ends with the two cup
		// values added and the last feature left out.
		if( !d.Prefer( V1, h1.IsPresent() && d.Gap( V1 ) > Ratio( 307 ) && HasWhiteHill( top, 90, Part( 512,
			body->Height() ) ) && preciseDistance( top->WhiteHillNeck( 90 ) ) == top->WhiteHillWidth( 90 ) ) )
		{
			return;
		}
	} else {
		d.AddUndefined( 2 );
	}
	const auto second = h1.Arc( 2 );
	// The distance between the starts of the two arcs, by the height of the second. The presence
	// test must stay in front, since the arcs are read through h1.
	d.Add( h1.IsPresent() && second->IsBareStart( 0 ) ? DistanceBetweenPoints( second->First(), h1.Arc( 1 )->First() )
		/ second->Height() : Undefined );
}

static void NativePatternC8140( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	d.AddConfidenceDifferences();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	// Tells a dot without its own contour from a missing hypothesis, which AddDotShape cannot do,
	// as its first value is Undefined in both cases.
	d.Add( h1.IsPresent() ? h1.Point( 4 )->HasContour() : Undefined );
	AddDotShape( d, h1 );
	d.Add( ArcMaxStrictness( h2, 2, d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h2, 1, d.LineThickness() ) );
}

// A mark that is hollow below speaks against the first variant.
static void NativePatternC8141( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const TDistance line = d.LineThickness(), height = d.FrameHeight();
	const auto mark = OutermostContour( d, -90 );
	// A mark no higher than Part( 102 ) of the frame counts as a speck. It can neither block the
	// first variant as an arch nor supply the features of the mark below.
	const bool isNoSpeck = mark->Height() > Part( 102, height );
	const auto underside = SideOf( d, mark, 10, 170 );
	// The upper limit of Part( 563 ) keeps out a contour that includes much of the body, whose
	// underside would say nothing about a mark. The dent must exceed Part( 512 ) of the line
	// thickness, so unevenness of the stroke does not count as an arch.
	const bool isArched = isNoSpeck && mark->Height() < Part( 563, height ) && underside->IsDefined()
		&& underside->ConvexityUpCrash() > Part( 512, line );
	// Leads is just a condition here, so the shape can be joined to it before Prefer takes the
	// result. The arch blocks this wide lead of V1 alone. The rules after it do not look at the
	// mark.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && !isArched ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	// The two arcs are tested for contact from both sides: whether arc 6 holds the start of arc 5,
	// and whether arc 5 holds the end of arc 6. Either can hold without the other.
	d.Add( h2.IsPresent() ? h2.Arc( 6 )->HasPoint( h2.Arc( 5 )->First() ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 5 )->HasPoint( h2.Arc( 6 )->Last() ) : Undefined );
	// This limit is higher than the one for isArched. A mark of Part( 600 ) is separate but never
	// arched and fills the next two values. One of Part( 800 ) leaves them Undefined and fills the
	// last value instead. A speck leaves all three Undefined.
	const bool isSeparate = mark->Height() < Part( 716, height );
	if( isNoSpeck && isSeparate ) {
		d.Add( UpCrashOf( underside, line ) );
		d.Add( DownCrashOf( SideOf( d, mark, -170, -10 ), line ) );
	} else {
		d.AddUndefined( 2 );
	}
	if( !isSeparate ) {
		// A contour this tall includes the body, so its ends are sought inside the upper band.
		// Without the band, the extrema at -170 and -10 could lie far down on the sides of the
		// body.
		const CImageRect band = RelativeRect( d.Frame(), 0, 0, 1024, 307 );
		const auto top = d.Tools()->GetContourPart( mark->ExtremumInRect( -170, band ),
			mark->ExtremumInRect( -10, band ) );
		d.Add( WhiteHillOf( top, 90, line ) );
	} else {
		d.Add( Undefined );
	}
}

// One dot against two (4, 5).
static void NativePatternC8142( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A lambda, so the dots are looked up when a rule asks for them. In the chain below that
	// happens after Leads has held for V2.
	const auto hasBothDots = [&] { return h2.Point( 4 ).IsPresent() && h2.Point( 5 ).IsPresent(); };
	// The second variant takes a wide lead only if both of its dots were found. The narrower
	// unanimous lead is tried for V1 alone, so a narrow lead of V2 goes on to the features.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority )
		&& d.Prefer( V2, d.Leads( V2, 819, 614, Majority ) && hasBothDots() ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	d.AddQualities();
	d.Add( { d.Contour( V1 ), d.Contour( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	d.AddDiffLevels();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	AddDotShape( d, h1 );
	d.Add( h2.IsPresent() ? hasBothDots() : Undefined );
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	const auto mark = OutermostContour( d, -90 );
	// The top and bottom extrema must lie on different contours, otherwise the mark and the body
	// would be one shape. The body must also be tall and the mark low, which leaves a small mark
	// over a large body.
	if( contours == 2 && !sameContours( d.Extremum( 90 ), d.Extremum( -90 ) )
		&& IsTallerThan( d, OutermostContour( d, 90 ), 512 ) && mark->Height() < Part( 307, d.FrameHeight() ) )
	{
		d.Add( mark->ConvexityCrash( d.LineThickness() ) / d.LineThickness() );
		const auto underside = SideOf( d, mark, 0, 180 );
		d.Add( WhiteHillOf( underside, -90, mark->Height() ) );
		// A single dot has no hollow below, hence the test for a hill height of 0. The vote must
		// not be against V1, and the required lead is small, 307 and 10, because the shape adds
		// its own evidence. The result is not tested, as nothing follows it.
		d.Prefer( V1, d.Vote() >= 0 && d.Leads( V1, 307, 10 ) && h1.Point( 4 )->HasContour()
			&& !( h2.IsPresent() && h2.Point( 5 ).IsPresent() ) && underside->IsDefined()
			&& underside->WhiteHillHeight( -90 ) == 0 );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8143( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only FirstGap is named, so the other fields keep their defaults.
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddDentsOfTopAndRight( d );
}

static void NativePatternC8144( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A wide lead of V1 counts only while the vote is not negative, whereas V2 needs no such
	// support. Likewise the rule for a sole result is given for V1 alone.
	if( !( GuardVoteAndContours( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() >= 0 )
		&& d.Lead( V2, 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// Compares the lower left extremum with the lower right one. The latter is sought in the right
	// half, so that both points cannot come from the left part of the image.
	d.Add( LowerBy( d.Extremum( 135 ), RightHalfExtremum( d, 45 ) ) / d.FrameHeight() );
}

static void NativePatternC8146( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// The ends are taken from the upper and the lower half separately, so the part spans the
	// middle of the right side even if both plain extrema would fall into one half.
	const auto right = d.Tools()->GetContourPart( TopHalfExtremum( d, -30 ), BottomHalfExtremum( d, 30 ) );
	d.Add( WhiteHillCountOf( right, 180, Px( 1 ) ) );
	d.Add( BlackHillOf( right, 0, d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
	d.Add( SegmentPresence( h1, 1 ) );
}

// The second grapheme is a ring (1) with an optional tail (2).
static void NativePatternC8147( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 ), tail = h2.Arc( 2 );
	// A ring is whole if it is a circle with no white segments. The reading of the arc is put off
	// until Leads or IsSole has held for V2, so it must stay to the right of those tests.
	const auto isWhole = [&] { return ring->IsCircle() && ring->WhiteSegmentsLength() == 0; };
	// The second variant needs a whole ring both for a narrow lead and as the sole result. The
	// wide majority lead comes earlier and asks for no ring, so it can decide before the shape is
	// looked at.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isWhole() ) && d.Sole( V1, Unanimous, 0 )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && isWhole() ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( SegmentPresence( h1, 4 ) );
	d.Add( h2.IsPresent() ? ring->IsCircle() : Undefined );
	d.Add( h2.IsPresent() ? ring->WhiteSegmentsLength() / d.LineThickness() : Undefined );
	d.Add( ArcTotalStrictness( h2, 1, d.LineThickness() ) );
	d.Add( HasFoundArc( h2, 2 ) ? TangentAngle( tail ) : Undefined );
	// The hole is measured only for a closed ring without a tail. The lower bound of one pixel
	// keeps the division defined for a hole of no width: a height of 12 over a width of 0 gives
	// 12.
	if( h2.IsPresent() && !tail.IsPresent() && ring->IsCircle() && ring->HasInternalPart() ) {
		const auto inner = ring->InternalPart();
		d.Add( inner->Height() / max( inner->Width(), Px( 1 ) ) );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8148( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The limits differ by variant: V1 needs 256 as the second number of its unanimous lead where
	// V2 needs 153, and as a sole result V2 is held to 10 where V1 is held to 0.
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 10 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	const TDistance line = d.LineThickness(), width = d.FrameWidth(), tenth = Part( 102, d.Width() );
	const auto left = d.GetContourPart( 135, -135 );
	// The same side is measured along two directions, 0 and 20, so a hollow that opens at a slant
	// can differ in the two values.
	d.Add( { WhiteHillOf( left, 0, width ), WhiteHillOf( left, 20, width ) } );
	d.Add( { WhiteHillCountOf( left, 0, tenth ), BlackHillOf( left, 180, width ) } );
	// The stem is read only if the first hypothesis has some quality, since the bend of a badly
	// placed stem would mislead. A stem without a point of curvature gives an angle of 0, not
	// Undefined. Both calls must take the same arguments, so that the point found is the one
	// measured.
	if( h1.IsPresent() && d.Quality( V1 ) > Ratio( 102 ) ) {
		const auto stem = h1.Segment( 1 );
		d.Add( CFeature::Angle( stem->HasPointWithCurvature( line, true ) ? stem->MaxPointCurvature( line, true )
			: 0 ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, tenth ) );
}

static void NativePatternC8152( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The wide lead is tried for V2 alone. A wide lead of V1 is left to WeakConfidenceRules or to
	// the features.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 1 )->Top(), h2.Arc( 2 )->Top() ) / d.Height() : Undefined );
}

static void NativePatternC8153( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameWidth() ) );
	d.Add( SegmentBend( h2, 4 ) );
	d.Add( h2.IsPresent() ? h2.Segment( 4 )->Height() / h2.Arc( 1 )->Height() : Undefined );
}

static void NativePatternC8157( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The last three rules are those of NativePatternC8130, with WideLeadRules in place of the
	// majority lead.
	if( !( d.Guard() && WideLeadRules( d ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	AddDentsOfThreeSides( d );
}

// A const object at namespace scope is local to its file unless declared extern, so the word is
// needed for use from outside. Numbers 8128 to 8158 are listed without a gap. 8150 shares the
// function of 8148, so a change to it affects both, and the SameAs entries point to patterns under
// other numbers.
extern const CNativePatterns Patterns = {
	{ 8128, NativePatternC8128 }, { 8129, NativePatternC8129 }, { 8130, NativePatternC8130 },
	{ 8131, SameAs( 5410 ) }, { 8132, SameAs( 6175 ) }, { 8133, SameAs( 5410 ) },
	{ 8134, SameAs( 5404 ) }, { 8135, NativePatternC8135 }, { 8136, NativePatternC8136 },
	{ 8137, NativePatternC8137 }, { 8138, NativePatternC8138 }, { 8139, NativePatternC8139 },
	{ 8140, NativePatternC8140 }, { 8141, NativePatternC8141 }, { 8142, NativePatternC8142 },
	{ 8143, NativePatternC8143 }, { 8144, NativePatternC8144 }, { 8145, SameAs( 5881 ) },
	{ 8146, NativePatternC8146 }, { 8147, NativePatternC8147 }, { 8148, NativePatternC8148 },
	{ 8149, SameAs( 5410 ) }, { 8150, NativePatternC8148 }, { 8151, SameAs( 6243 ) },
	{ 8152, NativePatternC8152 }, { 8153, NativePatternC8153 }, { 8154, SameAs( 5494 ) },
	{ 8155, SameAs( 5404 ) }, { 8156, SameAs( 5410 ) }, { 8157, NativePatternC8157 },
	{ 8158, SameAs( 7711 ) } };

} // namespace Native::C8128_ArcsAndBowlsAgainstOthers
