#include "Rules.h"
#include "InkAreas.h"
#include "Values.h"
#include <cmath>

using VObj::CRect;

namespace {

constexpr int width = CRule::StripWidth;
constexpr int mostMissing = 2;						// strips of a rule, one after the other

enum class TInk : uint8_t { Little, WithGaps, Whole };

// What each row has in each strip of columns, or each column in each strip of rows.
std::vector<TInk> SumInk( const CInkImage& image, uint8_t leastDarkness, bool areUpright )
{
	// On the average a pale stroke is as dark, or a dark one with gaps.
	const uint8_t fullInk = leastDarkness * 4 / 3;
	const auto describe = [fullInk]( uint16_t sum )
		{ return static_cast<TInk>( ( sum >= fullInk ) + ( sum >= width * 3 / 4 * fullInk ) ); };
	const size_t rowCount = areUpright ? image.Width() : image.Height();
	std::vector<TInk> result( ( areUpright ? image.Height() : image.Width() ) / width * rowCount );
	std::vector<uint16_t> sums( image.Width() );
	for( int y = 0; y < image.Height(); y++ ) {
		const uint8_t* const row = image.Row( y );
		if( !areUpright ) {
			for( int strip = 0; strip < image.Width() / width; strip++ ) {
				uint16_t sum = 0;
				for( int i = 0; i < width; i++ ) {
					sum += std::min( row[strip * width + i], fullInk );
				}
				result[strip * rowCount + y] = describe( sum );
			}
			continue;
		}
		for( size_t x = 0; x < rowCount; x++ ) {
			sums[x] += std::min( row[x], fullInk );
		}
		if( y % width == width - 1 ) {
			std::ranges::transform( sums, result.begin() + y / width * rowCount, describe );
			std::ranges::fill( sums, 0 );
		}
	}
	return result;
}

// Of rules. They have ink nearly all along. Where one may have gaps, a little is enough, but then it must be thin.
std::vector<CRule::CRows> FindPieces( std::span<const TInk> rows, TInk leastInk )
{
	constexpr int greatestThickness = 8;
	const auto hasInk = [leastInk]( TInk ink ) { return ink >= leastInk; };
	std::vector<CRule::CRows> result;
	for( auto top = std::ranges::find_if( rows, hasInk ); top != rows.end(); ) {
		const auto bottom = std::find_if_not( top, rows.end(), hasInk );
		const int first = static_cast<int>( top - rows.begin() );
		if( leastInk == TInk::WithGaps && bottom - top > greatestThickness ) {
			for( const auto& [firstWhole, end] : FindPieces( { top, bottom }, TInk::Whole ) ) {
				result.push_back( { first + firstWhole, first + end } );
			}
		} else {
			result.push_back( { first, static_cast<int>( bottom - rows.begin() ) } );
		}
		top = std::find_if( bottom, rows.end(), hasInk );
	}
	return result;
}

} // namespace

bool CRule::GoesOn( int strip, const CRows& rows ) const
{
	const int missing = strip - first - static_cast<int>( strips.size() );
	const CRows& last = strips.back();
	// A letter that touches it moves only one of its edges.
	return 0 <= missing && missing <= mostMissing
		&& std::min( std::abs( rows.Top - last.Top ), std::abs( rows.Bottom - last.Bottom ) ) <= 1;
}

std::vector<CRule> CRule::Find( const CInkImage& image, uint8_t leastDarkness, bool areUpright, bool mayHaveGaps )
{
	const std::vector<TInk> ink = SumInk( image, leastDarkness, areUpright );
	const size_t rowCount = areUpright ? image.Width() : image.Height();
	std::vector<CRule> rules;
	std::vector<int> rulesOfRows( rowCount + 2, -1 );	// which one came last there
	for( int strip = 0; strip * rowCount < ink.size(); strip++ ) {
		const std::span rowsInk = std::span( ink ).subspan( strip * rowCount, rowCount );
		for( const CRows& rows : FindPieces( rowsInk, mayHaveGaps ? TInk::WithGaps : TInk::Whole ) ) {
			// Also the one that ends a row above or below. Letters that touch a long one may end beside it.
			const std::span places( rulesOfRows.begin() + rows.Top, rulesOfRows.begin() + rows.Bottom + 2 );
			int best = -1;
			for( const int rule : places ) {
				if( rule >= 0 && rules[rule].GoesOn( strip, rows ) && ( best < 0 || rules[rule].Left() < rules[best].Left() ) ) {
					best = rule;
				}
			}
			if( best >= 0 ) {
				rules[best].strips.resize( strip - rules[best].first, rules[best].strips.back() );
				rules[best].strips.push_back( rows );
			} else {
				best = static_cast<int>( rules.size() );
				rules.push_back( CRule( leastDarkness, strip, rows ) );
			}
			for( int& rule : places.subspan( 1, places.size() - 2 ) ) {
				if( rule < 0 || !rules[rule].GoesOn( strip + 1, rows ) || rules[rule].Left() > rules[best].Left() ) {
					rule = best;
				}
			}
		}
	}
	std::erase_if( rules, []( const CRule& rule ) { return rule.strips.size() < 2; } );
	return rules;
}

// In most of its columns.
bool CRule::HasInk( const CInkImage& image, int strip, const CRows& rows ) const
{
	const CRect place = image.Rect().Intersection( { strip * width, rows.Top - 1, ( strip + 1 ) * width, rows.Bottom + 1 } );
	int count = 0;
	for( int x = place.left; x < place.right; x++ ) {
		count += image.FindDarkest( { x, place.top, x + 1, place.bottom } ) >= leastDarkness ? 1 : 0;
	}
	return 2 * count >= width;
}

void CRule::Straighten( const CInkImage& image )
{
	constexpr int reach = 8;						// strips on each side, over which a page isn't bent
	const std::vector<CRows> before = strips;
	for( int i = 0; i < std::ssize( strips ); i++ ) {
		std::vector<int> tops;
		std::vector<int> bottoms;
		for( int j = std::max( i - reach, 0 ); j <= std::min<int>( i + reach, std::ssize( strips ) - 1 ); j++ ) {
			tops.push_back( before[j].Top );
			bottoms.push_back( before[j].Bottom );
		}
		strips[i] = { FindValue( tops, 50 ), FindValue( bottoms, 50 ) };
	}
	while( HasInk( image, first + static_cast<int>( strips.size() ), strips.back() ) ) {
		strips.push_back( CRows( strips.back() ) );
	}
	while( HasInk( image, first - 1, strips.front() ) ) {
		strips.insert( strips.begin(), CRows( strips.front() ) );
		first--;
	}
}

CRule CRule::Lift( int height ) const
{
	CRule result = *this;
	for( CRows& rows : result.strips ) {
		rows.Top = rows.Bottom = std::max( rows.Top - height, 0 );
	}
	return result;
}

namespace {

constexpr uint8_t leastInk = CInkImage::InkDarkness / 2;

// The ink of a rule at each place along it that has any, with what hangs together with it above and below.
using CStroke = std::vector<CRect>;

CStroke FindInk( const CInkImage& image, const CRule& rule, bool isUpright )
{
	const int length = isUpright ? image.Height() : image.Width();
	const int rowCount = isUpright ? image.Width() : image.Height();
	const auto isInk = [&]( int x, int y ) { return image.Darkness( isUpright ? y : x, isUpright ? x : y ) >= leastInk; };
	CStroke stroke;
	// It may begin and end inside a strip.
	for( int x = std::max( rule.Left() - width, 0 ); x < std::min( rule.Right() + width, length ); x++ ) {
		const auto [first, end] = rule.At( x );
		int top = std::max( first - 1, 0 );
		while( top < std::min( end + 1, rowCount ) && !isInk( x, top ) ) {
			top++;
		}
		int bottom = top;
		while( bottom < rowCount && isInk( x, bottom ) ) {
			bottom++;
		}
		if( top < bottom ) {
			while( top > 0 && isInk( x, top - 1 ) ) {
				top--;
			}
			stroke.push_back( { x, top, x + 1, bottom } );
		}
	}
	return stroke;
}

// Smaller gaps belong to the column before them.
std::vector<CStroke> PartAtGaps( const CStroke& stroke, int greatestGap )
{
	std::vector<CStroke> parts;
	for( const CRect& column : stroke ) {
		if( parts.empty() || column.left - parts.back().back().right > greatestGap ) {
			parts.emplace_back();
		} else {
			parts.back().back().right = column.left;
		}
		parts.back().push_back( column );
	}
	return parts;
}

// In so many percent of its columns it isn't thicker.
int FindThickness( const CStroke& stroke, int percent )
{
	std::vector<int> heights;
	std::ranges::transform( stroke, std::back_inserter( heights ), &CRect::Height );
	return FindValue( std::move( heights ), percent );
}

// A stroke may have dots or dashes, which are alike and stand at equal distances. Writing may hide a few.
struct CDots {
	int Height = 0;									// 0 if it has none
	int Gap = 0;
};

CDots FindDots( const CStroke& stroke, int greatestHeight, int greatestLength )
{
	constexpr int fewSteps = 3;
	constexpr int leastGap = 2;						// a pale stroke may have some of a pixel
	std::vector<int> heights;
	std::vector<int> steps;							// from the one before
	std::vector<int> gaps;
	CRect last;
	for( const CStroke& part : PartAtGaps( stroke, 0 ) ) {
		const CRect dot{ part.front().left, 0, part.back().right, FindThickness( part, 100 ) };
		if( dot.Height() <= greatestHeight && !last.IsEmpty() ) {
			heights.push_back( dot.Height() );
			steps.push_back( dot.left - last.left );
			gaps.push_back( dot.left - last.right );
		}
		last = dot.Height() <= greatestHeight ? dot : CRect();
	}
	if( steps.size() < fewSteps ) {
		return {};
	}
	const int height = FindValue( heights, 50 );
	const int step = FindValue( steps, 50 );
	const int gap = FindValue( gaps, 50 );
	const int slack = 1 + step / 16;
	int count = 0;
	for( size_t i = 0; i < steps.size(); i++ ) {
		count += std::abs( steps[i] - step ) <= slack && std::abs( gaps[i] - gap ) <= slack
			&& std::abs( heights[i] - height ) <= 1 ? 1 : 0;
	}
	const bool areEven = 4 * count >= 3 * std::ssize( steps );
	return areEven && gap >= leastGap && step - gap <= greatestLength ? CDots{ height, gap + slack } : CDots();
}

bool IsLong( const CStroke& stroke, int leastLength, int leastRatio )
{
	const int length = stroke.back().right - stroke.front().left;
	return length >= leastLength && 10 * std::ssize( stroke ) >= 9 * length && leastRatio * FindThickness( stroke, 25 ) <= length;
}

// Where letters touch it, it is thicker, and remains.
void Erase( CInkImage& image, const CStroke& stroke, bool isUpright, int thickness )
{
	constexpr int blur = 1;							// the gray around it
	for( const auto& [left, top, right, bottom] : stroke ) {
		if( bottom - top <= thickness * 5 / 4 + 1 ) {
			const CRect place{ left, top - blur, right, std::max( bottom, top + thickness ) + blur };
			image.Fill( image.Rect().Intersection( isUpright ? CRect{ place.top, left, place.bottom, right } : place ), 0 );
		}
	}
}

int FindLetterHeight( const CInkImage& image )
{
	constexpr int leastHeight = 8;
	constexpr int usualHeight = 60;					// at 300 dots per inch
	std::vector<CRect> letters = CInkAreas( image ).Rects();
	// The walls of a box are higher, but narrow.
	std::erase_if( letters, []( const CRect& area ) { return area.Height() < leastHeight || 8 * area.Width() < area.Height(); } );
	return letters.empty() ? usualHeight : FindWeightyHeight( letters );
}

} // namespace

void EraseRules( CInkImage& image )
{
	constexpr int greatestGap = 3;					// of a pale one
	const int letterHeight = FindLetterHeight( image );
	for( const bool areUpright : { false, true } ) {
		const int rowCount = areUpright ? image.Width() : image.Height();
		// The strokes of large letters may be as long, but they are thick. Level ones may be in a row, and the heights of
		// small letters differ by some pixels anyway.
		const int leastLength = areUpright ? 5 * ( letterHeight + 3 ) / 4 : 13 * width;
		const int leastRatio = areUpright ? 16 : 32;
		// In the lines of a form, ones may stand below one another.
		const int greatestDash = areUpright ? letterHeight / 2 : image.Width();
		for( const CRule& rule : CRule::Find( image, leastInk, areUpright, true ) ) {
			const auto& [top, bottom] = rule.At( ( rule.Left() + rule.Right() ) / 2 );
			const bool isEdge = top == 0 || bottom == rowCount;		// the dark one of a scan
			const CStroke stroke = FindInk( image, rule, areUpright );
			const CDots dots = FindDots( stroke, letterHeight / 6, greatestDash );
			for( const CStroke& part : PartAtGaps( stroke, std::max( dots.Gap, greatestGap ) ) ) {
				if( dots.Height > 0 || IsLong( part, leastLength, isEdge ? 0 : leastRatio ) ) {
					// Writing on dots has more columns than these.
					Erase( image, part, areUpright, dots.Height > 0 ? dots.Height : FindThickness( part, 50 ) );
				}
			}
		}
	}
}
