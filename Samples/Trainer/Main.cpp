// Makes pattern files from a sheet of characters, or, given the name of a set of graphemes, the network of that set
// and the model that tells its doubtful answers:
//	Trainer [--all] SHEET CELL_SIZE "GRAPHEME..." FILES [SET]
// Each grapheme has as many rows of the sheet. FILES is the path of the new files without their extensions. Only every
// other character is learned, and the rest tells how many are read right; with --all nothing is left for that.
//	Trainer FILES
// makes the set of checkmarks, from fields that it draws.
#include "CharacterNetwork.h"
#include "CheckmarkTrainer.h"
#include "Files.h"
#include "HighlightTrainer.h"
#include "PatternTrainer.h"
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Images/ImageTools.h>
#include <Images/ImagesAndFeaturesHolder.h>
#include <Patterns/CnnNetworks.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Patterns/VectorPatternFeatures.h>
#include <Patterns/VectorPatterns.h>
#include <StructCode/FirstLevelStructRecognizer.h>
#include <Support/DigitPatterns.h>
#include <Support/StructSets.h>
#include <Tavel/Module.h>
#include <cstdio>
#include <filesystem>

namespace {

// A character that fills its image, as digits and capital letters do.
struct CExample {
	CSheetCell Cell;
	GraphemeCode Code;
	CImageWithMetrics Image;
	CImagesAndFeaturesHolder Holder;

	CExample( const CSheetCell& cell, GraphemeCode code, const CRLEImage& image ) :
		Cell( cell ),
		Code( code ),
		Image( image, image->Height(), image->Height() * 2 / 3, { 0, 0, image->Width(), image->Height() } ),
		Holder( Image, Image.Rect() ) {}
};
using CExamples = std::vector<std::unique_ptr<CExample>>;

void readExamples( const CCharacterSheet& sheet, const std::vector<GraphemeCode>& codes, bool learnsAll,
	CExamples& learned, CExamples& tested )
{
	const int rowsOfGrapheme = sheet.RowCount() / static_cast<int>( codes.size() );
	for( int row = 0; row < rowsOfGrapheme * static_cast<int>( codes.size() ); row++ ) {
		for( int column = 0; column < sheet.ColumnCount(); column++ ) {
			const CRLEImage image = sheet.GetCopy( row, column );
			if( image ) {
				CExamples& examples = learnsAll || column % 2 == 0 ? learned : tested;
				const int index = row / rowsOfGrapheme;
				const CSheetCell cell{ row, column, index };
				examples.push_back( std::make_unique<CExample>( cell, codes[index], image ) );
			}
		}
	}
}

// The recognisers count alike: the files that the others need beside them.
void writeCompanions( const std::string& files, const std::vector<GraphemeCode>& codes )
{
	CCombinePatternsFile combined;
	combined.Default.RasterShare = combined.Default.VectorShare = combined.Default.SegmentedShare = 8192;
	for( const GraphemeCode code : codes ) {
		CCombinePattern& pattern = combined.Patterns.emplace_back( combined.Default );
		pattern.Code = static_cast<int16_t>( code );
	}
	std::sort( combined.Patterns.begin(), combined.Patterns.end(),
		[]( const CCombinePattern& a, const CCombinePattern& b ) { return a.Code < b.Code; } );
	WriteFile( files + ".pto", combined.Store() );
	WriteFile( files + ".pte", CErrorPatternsFile().Store() );
}

// The function gives the code that it takes an example for.
template<class TRead>
void test( const std::string& fileName, const CExamples& tested, TRead read )
{
	if( tested.empty() ) {
		return;
	}
	const auto rightCount = std::count_if( tested.begin(), tested.end(),
		[&read]( const auto& example ) { return read( *example ) == example->Code; } );
	std::printf( "%s reads %td of %zu characters right.\n", fileName.c_str(), rightCount, tested.size() );
}

// Of each example the grapheme whose description fits best.
void testStructures( const std::string& fileName, const CTestPatternSets& sets, const std::vector<GraphemeCode>& codes,
	const CExamples& tested )
{
	const auto patterns = sets.LoadStructures();
	test( fileName, tested, [&]( CExample& example ) {
		CImageTools tools( example.Holder );
		CFirstLevelStructRecognizer recognizer( *patterns, tools, 0 );
		GraphemeCode best = 0;
		CQuality bestQuality = WORST_QUALITY;
		for( const GraphemeCode code : codes ) {
			if( const CStructResult* const result = recognizer.Recognize( code, bestQuality ) ) {
				best = code;
				bestQuality = result->Hypothesis->Quality();
			}
		}
		return best;
	} );
}

// Only a few digits have a structure description. Beside graphemes without one they would always win, so a sheet that
// has others too gets none.
void writeStructures( const std::string& files, const std::vector<GraphemeCode>& codes, const CExamples& tested )
{
	const CStructCodeFile digits = MakeDigitStructures();
	const bool areAllDescribed = std::all_of( codes.begin(), codes.end(), [&digits]( GraphemeCode code ) {
		return std::any_of( digits.Patterns.begin(), digits.Patterns.end(),
			[code]( const auto& pattern ) { return pattern->Id.Code == code; } );
	} );
	CTestPatternSets sets;
	if( areAllDescribed ) {
		sets.StructCode = digits.Store();
		sets.StructPatternSet = MakeDigitPatternSet().Store();
		testStructures( files + ".spt", sets, codes, tested );
	}
	WriteFile( files + ".spt", sets.StructCode );
	WriteFile( files + ".str", sets.StructPatternSet );
}

// Writes the file and tests what it holds. The function gives the weight of an example as a grapheme.
template<class TPatterns, class TWeigh>
void finish( const std::string& fileName, const std::string& bytes, const std::vector<GraphemeCode>& codes,
	const CExamples& tested, TWeigh weigh )
{
	WriteFile( fileName, bytes );
	TPatterns patterns;
	patterns.Load( VObj::ToUnicode( fileName ), nullptr );
	test( fileName, tested, [&]( CExample& example ) {
		return *std::min_element( codes.begin(), codes.end(), [&]( GraphemeCode a, GraphemeCode b )
			{ return weigh( patterns, example, a ) < weigh( patterns, example, b ); } );
	} );
}

void trainPatterns( const CCharacterSheet& sheet, const std::vector<GraphemeCode>& codes, const std::string& files,
	bool learnsAll )
{
	CExamples learned;
	CExamples tested;
	readExamples( sheet, codes, learnsAll, learned, tested );
	constexpr int patternsOfGrapheme = 10;
	CPatternTrainer trainer( patternsOfGrapheme );
	for( const auto& example : learned ) {
		trainer.AddExample( example->Code, example->Holder );
	}
	finish<CRasterPatterns>( files + ".pts", trainer.MakeRasterPatterns().Store(), codes, tested,
		[]( const CRasterPatterns& patterns, CExample& example, GraphemeCode code ) {
			int weight;
			patterns.GetDistance( example.Holder, code, weight );
			return weight;
		} );
	finish<CContourPatterns>( files + ".ptc", trainer.MakeContourPatterns().Store(), codes, tested,
		[]( const CContourPatterns& patterns, CExample& example, GraphemeCode code ) {
			int weight;
			patterns.CompareWithGrapheme( example.Holder.GetContourFeatures(), code, weight );
			return weight;
		} );
	finish<CVectorPatterns>( files + ".ptv", trainer.MakeVectorPatterns().Store(), codes, tested,
		[]( const CVectorPatterns& patterns, CExample& example, GraphemeCode code ) {
			int weight;
			patterns.CompareWithGrapheme( example.Holder.GetVectorFeatures( false, false ).Index(), code, weight );
			return weight;
		} );
	finish<CSegmentedRoughPatterns>( files + ".rseg", trainer.MakeSegmentedRoughPatterns().Store(), codes, tested,
		[]( const CSegmentedRoughPatterns& patterns, CExample& example, GraphemeCode code ) {
			int distance;
			patterns.CompareWithGrapheme( example.Holder.GetSegmentedContourFeatures(), code, distance );
			return distance;
		} );
	writeStructures( files, codes, tested );
	writeCompanions( files, codes );
}

void trainNetwork( const CCharacterSheet& sheet, const std::vector<GraphemeCode>& codes, const std::string& files,
	const std::string& setName, bool learnsAll )
{
	CExamples learned;
	CExamples tested;
	readExamples( sheet, codes, learnsAll, learned, tested );
	std::vector<CSheetCell> cells;
	for( const auto& example : learned ) {
		cells.push_back( example->Cell );
	}
	std::vector<GraphemeCode> classes = codes;
	classes.push_back( CommonGraphemeCodes::Unknown );
	const CCnnGraphemeClassifier classifier( VObj::ToUnicode( setName ), classes,
		TrainCharacterNetwork( sheet, cells, static_cast<int>( classes.size() ) ) );
	// A field of digits is also asked for these. The network takes them for no character.
	GraphemeSet graphemes( "# % ' ( ) + , - . / 01 : ; = @ X | ~ +-" );
	for( const GraphemeCode code : codes ) {
		graphemes.Add( code );
	}
	WriteFile( files + ".cnn", StoreNetwork( classifier ) );
	WriteFile( files + ".gs", StoreGraphemeSet( graphemes ) );
	std::vector<CNetworkAnswer> answers;
	test( files + ".cnn", tested, [&]( const CExample& example ) {
		VObj::CArray<CnnOutput> outputs;
		classifier.Classify( example.Image.Image(), {}, 1, outputs, nullptr );
		answers.push_back( { outputs.front().Quality, outputs.front().Code == example.Code } );
		return outputs.front().Code;
	} );
	if( !learnsAll ) {
		WriteFile( std::filesystem::path( files ).replace_filename( "ICR.Highlight.gbm" ),
			StoreModel( TrainHighlightModel( answers ) ) );
	}
}

void train( char** arguments, bool hasSetName, bool learnsAll )
{
	const CCharacterSheet sheet( arguments[1], std::atoi( arguments[2] ) );
	std::vector<GraphemeCode> codes;
	VObj::ForEachWord( arguments[3], [&codes]( std::string_view name ) {
		codes.push_back( FindGraphemeCode( name ) );
		return true;
	} );
	if( hasSetName ) {
		trainNetwork( sheet, codes, arguments[4], arguments[5], learnsAll );
	} else {
		trainPatterns( sheet, codes, arguments[4], learnsAll );
	}
}

} // namespace

int main( int argumentCount, char** arguments )
{
	const bool learnsAll = argumentCount > 1 && std::string_view( arguments[1] ) == "--all";
	argumentCount -= learnsAll;
	arguments += learnsAll;
	if( argumentCount != 2 && argumentCount != 5 && argumentCount != 6 ) {
		std::puts( "Trainer [--all] SHEET CELL_SIZE \"GRAPHEME...\" FILES [SET]\nTrainer FILES" );
		return 2;
	}
	try {
		VObj::Verify( LoadModule() );
		if( argumentCount == 2 ) {
			TrainCheckmarks( arguments[1] );
		} else {
			train( arguments, argumentCount == 6, learnsAll );
		}
		return 0;
	} catch( VObj::CException* e ) {
		const VObj::CCaughtException caught( e );
		std::fprintf( stderr, "%s\n", VObj::ToUtf8( e->MessageText() ).Ptr() );
	} catch( const std::exception& e ) {
		std::fprintf( stderr, "%s\n", e.what() );
	}
	return 1;
}
