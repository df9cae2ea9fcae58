// A list that grows at its head. A copy shares all elements with the original: what one of them adds later, the other
// does not see. Not for several threads.
#pragma once
#include <VellObjects/Memory.h>
#include <cstdint>
#include <utility>

template<class T>
struct COneWayListNode : VObj::CCountedObject {
	T Value;
	COneWayListNode* Next;
	uint32_t References = 1;		// the lists and the nodes that it is the next one of

	template<class... Args>
	explicit COneWayListNode( COneWayListNode* next, Args&&... args ) : Value( std::forward<Args>( args )... ), Next( next ) {}
};

template<class T>
class COneWayList {
public:
	COneWayList() noexcept = default;
	COneWayList( const COneWayList& other ) noexcept : head( other.head )
	{
		if( head != nullptr ) {
			head->References++;
		}
	}
	COneWayList& operator=( const COneWayList& ) = delete;
	~COneWayList()
	{
		while( head != nullptr && --head->References == 0 ) {
			delete std::exchange( head, head->Next );
		}
	}

	bool IsEmpty() const noexcept { return head == nullptr; }
	T& Head() const noexcept { return head->Value; }
	template<class... Args>
	T& AddHead( Args&&... args )
	{
		head = new COneWayListNode<T>( head, std::forward<Args>( args )... );
		return head->Value;
	}

	// From the head on.
	class CIterator {
	public:
		explicit CIterator( const COneWayListNode<T>* node ) noexcept : node( node ) {}
		const T& operator*() const noexcept { return node->Value; }
		const T* operator->() const noexcept { return &node->Value; }
		CIterator& operator++() noexcept
		{
			node = node->Next;
			return *this;
		}
		friend bool operator==( CIterator, CIterator ) noexcept = default;

	private:
		const COneWayListNode<T>* node;
	};
	CIterator begin() const noexcept { return CIterator( head ); }
	CIterator end() const noexcept { return CIterator( nullptr ); }

private:
	COneWayListNode<T>* head = nullptr;
};
