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

	bool MachineGenerated = false;
	bool FirstChoice = true;					// every image is taken for what it looks like most
	bool BadLeadingPunct = false;
	bool BadTrailingPunct = false;
	bool InDictionary = false;
	uint8_t DictionaryKind = 0;					// 0 to 3
	bool DictionaryMarkClear = false;
	bool PartBoundaryOnGap = false;
	bool Spelled = false;						// the speller has made a word of the dictionary of a copy
	bool HasMultiBar = false;
	bool Weak = false;
	bool Rejected = false;
	bool Ambiguous = false;
	bool BadCharacter = false;
	bool DictionaryParts = false;
	bool Abbreviation = false;
	bool DoubtfulImage = false;
	bool BonusComputed = false;
	bool CandidatesNarrowed = false;
	bool PunctuationCorrected = false;
	bool CommaCorrected = false;
	bool PitchKnown = false;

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
