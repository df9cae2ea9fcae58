// Which processors are asked to read a word, and in which order.
#include <Context/Models/WordModels.h>
#include <Context/ProcessorRun.h>
#include <Support/Engines.h>
#include <Support/Errors.h>
#include <VellObjects/Memory.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

struct CRunLog {
	std::string Asked;				// a letter for each processor
	int OpenCount = 0;				// of processors that have begun the word and not ended it
	char Failing = 0;
};

template<class TProcessor>
class CWatchedProcessor : public TProcessor {
public:
	CWatchedProcessor( CRunLog& log, char name, auto&&... arguments ) : TProcessor( arguments... ), log( log ), name( name ) {}

	void BeginFragment( const CContextFragment& word ) override
	{
		log.OpenCount++;
		TProcessor::BeginFragment( word );
	}
	void EndFragment() override
	{
		log.OpenCount--;
		TProcessor::EndFragment();
	}
	int CollectVariants( CContextVariants& variants, int& bestTotal ) override
	{
		log.Asked += name;
		Verify( name != log.Failing );
		return TProcessor::CollectVariants( variants, bestTotal );
	}

private:
	CRunLog& log;
	const char name;
};

// The processors are N for numbers, the first letter of each language for its words, M for mixed words, I for identifiers and X
// for emergencies.
class CWatchedEngine {
public:
	CRunLog Log;

	explicit CWatchedEngine( std::initializer_list<const char*> languages ) : engine( languages )
	{
		Processors().clear();
		Add<CEmergencyProcessor>( 'X', 0 );
		Add<CIdentifierProcessor>( 'I', *engine.Text()->languages->Item( 0 ) );
		Add<CMixedWordsProcessor>( 'M', 0 );
		for( size_t i = 0; i < languages.size(); i++ ) {
			Add<CWordsProcessor>( *languages.begin()[i], *engine.Text()->languages->Item( static_cast<int>( i ) ) );
		}
		Add<CNumberProcessor>( 'N' );
	}

	std::string Run( CTestWords& line )
	{
		Log.Asked.clear();
		line[0].Variants.DeleteAll();
		const CMemoryManagerSwitcher wordMemory( &memory );
		CProcessorRun( line[0], line[0].Variants ).Run();
		EXPECT_EQ( Log.OpenCount, 0 );
		return Log.Asked;
	}

private:
	CStackManager memory;
	const CTestEngine engine;

	CPointerArray<CLanguageProcessor>& Processors() { return const_cast<CContextEngine::CLayer&>( engine->Layer( 0 ) ).Processors; }
	template<class TProcessor>
	void Add( char name, auto&&... arguments )
	{
		Processors().push_back( std::make_unique<CWatchedProcessor<TProcessor>>( Log, name, *engine, arguments... ) );
		EXPECT_TRUE( Processors().back()->PruneModels() );
	}
};

TEST( ProcessorRun, StopsWhenAWordIsReadWellEnough )
{
	const struct {
		const char16_t* written;
		std::initializer_list<CTestEngine::CSeen> seen;
		const char* dominant;
		const char* asked;
	} cases[] = {
		// Three clear digits, or three clear letters of a known word, are enough.
		{ u"727", {}, nullptr, "N" },
		{ u"cat", {}, nullptr, "E" },
		// What the best path reads as is a number or a word: it is no identifier.
		{ u"77", {}, nullptr, "NEM" },
		{ u"fat", {}, nullptr, "ENM" },
		// Mixed words have the known ones, too, and theirs is the last say about the best path.
		{ u"at", {}, nullptr, "ENMI" },
		{ u"cat", { { 1, "a=29" } }, nullptr, "ENMI" },
		// In a text of another language it takes six letters; mixed words have no language.
		{ u"cannot", {}, "German", "E" },
		{ u"cat", {}, "German", "ENM" },
		{ u"fat", {}, "German", "ENMI" },
		// Of equal ones numbers go first. An emergency is when nobody has a path.
		{ u"f7f", {}, nullptr, "NEMI" },
		{ u"a", { { 0, "Psi" } }, nullptr, "X" },
	};
	CWatchedEngine engine( { "English" } );
	for( const auto& c : cases ) {
		const auto line = WriteLine( c.written, c.seen );
		line->Context().DominantLanguage = c.dominant == nullptr ? 0 : Tessel::Languages::GetId( c.dominant );
		EXPECT_EQ( engine.Run( *line ), c.asked ) << &c - cases;
	}
}

TEST( ProcessorRun, AsksTheLanguageOfTheTextFirstWhenItIsClose )
{
	const uint16_t english = Tessel::Languages::GetId( "English" );
	const uint16_t russian = Tessel::Languages::GetId( "Russian" );
	const struct {
		const char* seen;
		uint16_t dominant;
		uint16_t recent;
		const char* asked;
	} cases[] = {
		{ "f Ж=50", russian, english, "RE" }, { "f Ж=49", russian, russian, "ER" }, { "f Ж=54", 0, russian, "ER" },
		{ "f Ж", 0, russian, "RE" }, { "f Ж", 0, english, "ER" },
	};
	CWatchedEngine engine( { "English", "Russian" } );
	for( const auto& c : cases ) {
		CTestWords line{ c.seen };
		line.Context().DominantLanguage = c.dominant;
		line.Context().RecentLanguages = { c.recent };
		EXPECT_EQ( engine.Run( line ).substr( 0, 2 ), c.asked ) << &c - cases;
	}
}

TEST( ProcessorRun, EndsAllProcessorsWhenOneFails )
{
	CWatchedEngine engine( { "English" } );
	engine.Log.Failing = 'N';
	EXPECT_INTERNAL_ERROR( engine.Run( *WriteLine( u"at" ) ) );
	EXPECT_EQ( engine.Log.Asked, "EN" );
	EXPECT_EQ( engine.Log.OpenCount, 0 );
}

TEST( ProcessorRun, KeepsAWordWithABadCharacterOnlyForWantOfAnother )
{
	CWatchedEngine engine( { "English" } );
	for( const std::string_view seen : { "'", "' i=50" } ) {
		CTestWords line{ "f", seen, "f" };
		line.Cut( 1 ).isSimpleCut = true;
		engine.Run( line );
		int badCount = 0;
		for( const CContextVariant& variant : line[0].Variants ) {
			badCount += variant.BadCharacter && variant.Model->HasKind<CEnglishWordModel>();
		}
		EXPECT_EQ( badCount > 0, seen == "'" );
	}
}

} // namespace
