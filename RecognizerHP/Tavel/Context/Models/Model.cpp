#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/LeftContext.h>
#include <Context/Models/Candidates.h>
#include <Context/Models/Model.h>
#include <Context/Models/RegExpModel.h>
#include <Context/Models/ScoreTables.h>
#include <Context/PunctSequenceSet.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <VellObjects/HostMistake.h>

using namespace VObj;

namespace {

constexpr char16_t middleDot = u'\u00B7';
constexpr char16_t bullet = u'\u2022';

uint32_t modelCounter = 0;

} // namespace

void ResetModelCounter()
{
	modelCounter = 0;
}

CModel::CModel( CContextEngine& engine, const ILanguageDescription* language, int index ) :
	engine( engine ), languageDescription( language ),
	gridMapIndex( index != LayerOfLanguage ? index :
		language != nullptr ? language->AlphabetIndex() : 0 ),
	serialNumber( modelCounter++ )
{
	Verify( language != nullptr || index != LayerOfLanguage );
	if( language != nullptr ) {
		Verify( gridMapIndex == language->AlphabetIndex() );
		languageId = language->GetLanguageId();
	}
}

CModel::~CModel() = default;

void CModel::AddKind( const std::type_info& kind )
{
	for( const std::type_info*& place : kinds ) {
		if( place == nullptr ) {
			place = &kind;
			return;
		}
		Verify( *place != kind );
	}
	GenerateInternalError();
}

bool CModel::CheckKindsAndSetUp()
{
	const std::type_info* const last = kinds[1] != nullptr ? kinds[1] : kinds[0];
	Verify( last != nullptr && *last == typeid( *this ) );
	return SetUp();
}

const CUnicodeSet& CModel::GetCharacterSet( int set ) const
{
	switch( set ) {
		case LeadingSet:
			return leadingChars;
		case CoreSet:
			return coreChars;
		case TrailingSet:
			return trailingChars;
		default:
			GenerateInternalError();
	}
}

bool CModel::HasFreeWords() const
{
	return languageDescription != nullptr && ( languageDescription->GetFlags() & ILanguageDescription::FreeWords ) != 0;
}

// Set-up

bool CModel::SetUp()
{
	if( !Tessel::Languages::IsValidId( languageId ) ) {
		ThrowHostMistake( u"The text language has a language with the id " + Str( languageId ) + u", which is none" );
	}
	dictionaryOnly = languageDescription != nullptr && !HasKind<CRegExpModel>()
		&& ( languageDescription->GetFlags() & ILanguageDescription::DictionaryOnly ) != 0;
	if( dictionaryOnly && !dictionaryProcessor ) {
		return false;
	}

	innerChars.Add( FullBlockCharacter );
	if( !coreChars.IsEmpty() ) {
		coreChars.Add( innerChars );
	}
	if( coreChars.Has( UnreadCharacter ) ) {
		for( CUnicodeSet* const set : { &leadingChars, &trailingChars } ) {
			if( !set->IsEmpty() ) {
				set->Add( UnreadCharacter );
			}
		}
	}
	const CUnicodeSet& excluded = engine.TextLanguage().GetCharacterSet( ITextLanguage::ExcludedCharacters );
	for( CUnicodeSet* const set : { &leadingChars, &trailingChars, &coreChars, &separatorChars } ) {
		set->Remove( excluded );
	}
	if( excluded.Has( u'-' ) ) {
		coreChars.Remove( CarryCharacter );
	}
	trailingChars.Add( LineEndCharacter );
	if( !coreChars.IsEmpty() ) {
		coreChars.Add( separatorChars );
	}
	// Only a dictionary knows the words that are broken at the end of a line.
	if( dictionaryProcessor && ( coreChars.Has( CarryCharacter ) || coreChars.Has( u'-' ) ) ) {
		coreChars.Add( LineEndCharacter );
	} else {
		coreChars.Remove( CarryCharacter );
		coreChars.Remove( LineEndCharacter );
	}
	return true;
}

void CModel::AddEngineCharacterSets()
{
	Verify( leadingSequences == nullptr && trailingSequences == nullptr );
	const ITextLanguage& text = engine.TextLanguage();
	leadingChars.Add( text.GetCharacterSet( ITextLanguage::LeadingCharacters ) );
	trailingChars.Add( text.GetCharacterSet( ITextLanguage::TrailingCharacters ) );
	const bool takesFreeWords = languageDescription == nullptr || HasFreeWords();
	for( int i = 0; i < text.GetLanguages()->Count(); i++ ) {
		const ILanguageDescription& language = *text.GetLanguages()->Item( i );
		const bool hasFreeWords = ( language.GetFlags() & ILanguageDescription::FreeWords ) != 0;
		if( &language == languageDescription || ( hasFreeWords && takesFreeWords ) ) {
			leadingChars.Add( language.GetCharacterSet( ILanguageDescription::LeadingCharacters ) );
			trailingChars.Add( language.GetCharacterSet( ILanguageDescription::TrailingCharacters ) );
		}
	}
	if( !engine.LeadingPunctSet().IsEmpty() ) {
		leadingSequences = &engine.LeadingPunctSet();
	}
	if( !engine.TrailingPunctSet().IsEmpty() ) {
		trailingSequences = &engine.TrailingPunctSet();
	}
}

void CModel::CreateDictionaryRequestProcessor( const ILanguageDescription& language, bool withDigits )
{
	Verify( !dictionaryProcessor );
	auto processor = std::make_unique<CMonolingualDictionaryRequestProcessor>();
	if( processor->Initialize( language, withDigits ) ) {
		dictionaryProcessor = std::move( processor );
	}
}

void CModel::CreateDictionaryRequestProcessor( const ILanguageDescription& first, const ILanguageDescription& second,
	bool withDigits )
{
	Verify( !dictionaryProcessor );
	auto processor = std::make_unique<CBilingualDictionaryRequestProcessor>();
	if( processor->Initialize( first, second, withDigits ) ) {
		dictionaryProcessor = std::move( processor );
	}
}

bool CModel::CreateMixedDictionaryRequestProcessor()
{
	Verify( !dictionaryProcessor );
	mixedDictionary = true;
	auto processor = std::make_unique<CMixedDictionaryRequestProcessor>();
	if( processor->Initialize( engine.TextLanguage() ) ) {
		dictionaryProcessor = std::move( processor );
	}
	return static_cast<bool>( dictionaryProcessor );
}

// Words

void CModel::BeginFragment( const CContextFragment* word )
{
	fragment = word;
	variants.DeleteAll();
}

void CModel::EndFragment()
{
	variants.DeleteAll();
	fragment = nullptr;
}

int CModel::GetLanguageWeight( int, int level ) const
{
	return level == 0 && IsApplicable() ? 100 : 0;
}

bool CModel::IsApplicable() const
{
	if( !dictionaryProcessor ) {
		return false;
	}
	const bool hasDictionaryOnly = languageDescription != nullptr
		&& ( languageDescription->GetFlags() & ILanguageDescription::DictionaryOnly ) != 0;
	return hasDictionaryOnly || !fragment->IsHyphenated;
}

bool CModel::AcceptsLanguage() const
{
	return languageDescription != nullptr ? HasFreeWords() : engine.HasLanguageWithFlag( gridMapIndex != 0 );
}

bool CModel::IsUsableVariant( const CContextVariant& variant ) const
{
	return !variant.Rejected;
}

void CModel::RestrictCandidates( CContextVariant& variant ) const
{
	for( int i = 0; i < variant.Length; i++ ) {
		if( !variant.Positions[i].HasCandidate( CarryCharacter ) ) {
			variant.FilterCandidatesByGridMap( i, false );
			variant.FilterCandidatesByTranslations( i, fragment->LeftContext->Translations, false );
		}
	}
}

bool CModel::AcceptsFragment( const CContextVariant& variant ) const
{
	if( ( variant.Weak || dictionaryOnly ) && ( variant.Rejected || !IsApplicable() ) ) {
		return false;
	}
	int end = 0;
	for( const CUnicodeSet* const set : { &leadingChars, &coreChars, &trailingChars } ) {
		while( end < variant.Length && variant.HasCandidateInSet( end, end + 1, *set ) ) {
			end++;
		}
	}
	if( end < variant.Length ) {
		return false;
	}
	if( !coreChars.Has( LineEndCharacter ) ) {
		for( int i = 0; i < variant.Length - 1; i++ ) {
			if( variant.Positions[i].HasCandidate( LineEndCharacter ) ) {
				return false;
			}
		}
	}
	return !requiresSeparator || variant.HasCandidateInSet( 0, variant.Length, separatorChars );
}

int CModel::TakeVariant( CContextVariant* variant )
{
	CContextVariants taken;
	taken.Append( variant );
	variant->Weak |= dictionaryOnly;
	variant->Rejected |= !IsApplicable();
	variant->Model = this;
	for( ContextPosition& position : variant->Positions ) {
		position.Language = languageId;
	}
	EvaluateVariant( taken );
	const int count = taken.Count();
	variants.TakeAll( taken );
	return count;
}

void CModel::EvaluateVariant( CContextVariants& list )
{
	SplitLeading( list );
	SplitTrailing( list );
	NarrowCore( list );
	DeleteVariants( list, [this]( CContextVariant& variant ) { return !CheckLineBreaks( variant ); } );
	DeleteVariants( list, [this]( const CContextVariant& variant ) { return !CheckSeparators( variant ); } );
	DeleteVariants( list, [this]( CContextVariant& variant ) {
		return !RemoveCandidatesInSet( variant, variant.CoreBegin, separatorChars )
			|| !RemoveCandidatesInSet( variant, variant.CoreEnd - 1, separatorChars );
	} );
	if( !AcceptsLanguage() ) {
		return;
	}
	static const int catalan = Tessel::Languages::GetId( "Catalan" );
	if( !noLanguageRules && Tessel::Languages::GetPrimaryLanguage( languageId ) == catalan ) {
		for( CContextVariant& variant : list ) {
			CheckMiddleDots( variant );
		}
	}
	if( !fragment->IsLineStart && !coreChars.Has( bullet ) && !trailingChars.Has( bullet ) ) {
		for( CContextVariant& variant : list ) {
			CheckLeadingBullets( variant );
		}
	}
}

// The longest run of leading characters stands before the core, but some of them may belong to the core.
void CModel::SplitLeading( CContextVariants& list ) const
{
	for( CContextVariant& variant : list ) {
		int begin = 0;
		while( begin < variant.CoreEnd - 1 && variant.HasCandidateInSet( begin, begin + 1, leadingChars ) ) {
			begin++;
		}
		for( int i = begin - 1; i >= 0; i-- ) {
			if( variant.HasCandidateInSet( i, i + 1, coreChars )
				&& ( variant.HasCandidateOutsideSet( i, leadingChars ) || IsUsableVariant( variant ) ) )
			{
				CContextVariant& copy = InsertCopy( list, variant );
				copy.CoreBegin = i;
				NarrowCandidates( copy, 0, i, leadingChars );
			}
		}
		variant.CoreBegin = begin;
		NarrowCandidates( variant, 0, begin, leadingChars );
	}
}

void CModel::SplitTrailing( CContextVariants& list ) const
{
	for( CContextVariant& variant : list ) {
		int end = variant.Length;
		while( end > variant.CoreBegin + 1 && variant.HasCandidateInSet( end - 1, end, trailingChars ) ) {
			end--;
		}
		for( int i = end; i < variant.Length; i++ ) {
			if( variant.HasCandidateInSet( i, i + 1, coreChars ) && !variant.Positions[i].HasCandidate( LineEndCharacter )
				&& ( variant.HasCandidateOutsideSet( i, trailingChars ) || IsUsableVariant( variant ) ) )
			{
				CContextVariant& copy = InsertCopy( list, variant );
				copy.CoreEnd = i + 1;
				NarrowCandidates( copy, i + 1, copy.Length, trailingChars );
			}
		}
		variant.CoreEnd = end;
		NarrowCandidates( variant, end, variant.Length, trailingChars );
	}
}

void CModel::NarrowCore( CContextVariants& list ) const
{
	DeleteVariants( list, [this]( CContextVariant& variant ) {
		for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
			if( !variant.KeepCandidatesInSet( i, coreChars ) ) {
				return true;
			}
		}
		return false;
	} );
}

// Two separators don't stand side by side.
bool CModel::CheckSeparators( const CContextVariant& variant ) const
{
	bool isAfterSeparator = false;
	for( int i = variant.CoreBegin; i < variant.CoreEnd - 1; i++ ) {
		if( variant.HasCandidateInSet( i, i + 1, innerChars ) ) {
			isAfterSeparator &= HasOnlyCandidatesIn( variant, i, innerChars );
		} else if( !HasOnlyCandidatesIn( variant, i, separatorChars ) ) {
			isAfterSeparator = false;
		} else if( isAfterSeparator ) {
			return false;
		} else {
			isAfterSeparator = true;
		}
	}
	return true;
}

// Catalan has a dot in the middle of a double l.
void CModel::CheckMiddleDots( CContextVariant& variant ) const
{
	const auto has = [&variant]( int position, char16_t character ) {
		return variant.Positions[position].HasCandidate( character );
	};
	for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
		if( !has( i, middleDot ) ) {
			continue;
		}
		const bool isInside = variant.CoreBegin < i && i < variant.CoreEnd - 1;
		if( isInside && ( ( has( i - 1, u'l' ) && has( i + 1, u'l' ) )
			|| ( has( i - 1, u'L' ) && ( has( i + 1, u'L' ) || has( i + 1, u'l' ) ) ) ) )
		{
			continue;
		}
		if( HasSeveralCandidates( variant.Positions[i] ) ) {
			DropCandidate( variant, i, middleDot );
		} else {
			variant.BadCharacter = true;
		}
	}
}

void CModel::CheckLeadingBullets( CContextVariant& variant ) const
{
	for( int i = 0; i < variant.CoreBegin; i++ ) {
		if( !variant.Positions[i].HasCandidate( bullet ) ) {
			continue;
		}
		if( HasSeveralCandidates( variant.Positions[i] ) ) {
			DropCandidate( variant, i, bullet );
		} else {
			variant.BadCharacter = true;
		}
	}
}

void CModel::ScoreVariants()
{
	for( CContextVariant& variant : variants ) {
		int partBegin = variant.CoreBegin;
		for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
			if( variant.HasCandidateInSet( i, i + 1, separatorChars ) ) {
				variant.ShortestPartLength = std::min( variant.ShortestPartLength, i - partBegin );
				partBegin = i + 1;
			}
		}
		if( partBegin < variant.CoreEnd ) {
			variant.ShortestPartLength = std::min( variant.ShortestPartLength, variant.CoreEnd - partBegin );
		}
		const int length = variant.CoreLength();
		variant.ModelScore =
			InterpolateScore( GetErrorPenalty( length ), LanguageAllowance( length ), variant.DictionaryWeight );
	}
}
