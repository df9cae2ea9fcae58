/*
 * Defines two start-up steps, each a pair of an action and its undo. One creates and destroys the
 * patterns manager, the other enters four classes in the object factory under the names by which a
 * host creates them, and removes them in reverse order.
 */
#include <Core/InitializerList.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <Tavel/Session/AutoCheckmarksImpl.h>
#include <Tavel/Session/CheckmarkRecognizerSession.h>
#include <Tavel/Session/RecognizerInfoImpl.h>
#include <Tavel/Session/RecognizerSession.h>
#include <VellObjects/Factory.h>

static constinit std::unique_ptr<CRecognizerPatternsManager> patternsManager;

// With constinit the node is initialized at compile time, so it doesn't depend on the order in
// which other files' globals are constructed.
constinit Corvane::CInitializerListNode PatternsManagerStep( "patterns manager",
	[] { patternsManager = std::make_unique<CRecognizerPatternsManager>(); },
	[] { patternsManager = nullptr; } );

constinit Corvane::CInitializerListNode HostClassesStep( "objects for the host",
	[] {
		VObj::RegisterClass<CHPRecognizerSessionHolder>( u"HandprintedRecognizerSession" );
		VObj::RegisterClass<CRecognizerInfoImpl>( u"HandprintedRecognizerInfo" );
		VObj::RegisterClass<CCheckmarkRecognizerSession>( u"CheckmarkRecognizerSession" );
		VObj::RegisterClass<CAutoCheckmarkSerializableDataImpl>( u"AutoCheckmarkProperties" );
	},
	[] {
		VObj::UnregisterCreateObjectFunction( u"AutoCheckmarkProperties" );
		VObj::UnregisterCreateObjectFunction( u"CheckmarkRecognizerSession" );
		VObj::UnregisterCreateObjectFunction( u"HandprintedRecognizerInfo" );
		VObj::UnregisterCreateObjectFunction( u"HandprintedRecognizerSession" );
	} );
