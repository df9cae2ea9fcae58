#include <Core/InitializerList.h>
#include <Graphemes/CharacterSets.h>
#include <Graphemes/GridString.h>
#include <Graphemes/LetterAccentTable.h>
#include <Graphemes/SubstitutionTable.h>
#include <Graphemes/TranslationTable.h>

// Builds the tables that live as long as the process, so that a fault in one is found when the module is loaded.
static void BuildTables()
{
	BuildCharacterSets();
	GetPunctuationString();
	GetRecognizerSubstitutions();
	GetAccentBaseSubstitutions();
	GetSubstitutionGroups();
	GetLetterAccentTable();
	GetTranslationTable( 0 );
}

constinit Corvane::CInitializerListNode GraphemeTablesStep( "grapheme tables", BuildTables, nullptr );
