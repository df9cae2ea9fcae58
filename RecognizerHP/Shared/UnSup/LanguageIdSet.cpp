/*
 * Keeps the set as one bit per id in four 64-bit words, so that set operations go word by word.
 * Iteration and storing go through the ids in ascending order, with 255 as the end mark and
 * therefore never a member. The parsers turn each word of a text into calls of the Add methods.
 */
#include <UnSup/LanguageIdSet.h>
#include <VellObjects/Archive.h>
#include <bit>

using namespace Tessel;

int CLanguageIdSet::Count() const noexcept
{
	int count = 0;
	for( const uint64_t word : words ) {
		count += std::popcount( word );
	}
	return count;
}

bool CLanguageIdSet::Intersects( const CLanguageIdSet& other ) const noexcept
{
	for( size_t i = 0; i < words.size(); i++ ) {
		if( ( words[i] & other.words[i] ) != 0 ) {
			return true;
		}
	}
	return false;
}

int CLanguageIdSet::Next( int id ) const
{
	VObj::Verify( Has( id ) );
	// After 254, the highest possible id, the search starts at 255 and returns NoMoreIds at once.
	return FindNotBelow( id + 1 );
}

int CLanguageIdSet::FindNotBelow( int id ) const noexcept
{
	while( id < NoMoreIds && !Has( id ) ) {
		id++;
	}
	return id;
}

void CLanguageIdSet::Add( int id )
{
	VObj::Verify( 0 <= id && id < NoMoreIds );
	// Id 70 sets bit 6 of word 1, since 70 / 64 is 1 and 70 % 64 is 6.
	words[id / 64] |= uint64_t( 1 ) << id % 64;
}

void CLanguageIdSet::Add( const CLanguageIdSet& other ) noexcept
{
	for( size_t i = 0; i < words.size(); i++ ) {
		words[i] |= other.words[i];
	}
}

void CLanguageIdSet::Remove( const CLanguageIdSet& other ) noexcept
{
	for( size_t i = 0; i < words.size(); i++ ) {
		words[i] &= ~other.words[i];
	}
}

void CLanguageIdSet::AddAllValidLanguages()
{
	for( const TLanguageId id : Languages::GetValidIds() ) {
		Add( id );
	}
}

void CLanguageIdSet::AddLanguageFamily( int id )
{
	const TLanguageId primary = Languages::GetPrimaryLanguage( id );
	for( const TLanguageId other : Languages::GetValidIds() ) {
		if( Languages::GetPrimaryLanguage( other ) == primary ) {
			Add( other );
		}
	}
}

void CLanguageIdSet::Serialize( VObj::CArchive& archive )
{
	if( archive.IsStoring() ) {
		archive.Write<int32_t>( Count() );
		for( int id = First(); id != NoMoreIds; id = Next( id ) ) {
			archive.Write( static_cast<TLanguageId>( id ) );
		}
		return;
	}
	Clear();
	for( int count = archive.ReadCount( sizeof( TLanguageId ) ); count > 0; count-- ) {
		const int id = archive.Read<TLanguageId>();
		// Comes before Add, so that a bad id is reported as a bad archive and not as an internal
		// error. An id that occurs twice does no harm.
		archive.Check( Languages::IsValidId( id ) );
		Add( id );
	}
}

static void AddWord( std::string_view word, CLanguageIdSet& set )
{
	// Has to be tested before the general "@" case, which would look for a language named "ALL".
	if( VObj::CompareIgnoringCase( word, "@ALL" ) == 0 ) {
		set.AddAllValidLanguages();
	} else if( word.starts_with( '@' ) ) {
		set.AddLanguageFamily( Languages::GetId( word.substr( 1 ) ) );
	} else {
		set.Add( Languages::GetId( word ) );
	}
}

CLanguageIdSet ParseLanguageIdSet( std::string_view text )
{
	CLanguageIdSet set;
	VObj::ForEachWord( text, [&set]( std::string_view word ) {
		AddWord( word, set );
		return true;
	} );
	return set;
}

bool ParseLanguageIdSetW( std::u16string_view text, CLanguageIdSet& set )
{
	set.Clear();
	return VObj::ForEachWord( VObj::ToUtf8( text ), [&set]( std::string_view word ) {
		const std::string_view name = word.substr( word.starts_with( '@' ) ? 1 : 0 );
		// The name is checked before AddWord sees it, because the lookup there doesn't report an
		// unknown name to the caller. For "@" words the name is what follows the sign.
		if( VObj::CompareIgnoringCase( word, "@ALL" ) != 0 && !Languages::IsValidName( name ) ) {
			return false;
		}
		AddWord( word, set );
		return true;
	} ).empty();
}
