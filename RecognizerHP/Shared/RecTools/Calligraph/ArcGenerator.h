// Finds strokes that turn one way.
#pragma once
#include <Calligraph/LinearGenerator.h>

class CArcGenerator final : public CLinearGenerator {
public:
	explicit CArcGenerator( CElementInstance& );

	// One of both must be told.
	void SetClockwise() { params.Turning = CArcFinderParams::Clockwise; }
	void SetCounterClockwise() { params.Turning = CArcFinderParams::CounterClockwise; }
	void SetStrictness( TDistance strictness ) { params.Strictness = strictness; }
	void StopAtBadCurvatureAtStart() { params.BadCurvatureStop[StartSide] = true; }
	void StopAtBadCurvatureAtEnd() { params.BadCurvatureStop[EndSide] = true; }
	void SetReverseSearchDirection() { params.IsSearchReversed = true; }
	void SetWrongArcsAbility() { params.AreWrongArcsAllowed = true; }
	void IgnoreCircle() { params.AreCirclesAccepted = false; }
	void IgnoreNonCircle() { params.AreNonCirclesAccepted = false; }
	void LocalizeMiddle( CImageRect, CFitting = {} );
	void LocalizeMiddleByDirection( CImageRect, TDirection, CFitting = {} );

private:
	CArcFinderParams params;

	std::unique_ptr<CCalligraphHypothesis> CreateHypothesis() const override;
	std::unique_ptr<CCalligraphImageObject> CreateEmptyObject() const override;
	void PrepareConstraint( CLocalizationConstraint& ) const override;
	void LocalizeFromKnownPoints( CLocalizations& ) override;
	bool IsReverseSearch() const override { return params.IsSearchReversed; }
};
