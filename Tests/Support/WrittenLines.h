// Lines whose letters are boxes, and a recogniser that keeps what it has read in them.
#pragma once
#include <FragmRec/TextRecognizer.h>
#include <Support/CharacterGraphs.h>
#include <Support/Settings.h>
#include <Tavel/Line/SpaceMode.h>
#include <string>
#include <string_view>
#include <vector>

// Writes lines and tells the reader what stands where.
class CWriter {
public:
	static constexpr int LetterHeight = 20;
	static constexpr int BaseLine = 40;
	static constexpr int LetterGap = 5;

	CScriptedCharacterReader Reader;
	int Pen = 3;
	int WordGap = 24;					// that a space adds
	bool IsUnderlined = false;
	int Slope = 0;						// in rows a letter, downwards
	TSpaceMode Spacing = SpacesAreGaps;
	uint32_t LineFlags = 0;				// CVectorLine::TFlags
	int EndMargin = 6;					// from the last letter to the end of the field

	// A "*" is a speck of dirt. The reader knows the lines by their columns: no two may begin at the same one.
	VObj::CPtr<CVectorLine> Write( std::string_view text, int number = 1, int begin = 6 );

private:
	const CTestSetting keepsSlant{ "TavelHP\\Logs\\Options", "CorrectSlant", u"false" };

	VObj::CRect BoxOf( char letter ) const;
	void DrawBox( std::vector<std::string>& rows, const VObj::CRect& ) const;
};

// Reads a text and settles it as one line.
class CReader : public CTextRecognizer {
public:
	VObj::CPointerArray<CNormalHypothesis> Readings;

	CReader() : CTextRecognizer( CCharacterReaderSelection::Current(), CLeftContext(), true ) {}

	std::string Read( const VObj::CPtr<CVectorLine>& );
	std::string Finish();
	std::vector<CContextFragment*> Words() const;

protected:
	bool AddHypothesis( std::unique_ptr<CFragmentHypothesis> ) override;
};

CFragmentPart FirstPartOf( const VObj::CPtr<CVectorLine>& );
