// A connected piece of ink in the band of a text line, with its runs. The line's image is made of those that belong to
// the line.
#pragma once
#include <ImageStructs/ConnectedArea.h>
#include <VellObjects/Array.h>

class CConnectedAreaExt : public CConnectedArea {
public:
	struct CRun {
		int row;
		CRLERun run;
	};

	const VObj::CArray<CRun>& Runs() const noexcept { return runs; }
	int WidestRun() const noexcept { return widestRun; }
	int CenterX() const noexcept { return ( left + right ) / 2; }

	const CConnectedAreaExt* PrevArea() const noexcept { return static_cast<const CConnectedAreaExt*>( PrevNode() ); }
	const CConnectedAreaExt* NextArea() const noexcept { return static_cast<const CConnectedAreaExt*>( NextNode() ); }

	void Absorb( CConnectedArea& ) override;

protected:
	void OnRunAdded( const CRLERun&, int overlap, int row ) override;

private:
	VObj::CArray<CRun> runs;			// in no order
	int widestRun = 0;
};

// Makes the areas of an image the children of a root, by ascending centres.
void FindLineAreas( const CRLEImage&, VObj::CTreeBase& root );
