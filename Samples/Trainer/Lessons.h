// What the classifiers learn from: copies of a sheet's characters that are turned, slanted, stretched and bent, others
// each time, and what the module cuts from lines of such copies: characters that have lost a bit or got one of their
// neighbour, and images that are no character.
#pragma once
#include "CharacterSheet.h"
#include <functional>

struct CSheetCell {
	int Row;
	int Column;
	int ClassIndex;
	bool MayHaveUpstroke;			// many people begin a 1 with one, even if those of the sheet don't
};

struct CLesson {
	CRLEImage Image;
	int ClassIndex;					// of what is no character: of the one that it has most of
	bool IsCharacter;
};

// Each round takes every cell once, in an order of its own. The progress goes from 0 to 1.
void GiveLessons( const CCharacterSheet&, std::vector<CSheetCell>, int roundCount, std::mt19937& random,
	const std::function<void( const CLesson&, float progress )>& learn );
