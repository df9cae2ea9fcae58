#include <Patterns/CombineDiffPattern.h>
#include <Patterns/Confidence.h>
#include <VellObjects/Archive.h>
#include <algorithm>

int CWeightDifferenceRule::Apply( int firstWeight, int secondWeight ) const
{
	static constexpr int worstWeight = 220;
	const auto confidence = []( int weight ) { return WeightConfidenceTable[std::clamp( weight, 0, worstWeight )]; };
	return -( FirstFactor * confidence( firstWeight ) + SecondFactor * confidence( secondWeight ) + Offset );
}

int CCombineDiffPattern::Compare( const CFeatures& features ) const
{
	int sum = FreeTerm;
	for( int i = 0; i < FeaturesCount; i++ ) {
		sum += Coefficients[i] * features[i];
	}
	return sum;
}

void CCombineDiffPattern::Serialize( VObj::CArchive& archive )
{
	archive.Serialize( FreeTerm );
	for( int8_t& coefficient : Coefficients ) {
		archive.Serialize( coefficient );
	}
	for( CWeightDifferenceRule* const rule : { &RasterRule, &VectorRule, &ContourRule } ) {
		archive.Serialize( rule->FirstFactor );
		archive.Serialize( rule->SecondFactor );
		archive.Serialize( rule->Offset );
	}
	archive.Serialize( Flag );
}
