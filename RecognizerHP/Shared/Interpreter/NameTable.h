// Names of the structure language. A name ends at its first blank: one text can hold several. Russian letters are equal
// regardless of case, everything else, Latin letters too, must match exactly.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Strings.h>
#include <map>
#include <string>
#include <string_view>

// The name at the beginning of the text, in the form in which equal names are the same.
std::u16string FoldName( std::u16string_view );

inline bool NamesEqual( std::u16string_view a, std::u16string_view b ) { return FoldName( a ) == FoldName( b ); }

// Finds things by name. Several may have the same one. It holds neither the names nor the things.
template<class T>
class CNameIndex {
public:
	void AddToNameIndex( std::u16string_view name, T* thing ) { things[FoldName( name )].push_back( thing ); }

	// The first one that was added under the name, or null.
	T* Find( std::u16string_view name ) const
	{
		const auto found = things.find( FoldName( name ) );
		return found == things.end() ? nullptr : found->second.front();
	}
	// All of them, in the order in which they were added.
	VObj::CArray<T*> FindAllByName( std::u16string_view name ) const
	{
		const auto found = things.find( FoldName( name ) );
		return found == things.end() ? VObj::CArray<T*>() : found->second;
	}

private:
	std::map<std::u16string, VObj::CArray<T*>> things;
};
