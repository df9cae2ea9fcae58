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
	int Corner;										// its radius, where the wall ends a round box; on the right side negative

	double Middle() const { return ( Left + Right ) / 2.; }
};

// What stands between two rules. A comb has none above: there the upper one is only where its teeth may end.
class CBand {
public:
	CBand( const CInkImage& image, const CRule& upper, const CRule& lower, double slope, bool isComb = false );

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
	const double slope;
	const bool isComb;
	const int left;
	const int right;
	const int height;
	std::vector<CWall> walls;

	bool HasInk( int x, int y ) const;
	bool IsInk( int x, int y ) const
		{ return image.Rect().Contains( VObj::CPoint{ x, y } ) && image.Darkness( x, y ) >= leastDarkness; }
	// In a column that stands upright on the rules, so many rows below its middle.
	int FindPlace( double x, int row ) const { return static_cast<int>( x - slope * row + 0.5 ); }
	int CountInk( int x ) const;
	bool IsThick( int x ) const;
	static bool IsWhole( int first, int last, int stretch, int mostInk, int mostMissing, auto sumInk );
	bool IsWall( int x, int corner ) const;
	int FindCorner( int x ) const;
	bool IsStraight( const CRule&, int first, int last, int mostMissing ) const;
	int FindInkBeside( const CRule&, int first, int last ) const;
	bool HasRules( const CWall& first, const CWall& last, int mostMissing = 8 ) const;
	bool HasCorners( const CWall& first, const CWall& last ) const;
	bool HasRoom( const CWall& first, const CWall& last ) const;
	const CWall* FindWall( double place, double slack ) const;
	CCells FollowCells( const CWall& first, const CWall& second ) const;
	int MeasureTeeth( const CWall& first, const CCells& ) const;
	bool HoldLetters( const CWall& first, const CCells& ) const;
	bool IsComb( const CWall& first, const CCells& ) const;
	CBoxedField Describe( const CWall& first, const CCells& ) const;
};

CBand::CBand( const CInkImage& image, const CRule& upper, const CRule& lower, double slope, bool isComb ) :
	image( image ), upper( upper ), lower( lower ), slope( slope ), isComb( isComb ),
	left( std::max( upper.Left(), lower.Left() ) ), right( std::min( upper.Right(), lower.Right() ) ),
	height( lower.At( ( left + right ) / 2 ).Top - upper.At( ( left + right ) / 2 ).Bottom )
{
	const int reach = CRule::StripWidth + ( isComb ? 0 : height / 2 );
	const int end = std::min( right + reach, image.Width() );
	for( int x = std::max( left - reach, 0 ); x < end; x++ ) {
		CWall wall{ x, x, 0 };
		while( wall.Right < end && FindCorner( wall.Right ) < greatestSize ) {
			wall.Right++;
		}
		x = wall.Right;
		const int width = wall.Right - wall.Left;
		if( width > 0 && width <= 2 + std::max( height / 4, greatestThickness )
			&& 3 * std::min( CountInk( wall.Left - 2 ), CountInk( wall.Right + 1 ) ) <= CountInk( ( wall.Left + wall.Right ) / 2 ) )
		{
			const int blur = width > 2 ? 1 : 0;		// there, too, a wall seems to be
			walls.push_back( { wall.Left + blur, wall.Right - blur, FindCorner( ( wall.Left + wall.Right ) / 2 ) } );
		}
	}
}

// There, or just beside.
bool CBand::HasInk( int x, int y ) const
{
	const uint8_t* const row = image.Row( y ) + std::clamp( x, 1, image.Width() - 2 );
	return std::max( { row[-1], row[0], row[1] } ) >= leastDarkness;
}

// In how many rows between the rules.
int CBand::CountInk( int x ) const
{
	const int top = upper.At( x ).Bottom;
	const int bottom = lower.At( x ).Top;
	int count = 0;
	for( int y = top; y < bottom; y++ ) {
		count += HasInk( FindPlace( x, y - ( top + bottom ) / 2 ), y ) ? 1 : 0;
	}
	return count;
}

// In a box, letters may go from rule to rule, too, but are thicker than these.
bool CBand::IsThick( int x ) const
{
	constexpr int reach = 2;
	std::vector<int> wallInk;
	std::vector<int> ruleInk;
	const int top = upper.At( x ).Bottom;
	const int bottom = lower.At( x ).Top;
	for( int y = top; y < bottom; y++ ) {
		const int column = std::clamp( FindPlace( x, y - ( top + bottom ) / 2 ), reach, image.Width() - reach - 1 );
		wallInk.push_back( std::accumulate( image.Row( y ) + column - reach, image.Row( y ) + column + reach + 1, 0 ) );
	}
	for( int i = std::max( left, 0 ); i < std::min( right, image.Width() ); i++ ) {
		const int row = std::clamp( ( upper.At( i ).Top + upper.At( i ).Bottom ) / 2, reach, image.Height() - reach - 1 );
		int sum = 0;
		for( int y = row - reach; y <= row + reach; y++ ) {
			sum += image.Darkness( i, y );
		}
		ruleInk.push_back( sum );
	}
	return !wallInk.empty() && 5 * FindValue( wallInk, 50 ) > 7 * FindValue( ruleInk, 50 );
}

// Whether there is ink in each stretch of the way, but for a few percent. The sum of some pixels tells a pale or dotted stroke from
// the grain of the paper.
bool CBand::IsWhole( int first, int last, int stretch, int mostInk, int mostMissing, auto sumInk )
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

// They stand upright on the rules. Round corners lead into these.
bool CBand::IsWall( int x, int corner ) const
{
	const int top = upper.At( x ).Bottom;
	const int bottom = lower.At( x ).Top;
	const int radius = std::abs( corner );
	return IsWhole( top, bottom, std::max( height / 7, 3 ), 3 * leastDarkness, 8, [&]( int y ) {
		const int way = radius - std::min( y - top, bottom - y );
		const double bend = way > 0 ? ( radius - std::sqrt( radius * radius - way * way ) ) * ( corner < 0 ? -1 : 1 ) : 0;
		const int column = FindPlace( x + bend, y - ( top + bottom ) / 2 );
		const uint8_t* const pixel = image.Row( y ) + std::clamp( column, 1, image.Width() - 2 );
		return pixel[-1] + pixel[0] + pixel[1];
	} );
}

// The smallest one with which there is a wall. The rules of a round box end where the corners leave them.
int CBand::FindCorner( int x ) const
{
	const int way = x < left ? left - x : x - right;	// to the end of a rule, which is known to a strip
	const bool mayBeRound = !isComb && way > 0
		&& std::max( std::abs( upper.Left() - lower.Left() ), std::abs( upper.Right() - lower.Right() ) ) <= 2 * CRule::StripWidth;
	for( int corner = 0; corner <= height / 2 + 1; corner += 2 + height / 32 ) {
		if( corner > 0 && !mayBeRound ) {
			break;
		}
		const int side = x < left ? corner : -corner;
		const double reach = corner - std::sqrt( 3 * corner ) + ( corner > 0 ? CRule::StripWidth : CRule::StripWidth / 2 );
		if( way <= reach && IsWall( x, side ) ) {
			return side;
		}
	}
	return greatestSize;
}

// By one of its edges at least: a box may have a shadow.
bool CBand::IsStraight( const CRule& rule, int first, int last, int mostMissing ) const
{
	const auto isStraight = [&]( int CRule::CRows::* edge, int inside ) {
		return IsWhole( first, last, 6, 2 * leastDarkness, mostMissing, [&]( int x ) {
			const int y = std::clamp( rule.At( x ).*edge - inside, 1, image.Height() - 2 );
			return image.Darkness( x, y - 1 ) + image.Darkness( x, y ) + image.Darkness( x, y + 1 );
		} );
	};
	const bool isUpper = &rule == &upper;
	const bool isLong = last - first >= 2 * height;	// which letters aren't
	return ( ( isUpper || isLong ) && isStraight( &CRule::CRows::Top, 0 ) )
		|| ( ( !isUpper || isLong ) && isStraight( &CRule::CRows::Bottom, 1 ) );
}

// Inside, how much ink there is beside a rule, in percent.
int CBand::FindInkBeside( const CRule& rule, int first, int last ) const
{
	int count = 0;
	for( int x = first; x < last; x++ ) {
		count += IsInk( x, &rule == &upper ? rule.At( x ).Bottom + 2 : rule.At( x ).Top - 3 ) ? 1 : 0;
	}
	return 100 * count / ( last - first );
}

bool CBand::HasRules( const CWall& first, const CWall& last, int mostMissing ) const
{
	const int left = first.Left + std::max( first.Corner, height / 8 );
	const int right = last.Right + std::min( last.Corner, -height / 8 );
	return left < right && IsStraight( lower, left, right, mostMissing )
		&& ( isComb || IsStraight( upper, left, right, mostMissing ) );
}

// Those of letters are round: outside there is no ink, or inside there is. A shadow may hide two of them.
bool CBand::HasCorners( const CWall& first, const CWall& last ) const
{
	if( last.Right - first.Left >= 2 * ( lower.At( first.Left ).Bottom - upper.At( first.Left ).Top ) ) {
		return true;								// longer than a letter
	}
	if( first.Corner != 0 || last.Corner != 0 ) {
		return 4 * std::max( first.Corner, -last.Corner ) <= height;
	}
	const auto findThickness = []( const CRule::CRows& rows ) { return rows.Bottom - rows.Top; };
	if( 8 * std::min( findThickness( upper.At( first.Right ) ), findThickness( lower.At( first.Right ) ) ) > height ) {
		return false;
	}
	const int round = height / 16;					// of boxes, much less than of letters
	const int lean = static_cast<int>( std::lround( slope * height / 2 ) );
	const auto isCorner = [this]( int x, int y, int inward )
		{ return IsInk( x, y ) || IsInk( x, y + inward ) || IsInk( x + inward, y ); };
	const auto& [top, upperBottom] = upper.At( first.Left );
	const auto& [lowerTop, bottom] = lower.At( last.Right );
	return ( isCorner( first.Left + lean, top + 1, 1 ) || !IsInk( first.Right + lean + round, upperBottom + round ) )
		&& ( isCorner( last.Right - 1 - lean, bottom - 2, -1 ) || !IsInk( last.Left - 1 - lean - round, lowerTop - 1 - round ) );
}

// Not in a picture. What looks like the rules may be the edges of a line of letters, but then there is much ink inside of both.
bool CBand::HasRoom( const CWall& first, const CWall& last ) const
{
	constexpr int greatestPercent = 33;
	if( FindInkBeside( lower, first.Left, last.Right ) > greatestPercent
		&& ( isComb || FindInkBeside( upper, first.Left, last.Right ) > greatestPercent ) )
	{
		return false;
	}
	int count = 0;
	int inkCount = 0;
	for( int y = upper.At( first.Right ).Bottom; y < lower.At( first.Right ).Top; y += 2 ) {
		for( int x = first.Right; x < last.Left; x += 2 ) {
			count++;
			inkCount += image.Darkness( x, y ) >= CInkImage::InkDarkness ? 1 : 0;
		}
	}
	return 3 * inkCount < count;
}

const CWall* CBand::FindWall( double place, double slack ) const
{
	const auto findDistance = [place]( const CWall& wall ) { return std::abs( wall.Middle() - place ); };
	const auto wall = std::ranges::min_element( walls, {}, findDistance );
	return findDistance( *wall ) <= slack ? &*wall : nullptr;
}

// As many as there are in a row. A few walls may be missing.
CBand::CCells CBand::FollowCells( const CWall& first, const CWall& second ) const
{
	constexpr int mostMissing = 2;					// one after the other
	constexpr int mostBetween = 25;					// of the rules, in percent, where each cell has a box of its own
	const double firstPlace = first.Middle();
	CCells cells{ 1, &second, second.Middle() - firstPlace };
	if( !HasRules( first, second, mostBetween ) ) {
		return {};
	}
	int found = 1;
	for( int count = 2; count <= cells.Count + mostMissing + 1; count++ ) {
		const double place = firstPlace + cells.Width * count;
		const CWall* const wall = FindWall( place, 1.5 + cells.Width / 20 );
		if( wall != nullptr && HasRules( *cells.Last, *wall, mostBetween ) ) {
			const bool isTouched = std::abs( wall->Middle() - place ) > 1.5;		// by a letter that seems to belong to it
			cells = { count, wall, isTouched ? cells.Width : ( wall->Middle() - firstPlace ) / count };
			found++;
		}
	}
	if( 5 * found < 4 * cells.Count ) {
		return {};
	}
	// The last box ends before the next one would begin.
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
		while( y > 0 && HasInk( FindPlace( x, y - bottom ), y - 1 ) ) {
			y--;
		}
		heights.push_back( bottom - y );
	}
	const int usual = FindValue( heights, 50 );
	const auto isUsual = [usual]( int height ) { return std::abs( height - usual ) <= 1 + usual / 12; };
	return 2 * std::ranges::count_if( heights, isUsual ) >= std::ssize( heights ) ? usual : 0;
}

// With the walls between its first and its last one.
CBoxedField CBand::Describe( const CWall& first, const CCells& cells ) const
{
	const CWall& last = *cells.Last;
	const int middle = ( first.Left + last.Right ) / 2;
	int top = upper.At( middle ).Top;
	const int bottom = lower.At( middle ).Bottom;
	const int thickness = std::min( bottom - lower.At( middle ).Top, std::max( height / 4, greatestThickness ) );
	CBoxedField field{ { first.Left, top, last.Right, bottom }, slope, cells.Width,
		{ { first.Left, bottom - thickness, last.Right, bottom } }, {} };
	if( isComb ) {
		top = lower.At( middle ).Top - MeasureTeeth( first, cells );
		field.Room.top = std::min( top, bottom - static_cast<int>( cells.Width * 3 / 2 ) );
	} else {
		field.Rules.push_back( { first.Left, top, last.Right, top + thickness } );
	}
	// Where each cell has a box of its own, there are two for each.
	const double greatestOffset = cells.Width == 0 ? 0 : isComb ? 0.1 : 0.25;
	for( const CWall* wall = &first; wall <= &last; wall++ ) {
		const double width = cells.Width > 0 ? cells.Width : last.Middle() - first.Middle();
		const double place = ( wall->Middle() - first.Middle() ) / width;
		if( std::abs( place - std::round( place ) ) <= greatestOffset ) {
			field.Walls.push_back( { wall->Left, top, wall->Right, bottom } );
		}
	}
	return field;
}

// The columns of a table are wide, too, but have more than one letter in many rooms.
bool CBand::HoldLetters( const CWall& first, const CCells& cells ) const
{
	int letters = 0;
	int others = 0;
	for( int i = 0; i < cells.Count; i++ ) {
		const int left = static_cast<int>( first.Middle() + cells.Width * i );
		const CRect ink = image.FindInk( image.Rect().Intersection( { left + height / 8, upper.At( left ).Bottom + height / 8,
			static_cast<int>( left + cells.Width ) - height / 8, lower.At( left ).Top - height / 8 } ) );
		if( 4 * ink.Height() >= height ) {
			( ink.Width() <= ink.Height() * 5 / 4 ? letters : others )++;
		}
	}
	return letters > 2 * others;
}

// Its rule ends near the first and the last tooth. Of two cells the walls are high.
bool CBand::IsComb( const CWall& first, const CCells& cells ) const
{
	const int teeth = MeasureTeeth( first, cells );
	const double slack = cells.Count > 2 ? cells.Width : 2 * CRule::StripWidth;
	const int thickness = lower.At( first.Right ).Bottom - lower.At( first.Right ).Top;
	const bool isSure = cells.Count > 2 ? teeth >= toothHeight
		: cells.Count == 2 && 4 * teeth >= 3 * cells.Width && 16 * thickness <= cells.Width;
	return isSure
		&& first.Left - lower.Left() <= slack && lower.Right() - cells.Last->Right <= slack && HasRoom( first, *cells.Last );
}

void CBand::FindFields( std::vector<CBoxedField>& fields ) const
{
	const int leastWidth = std::max( leastSize, isComb ? 0 : height / 2 );
	const int greatestWidth = isComb ? greatestSize : 2 * height;
	const CWall* end = nullptr;
	for( const CWall& first : walls ) {
		if( &first < end || &first == &walls.back() ) {
			continue;
		}
		CCells best;
		for( const CWall* second = &first + 1; second <= &walls.back(); second++ ) {
			const double width = second->Middle() - first.Middle();
			const CCells cells = leastWidth <= width && width <= greatestWidth ? FollowCells( first, *second ) : CCells{};
			if( cells.Count > best.Count && ( isComb || 4 * cells.Width <= 5 * height || HoldLetters( first, cells ) ) ) {
				best = cells;
			}
		}
		const auto rest = std::ranges::subrange( walls.begin() + ( &first + 1 - walls.data() ), walls.end() );
		const auto printed = std::ranges::find_if_not( rest,
			[this]( const CWall& wall ) { return IsThick( static_cast<int>( wall.Middle() ) ); } );
		const CWall& next = printed != walls.end() && HasRules( first, *printed ) ? *printed : rest.front();
		if( best.Count == 1 ) {
			best.Last = &next;
		}
		const bool isWhole = best.Count > 1 || ( next.Middle() - first.Middle() >= leastWidth && HasRules( first, next ) );
		if( isComb ? IsComb( first, best )
			: isWhole && ( best.Count > 2 || HasCorners( first, *best.Last ) ) && HasRoom( first, *best.Last ) )
		{
			fields.push_back( Describe( first, best ) );
			end = best.Last;
		}
	}
}

// Of the page: that of most of its long rules.
double FindSlope( const std::vector<CRule>& rules )
{
	std::vector<std::pair<double, int64_t>> slopes;	// with weights
	int64_t rest = 0;
	for( const CRule& rule : rules ) {
		const int64_t length = rule.Right() - rule.Left() - CRule::StripWidth;
		const auto& [top, bottom] = rule.At( rule.Left() );
		const auto& [lastTop, lastBottom] = rule.At( rule.Right() );
		if( std::abs( ( lastTop - top ) - ( lastBottom - bottom ) ) <= 1 ) {
			slopes.emplace_back( ( lastTop + lastBottom - top - bottom ) / 2. / double( length ), length * length );
			rest += length * length;
		}
	}
	std::ranges::sort( slopes );
	for( const auto& [slope, weight] : slopes ) {
		rest -= 2 * weight;
		if( rest <= 0 ) {
			return slope;
		}
	}
	return 0;
}

// Its squares look like cells, but nearly all of their walls go on above and below.
bool IsSquaredPaper( const CInkImage& image, const std::vector<CBoxedField>& fields )
{
	int ends = 0;
	int others = 0;
	for( const CBoxedField& field : fields ) {
		if( field.CellWidth == 0 || field.Rules.size() < 2 ) {
			continue;
		}
		for( const CRect& wall : field.Walls ) {
			const int shift = static_cast<int>( std::lround( field.FindShift( wall.left ) ) );
			const int reach = wall.Height() / 4;	// the next row of cells may be near
			for( const int top : { wall.top - reach + shift, wall.bottom + shift } ) {
				const int bottom = top + reach;
				if( top < 0 || bottom > image.Height() ) {
					continue;
				}
				int count = 0;
				for( int y = top; y < bottom; y++ ) {
					const CRect place = image.Rect().Intersection( { wall.left - 2, y, wall.right + 2, y + 1 } );
					count += image.FindDarkest( place ) >= leastDarkness ? 1 : 0;
				}
				( 10 * count >= 9 * reach ? others : ends )++;
			}
		}
	}
	return others > 5 * ends;
}

// Boxes for one letter, of one size and at equal distances, are cells.
void JoinBoxes( std::vector<CBoxedField>& fields )
{
	constexpr int slack = 2;
	std::ranges::stable_sort( fields, {}, []( const CBoxedField& field ) { return field.Room.left; } );
	for( auto field = fields.begin(); field != fields.end(); ++field ) {
		const CRect first = field->Room;
		if( field->CellWidth > 0 || 4 * first.Width() > 5 * first.Height() ) {
			continue;
		}
		CRect last = first;
		for( auto other = field + 1; other != fields.end(); ) {
			const CRect& room = other->Room;
			const int step = room.left - last.left;
			const int fall = static_cast<int>( std::lround( field->Slope * step ) );
			if( other->CellWidth > 0 || std::abs( room.Width() - first.Width() ) > slack || std::abs( room.Height() - first.Height() ) > slack
				|| std::abs( room.top - last.top - fall ) > slack || 2 * step > 3 * first.Width()
				|| ( field->CellWidth > 0 && std::abs( step - field->CellWidth ) > slack ) )
			{
				++other;
				continue;
			}
			last = room;
			field->CellWidth = step;
			std::ranges::copy( other->Walls, std::back_inserter( field->Walls ) );
			other = fields.erase( other );
		}
		// Level with its new middle.
		const int top = first.top + static_cast<int>( std::lround( field->Slope * ( last.left - first.left ) / 2 ) );
		field->Room = { first.left, top, last.right, top + first.Height() };
		for( CRect& rule : field->Rules ) {
			rule = { first.left, rule.top + top - first.top, last.right, rule.bottom + top - first.top };
		}
		for( CRect& wall : field->Walls ) {
			wall = { wall.left, top, wall.right, field->Room.bottom };
		}
	}
}

std::vector<CBoxedField> FindCandidates( const CInkImage& image )
{
	std::vector<CRule> rules = CRule::Find( image, leastDarkness );
	const double slope = FindSlope( rules );
	std::ranges::for_each( rules, [&]( CRule& rule ) { rule.Straighten( image, slope ); } );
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
			CBand( image, *upper->second, lower, slope ).FindFields( fields );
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
		CBand( image, lower.Lift( toothHeight ), lower, slope, true ).FindFields( candidates );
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
		return std::tuple( field.Rules.size() == 1, -cellCount, -field.Walls[0].Height() );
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
	std::ranges::stable_sort( fields, {}, rank );
	return IsSquaredPaper( image, fields ) ? std::vector<CBoxedField>() : fields;
}
