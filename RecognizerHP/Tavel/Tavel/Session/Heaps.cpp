/*
 * Both heaps are made at first use and last until the program ends.
 */
#include <Tavel/Session/Heaps.h>

using VObj::CHeapManager;

CHeapManager& SessionHeap()
{
	static CHeapManager heap( "SessionHeap" );
	return heap;
}

CHeapManager& RequestHeap()
{
	static CHeapManager heap( "RequestHeap" );
	return heap;
}
