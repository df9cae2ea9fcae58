#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/LeftContext.h>
#include <Context/Models/MixedWordModels.h>
#include <Context/Models/PatternModels.h>
#include <Context/Models/RegExpModel.h>
#include <Context/Models/WordModels.h>
#include <Context/RecognitionContext.h>
#include <Context/WordSplitter.h>
#include <FragmRec/HighlightClassifier.h>
#include <Graphemes/TranslationTable.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <RecognizerHP/inc/IRecognizerParams.h>
#include <Tavel/HostAccess.h>
#include <Tavel/Line/Line.h>
#include <Tavel/Page/BlockLayoutOptimizer.h>
#include <Tavel/Result/LineToPage.h>
#include <Tavel/Result/ResultText.h>
#include <Tavel/Settings.h>
#include <VellObjects/Factory.h>
#include <map>

using namespace VObj;
using enum IRecognizerTextWordVariant::TModelCode;

namespace {

static_assert( BestCharacterWeight == CRecVariant::PerfectQuality, "the host gets qualities as they are" );

//----------------------------------------------------------------------------------------------------------------------
// What the host's parameters say

const IRecognizerParams& ParamsOf( const ResultTextContext& context, const CVectorLine& line )
{
	return context.Layout->ParamsOf( line.Description().ItemIndex );
}

int GetEditorHighlightLevel( int mode )
{
	if( const int level = Settings::EditorHighlightLevel.Get(); level >= 0 ) {
		return level;
	}
	switch( mode ) {
		case IRecognizerParams::HM_MostDoubtful:
			return HL_MostDoubtful;
		case IRecognizerParams::HM_Doubtful:
			return HL_Doubtful;
		case IRecognizerParams::HM_Uncertain:
			return HL_AlmostCertain;
		case IRecognizerParams::HM_All:
			return HL_Certain;
	}
	ReportInternalError();
	return HL_Certain;
}

// Which characters are marked as doubtful: those of this level or below.
class CHighlight {
public:
	explicit CHighlight( const IRecognizerParams& params )
	{
		const int mode = params.GetHighlightMode();
		level = mode == IRecognizerParams::HM_None ? none : GetEditorHighlightLevel( mode );
	}

	bool Covers( int threshold ) const { return level != none && level >= threshold; }
	// Where it isn't sure that words are parted rightly.
	bool CoversGaps() const { return level != none && level > HL_MostDoubtful; }

private:
	static constexpr int none = -1;
	int level;
};

char16_t ChangeCase( char16_t letter, int language, int caseMode, Tessel::TSymbolPosition position )
{
	if( caseMode == IRecognizerParams::CM_AsWritten ) {
		return letter;
	}
	if( caseMode != IRecognizerParams::CM_Upper && caseMode != IRecognizerParams::CM_Lower ) {
		ReportInternalError();
		return letter;
	}
	const auto letterCase = caseMode == IRecognizerParams::CM_Upper ? Tessel::LC_Upper : Tessel::LC_Lower;
	const CUnicodeString text = Tessel::Unicode::ConvertLetter( letter, language, letterCase, position );
	return text.Length() == 1 ? text[0] : letter;
}

// By what kind of model a word was read.
IRecognizerTextWordVariant::TModelCode ModelCodeOf( const CModel& model )
{
	if( model.HasKind<CParWordModel>() || model.HasKind<CUnmodelWord>() ) {
		return MC_Irregular;
	}
	if( model.HasKind<CWordModel>() ) {
		return MC_Word;
	}
	if( model.HasKind<CNumberModel>() ) {
		return MC_Number;
	}
	if( model.HasKind<CRegExpModel>() ) {
		return MC_RegExp;
	}
	if( model.HasKind<CDualLangWordModel>() ) {
		return MC_TwoLanguages;
	}
	if( model.HasKind<CInnerDigitsModel>() || model.HasKind<CLangDigitWordModel>() ) {
		return MC_WordWithDigits;
	}
	if( model.HasKind<CMixedWithDigitsModel>() ) {
		return MC_TwoLanguagesWithDigits;
	}
	if( model.HasKind<CMixedUnmodelWord>() ) {
		return MC_MixedLetters;
	}
	if( model.HasKind<CPunctStringModel>() ) {
		return MC_Punctuation;
	}
	if( !model.HasKind<CEmergencyModel>() ) {
		ReportInternalError();
	}
	return MC_None;
}

int WeightOf( int quality ) { return std::clamp( quality, 0, BestCharacterWeight ); }

//----------------------------------------------------------------------------------------------------------------------
// Objects of the host

template<class T>
CPtr<T> CreateHostObject( const ResultTextContext& context, const char16_t* className )
{
	const CMemoryManagerSwitcher switcher( context.HostMemoryManager );
	return CreateObject<T>( className );
}

void AppendVariant( const ResultTextContext& context, ICharacterRecognitionVariants& variants, int weight,
	CUnicodeString text )
{
	const CMemoryManagerSwitcher switcher( context.HostMemoryManager );
	CharacterVariantRecord record;
	record.weight = static_cast<uint8_t>( weight );
	record.text = std::move( text );
	variants.Insert( variants.Count(), record );
}

CPtr<ICharacterRecognitionVariants> CreateSingleVariant( const ResultTextContext& context, int weight, char16_t character )
{
	const auto variants =
		CreateHostObject<ICharacterRecognitionVariants>( context, u"CharacterRecognitionVariants" );
	AppendVariant( context, *variants, weight, CUnicodeString( character ) );
	return variants;
}

void AppendCharacter( const ResultTextContext& context, IRecognizerTextWordVariant& word,
	const CharacterResultRecord& record )
{
	const CMemoryManagerSwitcher switcher( context.HostMemoryManager );
	ICharacterContainer& characters = Required( word.GetCharacters() );
	characters.Insert( characters.Count(), record );
}

CPtr<IRecognizerTextWordVariant> AppendWordVariant( const ResultTextContext& context, IRecognizerTextWord& word,
	const CVectorLine& line, int baseLine, const rational& strokeWidth )
{
	const auto variant = CreateHostObject<IRecognizerTextWordVariant>( context, u"RecognizerTextWordVariant" );
	const CMemoryManagerSwitcher switcher( context.HostMemoryManager );
	auto& variants = Required( word.GetVariants() );
	variants.Insert( variants.Count(), variant.Ptr() );
	variant->SetBaseLine( ValueToPage( line, baseLine + line.Description().Offset.y ) );
	variant->SetStrokeWidth( WidthToPage( line, strokeWidth ), rational() );
	return variant;
}

CPtr<IRecognizerTextWord> AppendWord( ResultTextContext& context, const CVectorLine& line )
{
	const CMemoryManagerSwitcher switcher( context.HostMemoryManager );
	return context.Inserter.AddWord( line.Description().LineNumber );
}

//----------------------------------------------------------------------------------------------------------------------
// The words of a text

char16_t CharacterOf( const ContextPosition& position )
{
	Verify( position.Candidates[0] != 0 && position.Candidates[1] == 0 );
	return position.Candidates[0];
}

// A stretch of a reading that makes up one word of the host.
struct CReadingRange {
	const CContextVariant* reading;
	int start;
	int end;

	int Length() const { return end - start; }
	const ContextPosition& operator[]( int i ) const { return reading->Positions[start + i]; }
	bool HasTextOf( const CReadingRange& other ) const
	{
		bool isEqual = Length() == other.Length();
		for( int i = 0; isEqual && i < Length(); i++ ) {
			isEqual = CharacterOf( ( *this )[i] ) == CharacterOf( other[i] );
		}
		return isEqual;
	}
};

// Whether the line's end seems to break the word, though a space was found behind it.
bool EndsInBrokenWord( const CContextFragment& word )
{
	return word.Target() != nullptr && word.Target()->IsFinal() && word.LeftContextAfter != nullptr
		&& word.LeftContextAfter->EndsInBrokenWord;
}

enum TPieceFlags { BeginsWord = 1, EndsWord = 2, ContinuesOnNextLine = 4 };

class CTextWriter {
public:
	CTextWriter( ResultTextContext& context, const CRecognizedText& text ) : context( context ), text( text )
		{ SkipEmptyParts(); }

	void EmitContextWord( const CContextFragment& );

private:
	using CVariantsMap = std::map<const CCharacterCell*, CPtr<ICharacterRecognitionVariants>>;

	const CRecognitionContext& recognition = CRecognitionContext::Current();
	ResultTextContext& context;
	const CRecognizedText& text;
	size_t currentPart = 0;

	void SkipEmptyParts()
	{
		while( currentPart < text.Parts.size() && text.Parts[currentPart].IsEmpty ) {
			currentPart++;
		}
	}
	const CRecognizedText::CPart& Part() const
	{
		Verify( currentPart < text.Parts.size() );
		return text.Parts[currentPart];
	}

	void EmitResultWord( const CContextFragment&, const CReadingRange&, int pieceFlags );
	static CArray<CReadingRange> CollectAlternativeRanges( const CContextFragment&, const CReadingRange& );
	CVariantsMap BuildCharacterVariantsMap( const CArray<CReadingRange>& ) const;
	static CUnicodeString RunText( const CReadingRange&, int position );
	CPtr<IRecognizerTextWordVariant> CreateWordVariant( IRecognizerTextWord&, const CContextFragment&,
		const CReadingRange&, int pieceFlags, const CHighlight& ) const;
	bool FillWordVariant( IRecognizerTextWord&, const CContextFragment&, const CReadingRange&, int pieceFlags,
		const CVariantsMap& ) const;
	CharacterResultRecord DescribeCharacter( const CReadingRange&, int position, int caseMode ) const;
	bool IsDoubtful( const CReadingRange&, int position, bool isJoined, const CHighlight& ) const;
	const int* FindWordBreakBehind( const CReadingRange&, int position ) const;
	void SetVariants( CharacterResultRecord&, const CReadingRange&, int position, const CVariantsMap& ) const;
};

// A word is parted where the context has found a space in it, and at the end of a line.
void CTextWriter::EmitContextWord( const CContextFragment& word )
{
	const CContextVariant& reading = Required( word.Variants.First() );
	int start = 0;
	for( int i = 0; i < reading.Length; i++ ) {
		const ContextPosition& position = reading.Positions[i];
		const int beginFlag = start == 0 ? BeginsWord : 0;
		if( ( position.PositionFlags & ContextPosition::SpaceBefore ) != 0 ) {
			EmitResultWord( word, { &reading, start, i }, beginFlag );
			start = i;
		} else if( position.Candidates[0] == LineEndCharacter ) {
			const bool goesOn = i < reading.Length - 1;
			EmitResultWord( word, { &reading, start, i }, beginFlag | ( goesOn ? ContinuesOnNextLine : EndsWord ) );
			start = i + 1;
			currentPart++;
			SkipEmptyParts();
			Verify( !goesOn || currentPart < text.Parts.size() );
		}
	}
	if( start < reading.Length ) {
		EmitResultWord( word, { &reading, start, reading.Length }, EndsWord | ( start == 0 ? BeginsWord : 0 ) );
	}
}

void CTextWriter::EmitResultWord( const CContextFragment& word, const CReadingRange& piece, int pieceFlags )
{
	Verify( piece.Length() > 0 );
	const CPtr<IRecognizerTextWord> result = AppendWord( context, *Part().Line );
	CArray<CReadingRange> ranges{ piece };
	if( recognition.KeepsAlternatives ) {
		ranges = CollectAlternativeRanges( word, piece );
	}
	CVariantsMap variants;
	if( recognition.Option24 ) {
		variants = BuildCharacterVariantsMap( ranges );
	}
	const bool carries = FillWordVariant( *result, word, piece, pieceFlags, variants );
	for( size_t i = 1; recognition.Option25 && i < ranges.size(); i++ ) {
		FillWordVariant( *result, word, ranges[i], pieceFlags, variants );
	}
	context.CarryHighlight = carries;
}

// The piece itself, and what other readings make of the same image.
CArray<CReadingRange> CTextWriter::CollectAlternativeRanges( const CContextFragment& word, const CReadingRange& piece )
{
	const int leftCut = piece[0].Cell->FirstCut;
	const int rightCut = piece[piece.Length() - 1].Cell->LastCut;
	CArray<CReadingRange> ranges{ piece };
	for( const CContextVariant& reading : word.Alternatives ) {
		int start = 0;
		while( start < reading.Length && reading.Positions[start].Cell->FirstCut != leftCut ) {
			start++;
		}
		int end = reading.Length;
		while( end > 0 && reading.Positions[end - 1].Cell->LastCut != rightCut ) {
			end--;
		}
		const CReadingRange range{ &reading, start, end };
		const bool isNew = range.Length() > 0 && std::none_of( ranges.begin(), ranges.end(),
			[&]( const CReadingRange& other ) { return other.HasTextOf( range ); } );
		if( isNew ) {
			ranges.push_back( range );
		}
	}
	return ranges;
}

// All characters that the image of a position is read as; it may be several.
CUnicodeString CTextWriter::RunText( const CReadingRange& range, int position )
{
	const CCharacterCell* const cell = range[position].Cell;
	while( position > 0 && range[position - 1].Cell == cell ) {
		position--;
	}
	std::u16string result;
	for( ; position < range.Length() && range[position].Cell == cell; position++ ) {
		result += CharacterOf( range[position] );
	}
	return result;
}

int FindVariant( const ICharacterRecognitionVariants& variants, const CUnicodeString& text )
{
	for( int i = 0; i < variants.Count(); i++ ) {
		if( Required( variants.Item( i ) ).text == text ) {
			return i;
		}
	}
	return -1;
}

CTextWriter::CVariantsMap CTextWriter::BuildCharacterVariantsMap( const CArray<CReadingRange>& ranges ) const
{
	CVariantsMap result;
	for( const CReadingRange& range : ranges ) {
		for( int i = 0; i < range.Length(); i++ ) {
			if( i > 0 && range[i].Cell == range[i - 1].Cell ) {
				continue;
			}
			CPtr<ICharacterRecognitionVariants>& variants = result[range[i].Cell];
			if( !variants ) {
				variants = CreateHostObject<ICharacterRecognitionVariants>( context, u"CharacterRecognitionVariants" );
			}
			const CUnicodeString characters = RunText( range, i );
			if( FindVariant( *variants, characters ) < 0 ) {
				AppendVariant( context, *variants, WeightOf( range[i].Variant().Quality ), characters );
			}
		}
	}
	return result;
}

CPtr<IRecognizerTextWordVariant> CTextWriter::CreateWordVariant( IRecognizerTextWord& word,
	const CContextFragment& fragment, const CReadingRange& range, int pieceFlags, const CHighlight& highlight ) const
{
	const CContextVariant& reading = *range.reading;
	const CModel& model = Required( reading.Model );
	const CVectorLine& line = *Part().Line;
	const auto variant = AppendWordVariant( context, word, line, Part().BaseLine, Part().StrokeWidth );
	const CMemoryManagerSwitcher switcher( context.HostMemoryManager );
	if( model.LanguageDescription() != nullptr ) {
		variant->SetModelName( model.LanguageDescription()->GetName() );
	}
	variant->SetScores( reading.ImageScore, reading.ModelScore, reading.BonusScore );
	variant->SetExtent( reading.CoreLength() );
	variant->SetModelCode( ModelCodeOf( model ) );

	uint32_t flags = 0;
	const auto setIf = [&flags]( uint32_t flag, bool condition ) { flags |= condition ? flag : 0; };
	if( ( pieceFlags & EndsWord ) != 0 ) {
		if( fragment.IsBound() ) {
			flags |= IRecognizerTextWordVariant::JoinedToNext;
		} else {
			setIf( IRecognizerTextWordVariant::DoubtfulSpace, highlight.CoversGaps()
				&& ( fragment.DoubtfulSpace || EndsInBrokenWord( fragment ) ) );
		}
		setIf( IRecognizerTextWordVariant::Abbreviation, reading.Abbreviation );
		setIf( IRecognizerTextWordVariant::CorrectedComma, reading.CommaCorrected );
	}
	setIf( IRecognizerTextWordVariant::ContinuesOnNextLine, ( pieceFlags & ContinuesOnNextLine ) != 0 );
	setIf( IRecognizerTextWordVariant::InComb, ( line.Flags() & CVectorLine::Monospace ) != 0 );
	setIf( IRecognizerTextWordVariant::InDictionary, reading.IsPlainWord() );
	setIf( IRecognizerTextWordVariant::SecondLayer, model.GridMapIndex() == 1 );
	setIf( IRecognizerTextWordVariant::DictionaryMark,
		( pieceFlags & BeginsWord ) != 0 && reading.InDictionary && !reading.DictionaryMarkClear );
	variant->ChangeFlags( 0xFFFFFFFF, flags );
	return variant;
}

// Whether the first character of the next word is as doubtful as the last one of this: they may belong together.
bool CTextWriter::FillWordVariant( IRecognizerTextWord& word, const CContextFragment& fragment,
	const CReadingRange& range, int pieceFlags, const CVariantsMap& variants ) const
{
	const IRecognizerParams& params = ParamsOf( context, *Part().Line );
	const CHighlight highlight( params );
	const auto wordVariant = CreateWordVariant( word, fragment, range, pieceFlags, highlight );
	const bool isJoined = ( wordVariant->GetFlags() & IRecognizerTextWordVariant::JoinedToNext ) != 0;
	for( int i = 0; i < range.Length(); i++ ) {
		CharacterResultRecord record = DescribeCharacter( range, i, params.GetCaseMode() );
		if( IsDoubtful( range, i, isJoined, highlight ) ) {
			record.flags |= CharacterResultRecord::Doubtful;
		}
		SetVariants( record, range, i, variants );
		AppendCharacter( context, *wordVariant, record );
	}
	if( ( pieceFlags & EndsWord ) == 0 ) {
		Verify( range.end < range.reading->Length );
		if( ( range.reading->Positions[range.end].PositionFlags & ContextPosition::SpaceBefore ) != 0 ) {
			wordVariant->ChangeFlags( 0, IRecognizerTextWordVariant::DoubtfulSpace );
		}
	}
	return isJoined;
}

CharacterResultRecord CTextWriter::DescribeCharacter( const CReadingRange& range, int i, int caseMode ) const
{
	const ContextPosition& position = range[i];
	const auto place = static_cast<Tessel::TSymbolPosition>(
		( i == 0 ? Tessel::SP_First : 0 ) | ( i == range.Length() - 1 ? Tessel::SP_Last : 0 ) );
	CharacterResultRecord record;
	record.character = ChangeCase( CharacterOf( position ), position.Language, caseMode, place );
	record.language = position.Language;
	record.weight = static_cast<uint8_t>( WeightOf( position.Variant().Quality ) );
	record.rect = LineRectToPage( *Part().Line, position.Cell->Rect );
	if( ( position.PositionFlags & ContextPosition::LineBreakMark ) != 0 ) {
		record.flags |= CharacterResultRecord::CarryMark;
	}
	if( range.reading->Model->TracksLanguage() ) {
		record.flags |= CharacterResultRecord::TellsLanguage;
	}
	if( record.character == FullBlockCharacter ) {
		record.character = UnreadCharacter;
		record.flags |= CharacterResultRecord::FullBlock;
	}
	return record;
}

// By itself, or because it may belong to another word: it stands at a gap that could part words, or where a word is joined to
// the next one.
bool CTextWriter::IsDoubtful( const CReadingRange& range, int i, bool isJoined, const CHighlight& highlight ) const
{
	if( highlight.Covers( static_cast<int>( range[i].HighlightLevel ) ) ) {
		return true;
	}
	if( !highlight.CoversGaps() ) {
		return false;
	}
	const int* const breakBefore = FindWordBreakBehind( range, i - 1 );
	return ( i == 0 && context.CarryHighlight ) || ( i == range.Length() - 1 && isJoined )
		|| FindWordBreakBehind( range, i ) != nullptr
		|| ( breakBefore != nullptr && range[i - 1].Cell->LastCut <= *breakBefore );
}

// The first doubtful word break in or behind the image of a character, up to the next one; null when there is none.
const int* CTextWriter::FindWordBreakBehind( const CReadingRange& range, int i ) const
{
	if( i < 0 || i + 1 >= range.Length() ) {
		return nullptr;
	}
	const CArray<int>& breaks = Part().WordBreaks;
	const auto next = std::ranges::upper_bound( breaks, range[i].Cell->FirstCut );
	return next != breaks.end() && *next <= range[i + 1].Cell->FirstCut ? &*next : nullptr;
}

void CTextWriter::SetVariants( CharacterResultRecord& record, const CReadingRange& range, int position,
	const CVariantsMap& variants ) const
{
	if( !recognition.Option24 ) {
		record.variants = CreateSingleVariant( context, record.weight, record.character );
		record.variantIndex = 0;
		return;
	}
	record.variants = variants.at( range[position].Cell );
	record.variantIndex = FindVariant( *record.variants, RunText( range, position ) );
	Verify( record.variantIndex >= 0 );
}

} // namespace

CPtr<IRecognizerTextWord> CWordsToCoordsAdd::AddWord( int lineNumber )
{
	Verify( lineNumber >= CurrentLineNumber );
	if( lineNumber > CurrentLineNumber ) {
		LastWord = nullptr;
		CurrentLineNumber = lineNumber;
	}
	LastWord = Layout.InsertResultWordForLine( lineNumber, LastWord.Ptr() );
	return LastWord;
}

void CreateLineText( ResultTextContext& context, const CRecognizedText& text )
{
	CTextWriter writer( context, text );
	// Text that runs against its language's direction stands in the line the other way round.
	if( text.AlphabetIndex == CRecognitionContext::Current().Engine.TextLayer() ) {
		for( const CContextFragment* const word : text.Words ) {
			writer.EmitContextWord( *word );
		}
	} else {
		for( auto word = text.Words.rbegin(); word != text.Words.rend(); ++word ) {
			writer.EmitContextWord( **word );
		}
	}
}

void CreateDashWordVariant( ResultTextContext& context, const CRecognizedDash& dash )
{
	constexpr GraphemeCode graphemes[] = { FindGraphemeCode( "DASH" ), FindGraphemeCode( "UNKNOWN" ) };
	constexpr int minSureQuality = 40;

	const CVectorLine& line = Required( dash.Line );
	char16_t character = 0;
	for( const GraphemeCode grapheme : graphemes ) {
		const auto translations = GetTranslationTable( dash.AlphabetIndex ).GetTranslations( grapheme );
		if( character == 0 && !translations.empty() ) {
			character = translations.front().Text[0];
		}
	}
	Verify( character != 0 );

	const CPtr<IRecognizerTextWord> word = AppendWord( context, line );
	const auto variant = AppendWordVariant( context, *word, line, dash.BaseLine, line.StrokeWidth() );
	CharacterResultRecord record;
	{
		const CMemoryManagerSwitcher switcher( context.HostMemoryManager );
		variant->SetScores( dash.Quality, 0, 0 );
		variant->SetExtent( dash.Extent );
		variant->SetModelCode( MC_None );
	}
	CRect rect = dash.Rect;
	if( !rect.IsEmpty() ) {
		rect.Offset( line.Description().Offset.x, line.Description().Offset.y );
		rect.left = std::max( rect.left, 0 );
		rect.top = std::max( rect.top, 0 );
		rect.right = std::max( rect.right, rect.left + 1 );
		rect.bottom = std::max( rect.bottom, rect.top + 1 );
	}
	record.character = character;
	record.weight = static_cast<uint8_t>( WeightOf( dash.Quality ) );
	record.rect = LineRectToPage( line, rect );
	if( dash.Quality < minSureQuality && CHighlight( ParamsOf( context, line ) ).CoversGaps() ) {
		record.flags |= CharacterResultRecord::Doubtful;
	}
	record.variants = CreateSingleVariant( context, record.weight, character );
	record.variantIndex = 0;
	AppendCharacter( context, *variant, record );
}

CPtr<IRecognizerTextWord> InsertResultWord( IHostContainer<IRecognizerTextLine>& lines, int line,
	IRecognizerTextWord* previousWord )
{
	while( lines.Count() <= line ) {
		lines.Insert( lines.Count(), CreateObject<IRecognizerTextLine>( u"RecognizerTextLine" ).Ptr() );
	}
	const auto word = CreateObject<IRecognizerTextWord>( u"RecognizerTextWord" );
	auto& words = Required( Required( lines.Item( line ) ).GetWords() );
	int place = 0;
	if( previousWord != nullptr ) {
		while( place < words.Count() && words.Item( place ) != previousWord ) {
			place++;
		}
		Verify( place < words.Count() );
		place++;
	}
	words.Insert( place, word.Ptr() );
	return word;
}
