// Puts a reader of characters in the place of the trained one.
#pragma once
#include <LineFrag/CharacterReader.h>
#include <Tavel/Page/TextMakers.h>
#include <utility>

// Until it is destroyed; then the one before counts again.
class CCharacterReaderSelection {
public:
	explicit CCharacterReaderSelection( CCharacterReader& reader ) :
		previous( std::exchange( TextMakers.CharacterReader, &reader ) ) {}
	~CCharacterReaderSelection() { TextMakers.CharacterReader = previous; }
	CCharacterReaderSelection( const CCharacterReaderSelection& ) = delete;
	CCharacterReaderSelection& operator=( const CCharacterReaderSelection& ) = delete;

private:
	CCharacterReader* const previous;
};
