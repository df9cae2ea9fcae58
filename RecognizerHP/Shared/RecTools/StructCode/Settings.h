// The settings of the structural recogniser. Each is read once, at its first use.
#pragma once
#include <VellObjects/Settings.h>

namespace Settings {

// For whoever writes patterns: an error in a program ends the recognition instead of being passed over.
inline constinit const VObj::CCacheSetup<bool> TerminateOnInterpretatorCheck(
	"Debug", "TerminateOnInterpretatorCheck", false );

} // namespace Settings
