// The settings that change how words are read. Each is read once, at its first use.
#pragma once
#include <VellObjects/Settings.h>

namespace Settings {

// Graphemes that read the same as a better one aren't tried.
inline constinit const VObj::CCacheSetup<bool> UseTwinsInGenerator2( "TavelHP\\Context", "UseTwinsInGenerator2", true );
// Dictionaries lead the way through the character graph.
inline constinit const VObj::CCacheSetup<bool> UseMachinesInGenerator(
	"TavelHP\\Context", "UseMachinesInGenerator", true );
// In a language of dictionary words only, the dictionary may guess what wasn't read.
inline constinit const VObj::CCacheSetup<bool> EnableContextSuggest( "TavelHP\\Context", "EnableContextSuggest", true );
// Behind punctuation only the width of the gap tells whether there is a space.
inline constinit const VObj::CCacheSetup<bool> AddSpacesAfterPunctuators(
	"TavelHP\\Context", "AddSpacesAfterPunctuators", false );

} // namespace Settings
