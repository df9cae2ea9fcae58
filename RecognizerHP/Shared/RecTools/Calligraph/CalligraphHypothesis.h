// Hypotheses of the elements that are found on the skeleton: segments, arcs and points. Whatever stands on it, compound
// hypotheses too, has an image object: the part of the character that the hypothesis covers.
#pragma once
#include <Calligraph/Arc.h>
#include <Calligraph/Segment.h>
#include <StructAnalyzer/Hypothesis.h>

class CCalligraphHypothesisExtension : public CHypothesisExtension {
public:
	// Without an image object.
	CCalligraphHypothesisExtension() = default;
	// With a new empty one.
	explicit CCalligraphHypothesisExtension( CImageTools& );
	// With a copy of the other's. A copy isn't penalizing.
	CCalligraphHypothesisExtension( const CCalligraphHypothesisExtension& );
	CCalligraphHypothesisExtension& operator=( const CCalligraphHypothesisExtension& ) = delete;

	bool IsEqual( const CHypothesisExtension& ) const override;

	bool HasImageObject() const { return imageObject != nullptr; }
	// None is an internal error.
	CCalligraphImageObject* ImageObjectPtr() const
	{
		VObj::Verify( HasImageObject() );
		return imageObject.get();
	}
	// The first and only one.
	virtual void SetImageObject( std::unique_ptr<CCalligraphImageObject> );

	// A factor that tells which hypotheses are tried first. It doesn't change their qualities.
	CQuality QualityForGenerator() const { return qualityForGenerator; }
	void MultiplyQualityForGenerator( CQuality factor ) { qualityForGenerator = qualityForGenerator & factor; }

	// What is found counts against the compound hypothesis, which doesn't cover it.
	bool IsPenalizing() const { return isPenalizing; }
	void SetPenalizing( bool newIsPenalizing ) { isPenalizing = newIsPenalizing; }

private:
	std::unique_ptr<CCalligraphImageObject> imageObject;
	CQuality qualityForGenerator = BEST_QUALITY;
	bool isPenalizing = false;
};

// The extension of a hypothesis of this language; every one has it.
CCalligraphHypothesisExtension& ExtensionOf( CHypothesis& );

// Without an image object until one is set. An empty one makes an absence hypothesis.
class CCalligraphHypothesis : public CHypothesis, public CCalligraphHypothesisExtension {
public:
	void FinalizeQuality() override;
	CHypothesisExtension* GetExtension() override { return this; }
	bool NeedsDeduplication() const override { return true; }
	using CHypothesis::IsEqual;
	uint32_t GetKey() const override { return HasImageObject() ? ImageObjectPtr()->Hash() : 0; }
	void SetImageObject( std::unique_ptr<CCalligraphImageObject> ) override;

	// Which of two equally good hypotheses of the same class is preferred: above 0 for this one, below 0 for the other.
	virtual int Compare( const CCalligraphHypothesis& ) const = 0;
	// What the object itself says about when it should be tried.
	virtual CQuality GetGeneratorQualityFactor() const = 0;

protected:
	explicit CCalligraphHypothesis( CElementInstance& instance ) : CHypothesis( instance, false ) {}
};

class CLinearHypothesis : public CCalligraphHypothesis {
public:
	CCalligraphLinearObject* LinearPtr() const { return static_cast<CCalligraphLinearObject*>( ImageObjectPtr() ); }

	// The share of black in the stroke.
	CQuality GetGeneratorQualityFactor() const override;

protected:
	using CCalligraphHypothesis::CCalligraphHypothesis;
};

class CSegmentHypothesis final : public CLinearHypothesis {
public:
	explicit CSegmentHypothesis( CElementInstance& instance ) : CLinearHypothesis( instance ) {}

	CCalligraphSegment* SegmentPtr() const { return static_cast<CCalligraphSegment*>( ImageObjectPtr() ); }
	// The longer one, then the straighter one.
	int Compare( const CCalligraphHypothesis& ) const override;
};

class CArcHypothesis final : public CLinearHypothesis {
public:
	explicit CArcHypothesis( CElementInstance& instance ) : CLinearHypothesis( instance ) {}

	CCalligraphArc* ArcPtr() const { return static_cast<CCalligraphArc*>( ImageObjectPtr() ); }
	// The longer one, then the one that keeps closer to its chords.
	int Compare( const CCalligraphHypothesis& ) const override;
};

class CPointHypothesis final : public CCalligraphHypothesis {
public:
	explicit CPointHypothesis( CElementInstance& instance ) : CCalligraphHypothesis( instance ) {}

	CCalligraphPoint* PointPtr() const { return static_cast<CCalligraphPoint*>( ImageObjectPtr() ); }
	// The one with more black.
	int Compare( const CCalligraphHypothesis& ) const override;
	CQuality GetGeneratorQualityFactor() const override { return BEST_QUALITY; }
};
