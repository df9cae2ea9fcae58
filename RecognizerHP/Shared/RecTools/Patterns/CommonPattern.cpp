#include <Patterns/CommonPattern.h>
#include <Patterns/JitCodeMemoryManager.h>
#include <algorithm>
#include <cstring>

namespace {

constexpr int featureCount = CContourPattern::FeatureCount;

// What a feature adds to the distance, by the difference between what is expected and what is there, plus 32, and by
// how much the feature counts.
using CDistanceRow = std::array<int32_t, 8>;
constexpr int middleRow = 32;
constexpr std::array<CDistanceRow, 64> ContourDistanceTable = [] {
	struct CFactor {
		int numerator;
		int denominator;
	};
	constexpr CFactor factors[] =
		{ { 0, 1 }, { 1, 16 }, { 1, 10 }, { 5, 32 }, { 1, 4 }, { 2, 5 }, { 5, 8 }, { 1, 1 } };
	std::array<CDistanceRow, 64> table{};
	for( int row = 0; row < 64; row++ ) {
		const int difference = row - middleRow;
		for( int i = 0; i < 8; i++ ) {
			table[row][i] = difference * difference * factors[i].numerator / factors[i].denominator;
		}
	}
	return table;
}();

// For each feature: where the row for its value and an expected one of 0 begins. The byte of a pattern is the index from
// there.
using CRowOffsets = std::array<const int32_t*, featureCount>;

CRowOffsets PrepareContourRowOffsets( const CContourFeatures& features )
{
	CRowOffsets rows;
	std::transform( features.begin(), features.end(), rows.begin(),
		[]( uint8_t value ) { return ContourDistanceTable[middleRow - value].data(); } );
	return rows;
}

// ---- Plain search ---------------------------------------------------------------------------------------------------

int FindPlain( const CContourFeatures& features, std::span<const CContourPattern> patterns, int& limit )
{
	const CRowOffsets distances = PrepareContourRowOffsets( features );
	int best = -1;
	for( size_t i = 0; i < patterns.size(); i++ ) {
		constexpr int blockSize = 10;			// after each the search may give up
		int sum = 0;
		for( int begin = 0; begin < featureCount && sum < limit; begin += blockSize ) {
			for( int j = begin; j < std::min( begin + blockSize, featureCount ); j++ ) {
				sum += distances[j][patterns[i].Features[j]];
			}
		}
		if( sum < limit ) {
			limit = sum;
			best = static_cast<int>( i );
		}
	}
	return best;
}

// ---- Made code ------------------------------------------------------------------------------------------------------

// Gets the first pattern in rdi, the number of patterns, at least 1, in esi, and the place of the limit in rdx. The
// result is how many patterns were left when the best one came, that one included, or one more than there are for none.
using TSearch = int( const CContourPattern* first, int count, int* limit );

// The code without the addresses in ContourDistanceTable that belong to the features.
struct CSearchTemplate {
	CJitCodeBuilder Code;
	std::array<int, featureCount> AddressOffsets;
};

// The best distance is in r10d. The distance of a pattern is summed up in r9d, from minus the best one on: it is too
// great as soon as the sum isn't negative.
CSearchTemplate BuildContourCompareTemplate()
{
	CJitCodeBuilder code;
	std::array<int, featureCount> addressOffsets;
	VObj::CArray<int> jumps;					// to the next pattern; the offsets behind them
	code.Add( { 0x41, 0x54 } );					// push r12
	code.Add( { 0x44, 0x8B, 0x12 } );			// r10d = limit
	code.Add( { 0x8D, 0x46, 0x01 } );			// eax = esi + 1
	const int loop = code.Size();
	code.Add( { 0x45, 0x8B, 0xCA } );			// r9d = r10d
	code.Add( { 0x41, 0xF7, 0xD9 } );			// r9d = -r9d
	for( int i = 0; i < featureCount; i++ ) {
		code.Add( { 0x44, 0x0F, 0xB6, 0x9F } );		// r11d = byte at rdi + ...
		code.Add32( static_cast<int32_t>( offsetof( CContourPattern, Features ) ) + i );
		code.Add( { 0x49, 0xBC } );					// r12 = ...
		addressOffsets[i] = code.Size();
		code.Add64( 0 );
		code.Add( { 0x47, 0x03, 0x0C, 0x9C } );		// r9d += number at r12 + 4 * r11
		if( i % 2 == 1 ) {
			code.Add( { 0x0F, 0x8D } );				// if it isn't negative, go to ...
			code.Add32( 0 );
			jumps.push_back( code.Size() );
		}
	}
	code.Add( { 0x45, 0x03, 0xCA } );			// r9d += r10d
	code.Add( { 0x45, 0x8B, 0xD1 } );			// r10d = r9d
	code.Add( { 0x8B, 0xC6 } );					// eax = esi
	const int nextPattern = code.Size();
	code.Add( { 0x48, 0x8D, 0x7F, sizeof( CContourPattern ) } );	// rdi += ...
	code.Add( { 0xFF, 0xCE } );					// esi -= 1
	code.Add( { 0x0F, 0x85 } );					// if it isn't 0, go to ...
	code.Add32( loop - ( code.Size() + 4 ) );
	code.Add( { 0x44, 0x89, 0x12 } );			// limit = r10d
	code.Add( { 0x41, 0x5C } );					// pop r12
	code.Add( { 0xC3 } );						// return
	for( const int jump : jumps ) {
		code.Set32( jump - 4, nextPattern - jump );
	}
	return { std::move( code ), addressOffsets };
}

CJitCode MakeSearch( const CContourFeatures& features )
{
	static const CSearchTemplate searchTemplate = BuildContourCompareTemplate();
	const CRowOffsets rows = PrepareContourRowOffsets( features );
	CJitCodeBuilder code = searchTemplate.Code;
	for( int i = 0; i < featureCount; i++ ) {
		code.Set64( searchTemplate.AddressOffsets[i], reinterpret_cast<uintptr_t>( rows[i] ) );
	}
	return CJitCode( code.Code() );
}

int FindCompiled( const CContourFeatures& features, std::span<const CContourPattern> patterns, int& limit )
{
	if( features.CompiledSearch == nullptr ) {
		features.CompiledSearch = std::make_shared<CJitCode>( MakeSearch( features ) );
	}
	const int count = static_cast<int>( patterns.size() );
	const int left = features.CompiledSearch->Function<TSearch>()( patterns.data(), count, &limit );
	return left <= count ? count - left : -1;
}

} // namespace

int FindBestContourPattern( const CContourFeatures& features, std::span<const CContourPattern> patterns, int& limit )
{
	if( patterns.empty() ) {
		return -1;
	}
	return IsJitCodeSupported && JitCodeEnabled.Get() ? FindCompiled( features, patterns, limit )
		: FindPlain( features, patterns, limit );
}
