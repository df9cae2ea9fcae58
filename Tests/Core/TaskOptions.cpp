#include <Core/TaskOptions.h>
#include <Support/Errors.h>
#include <Support/Settings.h>
#include <Support/Trace.h>
#include <TaskFramework/TaskOptionsHost.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

class CRegisteredHost {
public:
	explicit CRegisteredHost( const char16_t* className ) : className( className )
		{ Zq::RegisterTaskOptionsHost( className ); }
	~CRegisteredHost() { Zq::UnregisterTaskOptionsHost( className ); }

private:
	const CUnicodeString className;
};

} // namespace

TEST( TaskOptions, ComeFromTheSettingsWithoutAHost )
{
	{
		const CTestSetting unreadable( "TavelHP\\Highlight", "HPErrorProbabilityThreshold", u"0,5" );
		EXPECT_EQ( ErrorOf( [] { GetErrorProbabilityThreshold(); } ), "ERR_ZQ_FRAMEWORK_TASKOPTION_PARSE_ERROR" );
	}
	const CTestSetting threshold( "TavelHP\\Highlight", "HPErrorProbabilityThreshold", u"0.5" );
	const CTestSetting part( "Zq\\TaskOptions", "HPStructConfidencePart", u"20" );
	EXPECT_TRUE( GetBoolTaskOption( TaskOptions::HandprintedUseCnnRecognizer ) );
	EXPECT_EQ( GetIntTaskOption( TaskOptions::CnnCharRecognizerMaxNumVariants ), 5 );
	EXPECT_EQ( GetIntTaskOption( TaskOptions::HPStructConfidencePart ), 20 );
	EXPECT_EQ( GetErrorProbabilityThreshold(), 0.5f );
	SetSetting( "Zq\\TaskOptions", "HPStructConfidencePart", u"21" );
	EXPECT_EQ( GetIntTaskOption( TaskOptions::HPStructConfidencePart ), 20 );
}

TEST( TaskOptions, ComeFromTheHostOnce )
{
	const CTestSetting notAsked( "Zq\\TaskOptions", "Depth", u"1" );
	const CRegisteredHost host( Zq::TaskOptionsHostClass );
	TaskOption<int> depth{ "Depth", 3 };
	TaskOption<CUnicodeString> description{ "Text", {} };
	Zq::SetTaskOption( u"Text", u"some text" );
	EXPECT_EQ( GetStringTaskOption( description ), u"some text" );
	EXPECT_EQ( GetIntTaskOption( depth ), 3 );
	Zq::SetTaskOption( u"Depth", u"7" );
	EXPECT_EQ( GetIntTaskOption( depth ), 3 );

	TaskOption<int> unreadable{ "Depth", 4 };
	Zq::SetTaskOption( u"Depth", u"seven" );
	for( int i = 0; i < 2; i++ ) {
		EXPECT_EQ( ErrorOf( [&] { GetIntTaskOption( unreadable ); } ), "ERR_ZQ_FRAMEWORK_TASKOPTION_PARSE_ERROR" );
	}
	Zq::SetTaskOption( u"Depth", u"8" );
	EXPECT_EQ( GetIntTaskOption( unreadable ), 8 );
	Zq::SetTaskOption( u"Depth", {} );
	Zq::SetTaskOption( u"Text", {} );
}

TEST( TaskOptions, OldHostsAreWarned )
{
	{
		const CTestTrace trace;
		const CRegisteredHost host( Zq::TaskProcessorHostClass );
		Zq::SetTaskOption( u"Flag", u"false" );
		TaskOption<bool> flag{ "Flag", true };
		EXPECT_FALSE( GetBoolTaskOption( flag ) || GetBoolTaskOption( flag ) );
		Zq::SetTaskOption( u"Flag", {} );
		EXPECT_EQ( trace.Text(), "WARNING: Accessing TaskOptions through the custom TaskProcessorHost.\r\n"
			"         This behavior will be removed in the future.\r\n         Please use TaskOptionsHost.\r\n" );
	}

	class CNoHost : public IObject {};
	RegisterClass<CNoHost>( Zq::TaskOptionsHostClass );
	EXPECT_INTERNAL_ERROR( QueryTaskOptions() );
	UnregisterCreateObjectFunction( Zq::TaskOptionsHostClass );
}
