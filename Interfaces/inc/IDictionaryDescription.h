// A dictionary that the host gives to a language, or to a text language as a list of prohibited words. The kind tells
// which of the derived interfaces the description has.
#pragma once
#include <VellObjects/Object.h>
#include <VellObjects/Strings.h>
#include <cstdint>

class IDictionaryDescription : public virtual VObj::IObject {
public:
	enum TKind { Standard = 1, User = 2, RegExp = 3 };

	virtual int GetKind() const = 0;
	virtual int GetWeight() const = 0;					// percent, not negative
};

// The dictionary that the morphology engine has for a language.
class IStandardDictionaryDescription : public IDictionaryDescription {
public:
	virtual uint16_t GetLanguage() const = 0;
};

// A word list of the user.
class IUserDictionaryDescription : public IDictionaryDescription {
public:
	virtual VObj::CUnicodeString GetName() const = 0;
	virtual bool GetOpenFlag() const = 0;
};

// All words that an expression matches.
class IRegExpDictionaryDescription : public IDictionaryDescription {
public:
	virtual VObj::CUnicodeString GetText() const = 0;
};
