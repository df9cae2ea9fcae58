// Reads a word once more in the context of its line: in every case that its letters may have, with one character for each
// position.
#pragma once
#include <Context/ContextTag.h>
#include <Context/ContextVariant.h>

class CContextFragment;

void SecondComparisonPass( const CContextFragment&, const CContextTag&, CContextVariants& result );
