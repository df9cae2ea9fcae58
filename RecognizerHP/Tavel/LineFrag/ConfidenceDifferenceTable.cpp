/*
 * Tells how far a grapheme usually stands behind another that it looks like, from a byte matrix
 * that the first lookup fills from a short list of pairs and later lookups only read.
 */
#include <LineFrag/ConfidenceDifferenceTable.h>
#include <VellObjects/Array.h>
#include <cmath>

namespace {

struct CDifferenceRecord {
	const char* Alternative;
	const char* Best;
	double Difference;
};

// The order in a pair matters: 1 behind 7 has 11, but 7 behind 1 has 14.
constexpr CDifferenceRecord records[] = {
	{ "Z", "S", 39 }, { "'", ".", 38 }, { "j", "|", 37 }, { "l", "|", 33 }, { "l", "I", 30 }, { "1", "7", 11 },
	{ "7", "1", 14 }, { "1", "l", 10 }, { "l", "1", 7 }, { "5", "S", 7 }, { "S", "5", 4 }, { "2", "Z", 5 },
};

constexpr int maxCode = 686;					// graphemes above it were never measured
constexpr int unmeasuredDifference = 10;
constexpr int rowLength = maxCode + 1;

VObj::CArray<uint8_t> BuildMatrix()
{
	VObj::CArray<uint8_t> matrix( rowLength * rowLength );
	for( const CDifferenceRecord& record : records ) {
		const int alternative = FindGraphemeCode( record.Alternative );
		const int best = FindGraphemeCode( record.Best );
		VObj::Verify( alternative <= maxCode && best <= maxCode );
		matrix[best * rowLength + alternative] = static_cast<uint8_t>( std::lround( record.Difference ) );
	}
	return matrix;
}

} // namespace

int GetConfidenceDifference( GraphemeCode alternative, GraphemeCode best )
{
	static const VObj::CArray<uint8_t> matrix = BuildMatrix();
	VObj::Verify( IsDefinedGrapheme( alternative ) && IsDefinedGrapheme( best ) );
	// Such codes lie outside the matrix, where the index would run into another row or past the
	// end.
	if( alternative > maxCode || best > maxCode ) {
		return unmeasuredDifference;
	}
	return matrix[best * rowLength + alternative];
}
