// The settings that change how lines are cut into characters and how these are read. Each is read once, at its first
// use.
#pragma once
#include <VellObjects/Settings.h>

namespace Settings {

inline constinit const VObj::CCacheSetup<bool> ProhibitRecognizeByCuts(
	"TavelHP\\Control", "ProhibitRecognizeByCuts", false );
inline constinit const VObj::CCacheSetup<bool> OneLineMeansOneSymbol(
	"TavelHP\\Control", "OneLineMeansOneSymbol", false );

} // namespace Settings
