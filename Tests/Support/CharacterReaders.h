// Puts a reader of characters in the place of the trained one, for lines and for whole pages.
#pragma once
#include <LineFrag/CharacterReader.h>
#include <Tavel/Page/TextMakers.h>

// Until it is destroyed; then the one before counts again.
class CCharacterReaderSelection {
public:
	explicit CCharacterReaderSelection( CCharacterReader& );
	~CCharacterReaderSelection();
	CCharacterReaderSelection( const CCharacterReaderSelection& ) = delete;
	CCharacterReaderSelection& operator=( const CCharacterReaderSelection& ) = delete;

	// The trained one if none is selected.
	static CCharacterReader& Current();

private:
	static CCharacterReader* current;
	CCharacterReader* const previous;
	const CTextMakers previousMakers;
};
