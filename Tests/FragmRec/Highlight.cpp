#include <DataMaking/PatternFiles.h>
#include <FragmRec/HighlightClassifier.h>
#include <Support/Engines.h>
#include <Support/Errors.h>
#include <Support/Settings.h>
#include <VellObjects/Archive.h>
#include <VellObjects/File.h>
#include <ZephML/GradientBoostModel.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

// The word with a reading. All its characters are sure of themselves.
class CReadWord {
public:
	explicit CReadWord( CTestWords::CWord characters, std::u16string_view text, bool isKnown = false ) : words( characters )
	{
		for( size_t i = 0; i < characters.size(); i++ ) {
			for( CRecVariant& variant : words.Arc( static_cast<int>( i ) ).variants ) {
				variant.UnknownWordConfidence = variant.KnownWordConfidence = 4;
			}
		}
		engine.SetReading( words[0], text, isKnown );
	}

	CContextVariant& Reading() { return *words[0].Variants.First(); }
	CTestEngine& Engine() { return engine; }
	CTestWords& Words() { return words; }
	std::string Levels()
	{
		std::string result;
		for( int i = 0; i < Reading().Length; i++ ) {
			result += std::to_string( GetHighlightLevel( Reading(), i ) );
		}
		return result;
	}

private:
	CTestEngine engine;
	CTestWords words;
};

} // namespace

TEST( Highlight, FollowsWhatTheImagesLookLike )
{
	// A known word is above doubt as long as its characters are.
	CReadWord known( { "c", "a", "t" }, u"cat", true );
	EXPECT_EQ( known.Levels(), "444" );
	known.Words().Arc( 1 ).variants[0].KnownWordConfidence = 1;
	known.Words().Arc( 2 ).variants[0].UnknownWordConfidence = 1;		// counts only for unknown words
	EXPECT_EQ( known.Levels(), "414" );
	known.Reading().InDictionary = false;
	EXPECT_EQ( known.Levels(), "311" );

	// The second-best variant of an image, unless it may stand for the best one.
	CReadWord other( { "c", "o a", "t" }, u"cat", true );
	other.Reading().Positions[1].VariantIndex = 1;
	other.Reading().Positions[1].Grapheme = FindGraphemeCode( "a" );
	EXPECT_EQ( other.Levels(), "424" );
	other.Reading().InDictionary = false;
	EXPECT_EQ( other.Levels(), "303" );
	other.Reading().SetSingleCandidates( 0, u"\uFFFD" );
	EXPECT_EQ( other.Levels(), "003" );

	const CTestSetting onlySpaces( "TavelHP\\Highlight", "HighlightOnlySpaces", u"true" );
	EXPECT_EQ( other.Levels(), "444" );
}

TEST( Highlight, IsLoweredByOtherReadings )
{
	CReadWord word( { "c", "a", "l" }, u"cal" );
	CContextVariant& reading = word.Reading();
	const auto levelsWith = [&]( std::u16string_view text, int difference ) {
		CContextVariants alternatives;
		auto* const alternative = new CContextVariant( reading );
		alternative->SetSingleCandidates( 0, text );
		alternative->ImageScore -= difference;
		alternatives.Append( alternative );
		std::string result;
		for( ContextPosition& position : reading.Positions ) {
			position.HighlightLevel = 4;
		}
		LowerHighlightLevelsByAlternatives( reading, alternatives );
		for( const ContextPosition& position : reading.Positions ) {
			result += std::to_string( position.HighlightLevel );
		}
		return result;
	};
	EXPECT_EQ( levelsWith( u"col", 0 ), "404" );
	EXPECT_EQ( levelsWith( u"col", 3 ), "434" );
	EXPECT_EQ( levelsWith( u"col", 4 ), "444" );
	EXPECT_EQ( levelsWith( u"CAL", 0 ), "444" );
	EXPECT_EQ( levelsWith( u"ca1", 1 ), "441" );
	// A 1 is never lowered.
	reading.SetSingleCandidates( 2, u"1" );
	EXPECT_EQ( levelsWith( u"cal", 1 ), "444" );
}

TEST( Highlight, AsksTheModelAboutTheNetworksCharacters )
{
	CReadWord word( { "c=55", "a=25", "t=55" }, u"cat", true );
	const CTestSharedFiles files;
	// The first feature is the quality: below 30 the character is probably wrong.
	files.Write( "StandardPatterns/ICR.Highlight.gbm", StoreModel( new ZephML::CGradientBoostModel( 2, HighlightFeatureCount,
		{ { { 0, 30, 2 }, { -1, 1.0f }, { -1, -1.0f } } } ) ) );

	for( int i = 0; i < 3; i++ ) {
		CRecVariant& variant = word.Words().Arc( i ).variants[0];
		variant.Flags |= CRecVariant::HasCnnQuality;
		variant.KnownWordConfidence = 1;
	}
	EXPECT_EQ( word.Levels(), "424" );
	const CTestSetting noClassifier( "TavelHP\\Highlight", "UseMLClassifier", u"false" );
	EXPECT_EQ( word.Levels(), "111" );
}

TEST( Highlight, TellsTheModelWhatACharacterIsLike )
{
	CReadWord word( { "(", "l=40", "%" }, u"(l%" );
	CRecVariant& variant = word.Words().Arc( 1 ).variants[0];
	variant.Flags = CRecVariant::HasCnnQuality | CRecVariant::HasRasterWeight | CRecVariant::IsFrozen;
	variant.CnnScore = 0.5f;
	variant.RasterWeight = 12;
	variant.ContourWeight = 99;			// not there: its flag isn't set
	variant.OrderMark = 1;
	CContextVariant& reading = word.Reading();
	reading.BadTrailingPunct = true;
	reading.ImageScore = -7;
	const auto featuresOf = [&reading]( int position, int from, int to ) {
		const ZephML::CFloatVector features = GetHighlightFeatures( reading, position );
		std::vector<double> result;
		for( int i = from; i < to; i++ ) {
			result.push_back( features[i] );
		}
		return result;
	};
	using CFeatures = std::vector<double>;
	EXPECT_EQ( featuresOf( 1, 0, 18 ),
		( CFeatures{ 40, -1, 1, 1, 1, -1, 1, -1, -1, 0.5, 0, 12, 0, 0, 1, 1, -1, -1 } ) );
	// A word with a bracket before and a sign behind it.
	EXPECT_EQ( featuresOf( 1, 18, 29 ), ( CFeatures{ -1, -1, 1, -1, -1, -1, -1, -1, -1, -1, 1 } ) );
	EXPECT_EQ( featuresOf( 0, 32, 34 ), ( CFeatures{ 1, -1 } ) );
	EXPECT_EQ( featuresOf( 2, 32, 36 ), ( CFeatures{ -1, 1, -1, 1 } ) );
	EXPECT_EQ( featuresOf( 1, 30, 31 ), ( CFeatures{ double( reading.Score() ) } ) );
}
