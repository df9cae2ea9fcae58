// The fuzzer: breeds inputs for one target after the other, and keeps those that take the code on a new way.
//
// The work is done by a child process, so that it goes on after a crash or a hang. Inputs that are kept, and one input
// for each finding, are files; the next run begins with the former.
#include <Fuzz/Coverage.h>
#include <Fuzz/Mutator.h>
#include <Fuzz/Target.h>
#include <HostObjects/HostObjects.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <set>
#include <sys/mman.h>
#include <sys/time.h>
#include <sys/wait.h>
#include <unistd.h>

namespace fs = std::filesystem;
using CClock = std::chrono::steady_clock;

// An abort shows where it happened. Freed memory is kept for one request, not for hundreds.
extern "C" const char* __asan_default_options()
	{ return "handle_abort=1:quarantine_size_mb=64:malloc_context_size=12"; }
extern "C" const char* __ubsan_default_options() { return "print_stacktrace=1"; }

namespace {

constexpr char usage[] =
	"Fuzz FOLDER SECONDS [TARGET...]   fuzzes each target, or all, for so long; keeps its files in the folder\n"
	"Fuzz --replay TARGET FILE...      runs these inputs\n"
	"Fuzz --list                       names the targets\n";

// Of the processor's time. Traced code under the sanitizers takes some twenty times as long as that of a release.
constexpr int hangSeconds = 100;

// What the parent still knows when its child has died.
struct CProgress {
	int64_t InputCount;
	int64_t AcceptedCount;
	int FindingCount;
	int BranchCount;
	size_t InputLength;
	char Input[1 << 20];
};

std::string HashName( std::string_view text ) { return std::to_string( std::hash<std::string_view>()( text ) ); }

void WriteFile( const fs::path& path, std::string_view bytes )
{
	fs::create_directories( path.parent_path() );
	std::ofstream( path, std::ios::binary ) << bytes;
}

class CLoadedModule {
public:
	CLoadedModule()
	{
		RegisterHostObjects();
		if( !LoadModule() ) {
			throw std::runtime_error( "the module can't be started" );
		}
	}
	~CLoadedModule()
	{
		UnloadModule();
		UnregisterHostObjects();
	}
};

CFuzzOutcome TryInTime( CFuzzTarget& target, std::string_view bytes )
{
	std::signal( SIGPROF, []( int ) {
		constexpr std::string_view text = "The input hangs.\n";
		std::ignore = write( STDERR_FILENO, text.data(), text.length() );
		std::abort();
	} );
	itimerval timer{ {}, { hangSeconds, 0 } };
	setitimer( ITIMER_PROF, &timer, nullptr );
	const CFuzzOutcome outcome = TryInput( target, bytes );
	timer = {};
	setitimer( ITIMER_PROF, &timer, nullptr );
	return outcome;
}

class CCampaign {
public:
	CCampaign( const CFuzzTargetKind& kind, const fs::path& folder, int seconds ) :
		kind( kind ), keptFolder( folder / "kept" / kind.Name ), findingsFolder( folder / "findings" / kind.Name ),
		end( CClock::now() + std::chrono::seconds( seconds ) ),
		progress( *static_cast<CProgress*>(
			mmap( nullptr, sizeof( CProgress ), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0 ) ) )
	{
		fs::create_directories( keptFolder );
	}
	~CCampaign() { munmap( &progress, sizeof( progress ) ); }

	// True when nothing was found.
	bool Run();

private:
	const CFuzzTargetKind& kind;
	const fs::path keptFolder;
	const fs::path findingsFolder;
	const CClock::time_point end;
	CProgress& progress;
	std::set<std::string> findings;

	void Work();
	bool IsWorthKeeping( CFuzzTarget&, const std::string& bytes );
	void Report( const std::string& finding, const std::string& name );
};

bool CCampaign::Run()
{
	constexpr int maxDeaths = 5;

	for( int deaths = 0; deaths < maxDeaths && CClock::now() < end; deaths++ ) {
		std::fflush( stdout );
		const pid_t child = fork();
		if( child == 0 ) {
			Work();
			std::exit( 0 );			// here the leak sanitizer has its say
		}
		int status = -1;
		if( child > 0 && waitpid( child, &status, 0 ) == child && status == 0 ) {
			break;
		}
		Report( "the process has died", "death-" + HashName( { progress.Input, progress.InputLength } ) );
	}
	std::printf( "%s: %ld inputs, %ld accepted, %d branches, %d findings\n", kind.Name, progress.InputCount,
		progress.AcceptedCount, progress.BranchCount, progress.FindingCount );
	return progress.FindingCount == 0;
}

void CCampaign::Work()
{
	const CLoadedModule module;
	const std::unique_ptr<CFuzzTarget> target = kind.Create();
	std::vector<std::string> parents = target->Seeds();
	for( const std::string& seed : parents ) {
		IsWorthKeeping( *target, seed );
	}
	// Half of the time is left for new inputs, however many were kept.
	const CClock::time_point half = CClock::now() + ( end - CClock::now() ) / 2;
	for( const fs::path& file : fs::directory_iterator( keptFolder ) ) {
		const std::string bytes = ReadBytes( file );
		if( CClock::now() >= half || IsWorthKeeping( *target, bytes ) ) {
			parents.push_back( bytes );
		} else {
			fs::remove( file );
		}
	}
	CMutator mutator( std::random_device{}() );
	while( CClock::now() < end ) {
		const std::string bytes = mutator.Breed( parents );
		if( IsWorthKeeping( *target, bytes ) ) {
			parents.push_back( bytes );
			WriteFile( keptFolder / HashName( bytes ), bytes );
		}
	}
}

bool CCampaign::IsWorthKeeping( CFuzzTarget& target, const std::string& bytes )
{
	// The children of a slow input would take all the time.
	constexpr std::clock_t maxTime = CLOCKS_PER_SEC / 2;

	progress.InputLength = bytes.copy( progress.Input, sizeof( progress.Input ) );
	progress.InputCount++;
	const std::clock_t start = std::clock();
	Coverage::Begin();
	const CFuzzOutcome outcome = TryInTime( target, bytes );
	const bool isNew = Coverage::End();
	progress.AcceptedCount += outcome.IsAccepted;
	progress.BranchCount = Coverage::KnownBranchCount();
	if( !outcome.Finding.empty() && findings.insert( outcome.Finding ).second ) {
		Report( outcome.Finding, HashName( outcome.Finding ) );
	}
	return isNew && outcome.Finding.empty() && std::clock() - start < maxTime;
}

void CCampaign::Report( const std::string& finding, const std::string& name )
{
	WriteFile( findingsFolder / name, { progress.Input, progress.InputLength } );
	progress.FindingCount++;
	std::printf( "%s: %s: %s\n", kind.Name, finding.c_str(), ( findingsFolder / name ).c_str() );
	std::fflush( stdout );
}

bool Replay( const CFuzzTargetKind& kind, std::span<char*> files )
{
	const CLoadedModule module;
	const std::unique_ptr<CFuzzTarget> target = kind.Create();
	bool isClean = true;
	for( const char* const file : files ) {
		const CFuzzOutcome outcome = TryInTime( *target, ReadBytes( file ) );
		std::printf( "%s: %s\n", file,
			!outcome.Finding.empty() ? outcome.Finding.c_str() : outcome.IsAccepted ? "accepted" : "refused" );
		isClean &= outcome.Finding.empty();
	}
	return isClean;
}

CFuzzTargetKind FindKind( std::string_view name )
{
	for( const CFuzzTargetKind& kind : AllFuzzTargets() ) {
		if( name == kind.Name ) {
			return kind;
		}
	}
	throw std::runtime_error( "there is no target " + std::string( name ) );
}

bool RunCampaigns( std::span<char*> arguments )
{
	const std::string_view first = arguments.empty() ? "" : arguments[0];
	if( first == "--list" ) {
		for( const CFuzzTargetKind& kind : AllFuzzTargets() ) {
			std::puts( kind.Name );
		}
		return true;
	}
	if( first == "--replay" && arguments.size() > 2 ) {
		return Replay( FindKind( arguments[1] ), arguments.subspan( 2 ) );
	}
	const int seconds = arguments.size() < 2 ? 0 : std::atoi( arguments[1] );
	if( seconds <= 0 ) {
		std::fputs( usage, stderr );
		return false;
	}
	std::vector<CFuzzTargetKind> kinds;
	std::ranges::transform( arguments.subspan( 2 ), std::back_inserter( kinds ), FindKind );
	bool isClean = true;
	for( const CFuzzTargetKind& kind : kinds.empty() ? AllFuzzTargets() : kinds ) {
		isClean &= CCampaign( kind, first, seconds ).Run();
	}
	return isClean;
}

} // namespace

int main( int argc, char** argv )
{
	try {
		return RunCampaigns( { argv + 1, argv + argc } ) ? 0 : 1;
	} catch( const std::exception& e ) {
		std::fprintf( stderr, "Fuzz: %s\n", e.what() );
		return 1;
	}
}
