// Internal errors that the program goes on after fail a test, unless it expects them.
#pragma once
#include <VellObjects/Errors.h>

// How many the operation reports.
template<class TOperation>
int CountReportedErrors( TOperation&& operation )
{
	static int count;
	struct CListener {
		const VObj::TInternalErrorListener Previous = VObj::SetInternalErrorListener( []( const char*, int ) { count++; } );
		~CListener() { VObj::SetInternalErrorListener( Previous ); }
	} listener;
	count = 0;
	operation();
	return count;
}
