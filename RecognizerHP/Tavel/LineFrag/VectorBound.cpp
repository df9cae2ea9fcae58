/*
 * Turns a border of a line's division into a cut through the image, and copies the skeleton
 * between two borders. CalculateVectorBounds first looks for a ready gap of the line; failing
 * that, it goes back to the bound it was given, works out for each row the columns the cut may
 * take, and has CBoundTracer lay cursors through them from top to bottom. A cursor at the start of
 * a run stands for the gap before that run, while one further inside cuts the ink. The skeleton
 * functions read the division alone and need no bound.
 */
#include <LineFrag/PreBound.h>
#include <LineFrag/VectorBound.h>
#include <Tavel/Line/Line.h>
#include <algorithm>
#include <climits>
#include <unordered_map>

using VObj::Verify;

namespace {

using CCursor = CRLEBoundBody::CCursor;
using CCursors = CRLEBoundBody::CCursors;

// Where a bound may pass through a row, both ends included.
struct CRowLimit {
	// CalculateBoundRowLimits keeps left from exceeding right, and PlaceRow requires it. Equal
	// ends leave the bound a single column, even if that lies in ink.
	int left;
	int right;
};
using CRowLimits = VObj::CArray<CRowLimit>;

// To a clean gap between two pieces of ink that is one of the line's gaps. False when there is none; the bound may have
// moved through some gaps then.
bool MoveBoundToBorderCut( const CVectorBound& vectorBound, CRLEBound& bound )
{
	const CVectorLine& line = *vectorBound.line;
	const CVectorImageDivision& division = line.Division();
	const CDivisionBorder& border = division.Borders()[vectorBound.border];
	// A ready gap can serve only where the border has some width and parts separate pieces of ink;
	// other borders go to the row by row search.
	if( border.X1 <= border.X0 || border.Kind < CDivisionBorder::BetweenComponents ) {
		return false;
	}
	const auto& gaps = line.Gaps();
	int candidate = -1;
	VObj::CFastArray<int, 5> doubtful;
	// The gaps run from left to right, so the search can begin at the bound's present gap and end
	// at the first one that reaches beyond X1.
	for( int i = bound.GapIndex(); i < static_cast<int>( gaps.size() ) && gaps[i].right <= border.X1; i++ ) {
		const CGap& gap = gaps[i];
		if( gap.left < border.X0 ) {
			continue;
		}
		if( candidate >= 0 ) {
			const CGap& best = gaps[candidate];
			// A lower class is preferred, and a bent gap doesn't replace a straight one. Between
			// equals the later gap wins, since nothing here rejects it.
			if( gap.GapClass > best.GapClass || ( gap.IsBent() && !best.IsBent() ) ) {
				continue;
			}
		}
		candidate = i;
		if( gap.GapClass == CGap::NarrowGap ) {
			// Narrow gaps are collected because the best of them can't be told by class; the ink
			// has to decide below.
			doubtful.push_back( i );
		} else if( border.X1 == INT16_MAX || gap.right >= border.X1 ) {
			break;
		}
	}
	if( candidate < 0 ) {
		return false;
	}
	// A gap of another class, or the sole narrow one, needs no look at the ink.
	if( gaps[candidate].GapClass != CGap::NarrowGap || doubtful.size() == 1 ) {
		bound.MoveGraphBoundToCut( candidate );
		return true;
	}

	// Several narrow gaps: the first one with all ink of the parts before the border on its left. Only the parts that
	// reach that far need to be looked at.
	bound.MoveGraphBoundToCut( doubtful[0] );
	int next = 1;
	for( int part = vectorBound.border - 1; part >= 0; part-- ) {
		if( division.Borders()[part + 1].X0 < bound.RightExtent() ) {
			break;
		}
		for( const CChain* chain : division.ChainsOf( part ) ) {
			for( const CImagePoint p : chain->Points() ) {
				// A point on or behind the bound pushes it to the next narrow gap. Points tested
				// before stay on its left, as later gaps lie further right. When the gaps run out,
				// the caller restores the bound.
				while( p.x >= bound.Body().GetBoundPositionAtRow( p.y ) ) {
					if( next == doubtful.Size() ) {
						return false;
					}
					bound.MoveGraphBoundToCut( doubtful[next++] );
				}
			}
		}
	}
	return true;
}

// False when the ink of the two sides overlaps.
bool CalculateBoundRowLimits( const CVectorBound& bound, CRowLimits& limits, int limit )
{
	const CVectorLine& line = *bound.line;
	const CVectorImageDivision& division = line.Division();
	const auto& borders = division.Borders();
	const CDivisionBorder& border = borders[bound.border];
	const int rowsCount = line.Image()->Height();
	// The pen width is held in units of 1/1024 pixel and is rounded up: 2500 gives 3523 >> 10 = 3.
	const int strokeWidth = ( line.PenWidth().Raw() + 1023 ) >> 10;
	// How far from the border a separate part may lie and still matter: a stroke width of 3 and a
	// gap of 4 give 2 * 3 + 1 + 4 = 11 columns.
	const int reach = 2 * strokeWidth + 1 + std::abs( border.Gap() );

	CPreBound preBound( division, bound.border, std::max( strokeWidth, 1 ), rowsCount );
	bool isConnected = true;
	for( int part = bound.border - 1; part >= 0; part-- ) {
		// Going left, parts joined to the border through ink are taken in at any distance, others
		// only within reach. Once the chain of joined parts is broken and the border behind a part
		// is too far away, the remaining parts are left out.
		if( !isConnected && borders[part + 1].X0 + reach < border.X1 ) {
			break;
		}
		if( isConnected || division.Parts()[part].rect.right + reach >= border.X1 ) {
			preBound.AddPart( CPreBoundRow::Left, part );
		}
		isConnected = isConnected && borders[part].Kind < CDivisionBorder::BetweenComponents;
	}
	isConnected = true;
	for( int part = bound.border; part < division.PartsCount(); part++ ) {
		if( isConnected || division.Parts()[part].rect.left <= border.X0 + reach ) {
			preBound.AddPart( CPreBoundRow::Right, part );
		} else if( border.X0 + reach < borders[part].X1 ) {
			break;
		}
		isConnected = isConnected && borders[part].Kind < CDivisionBorder::BetweenComponents;
	}
	// The rows can be resolved only after the parts of both sides have been added, because each
	// row weighs left ink against right ink.
	for( int row = 0; row < rowsCount; row++ ) {
		if( !preBound.ResolveRow( row ) ) {
			return false;
		}
	}

	// The window spans the border and two strokes more on both sides. X0 = 100, X1 = 106 and a
	// stroke width of 3 give 93 to 113, unless the limit is lower. Minimum and maximum are needed
	// because X0 may exceed X1 where parts overlap.
	const int lowest = std::max( std::min( border.X0, border.X1 ) - 2 * strokeWidth - 1, 0 );
	const int highest = std::min( std::max( border.X0, border.X1 ) + 2 * strokeWidth + 1, limit );
	Verify( highest > lowest );
	limits.resize( rowsCount );
	for( int row = 0; row < rowsCount; row++ ) {
		const int left = preBound.Row( CPreBoundRow::Left, row ).value;
		const int right = preBound.Row( CPreBoundRow::Right, row ).value;
		Verify( left <= highest && right >= lowest );
		// Right is cut to the window first and left is then held at or below it, so the range
		// can't turn inside out. A row with left 80 and right 120 gets 93 to 113 in the window
		// above.
		limits[row].right = std::min( right, highest );
		limits[row].left = std::min( std::max( left, lowest ), limits[row].right );
	}
	return true;
}

// Lays a bound through the image, one row after the other, so that it stays connected from row to row.
class CBoundTracer {
public:
	// The bound lies on the left of the one to be laid.
	CBoundTracer( const CVectorBound&, const CRLEBound&, const CRowLimits& );

	// False when a bound between two pieces of ink would pass through ink.
	bool SetBoundBetweenRowLimits();
	// Not const, so that the finished cursors can be moved into the bound. They form a usable
	// bound only after SetBoundBetweenRowLimits has returned true.
	CCursors& Cursors() noexcept { return cursors; }

private:
	// Border and limits are references, so the line and the limits must outlive the tracer.
	const CDivisionBorder& border;
	const CRowLimits& limits;
	CCursors cursors;

	void SetTo( int row, const CRLERun* run ) { cursors[row] = { run, run->start }; }
	// The gap of a row is the space from the end of the run before the cursor up to the start of
	// the cursor's run. This holds only while the cursor doesn't cut ink.
	int GapLeft( int row ) const { return cursors[row].PreviousEnd(); }
	int GapRight( int row ) const { return cursors[row].run->start; }
	// Gaps that merely meet don't overlap: 10 to 20 above 20 to 25 share no column, so the bound
	// couldn't go straight down between them.
	bool DoGapsOverlap( int row ) const
		{ return GapLeft( row ) < GapRight( row - 1 ) && GapLeft( row - 1 ) < GapRight( row ); }

	bool PlaceRow( int row );
	int TargetColumn( int row ) const;
	void AlignRowAfterCut( int row );
	void AlignRowsAboveCut( int row );
	bool ConnectBoundGaps( int row, bool isStrict );
	bool SearchConnectingGap( int row );

	const CRLERun* LastRunBefore( int row, int x ) const;
	bool DoRunsTouch( int row, int from, int to ) const;
	void MoveBehindLimit( int row );
	void MoveBeforeLimit( int row );
	void CutRun( int row, const CRLERun*, int x );
};

CBoundTracer::CBoundTracer( const CVectorBound& vectorBound, const CRLEBound& bound, const CRowLimits& limits ) :
	border( vectorBound.line->Division().Borders()[vectorBound.border] ), limits( limits ),
	cursors( bound.Body().Cursors() )
{
	Verify( limits.size() == cursors.size() );
}

// The last run of the row that starts before the column, or the word before the row.
const CRLERun* CBoundTracer::LastRunBefore( int row, int x ) const
{
	// The walk starts at the row's cursor, which may stand on either side of the column, hence
	// first forward and then back. The forward loop has no test for the row end and relies on its
	// start lying behind any column asked for.
	const CRLERun* run = cursors[row].run;
	while( run->start < x ) {
		run++;
	}
	do {
		run--;
	} while( !run->IsRowEnd() && run->start >= x );
	return run;
}

// Whether ink of the row touches ink of the one above, at least diagonally, between two columns.
bool CBoundTracer::DoRunsTouch( int row, int from, int to ) const
{
	// Both rows begin at the first run that starts at or after the left column, or one run earlier
	// if that one still reaches the column.
	const CRLERun* upper = LastRunBefore( row - 1, from ) + 1;
	const CRLERun* lower = LastRunBefore( row, from ) + 1;
	upper -= upper[-1].end >= from ? 1 : 0;
	lower -= lower[-1].end >= from ? 1 : 0;
	while( upper->start < to && lower->start < to ) {
		// Ends are exclusive, so equality means a diagonal touch: 10 to 14 above 14 to 18 counts.
		// Otherwise the run that starts first is passed, as it can't touch later runs of the other
		// row.
		if( std::max( upper->start, lower->start ) <= std::min( upper->end, lower->end ) ) {
			return true;
		}
		( lower->start <= upper->start ? lower : upper )++;
	}
	return false;
}

int CBoundTracer::TargetColumn( int row ) const
{
	// The first row aims at the middle of the border. Below it the middle is drawn into the gap of
	// the row above, so a middle of 50 under a gap from 56 to 70 becomes 56, and a cut above
	// passes on its own column.
	const int middle = ( border.X0 + border.X1 ) / 2;
	if( row == 0 ) {
		return middle;
	}
	const CCursor& above = cursors[row - 1];
	return above.CutsInk() ? above.position :
		std::min<int>( std::max( middle, above.PreviousEnd() ), above.run->start );
}

bool CBoundTracer::PlaceRow( int row )
{
	const auto [left, right] = limits[row];
	Verify( left <= right );
	const CRLERun* run = cursors[row].run;
	// The cursor still stands where the old bound was. Both loops together bring it to the first
	// run that ends behind the left limit.
	while( !run[-1].IsRowEnd() && run[-1].end > left ) {
		run--;
	}
	while( !run->IsRowEnd() && run->end <= left ) {
		run++;
	}
	while( true ) {
		if( run->start >= right ) {
			SetTo( row, run );
			return true;
		}
		// The sole column allowed lies in ink here, so the row is cut there. For a border between
		// pieces of ink the caller turns such a cut down.
		if( left == right ) {
			cursors[row] = { run, left };
			return true;
		}
		// Ink covers the whole range, so there is no gap to choose, and half way is taken. This
		// fails for a border that should run between pieces of ink.
		if( run->start < left && run->end > right ) {
			cursors[row] = { run, ( left + right ) / 2 };
			return border.Kind < CDivisionBorder::BetweenComponents;
		}
		if( run->start < left ) {
			SetTo( row, run + 1 );
			return true;
		}
		// The run starts within the limits, so there is a gap on both sides of it, and the one
		// nearer the target is wanted. With limits 40 to 60, target 50 and runs 44 to 48 and 52 to
		// 56, the first run ends before 50, so the cursor goes to 52 and the gap is 48 to 52.
		const int x = std::min( TargetColumn( row ), right );
		if( run->end > x ) {
			SetTo( row, run );
			return true;
		}
		run++;
		if( run->IsRowEnd() || run->end > x ) {
			SetTo( row, run );
			return true;
		}
	}
}

bool CBoundTracer::SetBoundBetweenRowLimits()
{
	const bool isBetweenInk = border.Kind >= CDivisionBorder::BetweenComponents;
	const int rowsCount = static_cast<int>( cursors.size() );
	for( int row = 0; row < rowsCount; row++ ) {
		if( !PlaceRow( row ) ) {
			return false;
		}
		if( row == 0 ) {
			continue;
		}
		// A new row may move the rows above it as well, so the rows already laid aren't final
		// until the loop ends.
		const bool isCutAbove = cursors[row - 1].CutsInk();
		const bool isCut = cursors[row].CutsInk();
		if( isBetweenInk && ( isCutAbove || isCut ) ) {
			return false;
		}
		if( isCutAbove ) {
			AlignRowAfterCut( row );
		}
		if( isCut ) {
			AlignRowsAboveCut( row );
		}
		// Inside connected ink an unconnected pair of gaps is accepted, since the bound has to
		// part ink there anyway. Between pieces of ink it ends the attempt.
		if( !isCutAbove && !isCut && !ConnectBoundGaps( row, false ) && isBetweenInk ) {
			return false;
		}
		Verify( !isBetweenInk || !cursors[row].CutsInk() );
	}
	return true;
}

// To the first run that reaches over the right limit.
void CBoundTracer::MoveBehindLimit( int row )
{
	const CRLERun* run = cursors[row].run;
	while( !run->IsRowEnd() && run->end <= limits[row].right ) {
		run++;
	}
	// With a right limit of 30, a run from 26 to 34 is cut at 30, while a run from 33 to 36 leaves
	// the cursor at 33, in the gap before it.
	cursors[row] = { run, std::max<int>( run->start, limits[row].right ) };
}

// To the first run that isn't wholly before the left limit.
void CBoundTracer::MoveBeforeLimit( int row )
{
	const CRLERun* run = cursors[row].run;
	// The loop below stops at a row end, so a cursor standing on the one behind the last run has
	// to step off it first.
	run -= run->IsRowEnd() ? 1 : 0;
	while( !run->IsRowEnd() && run->end > limits[row].left ) {
		run--;
	}
	run++;
	cursors[row] = { run, std::max<int>( run->start, limits[row].left ) };
}

// Through a run that goes on for at least three columns on both sides.
void CBoundTracer::CutRun( int row, const CRLERun* run, int x )
{
	const auto [left, right] = limits[row];
	int position = std::min( std::max( left + 1, x ), right );
	Verify( run->start <= position && position < run->end );
	// Where the run ends beyond one limit but has its other end inside, the cut moves one column
	// towards the inner end. The next row starts from this column, so over several rows the cut
	// drifts out of the ink. Limits 40 to 50, a run from 43 to 58 and column 47 give 46.
	if( run->end > right && run->start > left && position > run->start ) {
		position--;
	} else if( run->end < right && run->start < left && position < run->end - 1 ) {
		position++;
	}
	cursors[row] = { run, position };
}

void CBoundTracer::AlignRowAfterCut( int row )
{
	Verify( row >= 1 && cursors[row - 1].CutsInk() );
	const int x = cursors[row - 1].position;
	const auto [left, right] = limits[row];
	if( left == right ) {
		return;
	}
	// The row has a cut of its own, which is brought under the one above as far as the limits
	// allow. The search asks for column + 1 so that a run starting exactly at the column is found
	// too.
	if( cursors[row].CutsInk() ) {
		const int column = x < left ? left : x > right ? right : std::max( x, left + 1 );
		const CRLERun* const run = LastRunBefore( row, column + 1 );
		Verify( !run->IsRowEnd() && column < run->end );
		cursors[row] = { run, column };
		return;
	}
	const CRLERun* const run = LastRunBefore( row, x );
	// The column of the cut lies in a gap of this row, and the bound leaves the ink through it if
	// the gap begins before the right limit.
	if( x >= run->end ) {
		if( right > run->end ) {
			SetTo( row, run + 1 );
		}
	} else if( run->start >= right ) {
		MoveBehindLimit( row );
	} else if( run->end <= left + 1 ) {
		MoveBeforeLimit( row );
	} else if( run->start >= x - 2 ) {
		cursors[row] = { run, run->start > left ? run->start : std::max( x, left ) };
	} else if( run->end >= x + 3 ) {
		CutRun( row, run, x );
	} else if( run->end >= right ) {
		cursors[row] = { run, std::min( right - 1, x ) };
	} else {
		SetTo( row, run + 1 );
	}
}

void CBoundTracer::AlignRowsAboveCut( int row )
{
	// Carries the column of the cut upwards by the same choices as AlignRowAfterCut, until a row
	// has a gap to leave the ink by or no longer changes.
	for( ; row > 0; row-- ) {
		const int above = row - 1;
		CCursor& cursor = cursors[above];
		Verify( cursors[row].CutsInk() && cursor.position >= cursor.run->start );
		const int x = cursors[row].position;
		const auto [left, right] = limits[above];
		const CRLERun* const run = LastRunBefore( above, x );
		if( x >= run->end ) {
			const CRLERun* const next = run + 1;
			// Nothing moves when the cursor is in this gap already or when the gap lies outside
			// the limits. Otherwise the rows further up have to be connected to the new gap.
			const bool stays = ( cursor.run == next && !cursor.CutsInk() ) || next->start <= left || run->end >= right;
			if( !stays ) {
				SetTo( above, next );
				ConnectBoundGaps( above, true );
			}
			return;
		}

		const CRLERun* const previous = cursor.run;
		if( run->start >= right - 1 || run->end <= left + 1 ) {
			if( run->start >= right - 1 ) {
				MoveBehindLimit( above );
			} else {
				MoveBeforeLimit( above );
			}
			// The limit left the cursor at the same run, so the rows above needn't follow.
			if( cursor.run == previous ) {
				return;
			}
		} else if( run->start >= x - 2 ) {
			cursor = { run, left < run->start ? run->start : std::max( x, left ) };
		} else if( run->end >= x + 3 ) {
			CutRun( above, run, x );
		} else if( run->end >= right ) {
			cursor = { run, std::min( right - 1, x ) };
		} else {
			SetTo( above, run + 1 );
		}
		if( !cursor.CutsInk() ) {
			ConnectBoundGaps( above, false );
			return;
		}
	}
}

// Two neighbouring rows whose gaps don't overlap would part ink that is connected diagonally between them. From the row
// upwards, moves the gaps by one run at a time until this is nowhere so. Only a strict search leaves the row itself
// alone.
bool CBoundTracer::ConnectBoundGaps( int row, bool isStrict )
{
	while( row > 0 ) {
		const int above = row - 1;
		Verify( !cursors[row].CutsInk() );
		// A row that cuts ink has no gap to connect to.
		if( cursors[above].CutsInk() ) {
			return false;
		}
		const int left = GapLeft( row );
		const int right = GapRight( row );
		const int rightAbove = GapRight( above );
		// Gaps apart from each other do no harm if no ink touches between them. The pair is then
		// settled, and from here on the lower row of each pair must stay, or it would come apart
		// from the row beneath it.
		if( DoGapsOverlap( row )
			|| !DoRunsTouch( row, std::min( rightAbove, right ), std::max( rightAbove, right ) ) )
		{
			row--;
			isStrict = true;
			continue;
		}

		const bool isRight = left >= rightAbove;
		bool mustGoOn = false;					// the row above has to move further
		if( isRight ) {
			// The row's own gap is moved first, as long as it stays within its limits and doesn't
			// pass the gap above.
			const CRLERun* const before = cursors[row].run - 1;
			if( !isStrict && before->start >= limits[row].left && before->start > GapLeft( above ) ) {
				SetTo( row, before );
				continue;
			}
			if( cursors[above].run->end <= limits[above].right ) {
				// Say the row's gap is 30 to 34 and the one above 20 to 26, followed by a run from
				// 26 to 29 and a gap from 29 to 33. One step to the right makes the gaps overlap,
				// and the search goes on one row higher.
				SetTo( above, cursors[above].run + 1 );
				mustGoOn = left >= GapRight( above );
			}
		} else {
			Verify( right <= GapLeft( above ) );
			const CRLERun* const current = cursors[row].run;
			if( !isStrict && current->end <= limits[row].right && current->end < rightAbove ) {
				SetTo( row, current + 1 );
				continue;
			}
			const CRLERun* const before = cursors[above].run - 1;
			if( before->start >= limits[above].left ) {
				SetTo( above, before );
				mustGoOn = GapLeft( above ) >= right;
			}
		}
		if( mustGoOn && isStrict ) {
			continue;
		}
		// Up to here the row itself could move. Now it is held, and the rows above are moved as
		// far as needed before other gaps of the row are tried.
		if( mustGoOn && ConnectBoundGaps( row, true ) ) {
			return true;
		}
		if( mustGoOn || !DoGapsOverlap( row ) ) {
			return !isStrict && SearchConnectingGap( row );
		}
		row--;
		isStrict = true;
	}
	return true;
}

// Tries the other gaps of the row.
bool CBoundTracer::SearchConnectingGap( int row )
{
	Verify( !cursors[row].CutsInk() );
	const CRLERun* const current = cursors[row].run;
	// Goes back to the last run that starts before the left limit, or to the row end before the
	// row, so that the gaps are tried from left to right. The present gap is left out, as it has
	// failed already.
	const CRLERun* run = current - 1;
	while( !run->IsRowEnd() && run->start >= limits[row].left ) {
		run--;
	}
	for( ; run->end <= limits[row].right; run++ ) {
		const CRLERun* const next = run + 1;
		if( next != current ) {
			SetTo( row, next );
			if( ConnectBoundGaps( row, true ) ) {
				return true;
			}
		}
		if( next->IsRowEnd() ) {
			break;
		}
	}
	// Puts back the cursor of this row alone; rows above keep the places the last try gave them.
	SetTo( row, current );
	return false;
}

} // namespace

bool CalculateVectorBounds( const CVectorBound& vectorBound, CRLEBound& bound, int limit )
{
	// The gap search may leave the bound moved although it fails, so the second way needs the
	// original. The tracer works on cursors of its own, which is why later failures leave the
	// bound unmoved.
	const CRLEBound start = bound;
	if( MoveBoundToBorderCut( vectorBound, bound ) ) {
		return true;
	}
	bound = start;
	Verify( vectorBound.border >= 1 );
	CRowLimits limits;
	if( !CalculateBoundRowLimits( vectorBound, limits, limit ) ) {
		return false;
	}
	CBoundTracer tracer( vectorBound, bound, limits );
	if( !tracer.SetBoundBetweenRowLimits() ) {
		return false;
	}
	bound.MoveTo( std::move( tracer.Cursors() ) );
	return true;
}

VObj::CPtr<CVectorImage> BuildVectorImageBetweenBounds( const CVectorBound& left, const CVectorBound& right )
{
	Verify( left.border <= right.border );
	if( left.border == right.border ) {
		return nullptr;
	}
	const CVectorImageDivision& division = left.line->Division();
	// The parts between borders 2 and 5 are 2, 3 and 4. Their chains lie next to each other in the
	// division, so one range of indices covers them.
	const int firstChain = division.Parts().at( left.border ).firstChain;
	const int endChain = division.Parts().at( right.border - 1 ).EndChain();
	Verify( firstChain < endChain );

	auto image = VObj::MakeObject<CVectorImage>();
	std::unordered_map<const CVectorVertex*, CVectorVertex*> vertices;
	for( int i = firstChain; i < endChain; i++ ) {
		const CChain& source = *division.Chains()[i];
		CChain* const chain = image->AddChain( source.Count() );
		chain->SetPoints( source.Points() );
		for( const int end : { 0, 1 } ) {
			const CVectorVertex* const sourceVertex = source.Vertex( end );
			Verify( sourceVertex != nullptr );
			// A vertex met for the first time has a null entry, which is filled through the
			// reference. Chains that share a vertex thus share its copy, and a closed chain gets
			// the same copy at both ends.
			CVectorVertex*& vertex = vertices[sourceVertex];
			if( vertex == nullptr ) {
				vertex = image->AddVertex( sourceVertex->Point() );
			}
			chain->AttachVertex( vertex, end );
		}
		chain->CalculateBoundingRect();
	}
	// A vertex with three links keeps two if one chain lies outside the borders, so it is joined
	// away. The image isn't closed here; the caller has to end the build before a
	// CVectorImageRecognizer accepts it.
	image->JoinTwoLinkVertices();
	image->RemoveDeleted();
	image->CalculateBoundingRect();
	image->Sort();
	return image;
}

void GetSharedVertexRows( const CVectorBound& bound, int& top, int& bottom )
{
	top = INT16_MAX;
	bottom = INT16_MIN;
	const CVectorImageDivision& division = bound.line->Division();
	// The outermost borders have parts on one side only, and the inverted range, top above bottom,
	// tells the caller that nothing is shared.
	if( bound.border == 0 || bound.border == division.PartsCount() ) {
		return;
	}
	for( const CChain* chain : division.ChainsOf( bound.border - 1 ) ) {
		for( const int end : { 0, 1 } ) {
			const CVectorVertex& vertex = *chain->Vertex( end );
			// It is enough to go through the part on the left: a vertex is shared if one of its
			// links leads to a chain of the part on the right.
			const bool isShared = std::ranges::any_of( vertex.Links(), [&]( const CVectorLink& link ) {
				return division.FindChain( bound.border, link.chain ) >= 0;
			} );
			if( isShared ) {
				top = std::min<int>( top, vertex.Point().y );
				bottom = std::max<int>( bottom, vertex.Point().y );
			}
		}
	}
}
