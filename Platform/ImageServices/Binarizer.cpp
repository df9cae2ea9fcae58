#include <ImageServices/Binarizer.h>
#include <ImageServices/Images.h>
#include <ImageServices/Region.h>
#include <algorithm>
#include <array>
#include <utility>

using namespace VObj;

namespace Image {

namespace {

constexpr int grayLevels = 256;
// Between paper and the faintest ink. Two halves of paper alone differ by less, however noisy it is.
constexpr int minContrast = 16;

using CLevelCounts = std::array<int64_t, grayLevels>;

double MeanLevel( const CLevelCounts& counts, int from, int to )
{
	int64_t pixels = 0;
	int64_t sum = 0;
	for( int level = from; level < to; level++ ) {
		pixels += counts[level];
		sum += counts[level] * level;
	}
	return static_cast<double>( sum ) / static_cast<double>( pixels );
}

// The level that lies half-way between the means of the lighter and of the darker pixels.
int FindThreshold( const CLevelCounts& counts )
{
	int lightest = 0;
	int darkest = grayLevels - 1;
	while( lightest < darkest && counts[lightest] == 0 ) {
		lightest++;
	}
	while( darkest > lightest && counts[darkest] == 0 ) {
		darkest--;
	}
	if( darkest - lightest < minContrast ) {
		return grayLevels / 2;
	}
	// Each step moves the threshold in the direction of the first one, so it ends.
	int threshold = ( lightest + darkest + 1 ) / 2;
	while( true ) {
		const double paper = MeanLevel( counts, lightest, threshold );
		const double ink = MeanLevel( counts, threshold, darkest + 1 );
		const int next = std::clamp( static_cast<int>( ( paper + ink ) / 2 + 1 ), lightest + 1, darkest );
		if( next == threshold ) {
			return ink - paper < minContrast ? grayLevels / 2 : threshold;
		}
		threshold = next;
	}
}

} // namespace

CPtr<IImage> BinarizeByThreshold( IImage* image, IObject* params )
{
	CGrayImage* const gray = dynamic_cast<CGrayImage*>( image );
	const CBinarizationParams* const binarization = dynamic_cast<const CBinarizationParams*>( params );
	Verify( gray != nullptr && binarization != nullptr );
	const int width = gray->GetWidth();
	const int height = gray->GetHeight();
	const CRect region = binarization->Region().Intersection( { 0, 0, width, height } );
	const CRect columns{ region.left, 0, region.right, height };

	CArray<CArray<uint8_t>> pixels( height, CArray<uint8_t>( width ) );
	CLevelCounts counts{};
	const auto isMeasured = [&region]( int y ) { return region.top <= y && y < region.bottom; };
	for( int y = 0; y < height; y++ ) {
		for( int x = columns.left; x < columns.right; x++ ) {
			pixels[y][x] = gray->GetRow( y )[x];
			counts[pixels[y][x]] += isMeasured( y );
		}
	}
	CRegion excluded;
	for( const CRect& rect : binarization->ExcludedRects() ) {
		excluded.Add( CRegion( rect.Intersection( columns ) ) );
	}
	for( const CRect& rect : excluded.GetRects() ) {
		for( int y = rect.top; y < rect.bottom; y++ ) {
			for( int x = rect.left; x < rect.right; x++ ) {
				counts[pixels[y][x]] -= isMeasured( y );
			}
		}
	}
	const int threshold = FindThreshold( counts );

	CArray<CArray<uint32_t>> rows;
	for( const CArray<uint8_t>& row : pixels ) {
		rows.push_back( MakeRuns( row.data(), width, threshold ) );
	}
	return MakeObject<CBinaryImage>( width, std::move( rows ) );
}

} // namespace Image
