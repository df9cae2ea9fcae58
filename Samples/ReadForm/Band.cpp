#include "Band.h"
#include "FieldStrokes.h"
#include "Values.h"
#include <algorithm>
#include <cmath>

using VObj::CRect;
using namespace FieldStrokes;

// A rule seems to begin where its arc comes within two rows of it. There the arc still has some way to go: an arc of radius r is
// d * d / 2r away from its rule at a distance d before its end. That is two rows at 2 * sqrt( r ), so the corner that is seen is
// r - 2 * sqrt( r ), and this is solved for r.
static int FindRadius( int corner )
{
	const double root = 1 + std::sqrt( 1 + corner );
	return corner > 0 ? static_cast<int>( root * root ) : 0;
}

CBand::CBand( const CInkImage& image, const CRule* upper, const CRule& lower ) :
	image( image ), upper( upper ), lower( lower ),
	height( Bottom( ( lower.Left() + lower.Right() ) / 2 ) - Top( ( lower.Left() + lower.Right() ) / 2 ) ),
	greatestCorner( height * 9 / 20 )
{
	const int reach = CRule::StripWidth + ( upper != nullptr ? height / 2 : 0 );
	const int greatestThickness = 2 + std::max( height / 4, 8 );
	const int begin = std::max( lower.Left(), upper != nullptr ? upper->Left() : 0 ) - reach;
	const int right = std::min( lower.Right(), upper != nullptr ? upper->Right() : image.Width() );
	const int end = std::min( right + reach, image.Width() );
	for( int x = std::max( begin, 0 ); x < end; x++ ) {
		const int left = x;
		while( x < end && IsWall( x ) ) {
			x++;
		}
		if( x - left > greatestThickness ) {
			bars.push_back( { left, x, 0 } );
		} else if( left < x && StandsFree( left, x ) && !IsHatching( left, x ) ) {
			const int blur = x - left > 2 ? 1 : 0;		// there, too, a wall seems to be
			walls.push_back( { left + blur, x - blur, FindCorner( ( left + x ) / 2 ) } );
		}
	}
}

// How far the next column is that a rule reaches, by its outer edge. A shadow reaches less far.
int CBand::FindCorner( int x ) const
{
	const auto hasRule = [this]( int x ) {
		const int top = upper->At( x ).Top;
		const int bottom = lower.At( x ).Bottom;
		return HasInk( image, { x, top, x + 1, top + 2 } ) || HasInk( image, { x, bottom - 2, x + 1, bottom } );
	};
	int corner = 0;
	while( upper != nullptr && corner <= greatestCorner && !hasRule( x - corner ) && !hasRule( x + corner ) ) {
		corner++;
	}
	return corner;
}

// From rule to rule. A round corner takes as much from the wall as from the rules.
bool CBand::IsWall( int x ) const
{
	if( !HasInk( image, { x - 1, Top( x ) + height / 3, x + 2, Bottom( x ) - height / 3 } ) ) {
		return false;								// as in most columns
	}
	const int corner = FindCorner( x );
	const int bend = corner > 2 ? std::min( corner + 2, height * 2 / 5 ) : 0;
	return corner <= greatestCorner && IsWhole( Top( x ) + bend, Bottom( x ) - bend, [&]( int y ) {
		const uint8_t* const pixel = image.Row( y ) + std::clamp( x, 1, image.Width() - 2 );
		return pixel[-1] + pixel[0] + pixel[1];
	} );
}

// Writing may touch a wall on one side, but beside the strokes of letters is more ink on both: where they bend, or meet others.
bool CBand::StandsFree( int left, int right ) const
{
	const int middle = ( left + right ) / 2;
	const int corner = FindCorner( middle );
	int length = 0;									// without gaps: there, only the grain of the paper could be compared
	int freeBefore = 0;
	int freeBehind = 0;
	for( int y = Top( middle ) + corner; y < Bottom( middle ) - corner; y++ ) {
		const int ink = image.FindDarkest( { middle - 1, y, middle + 2, y + 1 } );
		if( ink < LeastDarkness ) {
			continue;
		}
		// The wall may be pale, and blurred. Where each cell has a box of its own, the next wall may stand behind this column.
		const auto isFree = [&]( int x ) { return image.FindDarkest( { x, y, x + 1, y + 1 } ) <= ink / 3; };
		length++;
		freeBefore += isFree( left - 1 ) ? 1 : 0;
		freeBehind += isFree( right ) ? 1 : 0;
	}
	return 4 * std::max( freeBefore, freeBehind ) >= 3 * length;
}

// The teeth of a comb are upright, but the strokes of hatching lean.
bool CBand::Leans( int left, int right ) const
{
	const int top = Top( left );
	const int bottom = Bottom( left );
	const auto findInk = [&]( int y )
		{ return image.FindInk( image.Rect().Intersection( { left - 1, y, right + 1, y + 2 } ), LeastDarkness ); };
	const CRect first = findInk( top );
	const CRect last = findInk( bottom - 2 );
	const int shift = ( first.left + first.right - last.left - last.right ) / 2;
	return !first.IsEmpty() && !last.IsEmpty() && 3 * std::abs( shift ) > bottom - top;
}

// What looks like a wall there. Above a comb is no rule up to which its ink could be counted.
bool CBand::IsHatching( int left, int right ) const
{
	if( upper == nullptr ) {
		return Leans( left, right );
	}
	const auto countInk = [this]( int x ) {
		int count = 0;
		for( int y = Top( x ); y < Bottom( x ) && 0 <= x && x < image.Width(); y++ ) {
			count += image.Darkness( x, y ) >= LeastDarkness ? 1 : 0;
		}
		return count;
	};
	return IsAmongHatching( countInk( ( left + right ) / 2 ), [&]( int distance ) { return countInk( left - distance ); },
		[&]( int distance ) { return countInk( right - 1 + distance ); } );
}

// A box may have a shadow: one edge of each will do.
bool CBand::HasRules( double left, double right, int corner ) const
{
	const int margin = std::max( corner, 3 );		// writing may touch a wall
	const auto isRule = [&]( const CRule& rule ) {
		return HasEdge( image, rule, &CRule::CRows::Top, left + margin, right - margin )
			|| HasEdge( image, rule, &CRule::CRows::Bottom, left + margin, right - margin );
	};
	return isRule( lower ) && ( upper == nullptr || isRule( *upper ) );
}

const CBand::CWall* CBand::FindWall( double place, double slack ) const
{
	const auto findDistance = [place]( const CWall& wall ) { return std::abs( wall.Middle() - place ); };
	auto wall = std::ranges::lower_bound( walls, place, {}, &CWall::Middle );
	if( wall == walls.end() || ( wall != walls.begin() && findDistance( wall[-1] ) <= findDistance( *wall ) ) ) {
		--wall;
	}
	return findDistance( *wall ) <= slack ? &*wall : nullptr;
}

// As many as there are in a row. Each has rules, but writing may hide a few walls.
CBand::CCells CBand::FollowCells( const CWall& first, const CWall& second ) const
{
	constexpr int mostMissing = 2;					// one after the other
	CCells cells{ 1, &second, second.Middle() - first.Middle() };
	int found = 1;
	int hidden = 0;									// round boxes stand apart: writing may hide all of one
	for( int count = 1; count <= cells.Count + mostMissing + 1; count++ ) {
		const double place = first.Middle() + cells.Width * count;
		if( upper != nullptr && !HasRules( place - cells.Width, place - cells.Width / 4, first.Corner )
			&& ( first.Corner == 0 || count < 3 || ++hidden > 1 ) )
		{
			break;
		}
		const CWall* const wall = FindWall( place, 1.5 + cells.Width / 20 );
		if( wall != nullptr && count > 1 ) {
			cells = { count, wall, ( wall->Middle() - first.Middle() ) / count };
			found++;
		}
	}
	if( cells.Count == 1 || 5 * found < 4 * cells.Count ) {
		return {};
	}
	// Where each cell has a box of its own, the last one ends before the next one would begin.
	const double last = cells.Last->Middle();
	const CWall* const end = FindWall( last + cells.Width * 7 / 8, cells.Width / 8 );
	return end > cells.Last && HasRules( last, last + cells.Width * 3 / 4, first.Corner )
		? CCells{ cells.Count + 1, end, cells.Width } : cells;
}

// The most cells that begin there.
CBand::CCells CBand::FindRow( const CWall& first, int leastWidth ) const
{
	const int greatestWidth = upper != nullptr ? 2 * height : GreatestSize;
	CCells best;
	for( const CWall* wall = &first + 1; wall <= &walls.back() && wall->Middle() - first.Middle() <= greatestWidth; wall++ ) {
		const CCells cells = wall->Middle() - first.Middle() < leastWidth ? CCells{} : FollowCells( first, *wall );
		best = cells.Count > best.Count ? cells : best;
	}
	return best;
}

// In it, letters may go from rule to rule, too, but they are thicker than its walls, or have gaps.
CBand::CCells CBand::FindBox( const CWall& first, int leastWidth ) const
{
	const auto findPlace = [this]( const CWall& wall )
		{ return CRect{ wall.Left, Top( wall.Left ), wall.Right, Bottom( wall.Left ) }; };
	const CRect rule{ first.Right, upper->At( first.Right ).Top, first.Right + height, Top( first.Right ) };
	const int mostInk = std::max( MeasureInk( image, findPlace( first ) ), MeasureInk( image, rule ) ) * 5 / 4;
	const auto isPrinted = [&]( const CWall& wall ) {
		const CRect place = findPlace( wall );
		return MeasureInk( image, place ) <= mostInk && !HasGaps( image, place, FindRadius( wall.Corner ) );
	};
	// Else it is the last one, which stands where the rules end.
	const CWall* const next = std::find_if( &first + 1, &walls.back(), isPrinted );
	const bool isBox = next->Middle() - first.Middle() >= leastWidth
		&& HasRules( first.Right, next->Left, std::max( first.Corner, next->Corner ) );
	return isBox ? CCells{ 1, next, 0 } : CCells{};
}

CBand::CCells CBand::FindCells( const CWall& first ) const
{
	const int leastWidth = std::max( LeastSize, upper != nullptr ? height / 2 : 3 * toothHeight );
	const CCells row = FindRow( first, leastWidth );
	if( upper == nullptr ) {
		return IsComb( first, row ) ? row : CCells{};
	}
	return row.Count > 0 ? row : FindBox( first, leastWidth );
}

// Writing touches some of them.
int CBand::MeasureTeeth( const CWall& first, const CWall& last ) const
{
	std::vector<int> heights;
	for( const CWall* wall = &first; wall <= &last; wall++ ) {
		int top = Bottom( wall->Left );
		while( HasInk( image, { wall->Left, top - 1, wall->Right, top } ) ) {
			top--;
		}
		heights.push_back( Bottom( wall->Left ) - top );
	}
	return FindValue( std::move( heights ), 50 );
}

// Its first and its last cell may have no tooth at the end of the rule, and be wider than the others, but then both are alike. The
// rule was found in whole strips.
bool CBand::HasOpenEnds( const CWall& first, const CCells& cells ) const
{
	const int begin = first.Left - lower.Left();
	const int end = lower.Right() - cells.Last->Right;
	return cells.Width * 7 / 8 <= begin && begin <= cells.Width * 8 / 5 && std::abs( begin - end ) <= CRule::StripWidth;
}

// Its rule ends near the first and the last tooth, or has an open cell behind each. Of two cells the walls are high.
bool CBand::IsComb( const CWall& first, const CCells& cells ) const
{
	if( cells.Count < 2 ) {
		return false;
	}
	const int teeth = MeasureTeeth( first, *cells.Last );
	return teeth >= ( cells.Count > 2 ? toothHeight : cells.Width * 3 / 4 )
		&& ( HasOpenEnds( first, cells )
			|| std::max( first.Left - lower.Left(), lower.Right() - cells.Last->Right ) <= cells.Width )
		&& HasRules( first.Right, cells.Last->Left, 0 );
}

// With the walls between its first and its last one, and the open ends of a comb.
CBoxedField CBand::Describe( const CWall& first, const CCells& cells ) const
{
	const CWall& last = *cells.Last;
	const int middle = ( first.Left + last.Right ) / 2;
	const int bottom = lower.At( middle ).Bottom;
	const bool isOpen = upper == nullptr && HasOpenEnds( first, cells );
	const int left = isOpen ? lower.Left() : first.Left;
	const int right = isOpen ? std::min( lower.Right(), image.Width() ) : last.Right;
	CBoxedField field{ { left, 0, right, bottom }, cells.Width, FindRadius( std::max( first.Corner, last.Corner ) ),
		{ { left, Bottom( middle ), right, bottom } }, {} };
	int top = 0;
	if( upper == nullptr ) {
		top = Bottom( middle ) - MeasureTeeth( first, last );
		field.Room.top = std::min( top, bottom - static_cast<int>( cells.Width * 3 / 2 ) );
	} else {
		field.Room.top = top = upper->At( middle ).Top;
		field.Rules.push_back( { first.Left, top, last.Right, Top( middle ) } );
	}
	// Where each cell has a box of its own, two stand near each place. Others there are strokes of letters.
	const double step = cells.Width > 0 ? cells.Width : last.Middle() - first.Middle();
	const int mostNear = cells.Width > 0 && 2 * ( &last - &first ) > 3 * cells.Count ? 2 : 1;
	for( const CWall* wall = &first; wall <= &last; wall++ ) {
		const double place = first.Middle() + std::round( ( wall->Middle() - first.Middle() ) / step ) * step;
		const double distance = std::abs( wall->Middle() - place );
		const auto isNearer = [=]( const CWall& other ) { return std::abs( other.Middle() - place ) < distance; };
		if( distance <= step * ( upper == nullptr ? 0.1 : 0.25 ) && std::count_if( &first, &last + 1, isNearer ) < mostNear ) {
			field.Walls.push_back( { wall->Left, top, wall->Right, bottom } );
		}
	}
	return field;
}

// At each end of a row, the wall may be the edge of a dark bar. Between its cells, what is so thick is a letter.
void CBand::AddCellsBesideBars( CBoxedField& field ) const
{
	constexpr int thickness = 3;
	const double slack = 2 + field.CellWidth / 20;
	const CRect first = field.Walls.front();
	const CRect last = field.Walls.back();
	for( const CWall& bar : bars ) {
		if( std::abs( bar.Left - last.left - field.CellWidth ) <= slack && HasRules( last.right, bar.Left, 0 ) ) {
			field.Room.right = bar.Left + thickness;
			field.Walls.push_back( { bar.Left, last.top, field.Room.right, last.bottom } );
		} else if( std::abs( first.right - bar.Right - field.CellWidth ) <= slack && HasRules( bar.Right, first.left, 0 ) ) {
			field.Room.left = bar.Right - thickness;
			field.Walls.insert( field.Walls.begin(), { field.Room.left, first.top, bar.Right, first.bottom } );
		}
	}
	for( CRect& rule : field.Rules ) {
		rule = { field.Room.left, rule.top, field.Room.right, rule.bottom };
	}
}

std::vector<CBoxedField> CBand::FindFields() const
{
	std::vector<CBoxedField> fields;
	for( size_t i = 0; i + 1 < walls.size(); i++ ) {
		const CCells cells = FindCells( walls[i] );
		if( cells.Count > 0 ) {
			fields.push_back( Describe( walls[i], cells ) );
			if( upper != nullptr && cells.Width > 0 ) {
				AddCellsBesideBars( fields.back() );
			}
			i = cells.Last - walls.data() - 1;
		}
	}
	return fields;
}
