// Checkmark fields of any form, known by an image of the empty field.
#include <Checkmarks/CheckmarkRecognizer.h>
#include <DataMaking/StoreArchive.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Support/Host.h>
#include <Support/Settings.h>
#include <VellObjects/Archive.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

// A box with walls of this thickness, and in it what the pen has drawn.
CRLEImage DrawField( int size, int wall, const char* mark )
{
	std::string text;
	for( int y = 0; y < size; y++ ) {
		for( int x = 0; x < size; x++ ) {
			const bool isWall = std::min( { x, y, size - 1 - x, size - 1 - y } ) < wall;
			const bool isInside = std::min( { x, y, size - 1 - x, size - 1 - y } ) > wall + 2;
			const std::string_view kind = mark;
			const bool isMark = isInside
				&& ( ( kind == "cross" && ( std::abs( x - y ) < 2 || std::abs( x + y - size ) < 2 ) )
					|| ( kind == "tick" && ( ( x < size / 3 && std::abs( y - x - size / 3 ) < 2 )
						|| ( x >= size / 3 && std::abs( y + x - size ) < 2 ) ) )
					|| kind == "filled" || ( kind == "speck" && x / 2 == size / 4 && y / 2 == size / 4 ) );
			text += isWall || isMark ? '#' : '.';
		}
		text += '\n';
	}
	return ImageFromText( text );
}

std::string StoreObject( IObject& object )
{
	return StoreArchive( [&object]( CArchive& archive ) { object.Serialize( archive ); } );
}

void LoadObject( IObject& object, const std::string& bytes )
{
	CMemoryFile file( bytes.data(), static_cast<int>( bytes.size() ) );
	CArchive archive( file, CArchive::load );
	object.Serialize( archive );
}

CPtr<CTestCheckmarkField> Ask( const CRLEImage& field, const CPtr<IAutoCheckmarkSerializableData>& properties )
{
	const auto session = CreateObject<ICheckmarkRecognizerSession>( u"CheckmarkRecognizerSession" );
	const auto request = MakeObject<CTestCheckmarkField>();
	request->kind = ICheckmarkField::Automatic;
	request->properties = properties;
	request->image = HostImageOf( field );
	session->Recognize( request.Ptr() );
	return request;
}

std::string Recognize( const CRLEImage& field, const CPtr<IAutoCheckmarkSerializableData>& properties )
{
	const uint32_t state = Ask( field, properties )->state;
	return state == ICheckmarkField::Marked ? "marked" : state == ICheckmarkField::Empty ? "empty" : "?";
}

CPtr<IAutoCheckmarkSerializableData> PropertiesOf( const CRLEImage& emptyField )
{
	const auto session = CreateObject<ICheckmarkRecognizerSession>( u"CheckmarkRecognizerSession" );
	return session->CreateAutoCheckmarkProperties( HostImageOf( emptyField ).Ptr() );
}

} // namespace

TEST( AutoCheckmarks, MarksAreToldFromTheEmptyField )
{
	for( const int size : { 30, 60 } ) {
		for( const int wall : { 1, 3 } ) {
			const auto withTemplate = PropertiesOf( DrawField( size, wall, "" ) );
			const auto withoutTemplate = CreateObject<IAutoCheckmarkSerializableData>( u"AutoCheckmarkProperties" );
			CAutoCheckmarkGeometry geometry;
			withTemplate->GetGeometry( geometry );
			withoutTemplate->SetGeometry( geometry );
			for( const auto& properties : { withTemplate, withoutTemplate } ) {
				SCOPED_TRACE( testing::Message() << size << " " << wall << " " << properties->HasTemplate() );
				EXPECT_EQ( Recognize( DrawField( size, wall, "" ), properties ), "empty" );
				EXPECT_EQ( Recognize( DrawField( size, wall, "speck" ), properties ), "empty" );
				EXPECT_EQ( Recognize( DrawField( size, wall, "cross" ), properties ), "marked" );
				EXPECT_EQ( Recognize( DrawField( size, wall, "tick" ), properties ), "marked" );
				EXPECT_EQ( Recognize( DrawField( size, wall, "filled" ), properties ), "marked" );
			}
		}
	}
}

// The template is 4 pixels larger than the field. From 2 % of its area on black is a mark, and from 1 to 3 % it is doubtful.
TEST( AutoCheckmarks, UnexplainedBlackIsMeasured )
{
	const struct {
		int size;
		int blot;
		uint32_t state;
		bool isUncertain;
		int percentage;
	} cases[] = {
		{ 40, 4, ICheckmarkField::Empty, false, 1 }, { 40, 5, ICheckmarkField::Empty, true, 1 },
		{ 40, 7, ICheckmarkField::Marked, true, 3 }, { 40, 8, ICheckmarkField::Marked, false, 3 },
		{ 80, 16, ICheckmarkField::Marked, false, 4 }, { 20, 0, ICheckmarkField::Empty, false, 0 },
	};
	const auto properties = PropertiesOf( DrawField( 40, 2, "" ) );
	for( const auto& c : cases ) {
		SCOPED_TRACE( &c - cases );
		std::vector<std::string> rows = RowsFromImage( DrawField( c.size, c.size / 20, "" ) );
		const int corner = ( c.size - c.blot ) / 2;
		for( int y = corner; y < corner + c.blot; y++ ) {
			rows[y].replace( corner, c.blot, c.blot, '#' );
		}
		const auto field = Ask( ImageFromRows( rows ), properties );
		EXPECT_EQ( field->state, c.state );
		EXPECT_EQ( field->isUncertain, c.isUncertain );
		EXPECT_EQ( field->blackPercentage, c.percentage );
	}
}

TEST( AutoCheckmarks, ThinStrokesSurviveShrinking )
{
	CRLEImage image = ImageFromText( "#...........\n...........#\n..#..#......\n#####.....#.\n.....###...#\n............" );
	const CRLEImage original = image;
	ResampleImageWidth( image, 4 );
	EXPECT_EQ( TextFromImage( image ), DrawnText( "#...\n...#\n.#..\n##.#\n..#.\n...." ) );
	EXPECT_TRUE( image.IsValid() );
	EXPECT_EQ( original->Width(), 12 );
	EXPECT_INTERNAL_ERROR( ResampleImageWidth( image, 0 ) );
}

// Each wall of the template keeps a pixel, and so it becomes the field itself.
TEST( AutoCheckmarks, ALargeTemplateExplainsASmallBox )
{
	const CTestSetting notThickened( "CheckmarkParams", "PatternExpandWidth", u"0" );
	const auto field = Ask( DrawField( 20, 1, "" ), PropertiesOf( DrawField( 200, 1, "" ) ) );
	EXPECT_EQ( field->state, ICheckmarkField::Empty );
	EXPECT_EQ( field->blackPercentage, 0 );
}

TEST( AutoCheckmarks, FieldsAreComparedByTheirGeometry )
{
	// Four rows of one run and twelve of two, the middle ten counted twice: two thirds of 48.
	const CRLEImage box = DrawField( 16, 2, "" );
	const CAutoCheckmarkGeometry geometry = CalculateAutoCheckmarkGeometry( box );
	EXPECT_EQ( geometry, ( CAutoCheckmarkGeometry{ 32, 32, 112, 16, 16 } ) );
	const auto decide = [&geometry]( const CRLEImage& image ) {
		CCheckmarkResult result;
		CAutoCheckmarkCalculator::Recognize( image, geometry, result );
		return std::tuple( result.State, result.Score, result.BlackPercentage );
	};
	EXPECT_EQ( decide( box ), std::tuple( ICheckmarkField::Empty, 1024, 43 ) );
	EXPECT_EQ( decide( DrawField( 16, 8, "" ) ), std::tuple( ICheckmarkField::Marked, 682, 100 ) );
}

TEST( AutoCheckmarks, AHostPassesATemplateOn )
{
	CAutoCheckmarkTemplate pattern;
	PropertiesOf( DrawField( 30, 2, "" ) )->GetTemplate( pattern );
	const auto properties = CreateObject<IAutoCheckmarkSerializableData>( u"AutoCheckmarkProperties" );
	properties->SetTemplate( pattern );
	EXPECT_EQ( Recognize( DrawField( 30, 2, "" ), properties ), "empty" );
	pattern.BlackThreshold = 101;
	EXPECT_INTERNAL_ERROR( properties->SetTemplate( pattern ) );
	pattern.BlackThreshold = 2;
	pattern.Image = properties;
	EXPECT_INTERNAL_ERROR( properties->SetTemplate( pattern ) );
}

TEST( AutoCheckmarks, PropertiesComeBackFromTheArchive )
{
	const auto properties = PropertiesOf( DrawField( 20, 2, "" ) );
	const std::string stored = StoreObject( *properties );
	const auto restored = CreateObject<IAutoCheckmarkSerializableData>( u"AutoCheckmarkProperties" );
	LoadObject( *restored, stored );
	CAutoCheckmarkTemplate before;
	CAutoCheckmarkTemplate after;
	properties->GetTemplate( before );
	restored->GetTemplate( after );
	EXPECT_EQ( after.Geometry, before.Geometry );
	EXPECT_TRUE( GetTemplateImage( after ).IsEqual( GetTemplateImage( before ) ) );
	EXPECT_EQ( StoreObject( *restored ), stored );

	// A damaged archive is refused or gives properties that can be used, and never half of them.
	for( size_t i = 0; i < stored.size(); i++ ) {
		std::string damaged = stored;
		damaged[i] = static_cast<char>( damaged[i] ^ 0x85 );
		try {
			LoadObject( *restored, damaged );
			if( restored->GetStatus() == IAutoCheckmarkSerializableData::Usable ) {
				Recognize( DrawField( 20, 2, "tick" ), restored );
			}
		} catch( CException* e ) {
			const CCaughtException caught( e );
			EXPECT_EQ( dynamic_cast<CInternalError*>( e ), nullptr ) << i;
		}
		EXPECT_NE( ErrorOf( [&] { LoadObject( *restored, stored.substr( 0, i ) ); } ), "" );
		LoadObject( *restored, stored );
	}

	// What no archive would give back isn't stored: here the geometry of another field.
	restored->SetGeometry( { 1, 1, 1, 2, 2 } );
	EXPECT_NE( ErrorOf( [&] { StoreObject( *restored ); } ), "" );
}

TEST( AutoCheckmarks, PropertiesWithoutInkAreRefused )
{
	const auto properties = CreateObject<IAutoCheckmarkSerializableData>( u"AutoCheckmarkProperties" );
	EXPECT_EQ( properties->GetStatus(), IAutoCheckmarkSerializableData::NoInk );
	EXPECT_INTERNAL_ERROR( Recognize( DrawField( 20, 1, "" ), properties ) );
	EXPECT_INTERNAL_ERROR( properties->SetBlackThreshold( 101 ) );
	CAutoCheckmarkTemplate pattern;
	EXPECT_INTERNAL_ERROR( properties->GetTemplate( pattern ) );
	EXPECT_EQ( StoreObject( *properties ), std::string( 21, '\0' ) );
}

TEST( Checkmarks, TheFrameIsCutOff )
{
	// A frame at some distance from the mark.
	CRLEImage image = DrawField( 80, 2, "" );
	EXPECT_EQ( FindCheckmarkFieldArea( image ).Width(), 80 );
	CRLEImage marked = ImageFromText( [] {
		std::string text;
		for( int y = 0; y < 80; y++ ) {
			for( int x = 0; x < 80; x++ ) {
				const bool isFrame = x == 1 || x == 78 || y == 1 || y == 78;
				text += isFrame || ( 25 < y && y < 55 && std::abs( x - y ) < 3 ) ? '#' : '.';
			}
			text += '\n';
		}
		return text;
	}() );
	const CRect frame = FindCheckmarkFieldArea( marked );
	EXPECT_EQ( frame.Width(), 80 );
	EXPECT_LT( marked->Width(), 60 );
	EXPECT_GT( marked.GetBlackPixelCount(), 100 );
}
