#include <Context/ContextEngine.h>
#include <Context/Models/DictionaryRequestProcessor.h>
#include <Context/Models/Model.h>
#include <Context/RecognitionContext.h>
#include <Context/Speller.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <VellObjects/Memory.h>

using namespace VObj;
using Morphology::RecognitionResultItem;

namespace {

constexpr GraphemeSet SpellerSeparatorGraphemes( "\\ / - --" );

// What must stand before or behind a word that is a part of another one, or that is shortened.
struct CWordNeighbour {
	int Position = -1;				// -1: nothing
	char16_t Character = 0;
};

CWordNeighbour GetNeighbour( const CContextVariant& variant, int kind )
{
	switch( kind ) {
		case RecognitionResultItem::AfterHyphen:
			return { variant.CoreBegin - 1, u'-' };
		case RecognitionResultItem::BeforeHyphen:
			return { variant.CoreEnd, u'-' };
		case RecognitionResultItem::BeforePeriod:
			return { variant.CoreEnd, u'.' };
		default:
			return {};
	}
}

bool IsDashPlausibleAt( const ContextPosition& position )
{
	if( position.Record != nullptr ) {
		return IsDashPlausible( { position.Record, 1 } );
	}
	const CRecVariantList& variants = position.Arc->Variants();
	return IsDashPlausible( { variants.begin(), variants.size() } );
}

// Whether the image agrees with the word.
bool IsUsableResult( const CDictionaryResult& result )
{
	constexpr int minSlashQuality = 30;

	const CContextVariant& variant = *result.Variant;
	const CWordNeighbour neighbour = GetNeighbour( variant, result.Kind );
	if( neighbour.Character != 0 && ( neighbour.Position < 0 || neighbour.Position >= variant.Length
		|| !variant.Positions[neighbour.Position].HasCandidate( neighbour.Character ) ) )
	{
		return false;
	}
	if( !result.Parts.empty() ) {
		for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
			const ContextPosition& position = variant.Positions[i];
			if( ( position.HasCandidate( u'-' ) && !IsDashPlausibleAt( position ) )
				|| ( position.HasCandidate( u'/' ) && position.Variant().Quality < minSlashQuality ) )
			{
				return false;
			}
		}
	}
	return result.DictionaryKind == 0 || variant.FirstChoice || variant.GenerationRank == 0;
}

void SetSingleCandidate( CContextVariant& variant, int place, char16_t character )
{
	Verify( variant.Positions.at( place ).HasCandidate( character ) );
	variant.SetCandidates( place, { &character, 1 } );
}

// Characters that a language may leave out of its words, such as a hyphen that only a line's end shows.
bool IsInnerCharacter( const ITextLanguage& text, char16_t character )
{
	const IHostCollection<ILanguageDescription>& languages = *text.GetLanguages();
	for( int i = 0; i < languages.Count(); i++ ) {
		if( languages.Item( i )->GetCharacterSet( ILanguageDescription::InnerCharacters ).Has( character ) ) {
			return true;
		}
	}
	return false;
}

// Leaves the word's character, or, where it is one that may be left out, all such candidates.
void SpellPosition( CContextVariant& variant, int place, char16_t character, const ITextLanguage& text )
{
	const ContextPosition& position = variant.Positions[place];
	std::u16string kept( 1, character );
	if( IsInnerCharacter( text, character ) ) {
		if( position.HasCandidate( CarryCharacter ) ) {
			kept = CarryCharacter;
		} else {
			std::u16string inner;
			std::ranges::copy_if( std::u16string_view( position.Candidates ), std::back_inserter( inner ),
				[&text]( char16_t candidate ) { return IsInnerCharacter( text, candidate ); } );
			if( !inner.empty() ) {
				kept = inner;
			}
		}
	}
	variant.SetCandidates( place, kept );
	if( position.HasCandidate( CarryCharacter ) ) {
		variant.Positions[place].PositionFlags |= ContextPosition::LineBreakMark;
	}
}

void SpellVariantAsWord( CContextVariant& variant, const CDictionaryResult& result )
{
	Verify( result.Word.Length() == variant.CoreLength() );
	const ITextLanguage& text = variant.Model->Engine().TextLanguage();
	for( int i = 0; i < result.Word.Length(); i++ ) {
		SpellPosition( variant, variant.CoreBegin + i, result.Word[i], text );
	}
	const CWordNeighbour neighbour = GetNeighbour( variant, result.Kind );
	if( neighbour.Character != 0 ) {
		SetSingleCandidate( variant, neighbour.Position, neighbour.Character );
	}
}

bool HasSpace( const CImageSplitter& cut )
{
	return cut.HasPossibleSpace() || cut.HasSureSpace();
}

// Whether the word's parts meet where a space may stand in the line.
bool IsPartBoundaryOnGap( const ContextPosition& position, const CDictionaryWordPart& part )
{
	if( part.kind == CDictionaryWordPart::Separator ) {
		return part.length == 1 && SpellerSeparatorGraphemes.Has( position.Grapheme )
			&& ( HasSpace( *position.Arc->Source() ) || HasSpace( *position.Arc->Target() ) );
	}
	return part.length == 0 && HasSpace( *position.Arc->Source() );
}

void ApplyWordParts( CContextVariant& variant, const CDictionaryResult& result )
{
	const int coreLength = variant.CoreLength();
	int previousEnd = 0;
	for( const CDictionaryWordPart& part : result.Parts ) {
		variant.ShortestPartLength = std::min( variant.ShortestPartLength, part.start - previousEnd );
		previousEnd = part.start + part.length;
		if( part.start >= coreLength ) {
			continue;
		}
		ContextPosition& position = variant.Positions[variant.CoreBegin + part.start];
		if( part.length == 0 ) {
			position.PositionFlags |= ContextPosition::PartBoundary;
		}
		if( IsPartBoundaryOnGap( position, part ) ) {
			variant.PartBoundaryOnGap = true;
			break;
		}
	}
	variant.ShortestPartLength = std::min( variant.ShortestPartLength, coreLength - previousEnd );
}

} // namespace

CSpeller::CSpeller( const CModel* model, CContextVariants& variants ) :
	model( model ), variants( variants )
{
}

void CSpeller::CollectVariants()
{
	for( CContextVariant& variant : variants ) {
		const bool isSent = model != nullptr ? !variant.Rejected
			: std::ranges::none_of( variant.Positions,
				[]( const ContextPosition& position ) { return position.HasCandidate( UnreadCharacter ); } );
		if( isSent ) {
			Request.Build( &variant );
		}
	}
}

void CSpeller::RequestSpelling( CContextVariants& found, const CPtr<CMorphologyDictionaryDescription>& dictionary )
{
	constexpr int fullWeight = 100;

	Verify( model == nullptr && dictionary );
	CollectVariants();
	if( Request.IsEmpty() ) {
		return;
	}
	CDictionaryRequestProcessor::ProcessRequest( Request, { dictionary }, 0, true, fullWeight, Results );
	for( const CDictionaryResult& result : Results ) {
		ApplyResult( result );
	}
	found.TakeAll( foundVariants );
}

void CSpeller::ApplyResult( const CDictionaryResult& result )
{
	const bool isReadable = model == nullptr || std::ranges::all_of( result.Word,
		[this]( char16_t character ) { return model->CoreChars().Has( character ); } );
	if( !isReadable || result.Weight < 1 || !IsUsableResult( result ) ) {
		return;
	}
	CContextVariant& variant = *result.Variant;
	if( model == nullptr ) {
		const bool isOpen = std::ranges::any_of( variant.Positions, []( const ContextPosition& position ) {
			return position.Candidates[0] != 0 && position.Candidates[1] != 0;
		} );
		if( isOpen ) {
			variant.Ambiguous = true;
		} else {
			variant.Detach();
			foundVariants.Append( &variant );
		}
		return;
	}
	variant.Spelled = true;
	auto word = std::make_unique<CContextVariant>( variant );
	word->InDictionary = true;
	word->DictionaryKind = result.DictionaryKind & 3;
	word->DictionaryWeight = result.Weight;
	word->Abbreviation = result.Kind == RecognitionResultItem::BeforePeriod;
	word->DictionaryMarkClear = !result.Mark;
	SpellVariantAsWord( *word, result );
	if( !result.Parts.empty() ) {
		word->DictionaryParts = true;
		ApplyWordParts( *word, result );
	}
	variants.Prepend( word.release() );
}

void SpellLine( const CContextVariant& variant )
{
	CContextEngine& engine = CRecognitionContext::Current().Engine;
	const CUnicodeSet& excluded = engine.TextLanguage().GetCharacterSet( ITextLanguage::ExcludedCharacters );
	std::u16string text;
	for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
		const std::u16string_view candidates( variant.Positions[i].Candidates );
		Verify( candidates.length() == 1 );
		if( candidates[0] != LineEndCharacter && !excluded.Has( candidates[0] ) ) {
			text += candidates;
		}
	}
	if( !text.empty() ) {
		Morphology::LineSpeller& speller = engine.GetLineSpeller();
		const CMemoryManagerSwitcher processMemory( nullptr );
		speller.ReportCharacters( text.c_str(), Morphology::LineSpeller::ReportMode, variant.Model->LanguageId() );
	}
}
