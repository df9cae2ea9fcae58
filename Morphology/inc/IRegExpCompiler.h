// Makes a machine that accepts the words which an expression matches. Created by the name "RegExpCompiler".
#pragma once
#include <Morphology/inc/MachineInterface.h>
#include <VellObjects/Strings.h>

class IRegExpCompiler : public virtual VObj::IObject {
public:
	// The first set, when sets are given and the flag is set, holds the characters that the words may consist of.
	virtual VObj::CPtr<IMachine> Compile( const VObj::CUnicodeString& text, const VObj::CUnicodeSet* sets,
		bool useSets ) = 0;
};
