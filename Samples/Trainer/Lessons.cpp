#include "Lessons.h"
#include <ImageStructs/RasterImage.h>
#include <Samples/ReadForm/Requests.h>
#include <Support/CharacterGraphs.h>
#include <Tavel/Line/LineCreation.h>
#include <Tavel/Session/RecognizerSession.h>
#include <VellObjects/Factory.h>
#include <algorithm>

namespace {

template<class TOperation>
void forEachBlackPixel( const CRLEImage& image, TOperation operation )
{
	const CRLERun* run = image->Rows();
	for( int y = 0; y < image->Height(); y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			for( int x = run->start; x < run->end; x++ ) {
				operation( x, y );
			}
		}
	}
}

// From the lower left to the top of an upright stroke, with the same pen.
CRLEImage addUpstroke( const CRLEImage& stem, std::mt19937& random )
{
	const int height = stem->Height();
	const int pen = std::max( stem.GetBlackPixelCount() / height * 9 / 10, 1 );
	const int drop = std::uniform_int_distribution( height / 6, height / 2 )( random );
	const int reach = drop * std::uniform_int_distribution( 60, 130 )( random ) / 100;
	const int margin = reach + pen;
	CRasterImage result( margin + stem->Width() + pen, height + pen );
	forEachBlackPixel( stem, [&]( int x, int y ) { result.SetBlack( margin + x, y ); } );
	const CRLERun& tip = *stem->Rows();
	for( int y = 0; y < drop; y++ ) {
		const int middle = margin + ( tip.start + tip.end ) / 2 - y * reach / drop;
		for( int i = 0; i < pen * pen; i++ ) {
			const int dx = i % pen - pen / 2;
			const int dy = i / pen - pen / 2;
			if( 4 * ( dx * dx + dy * dy ) <= pen * pen ) {
				result.SetBlack( middle + dx, y + pen / 2 + dy );
			}
		}
	}
	CRLEImage image = RasterToRLEImage( result );
	int top;
	int left;
	image.TrimToBlack( top, left );
	return image;
}

// Copies side by side: apart, touching or overlapping. It knows whose each pixel is, and so can read the images that
// the module cuts from it without fail.
class CWrittenLine : public CScriptedCharacterReader {
public:
	static constexpr size_t MaxLength = 8;

	CWrittenLine( const std::vector<CLesson>&, std::mt19937& random );

	// The images between cuts that clearly are one of the copies, or clearly none.
	std::vector<CLesson> Cut();

	void Read( const CVectorImageRecognizer&, bool, CRecResult& ) override;

private:
	const std::vector<CLesson>& copies;
	int width = 0;
	int height = 0;
	std::vector<uint8_t> owners;				// of each pixel: a bit for each copy
	std::vector<CLesson> cutImages;
};

CWrittenLine::CWrittenLine( const std::vector<CLesson>& copies, std::mt19937& random ) : copies( copies )
{
	const auto heightOf = []( const CLesson& copy ) { return copy.Image->Height(); };
	const int size = heightOf( std::ranges::max( copies, {}, heightOf ) );
	std::uniform_int_distribution gap( -size / 8, size / 10 );
	std::uniform_int_distribution drop( 0, size / 8 );
	std::vector<VObj::CPoint> places;
	for( const CLesson& copy : copies ) {
		const int left = places.empty() ? 0 : std::max( width + gap( random ), places.back().x );
		places.push_back( { left, ( size - heightOf( copy ) ) / 2 + drop( random ) } );
		width = std::max( width, left + copy.Image->Width() );
		height = std::max( height, places.back().y + heightOf( copy ) );
	}
	owners.resize( width * height );
	for( size_t i = 0; i < copies.size(); i++ ) {
		forEachBlackPixel( copies[i].Image,
			[&]( int x, int y ) { owners[( places[i].y + y ) * width + places[i].x + x] |= 1 << i; } );
	}
}

std::vector<CLesson> CWrittenLine::Cut()
{
	CRasterImage image( width, height );
	for( int i = 0; i < width * height; i++ ) {
		if( owners[i] != 0 ) {
			image.SetBlack( i % width, i / width );
		}
	}
	CLineDescription description;
	description.BaseLine = height - 1;
	description.Height = height * 2 / 3;
	description.ImageWidth = width;
	description.ImageHeight = height;
	const VObj::CPtr<CVectorLine> line = CreateLine( RasterToRLEImage( image ), description, 0, 0 );
	if( !line->Parts().empty() ) {
		CTestCharacterGraph( *line ).Grow();
	}
	return std::move( cutImages );
}

// An image is a character if it has most of one copy and little of any other.
void CWrittenLine::Read( const CVectorImageRecognizer& arc, bool, CRecResult& result )
{
	constexpr float leastRight = 0.6f;
	constexpr float greatestWrong = 0.5f;

	const CRLEImage& image = arc.Image().Image();
	const VObj::CRect& rect = arc.Image().Rect();
	const double slant = arc.Line().GetSlant().Double();
	std::array<int, 1 << MaxLength> countsByOwners{};
	forEachBlackPixel( image, [&]( int x, int y ) {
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
	// A narrow bit may well look like a 1.
	const bool isNarrow = 5 * image->Width() < 2 * image->Height();
	if( fit >= leastRight || ( fit <= greatestWrong && !isNarrow ) ) {
		cutImages.push_back( { image, copies[greatest - shares.begin()].ClassIndex, fit >= leastRight } );
	}
	// Any grapheme will do for which the module has no rules of its own.
	CRecVariant& variant = result.emplace_back();
	variant.Grapheme = FindGraphemeCode( "3" );
	variant.Quality = static_cast<int16_t>( fit * CRecVariant::PerfectQuality );
}

// Neighbours in a line are about equally large.
std::vector<CLesson> makeCopies( const CCharacterSheet& sheet, std::span<const CSheetCell> cells, std::mt19937& random )
{
	const float scale = CDistortion::MakeRandom( random ).Scale;
	std::vector<CLesson> copies;
	for( const CSheetCell& cell : cells ) {
		CDistortion distortion = CDistortion::MakeRandom( random );
		distortion.Scale = scale;
		if( const CRLEImage copy = sheet.GetCopy( cell.Row, cell.Column, distortion ) ) {
			const bool hasUpstroke = cell.MayHaveUpstroke && random() % 4 == 0;
			copies.push_back( { hasUpstroke ? addUpstroke( copy, random ) : copy, cell.ClassIndex, true } );
		}
	}
	return copies;
}

} // namespace

void GiveLessons( const CCharacterSheet& sheet, std::vector<CSheetCell> cells, int roundCount, std::mt19937& random,
	const std::function<void( const CLesson&, float progress )>& learn )
{
	// Lines are cut as the sample host has them cut.
	ChooseSettings();
	const auto session = VObj::CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	const int paramsId = session->RegisterParams( MakeCharacterParams( "0123456789" ).Ptr() );
	CHandPrintedRecognizerSession::Current().SelectParams( paramsId );

	for( int round = 0; round < roundCount; round++ ) {
		std::ranges::shuffle( cells, random );
		for( size_t first = 0; first < cells.size(); first += CWrittenLine::MaxLength ) {
			const size_t length = std::min( CWrittenLine::MaxLength, cells.size() - first );
			std::vector<CLesson> copies = makeCopies( sheet, std::span( cells ).subspan( first, length ), random );
			if( copies.empty() ) {
				continue;
			}
			std::vector<CLesson> cutImages = CWrittenLine( copies, random ).Cut();
			std::ranges::sample( cutImages, std::back_inserter( copies ), 2 * length, random );
			const float progress = ( float( round ) + float( first ) / float( cells.size() ) ) / float( roundCount );
			for( const CLesson& copy : copies ) {
				learn( copy, progress );
			}
		}
	}
}
