/*
 * Tests how lines are gathered into blocks that share one scale exponent. Request items are built
 * with lines of given heights, the optimizer runs over them, and its line records are written as a
 * short string to compare. The first test varies the heights within one item, the second the
 * params of two items that follow each other.
 */
#include <ImageServices/Region.h>
#include <Support/Pages.h>
#include <Tavel/Page/BlockLayoutOptimizer.h>
#include <Tavel/Session/RecognizerSession.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

class CBlockLayoutTest : public testing::Test {
protected:
	const CPtr<IRecognizerSession> session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	// Coarse enough for lines to be enlarged four times.
	const CPtr<CTestPageImage> image = MakeObject<CTestPageImage>( 100, 100, 75 );

	// With lines of these heights; a negative one ends its block.
	CPtr<CRecognizerRequestItem> MakeItem( const CPtr<CRecognizerParams>& params, const CArray<int>& heights ) const
	{
		const auto item = MakeObject<CRecognizerRequestItem>( image, MakeObject<Image::CRegion>( CRect{ 0, 0, 100, 100 } ),
			session->RegisterParams( params.Ptr() ) );
		for( const int height : heights ) {
			// All lines begin at row 0 and lie over each other, so they differ in height only.
			const auto line = MakeObject<CHostLineDescription>( 0, 0, 100, std::abs( height ) );
			line->flags = height < 0 ? IHostLineDescription::EndsBlock : 0u;
			item->lines->Add( line );
		}
		return item;
	}
	// The exponents of the lines, with a bar behind each block.
	static std::string Describe( const CArray<IRecognizerRequestItem*>& items )
	{
		const CBlockLayoutOptimizer layout( items, CHandPrintedRecognizerSession::Current().ParamsPool );
		std::string result;
		for( const LineLayoutRecord& line : layout.LineRecords ) {
			// A set BlockFlag means that the next line belongs to the same block, so the bar goes
			// behind a line whose flag is zero.
			result += std::to_string( line.ScaleExponent ) + ( line.BlockFlag ? " " : "|" );
		}
		return result;
	}
};

} // namespace

// By themselves, lines below 15 pixels get the exponent 2, those below 30 get 1, and those from 151 on are halved.
TEST_F( CBlockLayoutTest, LinesOfABlockShareTheirScale )
{
	// The shared exponents agree with the mean height: 14, 15 and 14 have a mean of 14.3 and get
	// 2, while 14, 15 and 16 have a mean of 15 and get 1. Heights of 10 and 18 stay together, but
	// 10 and 19 are too unlike and part.
	const struct {
		CArray<int> heights;
		const char* expected;
	} cases[] = {
		{ { 10, 18 }, "2 2|" },
		{ { 10, 19 }, "2|1|" },
		{ { 19, 10 }, "1|2|" },
		{ { 14, 15, 14 }, "2 2 2|" },
		{ { 14, 15, 16 }, "1 1 1|" },
		{ { 150, 151 }, "-1 -1|" },
		{ { 14, -15, 16 }, "2 2|1|" },
		{ { 14, 20, 30, 40, 40, 40, 40 }, "2|0 0 0 0 0 0|" },		// too far from the mean
	};
	for( const auto& test : cases ) {
		EXPECT_EQ( Describe( { MakeItem( MakeParams(), test.heights ).Ptr() } ), test.expected );
	}
}

TEST_F( CBlockLayoutTest, ItemsJoinWhenTheyAreReadAlike )
{
	// Each change is tried on both items, and then on the second one alone, behind an item with
	// plain params. Lines of 40 pixels get the exponent 0 here, so only the places of the bars can
	// differ.
	const struct {
		void ( *change )( CRecognizerParams& );
		const char* ofBoth;
		const char* ofSecond;
	} cases[] = {
		{ []( CRecognizerParams& p ) { p.caseMode = IRecognizerParams::CM_Upper; }, "0 0 0|", "0 0 0|" },
		{ []( CRecognizerParams& p ) { p.options = { 0, 0 }; }, "0 0 0|", "0 0 0|" },
		{ []( CRecognizerParams& p ) { p.SetOption( IRecognizerParams::RO_LinesAreApart ); }, "0|0|0|", "0 0|0|" },
		{ []( CRecognizerParams& p ) { p.SetOption( IRecognizerParams::RO_ItemsAreApart ); }, "0 0|0|", "0 0|0|" },
		{ []( CRecognizerParams& p ) { p.SetOption( IRecognizerParams::RO_OneWordPerLine ); }, "0 0 0|", "0 0|0|" },
		{ []( CRecognizerParams& p ) { p.SetOption( IRecognizerParams::RO_LeaveUnread ); }, "0 0 0|", "0 0|0|" },
		{ []( CRecognizerParams& p ) { p.SetOption( IRecognizerParams::RO_WordVariants ); }, "0 0 0|", "0 0|0|" },
		{ []( CRecognizerParams& p ) { p.speedLevel = IRecognizerParams::FastSpeedLevel; }, "0 0 0|", "0 0|0|" },
		{ []( CRecognizerParams& p ) { p.textType = 3; }, "0 0 0|", "0 0|0|" },
		{ []( CRecognizerParams& p ) { p.text = u"name"; }, "0 0 0|", "0 0|0|" },
		{ []( CRecognizerParams& p ) { p.textLanguage = MakeParams( { "German" } )->textLanguage; }, "0 0 0|", "0 0|0|" },
	};
	for( const auto& test : cases ) {
		SCOPED_TRACE( &test - cases );
		const auto params = MakeParams();
		test.change( *params );
		const auto second = MakeItem( params, { 40 } );
		// Describe gets bare pointers. The item made within the call lives until the end of the
		// statement, and the second one is held in a variable because both calls need it.
		EXPECT_EQ( Describe( { MakeItem( params, { 40, 40 } ).Ptr(), second.Ptr() } ), test.ofBoth );
		EXPECT_EQ( Describe( { MakeItem( MakeParams(), { 40, 40 } ).Ptr(), second.Ptr() } ), test.ofSecond );
	}
}
