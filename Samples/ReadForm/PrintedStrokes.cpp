#include "PrintedStrokes.h"
#include "InkAreas.h"
#include "Rules.h"
#include "Values.h"
#include <cmath>
#include <ranges>

using VObj::CRect;

namespace {

constexpr int blur = 1;								// the gray around a stroke
constexpr uint8_t leastInk = CInkAreas::LeastDarkness;

CRect Transpose( const CRect& rect ) { return { rect.top, rect.left, rect.bottom, rect.right }; }

// Writing that touches it remains: it goes on from beside the stroke to its middle.
void EraseStroke( CInkImage& image, const CRect& stroke )
{
	const CRect place = Widen( stroke, blur ).Intersection( image.Rect() );
	const auto erase = [&]( int y, int before ) {
		const bool isInside = 0 <= before && before < image.Height();
		for( int x = place.left; x < place.right; x++ ) {
			image.SetDarkness( x, y, isInside ? std::min( image.Darkness( x, y ), image.Darkness( x, before ) ) : 0 );
		}
	};
	for( int top = place.top, bottom = place.bottom - 1; top <= bottom; top++, bottom-- ) {
		erase( top, top - 1 );
		erase( bottom, bottom + 1 );
	}
}

// Somewhere a form's stroke is by itself for a long way: nothing is above or below, and gaps are no longer than between dots or
// dashes. A stroke of a letter ends soon, or meets another one.
bool IsPrinted( const CInkImage& image, const CRule& rule, int thickness )
{
	// Pale ones seem thinner than they are.
	const int leastLength = 10 * thickness + 6;
	const auto hasInk = [&image]( int x, int top, int bottom )
		{ return image.HasInk( { x, top, x + 1, bottom }, leastInk ); };
	int length = 0;									// without the gaps
	int part = 0;									// the last dot or dash
	int gap = 0;									// after it
	for( int x = rule.Left(); x < rule.Right() && length < leastLength; x++ ) {
		const auto& [top, bottom] = rule.At( x );
		// Letters in a row are free above and below, too, but have little ink in their middle.
		const bool isStroke = hasInk( x, ( top + bottom - 1 ) / 2, ( top + bottom ) / 2 + 1 );
		if( isStroke ) {
			part = gap == 0 ? part + 1 : 1;
			length++;
		}
		gap = isStroke ? 0 : gap + 1;
		// Dots may be four times as far apart as they are thick. The feet of letters are as far apart, but are longer.
		const int greatestGap = ( part <= 2 * thickness ? 4 : 2 ) * thickness + 4;
		if( gap > greatestGap || hasInk( x, top - blur - 1, top - blur ) || hasInk( x, bottom + blur, bottom + blur + 1 ) ) {
			length = 0;
		}
	}
	return length >= leastLength;
}

// How far a rule goes on: there are dashes, or writing. Ones that stand below one another are in a row, too, but farther apart.
int MeasureLongestPart( const CInkImage& image, const CRule& rule )
{
	constexpr int greatestGap = 2 * CRule::StripWidth;
	int longest = 0;
	int first = rule.Left();
	int last = rule.Left() - greatestGap;
	// It may begin and end within a strip.
	for( int x = rule.Left() - CRule::StripWidth; x < rule.Right() + CRule::StripWidth; x++ ) {
		const auto& [top, bottom] = rule.At( x );
		if( image.HasInk( { x, top, x + 1, bottom }, leastInk ) ) {
			first = x - last > greatestGap ? x : first;
			last = x;
			longest = std::max( longest, last + 1 - first );
		}
	}
	return longest;
}

// Of most of its strips: letters that touch it add to the others.
int FindThickness( const CRule& rule )
{
	std::vector<int> heights;
	for( int x = rule.Left(); x < rule.Right(); x += CRule::StripWidth ) {
		heights.push_back( rule.At( x ).Bottom - rule.At( x ).Top );
	}
	return FindValue( std::move( heights ), 50 );
}

// Those that are longer than any letter that is such a stroke.
void EraseRules( CInkImage& image, int longestLetter = 0 )
{
	std::vector<CRule> rules = CRule::Find( image, leastInk, true );
	CRule::Join( rules );
	// Most strokes of letters need no closer look. At each end, a strip may be missing where a rule meets another one.
	std::erase_if( rules,
		[=]( const CRule& rule ) { return rule.Right() - rule.Left() + 2 * CRule::StripWidth <= longestLetter; } );
	for( CRule& rule : rules ) {
		rule.Straighten( image );
		const int thickness = FindThickness( rule );
		if( !IsPrinted( image, rule, thickness ) || MeasureLongestPart( image, rule ) <= longestLetter ) {
			continue;
		}
		for( int x = rule.Left(); x < rule.Right(); x += CRule::StripWidth ) {
			const auto& [top, bottom] = rule.At( x );
			if( bottom - top <= thickness * 5 / 4 + 1 ) {
				EraseStroke( image, { x, top, x + CRule::StripWidth, bottom } );
			}
		}
	}
}

// On a page that lies on its side. Each letter counts the same, however high, but not the frames and squares that it may touch.
// 0 where no letter stands by itself.
int FindLetterHeight( const CInkImage& onItsSide )
{
	constexpr int leastHeight = 8;
	constexpr int greatestHeight = 250;
	const CInkAreas areas( onItsSide );
	std::vector<int> heights;
	for( const CRect& area : areas.Rects() ) {
		if( leastHeight <= area.Width() && area.Width() <= greatestHeight && area.Height() <= 2 * area.Width() ) {
			heights.push_back( area.Width() );
		}
	}
	return heights.empty() ? 0 : FindValue( std::move( heights ), 75 );
}

// Letters don't go into them. Where they are round, all that is outside of the arc is erased with it.
void EraseCorners( CInkImage& image, const CBoxedField& field, const CRect& wall )
{
	constexpr int slack = 2;						// it is no exact circle
	const int size = wall.Height() / 6;
	// The inner edge of the arc. The wall may be two at once, those of neighbours, but a rule is as thick as the arc.
	const int radius = std::max( field.Corner - field.Rules[0].Height(), 0 );
	const int freeRadius = std::max( radius - slack, 0 );
	for( int row = 0; row < std::max( size, field.Corner ); row++ ) {
		const int rise = std::clamp( field.Corner - row, 0, freeRadius );
		const int bend = radius - static_cast<int>( std::sqrt( freeRadius * freeRadius - rise * rise ) );
		const int reach = std::max( row < size ? size : 0, bend );
		for( const int y : { wall.top + row, wall.bottom - 1 - row } ) {
			image.Fill( field.Room.Intersection( { wall.left - reach, y, wall.right + reach, y + 1 } ), 0 );
		}
	}
}

} // namespace

void EraseStrokes( CInkImage& image, const std::vector<CBoxedField>& fields )
{
	for( const CRect& rule : fields | std::views::transform( &CBoxedField::Rules ) | std::views::join ) {
		EraseStroke( image, rule );
	}
	CInkImage onItsSide = image.Transposed();
	for( const CRect& wall : fields | std::views::transform( &CBoxedField::Walls ) | std::views::join ) {
		EraseStroke( onItsSide, Transpose( wall ) );
	}
	// A one may be as straight as a wall, but isn't much higher than other letters. No letter is a level stroke.
	EraseRules( onItsSide, FindLetterHeight( onItsSide ) * 4 / 3 );
	onItsSide.TransposeTo( image );
	EraseRules( image );
	for( const CBoxedField& field : fields ) {
		for( const CRect& wall : field.Walls ) {
			EraseCorners( image, field, wall );
		}
	}
}
