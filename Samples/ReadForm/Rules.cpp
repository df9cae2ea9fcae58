#include "Rules.h"
#include "Values.h"
#include <cmath>

using VObj::CRect;

namespace {

constexpr int width = CRule::StripWidth;
constexpr int greatestThickness = 100;				// of a bar; strokes that cross others are longer
constexpr int mostMissing = 2;						// strips of a rule, one after the other

// Whether each row has ink in each strip of columns: nearly all along, or a little where a rule may have gaps.
std::vector<uint8_t> FindInk( const CInkImage& image, uint8_t leastDarkness, bool mayHaveGaps )
{
	// On the average a pale stroke is as dark, or a dark one with gaps.
	const uint8_t fullInk = leastDarkness * 4 / 3;
	const int leastSum = mayHaveGaps ? fullInk : width * 3 / 4 * fullInk;
	std::vector<uint8_t> result( image.Width() / width * size_t( image.Height() ) );
	for( int y = 0; y < image.Height(); y++ ) {
		const uint8_t* const row = image.Row( y );
		for( int strip = 0; strip < image.Width() / width; strip++ ) {
			uint16_t sum = 0;
			for( int i = 0; i < width; i++ ) {
				sum += std::min( row[strip * width + i], fullInk );
			}
			result[size_t( strip ) * image.Height() + y] = sum >= leastSum;
		}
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

std::vector<CRule> CRule::Find( const CInkImage& image, uint8_t leastDarkness, bool mayHaveGaps )
{
	const std::vector<uint8_t> ink = FindInk( image, leastDarkness, mayHaveGaps );
	const size_t rowCount = image.Height();
	std::vector<CRule> rules;
	std::vector<int> rulesOfRows( rowCount + 2, -1 );	// which one came last there
	for( int strip = 0; strip * rowCount < ink.size(); strip++ ) {
		const auto first = ink.begin() + strip * rowCount;
		const auto end = first + rowCount;
		for( auto top = std::find( first, end, true ), bottom = top; top != end; top = std::find( bottom, end, true ) ) {
			bottom = std::find( top, end, false );
			const CRows rows{ static_cast<int>( top - first ), static_cast<int>( bottom - first ) };
			if( rows.Bottom - rows.Top > greatestThickness ) {
				continue;							// a stroke that crosses the others: they go on behind it
			}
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

CRule CRule::Part( int left, int right ) const
{
	CRule part = *this;
	part.first = left / width;
	part.strips.assign( strips.begin() + ( left / width - first ), strips.begin() + ( right / width - first ) );
	return part;
}

// In most of the columns that the image has there.
bool CRule::HasInk( const CInkImage& image, int strip, const CRows& rows ) const
{
	const CRect place = image.Rect().Intersection( { strip * width, rows.Top - 1, ( strip + 1 ) * width, rows.Bottom + 1 } );
	int count = 0;
	for( int x = place.left; x < place.right; x++ ) {
		count += image.HasInk( { x, place.top, x + 1, place.bottom }, leastDarkness ) ? 1 : 0;
	}
	return !place.IsEmpty() && 2 * count >= place.Width();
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

bool CRule::GoOnWith( const CRule& next )
{
	const CRows& last = strips.back();
	const CRows& rows = next.strips.front();
	if( next.Left() < Right() || std::abs( rows.Top - last.Top ) > 1 || std::abs( rows.Bottom - last.Bottom ) > 1 ) {
		return false;
	}
	strips.resize( next.first - first, CRows( last ) );
	strips.insert( strips.end(), next.strips.begin(), next.strips.end() );
	return true;
}

void CRule::Join( std::vector<CRule>& rules )
{
	constexpr int widestGap = 13 * width;			// where writing hides a box of a row
	std::ranges::stable_sort( rules, {}, &CRule::Left );
	for( auto rule = rules.begin(); rule != rules.end(); ++rule ) {
		// All others begin still farther behind it, and a page of letters has thousands.
		for( auto next = rule + 1; next < rules.end() && next->Left() <= rule->Right() + widestGap; ++next ) {
			if( !rule->strips.empty() && !next->strips.empty() && rule->GoOnWith( *next ) ) {
				next->strips.clear();				// they are a part of the other one now
			}
		}
	}
	std::erase_if( rules, []( const CRule& rule ) { return rule.strips.empty(); } );
}
