// A complete reading of the parts of lines that wait to be read. Readings of different kinds compete, and the best one
// is kept.
#pragma once
#include <Context/LeftContext.h>
#include <FragmRec/FragmentPart.h>
#include <memory>
#include <span>

// What readings are compared by.
struct CReadingTotals {
	int Level = -1;							// the mean of the words' levels, 0 to 2
	int Quality = 0;						// the mean confidence of the counted characters
	int MinQuality = 0;						// of all characters
	int Score = 0;
	int CharacterCount = 0;
	int CountedCharacters = 0;				// without punctuation
	bool IsInDictionary = false;			// every word
	bool HasOnlyPatterns = false;			// every word is a number or the like
	bool IsCutShort = false;				// the graph of a fragment grew too large
	bool HasUnreadWord = false;				// nobody could vouch for a word
	bool HasUnknownWord = false;			// no model fits it
	bool HasDoubtfulBoundary = false;		// the place of a cut between words isn't certain
};

// Adds up the totals of words or of whole readings.
class CReadingSum {
public:
	CReadingSum();

	// The sums count for all characters and for the counted ones.
	void Add( const CReadingTotals&, int levelSum, int qualitySum );
	void Add( const CReadingTotals& part )
		{ Add( part, part.Level * part.CharacterCount, part.Quality * part.CountedCharacters ); }
	CReadingTotals Totals() const;

private:
	CReadingTotals totals;
	int levelSum = 0;
	int qualitySum = 0;
};

class CFragmentHypothesis {
public:
	// The parts, at least one, must outlive the recognition, but not the hypothesis.
	CFragmentHypothesis( const CLeftContext&, std::span<const CFragmentPart> );
	virtual ~CFragmentHypothesis() = default;
	CFragmentHypothesis( const CFragmentHypothesis& ) = delete;
	CFragmentHypothesis& operator=( const CFragmentHypothesis& ) = delete;

	virtual void Recognize() = 0;

	// How many of the parts the reading covers, from the first one on. One that covers none is no reading.
	int CoveredParts() const noexcept { return coveredParts; }
	bool CoversAllParts() const noexcept { return coveredParts == static_cast<int>( parts.size() ); }
	const CReadingTotals& Totals() const noexcept { return totals; }
	const CLeftContext& LeftContextBefore() const noexcept { return leftContextBefore; }
	const CLeftContext& LeftContextAfter() const noexcept { return leftContextAfter; }
	int LineNumber() const noexcept { return lineNumber; }				// of the first part
	int AlphabetIndex() const noexcept { return alphabetIndex; }		// of its line

protected:
	const std::span<const CFragmentPart> parts;
	const CLeftContext leftContextBefore;
	CLeftContext leftContextAfter;
	CReadingTotals totals;
	int coveredParts = 0;

private:
	const int lineNumber;
	const int alphabetIndex;
};

struct CHypothesisBuildContext {
	const CLeftContext& LeftContext;
	std::span<const CFragmentPart> Parts;		// 1 to 3
	bool FindsUnderlines = false;				// and dashes
	std::unique_ptr<CFragmentHypothesis> Best{};
};

// Reads the parts in all ways that suit them. Afterwards there is a best hypothesis.
void BuildFragmentHypotheses( CHypothesisBuildContext& );
// Keeps the new one or the best one so far.
void KeepBestHypothesis( CHypothesisBuildContext&, std::unique_ptr<CFragmentHypothesis> );
// What a reading gains by long words, as one of so many characters.
int GetHypothesisBonus( const CFragmentHypothesis&, int characterCount );
