// A session that reads digits with the sample data.
#pragma once
#include <Samples/ReadForm/Requests.h>
#include <VellObjects/Factory.h>

struct CDigitSession {
	const VObj::CPtr<IRecognizerSession> Session =
		VObj::CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	const int ParamsId = Session->RegisterParams( MakeCharacterParams( "0123456789" ).Ptr() );
};
