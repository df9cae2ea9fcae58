/*
 * Checks how much black a set of strokes leaves uncovered, how that lowers the quality, and how
 * two interpretations differ in the white and black they run over. CInterpretations turns texts of
 * strokes into a compound hypothesis, which the tests hand to CImageTools or to the difference
 * functions; the expected lengths can be added up from the drawings. Some penalty checks go
 * without hypotheses and give the covered edges straight to CRemainingBlackCalculator.
 */
#include "SearchedElements.h"
#include <Calligraph/RemainingBlackCalculator.h>
#include <Calligraph/WhiteDiffCalculator.h>
#include <StructAnalyzer/ImportGenerator.h>
#include <Support/Errors.h>
#include <cmath>
#include <gtest/gtest.h>

namespace {

// Interpretations of a character by up to three strokes: one of its own, one in an alternative, an imported one.
class CInterpretations {
public:
	explicit CInterpretations( const CTestCharacter& character ) :
		character( character ), analysis( character, And( { Segment( {} ), Or( { Segment( {} ) } ), Import() } ) ) {}

	// An empty text stands for a stroke that isn't there.
	CCalligraphCompoundHypothesis* By( std::initializer_list<const char*> strokes )
	{
		CElementInstance& instance = analysis.Instance;
		auto& whole = instance.AddHypothesis( std::make_unique<CCalligraphCompoundHypothesis>( instance, false ) );
		const CGenerationScope scope( *analysis.Generator, &whole );
		CElementInstance& own = *instance.FirstChild();
		CElementInstance& alternative = *own.Next();
		CElementInstance& import = *alternative.Next();
		for( const char* const text : strokes ) {
			// The number of parts the whole already has decides where the next stroke goes. The
			// first and third belong to the first child, the second to the segment inside the
			// alternative; the third is then wrapped as an import. So the place of a text in the
			// list picks the kind of part, and an empty text keeps that place.
			CElementInstance& owner = whole.SubHypothesesCount() == 1 ? *alternative.FirstChild() : own;
			auto segment = std::make_unique<CSegmentHypothesis>( owner );
			segment->SetImageObject( std::make_unique<CCalligraphSegment>( character.Stroke<CCalligraphSegment>( text ) ) );
			CHypothesis& stroke = owner.AddHypothesis( std::move( segment ) );
			switch( whole.SubHypothesesCount() ) {
				case 0:
					whole.AddSubHypothesis( stroke );
					break;
				case 1:
					whole.AddSubHypothesis(
						alternative.AddHypothesis( std::make_unique<CCalligraphOrHypothesis>( alternative, &stroke ) ) );
					break;
				case 2:
					whole.AddSubHypothesis( import.AddHypothesis( std::make_unique<CImportHypothesis>( import, stroke ) ) );
					break;
			}
		}
		return &whole;
	}
	// This is not the same case as nullptr: BlackDifferenceInRect answers this one with a text and
	// nullptr with an internal error.
	CCalligraphCompoundHypothesis* Absent()
		{ return dynamic_cast<CCalligraphCompoundHypothesis*>( &analysis.Instance.GetEmptyHypothesis() ); }

private:
	const CTestCharacter& character;
	CAnalysis analysis;

	static CElementPtr Import()
	{
		return Element<CImportGenerator>( VObj::MakeObject<CImportElementClass>( &Segment( {} )->ElementClass() ), {} );
	}
};

const char* const h = "0,0 0,50 0,100 / 60,0 60,50 60,100 / 0,50 60,50";
// Two uprights of 100 and a bar of 60. The bar meets both at their middles, so an upright consists
// of two halves of 50.
constexpr int totalLength = 260;
const char* const left = "0,0 0,50 0,100";
const char* const right = "60,0 60,50 60,100";
const char* const bar = "0,50 60,50";

} // namespace

TEST( RemainingBlack, IsMeasuredBySequences )
{
	const CTestCharacter c( h );
	CImageTools& tools = c.Tools();
	CInterpretations interpretations( c );
	CCalligraphCompoundHypothesis* const withoutBar = interpretations.By( { left, right } );
	EXPECT_EQ( tools.LongestRemainingSequenceLength( withoutBar ), Px( 60 ) );
	// The limit is exclusive: a sequence of 60 counts over 59, but not over 60.
	EXPECT_EQ( tools.RemainingBlackTotalLength( withoutBar, Px( 59 ), 0, 0 ), Px( 60 ) );
	EXPECT_EQ( tools.RemainingBlackTotalLength( withoutBar, Px( 60 ), 0, 0 ), Px( 0 ) );
	EXPECT_EQ( tools.LongRemainingSequencesCount( withoutBar, Px( 59 ) ), 1 );
	EXPECT_EQ( tools.LongRemainingSequencesCount( withoutBar, Px( 60 ) ), 0 );

	CCalligraphCompoundHypothesis* const withoutRight = interpretations.By( { left, bar } );
	// The covered bar ends at 60,50, so the right upright falls into two sequences of 50. Neither
	// exceeds the 99 of the next check by itself, yet their joint 100 is reported.
	EXPECT_EQ( tools.LongestRemainingSequenceLength( withoutRight ), Px( 50 ) );
	EXPECT_EQ( tools.RemainingBlackTotalLength( withoutRight, Px( 99 ), 0, Px( 99 ) ), Px( 100 ) );
	EXPECT_EQ( tools.LongRemainingSequencesCount( withoutRight, 0 ), 2 );

	// However many segments a sequence has, it is one.
	const CTestCharacter line( "0,0 10,0 20,0 30,0 40,0 / 0,30 40,30" );
	CInterpretations ofLine( line );
	CCalligraphCompoundHypothesis* const lower = ofLine.By( { "0,30 40,30" } );
	EXPECT_EQ( line.Tools().LongRemainingSequencesCount( lower, 0 ), 1 );
	EXPECT_EQ( line.Tools().RemainingBlackTotalLength( lower, 0, 0, 0 ), Px( 40 ) );

	const std::string error = "Accessing null element";
	EXPECT_EQ( ErrorOf( [&] { tools.LongestRemainingSequenceLength( interpretations.Absent() ); } ), error );
	EXPECT_EQ( ErrorOf( [&] { tools.RemainingBlackPenaltyWithParams( nullptr, 0, 0, 0 ); } ), error );
}

TEST( RemainingBlack, LowersTheQuality )
{
	const CTestCharacter c( h );
	CImageTools& tools = c.Tools();
	CInterpretations interpretations( c );
	CCalligraphCompoundHypothesis* const withoutBar = interpretations.By( { left, right } );
	// The bar is 60 / 260 of the black, about 236 in 1024. Divided by 440 that is 0.537, the root
	// is 0.733, and the quality comes to about 0.36.
	const double interior = 1 - 0.875 * std::sqrt( 60 * 1024.0 / ( 440 * totalLength ) );
	const CQuality penalty = tools.RemainingBlackPenaltyWithParams( withoutBar, 0, 0, 0 );
	EXPECT_NEAR( penalty.Double(), interior, 0.002 );
	EXPECT_EQ( tools.RemainingBlackPenalty( &c.Stroke( bar ) ), penalty );
	EXPECT_EQ( tools.RemainingBlackPenaltyWithParams( withoutBar, Px( 60 ), 0, 0 ), BEST_QUALITY );
	// The bar reaches x = 60, so a right edge of 59 cuts it, and then it doesn't count at all.
	EXPECT_EQ( tools.RemainingBlackPenaltyInRect( withoutBar, { 0, 0, 60, 100 }, 0, 0, 0 ), penalty );
	EXPECT_EQ( tools.RemainingBlackPenaltyInRect( withoutBar, { 0, 0, 59, 100 }, 0, 0, 0 ), BEST_QUALITY );

	// Two strokes with a bare end, each a pixel shorter for its thickness.
	CCalligraphCompoundHypothesis* const withoutRight = interpretations.By( { left, bar } );
	// There is no root here, and 200 stands in place of 440, so a bare end costs more: 49 / 260 is
	// about 193 in 1024, which leaves 0.16, and two such ends multiply to about 0.024.
	const double end = 1 - 0.875 * 49 * 1024 / ( 200 * totalLength );
	EXPECT_NEAR( tools.RemainingBlackPenaltyWithParams( withoutRight, 0, 0, 0 ).Double(), end * end, 0.002 );

	const auto over = [&]( const CCalligraphImageObject& covered )
		{ return CRemainingBlackCalculator( covered.Edges(), tools.GetImagesHolder() ); };
	EXPECT_EQ( over( *tools.UniverseObject() ).GetPenalty( 0, 0, 0 ), BEST_QUALITY );
	EXPECT_EQ( over( *tools.UniverseObject() ).GetBoundsPenalty(), BEST_QUALITY );
	EXPECT_EQ( over( tools.GetNullLinearObject() ).GetPenalty( 0, 0, 0 ), WORST_QUALITY );
	EXPECT_EQ( over( tools.GetNullLinearObject() ).GetBoundsPenalty(), WORST_QUALITY );
	// The factor bottoms out at 1 - 0.875 = 0.125. It gets there at 440, and a run of 900 lowers
	// it no further.
	EXPECT_EQ( RemainingBlackRunFactor( 440, 440, 1024 ), CQuality( 0.125 ) );
	EXPECT_EQ( RemainingBlackRunFactor( 900, 440, 1024 ), CQuality( 0.125 ) );
}

// Up to a quarter of the covered extent, which is at least a third of the image's height, may lie beyond it.
TEST( RemainingBlack, MayNotReachFarBeyondWhatIsCovered )
{
	const auto penalty = []( const std::string& second ) {
		const CTestCharacter c( "0,0 0,98 / " + second );
		const CVectorImageLock& covered = c.Stroke( "0,0 0,98" ).Edges();
		return CRemainingBlackCalculator( covered, c.Tools().GetImagesHolder() ).GetBoundsPenalty().Double();
	};
	EXPECT_EQ( penalty( "10,0 10,98" ), 1.0 );
	// A third of the height is 33. With 12 beyond, the share is 0.36, which is 0.11 over the
	// quarter or 0.45 of another quarter, and 1 - 0.45 squared is about 0.79. At x = 10 the share
	// is 8 / 33, still under a quarter; at x = 19 it is 17 / 33, past a half, where nothing is
	// left.
	EXPECT_NEAR( penalty( "14,0 14,98" ), 1 - std::pow( ( 12 / 33.0 - 0.25 ) / 0.25, 2 ), 0.01 );
	EXPECT_EQ( penalty( "19,0 19,98" ), 0.0 );
}

TEST( Differences, OfWhiteAndBlack )
{
	const CTestCharacter c( "0,0 20,0 / 30,0 50,0 / 0,40 50,40" );
	const CImageRect everywhere( -10, -10, 100, 100 );
	const CImageRect leftHalf( 0, 0, 25, 50 );
	CInterpretations interpretations( c );
	// The jump crosses the gap from x = 20 to 30, so it runs over 40 of black and 10 of white.
	const char* const jump = "0,0 20,0 30,0 50,0";
	CCalligraphCompoundHypothesis* const jumping = interpretations.By( { jump, "" } );
	CCalligraphCompoundHypothesis* const alternative = interpretations.By( { "0,40 50,40", jump } );
	CCalligraphCompoundHypothesis* const imported = interpretations.By( { "", "", jump } );
	CCalligraphCompoundHypothesis* const plain = interpretations.By( { "0,0 20,0" } );
	CHypothesis* const part = &plain->SubHypothesis( 0 );

	EXPECT_EQ( whiteLengthInRect( jumping, everywhere ), Px( 10 ) );
	EXPECT_EQ( whiteLengthInRect( jumping, leftHalf ), Px( 5 ) );
	EXPECT_EQ( whiteLengthInRect( plain, everywhere ), Px( 0 ) );
	// All the black is 20 + 20 + 50 = 90, and plain covers 20 of it. In the left half only the
	// lower stroke is left, from 0 to 25.
	EXPECT_EQ( blackRemainderInRect( plain, everywhere ), Px( 70 ) );
	EXPECT_EQ( blackRemainderInRect( plain, leftHalf ), Px( 25 ) );
	// The difference is one-sided: black that the first covers and the second doesn't.
	EXPECT_EQ( BlackDifferenceInRect( jumping, plain, everywhere ), Px( 20 ) );
	EXPECT_EQ( BlackDifferenceInRect( plain, jumping, everywhere ), Px( 0 ) );
	EXPECT_EQ( NotReducedBlackSegmentFeature( jumping, plain, everywhere, Px( 40 ) ), CFixedNumber( 0.5 ) );

	const auto absentText = "The hypothesis is absence hypothesis";
	const auto compoundText = "This method is valid only for compound element";
	EXPECT_EQ( ErrorOf( [&] { blackRemainderInRect( interpretations.Absent(), leftHalf ); } ),
		absentText );
	EXPECT_EQ( ErrorOf( [&] { BlackDifferenceInRect( plain, part, leftHalf ); } ), compoundText );
	EXPECT_EQ( ErrorOf( [&] { BlackDifferenceInRect( plain, interpretations.Absent(), leftHalf ); } ),
		"The hypothesis is undefined" );
	EXPECT_INTERNAL_ERROR( BlackDifferenceInRect( plain, nullptr, leftHalf ) );
	// The divisor is checked before the hypotheses, so even two null pointers end in this text.
	EXPECT_EQ( ErrorOf( [&] { NotReducedBlackSegmentFeature( nullptr, nullptr, leftHalf, 0 ); } ), "Divizion by zero" );
	EXPECT_EQ( ErrorOf( [&] { NotReducedWhiteSegmentFeature( nullptr, nullptr, leftHalf, 0 ); } ), "Divizion by zero" );
	EXPECT_EQ( ErrorOf( [&] { NotReducedWhiteSegmentFeature( plain, part, leftHalf, Px( 1 ) ); } ), compoundText );
	EXPECT_EQ( NotReducedWhiteSegmentFeature( jumping, plain, everywhere, Px( 40 ) ), CFixedNumber( 0.25 ) );
	// The same jump is found inside an alternative or an import, so its white cancels out. Against
	// plain, which has no white, it gave 10 / 40 = 0.25.
	for( CCalligraphCompoundHypothesis* const same : { alternative, imported } ) {
		EXPECT_EQ( whiteLengthInRect( same, everywhere ), Px( 10 ) );
		EXPECT_EQ( NotReducedWhiteSegmentFeature( jumping, same, everywhere, Px( 40 ) ), CFixedNumber( 0.0 ) );
	}
}
