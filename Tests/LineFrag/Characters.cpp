#include <FragmRec/HandprintReader.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <LineFrag/HandprintedMonospaceSplitter.h>
#include <Support/CharacterGraphs.h>
#include <Support/DrawnImages.h>
#include <Support/Engines.h>
#include <Support/Errors.h>
#include <Support/Lines.h>
#include <Support/Settings.h>
#include <Support/VectorImages.h>
#include <Tavel/Line/LineCreation.h>
#include <gmock/gmock.h>
#include <optional>
#include <random>
#include <set>
#include <sstream>

using namespace VObj;

namespace {

constexpr int penWidth = 3;
constexpr int digitWidth = 20;

// As a hand writes them, 20 columns wide and 30 rows high. The first one is an O, which is the same shape.
constexpr const char* digitStrokes[] = {
	"6,0 0,8 0,22 6,30 14,30 20,22 20,8 14,0 6,0", "0,8 20,0 12,30", "0,6 8,0 18,6 18,12 0,30 20,30",
	"0,0 20,0 8,12 18,20 12,30 0,28", "14,30 14,0 0,20 20,20", "20,0 2,0 0,14 12,12 20,20 12,30 0,28",
	"16,0 4,12 0,22 6,30 14,30 20,22 12,16 2,18", "0,0 20,0 8,30", "10,14 2,8 10,0 18,8 10,14 0,22 10,30 20,22 10,14",
	"20,10 10,14 0,10 4,2 12,0 20,6 20,10 14,30"
};

// The strokes of a text with so many white columns between its digits; none and less when they touch. The reader learns
// where they are.
std::string WriteDigits( std::string_view text, int gap, CScriptedCharacterReader& reader )
{
	std::string strokes;
	int left = 5;
	for( const char digit : text ) {
		if( digit != ' ' ) {
			strokes += strokes.empty() ? "" : " / ";
			std::istringstream points( digitStrokes[digit == 'O' ? 0 : digit - '0'] );
			int x;
			int y;
			char comma;
			while( points >> x >> comma >> y ) {
				strokes += std::to_string( left + x ) + "," + std::to_string( 5 + y ) + " ";
			}
			reader.Add( std::string_view( &digit, 1 ), left, left + digitWidth + penWidth );
		}
		left += digitWidth + penWidth + gap;
	}
	return strokes;
}

class CDigits {
public:
	CScriptedCharacterReader Reader;

	CDigits( std::string_view text, int gap )
	{
		line = MakeObject<CTestLine>( WriteDigits( text, gap, Reader ), penWidth, 38 );
		line->Build();
	}
	const CVectorLine& Line() const { return *line; }
	std::string Read() const
	{
		CTestCharacterGraph graph( *line );
		graph.Grow();
		return graph.Read();
	}

private:
	CPtr<CTestLine> line;
};

std::string RandomDigits( unsigned seed, int length )
{
	std::mt19937 generator( seed );
	std::string text;
	for( int i = 0; i < length; i++ ) {
		text += "O123456789"[generator() % 10];
	}
	return text;
}

} // namespace

TEST( CharacterGraph, ReadsDigitsThatStandApartTouchOrOverlap )
{
	const struct {
		int gap;
		int minCount;			// of 40 lines
	} cases[] = { { 6, 40 }, { 2, 40 }, { 0, 34 }, { -2, 31 }, { -4, 18 } };
	for( const auto& [gap, minCount] : cases ) {
		int count = 0;
		for( int seed = 0; seed < 40; seed++ ) {
			const std::string text = RandomDigits( seed, 5 );
			count += CDigits( text, gap ).Read() == text;
		}
		EXPECT_GE( count, minCount ) << gap;
	}
}

// Each digit has a cell of its own, 32 columns wide. The third cell is filled by the test, and the fourth is empty.
class Comb : public testing::Test {
protected:
	const CTestEngine engine;
	CScriptedCharacterReader reader;
	CPtr<CVectorLine> line;
	std::optional<CTestCharacterGraph> graph;

	std::string Read( const std::string& thirdCell, const std::string& furtherStrokes = "" )
	{
		const CTestSetting keepsSlant( "TavelHP\\Logs\\Options", "CorrectSlant", u"false" );
		const std::string strokes = WriteDigits( "OO" + thirdCell + " 82917 46O3", 9, reader ) + furtherStrokes;
		const CRLEImage image = DrawChains( *TraceVectorImage( strokes ), penWidth );
		CLineDescription description;
		description.BaseLine = 38;
		description.Height = 33;
		description.Resolution = 300;
		description.ImageWidth = image->Width();
		description.ImageHeight = image->Height();
		line = CreateLine( image, description, CVectorLine::CombField, 0 );
		EXPECT_NEAR( line->GetPitch(), digitWidth + penWidth + 9, 1 );
		graph.emplace( *line );
		graph->Grow();
		return graph->Read();
	}
	const CHandprintedMonospaceSplitter& Cut( int index ) const
		{ return dynamic_cast<const CHandprintedMonospaceSplitter&>( graph->Vertex( index ) ); }
};

TEST_F( Comb, HasItsStrongestCutsWhereCellsMeet )
{
	EXPECT_EQ( Read( "5" ), "OO58291746O3" );
	for( int i = 0; i < graph->Count(); i++ ) {
		EXPECT_EQ( Cut( i ).GetCutStrength(), CImageSplitter::BetweenCells );
		EXPECT_FALSE( Cut( i ).IsInsideCell() );
	}
}

TEST_F( Comb, IsCutThroughInkWhereCellsMeet )
{
	EXPECT_EQ( Read( "O", "/ 25,20 37,20 / 57,20 69,20" ), "OOO8291746O3" );
	EXPECT_TRUE( Cut( 1 ).IsSimpleCut() );
	EXPECT_FALSE( graph->Vertex( 0 ).Arc( 0 ).IsForced() );
}

TEST_F( Comb, IsCutByForceWhenNoGapIsNear )
{
	const CTestSetting setting( "TavelHP\\Control", "ProhibitRecognizeByCuts", u"true" );
	EXPECT_EQ( Read( "O", "/ 25,20 37,20 / 57,20 69,20" ), "OOO8291746O3" );
	EXPECT_TRUE( graph->Vertex( 0 ).Arc( 0 ).IsForced() );
}

TEST_F( Comb, KnowsAnEmptyCellWithASpeck )
{
	reader.PointsPerPixel = 10;
	EXPECT_EQ( Read( "5", "/ 111,20 112,20" ), "OO58291746O3" );
	EXPECT_TRUE( Cut( 3 ).IsInsideCell() );
}

// The stroke ends the cell although most of it is empty.
TEST_F( Comb, HasACellForANarrowCharacter )
{
	reader.Add( "l", 86, 89 );
	EXPECT_EQ( Read( " ", "/ 86,5 86,35" ), "OOl8291746O3" );
}

// From the border 5 to the end of its cell, at the border 7, there is only a stroke that leads on. The cut stands for that
// end, too, and the one between them isn't tried.
TEST_F( Comb, IsNotCutInsideAStrokeThatFillsTheCell )
{
	Read( " ", "/ 74,17 74,8 81,7 93,17 / 96,21 106,27 115,18 120,10 / 122,7 131,5 134,12" );
	const CHandprintedMonospaceSplitter& start = Cut( 4 );
	ASSERT_EQ( start.Border(), 5 );
	ASSERT_TRUE( line->IsSingleStrokeRange( 5, 7 ) );
	std::set<int> creators;
	for( int i = 0; i < start.Arcs().Size(); i++ ) {
		creators.insert( start.Arc( i ).Creator() );
	}
	EXPECT_EQ( creators, ( std::set{ 5, 7 } ) );
}

// A stroke that hangs on the digit before it is a character of its own; two strokes in one cell are one.
TEST_F( Comb, HasACharacterInEachCellWhenNothingIsRecognized )
{
	class CBlindReader : public CScriptedCharacterReader {
	public:
		bool RecognizesCharacters() const override { return false; }
	} blind;
	for( const char* const strokes : { "/ 57,20 72,20 / 72,5 72,35", "/ 70,5 70,35 / 88,5 88,35" } ) {
		EXPECT_EQ( Read( " ", strokes ), std::string( 12, '?' ) ) << strokes;
	}
}

// A cut inside of a cell is a doubtful one, however well the two pieces are read.
TEST_F( Comb, LetsAMarkShareACell )
{
	reader.Add( ",", 69, 73 );
	reader.Add( "L", 80, 92 );
	EXPECT_EQ( Read( " ", "/ 70,32 69,41 / 80,5 80,35 89,35" ), "OO,L8291746O3" );
	EXPECT_EQ( Cut( 3 ).GetCutStrength(), CImageSplitter::AtGap );
	EXPECT_FALSE( Cut( 3 ).IsNearGrid() );
	EXPECT_TRUE( Cut( 2 ).IsNearGrid() );
	EXPECT_EQ( Cut( 3 ).Arc( 0 ).Variants().front().UnknownWordConfidence, 3u );
	EXPECT_EQ( Cut( 1 ).Arc( 0 ).Variants().front().UnknownWordConfidence, 4u );
}

// Two wide letters that their structure confirms: nothing else is kept that begins with the first one.
TEST( CharacterGraph, IsCertainOfTheCutBetweenTwoWideLetters )
{
	class CConfirmingReader : public CScriptedCharacterReader {
	public:
		bool Confirms = false;
		bool HasStructuralSupport( const CRecVariantList& ) const override { return Confirms; }
	};
	for( const bool confirms : { false, true } ) {
		CConfirmingReader reader;
		reader.Confirms = confirms;
		reader.Add( "H", 5, 28 );
		reader.Add( "H", 31, 54 );
		CTestLine line( "5,5 5,35 25,35 25,5 5,5 / 31,5 31,35 51,35 51,5 31,5", penWidth, 38 );
		line.Build();
		CTestCharacterGraph graph( line );
		graph.Grow();
		EXPECT_EQ( graph.Read(), "HH" );
		EXPECT_EQ( graph.FindArc( 0, line.Division().PartsCount() ) == nullptr, confirms );
	}
}

TEST( CharacterGraph, LooksThroughASpeckInAGap )
{
	CScriptedCharacterReader reader;
	CTestLine line( "5,5 5,35 25,35 25,5 5,5 / 44,20 45,20 / 68,5 68,35 88,35 88,5 68,5", penWidth, 38 );
	reader.Add( "O", 5, 28 );
	reader.Add( "O", 68, 91 );
	reader.PointsPerPixel = 10;
	line.Build();
	CTestCharacterGraph graph( line );
	graph.Grow();
	EXPECT_EQ( graph.Read(), "OO" );
	EXPECT_EQ( graph.Vertex( 1 ).GetCutSpread(), 68 - 28 );
	EXPECT_EQ( graph.Vertex( 1 ).StoredSpread(), 68 - 48 );
}

// A hyphen isn't accepted at a cut through ink; but where nothing else follows, it is forced, and stays.
TEST( CharacterGraph, KeepsForcedArcs )
{
	CScriptedCharacterReader reader;
	CTestLine line( "5,5 5,35 25,35 25,5 5,5 / 25,20 50,20", penWidth, 38 );
	reader.Add( "O", 5, 28 );
	reader.Add( "-", 28, 53 );
	line.Build();
	CTestCharacterGraph graph( line );
	graph.Grow();
	EXPECT_EQ( graph.Read(), "O-" );
}

TEST( CharacterGraph, EndsForAnyInk )
{
	const CTestEngine engine;
	int readCount = 0;
	for( unsigned seed = 0; seed < 80; seed++ ) {
		const CRLEImage image = RandomImage( seed, 40 + seed * 7 % 200, 20 + seed % 40, 5 + seed % 45, 60 + seed % 38 );
		CLineDescription description;
		description.BaseLine = description.Height = image->Height() * 3 / 4;
		description.LowerLimit = description.ImageHeight = image->Height();
		description.ImageWidth = image->Width();
		const auto line = CreateLine( image, description, 0, 0 );
		if( line->Division().PartsCount() == 0 ) {
			continue;
		}
		CScriptedCharacterReader reader;
		for( int x = 0; x < image->Width(); x += 15 ) {
			reader.Add( x % 2 == 0 ? "a" : "'", x, x + 18 );
		}
		CTestCharacterGraph graph( *line );
		ASSERT_EQ( ErrorOf( [&] { graph.Grow(); } ), "" ) << seed;
		readCount += reader.ReadCount;
		if( !graph.IsEmpty() ) {
			EXPECT_TRUE( graph.Last()->IsFinal() ) << seed;
		}
	}
	EXPECT_GT( readCount, 1000 );
}

// A crossed out word is no character, and no patterns are needed to see that.
TEST( HandprintReader, KnowsErasures )
{
	const CTestEngine engine;
	const CTestSetting setting( "TavelHP\\Struct", "ForceUseErasure", u"true" );
	CTestLine line( "5,5 95,5", 25, 30 );
	line.Build();
	CTestCharacterGraph graph( line );
	const CImageWithMetrics image( line.Image(), 30, 25, { 0, 0, line.Image()->Width(), line.Image()->Height() } );
	const CVectorImageRecognizer arc( graph, image, nullptr, 0 );
	CRecResult result;
	CHandprintReader().Read( arc, false, result );
	ASSERT_EQ( result.Size(), 1 );
	EXPECT_EQ( result[0].Grapheme, CommonGraphemeCodes::Dirt );
	EXPECT_EQ( result[0].Quality, CRecVariant::PerfectQuality );
}

TEST( CharacterGraph, LooksAtAsManyImagesAsTheLineIsLong )
{
	const auto countReads = []( int length ) {
		const CDigits digits( RandomDigits( 1, length ), -1 );
		digits.Read();
		return digits.Reader.ReadCount;
	};
	const int count = countReads( 10 );
	EXPECT_GE( count, 20 );
	EXPECT_LE( countReads( 100 ), 12 * count );
}

TEST( CharacterGraph, StopsWhenItHasGrownTooLarge )
{
	const CDigits digits( "123456789", -1 );
	CTestCharacterGraph graph( digits.Line() );
	graph.ReadLimit = 6;
	graph.Grow();
	EXPECT_TRUE( graph.IsStopped() );
	EXPECT_LE( digits.Reader.ReadCount, 6 + 2 );			// forced ones may follow
	if( !graph.IsEmpty() ) {
		EXPECT_TRUE( graph.Last()->IsFinal() );
	}
}

TEST( CharacterGraph, ObeysTheSettings )
{
	CDigits digits( "OO", -2 );
	digits.Reader.PointsPerPixel = 3;
	{
		const CTestSetting setting( "TavelHP\\Control", "ProhibitRecognizeByCuts", u"true" );
		EXPECT_EQ( digits.Read(), "?" );
	}
	EXPECT_EQ( digits.Read(), "OO" );
	const CDigits apart( "52", 6 );
	const CTestSetting setting( "TavelHP\\Control", "OneLineMeansOneSymbol", u"true" );
	EXPECT_EQ( apart.Read(), "?" );
}

namespace {

// Reads every image as the same variants: "S=40 5=38".
class CFixedReader : public CScriptedCharacterReader {
public:
	const std::string variants;

	explicit CFixedReader( const char* variants ) : variants( variants ) {}
	void Read( const CVectorImageRecognizer&, bool, CRecResult& result ) override
	{
		std::istringstream stream( variants );
		for( std::string word; stream >> word; ) {
			const size_t mark = word.rfind( '=' );
			CRecVariant variant;
			variant.Grapheme = FindGraphemeCode( word.substr( 0, mark ) );
			variant.Quality = static_cast<int16_t>( std::stoi( word.substr( mark + 1 ) ) );
			result.push_back( variant );
		}
	}
};

std::string Describe( const CRecVariantList& variants )
{
	std::string text;
	for( const CRecVariant& variant : variants ) {
		text += ( text.empty() ? "" : " " ) + std::string( GraphemeNameTable[variant.Grapheme] ) + "="
			+ std::to_string( variant.Quality ) + ( variant.StrokeMark != 0 ? "*" : "" );
	}
	return text;
}

} // namespace

TEST( ImageRecognizer, ClearsVariantsUpAndRatesTheBestOne )
{
	const struct {
		const char* variants;
		const char* result;
		unsigned levelA;
		unsigned levelB;
	} cases[] = {
		{ "S=40 5=38 8=20", "S=40 5=38 8=20 UNKNOWN=10", 3, 3 },		// 5 is closer to S than usual
		{ "S=40 5=30 8=20", "S=40 5=30 8=20 UNKNOWN=10", 3, 4 },
		{ "Z=40 S=38 8=20", "Z=40 S=38 8=20 UNKNOWN=10", 3, 4 },		// nobody has measured how close an S usually is to a Z
		{ "S=50 5=38", "S=50 5=38", 4, 4 },
		{ "blt=50", "blt=50 UNKNOWN=10", 4, 4 },
		{ "S=18 5=4", "S=18 5=4 UNKNOWN=3", 0, 2 },
		{ "n=52 ||=50", "n=52", 4, 4 },
		{ "||=48 n=45 |||=30", "||=48 n=45*", 4, 4 },
		{ "n=45 ||=40 U=20", "n=45 ||=40", 3, 4 }
	};
	for( const auto& [variants, result, levelA, levelB] : cases ) {
		const CFixedReader reader( variants );
		CTestLine line( "5,5 5,35 25,35 25,5 5,5", penWidth, 38 );
		line.Build();
		CTestCharacterGraph graph( line );
		graph.Grow();
		ASSERT_EQ( graph.Count(), 2 ) << variants;
		const CVectorImageRecognizer& arc = graph.Vertex( 0 ).Arc( 0 );
		EXPECT_EQ( Describe( arc.Variants() ), result );
		EXPECT_EQ( arc.Variants().front().UnknownWordConfidence, levelA ) << variants;
		EXPECT_EQ( arc.Variants().front().KnownWordConfidence, levelB ) << variants;
		EXPECT_EQ( arc.Cell().Rect, CRect( 5, 5, 28, 38 ) );
		EXPECT_EQ( arc.Cell().Height, 33 );
		EXPECT_EQ( arc.Cell().Descent, 0 );
	}
}

// A piece of the line above hangs over the character.
TEST( ImageRecognizer, IsTrimmedWhenNoiseMayHavePassedForAPart )
{
	const struct {
		const char* variants;
		bool isTrimmed;
	} cases[] = { { "!=29", true }, { "!=30", false }, { "S=29", false }, { "", false } };
	for( const auto& [variants, isTrimmed] : cases ) {
		const CFixedReader reader( variants );
		CTestLine line( "12,0 18,0 / 5,10 5,35 25,35 25,10 5,10", penWidth, 38 );
		line.Build();
		CTestCharacterGraph graph( line );
		graph.Grow();
		const CVectorImageRecognizer* trimmed = nullptr;
		for( int i = 0; i < graph.Vertex( 0 ).Arcs().Size(); i++ ) {
			trimmed = graph.Vertex( 0 ).Arc( i ).IsTrimmed() ? &graph.Vertex( 0 ).Arc( i ) : trimmed;
		}
		ASSERT_EQ( trimmed != nullptr, isTrimmed ) << variants;
		if( isTrimmed ) {
			EXPECT_EQ( trimmed->Image().Rect(), CRect( 5, 10, 28, 38 ) );
			EXPECT_EQ( trimmed->VectorImage()->Chains().size(), 1u );
		}
	}
}

TEST( ImageRecognizer, WideImagesCountMore )
{
	const struct {
		int width;
		int scale;
	} cases[] = { { 30, 256 }, { 90, 616 }, { 180, 976 } };
	CScriptedCharacterReader reader;
	CTestLine line( "0,0 40,30", penWidth, 30 );
	line.Build();
	CTestCharacterGraph graph( line );
	for( const auto& [width, scale] : cases ) {
		const CRLEImage image = DrawChains( *TraceVectorImage( "0,0 " + std::to_string( width - 1 ) + ",9" ), 1 );
		const CImageWithMetrics metrImage( image, 10, 30, { 0, 0, width, 10 } );
		EXPECT_EQ( CVectorImageRecognizer( graph, metrImage, nullptr, 0 ).WidthScale(), scale );
	}
}

// A letter with a small raised stroke behind it.
class JoinedPieces : public testing::Test {
protected:
	CScriptedCharacterReader reader;
	CTestLine line{ "5,10 5,35 25,35 25,10 5,10 / 32,4 32,10", penWidth, 38 };
	static constexpr int letterEnd = 28;
	static constexpr int markStart = 32;
	static constexpr int markEnd = 35;

	std::string Read( int firstBorder, int lastBorder )
	{
		line.Build();
		CTestCharacterGraph graph( line );
		graph.Grow();
		const CVectorImageRecognizer* const arc = graph.FindArc( firstBorder, lastBorder );
		return arc == nullptr ? "" : Describe( arc->Variants() );
	}
};

TEST_F( JoinedPieces, AreOneCharacter )
{
	reader.Add( "a", 5, letterEnd );
	reader.Add( "'", markStart, markEnd );
	EXPECT_THAT( Read( 0, 2 ), testing::HasSubstr( "a/=" ) );
}

TEST_F( JoinedPieces, AreNotWhatTheLanguageDoesNotWrite )
{
	reader.Graphemes = GraphemeSet( "a '" );
	reader.Add( "a", 5, letterEnd );
	reader.Add( "'", markStart, markEnd );
	EXPECT_THAT( Read( 0, 2 ), testing::Not( testing::HasSubstr( "a/=" ) ) );
}

// The whole is read worse than its letter alone, and gains by it.
TEST_F( JoinedPieces, SupportTheWhole )
{
	reader.Add( "d'", 5, markEnd + 6 );
	reader.Add( "d", 5, letterEnd );
	EXPECT_THAT( Read( 0, 2 ), testing::StartsWith( "d'=55" ) );
}

// The letter alone looks most like two strokes.
TEST_F( JoinedPieces, SupportTheWholeByWhatStrokesMayBe )
{
	reader.Add( "ri", 5, markEnd + 6 );
	reader.Add( "||", 5, letterEnd );
	reader.Add( "n", 4, letterEnd );
	EXPECT_THAT( Read( 0, 2 ), testing::StartsWith( "ri=55" ) );
}

// The mark is too small to be read by itself, and has no arc.
TEST( DiacriticSupport, LooksAtTheInkBesideTheLetter )
{
	for( const auto& [mark, variants] : { std::pair( "32,4 32,7", "d'=55" ), std::pair( "32,30 32,33", "d'=35" ) } ) {
		CScriptedCharacterReader reader;
		reader.PointsPerPixel = 10;
		reader.Add( "d'", 5, 37 );
		reader.Add( "d", 5, 28 );
		reader.Add( "o", 42, 65 );
		CTestLine line( std::string( "5,10 5,35 25,35 25,10 5,10 / 42,10 42,35 62,35 62,10 42,10 / " ) + mark, penWidth, 38 );
		line.Build();
		CTestCharacterGraph graph( line );
		graph.Grow();
		ASSERT_EQ( graph.FindArc( 1, 2 ), nullptr );
		ASSERT_NE( graph.FindArc( 0, 2 ), nullptr );
		EXPECT_THAT( Describe( graph.FindArc( 0, 2 )->Variants() ), testing::StartsWith( variants ) );
	}
}

// A speck below makes a "9" look like a question mark. Without the speck it is read well, and that speaks for both.
TEST( DiacriticSupport, TakesATrimmedImageForThePart )
{
	class CTrimmingReader : public CScriptedCharacterReader {
	public:
		void Read( const CVectorImageRecognizer& arc, bool, CRecResult& result ) override
		{
			CRecVariant& variant = result.emplace_back();
			variant.Grapheme = FindGraphemeCode( arc.IsTrimmed() ? "9" : "?" );
			variant.Quality = arc.IsTrimmed() ? 50 : 25;
		}
	} reader;
	CTestLine line( "5,5 5,28 25,28 25,5 5,5 / 14,35 16,35", penWidth, 38 );
	line.Build();
	CTestCharacterGraph graph( line );
	graph.Grow();
	std::set<std::string> readings;
	for( int i = 0; i < graph.Vertex( 0 ).Arcs().Size(); i++ ) {
		readings.insert( Describe( graph.Vertex( 0 ).Arc( i ).Variants() ) );
	}
	EXPECT_EQ( readings, ( std::set<std::string>{ "?=50", "9=47" } ) );
}
