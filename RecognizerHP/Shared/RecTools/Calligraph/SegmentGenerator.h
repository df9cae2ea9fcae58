// Finds straight strokes.
#pragma once
#include <Calligraph/LinearGenerator.h>

// Collects the limits for a straight stroke in one parameter object, which the search then reads.
// Lengths that are compared with point distances are stored squared, so that the finder needs no
// roots.
class CSegmentGenerator final : public CLinearGenerator {
public:
	explicit CSegmentGenerator( CElementInstance& );

	void SetDirection( TDirection direction ) { params.Direction = direction; }
	void SetDeflectionOfDirection( TAngle deflection ) { params.DeflectionOfDirection = deflection; }
	void SetLinearity( TDistance linearity ) { params.Linearity = linearity; }
	void SetRelativeLinearity( CFixedNumber );
	// Applies when the walk heads for the start of the segment; zero turns the indent check off.
	void SetStartIndent( TDistance indent ) { params.IndentSquared[StartSide] = SquaredLength( indent ); }
	void SetEndIndent( TDistance indent ) { params.IndentSquared[EndSide] = SquaredLength( indent ); }
	// Steps shorter than this are not used to judge turning or coming back.
	void SetMinTrustyLength( TDistance length ) { params.MinTrustySquaredLength = SquaredLength( length ); }
	void SetNonPrologateAngle( TAngle angle ) { params.NonProlongateAngle = angle; }
	void LocalizeMiddle( CImageRect, CFitting = {} );

private:
	CSegmentFinderParams params;

	std::unique_ptr<CCalligraphHypothesis> CreateHypothesis() const override;
	std::unique_ptr<CCalligraphImageObject> CreateEmptyObject() const override;
	void LocalizeFromKnownPoints( CLocalizations& ) override;
};
