// A small host: loads the module, hands it an image, and prints what it reads.
#include "FormText.h"
#include "Options.h"
#include "Paper.h"
#include "PnmFile.h"
#include "Progress.h"
#include "Requests.h"
#include "SampleForm.h"
#include <HostObjects/HostObjects.h>
#include <RecognizerHP/inc/IRecognizerInfo.h>
#include <VellObjects/Factory.h>
#include <dlfcn.h>
#include <filesystem>
#include <set>

using namespace VObj;

namespace {

void PrintWarning( const CUnicodeString& text )
{
	std::fprintf( stderr, "ReadForm: warning: %s\n", ToText( text ).c_str() );
}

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

class CReader {
public:
	explicit CReader( const COptions& options ) :
		options( options ), image( options.ImageFile.empty() ? DrawSampleForm() : ReadPnmFile( options.ImageFile ) ) {}

	void ReadLines();
	void ReadCells();

private:
	const COptions& options;
	CInkImage image;
	const CPtr<IRecognizerSession> session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	const CPtr<IRecognizerInfo> info = CreateObject<IRecognizerInfo>( u"HandprintedRecognizerInfo" );

	CPtr<CRecognizerParams> MakeParams() const
		{ return MakeCharacterParams( options.Characters, options.PrintsVariants, options.DictionaryLanguage ); }
	std::string GetText( uint32_t grapheme ) const;
	std::string DescribeVariants( const CArray<CharacterVariantOut>& ) const;
};

void CReader::ReadLines()
{
	const std::vector<CFormPart> parts = MakeFormParts( std::move( image ), *session, *MakeParams() );
	CArray<IRecognizerRequestItem*> items;
	std::ranges::transform( parts, std::back_inserter( items ), []( const CFormPart& part ) { return part.Item.Ptr(); } );
	{
		CProgress progress;
		session->RecognizeText( items, &progress );
	}
	std::fputs( WriteLines( parts, options.PrintsVariants ).c_str(), stdout );
}

// The module names one character of a grapheme, whatever the field holds. Of those that are written alike, this is the
// first one that the request has.
std::string CReader::GetText( uint32_t grapheme ) const
{
	constexpr std::string_view writtenAlike[] = { "0Oo", "1Il", "Cc", "Ss", "Vv", "Ww", "Xx", "Zz" };
	CArray<CUnicodeString> texts;
	info->GetGraphemeTexts( 0, static_cast<uint16_t>( grapheme ), texts );
	const std::string named = texts.empty() ? "?" : ToText( texts[0] );
	for( const std::string_view alike : writtenAlike ) {
		const size_t place = options.Characters.find_first_of( alike );
		if( named == alike.substr( 0, 1 ) && place != std::string::npos ) {
			return options.Characters.substr( place, 1 );
		}
	}
	return named;
}

// Each character once, though it may have several graphemes.
std::string CReader::DescribeVariants( const CArray<CharacterVariantOut>& variants ) const
{
	std::set<std::string> seen;
	std::string result = " ";
	for( const CharacterVariantOut& variant : variants ) {
		if( const std::string text = GetText( variant.grapheme ); seen.insert( text ).second ) {
			result += DescribeReading( text, static_cast<int16_t>( variant.weight ) );
		}
	}
	return result + "\n";
}

void CReader::ReadCells()
{
	Normalize( image );
	const int paramsId = session->RegisterParams( MakeParams().Ptr() );
	const int width = options.CellWidth;
	const int height = options.CellHeight;
	if( image.Width() % width != 0 || image.Height() % height != 0 ) {
		throw std::runtime_error( options.ImageFile + ": " + std::to_string( image.Width() ) + "x"
			+ std::to_string( image.Height() ) + " pixels aren't whole cells of this size" );
	}
	for( int top = 0; top < image.Height(); top += height ) {
		std::string line;
		std::string details;
		for( int left = 0; left < image.Width(); left += width ) {
			const auto variants =
				CCharacterRequest( image, { left, top, left + width, top + height } ).Recognize( *session, paramsId );
			line += variants.empty() ? " " : GetText( variants[0].grapheme );
			details += options.PrintsVariants ? DescribeVariants( variants ) : "";
		}
		std::printf( "%s\n%s", line.c_str(), details.c_str() );
	}
}

} // namespace

int main( int argc, char** argv )
{
	try {
		const COptions options = ReadOptions( argc, argv );
		if( options.PrintsHelp ) {
			std::fputs( Usage, stdout );
			return 0;
		}
		SetTraceSink( PrintWarning );
		ChooseSettings();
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
		std::fprintf( stderr, "ReadForm: %s\n", ToText( e->GetMessageText() ).c_str() );
	}
	return 1;
}
