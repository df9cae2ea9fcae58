/*
 * Works on binary images row by row: one pass reads the rows of an image, which stays as it is,
 * and writes the runs of a new one. A row function gets the table of source rows, the number of
 * its row and a place for output; it closes its runs with RLERowEnd and returns the place behind
 * that. Larger operations chain such passes, so a square takes one horizontal pass and as many
 * vertical ones as its size.
 */
#include <ImageStructs/RLERowWriter.h>
#include <Tavel/Page/Textures/TextureMorphology.h>

using VObj::CRect;
using VObj::Verify;

namespace {

// Makes each row of a function of the rows around it.
template<class TRow>
CRLEImage MapRows( const CRLEImage& image, TRow makeRow )
{
	const CRLERowTable rows( *image );
	CRLERowWriter writer( image->Width() );
	for( int y = 0; y < image->Height(); y++ ) {
		writer.Append( [&]( CRLERun* output ) { return makeRow( rows, y, output ); } );
	}
	return writer.GetImage();
}

CRLERun* CopyRow( const CRLERun* row, CRLERun* output )
{
	while( !row->IsRowEnd() ) {
		*output++ = *row++;
	}
	*output++ = RLERowEnd;
	return output;
}

// The source between two columns, and the destination on either side of them.
CRLERun* SpliceRow( const CRLERun* source, const CRLERun* destination, CRLERun* output, int left, int right )
{
	const CRLERun* const first = output;
	const auto copy = [&]( const CRLERun* run, int from, int to ) {
		for( ; !run->IsRowEnd() && run->start < to; run++ ) {
			const auto start = static_cast<int16_t>( std::max<int>( run->start, from ) );
			const auto end = static_cast<int16_t>( std::min<int>( run->end, to ) );
			if( start >= end ) {
				continue;
			}
			// Pieces that meet at a seam are joined, so that the cut leaves no two touching runs.
			// With a destination run 0-10, a source run 3-5 and the columns 4 to 8, the pieces 0-4
			// and 4-5 become 0-5, and 8-10 follows.
			if( output != first && output[-1].end == start ) {
				output[-1].end = end;
			} else {
				*output++ = { start, end };
			}
		}
	};
	copy( destination, 0, left );
	copy( source, left, right );
	copy( destination, right, INT16_MAX );
	*output++ = RLERowEnd;
	return output;
}

} // namespace

CRLEImage ExtendRuns( const CRLEImage& image, int distance )
{
	if( distance == 0 ) {
		return image;
	}
	const int width = image->Width();
	return MapRows( image, [=]( const CRLERowTable& rows, int y, CRLERun* output ) {
		const CRLERun* const first = output;
		for( const CRLERun* run = rows[y]; !run->IsRowEnd(); run++ ) {
			// A negative distance shrinks: by -2, the run 5-9 becomes 5-7, while 5-7 vanishes
			// because nothing is left of it. By 2, the runs 2-4 and 6-8 meet at 6 and become one,
			// 2-10.
			const int end = std::min( run->end + distance, width );
			if( output != first && run->start <= output[-1].end ) {
				output[-1].end = static_cast<int16_t>( end );
			} else if( run->start < end ) {
				*output++ = { run->start, static_cast<int16_t>( end ) };
			}
		}
		*output++ = RLERowEnd;
		return output;
	} );
}

CRLEImage DilateDown( const CRLEImage& image, int size )
{
	Verify( size >= 0 );
	CRLEImage result = image;
	for( int i = 0; i < size; i++ ) {
		result = MapRows( result, []( const CRLERowTable& rows, int y, CRLERun* output ) {
			// Each pass reads the result of the one before, so black moves down by one row at a
			// time.
			return y == 0 ? CopyRow( rows[y], output ) : RLERowsUnion( rows[y - 1], rows[y], output );
		} );
	}
	return result;
}

CRLEImage ErodeUp( const CRLEImage& image, int size )
{
	Verify( size >= 0 );
	CRLEImage result = image;
	for( int i = 0; i < size; i++ ) {
		result = MapRows( result, [last = image->Height() - 1]( const CRLERowTable& rows, int y, CRLERun* output ) {
			// What lies below the image counts as white, so black at the bottom edge loses a row
			// in each pass too.
			return RLERowsIntersection( rows[y], y == last ? RLEEmptyRow : rows[y + 1], output );
		} );
	}
	return result;
}

CRLEImage DilateImage( const CRLEImage& image, int size )
{
	return ExtendRuns( DilateDown( image, size ), size );
}

CRLEImage ErodeImage( const CRLEImage& image, int size )
{
	return ErodeUp( ExtendRuns( image, -size ), size );
}

CRLEImage RemoveVerticallyIsolatedPixels( const CRLEImage& image )
{
	const int last = image->Height() - 1;
	// One buffer serves all rows: the union of a row's neighbours is used up before the next row
	// overwrites it.
	VObj::CArray<CRLERun> neighbours( image->Width() + 2 );
	return MapRows( image, [&]( const CRLERowTable& rows, int y, CRLERun* output ) {
		RLERowsUnion( y == 0 ? RLEEmptyRow : rows[y - 1], y == last ? RLEEmptyRow : rows[y + 1], neighbours.data() );
		return RLERowsIntersection( rows[y], neighbours.data(), output );
	} );
}

CRLEImage RestrictImageToRect( const CRLEImage& image, const CRect& rect )
{
	const CRect inside = rect.Intersection( { 0, 0, image->Width(), image->Height() } );
	return MapRows( image, [&]( const CRLERowTable& rows, int y, CRLERun* output ) {
		const bool isInside = inside.top <= y && y < inside.bottom;
		return RLECropRows( isInside ? rows[y] : RLEEmptyRow, inside.left, inside.right, output, 0, 1 );
	} );
}

CRLEImage PasteImageRect( const CRLEImage& source, const CRLEImage& destination, const CRect& rect )
{
	const int width = destination->Width();
	Verify( source->Width() == width && source->Height() == destination->Height() );
	const CRect inside = rect.Intersection( { 0, 0, width, destination->Height() } );
	const CRLERowTable sourceRows( *source );
	return MapRows( destination, [&]( const CRLERowTable& rows, int y, CRLERun* output ) {
		if( inside.IsEmpty() || y < inside.top || y >= inside.bottom ) {
			return CopyRow( rows[y], output );
		}
		return SpliceRow( sourceRows[y], rows[y], output, inside.left, inside.right );
	} );
}
