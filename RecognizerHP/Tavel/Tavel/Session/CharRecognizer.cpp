/*
 * Reads one character without a line or a page around it. ReadCharacterImage turns the host's
 * image into one with metrics, and RecognizeCharacterImage vectorizes it, runs the structural
 * recognizer with the session's language and copies the readings into the host's array. Two memory
 * managers take turns: one for the work on the character, then the host's for the answer.
 */
#include <Character/ImagesAndFeaturesHolder.h>
#include <Context/ContextEngine.h>
#include <ImageStructs/HostImage.h>
#include <Patterns/ErrorPatterns.h>
#include <Patterns/StackManagerSwitcher.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <StructCode/StructCharRecognizer.h>
#include <Tavel/HostAccess.h>
#include <Tavel/Session/CharRecognizer.h>
#include <Tavel/Session/RecognizerSession.h>
#include <Vector/Vectorizer.h>

using namespace VObj;

namespace {

// All that is needed for one character.
CStackManager& CharacterStackManager()
{
	// Made at the first character and used again for the later ones.
	static CStackManager manager( "CharacterStackManager" );
	return manager;
}

void Recognize( const CHandPrintedRecognizerSession& session, CImageWithMetrics& character, CRecResult& variants )
{
	const auto vectorImage = MakeObject<CVectorImage>();
	CVectorizer vectorizer( character.Image(), *vectorImage, std::max( character.SmallLetterPixels(), 1 ) );
	vectorizer.Vectorize();
	// The vectors are moved to where the character's rectangle lies, so that both use the same
	// coordinates when the holder gets them.
	vectorImage->Offset( character.Rect().left, character.Rect().top );
	CImagesAndFeaturesHolder holder( character, vectorImage, vectorizer.LineThickness() );

	CRecognizerPatternsManager& patterns = CRecognizerPatternsManager::Current();
	const CContextEngine::CLayer& layer = session.Engine().Layer( character.SetIndex() );
	const CErrorPatterns& errorPatterns = dynamic_cast<CErrorPatterns&>( patterns.ErrorPatterns() );
	CStructCharRecognizer recognizer( patterns.GetPatternSetKey( session.Params().GetLanguageValue() ),
		patterns.StructuralPatterns(), &errorPatterns,
		{ layer.SubstitutionGraphemes, layer.AccentMarks, layer.AccentBases }, holder, variants, 0,
		{ .KnowsBaseLine = true, .UseStackAllocator = true } );
	recognizer.Recognize();
}

} // namespace

CImageWithMetrics ReadCharacterImage( Image::IImage* hostImage, uint32_t baseLine, uint32_t smallLetterHeight,
	uint32_t flagsValue )
{
	const CRLEImage image = ReadHostRLEImage( Required( hostImage ) );
	// Coordinates start at 1, and the right and bottom edges lie one past the last pixel: an image
	// of 20 by 30 gives 1, 1, 21, 31.
	const CRect rect{ 1, 1, image->Width() + 1, image->Height() + 1 };
	CImageWithMetrics result( image, static_cast<int>( baseLine ), static_cast<int>( smallLetterHeight ), rect,
		( flagsValue & IRecognizerSession::SecondLayerCharacter ) != 0 );
	result.CalculateMetrics( NoiseBelowOnly );
	return result;
}

void RecognizeCharacterImage( const CHandPrintedRecognizerSession& session, CImageWithMetrics& character,
	CArray<CharacterVariantOut>& output, IMemoryManager* hostMemoryManager )
{
	CRecResult variants;
	if( character.Image() ) {
		// The block ends the switch before the output is filled. Variants is declared outside
		// because it is still read after that.
		const CStackManagerSwitcher switcher( CharacterStackManager(), false );
		Recognize( session, character, variants );
	}
	// The array goes back to the host, so its memory has to come from the host's manager. It is
	// cleared even when there are no readings.
	const CMemoryManagerSwitcher switcher( hostMemoryManager );
	output.clear();
	for( int i = 0; i < std::min( variants.Size(), IRecognizerSession::MaxCharacterVariants ); i++ ) {
		output.push_back( { variants[i].Grapheme, static_cast<uint16_t>( variants[i].Quality ), 0, 0 } );
	}
}
