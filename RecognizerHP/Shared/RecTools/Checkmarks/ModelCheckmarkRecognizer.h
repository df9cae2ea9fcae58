// Decides whether a checkmark field is empty, marked, or marked and then crossed out. Fields in a box or a circle are decided by
// the structural patterns of checkmarks, plain ones by the size of what stands in them.
#pragma once
#include <Checkmarks/AutoCheckmarkRecognizer.h>
#include <Checkmarks/CheckmarkRecognitionTools.h>
#include <StructCode/FirstLevelStructRecognizer.h>

class CContour;

class CModelCheckmarkRecognizer {
public:
	// The frame is the field's, relative to the image. Another kind than the three is an internal error.
	CModelCheckmarkRecognizer( CImageWithMetrics&, const VObj::CRect& frame, uint32_t kind );
	~CModelCheckmarkRecognizer();

	// Sets state and score.
	void Recognize( bool detectsDirt, CCheckmarkResult& );

private:
	struct CDecision {
		bool IsFirst;				// the first alternative has won
		int Score;
	};

	CImageWithMetrics& image;
	const VObj::CRect frame;
	const TCheckmarkKind kind;
	VObj::CPtr<CPatternsHandle> handle;
	CStructPatternsSelection* patterns = nullptr;
	std::unique_ptr<CImagesAndFeaturesHolder> holder;
	std::unique_ptr<CImageTools> tools;
	std::unique_ptr<CCheckmarkRecognitionTools> checkmarkTools;
	std::unique_ptr<CFirstLevelStructRecognizer> firstLevel;

	void LoadStructuralPatterns();
	void PrepareImageTools();
	void PrepareFirstLevelRecognizer();
	bool IsSurelyFilled() const;
	CDecision DecideMark();
	CDecision DecideDirt();
	CDecision Compare( GraphemeCode favoured, GraphemeCode other, bool isStructRun, CDecision withoutPattern );
	CDecision DecidePlainMark() const;

	struct CFieldContours {
		int Largest = 0;			// the area of any contour
		int LargestKept = 0;		// of those that are no remains of a frame
		int Extent = 0;
	};
	CFieldContours MeasureContours( const CContourImage& ) const;
	void MeasureContour( const CContour&, CFieldContours& ) const;
};
