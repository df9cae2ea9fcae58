#include "Requests.h"
#include "LineFinder.h"
#include <HostObjects/PageImage.h>
#include <ImageServices/Images.h>
#include <ImageServices/Region.h>
#include <Tessel/Languages.h>
#include <VellObjects/Settings.h>
#include <algorithm>

using namespace VObj;

namespace {

// Of the characters that the sample data was made from.
constexpr int usualHeight = 54;
constexpr int maxEnlargement = 6;

// What else could stand on a form: without a word on it, a 1 may be read as a slash.
std::string otherMarks( const std::string& characters )
{
	std::string result;
	for( char c = '!'; c <= '~'; c++ ) {
		if( characters.find( c ) == std::string::npos ) {
			result += c;
		}
	}
	return result;
}

int smallLetterHeight( int capitalHeight ) { return capitalHeight * 2 / 3; }

// So that the characters of a line of middle height come near the usual ones, as far as a page can be that large. A
// line is higher than its characters, which go up and down.
int findEnlargement( const CPnmImage& image )
{
	constexpr int maxPageSize = 12000;
	constexpr int usualLineHeight = usualHeight * 4 / 3;
	constexpr int maxSmallHeight = usualHeight * 2 / 3;
	std::vector<CRect> lines = FindLines( image );
	if( lines.empty() ) {
		return 1;
	}
	std::ranges::sort( lines, {}, &CRect::Height );
	const int height = lines[lines.size() / 2].Height();
	if( height > maxSmallHeight ) {
		return 1;
	}
	const int room = maxPageSize / std::max( image.Width(), image.Height() );
	return std::max( std::min( { ( usualLineHeight + height / 2 ) / height, maxEnlargement, room } ), 1 );
}

// Ragged edges would become branches of the skeleton. Thin strokes would not outlast the smoothing.
CPnmImage prepareLines( const CPnmImage& image )
{
	constexpr int thickStroke = 6;
	if( const int enlargement = findEnlargement( image ); enlargement > 1 ) {
		return image.Enlarge( enlargement );
	}
	return image.StrokeWidth() >= thickStroke ? image.Smooth() : image;
}

} // namespace

// The data has learned slanted characters. And the module measures the slant of a line by its gaps, which characters
// that touch don't have.
void ChooseSettings()
{
	constexpr char section[] = "TavelHP\\Logs\\Options";
	if( CUnicodeString value; !FindSetting( section, "CorrectSlant", value ) ) {
		SetSetting( section, "CorrectSlant", u"false" );
	}
}

CPtr<CRecognizerParams> MakeCharacterParams( const std::string& characters, bool wantsVariants, uint16_t dictionaryLanguage )
{
	const auto language = MakeObject<CLanguageDescription>();
	language->name = u"Sample";
	language->languageId = dictionaryLanguage != 0 ? dictionaryLanguage : Tessel::Languages::GetId( "English" );
	if( dictionaryLanguage != 0 ) {
		language->dictionaries->Add( MakeObject<CStandardDictionaryDescription>( dictionaryLanguage ) );
	}
	language->flags = ILanguageDescription::FreeWords;
	language->characterSets[ILanguageDescription::Letters] = CUnicodeSet( ToUnicode( characters ) );
	const auto textLanguage = MakeObject<CTextLanguage>();
	textLanguage->languages->Add( language );
	textLanguage->characterSets[ITextLanguage::ExcludedCharacters] =
		CUnicodeSet( ToUnicode( otherMarks( characters ) ) );
	const auto params = MakeObject<CRecognizerParams>( textLanguage );
	if( wantsVariants ) {
		params->SetOption( IRecognizerParams::RO_CharacterVariants );
		params->SetOption( IRecognizerParams::RO_WordVariants );
	}
	return params;
}

CCharacterRequest::CCharacterRequest( const CPnmImage& sheet, const CRect& cell )
{
	const CRect ink = sheet.FindInk( cell );
	if( ink.IsEmpty() ) {
		return;
	}
	const double size = std::max( ink.Width(), ink.Height() );
	const double factor = std::min<double>( usualHeight / size, maxEnlargement );
	const CRect withEdges{ std::max( ink.left - 1, cell.left ), std::max( ink.top - 1, cell.top ),
		std::min( ink.right + 1, cell.right ), std::min( ink.bottom + 1, cell.bottom ) };
	const CPnmImage character = sheet.Scale( withEdges, factor );
	CArray<CArray<uint32_t>> rows;
	for( int y = 0; y < character.Height(); y++ ) {
		rows.push_back( Image::MakeRuns( character.Row( y ), character.Width(), CPnmImage::InkDarkness ) );
	}
	Image = MakeObject<Image::CBinaryImage>( character.Width(), std::move( rows ) );
	SmallLetterHeight = smallLetterHeight( static_cast<int>( ink.Height() * factor ) );
	BaseLine = static_cast<int>( ( ink.bottom - withEdges.top ) * factor );
}

CArray<CharacterVariantOut> CCharacterRequest::Recognize( IRecognizerSession& session, int paramsId ) const
{
	CArray<CharacterVariantOut> variants;
	if( Image ) {
		session.RecognizeCharacter( Image.Ptr(), BaseLine, SmallLetterHeight, paramsId, 0, variants );
	}
	return variants;
}

CPtr<CRecognizerRequestItem> MakeTextRequest( const CPnmImage& source, int paramsId )
{
	constexpr int resolution = 300;
	const CPnmImage image = prepareLines( source );
	const auto page = MakeObject<CPageImage>( image.Width(), image.Height(), resolution );
	for( int y = 0; y < image.Height(); y++ ) {
		for( int x = 0; x < image.Width(); x++ ) {
			page->SetPixel( x, y, image.Darkness( x, y ) );
		}
	}
	const auto item = MakeObject<CRecognizerRequestItem>( page, MakeObject<Image::CRegion>( image.Rect() ), paramsId );
	const std::vector<CRect> lines = FindLines( image );
	for( size_t i = 0; i < lines.size(); i++ ) {
		const CRect& ink = lines[i];
		const auto line = MakeObject<CHostLineDescription>( ink.left, ink.bottom - smallLetterHeight( ink.Height() ),
			ink.right, ink.bottom );
		// It reaches neither out of the page nor into its neighbours.
		line->upperLimit = std::max( line->upperLimit, i == 0 ? 0 : lines[i - 1].bottom );
		line->lowerLimit = std::min( line->lowerLimit, i + 1 == lines.size() ? image.Height() : lines[i + 1].top );
		item->lines->Add( line );
	}
	return item;
}
