#include <Patterns/DiffPatternWithNeutralValues.h>
#include <Patterns/DiffLevel.h>
#include <cmath>

using VObj::Verify;

namespace {

template<class TArray>
auto& Parameter( TArray& parameters, int index )
{
	Verify( 0 <= index && index < std::ssize( parameters ) );
	return parameters[index];
}

int32_t Rounded( double value ) { return VObj::TruncToInt32( value > 0 ? value + 0.5 : value - 0.5 ); }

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

//----------------------------------------------------------------------------------------------------------------------

double CDefaultDiffPattern::GetWeight( int index ) const { return Parameter( Weights, index ); }
void CDefaultDiffPattern::SetWeight( int index, double value ) { Parameter( Weights, index ) = Rounded( value ); }
void CDefaultDiffPattern::SetFreeTerm( double value ) { FreeTerm = Rounded( value ); }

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

double CErasureDiffPattern::GetWeight( int index ) const { return Parameter( Weights, index ); }
void CErasureDiffPattern::SetWeight( int index, double value ) { Parameter( Weights, index ) = Rounded( value ); }
double CErasureDiffPattern::GetNeutralValue( int index ) const { return Parameter( NeutralValues, index ); }
void CErasureDiffPattern::SetNeutralValue( int index, double value ) { Parameter( NeutralValues, index ) = Rounded( value ); }
void CErasureDiffPattern::SetFreeTerm( double value ) { FreeTerm = Rounded( value ); }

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
