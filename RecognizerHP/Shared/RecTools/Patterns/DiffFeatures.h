// A pair of variants that the recognisers can't tell apart well, as a program sees it that decides on them. The program either
// prefers one of them, or describes the pair by numbers, from which a trained plane decides then.
#pragma once
#include <Patterns/AdditionalPatternsContainer.h>
#include <Patterns/RecResult.h>
#include <VectorGeometry/Numbers.h>
#include <VellObjects/Array.h>

class CCheckmarkRecognitionTools;
class CHypothesis;
class CImagesAndFeaturesHolder;

// A number stands in the vector of features in 1/1024; each append function says what else. All of them answer true: the
// program goes on. The decisions answer false, which ends it.
class CDiffFeatures {
public:
	enum TDecision { NoDecision, FirstPreferred, SecondPreferred };
	static constexpr int32_t UndefinedFeature = INT32_MIN;

	// The first variant has the lower code. Weights that the variants lack are computed only if it is allowed. The tools are
	// those of a checkmark, or null; without them the vector begins with the features that all pairs have.
	CDiffFeatures( CRecVariant& first, CRecVariant& second, CImagesAndFeaturesHolder&, CAdditionalPatternsContainer&,
		CCheckmarkRecognitionTools*, bool mayCompute );

	TDecision Decision() const { return decision; }
	const VObj::CFastArray<int32_t, 10>& Features() const { return features; }

	// Appends a value as it stands in the vector.
	FakeLogic AppendFeatureValue( int32_t value )
	{
		features.push_back( value );
		return true;
	}

	// ---- Seen from the structure language ----
	FakeLogic PreferFirst() { return Decide( FirstPreferred ); }
	FakeLogic PreferSecond() { return Decide( SecondPreferred ); }
	FakeLogic PreferFirstNotInTeaching() { return Decide( FirstPreferred ); }
	FakeLogic PreferSecondNotInTeaching() { return Decide( SecondPreferred ); }
	// The pair stays as it was: no features, no decision.
	FakeLogic DontChoose()
	{
		features.clear();
		return false;
	}

	FakeLogic AddFeature( int value ) { return AppendFeatureValue( value * 1024 ); }	// also a direction or a truth value
	FakeLogic AddAngleFeature( TAngle angle ) { return AppendFeatureValue( angle * 262144 / 90 ); }		// right angles, in 1/2^18
	FakeLogic AddFixedNumberFeature( CFixedNumber value ) { return AppendFeatureValue( value.Raw() * 256 ); }
	FakeLogic AddFixedNumberFeature( double value ) { return AppendFeatureValue( VObj::TruncToInt32( value * 1024.0 ) * 256 ); }
	FakeLogic AddUndefinedFeature() { return AppendFeatureValue( UndefinedFeature ); }
	FakeLogic AddLogFeature( CQuality );

	CRecVariant* FirstRecVariant() { return &first; }
	CRecVariant* SecondRecVariant() { return &second; }
	// How much the recognisers' confidences in the two differ: above 0 for the second, but of the structures for the first.
	int DiffRasterWeights();
	int DiffVectorWeights();
	CFixedNumber DiffContourWeights();
	CFixedNumber DiffStructWeights();
	// What the recognisers' own patterns for telling these two apart say; 0 when they say nothing. Of a character whose weights
	// may not be computed they report an internal error and are 0.
	int RasterRecognizerDiffLevel();
	int VectorRecognizerDiffLevel();
	Logic CanCalculateRasterRecognizerDiffLevel();
	Logic CanCalculateVectorRecognizerDiffLevel();

private:
	CRecVariant& first;
	CRecVariant& second;
	const CHypothesis* firstHypothesis;			// of the structural results, or null
	const CHypothesis* secondHypothesis;
	CImagesAndFeaturesHolder& holder;
	CAdditionalPatternsContainer& patterns;
	CCheckmarkRecognitionTools* const checkmarkTools;
	const bool mayCompute;
	VObj::CFastArray<int32_t, 10> features;
	TDecision decision = NoDecision;

	FakeLogic Decide( TDecision newDecision )
	{
		decision = newDecision;
		return false;
	}
};

// Of its structural result; 0 without one.
CQuality structHypothesisQuality( CRecVariant* );
