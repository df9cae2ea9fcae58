// Pattern sets: what a classifier knows of the graphemes. A set belongs to a kind (raster patterns, contour patterns
// and so on), which has its own class and its own files, and to a set name. It is loaded whole and only read
// afterwards.
//
// What the readers of all kinds share: a file begins with a magic word. A wrong one, a negative count and a code that
// isn't defined are ERR_TV_PATTERNS_FILE_CORRUPTED, a version that isn't supported is
// ERR_TV_PATTERNS_FILE_INCOMPATIBLE, both with the name of the file. Only the patterns that the filter keeps are taken
// into the set.
#pragma once
#include <Patterns/PatternList.h>
#include <VellObjects/Errors.h>
#include <VellObjects/Memory.h>
#include <VellObjects/Object.h>
#include <VellObjects/Strings.h>
#include <utility>

extern const VObj::CError ERR_TV_PATTERNS_FILE_CORRUPTED;			// the file's name
extern const VObj::CError ERR_TV_PATTERNS_FILE_INCOMPATIBLE;		// the file's name

class CPatterns : public VObj::CCountedObject {
public:
	virtual ~CPatterns() = default;
	// A set of the same class with those patterns that pass the filter; no filter keeps all.
	virtual VObj::COwner<CPatterns> Clone( const CPatternList* filter ) const = 0;
	// The graphemes that the set has patterns of.
	virtual void GetSupportedGraphemes( GraphemeSet& ) const = 0;

protected:
	CPatterns() = default;
	CPatterns( const CPatterns& ) = default;
	CPatterns& operator=( const CPatterns& ) = default;
};

namespace PatternKindNames {

inline constexpr const char* Combine = "Combine";
inline constexpr const char* Contour = "Contour";
inline constexpr const char* Error = "Error";
inline constexpr const char* Raster = "Raster";
inline constexpr const char* SegmentedContourRough = "SegmentedContourRough";
inline constexpr const char* StructCode = "StructCode";
inline constexpr const char* Structural = "Structural";
inline constexpr const char* Vector = "Vector";

} // namespace PatternKindNames

// The sets that exist.
namespace PatternsSetNames {

inline constexpr const char* Handprinted = "Handprinted";		// the standard set
inline constexpr const char* Checkmark = "Checkmark";
inline constexpr const char* Erasure = "Erasure";

} // namespace PatternsSetNames

// A kind of patterns: its name, the extension of its files, and the function that makes and loads a set. One object a
// kind; the start-up step of the kind's room enters it into the registry.
class PatternKindNode {
public:
	using TCreate = VObj::COwner<CPatterns> ( * )( const VObj::CString& setName, const VObj::CUnicodeString& fileName,
		const CPatternList* filter );

	constexpr PatternKindNode( const char* name, const char16_t* extension, TCreate create ) noexcept :
		Name( name ), Extension( extension ), Create( create ) {}
	~PatternKindNode();		// leaves the registry
	PatternKindNode( const PatternKindNode& ) = delete;
	PatternKindNode& operator=( const PatternKindNode& ) = delete;

	const char* const Name;
	const char16_t* const Extension;		// without the dot
	const TCreate Create;

private:
	friend class PatternKindRegistry;
	PatternKindNode* next = nullptr;
};

class PatternKindRegistry {
public:
	// A kind that is entered already is an internal error.
	static void Register( PatternKindNode& );
	// One that isn't entered is left alone.
	static void Unregister( PatternKindNode& ) noexcept;

	// The case of the letters doesn't count. A name that no kind has is an internal error.
	static const PatternKindNode& Find( std::string_view kindName );

private:
	static PatternKindNode* first;
};

// The create function of a kind whose sets are made from their name and then load their file.
template<class T>
VObj::COwner<CPatterns> CreatePatterns( const VObj::CString& setName, const VObj::CUnicodeString& fileName,
	const CPatternList* filter )
{
	VObj::COwner<T> patterns( new T( setName ) );
	patterns->Load( fileName, filter );
	return patterns;
}

// Replaces the name of a set by that of the one that stands for it: most kinds exist under the standard name and as
// checkmarks only.
void NormalizePatternsSetName( const VObj::CString& kindName, VObj::CString& setName );
