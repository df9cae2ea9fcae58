#include <Patterns/DiffPatternWithNeutralValues.h>
#include <Patterns/DiffLevel.h>
#include <cmath>

using VObj::Verify;

CDiffPatternWithNeutralValues& CMultipleSingleDiffPatternWithNeutralValues::GetPattern( int index ) const
{
	Verify( index == 0 );
	return owner;
}

int CDiffPatternWithNeutralValues::Compare( const CDiffPatternFeatures& features ) const
{
	switch( features.GetPresetDecision() ) {
		case CDiffPatternFeatures::FirstAlternative:
			return GetSureValue();
		case CDiffPatternFeatures::SecondAlternative:
			return -GetSureValue();
		case CDiffPatternFeatures::NoDecision:
			break;
	}
	const double sum = features.GetFeaturesCount() == 0 ? INT32_MAX : Weigh( features );
	// Away from zero: every sum but 0 decides.
	const double level = GetScale() * sum / GetDivisor();
	return ToDiffLevel( level >= 0 ? std::ceil( level ) : std::floor( level ) );
}

double CDiffPatternWithNeutralValues::Weigh( const CDiffPatternFeatures& features ) const
{
	const int count = features.GetFeaturesCount();
	CheckFeaturesCount( count );
	double sum = GetFreeTerm();
	for( int i = 0; i < count; i++ ) {
		sum += ( features.IsFeatureDefined( i ) ? features.GetFeature( i ) : GetNeutralValue( i ) ) * GetWeight( i );
	}
	return sum;
}

double CDefaultDiffPattern::GetNeutralValue( int ) const
{
	VObj::ReportInternalError();
	return 0;
}

void CDefaultDiffPattern::SetNeutralValue( int, double )
{
	VObj::ReportInternalError();
}

int CErasureDiffPattern::Compare( const CDiffPatternFeatures& features ) const
{
	constexpr int index = CErasureDiffPatternFeatures::StructQualityIndex;
	constexpr double tolerance = 5;
	const bool hasStructure = index < features.GetFeaturesCount() && features.IsFeatureDefined( index );
	if( hasStructure && features.GetFeature( index ) > StructThreshold + tolerance ) {
		return -GetSureValue();
	}
	return CDiffPatternWithNeutralValues::Compare( features );
}
