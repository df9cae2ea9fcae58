/*
 * Sets are handled word by word, 32 indices to a word, with storage either in the object or on the
 * heap. Allocate and Free are where storage is chosen and given up; construction and assignment go
 * through them, while a move takes over a heap block. Operations on two sets verify equal sizes
 * before touching words. Counting, hashing, comparing and searching need no mask for the last word
 * because its unused bits are 0.
 */
#include <VectorGeometry/VarBitSet.h>
#include <algorithm>
#include <bit>
#include <cstring>

using VObj::Verify;

CVarBitSet::CVarBitSet( int size )
{
	Verify( size >= 0 );
	Allocate( size );
}

// Starts without storage, so the assignment allocates the other's size.
CVarBitSet::CVarBitSet( const CVarBitSet& other )
{
	*this = other;
}

CVarBitSet::CVarBitSet( CVarBitSet&& other ) noexcept : words( other.words ), size( other.size )
{
	// Inline words can't be handed over: the pointer would still lead into the other object. A
	// heap block changes its owner, and clearing the other's pointer prevents a second delete.
	if( words == other.inlineWords ) {
		std::copy_n( other.inlineWords, inlineWordsCount, inlineWords );
		words = inlineWords;
	}
	other.words = nullptr;
	other.size = 0;
}

CVarBitSet& CVarBitSet::operator=( const CVarBitSet& other )
{
	// Assigning a set without storage drops this one's, after which it can take a new size.
	if( !other.HasStorage() ) {
		Free();
		return *this;
	}
	if( !HasStorage() ) {
		Allocate( other.size );
	}
	Verify( size == other.size );
	std::copy_n( other.words, WordsCount(), words );
	return *this;
}

CVarBitSet& CVarBitSet::operator|=( const CVarBitSet& other )
{
	Verify( size == other.size );
	for( uint32_t i = 0; i < WordsCount(); i++ ) {
		words[i] |= other.words[i];
	}
	return *this;
}

CVarBitSet& CVarBitSet::operator&=( const CVarBitSet& other )
{
	Verify( size == other.size );
	for( uint32_t i = 0; i < WordsCount(); i++ ) {
		words[i] &= other.words[i];
	}
	return *this;
}

void CVarBitSet::Subtract( const CVarBitSet& other )
{
	Verify( size == other.size );
	for( uint32_t i = 0; i < WordsCount(); i++ ) {
		words[i] &= ~other.words[i];
	}
}

int CVarBitSet::Count() const noexcept
{
	int count = 0;
	for( uint32_t i = 0; i < WordsCount(); i++ ) {
		count += std::popcount( words[i] );
	}
	return count;
}

uint32_t CVarBitSet::GetHash() const noexcept
{
	uint32_t hash = 0;
	for( uint32_t i = 0; i < WordsCount(); i++ ) {
		hash ^= words[i];
	}
	return hash;
}

bool CVarBitSet::Intersects( const CVarBitSet& other ) const
{
	Verify( size == other.size );
	for( uint32_t i = 0; i < WordsCount(); i++ ) {
		if( ( words[i] & other.words[i] ) != 0 ) {
			return true;
		}
	}
	return false;
}

bool CVarBitSet::Contains( const CVarBitSet& other ) const
{
	Verify( size == other.size );
	for( uint32_t i = 0; i < WordsCount(); i++ ) {
		if( ( other.words[i] & ~words[i] ) != 0 ) {
			return false;
		}
	}
	return true;
}

bool operator==( const CVarBitSet& a, const CVarBitSet& b ) noexcept
{
	// The sizes are compared first, so that equal word counts are certain before b's words are
	// read.
	return a.size == b.size && std::equal( a.words, a.words + a.WordsCount(), b.words );
}

int CVarBitSet::Compare( const CVarBitSet& a, const CVarBitSet& b ) noexcept
{
	if( a.HasStorage() != b.HasStorage() ) {
		return a.HasStorage() ? -1 : 1;
	}
	if( a.size != b.size ) {
		return a.size < b.size ? -1 : 1;
	}
	// Size 0 is answered without memcmp, as the pointers may be null. Only the sign of the result
	// has a meaning.
	return a.size == 0 ? 0 : std::memcmp( a.words, b.words, a.WordsCount() * sizeof( uint32_t ) );
}

int CVarBitSet::FindNextElement( int after ) const noexcept
{
	// For -1 the sum wraps to 0, the first index. A set without storage has size 0 and leaves
	// before its null pointer is read.
	const uint32_t start = static_cast<uint32_t>( after ) + 1;
	if( start >= size ) {
		return -1;
	}
	uint32_t i = start / 32;
	// Masks out the bits below the start. In { 3, 40 } after 3, word 0 becomes 0 and word 1 has
	// bit 8, giving 32 + 8 = 40.
	uint32_t rest = words[i] & ~0u << start % 32;
	while( rest == 0 ) {
		if( ++i == WordsCount() ) {
			return -1;
		}
		rest = words[i];
	}
	return static_cast<int>( i * 32 + std::countr_zero( rest ) );
}

void CVarBitSet::Allocate( uint32_t newSize )
{
	// 64 bits need 2 words and stay inline; 65 need 3 and go to the heap. Earlier storage is not
	// released here, so the set must have none. Size 0 still gets storage.
	const uint32_t count = ( newSize + 31 ) / 32;
	words = count > inlineWordsCount ? new uint32_t[count] : inlineWords;
	size = newSize;
	std::fill_n( words, std::max( count, inlineWordsCount ), 0u );
}

void CVarBitSet::Free() noexcept
{
	if( words != inlineWords ) {
		delete[] words;
	}
	words = nullptr;
	size = 0;
}
