#include <LineFrag/RLEBound.h>
#include <Support/DrawnImages.h>
#include <Support/Engines.h>
#include <Support/Errors.h>
#include <Support/Lines.h>
#include <Support/Settings.h>
#include <Support/VectorImages.h>
#include <Tavel/Line/LineCreation.h>
#include <Tavel/Line/LineGaps.h>
#include <Tavel/Line/MonospaceLine.h>
#include <gtest/gtest.h>

namespace {

constexpr int penWidth = 4;
constexpr int letterHeight = 20;
constexpr int baseLine = 34;

// Letters of upright strokes, 20 pixels wide and high, at equal distances. The slant is that of the strokes.
CRLEImage Write( std::string_view text, int pitch, double slant = 0 )
{
	std::string strokes;
	int x = 4;
	const auto draw = [&]( std::initializer_list<VObj::CPoint> points ) {
		strokes += strokes.empty() ? "" : " / ";
		for( const auto& [dx, y] : points ) {
			strokes += std::to_string( x + dx + static_cast<int>( slant * ( 30 - y ) ) ) + ',' + std::to_string( y ) + ' ';
		}
	};
	for( const char letter : text ) {
		switch( letter ) {
			case 'n':
				draw( { { 0, 30 }, { 0, 10 }, { 16, 10 }, { 16, 30 } } );
				break;
			case 'o':
				draw( { { 0, 30 }, { 0, 10 }, { 16, 10 }, { 16, 30 }, { 0, 30 } } );
				break;
			case 'h':
				draw( { { 0, 30 }, { 0, 0 } } );
				draw( { { 0, 14 }, { 16, 14 }, { 16, 30 } } );
				break;
			case '.':
				draw( { { 0, 28 }, { 0, 30 } } );
				break;
			case '[':
			case ']':								// a stroke at that side of its cell
				draw( { { letter == '[' ? 0 : 16, 30 }, { letter == '[' ? 0 : 16, 10 } } );
				break;
		}
		x += pitch;
	}
	return DrawChains( *TraceVectorImage( strokes ), penWidth );
}

CLineDescription Describe( const CRLEImage& image )
{
	CLineDescription result;
	result.BaseLine = std::min( baseLine - 2, image->Height() );
	result.Height = std::min( letterHeight, image->Height() );
	result.Resolution = 300;
	result.ImageWidth = image->Width();
	result.ImageHeight = image->Height();
	result.Rects = { { 10, 0, 20, 5 } };
	return result;
}

std::string DescribeGaps( const CVectorLine& line )
{
	std::string result;
	for( const CGap& gap : line.Gaps() ) {
		result += " cn"[gap.GapClass];
	}
	return result;
}

class LineCreation : public testing::Test {
protected:
	const CTestEngine engine;
};

} // namespace

TEST_F( LineCreation, DividesTextIntoWords )
{
	const CRLEImage image = Write( "nhon onh hnoo", 24 );
	const VObj::CPtr<CVectorLine> line = CreateLine( image, Describe( image ), 0, 0 );
	EXPECT_EQ( DescribeGaps( *line ), " ccc cc ccc " );
	EXPECT_EQ( line->Parts().size(), 3 );
	EXPECT_EQ( line->GetPitch(), -1 );
	EXPECT_EQ( line->GetSlant(), 0 );
	EXPECT_EQ( line->BaseRow(), baseLine );
	EXPECT_EQ( line->StrokeWidth(), penWidth );
	EXPECT_EQ( FindFault( line->Division() ), "" );
	for( int i = 0; i < 3; i++ ) {
		VObj::CPoint position;
		CRLEBound bound;
		const CRLEImage part = line->CalculateBounds( i, position, bound );
		EXPECT_EQ( part->Width(), ( i == 1 ? 2 : 3 ) * 24 + 20 );
		EXPECT_LE( std::abs( position.x - line->Parts()[i].Left ), penWidth );
	}
	EXPECT_INTERNAL_ERROR( line->Build() );
}

TEST_F( LineCreation, RemovesTheSlant )
{
	const CRLEImage image = Write( "nhon onh hnoo", 24, 0.4 );
	const CLineDescription description = Describe( image );
	const auto line = CreateLine( image, description, 0, 0, VObj::rational( 1, 10 ) );
	EXPECT_NEAR( line->GetSlant().Double(), 0.5, 0.1 );
	EXPECT_EQ( line->Parts().size(), 3 );
	const int shift = line->Description().Offset.x;
	EXPECT_NE( shift, 0 );
	EXPECT_EQ( line->Description().ImageWidth, description.ImageWidth - shift );
	EXPECT_EQ( line->Description().Rects[0].left, 10 - shift );

	const CTestSetting setting( "TavelHP\\Logs\\Options", "CorrectSlant", u"false" );
	const auto slanted = CreateLine( image, description, 0, 0 );
	EXPECT_EQ( slanted->GetSlant(), 0 );
	EXPECT_EQ( slanted->Description().Offset.x, 0 );
	EXPECT_EQ( slanted->Image()->Width(), image->Width() );
}

// The search counts columns without shearing anything.
TEST_F( LineCreation, TakesTheSlantThatLeavesTheMostRoomToGaps )
{
	for( int i = 0; i < 24; i++ ) {
		const CRLEImage image = Write( i % 2 == 0 ? "nh.on o" : "hoh.n", 17 + i % 5 * 2, -0.1 + 0.035 * i );
		const CLineDescription description = Describe( image );
		const VObj::rational slant = CreateLine( image, description, 0, 0 )->GetSlant();

		const CTestSetting setting( "TavelHP\\Logs\\Options", "CorrectSlant", u"false" );
		const CRLEImage cleaned = CreateLine( image, description, 0, 0 )->Image();
		const int rows = cleaned->Height();
		std::tuple best( INT_MAX, 0, 0 );
		for( int shift = VObj::rational( -rows, 5 ).RoundHalfUp(); 10 * shift < 7 * rows; shift++ ) {
			CRLEImage sheared = cleaned;
			int offset = 0;
			sheared.Shear( VObj::rational( -shift, rows ), offset );
			const int ink = FindLineGaps( sheared, description.Height, description.Height / 3 ).GetInkWidth();
			best = std::min( best, { ink, std::abs( shift ), shift } );
		}
		EXPECT_EQ( slant, VObj::rational( std::get<2>( best ), rows ) ) << i;
	}
}

TEST_F( LineCreation, FindsTheCellsOfAComb )
{
	constexpr int pitch = 28;

	const CRLEImage image = Write( "nhon onh hnoo", pitch );
	const auto line = CreateLine( image, Describe( image ), CVectorLine::CombField, 0 );
	EXPECT_EQ( line->Flags(), CVectorLine::CombField | CVectorLine::Monospace );
	EXPECT_EQ( line->GetPitch(), pitch );
	EXPECT_EQ( line->GetMaxCharWidth(), 3 * pitch / 2 );
	EXPECT_EQ( DescribeGaps( *line ), " ccc cc ccc " );
	EXPECT_EQ( ( CRecognitionContext::Current().RequestCombPitch * 300 ).RoundHalfUp(), pitch );
	const auto& comb = dynamic_cast<const CHandprintedMonospaceLine&>( *line );
	EXPECT_TRUE( comb.FitsGridCell( 4, 4 ) );
	EXPECT_FALSE( comb.FitsGridCell( 3, 3 ) );

	// A full stop takes a cell: the white around it is no space.
	const CRLEImage dotted = Write( "nhon.onh hnoo", pitch );
	const auto dottedLine = CreateLine( dotted, Describe( dotted ), CVectorLine::CombField, 0 );
	EXPECT_EQ( DescribeGaps( *dottedLine ), " ccccccc ccc " );

	// So do two strokes that keep away from each other.
	const CRLEImage apart = Write( "nhon[]onh hnoo", pitch );
	EXPECT_EQ( DescribeGaps( *CreateLine( apart, Describe( apart ), CVectorLine::CombField, 0 ) ), " cccccccc ccc " );

	// But an empty cell beside one such stroke is a space, and so is one between two that stand alike in their cells.
	for( const char* const text : { "nhon] onh hnoo", "nhon[ [nh hnoo" } ) {
		const CRLEImage withStrokes = Write( text, pitch );
		EXPECT_EQ( DescribeGaps( *CreateLine( withStrokes, Describe( withStrokes ), CVectorLine::CombField, 0 ) ), " cccc cc ccc " )
			<< text;
	}

	// A speck in an empty cell divides its white, which stays one space.
	const CGap& space = line->Gaps()[4];
	const int middle = line->Description().Offset.x + ( space.left + space.right ) / 2;
	std::vector<std::string> rows = RowsFromImage( image );
	rows[20].replace( middle, 2, "##" );
	rows[21].replace( middle, 2, "##" );
	const CRLEImage dirty = ImageFromRows( rows );
	EXPECT_EQ( DescribeGaps( *CreateLine( dirty, Describe( dirty ), CVectorLine::CombField, 0 ) ), " ccc ccc ccc " );

	// What the host knows of the cells holds.
	CLineDescription description = Describe( image );
	description.AreaCellWidth = pitch + 1;
	EXPECT_EQ( CreateLine( image, description, CVectorLine::CombField, 0 )->GetPitch(), pitch );

	// Characters beside the cells: the line isn't a comb, but the pitch of the request tells the spaces.
	const CRLEImage free = Write( "no", 30 );
	const auto freeLine = CreateLine( free, Describe( free ), CVectorLine::CombField | CVectorLine::Monospace, 0 );
	EXPECT_EQ( freeLine->Flags(), CVectorLine::CombField );
	EXPECT_EQ( freeLine->GetPitch(), -1 );
	EXPECT_EQ( freeLine->WordGapLimit(), 11 * pitch / 10 );
	EXPECT_EQ( freeLine->LowerGapLimit(), 9 * pitch / 10 );
}

TEST_F( LineCreation, DropsDirtAtTheEnds )
{
	const struct {
		const char* text;
		int partsCount;
	} cases[] = {
		{ "nhon onh", 2 },
		{ "nhon onh     .", 2 },
		{ ".      nhon onh", 2 },
		{ ".    .    nhon onh   .    .", 2 },
		{ "nhon onh     o", 3 }
	};
	for( const auto& [text, partsCount] : cases ) {
		const CRLEImage image = Write( text, 24 );
		EXPECT_EQ( CreateLine( image, Describe( image ), 0, 0 )->Parts().size(), partsCount ) << text;
	}
	const CRLEImage image = Write( "nhon onh hnoo", 24 );
	CLineDescription description = Describe( image );
	description.ContextLineKind = NoSpaces;
	const auto line = CreateLine( image, description, 0, 0 );
	ASSERT_EQ( line->Parts().size(), 1 );
	EXPECT_EQ( line->Parts()[0].LastBorder, line->Division().PartsCount() );
}

TEST_F( LineCreation, TakesAnyImage )
{
	std::vector<CRLEImage> images;
	for( const char* const text : { ".", "#", "####################", "#.#.#.#.#", "#\n#\n#\n#", "...\n...", "#..\n...\n..#" } ) {
		images.push_back( ImageFromText( text ) );
	}
	for( unsigned seed = 0; seed < 60; seed++ ) {
		images.push_back( RandomImage( seed, 1 + seed * 7 % 190, 1 + seed * 5 % 45, 5 + seed % 50, 50 + seed % 45 ) );
	}
	for( const CRLEImage& image : images ) {
		for( const uint32_t flags : { 0u, uint32_t( CVectorLine::CombField ) } ) {
			CLineDescription description = Describe( image );
			description.Resolution = 0;
			VObj::CPtr<CVectorLine> line;
			ASSERT_EQ( ErrorOf( [&] { line = CreateLine( image, description, flags, 0 ); } ), "" ) << TextFromImage( image );
			int border = 0;
			for( size_t i = 0; i < line->Parts().size(); i++ ) {
				const LinePart& part = line->Parts()[i];
				EXPECT_LE( border, part.FirstBorder );
				EXPECT_LT( part.FirstBorder, part.LastBorder );
				EXPECT_LE( part.Left, part.Right );
				border = part.LastBorder;
				VObj::CPoint position;
				CRLEBound bound;
				ASSERT_EQ( ErrorOf( [&] { line->CalculateBounds( static_cast<int>( i ), position, bound ); } ), "" )
					<< TextFromImage( image );
			}
		}
	}
	CLineDescription description = Describe( images[1] );
	description.Height = 0;
	EXPECT_INTERNAL_ERROR( CreateLine( images[1], description, 0, 0 ) );
}
