// Readings on their way to the morphology engine, and the words that come back for them.
//
// For each position of a reading's core the engine is given all its candidates, and it chooses one of each: so one
// request asks whether any of the spellings is a word. Line ends inside the core aren't sent, and are put back into the
// words that were found.
#pragma once
#include <Morphology/inc/IRecognitionRequestProcessor.h>
#include <VellObjects/Array.h>
#include <memory>
#include <span>

class CContextVariant;

class CDictionaryRequest {
public:
	CDictionaryRequest() = default;
	CDictionaryRequest( const CDictionaryRequest& ) = delete;
	CDictionaryRequest& operator=( const CDictionaryRequest& ) = delete;

	// Adds a reading, which must outlive the request. False, and nothing is added, when some position of the core has
	// no candidate.
	bool Build( CContextVariant* );

	bool IsEmpty() const noexcept { return Items.empty(); }
	int Count() const noexcept { return Items.Size(); }

	// Side by side: what is sent for each reading, and the readings.
	VObj::CFastArray<Morphology::RecognitionRequestItem, 64> Items;
	VObj::CFastArray<CContextVariant*, 64> Variants;

private:
	VObj::CArray<std::unique_ptr<const char16_t*[]>> strings;
	VObj::CArray<std::unique_ptr<char16_t[]>> characters;
};

// A word that was found.
struct CDictionaryResult {
	CContextVariant* Variant = nullptr;
	VObj::CUnicodeString Word;							// one character for each position of the core
	int Kind = 0;										// RecognitionResultItem::TKind
	int Weight = 0;										// percent
	bool Mark = false;
	uint8_t DictionaryKind = 0;							// 0 to 3
	VObj::CFastArray<CDictionaryWordPart, 2> Parts;		// counted in the word

	// The scale is the weight of the dictionary in percent. False when the item can't be an answer to the request: a
	// reading that isn't there, or another number of characters than was asked for. Parts outside the word are left out.
	bool Assign( const CDictionaryRequest&, const Morphology::RecognitionResultItem&, int scale );
};

using CDictionaryResults = VObj::CArray<CDictionaryResult>;
