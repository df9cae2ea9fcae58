/*
 * Registers the calligraph element classes and the relations calculator by means of an initializer
 * node, so that they can be created by the object factory and serialization.
 */
#include <Calligraph/CalligraphElement.h>
#include <Calligraph/CalligraphRelationsCalculator.h>
#include <Core/InitializerList.h>
#include <VellObjects/Factory.h>

namespace {

void RegisterClasses()
{
	RegisterSerializableClass( CSerializableClassInfoInstance<CCalligraphElement> );
	RegisterSerializableClass( CSerializableClassInfoInstance<CCalligraphCompoundElementClass> );
	RegisterSerializableClass( CSerializableClassInfoInstance<CCalligraphOrElementClass> );
	RegisterSerializableClass( CSegmentElementClass::Instance()->GetClassInfo() );
	RegisterSerializableClass( CArcElementClass::Instance()->GetClassInfo() );
	RegisterSerializableClass( CPointElementClass::Instance()->GetClassInfo() );
	VObj::RegisterClass<CCalligraphRelationsCalculator>( CCalligraphRelationsCalculator::ClassName );
}

void UnregisterClasses()
{
	VObj::UnregisterCreateObjectFunction( CCalligraphRelationsCalculator::ClassName );
}

} // namespace

// Being constinit, the node is ready before any dynamic initializer runs, whatever the order of
// the source files.
constinit Corvane::CInitializerListNode CalligraphClassesStep( "calligraph classes", RegisterClasses,
	UnregisterClasses );
