// Text requests, from the host's page to its words. Beside the time, those of lines tell:
//	candidates		how many images between cuts are recognised for each written character
//	overhead		the time of everything else, as a part of the time that those images take
//	ratio			the time of the line over that of its characters, each read by itself with everything on
//	candidateRatio	the same over as many characters as there are candidates
#include "Characters.h"
#include <FragmRec/HandprintReader.h>
#include <Samples/ReadForm/SampleForm.h>
#include <Support/CharacterReaders.h>
#include <Support/DigitSession.h>
#include <Support/Settings.h>
#include <Tessel/Languages.h>
#include <benchmark/benchmark.h>
#include <cmath>
#include <ctime>

namespace {

double ThreadSeconds()
{
	timespec time;
	clock_gettime( CLOCK_THREAD_CPUTIME_ID, &time );
	return static_cast<double>( time.tv_sec ) + 1e-9 * static_cast<double>( time.tv_nsec );
}

class CTimedReader : public CHandprintReader {
public:
	double Count = 0;
	double Seconds = 0;

	void Read( const CVectorImageRecognizer& arc, bool force, CRecResult& result ) override
	{
		Count++;
		Seconds -= ThreadSeconds();
		CHandprintReader::Read( arc, force, result );
		Seconds += ThreadSeconds();
	}

private:
	const CCharacterReaderSelection selection{ *this };
};

template<class TOperation>
double SecondsOf( TOperation operation )
{
	const double start = ThreadSeconds();
	operation();
	return ThreadSeconds() - start;
}

// The first run finds other things in the processor's caches.
template<class TOperation>
double BestSecondsOf( TOperation operation )
{
	constexpr int runCount = 4;
	double best = HUGE_VAL;
	for( int i = 0; i < runCount; i++ ) {
		best = std::min( best, SecondsOf( operation ) );
	}
	return best;
}

// With the data loaded.
class CText : public CDigitSession {
public:
	explicit CText( const CInkImage& image ) : item( MakeTextRequest( image, ParamsId ) ) { Read(); }
	CText( const CInkImage& image, IRecognizerParams& params ) :
		item( MakeTextRequest( image, Session->RegisterParams( &params ) ) ) { Read(); }

	void Read() const { Session->RecognizeText( { item.Ptr() }, nullptr ); }
	void Measure( benchmark::State& state, int characterCount ) const
	{
		for( auto _ : state ) {
			Read();
		}
		state.SetItemsProcessed( state.iterations() * characterCount );
	}

private:
	const VObj::CPtr<CRecognizerRequestItem> item;
};

// The line and its characters take turns, and the best time of each counts: so other work on the machine matters little.
void CompareWithCharacters( benchmark::State& state, const CText& line, const std::string& text )
{
	constexpr int roundCount = 5;
	std::vector<CCharacterRequest> characters;
	for( const char digit : text ) {
		const CInkImage drawn = DrawWriting( { std::string( 1, digit ) } );
		characters.emplace_back( drawn, drawn.Rect() );
	}
	double lineSeconds = HUGE_VAL;
	double characterSeconds = HUGE_VAL;
	for( int i = 0; i < roundCount; i++ ) {
		lineSeconds = std::min( lineSeconds, BestSecondsOf( [&] { line.Read(); } ) );
		characterSeconds = std::min( characterSeconds, BestSecondsOf( [&] {
			for( const CCharacterRequest& character : characters ) {
				ReadWithEverything( line, character );
			}
		} ) );
	}

	CTimedReader reader;
	const double timedSeconds = SecondsOf( [&] {
		for( int i = 0; i < roundCount; i++ ) {
			line.Read();
		}
	} );
	const double candidates = reader.Count / roundCount / static_cast<double>( text.size() );
	state.counters["candidates"] = candidates;
	state.counters["overhead"] = timedSeconds / reader.Seconds - 1;
	state.counters["ratio"] = lineSeconds / characterSeconds;
	state.counters["candidateRatio"] = lineSeconds / characterSeconds / candidates;
}

std::string DigitsOf( int count, int first = 0 )
{
	std::string text;
	for( int i = first; i < first + count; i++ ) {
		text += static_cast<char>( '0' + ( i * 7 + i / 10 ) % 10 );
	}
	return text;
}

constexpr double apart = 1.3;
constexpr double touching = 0.95;

void Line( benchmark::State& state, double pitch )
{
	const int count = static_cast<int>( state.range( 0 ) );
	const std::string text = DigitsOf( count );
	const CText line( DrawWriting( { text }, pitch ) );
	line.Measure( state, count );
	CompareWithCharacters( state, line, text );
}
BENCHMARK_CAPTURE( Line, apart, apart )->Arg( 10 )->Arg( 200 );
BENCHMARK_CAPTURE( Line, touching, touching )->Arg( 10 )->Arg( 200 );

void LineWithoutNetwork( benchmark::State& state )
{
	const CTestSetting setting( "Zq\\TaskOptions", "HandprintedUseCnnRecognizer", u"false" );
	Line( state, apart );
}
BENCHMARK( LineWithoutNetwork )->Arg( 10 );

// As the sample host has it.
void LineWithoutSlantSearch( benchmark::State& state )
{
	const CTestSetting setting( "TavelHP\\Logs\\Options", "CorrectSlant", u"false" );
	Line( state, apart );
}
BENCHMARK( LineWithoutSlantSearch )->Arg( 10 );

// With all that the module has: the search for the slant, the networks, the structures and the dictionary. Spaces
// aren't counted.
void LineOfCapitals( benchmark::State& state, double pitch )
{
	const std::string text = "THE QUICK BROWN FOX JUMPS OVER THE LAZY DOG";
	const auto params = MakeCharacterParams( CapitalCharacters, true, Tessel::Languages::GetId( "English" ) );
	const int letterCount = static_cast<int>( text.size() - std::ranges::count( text, ' ' ) );
	CText( DrawWriting( { text }, pitch ), *params ).Measure( state, letterCount );
}
BENCHMARK_CAPTURE( LineOfCapitals, apart, 1.45 )->Unit( benchmark::kMillisecond );			// by about 8 pixels
BENCHMARK_CAPTURE( LineOfCapitals, close, 1.3 )->Unit( benchmark::kMillisecond );			// wide ones touch
BENCHMARK_CAPTURE( LineOfCapitals, touching, touching )->Unit( benchmark::kMillisecond );

// As much as a sheet of paper holds.
void Page( benchmark::State& state, bool isGray )
{
	constexpr int lineCount = 30;
	constexpr int lineLength = 48;
	const CTestSetting setting( "TavelHP\\RecParams", "RecognizeGrayImages", isGray ? u"true" : u"false" );
	std::vector<std::string> lines;
	for( int i = 0; i < lineCount; i++ ) {
		lines.push_back( DigitsOf( lineLength, i ) );
	}
	CText( DrawWriting( lines ) ).Measure( state, lineCount * lineLength );
}
BENCHMARK_CAPTURE( Page, binary, false )->Unit( benchmark::kMillisecond );
BENCHMARK_CAPTURE( Page, gray, true )->Unit( benchmark::kMillisecond );

// What is no writing: upright bars on a rail, or between two.
void Fence( benchmark::State& state, bool isClosed )
{
	constexpr int pitch = 12;
	constexpr int height = 48;
	constexpr int pen = 3;
	const int count = static_cast<int>( state.range( 0 ) );
	CInkImage image( count * pitch + 2 * height, 3 * height );
	for( int y = 0; y < height; y++ ) {
		for( int x = 0; x < count * pitch + pen; x++ ) {
			const bool isRail = isClosed ? y < pen || y >= height - pen : std::abs( y - height / 2 ) <= pen / 2;
			if( isRail || x % pitch < pen ) {
				image.SetBlack( height + x, height + y );
			}
		}
	}
	CText( image ).Measure( state, count );
}
BENCHMARK_CAPTURE( Fence, open, false )->Arg( 125 )->Arg( 500 )->Unit( benchmark::kMillisecond );
BENCHMARK_CAPTURE( Fence, closed, true )->Arg( 125 )->Arg( 500 )->Unit( benchmark::kMillisecond );

// Three strokes that reach far above and below the letters of their line.
void TallLine( benchmark::State& state )
{
	const int height = static_cast<int>( state.range( 0 ) );
	CInkImage image( 200, height );
	for( int y = 0; y < height; y++ ) {
		for( int x = 0; x < 150; x++ ) {
			if( x % 50 < 4 ) {
				image.SetBlack( 20 + x + std::abs( y % 40 - 20 ), y );
			}
		}
	}
	const CDigitSession digits;
	const auto item = MakeTextRequest( image, digits.ParamsId );
	auto& line = dynamic_cast<CHostLineDescription&>( *item->lines->Item( 0 ) );
	line.upper = height / 2 - 50;
	line.lower = height / 2 + 50;
	for( auto _ : state ) {
		digits.Session->RecognizeText( { item.Ptr() }, nullptr );
	}
}
BENCHMARK( TallLine )->Arg( 250 )->Arg( 1000 )->Unit( benchmark::kMillisecond );

} // namespace
