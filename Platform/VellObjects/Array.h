// Growing arrays. CArray is the standard vector; CFastArray has the same operations and keeps its first N elements in
// place, so that the short lists of a character's analysis cost no allocation.
#pragma once
#include <VellObjects/Errors.h>
#include <algorithm>
#include <cstddef>
#include <initializer_list>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

namespace VObj {

template<class T>
using CArray = std::vector<T>;
template<class T>
using CPointerArray = std::vector<std::unique_ptr<T>>;		// owns its elements

template<class T, size_t N>
class CFastArray {
public:
	using value_type = T;
	using iterator = T*;
	using const_iterator = const T*;

	CFastArray() noexcept = default;
	explicit CFastArray( size_t newCount ) { resize( newCount ); }
	CFastArray( std::initializer_list<T> list ) { assign( list.begin(), list.end() ); }
	CFastArray( const CFastArray& other ) { assign( other.begin(), other.end() ); }
	CFastArray( CFastArray&& other ) noexcept( std::is_nothrow_move_constructible_v<T> ) { Take( other ); }
	~CFastArray()
	{
		clear();
		FreeHeap();
	}
	CFastArray& operator=( const CFastArray& other )
	{
		if( this != &other ) {
			assign( other.begin(), other.end() );
		}
		return *this;
	}
	CFastArray& operator=( CFastArray&& other ) noexcept( std::is_nothrow_move_constructible_v<T> )
	{
		if( this != &other ) {
			clear();
			FreeHeap();
			Take( other );
		}
		return *this;
	}

	size_t size() const noexcept { return count; }
	int Size() const noexcept { return static_cast<int>( count ); }
	size_t capacity() const noexcept { return room; }
	bool empty() const noexcept { return count == 0; }
	T* data() noexcept { return elements; }
	const T* data() const noexcept { return elements; }
	T* begin() noexcept { return elements; }
	T* end() noexcept { return elements + count; }
	const T* begin() const noexcept { return elements; }
	const T* end() const noexcept { return elements + count; }
	T& operator[]( size_t index ) noexcept { return elements[index]; }
	const T& operator[]( size_t index ) const noexcept { return elements[index]; }
	// Outside the array: an internal error.
	T& at( size_t index ) { Verify( index < count ); return elements[index]; }
	const T& at( size_t index ) const { Verify( index < count ); return elements[index]; }
	T& front() noexcept { return elements[0]; }
	const T& front() const noexcept { return elements[0]; }
	T& back() noexcept { return elements[count - 1]; }
	const T& back() const noexcept { return elements[count - 1]; }

	void reserve( size_t wanted ) { if( wanted > room ) { Grow( wanted ); } }
	// New elements are value-initialised.
	void resize( size_t newCount )
	{
		reserve( newCount );
		if( newCount > count ) {
			std::uninitialized_value_construct( elements + count, elements + newCount );
		} else {
			std::destroy( elements + newCount, elements + count );
		}
		count = newCount;
	}
	void clear() noexcept
	{
		std::destroy( elements, elements + count );
		count = 0;
	}
	template<class TIterator>
	void assign( TIterator first, TIterator last )
	{
		clear();
		reserve( std::distance( first, last ) );
		std::uninitialized_copy( first, last, elements );
		count = std::distance( first, last );
	}
	template<class... Args>
	T& emplace_back( Args&&... args )
	{
		if( count == room ) {
			T value( std::forward<Args>( args )... );		// may refer to an element that moves
			Grow( count + 1 );
			::new( static_cast<void*>( elements + count ) ) T( std::move( value ) );
		} else {
			::new( static_cast<void*>( elements + count ) ) T( std::forward<Args>( args )... );
		}
		return elements[count++];
	}
	void push_back( const T& value ) { emplace_back( value ); }
	void push_back( T&& value ) { emplace_back( std::move( value ) ); }
	void pop_back() noexcept { std::destroy_at( elements + --count ); }
	T* insert( const T* place, T value )
	{
		const size_t index = place - elements;
		if( index == count ) {
			return &emplace_back( std::move( value ) );
		}
		push_back( std::move( back() ) );
		std::move_backward( elements + index, end() - 2, end() - 1 );
		elements[index] = std::move( value );
		return elements + index;
	}
	T* erase( const T* first, const T* last )
	{
		T* const from = elements + ( first - elements );
		std::destroy( std::move( elements + ( last - elements ), end(), from ), end() );
		count -= last - first;
		return from;
	}
	T* erase( const T* place ) { return erase( place, place + 1 ); }

	friend bool operator==( const CFastArray& a, const CFastArray& b ) { return std::equal( a.begin(), a.end(), b.begin(), b.end() ); }

private:
	alignas( T ) std::byte inPlace[N * sizeof( T )];
	T* elements = reinterpret_cast<T*>( inPlace );
	size_t count = 0;
	size_t room = N;

	bool IsInPlace() const noexcept { return elements == reinterpret_cast<const T*>( inPlace ); }
	void FreeHeap() noexcept
	{
		if( !IsInPlace() ) {
			std::allocator<T>().deallocate( elements, room );
			elements = reinterpret_cast<T*>( inPlace );
			room = N;
		}
	}
	void Grow( size_t wanted )
	{
		const size_t newRoom = std::max( wanted, room + std::max( room / 2, N ) );
		T* const place = std::allocator<T>().allocate( newRoom );
		std::uninitialized_move( elements, elements + count, place );
		std::destroy( elements, elements + count );
		FreeHeap();
		elements = place;
		room = newRoom;
	}
	// The other one is left empty. This one holds nothing yet.
	void Take( CFastArray& other ) noexcept( std::is_nothrow_move_constructible_v<T> )
	{
		if( other.IsInPlace() ) {
			std::uninitialized_move( other.begin(), other.end(), elements );
			count = other.count;
			other.clear();
		} else {
			elements = std::exchange( other.elements, reinterpret_cast<T*>( other.inPlace ) );
			count = std::exchange( other.count, 0 );
			room = std::exchange( other.room, N );
		}
	}
};

} // namespace VObj
