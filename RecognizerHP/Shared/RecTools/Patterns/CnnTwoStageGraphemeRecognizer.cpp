#include <Patterns/CnnTwoStageGraphemeRecognizer.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Patterns/RecResult.h>
#include <algorithm>

using namespace VObj;

constinit const CError ERR_CNN_TWO_STAGE_GRAPHEME_CLASSIFIER_BAD_BINDING(
	"ERR_CNN_TWO_STAGE_GRAPHEME_CLASSIFIER_BAD_BINDING" );

CCnnTwoStageGraphemeRecognizer::CCnnTwoStageGraphemeRecognizer( CPtr<const ICnnGraphemeSetsChooser> chooser,
		const CClassifiers& classifiers, const CUnicodeString& mainSetName, const CAliases& aliases ) :
	chooser( std::move( chooser ) )
{
	BindClassifiers( classifiers, mainSetName, aliases );
}

void CCnnTwoStageGraphemeRecognizer::BindClassifiers( const CClassifiers& source, const CUnicodeString& mainSetName,
	const CAliases& aliases )
{
	std::unordered_map<CUnicodeString, int> sets;
	const int count = chooser->GetSetCount();
	for( int i = 0; i < count; i++ ) {
		Verify( sets.emplace( chooser->GetSetName( i ), i ).second );
	}
	for( const auto& [setName, alias] : aliases ) {
		if( const auto set = sets.find( setName ); set != sets.end() ) {
			sets.insert_or_assign( alias, set->second );
		}
	}
	const auto findSet = [&sets]( const CUnicodeString& name ) {
		const auto set = sets.find( name );
		if( set == sets.end() ) {
			GenerateCheck( ERR_CNN_TWO_STAGE_GRAPHEME_CLASSIFIER_BAD_BINDING );
		}
		return set->second;
	};

	Verify( static_cast<int>( source.size() ) == count );
	classifiers.resize( count );
	for( const auto& classifier : source ) {
		auto& place = classifiers[findSet( classifier->GetSetInfo()->GetName() )];
		if( place != nullptr ) {
			GenerateCheck( ERR_CNN_TWO_STAGE_GRAPHEME_CLASSIFIER_BAD_BINDING );
		}
		place = classifier;
	}
	if( !mainSetName.IsEmpty() ) {
		mainSet = findSet( mainSetName );
	}
}

void CCnnTwoStageGraphemeRecognizer::Recognize( const CRLEImage& image, const CnnImageInfo& info,
	const CnnTwoStageParams& params, CRecResult& result ) const
{
	const GraphemeSet& request = params.Request == nullptr ? AllGraphemes : *params.Request;
	CArray<CnnOutput> outputs;
	const auto ask = [&]( int set, CRecResult& answer ) {
		const ICnnGraphemeClassifier& classifier = *classifiers[set];
		classifier.Classify( image, info, params.MaxNumVariants, outputs, &request );
		ConvertCnnOutputs( outputs, *classifier.GetSetInfo(), answer );
	};

	const int chosenSet = chooser->ChooseSet( image, info );
	Verify( 0 <= chosenSet && chosenSet < static_cast<int>( classifiers.size() ) );
	ask( chosenSet, result );
	const bool isSure = !result.empty() && result.front().Quality >= params.SurelyNumberThreshold;
	if( mainSet == noSet || chosenSet == mainSet || isSure ) {
		result.Sort();
		return;
	}
	CRecResult mainResult;
	ask( mainSet, mainResult );
	for( const CRecVariant& variant : mainResult ) {
		result.push_back( variant );
	}
	result.Sort();
	result.resize( std::min( result.Size(), params.MaxNumVariants ) );
}

CCnnTwoStageGraphemeRecognizer CreateTwoStageGraphemeRecognizer( TCnnModelKind letters,
	const CUnicodeString& chooserName, const CUnicodeString& mainSetName,
	const CCnnTwoStageGraphemeRecognizer::CAliases& aliases )
{
	return CCnnTwoStageGraphemeRecognizer( GetCnnGraphemeSetsChooser( chooserName ),
		{ GetCnnGraphemeClassifier( CMK_Numbers ), GetCnnGraphemeClassifier( letters ) }, mainSetName, aliases );
}

CCnnTwoStageGraphemeRecognizer CreateCyrillicLightTwoStageRecognizer()
{
	return CreateTwoStageGraphemeRecognizer( CMK_CyrillicLight, u"ICR.CyrillicSetsChooser.cnn", u"Cyrillic",
		{ { u"Cyrillic", u"CyrillicLight" } } );
}

void ConvertCnnOutputs( const CArray<CnnOutput>& outputs, const ICnnGraphemeSetInfo& setInfo, CRecResult& result )
{
	result.clear();
	for( const CnnOutput& output : outputs ) {
		if( output.Code == CommonGraphemeCodes::Unknown ) {
			continue;
		}
		CRecVariant variant;
		variant.Flags = CRecVariant::HasCnnQuality;
		variant.Grapheme = output.Code;
		variant.Quality = setInfo.GetQuality( output );
		variant.CnnQuality = variant.Quality;
		variant.CnnScore = output.Score;
		result.push_back( variant );
	}
}
