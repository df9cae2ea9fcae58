#include <ImageStructs/RLEImage.h>
#include <VectorGeometry/SplitRangeEvenly.h>
#include <VellObjects/Array.h>
#include <VellObjects/Memory.h>
#include <algorithm>
#include <climits>
#include <cstring>

using VObj::CRect;
using VObj::Verify;

namespace {

// Builds for finding faults check every image that an operation reads or makes.
#if defined( __SANITIZE_ADDRESS__ ) || !defined( __OPTIMIZE__ )
constexpr bool checksImages = true;
#else
constexpr bool checksImages = false;
#endif

void CheckImage( const CRLEImageData& image, const char* unit = __builtin_FILE(), int line = __builtin_LINE() )
{
	// An image without rows has nothing that could be wrong.
	if( checksImages && image.Height() > 0 ) {
		Verify( image.IsValid(), unit, line );
	}
}

// The bounds of characters and words fit in place, those of page lines don't.
using CColumnTable = VObj::CFastArray<int, 512>;

constexpr CRLERun MakeRun( int start, int end ) noexcept
{
	return { static_cast<int16_t>( start ), static_cast<int16_t>( end ) };
}

bool IsInside( const CRect& rect, const CRLEImageData& image ) noexcept
{
	return 0 <= rect.left && rect.left <= rect.right && rect.right <= image.Width()
		&& 0 <= rect.top && rect.top <= rect.bottom && rect.bottom <= image.Height();
}

struct CStretch {
	int start;
	int end;
};

// Adds a run behind those that the output row has from its first on; it comes in ascending order, but may be empty or
// meet the run before.
CRLERun* AppendMerging( const CRLERun* first, CRLERun* output, int start, int end ) noexcept
{
	if( start >= end ) {
		return output;
	}
	if( output != first && start <= output[-1].end ) {
		output[-1].end = static_cast<int16_t>( end );
		return output;
	}
	*output = MakeRun( start, end );
	return output + 1;
}

// Rewrites each run in place: map( run ) gives the new one. Runs that become empty vanish, those that meet are joined.
template<class TMap>
void MapRuns( CRLEImageData& image, TMap map )
{
	const CRLERun* run = image.Rows();
	CRLERun* output = image.Rows();
	for( int y = 0; y < image.Height(); y++, run++ ) {
		const CRLERun* const first = output;
		for( ; !run->IsRowEnd(); run++ ) {
			const auto [start, end] = map( *run );
			output = AppendMerging( first, output, start, end );
		}
		*output++ = RLERowEnd;
	}
}

// Calls change( from, to ) for each stretch of columns in which two rows differ, from left to right.
template<class TChange>
void ForEachDifference( const CRLERun* a, const CRLERun* b, TChange change )
{
	// The colour of a row changes at each of its values; the row end's first value is greater than them all.
	const int16_t* x = &a->start;
	const int16_t* y = &b->start;
	while( true ) {
		while( *x == *y ) {
			if( *x == RLERowEnd.start ) {
				return;
			}
			x++;
			y++;
		}
		const int from = *x < *y ? *x++ : *y++;
		const int to = *x < *y ? *x++ : *y++;
		change( from, to );
	}
}

// The same for each pair of rows that follow each other, with a white row before the first and behind the last one:
// change( y, from, to ) tells that the colour changes from row y - 1 to row y.
template<class TChange>
void ForEachVerticalChange( const CRLERun* rows, int rowCount, TChange change )
{
	const CRLERun* previous = RLEEmptyRow;
	for( int y = 0; y <= rowCount; y++ ) {
		const CRLERun* const row = y < rowCount ? rows : RLEEmptyRow;
		ForEachDifference( previous, row, [&]( int from, int to ) { change( y, from, to ); } );
		previous = row;
		if( y < rowCount ) {
			rows = RLENextRow( rows );
		}
	}
}

// Writes the part of a row that lies in the columns from x0 up to x1, which is not empty, and steps to the next row.
template<class TWrite>
void CropRow( const CRLERun*& run, int x0, int x1, TWrite write )
{
	while( !run->IsRowEnd() && run->end <= x0 ) {
		run++;
	}
	for( ; run->start < x1 && !run->IsRowEnd(); run++ ) {
		write( std::max<int>( run->start, x0 ), std::min<int>( run->end, x1 ) );
	}
	run = RLENextRow( run );
}

// A row's shift to the left under a slope: the slope times the row, halves toward 0.
int64_t RowShift( VObj::rational slope, int y ) noexcept
{
	const int64_t distance = int64_t( slope.Numerator() ) * y;
	const int64_t denominator = slope.Denominator();
	const int64_t rounded = ( std::abs( distance ) + ( denominator - 1 ) / 2 ) / denominator;
	return distance < 0 ? -rounded : rounded;
}

CRLEImage IntersectImages( const CRLEImageData* a, const CRLEImageData* b )
{
	const int width = std::max( a == nullptr ? 0 : a->Width(), b == nullptr ? 0 : b->Width() );
	const int height = std::max( a == nullptr ? 0 : a->Height(), b == nullptr ? 0 : b->Height() );
	uint64_t capacity = 0;
	for( const CRLEImageData* image : { a, b } ) {
		if( image != nullptr ) {
			CheckImage( *image );
			capacity += RLENextRow( image->Rows(), image->Height() ) - image->Rows();
		}
	}
	Verify( capacity >= 1 );
	const VObj::CPtr<CRLEImageData> result = CRLEImageData::Allocate( capacity );
	result->SetSize( width, height );

	const CRLERun* rowA = a == nullptr ? RLEEmptyRow : a->Rows();
	const CRLERun* rowB = b == nullptr ? RLEEmptyRow : b->Rows();
	CRLERun* output = result->Rows();
	for( int y = 0; y < height; y++ ) {
		const bool hasA = a != nullptr && y < a->Height();
		const bool hasB = b != nullptr && y < b->Height();
		output = RLERowsIntersection( hasA ? rowA : RLEEmptyRow, hasB ? rowB : RLEEmptyRow, output );
		rowA = hasA ? RLENextRow( rowA ) : rowA;
		rowB = hasB ? RLENextRow( rowB ) : rowB;
	}
	CheckImage( *result );
	return result;
}

} // namespace

uint32_t RLEWorstCapacity( int width, int height )
{
	Verify( IsRLESize( width, height ) );
	return static_cast<uint32_t>( ( width + 3 ) / 2 ) * height;
}

const CRLERun* RLENextRow( const CRLERun* row, int distance ) noexcept
{
	for( ; distance > 0; distance-- ) {
		while( !row->IsRowEnd() ) {
			row++;
		}
		row++;
	}
	return row;
}

CRLEImageData::CRLEImageData( uint32_t capacity ) noexcept : capacity( capacity )
{
	words[0] = RLERowEnd;
	Rows()[capacity] = guard;
}

void* CRLEImageData::operator new( size_t size, uint32_t capacity )
{
	constexpr size_t wordsAround = 2;		// the row end before the first row and the guard
	return VObj::CountedAllocate( size + ( capacity + wordsAround ) * sizeof( CRLERun ) );
}

void CRLEImageData::operator delete( void* place ) noexcept
{
	VObj::CountedFree( place );
}

void CRLEImageData::operator delete( void* place, uint32_t ) noexcept
{
	VObj::CountedFree( place );
}

VObj::CPtr<CRLEImageData> CRLEImageData::Allocate( uint64_t capacity )
{
	Verify( capacity <= UINT32_MAX );
	const uint32_t words = static_cast<uint32_t>( capacity );
	return new( words ) CRLEImageData( words );
}

bool CRLEImageData::IsValid() const noexcept
{
	const CRLERun* run = Rows();
	const CRLERun* const end = run + capacity;
	if( words[0] != RLERowEnd || *end != guard || !IsRLESize( width, height )
		|| capacity < static_cast<uint32_t>( height ) || ReferenceCount() < 1 )
	{
		return false;
	}
	for( int y = 0; y < height; y++, run++ ) {
		int lastEnd = -1;
		for( ; run != end && !run->IsRowEnd(); run++ ) {
			if( run->start <= lastEnd || run->end <= run->start ) {
				return false;
			}
			lastEnd = run->end;
		}
		if( run == end || *run != RLERowEnd || lastEnd > width ) {
			return false;
		}
	}
	return true;
}

CRLEImageData* CRLEImage::CopyOnWrite()
{
	if( body->ReferenceCount() > 1 ) {
		VObj::CPtr<CRLEImageData> copy = CRLEImageData::Allocate( body->Capacity() );
		copy->SetSize( body->Width(), body->Height() );
		std::memcpy( copy->Rows(), body->Rows(), size_t( body->Capacity() ) * sizeof( CRLERun ) );
		body = std::move( copy );
	}
	return body.Ptr();
}

CRLEImage CRLEImage::Transpose() const
{
	const CRLEImageData& source = *body;
	CheckImage( source );
	const int width = source.Width();
	const int height = source.Height();

	CColumnTable places( width );
	RLECountColumnRuns( source.Rows(), places.data(), width, height );
	uint64_t wordsUsed = 0;
	for( int& place : places ) {
		const int runCount = place;
		place = static_cast<int>( wordsUsed * 2 );
		wordsUsed += runCount + 1;
	}
	const VObj::CPtr<CRLEImageData> result = CRLEImageData::Allocate( wordsUsed );
	result->SetSize( height, width );

	// Each column's row of the result grows by one value whenever the column changes its colour.
	int16_t* const values = &result->Rows()->start;
	ForEachVerticalChange( source.Rows(), height, [&]( int y, int from, int to ) {
		for( int x = from; x < to; x++ ) {
			values[places[x]++] = static_cast<int16_t>( y );
		}
	} );
	for( const int place : places ) {
		values[place] = RLERowEnd.start;
		values[place + 1] = RLERowEnd.end;
	}
	CheckImage( *result );
	return result;
}

CRLEImage CRLEImage::HalfSize() const
{
	const CRLEImageData& source = *body;
	CheckImage( source );
	if( source.Height() == 1 ) {
		return nullptr;
	}
	const int width = ( source.Width() + 1 ) / 2;
	const int height = source.Height() / 2;
	Verify( width <= RLEMaxSize && height <= RLEMaxSize );
	const VObj::CPtr<CRLEImageData> result = CRLEImageData::Allocate( source.Capacity() );
	result->SetSize( width, height );

	const CRLERun* row = source.Rows();
	CRLERun* output = result->Rows();
	for( int y = 0; y < height; y++ ) {
		const CRLERun* const next = RLENextRow( row );
		output = RLEHalfRows( row, next, output );
		row = RLENextRow( next );
	}
	CheckImage( *result );
	return result;
}

CRLEImage CRLEImage::DoubleSize() const
{
	const CRLEImageData& source = *body;
	CheckImage( source );
	Verify( source.Width() <= RLEMaxSize / 2 && source.Height() <= RLEMaxSize / 2 );
	const VObj::CPtr<CRLEImageData> result = CRLEImageData::Allocate( uint64_t( source.Capacity() ) * 2 );
	result->SetSize( source.Width() * 2, source.Height() * 2 );

	const CRLERun* run = source.Rows();
	CRLERun* output = result->Rows();
	for( int y = 0; y < source.Height(); y++, run++ ) {
		const CRLERun* const first = output;
		for( ; !run->IsRowEnd(); run++ ) {
			*output++ = MakeRun( run->start * 2, run->end * 2 );
		}
		*output++ = RLERowEnd;
		output = std::copy( first, static_cast<const CRLERun*>( output ), output );
	}
	CheckImage( *result );
	return result;
}

CRLEImage CRLEImage::Scale( int exponent ) const
{
	CRLEImage result = *this;
	for( ; exponent > 0; exponent-- ) {
		result = result.DoubleSize();
	}
	for( ; exponent < 0; exponent++ ) {
		result = result.HalfSize();
	}
	return result;
}

CRLEImage CRLEImage::Invert() const
{
	const CRLEImageData& source = *body;
	CheckImage( source );
	// A row has one white stretch more than runs at most.
	const VObj::CPtr<CRLEImageData> result = CRLEImageData::Allocate( uint64_t( source.Capacity() ) + source.Height() );
	result->SetSize( source.Width(), source.Height() );
	RLEInvertRows( source.Rows(), result->Rows(), source.Width(), source.Height() );
	CheckImage( *result );
	return result;
}

CRLEImage CRLEImage::Crop( const CRect& rect ) const
{
	const CRLEImageData& source = *body;
	CheckImage( source );
	Verify( IsInside( rect, source ) );
	if( rect.IsEmpty() ) {
		return nullptr;
	}
	const uint32_t capacity = std::min( RLEWorstCapacity( rect.Width(), rect.Height() ), source.Capacity() );
	const VObj::CPtr<CRLEImageData> result = CRLEImageData::Allocate( capacity );
	result->SetSize( rect.Width(), rect.Height() );

	const CRLERun* run = RLENextRow( source.Rows(), rect.top );
	CRLERun* output = result->Rows();
	const CRLERun* const outputEnd = output + capacity;
	const auto write = [&output, outputEnd]( CRLERun word ) {
		Verify( output != outputEnd );
		*output++ = word;
	};
	for( int y = rect.top; y < rect.bottom; y++ ) {
		CropRow( run, rect.left, rect.right,
			[&]( int start, int end ) { write( MakeRun( start - rect.left, end - rect.left ) ); } );
		write( RLERowEnd );
	}
	CheckImage( *result );
	return result;
}

CRLEImage CRLEImage::Intersect( const CRLEImage& other ) const
{
	if( !body && !other ) {
		return nullptr;
	}
	Verify( body->Width() == other->Width() && body->Height() == other->Height() );
	return IntersectImages( Ptr(), other.Ptr() );
}

CRLEImage RLEIntersectImages( const CRLEImage& a, const CRLEImage& b )
{
	return a || b ? IntersectImages( a.Ptr(), b.Ptr() ) : nullptr;
}

void CRLEImage::ScaleWidth( int newWidth )
{
	const int width = std::max( body->Width(), 1 );		// an image without rows may have no columns either
	CColumnTable columns( width + 1 );
	SplitRangeEvenly( newWidth, width, columns.data() );
	MapColumns( columns.data(), newWidth );
}

void CRLEImage::MapColumns( const int* columns, int newWidth )
{
	CheckImage( *body );
	Verify( 1 <= newWidth && newWidth <= RLEMaxSize );
	CRLEImageData& image = *CopyOnWrite();
	MapRuns( image, [columns]( CRLERun run ) { return CStretch{ columns[run.start], columns[run.end] }; } );
	image.SetSize( newWidth, image.Height() );
	CheckImage( image );
}

void CRLEImage::MirrorRows()
{
	CheckImage( *body );
	CRLEImageData& image = *CopyOnWrite();
	CRLERun* row = image.Rows();
	for( int y = 0; y < image.Height(); y++ ) {
		CRLERun* run = row;
		for( ; !run->IsRowEnd(); run++ ) {
			*run = MakeRun( image.Width() - run->end, image.Width() - run->start );
		}
		std::reverse( row, run );
		row = run + 1;
	}
}

void CRLEImage::TrimToBlack( int& top, int& left )
{
	CheckImage( *body );
	const int height = body->Height();
	const CRLERun* run = body->Rows();
	const CRLERun* firstRow = nullptr;
	int bottom = 0;
	int right = 0;
	top = height;
	left = INT_MAX;
	for( int y = 0; y < height; y++, run++ ) {
		if( run->IsRowEnd() ) {
			continue;
		}
		if( firstRow == nullptr ) {
			firstRow = run;
			top = y;
		}
		left = std::min<int>( left, run->start );
		run = RLENextRow( run ) - 1;
		right = std::max<int>( right, run[-1].end );
		bottom = y + 1;
	}
	if( firstRow == nullptr ) {
		body = nullptr;
		return;
	}
	if( top == 0 && left == 0 && bottom == height && right == body->Width() ) {
		return;
	}

	const ptrdiff_t wordsAbove = firstRow - body->Rows();
	CRLEImageData& image = *CopyOnWrite();
	CRLERun* output = image.Rows();
	run = output + wordsAbove;
	for( int y = top; y < bottom; y++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			*output++ = MakeRun( run->start - left, run->end - left );
		}
		*output++ = *run++;
	}
	image.SetSize( right - left, bottom - top );
	CheckImage( image );
}

void CRLEImage::Shear( VObj::rational slope, int& offset )
{
	CheckImage( *body );
	int64_t left = INT64_MAX;
	int64_t right = INT64_MIN;
	const CRLERun* row = body->Rows();
	for( int y = 0; y < body->Height(); y++ ) {
		const CRLERun* const next = RLENextRow( row );
		if( !row->IsRowEnd() ) {
			const int64_t shift = RowShift( slope, y );
			left = std::min( left, row->start - shift );
			right = std::max( right, next[-2].end - shift );
		}
		row = next;
	}
	if( left > right ) {
		left = 0;
		right = 1;
	}
	Verify( right - left <= RLEMaxSize );

	CRLEImageData& image = *CopyOnWrite();
	CRLERun* run = image.Rows();
	for( int y = 0; y < image.Height(); y++, run++ ) {
		if( run->IsRowEnd() ) {
			continue;
		}
		const int shift = static_cast<int>( RowShift( slope, y ) + left );
		for( ; !run->IsRowEnd(); run++ ) {
			*run = MakeRun( run->start - shift, run->end - shift );
		}
	}
	image.SetSize( static_cast<int>( right - left ), image.Height() );
	offset = static_cast<int>( left );
	CheckImage( image );
}

void CRLEImage::WidenRuns( int columns )
{
	CheckImage( *body );
	Verify( 0 <= columns && columns <= RLEMaxSize - body->Width() );
	CRLEImageData& image = *CopyOnWrite();
	MapRuns( image, [columns]( CRLERun run ) { return CStretch{ run.start, run.end + columns }; } );
	image.SetSize( image.Width() + columns, image.Height() );
	CheckImage( image );
}

void CRLEImage::NarrowRuns( int columns )
{
	CheckImage( *body );
	Verify( columns >= 0 );
	CRLEImageData& image = *CopyOnWrite();
	int width = 0;
	MapRuns( image, [&]( CRLERun run ) {
		const int end = std::max( run.end - columns, run.start + 1 );
		width = std::max( width, end );
		return CStretch{ run.start, end };
	} );
	if( width == 0 ) {
		body = nullptr;
		return;
	}
	image.SetSize( width, image.Height() );
	CheckImage( image );
}

uint32_t CRLEImage::GetBlackPixelCountInRect( const CRect& rect ) const
{
	CheckImage( *body );
	Verify( IsInside( rect, *body ) );
	if( rect.IsEmpty() ) {
		return 0;
	}
	uint32_t count = 0;
	const CRLERun* run = RLENextRow( body->Rows(), rect.top );
	for( int y = rect.top; y < rect.bottom; y++ ) {
		CropRow( run, rect.left, rect.right, [&count]( int start, int end ) { count += end - start; } );
	}
	return count;
}

int CRLEImage::GetBlackPixelCount() const
{
	CheckImage( *body );
	int count = 0;
	const CRLERun* run = body->Rows();
	for( int y = 0; y < body->Height(); y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			count += run->Length();
		}
	}
	return count;
}

bool CRLEImage::HasBlack() const
{
	CheckImage( *body );
	// Up to the first run, every row is one word.
	const CRLERun* const rows = body->Rows();
	return std::any_of( rows, rows + std::max( body->Height(), 0 ), []( CRLERun run ) { return !run.IsRowEnd(); } );
}

void CRLEImage::GetShortRunsStatistics( int maxLength, int& count, int& totalLength, int& wordsUsed ) const
{
	CheckImage( *body );
	Verify( maxLength >= 0 );
	count = 0;
	totalLength = 0;
	const CRLERun* run = body->Rows();
	for( int y = 0; y < body->Height(); y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			if( run->Length() <= maxLength ) {
				count++;
				totalLength += run->Length();
			}
		}
	}
	wordsUsed = static_cast<int>( run - body->Rows() );
}

bool CRLEImage::IsEqual( const CRLEImage& other ) const noexcept
{
	const CRLEImageData* const a = Ptr();
	const CRLEImageData* const b = other.Ptr();
	if( a == b ) {
		return true;
	}
	if( a == nullptr || b == nullptr || a->Width() != b->Width() || a->Height() != b->Height() ) {
		return false;
	}
	const size_t wordsUsed = RLENextRow( a->Rows(), a->Height() ) - a->Rows();
	return wordsUsed <= b->Capacity() && std::memcmp( a->Rows(), b->Rows(), wordsUsed * sizeof( CRLERun ) ) == 0;
}

CRLERun* RLERowsIntersection( const CRLERun* a, const CRLERun* b, CRLERun* output ) noexcept
{
	while( !a->IsRowEnd() && !b->IsRowEnd() ) {
		const CRLERun common{ std::max( a->start, b->start ), std::min( a->end, b->end ) };
		if( common.start < common.end ) {
			*output++ = common;
		}
		( a->end < b->end ? a : b )++;
	}
	*output++ = RLERowEnd;
	return output;
}

CRLERun* RLERowsUnion( const CRLERun* a, const CRLERun* b, CRLERun* output ) noexcept
{
	while( true ) {
		const CRLERun*& first = a->start <= b->start ? a : b;
		if( first->IsRowEnd() ) {
			break;
		}
		CRLERun run = *first++;
		while( a->start <= run.end || b->start <= run.end ) {
			const CRLERun*& next = a->start <= run.end ? a : b;
			run.end = std::max( run.end, next->end );
			next++;
		}
		*output++ = run;
	}
	*output++ = RLERowEnd;
	return output;
}

CRLERun* RLEHalfRows( const CRLERun* a, const CRLERun* b, CRLERun* output ) noexcept
{
	const CRLERun* const firstOutput = output;
	while( !a->IsRowEnd() || !b->IsRowEnd() ) {
		const int start = std::min( a->start, b->start );
		const bool sharesStart = a->start == b->start;
		// The runs of both rows that hang together, up to where the last one of each row ends.
		int endA = start;
		int endB = start;
		while( true ) {
			const int end = std::max( endA, endB );
			if( a->start <= end ) {
				endA = a++->end;
			} else if( b->start <= end ) {
				endB = b++->end;
			} else {
				break;
			}
		}
		// An edge between two halves of a pixel counts as black only if both rows have it.
		output = AppendMerging( firstOutput, output, ( start + ( sharesStart ? 0 : 1 ) ) / 2,
			( std::max( endA, endB ) + ( endA == endB ? 1 : 0 ) ) / 2 );
	}
	*output++ = RLERowEnd;
	return output;
}

CRLERun* RLEInvertRows( const CRLERun* rows, CRLERun* output, int width, int rowCount ) noexcept
{
	for( int y = 0; y < rowCount; y++, rows++ ) {
		int start = 0;
		for( ; !rows->IsRowEnd(); rows++ ) {
			if( rows->start > start ) {
				*output++ = MakeRun( start, rows->start );
			}
			start = rows->end;
		}
		if( start < width ) {
			*output++ = MakeRun( start, width );
		}
		*output++ = RLERowEnd;
	}
	return output;
}

CRLERun* RLECropRows( const CRLERun* rows, int x0, int x1, CRLERun* output, int shift, int rowCount ) noexcept
{
	if( x0 >= x1 ) {
		return std::fill_n( output, std::max( rowCount, 0 ), RLERowEnd );
	}
	for( int y = 0; y < rowCount; y++ ) {
		CropRow( rows, x0, x1, [&]( int start, int end ) { *output++ = MakeRun( start + shift, end + shift ); } );
		*output++ = RLERowEnd;
	}
	return output;
}

CRLERun* RLECloseRowGaps( const CRLERun* rows, CRLERun* output, int maxGap, int rowCount ) noexcept
{
	for( int y = 0; y < rowCount; y++, rows++ ) {
		const CRLERun* const first = output;
		for( ; !rows->IsRowEnd(); rows++ ) {
			if( output != first && rows->start - output[-1].end <= maxGap ) {
				output[-1].end = rows->end;
			} else {
				*output++ = *rows;
			}
		}
		*output++ = RLERowEnd;
	}
	return output;
}

void RLECountColumnRuns( const CRLERun* rows, int* counts, int width, int rowCount ) noexcept
{
	// First the differences between neighbouring columns, then their sums: the changes of colour, two for each run.
	std::fill_n( counts, width, 0 );
	ForEachVerticalChange( rows, rowCount, [=]( int, int from, int to ) {
		counts[from]++;
		if( to < width ) {
			counts[to]--;
		}
	} );
	int changes = 0;
	for( int x = 0; x < width; x++ ) {
		changes += counts[x];
		counts[x] = changes / 2;
	}
}

const CRLERun* RLERowExtents( const CRLERun* rows, CRLERowExtents* records, int width, int rowCount ) noexcept
{
	for( int y = 0; y < rowCount; y++, rows++ ) {
		CRLERowExtents& record = records[y];
		record = { width, width, 0, 0 };
		if( rows->IsRowEnd() ) {
			continue;
		}
		record.leftMargin = rows->start;
		for( ; !rows->IsRowEnd(); rows++ ) {
			record.runCount++;
			record.blackPixelCount += rows->Length();
		}
		record.rightMargin = width - rows[-1].end;
	}
	if( rowCount < 3 ) {
		return rows;
	}
	int previous = 0;
	for( int y = 0; y < rowCount; y++ ) {
		const int next = y + 1 < rowCount ? records[y + 1].runCount : 0;
		const int own = records[y].runCount;
		records[y].runCount = std::clamp( own, std::min( previous, next ), std::max( previous, next ) );
		previous = own;
	}
	return rows;
}
