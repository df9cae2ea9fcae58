// Cuts the connected pieces of a line's skeleton where one character may go over into the next. Whatever lies on a ring
// stays together; a stroke between rings, or with a bare end, is a part of its own. If it is long, it is first cut at
// its sharpest corners, or where the ink thins out.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <Tavel/Division/VectorImageDivision.h>

class CVectorCutPointsFinder {
public:
	// The columns are the rows of the line's transposed image. The components hold all chains of the finished vector
	// image.
	CVectorCutPointsFinder( CVectorImage&, const CRLEImage& columns, int lineHeight, TDistance lineThickness,
		CVectorImageDivision& components, CVectorImageDivision& cutParts );

	// Fills the cut parts, which are empty at first, sorted by their component and their place. The image has more
	// chains afterwards and is still being built: it is normalised, but deleted chains have not been removed.
	void Find();

private:
	// Where the middle of a stroke passes a column.
	struct CSample {
		int y;
		int segment;				// from the left
		const CRLERun* run;			// the ink there

		int Thickness() const noexcept { return run->Length(); }
	};
	using CSamples = VObj::CArray<CSample>;

	CVectorImage& image;
	const int lineHeight;
	const int thickness;			// of the strokes, in whole pixels as the next ones
	const int doubleThickness;
	const int armLength;			// how far from a corner its sides are measured
	CVectorImageDivision& components;
	CVectorImageDivision& cutParts;
	const CRLEImage columnsImage;
	VObj::CArray<const CRLERun*> columns;
	// Of each vertex that the image had at first. Vertices on common rings have the same value, others never.
	VObj::CArray<int> lowValues;
	int discoveredCount = 0;
	size_t finishedPointsCount = 0;	// when the image last had no others than those of its chains

	void FindCutPoints( int component );
	void CalculateLowLinks( const CVectorVertex& start );
	void DistributeChains( int component, int firstValue );
	void AddPart( int component, std::span<CChain* const> );
	void CutBridgeChain( CChain*, int component );
	bool IsWorthCutting( const CChain& ) const;
	void PlaceNewChains( int firstNew );

	CChain* SplitAtSharpestCorner( CChain& );
	CChain* SplitAtNeck( CChain& );
	CChain* SplitChainAtPoint( CChain&, int point );
	CChain* SplitChainInSegment( CChain&, int segment, int x );

	bool SampleChainColumns( const CChain&, CSamples& ) const;
	const CRLERun* FindRun( int x, int y ) const;
	int FindNeck( const CChain&, const CSamples& ) const;
	int FindThinnestColumn( const CSamples& ) const;
};

// The common area of two rectangles as a part of the area that they cover together.
double RectOverlapRatio( const CImageRect&, const CImageRect& );
