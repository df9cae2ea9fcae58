#include "CharacterSheet.h"
#include "Ink.h"
#include <Samples/ReadForm/Paper.h>
#include <Samples/ReadForm/PnmFile.h>
#include <Samples/ReadForm/Scaling.h>
#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

namespace {

// Between the centres of four pixels, from 0 to 1. Around the image everything is white.
float DarknessAt( const CInkImage& image, float x, float y )
{
	if( x <= -1 || y <= -1 || x >= static_cast<float>( image.Width() ) || y >= static_cast<float>( image.Height() ) ) {
		return 0;
	}
	const auto pixel = [&image]( int column, int row ) -> float {
		return 0 <= column && column < image.Width() && 0 <= row && row < image.Height() ? image.Darkness( column, row ) : 0;
	};
	const int left = static_cast<int>( x + 1 ) - 1;
	const int top = static_cast<int>( y + 1 ) - 1;
	const float dx = x - static_cast<float>( left );
	const float dy = y - static_cast<float>( top );
	return ( ( 1 - dy ) * ( ( 1 - dx ) * pixel( left, top ) + dx * pixel( left + 1, top ) )
		+ dy * ( ( 1 - dx ) * pixel( left, top + 1 ) + dx * pixel( left + 1, top + 1 ) ) ) / UINT8_MAX;
}

// None of its rows is much wider than most are.
bool IsBareStroke( const CRLEImage& image )
{
	std::vector<int> widths;
	for( const CRLERun* row = image->Rows(); std::ssize( widths ) < image->Height(); ) {
		const CRLERun* const next = RLENextRow( row );
		widths.push_back( row->IsRowEnd() ? 0 : next[-2].end - row->start );
		row = next;
	}
	std::ranges::sort( widths );
	return widths.back() <= widths[widths.size() / 2] + image->Height() / 6;
}

// As a page of fewer pixels would have it: each of them is the mean of what it covers. There is a white rim.
CInkImage Reduce( const CInkImage& image, float factor )
{
	const auto reduced = [factor]( int size ) { return static_cast<int>( std::ceil( static_cast<float>( size ) * factor ) ) + 2; };
	const int width = reduced( image.Width() );
	const int height = reduced( image.Height() );

	// An old row or column falls on a new one and perhaps on the next, which gets a share of it.
	struct CPlace {
		int First;
		float ShareOfNext;
	};
	const auto findPlaces = [factor]( int count, int newCount ) {
		std::vector<CPlace> places;
		for( int i = 0; i < count; i++ ) {
			const float begin = ( static_cast<float>( newCount ) + static_cast<float>( 2 * i - count ) * factor ) / 2;
			const int first = static_cast<int>( begin );
			places.push_back( { first, std::max( begin + factor - static_cast<float>( first + 1 ), 0.f ) / factor } );
		}
		return places;
	};
	const std::vector<CPlace> columns = findPlaces( image.Width(), width );
	const std::vector<CPlace> rows = findPlaces( image.Height(), height );

	std::vector<float> sums( size_t( width ) * height );
	for( int y = 0; y < image.Height(); y++ ) {
		const float below = rows[y].ShareOfNext;
		for( int x = 0; x < image.Width(); x++ ) {
			const float own = factor * factor * image.Darkness( x, y );
			const float right = own * columns[x].ShareOfNext;
			float* const corner = &sums[size_t( rows[y].First ) * width + columns[x].First];
			corner[0] += ( own - right ) * ( 1 - below );
			corner[1] += right * ( 1 - below );
			corner[width] += ( own - right ) * below;
			corner[width + 1] += right * below;
		}
	}
	CInkImage result( width, height );
	for( int i = 0; i < width * height; i++ ) {
		result.SetDarkness( i % width, i / width, static_cast<uint8_t>( std::min( sums[i] + 0.5f, 255.f ) ) );
	}
	return result;
}

} // namespace

float CWave::At( float place ) const
{
	constexpr float waveCount = 0.85f;
	return Amplitude * std::sin( 2 * std::numbers::pi_v<float> * waveCount * place + Phase );
}

CDistortion CDistortion::MakeRandom( std::mt19937& random )
{
	const auto number = [&random]( float from, float to )
		{ return std::uniform_real_distribution<float>( from, to )( random ); };
	CDistortion result;
	result.Size = number( 36, 64 );
	result.Angle = number( -0.2f, 0.2f );
	result.Slant = number( -0.3f, 0.3f );
	result.Width = number( 0.8f, 1.2f );
	result.Height = number( 0.8f, 1.2f );
	result.Threshold = number( 0.2f, 0.6f );
	if( random() % 2 == 0 ) {
		result.PageHeight = number( 10, 24 );
	}
	for( CWave* const wave : { &result.RowsSideways, &result.RowsUp, &result.ColumnsSideways, &result.ColumnsUp } ) {
		*wave = { number( 0, 0.05f ), number( 0, 2 * std::numbers::pi_v<float> ) };
	}
	return result;
}

CRLEImage CSample::GetCopy( const CDistortion& distortion ) const
{
	// Small characters are enlarged as the sample host does it, but black and white ones keep their steps.
	constexpr int usualHeight = 54;
	constexpr int maxEnlargement = 6;
	const float reduction = distortion.PageHeight / static_cast<float>( Ink.Height() );
	const CInkImage onPage = reduction < 1 ? Reduce( Ink, reduction ) : Ink;
	const int enlargement = std::clamp( usualHeight / onPage.Height(), 1, maxEnlargement );
	const CInkImage ink = enlargement > 1 ? Scale( onPage, enlargement ) : onPage;

	// The ink has a rim of one pixel of the page. A character is as large as it is high, unless it is very wide.
	constexpr float greatestWidth = 1.6f;
	const float width = static_cast<float>( ink.Width() );
	const float height = static_cast<float>( ink.Height() );
	const float rims = static_cast<float>( 2 * enlargement );
	const float size = std::max( { height - rims, ( width - rims ) / greatestWidth, 1.f } );
	const float scale = distortion.Size / size;
	const float sine = std::sin( distortion.Angle );
	const float cosine = std::cos( distortion.Angle );

	// Where a row or a column of the copy lies, from the centre and in pixels of the sheet, and how far it is moved.
	struct CPlace {
		float FromCentre, Sideways, Up;
	};
	const auto makePlaces = [&]( float extent, const CWave& sideways, const CWave& up ) {
		const int count = static_cast<int>( extent * scale );
		std::vector<CPlace> places;
		for( int i = 0; i < count; i++ ) {
			const float place = static_cast<float>( 2 * i - count + 1 ) / 2 / scale;
			places.push_back( { place, size * sideways.At( place / size ), size * up.At( place / size ) } );
		}
		return places;
	};
	// With room for what leans, turns and bends outwards.
	const float uprightWidth = width * distortion.Width + std::abs( distortion.Slant ) * height * distortion.Height;
	const float uprightHeight = height * distortion.Height;
	const std::vector<CPlace> rows = makePlaces( uprightHeight + std::abs( sine ) * uprightWidth + size / 4,
		distortion.RowsSideways, distortion.RowsUp );
	const std::vector<CPlace> columns = makePlaces( uprightWidth + std::abs( sine ) * uprightHeight + size / 4,
		distortion.ColumnsSideways, distortion.ColumnsUp );

	CRasterImage copy( static_cast<int>( columns.size() ), static_cast<int>( rows.size() ) );
	for( int y = 0; y < copy.Height(); y++ ) {
		for( int x = 0; x < copy.Width(); x++ ) {
			const float fromLeft = columns[x].FromCentre + columns[x].Sideways + rows[y].Sideways;
			const float fromTop = rows[y].FromCentre + rows[y].Up + columns[x].Up;
			const float turnedX = cosine * fromLeft + sine * fromTop;
			const float turnedY = cosine * fromTop - sine * fromLeft;
			const float darkness = DarknessAt( ink, ( width - 1 ) / 2 + ( turnedX + distortion.Slant * turnedY ) / distortion.Width,
				( height - 1 ) / 2 + turnedY / distortion.Height );
			if( darkness >= distortion.Threshold ) {
				copy.SetBlack( x, y );
			}
		}
	}
	return TrimToInk( copy );
}

std::vector<CSample> ReadCharacterSheet( const std::string& fileName, TAlphabet alphabet, int firstColumn, int endColumn )
{
	const std::string_view characters = alphabet == Digits ? "0123456789" : "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
	CInkImage sheet = ReadPnmFile( fileName );
	Normalize( sheet );
	const int cell = sheet.Width() / SheetColumnCount;
	if( sheet.Width() % SheetColumnCount != 0 || sheet.Height() % ( cell * characters.size() ) != 0 ) {
		throw std::runtime_error( fileName + " hasn't equally many rows of 100 square cells for each character." );
	}
	std::vector<CSample> samples;
	for( int top = 0; top < sheet.Height(); top += cell ) {
		const std::string_view name = characters.substr( top * characters.size() / sheet.Height(), 1 );
		for( int left = firstColumn * cell; left < endColumn * cell; left += cell ) {
			const VObj::CRect ink = sheet.FindInk( { left, top, left + cell, top + cell } );
			if( ink.IsEmpty() ) {
				continue;
			}
			const VObj::CRect withRim{ std::max( ink.left - 1, left ), std::max( ink.top - 1, top ),
				std::min( ink.right + 1, left + cell ), std::min( ink.bottom + 1, top + cell ) };
			CSample& sample = samples.emplace_back( sheet.Copy( withRim ), alphabet, FindGraphemeCode( name ) );
			const CRLEImage copy = sample.GetCopy();
			if( ( name == "1" || name == "I" ) && copy && IsBareStroke( copy ) ) {
				sample.Code = BareStroke;
			}
		}
	}
	if( samples.empty() ) {
		throw std::runtime_error( fileName + " has no characters in the columns that this step takes." );
	}
	return samples;
}
