// Measures how close a checkmark field comes to the marks of its kind, to the empty field and to dirt. Every distance is
// measured once, when it is first asked for.
#pragma once
#include <Patterns/RecResult.h>
#include <VectorGeometry/Numbers.h>

class CFirstLevelStructRecognizer;
class CImageTools;

enum TCheckmarkKind : uint32_t {
	MarkInBox = 1,
	PlainMark = 2,			// without a box; nothing shows that it is empty
	MarkInCircle = 3
};

class CCheckmarkRecognitionTools {
public:
	// The marks. A field in a circle can also be filled.
	enum TMark { Check, Cross, Fill, MarksCount };

	CCheckmarkRecognitionTools( CImageTools&, TCheckmarkKind );

	// Decides between a mark and dirt; before, it decides between an empty field and anything in it.
	void SetDirtMode() { isDirtMode = true; }
	void CalculateModelDistances( CFirstLevelStructRecognizer& );

	// ---- Seen from the structure language ----
	TDistance LeftMargin();				// of the field's frame around the character
	TDistance RightMargin();
	TDistance TopMargin();
	TDistance BottomMargin();
	// Confidences, 0 to 55. "The method is not availabe for current pattern" where the mode doesn't need them.
	int GetRasterConfidenceOfEmpty();
	int GetVectorConfidenceOfEmpty();
	int GetContourConfidenceOfEmpty();
	int GetRasterConfidenceOfMark();
	int GetVectorConfidenceOfMark();
	int GetContourConfidenceOfMark();
	int GetRasterConfidenceOfDirt();
	int GetVectorConfidenceOfDirt();
	int GetContourConfidenceOfDirt();
	// It is closer to this mark than to the others, and to dirt.
	Logic IsMarkCrossByRaster();
	Logic IsMarkCheckByRaster();
	Logic IsMarkCrossByVector();
	Logic IsMarkCheckByVector();
	Logic IsMarkCrossByContour();
	Logic IsMarkCheckByContour();
	Logic StructRecognitionAlreadyRun() { return isStructRecognitionRun; }
	FakeLogic EndFirstRun() { return isStructRecognitionRun; }

private:
	CImageTools& tools;
	const TCheckmarkKind kind;
	bool isDirtMode = false;
	bool isStructRecognitionRun = false;
	CRecVariant marks[MarksCount];
	CRecVariant empty;
	CRecVariant dirt;
};
