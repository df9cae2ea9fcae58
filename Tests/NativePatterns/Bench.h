// Runs native pattern functions without data files: over a random character, with elements and variables that are
// whatever the function asks for. The same question always has the same answer, so a function that is run again repeats
// itself.
//
//	CBench bench( 1 );
//	const COutcome outcome = bench.RunElementFunction( function );
#pragma once
#include <Calligraph/CalligraphAnalyzerContext.h>
#include <Calligraph/CalligraphElement.h>
#include <Checkmarks/CheckmarkRecognitionTools.h>
#include <Graphemes/GraphemeStyles.h>
#include <Interpreter/NativePatternModule.h>
#include <Patterns/DiffFeatures.h>
#include <Patterns/StructResult.h>
#include <Support/Characters.h>
#include <functional>
#include <map>

struct COutcome {
	// A language error has the text of its message.
	enum TEnd { Ended, LanguageError, Fault };

	TEnd End = Ended;
	std::string Error;
	double Quality = -1;				// below 0 for a function that rates nothing
	bool GoesOn = false;				// a diff function has decided nothing
	int Decision = 0;
	std::vector<int> Features;

	bool IsOfWrongType() const { return Error == "The value has another type"; }
	friend bool operator==( const COutcome&, const COutcome& ) = default;
};

// Numbers that depend on the seed only.
class CRandom {
public:
	explicit CRandom( uint64_t seed ) : state( seed * 0x9E3779B97F4A7C15 ) {}

	int operator()( int count );		// from 0, below the count

private:
	uint64_t state;
};

// A skeleton on a bent grid, whose strokes meet at common points only.
class CRandomSkeleton {
public:
	explicit CRandomSkeleton( CRandom );

	const std::string& Text() const { return text; }
	CImagePoint Point( CRandom& ) const;
	// A way that turns by so many degrees from step to step, and may jump where a stroke ends.
	std::string Way( CRandom&, int turn ) const;

private:
	struct CNode {
		CImagePoint Point;
		std::vector<int> Neighbours;	// along strokes
	};
	std::vector<CNode> nodes;
	std::vector<int> used;				// the nodes on strokes
	std::string text;

	int Next( int from, TDirection, const std::vector<int>& candidates ) const;
};

// The weights of a variant, from 0 (best) to 255 (worst).
void SetWeights( CRecVariant&, int raster, int vector, int contour );

class CAnyHypothesis;
class CAnyRecord;

class CBench {
public:
	// What a function of an element finds in slot 2.
	enum TSubject {
		SegmentFound, ArcFound, PointFound, AnythingFound, CompoundFound,
		SegmentSearch, ArcSearch, PointSearch, CompoundSearch,
		SubjectsCount
	};
	// And in which later slot it needs a compound hypothesis itself, not only the fields of one.
	struct CSlots {
		TSubject Subject = SegmentFound;
		int Compound = 0;				// 0: in none
	};
	using TRun = std::function<void( CTypifiedObjectBase& out )>;
	using TDiffFunction = std::function<void( CProgramState&, CTypifiedObjectBase* out )>;

	// ---- The pair that diff functions decide on ----
	CRecVariant Variants[2];
	CGraphemeStyleInfo Styles[2];
	std::unique_ptr<CCheckmarkRecognitionTools> Checkmark;

	// With every element there, or with some of them missing, also such that a function relies on.
	explicit CBench( unsigned seed, bool isComplete = true );
	~CBench();

	bool IsComplete() const { return isComplete; }
	const CTestCharacter& Character() const { return character; }
	// A new structural result; below 0 none.
	void SetStructQuality( int variant, double quality );
	// New tools, which know no weights and decide between an empty box and a mark.
	CCheckmarkRecognitionTools& RenewCheckmark();

	// Gives the program its slots and runs it.
	COutcome RunElement( CProgramState&, const CSlots&, const TRun& );
	// With the slots that the function accepts; it begins with the given ones, and leaves those that it has found.
	COutcome RunElementFunction( NativePatternFunction, CSlots& );
	COutcome RunDiffFunction( const TDiffFunction&, int hypothesesCount, bool isForCheckmarks );
	// With as many hypotheses as the function wants.
	COutcome RunDiffFunction( const TDiffFunction&, bool isForCheckmarks );

private:
	friend class CAnyHypothesis;
	friend class CAnyRecord;

	const uint64_t seed;
	const bool isComplete;
	const CRandomSkeleton skeleton;
	const CTestCharacter character;
	CCalligraphAnalyzerContextWithVector context;
	VObj::CPtr<CCalligraphElement> pattern;
	CElementInstance* instance = nullptr;
	std::unique_ptr<CHypothesisGenerator> generator;
	std::vector<std::unique_ptr<CAnyRecord>> records;
	std::vector<CCalligraphCompoundHypothesis*> compounds;
	NativePatternFunction knownFunction = nullptr;
	std::map<int, std::unique_ptr<CTypifiedObjectBase>> knownVariables;		// those that it has asked for
	CAnyRecord* slotRecords[3];
	CAnyHypothesis* anything = nullptr;
	CCalligraphCompoundHypothesis* compound = nullptr;
	CCalligraphCompoundHypothesis* candidates[4];
	CStructResult structResults[2];

	CRandom Random( int purpose ) const { return CRandom( seed * 1000003 + purpose ); }
	CAnyRecord& MakeRecord();
	CAnyHypothesis& MakeElement( CElementInstance&, int number );
	CCalligraphCompoundHypothesis& MakeCompound( int number );
	void SetValue( CTypifiedObjectBase&, CRandom ) const;
	void FillVariables( CTypifiedObjectBase&& box );
	void Reset();
};
