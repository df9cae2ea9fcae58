#include "PrintedLabels.h"
#include "InkAreas.h"
#include "Values.h"
#include <algorithm>
#include <cmath>

using VObj::CRect;

namespace {

// Its edges are finer than a pixel, for so is the evenness of print.
struct CLetter {
	CRect Area;
	double Top;
	double Bottom;

	double Middle() const { return ( Area.left + Area.right ) / 2.; }
};

// Letters side by side, with their marks.
struct CWord {
	std::vector<CLetter> Letters;
	std::vector<int> Gaps;							// between them
	int Height = 0;									// of most letters
	std::vector<double> Heights;					// of those that stand on a line, but for marks
	double Font[2] = {};							// the two usual heights: of capitals and of small letters

	bool HasRoomFor( const CRect& next ) const
		{ return 10 * ( next.left - Letters.back().Area.right ) <= 7 * std::max( Letters.back().Area.Height(), next.Height() ); }
	// On a page that rises or falls by so many rows for a column.
	void Measure( double slope );
	// Half of its letters, and so many at least, stand on a line, and are as high as the usual ones of another word.
	bool HasFontOf( const CWord&, int leastCount ) const;
	bool HasSmallLetters() const { return 3 * CountLetters( std::min( Font[0], Font[1] ) ) >= std::ssize( Letters ); }
	// Far apart, by more than the pixel that small print may be off. There people write as evenly as print.
	bool StandsInCells() const { return !Gaps.empty() && 5 * ( FindValue( Gaps, 50 ) - 1 ) > std::max( Font[0], Font[1] ); }
	bool IsLong() const { return Letters.size() >= 12; }
	void Erase( CInkImage& ) const;

	// Round letters are a little larger, and scans are rough. But a few letters may be written nearly as evenly.
	double Tolerance() const { return ( IsLong() ? 1.6 : 1 ) * ( 0.35 + Height / 150. ); }
	ptrdiff_t CountLetters( double height ) const;
};

void CWord::Measure( double slope )
{
	std::vector<CRect> areas;
	std::vector<double> bottoms;
	for( CLetter& letter : Letters ) {
		letter.Top -= slope * letter.Middle();
		letter.Bottom -= slope * letter.Middle();
		areas.push_back( letter.Area );
		bottoms.push_back( letter.Bottom );
	}
	Height = FindWeightyHeight( areas );
	const double baseLine = FindLevel( std::move( bottoms ), Tolerance() );
	for( const CLetter& letter : Letters ) {
		// Dots and dashes are even, but tell nothing of the letters that they stand by.
		if( std::abs( letter.Bottom - baseLine ) <= Tolerance() && 2 * letter.Area.Height() >= Height ) {
			Heights.push_back( baseLine - letter.Top );
		}
	}
	Font[0] = FindLevel( Heights, Tolerance() );
	std::vector<double> others = Heights;			// those of writing are often nearly the same
	std::erase_if( others, [this]( double height ) { return 5 * std::abs( height - Font[0] ) < Height; } );
	Font[1] = FindLevel( std::move( others ), Tolerance() );
}

ptrdiff_t CWord::CountLetters( double height ) const
{
	return std::ranges::count_if( Heights, [=, this]( double other ) { return std::abs( other - height ) <= Tolerance(); } );
}

bool CWord::HasFontOf( const CWord& other, int leastCount ) const
{
	const ptrdiff_t count = CountLetters( other.Font[0] ) + CountLetters( other.Font[1] );
	return count >= leastCount && 2 * count >= std::ssize( Letters );
}

void CWord::Erase( CInkImage& image ) const
{
	for( const CLetter& letter : Letters ) {
		// Beside them there may be a box, or writing.
		if( 2 * letter.Area.Height() <= 3 * std::max( Font[0], Font[1] ) ) {
			image.Fill( Widen( letter.Area, 1 ), 0 );	// with the gray around it
		}
	}
}

// The darker a row at its edge, the more of that row belongs to the letter.
CLetter MeasureLetter( const CInkImage& image, const CRect& area )
{
	const double greatest = image.FindDarkest( area );
	const auto findPart = [&]( int y ) { return image.FindDarkest( { area.left, y, area.right, y + 1 } ) / greatest; };
	return { area, area.top + 1 - findPart( area.top ) - findPart( area.top - 1 ),
		area.bottom - 1 + findPart( area.bottom - 1 ) + findPart( area.bottom ) };
}

// From areas that are sorted from left to right.
std::vector<CWord> FindWords( const CInkImage& image, const std::vector<CRect>& areas )
{
	std::vector<CWord> words;
	std::vector<int> wordsOfRows( image.Height(), -1 );		// which one came last there
	for( const CRect& area : areas ) {
		int word = wordsOfRows[( area.top + area.bottom ) / 2];
		if( word < 0 || !words[word].HasRoomFor( area ) ) {
			word = static_cast<int>( words.size() );
			words.emplace_back();
		} else {
			words[word].Gaps.push_back( area.left - words[word].Letters.back().Area.right );
		}
		words[word].Letters.push_back( MeasureLetter( image, area ) );
		std::fill( wordsOfRows.begin() + area.top, wordsOfRows.begin() + area.bottom, word );
	}
	return words;
}

// A page may have no rules that tell it. But most letters stand on the same line as the one that is so many letters before them.
double FindSlopeOfLetters( std::span<const CWord> words, size_t way )
{
	constexpr double tolerance = 0.012;				// from one letter to the next
	std::vector<double> slopes;
	for( const CWord& word : words ) {
		for( size_t i = way; i < word.Letters.size(); i++ ) {
			const CLetter& first = word.Letters[i - way];
			const CLetter& last = word.Letters[i];
			slopes.push_back( ( last.Bottom - first.Bottom ) / std::max( last.Middle() - first.Middle(), 1. ) );
		}
	}
	return FindLevel( std::move( slopes ), tolerance / double( way ) );
}

} // namespace

void ErasePrint( CInkImage& image )
{
	std::vector<CRect> areas = CInkAreas( image ).Rects();
	std::erase_if( areas, []( const CRect& area ) { return area.Height() < 3; } );
	const int usualHeight = FindWeightyHeight( areas );
	std::erase_if( areas, [=]( const CRect& area ) { return std::max( area.Width(), area.Height() ) > 4 * usualHeight; } );
	std::ranges::sort( areas, {}, &CRect::left );
	std::vector<CWord> words = FindWords( image, areas );
	const double slope = FindSlopeOfLetters( words, 3 );
	for( CWord& word : words ) {
		// A long line may rise a little more or less than the page.
		word.Measure( word.IsLong() ? FindSlopeOfLetters( { &word, 1 }, word.Letters.size() / 2 ) : slope );
	}
	constexpr int leastHeight = 6;					// the dots of a rule are as even as print, but lower
	std::erase_if( words, []( const CWord& word ) { return word.Height < leastHeight || word.StandsInCells(); } );
	// Capitals and digits may be written so evenly. They are print only where many have one height, or lower than the writing.
	const auto isPrint = [=]( const CWord& word ) {
		const bool isEven = word.HasFontOf( word, std::max<int>( 6, std::ssize( word.Letters ) * 3 / 5 ) );
		const bool isLow = 5 * word.Height <= 4 * usualHeight;
		return isEven && ( word.HasSmallLetters() || word.CountLetters( word.Font[0] ) >= 20 || isLow );
	};
	const auto endOfFonts = std::partition( words.begin(), words.end(), isPrint );
	for( const CWord& word : words ) {
		// Short words have the font of a longer one.
		if( std::any_of( words.begin(), endOfFonts, [&]( const CWord& font ) { return word.HasFontOf( font, 3 ); } ) ) {
			word.Erase( image );
		}
	}
}
