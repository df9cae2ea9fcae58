// The settings of the recognition of checkmarks. Each is read once, at its first use.
#pragma once
#include <VellObjects/Settings.h>

namespace Settings {

// A field with a greater share of black than that, in percent, is marked without a closer look.
inline constinit const VObj::CCacheSetup<double> DefaultSurelyFilledThreshold(
	"CheckmarkParams", "DefaultSurelyFilledThreshold", 90.0 );

} // namespace Settings
