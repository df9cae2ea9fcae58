// A short run of every fuzz target, which is the same each time.
#include <Fuzz/Mutator.h>
#include <Fuzz/Target.h>
#include <filesystem>
#include <gtest/gtest.h>

namespace {

class FuzzTarget : public testing::TestWithParam<CFuzzTargetKind> {
protected:
	const std::unique_ptr<CFuzzTarget> target = GetParam().Create();
};

} // namespace

void PrintTo( const CFuzzTargetKind& kind, std::ostream* out ) { *out << kind.Name; }

TEST_P( FuzzTarget, HasNoFinding )
{
	const std::vector<std::string> seeds = target->Seeds();
	int acceptedCount = 0;
	for( size_t i = 0; i < seeds.size(); i++ ) {
		const CFuzzOutcome outcome = TryInput( *target, seeds[i] );
		EXPECT_EQ( outcome.Finding, "" ) << "seed " << i;
		acceptedCount += outcome.IsAccepted;
	}
	EXPECT_GT( acceptedCount, 0 ) << "the seeds don't get behind the first check";

	CMutator mutator( 1 );
	for( int i = 0; i < GetParam().TestInputCount; i++ ) {
		EXPECT_EQ( TryInput( *target, mutator.Breed( seeds ) ).Finding, "" ) << "input " << i;
	}

	// Inputs that had a finding once.
	std::error_code isAbsent;
	for( const std::filesystem::path& file : std::filesystem::directory_iterator(
		std::string( SOURCE_FOLDER "/Tests/Fuzz/Mended/" ) + GetParam().Name, isAbsent ) )
	{
		EXPECT_EQ( TryInput( *target, ReadBytes( file ) ).Finding, "" ) << file;
	}
}

INSTANTIATE_TEST_SUITE_P( All, FuzzTarget, testing::ValuesIn( AllFuzzTargets() ), testing::PrintToStringParamName() );
