#include "CharacterNetwork.h"
#include "NetworkTrainer.h"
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

} // namespace

CConvolutionalNetwork TrainCharacterNetwork( const CCharacterSheet& sheet, std::vector<CSheetCell> cells,
	int classCount )
{
	constexpr int roundCount = 80;
	constexpr int batchSize = 16;
	constexpr float firstRate = 0.003f;
	std::mt19937 random;
	CNetworkTrainer trainer = makeTrainer( classCount, random );
	const float stepCount = static_cast<float>( roundCount * cells.size() );
	int step = 0;
	for( int round = 0; round < roundCount; round++ ) {
		std::shuffle( cells.begin(), cells.end(), random );
		for( const CSheetCell& cell : cells ) {
			const CRLEImage copy = sheet.GetCopy( cell.Row, cell.Column, CDistortion::MakeRandom( random ) );
			if( !copy ) {
				continue;
			}
			const CCnnInput input( copy, {}, pictureSize, pictureSize );
			trainer.AddExample( shift( input.Picture, random ).data(), cell.ClassIndex );
			if( ++step % batchSize == 0 ) {
				const float progress = static_cast<float>( step ) / stepCount;
				trainer.ChangeWeights( firstRate * ( 1 + std::cos( std::numbers::pi_v<float> * progress ) ) / 2 );
			}
		}
	}
	return trainer.GetNetwork();
}
