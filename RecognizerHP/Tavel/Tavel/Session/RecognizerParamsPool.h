// The parameter sets that the host has registered, and the languages that they are read in. Equal sets share an entry, and
// sets of the same language share its context.
//
// An id is the number of a slot, from 1. An entry that nobody uses any more keeps its slot until the next clean-up, so a
// set that is registered again before that has its old id.
#pragma once
#include <Graphemes/GraphemeSet.h>
#include <RecognizerHP/inc/IRecognizerParams.h>
#include <UnSup/ObjectAsBlob.h>
#include <VellObjects/HostMistake.h>
#include <memory>

class CContextEngine;

template<class T>
class CSessionObjectsPool {
public:
	struct CSlot {
		std::unique_ptr<T> Object;			// null in a free slot
		int UseCount = 0;
	};
	VObj::CArray<CSlot> Slots;

	// An id without an object is an internal error; it may come from the host.
	T& Get( int id ) const { return *Slot( Slots, id ).Object; }

	// The id of an entry that the test accepts, used once more; 0 when there is none.
	template<class TTest>
	int FindAndUse( TTest test )
	{
		for( size_t i = 0; i < Slots.size(); i++ ) {
			if( Slots[i].Object != nullptr && test( *Slots[i].Object ) ) {
				Slots[i].UseCount++;
				return static_cast<int>( i ) + 1;
			}
		}
		return 0;
	}
	// The next object that is added will find room.
	void ReserveSlot() { Slots.reserve( Slots.size() + 1 ); }
	// Used once.
	int Add( std::unique_ptr<T> object )
	{
		size_t i = 0;
		while( i < Slots.size() && Slots[i].Object != nullptr ) {
			i++;
		}
		if( i == Slots.size() ) {
			Slots.emplace_back();
		}
		Slots[i] = { std::move( object ), 1 };
		return static_cast<int>( i ) + 1;
	}
	// Whether others still use it. One that nobody uses is an internal error.
	bool Release( int id )
	{
		CSlot& released = Slot( Slots, id );
		if( released.UseCount == 0 ) {
			VObj::ThrowHostMistake( u"The id " + VObj::Str( id ) + u" was released more often than it was registered" );
		}
		return --released.UseCount > 0;
	}

private:
	template<class TSlots>
	static auto& Slot( TSlots& slots, int id )
	{
		if( id < 1 || static_cast<size_t>( id ) > slots.size() || slots[id - 1].Object == nullptr ) {
			VObj::ThrowHostMistake( u"No parameters are registered by the id " + VObj::Str( id ) );
		}
		return slots[id - 1];
	}
};

struct CParamsEntry {
	CObjectAsBlob Blob;
	VObj::CPtr<IRecognizerParams> Params;		// the session's own copy
	int ContextId = 0;
};

struct CContextEntry {
	CContextEntry( const CObjectAsBlob& blob, uint16_t languageValue );
	~CContextEntry();

	const CObjectAsBlob Blob;					// of the text language
	const uint16_t LanguageValue;				// whose writing habits are expected
	std::unique_ptr<CContextEngine> Engine;
};

class CRecognizerParamsPool {
public:
	CSessionObjectsPool<CParamsEntry> Params;
	CSessionObjectsPool<CContextEntry> Contexts;

	int AddParams( IRecognizerParams* );
	// True while others still use the set.
	bool ReleaseParams( int id ) { return Params.Release( id ); }
	// Drops what nobody uses: the sets first, then the languages that they have left.
	void DropUnused();
	void DropAll();
	// That the languages need patterns of.
	GraphemeSet GetRequiredGraphemes() const;

	const IRecognizerParams& GetParams( int id ) const { return *Params.Get( id ).Params; }
	CContextEngine& GetEngine( int paramsId ) const;

private:
	int AddContext( const IRecognizerParams& own, uint16_t languageValue );
	void ReleaseEntry( CSessionObjectsPool<CParamsEntry>::CSlot& );
	static void CreateContext( CContextEntry& );
};
