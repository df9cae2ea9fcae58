#include <Core/InitializerList.h>
#include <StructAnalyzer/ImportGenerator.h>

namespace {

void registerClasses()
{
	RegisterSerializableClass( CSerializableClassInfoInstance<CElement> );
	RegisterSerializableClass( CSerializableClassInfoInstance<CImportElementClass> );
}

} // namespace

constinit Corvane::CInitializerListNode ElementClassesStep( "element classes", registerClasses, nullptr );
