/*
 * Turns what a pair's program says into a signed level and a confidence. Compare runs the program
 * and takes its decision if there is one; otherwise it weighs the features, and the sign of the
 * sum tells which grapheme wins. CStructDiffPattern keeps the planes in blocks, one block for each
 * pair of styles, and FindSeparatingPlane depends on that layout.
 */
#include <StructCode/StructDiffPattern.h>
#include <Patterns/DiffFeatures.h>
#include <Patterns/DiffLevel.h>
#include <cmath>

using VObj::Verify;

int CSeparatingPlane::Compare( CDiffFeatures& features, CImageTools& tools, int& confidence ) const
{
	// Set before anything else, so that each early return and a scale of 0 leave full confidence.
	confidence = FullConfidence;
	const CGraphemeStylesHolder& styles = code.Owner().Styles();
	// The program gets pointers to these local copies, not to the styles that the whole set
	// shares.
	CGraphemeStyleInfo firstStyle = styles.GetStyleInfo( first ).Info;
	CGraphemeStyleInfo secondStyle = styles.GetStyleInfo( second ).Info;
	code.Run( features, tools, &firstStyle, &secondStyle );

	if( features.Decision() != CDiffFeatures::NoDecision ) {
		return features.Decision() == CDiffFeatures::FirstPreferred ? ClearLevel : -ClearLevel;
	}
	if( features.Features().empty() || verdictDivisor == 0 ) {
		return NoDiffLevel;
	}
	// Weigh indexes the features by the number of weights, so the two must agree before it is
	// called.
	CheckInterpreterCondition( features.Features().size() == weights.size(), "Different features count" );
	const double sum = Weigh( features.Features() );
	if( std::isnan( sum ) ) {			// from damaged neutral values
		return NoDiffLevel;
	}
	const int scale = sum >= 0 ? positiveScale : negativeScale;
	if( scale != 0 ) {
		// The scale must have the sign of the sum, or the confidence falls below 0 and fails the
		// check. With scale 2048 and sum 20 it is 512 * 20 = 10240, which is FullConfidence. The
		// cap keeps the conversion within 32 bits.
		confidence = VObj::TruncToInt32( std::min<double>( 1048576.0 / scale * sum, INT32_MAX ) );
		Verify( confidence >= 0 );
	}
	const double level = sum * ( 4 / std::sqrt( static_cast<double>( weights.size() ) ) ) * 256 / verdictDivisor;
	// Rounding goes away from 0, so a weak preference is not lost: 0.3 becomes 1 and -0.3 becomes
	// -1. With 4 weights, sum 10 and divisor 256 the level is 10 * 2 * 256 / 256 = 20.
	return ToDiffLevel( sum >= 0 ? std::ceil( level ) : std::floor( level ) );
}

double CSeparatingPlane::Weigh( const VObj::CFastArray<int32_t, 10>& features ) const
{
	double sum = freeTerm;
	for( size_t i = 0; i < weights.size(); i++ ) {
		if( features[i] != CDiffFeatures::UndefinedFeature ) {
			// Weights count in units of 1/1024 for measured features only: weight 512 and feature
			// 6 add 3. A neutral value is not divided, so weight 512 and value 0.5 add 256.
			sum += static_cast<double>( weights[i] ) * features[i] / 1024;
		} else {
			Verify( neutralValues.has_value() );
			sum += weights[i] * ( *neutralValues )[i];
		}
	}
	return sum;
}

void CSeparatingPlane::Serialize( VObj::CArchive& archive )
{
	constexpr int noValues = -1;
	if( archive.IsLoading() ) {
		weights.resize( archive.ReadCount( sizeof( int32_t ) ) );
		archive.Read( weights.data(), static_cast<int>( weights.size() * sizeof( int32_t ) ) );
		const int valuesCount = archive.Read<int32_t>();
		// -1 stands for no neutral values at all, which differs from an empty list for a plane
		// without weights.
		archive.Check( valuesCount == noValues || valuesCount == static_cast<int>( weights.size() ) );
		neutralValues.reset();
		if( valuesCount != noValues ) {
			neutralValues = VObj::CArray<double>( valuesCount );
			for( double& value : *neutralValues ) {
				archive.Serialize( value );
			}
		}
	} else {
		archive.Write( static_cast<int32_t>( weights.size() ) );
		archive.Write( weights.data(), static_cast<int>( weights.size() * sizeof( int32_t ) ) );
		archive.Write( neutralValues ? static_cast<int32_t>( neutralValues->size() ) : noValues );
		if( neutralValues ) {
			archive.Write( neutralValues->data(), static_cast<int>( neutralValues->size() * sizeof( double ) ) );
		}
	}
	archive.Serialize( freeTerm );
	archive.Serialize( verdictDivisor );
	archive.Serialize( negativeScale );
	archive.Serialize( positiveScale );
}

CStructDiffPattern::CStructDiffPattern( const CStructDiffPatternCode& code, int planesPerStylePair ) :
	code( code ), planesPerStylePair( planesPerStylePair )
{
	CreateSeparatingPlanes();
}

void CStructDiffPattern::CreateSeparatingPlanes()
{
	// Pointers and spans to the old planes are invalid from here on.
	planes.clear();
	VObj::CArray<CGraphemeStylesHolder::CStylePair> pairs;
	code.Owner().Styles().GetCompatibleStylePairs( code.First.Code, code.Second.Code, pairs );
	for( const CGraphemeStylesHolder::CStylePair& pair : pairs ) {
		for( int i = 0; i < planesPerStylePair; i++ ) {
			planes.emplace_back( code, pair.First, pair.Second );
		}
	}
}

const CSeparatingPlane* CStructDiffPattern::FindSeparatingPlane( CPatternId first, CPatternId second, int number ) const
{
	Verify( first.IsValid() && second.IsValid() && first.Variant >= 0 && second.Variant >= 0 );
	// This also rules out blocks of size 0, with which the loop below would not advance.
	Verify( 0 <= number && number < planesPerStylePair );
	for( size_t i = 0; i < planes.size(); i += planesPerStylePair ) {
		if( planes[i].First() == first && planes[i].Second() == second ) {
			// With 3 planes for each pair of styles, a match at index 3 and number 2 give plane 5.
			return &planes[i + number];
		}
	}
	return nullptr;
}
