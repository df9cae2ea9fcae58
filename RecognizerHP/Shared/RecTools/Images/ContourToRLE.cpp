#include <Images/ContourToRLE.h>
#include <VellObjects/Array.h>
#include <algorithm>

// The vertical steps of the contours are the starts and ends of the runs: upward ones start a run, downward ones end it.
CRLEImage ConvertContourImageToRLE( const CContourImage& image, int width, int height )
{
	VObj::Verify( VObj::CRect{ 0, 0, width, height }.Contains( image.Rect() ) );

	VObj::CFastArray<int, 100> runCounts( height );
	int wordCount = height;
	for( const CContour& contour : CAllContours( image ) ) {
		int y = contour.StartPoint().y;
		for( const uint8_t code : contour.Codes() ) {
			if( code == CC_Down ) {
				runCounts[y]++;
				wordCount++;
			}
			y += ContourSteps[code].dy;
		}
	}

	VObj::CPtr<CRLEImageData> result = CRLEImageData::Allocate( wordCount );
	result->SetSize( width, height );
	VObj::CFastArray<int16_t*, 100> places( height );		// where each row's next value goes
	CRLERun* run = result->Rows();
	for( int y = 0; y < height; y++ ) {
		places[y] = &run->start;
		run += runCounts[y];
		*run++ = RLERowEnd;
	}
	for( const CContour& contour : CAllContours( image ) ) {
		int x = contour.StartPoint().x;
		int y = contour.StartPoint().y;
		for( const uint8_t code : contour.Codes() ) {
			if( code == CC_Down ) {
				*places[y]++ = static_cast<int16_t>( x );
			} else if( code == CC_Up ) {
				*places[y - 1]++ = static_cast<int16_t>( x );
			}
			x += ContourSteps[code].dx;
			y += ContourSteps[code].dy;
		}
	}
	for( int y = 0; y < height; y++ ) {
		std::sort( places[y] - 2 * runCounts[y], places[y] );
	}
	return result;
}
