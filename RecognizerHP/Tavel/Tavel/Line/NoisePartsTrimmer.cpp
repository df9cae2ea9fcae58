/*
 * Cuts dirt off a line by judging its outer parts, first at the end and then at the start, until
 * neither search finds more. A search tries the outermost part alone if it stands apart, and
 * otherwise the whole cluster of close parts. Both go through the same test, which passes tiny
 * isolated ink at once and else checks the cluster piece by piece. The list of parts belongs to
 * the line and is changed in place, while the division that the parts point into stays as it is.
 */
#include <Tavel/Line/NoisePartsTrimmer.h>
#include <Tavel/Line/SpaceMode.h>
#include <algorithm>

CNoisePartsTrimmer::CNoisePartsTrimmer( CVectorLine& line ) :
	line( line ), parts( line.Parts() ), height( line.Description().Height ), wide( 5 * height / 2 )
{
}

void CNoisePartsTrimmer::Trim()
{
	// Removing parts uncovers a new end, so the search is repeated until it returns 0.
	while( const int count = FindNoiseAtEnd() ) {
		parts.resize( parts.size() - count );
	}
	while( const int count = FindNoiseAtStart() ) {
		parts.erase( parts.begin(), parts.begin() + count );
	}
	if( parts.size() > 1 && line.Description().ContextLineKind != SpacesAreGaps ) {
		JoinParts();
	}
}

int CNoisePartsTrimmer::InkWidthOf( const LinePart& part ) const
{
	const auto& divisionParts = line.Division().Parts();
	// LastBorder is exclusive: the last piece of ink lies just before it.
	return divisionParts.at( part.LastBorder - 1 ).rect.right - divisionParts.at( part.FirstBorder ).rect.left;
}

bool CNoisePartsTrimmer::IsMostOfText( const LinePart& part )
{
	// The sum is taken once and not renewed after parts are removed. If it is 400, a part needs
	// 300 to be most of the text.
	if( textWidth == 0 ) {
		for( const LinePart& any : parts ) {
			textWidth += InkWidthOf( any );
		}
	}
	return InkWidthOf( part ) >= 3 * textWidth / 4;
}

// How many parts are dirt: the last one by itself, or all that stand close together.
int CNoisePartsTrimmer::FindNoiseAtEnd()
{
	const int last = LastPart();
	// A part that stands alone in the line is never judged.
	if( last < 1 ) {
		return 0;
	}
	if( GapBefore( last ) >= height && IsNoisePartRange( last, last, IsWideBefore( last ) && WidthOf( last ) < wide ) ) {
		return 1;
	}
	int first = last;
	// The cluster grows to the left over gaps below the height, and stops before a part of 5/2
	// heights or more. With a height of 40, that is a gap of 40 or a part 100 wide.
	while( first > 0 && GapBefore( first ) < height && WidthOf( first - 1 ) < wide ) {
		first--;
	}
	return first < last && IsNoisePartRange( first, last, IsWideBefore( first ) ) ? last - first + 1 : 0;
}

int CNoisePartsTrimmer::FindNoiseAtStart()
{
	if( LastPart() < 1 ) {
		return 0;
	}
	if( GapBefore( 1 ) >= height && IsNoisePartRange( 0, 0, IsWideBefore( 1 ) && WidthOf( 0 ) < wide ) ) {
		return 1;
	}
	int last = 0;
	while( last < LastPart() && GapBefore( last + 1 ) < height && WidthOf( last + 1 ) < wide ) {
		last++;
	}
	// Here the gap behind the cluster decides whether it is isolated; if it takes in the whole
	// line, it counts as isolated.
	return last > 0 && IsNoisePartRange( 0, last, IsWideBefore( last + 1 ) ) ? last + 1 : 0;
}

bool CNoisePartsTrimmer::IsNoisePartRange( int first, int last, bool isIsolated )
{
	const int firstBorder = parts[first].FirstBorder;
	const int lastBorder = parts[last].LastBorder;
	if( IsIsolatedSmallInk( firstBorder, lastBorder ) ) {
		return true;
	}
	const bool hasMostOfText = std::any_of( parts.begin() + first, parts.begin() + last + 1,
		[this]( const LinePart& part ) { return IsMostOfText( part ); } );
	const int baseLine = line.Description().BaseLine;
	int begin = firstBorder;
	CImageRect piece = UNDEFINED_RECT;
	for( int i = firstBorder; i < lastBorder; i++ ) {
		piece = RectUnion( piece, line.Division().Parts()[i].rect );
		// Parts are gathered into one piece until a border that separates components, so a
		// connected shape is measured as a whole.
		if( i + 1 < lastBorder && line.Division().Borders()[i + 1].Kind < CDivisionBorder::BetweenComponents ) {
			continue;
		}
		// With a height of 40, a side above 20 makes a piece text. If the range holds most of the
		// text, being more than 10 high is enough, so a line of low marks isn't thrown away
		// lightly.
		const int pieceHeight = piece.bottom - piece.top;
		if( ( hasMostOfText && pieceHeight > height / 4 )
			|| std::max( piece.right - piece.left, pieceHeight ) > height / 2 )
		{
			return false;
		}
		// A piece at the level of the letters and near other text might be a character, so it must
		// also be small ink or a single stroke to count as dirt.
		const bool isInText = piece.top <= baseLine && piece.bottom >= baseLine - height;
		if( !isIsolated && isInText && !line.IsSmallInkRange( begin, i + 1 ) && !line.IsSingleStrokeRange( begin, i + 1 ) ) {
			return false;
		}
		begin = i + 1;
		piece = UNDEFINED_RECT;
	}
	return true;
}

// Whether there are only dots between the borders, and nothing larger within the width of a character.
bool CNoisePartsTrimmer::IsIsolatedSmallInk( int firstBorder, int lastBorder ) const
{
	const auto& borders = line.Division().Borders();
	const int dotSize = Round( 3 * line.PenWidth() );
	const auto isLarge = [this, dotSize]( int part ) {
		const int size = line.Division().Parts()[part].MaxSide;
		VObj::Verify( size >= 0 );
		return size > dotSize;
	};
	for( int i = firstBorder; i < lastBorder; i++ ) {
		if( isLarge( i ) ) {
			return false;
		}
	}
	int before = firstBorder - 1;
	while( before >= 0 && !isLarge( before ) ) {
		before--;
	}
	// Border i lies before part i. The distance therefore runs from the end of the nearest large
	// part to the beginning of the range, and dots in between don't shorten it.
	if( before >= 0 && borders[firstBorder].X1 - borders[before + 1].X0 < line.GetMaxCharWidth() ) {
		return false;
	}
	int behind = lastBorder;
	while( behind < line.Division().PartsCount() && !isLarge( behind ) ) {
		behind++;
	}
	// Without a large part behind there is nothing that the dots could belong to.
	return behind == line.Division().PartsCount()
		|| borders[behind].X1 - borders[lastBorder].X0 >= line.GetMaxCharWidth();
}

void CNoisePartsTrimmer::JoinParts()
{
	// The first part keeps its left side and takes the right one of the last, so both ends and the
	// widest piece must be read before the others are dropped.
	LinePart& joined = parts.front();
	joined.Right = parts.back().Right;
	joined.LastBorder = parts.back().LastBorder;
	for( const LinePart& part : parts ) {
		joined.WidestPiece = std::max( joined.WidestPiece, part.WidestPiece );
	}
	parts.resize( 1 );
}
