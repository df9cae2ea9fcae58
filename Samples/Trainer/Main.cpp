// Makes the data that the module reads; README.md beside this file tells how the committed data is made.
#include "CharacterNetworks.h"
#include "CharacterPatterns.h"
#include "CheckmarkTrainer.h"
#include "Files.h"
#include "SampleStructures.h"
#include <HostObjects/HostObjects.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <Samples/ReadForm/Requests.h>
#include <cstdlib>
#include <filesystem>
#include <map>

namespace {

constexpr char usage[] =
	"Trainer STEP FOLDER DIGITS CAPITALS [COLUMNS [ROUNDS]]\n"
	"writes files into FOLDER/StandardPatterns, from a sheet of digits and one of capitals.\n"
	"\n"
	"  STEP       networks, patterns, structures (after the patterns) or checkmarks\n"
	"  COLUMNS    so many of the 100 columns of the sheets are learned (100)\n"
	"  ROUNDS     so many distorted copies of each character are (24)\n";

void trainCheckmarks( const CMaterial& material ) { TrainCheckmarks( material.Folder + "Checkmark" ); }

const std::map<std::string_view, void ( * )( const CMaterial& )> steps = { { "networks", TrainNetworks },
	{ "patterns", TrainPatterns }, { "structures", TrainStructures }, { "checkmarks", trainCheckmarks } };

void train( const std::vector<std::string>& arguments, int columnCount, int roundCount )
{
	Report( arguments[0] );
	CMaterial material{ ReadCharacterSheet( arguments[2], Digits, columnCount ), roundCount, arguments[1] + "/StandardPatterns/" };
	std::ranges::move( ReadCharacterSheet( arguments[3], Capitals, columnCount ), std::back_inserter( material.Samples ) );
	std::filesystem::create_directories( material.Folder );
	setenv( "TAVELHP_SHARED_FILES", std::filesystem::absolute( arguments[1] ).c_str(), true );
	RegisterHostObjects();
	ChooseSettings();
	VObj::Verify( LoadModule() );
	steps.at( arguments[0] )( material );
}

} // namespace

int main( int argc, char** argv )
{
	const std::vector<std::string> arguments( argv + 1, argv + argc );
	const auto number = [&]( size_t i, int usual ) { return i < arguments.size() ? std::atoi( arguments[i].c_str() ) : usual; };
	const int columnCount = number( 4, SheetColumnCount );
	const int roundCount = number( 5, 24 );
	if( arguments.size() < 4 || arguments.size() > 6 || !steps.contains( arguments[0] ) || columnCount < 1
		|| columnCount > SheetColumnCount || roundCount < 1 )
	{
		std::fputs( usage, stderr );
		return 2;
	}
	try {
		train( arguments, columnCount, roundCount );
		return 0;
	} catch( VObj::CException* e ) {
		const VObj::CCaughtException caught( e );
		std::fprintf( stderr, "%s\n", VObj::ToUtf8( e->GetMessageText() ).Ptr() );
	} catch( const std::exception& e ) {
		std::fprintf( stderr, "%s\n", e.what() );
	}
	return 1;
}
