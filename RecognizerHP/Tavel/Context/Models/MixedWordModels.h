// Words whose parts are written in different ways: in two languages, in letters and digits. Separators join the parts.
#pragma once
#include <Context/Models/Model.h>

// A word of two parts. Each side has its characters; either may come first.
class CMixedWordModel : public CModel {
public:
	int GetErrorPenalty( int coreLength ) const override;
	bool AcceptsLanguage() const override { return true; }

protected:
	VObj::CUnicodeSet sideChars[2];

	CMixedWordModel( CContextEngine&, const ILanguageDescription*, int gridMapIndex );

	// The sides have their characters by now.
	bool SetUp() override;
	void EvaluateVariant( CContextVariants& ) override;

	// Puts the reading with one side before the separator and the other one behind it before the reading itself, if it
	// can be read so.
	virtual void SplitAtSeparator( CContextVariant&, int separator, int sideBefore, int sideBehind ) const;
	// Where the languages of the sides differ.
	virtual void AssignPartLanguages( CContextVariant&, int, int, int ) const {}
	bool CanSplit( const CContextVariant&, int separator, int sideBefore, int sideBehind ) const;
};

class CDualLangWordModel : public CMixedWordModel {
public:
	CDualLangWordModel( CContextEngine&, const ILanguageDescription&, const ILanguageDescription& );

protected:
	bool SetUp() override;
	void FilterVariants() override;
	void SplitAtSeparator( CContextVariant&, int separator, int sideBefore, int sideBehind ) const override;
	void AssignPartLanguages( CContextVariant&, int separator, int sideBefore, int sideBehind ) const override;

private:
	const ILanguageDescription* const sideLanguages[2];
	VObj::CArray<VObj::CUnicodeString> sideEndings[2];		// may follow an apostrophe on that side
};

class CLangDigitWordModel : public CMixedWordModel {
public:
	CLangDigitWordModel( CContextEngine&, const ILanguageDescription& );

	bool AcceptsFragment( const CContextVariant& ) const override;
	int GetErrorPenalty( int coreLength ) const override;

protected:
	bool SetUp() override;
	void SplitAtSeparator( CContextVariant&, int separator, int sideBefore, int sideBehind ) const override;
};

// Digits between two parts of letters.
class CMixedWithDigitsModel : public CModel {
public:
	CMixedWithDigitsModel( CContextEngine&, const ILanguageDescription&, const ILanguageDescription& );

	bool AcceptsFragment( const CContextVariant& ) const override;
	int GetErrorPenalty( int coreLength ) const override;
	bool AcceptsLanguage() const override;

protected:
	bool SetUp() override;
	void EvaluateVariant( CContextVariants& ) override;

private:
	VObj::CUnicodeSet sideChars[2];
	const ILanguageDescription* const sideLanguages[2];
	uint16_t sideLanguageIds[2] = {};
	VObj::CUnicodeSet digitChars;

	using CSeparators = VObj::CFastArray<int, 20>;
	bool NarrowParts( CContextVariant&, const CSeparators&, int sideBefore, int sideBehind ) const;
};

// Both parts are of one language.
class CInnerDigitsModel : public CMixedWithDigitsModel {
public:
	CInnerDigitsModel( CContextEngine&, const ILanguageDescription& );
};

// Letters of all languages at once. Only words that a dictionary has are kept.
class CMixedUnmodelWord : public CModel {
public:
	CMixedUnmodelWord( CContextEngine&, int gridMapIndex );

	int GetErrorPenalty( int coreLength ) const override;

protected:
	bool SetUp() override;
	void FilterVariants() override;
};
