/*
 * Decides row by row whether the ink on the left of a border overlaps the ink on its right, going
 * from coarse boxes to exact columns. AddPart enters whole parts in the rows. ResolveRow then
 * replaces the outermost thing of a row, parts by their chains and chains by a limit, until the
 * row needs no more work. A replacement applies to all rows under its box, so later rows profit
 * from what an earlier one refined. The parts have to be added first, as the answer for a row
 * covers only what it holds by then.
 */
#include <LineFrag/PreBound.h>
#include <algorithm>

using VObj::Verify;

namespace {

template<class TArray>
void AddOnce( TArray& array, int value )
{
	if( std::ranges::find( array, value ) == array.end() ) {
		array.push_back( value );
	}
}

template<class TArray>
void RemoveValue( TArray& array, int value )
{
	// Takes out the first match only, so a part that was entered twice would still be there once.
	if( int* const place = std::ranges::find( array, value ); place != array.end() ) {
		array.erase( place );
	}
}

int DivideDown( int a, int b )
{
	// Rounds towards minus infinity, where the division of C++ rounds towards zero: -3 / 2 gives
	// -1, and the correction makes it -2. The divisor must not be 0.
	return a / b - ( a % b != 0 && ( a < 0 ) != ( b < 0 ) ? 1 : 0 );
}

} // namespace

CPreBoundRow::CPreBoundRow( TSide side ) :
	side( side ), value( side == Left ? INT32_MIN : INT32_MAX )
{
}

void CPreBoundRow::AddPart( int part, const CVectorImageDivision& division )
{
	parts.push_back( part );
	value = Outermost( value, Edge( division.Parts()[part].rect ) );
}

void CPreBoundRow::RemovePart( int part, const CVectorImageDivision& division )
{
	RemoveValue( parts, part );
	UpdateValue( division );
}

void CPreBoundRow::AddChain( int chain, const CVectorImageDivision& division )
{
	const int chainEdge = Edge( division.Chains()[chain]->Rect() );
	// The value is not updated here, so the chain may not reach beyond it. SplitPart keeps to this
	// by adding the chains while their part still holds the value.
	Verify( HasInk() && Outermost( value, chainEdge ) == value );
	AddOnce( chains, chain );
}

void CPreBoundRow::RemoveChain( int chain, const CVectorImageDivision& division )
{
	RemoveValue( chains, chain );
	UpdateValue( division );
}

void CPreBoundRow::WidenLimit( int column )
{
	limit = limit == NoLimit ? column : Outermost( limit, column );
}

void CPreBoundRow::UpdateValue( const CVectorImageDivision& division )
{
	// The outermost thing may be the one just removed, so the value is built again from all that
	// is left, beginning with the limit.
	value = limit == NoLimit ? ValueWithoutInk() : limit;
	for( const int chain : chains ) {
		value = Outermost( value, Edge( division.Chains()[chain]->Rect() ) );
	}
	for( const int part : parts ) {
		value = Outermost( value, Edge( division.Parts()[part].rect ) );
	}
}

int CPreBoundRow::FindExtremePart( const CVectorImageDivision& division ) const
{
	int result = -1;
	for( const int part : parts ) {
		// Among equal edges the lowest index wins, whatever the order in which the parts were
		// added.
		if( !IsExact() && Edge( division.Parts()[part].rect ) == value && ( result < 0 || part < result ) ) {
			result = part;
		}
	}
	return result;
}

int CPreBoundRow::FindExtremeChain( const CVectorImageDivision& division ) const
{
	int result = -1;
	for( const int chain : chains ) {
		if( !IsExact() && Edge( division.Chains()[chain]->Rect() ) == value && ( result < 0 || chain < result ) ) {
			result = chain;
		}
	}
	return result;
}

CPreBound::CPreBound( const CVectorImageDivision& division, int border, int strokeWidth, int rowsCount ) :
	division( division ), strokeWidth( strokeWidth ), border( division.Borders()[border] )
{
	for( const auto side : { CPreBoundRow::Left, CPreBoundRow::Right } ) {
		sides[side].assign( rowsCount, CPreBoundRow( side ) );
	}
}

void CPreBound::AddPart( CPreBoundRow::TSide side, int part )
{
	ForEachRow( side, division.Parts()[part].rect, [&]( CPreBoundRow& row ) { row.AddPart( part, division ); } );
}

bool CPreBound::NeedsRowWork( int row ) const
{
	const CPreBoundRow& left = Row( CPreBoundRow::Left, row );
	const CPreBoundRow& right = Row( CPreBoundRow::Right, row );
	// If only one side is exact, a box would be compared with real columns.
	if( left.IsExact() != right.IsExact() || left.value >= border.X1 || right.value <= border.X0 ) {
		return true;
	}
	// With strokes 3 wide, values of 20 and 25 are still too close, while 20 and 26 are not.
	return left.HasInk() && right.HasInk() && right.value - left.value < 2 * strokeWidth;
}

// Replaces the outermost thing of the row by something more exact. False if there is nothing left to replace.
bool CPreBound::Refine( CPreBoundRow::TSide side, int rowIndex )
{
	const CPreBoundRow& row = Row( side, rowIndex );
	if( !row.HasInk() || row.IsExact() ) {
		return false;
	}
	if( const int part = row.FindExtremePart( division ); part >= 0 ) {
		SplitPart( side, part );
		return true;
	}
	const int chain = row.FindExtremeChain( division );
	if( chain >= 0 ) {
		FixChainLimits( side, chain );
	}
	return chain >= 0;
}

bool CPreBound::ResolveRow( int row )
{
	const CPreBoundRow& left = Row( CPreBoundRow::Left, row );
	const CPreBoundRow& right = Row( CPreBoundRow::Right, row );
	// Each change takes a part or a chain out of the row for good, so the loop ends.
	while( NeedsRowWork( row ) ) {
		const bool isLeftChanged = Refine( CPreBoundRow::Left, row );
		const bool isRightChanged = Refine( CPreBoundRow::Right, row );
		// Only limits are real columns, so both must exist before an overlap is reported. One
		// column is tolerated: a slanted stroke's end at column 10 gives the limit 11 on the left
		// but 10 on the right.
		if( left.limit != CPreBoundRow::NoLimit && right.limit != CPreBoundRow::NoLimit
			&& left.limit > right.limit + 1 )
		{
			return false;
		}
		if( !isLeftChanged && !isRightChanged ) {
			return true;
		}
	}
	return true;
}

void CPreBound::SplitPart( CPreBoundRow::TSide side, int part )
{
	const CDivisionPart& record = division.Parts().at( part );
	for( int chain = record.firstChain; chain < record.EndChain(); chain++ ) {
		ForEachRow( side, division.Chains()[chain]->Rect(),
			[&]( CPreBoundRow& row ) { row.AddChain( chain, division ); } );
	}
	ForEachRow( side, record.rect, [&]( CPreBoundRow& row ) { row.RemovePart( part, division ); } );
}

void CPreBound::FixChainLimits( CPreBoundRow::TSide side, int chainIndex )
{
	const CChain& chain = *division.Chains().at( chainIndex );
	const bool isLeft = side == CPreBoundRow::Left;
	const auto widen = [&]( int row, int column ) {
		// Points may lie outside the rows; ForEachRow clips boxes only.
		if( 0 <= row && row < static_cast<int>( sides[side].size() ) ) {
			sides[side][row].WidenLimit( column );
		}
	};
	const auto points = chain.Points();
	for( size_t i = 1; i < points.size(); i++ ) {
		const bool isDownward = points[i - 1].y <= points[i].y;
		// The upper end becomes a, so dy is never negative and t counts rows downwards.
		const CImagePoint a = points[isDownward ? i - 1 : i];
		const CImagePoint b = points[isDownward ? i : i - 1];
		const int dx = b.x - a.x;
		const int dy = b.y - a.y;
		if( dy == 0 ) {
			widen( b.y, isLeft ? std::max( a.x, b.x ) : std::min( a.x, b.x ) );
			continue;
		}
		for( int t = 0; t <= dy; t++ ) {
			// Rounds outwards for either side. From (10, 0) to (13, 2) the middle row is crossed
			// at 11.5: the left side gets 10 + 1 + 1 = 12, the right side 10 + 2 = 12.
			widen( a.y + t, isLeft ? a.x + DivideDown( t * dx, dy ) + 1 : a.x - DivideDown( -t * dx, dy ) );
		}
	}
	// Comes after the widening, because RemoveChain computes the value again from the limit.
	ForEachRow( side, chain.Rect(), [&]( CPreBoundRow& row ) { row.RemoveChain( chainIndex, division ); } );
}
