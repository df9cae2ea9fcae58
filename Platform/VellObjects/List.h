// Lists whose elements carry their own links: an element stands in one list at most, leaves it when it is destroyed, and a
// list owns what stands in it.
//	class CModel : public CListNode<CModel> { ... };
#pragma once
#include <VellObjects/Errors.h>

namespace VObj {

template<class T>
class CList;

template<class T>
class CListNode {
public:
	CListNode() noexcept = default;
	CListNode( const CListNode& ) noexcept {}		// a copy stands in no list
	CListNode& operator=( const CListNode& ) noexcept { return *this; }
	virtual ~CListNode() { Detach(); }

	CList<T>* Owner() const noexcept { return owner; }
	T* Next() const noexcept { return static_cast<T*>( next ); }
	T* Prev() const noexcept { return static_cast<T*>( prev ); }
	// Leaves the list; the caller owns the element from now on.
	void Detach() noexcept;

private:
	friend class CList<T>;
	CList<T>* owner = nullptr;
	CListNode* next = nullptr;
	CListNode* prev = nullptr;
};

template<class T>
class CList {
public:
	CList() noexcept = default;
	CList( const CList& ) = delete;
	CList& operator=( const CList& ) = delete;
	~CList() { DeleteAll(); }

	bool IsEmpty() const noexcept { return first == nullptr; }
	int Count() const noexcept { return count; }
	T* First() const noexcept { return static_cast<T*>( first ); }
	T* Last() const noexcept { return static_cast<T*>( last ); }

	// The element must stand in no list.
	void Append( T* node ) { Insert( node, last, nullptr ); }
	void Prepend( T* node ) { Insert( node, nullptr, first ); }
	void InsertBefore( T* node, T* place ) { Insert( node, place->CListNode<T>::prev, place ); }
	void InsertAfter( T* node, T* place ) { Insert( node, place, place->CListNode<T>::next ); }
	// Moves all elements of the other list behind the own ones, in their order.
	void TakeAll( CList& other ) noexcept
	{
		while( T* const node = other.First() ) {
			node->CListNode<T>::Detach();
			Append( node );
		}
	}
	void DeleteAll() noexcept
	{
		while( first != nullptr ) {
			delete First();
		}
	}

	// Walks the elements; the current one may leave the list or be deleted meanwhile.
	class CIterator {
	public:
		explicit CIterator( T* node ) noexcept : node( node ), following( Next( node ) ) {}
		T& operator*() const noexcept { return *node; }
		CIterator& operator++() noexcept
		{
			node = following;
			following = Next( node );
			return *this;
		}
		bool operator!=( const CIterator& other ) const noexcept { return node != other.node; }

	private:
		T* node;
		T* following;
		static T* Next( T* node ) noexcept { return node == nullptr ? nullptr : node->CListNode<T>::Next(); }
	};
	CIterator begin() const noexcept { return CIterator( First() ); }
	CIterator end() const noexcept { return CIterator( nullptr ); }

private:
	friend class CListNode<T>;
	CListNode<T>* first = nullptr;
	CListNode<T>* last = nullptr;
	int count = 0;

	void Insert( CListNode<T>* node, CListNode<T>* before, CListNode<T>* after )
	{
		Verify( node->owner == nullptr );
		node->owner = this;
		node->prev = before;
		node->next = after;
		( before == nullptr ? first : before->next ) = node;
		( after == nullptr ? last : after->prev ) = node;
		count++;
	}
};

template<class T>
void CListNode<T>::Detach() noexcept
{
	if( owner == nullptr ) {
		return;
	}
	( prev == nullptr ? owner->first : prev->next ) = next;
	( next == nullptr ? owner->last : next->prev ) = prev;
	owner->count--;
	owner = nullptr;
	next = prev = nullptr;
}

} // namespace VObj
