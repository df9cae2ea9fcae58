/*
 * Cleans a character's image of specks above and below it, crops it to its black and measures
 * where its outline suddenly widens or narrows. The black of each row is counted first; the white
 * gaps between rows then offer places to cut, and the noise tests decide on them. A crop moves the
 * pixels, row counts, rectangle and base line together, so that all of them keep describing the
 * same image. The jumps come last, since they are measured on the cropped rows.
 */
#include <Character/ImageWithMetrics.h>
#include <algorithm>
#include <numeric>

using VObj::Verify;

void CImageWithMetrics::CalculateMetrics( CNoisePlace place )
{
	CRowPixelCounts rows;
	CalculateMetrics( place, rows );
}

void CImageWithMetrics::CalculateMetrics( CNoisePlace place, CRowPixelCounts& rows )
{
	const int height = image->Height();
	Verify( height <= CRowPixelCounts::MaxRows );
	hasEmptyRow = false;
	upperJump = NoJump;
	lowerJump = NoJump;
	if( !image.HasBlack() ) {
		// An image without black becomes null, and the jumps stay at NoJump. The row counts aren't
		// filled in this case.
		image = nullptr;
		return;
	}
	CountRowPixels( rows );
	CNoiseLimits limits;
	// The noise tests ask for a density below this limit, so a narrow, tall image, such as 41 rows
	// by 10 columns, loses less.
	limits.density = height > 4 * image->Width() ? 3 : 5;
	// If no noise is cut, or the cut is refused, the white margins are still cropped, this time
	// without the check of the width.
	if( !FindAndCropRows( place, limits, rows ) ) {
		CropRows( 0, height, false, rows );
	}
	MeasureJumps();
}

bool CImageWithMetrics::CountRowPixels( CRowPixelCounts& rows ) const
{
	rows.total = 0;
	const int height = image->Height();
	if( height < 0 || height > CRowPixelCounts::MaxRows ) {
		return false;
	}
	const CRLERun* run = image->Rows();
	for( int y = 0; y < height; y++, run++ ) {
		int count = 0;
		for( ; !run->IsRowEnd(); run++ ) {
			count += run->Length();
		}
		rows.counts[y] = count;
		rows.total += count;
	}
	return true;
}

// The image ends at an edge of the line's image behind which there is more black, so part of it may be another line's.
bool CImageWithMetrics::TouchesLineAbove( const CNoiseLimits& limits ) const noexcept
{
	return limits.lineHeight >= 1 && rect.top == 0 && !limits.isWhiteAboveLine;
}

bool CImageWithMetrics::TouchesLineBelow( const CNoiseLimits& limits ) const noexcept
{
	return limits.lineHeight >= 1 && rect.bottom == limits.lineHeight && !limits.isWhiteBelowLine;
}

// Whether the rows that end here, with a gap of white rows between them and the rest, are noise. The wider the strokes of
// the image are, the nearer belongs to it what is as black.
bool CImageWithMetrics::IsNoiseAbove( int black, int rest, int end, int gap, const CNoiseLimits& limits ) const
{
	// At the line's edge only the place decides, not the mass: with a base line at 40, rows that
	// end at 19 go and those that end at 20 stay.
	if( TouchesLineAbove( limits ) ) {
		return end < baseLine / 2;
	}
	// What earlier crops have removed counts too, so that a letter can't be lost piece by piece.
	if( int64_t( removedBlack + black ) * limits.massRatio > rest ) {
		return false;
	}
	int runCount;
	int total;
	int wordsUsed;
	image.GetShortRunsStatistics( INT_MAX, runCount, total, wordsUsed );
	// The mean length of a run in 1/1024 pixels, squared and multiplied by the gap: for a mean of
	// 4 and a gap of 3 the area is 48. A run has at least one pixel and a gap at least one row, so
	// the divisor isn't 0.
	const int64_t meanRun = int64_t( black + rest ) * 1024 / runCount;
	const int64_t strokeArea = ( ( meanRun * meanRun >> 10 ) * gap + 512 ) >> 10;
	return int64_t( black ) * Scale() * 5 / strokeArea < limits.density;
}

// The same for the rows that start here, with a gap above them; the rest is what lies above the gap.
bool CImageWithMetrics::IsNoiseBelow( int black, int rest, int start, int gap, const CNoiseLimits& limits ) const
{
	if( TouchesLineBelow( limits ) ) {
		return start >= baseLine * 3 / 4;
	}
	// The wider the gap, the more black may go: with a Scale of 50 and a density of 5, 6 pixels
	// behind 3 rows give 4 and are noise, but behind 2 rows they give 6 and stay.
	return int64_t( removedBlack + black ) * limits.massRatio <= rest
		&& int64_t( black ) * 100 / ( int64_t( gap ) * Scale() ) < limits.density;
}

bool CImageWithMetrics::FindCutRows( int& top, int& bottom, CNoisePlace place, const CNoiseLimits& limits,
	const CRowPixelCounts& rows ) const
{
	const int height = image->Height();
	top = 0;
	bottom = height;
	if( height > CRowPixelCounts::MaxRows ) {
		return false;
	}
	Verify( rows.total >= 1 );
	const int* const counts = rows.counts;
	int row = 0;
	int blackAbove = 0;		// all of it, down to the row
	int blackCutOff = 0;
	while( row < height && counts[row] == 0 ) {
		row++;
	}
	while( true ) {
		for( ; row < height && counts[row] != 0; row++ ) {
			blackAbove += counts[row];
		}
		const int gapStart = row;
		while( row < height && counts[row] == 0 ) {
			row++;
		}
		// White rows at the very end separate nothing, just as those skipped at the start.
		if( row == height ) {
			break;
		}
		const int gap = row - gapStart;
		const int blackBelow = rows.total - blackAbove;
		// The last gap that passes sets the top, and the first one that passes below sets the
		// bottom. For row counts 2, 0, 0, 9, 9, 0, 1 the first gap weighs 2 against 19; if it is
		// cut, the second weighs 1 against 18.
		if( row < place.above && IsNoiseAbove( blackAbove, blackBelow, gapStart, gap, limits ) ) {
			top = row;
			blackCutOff = blackAbove;
		} else if( gapStart > place.below && IsNoiseBelow( blackBelow, blackAbove - blackCutOff, row, gap, limits ) ) {
			bottom = std::min( bottom, gapStart );
		}
	}
	// If the two cuts cross, nothing would be left between them, and neither is made.
	return ( top > 0 || bottom < height ) && top < bottom;
}

bool CImageWithMetrics::FindAndCropRows( CNoisePlace place, const CNoiseLimits& limits, CRowPixelCounts& rows )
{
	int top;
	int bottom;
	if( !FindCutRows( top, bottom, place, limits, rows ) ) {
		return false;
	}
	// What another line has left here may be as wide as it likes.
	const bool cutsOtherLine = ( TouchesLineAbove( limits ) && top >= 1 )
		|| ( TouchesLineBelow( limits ) && bottom < limits.lineHeight );
	return CropRows( top, bottom, !cutsOtherLine, rows );
}

// True if the image was changed or became null, false if it stays as it was. Beyond the given
// rows, white rows and columns at the edges go as well.
bool CImageWithMetrics::CropRows( int top, int bottom, bool checksWidth, CRowPixelCounts& rows )
{
	const int width = image->Width();
	const int height = image->Height();
	if( height > CRowPixelCounts::MaxRows ) {
		image = nullptr;
		return true;
	}
	Verify( rows.total >= 1 && 0 <= top && bottom <= height );
	int* const counts = rows.counts;
	while( top < bottom && counts[top] == 0 ) {
		top++;
	}
	while( top < bottom && counts[bottom - 1] == 0 ) {
		bottom--;
	}
	if( top >= bottom ) {
		image = nullptr;
		return true;
	}

	int left = width;
	int right = 0;
	const CRLERun* row = RLENextRow( image->Rows(), top );
	for( int y = top; y < bottom; y++ ) {
		const CRLERun* const next = RLENextRow( row );
		if( !row->IsRowEnd() ) {
			// Runs go from left to right, so the first one has the row's left end. Before next
			// lies the row's end mark, and before that its last run.
			left = std::min<int>( left, row->start );
			right = std::max<int>( right, next[-2].end );
		}
		row = next;
	}
	if( top == 0 && bottom == height && left == 0 && right == width ) {
		return false;
	}
	// With 40 columns and a Scale of 50, black in columns 10 to 39 passes: 100 is within 150, and
	// 80 within 90. Black that begins at 14 is refused, since 80 is more than 78.
	const int blackWidth = right - left;
	// At most 3/10 of a letter's height may go, and what is left must not lie too far at one side.
	if( checksWidth && ( int64_t( width - blackWidth ) * 10 > int64_t( Scale() ) * 3
		|| std::max( right, width - left ) * 2 > std::max( blackWidth, Scale() / 4 ) * 3 ) )
	{
		return false;
	}

	CRLEImageData* const body = image.CopyOnWrite();
	RLECropRows( RLENextRow( body->Rows(), top ), left, right, body->Rows(), -left, bottom - top );
	body->SetSize( blackWidth, bottom - top );

	// The removed rows must be summed before the counts that stay are moved over them.
	removedBlack += std::accumulate( counts, counts + top, 0 ) + std::accumulate( counts + bottom, counts + height, 0 );
	std::copy( counts + top, counts + bottom, counts );
	rows.total = std::accumulate( counts, counts + bottom - top, 0 );
	Verify( rows.total >= 1 );
	// The base line is counted from the image's top, so it moves up by the rows cut there: with 3
	// rows gone, 40 becomes 37.
	baseLine -= top;
	rect.left += left;
	rect.top += top;
	rect.right = rect.left + blackWidth;
	rect.bottom = rect.top + bottom - top;
	return true;
}

void CImageWithMetrics::MeasureJumps()
{
	const int width = image->Width();
	const int height = image->Height();
	Verify( height <= CRowPixelCounts::MaxRows );
	hasEmptyRow = false;
	int whites[CRowPixelCounts::MaxRows];		// the columns beside the black of each row
	const CRLERun* row = image->Rows();
	for( int y = 0; y < height; y++ ) {
		const CRLERun* const next = RLENextRow( row );
		hasEmptyRow = hasEmptyRow || row->IsRowEnd();
		// Only the white outside the first and last run counts, not the holes between runs. An
		// empty row is white in its full width.
		whites[y] = row->IsRowEnd() ? width : width - ( next[-2].end - row->start );
		row = next;
	}

	const int step = std::max( 2, smallLetterHeight / 10 );
	int greatest = std::max( 3, width / 4 );
	// Keeps y + step within the image's rows, and the search above the lower part of the letter.
	const int lastUpper = std::min( height - 2, std::min( baseLine - smallLetterHeight * 3 / 4, height * 2 / 3 ) + step ) - step;
	for( int y = step / 2; y <= lastUpper; y++ ) {
		if( whites[y] - whites[y + step] > greatest ) {
			greatest = whites[y] - whites[y + step];
			// The height above the base line of the middle between the two rows: for a base line
			// at 40, a step of 4 and y = 10 it is 28.
			upperJump = baseLine - step / 2 - y;
		}
	}
	// The search below starts from the same threshold again: in a width of 40 a jump must be more
	// than 10 columns.
	greatest = std::max( 3, width / 4 );
	const int firstLower = std::max( 1, baseLine - std::max( baseLine, smallLetterHeight ) / 4 );
	for( int y = firstLower; y <= height - 2 * step; y++ ) {
		if( whites[y + step] - whites[y] > greatest ) {
			greatest = whites[y + step] - whites[y];
			// Here the distance is positive below the base line, the reverse of upperJump.
			lowerJump = step / 2 - baseLine + y;
		}
	}
}
