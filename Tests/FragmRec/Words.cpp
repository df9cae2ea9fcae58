#include <FragmRec/NormalHypothesis.h>
#include <Support/Engines.h>
#include <Support/WrittenLines.h>
#include <gtest/gtest.h>

using namespace VObj;

TEST( NormalHypothesis, IsOneWordWhenHardlyAnyIsKnown )
{
	const CTestEngine engine;
	for( const auto& [text, wordCount] : { std::pair( "not cat", 2u ), std::pair( "xzw kzx", 1u ) } ) {
		CWriter writer;
		writer.WordGap = 6;					// too narrow to divide the line by
		CReader reader;
		reader.Read( writer.Write( text ) );
		EXPECT_EQ( reader.Words().size(), wordCount ) << text;
	}
}

TEST( NormalHypothesis, EndsWithItsLineWhenTheWordDoesNotGoOn )
{
	const CTestEngine engine;
	// A poor reading and a good one.
	for( const char* const text : { "not-", "contact-" } ) {
		CWriter writer;
		CReader reader;
		reader.RecognizeFragment( writer.Write( text, 1 ), { .MayGoOn = true } );
		reader.RecognizeFragment( writer.Write( "xzw", 2, 400 ), { .MayContinuePrevious = true } );
		reader.Flush();
		ASSERT_EQ( reader.Readings.size(), 2u ) << text;
		const CNormalHypothesis& first = *reader.Readings[0];
		EXPECT_EQ( first.Fragments().size(), 2u );
		EXPECT_EQ( first.CoveredParts(), 1 );
		EXPECT_EQ( first.LeftContextAfter().Place.LineNumber, 1 );
		EXPECT_TRUE( first.LeftContextAfter().EndsInBrokenWord );
		EXPECT_EQ( reader.Readings[1]->LineNumber(), 2 );
	}
}

// The host marks the characters there as doubtful.
TEST( NormalHypothesis, KnowsWhereOtherWordsMayEnd )
{
	const CTestEngine engine;
	for( const auto& [text, breaks] : { std::pair( "contact", CArray<int>{} ), std::pair( "con tact", CArray<int>{ 3 } ) } ) {
		CWriter writer;
		writer.WordGap = 14;
		CReader reader;
		EXPECT_EQ( reader.Read( writer.Write( text ) ), "contact" );
		EXPECT_EQ( reader.Readings.at( 0 )->Fragments()[0]->WordBreaks(), breaks ) << text;
	}
}
