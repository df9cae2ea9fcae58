// What the functions of diff patterns share beyond CDiffFrame: the usual sets of rules, runs of features, and measures
// of the hypotheses, of the outline and of the character's place in its line.
//
// The number before the comment of an Add... function is how many features it appends; they are named in their order.
// "By a length" is a truncated quotient, with "Division by zero". Arguments are computed even where the answer is
// undefined: one that may raise an error, such as the height of an element, belongs behind a test of its own.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

// ---- Rules ------------------------------------------------------------------------------------------------
// They answer whether the function goes on, and are joined by &&. Each is tried for V1, then for V2, before the next.

// d.Guard(); when that passes, d.AddVote().
bool GuardAndVote( CDiffFrame& );

// Where a set of rules differs from the usual one: VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ).
struct CRuleBounds {
	int Gap = 153;				// of the narrow lead
	int FirstGap = Gap;			// the same for V1 alone
	int SoleAbove = -1;			// as in d.Sole; 0 asks for an own quality above 0
};

// A clear lead, a narrow lead and the sole result, with these backings. None of them includes a guard.
//															Lead( 819, 614 )	Lead( 307, Gap )	Sole
bool WeightsRules( CDiffFrame&, CRuleBounds = {} );			// Unbacked			Weights				Weights
bool ConfidenceRules( CDiffFrame&, CRuleBounds = {} );		// Unbacked			Unanimous			Unanimous
bool VoteRules( CDiffFrame&, CRuleBounds = {} );			// Majority			Unanimous			Unanimous
bool VoteWeightsRules( CDiffFrame&, CRuleBounds = {} );		// Majority			Unanimous			Weights
bool TwoWeightsRules( CDiffFrame&, CRuleBounds = {} );		// Unbacked			TwoWeights			Weights
// The same without the clear lead.
bool WeakWeightsRules( CDiffFrame&, CRuleBounds = {} );		//					Weights				Weights
bool WeakConfidenceRules( CDiffFrame&, CRuleBounds = {} );	//					Unanimous			Unanimous
bool WeakMixedRules( CDiffFrame&, CRuleBounds = {} );		//					Unanimous			Weights

// d.Lead( V1, 819, 819, Majority ), d.Lead( V2, 819, 921, Majority ), d.Lead( V1, 307, 256, Unanimous ); no more.
bool WideLeadRules( CDiffFrame& );

// As d.Lead and d.Leads, but the quality and the gap need only reach their bounds: >= for both.
bool InclusiveLead( CDiffFrame&, int quality, int gap, TBacking = Unbacked );
bool ReachesLead( const CDiffFrame&, TVariant, int quality, int gap, TBacking = Unbacked );

// ---- The recognisers' scores ------------------------------------------------------------------------------
// Qualities, confidences, differences and levels are d.AddQualities (2), d.AddConfidences (6: raster, contour, vector),
// d.AddConfidenceDifferences (3: vector, raster, contour) and d.AddDiffLevels (2: raster, vector). All four in a row
// are d.AddRecognisers (13).

void AddConfidencesAndDifferences( CDiffFrame& );		// 9: confidences, differences
void AddScores( CDiffFrame& );							// 11: qualities, confidences, differences
void AddRecognisersWithoutDifferences( CDiffFrame& );	// 10: qualities, confidences, levels
void AddRecognisersWithoutQualities( CDiffFrame& );		// 11: confidences, differences, levels
// 12: qualities, confidences, d.StructDifference(), differences. 11 without both structural results: it is left out.
void AddScoresWithStructDifference( CDiffFrame& );

// Other orders and choices.
void AddConfidencesContourLast( CDiffFrame& );			// 6: raster, vector, contour, each of V1, then of V2
void AddConfidencesVectorFirst( CDiffFrame& );			// 6: vector, raster, contour, each of V1, then of V2
void AddVectorAndRasterDifferences( CDiffFrame& );		// 2: of the confidences, V1 less V2
void AddDiffLevelsVectorFirst( CDiffFrame& );			// 2: vector, raster
void AddWeightDifferences( CDiffFrame& );				// 3: d.Pair()->Diff...Weights() of raster, vector, contour
void AddWeightDifferencesVectorFirst( CDiffFrame& );	// 3: the same of vector, raster, contour

// Single ones.
CFeature QualityOrUndefined( const CDiffFrame&, TVariant );		// undefined without its structural result
CFeature RasterDiffLevel( const CDiffFrame& );					// undefined when it can't be calculated
CFeature VectorDiffLevel( const CDiffFrame& );					// likewise

// ---- How the hypotheses explain the image -----------------------------------------------------------------

// 2: d.CoveredOr0, or d.CoveredOrUndefined, of the hypotheses in slots 3 and 4, however many struct patterns there are.
void AddCoveredOr0( CDiffFrame& );
void AddCoveredOrUndefined( CDiffFrame& );
// The covered share of a less that of b; undefined unless both are present.
CFeature CoveredLead( const CDiffFrame&, const CCompoundRef& a, const CCompoundRef& b );

// 2: d.Black( a, b ), d.Black( b, a ).
void AddBlackBothWays( CDiffFrame&, const CCompoundRef& a, const CCompoundRef& b );
// 3: d.Black( a, b ), d.Black( b, a ), d.White( a, b ).
void AddBlackAndWhite( CDiffFrame&, const CCompoundRef& a, const CCompoundRef& b );
// 2: d.BlackOrRest( a, b, a, H ), d.BlackOrRest( b, a, b, H ), where H is d.Height().
void AddBlackOrOwnRest( CDiffFrame&, const CCompoundRef& a, const CCompoundRef& b );
// 2: d.BlackOrRest( a, b, b, H ), d.BlackOrRest( b, a, a, H ).
void AddBlackOrOtherRest( CDiffFrame&, const CCompoundRef& a, const CCompoundRef& b );
// 2: as the last, but by d.Width() when both are present.
void AddBlackByWidthOrOtherRest( CDiffFrame&, const CCompoundRef& a, const CCompoundRef& b );
// d.Black( a, b, rect, H ); when b alone is present, blackRemainderInRect( b, rect ) by H.
CFeature MissedInRect( const CDiffFrame&, const CCompoundRef& a, const CCompoundRef& b, CImageRect rect );

// Of one hypothesis; undefined when it is absent.
CFeature RestOf( const CDiffFrame&, const CCompoundRef&, TDistance );	// blackRemainderInRect( d.Rect() ) by a length
CFeature GapsOf( const CDiffFrame&, const CCompoundRef&, TDistance );	// whiteLengthInRect( d.Rect() ) by a length
CFeature FirstArcTurn( const CDiffFrame&, const CCompoundRef&, bool right );	// d.Turn( arc 1, LineThickness, right )

// ---- The outline ------------------------------------------------------------------------------------------

// The tools' ExtremumInRect of a half of the raster frame, d.Frame().
CContourPixel TopHalfExtremum( const CDiffFrame&, TDirection );
CContourPixel BottomHalfExtremum( const CDiffFrame&, TDirection );
CContourPixel LeftHalfExtremum( const CDiffFrame&, TDirection );
CContourPixel RightHalfExtremum( const CDiffFrame&, TDirection );

// A measure of a part of the outline by a length; undefined when the part is.
CFeature UpCrashOf( CSingleContourPart*, TDistance );					// ConvexityUpCrash(), the deepest one
CFeature DownCrashOf( CSingleContourPart*, TDistance );					// ConvexityDownCrash(), the deepest one
CFeature LeftDeviationOf( CSingleContourPart*, TDistance );
CFeature RightDeviationOf( CSingleContourPart*, TDistance );
CFeature LeftExcessOf( CSingleContourPart*, TDistance );				// LeftDeviation() less RightDeviation()
CFeature WhiteHillOf( CSingleContourPart*, TDirection, TDistance );		// WhiteHillHeight
CFeature BlackHillOf( CSingleContourPart*, TDirection, TDistance );		// BlackHillHeight
// NumberOfWhiteHills; undefined when the part is.
CFeature WhiteHillCountOf( CSingleContourPart*, TDirection, TDistance minHeight );
// The part is defined, and its WhiteHillHeight is strictly above that.
bool HasWhiteHill( CSingleContourPart*, TDirection, TDistance above );

// These test nothing: the part, and the hill, must be there.
CFixedNumber BulgeByLength( CSingleContourPart* );						// LeftDeviation() by its Length()
CFixedNumber WhiteHillWidthByNeck( CSingleContourPart*, TDirection );	// WhiteHillWidth by the length of WhiteHillNeck
// How much higher WhiteHillLocation is than the centre of the raster frame, by the frame's height.
CFixedNumber WhiteHillElevation( const CDiffFrame&, CSingleContourPart*, TDirection );

// ---- Contours ---------------------------------------------------------------------------------------------

// The one through d.Extremum( direction ).
CConnectedContour* OutermostContour( const CDiffFrame&, TDirection );
// UpCrashOf the contour's part from its extreme 120 to its extreme -120, by the contour's height.
CFeature LeftDentOf( const CDiffFrame&, CConnectedContour* );
// The height of the contour through a by that of the contour through b.
CFixedNumber ContourHeightsRatio( const CDiffFrame&, CContourPixel a, CContourPixel b );
// 2: whether d.Extremum( a ) and d.Extremum( b ) lie on different contours; if so their ContourHeightsRatio, else
// undefined.
void AddSeparateContours( CDiffFrame&, TDirection a, TDirection b );

// ---- The character in its line ----------------------------------------------------------------------------

TDistance SmallLetterHeight( const CDiffFrame& );
TDistance AboveBaseLine( const CDiffFrame&, CY );		// AbsoluteBaseLine() less y
TDistance BelowBaseLine( const CDiffFrame&, CY );		// y less AbsoluteBaseLine()
CFixedNumber HeightInLetters( const CDiffFrame& );		// d.FrameHeight() by SmallLetterHeight
CFixedNumber LiftInLetters( const CDiffFrame& );		// AboveBaseLine of d.Frame().bottom by SmallLetterHeight
