// Finds where on the skeleton the search for a stroke can begin, so that the stroke lies as a constraint asks.
#pragma once
#include <Calligraph/LocalizationConstraint.h>
#include <Calligraph/LocalizerParams.h>

// Appends the start localizations of a completed constraint, in the order of the chains.
void Localize( const CVectorImage&, const CLocalizationConstraint&, CLocalizations& );

// Orders constraints; 0 when both have the same start localizations, but for the fitting parameters.
int CompareLocalizationKeys( const CLocalizationConstraint&, const CLocalizationConstraint& );

// No neighbour of the chain's point lies farther in the direction. At a chain end some other chain, if there is any,
// must leave the other way as well.
bool IsDirectionExtremum( const CChain&, int position, TDirection );

struct CWalkStart {
	const CChain* Chain;
	int Segment;
	bool IsBackward;
};
using CWalkStarts = VObj::CFastArray<CWalkStart, 5>;

// How a stroke that runs in the direction may pass a vertex: over every linked chain but the one that turns most away.
CWalkStarts WaysThroughVertex( const CVectorVertex&, TDirection );
