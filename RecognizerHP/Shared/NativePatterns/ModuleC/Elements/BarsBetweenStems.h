// What the patterns of two stems joined by a bar share. The element is the bar.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

// A bar that runs along a stem neither ends on it nor reaches its foot.
inline bool RateBarAlongStem( CQualityFrame& q, const CSegmentRef& stem, CImagePoint tip )
{
	CCalligraphLinearObject* const common = commonPart( stem, q.Segment() );
	return !( common->IsDefined() && common->TotalLength() > 0 )
		|| ( q.Test( !stem->HasPoint( tip ) ) && q.Test( !common->HasPoint( stem->Last() ) ) );
}
