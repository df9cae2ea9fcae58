#include <Tavel/Line/HandprintedLine.h>
#include <Tavel/Line/LineCreation.h>
#include <Tavel/Line/MonospaceLine.h>
#include <Tavel/Settings.h>
#include <Vector/Vectorizer.h>

using namespace VObj;

// Without specks, hairs and bubbles.
static CRLEImage Clean( const CRLEImage& image, int lineHeight )
{
	CVectorImage unused;
	CVectorizer vectorizer( image, unused, lineHeight );
	vectorizer.SetLastStage( CVectorizer::Cleaning );
	CRLEImage result;
	vectorizer.Vectorize( &result );
	return result;
}

// The columns that would have ink, were the last row moved by the shift and the others in proportion: all that is left
// of the width without the gaps, since a bent gap takes no room. The rows are rounded as shearing does it.
static int CountInkColumns( const CRLEImageData& image, int shift, CArray<int>& ends )
{
	const int rows = image.Height();
	// For each column, how far the longest run reaches that starts there.
	ends.assign( image.Width() + std::abs( shift ), 0 );
	const CRLERun* run = image.Rows();
	for( int y = 0; y < rows; y++, run++ ) {
		const int distance = ( std::abs( shift ) * y + ( rows - 1 ) / 2 ) / rows;
		const int offset = shift < 0 ? -shift - distance : distance;
		for( ; !run->IsRowEnd(); run++ ) {
			int& end = ends[run->start + offset];
			end = std::max( end, run->end + offset );
		}
	}
	int count = 0;
	int reach = 0;
	for( int x = 0; x < std::ssize( ends ); x++ ) {
		reach = std::max( reach, ends[x] );
		count += x < reach;
	}
	return count;
}

// The slant at which the characters take the least room. Of equal ones it is the smallest.
static rational MeasureSlant( const CRLEImage& image )
{
	const int rows = image->Height();
	int bestShift = 0;
	int leastInk = INT_MAX;
	CArray<int> ends;
	for( int shift = rational( -rows, 5 ).RoundHalfUp(); 10 * shift < 7 * rows; shift++ ) {
		if( image->Width() + std::abs( shift ) > RLEMaxSize ) {
			continue;
		}
		const int ink = CountInkColumns( *image, shift, ends );
		if( ink < leastInk || ( ink == leastInk && std::abs( shift ) < std::abs( bestShift ) ) ) {
			leastInk = ink;
			bestShift = shift;
		}
	}
	return rational( bestShift, rows );
}

CPtr<CVectorLine> CreateLine( const CRLEImage& source, const CLineDescription& sourceDescription, uint32_t flags,
	int alphabetIndex, rational baseSlant )
{
	CLineDescription description = sourceDescription;
	CRLEImage image = Clean( source, description.Height );
	rational slant = baseSlant;
	if( Settings::CorrectSlant.Get() ) {
		const rational measured = MeasureSlant( image );
		int offset = 0;
		image.Shear( -measured, offset );
		description.Offset.x += offset;
		description.ImageWidth -= offset;
		for( CRect& rect : description.Rects ) {
			rect.Offset( -offset, 0 );
		}
		slant += measured;
	}
	if( ( flags & CVectorLine::CombField ) != 0 ) {
		const auto line = MakeObject<CHandprintedMonospaceLine>( image, description, flags | CVectorLine::Monospace,
			alphabetIndex, slant );
		if( line->Build() ) {
			return line;
		}
	}
	const auto line = MakeObject<CHandprintedLine>( image, description, flags & ~CVectorLine::Monospace, alphabetIndex,
		slant );
	Verify( line->Build() );
	return line;
}
