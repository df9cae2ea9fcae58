// What the thread reads with. Whoever reads lines, characters or words asks here, and needs to know nothing of the session
// that selects it.
//
// Each item of a request has its own. Text of the item before may wait for the end of its block, and is then read with what
// is selected for the next item.
#pragma once
#include <VellObjects/Rational.h>

class CContextEngine;
class CRecognizerPatternsManager;
class IRecognizerParams;

class CRecognitionContext {
public:
	// Selected until it is destroyed; then the one before counts again. The arguments outlive it.
	CRecognitionContext( CContextEngine&, const IRecognizerParams&, CRecognizerPatternsManager&,
		VObj::rational& requestCombPitch );
	~CRecognitionContext() { current = previous; }
	CRecognitionContext( const CRecognitionContext& ) = delete;
	CRecognitionContext& operator=( const CRecognitionContext& ) = delete;

	// An internal error when nothing is selected.
	static const CRecognitionContext& Current();

	CContextEngine& Engine;
	const IRecognizerParams& Params;
	CRecognizerPatternsManager& Patterns;
	// The width of the cells of a comb in inches, once a line has shown it; else 0. It holds for all items of the request.
	VObj::rational& RequestCombPitch;

	// What the host wants to see beside the text: other readings of each character (RO_CharacterVariants), and of each word
	// (RO_WordVariants). Both need the readings until the line's text is written.
	const bool Option24;
	const bool Option25;
	const bool KeepsAlternatives = Option24 || Option25;

private:
	const CRecognitionContext* const previous;
	static thread_local const CRecognitionContext* current;
};
