/*
 * Offers the compiler of regular expressions through the object factory; each call of Compile
 * builds a new CRegExpMachine.
 */
#include <Morphology/inc/IRegExpCompiler.h>
#include <RegExp/RegExpCompiler.h>
#include <RegExp/RegExpMachine.h>
#include <VellObjects/Factory.h>

using namespace VObj;

namespace RegExp {

namespace {

constexpr char16_t className[] = u"RegExpCompiler";

class CRegExpCompiler : public IRegExpCompiler {
public:
	CPtr<IMachine> Compile( const CUnicodeString& text, const CUnicodeSet* sets, bool useSets ) override
	{
		// Only the first of the sets limits the words. Without useSets the pointer isn't read and
		// may be null.
		Verify( sets != nullptr || !useSets );
		return MakeObject<CRegExpMachine>( text, useSets ? &sets[0] : nullptr );
	}
};

} // namespace

void RegisterRegExpCompiler()
{
	RegisterClass<CRegExpCompiler>( className );
}

void UnregisterRegExpCompiler()
{
	UnregisterCreateObjectFunction( className );
}

} // namespace RegExp
