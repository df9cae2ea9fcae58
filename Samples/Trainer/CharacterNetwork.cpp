#include "CharacterNetwork.h"
#include "NetworkTrainer.h"
#include <ImageStructs/RasterImage.h>
#include <Patterns/CnnNetworks.h>
#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr int pictureSize = 20;

CNetworkTrainer makeTrainer( int classCount, std::mt19937& random )
{
	const CNetworkLayer pooling{ NLK_MaxPooling, false, 0, 2, {}, {} };
	return CNetworkTrainer( pictureSize, pictureSize, {
		{ NLK_Convolution, true, 8, 5, {}, {} }, pooling,
		{ NLK_Convolution, true, 16, 5, {}, {} }, pooling,
		{ NLK_FullyConnected, true, 24, 0, {}, {} },
		{ NLK_FullyConnected, false, classCount, 0, {}, {} }
	}, random );
}

// By at most one pixel in each direction, as a speck beside the character would do it.
VObj::CArray<float> shift( const VObj::CArray<float>& picture, std::mt19937& random )
{
	std::uniform_int_distribution distance( -1, 1 );
	const int dx = distance( random );
	const int dy = distance( random );
	VObj::CArray<float> result( picture.size() );
	for( int y = std::max( dy, 0 ); y < pictureSize + std::min( dy, 0 ); y++ ) {
		for( int x = std::max( dx, 0 ); x < pictureSize + std::min( dx, 0 ); x++ ) {
			result[y * pictureSize + x] = picture[( y - dy ) * pictureSize + x - dx];
		}
	}
	return result;
}

CRLEImage joinImages( const CRLEImage& left, const CRLEImage& right, int distance, int drop )
{
	const int rightStart = std::max( left->Width() + distance, 0 );
	CRasterImage both( std::max( rightStart + right->Width(), left->Width() ),
		std::max( left->Height(), right->Height() + std::abs( drop ) ) );
	const auto draw = [&both]( const CRLEImage& image, int dx, int dy ) {
		const CRLERun* run = image->Rows();
		for( int y = 0; y < image->Height(); y++, run++ ) {
			for( ; !run->IsRowEnd(); run++ ) {
				for( int x = run->start; x < run->end; x++ ) {
					both.SetBlack( dx + x, dy + y );
				}
			}
		}
	};
	draw( left, 0, 0 );
	draw( right, rightStart, std::abs( drop ) );
	return RasterToRLEImage( both );
}

CRLEImage cutPiece( const CRLEImage& image, int from, int to )
{
	CRLEImage piece = image.Crop( { image->Width() * from / 100, 0, image->Width() * to / 100, image->Height() } );
	if( piece ) {
		int top;
		int left;
		piece.TrimToBlack( top, left );
	}
	return piece;
}

// Two characters, one with a piece of the next one, or a piece alone. A narrow piece might pass for a character and is none of
// these: there is no image then.
CRLEImage makeWrongCut( const CRLEImage& first, const CRLEImage& second, std::mt19937& random )
{
	std::uniform_int_distribution percent( 30, 70 );
	std::uniform_int_distribution distance( -6, 10 );
	std::uniform_int_distribution drop( 0, 8 );
	const int cut = percent( random );
	switch( random() % 4 ) {
		case 0:
			return joinImages( first, second, distance( random ), drop( random ) );
		case 1:
		{
			const CRLEImage piece = cutPiece( second, 0, cut );
			return piece ? joinImages( first, piece, distance( random ), drop( random ) ) : CRLEImage();
		}
		case 2:
		{
			const CRLEImage piece = cutPiece( first, cut, 100 );
			return piece ? joinImages( piece, second, distance( random ), drop( random ) ) : CRLEImage();
		}
		default:
		{
			const CRLEImage piece = random() % 2 == 0 ? cutPiece( first, 0, cut ) : cutPiece( first, cut, 100 );
			return piece && 5 * piece->Width() > 2 * piece->Height() ? piece : CRLEImage();
		}
	}
}

} // namespace

CConvolutionalNetwork TrainCharacterNetwork( const CCharacterSheet& sheet, std::vector<CSheetCell> cells,
	int classCount )
{
	constexpr int roundCount = 80;
	constexpr int batchSize = 16;
	constexpr float firstRate = 0.003f;
	std::mt19937 random;
	CNetworkTrainer trainer = makeTrainer( classCount, random );
	const auto learn = [&]( const CRLEImage& image, int classIndex ) {
		const CCnnInput input( image, {}, pictureSize, pictureSize );
		trainer.AddExample( shift( input.Picture, random ).data(), classIndex );
	};
	const float stepCount = static_cast<float>( roundCount * cells.size() );
	int step = 0;
	for( int round = 0; round < roundCount; round++ ) {
		std::shuffle( cells.begin(), cells.end(), random );
		CRLEImage previous;
		for( const CSheetCell& cell : cells ) {
			const CRLEImage copy = sheet.GetCopy( cell.Row, cell.Column, CDistortion::MakeRandom( random ) );
			if( !copy ) {
				continue;
			}
			learn( copy, cell.ClassIndex );
			if( previous && random() % 3 == 0 ) {
				const CRLEImage wrongCut = makeWrongCut( previous, copy, random );
				if( wrongCut ) {
					learn( wrongCut, classCount - 1 );
				}
			}
			previous = copy;
			if( ++step % batchSize == 0 ) {
				const float progress = static_cast<float>( step ) / stepCount;
				trainer.ChangeWeights( firstRate * ( 1 + std::cos( std::numbers::pi_v<float> * progress ) ) / 2 );
			}
		}
	}
	return trainer.GetNetwork();
}
