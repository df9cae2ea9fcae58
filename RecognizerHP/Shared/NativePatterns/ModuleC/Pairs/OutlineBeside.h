// The outline that runs along a stroke.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// On the right of the stroke's course, from its end back to its start; may be undefined.
inline CSingleContourPart* OutlineBeside( const CDiffFrame& d, CCalligraphSegment* stroke )
{
	CImageTools* const tools = d.Tools();
	const TDirection across = NormalizeAngle( stroke->Angle() + 90 );
	const CContourPixel start = tools->FindContourPixelFromBlackToWhite( CImageLine( stroke->First(), across ) );
	const CContourPixel end = tools->FindContourPixelFromBlackToWhite( CImageLine( stroke->Last(), across ) );
	return tools->GetContourPart( end, start );
}

} // namespace Native
