// A collection of the small host. Held by reference, so that whoever takes one from its owner may keep it.
#pragma once
#include <Interfaces/inc/IHostCollection.h>
#include <VellObjects/Archive.h>
#include <VellObjects/HostMistake.h>

template<class T>
class CHostCollection : public IHostContainer<T> {
public:
	int Count() const override { return static_cast<int>( elements.size() ); }
	T* Item( int index ) const override
	{
		VObj::VerifyIndex( index, Count() );
		return elements[index].Ptr();
	}
	void Insert( int index, T* element ) override
	{
		VObj::VerifyIndex( index, Count() + 1 );
		elements.insert( elements.begin() + index, VObj::CPtr<T>( &VObj::Required( element ) ) );
	}
	void Add( const VObj::CPtr<T>& element ) { Insert( Count(), element.Ptr() ); }
	void Clear() override { elements.clear(); }

	void Serialize( VObj::CArchive& archive ) override
	{
		if( archive.IsStoring() ) {
			archive.Write( static_cast<int32_t>( elements.size() ) );
			for( const VObj::CPtr<T>& element : elements ) {
				archive.WriteObject( element.Ptr() );
			}
			return;
		}
		elements.clear();
		for( int left = archive.ReadCount( sizeof( int32_t ) ); left > 0; left-- ) {
			const VObj::CPtr<T> element = VObj::TryCast<T>( archive.ReadObject() );
			archive.Check( static_cast<bool>( element ) );
			elements.push_back( element );
		}
	}

private:
	VObj::CArray<VObj::CPtr<T>> elements;
};
