// What the patterns of two arcs that turn their backs to each other have in common.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// The generator prefers an arc whose outline on the left has no deep dent.
inline void PreferSmoothOutline( CQualityFrame& q )
{
	CImageTools* const tools = q.Tools();
	const CContourPixel top = tools->TakeNearestPoint( q.Arc()->First(), 180 );
	const CContourPixel bottom = tools->TakeNearestPoint( q.Arc()->Last(), 180 );
	if( top.IsDefined() && bottom.IsDefined() ) {
		CSingleContourPart* const side = tools->GetContourPart( bottom, top );
		if( side->IsDefined() ) {
			q.ForGenerator().AtMost( side->ConvexityDownCrash(), 102, 512, q.Rect().DiagonalLength(), 512 );
		}
	}
}

} // namespace Native
