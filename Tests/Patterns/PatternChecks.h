// What pattern sets of every kind do alike.
#pragma once
#include <Character/ImagesAndFeaturesHolder.h>
#include <Patterns/Patterns.h>
#include <Patterns/RecResult.h>
#include <gtest/gtest.h>

// Where a kind keeps its weights in a variant.
struct CWeightPlace {
	CRecVariant::TFlag Flag;
	int16_t CRecVariant::*Weight;
	uint16_t CRecVariant::*Pattern;
};

// The only patterns are those of the letter b, and its pattern 3 is the character itself.
template<class TPatterns>
void ExpectWeightOnce( const TPatterns& patterns, CImagesAndFeaturesHolder& character, const CWeightPlace& place )
{
	CRecVariant variant;
	variant.Grapheme = FindGraphemeCode( "a" );
	patterns.CalculateDistance( variant, character );
	EXPECT_FALSE( variant.Has( place.Flag ) );
	variant.Grapheme = FindGraphemeCode( "b" );
	variant.*place.Weight = 99;
	patterns.CalculateDistance( variant, character );
	EXPECT_TRUE( variant.Has( place.Flag ) );
	EXPECT_EQ( variant.*place.Weight, 0 );
	EXPECT_EQ( variant.*place.Pattern, 3 );
	variant.*place.Weight = 99;
	patterns.CalculateDistance( variant, character );
	EXPECT_EQ( variant.*place.Weight, 99 );
}

// Looks at a set that was loaded with the filter, and at one that was cloned with it.
template<class TLoad, class TCheck>
void ExpectFiltered( TLoad&& load, const std::string& bytes, const CPatternList& filter, const GraphemeSet& graphemes,
	TCheck&& check )
{
	const auto loaded = load( bytes, &filter );
	const VObj::COwner<CPatterns> clone = load( bytes, nullptr ).Clone( &filter );
	for( const auto* const patterns : { &loaded, dynamic_cast<decltype( &loaded )>( &*clone ) } ) {
		ASSERT_NE( patterns, nullptr );
		GraphemeSet supported;
		patterns->GetSupportedGraphemes( supported );
		EXPECT_EQ( supported, graphemes );
		check( *patterns );
	}
}
