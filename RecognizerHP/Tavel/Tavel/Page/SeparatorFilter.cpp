/*
 * Removes form strokes from one text line's image, in image rows, which are page ordinates less
 * the band's upper limit. Vertical strokes go first: a column profile confirms or rejects the
 * record's edge marks, the confirmed column ranges are blanked together, and the rejected marks
 * are added to HostMarks. The rules follow: the image is cut at a white row between rule and text,
 * and where the two touch, CUnderlineFinder takes over. Steps that erase assign their result to
 * the caller's image, so later ones work on what is left.
 */
#include <Tavel/Line/Line.h>
#include <Tavel/Line/UnderlineFinder.h>
#include <Tavel/Page/SeparatorFilter.h>
#include <algorithm>

using VObj::CArray;
using VObj::CRect;
using VObj::Verify;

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
	// Row 0 must be the ordinate UpperLimit, or all rows here would be shifted. With UpperLimit
	// 100, Upper 130 and Lower 150, the text lies in rows 30 to 50 and the height is 20.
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
		// Must come before the horizontal strokes: those are found by white rows, and a vertical
		// stroke still standing would put ink into the gap between text and rule.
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

	CArray<CRange> found;
	for( const CEdgeMark& mark : record.EdgeMarks ) {
		CRange range;
		if( Confirm( mark, endRow - firstRow, range ) ) {
			found.push_back( range );
		} else {
			record.HostMarks.push_back( mark );
		}
	}
	EraseColumns( found );
}

// Works as a difference array: a run adds 1 at its start and takes it back one column behind its
// end, and the running sum makes counts of this. A run from 3 to 5 counts in columns 3, 4 and 5. A
// run may end at the image's width, hence the two extra entries.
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

// Whether a stroke stands where the mark says, and which columns go with it.
bool DASeparatorFilter::Confirm( const CEdgeMark& mark, int rowsCount, CRange& range ) const
{
	const CRange limits{ std::max( mark.x, 0 ), std::min( mark.xEnd, image->Width() ) };
	if( limits.end <= limits.start ) {
		return false;
	}
	const auto first = columnProfile.begin() + limits.start;
	const auto end = columnProfile.begin() + limits.end;
	const int peak = *std::max_element( first, end );
	// A stroke can't be higher than the rows counted, so the demand is capped there. The -1 for a
	// line without text survives the cap and rejects the mark.
	const int threshold = std::min( rowsCount, ThresholdFor( mark ) );
	if( threshold < 0 || peak < threshold ) {
		return false;
	}
	// Core columns need four fifths of the peak, or half of it if the stroke fills all rows, but
	// no less than the threshold. With 60 rows and a threshold of 28, a peak of 50 gives level 40
	// and a peak of 60 gives 30. The peak itself reaches the level, so the loop below ends.
	const int level = std::max( threshold, peak < rowsCount ? 4 * peak / 5 : peak / 2 );
	const auto isCore = [level]( int count ) { return count >= level; };
	const auto coreStart = std::find_if( first, end, isCore );
	Verify( coreStart != end );
	auto coreEnd = end;
	while( !isCore( coreEnd[-1] ) ) {
		--coreEnd;
	}
	const CRange core{ static_cast<int>( coreStart - columnProfile.begin() ),
		static_cast<int>( coreEnd - columnProfile.begin() ) };
	range = Widen( core, limits, mark.reach, peak );
	if( mark.kind == IGeometryMark::AtLeftEdge ) {
		range.start = 0;
	} else if( mark.kind == IGeometryMark::AtRightEdge ) {
		range.end = image->Width();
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
	// Inside means that the text goes on for at least the mark's reach on both sides. For a height
	// of 20 such a stroke needs 50 rows, and one beside the text 28.
	const bool isInside = mark.x - left >= mark.reach && right - mark.xEnd >= mark.reach;
	return isInside ? 250 * height / 100 : 140 * height / 100;
}

// The stroke goes on beyond its core until the ink grows again.
DASeparatorFilter::CRange DASeparatorFilter::Widen( CRange core, CRange limits, int margin, int peak ) const
{
	// Above half the peak, counts may rise outwards without ending the stroke. With a peak of 60
	// and counts of 40, 20, 12 and 30 going outwards, the range ends after the 12.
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

void DASeparatorFilter::EraseColumns( const CArray<CRange>& ranges )
{
	CArray<bool> isErased( image->Width() );
	for( const CRange& range : ranges ) {
		std::fill( isErased.begin() + range.start, isErased.begin() + range.end, true );
	}
	CArray<CRLERun> kept;
	for( int x = 0; x < image->Width(); x++ ) {
		if( isErased[x] ) {
			continue;
		}
		if( kept.empty() || kept.back().end != x ) {
			kept.push_back( { static_cast<int16_t>( x ), static_cast<int16_t>( x ) } );
		}
		kept.back().end++;
	}
	kept.push_back( RLERowEnd );

	// The mask can split a row's runs at most once for each gap between its own runs, so one more
	// run per mask run and row is room enough.
	const auto result = CRLEImageData::Allocate( image->Capacity() + uint64_t( kept.size() - 1 ) * image->Height() );
	result->SetSize( image->Width(), image->Height() );
	const CRLERun* row = image->Rows();
	CRLERun* output = result->Rows();
	for( int y = 0; y < image->Height(); y++ ) {
		output = RLERowsIntersection( row, kept.data(), output );
		row = RLENextRow( row );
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
		// Takes the white row nearest to the rule, not the one nearest to the letters, so that
		// ascenders and accents below it stay.
		int cut = FindFirstEmptyRow( upperSeparator.bottom, lineTop );
		if( cut == -1 ) {
			// With no gap below the rule, a white row among the rule's own rows still lets the ink
			// above it go.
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
	// Half a letter height above the text and a quarter below count as near. With text in rows 30
	// to 50 and cutTop 5, rows 5 to 19 are far, and in a frame they lose runs longer than 40.
	const int keepTop = cutTop > 0 ? std::max( cutTop, lineTop - height * 50 / 100 ) : 0;
	const int keepBottom =
		cutBottom < image->Height() ? std::min( cutBottom, lineBottom + height * 25 / 100 ) : cutBottom;
	Verify( 0 <= cutTop && cutTop <= keepTop && keepTop <= lineTop && lineTop < lineBottom
		&& lineBottom <= keepBottom && keepBottom <= cutBottom && cutBottom <= image->Height() );

	const bool isFramed = ( styleFlags & ( CVectorLine::LooseFrame | CVectorLine::TightFrame ) ) != 0;
	const auto result = CRLEImageData::Allocate( image->Capacity() );
	// Cut rows become empty instead of going away, so that rows still match the record's
	// ordinates.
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
		// The search reaches only the lowest fifth of the small letters, which keeps their middle
		// out of it. With text from 30 to 50 it starts at row 46; for the upper rule it ends at
		// row 34.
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
