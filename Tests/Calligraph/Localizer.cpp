/*
 * Checks where the search for a stroke begins in small test drawings, how well such starts fit,
 * and how starts and constraints are ordered. Constraint builds a constraint for one drawing,
 * Localize collects the starts it allows, and Describe turns them into texts such as "0,10 to
 * 20,10". The lists are compared in order, so starts that come in another order fail a test just
 * as a missing one does. The tests on quality and order build CLocalizerParams directly.
 */
#include <Calligraph/Localizer.h>
#include <Support/Characters.h>
#include <Support/Errors.h>
#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

const CImageRect everywhere( 0, 0, 100, 100 );

// Both locks are made for the image of this character, so a test that moves on to another drawing
// has to build its constraint anew. Left out, the direction stays undefined, which StartByExtremum
// answers with an error.
CLocalizationConstraint Constraint( const CTestCharacter& character, LocalizationKind kind,
	CImageRect rect = everywhere, TDirection direction = INVALID_ANGLE_VALUE )
{
	CLocalizationConstraint result( kind );
	result.SearchLock = VObj::MakeObject<CVectorImageLock>( character.Image() );
	result.ExcludedPoints = VObj::MakeObject<CVectorPointsLock>( character.Image() );
	result.Rect = rect;
	result.Direction = direction;
	return result;
}

std::string Describe( const CLocalizerParams& start )
{
	// Segment n joins the points n and n + 1 of its chain; a backward start walks from the later
	// one.
	const CImagePoint a = start.Chain().Point( start.Segment() );
	const CImagePoint b = start.Chain().Point( start.Segment() + 1 );
	const auto text = []( CImagePoint p ) { return std::to_string( p.x ) + ',' + std::to_string( p.y ); };
	return start.IsBackward() ? text( b ) + " to " + text( a ) : text( a ) + " to " + text( b );
}

// Where each search begins: the first point and the one it walks to.
std::vector<std::string> Localize( const CTestCharacter& character, const CLocalizationConstraint& c )
{
	CLocalizations starts;
	Localize( character.Image(), c, starts );
	std::vector<std::string> result;
	for( const CLocalizerParams& start : starts ) {
		result.push_back( Describe( start ) );
	}
	return result;
}

} // namespace

TEST( Localizer, Ends )
{
	using enum LocalizationKind;
	const CTestCharacter character( "0,10 20,10 40,10 / 20,10 20,30" );
	// Three chains end at 20,10 and each gives a start, so x = 20 still counts as inside. The ends
	// 40,10 and 20,30 are out.
	auto ends = Constraint( character, StartByChainEnd, { 0, 0, 20, 20 } );
	EXPECT_THAT( Localize( character, ends ),
		ElementsAre( "0,10 to 20,10", "20,10 to 0,10", "20,10 to 20,30", "20,10 to 40,10" ) );
	ends.ExcludedPoints->Set( character.IndexOf( { 20, 10 } ) );
	EXPECT_THAT( Localize( character, ends ), ElementsAre( "0,10 to 20,10" ) );
	// A vertex is no bare end, so 20,10 drops out and the three free tips remain. Locking the left
	// segment then takes its tip away too.
	auto bareEnds = Constraint( character, EndByBareChainEnd );
	EXPECT_THAT( Localize( character, bareEnds ), ElementsAre( "0,10 to 20,10", "20,30 to 20,10", "40,10 to 20,10" ) );
	*bareEnds.SearchLock |= character.Stroke( "0,10 20,10" ).Edges();
	EXPECT_THAT( Localize( character, bareEnds ), ElementsAre( "20,30 to 20,10", "40,10 to 20,10" ) );

	auto anchor = Constraint( character, StartAtElementPoint );
	anchor.Anchor.Point = static_cast<int16_t>( character.IndexOf( { 20, 10 } ) );
	EXPECT_THAT( Localize( character, anchor ), ElementsAre( "20,10 to 20,30", "20,10 to 0,10", "20,10 to 40,10" ) );
	const CTestCharacter straight( "0,10 20,10 40,10" );
	anchor = Constraint( straight, StartAtElementPoint );
	const int middle = straight.IndexOf( { 20, 10 } );
	// Inside a chain, Code may be the index of the point itself or FirstVirtualSegment, and both
	// ways along the stroke are given. The index plus one is refused.
	anchor.Anchor = { static_cast<int16_t>( middle ), static_cast<int16_t>( middle ) };
	EXPECT_THAT( Localize( straight, anchor ), ElementsAre( "20,10 to 40,10", "20,10 to 0,10" ) );
	anchor.Anchor.Code = FirstVirtualSegment;
	EXPECT_EQ( Localize( straight, anchor ).size(), 2u );
	anchor.Anchor.Code = static_cast<int16_t>( middle + 1 );
	EXPECT_INTERNAL_ERROR( Localize( straight, anchor ) );
}

TEST( Localizer, Extrema )
{
	using enum LocalizationKind;
	const CTestCharacter character( "0,10 20,10 40,10 / 40,20 10,20 / 60,0 70,5 60,10" );
	const CImageRect left( 0, 0, 50, 50 );
	// The middle of a straight stroke is none.
	EXPECT_THAT( Localize( character, Constraint( character, StartByDirection, { 10, 0, 30, 15 }, 0 ) ), IsEmpty() );
	// The angle 360 works as 0, to the right. Each stroke gives its own rightmost point, and 70,5
	// gives two starts because it lies inside its chain.
	EXPECT_THAT( Localize( character, Constraint( character, StartByDirection, everywhere, 360 ) ),
		ElementsAre( "40,10 to 20,10", "40,20 to 10,20", "70,5 to 60,10", "70,5 to 60,0" ) );
	// An extremum is the farthest point of the whole rectangle, not of a stroke. The two ends at x
	// = 40 tie and both stay, but lose to 70,5 once the rectangle takes it in.
	EXPECT_THAT( Localize( character, Constraint( character, StartByExtremum, left, 0 ) ),
		ElementsAre( "40,10 to 20,10", "40,20 to 10,20" ) );
	EXPECT_THAT( Localize( character, Constraint( character, StartByExtremum, everywhere, 0 ) ),
		ElementsAre( "70,5 to 60,0", "70,5 to 60,10" ) );
	// The farthest point, 70,5, is no bare end, and the ends at x = 40 don't step in for it.
	EXPECT_THAT( Localize( character, Constraint( character, EndByBareExtremum, everywhere, 0 ) ), IsEmpty() );
	EXPECT_THAT( Localize( character, Constraint( character, EndByBareExtremum, left, 0 ) ),
		ElementsAre( "40,10 to 20,10", "40,20 to 10,20" ) );
	EXPECT_EQ( ErrorOf( [&] { Localize( character, Constraint( character, StartByExtremum ) ); } ),
		"The direction is undefined" );
}

TEST( Localizer, Middles )
{
	using enum LocalizationKind;
	// A stroke that turns right, and a vertex with three chains.
	const CTestCharacter character( "0,10 20,10 40,10 50,20 50,40 / 70,0 70,20 90,30 / 70,20 60,30" );
	const CImageRect stroke( 0, 0, 55, 50 );
	const CImageRect fork( 56, 0, 100, 50 );
	EXPECT_THAT( Localize( character, Constraint( character, SegmentMiddle, stroke ) ),
		ElementsAre( "0,10 to 20,10", "50,20 to 50,40" ) );
	auto vertical = Constraint( character, SegmentMiddle, stroke );
	// Better fitting starts come first: asking for -90, which is downwards, moves the vertical
	// segment to the front.
	vertical.Fitting = NewLocalizerQualityCalculator( BEST_QUALITY, INVALID_ANGLE_VALUE, -90 );
	EXPECT_THAT( Localize( character, vertical ), ElementsAre( "50,20 to 50,40", "0,10 to 20,10" ) );

	// With y growing downwards, the walk from 0,10 to 50,40 turns clockwise. Until IsClockwise is
	// set, the opposite walk is given.
	auto arc = Constraint( character, ArcMiddle, stroke );
	EXPECT_THAT( Localize( character, arc ), ElementsAre( "20,10 to 0,10" ) );
	arc.IsClockwise = true;
	EXPECT_THAT( Localize( character, arc ), ElementsAre( "0,10 to 20,10" ) );
	// Only a part of the straight beginning lies in here, with no turn to tell the ways apart, so
	// both are given although IsClockwise is still set.
	arc.Rect = CImageRect( 0, 0, 10, 20 );
	EXPECT_THAT( Localize( character, arc ), ElementsAre( "0,10 to 20,10", "20,10 to 0,10" ) );

	auto byDirection = Constraint( character, ArcMiddleByDirection, everywhere, 0 );
	EXPECT_THAT( Localize( character, byDirection ),
		ElementsAre( "50,40 to 50,20", "60,30 to 70,20", "70,20 to 90,30", "90,30 to 70,20" ) );
	byDirection.IsClockwise = true;
	EXPECT_THAT( Localize( character, byDirection ),
		ElementsAre( "50,20 to 50,40", "70,20 to 60,30", "70,20 to 90,30", "90,30 to 70,20" ) );

	auto byPoint = Constraint( character, MiddleByPoint, everywhere, 0 );
	byPoint.Anchor.Point = static_cast<int16_t>( character.IndexOf( { 40, 10 } ) );
	EXPECT_THAT( Localize( character, byPoint ), ElementsAre( "20,10 to 40,10" ) );
	// At a vertex, all chains but the one that leads most aside.
	byPoint.Anchor.Point = static_cast<int16_t>( character.IndexOf( { 70, 20 } ) );
	EXPECT_THAT( Localize( character, byPoint ), ElementsAre( "60,30 to 70,20", "70,20 to 90,30" ) );
	// For direction 0 the chain to 70,0 led most aside. For 270 it is the one to 90,30, about 63
	// degrees off the vertical, against 45 for the one to 60,30.
	byPoint.Direction = 270;
	EXPECT_THAT( Localize( character, byPoint ), ElementsAre( "60,30 to 70,20", "70,20 to 70,0" ) );
}

TEST( Localizer, Qualities )
{
	const CTestCharacter character( "0,0 10,0 10,10 20,20 / 40,40 50,40" );
	CLocalizationConstraint place( LocalizationKind::SegmentMiddle );
	place.Rect = CImageRect( 0, 0, 30, 40 );
	// The start gets a pointer to place.Fitting, so the calculator must first be stored in place,
	// whose rectangle it works with.
	const auto quality = [&]( int chain, int segment, const CLocalizerQualityCalculator& fitting ) {
		place.Fitting = fitting;
		const CLocalizerParams start( *character.Image().Chains()[chain], segment, false,
			CLocalizerParams::ElementStart, &place.Fitting );
		return start.GetQuality().Double();
	};
	const CQuality half( 0.5 );
	EXPECT_EQ( quality( 0, 0, {} ), 1.0 );
	EXPECT_EQ( quality( 0, 0, NewLocalizerQualityCalculator( half ) ), 0.5 );
	// By the segment's direction: along it, 45 degrees off, across it.
	EXPECT_EQ( quality( 0, 0, NewLocalizerQualityCalculator( half, INVALID_ANGLE_VALUE, 0 ) ), 0.5 );
	// At 45 degrees off, half of the 0.5 is left, and at 90 nothing. The direction of a segment
	// has a sense, so 180 gives 0 as well.
	EXPECT_EQ( quality( 0, 2, NewLocalizerQualityCalculator( half, INVALID_ANGLE_VALUE, 0 ) ), 0.25 );
	EXPECT_EQ( quality( 0, 1, NewLocalizerQualityCalculator( half, INVALID_ANGLE_VALUE, 0 ) ), 0.0 );
	EXPECT_EQ( quality( 0, 0, NewLocalizerQualityCalculator( half, INVALID_ANGLE_VALUE, 180 ) ), 0.0 );
	// By the place in the rectangle, whose diagonal is 50.
	EXPECT_EQ( quality( 0, 1, NewLocalizerQualityCalculator( BEST_QUALITY, 90 ) ), ( 512 + 102 ) / 1024.0 );
	// Segment 0 lies on the edge y = 0 and gets just a half. The middle of segment 1 is at y = 5,
	// and 5 / 50 of 1024, cut to 102, is what it gets on top of 512.
	EXPECT_EQ( quality( 0, 0, NewLocalizerQualityCalculator( BEST_QUALITY, 90 ) ), 0.5 );
	// Only a chain of a single segment is short.
	EXPECT_EQ( quality( 1, 0, NewLocalizerQualityCalculatorNoShortChain( BEST_QUALITY, half ) ), 0.5 );
	EXPECT_EQ( quality( 0, 0, NewLocalizerQualityCalculatorNoShortChain( BEST_QUALITY, half ) ), 1.0 );

	// A known start has a quality of its own.
	CLocalizerParams known( *character.Image().Chains()[0], 0, false, CLocalizerParams::ElementMiddle, nullptr,
		BEST_QUALITY );
	known.ApplySegmentDirection( INVALID_ANGLE_VALUE );
	EXPECT_EQ( known.GetQuality(), BEST_QUALITY );
	known.ApplySegmentDirection( 45 );
	EXPECT_EQ( known.GetQuality(), half );
}

TEST( Localizer, Orders )
{
	const CTestCharacter character( "0,0 10,0 10,10 / 40,40 50,40" );
	const auto& chains = character.Image().Chains();
	const auto start = [&]( int chain, int segment, bool isBackward, CLocalizerParams::TMode mode, double quality )
		{ return CLocalizerParams( *chains[chain], segment, isBackward, mode, nullptr, CQuality( quality ) ); };
	const CLocalizerParams a = start( 0, 1, false, CLocalizerParams::ElementStart, 0.5 );
	// Compare ignores the quality. The mode weighs more than the segment, and the segment more
	// than the direction of the walk, where forward comes first.
	EXPECT_EQ( CLocalizerParams::Compare( a, start( 0, 1, false, CLocalizerParams::ElementStart, 1.0 ) ), 0 );
	EXPECT_LT( CLocalizerParams::Compare( a, start( 0, 1, true, CLocalizerParams::ElementStart, 0.5 ) ), 0 );
	EXPECT_GT( CLocalizerParams::Compare( a, start( 0, 0, true, CLocalizerParams::ElementStart, 0.5 ) ), 0 );
	EXPECT_LT( CLocalizerParams::Compare( a, start( 0, 0, true, CLocalizerParams::ElementEnd, 0.5 ) ), 0 );
	// A positive result puts the first argument later, so the better start leads.
	EXPECT_GT( CLocalizerParams::QualityGreater( a, start( 1, 0, false, CLocalizerParams::ElementStart, 1.0 ) ), 0 );
	EXPECT_EQ( CLocalizerParams::QualityGreater( a, a ), 0 );

	// The fitting parameters of a copied constraint are its own.
	const CLocalizationConstraint original = Constraint( character, LocalizationKind::ArcMiddle );
	CLocalizationConstraint copy( original );
	EXPECT_EQ( copy.Fitting.Owner(), &copy );
	EXPECT_EQ( CompareLocalizationKeys( original, copy ), 0 );
	// The copy gets a new lock before the change, so the lock of the original keeps its content.
	// Which of the two keys is less is left open; swapping them must only swap the sign.
	copy.SearchLock = VObj::MakeObject<CVectorImageLock>( *original.SearchLock );
	copy.SearchLock->Set( 0 );
	EXPECT_EQ( CompareLocalizationKeys( original, copy ) < 0, CompareLocalizationKeys( copy, original ) > 0 );
	EXPECT_NE( CompareLocalizationKeys( original, copy ), 0 );
	// A left edge one pixel further right makes the key greater, even while the locks differ too.
	copy.Rect.left++;
	EXPECT_GT( CompareLocalizationKeys( copy, original ), 0 );
}
