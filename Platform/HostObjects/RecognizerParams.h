// Parameter sets of the small host. They store what was set and load it back.
#pragma once
#include <HostObjects/TextLanguage.h>
#include <RecognizerHP/inc/IRecognizerParams.h>

class CRecognizerParams : public IRecognizerParams {
public:
	CRecognizerParams() = default;
	explicit CRecognizerParams( const VObj::CPtr<ITextLanguage>& language ) : textLanguage( language ) {}

	VObj::CArray<uint32_t> options;
	int speedLevel = 0;
	int textType = 0;
	VObj::CPtr<ITextLanguage> textLanguage;
	int caseMode = CM_AsWritten;
	int fieldKind = FK_Free;
	uint16_t languageValue = 0;
	VObj::CUnicodeString text;
	int highlightMode = HM_None;

	void SetOption( int bit );		// a TOption

	const VObj::CArray<uint32_t>& GetOptions() const override { return options; }
	int GetSpeedLevel() const override { return speedLevel; }
	int GetTextType() const override { return textType; }
	ITextLanguage* GetTextLanguage() const override { return textLanguage.Ptr(); }
	int GetCaseMode() const override { return caseMode; }
	int GetFieldKind() const override { return fieldKind; }
	uint16_t GetLanguageValue() const override { return languageValue; }
	VObj::CUnicodeString GetText() const override { return text; }
	int GetHighlightMode() const override { return highlightMode; }
	void Serialize( VObj::CArchive& ) override;
};
