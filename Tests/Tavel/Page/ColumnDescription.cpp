/*
 * Tests how request items are gathered into a column and what becomes of their lines. AddItem
 * either refuses an item or turns its lines into line descriptions, with limits, frame strokes and
 * edge marks still in page coordinates. RecognizeColumn then moves them into the frame of the
 * column, so tests of that step must read the column before they look at its lines. Most tests
 * change one item from the fixture and compare the fields of the resulting line.
 */
#include <ImageServices/Region.h>
#include <Support/Errors.h>
#include <Support/Pages.h>
#include <Tavel/Page/ColumnDescription.h>
#include <Tavel/Page/LineExtractor.h>
#include <Tavel/Session/RecognizerSession.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;
using enum IRecognizerRequestItem::TKind;

namespace {

class CColumnDescriptionTest : public testing::Test {
protected:
	// Has to stay in front of the other members. They are initialised in the order of their
	// declaration, and params is registered with this session.
	const CPtr<IRecognizerSession> session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	const int params = session->RegisterParams( MakeParams().Ptr() );
	CTestPage page{ 600, 600 };
	CColumnDescription column{ CHandPrintedRecognizerSession::Current().ParamsPool };

	// With one line from row 130 to row 160.
	CRecognizerRequestItem& AddItem( int kind )
	{
		const auto item = MakeObject<CRecognizerRequestItem>( page.image,
			MakeObject<Image::CRegion>( CRect{ 100, 100, 500, 200 } ), params );
		item->kind = kind;
		item->lines->Add( MakeObject<CHostLineDescription>( 100, 130, 500, 160 ) );
		// The page keeps the item, so the reference stays good after the local pointer is gone.
		page.items.push_back( item );
		return *item;
	}
	static void Read( CColumnDescription& description )
	{
		// Reads nothing and reports nothing, so that RecognizeColumn does only its own work on the
		// lines.
		class CNobody : public ILineRecognizer {
			void RecognizeLine( const CRLEImage&, const CTextLineDescriptionExt&, CPoint, int, int, bool ) override {}
		} nobody;
		description.RecognizeColumn( nobody );
	}
	static void AddElement( CHostCollection<IFrameElement>& elements, const CRect& rect, int extent,
		int type = IFrameElement::Stroke )
	{
		elements.Add( MakeObject<CFrameElement>( MakeObject<Image::CRegion>( rect ), extent, type ) );
	}
};

} // namespace

TEST_F( CColumnDescriptionTest, TakesItemsThatFollowEachOther )
{
	CRecognizerRequestItem& first = page.AddItem( { 0, 0, 400, 160 }, params );
	EXPECT_TRUE( column.AddItem( first ) );
	EXPECT_FALSE( column.AddItem( page.AddItem( { 0, 159, 400, 239 }, params ) ) );		// begins above the end
	EXPECT_FALSE( column.AddItem( page.AddItem( { 400, 0, 600, 160 }, params ) ) );		// beside it
	CRecognizerRequestItem& next = page.AddItem( { 0, 200, 400, 280 }, params );
	next.kind = InLooseFrame;
	EXPECT_FALSE( column.AddItem( next ) );
	next.kind = Unframed;
	next.readParameter = 5;
	EXPECT_FALSE( column.AddItem( next ) );
	next.readParameter = first.readParameter;
	EXPECT_TRUE( column.AddItem( next ) );
	// Three lines in all, the last of them from the item just taken: the refused attempts, two of
	// them with this same item, have left nothing behind.
	EXPECT_EQ( column.Lines().size(), 3u );
	EXPECT_EQ( column.Lines()[2].Item.Ptr(), &next );
}

TEST_F( CColumnDescriptionTest, LimitsOfALineDependOnItsLetters )
{
	CRecognizerRequestItem& item = AddItem( Unframed );
	item.region = MakeObject<Image::CRegion>( CRect{ 100, 0, 500, 400 } );
	auto& line = dynamic_cast<CHostLineDescription&>( *item.lines->Item( 0 ) );
	line.upperLimit = 10;
	line.lowerLimit = 300;
	line.left = line.right;						// how wide it is follows from the region
	column.AddItem( item );
	// The letters are 30 rows high, from 130 to 160, and the limits may be twice that away from
	// them: 130 - 60 = 70 and 160 + 60 = 220. The limits 10 and 300 that were asked for lie
	// further out and are cut.
	EXPECT_EQ( column.Lines()[0].UpperLimit, 70 );
	EXPECT_EQ( column.Lines()[0].LowerLimit, 220 );
	// Now the line would begin at row 170, below its end at 160. A column of its own takes the
	// item, as the first one already holds it.
	line.upper = 170;
	CColumnDescription other( CHandPrintedRecognizerSession::Current().ParamsPool );
	EXPECT_INTERNAL_ERROR( other.AddItem( item ) );
}

// A stroke of a frame that goes through the letters spoils the line; one above or below it only bounds the text.
TEST_F( CColumnDescriptionTest, FrameStrokes )
{
	// A stroke counts with two more rows on either side, so the one from 132 to 139 covers 130 to
	// 141, which is 11 rows. In a loose frame 11 rows of 30 spoil the line and 10 don't; in a
	// tight one 21 do and 20 don't. So the limits are a third and two thirds of the height of the
	// letters. Without a frame even 21 rows do no harm.
	const struct {
		int kind;
		CRect stroke;
		bool isFramed;
		CRect upper, lower;
	} cases[] = {
		{ InLooseFrame, { 100, 132, 500, 139 }, true, {}, {} },					// 11 rows of 30, with those around it
		{ InLooseFrame, { 100, 132, 500, 138 }, false, { 100, 130, 500, 140 }, {} },
		{ InLooseFrame, { 100, 132, 130, 139 }, false, { 100, 130, 130, 141 }, {} },		// too short
		{ InTightFrame, { 100, 132, 500, 149 }, true, {}, {} },
		{ InTightFrame, { 100, 132, 500, 148 }, false, {}, {} },
		{ InTightFrame, { 110, 170, 490, 172 }, false, {}, { 100, 168, 500, 174 } },
		{ Unframed, { 100, 132, 500, 149 }, false, {}, {} },
	};
	for( const auto& test : cases ) {
		CColumnDescription one( CHandPrintedRecognizerSession::Current().ParamsPool );
		CRecognizerRequestItem& item = AddItem( test.kind );
		AddElement( *item.frames, test.stroke, 50 );
		one.AddItem( item );
		const CTextLineDescriptionExt& line = one.Lines()[0];
		EXPECT_EQ( line.Framed, test.isFramed ) << test.kind << " " << test.stroke.bottom;
		EXPECT_EQ( line.UpperFrameRect, test.upper ) << test.kind << " " << test.stroke.bottom;
		EXPECT_EQ( line.LowerFrameRect, test.lower ) << test.kind << " " << test.stroke.bottom;
	}
}

TEST_F( CColumnDescriptionTest, EdgeElementsWidenTheColumnAndMarkItsLines )
{
	CRecognizerRequestItem& item = AddItem( Unframed );
	AddElement( *item.edgeElements, { 90, 100, 105, 200 }, 9 );
	AddElement( *item.edgeElements, { 300, 100, 305, 200 }, 9 );
	AddElement( *item.edgeElements, { 495, 100, 520, 200 }, 40 );
	AddElement( *item.edgeElements, { 200, 170, 205, 200 }, 9 );			// below the text
	AddElement( *item.edgeElements, { 400, 100, 405, 200 }, 9, IFrameElement::Margin );
	column.AddItem( item );
	const CTextLineDescriptionExt& line = column.Lines()[0];
	EXPECT_EQ( line.Left, 90 );
	EXPECT_EQ( line.Right, 520 );
	// Three of the five elements leave a mark. The one that begins at row 170 misses the letters,
	// which end at 160, and the margin isn't a stroke.
	ASSERT_EQ( line.EdgeMarks.size(), 3u );
	// The element from 90 to 105 is widened by 2 on both sides. Its rows end at 190, one line
	// height of 30 below the letters, and not at 200 like the element.
	EXPECT_EQ( line.EdgeMarks[0], ( CEdgeMark{ 88, 107, 9, IGeometryMark::AtLeftEdge, { 88, 100, 107, 190 } } ) );
	EXPECT_EQ( line.EdgeMarks[1].kind, IGeometryMark::Inside );
	EXPECT_EQ( line.EdgeMarks[2].kind, IGeometryMark::AtRightEdge );
}

// The column begins at ( 40, 10 ), the second item at ( 100, 100 ).
TEST_F( CColumnDescriptionTest, MarksMoveIntoTheFrameOfTheColumn )
{
	column.AddItem( page.AddItem( { 40, 10, 400, 90 }, params ) );
	CRecognizerRequestItem& item = AddItem( Unframed );
	AddElement( *item.edgeElements, { 300, 100, 305, 200 }, 9 );
	const auto mark = MakeObject<CGeometryMark>();
	mark->left = 20;
	mark->right = 30;
	const auto geometry = MakeObject<CLineGeometry>();
	geometry->marks->Add( mark );
	dynamic_cast<CHostLineDescription&>( *item.lines->Item( 0 ) ).geometry = geometry;
	column.AddItem( item );
	Read( column );
	const CTextLineDescriptionExt& line = column.Lines()[1];
	// The stroke from 300 to 305 becomes 298 to 307 when widened, and 258 to 267 from the left
	// side of the column at 40. Its rows 100 to 190 become 90 to 180.
	EXPECT_EQ( line.EdgeMarks.at( 0 ), ( CEdgeMark{ 258, 267, 9, IGeometryMark::Inside, { 258, 90, 267, 180 } } ) );
	// The host counts from the corner of the item. That lies 100 - 40 = 60 columns into the
	// column, so 20 to 30 become 80 to 90.
	EXPECT_EQ( line.HostMarks.at( 0 ), ( CEdgeMark{ 80, 90, 0, IGeometryMark::AtLeftEdge, {} } ) );
}

// Of a line and its frame only the rows within the region count. One that has none left is an error.
TEST_F( CColumnDescriptionTest, LinesThatReachAboveTheirRegion )
{
	const struct {
		int upper, lower;
		const char* error;
	} cases[] = { { 90, 130, "" }, { 110, 150, "" }, { 60, 99, "internal error" } };
	for( const auto& test : cases ) {
		CRecognizerRequestItem& item = AddItem( InLooseFrame );
		item.lines->Clear();
		item.lines->Add( MakeObject<CHostLineDescription>( 100, test.upper, 500, test.lower ) );
		AddElement( *item.frames, { 100, 100, 500, 102 }, 1 );
		page.image->Fill( { 100, 100, 500, 102 }, 255 );
		page.image->Fill( { 200, 100, 208, 130 }, 255 );
		CColumnDescription one( CHandPrintedRecognizerSession::Current().ParamsPool );
		one.AddItem( item );
		// AddItem takes even the line from 60 to 99, all of it above the region that begins at
		// 100. Only reading it fails. The first line loses its rows 90 to 99 and begins at 0.
		EXPECT_EQ( ErrorOf( [&] { Read( one ); } ), test.error ) << test.upper;
		EXPECT_EQ( one.Lines()[0].Upper, std::max( test.upper - 100, 0 ) );
	}
}
