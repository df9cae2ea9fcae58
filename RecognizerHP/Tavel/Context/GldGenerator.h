// Draws paths through a word's character graph, best first.
#pragma once
#include <Context/ContextVariant.h>
#include <Graphemes/GraphemeSet.h>
#include <span>

class CContextFragment;
class CNondeterministicMachineState;
struct TwinGraphemesTable;

class CGldGenerator {
public:
	// The graph is built of the graphemes before, in and after the core. A graph filter prunes it by the machine.
	CGldGenerator( const CContextFragment&, std::span<const GraphemeSet, 3>, const LanguageGridMap&,
		const TwinGraphemesTable*, const CNondeterministicMachineState* initialState, bool isGraphFilter );
	~CGldGenerator();

	// Begins anew, with all paths or with those that the machine accepts.
	void Reset( bool usesMachine );
	bool IsExhausted() const noexcept;
	// Null when the path that was tried leads nowhere; the next one may. The steps are the generator's.
	const CGldStep* NextPath( int& length );
};
