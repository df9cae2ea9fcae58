#include <Core/SehException.h>
#include <Fuzz/Allocations.h>
#include <Fuzz/Target.h>
#include <fstream>
#include <iterator>

using namespace VObj;

namespace {

// No input is longer than a few ten thousand bytes.
constexpr int64_t maxMemory = 256 << 20;

struct CFinding {
	std::string Text;
};

std::string DescribeInternalError( const char* unit, int line )
{
	return std::string( "internal error at " ) + unit + ":" + std::to_string( line );
}

// Hears of the first internal error that the system goes on after.
class CReportListener {
public:
	CReportListener() { unit = nullptr; }
	~CReportListener() { SetInternalErrorListener( previous ); }

	std::string Report() const { return unit == nullptr ? "" : DescribeInternalError( unit, line ); }

private:
	inline static const char* unit;
	inline static int line;
	const TInternalErrorListener previous = SetInternalErrorListener( []( const char* where, int number ) {
		if( unit == nullptr ) {
			unit = where;
			line = number;
		}
	} );
};

void Judge( const CException& e, TMayFail mayFail )
{
	if( const auto* const error = dynamic_cast<const CInternalError*>( &e ) ) {
		if( mayFail != TMayFail::Internally ) {
			throw CFinding{ DescribeInternalError( error->Unit(), error->Line() ) };
		}
	} else if( mayFail == TMayFail::Never || dynamic_cast<const Corvane::CSehException*>( &e ) != nullptr
		|| dynamic_cast<const CMemoryException*>( &e ) != nullptr )
	{
		throw CFinding{ std::string( ToUtf8( e.GetMessageText() ) ) };
	}
}

CFuzzOutcome RunOnce( CFuzzTarget& target, std::string_view bytes )
{
	try {
		const Allocations::CLimit limit( maxMemory );
		const bool isAccepted = target.Run( bytes );
		Expect( !limit.WasHit(), "memory in proportion to the input" );
		return { isAccepted, {} };
	} catch( const CFinding& finding ) {
		return { false, finding.Text };
	} catch( const std::exception& e ) {
		return { false, std::string( "foreign exception: " ) + e.what() };
	} catch( CException* e ) {
		const CCaughtException caught( e );
		return { false, std::string( ToUtf8( e->GetMessageText() ) ) };
	}
}

} // namespace

std::vector<CFuzzTargetKind> AllFuzzTargets()
{
	std::vector<CFuzzTargetKind> all;
	for( const auto& some : { FileTargets(), PatternTargets(), HostTargets(), SettingsTargets() } ) {
		all.insert( all.end(), some.begin(), some.end() );
	}
	return all;
}

bool Attempt( TMayFail mayFail, const std::function<void()>& operation )
{
	const CReportListener listener;
	bool hasSucceeded = true;
	try {
		operation();
	} catch( CException* e ) {
		const CCaughtException caught( e );
		Judge( *e, mayFail );
		hasSucceeded = false;
	}
	if( mayFail != TMayFail::Internally && !listener.Report().empty() ) {
		throw CFinding{ "reported " + listener.Report() };
	}
	return hasSucceeded;
}

void Expect( bool condition, const char* what )
{
	if( !condition ) {
		throw CFinding{ std::string( "expected " ) + what };
	}
}

// Caches fill when an input comes for the first time. What takes more with every repetition is a leak.
CFuzzOutcome TryInput( CFuzzTarget& target, std::string_view bytes )
{
	constexpr int repetitions = 4;

	for( int i = 0; i < repetitions; i++ ) {
		const int64_t before = Allocations::LiveBlocks();
		const CFuzzOutcome outcome = RunOnce( target, bytes );
		if( !outcome.Finding.empty() || Allocations::LiveBlocks() <= before ) {
			return outcome;
		}
	}
	return { false, "leak" };
}

std::string ReadBytes( const std::string& path )
{
	std::ifstream file( path, std::ios::binary );
	if( !file ) {
		throw std::runtime_error( path + " can't be read" );
	}
	return { std::istreambuf_iterator<char>( file ), {} };
}

std::string ReadProjectFile( const std::string& name )
{
	return ReadBytes( SOURCE_FOLDER "/" + name );
}

std::string ReadSharedFile( const std::string& name )
{
	return ReadProjectFile( "share/" + name );
}
