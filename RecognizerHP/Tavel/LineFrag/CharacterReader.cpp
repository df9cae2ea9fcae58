#include <LineFrag/CharacterReader.h>

thread_local CCharacterReader* CCharacterReader::current = nullptr;

CCharacterReader::CCharacterReader() :
	previous( current )
{
	current = this;
}

CCharacterReader::~CCharacterReader()
{
	current = previous;
}

CCharacterReader& CCharacterReader::Current()
{
	VObj::Verify( current != nullptr );
	return *current;
}
