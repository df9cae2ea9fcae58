// A complete small host: it fills in a form, and reads its free field, its printed box, its comb and its checkmarks.
//	SmallHost [X Y]		the page has slipped by so many pixels in the scanner
// docs/hosting.md quotes this file.
#include <HostObjects/HostObjects.h>
#include <HostObjects/PageImage.h>
#include <HostObjects/RecognizerParams.h>
#include <HostObjects/RequestItem.h>
#include <ImageServices/Images.h>
#include <ImageServices/Region.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <RecognizerHP/inc/ICheckmarkRecognizerSession.h>
#include <RecognizerHP/inc/IRecognizerSession.h>
#include <Tessel/Languages.h>
#include <VellObjects/Factory.h>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <string_view>
#include <vector>

using namespace VObj;

namespace {

//----------------------------------------------------------------------------------------------------------------------
// The form, in pixels at 300 dots per inch

constexpr CRect freeField{ 20, 20, 520, 120 };
constexpr CRect comb{ 20, 140, 443, 240 };
constexpr CRect boxedField{ 20, 260, 320, 360 };
constexpr CRect checkmarks[] = { { 30, 400, 80, 450 }, { 130, 400, 180, 450 } };
constexpr int cellWidth = 70;
constexpr int ruleWidth = 3;
constexpr int wallFringe = 2;			// how far a wall runs out where it is rough or leans
constexpr int digitHeight = 56;
constexpr int footRoom = 22;			// between the digits and the bottom of their field

// The printed strokes of a field.
CRect Rule( const CRect& field, int y ) { return { field.left, y, field.right, y + ruleWidth }; }
CRect Wall( const CRect& field, int x ) { return { x, field.top, x + ruleWidth, field.bottom }; }

//----------------------------------------------------------------------------------------------------------------------
// In place of a writer and a scanner

constexpr uint8_t black = 255;

// On a grid of 10 by 14.
using CStroke = std::vector<CPoint>;
const std::map<char, std::vector<CStroke>> shapes = {
	{ '0', { { { 5, 0 }, { 2, 1 }, { 0, 5 }, { 0, 9 }, { 2, 13 }, { 5, 14 }, { 7, 13 }, { 9, 9 }, { 9, 5 }, { 7, 1 },
		{ 5, 0 } } } },
	{ '2', { { { 0, 3 }, { 2, 1 }, { 5, 0 }, { 8, 1 }, { 9, 4 }, { 7, 8 }, { 0, 14 }, { 10, 14 } } } },
	{ '3', { { { 1, 1 }, { 4, 0 }, { 7, 1 }, { 8, 4 }, { 4, 7 }, { 8, 8 }, { 9, 11 }, { 7, 13 }, { 4, 14 }, { 0, 13 } } } },
	{ '4', { { { 2, 0 }, { 0, 8 }, { 10, 8 } }, { { 8, 2 }, { 7, 14 } } } },
	{ '7', { { { 0, 0 }, { 9, 0 }, { 6, 6 }, { 3, 14 } } } },
	{ 'x', { { { 1, 1 }, { 9, 9 } }, { { 9, 1 }, { 1, 9 } } } }
};

void DrawShape( CPageImage& page, char name, int left, int top )
{
	constexpr int scale = digitHeight / 14;
	constexpr int steps = 64;
	for( const CStroke& stroke : shapes.at( name ) ) {
		for( size_t i = 1; i < stroke.size(); i++ ) {
			for( int k = 0; k <= steps; k++ ) {
				const int x = left + scale * ( stroke[i - 1].x * ( steps - k ) + stroke[i].x * k ) / steps;
				const int y = top + scale * ( stroke[i - 1].y * ( steps - k ) + stroke[i].y * k ) / steps;
				page.Fill( { x - 2, y - 2, x + 3, y + 3 }, black );
			}
		}
	}
}

void Write( CPageImage& page, const CRect& field, std::string_view text, int pitch )
{
	int left = field.left + 17;
	for( const char character : text ) {
		if( character != ' ' ) {
			DrawShape( page, character, left, field.bottom - footRoom - digitHeight );
		}
		left += pitch;
	}
}

CPtr<CPageImage> ScanForm( const CPoint& slip )
{
	const auto moved = [&slip]( CRect rect ) {
		rect.Offset( slip.x, slip.y );
		return rect;
	};
	const auto page = MakeObject<CPageImage>( 540, 480, 300 );
	page->Fill( moved( Rule( comb, comb.bottom - ruleWidth ) ), black );
	for( int x = comb.left; x < comb.right; x += cellWidth ) {
		page->Fill( moved( Wall( comb, x ) ), black );
	}
	for( const CRect& frame : { boxedField, checkmarks[0], checkmarks[1] } ) {
		page->Fill( moved( frame ), black );
		page->Fill( moved( { frame.left + ruleWidth, frame.top + ruleWidth, frame.right - ruleWidth, frame.bottom - ruleWidth } ),
			0 );
	}
	Write( *page, moved( freeField ), "20473", 54 );
	Write( *page, moved( comb ), "32 740", cellWidth );
	Write( *page, moved( boxedField ), "4072", 54 );
	DrawShape( *page, 'x', checkmarks[0].left + 5 + slip.x, checkmarks[0].top + 5 + slip.y );
	return page;
}

//----------------------------------------------------------------------------------------------------------------------
// Text

CPtr<CRecognizerParams> MakeDigitParams()
{
	const auto digits = MakeObject<CLanguageDescription>();
	digits->languageId = Tessel::Languages::GetId( "English" );
	digits->flags = ILanguageDescription::FreeWords;
	digits->characterSets[ILanguageDescription::Letters] = CUnicodeSet( u"0123456789" );

	const auto text = MakeObject<CTextLanguage>();
	text->languages->Add( digits );
	// Numbers may have signs and separators, and an x between them, unless these are excluded.
	text->characterSets[ITextLanguage::ExcludedCharacters] = CUnicodeSet( u"!\"#$%&'()*+,-./:;<=>?@[\\]^_`{|}~Xx" );

	const auto params = MakeObject<CRecognizerParams>( text );
	params->SetOption( IRecognizerParams::RO_ItemsAreApart );
	return params;
}

CPtr<CRecognizerRequestItem> DescribeField( const CPtr<CPageImage>& page, const CRect& field, int paramsId,
	const CPtr<ILineGeometry>& geometry = nullptr )
{
	const int baseLine = field.bottom - footRoom;
	const auto line = MakeObject<CHostLineDescription>( field.left, baseLine - digitHeight * 2 / 3, field.right, baseLine );
	line->geometry = geometry;

	const auto item = MakeObject<CRecognizerRequestItem>( page, MakeObject<Image::CRegion>( field ), paramsId );
	item->lines->Add( line );
	return item;
}

// A page never lies in the scanner quite as the form says, so a stroke is looked for in a wider place.
CPtr<CFrameElement> DescribeStroke( const CRect& stroke, int extent )
{
	constexpr int slack = 8;
	const CRect place{ stroke.left - slack, stroke.top - slack, stroke.right + slack, stroke.bottom + slack };
	return MakeObject<CFrameElement>( MakeObject<Image::CRegion>( place ), extent );
}

CPtr<CRecognizerRequestItem> DescribeBox( const CPtr<CPageImage>& page, const CRect& field, int paramsId )
{
	const auto geometry = MakeObject<CLineGeometry>();
	geometry->kind = FK_InBox;

	const auto item = DescribeField( page, field, paramsId, geometry );
	item->kind = IRecognizerRequestItem::InLooseFrame;
	item->frames->Add( DescribeStroke( Rule( field, field.top ), ruleWidth ) );
	item->frames->Add( DescribeStroke( Rule( field, field.bottom - ruleWidth ), ruleWidth ) );
	item->edgeElements->Add( DescribeStroke( Wall( field, field.left ), wallFringe ) );
	item->edgeElements->Add( DescribeStroke( Wall( field, field.right - ruleWidth ), wallFringe ) );
	return item;
}

CPtr<CRecognizerRequestItem> DescribeComb( const CPtr<CPageImage>& page, const CRect& field, int paramsId )
{
	const auto geometry = MakeObject<CLineGeometry>();
	geometry->cellWidth = cellWidth;
	geometry->kind = FK_Comb;

	const auto item = DescribeField( page, field, paramsId, geometry );
	item->kind = IRecognizerRequestItem::InLooseFrame;
	item->frames->Add( DescribeStroke( Rule( field, field.bottom - ruleWidth ), ruleWidth ) );
	for( int x = field.left; x < field.right; x += cellWidth ) {
		item->edgeElements->Add( DescribeStroke( Wall( field, x ), wallFringe ) );
	}
	return item;
}

void ReadText( const CPtr<CPageImage>& page )
{
	const auto session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	const auto params = MakeDigitParams();
	const int freeId = session->RegisterParams( params.Ptr() );
	params->fieldKind = FK_InBox;
	const int boxId = session->RegisterParams( params.Ptr() );
	params->fieldKind = FK_Comb;
	const int combId = session->RegisterParams( params.Ptr() );

	const auto freeItem = DescribeField( page, freeField, freeId );
	const auto boxItem = DescribeBox( page, boxedField, boxId );
	const auto combItem = DescribeComb( page, comb, combId );
	session->RecognizeText( { freeItem.Ptr(), boxItem.Ptr(), combItem.Ptr() }, nullptr );
	std::printf( "free field: %s\n", ToUtf8( freeItem->result->Text() ).Ptr() );
	std::printf( "box: %s\n", ToUtf8( boxItem->result->Text() ).Ptr() );
	std::printf( "comb: %s\n", ToUtf8( combItem->result->Text() ).Ptr() );

	for( const int id : { freeId, boxId, combId } ) {
		session->ReleaseParams( id );
	}
}

//----------------------------------------------------------------------------------------------------------------------
// Checkmarks

// With a margin, for a mark often runs over the sides of its box.
CPtr<Image::IImage> CutOut( const CPageImage& page, const CRect& box )
{
	constexpr int margin = 24;
	CArray<CArray<uint32_t>> rows;
	for( int y = box.top - margin; y < box.bottom + margin; y++ ) {
		std::vector<uint8_t> pixels;
		for( int x = box.left - margin; x < box.right + margin; x++ ) {
			pixels.push_back( page.GetPixel( x, y ) );
		}
		rows.push_back( Image::MakeRuns( pixels.data(), box.Width() + 2 * margin, black / 2 ) );
	}
	return MakeObject<Image::CBinaryImage>( box.Width() + 2 * margin, std::move( rows ) );
}

class CCheckmarkBox : public ICheckmarkField {
public:
	explicit CCheckmarkBox( const CPtr<Image::IImage>& cutOut ) : image( cutOut ) {}

	uint32_t state = Undecided;

	uint32_t GetCheckmarkKind() override { return FramedBox; }
	bool DetectDirt() override { return false; }
	IAutoCheckmarkSerializableData* GetAutoCheckmarkProperties() override { return nullptr; }
	CPtr<Image::IImage> GetImage() override { return image; }
	void SetState( uint32_t value ) override { state = value; }
	void SetUncertain( bool ) override {}
	void SetBlackPercentage( int ) override {}

private:
	const CPtr<Image::IImage> image;
};

void ReadCheckmarks( const CPageImage& page )
{
	const auto session = CreateObject<ICheckmarkRecognizerSession>( u"CheckmarkRecognizerSession" );
	for( const CRect& place : checkmarks ) {
		const auto field = MakeObject<CCheckmarkBox>( CutOut( page, place ) );
		session->Recognize( field.Ptr() );
		std::printf( "checkmark: %s\n", field->state == ICheckmarkField::Marked ? "marked" : "not marked" );
	}
}

} // namespace

int main( int argc, char* argv[] )
{
	const CPoint slip = argc == 3 ? CPoint{ std::atoi( argv[1] ), std::atoi( argv[2] ) } : CPoint{};
	RegisterHostObjects();
	if( !LoadModule() ) {
		std::fputs( "The module can't be started.\n", stderr );
		return 1;
	}
	int status = 0;
	try {
		const CPtr<CPageImage> page = ScanForm( slip );
		ReadText( page );
		ReadCheckmarks( *page );
	} catch( CException* e ) {
		const CCaughtException caught( e );
		std::fprintf( stderr, "%s\n", ToUtf8( e->GetMessageText() ).Ptr() );
		status = 1;
	}
	UnloadModule();
	UnregisterHostObjects();
	return status;
}
