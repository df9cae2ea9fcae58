// A word: a stretch of cuts of a line, and the readings that context analysis has found for it, the best one first.
//
// As an arc of the line's word graph it leads from one CWordSplitter to another. The readings refer to the line's
// character graph until they are detached from it.
#pragma once
#include <Context/ContextTag.h>
#include <Context/ContextVariant.h>
#include <LineFrag/ImageSplitter.h>
#include <VellObjects/Array.h>
#include <climits>
#include <deque>
#include <span>

class CLeftContext;
class CWordSplitter;

class CContextFragment : public CTypedArc<CGLDArc, CWordSplitter> {
public:
	// What the word is read by: the line tells it beforehand.
	std::span<CImageSplitter* const> Cuts;		// from the word's begin to its end
	bool IsLineStart = false;
	bool EndsInHyphen = false;					// at the end of a line: the word may go on in the next one
	int AlphabetIndex = 0;
	int LineHeight = 1;							// of the letters
	uint32_t LineFlags = 0;						// CVectorLine::TFlags
	VObj::rational LineSlant = 0;				// the places of the characters are those of the slanted writing
	bool HasFixedSpaces = false;				// the line's spaces aren't to be corrected
	const CLeftContext* LeftContext = nullptr;	// before the line's hypothesis
	const CLeftContext* LeftContextAfter = nullptr;		// behind it

	// What it is read as.
	CContextVariants Variants;
	CContextVariants Alternatives;
	CContextTag Tag;
	bool IsHyphenated = false;					// a part of a word that goes on elsewhere

	// What was decided about the space behind the word. As long as nothing was there is one.
	bool SpaceAfter = false;
	bool BoundToNext = false;
	bool DoubtfulSpace = false;

	// What the best reading is like. Only its characters other than punctuation count.
	struct CRating {
		int TotalScore = INT_MIN;
		int CharacterCount = 0;
		int ConfidenceSum = 0;
		int LowestConfidence = 0;				// of all characters
	};
	// Null when there is none.
	const CContextVariant* BestReading() const noexcept { return Variants.First(); }
	CContextVariant* BestReading() noexcept { return Variants.First(); }
	// Of a word that must have one.
	CContextVariant& RequiredReading() const
	{
		VObj::Verify( !Variants.IsEmpty() );
		return *Variants.First();
	}
	const CRating& Rating() const noexcept { return rating; }
	// Nothing in the word hints that it goes on beyond its ends.
	bool IsStandalone() const noexcept { return isStandalone; }
	// How much speaks for the best reading: 0 nothing but its images, 1 its kind, 2 a long word or number.
	int GetWordLevel() const;

	// Has the word read. Once.
	void Analyze();
	bool IsAnalyzed() const noexcept { return isAnalyzed; }
	// Copies what the readings need of the character graph.
	void DetachVariants();

	// The word graph prefers words between sure gaps, and among them the shorter one.
	bool IsWorseThan( const CGLDArc& ) const override;

	// Whether the next word follows without a space, be it on the next line.
	bool IsBound() const;
	void SetSpaceAfter( bool );
	// In the line, once its word graph has a single path. Null at its ends.
	CContextFragment* NextWord() const;
	CContextFragment* PrevWord() const;
	// Whether the text before the word ended a sentence.
	bool FollowsSentenceEnd() const;

private:
	CRating rating;
	bool isAnalyzed = false;
	bool isStandalone = false;
	// Once the readings are detached.
	std::deque<CCharacterCell> cells;
	VObj::CArray<CRecVariant> records;			// in one array: their places decide between readings that are equally good

	bool FindHyphenation() const;
	void RunProcessors();
	void Evaluate();
	void SetStandaloneFlag();
	bool IsSplitBesideCore( const CContextVariant&, int wordGap ) const;
	int CompareKey() const;
};

// Whether the word's best reading ends a sentence.
bool IsSentenceEndVariant( const CContextFragment& );
// Whether nothing speaks against the reading.
bool IsConfidentVariant( const CContextVariant& );
