// Rules are level, and stand out from the hatching around them. Each is taken by itself, as that of a comb, and with those above
// it, as those of cells or a box (CBand). Of the fields that these may have, those that letters may have drawn are left out, and
// of those that lie over each other the surest is taken.
#include "BoxedFields.h"
#include "Band.h"
#include "FieldStrokes.h"
#include <algorithm>
#include <cmath>
#include <ranges>
#include <span>
#include <tuple>

using VObj::CRect;
using namespace FieldStrokes;

namespace {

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
	const int greatestHeight = std::min( CBand::GreatestSize, 2 * ( right - left + 2 * CRule::StripWidth ) );
	if( height < CBand::LeastSize || height > greatestHeight || isParted( left, right ) ) {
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
			count += y >= 0 && y < image.Height() && image.Darkness( x, y ) >= LeastDarkness ? 1 : 0;
		}
		return count;
	};
	return IsAmongHatching( countInk( &CRule::CRows::Top, 0 ),
		[&]( int distance ) { return countInk( &CRule::CRows::Top, -distance ); },
		[&]( int distance ) { return countInk( &CRule::CRows::Bottom, distance ); } );
}

// What remains of a rule: hatching may go on from the edge of a box. A few letters look like it, too, but not for so long.
std::vector<CRule> CutOffHatching( const CInkImage& image, const CRule& rule )
{
	constexpr int reach = 8 * CRule::StripWidth;	// some strokes
	std::vector<CRule> parts;
	int left = rule.Left();
	int right = left;								// where the part ends so far
	const auto addPart = [&] {
		if( left + CRule::StripWidth < right ) {	// a single strip tells nothing
			parts.push_back( rule.Part( left, right ) );
		}
	};
	for( int x = left; x <= rule.Right(); x += CRule::StripWidth ) {
		if( x < rule.Right() && IsHatching( image, rule, x - reach, x + CRule::StripWidth + reach ) ) {
			continue;
		}
		if( x - right >= reach ) {
			addPart();
			left = x;
		}
		right = std::min( x + CRule::StripWidth, rule.Right() );
	}
	addPart();
	return parts;
}

std::vector<CBoxedField> FindCandidates( const CInkImage& image )
{
	std::vector<CRule> rules;
	for( CRule& rule : CRule::Find( image, LeastDarkness ) ) {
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
	constexpr int greatestDistance = 2 * CBand::GreatestSize;
	for( auto lower = rules.begin(); lower != rules.end(); ++lower ) {
		for( auto upper = lower; upper != rules.begin() && findTop( *lower ) - findTop( upper[-1] ) <= greatestDistance; ) {
			--upper;
			std::ranges::copy( FindFieldsBetween( image, { upper, lower + 1 } ), std::back_inserter( candidates ) );
		}
	}
	return candidates;
}

// From its first wall to its last one: a comb may go on beside them.
int MeasureWidth( const CBoxedField& field ) { return field.Walls.back().right - field.Walls.front().left; }

// The feet and bows of a few letters may look like a short field, but are round or thick, or have gaps between them.
bool MayBeLetters( const CInkImage& image, const CBoxedField& field )
{
	const int height = field.Room.Height();
	if( MeasureWidth( field ) < 3 * height && ( field.Corner > 0 || 10 * field.Rules.back().Height() > height ) ) {
		return true;
	}
	if( field.CellWidth > 0 && MeasureWidth( field ) > 6 * field.CellWidth ) {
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
		columns.push_back( image.FindInk( { x, rule.top, x + 1, rule.bottom }, LeastDarkness ) );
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
	if( std::min( image.Width(), image.Height() ) < CBand::LeastSize ) {
		return {};
	}
	std::vector<CBoxedField> candidates = FindCandidates( image );
	std::erase_if( candidates, [&image]( const CBoxedField& field ) { return MayBeLetters( image, field ); } );
	// Those with the most cells are the surest, then the highest: inside them, letters look like boxes.
	std::ranges::stable_sort( candidates, {}, []( const CBoxedField& field ) {
		const auto cellCount = field.CellWidth > 0 ? std::lround( MeasureWidth( field ) / field.CellWidth ) : 0;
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
