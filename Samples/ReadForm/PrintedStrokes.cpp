#include "PrintedStrokes.h"
#include "InkAreas.h"
#include "Rules.h"
#include "Values.h"
#include <cmath>

using VObj::CRect;

namespace {

constexpr int blur = 1;								// the gray around a stroke
constexpr uint8_t leastInk = CInkAreas::LeastDarkness;

CRect Transpose( const CRect& rect ) { return { rect.top, rect.left, rect.bottom, rect.right }; }

// Upright strokes become level ones.
void Transpose( const CInkImage& image, CInkImage& result )
{
	constexpr int size = 64;						// of squares that the processor keeps at hand
	for( int i = 0; i < image.Width(); i += size ) {
		for( int top = 0; top < image.Height(); top += size ) {
			const int bottom = std::min( top + size, image.Height() );
			for( int x = i; x < std::min( i + size, image.Width() ); x++ ) {
				uint8_t* const row = result.Row( x );
				const uint8_t* pixel = image.Row( top ) + x;
				for( int y = top; y < bottom; y++, pixel += image.Width() ) {
					row[y] = *pixel;
				}
			}
		}
	}
}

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
	const int greatestGap = 2 * thickness + 4;
	if( rule.Right() - rule.Left() < leastLength ) {
		return false;
	}
	const auto hasInk = [&image]( int x, int top, int bottom )
		{ return image.FindDarkest( { x, top, x + 1, bottom } ) >= leastInk; };
	int length = 0;									// without the gaps
	int gap = 0;
	for( int x = rule.Left(); x < rule.Right() && length < leastLength; x++ ) {
		const auto& [top, bottom] = rule.At( x );
		// Letters in a row are free above and below, too, but have little ink in their middle.
		const bool isStroke = hasInk( x, ( top + bottom - 1 ) / 2, ( top + bottom ) / 2 + 1 );
		gap = isStroke ? 0 : gap + 1;
		length += isStroke ? 1 : 0;
		if( gap > greatestGap || hasInk( x, top - blur - 1, top - blur ) || hasInk( x, bottom + blur, bottom + blur + 1 ) ) {
			length = 0;
		}
	}
	return length >= leastLength;
}

void EraseRules( CInkImage& image, int greatestLetter )
{
	std::vector<CRule> rules = CRule::Find( image, leastInk, true );
	CRule::Join( rules );
	for( CRule& rule : rules ) {
		rule.Straighten( image );
		std::vector<int> heights;
		for( int x = rule.Left(); x < rule.Right(); x += CRule::StripWidth ) {
			heights.push_back( rule.At( x ).Bottom - rule.At( x ).Top );
		}
		const int thickness = FindValue( std::move( heights ), 50 );
		const bool isPrinted = rule.Right() - rule.Left() > greatestLetter && IsPrinted( image, rule, thickness );
		for( int x = rule.Left(); isPrinted && x < rule.Right(); x += CRule::StripWidth ) {
			const auto& [top, bottom] = rule.At( x );
			if( bottom - top <= thickness * 5 / 4 + 1 ) {
				EraseStroke( image, { x, top, x + CRule::StripWidth, bottom } );
			}
		}
	}
}

// Letters don't go into them. Where they are round, all that is outside of the arc is erased with it.
void EraseCorners( CInkImage& image, const CBoxedField& field, const CRect& wall )
{
	const int size = wall.Height() / 6;
	const int radius = field.Corner;
	const int thickness = wall.Width() + 2;			// it is no exact circle
	for( int row = 0; row < std::max( size, radius ); row++ ) {
		const int rise = std::min( radius - row + thickness, radius );
		const int bend = row < radius ? radius + thickness - static_cast<int>( std::sqrt( radius * radius - rise * rise ) ) : 0;
		const int reach = std::max( row < size ? size : 0, bend );
		for( const int y : { wall.top + row, wall.bottom - 1 - row } ) {
			image.Fill( field.Room.Intersection( { wall.left - reach, y, wall.right + reach, y + 1 } ), 0 );
		}
	}
}

} // namespace

void EraseStrokes( CInkImage& image, const std::vector<CBoxedField>& fields )
{
	for( const CBoxedField& field : fields ) {
		std::ranges::for_each( field.Rules, [&]( const CRect& rule ) { EraseStroke( image, rule ); } );
	}
	CInkImage onItsSide( image.Height(), image.Width() );
	Transpose( image, onItsSide );
	for( const CBoxedField& field : fields ) {
		std::ranges::for_each( field.Walls, [&]( const CRect& wall ) { EraseStroke( onItsSide, Transpose( wall ) ); } );
	}
	// A one may be as straight as a wall, but isn't higher than other letters.
	const int letterHeight = FindWeightyHeight( CInkAreas( image ).Rects() );
	EraseRules( onItsSide, letterHeight * 13 / 10 );
	Transpose( onItsSide, image );
	EraseRules( image, 0 );
	for( const CBoxedField& field : fields ) {
		std::ranges::for_each( field.Walls, [&]( const CRect& wall ) { EraseCorners( image, field, wall ); } );
	}
}
