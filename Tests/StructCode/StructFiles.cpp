// The files of the structural recogniser: what is read from them, and which are refused.
#include <Support/DigitPatterns.h>
#include <Support/Errors.h>
#include <Support/HexBytes.h>
#include <Support/StructSets.h>
#include <gtest/gtest.h>
#include <cstring>
#include <set>

using namespace VObj;

namespace {

CPatternId IdOf( const char* name, int variant = 0 )
	{ return { static_cast<int16_t>( FindGraphemeCode( name ) ), static_cast<int16_t>( variant ) }; }

// Starts with both files whole and matching. Restore writes them anew, so a test that has damaged
// bytes can go on from a good state.
struct CDigitSets : CTestPatternSets {
	CDigitSets() { Restore(); }
	void Restore()
	{
		StructCode = MakeDigitStructures().Store();
		StructPatternSet = MakeDigitPatternSet().Store();
	}
};

// The text is empty when loading succeeds, otherwise it is the name of the error. With a filter
// only the graphemes of its list are loaded.
std::string LoadError( const CTestPatternSets& sets, const CPatternList* filter = nullptr )
	{ return ErrorOf( [&] { sets.LoadStructures( filter ); } ); }

// The type of the value decides how many bytes are overwritten: a plain 77 takes four, a uint16_t
// two. The bounds check covers just the first byte, so the caller must leave room for the rest.
template<class T>
void Put( std::string& bytes, size_t place, T value ) { std::memcpy( &bytes.at( place ), &value, sizeof( value ) ); }

} // namespace

TEST( StructFiles, HoldWhatTheGraphemesOfTheRequestNeed )
{
	CDigitSets sets;
	const auto all = sets.LoadStructures();
	GraphemeSet graphemes;
	all->GetSupportedGraphemes( graphemes );
	EXPECT_EQ( graphemes, GraphemeSet( "0 1 4 7" ) );
	EXPECT_EQ( all->Set().Code().GetPatternsRange( FindGraphemeCode( "7" ) ).size(), 1u );
	// A valid code without patterns, such as 0 or that of the 8, gives an empty range. Only a code
	// past the end of the table is an internal error.
	EXPECT_TRUE( all->Set().Code().GetPatternsRange( 0 ).empty() );
	EXPECT_TRUE( all->Set().Code().GetPatternsRange( FindGraphemeCode( "8" ) ).empty() );
	EXPECT_INTERNAL_ERROR( all->Set().Code().GetPatternsRange( GraphemeCodeCount ) );
	// The digits store one program for the pair, 1 before 7. Asking in the other order is an error
	// of the caller and not an unknown pair, so it doesn't give null.
	EXPECT_NE( all->Set().FindStructDiffPattern( IdOf( "1" ), IdOf( "7" ) ), nullptr );
	EXPECT_INTERNAL_ERROR( all->Set().FindStructDiffPattern( IdOf( "7" ), IdOf( "1" ) ) );
	EXPECT_EQ( all->Set().GetStructPatternWeight( 0, FindGraphemeCode( "8" ) ), 255 );

	// The planes of a pair that was left out are passed over, and what follows them is read right.
	const CPatternList withoutSeven( GraphemeSet( "0 1 4" ) );
	const auto some = sets.LoadStructures( &withoutSeven );
	some->GetSupportedGraphemes( graphemes );
	EXPECT_EQ( graphemes, GraphemeSet( "0 1 4" ) );
	// The ids are in the right order here, but the 7 was filtered out and the pair went with it:
	// that is null and no error.
	EXPECT_EQ( some->Set().FindStructDiffPattern( IdOf( "1" ), IdOf( "7" ) ), nullptr );
	// Comparing with the unfiltered set shows whether skipping the planes of the pair moved the
	// reading position by the right amount.
	EXPECT_EQ( some->Set().GetStructPatternWeight( 60, FindGraphemeCode( "1" ) ),
		all->Set().GetStructPatternWeight( 60, FindGraphemeCode( "1" ) ) );

	// A clone shares the set, and may use what both lists allow.
	const CPatternList withoutOne( GraphemeSet( "0 4 7" ) );
	// The clone gets what is common to both lists: 0 1 4 and 0 4 7 leave 0 4. The 7 can't come
	// back, as the shared set was loaded without it.
	const COwner<CPatterns> clone = some->Clone( &withoutOne );
	auto& narrow = dynamic_cast<CStructPatternsSelection&>( *clone );
	EXPECT_EQ( &narrow.Set(), &some->Set() );
	EXPECT_EQ( narrow.List().GetGraphemes(), GraphemeSet( "0 4" ) );
	EXPECT_NE( narrow.Additional().Combine, nullptr );
}

TEST( StructFiles, HaveMessagesAndModules )
{
	CTestPatternSets sets;
	sets.StructCode = HexBytes( "86F47D45 1D00 00000000"
		" 03000000  0904 02000000 48006900  0704 02000000 48006900  0100 02000000 68006900"		// "Hi", "Hi" and "hi"
		" 00000000 00000000  00000000"											// no styles, no patterns
		" 01000000  00000000 00000000 1400 FFFF 1A00 0200 01000000"				// an empty program for 1 and 7
		" 01000000  01000000 4D00 00000000 00000000"							// the empty module "M"
		" 00000000  01000000 21" );
	const auto loaded = sets.LoadStructures();
	const CStructCode& code = loaded->Set().Code();
	const CStructMessages& messages = code.Messages();
	ASSERT_EQ( messages.size(), 3u );
	EXPECT_EQ( messages[0].Key, 0x0409 );
	EXPECT_EQ( messages[1].Key, 0x0407 );
	// Messages with the same text compare equal even under different keys, while a difference in
	// case alone makes them unequal.
	EXPECT_EQ( messages[0].Message, messages[1].Message );
	EXPECT_NE( messages[0].Message, messages[2].Message );
	// The variants belong to the key of a program, so the look-up has to give -1 for the 1 and 2
	// for the 7.
	EXPECT_NE( code.FindDiffPatternCode( IdOf( "1", -1 ), IdOf( "7", 2 ) ), nullptr );
}

TEST( StructFiles, APatternIsAGroupOfElements )
{
	CStructCodeFile code;
	const CStructureElement stroke = Structure::MakeElement( CSegmentElementClass::Instance(), {} );
	// The stroke is passed bare, without MakeGroup around it. Storing accepts that; the loader is
	// what refuses it.
	code.Patterns.push_back( Structure::MakePattern( IdOf( "1" ), stroke ) );
	CTestPatternSets sets;
	sets.StructCode = code.Store();
	EXPECT_EQ( LoadError( sets ), "ERR_TV_PATTERNS_FILE_CORRUPTED" );
}

TEST( StructFiles, TheNextBestPairStandsIn )
{
	CTestPatternSets sets;
	CStructCodeFile code;
	CStructPatternSetFile planes;
	for( const int variant : { -1, 2 } ) {
		const CPatternId first = IdOf( "1", variant );
		code.AddDiffProgram( first, IdOf( "7", -1 ), Code::Literal<PTD_FakeLogic>( true ).Compile() );
		planes.DiffPatterns.push_back( { first, IdOf( "7", -1 ), CArray<CStructPatternSetFile::CPlane>( 1 ) } );
	}
	sets.StructCode = code.Store();
	sets.StructPatternSet = planes.Store();
	const auto loaded = sets.LoadStructures();
	const auto variantFor = [&]( int first, int second ) {
		const CStructPatternSet& set = loaded->Set();
		return set.FindDiffPatternWithFallback( IdOf( "1", first ), IdOf( "7", second ) )->Code().First.Variant;
	};
	EXPECT_EQ( variantFor( 2, 1 ), 2 );
	EXPECT_EQ( variantFor( 1, 1 ), -1 );
	EXPECT_EQ( loaded->Set().FindDiffPatternWithFallback( IdOf( "1" ), IdOf( "4" ) ), nullptr );

	std::swap( planes.DiffPatterns[0], planes.DiffPatterns[1] );
	sets.StructPatternSet = planes.Store();
	EXPECT_EQ( LoadError( sets ), "ERR_TV_PATTERNS_FILE_CORRUPTED" );
	// Now both files hold the pairs in the same order again, 2 before -1, and are still refused.
	// Agreeing with each other isn't enough: the variants must ascend.
	std::swap( code.DiffPatternCodes[0], code.DiffPatternCodes[1] );
	sets.StructCode = code.Store();
	EXPECT_EQ( LoadError( sets ), "ERR_TV_PATTERNS_FILE_CORRUPTED" );
}

TEST( StructFiles, BelongTogether )
{
	constexpr size_t versionPlace = 4;
	constexpr size_t stampPlace = 6;
	CDigitSets sets;
	Put( sets.StructPatternSet, stampPlace, 77 );
	EXPECT_EQ( LoadError( sets ), "" );							// a code that calls no native functions fits to all
	// The damage adds up, as nothing is restored in between. With the wrong version still in
	// place, zeroing the first four bytes turns the error into a corrupted file, so these bytes
	// are judged before the version.
	Put( sets.StructPatternSet, versionPlace, uint16_t( 33 ) );
	EXPECT_EQ( LoadError( sets ), "ERR_TV_PATTERNS_FILE_INCOMPATIBLE" );
	Put( sets.StructPatternSet, 0, 0 );
	EXPECT_EQ( LoadError( sets ), "ERR_TV_PATTERNS_FILE_CORRUPTED" );
	sets.Restore();
	Put( sets.StructCode, versionPlace, uint16_t( 28 ) );
	EXPECT_EQ( LoadError( sets ), "ERR_TV_PATTERNS_FILE_INCOMPATIBLE" );
	Put( sets.StructCode, 0, 0 );
	EXPECT_EQ( LoadError( sets ), "ERR_TV_PATTERNS_FILE_CORRUPTED" );

	CStructCodeFile code = MakeDigitStructures();
	code.Stamp = 0x12345678;									// of no module
	// Restore replaces both files, so it has to come before the changed code is put in.
	sets.Restore();
	sets.StructCode = code.Store();
	EXPECT_EQ( LoadError( sets ), "ERR_TV_PATTERNS_FILE_INCOMPATIBLE" );

	CStructPatternSetFile planes;
	planes.DefaultDiffPatterns.resize( 1 );
	// Four different bytes, so that the weight can be found in the stored file, where its lowest
	// byte comes first. Raising that byte from 4 to 5 is enough for a refusal.
	planes.DefaultDiffPatterns[0].Weights[17] = 0x01020304;
	sets.Restore();
	sets.StructPatternSet = planes.Store();
	EXPECT_EQ( LoadError( sets ), "" );
	sets.StructPatternSet[sets.StructPatternSet.find( "\4\3\2\1" )]++;
	EXPECT_EQ( LoadError( sets ), "ERR_TV_PATTERNS_FILE_INCOMPATIBLE" );
}

TEST( StructFiles, DamageIsRefusedOrDoesNoHarm )
{
	// The empty text stands for success: a changed byte may go unnoticed, but an error must be one
	// of these.
	const std::set<std::string> named{ "", "ERR_TV_PATTERNS_FILE_CORRUPTED", "ERR_TV_PATTERNS_FILE_INCOMPATIBLE",
		"ERR_BAD_ARCHIVE", "ERR_BAD_ARCHIVE_VERSION" };
	CDigitSets sets;
	for( std::string* const file : { &sets.StructCode, &sets.StructPatternSet } ) {
		const std::string sound = *file;
		for( size_t place = 0; place < sound.length(); place++ ) {
			// Flips the lowest bit, the highest bit and then all bits. Each copy starts from the
			// sound byte, so only one byte is wrong at a time.
			for( const int damage : { 0x01, 0x80, 0xFF } ) {
				( *file )[place] = static_cast<char>( sound[place] ^ damage );
				const std::string error = LoadError( sets );
				EXPECT_TRUE( named.contains( error ) ) << place << ' ' << damage << ' ' << error;
			}
			*file = sound.substr( 0, place );
			// A file cut short at any place must be refused, even the empty one at place 0; here
			// success isn't allowed.
			EXPECT_NE( LoadError( sets ), "" ) << place;
			*file = sound;
		}
		EXPECT_EQ( LoadError( sets ), "" );						// nothing is left of the failed ones
	}
}
