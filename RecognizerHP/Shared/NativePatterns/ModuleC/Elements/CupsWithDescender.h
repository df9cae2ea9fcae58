// What the patterns of cups with a descender share.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

// The largest of its height, its width and the length of its tangent.
inline TDistance SizeOfArc( CCalligraphArc* arc )
{
	return max( { arc->Height(), arc->Width(), preciseDistance( arc->Tangent() ) } );
}
