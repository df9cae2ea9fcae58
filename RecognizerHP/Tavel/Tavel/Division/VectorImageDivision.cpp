/*
 * Reads and edits a division held in three arrays that must change together: chains put in or
 * taken out shift the firstChain of the later parts, and there is one border more than there are
 * parts. A border's two extents are running values that never fall from left to right, which lets
 * searches and updates stop early. Insertions and shared chains go through WidenPart, which can
 * only make extents reach further, while sorting and the removal of deleted chains compute them
 * anew in RebuildExtents.
 */
#include <Tavel/Division/VectorImageDivision.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <VellObjects/BitSet.h>
#include <VellObjects/Sort.h>
#include <algorithm>
#include <cstdlib>

using VObj::CArray;
using VObj::Verify;

namespace {

// The count comes from the end of the next part and isn't a sum, so a shared chain counts once:
// chains 3 to 6 joined with 6 to 8 make 9 - 3 = 6, not 7. If either side is unknown, so is the
// joined one.
void Join( CDivisionPart& part, const CDivisionPart& next )
{
	part.rect = RectUnion( part.rect, next.rect );
	part.chainsCount = next.EndChain() - part.firstChain;
	part.MaxSide = part.MaxSide == -1 || next.MaxSide == -1 ? -1 : std::max( part.MaxSide, next.MaxSide );
}

// The ordinate of the chain's first point in a column that it reaches.
int RowInColumn( const CChain& chain, int column )
{
	for( const CImagePoint p : chain.Points() ) {
		if( p.x == column ) {
			return p.y;
		}
	}
	// Callers pass an edge of the chain's rectangle, so some point must lie in that very column. A
	// column that is merely crossed between two points ends up here.
	VObj::GenerateInternalError();
}

// Tries each pair of segments and lets the bound only fall. Chains that are farther apart, or one
// with a single point and so without segments, give the bound back unchanged.
int DistanceBetween( const CChain& a, const CChain& b, int upperBound )
{
	for( int i = 1; i < a.Count(); i++ ) {
		for( int j = 1; j < b.Count(); j++ ) {
			upperBound = std::min( upperBound,
				DistanceBetweenSegments( a.Point( i - 1 ), a.Point( i ), b.Point( j - 1 ), b.Point( j ) ) );
		}
	}
	return upperBound;
}

} // namespace

//----------------------------------------------------------------------------------------------------------------------

std::span<CChain* const> CVectorImageDivision::ChainsOf( int part ) const
{
	return std::span( chains ).subspan( parts.at( part ).firstChain, parts[part].chainsCount );
}

int CVectorImageDivision::GetFirstChainIndex( int part ) const
{
	Verify( 0 <= part && part <= PartsCount() );
	return part == PartsCount() ? static_cast<int>( chains.size() ) : parts[part].firstChain;
}

int CVectorImageDivision::FindChain( int part, const CChain* chain ) const
{
	const auto run = ChainsOf( part );
	const auto found = std::find( run.begin(), run.end(), chain );
	// The place counts from the start of the whole array, so a shared chain is found at the same
	// place through either of its parts.
	return found == run.end() ? -1 : parts[part].firstChain + static_cast<int>( found - run.begin() );
}

// Of several chains that reach as far, the first one counts.
CVectorImageDivision::CCutPoints CVectorImageDivision::GetCutPoints( int border ) const
{
	Verify( 0 <= border && border <= PartsCount() );
	const int leftExtent = borders[border].X0;
	const int rightExtent = borders[border].X1;
	CCutPoints result;
	if( border > 0 ) {
		// The extents never fall, so the first part that reaches so far is found without a look at all.
		const auto behind = std::ranges::lower_bound( borders.begin() + 1, borders.end(), leftExtent, {}, &CDivisionBorder::X0 );
		// The border found stands right behind the part that sets the extent, hence the minus one.
		const auto run = ChainsOf( static_cast<int>( behind - borders.begin() ) - 1 );
		const auto chain = std::ranges::find_if( run, [=]( const CChain* c ) { return c->Rect().right >= leftExtent; } );
		Verify( chain != run.end() );
		result.left = RowInColumn( **chain, leftExtent );
	}
	if( border < PartsCount() ) {
		const auto run = std::span( chains ).subspan( parts[border].firstChain );
		// Here all chains behind the border are searched, since a later part may set the extent.
		// It is their smallest left edge, so the chain found begins exactly there.
		const auto chain = std::ranges::find_if( run, [=]( const CChain* c ) { return c->Rect().left <= rightExtent; } );
		Verify( chain != run.end() );
		result.right = RowInColumn( **chain, rightExtent );
	}
	return result;
}

int CVectorImageDivision::GetCutLength( int border ) const
{
	Verify( 0 <= border && border <= PartsCount() );
	const int rightExtent = borders[border].X1;
	const int gap = borders[border].Gap();
	if( border == 0 || border == PartsCount() ) {
		return gap;
	}
	const int endBefore = parts[border - 1].EndChain();
	const int firstBehind = parts[border].firstChain;
	// The two ranges overlap only through a shared chain, and ink that belongs to both sides
	// leaves no way to measure.
	if( firstBehind < endBefore ) {
		return 0;
	}
	Verify( firstBehind == endBefore );

	const CImageRect imageRect = chains.front()->Owner().Rect();
	// An upper bound to start from: the ink at the two extents is the gap apart across and at most
	// the image's height apart down. A gap of -30 and a height of 40 give about 50.
	int length = TableVectorLength( std::abs( gap ), std::abs( imageRect.bottom - imageRect.top ) );
	// Chains too far behind the border for the shortest way so far are never looked at again.
	CArray<const CChain*> candidates( chains.begin() + firstBehind, chains.end() );
	for( int i = 0; i < endBefore; i++ ) {
		const CChain& chain = *chains[i];
		// All ink behind the border starts at the right extent or later, so this chain can't be
		// nearer than that. With the extent at 100 and a length of 12, chains that end at 88 or
		// before are skipped.
		if( rightExtent - chain.Rect().right >= length ) {
			continue;
		}
		std::erase_if( candidates, [&]( const CChain* candidate ) {
			// The length only falls, so a candidate that is too far now stays too far for all
			// later chains and can be dropped for good.
			if( candidate->Rect().left - rightExtent >= length ) {
				return true;
			}
			length = DistanceBetween( chain, *candidate, length );
			return false;
		} );
	}
	return std::max( length, gap );
}

// By the indices of the image's vertices.
CArray<bool> CVectorImageDivision::MarkVertices( int part ) const
{
	Verify( 0 <= part && part < PartsCount() && !chains.empty() );
	// The marks go by vertex index, so they hold only as long as the image's vertices aren't
	// renumbered.
	CArray<bool> marks( chains.front()->Owner().Vertices().size() );
	for( const CChain* chain : ChainsOf( part ) ) {
		marks[chain->Vertex( 0 )->Index()] = true;
		marks[chain->Vertex( 1 )->Index()] = true;
	}
	return marks;
}

const CVectorVertex* CVectorImageDivision::FindMarkedVertex( int part, const CArray<bool>& marks ) const
{
	for( const CChain* chain : ChainsOf( part ) ) {
		for( const int end : { 0, 1 } ) {
			if( marks[chain->Vertex( end )->Index()] ) {
				return chain->Vertex( end );
			}
		}
	}
	return nullptr;
}

const CVectorVertex* CVectorImageDivision::FindCommonVertex( int part, int other ) const
{
	Verify( 0 <= other && other < PartsCount() );
	// Marking one part and walking along the other takes one pass over each, instead of comparing
	// all pairs of ends.
	return FindMarkedVertex( other, MarkVertices( part ) );
}

// The borders tell where no more ink reaches the part's columns.
int CVectorImageDivision::CountTouchingPartsOfComponent( int part ) const
{
	const CArray<bool> marks = MarkVertices( part );
	const auto touches = [&]( int other )
		{ return parts[other].component == parts[part].component && FindMarkedVertex( other, marks ) != nullptr; };
	int count = 0;
	// The border's extent covers all parts up to i. If it is 48 and the part begins at 50, neither
	// this part nor any further left can touch it, and the loop ends.
	for( int i = part - 1; i >= 0 && borders[i + 1].X0 >= parts[part].rect.left; i-- ) {
		count += touches( i );
	}
	for( int i = part + 1; i < PartsCount() && borders[i].X1 <= parts[part].rect.right; i++ ) {
		count += touches( i );
	}
	return count;
}

//----------------------------------------------------------------------------------------------------------------------

void CVectorImageDivision::SetComponent( int part, int component, int maxSide )
{
	parts.at( part ).component = component;
	parts[part].MaxSide = maxSide;
}

void CVectorImageDivision::AddPart()
{
	parts.push_back( { .firstChain = static_cast<int>( chains.size() ) } );
	// Nothing stands behind the new last border, so its X1 keeps the default. The empty part has
	// no ink yet, so X0 is that of the border before it.
	borders.push_back( { .X0 = borders.back().X0 } );
}

// Makes room for more ink in the part, in its rectangle and in the borders.
void CVectorImageDivision::WidenPart( int part, const CImageRect& rect )
{
	parts[part].rect = RectUnion( parts[part].rect, rect );
	// The first border that already reaches far enough ends the loop, as those after it reach at
	// least as far. With extents of 40, 55 and 90, a right edge of 70 makes them 70, 70 and 90.
	for( int i = part + 1; i <= PartsCount() && borders[i].X0 < rect.right; i++ ) {
		borders[i].X0 = rect.right;
	}
	for( int i = part; i >= 0 && borders[i].X1 > rect.left; i-- ) {
		borders[i].X1 = rect.left;
	}
}

void CVectorImageDivision::InsertChains( int part, std::span<CChain* const> inserted )
{
	Verify( 0 <= part && part < PartsCount() );
	const int count = static_cast<int>( inserted.size() );
	chains.insert( chains.begin() + parts[part].EndChain(), inserted.begin(), inserted.end() );
	parts[part].chainsCount += count;
	for( int i = part + 1; i < PartsCount(); i++ ) {
		parts[i].firstChain += count;
	}
	for( const CChain* chain : inserted ) {
		WidenPart( part, chain->Rect() );
	}
}

void CVectorImageDivision::InsertSharedChain( int part, CChain* chain )
{
	Verify( 0 <= part && part < PartsCount() - 1 );
	// The two parts must not share a chain yet: the insertion would then leave their ranges
	// overlapping, and the check in ShareChainBefore would fail.
	InsertChain( part, chain );
	ShareChainBefore( part + 1 );
}

void CVectorImageDivision::ShareChainBefore( int border )
{
	Verify( 0 < border && border < PartsCount() );
	CDivisionPart& part = parts[border];
	Verify( part.firstChain > 0 && part.firstChain == parts[border - 1].EndChain() );
	part.firstChain--;
	part.chainsCount++;
	// The shared ink now counts on both sides of the border. A chain from 40 to 52 brings X0 to at
	// least 52 and X1 to at most 40, an overlap of 12 or more.
	WidenPart( border, chains[part.firstChain]->Rect() );
	borders[border].Kind = CDivisionBorder::SharedChain;
}

void CVectorImageDivision::ShareChainBehind( int border )
{
	Verify( 0 < border && border < PartsCount() );
	CDivisionPart& part = parts[border - 1];
	Verify( parts[border].chainsCount > 0 && parts[border].firstChain == part.EndChain() );
	// This must come before the count grows: until then EndChain is the place of the chain to be
	// shared.
	WidenPart( border - 1, chains[part.EndChain()]->Rect() );
	part.chainsCount++;
	borders[border].Kind = CDivisionBorder::SharedChain;
}

void CVectorImageDivision::InsertEmptyPart( int part )
{
	Verify( 0 <= part && part <= PartsCount() );
	const int firstChain = part == 0 ? 0 : parts[part - 1].EndChain();
	parts.insert( parts.begin() + part, { .firstChain = firstChain } );
	// An empty part adds no ink, so the borders on its two sides start out the same.
	borders.insert( borders.begin() + part, CDivisionBorder( borders[part] ) );
}

void CVectorImageDivision::RemovePart( int part )
{
	Verify( 0 <= part && part < PartsCount() );
	const bool isLast = part == PartsCount() - 1;
	// The border before the part remains and the one behind it goes, so the remaining one takes
	// over what lies behind.
	borders[part].X1 = borders[part + 1].X1;
	if( isLast ) {
		borders[part].Kind = CDivisionBorder::BetweenComponents;
	} else if( part > 0 ) {
		borders[part].Kind = parts[part - 1].component == parts[part + 1].component ?
			CDivisionBorder::WithinComponent : CDivisionBorder::BetweenComponents;
	}

	// Only the chains between the two neighbours are erased. If they end at 4 and begin at 6,
	// chains 4 and 5 go, and the next part then begins at 4.
	const int first = part == 0 ? parts[0].firstChain : parts[part - 1].EndChain();
	const int end = GetFirstChainIndex( part + 1 );
	if( first < end ) {
		chains.erase( chains.begin() + first, chains.begin() + end );
		for( int i = part + 1; i < PartsCount(); i++ ) {
			parts[i].firstChain -= end - first;
		}
	}
	borders.erase( borders.begin() + part + 1 );
	parts.erase( parts.begin() + part );
}

void CVectorImageDivision::MergeParts( int part, int count )
{
	Verify( part >= 0 && count > 0 && count < PartsCount() - part );
	for( int i = 1; i <= count; i++ ) {
		Join( parts[part], parts[part + i] );
	}
	// The outer borders need no change, since the merged part holds the same ink as before.
	parts.erase( parts.begin() + part + 1, parts.begin() + part + 1 + count );
	borders.erase( borders.begin() + part + 1, borders.begin() + part + 1 + count );
}

void CVectorImageDivision::MergeWithNext( const CArray<bool>& marks )
{
	if( parts.empty() ) {
		return;
	}
	// Parts are packed in place, and last is the one being filled. With marks of true, true,
	// false, four parts become two, and borders 0, 3 and 4 remain. The mark of the last part isn't
	// read.
	int last = 0;
	for( int i = 1; i < PartsCount(); i++ ) {
		if( marks.at( i - 1 ) ) {
			Join( parts[last], parts[i] );
		} else {
			last++;
			parts[last] = parts[i];
			borders[last] = borders[i];
		}
	}
	// The closing border must be moved down before the resize cuts it off.
	borders[last + 1] = borders.back();
	parts.resize( last + 1 );
	borders.resize( last + 2 );
}

//----------------------------------------------------------------------------------------------------------------------

void CVectorImageDivision::SortParts( TCompare compare )
{
	VObj::QuickSort( parts, compare );
	CArray<CChain*> sorted;
	sorted.reserve( chains.size() );
	for( int i = 0; i < PartsCount(); i++ ) {
		// The run still points into the old array, which stays whole until all parts are copied. A
		// shared chain would be copied twice here.
		const auto run = ChainsOf( i );
		parts[i].firstChain = static_cast<int>( sorted.size() );
		sorted.insert( sorted.end(), run.begin(), run.end() );
	}
	chains = std::move( sorted );
	// The old borders stood between other neighbours, so their kinds are dropped too.
	borders.assign( parts.size() + 1, {} );
	RebuildExtents();
}

void CVectorImageDivision::RemoveDeletedChains()
{
	size_t chainsCount = 0;
	size_t partsCount = 0;
	for( size_t i = 0; i < parts.size(); i++ ) {
		CDivisionPart part = parts[i];
		const auto run = ChainsOf( static_cast<int>( i ) );
		part.firstChain = static_cast<int>( chainsCount );
		part.rect = UNDEFINED_RECT;
		for( CChain* const chain : run ) {
			if( !chain->IsDeleted() ) {
				// The write place never passes the read place, so no chain is overwritten before
				// it is looked at.
				chains[chainsCount++] = chain;
				part.rect = RectUnion( part.rect, chain->Rect() );
			}
		}
		part.chainsCount = static_cast<int>( chainsCount ) - part.firstChain;
		if( part.chainsCount > 0 ) {
			parts[partsCount++] = part;
			// The border behind a kept part moves along with its kind. Parts left without chains
			// vanish together with theirs.
			borders[partsCount] = borders[i + 1];
		}
	}
	chains.resize( chainsCount );
	parts.resize( partsCount );
	borders.resize( partsCount + 1 );
	RebuildExtents();
}

void CVectorImageDivision::RebuildExtents()
{
	borders.front().X0 = INT16_MIN;
	for( int i = 0; i < PartsCount(); i++ ) {
		// Running maximum: right edges of 30, 80 and 60 give extents of 30, 80 and 80, so a long
		// part still counts at later borders.
		borders[i + 1].X0 = std::max<int>( borders[i].X0, parts[i].rect.right );
	}
	borders.back().X1 = INT16_MAX;
	for( int i = PartsCount() - 1; i >= 0; i-- ) {
		borders[i].X1 = std::min<int>( borders[i + 1].X1, parts[i].rect.left );
	}
}

int CVectorImageDivision::CompareByCentre( const CDivisionPart& a, const CDivisionPart& b )
{
	// The doubled centre avoids rounding: edges 10 and 13 sort behind 11 and 11, though CenterX is
	// 11 for both.
	return ( a.rect.left + a.rect.right ) - ( b.rect.left + b.rect.right );
}

int CVectorImageDivision::CompareByComponentAndCentre( const CDivisionPart& a, const CDivisionPart& b )
{
	// The component comes first, so that its parts stay together even where another component
	// reaches between them.
	return a.component != b.component ? a.component - b.component : CompareByCentre( a, b );
}
