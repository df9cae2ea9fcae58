/*
 * Takes one field from its image to a state and a score. An automatic field with a template is
 * compared whole; other fields lose their frame and margins first, and without ink left they are
 * empty. Otherwise measured geometry decides for automatic fields and models for the rest. The
 * frame is kept in the coordinates of the cropped image, so each crop or reduction must change
 * both together.
 */
#include <Checkmarks/CheckmarkRecognizer.h>
#include <Checkmarks/ModelCheckmarkRecognizer.h>
#include <ImageStructs/HostImage.h>
#include <VellObjects/HostMistake.h>

namespace {

// A field without an image is a white pixel.
CRLEImage ReadCheckmarkFieldImage( ICheckmarkField& field )
{
	const VObj::CPtr<Image::IImage> image = field.GetImage();
	if( image ) {
		return ReadHostRLEImage( *image );
	}
	// A row without runs takes one word, its end mark. The size of 1 keeps the area from being 0
	// when the percentage is computed.
	VObj::CPtr<CRLEImageData> body = CRLEImageData::Allocate( 1 );
	body->Rows()[0] = RLERowEnd;
	body->SetSize( 1, 1 );
	return body;
}

int WordCount( const CRLEImageData& image )
{
	// Counts the runs and the end marks of all rows.
	return static_cast<int>( RLENextRow( image.Rows(), image.Height() ) - image.Rows() );
}

// Halves a large field, so that the structures are found in good time.
void Reduce( CRLEImage& image, VObj::CRect& frame )
{
	constexpr int maxSize = 600;
	constexpr int maxWords = 9600;
	while( frame.Width() > maxSize || frame.Height() > maxSize || WordCount( *image ) > maxWords ) {
		const CRLEImage half = image.HalfSize();
		if( !half ) {
			return;
		}
		image = half;
		// Where halving 601 columns rounds up to 301, 601 / 2 is only 300; the maximum keeps the
		// frame around the image.
		frame = { frame.left / 2, frame.top / 2, std::max( frame.right / 2, half->Width() ),
			std::max( frame.bottom / 2, half->Height() ) };
	}
}

// Leaves only the ink and moves the frame along. False when there is none.
bool CropToInk( CRLEImage& image, VObj::CRect& frame )
{
	int top = 0;
	int left = 0;
	image.TrimToBlack( top, left );
	frame.Offset( -left, -top );
	return static_cast<bool>( image );
}

const IAutoCheckmarkSerializableData& EmptyFieldOf( ICheckmarkField& field )
{
	const IAutoCheckmarkSerializableData& properties = VObj::Required( field.GetAutoCheckmarkProperties() );
	if( properties.GetStatus() != IAutoCheckmarkSerializableData::Usable ) {
		VObj::ThrowHostMistake( u"The properties of an automatic checkmark aren't usable" );
	}
	return properties;
}

void RecognizeByModels( const CRLEImage& image, const VObj::CRect& frame, uint32_t kind, bool detectsDirt,
	CCheckmarkResult& result )
{
	CImageWithMetrics metrImage( image, frame.bottom, frame.Height(), { 0, 0, image->Width(), image->Height() } );
	metrImage.CalculateMetrics( NoNoise );
	CModelCheckmarkRecognizer( metrImage, frame, kind ).Recognize( detectsDirt, result );
}

} // namespace

void RecognizeCheckmark( ICheckmarkField& field, CCheckmarkResult& result )
{
	const uint32_t kind = field.GetCheckmarkKind();
	const bool isAutomatic = kind == ICheckmarkField::Automatic;
	const IAutoCheckmarkSerializableData* const emptyField = isAutomatic ? &EmptyFieldOf( field ) : nullptr;
	CRLEImage image = ReadCheckmarkFieldImage( field );
	if( isAutomatic && emptyField->HasTemplate() ) {
		CAutoCheckmarkTemplate pattern;
		emptyField->GetTemplate( pattern );
		CAdvancedAutoCheckmarkRecognizer::Recognize( image, pattern, result );
		return;
	}
	// Taken before the crop, so the frame's black counts too: 50 black pixels in 100 by 20 are
	// 2.5, stored as 2.
	if( !isAutomatic ) {
		const double area = static_cast<double>( image->Height() ) * image->Width();
		result.BlackPercentage = static_cast<int>( 100.0 / area * image.GetBlackPixelCount() );
	}
	VObj::CRect frame = FindCheckmarkFieldArea( image );
	if( !CropToInk( image, frame ) ) {
		// Replaces the percentage as well, even if the frame that was cut off had black.
		result = { ICheckmarkField::Empty, CCheckmarkResult::FullScore, 0 };
	} else if( isAutomatic ) {
		CAutoCheckmarkGeometry geometry;
		emptyField->GetGeometry( geometry );
		CAutoCheckmarkCalculator::Recognize( image, geometry, result );
	} else {
		Reduce( image, frame );
		RecognizeByModels( image, frame, kind, field.DetectDirt(), result );
	}
}
