// The long straight strokes of a form. They may be pale, broken and a little askew, and letters may touch or cross them.
#pragma once
#include "InkImage.h"
#include <algorithm>

class CRule {
public:
	static constexpr int StripWidth = 8;			// so narrow that a rule hardly leaves its row in it
	static constexpr uint8_t PaleInk = 14;			// of pale strokes; the grain of paper is paler

	struct CRows {
		int Top;
		int Bottom;
	};

	int Left() const { return first * StripWidth; }
	int Right() const { return Left() + static_cast<int>( strips.size() ) * StripWidth; }
	const CRows& At( int x ) const
		{ return strips[std::clamp( x / StripWidth - first, 0, static_cast<int>( strips.size() ) - 1 )]; }
	// From one of its strips up to another one.
	CRule Part( int left, int right ) const;
	// Without what letters add that touch it, and with the ends that they have hidden.
	void Straighten( const CInkImage& );

	// Of ink that is at least as dark.
	static std::vector<CRule> Find( const CInkImage&, uint8_t leastDarkness, bool mayHaveGaps = false );
	// Those that follow one another in a row become one: letters may part them, or each has a box of its own.
	static void Join( std::vector<CRule>& );

private:
	uint8_t leastDarkness;
	int first;
	std::vector<CRows> strips;

	CRule( uint8_t leastDarkness, int strip, const CRows& rows ) :
		leastDarkness( leastDarkness ), first( strip ), strips{ rows } {}

	bool GoesOn( int strip, const CRows& ) const;
	bool GoOnWith( const CRule& next );
	bool HasInk( const CInkImage&, int strip, const CRows& ) const;
};
