// A fuzz target: a place where bytes from outside enter the system. Whatever the bytes are, the system uses them or
// refuses them with an error that names what is wrong. All else is a finding: a processor exception, a broken
// invariant, an exception of a foreign kind, memory out of all proportion, a leak.
#pragma once
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

class CFuzzTarget {
public:
	virtual ~CFuzzTarget() = default;

	// Sound inputs, from which all others are bred.
	virtual std::vector<std::string> Seeds() = 0;
	// The entry point. False when the system has refused the bytes.
	virtual bool Run( std::string_view bytes ) = 0;
};

// Some targets hold the session of the process: only one may live at a time.
struct CFuzzTargetKind {
	const char* Name;
	std::unique_ptr<CFuzzTarget> ( *Create )();
	int TestInputCount;			// as many as it takes in a few tenths of a second
};

template<class T, auto... arguments>
std::unique_ptr<CFuzzTarget> CreateTarget() { return std::make_unique<T>( arguments... ); }

std::vector<CFuzzTargetKind> FileTargets();
std::vector<CFuzzTargetKind> PatternTargets();
std::vector<CFuzzTargetKind> HostTargets();
std::vector<CFuzzTargetKind> SettingsTargets();
std::vector<CFuzzTargetKind> AllFuzzTargets();

// What an operation may fail with. Each includes the ones before it.
enum class TMayFail {
	Never,
	ByName,				// with a message for the user
	Internally			// as it does for a host that breaks the rules, and for a program without sense
};

// For targets: false when the operation has failed as it may. Any other failure ends the input as a finding.
bool Attempt( TMayFail, const std::function<void()>& operation );
// For targets: what must hold of an answer.
void Expect( bool condition, const char* what );

struct CFuzzOutcome {
	bool IsAccepted = false;
	std::string Finding;		// the same text for the same fault; empty when there is none
};

CFuzzOutcome TryInput( CFuzzTarget&, std::string_view bytes );

// A whole file; one of the project, and one of its folder "share".
std::string ReadBytes( const std::string& path );
std::string ReadProjectFile( const std::string& name );
std::string ReadSharedFile( const std::string& name );
