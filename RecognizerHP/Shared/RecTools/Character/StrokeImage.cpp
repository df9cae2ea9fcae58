#include <Character/StrokeImage.h>
#include <VectorGeometry/SplitRangeEvenly.h>
#include <VellObjects/Array.h>
#include <VellObjects/Rational.h>
#include <algorithm>

using VObj::rational;
using VObj::Verify;

namespace {

// Characters in lines with smaller letters are doubled first, so that their strokes can be adjusted at all.
constexpr int maxDoubledLetterHeight = 13;
constexpr int strokeThickness = 3;

// The mean column and row of the black pixels in some rows, halves rounded up; (0, 0) without black.
VObj::CPoint MeanPoint( const CRLEImage& image, int top, int bottom )
{
	int64_t count = 0;
	int64_t columnSum = 0;
	int64_t rowSum = 0;
	const CRLERun* run = RLENextRow( image->Rows(), top );
	for( int y = top; y < bottom; y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			const int64_t length = run->Length();
			count += length;
			columnSum += length * ( run->start + run->end - 1 ) / 2;
			rowSum += length * y;
		}
	}
	if( count == 0 ) {
		return {};
	}
	return { static_cast<int>( ( 2 * columnSum + count ) / ( 2 * count ) ), static_cast<int>( ( 2 * rowSum + count ) / ( 2 * count ) ) };
}

// How many columns the character leans to the right over a row.
rational EstimateSlant( const CRLEImage& image )
{
	constexpr int maxSize = 1024;
	const int height = image->Height();
	if( height < 2 || height > maxSize || image->Width() > maxSize ) {
		return 0;
	}
	const VObj::CPoint upper = MeanPoint( image, 0, height / 2 );
	const VObj::CPoint lower = MeanPoint( image, height - height / 2, height );
	Verify( lower.y > upper.y );
	return std::clamp( rational( upper.x - lower.x, lower.y - upper.y ), rational( -2, 3 ), rational( 2, 3 ) );
}

void Trim( CRLEImage& image )
{
	int top;
	int left;
	image.TrimToBlack( top, left );
	Verify( static_cast<bool>( image ) );
}

void DoubleWidth( CRLEImage& image )
{
	image.ScaleWidth( image->Width() * 2 );
}

// Scales so that one column comes to another one.
void ScaleRunsAroundCentre( CRLEImage& image, int centre, int newWidth, int newCentre )
{
	const int width = image->Width();
	Verify( 1 <= newCentre && newCentre < newWidth && 1 <= centre && centre < width );
	VObj::CFastArray<int, 512> columns( width + 1 );
	SplitRangeEvenly( newCentre, centre, columns.data() );
	SplitRangeEvenly( newWidth - newCentre, width - centre, columns.data() + centre );
	std::for_each( columns.begin() + centre, columns.end(), [newCentre]( int& column ) { column += newCentre; } );
	image.MapColumns( columns.data(), newWidth );
}

// Adds white columns on both sides, as many on either; where an odd number is missing, one more.
void PadToWidth( CRLEImage& image, int newWidth, int& centre )
{
	const int missing = newWidth - image->Width();
	Verify( missing >= 1 );
	const int left = ( missing + 1 ) / 2;
	CRLEImageData* const body = image.CopyOnWrite();
	Verify( body->Width() + 2 * left <= RLEMaxSize );
	RLECropRows( body->Rows(), 0, body->Width(), body->Rows(), left, body->Height() );
	body->SetSize( body->Width() + 2 * left, body->Height() );
	centre += left;
}

// One pass over the columns of a character. The aspect is the width of the character in units of its height, as this pass
// sees it; the size is the scale that strokes are measured with.
struct CAxis {
	int newWidth;
	int size;
	rational aspect;
	bool isAspectDependent;
};

// Makes the runs as much longer or shorter as they need to come out as strokes of the right thickness.
void AdjustThickness( CRLEImage& image, const CAxis& axis, int& centre )
{
	const rational longestAspect = 6;
	const rational longAspect( 5, 2 );
	if( axis.isAspectDependent && axis.aspect >= longestAspect ) {
		return;
	}
	int count;
	int totalLength;
	int wordsUsed;
	image.GetShortRunsStatistics( axis.size / 2, count, totalLength, wordsUsed );
	if( count <= 1 ) {
		return;
	}
	rational missing( int64_t( count ) * axis.size * strokeThickness / axis.newWidth - totalLength, 1 );
	if( axis.isAspectDependent && axis.aspect > longAspect ) {
		missing = missing * ( ( longestAspect - axis.aspect ) / ( longestAspect - longAspect ) );
	}
	const rational distance = missing < 0 ? -missing : missing;
	const int columns = ( ( distance + count / 2 ) / count ).RoundHalfUp();
	if( columns == 0 || missing == 0 ) {
		return;
	}
	if( missing < 0 ) {
		image.NarrowRuns( columns );
		centre = std::max( 0, centre - columns / 2 );
	} else {
		const int added = std::min( columns, RLEMaxSize - image->Width() );
		image.WidenRuns( added );
		centre += added / 2;
	}
	Verify( static_cast<bool>( image ) );
}

void PrepareAxis( CRLEImage& image, const CAxis& axis, int& centre )
{
	AdjustThickness( image, axis, centre );
	const int leastWidth = ( axis.size + 1 ) / 2;
	if( axis.isAspectDependent && axis.aspect < rational( 1, 4 ) && image->Width() < leastWidth ) {
		PadToWidth( image, leastWidth, centre );
	}
}

void NormaliseAxis( CRLEImage& image, const CAxis& axis )
{
	int centre = 0;
	PrepareAxis( image, axis, centre );
	image.ScaleWidth( axis.newWidth );
}

void NormaliseAxisAroundCentre( CRLEImage& image, const CAxis& axis, int centre )
{
	PrepareAxis( image, axis, centre );
	if( centre != 0 && centre < image->Width() ) {
		ScaleRunsAroundCentre( image, centre, axis.newWidth, axis.newWidth / 2 );
	} else {
		image.ScaleWidth( axis.newWidth );
	}
}

} // namespace

CStrokeImage::CStrokeImage( const CImageWithMetrics& source, const CStrokeImageParams& params ) : image( source.Image() )
{
	Verify( 1 <= params.width && params.width <= RLEMaxSize && 1 <= params.height && params.height <= RLEMaxSize );
	if( !image ) {
		return;
	}
	Trim( image );
	if( ( params.flags & CStrokeImageParams::SlantCorrection ) != 0 ) {
		const rational slant = EstimateSlant( image );
		if( slant != 0 ) {
			int offset;
			image.Shear( -slant, offset );
			Trim( image );
		}
	}

	const bool isDoubled = source.SmallLetterPixels() <= maxDoubledLetterHeight
		&& std::max( image->Width(), image->Height() ) <= RLEMaxSize / 2;
	const int scale = isDoubled ? 2 : 1;
	const int width = image->Width() * scale;
	const int height = image->Height() * scale;
	const bool isAspectDependent = ( params.flags & CStrokeImageParams::AspectDependent ) != 0;
	const CAxis horizontal{ static_cast<int>( params.width ), std::max( width, height / 2 ), { width, height }, isAspectDependent };
	const CAxis vertical{ static_cast<int>( params.height ), std::max( height, width / 2 ), { height, width }, isAspectDependent };
	if( isDoubled ) {
		DoubleWidth( image );
	}
	if( ( params.flags & CStrokeImageParams::CentredScaling ) != 0 ) {
		const VObj::CPoint mean = MeanPoint( image, 0, image->Height() );
		NormaliseAxisAroundCentre( image, horizontal, std::min( width * 3 / 4, std::max( width / 4, mean.x ) ) );
		image = image.Transpose();
		if( isDoubled ) {
			DoubleWidth( image );
		}
		NormaliseAxisAroundCentre( image, vertical, std::min( height * 3 / 4, std::max( height / 4, mean.y * scale ) ) );
	} else {
		NormaliseAxis( image, horizontal );
		image = image.Transpose();
		if( isDoubled ) {
			DoubleWidth( image );
		}
		NormaliseAxis( image, vertical );
	}
}
