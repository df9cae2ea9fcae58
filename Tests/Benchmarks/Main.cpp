// How fast the module is, with the sample data and on digits that the sample host draws.
//	build/release/Tests/Benchmarks [--benchmark_filter=Line]
#include <HostObjects/HostObjects.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <benchmark/benchmark.h>

int main( int argc, char** argv )
{
	benchmark::Initialize( &argc, argv );
	RegisterHostObjects();
	if( benchmark::ReportUnrecognizedArguments( argc, argv ) || !LoadModule() ) {
		return 1;
	}
	benchmark::SetDefaultTimeUnit( benchmark::kMicrosecond );
	benchmark::RunSpecifiedBenchmarks();
	UnloadModule();
	UnregisterHostObjects();
	return 0;
}
