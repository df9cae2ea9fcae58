/*
 * Sets up a context engine on small dictionaries in a temporary folder and takes lines of made-up
 * words through the analysis. WriteLine turns text into words with character shapes, Read finds
 * the readings of each word, lets the words of the line agree and corrects the result, and TextOf
 * spells it out. ReadWord and Read rely on the current recognition context, which CTestEngine sets
 * up as its last step.
 */
#include <Context/LineAgreementTree.h>
#include <Context/LanguageGridMap.h>
#include <Context/LinePostCorrection.h>
#include <Context/Models/PatternModels.h>
#include <Context/Models/WordModels.h>
#include <Context/ProcessorRun.h>
#include <Context/VectorFragmentComparator.h>
#include <Graphemes/TranslationTable.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <Support/Engines.h>
#include <VellObjects/Memory.h>

using namespace VObj;

static CPtr<CRecognizerParams> CreateParams( bool keepsAlternatives )
{
	const auto params = MakeObject<CRecognizerParams>();
	if( keepsAlternatives ) {
		params->SetOption( IRecognizerParams::RO_WordVariants );
	}
	return params;
}

// Members are initialised in the order of their declaration, so params and requestCombPitch exist
// before the context is built from them.
CTestRecognitionContext::CTestRecognitionContext( CContextEngine& engine, bool keepsAlternatives ) :
	params( CreateParams( keepsAlternatives ) ),
	context( engine, *params, CRecognizerPatternsManager::Current(), requestCombPitch )
{
}

// Looks up each name by itself and adds the first language of that single text to a common one,
// which keeps the order of the names.
static CPtr<CTextLanguage> CreateText( std::initializer_list<const char*> languages )
{
	const CPtr<CTextLanguage> text = CreateTextLanguage( {} );
	for( const char* const name : languages ) {
		const CPtr<CTextLanguage> single = CreateTextLanguage( { Tessel::Languages::GetId( name ) } );
		text->languages->Add( single->languages->Item( 0 ) );
	}
	return text;
}

CTestEngine::CTestEngine( std::initializer_list<const char*> languages, bool keepsAlternatives ) :
	text( CreateText( languages ) )
{
	// The member files is declared before text and engine, so its folder is already the shared one
	// when they are created. The dictionaries must be in it before the engine is made.
	files.Write( "Dictionaries/English.txt",
		"Peter\nat\ncan\ncannot\ncat\ncontact\ndo\ndon't\nhello\nill\nlot\nnot\nnotation\non\nto\nwell\n" );
	files.Write( "Dictionaries/Russian.txt", "\u043A\u043E\u0442\n\u0442\u043E\u043A\n\u043D\u043E\u0441\nлинии\n" );
	engine = std::make_unique<CContextEngine>( text, Tessel::Languages::GetId( "English" ) );
	engine->CreateProcessors();
	// The context refers to the engine, so it is made after it. Being declared last, it is also
	// destroyed first.
	context = std::make_unique<CTestRecognitionContext>( *engine, keepsAlternatives );
}

CTestEngine::~CTestEngine() = default;

CContextVariant& CTestEngine::SetReading( CContextFragment& word, std::u16string_view reading, bool isKnown ) const
{
	const auto isDigit = []( char16_t c ) { return u'0' <= c && c <= u'9'; };
	const auto isCore = [isDigit]( char16_t c ) { return Tessel::Unicode::GetLetters().Has( c ) || isDigit( c ); };
	std::unique_ptr<CContextVariant> variant = MakeReading( word, GetExtendedLanguageGridMap( *engine, 0 ) );
	variant->SetSingleCandidates( 0, reading );
	variant->InDictionary = isKnown;
	// A reading without letters and digits gets the punctuation model, and its core is left as
	// MakeReading set it.
	if( std::ranges::none_of( reading, isCore ) ) {
		variant->Model = FindModel<CPunctStringModel>();
	} else {
		// A single digit is enough for the number model. FindModel can return null and the model
		// is used below, so the engine must have one of the fitting kind.
		variant->Model = std::ranges::any_of( reading, isDigit ) ? FindModel<CNumberModel>() : FindModel<CWordModel>();
		// The end is exclusive: for "(ab)," the core begins at 1, and the reverse search stops at
		// 'b', whose base is 3.
		variant->CoreBegin = static_cast<int>( std::ranges::find_if( reading, isCore ) - reading.begin() );
		variant->CoreEnd =
			static_cast<int>( std::find_if( reading.rbegin(), reading.rend(), isCore ).base() - reading.begin() );
	}
	for( ContextPosition& position : variant->Positions ) {
		position.Language = variant->Model->LanguageId();
	}
	// Earlier variants of the word are deleted, so references to them, as from a previous call, no
	// longer hold. The word takes over the new one.
	word.Variants.DeleteAll();
	word.Variants.Append( variant.release() );
	return *word.Variants.First();
}

void ReadWord( CContextFragment& word )
{
	// Declared outside the block, because the readings are handed to the word after the stack
	// manager has gone and the previous memory manager is back.
	CContextVariants readings;
	{
		CStackManager memory;
		const CMemoryManagerSwitcher wordMemory( &memory );
		CProcessorRun( word, readings ).Run();
	}
	word.Variants.TakeAll( readings );
	if( !word.Variants.IsEmpty() ) {
		// The comparator is told of the word before it sorts out the best variants, and released
		// afterwards. A word without readings skips this and stays empty.
		CVectorFragmentComparator& comparator = CRecognitionContext::Current().Engine.Comparator();
		comparator.BeginFragment( &word, nullptr );
		comparator.ExtractBestVariants( word.Variants );
		comparator.EndFragment();
	}
}

std::string CTestEngine::Read( CTestWords& line ) const
{
	LineAgreementTree tree;
	for( CContextFragment* const word : line.Line() ) {
		ReadWord( *word );
		// Without alternatives the word's variants are detached before the tree gets to see the
		// word.
		if( !CRecognitionContext::Current().KeepsAlternatives ) {
			word->DetachVariants();
		}
		tree.AddWord( *word );
	}
	// Agreement looks at the whole line, so it waits until all words are in the tree.
	// Post-correction then works on what was agreed, and the callback has nothing to do here.
	RunLineAgreement( tree, []( CContextVariant&, CContextFragment& ) {} );
	PostCorrectLine( line.Line(), line.Context().PitchMemory );
	return TextOf( line );
}

// Capitals are 30 high, small letters 20.
static void SetHeight( CCharacterCell& cell, char16_t character )
{
	static const CUnicodeSet raised( u"'\"" );
	static const CUnicodeSet low( u".," );
	static const CUnicodeSet dashes( u"-" );

	// A negative index means that the grapheme has no such character in the table; a default zone
	// is used then.
	const int index = GetTranslationTable( 0 ).FindCharacter( cell.Grapheme, character );
	const CTextZone zone = index < 0 ? CTextZone() : GetTranslationTable( 0 ).Entries()[index].Zone;
	// With the line at 30, a character of top zone 4 and bottom zone 1 spans 10 to 38 and is 28
	// high. The sets below override single edges for punctuation, so the height is computed last.
	cell.Rect.top = zone.Top == 4 ? 10 : 0;
	cell.Rect.bottom = zone.Bottom == 1 ? 38 : 30;
	if( raised.Has( character ) ) {
		cell.Rect.bottom = 8;
	} else if( low.Has( character ) ) {
		cell.Rect.top = 26;
	} else if( dashes.Has( character ) ) {
		cell.Rect.top = 14;
		cell.Rect.bottom = 18;
	}
	cell.Height = cell.Rect.Height();
}

std::unique_ptr<CTestWords> WriteLine( std::u16string_view text, std::initializer_list<CTestEngine::CSeen> seen )
{
	// Starts with one empty word, since the loop appends to the last word and adds another at each
	// blank.
	CTestWords::CNames names{ { {} } };
	std::u16string written;
	for( size_t i = 0; i < text.length(); i++ ) {
		if( text[i] == u' ' ) {
			names.Words.emplace_back();
			continue;
		}
		// Places count the blanks of the text, while the arcs of the line do not. In "a b" the 'b'
		// is seen at place 2 but is arc 1, which is why written collects the characters without
		// blanks.
		const auto other = std::ranges::find( seen, static_cast<int>( i ), &CTestEngine::CSeen::first );
		names.Words.back().push_back( other != seen.end() ? other->second : ToUtf8( text.substr( i, 1 ) ).Ptr() );
		written += text[i];
	}
	auto line = std::make_unique<CTestWords>( names );
	for( size_t i = 0; i < written.length(); i++ ) {
		SetHeight( line->Arc( static_cast<int>( i ) ).cell, written[i] );
	}
	return line;
}

std::string CTestEngine::ReadText( std::u16string_view written, std::initializer_list<CSeen> seen ) const
{
	return Read( *WriteLine( written, seen ) );
}

std::string TextOf( const CTestWords& line )
{
	std::u16string result;
	for( CContextFragment* const word : line.Line() ) {
		if( word->Variants.IsEmpty() ) {
			result += u"?";
		} else {
			for( const ContextPosition& position : word->Variants.First()->Positions ) {
				result += ( position.PositionFlags & ContextPosition::SpaceBefore ) != 0 ? u" " : u"";
				result += *position.Candidates;
			}
		}
		// This is the blank between two words. It is left out after the last word and after a
		// bound one; blanks inside a word come from the position flags above.
		result += word == line.Line().back() || word->IsBound() ? u"" : u" ";
	}
	return std::string( ToUtf8( result ) );
}
