// The element trees that the functions of module C belong to, so that they can run in the real search without the main
// struct code file. RecognizerHP/Shared/NativePatterns/README.md tells how they are written.
//
//	CStructCodeFile file;
//	file.Stamp = GetNativePatternModule( 'C' ).Stamp;			// and the same in the CStructPatternSetFile
//	file.Patterns.push_back( MakeTreePattern( DigitTrees[7], { FindGraphemeCode( "7" ), 0 } ) );
#pragma once
#include <StructCode/StructCode.h>
#include <memory>
#include <span>

struct CPatternTree {
	static constexpr int None = -1;

	int FirstEntry;					// the lowest of its sub-elements: a tree is known by it
	const char* Name;				// in UTF-8
	int RootSetUp;
	int WholeQuality;
	const char* SubElements;
};

// Ascending by the first entry.
std::span<const CPatternTree> PatternTrees();

// The first entries for the digits from 0 to 9. That 1 has a flag or a base; the tree "|" is a bare stroke.
inline constexpr int DigitTrees[] = { 565, 124, 146, 168, 188, 214, 233, 242, 264, 281 };

// For a file with the stamp of module C. A tree must begin at the entry.
std::unique_ptr<CStructPattern> MakeTreePattern( int firstEntry, CPatternId );
// Of any tree, for a file with the stamp of the module that has its entries.
std::unique_ptr<CStructPattern> MakeTreePattern( const CPatternTree&, CPatternId );
