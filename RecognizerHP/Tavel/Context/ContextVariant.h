// A reading of a word: its characters from left to right, each with a few alternatives, and what models, dictionaries
// and comparisons have found out about it. The higher the sum of its scores, the better.
//
// The core is the word itself; punctuation stands before and behind it. 0 <= CoreBegin <= CoreEnd <= Length always
// holds. A reading is in one list at most.
#pragma once
#include <LineFrag/ImageRecognizer.h>
#include <VellObjects/List.h>
#include <VellObjects/Memory.h>
#include <VellObjects/UnicodeSet.h>
#include <Tessel/Unicode.h>

class CLeftContextTranslationsTable;
class CModel;
class CVectorImageRecognizer;
struct LanguageGridMap;

// A step of a path through the character graph: an image, and what it is taken for.
struct CGldStep {
	const CImageRecognizer* Arc = nullptr;
	// The chosen variant itself, once the word was detached from its graph; there is no arc any more then.
	const CRecVariant* Record = nullptr;
	GraphemeCode Grapheme = 0;
	int8_t VariantIndex = 0;					// in the image's variants

	const CRecVariant& Variant() const { return Record != nullptr ? *Record : Arc->Variants().at( VariantIndex ); }
};

// A step gives a position for each character of its grapheme.
struct ContextPosition : CGldStep {
	enum TPositionFlags : uint16_t { LineBreakMark = 1, GapBefore = 2, PartBoundary = 4, SpaceBefore = 8 };

	const CCharacterCell* Cell = nullptr;
	char16_t* Candidates = nullptr;				// the alternatives, ended by zero, in the reading's buffer
	uint16_t Language = 0;						// of the model
	uint16_t PositionFlags = 0;
	uint32_t HighlightLevel = 4;

	bool HasCandidate( char16_t character ) const noexcept
		{ return std::u16string_view( Candidates ).find( character ) != std::u16string_view::npos; }
};

// What a character of a reading was read from, as long as the reading refers to the character graph.
const CVectorImageRecognizer& ImageOf( const ContextPosition& );

// What a reading is made of. Positions point into the buffer.
struct CContextVariantValues {
	static constexpr uint32_t NoPitch = 0xFFFFFFFF;

	uint32_t SerialNumber = 0;					// by the order in which readings were made
	CModel* Model = nullptr;					// that has read it
	int ImageScore = 0;
	int ModelScore = 0;
	int BonusScore = 0;
	int PredictedQuality = 0;
	int GenerationRank = 0;						// from 1; 0 for the best path
	int Length = 0;
	int CoreBegin = 0;
	int CoreEnd = 0;
	int DictionaryWeight = 0;					// percent
	int ShortestPartLength = 0;					// of the parts between separators
	int UnknownCount = 0;						// of unread characters
	uint32_t MonospacePitch = NoPitch;

	// What the images say.
	bool FirstChoice = true;					// every image is taken for what it looks like most
	bool HasMultiBar = false;					// one looks like two or three bars, and no letter was found for them
	bool DoubtfulImage = false;					// one has no certain place to end, or is a small mark cut out of ink
	bool PitchKnown = false;					// MonospacePitch has the width of the line's cells

	// What speaks against it.
	bool BadCharacter = false;					// one can't stand there, like an apostrophe that hangs on a letter
	bool BadLeadingPunct = false;				// what stands before the core is never written before a word
	bool BadTrailingPunct = false;				// what stands behind it is never written behind one

	// Whether a dictionary is asked.
	bool MachineGenerated = false;				// the search for it kept to the words of a dictionary
	bool Weak = false;							// is dropped unless a dictionary has it
	bool Rejected = false;						// no dictionary is asked about it, or not once more
	bool Spelled = false;						// the speller has made a word of the dictionary of a copy

	// What the dictionary says. Without InDictionary the next five mean nothing.
	bool InDictionary = false;					// has the word; known punctuation alone counts as one
	uint8_t DictionaryKind = 0;					// 0 as it stands; the others, up to 3, count for less
	bool DictionaryMarkClear = false;			// has it without the mark that is passed on to the host
	bool DictionaryParts = false;				// has it as a word of several parts
	bool PartBoundaryOnGap = false;				// two of them meet where the line may have a space
	bool Abbreviation = false;					// the period behind the core belongs to the word
	bool Ambiguous = false;						// some of the words that it may still be are prohibited

	// What was settled afterwards.
	bool BonusComputed = false;					// BonusScore is valid
	bool CandidatesNarrowed = false;			// nothing could decide between candidates, and the first ones were taken
	bool PunctuationCorrected = false;			// ends a line with a period that may be none; nobody asks for it
	bool CommaCorrected = false;				// ends a line, in small letters with a comma behind them

	// A word that a dictionary has as it is.
	bool IsPlainWord() const noexcept { return InDictionary && DictionaryKind == 0; }

	std::vector<ContextPosition, VObj::CCountingAllocator<ContextPosition>> Positions;
	std::vector<char16_t, VObj::CCountingAllocator<char16_t>> CandidateBuffer;
};

class CContextVariant : public VObj::CListNode<CContextVariant>, public VObj::CCountedObject,
	public CContextVariantValues
{
public:
	CContextVariant( const CGldStep* path, int length, const LanguageGridMap& );
	// Gets a number of its own.
	CContextVariant( const CContextVariant& );
	CContextVariant& operator=( const CContextVariant& ) = delete;

	int Score() const noexcept { return ImageScore + ModelScore + BonusScore; }
	int CoreLength() const noexcept { return CoreEnd - CoreBegin; }

	// The first candidate; a place outside the reading throws std::out_of_range.
	char16_t CharacterAt( int position ) const { return *Positions.at( position ).Candidates; }
	// Whether the position has a candidate that its image isn't written like.
	bool HasForeignCandidate( int position ) const;
	// Both drop such candidates when others are left.
	void FilterCandidatesByGridMap( int position, bool force );
	void FilterCandidatesByTranslations( int position, const CLeftContextTranslationsTable&, bool force );
	// The character that all these positions can be filled with, or 0.
	char16_t FindFillerRun( int from, int to ) const;
	bool ContainsCandidatesOf( const CContextVariant& ) const;
	// Both answer whether the position still has a candidate.
	bool RemoveCandidate( int position, char16_t );
	bool KeepCandidatesInSet( int position, const VObj::CUnicodeSet& );
	// No more characters than the position has.
	void SetCandidates( int position, std::u16string_view );
	// One character for each position from this one on.
	void SetSingleCandidates( int position, std::u16string_view );
	Tessel::TSymbolPosition GetPositionKind( int position ) const noexcept
	{
		return position == CoreBegin ? Tessel::SP_First : position == CoreEnd - 1 ? Tessel::SP_Last : Tessel::SP_Inner;
	}

	// Positions from..to - 1.
	int FindCandidateInSet( int from, int to, const VObj::CUnicodeSet& ) const;		// -1 when there is none
	bool HasCandidateInSet( int from, int to, const VObj::CUnicodeSet& ) const;
	bool EachPositionHasCandidateInSet( int from, int to, const VObj::CUnicodeSet& ) const;
	bool HasCandidateOutsideSetInRange( int from, int to, const VObj::CUnicodeSet& ) const;
	bool HasCandidateOutsideSet( int position, const VObj::CUnicodeSet& ) const;
	bool MatchesCandidatesAt( int position, std::u16string_view ) const;

	// A total order; the better one is greater.
	static int Compare( const CContextVariant&, const CContextVariant& );
};

using CContextVariants = VObj::CList<CContextVariant>;

// Above 0 when the first one ranks higher. Readings that are equal here may differ in their candidates.
int CompareContextVariantsForMerge( const CContextVariant&, const CContextVariant& );
