#include <Tavel/Page/Gray/GrayColumnStatistics.h>
#include <algorithm>
#include <array>
#include <climits>

namespace {

// A fixed-point mean, as the levels were trained with it.
int MeanOf( int64_t sum, int weight )
{
	return weight <= 0 ? 0 : static_cast<int>( sum * ( 32768 / weight ) >> 15 );
}

int SquareRoot( int value )
{
	int low = 0;
	int high = 256;
	while( high - low > 1 ) {
		const int middle = ( low + high + 1 ) / 2;
		if( middle < 256 && middle * middle < value ) {
			low = middle;
		} else {
			high = middle - 1;
		}
	}
	return low;
}

// The greatest level of a row of columns, and that of its windows: one dark spot doesn't count as much as a dark strip. Levels of
// the opposite kind are given mirrored.
class CWindowMaximum {
public:
	explicit CWindowMaximum( int window ) : window( window ) { lastSeen.fill( INT_MIN / 2 ); }

	void Add( int level )
	{
		position++;
		lastSeen[level] = position;
		highest = std::max( highest, level );
		if( level >= current ) {
			current = level;
		} else if( position - lastSeen[current] > window && current >= 2 ) {
			lowestDropped = std::min( lowestDropped, current );
			while( current > 1 && position - lastSeen[current] > window ) {
				current--;
			}
		}
	}
	int Highest() const { return highest; }
	// The least of the greatest levels that have left the window.
	int LowestPeak() const { return std::min( highest, lowestDropped ); }

private:
	const int window;
	int position = 0;
	std::array<int, 257> lastSeen;			// white is 256 when it is mirrored
	int highest = 1;
	int current = 1;
	int lowestDropped = 255;
};

constexpr int Mirror( int level ) { return 256 - level; }
// The extreme of the whole strip, drawn a quarter of the way towards the weakest peak.
constexpr int Blend( int extreme, int peak ) { return ( 3 * extreme + peak ) / 4; }

} // namespace

// Separators outside of the strip are taken for its edges.
CStripRows::CStripRows( const CGrayImageBody& strip, const CTextLineDescriptionExt& record )
{
	const int offset = OffsetOf( strip, record );
	LineTop = std::clamp( record.Upper - offset, 0, strip.Height() );
	LineBottom = std::clamp( record.Lower - offset, LineTop, strip.Height() );
	UpperLimit = record.UpperFrameRect.IsEmpty() ? 0 : std::clamp( record.UpperFrameRect.bottom - offset, 0, LineTop );
	LowerLimit = record.LowerFrameRect.IsEmpty()
		? strip.Height() : std::clamp( record.LowerFrameRect.top - offset, LineBottom, strip.Height() );
}

CGrayColumnStatistics::CGrayColumnStatistics( const CGrayImageBody& strip, const CStripRows& rows ) :
	strip( strip ), rows( rows ), quarterInch( 8 * ( ( std::max( strip.Resolution(), 1 ) + 31 ) / 32 ) )
{
	const int upperMiddle = ( rows.LineTop + rows.UpperLimit ) / 2;
	const int lowerMiddle = ( rows.LineBottom + rows.LowerLimit ) / 2;
	for( int x = 0; x < strip.Width(); x++ ) {
		backgrounds.push_back( MeasureBackground( x ) );
		contrasts.push_back( static_cast<uint8_t>( RootMeanSquare( x, { { upperMiddle, rows.LineTop, 1 },
			{ rows.LineTop, rows.LineBottom, 2 }, { rows.LineBottom, lowerMiddle, 1 } } ) ) );
	}
	FindLevels();
	CorrectContrasts();
}

// The paper shows best outside of the line, so the rows there count three times.
uint8_t CGrayColumnStatistics::MeasureBackground( int x ) const
{
	constexpr int binsCount = 64;
	const int height = strip.Height();
	const int wholeWeight = 3 * height - 2 * rows.LineHeight();
	std::array<int, binsCount> bins{};
	int64_t sum = 0;
	for( int y = 0; y < height; y++ ) {
		const int weight = rows.LineTop <= y && y < rows.LineBottom ? 1 : 3;
		const int level = strip.Row( y )[x];
		bins[level / 4] += weight;
		sum += weight * level;
	}
	int bin = 0;
	int passed = bins[0];
	const auto findLevel = [&]( int wanted ) {
		while( passed < wanted && bin < binsCount - 1 ) {
			passed += bins[++bin];
		}
		return bin == 0 ? 0 : bin == binsCount - 1 ? 255 : 4 * bin + 2;
	};
	const int median = findLevel( std::clamp( 3 * ( height - rows.LineHeight() ) / 2, 0, wholeWeight ) );
	const int upper = findLevel( std::min( wholeWeight, wholeWeight - rows.LineHeight() / 2 ) );
	const int mean = MeanOf( sum, wholeWeight );
	return static_cast<uint8_t>( std::max( mean == 1 ? 2 : mean, ( median + upper ) / 2 ) );
}

// Of what is darker than the paper, in parts from one row up to another, each with a weight.
int CGrayColumnStatistics::RootMeanSquare( int x, std::initializer_list<std::array<int, 3>> parts ) const
{
	int64_t sum = 0;
	int wholeWeight = 0;
	for( const auto& [from, to, weight] : parts ) {
		for( int y = from; y < to; y++ ) {
			const int excess = std::max( strip.Row( y )[x] - backgrounds[x], 0 );
			sum += weight * excess * excess;
		}
		wholeWeight += weight * std::max( to - from, 0 );
	}
	return SquareRoot( MeanOf( sum, wholeWeight ) );
}

void CGrayColumnStatistics::FindLevels()
{
	const int window = 5 * quarterInch;
	CWindowMaximum contrast( window );
	CWindowMaximum darkest( window );
	CWindowMaximum lightest( window );
	for( int pass = 0; pass < 2; pass++ ) {
		for( int x = 0; x < strip.Width(); x++ ) {
			contrast.Add( contrasts[x] );
			darkest.Add( backgrounds[x] );
			lightest.Add( Mirror( backgrounds[x] ) );
		}
	}
	contrastLevel = Blend( contrast.Highest(), contrast.LowestPeak() );
	highBackground = Blend( darkest.Highest(), darkest.LowestPeak() );
	lowBackground = Blend( Mirror( lightest.Highest() ), Mirror( lightest.LowestPeak() ) );
}

// Ink that begins in the lower part of the line and grows below it belongs to the next line or to dirt, unless there is much of it.
void CGrayColumnStatistics::CorrectContrasts()
{
	constexpr int marked = 255;
	const int bodyRow = ( 2 * rows.LineBottom + rows.LineTop ) / 3;
	const int lowerMiddle = ( rows.LineBottom + rows.LowerLimit ) / 2;
	const int lowerEnd =
		std::max( std::min( rows.LowerLimit, 2 * rows.LineBottom - rows.LineTop ), lowerMiddle );
	const int width = strip.Width();
	for( int x = 0; x < width; x++ ) {
		const int upper = RootMeanSquare( x, { { bodyRow, lowerMiddle, 1 } } );
		const int lower = RootMeanSquare( x, { { lowerMiddle, lowerEnd, 1 } } );
		const bool isMarked = upper < lower && 2 * contrasts[x] < lower && 5 * lower > contrastLevel;
		contrasts[x] = static_cast<uint8_t>(
			isMarked ? marked : std::max<int>( contrasts[x], std::min( upper, contrastLevel ) ) );
	}
	for( int x = 0; x < width; x++ ) {
		const int start = x;
		while( x < width && contrasts[x] == marked ) {
			x++;
		}
		const int length = x - start;
		const bool isLong = x == width ? 2 * length >= quarterInch : length >= quarterInch;
		std::fill( contrasts.begin() + start, contrasts.begin() + x, static_cast<uint8_t>( isLong ? contrastLevel : 0 ) );
	}
}

// The contrast of ink. Faint writing needs less of it on light paper.
int CGrayColumnStatistics::InkLevel() const
{
	constexpr int maxLevel = 140;
	constexpr int faintLevel = 30;
	const int level = std::min( contrastLevel, maxLevel );
	if( level >= faintLevel ) {
		return level;
	}
	int lightest = 255;
	for( size_t x = 0; x < backgrounds.size(); x += 5 ) {
		lightest = std::min<int>( lightest, backgrounds[x] );
	}
	return std::max( level, ( 256 - lightest ) * faintLevel >> 8 );
}

// Leaves out white columns at both ends, and the first and the last one that isn't white.
CColumnRange CGrayColumnStatistics::Trim( int left, int right ) const
{
	const int width = strip.Width();
	VObj::CArray<uint8_t> darkest( width );
	for( int y = 0; y < strip.Height(); y++ ) {
		for( int x = 0; x < width; x++ ) {
			darkest[x] = std::max( darkest[x], strip.Row( y )[x] );
		}
	}
	const auto isInked = []( uint8_t level ) { return level > 1; };
	const int first = static_cast<int>( std::find_if( darkest.begin(), darkest.end(), isInked ) - darkest.begin() );
	int last = width - 1;
	while( last > 0 && !isInked( darkest[last] ) ) {
		last--;
	}
	return { std::max( std::clamp( left, 0, width ), first + 1 ), std::min( std::clamp( right, 0, width ), last ) };
}

// The stretches of columns with ink, each with a margin.
VObj::CArray<CColumnRange> CGrayColumnStatistics::FindStretches( CColumnRange whole, int level ) const
{
	const int darkPaper = lowBackground + ( highBackground - lowBackground ) / 3;
	const auto hasInk = [&]( int x ) {
		return contrasts[x] > level / 3 || ( backgrounds[x] > darkPaper && contrasts[x] > level / 6 );
	};
	VObj::CArray<CColumnRange> ranges;
	for( int x = whole.Start; x < whole.End; x++ ) {
		const int start = x;
		while( x < whole.End && hasInk( x ) ) {
			x++;
		}
		if( start == x ) {
			continue;
		}
		const CColumnRange range{ std::max( start - quarterInch / 2, whole.Start ), x + quarterInch / 2 };
		if( !ranges.empty() && range.Start <= ranges.back().End ) {
			ranges.back().End = range.End;
		} else {
			ranges.push_back( range );
		}
	}
	if( !ranges.empty() ) {
		ranges.back().End = std::min( ranges.back().End, whole.End );
	}
	return ranges;
}

VObj::CArray<CColumnRange> CGrayColumnStatistics::FindInkRanges( int left, int right ) const
{
	const int level = InkLevel();
	const CColumnRange whole = Trim( left, right );
	if( level == 0 || whole.Start >= whole.End ) {
		return {};
	}
	// A high strip is judged as a whole.
	const bool isHigh = 8 * strip.Height() >= 3 * strip.Resolution();
	VObj::CArray<CColumnRange> ranges = isHigh ? VObj::CArray<CColumnRange>{ whole } : FindStretches( whole, level );
	std::erase_if( ranges, [&]( const CColumnRange& range ) {
		return std::none_of( contrasts.begin() + range.Start, contrasts.begin() + range.End,
			[level]( uint8_t contrast ) { return contrast > level / 2; } );
	} );
	for( size_t i = ranges.size(); i > 1; i-- ) {
		if( ranges[i - 1].Start - ranges[i - 2].End < quarterInch / 4 ) {
			ranges[i - 2].End = ranges[i - 1].End;
			ranges.erase( ranges.begin() + i - 1 );
		}
	}
	return ranges;
}
