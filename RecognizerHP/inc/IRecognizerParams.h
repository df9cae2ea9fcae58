// What is to be read in a field: language, kind of text, and options. The session stores the object and loads a copy of
// its own, so the class must be one that the object factory knows, and equal settings must be stored as equal bytes. The
// same holds for the text language.
//
// Items that follow each other in a request are one text, in which a word may go on from one item to the next, unless
// RO_ItemsAreApart is set or their sets differ in the text language, the language value, the options, the speed level, the
// text type or the text.
#pragma once
#include <Interfaces/inc/ITextLanguage.h>
#include <RecognizerHP/inc/FieldKinds.h>
#include <VellObjects/Array.h>

class IRecognizerParams : public virtual VObj::IObject {
public:
	// Numbers of bits, not masks. The other bits switch nothing.
	enum TOption {
		// A line is one word. Its gaps give no spaces, unless a language without FreeWords has the space among its letters:
		// then they are read as that letter. This is the way to an expression with a space in it. There a + or = in the text may
		// still be parted from what stands beside it, as in "+ 49 30".
		RO_OneWordPerLine = 1,
		// No word goes on from one line to the next, within an item or between items.
		RO_LinesAreApart = 6,
		// Characters are found but not recognised: they come back as UnreadCharacter.
		RO_LeaveUnread = 8,
		// No word goes on from an item to the next one. The fields of a form need this, or they run together.
		RO_ItemsAreApart = 9,
		// Characters may be crossed out: see CharacterResultRecord::FullBlock.
		RO_FindErasures = 19,
		// Each character gets the other readings that are left of it once its word is read, not only the chosen one. Most often
		// there are none. Of a shape that two characters share, such as 0 and O, only one of them comes.
		RO_CharacterVariants = 24,
		// Each word gets all its readings, not only the best one.
		RO_WordVariants = 25
	};
	// From this level on speed comes before accuracy; there is no other step.
	static constexpr int FastSpeedLevel = 80;
	enum TCaseMode { CM_AsWritten, CM_Upper, CM_Lower };
	// Which characters get CharacterResultRecord::Doubtful. Each mode includes those before it.
	enum THighlightMode {
		HM_None,					// none
		HM_MostDoubtful,			// the unread ones, and those that are hardly better
		// The likely mistakes, and the neighbours of doubtful spaces; these spaces are flagged, too. A period or a comma with
		// some room around it counts as one, so that dates and amounts are marked there however well they are read.
		HM_Doubtful,
		HM_Uncertain,				// all that aren't certain
		HM_All						// every character of a word
	};

	// Bit n is bit n % 32 of word n / 32; words at the end that are 0 may be missing.
	virtual const VObj::CArray<uint32_t>& GetOptions() const = 0;
	virtual int GetSpeedLevel() const = 0;
	virtual void Unused2() {}
	virtual void Unused3() {}
	virtual void Unused4() {}
	// A number of the host's own. It is copied to the result and keeps texts apart, but doesn't choose a way of reading.
	virtual int GetTextType() const = 0;
	virtual void Unused6() {}
	virtual ITextLanguage* GetTextLanguage() const = 0;		// not null
	virtual void Unused8() {}
	virtual void Unused9() {}
	virtual void Unused10() {}
	virtual void Unused11() {}
	// A TCaseMode. It converts the text after it was read: the lists of RO_CharacterVariants keep their case, and readings of a
	// word that differed in case only come back equal.
	virtual int GetCaseMode() const = 0;
	virtual void Unused13() {}
	// A TFieldKind. A comb should be given the width of its cells, too: see ILineGeometry::GetCellWidth.
	virtual int GetFieldKind() const = 0;
	virtual void Unused15() {}
	virtual void Unused16() {}
	virtual void Unused17() {}
	// The id of the language whose writing habits are expected (Tessel/Languages.h), or 0 for none in particular.
	virtual uint16_t GetLanguageValue() const = 0;
	virtual void Unused19() {}
	// A label of the host's own, which only keeps texts apart. It is no hint at what is written.
	virtual VObj::CUnicodeString GetText() const = 0;
	virtual void Unused21() {}
	// A THighlightMode. The setting EditorHighlightLevel overrides all but HM_None.
	virtual int GetHighlightMode() const = 0;

	bool HasOption( TOption option ) const
	{
		const VObj::CArray<uint32_t>& words = GetOptions();
		const size_t word = static_cast<size_t>( option ) / 32;
		return word < words.size() && ( words[word] >> option % 32 & 1 ) != 0;
	}
};
