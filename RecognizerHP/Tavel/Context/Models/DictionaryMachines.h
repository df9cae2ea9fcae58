// The words that a text must not have: those of an expression and those of a user dictionary. Either may be missing.
#pragma once
#include <Context/ContextVariant.h>
#include <Context/Models/MorphologyDictionaryDescription.h>

class CContextEngine;

struct CDictionaryMachines {
	VObj::CPtr<IMachine> Machine;
	VObj::CPtr<CMorphologyDictionaryDescription> ProhibitingDictionary;
};

// Of the engine's text language. Of several expressions, and of several dictionaries, the last one counts.
CDictionaryMachines CreateDictionaryMachines( const CContextEngine& );

// Moves the prohibited readings of the list to the end of the other one. A prohibited reading that is still open to
// other spellings stays and becomes ambiguous.
void SpellVariants( const CDictionaryMachines&, CContextVariants& variants, CContextVariants& removed );
bool MachineAcceptsVariant( const CDictionaryMachines&, const CContextVariant& );
