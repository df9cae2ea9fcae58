// The binary image of the whole system: page lines, words, fragments and single characters are rows of black runs.
//
// A row is its runs in ascending order, then a row end. A run is the columns from its start up to, not including, its
// end. Runs are never empty and never touch: between two of them lies at least one white column, so equal pictures have
// equal words. The rows follow each other without gaps and are reached by walking from the first one:
//	const CRLERun* run = image->Rows();
//	for( int y = 0; y < image->Height(); y++, run++ ) {
//		for( ; !run->IsRowEnd(); run++ ) {
//			... run->start, run->end ...
//		}
//	}
// Width and height are at least 1 and below 32767. CRLEImage::IsValid checks all this; images that come from outside are
// checked by it where they enter, everything behind relies on it.
#pragma once
#include <VellObjects/Object.h>
#include <VellObjects/Rational.h>
#include <VellObjects/Rect.h>
#include <cstddef>
#include <cstdint>

// One word of a row. The row end's start is greater than any column, so that merging walks need no test of their own.
struct CRLERun {
	int16_t start;
	int16_t end;

	constexpr bool IsRowEnd() const noexcept { return start == INT16_MAX; }
	constexpr int Length() const noexcept { return end - start; }

	friend constexpr bool operator==( const CRLERun&, const CRLERun& ) = default;
};
static_assert( sizeof( CRLERun ) == 4 );

inline constexpr CRLERun RLERowEnd{ INT16_MAX, -1 };
// An empty row, read in place of one that an image doesn't have.
inline constexpr CRLERun RLEEmptyRow[] = { RLERowEnd };
inline constexpr int RLEMaxSize = INT16_MAX - 1;

constexpr bool IsRLESize( int width, int height ) noexcept
	{ return 1 <= width && width <= RLEMaxSize && 1 <= height && height <= RLEMaxSize; }
// The words that suffice for any rows of this size. A size that no image can have is an internal error.
uint32_t RLEWorstCapacity( int width, int height );
// The row that stands so many rows behind this one.
const CRLERun* RLENextRow( const CRLERun* row, int distance = 1 ) noexcept;

// The shared body of an image: its size and its rows. It is filled by its maker and changed later only through a handle
// that holds the only reference to it. A row end stands before the first row too, so that a walk backwards stops there,
// and a guard word behind the capacity tells whether somebody wrote too far. The gap search of text lines sets its limits
// by the capacity, so what capacity an operation gives its result is a part of what it does.
class CRLEImageData final : public VObj::IObject {
public:
	// A body with room for so many words, row ends included. Size and rows are left for the maker to fill.
	static VObj::CPtr<CRLEImageData> Allocate( uint64_t capacity );

	int Width() const noexcept { return width; }
	int Height() const noexcept { return height; }
	uint32_t Capacity() const noexcept { return capacity; }
	const CRLERun* Rows() const noexcept { return words + 1; }

	CRLERun* Rows() noexcept { return words + 1; }
	void SetSize( int newWidth, int newHeight ) noexcept { width = newWidth; height = newHeight; }

	// The rows are well formed and lie inside the capacity, the size is allowed, nobody wrote outside and somebody holds it.
	bool IsValid() const noexcept;

	static void operator delete( void* ) noexcept;

private:
	static constexpr CRLERun guard{ 0x5BF3, 0x3C8A };

	const uint32_t capacity;
	int32_t height = 0;
	int32_t width = 0;
	CRLERun words[];		// the row end before the first row, the rows, the guard

	explicit CRLEImageData( uint32_t capacity ) noexcept;

	static void* operator new( size_t size, uint32_t capacity );
	static void operator delete( void*, uint32_t capacity ) noexcept;
};

// A handle to an image, or no image. Copies share the body; an operation that changes the image in place first makes the
// body its own. Using an empty handle is an internal error, unless stated otherwise.
class CRLEImage {
public:
	CRLEImage() noexcept = default;
	CRLEImage( std::nullptr_t ) noexcept {}
	CRLEImage( VObj::CPtr<CRLEImageData> body ) noexcept : body( std::move( body ) ) {}

	explicit operator bool() const noexcept { return static_cast<bool>( body ); }
	const CRLEImageData* Ptr() const noexcept { return body.Ptr(); }
	const CRLEImageData* operator->() const { return body.operator->(); }
	const CRLEImageData& operator*() const { return *body; }

	// The body for changing it: a shared one is replaced by a copy with the same capacity.
	CRLEImageData* CopyOnWrite();

	// New images.
	CRLEImage Transpose() const;
	CRLEImage HalfSize() const;					// no image if there is only one row
	CRLEImage DoubleSize() const;
	CRLEImage Scale( int exponent ) const;		// doubled so many times, or halved if negative; 0 shares the body
	CRLEImage Invert() const;
	CRLEImage Crop( const VObj::CRect& ) const;	// inside the image; no image if the rectangle is empty
	CRLEImage Intersect( const CRLEImage& ) const;	// of the same size; none with none gives none

	// Changes in place.
	void ScaleWidth( int newWidth );
	// Sends the edges of the runs to other columns: the table has an entry for each column and one for the width, none
	// smaller than the one before. Runs that become empty vanish, those that meet are joined.
	void MapColumns( const int* columns, int newWidth );
	void MirrorRows();							// left becomes right
	// Cuts the image down to its black pixels and tells what went above and on the left. A white image is dropped; then
	// top is its height and left 2147483647.
	void TrimToBlack( int& top, int& left );
	// Shifts each row left by the slope times its number, so that the leftmost black pixel comes to column 0, which was
	// column offset of the slanted picture.
	void Shear( VObj::rational slope, int& offset );
	void WidenRuns( int columns );				// every run grows to the right, the image too
	void NarrowRuns( int columns );				// every run shrinks from the right, down to one pixel; a white image is dropped

	uint32_t GetBlackPixelCountInRect( const VObj::CRect& ) const;		// inside the image
	int GetBlackPixelCount() const;
	bool HasBlack() const;
	// Number and total length of the runs not longer than maxLength, and the words that all rows take.
	void GetShortRunsStatistics( int maxLength, int& count, int& totalLength, int& wordsUsed ) const;
	// Also true without an image.
	bool IsValid() const noexcept { return !body || body->IsValid(); }
	// The same size and pixels; two empty handles are equal too.
	bool IsEqual( const CRLEImage& ) const noexcept;

private:
	VObj::CPtr<CRLEImageData> body;
};

// The black that both images have, in the larger width and height. A missing image is white; two give none.
CRLEImage RLEIntersectImages( const CRLEImage&, const CRLEImage& );

// Operations on rows. They write into a buffer that the caller sized and return the place behind the last word written,
// so that calls follow one another row by row.
CRLERun* RLERowsIntersection( const CRLERun* a, const CRLERun* b, CRLERun* output ) noexcept;
CRLERun* RLERowsUnion( const CRLERun* a, const CRLERun* b, CRLERun* output ) noexcept;
// One row of half the width from two that follow each other.
CRLERun* RLEHalfRows( const CRLERun* a, const CRLERun* b, CRLERun* output ) noexcept;
// At most one word more per row than the rows have.
CRLERun* RLEInvertRows( const CRLERun* rows, CRLERun* output, int width, int rowCount ) noexcept;
// The columns from x0 up to x1, moved by shift. The output may be the rows themselves.
CRLERun* RLECropRows( const CRLERun* rows, int x0, int x1, CRLERun* output, int shift, int rowCount ) noexcept;
// Joins runs with at most maxGap white columns between them. The output may be the rows themselves.
CRLERun* RLECloseRowGaps( const CRLERun* rows, CRLERun* output, int maxGap, int rowCount ) noexcept;

// The number of vertical black runs of each column, into width counts.
void RLECountColumnRuns( const CRLERun* rows, int* counts, int width, int rowCount ) noexcept;

struct CRLERowExtents {
	int rightMargin;		// white columns after the last run, the width in an empty row
	int leftMargin;			// white columns before the first run, the width in an empty row
	int runCount;
	int blackPixelCount;

	friend constexpr bool operator==( const CRLERowExtents&, const CRLERowExtents& ) = default;
};
// Measures the rows. From three rows on, a run count that exceeds both neighbours, or falls short of both, becomes the
// nearer one. Returns the place behind the last row read.
const CRLERun* RLERowExtents( const CRLERun* rows, CRLERowExtents* records, int width, int rowCount ) noexcept;
