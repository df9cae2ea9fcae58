// Trees whose nodes carry their own links. A node owns its children: destroying it destroys what lies below and takes it
// out of its parent. The children have an order.
//	class CContour : public CTree<CContour> { ... };
// A node of the plain class CTreeBase serves as a root that is nothing by itself.
#pragma once
#include <VellObjects/Errors.h>
#include <utility>

namespace VObj {

class CTreeBase {
public:
	CTreeBase() noexcept = default;
	CTreeBase( const CTreeBase& ) noexcept {}		// a copy has neither parent nor children
	CTreeBase& operator=( const CTreeBase& ) noexcept { return *this; }
	virtual ~CTreeBase()
	{
		DeleteChildren();
		Detach();
	}

	CTreeBase* ParentNode() const noexcept { return parent; }
	CTreeBase* FirstChildNode() const noexcept { return firstChild; }
	CTreeBase* LastChildNode() const noexcept { return lastChild; }
	CTreeBase* NextNode() const noexcept { return next; }
	CTreeBase* PrevNode() const noexcept { return prev; }
	int NumberOfChildren() const noexcept { return childrenCount; }

	// Moves the node with all below it behind the last child. It must not lie above this one.
	void AddChild( CTreeBase* node ) noexcept
	{
		node->Detach();
		node->parent = this;
		node->prev = lastChild;
		( lastChild == nullptr ? firstChild : lastChild->next ) = node;
		lastChild = node;
		childrenCount++;
	}
	// Takes the node with all below it out of its parent; the caller owns it from now on.
	void Detach() noexcept
	{
		if( parent == nullptr ) {
			return;
		}
		( prev == nullptr ? parent->firstChild : prev->next ) = next;
		( next == nullptr ? parent->lastChild : next->prev ) = prev;
		parent->childrenCount--;
		parent = next = prev = nullptr;
	}
	void DeleteChildren() noexcept
	{
		// Not by recursion: a tree may be as deep as an image has nested contours.
		CTreeBase* node = this;
		while( firstChild != nullptr ) {
			while( node->firstChild != nullptr ) {
				node = node->firstChild;
			}
			CTreeBase* const leaf = std::exchange( node, node->parent );
			delete leaf;
		}
	}

private:
	CTreeBase* parent = nullptr;
	CTreeBase* firstChild = nullptr;
	CTreeBase* lastChild = nullptr;
	CTreeBase* next = nullptr;
	CTreeBase* prev = nullptr;
	int childrenCount = 0;
};

// The links as nodes of one class. The parent may be a bare CTreeBase: then Parent() is null.
template<class T>
class CTree : public CTreeBase {
public:
	T* Parent() const noexcept { return dynamic_cast<T*>( ParentNode() ); }
	T* FirstChild() const noexcept { return static_cast<T*>( FirstChildNode() ); }
	T* LastChild() const noexcept { return static_cast<T*>( LastChildNode() ); }
	T* Next() const noexcept { return static_cast<T*>( NextNode() ); }
	T* Prev() const noexcept { return static_cast<T*>( PrevNode() ); }
};

} // namespace VObj
