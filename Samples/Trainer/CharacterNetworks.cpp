#include "CharacterNetworks.h"
#include "Files.h"
#include "Lessons.h"
#include "NetworkTrainer.h"
#include <DataMaking/PatternFiles.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Patterns/CnnNetworks.h>
#include <Tessel/Languages.h>
#include <algorithm>
#include <cmath>
#include <future>
#include <map>
#include <numbers>

namespace {

constexpr int pictureSize = 24;

// A lesson as a network sees it.
struct CPicture {
	uint8_t Darkness[pictureSize][pictureSize];
	float Extras[CCnnInput::ExtraCount];
	TAlphabet Alphabet;
	GraphemeCode Code;
	bool IsCharacter;
};
using CPictures = std::vector<const CPicture*>;

CnnImageInfo InfoOf( const CLesson& lesson )
{
	return { lesson.Image->Height(), lesson.Image->Width(), { lesson.BaseLine, lesson.SmallLetters } };
}

CPicture MakePicture( const CLesson& lesson, std::mt19937& )
{
	CPicture picture{ {}, {}, lesson.Alphabet, lesson.Code, lesson.IsCharacter };
	const CCnnInput input( lesson.Image, InfoOf( lesson ), pictureSize, pictureSize );
	std::ranges::copy( input.Extras, picture.Extras );
	for( int i = 0; i < pictureSize * pictureSize; i++ ) {
		picture.Darkness[i / pictureSize][i % pictureSize] = static_cast<uint8_t>( input.Picture[i] * UINT8_MAX + 0.5f );
	}
	return picture;
}

// By at most one pixel in each direction, as a speck beside the character would do it.
void DrawShifted( const CPicture& picture, std::span<float> result, std::mt19937& random )
{
	constexpr int shifts[] = { -1, 0, 0, 1 };
	const int dx = shifts[random() % std::size( shifts )];
	const int dy = shifts[random() % std::size( shifts )];
	for( int y = std::max( dy, 0 ); y < pictureSize + std::min( dy, 0 ); y++ ) {
		for( int x = std::max( dx, 0 ); x < pictureSize + std::min( dx, 0 ); x++ ) {
			result[y * pictureSize + x] = picture.Darkness[y - dy][x - dx] * ( 1.f / UINT8_MAX );
		}
	}
}

CNetworkLayer Convolution( int mapCount, int side ) { return { NLK_Convolution, true, mapCount, side, {}, {} }; }
CNetworkLayer Pooling() { return { NLK_MaxPooling, false, 0, 2, {}, {} }; }
CNetworkLayer Neurons( int count ) { return { NLK_FullyConnected, true, count, 0, {}, {} }; }
CNetworkLayer Answers( size_t count ) { return { NLK_FullyConnected, false, static_cast<int>( count ), 0, {}, {} }; }

// The function fills in the probabilities that a picture should get.
CConvolutionalNetwork Teach( const VObj::CArray<CNetworkLayer>& layers, int extraCount, CPictures pictures, int passCount,
	const std::function<void( const CPicture&, std::span<float> )>& answer )
{
	constexpr float greatestRate = 0.004f;
	constexpr float warmingShare = 0.02f;
	CNetworkTrainer trainer( pictureSize, extraCount, layers );
	const size_t batchCount = pictures.size() / CNetworkTrainer::BatchSize;
	std::mt19937 order;
	for( int pass = 0; pass < passCount; pass++ ) {
		std::ranges::shuffle( pictures, order );
		for( size_t batch = 0; batch < batchCount; batch++ ) {
			const auto source = [&]( int example, std::span<float> input, std::span<float> probabilities, std::mt19937& random ) {
				const CPicture& picture = *pictures[batch * CNetworkTrainer::BatchSize + example];
				DrawShifted( picture, input, random );
				std::copy_n( picture.Extras, extraCount, &input[pictureSize * pictureSize] );
				answer( picture, probabilities );
			};
			const float progress = float( pass * batchCount + batch ) / float( passCount * batchCount );
			const float share = std::min( progress / warmingShare, ( 1 + std::cos( std::numbers::pi_v<float> * progress ) ) / 2 );
			trainer.LearnBatch( source, greatestRate * share );
		}
	}
	return trainer.GetNetwork();
}

// How often people write each letter: the mean of English, French, German and Spanish texts and of names.
constexpr struct {
	std::string_view Name;
	float Share;
} letterShares[] = { { "A", 0.093f }, { "B", 0.018f }, { "C", 0.033f }, { "D", 0.042f }, { "E", 0.140f }, { "F", 0.014f },
	{ "G", 0.020f }, { "H", 0.031f }, { "I", 0.072f }, { "J", 0.006f }, { "K", 0.008f }, { "L", 0.048f }, { "M", 0.030f },
	{ "N", 0.077f }, { "O", 0.062f }, { "P", 0.018f }, { "Q", 0.006f }, { "R", 0.068f }, { "S", 0.070f }, { "T", 0.063f },
	{ "U", 0.041f }, { "V", 0.012f }, { "W", 0.011f }, { "X", 0.004f }, { "Y", 0.010f }, { "Z", 0.006f } };

// What to add to the score of each class. A shape may be one letter or another: an O that is open at the top, or has lost it
// to the frame, looks like a U. Then the better guess is the letter that people write more often than the sheets have it. Most
// of that is made up for, but not all, as there are also codes of any letters. On the whole, letters gain nothing over digits.
std::vector<float> PreferFrequentLetters( const CPictures& pictures, const VObj::CArray<GraphemeCode>& codes )
{
	constexpr float most = 0.75f;
	const auto letterOf = []( GraphemeCode code ) { return code == BareStroke ? FindGraphemeCode( "I" ) : code; };
	std::map<GraphemeCode, int> counts;
	for( const CPicture* const picture : pictures ) {
		counts[letterOf( picture->Code )] += picture->IsCharacter;
	}
	std::map<GraphemeCode, float> preferences;
	float mean = 0;
	for( const auto& [name, share] : letterShares ) {
		if( const int count = counts[FindGraphemeCode( name )]; count > 0 ) {
			const float preference = most * std::log( share / static_cast<float>( count ) );
			preferences[FindGraphemeCode( name )] = preference;
			mean += share * preference;
		}
	}
	std::vector<float> result;
	for( const GraphemeCode code : codes ) {
		const auto preference = preferences.find( letterOf( code ) );
		result.push_back( preference == preferences.end() ? 0 : preference->second - mean );
	}
	return result;
}

// A variant's quality goes with its probability, and a dictionary can choose a second reading only if that has some.
// The order of the answers stays, but for the preferences.
CConvolutionalNetwork MakeLessSure( const CConvolutionalNetwork& network, const std::vector<float>& preferences )
{
	constexpr float shareOfScores = 0.6f;
	VObj::CArray<CNetworkLayer> layers = network.Layers();
	VObj::CArray<float>& biases = layers.back().Biases;
	std::ranges::transform( biases, preferences, biases.begin(), std::plus() );
	for( VObj::CArray<float>* const values : { &layers.back().Weights, &biases } ) {
		std::ranges::transform( *values, values->begin(), []( float value ) { return shareOfScores * value; } );
	}
	return CConvolutionalNetwork( network.Height(), network.Width(), network.ExtraCount(), std::move( layers ) );
}

// The network gets a class for each code.
CConvolutionalNetwork TeachGraphemes( const VObj::CArray<CNetworkLayer>& layers, const CPictures& pictures, int passCount,
	const VObj::CArray<GraphemeCode>& codes )
{
	return Teach( layers, CCnnInput::ExtraCount, pictures, passCount,
		[&codes]( const CPicture& picture, std::span<float> probabilities ) {
			// Where two characters can't be cut apart, one of them is still the best answer.
			constexpr float likeness = 0.08f;
			const float own = picture.IsCharacter ? 1 : likeness;
			const auto placeOf = [&codes]( GraphemeCode code ) { return std::ranges::find( codes, code ) - codes.begin(); };
			probabilities[placeOf( picture.Code )] = own;
			probabilities[placeOf( CommonGraphemeCodes::Unknown )] = 1 - own;
		} );
}

// A number may have an x in it, as in 3x4. It is learned last, by neurons of its own, and the others stay as they are. Its class
// is an addition, behind that of no character: where a field excludes the x, digits are read as if it had never been learned.
VObj::CPtr<CCnnGraphemeClassifier> AddX( const CConvolutionalNetwork& network, VObj::CArray<GraphemeCode> codes,
	const std::vector<CPicture>& all )
{
	constexpr int passCount = 1;
	constexpr int neuronCount = 32;
	constexpr int shareOfX = 3;						// one of so many: a digit should win where the two look alike
	constexpr GraphemeCode x = FindGraphemeCode( "X" );
	CPictures pictures;
	int xCount = 0;
	for( const CPicture& picture : all ) {
		if( picture.Alphabet == Digits || ( picture.Code == x && xCount++ % shareOfX == 0 ) ) {
			pictures.push_back( &picture );
		}
	}
	codes.push_back( x );
	VObj::CArray<CNetworkLayer> layers = network.Layers();
	layers[layers.size() - 2].OutputCount += neuronCount;
	layers.back().OutputCount++;
	return VObj::MakeObject<CCnnGraphemeClassifier>( VObj::CUnicodeString( u"Numbers" ), codes,
		TeachGraphemes( layers, pictures, passCount, codes ) );
}

// It has a class for each grapheme of the pictures, and one for what is no character. The network for letters learns the
// digits too: in a field of both, it offers an S and a 5 for the context to choose from.
VObj::CPtr<CCnnGraphemeClassifier> TrainClassifier( const std::vector<CPicture>& all, TAlphabet alphabet )
{
	constexpr int passCount = 3;
	CPictures pictures;
	GraphemeSet graphemes;
	for( const CPicture& picture : all ) {
		if( alphabet == Capitals || picture.Alphabet == Digits ) {
			pictures.push_back( &picture );
			graphemes.Add( picture.Code );
		}
	}
	VObj::CArray<GraphemeCode> codes;
	for( const GraphemeCode code : graphemes ) {
		codes.push_back( code );
	}
	codes.push_back( CommonGraphemeCodes::Unknown );
	// Deep rather than wide: wider layers learn the lessons better, but not the characters of other people.
	const VObj::CArray<CNetworkLayer> layers = { Convolution( 16, 3 ), Convolution( 16, 3 ), Pooling(),
		Convolution( 32, 3 ), Convolution( 32, 3 ), Pooling(), Convolution( 48, 3 ), Pooling(), Neurons( 96 ), Answers( codes.size() ) };
	const CConvolutionalNetwork network = TeachGraphemes( layers, pictures, passCount, codes );
	if( alphabet == Digits ) {
		return AddX( network, codes, all );
	}
	return VObj::MakeObject<CCnnGraphemeClassifier>( VObj::CUnicodeString( u"Latin" ), codes,
		MakeLessSure( network, PreferFrequentLetters( pictures, codes ) ) );
}

// The network for digits is believed when it is sure, and it would be sure that a D is a 0. So it is chosen only for
// what can hardly be a letter: even a plain digit is taught to belong to it by little more than a half.
VObj::CPtr<CCnnGraphemeSetsChooser> TrainChooser( const std::vector<CPicture>& all )
{
	constexpr int passCount = 1;
	CPictures pictures;
	for( const CPicture& picture : all ) {
		if( picture.IsCharacter ) {
			pictures.push_back( &picture );
		}
	}
	const VObj::CArray<VObj::CUnicodeString> sets = { u"Numbers", u"Latin" };
	const VObj::CArray<CNetworkLayer> layers = { Pooling(), Convolution( 16, 3 ), Pooling(), Convolution( 32, 3 ), Pooling(),
		Neurons( 64 ), Answers( sets.size() ) };
	return VObj::MakeObject<CCnnGraphemeSetsChooser>( sets, Teach( layers, 0, std::move( pictures ), passCount,
		[]( const CPicture& picture, std::span<float> probabilities ) {
			constexpr GraphemeSet onlyDigits( "1 2 3 4 5 6 7 8 9" );
			probabilities[0] = onlyDigits.Has( picture.Code ) ? 0.52f : 0;
			probabilities[1] = 1 - probabilities[0];
		} ) );
}

// A network is asked only if its set has all graphemes of the field, also the signs that it takes for no character.
void WriteGraphemeSets( const std::string& folder )
{
	const GraphemeSet ofNumbers( "0 1 2 3 4 5 6 7 8 9 # % ' ( ) + , - . / 01 : ; = @ X | ~ +-" );
	const auto english = CreateTextLanguage( { Tessel::Languages::GetId( "English" ) } );
	for( char16_t character = u'!'; character <= u'~'; character++ ) {
		english->characterSets[ITextLanguage::AddedCharacters].Add( character );
	}
	const GraphemeSet ofEnglish = CFieldSession( VObj::MakeObject<CRecognizerParams>( english ) ).Graphemes();
	WriteFile( folder + "ICR.Numbers.gs", StoreGraphemeSet( ofNumbers ) );
	WriteFile( folder + "ICR.Latin.gs", StoreGraphemeSet( ofNumbers | ofEnglish ) );
	WriteFile( folder + "ICR.None.gs", StoreGraphemeSet( {} ) );			// of the sets without a network
}

std::vector<CPicture> CollectPictures( std::span<const CSample> samples, int roundCount )
{
	constexpr int cutsOfCopy = 2;
	const CFieldSession session;
	return CCourse( samples, roundCount, cutsOfCopy ).Collect<CPicture>( MakePicture );
}

} // namespace

void TrainNetworks( const CMaterial& material )
{
	const std::vector<CPicture> pictures = CollectPictures( material.Samples, material.RoundCount );
	Report( std::to_string( pictures.size() ) + " lessons for the networks" );
	// Side by side, since each of them changes its weights in one thread.
	auto ofDigits = std::async( std::launch::async, TrainClassifier, std::cref( pictures ), Digits );
	auto chooser = std::async( std::launch::async, TrainChooser, std::cref( pictures ) );
	const auto ofCapitals = TrainClassifier( pictures, Capitals );
	WriteFile( material.Folder + "ICR.Numbers.cnn", StoreNetwork( *ofDigits.get() ) );
	WriteFile( material.Folder + "ICR.Latin.cnn", StoreNetwork( *ofCapitals ) );
	WriteFile( material.Folder + "ICR.LatinSetsChooser.cnn", StoreNetwork( *chooser.get() ) );
	WriteGraphemeSets( material.Folder );
}
