#include <StructCode/QualityClipper.h>
#include <algorithm>

namespace {

using CGrapheme = CQualityClipperEntry::CGraphemeThreshold;
using CPair = CQualityClipperEntry::CPairThreshold;

// A grapheme that stands in no table rules out nothing and is never ruled out.
constexpr CGrapheme simpleGraphemes[] = { { 3, 334 }, { 4, 372 }, { 7, 511 } };
constexpr CPair simplePairs[] = { { 3, 11, 511 }, { 3, 12, 819 }, { 838, 837, 1024 } };
constexpr CGrapheme linearGraphemes[] = { { 3, 503 }, { 4, 328 } };
constexpr CPair linearPairs[] = { { 3, 44, 793 }, { 3, 126, 1024 } };

} // namespace

const CQualityClipperEntry::CGraphemeThreshold* CQualityClipperEntry::findGrapheme( int code ) const
{
	const auto place = std::lower_bound( graphemes.begin(), graphemes.end(), code,
		[]( const CGraphemeThreshold& row, int wanted ) { return row.Grapheme < wanted; } );
	return place != graphemes.end() && place->Grapheme == code ? &*place : nullptr;
}

int CQualityClipperEntry::Cut( int recognized, int quality, int candidate ) const
{
	const CGraphemeThreshold* const row = findGrapheme( recognized );
	if( row == nullptr || findGrapheme( candidate ) == nullptr ) {
		return 0;
	}
	const std::pair wanted( recognized, candidate );
	const auto keyOf = []( const CPairThreshold& pair ) { return std::pair<int, int>( pair.First, pair.Second ); };
	const auto place = std::partition_point( pairs.begin(), pairs.end(),
		[&]( const CPairThreshold& pair ) { return keyOf( pair ) < wanted; } );
	const bool hasPair = place != pairs.end() && keyOf( *place ) == wanted;
	return function->Cut( quality, hasPair ? place->Threshold : row->Threshold );
}

CQuality CRelativeQualityClipper::GetClipValue( int candidate ) const
{
	constexpr int highest = 1024;
	int value = 0;
	for( const CRecord& record : records ) {
		for( const auto& entry : entries ) {
			value = std::max( value, entry->Cut( record.Grapheme, record.Quality, candidate ) );
			if( value >= highest ) {
				return BEST_QUALITY;
			}
		}
	}
	return CQuality( value / 1024.0 );
}

CStructRelativeQualityClipper::CStructRelativeQualityClipper()
{
	AddEntry( std::make_unique<CQualityClipperEntry>(
		simpleGraphemes, simplePairs, std::make_unique<CSimpleCutOffFunction>() ) );
	AddEntry( std::make_unique<CQualityClipperEntry>(
		linearGraphemes, linearPairs, std::make_unique<CLinearCutOffFunction>() ) );
}
