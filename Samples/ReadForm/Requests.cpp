#include "Requests.h"
#include "Scaling.h"
#include <HostObjects/PageImage.h>
#include <ImageServices/Images.h>
#include <ImageServices/Region.h>
#include <Tessel/Languages.h>
#include <VellObjects/Settings.h>
#include <algorithm>
#include <cmath>
#include <utility>

using namespace VObj;

namespace {

// Of the characters that the sample data was made from.
constexpr int usualHeight = 54;
constexpr int maxEnlargement = 6;

// The module refuses a page with a line that has no height.
int FindSmallLetterHeight( int capitalHeight ) { return std::max( capitalHeight * 2 / 3, 1 ); }

// With which the letters of a middle line come near the usual height.
int FindEnlargement( std::vector<CWrittenLine> lines )
{
	if( lines.empty() ) {
		return 1;
	}
	const auto middle = lines.begin() + lines.size() / 2;
	std::ranges::nth_element( lines, middle, {}, &CWrittenLine::LetterHeight );
	const int height = middle->LetterHeight;
	return std::clamp( ( usualHeight + height / 2 ) / height, 1, maxEnlargement );
}

// The module counts columns and rows with 16 bits, and takes memory for each pixel.
int FindGreatestEnlargement( const CInkImage& image )
{
	const double width = image.Width();
	const double height = image.Height();
	return static_cast<int>( std::max( std::min( 30000 / std::max( width, height ), 12000 / std::sqrt( width * height ) ), 1. ) );
}

// With all its ink, but neither out of the page nor into its neighbours.
CPtr<CHostLineDescription> DescribeLine( const CWrittenLine& line, int above, int below, int scale )
{
	const CRect ink = Enlarge( line.Ink, scale );
	const int baseLine = line.BaseLine * scale;
	const int upper = std::max( baseLine - FindSmallLetterHeight( line.LetterHeight * scale ), 0 );
	const auto result = MakeObject<CHostLineDescription>( ink.left, upper, ink.right, baseLine );
	// Most letters may be lower than where a few begin.
	result->upperLimit = std::min( std::clamp( result->upperLimit, above * scale, ink.top ), upper );
	result->lowerLimit = std::max( std::clamp( result->lowerLimit, ink.bottom, below * scale ), baseLine );
	return result;
}

} // namespace

void ChooseSettings()
{
	const auto choose = []( const char* section, const char* name, const char16_t* value ) {
		if( CUnicodeString chosen; !FindSetting( section, name, chosen ) ) {
			SetSetting( section, name, value );
		}
	};
	choose( "TavelHP\\Logs\\Options", "CorrectSlant", u"false" );			// it has learned letters as people lean them
	choose( "TavelHP\\RecParams", "RecognizeGrayImages", u"true" );		// the module tells ink from paper line by line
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
	const CUnicodeSet letters( ToUnicode( characters ) );
	language->characterSets[ILanguageDescription::Letters] = letters;
	const auto textLanguage = MakeObject<CTextLanguage>();
	textLanguage->languages->Add( language );
	// What else could stand on a form: without a word on it, a 1 may be read as a slash.
	CUnicodeSet& others = textLanguage->characterSets[ITextLanguage::ExcludedCharacters];
	for( char16_t mark = '!'; mark <= '~'; mark++ ) {
		others.Add( mark );
	}
	others.Remove( letters );
	const auto params = MakeObject<CRecognizerParams>( textLanguage );
	if( wantsVariants ) {
		params->SetOption( IRecognizerParams::RO_CharacterVariants );
		params->SetOption( IRecognizerParams::RO_WordVariants );
	}
	return params;
}

CCharacterRequest::CCharacterRequest( const CInkImage& sheet, const CRect& cell )
{
	constexpr int faintestPercent = 35;				// thin strokes are fainter than thick ones, above all in a small image
	const int darkest = sheet.FindDarkest( cell );
	if( darkest < CInkImage::InkDarkness ) {
		return;
	}
	const int threshold = darkest * faintestPercent / 100;
	const CRect ink = sheet.FindInk( cell, threshold );
	const double size = std::max( ink.Width(), ink.Height() );
	const double factor = std::min<double>( usualHeight / size, maxEnlargement );
	const CRect withEdges = cell.Intersection( Widen( ink, 1 ) );
	const CInkImage character = Scale( sheet.Copy( withEdges ), factor );
	CArray<CArray<uint32_t>> rows;
	for( int y = 0; y < character.Height(); y++ ) {
		rows.push_back( Image::MakeRuns( character.Row( y ), character.Width(), threshold ) );
	}
	Image = MakeObject<Image::CBinaryImage>( character.Width(), std::move( rows ) );
	SmallLetterHeight = FindSmallLetterHeight( static_cast<int>( ink.Height() * factor ) );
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

CPtr<CRecognizerRequestItem> MakeTextRequest( CInkImage image, const std::vector<CWrittenLine>& lines, int paramsId )
{
	constexpr int usualResolution = 300;
	constexpr int thickStroke = 6;
	const int wanted = FindEnlargement( lines );
	const int scale = std::min( wanted, FindGreatestEnlargement( image ) );
	const bool hasGrays = scale > 1 || image.HasGrays();
	const int height = image.Height();
	if( scale > 1 ) {
		image = Scale( image, scale );
	} else if( image.StrokeWidth() >= thickStroke ) {
		// Ragged edges would become branches of the skeleton. Thin strokes would not outlast this.
		Smooth( image );
	}

	const CRect area = image.Rect();
	const auto page = MakeObject<CPageImage>( area.Width(), area.Height(), usualResolution * scale / wanted,
		std::move( image ).TakePixels() );
	if( !hasGrays ) {
		page->capabilities = 0;
	}
	const auto item = MakeObject<CRecognizerRequestItem>( page, MakeObject<Image::CRegion>( area ), paramsId );
	for( size_t i = 0; i < lines.size(); i++ ) {
		const int above = i == 0 ? 0 : lines[i - 1].Ink.bottom;
		const int below = i + 1 == lines.size() ? height : lines[i + 1].Ink.top;
		item->lines->Add( DescribeLine( lines[i], above, below, scale ) );
	}
	return item;
}
