/*
 * Matches one character image against the structural patterns of a grapheme and gives back the
 * best hypothesis found. Recognition goes from the patterns of the grapheme to the writing styles
 * of a pattern, then to a generator whose hypotheses are drawn one by one until nothing better can
 * come. Finished patterns are remembered, so a later request for the same id is answered from the
 * list. The runs share one analyzer context, and what earlier patterns exported there stays
 * visible to later ones, so the order of requests can matter.
 */
#include <StructCode/FirstLevelStructRecognizer.h>
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Calligraph/CalligraphInterpreterError.h>
#include <Calligraph/CalligraphRelationsCalculator.h>
#include <Character/ImageTools.h>
#include <Interpreter/Interpreter.h>
#include <StructCode/Settings.h>

using VObj::Verify;

CFirstLevelStructRecognizer::CFirstLevelStructRecognizer( const CStructPatternsSelection& patterns, CImageTools& tools,
	int language ) :
	patterns( patterns ), language( language )
{
	// If either check fails, the context stays null and RecognizePattern answers null without
	// running a program.
	if( CCalligraphAnalyzerContextWithVector::CanAnalyze( tools ) && !tools.GetVectorImage().Chains().empty() ) {
		context = std::make_unique<CCalligraphAnalyzerContextWithVector>( tools );
	}
}

CStructResult* CFirstLevelStructRecognizer::Recognize( int grapheme, CQuality threshold, int memoryBudget )
{
	return threshold == BEST_QUALITY ? nullptr : RecognizeGrapheme( grapheme, threshold, memoryBudget );
}

CStructResult* CFirstLevelStructRecognizer::RecognizeGrapheme( int grapheme, CQuality threshold, int memoryBudget )
{
	CStructResult* best = nullptr;
	for( const auto& pattern : patterns.Set().Code().GetPatternsRange( grapheme ) ) {
		if( !AllowsStructPattern( &patterns.List(), pattern->Id ) ) {
			continue;
		}
		CStructResult* const result = RecognizePattern( *pattern, threshold, memoryBudget );
		// The comparison is strict, so of two patterns with equal quality the earlier one stays.
		if( result != nullptr && ( best == nullptr || result->Hypothesis->Quality() > best->Hypothesis->Quality() ) ) {
			best = result;
		}
	}
	return best;
}

CStructResult* CFirstLevelStructRecognizer::RecognizePattern( const CStructPattern& pattern, CQuality threshold,
	int memoryBudget )
{
	// The search goes by id alone. The threshold and budget of the first request settle the
	// answer, and a stored null counts as an answer too.
	for( const CKnownResult& result : known ) {
		if( result.Pattern == pattern.Id ) {
			return result.Result.get();
		}
	}
	if( !pattern.Element || context == nullptr ) {
		return nullptr;
	}
	Verify( !pattern.IsDisabled );
	// The list holds owning pointers, so results handed out earlier stay valid when the array
	// grows.
	known.push_back( { pattern.Id, TryStyles( pattern, threshold, memoryBudget ) } );
	return known.back().Result.get();
}

std::unique_ptr<CStructResult> CFirstLevelStructRecognizer::TryStyles( const CStructPattern& pattern,
	CQuality threshold, int memoryBudget )
{
	const CGraphemeStylesHolder& styles = patterns.Set().Code().Styles();
	context->SetMemoryBudget( memoryBudget == NoMemoryBudget ? CAnalyzerContext::NoMemoryLimit : memoryBudget );
	// Patterns import what others have exported. Of the pattern itself one style at a time counts.
	const int othersExportsCount = context->ExportedHypothesesCount();
	CImageTools& tools = context->ImageTools();
	std::unique_ptr<CStructResult> best;
	for( int style = 0; style < styles.GetStyleCount( pattern.Id.Code ); style++ ) {
		const CGraphemeStyle& description = styles.GetStyleInfo( { pattern.Id.Code, static_cast<int16_t>( style ) } );
		if( language != 0 && !description.Languages.Has( language ) ) {
			continue;
		}
		context->TruncateExportedHypotheses( othersExportsCount );
		// The lines that an earlier run has measured say nothing about this one.
		tools.SetUpperBaseLine( INT16_MIN );
		tools.SetBaseLine( INT16_MAX );
		CGraphemeStyleInfo styleInfo = description.Info;
		context->SetGraphemeStyleInfo( &styleInfo );
		CCalligraphCompoundHypothesis* const hypothesis = TryPattern( pattern, threshold );
		// The context was given the address of a local copy that ends with this pass of the loop,
		// so the pointer is reset right after the run.
		context->SetGraphemeStyleInfo( nullptr );
		if( hypothesis != nullptr && ( best == nullptr || hypothesis->Quality() > best->Hypothesis->Quality() ) ) {
			// The lines must be read now, since the next style resets them. A line that the run
			// didn't measure keeps its extreme value, which later counts as undefined.
			const CImageRect lines( INT16_MIN, tools.UpperBaseLine(), INT16_MAX, tools.BaseLine() );
			best = std::make_unique<CStructResult>( CStructResult{ &pattern, hypothesis, style, lines } );
		}
	}
	return best;
}

// The best hypothesis of the whole character if it is better than the threshold. A pattern with an error finds nothing.
CCalligraphCompoundHypothesis* CFirstLevelStructRecognizer::TryPattern( const CStructPattern& pattern,
	CQuality threshold )
{
	try {
		CElementInstance& instance = context->AddInstance( pattern.Element->CreateInstance( *context, false ) );
		const std::unique_ptr<CHypothesisGenerator> generator = instance.CreateGenerator();
		CHypothesis* const best = Search( *generator, threshold );
		if( best == nullptr ) {
			return nullptr;
		}
		// The program can lower the quality after the search, hence the second check against the
		// threshold below: a hypothesis of 0.5 that is lowered to 0.25 fails a threshold of 0.3.
		// It has been exported by then all the same.
		ApplyQualityProgram( pattern, *best );
		best->Export();
		if( !generator->IsFinished() ) {
			generator->CleanUp();
		}
		auto* const hypothesis = dynamic_cast<CCalligraphCompoundHypothesis*>( best );
		Verify( hypothesis != nullptr );
		return hypothesis->Quality() > threshold ? hypothesis : nullptr;
	} catch( VObj::CException* e ) {
		auto* const error = dynamic_cast<CInterpreterError*>( e );
		if( error == nullptr ) {
			throw;
		}
		if( Settings::TerminateOnInterpretatorCheck.Get() ) {
			ThrowCalligraphInterpreterError( error, { pattern.Id, {} } );
		}
		const VObj::CCaughtException discarded( error );
		return nullptr;
	}
}

// Ends as soon as nothing better can come, or when a hypothesis is good enough.
CHypothesis* CFirstLevelStructRecognizer::Search( CHypothesisGenerator& generator, CQuality threshold )
{
	constexpr int stepBudget = 1000;
	constexpr CQuality goodEnough( 0.6 );

	PatternStepBudget = stepBudget;
	context->SetBestQuality( WORST_QUALITY );
	CHypothesis* best = nullptr;
	// Each better hypothesis raises the threshold. After one of 0.35 the search ends as soon as
	// the generator's bound is 0.35 or less.
	while( generator.QualityBound() > threshold ) {
		CHypothesis* const hypothesis = generator.GetNext();
		if( generator.IsFinished() ) {
			break;
		}
		// A null is skipped and doesn't end the search. The first hypothesis is kept even if it is
		// below the threshold; TryPattern refuses it later.
		if( hypothesis == nullptr || ( best != nullptr && !( hypothesis->Quality() > best->Quality() ) ) ) {
			continue;
		}
		best = hypothesis;
		threshold = max( threshold, best->Quality() );
		if( best->Quality() >= goodEnough ) {
			break;
		}
	}
	return best;
}

void CFirstLevelStructRecognizer::ApplyQualityProgram( const CStructPattern& pattern, CHypothesis& hypothesis )
{
	if( pattern.QualityProgram.Code.IsEmpty() ) {
		return;
	}
	CProgramState state;
	state.Init( pattern.QualityProgram, &pattern.QualityProgram.SourceLines, 0 );
	CCalligraphRelationsCalculator().PushHypothesisVariables( state.Variables, hypothesis );
	hypothesis.MultiplyQuality( Evaluate<PTD_CQuality>( state ) );
}
