// Ratings for patterns that tell how unlike a character is, rather than rule it out.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// Hands memberships on, but none below n/1024.
class CFlooredRating final : public CMemberships {
public:
	explicit CFlooredRating( CMemberships& target, int n = 307 ) : target( target ), floor( n / 1024.0 ) {}

	using CMemberships::Take;
	bool Take( CQuality quality ) override { return target.Take( quality | floor ); }

private:
	CMemberships& target;
	const CQuality floor;
};

// The length of all strokes of the character together.
inline TDistance LengthOfAllStrokes( const CNativeFrame& frame )
{
	return frame.Tools()->UniverseObject()->BlackSegmentsLength();
}

} // namespace Native
