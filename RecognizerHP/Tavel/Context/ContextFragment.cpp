#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/LeftContext.h>
#include <Context/Models/LanguageProcessor.h>
#include <Context/Models/PatternModels.h>
#include <Context/Models/RegExpModel.h>
#include <Context/Models/WordModels.h>
#include <Context/ProcessorRun.h>
#include <Context/RecognitionContext.h>
#include <Context/VectorFragmentComparator.h>
#include <Context/WordSplitter.h>
#include <Graphemes/CharacterSets.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClasses.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <algorithm>
#include <optional>
#include <string_view>
#include <unordered_map>

using namespace VObj;

namespace {

constexpr char16_t florin = 0x0192;

// The white between two characters, if both have an image.
std::optional<int> FindGap( const ContextPosition& left, const ContextPosition& right )
{
	if( left.Cell == right.Cell || !ImageOf( left ).HasImage() || !ImageOf( right ).HasImage() ) {
		return {};
	}
	return ImageOf( right ).Image().Rect().left - ImageOf( left ).Image().Rect().right;
}

bool IsJoiner( const ContextPosition& position )
{
	return std::ranges::any_of( std::u16string_view( position.Candidates ),
		[]( char16_t character ) { return JoinerAndCarryCharacters.Has( character ); } );
}

// Whether the characters in the core keep together: either no gap is one between words, or all are nearly as wide.
bool HasEvenCore( const CContextVariant& variant, int wordGap, bool& hasWordGap )
{
	int narrowest = INT_MAX;
	hasWordGap = false;
	for( int i = variant.CoreBegin + 1; i < variant.CoreEnd; i++ ) {
		const ContextPosition& left = variant.Positions[i - 1];
		const ContextPosition& right = variant.Positions[i];
		const std::optional<int> gap = IsJoiner( left ) || IsJoiner( right ) ? std::nullopt : FindGap( left, right );
		if( gap ) {
			narrowest = std::min( narrowest, *gap );
			hasWordGap = hasWordGap || *gap > wordGap;
		}
	}
	return !hasWordGap || 3 * int64_t( narrowest ) >= 2 * int64_t( wordGap );
}

// Whether so much of the punctuation around the core looks like something else that it may belong to the core.
bool HasDoubtfulPunctuation( const CContextVariant& variant )
{
	constexpr int minQuality = 20;

	int before = 0;
	int behind = 0;
	for( int i = 0; i < variant.Length; i++ ) {
		const ContextPosition& position = variant.Positions[i];
		if( ( variant.CoreBegin <= i && i < variant.CoreEnd ) || position.VariantIndex == 0 ) {
			continue;
		}
		if( position.Variant().Quality < minQuality ) {
			return true;
		}
		( i < variant.CoreBegin ? before : behind )++;
	}
	return before > 1 || behind > 1;
}

} // namespace

bool CContextFragment::IsWorseThan( const CGLDArc& arc ) const
{
	const auto& other = static_cast<const CContextFragment&>( arc );
	const int key = CompareKey();
	const int otherKey = other.CompareKey();
	return key != otherKey ? key < otherKey : Target()->Position() > other.Target()->Position();
}

int CContextFragment::CompareKey() const
{
	if( Target()->IsFragmentStart() ) {
		return 0;
	}
	return Source()->IsSureGap() && Target()->IsSureGap() ? 2 : 1;
}

void CContextFragment::Analyze()
{
	Verify( !isAnalyzed && LineHeight >= 1 );
	isAnalyzed = true;
	IsHyphenated = FindHyphenation();
	RunProcessors();
	if( Variants.IsEmpty() ) {
		return;
	}
	CVectorFragmentComparator& comparator = CRecognitionContext::Current().Engine.Comparator();
	comparator.BeginFragment( this, nullptr );
	comparator.ExtractBestVariants( Variants );
	rating.TotalScore = comparator.GetEmergencyBonus( *BestReading() ) + BestReading()->Score();
	comparator.EndFragment();
	Evaluate();
	SetStandaloneFlag();
}

// Whether the word is a part of one that goes on elsewhere.
bool CContextFragment::FindHyphenation() const
{
	constexpr int maxGaps = 3;

	int gaps = 0;
	for( const CWordSplitter* gap = Source()->Next(); gap != Target(); gap = gap->Next() ) {
		gaps += gap->IsSureGap() ? 1 : 0;
	}
	if( gaps > maxGaps ) {
		return false;
	}
	if( ( LeftContextAfter->EndsInBrokenWord && Source()->Prev() == nullptr )
		|| ( LeftContextAfter->IsLastWordBroken && Target()->Next() == nullptr ) || Source()->IsFragmentStart() )
	{
		return true;
	}
	return EndsInHyphen;
}

void CContextFragment::RunProcessors()
{
	CContextVariants readings;
	CStackManager memory;
	{
		const CMemoryManagerSwitcher wordMemory( &memory );
		CProcessorRun( *this, readings ).Run();
	}
	DropBadReadings( readings );
	Variants.TakeAll( readings );
}

void CContextFragment::Evaluate()
{
	constexpr int unreadable = 10;
	constexpr int minCounted = 20;

	const CContextVariant& reading = *BestReading();
	rating.LowestConfidence = CRecVariant::PerfectQuality;
	for( int i = 0; i < reading.Length; i++ ) {
		const ContextPosition& position = reading.Positions[i];
		if( i > 0 && position.Cell == reading.Positions[i - 1].Cell ) {
			continue;
		}
		const bool isUnknown = position.HasCandidate( UnreadCharacter );
		const int quality = position.Variant().Quality;
		const int confidence = isUnknown ? std::min( quality, unreadable ) : quality;
		rating.LowestConfidence = std::min( rating.LowestConfidence, confidence );
		if( !MarkOrBracketGraphemes.Has( position.Grapheme ) ) {
			rating.CharacterCount++;
			rating.ConfidenceSum += isUnknown ? unreadable : std::max( confidence, minCounted );
		}
	}
}

void CContextFragment::SetStandaloneFlag()
{
	constexpr int longPunctuation = 5;
	constexpr int minKnownLength = 3;

	const CContextVariant& reading = *BestReading();
	const CModel& model = *reading.Model;
	const int coreLength = reading.CoreLength();
	const bool isBetweenWideGaps = Source()->IsWideGap() && Target()->IsWideGap();
	if( model.HasKind<CPunctStringModel>() ) {
		isStandalone = coreLength > longPunctuation || ( reading.InDictionary
			&& ( ( reading.DictionaryKind == 0 && isBetweenWideGaps )
				|| ( reading.Length == 1 && reading.Positions.front().HasCandidate( florin ) ) ) );
		return;
	}
	const int wordGap = ImageOf( reading.Positions.front() ).Line().WordGapLimit();
	bool hasWordGap = false;
	if( reading.PartBoundaryOnGap || !HasEvenCore( reading, wordGap, hasWordGap )
		|| ( !hasWordGap && IsSplitBesideCore( reading, wordGap ) ) || HasDoubtfulPunctuation( reading ) )
	{
		return;
	}
	isStandalone = ( reading.InDictionary && ( coreLength >= minKnownLength || reading.DictionaryKind == 0 ) )
		|| model.HasKind<CRegExpModel>()
		|| ( model.IsPatternModel() && ( coreLength > 1 || isBetweenWideGaps
			|| reading.EachPositionHasCandidateInSet( reading.CoreBegin, reading.CoreEnd,
				model.Engine().Layer( model.GridMapIndex() ).SafeDigits ) ) );
}

// Whether the punctuation at the core is another word. Then the one that ends before it must be read, too.
bool CContextFragment::IsSplitBesideCore( const CContextVariant& reading, int wordGap ) const
{
	for( int i = 1; i < reading.Length; i++ ) {
		if( reading.CoreBegin <= i && i < reading.CoreEnd ) {
			continue;
		}
		const ContextPosition& right = reading.Positions[i];
		const std::optional<int> gap = FindGap( reading.Positions[i - 1], right );
		if( !gap || *gap <= wordGap || !right.Arc->Source()->HasSureSpace() ) {
			continue;
		}
		if( reading.InDictionary && !reading.Model->IsPatternModel() ) {
			Source()->AddSplitPosition( right.Arc->Source()->VertexIndex() );
		}
		return true;
	}
	return false;
}

int CContextFragment::GetWordLevel() const
{
	constexpr int longCore = 10;
	constexpr int shortCore = 5;

	const CContextVariant& reading = *BestReading();
	const int coreLength = reading.CoreLength();
	if( !reading.InDictionary && !reading.Model->IsPatternModel() ) {
		return 0;
	}
	if( reading.UnknownCount > 0 ) {
		return coreLength >= longCore ? 2 : 1;
	}
	if( coreLength < shortCore ) {
		return coreLength >= 2 && ( reading.GenerationRank == 0 || reading.FirstChoice ) ? 2 : 1;
	}
	const auto mayBeSlash = []( const ContextPosition& position ) { return position.HasCandidate( u'/' ); };
	const bool isJoined = reading.Model->HasKind<CWordModel>() && reading.DictionaryParts
		&& std::ranges::any_of( reading.Positions, mayBeSlash );
	return isJoined ? 1 : 2;
}

void CContextFragment::DetachVariants()
{
	const auto forEachPosition = [this]( auto action ) {
		for( const CContextVariants* const readings : { &Variants, &Alternatives } ) {
			for( CContextVariant& reading : *readings ) {
				std::ranges::for_each( reading.Positions, action );
			}
		}
	};
	// All records are there before a position points to one.
	CArray<CRecVariant> copies;
	std::unordered_map<const CRecVariant*, size_t> places;
	forEachPosition( [&]( const ContextPosition& position ) {
		if( places.try_emplace( &position.Variant(), copies.size() ).second ) {
			copies.emplace_back( position.Variant() ).StructResult = nullptr;			// belongs to the graph
		}
	} );
	std::unordered_map<const CCharacterCell*, const CCharacterCell*> cellCopies;
	forEachPosition( [&]( ContextPosition& position ) {
		const CCharacterCell*& cell = cellCopies[position.Cell];
		if( cell == nullptr ) {
			cell = &cells.emplace_back( *position.Cell );
		}
		position.Cell = cell;
		position.Record = &copies[places.at( &position.Variant() )];
		position.Arc = nullptr;
	} );
	records.swap( copies );
	Cuts = {};
}

bool CContextFragment::IsBound() const
{
	if( SpaceAfter ) {
		return false;
	}
	return BoundToNext || ( Target() != nullptr && Target()->IsFinal() && LeftContextAfter != nullptr
		&& LeftContextAfter->EndsInBrokenWord );
}

void CContextFragment::SetSpaceAfter( bool hasSpace )
{
	SpaceAfter = hasSpace;
	BoundToNext = !hasSpace;
}

CContextFragment* CContextFragment::NextWord() const
{
	return Target() == nullptr || Target()->Arcs().empty() ? nullptr : Target()->Arcs().front();
}

CContextFragment* CContextFragment::PrevWord() const
{
	const CWordSplitter* const previous = Source() == nullptr ? nullptr : Source()->Prev();
	if( previous == nullptr ) {
		return nullptr;
	}
	Verify( previous->Arcs().Size() == 1 && previous->Arcs().front()->Target() == Source() );
	return previous->Arcs().front();
}

bool CContextFragment::FollowsSentenceEnd() const
{
	const CContextFragment* const previous = PrevWord();
	return previous != nullptr ? IsSentenceEndVariant( *previous )
		: LeftContext != nullptr && LeftContext->EndsSentence;
}

bool IsSentenceEndVariant( const CContextFragment& word )
{
	static const CUnicodeSet sentenceEnds( u".!?" );
	static const CUnicodeSet dashes = Tessel::Unicode::CreateSetFromNames( "- --" );
	static const int greek = Tessel::Languages::GetId( "Greek" );

	if( word.Variants.IsEmpty() ) {
		return false;
	}
	const CContextVariant& variant = *word.Variants.First();
	const bool isPunctuation = variant.Model != nullptr && variant.Model->HasKind<CPunctStringModel>();
	const int begin = isPunctuation ? 0 : variant.CoreEnd;
	if( variant.HasCandidateInSet( begin, variant.Length, sentenceEnds ) ) {
		return true;
	}
	for( int i = begin; i < variant.Length; i++ ) {
		const ContextPosition& position = variant.Positions[i];
		if( position.HasCandidate( u';' ) && Tessel::Languages::IsValidId( position.Language )
			&& Tessel::Languages::GetPrimaryLanguage( position.Language ) == greek )
		{
			return true;
		}
	}
	return isPunctuation && word.IsLineStart && variant.Length == 1 && variant.HasCandidateInSet( 0, 1, dashes );
}

bool IsConfidentVariant( const CContextVariant& variant )
{
	constexpr int minBonus[] = { 0, 0, 0, -2, -3, -4, -6, -7, -8, -9, -10, -10 };

	if( variant.Ambiguous || variant.BadCharacter || variant.DictionaryParts || variant.PartBoundaryOnGap
		|| variant.UnknownCount > 0 || variant.HasMultiBar || variant.BadLeadingPunct || variant.BadTrailingPunct )
	{
		return false;
	}
	const int coreLength = variant.CoreLength();
	Verify( coreLength >= 0 );
	if( variant.BonusScore < minBonus[std::min<int>( coreLength, std::size( minBonus ) - 1 )] ) {
		return false;
	}
	for( int i = 0; i < variant.Length; i++ ) {
		if( variant.CoreBegin <= i && i < variant.CoreEnd ) {
			continue;
		}
		const ContextPosition& position = variant.Positions[i];
		const CCharacterCell& cell = *position.Cell;
		const bool isCutOff = cell.IsSimpleCutBefore || cell.IsSimpleCutAfter;
		if( cell.HasGapInside || position.VariantIndex != 0
			|| ( isCutOff && SmallDetachedGraphemes.Has( position.Grapheme ) ) )
		{
			return false;
		}
	}
	return true;
}
