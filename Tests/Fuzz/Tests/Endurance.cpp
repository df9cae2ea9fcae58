// Requests that are stopped, that meet a failing host or that run out of memory, each at a random moment, leave
// sessions that answer as fresh ones do, and nothing behind. TAVELHP_TEST_REQUESTS says how many are disturbed.
#include <Core/SehException.h>
#include <Fuzz/Allocations.h>
#include <Fuzz/FaultyHost.h>
#include <Fuzz/Requests.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <Support/Settings.h>
#include <Tavel/Session/Heaps.h>
#include <Vector/Vectorizer.h>
#include <gtest/gtest.h>

using namespace VObj;
using FaultyHost::TFault;

namespace {

// The moments at which something can go wrong.
struct CMoments {
	int64_t HostCalls = FaultyHost::CallCount();
	int64_t Allocations = Allocations::Count();

	CMoments Since() const { return { FaultyHost::CallCount() - HostCalls, Allocations::Count() - Allocations }; }
};

struct CCase {
	std::string Choices;
	bool IsGray;
	std::string Answer;			// of a fresh session
	CMoments Cold;				// with the making of the sessions, when nothing has been loaded
	CMoments Warm;
};

class CEnduranceTest : public testing::Test {
protected:
	std::vector<CCase> cases;
	std::optional<CSessions> sessions;
	std::mt19937 random;

	void PrepareCases();
	// False when the fault was due after the request's end.
	bool Disturb( const CCase& );
	void ExpectAnswer( const CCase& );
	void ReloadModule();

private:
	const FaultyHost::CClasses hostClasses;
	std::optional<CTestSetting> readsGray;

	enum class TEnd { Completed, Stopped, Failed };
	TEnd Send( CRequest& );
	// It is to be sent before the next one is made.
	std::unique_ptr<CRequest> MakeRequest( const CCase& );
};

std::unique_ptr<CRequest> CEnduranceTest::MakeRequest( const CCase& test )
{
	readsGray.emplace( "TavelHP\\RecParams", "RecognizeGrayImages", test.IsGray ? u"true" : u"false" );
	CChoices choices( test.Choices );
	switch( choices.Below( 6 ) ) {
		case 0:
			return ChooseCharacterRequest( choices );
		case 1:
			return ChooseCheckmarkRequest( choices );
		default:
			return ChooseTextRequest( choices );
	}
}

// Nothing but the framework's exceptions leaves the system, and those of the host that it knows nothing of.
CEnduranceTest::TEnd CEnduranceTest::Send( CRequest& request )
{
	try {
		if( !sessions ) {
			Translate( [this] { sessions.emplace(); } );		// the factory is no call of the module
		}
		return request.Send( *sessions ) ? TEnd::Completed : TEnd::Stopped;
	} catch( CException* e ) {
		const CCaughtException caught( e );
		EXPECT_EQ( dynamic_cast<Corvane::CSehException*>( e ), nullptr );
		EXPECT_EQ( dynamic_cast<CNotEnoughMemoryWhileVectorizingException*>( e ), nullptr );
	} catch( const FaultyHost::CForeignException& ) {
	}
	return TEnd::Failed;
}

void CEnduranceTest::ReloadModule()
{
	sessions.reset();
	EXPECT_EQ( SessionHeap().LiveBlocks(), 0 );
	EXPECT_EQ( RequestHeap().LiveBlocks(), 0 );
	UnloadModule();
	ASSERT_TRUE( LoadModule() );
}

void CEnduranceTest::PrepareCases()
{
	constexpr size_t count = 24;
	constexpr int maxAllocations = 30'000;			// the others take too long

	for( unsigned seed = 0; cases.size() < count; seed++ ) {
		CCase test{ RandomChoices( seed, 300 ), seed % 3 == 0, {}, {}, {} };
		const std::unique_ptr<CRequest> request = MakeRequest( test );
		ReloadModule();
		const CMoments beforeFirst;
		const TEnd end = Send( *request );
		test.Cold = beforeFirst.Since();
		test.Answer = request->Answer();
		const CMoments beforeSecond;
		Send( *request );
		test.Warm = beforeSecond.Since();
		if( end == TEnd::Completed && test.Warm.Allocations < maxAllocations ) {
			cases.push_back( test );
		}
	}
}

bool CEnduranceTest::Disturb( const CCase& test )
{
	const std::unique_ptr<CRequest> request = MakeRequest( test );
	const CMoments& moments = !sessions || random() % 4 == 0 ? test.Cold : test.Warm;
	TEnd end;
	bool isDisturbed;
	bool mayLoseLine = false;			// for whose skeleton there was no memory
	if( random() % 2 == 0 ) {
		// One allocation fails, or all from it on.
		const int64_t moment = random() % moments.Allocations;
		const Allocations::CShortage shortage( moment, random() % 2 == 0 ? 1 : INT32_MAX );
		end = Send( *request );
		isDisturbed = mayLoseLine = shortage.HasBegun();
	} else {
		const TFault kind = static_cast<TFault>( random() % 4 );
		const FaultyHost::CFault fault( kind, random() % moments.HostCalls );
		end = Send( *request );
		isDisturbed = fault.HasHappened();
		EXPECT_EQ( end == TEnd::Stopped, isDisturbed && kind == TFault::Stop );
	}
	EXPECT_TRUE( isDisturbed || end == TEnd::Completed );
	if( end == TEnd::Completed && !mayLoseLine ) {
		EXPECT_EQ( request->Answer(), test.Answer ) << ( isDisturbed ? "disturbed" : "not disturbed" );
	}
	EXPECT_EQ( RequestHeap().LiveBlocks(), 0 );
	return isDisturbed;
}

void CEnduranceTest::ExpectAnswer( const CCase& test )
{
	const std::unique_ptr<CRequest> request = MakeRequest( test );
	EXPECT_EQ( Send( *request ), TEnd::Completed );
	EXPECT_EQ( request->Answer(), test.Answer );
}

int DisturbedRequestCount()
{
	const char* const text = std::getenv( "TAVELHP_TEST_REQUESTS" );
	return text == nullptr ? 300 : std::atoi( text );
}

} // namespace

TEST_F( CEnduranceTest, FailuresLeaveWorkingSessionsAndNoLeak )
{
	PrepareCases();
	ReloadModule();
	const int64_t liveBlocks = Allocations::LiveBlocks();

	// Some sessions live through thousands of failures; others fail while they begin and load their data.
	const int count = DisturbedRequestCount();
	for( int done = 0; done < count; ) {
		ASSERT_FALSE( HasFailure() ) << "after " << done << " failures";
		if( done > count / 2 && random() % 16 == 0 ) {
			random() % 4 == 0 ? ReloadModule() : sessions.reset();
		}
		const CCase& test = cases[random() % cases.size()];
		done += Disturb( test );
		if( random() % 4 == 0 ) {
			ExpectAnswer( test );
		}
	}
	for( const CCase& test : cases ) {
		ExpectAnswer( test );
	}
	ReloadModule();
	EXPECT_LE( Allocations::LiveBlocks(), liveBlocks );
}
