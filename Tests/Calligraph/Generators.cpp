#include "SearchedElements.h"
#include <Calligraph/Finder.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

namespace {

const CImageRect everywhere( -100, -100, 1000, 1000 );

using CSegmentSetUp = std::function<void( CSegmentGenerator& )>;
using CArcSetUp = std::function<void( CArcGenerator& )>;

// Straight strokes to the right.
CElementPtr Rightward( CSegmentSetUp setUp )
{
	return Segment( [setUp = std::move( setUp )]( CSegmentGenerator& g ) {
		g.SetLinearity( Px( 3 ) );
		g.SetDirection( 0 );
		setUp( g );
	} );
}

std::string SearchSegments( const CTestCharacter& character, CSegmentSetUp setUp )
{
	return CAnalysis( character, Rightward( std::move( setUp ) ) ).Search();
}

std::string SearchArcs( const CTestCharacter& character, const CArcSetUp& setUp )
{
	return CAnalysis( character, Arc( [&]( CArcGenerator& g ) {
		g.SetStrictness( Px( 3 ) );
		g.SetCounterClockwise();
		setUp( g );
	} ) ).Search();
}

} // namespace

TEST( Generators, SearchWhereTheProgramTellsThem )
{
	const CTestCharacter c( "0,0 20,0 40,0 / 0,30 20,30 / 0,60 30,60" );
	const auto at = [&c]( int x, int y ) { return c.IndexOf( { x, y } ); };
	CCalligraphLinearObject& first = c.Stroke( "0,0 20,0" );
	const struct { CSegmentSetUp SetUp; std::string Found; } cases[] = {
		{ []( CSegmentGenerator& g ) { g.LocalizeStartByChainEnd( everywhere ); },
			"0,0 20,0 40,0 1, 0,30 20,30 1, 0,60 30,60 1" },
		{ []( CSegmentGenerator& g ) { g.LocalizeEndByChainEnd( { 0, 20, 20, 40 } ); }, "0,30 20,30 1" },
		{ []( CSegmentGenerator& g ) { g.LocalizeMiddleByPoint( { 20, 0 }, 0, {} ); }, "0,0 20,0 40,0 1, 0,0 20,0 1" },
		{ [&]( CSegmentGenerator& g ) { g.LocalizeStartByHypothesisEnd( &first ); }, "20,0 40,0 1" },
		{ [&]( CSegmentGenerator& g ) { g.LocalizeStartByHypothesisChainEnd( everywhere, &first, {} ); },
			"0,0 20,0 40,0 1" },
		// Known points outdo the constraint.
		{ [&]( CSegmentGenerator& g ) {
			g.LocalizeStartByChainEnd( everywhere );
			g.DefineLocalizationStartPoint( at( 0, 0 ) );
			g.DefineLocalizationEndPoint( at( 20, 0 ) );
		}, "0,0 20,0 1" },
		{ [&]( CSegmentGenerator& g ) {
			g.DefineLocalizationMiddlePoint( at( 20, 0 ) );
			g.DefineLocalizationEndPoint( at( 40, 0 ) );
		}, "0,0 20,0 40,0 1" },
		{ [&]( CSegmentGenerator& g ) {
			g.DefineLocalizationStartPoint( at( 20, 0 ) );
			g.DefineLocalizationEndPoint( at( 40, 0 ) );
		}, "20,0 40,0 1" },
		{ [&]( CSegmentGenerator& g ) {
			g.SetDirection( 180 );
			g.DefineLocalizationStartPoint( at( 20, 0 ) );
			g.DefineLocalizationEndPoint( at( 0, 0 ) );
		}, "20,0 0,0 1" },
		{ [&]( CSegmentGenerator& g ) { g.DefineLocalizationEndElement( &first ); }, "0,0 20,0 1" },
		{ [&]( CSegmentGenerator& g ) { g.DefineLocalizationStartElement( &first ); }, "0,0 20,0 40,0 1, 0,0 20,0 1" },
		{ [&]( CSegmentGenerator& g ) {
			g.AddImageLock( &first );
			g.DefineLocalizationStartElement( &first );
		}, "" },
	};
	for( const auto& test : cases ) {
		EXPECT_EQ( SearchSegments( c, test.SetUp ), test.Found ) << &test - cases;
	}
	const auto besideTheSkeleton = []( CSegmentGenerator& g ) { g.LocalizeMiddleByPoint( { 21, 0 }, 0, {} ); };
	EXPECT_EQ( ErrorOf( [&] { SearchSegments( c, besideTheSkeleton ); } ), "The point is out of the vector" );
}

TEST( Generators, FollowArcsBothWays )
{
	const CTestCharacter c( "20,0 10,5 5,15 10,25 20,30 30,25" );
	const std::string whole = "20,0 10,5 5,15 10,25 20,30 30,25 1";
	const auto at = [&c]( int x, int y ) { return c.IndexOf( { x, y } ); };
	CCalligraphLinearObject& middle = c.Stroke( "5,15 10,25" );
	const struct { CArcSetUp SetUp; std::string Found; } cases[] = {
		{ []( CArcGenerator& g ) { g.LocalizeMiddle( everywhere ); }, whole },
		{ []( CArcGenerator& g ) { g.SetReverseSearchDirection(); g.LocalizeMiddle( everywhere ); }, whole },
		{ []( CArcGenerator& g ) { g.SetClockwise(); g.LocalizeMiddle( everywhere ); },
			"30,25 20,30 10,25 5,15 10,5 20,0 1" },
		{ []( CArcGenerator& g ) { g.LocalizeMiddleByDirection( everywhere, 180 ); }, whole },
		{ []( CArcGenerator& g ) { g.LocalizeMiddleByDirection( { 0, 10, 12, 20 }, 0 ); }, "" },
		{ [&]( CArcGenerator& g ) {
			g.DefineLocalizationStartPoint( at( 20, 0 ) );
			g.DefineLocalizationEndPoint( at( 20, 30 ) );
		}, "20,0 10,5 5,15 10,25 20,30 1" },
		{ [&]( CArcGenerator& g ) {
			g.DefineLocalizationMiddlePoint( at( 5, 15 ) );
			g.DefineLocalizationMiddlePoint( at( 20, 30 ) );
		}, whole },
		{ [&]( CArcGenerator& g ) { g.DefineLocalizationMiddleElement( &middle ); }, whole },
		{ [&]( CArcGenerator& g ) {
			g.SetReverseSearchDirection();
			g.DefineLocalizationMiddleElement( &middle );
		}, whole },
	};
	for( const auto& test : cases ) {
		EXPECT_EQ( SearchArcs( c, test.SetUp ), test.Found ) << &test - cases;
	}
}

TEST( Generators, StopAtTheEndsOfOtherElements )
{
	const CTestCharacter c( "0,0 20,0 40,0 60,0" );
	CAnalysis other( c, Rightward( [&]( CSegmentGenerator& g ) {
		g.DefineLocalizationStartPoint( c.IndexOf( { 20, 0 } ) );
		g.DefineLocalizationEndPoint( c.IndexOf( { 40, 0 } ) );
	} ) );
	CLinearHypothesis* const middle = dynamic_cast<CLinearHypothesis*>( other.Next() );
	ASSERT_NE( middle, nullptr );
	const struct { void ( CLinearGenerator::*Stop )( CLinearHypothesis* ); bool IsFromEnd; std::string Shorter; } cases[] = {
		{ &CLinearGenerator::StopAtEndByStartOfHypothesis, false, ", 0,0 20,0 1" },
		{ &CLinearGenerator::StopAtEndByEndOfHypothesis, false, ", 0,0 20,0 40,0 1" },
		{ &CLinearGenerator::StopAtStartByStartOfHypothesis, true, ", 20,0 40,0 60,0 1" },
		{ &CLinearGenerator::StopAtStartByEndOfHypothesis, true, ", 40,0 60,0 1" },
		{ &CLinearGenerator::StopAtStartByEndOfHypothesis, false, "" } };
	for( const auto& test : cases ) {
		const std::string found = SearchSegments( c, [&]( CSegmentGenerator& g ) {
			g.SetStartIndent( Px( 100 ) );
			g.SetEndIndent( Px( 100 ) );
			test.IsFromEnd ? g.LocalizeEndByChainEnd( everywhere ) : g.LocalizeStartByChainEnd( everywhere );
			( g.*test.Stop )( middle );
		} );
		EXPECT_EQ( found, "0,0 20,0 40,0 60,0 1" + test.Shorter ) << &test - cases;
	}
}

// At the end of another element that jumps there, only some constraints ask for anything.
TEST( Generators, AskForNothingAtJumps )
{
	const CTestCharacter c( "0,0 20,0 / 50,0 80,0" );
	CCalligraphLinearObject& jump = c.Stroke( "20,0 50,0" );
	CCalligraphLinearObject& dot = c.Stroke( "50,0" );
	const struct { CSegmentSetUp SetUp; std::string Found; } cases[] = {
		{ [&]( CSegmentGenerator& g ) { g.LocalizeStartByHypothesisEnd( &jump ); }, "50,0 80,0 1" },
		{ [&]( CSegmentGenerator& g ) { g.LocalizeEndByHypothesisStart( &jump ); }, "" },
		{ [&]( CSegmentGenerator& g ) { g.LocalizeEndByHypothesisStart( &jump, {} ); }, "0,0 20,0 1" },
		{ [&]( CSegmentGenerator& g ) { g.LocalizeStartByHypothesisEnd( &dot, {} ); }, "" },
		{ [&]( CSegmentGenerator& g ) { g.LocalizeStartByHypothesisEnd( &c.Tools().GetNullLinearObject() ); }, "" },
	};
	for( const auto& test : cases ) {
		EXPECT_EQ( SearchSegments( c, test.SetUp ), test.Found ) << &test - cases;
	}
}

TEST( Generators, SearchWeakerStartsOnlyWhenTheyAreNeeded )
{
	const CTestCharacter c( "0,0 20,0 / 0,30 30,30 / 0,60 40,60" );
	const auto setUp = []( CSegmentGenerator& g ) {
		g.LocalizeStartByChainEnd( { 0, 0, 40, 10 }, NewLocalizerQualityCalculator( CQuality( 0.9 ) ) );
		g.LocalizeStartByChainEnd( { 0, 20, 40, 40 }, NewLocalizerQualityCalculator( CQuality( 0.8 ) ) );
		g.LocalizeStartByChainEnd( { 0, 50, 40, 70 }, NewLocalizerQualityCalculator( CQuality( 0.7 ) ) );
		// The same start once more: the better fitting counts.
		g.LocalizeStartByChainEnd( { 0, 0, 40, 10 }, NewLocalizerQualityCalculator( CQuality( 0.1 ) ) );
	};
	CAnalysis good( c, Rightward( setUp ) );
	EXPECT_EQ( Describe( *good.Next() ), "0,0 20,0" );
	EXPECT_EQ( good.Instance.HypothesesCounter(), 1 );
	EXPECT_EQ( good.Generator->QualityBound(), BEST_QUALITY );
	EXPECT_EQ( good.Search(), "0,30 30,30 1, 0,60 40,60 1" );
	EXPECT_EQ( good.Instance.HypothesesCounter(), 3 );

	// None is good enough, so all are searched before the first is handed out. Of equal ones the longer is better.
	CAnalysis mediocre( c, Rightward( setUp ) );
	RelationsOf( *mediocre.Root ).Final = []( CHypothesis& ) { return 0.875; };
	EXPECT_EQ( Describe( *mediocre.Next() ), "0,60 40,60" );
	EXPECT_EQ( mediocre.Generator->QualityBound(), CQuality( 0.875 ) );
	EXPECT_EQ( mediocre.Search(), "0,30 30,30 0.875, 0,0 20,0 0.875" );
	EXPECT_EQ( mediocre.Generator->QualityBound(), WORST_QUALITY );
}

TEST( Generators, OrderHypothesesByRank )
{
	const CTestCharacter c( "0,0 20,0 / 0,30 30,30 / 0,60 40,60 / 0,90 50,90" );
	CAnalysis analysis( c, Rightward( []( CSegmentGenerator& g ) {
		g.LocalizeStartByChainEnd( everywhere );
		g.LocalizeEndByChainEnd( everywhere );				// finds the same segments again
	} ) );
	RelationsOf( *analysis.Root ).Final = []( CHypothesis& h ) {
		CSegmentHypothesis& hypothesis = dynamic_cast<CSegmentHypothesis&>( h );
		switch( Round( hypothesis.SegmentPtr()->Length() ) ) {
			case 20: return 0.4;
			case 30: hypothesis.MultiplyQualityForGenerator( CQuality( 0.5 ) ); return 0.8;
			case 40: return 0.5;
			default: return 0.0;							// never handed out
		}
	};
	EXPECT_EQ( analysis.Search(), "0,60 40,60 0.5, 0,30 30,30 0.8, 0,0 20,0 0.4" );
}

TEST( Generators, PreferLongerAndThenStricterArcs )
{
	const CTestCharacter c( "0,10 10,0 20,0 30,10" );
	CAnalysis analysis( c, Arc( {} ) );
	const auto arc = [&]( const char* points, std::initializer_list<int16_t> chordEnds ) {
		auto object = std::make_unique<CCalligraphArc>( c.Stroke<CCalligraphArc>( points, true ) );
		object->SetChordEnds( chordEnds );
		auto result = std::make_unique<CArcHypothesis>( analysis.Instance );
		result->SetImageObject( std::move( object ) );
		return result;
	};
	const auto strict = arc( "0,10 10,0 20,0 30,10", { 1, 2, 3 } );
	const auto loose = arc( "0,10 10,0 20,0 30,10", { 2, 2, 3 } );
	const auto shorter = arc( "0,10 10,0 20,0", { 1, 2 } );
	EXPECT_GT( strict->Compare( *loose ), 0 );
	EXPECT_LT( shorter->Compare( *loose ), 0 );
	EXPECT_EQ( loose->Compare( *loose ), 0 );
}

TEST( Generators, PreferBlackStrokes )
{
	const CTestCharacter c( "0,0 30,0 / 40,0 70,0" );
	CAnalysis analysis( c, Rightward( []( CSegmentGenerator& g ) {
		g.SetMaxJump( Px( 15 ) );
		g.LocalizeStartByChainEnd( { 0, 0, 10, 10 } );
	} ) );
	EXPECT_EQ( Describe( *analysis.Next() ), "0,0 30,0" );
	const auto& longer = dynamic_cast<CSegmentHypothesis&>( *analysis.Next() );
	EXPECT_EQ( Describe( *longer.SegmentPtr() ), "0,0 30,0 ~ 40,0 70,0" );
	EXPECT_EQ( longer.QualityForGenerator(), CQuality( 877 / 1024.0 ) );		// 60 of 70 pixels
}

TEST( Generators, FindPointsAtOnce )
{
	const CTestCharacter c( R"(
		..........
		.##....#..
		.##....#..
		.......#..
		.......#..
	)", "1,1 2,2 / 7,1 7,4" );
	const auto points = [&]( TDistance size, CImageRect rect ) {
		return CAnalysis( c, Point( [&]( CPointGenerator& g ) {
			g.SetMaxSize( size );
			g.LocalizeInRect( rect );
		} ) ).Search();
	};
	EXPECT_EQ( points( TDistance::FromRaw( 512 ), { 0, 0, 9, 9 } ), "dot 1,1 1" );
	EXPECT_EQ( points( TDistance::FromRaw( 511 ), { 0, 0, 9, 9 } ), "" );			// no whole pixel
	EXPECT_EQ( points( Px( 5 ), { 0, 0, 9, 9 } ), "dot 7,1 1, dot 1,1 1" );			// more black first
}

TEST( Generators, SpendNoMoreThanTheirBound )
{
	const CTestCharacter c( "0,0 20,0 / 0,30 30,30 / 0,60 40,60" );
	const auto budgetAfterStart = [&]( int bound ) {
		CAnalysis analysis( c, Rightward( [=]( CSegmentGenerator& g ) { g.SetBound( bound ); } ) );
		analysis.Next();
		return GeneratorStepBudget;
	};
	EXPECT_EQ( budgetAfterStart( 0 ), 300 );
	EXPECT_EQ( budgetAfterStart( 1 ), 1 );
	// The first search uses it up.
	EXPECT_EQ( SearchSegments( c, []( CSegmentGenerator& g ) {
		g.SetBound( 1 );
		g.LocalizeStartByChainEnd( everywhere );
	} ), "0,0 20,0 1" );
}

TEST( Generators, TellWhatProgramsDoWrong )
{
	const CTestCharacter c( "0,0 20,0 40,0 / 0,30 30,30" );
	CCalligraphLinearObject& upper = c.Stroke( "0,0 20,0" );
	CCalligraphLinearObject& lower = c.Stroke( "0,30 30,30" );
	CCalligraphLinearObject& dot = c.Stroke( "0,0" );
	CCalligraphLinearObject& broken = c.Stroke( "0,0 20,0 / 0,30 30,30" );
	const std::string unlocked = "It is not possible to jump over the unlocked zone";
	const struct { CSegmentSetUp SetUp; std::string Error; } cases[] = {
		{ [&]( CSegmentGenerator& g ) { g.AllowBlockedJump( &dot, true ); }, "" },
		{ [&]( CSegmentGenerator& g ) { g.AllowBlockedJump( &upper, true ); }, unlocked },
		{ [&]( CSegmentGenerator& g ) {
			g.AddImageLock( &upper );
			g.AllowBlockedJump( &upper, true );
			g.RemoveImageLock( &upper );
		}, unlocked },
		{ [&]( CSegmentGenerator& g ) {
			g.AddImageLock( &upper );
			g.AllowBlockedJump( &upper, true );
			g.AllowBlockedJump( &upper, true );
			g.AllowBlockedJump( &upper, true );
		}, "The jumps count is above the accepted limit" },
		{ [&]( CSegmentGenerator& g ) {
			g.AcceptSingleIntersections( &upper, Px( 5 ), 1 );
			g.AcceptSingleIntersections( &lower, Px( 5 ), 1 );
			g.AcceptSingleIntersections( &lower, Px( 5 ), 1 );
		}, "The intersections count is above the accepted limit" },
		{ []( CSegmentGenerator& g ) { g.DefineLocalizationStartPoint( -1 ); }, "The point is out of the vector" },
		{ []( CSegmentGenerator& g ) { g.DefineLocalizationEndPoint( 5 ); }, "The point is out of the vector" },
		{ [&]( CSegmentGenerator& g ) { g.DefineLocalizationStartElement( &broken ); },
			"The compound element cannot be used to set the known localization" },
		{ [&]( CSegmentGenerator& g ) { g.DefineLocalizationStartElement( &c.Tools().GetNullLinearObject() ); },
			"The compound element cannot be used to set the known localization" },
		{ []( CSegmentGenerator& g ) { g.LocalizeStartByHypothesisChainEnd( everywhere, nullptr, {} ); },
			"internal error" },
		{ []( CSegmentGenerator& g ) {
			g.LocalizeStartByChainEnd( everywhere );
			g.SetLinearity( Px( -1 ) );
		}, "Some finder params were not specified" },
	};
	for( const auto& test : cases ) {
		EXPECT_EQ( ErrorOf( [&] { SearchSegments( c, test.SetUp ); } ), test.Error ) << &test - cases;
	}
	const CElementPtr arc = Arc( []( CArcGenerator& g ) { g.LocalizeMiddle( everywhere ); } );
	EXPECT_EQ( ErrorOf( [&] { CAnalysis( c, arc ).Search(); } ), "The 'Clockwise' attribute is undefined" );
}

TEST( Generators, ShareStartLocalizations )
{
	const CTestCharacter c( "0,0 20,0 40,0 / 0,30 20,30 40,30" );
	CCalligraphAnalyzerContextWithVector context( c.Tools() );
	using TKind = LocalizationKind;
	const auto localize = [&]( TKind kind, CImagePoint anchor, CQuality quality ) {
		CLocalizationConstraint constraint( kind );
		constraint.SearchLock = VObj::MakeObject<CVectorImageLock>( c.Image() );
		constraint.ExcludedPoints = VObj::MakeObject<CVectorPointsLock>( c.Image() );
		constraint.Rect = everywhere;
		constraint.Direction = 0;
		constraint.Anchor = { static_cast<int16_t>( c.IndexOf( anchor ) ), Break };
		constraint.Fitting = NewLocalizerQualityCalculator( quality );
		CLocalizations starts;
		context.Localize( constraint, starts );
		return std::pair<int, CQuality>( starts.at( 0 ).Chain().Point( 0 ).y, starts[0].GetQuality() );
	};
	EXPECT_EQ( localize( TKind::MiddleByPoint, { 20, 0 }, CQuality( 0.5 ) ), std::pair( 0, CQuality( 0.5 ) ) );
	// Constraints aren't told apart by their anchors, and each has its own fitting parameters.
	EXPECT_EQ( localize( TKind::MiddleByPoint, { 20, 30 }, CQuality( 0.2 ) ), std::pair( 0, CQuality( 0.2 ) ) );
	// Those at another element are always searched for.
	EXPECT_EQ( localize( TKind::MiddleAtElementPoint, { 20, 0 }, CQuality( 0.5 ) ).first, 0 );
	EXPECT_EQ( localize( TKind::MiddleAtElementPoint, { 20, 30 }, CQuality( 0.5 ) ).first, 30 );
	EXPECT_INTERNAL_ERROR( localize( static_cast<LocalizationKind>( 18 ), { 20, 0 }, CQuality( 0.5 ) ) );
}
