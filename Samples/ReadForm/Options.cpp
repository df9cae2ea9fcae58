#include "Options.h"
#include "Requests.h"
#include <cstdlib>
#include <sstream>

namespace {

const char usage[] =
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
	"The writing may be dark on light or light on dark. Boxes, combs and rows of cells are found by\n"
	"their printed strokes; elsewhere it may stand on lines, or free. Fields side by side are one line\n"
	"of output. What a form has printed isn't read: on a clean scan most of it is told from writing,\n"
	"but for single words, headings in dark bars, and marks like stamps, ticks and bar codes; on a\n"
	"rough scan much of it still comes out. Steep slashes, as people write them in dates, are read as\n"
	"ones. A field that is cut out of a form should have all of its frame, or none. Small writing\n"
	"needs 150 dots per inch. What can't be read is printed as \uFFFD.\n";

} // namespace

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
			std::fputs( usage, stdout );
			std::exit( 0 );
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
			std::istringstream size( next() );
			char cross = 0;
			size >> options.CellWidth >> cross >> options.CellHeight;
			if( !size || !size.eof() || cross != 'x' || options.CellWidth < 1 || options.CellHeight < 1 ) {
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
	if( options.CellWidth > 0 && options.ImageFile.empty() ) {
		throw std::runtime_error( "--cells needs an image" );
	}
	if( options.Characters.empty() ) {
		const bool hasWords = options.ImageFile.empty() || options.DictionaryLanguage != 0;
		options.Characters = hasWords ? DigitCharacters + CapitalCharacters : DigitCharacters;
	}
	return options;
}
