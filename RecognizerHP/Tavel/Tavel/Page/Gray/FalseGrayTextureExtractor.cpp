/*
 * Removes a gray-looking texture from the strip of a line and keeps its strokes, or declines and
 * leaves the output alone. The strip is divided into blocks, and it counts as textured when many
 * of them are neither black nor white. Two passes of a neighbourhood filter then thin out the
 * pixels. The result is accepted only if clearly more blocks have become white and, in at least
 * one window, the runs of ink have grown longer on the whole rather than broken up.
 */
#include <ImageStructs/RLERowWriter.h>
#include <Tavel/Page/Gray/FalseGrayTextureExtractor.h>
#include <ImageStructs/RasterImage.h>
#include <array>
#include <bit>

using VObj::CRect;

namespace {

// The neighbours of a pixel that must be black for it to stay. Bits: the row above from left to right, the left neighbour, the row
// below, the right neighbour.
using CNeighbourhoods = std::array<uint8_t, 8>;
constexpr CNeighbourhoods halves{ 0x8F, 0xC7, 0xE6, 0xF4, 0xF8, 0x79, 0x3B, 0x1F };
constexpr CNeighbourhoods corners{ 0x0F, 0x87, 0xC6, 0xE4, 0xF0, 0x78, 0x39, 0x1B };

// Dense blocks are at least 97% black, sparse ones below 3%, medium ones lie between. With 10
// dense, 200 medium and 20 sparse blocks both tests hold: 210 > 100 and 220 > 150.
struct CDensities {
	int64_t Dense = 0;
	int64_t Medium = 0;
	int64_t Sparse = 0;

	// A texture has many blocks between black and white.
	bool LookLikeTexture() const { return Dense + Medium > 5 * Sparse && Sparse + Medium > 15 * Dense; }
};

int CountBlack( const CRasterImage& image, const CRect& rect )
{
	int count = 0;
	const int first = rect.left + CRasterImage::LeftMargin;
	const int last = rect.right + CRasterImage::LeftMargin - 1;
	// Bits 37 to 70 lie in words 1 and 2: firstMask drops the 5 low bits of word 1, lastMask keeps
	// the 7 low ones of word 2. Within a single word both masks apply.
	const uint32_t firstMask = ~0u << ( first & 31 );
	const uint32_t lastMask = ~0u >> ( 31 - ( last & 31 ) );
	for( int y = rect.top; y < rect.bottom; y++ ) {
		const uint32_t* const row = image.Row( y );
		for( int word = first >> 5; word <= last >> 5; word++ ) {
			const uint32_t mask = ( word == first >> 5 ? firstMask : ~0u ) & ( word == last >> 5 ? lastMask : ~0u );
			count += std::popcount( row[word] & mask );
		}
	}
	return count;
}

// The last block of a row may be narrower.
CDensities MeasureDensities( const CRasterImage& image, const CRect& area, int blockWidth, int blockHeight )
{
	constexpr int minWidth = 4;
	CDensities result;
	// Rows that don't fill a whole block at the bottom are left out.
	for( int y = area.top; y + blockHeight <= area.bottom; y += blockHeight ) {
		for( int x = area.left; x < area.right; x += blockWidth ) {
			const CRect block{ x, y, std::min( x + blockWidth, area.right ), y + blockHeight };
			if( block.Width() < std::min( minWidth, blockWidth ) ) {
				continue;
			}
			// Compared without a division: of the 64 pixels of an 8 x 8 block, 63 make it dense
			// and 1 still leaves it sparse.
			const int black = 100 * CountBlack( image, block );
			const int size = block.Width() * block.Height();
			( black >= 97 * size ? result.Dense : black < 3 * size ? result.Sparse : result.Medium )++;
		}
	}
	return result;
}

int NeighboursOf( const CRasterImage& image, int x, int y )
{
	return image.IsBlack( x - 1, y - 1 ) | image.IsBlack( x, y - 1 ) << 1 | image.IsBlack( x + 1, y - 1 ) << 2
		| image.IsBlack( x - 1, y ) << 3 | image.IsBlack( x - 1, y + 1 ) << 4 | image.IsBlack( x, y + 1 ) << 5
		| image.IsBlack( x + 1, y + 1 ) << 6 | image.IsBlack( x + 1, y ) << 7;
}

// By all neighbours at once: whether some neighbourhood is black.
std::array<bool, 256> DecisionsOf( const CNeighbourhoods& neighbourhoods )
{
	std::array<bool, 256> decisions{};
	for( int neighbours = 0; neighbours < 256; neighbours++ ) {
		decisions[neighbours] = std::any_of( neighbourhoods.begin(), neighbourhoods.end(),
			[neighbours]( int wanted ) { return ( neighbours & wanted ) == wanted; } );
	}
	return decisions;
}

// The pixels at the edges stay as they are.
CRLEImage Filter( const CRLEImage& source, const CNeighbourhoods& neighbourhoods )
{
	const std::array<bool, 256> decisions = DecisionsOf( neighbourhoods );
	const CRasterImage image( source );
	CRasterImage result( source->Width(), source->Height() );
	const CRLERun* run = source->Rows();
	// Only black pixels are visited, so none is ever added. Decisions come from the source and go
	// to a separate result, so a removed pixel doesn't affect its neighbours in the same pass.
	for( int y = 0; y < source->Height(); y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			for( int x = run->start; x < run->end; x++ ) {
				const bool isAtEdge = x == 0 || y == 0 || x == source->Width() - 1 || y == source->Height() - 1;
				if( isAtEdge || decisions[NeighboursOf( image, x, y )] ) {
					result.SetBlack( x, y );
				}
			}
		}
	}
	return RasterToRLEImage( result );
}

CRLEImage CloseGaps( const CRLEImage& image, int maxGap )
{
	const CRLERowTable rows( *image );
	CRLERowWriter writer( image->Width() );
	for( int y = 0; y < image->Height(); y++ ) {
		writer.Append( [&]( CRLERun* output ) { return RLECloseRowGaps( rows[y], output, maxGap, 1 ); } );
	}
	return writer.GetImage();
}

double MeanShortRun( const CRLEImage& image, int lineHeight )
{
	int count = 0;
	int length = 0;
	int words = 0;
	image.GetShortRunsStatistics( 2 * lineHeight - 1, count, length, words );
	return count == 0 ? 0 : static_cast<double>( length ) / count;
}

// The filtered window keeps the ink and has the longer runs.
bool KeepsStrokes( const CRLEImage& before, const CRLEImage& after, int lineHeight )
{
	if( 100 * int64_t( after.GetBlackPixelCount() ) < 10 * int64_t( before.GetBlackPixelCount() ) ) {
		return false;
	}
	const double horizontalAfter = MeanShortRun( after, lineHeight );
	const double horizontalBefore = MeanShortRun( before, lineHeight );
	const double verticalAfter = MeanShortRun( after.Transpose(), lineHeight );
	const double verticalBefore = MeanShortRun( before.Transpose(), lineHeight );
	// The means may shift between the directions, but their sum must grow by 0.3: from 2.0 and 2.0
	// to 2.4 across and 2.0 down passes, as 4.3 <= 4.4. A window left white has a mean of 0 and
	// fails the first test.
	return horizontalAfter >= 0.95 && verticalBefore + horizontalBefore + 0.3 <= verticalAfter + horizontalAfter
		&& horizontalBefore <= horizontalAfter + 0.25 && verticalBefore <= verticalAfter + 0.1;
}

bool KeepsStrokesInAWindow( const CRLEImage& before, const CRLEImage& after, const CRect& area, int lineHeight )
{
	constexpr int minWidth = 30;
	const int half = area.Width() / 2;
	const int step = half < minWidth ? area.Width() : half;
	for( int x = area.left; step > 0 && x + step <= area.right; x += step ) {
		// The last window takes the odd column: a width of 101 gives 0-50 and 50-101. Below 60
		// columns there is one window.
		const int end = x + 2 * step > area.right ? area.right : x + step;
		const CRect window{ x, area.top, end, area.bottom };
		if( KeepsStrokes( CloseGaps( before.Crop( window ), 2 ), after.Crop( window ), lineHeight ) ) {
			return true;
		}
	}
	return false;
}

// Where the black is; empty for a white image.
CRect BoundsOf( const CRLEImage& image )
{
	CRect bounds;
	const CRLERun* run = image->Rows();
	for( int y = 0; y < image->Height(); y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			bounds = bounds.Union( { run->start, y, run->end, y + 1 } );
		}
	}
	return bounds;
}

} // namespace

bool CFalseGrayTextureExtractor::Extract()
{
	constexpr int minBlockSize = 4;
	const CRect ink = BoundsOf( strip );
	// The ink must be taller than 6/5 of the line: for a line height of 50, 60 rows are too few
	// and 61 are enough.
	if( blockHeight < minBlockSize || blockWidth < minBlockSize || ink.IsEmpty() || ink.Height() * 5 <= 6 * lineHeight ) {
		return false;
	}
	const CRect area = CRect{ ink.left - 3 * blockWidth / 2, ink.top - blockHeight / 2, ink.right + 3 * blockWidth / 2,
		ink.bottom + blockHeight / 2 }.Intersection( { 0, 0, strip->Width(), strip->Height() } );
	const CDensities before = MeasureDensities( CRasterImage( strip ), area, blockWidth, blockHeight );
	if( !before.LookLikeTexture() ) {
		return false;
	}
	const CRLEImage filtered = Filter( Filter( strip, halves ), corners );
	const CDensities after = MeasureDensities( CRasterImage( filtered ), area, blockWidth, blockHeight );
	// From 20 sparse blocks, 201 are enough by themselves; 60 are enough if the texture is gone.
	const bool isMuchClearer = after.Sparse > 10 * before.Sparse;
	const bool isClear = 3 * before.Sparse <= after.Sparse && !after.LookLikeTexture();
	if( !isMuchClearer && !isClear ) {
		return false;
	}
	const CRLEImage result = CloseGaps( filtered, 1 );
	if( !KeepsStrokesInAWindow( strip, result, area, lineHeight ) ) {
		return false;
	}
	output = result;
	return true;
}
