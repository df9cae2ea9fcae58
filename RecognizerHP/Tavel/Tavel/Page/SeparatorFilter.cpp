#include <Tavel/Line/Line.h>
#include <Tavel/Line/UnderlineFinder.h>
#include <Tavel/Page/SeparatorFilter.h>
#include <algorithm>

using VObj::CArray;
using VObj::CRect;
using VObj::Verify;

namespace {

constexpr int roughness = 1;			// by how much the thickness of a printed stroke differs from row to row

} // namespace

DASeparatorFilter::DASeparatorFilter( CRLEImage& image, CTextLineDescriptionExt& record, uint32_t styleFlags ) :
	image( image ),
	record( record ),
	styleFlags( styleFlags ),
	lineTop( record.Upper - record.UpperLimit ),
	lineBottom( record.Lower - record.UpperLimit ),
	height( record.Height() ),
	upperSeparator( ToImage( record.UpperFrameRect ) ),
	lowerSeparator( ToImage( record.LowerFrameRect ) )
{
	Verify( image->Height() == record.BandHeight() );
}

CRect DASeparatorFilter::ToImage( CRect rect ) const
{
	if( !rect.IsEmpty() ) {
		rect.Offset( 0, -record.UpperLimit );
	}
	return rect;
}

void DASeparatorFilter::Filter()
{
	if( !record.BoxRecords.empty() ) {
		return;
	}
	if( !record.EdgeMarks.empty() ) {
		EraseVerticalSeparators();
	}
	EraseHorizontalSeparators();
}

//----------------------------------------------------------------------------------------------------------------------
// Vertical strokes

void DASeparatorFilter::EraseVerticalSeparators()
{
	const int firstRow = upperSeparator.IsEmpty() ? 0 : upperSeparator.bottom;
	const int endRow = lowerSeparator.IsEmpty() ? image->Height() : lowerSeparator.top;
	Verify( 0 <= firstRow && firstRow <= endRow && endRow <= image->Height() );
	BuildColumnProfile( firstRow, endRow );

	CArray<CWall> found;
	for( const CEdgeMark& mark : record.EdgeMarks ) {
		if( !FindWalls( mark, firstRow, endRow, found ) ) {
			record.HostMarks.push_back( mark );
		}
	}
	std::ranges::sort( found, {}, []( const CWall& wall ) { return wall.core.start; } );
	for( CWall& wall : found ) {
		SpareText( wall, firstRow );
		record.Walls.push_back( ( wall.core.start + wall.core.end ) / 2 );
	}
	EraseWalls( found );
}

void DASeparatorFilter::BuildColumnProfile( int firstRow, int endRow )
{
	columnProfile.assign( image->Width() + 2, 0 );
	const CRLERun* run = RLENextRow( image->Rows(), firstRow );
	for( int y = firstRow; y < endRow; y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			columnProfile[run->start]++;
			columnProfile[run->end + 1]--;
		}
	}
	for( size_t x = 1; x < columnProfile.size(); x++ ) {
		columnProfile[x] += columnProfile[x - 1];
	}
}

// Whether a stroke stands where the mark says. There may be two: the walls of neighbouring boxes.
bool DASeparatorFilter::FindWalls( const CEdgeMark& mark, int firstRow, int endRow, CArray<CWall>& walls ) const
{
	const int rowsCount = endRow - firstRow;
	const CRange limits{ std::max( mark.x, 0 ), std::min( mark.xEnd, image->Width() ) };
	if( limits.end <= limits.start ) {
		return false;
	}
	const auto first = columnProfile.begin() + limits.start;
	const auto end = columnProfile.begin() + limits.end;
	const int peak = *std::max_element( first, end );
	const int threshold = std::min( rowsCount, ThresholdFor( mark ) );
	if( threshold < 0 || peak < threshold ) {
		return false;
	}
	const int level = std::max( threshold, 4 * peak / 5 );
	const auto isHigh = [level]( int count ) { return count >= level; };
	for( auto start = first; ( start = std::find_if( start, end, isHigh ) ) != end; ) {
		const auto next = std::find_if_not( start, end, isHigh );
		const int middle = static_cast<int>( ( start - columnProfile.begin() + next - 1 - columnProfile.begin() ) / 2 );
		start = next;
		CWall wall{ .kind = mark.kind, .reach = mark.reach, .runs = FindRuns( middle, firstRow, endRow ) };
		if( !FindCore( wall ) ) {
			continue;							// only its edge lies here
		}
		CRange columns = Widen( wall.core, limits, mark.reach, peak );
		if( mark.kind == IGeometryMark::AtLeftEdge ) {
			columns.start = 0;
		} else if( mark.kind == IGeometryMark::AtRightEdge ) {
			columns.end = image->Width();
		}
		wall.erased.assign( image->Height(), columns );
		walls.push_back( std::move( wall ) );
	}
	return true;
}

// How high the stroke must be: more inside the text than beside it. Below 0 if there is no text.
int DASeparatorFilter::ThresholdFor( const CEdgeMark& mark ) const
{
	const auto hasInk = [this]( int count ) { return count > 25 * height / 100; };
	const auto first = std::find_if( columnProfile.begin(), columnProfile.end() - 1, hasInk );
	const auto last = std::find_if( columnProfile.rbegin() + 1, columnProfile.rend(), hasInk );
	const int left = static_cast<int>( first - columnProfile.begin() );
	const int right = static_cast<int>( columnProfile.rend() - last ) - 1;
	if( left >= right ) {
		return -1;
	}
	const bool isInside = mark.x - left >= mark.reach && right - mark.xEnd >= mark.reach;
	return isInside ? 250 * height / 100 : 140 * height / 100;
}

// The stroke goes on beyond its core until the ink grows again.
DASeparatorFilter::CRange DASeparatorFilter::Widen( CRange core, CRange limits, int margin, int peak ) const
{
	const auto isLess = [&]( int outer, int inner )
		{ return columnProfile[inner] < columnProfile[outer] && columnProfile[inner] <= peak / 2; };
	CRange range = core;
	while( range.start > std::max( limits.start, core.start - margin ) && !isLess( range.start - 1, range.start ) ) {
		range.start--;
	}
	while( range.end < std::min( limits.end, core.end + margin ) && !isLess( range.end, range.end - 1 ) ) {
		range.end++;
	}
	return range;
}

// The run that holds a column in each of the rows, or an empty one.
CArray<DASeparatorFilter::CRange> DASeparatorFilter::FindRuns( int column, int firstRow, int endRow ) const
{
	CArray<CRange> runs( endRow - firstRow );
	const CRLERun* run = RLENextRow( image->Rows(), firstRow );
	for( CRange& found : runs ) {
		for( ; !run->IsRowEnd(); run++ ) {
			if( run->start <= column && column < run->end ) {
				found = { run->start, run->end };
			}
		}
		run++;
	}
	return runs;
}

// Much of the wall may have text on it or close beside it. So the thinnest quarter of its rows tells where it stands.
bool DASeparatorFilter::FindCore( CWall& wall )
{
	CArray<CRange> runs;
	std::ranges::copy_if( wall.runs, std::back_inserter( runs ), []( const CRange& run ) { return run.Length() > 0; } );
	if( runs.empty() ) {
		return false;
	}
	std::ranges::sort( runs, {}, &CRange::Length );
	runs.resize( runs.size() / 4 + 1 );
	const int thickness = runs.back().Length();
	std::ranges::sort( runs, {}, &CRange::start );
	const int start = runs[runs.size() / 2].start;
	wall.core = { start, start + thickness };
	return true;
}

// What was written over a wall stays whole. Text stands where the ink is thicker than the wall.
void DASeparatorFilter::SpareText( CWall& wall, int firstRow ) const
{
	const CArray<CRange>& runs = wall.runs;
	const auto isThick = [&]( const CRange& run )
		{ return run.Length() > wall.core.Length() + roughness && run.Length() <= 2 * height; };
	for( auto first = runs.begin(); ( first = std::find_if( first, runs.end(), isThick ) ) != runs.end(); ) {
		const auto end = std::find_if_not( first, runs.end(), isThick );
		SpareRows( wall, firstRow + static_cast<int>( first - runs.begin() ), { first, end } );
		first = end;
	}
}

// The runs are those of neighbouring rows.
void DASeparatorFilter::SpareRows( CWall& wall, int firstRow, std::span<const CRange> runs ) const
{
	const CRange& core = wall.core;
	const int start = std::ranges::min( runs, {}, &CRange::start ).start;
	const int end = std::ranges::max( runs, {}, &CRange::end ).end;
	if( start >= core.start - wall.reach && end <= core.end + wall.reach ) {
		return;								// the wall itself is thicker there
	}
	const bool isOnLeft = start < core.start - roughness;
	const bool isOnRight = end > core.end + roughness;
	const int endRow = firstRow + static_cast<int>( runs.size() );
	if( isOnLeft && isOnRight && GoesOn( core.start - 1, -1, firstRow, endRow ) && GoesOn( core.end, 1, firstRow, endRow ) ) {
		return;								// two characters, which the wall keeps apart
	}
	const bool isLeftmost = wall.kind == IGeometryMark::AtLeftEdge;
	const bool isRightmost = wall.kind == IGeometryMark::AtRightEdge;
	for( size_t i = 0; i < runs.size(); i++ ) {
		CRange& erased = wall.erased[firstRow + i];
		if( isOnLeft && isOnRight ) {
			erased = isLeftmost ? CRange{ 0, runs[i].start } : isRightmost ? CRange{ runs[i].end, erased.end } : CRange{};
		} else if( isOnLeft && !isLeftmost ) {
			erased.start = core.start;
		} else if( isOnRight && !isRightmost ) {
			erased.end = core.end;
		}
	}
}

// Whether there is ink in each column from one on, as far as a character reaches at least.
bool DASeparatorFilter::GoesOn( int column, int step, int firstRow, int endRow ) const
{
	const auto hasInk = [&]( int x ) {
		return std::ranges::any_of( FindRuns( x, firstRow, endRow ), []( const CRange& run ) { return run.Length() > 0; } );
	};
	for( int i = 0; i < height / 3; i++ ) {
		if( !hasInk( column + i * step ) ) {
			return false;
		}
	}
	return true;
}

void DASeparatorFilter::EraseWalls( const CArray<CWall>& walls )
{
	const auto result = CRLEImageData::Allocate( image->Capacity() + uint64_t( walls.size() ) * image->Height() );
	result->SetSize( image->Width(), image->Height() );
	const CRLERun* run = image->Rows();
	CRLERun* output = result->Rows();
	for( int y = 0; y < image->Height(); y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			int left = run->start;
			for( const CWall& wall : walls ) {
				const CRange& erased = wall.erased[y];
				if( erased.end <= left || run->end <= erased.start ) {
					continue;
				}
				if( left < erased.start ) {
					*output++ = { static_cast<int16_t>( left ), static_cast<int16_t>( erased.start ) };
				}
				left = erased.end;
			}
			if( left < run->end ) {
				*output++ = { static_cast<int16_t>( left ), run->end };
			}
		}
		*output++ = RLERowEnd;
	}
	image = result;
}

//----------------------------------------------------------------------------------------------------------------------
// Horizontal strokes

void DASeparatorFilter::EraseHorizontalSeparators()
{
	isRowEmpty.clear();
	const CRLERun* row = image->Rows();
	for( int y = 0; y < image->Height(); y++ ) {
		isRowEmpty.push_back( row->IsRowEnd() );
		row = RLENextRow( row );
	}

	// Everything beyond a white row between the text and the stroke goes. Where there is none, they touch: then the
	// image ends where the stroke leaves room for it, and the stroke must be told from the text.
	int cutTop = 0;
	bool isUpperTouched = false;
	if( !upperSeparator.IsEmpty() ) {
		int cut = FindFirstEmptyRow( upperSeparator.bottom, lineTop );
		if( cut == -1 ) {
			cut = FindLastEmptyRow( upperSeparator.top, lineTop, true );
			isUpperTouched = upperSeparator.top <= lineTop;
		}
		cutTop = std::max( cut, 0 );
	}
	int cutBottom = image->Height();
	bool isLowerTouched = false;
	if( !lowerSeparator.IsEmpty() ) {
		int cut = FindLastEmptyRow( lineBottom, lowerSeparator.top );
		if( cut == -1 ) {
			cut = FindFirstEmptyRow( lineBottom, lowerSeparator.bottom, true );
			isLowerTouched = lowerSeparator.bottom >= lineBottom;
		}
		cutBottom = cut == -1 ? cutBottom : cut + 1;
	}
	Trim( cutTop, cutBottom );
	EraseTouchedSeparators( isUpperTouched, isLowerTouched );
}

// The first white row from one up to another, or -1. If it needs ink behind it, some row between it and the last must
// be black.
int DASeparatorFilter::FindFirstEmptyRow( int from, int to, bool needsInkAfter ) const
{
	Verify( 0 <= from && from <= image->Height() && 0 <= to && to <= image->Height() );
	if( to <= from ) {
		return -1;
	}
	const auto end = isRowEmpty.begin() + to;
	const auto found = std::find( isRowEmpty.begin() + from, end, true );
	if( found == end || ( needsInkAfter && std::find( found, end, false ) == end ) ) {
		return -1;
	}
	return static_cast<int>( found - isRowEmpty.begin() );
}

// The last white row, or -1. White rows at the beginning may be skipped.
int DASeparatorFilter::FindLastEmptyRow( int from, int to, bool skipsLeading ) const
{
	Verify( 0 <= from && from <= image->Height() && 0 <= to && to <= image->Height() );
	while( skipsLeading && from < to && isRowEmpty[from] ) {
		from++;
	}
	int row = to - 1;
	while( row >= from && !isRowEmpty[row] ) {
		row--;
	}
	return row >= from ? row : -1;
}

// Leaves the rows from cutTop up to cutBottom. Those that are far from the text lose long strokes, if it stands in a
// frame.
void DASeparatorFilter::Trim( int cutTop, int cutBottom )
{
	if( cutTop < 1 && cutBottom >= image->Height() ) {
		return;
	}
	const int keepTop = cutTop > 0 ? std::max( cutTop, lineTop - height * 50 / 100 ) : 0;
	const int keepBottom =
		cutBottom < image->Height() ? std::min( cutBottom, lineBottom + height * 25 / 100 ) : cutBottom;
	Verify( 0 <= cutTop && cutTop <= keepTop && keepTop <= lineTop && lineTop < lineBottom
		&& lineBottom <= keepBottom && keepBottom <= cutBottom && cutBottom <= image->Height() );

	const bool isFramed = ( styleFlags & ( CVectorLine::LooseFrame | CVectorLine::TightFrame ) ) != 0;
	const auto result = CRLEImageData::Allocate( image->Capacity() );
	result->SetSize( image->Width(), image->Height() );
	const CRLERun* run = image->Rows();
	CRLERun* output = result->Rows();
	for( int y = 0; y < image->Height(); y++, run++ ) {
		const bool isKept = cutTop <= y && y < cutBottom;
		const bool isNear = !isFramed || ( keepTop <= y && y < keepBottom );
		for( ; !run->IsRowEnd(); run++ ) {
			if( isKept && ( isNear || run->Length() <= 2 * height ) ) {
				*output++ = *run;
			}
		}
		*output++ = RLERowEnd;
	}
	image = result;
}

void DASeparatorFilter::EraseTouchedSeparators( bool isUpperTouched, bool isLowerTouched )
{
	CArray<CRect> segments;
	const auto add = [&segments]( const CRect& rect ) {
		if( !rect.IsEmpty() ) {
			segments.push_back( rect );
		}
	};
	if( isLowerTouched ) {
		const int top = ( lineTop + 4 * lineBottom ) / 5;
		add( lowerSeparator.Intersection( { 0, top, image->Width(), image->Height() } ) );
	}
	if( isUpperTouched ) {
		const int bottom = ( 4 * lineTop + lineBottom ) / 5;
		add( upperSeparator.Intersection( { 0, 0, image->Width(), bottom } ) );
	}
	if( segments.empty() ) {
		return;
	}
	CUnderlineFinder finder( image, height, lineBottom );
	if( ( styleFlags & CVectorLine::TightFrame ) != 0 ) {
		std::erase_if( segments, [&]( const CRect& segment ) { return !finder.IsShort( segment ); } );
		finder.CheckSegments( segments );
	} else {
		finder.FindUnderlines( segments );
	}
	image = finder.Image();
}
