#include <Tavel/Line/LineGaps.h>
#include <algorithm>

CGapFinder FindLineGaps( const CRLEImage& image, int lineHeight, int overlapTolerance )
{
	constexpr int64_t minRecordLimit = 20;
	constexpr int64_t maxRecordLimit = 1000;

	VObj::Verify( lineHeight >= 1 );
	const int64_t recordLimit = 3 * int64_t( image->Capacity() ) / lineHeight;
	CGapFinder finder( image, overlapTolerance,
		static_cast<int>( std::clamp( recordLimit, minRecordLimit, maxRecordLimit ) ), 0 );
	if( finder.FindWhiteCorridors() ) {
		finder.MergeGaps();
	} else {
		finder.FindGaps();
	}
	return finder;
}
