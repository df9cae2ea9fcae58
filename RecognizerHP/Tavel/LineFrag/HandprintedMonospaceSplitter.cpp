/*
 * Leads the search for character ends in a comb, where the grid of cells tells where a character
 * should stop. The constructor ties the cut to a cell, and SetCutWindows bounds the columns where
 * the character may end. CreateArcsAtBorders tries borders between components outwards from the
 * cell end, and CreateArcsAtCuts turns to weaker borders if no image has filled the cell.
 * RegisterArc notes such an image in the fullCellBorder of the search, and from then on both ways
 * of creating arcs are restrained.
 */
#include <Graphemes/GraphemeClasses.h>
#include <LineFrag/HandprintedMonospaceSplitter.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <Patterns/Confidence.h>
#include <Tavel/Line/MonospaceLine.h>
#include <Tavel/Line/SpaceMode.h>
#include <algorithm>

using VObj::Verify;

namespace {

// The constructor limits these with 0 and the image width, so that a missing cell border becomes
// the edge of the image.
constexpr int noCellBefore = INT16_MIN;
constexpr int noCellBehind = INT16_MAX;

// The first border between cells that isn't before the column.
int CellAtOrAfter( const CHandprintedMonospaceLine& line, int x )
{
	const int cell = line.Grid().FindCell( x );
	return cell < 0 ? noCellBehind : line.Grid().GetMonospaceCellPosition( cell );
}

// The last one that isn't behind it.
int CellAtOrBefore( const CHandprintedMonospaceLine& line, int x )
{
	const CGapsPeriodFinder& grid = line.Grid();
	// The first border behind x is looked for, and the one before it is the result. With borders
	// at 0, 50 and 100 and x = 50, the search from 51 finds 100, and 50 is returned.
	int next = grid.FindCell( x + 1 );
	if( next < 0 ) {
		next = std::max( grid.FindCell( x - line.CellWidth() ), 0 );
		while( grid.GetMonospaceCellPosition( next ) <= x ) {
			next++;
		}
	}
	return next == 0 ? noCellBefore : grid.GetMonospaceCellPosition( next - 1 );
}

} // namespace

CHandprintedMonospaceSplitter::CHandprintedMonospaceSplitter( CCharacterGraph& graph, int border, CRLEBound cut,
	int baseLine ) :
	CVectorImageSplitter( graph, border, std::move( cut ), baseLine )
{
	const int lastBorder = Line().Division().PartsCount();
	const int imageWidth = Line().Image()->Width();
	const int right = GetRightX();
	// Nothing follows the last border, so its cell is empty: start and end are the same column.
	if( border == lastBorder ) {
		cellStart = cellEnd = std::min( imageWidth, CellAtOrAfter( CombLine(), GetLeftX() ) );
		isOnGrid = true;
		return;
	}
	cellStart = std::max( CellAtOrBefore( CombLine(), right ), 0 );
	cellEnd = std::min( imageWidth, CellAtOrAfter( CombLine(), right + 1 ) );
	if( border == 0 ) {
		isOnGrid = true;
		return;
	}
	const int tolerance = CombLine().CellTolerance();
	// No grid border lies inside the cut, but one may follow closely. With borders at 50, 100 and
	// 150, a tolerance of 4 and a cut from 96 to 98, the cell first begins at 50; looking up to
	// 102 moves it to 100, and its end to 150.
	if( cellStart <= GetLeftX() ) {
		cellStart = std::max( CellAtOrBefore( CombLine(), right + tolerance ), 0 );
		cellEnd = std::min( imageWidth, CellAtOrAfter( CombLine(), right + tolerance + 1 ) );
	}
	const int distance = DistanceTo( cellStart, border );
	// Of several borders near the same grid line only the closest is on the grid; equally close
	// ones all are. Both neighbours exist, since the first and the last border have returned
	// above.
	isOnGrid = distance <= tolerance && DistanceTo( cellStart, border - 1 ) >= distance
		&& DistanceTo( cellStart, border + 1 ) >= distance;
}

const CHandprintedMonospaceLine& CHandprintedMonospaceSplitter::CombLine() const
{
	return dynamic_cast<const CHandprintedMonospaceLine&>( Line() );
}

std::unique_ptr<CVectorImageSplitter> CHandprintedMonospaceSplitter::Clone( int border, CRLEBound cut ) const
{
	return std::make_unique<CHandprintedMonospaceSplitter>( Graph(), border, std::move( cut ), BaseLine() );
}

int CHandprintedMonospaceSplitter::DistanceTo( int x, int border ) const
{
	const CDivisionBorder& record = Line().Division().Borders()[border];
	// 0 inside the border; for one from 40 to 44, column 47 is 3 away and column 38 is 2 away.
	return std::max( { x - record.X1, record.X0 - x, 0 } );
}

// The border of at least the kind that is closest to where the cell ends; NoBorder when there is none.
int CHandprintedMonospaceSplitter::FindClosestBorder( int minKind ) const
{
	int best = NoBorder;
	int bestDistance = INT32_MAX;
	for( int i = Border() + 1; i <= Graph().LastBorder(); i++ ) {
		const CDivisionBorder& next = Line().Division().Borders()[i];
		if( next.X0 - cellEnd > bestDistance ) {
			break;								// and farther still from here on
		}
		const int distance = DistanceTo( cellEnd, i );
		// On a tie the left border stays, since only a smaller distance replaces it.
		if( next.Kind >= minKind && distance < bestDistance ) {
			best = i;
			bestDistance = distance;
		}
	}
	return best;
}

int CHandprintedMonospaceSplitter::FindForcedBorder() const
{
	// Is at least the next border, so that a forced arc leads forward even when none was found.
	return std::max( FindClosestBorder( CDivisionBorder::SharedChain ), Border() + 1 );
}

bool CHandprintedMonospaceSplitter::IsInsideCell() const
{
	if( Line().Description().ContextLineKind == NoSpaces || Cut().IsCrossing() ) {
		return false;
	}
	const auto& gaps = Line().Gaps();
	const int first = Cut().GapIndex();
	int last = first;
	while( last + 1 < static_cast<int>( gaps.size() ) && gaps[last + 1].right <= RightCutX() ) {
		last++;
	}
	// The cut must take in at least two gaps; a single one can't enclose a cell.
	return last > first && CombLine().FitsGridCell( first, last );
}

bool CHandprintedMonospaceSplitter::IsNearGrid() const
{
	const auto reaches = [this]( int x ) {
		const int lastBorder = Line().Division().PartsCount();
		return DistanceTo( x, Border() ) == 0
			|| ( Border() > 0 && DistanceTo( x, Border() - 1 ) == 0 && IsBlank( Border() - 1, Border() ) )
			|| ( Border() < lastBorder && DistanceTo( x, Border() + 1 ) == 0 && IsBlank( Border(), Border() + 1 ) );
	};
	// The grid lines on both sides of the middle are tried, and either may also fall into a
	// neighbouring border if only blank ink lies between.
	const int middle = ( GetLeftX() + GetRightX() ) / 2;
	return reaches( CellAtOrAfter( CombLine(), middle ) ) || reaches( CellAtOrBefore( CombLine(), middle ) );
}

// Whether nothing that counts stands between two borders.
bool CHandprintedMonospaceSplitter::IsBlank( int first, int last ) const
{
	return Line().IsSmallInkRange( first, last ) || Line().IsSingleStrokeRange( first, last );
}

void CHandprintedMonospaceSplitter::SetCutWindows()
{
	CVectorImageSplitter::SetCutWindows();
	const int cellWidth = CombLine().CellWidth();
	// With a cell width of 40, a right edge at 100 and a cell end at 130, the limit is 160, the
	// larger of 160 and 150.
	const int limit = std::max( GetRightX() + 3 * cellWidth / 2, cellEnd + cellWidth / 2 );
	CCutSearch& search = Search();
	search.Limit( limit );

	const bool beginsInGap = !IsSimpleCut() && GetLeftX() < cellStart && cellStart < GetRightX();
	// The cell begins within the gap. The first border between components before the cell end
	// raises both windows, and a character gap around the cell end closes them at its left side.
	// If one border does both, only its column remains. This return also skips the general cut
	// window below.
	if( beginsInGap ) {
		bool isRaised = false;
		for( int i = Border() + 1; i < Graph().LastBorder(); i++ ) {
			const CDivisionBorder& next = Line().Division().Borders()[i];
			if( next.X0 > cellEnd ) {
				break;
			}
			const bool endsCell = next.Kind >= CDivisionBorder::CharacterGap && next.X0 < cellEnd
				&& next.X1 > cellEnd;
			if( !isRaised && next.Kind >= CDivisionBorder::BetweenComponents && next.X0 < cellEnd ) {
				search.Raise( next.X0 );
				isRaised = true;
			}
			if( endsCell ) {
				search.Limit( next.X0 );
				return;
			}
		}
	}
	// With a cell width of 60 and an end at 200, cuts are allowed from 160 to 240. The end of the
	// graph keeps the lower side from rising past the last possible cut.
	search.cutWindow.Raise( std::min( Graph().EndCut().LeftExtent(), cellEnd - 2 * cellWidth / 3 ) );
	search.cutWindow.Limit( cellEnd + 2 * cellWidth / 3 );
}

void CHandprintedMonospaceSplitter::CreateArcsAtBorders()
{
	const int closest = FindClosestBorder( CDivisionBorder::BetweenComponents );
	if( closest == NoBorder ) {
		return;
	}
	int right = closest;
	int left = closest - 1;
	// The left place starts at the next border between components, so that the two places never
	// try the same one.
	while( left > Border() && Line().Division().Borders()[left].Kind < CDivisionBorder::BetweenComponents ) {
		left--;
	}
	bool goesOn = true;
	while( goesOn ) {
		const bool isRightExplored = Explore( right, 1 );
		const bool isLeftExplored = Explore( left, -1 );
		goesOn = isRightExplored || isLeftExplored;
	}
}

// False when the place lies outside of what can end the cell.
bool CHandprintedMonospaceSplitter::Explore( int& place, int direction )
{
	const auto& borders = Line().Division().Borders();
	const auto isInside = [&] {
		// The range is checked first, so that no column is read for a place outside the borders.
		return Border() < place && place <= Graph().LastBorder() && Search().arcWindow.Has( borders[place].X0 );
	};
	if( !isInside() ) {
		return false;
	}
	const CDivisionBorder& border = borders[place];
	if( border.Kind >= CDivisionBorder::BetweenComponents && !IsSuperfluous( place ) ) {
		ConnectToBorder( place );
	}
	do {
		place += direction;
	} while( isInside() && borders[place].Kind < CDivisionBorder::BetweenComponents );
	// Tells that the place was inside, not that an arc was made; a superfluous border must not end
	// the search on its side.
	return true;
}

// Once an image has filled the cell, a border off the grid needs a reason.
bool CHandprintedMonospaceSplitter::IsSuperfluous( int place ) const
{
	const CDivisionBorder& border = Line().Division().Borders()[place];
	const int tolerance = CombLine().CellTolerance();
	const int distance = DistanceTo( cellEnd, place );
	// With a tolerance of 4, a character gap is near up to a distance of 8. Farther ones count
	// only if they follow this cut closely with nothing but blank ink before them.
	const bool isGapNearby = border.Kind == CDivisionBorder::CharacterGap && ( distance <= 2 * tolerance
		|| ( 5 * ( border.X0 - GetRightX() ) <= Line().Description().Height && IsBlank( Border(), place ) ) );
	return isOnGrid && Search().fullCellBorder != NoBorder && distance > tolerance && !isGapNearby
		&& !FitsOneCell( place );
}

bool CHandprintedMonospaceSplitter::FitsOneCell( int place ) const
{
	if( IsMarkInCell( Border(), place ) ) {
		return true;
	}
	// The other case is a character with a mark behind it: the ink from this place to the border
	// that filled the cell is small, but not blank.
	const int last = Search().fullCellBorder;
	return last != NoBorder && place < last && IsMarkInCell( place, last ) && !IsBlank( place, last );
}

// Whether the ink between two borders may share the cell with a character.
bool CHandprintedMonospaceSplitter::IsMarkInCell( int first, int last ) const
{
	const CImageRect rect = RectBetween( first, last );
	const int maxHeight = 2 * Line().Description().Height / 3;
	// The ink must be small and also stay low: at a height of 60 it may be 40 high and reach 40
	// above the base line.
	return rect.right - rect.left <= CombLine().CellWidth() / 4 && rect.bottom - rect.top <= maxHeight
		&& BaseLine() - rect.top <= maxHeight;
}

CImageRect CHandprintedMonospaceSplitter::RectBetween( int first, int last ) const
{
	CImageRect rect = UNDEFINED_RECT;
	// Part i lies between borders i and i + 1, so the last border has no part here. An empty range
	// leaves the rectangle undefined.
	for( int part = first; part < last; part++ ) {
		rect = RectUnion( rect, Line().Division().Parts()[part].rect );
	}
	return rect;
}

void CHandprintedMonospaceSplitter::CreateArcsAtCuts()
{
	constexpr int goodQuality = 50;

	const int closest = FindClosestBorder( CDivisionBorder::SharedChain );
	const auto& borders = Line().Division().Borders();
	const auto isCut = [&]( int place ) { return borders[place].Kind < CDivisionBorder::BetweenComponents; };
	if( Search().fullCellBorder != NoBorder || closest == NoBorder || !isCut( closest ) ) {
		return;
	}
	ConnectToBorder( closest );
	if( Search().bestOutgoingQuality > goodQuality ) {
		return;
	}
	// Goes back over ink that is blank as far as the closest border. An end at place + 1 leaves
	// just that ink out, and is tried only if its rows meet those of the ink before it.
	int place = closest - 1;
	while( place >= Border() && IsBlank( place, closest ) ) {
		place--;
	}
	if( Border() < place + 1 && place + 1 < closest ) {
		const CImageRect left = RectBetween( Border(), place + 1 );
		const CImageRect right = RectBetween( place + 1, closest );
		if( left.top <= right.bottom && right.top <= left.bottom ) {
			ConnectToBorder( place + 1 );
		}
	}
	if( ( Line().Flags() & CVectorLine::Monospace ) != 0 ) {
		return;
	}
	// Without the Monospace flag, weaker borders farther left are tried one by one until a reading
	// exceeds 50, a border between components comes, or the arc window ends.
	while( place > Border() && isCut( place ) && borders[place].X0 >= Search().arcWindow.lower
		&& Search().bestOutgoingQuality <= goodQuality )
	{
		ConnectToBorder( place );
		place--;
	}
}

void CHandprintedMonospaceSplitter::RegisterArc( CVectorImageRecognizer& arc )
{
	constexpr int maxDistance = 242;				// of a character that fills its cell, from its patterns

	// Comes first, because it may reject the arc, and a rejected one must not fill the cell.
	CVectorImageSplitter::RegisterArc( arc );
	if( arc.IsRejected() ) {
		return;
	}
	const auto& target = static_cast<const CHandprintedMonospaceSplitter&>( *arc.Target() );
	const int cellWidth = CombLine().CellWidth();
	// The arc must end on the grid exactly where this cell does, before a gap of at least an
	// eighth of the cell: 5 columns for a width of 40.
	if( !target.isOnGrid || target.cellStart != cellEnd || 8 * target.DivisionBorder().Gap() < cellWidth
		|| arc.BestQuality() < WeightQualityTable[maxDistance] )
	{
		return;
	}
	const bool isNarrow = 8 * arc.VectorWidth() <= Line().Description().Height
		|| NarrowOrPunctuationGraphemes.Has( arc.BestGrapheme() );
	// A narrow character near the cell end doesn't count as filling the cell. With a cell width of
	// 60, a right edge at 100 and a cell end at 120, the windows are limited to 160, and wider
	// readings stay possible.
	if( isNarrow && 3 * ( cellEnd - GetRightX() ) <= cellWidth ) {
		Search().Limit( std::max( GetRightX() + cellWidth, cellEnd ) );
		return;
	}
	Search().fullCellBorder = target.Border();
}
