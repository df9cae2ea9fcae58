#include "PrintedLabels.h"
#include "InkAreas.h"
#include "Values.h"
#include <algorithm>
#include <cmath>

using VObj::CRect;

namespace {

// Its edges are where its darkness comes to half, for print is more even than a pixel.
struct CLetter {
	CRect Area;
	double Top;
	double Bottom;

	double Middle() const { return ( Area.left + Area.right ) / 2.; }
};

// Letters side by side.
class CWord {
public:
	bool HasRoomFor( const CRect& ) const;
	void Add( const CLetter& letter ) { letters.push_back( letter ); }
	// As if the page weren't askew.
	void Measure( double slope );

	const std::vector<CLetter>& Letters() const { return letters; }
	int Height() const { return height; }
	// Its letters stand on a line, and are as high as each other, or as one of two: capitals or small letters.
	bool IsEven() const { return CountEvenLetters( *this, false ) >= 5 && IsMost( CountEvenLetters( *this, false ), 60 ); }
	// The same for a word of a few letters, if they are as high as those of another one. Of one or two, if they also stand on its line.
	bool IsAsEvenAs( const CWord& other ) const
	{
		const int count = CountEvenLetters( other, true );
		return IsMost( count, 80 ) && ( count >= 3 || IsBeside( other ) );
	}

private:
	std::vector<CLetter> letters;
	int height = 0;
	int wholeLetters = 0;
	double baseLine = 0;
	double heights[2] = {};							// above the base line

	// Round letters reach a little over the line.
	double Tolerance() const { return 0.25 + height / 100.; }
	bool IsMost( int count, int percent ) const { return 100 * count >= percent * wholeLetters; }
	int CountEvenLetters( const CWord& measure, bool mayHaveTails ) const;
	bool IsBeside( const CWord& other ) const
	{
		const int way = std::max( letters.front().Area.left - other.letters.back().Area.right,
			other.letters.front().Area.left - letters.back().Area.right );
		return way <= 4 * height && std::abs( baseLine - other.baseLine ) <= Tolerance();
	}
};

bool CWord::HasRoomFor( const CRect& next ) const
{
	constexpr int mostLetters = 20;					// a long line may be bent
	int lastHeight = 0;								// whatever the last letter was
	for( auto letter = letters.end() - std::min<ptrdiff_t>( std::ssize( letters ), 3 ); letter != letters.end(); ++letter ) {
		lastHeight = std::max( lastHeight, letter->Area.Height() );
	}
	return std::ssize( letters ) < mostLetters && 5 * ( next.left - letters.back().Area.right ) <= 3 * std::min( lastHeight, 2 * next.Height() );
}

// The middle of those that are nearest to each other.
double FindLevel( std::vector<double> values, double tolerance )
{
	std::ranges::sort( values );
	double level = INFINITY;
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
	std::vector<int> areaHeights;
	for( CLetter& letter : letters ) {
		areaHeights.push_back( letter.Area.Height() );
		letter.Top -= slope * letter.Middle();
		letter.Bottom -= slope * letter.Middle();
	}
	height = FindValue( std::move( areaHeights ), 90 );
	std::vector<double> bottoms;
	for( const CLetter& letter : letters ) {
		if( 5 * letter.Area.Height() >= 2 * height ) {
			bottoms.push_back( letter.Bottom );
		}
	}
	wholeLetters = static_cast<int>( std::ssize( bottoms ) );
	baseLine = FindLevel( std::move( bottoms ), Tolerance() );
	std::vector<double> tops;
	for( const CLetter& letter : letters ) {
		if( std::abs( letter.Bottom - baseLine ) <= Tolerance() ) {
			tops.push_back( baseLine - letter.Top );
		}
	}
	heights[0] = FindLevel( tops, Tolerance() );
	// Those of writing are often nearly the same.
	std::erase_if( tops, [this]( double top ) { return 7 * std::abs( top - heights[0] ) < height; } );
	heights[1] = FindLevel( std::move( tops ), Tolerance() );
}

int CWord::CountEvenLetters( const CWord& measure, bool mayHaveTails ) const
{
	return static_cast<int>( std::ranges::count_if( letters, [&]( const CLetter& letter ) {
		const double tail = letter.Bottom - baseLine;
		const auto isAsHigh = [&]( double other ) { return std::abs( baseLine - letter.Top - other ) <= Tolerance(); };
		return 5 * letter.Area.Height() >= 2 * height && std::ranges::any_of( measure.heights, isAsHigh )
			&& ( std::abs( tail ) <= Tolerance() || ( mayHaveTails && 7 * tail >= height ) );
	} ) );
}

// Where the darkness of its rows comes to half, seen from above (1) or below (-1).
double FindEdge( const CInkImage& image, const CRect& area, int direction )
{
	const int greatest = image.FindDarkest( area );
	int y = direction > 0 ? area.top : area.bottom - 1;
	const auto darkness = [&]( int row )
		{ return 0 <= row && row < image.Height() ? image.FindDarkest( { area.left, row, area.right, row + 1 } ) : 0; };
	while( 2 * darkness( y ) < greatest ) {
		y += direction;
	}
	const int own = darkness( y );
	const int before = std::min( darkness( y - direction ), own - 1 );
	return y - direction * std::min( ( own - greatest / 2. ) / ( own - before ), 1. );
}

// For a single character: it has ink along all of its sides.
bool IsBox( const CInkImage& image, const CRect& area )
{
	const int band = area.Height() / 16 + 1;			// it may be askew
	const auto isInk = [&image]( const CRect& place ) { return CInkAreas::IsInk( image.FindDarkest( place ) ); };
	int columns = 0;								// with ink above and below
	for( int x = area.left; x < area.right; x++ ) {
		columns += isInk( { x, area.top, x + 1, area.top + band } ) && isInk( { x, area.bottom - band, x + 1, area.bottom } );
	}
	int rows = 0;									// with ink on the left and on the right
	for( int y = area.top; y < area.bottom; y++ ) {
		rows += isInk( { area.left, y, area.left + band, y + 1 } ) && isInk( { area.right - band, y, area.right, y + 1 } );
	}
	return area.Width() > 2 * band && 10 * columns >= 9 * area.Width() && 10 * rows >= 9 * area.Height();
}

std::vector<CWord> FindWords( const CInkImage& image )
{
	constexpr int minHeight = 3;
	std::vector<CRect> areas;
	const CInkAreas inkAreas( image );
	std::ranges::copy_if( inkAreas.Rects(), std::back_inserter( areas ), []( const CRect& area ) { return area.Height() >= minHeight; } );
	std::ranges::sort( areas, {}, &CRect::left );
	const int greatestHeight = areas.empty() ? 0 : 4 * FindWeightyHeight( areas, &CRect::Height );
	std::vector<CWord> words;
	std::vector<int> wordsOfRows( image.Height(), -1 );		// which one came last there
	for( const CRect& area : areas ) {
		if( area.Height() > greatestHeight || IsBox( image, area ) ) {
			continue;
		}
		int word = wordsOfRows[( area.top + area.bottom ) / 2];
		if( word < 0 || !words[word].HasRoomFor( area ) ) {
			word = static_cast<int>( words.size() );
			words.emplace_back();
		}
		words[word].Add( { area, FindEdge( image, area, 1 ), FindEdge( image, area, -1 ) } );
		const int reach = area.Height() / 4;		// to commas and accents
		std::fill( wordsOfRows.begin() + std::max( area.top - reach, 0 ),
			wordsOfRows.begin() + std::min( area.bottom + reach, image.Height() ), word );
	}
	return words;
}

// Of the page: rows for a column. Most letters that are some way apart stand on the same line.
double FindSlope( const std::vector<CWord>& words )
{
	constexpr double scale = 1e5;
	std::vector<int> slopes;
	for( const CWord& word : words ) {
		const std::vector<CLetter>& letters = word.Letters();
		for( size_t i = 0; i < letters.size(); i++ ) {
			for( size_t k = i + 3; k < std::min( i + 12, letters.size() ); k++ ) {
				const double way = std::max( letters[k].Middle() - letters[i].Middle(), 1. );
				slopes.push_back( static_cast<int>( scale * ( letters[k].Bottom - letters[i].Bottom ) / way ) );
			}
		}
	}
	return slopes.empty() ? 0 : FindValue( std::move( slopes ), 50 ) / scale;
}

// They come first. Returns where the writing begins.
std::vector<CWord>::iterator FindPrint( std::vector<CWord>& words )
{
	const double slope = FindSlope( words );
	std::ranges::for_each( words, [=]( CWord& word ) { word.Measure( slope ); } );
	const auto others = std::partition( words.begin(), words.end(), []( const CWord& word ) { return word.IsEven(); } );
	const std::span evenWords( words.begin(), others );
	return std::partition( others, words.end(), [=]( const CWord& word )
		{ return std::ranges::any_of( evenWords, [&word]( const CWord& other ) { return word.IsAsEvenAs( other ); } ); } );
}

void Erase( CInkImage& image, const CWord& word )
{
	constexpr int blur = 1;							// the gray around a stroke
	for( const CLetter& letter : word.Letters() ) {
		const CRect& area = letter.Area;
		image.Fill( image.Rect().Intersection( { area.left - blur, area.top - blur, area.right + blur, area.bottom + blur } ), 0 );
	}
}

} // namespace

void ErasePrint( CInkImage& image )
{
	std::vector<CWord> words = FindWords( image );
	const auto end = FindPrint( words );
	std::for_each( words.begin(), end, [&image]( const CWord& word ) { Erase( image, word ); } );
}

void ErasePrintedLabels( CInkImage& image )
{
	std::vector<CWord> words = FindWords( image );
	const auto writing = FindPrint( words );
	const bool isAllPrint = writing == words.end();	// there may be writing that is as even
	std::vector<int> heights;
	std::for_each( isAllPrint ? words.begin() : writing, words.end(), [&heights]( const CWord& word ) {
		for( const CLetter& letter : word.Letters() ) {
			heights.push_back( letter.Area.Height() );
		}
	} );
	const int writingHeight = heights.empty() ? 0 : FindValue( std::move( heights ), 75 );
	std::for_each( words.begin(), writing, [&]( const CWord& word ) {
		if( 5 * word.Height() <= 4 * writingHeight ) {
			Erase( image, word );
		}
	} );
}
