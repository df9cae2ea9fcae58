// Takes long horizontal strokes out of the image of a text line, and leaves the writing that they touch or cross. A
// stroke is looked for in rectangles that the caller suspects. Whether it is an underline, and how much of the ink at
// it belongs to letters, is judged by the height of these and by the base line.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <VellObjects/Array.h>
#include <VellObjects/Rect.h>

class CUnderlineFinder {
public:
	// A piece of a stroke.
	struct CPiece {
		VObj::CRect rect;
		int pixelCount = 0;

		int Thickness() const noexcept { return ( pixelCount + rect.Width() - 1 ) / rect.Width(); }
	};
	using CPieces = VObj::CArray<CPiece>;
	struct CCandidate {
		VObj::CRect rect;
		CPieces pieces;
	};

	// The base line is a row of the image or its lower edge.
	CUnderlineFinder( const CRLEImage&, int height, int baseRow );

	// The image as it is after what was found so far.
	const CRLEImage& Image() const noexcept { return image; }
	const VObj::CArray<CCandidate>& Candidates() const noexcept { return candidates; }

	void AddCandidate( const VObj::CRect& rect ) { candidates.push_back( { rect, {} } ); }
	// Looks for underlines in the candidates. All operations tell whether the image has changed.
	bool ProcessCandidates();
	// The same for rectangles that hold a horizontal stroke. Short ones are only checked.
	bool FindUnderlines( const VObj::CArray<VObj::CRect>& segments );
	// Erases the black in short rectangles, except for strokes that cross them.
	bool CheckSegments( const VObj::CArray<VObj::CRect>& segments );
	bool IsShort( const VObj::CRect& segment ) const noexcept { return segment.Width() < 4 * height; }

private:
	enum TErasing {
		Whole,			// a run that begins or ends in the window loses all that lies there
		Partial			// it does if that is no longer than the limit, for then it is the underline's own
	};

	CRLEImage image;
	CRLEImage columns;						// the transposed image; black is erased in it
	const int height;
	const int baseRow;
	VObj::CArray<CCandidate> candidates;
	VObj::CArray<CRLERowExtents> rowExtents;

	CRLEImage FindLongRuns() const;
	void BuildPieces();
	void MergePieces( CPieces& ) const;
	bool IsPlausible( const CPiece& ) const;
	bool IsDoubtful( const CPiece& ) const;
	bool IsSeparate( const CPiece& );
	void FilterPieces( CPieces& );

	int BlackLength( int row );
	bool EraseCandidate( CCandidate& );
	bool ErasePieces( const CPieces&, bool extendsEnds );
	bool EraseGaps( const CPieces& );
	bool IsErasedWhole( const CPiece& );
	bool Erase( int left, int right, int top, int bottom, int limit, TErasing );
	static bool EraseRLERectangle( CRLEImage&, const VObj::CRect& window, int limit, TErasing );
};
