// The kit that the native functions stand on, against values computed by hand.
#include "Bench.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <Support/DrawnImages.h>
#include <gtest/gtest.h>

namespace {

class CProbe final : public CMemberships {
public:
	double Quality = -1;

	using CMemberships::Take;
	bool Take( CQuality quality ) override
	{
		Quality = quality.Double();
		return true;
	}
};

constexpr int undefined = CDiffFeatures::UndefinedFeature;
constexpr int one = 1024 * 256;					// as a fixed number in the vector of features

// Three slots for blocks that need the image tools only.
struct CToolSlots {
	CProgramState State;

	explicit CToolSlots( const CTestCharacter& character )
	{
		for( int i = 0; i < 3; i++ ) {
			State.Variables.Push<PTD_P_CImageTools>( &character.Tools() );
		}
	}
};

} // namespace

TEST( NativeKit, Memberships )
{
	const TDistance ten = Px( 10 );
	const struct {
		double Expected;
		std::function<bool( CMemberships& )> Rate;
	} cases[] = {
		{ 1, [=]( CMemberships& m ) { return m.AtMost( 0, 0, 1024, ten ); } },
		{ 0.5, [=]( CMemberships& m ) { return m.AtMost( Px( 5 ), 0, 1024, ten ); } },
		{ 0.25, [=]( CMemberships& m ) { return m.AtMost( ten, 0, 1024, ten, 256 ); } },
		{ 0, [=]( CMemberships& m ) { return m.AtMost( Px( 11 ), 0, 1024, ten, 256 ); } },
		{ 0.75, [=]( CMemberships& m ) { return m.AtLeast( Px( 5 ), 0, 1024, ten, 512 ); } },
		{ 0, [=]( CMemberships& m ) { return m.AtLeast( Px( -1 ), 0, 1024, ten, 512 ); } },
		{ 0.5, [=]( CMemberships& m ) { return m.AtMost( Part( 1280, Px( 1 ) ), 0, 256, ten ); } },
		// 2.5 pixels are a boundary, but 3 in a range.
		{ 0.5, [=]( CMemberships& m ) { return m.InRange( Part( 1536, Px( 1 ) ), 0, 256, 768, 1024, ten ); } },
		{ 0.5, [=]( CMemberships& m ) { return m.InRange( Part( 1280, Px( 1 ) ), 0, Part( 256, ten ), ten, ten ); } },
		// The two ends of a range may have qualities of their own.
		{ 0.25, [=]( CMemberships& m ) { return m.InRange( 0, 0, 256, 768, 1024, ten, 256, 512 ); } },
		{ 0.25, [=]( CMemberships& m ) { return m.InRange( 0, 0, Px( 2 ), Px( 8 ), ten, 256, 512 ); } },
		{ 0.25, []( CMemberships& m ) { return m.InRange( Ratio( 0 ), 0, 256, 768, 1024, 256, 512 ); } },
		{ 0.25, []( CMemberships& m ) { return m.Direction( 160, 160, 170, 180, 190, 256, 512 ); } },
		{ 0.5, []( CMemberships& m ) { return m.AtMost( Ratio( 512 ), 0, 1024 ); } },
		{ 0.5, []( CMemberships& m ) { return m.AngleAtMost( 400, 300, 500 ); } },
		{ 0.5, []( CMemberships& m ) { return m.Direction( -175, 160, 170, 180, 190 ); } },
		{ 0.25, []( CMemberships& m ) { return m.Test( false, 256 ); } },
	};
	for( const auto& c : cases ) {
		CProbe probe;
		EXPECT_TRUE( c.Rate( probe ) );
		EXPECT_EQ( probe.Quality, c.Expected ) << "case " << &c - cases;
	}
}

TEST( NativeKit, Groups )
{
	CProbe probe;
	CAny any;
	CAll all;
	probe.Take( any, any.Constant( 256 ) || any.Constant( 512 ) || any.Constant( 128 ) );
	EXPECT_EQ( probe.Quality, 0.5 );
	probe.Take( any, any.Constant( 128 ) || any.Take( all, all.Constant( 512 ) && all.Constant( 512 ) ) );
	EXPECT_EQ( probe.Quality, 0.25 ) << "a group that was released is empty";
	EXPECT_TRUE( any.Test( true ) ) << "nothing can be better";
	EXPECT_FALSE( all.Test( false ) ) << "nothing can mend it";
}

TEST( NativeKit, RatingsEndAtZero )
{
	CBench bench( 1 );
	CProgramState state;
	const COutcome outcome = bench.RunElement( state, {}, [&]( CTypifiedObjectBase& out ) {
		CQualityFrame q( state, &out, 5 );
		EXPECT_TRUE( q.Constant( 512 ) );
		EXPECT_TRUE( q.ForGenerator().Constant( 0 ) );
		EXPECT_TRUE( q.Vars().Set( 3, Px( 7 ) ) && q.Constant( 512 ) );
		EXPECT_EQ( q.Vars().Distance( 3 ), Px( 7 ) );
	} );
	EXPECT_EQ( outcome.Quality, 0.25 ) << outcome.Error;
}

// The character's diagonal is 50 pixels long.
TEST( NativeKit, Gaps )
{
	const CTestCharacter character( "0,0 0,10 / 0,13 0,16 / 0,36 0,40 / 28,0 30,0" );
	const struct {
		const char* Way;
		int Length;
		double Expected;
	} cases[] = {
		{ "0,0 0,10", 10, 1 },
		{ "0,0 0,10 0,13 0,16", 16, 921 / 1024.0 * ( 1 - 3 / 37.5 ) },
		{ "0,13 0,16 0,36 0,40", 40, 0 },			// half of it is white
		{ "0,10 0,13", 40, 0 },						// nothing but a jump
	};
	for( const auto& c : cases ) {
		CTypifiedObject<PTD_CQuality> quality;
		CToolSlots slots( character );
		CQualityFrame( slots.State, &quality, 3 ).Gaps( &character.Stroke( c.Way ), Px( c.Length ) );
		EXPECT_NEAR( quality.Value.Double(), c.Expected, 0.002 ) << c.Way;
	}
}

// A bar of 6 by 60 pixels, whose line is 6 pixels thick.
TEST( NativeKit, BaseLines )
{
	const CTestCharacter character( TextFromImage( ImageFromRows( { 60, "######" } ) ), "3,5 3,57" );
	CToolSlots slots( character );
	const CElementFrame frame( slots.State, 3 );
	const auto upperLine = [&]( CImagePoint top, bool seekOutline ) {
		frame.PlaceUpperBaseLine( top, seekOutline );
		return character.Tools().UpperBaseLine();
	};
	EXPECT_EQ( upperLine( { 3, 5 }, false ), 2 );
	EXPECT_EQ( upperLine( { 3, 5 }, true ), 0 );
	EXPECT_EQ( upperLine( { 3, 20 }, true ), 17 ) << "the outline's top is more than two lines away";
	frame.PlaceLowerBaseLine( 57 );
	EXPECT_EQ( character.Tools().BaseLine(), 60 );
}

TEST( NativeKit, ElementsOfAnImportedCompound )
{
	CBench bench( 1 );
	CProgramState state;
	const COutcome outcome = bench.RunElement( state, { CBench::CompoundFound }, [&]( CTypifiedObjectBase& ) {
		const CCompoundRef compound( CPlace( state.Variables, 2 ) );
		CImportHypothesis import( compound->Instance(), *static_cast<CCalligraphCompoundHypothesis*>( compound ) );
		CProgramState outer;
		outer.Variables.Push<PTD_P_CImportHypothesis>( &import );
		const CCompoundRef imported = CCompoundRef( CPlace( outer.Variables, 0 ) ).Compound( 0 );
		EXPECT_EQ( imported.Arc( 2 )->Rect(), compound.Arc( 2 )->Rect() );
	} );
	EXPECT_EQ( outcome.Error, "" );
}

TEST( NativeKit, Rules )
{
	CBench bench( 1 );
	bench.Checkmark->SetDirtMode();
	constexpr int best = 0, worst = 255;
	const struct {
		double First, Second;					// structural qualities, below 0 without a result
		int Vector;								// the second variant's weight; all others speak for the first one
		std::function<bool( CDiffFrame& )> Rule;
		int Decision;
	} cases[] = {
		{ 0.9, 0.1, worst, []( CDiffFrame& d ) { return d.Lead( 819, 614 ); }, 1 },
		{ 0.1, 0.9, worst, []( CDiffFrame& d ) { return d.Lead( 819, 614 ); }, 2 },
		{ 819 / 1024.0, 0.1, worst, []( CDiffFrame& d ) { return d.Lead( 819, 614 ); }, 0 },
		{ 0.9, 0.35, worst, []( CDiffFrame& d ) { return d.Lead( 819, 614 ); }, 0 },
		{ 0.9, -1, worst, []( CDiffFrame& d ) { return d.Lead( 819, 614 ); }, 0 },
		{ 0.9, -1, worst, []( CDiffFrame& d ) { return d.StructGuard(); }, 0 },
		{ 0.1, 0.9, worst, []( CDiffFrame& d ) { return d.Lead( 819, 614, Majority ); }, 0 },
		{ 0.5, 0.2, best, []( CDiffFrame& d ) { return d.Lead( 307, 153, Majority ); }, 1 },
		{ 0.5, 0.2, best, []( CDiffFrame& d ) { return d.Lead( 307, 153, Unanimous ); }, 0 },
		{ 0.5, 0.2, worst, []( CDiffFrame& d ) { return d.Lead( 307, 153, Unanimous ); }, 1 },
		{ 0.5, 0.2, worst, []( CDiffFrame& d ) { return d.Lead( 307, 153, Weights ); }, 1 },
		{ 0.5, 0.2, best, []( CDiffFrame& d ) { return d.Lead( 307, 153, TwoWeights ); }, 0 },
		{ 0.2, 0.5, worst, []( CDiffFrame& d ) { return d.Lead( 307, 153, Weights ); }, 0 },
		{ 0.3, 0, worst, []( CDiffFrame& d ) { return d.Sole( Unanimous ); }, 1 },
		{ 0, 0, worst, []( CDiffFrame& d ) { return d.Sole( Unanimous ); }, 1 },
		{ 0, 0, worst, []( CDiffFrame& d ) { return d.Sole( Unanimous, 0 ); }, 0 },
		{ 0.3, 0.01, worst, []( CDiffFrame& d ) { return d.Sole( Unanimous ); }, 0 },
	};
	for( const auto& c : cases ) {
		SCOPED_TRACE( &c - cases );
		bench.SetStructQuality( 0, c.First );
		bench.SetStructQuality( 1, c.Second );
		SetWeights( bench.Variants[0], best, best, best );
		SetWeights( bench.Variants[1], worst, c.Vector, worst );
		// The weight differences are those of the best mark and of dirt.
		SetWeights( *bench.Checkmark->FindMark( CCheckmarkRecognitionTools::Check ), best, best, best );
		SetWeights( *bench.Checkmark->FindMark( CCheckmarkRecognitionTools::Cross ), worst, worst, worst );
		SetWeights( bench.Checkmark->GetAlternativeToMark(), worst, c.Vector, worst );
		bool goesOn = false;
		const COutcome outcome = bench.RunDiffFunction( [&]( CProgramState& state, CTypifiedObjectBase* out ) {
			CDiffFrame d( state, out );
			d.Add( 1 );
			goesOn = c.Rule( d );
		}, 2, false );
		EXPECT_EQ( outcome.Error, "" );
		EXPECT_EQ( outcome.Decision, c.Decision );
		EXPECT_EQ( outcome.GoesOn, goesOn );
		const bool isDeclined = !goesOn && c.Decision == 0;
		EXPECT_EQ( outcome.Features.size(), isDeclined ? 0u : 1u );
	}
}

TEST( NativeKit, Features )
{
	CBench bench( 1 );
	bench.SetStructQuality( 0, 0.5 );
	bench.SetStructQuality( 1, -1 );
	SetWeights( bench.Variants[0], 0, 0, 0 );				// confidences of 55
	SetWeights( bench.Variants[1], 255, 255, 0 );			// 0, but for the contour
	const struct {
		std::function<void( CDiffFrame& )> Describe;
		std::vector<int> Expected;
	} cases[] = {
		{ []( CDiffFrame& d ) {
			d.Add( { 3, true, Ratio( 512 ), CQuality( 0.5 ), CFeature::Angle( 45 ), Undefined } );
		},
			{ 3072, 1024, one / 2, one / 2, one / 2, undefined } },
		{ []( CDiffFrame& d ) { d.AddVote(); }, { 2 * one } },
		{ []( CDiffFrame& d ) { d.AddQualities(); }, { one / 2, undefined } },
		{ []( CDiffFrame& d ) { d.AddConfidences(); }, { 55 * 1024, 0, 55 * 1024, 55 * 1024, 55 * 1024, 0 } },
		{ []( CDiffFrame& d ) { d.AddConfidenceDifferences(); }, { 55 * 1024, 55 * 1024, 0 } },
		{ []( CDiffFrame& d ) { d.AddConfidenceProducts(); }, { one, 1024 / 55 * 256 } },
		{ []( CDiffFrame& d ) { d.Add( { d.StructDifference(), d.Gap( V2 ) } ); }, { 0, -one / 2 } },
		{ []( CDiffFrame& d ) {
			const auto h = d.Hypothesis( 3 );
			d.Add( { d.Black( h, h ), d.White( h, h ), d.CoveredOr0( h ) - d.CoveredOr0( h ) } );
		}, { 0, 0, 0 } },
	};
	for( const auto& c : cases ) {
		const COutcome outcome = bench.RunDiffFunction( [&]( CProgramState& state, CTypifiedObjectBase* out ) {
			CDiffFrame d( state, out );
			c.Describe( d );
		}, 2, false );
		EXPECT_EQ( outcome.Error, "" );
		EXPECT_EQ( outcome.Features, c.Expected ) << "case " << &c - cases;
	}
}
