#include <Context/Models/MorphologyDictionaryDescription.h>
#include <Tessel/Languages.h>
#include <UnSup/MorphologyHolder.h>
#include <VellObjects/HostMistake.h>
#include <VellObjects/Memory.h>
#include <VellObjects/TraceOnce.h>

using namespace VObj;

CMorphologyDictionaryDescription::CMorphologyDictionaryDescription( const IDictionaryDescription& description,
	const CUnicodeSet& characterSet, const CUnicodeString& baseName ) :
	characterSet( characterSet ), name( baseName ), weight( description.GetWeight() )
{
	if( weight < 0 ) {
		ThrowHostMistake( u"A dictionary has the weight " + Str( weight ) );
	}
	switch( description.GetKind() ) {
		case IDictionaryDescription::Standard:
			LoadStandard( dynamic_cast<const IStandardDictionaryDescription&>( description ).GetLanguage() );
			break;
		case IDictionaryDescription::User: {
			const auto& user = dynamic_cast<const IUserDictionaryDescription&>( description );
			LoadUser( user.GetName(), user.GetOpenFlag() );
			break;
		}
		default:
			GenerateInternalError();
	}
}

CPtr<CMorphologyDictionaryDescription> CMorphologyDictionaryDescription::Create(
	const IDictionaryDescription& description, const CUnicodeSet& characterSet, const CUnicodeString& baseName )
{
	auto result = MakeObject<CMorphologyDictionaryDescription>( description, characterSet, baseName );
	return result->dictionary == nullptr ? nullptr : result;
}

void CMorphologyDictionaryDescription::LoadStandard( int languageId )
{
	if( !Tessel::Languages::IsValidId( languageId ) ) {
		ThrowHostMistake( u"A dictionary is for the language with the id " + Str( languageId ) + u", which is none" );
	}
	const CMemoryManagerSwitcher processMemory( nullptr );
	Morphology::LanguageInfo info;
	GetMorphologyEngine().GetLanguageInfo( static_cast<uint16_t>( languageId ), info );
	dictionary = GetMorphologyEngine().GetStandardDictionary( info.standardDictionary );
	const CUnicodeString languageName = Tessel::Languages::GetNameW( languageId );
	name = name + u"/Standard/" + languageName;
	if( dictionary == nullptr ) {
		TraceOnce( u"There is no dictionary for the language " + languageName );
	}
}

void CMorphologyDictionaryDescription::LoadUser( const CUnicodeString& dictionaryName, bool openFlag )
{
	if( dictionaryName.IsEmpty() ) {
		ThrowHostMistake( u"A word list has no name" );
	}
	const CMemoryManagerSwitcher processMemory( nullptr );
	dictionary = GetMorphologyEngine().OpenUserDictionary( 0, {}, {}, dictionaryName,
		openFlag ? Morphology::IEngine::OpenWithFlag : Morphology::IEngine::OpenPlain );
	name = name + u"/User/" + dictionaryName;
	if( dictionary == nullptr ) {
		TraceOnce( u"There is no word list " + dictionaryName );
	}
}
