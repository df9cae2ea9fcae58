// Work on the candidates of a reading's positions that several models share.
#pragma once
#include <Context/ContextVariant.h>

inline bool HasSeveralCandidates( const ContextPosition& position )
{
	return position.Candidates[0] != 0 && position.Candidates[1] != 0;
}

// All candidates are in the set.
inline bool HasOnlyCandidatesIn( const CContextVariant& variant, int position, const VObj::CUnicodeSet& set )
{
	return !variant.HasCandidateOutsideSet( position, set );
}

// Whether the position still has a candidate.
bool RemoveCandidatesInSet( CContextVariant&, int position, const VObj::CUnicodeSet& );

// Positions from..to - 1 keep the characters of the set. Each must have one.
void NarrowCandidates( CContextVariant&, int from, int to, const VObj::CUnicodeSet& );

// The character is dropped from a position that must have another one.
inline void DropCandidate( CContextVariant& variant, int position, char16_t character )
{
	VObj::Verify( variant.RemoveCandidate( position, character ) );
}

template<class TTest>
void DeleteVariants( CContextVariants& variants, TTest&& isBad )
{
	for( CContextVariant& variant : variants ) {
		if( isBad( variant ) ) {
			delete &variant;
		}
	}
}

// A copy with a place in the list before the original.
inline CContextVariant& InsertCopy( CContextVariants& variants, CContextVariant& original )
{
	auto* const copy = new CContextVariant( original );
	variants.InsertBefore( copy, &original );
	return *copy;
}
