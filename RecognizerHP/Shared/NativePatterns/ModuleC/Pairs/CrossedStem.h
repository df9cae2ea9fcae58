// The pairs whose first grapheme is a stem crossed by a bar, with a slant that comes down to the bar's left end.
// All are segments: 1 the stem, 2 the slant, 3 the bar; 5, a spur at the corner of slant and bar, and 8 are optional.
// Measures of its hypothesis are undefined when it is absent.
#pragma once
#include "RecurringRuns.h"

namespace Native {

// ---- Rules

// A clear lead, or a narrow one that need only reach its bounds.
inline bool InclusiveRules( CDiffFrame& d, TBacking backing )
{
	return d.Lead( 819, 614 ) && InclusiveLead( d, 307, 204, backing );
}

// The guard; when it passes, the first three features are the confidence products and the vote.
inline bool GuardProductsAndVote( CDiffFrame& d )
{
	if( !d.Guard() ) {
		return false;
	}
	d.AddConfidenceProducts();
	d.AddVote();
	return true;
}

// The hypothesis must be present.
inline bool HasStraightStem( const CCompoundRef& h )
{
	return LinearitySum( h.Segment( 1 ) ) < Ratio( 102 );
}

// The clear and the narrow lead of WeightsRules; those of the first variant need a straight stem.
inline bool StraightStemLeads( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	return d.Prefer( V1, d.Leads( V1, 819, 614 ) && HasStraightStem( h1 ) ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && HasStraightStem( h1 ) ) && d.Lead( V2, 307, 153, Weights );
}

// The hypothesis leaves no black over and jumps no gap.
inline bool FitsExactly( const CDiffFrame& d, const CCompoundRef& h )
{
	return blackRemainderInRect( h, d.Rect() ) == 0 && whiteLengthInRect( h, d.Rect() ) == 0;
}

// Only the crossed stem was found; it fits exactly, and its bar is straight.
inline bool IsSoleExactFit( const CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	return d.IsSole( V1, Unbacked, 307 ) && FitsExactly( d, h1 ) && LinearitySum( h1.Segment( 3 ) ) < Ratio( 153 );
}

// A narrow lead of the crossed stem, which fits exactly and has all recognisers for it.
inline bool LeadsWithExactFit( const CDiffFrame& d )
{
	return d.Leads( V1, 307, 153 ) && FitsExactly( d, d.Hypothesis( 3 ) ) && d.Vote() == 3;
}

// Those two, with the clear lead of either variant between them.
inline bool ExactFitRules( CDiffFrame& d )
{
	return d.Prefer( V1, IsSoleExactFit( d ) ) && d.Lead( 819, 614 ) && d.Prefer( V1, LeadsWithExactFit( d ) );
}

// ---- The hypothesis

inline CFeature StemBendOf( const CCompoundRef& h )
{
	return h.IsPresent() ? LinearitySum( h.Segment( 1 ) ) : Undefined;
}

// How far slant and bar together bulge to the right of their course.
inline CFeature ArmsBendOf( const CCompoundRef& h )
{
	return h.IsPresent()
		? h.Segment( 3 )->RightDimentionlessLinearity() + h.Segment( 2 )->RightDimentionlessLinearity() : Undefined;
}

// The turn from the slant to the bar.
inline CFeature CornerOf( const CCompoundRef& h )
{
	return h.IsPresent()
		? CFeature::Angle( AngleClockWise( h.Segment( 2 )->Angle(), h.Segment( 3 )->Angle() ) ) : Undefined;
}

// The turn of the way from the stem's top through the slant's end to the stem's foot, taken backwards.
inline CFeature ApexOf( const CCompoundRef& h )
{
	const auto stem = h.Segment( 1 ), slant = h.Segment( 2 );
	if( !h.IsPresent() || stem->SourcePointIndex() == slant->DestPointIndex()
		|| stem->DestPointIndex() == slant->DestPointIndex() )
	{
		return Undefined;
	}
	const TDirection there = SafeSegmentAngle( { stem->First(), slant->Last() } );
	const TDirection back = SafeSegmentAngle( { slant->Last(), stem->Last() } );
	return CFeature::Angle( AngleClockWise( back, there ) );
}

// How far the stem reaches below the slant. The hypothesis must be present.
inline TDistance FootLength( const CCompoundRef& h )
{
	return LowerBy( h.Segment( 1 )->Last(), h.Segment( 2 )->Last() );
}

// That by the stem's height.
inline CFeature FootShareOf( const CCompoundRef& h )
{
	return h.IsPresent() ? FootLength( h ) / h.Segment( 1 )->Height() : Undefined;
}

// 3: its corner, the direction of its stem, and its apex.
inline void AddSkeletonAngles( CDiffFrame& d, const CCompoundRef& h )
{
	d.Add( CornerOf( h ) );
	d.Add( h.IsPresent() ? h.Segment( 1 )->Angle() : Undefined );
	d.Add( ApexOf( h ) );
}

// 3: how far apart in height stem and bar start, and how the one that starts more than a line higher bends.
inline void AddStemAndBarStarts( CDiffFrame& d, const CCompoundRef& h )
{
	if( !h.IsPresent() ) {
		d.AddUndefined( 3 );
		return;
	}
	const auto stem = h.Segment( 1 ), bar = h.Segment( 3 );
	const TDistance drop = LowerBy( stem->First(), bar->First() );
	d.Add( abs( drop ) / d.Height() );
	d.Add( drop > d.LineThickness() ? bar->RightDimentionlessLinearity() : Undefined );
	d.Add( -drop > d.LineThickness() ? stem->RightDimentionlessLinearity() : Undefined );
}

// 3, of the other grapheme: whether its stem (1) has a hook (3), how the stem bends, and its direction if it has none.
inline void AddHookedStem( CDiffFrame& d, const CCompoundRef& h )
{
	if( !h.IsPresent() ) {
		d.AddUndefined( 3 );
		return;
	}
	const bool hasHook = h.Arc( 3 ).IsPresent();
	d.Add( hasHook );
	d.Add( h.Segment( 1 )->RightDimentionlessLinearity() );
	d.Add( !hasHook ? h.Segment( 1 )->Angle() : Undefined );
}

// ---- The image

// The direction from one pixel to another; undefined when they are the same.
inline CFeature DirectionBetween( CContourPixel from, CContourPixel to )
{
	return from == to ? Undefined
		: SafeSegmentAngle( { ContourPixelToImagePoint( from ), ContourPixelToImagePoint( to ) } );
}

// 2: the height of the white between the lowest places of the left and the right half, and how far below the top of the
// frame it ends; both by the frame's height.
inline void AddBottomHollow( CDiffFrame& d )
{
	const auto bottom = d.Tools()->GetContourPart( RightHalfExtremum( d, 80 ), LeftHalfExtremum( d, 120 ) );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	const CContourPixel peak = bottom->IsDefined() ? bottom->WhiteHillLocation( -90 ) : CContourPixel();
	d.Add( peak.IsDefined() ? LowerBy( peak, d.Frame().top ) / d.FrameHeight() : Undefined );
}

// ---- Runs of features

// 11: the weight differences (vector, raster, contour), the qualities and the confidences.
inline void AddWeightsAndScores( CDiffFrame& d )
{
	AddWeightDifferencesVectorFirst( d );
	d.AddQualities();
	d.AddConfidences();
}

// 20: the recognisers, how the hypotheses explain the image, and whether its top and bottom are separate contours.
inline void AddAgainstMarkedLetter( CDiffFrame& d )
{
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddSeparateContours( d, 100, -100 );
}

// 28: against a stem (1) with a cup (2) and an optional hook (3). The bend of the first stem stands twice.
inline void AddAgainstStemWithCup( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto cup = h2.Arc( 2 );
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const CFeature stemBend = has1 ? stem->LeftDimentionlessLinearity() : Undefined;
	d.Add( stemBend );
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOr0( d );
	AddWeightsAndScores( d );
	d.AddDiffLevels();
	d.Add( has2 ? d.Turn( cup, d.LineThickness(), false ) : Undefined );
	d.Add( has1 ? LinearitySum( h1.Segment( 3 ) ) : Undefined );
	d.Add( stemBend );
	AddSkeletonAngles( d, h1 );
	d.Add( has2 ? cup->RightDimentionlessLinearity() : Undefined );
	AddHookedStem( d, h2 );
}

} // namespace Native
