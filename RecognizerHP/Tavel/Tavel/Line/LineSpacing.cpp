// The gaps of a line: how wide they are between words, between characters, and inside them.
#include <Tavel/Line/Line.h>
#include <VellObjects/Numbers.h>
#include <algorithm>

using namespace VObj;

void CVectorLine::SetGapClass( CGap& gap, CGap::TGapClass gapClass )
{
	gap.GapClass = gapClass;
	gap.GapFlags = PossibleSpace | SureSpace;
}

// Any old mean is dropped with the old limits, so ComputeMeanWordGap has to run again once the
// gaps are classed anew.
void CVectorLine::SetGapLimits( int word, int lower )
{
	if( word < lower || lower < 0 ) {
		ReportInternalError();
	}
	wordGapLimit = word;
	lowerGapLimit = lower;
	meanWordGap = -1;
}

// The search takes the first border that ends at or behind the right side. That one must also
// begin at or before the left side, or the result is -1.
int CVectorLine::FindBorderAround( int left, int right ) const
{
	const auto& borders = division.Borders();
	const auto border = std::find_if( borders.begin(), borders.end(), [right]( const CDivisionBorder& border ) {
		return border.X1 >= right && border.Kind >= CDivisionBorder::BetweenComponents;
	} );
	return border != borders.end() && border->X0 <= left ? static_cast<int>( border - borders.begin() ) : -1;
}

void CVectorLine::ClassifyGaps( int wordLimit, int narrowLimit, int cutLimit )
{
	for( size_t i = 1; i + 1 < gaps.size(); i++ ) {
		const int width = gaps[i].Extent();
		if( width > wordLimit ) {
			SetGapClass( gaps[i], CGap::WordGap );
			continue;
		}
		bool isCharacterGap = width >= narrowLimit;
		// A gap below narrowLimit gets a second chance: where a border encloses it, the length of
		// the cut counts instead of the width.
		if( !isCharacterGap && width > 0 ) {
			const int border = FindBorderAround( gaps[i].left, gaps[i].right );
			isCharacterGap = ( border < 0 ? width : division.GetCutLength( border ) ) >= cutLimit;
		}
		SetGapClass( gaps[i], isCharacterGap ? CGap::CharacterGap : CGap::NarrowGap );
	}
	SetGapClass( gaps.front(), CGap::WordGap );
	SetGapClass( gaps.back(), CGap::WordGap );
}

void CVectorLine::ComputeMeanWordGap()
{
	int64_t sum = 0;
	int count = 0;
	for( size_t i = 1; i + 1 < gaps.size(); i++ ) {
		if( gaps[i].GapClass == CGap::WordGap ) {
			// The cap keeps one huge gap from spoiling the mean: with a height of 50, a gap of 300
			// counts as 90.
			sum += std::min( gaps[i].width, 9 * description.Height / 5 );
			count++;
		}
	}
	meanWordGap = count == 0 ? -1 : RoundedQuotient( sum, count );
}

// Averages the ink between gaps of at least an eighth of the height. With a height of 40 these are
// gaps from 5 on, and ink of 14 to 119 counts. If too few stretches qualify, for 11 gaps fewer
// than 6, the height itself is the answer.
int CVectorLine::TypicalCharWidth() const
{
	const int height = description.Height;
	const int last = static_cast<int>( gaps.size() ) - 1;
	const auto findWide = [&]( int from, int end ) {
		while( from < end && gaps[from].Extent() < height / 8 ) {
			from++;
		}
		return from;
	};
	int64_t sum = 0;
	int count = 0;
	int gap = std::min( findWide( 1, last - 1 ), last - 1 );
	do {
		const int next = findWide( gap + 1, last );
		const int ink = gaps[next].left - gaps[gap].right;
		if( height / 3 < ink && ink < 3 * height ) {
			sum += ink;
			count++;
		}
		gap = next;
	} while( gap < last - 1 );
	return count <= last / 2 ? height : RoundedQuotient( sum, count );
}
