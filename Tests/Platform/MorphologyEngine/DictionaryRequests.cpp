#include <Support/DictionaryRequests.h>
#include <Support/Host.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;
using namespace Morphology;

namespace {

TEST( TestDictionaryRequests, StandInForTheEngineWhileTheyLive )
{
	const auto create = [] {
		return CreateObject<IRecognitionRequestProcessor>( u"MorphologyEngine.5.RecRequestProcessor" );
	};
	CRecordingRequestCallback callback;
	{
		CTestDictionaryRequests requests;
		requests.answers.emplace_back().word = u"ab";
		const char16_t* const strings[] = { u"ax", u"b" };
		const RecognitionRequestItem items[] = { { 2, strings } };
		RecognitionRequest request;
		request.flags = 1;
		request.count = 1;
		request.items = items;
		create()->ProcessSpelling( request, callback );
		create()->CreateLineSpeller()->ReportCharacters( u"word", Morphology::LineSpeller::ReportMode, 7 );
		const CTestDictionaryRequests::CRequest expected{ true, 1, {}, { { u"ax", u"b" } } };
		EXPECT_EQ( requests.requests, CArray<CTestDictionaryRequests::CRequest>{ expected } );
		EXPECT_EQ( requests.lines,
			( CArray<CTestDictionaryRequests::CLine>{ { u"word", Morphology::LineSpeller::ReportMode, 7 } } ) );
		ASSERT_EQ( callback.results.size(), 1 );
		EXPECT_EQ( callback.results[0].word, u"ab" );
	}
	create()->CreateLineSpeller()->ReportCharacters( u"word", Morphology::LineSpeller::ReportMode, 7 );
}

} // namespace
