// The structures whose programs are native functions. RecognizerHP/Shared/NativePatterns/README.md tells how the trees that
// they are made of are written.
//
//	CStructCodeFile file;
//	file.Stamp = GetNativePatternModule( 'C' ).Stamp;			// and the same in the CStructPatternSetFile
//	for( const CPatternTree& tree : PatternTrees().first( 10 ) ) {
//		file.Patterns.push_back( MakeTreePattern( tree, { static_cast<int16_t>( FindGraphemeCode( tree.Name ) ), 0 } ) );
//	}
#pragma once
#include <StructCode/StructCode.h>
#include <memory>
#include <span>

// A row of the table.
struct CPatternTree {
	static constexpr int None = -1;

	int FirstEntry;					// the lowest of its sub-elements: a tree is known by it
	const char* Name;				// in UTF-8
	int RootSetUp;
	int WholeQuality;
	const char* SubElements;
};

// Those of module C, ascending by the first entry.
std::span<const CPatternTree> PatternTrees();

// For a file with the stamp of the module that has the tree's functions.
std::unique_ptr<CStructPattern> MakeTreePattern( const CPatternTree&, CPatternId );
