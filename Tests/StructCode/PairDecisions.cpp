// Programs that decide between two graphemes, and the order that follows from them.
#include <Character/ImageTools.h>
#include <DataMaking/Programs.h>
#include <Patterns/DiffFeatures.h>
#include <Patterns/DiffLevel.h>
#include <StructCode/StructDiffSorter.h>
#include <StructCode/StructFirstLevelDecision.h>
#include <Support/Characters.h>
#include <Support/Errors.h>
#include <Support/HexBytes.h>
#include <Support/Settings.h>
#include <Support/StructSets.h>
#include <gtest/gtest.h>
#include <sstream>

using namespace Code;

namespace {

// All decisions are between these; their codes ascend.
constexpr const char* names[] = { "1", "4", "7" };

CPatternId IdOf( const char* name ) { return { static_cast<int16_t>( FindGraphemeCode( name ) ) }; }
CCode Decide( int operatorId ) { return Operator( operatorId, { Variable<PTD_P_CDiffDecision>( 1 ) } ); }
const int preferFirst = 1039;
const int preferSecond = 1040;
const int dontChoose = 1041;

// With the common ones there are 25 features then, so that the divisor's root is whole.
CCode DescribeAs( int value, bool isLastUndefined = false )
{
	const CCode features = Variable<PTD_P_CDiffFeatures>( 2 );
	const CCode add = CreateVariable( Operator( 1051, { features, Literal<PTD_int>( value ) } ) );
	const CCode last = isLastUndefined ? CreateVariable( Operator( 1057, { features } ) ) : add;
	return Block( Literal<PTD_FakeLogic>( true ), { add, add, add, add, add, add, last } );
}

CStructPatternSetFile::CPlane PlaneOf( int freeTerm, int lastWeight = 0, int count = 25 )
{
	CStructPatternSetFile::CPlane plane;
	plane.Weights.resize( count );
	plane.Weights.back() = lastWeight;
	plane.FreeTerm = freeTerm;
	plane.VerdictDivisor = 256;
	return plane;
}

class CPairs {
public:
	CRecResult Variants;
	CStructCodeFile Code;
	CStructPatternSetFile Planes;

	void Add( const char* first, const char* second, const CCode& program, const CStructPatternSetFile::CPlane& plane )
	{
		Code.AddDiffProgram( IdOf( first ), IdOf( second ), program.Compile() );
		Planes.DiffPatterns.push_back( { IdOf( first ), IdOf( second ), { plane } } );
	}
	CStructPatternsSelection& Load() { return Load( Planes.Store() ); }
	CStructPatternsSelection& Load( const std::string& planes )
	{
		sets.StructCode = Code.Store();
		sets.StructPatternSet = planes;
		loaded = sets.LoadStructures();
		return *loaded;
	}
	void AddVariant( const char* name, int quality )
	{
		CRecVariant& variant = Variants.emplace_back();
		variant.Grapheme = FindGraphemeCode( name );
		variant.Quality = static_cast<int16_t>( quality );
		variant.Flags = CRecVariant::HasStructResult;
		variant.StructPattern = CRecVariant::NoPattern;
	}
	CStructDiffSorter Sorter()
		{ return CStructDiffSorter( Variants, loaded->Set(), character.Tools(), loaded->Additional() ); }
	CImageTools& Tools() const { return character.Tools(); }
	// Names, qualities, and by how much the one before has won.
	std::string Describe() const
	{
		std::ostringstream text;
		for( const CRecVariant& variant : Variants ) {
			text << GraphemeNameTable[variant.Grapheme] << ' ' << variant.Quality << ' ';
			if( &variant != Variants.begin() ) {
				text << ( variant.Work == NoDiffLevel ? "?" : std::to_string( variant.Work ) ) << ' ';
			}
		}
		return text.str();
	}

private:
	const CTestCharacter character{ "10,0 10,50" };
	CTestPatternSets sets;
	std::unique_ptr<CStructPatternsSelection> loaded;
};

} // namespace

TEST( PairDecisions, AProgramDecidesOrDescribes )
{
	auto withNeutral = PlaneOf( 0, 10 );
	withNeutral.NeutralValues.emplace( 25, 3.0 );
	auto withScale = PlaneOf( 5 );
	withScale.PositiveScale = 1024;
	auto withTinyScale = PlaneOf( 5000 );
	withTinyScale.PositiveScale = 1;
	auto withoutDivisor = PlaneOf( 5 );
	withoutDivisor.VerdictDivisor = 0;
	const struct {
		CCode Program;
		CStructPatternSetFile::CPlane Plane;
		int Level;
		int Confidence = CSeparatingPlane::FullConfidence;
		const char* Error = "";
	} cases[] = {
		{ Decide( preferFirst ), PlaneOf( -9 ), 80 },
		{ Decide( preferSecond ), PlaneOf( 9 ), -80 },
		{ Decide( dontChoose ), PlaneOf( 9 ), NoDiffLevel },
		{ DescribeAs( 2 ), PlaneOf( 0, 10 ), 16 },					// 10 * 2 * 4 / 5
		{ DescribeAs( 2 ), PlaneOf( 0, -10 ), -16 },
		{ DescribeAs( 2 ), PlaneOf( 1 ), 1 },							// away from zero
		{ DescribeAs( 2 ), PlaneOf( -1 ), -1 },
		{ DescribeAs( 2, true ), withNeutral, 24 },
		{ DescribeAs( 2 ), withScale, 4, 5120 },
		{ DescribeAs( 2 ), withTinyScale, 4000, INT32_MAX },
		{ DescribeAs( 2 ), PlaneOf( INT32_MAX, INT32_MAX ), NoDiffLevel - 1 },		// beyond 32 bits it keeps its sign
		{ DescribeAs( 2 ), PlaneOf( INT32_MIN, INT32_MIN ), 1 - NoDiffLevel },
		{ DescribeAs( 2 ), withoutDivisor, NoDiffLevel },
		{ DescribeAs( 2 ), PlaneOf( 0, 10, 24 ), 0, 0, "Different features count" },
		{ DescribeAs( 2, true ), PlaneOf( 0, 10 ), 0, 0, "internal error" },		// no neutral value is known
		{ Native<PTD_FakeLogic>( 0 ), PlaneOf( 0 ), 0, 0, "The native code patterns are not available" }
	};
	for( const auto& c : cases ) {
		SCOPED_TRACE( &c - cases );
		CPairs pairs;
		pairs.Add( "1", "7", c.Program, c.Plane );
		CStructPatternsSelection& patterns = pairs.Load();
		pairs.AddVariant( "1", 50 );
		pairs.AddVariant( "7", 40 );
		CDiffFeatures features( pairs.Variants[0], pairs.Variants[1], pairs.Tools().GetImagesHolder(),
			patterns.Additional(), nullptr, true );
		const CStructDiffPattern& pattern = *patterns.Set().FindStructDiffPattern( IdOf( "1" ), IdOf( "7" ) );
		int level = 0;
		int confidence = 0;
		const auto compare = [&] { level = pattern.Planes()[0].Compare( features, pairs.Tools(), confidence ); };
		EXPECT_EQ( ErrorOf( compare ), c.Error );
		if( *c.Error == 0 ) {
			EXPECT_EQ( level, c.Level );
			EXPECT_EQ( confidence, c.Confidence );
		}
	}
}

TEST( PairDecisions, ComeFromTheseBytes )
{
	CPairs pairs;
	pairs.Code.AddDiffProgram( IdOf( "1" ), IdOf( "7" ), DescribeAs( 2, true ).Compile() );
	CStructPatternsSelection& patterns = pairs.Load( HexBytes( "64D85F74 2000 00000000  01000000 1400 FFFF 1A00 FFFF"
		" 19000000 00000000*24 0A000000  19000000 00*192 0000000000000840"		// the last weight 10, its neutral value 3.0
		" 05000000 00010000 00FCFFFF 00040000"				// the free term 5, the divisor 256, the scales -1024 and 1024
		" 01000000  01000000 00*64 02000000 03000000 1400 1700  43000004"		// a rule for 1 and 4, and the checksum
		" 01000000 01000000 00 00000000  00000000" ) );
	pairs.AddVariant( "1", 50 );
	pairs.AddVariant( "7", 40 );
	CDiffFeatures features( pairs.Variants[0], pairs.Variants[1], pairs.Tools().GetImagesHolder(), patterns.Additional(),
		nullptr, true );
	const CSeparatingPlane& plane = patterns.Set().FindStructDiffPattern( IdOf( "1" ), IdOf( "7" ) )->Planes()[0];
	int confidence = 0;
	EXPECT_EQ( plane.Compare( features, pairs.Tools(), confidence ), 35 * 4 / 5 );
	EXPECT_EQ( confidence, 35 * 1024 );
	const CDefaultDiffPattern* const rule = patterns.Set().FindDefaultDiffPattern( IdOf( "1" ).Code, IdOf( "4" ).Code );
	ASSERT_NE( rule, nullptr );
	EXPECT_EQ( std::tuple( rule->Weights[0], rule->Weights[17], rule->FreeTerm ), std::tuple( 1, 2, 3 ) );
}

TEST( PairDecisions, SortTheVariants )
{
	ASSERT_TRUE( std::is_sorted( std::begin( names ), std::end( names ),
		[]( const char* a, const char* b ) { return FindGraphemeCode( a ) < FindGraphemeCode( b ); } ) );
	CPairs pairs;
	pairs.Add( "1", "4", Decide( dontChoose ), PlaneOf( 0 ) );
	pairs.Add( "1", "7", DescribeAs( 0 ), PlaneOf( 50 ) );			// 40 for the 1
	pairs.Add( "4", "7", DescribeAs( 0 ), PlaneOf( -125 ) );			// 100 for the 7
	pairs.Load();
	for( int i = 0; i < 3; i++ ) {
		pairs.AddVariant( names[i], 50 - 5 * i );
	}
	CStructDiffSorter sorter = pairs.Sorter();
	sorter.SortSafely();
	EXPECT_EQ( pairs.Describe(), "1 50 7 40 40 4 45 100 " );
	sorter.LimitQualitiesByDiffLevel();
	EXPECT_EQ( pairs.Describe(), "1 50 7 40 40 4 36 100 " );

	// What has no structural result is not compared and keeps its place, but may not be better than the one before.
	pairs.Variants.clear();
	pairs.AddVariant( "4", 40 );
	pairs.AddVariant( "7", 45 );
	pairs.Variants[1].Flags = 0;
	CStructDiffSorter uncompared = pairs.Sorter();
	uncompared.SortSafely();
	uncompared.LimitQualitiesByDiffLevel();
	EXPECT_EQ( pairs.Describe(), "4 40 7 36 ? " );
	pairs.Variants[1].Quality = 40;
	uncompared.LimitQualitiesByDiffLevel();
	EXPECT_EQ( pairs.Describe(), "4 40 7 39 ? " );
}

TEST( PairDecisions, ARuleStandsInForAMissingProgram )
{
	CPairs pairs;
	CDefaultDiffPattern& rule = pairs.Planes.DefaultDiffPatterns.emplace_back();
	rule.FirstCode = IdOf( "1" ).Code;
	rule.SecondCode = IdOf( "7" ).Code;
	rule.FreeTerm = 5 * 512;
	pairs.Load();
	pairs.AddVariant( "1", 40 );
	pairs.AddVariant( "7", 45 );
	EXPECT_EQ( pairs.Sorter().CompareByDiffPatterns( pairs.Variants[0], pairs.Variants[1] ), 5 );
	pairs.Variants[0].Quality = 50;									// what is known already decides nothing
	EXPECT_EQ( pairs.Sorter().CompareByDiffPatterns( pairs.Variants[0], pairs.Variants[1] ), NoDiffLevel );
	pairs.Variants[0].Quality = 40;
	pairs.Variants[0].Flags |= CRecVariant::IsAccented;
	EXPECT_EQ( pairs.Sorter().CompareByDiffPatterns( pairs.Variants[0], pairs.Variants[1] ), NoDiffLevel );
}

TEST( PairDecisions, AnErrorEndsTheSorting )
{
	CPairs pairs;
	pairs.Add( "1", "7", Native<PTD_FakeLogic>( 0 ), PlaneOf( 0 ) );
	pairs.Load();
	pairs.AddVariant( "1", 40 );
	pairs.AddVariant( "7", 35 );
	pairs.Sorter().SortSafely();
	EXPECT_EQ( pairs.Describe(), "1 40 7 35 0 " );
	const CTestSetting terminate( "Debug", "TerminateOnInterpretatorCheck", u"true" );
	EXPECT_NE( ErrorOf( [&] { pairs.Sorter().SortSafely(); } ), "" );
}

TEST( FirstLevelDecision, IsGivenOnce )
{
	CStructFirstLevelDecision decision;
	EXPECT_FALSE( decision.Agree() );
	EXPECT_EQ( decision.Value(), 1024 );
	EXPECT_INTERNAL_ERROR( decision.Deny() );
	EXPECT_FALSE( decision.DontKnow() );
	EXPECT_EQ( decision.Value(), 0 );
	EXPECT_FALSE( decision.Deny() );
	EXPECT_EQ( decision.Value(), -1024 );
	EXPECT_INTERNAL_ERROR( decision.Agree() );
}
