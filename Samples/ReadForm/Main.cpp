// A small host: loads the module, hands it an image, and prints what it reads.
#include "FormRequests.h"
#include "Paper.h"
#include "PnmFile.h"
#include "Requests.h"
#include "SampleForm.h"
#include <HostObjects/HostObjects.h>
#include <RecognizerHP/inc/IRecognizerInfo.h>
#include <Tessel/Languages.h>
#include <VellObjects/Factory.h>
#include <charconv>
#include <cstdio>
#include <dlfcn.h>
#include <filesystem>
#include <set>

using namespace VObj;

namespace {

constexpr char usage[] =
	"ReadForm [options] [IMAGE]\n"
	"reads the handwriting in a PBM or PGM image and prints it, a line for each line.\n"
	"Without an image it reads a form that it draws itself.\n"
	"\n"
	"  --cells WxH            the image is a sheet of separate characters in cells of this\n"
	"                         size; prints a line for each row of cells\n"
	"  --characters LIST      the characters that can occur, each by itself: 0123456789, not 0-9.\n"
	"                         There may be digits, capitals and -.,'/:+. Without it, an image has\n"
	"                         digits only, unless there is a dictionary: then it has capitals too\n"
	"  --dictionary LANGUAGE  prefers the words of the standard dictionary, such as English\n"
	"  --variants             after each line its characters, each with all its readings and their\n"
	"                         confidences, up to 55; then the other readings of whole words\n"
	"\n"
	"The image should be a scan of a form or of a field. A photograph of anything else gives\n"
	"nonsense, and can take half a minute. A photo on a form can spoil other lines of the page.\n"
	"\n"
	"The writing may be dark on light or light on dark. Frames, boxes, combs, tables and dotted\n"
	"lines are erased, also where it touches them, and so are most small printed words beside or\n"
	"above the writing. Other print, such as headings and stamps, is read as if it were written, and\n"
	"steep slashes, which many forms have in dates, as ones. A field that is cut out of a form should\n"
	"have all of its frame, or none. What can't be read is printed as \uFFFD.\n";

struct COptions {
	std::string ImageFile;
	std::string Characters;
	Tessel::TLanguageId DictionaryLanguage = 0;
	int CellWidth = 0;
	int CellHeight = 0;
	bool PrintsVariants = false;
	bool PrintsHelp = false;
};

std::string ToText( const CUnicodeString& text ) { return std::string( std::string_view( ToUtf8( text ) ) ); }

// 0 for what is no positive number.
int ReadSize( std::string_view text )
{
	int size = 0;
	const auto [end, error] = std::from_chars( text.data(), text.data() + text.size(), size );
	return error == std::errc() && end == text.data() + text.size() ? std::max( size, 0 ) : 0;
}

COptions ReadOptions( int argc, char** argv )
{
	COptions options;
	for( int i = 1; i < argc; i++ ) {
		const std::string argument = argv[i];
		const auto next = [&] {
			if( ++i == argc || *argv[i] == 0 ) {
				throw std::runtime_error( argument + " needs a value" );
			}
			return argv[i];
		};
		if( argument == "--help" ) {
			options.PrintsHelp = true;
		} else if( argument == "--variants" ) {
			options.PrintsVariants = true;
		} else if( argument == "--characters" ) {
			options.Characters = next();
		} else if( argument == "--dictionary" ) {
			const std::string name = next();
			options.DictionaryLanguage = Tessel::Languages::GetId( name );
			if( options.DictionaryLanguage == 0 ) {
				throw std::runtime_error( "there is no language " + name + "; they have names like English" );
			}
		} else if( argument == "--cells" ) {
			const std::string_view size = next();
			const size_t cross = size.find( 'x' );
			options.CellWidth = ReadSize( size.substr( 0, cross ) );
			options.CellHeight = cross == size.npos ? 0 : ReadSize( size.substr( cross + 1 ) );
			if( options.CellWidth == 0 || options.CellHeight == 0 ) {
				throw std::runtime_error( "--cells needs a size like 28x28" );
			}
		} else if( argument.starts_with( "-" ) ) {
			throw std::runtime_error( "there is no option " + argument + "; --help tells which there are" );
		} else if( !options.ImageFile.empty() ) {
			throw std::runtime_error( "only one image can be read at a time" );
		} else {
			options.ImageFile = argument;
		}
	}
	if( options.CellWidth > 0 && options.ImageFile.empty() && !options.PrintsHelp ) {
		throw std::runtime_error( "--cells needs an image" );
	}
	if( options.Characters.empty() ) {
		const bool hasWords = options.ImageFile.empty() || options.DictionaryLanguage != 0;
		options.Characters = hasWords ? DigitCharacters + CapitalCharacters : DigitCharacters;
	}
	return options;
}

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

std::string Describe( const std::string& reading, int confidence )
{
	return " " + reading + ":" + std::to_string( confidence );
}

std::string ToText( const CharacterResultRecord& record ) { return ToText( CUnicodeString( &record.character, 1 ) ); }

std::string ToText( IRecognizerTextWordVariant& word )
{
	std::string text;
	for( int i = 0; i < word.GetCharacters()->Count(); i++ ) {
		text += ToText( *word.GetCharacters()->Item( i ) );
	}
	return text;
}

// A line for each character of the best reading, and one for each other reading.
std::string DescribeWord( IHostContainer<IRecognizerTextWordVariant>& readings )
{
	std::string text;
	const ICharacterContainer& characters = *readings.Item( 0 )->GetCharacters();
	for( int i = 0; i < characters.Count(); i++ ) {
		const CharacterResultRecord& character = *characters.Item( i );
		text += " " + Describe( ToText( character ), character.weight );
		for( int k = 0; character.variants && k < character.variants->Count(); k++ ) {
			if( k != character.variantIndex ) {
				const CharacterVariantRecord& other = *character.variants->Item( k );
				text += Describe( ToText( other.text ), other.weight );
			}
		}
		text += "\n";
	}
	for( int i = 1; i < readings.Count(); i++ ) {
		text += "  or " + ToText( *readings.Item( i ) ) + "\n";
	}
	return text;
}

class CReader {
public:
	explicit CReader( const COptions& options ) :
		options( options ), image( options.ImageFile.empty() ? DrawSampleForm() : ReadPnmFile( options.ImageFile ) )
	{
		paramsId = session->RegisterParams( MakeParams().Ptr() );
	}

	void ReadLines();
	void ReadCells();

private:
	struct CWord {
		CRect Rect;									// in the image
		std::string Text;
		std::string Details;
		bool IsJoined;								// to the next one
	};
	// What stands side by side.
	struct CRow {
		CRect Rect;
		std::vector<CWord> Words;

		int Middle() const { return ( Rect.top + Rect.bottom ) / 2; }
		bool IsBeside( const CRow& other ) const { return Rect.top <= other.Middle() && other.Middle() < Rect.bottom; }
	};

	const COptions& options;
	CInkImage image;
	const CPtr<IRecognizerSession> session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	const CPtr<IRecognizerInfo> info = CreateObject<IRecognizerInfo>( u"HandprintedRecognizerInfo" );
	int paramsId;

	CPtr<CRecognizerParams> MakeParams() const
		{ return MakeCharacterParams( options.Characters, options.PrintsVariants, options.DictionaryLanguage ); }
	CRow ReadRow( const CFormPart&, IRecognizerTextLine& ) const;
	static void Print( const CRow& );
	std::string GetText( uint32_t grapheme ) const;
	std::string DescribeVariants( const CArray<CharacterVariantOut>& ) const;
};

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
			result += Describe( text, static_cast<int16_t>( variant.weight ) );
		}
	}
	return result + "\n";
}

void CReader::ReadCells()
{
	Normalize( image );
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

CReader::CRow CReader::ReadRow( const CFormPart& part, IRecognizerTextLine& line ) const
{
	CRow row;
	for( int i = 0; i < line.GetWords()->Count(); i++ ) {
		IHostContainer<IRecognizerTextWordVariant>& readings = *line.GetWords()->Item( i )->GetVariants();
		CWord word{ {}, ToText( *readings.Item( 0 ) ), options.PrintsVariants ? DescribeWord( readings ) : "",
			( readings.Item( 0 )->GetFlags() & IRecognizerTextWordVariant::JoinedToNext ) != 0 };
		for( int k = 0; k < readings.Item( 0 )->GetCharacters()->Count(); k++ ) {
			word.Rect = word.Rect.Union( part.FindPlace( readings.Item( 0 )->GetCharacters()->Item( k )->rect ) );
		}
		row.Rect = row.Rect.Union( word.Rect );
		row.Words.push_back( word );
	}
	return row;
}

void CReader::ReadLines()
{
	const std::vector<CFormPart> parts = MakeFormParts( std::move( image ), *session, *MakeParams() );
	CArray<IRecognizerRequestItem*> items;
	std::ranges::transform( parts, std::back_inserter( items ), []( const CFormPart& part ) { return part.Item.Ptr(); } );
	session->RecognizeText( items, nullptr );

	std::vector<CRow> rows;
	for( const CFormPart& part : parts ) {
		for( int i = 0; i < part.Item->result->lines->Count(); i++ ) {
			const CRow line = ReadRow( part, *part.Item->result->lines->Item( i ) );
			const auto row = std::ranges::find_if( rows, [&line]( const CRow& other )
				{ return line.IsBeside( other ) && other.IsBeside( line ); } );
			if( row == rows.end() || &part == &parts[0] ) {
				rows.push_back( line );
			} else {
				row->Words.insert( row->Words.end(), line.Words.begin(), line.Words.end() );
				std::ranges::stable_sort( row->Words, {}, []( const CWord& word ) { return word.Rect.left; } );
			}
		}
	}
	std::ranges::stable_sort( rows, {}, &CRow::Middle );
	std::ranges::for_each( rows, Print );
}

void CReader::Print( const CRow& row )
{
	std::string text;
	std::string details;
	for( const CWord& word : row.Words ) {
		text += word.Text + ( word.IsJoined || &word == &row.Words.back() ? "" : " " );
		details += word.Details;
	}
	if( !text.empty() ) {
		std::printf( "%s\n%s", text.c_str(), details.c_str() );
	}
}

} // namespace

int main( int argc, char** argv )
{
	try {
		const COptions options = ReadOptions( argc, argv );
		if( options.PrintsHelp ) {
			std::fputs( usage, stdout );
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
