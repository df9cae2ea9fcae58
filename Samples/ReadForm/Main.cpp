// A small host: loads the module, hands it an image, and prints what it reads. Its road is Read, near the end.
#include "FormText.h"
#include "Options.h"
#include "Paper.h"
#include "PnmFile.h"
#include "Requests.h"
#include "SampleForm.h"
#include <HostObjects/HostObjects.h>
#include <RecognizerHP/inc/IRecognizerInfo.h>
#include <VellObjects/Factory.h>
#include <chrono>
#include <dlfcn.h>
#include <filesystem>
#include <set>
#include <unistd.h>

using namespace VObj;

namespace {

class CModule {
public:
	CModule()
	{
		RegisterHostObjects();
		// By its path: under the sanitizers the program's own search path doesn't count.
		const auto folder = std::filesystem::read_symlink( "/proc/self/exe" ).parent_path().parent_path();
		handle = dlopen( ( folder / "libTavelHP.so" ).c_str(), RTLD_NOW );
		if( handle == nullptr ) {
			throw std::runtime_error( dlerror() );
		}
		if( !Call<bool>( "LoadModule" ) ) {
			throw std::runtime_error( "the module can't be started" );
		}
	}
	~CModule() { Call<void>( "UnloadModule" ); }

private:
	void* handle;

	template<class T>
	T Call( const char* function ) { return reinterpret_cast<T ( * )()>( dlsym( handle, function ) )(); }
};

// Tells on a terminal how far the module is after a second, in a line that is gone when the request ends.
class CProgress : public IRecognizerCallback {
public:
	~CProgress() { Print( "\x1B[K" ); }

	bool OnProgress( int, int percent, uint32_t, Image::IRegion* ) override
	{
		Print( std::to_string( percent ) + " %" );
		return true;
	}
	void OnTip( int, const CUnicodeString&, uint32_t ) override {}

private:
	const std::chrono::steady_clock::time_point start = std::chrono::steady_clock::now();

	void Print( const std::string& text ) const
	{
		if( isatty( STDERR_FILENO ) != 0 && std::chrono::steady_clock::now() - start > std::chrono::seconds( 1 ) ) {
			std::fprintf( stderr, "\r%s", text.c_str() );
		}
	}
};

void ReadLines( CInkImage image, IRecognizerSession& session, CRecognizerParams& params, bool wantsVariants )
{
	const std::vector<CFormPart> parts = MakeFormParts( std::move( image ), session, params );
	CArray<IRecognizerRequestItem*> items;
	for( const CFormPart& part : parts ) {
		items.push_back( part.Item.Ptr() );
	}
	{
		CProgress progress;
		session.RecognizeText( items, &progress );
	}
	std::fputs( WriteLines( parts, wantsVariants ).c_str(), stdout );
}

// The module names a grapheme by one of its characters, whatever the field holds.
std::string GetText( IRecognizerInfo& info, uint32_t grapheme, const std::string& characters )
{
	CArray<CUnicodeString> texts;
	info.GetGraphemeTexts( 0, static_cast<uint16_t>( grapheme ), texts );
	const std::string named = texts.empty() ? "?" : ToText( texts[0] );
	const bool isPossible = characters.find( named ) != std::string::npos;
	return isPossible ? named : named == "0" ? "O" : named == "1" ? "I" : named;
}

void ReadCells( CInkImage image, IRecognizerSession& session, CRecognizerParams& params, const COptions& options )
{
	const int width = options.CellWidth;
	const int height = options.CellHeight;
	if( image.Width() % width != 0 || image.Height() % height != 0 ) {
		throw std::runtime_error( options.ImageFile + ": " + std::to_string( image.Width() ) + "x"
			+ std::to_string( image.Height() ) + " pixels aren't whole cells of this size" );
	}
	Normalize( image );
	const auto info = CreateObject<IRecognizerInfo>( u"HandprintedRecognizerInfo" );
	const int paramsId = session.RegisterParams( &params );
	for( int top = 0; top < image.Height(); top += height ) {
		std::string line;
		std::string details;
		for( int left = 0; left < image.Width(); left += width ) {
			const CCharacterRequest request( image, { left, top, left + width, top + height } );
			std::set<std::string> seen;				// a character may have several graphemes
			details += " ";
			for( const CharacterVariantOut& variant : request.Recognize( session, paramsId ) ) {
				const std::string text = GetText( *info, variant.grapheme, options.Characters );
				line += seen.empty() ? text : "";
				details += seen.insert( text ).second ? DescribeReading( text, static_cast<int16_t>( variant.weight ) ) : "";
			}
			line += seen.empty() ? " " : "";
			details += "\n";
		}
		std::printf( "%s\n%s", line.c_str(), options.PrintsVariants ? details.c_str() : "" );
	}
}

void Read( const COptions& options )
{
	const CModule module;
	CInkImage image = options.ImageFile.empty() ? DrawSampleForm() : ReadPnmFile( options.ImageFile );
	const auto session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	const auto params = MakeCharacterParams( options.Characters, options.PrintsVariants, options.DictionaryLanguage );
	if( options.CellWidth > 0 ) {
		ReadCells( std::move( image ), *session, *params, options );
	} else {
		ReadLines( std::move( image ), *session, *params, options.PrintsVariants );
	}
}

} // namespace

int main( int argc, char** argv )
{
	try {
		const COptions options = ReadOptions( argc, argv );
		SetTraceSink( []( const CUnicodeString& text )
			{ std::fprintf( stderr, "ReadForm: warning: %s\n", ToUtf8( text ).Ptr() ); } );
		ChooseSettings();
		Read( options );
		return 0;
	} catch( const std::exception& e ) {
		std::fprintf( stderr, "ReadForm: %s\n", e.what() );
	} catch( CException* e ) {
		const CCaughtException caught( e );
		std::fprintf( stderr, "ReadForm: %s\n", ToUtf8( e->GetMessageText() ).Ptr() );
	}
	return 1;
}
