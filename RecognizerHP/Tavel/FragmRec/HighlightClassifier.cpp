/*
 * Rates how doubtful each character of a reading is, lower levels being the more doubtful. If the
 * setting allows it, characters with a network result go to a gradient boosting model, which is
 * fed a fixed row of features; for the others, the lowest of several rules decides.
 * LowerHighlightLevelsByAlternatives comes afterwards, since it only lowers levels that are
 * already stored in the positions, and it leaves the model's characters alone. The order in which
 * features are written is part of the contract with the trained model.
 */
#include <Context/ContextEngine.h>
#include <Context/Models/MixedWordModels.h>
#include <Context/Models/PatternModels.h>
#include <Context/Models/WordModels.h>
#include <Core/IcrModelDataCache.h>
#include <Core/TaskOptions.h>
#include <FragmRec/HighlightClassifier.h>
#include <FragmRec/Settings.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClasses.h>
#include <Graphemes/SubstitutionTable.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <VellObjects/Archive.h>
#include <ZephML/Model.h>
#include <algorithm>

using namespace VObj;

namespace {

bool IsUnread( const ContextPosition& position )
{
	return position.Candidates[0] == UnreadCharacter || position.Candidates[0] == FullBlockCharacter;
}

// The network's characters are left to the classifier.
bool IsClassified( const CRecVariant& variant )
{
	return variant.Has( CRecVariant::HasCnnQuality ) && Settings::UseMLClassifier.Get();
}

int GetClassifierLevel( const CContextVariant& reading, int position )
{
	const auto probabilities = LoadHighlightModel().Classify( GetHighlightFeatures( reading, position ) ).Probabilities;
	// The second of the two classes is the error; LoadHighlightModel checks that there are two. A
	// probability right at the threshold still counts as certain.
	const double errorProbability = probabilities[1];
	return errorProbability > GetErrorProbabilityThreshold() ? HL_Doubtful : HL_Certain;
}

// By whether the reading takes the image for what it looks like.
int GetRecognitionHighlightLevel( const CContextVariant& reading, int place )
{
	const ContextPosition& position = reading.Positions[place];
	if( IsUnread( position ) ) {
		return HL_MostDoubtful;
	}
	const GraphemeCode seen = position.Cell->Grapheme;
	// One image of two or three bars can stand for several characters, so a reading that picks one
	// of them doesn't contradict what was seen.
	const bool isStrokes = ( seen == CommonGraphemeCodes::TwoBars && DoubleStrokeGraphemes.Has( position.Grapheme ) )
		|| ( seen == CommonGraphemeCodes::ThreeBars && TripleStrokeGraphemes.Has( position.Grapheme ) );
	if( position.VariantIndex < 1 || isStrokes || GetSubstitutionGroups().HasSubstitute( position.Grapheme, seen ) ) {
		return HL_Certain;
	}
	// The reading departs from what was seen. A dictionary word or a pattern gives some ground for
	// that, so the level is a step milder.
	return reading.InDictionary || reading.Model->IsPatternModel() ? HL_Doubtful : HL_MostDoubtful;
}

// By how much the kind of the word tells.
int GetModelHighlightLevel( const CContextVariant& reading, int place )
{
	constexpr int longPart = 5;

	const CModel& model = *reading.Model;
	if( model.HasKind<CEmergencyModel>() ) {
		return HL_MostDoubtful;
	}
	// The model could have used a dictionary but the word isn't in it, or the word is mere
	// punctuation. Such a character is doubtful only if a part of the word is short, up to 5, and
	// the character itself is ambiguous.
	if( !reading.InDictionary && ( model.DictionaryProcessor() != nullptr || model.HasKind<CPunctStringModel>() ) ) {
		const ContextPosition& position = reading.Positions[place];
		const bool isAmbiguous = StickGraphemes.Has( position.Grapheme )
			|| position.Variant().Has( CRecVariant::IsFrozen );
		return reading.ShortestPartLength <= longPart && isAmbiguous ? HL_Doubtful : HL_AlmostCertain;
	}
	if( model.HasKind<CUnmodelWord>() ) {
		return HL_AlmostCertain;
	}
	// The core runs from CoreBegin up to, but not including, CoreEnd. With a core from 1 to 5 and
	// bad trailing punctuation, position 5 is doubtful and position 4 is not.
	const bool isBadPunctuation = ( reading.BadLeadingPunct && place < reading.CoreBegin )
		|| ( reading.BadTrailingPunct && place >= reading.CoreEnd );
	return isBadPunctuation ? HL_Doubtful : HL_Certain;
}

// Whether both positions read the same image, and differ in more than the case.
bool PositionDiffersFromAlternative( const CContextVariant& reading, int place, const ContextPosition& other )
{
	const ContextPosition& position = reading.Positions[place];
	// Readings can be compared only where they cut out the same piece of the line. A reading as
	// the digit 1 is never held against an alternative.
	if( position.Cell->FirstCut != other.Cell->FirstCut || position.Cell->LastCut != other.Cell->LastCut
		|| position.Candidates[0] == u'1' )
	{
		return false;
	}
	const int language = reading.Model->LanguageId();
	const Tessel::TSymbolPosition kind = reading.GetPositionKind( place );
	// Texts of different length are never equal, so "m" against "rn" differs, while "a" against
	// "A" doesn't.
	return !std::ranges::equal( std::u16string_view( position.Candidates ), std::u16string_view( other.Candidates ),
		[&]( char16_t a, char16_t b ) { return Tessel::Unicode::AreCaseInsensitiveEqual( a, b, language, kind ); } );
}

// Writes one feature after the other.
class CFeatureWriter {
public:
	explicit CFeatureWriter( ZephML::CFloatVector& features ) : features( features ) {}

	// The place of a feature is given only by the order of the calls: one added or left out in the
	// middle shifts all those behind it, and the model would misread them.
	void Add( double value ) { features.SetAt( count++, static_cast<float>( value ) ); }
	// No is -1, not 0, so it stays apart from the 0 that stands for a missing measure.
	void AddFlag( bool value ) { Add( value ? 1 : -1 ); }

private:
	ZephML::CFloatVector& features;
	int count = 0;
};

void AddVariantHighlightFeatures( CFeatureWriter& features, const CRecVariant& variant )
{
	constexpr CRecVariant::TFlag recognizers[] = { CRecVariant::HasCnnQuality, CRecVariant::HasContourWeight,
		CRecVariant::HasRasterWeight, CRecVariant::HasVectorWeight, CRecVariant::HasStructResult };
	// Runs parallel to the recognizers above: the measure at an index belongs to the flag at the
	// same index, so both lists must change together.
	const double measures[] = { variant.CnnScore, double( variant.ContourWeight ), double( variant.RasterWeight ),
		double( variant.VectorWeight ), double( variant.StructQuality ) };

	features.Add( variant.Quality );
	features.AddFlag( variant.StrokeMark == 1 );
	features.AddFlag( variant.OrderMark == 1 );
	features.AddFlag( variant.Has( CRecVariant::IsFrozen ) );
	for( const CRecVariant::TFlag recognizer : recognizers ) {
		features.AddFlag( variant.Has( recognizer ) );
	}
	for( size_t i = 0; i < std::size( recognizers ); i++ ) {
		// A recognizer that didn't run gives 0; the flags written before tell this from a measured
		// 0.
		features.Add( variant.Has( recognizers[i] ) ? measures[i] : 0 );
	}
	for( const GraphemeSet* const set :
		{ &NarrowGraphemes, &NarrowOrPunctuationGraphemes, &WideLetterGraphemes, &SymbolGraphemes } )
	{
		features.AddFlag( set->Has( variant.Grapheme ) );
	}
}

// Writes one flag for each type, in the order of the template arguments, so that order is part of
// the feature layout too.
template<class... TModels>
void AddKinds( CFeatureWriter& features, const CModel& model )
{
	( features.AddFlag( model.HasKind<TModels>() ), ... );
}

// Adds 22 features to the 18 of the variant, 40 together. Any change here has to go along with
// HighlightFeatureCount and a model trained for the new layout.
void AddReadingHighlightFeatures( CFeatureWriter& features, const CContextVariant& reading, int place )
{
	const ContextPosition& position = reading.Positions[place];
	const GraphemeCode seen = position.Cell->Grapheme;
	features.AddFlag( IsUnread( position ) );
	AddKinds<CNumberModel, CWordModel, CParWordModel, CPunctStringModel, CEmergencyModel, CUnmodelWord,
		CLangDigitWordModel, CInnerDigitsModel, CDualLangWordModel>( features, *reading.Model );
	features.AddFlag( position.Grapheme == seen || GetSubstitutionGroups().HasSubstitute( position.Grapheme, seen ) );
	features.Add( reading.ShortestPartLength );
	features.Add( reading.Score() );
	features.Add( reading.DictionaryWeight );
	features.AddFlag( place < reading.CoreBegin );
	features.AddFlag( place >= reading.CoreEnd );
	features.AddFlag( reading.BadLeadingPunct );
	features.AddFlag( reading.BadTrailingPunct );
	features.AddFlag( reading.DictionaryKind != 0 );
	features.AddFlag( reading.InDictionary );
	features.AddFlag( reading.MachineGenerated );
	features.AddFlag( reading.FirstChoice );
}

} // namespace

const ZephML::IGradientBoostModel& LoadHighlightModel()
{
	using CObject = Corvane::CModelDataCache::CObject;
	const auto load = []( Corvane::CModelDataCache& cache, const CUnicodeString& key ) -> CObject {
		const auto location = cache.OpenFile( key );
		// An empty object leads to the failed check at the end of the function, so a model that
		// can't be found is an error and not a silent fallback.
		if( location == nullptr ) {
			return {};
		}
		CPtr<ZephML::IModel> model;
		CArchive archive( location->GetFile(), CArchive::load );
		ZephML::SerializeModel( archive, model );
		// Checked while loading, so that the classifier can rely on two probabilities and on a
		// feature row of the right length.
		archive.Check( TryCast<ZephML::IGradientBoostModel>( model ) && model->GetClassCount() == 2
			&& model->GetFeatureCount() == HighlightFeatureCount );
		return model;
	};
	const auto* const model = dynamic_cast<const ZephML::IGradientBoostModel*>(
		GetIcrModelDataCache().GetOrLoad( u"ICR.Highlight.gbm", load ).Ptr() );
	Verify( model != nullptr );
	// The caller gets a bare reference, which relies on the cache to keep the model alive.
	return *model;
}

ZephML::CFloatVector GetHighlightFeatures( const CContextVariant& reading, int position )
{
	ZephML::CFloatVector result( HighlightFeatureCount );
	CFeatureWriter features( result );
	AddVariantHighlightFeatures( features, reading.Positions[position].Variant() );
	AddReadingHighlightFeatures( features, reading, position );
	return result;
}

int GetHighlightLevel( const CContextVariant& reading, int position )
{
	if( Settings::HighlightOnlySpaces.Get() ) {
		return HL_Certain;
	}
	const CRecVariant& variant = reading.Positions[position].Variant();
	// The model's answer stands alone: neither the confidences nor the rules below are mixed into
	// it.
	if( IsClassified( variant ) ) {
		return GetClassifierLevel( reading, position );
	}
	// Outside the dictionary the lesser confidence counts: 3 for a known word and 1 for an unknown
	// one give 1.
	const int confidence = reading.InDictionary ? variant.KnownWordConfidence
		: std::min<int>( variant.UnknownWordConfidence, variant.KnownWordConfidence );
	return std::min( { confidence, GetRecognitionHighlightLevel( reading, position ),
		GetModelHighlightLevel( reading, position ) } );
}

void LowerHighlightLevelsByAlternatives( CContextVariant& reading, const CContextVariants& alternatives )
{
	constexpr int farBehind = 4;

	for( const CContextVariant& alternative : alternatives ) {
		// Higher scores are better. An alternative 2 points behind lowers the differing characters
		// to 2 at most, one that is level or ahead lowers them to 0, and one 4 points behind has
		// no say.
		const int difference = reading.Score() - alternative.Score();
		if( difference >= farBehind ) {
			continue;
		}
		// Cut off at 0 before it becomes unsigned; a negative difference would turn into a huge
		// level and lower nothing.
		const uint32_t level = std::max( difference, 0 );
		int i = 0;
		int j = 0;
		while( i < reading.Length && j < alternative.Length ) {
			ContextPosition& position = reading.Positions[i];
			const ContextPosition& other = alternative.Positions[j];
			if( !IsClassified( position.Variant() ) && PositionDiffersFromAlternative( reading, i, other ) ) {
				position.HighlightLevel = std::min( position.HighlightLevel, level );
			}
			( position.Cell->FirstCut > other.Cell->FirstCut ? j : i )++;
		}
	}
}
