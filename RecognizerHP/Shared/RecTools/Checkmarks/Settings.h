// The settings of the recognition of checkmarks. Each is read once, at its first use.
#pragma once
#include <VellObjects/Settings.h>
#include <algorithm>

namespace Settings {

// A field with a greater share of black than that, in percent, is marked without a closer look.
inline constinit const VObj::CCacheSetup<double> DefaultSurelyFilledThreshold(
	"CheckmarkParams", "DefaultSurelyFilledThreshold", 90.0 );

inline constinit const VObj::CCacheSetup<int> DefaultBlackThreshold( "CheckmarkParams", "DefaultBlackThreshold", 2 );
inline constinit const VObj::CCacheSetup<int> DefaultSuspiciousDistance(
	"CheckmarkParams", "DefaultSuspiciousDistance", 1 );
inline constinit const VObj::CCacheSetup<int> MatchOverBoundShift( "CheckmarkParams", "MatchOverBoundShift", 7 );
inline constinit const VObj::CCacheSetup<int> PatternExpandWidth( "CheckmarkParams", "PatternExpandWidth", 4 );

// What a template is made with, in percent; how far beyond the field it is tried; by how many pixels its strokes grow. Values
// without sense are taken for the nearest ones with sense.
inline int GetBlackThreshold() { return std::clamp( DefaultBlackThreshold.Get(), 0, 100 ); }
inline int GetSuspiciousDistance() { return std::clamp( DefaultSuspiciousDistance.Get(), 0, 100 ); }
inline int GetMatchOverBoundShift() { return std::clamp( MatchOverBoundShift.Get(), 0, 200 ); }
inline int GetPatternExpandWidth() { return std::max( PatternExpandWidth.Get(), 0 ); }

} // namespace Settings
