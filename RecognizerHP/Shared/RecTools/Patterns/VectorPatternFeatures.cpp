/*
 * Copies a vector image, corrects the copy and takes the features from it, ending with the list of
 * those present. Each step needs the one before.
 */
#include <Patterns/VectorPatternFeatures.h>
#include <Character/ImageWithMetrics.h>
#include <Vector/FeaturesDefectsCorrector.h>

namespace {

std::unique_ptr<CVectorFeaturesHolder> MakeHolder( bool isCheckmark )
{
	if( isCheckmark ) {
		return std::make_unique<CVectorFeaturesCheckmarkHolder>();
	}
	return std::make_unique<CVectorFeaturesSymbolHolder>();
}

} // namespace

VectorPatternFeatures::VectorPatternFeatures( const CImageWithMetrics& metrics, const CVectorImage& source, bool option,
		bool isCheckmark ) :
	option( option ),
	isCheckmark( isCheckmark ),
	image( VObj::MakeObject<CVectorImage>() ),
	holder( MakeHolder( isCheckmark ) )
{
	// The corrector works on the image it is given, so the source has to be copied first.
	image->CopyFrom( source );
	const int size = Round( nonTemplateMax( metrics.SmallLetterHeight(), metrics.ImageHeight() ) );
	CFeaturesDefectsCorrector( *image, size ).CorrectFeatureDefects( option );
	holder->Calculate( *image );
	index = BuildFeatureIndexList( *holder );
}
