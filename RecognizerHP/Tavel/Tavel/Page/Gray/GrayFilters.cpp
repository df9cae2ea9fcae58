/*
 * Gray strips are smoothed, stretched or blurred here, ready to be made black and white. The first
 * two filters estimate the levels of paper and ink from the contrasts, which must have an entry
 * for each column, and give the strip back when these levels don't suit them. Smoothing also wants
 * proof of noise from the paper columns. New pixels go into a copy, so neighbours are read
 * unchanged.
 */
#include <Tavel/Page/Gray/GrayFilters.h>
#include <ImageStructs/Histogram.h>
#include <VellObjects/Rational.h>
#include <algorithm>
#include <array>

namespace {

// How dark the paper and the ink are.
struct CNoiseLevels {
	int Paper;
	int Ink;
};

// Of the column the lightest place that is as dark for three rows.
int LightestStretch( const CGrayImageBody& strip, int x )
{
	int result = 255;
	for( int y = 1; y < strip.Height() - 1; y++ ) {
		// A lone light pixel doesn't count: levels 40, 5, 42, 44, 41 give 42, 44 and 44, so the
		// result is 42.
		result = std::min<int>( result, std::max( { strip.Row( y - 1 )[x], strip.Row( y )[x], strip.Row( y + 1 )[x] } ) );
	}
	return result;
}

int LightestPixel( const CGrayImageBody& strip )
{
	constexpr int white = 10;
	int result = 255;
	for( int i = 0; i < strip.Width() * strip.Height(); i++ ) {
		result = std::min<int>( result, strip.Pixels()[i] );
		if( result < white ) {
			return 0;
		}
	}
	return result;
}

// Paper is a mean over the columns with hardly any contrast, ink the darkest pixel of those that
// stand out, or 255 without any. Paper may still come out no lighter than ink, so callers must
// compare them before dividing by the difference.
CNoiseLevels FindNoiseLevels( const CGrayImageBody& strip, const VObj::CArray<uint8_t>& contrasts )
{
	constexpr int paperContrast = 5;
	int64_t sum = 0;
	int count = 0;
	int threshold = 20;
	int darkest = -1;
	for( int x = 0; x < strip.Width(); x++ ) {
		if( contrasts[x] < paperContrast ) {
			sum += LightestStretch( strip, x );
			count++;
		}
		// The threshold climbs with the columns that pass: of contrasts 25, 22 and 40 the first
		// and the third are looked at.
		if( contrasts[x] >= threshold ) {
			threshold = contrasts[x];
			for( int y = 0; y < strip.Height(); y++ ) {
				darkest = std::max<int>( darkest, strip.Row( y )[x] );
			}
		}
	}
	CNoiseLevels levels{ count == 0 ? 0 : static_cast<int>( sum / count ), darkest < 0 ? 255 : darkest };
	if( count == 0 || levels.Paper >= levels.Ink ) {
		levels.Paper = LightestPixel( strip );
	}
	return levels;
}

// Whether the light pixels of so many columns stand out from their neighbours in a way that only noise does. For each pair of
// levels there is the number of pixels that are lighter than their neighbours, less the number of darker ones.
bool IsNoise( const std::array<int, 128>& balance, const CNoiseLevels& levels, int height, int columnsCount )
{
	constexpr int last = 127;
	CHistogram histogram( 0, last );
	// In noisy paper the light pixels add to the running sum and the darker ones take away from
	// it, which makes a single hump over the levels of the paper.
	for( int i = 0, sum = 0; i <= last; i++ ) {
		sum += balance[i];
		histogram[i] = static_cast<uint32_t>( sum );
	}
	histogram.Smooth();
	std::array<int, last + 1> sums;			// they may be negative
	for( int i = 0; i <= last; i++ ) {
		sums[i] = static_cast<int>( histogram[i] );
	}
	const auto rise = [&]( int i ) {
		while( i < last && sums[i + 1] >= sums[i] ) {
			i++;
		}
		return i;
	};
	const auto fall = [&]( int i ) {
		while( i < last && sums[i + 1] <= sums[i] ) {
			i++;
		}
		return i;
	};
	const int peak = rise( fall( 0 ) );
	const int valley = fall( peak );
	// No peak lies behind a valley that goes on to the end.
	if( valley < last && sums[rise( valley )] > sums[peak] / 2 ) {
		return false;
	}
	// The hump ends where the sum is under a third of the peak, or where its fall slows to less
	// than half of the step before.
	int end = peak;
	while( end + 1 < last && sums[end] >= sums[peak] / 3 ) {
		end++;
		if( sums[end - 1] - sums[end] > 2 * ( sums[end] - sums[end + 1] ) ) {
			break;
		}
	}
	// An index stands for two levels, hence the doubled end. With paper at 20 and ink at 110 the
	// hump must reach beyond level 50; with 40 rows and 41 columns it must fall by more than 205.
	return sums[peak] - sums[end] > int64_t( height ) * columnsCount / 8 && columnsCount > height
		&& 2 * end > levels.Paper + ( levels.Ink - levels.Paper ) / 3;
}

bool HasNoisyPaper( const CGrayImageBody& strip, const VObj::CArray<uint8_t>& contrasts, const CNoiseLevels& levels )
{
	constexpr int paperContrast = 15;
	constexpr int neighbourContrast = 20;
	std::array<int, 128> balance{};
	int columnsCount = 0;
	for( int x = 1; x < strip.Width() - 1; x++ ) {
		if( contrasts[x] >= paperContrast || contrasts[x - 1] >= neighbourContrast || contrasts[x + 1] >= neighbourContrast ) {
			continue;
		}
		for( int y = 1; y < strip.Height() - 1; y++ ) {
			const uint8_t* const pixel = strip.Row( y ) + x;
			// A positive difference means a pixel lighter than the mean of its four neighbours.
			// Only the sign counts, so strong edges don't outweigh fine grain.
			const int difference =
				pixel[-strip.Width()] + pixel[strip.Width()] + pixel[-1] + pixel[1] - 4 * pixel[0];
			balance[*pixel / 2] += ( difference > 0 ) - ( difference < 0 );
		}
		columnsCount++;
		// Columns are judged in groups of one more than the height, which needn't be adjacent. One
		// noisy group is enough; a smaller remainder isn't judged.
		if( columnsCount > strip.Height() ) {
			if( IsNoise( balance, levels, strip.Height(), columnsCount ) ) {
				return true;
			}
			balance = {};
			columnsCount = 0;
		}
	}
	return false;
}

// The eight neighbours of a pixel; those beyond the edge are the nearest ones inside, or the pixel itself.
enum TEdge { NearestInside, PixelItself };

std::array<int, 8> NeighboursOf( const CGrayImageBody& strip, int x, int y, TEdge edge )
{
	std::array<int, 8> result;
	size_t count = 0;
	for( int dy = -1; dy <= 1; dy++ ) {
		for( int dx = -1; dx <= 1; dx++ ) {
			if( dx == 0 && dy == 0 ) {
				continue;
			}
			const int nearestX = std::clamp( x + dx, 0, strip.Width() - 1 );
			const int nearestY = std::clamp( y + dy, 0, strip.Height() - 1 );
			const bool isInside = nearestX == x + dx && nearestY == y + dy;
			result[count++] = isInside || edge == NearestInside ? strip.Row( nearestY )[nearestX] : strip.Row( y )[x];
		}
	}
	return result;
}

int SumOf( const std::array<int, 8>& values )
{
	int sum = 0;
	for( const int value : values ) {
		sum += value;
	}
	return sum;
}

// Levels are asked for row by row from the left; the noise of StretchContrast is repeatable only
// in a fixed order.
template<class TAction>
CGrayStrip MapPixels( const CGrayStrip& strip, TAction newLevel )
{
	const CGrayStrip result = strip->Copy();
	for( int y = 0; y < strip->Height(); y++ ) {
		for( int x = 0; x < strip->Width(); x++ ) {
			result->Row( y )[x] = static_cast<uint8_t>( newLevel( x, y ) );
		}
	}
	return result;
}

// Pairs of equal pixels, or lengths of two everywhere.
bool IsRowDoubled( const uint8_t* row, int width )
{
	constexpr int minContrast = 1000;
	int withinPairs = 0;
	int betweenPairs = 0;
	for( int x = 0; x + 2 < width; x += 2 ) {
		withinPairs += std::abs( row[x] - row[x + 1] );
		betweenPairs += std::abs( row[x + 1] - row[x + 2] );
	}
	// Pairs may begin at an even or an odd column, so either sum may be zero. The other must be
	// large, or a blank row would pass.
	if( ( withinPairs == 0 && betweenPairs > minContrast ) || ( betweenPairs == 0 && withinPairs > minContrast ) ) {
		return true;
	}
	int singles = 0;
	int doubles = 0;
	for( int x = 0; x < width; ) {
		const int start = x;
		while( x < width && row[x] == row[start] ) {
			x++;
		}
		if( x < width ) {
			singles += x - start == 1;
			doubles += x - start == 2;
		}
	}
	// With 3 single pixels there must be 31 runs of two; with none, 11.
	return doubles > 10 * std::max( singles, 1 );
}

// Noise from 0 to 127, the same for every strip.
class CDitherNoise {
public:
	int Next()
	{
		state = state * 1103515245 + 12345;
		// The upper bits are taken, as the low ones of such a generator repeat after a short
		// period.
		return state >> 24 & 127;
	}

private:
	uint32_t state = 1;
};

} // namespace

CGrayStrip SmoothBackground( const CGrayStrip& strip, const VObj::CArray<uint8_t>& contrasts )
{
	constexpr int minHeight = 5;
	constexpr int minWidth = 10;
	if( strip->Height() < minHeight || strip->Width() < minWidth ) {
		return strip;
	}
	const CNoiseLevels levels = FindNoiseLevels( *strip, contrasts );
	if( levels.Paper >= levels.Ink || !HasNoisyPaper( *strip, contrasts, levels ) ) {
		return strip;
	}
	// The lighter the neighbourhood, the more the pixel takes its mean.
	return MapPixels( strip, [&]( int x, int y ) {
		const int pixel = strip->Row( y )[x];
		const std::array<int, 8> neighbours = NeighboursOf( *strip, x, y, NearestInside );
		// Nine levels less the lightest neighbour leave eight, hence the division.
		const int mean = ( SumOf( neighbours ) + pixel - *std::min_element( neighbours.begin(), neighbours.end() ) ) / 8;
		// With paper at 20, ink at 120 and a mean of 45 the share is 256, and a pixel of 61
		// becomes 49.
		const int share =
			std::clamp( ( mean - levels.Paper ) * 1024 / ( levels.Ink - levels.Paper ), 0, 1024 );
		return ( pixel * share + ( 1024 - share ) * mean ) / 1024;
	} );
}

CGrayStrip StretchContrast( const CGrayStrip& strip, const VObj::CArray<uint8_t>& contrasts )
{
	constexpr int minRange = 10;
	constexpr int maxRange = 180;
	constexpr int one = 128;
	const CNoiseLevels levels = FindNoiseLevels( *strip, contrasts );
	const int range = levels.Ink - levels.Paper;
	if( range < minRange || range > maxRange ) {
		return strip;
	}
	std::array<int, 256> stretched;
	for( int level = 0; level < 256; level++ ) {
		// In parts of 128: with a range of 100 the factor is 326, and a level 50 above the paper
		// gives 16300, or 127 without noise.
		stretched[level] = ( std::clamp( level, levels.Paper, levels.Ink ) - levels.Paper ) * ( 255 * one / range );
	}
	std::fill( stretched.begin() + levels.Ink + 1, stretched.end(), 255 * one );
	std::array<int, one> dither;
	for( int i = 0; i < one; i++ ) {
		// The noise spans one step of the source: with a range of 100 neighbouring levels lie 2.55
		// apart, and it moves a pixel by up to about 1.3 either way.
		dither[i] = VObj::rational( ( i - one / 2 ) * 255, range ).RoundHalfUp();
	}
	CDitherNoise noise;
	return MapPixels( strip, [&]( int x, int y ) {
		return std::clamp( ( stretched[strip->Row( y )[x]] + dither[noise.Next()] ) / one, 0, 255 );
	} );
}

CGrayStrip BlurDoubledPixels( const CGrayStrip& strip, int firstRow, int endRow )
{
	constexpr int minWidth = 3;
	if( strip->Width() < minWidth ) {
		return strip;
	}
	for( int y = firstRow; y < endRow; y++ ) {
		if( !IsRowDoubled( strip->Row( y ), strip->Width() ) ) {
			return strip;
		}
	}
	return MapPixels( strip, [&]( int x, int y ) {
		// In the order of NeighboursOf: corners weigh 3, the nearer neighbours 4. With 7 for the
		// pixel that makes 35, so an even area keeps its level.
		static constexpr int weights[] = { 3, 4, 3, 4, 4, 3, 4, 3 };
		const std::array<int, 8> neighbours = NeighboursOf( *strip, x, y, PixelItself );
		int sum = 7 * strip->Row( y )[x];
		for( size_t i = 0; i < neighbours.size(); i++ ) {
			sum += weights[i] * neighbours[i];
		}
		return std::min( sum / 35, 255 );
	} );
}
