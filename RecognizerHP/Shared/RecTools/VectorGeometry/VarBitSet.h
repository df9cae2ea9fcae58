// A set of the indices of something that is counted beforehand: points, edges or vertices of a vector image. Its size
// is set once. Up to 64 bits lie in the object itself; bits beyond the size are always 0.
#pragma once
#include <VellObjects/Errors.h>
#include <cstdint>

// Sets that work together have the same size; anything else is an internal error. A set without storage has the size 0
// and takes the size of what is assigned to it.
class CVarBitSet {
public:
	CVarBitSet() noexcept = default;
	explicit CVarBitSet( int size );
	CVarBitSet( const CVarBitSet& );
	CVarBitSet( CVarBitSet&& ) noexcept;		// leaves a set without storage
	~CVarBitSet() { Free(); }
	CVarBitSet& operator=( const CVarBitSet& );

	int Size() const noexcept { return static_cast<int>( size ); }
	bool HasStorage() const noexcept { return words != nullptr; }

	bool Has( int index ) const
	{
		CheckIndex( index );
		return ( words[index >> 5] >> ( index & 31 ) & 1 ) != 0;
	}
	void Set( int index )
	{
		CheckIndex( index );
		words[index >> 5] |= 1u << ( index & 31 );
	}
	void Reset( int index )
	{
		CheckIndex( index );
		words[index >> 5] &= ~( 1u << ( index & 31 ) );
	}

	CVarBitSet& operator|=( const CVarBitSet& );
	CVarBitSet& operator&=( const CVarBitSet& );
	void Subtract( const CVarBitSet& );

	int Count() const noexcept;
	// The XOR of all words.
	uint32_t GetHash() const noexcept;
	bool Intersects( const CVarBitSet& ) const;
	bool Contains( const CVarBitSet& ) const;
	friend bool operator==( const CVarBitSet&, const CVarBitSet& ) noexcept;
	// An order of sets, 0 for equal ones: one without storage is the last, a smaller one is before a larger one, and sets of
	// one size are ordered by their bytes.
	static int Compare( const CVarBitSet&, const CVarBitSet& ) noexcept;

	// In ascending order; -1 at the end.
	int FindFirstElement() const noexcept { return FindNextElement( -1 ); }
	int FindNextElement( int after ) const noexcept;

private:
	static constexpr uint32_t inlineWordsCount = 2;

	uint32_t inlineWords[inlineWordsCount] = {};
	uint32_t* words = nullptr;		// the inline words, a heap block or none
	uint32_t size = 0;

	uint32_t WordsCount() const noexcept { return ( size + 31 ) / 32; }
	void CheckIndex( int index ) const { VObj::Verify( static_cast<uint32_t>( index ) < size ); }
	void Allocate( uint32_t newSize );
	void Free() noexcept;
};
