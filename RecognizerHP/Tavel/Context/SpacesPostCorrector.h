// Decides where the spaces of a line are once its words are read: by the grid when the line has one, and else by how
// its gaps compare, by the signs that stand beside them, and by what the words are.
#pragma once
#include <Context/HeuristicSpaceCorrector.h>
#include <Context/SpaceGap.h>
#include <VellObjects/Rational.h>

class CSpacesPostCorrector {
public:
	// Every word must have a reading. The layer is that of the text as a whole: words of the other one run backwards.
	CSpacesPostCorrector( CWordLine words, int referenceHeight, int textLayer );

	// Goes over the line once. The memory carries the pitch of the grid from one line to the next; -1: there is none.
	void CorrectSpaces( VObj::rational& pitchMemory );

private:
	const CWordLine words;
	const int referenceHeight;
	const int textLayer;
	int typicalWidth = 0;			// of a character
	VObj::CFastArray<SpaceGap, 128> gaps;		// one before the line, one behind it

	void MeasureWidths();
	void BuildGaps();
	bool AddWordGaps( CContextFragment&, bool isUpward );
	void AddGap( CContextFragment* left, int leftPos, CContextFragment* right, int rightPos );
	SpaceGap::TKind ClassifyGap( const SpaceGap& ) const;
	SpaceGap::TKind ClassifyInnerGap( const SpaceGap& ) const;
	void MarkDoubtfulSpace( const SpaceGap& ) const;

	bool AgreesWithGrid( VObj::rational& pitchMemory );
	void SeparateBullet();
	void CorrectSigns();
	void CorrectSign( size_t gapBefore );
	void ResolveDoubtfulGaps();
	void CorrectWordPairs();
	void AddSpacesAfterPunctuators();
};
