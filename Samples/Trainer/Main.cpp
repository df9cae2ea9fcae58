// Makes the data that the module reads; README.md beside this file tells how the committed data is made.
#include "CharacterNetworks.h"
#include "CharacterPatterns.h"
#include "CheckmarkTrainer.h"
#include "Files.h"
#include "ReadFields.h"
#include "SampleStructures.h"
#include <DataMaking/PatternFiles.h>
#include <HostObjects/HostObjects.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <Samples/ReadForm/Requests.h>
#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <optional>

namespace {

constexpr char usage[] =
	"Trainer STEP FOLDER [options]\n"
	"writes files into FOLDER/StandardPatterns, from sheets of handwritten characters.\n"
	"\n"
	"  STEP              patterns, structures (after the patterns), networks or checkmarks;\n"
	"                    doubts (after trial-networks, which leave out the characters that it needs)\n"
	"  --digits SHEET    learns a sheet of digits\n"
	"  --capitals SHEET  learns a sheet of capitals; there must be one of each kind, and can be more\n"
	"  --columns COUNT   only so many of the 100 columns of each sheet\n"
	"  --rounds COUNT    so many distorted copies of each character (16)\n";

struct CSheetFile {
	std::string Name;
	TAlphabet Alphabet;
};

struct COptions {
	std::string Step;
	std::string Folder;
	std::vector<CSheetFile> Sheets;
	int ColumnCount = SheetColumnCount;
	int RoundCount = 16;

	bool HasSheet( TAlphabet alphabet ) const
		{ return std::ranges::find( Sheets, alphabet, &CSheetFile::Alphabet ) != Sheets.end(); }
};

void TrainOnlyCheckmarks( const CMaterial& material ) { TrainCheckmarks( material.Folder + "Checkmark" ); }

// Mistakes can be learned only from characters that the networks don't know. So some networks are made for this purpose.
void TrainTrialNetworks( const CMaterial& material )
{
	CMaterial fewer = material;
	fewer.RoundCount = ( material.RoundCount + 3 ) / 4;
	TrainNetworks( fewer );
}

void TrainDoubts( const CMaterial& material )
{
	const std::vector<CJudgedCharacter> characters = ReadFields( material );
	Report( std::to_string( characters.size() ) + " characters were read, "
		+ std::to_string( std::ranges::count( characters, true, &CJudgedCharacter::IsWrong ) ) + " of them wrongly" );
	WriteFile( material.Folder + "ICR.Highlight.gbm", StoreModel( TrainHighlightModel( characters ) ) );
}

struct CStep {
	void ( *Train )( const CMaterial& );
	int FirstPercent = 0;				// of the columns
	int EndPercent = 100;
};
const std::map<std::string_view, CStep> steps = { { "patterns", { TrainPatterns } }, { "structures", { TrainStructures } },
	{ "networks", { TrainNetworks } }, { "trial-networks", { TrainTrialNetworks, 0, 80 } }, { "doubts", { TrainDoubts, 80, 100 } },
	{ "checkmarks", { TrainOnlyCheckmarks } } };

// None if the usage should be shown.
std::optional<COptions> ReadOptions( std::span<const char* const> arguments )
{
	if( arguments.size() < 2 || arguments.size() % 2 != 0 || !steps.contains( arguments[0] ) ) {
		return std::nullopt;
	}
	COptions options;
	options.Step = arguments[0];
	options.Folder = arguments[1];
	for( size_t i = 2; i < arguments.size(); i += 2 ) {
		const std::string_view name = arguments[i];
		const char* const value = arguments[i + 1];
		if( name == "--digits" || name == "--capitals" ) {
			options.Sheets.push_back( { value, name == "--digits" ? Digits : Capitals } );
		} else if( name == "--columns" ) {
			options.ColumnCount = std::atoi( value );
		} else if( name == "--rounds" ) {
			options.RoundCount = std::atoi( value );
		} else {
			return std::nullopt;
		}
	}
	const bool isComplete = options.HasSheet( Digits ) && options.HasSheet( Capitals ) && options.ColumnCount >= 1
		&& options.ColumnCount <= SheetColumnCount && options.RoundCount >= 1;
	return isComplete ? std::optional( options ) : std::nullopt;
}

void Train( const COptions& options )
{
	Report( options.Step );
	const CStep& step = steps.at( options.Step );
	CMaterial material{ {}, options.RoundCount, options.Folder + "/StandardPatterns/" };
	for( const CSheetFile& sheet : options.Sheets ) {
		std::ranges::move( ReadCharacterSheet( sheet.Name, sheet.Alphabet,
			options.ColumnCount * step.FirstPercent / 100, options.ColumnCount * step.EndPercent / 100 ),
			std::back_inserter( material.Samples ) );
	}
	std::filesystem::create_directories( material.Folder );
	setenv( "TAVELHP_SHARED_FILES", std::filesystem::absolute( options.Folder ).c_str(), true );
	RegisterHostObjects();
	ChooseSettings();
	VObj::Verify( LoadModule() );
	step.Train( material );
}

} // namespace

int main( int argc, char** argv )
{
	const std::optional<COptions> options = ReadOptions( std::span( argv + 1, argv + argc ) );
	if( !options ) {
		std::fputs( usage, stderr );
		return 2;
	}
	try {
		Train( *options );
		return 0;
	} catch( VObj::CException* e ) {
		const VObj::CCaughtException caught( e );
		std::fprintf( stderr, "%s\n", VObj::ToUtf8( e->GetMessageText() ).Ptr() );
	} catch( const std::exception& e ) {
		std::fprintf( stderr, "%s\n", e.what() );
	}
	return 1;
}
