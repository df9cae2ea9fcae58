/*
 * Judges whether a single part of a line is a dash and gives the result as the quality of a
 * one-character reading. ReadDash cuts the part out between its two borders, as strokes and as an
 * image, and RecognizeDash compares both with the structural patterns. A quality of 0 means that
 * it isn't a dash.
 */
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Character/ImageTools.h>
#include <Context/RecognitionContext.h>
#include <FragmRec/DashHypothesis.h>
#include <LineFrag/VectorBound.h>
#include <Patterns/Confidence.h>
#include <RecognizerHP/inc/IRecognizerParams.h>
#include <StructCode/FirstLevelStructRecognizer.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <cmath>

using namespace VObj;

void CDashHypothesis::Recognize()
{
	// The part counts as covered even if no dash was found; only the quality tells the difference.
	coveredParts = 1;
	totals = { .Level = 2, .Quality = ReadDash(), .MinQuality = CRecVariant::PerfectQuality, .CharacterCount = 1,
		.CountedCharacters = 1 };
}

// The context has followed the writing only in a line where something was read.
int CDashHypothesis::BaseLine() const
{
	const CLeftContext::CPlace& place = leftContextAfter.Place;
	// A place in another line says nothing about the height of the writing here, so the line's own
	// base row is used then.
	return place.LineNumber == LineNumber() ? place.BaseLine : Line().BaseRow();
}

// How much the part looks like a dash; 0 when it doesn't.
int CDashHypothesis::ReadDash()
{
	constexpr int wordLimit = 2300;

	const CVectorLine& line = *part.Line;
	const LinePart& record = part.Record();
	const auto boundAt = [&line]( int border ) {
		CRLEBound bound( line );
		Verify( CalculateVectorBounds( { &line, border }, bound, line.Image()->Width() ) );
		return bound;
	};
	const CRLEBound left = boundAt( record.FirstBorder );
	const CRLEBound right = boundAt( record.LastBorder );
	const CPtr<CVectorImage> vectorImage =
		BuildVectorImageBetweenBounds( { &line, record.FirstBorder }, { &line, record.LastBorder } );
	if( vectorImage == nullptr ) {
		return 0;
	}
	// The build is finished before the strokes' rectangle is taken, as its top and bottom limit
	// the image cut out below.
	vectorImage->EndBuild();
	const CImageRect& strokes = vectorImage->Rect();
	CImageWithMetrics image =
		GetImageBetweenBounds( left, right, BaseLine(), false, wordLimit, { strokes.top, strokes.bottom } );
	rect = image.Rect();
	// At a resolution of 300, anything narrower than 30 columns is too short for a dash.
	if( rect.Width() < line.Description().Resolution.RoundHalfAway() / 10 ) {
		return 0;
	}
	return RecognizeDash( image, vectorImage );
}

int CDashHypothesis::RecognizeDash( CImageWithMetrics& image, const CPtr<CVectorImage>& vectorImage ) const
{
	constexpr GraphemeCode dash = FindGraphemeCode( "DASH" );

	CImagesAndFeaturesHolder holder( image, vectorImage, part.Line->PenWidth() );
	CImageTools tools( holder );
	const CRecognitionContext& context = CRecognitionContext::Current();
	// Dashes are looked up in the structural patterns of the checkmark set, with the key that
	// belongs to the current language.
	const CPtr<CPatternsHandle> patterns =
		context.Patterns.Load( PatternKindNames::Structural, PatternsSetNames::Checkmark, nullptr );
	const uint16_t language = context.Patterns.GetPatternSetKey( context.Params.GetLanguageValue() );
	CFirstLevelStructRecognizer recognizer( patterns->GetPatternsAs<CStructPatternsSelection>(), tools, language );
	const CStructResult* const result = recognizer.Recognize( dash, WORST_QUALITY );
	if( result == nullptr ) {
		return 0;
	}
	const CQuality quality = result->Hypothesis->Quality();
	// The quality becomes an index into the table, so it must be in range: 0.87 gives 100 - 87 =
	// 13.
	Verify( WORST_QUALITY <= quality && quality <= BEST_QUALITY );
	// The table begins with the best weight.
	return WeightQualityTable[100 - std::lround( 100 * quality.Double() )];
}
