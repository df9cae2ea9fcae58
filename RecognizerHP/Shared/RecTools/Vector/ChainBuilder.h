// Makes the graph of a skeleton: follows the strokes of a thinned image from row to row as chains, and puts a vertex where
// chains end.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <Vector/VectorImage.h>

// The vector image is empty and being built.
void BuildVectorChains( const CRLEImage& thinned, CVectorImage& );
