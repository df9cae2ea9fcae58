// Vector images from text: polylines by their points, as in "0,0 10,0 10,10 / 5,5 5,8".
#pragma once
#include <ImageStructs/RLEImage.h>
#include <Vector/VectorImage.h>
#include <string>

// As it is traced: still being built, each polyline a chain with vertices of its own.
VObj::CPtr<CVectorImage> TraceVectorImage( const std::string& polylines );
// As the vectoriser delivers it: normalised, sorted and finished.
VObj::CPtr<CVectorImage> MakeVectorImage( const std::string& polylines );
// Brings a traced image to that state.
void FinishVectorImage( CVectorImage& );

// The chains in their order.
std::string Describe( const CVectorImage& );
// What contradicts the rules of a vector image in this one; empty if it is sound. A finished image must also be
// normalised and sorted.
std::string FindFault( const CVectorImage& );

// What a square pen draws along the chains; their points are where its left top corner goes.
CRLEImage DrawChains( const CVectorImage&, int thickness );
