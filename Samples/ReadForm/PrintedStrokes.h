// The strokes of a form: those of its fields, and underlines, frames and lines of dots or dashes, which are known by being long.
#pragma once
#include "BoxedFields.h"

// Writing that touches or crosses them remains.
void EraseStrokes( CInkImage&, const std::vector<CBoxedField>& );
