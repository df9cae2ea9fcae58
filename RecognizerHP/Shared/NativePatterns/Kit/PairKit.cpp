/*
 * These helpers are the shared steps from which functions that compare two variants, V1 and V2,
 * are put together around one CDiffFrame. The rule functions pass control by their result: joined
 * by &&, they stop at the first false, so a later rule is tried only while the earlier ones let
 * the function go on. The Add... functions append features to the frame, and the order of their
 * calls is the order of the features. The remaining helpers compute a single value or find a pixel
 * or contour, and append nothing. Many of them test for presence first and answer Undefined, while
 * others leave that test to the caller.
 */
#include <NativePatterns/Kit/PairKit.h>

// ---- Rules

bool GuardAndVote( CDiffFrame& d )
{
	// A failed guard returns before the vote is appended, so the caller must leave as well and not
	// add features of its own.
	if( !d.Guard() ) {
		return false;
	}
	d.AddVote();
	return true;
}

// The common tail of the rule sets. FirstGap serves V1 alone and takes its default from Gap: {
// .Gap = 200 } gives 200 for both variants, while { .FirstGap = 256 } gives 256 for V1 and leaves
// 153 for V2.
static bool WeakRules( CDiffFrame& d, CRuleBounds bounds, TBacking ofLead, TBacking ofSole )
{
	return d.Lead( V1, 307, bounds.FirstGap, ofLead ) && d.Lead( V2, 307, bounds.Gap, ofLead )
		&& d.Sole( ofSole, bounds.SoleAbove );
}

bool WeightsRules( CDiffFrame& d, CRuleBounds bounds )
{
	// The clear lead stands first because it asks for no backing; the narrower lead is tried only
	// when this one has not ended the matter.
	return d.Lead( 819, 614 ) && WeakWeightsRules( d, bounds );
}

bool ConfidenceRules( CDiffFrame& d, CRuleBounds bounds )
{
	return d.Lead( 819, 614 ) && WeakConfidenceRules( d, bounds );
}

bool VoteRules( CDiffFrame& d, CRuleBounds bounds )
{
	return d.Lead( 819, 614, Majority ) && WeakConfidenceRules( d, bounds );
}

bool VoteWeightsRules( CDiffFrame& d, CRuleBounds bounds )
{
	return d.Lead( 819, 614, Majority ) && WeakMixedRules( d, bounds );
}

bool TwoWeightsRules( CDiffFrame& d, CRuleBounds bounds )
{
	// WeakRules is called directly, as none of the Weak... wrappers pairs TwoWeights for the lead
	// with Weights for the sole result.
	return d.Lead( 819, 614 ) && WeakRules( d, bounds, TwoWeights, Weights );
}

bool WeakWeightsRules( CDiffFrame& d, CRuleBounds bounds )
{
	return WeakRules( d, bounds, Weights, Weights );
}

bool WeakConfidenceRules( CDiffFrame& d, CRuleBounds bounds )
{
	return WeakRules( d, bounds, Unanimous, Unanimous );
}

bool WeakMixedRules( CDiffFrame& d, CRuleBounds bounds )
{
	return WeakRules( d, bounds, Unanimous, Weights );
}

bool WideLeadRules( CDiffFrame& d )
{
	// The variants are not treated alike: a gap between the bounds 819 and 921 can be enough for
	// V1 but not for V2, and the last, lower lead is tried for V1 only. Swapping the variants
	// therefore changes the outcome.
	return d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority ) && d.Lead( V1, 307, 256, Unanimous );
}

bool InclusiveLead( CDiffFrame& d, int quality, int gap, TBacking backing )
{
	// ReachesLead is worked out before Prefer acts on its answer, and V2 is examined only if
	// Prefer lets the function go on after V1.
	return d.Prefer( V1, ReachesLead( d, V1, quality, gap, backing ) )
		&& d.Prefer( V2, ReachesLead( d, V2, quality, gap, backing ) );
}

bool ReachesLead( const CDiffFrame& d, TVariant v, int quality, int gap, TBacking backing )
{
	// HaveStruct must come first: it keeps the quality and the gap from being asked for without
	// both structural results. With 819 and 614, a quality of exactly Ratio( 819 ) and a gap of
	// exactly Ratio( 614 ) pass.
	return d.HaveStruct() && d.Quality( v ) >= Ratio( quality ) && d.Gap( v ) >= Ratio( gap )
		&& d.IsBacked( v, backing );
}

// ---- The recognisers' scores

void AddConfidencesAndDifferences( CDiffFrame& d )
{
	d.AddConfidences();
	d.AddConfidenceDifferences();
}

void AddScores( CDiffFrame& d )
{
	d.AddQualities();
	AddConfidencesAndDifferences( d );
}

void AddRecognisersWithoutDifferences( CDiffFrame& d )
{
	d.AddQualities();
	d.AddConfidences();
	d.AddDiffLevels();
}

void AddRecognisersWithoutQualities( CDiffFrame& d )
{
	AddConfidencesAndDifferences( d );
	d.AddDiffLevels();
}

void AddScoresWithStructDifference( CDiffFrame& d )
{
	d.AddQualities();
	d.AddConfidences();
	// This feature is left out, not set to undefined, so the later ones move. After 2 qualities
	// and 6 confidences it is the ninth, and the differences are the tenth to twelfth; without it
	// they are the ninth to eleventh.
	if( d.HaveStruct() ) {
		d.Add( d.StructDifference() );
	}
	d.AddConfidenceDifferences();
}

void AddConfidencesContourLast( CDiffFrame& d )
{
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ), d.Contour( V1 ), d.Contour( V2 ) } );
}

void AddConfidencesVectorFirst( CDiffFrame& d )
{
	d.Add( { d.Vector( V1 ), d.Vector( V2 ), d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ) } );
}

void AddVectorAndRasterDifferences( CDiffFrame& d )
{
	d.Add( { d.Vector( V1 ) - d.Vector( V2 ), d.Raster( V1 ) - d.Raster( V2 ) } );
}

void AddDiffLevelsVectorFirst( CDiffFrame& d )
{
	d.Add( VectorDiffLevel( d ) );
	d.Add( RasterDiffLevel( d ) );
}

void AddWeightDifferences( CDiffFrame& d )
{
	// Raster comes before vector here, unlike in d.AddConfidenceDifferences; the VectorFirst
	// variant is the one that matches that order.
	d.Add( { d.Pair()->DiffRasterWeights(), d.Pair()->DiffVectorWeights(), d.Pair()->DiffContourWeights() } );
}

void AddWeightDifferencesVectorFirst( CDiffFrame& d )
{
	d.Add( { d.Pair()->DiffVectorWeights(), d.Pair()->DiffRasterWeights(), d.Pair()->DiffContourWeights() } );
}

CFeature QualityOrUndefined( const CDiffFrame& d, TVariant v )
{
	// Only the result of v itself is tested, so one variant can have a quality here while the
	// other has none.
	return d.HasStruct( v ) ? d.Quality( v ) : Undefined;
}

CFeature RasterDiffLevel( const CDiffFrame& d )
{
	// The level is asked for only after the pair confirms that it can be calculated.
	return d.Pair()->CanCalculateRasterRecognizerDiffLevel() ? d.Pair()->RasterRecognizerDiffLevel() : Undefined;
}

CFeature VectorDiffLevel( const CDiffFrame& d )
{
	return d.Pair()->CanCalculateVectorRecognizerDiffLevel() ? d.Pair()->VectorRecognizerDiffLevel() : Undefined;
}

// ---- How the hypotheses explain the image

void AddCoveredOr0( CDiffFrame& d )
{
	d.Add( { d.CoveredOr0( d.Hypothesis( 3 ) ), d.CoveredOr0( d.Hypothesis( 4 ) ) } );
}

void AddCoveredOrUndefined( CDiffFrame& d )
{
	d.Add( { d.CoveredOrUndefined( d.Hypothesis( 3 ) ), d.CoveredOrUndefined( d.Hypothesis( 4 ) ) } );
}

CFeature CoveredLead( const CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	// Both must be present, so that a lead is never measured against a hypothesis that isn't
	// there.
	return a.IsPresent() && b.IsPresent() ? d.CoveredOr0( a ) - d.CoveredOr0( b ) : Undefined;
}

void AddBlackBothWays( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	d.Add( { d.Black( a, b ), d.Black( b, a ) } );
}

void AddBlackAndWhite( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	d.Add( { d.Black( a, b ), d.Black( b, a ), d.White( a, b ) } );
}

void AddBlackOrOwnRest( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	d.Add( { d.BlackOrRest( a, b, a, d.Height() ), d.BlackOrRest( b, a, b, d.Height() ) } );
}

void AddBlackOrOtherRest( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	d.Add( { d.BlackOrRest( a, b, b, d.Height() ), d.BlackOrRest( b, a, a, d.Height() ) } );
}

void AddBlackByWidthOrOtherRest( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	// BlackOrRest takes a single length for either outcome, so the choice is made beforehand by
	// the same presence test, and both features share it.
	const TDistance length = a.IsPresent() && b.IsPresent() ? d.Width() : d.Height();
	d.Add( { d.BlackOrRest( a, b, b, length ), d.BlackOrRest( b, a, a, length ) } );
}

CFeature MissedInRect( const CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b, CImageRect rect )
{
	// Only b standing alone is handled here. The other cases, a alone and neither included, are
	// left to d.Black.
	if( !a.IsPresent() && b.IsPresent() ) {
		return blackRemainderInRect( b, rect ) / d.Height();
	}
	return d.Black( a, b, rect, d.Height() );
}

CFeature RestOf( const CDiffFrame& d, const CCompoundRef& hypothesis, TDistance length )
{
	// The division happens only for a present hypothesis, so a zero length does no harm when it is
	// absent.
	return hypothesis.IsPresent() ? blackRemainderInRect( hypothesis, d.Rect() ) / length : Undefined;
}

CFeature GapsOf( const CDiffFrame& d, const CCompoundRef& hypothesis, TDistance length )
{
	return hypothesis.IsPresent() ? whiteLengthInRect( hypothesis, d.Rect() ) / length : Undefined;
}

CFeature FirstArcTurn( const CDiffFrame& d, const CCompoundRef& hypothesis, bool right )
{
	return hypothesis.IsPresent() ? d.Turn( hypothesis.Arc( 1 ), d.LineThickness(), right ) : Undefined;
}

// ---- The outline

CContourPixel TopHalfExtremum( const CDiffFrame& d, TDirection direction )
{
	return d.Tools()->ExtremumInRect( d.Frame().TopHalf(), direction );
}

CContourPixel BottomHalfExtremum( const CDiffFrame& d, TDirection direction )
{
	return d.Tools()->ExtremumInRect( d.Frame().BottomHalf(), direction );
}

CContourPixel LeftHalfExtremum( const CDiffFrame& d, TDirection direction )
{
	return d.Tools()->ExtremumInRect( d.Frame().LeftHalf(), direction );
}

CContourPixel RightHalfExtremum( const CDiffFrame& d, TDirection direction )
{
	return d.Tools()->ExtremumInRect( d.Frame().RightHalf(), direction );
}

CFeature UpCrashOf( CSingleContourPart* part, TDistance length )
{
	// The part is asked whether it is defined, so the pointer itself must not be null; this holds
	// for all the measures of a part below.
	return part->IsDefined() ? part->ConvexityUpCrash() / length : Undefined;
}

CFeature DownCrashOf( CSingleContourPart* part, TDistance length )
{
	return part->IsDefined() ? part->ConvexityDownCrash() / length : Undefined;
}

CFeature LeftDeviationOf( CSingleContourPart* part, TDistance length )
{
	return part->IsDefined() ? part->LeftDeviation() / length : Undefined;
}

CFeature RightDeviationOf( CSingleContourPart* part, TDistance length )
{
	return part->IsDefined() ? part->RightDeviation() / length : Undefined;
}

CFeature LeftExcessOf( CSingleContourPart* part, TDistance length )
{
	// Subtracting before dividing truncates once, not twice. The result is negative when the right
	// deviation is the larger.
	return part->IsDefined() ? ( part->LeftDeviation() - part->RightDeviation() ) / length : Undefined;
}

CFeature WhiteHillOf( CSingleContourPart* part, TDirection direction, TDistance length )
{
	return part->IsDefined() ? part->WhiteHillHeight( direction ) / length : Undefined;
}

CFeature BlackHillOf( CSingleContourPart* part, TDirection direction, TDistance length )
{
	return part->IsDefined() ? part->BlackHillHeight( direction ) / length : Undefined;
}

CFeature WhiteHillCountOf( CSingleContourPart* part, TDirection direction, TDistance minHeight )
{
	// The count is not scaled: minHeight is a threshold for the hills and not a divisor.
	return part->IsDefined() ? part->NumberOfWhiteHills( direction, minHeight ) : Undefined;
}

bool HasWhiteHill( CSingleContourPart* part, TDirection direction, TDistance above )
{
	// An undefined part gives plain false, so the answer can be used directly as a condition. A
	// hill of exactly the given height doesn't count.
	return part->IsDefined() && part->WhiteHillHeight( direction ) > above;
}

CFixedNumber BulgeByLength( CSingleContourPart* part )
{
	return part->LeftDeviation() / part->Length();
}

CFixedNumber WhiteHillWidthByNeck( CSingleContourPart* part, TDirection direction )
{
	// The neck is turned into a length first, and as the divisor it must not be zero.
	return part->WhiteHillWidth( direction ) / preciseDistance( part->WhiteHillNeck( direction ) );
}

CFixedNumber WhiteHillElevation( const CDiffFrame& d, CSingleContourPart* part, TDirection direction )
{
	// Positive when the hill lies above the centre, negative when below; a hill at the top edge of
	// the frame gives about one half.
	return HigherBy( part->WhiteHillLocation( direction ), SafeRectCenter( d.Frame() ) ) / d.FrameHeight();
}

// ---- Contours

CConnectedContour* OutermostContour( const CDiffFrame& d, TDirection direction )
{
	return d.Tools()->GetContour( d.Extremum( direction ) );
}

CFeature LeftDentOf( const CDiffFrame& d, CConnectedContour* contour )
{
	const auto left = d.Tools()->GetContourPart( contour->Extremum( 120 ), contour->Extremum( -120 ) );
	// The contour's height is computed even if the part turns out undefined, so the contour must
	// exist in either case.
	return UpCrashOf( left, contour->Height() );
}

CFixedNumber ContourHeightsRatio( const CDiffFrame& d, CContourPixel a, CContourPixel b )
{
	return d.Tools()->GetContour( a )->Height() / d.Tools()->GetContour( b )->Height();
}

void AddSeparateContours( CDiffFrame& d, TDirection a, TDirection b )
{
	const CContourPixel first = d.Extremum( a ), second = d.Extremum( b );
	const bool areApart = !sameContours( first, second );
	d.Add( areApart );
	// A contour compared with itself would give 1, just as two separate contours of equal height
	// do; undefined keeps these cases apart. Two features are appended either way.
	d.Add( areApart ? ContourHeightsRatio( d, first, second ) : Undefined );
}

// ---- The character in its line

TDistance SmallLetterHeight( const CDiffFrame& d )
{
	return d.Tools()->GetImagesHolder().GetMetrImage().SmallLetterHeight();
}

TDistance AboveBaseLine( const CDiffFrame& d, CY y )
{
	// Vertical coordinates grow downwards: with the base line at 100, a y of 80 gives 20, and a y
	// of 110 gives -10.
	return HigherBy( y, d.Tools()->GetImagesHolder().GetMetrImage().AbsoluteBaseLine() );
}

TDistance BelowBaseLine( const CDiffFrame& d, CY y )
{
	return -AboveBaseLine( d, y );
}

CFixedNumber HeightInLetters( const CDiffFrame& d )
{
	// A frame 30 high among small letters of 20 gives 1.5. The small letter height must not be
	// zero, here and in LiftInLetters.
	return d.FrameHeight() / SmallLetterHeight( d );
}

CFixedNumber LiftInLetters( const CDiffFrame& d )
{
	// Negative for a character that descends below the line: a bottom at 110, a base line at 100
	// and small letters of 20 give -0.5.
	return AboveBaseLine( d, d.Frame().bottom ) / SmallLetterHeight( d );
}
