// Single characters: each step by itself, and all of them together. An iteration takes one digit, the next one each
// time, and makes anew whatever it needs beyond the image and its skeleton.
#include "Characters.h"
#include <Character/ImageTools.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Patterns/CnnCharRecognizer.h>
#include <Patterns/CombinePatterns.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Patterns/VectorPatterns.h>
#include <Samples/ReadForm/SampleForm.h>
#include <StructCode/FirstLevelStructRecognizer.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <Support/DigitSession.h>
#include <Tavel/Session/CharRecognizer.h>
#include <Vector/Vectorizer.h>
#include <benchmark/benchmark.h>

using namespace VObj;

namespace {

constexpr GraphemeSet digitGraphemes( "0 1 | 2 3 4 5 6 7 8 9" );

struct CDigit {
	CCharacterRequest Request;
	CImageWithMetrics Image;
	CPtr<CVectorImage> Skeleton;
	TDistance StrokeWidth;

	explicit CDigit( const CInkImage& drawn ) :
		Request( drawn, drawn.Rect() ),
		Image( ReadCharacterImage( Request.Image.Ptr(), Request.BaseLine, Request.SmallLetterHeight, 0 ) )
	{
		const CImagesAndFeaturesHolder holder( Image, Image.Rect() );
		Skeleton = CPtr<CVectorImage>( &holder.GetVectorImage() );
		StrokeWidth = holder.GetStrokeWidthFromLine();
	}

	CImagesAndFeaturesHolder MakeHolder() { return { Image, Skeleton, StrokeWidth }; }
};

// With the patterns loaded.
class CDigits : public CDigitSession {
public:
	CDigits()
	{
		for( char digit = '0'; digit <= '9'; digit++ ) {
			digits.emplace_back( DrawWriting( { std::string( 1, digit ) } ) );
		}
		digits.front().Request.Recognize( *Session, ParamsId );
	}

	template<class TOperation>
	void Measure( benchmark::State& state, TOperation operation )
	{
		size_t count = 0;
		for( auto _ : state ) {
			operation( digits[count++ % digits.size()] );
		}
		state.SetItemsProcessed( state.iterations() );
	}

private:
	std::vector<CDigit> digits;
};

void Vectorizing( benchmark::State& state )
{
	CDigits().Measure( state, []( const CDigit& digit ) {
		CVectorImage skeleton;
		CVectorizer( digit.Image.Image(), skeleton, digit.Image.SmallLetterPixels() ).Vectorize();
	} );
}
BENCHMARK( Vectorizing );

void Contours( benchmark::State& state )
{
	CDigits().Measure( state, []( CDigit& digit ) { digit.MakeHolder().GetContourImage(); } );
}
BENCHMARK( Contours );

// The features of one kind, and their comparison with the patterns of all digits.
template<class TPatterns>
void MeasurePatterns( benchmark::State& state, const char* kindName )
{
	CDigits digits;
	const auto handle = CPatternsManager::Current().Load( kindName, PatternsSetNames::Handprinted, nullptr );
	const TPatterns& patterns = handle->GetPatternsAs<TPatterns>();
	digits.Measure( state, [&patterns]( CDigit& digit ) {
		CImagesAndFeaturesHolder holder = digit.MakeHolder();
		for( const GraphemeCode code : digitGraphemes ) {
			CRecVariant variant;
			variant.Grapheme = code;
			patterns.CalculateDistance( variant, holder );
		}
	} );
}

void RasterPatterns( benchmark::State& state ) { MeasurePatterns<CRasterPatterns>( state, PatternKindNames::Raster ); }
BENCHMARK( RasterPatterns );

void VectorPatterns( benchmark::State& state ) { MeasurePatterns<CVectorPatterns>( state, PatternKindNames::Vector ); }
BENCHMARK( VectorPatterns );

void ContourPatterns( benchmark::State& state )
{
	MeasurePatterns<CContourPatterns>( state, PatternKindNames::Contour );
}
BENCHMARK( ContourPatterns );

void SegmentedContourPatterns( benchmark::State& state )
{
	MeasurePatterns<CSegmentedRoughPatterns>( state, PatternKindNames::SegmentedContourRough );
}
BENCHMARK( SegmentedContourPatterns );

// Every description that there is.
void StructuralSearch( benchmark::State& state )
{
	CDigits().Measure( state, []( CDigit& digit ) {
		CImagesAndFeaturesHolder holder = digit.MakeHolder();
		CImageTools tools( holder );
		CFirstLevelStructRecognizer recognizer( CRecognizerPatternsManager::Current().StructuralPatterns(), tools, 0 );
		for( const GraphemeCode code : digitGraphemes ) {
			recognizer.Recognize( code, WORST_QUALITY );
		}
	} );
}
BENCHMARK( StructuralSearch );

// From the host's image.
void AskNetwork( const CCharacterRequest& request )
{
	CRecResult variants;
	RecognizeWithCnn( digitGraphemes,
		ReadCharacterImage( request.Image.Ptr(), request.BaseLine, request.SmallLetterHeight, 0 ), variants );
}

void CharacterByNetworkAlone( benchmark::State& state )
{
	CDigits().Measure( state, []( const CDigit& digit ) { AskNetwork( digit.Request ); } );
}
BENCHMARK( CharacterByNetworkAlone );

// The host's call: the skeleton, all patterns and the structures.
void CharacterBySession( benchmark::State& state )
{
	CDigits digits;
	digits.Measure( state, [&]( const CDigit& digit ) {
		digit.Request.Recognize( *digits.Session, digits.ParamsId );
	} );
}
BENCHMARK( CharacterBySession );

void CharacterByEverything( benchmark::State& state )
{
	CDigits digits;
	digits.Measure( state, [&]( const CDigit& digit ) { ReadWithEverything( digits, digit.Request ); } );
}
BENCHMARK( CharacterByEverything );

} // namespace

void ReadWithEverything( const CDigitSession& digits, const CCharacterRequest& request )
{
	AskNetwork( request );
	request.Recognize( *digits.Session, digits.ParamsId );
}
