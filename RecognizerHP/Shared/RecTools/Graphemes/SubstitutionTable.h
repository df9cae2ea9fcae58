// Which grapheme may stand for which: a hand-printed l may be read where an I is meant. Entries are added first, then
// the table is sorted and only read.
#pragma once
#include <Graphemes/GridString.h>
#include <VellObjects/Array.h>
#include <cstdint>
#include <initializer_list>
#include <span>

struct CSubstitution {
	GraphemeCode Grapheme;
	GraphemeCode Substitute;
	int32_t Value;				// the larger, the better
	int32_t Extra;

	friend bool operator==( const CSubstitution&, const CSubstitution& ) = default;
};

// The same in names, as it stands in the program.
struct CNamedSubstitution {
	const char* Grapheme;
	const char* Substitute;
	int32_t Value = 0;
	int32_t Extra = 0;
};

// Graphemes that may all stand for one another.
struct CSubstitutionGroup {
	const char* Members;
	int32_t Value = 0;
	int32_t Extra = 0;
};

class CSubstitutionTable {
public:
	// Open for entries.
	CSubstitutionTable() = default;
	// Sorted.
	explicit CSubstitutionTable( std::initializer_list<CNamedSubstitution> );
	explicit CSubstitutionTable( std::initializer_list<CSubstitutionGroup> );

	// Only while the table is open; a grapheme is no substitute for itself.
	void Add( GraphemeCode grapheme, GraphemeCode substitute, int value, int extra );
	// Closes the table. Of entries that differ in nothing but their value the best one stays.
	void SortAndUnique();

	// In the order of their codes. None while the table is open.
	std::span<const CSubstitution> GetSubstitutions( int grapheme ) const noexcept;
	bool HasSubstitute( int grapheme, int substitute ) const noexcept;
	std::span<const CSubstitution> Entries() const noexcept { return entries; }

private:
	VObj::CArray<CSubstitution> entries;
	VObj::CArray<int> offsets;		// by code: where the entries of the grapheme begin; empty while the table is open
};

// What a recognised grapheme may be as well, with what that costs in quality: the recogniser adds these variants, and is
// asked for the grapheme wherever its substitute is wanted.
const CSubstitutionTable& GetRecognizerSubstitutions();
// The letters whose accented forms stand for those of marks and look-alikes: the accented forms of l are those of I.
const CSubstitutionTable& GetAccentBaseSubstitutions();
// The graphemes that a reading may exchange without being doubtful.
const CSubstitutionTable& GetSubstitutionGroups();
