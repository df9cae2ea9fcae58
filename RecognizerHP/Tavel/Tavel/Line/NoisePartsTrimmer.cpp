#include <Context/SpaceMode.h>
#include <Tavel/Line/NoisePartsTrimmer.h>
#include <algorithm>

CNoisePartsTrimmer::CNoisePartsTrimmer( CVectorLine& line ) :
	line( line ), parts( line.Parts() ), height( line.Description().Height ), wide( 5 * height / 2 )
{
}

void CNoisePartsTrimmer::Trim()
{
	while( const int count = findNoiseAtEnd() ) {
		parts.resize( parts.size() - count );
	}
	while( const int count = findNoiseAtStart() ) {
		parts.erase( parts.begin(), parts.begin() + count );
	}
	if( parts.size() > 1 && line.Description().ContextLineKind != SpacesAreGaps ) {
		joinParts();
	}
}

int CNoisePartsTrimmer::inkWidthOf( const LinePart& part ) const
{
	const auto& divisionParts = line.Division().Parts();
	return divisionParts.at( part.LastBorder - 1 ).rect.right - divisionParts.at( part.FirstBorder ).rect.left;
}

bool CNoisePartsTrimmer::isMostOfText( const LinePart& part )
{
	if( textWidth == 0 ) {
		for( const LinePart& any : parts ) {
			textWidth += inkWidthOf( any );
		}
	}
	return inkWidthOf( part ) >= 3 * textWidth / 4;
}

// How many parts are dirt: the last one by itself, or all that stand close together.
int CNoisePartsTrimmer::findNoiseAtEnd()
{
	const int last = lastPart();
	if( last < 1 ) {
		return 0;
	}
	if( gapBefore( last ) >= height && IsNoisePartRange( last, last, isWideBefore( last ) && widthOf( last ) < wide ) ) {
		return 1;
	}
	int first = last;
	while( first > 0 && gapBefore( first ) < height && widthOf( first - 1 ) < wide ) {
		first--;
	}
	return first < last && IsNoisePartRange( first, last, isWideBefore( first ) ) ? last - first + 1 : 0;
}

int CNoisePartsTrimmer::findNoiseAtStart()
{
	if( lastPart() < 1 ) {
		return 0;
	}
	if( gapBefore( 1 ) >= height && IsNoisePartRange( 0, 0, isWideBefore( 1 ) && widthOf( 0 ) < wide ) ) {
		return 1;
	}
	int last = 0;
	while( last < lastPart() && gapBefore( last + 1 ) < height && widthOf( last + 1 ) < wide ) {
		last++;
	}
	return last > 0 && IsNoisePartRange( 0, last, isWideBefore( last + 1 ) ) ? last + 1 : 0;
}

bool CNoisePartsTrimmer::IsNoisePartRange( int first, int last, bool isIsolated )
{
	const int firstBorder = parts[first].FirstBorder;
	const int lastBorder = parts[last].LastBorder;
	if( IsIsolatedSmallInk( firstBorder, lastBorder ) ) {
		return true;
	}
	const bool hasMostOfText = std::any_of( parts.begin() + first, parts.begin() + last + 1,
		[this]( const LinePart& part ) { return isMostOfText( part ); } );
	const int baseLine = line.Description().BaseLine;
	int begin = firstBorder;
	CImageRect piece = UNDEFINED_RECT;
	for( int i = firstBorder; i < lastBorder; i++ ) {
		piece = RectUnion( piece, line.Division().Parts()[i].rect );
		if( i + 1 < lastBorder && line.Division().Borders()[i + 1].Kind < CDivisionBorder::BetweenComponents ) {
			continue;
		}
		const int pieceHeight = piece.bottom - piece.top;
		if( ( hasMostOfText && pieceHeight > height / 4 )
			|| std::max( piece.right - piece.left, pieceHeight ) > height / 2 )
		{
			return false;
		}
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
	if( before >= 0 && borders[firstBorder].X1 - borders[before + 1].X0 < line.GetMaxCharWidth() ) {
		return false;
	}
	int behind = lastBorder;
	while( behind < line.Division().PartsCount() && !isLarge( behind ) ) {
		behind++;
	}
	return behind == line.Division().PartsCount()
		|| borders[behind].X1 - borders[lastBorder].X0 >= line.GetMaxCharWidth();
}

void CNoisePartsTrimmer::joinParts()
{
	LinePart& joined = parts.front();
	joined.Right = parts.back().Right;
	joined.LastBorder = parts.back().LastBorder;
	for( const LinePart& part : parts ) {
		joined.WidestPiece = std::max( joined.WidestPiece, part.WidestPiece );
	}
	parts.resize( 1 );
}
