#include <StructCode/QualityClipper.h>
#include <algorithm>

const CQualityClipperEntry::CGraphemeThreshold* CQualityClipperEntry::FindGrapheme( int code ) const
{
	const auto place = std::lower_bound( graphemes.begin(), graphemes.end(), code,
		[]( const CGraphemeThreshold& row, int wanted ) { return row.Grapheme < wanted; } );
	return place != graphemes.end() && place->Grapheme == code ? &*place : nullptr;
}

int CQualityClipperEntry::Cut( int recognized, int quality, int candidate ) const
{
	const CGraphemeThreshold* const row = FindGrapheme( recognized );
	if( row == nullptr || FindGrapheme( candidate ) == nullptr ) {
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
		for( const CQualityClipperEntry* const entry : entries ) {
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
	AddEntry( SimpleCutOffRule() );
	AddEntry( LinearCutOffRule() );
}
