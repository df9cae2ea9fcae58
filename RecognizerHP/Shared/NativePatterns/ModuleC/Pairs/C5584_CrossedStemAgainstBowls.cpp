// A stem crossed by a bar, all of straight strokes, against graphemes made of arcs. Their bowl or loop also makes its
// half of the character thicker.
#include "CrossedStem.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5584_CrossedStemAgainstBowls {

// Features go into the frame in a fixed order, and a false result from the guard or the confidence
// rules ends the pattern before the first one. The patterns below share this scheme. Stroke
// handles are taken at the top but read only behind a test of their hypothesis, and a measure that
// cannot be taken is entered as Undefined so that the later ones keep their places.
static void NativePatternC5584( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// Angles turn clockwise from the right, with 90 pointing down, so this stretch climbs the left
	// side from the lower left to the upper left. The upper point is sought in the top half only.
	const auto left = d.Tools()->GetContourPart( d.Extremum( 135 ), TopHalfExtremum( d, -150 ) );
	d.Add( WhiteHillOf( left, 90, d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? d.Turn( h1.Arc( 4 ), d.LineThickness(), false ) : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->LeftDimentionlessLinearity() : Undefined );
}

// The second grapheme: an arc (1) with an optional second one (2).
static void NativePatternC5585( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), slant = h1.Segment( 2 );
	const auto arc = h2.Arc( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const TDistance upperThickness = d.Tools()->ThicknessInRect( d.Frame().TopHalf() );
	const TDistance lowerThickness = d.Tools()->ThicknessInRect( d.Frame().BottomHalf() );
	// Then a loop at its end may have run together into a thick stroke.
	const bool endsUncurled = has2 && arc->Tangent().GetDest() == arc->Last();
	// The foot must be more than twice as thick as the top: with 4 above, 9 below passes and 8
	// does not. When the rule settles the pair, none of the features below are added.
	if( !d.Prefer( V2, endsUncurled && d.Quality( V2 ) > d.Quality( V1 ) && d.Vote() < 0
			&& lowerThickness > 2 * upperThickness ) )
	{
		return;
	}

	d.Add( !has2 || endsUncurled ? upperThickness / lowerThickness : Undefined );
	if( has1 && has2 ) {
		d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ), d.Black( h1, h2 ) } );
	} else {
		// With a single hypothesis its own remainder in the bottom half takes the place of the
		// comparison between the two. The third place stays undefined, so both branches add three
		// features.
		const CImageRect half = d.Rect().BottomHalf();
		d.Add( has1 || has2 ? blackRemainderInRect( has1 ? h1 : h2, half ) / d.Height() : Undefined );
		d.Add( has2 ? whiteLengthInRect( h2, half ) / d.Height() : Undefined );
		d.Add( Undefined );
	}
	// Positive when the stem ends below the start of the slant.
	d.Add( has1 ? LowerBy( stem->Last(), slant->First() ) / stem->Height() : Undefined );
	d.Add( FootShareOf( h1 ) );

	const TDistance line = d.LineThickness();
	const bool isOneArc = has2 && !h2.Arc( 2 ).IsPresent();
	d.Add( !has2 || isOneArc ? UpCrashOf( d.GetContourPart( 45, 135 ), line ) : Undefined );
	const auto top = d.GetContourPart( -130, -45 );
	d.Add( UpCrashOf( top, line ) );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	const auto bottomAndLeft = d.GetContourPart( 45, -130 );
	// The lower left is measured against a second grapheme only if that is a single arc drawn
	// wholly on black; a second arc or a white gap gives two undefined features.
	if( bottomAndLeft->IsDefined() && ( !has2 || ( isOneArc && arc->WhiteSegmentsLength() == 0 ) ) ) {
		const CReciprocal perLine( line );
		d.Add( { bottomAndLeft->ConvexityUpCrash() * perLine, bottomAndLeft->WhiteHillHeight( -90 ) * perLine } );
	} else {
		d.AddUndefined( 2 );
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( FirstArcTurn( d, h2, false ) );
	// Black left under the arc makes this positive: a character bottom at 100, an arc bottom at 80
	// and a height of 100 give 0.2.
	d.Add( isOneArc ? LowerBy( d.Rect().bottom, arc->Bottom() ) / d.Height() : Undefined );
	CCalligraphArc* const back = has2 ? arc->GetStartPart( arc->Extremum( 135 ) ) : nullptr;
	// The null pointer is never followed, because has2 is tested first. A single point or a closed
	// circle has no chord to measure the bend against, so both are left out.
	d.Add( has2 && back->IsDefined() && !back->HasOnlyOnePoint() && !back->IsCircle()
		? back->RightDimentionlessLinearity() - back->LeftDimentionlessLinearity() : Undefined );
}

// The second grapheme: a stem (1), a bowl (2) and an optional stroke (4).
static void NativePatternC5586( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto slant = h1.Segment( 2 ), bar = h1.Segment( 3 ), spur = h1.Segment( 5 ), extra = h1.Segment( 8 );
	const auto stem = h2.Segment( 1 ), stroke = h2.Segment( 4 );
	const auto bowl = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}

	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const TDistance height = d.Height();
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferences( d );
	d.AddDiffLevels();
	const bool hasExtra = has1 && extra.IsPresent();
	if( hasExtra ) {
		// That stroke is not counted as covered.
		const TDistance total = d.Tools()->GetVectorImage().TotalLength();
		// With a total of 200, a remainder of 20 and an extra stroke of 30, the share is 150 /
		// 200, or 0.75.
		d.Add( ( total - blackRemainderInRect( h1, d.Rect() ) - extra->Length() ) / total );
	} else {
		d.Add( d.CoveredOr0( h1 ) );
	}
	d.Add( d.CoveredOr0( h2 ) );
	if( has1 && has2 ) {
		AddBlackAndWhite( d, h1, h2 );
		d.Add( d.White( h2, h1 ) );
		d.Add( stroke.IsPresent() ? hasCommonPoints( slant, stroke ) : Undefined );
		d.Add( !hasCommonPoints( slant, bowl ) );
	} else {
		// Gaps take the places of the black, and the black those of the gaps.
		d.Add( { GapsOf( d, h2, height ), GapsOf( d, h1, height ), RestOf( d, h1, height ), RestOf( d, h2, height ) } );
		d.AddUndefined( 2 );
	}
	if( has1 ) {
		d.Add( ArmsBendOf( h1 ) );
		d.Add( bar->DistanceTo( slant->First() ) / height );
		d.Add( LowerBy( slant->First(), bar->Last() ) / height );
	} else {
		d.AddUndefined( 3 );
	}

	const TDistance line = d.LineThickness();
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( HasWhiteHill( top, 90, line ) ? top->WhiteHillHeight( 90 ) / d.FrameWidth() : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( 90, -135 ), -90, d.FrameHeight() ) );
	if( has2 && stroke.IsPresent() ) {
		d.Add( stroke->IsBareStart( 0 ) );
		d.Add( DistanceFromPointToLine( stroke->First(), CreateImageLine( stem->First(), stem->Last() ) ) / height );
		d.Add( stroke->Length() / height );
		// A flat bowl may have no height, so the divisor is kept at one pixel or more.
		d.Add( LowerBy( stroke->First(), bowl->Bottom() ) / max( Px( 1 ), bowl->Height() ) );
	} else {
		d.AddUndefined( 4 );
	}

	// Three answers are kept apart: the stroke is there, it is missing from a present hypothesis,
	// or there is no hypothesis to ask.
	d.Add( has1 ? hasExtra : Undefined );
	d.Add( hasExtra ? extra->Length() / slant->Length() : Undefined );
	const bool hasSpur = has1 && spur.IsPresent();
	d.Add( hasSpur ? DistanceBetweenPoints( slant->Last(), spur->First() ) / slant->Length() : Undefined );
	d.Add( hasSpur && has2 && spur->Length() > line ? LowerBy( bowl->Last(), spur->First() ) / line : Undefined );
	d.Add( hasSpur && has2 && !stroke.IsPresent() && LowerBy( bowl->Last(), spur->First() ) > 0
		? spur->Length() / d.Width() : Undefined );
	// This rule comes last, when the features are complete, so its result needs no test. hasExtra
	// already implies that the first hypothesis is present, which makes the two lengths readable.
	d.Prefer( V2, has2 && d.Quality( V2 ) > Ratio( 215 ) && d.Quality( V1 ) < Ratio( 71 ) && hasExtra
		&& extra->Length() > slant->Length() && d.Vote() >= -2 );
}

// A fifth above its bottom the character is no more than one stroke.
static bool HasThinFoot( const CDiffFrame& d )
{
	const auto edge = [&]( int x, TDirection direction ) {
		const CImageLine ray( GetMiddlePoint( d.Frame(), x, 819 ), direction );
		return d.Tools()->FindContourPixelFromWhiteToBlack( ray );
	};
	// One ray enters from the left edge of the frame and the other from the right edge, both at
	// the same height, so the two pixels are the outer sides of the foot.
	const CContourPixel left = edge( 0, 0 ), right = edge( 1024, 180 );
	// A ray that meets no black gives an undefined pixel, and the answer is then false. With a
	// line of 10 the foot must be narrower than 15, so 14 passes and 15 does not.
	return left.IsDefined() && right.IsDefined() && RighterBy( right, left ) < Part( 1536, d.LineThickness() );
}

// The second grapheme: two arcs (1, 2).
static void NativePatternC5587( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto slant = h1.Segment( 2 ), spur = h1.Segment( 5 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const bool hasSpur = has1 && spur.IsPresent();
	const TDistance line = d.LineThickness();
	d.Add( has1 ? hasSpur : Undefined );
	d.Add( has2 && !has1 ? blackRemainderInRect( h2, d.Rect().BottomHalf() ) / d.Height()
		: d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ) );
	d.Add( has1 ? d.Black( h1, h2 ) : GapsOf( d, h2, d.Height() ) );
	d.Add( d.White( h2, h1 ) );
	d.Add( ArmsBendOf( h1 ) );
	d.Add( has1 ? slant->Angle() : Undefined );
	d.Add( hasSpur ? spur->Angle() : Undefined );
	d.Add( !hasSpur ? UpCrashOf( d.GetContourPart( -60, 45 ), d.FrameWidth() ) : Undefined );
	d.Add( LeftDeviationOf( tools->GetContourPart( d.Extremum( 45 ), BottomHalfExtremum( d, 135 ) ), line ) );
	const TDistance upperThickness = tools->ThicknessInRect( d.Frame().TopHalf() );
	const TDistance lowerThickness = tools->ThicknessInRect( d.Frame().BottomHalf() );
	// With 10 above, 12 below is under the limit of about 1.3 times and gives Undefined, while 14
	// gives 0.71. A defined value therefore stays below about 0.77.
	d.Add( !has2 && lowerThickness > Part( 1331, upperThickness ) ? upperThickness / lowerThickness : Undefined );
	// The rules are tried in order and the first to return false skips the rest. The last two
	// mirror each other: each needs the backing of two weights, a quality above 0.3 and the
	// absence of the other hypothesis.
	if( !( d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 512 ) && !has2 && HasThinFoot( d ) && d.Vote() > 0 )
		&& d.Prefer( V2, d.IsBacked( V2, TwoWeights ) && d.Quality( V2 ) > Ratio( 307 ) && !has1 )
		&& d.Prefer( V1, d.IsBacked( V1, TwoWeights ) && d.Quality( V1 ) > Ratio( 307 ) && !has2 ) ) )
	{
		return;
	}

	d.AddQualities();
	AddWeightDifferencesVectorFirst( d );
	AddConfidencesContourLast( d );
	d.AddDiffLevels();
	AddCoveredOr0( d );
	// Both arcs are measured with the same arm of one line, so their turns can be compared.
	for( const int arc : { 1, 2 } ) {
		d.Add( has2 ? d.Turn( h2.Arc( arc ), line, true ) : Undefined );
	}
}

// A const object at namespace scope would be local to its file without extern. The pattern
// functions are static, so this table is the only way to reach them, and a new one must be entered
// here under its number.
extern const CNativePatterns Patterns = {
	{ 5584, NativePatternC5584 }, { 5585, NativePatternC5585 }, { 5586, NativePatternC5586 },
	{ 5587, NativePatternC5587 } };

} // namespace Native::C5584_CrossedStemAgainstBowls
