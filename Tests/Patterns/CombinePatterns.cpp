// The files that tell how the first level's recognisers decide together, and those that know erasures.
#include <Character/ImageTools.h>
#include <DataMaking/PatternFiles.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Patterns/CombinePatterns.h>
#include <Patterns/DiffLevel.h>
#include <Patterns/ErrorPatterns.h>
#include <Patterns/PairFeatures.h>
#include <Support/Characters.h>
#include <Support/Errors.h>
#include <Support/ReportedErrors.h>
#include <Support/StructSets.h>
#include <gtest/gtest.h>

namespace {

// ThreeGraphemes stores these codes in this order, and the refusal test shows that a file with A
// and B swapped is not accepted.
const int a = FindGraphemeCode( "A" );
const int b = FindGraphemeCode( "B" );
const int c = FindGraphemeCode( "C" );

// Wraps the bytes in a file in memory. The trailing arguments go through unchanged, so one helper
// serves both the combined patterns, whose Load takes a filter, and the error patterns, which are
// loaded here without one.
template<class T, class... TArgs>
void Load( T& patterns, const std::string& bytes, TArgs... args )
{
	VObj::CMemoryFile file( bytes.data(), static_cast<int>( bytes.size() ), u"file" );
	patterns.Load( file, args... );
}

// Builds the smallest file in which the pairs contradict each other. The signs form a circle: 7
// prefers A to B, -8 prefers C to A, 9 prefers B to C. No order of the three satisfies every pair,
// which the merging test makes use of.
CCombinePatternsFile ThreeGraphemes()
{
	CCombinePatternsFile file;
	for( const int code : { a, b, c } ) {
		CCombinePattern& pattern = file.Patterns.emplace_back();
		pattern.Code = static_cast<int16_t>( code );
		pattern.RasterShare = 16384;
	}
	// The keys are places in Patterns, the smaller one first, not grapheme codes. With nothing but
	// a free term set, the verdict on a pair is that term, whatever the image looks like.
	file.Pairs[{ 0, 1 }].FreeTerm = 7;
	file.Pairs[{ 0, 2 }].FreeTerm = -8;
	file.Pairs[{ 1, 2 }].FreeTerm = 9;
	return file;
}

// Sets no flags and no weights, so a verdict on such variants has to come from the pair patterns
// and the qualities.
CRecVariant VariantOf( int code, int quality = 0 )
{
	CRecVariant variant;
	variant.Grapheme = static_cast<GraphemeCode>( code );
	variant.Quality = static_cast<int16_t>( quality );
	return variant;
}

} // namespace

TEST( CombinePatterns, DecideBetweenTwoGraphemes )
{
	// Has to stand before the patterns, because the constructor of CCombinePatterns already asks
	// for the sets that it weighs together.
	CTestPatternSets sets;
	const CTestCharacter character( "10,0 10,50" );
	CImagesAndFeaturesHolder& holder = character.Tools().GetImagesHolder();
	CCombinePatterns all( PatternsSetNames::Handprinted, nullptr );
	Load( all, ThreeGraphemes().Store(), nullptr );
	// The file holds the pair in one direction only. Asked the other way round, the verdict
	// changes its sign: 7 becomes -7. A grapheme without a pattern, such as D, gives 0, while
	// comparing a grapheme with itself is an error of the caller.
	EXPECT_EQ( all.ComparePair( VariantOf( a ), VariantOf( b ), holder ), 7 );
	EXPECT_EQ( all.ComparePair( VariantOf( b ), VariantOf( a ), holder ), -7 );
	EXPECT_EQ( all.ComparePair( VariantOf( a ), VariantOf( FindGraphemeCode( "D" ) ), holder ), 0 );
	EXPECT_INTERNAL_ERROR( all.ComparePair( VariantOf( a ), VariantOf( a ), holder ) );

	// The filter drops B from the middle and names D, which the file does not have. C thereby
	// loses its place 2, yet the pair of A and C must still be found with its -8.
	const CPatternList list( GraphemeSet( "A C D" ) );
	CCombinePatterns some( PatternsSetNames::Handprinted, &list );
	Load( some, ThreeGraphemes().Store(), &list );
	EXPECT_EQ( some.FindPattern( b ), nullptr );
	EXPECT_EQ( some.GetPairPattern( a, c ).FreeTerm, -8 );
	// One error is reported while cloning, but the clone is handed over all the same and has kept
	// its pairs.
	VObj::COwner<CPatterns> clone;
	EXPECT_EQ( CountReportedErrors( [&] { clone = all.Clone( nullptr ); } ), 1 );
	EXPECT_EQ( dynamic_cast<CCombinePatterns&>( *clone ).GetPairPattern( b, c ).FreeTerm, 9 );

	// A beats B, C beats A, B beats C: all have won once, and the qualities decide. Without B, C is the first.
	CRecResult variants;
	variants.push_back( VariantOf( a, 50 ) );
	variants.push_back( VariantOf( b, 50 ) );
	variants.push_back( VariantOf( c, 40 ) );
	all.MergeVariants( variants, holder );
	EXPECT_EQ( variants[1].Quality, 49 );
	// With B gone, the circle is broken and the -8 between A and C decides. C came in with 40
	// against 50 and still moves to the front with 50, and the loser is put one below it.
	variants.erase( variants.begin() + 1 );
	all.MergeVariants( variants, holder );
	EXPECT_EQ( variants[0].Grapheme, c );
	EXPECT_EQ( variants[0].Quality, 50 );
	EXPECT_EQ( variants[1].Quality, 49 );
}

TEST( CombinePatterns, KeepTheBestGraphemes )
{
	// Patterns in which no feature counts fit everything: all weigh 0, but for those of A and C.
	const GraphemeSet known( "A B C D E F G H I J K L M N O P Q R" );
	// A feature byte holds its weight index in the low three bits, and index 0 counts nothing.
	// Zero bytes therefore give the distance 0 for whatever is drawn.
	CContourPatternsFile contours;
	for( const GraphemeCode code : known ) {
		contours.Patterns.push_back( { { static_cast<int16_t>( code ), 0 }, {} } );
	}
	// A row with a single entry, which turns the distance 0 into the weight 100. Graphemes without
	// such a row keep 0, the best weight.
	CWeightNormalizationRow row( 1 );
	row.Entries[0] = 100;
	contours.Weights.SetRow( { static_cast<int16_t>( a ) }, row );
	contours.Weights.SetRow( { static_cast<int16_t>( c ) }, row );
	CTestPatternSets sets;
	// Must be filled before recognize runs, since the patterns made in there fetch their contour
	// set when they are constructed.
	sets.ContourPatterns = contours.Store();
	const CTestCharacter character( "10,0 10,50" );
	const auto recognize = [&]( const GraphemeSet& requested ) {
		CRecResult variants;
		const CCombinePatterns patterns( PatternsSetNames::Handprinted, nullptr );
		patterns.Recognize( character.Tools().GetImagesHolder(), variants, requested );
		std::string text;
		for( const CRecVariant& variant : variants ) {
			// A quality of 55 is left out to keep the expected texts short: "BDA51C51" reads as B
			// and D with 55, then A and C with 51.
			text += GraphemeNameTable[variant.Grapheme] + ( variant.Quality == 55 ? "" : std::to_string( variant.Quality ) );
		}
		return text;
	};
	// Z was requested but has no pattern, so it does not turn up. B and D with weight 0 come
	// before A and C with 100.
	EXPECT_EQ( recognize( GraphemeSet( "A B C D Z" ) ), "BDA51C51" );
	// Eighteen graphemes are known and fifteen come back. A and C drop out for their worse weight.
	// Of the sixteen equal ones R, the last, has to go.
	EXPECT_EQ( recognize( known ), "BDEFGHIJKLMNOPQ" );
}

TEST( CombinePatterns, WeighWhatIsKnown )
{
	// Just the contour weight is known, so the result shows what becomes of shares that belong to
	// absent weights.
	CRecVariant variant = VariantOf( a );
	variant.Flags = CRecVariant::HasContourWeight;
	variant.ContourWeight = 100;
	CCombinePattern pattern;
	// No share has been given to another recogniser yet, and the contour weight of 100 passes
	// through as it is.
	pattern.CombineWeights( variant );
	EXPECT_EQ( variant.CombinedWeight, 100 );
	// Now the whole share belongs to the raster weight, which the variant lacks. The result is
	// 255, the worst weight, and the contour weight no longer matters.
	pattern.RasterShare = CCombinePattern::WholeShare;
	pattern.CombineWeights( variant );
	EXPECT_EQ( variant.CombinedWeight, 255 );
	// A pattern made for B must not weigh a variant of A.
	pattern.Code = static_cast<int16_t>( b );
	EXPECT_INTERNAL_ERROR( pattern.CombineWeights( variant ) );

	// Raw values have 1024 steps to the unit, so the logarithms 1 and -1 are 1024 and -1024. Zero
	// has no logarithm and gives -10, that of the smallest step, 1/1024. A negative argument is an
	// internal error.
	EXPECT_EQ( FixedLog2( CFixedNumber( 2 ) ).Raw(), 1024 );
	EXPECT_EQ( FixedLog2( CFixedNumber( 0.5 ) ).Raw(), -1024 );
	EXPECT_EQ( FixedLog2( 0 ).Raw(), -10240 );
	EXPECT_INTERNAL_ERROR( FixedLog2( CFixedNumber( -1 ) ) );
	EXPECT_EQ( CWeightDifferenceRule().Apply( 230, 240 ), 0 );			// bad ones count alike
	// Lower weights are better, so a positive result speaks for the second weight.
	EXPECT_GT( CWeightDifferenceRule().Apply( 100, 50 ), 0 );
}

TEST( CombinePatterns, RefuseWhatCannotBe )
{
	constexpr const char* corrupted = "ERR_TV_PATTERNS_FILE_CORRUPTED";
	constexpr const char* incompatible = "ERR_TV_PATTERNS_FILE_INCOMPATIBLE";
	const CTestPatternSets sets;
	// Makes new patterns for each try, so that a refused load leaves nothing behind for the next.
	// An empty text means that the bytes were accepted.
	const auto errorOf = []( const std::string& bytes ) {
		CCombinePatterns patterns( PatternsSetNames::Handprinted, nullptr );
		return ErrorOf( [&] { Load( patterns, bytes, nullptr ); } );
	};
	// The change is made before Store writes the bytes, so what is tested is the content itself.
	// The loop further down alters bytes that are already stored.
	const auto changed = []( auto change ) {
		CCombinePatternsFile file = ThreeGraphemes();
		change( file );
		return file.Store();
	};
	EXPECT_EQ( errorOf( CCombinePatternsFile().Store() ), "" );
	EXPECT_EQ( errorOf( changed( []( auto& file ) { file.HasChecksum = false; } ) ), "" );
	// The codes have to ascend: neither B before A nor the same code twice is accepted.
	EXPECT_EQ( errorOf( changed( []( auto& file ) { std::swap( file.Patterns[0], file.Patterns[1] ); } ) ), corrupted );
	EXPECT_EQ( errorOf( changed( []( auto& file ) { file.Patterns[1] = file.Patterns[0]; } ) ), corrupted );
	// The pattern already gives 16384 to the raster weight, and a second share of that size is too
	// much.
	EXPECT_EQ( errorOf( changed( []( auto& file ) { file.Patterns[1].VectorShare = 16384; } ) ), corrupted );
	const std::string sound = ThreeGraphemes().Store();
	// Raises one byte at a time. Damage at the very beginning counts as a corrupted file, at the
	// other places tried as an incompatible one.
	for( const int place : { 0, 4, 8, 12, 16, static_cast<int>( sound.size() ) - 1 } ) {
		std::string damaged = sound;
		damaged[place]++;
		EXPECT_EQ( errorOf( damaged ), place == 0 ? corrupted : incompatible ) << place;
	}
	// Goes through every proper beginning of the file, the empty one included. Which error comes
	// is left open, as long as there is one.
	for( size_t length = 0; length < sound.size(); length++ ) {
		EXPECT_NE( errorOf( sound.substr( 0, length ) ), "" ) << length;
	}
}

namespace {

// Of nine features all are 0, apart from the structural quality, which may be undefined.
class CGivenFeatures : public CDiffPatternFeatures {
public:
	// Makes the marker of the base class available to the tests under a public name.
	static constexpr int Undefined = undefined;

	explicit CGivenFeatures( int count, int structQuality = Undefined, TDecision given = NoDecision )
	{
		features.resize( count );
		// With a count of 0 there is no place for the structural quality, and writing it would go
		// past the end.
		if( count > 0 ) {
			features[CErasureDiffPatternFeatures::StructQualityIndex] = structQuality;
		}
		decision = given;
	}
};

} // namespace

// Follows the verdict from an untouched pattern to one with a threshold, a weight and a neutral
// value. Positive levels speak for the first alternative, the erasure.
TEST( ErrorPatterns, WeighWhatSpeaksForAnErasure )
{
	constexpr int count = CErasureDiffPatternFeatures::Count;
	constexpr auto erased = CDiffPatternFeatures::FirstAlternative;
	CErasureDiffPattern pattern;
	EXPECT_EQ( pattern.Compare( CGivenFeatures( count ) ), 0 );
	EXPECT_EQ( pattern.Compare( CGivenFeatures( count, CGivenFeatures::Undefined, erased ) ), 64 );
	// The changes to the pattern add up from here on: the free term of -1 is still in force in the
	// later comparisons.
	pattern.FreeTerm = -1;
	EXPECT_EQ( pattern.Compare( CGivenFeatures( count ) ), -1 );
	pattern.StructThreshold = 50;
	pattern.Weights[CErasureDiffPatternFeatures::StructQualityIndex] = 128;
	pattern.NeutralValues[CErasureDiffPatternFeatures::StructQualityIndex] = 3;
	// An undefined quality is replaced by its neutral value, 3. The sum 128 * 3 - 1 = 383 gives 3
	// and 128 * 55 - 1 = 7039 gives 55, which fits a division by 128 that rounds away from zero.
	EXPECT_EQ( pattern.Compare( CGivenFeatures( count ) ), 3 );
	EXPECT_EQ( pattern.Compare( CGivenFeatures( count, 55 ) ), 55 );
	// The weighted sum would be positive here. A decision for the erasure, which earned 64 above,
	// now gives -64, as the quality of 56 lies beyond the threshold of 50.
	EXPECT_EQ( pattern.Compare( CGivenFeatures( count, 56, erased ) ), -64 );
	// A wrong number of features is an error, but having none is not: further down that gives a
	// large positive level, which differs between the two kinds of pattern.
	EXPECT_INTERNAL_ERROR( pattern.Compare( CGivenFeatures( count + 1 ) ) );

	CDefaultDiffPattern rule;
	rule.FreeTerm = 513;
	EXPECT_EQ( rule.Compare( CGivenFeatures( CDefaultDiffPatternFeatures::Count, 0 ) ), 2 );
	EXPECT_EQ( rule.Compare( CGivenFeatures( 0 ) ), 4194304 );
	EXPECT_EQ( pattern.Compare( CGivenFeatures( 0 ) ), 16777216 );

	// Beyond 32 bits a verdict keeps its sign.
	rule.Weights[CErasureDiffPatternFeatures::StructQualityIndex] = INT32_MAX;
	EXPECT_EQ( rule.Compare( CGivenFeatures( CDefaultDiffPatternFeatures::Count, 1000 ) ), NoDiffLevel - 1 );
	EXPECT_EQ( rule.Compare( CGivenFeatures( CDefaultDiffPatternFeatures::Count, -1000 ) ), 1 - NoDiffLevel );
}

TEST( ErrorPatterns, TakeRoundedParameters )
{
	CErasureDiffPattern erasure;
	CDefaultDiffPattern rule;
	// Both kinds are set through their common base, and the last index is taken from the pattern
	// because their counts may differ.
	for( CDiffPatternWithNeutralValues* const pattern : std::initializer_list<CDiffPatternWithNeutralValues*>{ &erasure, &rule } ) {
		const int count = pattern->GetFeaturesCount();
		// Halves are rounded away from zero, so 2.5 becomes 3 and -2.5 becomes -3, while -7.4 goes
		// to the nearer -7.
		pattern->SetWeight( 0, 2.5 );
		pattern->SetWeight( count - 1, -2.5 );
		pattern->SetFreeTerm( -7.4 );
		EXPECT_EQ( std::tuple( pattern->GetWeight( 0 ), pattern->GetWeight( count - 1 ), pattern->GetFreeTerm() ),
			std::tuple( 3, -3, -7 ) );
		EXPECT_INTERNAL_ERROR( pattern->SetWeight( count, 1 ) );
		// A single pattern also acts as a collection of one, in which 0 is the only valid index.
		EXPECT_EQ( pattern->AsCollection().GetPatternsCount(), 1 );
		EXPECT_INTERNAL_ERROR( pattern->AsCollection().GetPattern( 1 ) );
	}
	erasure.SetNeutralValue( 8, 0.5 );
	EXPECT_EQ( erasure.GetNeutralValue( 8 ), 1 );
	// The default pattern has no neutral values to change. Setting one and reading one report an
	// error each, hence the 2. Both calls return nevertheless, and the value read is 0.
	EXPECT_EQ( CountReportedErrors( [&] {
		rule.SetNeutralValue( 0, 5 );
		EXPECT_EQ( rule.GetNeutralValue( 0 ), 0 );
	} ), 2 );
	// A copy must present itself as its collection, not the pattern it was copied from.
	CDefaultDiffPattern copy = rule;
	EXPECT_EQ( &copy.AsCollection().GetPattern( 0 ), &copy );
}

TEST( ErrorPatterns, AreReadAndRefused )
{
	const CTestPatternSets sets;
	CErrorPatternsFile file;
	// Patterns are addressed by grapheme code here. C stays untouched, so that reading it back
	// shows the default values.
	file.Patterns[a].FreeTerm = 5;
	file.Patterns[a].Weights[8] = 6;
	file.Patterns[b].NeutralValues[0] = 7;
	const std::string sound = file.Store();
	CErrorPatterns patterns( PatternsSetNames::Handprinted, nullptr );
	Load( patterns, sound );
	EXPECT_EQ( patterns.GetPattern( a ).Weights[8], 6 );
	EXPECT_EQ( patterns.GetPattern( b ).NeutralValues[0], 7 );
	EXPECT_EQ( patterns.GetPattern( c ).FreeTerm, 0 );
	const auto clone = patterns.Clone( nullptr );
	EXPECT_EQ( dynamic_cast<CErrorPatterns&>( *clone ).GetPattern( a ).FreeTerm, 5 );
	// Starts with A in the set to show that the answer replaces what was there. Error patterns
	// answer UNKNOWN, although they hold patterns for A and B.
	GraphemeSet graphemes( "A" );
	patterns.GetSupportedGraphemes( graphemes );
	EXPECT_EQ( graphemes, GraphemeSet( "UNKNOWN" ) );
	EXPECT_INTERNAL_ERROR( CErrorPatterns( PatternsSetNames::Checkmark, nullptr ) );

	const auto errorOf = []( const std::string& bytes ) {
		CErrorPatterns refused( PatternsSetNames::Handprinted, nullptr );
		return ErrorOf( [&] { Load( refused, bytes ); } );
	};
	EXPECT_EQ( errorOf( CErrorPatternsFile().Store() ), "" );
	constexpr int firstCodePlace = 56;
	// Overwrites one byte with 0x7F at a time, from the beginning to the last byte. As with the
	// combined patterns, damage at place 0 has an error of its own.
	for( const int place : { 0, 4, 8, 53, firstCodePlace + 1, static_cast<int>( sound.size() ) - 1 } ) {
		std::string damaged = sound;
		damaged[place] = 0x7F;
		EXPECT_EQ( errorOf( damaged ),
			place == 0 ? "ERR_TV_PATTERNS_FILE_CORRUPTED" : "ERR_TV_PATTERNS_FILE_INCOMPATIBLE" ) << place;
	}
	for( size_t length = 0; length < sound.size(); length++ ) {
		EXPECT_NE( errorOf( sound.substr( 0, length ) ), "" ) << length;
	}
}
