#include <Context/ContextFragment.h>
#include <Context/QualityPredictor.h>

using namespace VObj;

QualityPredictor::QualityPredictor( const CContextFragment& fragment, CPhaseSets phaseSets ) :
	fragment( fragment ), phaseSets( phaseSets ), vertexCount( static_cast<int>( fragment.Cuts.size() ) )
{
	Verify( vertexCount >= 2 );
}

// From the end of the word to its begin.
const CGldStep* PredictQuality( QualityPredictor& predictor, int& score, int& length )
{
	predictor.table.clear();
	predictor.table.resize( predictor.vertexCount );
	predictor.bestPath.clear();
	for( int vertex = predictor.vertexCount - 1; vertex >= 0; vertex-- ) {
		predictor.PredictVertex( vertex );
	}
	const QualityPredictor::PredictionState* state = &predictor.table[0][0];
	score = state->Score;
	if( score == INT_MIN ) {
		length = 0;
		return nullptr;
	}
	while( state->Next != INT_MAX ) {
		predictor.bestPath.push_back( state->Step );
		state = &predictor.table.at( state->Next )[state->NextPhase];
	}
	length = predictor.bestPath.Size();
	Verify( length > 0 );
	return predictor.bestPath.data();
}

void QualityPredictor::PredictVertex( int vertex )
{
	PredictionVertex& states = table[vertex];
	const CImageSplitter& cut = *fragment.Cuts[vertex];
	if( vertex == vertexCount - 1 || cut.IsFinal() ) {
		states[1].Score = states[2].Score = 0;
		return;
	}
	for( const CImageRecognizer* const arc : cut.Arcs() ) {
		const int target = arc->Target()->VertexIndex() - fragment.Cuts.front()->VertexIndex();
		Verify( target > vertex );
		if( target < vertexCount ) {
			PredictArc( states, *arc, target );
		}
	}
}

void QualityPredictor::PredictArc( PredictionVertex& states, const CImageRecognizer& arc, int target )
{
	for( int phase = 0; phase < PhaseCount; phase++ ) {
		if( table[target][phase].Score == INT_MIN ) {
			continue;
		}
		const auto& variants = arc.Variants();
		const auto variant = std::ranges::find_if( variants, [this, phase]( const CRecVariant& candidate ) {
			return candidate.StrokeMark == 0 && phaseSets[phase].Has( candidate.Grapheme );
		} );
		if( variant == variants.end() ) {
			continue;
		}
		const int score = table[target][phase].Score + arc.RateVariant( *variant );
		// A character goes on in the phase of the one before it, or begins the next one.
		for( int previous = std::max( phase - 1, 0 ); previous <= phase; previous++ ) {
			PredictionState& state = states[previous];
			if( state.Score < score || ( state.Score == score && state.NextPhase != 1 ) ) {
				const auto index = static_cast<int8_t>( variant - variants.begin() );
				state = { score, target, { &arc, nullptr, variant->Grapheme, index }, phase };
			}
		}
	}
}
