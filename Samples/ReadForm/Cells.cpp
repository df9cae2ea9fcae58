#include "Cells.h"
#include "Values.h"
#include <algorithm>

using VObj::CRect;

void CloseUpCells( CPnmImage& image, std::vector<CWrittenLine>& lines )
{
	CPnmImage result( image.Width(), image.Height() );
	for( CWrittenLine& line : lines ) {
		const std::vector<CRect> letters = JoinStrokes( FindPieces( image, line.Ink ), line.LetterHeight );
		std::vector<int> steps{ 2 * line.LetterHeight };	// from middle to middle; no cell is wider than this
		for( size_t i = 1; i < letters.size(); i++ ) {
			steps.push_back( ( letters[i].left + letters[i].right - letters[i - 1].left - letters[i - 1].right ) / 2 );
		}
		const int cellWidth = FindValue( steps, 40 );
		int shift = 0;
		for( size_t i = 0; i < letters.size(); i++ ) {
			if( i > 0 ) {
				const bool hasEmptyCell = 2 * steps[i] > 3 * cellWidth;
				const int greatestGap = hasEmptyCell ? line.LetterHeight * 3 / 2 : line.LetterHeight / 5;
				shift += std::max( letters[i].left - letters[i - 1].right - greatestGap, 0 );
			}
			for( int y = line.Ink.top; y < line.Ink.bottom; y++ ) {
				for( int x = letters[i].left; x < letters[i].right; x++ ) {
					result.SetDarkness( x - shift, y, image.Darkness( x, y ) );
				}
			}
		}
		line.Ink.right -= shift;
	}
	image = std::move( result );
}
