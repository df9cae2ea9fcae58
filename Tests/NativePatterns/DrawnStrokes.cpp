// Native functions that rate strokes of a drawn character.
#include "Bench.h"
#include <Calligraph/ArcGenerator.h>
#include <Calligraph/SegmentGenerator.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <gtest/gtest.h>

namespace {

// A way over a skeleton.
struct CWay {
	enum TKind { Segment, Clockwise, CounterClockwise };

	const char* Points;			// without any, a segment that was not found
	TKind Kind = Segment;
};

// Sub-elements, counted from 1.
class CStrokes final : public CExtendableBase {
public:
	CStrokes( const CTestCharacter& character, CElementInstance& instance, std::initializer_list<CWay> ways )
	{
		for( const CWay& way : ways ) {
			// A missing way still takes its place, with a segment made from the tools alone, so
			// that the ways after it keep their numbers.
			if( way.Points == nullptr ) {
				strokes.push_back( std::make_unique<CSegmentHypothesis>( instance ) );
				strokes.back()->SetImageObject( std::make_unique<CCalligraphSegment>( character.Tools() ) );
				continue;
			}
			if( way.Kind == CWay::Segment ) {
				strokes.push_back( std::make_unique<CSegmentHypothesis>( instance ) );
				strokes.back()->SetImageObject(
					std::make_unique<CCalligraphSegment>( character.Stroke<CCalligraphSegment>( way.Points ) ) );
				continue;
			}
			auto arc = std::make_unique<CCalligraphArc>(
				character.Stroke<CCalligraphArc>( way.Points, way.Kind == CWay::Clockwise ) );
			// Every index after the first becomes a chord end: an arc with a Count() of 5 gets 1,
			// 2, 3 and 4.
			VObj::CFastArray<int16_t, 10> chordEnds;
			for( int k = 1; k < arc->Count(); k++ ) {
				chordEnds.push_back( static_cast<int16_t>( k ) );
			}
			arc->SetChordEnds( chordEnds );
			strokes.push_back( std::make_unique<CArcHypothesis>( instance ) );
			strokes.back()->SetImageObject( std::move( arc ) );
		}
	}

	// The type of the slot follows the kind of the last way. There must be at least one way, as
	// back() needs an element.
	void PushLast( CVariablesStack& slots ) const
	{
		if( auto* const arc = dynamic_cast<CArcHypothesis*>( strokes.back().get() ) ) {
			slots.Push<PTD_P_CArcHypothesis>( arc );
		} else {
			slots.Push<PTD_P_CSegmentHypothesis>( &dynamic_cast<CSegmentHypothesis&>( *strokes.back() ) );
		}
	}

	void GetField( int field, CTypifiedObjectBase& out ) override
	{
		// Number 0 or one past the last makes at() throw, and asking for an arc where a segment
		// stands throws std::bad_cast, because a reference is cast.
		CLinearHypothesis& stroke = *strokes.at( field - 1 );
		if( out.TypeId() == PTD_P_CHypothesis ) {
			ValueOf<PTD_P_CHypothesis>( out ) = &stroke;
		} else if( out.TypeId() == PTD_P_CArcHypothesis ) {
			ValueOf<PTD_P_CArcHypothesis>( out ) = &dynamic_cast<CArcHypothesis&>( stroke );
		} else {
			ValueOf<PTD_P_CSegmentHypothesis>( out ) = &dynamic_cast<CSegmentHypothesis&>( stroke );
		}
	}
	void CreateField( const CTypeDescription& ) override { VObj::GenerateInternalError(); }
	void SetField( int, const CTypifiedObjectBase& ) override { VObj::GenerateInternalError(); }
	void GetMethodArgumentTypes( int, VObj::CArray<TTypeId>& ) override { VObj::GenerateInternalError(); }
	void CallMethod( int, std::span<CTypifiedObjectBase* const>, CTypifiedObjectBase& ) override
		{ VObj::GenerateInternalError(); }

private:
	// Owns the hypotheses, while slots and fields give out plain pointers to them, so this object
	// must outlive the call of the function.
	std::vector<std::unique_ptr<CLinearHypothesis>> strokes;
};

// What the entry makes of the last way, with the others as the sub-elements before it; below 0 if it fails.
double Rate( int entry, const CTestCharacter& character, std::initializer_list<CWay> ways, CVariablesStack variables )
{
	CBench bench( 1 );
	CProgramState given;
	double result = -1;
	// The bench's own run only lends the instance of its slot 2, a segment by default, on which
	// all strokes are made, arcs too. The function gets a state of its own.
	bench.RunElement( given, {}, [&]( CTypifiedObjectBase& ) {
		CStrokes strokes( character, given.Variables.Get<PTD_P_CSegmentHypothesis>( 2 )->Instance(), ways );
		CGraphemeStyleInfo style;
		CProgramState state;
		// Slots from 0: tools, style, the rated way, the compound's variables, the sub-elements.
		// The rated way is there twice, in slot 2 and as the last sub-element.
		state.Variables.Push<PTD_P_CImageTools>( &character.Tools() );
		state.Variables.Push<PTD_P_CGraphemeStyleInfo>( &style );
		strokes.PushLast( state.Variables );
		state.Variables.Push<PTD_P_CExtendableBase>( &variables );
		state.Variables.Push<PTD_P_CExtendableBase>( &strokes );
		CTypifiedObject<PTD_CQuality> quality;
		GetNativePatternModule( 'C' ).Functions[entry]( state, &quality );
		// Skipped if the function throws; the result then stays at -1, which no test below
		// accepts.
		result = quality.Value.Double();
	} );
	return result;
}

// The compound's first variables, as many as asked for, hold the character's rectangle.
double Rate( int entry, const CTestCharacter& character, std::initializer_list<CWay> ways, int rectangles = 0 )
{
	CVariablesStack variables;
	for( int i = 0; i < rectangles; i++ ) {
		variables.Push<PTD_CImageRect>( character.Tools().GetVectorImage().Rect() );
	}
	return Rate( entry, character, ways, variables );
}

} // namespace

TEST( NativePatterns, BarMayGoOnBeyondTheStem )
{
	const CTestCharacter character( "30,0 30,40 30,80 / 30,0 0,40 / 0,40 30,40 45,40" );
	// The rated way starts on the stem at 30,40 and runs 15 beyond it. That must cost nothing, so
	// the quality is exactly 1 here, not just above 0.5.
	EXPECT_EQ( Rate( 200, character,
		{ { "30,0 30,40 30,80" }, { "0,40 30,40" }, { "30,0 0,40" }, { "30,40 45,40" } } ), 1 );
}

TEST( NativePatterns, LoopComesBackToTheFootOfItsDiagonal )
{
	const CTestCharacter character( "10,0 60,0 / 60,0 24,64 / 24,64 15,80 / 24,64 10,60 2,70 6,79 15,80"
		" / 24,80 60,80 / 10,0 10,10" );
	// The rated arc leaves the diagonal at its middle point 24,64 and ends at its last one, 15,80.
	// The two bars are straight but given as arcs, since the kind decides which type GetField can
	// hand out.
	EXPECT_GT( Rate( 3510, character, { { "60,0 24,64 15,80" }, { "10,0 60,0", CWay::CounterClockwise },
		{ "10,0 10,10" }, { "24,80 60,80", CWay::CounterClockwise },
		{ "24,64 10,60 2,70 6,79 15,80", CWay::CounterClockwise } }, 2 ), 0.5 );
}

TEST( NativePatterns, EyeStaysClearOfTheFootOfItsBody )
{
	const CTestCharacter character( "40,55 20,60 5,50 0,30 / 0,30 5,10 20,0 35,5 40,20 30,28 0,30" );
	// The eye starts where the body ends, at 35,5, and closes on the body at 0,30. Its lowest
	// point is 30, while the body's foot starts at 55.
	EXPECT_GT( Rate( 1746, character, { { "40,55 20,60 5,50 0,30 5,10 20,0 35,5", CWay::Clockwise },
		{ "35,5 40,20 30,28 0,30", CWay::Clockwise } } ), 0.5 );
}

TEST( NativePatterns, DescenderReachesBelowItsBowl )
{
	const CTestCharacter character(
		"36,6 20,0 6,6 0,20 6,34 20,40 34,34 / 40,4 40,30 40,64 34,78 20,84 6,80 0,72" );
	// The strokes do not touch: the bowl starts at x 36, the descender at 40. The bowl ends at y
	// 40 and the descender goes down to 84.
	EXPECT_GT( Rate( 804, character, { { "36,6 20,0 6,6 0,20 6,34 20,40 34,34", CWay::CounterClockwise },
		{ "40,4 40,30 40,64 34,78 20,84 6,80 0,72", CWay::Clockwise } } ), 0.5 );
}

TEST( NativePatterns, ArchMayBranchOffItsStem )
{
	const CTestCharacter character( "0,0 0,56 / 0,56 0,80 / 0,56 8,44 20,40 32,44 38,56 40,80" );
	// The stem is drawn as two strokes that meet at 0,56, which gives the arch a common point to
	// start from.
	EXPECT_GT( Rate( 813, character,
		{ { "0,0 0,56 0,80" }, { "0,56 8,44 20,40 32,44 38,56 40,80", CWay::Clockwise } } ), 0.5 );
}

TEST( NativePatterns, StrokeMayComeDownOnTheArch )
{
	const CTestCharacter character( "0,0 0,80 / 4,60 12,44 / 12,44 20,42 26,48 28,80 / 16,32 12,44" );
	// The rated stroke ends at 12,44, the second point of the arch, which itself starts 4 to the
	// right of the stem.
	EXPECT_GT( Rate( 826, character,
		{ { "0,0 0,80" }, { "4,60 12,44 20,42 26,48 28,80", CWay::Clockwise }, { "16,32 12,44" } } ), 0.5 );
}

TEST( NativePatterns, StrokeMayFallFromALoopWithoutABar )
{
	const CTestCharacter character( "20,20 30,10 24,0 12,2 10,14 20,20 / 20,20 30,36 32,54 24,72 10,80 0,78" );
	CVariablesStack variables;
	// Five empty variables take 0 to 4, so that the point index pushed next is variable 5.
	while( variables.Count() < 5 ) {
		variables.PushEmptyVariable();
	}
	variables.Push<PTD_TVectorImagePointIndex>( NOT_FOUND );		// no way is expected
	// Sub-elements 2 and 3 were not found, but hold their places so that the falling arc is number
	// 4. It starts at 20,20, where the loop closes.
	EXPECT_GT( Rate( 3947, character, { { "20,20 30,10 24,0 12,2 10,14 20,20", CWay::CounterClockwise }, { nullptr },
		{ nullptr }, { "20,20 30,36 32,54 24,72 10,80 0,78", CWay::Clockwise } }, variables ), 0.5 );
}

TEST( NativePatterns, LeftArmsReachAwayFromTheirStem )
{
	const CTestCharacter character( "30,0 30,40 / 30,40 30,80 / 0,0 30,40 / 30,40 0,80" );
	EXPECT_GT( Rate( 1188, character, { { "30,0 30,40 30,80" }, { "0,0 30,40" } } ), 0.5 );
	// Here the upper arm is sub-element 4 and the lower one, which is rated, is 5. The upper way
	// ends on the stem and the lower one begins there.
	EXPECT_GT( Rate( 1191, character,
		{ { "30,0 30,40 30,80" }, { nullptr }, { nullptr }, { "0,0 30,40" }, { "30,40 0,80" } } ), 0.5 );
}

TEST( NativePatterns, TildeMayHaveAGapBetweenItsArcs )
{
	const CWay crest{ "4,12 12,4 22,8", CWay::Clockwise };
	// Begins at 23,8, one beyond the crest's end at 22,8, so the two arcs share no point.
	const CWay trough{ "23,8 34,12 46,4", CWay::CounterClockwise };
	const CTestCharacter n( "0,20 0,80 / 0,20 50,80 / 50,20 50,80 / 4,12 12,4 22,8 / 23,8 34,12 46,4" );
	EXPECT_GT( Rate( 2123, n, { { "0,20 0,80" }, { "50,20 50,80" }, { "0,20 50,80" }, crest, trough } ), 0.5 );
	const CTestCharacter a( "25,20 12,50 / 12,50 0,80 / 25,20 38,50 / 38,50 50,80 / 12,50 38,50"
		" / 4,12 12,4 22,8 / 23,8 34,12 46,4" );
	// Four ways that were not found fill 4 to 7, which makes the crest number 8 and the rated
	// trough 9; for the other letter they are 4 and 5.
	EXPECT_GT( Rate( 2393, a, { { "25,20 12,50 0,80" }, { "12,50 38,50" }, { "25,20 38,50 50,80" },
		{ nullptr }, { nullptr }, { nullptr }, { nullptr }, crest, trough } ), 0.5 );
}
