/*
 * Runs a recognition session from end to end on small drawn pages, with a scripted reader that
 * supplies the words. A test registers parameter sets, gives their ids to the items of a page, and
 * lets the page send them to the session. What happened is then seen in three places: the results
 * in the items, the progress and tips in the callback, and the lines recorded by the reader. The
 * session and the reader last for one test, and the recorded lines have to go before the session,
 * because the heaps are checked to be empty at the end.
 */
#include <Context/ContextEngine.h>
#include <Core/InitializerList.h>
#include <ImageServices/Region.h>
#include <Support/Errors.h>
#include <Support/Files.h>
#include <Support/Pages.h>
#include <Support/Settings.h>
#include <Support/Trace.h>
#include <Tavel/Line/HandprintedLine.h>
#include <Tavel/Session/Heaps.h>
#include <Tavel/Session/RecognizerSession.h>
#include <VellObjects/Factory.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace VObj;
using enum IRecognizerCallback::TTip;

namespace {

// Text() of a page lists the items in the order of the request, with " / " between lines and the
// status behind them. The status is 2 for a finished item, 1 for the one at which a stop came and
// 0 for one not begun. So "cat not 2" is one line, finished, and " 2" an item finished without any
// text.
class CRecognizerSessionTest : public testing::Test {
protected:
	CPtr<IRecognizerSession> session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	CScriptedReader reader;

	// Nothing is left behind.
	void TearDown() override
	{
		// The recorded lines are let go while the session still exists, and the blocks are counted
		// when neither is left.
		reader.lines.clear();
		session = nullptr;
		EXPECT_EQ( SessionHeap().LiveBlocks(), 0 );
		EXPECT_EQ( RequestHeap().LiveBlocks(), 0 );
	}

	// The session still reads a page.
	void ExpectWorks()
	{
		CTestPage page( 400, 80 );
		page.AddItem( { 0, 0, 400, 80 }, session->RegisterParams( MakeParams().Ptr() ) );
		EXPECT_EQ( page.Recognize( *session ), IRecognizerSession::Completed );
		EXPECT_EQ( page.Text(), "cat not 2" );
	}
	// The cast is to a reference, so a line of another class throws std::bad_cast instead of
	// giving null.
	static CHostLineDescription& FirstLine( const CTestPage& page )
		{ return dynamic_cast<CHostLineDescription&>( *page.items[0]->lines->Item( 0 ) ); }
};

} // namespace

// Four items give five lines: two for each item of 160 rows, one for the comb, and none for the
// item of 10 by 10, which is finished all the same. The item on the right is read first; it begins
// at row 0, the one on the left at row 100.
TEST_F( CRecognizerSessionTest, ReadsAWholePage )
{
	const int params = session->RegisterParams( MakeParams().Ptr() );
	const auto combs = MakeParams();
	combs->fieldKind = FK_Boxes;
	combs->textType = 3;
	CTestPage page( 900, 700 );
	page.AddItem( { 500, 0, 900, 160 }, params );					// a column of its own, on the right
	page.AddItem( { 0, 100, 400, 260 }, params );
	page.AddItem( { 0, 300, 400, 380 }, session->RegisterParams( combs.Ptr() ) );
	page.AddItem( { 0, 400, 10, 410 }, params );					// too small for a line
	EXPECT_EQ( page.Recognize( *session ), IRecognizerSession::Completed );
	EXPECT_EQ( page.Text(), "cat not / cat not 2, cat not / cat not 2, cat not 2,  2" );

	EXPECT_EQ( page.items[2]->result->textType, 3 );
	EXPECT_NE( page.items[0]->result->sessionGuid, TSessionGuid() );
	// The whole request has one id, and the item without a line gets it too.
	EXPECT_EQ( page.items[0]->result->sessionGuid, page.items[3]->result->sessionGuid );
	ASSERT_EQ( page.callback.progress.size(), 5u );
	// Item 3 has no line to report, so the progress ends with item 2.
	EXPECT_EQ( page.callback.progress.back().itemNumber, 2u );
	EXPECT_EQ( page.callback.progress.back().percent, 100 );
	EXPECT_EQ( page.callback.progress[0].line, ( CRect{ 500, 0, 900, 80 } ) );

	ASSERT_EQ( reader.lines.size(), 5u );
	// Lines are recorded in the order of reading: 0 and 1 are of item 0, 2 and 3 of item 1, and 4
	// is the comb.
	EXPECT_EQ( reader.lines[3]->Flags(), 0u );
	EXPECT_EQ( reader.lines[4]->Flags(), 0u | CVectorLine::CombField | CVectorLine::Monospace );
	// The second line of item 0 has its corner at 500, 80. Its letters start 40 columns and 20
	// rows further on, which gives 540, 100. They are 40 rows high, so their last row, counted
	// from 0, is 39.
	const CLineDescription& line = reader.lines[1]->Description();
	EXPECT_EQ( line.LineNumber, 2 );
	EXPECT_EQ( line.CarriedValue, 1 );
	EXPECT_EQ( line.Offset, ( CPoint{ 540, 100 } ) );				// without the white around the text
	EXPECT_EQ( line.BaseLine, 39 );									// the last row: nothing hangs below
	EXPECT_EQ( line.Height, 39 );
}

// The boxes of a form have one width, whatever is written in them. So the first comb tells where words end in a field that is
// too short to show it.
TEST_F( CRecognizerSessionTest, ACombIsKnownToAllItemsOfItsRequest )
{
	// The two sets differ in their textType, so the comb has to pass between items of unlike
	// parameters.
	const auto makeCombs = [&]( int textType ) {
		const auto combs = MakeParams();
		combs->fieldKind = FK_Boxes;
		combs->textType = textType;
		return session->RegisterParams( combs.Ptr() );
	};
	CTestPage page( 1600, 200 );
	page.AddItem( { 0, 0, 1600, 80 }, makeCombs( 0 ) );
	page.AddItem( { 0, 100, 130, 180 }, makeCombs( 3 ) );
	page.Recognize( *session );
	page.items.erase( page.items.begin() );
	page.Recognize( *session );
	ASSERT_EQ( reader.lines.size(), 3u );
	const int pitch = reader.lines[0]->GetPitch();
	EXPECT_NEAR( pitch, 40, 1 );
	// A pitch of 40 gives 11 * 40 / 10 = 44. Read alone, the same field gets a limit above 80, so
	// the comb isn't carried over from one request to the next.
	EXPECT_EQ( reader.lines[1]->WordGapLimit(), 11 * pitch / 10 );
	EXPECT_GT( reader.lines[2]->WordGapLimit(), 2 * pitch );
}

// A page in small letters is enlarged, and one in big letters is reduced; the result is in pixels of the page.
TEST_F( CRecognizerSessionTest, ScalesLinesToTheirLetters )
{
	// The exponent is a power of two: 2 makes a line four times as large, -1 halves it. Letters of
	// 20 rows at 1 and of 10 rows at 2 both come to 40, those of 160 at -1 to 80. The two cases
	// with 150 show that the resolution alone doesn't decide.
	const struct {
		int resolution, letterHeight, exponent;
	} cases[] = { { 300, 40, 0 }, { 150, 20, 1 }, { 150, 40, 0 }, { 72, 10, 2 }, { 300, 160, -1 }, { 0, 40, 0 } };
	const int params = session->RegisterParams( MakeParams().Ptr() );
	for( const auto& test : cases ) {
		reader.lines.clear();
		CTestPage page( 20 * test.letterHeight, 2 * test.letterHeight, test.resolution );
		page.AddItem( { 0, 0, 20 * test.letterHeight, 2 * test.letterHeight }, params, test.letterHeight );
		EXPECT_EQ( page.Recognize( *session ), IRecognizerSession::Completed );
		ASSERT_EQ( reader.lines.size(), 1u );
		EXPECT_EQ( reader.lines[0]->Description().ScaleExponent, test.exponent ) << test.resolution << test.letterHeight;
		const CRect rect = page.Word( 0, 1 ).characters->Item( 0 )->rect;
		// Three letters, the two gaps between them and the gap between the words stand before the
		// second word. The reader counts in pixels of the scaled line, so the page has a quarter
		// of this for the exponent 2 and twice as much for -1. The negative exponent needs its own
		// branch, since C++ doesn't define a shift by a negative count.
		const int start = 3 * CTestWords::CharacterWidth + 2 * CTestWords::CharacterGap + CTestWords::WordGap;
		EXPECT_EQ( rect.left, test.exponent >= 0 ? start >> test.exponent : 2 * start );
	}
}

// A text goes on below itself before the one beside it is read.
TEST_F( CRecognizerSessionTest, ColumnsAreReadOneAfterTheOther )
{
	const auto apart = MakeParams();
	apart->SetOption( IRecognizerParams::RO_ItemsAreApart );
	const int params = session->RegisterParams( apart.Ptr() );
	const auto orderOfItems = [&] {
		// Item 2 starts highest. Below its end at row 80 the nearest is item 3 at 120, on the
		// other side, and not item 1 at 200. Item 1 starts where item 3 ends, and item 0, which
		// stands beside item 2, is left for last.
		CTestPage page( 900, 400 );
		page.AddItem( { 500, 10, 900, 90 }, params );
		page.AddItem( { 0, 200, 400, 280 }, params );
		page.AddItem( { 0, 0, 400, 80 }, params );
		page.AddItem( { 500, 120, 900, 200 }, params );
		EXPECT_EQ( page.Recognize( *session ), IRecognizerSession::Completed );
		EXPECT_EQ( page.Text(), "cat not 2, cat not 2, cat not 2, cat not 2" );
		// Text() is the same in either order, so the order of reading is taken from the progress,
		// one digit for each line.
		std::string result;
		for( const auto& progress : page.callback.progress ) {
			result += std::to_string( progress.itemNumber );
		}
		return result;
	};
	// The nearest block below counts, on whichever side it stands.
	EXPECT_EQ( orderOfItems(), "2310" );
	// Set after the first expectation, so that it holds for the second run alone.
	const CTestSetting asGiven( "TavelHP\\Control", "DisableBlockReordering", u"true" );
	EXPECT_EQ( orderOfItems(), "0123" );
}

// The request has four lines, two in the first item and one in each of the others. The line at
// which the host stops keeps its text, but its item stays at 1 even if this was the last line. A
// stop at the very last line still makes the whole request Stopped.
TEST_F( CRecognizerSessionTest, HostMayStopAtAnyLine )
{
	const int params = session->RegisterParams( MakeParams().Ptr() );
	for( size_t stopsAfter = 1; stopsAfter <= 4; stopsAfter++ ) {
		CTestPage page( 400, 400 );
		page.AddItem( { 0, 0, 400, 160 }, params );
		page.AddItem( { 0, 160, 400, 240 }, params );
		// The old status must not survive. After the stops 1 to 3 this item is expected to have 0,
		// though its turn never came, so the reset can't wait until an item is read.
		page.AddItem( { 0, 240, 400, 320 }, params ).result->status = 7;
		page.callback.stopsAfter = stopsAfter;
		const char* const texts[] = { "cat not 1,  0,  0", "cat not / cat not 1,  0,  0", "cat not / cat not 2, cat not 1,  0",
			"cat not / cat not 2, cat not 2, cat not 1" };
		EXPECT_EQ( page.Recognize( *session ), IRecognizerSession::Stopped );
		EXPECT_EQ( page.Text(), texts[stopsAfter - 1] );
	}
	ExpectWorks();
}

// Registering an equal set adds one use to its id. ReleaseParams takes one away and tells whether
// any is left.
TEST_F( CRecognizerSessionTest, EqualParameterSetsShareAnId )
{
	const auto german = MakeParams( { "German" } );
	const int english = session->RegisterParams( MakeParams().Ptr() );
	EXPECT_EQ( session->RegisterParams( MakeParams().Ptr() ), english );
	EXPECT_NE( session->RegisterParams( german.Ptr() ), english );
	const auto unread = MakeParams();
	unread->SetOption( IRecognizerParams::RO_LeaveUnread );
	const int other = session->RegisterParams( unread.Ptr() );
	EXPECT_NE( other, english );
	const auto& pool = CHandPrintedRecognizerSession::Current().ParamsPool;
	EXPECT_EQ( &pool.GetEngine( english ), &pool.GetEngine( other ) );		// of the same language

	// The set was registered twice above, so the first release leaves one use and the second none.
	// The third has nothing to take away.
	EXPECT_TRUE( session->ReleaseParams( english ) );
	EXPECT_FALSE( session->ReleaseParams( english ) );
	EXPECT_INTERNAL_ERROR( session->ReleaseParams( english ) );
	EXPECT_EQ( session->RegisterParams( MakeParams().Ptr() ), english );	// nothing was recognised meanwhile
	EXPECT_FALSE( session->ReleaseParams( english ) );
	// A request, even an empty one, drops the sets that have no use left. From here on the id is
	// unknown and its slot can be given to another set.
	EXPECT_EQ( session->RecognizeText( {}, nullptr ), IRecognizerSession::Completed );
	EXPECT_INTERNAL_ERROR( pool.GetParams( english ) );
	// The dropped set shared this engine, which must live on for the set that still uses it.
	EXPECT_FALSE( pool.GetEngine( other ).AllCharacters( 0 ).IsEmpty() );
	EXPECT_EQ( session->RegisterParams( MakeParams( { "French" } ).Ptr() ), english );		// the free slot
	for( const int id : { 0, -1, 4, INT_MAX } ) {
		EXPECT_INTERNAL_ERROR( session->ReleaseParams( id ) );
	}
	ExpectWorks();
}

TEST_F( CRecognizerSessionTest, OnlyOneSessionAtATime )
{
	// The refused attempt must leave the first session in working order.
	EXPECT_INTERNAL_ERROR( CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" ) );
	ExpectWorks();
	// Needed before the next line: the right side of an assignment is evaluated first, so the new
	// session would be created while the old one still lives.
	session = nullptr;
	session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	ExpectWorks();
}

// A failure at the start goes to the host, one at the end is only traced. Either way the next session works.
TEST_F( CRecognizerSessionTest, SessionsThatFailToStartOrToEnd )
{
	const auto create = [] { return CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" ); };
	const auto fail = [] { Throw( new CFileException( CFileException::ReadFault, u"spoilt step" ) ); };
	session = nullptr;
	{
		// The third argument is run at the start of a session, the fourth at its end. The step
		// comes last, so the failure meets a session that is otherwise set up. The node lives in
		// this block only, as its step would spoil the later sessions too.
		Corvane::CInitializerListNode lastStep( "start", INT_MAX, fail, nullptr );
		Corvane::SessionInitializers.Register( lastStep );
		EXPECT_THAT( ErrorOf( create ), testing::HasSubstr( "spoilt step" ) );
		// If the failed session stayed here, the next one would be refused as a second.
		EXPECT_EQ( GlobalRecognizerSession, nullptr );
	}
	{
		Corvane::CInitializerListNode lastStep( "end", INT_MAX, nullptr, fail );
		Corvane::SessionInitializers.Register( lastStep );
		session = create();
		ExpectWorks();
		reader.lines.clear();
		// Assigning null gives the caller no error to look at, so the failure at the end has to be
		// found in the trace.
		const CTestTrace trace;
		session = nullptr;
		EXPECT_THAT( trace.Text(), testing::HasSubstr( "spoilt step" ) );
	}
	session = create();
	ExpectWorks();
}

// Whatever the host does, the next request is served. The trace tells which item was wrong.
TEST_F( CRecognizerSessionTest, HostFailuresEndTheirRequestOnly )
{
	class CFailingCallback : public CRecordingCallback {
	public:
		// A foreign exception, which the session has to turn into an internal error.
		bool OnProgress( int, int, uint32_t, Image::IRegion* ) override { throw std::runtime_error( "host" ); }
	};
	const auto failing = MakeObject<CFailingCallback>();
	const int params = session->RegisterParams( MakeParams().Ptr() );
	// Each case spoils a good page of two items and names a part of the error and of the trace.
	// For the rows 80 100 140 80, item 1 has a line from 100 to 140 with its limits at 80 and 160.
	// The region taken from item 0 ends at row 80 and pulls the lower limit up to 80, above the
	// line's own lower row. In the last case the page's own error reaches the host unchanged.
	const struct {
		std::function<void( CTestPage& )> spoil;
		const char* error;
		std::vector<const char*> traced;
	} cases[] = {
		{ []( CTestPage& page ) { page.items[1]->paramsId = 99; }, "internal error", { "by the id 99", "Item 1 " } },
		{ []( CTestPage& page ) { page.items[0]->paramsId = 0; }, "internal error", { "by the id 0", "Item 0 " } },
		{ []( CTestPage& page ) { page.items[1]->image = nullptr; }, "internal error",
			{ "IRecognizerImage is missing", "Item 1 " } },
		{ []( CTestPage& page ) { page.items[1]->region = MakeObject<Image::CRegion>(); }, "internal error",
			{ "empty region", "Item 1 " } },
		{ []( CTestPage& page ) { page.items[0]->region = nullptr; }, "internal error", { "IRegion is missing", "Item 0 " } },
		{ []( CTestPage& page ) { page.items[0]->kind = 5; }, "internal error", { "the kind 5, which is none", "Item 0 " } },
		// The item has cut the line's lower limit to its region.
		{ []( CTestPage& page ) { page.items[1]->region = page.items[0]->region; }, "internal error",
			{ "upper, lower and lower limit in the rows 80 100 140 80", "Item 1 " } },
		// The line above it is read with it, and has rows.
		{ []( CTestPage& page ) {
				FirstLine( page ).upper = FirstLine( page ).lower;
				page.items[0]->lines->Add( MakeObject<CHostLineDescription>( 0, 10, 400, 50 ) );
			}, "internal error", { "A line of 0 rows", "Item 0 " } },
		{ []( CTestPage& page ) {
				// The region begins at the very row where the line ends.
				page.items[0]->region = MakeObject<Image::CRegion>( CRect{ 0, FirstLine( page ).lower, 400, 80 } );
			}, "internal error", { "A line lies above its region", "Item 0 " } },
		{ []( CTestPage& page ) { FirstLine( page ).left = 401; }, "internal error", { "from column 401 to 400", "Item 0 " } },
		{ []( CTestPage& page ) { page.image->stopsAfter = 300; }, "internal error",
			{ "The page has ended before the last line", "Item 0 " } },
		{ []( CTestPage& page ) { page.image->failsAfter = 300; }, "page", {} },
	};
	for( const auto& test : cases ) {
		SCOPED_TRACE( test.traced.empty() ? test.error : test.traced.front() );
		CTestPage page( 400, 160 );
		page.image->pieceSize = 64;
		page.AddItem( { 0, 0, 400, 80 }, params );
		page.AddItem( { 0, 80, 400, 160 }, params );
		test.spoil( page );
		// Begun after the spoiling, so it holds what the request itself has to tell.
		const CTestTrace trace;
		EXPECT_THAT( ErrorOf( [&] { page.Recognize( *session ); } ), testing::HasSubstr( test.error ) );
		for( const char* const text : test.traced ) {
			EXPECT_THAT( trace.Text(), testing::HasSubstr( text ) );
		}
		ExpectWorks();
	}

	CTestPage page( 400, 80 );
	// The request holds plain pointers to items of the page, so the page has to outlive it.
	CArray<IRecognizerRequestItem*> request{ &page.AddItem( { 0, 0, 400, 80 }, params ) };
	EXPECT_INTERNAL_ERROR( session->RecognizeText( request, failing.Ptr() ) );
	ExpectWorks();
	// Starts a second request on the same session while the first is reading a line. The error of
	// the inner one ends the outer one too.
	reader.onLine = [&]( const CVectorLine& ) { session->RecognizeText( request, nullptr ); };
	const CTestTrace trace;
	EXPECT_INTERNAL_ERROR( page.Recognize( *session ) );
	EXPECT_THAT( trace.Text(), testing::HasSubstr( "started while another one runs" ) );
	// ExpectWorks reads a line as well and would start the inner request again. The function also
	// refers to a local variable, which the reader outlives.
	reader.onLine = nullptr;
	ExpectWorks();
}

// Mistakes that the place of the error in the source wouldn't explain to the author of a host.
TEST_F( CRecognizerSessionTest, TheTraceTellsWhatAHostHasForgotten )
{
	class COwnParams : public CRecognizerParams {};
	const auto ownClass = MakeObject<COwnParams>();
	// With a language set, the class itself is the one thing left to complain about.
	ownClass->textLanguage = MakeParams()->textLanguage;
	const auto misspelt = MakeObject<CTextLanguage>();
	misspelt->languages->Add( MakeObject<CLanguageDescription>() );
	const int released = session->RegisterParams( MakeParams().Ptr() );
	// The id stays known until the next request. Releasing it again therefore gives another
	// message than 99, which was never given out.
	session->ReleaseParams( released );
	const struct {
		std::function<void()> operation;
		const char* traced;
	} cases[] = {
		{ [] { CreateObject<IRecognizerSession>( u"HandprintRecognizerSession" ); }, "HandprintRecognizerSession" },
		{ [] { CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" ); }, "There is a recognition session already" },
		{ [&] { session->RegisterParams( nullptr ); }, "IRecognizerParams is missing" },
		{ [&] { session->RegisterParams( MakeObject<CRecognizerParams>().Ptr() ); }, "ITextLanguage is missing" },
		{ [&] { session->RegisterParams( ownClass.Ptr() ); }, "COwnParams" },
		{ [&] { session->RegisterParams( MakeObject<CRecognizerParams>( misspelt ).Ptr() ); }, "language with the id 0" },
		{ [&] { session->ReleaseParams( released ); }, "released more often than it was registered" },
		{ [&] { session->ReleaseParams( 99 ); }, "No parameters are registered by the id 99" },
		{ [&] { session->RecognizeText( { nullptr }, nullptr ); }, "IRecognizerRequestItem is missing" },
		{ [] { MakeObject<CRecognizerResult>()->lines->Item( 0 ); }, "There is no element 0 of 0" },
		{ [] { MakeObject<CPageImage>( 3, 2, 300 )->GetPixel( -4, 1 ); }, "The page has no pixel -4, 1" },
	};
	for( const auto& test : cases ) {
		// A new trace for each case, so that an earlier message can't satisfy a later one.
		const CTestTrace trace;
		EXPECT_INTERNAL_ERROR( test.operation() );
		EXPECT_THAT( trace.Text(), testing::HasSubstr( test.traced ) );
	}
}

// A host needs to set no limits, however little room the field has below its text.
TEST_F( CRecognizerSessionTest, ALineEndsWithItsRegion )
{
	CTestPage page( 400, 80 );
	CRecognizerRequestItem& item = page.AddItem( { 0, 0, 400, 80 }, session->RegisterParams( MakeParams().Ptr() ) );
	item.region = MakeObject<Image::CRegion>( CRect{ 0, 0, 400, 70 } );
	// The line made by AddItem has to go, or the item would have two.
	item.lines->Clear();
	// The line has the rows 20 to 60 and no limits. Its region leaves 10 rows below it, while the
	// page goes on to row 80.
	item.lines->Add( MakeObject<CHostLineDescription>( 0, 20, 400, 60 ) );
	EXPECT_EQ( page.Recognize( *session ), IRecognizerSession::Completed );
	EXPECT_EQ( page.Text(), "cat not 2" );
}

// What the host knows of a line's cells reaches the line, in pixels of its scaled and trimmed image.
TEST_F( CRecognizerSessionTest, GeometryOfALine )
{
	const auto comb = MakeParams();
	comb->fieldKind = FK_Boxes;
	const int params = session->RegisterParams( comb.Ptr() );
	// The line is 300 wide, from 100 to 400, so a cell of 300 is the widest that is taken. Wider
	// and negative ones end as -1. INT_MIN + 20 has to be refused before the doubling: in 32 bits
	// the product would wrap round to 40, which looks like a good width.
	const struct {
		int cellWidth, kind, scaledWidth;
	} cases[] = {
		{ 20, FK_Boxes, 40 }, { 20, FK_CombInBox, 40 }, { 300, FK_Boxes, 600 },
		{ -1, FK_Boxes, -1 }, { 301, FK_Boxes, -1 }, { 100'000'000, FK_Boxes, -1 },
		{ INT_MIN + 20, FK_Boxes, -1 },
	};
	for( const auto& test : cases ) {
		SCOPED_TRACE( test.cellWidth );
		reader.lines.clear();
		// Strokes from column 120 on, 20 apart, in the rows from 60 to 80. All is doubled.
		CTestPage page( 500, 100, 150 );
		const auto geometry = MakeObject<CLineGeometry>();
		geometry->cellWidth = test.cellWidth;
		geometry->kind = test.kind;
		geometry->boxes = { { 110, 54, 390, 56 }, { 110, 84, 390, 86 } };
		dynamic_cast<CHostLineDescription&>( *page.AddItem( { 100, 50, 400, 90 }, params, 20 ).lines->Item( 0 ) ).geometry =
			geometry;
		page.Recognize( *session );
		const CVectorLine& line = *reader.lines.at( 0 );
		EXPECT_EQ( line.Description().AreaCellWidth, test.scaledWidth );
		// The trimmed image begins at 120, 60 on the page. The first box thus runs from ( 110 -
		// 120 ) * 2 = -20 to ( 390 - 120 ) * 2 = 540, with its top at ( 54 - 60 ) * 2 = -12. Boxes
		// may lie outside the image, and negative numbers are kept.
		EXPECT_EQ( line.Description().Rects, ( CArray<CRect>{ { -20, -12, 540, -8 }, { -20, 48, 540, 52 } } ) );
		if( test.scaledWidth == 40 ) {
			EXPECT_NEAR( line.GetPitch(), 40, 1 );
		}
	}
}

// A line without ink, a single thin stroke, and a line whose letters fill it.
TEST_F( CRecognizerSessionTest, LinesWithHardlyAnyText )
{
	const int params = session->RegisterParams( MakeParams().Ptr() );
	// Ink of 3 rows is too little to trim by, so the image keeps its 80 rows, as it does without
	// ink. The block of 40 rows does cut the image to its height, and the offset moves down to row
	// 20.
	const struct {
		CRect ink;
		size_t partsCount;
		int height;				// of the image
	} cases[] = { { {}, 0, 80 }, { { 100, 38, 160, 41 }, 1, 80 }, { { 100, 20, 160, 60 }, 1, 40 } };
	for( const auto& test : cases ) {
		reader.lines.clear();
		CTestPage page( 400, 80 );
		page.AddItem( { 0, 0, 400, 80 }, params );
		// Wipes the letters that came with the item.
		page.image->Fill( { 0, 0, 400, 80 }, 0 );
		page.image->Fill( test.ink, 255 );
		EXPECT_EQ( page.Recognize( *session ), IRecognizerSession::Completed );
		const CVectorLine& line = *reader.lines.at( 0 );
		const CLineDescription& description = line.Description();
		EXPECT_EQ( line.Parts().size(), test.partsCount );
		EXPECT_EQ( line.Image()->Height(), test.height );
		// Even with nothing to measure, the base line has to lie inside the image.
		EXPECT_TRUE( 0 < description.BaseLine && description.BaseLine < test.height && description.Height > 0 );
		EXPECT_EQ( description.Offset.y, test.height == 80 ? 0 : 20 );
	}
}

// Text from right to left is read from its mirrored image; the host gets the place on the page.
TEST_F( CRecognizerSessionTest, MirroredLines )
{
	const auto params = MakeParams();
	dynamic_cast<CTextLanguage&>( *params->textLanguage ).flags = ITextLanguage::SecondLayer;
	CTestPage page( 400, 80 );
	page.AddItem( { 0, 0, 400, 80 }, session->RegisterParams( params.Ptr() ) );
	// A wide stroke at the left end tells the two ends apart: unmirrored, the first run of the
	// image would be at least 20 long instead of 8.
	page.image->Fill( { 40, 20, 60, 60 }, 255 );
	page.Recognize( *session );
	ASSERT_EQ( reader.lines.size(), 1u );
	const CVectorLine& line = *reader.lines[0];
	EXPECT_EQ( line.AlphabetIndex(), 1 );
	EXPECT_EQ( line.Image()->Rows()->end, 8 );				// the last stroke, which is thin
	// The ink goes from column 40 to 368. Column 0 of the mirrored image is its right end, so the
	// left edge of the first letter becomes a right edge on the page.
	const CRect rect = page.Word( 0, 0 ).characters->Item( 0 )->rect;
	EXPECT_EQ( rect.right, 40 + 328 );						// the reader's column 0, mirrored about the middle of the ink
}

// Both items have the same fault, and yet the tip comes once, for item 0 or for the whole request.
// The limits 200 and 600 are still good themselves.
TEST_F( CRecognizerSessionTest, TipsTellWhatSpoilsThePage )
{
	using CTip = CRecordingCallback::CTip;

	const int params = session->RegisterParams( MakeParams().Ptr() );
	const int manyLanguages = session->RegisterParams(
		MakeParams( { "English", "German", "French", "Spanish", "Italian", "Russian" } ).Ptr() );
	// The text of a tip is the limit that was passed, so six languages give 5. At 601 the letters
	// are small as well, but the resolution is the one thing told.
	const struct {
		int resolution, letterHeight, params;
		CArray<CTip> tips;
	} cases[] = {
		{ 200, 40, params, {} },
		{ 199, 40, params, { { LowResolution, u"200", 0 } } },
		{ 600, 40, params, {} },
		{ 601, 10, params, { { HighResolution, u"600", 0 } } },
		{ 300, 10, params, { { SmallText, u"", IRecognizerCallback::WholeRequest } } },
		{ 300, 40, manyLanguages, { { ManyLanguages, u"5", 0 } } },
	};
	for( const auto& test : cases ) {
		CTestPage page( 400, 12 * test.letterHeight, test.resolution );
		page.AddItem( { 0, 0, 400, 10 * test.letterHeight }, test.params, test.letterHeight );
		page.AddItem( { 0, 10 * test.letterHeight, 400, 12 * test.letterHeight }, test.params, test.letterHeight );
		page.Recognize( *session );
		EXPECT_EQ( page.callback.tips, test.tips ) << test.resolution << " " << test.letterHeight;
	}
}

// Each line has two words of three letters, and is 39 pixels high.
TEST_F( CRecognizerSessionTest, TipsTellWhatSpoilsTheText )
{
	const CTestSharedFiles files;
	files.Write( "Dictionaries/English.txt", "cat\nnot\n" );
	const int plain = session->RegisterParams( MakeParams().Ptr() );
	const auto combs = MakeParams();
	combs->fieldKind = FK_Boxes;
	const int comb = session->RegisterParams( combs.Ptr() );
	// No comb is ever found.
	TextMakers.CreateLine = []( const CRLEImage& image, const CLineDescription& description, uint32_t flags, int alphabet ) {
		const CPtr<CVectorLine> line = MakeObject<CHandprintedLine>( image, description, flags, alphabet, rational() );
		line->Build();
		return line;
	};
	// The empty case gives no tip, and the others change a few of its fields, many of them in
	// pairs on both sides of a limit. With two words to a line, 16 lines are 32 words and 15 are
	// 30. Of six letters, 3 with a cut before them bring a tip and 2 don't. The last two cases
	// differ by one in confidence: at 49 the writing is blamed, at 50 the touching letters.
	const struct {
		int tip = 0;
		int lines = 20;
		int confidence = 51;
		bool areWordsKnown = true;
		int cutsBefore = 0, cutsBehind = 0;			// so many characters of each line are cut out of ink
		int strangers = 1;							// and so many weren't recognised
		int strokeWidth = 8;
		bool isComb = false;
		int itemKind = IRecognizerRequestItem::Unframed;
	} cases[] = {
		{},
		{ .tip = UnknownWords, .lines = 16, .confidence = 52, .areWordsKnown = false },
		{ .lines = 15, .confidence = 52, .areWordsKnown = false },
		{ .tip = BadWriting, .lines = 11, .areWordsKnown = false },
		{ .lines = 10, .areWordsKnown = false },
		{ .lines = 11, .areWordsKnown = false, .itemKind = IRecognizerRequestItem::InTightFrame },
		{ .tip = BadWriting, .isComb = true },
		{ .lines = 19, .isComb = true },
		{ .tip = TouchingCharacters, .cutsBefore = 3 },
		{ .cutsBefore = 2 },
		{ .lines = 19, .cutsBefore = 6 },
		{ .confidence = 52, .cutsBefore = 6 },
		{ .cutsBefore = 6, .strangers = 0 },
		{ .cutsBefore = 6, .strokeWidth = 3 },
		{ .tip = BrokenCharacters, .cutsBehind = 2, .strokeWidth = 9 },
		{ .cutsBehind = 2, .strokeWidth = 10 },
		{ .cutsBehind = 1 },
		{ .tip = BadWriting, .confidence = 49, .cutsBehind = 3, .strokeWidth = 10 },
		{ .tip = TouchingCharacters, .confidence = 50, .cutsBehind = 3, .strokeWidth = 10 },
	};
	for( const auto& test : cases ) {
		reader.lines.clear();
		// Overwrites what the reader found with the values of the case. It refers to the case of
		// this round and is therefore set anew in each.
		reader.onText = [&]( CTestWords& words, CRecognizedText& text ) {
			text.MeanConfidence = test.confidence;
			text.Parts[0].StrokeWidth = test.strokeWidth;
			words[0].Variants.First()->InDictionary = words[1].Variants.First()->InDictionary = test.areWordsKnown;
			for( int i = 0; i < 6; i++ ) {
				// Counted from the first letter: with cutsBefore = 3 the letters 0, 1 and 2 get a
				// cut.
				words.Arc( i ).cell.IsSimpleCutBefore = i < test.cutsBefore;
				words.Arc( i ).cell.IsSimpleCutAfter = i < test.cutsBehind;
				if( i < test.strangers ) {
					words.Arc( i ).variants[0].Flags |= CRecVariant::IsAddedUnknown;
				}
			}
		};
		CTestPage page( 160, 80 * test.lines );
		page.AddItem( { 0, 0, 160, 80 * test.lines }, test.isComb ? comb : plain ).kind = test.itemKind;
		page.Recognize( *session );
		CArray<CRecordingCallback::CTip> expected;
		if( test.tip != 0 ) {
			expected.push_back( { test.tip, u"", 0 } );
		}
		// The difference is the index of the case because test is a reference into the array; with
		// a copy it would mean nothing.
		EXPECT_EQ( page.callback.tips, expected ) << "case " << &test - cases;
	}
}
