// Looks recognised words up in dictionaries: for each variant of a request it finds the dictionary words that can be
// spelled with the characters which the variant leaves open. Created by the name
// "MorphologyEngine.5.RecRequestProcessor".
#pragma once
#include <Morphology/inc/IEngine.h>
#include <VellObjects/Array.h>

// A piece of a found word: its characters from start on.
struct CDictionaryWordPart {
	enum TKind { Plain = 0, Separator = 1 };

	int kind = Plain;
	int start = 0;
	int length = 0;

	friend bool operator==( const CDictionaryWordPart&, const CDictionaryWordPart& ) = default;
};

namespace Morphology {

// A dictionary as a request uses it, with the characters of the language that it serves.
class IRecRequestLanguage : public virtual VObj::IObject {
public:
	virtual MorphologyDictionary* GetDictionary() const = 0;
	virtual const VObj::CUnicodeSet& GetCharacterSet() const = 0;
	virtual VObj::CUnicodeString GetName() const = 0;
};

// One string for each position of the word: the characters that it may be, ended by zero.
struct RecognitionRequestItem {
	int count = 0;
	const char16_t* const* strings = nullptr;
};

struct RecognitionRequest {
	enum TFlags {
		MixedWords = 1,							// the characters come from the alphabets of several languages
		WordsWithDigits = 2						// a part of the word may be a number
	};

	// With two languages a word has a part from each.
	VObj::CArray<VObj::CPtr<IRecRequestLanguage>> languages;
	VObj::CPtr<VObj::IObject> object;
	int flags = 0;
	int count = 0;
	const RecognitionRequestItem* items = nullptr;
};

// A word that was found.
struct RecognitionResultItem {
	enum TKind { Whole = 0, AfterHyphen = 1, BeforeHyphen = 2, BeforePeriod = 3 };
	enum TFlags : uint32_t {
		Marked = 2								// is passed on as IRecognizerTextWordVariant::DictionaryMark
	};
	// The dictionary has the word as it stands. The other dictionary kinds, up to 3, count for less.
	static constexpr uint8_t PlainWord = 0;

	int weight = 0;								// percent
	int variant = 0;							// index in the request
	int kind = Whole;							// what must stand beside the word
	VObj::CArray<CDictionaryWordPart> parts;
	VObj::CUnicodeString word;					// one character for each string of the variant
	uint32_t flags = 0;
	uint8_t dictionaryKind = PlainWord;
};

// Lives on the stack of whoever asks: nobody keeps it.
class IRecognitionRequestCallback {
public:
	virtual void OnResult( const RecognitionResultItem& ) = 0;

protected:
	~IRecognitionRequestCallback() = default;
};

// Is told the words of a line.
class LineSpeller : public virtual VObj::IObject {
public:
	static constexpr int ReportMode = 15;

	// The text ends with a zero; the mode is always ReportMode.
	virtual void ReportCharacters( const char16_t* text, int mode, uint16_t languageId ) = 0;
};

class IRecognitionRequestProcessor : public virtual VObj::IObject {
public:
	// Both call OnResult once for each word found, before they return. For the second, UnreadCharacter stands for any letter.
	virtual void Process( const RecognitionRequest&, IRecognitionRequestCallback& ) = 0;
	virtual void ProcessSpelling( const RecognitionRequest&, IRecognitionRequestCallback& ) = 0;
	virtual VObj::CPtr<LineSpeller> CreateLineSpeller() = 0;
};

} // namespace Morphology
