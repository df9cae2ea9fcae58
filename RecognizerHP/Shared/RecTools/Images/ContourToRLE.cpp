/*
 * Turns the contours of an image into rows of runs in two passes over all contour steps. The first
 * counts the runs of each row, so that the result is allocated once and every row gets its place;
 * the second writes the ends of the runs there, and each row is then sorted.
 */
#include <Images/ContourToRLE.h>
#include <VellObjects/Array.h>
#include <algorithm>

namespace {

// The vertical steps of the contours are the ends of the runs: upward ones start a run, downward ones end it.
class CContourToRLEImageConvertor {
public:
	CContourToRLEImageConvertor( const CContourImage& contours, int width, int height ) :
		contours( contours ), width( width ), rows( height ) {}

	CRLEImage Convert();

private:
	struct CRow {
		int runCount;
		int16_t* next;		// where the next start or end goes
	};

	const CContourImage& contours;
	const int width;
	VObj::CFastArray<CRow, 100> rows;

	int CountRuns();
	void FillRows();
};

} // namespace

CRLEImage CContourToRLEImageConvertor::Convert()
{
	// One entry more per row, for its end mark.
	const VObj::CPtr<CRLEImageData> result = CRLEImageData::Allocate( CountRuns() + rows.Size() );
	result->SetSize( width, rows.Size() );
	CRLERun* run = result->Rows();
	for( CRow& row : rows ) {
		row.next = &run->start;
		run += row.runCount;
		*run++ = RLERowEnd;
	}
	FillRows();
	for( const CRow& row : rows ) {
		// Contours come in no order of x, and next now stands behind the row's last value. This
		// needs as many upward as downward steps in a row, which closed contours give.
		std::sort( row.next - 2 * row.runCount, row.next );
	}
	return result;
}

int CContourToRLEImageConvertor::CountRuns()
{
	int result = 0;
	for( const CContour& contour : CAllContours( contours ) ) {
		int y = contour.StartPoint().y;
		for( const uint8_t code : contour.Codes() ) {
			if( code == CC_Down ) {
				rows[y].runCount++;
				result++;
			}
			y += ContourSteps[code].dy;
		}
	}
	return result;
}

void CContourToRLEImageConvertor::FillRows()
{
	for( const CContour& contour : CAllContours( contours ) ) {
		VObj::CPoint place = contour.StartPoint();
		for( const uint8_t code : contour.Codes() ) {
			// A step down from y = 5 and one up from y = 6 both cross row 5.
			if( code == CC_Down ) {
				*rows[place.y].next++ = static_cast<int16_t>( place.x );
			} else if( code == CC_Up ) {
				*rows[place.y - 1].next++ = static_cast<int16_t>( place.x );
			}
			place.x += ContourSteps[code].dx;
			place.y += ContourSteps[code].dy;
		}
	}
}

CRLEImage ConvertContourImageToRLE( const CContourImage& contours, int width, int height )
{
	// Rows are indexed by y without another check.
	VObj::Verify( VObj::CRect{ 0, 0, width, height }.Contains( contours.Rect() ) );
	return CContourToRLEImageConvertor( contours, width, height ).Convert();
}
