// A list that grows at its head. A copy shares all elements with the original: what one of them adds later, the other
// does not see. Not for several threads.
#pragma once
#include <VellObjects/Memory.h>
#include <cstdint>
#include <utility>

template<class T>
class COneWayList {
	struct CNode : VObj::CCountedObject {
		T Value;
		CNode* Next;
		uint32_t References = 1;

		template<class... Args>
		explicit CNode( CNode* next, Args&&... args ) : Value( std::forward<Args>( args )... ), Next( next ) {}
	};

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
		head = new CNode( head, std::forward<Args>( args )... );
		return head->Value;
	}

	// From the head on.
	class CIterator {
	public:
		explicit CIterator( const CNode* node ) noexcept : node( node ) {}
		const T& operator*() const noexcept { return node->Value; }
		const T* operator->() const noexcept { return &node->Value; }
		CIterator& operator++() noexcept
		{
			node = node->Next;
			return *this;
		}
		friend bool operator==( CIterator, CIterator ) noexcept = default;

	private:
		const CNode* node;
	};
	CIterator begin() const noexcept { return CIterator( head ); }
	CIterator end() const noexcept { return CIterator( nullptr ); }

private:
	CNode* head = nullptr;
};
