#include <DataMaking/StoreArchive.h>
#include <HostObjects/RecognizerParams.h>
#include <Support/Errors.h>
#include <Tessel/Languages.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

std::string Store( const IObject& object )
{
	return StoreArchive( [&object]( CArchive& archive ) { archive.WriteObject( &object ); } );
}

CPtr<IObject> Load( const std::string& bytes )
{
	CMemoryFile file( bytes.data(), static_cast<int>( bytes.length() ), u"params" );
	CArchive archive( file, CArchive::load );
	return archive.ReadObject();
}

CPtr<CRecognizerParams> MakeParams()
{
	const uint16_t english = Tessel::Languages::GetId( "English" );
	const CPtr<CTextLanguage> language = CreateTextLanguage( { english, Tessel::Languages::GetId( "Russian" ) } );
	language->characterSets[ITextLanguage::ExcludedCharacters] = CUnicodeSet( u"zq" );
	language->prohibitedWords->Add( MakeObject<CUserDictionaryDescription>( u"secret", 70, true ) );
	language->prohibitedWords->Add( MakeObject<CRegExpDictionaryDescription>( u"a+b", 60 ) );
	language->prohibitedWords->Add( MakeObject<CStandardDictionaryDescription>( english, 80 ) );
	const CPtr<CRecognizerParams> params = MakeObject<CRecognizerParams>( language );
	params->SetOption( IRecognizerParams::RO_CharacterVariants );
	params->SetOption( 33 );
	params->fieldKind = FK_Boxes;
	params->languageValue = english;
	params->text = u"\u0416";
	params->highlightMode = IRecognizerParams::HM_Uncertain;
	return params;
}

TEST( RecognizerParams, LoadWhatTheyStored )
{
	const std::string bytes = Store( *MakeParams() );
	EXPECT_EQ( Store( *MakeParams() ), bytes ) << "equal settings must give equal bytes";

	const CPtr<IRecognizerParams> copy = Cast<IRecognizerParams>( Load( bytes ) );
	EXPECT_EQ( Store( *copy ), bytes );
	EXPECT_EQ( copy->GetOptions(), ( CArray<uint32_t>{ 1u << 24, 2 } ) );
	EXPECT_EQ( copy->GetFieldKind(), FK_Boxes );
	const ITextLanguage& language = *copy->GetTextLanguage();
	EXPECT_TRUE( language.GetCharacterSet( ITextLanguage::ExcludedCharacters ).Has( u'q' ) );
	ASSERT_EQ( language.GetLanguages()->Count(), 2 );
	const ILanguageDescription& russian = *language.GetLanguages()->Item( 1 );
	EXPECT_TRUE( russian.GetCharacterSet( ILanguageDescription::Letters ).Has( u'\u0416' ) );
	const auto* const user =
		dynamic_cast<const IUserDictionaryDescription*>( language.GetDictionaryDescriptions()->Item( 0 ) );
	ASSERT_NE( user, nullptr );
	EXPECT_EQ( user->GetName(), u"secret" );
	EXPECT_EQ( user->GetWeight(), 70 );
	EXPECT_TRUE( user->GetOpenFlag() );
	EXPECT_EQ( language.GetDictionaryDescriptions()->Item( 1 )->GetWeight(), 60 );
	EXPECT_EQ( language.GetDictionaryDescriptions()->Item( 2 )->GetWeight(), 80 );
	EXPECT_EQ( russian.GetName(), u"Russian" );
	EXPECT_EQ( copy->GetLanguageValue(), Tessel::Languages::GetId( "English" ) );
}

TEST( RecognizerParams, DamagedOnesAreABadArchive )
{
	const std::string bytes = Store( *MakeParams() );
	for( size_t length = 0; length < bytes.length(); length++ ) {
		ASSERT_EQ( ErrorOf( [&] { Load( bytes.substr( 0, length ) ); } ), "ERR_BAD_ARCHIVE" ) << length;
	}
	// A dictionary where the text language is expected: after the class name, the version and three numbers.
	std::string wrong = Store( CRecognizerParams() );
	const size_t place = 4 + 2 * std::string_view( "RecognizerParams" ).length() + 1 + 3 * 4;
	wrong.replace( place, 4, Store( CStandardDictionaryDescription() ) );
	EXPECT_EQ( ErrorOf( [&] { Load( wrong ); } ), "ERR_BAD_ARCHIVE" );
}

} // namespace
