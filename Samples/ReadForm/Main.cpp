// A small host: loads the module, hands it an image, and prints what it reads.
#include "LineFinder.h"
#include "PnmImage.h"
#include "SampleForm.h"
#include <HostObjects/HostObjects.h>
#include <HostObjects/PageImage.h>
#include <HostObjects/RecognizerParams.h>
#include <HostObjects/RequestItem.h>
#include <ImageServices/Images.h>
#include <ImageServices/Region.h>
#include <RecognizerHP/inc/IRecognizerInfo.h>
#include <RecognizerHP/inc/IRecognizerSession.h>
#include <Tessel/Languages.h>
#include <VellObjects/Factory.h>
#include <cstdio>
#include <cstring>
#include <dlfcn.h>

using namespace VObj;

namespace {

constexpr char usage[] =
	"ReadForm [options] [IMAGE]\n"
	"reads the handwriting in a PBM or PGM image and prints it, a line for each line.\n"
	"Without an image it reads a form that it draws itself.\n"
	"\n"
	"  --cells WxH          the image is a sheet of separate characters in cells of this\n"
	"                       size; prints a line for each row of cells\n"
	"  --characters LIST    the characters that can occur (0123456789)\n"
	"  --variants           after each line the other readings, with their confidences\n";

struct COptions {
	std::string ImageFile;
	std::string Characters = "0123456789";
	int CellWidth = 0;
	int CellHeight = 0;
	bool PrintsVariants = false;
};

std::string toText( const CUnicodeString& text ) { return std::string( std::string_view( ToUtf8( text ) ) ); }

COptions readOptions( int argc, char** argv )
{
	COptions options;
	for( int i = 1; i < argc; i++ ) {
		const std::string argument = argv[i];
		const auto next = [&] {
			if( ++i == argc ) {
				throw std::runtime_error( argument + " needs a value" );
			}
			return argv[i];
		};
		if( argument == "--variants" ) {
			options.PrintsVariants = true;
		} else if( argument == "--characters" ) {
			options.Characters = next();
		} else if( argument == "--cells" ) {
			int length = 0;
			const char* const size = next();
			if( std::sscanf( size, "%dx%d%n", &options.CellWidth, &options.CellHeight, &length ) != 2
				|| size[length] != 0 || options.CellWidth < 1 || options.CellHeight < 1 )
			{
				throw std::runtime_error( "--cells needs a size like 28x28" );
			}
		} else if( argument.starts_with( "-" ) ) {
			throw std::runtime_error( "there is no option " + argument );
		} else if( !options.ImageFile.empty() ) {
			throw std::runtime_error( "only one image can be read at a time" );
		} else {
			options.ImageFile = argument;
		}
	}
	return options;
}

class CModule {
public:
	CModule()
	{
		RegisterHostObjects();
		handle = dlopen( "libTavelHP.so", RTLD_NOW );
		if( handle == nullptr ) {
			throw std::runtime_error( dlerror() );
		}
		if( !call<bool>( "LoadModule" ) ) {
			throw std::runtime_error( "the module can't be started" );
		}
	}
	~CModule() { call<void>( "UnloadModule" ); }

private:
	void* handle;

	template<class T>
	T call( const char* function ) { return reinterpret_cast<T ( * )()>( dlsym( handle, function ) )(); }
};

// What else could stand on a form: without a word on it, a 1 may be read as a slash.
std::string otherMarks( const std::string& characters )
{
	std::string result;
	for( char c = '!'; c <= '~'; c++ ) {
		if( characters.find( c ) == std::string::npos ) {
			result += c;
		}
	}
	return result;
}

// A text of these characters, without words.
CPtr<CRecognizerParams> makeParams( const std::string& characters )
{
	const auto language = MakeObject<CLanguageDescription>();
	language->name = u"Sample";
	language->languageId = Tessel::Languages::GetId( "English" );
	language->flags = ILanguageDescription::FreeWords;
	language->characterSets[ILanguageDescription::Letters] = CUnicodeSet( ToUnicode( characters ) );
	const auto textLanguage = MakeObject<CTextLanguage>();
	textLanguage->languages->Add( language );
	textLanguage->characterSets[ITextLanguage::ExcludedCharacters] = CUnicodeSet( ToUnicode( otherMarks( characters ) ) );
	return MakeObject<CRecognizerParams>( textLanguage );
}

class CReader {
public:
	explicit CReader( const COptions& options ) :
		options( options ), image( options.ImageFile.empty() ? DrawSampleForm() : CPnmImage( options.ImageFile ) )
	{
		image.MakeGroundLight();
		paramsId = session->RegisterParams( makeParams( options.Characters ).Ptr() );
	}

	void ReadLines();
	void ReadCells();

private:
	const COptions& options;
	CPnmImage image;
	const CPtr<IRecognizerSession> session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	const CPtr<IRecognizerInfo> info = CreateObject<IRecognizerInfo>( u"HandprintedRecognizerInfo" );
	int paramsId;

	std::string textOf( uint32_t grapheme ) const;
	CPtr<Image::IImage> cutCell( int left, int top ) const;
	void printVariants( const CRecognizerTextLine& ) const;
};

// The character of the request that the grapheme stands for.
std::string CReader::textOf( uint32_t grapheme ) const
{
	CArray<CUnicodeString> texts;
	info->GetGraphemeTexts( 0, static_cast<uint16_t>( grapheme ), texts );
	for( const CUnicodeString& text : texts ) {
		const std::string utf8( std::string_view( ToUtf8( text ) ) );
		if( options.Characters.find( utf8 ) != std::string::npos ) {
			return utf8;
		}
	}
	return texts.empty() ? "?" : toText( texts[0] );
}

CPtr<Image::IImage> CReader::cutCell( int left, int top ) const
{
	CArray<CArray<uint32_t>> rows;
	CArray<uint8_t> pixels( options.CellWidth );
	for( int y = top; y < top + options.CellHeight; y++ ) {
		for( int x = 0; x < options.CellWidth; x++ ) {
			pixels[x] = image.Darkness( left + x, y );
		}
		rows.push_back( Image::MakeRuns( pixels.data(), options.CellWidth, 128 ) );
	}
	return MakeObject<Image::CBinaryImage>( options.CellWidth, rows );
}

void CReader::ReadCells()
{
	for( int top = 0; top + options.CellHeight <= image.Height(); top += options.CellHeight ) {
		std::string line;
		std::string details;
		for( int left = 0; left + options.CellWidth <= image.Width(); left += options.CellWidth ) {
			CArray<CharacterVariantOut> variants;
			session->RecognizeCharacter( cutCell( left, top ).Ptr(), options.CellHeight * 3 / 4, options.CellHeight / 2,
				paramsId, 0, variants );
			line += variants.empty() ? " " : textOf( variants[0].grapheme );
			for( const CharacterVariantOut& variant : variants ) {
				details += " " + textOf( variant.grapheme ) + ":" + std::to_string( variant.weight );
			}
			details += "\n";
		}
		std::printf( "%s\n%s", line.c_str(), options.PrintsVariants ? details.c_str() : "" );
	}
}

void CReader::ReadLines()
{
	constexpr int resolution = 300;
	const auto page = MakeObject<CPageImage>( image.Width(), image.Height(), resolution );
	for( int y = 0; y < image.Height(); y++ ) {
		for( int x = 0; x < image.Width(); x++ ) {
			page->SetPixel( x, y, image.Darkness( x, y ) );
		}
	}
	const auto item = MakeObject<CRecognizerRequestItem>( page,
		MakeObject<Image::CRegion>( CRect{ 0, 0, image.Width(), image.Height() } ), paramsId );
	for( const CRect& line : FindLines( image ) ) {
		item->lines->Add( MakeObject<CHostLineDescription>( line.left, line.top, line.right, line.bottom ) );
	}
	session->RecognizeText( { item.Ptr() }, nullptr );
	for( int i = 0; i < item->result->lines->Count(); i++ ) {
		const auto& textLine = dynamic_cast<const CRecognizerTextLine&>( *item->result->lines->Item( i ) );
		std::printf( "%s\n", toText( textLine.Text() ).c_str() );
		if( options.PrintsVariants ) {
			printVariants( textLine );
		}
	}
}

void CReader::printVariants( const CRecognizerTextLine& line ) const
{
	for( int word = 0; word < line.words->Count(); word++ ) {
		IHostContainer<IRecognizerTextWordVariant>* const readings = line.words->Item( word )->GetVariants();
		for( int i = 0; i < readings->Count(); i++ ) {
			ICharacterContainer* const characters = readings->Item( i )->GetCharacters();
			for( int k = 0; k < characters->Count(); k++ ) {
				const CharacterResultRecord& character = *characters->Item( k );
				std::printf( " %s:%d", toText( CUnicodeString( &character.character, 1 ) ).c_str(),
					character.weight );
			}
			std::printf( "\n" );
		}
	}
}

} // namespace

int main( int argc, char** argv )
{
	if( argc > 1 && std::strcmp( argv[1], "--help" ) == 0 ) {
		std::fputs( usage, stdout );
		return 0;
	}
	try {
		const COptions options = readOptions( argc, argv );
		CModule module;
		CReader reader( options );
		if( options.CellWidth > 0 ) {
			reader.ReadCells();
		} else {
			reader.ReadLines();
		}
		return 0;
	} catch( const std::exception& e ) {
		std::fprintf( stderr, "ReadForm: %s\n", e.what() );
	} catch( CException* e ) {
		const CCaughtException caught( e );
		std::fprintf( stderr, "ReadForm: %s\n", toText( e->MessageText() ).c_str() );
	}
	return 1;
}
