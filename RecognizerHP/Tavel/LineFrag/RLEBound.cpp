/*
 * Moves a bound through the run-length rows of a line's image, compares bounds, and cuts out the
 * ink between two of them. The state is one cursor for each row, with a crossing flag and two
 * extents that follow from the cursors. SetRLEBoundRange places the bound at a range, straight
 * where there is a white column and otherwise along a way from FindBoundPathPositions; MoveTo
 * takes ready cursors instead. A bound never goes back, so ranges must come from left to right.
 * GetImageBetweenBounds extracts a piece, computes its metrics and may drop it as noise.
 */
#include <LineFrag/RLEBound.h>
#include <Tavel/Line/Line.h>
#include <algorithm>
#include <climits>

using VObj::CPoint;
using VObj::CRect;
using VObj::Verify;

namespace {

using CCursors = CRLEBoundBody::CCursors;

// A gap of a row on the way of a bound.
struct CGate {
	const CRLERun* run;			// that follows the gap
	int next = -1;				// the gate of the next row that the way goes on through; -1 when it ends here
	int firstOpen = -1;			// the first gate from this one on, in the same row, whose way leads to the bottom

	// Before the first run of a row stands an entry whose end is -1, so the gap at the left edge
	// needs no special case.
	int Left() const noexcept { return run[-1].end; }
	int Right() const noexcept { return run->start; }
};

// The leftmost way down through the white of the rows, with all ink that ends up to a column on its left and all that
// begins from another column on, on its right. In each row the search starts at the cursor, or also before it. Gives
// the run behind the gap of each row; nothing when there is no way.
VObj::CArray<const CRLERun*> FindBoundPathPositions( const CCursors& cursors, int from, int to, bool searchesBackwards )
{
	const int rowsCount = static_cast<int>( cursors.size() );
	VObj::CArray<CGate> gates;
	VObj::CArray<int> rows;
	for( const CRLEBoundBody::CCursor& cursor : cursors ) {
		// Row r owns the gates from rows[r] up to rows[r + 1]; the entry pushed after the loop
		// closes the last row.
		rows.push_back( static_cast<int>( gates.size() ) );
		const CRLERun* run = cursor.run;
		// The cursor may already stand beyond the leftmost gap of the range, which matters when a
		// bound is compared with a range on its left.
		while( searchesBackwards && !run[-1].IsRowEnd() && run[-1].start >= to ) {
			run--;
		}
		while( run->start < to ) {
			run++;
		}
		// With from 20 and to 10, the runs 3-8, 12-15 and 18-25 give two gates, 8-12 and 15-18.
		// The gap behind 25 is out, as that run ends beyond 20.
		for( ; run[-1].end <= from; run++ ) {
			gates.push_back( { run } );
			if( run->IsRowEnd() ) {
				break;
			}
		}
		if( rows.back() == static_cast<int>( gates.size() ) ) {
			return {};
		}
	}
	rows.push_back( static_cast<int>( gates.size() ) );

	// Goes from the bottom up, because a gate is open only when it leads to an open gate in the
	// row below.
	for( int row = rowsCount - 1; row >= 0; row-- ) {
		const bool isLast = row == rowsCount - 1;
		int below = rows[row + 1];
		for( int i = rows[row]; i < rows[row + 1] && !isLast; i++ ) {
			// The left ends grow along the row, so a gate skipped for one gap can't serve a later
			// one, and below never has to step back.
			while( below < rows[row + 2] && gates[below].Right() <= gates[i].Left() ) {
				below++;
			}
			const int next = below < rows[row + 2] ? gates[below].firstOpen : -1;
			// The two gaps must share a white column. A gap 8-12 above a gap 12-15 shares none:
			// the ink touches diagonally there and closes the way.
			gates[i].next = next >= 0 && gates[next].Left() < gates[i].Right() ? next : -1;
		}
		int firstOpen = -1;
		// Runs from right to left, so that a closed gate also knows the next open one after it.
		for( int i = rows[row + 1] - 1; i >= rows[row]; i-- ) {
			firstOpen = isLast || gates[i].next >= 0 ? i : firstOpen;
			gates[i].firstOpen = firstOpen;
		}
	}

	VObj::CArray<const CRLERun*> path;
	for( int gate = rowsCount == 0 ? -1 : gates[0].firstOpen; gate >= 0; gate = gates[gate].next ) {
		path.push_back( gates[gate].run );
	}
	return path;
}

// The first run of the row that doesn't end before the column. Any run of the row tells where to search.
const CRLERun* FindRunAt( const CRLERun* run, int x )
{
	// An end equal to x still counts: it is the column after the last pixel, where a run of the
	// next row touches diagonally.
	while( !run[-1].IsRowEnd() && run[-1].end >= x ) {
		run--;
	}
	while( !run->IsRowEnd() && run->end < x ) {
		run++;
	}
	return run;
}

// Whether runs of two neighbouring rows touch between two columns, at least diagonally.
bool DoRunsTouch( const CRLERun* a, const CRLERun* b, int from, int to )
{
	a = FindRunAt( a, from );
	b = FindRunAt( b, from );
	while( !a->IsRowEnd() && !b->IsRowEnd() && a->start <= to && b->start <= to ) {
		// Equality is contact: 3-8 has its last pixel at 7 and 8-12 its first at 8, which are
		// diagonal neighbours. Without contact the run that starts first also ends first, and can
		// be stepped over.
		if( std::max( a->start, b->start ) <= std::min( a->end, b->end ) ) {
			return true;
		}
		( a->start <= b->start ? a : b )++;
	}
	return false;
}

} // namespace

CRLEBoundBody::CRLEBoundBody( const CRLEImage& image ) :
	image( image )
{
	// The extents stay 0 until a range is set, so the first range may begin at any column.
	cursors.reserve( image->Height() );
	const CRLERun* row = image->Rows();
	for( int y = 0; y < image->Height(); y++ ) {
		cursors.push_back( { row, row->start } );
		row = RLENextRow( row );
	}
}

void CRLEBoundBody::SetStraightBound( int x )
{
	// The cursors are only moved forward below, so a column on the left of the bound can't be
	// reached.
	Verify( rightExtent <= x );
	isCrossing = false;
	rightExtent = image->Width();
	for( CCursor& cursor : cursors ) {
		while( !cursor.run->IsRowEnd() && cursor.run->end <= x ) {
			cursor.run++;
		}
		// A run that begins before x and ends after it is cut at x.
		if( cursor.run->start < x ) {
			isCrossing = true;
			cursor.position = x;
			leftExtent = x;
		} else {
			cursor.position = cursor.run->start;
			if( !isCrossing ) {
				// The extent isn't reset before the loop. It grows from the value that
				// SetRLEBoundRange stored, whose check then finds ink that ends beyond the range.
				leftExtent = std::max( leftExtent, cursor.PreviousEnd() );
			}
		}
		rightExtent = std::min( rightExtent, cursor.position );
	}
	// With a white column between the extents nothing can touch, and with a cut the answer is
	// known. Only equal extents leave diagonal contact to look for.
	if( isCrossing || rightExtent != leftExtent ) {
		return;
	}
	for( size_t i = 1; i < cursors.size() && !isCrossing; i++ ) {
		isCrossing = cursors[i - 1].position == cursors[i].PreviousEnd()
			|| cursors[i].position == cursors[i - 1].PreviousEnd();
	}
}

// Tries the first gaps behind the range, one below the other. The cursors that were moved stay there.
bool CRLEBoundBody::IsBoundValidForRange()
{
	int left = 0;
	int right = image->Width();
	int largestEnd = INT_MIN;
	int smallestPosition = INT_MAX;
	for( CCursor& cursor : cursors ) {
		while( cursor.run->start < rightExtent ) {
			cursor.run++;
		}
		cursor.position = cursor.run->start;
		// The gap must begin within the range and share a column with the gap above. The first row
		// is tested against the whole width of the image.
		if( cursor.PreviousEnd() > leftExtent || right <= cursor.PreviousEnd() || left >= cursor.position ) {
			return false;
		}
		left = cursor.PreviousEnd();
		right = cursor.position;
		largestEnd = std::max( largestEnd, left );
		smallestPosition = std::min( smallestPosition, right );
	}
	// The gaps belong to this range only if some ink ends exactly at its left extent and the
	// nearest on the right begins exactly at its right one.
	return largestEnd == leftExtent && smallestPosition == rightExtent;
}

// Moves the cursors to the leftmost way through the range, which must have one.
void CRLEBoundBody::FindBoundPath( int from, int to )
{
	// There is no need to search backwards: IsBoundValidForRange moved cursors no further than the
	// first run from the range's right column on, where this search begins too.
	const auto path = FindBoundPathPositions( cursors, from, to, false );
	Verify( !path.empty() );
	for( size_t i = 0; i < path.size(); i++ ) {
		cursors[i] = { path[i], path[i]->start };
	}
}

void CRLEBoundBody::UpdateBoundState()
{
	isCrossing = false;
	leftExtent = 0;
	rightExtent = image->Width();
	for( const CCursor& cursor : cursors ) {
		isCrossing = isCrossing || cursor.CutsInk();
		// At a cut the ink on the left reaches up to the bound itself, not just to the end of the
		// run before.
		leftExtent = std::max( leftExtent, cursor.CutsInk() ? cursor.position : cursor.PreviousEnd() );
		rightExtent = std::min( rightExtent, cursor.position );
	}
	for( size_t i = 1; i < cursors.size() && !isCrossing; i++ ) {
		const CCursor& upper = cursors[i - 1];
		const CCursor& lower = cursors[i];
		// Where the bound steps sideways, ink of one row may reach under ink of the other. An
		// upper position of 12 and a lower gap that begins at 12 already count, as in the search
		// for a way.
		isCrossing = ( lower.position > upper.position && lower.PreviousEnd() >= upper.position )
			|| ( lower.position < upper.position && upper.PreviousEnd() >= lower.position );
	}
}

bool CRLEBoundBody::IsInkCrossingAtRow( int row ) const
{
	const CCursor& cursor = cursors.at( row );
	if( cursor.CutsInk() ) {
		return true;
	}
	// A contact between two rows is counted for the upper one, so the last row can cross only by a
	// cut.
	if( row == RowsCount() - 1 ) {
		return false;
	}
	const CCursor& next = cursors[row + 1];
	const int from = std::max( cursor.PreviousEnd(), next.CutsInk() ? next.position : next.PreviousEnd() );
	const int to = std::min( cursor.position, next.position );
	// When from is less than to, both gaps share a white column and the bound passes through it.
	return from >= to && DoRunsTouch( cursor.run, next.run, from, to );
}

CRLEBound::CRLEBound( const CVectorLine& line ) :
	CRLEBound( line, 0 )
{
}

CRLEBound::CRLEBound( const CVectorLine& line, int gap ) :
	line( &line ), body( VObj::MakeObject<CRLEBoundBody>( line.Image() ) ), gapIndex( gap )
{
	SetRLEBoundRange( line.Gaps().at( gap ).left, line.Gaps().at( gap ).right );
}

const CVectorLine& CRLEBound::Line() const
{
	Verify( line != nullptr );
	return *line;
}

CRLEBoundBody& CRLEBound::GetWritableRLEBound()
{
	// Copies of a bound share the body, so it is duplicated before a change. Every change has to
	// go through here, or other bounds would move too.
	if( body->ReferenceCount() > 1 ) {
		body = VObj::MakeObject<CRLEBoundBody>( *body );
	}
	return *body;
}

void CRLEBound::SetRLEBoundRange( int from, int to )
{
	CRLEBoundBody& writable = GetWritableRLEBound();
	Verify( to >= writable.rightExtent );
	writable.leftExtent = from;
	writable.rightExtent = to;
	// A range that isn't turned round has a white column, so a straight bound at its right end
	// must cut nothing and give back the same extents.
	if( from < to ) {
		writable.SetStraightBound( to );
		Verify( writable.leftExtent == from && writable.rightExtent == to );
		Verify( !writable.isCrossing );
		return;
	}
	// The simple gaps are tried first, and the full search runs only when they don't fit together.
	if( !writable.IsBoundValidForRange() ) {
		writable.FindBoundPath( from, to );
	}
	writable.isCrossing = false;
}

void CRLEBound::MoveGraphBoundToCut( int gap )
{
	// Going back is an error; the gap where the bound stands already changes nothing.
	Verify( gap >= gapIndex );
	if( gap > gapIndex ) {
		SetRLEBoundRange( line->Gaps().at( gap ).left, line->Gaps().at( gap ).right );
		gapIndex = gap;
	}
}

bool CRLEBound::IsRLEBoundRangeRightOf( int from, int to ) const
{
	// The extents may be in either order, since the left one is the larger where ink overlaps. If
	// the two spans don't meet, the rows need no look.
	if( std::min( from, to ) > std::max( LeftExtent(), RightExtent() ) ) {
		return true;
	}
	if( std::max( from, to ) < std::min( LeftExtent(), RightExtent() ) ) {
		return false;
	}
	const CCursors& cursors = body->Cursors();
	// The range must exist in the image, so a way through all rows is expected.
	const auto path = FindBoundPathPositions( cursors, from, to, true );
	Verify( path.size() == cursors.size() );
	bool isRight = false;
	for( size_t i = 0; i < path.size(); i++ ) {
		// A single row in which the bound stands further right is enough for a no. Equal rows
		// decide nothing, and the same way in all rows gives false.
		if( cursors[i].position > path[i]->start ) {
			return false;
		}
		isRight = isRight || cursors[i].position < path[i]->start;
	}
	return isRight;
}

bool CRLEBound::MoveTo( CRLEBoundBody::CCursors cursors )
{
	Verify( !cursors.empty() && cursors.size() == body->Cursors().size() );
	// The work is done on a copy. It shares the body at first, so the first write gives it its
	// own, and this bound stays as it was until the end.
	CRLEBound moved = *this;
	CRLEBoundBody& writable = moved.GetWritableRLEBound();
	writable.cursors = std::move( cursors );
	writable.UpdateBoundState();
	const TBoundOrder order = CompareRLEBounds( *this, moved );
	if( order == BoundsAreEqual ) {
		return false;
	}
	// Ways that cross the present one or lie on its left are errors.
	Verify( order == BoundIsLeft );
	const auto& gaps = line->Gaps();
	const int lastGap = static_cast<int>( gaps.size() ) - 1;
	// Stops at the last gap whose range isn't on the right of the new place, so a later
	// MoveGraphBoundToCut goes on from there.
	while( moved.gapIndex < lastGap
		&& !moved.IsRLEBoundRangeRightOf( gaps[moved.gapIndex + 1].left, gaps[moved.gapIndex + 1].right ) )
	{
		moved.gapIndex++;
	}
	*this = std::move( moved );
	return true;
}

CRect CRLEBound::GetCrossingRect() const
{
	constexpr int none = INT16_MIN;
	const CCursors& cursors = body->Cursors();
	const int rowsCount = body->RowsCount();
	int top = 0;
	while( top < rowsCount && !body->IsInkCrossingAtRow( top ) ) {
		top++;
	}
	if( top == rowsCount ) {
		return { none, none, none, none };
	}
	int bottom = rowsCount;
	// Needs no lower limit, because the row at top is known to cross.
	while( !body->IsInkCrossingAtRow( bottom - 1 ) ) {
		bottom--;
	}

	int left = cursors[top].position;
	if( !cursors[top].CutsInk() ) {
		Verify( top < rowsCount - 1 );
		const int end = cursors[top].PreviousEnd();
		const int next = cursors[top + 1].position;
		// Fits the next row's position into the gap of this row: for a gap 8-12, a position of 15
		// gives 12, 5 gives 8 and 10 stays.
		left = next >= end ? std::min( next, cursors[top].position ) : end;
	}
	int right = cursors[bottom - 1].position;
	if( bottom < rowsCount ) {
		// This row is the first after the last crossing one, so it can't be cut itself.
		Verify( !cursors[bottom].CutsInk() );
		const int end = cursors[bottom].PreviousEnd();
		right = right >= end ? std::min( right, cursors[bottom].position ) : end;
	}
	return { left, top, right, bottom };
}

TBoundOrder CompareRLEBounds( const CRLEBound& a, const CRLEBound& b )
{
	if( &a.Body() == &b.Body() ) {
		return BoundsAreEqual;
	}
	// Bounds with separate extents are ordered without looking at the rows.
	if( std::max( a.LeftExtent(), a.RightExtent() ) < std::min( b.LeftExtent(), b.RightExtent() ) ) {
		return BoundIsLeft;
	}
	if( std::min( a.LeftExtent(), a.RightExtent() ) > std::max( b.LeftExtent(), b.RightExtent() ) ) {
		return BoundIsRight;
	}
	bool isLeft = false;
	bool isRight = false;
	for( int i = 0; i < a.Body().RowsCount(); i++ ) {
		const int position = a.Body().Cursors()[i].position;
		const int other = b.Body().Cursors().at( i ).position;
		isLeft = isLeft || position < other;
		isRight = isRight || position > other;
	}
	// One row in each direction makes the bounds cross; equal rows have no say.
	return isLeft && isRight ? BoundsCross : isLeft ? BoundIsLeft : isRight ? BoundIsRight : BoundsAreEqual;
}

void FindDifferingRows( const CRLEBound& a, const CRLEBound& b, int& first, int& last )
{
	const auto isSame = [&]( int row ) {
		// Positions are clipped to the image width, so a row end counts as the right edge of the
		// image.
		return a.Body().GetBoundPositionAtRow( row ) == b.Body().GetBoundPositionAtRow( row );
	};
	first = 0;
	last = a.Body().RowsCount();
	while( first < last && isSame( first ) ) {
		first++;
	}
	// Only the ends are trimmed. If rows 2 and 5 differ, the range is 2 to 6 and keeps the equal
	// rows between them.
	while( first < last && isSame( last - 1 ) ) {
		last--;
	}
}

CRLEImage ExtractImageBetweenBounds( const CRLEBound& left, const CRLEBound& right, bool trimRows, int wordLimit,
	CPoint& origin )
{
	int first = 0;
	int last = left.Body().RowsCount();
	if( trimRows ) {
		FindDifferingRows( left, right, first, last );
	}
	// Set before anything can fail, because GetImageBetweenBounds places its single pixel here
	// when there is no image.
	origin = { left.RightExtent(), first };
	if( first == last ) {
		return nullptr;
	}
	const CCursors& leftCursors = left.Body().Cursors();
	const CCursors& rightCursors = right.Body().Cursors();
	// One word for the row end of each row, to which the runs are added.
	int64_t wordsCount = last - first;
	for( int row = first; row < last; row++ ) {
		Verify( leftCursors[row].position <= rightCursors[row].position );
		if( leftCursors[row].position < rightCursors[row].position ) {
			// A run that the right bound cuts is still partly inside: from run 2 to a cut run 5
			// there are 3 + 1 runs.
			wordsCount += rightCursors[row].run - leftCursors[row].run + ( rightCursors[row].CutsInk() ? 1 : 0 );
		}
	}
	// Tested before the allocation, so a piece that is too large costs no memory.
	if( wordLimit >= 1 && wordsCount > wordLimit ) {
		return nullptr;
	}

	VObj::CPtr<CRLEImageData> image = CRLEImageData::Allocate( wordsCount );
	CRLERun* output = image->Rows();
	const bool isClean = !left.IsCrossing() && !right.IsCrossing();
	int end = right.LeftExtent();
	for( int row = first; row < last; row++ ) {
		const CRLEBoundBody::CCursor& from = leftCursors[row];
		const CRLEBoundBody::CCursor& to = rightCursors[row];
		if( from.position == to.position ) {
			*output++ = RLERowEnd;
		} else if( isClean ) {
			// No run is cut, so whole runs are copied and only shifted to the origin.
			for( const CRLERun* run = from.run; run < to.run; run++ ) {
				*output++ = { static_cast<int16_t>( run->start - origin.x ),
					static_cast<int16_t>( run->end - origin.x ) };
			}
			*output++ = RLERowEnd;
		} else {
			// The column of the bound itself belongs to both sides.
			const int lastColumn = right.IsCrossing() && to.CutsInk() ? to.position + 1 : to.position;
			output = RLECropRows( from.run, from.position, lastColumn, output, -origin.x, 1 );
			// The left extent has a cut at its own column, say 40, but the piece includes that
			// column and so ends at 41.
			end = to.CutsInk() ? std::max( end, lastColumn ) : end;
		}
	}
	const int width = end - origin.x;
	// The rows may differ in position and still hold no ink between the bounds.
	if( width < 1 ) {
		return nullptr;
	}
	image->SetSize( width, last - first );
	return image;
}

namespace {

// A narrow mark that joins an upper and a lower rule of the form around the line, or what is left of one.
bool IsPieceBetweenSeparators( const CVectorLine& line, const CImageWithMetrics& image )
{
	const CLineDescription& description = line.Description();
	// The start values are in 64 bits, so that their difference can't overflow when no rule is
	// found; it is then far below 0 and the test fails.
	int64_t upper = INT_MAX;
	int64_t lower = INT_MIN;
	for( const CRect& rect : description.Rects ) {
		if( rect.Width() > 2 * rect.Height() ) {
			upper = std::min<int64_t>( upper, rect.bottom );
			lower = std::max<int64_t>( lower, rect.top );
		}
	}
	const int height = description.Height;
	// For a height of 30 the rules must be at least 20 rows apart. A single rule gives a negative
	// distance.
	if( lower - upper < 2 * height / 3 ) {
		return false;
	}
	const CRect& rect = image.Rect();
	// One row of white to either rule is allowed.
	if( rect.Width() <= height / 3 && rect.top <= upper + 1 && rect.bottom >= lower - 1 ) {
		return true;
	}
	// In a framed line the piece needs no contact with the rules if its shape is extreme: for a
	// height of 30, at most 3 wide and at least 52 high.
	return ( line.Flags() & ( CVectorLine::LooseFrame | CVectorLine::TightFrame ) ) != 0
		&& rect.Width() <= height / 10 && rect.Height() >= 7 * height / 4;
}

bool IsNoisePiece( const CRLEBound& left, const CImageWithMetrics& image, const CRowPixelCounts& rows, int baseRow,
	const CRLEBound& right )
{
	const CVectorLine& line = left.Line();
	const CLineDescription& description = line.Description();
	const int lineHeight = description.Height;
	const int height = image.Image()->Height();
	const int width = image.Image()->Width();
	const bool isCut = left.IsCrossing() || right.IsCrossing();
	if( height <= 1 || width <= 1 ) {
		if( line.StrokeWidth() >= 4 ) {			// a thinner pen may have written it
			return true;
		}
		const int lastGap = static_cast<int>( line.Gaps().size() ) - 1;
		// A column one pixel wide at either end of the line is noise if the white towards its
		// neighbour is at least a third of the height. A cut piece is left out, as its ink goes on
		// beyond the bound.
		if( width == 1 && !isCut && ( ( left.GapIndex() == 0 && right.Width() >= lineHeight / 3 )
			|| ( right.GapIndex() == lastGap && left.Width() >= lineHeight / 3 ) ) )
		{
			return true;
		}
	}
	if( IsPieceBetweenSeparators( line, image ) ) {
		return true;
	}
	// The tests below judge a whole mark by its place and weight, which a part cut from larger ink
	// can't answer for.
	if( isCut ) {
		return false;
	}
	const int top = image.Rect().top;
	if( rows.total > 0 && rows.total <= line.MaxRowWeightDivisor() ) {
		constexpr int minProfile = 1001;
		if( line.GetProfileCorrelation( top, { rows.counts, size_t( height ) }, baseRow ) < minProfile ) {
			return true;
		}
	}
	// Rows below the base line; negative when the piece ends above it.
	const int descent = height - image.BaseLine();
	if( top <= description.UpperLimit ) {
		// For a height of 30 the piece must end at least 24 rows above the base line.
		return descent <= -( 4 * lineHeight / 5 );
	}
	// For a height of 30, noise at the bottom reaches the lower limit, goes at least 15 rows below
	// the base line and begins at most 6 above it.
	if( top + height < description.LowerLimit || descent < lineHeight / 2 || image.BaseLine() > lineHeight / 5 ) {
		return false;
	}
	return width < 3 * lineHeight;
}

} // namespace

CImageWithMetrics GetImageBetweenBounds( const CRLEBound& left, const CRLEBound& right, int baseRow, bool checkNoise,
	int wordLimit, CNoisePlace noise )
{
	CRowPixelCounts rows;
	return GetImageBetweenBounds( left, right, baseRow, checkNoise, wordLimit, noise, rows );
}

CImageWithMetrics GetImageBetweenBounds( const CRLEBound& left, const CRLEBound& right, int baseRow, bool checkNoise,
	int wordLimit, CNoisePlace noise, CRowPixelCounts& rows )
{
	CPoint origin;
	CRLEImage piece = ExtractImageBetweenBounds( left, right, true, wordLimit, origin );
	// A piece over the word limit gives no image either, so it is treated the same as an empty
	// one.
	if( !piece ) {
		if( checkNoise ) {
			return {};
		}
		// Two words are enough: a run of one pixel and the row end.
		const VObj::CPtr<CRLEImageData> pixel = CRLEImageData::Allocate( 2 );
		pixel->Rows()[0] = { 0, 1 };
		pixel->Rows()[1] = RLERowEnd;
		pixel->SetSize( 1, 1 );
		piece = pixel;
	}
	// Taken before the piece is moved into the image, after which its size can't be read here.
	const CRect rect( origin.x, origin.y, origin.x + piece->Width(), origin.y + piece->Height() );
	CImageWithMetrics image( std::move( piece ), baseRow - origin.y, left.Line().Description().Height, rect );
	// The noise rows count from the top of the line and are shifted to the top of the piece. This
	// also fills the row counts that IsNoisePiece reads.
	image.CalculateMetrics( { noise.above - origin.y, noise.below - origin.y }, rows );
	// The image is tested first, because IsNoisePiece reads its size.
	if( !image.Image() || ( checkNoise && IsNoisePiece( left, image, rows, baseRow, right ) ) ) {
		return {};
	}
	return image;
}
