/*
 * Registers the element classes for polymorphic serialization, as a named step of an initializer
 * list that itself needs no dynamic initialization.
 */
#include <Core/InitializerList.h>
#include <StructAnalyzer/ImportGenerator.h>

namespace {

void RegisterClasses()
{
	RegisterSerializableClass( CSerializableClassInfoInstance<CElement> );
	RegisterSerializableClass( CSerializableClassInfoInstance<CImportElementClass> );
}

} // namespace

constinit Corvane::CInitializerListNode ElementClassesStep( "element classes", RegisterClasses, nullptr );
