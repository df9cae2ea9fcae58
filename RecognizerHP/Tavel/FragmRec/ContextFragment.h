// A word: a stretch of cuts of a line, and the readings that context analysis has found for it, the best one first.
//
// As an arc of the line's word graph it leads from one CWordSplitter to another.
#pragma once
#include <Context/ContextTag.h>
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
	bool HasFixedSpaces = false;				// the line's spaces aren't to be corrected
	int LineNumber = 0;
	int FragmentNumber = 0;						// in the line
	const CLeftContext* LeftContext = nullptr;	// before the line's hypothesis
	const CLeftContext* LeftContextAfter = nullptr;		// behind it
	CContextTag Tag;

	bool IsHyphenated = false;					// a part of a word that goes on elsewhere
	bool IsLineStart = false;
	int GeneratedCount = 0;						// the readings that were tried

	// What was decided about the space behind the word. As long as nothing was there is one.
	bool SpaceAfter = false;
	bool BoundToNext = false;
	bool DoubtfulSpace = false;

	// Whether the next word follows without a space, be it on the next line.
	bool IsBound() const;
	void SetSpaceAfter( bool );
	// In the line, once its word graph has a single path. Null at its ends.
	CContextFragment* NextWord() const;
	CContextFragment* PrevWord() const;
	// Whether the text before the word ended a sentence.
	bool FollowsSentenceEnd() const;
};

// Whether the word's best reading ends a sentence.
bool IsSentenceEndVariant( const CContextFragment& );
// Whether nothing speaks against the reading.
bool IsConfidentVariant( const CContextVariant& );
