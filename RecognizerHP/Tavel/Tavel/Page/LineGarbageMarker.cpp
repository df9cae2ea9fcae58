/*
 * Judges one connected area of ink at a time by where it lies and how it is shaped. The
 * constructor first turns the line, its neighbours and its frames into row limits in the band.
 * IsGarbage then throws out what lies outside them or beside a host mark, strokes along the
 * frames, and last small specks off the text rows; what no test catches is kept. Accents and
 * hanging parts are spared by looking at nearby areas in the tree.
 */
#include <Tavel/Line/Line.h>
#include <Tavel/Page/LineGarbageMarker.h>
#include <algorithm>
#include <cstdlib>

using VObj::CRect;

namespace {

// Rounded to the nearest whole number; the value isn't negative.
int PercentOf( int value, int percent ) { return ( value * percent + 50 ) / 100; }

} // namespace

// The line is held by reference and must outlive the marker. minPixels grows with the square of
// the height: 40 rows give ( 1600 + 250 ) / 500, or 3.
CLineGarbageMarker::CLineGarbageMarker( const CTextLineDescriptionExt& line,
		const CTextLineDescriptionExt* previousLine, const CTextLineDescriptionExt* nextLine, uint32_t styleFlags,
		const CRect& box ) :
	line( line ),
	styleFlags( styleFlags ),
	box( box ),
	textTop( line.Upper - line.UpperLimit ),
	textBottom( line.Lower - line.UpperLimit ),
	height( line.Height() ),
	minPixels( ( height * height + 250 ) / 500 )
{
	VObj::Verify( height > 0 );
	CalculateBand( previousLine, nextLine );
}

void CLineGarbageMarker::CalculateBand( const CTextLineDescriptionExt* previousLine,
	const CTextLineDescriptionExt* nextLine )
{
	bottomLimit = line.BandHeight();
	// With a letter height of 40 and text in rows 50 to 90 the band is first 10 to 106, if the
	// image reaches that far. A next line of the same height whose text starts at 110 pulls the
	// lower end up to 90.
	bandTop = std::max( textTop - height, 0 );
	bandBottom = std::min( textBottom + height * 40 / 100, bottomLimit );
	if( nextLine != nullptr ) {
		const int nextTop = nextLine->Upper - line.UpperLimit;
		bandBottom = std::min( bandBottom, std::max( nextTop - PercentOf( nextLine->Height(), 50 ), textBottom ) );
		bottomLimit = std::min( bottomLimit, nextTop );
	}
	if( previousLine != nullptr ) {
		prevBottom = previousLine->Lower - line.UpperLimit;
		prevHeight = previousLine->Height();
		bandTop = std::max( bandTop,
			std::min( prevBottom + PercentOf( prevHeight, 30 ), textTop - PercentOf( height, 15 ) ) );
		// The text above may end before the band begins, which makes prevBottom negative; as a row
		// of the image the limit is then 0.
		prevBottomClamped = std::max( prevBottom, 0 );
	}
	if( !line.UpperFrameRect.IsEmpty() ) {
		bandTop = std::max( bandTop, line.UpperFrameRect.bottom - line.UpperLimit );
	}
	if( !line.LowerFrameRect.IsEmpty() ) {
		bandBottom = std::min( bandBottom, line.LowerFrameRect.top - line.UpperLimit );
	}
	// Neighbours and frames may have cut into the text; its own rows stay in the band in any case.
	bandTop = std::min( bandTop, textTop );
	bandBottom = std::max( bandBottom, textBottom );
}

bool CLineGarbageMarker::IsGarbage( const CConnectedAreaExt& area ) const
{
	if( IsOutside( area ) || IsBesideHostMark( area ) ) {
		return true;
	}
	// Of what lies along the rules above and below only strokes are garbage for sure.
	for( const CRect& frame : { line.UpperFrameRect, line.LowerFrameRect } ) {
		const bool isWithin = area.top >= frame.top - line.UpperLimit && area.bottom <= frame.bottom - line.UpperLimit;
		if( !frame.IsEmpty() && isWithin ) {
			if( IsStroke( area ) ) {
				return true;
			}
			break;
		}
	}
	const bool isInText = area.top < textBottom && area.bottom > textTop;
	return !isInText && area.PixelCount() <= minPixels;
}

// Above the text an area may dip into it by a tenth of the letter height, 4 rows of 40, and still
// count as outside. Box sides that aren't known come as INT_MIN or INT_MAX, so their tests don't
// hold.
bool CLineGarbageMarker::IsOutside( const CConnectedAreaExt& area ) const
{
	// Above: an accent or a dot belongs to the letter under it.
	if( area.top <= prevBottomClamped && 10 * ( area.bottom - textTop ) <= height && !HasBase( area, true ) ) {
		return true;
	}
	if( area.bottom < box.top ) {
		return true;
	}
	if( area.bottom <= textTop && area.bottom <= bandTop && !HasBase( area, false ) ) {
		return true;
	}

	// Below.
	const bool isFramed = ( styleFlags & ( CVectorLine::LooseFrame | CVectorLine::TightFrame ) ) != 0;
	const bool isBelowBand = area.top >= bandBottom;
	if( ( isFramed && isBelowBand ) || area.top > box.bottom ) {
		return true;
	}
	const bool reachesNextLine = area.bottom >= bottomLimit;
	if( reachesNextLine && area.top > textBottom && area.WidestRun() < 3 * height ) {
		return true;
	}
	if( ( styleFlags & CVectorLine::TightFrame ) != 0 ) {
		if( reachesNextLine && area.top >= ( textBottom + bandBottom ) / 2 ) {
			return true;
		}
	} else if( isBelowBand && !IsStroke( area ) && !HangsBelowNeighbour( area ) ) {
		return true;
	}
	return area.right < box.left;
}

bool CLineGarbageMarker::IsBesideHostMark( const CConnectedAreaExt& area ) const
{
	return std::any_of( line.HostMarks.begin(), line.HostMarks.end(), [&]( const CEdgeMark& mark ) {
		// For a mark from 10 to 30 at the left edge, an area ending at 25 is garbage wherever it
		// starts; for a mark at neither edge it must also start at 10 or later.
		switch( mark.kind ) {
			case IGeometryMark::AtLeftEdge:
				return area.right <= mark.xEnd;
			case IGeometryMark::AtRightEdge:
				return area.left >= mark.x;
			default:
				return area.left >= mark.x && area.right <= mark.xEnd;
		}
	} );
}

//----------------------------------------------------------------------------------------------------------------------

// A long thin piece, such as a dash or a part of a frame, with about one run in a row.
bool CLineGarbageMarker::IsStroke( const CConnectedAreaExt& area ) const
{
	return area.Width() >= 4 * area.Height() && 2 * area.Width() >= height && 2 * area.Height() <= height
		&& 5 * area.RunCount() >= 4 * area.Height()
		&& 4 * int64_t( area.PixelCount() ) >= int64_t( area.Width() ) * area.Height();
}

// Whether the test holds for an area whose centre is no farther than a letter's height.
template<class TTest>
bool CLineGarbageMarker::HasNeighbour( const CConnectedAreaExt& area, TTest test ) const
{
	// The areas are sorted by centre, so the first one too far away ends the search on its side.
	const auto isNear = [&]( const CConnectedAreaExt* other )
		{ return other != nullptr && std::abs( other->CenterX() - area.CenterX() ) <= height; };
	for( const CConnectedAreaExt* other = area.PrevArea(); isNear( other ); other = other->PrevArea() ) {
		if( test( *other ) ) {
			return true;
		}
	}
	for( const CConnectedAreaExt* other = area.NextArea(); isNear( other ); other = other->NextArea() ) {
		if( test( *other ) ) {
			return true;
		}
	}
	return false;
}

// Whether the area can be an accent or a dot, and a letter stands under it.
bool CLineGarbageMarker::HasBase( const CConnectedAreaExt& area, bool isStrict ) const
{
	return area.Height() <= height / 2 && area.Width() <= height
		&& HasNeighbour( area, [&]( const CConnectedAreaExt& other ) { return IsBase( other, area, isStrict ); } );
}

bool CLineGarbageMarker::IsBase( const CConnectedAreaExt& base, const CConnectedAreaExt& mark, bool isStrict ) const
{
	// For a height of 40 the base needs 32 rows, or 54 when strict.
	if( 5 * base.Height() < 4 * height || ( isStrict && 3 * base.Height() < 4 * height ) ) {
		return false;
	}
	const int gap = base.top - mark.bottom;
	// A wide mark close to the line above must be close to its letter.
	const bool isDoubtful = prevHeight != 0 && mark.top <= prevBottomClamped && mark.top - prevBottom <= prevHeight / 4
		&& mark.Width() > height / 2;
	if( gap >= height / 2 || ( isDoubtful && gap >= height / 5 ) ) {
		return false;
	}
	const int toLeft = mark.CenterX() - base.left;
	const int toRight = base.right - mark.CenterX();
	const int toCenter = std::abs( mark.CenterX() - base.CenterX() );
	// Strict means the middle half: over a base from 0 to 40 the mark's centre must lie between 10
	// and 30, both excluded. Otherwise 0 to 40 will do.
	return isStrict ? toCenter < toLeft && toCenter < toRight : toLeft >= 0 && toRight >= 0;
}

// Whether the area can be the lower part of a letter, or a mark under it.
bool CLineGarbageMarker::HangsBelowNeighbour( const CConnectedAreaExt& area ) const
{
	return area.Height() <= height && area.Width() <= height / 2
		&& HasNeighbour( area, [&]( const CConnectedAreaExt& other ) {
			// With a height of 40, the neighbour must be at least 20 rows high and end no more
			// than 8 rows above the text's bottom; the area may stick out by 5 columns on either
			// side.
			return 2 * other.Height() >= height && textBottom <= other.bottom + height / 5
				&& area.top - other.bottom <= std::min( other.Height(), height ) / 2
				&& area.left >= other.left - height / 8 && area.right <= other.right + height / 8;
		} );
}
