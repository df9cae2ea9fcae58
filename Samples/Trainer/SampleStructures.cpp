#include "SampleStructures.h"
#include "DrawnSigns.h"
#include "Files.h"
#include "Lessons.h"
#include "PairDecisions.h"
#include <DataMaking/PatternTrees.h>
#include <DataMaking/StructFiles.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <Patterns/Confidence.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <StructCode/StructCharRecognizer.h>
#include <algorithm>
#include <cmath>

namespace {

constexpr GraphemeSet characters( "| 1 2 3 4 5 6 7 8 9 A B C D E F G H I J K L M N O P Q R S T U V W X Y Z" );		// 0 is the O

// Where a structure fits, it is found among the first ways to place each of its elements. What is no such character, or
// several at once, would offer hundreds.
void LimitSearch( const CStructPattern& pattern )
{
	constexpr int maxHypotheses = 25;
	VObj::CArray<CElement*> elements;
	pattern.Element->ElementClass().CollectElements( elements );
	for( CElement* const element : elements ) {
		element->SetMaxHypothesesCount( maxHypotheses );
	}
}

CStructCodeFile MakeStructCode()
{
	CStructCodeFile file;
	file.Stamp = GetNativePatternModule( 'C' ).Stamp;
	for( const GraphemeCode code : characters | SignGraphemes ) {
		const auto tree = std::ranges::find( PatternTrees(), std::string_view( GraphemeNameTable[code] ), &CPatternTree::Name );
		VObj::Verify( tree != PatternTrees().end() );
		file.Patterns.push_back( MakeTreePattern( *tree, { static_cast<int16_t>( code ), 0 } ) );
		LimitSearch( *file.Patterns.back() );
	}
	AddPairPrograms( file );
	return file;
}

// The structure of a grapheme was looked for in a character.
struct CTrial {
	GraphemeCode Code;
	int Quality;							// in percent
	bool IsRight;
};

void TryStructures( const CLesson& lesson, const GraphemeSet& graphemes, std::vector<CTrial>& trials )
{
	CLoneCharacter character( lesson.Image, lesson.BaseLine, lesson.SmallLetters );
	CRecResult variants;
	CStructCharRecognizer( 0, CRecognizerPatternsManager::Current().StructuralPatterns(), nullptr, { graphemes, {}, {} },
		character.Holder, variants, 0, { .UseSubstitutions = false, .UseDiffLevel = false } ).Recognize();
	for( const CRecVariant& variant : variants ) {
		if( variant.Has( CRecVariant::HasStructResult ) ) {
			trials.push_back( { variant.Grapheme, variant.StructQuality, variant.Grapheme == lesson.Code } );
		}
	}
}

// Each sample as it was written, among the signs and the graphemes of its alphabet, and as many signs in each task.
std::vector<CTrial> CollectTrials( const std::vector<CSample>& samples )
{
	constexpr int taskCount = 64;
	constexpr int signsOfTask = 60;
	constexpr int capitalHeight = 50;
	const GraphemeSet digits = CFieldSession().Graphemes() | SignGraphemes;
	const CFieldSession session( MakeCharacterParams( DigitCharacters + CapitalCharacters ) );
	const GraphemeSet capitals = ( session.Graphemes() - GraphemeSet( "1 2 3 4 5 6 7 8 9" ) ) | SignGraphemes;
	return CollectFromProcesses<CTrial>( taskCount, [&]( int task ) {
		std::mt19937 random( task );
		std::vector<CTrial> trials;
		for( int i = 0; i < signsOfTask; i++ ) {
			const CDrawnSign sign = DrawSign( capitalHeight, random );
			TryStructures( { sign.Image, Digits, sign.Code, true, sign.BaseLine, capitalHeight * 2 / 3 },
				i % 2 == 0 ? digits : capitals, trials );
		}
		for( size_t i = task; i < samples.size(); i += taskCount ) {
			if( const CLesson copy = MakeCopy( samples[i], {}, random ); copy.Image ) {
				TryStructures( copy, copy.Alphabet == Digits ? digits : capitals, trials );
			}
		}
		return trials;
	} );
}

// For each quality the logarithm of the odds that the grapheme is right. Trials count for the qualities near theirs,
// and a better quality never has worse odds.
std::vector<double> FindLogOdds( const std::vector<CTrial>& trials, GraphemeCode code )
{
	constexpr int bestQuality = 100;
	constexpr double reach = 8;
	std::vector<double> logOdds;
	for( int quality = 0; quality <= bestQuality; quality++ ) {
		double right = 2;
		double wrong = 2;
		for( const CTrial& trial : trials ) {
			if( trial.Code == code ) {
				( trial.IsRight ? right : wrong ) += std::exp( -std::abs( trial.Quality - quality ) / reach );
			}
		}
		logOdds.push_back( std::max( std::log( right / wrong ), logOdds.empty() ? -HUGE_VAL : logOdds.back() ) );
	}
	return logOdds;
}

// The row begins with the best quality. Much of what a structure tells, the other recognisers know already: so it takes
// great odds to make a difference. It counts for more with digits: where they touch, bits of them pass for others.
CWeightNormalizationRow MakeWeights( const std::vector<double>& logOdds, GraphemeCode code )
{
	constexpr GraphemeSet digits( "O | 1 2 3 4 5 6 7 8 9" );			// 0 is the O
	const double pointsOfLogOdds = digits.Has( code ) ? 6 : 3;
	constexpr double sureLogOdds = 3.5;				// a structure that other characters have too is never perfect
	const double best = std::max( logOdds.back(), sureLogOdds );
	CWeightNormalizationRow row( static_cast<int>( logOdds.size() ) );
	for( int i = 0; i < row.Length(); i++ ) {
		const long quality = CRecVariant::PerfectQuality - std::lround( pointsOfLogOdds * ( best - logOdds.rbegin()[i] ) );
		const auto weight = std::ranges::lower_bound( WeightQualityTable, std::max( quality, 0L ), std::greater() );
		row.Entries[i] = static_cast<uint8_t>( weight - WeightQualityTable.begin() );
	}
	return row;
}

} // namespace

void TrainStructures( const CMaterial& material )
{
	CStructCodeFile code = MakeStructCode();
	CStructPatternSetFile set;
	set.Stamp = code.Stamp;
	WriteFile( material.Folder + "Handprin.spt", code.Store() );
	WriteFile( material.Folder + "Handprin.str", set.Store() );
	// The module loads the set of crossed-out characters with the others. It is empty.
	WriteFile( material.Folder + "Erasure.spt", CStructCodeFile().Store() );
	WriteFile( material.Folder + "Erasure.str", CStructPatternSetFile().Store() );

	const std::vector<CTrial> trials = CollectTrials( material.Samples );
	for( const auto& pattern : code.Patterns ) {
		set.Weights.SetRow( { pattern->Id.Code }, MakeWeights( FindLogOdds( trials, pattern->Id.Code ), pattern->Id.Code ) );
	}
	LearnPairDecisions( material, code, set );
	WriteFile( material.Folder + "Handprin.spt", code.Store() );
	WriteFile( material.Folder + "Handprin.str", set.Store() );
}
