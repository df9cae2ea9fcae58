// A bowl that its pattern finds as two overlapping arcs.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// The line of two arcs (1, 2), either of which may be missing: the second up to where they meet, then the first.
inline CCalligraphLinearObject* JoinedArcs( const CCompoundRef& h )
{
	const auto first = h.Arc( 1 ), second = h.Arc( 2 );
	if( !first.IsPresent() ) {
		return second;
	}
	if( !second.IsPresent() ) {
		return first;
	}
	const auto common = commonPart( second, first );
	if( !common->IsDefined() ) {
		return first;
	}
	return second->GetStartPart( common->First() )->UniteWith( first->GetEndPart( common->First() ) );
}

} // namespace Native
