#include <ImageServices/Region.h>
#include <Support/CharacterGraphs.h>
#include <Support/Files.h>
#include <Support/Pages.h>
#include <Support/Settings.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

constexpr int letterHeight = 40;

// A page whose letters are boxes. The reader knows them by their columns in the line.
class CWrittenPage : public CTestPage {
public:
	CScriptedCharacterReader Reader;

	explicit CWrittenPage( int paramsId ) : CTestPage( 1600, 400 )
	{
		items.push_back( MakeObject<CRecognizerRequestItem>( image,
			MakeObject<Image::CRegion>( CRect{ 0, 0, 1600, 400 } ), paramsId ) );
	}

	void Write( std::string_view text )
	{
		constexpr int letterWidth = 24;
		constexpr int letterGap = 10;
		constexpr int wordGap = 48;
		constexpr int left = 20;

		const int top = 50 + 100 * items[0]->lines->Count();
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
			const bool isTall = letter == 't' || letter == 'l' || letter == 'h';
			drawBox( { x, top - ( isTall ? letterHeight / 2 : 0 ), x + letterWidth, top + letterHeight } );
			Reader.Add( std::string_view( &letter, 1 ), x - left, x - left + letterWidth );
			x += letterWidth + letterGap;
		}
	}

private:
	void drawBox( const CRect& box )
	{
		constexpr int pen = 5;
		image->Fill( { box.left, box.top, box.right, box.top + pen }, 255 );
		image->Fill( { box.left, box.bottom - pen, box.right, box.bottom }, 255 );
		image->Fill( { box.left, box.top, box.left + pen, box.bottom }, 255 );
		image->Fill( { box.right - pen, box.top, box.right, box.bottom }, 255 );
	}
};

} // namespace

TEST( MainTextRecognizer, WritesThePagesTextIntoTheResults )
{
	const CTestSetting keepsSlant( "TavelHP\\Logs\\Options", "CorrectSlant", u"false" );
	const CTestSharedFiles files;
	files.Write( "Dictionaries/English.txt", "cat\nnot\nhello\n" );
	CPtr<IRecognizerSession> session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	{
		CWrittenPage page( session->RegisterParams( MakeParams().Ptr() ) );
		page.Write( "cat not hello" );
		EXPECT_EQ( page.Recognize( *session ), IRecognizerSession::Completed );
		EXPECT_EQ( page.Text(), "cat not hello 2" );
		EXPECT_EQ( page.callback.progress.size(), 1u );
	}
}
