// A host that fails. Whatever the system calls of it is a moment at which it may throw or ask for a stop.
#pragma once
#include <cstdint>

namespace FaultyHost {

// Every host object begins its work with this.
void Called();
// The same for the progress callback; false is its wish to stop.
bool GoesOn();
// Of all calls since the process began.
int64_t CallCount();

enum class TFault { Stop, FrameworkException, StandardException, ForeignException };
struct CForeignException {};

// While it lives, so many calls succeed, and the next one fails. A stop waits for the progress callback.
class CFault {
public:
	CFault( TFault, int64_t successCount );
	~CFault();
	CFault( const CFault& ) = delete;
	CFault& operator=( const CFault& ) = delete;

	bool HasHappened() const;
};

// While it lives, the result objects and the dictionaries that the factory makes are this host's. No session may be
// older.
class CClasses {
public:
	CClasses();
	~CClasses();
	CClasses( const CClasses& ) = delete;
	CClasses& operator=( const CClasses& ) = delete;
};

} // namespace FaultyHost
