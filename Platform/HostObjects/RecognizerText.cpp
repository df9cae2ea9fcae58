#include <HostObjects/RecognizerText.h>

using namespace VObj;

namespace {

template<class T>
const T* At( const CArray<T>& records, int index )
{
	VerifyIndex( index, static_cast<int>( records.size() ) );
	return &records[index];
}

template<class T>
void InsertRecord( CArray<T>& records, int index, const T& record )
{
	Verify( 0 <= index && index <= static_cast<int>( records.size() ) );
	records.insert( records.begin() + index, record );
}

} // namespace

const CharacterVariantRecord* CCharacterRecognitionVariants::Item( int index ) const
{
	return At( records, index );
}

void CCharacterRecognitionVariants::Insert( int index, const CharacterVariantRecord& record )
{
	InsertRecord( records, index, record );
}

const CharacterResultRecord* CCharacterContainer::Item( int index ) const
{
	return At( records, index );
}

void CCharacterContainer::Insert( int index, const CharacterResultRecord& record )
{
	InsertRecord( records, index, record );
}

CUnicodeString CRecognizerTextWordVariant::Text() const
{
	std::u16string text;
	for( int i = 0; i < characters->Count(); i++ ) {
		text += characters->Item( i )->character;
	}
	return text;
}

CUnicodeString CRecognizerTextLine::Text() const
{
	std::u16string text;
	bool isJoined = true;
	for( int i = 0; i < words->Count(); i++ ) {
		const IHostContainer<IRecognizerTextWordVariant>* const variants = words->Item( i )->GetVariants();
		if( variants->Count() == 0 ) {
			continue;
		}
		const auto& best = dynamic_cast<const CRecognizerTextWordVariant&>( *variants->Item( 0 ) );
		text += isJoined ? u"" : u" ";
		text += best.Text().View();
		isJoined = ( best.flags & IRecognizerTextWordVariant::JoinedToNext ) != 0;
	}
	return text;
}

CUnicodeString CRecognizerResult::Text() const
{
	std::u16string text;
	for( int i = 0; i < lines->Count(); i++ ) {
		text += i == 0 ? u"" : u"\n";
		text += dynamic_cast<const CRecognizerTextLine&>( *lines->Item( i ) ).Text().View();
	}
	return text;
}
