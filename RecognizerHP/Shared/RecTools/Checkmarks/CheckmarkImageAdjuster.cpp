#include <Checkmarks/CheckmarkRecognizer.h>
#include <ImageStructs/Histogram.h>

using VObj::Verify;

namespace {

struct CInterval {
	int Low;
	int High;			// exclusive

	int Length() const { return High - Low; }
};

struct CRowInk {
	int Runs = 0;
	int Black = 0;
};

// Of the runs inside the columns that are longer than the threshold.
CRowInk CountInk( const CRLERun* run, CInterval columns, int threshold )
{
	CRowInk ink;
	for( ; !run->IsRowEnd(); run++ ) {
		const int length = std::min<int>( run->end, columns.High ) - std::max<int>( run->start, columns.Low );
		if( length > threshold ) {
			ink.Runs++;
			ink.Black += length;
		}
	}
	return ink;
}

// The number of runs in each row, without noise. A long run between empty rows is noise more easily.
CHistogram CountCheckmarkRowRuns( const CRLEImageData& image, CInterval rows, CInterval columns )
{
	Verify( 0 <= rows.Low && rows.High <= image.Height() );
	const int step = std::min( std::min( columns.Length(), rows.Length() ) / 64, 1 );
	CHistogram counts( rows.Low, rows.High - 1 );
	const CRLERun* row = RLENextRow( image.Rows(), rows.Low );
	int previousBlack = 0;
	for( int y = rows.Low; y < rows.High; y++ ) {
		const CRLERun* const nextRow = RLENextRow( row );
		const int nextBlack = y + 1 < rows.High ? CountInk( nextRow, columns, 0 ).Black : 0;
		const bool isBesideGap = std::min( previousBlack, nextBlack ) == 0
			&& std::max( previousBlack, nextBlack ) > columns.Length() / 3;
		const CRowInk ink = CountInk( row, columns, isBesideGap ? 2 * step : step );
		counts[y] = ink.Runs;
		previousBlack = ink.Black;
		row = nextRow;
	}
	return counts;
}

// When the middle half holds most of the ink, the interval shrinks to it and grows again as far as there is ink without a gap of
// two rows.
CInterval FindCheckmarkInterval( const CHistogram& counts, CInterval interval )
{
	const int length = interval.Length();
	int64_t middle = 0;
	int64_t outer = 0;
	for( int i = 0; i < length; i++ ) {
		( length / 4 < i && i < 3 * length / 4 ? middle : outer ) += counts.Count( interval.Low + i );
	}
	if( middle < outer ) {
		return interval;
	}
	const auto hasInk = [&counts]( int row ) { return counts.Count( row ) > 0; };
	CInterval result{ interval.Low + length / 4, interval.High - length / 4 };
	while( hasInk( result.Low - 1 ) || hasInk( result.Low - 2 ) ) {
		result.Low -= hasInk( result.Low - 1 ) ? 1 : 2;
	}
	while( hasInk( result.High ) || hasInk( result.High + 1 ) ) {
		result.High += hasInk( result.High ) ? 1 : 2;
	}
	return result;
}

} // namespace

VObj::CRect FindCheckmarkFieldArea( CRLEImage& image )
{
	const int width = image->Width();
	const int height = image->Height();
	const CInterval allColumns{ 0, width };
	CInterval rows{ 0, height };
	rows = FindCheckmarkInterval( CountCheckmarkRowRuns( *image, rows, allColumns ), rows );
	const CInterval columns =
		FindCheckmarkInterval( CountCheckmarkRowRuns( *image.Transpose(), allColumns, rows ), allColumns );
	rows = FindCheckmarkInterval( CountCheckmarkRowRuns( *image, rows, columns ), rows );
	image = image.Crop( { columns.Low, rows.Low, columns.High, rows.High } );
	return { -columns.Low, -rows.Low, width - columns.Low, height - rows.Low };
}
