#include <Context/Models/Candidates.h>

using namespace VObj;

bool RemoveCandidatesInSet( CContextVariant& variant, int position, const CUnicodeSet& set )
{
	char16_t* const candidates = variant.Positions[position].Candidates;
	char16_t* end = candidates;
	for( const char16_t* next = candidates; *next != 0; next++ ) {
		if( !set.Has( *next ) ) {
			*end++ = *next;
		}
	}
	*end = 0;
	return end != candidates;
}

void NarrowCandidates( CContextVariant& variant, int from, int to, const CUnicodeSet& set )
{
	for( int i = from; i < to; i++ ) {
		Verify( variant.KeepCandidatesInSet( i, set ) );
	}
}
