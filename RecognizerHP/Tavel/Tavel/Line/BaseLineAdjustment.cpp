#include <LineFrag/RLEBound.h>
#include <Tavel/Line/BaseLineAdjustment.h>
#include <Tavel/Line/Line.h>

using namespace VObj;

namespace {

// The ink of an image by its rows, without peaks that are much thinner than a letter is high.
class CRowProfile {
public:
	CRowProfile( const CRLEImage& image, int lineHeight ) : height( lineHeight ), rows( image->Height() )
	{
		RLERowExtents( image->Rows(), rows.data(), image->Width(), image->Height() );
		const int window = static_cast<int>( std::bit_ceil( lineHeight / 48 + 1u ) );
		ClipRowPeaks( &CRLERowExtents::runCount, window );
		ClipRowPeaks( &CRLERowExtents::blackPixelCount, window );
	}

	int LargestRunCount() const { return std::ranges::max( rows, {}, &CRLERowExtents::runCount ).runCount; }
	int64_t CountBlack() const
	{
		int64_t sum = 0;
		for( const CRLERowExtents& row : rows ) {
			sum += row.blackPixelCount;
		}
		return sum;
	}

	// The row behind it, in fact.
	int FindLastDenseRow() const
	{
		const int limit = std::max( 2 * LargestRunCount() / 5, 1 );
		int end = rows.Size();
		while( end > 0 && rows[end - 1].runCount < limit ) {
			end--;
		}
		return end;
	}

	// Up to some way above the dense rows, or above the expected base line if that is higher.
	int FindSteepestDrop( int denseEnd, int baseLine ) const
	{
		if( denseEnd < 2 ) {
			return denseEnd;
		}
		const int first = std::max( std::min( denseEnd, baseLine ) - 30 * height / 100, 0 ) + 2;
		int best = denseEnd;
		int largestDrop = rows[denseEnd - 2].blackPixelCount;
		for( int row = denseEnd - 1; row >= first; row-- ) {
			const int drop = rows[row - 2].blackPixelCount - rows[row].blackPixelCount;
			if( drop > largestDrop ) {
				largestDrop = drop;
				best = row;
			}
		}
		return best;
	}

private:
	const int height;
	CFastArray<CRLERowExtents, 200> rows;

	void ClipRowPeaks( int CRLERowExtents::* value, int distance )
	{
		if( distance == 0 ) {
			return;
		}
		ClipRowPeaks( value, distance / 2 );
		const int count = rows.Size();
		if( count < 2 * distance ) {
			return;
		}
		for( int i = 0; i < count; i++ ) {
			const int above = i < distance ? 0 : rows[i - distance].*value;
			const int below = i >= count - distance ? 0 : rows[i + distance].*value;
			rows[i].*value = std::min( rows[i].*value, std::max( above, below ) );
		}
		ClipRowPeaks( value, distance / 2 );
	}
};

// The gap at which a stretch of text ends that begins behind another gap: there must be enough ink in it, and not too
// much white. 0 when there is no such stretch.
int FindTextChunkEnd( const CArray<CGap>& gaps, int start, int height )
{
	const int begin = gaps[start].right;
	int white = 0;
	for( size_t i = start + 1; i < gaps.size(); i++ ) {
		const int length = gaps[i].left - begin;
		if( length - white > 4 * height ) {
			return length <= 15 * height ? static_cast<int>( i ) : 0;
		}
		if( length > 12 * height ) {
			return 0;
		}
		white += std::max( gaps[i].Extent(), 0 );
	}
	return 0;
}

CRLEImage ExtractFirstTextChunk( const CVectorLine& line, CPoint& position )
{
	const CArray<CGap>& gaps = line.Gaps();
	const int height = line.Description().Height;
	size_t start = 1;
	while( start < gaps.size() && gaps[start].left - gaps[start - 1].right < 25 * height / 100 ) {
		start++;
	}
	const int end = start + 1 < gaps.size() ? FindTextChunkEnd( gaps, static_cast<int>( start ), height ) : 0;
	if( end == 0 ) {
		return {};
	}
	const CRLEBound left( line, static_cast<int>( start ) );
	CRLEBound right = left;
	right.MoveGraphBoundToCut( end );
	return ExtractImageBetweenBounds( left, right, true, 0, position );
}

} // namespace

std::optional<int> AdjustBaseLineByText( const CVectorLine& line )
{
	constexpr int minDensity = 20;			// the part of the area that is black, at least
	constexpr int minRuns = 6;

	CPoint position;
	const CRLEImage image = ExtractFirstTextChunk( line, position );
	if( !image ) {
		return {};
	}
	const CRowProfile profile( image, line.Description().Height );
	if( minDensity * profile.CountBlack() < int64_t( image->Width() ) * image->Height()
		|| profile.LargestRunCount() < minRuns )
	{
		return {};
	}
	return profile.FindSteepestDrop( profile.FindLastDenseRow(), line.Description().BaseLine - position.y ) + position.y;
}

int AdjustBaseLine( const CRLEImage& image, int height, int baseLine, bool refine )
{
	constexpr int minRuns = 3;

	const CRowProfile profile( image, height );
	if( profile.LargestRunCount() < minRuns ) {
		return baseLine;
	}
	const int denseEnd = profile.FindLastDenseRow();
	return refine ? profile.FindSteepestDrop( denseEnd, baseLine ) : denseEnd;
}
