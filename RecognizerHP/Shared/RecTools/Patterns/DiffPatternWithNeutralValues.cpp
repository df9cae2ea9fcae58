#include <Patterns/DiffPatternWithNeutralValues.h>
#include <Patterns/DiffLevel.h>
#include <cmath>

using VObj::Verify;

namespace {

template<class TArray>
auto& parameter( TArray& parameters, int index )
{
	Verify( 0 <= index && index < std::ssize( parameters ) );
	return parameters[index];
}

int32_t rounded( double value ) { return VObj::TruncToInt32( value > 0 ? value + 0.5 : value - 0.5 ); }

} // namespace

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
	const double sum = features.GetFeaturesCount() == 0 ? INT32_MAX : weigh( features );
	// Away from zero: every sum but 0 decides.
	const double level = GetScale() * sum / GetDivisor();
	return ToDiffLevel( level >= 0 ? std::ceil( level ) : std::floor( level ) );
}

double CDiffPatternWithNeutralValues::weigh( const CDiffPatternFeatures& features ) const
{
	const int count = features.GetFeaturesCount();
	CheckFeaturesCount( count );
	double sum = GetFreeTerm();
	for( int i = 0; i < count; i++ ) {
		sum += ( features.IsFeatureDefined( i ) ? features.GetFeature( i ) : GetNeutralValue( i ) ) * GetWeight( i );
	}
	return sum;
}

//----------------------------------------------------------------------------------------------------------------------

double CDefaultDiffPattern::GetWeight( int index ) const { return parameter( Weights, index ); }
void CDefaultDiffPattern::SetWeight( int index, double value ) { parameter( Weights, index ) = rounded( value ); }
void CDefaultDiffPattern::SetFreeTerm( double value ) { FreeTerm = rounded( value ); }

double CDefaultDiffPattern::GetNeutralValue( int ) const
{
	VObj::ReportInternalError();
	return 0;
}

void CDefaultDiffPattern::SetNeutralValue( int, double )
{
	VObj::ReportInternalError();
}

//----------------------------------------------------------------------------------------------------------------------

double CErasureDiffPattern::GetWeight( int index ) const { return parameter( Weights, index ); }
void CErasureDiffPattern::SetWeight( int index, double value ) { parameter( Weights, index ) = rounded( value ); }
double CErasureDiffPattern::GetNeutralValue( int index ) const { return parameter( NeutralValues, index ); }
void CErasureDiffPattern::SetNeutralValue( int index, double value ) { parameter( NeutralValues, index ) = rounded( value ); }
void CErasureDiffPattern::SetFreeTerm( double value ) { FreeTerm = rounded( value ); }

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
