#include "PrintedLabels.h"
#include "InkAreas.h"
#include "Values.h"
#include <algorithm>
#include <cmath>

using VObj::CRect;

namespace {

// Its edges are finer than a pixel, and so is the evenness of print.
struct CLetter {
	CRect Area;
	double Top;
	double Bottom;

	double Middle() const { return ( Area.left + Area.right ) / 2.; }
};

// Letters side by side, with their marks.
class CWord {
public:
	bool HasRoomFor( const CRect& ) const;
	void Add( const CLetter& );
	// On a page that rises or falls by so many rows for a column.
	void Measure( double slope );

	const std::vector<CLetter>& Letters() const { return letters; }
	int Height() const { return height; }
	// Most of its letters, and so many at least, stand on a line, and are as high as the usual ones of another word.
	bool HasFontOf( const CWord&, int leastCount ) const;
	bool HasSmallLetters() const { return font[0] != font[1] && CountLetters( std::min( font[0], font[1] ) ) > 1; }

private:
	std::vector<CLetter> letters;
	int height = 0;									// of the highest letter
	int wholeLetters = 0;							// without marks
	std::vector<double> heights;					// of the whole letters that stand on the line
	double font[2] = {};							// the usual heights: of capitals and of small letters

	double Tolerance() const { return 0.4 + height / 150.; }	// round letters are a little larger
	ptrdiff_t CountLetters( double wantedHeight ) const;
};

bool CWord::HasRoomFor( const CRect& next ) const
{
	constexpr size_t mostLetters = 30;				// a long line may be bent
	const CRect& last = letters.back().Area;
	return letters.size() < mostLetters && 5 * ( next.left - last.right ) <= 3 * std::max( last.Height(), next.Height() );
}

void CWord::Add( const CLetter& letter )
{
	letters.push_back( letter );
	height = std::max( height, letter.Area.Height() );
}

// The middle of those that are nearest to each other.
double FindLevel( std::vector<double> values, double tolerance )
{
	std::ranges::sort( values );
	double level = 0;
	ptrdiff_t most = 0;
	for( auto first = values.begin(); first != values.end(); ++first ) {
		const auto end = std::upper_bound( first, values.end(), *first + 2 * tolerance );
		if( end - first > most ) {
			most = end - first;
			level = ( *first + *( end - 1 ) ) / 2;
		}
	}
	return level;
}

void CWord::Measure( double slope )
{
	std::vector<double> tops;
	std::vector<double> bottoms;
	for( const CLetter& letter : letters ) {
		if( 5 * letter.Area.Height() >= 2 * height ) {
			tops.push_back( letter.Top - slope * letter.Middle() );
			bottoms.push_back( letter.Bottom - slope * letter.Middle() );
		}
	}
	wholeLetters = static_cast<int>( tops.size() );
	const double baseLine = FindLevel( bottoms, Tolerance() );
	for( int i = 0; i < wholeLetters; i++ ) {
		if( std::abs( bottoms[i] - baseLine ) <= Tolerance() ) {
			heights.push_back( baseLine - tops[i] );
		}
	}
	std::vector<double> rest = heights;
	for( double& level : font ) {
		level = FindLevel( rest, Tolerance() );
		// Those of writing are often nearly the same.
		std::erase_if( rest, [=, this]( double other ) { return 5 * std::abs( other - level ) < height; } );
	}
}

ptrdiff_t CWord::CountLetters( double wantedHeight ) const
{
	return std::ranges::count_if( heights,
		[=, this]( double letterHeight ) { return std::abs( letterHeight - wantedHeight ) <= Tolerance(); } );
}

bool CWord::HasFontOf( const CWord& other, int leastCount ) const
{
	const ptrdiff_t count = CountLetters( other.font[0] ) + CountLetters( other.font[1] );
	return count >= leastCount && 5 * count >= 3 * wholeLetters;
}

// An edge lies where its row is gray: the darker the row, the more of it belongs to the letter.
CLetter MeasureLetter( const CInkImage& image, const CRect& area )
{
	const double greatest = image.FindDarkest( area );
	const auto findInk = [&]( int y )
		{ return image.FindDarkest( image.Rect().Intersection( { area.left, y, area.right, y + 1 } ) ) / greatest; };
	return { area, area.top + 1 - findInk( area.top ) - findInk( area.top - 1 ),
		area.bottom - 1 + findInk( area.bottom - 1 ) + findInk( area.bottom ) };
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
		}
		words[word].Add( MeasureLetter( image, area ) );
		std::fill( wordsOfRows.begin() + area.top, wordsOfRows.begin() + area.bottom, word );
	}
	return words;
}

// Of the page. Most letters that are some way apart stand on the same line.
double FindSlope( const std::vector<CWord>& words )
{
	constexpr size_t way = 3;
	constexpr double tolerance = 0.004;
	std::vector<double> slopes;
	for( const CWord& word : words ) {
		for( size_t i = way; i < word.Letters().size(); i++ ) {
			const CLetter& first = word.Letters()[i - way];
			const CLetter& last = word.Letters()[i];
			slopes.push_back( ( last.Bottom - first.Bottom ) / std::max( last.Middle() - first.Middle(), 1. ) );
		}
	}
	return FindLevel( std::move( slopes ), tolerance );
}

} // namespace

void ErasePrint( CInkImage& image )
{
	constexpr int blur = 1;							// the gray around a stroke
	std::vector<CRect> areas = CInkAreas( image ).Rects();
	std::erase_if( areas, []( const CRect& area ) { return area.Height() < 3; } );
	if( areas.empty() ) {
		return;
	}
	const int usualHeight = FindWeightyHeight( areas, &CRect::Height );
	std::erase_if( areas, [=]( const CRect& area ) { return std::max( area.Width(), area.Height() ) > 4 * usualHeight; } );
	std::ranges::sort( areas, {}, &CRect::left );
	std::vector<CWord> words = FindWords( image, areas );
	const double slope = FindSlope( words );
	std::ranges::for_each( words, [=]( CWord& word ) { word.Measure( slope ); } );

	// Writing is hardly ever so even, but for capitals and digits: these are print only where they are lower than the writing.
	std::vector<CWord> fonts;
	std::ranges::copy_if( words, std::back_inserter( fonts ), [=]( const CWord& word )
		{ return word.HasFontOf( word, 6 ) && ( word.HasSmallLetters() || 5 * word.Height() <= 4 * usualHeight ); } );
	for( const CWord& word : words ) {
		if( std::ranges::any_of( fonts, [&]( const CWord& font ) { return word.HasFontOf( font, 3 ); } ) ) {
			for( const CLetter& letter : word.Letters() ) {
				image.Fill( image.Rect().Intersection( Widen( letter.Area, blur ) ), 0 );
			}
		}
	}
}
