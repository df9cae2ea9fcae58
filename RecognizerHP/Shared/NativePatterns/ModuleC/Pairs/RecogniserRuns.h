// Runs of features about the recognisers' results that differ from those of CDiffFrame in their choice or their order.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

inline namespace RecogniserRuns {

// 10: AddRecognisers without the differences of the confidences.
inline void AddRecognisersWithoutDifferences( CDiffFrame& d )
{
	d.AddQualities();
	d.AddConfidences();
	d.AddDiffLevels();
}

// 6: raster, vector, contour, each of the first variant, then of the second.
inline void AddConfidencesContourLast( CDiffFrame& d )
{
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ), d.Contour( V1 ), d.Contour( V2 ) } );
}

// 2: AddConfidenceDifferences without that of the contour recogniser.
inline void AddVectorAndRasterDifferences( CDiffFrame& d )
{
	d.Add( { d.Vector( V1 ) - d.Vector( V2 ), d.Raster( V1 ) - d.Raster( V2 ) } );
}

// 1: how much more of the image the first hypothesis covers than the second; undefined unless both are present.
inline void AddCoveredLead( CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.CoveredOr0( h1 ) - d.CoveredOr0( h2 ) : Undefined );
}

} // namespace RecogniserRuns
