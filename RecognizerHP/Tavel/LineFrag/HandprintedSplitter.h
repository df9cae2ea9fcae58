// The cuts of free handprint: a character may end at any border, within a few heights of a letter. VectorImageSplitter.h
// tells what a cut does and when.
#pragma once
#include <LineFrag/VectorImageSplitter.h>

class CHandprintedSplitter : public CVectorImageSplitter {
public:
	CHandprintedSplitter( CCharacterGraph&, int border, CRLEBound cut, int baseLine );

	std::unique_ptr<CVectorImageSplitter> Clone( int border, CRLEBound cut ) const override;
	void OnArcAccepted( CGLDArc& ) override;

protected:
	void SetCutWindows() override;
	void CreateArcsAtBorders() override;
	void CreateArcsAtCuts() override;
	void RegisterArc( CVectorImageRecognizer& ) override;
	int FindForcedBorder() const override;

private:
	int nextCut;				// the first border that the search for cuts has still to look at

	bool TryCut( int border );
};
