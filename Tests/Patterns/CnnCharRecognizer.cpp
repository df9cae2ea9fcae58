// Character recognition by networks: which ones are asked and what becomes of their answers.
#include <Character/ImageWithMetrics.h>
#include <DataMaking/PatternFiles.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Patterns/CnnCharRecognizer.h>
#include <Patterns/CnnNetworks.h>
#include <Patterns/CnnTwoStageGraphemeRecognizer.h>
#include <Patterns/RecResult.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <Support/Damage.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Support/Files.h>
#include <Support/Settings.h>
#include <Support/Trace.h>
#include <cmath>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

// As text: "7:52 blt:40", graphemes with their qualities.
std::string Describe( const CRecResult& result )
{
	// A variant that lacks the network flag, or whose two qualities differ, fails the running test
	// here; the text is still built to the end.
	std::string text;
	for( const CRecVariant& variant : result ) {
		EXPECT_EQ( variant.Flags, CRecVariant::HasCnnQuality );
		EXPECT_EQ( variant.CnnQuality, variant.Quality );
		text += ( text.empty() ? "" : " " ) + std::string( GraphemeNameTable[variant.Grapheme] ) + ":"
			+ std::to_string( variant.Quality );
	}
	return text;
}

// Answers what it is told to, whatever the image.
class CScriptedClassifier : public ICnnGraphemeClassifier, public ICnnGraphemeSetInfo {
public:
	// Takes answers such as "2:53 1:51" and keeps their order, which need not be by quality.
	CScriptedClassifier( const CUnicodeString& name, std::string_view answers ) : name( name )
	{
		ForEachWord( answers, [this]( std::string_view word ) {
			// The last colon splits grapheme from quality. The view has no terminator of its own:
			// atoi stops at the space after the word or at the end of the literal, so the answers
			// must come from a terminated string.
			const size_t colon = word.rfind( ':' );
			const int quality = std::atoi( word.data() + colon + 1 );
			outputs.push_back( { FindGraphemeCode( word.substr( 0, colon ) ), 0, 0.5f, quality } );
			return true;
		} );
	}

	void Classify( const CRLEImage&, const CnnImageInfo&, int maxCount, CArray<CnnOutput>& result,
		const GraphemeSet* filter ) const override
	{
		// The filter is dereferenced, so it must not be null. The recognizer gets a null filter in
		// its parameters and has to hand over the full set in its place.
		EXPECT_EQ( *filter, AllGraphemes );
		result = outputs;
		// Cuts by position, not by quality, so a better answer further back is lost when maxCount
		// is small.
		result.resize( std::min( static_cast<int>( outputs.size() ), maxCount ) );
	}
	// The classifier is its own set info; the cast only takes off the const that this method puts
	// on it.
	CPtr<ICnnGraphemeSetInfo> GetSetInfo() const override { return const_cast<CScriptedClassifier*>( this ); }
	int16_t GetQuality( const CnnOutput& output ) const override { return static_cast<int16_t>( output.Quality ); }
	const CUnicodeString& GetName() const override { return name; }

private:
	const CUnicodeString name;
	CArray<CnnOutput> outputs;
};

// Picks the same set whatever the image. Set 0 is Numbers and set 1 has the given name, so one
// argument decides which network is asked first.
class CScriptedChooser : public ICnnGraphemeSetsChooser {
public:
	explicit CScriptedChooser( int choice, const char16_t* letters = u"Latin" ) :
		choice( choice ), letters( letters ) {}

	int ChooseSet( const CRLEImage&, const CnnImageInfo& ) const override { return choice; }
	int GetSetCount() const override { return 2; }
	CUnicodeString GetSetName( int index ) const override { return index == 0 ? u"Numbers" : letters; }

private:
	const int choice;
	// Just the pointer is kept, so the name must outlive the chooser; the tests pass literals.
	const char16_t* const letters;
};

// A network that gives its classes these probabilities, whatever the image.
CConvolutionalNetwork ConstantNetwork( std::initializer_list<float> probabilities )
{
	// The weights stay zero, so the picture has no effect and the biases alone decide. Softmax of
	// logarithms gives the probabilities back when they add up to 1: log 0.2 and log 0.8 become
	// 0.2 and 0.8.
	CNetworkLayer layer;
	layer.OutputCount = static_cast<int>( probabilities.size() );
	layer.Weights.resize( probabilities.size() );
	for( const float probability : probabilities ) {
		layer.Biases.push_back( std::log( probability ) );
	}
	// A picture of 1 x 1 without extra inputs is a single input, hence one weight for each class.
	return CConvolutionalNetwork( 1, 1, 0, { layer } );
}

// Model data with networks, for which the module is loaded anew.
class CnnCharRecognizer : public testing::Test {
protected:
	// The files are written before the module is loaded anew. There are no Cyrillic or LatinFull
	// networks here: some tests add them, another relies on the lack of them.
	void SetUp() override
	{
		files.emplace();
		// Numbers lies within Latin and Latin within LatinFull, so a request shows by its letters
		// which set it needs: "a" is covered by Latin, "b" only by LatinFull.
		const std::pair<const char*, const char*> sets[] = { { "Numbers", "1 2" },
			{ "Latin", "1 2 a" }, { "LatinFull", "1 2 a b" },
			{ "CyrillicLight", "1 2 Ж" }, { "Cyrillic", "1 2 Ж Ы" }, { "Greek", "Psi" } };
		for( const auto& [name, graphemes] : sets ) {
			Write( std::string( "ICR." ) + name + ".gs", StoreGraphemeSet( GraphemeSet( graphemes ) ) );
		}
		// Qualities in the tests are these probabilities times 55: 0.8 gives 44 and 0.2 gives 11,
		// while 0.6 and 0.4 of the Latin network give 33 and 22.
		Write( "ICR.Numbers.cnn", StoreNetwork( CCnnGraphemeClassifier( u"Numbers",
			{ CommonGraphemeCodes::One, FindGraphemeCode( "2" ) }, ConstantNetwork( { 0.2f, 0.8f } ) ) ) );
		Write( "ICR.Latin.cnn", StoreNetwork( CCnnGraphemeClassifier( u"Latin",
			{ CommonGraphemeCodes::One, FindGraphemeCode( "a" ) }, ConstantNetwork( { 0.4f, 0.6f } ) ) ) );
		// Numbers gets 0.9, so a Latin request goes to the network of numbers first.
		const std::string chooser = StoreNetwork(
			CCnnGraphemeSetsChooser( { u"Numbers", u"Latin" }, ConstantNetwork( { 0.9f, 0.1f } ) ) );
		Write( "ICR.LatinSetsChooser.cnn", chooser );
		// A chooser where a classifier belongs: the object loads but has the wrong type.
		Write( "ICR.Greek.cnn", chooser );
		Reload();
	}
	void TearDown() override
	{
		// The files object must be gone before the reload, or the next module would start with it
		// still in place.
		files.reset();
		Reload();
	}

	void Write( const std::string& name, std::string_view bytes ) { files->Write( "StandardPatterns/" + name, bytes ); }

private:
	// Optional, so that SetUp and TearDown decide how long it lives rather than the constructor
	// and destructor of the fixture.
	std::optional<CTestSharedFiles> files;

	static void Reload()
	{
		UnloadModule();
		ASSERT_TRUE( LoadModule() );
	}
};

// The image is a single black pixel because the constant networks ignore it; the request alone
// decides the answer. The 3 given to the result is no limit, since four variants can come back.
std::string Recognize( const char* request )
{
	const CImageWithMetrics image( ImageFromText( "#" ), 1, 1, { 0, 0, 1, 1 } );
	CRecResult result( 3 );
	RecognizeWithCnn( GraphemeSet( request ), image, result );
	return Describe( result );
}

constexpr char options[] = "Zq\\TaskOptions";

} // namespace

// The first known answer for numbers is held against the threshold of 51. With 1:51 in front the
// letters are not asked; with 1:50 they are, although 2:53 follows. Unknown is passed over and
// never reaches the result, and a grapheme named by both networks stays twice.
TEST( CnnTwoStageRecognizer, AsksTheMainNetworkWhenTheOtherIsNotSure )
{
	struct CCase {
		int chosenSet;
		const char* numbers;
		const char* letters;
		const char* result;
	};
	const CCase cases[] = {
		{ 1, "2:30", "UNKNOWN:50 a:20 b:30 a:10", "b:30 a:20" },			// the main network alone; it is asked for 3
		{ 0, "1:51 2:53", "a:55", "2:53 1:51" },							// sure
		{ 0, "1:50 2:53", "a:54 b:50 e:9", "a:54 2:53 1:50" },				// not sure: the best of both
		{ 0, "UNKNOWN:55 1:51", "a:1", "1:51" },
		{ 0, "UNKNOWN:55", "a:1 UNKNOWN:2", "a:1" },
		{ 0, "1:10", "1:10 a:12", "a:12 1:10 1:10" }
	};
	for( const CCase& test : cases ) {
		// The classifiers stand in the opposite order to the sets of the chooser, so they have to
		// be matched by name.
		const CCnnTwoStageGraphemeRecognizer recognizer( MakeObject<CScriptedChooser>( test.chosenSet ),
			{ MakeObject<CScriptedClassifier>( u"Latin", test.letters ),
				MakeObject<CScriptedClassifier>( u"Numbers", test.numbers ) }, u"Latin" );
		CRecResult result( 2 );
		// At most 3 variants and a threshold of 51. In the first case the cut to 3 comes before
		// unknown is dropped, so a:10 is lost and just two are left.
		recognizer.Recognize( {}, {}, { 3, 51, nullptr }, result );
		EXPECT_EQ( Describe( result ), test.result );
	}
}

TEST( CnnTwoStageRecognizer, SetsAndNetworksMustFit )
{
	const char* const badBinding = "ERR_CNN_TWO_STAGE_GRAPHEME_CLASSIFIER_BAD_BINDING";
	// Gives the text of the error that the constructor throws. The pairs at the end let a network
	// of the second name serve a set of the first, so CyrillicLight may stand for Cyrillic.
	const auto bind = []( const char16_t* first, const char16_t* second, const char16_t* mainSet,
		const char16_t* letters = u"Cyrillic" )
	{
		return ErrorOf( [&] {
			CCnnTwoStageGraphemeRecognizer( MakeObject<CScriptedChooser>( 0, letters ),
				{ MakeObject<CScriptedClassifier>( first, "" ), MakeObject<CScriptedClassifier>( second, "" ) },
				mainSet, { { u"Cyrillic", u"CyrillicLight" }, { u"Greek", u"Latin" } } );
		} );
	};
	EXPECT_EQ( bind( u"Numbers", u"Cyrillic", u"Cyrillic" ), "" );
	EXPECT_EQ( bind( u"Numbers", u"CyrillicLight", u"Cyrillic" ), "" );
	EXPECT_EQ( bind( u"Numbers", u"CyrillicLight", u"" ), "" );
	// Latin may stand in for Greek, but the chooser offers Cyrillic, so that set has no network.
	EXPECT_EQ( bind( u"Numbers", u"Latin", u"Cyrillic" ), badBinding );
	// The main set has to be one that the chooser knows.
	EXPECT_EQ( bind( u"Numbers", u"Cyrillic", u"Latin" ), badBinding );
	EXPECT_EQ( bind( u"CyrillicLight", u"Cyrillic", u"Cyrillic" ), badBinding );		// both for one set
	// Two sets of one name in the chooser are refused with a different error.
	EXPECT_EQ( bind( u"Numbers", u"Numbers", u"Numbers", u"Numbers" ), "internal error" );
}

TEST_F( CnnCharRecognizer, ChoosesTheNetworksByTheRequest )
{
	const auto choose = []( const char* request ) { return ChooseCnnRecognizerMode( GraphemeSet( request ) ); };
	EXPECT_EQ( choose( "" ), CRM_Numbers );
	EXPECT_EQ( choose( "1 2" ), CRM_Numbers );
	EXPECT_EQ( choose( "1 a" ), CRM_Latin );
	EXPECT_EQ( choose( "a b" ), CRM_LatinFull );
	EXPECT_EQ( choose( "Ж" ), CRM_Cyrillic );
	EXPECT_EQ( choose( "Psi" ), CRM_Greek );
	// No single set holds both letters, so there is no mode, and recognition with such a request
	// fails.
	EXPECT_EQ( choose( "a Ж" ), CRM_None );
	EXPECT_INTERNAL_ERROR( Recognize( "a Ж" ) );
	// Both settings hold from here to the end of the test. The full Cyrillic model is the default
	// even for a request that the light one covers.
	const CTestSetting latin( options, "CnnCharRecognizerForceUseFullLatinModel", u"true" );
	const CTestSetting cyrillic( options, "CnnCharRecognizerForceUseFullCyrillicModel", u"false" );
	EXPECT_EQ( choose( "1 a" ), CRM_LatinFull );
	EXPECT_EQ( choose( "Ж" ), CRM_CyrillicLight );
}

TEST_F( CnnCharRecognizer, GivesTheAnswersOfTheNetworks )
{
	EXPECT_EQ( Recognize( "1 2" ), "2:44 1:11" );
	// The filter drops "2" but does not raise the rest: "1" keeps 0.2 * 55 = 11.
	EXPECT_EQ( Recognize( "1" ), "1:11" );
	// The chooser takes Numbers, whose 44 is not enough by default, so Latin is asked too and the
	// answers are merged by quality. "1" comes from both networks, with 22 and with 11.
	EXPECT_EQ( Recognize( "1 2 a" ), "2:44 a:33 1:22 1:11" );
	{
		// A count below one still leaves the best variant.
		const CTestSetting count( options, "CnnCharRecognizerMaxNumVariants", u"-1" );
		EXPECT_EQ( Recognize( "1 2" ), "2:44" );
		const CTestSetting threshold( options, "CnnCharRecognizerSurelyNumberThreshold", u"44" );
		EXPECT_EQ( Recognize( "1 2 a" ), "2:44" );
	}
	const CTestSetting count( options, "CnnCharRecognizerMaxNumVariants", u"many" );
	EXPECT_EQ( ErrorOf( [] { Recognize( "1" ); } ), "ERR_ZQ_FRAMEWORK_TASKOPTION_PARSE_ERROR" );
}

TEST_F( CnnCharRecognizer, EachAlphabetHasItsNetworks )
{
	// A network with one class of probability 1 gives quality 55, and its chooser prefers the
	// letters with 0.9, so the network of numbers stays out of the answers. The files come after
	// the module was loaded, which works because networks are read when first needed.
	const auto add = [this]( const std::string& name, const char* letter ) {
		Write( "ICR." + name + ".cnn", StoreNetwork( CCnnGraphemeClassifier( ToUnicode( name ), { FindGraphemeCode( letter ) },
			ConstantNetwork( { 1 } ) ) ) );
		Write( "ICR." + name + "SetsChooser.cnn", StoreNetwork(
			CCnnGraphemeSetsChooser( { u"Numbers", ToUnicode( name ) }, ConstantNetwork( { 0.1f, 0.9f } ) ) ) );
	};
	add( "LatinFull", "b" );
	add( "Cyrillic", "Ы" );
	add( "CyrillicLight", "Ж" );			// it goes with the chooser of the full alphabet
	const CTestSetting light( options, "CnnCharRecognizerForceUseFullCyrillicModel", u"false" );
	EXPECT_EQ( Recognize( "1 a b" ), "b:55" );
	// The light set lacks "Ы", so the full network is used in spite of the setting.
	EXPECT_EQ( Recognize( "1 Ж Ы" ), "Ы:55" );
	EXPECT_EQ( Recognize( "1 Ж" ), "Ж:55" );
}

TEST_F( CnnCharRecognizer, MissingAndDamagedNetworksAreErrors )
{
	{
		const CTestTrace trace;
		// The user gets the bare file name; the folder goes to the trace alone.
		EXPECT_EQ( ErrorOf( [] { Recognize( "Ж" ); } ), "The file ICR.Cyrillic.cnn was not found." );
		EXPECT_THAT( trace.Text(), testing::MatchesRegex( "ICR.Cyrillic.cnn was looked for in /.*/StandardPatterns.*" ) );
	}
	EXPECT_INTERNAL_ERROR( Recognize( "Psi" ) );						// its network is a chooser
	EXPECT_INTERNAL_ERROR( GetCnnGridSet( static_cast<TCnnModelKind>( 6 ) ) );

	// A damaged item is looked for again.
	Write( "ICR.LatinFull.cnn", std::string( 4, '\0' ) );			// no object
	EXPECT_EQ( ErrorOf( [] { GetCnnGraphemeClassifier( CMK_LatinFull ); } ), "ERR_BAD_ARCHIVE" );
	// The file is replaced without a reload, so the next call succeeds only if the failure before
	// it was not remembered.
	Write( "ICR.LatinFull.cnn", StoreNetwork( CCnnGraphemeClassifier( u"LatinFull", { CommonGraphemeCodes::One },
		ConstantNetwork( { 1 } ) ) ) );
	EXPECT_EQ( GetCnnGraphemeClassifier( CMK_LatinFull )->GetSetInfo()->GetName(), u"LatinFull" );
}

TEST( CnnNetworks, RandomDamageDoesNoHarm )
{
	const std::string classifier = StoreNetwork( CCnnGraphemeClassifier( u"Numbers",
		{ CommonGraphemeCodes::One, FindGraphemeCode( "2" ) }, ConstantNetwork( { 0.2f, 0.8f } ) ) );
	const std::string chooser = StoreNetwork(
		CCnnGraphemeSetsChooser( { u"Numbers", u"Latin" }, ConstantNetwork( { 0.9f, 0.1f } ) ) );
	const CRLEImage image = ImageFromText( "#." );
	// Damaged bytes may still load as an object, so whatever loads is also used, since bad sizes
	// or indices might show up only then.
	TryDamagedFiles( { classifier, chooser }, [&image]( const std::string& bytes, std::mt19937& ) {
		CMemoryFile file( bytes.data(), static_cast<int>( bytes.length() ) );
		CArchive archive( file, CArchive::load );
		const CPtr<IObject> network = archive.ReadObject();
		// Damage can change the type as well, so the object itself decides which way it is tried,
		// not the file it came from.
		if( const auto loaded = TryCast<ICnnGraphemeClassifier>( network ) ) {
			CArray<CnnOutput> outputs;
			loaded->Classify( image, {}, 5, outputs, nullptr );
			loaded->GetSetInfo()->GetName();
		} else {
			const auto other = Cast<ICnnGraphemeSetsChooser>( network );
			// The chosen index goes straight into the name lookup, so it has to be in range even
			// for a damaged network.
			other->GetSetName( other->ChooseSet( image, {} ) );
		}
	} );
}
