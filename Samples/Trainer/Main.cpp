// Makes the data that the module reads; README.md beside this file tells how the committed data is made.
#include "CharacterNetwork.h"
#include "CheckmarkTrainer.h"
#include "Files.h"
#include "HighlightTrainer.h"
#include "PatternTrainer.h"
#include "SampleStructures.h"
#include <Graphemes/CommonGraphemeCodes.h>
#include <HostObjects/HostObjects.h>
#include <Images/ImagesAndFeaturesHolder.h>
#include <Patterns/CnnNetworks.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Patterns/VectorPatternFeatures.h>
#include <Patterns/VectorPatterns.h>
#include <Tavel/Session/Module.h>
#include <cstdio>
#include <filesystem>

namespace {

constexpr char usage[] =
	"Trainer [--all] SHEET CELL_SIZE \"GRAPHEME...\" FILES       patterns of every kind\n"
	"Trainer [--all] SHEET CELL_SIZE \"GRAPHEME...\" FILES SET   the network of a set of graphemes\n"
	"Trainer FILES                                             patterns of checkmarks, from drawn fields\n"
	"\n"
	"Each grapheme has as many rows of the sheet. FILES is the path of the new files without their extensions.\n"
	"Every third column isn't learned and tells how many are read right; with --all nothing is left for that.\n";

// A character that fills its image, as digits and capital letters do.
struct CExample {
	GraphemeCode Code;
	CImageWithMetrics Image;
	CImagesAndFeaturesHolder Holder;

	// The base line and the height of small letters are given in percent of the image's height.
	CExample( GraphemeCode code, const CRLEImage& image, int baseLine = 100, int smallLetters = 67 ) :
		Code( code ),
		Image( image, image->Height() * baseLine / 100, std::max( image->Height() * smallLetters / 100, 1 ),
			{ 0, 0, image->Width(), image->Height() } ),
		Holder( Image, Image.Rect() ) {}
};
using CExamples = std::vector<std::unique_ptr<CExample>>;

// A sheet, divided into what is learned and what is kept back.
struct CMaterial {
	CCharacterSheet Sheet;
	std::vector<GraphemeCode> Codes;
	std::vector<CSheetCell> Learned;
	CExamples Tested;

	CMaterial( const char* fileName, int cellSize, const char* graphemeNames, bool learnsAll );
};

CMaterial::CMaterial( const char* fileName, int cellSize, const char* graphemeNames, bool learnsAll ) :
	Sheet( fileName, cellSize )
{
	VObj::ForEachWord( graphemeNames, [this]( std::string_view name ) {
		Codes.push_back( FindGraphemeCode( name ) );
		return true;
	} );
	const int count = static_cast<int>( Codes.size() );
	if( count == 0 || Sheet.RowCount() % count != 0 ) {
		throw std::runtime_error( "The graphemes don't have equally many rows of the sheet." );
	}
	for( int row = 0; row < Sheet.RowCount(); row++ ) {
		for( int column = 0; column < Sheet.ColumnCount(); column++ ) {
			const int index = row * count / Sheet.RowCount();
			if( learnsAll || column % 3 != 2 ) {
				Learned.push_back( { row, column, index, Codes[index] == FindGraphemeCode( "1" ) } );
			} else if( const CRLEImage image = Sheet.GetCopy( row, column ) ) {
				Tested.push_back( std::make_unique<CExample>( Codes[index], image ) );
			}
		}
	}
}

std::string beside( const std::string& files, const char* fileName )
{
	return std::filesystem::path( files ).replace_filename( fileName );
}

// The recognisers count alike: the files that the others need beside them.
void writeCompanions( const std::string& files, const std::vector<GraphemeCode>& codes )
{
	CCombinePatternsFile combined;
	combined.Default.RasterShare = combined.Default.VectorShare = combined.Default.SegmentedShare = 8192;
	for( const GraphemeCode code : codes ) {
		CCombinePattern& pattern = combined.Patterns.emplace_back( combined.Default );
		pattern.Code = static_cast<int16_t>( code );
		combined.Weights.SetRow( { pattern.Code }, CPatternTrainer::MakeCombinedWeights() );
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

void writeStructures( const std::string& files )
{
	WriteFile( files + ".spt", MakeSampleStructures().Store() );
	WriteFile( files + ".str", MakeSampleStructureWeights().Store() );
	// The module loads the set of crossed-out characters with the others. It is empty.
	WriteFile( beside( files, "Erasure.spt" ), CStructCodeFile().Store() );
	WriteFile( beside( files, "Erasure.str" ), CStructPatternSetFile().Store() );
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

CPatternTrainer teachPatterns( const CMaterial& material )
{
	constexpr int patternsOfGrapheme = 12;
	constexpr int copyCount = 60;
	constexpr int tuningRounds = 5;
	CPatternTrainer trainer( patternsOfGrapheme );
	std::mt19937 random;
	GiveLessons( material.Sheet, material.Learned, copyCount, random, [&]( const CLesson& lesson, float ) {
		// A line tells only roughly where its characters stand.
		const int baseLine = std::uniform_int_distribution( 90, 115 )( random );
		const int smallLetters = std::uniform_int_distribution( 60, 110 )( random );
		const GraphemeCode code = lesson.IsCharacter ? material.Codes[lesson.ClassIndex] : CommonGraphemeCodes::Unknown;
		CExample example( code, lesson.Image, baseLine, smallLetters );
		trainer.AddExample( code, example.Holder );
	} );
	trainer.FindGroups();
	trainer.Tune( tuningRounds );
	return trainer;
}

void trainPatterns( const CMaterial& material, const std::string& files )
{
	const std::vector<GraphemeCode>& codes = material.Codes;
	const CExamples& tested = material.Tested;
	const CPatternTrainer trainer = teachPatterns( material );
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
	writeStructures( files );
	writeCompanions( files, codes );
}

void trainNetwork( const CMaterial& material, const std::string& files, const std::string& setName )
{
	const std::vector<GraphemeCode>& codes = material.Codes;
	std::vector<GraphemeCode> classes = codes;
	classes.push_back( CommonGraphemeCodes::Unknown );
	const CCnnGraphemeClassifier classifier( VObj::ToUnicode( setName ), classes,
		TrainCharacterNetwork( material.Sheet, material.Learned, static_cast<int>( classes.size() ) ) );
	// A field of digits is also asked for these. The network takes them for no character.
	GraphemeSet graphemes( "# % ' ( ) + , - . / 01 : ; = @ X | ~ +-" );
	for( const GraphemeCode code : codes ) {
		graphemes.Add( code );
	}
	WriteFile( files + ".cnn", StoreNetwork( classifier ) );
	WriteFile( files + ".gs", StoreGraphemeSet( graphemes ) );
	WriteFile( beside( files, "ICR.None.gs" ), StoreGraphemeSet( {} ) );			// of the sets without a network
	std::vector<CNetworkAnswer> answers;
	test( files + ".cnn", material.Tested, [&]( const CExample& example ) {
		VObj::CArray<CnnOutput> outputs;
		classifier.Classify( example.Image.Image(), {}, 1, outputs, &graphemes );
		answers.push_back( { outputs.front().Quality, outputs.front().Code == example.Code } );
		return outputs.front().Code;
	} );
	if( !answers.empty() ) {
		WriteFile( beside( files, "ICR.Highlight.gbm" ), StoreModel( TrainHighlightModel( answers ) ) );
	}
}

void train( char** arguments, bool hasSetName, bool learnsAll )
{
	const CMaterial material( arguments[1], std::atoi( arguments[2] ), arguments[3], learnsAll );
	if( hasSetName ) {
		trainNetwork( material, arguments[4], arguments[5] );
	} else {
		trainPatterns( material, arguments[4] );
	}
}

} // namespace

int main( int argumentCount, char** arguments )
{
	const bool learnsAll = argumentCount > 1 && std::string_view( arguments[1] ) == "--all";
	argumentCount -= learnsAll;
	arguments += learnsAll;
	if( argumentCount != 2 && argumentCount != 5 && argumentCount != 6 ) {
		std::fputs( usage, stderr );
		return 2;
	}
	try {
		RegisterHostObjects();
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
