// An arc of a character graph that reads its image itself: it has the skeleton between the two cuts, too.
#pragma once
#include <LineFrag/ImageRecognizer.h>
#include <LineFrag/VectorImageSplitter.h>

class CVectorImageRecognizer : public CTypedArc<CImageRecognizer, CVectorImageSplitter> {
public:
	// The skeleton is finished, or null for an arc without one. The creator is the border where the arc first began.
	CVectorImageRecognizer( CCharacterGraph&, CImageWithMetrics, VObj::CPtr<CVectorImage>, int creator );

	CCharacterGraph& Graph() const noexcept { return *graph; }
	const CVectorLine& Line() const noexcept { return *line; }
	bool HasImage() const noexcept { return static_cast<bool>( image.Image() ); }
	// Around the skeleton; it ends before its right and bottom. Empty without one.
	VObj::CRect GetVectorRect() const noexcept;
	int VectorHeight() const noexcept;
	int VectorWidth() const noexcept;

	bool IsSmallMark() const noexcept { return isSmallMark; }		// hardly anything stands between the cuts
	void SetSmallMark() noexcept { isSmallMark = true; }
	void SetTakenOver() noexcept { isTakenOver = true; }

	bool IsWorseThan( const CGLDArc& ) const override;
	std::unique_ptr<CGLDArc> Clone() const override;

	// Once. A forced image is read with all means.
	void RecognizeImage( bool force );
	bool HasStructuralSupport() const;
	// Whether the image stands on the base line, whatever it is: then the line can be followed along it.
	bool IsContextSetReading() const;
	// The same arc over the rows of the text alone, if that makes a difference and this one was read badly; else null.
	std::unique_ptr<CVectorImageRecognizer> CreateTrimmedRecognizer() const;

	// When the graph is complete: fills the cell, clears the variants up and rates the best one.
	void RecognizeSegment();
	// The cell learns the numbers that the two cuts have now.
	void UpdateCutNumbers();

	// Where the arc first began, as to the vertex: -1, 0 or 1.
	int CompareCreator( const CVectorImageSplitter& ) const noexcept;
	// The borders between the two cuts: those of pieces of ink, and those at gaps.
	int CountStrongBordersInside() const;
	int CountGapBordersInside() const;
	void CompareHeights( const CVectorImageRecognizer&, bool& topsDiffer, bool& bottomsDiffer ) const;

private:
	CCharacterGraph* const graph;
	bool isRecognized = false;
	bool isSmallMark = false;

	CVectorImageRecognizer( const CVectorImageRecognizer& ) = default;

	CImageRect SkeletonRect() const noexcept { return vectorImage ? vectorImage->Rect() : UNDEFINED_RECT; }
	int CountBordersInside( CDivisionBorder::TKind least ) const;
	CCharacterCell::TCutClass ClassifyCut( const CVectorImageSplitter& ) const;
	VObj::CRect RectOnPage() const;
	void AddUnknown();
	void RemoveRepeatedStrokes();
	void JudgeStrokeLetters();
	void SetConfidence();
};

// Leaves only what reaches into the rows of the rectangle, and finishes the image.
void TrimVectorImage( CVectorImage&, const VObj::CRect& rows );

// The levels of confidence in the best variant, by how far the others stand behind it, and how sure the cuts are.
void SetBestVariantConfidence( CVectorImageRecognizer& );
