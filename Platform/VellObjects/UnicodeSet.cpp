#include <VellObjects/UnicodeSet.h>

namespace VObj {

CUnicodeSet::CUnicodeSet( std::u16string_view characters )
{
	for( const char16_t c : characters ) {
		Add( c );
	}
}

CUnicodeSet::CUnicodeSet( const CUnicodeSet& other )
{
	Add( other );
}

CUnicodeSet& CUnicodeSet::operator=( const CUnicodeSet& other )
{
	return *this = CUnicodeSet( other );
}

bool CUnicodeSet::IsEmpty() const noexcept
{
	return FindNotBelow( 0 ) < 0;
}

int CUnicodeSet::Count() const noexcept
{
	int count = 0;
	for( const auto& page : pages ) {
		if( page != nullptr ) {
			for( const uint64_t word : *page ) {
				count += std::popcount( word );
			}
		}
	}
	return count;
}

void CUnicodeSet::Add( char16_t c )
{
	std::unique_ptr<CPage>& page = pages[c / PageSize];
	if( page == nullptr ) {
		page = std::make_unique<CPage>();
	}
	( *page )[c % PageSize / 64] |= uint64_t( 1 ) << c % 64;
}

void CUnicodeSet::Add( const CUnicodeSet& other )
{
	for( size_t i = 0; i < pages.size(); i++ ) {
		if( other.pages[i] == nullptr ) {
			continue;
		}
		if( pages[i] == nullptr ) {
			pages[i] = std::make_unique<CPage>( *other.pages[i] );
			continue;
		}
		for( size_t word = 0; word < pages[i]->size(); word++ ) {
			( *pages[i] )[word] |= ( *other.pages[i] )[word];
		}
	}
}

void CUnicodeSet::Remove( char16_t c ) noexcept
{
	if( CPage* const page = pages[c / PageSize].get() ) {
		( *page )[c % PageSize / 64] &= ~( uint64_t( 1 ) << c % 64 );
	}
}

void CUnicodeSet::Remove( const CUnicodeSet& other ) noexcept
{
	for( size_t i = 0; i < pages.size(); i++ ) {
		if( pages[i] == nullptr || other.pages[i] == nullptr ) {
			continue;
		}
		for( size_t word = 0; word < pages[i]->size(); word++ ) {
			( *pages[i] )[word] &= ~( *other.pages[i] )[word];
		}
	}
}

void CUnicodeSet::Intersect( const CUnicodeSet& other ) noexcept
{
	for( size_t i = 0; i < pages.size(); i++ ) {
		if( other.pages[i] == nullptr ) {
			pages[i].reset();
		} else if( pages[i] != nullptr ) {
			for( size_t word = 0; word < pages[i]->size(); word++ ) {
				( *pages[i] )[word] &= ( *other.pages[i] )[word];
			}
		}
	}
}

void CUnicodeSet::Clear() noexcept
{
	for( auto& page : pages ) {
		page.reset();
	}
}

bool CUnicodeSet::Intersects( const CUnicodeSet& other ) const noexcept
{
	for( const char16_t c : *this ) {
		if( other.Has( c ) ) {
			return true;
		}
	}
	return false;
}

bool CUnicodeSet::Contains( const CUnicodeSet& other ) const noexcept
{
	for( const char16_t c : other ) {
		if( !Has( c ) ) {
			return false;
		}
	}
	return true;
}

bool operator==( const CUnicodeSet& a, const CUnicodeSet& b ) noexcept
{
	return a.Contains( b ) && b.Contains( a );
}

int CUnicodeSet::FindNotBelow( int character ) const noexcept
{
	while( character < PageSize * static_cast<int>( pages.size() ) ) {
		const CPage* const page = pages[character / PageSize].get();
		if( page == nullptr ) {
			character = ( character / PageSize + 1 ) * PageSize;
			continue;
		}
		const uint64_t rest = ( *page )[character % PageSize / 64] >> character % 64;
		if( rest != 0 ) {
			return character + std::countr_zero( rest );
		}
		character = ( character / 64 + 1 ) * 64;
	}
	return -1;
}

} // namespace VObj
