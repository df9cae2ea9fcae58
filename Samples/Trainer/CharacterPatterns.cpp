#include "CharacterPatterns.h"
#include "Files.h"
#include "Lessons.h"
#include "PatternTrainer.h"
#include <DataMaking/StructFiles.h>
#include <Graphemes/CommonGraphemeCodes.h>

namespace {

CPatternTrainer::CExample MakeExample( const CLesson& lesson, std::mt19937& )
{
	CLoneCharacter character( lesson.Image, lesson.BaseLine, lesson.SmallLetters );
	CPatternTrainer::CExample example( lesson.IsCharacter ? lesson.Code : CommonGraphemeCodes::Unknown, character.Holder );
	example.Alphabet = lesson.Alphabet;
	return example;
}

std::vector<CPatternTrainer::CExample> CollectExamples( const CMaterial& material )
{
	constexpr int cutsOfCopy = 1;
	const CFieldSession session;
	return CCourse( material.Samples, material.RoundCount, cutsOfCopy ).Collect<CPatternTrainer::CExample>( MakeExample );
}

// The four kinds count alike, as they were tuned.
CCombinePatternsFile MakeCombination( const std::vector<GraphemeCode>& codes )
{
	CCombinePatternsFile file;
	file.Default.RasterShare = file.Default.VectorShare = file.Default.SegmentedShare = 8192;
	for( const GraphemeCode code : codes ) {
		CCombinePattern& pattern = file.Patterns.emplace_back( file.Default );
		pattern.Code = static_cast<int16_t>( code );
		file.Weights.SetRow( { pattern.Code }, CPatternTrainer::MakeCombinedWeights() );
	}
	return file;
}

} // namespace

void TrainPatterns( const CMaterial& material )
{
	constexpr int patternsOfGrapheme = 24;
	constexpr int tuningRounds = 3;
	std::vector<CPatternTrainer::CExample> examples = CollectExamples( material );
	Report( std::to_string( examples.size() ) + " lessons for the patterns" );
	CPatternTrainer trainer( std::move( examples ), patternsOfGrapheme );
	trainer.Tune( tuningRounds );

	const std::string files = material.Folder + "Handprin";
	WriteFile( files + ".pts", trainer.MakeRasterPatterns().Store() );
	WriteFile( files + ".ptc", trainer.MakeContourPatterns().Store() );
	WriteFile( files + ".ptv", trainer.MakeVectorPatterns().Store() );
	WriteFile( files + ".rseg", trainer.MakeSegmentedRoughPatterns().Store() );
	WriteFile( files + ".pto", MakeCombination( trainer.Codes() ).Store() );
	WriteFile( files + ".pte", CErrorPatternsFile().Store() );
}
