// Steps a finite-state machine over a word.
#pragma once
#include <Morphology/inc/MachineInterface.h>
#include <string>
#include <vector>

// Whether the machine accepts the word. Each position is a text of alternatives.
bool Accepts( const IMachine&, const std::vector<std::u16string>& positions,
	const VObj::CPtr<IMachineState>& next = nullptr );
// One character in each position.
std::vector<std::u16string> Positions( std::u16string_view word );
