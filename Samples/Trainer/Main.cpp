// Makes pattern files from a sheet of characters:
//	Trainer SHEET CELL_SIZE "GRAPHEME..." FILES
// Each grapheme has as many rows of the sheet. FILES is the path of the new files without their extensions. Only every
// other character is learned, and the rest tells how many the patterns read right.
//	Trainer FILES
// makes the set of checkmarks, from fields that it draws.
#include "CharacterSheet.h"
#include "CheckmarkTrainer.h"
#include "Files.h"
#include "PatternTrainer.h"
#include <Images/ImagesAndFeaturesHolder.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Patterns/VectorPatternFeatures.h>
#include <Patterns/VectorPatterns.h>
#include <Support/StructFiles.h>
#include <cstdio>

namespace {

// A character that fills its image, as digits and capital letters do.
struct CExample {
	GraphemeCode Code;
	CImageWithMetrics Image;
	CImagesAndFeaturesHolder Holder;

	CExample( GraphemeCode code, const CRLEImage& image ) :
		Code( code ),
		Image( image, image->Height(), image->Height() * 2 / 3, { 0, 0, image->Width(), image->Height() } ),
		Holder( Image, Image.Rect() ) {}
};
using CExamples = std::vector<std::unique_ptr<CExample>>;

void readExamples( const CCharacterSheet& sheet, const std::vector<GraphemeCode>& codes, CExamples& learned,
	CExamples& tested )
{
	const int rowsOfGrapheme = sheet.RowCount() / static_cast<int>( codes.size() );
	for( int row = 0; row < rowsOfGrapheme * static_cast<int>( codes.size() ); row++ ) {
		for( int column = 0; column < sheet.ColumnCount(); column++ ) {
			CRLEImage image = sheet.GetCopy( row, column );
			int top;
			int left;
			image.TrimToBlack( top, left );
			if( image ) {
				CExamples& examples = column % 2 == 0 ? learned : tested;
				examples.push_back( std::make_unique<CExample>( codes[row / rowsOfGrapheme], image ) );
			}
		}
	}
}

// The recognisers count alike, and there is no structure yet: the files that the others need beside them.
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
	WriteFile( files + ".spt", CStructCodeFile().Store() );
	WriteFile( files + ".str", CStructPatternSetFile().Store() );
	WriteFile( files + ".pte", CErrorPatternsFile().Store() );
}

// Writes the file and tests what it holds. The function gives the weight of an example as a grapheme.
template<class TPatterns, class TWeigh>
void finish( const std::string& fileName, const std::string& bytes, const std::vector<GraphemeCode>& codes,
	const CExamples& tested, TWeigh weigh )
{
	WriteFile( fileName, bytes );
	TPatterns patterns;
	patterns.Load( VObj::ToUnicode( fileName ), nullptr );
	int rightCount = 0;
	for( const auto& example : tested ) {
		const auto best = std::min_element( codes.begin(), codes.end(), [&]( GraphemeCode a, GraphemeCode b )
			{ return weigh( patterns, *example, a ) < weigh( patterns, *example, b ); } );
		rightCount += *best == example->Code;
	}
	std::printf( "%s reads %d of %zu characters right.\n", fileName.c_str(), rightCount, tested.size() );
}

void train( const std::string& sheetName, int cellSize, std::string_view graphemes, const std::string& files )
{
	std::vector<GraphemeCode> codes;
	VObj::ForEachWord( graphemes, [&codes]( std::string_view name ) {
		codes.push_back( FindGraphemeCode( name ) );
		return true;
	} );
	CExamples learned;
	CExamples tested;
	readExamples( CCharacterSheet( sheetName, cellSize ), codes, learned, tested );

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
	writeCompanions( files, codes );
}

} // namespace

int main( int argumentCount, char** arguments )
{
	if( argumentCount != 2 && argumentCount != 5 ) {
		std::puts( "Trainer SHEET CELL_SIZE \"GRAPHEME...\" FILES\nTrainer FILES" );
		return 2;
	}
	try {
		if( argumentCount == 2 ) {
			TrainCheckmarks( arguments[1] );
		} else {
			train( arguments[1], std::atoi( arguments[2] ), arguments[3], arguments[4] );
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
