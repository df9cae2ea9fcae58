#include "HighlightTrainer.h"
#include <FragmRec/HighlightClassifier.h>
#include <Patterns/RecResult.h>
#include <ZephML/GradientBoostModel.h>
#include <cmath>

namespace {

// The answers on one side of a bound. One more of either kind is counted than there are, so that none is impossible.
struct CSide {
	double Right = 1;
	double Wrong = 1;

	void Add( bool isRight ) { ( isRight ? Right : Wrong )++; }
	float LogOddsOfWrong() const { return static_cast<float>( std::log( Wrong / Right ) ); }
	double LogLikelihood() const
	{
		const double count = Right + Wrong;
		return Right * std::log( Right / count ) + Wrong * std::log( Wrong / count );
	}
};

} // namespace

VObj::CPtr<ZephML::IModel> TrainHighlightModel( const std::vector<CNetworkAnswer>& answers )
{
	constexpr int quality = 0;						// the feature
	constexpr int leaf = -1;

	ZephML::CGradientBoostModel::CTree bestTree;
	double bestLikelihood = -HUGE_VAL;
	for( int bound = 0; bound < CRecVariant::PerfectQuality; bound++ ) {
		CSide low;
		CSide high;
		for( const CNetworkAnswer& answer : answers ) {
			( answer.Quality <= bound ? low : high ).Add( answer.IsRight );
		}
		const double likelihood = low.LogLikelihood() + high.LogLikelihood();
		if( likelihood > bestLikelihood ) {
			bestLikelihood = likelihood;
			bestTree = { { quality, float( bound ), 2 }, { leaf, low.LogOddsOfWrong() }, { leaf, high.LogOddsOfWrong() } };
		}
	}
	return new ZephML::CGradientBoostModel( 2, HighlightFeatureCount, { bestTree } );
}
