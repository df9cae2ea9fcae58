// Rules are level, and stand out from the hatching around them, as walls do.
// Each is taken by itself, as that of a comb, and with those above it, as those of cells or a box. What goes from rule to
// rule there may be a wall. From each wall others are followed at equal steps: the step that meets the most makes a row of cells.
// Where none does, two neighbours may be those of a box. Of these candidates, those that letters may have drawn are left out,
// and of those that lie over each other the surest is taken.
#include "BoxedFields.h"
#include "Rules.h"
#include "Values.h"
#include <algorithm>
#include <cmath>
#include <numeric>
#include <ranges>
#include <span>
#include <tuple>

using VObj::CRect;

namespace {

constexpr uint8_t leastDarkness = CRule::PaleInk;
constexpr int leastSize = 12;						// of a box or a cell
constexpr int greatestSize = 300;					// 12 mm at 600 dpi
constexpr int toothHeight = 6;						// and more

struct CWall {
	int Left;
	int Right;
	int Corner;										// how far from there the rules begin, if it is round

	double Middle() const { return ( Left + Right ) / 2.; }
};

// What stands between two rules, or on one: a comb has none above.
class CBand {
public:
	CBand( const CInkImage& image, const CRule* upper, const CRule& lower );

	std::vector<CBoxedField> FindFields() const;

private:
	struct CCells {
		int Count = 0;
		const CWall* Last = nullptr;
		double Width = 0;							// 0 for a box
	};
	const CInkImage& image;
	const CRule* const upper;
	const CRule& lower;
	const int height;
	const int greatestCorner;						// more isn't seen of a half circle
	std::vector<CWall> walls;
	std::vector<CWall> bars;						// too thick for walls; so are some letters of a thick pen

	// Between the rules.
	int Top( int x ) const { return upper != nullptr ? upper->At( x ).Bottom : std::max( lower.At( x ).Top - toothHeight, 0 ); }
	int Bottom( int x ) const { return lower.At( x ).Top; }
	int FindCorner( int x ) const;
	bool IsWall( int x ) const;
	bool StandsFree( int left, int right ) const;
	bool Leans( int left, int right ) const;
	bool IsHatching( int left, int right ) const;
	bool HasRules( double left, double right, int corner ) const;
	const CWall* FindWall( double place, double slack ) const;
	CCells FollowCells( const CWall& first, const CWall& second ) const;
	CCells FindRow( const CWall& first, int leastWidth ) const;
	CCells FindBox( const CWall& first, int leastWidth ) const;
	CCells FindCells( const CWall& first ) const;
	int MeasureTeeth( const CWall& first, const CWall& last ) const;
	bool IsComb( const CWall& first, const CCells& ) const;
	CBoxedField Describe( const CWall& first, const CCells& ) const;
	void AddCellsBesideBars( CBoxedField& ) const;
};

bool HasInk( const CInkImage& image, const CRect& place ) { return image.HasInk( place, leastDarkness ); }

// For each pixel that a stroke is long.
int MeasureInk( const CInkImage& image, const CRect& stroke )
{
	const CRect place = Widen( stroke, 1 ).Intersection( image.Rect() );
	int sum = 0;
	for( int y = place.top; y < place.bottom; y++ ) {
		sum = std::accumulate( image.Row( y ) + place.left, image.Row( y ) + place.right, sum );
	}
	return sum / std::max( { place.Width(), place.Height(), 1 } );
}

// Whether there is ink in each stretch of the way. The sum of some pixels tells a pale or dotted stroke from the grain of the
// paper.
bool IsWhole( int first, int last, auto sumInk )
{
	const int count = std::max( ( last - first ) / std::clamp( ( last - first ) / 7, 3, 12 ), 1 );
	for( int i = 0; i < count; i++ ) {
		const int begin = first + ( last - first ) * i / count;
		const int end = first + ( last - first ) * ( i + 1 ) / count;
		int sum = 0;
		for( int place = begin; place < end; place++ ) {
			sum += std::min( sumInk( place ), 3 * leastDarkness );
		}
		if( sum < leastDarkness * ( end - begin ) ) {
			return false;
		}
	}
	return first < last;
}

// A rule seems to begin where its arc comes within two rows of it. There the arc still has some way to go: an arc of radius r is
// d * d / 2r away from its rule at a distance d before its end. That is two rows at 2 * sqrt( r ), so the corner that is seen is
// r - 2 * sqrt( r ), and this is solved for r.
int FindRadius( int corner )
{
	const double root = 1 + std::sqrt( 1 + corner );
	return corner > 0 ? static_cast<int>( root * root ) : 0;
}

// There, all rows or columns beside a stroke have about as much ink as itself. Beside a rule or a wall some have little, even if
// it is dotted. The ink is counted at a distance before and behind it.
bool IsAmongHatching( int ownInk, auto countBefore, auto countBehind )
{
	const auto isFree = [&]( int distance )
		{ return 2 * std::min( countBefore( distance ), countBehind( distance ) ) <= ownInk; };
	return std::ranges::none_of( std::views::iota( 2, 11 ), isFree );		// next to it is its blur
}

// In a tenth of its straight part.
bool HasGaps( const CInkImage& image, const CRect& stroke, int corner )
{
	const bool isLevel = stroke.Width() > stroke.Height();
	const int first = ( isLevel ? stroke.left : stroke.top ) + corner;
	const int end = ( isLevel ? stroke.right : stroke.bottom ) - corner;
	int count = 0;
	for( int i = first; i < end; i++ ) {
		const bool hasInk = HasInk( image, isLevel ? CRect{ i, stroke.top - 1, i + 1, stroke.bottom + 1 }
			: CRect{ stroke.left - 1, i, stroke.right + 1, i + 1 } );
		count += hasInk ? 1 : 0;
	}
	return 10 * count < 9 * ( end - first );
}

// Whether the upper or the lower edge of a rule is a stroke.
bool HasEdge( const CInkImage& image, const CRule& rule, int CRule::CRows::* edge, double left, double right )
{
	const int inside = edge == &CRule::CRows::Bottom ? 1 : 0;
	return IsWhole( static_cast<int>( left ), std::min( static_cast<int>( right ), image.Width() ), [&]( int x ) {
		const int y = std::clamp( rule.At( x ).*edge - inside, 1, image.Height() - 2 );
		return image.Darkness( x, y - 1 ) + image.Darkness( x, y ) + image.Darkness( x, y + 1 );
	} );
}

CBand::CBand( const CInkImage& image, const CRule* upper, const CRule& lower ) :
	image( image ), upper( upper ), lower( lower ),
	height( Bottom( ( lower.Left() + lower.Right() ) / 2 ) - Top( ( lower.Left() + lower.Right() ) / 2 ) ),
	greatestCorner( height * 9 / 20 )
{
	const int reach = CRule::StripWidth + ( upper != nullptr ? height / 2 : 0 );
	const int greatestThickness = 2 + std::max( height / 4, 8 );
	const int begin = std::max( lower.Left(), upper != nullptr ? upper->Left() : 0 ) - reach;
	const int end = std::min( std::min( lower.Right(), upper != nullptr ? upper->Right() : image.Width() ) + reach, image.Width() );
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
		if( ink < leastDarkness ) {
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

// The strokes of hatching do, but the teeth of a comb are upright.
bool CBand::Leans( int left, int right ) const
{
	const int top = Top( left );
	const int bottom = Bottom( left );
	const auto findInk = [&]( int y )
		{ return image.FindInk( image.Rect().Intersection( { left - 1, y, right + 1, y + 2 } ), leastDarkness ); };
	const CRect first = findInk( top );
	const CRect last = findInk( bottom - 2 );
	const int shift = ( first.left + first.right - last.left - last.right ) / 2;
	return !first.IsEmpty() && !last.IsEmpty() && 3 * std::abs( shift ) > bottom - top;
}

bool CBand::IsHatching( int left, int right ) const
{
	if( upper == nullptr ) {
		return Leans( left, right );
	}
	const auto countInk = [this]( int x ) {
		int count = 0;
		for( int y = Top( x ); y < Bottom( x ) && 0 <= x && x < image.Width(); y++ ) {
			count += image.Darkness( x, y ) >= leastDarkness ? 1 : 0;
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

const CWall* CBand::FindWall( double place, double slack ) const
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
	const int greatestWidth = upper != nullptr ? 2 * height : greatestSize;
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
	const CWall* const next = std::find_if( &first + 1, &walls.back(), isPrinted );
	const bool isBox = next->Middle() - first.Middle() >= leastWidth
		&& HasRules( first.Right, next->Left, std::max( first.Corner, next->Corner ) );
	return isBox ? CCells{ 1, next, 0 } : CCells{};
}

CBand::CCells CBand::FindCells( const CWall& first ) const
{
	const int leastWidth = std::max( leastSize, upper != nullptr ? height / 2 : 3 * toothHeight );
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

// Its rule ends near the first and the last tooth. Of two cells the walls are high.
bool CBand::IsComb( const CWall& first, const CCells& cells ) const
{
	if( cells.Count < 2 ) {
		return false;
	}
	const int teeth = MeasureTeeth( first, *cells.Last );
	return teeth >= ( cells.Count > 2 ? toothHeight : cells.Width * 3 / 4 )
		&& first.Left - lower.Left() <= cells.Width && lower.Right() - cells.Last->Right <= cells.Width
		&& HasRules( first.Right, cells.Last->Left, 0 );
}

// With the walls between its first and its last one.
CBoxedField CBand::Describe( const CWall& first, const CCells& cells ) const
{
	const CWall& last = *cells.Last;
	const int middle = ( first.Left + last.Right ) / 2;
	const int bottom = lower.At( middle ).Bottom;
	CBoxedField field{ { first.Left, 0, last.Right, bottom }, cells.Width, FindRadius( std::max( first.Corner, last.Corner ) ),
		{ { first.Left, Bottom( middle ), last.Right, bottom } }, {} };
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

// Between the first and the last one of some rules, which are in order from top to bottom.
std::vector<CBoxedField> FindFieldsBetween( const CInkImage& image, std::span<const CRule> rules )
{
	const CRule& upper = rules.front();
	const CRule& lower = rules.back();
	// No field has a rule inside that goes from wall to wall.
	const auto isParted = [&]( int left, int right ) {
		return std::ranges::any_of( rules.subspan( 1, rules.size() - 2 ), [&]( const CRule& rule ) {
			return rule.Left() <= left + CRule::StripWidth && right - CRule::StripWidth <= rule.Right()
				&& HasEdge( image, rule, &CRule::CRows::Top, left, right );
		} );
	};
	const int left = std::max( upper.Left(), lower.Left() );
	const int right = std::min( upper.Right(), lower.Right() );
	const int height = lower.At( ( left + right ) / 2 ).Top - upper.At( ( left + right ) / 2 ).Bottom;
	// No cell is more than twice as high as it is wide, and walls stand near the ends of both rules. This spares most pairs of
	// strokes on a written page a closer look.
	const int greatestHeight = std::min( greatestSize, 2 * ( right - left + 2 * CRule::StripWidth ) );
	if( height < leastSize || height > greatestHeight || isParted( left, right ) ) {
		return {};
	}
	std::vector<CBoxedField> fields = CBand( image, &upper, lower ).FindFields();
	std::erase_if( fields, [&]( const CBoxedField& field ) { return isParted( field.Room.left, field.Room.right ); } );
	return fields;
}

// Between two columns.
bool IsHatching( const CInkImage& image, const CRule& rule, int left, int right )
{
	const auto countInk = [&]( int CRule::CRows::* edge, int distance ) {
		int count = 0;
		for( int x = std::max( left, rule.Left() ); x < std::min( { right, rule.Right(), image.Width() } ); x++ ) {
			const int y = rule.At( x ).*edge + distance;
			count += y >= 0 && y < image.Height() && image.Darkness( x, y ) >= leastDarkness ? 1 : 0;
		}
		return count;
	};
	return IsAmongHatching( countInk( &CRule::CRows::Top, 0 ),
		[&]( int distance ) { return countInk( &CRule::CRows::Top, -distance ); },
		[&]( int distance ) { return countInk( &CRule::CRows::Bottom, distance ); } );
}

// What remains of a rule: hatching may go on from the edge of a box.
std::vector<CRule> CutOffHatching( const CInkImage& image, const CRule& rule )
{
	constexpr int reach = 8 * CRule::StripWidth;	// some strokes
	std::vector<CRule> parts;
	int left = rule.Left();
	for( int x = left; x <= rule.Right(); x += CRule::StripWidth ) {
		if( x == rule.Right() || IsHatching( image, rule, x - reach, x + CRule::StripWidth + reach ) ) {
			if( left + CRule::StripWidth < x ) {	// a single strip tells nothing
				parts.push_back( rule.Part( left, x ) );
			}
			left = x + CRule::StripWidth;
		}
	}
	return parts;
}

std::vector<CBoxedField> FindCandidates( const CInkImage& image )
{
	std::vector<CRule> rules;
	for( CRule& rule : CRule::Find( image, leastDarkness ) ) {
		rule.Straighten( image );
		std::ranges::move( CutOffHatching( image, rule ), std::back_inserter( rules ) );
	}
	std::vector<CBoxedField> candidates;
	for( const CRule& rule : rules ) {
		std::ranges::copy( CBand( image, nullptr, rule ).FindFields(), std::back_inserter( candidates ) );
	}
	CRule::Join( rules );
	const auto findTop = []( const CRule& rule ) { return rule.At( ( rule.Left() + rule.Right() ) / 2 ).Top; };
	std::ranges::stable_sort( rules, {}, findTop );
	// Where a page is bent, two rules may come nearer to each other than they are in their middles, but not by so much.
	constexpr int greatestDistance = 2 * greatestSize;
	for( auto lower = rules.begin(); lower != rules.end(); ++lower ) {
		for( auto upper = lower; upper != rules.begin() && findTop( *lower ) - findTop( upper[-1] ) <= greatestDistance; ) {
			--upper;
			std::ranges::copy( FindFieldsBetween( image, { upper, lower + 1 } ), std::back_inserter( candidates ) );
		}
	}
	return candidates;
}

// The feet and bows of a few letters may look like a short field, but are round or thick, or have gaps between them.
bool MayBeLetters( const CInkImage& image, const CBoxedField& field )
{
	const int height = field.Room.Height();
	if( field.Room.Width() < 3 * height && ( field.Corner > 0 || 10 * field.Rules.back().Height() > height ) ) {
		return true;
	}
	if( field.CellWidth > 0 && field.Room.Width() > 6 * field.CellWidth ) {
		return false;								// letters don't stand so evenly for so long
	}
	const auto hasGaps = [&]( const CRect& stroke ) { return HasGaps( image, stroke, field.Corner ); };
	const bool mayHaveBoxes = field.CellWidth > 0 && field.Rules.size() > 1;		// one for each cell, with gaps between them
	return std::ranges::any_of( field.Walls, hasGaps ) || ( !mayHaveBoxes && std::ranges::any_of( field.Rules, hasGaps ) );
}

// Its squares look like cells, but nearly all of their walls go on above and below.
bool IsSquaredPaper( const CInkImage& image, const std::vector<CBoxedField>& fields )
{
	int ends = 0;
	int others = 0;
	for( const CBoxedField& field : fields ) {
		for( const CRect& wall : field.Walls ) {
			const int reach = wall.Height() / 4;	// the next row of cells may be near
			for( const int top : { wall.top - reach, wall.bottom } ) {
				if( field.CellWidth > 0 && field.Rules.size() > 1 && top >= 0 && top + reach <= image.Height() ) {
					const auto hasInk = [&]( int y ) { return HasInk( image, { wall.left, y, wall.right, y + 1 } ); };
					const auto length = std::ranges::count_if( std::views::iota( top, top + reach ), hasInk );
					// Paper that was turned level ends within the image, anywhere below or above its last squares. So what goes
					// on for most of the way, but not for all of it, is neither.
					others += length == reach ? 1 : 0;
					ends += 2 * length < reach ? 1 : 0;
				}
			}
		}
	}
	return others > 5 * ends;
}

// To the rows that it has where no letter touches it.
void Narrow( const CInkImage& image, CRect& rule )
{
	std::vector<CRect> columns;
	for( int x = rule.left; x < rule.right; x++ ) {
		columns.push_back( image.FindInk( { x, rule.top, x + 1, rule.bottom }, leastDarkness ) );
	}
	std::erase_if( columns, []( const CRect& ink ) { return ink.IsEmpty(); } );
	std::ranges::sort( columns, {}, &CRect::Height );
	if( !columns.empty() ) {
		const CRect& usual = columns[columns.size() / 4];		// among those that are free
		rule = { rule.left, usual.top, rule.right, usual.bottom };
	}
}

} // namespace

std::vector<CBoxedField> FindBoxedFields( const CInkImage& image )
{
	if( std::min( image.Width(), image.Height() ) < leastSize ) {
		return {};
	}
	std::vector<CBoxedField> candidates = FindCandidates( image );
	std::erase_if( candidates, [&image]( const CBoxedField& field ) { return MayBeLetters( image, field ); } );
	// Those with the most cells are the surest, then the highest: inside them, letters look like boxes.
	std::ranges::stable_sort( candidates, {}, []( const CBoxedField& field ) {
		const auto cellCount = field.CellWidth > 0 ? std::lround( field.Room.Width() / field.CellWidth ) : 0;
		return std::tuple( -cellCount, field.Rules.size() == 1, -field.Walls[0].Height() );
	} );
	std::vector<CBoxedField> fields;
	for( const CBoxedField& field : candidates ) {
		const auto isOver = [&field]( const CBoxedField& other ) {
			// Neighbours may share a stroke.
			const CRect common = field.Walls[0].Union( field.Rules[0] ).Intersection( other.Walls[0].Union( other.Rules[0] ) );
			return 4 * std::min( common.Width(), common.Height() ) > std::min( field.Walls[0].Height(), other.Walls[0].Height() );
		};
		if( std::ranges::none_of( fields, isOver ) ) {
			fields.push_back( field );
		}
	}
	if( IsSquaredPaper( image, fields ) ) {
		return {};
	}
	for( CBoxedField& field : fields ) {
		std::ranges::for_each( field.Rules, [&image]( CRect& rule ) { Narrow( image, rule ); } );
	}
	return fields;
}
