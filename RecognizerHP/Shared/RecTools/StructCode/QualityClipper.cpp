/*
 * Turns the qualities of the graphemes recognised so far into the quality that a further candidate
 * has to beat.
 */
#include <StructCode/QualityClipper.h>
#include <algorithm>

CQuality CRelativeQualityClipper::GetClipValue( int candidate ) const
{
	constexpr int highest = 1024;
	int value = 0;
	for( const CRecord& record : records ) {
		for( const CQualityClipperEntry* const entry : entries ) {
			value = std::max( value, entry->Cut( record.Grapheme, record.Quality, candidate ) );
			// No cut can be stricter, so the remaining pairs are skipped.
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
