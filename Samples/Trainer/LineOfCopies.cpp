#include "LineOfCopies.h"
#include "Ink.h"
#include <DataMaking/LineGraph.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <algorithm>

CLineOfCopies::CLineOfCopies( std::vector<CLesson> writing, std::mt19937& random ) :
	copies( std::move( writing ) ), bestQuality( std::min<int>( 30 + random() % 50, CRecVariant::PerfectQuality ) )
{
	const int size = copies.front().SmallLetters * 3 / 2;
	const int baseLine = std::ranges::max( copies, {}, &CLesson::BaseLine ).BaseLine;
	std::uniform_int_distribution gap( -size / 8, copies.front().Alphabet == Digits ? size / 10 : size / 4 );
	// In a comb, narrow letters are far apart.
	constexpr int linesOfComb = 3;
	const int pitch = copies.front().Alphabet == Capitals && random() % linesOfComb == 0
		? size * std::uniform_int_distribution( 70, 110 )( random ) / 100 : 0;
	int centre = 0;
	std::vector<VObj::CPoint> places;
	for( const CLesson& copy : copies ) {
		const int half = copy.Image->Width() / 2;
		const int left = places.empty() ? 0 : std::max( { width + gap( random ), places.back().x, centre + pitch - half } );
		centre = left + half;
		places.push_back( { left, baseLine - copy.BaseLine } );
		width = std::max( width, left + copy.Image->Width() );
		height = std::max( height, places.back().y + copy.Image->Height() );
	}
	owners.resize( width * height );
	for( size_t i = 0; i < copies.size(); i++ ) {
		ForEachBlackPixel( copies[i].Image,
			[&]( int x, int y ) { owners[( places[i].y + y ) * width + places[i].x + x] |= 1 << i; } );
	}
	Describe( baseLine, size, random );
	for( size_t i = 0; i < copies.size(); i++ ) {
		copies[i].BaseLine = description.BaseLine - places[i].y;
		copies[i].SmallLetters = description.Height;
	}
}

// Some hosts know where a field has its line, others take all ink for capitals.
void CLineOfCopies::Describe( int baseLine, int capitalHeight, std::mt19937& random )
{
	const bool isByInk = random() % 2 == 0;
	const int error = std::uniform_int_distribution( -capitalHeight / 12, capitalHeight / 12 )( random );
	description.BaseLine = isByInk ? height - 1 : std::clamp( baseLine + error, 1, height - 1 );
	description.Height = ( isByInk ? height : capitalHeight + error ) * 2 / 3;
	description.ImageWidth = width;
	description.ImageHeight = height;
}

std::vector<CLesson> CLineOfCopies::Cut()
{
	CRasterImage image( width, height );
	for( int i = 0; i < width * height; i++ ) {
		if( owners[i] != 0 ) {
			image.SetBlack( i % width, i / width );
		}
	}
	const VObj::CPtr<CVectorLine> line = CreateLine( RasterToRLEImage( image ), description, 0, 0 );
	if( !line->Parts().empty() ) {
		CLineGraph( *this, *line ).Grow();
	}
	return std::move( cutImages );
}

// An image is a character if it has most of one copy and little of any other.
void CLineOfCopies::Read( const CVectorImageRecognizer& arc, bool, CRecResult& result )
{
	// It takes less to make another letter of a letter: an R has little more than a P.
	const TAlphabet alphabet = copies.front().Alphabet;
	const float leastRight = alphabet == Digits ? 0.6f : 0.82f;
	const float greatestWrong = alphabet == Digits ? 0.5f : 0.72f;

	const CRLEImage& image = arc.Image().Image();
	const VObj::CRect& rect = arc.Image().Rect();
	const double slant = arc.Line().GetSlant().Double();
	std::array<int, 1 << MaxLength> countsByOwners{};
	ForEachBlackPixel( image, [&]( int x, int y ) {
		// Where it was before the line was set upright.
		const int row = rect.top + y;
		const int column = rect.left + x + arc.Line().Description().Offset.x - static_cast<int>( slant * row );
		countsByOwners[owners[row * width + std::clamp( column, 0, width - 1 )]]++;
	} );
	std::array<float, MaxLength> shares{};
	for( size_t i = 0; i < copies.size(); i++ ) {
		for( size_t bits = 0; bits < countsByOwners.size(); bits++ ) {
			shares[i] += ( bits >> i & 1 ) != 0 ? static_cast<float>( countsByOwners[bits] ) : 0;
		}
		shares[i] /= static_cast<float>( copies[i].Image.GetBlackPixelCount() );
	}
	const auto greatest = std::ranges::max_element( shares );
	const float ownShare = std::min( std::exchange( *greatest, 0.f ), 1.f );
	const float fit = std::max( ownShare - std::ranges::max( shares ), 0.f );
	// A narrow bit may well look like a 1, and so may a leaning one of a digit. A low one looks like a hyphen or a comma.
	const int strokeCount = CountStrokes( image );
	const bool isNarrow = 5 * image->Width() < 2 * image->Height();
	const bool isStroke = ( alphabet == Digits && strokeCount == 1 ) || ( isNarrow && strokeCount < 2 );
	const int size = std::max( image->Width(), image->Height() );
	const int smallLetters = arc.Image().SmallLetterPixels();
	const bool isSign = alphabet == Digits && 4 * image->Height() < 3 * smallLetters && 4 * size > smallLetters;
	if( fit >= leastRight || ( fit <= greatestWrong && !isStroke && !isSign ) ) {
		cutImages.push_back( { image, alphabet, copies[greatest - shares.begin()].Code, fit >= leastRight,
			arc.Image().BaseLine(), arc.Image().SmallLetterPixels() } );
	}
	// Any grapheme will do for which the module has no rules of its own.
	CRecVariant& variant = result.emplace_back();
	variant.Grapheme = FindGraphemeCode( "3" );
	variant.Quality = static_cast<int16_t>( fit * static_cast<float>( bestQuality ) );
}
