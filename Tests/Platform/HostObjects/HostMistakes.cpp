#include <HostObjects/PageImage.h>
#include <HostObjects/TextLanguage.h>
#include <Support/Errors.h>
#include <Support/Trace.h>
#include <Tessel/Languages.h>
#include <functional>
#include <gtest/gtest.h>

using namespace VObj;

TEST( HostMistakes, AreToldInWords )
{
	const struct {
		std::function<void()> mistake;
		const char* trace;
	} cases[] = {
		{ [] { CreateTextLanguage( { Tessel::Languages::GetId( "Englisch" ) } ); }, "No language has the id 0" },
		{ [] { MakeObject<CPageImage>( 0, 5, 300 ); }, "A page needs at least one pixel, and can't have 0 by 5" },
		{ [] { MakeObject<CPageImage>( 2, 3, 300, CArray<uint8_t>( 5 ) ); }, "A page of 2 by 3 pixels can't have 5" },
	};
	for( const auto& [mistake, expected] : cases ) {
		const CTestTrace trace;
		EXPECT_EQ( ErrorOf( mistake ), "internal error" );
		EXPECT_EQ( trace.Text(), expected );
	}
}
