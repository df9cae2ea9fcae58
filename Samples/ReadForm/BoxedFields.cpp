#include "BoxedFields.h"
#include "Rules.h"
#include "Values.h"
#include <algorithm>
#include <cmath>
#include <numeric>
#include <tuple>

using VObj::CRect;

namespace {

constexpr uint8_t leastDarkness = 14;				// of pale strokes; the grain of paper is paler
constexpr int leastSize = 12;						// of a box or a cell
constexpr int greatestSize = 200;
constexpr int toothHeight = 6;						// and more
constexpr int greatestThickness = 8;				// but for high boxes

struct CWall {
	int Left;
	int Right;
	int Corner;										// how far from there the rules begin, if it is round

	double Middle() const { return ( Left + Right ) / 2.; }
};

// What stands between two rules. A comb has none above: there the upper one is only where its teeth may end.
class CBand {
public:
	CBand( const CInkImage& image, const CRule& upper, const CRule& lower, bool isComb = false );

	void FindFields( std::vector<CBoxedField>& ) const;

private:
	struct CCells {
		int Count = 1;
		const CWall* Last = nullptr;
		double Width = 0;
	};
	const CInkImage& image;
	const CRule& upper;
	const CRule& lower;
	const bool isComb;
	const int height;
	std::vector<CWall> walls;

	int FindCorner( int x ) const;
	bool IsWall( int x, int corner ) const;
	int CountInk( int x, int corner ) const;
	bool IsThick( int x ) const;
	bool HasRules( const CWall& first, const CWall& last, int mostMissing = 8 ) const;
	bool HasRoom( const CWall& first, const CWall& last ) const;
	const CWall* FindWall( double place, double slack ) const;
	CCells FollowCells( const CWall& first, const CWall& second ) const;
	int MeasureTeeth( const CWall& first, const CCells& ) const;
	bool IsComb( const CWall& first, const CCells& ) const;
	bool IsBox( const CWall& first, const CWall& last ) const;
	CBoxedField Describe( const CWall& first, const CCells& ) const;
};

// There, or just beside.
bool HasInk( const CInkImage& image, int x, int y )
{
	const uint8_t* const row = image.Row( y ) + std::clamp( x, 1, image.Width() - 2 );
	return std::max( { row[-1], row[0], row[1] } ) >= leastDarkness;
}

// Whether there is ink in each stretch of the way, but for a few percent. The sum of some pixels tells a pale or dotted
// stroke from the grain of the paper.
bool IsWhole( int first, int last, int stretch, int mostInk, int mostMissing, auto sumInk )
{
	const int count = std::max( ( last - first ) / stretch, 1 );
	int missing = 0;
	for( int i = 0; i < count; i++ ) {
		const int begin = first + ( last - first ) * i / count;
		const int end = first + ( last - first ) * ( i + 1 ) / count;
		int sum = 0;
		for( int place = begin; place < end; place++ ) {
			sum += std::min( sumInk( place ), mostInk );
		}
		if( sum < leastDarkness * ( end - begin ) && 100 * ++missing > mostMissing * count ) {
			return false;
		}
	}
	return true;
}

// In a column, or just beside.
bool IsUpright( const CInkImage& image, int x, int top, int bottom, int stretch, int mostMissing )
{
	return IsWhole( top, bottom, stretch, 3 * leastDarkness, mostMissing, [&image, x]( int y ) {
		const uint8_t* const pixel = image.Row( y ) + std::clamp( x, 1, image.Width() - 2 );
		return pixel[-1] + pixel[0] + pixel[1];
	} );
}

CBand::CBand( const CInkImage& image, const CRule& upper, const CRule& lower, bool isComb ) :
	image( image ), upper( upper ), lower( lower ), isComb( isComb ),
	height( lower.At( ( lower.Left() + lower.Right() ) / 2 ).Top - upper.At( ( lower.Left() + lower.Right() ) / 2 ).Bottom )
{
	const int reach = CRule::StripWidth + ( isComb ? 0 : height / 2 );
	const int end = std::min( { upper.Right() + reach, lower.Right() + reach, image.Width() } );
	for( int x = std::max( { upper.Left() - reach, lower.Left() - reach, 0 } ); x < end; x++ ) {
		const int left = x;
		// Whatever is round, the middle is upright.
		while( x < end && IsWall( x, height * 2 / 5 ) && IsWall( x, FindCorner( x ) ) ) {
			x++;
		}
		if( left == x || x - left > 2 + std::max( height / 4, greatestThickness ) ) {
			continue;
		}
		const int middle = ( left + x ) / 2;
		const int corner = FindCorner( middle );
		if( 3 * std::min( CountInk( left - 2, corner ), CountInk( x + 1, corner ) ) <= CountInk( middle, corner ) ) {
			const int blur = x - left > 2 ? 1 : 0;		// there, too, a wall seems to be
			walls.push_back( { left + blur, x - blur, corner } );
		}
	}
}

// How far the next column is that a rule reaches, by its outer edge. A shadow reaches less far.
int CBand::FindCorner( int x ) const
{
	const auto hasInk = [this]( int x, int top ) {
		const CRect place = image.Rect().Intersection( { x, top, x + 1, top + 2 } );
		return !place.IsEmpty() && image.FindDarkest( place ) >= leastDarkness;
	};
	const auto hasRule = [&]( int x ) { return hasInk( x, upper.At( x ).Top ) || hasInk( x, lower.At( x ).Bottom - 2 ); };
	int corner = 0;
	while( !isComb && corner <= height * 2 / 5 && !hasRule( x - corner ) && !hasRule( x + corner ) ) {
		corner++;
	}
	return corner;
}

// From rule to rule. A round corner takes as much from the wall as from the rules.
bool CBand::IsWall( int x, int corner ) const
{
	const int bend = corner > 2 ? std::min( corner + 2, height * 2 / 5 ) : 0;
	return corner <= height * 2 / 5
		&& IsUpright( image, x, upper.At( x ).Bottom + bend, lower.At( x ).Top - bend, std::max( height / 7, 3 ), 8 );
}

// In how many rows of its straight part.
int CBand::CountInk( int x, int corner ) const
{
	int count = 0;
	for( int y = upper.At( x ).Bottom + corner; y < lower.At( x ).Top - corner; y++ ) {
		count += HasInk( image, x, y ) ? 1 : 0;
	}
	return count;
}

// In a box, letters may go from rule to rule, too, but are thicker than these.
bool CBand::IsThick( int x ) const
{
	constexpr int reach = 2;
	std::vector<int> wallInk;
	std::vector<int> ruleInk;
	const int column = std::clamp( x, reach, image.Width() - reach - 1 );
	for( int y = upper.At( x ).Bottom; y < lower.At( x ).Top; y++ ) {
		wallInk.push_back( std::accumulate( image.Row( y ) + column - reach, image.Row( y ) + column + reach + 1, 0 ) );
	}
	const int end = std::min( { upper.Right(), lower.Right(), image.Width() } );
	for( int i = std::max( { upper.Left(), lower.Left(), 0 } ); i < end; i++ ) {
		const int row = std::clamp( ( upper.At( i ).Top + upper.At( i ).Bottom ) / 2, reach, image.Height() - reach - 1 );
		int sum = 0;
		for( int y = row - reach; y <= row + reach; y++ ) {
			sum += image.Darkness( i, y );
		}
		ruleInk.push_back( sum );
	}
	return !wallInk.empty() && 5 * FindValue( wallInk, 50 ) > 7 * FindValue( ruleInk, 50 );
}

// Straight by one of its edges at least: a box may have a shadow.
bool CBand::HasRules( const CWall& first, const CWall& last, int mostMissing ) const
{
	const int left = first.Right + std::max( first.Corner, height / 8 );
	const int right = last.Left - std::max( last.Corner, height / 8 );
	const auto isStraight = [&]( const CRule& rule, int CRule::CRows::* edge, int inside ) {
		return IsWhole( left, right, 6, 2 * leastDarkness, mostMissing, [&]( int x ) {
			const int y = std::clamp( rule.At( x ).*edge - inside, 1, image.Height() - 2 );
			return image.Darkness( x, y - 1 ) + image.Darkness( x, y ) + image.Darkness( x, y + 1 );
		} );
	};
	const bool isLong = right - left >= 2 * height;		// which letters aren't
	const auto isRule = [&]( const CRule& rule ) {
		return ( ( &rule == &upper || isLong ) && isStraight( rule, &CRule::CRows::Top, 0 ) )
			|| ( ( &rule == &lower || isLong ) && isStraight( rule, &CRule::CRows::Bottom, 1 ) );
	};
	return left < right && isRule( lower ) && ( isComb || isRule( upper ) );
}

// Not in a picture.
bool CBand::HasRoom( const CWall& first, const CWall& last ) const
{
	int count = 0;
	int inkCount = 0;
	for( int y = upper.At( first.Right ).Bottom; y < lower.At( first.Right ).Top; y += 2 ) {
		for( int x = first.Right; x < last.Left; x += 2 ) {
			count++;
			inkCount += image.Darkness( x, y ) >= CInkImage::InkDarkness ? 1 : 0;
		}
	}
	return 10 * inkCount < 3 * count;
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

// As many as there are in a row. A few walls may be missing.
CBand::CCells CBand::FollowCells( const CWall& first, const CWall& second ) const
{
	constexpr int mostMissing = 2;					// one after the other
	constexpr int mostBetween = 25;					// of the rules, in percent, where each cell has a box of its own
	if( !HasRules( first, second, mostBetween ) ) {
		return {};
	}
	const double firstPlace = first.Middle();
	CCells cells{ 1, &second, second.Middle() - firstPlace };
	int found = 1;
	for( int count = 2; count <= cells.Count + mostMissing + 1; count++ ) {
		const double place = firstPlace + cells.Width * count;
		const CWall* const wall = FindWall( place, 1.5 + cells.Width / 20 );
		if( wall != nullptr && HasRules( *cells.Last, *wall, mostBetween ) ) {
			cells = { count, wall, ( wall->Middle() - firstPlace ) / count };
			found++;
		}
	}
	if( 5 * found < 4 * cells.Count ) {
		return {};
	}
	// Where each cell has a box of its own, the last one ends before the next one would begin.
	const CWall* const end = FindWall( cells.Last->Middle() + cells.Width * 7 / 8, cells.Width / 8 );
	return end > cells.Last && HasRules( *cells.Last, *end ) ? CCells{ cells.Count + 1, end, cells.Width } : cells;
}

// Teeth are as high as each other, but for some that writing touches.
int CBand::MeasureTeeth( const CWall& first, const CCells& cells ) const
{
	std::vector<int> heights;
	for( int i = 0; i <= cells.Count; i++ ) {
		const int x = static_cast<int>( first.Middle() + cells.Width * i );
		const int bottom = lower.At( x ).Top;
		int y = bottom;
		while( y > 0 && HasInk( image, x, y - 1 ) ) {
			y--;
		}
		heights.push_back( bottom - y );
	}
	const int usual = FindValue( heights, 50 );
	const auto isUsual = [usual]( int height ) { return std::abs( height - usual ) <= 1 + usual / 12; };
	return 2 * std::ranges::count_if( heights, isUsual ) >= std::ssize( heights ) ? usual : 0;
}

// Its rule ends near the first and the last tooth. Of two cells the walls are high.
bool CBand::IsComb( const CWall& first, const CCells& cells ) const
{
	const int teeth = MeasureTeeth( first, cells );
	const int thickness = lower.At( first.Right ).Bottom - lower.At( first.Right ).Top;
	const bool isSure = cells.Count > 2 ? teeth >= toothHeight
		: cells.Count == 2 && 4 * teeth >= 3 * cells.Width && 16 * thickness <= cells.Width;
	return isSure
		&& first.Left - lower.Left() <= cells.Width && lower.Right() - cells.Last->Right <= cells.Width;
}

bool CBand::IsBox( const CWall& first, const CWall& last ) const
{
	const double width = last.Middle() - first.Middle();
	const auto& [top, bottom] = upper.At( first.Right );
	const int outerHeight = lower.At( first.Right ).Bottom - top;
	const bool isLetter = width < 2 * outerHeight && 10 * ( bottom - top ) > outerHeight;	// its strokes are thick
	return !isLetter && width >= std::max( leastSize, height / 2 ) && HasRules( first, last );
}

// With the walls between its first and its last one.
CBoxedField CBand::Describe( const CWall& first, const CCells& cells ) const
{
	const CWall& last = *cells.Last;
	const int middle = ( first.Left + last.Right ) / 2;
	int top = upper.At( middle ).Top;
	const int bottom = lower.At( middle ).Bottom;
	CBoxedField field{ { first.Left, top, last.Right, bottom }, cells.Width, std::max( first.Corner, last.Corner ),
		{ { first.Left, lower.At( middle ).Top, last.Right, bottom } }, {} };
	if( isComb ) {
		top = lower.At( middle ).Top - MeasureTeeth( first, cells );
		field.Room.top = std::min( top, bottom - static_cast<int>( cells.Width * 3 / 2 ) );
	} else {
		field.Rules.push_back( { first.Left, top, last.Right, upper.At( middle ).Bottom } );
	}
	// Where each cell has a box of its own, there are two for each.
	const double step = cells.Width > 0 ? cells.Width : last.Middle() - first.Middle();
	for( const CWall* wall = &first; wall <= &last; wall++ ) {
		const double place = ( wall->Middle() - first.Middle() ) / step;
		if( std::abs( place - std::round( place ) ) <= ( isComb ? 0.1 : 0.25 ) ) {
			field.Walls.push_back( { wall->Left, top, wall->Right, bottom } );
		}
	}
	return field;
}

void CBand::FindFields( std::vector<CBoxedField>& fields ) const
{
	const int leastWidth = std::max( leastSize, isComb ? 0 : height / 2 );
	const int greatestWidth = isComb ? greatestSize : 2 * height;
	for( size_t i = 0; i + 1 < walls.size(); i++ ) {
		const CWall& first = walls[i];
		CCells best;
		for( size_t j = i + 1; j < walls.size() && walls[j].Middle() - first.Middle() <= greatestWidth; j++ ) {
			const CCells cells = walls[j].Middle() - first.Middle() < leastWidth ? CCells{} : FollowCells( first, walls[j] );
			best = cells.Count > best.Count ? cells : best;
		}
		if( best.Count == 1 ) {
			const auto next = std::find_if( walls.begin() + i + 1, walls.end(),
				[this]( const CWall& wall ) { return !IsThick( static_cast<int>( wall.Middle() ) ); } );
			best.Last = next != walls.end() && HasRules( first, *next ) ? &*next : &walls[i + 1];
		}
		if( ( isComb ? IsComb( first, best ) : best.Count > 1 || IsBox( first, *best.Last ) ) && HasRoom( first, *best.Last ) ) {
			fields.push_back( Describe( first, best ) );
			i = best.Last - walls.data() - 1;
		}
	}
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
					( IsUpright( image, ( wall.left + wall.right ) / 2, top, top + reach, 1, 10 ) ? others : ends )++;
				}
			}
		}
	}
	return others > 5 * ends;
}

// It has round corners, and is no longer than one.
bool MayBeLetter( const CBoxedField& field )
	{ return field.CellWidth == 0 && field.Corner > 0 && field.Room.Width() < 2 * field.Room.Height(); }

// Boxes of one size that stand side by side are cells. Writing may hide a few.
void JoinBoxes( std::vector<CBoxedField>& fields )
{
	constexpr int mostHidden = 2;					// one after the other
	std::ranges::stable_sort( fields, {}, []( const CBoxedField& field ) { return field.Room.left; } );
	for( auto field = fields.begin(); field != fields.end(); ++field ) {
		const CRect first = field->Room;
		CRect last = first;
		for( auto next = field + 1; next != fields.end() && 4 * first.Width() <= 5 * first.Height(); ) {
			const CRect& room = next->Room;
			const int step = room.left - last.left;
			const int difference = std::max( { std::abs( room.Width() - first.Width() ),
				std::abs( room.Height() - first.Height() ), std::abs( room.top - last.top ) } );
			const int count = std::clamp( 4 * step / ( 5 * first.Width() ) + 1, 1, mostHidden + 1 );
			if( difference > 2 || 2 * step > 3 * first.Width() * count ) {
				++next;
				continue;
			}
			last = room;
			field->CellWidth = double( step ) / count;
			for( int i = 0; i < count; i++ ) {
				for( CRect wall : next->Walls ) {
					wall.Offset( -step * i / count, 0 );
					field->Walls.push_back( wall );
				}
			}
			next = fields.erase( next );
		}
		field->Room.right = last.right;
		for( CRect& rule : field->Rules ) {
			rule.right = last.right;
		}
	}
}

std::vector<CBoxedField> FindCandidates( const CInkImage& image )
{
	std::vector<CRule> rules = CRule::Find( image, leastDarkness );
	std::ranges::for_each( rules, [&]( CRule& rule ) { rule.Straighten( image ); } );
	std::vector<CBoxedField> candidates;
	for( const CRule& lower : rules ) {
		std::vector<std::pair<int, const CRule*>> uppers;	// by how high the fields below would be
		for( const CRule& upper : rules ) {
			const int left = std::max( upper.Left(), lower.Left() );
			const int right = std::min( upper.Right(), lower.Right() );
			const int height = left < right ? lower.At( ( left + right ) / 2 ).Top - upper.At( ( left + right ) / 2 ).Bottom : 0;
			if( 0 < height && height <= std::min( greatestSize, 2 * ( right - left + 2 * CRule::StripWidth ) ) ) {
				uppers.emplace_back( height, &upper );
			}
		}
		std::ranges::sort( uppers );
		for( auto upper = uppers.begin(); upper != uppers.end(); ++upper ) {
			if( upper->first < leastSize ) {
				continue;
			}
			std::vector<CBoxedField> fields;
			CBand( image, *upper->second, lower ).FindFields( fields );
			std::ranges::copy_if( fields, std::back_inserter( candidates ), [&]( const CBoxedField& field ) {
				// None has a rule inside.
				return std::none_of( uppers.begin(), upper, [&]( const auto& nearer ) {
					return nearer.second->Left() <= field.Room.left + CRule::StripWidth
						&& nearer.second->Right() >= field.Room.right - CRule::StripWidth;
				} );
			} );
			if( upper->second->Left() <= lower.Left() && lower.Right() <= upper->second->Right() ) {
				break;
			}
		}
		CBand( image, lower.Lift( toothHeight ), lower, true ).FindFields( candidates );
	}
	return candidates;
}

} // namespace

std::vector<CBoxedField> FindBoxedFields( const CInkImage& image )
{
	if( std::min( image.Width(), image.Height() ) < leastSize ) {
		return {};
	}
	std::vector<CBoxedField> candidates = FindCandidates( image );
	// Those with the most cells are the surest, then the highest: inside them, letters look like boxes.
	const auto rank = []( const CBoxedField& field ) {
		const auto cellCount = field.CellWidth > 0 ? std::lround( field.Room.Width() / field.CellWidth ) : 0;
		return std::tuple( MayBeLetter( field ), field.Rules.size() == 1, -cellCount, -field.Walls[0].Height() );
	};
	std::ranges::stable_sort( candidates, {}, rank );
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
	JoinBoxes( fields );
	std::erase_if( fields, MayBeLetter );
	std::ranges::stable_sort( fields, {}, rank );
	return IsSquaredPaper( image, fields ) ? std::vector<CBoxedField>() : fields;
}
