// A dictionary that the host gives to a language, or to a text language as a list of prohibited words. The kind tells
// which of the derived interfaces the description has.
//
// A word list that the morphology engine doesn't have is left out without an error or a tip; only the trace tells of it. A
// language with DictionaryOnly and no other dictionary has no words then.
#pragma once
#include <VellObjects/Object.h>
#include <VellObjects/Strings.h>
#include <cstdint>

class IDictionaryDescription : public virtual VObj::IObject {
public:
	enum TKind { Standard = 1, User = 2, RegExp = 3 };

	virtual int GetKind() const = 0;
	// How far its words are preferred to others: in percent, not negative.
	virtual int GetWeight() const = 0;
};

// The dictionary that the morphology engine has for a language. It draws readings towards its words, so a field of names or
// initials is better off without it.
class IStandardDictionaryDescription : public IDictionaryDescription {
public:
	virtual uint16_t GetLanguage() const = 0;			// its id
};

// A word list of the user.
class IUserDictionaryDescription : public IDictionaryDescription {
public:
	// Both are for Morphology::IEngine::OpenUserDictionary. The name must not be empty.
	virtual VObj::CUnicodeString GetName() const = 0;
	virtual bool GetOpenFlag() const = 0;
};

// All words that an expression matches, in the syntax of the host's IRegExpCompiler. It is matched against one word, not
// against the field, and its characters must be among the Letters of the language; for a space see
// IRecognizerParams::RO_OneWordPerLine. What doesn't match comes back all the same: only the model code of a word tells a
// match. With FreeWords a number or a free word may beat one. A match is no proof of what was written: a less likely reading of
// a character is taken to make one, and then the weight of that character is below 10. In a language with FreeWords that is
// rare.
class IRegExpDictionaryDescription : public IDictionaryDescription {
public:
	virtual VObj::CUnicodeString GetText() const = 0;
};
