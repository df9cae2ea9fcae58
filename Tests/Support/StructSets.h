// Pattern sets from memory, for tests of the structural recogniser and for whoever makes structures.
#pragma once
#include <DataMaking/StructFiles.h>
#include <StructCode/StructPatternSet.h>

// The current manager as long as it lives. It loads each set anew; those of the first level have no patterns, except
// for the contour patterns that are given.
class CTestPatternSets : public CPatternsManager {
public:
	std::string StructCode = CStructCodeFile().Store();					// for all set names, unless the erasures have their own
	std::string StructPatternSet = CStructPatternSetFile().Store();
	std::string ErasureCode;
	std::string ErasurePatternSet;
	std::string ContourPatterns;										// none when it is empty

	VObj::CPtr<CPatternsHandle> Load( const VObj::CString& kindName, const VObj::CString& setName,
		const CPatternList* filter ) override;
	const CStructMessages& GetStructuralPatterns() override { return messages; }

	std::unique_ptr<CStructPatternsSelection> LoadStructures( const CPatternList* filter = nullptr,
		const char* setName = PatternsSetNames::Handprinted ) const;

private:
	const CStructMessages messages;

	bool HasOwnFiles( const VObj::CString& setName ) const { return setName == PatternsSetNames::Erasure && !ErasureCode.empty(); }
};
