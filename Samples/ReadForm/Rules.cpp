#include "Rules.h"
#include "Values.h"

using VObj::CRect;

// Those that have ink nearly all along.
std::vector<CRule::CRows> CRule::FindFullRows( const CInkImage& image, uint8_t leastDarkness, int strip )
{
	std::vector<CRows> result;
	const int left = strip * StripWidth;
	const int right = std::min( left + StripWidth, image.Width() );
	for( int y = 0; y < image.Height(); y++ ) {
		const auto count = std::count_if( image.Row( y ) + left, image.Row( y ) + right,
			[=]( uint8_t darkness ) { return darkness >= leastDarkness; } );
		if( 4 * count >= 3 * ( right - left ) ) {
			if( result.empty() || result.back().Bottom < y ) {
				result.push_back( { y, y } );
			}
			result.back().Bottom++;
		}
	}
	return result;
}

std::vector<CRule> CRule::Find( const CInkImage& image, uint8_t leastDarkness )
{
	constexpr int mostMissing = 2;					// strips, one after the other
	std::vector<CRule> rules;
	for( int strip = 0; strip * StripWidth < image.Width(); strip++ ) {
		for( const CRows& rows : FindFullRows( image, leastDarkness, strip ) ) {
			const auto rule = std::ranges::find_if( rules, [&]( const CRule& other ) {
				const int missing = strip - other.Right() / StripWidth;
				const CRows& last = other.strips.back();
				// It may run into the dark edge of a scan.
				return 0 <= missing && missing <= mostMissing && rows.Top <= last.Bottom && last.Top <= rows.Bottom
					&& rows.Bottom - rows.Top <= last.Bottom - last.Top + 3;
			} );
			if( rule == rules.end() ) {
				rules.emplace_back( leastDarkness, strip, rows );
			} else {
				rule->strips.resize( strip - rule->first, rule->strips.back() );
				rule->strips.push_back( rows );
			}
		}
	}
	std::erase_if( rules, []( const CRule& rule ) { return rule.strips.size() < 2; } );
	return rules;
}

bool CRule::IsWhole( const CInkImage& image, int left, int right, int greatestThickness, int leastPercent ) const
{
	int count = 0;
	for( int x = left; x < right; x++ ) {
		const auto [top, bottom] = At( x );
		const CRect column{ x, std::max( top - 1, 0 ), x + 1, std::min( bottom + 1, image.Height() ) };
		count += bottom - top <= greatestThickness && image.FindDarkest( column ) >= leastDarkness ? 1 : 0;
	}
	return 100 * count >= leastPercent * ( right - left );
}

bool CRule::IsStraight() const
{
	int way = 0;
	int detours = 0;
	for( size_t i = 1; i < strips.size(); i++ ) {
		// A letter that touches it moves only one of its edges.
		const int top = strips[i].Top - strips[i - 1].Top;
		const int bottom = strips[i].Bottom - strips[i - 1].Bottom;
		const int step = top > 0 ? std::clamp( bottom, 0, top ) : std::clamp( bottom, top, 0 );
		way += step;
		detours += std::abs( step );
	}
	return 8 * ( detours - std::abs( way ) ) <= static_cast<int>( strips.size() ) + 8;
}

CRule CRule::Lift( int height ) const
{
	CRule result = *this;
	for( CRows& rows : result.strips ) {
		rows.Top = rows.Bottom = std::max( rows.Top - height, 0 );
	}
	return result;
}

void EraseRules( CInkImage& image, int leastLength )
{
	constexpr uint8_t leastDarkness = CInkImage::InkDarkness / 2;
	constexpr int blur = 1;							// the gray around a stroke
	for( const CRule& rule : CRule::Find( image, leastDarkness ) ) {
		const int left = rule.Left();
		const int right = std::min( rule.Right(), image.Width() );
		// The strokes of large letters may be as long, but they are thick. So is the dark edge of a scan.
		const auto& rows = rule.At( ( left + right ) / 2 );
		const bool isAtEdge = rows.Top == 0 || rows.Bottom == image.Height();
		if( right - left < leastLength || !( isAtEdge || rule.IsStraight() )
			|| !rule.IsWhole( image, left, right, isAtEdge ? image.Height() : ( right - left ) / 20 ) )
		{
			continue;
		}
		std::vector<CRect> columns;					// with what hangs together with the rule above and below
		std::vector<int> heights;
		for( int x = std::max( left - CRule::StripWidth, 0 ); x < std::min( right + CRule::StripWidth, image.Width() ); x++ ) {
			auto [top, bottom] = rule.At( x );
			while( top > 0 && image.Darkness( x, top - 1 ) >= leastDarkness ) {
				top--;
			}
			while( bottom < image.Height() && image.Darkness( x, bottom ) >= leastDarkness ) {
				bottom++;
			}
			columns.push_back( { x, top, x + 1, bottom } );
			heights.push_back( bottom - top );
		}
		const int greatestHeight = FindValue( heights, 50 ) * 5 / 4 + 1;
		for( const auto& [x, top, next, bottom] : columns ) {
			if( bottom - top <= greatestHeight ) {
				image.Fill( image.Rect().Intersection( { x, top - blur, next, bottom + blur } ), 0 );
			}
		}
	}
}
