#include <Patterns/CombineDiffPattern.h>
#include <Patterns/Confidence.h>
#include <Patterns/PairFeatures.h>
#include <VellObjects/Archive.h>
#include <algorithm>

int CWeightDifferenceRule::Apply( int firstWeight, int secondWeight ) const
{
	static constexpr int worstWeight = 220;
	const auto confidence = []( int weight ) { return WeightConfidenceTable[std::clamp( weight, 0, worstWeight )]; };
	return -( FirstFactor * confidence( firstWeight ) + SecondFactor * confidence( secondWeight ) + Offset );
}

CCombineDiffPattern::CFeatures CCombineDiffPattern::CalculateFeatures( const CImagesAndFeaturesHolder& holder,
	const CRecVariant& first, const CRecVariant& second, int rasterLevel, int vectorLevel )
{
	VObj::Verify( first.Grapheme < second.Grapheme );
	const CWeightConfidences a( first );
	const CWeightConfidences b( second );
	const std::array<int, 6> sizes = GetSizeFeatures( holder );
	return { a.Raster, b.Raster, a.Vector, b.Vector, a.Contour, b.Contour, a.Segmented, b.Segmented,
		rasterLevel * 255 / RasterPairLevelScale, vectorLevel * 255 / VectorPairLevelScale,
		sizes[0], sizes[1], sizes[2], sizes[3], sizes[4], sizes[5] };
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
