// The ink on the two sides of one border of a line's division, row by row: how far to the right the ink on its left
// reaches, and how far to the left the ink on its right. At first a row knows whole parts; only where the sides come
// close are these replaced by their chains, and the chains by the columns that they really pass through.
#pragma once
#include <Tavel/Division/VectorImageDivision.h>
#include <VellObjects/Array.h>

struct CPreBoundRow {
	enum TSide : bool { Right, Left };
	static constexpr int NoLimit = -1;

	explicit CPreBoundRow( TSide );

	TSide side;
	// The outermost column of the limit, the chains and the parts; ValueWithoutInk when there are none.
	int value;
	int limit = NoLimit;						// of the chains that were followed exactly
	VObj::CFastArray<int, 8> chains;			// of the division
	VObj::CFastArray<int, 4> parts;

	int ValueWithoutInk() const noexcept { return side == Left ? INT32_MIN : INT32_MAX; }
	bool HasInk() const noexcept { return value != ValueWithoutInk(); }
	bool IsExact() const noexcept { return value == limit; }

	// Each part only once.
	void AddPart( int part, const CVectorImageDivision& );
	void RemovePart( int part, const CVectorImageDivision& );
	// Of one of the row's parts.
	void AddChain( int chain, const CVectorImageDivision& );
	void RemoveChain( int chain, const CVectorImageDivision& );
	void WidenLimit( int column );
	// What the value comes from; -1 when it is exact, or comes from the other kind.
	int FindExtremePart( const CVectorImageDivision& ) const;
	int FindExtremeChain( const CVectorImageDivision& ) const;

private:
	int Edge( const CImageRect& rect ) const noexcept { return side == Left ? rect.right : rect.left; }
	int Outermost( int a, int b ) const noexcept { return side == Left ? std::max( a, b ) : std::min( a, b ); }
	void UpdateValue( const CVectorImageDivision& );
};

class CPreBound {
public:
	// The width of the strokes is at least 1.
	CPreBound( const CVectorImageDivision&, int border, int strokeWidth, int rowsCount );

	void AddPart( CPreBoundRow::TSide, int part );
	// False when the two sides overlap in the row.
	bool ResolveRow( int row );
	const CPreBoundRow& Row( CPreBoundRow::TSide side, int row ) const { return sides[side].at( row ); }

private:
	const CVectorImageDivision& division;
	const int strokeWidth;
	const CDivisionBorder border;
	VObj::CArray<CPreBoundRow> sides[2];

	bool NeedsRowWork( int row ) const;
	bool Refine( CPreBoundRow::TSide, int row );
	void SplitPart( CPreBoundRow::TSide, int part );
	void FixChainLimits( CPreBoundRow::TSide, int chain );
	template<class TAction>
	void ForEachRow( CPreBoundRow::TSide side, const CImageRect& rect, TAction&& action )
	{
		const int last = std::min<int>( rect.bottom, static_cast<int>( sides[side].size() ) - 1 );
		for( int row = std::max<int>( rect.top, 0 ); row <= last; row++ ) {
			action( sides[side][row] );
		}
	}
};
