/*
 * Converts between drawings in text and run-length images, with a vector of equally long rows as
 * the form in between. Text passes through DrawnRows into ImageFromRows, and an image comes back
 * through RowsFromImage, so that two drawings can be compared as plain strings. Malformed drawings
 * and invalid images are reported as test failures, and the caller goes on.
 */
#include <Support/DrawnImages.h>
#include <gtest/gtest.h>
#include <random>

std::vector<std::string> DrawnRows( std::string_view text )
{
	std::vector<std::string> rows;
	while( !text.empty() ) {
		const std::string_view line = text.substr( 0, text.find( '\n' ) );
		// The extra one takes the line break along. The last line may have none, and the minimum
		// keeps the removal within the text.
		text.remove_prefix( std::min( line.size() + 1, text.size() ) );
		const size_t first = line.find_first_not_of( " \t" );
		if( first == std::string_view::npos ) {
			continue;
		}
		rows.emplace_back( line.substr( first, line.find_last_not_of( " \t" ) + 1 - first ) );
		EXPECT_EQ( rows.back().find_first_not_of( "#." ), std::string::npos ) << "in the drawn row " << rows.back();
		EXPECT_EQ( rows.back().size(), rows.front().size() ) << "of the drawn row " << rows.back();
	}
	return rows;
}

static std::string JoinRows( const std::vector<std::string>& rows )
{
	std::string text;
	for( const std::string& row : rows ) {
		text += row + '\n';
	}
	return text;
}

std::string DrawnText( std::string_view text )
{
	return JoinRows( DrawnRows( text ) );
}

CRLEImage ImageFromText( std::string_view text )
{
	return ImageFromRows( DrawnRows( text ) );
}

CRLEImage ImageFromRows( const std::vector<std::string>& rows )
{
	const int width = rows.empty() ? 0 : static_cast<int>( rows.front().size() );
	const int height = static_cast<int>( rows.size() );
	// The number of runs is not known yet, so the buffer is allocated for the worst case.
	const VObj::CPtr<CRLEImageData> image = CRLEImageData::Allocate( RLEWorstCapacity( width, height ) );
	image->SetSize( width, height );
	CRLERun* output = image->Rows();
	for( const std::string& row : rows ) {
		// Ends are exclusive: ".##.#" gives the runs 1 to 3 and 4 to 5. In the second, no '.'
		// follows and the row's size takes the place of npos.
		for( size_t end = 0;; ) {
			const size_t start = row.find( '#', end );
			if( start == std::string::npos ) {
				break;
			}
			end = std::min( row.find( '.', start ), row.size() );
			*output++ = { static_cast<int16_t>( start ), static_cast<int16_t>( end ) };
		}
		*output++ = RLERowEnd;
	}
	EXPECT_TRUE( image->IsValid() );
	return image;
}

std::vector<std::string> RowsFromImage( const CRLEImage& image )
{
	std::vector<std::string> rows;
	if( !image ) {
		return rows;
	}
	if( !image.IsValid() ) {
		ADD_FAILURE() << "the image is not valid";
		return rows;
	}
	const CRLERun* run = image->Rows();
	// The inner loop stops at the mark that ends a row, and the run++ here steps over it.
	for( int y = 0; y < image->Height(); y++, run++ ) {
		std::string row( image->Width(), '.' );
		for( ; !run->IsRowEnd(); run++ ) {
			row.replace( run->start, run->Length(), run->Length(), '#' );
		}
		rows.push_back( std::move( row ) );
	}
	return rows;
}

std::string TextFromImage( const CRLEImage& image )
{
	return image ? JoinRows( RowsFromImage( image ) ) : "no image";
}

CRLEImage RandomImage( unsigned seed, int width, int height, int blackPercent, int grain )
{
	// The engine's numbers are the same everywhere, those of the standard distributions are not.
	std::mt19937 engine( seed );
	const auto percent = [&engine] { return static_cast<int>( engine() % 100 ); };
	std::vector<std::string> rows( height, std::string( width, '.' ) );
	for( int y = 0; y < height; y++ ) {
		for( int x = 0; x < width; x++ ) {
			const bool copies = percent() < grain;
			const bool fromAbove = percent() < 50;
			// The top row has nothing above and copies from the left instead. The first pixel has
			// neither neighbour, so blackPercent decides its colour.
			if( copies && fromAbove && y > 0 ) {
				rows[y][x] = rows[y - 1][x];
			} else if( copies && x > 0 ) {
				rows[y][x] = rows[y][x - 1];
			} else if( percent() < blackPercent ) {
				rows[y][x] = '#';
			}
		}
	}
	return ImageFromRows( rows );
}
