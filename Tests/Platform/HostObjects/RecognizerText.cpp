#include <HostObjects/RecognizerText.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

// As the recogniser fills a line: every object is made by name and filled through its interface.
void AddWord( IRecognizerTextLine& line, std::u16string_view text, uint32_t flags )
{
	const auto word = CreateObject<IRecognizerTextWord>( u"RecognizerTextWord" );
	const auto variant = CreateObject<IRecognizerTextWordVariant>( u"RecognizerTextWordVariant" );
	variant->ChangeFlags( UINT32_MAX, flags );
	for( const char16_t character : text ) {
		CharacterResultRecord record;
		record.character = character;
		variant->GetCharacters()->Insert( variant->GetCharacters()->Count(), record );
	}
	word->GetVariants()->Insert( 0, variant.Ptr() );
	line.GetWords()->Insert( line.GetWords()->Count(), word.Ptr() );
}

TEST( RecognizerText, IsWrittenWithItsSpaces )
{
	const CPtr<CRecognizerResult> result = MakeObject<CRecognizerResult>();
	for( int i = 0; i < 3; i++ ) {
		const auto line = CreateObject<IRecognizerTextLine>( u"RecognizerTextLine" );
		result->GetLines()->Insert( i, line.Ptr() );
	}
	IRecognizerTextLine& first = *result->GetLines()->Item( 0 );
	AddWord( first, u"one", 0 );
	AddWord( first, u"two", IRecognizerTextWordVariant::JoinedToNext );
	AddWord( first, u"-three", IRecognizerTextWordVariant::DoubtfulSpace );
	AddWord( first, u"fo", IRecognizerTextWordVariant::ContinuesOnNextLine );
	AddWord( *result->GetLines()->Item( 2 ), u"ur", 0 );
	EXPECT_EQ( result->Text(), u"one two-three fo\n\nur" );
}

} // namespace
