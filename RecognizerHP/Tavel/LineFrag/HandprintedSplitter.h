// The cuts of free handprint: a character may end at any border, within a few heights of a letter. VectorImageSplitter.h
// tells what a cut does and when.
#pragma once
#include <LineFrag/VectorImageSplitter.h>

class CHandprintedSplitter : public CVectorImageSplitter {
public:
	using CVectorImageSplitter::CVectorImageSplitter;

	std::unique_ptr<CVectorImageSplitter> Clone( int border, CRLEBound cut ) const override;

protected:
	void OnArcAccepted( CGLDArc& ) override;
	void SetCutWindows() override;
	void CreateArcsAtBorders() override;
	void CreateArcsAtCuts() override;
	void RegisterArc( CVectorImageRecognizer& ) override;
	int FindForcedBorder() const override;

private:
	int FindLikeliestCut( int first ) const;
	bool TryCut( int border );
};
