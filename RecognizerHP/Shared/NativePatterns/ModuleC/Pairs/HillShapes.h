// For functions of pairs: extremes in the halves of the raster frame, the shape and the place of a white hill in a side
// of the outline, and the runs of features that go with them.
#pragma once
#include "OutlineAndLineFeatures.h"
#include "RecogniserRuns.h"

inline namespace HillShapes {

// ---- The outline

// The extreme contour pixel of the upper, or the lower half of the raster frame.
inline CContourPixel UpperExtremum( const CDiffFrame& d, TDirection direction )
	{ return d.Tools()->ExtremumInRect( d.Frame().TopHalf(), direction ); }
inline CContourPixel LowerExtremum( const CDiffFrame& d, TDirection direction )
	{ return d.Tools()->ExtremumInRect( d.Frame().BottomHalf(), direction ); }

inline bool HasWhiteHill( CSingleContourPart* side, TDirection direction, TDistance above )
	{ return side->IsDefined() && side->WhiteHillHeight( direction ) > above; }
// Of a white hill that is there: its width by its neck, and how far it lies above the middle of the frame.
inline CFixedNumber HillWidthByNeck( CSingleContourPart* side, TDirection direction )
	{ return side->WhiteHillWidth( direction ) / preciseDistance( side->WhiteHillNeck( direction ) ); }
inline CFixedNumber HillElevation( const CDiffFrame& d, CSingleContourPart* side, TDirection direction )
	{ return HigherBy( side->WhiteHillLocation( direction ), SafeRectCenter( d.Frame() ) ) / d.FrameHeight(); }

// ---- Runs of features

// 2, for the hypotheses in slots 3 and 4.
inline void AddCoveredOrUndefined( CDiffFrame& d )
	{ d.Add( { d.CoveredOrUndefined( d.Hypothesis( 3 ) ), d.CoveredOrUndefined( d.Hypothesis( 4 ) ) } ); }

// 8: the confidences and their differences, but not that of the contour recogniser.
inline void AddEightConfidences( CDiffFrame& d )
{
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
}

} // namespace HillShapes
