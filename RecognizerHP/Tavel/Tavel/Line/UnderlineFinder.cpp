/*
 * Finds and erases long horizontal strokes in a run-length image. Short segments are erased
 * directly, while longer ones become candidates: long runs are cut into pieces, assigned to the
 * candidates they meet, merged, filtered, and then erased. Searching and measuring use the rows of
 * the image, but erasing works on its transposed copy, where a run is a vertical stroke and its
 * length tells an underline from a letter that crosses it. The copy is made when it is first
 * needed and turned back into the image after a round of erasing, so the order of these steps
 * matters.
 */
#include <ImageStructs/ConnectedArea.h>
#include <Tavel/Line/UnderlineFinder.h>
#include <algorithm>
#include <functional>
#include <utility>

using VObj::CArray;
using VObj::CRect;
using VObj::Verify;

namespace {

// How far apart two pieces are; negative when they overlap.
int HorizontalGap( const CRect& a, const CRect& b ) { return std::max( b.left - a.right, a.left - b.right ); }
int VerticalGap( const CRect& a, const CRect& b ) { return std::max( b.top - a.bottom, a.top - b.bottom ); }

void SortByLeft( CUnderlineFinder::CPieces& pieces )
{
	std::stable_sort( pieces.begin(), pieces.end(),
		[]( const auto& a, const auto& b ) { return a.rect.left < b.rect.left; } );
}

// Takes away what lies of a run between two columns, if it is to go. False if nothing is left of the run.
bool CutRun( CRLERun& run, int left, int right, int limit, bool isWhole )
{
	// For a window from 10 to 20, a run from 5 to 15 shrinks to 5 to 10, one from 12 to 25 to 20
	// to 25, one from 12 to 18 vanishes, and one from 5 to 25 stays. If the erasing is partial, an
	// overlap longer than the limit leaves the run alone.
	const int length = std::min<int>( run.end, right ) - std::max<int>( run.start, left );
	if( length <= 0 || ( !isWhole && length > limit ) ) {
		return true;
	}
	if( run.start < left ) {
		// One that crosses the window stays.
		run.end = run.end > right ? run.end : static_cast<int16_t>( left );
		return true;
	}
	run.start = static_cast<int16_t>( right );
	return run.end > right;
}

} // namespace

// Tells whether any runs vanished: shortening alone doesn't count.
bool CUnderlineFinder::EraseRLERectangle( CRLEImage& image, const CRect& window, int limit, TErasing erasing )
{
	// The runs are edited in a copy of their own if they are shared, so other holders of the image
	// don't see the change.
	CRLERun* const rows = image.CopyOnWrite()->Rows();
	const CRLERun* run = RLENextRow( rows, window.top );
	// Reading and writing go through the same rows. A run yields at most one run, so the output
	// never overtakes the input.
	CRLERun* output = rows + ( run - rows );
	bool hasErased = false;
	for( int y = window.top; y < window.bottom; y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			CRLERun rest = *run;
			if( CutRun( rest, window.left, window.right, limit, erasing == Whole ) ) {
				*output++ = rest;
			} else {
				hasErased = true;
			}
		}
		*output++ = RLERowEnd;
	}
	// Vanished runs leave the output behind the input, so the rows below the window have to move
	// up to follow without a hole.
	std::copy( run, RLENextRow( run, image->Height() - window.bottom ), output );
	return hasErased;
}

CUnderlineFinder::CUnderlineFinder( const CRLEImage& image, int height, int baseRow ) :
	image( image ), height( height ), baseRow( baseRow )
{
	// A base row equal to the image height is allowed, so rows from there on must not be read
	// without a check.
	Verify( height >= 1 && 0 <= baseRow && baseRow <= image->Height() );
}

bool CUnderlineFinder::FindUnderlines( const CArray<CRect>& segments )
{
	CArray<CRect> shortSegments;
	for( const CRect& segment : segments ) {
		if( IsShort( segment ) ) {
			shortSegments.push_back( segment );
		} else {
			AddCandidate( segment );
		}
	}
	// The short ones go first, so that the search for long runs already sees the image without
	// them.
	const bool hasErased = CheckSegments( shortSegments );
	// ProcessCandidates stands on the left because it has to run even if something was erased
	// before.
	return ProcessCandidates() || hasErased;
}

bool CUnderlineFinder::CheckSegments( const CArray<CRect>& segments )
{
	bool hasErased = false;
	for( const CRect& segment : segments ) {
		// The limit of 0 has no effect when runs are erased whole.
		hasErased |= Erase( segment.left, segment.right, segment.top, segment.bottom, 0, Whole );
	}
	if( hasErased ) {
		// The transposed copy is given up here, and the next erasing makes a new one from the
		// updated image.
		image = std::exchange( columns, {} ).Transpose();
	}
	return hasErased;
}

bool CUnderlineFinder::ProcessCandidates()
{
	if( candidates.empty() ) {
		return false;
	}
	// Pieces are shared out among all candidates before the first one is filtered or erased.
	BuildPieces();
	bool hasErased = false;
	for( CCandidate& candidate : candidates ) {
		FilterPieces( candidate.pieces );
		hasErased |= EraseCandidate( candidate );
	}
	// Until now only the transposed copy was changed. Each candidate is thus judged by the same
	// image, whatever was erased for those before it.
	if( hasErased ) {
		image = columns.Transpose();
	}
	return hasErased;
}

//----------------------------------------------------------------------------------------------------------------------

// The runs that are longer than letters, cut into pieces about as long as a letter is high: so a stroke that isn't
// level gives pieces that are.
CRLEImage CUnderlineFinder::FindLongRuns() const
{
	const int width = image->Width();
	CArray<CRLERun> stripes;
	// With a height of 20 the stripes are 0 to 19, 20 to 39 and so on. The free column between
	// them keeps the pieces from being connected. A height of 1 would leave only empty stripes, so
	// there are none.
	for( int left = 0; left < width && height > 1; left += height ) {
		const int right = std::min( left + height - 1, width );
		stripes.push_back( { static_cast<int16_t>( left ), static_cast<int16_t>( right ) } );
	}
	stripes.push_back( RLERowEnd );

	// Cutting a row by the stripes gives no more runs than both have together, which bounds the
	// space for the result.
	const auto result = CRLEImageData::Allocate( image->Capacity() + uint64_t( image->Height() ) * stripes.size() );
	result->SetSize( width, image->Height() );
	CRLERun* output = result->Rows();
	const CRLERun* run = image->Rows();
	CArray<CRLERun> longRuns;
	for( int y = 0; y < image->Height(); y++, run++ ) {
		longRuns.clear();
		for( ; !run->IsRowEnd(); run++ ) {
			if( run->Length() > 2 * height ) {
				longRuns.push_back( *run );
			}
		}
		longRuns.push_back( RLERowEnd );
		output = RLERowsIntersection( longRuns.data(), stripes.data(), output );
	}
	return result;
}

void CUnderlineFinder::BuildPieces()
{
	VObj::CTreeBase root;
	CConnectedAreasFinder( root, image->Width() ).Find( FindLongRuns() );
	for( const VObj::CTreeBase* node = root.FirstChildNode(); node != nullptr; node = node->NextNode() ) {
		const CConnectedArea& area = static_cast<const CConnectedArea&>( *node );
		// One column more on each side makes up for the free column between stripes: areas from 0
		// to 19 and from 20 to 39 become 0 to 20 and 19 to 40, and can be merged again.
		const int left = std::max( area.left - 1, 0 );
		const int right = std::min( area.right + 1, image->Width() );
		const CRect rect{ left, area.top, right, area.bottom };
		// The ink is counted once.
		int pixelCount = area.PixelCount();
		for( CCandidate& candidate : candidates ) {
			if( candidate.rect.Intersects( rect ) ) {
				candidate.pieces.push_back( { candidate.rect.Intersection( rect ), std::exchange( pixelCount, 0 ) } );
			}
		}
	}
}

//----------------------------------------------------------------------------------------------------------------------

// Leaves of the pieces those that belong to underlines.
void CUnderlineFinder::FilterPieces( CPieces& pieces )
{
	// Merging comes first, because the tests that follow judge the length of the whole stroke and
	// not of its pieces.
	MergePieces( pieces );
	std::erase_if( pieces, [this]( const CPiece& piece ) { return !IsPlausible( piece ); } );
	// Only the doubtful pieces need the costly look at the rows around them. They move to the end,
	// so the pieces are no longer in order from left to right.
	const auto doubtful = std::stable_partition( pieces.begin(), pieces.end(),
		[this]( const CPiece& piece ) { return !IsDoubtful( piece ); } );
	pieces.erase( std::remove_if( doubtful, pieces.end(),
		[this]( const CPiece& piece ) { return !IsSeparate( piece ); } ), pieces.end() );
}

void CUnderlineFinder::MergePieces( CPieces& pieces ) const
{
	// In this order it is enough to compare each piece with the last merged one.
	SortByLeft( pieces );
	CPieces merged;
	for( const CPiece& next : pieces ) {
		if( !merged.empty() ) {
			CPiece& current = merged.back();
			const int hgap = HorizontalGap( current.rect, next.rect );
			const int vgap = VerticalGap( current.rect, next.rect );
			const int shorter = std::min( current.rect.Width(), next.rect.Width() );
			// Two pieces are one stroke if they share half the length of the shorter and are close
			// in height, or if they follow each other and their rows touch. With a height of 40,
			// the first case allows 5 rows between them. The second allows up to 9 columns, if the
			// shorter is at most 200 long.
			if( ( -hgap >= shorter / 2 && vgap <= height / 8 )
				|| ( shorter <= 5 * height && vgap <= 0 && hgap < height / 4 ) )
			{
				current.rect = current.rect.Union( next.rect );
				current.pixelCount += next.pixelCount;
				continue;
			}
		}
		merged.push_back( next );
	}
	pieces = std::move( merged );
}

// A piece that is long enough for its place: an underline may be shorter than a stroke through the text.
bool CUnderlineFinder::IsPlausible( const CPiece& piece ) const
{
	const CRect& rect = piece.rect;
	// The thickness is the mean over the length, so a slanting stroke isn't refused for its high
	// rectangle.
	if( piece.Thickness() > height / 2 || ( rect.top < baseRow && rect.Width() < 3 * height ) ) {
		return false;
	}
	// With the base line at 100 and a height of 40, a piece that begins at 90 or lower, or ends at
	// 50 or higher, lies outside the text. One in between could be a stroke through letters and
	// must be 160 long; above the base line the others need 120.
	return rect.top >= baseRow - height * 25 / 100 || rect.bottom <= baseRow - height * 125 / 100
		|| rect.Width() >= 4 * height;
}

// A piece near the text that isn't very long may be a part of letters.
bool CUnderlineFinder::IsDoubtful( const CPiece& piece ) const
{
	const CRect& rect = piece.rect;
	// With a height of 40, a piece below the base line is thick from 7 rows on.
	const bool isThickBelow = rect.top >= baseRow && piece.Thickness() >= std::max( height * 15 / 100, 3 ) + 1;
	return rect.Width() < 6 * height && !isThickBelow && rect.bottom > baseRow - height;
}

int CUnderlineFinder::BlackLength( int row )
{
	// The lengths are measured for the whole image at the first call and reused from then on.
	if( rowExtents.empty() ) {
		rowExtents.resize( image->Height() );
		RLERowExtents( image->Rows(), rowExtents.data(), image->Width(), image->Height() );
	}
	return rowExtents.at( row ).blackPixelCount;
}

// Whether there is far less ink above and below the piece than in its row.
bool CUnderlineFinder::IsSeparate( const CPiece& piece )
{
	const CRect& rect = piece.rect;
	// An empty row between the base line and the piece settles it: no letter reaches down to the
	// stroke.
	for( int row = baseRow; row < rect.top; row++ ) {
		if( BlackLength( row ) == 0 ) {
			return true;
		}
	}
	// The rows looked at reach beyond the piece by at least its own height. For a height of 40 the
	// margin is 5 or more.
	const int margin = std::max( height / 8 >= 3 ? height / 8 : 2, rect.Height() );
	const int first = std::max( rect.top - margin, 0 );
	const int end = std::min( image->Height(), rect.bottom + margin );
	int peak = first;
	for( int row = first; row < end; row++ ) {
		if( BlackLength( row ) > BlackLength( peak ) ) {
			peak = row;
		}
	}
	// If the densest row has 300 black pixels, a row with at most 150 is needed on either side of
	// it. A side that the edge of the image cuts off counts as free.
	const int half = BlackLength( peak ) / 2;
	Verify( BlackLength( peak ) > 0 );
	const auto isThinBetween = [&]( int from, int to ) {
		for( int row = from; row < to; row++ ) {
			if( BlackLength( row ) <= half ) {
				return true;
			}
		}
		return false;
	};
	return ( first == 0 || isThinBetween( first, peak ) )
		&& ( end == image->Height() || isThinBetween( peak + 1, end ) );
}

//----------------------------------------------------------------------------------------------------------------------

bool CUnderlineFinder::EraseCandidate( CCandidate& candidate )
{
	// Below the base line the stroke may be erased from edge to edge.
	CPieces& pieces = candidate.pieces;
	const auto isLow = [this]( const CPiece& piece ) { return piece.rect.bottom >= baseRow; };
	const auto firstLow = std::stable_partition( pieces.begin(), pieces.end(), std::not_fn( isLow ) );
	CPieces low( firstLow, pieces.end() );
	pieces.erase( firstLow, pieces.end() );
	// ErasePieces stretches the first and the last piece to the edges of the image, and EraseGaps
	// looks at neighbours, so both need this order.
	SortByLeft( low );
	bool hasErased = ErasePieces( low, true );
	hasErased |= EraseGaps( low );
	hasErased |= ErasePieces( pieces, false );
	// The low pieces return to the candidate, behind the others, so that Candidates() still shows
	// them.
	pieces.insert( pieces.end(), low.begin(), low.end() );
	return hasErased;
}

bool CUnderlineFinder::ErasePieces( const CPieces& pieces, bool extendsEnds )
{
	const int margin = std::max( 1, 7 * height / 100 );
	bool hasErased = false;
	for( const CPiece& piece : pieces ) {
		const CRect& rect = piece.rect;
		// The ends are told by address, so a single piece is both first and last and is erased
		// over the full width.
		const int left = extendsEnds && &piece == &pieces.front() ? 0 : rect.left;
		const int right = extendsEnds && &piece == &pieces.back() ? image->Width() : rect.right;
		// With a height of 40 and a thickness of 4, vertical runs of up to 12 rows within the
		// window go. This matters for slanting pieces, whose windows are higher than the limit; in
		// a lower window partial erasing spares no more than whole erasing.
		hasErased |= Erase( left, right, rect.top - margin, rect.bottom + margin,
			piece.Thickness() + std::max( 2, height / 5 ), IsErasedWhole( piece ) ? Whole : Partial );
	}
	return hasErased;
}

bool CUnderlineFinder::EraseGaps( const CPieces& pieces )
{
	const int margin = std::max( 1, 7 * height / 100 );
	bool hasErased = false;
	for( size_t i = 1; i < pieces.size(); i++ ) {
		const CPiece& a = pieces[i - 1];
		const CPiece& b = pieces[i];
		// Overlapping pieces leave nothing to fill, and a larger step in height means that they
		// aren't one stroke.
		if( b.rect.left > a.rect.right && VerticalGap( a.rect, b.rect ) <= height / 8 ) {
			// The gap gets the mean of both neighbours: thicknesses of 4 and 5 give 5, tops at 100
			// and 103 give 102, and the margin is added to that.
			const int thickness = ( a.Thickness() + 1 + b.Thickness() ) / 2;
			hasErased |= Erase( a.rect.right, b.rect.left, ( a.rect.top + b.rect.top + 1 ) / 2 - margin,
				( a.rect.bottom + b.rect.bottom ) / 2 + margin, thickness + std::max( 2, height / 5 ), Partial );
		}
	}
	return hasErased;
}

// A piece above the base line is erased whole where it lies in the text, or where the text under it has ink throughout.
bool CUnderlineFinder::IsErasedWhole( const CPiece& piece )
{
	const CRect& rect = piece.rect;
	// With the base line at 100 and a height of 40, only pieces that end from 60 to 99 go on.
	// Others are erased in part, up to the limit.
	if( rect.bottom >= baseRow || rect.bottom < baseRow - height ) {
		return false;
	}
	if( rect.top >= baseRow - height ) {
		return true;
	}
	int longest = 0;
	for( int row = rect.top; row < rect.bottom; row++ ) {
		longest = std::max( longest, BlackLength( row ) );
	}
	// This row exists, since the piece ends above the base line, which is at most the height of
	// the image.
	int smallestBelow = BlackLength( rect.bottom );
	int largestBelow = smallestBelow;
	for( int row = rect.bottom; row < baseRow - height / 2; row++ ) {
		smallestBelow = std::min( smallestBelow, BlackLength( row ) );
		largestBelow = std::max( largestBelow, BlackLength( row ) );
	}
	// The piece begins above the letters and ends among them. If its longest row has 300 black
	// pixels, it is erased whole when the rows below it, down to half the height above the base
	// line, have 30 or more each. A fifth of the densest of these rows is enough too.
	return smallestBelow >= longest / 10 || smallestBelow >= largestBelow / 5;
}

// Erases vertical strokes, or parts of them, in a window of the image.
bool CUnderlineFinder::Erase( int left, int right, int top, int bottom, int limit, TErasing erasing )
{
	// Callers add margins and may reach over the edges, so the window is clipped here.
	const CRect inside = CRect{ left, top, right, bottom }.Intersection( { 0, 0, image->Width(), image->Height() } );
	if( inside.IsEmpty() ) {
		return false;
	}
	// The copy is kept between calls, so that erasings add up in it until a caller transposes it
	// back.
	if( !columns ) {
		columns = image.Transpose();
	}
	// Rows and columns change places: the top of the window becomes its left side, and its width
	// is now the number of rows it covers.
	const CRect window{ inside.top, inside.left, inside.bottom, inside.right };
	return EraseRLERectangle( columns, window, std::min( limit, window.Width() ), erasing );
}
