// Ordered collections that the host keeps. An index outside a collection is the caller's fault; an element stays valid
// as long as its collection.
#pragma once
#include <VellObjects/Object.h>

template<class T>
class IHostCollection : public virtual VObj::IObject {
public:
	virtual int Count() const = 0;
	virtual T* Item( int index ) const = 0;
};

// A collection that the recogniser fills. Inserting at the count appends.
template<class T>
class IHostContainer : public IHostCollection<T> {
public:
	virtual void Insert( int index, T* ) = 0;
	virtual void Unused3() {}
	virtual void Clear() = 0;
};
