/*
 * Takes the host's rows as they arrive in pieces and turns them into strips for a derived class.
 * SetNextStrip names the first strip, then Read starts the host, which calls back into AcceptRows;
 * from there the bytes go by pixel format into run rows or pixel rows. Once a strip is complete,
 * HandOn calls the derived class's handler, and a SetNextStrip inside it keeps the reading alive.
 * isReading carries that state: while it is set, a strip is awaited.
 */
#include <Tavel/Page/ImageReader.h>
#include <VellObjects/HostMistake.h>
#include <cstring>
#include <utility>

using VObj::Verify;

//----------------------------------------------------------------------------------------------------------------------
// Runs

void CImageReader::CRunRows::Append( CRLERun run, int width )
{
	const size_t rowStart = rowStarts.back();
	if( run == RLERowEnd ) {
		// The sort takes everything up to the end of words for the row, so it must come before the
		// end word is added.
		SortNextRow();
		words.push_back( run );
		rowStarts.push_back( words.size() );
		return;
	}
	run.start = std::max<int16_t>( run.start, 0 );
	run.end = static_cast<int16_t>( std::min<int>( run.end, width ) );
	if( run.start >= run.end ) {
		return;
	}
	// A run that merely touches the last one also clears the flag, since 0 to 5 and 5 to 9 must
	// become 0 to 9.
	isSorted = isSorted && ( words.size() == rowStart || words.back().end < run.start );
	words.push_back( run );
	if( words.size() - rowStart > static_cast<size_t>( width ) ) {
		// So many runs can't be apart. A row that never ends must not take all memory.
		SortNextRow();
	}
}

// Brings the runs of the row that is coming in into their order, and joins those that touch.
void CImageReader::CRunRows::SortNextRow()
{
	// The flag is set again for the runs to come. It is clear only when the row has two runs or
	// more, so first + 1 below exists.
	if( std::exchange( isSorted, true ) ) {
		return;
	}
	const auto first = words.begin() + rowStarts.back();
	std::sort( first, words.end(), []( const CRLERun& a, const CRLERun& b ) { return a.start < b.start; } );
	auto last = first;
	for( auto run = first + 1; run != words.end(); ++run ) {
		if( run->start <= last->end ) {
			last->end = std::max( last->end, run->end );
		} else {
			*++last = *run;
		}
	}
	words.erase( last + 1, words.end() );
}

CRLEImage CImageReader::CRunRows::CopyRows( const CStrip& strip, int width ) const
{
	Verify( firstRow <= strip.top && strip.end <= EndRow() );
	// rowStarts has one entry more than there are complete rows, so strip.end may be the end of
	// the last one.
	const CRLERun* const first = words.data() + rowStarts[strip.top - firstRow];
	const CRLERun* const end = words.data() + rowStarts[strip.end - firstRow];
	const auto image = CRLEImageData::Allocate( end - first );
	image->SetSize( width, strip.Height() );
	std::copy( first, end, image->Rows() );
	return image;
}

void CImageReader::CRunRows::DropRowsBefore( int row )
{
	// Only complete rows go; the one coming in stays, and its start moves with the rest. With rows
	// 10 to 13 complete, a call for row 20 drops four and leaves firstRow at 14.
	const int count = std::min( row, EndRow() ) - firstRow;
	if( count <= 0 ) {
		return;
	}
	const size_t dropped = rowStarts[count];
	words.erase( words.begin(), words.begin() + dropped );
	rowStarts.erase( rowStarts.begin(), rowStarts.begin() + count );
	for( size_t& start : rowStarts ) {
		start -= dropped;
	}
	firstRow += count;
}

//----------------------------------------------------------------------------------------------------------------------
// Pixels

namespace {

void ReadPixels( const uint8_t* data, uint8_t* pixels, int64_t count ) { std::copy_n( data, count, pixels ); }

void ReadPixels( const uint8_t* data, uint32_t* pixels, int64_t count )
{
	for( int64_t i = 0; i < count; i++, data += 3 ) {
		pixels[i] = data[0] << 16 | data[1] << 8 | data[2];
	}
}

} // namespace

template<class TBody, class TPixel, int pixelSize>
void CImageReader::CPixelRows<TBody, TPixel, pixelSize>::Start( const CStrip& strip, int width, int resolution )
{
	body = VObj::MakeObject<TBody>( width, strip.Height(), resolution );
	before.resize( size_t( strip.top - strip.firstKeptRow ) * width );
	// Negative until the strip's first pixel. With width 100, top 10 and first kept row 8,
	// position starts at -1000: 800 pixels are skipped, 200 go to before, and from 0 on they fill
	// the body.
	position = -int64_t( strip.top ) * width;
}

template<class TBody, class TPixel, int pixelSize>
void CImageReader::CPixelRows<TBody, TPixel, pixelSize>::Append( const uint8_t*& data, int64_t& pixelsCount )
{
	const int64_t beforeCount = before.size();
	// Each turn stops at the next border between skipped, earlier and body pixels. What finds no
	// room stays with the caller.
	while( pixelsCount > 0 && !IsComplete() ) {
		int64_t count = 0;
		if( position < -beforeCount ) {
			count = std::min( pixelsCount, -beforeCount - position );		// nobody needs these
		} else if( position < 0 ) {
			count = std::min( pixelsCount, -position );
			ReadPixels( data, before.data() + beforeCount + position, count );
		} else {
			count = std::min( pixelsCount, body->Size() - position );
			ReadPixels( data, body->Pixels() + position, count );
		}
		position += count;
		pixelsCount -= count;
		data += count * pixelSize;
	}
}

template<class TBody, class TPixel, int pixelSize>
void CImageReader::CPixelRows<TBody, TPixel, pixelSize>::GoOn( const CStrip& previous, const CStrip& next )
{
	// The handler may have kept the old body, so the next strip gets a new one and pixels are
	// copied over.
	const VObj::CPtr<TBody> oldBody = std::move( body );
	const VObj::CArray<TPixel> oldBefore = std::exchange( before, {} );
	const int width = oldBody->Width();
	// Places are counted anew from the next strip's top. With width 100, a strip of rows 10 to 19
	// followed by one from row 14 gives a shift of -400 and a position of 600.
	const int64_t shift = int64_t( previous.top - next.top ) * width;
	position = shift + oldBody->Size();
	// What has come already may be more than the strip.
	body = VObj::MakeObject<TBody>( width, next.Height(), oldBody->Resolution(), position );
	before.resize( size_t( next.top - next.firstKeptRow ) * width );
	Put( shift - static_cast<int64_t>( oldBefore.size() ), oldBefore.data(), oldBefore.size() );
	Put( shift, oldBody->Pixels(), oldBody->Size() );
}

template<class TBody, class TPixel, int pixelSize>
void CImageReader::CPixelRows<TBody, TPixel, pixelSize>::Put( int64_t place, const TPixel* pixels, int64_t count )
{
	const int64_t beforeCount = before.size();
	const int64_t end = place + count;
	const int64_t first = std::max( place, -beforeCount );
	if( first < std::min<int64_t>( end, 0 ) ) {
		std::copy( pixels + ( first - place ), pixels + ( std::min<int64_t>( end, 0 ) - place ),
			before.data() + beforeCount + first );
	}
	const int64_t firstInBody = std::max<int64_t>( place, 0 );
	if( firstInBody < end ) {
		Verify( end <= body->Size() );
		std::copy( pixels + ( firstInBody - place ), pixels + count, body->Pixels() + firstInBody );
	}
}

//----------------------------------------------------------------------------------------------------------------------

void CImageReader::SetNextStrip( const CStrip& next )
{
	// Allowed before Read and once in each handler; a second call would find isReading set.
	Verify( !isReading && 0 <= next.firstKeptRow && next.firstKeptRow <= next.top );
	if( !IsRLESize( 1, next.Height() ) ) {
		VObj::ThrowHostMistake( u"A line of " + VObj::Str( next.Height() ) + u" rows can't be read" );
	}
	strip = next;
	isReading = true;
}

int CImageReader::Read( IRecognizerImage& image, Image::IRegion& region, int readParameter, int format )
{
	Verify( isReading );
	pixelFormat = format;
	width = region.GetBounds().Width();
	if( !IsRLESize( width, 1 ) ) {
		VObj::ThrowHostMistake( u"A region of " + VObj::Str( width ) + u" columns can't be read" );
	}
	const int resolution = image.GetResolution();
	switch( pixelFormat ) {
		case Image::PT_Binary:
			break;
		case Image::PT_Gray:
			Verify( ( image.GetCapabilities() & IRecognizerImage::DeliversGray ) != 0 );
			grayRows.Start( strip, width, resolution );
			break;
		case Image::PT_Color:
			Verify( ( image.GetCapabilities() & IRecognizerImage::DeliversColor ) != 0 );
			colorRows.Start( strip, width, resolution );
			break;
		default:
			VObj::GenerateInternalError();
	}
	memoryManager = VObj::CurrentMemoryManager();
	const int parameter = readParameter == IRecognizerImage::NoReadParameter ? readParameter : std::max( readParameter, 1 );
	const int answer = image.Read( &region, *this, pixelFormat, parameter, IRecognizerImage::White );
	if( isReading ) {
		VObj::ThrowHostMistake( u"The page has ended before the last line" );
	}
	return answer;
}

void CImageReader::AcceptRows( const void* data, int byteCount )
{
	if( !isReading || byteCount <= 0 ) {
		return;
	}
	// The host may have made its own manager current.
	const VObj::CMemoryManagerSwitcher switcher( memoryManager );
	const uint8_t* const bytes = static_cast<const uint8_t*>( data );
	switch( pixelFormat ) {
		case Image::PT_Binary:
			AcceptRuns( bytes, byteCount / sizeof( CRLERun ) );
			break;
		case Image::PT_Gray:
			AcceptPixels( grayRows, bytes, byteCount, [this]( const auto& body ) { AcceptGrayStrip( body ); } );
			break;
		default:
			AcceptPixels( colorRows, bytes, byteCount / 3, [this]( const auto& body ) { AcceptColorStrip( body ); } );
	}
}

void CImageReader::AcceptRuns( const uint8_t* data, int count )
{
	for( int i = 0; i < count; i++ ) {
		CRLERun run;
		// The host's bytes need not be aligned for a run, so it is copied out.
		std::memcpy( &run, data + i * sizeof( run ), sizeof( run ) );
		runRows.Append( run, width );
	}
	// One piece may complete several strips, and with overlapping strips the next one may be
	// complete already.
	while( isReading && strip.end <= runRows.EndRow() ) {
		HandOn( [this] { AcceptBinaryStrip( runRows.CopyRows( strip, width ) ); } );
	}
	// Rows are dropped after the loop, when the strip that comes next has told which ones it
	// needs.
	if( isReading ) {
		runRows.DropRowsBefore( strip.firstKeptRow );
	}
}

template<class TRows, class THandler>
void CImageReader::AcceptPixels( TRows& rows, const uint8_t* data, int64_t count, THandler handler )
{
	rows.Append( data, count );
	while( isReading && rows.IsComplete() ) {
		// The handler replaces strip, but GoOn needs the old top to place the old pixels.
		const CStrip previous = strip;
		HandOn( [&] { handler( rows.Body() ); } );
		if( isReading ) {
			rows.GoOn( previous, strip );
			rows.Append( data, count );
		}
	}
}

// Calls the handler of a strip. The reading ends unless it sets the next one.
template<class THandler>
void CImageReader::HandOn( THandler handler )
{
	const int firstKeptRow = strip.firstKeptRow;
	// Cleared before the call, because SetNextStrip demands it, and so that a handler that throws
	// before setting a strip leaves the reading ended.
	isReading = false;
	handler();
	// Rows above the kept one may be gone already and don't come again.
	Verify( !isReading || strip.firstKeptRow >= firstKeptRow );
}
