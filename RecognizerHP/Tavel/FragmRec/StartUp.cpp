#include <Core/InitializerList.h>
#include <FragmRec/HandprintReader.h>

static constinit CHandprintReader sessionReader;

// The characters of a line are read as the recognition session asks for it.
constinit Corvane::CInitializerListNode CharacterReaderStep( "character reader",
	[] { CCharacterReader::SetDefault( &sessionReader ); }, [] { CCharacterReader::SetDefault( nullptr ); } );
