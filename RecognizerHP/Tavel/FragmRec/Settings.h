// The settings that change how lines are read. Each is read once, at its first use.
#pragma once
#include <VellObjects/Settings.h>

namespace Settings {

inline constinit const VObj::CCacheSetup<bool> UseDashHypothesis( "TavelHP\\RecParams", "UseDashHypothesis", false );
inline constinit const VObj::CCacheSetup<bool> UseSpellerCache( "TavelHP\\Control", "UseSpellerCache", true );
inline constinit const VObj::CCacheSetup<bool> HighlightOnlySpaces(
	"TavelHP\\Highlight", "HighlightOnlySpaces", false );
inline constinit const VObj::CCacheSetup<bool> UseMLClassifier( "TavelHP\\Highlight", "UseMLClassifier", true );

} // namespace Settings
