// The open list of a best-first search. An entry has two keys: what its object can still reach as far as is known, and
// by how much it is expected to stay below that. The entry of the highest product is the top; of equal ones it is the
// latest.
//
// An object whose first key doesn't exceed the threshold is out of the race. When the threshold rises, entries that
// fall out stay in the list with the keys 0, below all others.
//
// In split mode the list consists of two runs: entries of the second one are taken before those of the first, whatever
// their keys are.
#pragma once
#include <VectorGeometry/Numbers.h>
#include <VellObjects/Array.h>
#include <algorithm>

template<class T>
class TopQualityList {
public:
	struct CEntry {
		T Object;
		CQuality FirstKey;
		CQuality SecondKey;
		CQuality Product;
	};

	explicit TopQualityList( CQuality threshold ) : threshold( threshold ) { VObj::Verify( threshold < BEST_QUALITY ); }

	bool IsEmpty() const { return entries.empty(); }
	int Count() const { return entries.Size(); }
	// The top is the last one.
	const CEntry& operator[]( int index ) const { return entries[index]; }
	const CEntry& Top() const
	{
		VObj::Verify( !IsEmpty() );
		return entries.back();
	}
	// Nothing is left that could still win.
	bool IsExhausted() const { return IsEmpty() || !( entries.back().FirstKey > WORST_QUALITY ); }
	CQuality GetMaxFirstKey() const
		{ return max( MaxFirstKey( firstRunCount, Count() ), MaxFirstKey( 0, firstRunCount ) ); }

	// False when the object is out of the race. Without split mode there is only one run.
	bool Add( const T& object, CQuality firstKey, CQuality secondKey, bool toSecondRun = false );
	T TakeTop();
	// Both do nothing when the object isn't there.
	void Remove( const T& object );
	void MoveToSecondRun( const T& object );		// only in split mode

	// Does nothing unless it rises. Not in split mode.
	void SetThreshold( CQuality );

	// All entries go into the first run when the mode begins, and into one when it ends.
	void SetSplitMode( bool );
	bool IsSplit() const { return isSplit; }

private:
	// Each run ascending by product. Without split mode the first one is empty.
	VObj::CFastArray<CEntry, 20> entries;
	int firstRunCount = 0;
	bool isSplit = false;
	CQuality threshold;
	CQuality minSecondKey = BEST_QUALITY;			// that was ever added

	static bool IsLess( const CEntry& a, const CEntry& b ) { return a.Product < b.Product; }
	CQuality MaxFirstKey( int begin, int end ) const;
	int Find( const T& object, int end ) const;		// the end when it isn't there
	CEntry Take( int index );
	void Insert( const CEntry&, int begin, int end );
};

template<class T>
bool TopQualityList<T>::Add( const T& object, CQuality firstKey, CQuality secondKey, bool toSecondRun )
{
	if( !( firstKey > threshold ) ) {
		return false;
	}
	const CEntry entry{ object, firstKey, secondKey, firstKey & secondKey };
	if( isSplit && !toSecondRun ) {
		Insert( entry, 0, firstRunCount );
		firstRunCount++;
	} else {
		Insert( entry, firstRunCount, Count() );
	}
	minSecondKey = min( minSecondKey, secondKey );
	return true;
}

template<class T>
T TopQualityList<T>::TakeTop()
{
	VObj::Verify( !IsEmpty() );
	return Take( Count() - 1 ).Object;
}

template<class T>
void TopQualityList<T>::Remove( const T& object )
{
	const int index = Find( object, Count() );
	if( index < Count() ) {
		Take( index );
	}
}

template<class T>
void TopQualityList<T>::MoveToSecondRun( const T& object )
{
	VObj::Verify( isSplit );
	const int index = Find( object, firstRunCount );
	if( index < firstRunCount ) {
		const CEntry entry = Take( index );
		Insert( entry, firstRunCount, Count() );
	}
}

template<class T>
void TopQualityList<T>::SetThreshold( CQuality newThreshold )
{
	if( !( newThreshold > threshold ) ) {
		return;
	}
	VObj::Verify( !isSplit );
	threshold = newThreshold;
	CEntry* const firstInRace = std::stable_partition( entries.begin(), entries.end(),
		[this]( const CEntry& entry ) { return entry.FirstKey <= threshold; } );
	std::reverse( entries.begin(), firstInRace );
	for( CEntry* entry = entries.begin(); entry != firstInRace; entry++ ) {
		entry->FirstKey = entry->SecondKey = entry->Product = WORST_QUALITY;
	}
}

template<class T>
void TopQualityList<T>::SetSplitMode( bool split )
{
	if( split == isSplit ) {
		return;
	}
	isSplit = split;
	if( split ) {
		firstRunCount = Count();
	} else {
		// Of equal entries those of the second run go below.
		CEntry* const middle = std::rotate( entries.begin(), entries.begin() + firstRunCount, entries.end() );
		std::inplace_merge( entries.begin(), middle, entries.end(), IsLess );
		firstRunCount = 0;
	}
}

template<class T>
CQuality TopQualityList<T>::MaxFirstKey( int begin, int end ) const
{
	CQuality result = WORST_QUALITY;
	for( int i = end - 1; i >= begin; i-- ) {
		result = max( result, entries[i].FirstKey );
		// The products below are smaller still, and the second keys are at least the smallest one.
		if( ( minSecondKey & result ) >= entries[i].Product ) {
			break;
		}
	}
	return result;
}

template<class T>
int TopQualityList<T>::Find( const T& object, int end ) const
{
	return static_cast<int>( std::find_if( entries.begin(), entries.begin() + end,
		[&object]( const CEntry& entry ) { return entry.Object == object; } ) - entries.begin() );
}

template<class T>
typename TopQualityList<T>::CEntry TopQualityList<T>::Take( int index )
{
	const CEntry entry = entries[index];
	entries.erase( entries.begin() + index );
	if( index < firstRunCount ) {
		firstRunCount--;
	}
	return entry;
}

template<class T>
void TopQualityList<T>::Insert( const CEntry& entry, int begin, int end )
{
	entries.insert( std::upper_bound( entries.begin() + begin, entries.begin() + end, entry, IsLess ), entry );
}
