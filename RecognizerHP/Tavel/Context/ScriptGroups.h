// Which alphabet a language is written in.
#pragma once

class ILanguageDescription;

// The order in which they are tried: of equally good ones the first wins.
enum TScriptGroup { LatinScript, CyrillicScript, GreekScript, ArmenianScript, HebrewScript, NoScript };

// By the letters that the text language gives it.
TScriptGroup GetLanguageObjectScript( const ILanguageDescription& );
// By its alphabet. A language that isn't known has none.
TScriptGroup GetLanguageIdScript( int languageId );
