/*
 * Ties the module to the platform library. LoadModule registers two callbacks; the first puts the
 * start-up steps into their lists and runs those of the module, the second undoes these. Steps for
 * sessions and checkmarks are only registered here and run later, when their lists are
 * initialized.
 */
#include <Core/InitializerList.h>
#include <Core/ModuleInstance.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <VellObjects/HostMistake.h>
#include <VellObjects/Module.h>
#include <iterator>

using namespace VObj;

// The list of steps is included twice: here it declares the nodes, further down it pairs each node
// with its list.
#define MODULE_STEP( name ) extern Corvane::CInitializerListNode name;
#define SESSION_STEP( name ) MODULE_STEP( name )
#define CHECKMARK_STEP( name ) MODULE_STEP( name )
#include <Tavel/Session/StartUpSteps.inc>
#undef MODULE_STEP
#undef SESSION_STEP
#undef CHECKMARK_STEP

namespace {

struct CStep {
	Corvane::CInitializerList& list;
	Corvane::CInitializerListNode& node;
};

#define MODULE_STEP( name ) { Corvane::ModuleInitializers, name },
#define SESSION_STEP( name ) { Corvane::SessionInitializers, name },
#define CHECKMARK_STEP( name ) { Corvane::CheckmarkInitializers, name },
constexpr std::initializer_list<CStep> steps = {
#include <Tavel/Session/StartUpSteps.inc>
};

void ModuleInitCallback()
{
	// The last one to be registered runs first. They stay registered when the module is unloaded.
	for( auto step = std::rbegin( steps ); step != std::rend( steps ); ++step ) {
		// After an unload and a new load the nodes are still in their lists and must not be
		// entered again.
		if( !step->node.IsRegistered() ) {
			step->list.Register( step->node );
		}
	}
	Corvane::ModuleInitializers.DoInitialization();
}

void ModuleTermCallback()
{
	Corvane::ModuleInitializers.DoDeinitialization();
}

// Runs one of the entry points: the host is told by the answer only.
bool Run( void ( *operation )() )
{
	// No CException may leave through the C entry points, so it ends here as a warning and false.
	try {
		Translate( operation );
		return true;
	} catch( CException* e ) {
		const CCaughtException caught( e );
		e->Warning();
		return false;
	}
}

} // namespace

extern "C" bool LoadModule()
{
	return Run( [] {
		// Checked before registering, so that a library of another version never gets the
		// callbacks.
		if( GetVellObjectsVersion() != VellObjectsVersion ) {
			ThrowHostMistake( u"The module was built for another version of libVellPlatform.so" );
		}
		RegisterModule( Corvane::GetModuleInstance(), ModuleInitCallback, ModuleTermCallback );
	} );
}

extern "C" void UnloadModule()
{
	Run( [] { UnregisterModule( Corvane::GetModuleInstance() ); } );
}
