// The programs of the structural recogniser, as they come from one file: a structure description for each pattern of a
// grapheme, programs that decide between two graphemes, and functions that these share. All are in order of their ids,
// codes before variants.
#pragma once
#include <Graphemes/GraphemeStyles.h>
#include <Interpreter/UserFunctionDescription.h>
#include <Patterns/PatternsManager.h>
#include <StructAnalyzer/Element.h>
#include <span>

class CDiffFeatures;
class CImageTools;
class CPatternsArchive;
class CStructCode;

struct CStructPattern {
	CPatternId Id;
	VObj::CPtr<CElement> Element;				// the whole character, a group of elements; without one nothing is found
	CCompiledExpression QualityProgram;			// a factor for the quality of the best hypothesis; empty for 1
	CCompiledExpression SecondProgram;			// kept for whoever writes the files
	bool IsDisabled = false;					// must not be tried on a character

	void Serialize( VObj::CArchive& );
};

// Decides between two graphemes, or describes the pair by numbers.
class CStructDiffPatternCode {
public:
	explicit CStructDiffPatternCode( const CStructCode& owner ) : owner( owner ) {}

	CPatternId First, Second;					// their variants are writing styles, or -1 for every style
	CProgramWithUserFunctions Program;

	const CStructCode& Owner() const { return owner; }
	// The first variant of the features is one of the first grapheme. An error of the program knows the pair.
	void Run( CDiffFeatures&, CImageTools&, CGraphemeStyleInfo* firstStyle, CGraphemeStyleInfo* secondStyle ) const;

	void Serialize( VObj::CArchive& );

private:
	const CStructCode& owner;
	uint32_t flag = 0;							// kept for whoever writes the files

	void CheckAnalysis( CDiffFeatures& ) const;
	void PushArguments( CVariablesStack&, CDiffFeatures&, CImageTools&, CGraphemeStyleInfo* firstStyle,
		CGraphemeStyleInfo* secondStyle ) const;
};

// Functions that the programs of the file call.
struct CStructModule {
	VObj::CUnicodeString Name;
	CProgramWithUserFunctions Program;

	void Serialize( VObj::CArchive& );
};

class CStructCode : public CPatterns {
public:
	using CStructPatterns = VObj::CPointerArray<CStructPattern>;
	static constexpr int FileVersion = 29;
	static constexpr uint32_t FileMagic = 0x457DF486;

	// The set of erasures also holds the standard set, which has the structures that its programs compare.
	CStructCode( const VObj::CString& setName, const CPatternList* filter );

	// The kind is always loaded anew: an internal error.
	VObj::COwner<CPatterns> Clone( const CPatternList* filter ) const override;
	void GetSupportedGraphemes( GraphemeSet& ) const override;
	// A set that fails to load is of no use any more.
	void Load( const VObj::CUnicodeString& fileName, const CPatternList* filter );
	void Load( VObj::CBaseFile&, const CPatternList* filter );
	// Equal names share one message, also between files.
	void AddMessage( uint16_t key, const VObj::CUnicodeString& messageName );
	// Gives all programs the native functions that the stamp names. False when no module has that stamp.
	bool BindNativeCode();

	const VObj::CString& Name() const { return name; }
	// Tells which native functions belong to the file; 0 when its programs call none.
	uint32_t NativePatternStamp() const { return stamp; }
	const CGraphemeStylesHolder& Styles() const { return styles; }
	const CStructMessages& Messages() const { return messages; }
	// Where the structures come from that the programs for pairs compare.
	const CStructCode& StructuresSource() const { return standardSet == nullptr ? *this : *standardSet; }

	// The patterns of a grapheme. A code that is not defined is an internal error; 0 has none.
	std::span<const std::unique_ptr<CStructPattern>> GetPatternsRange( int code ) const;
	// For exactly this pair; null without one. An invalid pair is an internal error.
	const CStructDiffPatternCode* FindDiffPatternCode( CPatternId first, CPatternId second ) const;

private:
	const VObj::CString name;
	uint32_t stamp = 0;
	CStructPatterns patterns;
	VObj::CPointerArray<CStructDiffPatternCode> diffPatternCodes;
	VObj::CPointerArray<CStructModule> modules;
	std::array<int, GraphemeCodeCount + 1> offsets{};			// by code: the first pattern that is not below it
	CStructMessages messages;
	CGraphemeStylesHolder styles;
	VObj::CPtr<CPatternsHandle> standardHandle;
	const CStructCode* standardSet = nullptr;

	void ReadMessages( CPatternsArchive& );
	void ReadPatterns( CPatternsArchive&, const CPatternList* filter );
	void ReadDiffPatternCodes( CPatternsArchive&, const CPatternList* filter );
	void ReadModules( CPatternsArchive& );
	void BuildOffsets();
};

extern PatternKindNode StructCodeKind;

// Whether a request may use the pattern. One for a whole grapheme needs all of it. A missing list allows everything.
bool AllowsStructPattern( const CPatternList*, CPatternId );
// In the order of their ids; both are valid pairs.
bool ArePatternIdPairsAscending( CPatternId first1, CPatternId second1, CPatternId first2, CPatternId second2 );
