// The compiler of regular expressions of the small host.
#pragma once

namespace RegExp {

// Enters "RegExpCompiler" into the object factory.
void RegisterRegExpCompiler();
void UnregisterRegExpCompiler();

} // namespace RegExp
