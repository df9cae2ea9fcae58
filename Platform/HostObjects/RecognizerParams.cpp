#include <HostObjects/RecognizerParams.h>

using namespace VObj;

void CRecognizerParams::SetOption( int bit )
{
	Verify( bit >= 0 );
	const size_t word = bit / 32;
	options.resize( std::max( options.size(), word + 1 ) );
	options[word] |= 1u << bit % 32;
}

void CRecognizerParams::Serialize( CArchive& archive )
{
	archive.SerializeVersion( 0 );
	if( archive.IsStoring() ) {
		archive.Write( static_cast<int32_t>( options.size() ) );
	} else {
		options.resize( archive.ReadCount( sizeof( uint32_t ) ) );
	}
	for( uint32_t& word : options ) {
		archive.Serialize( word );
	}
	archive.Serialize( speedLevel );
	archive.Serialize( textType );
	if( archive.IsStoring() ) {
		archive.WriteObject( textLanguage.Ptr() );
	} else {
		const CPtr<IObject> object = archive.ReadObject();
		textLanguage = TryCast<ITextLanguage>( object );
		archive.Check( object == nullptr || textLanguage );
	}
	archive.Serialize( caseMode );
	archive.Serialize( fieldKind );
	archive.Serialize( languageValue );
	archive.Serialize( text );
	archive.Serialize( highlightMode );
}
