// Tells crossed out and dirty characters from graphemes: for each grapheme a rule that decides whether an image that was read
// as it is rather an erasure. The standard set alone has them.
#pragma once
#include <Patterns/DiffPatternWithNeutralValues.h>
#include <Patterns/PatternsManager.h>
#include <memory>

class CErrorPatterns : public CPatterns {
public:
	// Asks the current manager for the structural patterns of erasures. Another set name is an internal error.
	CErrorPatterns( const VObj::CString& setName, const CPatternList* filter );

	// A copy with all patterns.
	VObj::COwner<CPatterns> Clone( const CPatternList* filter ) const override;
	// They recognise that something is no grapheme at all.
	void GetSupportedGraphemes( GraphemeSet& ) const override;
	// A set that fails to load is of no use any more.
	void Load( const VObj::CUnicodeString& fileName );
	void Load( VObj::CBaseFile& );

	const CErasureDiffPattern& GetPattern( int code ) const
	{
		VObj::Verify( IsDefinedGrapheme( code ) );
		return patterns[code];
	}
	CPatternsHandle& GetErasureHandle() const { return *erasure; }

private:
	VObj::CArray<CErasureDiffPattern> patterns{ GraphemeCodeCount };		// by code
	VObj::CPtr<CPatternsHandle> erasure;
};

extern PatternKindNode ErrorPatternKind;
