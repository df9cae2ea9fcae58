#include <Context/ScriptGroups.h>
#include <Graphemes/CharacterSets.h>
#include <Interfaces/inc/ITextLanguage.h>
#include <Tessel/Languages.h>
#include <map>

using namespace VObj;

static TScriptGroup FindScript( const CUnicodeSet& letters )
{
	const CUnicodeSet* const groups[] =
		{ &LatinLetters, &CyrillicLetters, &GreekLetters, &ArmenianLetters, &HebrewLetters };

	TScriptGroup result = NoScript;
	int bestCount = 0;
	for( int i = 0; i < NoScript; i++ ) {
		CUnicodeSet shared = letters;
		shared.Intersect( *groups[i] );
		if( const int count = shared.Count(); count > bestCount ) {
			bestCount = count;
			result = static_cast<TScriptGroup>( i );
		}
	}
	return result;
}

TScriptGroup GetLanguageObjectScript( const ILanguageDescription& language )
{
	return FindScript( language.GetCharacterSet( ILanguageDescription::Letters ) );
}

static std::map<int, TScriptGroup> InitLanguageScriptCache()
{
	std::map<int, TScriptGroup> scripts;
	for( const int id : Tessel::Languages::GetValidIds() ) {
		scripts[id] = FindScript( Tessel::Languages::GetAlphabet( id ) );
	}
	return scripts;
}

TScriptGroup GetLanguageIdScript( int languageId )
{
	static const std::map<int, TScriptGroup> scripts = InitLanguageScriptCache();
	const auto place = scripts.find( languageId );
	return place == scripts.end() ? NoScript : place->second;
}
