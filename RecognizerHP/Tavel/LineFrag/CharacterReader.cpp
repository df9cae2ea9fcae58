#include <FragmRec/HandprintReader.h>
#include <LineFrag/CharacterReader.h>
#include <utility>

static thread_local CCharacterReader* selectedReader = nullptr;

CCharacterReader& CCharacterReader::Current()
{
	static CHandprintReader sessionReader;
	return selectedReader != nullptr ? *selectedReader : sessionReader;
}

CCharacterReaderSelection::CCharacterReaderSelection( CCharacterReader& reader ) :
	previous( std::exchange( selectedReader, &reader ) )
{
}

CCharacterReaderSelection::~CCharacterReaderSelection()
{
	selectedReader = previous;
}
