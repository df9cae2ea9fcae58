// A text line divided into candidate characters: the chains of its vector image stand in parts from left to right, with
// a border before the first part, between any two and after the last one. Characters may begin and end at the borders.
//
// The chains of a part follow each other in one array, and the parts follow each other there too. Neighbouring parts
// can share one chain, a stroke that belongs to two characters: it is the last of the one part and the first of the
// other. The chains belong to the image; a division has chains of one image only.
//
// These always hold:
//	a part's rectangle is the smallest one around its chains;
//	a border knows how far to the right the ink before it reaches, and how far to the left the ink behind it.
#pragma once
#include <VellObjects/Array.h>
#include <Vector/VectorImage.h>
#include <span>

struct CDivisionPart {
	CImageRect rect = UNDEFINED_RECT;
	int firstChain = 0;
	int chainsCount = 0;
	int component = 0;			// the number of the connected piece of ink that the part was cut from
	int MaxSide = -1;			// the larger side of that piece's rectangle, -1 when it isn't known

	int EndChain() const noexcept { return firstChain + chainsCount; }
	int Width() const noexcept { return rect.right - rect.left; }
	int Height() const noexcept { return rect.bottom - rect.top; }
	int Size() const noexcept { return std::max( Width(), Height() ); }
	int CenterX() const noexcept { return ( rect.left + rect.right ) / 2; }
};

struct CDivisionBorder {
	// The strength of a border grows with its kind: compare it by order. The line raises the last two kinds where the
	// division left a border between components.
	enum TKind : int { SharedChain, WithinComponent, BetweenComponents, CharacterGap, WordGap };

	int X0 = INT16_MIN;			// the largest right edge of the parts before the border
	int X1 = INT16_MAX;			// the smallest left edge of the parts behind it
	TKind Kind = BetweenComponents;

	int Overlap() const noexcept { return X0 - X1; }
	int Gap() const noexcept { return X1 - X0; }

	friend constexpr bool operator==( const CDivisionBorder&, const CDivisionBorder& ) = default;
};

class CVectorImageDivision {
public:
	using TCompare = int ( * )( const CDivisionPart&, const CDivisionPart& );
	// Where the ink on either side of a border comes closest to it; -1 where there is none.
	struct CCutPoints {
		int left = -1;
		int right = -1;

		friend constexpr bool operator==( const CCutPoints&, const CCutPoints& ) = default;
	};

	const VObj::CArray<CChain*>& Chains() const noexcept { return chains; }
	const VObj::CArray<CDivisionPart>& Parts() const noexcept { return parts; }
	const VObj::CArray<CDivisionBorder>& Borders() const noexcept { return borders; }
	int PartsCount() const noexcept { return static_cast<int>( parts.size() ); }
	std::span<CChain* const> ChainsOf( int part ) const;

	// For the number of parts, that of the chains.
	int GetFirstChainIndex( int part ) const;
	// The place of a chain among all, if it is one of the part's; else -1.
	int FindChain( int part, const CChain* ) const;
	CCutPoints GetCutPoints( int border ) const;
	// The shortest way between the ink on the two sides of a border, never less than its gap; 0 through a shared chain.
	// Where the sides overlap, only the ink near the left end of the overlap counts.
	int GetCutLength( int border ) const;
	// The first one along the chains of the other part, or null.
	const CVectorVertex* FindCommonVertex( int part, int other ) const;
	bool HaveCommonVertex( int part, int other ) const { return FindCommonVertex( part, other ) != nullptr; }
	// The other parts of its component that have a vertex in common with the part.
	int CountTouchingPartsOfComponent( int part ) const;

	void SetBorderKind( int border, CDivisionBorder::TKind kind ) { borders.at( border ).Kind = kind; }
	void SetComponent( int part, int component, int maxSide );

	void AddPart();
	void AddChainToLastPart( CChain* chain ) { InsertChain( PartsCount() - 1, chain ); }
	// Behind the chains that the part has.
	void InsertChain( int part, CChain* chain ) { InsertChains( part, { &chain, 1 } ); }
	void InsertChains( int part, std::span<CChain* const> );
	// Makes the chain the last one of the part and the first one of the next.
	void InsertSharedChain( int part, CChain* );
	// At the border between two parts: the last chain of the left one is also the first of the right one from now on,
	// or the other way round.
	void ShareChainBefore( int border );
	void ShareChainBehind( int border );
	void InsertEmptyPart( int part );
	// A chain that a neighbour has too stays there. What the part had alone must be put back into other parts: until
	// then the borders still count it in.
	void RemovePart( int part );
	// Makes one part of this one and so many that follow it.
	void MergeParts( int part, int count );
	// Merges every part that is marked with the next one.
	void MergeWithNext( const VObj::CArray<bool>& marks );

	// These are for divisions without shared chains.
	void SortParts( TCompare );
	void RemoveDeletedChains();

	static int CompareByCentre( const CDivisionPart&, const CDivisionPart& );
	static int CompareByComponentAndCentre( const CDivisionPart&, const CDivisionPart& );

private:
	VObj::CArray<CChain*> chains;
	VObj::CArray<CDivisionPart> parts;
	VObj::CArray<CDivisionBorder> borders = VObj::CArray<CDivisionBorder>( 1 );

	VObj::CArray<bool> MarkVertices( int part ) const;
	const CVectorVertex* FindMarkedVertex( int part, const VObj::CArray<bool>& marks ) const;
	void WidenPart( int part, const CImageRect& );
	void RebuildExtents();
};
