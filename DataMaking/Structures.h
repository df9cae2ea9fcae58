// Descriptions of characters in the structure language: trees of elements with their programs.
#pragma once
#include <Calligraph/CalligraphElement.h>
#include <DataMaking/Programs.h>
#include <StructCode/StructCode.h>
#include <memory>

using CStructureElement = VObj::CPtr<CCalligraphElement>;

// What the programs of elements and of whole patterns find in their first variables.
namespace Structure {

inline constexpr int Tools = 0;
inline constexpr int Style = 1;
inline constexpr int Self = 2;			// the generator that is set up, or the hypothesis that is judged
inline constexpr int Whole = 4;			// for a generator: the group that is being found

// An element with statements that set its generator up, and a quality; either may be empty.
CStructureElement MakeElement( VObj::CPtr<CElementClass>, std::initializer_list<CCode> setUp,
	const CCode& quality = {} );
// Elements that follow each other, each of which sees the ones before it; and alternatives.
CStructureElement MakeGroup( std::initializer_list<CStructureElement> parts );
CStructureElement MakeChoice( std::initializer_list<CStructureElement> alternatives );

// A part of the group in a variable.
CCode Part( TTypeId type, int variable, int number );
// Of a whole character. What it leaves of the skeleton speaks against it, and so does a quality below 1.
std::unique_ptr<CStructPattern> MakePattern( CPatternId, const CStructureElement&, const CCode& quality = {} );

} // namespace Structure
