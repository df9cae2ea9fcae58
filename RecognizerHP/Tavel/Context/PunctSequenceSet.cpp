#include <Context/ContextVariant.h>
#include <Context/PunctSequenceSet.h>
#include <Graphemes/CharacterSets.h>
#include <Interfaces/inc/ITextLanguage.h>
#include <UnSup/LanguageIdSet.h>
#include <span>

using namespace VObj;

namespace {

// Languages and the sequences around their words. The first record that has a language counts.
struct PunctTableRecord {
	const char* Languages;
	const CPunctSequenceSet& ( *Lists[4] )();
};

constexpr PunctTableRecord LeadingPunctTable[] = {
	{ "@Armenian", { ArmenianLeadingPunct, LeftGuillemetLeadingPunct } },
	{ "@English Estonian", { LatinLeadingPunct } },
	{ "@Dutch", { LatinLeadingPunct, ApostropheLeadingPunct, LeftGuillemetLeadingPunct, LowQuoteLeadingPunct } },
	{ "@French @Norwegian @PortugueseStandard @Italian Latvian @Catalan",
		{ LatinLeadingPunct, LeftGuillemetLeadingPunct } },
	{ "@Romanian", { LatinLeadingPunct, LeftGuillemetLeadingPunct, LowQuoteLeadingPunct } },
	{ "@German", { LatinLeadingPunct, LeftGuillemetLeadingPunct, LowQuoteLeadingPunct, RightGuillemetLeadingPunct } },
	{ "Finnish Turkish", { LatinLeadingPunct, LeftGuillemetLeadingPunct, RightGuillemetLeadingPunct } },
	{ "@Spanish", { LatinLeadingPunct, LeftGuillemetLeadingPunct, InvertedMarkLeadingPunct } },
	{ "Polish Czech Slovak Hungarian @Lithuanian", { LatinLeadingPunct, LowQuoteLeadingPunct } },
	{ "Danish", { LatinLeadingPunct, LowQuoteLeadingPunct, RightGuillemetLeadingPunct } },
	{ "@Swedish Croatian SerbianLatin", { LatinLeadingPunct, RightGuillemetLeadingPunct } },
	{ "Greek", { GreekLeadingPunct } },
	{ "@Russian Ukrainian Bulgarian @Tatar @Bashkir", { CyrillicLeadingPunct } },
};

constexpr PunctTableRecord TrailingPunctTable[] = {
	{ "@Armenian", { ArmenianTrailingPunct } },
	{ "@English Polish Czech Slovak Estonian Hungarian @Lithuanian", { LatinTrailingPunct } },
	{ "Latvian", { LatinTrailingPunct, ExtraTrailingPunct, RightGuillemetTrailingPunct } },
	{ "@Dutch", { LatinTrailingPunct, ApostropheTrailingPunct, RightGuillemetTrailingPunct } },
	{ "@French @Italian @Swedish Finnish @Norwegian @PortugueseStandard Turkish @Catalan @Romanian",
		{ LatinTrailingPunct, RightGuillemetTrailingPunct } },
	{ "@German", { LatinTrailingPunct, RightGuillemetTrailingPunct, LeftGuillemetTrailingPunct } },
	{ "@Spanish", { LatinTrailingPunct, RightGuillemetTrailingPunct, SpanishTrailingPunct } },
	{ "Danish Croatian SerbianLatin", { LatinTrailingPunct, LeftGuillemetTrailingPunct } },
	{ "Greek", { GreekTrailingPunct } },
	{ "@Russian Ukrainian Bulgarian", { CyrillicTrailingPunct } },
	{ "@Tatar @Bashkir", { CyrillicTrailingPunct, ExtraTrailingPunct } },
};

// Where a list has a bullet, every kind of bullet may stand.
CPunctSequenceSet MakeSet( std::initializer_list<const char*> sequences )
{
	constexpr char16_t bullet = u'\u2022';

	CPunctSequenceSet result;
	for( const char* const names : sequences ) {
		const CUnicodeString sequence = Tessel::Unicode::CreateStringFromNames( names );
		if( sequence.View().find( bullet ) == std::u16string_view::npos ) {
			result.Add( sequence );
			continue;
		}
		for( const char16_t character : BulletCharacters ) {
			std::u16string text( sequence.View() );
			std::ranges::replace( text, bullet, character );
			result.Add( text );
		}
	}
	return result;
}

// Whether a dictionary has words, and not only an expression.
bool HasWordList( const ILanguageDescription& language )
{
	const IHostCollection<IDictionaryDescription>& dictionaries = *language.GetDictionaryDescriptions();
	for( int i = 0; i < dictionaries.Count(); i++ ) {
		if( dynamic_cast<const IRegExpDictionaryDescription*>( dictionaries.Item( i ) ) == nullptr ) {
			return true;
		}
	}
	return false;
}

void FillEnginePunctSets( CPunctSequenceSet& target, const ILanguageDescription& language,
	std::span<const PunctTableRecord> table, const CPunctSequenceSet& defaultSet )
{
	const uint32_t flags = language.GetFlags();
	if( ( flags & ILanguageDescription::FreeWords ) == 0 ) {
		if( ( flags & ILanguageDescription::DictionaryOnly ) == 0 || HasWordList( language ) ) {
			target.Add( defaultSet );
		}
		return;
	}
	const int id = language.GetLanguageId();
	const auto record = std::ranges::find_if( table,
		[id]( const PunctTableRecord& record ) { return ParseLanguageIdSet( record.Languages ).Has( id ); } );
	if( record == table.end() ) {
		target.Add( defaultSet );
		return;
	}
	for( const auto list : record->Lists ) {
		if( list != nullptr ) {
			target.Add( list() );
		}
	}
}

} // namespace

#define PUNCT_SEQUENCES( name, ... ) \
	const CPunctSequenceSet& name() \
	{ \
		static const CPunctSequenceSet set = MakeSet( { __VA_ARGS__ } ); \
		return set; \
	}
#include <Context/PunctSequences.inc>
#undef PUNCT_SEQUENCES

void BuildPunctSequences()
{
#define PUNCT_SEQUENCES( name, ... ) name();
#include <Context/PunctSequences.inc>
#undef PUNCT_SEQUENCES
}

void FillLeadingPunctSet( CPunctSequenceSet& set, const ILanguageDescription& language )
{
	FillEnginePunctSets( set, language, LeadingPunctTable, DefaultLeadingPunct() );
}

void FillTrailingPunctSet( CPunctSequenceSet& set, const ILanguageDescription& language )
{
	FillEnginePunctSets( set, language, TrailingPunctTable, DefaultTrailingPunct() );
}

void CPunctSequenceSet::Add( const CUnicodeString& sequence )
{
	const size_t length = sequence.Length();
	if( length >= LengthStart.size() ) {
		LengthStart.resize( length + 1 );
	}
	const auto begin = Sequences.begin() + LengthStart[length];
	const auto end = length == 0 ? Sequences.end() : Sequences.begin() + LengthStart[length - 1];
	if( std::find( begin, end, sequence ) != end ) {
		return;
	}
	Sequences.insert( begin, sequence );
	for( size_t shorter = 0; shorter < length; shorter++ ) {
		LengthStart[shorter]++;
	}
}

void CPunctSequenceSet::Add( const CPunctSequenceSet& other )
{
	for( const CUnicodeString& sequence : other.Sequences ) {
		Add( sequence );
	}
}

const CUnicodeString* CPunctSequenceSet::FindMatch( const CContextVariant& variant, int from, int to ) const
{
	Verify( from <= to );
	const size_t length = to - from;
	if( length >= LengthStart.size() ) {
		return nullptr;
	}
	const int end = length == 0 ? static_cast<int>( Sequences.size() ) : LengthStart[length - 1];
	for( int i = LengthStart[length]; i < end; i++ ) {
		if( variant.MatchesCandidatesAt( from, Sequences[i] ) ) {
			return &Sequences[i];
		}
	}
	return nullptr;
}

CUnicodeSet CPunctSequenceSet::GetCharacters() const
{
	CUnicodeSet result;
	for( const CUnicodeString& sequence : Sequences ) {
		for( const char16_t character : sequence ) {
			result.Add( character );
		}
	}
	return result;
}
