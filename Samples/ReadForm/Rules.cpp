#include "Rules.h"
#include "Values.h"

using VObj::CRect;

namespace {

constexpr int width = CRule::StripWidth;
constexpr int mostMissing = 2;						// strips of a rule, one after the other

// How many pixels of ink each row has in each strip of columns, or each column in each strip of rows.
class CStrips {
public:
	CStrips( const CInkImage&, uint8_t leastDarkness, bool areUpright );

	int Count() const { return static_cast<int>( counts.size() ) / rowCount; }
	std::vector<CRule::CRows> FindFullRows( int strip ) const;

private:
	const int length;								// of a rule that goes through all of them
	const int rowCount;
	std::vector<uint8_t> counts;
};

CStrips::CStrips( const CInkImage& image, uint8_t leastDarkness, bool areUpright ) :
	length( areUpright ? image.Height() : image.Width() ), rowCount( areUpright ? image.Width() : image.Height() ),
	counts( size_t( length + width - 1 ) / width * rowCount )
{
	// Pieces of a constant length are counted many pixels at once.
	for( int y = 0; y < image.Height(); y++ ) {
		for( int left = 0; left < image.Width(); left += width ) {
			const uint8_t* const pixels = image.Row( y ) + left;
			const int rest = std::min( image.Width() - left, width );
			if( areUpright ) {
				uint8_t* const sums = &counts[size_t( y / width ) * rowCount + left];
				if( rest == width ) {
					for( int x = 0; x < width; x++ ) {
						sums[x] += pixels[x] >= leastDarkness;
					}
				} else {
					for( int x = 0; x < rest; x++ ) {
						sums[x] += pixels[x] >= leastDarkness;
					}
				}
			} else {
				uint8_t sum = 0;
				if( rest == width ) {
					for( int x = 0; x < width; x++ ) {
						sum += pixels[x] >= leastDarkness;
					}
				} else {
					for( int x = 0; x < rest; x++ ) {
						sum += pixels[x] >= leastDarkness;
					}
				}
				counts[size_t( left / width ) * rowCount + y] = sum;
			}
		}
	}
}

// Those that have ink nearly all along.
std::vector<CRule::CRows> CStrips::FindFullRows( int strip ) const
{
	const int leastCount = ( 3 * std::min( length - strip * width, width ) + 3 ) / 4;
	std::vector<CRule::CRows> result;
	const uint8_t* const begin = &counts[size_t( strip ) * rowCount];
	const uint8_t* const end = begin + rowCount;
	const auto isFull = [leastCount]( uint8_t count ) { return count >= leastCount; };
	for( const uint8_t* top = std::find_if( begin, end, isFull ); top != end; ) {
		const uint8_t* const bottom = std::find_if_not( top, end, isFull );
		result.push_back( { static_cast<int>( top - begin ), static_cast<int>( bottom - begin ) } );
		top = std::find_if( bottom, end, isFull );
	}
	return result;
}

} // namespace

bool CRule::GoesOn( int strip, const CRows& rows ) const
{
	const int missing = strip - first - static_cast<int>( strips.size() );
	const CRows& last = strips.back();
	// It may run into the dark edge of a scan.
	return 0 <= missing && missing <= mostMissing && rows.Top <= last.Bottom && last.Top <= rows.Bottom
		&& rows.Bottom - rows.Top <= last.Bottom - last.Top + 3;
}

void CRule::Add( int strip, const CRows& rows )
{
	strips.resize( strip - first, strips.back() );
	strips.push_back( rows );
}

std::vector<CRule> CRule::Find( const CInkImage& image, uint8_t leastDarkness, bool areUpright )
{
	const CStrips strips( image, leastDarkness, areUpright );
	std::vector<CRule> rules;
	std::vector<int> rulesOfRows( ( areUpright ? image.Width() : image.Height() ) + 2, -1 );	// which one came last there
	for( int strip = 0; strip < strips.Count(); strip++ ) {
		for( const CRows& rows : strips.FindFullRows( strip ) ) {
			// Also the one that ends a row above or below. Letters that touch a long one may end beside it.
			const std::span places( rulesOfRows.begin() + rows.Top, rulesOfRows.begin() + rows.Bottom + 2 );
			int best = -1;
			for( const int rule : places ) {
				if( rule >= 0 && rules[rule].GoesOn( strip, rows ) && ( best < 0 || rules[rule].Left() < rules[best].Left() ) ) {
					best = rule;
				}
			}
			if( best >= 0 ) {
				rules[best].Add( strip, rows );
			} else {
				best = static_cast<int>( rules.size() );
				rules.push_back( CRule( leastDarkness, areUpright, strip, rows ) );
			}
			for( int& rule : places.subspan( 1, places.size() - 2 ) ) {
				if( rule < 0 || rules[rule].Right() < ( strip - mostMissing ) * width || rules[rule].Left() > rules[best].Left() ) {
					rule = best;
				}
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
		const CRect column = image.Rect().Intersection( Place( { x, top - 1, x + 1, bottom + 1 } ) );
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

void EraseRules( CInkImage& image, int leastLength, bool areUpright )
{
	constexpr uint8_t leastDarkness = CInkImage::InkDarkness / 2;
	constexpr int blur = 1;							// the gray around a stroke
	const int length = areUpright ? image.Height() : image.Width();
	const int rowCount = areUpright ? image.Width() : image.Height();
	for( const CRule& rule : CRule::Find( image, leastDarkness, areUpright ) ) {
		const int left = rule.Left();
		const int right = std::min( rule.Right(), length );
		// The strokes of large letters may be as long, but they are thick. So is the dark edge of a scan.
		const auto& rows = rule.At( ( left + right ) / 2 );
		const bool isAtEdge = rows.Top == 0 || rows.Bottom == rowCount;
		if( right - left < leastLength || !( isAtEdge || rule.IsStraight() )
			|| !rule.IsWhole( image, left, right, isAtEdge ? rowCount : ( right - left ) / 20 ) )
		{
			continue;
		}
		const auto isInk = [&]( int x, int y ) { return image.Darkness( areUpright ? y : x, areUpright ? x : y ) >= leastDarkness; };
		std::vector<CRect> columns;					// with what hangs together with the rule above and below
		std::vector<int> heights;
		for( int x = std::max( left - width, 0 ); x < std::min( right + width, length ); x++ ) {
			auto [top, bottom] = rule.At( x );
			while( top > 0 && isInk( x, top - 1 ) ) {
				top--;
			}
			while( bottom < rowCount && isInk( x, bottom ) ) {
				bottom++;
			}
			columns.push_back( { x, top, x + 1, bottom } );
			heights.push_back( bottom - top );
		}
		const int greatestHeight = FindValue( heights, 50 ) * 5 / 4 + 1;
		for( const auto& [x, top, next, bottom] : columns ) {
			if( bottom - top <= greatestHeight ) {
				image.Fill( image.Rect().Intersection( rule.Place( { x, top - blur, next, bottom + blur } ) ), 0 );
			}
		}
	}
}
