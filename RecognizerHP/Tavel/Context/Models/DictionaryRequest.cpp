#include <Context/ContextVariant.h>
#include <Context/Models/DictionaryRequest.h>
#include <Interfaces/inc/SpecialCharacters.h>

using namespace VObj;
using Morphology::RecognitionResultItem;

namespace {

constexpr int64_t maxWeight = 0xFFFF;

int ScaleWeight( int scale, int weight )
{
	const int64_t product = int64_t( scale ) * weight;
	return static_cast<int>( std::clamp( ( product > 0 ? product + 50 : product - 50 ) / 100, -maxWeight, maxWeight ) );
}

// A line end is put back at this place.
void ShiftPart( CDictionaryWordPart& part, int place )
{
	if( part.start > place || ( part.start == place && part.length >= 1 ) ) {
		part.start++;
	} else if( part.start < place && part.start + part.length > place ) {
		part.length++;
	}
}

} // namespace

bool CDictionaryRequest::Build( CContextVariant* variant )
{
	const int coreLength = variant->CoreLength();
	size_t size = 0;
	int count = 0;
	for( int i = variant->CoreBegin; i < variant->CoreEnd; i++ ) {
		const std::u16string_view candidates = variant->Positions[i].Candidates;
		if( candidates.empty() ) {
			return false;
		}
		if( !variant->Positions[i].HasCandidate( LineEndCharacter ) ) {
			size += candidates.length() + 1;
			count++;
		}
	}
	Verify( count > 0 );

	auto texts = std::make_unique<const char16_t*[]>( coreLength );
	auto place = std::make_unique<char16_t[]>( size );
	char16_t* next = place.get();
	int index = 0;
	for( int i = variant->CoreBegin; i < variant->CoreEnd; i++ ) {
		if( !variant->Positions[i].HasCandidate( LineEndCharacter ) ) {
			const std::u16string_view candidates = variant->Positions[i].Candidates;
			texts[index++] = next;
			next += candidates.copy( next, candidates.length() );
			*next++ = 0;
		}
	}
	Variants.push_back( variant );
	Items.push_back( { count, texts.get() } );
	strings.push_back( std::move( texts ) );
	characters.push_back( std::move( place ) );
	return true;
}

bool CDictionaryResult::Assign( const CDictionaryRequest& request, const RecognitionResultItem& item, int scale )
{
	if( item.variant < 0 || item.variant >= request.Count()
		|| item.word.Length() != request.Items[item.variant].count )
	{
		return false;
	}
	Variant = request.Variants[item.variant];
	Kind = item.kind;
	Weight = ScaleWeight( scale, item.weight );
	Mark = ( item.flags & RecognitionResultItem::Marked ) != 0;
	DictionaryKind = item.dictionaryKind & 3;
	Parts.clear();
	for( const CDictionaryWordPart& part : item.parts ) {
		if( part.start >= 0 && part.length >= 0 && part.length <= item.word.Length() - part.start ) {
			Parts.push_back( part );
		}
	}

	std::u16string word;
	const char16_t* next = item.word.begin();
	for( int i = 0; i < Variant->CoreLength(); i++ ) {
		if( Variant->Positions[Variant->CoreBegin + i].HasCandidate( LineEndCharacter ) ) {
			word += LineEndCharacter;
			for( CDictionaryWordPart& part : Parts ) {
				ShiftPart( part, i );
			}
		} else {
			word += *next++;
		}
	}
	Word = word;
	return true;
}
