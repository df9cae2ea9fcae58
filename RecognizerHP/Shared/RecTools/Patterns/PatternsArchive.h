// A pattern file that is being read. The readers of all kinds refuse a file in the same way: with one of two errors
// that name it.
#pragma once
#include <Patterns/Patterns.h>
#include <VellObjects/Archive.h>
#include <algorithm>
#include <bit>

// By the codes of their graphemes, as files must have them.
template<class TPatterns>
bool ArePatternsSorted( const TPatterns& patterns )
{
	return std::ranges::is_sorted( patterns, {}, []( const auto& pattern ) { return pattern.Id.Code; } );
}

// What some of the files are protected with: each word is mixed into what was turned before.
class CChecksum {
public:
	CChecksum& operator<<( int64_t word )
	{
		sum = std::rotl( sum, 5 ) ^ static_cast<uint32_t>( word );
		return *this;
	}
	uint32_t Sum() const { return sum; }

private:
	uint32_t sum = 0;
};

class CPatternsArchive : public VObj::CArchive {
public:
	explicit CPatternsArchive( VObj::CBaseFile& file ) : CArchive( file, load ) {}

	// ERR_TV_PATTERNS_FILE_CORRUPTED unless the condition holds.
	void CheckIntact( bool condition ) const { ThrowUnless( condition, ERR_TV_PATTERNS_FILE_CORRUPTED ); }
	// ERR_TV_PATTERNS_FILE_INCOMPATIBLE unless the condition holds.
	void CheckCompatible( bool condition ) const { ThrowUnless( condition, ERR_TV_PATTERNS_FILE_INCOMPATIBLE ); }
	// A number of elements that take at least so many bytes each. One that can't be true is corruption, and is found
	// before any memory is taken for it.
	void CheckCount( int count, int minElementSize ) const
		{ CheckIntact( 0 <= count && count <= BytesLeft() / minElementSize ); }

private:
	void ThrowUnless( bool condition, const VObj::CError& error ) const
	{
		if( !condition ) [[unlikely]] {
			VObj::GenerateCheck( error, { Name() } );
		}
	}
};
