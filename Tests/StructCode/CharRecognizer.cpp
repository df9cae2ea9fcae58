// The structural recogniser over patterns that find one stroke and give it a quality that the test tells.
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Graphemes/GridAccentTable.h>
#include <Images/ImageTools.h>
#include <Patterns/Confidence.h>
#include <Patterns/ErrorPatterns.h>
#include <Patterns/StructResult.h>
#include <StructAnalyzer/ImportGenerator.h>
#include <StructCode/StructCharRecognizer.h>
#include <Support/Characters.h>
#include <Support/DigitPatterns.h>
#include <Support/Errors.h>
#include <Support/PatternFiles.h>
#include <Support/Settings.h>
#include <Support/StructSets.h>
#include <gtest/gtest.h>
#include <cmath>
#include <sstream>

using namespace Code;

namespace {

constexpr CStructRecognizerOptions structureOnly{ .UseGeometry = false, .UseSubstitutions = false,
	.UseDiffLevel = false, .UseAccentHypotheses = false };

CCode quality( double value ) { return Literal<PTD_CQuality>( CQuality( value ) ); }

CStructureElement oneStroke()
{
	const CCode generator = Variable<PTD_P_CSegmentGenerator>( Structure::Self );
	return Structure::MakeGroup( { Structure::MakeElement( CSegmentElementClass::Instance(), {
		Do( Operator( 1345, { generator, Literal<PTD_TDirection>( 90 ) } ) ),
		Do( Operator( 1347, { generator, Literal<PTD_TDistance>( Px( 3 ) ) } ) ),
		Do( Operator( 1378, { generator, Literal<PTD_CImageRect>( { -100, -100, 100, 100 } ) } ) ) } ) } );
}

class CScriptedSet {
public:
	CRecResult Variants;

	explicit CScriptedSet( std::unique_ptr<CTestCharacter> character =
		std::make_unique<CTestCharacter>( "10,0 10,50" ) ) : character( std::move( character ) ) {}

	void AddPattern( const char* grapheme, const CCode& quality, int variant = 0 )
		{ AddPattern( grapheme, oneStroke(), quality, variant ); }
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
			set.AddPattern( name, quality( 0.5 ) );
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
	set.AddPattern( "A", quality( 0.5 ) );
	set.AddPattern( "A", quality( 0.25 ), 1 );
	set.AddPattern( "B", quality( 0.5 ) );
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

TEST( StructCharRecognizer, AGoodResultSparesOthers )
{
	for( const double first : { 0.5, 0.25 } ) {
		CScriptedSet set;
		set.AddPattern( "!", quality( first ) );
		set.AddPattern( "\"", quality( 0.5 ) );
		set.AddVariant( "!", 50 );
		set.AddVariant( "\"", 45 );
		set.Recognize();
		const auto other = std::find_if( set.Variants.begin(), set.Variants.end(),
			[]( const CRecVariant& variant ) { return variant.Grapheme == FindGraphemeCode( "\"" ); } );
		EXPECT_EQ( other->Has( CRecVariant::HasStructResult ), first < 0.3 );
		EXPECT_EQ( other->StructQuality, first < 0.3 ? 50 : 0 );
	}
	const CStructRelativeQualityClipper nothingKnown;
	EXPECT_EQ( nothingKnown.GetClipValue( FindGraphemeCode( "!" ) ), WORST_QUALITY );
	EXPECT_EQ( CLinearCutOffFunction().Cut( 819, 511 ), 410 );
	EXPECT_EQ( CLinearCutOffFunction().Cut( 510, 511 ), 0 );
	EXPECT_EQ( CSimpleCutOffFunction().Cut( 511, 511 ), 0 );
}

TEST( StructCharRecognizer, AProgramThatFailsFindsNothing )
{
	CScriptedSet set;
	set.AddPattern( "A", Native<PTD_CQuality>( 0 ) );
	set.AddPattern( "B", quality( 0.5 ) );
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
	set.AddPattern( "A", quality( 0.5 ) );
	set.AddVariant( "A", 50 );
	set.Recognize();
	const CRecVariant& variant = set.Variants[0];
	EXPECT_EQ( variant.StructResult, nullptr );
	EXPECT_EQ( GetStructHypothesis( variant ), nullptr );
	EXPECT_EQ( variant.StructQuality, 50 );
	EXPECT_EQ( variant.StructBottom, 1000 + set.Tools().BigRect().bottom );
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
	set.AddPattern( "e", quality( 1 ) );
	set.AddPattern( GraphemeNameTable[acute], quality( 1 ) );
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
	EXPECT_GE( letter.StructTop, origin + 10 );				// of the letter without its accent
	EXPECT_LE( letter.StructBottom, origin + 45 );
}

TEST( StructCharRecognizer, AsksEachPatternOnce )
{
	CScriptedSet set;
	set.AddPattern( "A", quality( 0.5 ) );
	set.AddPattern( "B", quality( 0 ) );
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
	const CStructureElement shared = oneStroke();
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
			set.AddPattern( "A", quality( structQuality ) );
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
