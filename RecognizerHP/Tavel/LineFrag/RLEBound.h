// A cut through the image of a line, from its top to its bottom: in every row there is ink on the left of it and ink on
// the right. It may step from row to row, through the white between the runs, and it may pass through ink.
//
// A bound stands at a gap of its line and only moves to the right. Copies share the body until one of them moves.
#pragma once
#include <Character/ImageWithMetrics.h>
#include <ImageStructs/RLEImage.h>
#include <VellObjects/Array.h>
#include <VellObjects/Memory.h>
#include <VellObjects/Object.h>
#include <VellObjects/Rect.h>

class CVectorLine;

class CRLEBoundBody final : public VObj::IObject, public VObj::CCountedObject {
public:
	// The place in a row: the first run on the right of the bound, or the row end. The position is the run's start, or
	// the bound's column when it passes through the run.
	struct CCursor {
		const CRLERun* run;
		int position;

		bool CutsInk() const noexcept { return position > run->start; }
		int PreviousEnd() const noexcept { return run[-1].end; }		// -1 when there is no ink on the left

		friend bool operator==( const CCursor&, const CCursor& ) = default;
	};
	using CCursors = std::vector<CCursor, VObj::CCountingAllocator<CCursor>>;

	// Before the first run of each row.
	explicit CRLEBoundBody( const CRLEImage& );

	const CRLEImage& Image() const noexcept { return image; }
	const CCursors& Cursors() const noexcept { return cursors; }
	int RowsCount() const noexcept { return static_cast<int>( cursors.size() ); }
	// Ink connects the two sides, at least diagonally.
	bool IsCrossing() const noexcept { return isCrossing; }
	// How far the ink on the left reaches, and where the ink on the right begins.
	int LeftExtent() const noexcept { return leftExtent; }
	int RightExtent() const noexcept { return rightExtent; }
	// Not beyond the image.
	int GetBoundPositionAtRow( int row ) const { return std::min( cursors.at( row ).position, image->Width() ); }

	bool IsInkCrossingAtRow( int row ) const;

private:
	friend class CRLEBound;
	const CRLEImage image;
	bool isCrossing = true;
	int leftExtent = 0;
	int rightExtent = 0;
	CCursors cursors;

	void SetStraightBound( int x );
	bool IsBoundValidForRange();
	void FindBoundPath( int from, int to );
	void UpdateBoundState();
};

class CRLEBound {
public:
	// No bound yet.
	CRLEBound() = default;
	// At the first gap of the line, before all its characters.
	explicit CRLEBound( const CVectorLine& );
	// At another gap.
	CRLEBound( const CVectorLine&, int gap );

	bool IsSet() const noexcept { return static_cast<bool>( body ); }
	const CVectorLine& Line() const;
	const CRLEBoundBody& Body() const { return *body; }
	int GapIndex() const noexcept { return gapIndex; }			// of the line's gaps
	bool IsCrossing() const { return body->IsCrossing(); }
	int LeftExtent() const { return body->LeftExtent(); }
	int RightExtent() const { return body->RightExtent(); }
	int Width() const { return RightExtent() - LeftExtent(); }	// of the white at the cut; below 0 when ink overlaps

	// To the white between two columns. When the range is turned round the bound steps between the runs. A range that
	// the image doesn't have is an internal error.
	void SetRLEBoundRange( int from, int to );
	void MoveGraphBoundToCut( int gap );
	// Whether the bound of another range would lie more to the right.
	bool IsRLEBoundRangeRightOf( int from, int to ) const;
	// Takes the places of another way through the image, which must not lie on the left in any row, and moves on
	// through the gaps that it has passed. False, without a change, when the bound stands there already.
	bool MoveTo( CRLEBoundBody::CCursors );

	// Around all places where ink crosses the bound; all -32768 if there are none.
	VObj::CRect GetCrossingRect() const;

private:
	const CVectorLine* line = nullptr;
	VObj::CPtr<CRLEBoundBody> body;
	int gapIndex = 0;

	CRLEBoundBody& GetWritableRLEBound();
};

// How one bound lies to another.
enum TBoundOrder { BoundIsLeft = -1, BoundsAreEqual = 0, BoundIsRight = 1, BoundsCross = 2 };
TBoundOrder CompareRLEBounds( const CRLEBound&, const CRLEBound& );
// The rows in which they differ, up to the last one. An empty range when they don't.
void FindDifferingRows( const CRLEBound&, const CRLEBound&, int& first, int& last );

// The ink between two bounds in all rows, or in those that have some. No image when there is nothing, or when it would
// take more than the limit of words; 0 is no limit.
CRLEImage ExtractImageBetweenBounds( const CRLEBound& left, const CRLEBound& right, bool trimRows, int wordLimit,
	VObj::CPoint& origin );
// The same as a character, with the pixels of its rows. The place of the noise is given in rows of the line. With the noise
// checked, an empty image stands for noise and for nothing; without, one pixel stands for nothing.
CImageWithMetrics GetImageBetweenBounds( const CRLEBound& left, const CRLEBound& right, int baseRow, bool checkNoise,
	int wordLimit, CNoisePlace, CRowPixelCounts& );
CImageWithMetrics GetImageBetweenBounds( const CRLEBound& left, const CRLEBound& right, int baseRow, bool checkNoise,
	int wordLimit, CNoisePlace );
