/*
 * Keeps the selected reader in a static pointer that new text recognisers look up when they are
 * created. Each selection stores the reader and makers before it and puts them back, so nested
 * selections must end in reverse order.
 */
#include <FragmRec/HandprintReader.h>
#include <FragmRec/MainTextRecognizer.h>
#include <Support/CharacterReaders.h>
#include <utility>

CCharacterReader* CCharacterReaderSelection::current = nullptr;

CCharacterReader& CCharacterReaderSelection::Current()
{
	static constinit CHandprintReader trained;
	return current != nullptr ? *current : trained;
}

CCharacterReaderSelection::CCharacterReaderSelection( CCharacterReader& reader ) :
	previous( std::exchange( current, &reader ) ), previousMakers( TextMakers )
{
	TextMakers.CreateRecognizer = []( ResultTextContext& text, CRecognizerTipsGenerator& tips ) {
		return std::unique_ptr<IMainTextRecognizer>( std::make_unique<CMainTextRecognizer>( Current(), text, tips ) );
	};
}

CCharacterReaderSelection::~CCharacterReaderSelection()
{
	TextMakers = previousMakers;
	current = previous;
}
