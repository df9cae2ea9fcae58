#include <Calligraph/CalligraphAnalyzerContext.h>
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Calligraph/CalligraphElement.h>
#include <Calligraph/RemainingBlackCalculator.h>

using VObj::Verify;

CCalligraphCompoundHypothesis& CImageTools::GetUndefinedHypothesis()
{
	if( undefinedHypothesis == nullptr ) {
		undefinedHypothesis = Own( std::make_unique<CCalligraphCompoundHypothesis>( *this ) );
		// Programs compare the qualities of patterns without asking which have matched.
		undefinedHypothesis->MultiplyQuality( WORST_QUALITY );
	}
	return *undefinedHypothesis;
}

CCalligraphCompoundHypothesis::CCalligraphCompoundHypothesis( CElementInstance& instance, bool isAbsent ) :
	CInterpreterAndHypothesis( instance, isAbsent ),
	CCalligraphHypothesisExtension( CCalligraphAnalyzerContextWithVector::Of( instance ).ImageTools() )
{
}

CCalligraphCompoundHypothesis::CCalligraphCompoundHypothesis( const CCalligraphCompoundHypothesis& other ) :
	CInterpreterAndHypothesis( other ), CCalligraphHypothesisExtension( other ),
	rectBeforeLast( other.rectBeforeLast ), isUncertain( other.isUncertain )
{
}

std::unique_ptr<CCompoundHypothesis> CCalligraphCompoundHypothesis::Clone() const
{
	return std::unique_ptr<CCompoundHypothesis>( new CCalligraphCompoundHypothesis( *this ) );
}

void CCalligraphCompoundHypothesis::AddSubHypothesis( CHypothesis& hypothesis )
{
	rectBeforeLast = ImageObjectPtr()->Rect();
	const CCalligraphHypothesisExtension& extension = ExtensionOf( hypothesis );
	if( extension.HasImageObject() && !extension.IsPenalizing() ) {
		ImageObjectPtr()->Include( *extension.ImageObjectPtr() );
	}
	CInterpreterAndHypothesis::AddSubHypothesis( hypothesis );
}

void CCalligraphCompoundHypothesis::CalculateSubHypothesisQuality( CSubHypothesisInfo& info )
{
	CInterpreterAndHypothesis::CalculateSubHypothesisQuality( info );
	CHypothesis& hypothesis = info.Hypothesis();
	MultiplyQualityForGenerator( ExtensionOf( hypothesis ).QualityForGenerator() );

	const bool isWholePattern = hypothesis.Instance().Next() == nullptr && Instance().Parent() == nullptr;
	if( isWholePattern && Quality() > WORST_QUALITY ) {
		const auto* const element = dynamic_cast<const CCalligraphElement*>( &Instance().Element() );
		Verify( element != nullptr );
		if( element->IsBlackRemainingPenaltyEnabled() ) {
			MultiplyQuality( RemainingBlackPenalty() );
		}
	}
}

CQuality CCalligraphCompoundHypothesis::RemainingBlackPenalty() const
{
	const CCalligraphImageObject& object = *ImageObjectPtr();
	const CRemainingBlackCalculator calculator( object.Edges(), object.Tools().GetImagesHolder() );
	return calculator.GetBoundsPenalty() & calculator.GetPenalty( 0, 0, 0 );
}

TVectorImagePointIndex CCalligraphCompoundHypothesis::ExtremumInRectIgnoreLocked( CImageRect rect,
	TDirection direction ) const
{
	const CCalligraphImageObject& object = *ImageObjectPtr();
	return object.Tools().FindVectorExtremum( rect, direction, object.Edges() );
}

// As an end of a range they must not wrap.
static CFixedNumber SaturatedSum( int64_t a, int64_t b )
{
	return CFixedNumber::FromRaw( static_cast<int>( std::clamp<int64_t>( a + b, INT32_MIN, INT32_MAX ) ) );
}

CQuality CCalligraphCompoundHypothesis::TrainableRelation( int relation, CFixedNumber value, CQuality lower,
	CQuality upper, CFixedNumber startIndent, CFixedNumber endIndent ) const
{
	CheckInterpreterCondition( HasInstance(), "Accessing null element" );
	const std::span<CCompoundHypothesis* const> hypotheses = Instance().Context().CompoundHypotheses();
	Verify( !hypotheses.empty() );
	const auto* const pattern = dynamic_cast<const CCalligraphElement*>( &hypotheses.front()->Instance().Element() );
	Verify( pattern != nullptr );

	CheckInterpreterCondition( pattern->AreRelationsAllowed(), "This pattern cannot contain trainable ralations" );
	CheckInterpreterCondition( startIndent >= 0 && endIndent >= 0, "The indent cannot be negative" );
	CheckInterpreterCondition( relation >= 0, "The feature index cannot be negative" );
	const VObj::CArray<CCalligraphElement::CTrainedRange>& ranges = pattern->TrainedRanges();
	if( relation >= static_cast<int>( ranges.size() ) || !ranges[relation].IsTrained() ) {
		CheckInterpreterCondition( !pattern->MustRelationsBeTrained(), "The relation was not trained" );
		return BEST_QUALITY;
	}
	const int32_t* const points = ranges[relation].Points;
	return value == CFuzzyFixedNumberRange( SaturatedSum( points[0], -startIndent.Raw() ),
		CFixedNumber::FromRaw( points[1] ), CFixedNumber::FromRaw( points[2] ),
		SaturatedSum( points[3], endIndent.Raw() ), lower, upper );
}
