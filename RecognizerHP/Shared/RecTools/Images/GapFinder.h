// The white gaps that cross a line's image from top to bottom, and how much of its width is ink.
//
// A gap is a white corridor that may bend a little from row to row. Its left is the rightmost start and its right the
// leftmost end of the white that it passes through: the columns from left up to right are white in all rows. The right of a
// bent corridor lies before its left; how far it may is the overlap tolerance.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <VellObjects/Array.h>
#include <cstdint>

struct CGap {
	enum TGapClass : int { WordGap, CharacterGap, NarrowGap };

	int left;
	int right;
	int width;					// of the narrowest passage
	// The line's own: how it has classified the gap.
	uint32_t GapFlags = 0;
	TGapClass GapClass = WordGap;

	constexpr int Extent() const noexcept { return right - left; }
	constexpr bool IsBent() const noexcept { return right < left; }
};

class CGapFinder {
public:
	// The limit is the number of corridors at which a row has too many of them; the search takes memory for that many.
	// Within the merge distance bent corridors give way to their neighbours.
	CGapFinder( CRLEImage image, int overlapTolerance, int recordLimit, int mergeDistance ) :
		image( std::move( image ) ), overlapTolerance( overlapTolerance ), recordLimit( recordLimit ),
		mergeDistance( mergeDistance ) {}

	VObj::CArray<CGap>& Gaps() noexcept { return gaps; }
	const VObj::CArray<CGap>& Gaps() const noexcept { return gaps; }

	// Finds all corridors. False, without any gaps, if there are too many: then FindGaps takes over.
	bool FindWhiteCorridors();
	// Makes of the corridors the gaps from left to right. The first one starts at 0, the last one ends at the width of the
	// image, which is the answer.
	int MergeGaps();
	// The columns that are white from top to bottom. The first and the last gap may be empty.
	void FindGaps();

	// The columns that belong to no gap.
	int GetInkWidth() const;

private:
	CRLEImage image;
	int overlapTolerance;
	int recordLimit;
	int mergeDistance;
	VObj::CArray<CGap> gaps;

	void DropSuperfluousBentGaps();
	void JoinBentGaps();
};
