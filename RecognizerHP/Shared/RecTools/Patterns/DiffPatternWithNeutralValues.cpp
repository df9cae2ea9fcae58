#include <Patterns/DiffPatternWithNeutralValues.h>
#include <cmath>

using VObj::Verify;

namespace {

int sureLevel( int scale ) { return scale / 4; }

} // namespace

int CDiffPatternWithNeutralValues::Compare( const CDiffPatternFeatures& features ) const
{
	constexpr double divisor = 32768.0;

	const CRule rule = this->rule();
	switch( features.GetPresetDecision() ) {
		case CDiffPatternFeatures::FirstAlternative:
			return sureLevel( rule.Scale );
		case CDiffPatternFeatures::SecondAlternative:
			return -sureLevel( rule.Scale );
		case CDiffPatternFeatures::NoDecision:
			break;
	}
	const size_t count = rule.Weights.size();
	Verify( features.GetFeaturesCount() == static_cast<int>( count ) );
	double sum = rule.FreeTerm;
	for( size_t i = 0; i < count; i++ ) {
		const bool isDefined = features.IsFeatureDefined( i );
		Verify( isDefined || !rule.NeutralValues.empty() );
		const double value = isDefined ? features.GetFeature( i ) : rule.NeutralValues[i];
		sum += value * rule.Weights[i];
	}
	// Away from zero: every sum but 0 decides.
	const double level = rule.Scale * sum / divisor;
	return VObj::TruncToInt32( level >= 0 ? std::ceil( level ) : std::floor( level ) );
}

int CErasureDiffPattern::Compare( const CDiffPatternFeatures& features ) const
{
	constexpr int index = CErasureDiffPatternFeatures::StructQualityIndex;
	constexpr int tolerance = 5;
	if( features.IsFeatureDefined( index ) && features.GetFeature( index ) > static_cast<double>( StructThreshold ) + tolerance ) {
		return -sureLevel( rule().Scale );
	}
	return CDiffPatternWithNeutralValues::Compare( features );
}
