/*
 * Holds one variant for each mark of the kind, one for the empty field and one for dirt, and turns
 * their pattern weights and structural results into comparisons. A smaller weight is closer, while
 * a higher quality is better. The mode decides what competes: at first empty stands against
 * everything else, after the switch to dirt mode a mark stands against dirt. The structural
 * comparison reads results that must have been searched before, in the same mode.
 */
#include <Checkmarks/CheckmarkRecognitionTools.h>
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Character/ImageTools.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Patterns/AdditionalPatternsContainer.h>
#include <Patterns/Confidence.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/PairFeatures.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/VectorPatterns.h>
#include <StructCode/FirstLevelStructRecognizer.h>

using VObj::Verify;

namespace {

// 0 stands for what the kind doesn't have: such a grapheme is not measured, and a Fill of 0 also
// shortens the list of marks.
struct CKindGraphemes {
	GraphemeCode Check;
	GraphemeCode Cross;
	GraphemeCode Fill;
	GraphemeCode Empty;
	GraphemeCode Dirt;
};

const CKindGraphemes& GraphemesOf( uint32_t kind )
{
	using namespace CommonGraphemeCodes;
	static constexpr CKindGraphemes kinds[] = {
		{ CheckFramed, CrossFramed, 0, Frame, DirtFramed },
		{ Check, Cross, 0, 0, Dirt },
		{ CheckCircle, CrossCircle, FillCircle, Circle, DirtCircle },
	};
	// The kind is an index into the table, so the rows must stay in the order of the kinds'
	// values.
	Verify( MarkInBox <= kind && kind <= MarkInCircle );
	return kinds[kind - MarkInBox];
}

constexpr int worstWeight = 255;
constexpr char notAvailable[] = "The method is not availabe for current pattern";

CQuality StructQuality( const CRecVariant& variant )
{
	const CHypothesis* const hypothesis = GetStructHypothesis( variant );
	return hypothesis == nullptr ? WORST_QUALITY : hypothesis->Quality();
}

} // namespace

GraphemeCode GetCheckmarkCrossGrapheme( uint32_t kind ) { return GraphemesOf( kind ).Cross; }
GraphemeCode GetCheckmarkEmptyFrameGrapheme( uint32_t kind ) { return GraphemesOf( kind ).Empty; }
GraphemeCode GetCheckmarkDirtGrapheme( uint32_t kind ) { return GraphemesOf( kind ).Dirt; }

CCheckmarkRecognitionTools::CCheckmarkRecognitionTools( CImageTools& tools, const CAdditionalPatternsContainer& patterns,
	TCheckmarkKind kind ) :
	tools( tools ), patterns( patterns ), marksCount( GraphemesOf( kind ).Fill == 0 ? Fill : MarksCount )
{
	const CKindGraphemes& graphemes = GraphemesOf( kind );
	marks[Check].Grapheme = graphemes.Check;
	marks[Cross].Grapheme = graphemes.Cross;
	marks[Fill].Grapheme = graphemes.Fill;
	empty.Grapheme = graphemes.Empty;
	dirt.Grapheme = graphemes.Dirt;
}

CRecVariant* CCheckmarkRecognitionTools::FindMark( int mark )
{
	// NoMark and DirtIsCloser are negative and so give null, as does Fill for a box.
	return 0 <= mark && mark < marksCount ? &marks[mark] : nullptr;
}

// False where the patterns don't know the grapheme.
bool CCheckmarkRecognitionTools::Measure( TMeasure by, CRecVariant& variant )
{
	if( variant.Grapheme == 0 ) {
		return false;
	}
	CImagesAndFeaturesHolder& holder = tools.GetImagesHolder();
	switch( by ) {
		case Raster:
			patterns.Raster->CalculateDistance( variant, holder );
			return variant.Has( CRecVariant::HasRasterWeight );
		case Vector:
			patterns.Vector->CalculateDistance( variant, holder );
			return variant.Has( CRecVariant::HasVectorWeight );
		case Contour:
			patterns.Contour->CalculateDistance( variant, holder );
			return variant.Has( CRecVariant::HasContourWeight );
	}
	return false;
}

int CCheckmarkRecognitionTools::WeightOf( TMeasure by, CRecVariant& variant )
{
	if( !Measure( by, variant ) ) {
		return worstWeight;
	}
	return by == Raster ? variant.RasterWeight : by == Vector ? variant.VectorWeight : variant.ContourWeight;
}

int CCheckmarkRecognitionTools::Confidence( TMeasure by, CRecVariant& variant )
{
	// What couldn't be measured has the weight 255 and gets the last confidence that is looked up
	// here.
	return WeightQualityTable[std::clamp( WeightOf( by, variant ), 0, worstWeight )];
}

int CCheckmarkRecognitionTools::EmptyConfidence( TMeasure by )
{
	CheckInterpreterCondition( !isDirtMode, notAvailable );
	Verify( empty.Grapheme != 0 );
	return Confidence( by, empty );
}

int CCheckmarkRecognitionTools::MarkConfidence( TMeasure by )
{
	// Before dirt mode, dirt counts as something in the field and so as a mark; afterwards it is
	// the rival and is left out.
	int best = isDirtMode ? 0 : Confidence( by, dirt );
	for( int i = 0; i < marksCount; i++ ) {
		best = std::max( best, Confidence( by, marks[i] ) );
	}
	return best;
}

int CCheckmarkRecognitionTools::DirtConfidence( TMeasure by )
{
	CheckInterpreterCondition( isDirtMode, notAvailable );
	return Confidence( by, dirt );
}

// Of equally close marks the first one is the best, and a mark comes before dirt.
int CCheckmarkRecognitionTools::FindBest( TMeasure by )
{
	int best = NoMark;
	int bestWeight = INT_MAX;
	for( int i = 0; i < marksCount; i++ ) {
		if( Measure( by, marks[i] ) && WeightOf( by, marks[i] ) < bestWeight ) {
			best = i;
			bestWeight = WeightOf( by, marks[i] );
		}
	}
	// The best weight starts at INT_MAX, so dirt wins when it alone could be measured. With marks
	// at 40 and 45, dirt needs 39 or less.
	return !isDirtMode && Measure( by, dirt ) && WeightOf( by, dirt ) < bestWeight ? DirtIsCloser : best;
}

// NoMark fails the check below, so a caller needs at least one measured candidate. In dirt mode
// the mark comes first, otherwise second.
CCheckmarkRecognitionTools::CDecisivePair CCheckmarkRecognitionTools::GetDecisivePair( int bestMark )
{
	if( !isDirtMode && bestMark == DirtIsCloser ) {
		return { empty, dirt };
	}
	CRecVariant* const mark = FindMark( bestMark );
	Verify( mark != nullptr );
	return isDirtMode ? CDecisivePair{ *mark, dirt } : CDecisivePair{ empty, *mark };
}

CFixedNumber CCheckmarkRecognitionTools::GetContourMarkMargin()
{
	const CDecisivePair pair = GetDecisivePair( FindBest( Contour ) );
	const int first = WeightOf( Contour, pair.First );
	const int second = WeightOf( Contour, pair.Second );
	// Weights 60 and 40 give 20 / 40 = 0.5: positive when the second is closer. The divisor is at
	// least 1, so a weight of 0 does no harm.
	return CFixedNumber( static_cast<double>( first - second ) / std::max( std::min( first, second ), 1 ) );
}

CFixedNumber CCheckmarkRecognitionTools::GetModelDistanceLogRatio() const
{
	CQuality mark = WORST_QUALITY;
	for( int i = 0; i < marksCount; i++ ) {
		mark = max( mark, StructQuality( marks[i] ) );
	}
	const CQuality first = isDirtMode ? mark : StructQuality( empty );
	// Outside dirt mode the second includes the first, so the ratio doesn't rise above 0: if empty
	// has half the best quality, it is about -1.
	const CQuality second = isDirtMode ? StructQuality( dirt ) : max( first, max( mark, StructQuality( dirt ) ) );
	return FixedLog2( CFixedNumber( first.Double() ) ) - FixedLog2( CFixedNumber( second.Double() ) );
}

void CCheckmarkRecognitionTools::FindStructure( CFirstLevelStructRecognizer& recognizer, CRecVariant& variant )
{
	variant.StructResult = recognizer.Recognize( variant.Grapheme, WORST_QUALITY );
	variant.StructPattern = variant.StructResult == nullptr
		? CRecVariant::NoPattern : static_cast<uint16_t>( variant.StructResult->Pattern->Id.Variant );
	// Set even when nothing was found; NoPattern then tells the failed search from a found
	// structure.
	variant.Flags |= CRecVariant::HasStructResult;
}

void CCheckmarkRecognitionTools::CalculateModelDistances( CFirstLevelStructRecognizer& recognizer )
{
	for( int i = 0; i < marksCount; i++ ) {
		FindStructure( recognizer, marks[i] );
	}
	// Plain marks have no empty grapheme, so until dirt mode only their marks are searched.
	if( GetAlternativeToMark().Grapheme != 0 ) {
		FindStructure( recognizer, GetAlternativeToMark() );
	}
	isStructRecognitionRun = true;
}

// The frame is relative to the image: a left edge at -5 is a margin of 5.
TDistance CCheckmarkRecognitionTools::LeftMargin() { return Px( -tools.GetImagesHolder().GetFrame().left ); }
TDistance CCheckmarkRecognitionTools::TopMargin() { return Px( -tools.GetImagesHolder().GetFrame().top ); }

TDistance CCheckmarkRecognitionTools::RightMargin()
{
	const CImagesAndFeaturesHolder& holder = tools.GetImagesHolder();
	return Px( holder.GetFrame().right ) - holder.GetMetrImage().ImageWidth();
}

TDistance CCheckmarkRecognitionTools::BottomMargin()
{
	const CImagesAndFeaturesHolder& holder = tools.GetImagesHolder();
	return Px( holder.GetFrame().bottom ) - holder.GetMetrImage().ImageHeight();
}
