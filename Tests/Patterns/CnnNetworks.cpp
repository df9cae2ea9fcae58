/*
 * Checks the networks on a tiny hand-made one whose answers can be worked out on paper. An image
 * is fitted into a small picture with a few extra inputs, a single layer weighs them, and softmax
 * turns the sums into scores for a classifier or a chooser. Both kinds are also stored and loaded
 * before use, so the archive format is tested along with them. Most expected values follow from
 * the weights in SampleNetwork and change with them.
 */
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeSet.h>
#include <ImageStructs/RLEImage.h>
#include <Patterns/CnnNetworks.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <VellObjects/Archive.h>
#include <cmath>
#include <gtest/gtest.h>

using VObj::CArchive;
using VObj::CArray;
using VObj::CMemoryFile;

namespace {

// Looks at a picture of 2 x 2: black on the left speaks for the first class, at the top for the second; a wide image
// for the third.
CConvolutionalNetwork SampleNetwork()
{
	// Each class has 8 weights: four for the pixels, row by row, then four for the extras. The
	// third class gets 20 * ( Extras[1] - Extras[0] ), which is 0 for a square image and 17.5 for
	// one of 8 x 1.
	CNetworkLayer layer;
	layer.OutputCount = 3;
	layer.Weights = { 4, -4, 4, -4, 0, 0, 0, 0,    4, 4, -4, -4, 0, 0, 0, 0,    0, 0, 0, 0, -20, 20, 0, 0 };
	layer.Biases = { 0, 0, 0 };
	return CConvolutionalNetwork( 2, 2, CCnnInput::ExtraCount, { layer } );
}

const GraphemeCode codeA = FindGraphemeCode( "A" );
const GraphemeCode codeB = FindGraphemeCode( "B" );
const GraphemeCode codeC = FindGraphemeCode( "C" );

CnnImageInfo InfoOf( const CRLEImage& image )
{
	return { image->Height(), image->Width(), { 0, 0 } };
}

// The storing archive ends with the inner block, before the file is rewound and read. The cast
// checks that the same type comes back.
template<class T>
VObj::CPtr<T> StoreAndLoad( const VObj::CPtr<T>& object )
{
	CMemoryFile file;
	{
		CArchive archive( file, CArchive::store );
		archive.WriteObject( object.Ptr() );
	}
	file.Seek( 0 );
	CArchive archive( file, CArchive::load );
	return VObj::Cast<T>( archive.ReadObject() );
}

} // namespace

TEST( CnnNetworks, FitsTheImageIntoThePicture )
{
	const CRLEImage wide = ImageFromText( "##..\n##.." );
	// Proportions are kept: 4 x 2 shrinks to 2 x 1 and is centred between two rows, so each gets
	// half of the black.
	const CCnnInput reduced( wide, InfoOf( wide ), 2, 2 );
	EXPECT_EQ( reduced.Picture, ( CArray<float>{ 0.5f, 0, 0.5f, 0 } ) );
	const CRLEImage small = ImageFromText( "#." );
	// A small image is enlarged too: 2 x 1 becomes 4 x 2 and sits half a row down in the 3 rows.
	EXPECT_EQ( CCnnInput( small, InfoOf( small ), 3, 4 ).Picture,
		( CArray<float>{ 0.5f, 0.5f, 0, 0, 1, 1, 0, 0, 0.5f, 0.5f, 0, 0 } ) );
	// Height and width, each divided by the larger side: 2 / 4 and 4 / 4.
	EXPECT_EQ( reduced.Extras[0], 0.5f );
	EXPECT_EQ( reduced.Extras[1], 1 );
}

TEST( CnnNetworks, ClassifierGivesTheBestOfTheFilter )
{
	const VObj::CPtr<CCnnGraphemeClassifier> classifier = StoreAndLoad( VObj::MakeObject<CCnnGraphemeClassifier>(
		u"Latin", CArray<GraphemeCode>{ codeA, codeB, codeC }, SampleNetwork() ) );
	EXPECT_EQ( classifier->GetSetInfo()->GetName(), u"Latin" );
	const CRLEImage left = ImageFromText( "##..\n##..\n##..\n#..." );
	const auto codes = [&]( int maxCount, const GraphemeSet* filter ) {
		// Starts with seven entries, so any that Classify left behind would show in the text.
		CArray<CnnOutput> outputs( 7 );
		classifier->Classify( left, InfoOf( left ), maxCount, outputs, filter );
		std::string result;
		for( const CnnOutput& output : outputs ) {
			result += GraphemeNameTable[output.Code];
		}
		return result;
	};
	EXPECT_EQ( codes( 5, nullptr ), "ABC" );
	EXPECT_EQ( codes( 2, nullptr ), "AB" );
	EXPECT_EQ( codes( 0, nullptr ), "" );
	const GraphemeSet filter( "C B" );
	// The order follows the scores, not the filter.
	EXPECT_EQ( codes( 5, &filter ), "BC" );

	CArray<CnnOutput> outputs;
	classifier->Classify( left, InfoOf( left ), 1, outputs, nullptr );
	// The left pixels are 1 and 0.75, so the sums are 7, 1 and 0 and the first class gets about
	// 0.997; times 55 that rounds to 55.
	EXPECT_GT( outputs[0].Score, 0.99f );
	EXPECT_EQ( classifier->GetSetInfo()->GetQuality( outputs[0] ), 55 );
}

// So a network that has learned one more grapheme reads fields without it as before.
TEST( CnnNetworks, AdditionsTakeNothingWhereTheyAreExcluded )
{
	constexpr GraphemeCode unknown = CommonGraphemeCodes::Unknown;
	// As likely the first class as the second, and hardly the third.
	const CRLEImage image = ImageFromText( "##\n#." );
	const auto scoreOfA = [&]( const CArray<GraphemeCode>& codes, const GraphemeSet& filter ) {
		CArray<CnnOutput> outputs;
		CCnnGraphemeClassifier( u"Numbers", codes, SampleNetwork() ).Classify( image, InfoOf( image ), 1, outputs, &filter );
		return outputs.at( 0 ).Score;
	};
	// The sums are 4, 4 and 0, so softmax gives the first class e^4 / ( 2 * e^4 + 1 ).
	const float amongThree = 1 / ( 2 + std::exp( -4.f ) );
	// Classes after unknown are additions: an excluded one is left out of the softmax, and A
	// shares with unknown alone. In the last check C stands before unknown and keeps its share
	// though excluded.
	EXPECT_EQ( scoreOfA( { codeA, unknown, codeC }, GraphemeSet( "A" ) ), 0.5f );
	EXPECT_FLOAT_EQ( scoreOfA( { codeA, unknown, codeC }, GraphemeSet( "A C" ) ), amongThree );
	EXPECT_FLOAT_EQ( scoreOfA( { codeA, codeC, unknown }, GraphemeSet( "A" ) ), amongThree );
}

TEST( CnnNetworks, ChooserNamesTheSet )
{
	const VObj::CPtr<CCnnGraphemeSetsChooser> chooser = StoreAndLoad( VObj::MakeObject<CCnnGraphemeSetsChooser>(
		CArray<VObj::CUnicodeString>{ u"Numbers", u"Latin", u"Greek" }, SampleNetwork() ) );
	EXPECT_EQ( chooser->GetSetCount(), 3 );
	const CRLEImage top = ImageFromText( "##\n.." );
	const CRLEImage wide = ImageFromText( "########" );
	EXPECT_EQ( chooser->GetSetName( chooser->ChooseSet( top, InfoOf( top ) ) ), u"Latin" );
	EXPECT_EQ( chooser->GetSetName( chooser->ChooseSet( wide, InfoOf( wide ) ) ), u"Greek" );
}

TEST( CnnNetworks, NamesMustFitTheNetwork )
{
	EXPECT_INTERNAL_ERROR( CCnnGraphemeClassifier( u"Latin", { codeA, codeB }, SampleNetwork() ) );
	// The number of codes fits here, so it is the code 2 itself that is refused.
	EXPECT_INTERNAL_ERROR( CCnnGraphemeClassifier( u"Latin", { codeA, codeB, 2 }, SampleNetwork() ) );
	EXPECT_INTERNAL_ERROR( CCnnGraphemeSetsChooser( { u"Numbers" }, SampleNetwork() ) );
}
