// Start-up steps and the lists that run them.
//
// A list runs the steps that are registered with it in the order of their priorities, lowest first, and undoes them in the
// reverse order; then it can run again. It is either at rest or running: steps are registered at rest only. Nothing here
// takes a lock: the lists are used while the module is loaded and unloaded, and while a session is made and ended.
//
// How a room adds a step: it defines the step in its StartUp.cpp,
//	constinit Corvane::CInitializerListNode GraphemeTablesStep( "grapheme tables", BuildTables, DropTables );
// and names it with one line in Tavel/Session/StartUpSteps.inc, after the steps that it needs.
#pragma once
#include <cstdint>

namespace Corvane {

class CInitializerList;

class CInitializerListNode {
public:
	using TFunction = void ( * )();

	// Either function may be null. The term function runs only when the init function has run to its end.
	constexpr CInitializerListNode( const char* name, TFunction init, TFunction term ) noexcept :
		name( name ), init( init ), term( term ) {}
	// With a priority of its own instead of an automatic one.
	constexpr CInitializerListNode( const char* name, int priority, TFunction init, TFunction term ) noexcept :
		name( name ), init( init ), term( term ), hasFixedPriority( true ), priority( priority ) {}
	~CInitializerListNode();		// leaves its list
	CInitializerListNode( const CInitializerListNode& ) = delete;
	CInitializerListNode& operator=( const CInitializerListNode& ) = delete;

	const char* Name() const noexcept { return name; }
	bool IsRegistered() const noexcept { return owner != nullptr; }

private:
	friend class CInitializerList;
	const char* const name;
	const TFunction init;
	const TFunction term;
	const bool hasFixedPriority = false;
	int priority = 0;
	CInitializerList* owner = nullptr;
	CInitializerListNode* next = nullptr;
};

class CInitializerList {
public:
	constexpr CInitializerList() noexcept = default;
	CInitializerList( const CInitializerList& ) = delete;
	CInitializerList& operator=( const CInitializerList& ) = delete;

	// Of two nodes with automatic priorities the one that was registered later runs earlier. Two nodes of the same priority,
	// a node that is in a list, and a list that has run are internal errors.
	void Register( CInitializerListNode& );
	void Unregister( CInitializerListNode& );

	// Runs all steps. When one fails, those that have run are undone and its exception is passed on.
	void DoInitialization();
	// Undoes all steps that have run. When one fails, the others are undone all the same and its exception is passed on.
	void DoDeinitialization();

private:
	CInitializerListNode* pending = nullptr;	// not initialised yet, in the order of their priorities
	CInitializerListNode* done = nullptr;		// initialised, the last one first

	friend class CInitializerListNode;
	bool Remove( CInitializerListNode& ) noexcept;
};

// Run when the module is loaded, when a recognition session is made, and when a checkmark session is made.
extern CInitializerList ModuleInitializers;
extern CInitializerList SessionInitializers;
extern CInitializerList CheckmarkInitializers;

} // namespace Corvane
