// The objects of a request, as the host gives them.
#pragma once
#include <VellObjects/HostMistake.h>

using VObj::Required;

// The size of a collection that may be missing.
template<class T>
int CountOf( const T* collection ) { return collection == nullptr ? 0 : collection->Count(); }

class IRecognizerRequestItem;

// The item of the request that was looked at last. When the request fails, the trace names it.
inline constinit const IRecognizerRequestItem* LastItem = nullptr;

inline IRecognizerRequestItem& LookAt( IRecognizerRequestItem* item, const char* unit = __builtin_FILE(),
	int line = __builtin_LINE() )
{
	LastItem = item;
	return Required( item, unit, line );
}
