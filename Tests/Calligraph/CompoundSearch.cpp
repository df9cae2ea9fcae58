/*
 * Runs small patterns over characters written as lists of points and compares the parts found,
 * their order and their qualities with expected strings. The helpers hang functions on an
 * element's relations: a set-up tells the generator where to look, a weight and a final function
 * rate what was found. These run during the search, so they can read the compound hypothesis under
 * construction through the context and depend on its earlier parts. In the searches here the
 * quality of a whole is the product of its parts' qualities. Later tests ask the hypotheses
 * themselves about cover, fields and trained ranges.
 */
#include "SearchedElements.h"
#include <Support/Errors.h>
#include <gtest/gtest.h>

namespace {

// Strokes that begin at a chain end and run roughly in the direction.
CElementPtr Stroke( TDirection direction )
{
	return Segment( [direction]( CSegmentGenerator& g ) { SearchEverywhere( g, direction ); } );
}

// One that begins where the element's previous sibling ends.
CElementPtr Continuation( TDirection direction )
{
	// Fits only a later part of a compound. The last entry of CompoundHypotheses is the whole
	// being built, and its newest part has the index count - 1; as a first part this would ask for
	// index -1.
	return Segment( [direction]( CSegmentGenerator& g ) {
		g.SetDirection( direction );
		g.SetLinearity( Px( 3 ) );
		const int previous = g.Instance().Context().CompoundHypotheses().back()->SubHypothesesCount() - 1;
		g.LocalizeStartByHypothesisEnd( Found<CSegmentHypothesis>( g, previous ).SegmentPtr() );
	} );
}

CElementPtr Rated( CElementPtr element, std::function<double( CHypothesis& )> quality )
{
	// Changes the element in place and hands the same one back, so an element shared by two
	// patterns would carry the new function in both.
	RelationsOf( *element ).Final = std::move( quality );
	return element;
}

CElementPtr Optional( CElementPtr element )
{
	CFunctionRelations& relations = RelationsOf( *element );
	// The closure takes its own copy of the old set-up before the assignment; reading
	// relations.SetUp later would make the wrapper call itself. The old one may be empty, and
	// calling an empty std::function throws, hence the test.
	relations.SetUp = [setUp = relations.SetUp]( CHypothesisGenerator& g ) {
		if( setUp ) {
			setUp( g );
		}
		g.SetCanCreateNullHypothesis( true );
	};
	return element;
}

double ByLength( CHypothesis& hypothesis )
{
	// A stroke of 80 is rated 0.8, so strokes longer than 100 would get more than 1. The reference
	// cast throws for any hypothesis that is not a segment.
	return Round( dynamic_cast<CSegmentHypothesis&>( hypothesis ).SegmentPtr()->Length() ) / 100.0;
}

} // namespace

TEST( CompoundSearch, FindsSomethingCompleteFirst )
{
	// Two corners. The left one has strokes of 80 and 40, the right one of 90 and 20, so ByLength
	// rates the downward strokes 0.8 and 0.9 and the right corner is the better beginning in each
	// search below.
	const CTestCharacter c( "0,0 0,80 40,80 / 100,0 100,90 120,90" );
	// Tells the two continuations apart by their first point: the left one starts at 0,80 and the
	// right one at 100,90.
	const auto continuationQuality = []( double left, double right ) {
		return [=]( CHypothesis& h ) {
			return dynamic_cast<CSegmentHypothesis&>( h ).SegmentPtr()->First().x == 0 ? left : right;
		};
	};
	// With 0.5 and 0.25 the left corner is worth 0.8 * 0.5 = 0.4 and the right one 0.9 * 0.25 =
	// 0.225. The right one still comes first, because the order follows the first stroke and not
	// the product.
	const auto search = [&]( double left, double right ) {
		const CElementPtr second = Rated( Continuation( 0 ), continuationQuality( left, right ) );
		return CAnalysis( c, And( { Rated( Stroke( 90 ), ByLength ), second } ) ).Search();
	};
	// It follows the best beginning to its end, before it looks at the other one.
	EXPECT_EQ( search( 0.5, 0.25 ), "[100,0 100,90; 100,90 120,90] 0.225, [0,0 0,80; 0,80 40,80] 0.4" );
	// Only what is better than the last answer comes after it.
	EXPECT_EQ( search( 0.25, 0.5 ), "[100,0 100,90; 100,90 120,90] 0.45" );
	// A tie is not better: the left corner would reach 0.8 * 0.5625 = 0.45 as well, so it is left
	// out.
	EXPECT_EQ( search( 0.5625, 0.5 ), "[100,0 100,90; 100,90 120,90] 0.45" );
	// A really good one is handed out at once and ends nothing.
	EXPECT_EQ( search( 0.5, 0.9 ), "[100,0 100,90; 100,90 120,90] 0.81, [0,0 0,80; 0,80 40,80] 0.4" );
}

TEST( CompoundSearch, ComesBackToAnotherAlternative )
{
	// The first stroke is rated 0.8 and the second 0.4, so the search tries the first alternative
	// before the one that can be completed.
	const CTestCharacter c( "0,0 0,80 / 50,0 90,0 / 100,0 140,40" );
	const auto strokeFrom = []( int x, TDirection direction ) {
		return Segment( [=]( CSegmentGenerator& g ) {
			g.SetDirection( direction );
			g.SetLinearity( Px( 3 ) );
			// A rectangle of a single point leaves one possible start, so each element can find
			// just its own stroke.
			g.LocalizeStartByChainEnd( { x, 0, x, 0 } );
		} );
	};
	// Nothing goes on from the better alternative.
	const CElementPtr last = strokeFrom( 100, 45 );
	// Runs when the first part is already in the whole. An answer of 0 rejects the last stroke
	// after alternative 0, which forces the search back to alternative 1; there the whole gets 0.4
	// * 1.0 = 0.4.
	RelationsOf( *last ).Weight = []( CHypothesis& h ) {
		const auto& first = h.Instance().Context().CompoundHypotheses().back()->SubHypothesis( 0 );
		return dynamic_cast<const COrHypothesis&>( first ).GetAlternativeIndex() == 0 ? 0.0 : 1.0;
	};
	const CElementPtr either = Or( { Rated( strokeFrom( 0, 90 ), ByLength ), Rated( strokeFrom( 50, 0 ), ByLength ) } );
	EXPECT_EQ( CAnalysis( c, And( { either, last } ) ).Search(), "[(50,0 90,0); 100,0 140,40] 0.4" );
}

TEST( CompoundSearch, CoversWhatItsPartsCover )
{
	const CTestCharacter c( "0,0 0,50 / 20,0 20,60" );
	CAnalysis analysis( c, And( { Stroke( 90 ), Stroke( 90 ) } ) );
	auto& both = dynamic_cast<CCalligraphCompoundHypothesis&>( *analysis.Next() );
	EXPECT_EQ( Describe( both ), "[0,0 0,50; 20,0 20,60]" );			// none is used twice
	// The cover is the union of both strokes, and the black length is their sum, 50 + 60 = 110.
	// Without the last part only the first stroke remains.
	EXPECT_EQ( both.ImageObjectPtr()->Rect(), CImageRect( 0, 0, 20, 60 ) );
	EXPECT_EQ( both.GetBoundingRectWithoutLastSubHypothesis(), CImageRect( 0, 0, 0, 50 ) );
	EXPECT_EQ( both.ImageObjectPtr()->BottomExtremum(), c.IndexOf( { 20, 60 } ) );
	EXPECT_EQ( both.ImageObjectPtr()->BlackSegmentsLength(), Px( 110 ) );
	// Both strokes are in use by the hypothesis, so no free point is left in the rectangle.
	EXPECT_EQ( both.ExtremumInRectIgnoreLocked( { 0, 0, 20, 60 }, 90 ), NOT_FOUND );

	const CElementPtr unwanted = Segment( []( CSegmentGenerator& g ) {
		SearchEverywhere( g, 90 );
		g.SetPenalizing();
	} );
	// The penalizing part counts in the quality, which falls to 0.5, but not in the cover: the
	// rectangle stays that of the first stroke, and the point 20,60 is still there to be found.
	CAnalysis penalized( c, And( { Stroke( 90 ), Rated( unwanted, []( CHypothesis& ) { return 0.5; } ) } ) );
	auto& first = dynamic_cast<CCalligraphCompoundHypothesis&>( *penalized.Next() );
	EXPECT_EQ( first.Quality(), CQuality( 0.5 ) );
	EXPECT_EQ( first.ImageObjectPtr()->Rect(), CImageRect( 0, 0, 0, 50 ) );
	EXPECT_EQ( first.ExtremumInRectIgnoreLocked( { 0, 0, 20, 60 }, 90 ), c.IndexOf( { 20, 60 } ) );
}

TEST( CompoundSearch, LeavesOutWhatIsNotThere )
{
	const CTestCharacter c( "0,0 0,50 40,50 / 100,0 100,90" );
	const auto search = [&]( CElementPtr second, bool anyway ) {
		const CElementPtr first = Rated( Stroke( 90 ), ByLength );
		// The weight serves as a hook here. It is called while the whole is being built, which is
		// the moment to set the flag on it, and it returns 1.0 so that the quality stays as it
		// was.
		RelationsOf( *first ).Weight = [anyway]( CHypothesis& h ) {
			if( anyway ) {
				CCompoundHypothesis* const whole = h.Instance().Context().CompoundHypotheses().back();
				dynamic_cast<CCalligraphCompoundHypothesis&>( *whole ).SetMayGenerateNullChildAnyway();
			}
			return 1.0;
		};
		return CAnalysis( c, And( { first, Optional( second ) } ) ).Search();
	};
	// Makes a new element for each search, since Optional wraps the set-up of whatever it is
	// given.
	const auto poor = [] { return Rated( Continuation( 0 ), []( CHypothesis& ) { return 0.5; } ); };
	// Nothing goes on from 100,90, so the null part costs nothing and 0.9 remains. The other
	// stroke has a continuation and gets 0.5 * 0.5 = 0.25; with the flag it is also offered
	// without one, which is worth 0.5.
	EXPECT_EQ( search( poor(), false ), "[100,0 100,90; -] 0.9, [0,0 0,50; 0,50 40,50] 0.25" );
	EXPECT_EQ( search( poor(), true ), "[100,0 100,90; -] 0.9, [0,0 0,50; 0,50 40,50] 0.25, [0,0 0,50; -] 0.5" );
	EXPECT_EQ( search( Or( { Continuation( 0 ), Continuation( 180 ) } ), false ),
		"[100,0 100,90; -] 0.9, [0,0 0,50; (0,50 40,50)] 0.5" );
}

TEST( CompoundSearch, ShowsProgramsWhichAlternativeWasTaken )
{
	// Neither stroke is an arc, so only the second alternative, the horizontal stroke, can be
	// found.
	const CTestCharacter c( "0,0 0,50 / 20,0 60,0" );
	const CElementPtr arc = Arc( []( CArcGenerator& g ) {
		g.SetClockwise();
		g.SetStrictness( Px( 1 ) );
		g.IgnoreNonCircle();
		g.LocalizeStartByChainEnd( { 0, 0, 100, 100 } );
	} );
	CAnalysis analysis( c, Or( { arc, Stroke( 0 ) }, []( CCalligraphOrGenerator& g ) { g.SetBound( 70 ); } ) );
	auto& hypothesis = dynamic_cast<CCalligraphOrHypothesis&>( *analysis.Next() );
	EXPECT_LT( PatternStepBudget, 70 );
	EXPECT_EQ( Describe( hypothesis ), "(20,0 60,0)" );
	EXPECT_EQ( ExtensionOf( hypothesis ).ImageObjectPtr()->Rect(), CImageRect( 20, 0, 60, 0 ) );
	EXPECT_TRUE( hypothesis.SafeRect().IsEmpty() );						// its own object is always empty

	// Alternatives are fields 1 and 2, although GetAlternativeIndex counts from 0. The one not
	// taken comes as an undefined hypothesis that can still be asked, not as a null pointer.
	CTypifiedObject<PTD_P_CArcHypothesis> asArc;
	hypothesis.GetField( 1, asArc );
	EXPECT_FALSE( asArc.Value->IsDefined() );
	CTypifiedObject<PTD_P_CSegmentHypothesis> asSegment;
	hypothesis.GetField( 2, asSegment );
	EXPECT_EQ( Describe( *asSegment.Value ), "20,0 60,0" );
	EXPECT_INTERNAL_ERROR( hypothesis.GetField( 3, asSegment ) );
	// A field of an or-hypothesis that was not found must not end in an internal error, unlike a
	// field number that doesn't exist.
	auto& absent = dynamic_cast<CCalligraphOrHypothesis&>( analysis.Instance.GetEmptyHypothesis() );
	EXPECT_NE( ErrorOf( [&] { absent.GetField( 1, asArc ); } ), "internal error" );
	EXPECT_FALSE( ExtensionOf( absent ).IsPenalizing() );
}

TEST( CompoundSearch, RatesRelationsByTheirTraining )
{
	constexpr int32_t notTrained = CCalligraphElement::CTrainedRange::NotTrained;
	const CTestCharacter c( "0,0 0,50" );
	CAnalysis analysis( c, And( { And( { Stroke( 90 ) } ) } ) );
	// Points are in 1/1024 of a unit. Relation 0 rises from 10 to 20, is full up to 30 and falls
	// to 40, so 15 gives (15 - 10) / 10 = 0.5. Only relations 0 to 2 have ranges.
	analysis.Root->SetTrainedRanges( { { { 10 * 1024, 20 * 1024, 30 * 1024, 40 * 1024 }, {} },
		{ { notTrained, 0, 0, notTrained }, {} }, { { notTrained, 0, 0, INT32_MAX }, {} } } );
	// The ranges are those of the outermost hypothesis, whichever is asked.
	auto& whole = dynamic_cast<CCalligraphCompoundHypothesis&>( *analysis.Next() );
	auto& part = dynamic_cast<CCalligraphCompoundHypothesis&>( whole.SubHypothesis( 0 ) );
	// The search has already returned, so the scope puts the whole back in its place for the
	// relations asked below.
	const CGenerationScope scope( *analysis.Generator, &whole );
	const auto rate = [&]( int relation, int value, int startIndent = 0, int endIndent = 0, double fuzziness = 0.0 ) {
		return part.TrainableRelation( relation, CFixedNumber( value ), CQuality( fuzziness ), CQuality( fuzziness ),
			CFixedNumber( startIndent ), CFixedNumber( endIndent ) ).Double();
	};
	EXPECT_EQ( rate( 0, 25 ), 1.0 );
	EXPECT_EQ( rate( 0, 15 ), 0.5 );
	EXPECT_EQ( rate( 0, 5 ), 0.0 );
	// The value 5 lies 5 below the first point, 10, and 45 lies 5 above the last, 40. The indents
	// of 5 reach them, and the result is the given fuzziness of 0.5 instead of 0.
	EXPECT_EQ( rate( 0, 5, 5, 5, 0.5 ), 0.5 );
	EXPECT_EQ( rate( 0, 45, 5, 5, 0.5 ), 0.5 );
	// An end marked as not trained sets no limit on its side. Relation 3 has no range whatever and
	// is rated 1 too, as long as training is not demanded.
	EXPECT_EQ( rate( 1, 5 ), 1.0 );
	EXPECT_EQ( rate( 2, 0, 5, 5 ), 1.0 );						// the indents don't wrap
	EXPECT_EQ( rate( 3, 5 ), 1.0 );
	// A direction counts as a number of degrees.
	EXPECT_EQ( part.TrainableRelation( 0, 15, WORST_QUALITY, WORST_QUALITY, 0, 0 ), CQuality( 0.5 ) );

	EXPECT_EQ( ErrorOf( [&] { rate( 0, 5, -1 ); } ), "The indent cannot be negative" );
	EXPECT_EQ( ErrorOf( [&] { rate( -1, 5 ); } ), "The feature index cannot be negative" );
	EXPECT_EQ( ErrorOf( [&] { rate( 0, 5, 0, 0, 1.5 ); } ), "The fuzzy range is invalid" );
	// These settings stay on the element, so the order matters: first a missing range becomes an
	// error, then even relation 0, which has one, is refused.
	analysis.Root->SetMustRelationsBeTrained( true );
	EXPECT_EQ( ErrorOf( [&] { rate( 7, 5 ); } ), "The relation was not trained" );
	analysis.Root->SetRelationsAllowed( false );
	EXPECT_EQ( ErrorOf( [&] { rate( 0, 5 ); } ), "This pattern cannot contain trainable ralations" );
}

TEST( CompoundSearch, TakesItsBoundAtTheTopOnly )
{
	const CTestCharacter c( "0,0 0,50" );
	const auto bounded = []( CElementPtr part ) {
		return And( { std::move( part ) }, []( CCalligraphCompoundGenerator& g ) { g.SetBound( 70 ); } );
	};
	CAnalysis analysis( c, bounded( Stroke( 90 ) ) );
	EXPECT_NE( analysis.Next(), nullptr );
	EXPECT_LT( PatternStepBudget, 70 );
	// The same element one level down calls SetBound from inside another pattern, and the error
	// comes out of the search.
	EXPECT_EQ( ErrorOf( [&] { CAnalysis( c, And( { bounded( Stroke( 90 ) ) } ) ).Search(); } ),
		"The operation is allowed for a top-level element only." );
}

TEST( CompoundSearch, CountsWhatACharacterLeaves )
{
	const CTestCharacter c( "0,0 0,50 / 6,0 6,50" );
	const auto quality = [&]( bool isInner ) {
		const CElementPtr element = And( { Stroke( 90 ) } );
		element->SetEnableBlackRemainigPenalty( true );
		// The temporary analysis lives until the end of this statement, and the lambda returns the
		// quality by value, so nothing refers to it afterwards. The pattern takes one of the two
		// strokes and leaves the other as remaining black.
		return CAnalysis( c, isInner ? And( { element } ) : element ).Next()->Quality();
	};
	EXPECT_EQ( quality( false ), CQuality( 0.125 ) );
	EXPECT_EQ( quality( true ), BEST_QUALITY );					// only a whole pattern is judged so
}
