/*
 * Measures strokes and black twice, by rows and, transposed, by columns. Each row is cleaned
 * according to its distance from the edge, its strokes go into a histogram, and the histogram is
 * reduced to one weighted sum. Black is the mean of both passes, since the cleaning depends on the
 * direction.
 */
#include <Checkmarks/AutoCheckmarkRecognizer.h>
#include <ImageStructs/Histogram.h>

namespace {

// At the edges of a field thin runs are dirt and gaps are breaks in the frame.
struct CRowCleaning {
	int maxDirt;
	int maxGap;
};

// With a height of 80, rows 0 to 9 and 71 to 79 get the strongest cleaning, and rows 20 to 60 get
// none.
CRowCleaning CleaningOf( int row, int height, int frameGap )
{
	if( row < height / 8 || row > height - height / 8 ) {
		return { 1, frameGap };
	}
	return row < height / 4 || row > height - height / 4 ? CRowCleaning{ 0, 1 } : CRowCleaning{ 0, 0 };
}

// Clips peaks of one row to what stands beside them, and counts the middle twice.
int GetWeightedStrokeSum( CHistogram& strokes )
{
	const int last = strokes.Max();
	for( int row = 0; row <= last; row++ ) {
		strokes[row] = std::min( strokes[row], std::max( strokes.Count( row - 1 ), strokes.Count( row + 1 ) ) );
	}
	const int quarter = last / 4;
	const uint32_t middle = quarter <= last - quarter ? strokes.GetSum( quarter, last - quarter ) : 0;
	// In an even field the middle adds about half the sum again; two thirds of that restore the
	// plain sum.
	return static_cast<int>( 2 * ( strokes.GetSum( 0, last ) + middle ) / 3 );
}

struct CStrokes {
	int Sum;
	int Black;
};

CStrokes MeasureStrokesAndBlack( const CRLEImageData& image )
{
	constexpr int maxRuns = 5;
	const int frameGap = std::max( image.Width() / 16, 2 );
	CHistogram strokes( 0, image.Height() - 1 );
	int black = 0;
	const CRLERun* run = image.Rows();
	for( int y = 0; y < image.Height(); y++, run++ ) {
		const CRowCleaning cleaning = CleaningOf( y, image.Height(), frameGap );
		int runs = 0;
		while( !run->IsRowEnd() ) {
			const int start = run->start;
			int end = start;
			for( bool isFirst = true; !run->IsRowEnd() && ( isFirst || run->start - end <= cleaning.maxGap ); run++ ) {
				isFirst = false;
				end = run->end;
				// Single pixels at the edge add no black, yet two of them with a small gap still
				// make one stroke.
				black += run->Length() > cleaning.maxDirt ? run->Length() : 0;
			}
			runs += end - start > cleaning.maxDirt;
		}
		strokes[y] = std::min( runs, maxRuns );
	}
	return { GetWeightedStrokeSum( strokes ), black };
}

} // namespace

CAutoCheckmarkGeometry CalculateAutoCheckmarkGeometry( const CRLEImage& image )
{
	if( !image ) {
		return {};
	}
	const CStrokes rows = MeasureStrokesAndBlack( *image );
	const CStrokes columns = MeasureStrokesAndBlack( *image.Transpose() );
	return { rows.Sum, columns.Sum, ( rows.Black + columns.Black ) / 2, image->Width(), image->Height() };
}
