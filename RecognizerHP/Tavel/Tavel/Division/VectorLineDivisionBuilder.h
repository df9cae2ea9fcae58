// Divides the vector image of a text line into candidate characters and pieces of characters. The connected pieces of
// ink are cut wherever one character may go over into the next. Then everything is put together again that no border
// between two characters can divide, and characters that share a stroke are taken apart, so that both have it.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <Tavel/Division/VectorImageDivision.h>

class CVectorLineDivisionBuilder {
public:
	// The columns are the rows of the line's transposed image. The division is new. The flag tells that no punctuation
	// mark can stand in the line: then small pieces belong to letters.
	CVectorLineDivisionBuilder( CVectorImage&, const CRLEImage& columns, CVectorImageDivision& result, int lineHeight,
		TDistance lineThickness, bool hasNoPunctuation );

	// Runs once. The image's chains are cut, too, and it is finished anew. Without chains nothing happens.
	void Build();

private:
	CVectorImage& image;
	const CRLEImage columns;
	CVectorImageDivision& result;
	const int lineHeight;
	const int lineThickness;				// in 1/1024 pixel, as all lengths are compared with it
	const int doubleThickness;				// in whole pixels
	const bool hasNoPunctuation;
	// Connected pieces of ink, later groups of them, and the parts that they are cut into. The parts stand in the order
	// of their components.
	CVectorImageDivision components;
	CVectorImageDivision cutParts;
	VObj::CArray<int> chainPlaces;			// among the chains of the cut parts, by the first point
	// Of the parts to be merged: how many more ranges of them go on behind a part than behind the one before.
	VObj::CArray<int> mergeList;

	void FinishImage();
	void MergeSmallCloseComponents();
	void MergeOverlappingComponents();
	bool OverlapsFar( const CVectorImageDivision&, int border ) const;
	void MergeNestedComponents();
	void RenumberCutPartComponents();
	void VerifyOrder() const;
	void CopyToResult();

	void MarkForMerging( int first, int last );
	bool MergeMarked( CVectorImageDivision& );

	// The neighbourhood of cut parts without shared chains.
	void IndexChains( int first, int end );
	int PartOf( const CChain* ) const;
	bool AreOfOneComponent( int part, int other ) const;

	// Merging of cut parts of one component.
	void MarkOverlappingCutParts();
	bool MergeMarkedCutParts() { return MergeMarked( cutParts ); }
	void MergeSmallCutParts();
	void MarkSmallCutPart( int part );
	void MergeMultiplyAttachedParts();
	void MarkMultiplyAttachedPart( int part );
	void MergeImplausibleCuts();
	bool IsCutImplausible( int left ) const;
	bool IsNestedAlone( int left ) const;
	bool IsCutAngleAcceptable( const CVectorVertex&, bool isFirstLinkLeft ) const;

	// Characters that share a stroke.
	class CSharedStroke;
	int FindInPart( int part, const CChain* ) const;
	bool SplitAtSharedStroke( int part );
	void SplitPartAtChain( int part, const CSharedStroke& );
};
