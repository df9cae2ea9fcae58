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
		{ NLK_Convolution, true, 10, 5, {}, {} }, pooling,
		{ NLK_Convolution, true, 20, 5, {}, {} }, pooling,
		{ NLK_FullyConnected, true, 40, 0, {}, {} },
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

CConvolutionalNetwork TrainCharacterNetwork( const CCharacterSheet& sheet, const std::vector<CSheetCell>& cells,
	int classCount )
{
	constexpr int roundCount = 100;
	constexpr int batchSize = 32;
	constexpr float firstRate = 0.003f;
	std::mt19937 random;
	CNetworkTrainer trainer = makeTrainer( classCount, random );
	int count = 0;
	GiveLessons( sheet, cells, roundCount, random, [&]( const CLesson& lesson, float progress ) {
		const CCnnInput input( lesson.Image, {}, pictureSize, pictureSize );
		// Where two characters can't be cut apart, one of them is still the best answer.
		constexpr float likeness = 0.08f;
		VObj::CArray<float> probabilities( classCount );
		probabilities[lesson.ClassIndex] = lesson.IsCharacter ? 1 : likeness;
		probabilities.back() = 1 - probabilities[lesson.ClassIndex];
		trainer.AddExample( shift( input.Picture, random ).data(), probabilities );
		if( ++count % batchSize == 0 ) {
			trainer.ChangeWeights( firstRate * ( 1 + std::cos( std::numbers::pi_v<float> * progress ) ) / 2 );
		}
	} );
	return trainer.GetNetwork();
}
