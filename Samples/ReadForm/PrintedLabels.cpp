#include "PrintedLabels.h"
#include "InkAreas.h"
#include "Values.h"
#include <algorithm>
#include <cmath>

using VObj::CPoint;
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
	void Add( const CLetter& );
	void Erase( CInkImage& ) const;
	// As if the page weren't askew.
	void Measure( double slope );

	const std::vector<CLetter>& Letters() const { return letters; }
	const CRect& Rect() const { return rect; }
	int Height() const { return height; }
	// Most of its letters, and so many at least, stand on a line, and are as high as those of a word: capitals or small letters.
	bool IsEven( const CWord& measure, int leastCount ) const;
	// The same for a short word, if it has small letters: digits and capitals that are written may happen to be as high as print.
	bool HasFontOf( const CWord& measure ) const;
	bool HasSmallLetters() const
		{ return std::isfinite( heights[1] ) && CountLetters( std::min( heights[0], heights[1] ) ) > 1; }

private:
	std::vector<CLetter> letters;
	CRect rect;
	int height = 0;									// of the highest letter
	double baseLine = 0;
	double heights[2] = {};							// above the base line

	int CountLetters( double wantedHeight ) const;
	// Round letters reach a little over the line.
	double Tolerance() const { return 0.35 + height / 150.; }
	bool IsWhole( const CLetter& letter ) const { return 5 * letter.Area.Height() >= 2 * height; }
	bool StandsOnLine( const CLetter& letter ) const
		{ return IsWhole( letter ) && std::abs( letter.Bottom - baseLine ) <= Tolerance(); }
};

bool CWord::HasRoomFor( const CRect& next ) const
{
	constexpr int mostLetters = 30;					// a long line may be bent
	int lastHeight = 0;								// whatever the last letter was
	for( const CLetter& letter : std::span( letters ).last( std::min<size_t>( letters.size(), 3 ) ) ) {
		lastHeight = std::max( lastHeight, letter.Area.Height() );
	}
	return std::ssize( letters ) < mostLetters
		&& 5 * ( next.left - letters.back().Area.right ) <= 3 * std::min( lastHeight, 2 * next.Height() );
}

void CWord::Add( const CLetter& letter )
{
	letters.push_back( letter );
	rect = rect.Union( letter.Area );
	height = std::max( height, letter.Area.Height() );
}

void CWord::Erase( CInkImage& image ) const
{
	constexpr int blur = 1;							// the gray around a stroke
	for( const CLetter& letter : letters ) {
		image.Fill( image.Rect().Intersection( Widen( letter.Area, blur ) ), 0 );
	}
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
	for( CLetter& letter : letters ) {
		letter.Top -= slope * letter.Middle();
		letter.Bottom -= slope * letter.Middle();
	}
	std::vector<double> bottoms;
	std::vector<double> tops;
	for( const CLetter& letter : letters ) {
		if( IsWhole( letter ) ) {
			bottoms.push_back( letter.Bottom );
		}
	}
	baseLine = FindLevel( std::move( bottoms ), Tolerance() );
	for( const CLetter& letter : letters ) {
		if( StandsOnLine( letter ) ) {
			tops.push_back( baseLine - letter.Top );
		}
	}
	for( double& level : heights ) {
		level = FindLevel( tops, Tolerance() );
		// Those of writing are often nearly the same.
		std::erase_if( tops, [=, this]( double top ) { return 5 * std::abs( top - level ) < height; } );
	}
}

int CWord::CountLetters( double wantedHeight ) const
{
	return static_cast<int>( std::ranges::count_if( letters, [&]( const CLetter& letter )
		{ return StandsOnLine( letter ) && std::abs( baseLine - letter.Top - wantedHeight ) <= Tolerance(); } ) );
}

bool CWord::IsEven( const CWord& measure, int leastCount ) const
{
	const int count = CountLetters( measure.heights[0] ) + CountLetters( measure.heights[1] );
	const auto wholeLetters = std::ranges::count_if( letters, [this]( const CLetter& letter ) { return IsWhole( letter ); } );
	return count >= leastCount && 5 * count >= 3 * wholeLetters;
}

bool CWord::HasFontOf( const CWord& measure ) const
{
	const auto [small, large] = std::minmax( measure.heights[0], measure.heights[1] );
	return IsEven( measure, std::isfinite( large ) && CountLetters( small ) > 0 ? 3 : 8 );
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

// In which a form prints white headings.
bool IsBar( const CInkImage& image, const CRect& area )
{
	ptrdiff_t ink = 0;
	for( int y = area.top; y < area.bottom && area.Width() >= 4 * area.Height(); y++ ) {
		ink += std::count_if( image.Row( y ) + area.left, image.Row( y ) + area.right, CInkAreas::IsInk );
	}
	return 3 * ink >= ptrdiff_t( area.Width() ) * area.Height();
}

// From left to right.
std::vector<CRect> FindAreas( const CInkImage& image, int minHeight )
{
	std::vector<CRect> areas;
	const CInkAreas inkAreas( image );
	std::ranges::copy_if( inkAreas.Rects(), std::back_inserter( areas ),
		[=]( const CRect& area ) { return area.Height() >= minHeight; } );
	std::ranges::sort( areas, {}, &CRect::left );
	return areas;
}

// The box of a single character: it has ink all along its sides.
bool IsBox( const CInkImage& image, const CRect& area )
{
	const int reach = std::max( area.Height() / 8, 2 );
	const auto isWhole = [&]( const CRect& side, bool isUpright ) {
		const int length = isUpright ? side.Height() : side.Width();
		int count = 0;
		for( int i = 0; i < length; i++ ) {
			const CRect place = isUpright ? CRect{ side.left, side.top + i, side.right, side.top + i + 1 } : CRect{ side.left + i, side.top, side.left + i + 1, side.bottom };
			count += CInkAreas::IsInk( image.FindDarkest( place ) ) ? 1 : 0;
		}
		return 10 * count >= 9 * length;
	};
	return area.Height() > 2 * reach && area.Width() > 2 * reach
		&& isWhole( { area.left, area.top, area.right, area.top + reach }, false )
		&& isWhole( { area.left, area.bottom - reach, area.right, area.bottom }, false )
		&& isWhole( { area.left, area.top, area.left + reach, area.bottom }, true )
		&& isWhole( { area.right - reach, area.top, area.right, area.bottom }, true );
}

std::vector<CWord> FindWords( const CInkImage& image, const std::vector<CRect>& areas, int greatestSize )
{
	std::vector<CWord> words;
	std::vector<int> wordsOfRows( image.Height(), -1 );		// which one came last there
	for( const CRect& area : areas ) {
		if( std::max( area.Width(), area.Height() ) > greatestSize || IsBox( image, area ) ) {
			continue;
		}
		int word = wordsOfRows[( area.top + area.bottom ) / 2];
		if( word < 0 || !words[word].HasRoomFor( area ) ) {
			word = static_cast<int>( words.size() );
			words.emplace_back();
		}
		words[word].Add( { area, FindEdge( image, area, 1 ), FindEdge( image, area, -1 ) } );
		std::fill( wordsOfRows.begin() + area.top, wordsOfRows.begin() + area.bottom, word );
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

// Words that are as even as others. Single ones may be writing.
std::vector<CWord> FindFonts( const std::vector<CWord>& words )
{
	constexpr size_t someLetters = 15;
	std::vector<CWord> fonts;
	for( const CWord& word : words ) {
		if( !word.IsEven( word, 5 ) ) {
			continue;
		}
		size_t count = 0;
		for( const CWord& other : words ) {
			count += other.IsEven( word, 5 ) ? other.Letters().size() : 0;
		}
		if( count >= someLetters ) {
			fonts.push_back( word );
		}
	}
	return fonts;
}

} // namespace

void ErasePrint( CInkImage& image )
{
	constexpr size_t fewLetters = 30;				// writing may be as even by chance, above all digits: none is small
	const std::vector<CRect> areas = FindAreas( image, 3 );
	const int usualHeight = areas.empty() ? 0 : FindWeightyHeight( areas, &CRect::Height );
	std::vector<CWord> words = FindWords( image, areas, 4 * usualHeight );	// without frames
	const double slope = FindSlope( words );
	std::ranges::for_each( words, [=]( CWord& word ) { word.Measure( slope ); } );
	const std::vector<CWord> fonts = FindFonts( words );
	size_t evenLetters = 0;
	for( const CWord& font : fonts ) {
		evenLetters += font.HasSmallLetters() ? font.Letters().size() : 0;
	}
	const bool isForm = evenLetters > std::max( fewLetters, areas.size() / 10 );
	for( const CWord& word : words ) {
		const auto isFont = [&word]( const CWord& font ) { return word.HasFontOf( font ); };
		const bool isPrint = isForm ? std::ranges::any_of( fonts, isFont )
			: word.IsEven( word, 5 ) && 5 * word.Height() <= 4 * usualHeight;
		if( isPrint ) {
			word.Erase( image );
		}
	}
}

void EraseLowWords( CInkImage& image, int leastHeight )
{
	constexpr int blur = 3;							// the gray around a stroke
	CInkImage writing( image.Width(), image.Height() );
	for( const CWord& word : FindWords( image, FindAreas( image, 1 ), image.Width() + image.Height() ) ) {
		const CRect& rect = word.Rect();
		if( word.Height() >= leastHeight && ( word.Letters().size() > 1 || !IsBar( image, rect ) ) ) {
			const CRect place = image.Rect().Intersection( Widen( rect, blur ) );
			for( int y = place.top; y < place.bottom; y++ ) {
				std::copy_n( image.Row( y ) + place.left, place.Width(), writing.Row( y ) + place.left );
			}
		}
	}
	image = std::move( writing );
}
