#include <Context/CaseAdjuster.h>
#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/LeftContext.h>
#include <Context/Models/Candidates.h>
#include <Context/Models/Model.h>
#include <Context/SecondComparisonPass.h>
#include <Graphemes/CharacterSets.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/TranslationTable.h>

using namespace VObj;

namespace {

// How a part of a word may be written.
enum TCaseKind { MixedCase, LowerCase, UpperCase, Capitalized };

// Positions Begin..End - 1 of the core, between separators. The mask has a bit for each kind that its candidates allow;
// that of MixedCase says that they allow more than these.
struct CaseSegment {
	int Begin;
	int End;
	unsigned Mask;
};

using CCaseSegments = CFastArray<CaseSegment, 5>;

const CUnicodeSet& LowerOrUncased()
{
	return GetLetterCaseSet( WithoutCase | InLowercase );
}

const CUnicodeSet& UpperOrUncased()
{
	return GetLetterCaseSet( WithoutCase | InUppercase );
}

const CUnicodeSet& UpperOrTitle()
{
	return GetLetterCaseSet( InUppercase | InTitlecase );
}

unsigned GetCaseMask( const CContextVariant& variant, int begin, int end )
{
	const CUnicodeSet& lowerLetters = Tessel::Unicode::GetLettersWithCase( Tessel::LC_Lower );
	const CUnicodeSet& upperLetters = Tessel::Unicode::GetLettersWithCase( Tessel::LC_Upper );
	const CUnicodeSet& titleLetters = Tessel::Unicode::GetLettersWithCase( Tessel::LC_Title );

	unsigned mask = 0;
	// Adds a kind that is possible; whether nothing else is.
	const auto addKind = [&mask]( TCaseKind kind, bool isPossible, auto&& hasOther ) {
		mask |= isPossible ? 1u << kind : 0;
		return isPossible && !hasOther();
	};
	const auto isOfCase = [&]( int from, const CUnicodeSet& set, const CUnicodeSet& letters ) {
		return variant.EachPositionHasCandidateInSet( from, end, set )
			&& variant.HasCandidateInSet( from, end, letters );
	};
	if( addKind( LowerCase, isOfCase( begin, LowerOrUncased(), lowerLetters ),
			[&] { return variant.HasCandidateOutsideSetInRange( begin, end, LowerOrUncased() ); } )
		|| addKind( UpperCase, isOfCase( begin, UpperOrUncased(), upperLetters ),
			[&] { return variant.HasCandidateOutsideSetInRange( begin, end, UpperOrUncased() ); } ) )
	{
		return mask;
	}
	const bool isOnlyThis = end - begin == 1
		? addKind( Capitalized, variant.HasCandidateInSet( begin, end, titleLetters ),
			[&] { return variant.HasCandidateOutsideSet( begin, titleLetters ); } )
		: addKind( Capitalized, variant.HasCandidateInSet( begin, begin + 1, UpperOrTitle() )
			&& isOfCase( begin + 1, LowerOrUncased(), lowerLetters ), [&] {
				return variant.HasCandidateOutsideSet( begin, UpperOrTitle() )
					|| variant.HasCandidateOutsideSetInRange( begin + 1, end, LowerOrUncased() );
			} );
	return isOnlyThis ? mask : mask | 1u << MixedCase;
}

void FindCaseSegments( const CContextVariant& variant, CCaseSegments& segments )
{
	const auto isSeparator =
		[&variant]( int place ) { return variant.HasCandidateInSet( place, place + 1, JoinerCharacters ); };
	int begin = variant.CoreBegin;
	while( begin < variant.CoreEnd ) {
		if( isSeparator( begin ) ) {
			begin++;
			continue;
		}
		int end = begin + 1;
		while( end < variant.CoreEnd && !isSeparator( end ) ) {
			end++;
		}
		segments.push_back( { begin, end, GetCaseMask( variant, begin, end ) } );
		begin = end + 1;
	}
}

void ApplyCaseKind( CContextVariant& variant, int begin, int end, TCaseKind kind )
{
	if( kind == LowerCase ) {
		NarrowCandidates( variant, begin, end, LowerOrUncased() );
	} else if( kind == UpperCase ) {
		NarrowCandidates( variant, begin, end, UpperOrUncased() );
	} else if( end - begin == 1 ) {
		NarrowCandidates( variant, begin, end, Tessel::Unicode::GetLettersWithCase( Tessel::LC_Title ) );
	} else {
		NarrowCandidates( variant, begin, begin + 1, UpperOrTitle() );
		NarrowCandidates( variant, begin + 1, end, LowerOrUncased() );
	}
}

// Adds copies of the reading: all small letters, all capitals, all parts capitalised, and only the first one.
void AddCaseVariants( const CContextVariant& variant, CContextVariants& result )
{
	constexpr struct {
		TCaseKind First;
		TCaseKind Others;
	} forms[] = { { LowerCase, LowerCase }, { UpperCase, UpperCase }, { Capitalized, Capitalized },
		{ Capitalized, LowerCase } };

	CCaseSegments segments;
	FindCaseSegments( variant, segments );
	for( const auto& form : forms ) {
		if( form.First != form.Others && segments.size() < 2 ) {
			continue;
		}
		bool isPossible = true;
		bool isNew = false;						// the reading isn't of this form alone anyway
		for( const CaseSegment& segment : segments ) {
			const unsigned bit = 1u << ( &segment == segments.begin() ? form.First : form.Others );
			isPossible = isPossible && ( segment.Mask & bit ) != 0;
			isNew = isNew || segment.Mask != bit;
		}
		if( !isPossible || !isNew ) {
			continue;
		}
		auto* const copy = new CContextVariant( variant );
		result.Append( copy );
		for( const CaseSegment& segment : segments ) {
			ApplyCaseKind( *copy, segment.Begin, segment.End, &segment == segments.begin() ? form.First : form.Others );
		}
	}
}

bool IsAmbiguous( const CContextVariant& variant )
{
	return std::ranges::any_of( variant.Positions, HasSeveralCandidates );
}

// Keeps the characters that the grapheme is commonly written for.
void FilterByTranslationFlags( CContextVariant& variant, int place )
{
	const ContextPosition& position = variant.Positions[place];
	if( !HasSeveralCandidates( position ) ) {
		return;
	}
	Verify( IsDefinedGrapheme( position.Grapheme ) );
	const CTranslationTable& table = GetTranslationTable( variant.Model->GridMapIndex() );
	std::u16string kept;
	for( const char16_t character : std::u16string_view( position.Candidates ) ) {
		const int index = table.FindCharacter( position.Grapheme, character );
		if( index >= 0 && table.Entries()[index].GetRarity() < CTranslation::MaxRarity ) {
			kept += character;
		}
	}
	if( !kept.empty() ) {
		variant.SetCandidates( place, kept );
	}
}

// A wide, high O is no zero.
void ResolveWideLetterO( const CContextFragment& word, CContextVariant& variant )
{
	for( int i = 0; i < variant.Length; i++ ) {
		const ContextPosition& position = variant.Positions[i];
		const CRect& rect = position.Cell->Rect;
		if( position.Grapheme == CommonGraphemeCodes::CapitalO && 8 * rect.Width() > 7 * rect.Height()
			&& rect.Height() >= word.LineHeight
			&& std::u16string_view( position.Candidates ).find_first_not_of( u'0' ) != std::u16string_view::npos )
		{
			variant.RemoveCandidate( i, u'0' );
		}
	}
}

// Every reading of the word as its model refines it, and in other cases.
void CollectReadings( const CContextFragment& word, CContextVariants& result )
{
	for( const CContextVariant& variant : word.Variants ) {
		CContextVariants refined;
		auto* const copy = new CContextVariant( variant );
		refined.Append( copy );
		CModel& model = *copy->Model;
		model.RefineVariants( refined );
		result.TakeAll( refined );

		const ILanguageDescription* const language = model.LanguageDescription();
		const int id = language == nullptr ? 0 : language->GetLanguageId();
		const bool isUserDefined = Tessel::Languages::IsValidId( id ) && Tessel::Languages::IsUserDefined( id );
		if( !isUserDefined && !copy->InDictionary && !copy->Spelled ) {
			AddCaseVariants( *copy, result );
		}
	}
}

// Leaves each position with the most likely one of its candidates.
void ResolveCandidates( const CContextFragment& word, CContextVariant& variant )
{
	for( int i = 0; i < variant.Length; i++ ) {
		if( HasSeveralCandidates( variant.Positions[i] ) ) {
			variant.FilterCandidatesByGridMap( i, true );
			variant.FilterCandidatesByTranslations( i, word.LeftContext->Translations, true );
			FilterByTranslationFlags( variant, i );
		}
	}
	if( !IsAmbiguous( variant ) ) {
		return;
	}
	CCaseAdjuster( variant ).Adjust();
	if( !IsAmbiguous( variant ) ) {
		return;
	}
	ResolveWideLetterO( word, variant );
	if( !IsAmbiguous( variant ) ) {
		return;
	}
	for( const ContextPosition& position : variant.Positions ) {
		if( HasSeveralCandidates( position ) ) {
			position.Candidates[1] = 0;
		}
	}
	variant.CandidatesNarrowed = true;
}

} // namespace

void SecondComparisonPass( const CContextFragment& word, CContextVariants& result )
{
	Verify( word.LeftContext != nullptr );
	CollectReadings( word, result );
	Verify( !result.IsEmpty() );
	for( CContextVariant& variant : result ) {
		ResolveCandidates( word, variant );
	}

	CContextVariants prohibited;
	SpellVariants( result.First()->Model->Engine().GetDictionaryMachines(), result, prohibited );
	if( result.IsEmpty() ) {
		CContextVariant* const first = prohibited.First();		// there must be something to read
		first->Detach();
		result.Append( first );
	}
}
