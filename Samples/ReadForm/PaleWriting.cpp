#include "PaleWriting.h"
#include "InkAreas.h"
#include "Values.h"
#include <functional>

using VObj::CRect;

namespace {

// Letters are found on a smaller image, in which a pixel stands for a square of these: the strokes of a pencil may have been
// scanned as dots.
constexpr int squareSize = 2;

// So that its lines would be broken, or not be found.
constexpr bool IsPale( int darkness ) { return darkness < 160; }

// Or what is as high as one: several that touch, or a mark of the form.
struct CLetter {
	CRect Rect;
	int Darkness;

	// As ones are, but also bars, and what is left of pale rules.
	bool IsThin() const { return Rect.Height() > 3 * Rect.Width(); }
	bool IsAsHighAs( int height ) const { return height <= 2 * Rect.Height() && 2 * Rect.Height() <= 3 * height; }
};

// Each square becomes its darkest pixel. Also has the squares of which the page fills only a part, but these stay white.
CInkImage Shrink( const CInkImage& image )
{
	CInkImage result( image.Width() / squareSize + 1, image.Height() / squareSize + 1 );
	const int end = image.Width() / squareSize;
	for( int y = 0; y < image.Height() / squareSize; y++ ) {
		const uint8_t* const upper = image.Row( y * squareSize );
		const uint8_t* const lower = image.Row( y * squareSize + 1 );
		uint8_t* const row = result.Row( y );
		for( int x = 0; x < end; x++ ) {
			row[x] = std::max( { upper[2 * x], upper[2 * x + 1], lower[2 * x], lower[2 * x + 1] } );
		}
	}
	return result;
}

std::vector<CLetter> FindLetters( const CInkImage& image )
{
	constexpr int minHeight = 4;
	const CInkAreas areas( image );
	std::vector<std::vector<uint8_t>> ink( areas.Rects().size() );
	for( const CInkAreas::CRun& run : areas.Runs() ) {
		if( areas.Rects()[run.First].Height() >= minHeight ) {
			const uint8_t* const row = image.Row( run.Rect.top );
			ink[run.First].insert( ink[run.First].end(), row + run.Rect.left, row + run.Rect.right );
		}
	}
	std::vector<CLetter> letters;
	for( size_t i = 0; i < ink.size(); i++ ) {
		if( !ink[i].empty() ) {
			// That of the darkest parts: a thin stroke is pale where it lies between two pixels, but not all along.
			letters.push_back( { areas.Rects()[i], FindValue( std::move( ink[i] ), 90 ) } );
		}
	}
	return letters;
}

// Print may have more letters than the writing, but lower ones.
int FindWritingHeight( const std::vector<CLetter>& letters )
{
	std::vector<CRect> areas;
	for( const CLetter& letter : letters ) {
		if( letter.Rect.Width() <= 2 * letter.Rect.Height() && !letter.IsThin() ) {
			areas.push_back( letter.Rect );
		}
	}
	const int usualHeight = FindWeightyHeight( areas );
	std::erase_if( areas, [=]( const CRect& area ) { return area.Height() <= usualHeight; } );
	return std::max( usualHeight, FindWeightyHeight( areas ) );
}

// A printed bar in a coarse gray keeps some of its grain, which is all around what looks like a letter there. Much of what is
// around writing is white.
bool IsInGrain( const CInkImage& image, const CRect& letter )
{
	constexpr int grain = 16;
	const CRect place = Widen( letter, 2 * letter.Height() ).Intersection( image.Rect() );
	std::vector<uint8_t> pixels;
	for( int y = letter.top; y < letter.bottom; y++ ) {
		pixels.insert( pixels.end(), image.Row( y ) + place.left, image.Row( y ) + place.right );
	}
	return FindValue( std::move( pixels ), 40 ) >= grain;
}

constexpr int TwiceTheMiddle( const CRect& letter ) { return letter.top + letter.bottom; }

// Most letters of its row are as high, and stand on the same line. Hardly anybody writes so evenly. The letters are sorted by
// their middles.
bool IsPrint( const CRect& letter, const std::vector<CRect>& letters )
{
	const int tolerance = ( letter.Height() + 20 ) / 40;
	const auto first = std::ranges::upper_bound( letters, TwiceTheMiddle( letter ) - letter.Height(), {}, TwiceTheMiddle );
	const auto end = std::ranges::lower_bound( letters, TwiceTheMiddle( letter ) + letter.Height(), {}, TwiceTheMiddle );
	const auto evenCount = std::count_if( first, end, [&]( const CRect& other ) {
		return std::max( std::abs( other.top - letter.top ), std::abs( other.bottom - letter.bottom ) ) <= tolerance;
	} );
	return evenCount >= 4 && 5 * evenCount >= 4 * ( end - first );
}

// For each pixel, how dark the letters are beside which it lies; 0 where there are none.
CInkImage FindDarknessAround( std::vector<CLetter> letters, int width, int height )
{
	CInkImage result( width, height );
	std::ranges::sort( letters, std::greater(), &CLetter::Darkness );
	for( const auto& [rect, darkness] : letters ) {
		// Whoever writes a line takes one pen: what is pale beside dark letters was printed.
		if( !IsPale( darkness ) || IsPale( result.Darkness( ( rect.left + rect.right ) / 2, ( rect.top + rect.bottom ) / 2 ) ) ) {
			const int reach = 2 * rect.Height();	// to the next cell
			result.Fill( { rect.left - reach, rect.top, rect.right + reach, rect.bottom }, static_cast<uint8_t>( darkness ) );
		}
	}
	return result;
}

} // namespace

void DarkenPaleWriting( CInkImage& image )
{
	const CInkImage small = Shrink( image );
	std::vector<CLetter> letters = FindLetters( small );
	const int height = FindWritingHeight( letters );
	// What is left of a dark rule would keep all lines beside it pale.
	std::erase_if( letters, [&]( const CLetter& letter ) {
		return IsPale( letter.Darkness )
			? letter.IsThin() || !letter.IsAsHighAs( height ) || IsInGrain( small, letter.Rect )
			: letter.Rect.Height() > 3 * height;
	} );
	const auto findEdges = [&image]( const CLetter& letter )
		{ return image.FindInk( Enlarge( letter.Rect, squareSize ), letter.Darkness / 2 ); };
	std::vector<CRect> paleLetters;
	for( const CLetter& letter : letters ) {
		if( IsPale( letter.Darkness ) ) {
			paleLetters.push_back( findEdges( letter ) );
		}
	}
	std::ranges::sort( paleLetters, {}, TwiceTheMiddle );
	std::erase_if( letters, [&]( const CLetter& letter )
		{ return IsPale( letter.Darkness ) && IsPrint( findEdges( letter ), paleLetters ); } );
	if( std::ranges::none_of( letters, IsPale, &CLetter::Darkness ) ) {
		return;
	}
	// Not letter by letter: some have loose parts, and between them are ones.
	const CInkImage around = FindDarknessAround( std::move( letters ), small.Width(), small.Height() );
	for( int y = 0; y < image.Height(); y++ ) {
		uint8_t* const row = image.Row( y );
		const uint8_t* const levels = around.Row( y / squareSize );
		for( int x = 0; x < image.Width(); x++ ) {
			if( const int level = levels[x / squareSize]; level > 0 && IsPale( level ) ) {
				row[x] = static_cast<uint8_t>( std::min( row[x] * 255 / level, 255 ) );
			}
		}
	}
}
