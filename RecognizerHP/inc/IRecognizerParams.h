// What is to be read in a field: language, kind of text, and options. The session stores the object and loads a copy of
// its own, so the class must be one that the object factory knows, and equal settings must be stored as equal bytes.
#pragma once
#include <Interfaces/inc/ITextLanguage.h>
#include <VellObjects/Array.h>

class IRecognizerParams : public virtual VObj::IObject {
public:
	// Bits in 32-bit words; words at the end that are 0 may be missing.
	virtual const VObj::CArray<uint32_t>& GetOptions() const = 0;
	// From 80 on speed comes before accuracy.
	virtual int GetSpeedLevel() const = 0;
	virtual void Unused2() {}
	virtual void Unused3() {}
	virtual void Unused4() {}
	virtual int GetTextType() const = 0;
	virtual void Unused6() {}
	virtual ITextLanguage* GetTextLanguage() const = 0;
	virtual void Unused8() {}
	virtual void Unused9() {}
	virtual void Unused10() {}
	virtual void Unused11() {}
	enum TCaseMode { CM_AsWritten, CM_Upper, CM_Lower };
	virtual int GetCaseMode() const = 0;
	virtual void Unused13() {}
	virtual int GetFieldKind() const = 0;			// above 9: one character in each cell of a comb
	virtual void Unused15() {}
	virtual void Unused16() {}
	virtual void Unused17() {}
	virtual uint16_t GetLanguageValue() const = 0;	// the language whose writing habits are expected
	virtual void Unused19() {}
	virtual VObj::CUnicodeString GetText() const = 0;
	virtual void Unused21() {}
	virtual int GetHighlightMode() const = 0;		// 0 to 4, 0 marks no doubtful characters
};
