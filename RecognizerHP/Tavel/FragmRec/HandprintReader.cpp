/*
 * Reads one image of a line into a list of variants, using the language, patterns and options of
 * the current recognition context. Read tries the cheap decisions first: nothing if characters are
 * to be left unread, a single dirt variant for an erasure. Then the networks have their turn, the
 * patterns step in only if those found nothing, and the structural recognizer goes last. All steps
 * work on the same result list, so each one depends on what the former left there.
 */
#include <Character/ImagesAndFeaturesHolder.h>
#include <Context/ContextEngine.h>
#include <Context/RecognitionContext.h>
#include <Core/TaskOptions.h>
#include <FragmRec/HandprintReader.h>
#include <FragmRec/StructSettings.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClasses.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <Patterns/CnnCharRecognizer.h>
#include <Patterns/ErrorPatterns.h>
#include <Patterns/StackManagerSwitcher.h>
#include <RecognizerHP/inc/IRecognizerParams.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <StructCode/StructCharRecognizer.h>
#include <algorithm>

using namespace VObj;

namespace {

constexpr int maxWidth = 3;							// of a single character, in heights of a line

// All that is needed for one character.
CStackManager& CharacterMemory()
{
	// Each thread has its own, made at the first use and kept for the characters that follow, so
	// threads don't disturb each other.
	static thread_local CStackManager manager( "character of a line" );
	return manager;
}

const CContextEngine& Engine()
{
	return CRecognitionContext::Current().Engine;
}

bool FindsErasures()
{
	return Settings::ForceUseErasure.Get()
		|| CRecognitionContext::Current().Params.HasOption( IRecognizerParams::RO_FindErasures );
}

// A long black stretch was crossed out.
bool IsErasure( const CImageWithMetrics& image )
{
	const int width = image.Image()->Width();
	const int height = image.Image()->Height();
	// An image 60 wide and 20 high is long enough and needs more than 600 black pixels of its
	// 1200. The products are taken in 64 bits, so large images don't overflow.
	return height >= image.SmallLetterPixels() && width >= 3 * height
		&& 2 * int64_t( image.Image().GetBlackPixelCount() ) > int64_t( width ) * height;
}

void AddErasure( CRecResult& result )
{
	CRecVariant dirt;
	dirt.Flags = CRecVariant::HasConfidence;
	dirt.Grapheme = CommonGraphemeCodes::Dirt;
	dirt.Quality = CRecVariant::PerfectQuality;
	result.push_back( dirt );
}

void ReadByNetworks( const GraphemeSet& graphemes, const CImageWithMetrics& image, CRecResult& result )
{
	const GraphemeSet characters = graphemes - NonCnnGraphemes;
	// When no network is chosen the result stays empty, which lets Read turn to the patterns.
	if( GetBoolTaskOption( TaskOptions::HandprintedUseCnnRecognizer )
		&& ChooseCnnRecognizerMode( characters ) != CRM_None )
	{
		RecognizeWithCnn( characters, image, result );
	}
}

// Small marks differ by their size and their place in the line more than by their shape.
void JudgeGeometry( CStructCharRecognizer& recognizer, CRecResult& result )
{
	for( CRecVariant& variant : result ) {
		// The flag marks variants whose quality has already paid, so that no penalty is taken
		// twice. A quality of 60 with a penalty of 15 becomes 45, and with one of 70 it stops at
		// 0.
		if( !variant.Has( CRecVariant::HasGeometryPenalty ) ) {
			const int penalty = recognizer.GetGeometryPenalty( variant.Grapheme );
			variant.Quality = static_cast<int16_t>( std::max( variant.Quality - penalty, 0 ) );
			variant.Flags |= CRecVariant::HasGeometryPenalty;
		}
	}
	// Penalties can change the order, and Read judges by the first variant.
	result.Sort();
}

CStructRecognizerOptions GetOptions( const CVectorImageRecognizer& arc, bool hasNetworkVariants )
{
	CStructRecognizerOptions options;
	options.KnowsBaseLine = arc.Source()->KnowsBaseLine();
	options.UseAllStructPatterns = Settings::UseAllStructPatterns.Get();
	options.UseStruct = Settings::UseStruct.Get();
	options.UseVector = Settings::UseVectorInStruct.Get();
	options.UseRaster = Settings::UseRasterInStruct.Get();
	options.UseContour = Settings::UseContourInStruct.Get();
	options.UseRoughSegmented = Settings::UseRoughSegmentedInStruct.Get();
	options.UsePreciseSegmented = Settings::UsePreciseSegmentedInStruct.Get();
	options.UseVectorSecondLevel = Settings::UseVectorSecondLevel.Get();
	options.UseRasterSecondLevel = Settings::UseRasterSecondLevel.Get();
	options.UseCombinationTable = Settings::UseCombinationTable.Get();
	options.UseGeometry = Settings::UseGeometryInStruct.Get();
	options.UseSubstitutions = Settings::UseSubstitutionsInStruct.Get();
	// Also needs a result without network variants, whatever the setting says.
	options.UseDiffLevel = Settings::UseStructDiffLevel.Get() && !hasNetworkVariants;
	options.UseIdeal = Settings::UseIdeal.Get();
	options.UseErasure = FindsErasures();
	options.UseStackAllocator = Settings::UseStackAllocator.Get();
	options.UseFastMode = Settings::ForceEnableFastMode.Get()
		|| CRecognitionContext::Current().Params.GetSpeedLevel() >= IRecognizerParams::FastSpeedLevel;
	options.UseAccentHypotheses = Settings::UseAccentHypotheses.Get();
	return options;
}

} // namespace

const GraphemeSet& CHandprintReader::GetGraphemes( int alphabetIndex ) const
{
	return Engine().Layer( alphabetIndex ).SubstitutionGraphemes;
}

const GraphemeSet& CHandprintReader::GetBaseLineGraphemes( int alphabetIndex ) const
{
	return Engine().Layer( alphabetIndex ).UnspellableGraphemes;
}

CUnicodeString CHandprintReader::GetGraphemeText( GraphemeCode grapheme ) const
{
	return Engine().GetGraphemeText( grapheme );
}

bool CHandprintReader::RecognizesCharacters() const
{
	return !Engine().LeavesUnread();
}

void CHandprintReader::Read( const CVectorImageRecognizer& arc, bool force, CRecResult& result )
{
	constexpr int minStructQuality = 20;

	// Cleared before any early return, so the caller never finds variants of an earlier image.
	result.clear();
	if( !RecognizesCharacters() ) {
		return;
	}
	// Declared before the image, the holder and the recognizer, so it is destroyed after them.
	const CStackManagerSwitcher memory( CharacterMemory(), !Settings::UseStackAllocator.Get() );
	CImageWithMetrics image = arc.Image();
	if( FindsErasures() && IsErasure( image ) ) {
		AddErasure( result );
		return;
	}

	const CRecognitionContext& context = CRecognitionContext::Current();
	const CContextEngine::CLayer& layer = context.Engine.Layer( arc.Line().AlphabetIndex() );
	// A copy, because it may be narrowed for a small mark while the layer belongs to the engine.
	GraphemeSet graphemes = layer.SubstitutionGraphemes;
	if( arc.IsSmallMark() ) {
		graphemes &= SmallDetachedGraphemes;
	}
	// At a line height of 40, an image wider than 120 skips the networks and the patterns. Its
	// result is then still empty, so only force can bring it to the structural step.
	const bool mayBeCharacter = image.Image()->Width() <= maxWidth * arc.Line().Description().Height;
	if( mayBeCharacter ) {
		ReadByNetworks( graphemes, image, result );
	}

	// Noted before the recognizer gets the result, as its own variants can't be told from those of
	// the networks by the length of the list.
	const bool hasNetworkVariants = !result.empty();
	CImagesAndFeaturesHolder holder( image, arc.VectorImage(), arc.Line().PenWidth() );
	CRecognizerPatternsManager& patterns = context.Patterns;
	CStructCharRecognizer recognizer( patterns.GetPatternSetKey( context.Params.GetLanguageValue() ),
		patterns.StructuralPatterns(), &dynamic_cast<const CErrorPatterns&>( patterns.ErrorPatterns() ),
		{ graphemes, layer.AccentMarks, layer.AccentBases }, holder, result, arc.Line().Description().Offset.y,
		GetOptions( arc, hasNetworkVariants ) );
	if( mayBeCharacter && !hasNetworkVariants ) {
		recognizer.RecognizeByPatterns();
	}
	// Comes before the test of the quality below, so a small mark in an unlikely place can fall
	// under the limit and miss the structural step.
	if( mayBeCharacter && arc.IsSmallMark() ) {
		JudgeGeometry( recognizer, result );
	}
	// Without force, the structural step only follows up a first variant of at least 20; it
	// doesn't start from nothing.
	if( force || ( !result.empty() && result.front().Quality >= minStructQuality ) ) {
		recognizer.RecognizeByStructure();
	}
}

bool CHandprintReader::HasStructuralSupport( const CRecVariantList& variants ) const
{
	constexpr int endWeight = 129;
	// The list must not be empty. A variant with an order mark counts as supported without a look
	// at the structural result.
	const CRecVariant& best = variants.front();
	if( best.OrderMark != 0 ) {
		return true;
	}
	if( !best.Has( CRecVariant::HasStructResult ) || best.IsCutOff() ) {
		return false;
	}
	const CStructPatternSet& set = CRecognitionContext::Current().Patterns.StructuralPatterns().Set();
	// The grapheme must have structural patterns at all before its weight means anything; a weight
	// of 129 or more is no support.
	return set.HasStructPatternsForGrapheme( best.Grapheme )
		&& set.GetStructPatternWeight( best.StructQuality, best.Grapheme ) < endWeight;
}
