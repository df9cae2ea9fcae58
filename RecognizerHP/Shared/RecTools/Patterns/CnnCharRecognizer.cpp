/*
 * Picks a network mode for a request and runs it on the image of one character. Numbers and Greek
 * need a single classifier, whose outputs are converted and sorted here; the other modes go
 * through a two-stage recogniser made for the mode. Task options can switch off the smaller models
 * and limit the number of variants.
 */
#include <Patterns/CnnCharRecognizer.h>
#include <Character/ImageWithMetrics.h>
#include <Core/TaskOptions.h>
#include <Patterns/CnnTwoStageGraphemeRecognizer.h>
#include <Patterns/RecResult.h>

namespace {

TCnnModelKind ModelKind( CnnRecognizerMode mode )
{
	// Indexed by the mode, so the order must follow CnnRecognizerMode. CRM_None has no entry and
	// must not get here.
	constexpr TCnnModelKind kinds[] = {
		CMK_Numbers, CMK_Latin, CMK_CyrillicLight, CMK_LatinFull, CMK_Cyrillic, CMK_Greek };
	return kinds[mode];
}

bool IsSwitchedOff( CnnRecognizerMode mode )
{
	// When an option switches a smaller model off, the search goes on to the later modes, the full
	// model among them.
	return ( mode == CRM_Latin && GetBoolTaskOption( TaskOptions::CnnCharRecognizerForceUseFullLatinModel ) )
		|| ( mode == CRM_CyrillicLight
			&& GetBoolTaskOption( TaskOptions::CnnCharRecognizerForceUseFullCyrillicModel ) );
}

bool IsCoveredByCnnMode( const GraphemeSet& request, CnnRecognizerMode mode )
{
	return GetCnnGridSet( ModelKind( mode ) ).Contains( request );
}

CCnnTwoStageGraphemeRecognizer CreateTwoStageRecognizer( CnnRecognizerMode mode )
{
	switch( mode ) {
		case CRM_Latin:
			return CreateTwoStageGraphemeRecognizer( CMK_Latin, u"ICR.LatinSetsChooser.cnn", u"Latin" );
		case CRM_CyrillicLight:
			return CreateCyrillicLightTwoStageRecognizer();
		case CRM_LatinFull:
			return CreateTwoStageGraphemeRecognizer( CMK_LatinFull, u"ICR.LatinFullSetsChooser.cnn", u"LatinFull" );
		case CRM_Cyrillic:
			return CreateTwoStageGraphemeRecognizer( CMK_Cyrillic, u"ICR.CyrillicSetsChooser.cnn", u"Cyrillic" );
		default:
			// CRM_None ends here, as RecognizeWithCnn doesn't test for it.
			VObj::GenerateInternalError();
	}
}

int MaxVariantCount()
{
	// Zero or a negative option still asks for one variant.
	return std::max( GetIntTaskOption( TaskOptions::CnnCharRecognizerMaxNumVariants ), 1 );
}

void RecognizeWithOneNetwork( TCnnModelKind kind, const GraphemeSet& request, const CRLEImage& image,
	const CnnImageInfo& info, CRecResult& result )
{
	const auto classifier = GetCnnGraphemeClassifier( kind );
	VObj::CArray<CnnOutput> outputs;
	classifier->Classify( image, info, MaxVariantCount(), outputs, &request );
	ConvertCnnOutputs( outputs, *classifier->GetSetInfo(), result );
	result.Sort();
}

} // namespace

CnnRecognizerMode ChooseCnnRecognizerMode( const GraphemeSet& request )
{
	// The numbering is the order of preference: a request covered by both CRM_Latin and
	// CRM_LatinFull gets CRM_Latin, unless that is switched off.
	for( int i = CRM_Numbers; i < CRM_None; i++ ) {
		const auto mode = static_cast<CnnRecognizerMode>( i );
		if( !IsSwitchedOff( mode ) && IsCoveredByCnnMode( request, mode ) ) {
			return mode;
		}
	}
	return CRM_None;
}

void RecognizeWithCnn( const GraphemeSet& request, const CImageWithMetrics& character, CRecResult& result )
{
	const CRLEImage& image = character.Image();
	const CnnImageInfo info{ image->Height(), image->Width(), character.BaseLine(), character.SmallLetterPixels() };
	const CnnRecognizerMode mode = ChooseCnnRecognizerMode( request );
	if( mode == CRM_Numbers || mode == CRM_Greek ) {
		RecognizeWithOneNetwork( ModelKind( mode ), request, image, info, result );
		return;
	}
	const CCnnTwoStageGraphemeRecognizer recognizer = CreateTwoStageRecognizer( mode );
	const CnnTwoStageParams params{ MaxVariantCount(),
		GetIntTaskOption( TaskOptions::CnnCharRecognizerSurelyNumberThreshold ), &request };
	recognizer.Recognize( image, info, params, result );
}
