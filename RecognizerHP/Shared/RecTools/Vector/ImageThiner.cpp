#include <Vector/ImageThiner.h>
#include <VellObjects/Array.h>
#include <algorithm>
#include <cstring>
#include <memory>

using VObj::Verify;

namespace {

// A row end counts as a run beyond the right border for a walk to the right, and as one beyond the left border for a walk to
// the left: no walk needs a test of its own.
constexpr int EndOf( const CRLERun& run )
{
	return static_cast<uint16_t>( run.end );
}

constexpr CRLERun emptyRowWords[] = { RLERowEnd, RLERowEnd };
// What lies above the first row and below the last one.
constexpr const CRLERun* emptyRow = emptyRowWords + 1;

const CRLERun* AfterRow( const CRLERun* row )
{
	while( !row->IsRowEnd() ) {
		row++;
	}
	return row + 1;
}

const CRLERun* RowsEnd( const CRLEImageData& image )
{
	const CRLERun* row = image.Rows();
	for( int y = 0; y < image.Height(); y++ ) {
		row = AfterRow( row );
	}
	return row;
}

// Calls the action for each row with its neighbours.
template<class TAction>
void ForEachRow( const CRLERun* rows, int height, TAction action )
{
	const CRLERun* above = emptyRow;
	const CRLERun* row = rows;
	for( int y = 0; y < height; y++ ) {
		const CRLERun* const below = AfterRow( row );
		action( above, row, y + 1 < height ? below : emptyRow );
		above = row;
		row = below;
	}
}

// Rows on their way from one step of the thinning to the next.
class CRowBuffer {
public:
	explicit CRowBuffer( size_t capacity ) : words( new CRLERun[capacity] ), capacity( capacity ) { Clear(); }

	// Room for so many words more; what was written stays.
	CRLERun* Room( size_t count )
	{
		if( used + count > capacity ) {
			const size_t newCapacity = std::max( used + count, capacity + capacity / 2 );
			std::unique_ptr<CRLERun[]> newWords( new CRLERun[newCapacity] );
			std::memcpy( newWords.get(), words.get(), used * sizeof( CRLERun ) );
			words = std::move( newWords );
			capacity = newCapacity;
		}
		return words.get() + used;
	}
	void SetEnd( const CRLERun* end ) { used = end - words.get(); }
	void Clear()
	{
		words[0] = RLERowEnd;			// stands before the first row
		used = 1;
	}

	const CRLERun* Rows() const { return words.get() + 1; }
	size_t Count() const { return used - 1; }

private:
	std::unique_ptr<CRLERun[]> words;
	size_t capacity;
	size_t used;
};

// ---- Hairs: thin chains of runs, one in each row, from a free end to a run that is much wider and overhangs them

bool Touch( CRLERun a, CRLERun b )
{
	return std::max( a.start, b.start ) <= std::min( a.end, b.end );
}

class CHairFinder {
public:
	CHairFinder( const CRLEImageData& image, int hairWidth, int hairDepth ) :
		height( image.Height() ), width( hairWidth ), depth( hairDepth )
	{
		rows.reserve( height + 1 );
		const CRLERun* row = image.Rows();
		for( int y = 0; y < height; y++ ) {
			rows.push_back( row );
			row = AfterRow( row );
		}
		rows.push_back( row );
	}

	// The runs of all hairs, in the order of the image.
	const VObj::CFastArray<const CRLERun*, 10>& Find()
	{
		for( int y = 0; y < height; y++ ) {
			FindInRow( y );
		}
		std::sort( hairs.begin(), hairs.end() );
		return hairs;
	}

private:
	const int height;
	const int width;
	const int depth;
	VObj::CArray<const CRLERun*> rows;				// where each row begins, and the end of the last one
	VObj::CFastArray<const CRLERun*, 10> hairs;
	VObj::CFastArray<const CRLERun*, 10> chain;

	const CRLERun* RowAt( int y ) const { return y < 0 || y >= height ? emptyRow : rows[y]; }

	void FindInRow( int y )
	{
		const CRLERun* above = RowAt( y - 1 );
		const CRLERun* below = RowAt( y + 1 );
		const int downDepth = std::min( height - 2 - y, depth );
		const int upDepth = std::min( y - 1, depth );
		for( const CRLERun* run = rows[y]; !run->IsRowEnd(); run++ ) {
			if( run->Length() > width ) {
				continue;
			}
			while( EndOf( *above ) < run->start ) {
				above++;
			}
			while( EndOf( *below ) < run->start ) {
				below++;
			}
			const bool isFreeAbove = above->start > run->end;
			const bool isFreeBelow = below->start > run->end;
			const bool isForkAbove = !isFreeAbove && above[1].start <= run->end;
			const bool isForkBelow = !isFreeBelow && below[1].start <= run->end;
			if( isFreeAbove && !isForkBelow && downDepth >= 0 ) {
				Follow( run, y, 1, downDepth );
			}
			if( isFreeBelow && !isForkAbove && upDepth >= 0 ) {
				Follow( run, y, -1, upDepth );
			}
		}
	}

	// The first run of a row that ends at or after the start, or the last one that starts at or before the end.
	const CRLERun* NextInChain( int y, CRLERun run, int step ) const
	{
		if( step > 0 ) {
			return std::partition_point( rows[y], rows[y + 1] - 1, [run]( CRLERun other ) { return other.end < run.start; } );
		}
		return std::partition_point( rows[y], rows[y + 1] - 1, [run]( CRLERun other ) { return other.start <= run.end; } ) - 1;
	}

	void Follow( const CRLERun* run, int y, int step, int maxCount )
	{
		chain.clear();
		chain.push_back( run );
		for( int count = 0; count <= maxCount; ) {
			y += step;
			const CRLERun* const next = NextInChain( y, *run, step );
			if( next->IsRowEnd() ) {
				return;
			}
			if( next->Length() > 2 * width ) {
				if( next->start < run->start && next->end > run->end ) {
					for( const CRLERun* const hair : chain ) {
						hairs.push_back( hair );
					}
				}
				return;
			}
			// Row ends touch nothing.
			if( !Touch( *next, *run ) || Touch( run[1], *next ) || Touch( next[1], *run ) || Touch( run[-1], *next )
				|| Touch( next[-1], *run ) )
			{
				return;
			}
			chain.push_back( next );
			count++;
			run = next;
		}
	}
};

CRLEImage RemoveHairs( const CRLEImage& image, int hairWidth, int hairDepth )
{
	CHairFinder finder( *image, hairWidth, hairDepth );
	const auto& hairs = finder.Find();
	if( hairs.empty() ) {
		return image;
	}
	const VObj::CPtr<CRLEImageData> result = CRLEImageData::Allocate( image->Capacity() );
	result->SetSize( image->Width(), image->Height() );
	CRLERun* output = result->Rows();
	const CRLERun* from = image->Rows();
	for( const CRLERun* const hair : hairs ) {
		if( hair >= from ) {			// a run may stand in the list twice
			output = std::copy( from, hair, output );
			from = hair + 1;
		}
	}
	std::copy( from, RowsEnd( *image ), output );
	return CRLEImage( result );
}

// ---- Notches

// The white between two runs, from -1 before the first one to 32767 behind the last one.
struct CGap {
	int Start, End;

	int Width() const { return End - Start; }
};

// The first gap that ends after the column. The run moves on to the one behind the gap.
CGap GapAfter( const CRLERun*& run, int column )
{
	while( run->start <= column ) {
		run++;
	}
	return { run[-1].end, run->start };
}

// One neighbour row is white at the column, in a gap that is wide and reaches to both sides; the other one is black.
bool IsNotch( CGap white, CGap black, int column )
{
	return white.Start <= column && black.Start > column && white.Width() >= 4 && white.Start != column
		&& white.End != column + 1;
}

CRLEImage FillNotches( const CRLEImage& image )
{
	const VObj::CPtr<CRLEImageData> result = CRLEImageData::Allocate( image->Capacity() );
	result->SetSize( image->Width(), image->Height() );
	CRLERun* output = result->Rows();
	ForEachRow( image->Rows(), image->Height(), [&]( const CRLERun* above, const CRLERun* row, const CRLERun* below ) {
		for( ; !row->IsRowEnd(); row++ ) {
			*output = *row;
			while( row[1].start == row->end + 1 ) {
				const int column = row->end;
				const CGap gapAbove = GapAfter( above, column );
				const CGap gapBelow = GapAfter( below, column );
				if( !IsNotch( gapAbove, gapBelow, column ) && !IsNotch( gapBelow, gapAbove, column ) ) {
					break;
				}
				row++;
				output->end = row->end;
			}
			output++;
		}
		*output++ = RLERowEnd;
	} );
	return CRLEImage( result );
}

// ---- Thinning: each step takes pixels from one side of all strokes. It decides by the image as it was before the step.

// Takes the first pixel of each run unless that cuts a contact or shortens the end of a stroke. True if any was taken.
bool PeelRunStarts( const CRowBuffer& from, CRowBuffer& to, int height )
{
	bool isChanged = false;
	CRLERun* output = to.Room( from.Count() );
	ForEachRow( from.Rows(), height, [&]( const CRLERun* above, const CRLERun* row, const CRLERun* below ) {
		for( ; !row->IsRowEnd(); row++ ) {
			const int start = row->start;
			while( EndOf( *above ) < start ) {
				above++;
			}
			while( EndOf( *below ) < start ) {
				below++;
			}
			const bool hasNeighbour = above->start < start + 2 || below->start < start + 2;
			const bool isTaken = hasNeighbour && row->Length() > 1 && EndOf( *above ) != start && EndOf( *below ) != start;
			*output = *row;
			output->start += isTaken;
			output++;
			isChanged |= isTaken;
		}
		*output++ = RLERowEnd;
	} );
	to.SetEnd( output );
	return isChanged;
}

// The same at the runs' ends.
bool PeelRunEnds( const CRowBuffer& from, CRowBuffer& to, int height )
{
	bool isChanged = false;
	CRLERun* output = to.Room( from.Count() );
	ForEachRow( from.Rows(), height, [&]( const CRLERun* above, const CRLERun* row, const CRLERun* below ) {
		for( ; !row->IsRowEnd(); row++ ) {
			const int end = row->end;
			// The last runs that start at or before the end.
			while( above->start <= end ) {
				above++;
			}
			while( below->start <= end ) {
				below++;
			}
			const CRLERun lastAbove = above[-1];
			const CRLERun lastBelow = below[-1];
			const bool hasNeighbour = lastAbove.end > end - 2 || lastBelow.end > end - 2;
			const bool isTaken = hasNeighbour && row->Length() > 1 && lastAbove.start != end && lastBelow.start != end;
			*output = *row;
			output->end -= isTaken;
			output++;
			isChanged |= isTaken;
		}
		*output++ = RLERowEnd;
	} );
	to.SetEnd( output );
	return isChanged;
}

// Takes the pixels of a row that are white on the facing side and black on the other one. Both rows are walked along with the
// run: facing stands on the run behind the last one that starts at or before the position, backing on the first one that ends
// after it.
class CRowPeeler {
public:
	CRowPeeler( const CRLERun* facing, const CRLERun* backing, CRLERun* output ) :
		facing( facing ), backing( backing ), output( output ) {}

	CRLERun* Output() const { return output; }
	bool IsChanged() const { return isChanged; }

	void Peel( const CRLERun run )
	{
		int start = run.start;				// of what is left of the run
		int x = start;
		const CRLERun contact = LastFacing( start );
		if( contact.end == start ) {
			x = start + 1;					// it touches the run's corner only
		} else if( contact.end > start ) {
			x = contact.end;
		}
		while( start < run.end ) {
			if( !FindRemovable( x, run.end ) ) {
				break;
			}
			const int nextFacing = facing->start;
			const int limit = nextFacing == run.end ? run.end - 1 : std::min<int>( nextFacing, run.end );
			const int end = std::min<int>( backing->end, limit );
			const bool isStrokeEnd = run.Length() == 1 && backing->Length() == 1;
			if( x >= end || isStrokeEnd ) {
				break;
			}
			isChanged = true;
			Write( start, x );
			start = end;
			if( end + 1 >= run.end ) {
				break;
			}
			const CRLERun next = LastFacing( end + 1 );
			if( next.end > end + 1 && next.end > run.end ) {
				break;
			}
			x = std::max<int>( end + 1, next.end );
		}
		Write( start, run.end );
	}

private:
	const CRLERun* facing;
	const CRLERun* backing;
	CRLERun* output;
	bool isChanged = false;

	void Write( int start, int end )
	{
		if( start < end ) {
			*output++ = { static_cast<int16_t>( start ), static_cast<int16_t>( end ) };
		}
	}
	CRLERun LastFacing( int x )
	{
		while( facing->start <= x ) {
			facing++;
		}
		return facing[-1];
	}
	// Moves on to the next place that has black behind it and white before it. False when the run has no such place.
	bool FindRemovable( int& x, int runEnd )
	{
		while( x <= runEnd ) {
			while( EndOf( *backing ) <= x ) {
				backing++;
			}
			x = std::max<int>( x, backing->start );
			if( x > runEnd ) {
				return false;
			}
			const CRLERun cover = LastFacing( x );
			if( cover.end <= x ) {
				return true;
			}
			x = cover.end;
		}
		return false;
	}
};

// Takes pixels from the strokes' upper edges, or from the lower ones.
bool PeelRows( const CRowBuffer& from, CRowBuffer& to, int width, int height, bool fromAbove )
{
	const size_t maxRowLength = ( width + 3 ) / 2;
	bool isChanged = false;
	ForEachRow( from.Rows(), height, [&]( const CRLERun* above, const CRLERun* row, const CRLERun* below ) {
		CRowPeeler peeler( fromAbove ? above : below, fromAbove ? below : above, to.Room( maxRowLength ) );
		for( ; !row->IsRowEnd(); row++ ) {
			peeler.Peel( *row );
		}
		CRLERun* const end = peeler.Output();
		*end = RLERowEnd;
		to.SetEnd( end + 1 );
		isChanged |= peeler.IsChanged();
	} );
	return isChanged;
}

bool IsTooSmall( const CRLEImage& image )
{
	return image->Width() < 2 || image->Height() < 2;
}

} // namespace

void CImageThiner::PrepareImage( CRLEImage& image, int hairWidth ) const
{
	if( IsTooSmall( image ) ) {
		return;
	}
	const auto clean = [&]( const CRLEImage& from ) {
		const CRLEImage result = RemoveHairs( from, hairWidth, hairDepth );
		return size <= 25 ? result : FillNotches( result );
	};
	image = clean( clean( image ).Transpose() ).Transpose();
}

void CImageThiner::Thin( CRLEImage& image )
{
	if( IsTooSmall( image ) ) {
		return;
	}
	const int width = image->Width();
	const int height = image->Height();
	const size_t count = RowsEnd( *image ) - image->Rows();
	CRowBuffer from( count + 64 );
	CRowBuffer to( count + 64 );
	from.SetEnd( std::copy_n( image->Rows(), count, from.Room( count ) ) );

	int unchangedSteps = 0;
	for( int step = 0; unchangedSteps < 4; step++ ) {
		to.Clear();
		bool isChanged = false;
		switch( step % 4 ) {
			case 0:
				isChanged = PeelRunStarts( from, to, height );
				break;
			case 1:
				isChanged = PeelRows( from, to, width, height, true );
				break;
			case 2:
				isChanged = PeelRunEnds( from, to, height );
				break;
			case 3:
				isChanged = PeelRows( from, to, width, height, false );
				break;
		}
		std::swap( from, to );
		unchangedSteps = isChanged ? 0 : unchangedSteps + 1;
	}

	const VObj::CPtr<CRLEImageData> result = CRLEImageData::Allocate( from.Count() );
	result->SetSize( width, height );
	std::copy_n( from.Rows(), from.Count(), result->Rows() );
	image = CRLEImage( result );
}
