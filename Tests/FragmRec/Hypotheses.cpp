#include <FragmRec/ComplexHypothesis.h>
#include <FragmRec/FragmentHypothesis.h>
#include <Support/DrawnImages.h>
#include <Support/Lines.h>
#include <Tavel/Line/UnderlineFinder.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

class CFakeHypothesis : public CFragmentHypothesis {
public:
	using CFragmentHypothesis::totals;

	CFakeHypothesis( const CLeftContext& context, std::span<const CFragmentPart> parts, const CReadingTotals& newTotals,
		int newCoveredParts = 1 ) :
		CFragmentHypothesis( context, parts )
	{
		totals = newTotals;
		coveredParts = newCoveredParts;
	}

	void Recognize() override {}
};

class CHypotheses : public testing::Test {
protected:
	CLeftContext context;
	const CPtr<CTestLine> line = MakeObject<CTestLine>( "0,0 0,20", 2, 20 );
	const CFragmentPart part{ .Line = line };
	CHypothesisBuildContext build{ .LeftContext = context, .Parts = { &part, 1 } };

	// Whether the second one wins.
	bool Wins( const CReadingTotals& best, const CReadingTotals& challenger )
	{
		build.Best = nullptr;
		KeepBestHypothesis( build, std::make_unique<CFakeHypothesis>( context, build.Parts, best ) );
		auto second = std::make_unique<CFakeHypothesis>( context, build.Parts, challenger );
		const CFragmentHypothesis* const expected = second.get();
		KeepBestHypothesis( build, std::move( second ) );
		return build.Best.get() == expected;
	}
	int Bonus( const CReadingTotals& totals, int characterCount )
	{
		return GetHypothesisBonus( CFakeHypothesis( context, build.Parts, totals ), characterCount );
	}
};

} // namespace

TEST_F( CHypotheses, CompeteByWhatTheyHaveRead )
{
	const CReadingTotals plain{ .Level = 0, .Quality = 50, .Score = -10, .CharacterCount = 5 };
	const auto with = [&plain]( auto&& change ) {
		CReadingTotals totals = plain;
		change( totals );
		return totals;
	};
	EXPECT_FALSE( Wins( plain, plain ) );
	EXPECT_TRUE( Wins( plain, with( []( auto& totals ) { totals.Score = -9; } ) ) );
	// Long words outweigh some score.
	EXPECT_TRUE( Wins( plain, with( []( auto& totals ) { totals.Score = -39; totals.Level = 2; } ) ) );
	EXPECT_FALSE( Wins( plain, with( []( auto& totals ) { totals.Score = -40; totals.Level = 2; } ) ) );
	// A reading that was cut short loses whatever it scores; then one that nobody vouches for.
	const auto unread = with( []( auto& totals ) { totals.Score = 1000; totals.HasUnreadWord = true; } );
	const auto cutShort = with( []( auto& totals ) { totals.Score = 2000; totals.IsCutShort = true; } );
	EXPECT_FALSE( Wins( plain, unread ) );
	EXPECT_TRUE( Wins( unread, plain ) );
	EXPECT_TRUE( Wins( cutShort, unread ) );
	// One without a character has lost nothing, and loses all the same.
	EXPECT_FALSE( Wins( plain, {} ) );
	EXPECT_TRUE( Wins( {}, cutShort ) );

	build.Best = nullptr;
	KeepBestHypothesis( build, std::make_unique<CFakeHypothesis>( context, build.Parts, plain, 0 ) );
	EXPECT_EQ( build.Best, nullptr );
}

TEST_F( CHypotheses, GainByLongWords )
{
	context.CharacterCount = 2;
	context.ConfidenceSum = 98;
	const CReadingTotals longWords{ .Level = 2, .Quality = 40 };
	EXPECT_EQ( Bonus( longWords, 1 ), 0 );
	EXPECT_EQ( Bonus( longWords, 3 ), 10 );
	EXPECT_EQ( Bonus( longWords, 100 ), 30 );
	EXPECT_EQ( Bonus( { .Level = 2, .Quality = 39 }, 6 ), 0 );
	EXPECT_EQ( Bonus( { .Level = 1, .Quality = 50 }, 6 ), 0 );
	EXPECT_EQ( Bonus( { .Level = 1, .Quality = 50, .IsInDictionary = true }, 4 ), 7 );
	// The text so far was read better.
	context.ConfidenceSum = 100;
	EXPECT_EQ( Bonus( longWords, 6 ), 0 );
}

TEST( ReadingSum, WeighsPartsByTheirCharacters )
{
	CReadingSum sum;
	EXPECT_EQ( sum.Totals().Level, 2 );
	EXPECT_EQ( sum.Totals().Quality, 0 );
	EXPECT_EQ( sum.Totals().MinQuality, 55 );
	sum.Add( { .Level = 0, .Quality = 50, .MinQuality = 40, .Score = -3, .CharacterCount = 3, .CountedCharacters = 1,
		.IsInDictionary = true } );
	sum.Add( { .Level = 2, .Quality = 20, .MinQuality = 45, .Score = -4, .CharacterCount = 1, .CountedCharacters = 3,
		.IsInDictionary = true, .HasUnknownWord = true } );
	const CReadingTotals totals = sum.Totals();
	EXPECT_EQ( totals.Level, 1 );
	EXPECT_EQ( totals.Quality, 28 );
	EXPECT_EQ( totals.MinQuality, 40 );
	EXPECT_EQ( totals.Score, -7 );
	EXPECT_TRUE( totals.IsInDictionary );
	EXPECT_FALSE( totals.HasOnlyPatterns );
	EXPECT_TRUE( totals.HasUnknownWord );
}

TEST( Underline, MustBeLong )
{
	constexpr int height = 20;
	const auto isConfident = []( int length, int top, int partWidth ) {
		std::vector<std::string> rows( 40, std::string( 400, '.' ) );
		rows[top].replace( 2, length, length, '#' );
		rows[top + 1] = rows[top];
		CUnderlineFinder finder( ImageFromRows( rows ), height, 25 );
		finder.AddCandidate( { 0, 0, 400, 40 } );
		EXPECT_TRUE( finder.ProcessCandidates() );
		return IsUnderlineConfident( finder, height, 25, partWidth );
	};
	EXPECT_TRUE( isConfident( 100, 30, 100 ) );
	EXPECT_FALSE( isConfident( 100, 30, 150 ) );		// hardly more than half of the part
	EXPECT_TRUE( isConfident( 250, 30, 400 ) );			// but twelve letters long
	EXPECT_FALSE( isConfident( 55, 30, 55 ) );
	EXPECT_FALSE( isConfident( 90, 1, 90 ) );			// too high for a short one
}
