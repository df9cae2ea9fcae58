#include <Calligraph/FinderParams.h>
#include <Support/Characters.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

TEST( FinderParams, KnownPointsComeInOrder )
{
	const CTestCharacter character( "0,0 10,0 20,0 30,0 40,0" );
	const auto point = [&]( int x ) { return character.IndexOf( { x, 0 } ); };
	const auto& element = character.Stroke( "10,0 20,0 30,0" );
	using enum CLinearFinderParams::TKnownPart;
	const std::string wrongOrder = "The order of known localizations is invalid";
	const std::string twice = "Two identical points were added in row to the known localizations list";

	CArcFinderParams params( character.Tools() );
	const auto& nothing = character.Tools().GetNullSegment();
	EXPECT_EQ( ErrorOf( [&] { params.AddKnownLocalizationElement( nothing, KnownStart ); } ), "" );
	EXPECT_TRUE( params.KnownLocalizations.empty() && !params.IsKnownStartDefined );
	params.AddKnownLocalizationPoint( point( 0 ), KnownStart );
	EXPECT_EQ( ErrorOf( [&] { params.AddKnownLocalizationPoint( point( 0 ), KnownMiddle ); } ), twice );
	EXPECT_EQ( ErrorOf( [&] { params.AddKnownLocalizationPoint( point( 10 ), KnownStart ); } ), wrongOrder );
	EXPECT_EQ( params.Anchor, 0 );
	EXPECT_FALSE( params.AreKnownLocalizationsUsed() );
	params.AddKnownLocalizationElement( element, KnownMiddle );
	EXPECT_EQ( params.Anchor, 1 );
	EXPECT_EQ( params.FirstElementStart, 1 );
	EXPECT_EQ( params.FirstElementEnd, 3 );
	EXPECT_EQ( ErrorOf( [&] { params.AddKnownLocalizationPoint( point( 30 ), KnownEnd ); } ), twice );
	EXPECT_FALSE( params.IsKnownEndDefined );
	params.AddKnownLocalizationPoint( point( 40 ), KnownEnd );
	EXPECT_EQ( ErrorOf( [&] { params.AddKnownLocalizationPoint( point( 20 ), KnownMiddle ); } ), wrongOrder );
	EXPECT_EQ( ErrorOf( [&] { params.AddKnownLocalizationElement( nothing, KnownMiddle ); } ), wrongOrder );
	EXPECT_EQ( ErrorOf( [&] { params.AddKnownLocalizationPoint( point( 20 ), KnownEnd ); } ),
		"The known localization end point was specified more than once" );
	EXPECT_EQ( params.KnownLocalizations.size(), 5u );
	EXPECT_EQ( params.GetStartDirection(), 0 );

	// Only the end is known: the search starts there.
	CArcFinderParams toEnd( character.Tools() );
	toEnd.AddKnownLocalizationPoint( point( 20 ), KnownMiddle );
	toEnd.AddKnownLocalizationPoint( point( 10 ), KnownEnd );
	EXPECT_EQ( toEnd.Anchor, 1 );
	EXPECT_EQ( toEnd.GetStartDirection(), 180 );
}

TEST( FinderParams, WhatASearchNeeds )
{
	const CTestCharacter character( "0,0 30,0 30,40" );
	const CLocalizerParams start( *character.Image().Chains()[0], 0, false, CLocalizerParams::ElementStart, nullptr );
	const std::string incomplete = "Some finder params were not specified";
	CFoundObjects objects;

	CArcFinderParams arc( character.Tools() );
	arc.StartLocalization = start;
	arc.Strictness = Px( 1 );
	EXPECT_EQ( ErrorOf( [&] { arc.Find( character.Tools(), objects ); } ), incomplete );
	arc.Turning = CArcFinderParams::Clockwise;
	EXPECT_TRUE( arc.IsComplete() );
	arc.AreCirclesAccepted = arc.AreNonCirclesAccepted = false;
	EXPECT_FALSE( arc.IsComplete() );

	CSegmentFinderParams segment( character.Tools() );
	segment.Linearity = Px( 1 );
	segment.Direction = 0;
	EXPECT_EQ( ErrorOf( [&] { segment.Find( character.Tools(), objects ); } ), incomplete );
	segment.StartLocalization = start;
	EXPECT_TRUE( segment.IsComplete() );
	EXPECT_TRUE( segment.Clone()->IsComplete() );

	// By default the element may be as large as the skeleton, and ends where no longer one goes on.
	EXPECT_EQ( segment.MaxWidth, Px( 30 ) );
	EXPECT_EQ( segment.MaxHeight, Px( 40 ) );
	EXPECT_EQ( segment.IndentSquared[EndSide], 2500 * 1024 );
	EXPECT_EQ( segment.MinTrustySquaredLength, SquaredLength( Px( 3 ) ) );		// of an image with 41 rows
}
