#include <Tavel/Line/Line.h>
#include <Tavel/Line/LineSpacesStatistics.h>
#include <VellObjects/Numbers.h>
#include <cfloat>
#include <cmath>
#include <numeric>

using namespace VObj;

namespace {

struct CWidthClass {
	int count = 0;
	double mean = 0;
	double variance = 0;

	// The widths from the first one up to the end.
	CWidthClass( const CArray<int>& histogram, int begin, int end )
	{
		int64_t sum = 0;
		int64_t squares = 0;
		for( int width = begin; width < end; width++ ) {
			count += histogram[width];
			sum += int64_t( width ) * histogram[width];
			squares += int64_t( width ) * width * histogram[width];
		}
		count = std::max( count, 1 );
		mean = static_cast<double>( sum ) / count;
		variance = std::max( static_cast<double>( squares ) / count - mean * mean, 0. );
	}

	double Deviation() const { return std::sqrt( variance ); }
};

CArray<int> InnerWidths( const CArray<CGap>& gaps )
{
	CArray<int> result;
	for( size_t i = 1; i + 1 < gaps.size(); i++ ) {
		result.push_back( gaps[i].Extent() );
	}
	return result;
}

int WidthBetween( const CArray<CGap>& gaps )
{
	int result = 0;
	for( size_t i = 1; i < gaps.size(); i++ ) {
		result += std::max( gaps[i].left - gaps[i - 1].right, 0 );
	}
	return result;
}

} // namespace

CLineSpacesStatistics::CLineSpacesStatistics( const CVectorLine& line ) :
	CLineSpacesStatistics( line, 0, InnerWidths( line.Gaps() ), WidthBetween( line.Gaps() ), false )
{
}

CLineSpacesStatistics::CLineSpacesStatistics( const CVectorLine& line, int height, std::span<const int> gapWidths,
		int inkWidth ) :
	CLineSpacesStatistics( line, height, gapWidths, inkWidth, true )
{
}

CLineSpacesStatistics::CLineSpacesStatistics( const CVectorLine& line, int givenHeight, std::span<const int> gapWidths,
		int inkWidth, bool isFragment ) :
	height( givenHeight == 0 ? line.Description().Height : givenHeight ),
	gapCount( static_cast<int>( gapWidths.size() ) ),
	isFragment( isFragment ),
	allowsLooseTests( !isFragment || ( line.Parts().size() == 1
		&& ( line.Description().DescFlags & CLineDescription::SearchesBaseRow ) != 0 ) ),
	inkHeights( inkWidth / height ),
	resolutionTerm( std::max( ( rational( 10 ) * height / line.Description().Resolution ).RoundHalfUp() - 1, 0 ) ),
	histogram( 3 * height / 2 + 1 )
{
	const int maxWidth = static_cast<int>( histogram.size() ) - 1;
	for( const int width : gapWidths ) {
		histogram[std::clamp( width, 0, maxWidth )]++;
	}
	FillQuantizedWidths();
	Smooth();
	total = CountGaps( 0, maxWidth + 1 );
}

int CLineSpacesStatistics::CountGaps( int begin, int end ) const
{
	return std::accumulate( histogram.begin() + begin, histogram.begin() + end, 0 );
}

// An image that was enlarged has only multiples of its scale as widths.
void CLineSpacesStatistics::FillQuantizedWidths()
{
	constexpr int minGaps = 10;
	constexpr int minWidths = 5;

	if( gapCount < minGaps || std::ranges::count_if( histogram, []( int count ) { return count > 0; } ) < minWidths ) {
		return;
	}
	const int size = static_cast<int>( histogram.size() );
	int scale = 8;
	for( int width = 1; width < size - 1; width++ ) {
		while( histogram[width] != 0 && width % scale != 0 ) {
			scale /= 2;
		}
	}
	// The last bin holds all gaps that are wider still, and most spaces.
	for( int width = 0; width < size - 1; width++ ) {
		histogram[width] = histogram[width - width % scale];
	}
}

void CLineSpacesStatistics::Smooth()
{
	constexpr int maxPlainHeight = 40;

	const int window = height / 20;
	if( height <= maxPlainHeight ) {
		return;
	}
	const int end = static_cast<int>( histogram.size() ) - window - 1;
	for( int width = 0; width < end; width++ ) {
		histogram[width] = CountGaps( width, width + window );
	}
}

void CLineSpacesStatistics::StartValleys()
{
	valley.end = 0;
	while( valley.end < static_cast<int>( histogram.size() ) && histogram[valley.end] == 0 ) {
		valley.end++;
	}
}

bool CLineSpacesStatistics::FindNextValley()
{
	const int size = static_cast<int>( histogram.size() );
	valley.start = valley.end;
	while( valley.start < size && histogram[valley.start] != 0 ) {
		valley.start++;
	}
	valley.end = valley.start;
	while( valley.end < size && histogram[valley.end] == 0 ) {
		valley.end++;
	}
	return valley.end < size;
}

int CLineSpacesStatistics::MiddleOfValley() const
{
	return static_cast<int>( std::sqrt( static_cast<double>( valley.start ) * valley.end ) );
}

void CLineSpacesStatistics::TakeValleyForWords()
{
	wordThreshold = MiddleOfValley();
	wordValleyWidth = valley.end - valley.start;
}

// Whether the gaps on both sides of the valley may be of two kinds. The variance tells how well they keep to them.
bool CLineSpacesStatistics::IsGoodSplit( double& variance ) const
{
	const CWidthClass left( histogram, 0, valley.start );
	const CWidthClass right( histogram, valley.end, static_cast<int>( histogram.size() ) );
	variance = left.variance + right.variance;
	if( valley.end <= RoundedQuotient( height, resolutionTerm + 6 ) || 2 * left.mean > valley.end ) {
		return false;
	}
	const bool isMostlyWide = 2 * left.count < total;
	if( isMostlyWide && ( valley.end <= RoundedQuotient( height, 3 ) || !allowsLooseTests ) ) {
		return false;
	}
	return 30 * right.count >= total;
}

bool CLineSpacesStatistics::TestSplit( bool& isStrong ) const
{
	constexpr int shortText = 12;

	const CWidthClass left( histogram, 0, valley.start );
	const CWidthClass right( histogram, valley.end, static_cast<int>( histogram.size() ) );
	const int width = valley.end - valley.start;
	const bool isWide = width > left.Deviation();
	const bool isFar = 3 * left.mean <= valley.end;
	const bool isClear = isWide && isFar && 2 * valley.start - 2 <= valley.end;
	isStrong = isClear && valley.end > RoundedQuotient( height, resolutionTerm + 3 );
	if( isStrong || !allowsLooseTests ) {
		return isStrong;
	}
	if( inkHeights > shortText ) {
		return isWide || isFar;
	}
	return isClear && right.Deviation() < width && valley.end > RoundedQuotient( height, 3 );
}

// By the first valley that is as wide as the difference between a space and a gap in a word.
bool CLineSpacesStatistics::FindValleySplit()
{
	constexpr int fewWords = 3;

	const int size = static_cast<int>( histogram.size() );
	wordThreshold = 0;
	charThreshold = 0;
	bool hasCandidate = false;
	StartValleys();
	while( FindNextValley() ) {
		const auto [start, end] = valley;
		if( end - start >= height / 3 && start <= 3 * height / 5 && 3 * height / 5 < end ) {
			const int wideCount = CountGaps( end, size );
			if( end == size - 1 && wideCount < fewWords ) {
				return false;
			}
			if( 20 * wideCount >= total ) {
				TakeValleyForWords();
				return true;
			}
		}
		double variance = 0;
		bool isStrong = false;
		if( !hasCandidate && IsGoodSplit( variance ) ) {
			hasCandidate = TestSplit( isStrong );
			if( charThreshold == 0 || hasCandidate ) {
				charThreshold = std::max( charThreshold, MiddleOfValley() );
			}
		}
	}
	return false;
}

// By the valley whose sides are the most uniform.
bool CLineSpacesStatistics::FindBestSplit()
{
	constexpr int minGaps = 5;

	wordThreshold = 0;
	if( gapCount < minGaps ) {
		return false;
	}
	charThreshold = 0;
	double leastVariance = DBL_MAX;
	int firstThreshold = 0;
	bool isFound = false;
	StartValleys();
	while( FindNextValley() ) {
		double variance = 0;
		bool isStrong = false;
		if( !IsGoodSplit( variance ) ) {
			continue;
		}
		if( TestSplit( isStrong ) ) {
			if( variance > leastVariance ) {
				break;
			}
			isFound = true;
			leastVariance = variance;
			firstThreshold = firstThreshold == 0 ? wordThreshold : firstThreshold;
			TakeValleyForWords();
			if( isStrong ) {
				break;
			}
		}
		charThreshold = charThreshold == 0 ? MiddleOfValley() : charThreshold;
	}
	charThreshold = std::max( charThreshold, firstThreshold );
	return isFound;
}

bool CLineSpacesStatistics::Analyze()
{
	constexpr int fewGaps = 12;			// in a fragment: too few for the second method
	constexpr int minGaps = 10;			// in a line: too few for any
	constexpr int manyGaps = 20;		// with fewer the valley must be wide

	const bool isFound = FindValleySplit() || ( !( isFragment && gapCount < fewGaps ) && FindBestSplit() );
	if( !isFound ) {
		return false;
	}
	if( charThreshold == 0 || charThreshold > wordThreshold ) {
		charThreshold = wordThreshold;
	}
	if( CountGaps( 0, std::min( wordThreshold, static_cast<int>( histogram.size() ) ) ) < 2 * total / 3 ) {
		return false;
	}
	return isFragment || gapCount >= manyGaps || ( gapCount >= minGaps && wordValleyWidth >= height / 4 );
}
