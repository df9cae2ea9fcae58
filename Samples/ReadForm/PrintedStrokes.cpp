#include "PrintedStrokes.h"
#include "Values.h"
#include <algorithm>

using VObj::CPoint;
using VObj::CRect;

namespace {

CInkImage Transpose( const CInkImage& image )
{
	CInkImage result( image.Height(), image.Width() );
	for( int y = 0; y < image.Height(); y++ ) {
		for( int x = 0; x < image.Width(); x++ ) {
			result.SetDarkness( y, x, image.Darkness( x, y ) );
		}
	}
	return result;
}

// The walls of a comb or a box, which stand on a rule (direction -1) or hang from it (1). Letters may stand there, too. So walls
// are known by their places and by their height, which is the same for all but those that a letter prolongs.
class CWallFinder {
public:
	CWallFinder( const CLevelStrokes& rules, const CRect& rule, int direction, int letterHeight );

	// A column wide, and several for each wall.
	std::vector<CRect> Find();

private:
	const int direction;
	std::vector<CRect> columns;						// what stands on the rule, with its rows
	std::vector<int> heights;						// of these
	int thickness;									// of the rule
	int leastHeight;
	int leastPitch;
	int greatestPitch;								// of cells for one letter
	int tolerance;									// of heights
	std::vector<int> places;						// of the best walls so far
	int usualHeight = 0;							// of these

	bool IsWall( int x ) const { return heights[x] >= leastHeight; }
	void TryPlaces( int first, int last, int cellCount );
};

CWallFinder::CWallFinder( const CLevelStrokes& rules, const CRect& rule, int direction, int letterHeight ) :
	direction( direction )
{
	constexpr int slack = 2;						// an outermost wall may lean out
	const CInkImage& ink = rules.Ink();
	for( int x = std::max( rule.left - slack, 0 ); x < std::min( rule.right + slack, ink.Width() ); x++ ) {
		const CRect rows = rules.FindRows( rule, std::clamp( x, rule.left, rule.right - 1 ) );
		const int left = std::max( x - 1, 0 );
		const int right = std::min( x + 1, ink.Width() - 1 );
		const int start = direction < 0 ? rows.bottom - 1 : rows.top;
		int y = start;
		while( 0 <= y && y < ink.Height()
			&& ( rules.Has( x, y ) || ( ink.Darkness( left, y ) | ink.Darkness( x, y ) | ink.Darkness( right, y ) ) != 0 ) )
		{
			y += direction;
		}
		columns.push_back( direction < 0 ? CRect{ x, y + 1, x + 1, start + 1 } : CRect{ x, start, x + 1, y } );
		heights.push_back( columns.back().Height() );
	}
	thickness = FindValue( heights, 25 );			// most of a rule has nothing on it
	leastHeight = thickness + std::max( letterHeight / 5, 3 );
	leastPitch = std::max( letterHeight / 2, 8 );
	greatestPitch = letterHeight * 5 / 2;
	tolerance = 1 + letterHeight / 20;
}

void CWallFinder::TryPlaces( int first, int last, int cellCount )
{
	std::vector<int> found;
	std::vector<int> foundHeights;
	for( int i = 0; i <= cellCount; i++ ) {
		const int middle = first + ( ( last - first ) * i + cellCount / 2 ) / cellCount;
		const int place = std::ranges::max( { middle, std::max( middle - 1, first ), std::min( middle + 1, last ) }, {},
			[this]( int x ) { return heights[x]; } );
		if( IsWall( place ) ) {
			found.push_back( place );
			foundHeights.push_back( heights[place] );
		} else if( 10 * ( i + 1 - std::ssize( found ) ) > cellCount + 1 ) {
			return;
		}
	}
	const int usual = cellCount == 1 ? std::min( foundHeights[0], foundHeights[1] ) : FindValue( foundHeights, 50 );
	const auto lowCount = std::ranges::count_if( foundHeights, [=, this]( int height ) { return height < usual - tolerance; } );
	const auto highCount = std::ranges::count_if( foundHeights, [=, this]( int height ) { return height > usual + tolerance; } );
	if( found.size() > places.size() && 10 * lowCount <= cellCount + 1 && 5 * highCount <= 2 * cellCount + 3
		&& ( cellCount == 1 || 2 * ( last - first ) >= cellCount * usual ) )
	{
		places = found;
		usualHeight = usual;
	}
}

std::vector<CRect> CWallFinder::Find()
{
	constexpr int someCells = 4;					// the walls between fewer, if they are wide, could be letters
	constexpr int manyCells = 8;					// these are a comb, even if the image ends within a cell
	const int length = static_cast<int>( heights.size() );
	const int end = thickness + 4;
	const bool isCrowded = 2 * std::ranges::count_if( heights, [this]( int height ) { return height >= leastHeight; } ) > length;
	for( int cellCount = 1; cellCount * leastPitch <= length && ( cellCount == 1 || !isCrowded ); cellCount++ ) {
		if( 1 < cellCount && cellCount < someCells && cellCount * greatestPitch < length ) {
			continue;
		}
		const int slack = cellCount < manyCells ? end : std::max( length / cellCount, end );
		for( int first = 0; first <= std::min( slack, length - 1 ); first++ ) {
			for( int last = length - 1; IsWall( first ) && last > first && last >= length - 1 - slack; last-- ) {
				if( IsWall( last ) && std::max( first, length - 1 - last ) <= std::max( ( last - first ) / cellCount, end ) ) {
					TryPlaces( first, last, cellCount );
				}
			}
		}
	}
	std::vector<CRect> result;
	const int greatestHeight = usualHeight + tolerance;
	for( const int place : places ) {
		for( int x = std::max( place - thickness - 1, 0 ); x <= std::min( place + thickness + 1, length - 1 ); x++ ) {
			if( heights[x] >= usualHeight - tolerance ) {
				CRect& wall = result.emplace_back( columns[x] );
				if( direction < 0 ) {
					wall.top = std::max( wall.top, wall.bottom - greatestHeight );
				} else {
					wall.bottom = std::min( wall.bottom, wall.top + greatestHeight );
				}
			}
		}
	}
	return result;
}

} // namespace

CPrintedStrokes::CPrintedStrokes( const CInkImage& ink ) : rules( ink ), walls( Transpose( ink ) ) {}

void CPrintedStrokes::AddBox( const CRect& box )
{
	constexpr int leastPercent = 85;				// of a side
	const auto addSides = []( CLevelStrokes& strokes, const CRect& rect ) {
		const int depth = std::min( rect.Width(), rect.Height() ) / 10 + 1;
		const int leastLength = rect.Width() * leastPercent / 100;
		strokes.Find( { rect.left, rect.top, rect.right, rect.top + depth }, leastLength );
		strokes.Find( { rect.left, rect.bottom - depth, rect.right, rect.bottom }, leastLength );
	};
	addSides( rules, box );
	addSides( walls, { box.top, box.left, box.bottom, box.right } );
}

void CPrintedStrokes::FindLong( int leastWidth, int leastHeight )
{
	rules.Find( rules.Ink().Rect(), leastWidth );
	walls.Find( walls.Ink().Rect(), leastHeight );
}

// Below a few letters that touch, a short rule is only known by its walls.
void CPrintedStrokes::DropLetters( int letterHeight )
{
	rules.Drop( [=, this]( const CRect& rule ) {
		const auto hasWalls = [&]( int direction ) { return !CWallFinder( rules, rule, direction, letterHeight ).Find().empty(); };
		return rules.MayBeOfLetters( rule, letterHeight )
			|| ( rule.Width() <= 6 * letterHeight && 2 * rules.Ink().Height() > letterHeight && !hasWalls( -1 ) && !hasWalls( 1 ) );
	} );
	walls.Drop( [=, this]( const CRect& wall ) { return walls.MayBeOfLetters( wall, letterHeight ); } );
}

// Where rules are clearly farther apart than letters are high, no letter goes all the way from one to the next below it.
void CPrintedStrokes::FindWallsBetweenRules( int letterHeight )
{
	for( const CRect& upper : rules.Strokes() ) {
		CRect between;
		for( const CRect& lower : rules.Strokes() ) {
			const CRect area{ std::max( upper.left, lower.left ), upper.top,
				std::min( upper.right, lower.right ), lower.top };
			if( !area.IsEmpty() && ( between.IsEmpty() || area.bottom < between.bottom ) ) {
				between = area;
			}
		}
		if( 4 * between.Height() >= 5 * letterHeight ) {
			// The rules may lie askew, but they are equally far apart everywhere.
			walls.Find( { between.top, between.left, std::min( between.bottom + upper.Height(), rules.Ink().Height() ), between.right },
				between.Height() );
		}
	}
}

void CPrintedStrokes::Complete( int leastWidth, int letterHeight )
{
	rules.Complete();
	FindWallsBetweenRules( letterHeight );
	walls.Complete();
	for( const CRect& rule : rules.Strokes() ) {
		for( const int direction : { -1, 1 } ) {
			if( rule.Width() < leastWidth ) {
				continue;
			}
			CWallFinder finder( rules, rule, direction, letterHeight );
			for( const CRect& wall : finder.Find() ) {
				walls.Add( { wall.top, wall.left, wall.bottom, wall.right } );
			}
		}
	}
}

std::vector<CPoint> CPrintedStrokes::FindFreePlaces() const
{
	std::vector<CPoint> places = rules.FindFreePlaces( walls );
	for( const CPoint& place : walls.FindFreePlaces( rules ) ) {
		places.push_back( { place.y, place.x } );
	}
	return places;
}
