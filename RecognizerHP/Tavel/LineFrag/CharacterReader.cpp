/*
 * Finds the character reader in force: one selected for the thread goes before the default shared
 * by all.
 */
#include <LineFrag/CharacterReader.h>
#include <utility>

static CCharacterReader* defaultReader = nullptr;
static thread_local CCharacterReader* selectedReader = nullptr;

CCharacterReader& CCharacterReader::Current()
{
	CCharacterReader* const reader = selectedReader != nullptr ? selectedReader : defaultReader;
	VObj::Verify( reader != nullptr );
	return *reader;
}

void CCharacterReader::SetDefault( CCharacterReader* reader ) noexcept
{
	defaultReader = reader;
}

// Selections nest: each restores the one before it, so they must end in reverse order on their own
// thread.
CCharacterReaderSelection::CCharacterReaderSelection( CCharacterReader& reader ) :
	previous( std::exchange( selectedReader, &reader ) )
{
}

CCharacterReaderSelection::~CCharacterReaderSelection()
{
	selectedReader = previous;
}
