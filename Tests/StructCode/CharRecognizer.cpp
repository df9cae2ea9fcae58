// The structural recogniser over patterns that find one stroke and give it a quality that the test tells.
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Character/ImageTools.h>
#include <DataMaking/PatternFiles.h>
#include <Graphemes/GridAccentTable.h>
#include <Patterns/Confidence.h>
#include <Patterns/DiffFeatures.h>
#include <Patterns/ErrorPatterns.h>
#include <Patterns/StructResult.h>
#include <StructAnalyzer/ImportGenerator.h>
#include <StructCode/StructCharRecognizer.h>
#include <Support/Characters.h>
#include <Support/DigitPatterns.h>
#include <Support/Errors.h>
#include <Support/Settings.h>
#include <Support/StructSets.h>
#include <gtest/gtest.h>
#include <cmath>
#include <sstream>

using namespace Code;

namespace {

constexpr CStructRecognizerOptions structureOnly{ .UseGeometry = false, .UseSubstitutions = false,
	.UseDiffLevel = false, .UseAccentHypotheses = false };

CCode Quality( double value ) { return Literal<PTD_CQuality>( CQuality( value ) ); }

CStructureElement OneStroke()
{
	const CCode generator = Variable<PTD_P_CSegmentGenerator>( Structure::Self );
	return Structure::MakeGroup( { Structure::MakeElement( CSegmentElementClass::Instance(), {
		Do( Operator( 1345, { generator, Literal<PTD_TDirection>( 90 ) } ) ),
		Do( Operator( 1347, { generator, Literal<PTD_TDistance>( Px( 3 ) ) } ) ),
		Do( Operator( 1378, { generator, Literal<PTD_CImageRect>( { -100, -100, 100, 100 } ) } ) ) } ) } );
}

// A quality program that sets base lines; a row below 0 is not set.
CCode Measure( int upper, int lower )
{
	const auto set = []( int operatorId, int row ) {
		return row < 0 ? CCode()
			: Do( Operator( operatorId, { Variable<PTD_P_CImageTools>( Structure::Tools ), Literal<PTD_TCoordY>( row ) } ) );
	};
	return Block( Quality( 0.875 ), { set( 1183, upper ), set( 1182, lower ) } );
}

using CPlanes = VObj::CArray<CStructPatternSetFile::CPlane>;

// The files of a set whose one program decides between A and dirt. The A has a writing style for each plane.
std::pair<std::string, std::string> WithDirtProgram( CStructCodeFile& code, const CCode& program,
	const CPlanes& ofStyles = CPlanes( 1 ) )
{
	const CPatternId letter{ FindGraphemeCode( "A" ) };
	const CPatternId dirt{ FindGraphemeCode( "Dirt" ) };
	code.AddDiffProgram( letter, dirt, program.Compile() );
	code.Styles[letter.Code].resize( ofStyles.size(), CGraphemeStylesHolder().GetStyleInfo( { letter.Code, 0 } ) );
	CStructPatternSetFile planes;
	planes.DiffPatterns.push_back( { letter, dirt, ofStyles } );
	return { code.Store(), planes.Store() };
}

class CScriptedSet {
public:
	CRecResult Variants;

	explicit CScriptedSet( std::unique_ptr<CTestCharacter> character =
		std::make_unique<CTestCharacter>( "10,0 10,50" ) ) : character( std::move( character ) ) {}

	void AddPattern( const char* grapheme, const CCode& quality, int variant = 0 )
		{ AddPattern( grapheme, OneStroke(), quality, variant ); }
	void AddPattern( const char* grapheme, const CStructureElement& element, const CCode& quality = {},
		int variant = 0 )
	{
		const CPatternId id{ static_cast<int16_t>( FindGraphemeCode( grapheme ) ), static_cast<int16_t>( variant ) };
		code.Patterns.push_back( Structure::MakePattern( id, element, quality ) );
	}
	CRecVariant& AddVariant( const char* grapheme, int quality )
	{
		CRecVariant& variant = Variants.emplace_back();
		variant.Grapheme = FindGraphemeCode( grapheme );
		variant.Quality = static_cast<int16_t>( quality );
		return variant;
	}
	CStructPatternsSelection& Load()
	{
		sets.StructCode = code.Store();
		patterns = sets.LoadStructures();
		return *patterns;
	}
	// Each variant with its quality, then the structural one in percent, "-" when its patterns found nothing, or
	// nothing when they were not tried.
	std::string Recognize( const CStructRecognizerOptions& options = structureOnly, const GraphemeSet& requested = {},
		const CErrorPatterns* errorPatterns = nullptr )
	{
		CStructPatternsSelection& loaded = Load();
		CStructCharRecognizer recognizer( 0, loaded, errorPatterns, { requested, {}, {} },
			character->Tools().GetImagesHolder(), Variants, 1000, options );
		recognizer.RecognizeByStructure();
		std::ostringstream text;
		for( const CRecVariant& variant : Variants ) {
			text << ( text.tellp() == 0 ? "" : ", " ) << GraphemeNameTable[variant.Grapheme] << ' ' << variant.Quality;
			if( variant.IsCutOff() ) {
				text << " -";
			} else if( variant.Has( CRecVariant::HasStructResult ) ) {
				text << ' ' << variant.StructQuality;
			}
		}
		return text.str();
	}
	CImageTools& Tools() const { return character->Tools(); }
	// To the set itself, or to that of the erasures.
	void AddDirtProgram( const CCode& program ) { sets.StructPatternSet = WithDirtProgram( code, program ).second; }
	void AddErasureProgram( const CCode& program, const CPlanes& ofStyles = CPlanes( 1 ) )
	{
		CStructCodeFile erasures;
		std::tie( sets.ErasureCode, sets.ErasurePatternSet ) = WithDirtProgram( erasures, program, ofStyles );
	}
	// Without a program this decides between two graphemes: above 0 for the first.
	void AddRule( const char* first, const char* second, int freeTerm )
	{
		CStructPatternSetFile planes;
		CDefaultDiffPattern& rule = planes.DefaultDiffPatterns.emplace_back();
		rule.FirstCode = static_cast<int16_t>( FindGraphemeCode( first ) );
		rule.SecondCode = static_cast<int16_t>( FindGraphemeCode( second ) );
		rule.FreeTerm = freeTerm;
		sets.StructPatternSet = planes.Store();
	}
	// By contour patterns that take everything for this grapheme.
	void AddFirstLevel( const char* grapheme )
	{
		CContourPatternsFile file;
		file.Patterns.push_back( { { static_cast<int16_t>( FindGraphemeCode( grapheme ) ), 0 }, {} } );
		sets.ContourPatterns = file.Store();
	}

private:
	const std::unique_ptr<CTestCharacter> character;
	CStructCodeFile code;
	CTestPatternSets sets;
	std::unique_ptr<CStructPatternsSelection> patterns;
};

} // namespace

TEST( StructCharRecognizer, TriesTheMostPromisingVariants )
{
	const auto countTried = [&]( std::initializer_list<int> qualities, const CStructRecognizerOptions& options ) {
		constexpr const char* names[] = { "A", "B", "C", "D", "E", "F", "G", "H", "I", "J" };
		CScriptedSet set;
		for( const char* const name : names ) {
			set.AddPattern( name, Quality( 0.5 ) );
		}
		for( const int variantQuality : qualities ) {
			set.AddVariant( names[set.Variants.size()], variantQuality );
		}
		set.Recognize( options );
		return std::count_if( set.Variants.begin(), set.Variants.end(),
			[]( const CRecVariant& variant ) { return variant.Has( CRecVariant::HasStructResult ); } );
	};
	CStructRecognizerOptions fast = structureOnly;
	fast.UseFastMode = true;
	CStructRecognizerOptions none = structureOnly;
	none.UseStruct = false;
	EXPECT_EQ( countTried( { 50, 50, 50, 50, 50, 50, 50 }, structureOnly ), 7 );
	EXPECT_EQ( countTried( { 50, 50, 50, 50, 50, 50, 50, 50, 50, 50 }, structureOnly ), 8 );
	EXPECT_EQ( countTried( { 50, 50, 50, 50, 50, 50, 50 }, fast ), 2 );
	EXPECT_EQ( countTried( { 55, 20, 20, 20, 20 }, structureOnly ), 3 );
	EXPECT_EQ( countTried( { 55, 23, 23, 23, 20 }, structureOnly ), 4 );
	EXPECT_EQ( countTried( { 55, 55 }, none ), 0 );
}

TEST( StructCharRecognizer, BlendsWhatBothLevelsSay )
{
	CScriptedSet set;
	set.AddPattern( "A", Quality( 0.5 ) );
	set.AddPattern( "A", Quality( 0.25 ), 1 );
	set.AddPattern( "B", Quality( 0.5 ) );
	set.AddVariant( "A", 40 );
	set.AddVariant( "B", 40 ).Flags = CRecVariant::HasCnnQuality;
	set.AddVariant( "C", 40 );								// no structure describes it
	const int confidence = WeightQualityTable[set.Load().Set().GetStructPatternWeight( 50, FindGraphemeCode( "A" ) )];
	ASSERT_GT( confidence, 0 );
	set.Recognize();
	for( const CRecVariant& variant : set.Variants ) {
		const double share = variant.Has( CRecVariant::HasCnnQuality ) ? 0.15 : 0.2;
		const int expected = variant.IsCutOff() ? 0 : confidence;
		EXPECT_EQ( variant.Quality, std::lround( 40 * ( 1 - share ) + expected * share ) ) << variant.Grapheme;
		EXPECT_EQ( variant.IsCutOff(), variant.Grapheme == FindGraphemeCode( "C" ) );
	}
	EXPECT_EQ( set.Variants[0].StructPattern, 0 );			// the better one of two

	CStructRecognizerOptions all = structureOnly;
	all.UseAllStructPatterns = true;
	set.Variants.clear();
	set.Recognize( all, GraphemeSet( "A C" ) );
	ASSERT_EQ( set.Variants.size(), 1u );
	EXPECT_EQ( set.Variants[0].Quality, confidence );
}

TEST( StructCharRecognizer, DecidesBetweenCloseVariants )
{
	CStructRecognizerOptions options = structureOnly;
	options.UseDiffLevel = options.UseIdeal = true;
	CScriptedSet set;
	for( const char* const name : { "A", "B" } ) {
		set.AddPattern( name, Quality( 0.5 ) );
		set.AddVariant( name, *name == 'A' ? 50 : 45 );
	}
	set.AddRule( "A", "B", -5 * 512 );
	EXPECT_EQ( set.Recognize( options ).front(), 'B' );
}

TEST( StructCharRecognizer, AGoodResultSparesOthers )
{
	for( const double first : { 0.5, 0.25 } ) {
		CScriptedSet set;
		set.AddPattern( "!", Quality( first ) );
		set.AddPattern( "\"", Quality( 0.5 ) );
		set.AddVariant( "!", 50 );
		set.AddVariant( "\"", 45 );
		set.Recognize();
		const auto other = std::find_if( set.Variants.begin(), set.Variants.end(),
			[]( const CRecVariant& variant ) { return variant.Grapheme == FindGraphemeCode( "\"" ); } );
		EXPECT_EQ( other->Has( CRecVariant::HasStructResult ), first < 0.3 );
		EXPECT_EQ( other->StructQuality, first < 0.3 ? 50 : 0 );
	}
}

TEST( StructCharRecognizer, AddsSubstitutes )
{
	CStructRecognizerOptions options = structureOnly;
	options.UseSubstitutions = true;
	const auto recognize = [&]( const char* grapheme, const char* requested ) {
		CScriptedSet set;
		set.AddVariant( grapheme, 50 );
		return set.Recognize( options, GraphemeSet( requested ) );
	};
	EXPECT_EQ( recognize( "9", "9 д1" ), "9 40 -, g1 35" );		// two names of one grapheme
	EXPECT_EQ( recognize( "H", "H И" ), "H 40 -, И 30" );
	EXPECT_EQ( recognize( "9", "9" ), "9 40 -" );
	EXPECT_EQ( recognize( "/", "/ 1 |" ), "/ 40 -" );			// what only looks alike is not added
}

TEST( StructCharRecognizer, AProgramThatFailsFindsNothing )
{
	CScriptedSet set;
	set.AddPattern( "A", Native<PTD_CQuality>( 0 ) );
	set.AddPattern( "B", Quality( 0.5 ) );
	set.AddVariant( "A", 50 );
	set.AddVariant( "B", 50 );
	const std::string result = set.Recognize();
	EXPECT_NE( result.find( "A 40 -" ), std::string::npos ) << result;
	EXPECT_NE( result.find( " 50" ), std::string::npos ) << result;

	const CTestSetting terminate( "Debug", "TerminateOnInterpretatorCheck", u"true" );
	set.Variants.clear();
	set.AddVariant( "A", 50 );
	EXPECT_EQ( ErrorOf( [&] { set.Recognize(); } ), "The native code patterns are not available" );
}

TEST( StructCharRecognizer, VariantsOutliveIt )
{
	CScriptedSet set;
	set.AddPattern( "A", Quality( 0.5 ) );
	set.AddVariant( "A", 50 );
	set.Recognize();
	const CRecVariant& variant = set.Variants[0];
	EXPECT_EQ( variant.StructResult, nullptr );
	EXPECT_EQ( GetStructHypothesis( variant ), nullptr );
	EXPECT_EQ( variant.StructQuality, 50 );
}

TEST( StructCharRecognizer, VariantsHaveTheBaseLinesOfTheirOwnPatterns )
{
	constexpr int none = CRecVariant::UndefinedCoordinate;
	CScriptedSet set;
	set.AddPattern( "A", Measure( 5, 30 ) );
	set.AddPattern( "B", Measure( -1, 40 ) );
	set.AddPattern( "C", Quality( 0.5 ) );
	for( const char* const name : { "A", "B", "C" } ) {
		set.AddVariant( name, 50 );
	}
	set.Variants[1].Flags = CRecVariant::IsAccented;		// also a letter that was found in parts may match as a whole
	set.Recognize();										// with the origin 1000
	const auto sides = [&set]( int i ) {
		const CRecVariant& variant = set.Variants[i];
		return std::array<int, 4>{ variant.StructLeft, variant.StructTop, variant.StructRight, variant.StructBottom };
	};
	EXPECT_EQ( sides( 0 ), ( std::array{ none, 1005, none, 1030 } ) );
	EXPECT_EQ( sides( 1 ), ( std::array{ none, none, none, 1040 } ) );
	EXPECT_EQ( sides( 2 ), ( std::array{ none, none, none, none } ) );
}

TEST( StructCharRecognizer, AddsAccentedLetters )
{
	const CTestSetting withoutNetworks( "Zq\\TaskOptions", "HandprintedUseCnnRecognizer", u"false" );
	std::string drawing;
	for( int y = 0; y < 45; y++ ) {
		drawing += y < 10 ? "........####........\n" : y < 16 ? "....................\n" : ".......######.......\n";
	}
	const GraphemeCode acute = CGridAccentTable::FindAccentKind( AK_Acute ).Mark;
	CScriptedSet set( std::make_unique<CTestCharacter>( drawing, "" ) );
	set.AddPattern( "e", Measure( 16, -1 ) );
	set.AddPattern( GraphemeNameTable[acute], Quality( 1 ) );
	set.AddFirstLevel( "e" );
	CStructPatternsSelection& patterns = set.Load();
	CStructRecognizerOptions options = structureOnly;
	options.UseAccentHypotheses = true;
	constexpr int origin = 1000;
	CStructCharRecognizer recognizer( 0, patterns, nullptr,
		{ GraphemeSet( "e/" ), GraphemeSet( GraphemeNameTable[acute] ), GraphemeSet( "e" ) },
		set.Tools().GetImagesHolder(), set.Variants, origin, options );
	recognizer.RecognizeByStructure();
	ASSERT_EQ( set.Variants.size(), 1u );
	const CRecVariant& letter = set.Variants[0];
	EXPECT_STREQ( GraphemeNameTable[letter.Grapheme], "e/" );
	EXPECT_TRUE( letter.Has( CRecVariant::HasStructResult ) );
	EXPECT_EQ( letter.StructTop, origin + 16 );
	EXPECT_EQ( letter.StructBottom, CRecVariant::UndefinedCoordinate );
}

TEST( StructCharRecognizer, AsksEachPatternOnce )
{
	CScriptedSet set;
	set.AddPattern( "A", Quality( 0.5 ) );
	set.AddPattern( "B", Quality( 0 ) );
	CFirstLevelStructRecognizer recognizer( set.Load(), set.Tools(), 0 );
	const int a = FindGraphemeCode( "A" );
	EXPECT_EQ( recognizer.Recognize( a, BEST_QUALITY ), nullptr );
	const CStructResult* const result = recognizer.Recognize( a, CQuality( 0.25 ) );
	ASSERT_NE( result, nullptr );
	EXPECT_EQ( result->Hypothesis->Quality(), CQuality( 0.5 ) );
	EXPECT_EQ( recognizer.Recognize( a, CQuality( 0.75 ) ), result );
	EXPECT_EQ( recognizer.Recognize( FindGraphemeCode( "B" ), WORST_QUALITY ), nullptr );

	CFirstLevelStructRecognizer strict( set.Load(), set.Tools(), 0 );
	EXPECT_EQ( strict.Recognize( a, CQuality( 0.5 ) ), nullptr );			// it must be better
	EXPECT_EQ( strict.Recognize( a, WORST_QUALITY ), nullptr );
}

TEST( StructCharRecognizer, PatternsImportWhatOthersHaveFound )
{
	CScriptedSet set;
	const CStructureElement shared = OneStroke();
	shared->SetNeedToExportHypothesis();
	set.AddPattern( "A", Structure::MakeGroup( { shared } ) );
	set.AddPattern( "B", Structure::MakeGroup( {
		Structure::MakeElement( VObj::MakeObject<CImportElementClass>( &shared->ElementClass() ), {} ) } ) );
	const auto findsB = [&]( bool afterA ) {
		CFirstLevelStructRecognizer recognizer( set.Load(), set.Tools(), 0 );
		if( afterA ) {
			EXPECT_NE( recognizer.Recognize( FindGraphemeCode( "A" ), WORST_QUALITY ), nullptr );
		}
		return recognizer.Recognize( FindGraphemeCode( "B" ), WORST_QUALITY ) != nullptr;
	};
	EXPECT_TRUE( findsB( true ) );
	EXPECT_FALSE( findsB( false ) );
}

TEST( StructCharRecognizer, FindsOutWhatIsCrossedOut )
{
	CStructRecognizerOptions options = structureOnly;
	options.UseErasure = true;
	const auto recognize = [&]( double structQuality, bool isDense ) {
		std::string drawing;
		for( int y = 0; y < 20; y++ ) {
			drawing += std::string( 20, isDense || y == 0 ? '#' : '.' ).replace( 10, 1, "#" ) + "\n";
		}
		CScriptedSet set( std::make_unique<CTestCharacter>( drawing, "10,0 10,19" ) );
		if( structQuality > 0 ) {
			set.AddPattern( "A", Quality( structQuality ) );
		}
		set.AddVariant( "A", 50 );
		set.Load();
		const CErrorPatterns errorPatterns( PatternsSetNames::Handprinted, nullptr );
		return set.Recognize( options, {}, &errorPatterns );
	};
	EXPECT_EQ( recognize( 0, true ), "Dirt 41, A 40 -" );
	EXPECT_EQ( recognize( 0, false ), "A 40 -" );
	EXPECT_EQ( recognize( 0.95, true ).substr( 0, 2 ), "A " );

	CScriptedSet nothing;
	nothing.Load();
	const CErrorPatterns errorPatterns( PatternsSetNames::Handprinted, nullptr );
	EXPECT_EQ( nothing.Recognize( options, {}, &errorPatterns ), "Dirt 0" );
}

TEST( StructCharRecognizer, AsksTheProgramsForDirt )
{
	const CCode decision = Variable<PTD_P_CDiffDecision>( 1 );
	const CCode letterWins = Operator( 1039, { decision } );
	const CCode dirtWins = Operator( 1040, { decision } );
	const CCode isMatched = Operator( 491, { Variable<PTD_P_CCalligraphCompoundHypothesis>( 3 ) } );
	const struct {
		double StructQuality;
		CCode Erasures;				// the programs of the two sets; either may be missing
		CCode Own;
		const char* First;
	} cases[] = {
		{ 0.5, dirtWins, {}, "Dirt" },
		{ 0.5, {}, dirtWins, "Dirt" },
		{ 0.5, letterWins, dirtWins, "A" },
		{ 0.5, Operator( 1041, { decision } ), dirtWins, "A" },
		{ 0.5, Native<PTD_FakeLogic>( 0 ), {}, "A" },					// it fails
		{ 0.5, If( isMatched, letterWins, dirtWins ), {}, "A" },		// by the structures of the standard set
		{ 0, If( isMatched, letterWins, dirtWins ), {}, "Dirt" }
	};
	CStructRecognizerOptions options = structureOnly;
	options.UseErasure = true;
	for( const auto& c : cases ) {
		CScriptedSet set;
		set.AddPattern( "A", Quality( c.StructQuality ) );
		set.AddVariant( "A", 50 );
		if( !c.Erasures.Words.empty() ) {
			set.AddErasureProgram( c.Erasures );
		}
		if( !c.Own.Words.empty() ) {
			set.AddDirtProgram( c.Own );
		}
		set.Load();
		const CErrorPatterns errorPatterns( PatternsSetNames::Handprinted, nullptr );
		set.Recognize( options, {}, &errorPatterns );
		EXPECT_STREQ( GraphemeNameTable[set.Variants[0].Grapheme], c.First ) << &c - cases;
	}
}

TEST( StructCharRecognizer, DirtIsWeighedByThePlaneOfTheWritingStyle )
{
	const CCode addsAFeature = Operator( 1051, { Variable<PTD_P_CDiffFeatures>( 2 ), Literal<PTD_int>( 0 ) } );
	CPlanes planes( 2 );
	planes[0].Weights = planes[1].Weights = VObj::CArray<int32_t>( CDefaultDiffPatternFeatures::Count + 1 );
	planes[0].FreeTerm = -1;			// for dirt
	planes[1].FreeTerm = 1;
	CStructRecognizerOptions options = structureOnly;
	options.UseErasure = true;
	options.UseStruct = false;
	// The set of erasures doesn't know the last style.
	for( const auto& [style, first] : { std::pair( 0, "Dirt" ), { 1, "A" }, { 2, "Dirt" } } ) {
		CScriptedSet set;
		CRecVariant& letter = set.AddVariant( "A", 50 );
		letter.Flags = CRecVariant::HasStructResult;
		letter.StructPattern = CRecVariant::NoPattern;
		letter.Style = static_cast<uint16_t>( style );
		set.AddErasureProgram( addsAFeature, planes );
		set.Load();
		const CErrorPatterns errorPatterns( PatternsSetNames::Handprinted, nullptr );
		set.Recognize( options, {}, &errorPatterns );
		EXPECT_STREQ( GraphemeNameTable[set.Variants[0].Grapheme], first ) << style;
	}
}

TEST( StructCharRecognizer, AnAccentedLetterCanBeCrossedOut )
{
	CStructRecognizerOptions options = structureOnly;
	options.UseErasure = true;
	options.UseStruct = false;
	const auto recognize = [&]( int structQuality ) {
		CScriptedSet set( std::make_unique<CTestCharacter>( "###\n###\n###\n", "1,0 1,2" ) );
		CRecVariant& letter = set.AddVariant( "e/", 55 );		// as it comes from the search for accents
		letter.Flags = CRecVariant::HasStructResult | CRecVariant::IsAccented;
		letter.StructQuality = static_cast<int16_t>( structQuality );
		set.AddVariant( "A", 54 );
		set.AddVariant( "B", 50 );
		set.Load();
		const CErrorPatterns errorPatterns( PatternsSetNames::Handprinted, nullptr );
		return set.Recognize( options, {}, &errorPatterns );
	};
	EXPECT_EQ( recognize( 5 ), "Dirt 55, e/ 54 5, A 53, B 50" );
	EXPECT_EQ( recognize( 60 ), "e/ 55 60, A 54, B 50" );
}

TEST( StructCharRecognizer, DescribesWhatItsPatternHasFound )
{
	// 72 black pixels in a box of 41 by 51; the pattern leaves the second stroke.
	CScriptedSet set( std::make_unique<CTestCharacter>( "10,0 10,50 / 30,10 50,10" ) );
	const CStructureElement stem = OneStroke();
	set.AddPattern( "A", stem, Quality( 0.5 ) );
	stem->SetEnableBlackRemainigPenalty( false );
	CStructPatternsSelection& patterns = set.Load();
	CFirstLevelStructRecognizer recognizer( patterns, set.Tools(), 0 );
	CRecVariant found = set.AddVariant( "A", 50 );
	found.Flags = CRecVariant::HasRasterWeight | CRecVariant::HasVectorWeight | CRecVariant::HasContourWeight
		| CRecVariant::HasStructResult;
	found.RasterWeight = 50;
	found.VectorWeight = 100;
	found.ContourWeight = 128;
	found.StructQuality = 50;
	found.StructResult = recognizer.Recognize( found.Grapheme, WORST_QUALITY );
	CRecVariant other = set.AddVariant( "B", 50 );

	const auto featuresOf = [&set]( const CRecVariant& variant ) {
		const CErasureDiffPatternFeatures features( variant, set.Tools() );
		std::ostringstream text;
		for( int i = 0; i < features.GetFeaturesCount(); i++ ) {
			features.IsFeatureDefined( i ) ? text << features.GetFeature( i ) << ' ' : text << "? ";
		}
		return text.str();
	};
	EXPECT_EQ( featuresOf( found ), "35 53 51 49 2 0 50 1 20 " );
	EXPECT_EQ( featuresOf( other ), "35 0 0 0 2 0 ? 0 ? " );
	CDiffFeatures pair( found, other, set.Tools().GetImagesHolder(), patterns.Additional(), nullptr, false );
	EXPECT_EQ( pair.DiffStructWeights().Raw(), -1024 + 10240 );
}
