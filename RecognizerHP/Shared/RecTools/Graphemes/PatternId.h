// Names one pattern of a grapheme, or all of them.
#pragma once
#include <Graphemes/GraphemeCodes.h>
#include <VellObjects/Archive.h>
#include <cstdint>

struct CPatternId {
	static constexpr int16_t WholeGrapheme = -1;

	int16_t Code = 0;						// no grapheme has the code 0: the empty id
	int16_t Variant = WholeGrapheme;

	constexpr bool IsEmpty() const { return Code == 0 && Variant == WholeGrapheme; }
	bool IsValid() const { return IsDefinedGrapheme( static_cast<uint16_t>( Code ) ) && Variant >= WholeGrapheme; }

	// Anything but the empty id and valid ones is a bad archive.
	static CPatternId Read( VObj::CArchive& archive )
	{
		CPatternId id;
		id.Code = archive.Read<int16_t>();
		id.Variant = archive.Read<int16_t>();
		archive.Check( id.IsEmpty() || id.IsValid() );
		return id;
	}
	void Write( VObj::CArchive& archive ) const
	{
		archive.Write( Code );
		archive.Write( Variant );
	}

	friend constexpr bool operator==( const CPatternId&, const CPatternId& ) = default;
};

// Whether two patterns may be decided between: both are empty, or each is empty or valid and the first code is the lower one.
inline bool IsValidPatternIdPair( const CPatternId& a, const CPatternId& b )
{
	if( a.IsEmpty() && b.IsEmpty() ) {
		return true;
	}
	return ( a.IsEmpty() || a.IsValid() ) && ( b.IsEmpty() || b.IsValid() ) && a.Code < b.Code;
}
