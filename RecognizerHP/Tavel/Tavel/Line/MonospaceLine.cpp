/*
 * Finds the pitch of a comb from the gaps of a line and then decides which gaps are empty cells.
 * The period search comes first, since the cell width and the tolerance that it yields are used by
 * the later tests. Neighbouring gaps are then grouped across dirt, and each group is held against
 * the borders of the grid. A pitch found in a long line is left in the recognition context, where
 * later lines try it before they search a wide range.
 */
#include <Context/RecognitionContext.h>
#include <LineFrag/RLEBound.h>
#include <Tavel/Line/MonospaceLine.h>
#include <VellObjects/Numbers.h>

using namespace VObj;

CHandprintedMonospaceLine::CHandprintedMonospaceLine( const CRLEImage& image, const CLineDescription& description,
		uint32_t flags, int alphabetIndex, rational slant ) :
	CVectorLine( image, description, flags, alphabetIndex, slant ), grid( description.Height )
{
}

bool CHandprintedMonospaceLine::AnalyzeSpacing()
{
	if( !FindCombGrid() ) {
		return false;
	}
	// For cells 40 wide the limits are 60 and 36. They are set before the mean is computed,
	// because setting them resets it.
	SetGapLimits( 3 * cellWidth / 2, 9 * cellWidth / 10 );
	AssignCells();
	ComputeMeanWordGap();
	return true;
}

bool CHandprintedMonospaceLine::FindCombGrid()
{
	const int height = description.Height;
	grid.SetGaps( gaps, RoundedQuotient( height, 10 ) );
	if( !FindPeriod() ) {
		return false;
	}
	if( inkWidth >= 6 * height ) {
		// There is enough text to trust it: the other lines of the request have the same comb.
		CRecognitionContext::Current().RequestCombPitch = grid.BestPeriod() / description.Resolution;
	}
	cellWidth = grid.BestPeriod().RoundHalfUp();
	// Cells 40 wide give a tolerance of 8; for very narrow ones it stays at 2.
	cellTolerance = std::max( cellWidth / 5, 2 );
	return true;
}

bool CHandprintedMonospaceLine::FindPeriod()
{
	constexpr int minKnownWidth = 5;
	constexpr int sureScore = 850;
	enum { ByGaps = 1, ByKnownWidth = 2 };

	const int knownWidth = description.AreaCellWidth;
	// A width known from the description settles the matter: if no period fits within one pixel of
	// it, the gaps aren't searched in a wider range.
	if( knownWidth >= minKnownWidth ) {
		grid.SetPeriodRange( knownWidth - 1, knownWidth + 1 );
		return grid.FindPeriod( ByKnownWidth );
	}
	rational lowest = rational( 4, 5 ) * TypicalCharWidth();
	rational highest = 4 * description.Height;
	// The pitch was divided by the resolution when it was stored, so multiplying brings it to the
	// pixels of this line. With 0 there is no pitch to try.
	const rational expected = description.Resolution * CRecognitionContext::Current().RequestCombPitch;
	if( expected != 0 ) {
		const rational low = expected * rational( 9, 10 );
		const rational high = expected * rational( 11, 10 );
		grid.SetPeriodRange( low, high );
		if( grid.FindPeriod( ByGaps ) && grid.BestScore() >= sureScore ) {
			return true;
		}
		// The pitch of the other lines didn't fit well enough, but the wide range is stretched to
		// contain it, so it can still win there.
		lowest = std::min( lowest, low );
		highest = std::max( highest, high );
	}
	grid.SetPeriodRange( lowest, highest );
	return grid.FindPeriod( ByGaps );
}

// Gaps with nothing but dirt between them are one. It is a space when it has room for a cell.
void CHandprintedMonospaceLine::AssignCells()
{
	const int narrow = std::max( cellWidth / 8, 2 );
	const int end = static_cast<int>( gaps.size() ) - 1;
	int last = 0;
	for( int first = 1; first < end; first = last + 1 ) {
		last = first;
		int widest = first;
		while( last + 1 < end && IsBlankBetween( last ) ) {
			last++;
			// Of equally wide gaps the leftmost stays the widest.
			widest = gaps[last].Extent() > gaps[widest].Extent() ? last : widest;
		}
		const bool isSpace = FitsGridCell( first, last );
		for( int i = first; i <= last; i++ ) {
			// One empty cell gives one word gap, at the widest gap of its group, even if dirt
			// splits it. Other gaps of a larger group become word gaps only if a cell fits into
			// them alone.
			if( ( isSpace && i == widest ) || ( first < last && FitsGridCell( i, i ) ) ) {
				SetGapClass( gaps[i], CGap::WordGap );
			} else {
				SetGapClass( gaps[i], gaps[i].Extent() < narrow ? CGap::NarrowGap : CGap::CharacterGap );
			}
		}
	}
}

// Between the gap and the next one.
bool CHandprintedMonospaceLine::IsBlankBetween( int gap ) const
{
	const CGap& left = gaps[gap];
	const CGap& right = gaps[gap + 1];
	// These cheap tests come before the image is cut out. Ink as wide as a third of the height or
	// more isn't taken for dirt.
	if( FindBorderAround( left.left, left.right + 1 ) < 0 || FindBorderAround( right.left, right.right + 1 ) < 0
		|| right.left - left.right >= description.Height / 3 )
	{
		return false;
	}
	return !GetImageBetweenBounds( CRLEBound( *this, gap ), CRLEBound( *this, gap + 1 ), description.BaseLine, true, 0,
		NoiseAnywhere ).Image();
}

bool CHandprintedMonospaceLine::FitsGridCell( int firstGap, int lastGap ) const
{
	const int end = static_cast<int>( gaps.size() ) - 1;
	// The gaps at the ends of the line pass untested. This also ensures that the group has a
	// neighbour on both sides in what follows.
	if( firstGap == 0 || lastGap == end ) {
		return true;
	}
	const int left = gaps.at( firstGap ).left;
	const int right = gaps.at( lastGap ).right;
	// A cell 40 wide needs a gap of more than 28.
	if( right - left <= 7 * cellWidth / 10 ) {
		return false;
	}
	int before = firstGap - 1;
	// Bent gaps are passed over, so the room for the cell reaches to the next gap that isn't bent,
	// or to the end of the line.
	while( before > 0 && gaps[before].IsBent() ) {
		before--;
	}
	int behind = lastGap + 1;
	while( behind < end && gaps[behind].IsBent() ) {
		behind++;
	}
	// The cell may stick out of the gap by the tolerance, but not into the neighbouring gaps. For
	// a gap from 100 to 135 with a tolerance of 8, the grid is asked from 92, and the cell must
	// end by 143.
	const int cell = grid.FindCell( std::max( left - cellTolerance, gaps[before].right + 1 ) );
	const int limit = std::min( right + cellTolerance, gaps[behind].left - 1 );
	return cell >= 0 && grid.GetMonospaceCellPosition( cell + 1 ) <= limit
		&& !IsShiftedCellPair( firstGap, lastGap, cell );
}

// Whether the gap isn't an empty cell, but what two characters leave that stand away from each other in their cells.
bool CHandprintedMonospaceLine::IsShiftedCellPair( int firstGap, int lastGap, int cell ) const
{
	const CGap& first = gaps[firstGap];
	const CGap& last = gaps[lastGap];
	const int width = last.right - first.left;
	// Cell 0 has no border before it to compare with. With cells 40 wide, only widths from 40 to
	// 59 are in doubt; from 60 on the gap counts as an empty cell.
	if( cell == 0 || width < cellWidth || width >= 3 * cellWidth / 2 ) {
		return false;
	}
	const CGap& before = gaps[firstGap - 1];
	const CGap& behind = gaps[lastGap + 1];
	const int maxInk = cellWidth / 5;
	// Only narrow characters leave so much room within their own cells, so the ink on each side
	// may be at most a fifth of a cell.
	if( first.left - before.right > maxInk || behind.left - last.right > maxInk ) {
		return false;
	}
	const auto border = [this]( int index ) { return grid.GetMonospaceCellPosition( index ); };
	return border( cell ) >= first.left && border( cell - 1 ) >= before.left
		&& border( cell + 1 ) <= last.right && border( cell + 2 ) <= behind.right;
}
