#include "SampleStructures.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <Support/DigitPatterns.h>
#include <algorithm>

namespace {

uint32_t mainModuleStamp() { return GetNativePatternModule( 'C' ).Stamp; }

// An upright stroke from the top of the character.
std::unique_ptr<CStructPattern> makeNativeOne()
{
	using namespace Structure;
	constexpr int setUpFunction = 0;
	const CStructureElement stroke = MakeElement( CSegmentElementClass::Instance(),
		{ Code::Do( Code::Native<PTD_Void>( setUpFunction ) ) } );
	return MakePattern( { FindGraphemeCode( "1" ), 1 }, MakeGroup( { stroke } ) );
}

} // namespace

CStructCodeFile MakeSampleStructures()
{
	CStructCodeFile file = MakeDigitStructures();
	file.Stamp = mainModuleStamp();
	file.Patterns.push_back( makeNativeOne() );
	std::ranges::sort( file.Patterns, {},
		[]( const auto& pattern ) { return std::pair( pattern->Id.Code, pattern->Id.Variant ); } );
	// The program for 1 and 7 would overrule the trained patterns, which tell the two apart better.
	file.DiffPatternCodes.clear();
	return file;
}

// A digit without a description has the worst weight by structure. So a structure that is found may be only a little
// better than that: it decides between variants that are about equally good.
CStructPatternSetFile MakeSampleStructureWeights()
{
	constexpr int leastQuality = 60;					// in percent
	CWeightNormalizationRow row( 100 - leastQuality );
	std::ranges::fill( row.Entries, CWeightNormalizationRow::WorstWeight - 1 );

	CStructPatternSetFile file;
	file.Stamp = mainModuleStamp();
	const CStructCodeFile code = MakeSampleStructures();
	for( const auto& pattern : code.Patterns ) {
		file.Weights.SetRow( { pattern->Id.Code }, row );
	}
	return file;
}
