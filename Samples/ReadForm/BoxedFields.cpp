#include "BoxedFields.h"
#include "Rules.h"
#include <algorithm>
#include <cmath>
#include <tuple>

using VObj::CRect;

namespace {

constexpr int fewCells = 2;
constexpr uint8_t leastDarkness = 22;				// of pale strokes; the grain of paper is paler

// The fields between two rules. A comb has none above: there the upper one is only where its teeth may end.
class CFieldFinder {
public:
	CFieldFinder( const CInkImage& image, const CRule& upper, const CRule& lower, bool isComb );

	void Find( std::vector<CBoxedField>& ) const;

private:
	struct CCells {
		int Count = 0;
		int Last = 0;								// wall
		double Width = 0;
	};
	const CInkImage& image;
	const CRule& upper;
	const CRule& lower;
	const bool isComb;
	const int left;
	const int right;
	const int height;
	std::vector<int> coverage;						// how much of the way between the rules has ink in each column, in percent
	std::vector<int> walls;

	std::vector<int> FindWalls( int greatestFlank ) const;
	CCells FindCells( int first ) const;
	CBoxedField Describe( int first, int last, double cellWidth ) const;
};

CFieldFinder::CFieldFinder( const CInkImage& image, const CRule& upper, const CRule& lower, bool isComb ) :
	image( image ), upper( upper ), lower( lower ), isComb( isComb ),
	left( std::max( std::max( upper.Left(), lower.Left() ) - CRule::StripWidth, 0 ) ),
	right( std::min( std::min( upper.Right(), lower.Right() ) + CRule::StripWidth, image.Width() ) ),
	height( lower.At( ( left + right ) / 2 ).Top - upper.At( ( left + right ) / 2 ).Bottom )
{
	for( int x = left; x < right; x++ ) {
		const int top = upper.At( x ).Bottom;
		const int bottom = lower.At( x ).Top;
		int count = 0;
		for( int y = top; y < bottom; y++ ) {
			// A wall may lean a little.
			const uint8_t* const row = image.Row( y );
			const uint8_t beside = std::max( row[std::max( x - 1, 0 )], row[std::min( x + 1, image.Width() - 1 )] );
			count += std::max( row[x], beside ) >= leastDarkness ? 1 : 0;
		}
		coverage.push_back( 100 * count / std::max( bottom - top, 1 ) );
	}
	walls = FindWalls( 100 );
}

// Narrow peaks. On one side at least, two columns beside them, there is no more ink than this.
std::vector<int> CFieldFinder::FindWalls( int greatestFlank ) const
{
	constexpr int leastCoverage = 85;
	const int length = right - left;
	constexpr int end = CRule::StripWidth * 5 / 4;	// in which the rules end, as letters don't
	const auto isFree = [&]( int i ) { return i < end || i >= length - end || coverage[i] <= greatestFlank; };
	std::vector<int> result;
	for( int first = 0, next = 0; first < length; first = next + 1 ) {
		for( next = first; next < length && coverage[next] >= leastCoverage; next++ ) {}
		if( next > first && 3 * ( next - first - 2 ) <= height && ( isFree( first - 2 ) || isFree( next + 1 ) ) ) {
			result.push_back( left + ( first + next - 1 ) / 2 );
		}
	}
	return result;
}

// The longest row of cells that begins with a wall. A few of the others may be missing.
CFieldFinder::CCells CFieldFinder::FindCells( int first ) const
{
	constexpr int leastWidth = 12;
	constexpr int mostMissing = 2;					// one after the other
	CCells best;
	for( const int second : walls ) {
		if( second - first < std::max( isComb ? height : height / 2, leastWidth ) || second - first > ( isComb ? 8 : 2 ) * height ) {
			continue;
		}
		CCells cells{ 1, second, double( second - first ) };
		int found = 2;
		for( int count = 2; count - cells.Count <= mostMissing; count++ ) {
			const double place = first + cells.Width * count;
			const int wall = std::ranges::min( walls, {}, [=]( int x ) { return std::abs( x - place ); } );
			if( std::abs( wall - place ) <= 1.5 + cells.Width / 20 ) {
				cells = { count, wall, double( wall - first ) / count };
				found++;
			}
		}
		// Between the groups of a date there may be gaps. In a comb, letters look like walls, too.
		const auto isInside = [&]( int wall ) {
			const double place = ( wall - first ) / cells.Width;
			return first < wall && wall < cells.Last && std::abs( place - std::round( place ) ) > 1. / 6;
		};
		const bool isEven = isComb || 2 * std::ranges::count_if( walls, isInside ) <= cells.Count;
		if( cells.Count > best.Count && 5 * found >= 4 * ( cells.Count + 1 ) && isEven ) {
			best = cells;
		}
	}
	// Where each cell has a box of its own, the last one ends before the next would begin.
	const auto end = std::ranges::find_if( walls, [&]( int x ) { return std::abs( x - best.Last - best.Width ) < best.Width / 4; } );
	return best.Count < fewCells || end == walls.end() ? best : CCells{ best.Count + 1, *end, best.Width };
}

// With the walls between its first and its last one.
CBoxedField CFieldFinder::Describe( int first, int last, double cellWidth ) const
{
	const int middle = ( first + last ) / 2;
	const int top = upper.At( middle ).Top;
	const int bottom = lower.At( middle ).Bottom;
	const int thickness = bottom - lower.At( middle ).Top;
	CBoxedField field{ { first, top, last + 1, bottom }, double( lower.At( last ).Bottom - lower.At( first ).Bottom ) / ( last - first ),
		cellWidth, { { first, bottom - thickness, last + 1, bottom } }, {} };
	if( isComb ) {
		field.Room.top = std::min( top, bottom - static_cast<int>( cellWidth * 3 / 2 ) );
	} else {
		field.Rules.push_back( { first, top, last + 1, top + thickness } );
	}
	for( const int wall : walls ) {
		// Those of letters stand inside a cell or the box.
		const double place = ( wall - first ) / ( cellWidth > 0 ? cellWidth : last - first );
		if( first <= wall && wall <= last && std::abs( place - std::round( place ) ) <= ( cellWidth > 0 ? 1. / 6 : 0 ) ) {
			const int left = wall - thickness / 2;
			field.Walls.push_back( { left, top, left + thickness, bottom } );
		}
	}
	return field;
}

void CFieldFinder::Find( std::vector<CBoxedField>& fields ) const
{
	constexpr int leastBoxHeight = 16;				// a small 0 has straight sides
	// A letter's stroke may go from rule to rule, too, but it isn't as straight, and others don't stand at equal distances.
	const std::vector<int> straightWalls = FindWalls( 10 );
	for( int end = 0; const int first : walls ) {
		const CCells cells = FindCells( first );
		const bool hasCells = cells.Count >= fewCells;
		const auto straight = std::ranges::find( straightWalls, first );
		const bool isBox = !isComb && height >= leastBoxHeight && straightWalls.end() - straight >= 2
			&& 4 * ( straight[1] - first ) >= 3 * height;
		if( first < end || ( !hasCells && !isBox ) ) {
			continue;
		}
		const int last = hasCells ? cells.Last : straight[1];
		if( isComb && cells.Count == fewCells && lower.Right() - lower.Left() > last - first + 4 * CRule::StripWidth ) {
			continue;								// ones on a long rule
		}
		const int leastPercent = hasCells && !isComb ? 75 : 90;	// there may be gaps between the cells
		const auto isWhole = [&]( const CRule& rule )
			{ return rule.IsWhole( image, first, last, std::max( height / 8, 3 ), leastPercent ); };
		const auto fullColumns = std::count_if( coverage.begin() + first - left, coverage.begin() + last - left,
			[]( int percent ) { return percent > 60; } );
		if( 5 * fullColumns <= 2 * ( last - first ) && isWhole( lower ) && ( isComb || isWhole( upper ) ) ) {
			fields.push_back( Describe( first, last, hasCells ? cells.Width : 0 ) );
			end = last;
		}
	}
}

// Its squares look like cells, but nearly all of their walls go on above and below.
bool IsSquaredPaper( const CInkImage& image, const std::vector<CBoxedField>& fields )
{
	int ends = 0;
	int others = 0;
	for( const CBoxedField& field : fields ) {
		if( field.Rules.size() < 2 ) {
			continue;
		}
		for( const CRect& wall : field.Walls ) {
			const int shift = static_cast<int>( std::lround( field.FindShift( wall.left ) ) );
			for( const int top : { wall.top - wall.Height() + shift, wall.bottom + shift } ) {
				const int bottom = top + wall.Height();
				if( top < 0 || bottom > image.Height() ) {
					continue;
				}
				int count = 0;
				for( int y = top; y < bottom; y++ ) {
					const CRect place = image.Rect().Intersection( { wall.left - 2, y, wall.right + 2, y + 1 } );
					count += image.FindDarkest( place ) >= leastDarkness ? 1 : 0;
				}
				( 10 * count >= 9 * wall.Height() ? others : ends )++;
			}
		}
	}
	return others > 5 * ends;
}

} // namespace

std::vector<CBoxedField> FindBoxedFields( const CInkImage& image )
{
	constexpr int leastHeight = 12;
	constexpr int leastToothHeight = 8;
	constexpr int greatestHeight = 200;
	constexpr int greatestThickness = 8;
	const std::vector<CRule> rules = CRule::Find( image, leastDarkness );
	std::vector<CBoxedField> candidates;
	for( const CRule& lower : rules ) {
		std::vector<std::pair<int, const CRule*>> uppers;	// by how high the fields below would be
		for( const CRule& upper : rules ) {
			const int left = std::max( upper.Left(), lower.Left() );
			const int right = std::min( upper.Right(), lower.Right() );
			const int height = lower.At( ( left + right ) / 2 ).Top - upper.At( ( left + right ) / 2 ).Bottom;
			if( left < right && 0 < height && height <= greatestHeight ) {
				uppers.emplace_back( height, &upper );
			}
		}
		std::ranges::sort( uppers );
		for( const auto& [height, upper] : uppers ) {
			if( height >= leastHeight ) {
				CFieldFinder( image, *upper, lower, false ).Find( candidates );
			}
			// No field has a rule inside.
			if( upper->Left() <= lower.Left() && lower.Right() <= upper->Right()
				&& upper->IsWhole( image, lower.Left(), std::min( lower.Right(), image.Width() ), greatestThickness ) )
			{
				break;
			}
		}
		for( int height = leastToothHeight; height <= greatestHeight; height += height / 2 ) {
			CFieldFinder( image, lower.Lift( height ), lower, true ).Find( candidates );
		}
	}
	// Those with the most cells are the surest. Of boxes the lowest are, for a wall may go on through several rows, and of teeth the
	// highest.
	std::ranges::stable_sort( candidates, {}, []( const CBoxedField& field ) {
		const bool isComb = field.Rules.size() == 1;
		const int wallHeight = field.Walls[0].Height();
		const auto cellCount = field.CellWidth > 0 ? std::lround( field.Room.Width() / field.CellWidth ) : 0;
		return std::tuple( isComb, -cellCount, isComb ? -wallHeight : wallHeight );
	} );
	std::vector<CBoxedField> fields;
	for( const CBoxedField& field : candidates ) {
		const auto isOver = [&field]( const CBoxedField& other ) {
			constexpr int slack = 3;				// neighbours may share a stroke
			const CRect common = field.Walls[0].Union( field.Rules[0] ).Intersection( other.Walls[0].Union( other.Rules[0] ) );
			return std::min( common.Width(), common.Height() ) > slack;
		};
		if( std::ranges::none_of( fields, isOver ) ) {
			fields.push_back( field );
		}
	}
	return IsSquaredPaper( image, fields ) ? std::vector<CBoxedField>() : fields;
}
