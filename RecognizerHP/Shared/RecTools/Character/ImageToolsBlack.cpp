// The black of the character in a rectangle: its mass and the thickness of its strokes.
#include <Character/ImageTools.h>
#include <algorithm>
#include <cmath>

namespace {

// The part of the image that a rectangle covers. Columns and rows count from the image's own corner.
struct CQuery {
	VObj::CRect Whole;			// the rectangle as it was asked for, right and bottom exclusive
	VObj::CRect Clipped;
	VObj::CRect ImageRect;

	CQuery( const CImageWithMetrics& image, CImageRect rect ) :
		Whole{ rect.left, rect.top, rect.right + 1, rect.bottom + 1 }, Clipped( Whole.Intersection( image.Rect() ) ),
		ImageRect( image.Rect() )
	{
		Clipped.Offset( -ImageRect.left, -ImageRect.top );
	}

	// Where the rectangle meets the one-pixel border around the image: what is outside of that is an error.
	VObj::CRect CheckedBorderPart() const
	{
		const VObj::CRect widened{ ImageRect.left - 1, ImageRect.top - 1, ImageRect.right + 1, ImageRect.bottom + 1 };
		const VObj::CRect result = Whole.Intersection( widened );
		CheckInterpreterCondition( !result.IsEmpty(), "The rectangle is outside the image" );
		return result;
	}
};

struct CMass {
	int64_t Area = 0;
	int64_t X = 0;			// the sum of the black pixels' columns
	int64_t Y = 0;			// and of their rows
};

CMass CalculateMass( const CRLEImage& image, const VObj::CRect& rect )
{
	CMass result;
	if( !image || rect.IsEmpty() ) {
		return result;
	}
	const CRLERun* run = RLENextRow( image->Rows(), rect.top );
	for( int y = rect.top; y < rect.bottom; y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			const int64_t start = std::max<int>( run->start, rect.left );
			const int64_t end = std::min<int>( run->end, rect.right );
			if( start < end ) {
				result.Area += end - start;
				result.X += ( start + end - 1 ) * ( end - start ) / 2;
				result.Y += y * ( end - start );
			}
		}
	}
	return result;
}

// The centre as an absolute coordinate. The division comes before the product: the last digit depends on it.
TDistance CentreCoordinate( int imageStart, int64_t sum, int64_t area )
{
	return TDistance::FromRaw( imageStart * 1024 - VObj::TruncToInt32( -1024.0 / area * sum ) );
}

} // namespace

int CImageTools::AreaInRect( CImageRect rect )
{
	const CImageWithMetrics& image = holder.GetMetrImage();
	const CQuery query( image, rect );
	if( query.Clipped.IsEmpty() ) {
		query.CheckedBorderPart();
		return 0;
	}
	return static_cast<int>( image.Image().GetBlackPixelCountInRect( query.Clipped ) );
}

CImagePoint CImageTools::CenterOfMass( CImageRect rect )
{
	const CImageWithMetrics& image = holder.GetMetrImage();
	const CQuery query( image, rect );
	if( query.Clipped.IsEmpty() ) {
		const VObj::CRect part = query.CheckedBorderPart();
		return CImagePoint( ( part.left + part.right ) / 2, ( part.top + part.bottom ) / 2 );
	}
	const CMass mass = CalculateMass( image.Image(), query.Clipped );
	if( mass.Area == 0 ) {
		return CImagePoint( ( query.Clipped.left + query.Clipped.right ) / 2 + query.ImageRect.left,
			( query.Clipped.top + query.Clipped.bottom ) / 2 + query.ImageRect.top );
	}
	return CImagePoint( query.ImageRect.left + static_cast<int>( ( mass.X + mass.Area / 2 ) / mass.Area ),
		query.ImageRect.top + static_cast<int>( ( mass.Y + mass.Area / 2 ) / mass.Area ) );
}

// Without black it is the way to the middle of the rectangle, not a coordinate: programs rely on both.
TDistance CImageTools::DistanceFromTopToCenterOfMass( CImageRect rect )
{
	const CImageWithMetrics& image = holder.GetMetrImage();
	const CQuery query( image, rect );
	if( query.Clipped.IsEmpty() ) {
		query.CheckedBorderPart();
	}
	const CMass mass = CalculateMass( image.Image(), query.Clipped );
	return mass.Area == 0 ? TDistance::FromRaw( query.Whole.Height() * 512 )
		: CentreCoordinate( query.ImageRect.top, mass.Y, mass.Area );
}

TDistance CImageTools::DistanceFromLeftToCenterOfMass( CImageRect rect )
{
	const CImageWithMetrics& image = holder.GetMetrImage();
	const CQuery query( image, rect );
	if( query.Clipped.IsEmpty() ) {
		query.CheckedBorderPart();
	}
	const CMass mass = CalculateMass( image.Image(), query.Clipped );
	return mass.Area == 0 ? TDistance::FromRaw( query.Whole.Width() * 512 )
		: CentreCoordinate( query.ImageRect.left, mass.X, mass.Area );
}

// The pixels that are black in just one of two rows.
static int DifferenceOfRows( const CRLERun* a, const CRLERun* b )
{
	int difference = 0;
	int position = 0;
	bool isABlack = false;
	bool isBBlack = false;
	while( !a->IsRowEnd() || !b->IsRowEnd() ) {
		const int nextOfA = a->IsRowEnd() ? INT16_MAX : isABlack ? a->end : a->start;
		const int nextOfB = b->IsRowEnd() ? INT16_MAX : isBBlack ? b->end : b->start;
		const int next = std::min( nextOfA, nextOfB );
		if( isABlack != isBBlack ) {
			difference += next - position;
		}
		position = next;
		if( nextOfA == next ) {
			a += isABlack;
			isABlack = !isABlack;
		}
		if( nextOfB == next ) {
			b += isBBlack;
			isBBlack = !isBBlack;
		}
	}
	return difference;
}

// The black is taken for a stroke: of its area and perimeter follows its width.
TDistance CImageTools::ThicknessInRect( CImageRect rect )
{
	const CImageWithMetrics& metrImage = holder.GetMetrImage();
	const CQuery query( metrImage, rect );
	if( query.Clipped.IsEmpty() ) {
		return 0;
	}
	const CRLEImage image = metrImage.Image().Crop( query.Clipped );
	const int area = image ? image.GetBlackPixelCount() : 0;
	if( area == 0 ) {
		return 0;
	}
	int boundary = 0;
	const CRLERun* above = RLEEmptyRow;
	const CRLERun* row = image->Rows();
	for( int y = 0; y < image->Height(); y++ ) {
		boundary += DifferenceOfRows( above, row );
		above = row;
		for( ; !row->IsRowEnd(); row++ ) {
			boundary += 2;
		}
		row++;
	}
	boundary += DifferenceOfRows( above, RLEEmptyRow );

	int corners = 0;
	for( CContour* contour = holder.GetContourImage().FirstContour(); contour != nullptr; contour = contour->Next() ) {
		corners += contour->CountCornersInRect( rect );
	}
	// A corner is shorter than its two sides.
	const int perimeter = VObj::TruncToInt32( boundary
		- ( corners - std::sqrt( static_cast<double>( static_cast<int64_t>( corners ) * corners / 2 ) ) ) ) + 4;
	const int64_t discriminant = static_cast<int64_t>( perimeter ) * perimeter - 16 * static_cast<int64_t>( area );
	const int root = discriminant <= 0 ? 0 : VObj::TruncToInt32( std::sqrt( static_cast<double>( discriminant ) ) * 1024.0 );
	return TDistance::FromRaw( ( perimeter * 1024 - root ) / 4 );
}

TDistance CImageTools::LineThicknessInRect( CImageRect rect )
{
	const int area = AreaInRect( rect );
	const int length = area == 0 ? 0 : Round( GetVectorImage().LengthInRect( rect ) );
	if( length == 0 ) {
		return 0;
	}
	const TDistance thickness = TDistance::FromRaw( VObj::TruncToInt32( static_cast<double>( area ) / length * 1024.0 ) );
	return nonTemplateMin( thickness, nonTemplateMin( rect.Width(), rect.Height() ) );
}

TDistance CImageTools::VectorLineThickness()
{
	if( vectorLineThickness == NotComputed ) {
		const CRLEImage& image = holder.GetMetrImage().Image();
		const int length = image ? Round( GetVectorImage().TotalLength() ) : 0;
		vectorLineThickness = length == 0 ? TDistance( 0 )
			: TDistance::FromRaw( VObj::TruncToInt32( static_cast<double>( image.GetBlackPixelCount() ) / length * 1024.0 ) );
	}
	return vectorLineThickness;
}

CFixedNumber CImageTools::ImageFullness()
{
	const CContourImage& image = holder.GetContourImage();
	const int64_t size = static_cast<int64_t>( image.Rect().Width() ) * image.Rect().Height();
	return size == 0 ? CFixedNumber( 0 ) : CFixedNumber( static_cast<double>( image.Area() ) / static_cast<double>( size ) );
}
