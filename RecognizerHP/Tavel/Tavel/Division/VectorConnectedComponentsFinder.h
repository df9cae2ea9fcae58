// Puts the connected chains of a vector image together.
#pragma once
#include <Tavel/Division/VectorImageDivision.h>

// The components are empty at first; each gets the chains in the order in which they are met from its first one.
void FindConnectedComponents( const CVectorImage&, CVectorImageDivision& components );
