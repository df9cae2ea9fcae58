// The files of the structural recogniser and of those that decide between its variants, as bytes. Patterns are to be sorted
// by their ids.
#pragma once
#include <Patterns/CombinePatterns.h>
#include <Patterns/DiffPatternWithNeutralValues.h>
#include <StructCode/StructCode.h>
#include <map>
#include <optional>
#include <string>

struct CCombinePatternsFile {
	CCombinePattern Default;
	VObj::CArray<CCombinePattern> Patterns;
	CWeightNormalizationTable Weights{ 255 };
	// Of the patterns at i < j; one that is missing decides nothing.
	std::map<std::pair<int, int>, CCombineDiffPattern> Pairs;
	bool HasChecksum = true;

	std::string Store() const;
};

struct CStructCodeFile {
	VObj::CArray<std::pair<uint16_t, VObj::CUnicodeString>> Messages;		// the key and the name
	std::map<GraphemeCode, std::vector<CGraphemeStyle>> Styles;
	VObj::CPointerArray<CStructPattern> Patterns;
	VObj::CPointerArray<CStructDiffPatternCode> DiffPatternCodes;
	uint32_t Stamp = 0;

	CStructDiffPatternCode& AddDiffProgram( CPatternId first, CPatternId second, CCompiledExpression );

	std::string Store() const;
};

// The set that belongs to a struct code.
struct CStructPatternSetFile {
	struct CPlane {
		VObj::CArray<int32_t> Weights;
		std::optional<VObj::CArray<double>> NeutralValues;		// of features that are undefined
		int32_t FreeTerm = 0;
		int32_t VerdictDivisor = 1;
		int32_t NegativeScale = 0;
		int32_t PositiveScale = 0;
	};
	struct CDiffPattern {
		CPatternId First, Second;
		VObj::CArray<CPlane> Planes;							// as many as the pair has pairs of styles
	};

	uint32_t Stamp = 0;
	VObj::CArray<CDiffPattern> DiffPatterns;
	VObj::CArray<CDefaultDiffPattern> DefaultDiffPatterns;
	CWeightNormalizationTable Weights{ 100 };

	std::string Store() const;
};

struct CErrorPatternsFile {
	std::map<int, CErasureDiffPattern> Patterns;			// by code

	std::string Store() const;
};
