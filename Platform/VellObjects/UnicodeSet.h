// A set of UTF-16 units: 64 pages of 1,024 characters, of which only those in use exist.
#pragma once
#include <array>
#include <bit>
#include <cstddef>
#include <cstdint>
#include <iterator>
#include <memory>
#include <string_view>

namespace VObj {

class CUnicodeSet {
public:
	CUnicodeSet() noexcept = default;
	explicit CUnicodeSet( std::u16string_view characters );
	CUnicodeSet( const CUnicodeSet& );
	CUnicodeSet( CUnicodeSet&& ) noexcept = default;
	CUnicodeSet& operator=( const CUnicodeSet& );
	CUnicodeSet& operator=( CUnicodeSet&& ) noexcept = default;

	bool Has( char16_t c ) const noexcept
	{
		const CPage* const page = pages[c / PageSize].get();
		return page != nullptr && ( ( *page )[c % PageSize / 64] >> c % 64 & 1 ) != 0;
	}
	bool IsEmpty() const noexcept;
	int Count() const noexcept;
	void Add( char16_t );
	void Add( const CUnicodeSet& );
	void Remove( char16_t ) noexcept;
	void Remove( const CUnicodeSet& ) noexcept;
	void Intersect( const CUnicodeSet& ) noexcept;
	void Clear() noexcept;
	bool Intersects( const CUnicodeSet& ) const noexcept;
	bool Contains( const CUnicodeSet& ) const noexcept;

	friend bool operator==( const CUnicodeSet&, const CUnicodeSet& ) noexcept;

	// The smallest member that is not below the character, or -1.
	int FindNotBelow( int character ) const noexcept;

	// Walks the members in ascending order; the set must not change meanwhile.
	class CIterator {
	public:
		using iterator_category = std::forward_iterator_tag;
		using value_type = char16_t;
		using difference_type = std::ptrdiff_t;
		using pointer = const char16_t*;
		using reference = char16_t;

		CIterator() noexcept = default;
		CIterator( const CUnicodeSet* members, int first ) noexcept : set( members ), character( first ) {}
		char16_t operator*() const noexcept { return static_cast<char16_t>( character ); }
		CIterator& operator++() noexcept
		{
			character = set->FindNotBelow( character + 1 );
			return *this;
		}
		CIterator operator++( int ) noexcept
		{
			const CIterator result = *this;
			++*this;
			return result;
		}
		bool operator==( const CIterator& other ) const noexcept { return character == other.character; }

	private:
		const CUnicodeSet* set = nullptr;
		int character = -1;
	};
	CIterator begin() const noexcept { return CIterator( this, FindNotBelow( 0 ) ); }
	CIterator end() const noexcept { return CIterator( this, -1 ); }

private:
	static constexpr int PageSize = 1024;
	using CPage = std::array<uint64_t, PageSize / 64>;
	std::array<std::unique_ptr<CPage>, 64> pages;
};

} // namespace VObj
