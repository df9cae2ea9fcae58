// Pairs whose first grapheme is an arc or two (1, 2), against letters with a tail, a bar or marks above them.
#include "TwoArcRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7408_ArcsAgainstTailsAndMarks {

// 14: how much lower the right foot is, the descent below the base line, the weights, the qualities, the confidences.
static void AddFeetAndWeights( CDiffFrame& d )
{
	// Each half supplies its own foot. Direction 120 leans more downward than leftward, so over
	// the whole image a right foot 100 farther right and 60 lower would win by about 2 (-50 + 52).
	// Dividing by the frame height makes the drop independent of the image size.
	d.Add( LowerBy( RightHalfExtremum( d, 80 ), LeftHalfExtremum( d, 120 ) ) / d.FrameHeight() );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	d.Add( d.StructDifferenceOfTwo() );
	AddWeightDifferencesVectorFirst( d );
	d.AddQualities();
	d.AddConfidences();
}

// 2: what the second hypothesis adds and the gaps of the first; without both, the first one's gaps and its rest.
static void AddSurplusOrFirstAlone( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Both branches append two values, so whatever a caller adds next keeps its position in the
	// feature list.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	} else {
		// This branch also runs when the first hypothesis is the absent one, so h1 goes to the
		// helpers untested and is not dereferenced here.
		d.Add( { GapsOf( d, h1, d.Height() ), RestOf( d, h1, d.Height() ) } );
	}
}

static void NativePatternC7408( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The && runs ConfidenceRules only after Guard has returned true, and a false from either ends
	// the pattern before the features below are added.
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// Directions are degrees with -90 at the top and 90 at the bottom. Parts are named clockwise
	// as seen on the page, so -90 to 90 is the right side from top to bottom.
	d.Add( WhiteHillCountOf( d.GetContourPart( -90, 90 ), 180, Part( 1536, d.LineThickness() ) ) );
}

static void NativePatternC7409( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The lead of V1 is tried before the weak confidence rules, which therefore see just the cases
	// that Lead has let through.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( d.White( h2, h1 ) );
	const auto body = OutermostContour( d, 90 );
	// The holes are counted only on a body that passes the height test. Otherwise the slot still
	// gets Undefined, which a model can tell from a count of zero.
	d.Add( IsTallerThan( d, body, 716 ) ? body->NumberOfLargeInside( d.LineThickness() ) : Undefined );
	// The shared stretch of the two arcs is sought only when the second hypothesis exists.
	// Otherwise the pointer is null, which the next statement tests before any use.
	const auto common = h2.IsPresent() ? commonPart( h2.Arc( 2 ), h2.Arc( 1 ) ) : nullptr;
	// The order of the tests matters: null first, then defined, then a length above zero. The
	// angle is taken from the first to the last point of the stretch, and a stretch of no length
	// has no direction.
	d.Add( common != nullptr && common->IsDefined() && common->TotalLength() > 0
		? SafeSegmentAngle( { common->First(), common->Last() } ) : Undefined );
}

static void NativePatternC7410( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	if( !d.Guard() ) {
		return;
	}
	// This call stands before the rules, so it has run even when they end the pattern. Moving it
	// below them would drop its values from those early returns.
	AddVoteAndContours( d, Px( 1 ) );
	if( !FirstLeadWeightsRules( d ) ) {
		return;
	}
	// The upper side is measured only on an image of exactly one contour. With several, the points
	// at -135 and -45 may belong to different contours.
	d.Add( tools->NumberOfContours( Px( 1 ) ) == 1
		? UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) : Undefined );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	AddCoveredOr0( d );
	AddSurplusOrFirstAlone( d );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	AddRecognisersWithoutDifferences( d );
	d.AddConfidenceDifferences();
}

static void NativePatternC7411( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only SoleAbove is named in the initialiser, so the other settings of the rules keep their
	// defaults.
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// One stretch of the right side serves two features: the count of hollows towards 180 and the
	// hill towards 0. Both ends are sought in the top half, so the lower part of the letter does
	// not decide where the stretch stops.
	const auto right = tools->GetContourPart( TopHalfExtremum( d, -30 ), TopHalfExtremum( d, 30 ) );
	d.Add( WhiteHillCountOf( right, 180, Px( 1 ) ) );
	d.Add( BlackHillOf( right, 0, d.LineThickness() ) );
	// This is the opposite side, climbing from the lower left to the upper left, with each end
	// taken from its own half.
	d.Add( UpCrashOf( tools->GetContourPart( BottomHalfExtremum( d, 135 ), TopHalfExtremum( d, -135 ) ),
		d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
}

static void NativePatternC7412( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The arcs are fetched before it is known whether the second hypothesis exists. Each
	// dereference below therefore sits behind a test of h2.IsPresent(), and new uses need the
	// same.
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}
	AddScores( d );
	// Without both hypotheses the two slots change meaning: this one holds the gaps of the first,
	// and the next one the rest of the second. AddSurplusOrFirstAlone differs in taking both of
	// its fallback values from the first.
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.Black( h1, h2 ) : GapsOf( d, h1, d.Height() ) );
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.White( h1, h2 ) : RestOf( d, h2, d.Height() ) );
	if( h2.IsPresent() ) {
		d.Add( second->IsBareStart( 0 ) );
		d.Add( first->IsBareStart( 0 ) );
		d.Add( RighterBy( second->First(), second->Extremum( 180 ) ) / second->Width() );
	} else {
		// The count must equal the number of Add calls in the branch above, or the features after
		// it would shift.
		d.AddUndefined( 3 );
	}
	// The upper left corner ends the left part and starts the upper one, so the two stretches meet
	// at one point. Changing the corner changes both.
	const CContourPixel corner = LeftHalfExtremum( d, -135 );
	const auto upper = tools->GetContourPart( corner, RightHalfExtremum( d, -45 ) );
	const auto left = tools->GetContourPart( d.Extremum( 135 ), corner );
	// Compares the width of the hollow with its mouth: 12 across with a neck of 4 gives 3, a
	// pocket that closes in. The hill is tested first because it supplies both numbers, and the
	// lower bound of Px( 1 ) keeps a closed neck from dividing by zero.
	d.Add( HasWhiteHill( upper, 90, Part( 409, d.FrameHeight() ) )
		? upper->WhiteHillWidth( 90 ) / max( SafeSegmentWidth( upper->WhiteHillNeck( 90 ) ), Px( 1 ) ) : Undefined );
	d.Add( left->IsDefined() ? left->LeftDeviation() / max( SafeRectHeight( left->Rect() ), Px( 1 ) ) : Undefined );
	d.Add( h2.IsPresent() ? DistanceBetweenPoints( second->First(), first->First() ) / d.LineThickness() : Undefined );
}

static void NativePatternC7413( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresCoverAndSurplus( d );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( LeftExcessOf( d.GetContourPart( -135, -60 ), d.LineThickness() ) );
}

// Against an arc (1) with a stroke (3) above it.
static void NativePatternC7414( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 2 );
	const auto mark = h2.Segment( 3 );
	if( !GuardVoteAndContours( d ) ) {
		return;
	}
	// The count waits for the guard but precedes the rules, because V1 may be preferred as the
	// sole candidate only on an image in one piece. Two of the features below use it as well.
	const bool isOnePiece = tools->NumberOfContours( Px( 2 ) ) == 1;
	// The chain stops at the first rule that returns false. The rule for V1 alone asks for one
	// piece, while the one for V2 rests on the weights only.
	if( !( d.Lead( 819, 614, Majority )
		&& d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && isOnePiece )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddRecognisersAndSurplus( d );
	AddSeparateContours( d, 90, -90 );
	const auto roof = tools->GetContourPart( TopHalfExtremum( d, 180 ), TopHalfExtremum( d, 0 ) );
	// The crash of the roof is taken only while its hollow towards 90 stays shallow. From Part(
	// 256, d.FrameHeight() ) upwards the slot is Undefined.
	d.Add( roof->IsDefined() && roof->WhiteHillHeight( 90 ) < Part( 256, d.FrameHeight() )
		? roof->ConvexityUpCrash() / d.LineThickness() : Undefined );
	d.Add( h2.IsPresent() && h2.Arc( 1 ).IsPresent() && isOnePiece
		? RighterBy( h2.Arc( 1 )->First(), mark->Last() ) / d.Width() : Undefined );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
	// Three outcomes are possible: the arc and the mark start from the same source point, they do
	// not, or the question is void. It is void when a hypothesis is absent or the arc crosses any
	// white.
	d.Add( h1.IsPresent() && h2.IsPresent() && arc->WhiteSegmentsLength() == 0
		? arc->SourcePointIndex() == mark->SourcePointIndex() : Undefined );
	d.Add( LengthOfSegment( h2, 3, d.LineThickness() ) );
	d.Add( isOnePiece ? SegmentAngle( h2, 3 ) : Undefined );
}

static void NativePatternC7415( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( h2.IsPresent() ? h2.Arc( 6 )->RightLinearity() / d.Height() : Undefined );
	// True when the lowest and the topmost points lie on one contour, so a detached mark above the
	// letter makes it false.
	d.Add( sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) );
	// Height over width here, the inverse of the ratio in C7410; the two are not interchangeable
	// as features.
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

static void NativePatternC7416( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// V1 needs more than its lead: its arc may not stray beyond one line thickness. The strictness
	// is read only after Leads has held. V2 gets by with the lead alone.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && h1.Arc( 1 )->MaxStrictness() <= d.LineThickness() )
		&& d.Lead( V2, 819, 614 )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// The left side, from bottom to top, and then the right side, from top to bottom, are both
	// tested for an excess to the left and both scaled by the frame height.
	d.Add( LeftExcessOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
	d.Add( LeftExcessOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
}

static void NativePatternC7417( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	// Compares the stroke thickness above and below the middle: 6 over 4 gives 1.5, and equal
	// halves give 1.
	d.Add( tools->ThicknessInRect( d.Frame().TopHalf() ) / tools->ThicknessInRect( d.Frame().BottomHalf() ) );
}

static void NativePatternC7418( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 3 ), second = h2.Arc( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( h2.IsPresent() && first.IsPresent() ? first->IsBareStart( 0 ) : Undefined );
	// Zero when the second arc ends at its lowest point; it grows as the end rises above that
	// point.
	d.Add( h2.IsPresent() ? LowerBy( second->Bottom(), second->Last() ) / d.Height() : Undefined );
	// These two values compare the arcs with each other or read the first one, so both arcs must
	// be present, not just the hypothesis that holds them.
	if( h2.IsPresent() && first.IsPresent() && second.IsPresent() ) {
		d.Add( LowerBy( first->First(), second->Last() ) / d.Height() );
		d.Add( LowerBy( first->First(), first->Top() ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7419( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !( GuardVoteAndContours( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersAndSurplus( d );
	d.Add( LeftExcessOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	// The four values describe the mark, ending with whether it starts on the first arc or apart
	// from it. Without the hypothesis four Undefined values hold their places.
	if( h2.IsPresent() ) {
		d.Add( mark->Width() / d.Width() );
		d.Add( LeftwardBend( mark ) );
		d.Add( TangentAngle( mark ) );
		d.Add( h2.Arc( 1 )->HasPoint( mark->First() ) );
	} else {
		d.AddUndefined( 4 );
	}
}

static void NativePatternC7420( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	// The comparisons need both hypotheses. AddGapsAndRests stands in for them when either one is
	// missing.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.White( h1, h2 ), d.Black( h2, h1 ), d.Black( h1, h2 ) } );
	} else {
		AddGapsAndRests( d );
	}
	d.Add( LeftDeviationOf( tools->GetContourPart( LeftHalfExtremum( d, 120 ), d.Extremum( -120 ) ),
		d.FrameHeight() ) );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( HasSegment( h2, 3 ) ? ClockwiseTurn( h2, 3, 1 ) : Undefined );
}

static void NativePatternC7421( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	AddSurplusOrFirstAlone( d );
	// C7421 and C7424 share this tail and differ in what they add before it, so a change in
	// AddFeetAndWeights reaches both.
	AddFeetAndWeights( d );
}

static void NativePatternC7423( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	// Taken once because it serves twice: as a feature of its own and as the condition for
	// measuring the upper side, which is Undefined unless there is exactly one contour.
	const int count = tools->NumberOfContours( Px( 2 ) );
	d.Add( d.White( h1, h2 ) );
	d.Add( count );
	d.Add( count == 1 ? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Vars().Segment( 0 )->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC7424( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// This Lead names no variant, whereas the one in C7421 is tied to V1.
	if( !( d.Guard() && d.Lead( 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	if( h1.IsPresent() && h2.IsPresent() ) {
		AddBlackAndWhite( d, h1, h2 );
	} else {
		AddGapsAndRests( d );
	}
	AddFeetAndWeights( d );
}

// Against a stem (1) and a bowl (2) with a bar (3).
static void NativePatternC7425( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The helper both opens the pattern and decides whether it goes on. The lower side, measured
	// from right to left, is the one feature added here.
	if( !OpenAgainstBarredStem( d ) ) {
		return;
	}
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
}

// Against two arcs with a stroke (4), which may be no more than the start of the second.
static void NativePatternC7426( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	const auto stroke = h2.Segment( 4 );
	// V1 is preferred early when it is good, V2 is poor, and the stroke of V2 is short and
	// contains the start of the second arc, so it adds little of its own. The presence of h2 is
	// tested before the stroke is touched. V2, at the end, must be the sole candidate and also
	// leave no black uncovered in the top half.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 358 ) && d.Quality( V2 ) < Ratio( 51 ) && h2.IsPresent()
			&& stroke->Length() < Part( 1587, d.LineThickness() ) && stroke->HasPoint( second->First() ) )
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous, 0 )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && blackRemainderInRect( h2, d.Rect().TopHalf() ) == 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	if( h2.IsPresent() ) {
		d.Add( first->Height() / d.Height() );
		d.Add( LowerBy( first->Top(), second->First() ) / d.LineThickness() );
		d.Add( stroke->Length() / d.LineThickness() );
		// Gives as a distance what the first rule asks as a yes or no: how far the stroke is from
		// the start of the second arc.
		d.Add( stroke->DistanceTo( second->First() ) / d.LineThickness() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( UpCrashOf( d.GetContourPart( 135, -120 ), d.LineThickness() ) );
}

// Against a stem (1) with a compound bowl (2).
static void NativePatternC7427( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto arc = h2.Compound( 2 ).Arc( 1 );
	// V2 wins by its lead only if its arc does not contain the source point of the stem. That
	// point is looked up after Leads has held, and the last rule is reached only if this one lets
	// the case through.
	if( !( GuardAndVote( d )
		&& d.Lead( V1, 819, 614, Majority )
		&& d.Lead( V1, 307, 409, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && !arc->ContainsPoint( stem->SourcePointIndex() ) )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	AddStandardWithoutLevels( d );
	if( h2.IsPresent() ) {
		const CImageRect bowl = h2.Compound( 2 )->ImageObjectPtr()->SafeRect(), line = stem->SafeRect();
		d.Add( LowerBy( line.bottom, bowl.bottom ) / d.Height() );
		// The right edge of the bowl is set against both edges of the stem. With a width of 100, a
		// bowl ending at 90 and a stem from 20 to 30, the two values are 0.7 and 0.6, and their
		// difference is the width of the stem.
		d.Add( RighterBy( bowl.right, line.left ) / d.Width() );
		d.Add( RighterBy( bowl.right, line.right ) / d.Width() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 170 ), d.FrameHeight() ) );
	// These two test the hypothesis again instead of joining the block above, because their places
	// in the list come after the two contour features.
	d.Add( h2.IsPresent() ? RighterBy( arc->First(), stem->First() ) / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( stem->Last(), arc->SafeRect().bottom ) / d.Height() : Undefined );
}

static void NativePatternC7428( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto body = h2.Arc( 1 ), mark = h2.Arc( 5 );
	if( !GuardVoteAndContours( d ) ) {
		return;
	}
	const bool isOnePiece = tools->NumberOfContours( Px( 2 ) ) == 1;
	if( !( d.Lead( 819, 614 )
		&& d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && isOnePiece )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresCoverAndSurplus( d );
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	// The extremes lying on different contours means that something above is detached from the
	// body.
	const bool areApart = !sameContours( top, bottom );
	d.Add( areApart );
	// With a single contour the ratio would compare it with itself, so it is taken only when the
	// two are apart and the upper one has some height.
	d.Add( areApart && tools->GetContour( top )->Height() != 0 ? ContourHeightsRatio( d, bottom, top ) : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
	d.Add( h1.IsPresent() && h1.Arc( 2 ).IsPresent() ? h1.Arc( 2 )->TotalStrictness() / d.LineThickness() : Undefined );
	if( h2.IsPresent() && isOnePiece ) {
		// The sign is turned against C7419, which adds the same bend as it is: 0.3 there would be
		// -0.3 here.
		d.Add( -LeftwardBend( mark ) );
		d.Add( body->Height() != 0 ? mark->Height() / body->Height() : Undefined );
		d.Add( hasCommonPoints( body, mark ) );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7429( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	const auto upper = d.GetContourPart( -135, -45 );
	// Whether the ends of the right side share a contour is recorded before the stretch between
	// them is measured, which helps to tell a smooth side from a broken one.
	d.Add( !sameContours( d.Extremum( -45 ), d.Extremum( 60 ) ) );
	d.Add( DownCrashOf( d.GetContourPart( -45, 60 ), d.LineThickness() ) );
	d.Add( WhiteHillOf( upper, 90, d.FrameHeight() ) );
	// Any hollow found with a limit of 0 is enough here. The neck is given in line thicknesses,
	// not against the width of the hollow as in C7412.
	d.Add( HasWhiteHill( upper, 90, 0 )
		? preciseDistance( upper->WhiteHillNeck( 90 ) ) / d.LineThickness() : Undefined );
	d.Add( h2.IsPresent() && h2.Arc( 2 ).IsPresent()
		? RighterBy( h2.Arc( 2 )->First(), h2.Arc( 1 )->First() ) / d.Width() : Undefined );
}

// How far a contour part bulges to the right less to the left, by its width.
static CFeature Tilt( CSingleContourPart* part )
{
	// Positive when the bulge to the right is the larger: 6 to the right and 2 to the left over a
	// width of 20 gives 0.2. An undefined part is accepted, and the lower bound of Px( 1 ) covers
	// a part with no width.
	return part->IsDefined() ? ( part->RightDeviation() - part->LeftDeviation() )
		/ max( SafeRectWidth( part->Rect() ), Px( 1 ) ) : Undefined;
}

// An arc against two arcs with dots (4, 5) above them.
static void NativePatternC7430( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), first = h2.Arc( 1 ), second = h2.Arc( 2 );
	const auto left = h2.Point( 4 ), right = h2.Point( 5 );
	const CImageRect rect = d.Rect();
	const auto isComplete = [&]( const CCompoundRef& h ) { return blackRemainderInRect( h, rect ) == 0; };
	const auto hasNoGaps = [&]( const CCompoundRef& h ) { return whiteLengthInRect( h, rect ) == 0; };
	if( !d.Guard() ) {
		return;
	}

	// Both qualities are read once and used again by the closing preference at the end of the
	// pattern.
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	const int count = tools->NumberOfContours( Px( 1 ) );
	// The vote and the contour count are added before the rules, so they are there even when a
	// rule ends the pattern.
	d.AddVote();
	d.Add( count );
	// V1 wins if V2 has no quality, or is very weak beside it: a ratio of 8 passes and exactly 7
	// does not. A q2 of zero satisfies the first half of the ||, so the division is not reached.
	// V2 must be good against a limited V1, cross no white and have both dots drawn. If the first
	// hypothesis exists, its arc must also be loose and run over much white.
	if( !( d.Prefer( V1, q1 >= Ratio( 153 ) && q2 == 0 && count == 1 && arc->TotalStrictness() == 0 )
		&& d.Prefer( V1, q1 >= Ratio( 307 ) && ( q2 < Ratio( 10 ) || qualitiesDiv( q1, q2 ) > CFixedNumber( 7 ) )
			&& isComplete( h1 ) && hasNoGaps( h1 ) )
		&& d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, q2 >= Ratio( 552 ) && q1 < Ratio( 317 )
			&& ( !h1.IsPresent() || ( arc->TotalStrictness() > Part( 163, d.Width() )
				&& whiteLengthInRect( h1, rect ) > Part( 378, d.Height() ) ) )
			&& hasNoGaps( h2 ) && left.IsPresent() && left->HasContour() && right.IsPresent() && right->HasContour() )
		&& d.Lead( V2, 819, 614 )
		&& d.Lead( 307, 153, Weights ) ) )
	{
		return;
	}
	// The holes are counted only once the rules above leave the case open. They bear on V2 alone,
	// which must be the sole candidate on a body without large holes; for V1 being the sole one is
	// enough.
	const int holes = OutermostContour( d, 80 )->NumberOfLargeInside( Px( 2 ) );
	if( !( d.Sole( V1, Weights ) && d.Prefer( V2, d.IsSole( V2, Weights ) && holes == 0 ) ) ) {
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), d.Black( h2, h1 ) } );
	} else {
		// The three slots now hold what each hypothesis shows by itself, each under its own
		// presence test. With the second one alone, only the last of them is defined.
		d.Add( h1.IsPresent() ? whiteLengthInRect( h1, rect ) / d.Height() : Undefined );
		d.Add( h1.IsPresent() ? blackRemainderInRect( h1, rect ) / d.Height() : Undefined );
		d.Add( h2.IsPresent() ? blackRemainderInRect( h2, rect ) / d.Height() : Undefined );
	}
	// One value per dot, the left before the right: the clearance between the dot and the top of
	// both arcs. With arcs from 40 to 90 and a dot ending at 30 it is 10 / 50, or 0.2; a dot that
	// reaches into the arcs gives a negative value.
	for( const auto& dot : { left, right } ) {
		if( h2.IsPresent() && dot.IsPresent() ) {
			const CImageRect arcs = RectUnion( second->Rect(), first->Rect() );
			d.Add( LowerBy( arcs.top, dot->Rect().bottom ) / SafeRectHeight( arcs ) );
		} else {
			d.AddUndefined( 1 );
		}
	}
	d.Add( h2.IsPresent() ? RighterBy( first->First(), second->First() ) / second->Width() : Undefined );
	d.Add( h2.IsPresent() ? RighterBy( second->First(), second->Left() ) / second->Width() : Undefined );
	d.Add( h1.IsPresent() ? arc->TotalStrictness() / d.Width() : Undefined );

	// Of each dot: how its upper side bulges, and which way its lower side leans.
	const auto extremum = [&]( const CImageRect& r, TDirection direction )
		{ return tools->ExtremumInRect( r, direction ); };
	if( h2.IsPresent() && left.IsPresent() ) {
		// A dot without a contour of its own has no raster to measure, so the expected rectangle
		// is searched instead. The points found there may belong to a neighbouring stroke.
		const bool isDrawn = left->HasContour();
		const CImageRect r = isDrawn ? left->RasterRect() : left->Rect();
		const auto upper = tools->GetContourPart( extremum( r, 180 ), extremum( r, 0 ) );
		d.Add( UpCrashOf( upper, d.LineThickness() ) );
		// For an undrawn dot the far end is sought in the left half of the rectangle, almost
		// straight down. The right dot mirrors this by moving its starting point into the right
		// half.
		d.Add( Tilt( tools->GetContourPart( extremum( r, 45 ),
			isDrawn ? extremum( r, 135 ) : extremum( r.LeftHalf(), 80 ) ) ) );
	} else {
		d.AddUndefined( 2 );
	}
	if( h2.IsPresent() && right.IsPresent() ) {
		const bool isDrawn = right->HasContour();
		const CImageRect r = isDrawn ? right->RasterRect() : right->Rect();
		// The ends lie lower than for the left dot, at 150 and 30 instead of 180 and 0, so the
		// stretch takes in more of the sides.
		const auto upper = tools->GetContourPart( extremum( r, 150 ), extremum( r, 30 ) );
		d.Add( UpCrashOf( upper, d.LineThickness() ) );
		d.Add( Tilt( tools->GetContourPart( isDrawn ? extremum( r, 45 ) : extremum( r.RightHalf(), 95 ),
			extremum( r, 135 ) ) ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h1.IsPresent() ? d.Turn( arc, d.LineThickness(), true ) : Undefined );

	// The one dot may be an end of the arc of the other hypothesis.
	if( h1.IsPresent() && h2.IsPresent() && q1 > Ratio( 512 ) && q1 > q2 && right.IsPresent() && !left.IsPresent() ) {
		const CImagePoint from = right->Extremum( 160 ), to = right->Extremum( 20 );
		const auto way = tools->GetShortestWay( from, to );
		// The dot must run wholly along the contour between its two ends, both ends must lie on
		// the arc of the first hypothesis, and that arc must fit closely and leave no black
		// uncovered. The stretch must also bend to the left and not at all to the right.
		d.Prefer( V1, way->IsDefined() && right->BlackSegmentsLength() == way->TotalLength()
			&& arc->HasPoint( from ) && arc->HasPoint( to ) && isComplete( h1 )
			&& arc->MaxStrictness() <= max( Part( 512, d.LineThickness() ), Px( 2 ) )
			&& way->LeftDimentionlessLinearity() > Ratio( 51 ) && way->RightDimentionlessLinearity() == 0 );
	}
}

// The functions above are static, so this table is how they are reached, and a pattern without an
// entry would not run. Number 7422 has no function of its own and is bound through SameAs( 5881 ).
// The extern is needed because a const at namespace scope is otherwise local to its source file.
extern const CNativePatterns Patterns = {
	{ 7408, NativePatternC7408 }, { 7409, NativePatternC7409 }, { 7410, NativePatternC7410 },
	{ 7411, NativePatternC7411 }, { 7412, NativePatternC7412 }, { 7413, NativePatternC7413 },
	{ 7414, NativePatternC7414 }, { 7415, NativePatternC7415 }, { 7416, NativePatternC7416 },
	{ 7417, NativePatternC7417 }, { 7418, NativePatternC7418 }, { 7419, NativePatternC7419 },
	{ 7420, NativePatternC7420 }, { 7421, NativePatternC7421 }, { 7422, SameAs( 5881 ) },
	{ 7423, NativePatternC7423 }, { 7424, NativePatternC7424 }, { 7425, NativePatternC7425 },
	{ 7426, NativePatternC7426 }, { 7427, NativePatternC7427 }, { 7428, NativePatternC7428 },
	{ 7429, NativePatternC7429 }, { 7430, NativePatternC7430 } };

} // namespace Native::C7408_ArcsAgainstTailsAndMarks
