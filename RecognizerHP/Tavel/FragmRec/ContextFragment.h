// A word: a stretch of cuts of a line, and the readings that context analysis has found for it, the best one first.
#pragma once
#include <Context/ContextVariant.h>
#include <LineFrag/ImageSplitter.h>
#include <span>

class CLeftContext;

class CContextFragment : public CGLDArc {
public:
	enum THypothesisFlags : uint32_t {
		FullBudgets = 0x10,				// as many readings are tried in an easy text as in a hard one
		UsesMachines = 0x20				// dictionaries lead the way through the character graph
	};

	CContextVariants Variants;
	CContextVariants Alternatives;

	std::span<CImageSplitter* const> Cuts;		// from the word's begin to its end
	uint32_t HypothesisFlags = UsesMachines;
	int GraphemeLayer = 0;
	int LineHeight = 1;							// of the letters
	uint32_t LineFlags = 0;						// CVectorLine::TFlags
	const CLeftContext* LeftContext = nullptr;	// before the line's hypothesis

	bool IsHyphenated = false;					// a part of a word that goes on elsewhere
	bool IsLineStart = false;
	int GeneratedCount = 0;						// the readings that were tried
};

// Whether nothing speaks against the reading.
bool IsConfidentVariant( const CContextVariant& );
