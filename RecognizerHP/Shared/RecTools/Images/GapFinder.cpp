#include <Images/GapFinder.h>
#include <algorithm>
#include <memory>
#include <tuple>

using VObj::CArray;

namespace {

// A corridor down to some row, and the white stretch of that row by which it goes on.
struct CCorridor {
	int left;
	int right;
	int width;
	int start;
	int end;
};

} // namespace

bool CGapFinder::FindWhiteCorridors()
{
	gaps.clear();
	const int width = image->Width();
	// Both rows have all the room that they may need.
	const int room = std::max( recordLimit, 1 );
	const auto buffer = std::make_unique_for_overwrite<CCorridor[]>( 2 * size_t( room ) );
	CCorridor* corridors = buffer.get();
	CCorridor* next = corridors + room;
	corridors[0] = { -1, width + 1, width + 2, -1, width + 1 };
	const CCorridor* corridorsEnd = corridors + 1;
	const int tolerance = overlapTolerance;
	const CRLERun* run = image->Rows();
	for( int y = 0; y < image->Height(); y++ ) {
		const CCorridor* above = corridors;
		CCorridor* output = next;
		// A white stretch lies before each word of the row, the row end too. The word before the row is a row end.
		bool isRowOver = false;
		for( ; !isRowOver; run++ ) {
			isRowOver = run->IsRowEnd();
			const int start = run[-1].end;
			const int end = run->start;
			while( above != corridorsEnd && above->end <= start ) {
				above++;
			}
			// The last one may go on by the next stretch too.
			for( auto corridor = above; corridor != corridorsEnd && corridor->start < end; corridor++ ) {
				const int left = std::max( corridor->left, start );
				const int right = std::min( corridor->right, end );
				if( left - right > tolerance ) {
					continue;
				}
				const int passage = std::min( end, corridor->end ) - std::max( start, corridor->start );
				*output++ = { left, right, std::min( corridor->width, passage ), start, end };
				if( output == next + room ) {
					return false;
				}
			}
		}
		corridorsEnd = output;
		std::swap( corridors, next );
	}
	gaps.reserve( corridorsEnd - corridors );
	for( ; corridors != corridorsEnd; corridors++ ) {
		gaps.push_back( { corridors->left, corridors->right, corridors->width } );
	}
	return true;
}

int CGapFinder::MergeGaps()
{
	std::stable_sort( gaps.begin(), gaps.end(),
		[]( const CGap& a, const CGap& b ) { return std::tie( a.right, a.left ) < std::tie( b.right, b.left ); } );
	DropSuperfluousBentGaps();
	JoinBentGaps();
	VObj::Verify( !gaps.empty() );
	gaps.front().left = 0;
	gaps.back().right = image->Width();
	return image->Width();
}

// Bent gaps give way to straight ones near them.
void CGapFinder::DropSuperfluousBentGaps()
{
	CArray<CGap> kept;
	for( auto gap = gaps.cbegin(); gap != gaps.cend(); ) {
		if( gap->IsBent() ) {
			const int reach = gap->left + mergeDistance;
			const auto next = std::find_if( gap + 1, gaps.cend(),
				[reach]( const CGap& other ) { return !other.IsBent() || other.right > reach; } );
			if( next == gaps.cend() || next->left > reach ) {
				kept.push_back( *gap );
			}
			gap++;
			continue;
		}
		kept.push_back( *gap++ );
		while( gap != gaps.cend() && gap->IsBent() && gap->right <= gap[-1].right + mergeDistance ) {
			gap++;
		}
	}
	gaps.swap( kept );
}

// Of the bent gaps that cross one another only the straightest is left.
void CGapFinder::JoinBentGaps()
{
	CArray<CGap> joined;
	for( auto gap = gaps.cbegin(); gap != gaps.cend(); ) {
		auto best = gap;
		int left = gap->left;
		const bool startsGroup = gap->IsBent();
		for( gap++; startsGroup && gap != gaps.cend() && gap->right <= left; gap++ ) {
			left = std::max( left, gap->left );
			if( gap->Extent() > best->Extent() ) {
				best = gap;
			}
		}
		joined.push_back( *best );
	}
	gaps.swap( joined );
}

void CGapFinder::FindGaps()
{
	gaps.clear();
	const int width = image->Width();
	VObj::CFastArray<CRLERun, 100> projection( ( width + 3 ) / 2 );
	VObj::CFastArray<CRLERun, 100> united( projection.size() );
	projection[0] = RLERowEnd;
	CRLERun* black = projection.data();
	CRLERun* output = united.data();
	const CRLERun* row = image->Rows();
	for( int y = 0; y < image->Height(); y++ ) {
		RLERowsUnion( black, row, output );
		std::swap( black, output );
		row = RLENextRow( row );
	}
	int left = 0;
	for( ; !black->IsRowEnd(); black++ ) {
		gaps.push_back( { left, black->start, black->start - left } );
		left = black->end;
	}
	gaps.push_back( { left, width, width - left } );
}

int CGapFinder::GetInkWidth() const
{
	VObj::Verify( !gaps.empty() );
	int inkWidth = gaps.back().right - gaps.front().left;
	for( const CGap& gap : gaps ) {
		inkWidth -= std::max( 0, gap.Extent() );
	}
	if( inkWidth < 0 ) {
		VObj::ReportInternalError();
	}
	return inkWidth;
}
