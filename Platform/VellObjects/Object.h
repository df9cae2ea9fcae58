// Counted objects. Every interface derives from IObject, virtually, so that one object can answer to several of them;
// from one interface to another leads a run-time cast. Objects are held by CPtr.
#pragma once
#include <VellObjects/Errors.h>
#include <atomic>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <type_traits>
#include <utility>

namespace VObj {

class CArchive;

class IObject {
public:
	IObject() noexcept = default;
	// A copy is a new object: nobody holds it yet.
	IObject( const IObject& ) noexcept {}
	IObject& operator=( const IObject& ) noexcept { return *this; }
	virtual ~IObject() = default;

	// Reads or writes the object's own data. Objects that are never stored raise an internal error.
	virtual void Serialize( CArchive& );

	void AddRef() const noexcept { count.fetch_add( 1, std::memory_order_relaxed ); }
	void Release() const noexcept
	{
		if( count.fetch_sub( 1, std::memory_order_acq_rel ) == 1 ) {
			delete this;
		}
	}
	int ReferenceCount() const noexcept { return count.load( std::memory_order_acquire ); }

private:
	mutable std::atomic<int> count{ 0 };
};

// Holds one reference. Using an empty one is an internal error, not a crash.
template<class T>
class CPtr {
public:
	CPtr() noexcept = default;
	CPtr( std::nullptr_t ) noexcept {}
	CPtr( T* newObject ) noexcept : object( newObject ) { AddRef(); }
	CPtr( const CPtr& other ) noexcept : object( other.object ) { AddRef(); }
	CPtr( CPtr&& other ) noexcept : object( std::exchange( other.object, nullptr ) ) {}
	template<class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
	CPtr( const CPtr<U>& other ) noexcept : object( other.Ptr() ) { AddRef(); }
	~CPtr() { Release(); }

	CPtr& operator=( CPtr other ) noexcept
	{
		std::swap( object, other.object );
		return *this;
	}

	T* Ptr() const noexcept { return object; }
	T* operator->() const { return Check(); }
	T& operator*() const { return *Check(); }
	explicit operator bool() const noexcept { return object != nullptr; }

	template<class U>
	friend bool operator==( const CPtr& a, const CPtr<U>& b ) noexcept { return a.object == b.Ptr(); }
	friend bool operator==( const CPtr& a, std::nullptr_t ) noexcept { return a.object == nullptr; }

private:
	T* object = nullptr;

	void AddRef() const noexcept { if( object != nullptr ) { object->AddRef(); } }
	void Release() const noexcept { if( object != nullptr ) { object->Release(); } }
	T* Check() const
	{
		if( object == nullptr ) [[unlikely]] {
			GenerateInternalError();
		}
		return object;
	}
};

// A number that no other caller gets; later callers get higher ones. To order objects by, instead of by address.
uint64_t NewSerialNumber() noexcept;

// A new object in the hand of its first holder.
template<class T, class... Args>
CPtr<T> MakeObject( Args&&... args ) { return CPtr<T>( new T( std::forward<Args>( args )... ) ); }

// The same object as another class, or nothing.
template<class T, class U>
CPtr<T> TryCast( const CPtr<U>& object ) { return CPtr<T>( dynamic_cast<T*>( object.Ptr() ) ); }
// The same, for objects that must be of the class: anything else, null too, is an internal error.
template<class T, class U>
CPtr<T> Cast( const CPtr<U>& object )
{
	T* const result = dynamic_cast<T*>( object.Ptr() );
	if( result == nullptr ) {
		GenerateInternalError();
	}
	return CPtr<T>( result );
}

// The only owner of an object. Using an empty one is an internal error, not a crash.
template<class T>
class COwner {
public:
	COwner() noexcept = default;
	COwner( std::nullptr_t ) noexcept {}
	explicit COwner( T* newObject ) noexcept : object( newObject ) {}
	template<class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
	COwner( std::unique_ptr<U> newObject ) noexcept : object( std::move( newObject ) ) {}
	template<class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
	COwner( COwner<U>&& other ) noexcept : object( other.Detach() ) {}

	T* Ptr() const noexcept { return object.get(); }
	T* Detach() noexcept { return object.release(); }
	void Reset( T* other = nullptr ) noexcept { object.reset( other ); }
	T* operator->() const { return Check(); }
	T& operator*() const { return *Check(); }
	explicit operator bool() const noexcept { return object != nullptr; }

private:
	std::unique_ptr<T> object;

	T* Check() const
	{
		if( object == nullptr ) [[unlikely]] {
			GenerateInternalError();
		}
		return object.get();
	}
};

} // namespace VObj
