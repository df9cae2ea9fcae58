// The memory managers of the recognition: what the session and one request take is counted apart. Whoever ends
// one of these has its leaks traced with DumpLeaks.
#pragma once
#include <VellObjects/Memory.h>

VObj::CHeapManager& SessionHeap();
VObj::CHeapManager& RequestHeap();
