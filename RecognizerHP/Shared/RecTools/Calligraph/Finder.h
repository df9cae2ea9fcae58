// The common part of the searches for elements on the skeleton. A finder lives for one search.
//
// Three budgets bound it: every segment walked over and every jump takes one of each. They are looked at when a walk
// begins, and a search whose budget is used up ends silently with what it has found.
#pragma once
#include <Calligraph/FinderParams.h>
#include <StructAnalyzer/AnalyzerContext.h>

// How many more steps the finders may take for the current generator, which sets it when it starts. There is one for
// the process, as for PatternStepBudget: a generator that goes on searching spends what the last one that started has
// left.
extern int GeneratorStepBudget;

class CFinder {
public:
	CFinder( const CFinder& ) = delete;
	CFinder& operator=( const CFinder& ) = delete;

protected:
	CFinder( CImageTools& tools, CFoundObjects& output ) :
		tools( tools ), image( tools.GetVectorImage() ), usedSegments( image ), output( output ) {}
	// Goes on with another one's search: what it uses is used here, and the results go to the same place.
	struct CContinuation {};
	CFinder( const CFinder& other, CContinuation ) :
		tools( other.tools ), image( other.image ), usedSegments( other.usedSegments ), stepBudget( other.stepBudget ),
		output( other.output ) {}
	~CFinder() = default;

	void AddFoundObject( std::unique_ptr<CCalligraphImageObject> object ) { output.push_back( std::move( object ) ); }

	bool IsBudgetExhausted() const { return stepBudget < 0 || PatternStepBudget < 0 || GeneratorStepBudget < 0; }
	void SpendStep()
	{
		stepBudget--;
		PatternStepBudget--;
		GeneratorStepBudget--;
	}

	CImageTools& tools;
	const CVectorImage& image;
	CVectorImageLock usedSegments;		// of the object under construction
	int stepBudget = 100;

private:
	CFoundObjects& output;
};
