#include <Calligraph/CalligraphElement.h>
#include <DataMaking/PatternFiles.h>
#include <DataMaking/StructFiles.h>
#include <FragmRec/HandprintReader.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <HostObjects/TextLanguage.h>
#include <ImageServices/Region.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <Support/CharacterGraphs.h>
#include <Support/DigitPatterns.h>
#include <Support/Files.h>
#include <Support/Pages.h>
#include <Support/Settings.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

constexpr int letterHeight = 40;
constexpr int pen = 5;

// A page whose letters are boxes, and a session that reads it. The reader knows the letters by their columns in the line.
class CWrittenPage : public CTestPage {
public:
	CTestSharedFiles Files;
	CScriptedCharacterReader Reader;

	explicit CWrittenPage( std::initializer_list<int> options = {} ) : CTestPage( 1600, 400 )
	{
		Files.Write( "Dictionaries/English.txt", "cancan\ncat\nnot\nhello\n" );
		const CPtr<CRecognizerParams> params = MakeParams();
		// Without this no model takes a word that ends in a hyphen, and any reading that hides the hyphen wins.
		Cast<CTextLanguage>( params->textLanguage )->characterSets[ITextLanguage::TrailingCharacters].Add( u'-' );
		for( const int option : options ) {
			params->SetOption( option );
		}
		items.push_back( MakeObject<CRecognizerRequestItem>( image,
			MakeObject<Image::CRegion>( CRect{ 0, 0, 1600, 400 } ), session->RegisterParams( params.Ptr() ) ) );
	}
	// The patterns may have come from the files of the test.
	~CWrittenPage() { CRecognizerPatternsManager::Current().ReleasePatterns(); }

	// Adds a line, and gives its base line. The reader doesn't know "_", a long dash, and ",".
	int Write( std::string_view text )
	{
		constexpr int letterWidth = 24;
		constexpr int letterGap = 10;
		constexpr int wordGap = 48;
		constexpr int left = 20;

		const int top = 50 + 100 * items[0]->lines->Count();
		const int middle = top + letterHeight / 2;
		const auto line = MakeObject<CHostLineDescription>( left, top, 1580, top + letterHeight );
		line->upperLimit = top - letterHeight;
		line->lowerLimit = top + 3 * letterHeight / 2;
		items[0]->lines->Add( line );
		int x = left;
		for( const char letter : text ) {
			if( letter == ' ' ) {
				x += wordGap;
				continue;
			}
			if( letter == '_' ) {
				DrawBox( { x, middle, x + 4 * letterWidth / 3, middle + pen } );
				continue;
			}
			if( letter == ',' ) {
				DrawBox( { x, top + letterHeight - 10, x + letterWidth / 2, top + letterHeight + 20 } );
				continue;
			}
			const bool isTall = letter == 't' || letter == 'l' || letter == 'h';
			DrawBox( letter == '-' ? CRect( x, middle, x + letterWidth, middle + pen )
				: CRect( x, top - ( isTall ? letterHeight / 2 : 0 ), x + letterWidth, top + letterHeight ) );
			Reader.Add( std::string_view( &letter, 1 ), x - left, x - left + letterWidth );
			x += letterWidth + letterGap;
		}
		return top + letterHeight;
	}

	std::string Read()
	{
		EXPECT_EQ( Recognize( *session ), IRecognizerSession::Completed );
		return Text();
	}

private:
	const CTestSetting keepsSlant{ "TavelHP\\Logs\\Options", "CorrectSlant", u"false" };
	const CPtr<IRecognizerSession> session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );

	void DrawBox( const CRect& box )
	{
		image->Fill( { box.left, box.top, box.right, box.top + pen }, 255 );
		image->Fill( { box.left, box.bottom - pen, box.right, box.bottom }, 255 );
		image->Fill( { box.left, box.top, box.left + pen, box.bottom }, 255 );
		image->Fill( { box.right - pen, box.top, box.right, box.bottom }, 255 );
	}
};

// A level stroke is the grapheme, with that quality.
CStructCodeFile MakeStructure( const char* grapheme, const CCode& quality )
{
	using namespace Code;
	const CCode generator = Variable<PTD_P_CSegmentGenerator>( Structure::Self );
	const CStructureElement stroke = Structure::MakeElement( CSegmentElementClass::Instance(), {
		Do( Operator( 1345, { generator, Literal<PTD_TDirection>( 0 ) } ) ),
		Do( Operator( 1347, { generator, Literal<PTD_TDistance>( Px( 3 ) ) } ) ),
		Do( Operator( 1378, { generator, Literal<PTD_CImageRect>( { -1000, -1000, 1000, 1000 } ) } ) ) } );
	CStructCodeFile code;
	code.Patterns.push_back( Structure::MakePattern( { static_cast<int16_t>( FindGraphemeCode( grapheme ) ), 0 },
		Structure::MakeGroup( { stroke } ), quality ) );
	return code;
}

} // namespace

TEST( MainTextRecognizer, WritesThePagesTextIntoTheResults )
{
	CWrittenPage page;
	page.Write( "cat not hello" );
	EXPECT_EQ( page.Read(), "cat not hello 2" );
	EXPECT_EQ( page.callback.progress.size(), 1u );
}

// The last letter and the hyphen are narrow enough to be one unread character, too.
TEST( MainTextRecognizer, KeepsAHyphenThatNothingFollows )
{
	CWrittenPage page;
	page.Write( "hel-" );
	EXPECT_EQ( page.Read(), "hel- 2" );
}

TEST( MainTextRecognizer, WritesUnderlinedWords )
{
	CWrittenPage page;
	const int baseLine = page.Write( "hello" );
	page.image->Fill( { 20, baseLine - 2, 300, baseLine + 2 }, 255 );
	EXPECT_EQ( page.Read(), "hello 2" );
}

TEST( MainTextRecognizer, GivesEachPieceOfABrokenWordItsOwnVariants )
{
	CWrittenPage page( { IRecognizerParams::RO_WordVariants } );
	page.Write( "can-" );
	page.Write( "can" );
	page.Reader.Add( "e", 1, 24 );
	ASSERT_EQ( page.Read(), "can\u00AC / can 2" );
	for( const int line : { 0, 1 } ) {
		const auto& variants = *page.items[0]->result->lines->Item( line )->GetWords()->Item( 0 )->GetVariants();
		EXPECT_TRUE( line == 1 || variants.Count() > 1 );
		for( int i = 0; i < variants.Count(); i++ ) {
			EXPECT_EQ( page.Word( line, 0, i ).characters->Count(), line == 0 ? 4 : 3 ) << line;
		}
	}
}

TEST( MainTextRecognizer, WritesADashOnItsOwnLine )
{
	const CTestSetting findsDashes( "TavelHP\\RecParams", "UseDashHypothesis", u"true" );
	CWrittenPage page;
	const CCode quality = Code::Literal<PTD_CQuality>( CQuality( 0.75 ) );
	page.Files.Write( "StandardPatterns/Checkmark.spt", MakeStructure( "DASH", quality ).Store() );
	page.Files.Write( "StandardPatterns/Checkmark.str", CStructPatternSetFile().Store() );
	page.Write( "cat" );
	const int baseLine = page.Write( "     _" );
	ASSERT_EQ( page.Read(), "cat / - 2" );
	// The image of the line ends with the dash, and the base line of a line lies in its image.
	EXPECT_EQ( page.Word( 1, 0 ).baseLine, baseLine - letterHeight / 2 + pen - 1 );
	EXPECT_EQ( page.Word( 1, 0 ).scores[0], 54 );
}

TEST( MainTextRecognizer, LeavesTheCharactersUnknownInUnreadMode )
{
	CWrittenPage page( { IRecognizerParams::RO_LeaveUnread } );
	page.Write( "cat" );
	CHandprintReader reader;
	const CCharacterReaderSelection selection( reader );
	EXPECT_EQ( page.Read(), "\uFFFD\uFFFD\uFFFD 2" );
}

// What looks like a period but is far too large for one is left with no quality, and not with less. Then it isn't the best variant
// any more.
TEST( HandprintReader, JudgesSmallMarksByTheirSize )
{
	class CMarkReader : public CHandprintReader {
	public:
		CRecResult Variants;

		void Read( const CVectorImageRecognizer& arc, bool, CRecResult& ) override
		{
			const_cast<CVectorImageRecognizer&>( arc ).SetSmallMark();
			CHandprintReader::Read( arc, false, Variants );
		}
	};

	const CTestSetting noNetworks( "Zq\\TaskOptions", "HandprintedUseCnnRecognizer", u"false" );
	const CTestSetting noStructures( "TavelHP\\Struct", "UseStruct", u"false" );
	const CTestSetting noDecisions( "TavelHP\\Struct", "UseStructDiffLevel", u"false" );
	CWrittenPage page;
	CContourPatternsFile everythingIsAPeriod;
	everythingIsAPeriod.Patterns.push_back( { { CommonGraphemeCodes::Comma, 0 }, { 121, 121, 121, 121, 121 } } );
	everythingIsAPeriod.Patterns.push_back( { { CommonGraphemeCodes::Period, 0 }, {} } );
	page.Files.Write( "StandardPatterns/Handprin.ptc", everythingIsAPeriod.Store() );
	page.Files.Write( "StandardPatterns/Handprin.pto", CCombinePatternsFile().Store() );		// only contours count
	page.Write( "," );
	CMarkReader reader;
	const CCharacterReaderSelection selection( reader );
	page.Read();
	const auto period = std::ranges::find( reader.Variants, CommonGraphemeCodes::Period, &CRecVariant::Grapheme );
	ASSERT_NE( period, reader.Variants.end() );
	EXPECT_EQ( period->Quality, 0 );
	EXPECT_EQ( reader.Variants.front().Grapheme, CommonGraphemeCodes::Comma );
}

// Context analysis compares them with the character's rectangle on the page.
TEST( HandprintReader, GivesMeasuredBaseLinesOnThePage )
{
	using namespace Code;
	constexpr int measuredRow = 30;

	class CMeasuringReader : public CHandprintReader {
	public:
		int Row = 0;					// in the line's image

		void Read( const CVectorImageRecognizer& arc, bool force, CRecResult& result ) override
		{
			CHandprintReader::Read( arc, force, result );
			const int top = arc.Line().Description().Offset.y;
			EXPECT_GT( top, 0 );
			Row = result.empty() ? Row : result.front().StructBottom - top;
		}
	};

	const CTestSetting onlyStructures( "TavelHP\\Struct", "UseAllStructPatterns", u"true" );
	const CTestSetting noNetworks( "Zq\\TaskOptions", "HandprintedUseCnnRecognizer", u"false" );
	CWrittenPage page;
	const CCode setsBaseLine = Block( Literal<PTD_CQuality>( BEST_QUALITY ), {
		Do( Operator( 1182, { Variable<PTD_P_CImageTools>( Structure::Tools ), Literal<PTD_TCoordY>( measuredRow ) } ) ) } );
	page.Files.Write( "StandardPatterns/Handprin.spt", MakeStructure( "-", setsBaseLine ).Store() );
	page.Files.Write( "StandardPatterns/Handprin.str", CStructPatternSetFile().Store() );
	page.Write( "n-" );
	CMeasuringReader reader;
	const CCharacterReaderSelection selection( reader );
	page.Read();
	EXPECT_EQ( reader.Row, measuredRow );
}
