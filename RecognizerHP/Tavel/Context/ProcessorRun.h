// Has the language processors read a word, stage by stage: the likely ones first, until a reading is so good that the
// others needn't be asked.
#pragma once
#include <Context/ContextVariant.h>
#include <span>

class CContextEngine;
class CContextFragment;
class CLanguageProcessor;

class CProcessorRun {
public:
	// The readings are added to the output. Both must outlive the run.
	CProcessorRun( const CContextFragment&, CContextVariants& output );

	// Once. Must run with a CStackManager as the thread's memory.
	void Run();

private:
	using CGroup = std::span<CLanguageProcessor*>;

	const CContextFragment& fragment;
	const CContextEngine& engine;
	CContextVariants& output;
	VObj::CFastArray<CLanguageProcessor*, 20> processors;		// by their stages
	bool isModelled = false;				// what the best path reads as is a word of the text's language, or a number
	int predictedLength = 0;				// of the best path; 0: there is none
	int predictedScore = 0;
	int bestTotal = -0x40000000;

	bool RunLanguageProcessors( CGroup );
	void BeginProcessorGroup( CGroup );
	bool CollectProcessorVariants( CGroup );
	static void EndProcessorGroup( CGroup );
	bool IsLast( const CContextVariant&, int nextQuality, int nextStage );
	bool IsInLanguage( const CContextVariant& ) const;
};
