#include <HostObjects/TextLanguage.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <Tessel/Languages.h>

using namespace VObj;

namespace {

// In ascending order, so that equal sets give equal bytes.
void SerializeSet( CArchive& archive, CUnicodeSet& set )
{
	std::u16string ascending;
	for( const char16_t character : set ) {
		ascending += character;
	}
	CUnicodeString members( ascending );
	archive.Serialize( members );
	set = CUnicodeSet( members );
}

template<size_t count>
const CUnicodeSet& SetAt( const std::array<CUnicodeSet, count>& sets, int index )
{
	Verify( 0 <= index && index < static_cast<int>( count ) );
	return sets[index];
}

} // namespace

void CStandardDictionaryDescription::Serialize( CArchive& archive )
{
	archive.SerializeVersion( 0 );
	archive.Serialize( language );
	archive.Serialize( weight );
}

void CUserDictionaryDescription::Serialize( CArchive& archive )
{
	archive.SerializeVersion( 0 );
	archive.Serialize( name );
	archive.Serialize( weight );
	archive.Serialize( openFlag );
}

void CRegExpDictionaryDescription::Serialize( CArchive& archive )
{
	archive.SerializeVersion( 0 );
	archive.Serialize( text );
	archive.Serialize( weight );
}

CLanguageDescription::CLanguageDescription( uint16_t languageId ) :
	languageId( languageId ), name( Tessel::Languages::GetNameW( languageId ) )
{
	characterSets[Letters] = Tessel::Languages::GetAlphabet( languageId );
	characterSets[InnerCharacters].Add( CarryCharacter );
}

const CUnicodeSet& CLanguageDescription::GetCharacterSet( int set ) const
{
	return SetAt( characterSets, set );
}

void CLanguageDescription::Serialize( CArchive& archive )
{
	archive.SerializeVersion( 0 );
	archive.Serialize( flags );
	archive.Serialize( languageId );
	archive.Serialize( name );
	for( CUnicodeSet& set : characterSets ) {
		SerializeSet( archive, set );
	}
	dictionaries->Serialize( archive );
}

const CUnicodeSet& CTextLanguage::GetCharacterSet( int set ) const
{
	return SetAt( characterSets, set );
}

void CTextLanguage::Serialize( CArchive& archive )
{
	archive.SerializeVersion( 0 );
	archive.Serialize( flags );
	for( CUnicodeSet& set : characterSets ) {
		SerializeSet( archive, set );
	}
	languages->Serialize( archive );
	prohibitedWords->Serialize( archive );
}

CPtr<CTextLanguage> CreateTextLanguage( std::initializer_list<uint16_t> languageIds )
{
	const CPtr<CTextLanguage> textLanguage = MakeObject<CTextLanguage>();
	textLanguage->characterSets[ITextLanguage::LeadingCharacters] = CUnicodeSet( u"\"'([-\u2014\u00AB\u201E" );
	textLanguage->characterSets[ITextLanguage::TrailingCharacters] = CUnicodeSet( u"\"')]-\u2014\u00BB.,;:!?" );
	for( const uint16_t id : languageIds ) {
		const CPtr<CLanguageDescription> language = MakeObject<CLanguageDescription>( id );
		language->flags = ILanguageDescription::FreeWords;
		language->characterSets[ILanguageDescription::InnerCharacters].Add( CUnicodeSet( u"'-" ) );
		language->dictionaries->Add( MakeObject<CStandardDictionaryDescription>( id ) );
		textLanguage->languages->Add( language );
	}
	return textLanguage;
}
