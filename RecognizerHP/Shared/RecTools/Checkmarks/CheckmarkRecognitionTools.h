// Measures how close a checkmark field comes to the marks of its kind, to the empty field and to dirt, by the raster, vector and
// contour patterns and by structure. Every distance is measured once, when it is first asked for.
#pragma once
#include <Patterns/RecResult.h>
#include <RecognizerHP/inc/ICheckmarkRecognizerSession.h>
#include <VectorGeometry/Numbers.h>

class CAdditionalPatternsContainer;
class CFirstLevelStructRecognizer;
class CImageTools;

enum TCheckmarkKind : uint32_t {
	MarkInBox = ICheckmarkField::FramedBox,
	PlainMark = ICheckmarkField::PlainMark,		// without a box; nothing shows that it is empty
	MarkInCircle = ICheckmarkField::Circle
};

// Of a kind; any other kind is an internal error. The empty field has none for plain marks: 0.
GraphemeCode GetCheckmarkCrossGrapheme( uint32_t kind );
GraphemeCode GetCheckmarkEmptyFrameGrapheme( uint32_t kind );
GraphemeCode GetCheckmarkDirtGrapheme( uint32_t kind );

class CCheckmarkRecognitionTools {
public:
	// The marks. A field in a circle can also be filled.
	enum TMark { Check, Cross, Fill, MarksCount };
	// Instead of a mark: none could be measured, or dirt is closer.
	static constexpr int NoMark = -1;
	static constexpr int DirtIsCloser = -2;

	// All must outlive the tools.
	CCheckmarkRecognitionTools( CImageTools&, const CAdditionalPatternsContainer&, TCheckmarkKind );

	// Decides between a mark and dirt; before, it decides between an empty field and anything in it.
	void SetDirtMode() { isDirtMode = true; }
	void SetStructRecognitionRun( bool isRun ) { isStructRecognitionRun = isRun; }
	// Tries the structural patterns of all that the mode compares.
	void CalculateModelDistances( CFirstLevelStructRecognizer& );

	// Null for a mark that the kind doesn't have.
	CRecVariant* FindMark( int mark );
	// What a mark is compared with: dirt, or an empty field.
	CRecVariant& GetAlternativeToMark() { return isDirtMode ? dirt : empty; }

	// The mark that the field is closest to, NoMark or DirtIsCloser.
	int GetBestRasterPattern() { return FindBest( Raster ); }
	int GetBestVectorPattern() { return FindBest( Vector ); }
	// It is closer to this mark than to the others, and not closer to dirt.
	bool IsMarkByRaster( TMark mark ) { return FindBest( Raster ) == mark; }
	bool IsMarkByVector( TMark mark ) { return FindBest( Vector ) == mark; }
	bool IsMarkByContour( TMark mark ) { return FindBest( Contour ) == mark; }
	// The two between which the field has to be decided when this mark is the best one.
	struct CDecisivePair {
		CRecVariant& First;
		CRecVariant& Second;
	};
	CDecisivePair GetDecisivePair( int bestMark );
	// By how much the contours say that the second one of them is closer.
	CFixedNumber GetContourMarkMargin();
	// The same by structure, on a logarithmic scale. For the first one.
	CFixedNumber GetModelDistanceLogRatio() const;

	// ---- Seen from the structure language ----
	TDistance LeftMargin();				// of the field's frame around the character
	TDistance RightMargin();
	TDistance TopMargin();
	TDistance BottomMargin();
	// Confidences, 0 to 55. "The method is not availabe for current pattern" where the mode doesn't need them.
	int GetRasterConfidenceOfEmpty() { return EmptyConfidence( Raster ); }
	int GetVectorConfidenceOfEmpty() { return EmptyConfidence( Vector ); }
	int GetContourConfidenceOfEmpty() { return EmptyConfidence( Contour ); }
	int GetRasterConfidenceOfMark() { return MarkConfidence( Raster ); }
	int GetVectorConfidenceOfMark() { return MarkConfidence( Vector ); }
	int GetContourConfidenceOfMark() { return MarkConfidence( Contour ); }
	int GetRasterConfidenceOfDirt() { return DirtConfidence( Raster ); }
	int GetVectorConfidenceOfDirt() { return DirtConfidence( Vector ); }
	int GetContourConfidenceOfDirt() { return DirtConfidence( Contour ); }
	Logic IsMarkCrossByRaster() { return IsMarkByRaster( Cross ); }
	Logic IsMarkCheckByRaster() { return IsMarkByRaster( Check ); }
	Logic IsMarkCrossByVector() { return IsMarkByVector( Cross ); }
	Logic IsMarkCheckByVector() { return IsMarkByVector( Check ); }
	Logic IsMarkCrossByContour() { return IsMarkByContour( Cross ); }
	Logic IsMarkCheckByContour() { return IsMarkByContour( Check ); }
	Logic StructRecognitionAlreadyRun() { return isStructRecognitionRun; }
	FakeLogic EndFirstRun() { return isStructRecognitionRun; }

private:
	enum TMeasure { Raster, Vector, Contour };

	CImageTools& tools;
	const CAdditionalPatternsContainer& patterns;
	const int marksCount;
	bool isDirtMode = false;
	bool isStructRecognitionRun = false;
	CRecVariant marks[MarksCount];
	CRecVariant empty;
	CRecVariant dirt;

	bool Measure( TMeasure, CRecVariant& );
	int WeightOf( TMeasure, CRecVariant& );
	int Confidence( TMeasure, CRecVariant& );
	int EmptyConfidence( TMeasure );
	int MarkConfidence( TMeasure );
	int DirtConfidence( TMeasure );
	int FindBest( TMeasure );
	void FindStructure( CFirstLevelStructRecognizer&, CRecVariant& );
};
