// Reads a word once more in its line: in every case that its letters may have, with one character for each position.
#pragma once
#include <Context/ContextVariant.h>

class CContextFragment;

void SecondComparisonPass( const CContextFragment&, CContextVariants& result );
