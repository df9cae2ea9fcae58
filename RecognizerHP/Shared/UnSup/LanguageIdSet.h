// A set of language ids, written as a text of language names separated by white space. "@ALL" stands for every
// language, a name behind "@" for all languages that share the primary language of the named one.
#pragma once
#include <Tessel/Languages.h>
#include <array>
#include <cstdint>
#include <string_view>

namespace VObj {
class CArchive;
}

class CLanguageIdSet {
public:
	static constexpr int NoMoreIds = 255;

	bool Has( int id ) const noexcept { return 0 <= id && id < NoMoreIds && ( words[id / 64] >> id % 64 & 1 ) != 0; }
	bool IsEmpty() const noexcept { return First() == NoMoreIds; }
	int Count() const noexcept;
	// Whether the sets share a language.
	bool Intersects( const CLanguageIdSet& ) const noexcept;
	friend bool operator==( const CLanguageIdSet&, const CLanguageIdSet& ) noexcept = default;

	// The ids in ascending order; NoMoreIds at the end. Asking for the next of an id that isn't in the set is an
	// internal error.
	int First() const noexcept { return FindNotBelow( 0 ); }
	int Next( int id ) const;

	// An id that no language can have is an internal error.
	void Add( int id );
	void Add( const CLanguageIdSet& ) noexcept;
	void Remove( const CLanguageIdSet& ) noexcept;
	void Clear() noexcept { words = {}; }
	void AddAllValidLanguages();
	// An id that isn't valid is an internal error.
	void AddLanguageFamily( int id );

	// A 4-byte count and the ids. One that isn't valid is a bad archive.
	void Serialize( VObj::CArchive& );

private:
	std::array<uint64_t, 4> words{};

	int FindNotBelow( int id ) const noexcept;
};

// A name that no language has gives the id 0, behind "@" an internal error.
CLanguageIdSet ParseLanguageIdSet( std::string_view text );
// Stops with false at a name that no language has; the set holds what came before.
bool ParseLanguageIdSetW( std::u16string_view text, CLanguageIdSet& );
