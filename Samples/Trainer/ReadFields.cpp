/*
 * Writes made-up form fields with samples of handwriting, has the module read them, and returns
 * the features of each character it judged, marked as right or wrong. Every process builds one
 * reader, which registers the parameters of each kind of field and puts a listener in the place of
 * a model. For each field a text is chosen and drawn, the session reads it while the listener
 * collects features, and the answer is then aligned with the text to find the mistakes.
 */
#include "ReadFields.h"
#include "Ink.h"
#include "Parallel.h"
#include <Core/IcrModelDataCache.h>
#include <HostObjects/RecognizerText.h>
#include <Tessel/Languages.h>
#include <VellObjects/Factory.h>
#include <VellObjects/File.h>
#include <algorithm>
#include <fstream>
#include <map>

using namespace VObj;

namespace {

// The words of the English list that have only letters, as capitals.
std::vector<std::string> ReadWords()
{
	// The address of a function tells which module file holds it, and the search for the
	// dictionaries starts from there.
	const auto address = reinterpret_cast<const void*>( &Trace );
	const CUnicodeString platformFolder = FileSystem::GetDrivePath( FileSystem::GetModuleFileName( address ) );
	std::vector<std::string> words;
	for( const CUnicodeString& folder : FileSystem::GetSharedFilesFolders( u"Dictionaries", platformFolder ) ) {
		std::ifstream list( ToUtf8( FileSystem::MergePath( folder, u"English", u"txt" ) ).Ptr() );
		for( std::string word; std::getline( list, word ); ) {
			// Taken as unsigned char, since std::toupper is undefined for negative values.
			std::ranges::transform( word, word.begin(), []( unsigned char c ) { return std::toupper( c ); } );
			if( word.size() > 2 && std::ranges::all_of( word, []( char c ) { return 'A' <= c && c <= 'Z'; } ) ) {
				words.push_back( word );
			}
		}
	}
	// ChooseText takes a remainder by the number of words, which must not be 0.
	Verify( !words.empty() );
	return words;
}

std::string MakeText( const std::string& characters, int length, std::mt19937& random )
{
	std::string text;
	for( int i = 0; i < length; i++ ) {
		text += characters[random() % characters.size()];
	}
	return text;
}

// A name that no list has: a word with some of its letters exchanged.
std::string MakeName( std::string word, std::mt19937& random )
{
	// Every third letter changes, from one of the first three on: in HOUSE with a start of 1, the
	// O and the E. Vowels give way to vowels and consonants to consonants, so the result still
	// looks like a word.
	for( size_t i = random() % 3; i < word.size(); i += 3 ) {
		constexpr std::string_view vowels = "AEIOU";
		const bool isVowel = vowels.find( word[i] ) != vowels.npos;
		word[i] = isVowel ? vowels[random() % vowels.size()] : "BCDFGHJKLMNPRSTVWZ"[random() % 18];
	}
	return word;
}

// Some can't be: then the module may bend them until they are one.
std::string MakeDate( std::mt19937& random )
{
	const auto twoDigits = [&]( int from, int to ) {
		const int value = std::uniform_int_distribution( from, to )( random );
		return std::string{ char( '0' + value / 10 ), char( '0' + value % 10 ) };
	};
	// One date in three draws its day up to 39 and its month up to 19, such as 35172004. The
	// others can still be impossible, such as 31022004. There are always eight digits, as the
	// expression for dates demands.
	const bool isWrong = random() % 3 == 0;
	return twoDigits( 1, isWrong ? 39 : 31 ) + twoDigits( 1, isWrong ? 19 : 12 ) + ( random() % 2 ? "19" : "20" ) + twoDigits( 0, 99 );
}

// The values index the registered parameters and are drawn at random below FieldKindCount, which
// must stay last.
enum TFieldKind { Name, Word, Number, Code, Date, Reference, FieldKindCount };

// What fields of a fixed form match; null for others.
const char16_t* ExpressionOf( TFieldKind kind )
{
	return kind == Date ? u"(0[1-9]|[12][0-9]|3[01])(0[1-9]|1[0-2])(19|20)[0-9][0-9]"
		: kind == Reference ? u"[A-Z]{2}[0-9]{4}[A-Z]{2}" : nullptr;
}

CPtr<CRecognizerParams> MakeParams( TFieldKind kind )
{
	const std::string characters = kind == Name || kind == Word ? CapitalCharacters
		: kind == Code || kind == Reference ? CapitalCharacters + DigitCharacters : DigitCharacters;
	const auto params = MakeCharacterParams( characters, false, kind == Word ? Tessel::Languages::GetId( "English" ) : 0 );
	if( const char16_t* const expression = ExpressionOf( kind ); expression != nullptr ) {
		// The casts rely on the concrete classes behind the parameters that MakeCharacterParams
		// gives. The expression goes to the first language.
		auto& language = static_cast<CLanguageDescription&>( *static_cast<CTextLanguage&>( *params->textLanguage ).languages->Item( 0 ) );
		language.flags = ILanguageDescription::DictionaryOnly;
		language.dictionaries->Add( MakeObject<CRegExpDictionaryDescription>( expression ) );
	}
	return params;
}

// Stands in for the classifier of doubtful characters, and keeps what it is told of each.
class CListener : public ZephML::IGradientBoostModel {
public:
	// Mutable because Classify is const. One entry for each call, in the order of the calls.
	mutable std::vector<CJudgedCharacter> Heard;

	int GetClassCount() const override { return 2; }
	int GetFeatureCount() const override { return HighlightFeatureCount; }
	int GetTreeCount() const override { return 0; }
	ZephML::CClassificationResult Classify( const ZephML::CFloatVector& features ) const override
	{
		CJudgedCharacter& character = Heard.emplace_back();
		std::copy_n( features.Elements(), HighlightFeatureCount, character.Features.begin() );
		// How well a structure fits depends on the pen and the way of writing, and tells less on real forms than it does here.
		constexpr int structQuality = 13;
		character.Features[structQuality] = 0;
		// The same answer for every character, whatever its features.
		return { 0, { 1, 0 } };
	}
};

// 0 and O are one shape, as are 1 and I: no reader of shapes can be blamed for them.
char ShapeOf( char character ) { return character == '0' ? 'O' : character == '1' ? 'I' : character; }

// Which characters of what was read aren't those that were written, by the fewest changes that lead from one to the other.
std::vector<bool> FindMistakes( const std::string& written, const std::string& read )
{
	// changes[i][k] is the least number of changes between the first i characters written and the
	// first k read. The walk back from the end then follows one cheapest way. For CAT read as
	// CUAT, T and A are paired, U has no partner and is a mistake, and C is paired again.
	std::vector<std::vector<int>> changes( written.size() + 1, std::vector<int>( read.size() + 1 ) );
	const auto isWrong = [&]( size_t i, size_t k ) { return ShapeOf( written[i - 1] ) != ShapeOf( read[k - 1] ); };
	for( size_t i = 0; i <= written.size(); i++ ) {
		for( size_t k = 0; k <= read.size(); k++ ) {
			changes[i][k] = i == 0 || k == 0 ? static_cast<int>( i + k )
				: std::min( { changes[i - 1][k] + 1, changes[i][k - 1] + 1, changes[i - 1][k - 1] + isWrong( i, k ) } );
		}
	}
	std::vector<bool> mistakes( read.size() );
	for( size_t i = written.size(), k = read.size(); k > 0; ) {
		// A written character that was not read leaves no mark, as only characters read can have
		// one.
		if( i > 0 && changes[i][k] == changes[i - 1][k] + 1 ) {
			i--;
			continue;
		}
		// Once i is 0, whatever is left of the read text has no partner and counts as a mistake.
		const bool isPaired = i > 0 && changes[i][k] == changes[i - 1][k - 1] + isWrong( i, k );
		mistakes[k - 1] = !isPaired || isWrong( i, k );
		i -= isPaired;
		k--;
	}
	return mistakes;
}

class CFieldReader {
public:
	explicit CFieldReader( const CMaterial& );

	// A field of any kind. Nothing if some of its characters weren't heard of.
	std::vector<CJudgedCharacter> Read( std::mt19937& );

private:
	const std::vector<std::string> words = ReadWords();
	// Points into the samples of the material, which must outlive the reader and not be changed.
	std::map<char, std::vector<const CSample*>> samples;
	const CPtr<CListener> listener = MakeObject<CListener>();
	const CPtr<IRecognizerSession> session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	std::array<int, FieldKindCount> params;

	std::string ChooseText( TFieldKind, std::mt19937& ) const;
	CInkImage Write( const std::string& text, std::mt19937& ) const;
};

CFieldReader::CFieldReader( const CMaterial& material )
{
	for( const char character : DigitCharacters + CapitalCharacters ) {
		// Digits come before the letters in ASCII.
		const TAlphabet alphabet = character <= '9' ? Digits : Capitals;
		const GraphemeCode code = FindGraphemeCode( std::string_view( &character, 1 ) );
		// A bare stroke can stand for either of the two, so its samples serve both.
		const bool mayBeBare = character == '1' || character == 'I';
		for( const CSample& sample : material.Samples ) {
			if( sample.Alphabet == alphabet && ( sample.Code == code || ( mayBeBare && sample.Code == BareStroke ) ) ) {
				samples[character].push_back( &sample );
			}
		}
		// Write takes a remainder by this size.
		Verify( !samples[character].empty() );
	}
	for( int kind = 0; kind < FieldKindCount; kind++ ) {
		params[kind] = session->RegisterParams( MakeParams( TFieldKind( kind ) ).Ptr() );
	}
	// The loader gives the listener itself, so what the module asks of this model arrives in the
	// object that Read empties and looks into.
	GetIcrModelDataCache().GetOrLoad( u"ICR.Highlight.gbm", [this]( auto&, auto& ) { return listener; } );
}

std::string CFieldReader::ChooseText( TFieldKind kind, std::mt19937& random ) const
{
	const std::string& word = words[random() % words.size()];
	const int length = std::uniform_int_distribution( 4, 10 )( random );
	switch( kind ) {
		case Name:
			return MakeName( word, random );
		case Word:
			// One in four is a changed word, so the dictionary doesn't always have the answer.
			return random() % 4 == 0 ? MakeName( word, random ) : word;
		case Number:
			return MakeText( DigitCharacters, length, random );
		case Code:
			return MakeText( CapitalCharacters + DigitCharacters, length, random );
		case Reference:
			// Must keep to the form in ExpressionOf: two letters, four digits, two letters, such
			// as AB1234CD.
			return MakeText( CapitalCharacters, 2, random ) + MakeText( DigitCharacters, 4, random )
				+ MakeText( CapitalCharacters, 2, random );
		default:
			return MakeDate( random );
	}
}

// One hand writes it: all characters are about equally large, and equally far apart.
CInkImage CFieldReader::Write( const std::string& text, std::mt19937& random ) const
{
	constexpr int margin = 20;
	constexpr int height = 2 * margin + 90;
	constexpr int baseLine = height - margin - 10;
	// Room for 120 pixels a character: four of them make an image of 520 by 130, with the base
	// line at 100.
	CInkImage image( 2 * margin + static_cast<int>( text.size() ) * 120, height );
	const float size = CDistortion::MakeRandom( random ).Size;
	// Below 0, neighbours can touch or overlap.
	const int gap = std::uniform_int_distribution( -2, 16 )( random );
	int left = margin;
	for( const char character : text ) {
		CDistortion distortion = CDistortion::MakeRandom( random );
		distortion.Size = size;
		const std::vector<const CSample*>& ofCharacter = samples.at( character );
		const CRLEImage copy = ofCharacter[random() % ofCharacter.size()]->GetCopy( distortion );
		// A copy that is empty or too wide for the rest of the image is left out, though the text
		// still has it.
		if( !copy || left + copy->Width() > image.Width() ) {
			continue;
		}
		// A copy 60 high starts between 37 and 43. One too tall starts at 0, and its rows below
		// the image are cut off. The cast comes before the subtraction, which would wrap around in
		// unsigned numbers.
		const int top = std::max( baseLine - copy->Height() + static_cast<int>( random() % 7 ) - 3, 0 );
		ForEachBlackPixel( copy, [&]( int x, int y ) {
			if( top + y < height ) {
				image.SetBlack( left + x, top + y );
			}
		} );
		left += copy->Width() + gap + static_cast<int>( random() % 5 );
	}
	return image;
}

std::vector<CJudgedCharacter> CFieldReader::Read( std::mt19937& random )
{
	const auto kind = static_cast<TFieldKind>( random() % FieldKindCount );
	const std::string text = ChooseText( kind, random );
	const auto item = MakeTextRequest( Write( text, random ), params[kind] );
	// Leftovers of the field before would spoil the count below.
	listener->Heard.clear();
	session->RecognizeText( { item.Ptr() }, nullptr );
	const CUnicodeString answer = item->result->Text();
	std::string read;
	for( const char16_t character : answer ) {
		if( character > u' ' ) {
			// Each character outside ASCII becomes one question mark. That keeps the count, and as
			// no text has a question mark, it is always a mistake.
			read += character <= u'~' ? static_cast<char>( character ) : '?';
		}
	}
	// Features and characters are matched by position alone, so with different counts nobody could
	// tell which belong together.
	if( read.size() != listener->Heard.size() ) {
		return {};
	}
	const std::vector<bool> mistakes = FindMistakes( text, read );
	for( size_t i = 0; i < mistakes.size(); i++ ) {
		listener->Heard[i].IsWrong = mistakes[i];
	}
	return listener->Heard;
}

} // namespace

std::vector<CJudgedCharacter> ReadFields( const CMaterial& material )
{
	// With a RoundCount of 3 there are 120 tasks and 6000 fields.
	constexpr int fieldsOfTask = 50;
	const int taskCount = 40 * material.RoundCount;
	return CollectFromProcesses<CJudgedCharacter>( taskCount, [&]( int task ) {
		// Built by the first task of each copy, after the fork, so no two processes share a
		// session. Later tasks of that copy use it again.
		static CFieldReader reader( material );			// of this process
		// Seeded with the task's number, so the fields are the same however many processes share
		// the work.
		std::mt19937 random( task );
		std::vector<CJudgedCharacter> characters;
		for( int i = 0; i < fieldsOfTask; i++ ) {
			std::ranges::copy( reader.Read( random ), std::back_inserter( characters ) );
		}
		return characters;
	} );
}
