#include <Context/ContextEngine.h>
#include <Context/Models/LanguageProcessor.h>
#include <HostObjects/TextLanguage.h>
#include <Support/Errors.h>
#include <Support/Files.h>
#include <Support/Words.h>
#include <UnSup/MorphologyHolder.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

// A reading with its core in angle brackets and open choices in square ones; then its rating by the model, and marks
// for what was found out: "<cat>. 31 *".
std::string Describe( const CContextVariant& variant )
{
	std::u16string text;
	for( int i = 0; i <= variant.Length; i++ ) {
		text += i == variant.CoreBegin ? u"<" : u"";
		text += i == variant.CoreEnd ? u">" : u"";
		if( i < variant.Length ) {
			const std::u16string candidates = variant.Positions[i].Candidates;
			text += candidates.length() == 1 ? candidates : u"[" + candidates + u"]";
		}
	}
	std::string result = std::string( ToUtf8( text ) ) + " " + std::to_string( variant.ModelScore );
	for( const auto& [isSet, mark] : { std::pair( variant.InDictionary, " *" ),
		std::pair( variant.BadCharacter, " bad" ), std::pair( variant.BadLeadingPunct, " leading" ),
		std::pair( variant.BadTrailingPunct, " trailing" ) } )
	{
		result += isSet ? mark : "";
	}
	return result;
}

class CModelsTest : public testing::Test {
protected:
	CModelsTest()
	{
		files.Write( "Dictionaries/English.txt", "cat\nexample\n" );
		files.Write( "Dictionaries/Russian.txt", "\u043A\u043E\u0442\n" );
		text->characterSets[ITextLanguage::LeadingCharacters] = CUnicodeSet( u"\"(" );
		text->characterSets[ITextLanguage::TrailingCharacters] = CUnicodeSet( u"\".,)-" );
	}

	// A language with free words.
	CLanguageDescription& AddLanguage( const char* name )
	{
		const uint16_t id = Tessel::Languages::GetId( name );
		const auto language = MakeObject<CLanguageDescription>( id );
		language->flags = ILanguageDescription::FreeWords;
		language->dictionaries->Add( MakeObject<CStandardDictionaryDescription>( id ) );
		text->languages->Add( language );
		return *language;
	}
	CContextEngine& Engine()
	{
		if( engine == nullptr ) {
			engine = std::make_unique<CContextEngine>( text, 0 );
		}
		return *engine;
	}

	// The word with each image taken for what it looks like most.
	static std::unique_ptr<CContextVariant> CreateVariant( const CLanguageProcessor& processor, CTestWords& word )
	{
		CArray<CGldStep> path;
		for( size_t i = 0; i + 1 < word[0].Cuts.size(); i++ ) {
			const CTestArc& arc = word.Arc( static_cast<int>( i ) );
			path.push_back( { .Arc = &arc, .Grapheme = arc.Variants().front().Grapheme } );
		}
		return std::make_unique<CContextVariant>( path.data(), static_cast<int>( path.size() ), processor.GridMap() );
	}
	// What the processor's models make of it. The text, if any, is what the characters are decided to be.
	static std::string Read( const CLanguageProcessor& processor, CTestWords& word, std::u16string_view decided = {} )
	{
		std::string result;
		for( CModel& model : processor.Models() ) {
			model.BeginFragment( &word[0] );
			std::unique_ptr<CContextVariant> variant = CreateVariant( processor, word );
			variant->SetSingleCandidates( 0, decided );
			CContextVariants finished;
			if( variant->Length > 0 && model.AcceptsFragment( *variant ) ) {
				model.TakeVariant( variant.release() );
				model.FinishFragment( finished );
			}
			for( const CContextVariant& reading : finished ) {
				result += ( result.empty() ? "" : "; " ) + Describe( reading );
			}
			model.EndFragment();
		}
		return result;
	}
	static std::string Read( const CLanguageProcessor& processor, CTestWords::CWord graphemes, std::u16string_view decided = {} )
	{
		CTestWords word( graphemes );
		return Read( processor, word, decided );
	}

	CStackManager memory;
	CMemoryManagerSwitcher wordMemory{ &memory };
	CTestSharedFiles files;
	CDictraMorphologyHolder holder;
	CPtr<CTextLanguage> text = MakeObject<CTextLanguage>();

private:
	std::unique_ptr<CContextEngine> engine;
};

struct CCase {
	CTestWords::CWord Word;
	const char* Readings;
};

// Of a host that forgets what it should have given.
template<class T>
struct CCollectionWithGap : IHostCollection<T> {
	int Count() const override { return 1; }
	T* Item( int ) const override { return nullptr; }
};
struct CForgetfulLanguage : CLanguageDescription {
	IHostCollection<IDictionaryDescription>* GetDictionaryDescriptions() const override { return nullptr; }
};
struct CForgetfulText : CTextLanguage {
	CPtr<IHostCollection<ILanguageDescription>> given;
	CPtr<IHostCollection<IDictionaryDescription>> prohibited;

	IHostCollection<ILanguageDescription>* GetLanguages() const override { return given.Ptr(); }
	IHostCollection<IDictionaryDescription>* GetDictionaryDescriptions() const override { return prohibited.Ptr(); }
};

TEST_F( CModelsTest, WordsOfALanguage )
{
	CLanguageDescription& english = AddLanguage( "English" );
	CWordsProcessor words( Engine(), english );
	ASSERT_TRUE( words.PruneModels() );
	for( const auto& [word, readings] : std::initializer_list<CCase>{
		{ { "c", "a", "t" }, "<cat> 31 *; <Cat> 31 *; <CAT> 31 *; <[Cc][Aa][Tt]> 14" },
		{ { "\"", "c", "a", "." }, "\"<[Cc][Aa]>. 7" },
		// Separators stand inside, and not side by side.
		{ { "c", "a", "-", "t", "a" }, "<[Cc][Aa]-[Tt][Aa]> 32" },
		{ { "c", "a", "-", "-", "t", "a" }, "" },
		{ { "c", "a", "t", "-" }, "<cat>- 31 *; <Cat>- 31 *; <CAT>- 31 *; <[Cc][Aa][Tt]>- 14" },
		// A word that was broken at the end of a line, and one that can't be.
		{ { "e", "x", "a", "m", "-", "NewLine", "p", "l", "e" }, "<exam¬ ple> 128 *; "
			"<Exam¬ ple> 127 *; <EXAM¬ PLE> 128 *; <[Ee][Xx][Aa][Mm]- [Pp][Ll][Ee]> 35" },
		{ { "e", "x", "a", "m", "NewLine", "p", "l", "e" }, "" },
		// The dictionary knows what wasn't read, if that isn't too much.
		{ { "e", "x", "a", "UNKNOWN", "p", "l", "e" },
			"<example> 89 *; <Example> 88 *; <EXAMPLE> 89 *; <[Ee][Xx][Aa]�[Pp][Ll][Ee]> 35" },
		{ { "c", "UNKNOWN", "t" }, "<[Cc]�[Tt]> 14" } } )
	{
		EXPECT_EQ( Read( words, word ), readings );
	}
}

TEST_F( CModelsTest, PunctuationMustBeUsual )
{
	CLanguageDescription& english = AddLanguage( "English" );
	Engine().CreateProcessors();
	CWordsProcessor words( Engine(), english );
	ASSERT_TRUE( words.PruneModels() );
	for( const auto& [word, readings] : std::initializer_list<CCase>{
		{ { "\"", "c", "a", ".", "\"" }, "\"<[Cc][Aa]>.\" 7" },
		{ { "\"", "\"", "c", "a" }, "\"\"<[Cc][Aa]> 7 leading" },
		{ { "c", "a", ".", "." }, "<[Cc][Aa]>.. 7 trailing" },
		// From six on they fill a line.
		{ { "c", "a", ".", ".", ".", ".", "." }, "<[Cc][Aa]>..... 7 trailing" },
		{ { "c", "a", ".", ".", ".", ".", ".", "." }, "<[Cc][Aa]>...... 7" } } )
	{
		EXPECT_EQ( Read( words, word ), readings );
	}
}

TEST_F( CModelsTest, MarksMustStandFreeAndInTheirPlace )
{
	CLanguageDescription& catalan = AddLanguage( "Catalan" );
	catalan.characterSets[ILanguageDescription::InnerCharacters].Add( CUnicodeSet( u"'.\u00B7" ) );
	text->characterSets[ITextLanguage::LeadingCharacters].Add( u'\u2022' );
	CWordsProcessor words( Engine(), catalan );
	ASSERT_TRUE( words.PruneModels() );

	// A period needs a tenth of the height of white on both sides, although a letter may overhang it.
	CTestWords word{ "c", ".", "a" };
	for( const int cut : { 1, 2 } ) {
		word.Cut( cut ).spread = 10;
		word.Cut( cut ).gapWidth = 2;
		EXPECT_EQ( Read( words, word, u"c.a" ), "<c.a> 14 bad" );
		word.Cut( cut ).spread = -2;
		word.Cut( cut ).gapWidth = 3;
		EXPECT_EQ( Read( words, word, u"c.a" ), "<c.a> 14" );
	}
	// An apostrophe must not be cut from its neighbour.
	EXPECT_EQ( Read( words, word, u"c'a" ), "<c'a> 14" );
	word.Cut( 2 ).isSimpleCut = true;
	EXPECT_EQ( Read( words, word, u"c'a" ), "<c'a> 14 bad" );
	// A middle dot parts a double l.
	EXPECT_EQ( Read( words, word, u"L\u00B7l" ), "<L\u00B7l> 14" );
	EXPECT_EQ( Read( words, word, u"l\u00B7L" ), "<l\u00B7L> 14 bad" );
	// A bullet begins a line.
	EXPECT_EQ( Read( words, word, u"\u2022ca" ), "\u2022<ca> 7" );
	word[0].IsLineStart = false;
	EXPECT_EQ( Read( words, word, u"\u2022ca" ), "\u2022<ca> 7 bad" );
}

TEST_F( CModelsTest, AStrokeIsACommaOnlyWhereAnExpressionHasOne )
{
	CLanguageDescription& language = AddLanguage( "English" );
	language.characterSets[ILanguageDescription::Letters] = CUnicodeSet( u"0123456789," );
	CNumberProcessor numbers( Engine() );
	ASSERT_TRUE( numbers.PruneModels() );
	EXPECT_EQ( Read( numbers, { "5", ",", "2" }, u"5,2" ), "<5,2> 14" );
	CTestWords word{ "5", "|", "2" };
	word.Arc( 1 ).cell.Height = 22;			// three quarters of the line's
	EXPECT_EQ( Read( numbers, word, u"5,2" ), "" );

	const CRegExpDictionaryDescription amount( u"[0-9],[0-9]" );
	CRegExpProcessor expression( Engine(), language, amount );
	ASSERT_TRUE( expression.PruneModels() );
	EXPECT_EQ( Read( expression, word, u"5,2" ), "<5,2> 28" );
	word.Arc( 1 ).cell.Height = 23;
	EXPECT_EQ( Read( expression, word, u"5,2" ), "" );
}

// A small l and a capital I look the same; the letters beside them tell which it is.
TEST_F( CModelsTest, SmallLAndCapitalI )
{
	// Letters in the text are decided on already.
	const auto refine = [this]( const char* language, CTestWords::CWord graphemes, std::u16string_view decided ) {
		CLanguageDescription& description = AddLanguage( language );
		description.characterSets[ILanguageDescription::InnerCharacters].Add( u'\'' );
		CWordsProcessor words( Engine(), description );
		EXPECT_TRUE( words.PruneModels() );
		CModel& model = *words.Models().First();
		CTestWords word( graphemes );
		model.BeginFragment( &word[0] );
		CContextVariants list;
		list.Append( CreateVariant( words, word ).release() );
		for( size_t i = 0; i < decided.length(); i++ ) {
			if( decided[i] != u' ' ) {
				list.First()->SetCandidates( static_cast<int>( i ), decided.substr( i, 1 ) );
			}
		}
		model.RefineVariants( list );
		const CUnicodeString result = CandidatesOf( *list.First() );
		model.EndFragment();
		return std::string( ToUtf8( result ) );
	};
	// What follows the first letter.
	EXPECT_EQ( refine( "German", { "|", "a" }, u"  " ), "l Aa" );
	EXPECT_EQ( refine( "German", { "|", "n" }, u"  " ), ",Ii Nn" );
	// The case of the letters beside an inner one.
	EXPECT_EQ( refine( "German", { "a", "|", "e" }, u"   " ), "Aa ,Iil Ee" );
	EXPECT_EQ( refine( "German", { "a", "|", "e" }, u"a  " ), "a ,il Ee" );
	EXPECT_EQ( refine( "German", { "a", "|", "e" }, u"A e" ), "A ,il e" );
	EXPECT_EQ( refine( "German", { "a", "c", "|", "e" }, u"A   " ), "A Cc ,Iil Ee" );
	// Words with an apostrophe behind the first letter.
	EXPECT_EQ( refine( "German", { "|", "'", "|", "c" }, u"    " ), ",Iil ' ,Iil Cc" );
	EXPECT_EQ( refine( "English", { "|", "'", "|", "c" }, u"    " ), "I ' l Cc" );
	EXPECT_EQ( refine( "Italian", { "|", "'", "|", "c" }, u"    " ), "l ' ,Ii Cc" );
}

TEST_F( CModelsTest, ATextLanguageHasNoGaps )
{
	const auto forgetful = MakeObject<CForgetfulText>();
	const auto expectError = [&] { EXPECT_INTERNAL_ERROR( CContextEngine( forgetful, 0 ) ); };
	expectError();
	forgetful->prohibited = MakeObject<CCollectionWithGap<IDictionaryDescription>>();
	forgetful->given = text->languages;
	expectError();
	forgetful->prohibited = text->prohibitedWords;
	forgetful->given = MakeObject<CCollectionWithGap<ILanguageDescription>>();
	expectError();
	forgetful->given = text->languages;
	EXPECT_EQ( CContextEngine( forgetful, 0 ).FirstLanguageId(), Tessel::Languages::GetId( "EnglishUnitedStates" ) );
	text->languages->Add( MakeObject<CForgetfulLanguage>() );
	expectError();
}

// The model is of no use without its dictionary, the other languages go on.
TEST_F( CModelsTest, DictionaryWordsOnly )
{
	CLanguageDescription& english = AddLanguage( "English" );
	CLanguageDescription& finnish = AddLanguage( "Finnish" );
	english.flags = finnish.flags = ILanguageDescription::DictionaryOnly;
	CWordsProcessor words( Engine(), english );
	ASSERT_TRUE( words.PruneModels() );
	EXPECT_EQ( Read( words, { "c", "a", "t" } ), "<cat> 31 *; <Cat> 31 *; <CAT> 31 *" );
	EXPECT_EQ( Read( words, { "c", "UNKNOWN", "t" } ), "<cat> 31 *; <Cat> 31 *; <CAT> 31 *" );
	EXPECT_EQ( Read( words, { "c", "a", "n" } ), "" );
	EXPECT_FALSE( CWordsProcessor( Engine(), finnish ).PruneModels() );
}

TEST_F( CModelsTest, MixedWords )
{
	AddLanguage( "English" );
	AddLanguage( "Russian" );
	CMixedWordsProcessor mixed( Engine(), 0 );
	ASSERT_TRUE( mixed.PruneModels() );
	for( const auto& [word, readings] : std::initializer_list<CCase>{
		{ { "f", "i", "t", "-", "5" }, "<[Ff][Ii][Tt]-5> 33" },
		{ { "5", "2", "-", "f", "i" }, "<52-[Ff][Ii]> 33" },
		{ { "5", "2", ".", "f", "i" }, "" },
		{ { "f", "i", "-", "5", "-", "f", "i" }, "<[Ff][Ii]-5-[Ff][Ii]> 24" },
		// The part in the middle may be a letter as well.
		{ { "f", "i", "-", "O", "-", "f", "i" }, "<[Ff][Ii]-0-[Ff][Ii]> 24" },
		{ { "f", "i", "-", "9", "-", "л", "о" }, "<[Ff][Ii]-g-[Лл][Оо]> 35; <[Ff][Ii]-9-[Лл][Оо]> 24" },
		{ { "f", "i", "-", "5" , "5" , "5" }, "<[Ff][Ii]-555> 36" },
		{ { "л", "о", "т", "-", "f", "i", "t" }, "<[Лл][Оо][Тт]-[Ff][Ii][Tt]> 35" },
		// Behind an apostrophe, an ending only.
		{ { "f", "i", "t", "'", "о", "м" }, "<[Ff][Ii][Tt]'ОМ> 35; <[Ff][Ii][Tt]'ом> 35" },
		{ { "f", "i", "t", "'", "л", "о" }, "" } } )
	{
		EXPECT_EQ( Read( mixed, word ), readings );
	}
}

TEST_F( CModelsTest, Identifiers )
{
	CLanguageDescription& english = AddLanguage( "English" );
	CIdentifierProcessor identifiers( Engine(), english );
	ASSERT_TRUE( identifiers.PruneModels() );
	EXPECT_EQ( Read( identifiers, { "f", "i", "2" } ), "<[Ff][Ii]2> 0" );
	EXPECT_EQ( Read( identifiers, { "f", "i", "t" } ), "" );

	// An ending in parentheses, which must stand free.
	CTestWords word( { "w", "o", "r", "d", "(", "e", ")" } );
	EXPECT_EQ( Read( identifiers, word ), "<[Ww][0Oo][Rr][Dd]([Ee]>) 0" );
	for( int i = 0; i < 8; i++ ) {
		word.Cut( i ).spread = 1;
	}
	EXPECT_EQ( Read( identifiers, word ), "<[Ww][0Oo][Rr][Dd]([Ee]>) 0; <[Ww][Oo][Rr][Dd]([Ee]>) 33" );
}

TEST_F( CModelsTest, NumbersAndPunctuation )
{
	AddLanguage( "English" );
	text->characterSets[ITextLanguage::AddedCharacters] = CUnicodeSet( u"-+.,!?N()%" );
	CNumberProcessor numbers( Engine() );
	ASSERT_TRUE( numbers.PruneModels() );
	for( const auto& [word, readings] : std::initializer_list<CCase>{
		{ { "+", "5", "2", ",", "7", "%" }, "+<52,7>% 18" },
		{ { "5", "2", ",", ",", "7" }, "" },
		{ { "5", "UNKNOWN", "2", "7" }, "<5\uFFFD27> 18" },
		{ { "5", "UNKNOWN", "UNKNOWN", "7" }, "" },
		{ { "?", "!" }, "<?!> 12 *" },
		{ { "-" }, "<-> 3 *" },
		{ { "+", "+" }, "<++> 7" },
		// A line that is filled, and the sign of a number without one.
		{ { "-", "-", "-", "-", "-", "-" }, "<------> 71 *" },
		{ { "N", ".", "." }, "<N..> 31 *" },
		{ { "N", "?" }, "" } } )
	{
		EXPECT_EQ( Read( numbers, word ), readings );
	}
}

// Neither all digits nor the usual strings of punctuation are taken for granted.
TEST_F( CModelsTest, ALanguageWithoutFreeWords )
{
	CLanguageDescription& codes = AddLanguage( "English" );
	codes.flags = 0;
	codes.characterSets[ILanguageDescription::Letters] = CUnicodeSet( u"fi2" );
	text->characterSets[ITextLanguage::AddedCharacters] = CUnicodeSet( u"!?" );
	CIdentifierProcessor identifiers( Engine(), codes );
	ASSERT_TRUE( identifiers.PruneModels() );
	EXPECT_TRUE( identifiers.Models().First()->CoreChars().Has( u'2' ) );
	EXPECT_FALSE( identifiers.Models().First()->CoreChars().Has( u'7' ) );
	CNumberProcessor numbers( Engine() );
	ASSERT_TRUE( numbers.PruneModels() );
	EXPECT_EQ( Read( numbers, { "?", "!" } ), "<?!> 7" );
}

TEST_F( CModelsTest, Expressions )
{
	CLanguageDescription& dates = AddLanguage( "English" );
	dates.characterSets[ILanguageDescription::Letters] = CUnicodeSet( u"0123456789.ac" );
	const CRegExpDictionaryDescription date( u"[0-9]{2}[.][0-9]{2}[.](20)?[0-9]{2}", 50 );
	CRegExpProcessor processor( Engine(), dates, date );
	ASSERT_TRUE( processor.PruneModels() );
	EXPECT_EQ( Read( processor, { "O", "1", ".", "|", "2", ".", "2", "O", "1", "9" } ), "<01.12.2019> 58" );
	EXPECT_EQ( Read( processor, { "O", "1", ".", "|", "2", ".", "2", "O", "1" } ), "" );

	// Characters that lead to different ends make readings of their own.
	const CRegExpDictionaryDescription letters( u"(Aa|aA|ac)c" );
	dates.characterSets[ILanguageDescription::Letters].Add( u'A' );
	CRegExpProcessor words( Engine(), dates, letters );
	ASSERT_TRUE( words.PruneModels() );
	EXPECT_EQ( Read( words, { "a", "a", "c" } ), "<Aac> 28; <aAc> 28" );

	const CRegExpDictionaryDescription foreign( u"xyz" );
	EXPECT_FALSE( CRegExpProcessor( Engine(), dates, foreign ).PruneModels() );
}

} // namespace
