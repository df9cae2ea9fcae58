/*
 * Computes the features of a character from two sources: the contours feed the zones, the runs of
 * the image feed the bands. Each contour is walked once, and its steps and points are added to
 * every zone they fall in; the black area and its centre come from the same walk, without a look
 * at the pixels. Only when all contours are in are the sums scaled to 0..30. The bands of columns
 * use the code for rows on the transposed image. Halving an image is a separate service that
 * replaces it only on success.
 */
#include <Character/ContourFeatures.h>
#include <VellObjects/Array.h>
#include <algorithm>

namespace {

// Rows or columns from one up to another.
struct CRange {
	int begin, end;

	int Size() const { return end - begin; }
	bool Contains( int i ) const { return begin <= i && i < end; }
};

// What the zones gather. The first half of the index is the zone's column, the second its row.
struct CZone {
	int64_t black = 0;
	int64_t rowSum = 0;				// of 2y + 1 over the black pixels
	int64_t columnSum = 0;			// of x
	int64_t horizontalSteps = 0;
	int64_t verticalSteps = 0;
	int64_t points = 0;
	int64_t directions[16] = {};
};

// The white before and behind the black of a row, and the number of its runs.
struct CRowProfile {
	uint16_t left, right, runs;
};

// Good for one call of Calculate: the zones and pointCount only grow, and nothing resets them.
class CContourFeaturesCalculator {
public:
	CContourFeaturesCalculator( const CImageWithMetrics&, const CContourImage& );

	void Calculate( CContourFeatures& );

private:
	const CImageWithMetrics& metrImage;
	const CContourImage& contours;
	const int64_t imageArea;
	const std::array<CRange, 2> columnZones;
	const std::array<CRange, 2> rowZones;
	CZone zones[2][2];
	int64_t pointCount = 0;

	void AddContour( const CContour& );
	void CountDirections( const CContour& );
	void AddStep( int x, int y, uint8_t code );
	void WriteZoneFeatures( const CZone&, const CRange& columns, const CRange& rows, uint8_t* features ) const;

	template<class TVisitor>
	void ForZonesAt( int x, int y, TVisitor visit );
};

} // namespace

// Scales a value so that the unit becomes 30, rounds down and cuts off above: 7 of 20 gives 10. A
// unit of 0 counts as 1, so an empty zone yields 0. The value must not be negative, since the
// result is unsigned.
static uint8_t Feature( int64_t value, int64_t unit )
{
	return static_cast<uint8_t>( std::min<int64_t>( value * 30 / std::max<int64_t>( unit, 1 ), 30 ) );
}

// ---- Zones -----------------------------------------------------------------------------------------------------------

static std::array<CRange, 2> SplitIntoTwoZones( int begin, int end )
{
	const int size = end - begin;
	// Below 5 both zones are the whole range. Up to 7 they have four lines each and overlap: 0..7
	// gives 0..4 and 3..7. From 8 on they are halves without overlap, and an odd size leaves its
	// middle line to neither: 0..9 gives 0..4 and 5..9.
	if( size < 5 ) {
		return { CRange{ begin, end }, CRange{ begin, end } };
	}
	const int half = std::max( size / 2, 4 );
	return { CRange{ begin, begin + half }, CRange{ end - half, end } };
}

CContourFeaturesCalculator::CContourFeaturesCalculator( const CImageWithMetrics& metrImage,
		const CContourImage& contours ) :
	metrImage( metrImage ),
	contours( contours ),
	imageArea( std::max( metrImage.Image()->Width() * metrImage.Image()->Height(), 1 ) ),
	columnZones( SplitIntoTwoZones( metrImage.Rect().left, metrImage.Rect().right ) ),
	rowZones( SplitIntoTwoZones( metrImage.Rect().top, metrImage.Rect().bottom ) )
{
}

template<class TVisitor>
void CContourFeaturesCalculator::ForZonesAt( int x, int y, TVisitor visit )
{
	// A place where zones overlap is visited once for each of them, up to four times; one outside
	// of all zones is not visited.
	for( int i = 0; i < 2; i++ ) {
		for( int j = 0; j < 2 && columnZones[i].Contains( x ); j++ ) {
			if( rowZones[j].Contains( y ) ) {
				visit( zones[i][j] );
			}
		}
	}
}

void CContourFeaturesCalculator::AddContour( const CContour& contour )
{
	VObj::Verify( contour.PointCount() > 0 );
	// The total over all contours is the measure for the points of a zone, so WriteZoneFeatures
	// must wait for the last contour.
	pointCount += contour.PointCount();
	CountDirections( contour );
	for( const CImagePoint p : contour.Points() ) {
		ForZonesAt( p.x, p.y, []( CZone& zone ) { zone.points++; } );
	}
	VObj::CPoint place = contour.StartPoint();
	for( const uint8_t code : contour.Codes() ) {
		AddStep( place.x, place.y, code );
		place.x += ContourSteps[code].dx;
		place.y += ContourSteps[code].dy;
	}
}

// A direction is that of four steps and belongs to the point in their middle. There are sixteen, clockwise
// from just above the right.
void CContourFeaturesCalculator::CountDirections( const CContour& contour )
{
	static constexpr int8_t directions[9][9] = {
		{ 11, 11, 10, 10, 9, 8, 8, 7, 7 },		// dx = -4, dy from -4 to 4
		{ 11, 11, 11, 10, 9, 8, 7, 7, 7 },
		{ 12, 11, 11, 10, 9, 8, 7, 7, 6 },
		{ 12, 12, 12, 11, 9, 7, 6, 6, 6 },
		{ 13, 13, 13, 13, -1, 5, 5, 5, 5 },
		{ 14, 14, 14, 15, 1, 3, 4, 4, 4 },
		{ 14, 15, 15, 0, 1, 2, 3, 3, 4 },
		{ 15, 15, 15, 0, 1, 2, 3, 3, 3 },
		{ 15, 15, 0, 0, 1, 2, 2, 3, 3 }
	};
	const std::span<const CImagePoint> points = contour.Points();
	const int count = contour.PointCount();
	// With four points the way back would end at the point itself, and with fewer the index would
	// become negative.
	if( count < 5 ) {
		return;
	}
	for( int i = 0; i < count; i++ ) {
		// The contour is closed, so the first points look back to its end: for i = 1 of 10 points,
		// from is point 7 and middle is point 9.
		const CImagePoint from = points[i < 4 ? i - 4 + count : i - 4];
		const CImagePoint middle = points[i < 2 ? i - 2 + count : i - 2];
		// Four steps to neighbouring points change each coordinate by at most 4, which keeps both
		// indices within 0..8. From (10,10) to (14,9) it is directions[8][3], which is 0.
		const int direction = directions[points[i].x - from.x + 4][points[i].y - from.y + 4];
		// A contour that is back at the same point after four steps has no direction there.
		if( direction != -1 ) {
			ForZonesAt( middle.x, middle.y, [=]( CZone& zone ) { zone.directions[direction]++; } );
		}
	}
}

// The horizontal steps bound the black from above and from below: the sums over it come from there.
void CContourFeaturesCalculator::AddStep( int x, int y, uint8_t code )
{
	if( code == CC_Down || code == CC_Up ) {
		// A step down from y passes the pixel row y, a step up the row y - 1.
		ForZonesAt( x, code == CC_Down ? y : y - 1, []( CZone& zone ) { zone.verticalSteps++; } );
		return;
	}
	const int sign = code == CC_Left ? 1 : -1;
	const int column = code == CC_Left ? x - 1 : x;
	for( int i = 0; i < 2; i++ ) {
		for( int j = 0; j < 2 && columnZones[i].Contains( column ); j++ ) {
			// Each column is summed as lower bound minus upper bound. For the single pixel (3,5),
			// the step to the right at y = 5 subtracts and the step to the left at y = 6 adds:
			// black 6 - 5 = 1, rowSum 36 - 25 = 11 = 2 * 5 + 1, columnSum 18 - 15 = 3. Clamping
			// cuts the black at the zone's bounds, so steps above or below the zone must be added
			// too; only horizontalSteps leaves them out.
			const int64_t row = std::clamp( y, rowZones[j].begin, rowZones[j].end );
			CZone& zone = zones[i][j];
			zone.black += sign * row;
			zone.rowSum += sign * row * row;
			zone.columnSum += sign * row * column;
			zone.horizontalSteps += rowZones[j].Contains( y );
		}
	}
}

void CContourFeaturesCalculator::WriteZoneFeatures( const CZone& zone, const CRange& columns, const CRange& rows,
	uint8_t* features ) const
{
	// Black reaches 30 when half of the zone is filled, and points when the zone has twice the
	// share that its area would give it. The centres are taken relative to the zone's begin; a
	// zone filled evenly has 15 for the vertical one.
	const int64_t area = std::max( columns.Size() * rows.Size(), 1 );
	*features++ = Feature( zone.black, area * ( imageArea / 2 ) / imageArea );
	*features++ = Feature( zone.points, 2 * area * pointCount / imageArea );
	*features++ = Feature( zone.horizontalSteps, 6 * columns.Size() );
	*features++ = Feature( zone.verticalSteps, 6 * rows.Size() );
	*features++ = Feature( zone.rowSum - 2 * rows.begin * zone.black, 2 * rows.Size() * zone.black );
	*features++ = Feature( zone.columnSum - columns.begin * zone.black, columns.Size() * zone.black );
	const int64_t unit = area * 3 * metrImage.SmallLetterPixels() / imageArea;
	// Each feature joins three neighbouring directions, the last one 14, 15 and 0. The even
	// directions therefore count in two features.
	for( int i = 0; i < 16; i += 2 ) {
		*features++ = Feature( zone.directions[i] + zone.directions[i + 1] + zone.directions[( i + 2 ) % 16], unit );
	}
}

// ---- Bands -----------------------------------------------------------------------------------------------------------

static std::array<CRange, 3> SplitIntoThreeBands( int begin, int end, int numerator, int denominator )
{
	// The outermost line on each side is left out where there are enough of them.
	if( end - begin >= 6 ) {
		begin++;
		end--;
	}
	const int size = end - begin;
	if( size < 5 ) {
		return { CRange{ begin, end }, CRange{ begin, end }, CRange{ begin, end } };
	}
	// No band has fewer than four lines, so small sizes overlap. 0..10 with 1/4 is trimmed to
	// 1..9, part is 2 and half is 4: the bands are 1..5, 3..7 and 5..9.
	const int part = size * numerator / denominator;
	const int half = size / 2;
	return { CRange{ begin, begin + std::max( part, 4 ) },
		CRange{ begin + std::min( part, half - 2 ), begin + std::max( size - part, half + 2 ) },
		CRange{ end - std::max( part, 4 ), end } };
}

// What exceeds both neighbours, or falls short of both, becomes the nearer one. The first and the last row stay.
static void Smooth( std::span<CRowProfile> rows, uint16_t CRowProfile::*field )
{
	if( rows.size() < 3 ) {
		return;
	}
	int previous = rows[0].*field;
	for( size_t i = 1; i + 1 < rows.size(); i++ ) {
		const int value = rows[i].*field;
		const int next = rows[i + 1].*field;
		// The names low and high refer to the variables previous and next, so previous may change
		// only after the clamp. It then takes the unsmoothed value, which keeps one correction
		// from affecting the next row: 5, 20, 6 becomes 5, 6, 6.
		const auto [low, high] = std::minmax( previous, next );
		rows[i].*field = static_cast<uint16_t>( std::clamp( value, low, high ) );
		previous = value;
	}
}

static void BuildRowProfile( const CRLEImageData& image, std::span<CRowProfile> profile )
{
	const int width = image.Width();
	const CRLERun* run = image.Rows();
	for( CRowProfile& row : profile ) {
		const CRLERun* const first = run;
		run = RLENextRow( run );
		// One entry of each row is its end mark and no run.
		const int runCount = static_cast<int>( run - first ) - 1;
		if( runCount == 0 ) {
			// A row without black is margin over its full width, seen from either side.
			row = { static_cast<uint16_t>( width ), static_cast<uint16_t>( width ), 0 };
		} else {
			row = { static_cast<uint16_t>( first->start ), static_cast<uint16_t>( width - first[runCount - 1].end ),
				static_cast<uint16_t>( std::min( runCount, 6 ) ) };
		}
	}
	for( const auto field : { &CRowProfile::left, &CRowProfile::right, &CRowProfile::runs } ) {
		Smooth( profile, field );
	}
}

// Three features for each band of rows.
static void WriteBandFeatures( const CRLEImageData& image, const std::array<CRange, 3>& bands, int firstRow,
	uint8_t* features )
{
	const int width = image.Width();
	VObj::CFastArray<CRowProfile, 150> profile( image.Height() );
	BuildRowProfile( image, { profile.data(), profile.size() } );

	// Of a narrow image, margins are seen as in a frame of a third of its height.
	const int frame = std::max( width, image.Height() / 3 );
	for( const CRange& band : bands ) {
		int left = 0;
		int right = 0;
		int runs = 0;
		for( int i = band.begin - firstRow; i < band.end - firstRow; i++ ) {
			left += profile[i].left;
			right += profile[i].right;
			runs += profile[i].runs;
		}
		const int size = band.Size();
		// The missing width is shared by both sides. With a width of 10 and a height of 90 the
		// frame is 30; a band of 10 rows gets 20 * 10 / 2 = 100 for each margin, which alone makes
		// 100 * 30 / 290 = 10.
		const int outside = ( frame - width ) * size / 2;
		*features++ = Feature( std::max( left - size, 0 ) + outside, ( frame - 1 ) * size );
		*features++ = Feature( std::max( right - size, 0 ) + outside, ( frame - 1 ) * size );
		*features++ = Feature( runs, 6 * size );
	}
}

void CContourFeaturesCalculator::Calculate( CContourFeatures& features )
{
	for( const CContour& contour : CAllContours( contours ) ) {
		AddContour( contour );
	}
	// The upper and the lower left zone come first, then the two on the right, with 14 features
	// each.
	for( int i = 0; i < 4; i++ ) {
		WriteZoneFeatures( zones[i / 2][i % 2], columnZones[i / 2], rowZones[i % 2], &features[18 + 14 * i] );
	}
	const VObj::CRect& rect = metrImage.Rect();
	const std::array<CRange, 3> rowBands = SplitIntoThreeBands( rect.top, rect.bottom, 1, 4 );
	WriteBandFeatures( *metrImage.Image(), rowBands, rect.top, &features[9] );
	const std::array<CRange, 3> columnBands = SplitIntoThreeBands( rect.left, rect.right, 3, 8 );
	// Transposed, a column is a row, and its left and right margins are those above and below.
	WriteBandFeatures( *metrImage.Image().Transpose(), columnBands, rect.left, &features[0] );
}

CContourFeatures ComputeContourFeatures( const CImageWithMetrics& image, const CContourImage& contours )
{
	// The bands are computed from the rectangle but index the rows of the image, so both must have
	// the same size.
	VObj::Verify( image.Rect().Width() == image.Image()->Width() && image.Rect().Height() == image.Image()->Height() );
	CContourFeatures result;
	CContourFeaturesCalculator( image, contours ).Calculate( result );
	return result;
}

bool HalveImageWithMetrics( CImageWithMetrics& image )
{
	if( image.Image()->Width() < 2 || image.Image()->Height() < 2 ) {
		return false;
	}
	// The work is done on a separate image; the argument is assigned only at the end, which is why
	// an early return leaves it untouched.
	CRLEImage half = image.Image().HalfSize();
	if( !half.HasBlack() ) {
		return false;
	}
	int top;
	int left;
	half.TrimToBlack( top, left );
	const VObj::CRect rect{ 0, 0, half->Width(), half->Height() };
	CImageWithMetrics reduced( std::move( half ), image.BaseLine() / 2, image.SmallLetterPixels() / 2, rect );
	reduced.CalculateMetrics( NoiseAnywhere );
	image = std::move( reduced );
	return true;
}
