// Signs that may stand side by side although each of them hardly stands beside another one.
#pragma once

bool IsCharacterPair( char16_t first, char16_t second );
