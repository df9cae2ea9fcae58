// What a line is compared with.
#pragma once
#include <Support/DigitSession.h>

// By the network, all patterns and the structures. No call of the module does that: in a line the patterns are asked
// only where the network has no answer.
void ReadWithEverything( const CDigitSession&, const CCharacterRequest& );
