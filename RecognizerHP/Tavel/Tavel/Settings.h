// The settings that change how pages are recognised. Each is read once, at its first use.
#pragma once
#include <VellObjects/Settings.h>

namespace Settings {

inline constinit const VObj::CCacheSetup<bool> DisableBlockReordering( "TavelHP\\Control", "DisableBlockReordering", false );
inline constinit const VObj::CCacheSetup<bool> ForcePatternsReload( "TavelHP\\Control", "ForcePatternsReload", false );
inline constinit const VObj::CCacheSetup<bool> CorrectSlant( "TavelHP\\Logs\\Options", "CorrectSlant", true );
inline constinit const VObj::CCacheSetup<bool> RecognizeGrayImages( "TavelHP\\RecParams", "RecognizeGrayImages", false );
inline constinit const VObj::CCacheSetup<int> EditorHighlightLevel( "TavelHP\\Highlight", "EditorHighlightLevel", -1 );

} // namespace Settings
