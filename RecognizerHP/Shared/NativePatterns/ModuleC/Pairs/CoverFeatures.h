// Comparisons of how much of the image the hypotheses in slots 3 and 4 explain.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// The covered share of the first by that of the second; undefined unless both are present.
inline CFeature CoveredSharesQuotient( const CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	return h1.IsPresent() && h2.IsPresent() ? fixedNumberDiv( d.CoveredOr0( h1 ), d.CoveredOr0( h2 ) ) : Undefined;
}

// 2: as AddBlackOrOwnRest, but by the character's width.
inline void AddBlackOrOwnRestAcross( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.Add( { d.BlackOrRest( h1, h2, h1, d.Width() ), d.BlackOrRest( h2, h1, h2, d.Width() ) } );
}

// 2: the covered share of the hypothesis in slot 3, and that of slot 4, for which slot 5 stands in when it is absent.
inline void AddCoveredWithStandIn( CDiffFrame& d )
{
	const auto h2 = d.Hypothesis( 4 );
	d.Add( { d.CoveredOr0( d.Hypothesis( 3 ) ), d.CoveredOr0( h2.IsPresent() ? h2 : d.Hypothesis( 5 ) ) } );
}

} // namespace Native
