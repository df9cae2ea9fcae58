// Connected areas: the pieces of black that hang together, corners included. An area is a node of the caller's tree and
// knows its bounding rectangle and a few sums, not its runs.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <VellObjects/Array.h>
#include <VellObjects/Rect.h>
#include <VellObjects/Tree.h>

// While the rows are read from top to bottom, areas that turn out to hang together are merged: one of them then only
// points to the other, until what it has counted is folded into that one.
class CConnectedArea : public VObj::CTree<CConnectedArea>, public VObj::CRect {
public:
	CConnectedArea() noexcept;

	int RunCount() const noexcept { return runCount; }
	int PixelCount() const noexcept { return pixelCount; }
	// The columns that the runs share with the runs above them, summed.
	int OverlapSum() const noexcept { return overlapSum; }

	void AddRun( const CRLERun&, int overlap, int row );

	CConnectedArea* MergedInto() const noexcept { return mergedInto; }
	// The live area at the end of the chain of mergers: this one, if it was not merged.
	CConnectedArea* Root() noexcept;
	// Points a live area to another one.
	void MergeInto( CConnectedArea* area ) noexcept { mergedInto = area; }
	// Adds the rectangle and the sums of an area that was merged into this one and won't be used any more.
	virtual void Absorb( CConnectedArea& area );

protected:
	// Is told of each run that is added.
	virtual void OnRunAdded( const CRLERun&, int overlap, int row );

private:
	CConnectedArea* mergedInto = nullptr;
	int runCount = 0;
	int pixelCount = 0;
	int overlapSum = 0;
};

// Builds the areas of an image as children of a root, in the order of their first runs.
class CConnectedAreasFinder {
public:
	using TCreateArea = CConnectedArea* ( * )();

	// The areas may be of a derived class.
	CConnectedAreasFinder( VObj::CTreeBase& root, int imageWidth,
		TCreateArea createArea = [] { return new CConnectedArea; } );

	void Find( const CRLEImage& );
	int AreasCount() const noexcept { return areasCount; }

private:
	// A run of a row and its area; a row's links end like the row.
	struct CLink {
		CRLERun run;
		CConnectedArea* area;
	};
	using CLinks = VObj::CFastArray<CLink, 64>;

	VObj::CTreeBase& root;
	const TCreateArea createArea;
	CLinks links[2];			// of the rows with even and with odd numbers
	VObj::CTreeBase merged;		// owns the areas that were merged during a row
	int areasCount = 0;

	bool LinkRow( const CRLERun* run, int row, const CLinks& previous, CLinks& current );
	void FoldMerged( const CLinks& previous, CLinks& current );
};
