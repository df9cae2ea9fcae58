// Which alphabet a language is written in.
#pragma once

class ILanguageDescription;

// The order in which they are tried: of equally good ones the first wins.
enum TScriptGroup { LatinScript, CyrillicScript, GreekScript, ArmenianScript, HebrewScript, NoScript };

// By the letters that the text language gives it.
int GetLanguageObjectScript( const ILanguageDescription& );
// By its alphabet. A language that isn't known has none.
int GetLanguageIdScript( int languageId );
