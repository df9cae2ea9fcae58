// A set of small whole numbers that grows with its largest member. Beyond its end nothing is a member.
#pragma once
#include <VellObjects/Array.h>
#include <bit>
#include <cstdint>

namespace VObj {

class CDynamicBitSet {
public:
	bool Has( int index ) const noexcept
	{
		const size_t word = static_cast<size_t>( index ) / 32;
		return index >= 0 && word < words.size() && ( words[word] >> index % 32 & 1 ) != 0;
	}
	void Set( int index )
	{
		Verify( index >= 0 );
		const size_t word = index / 32;
		if( word >= words.size() ) {
			words.resize( word + 1 );
		}
		words[word] |= 1u << index % 32;
	}
	void Reset( int index ) noexcept
	{
		if( Has( index ) ) {
			words[index / 32] &= ~( 1u << index % 32 );
		}
	}
	void Clear() noexcept { words.clear(); }
	bool IsEmpty() const noexcept { return FindNotBelow( 0 ) < 0; }
	int Count() const noexcept
	{
		int count = 0;
		for( const uint32_t word : words ) {
			count += std::popcount( word );
		}
		return count;
	}
	// The smallest member that is not below the index, or -1.
	int FindNotBelow( int index ) const noexcept
	{
		index = std::max( index, 0 );
		size_t word = index / 32;
		if( word >= words.size() ) {
			return -1;
		}
		uint32_t rest = words[word] & ~0u << index % 32;
		while( rest == 0 ) {
			if( ++word == words.size() ) {
				return -1;
			}
			rest = words[word];
		}
		return static_cast<int>( word * 32 + std::countr_zero( rest ) );
	}

private:
	CFastArray<uint32_t, 4> words;
};

} // namespace VObj
