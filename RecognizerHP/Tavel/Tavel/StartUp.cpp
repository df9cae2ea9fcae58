/*
 * Enters the checkmark session and the checkmark properties in the object factory as one start-up
 * step, whose undo action removes the two names in reverse order.
 */
#include <Core/InitializerList.h>
#include <Tavel/AutoCheckmarksImpl.h>
#include <Tavel/CheckmarkRecognizerSession.h>
#include <VellObjects/Factory.h>

constinit Corvane::CInitializerListNode HostClassesStep( "objects for the host",
	[] {
		VObj::RegisterClass<CCheckmarkRecognizerSession>( u"CheckmarkRecognizerSession" );
		VObj::RegisterClass<CAutoCheckmarkSerializableDataImpl>( u"AutoCheckmarkProperties" );
	},
	[] {
		VObj::UnregisterCreateObjectFunction( u"AutoCheckmarkProperties" );
		VObj::UnregisterCreateObjectFunction( u"CheckmarkRecognizerSession" );
	} );
