// A vector of numbers. Copies share one body; whoever changes an element gets a body of his own first.
#pragma once
#include <VellObjects/Memory.h>
#include <VellObjects/Object.h>
#include <algorithm>
#include <atomic>

namespace ZephML {

// The size and, behind it in the same block, the elements. Memory is counted with the current manager.
class CFloatVectorBody {
public:
	// All elements are 0; nobody holds the body yet. A negative size is an internal error.
	static CFloatVectorBody* Create( int size );

	int Size() const { return size; }
	double* Elements() { return reinterpret_cast<double*>( this + 1 ); }
	const double* Elements() const { return reinterpret_cast<const double*>( this + 1 ); }

	int ReferenceCount() const noexcept { return count.load( std::memory_order_acquire ); }
	void AddRef() const noexcept { count.fetch_add( 1, std::memory_order_relaxed ); }
	void Release() const noexcept;

private:
	mutable std::atomic<int> count{ 0 };
	const int size;

	explicit CFloatVectorBody( int size ) : size( size ) {}
};
static_assert( sizeof( CFloatVectorBody ) == sizeof( double ) );

class CFloatVector {
public:
	CFloatVector() = default;
	explicit CFloatVector( int size ) { Reset( size ); }

	// A new body, all 0.
	void Reset( int size ) { body = CFloatVectorBody::Create( size ); }
	int Size() const { return body ? body->Size() : 0; }
	// An index outside the vector is an internal error.
	double operator[]( int index ) const
	{
		VObj::Verify( 0 <= index && index < Size() );
		return body->Elements()[index];
	}
	void SetAt( int index, double value )
	{
		VObj::Verify( 0 <= index && index < Size() );
		CopyOnWrite()[index] = value;
	}
	// The elements, held by this vector alone. A vector without a body is an internal error.
	double* CopyOnWrite();
	const double* Elements() const { return body ? body->Elements() : nullptr; }

private:
	VObj::CPtr<CFloatVectorBody> body;
};

} // namespace ZephML
