/*
 * Turns the image of a text line into a built line object. The image is cleaned first, then, if
 * the setting asks for it, sheared upright by a measured slant, and the description is moved along
 * with it. A line from a comb field is tried as a monospaced line first and becomes a plain one if
 * that can't be built.
 */
#include <Tavel/HandprintedLine.h>
#include <Tavel/LineCreation.h>
#include <Tavel/LineGaps.h>
#include <Tavel/MonospaceLine.h>
#include <Tavel/Settings.h>
#include <Vector/Vectorizer.h>

using namespace VObj;

// Without specks, hairs and bubbles.
static CRLEImage clean( const CRLEImage& image, int lineHeight )
{
	CVectorImage unused;
	CVectorizer vectorizer( image, unused, lineHeight );
	vectorizer.SetLastStage( CVectorizer::Cleaning );
	CRLEImage result;
	vectorizer.Vectorize( &result );
	return result;
}

// The slant at which the characters take the least room. Of equal ones it is the smallest.
static rational MeasureSlant( const CRLEImage& image, int lineHeight )
{
	const int rows = image->Height();
	int bestShift = 0;
	int leastInk = INT_MAX;
	// Shifts, in columns over the whole height, go from about -1/5 to below 7/10 of the rows: for
	// 40 rows from -8 to 27.
	for( int shift = rational( -rows, 5 ).RoundHalfUp(); 10 * shift < 7 * rows; shift++ ) {
		if( image->Width() + std::abs( shift ) > RLEMaxSize ) {
			continue;
		}
		CRLEImage sheared = image;
		int offset = 0;
		sheared.Shear( rational( -shift, rows ), offset );
		const int ink = FindLineGaps( sheared, lineHeight, std::max( lineHeight / 3, 3 ) ).GetInkWidth();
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
	CRLEImage image = clean( source, description.Height );
	rational slant = baseSlant;
	if( Settings::CorrectSlant.Get() ) {
		const rational measured = MeasureSlant( image, description.Height );
		int offset = 0;
		image.Shear( -measured, offset );
		// Offset.x plus a rect's column must stay the same: with an offset of -4, 100 + 10 becomes
		// 96 + 14.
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
