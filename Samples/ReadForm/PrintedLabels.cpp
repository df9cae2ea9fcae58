#include "PrintedLabels.h"
#include "InkAreas.h"
#include "Values.h"
#include <algorithm>
#include <cmath>

using VObj::CRect;

namespace {

struct CWord {
	std::vector<CRect> Areas;
	CRect Rect;
};

// Of areas that stand near each other.
std::vector<CWord> FindWords( std::vector<CRect> areas, int imageHeight )
{
	std::vector<int> heights;
	std::ranges::transform( areas, std::back_inserter( heights ), &CRect::Height );
	const int usualHeight = heights.empty() ? 0 : FindValue( std::move( heights ), 50 );
	std::ranges::sort( areas, {}, &CRect::left );
	std::vector<CWord> words;
	std::vector<int> wordsOfRows( imageHeight, -1 );	// which one came last there
	for( const CRect& area : areas ) {
		int& word = wordsOfRows[( area.top + area.bottom ) / 2];
		// Of letters that were cut off at the edge of the field, little may be left.
		if( word < 0 || 5 * ( area.left - words[word].Rect.right ) > std::max( 3 * words[word].Rect.Height(), 2 * usualHeight ) ) {
			word = static_cast<int>( words.size() );
			words.emplace_back();
		}
		const int own = word;
		words[own].Areas.push_back( area );
		words[own].Rect = words[own].Rect.Union( area );
		std::fill( wordsOfRows.begin() + area.top, wordsOfRows.begin() + area.bottom, own );
	}
	return words;
}

// Where the darkness of its rows comes to half, seen from above (1) or below (-1): print is more even than a pixel.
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

// Of most areas, in hundredths of a pixel.
int FindHeight( const CInkImage& image, const std::vector<CRect>& areas )
{
	std::vector<int> heights;
	for( const CRect& area : areas ) {
		heights.push_back( static_cast<int>( 100 * ( FindEdge( image, area, -1 ) - FindEdge( image, area, 1 ) + 1 ) ) );
	}
	return FindValue( std::move( heights ), 75 );
}

// What most of the places are off from the nearest of two.
double FindDeviation( const std::vector<double>& places, bool mayHaveTwoLevels )
{
	double least = INFINITY;
	for( const double first : places ) {
		for( const double second : places ) {
			if( first != second && !mayHaveTwoLevels ) {
				continue;
			}
			std::vector<double> deviations;
			for( const double place : places ) {
				deviations.push_back( std::min( std::abs( place - first ), std::abs( place - second ) ) );
			}
			std::ranges::sort( deviations );
			deviations.resize( ( deviations.size() * 4 + 4 ) / 5 );
			double sum = 0;
			for( const double deviation : deviations ) {
				sum += deviation;
			}
			least = std::min( least, sum / static_cast<double>( deviations.size() ) );
		}
	}
	return least;
}

// Its letters stand on a line, and are as high as each other, or as one of two: capitals or small letters.
bool IsPrint( const CInkImage& image, const CWord& word, bool mayHaveTwoHeights = true )
{
	constexpr size_t mostLetters = 10;				// tell enough
	const double height = word.Rect.Height();
	std::vector<double> tops;
	std::vector<double> bottoms;
	for( const CRect& area : word.Areas ) {
		if( 5 * area.Height() >= 2 * word.Rect.Height() && tops.size() < mostLetters ) {
			tops.push_back( FindEdge( image, area, 1 ) );
			bottoms.push_back( FindEdge( image, area, -1 ) );
		}
	}
	const double greatest = std::max( 0.007 * height, 0.25 );
	return tops.size() >= 3 && FindDeviation( bottoms, false ) <= greatest
		&& ( FindDeviation( tops, false ) <= greatest * 2 / 3 || ( mayHaveTwoHeights && FindDeviation( tops, true ) <= greatest / 3 ) );
}

// With the short words before it, which are too few letters to be known as print. Behind larger writing it stays.
void EraseLabel( CInkImage& image, const CRect& label, const std::vector<CRect>& areas, int writingHeight )
{
	CRect whole = label;
	std::vector<CRect> others;
	for( const CRect& area : areas ) {
		const bool isBefore = area.right <= label.left && area.top < label.bottom && label.top < area.bottom;
		if( isBefore && 10 * area.Height() >= 9 * writingHeight ) {
			return;
		}
		if( isBefore ) {
			whole = whole.Union( area );
		} else if( !label.Contains( area ) ) {
			others.push_back( area );
		}
	}
	const int margin = label.Height() / 3 + 1;		// for accents and the gray around the ink
	const int roomForColon = label.Height();
	const CRect place = image.Rect().Intersection(
		{ whole.left - margin, whole.top - margin, whole.right + roomForColon, whole.bottom + margin } );
	const CInkImage before = image.Copy( place );
	image.Fill( place, 0 );
	for( const CRect& other : others ) {
		if( const CRect kept = other.Intersection( place ); other.Height() > margin && !kept.IsEmpty() ) {
			const CInkImage part = before.Copy(
				{ kept.left - place.left, kept.top - place.top, kept.right - place.left, kept.bottom - place.top } );
			image.Paste( part, kept.left, kept.top );
		}
	}
}

} // namespace

void ErasePrintedLabels( CInkImage& image )
{
	constexpr int minHeight = 3;
	constexpr size_t someLetters = 50;				// of a field
	constexpr size_t mostPairs = 100'000'000;		// more has only a pattern of dots
	const CInkAreas inkAreas( image );
	std::vector<CRect> areas;
	for( const CRect& area : inkAreas.Rects() ) {
		if( area.Height() >= minHeight ) {
			areas.push_back( area );
		}
	}
	std::vector<CWord> labels;
	std::vector<CRect> writing;
	for( CWord& word : FindWords( areas, image.Height() ) ) {
		if( IsPrint( image, word ) ) {
			labels.push_back( std::move( word ) );
		} else {
			writing.insert( writing.end(), word.Areas.begin(), word.Areas.end() );
		}
	}
	if( labels.empty() || labels.size() * areas.size() > mostPairs ) {
		return;
	}
	const int writingHeight = FindHeight( image, writing.size() < 2 ? areas : writing );
	for( const CWord& label : labels ) {
		// On a page many words are written, and some of them happen to be even.
		const bool mayBeHigh = areas.size() <= someLetters && IsPrint( image, label, false );
		if( 100 * FindHeight( image, label.Areas ) <= ( mayBeHigh ? 95 : 80 ) * writingHeight ) {
			EraseLabel( image, label.Rect, areas, writingHeight / 100 );
		}
	}
}
