// Finds dots and other small parts of the character, all of them at once.
#pragma once
#include <Calligraph/CalligraphGenerator.h>

class CPointGenerator final : public CCalligraphGenerator {
public:
	explicit CPointGenerator( CElementInstance& );

	// Both must be told. The size is rounded to whole pixels.
	void SetMaxSize( TDistance size ) { params.MaxSize = Round( size ); }
	void LocalizeInRect( CImageRect rect ) { params.Rect = rect; }
	void AllowTouchingWith( CCalligraphLinearObject* object ) { params.TouchingObjects.push_back( object ); }
	void IgnoreImageLock() { params.IsImageLockIgnored = true; }

private:
	CPointFinderParams params;

	std::unique_ptr<CCalligraphHypothesis> CreateHypothesis() const override;
	std::unique_ptr<CCalligraphImageObject> CreateEmptyObject() const override;
	void StartSearch() override { RunFinder( params ); }
};
