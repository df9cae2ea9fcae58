// What the patterns of two stems joined by a bar share.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// The element is the bar. One that runs along a stem neither ends on it nor reaches its foot.
inline bool RateBarAlongStem( CQualityFrame& q, const CSegmentRef& stem, CImagePoint tip )
{
	CCalligraphLinearObject* const common = commonPart( stem, q.Segment() );
	return !( common->IsDefined() && common->TotalLength() > 0 )
		|| ( q.Test( !stem->HasPoint( tip ) ) && q.Test( !common->HasPoint( stem->Last() ) ) );
}

// The end of the stem; or the bottom of its curl, or else where the ink ends beyond it, if that is lower. Variable 0
// is the thickness of the line.
inline CImagePoint FootOfStem( const CQualityFrame& q, const CSegmentRef& stem, const CArcRef& curl,
	CImagePoint barEnd )
{
	const CImagePoint end = stem->Last();
	if( curl.IsPresent() ) {
		return curl->Bottom().y > end.y ? curl->Bottom() : end;
	}
	const CContourPixel edge = q.Tools()->FindContourPixelFromBlackToWhite( CImageLine( end, stem->Angle() ) );
	return edge.IsDefined() && LowerBy( edge, end ) > Part( 768, q.Vars().Distance( 0 ) ) && end.y >= barEnd.y
		? edge.Point() : end;
}

} // namespace Native
