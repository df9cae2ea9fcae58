// What was trained for the programs of a struct code: the planes that decide between two graphemes, and how good a structural
// quality is for each grapheme. The file belongs to one struct code file.
#pragma once
#include <Patterns/AdditionalPatternsContainer.h>
#include <Patterns/DiffPatternWithNeutralValues.h>
#include <Patterns/WeightNormalizationTable.h>
#include <StructCode/StructDiffPattern.h>

class CStructPatternSet {
public:
	static constexpr int FileVersion = 32;
	static constexpr uint32_t FileMagic = 0x745FD864;

	// With the struct code of the same name for the same graphemes.
	CStructPatternSet( const VObj::CString& name, VObj::CBaseFile&, const CPatternList* filter );
	CStructPatternSet( const CStructPatternSet& ) = delete;
	CStructPatternSet& operator=( const CStructPatternSet& ) = delete;

	const VObj::CString& Name() const { return name; }
	const CStructCode& Code() const { return *code; }

	// For exactly this pair; null without one. An invalid pair is an internal error.
	const CStructDiffPattern* FindStructDiffPattern( CPatternId first, CPatternId second ) const;
	// The next best one stands for the whole second grapheme, then for the whole first one, then for both.
	const CStructDiffPattern* FindDiffPatternWithFallback( CPatternId first, CPatternId second ) const;
	// For pairs of graphemes without a program; null without one.
	const CDefaultDiffPattern* FindDefaultDiffPattern( int firstCode, int secondCode ) const;

	bool HasStructPatternsForGrapheme( int grapheme ) const { return !code->GetPatternsRange( grapheme ).empty(); }
	// The weight, from 0 (best) to 255, of a structural quality in percent. A grapheme without structural patterns has no
	// quality but 0.
	int GetStructPatternWeight( int quality, int grapheme ) const;

private:
	const VObj::CString name;
	const VObj::CPtr<CPatternsHandle> codeHandle;
	const CStructCode* const code;
	VObj::CPointerArray<CStructDiffPattern> structDiffPatterns;		// ascending by the pairs
	VObj::CArray<CDefaultDiffPattern> defaultDiffPatterns;			// ascending by the pairs
	CWeightNormalizationTable weights{ 100 };

	void ReadStructDiffPatterns( CPatternsArchive& );
	void ReadDefaultDiffPatterns( CPatternsArchive& );
};

// The structural patterns of a request: one loaded set, which narrower selections share, the list of what the request may use,
// and the patterns of the first level that belong to them.
class CStructPatternsSelection : public CPatterns {
public:
	// Reads the set.
	CStructPatternsSelection( const VObj::CString& setName, VObj::CBaseFile&, const CPatternList* );

	VObj::COwner<CPatterns> Clone( const CPatternList* ) const override;
	void GetSupportedGraphemes( GraphemeSet& graphemes ) const override { set->Code().GetSupportedGraphemes( graphemes ); }

	const CStructPatternSet& Set() const { return *set; }
	const CPatternList& List() const { return list; }
	CAdditionalPatternsContainer& Additional() { return additional; }

private:
	CPatternList list;
	CAdditionalPatternsContainer additional;
	std::shared_ptr<const CStructPatternSet> set;

	CStructPatternsSelection( const CStructPatternsSelection&, const CPatternList* );
};

// What a request without a list may use: all graphemes, whole.
CPatternList GetDefaultPatternList();

extern PatternKindNode StructuralPatternKind;
