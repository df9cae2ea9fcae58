// The fitting parameters of a localization, as a program gives them to a generator.
#pragma once
#include <VectorGeometry/Numbers.h>

class CLocalizationConstraint;

// What isn't given is -1 as a quality and INVALID_ANGLE_VALUE as a direction. The owner is the constraint that holds
// the value: it belongs to the place, not to the value, so a copy has none and an assignment keeps that of its target.
class CLocalizerQualityCalculator {
public:
	constexpr CLocalizerQualityCalculator() = default;
	// Directions keep their low 16 bits.
	constexpr CLocalizerQualityCalculator( CQuality quality, TDirection place, TDirection segmentDirection,
		CQuality shortChainPenalty ) :
		quality( quality ), segmentDirection( static_cast<int16_t>( segmentDirection ) ),
		place( static_cast<int16_t>( place ) ), shortChainPenalty( shortChainPenalty ) {}
	constexpr CLocalizerQualityCalculator( const CLocalizerQualityCalculator& other ) :
		quality( other.quality ), segmentDirection( other.segmentDirection ), place( other.place ),
		shortChainPenalty( other.shortChainPenalty ) {}
	constexpr CLocalizerQualityCalculator& operator=( const CLocalizerQualityCalculator& other )
	{
		quality = other.quality;
		segmentDirection = other.segmentDirection;
		place = other.place;
		shortChainPenalty = other.shortChainPenalty;
		return *this;
	}

	constexpr CQuality Quality() const { return quality; }
	constexpr TDirection SegmentDirection() const { return segmentDirection; }
	constexpr TDirection Place() const { return place; }
	constexpr CQuality ShortChainPenalty() const { return shortChainPenalty; }
	constexpr CLocalizationConstraint* Owner() const { return owner; }
	constexpr void SetOwner( CLocalizationConstraint* newOwner ) { owner = newOwner; }

private:
	CQuality quality;
	int16_t segmentDirection = INVALID_ANGLE_VALUE;
	int16_t place = INVALID_ANGLE_VALUE;
	CLocalizationConstraint* owner = nullptr;
	CQuality shortChainPenalty;
};
static_assert( sizeof( CLocalizerQualityCalculator ) == 32 );

constexpr CLocalizerQualityCalculator NewLocalizerQualityCalculator( CQuality quality,
	TDirection place = INVALID_ANGLE_VALUE, TDirection segmentDirection = INVALID_ANGLE_VALUE,
	CQuality shortChainPenalty = CQuality() )
	{ return CLocalizerQualityCalculator( quality, place, segmentDirection, shortChainPenalty ); }
constexpr CLocalizerQualityCalculator NewLocalizerQualityCalculatorNoShortChain( CQuality quality,
	CQuality shortChainPenalty )
	{ return NewLocalizerQualityCalculator( quality, INVALID_ANGLE_VALUE, INVALID_ANGLE_VALUE, shortChainPenalty ); }
