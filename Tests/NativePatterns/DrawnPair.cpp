/*
 * Lays ways over a drawn character as hypotheses and gives them to a diff function. The
 * constructor makes a compound element of six segments and its instance over the character's
 * tools, and Make fills compound hypotheses of that instance. Run lets the bench prepare a program
 * state and puts these hypotheses into its slots, and HasFeatures compares the outcome with
 * numbers worked out by hand.
 */
#include "DrawnPair.h"
#include <Support/DigitPatterns.h>
#include <Support/DrawnImages.h>
#include <Support/VectorImages.h>

static CStructureElement MakeSixSegments()
{
	const auto segment = [] { return Structure::MakeElement( CSegmentElementClass::Instance(), {} ); };
	return Structure::MakeGroup( { segment(), segment(), segment(), segment(), segment(), segment() } );
}

CDrawnPair::CDrawnPair( std::string_view drawing, const std::string& skeleton, int lift ) :
	character( drawing, skeleton, lift ), context( character.Tools() ), pattern( MakeSixSegments() ),
	instance( context.AddInstance( pattern->CreateInstance( context, false ) ) ), generator( instance.CreateGenerator() )
{
}

CDrawnPair::CDrawnPair( const std::string& skeleton, int pen ) :
	CDrawnPair( TextFromImage( DrawChains( *MakeVectorImage( skeleton ), pen ) ), skeleton )
{
}

CCalligraphCompoundHypothesis& CDrawnPair::Make( const CDrawnHypothesis& drawn )
{
	if( drawn.Ways.empty() ) {
		return character.Tools().GetUndefinedHypothesis();
	}
	auto& result = instance.AddHypothesis( std::make_unique<CCalligraphCompoundHypothesis>( instance, false ) );
	const CGenerationScope scope( *generator, &result );
	size_t i = 0;
	// Goes over the six parts and not over the ways, so the compound is always full: with two
	// ways, parts 3 to 6 get the stroke of an empty way. A seventh way would be ignored.
	for( CElementInstance* part = instance.FirstChild(); part != nullptr; part = part->Next(), i++ ) {
		auto segment = std::make_unique<CSegmentHypothesis>( *part );
		segment->SetImageObject( std::make_unique<CCalligraphSegment>(
			character.Stroke<CCalligraphSegment>( i < drawn.Ways.size() ? drawn.Ways[i] : "" ) ) );
		result.AddSubHypothesis( part->AddHypothesis( std::move( segment ) ) );
	}
	result.MultiplyQuality( CQuality( drawn.Quality ) );
	return result;
}

COutcome CDrawnPair::Run( const CBench::TDiffFunction& function, const std::vector<CDrawnHypothesis>& hypotheses,
	bool isForCheckmarks )
{
	return Bench.RunDiffFunction( [&]( CProgramState& given, CTypifiedObjectBase* out ) {
		// The bench is asked for no hypotheses, and the drawn ones are put in between. Without
		// checkmarks slots 1 and 2 stay, two hypotheses take 3 and 4, and what the bench had in 3
		// moves to 5. Slot 0 has this character's tools, since the hypotheses lie on its image.
		CProgramState state;
		CVariablesStack& slots = state.Variables;
		slots.Push<PTD_P_CImageTools>( &character.Tools() );
		const int firstHypothesis = isForCheckmarks ? 4 : 3;
		for( int i = 1; i < firstHypothesis; i++ ) {
			slots.PushVariable( given.Variables.GetVariable( i ) );
		}
		for( const CDrawnHypothesis& hypothesis : hypotheses ) {
			slots.Push<PTD_P_CCalligraphCompoundHypothesis>( &Make( hypothesis ) );
		}
		for( int i = firstHypothesis; i < given.Variables.Count(); i++ ) {
			slots.PushVariable( given.Variables.GetVariable( i ) );
		}
		function( state, out );
	}, 0, isForCheckmarks );
}

testing::AssertionResult HasFeatures( const COutcome& outcome, size_t first, const std::vector<int>& expected )
{
	// 1023 either way: Whole( 2 ) is 2048 and passes from 1025 to 3071, so a whole number that is
	// off by one fails.
	constexpr int tolerance = Whole( 1 ) - 1;
	for( size_t i = 0; i < expected.size(); i++ ) {
		const size_t number = first + i;
		if( number > outcome.Features.size() ) {
			return testing::AssertionFailure() << "there is no feature " << number;
		}
		const int64_t feature = outcome.Features[number - 1];
		if( std::abs( feature - expected[i] ) > tolerance ) {
			return testing::AssertionFailure() << "feature " << number << " is " << feature << ", not " << expected[i];
		}
	}
	return testing::AssertionSuccess();
}
