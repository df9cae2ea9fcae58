// What the thread reads with. The session selects an engine and its options before it reads a text; whoever needs them
// asks here.
#pragma once

class CContextEngine;

class CRecognitionContext {
public:
	// Selected until it is destroyed; then the one before counts again.
	CRecognitionContext( CContextEngine& engine, bool keepsAlternatives ) :
		Engine( engine ), KeepsAlternatives( keepsAlternatives ), previous( current ) { current = this; }
	~CRecognitionContext() { current = previous; }
	CRecognitionContext( const CRecognitionContext& ) = delete;
	CRecognitionContext& operator=( const CRecognitionContext& ) = delete;

	// An internal error when nothing is selected.
	static const CRecognitionContext& Current();

	CContextEngine& Engine;
	const bool KeepsAlternatives;		// the host wants to see the second-best readings, too

private:
	const CRecognitionContext* const previous;
	static thread_local const CRecognitionContext* current;
};
