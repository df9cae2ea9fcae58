#include <HostObjects/HostObjects.h>
#include <HostObjects/RecognizerParams.h>
#include <HostObjects/RecognizerText.h>
#include <ImageServices/ImageServices.h>
#include <MorphologyEngine/MorphologyEngine.h>
#include <RegExp/RegExpCompiler.h>
#include <VellObjects/Factory.h>

using namespace VObj;

namespace {

constexpr const char16_t* classNames[] = { u"RecognizerTextLine", u"RecognizerTextWord", u"RecognizerTextWordVariant",
	u"CharacterRecognitionVariants", u"RecognizerParams", u"TextLanguage", u"LanguageDescription",
	u"StandardDictionaryDescription", u"UserDictionaryDescription", u"RegExpDictionaryDescription" };

} // namespace

void RegisterHostObjects()
{
	RegisterClass<CRecognizerTextLine>( classNames[0] );
	RegisterClass<CRecognizerTextWord>( classNames[1] );
	RegisterClass<CRecognizerTextWordVariant>( classNames[2] );
	RegisterClass<CCharacterRecognitionVariants>( classNames[3] );
	RegisterClass<CRecognizerParams>( classNames[4] );
	RegisterClass<CTextLanguage>( classNames[5] );
	RegisterClass<CLanguageDescription>( classNames[6] );
	RegisterClass<CStandardDictionaryDescription>( classNames[7] );
	RegisterClass<CUserDictionaryDescription>( classNames[8] );
	RegisterClass<CRegExpDictionaryDescription>( classNames[9] );
	Image::RegisterImageServices();
	RegExp::RegisterRegExpCompiler();
	Morphology::RegisterMorphologyEngine();
}

void UnregisterHostObjects()
{
	Morphology::UnregisterMorphologyEngine();
	RegExp::UnregisterRegExpCompiler();
	Image::UnregisterImageServices();
	for( const char16_t* const name : classNames ) {
		UnregisterCreateObjectFunction( name );
	}
}
