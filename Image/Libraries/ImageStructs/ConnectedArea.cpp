#include <ImageStructs/ConnectedArea.h>
#include <algorithm>
#include <climits>

CConnectedArea::CConnectedArea() noexcept : VObj::CRect{ INT_MAX, INT_MAX, INT_MIN, INT_MIN }
{
}

void CConnectedArea::AddRun( const CRLERun& run, int overlap, int row )
{
	left = std::min<int>( left, run.start );
	top = std::min( top, row );
	right = std::max<int>( right, run.end );
	bottom = std::max( bottom, row + 1 );
	runCount++;
	pixelCount += run.Length();
	overlapSum += overlap;
	OnRunAdded( run, overlap, row );
}

void CConnectedArea::OnRunAdded( const CRLERun&, int, int )
{
}

CConnectedArea* CConnectedArea::Root() noexcept
{
	CConnectedArea* area = this;
	while( area->mergedInto != nullptr ) {
		// The chain is shortened on the way.
		if( area->mergedInto->mergedInto != nullptr ) {
			area->mergedInto = area->mergedInto->mergedInto;
		}
		area = area->mergedInto;
	}
	return area;
}

void CConnectedArea::Absorb( CConnectedArea& area )
{
	left = std::min( left, area.left );
	top = std::min( top, area.top );
	right = std::max( right, area.right );
	bottom = std::max( bottom, area.bottom );
	runCount += area.runCount;
	pixelCount += area.pixelCount;
	overlapSum += area.overlapSum;
}

CConnectedAreasFinder::CConnectedAreasFinder( VObj::CTreeBase& root, int imageWidth, TCreateArea createArea ) :
	root( root ), createArea( createArea )
{
	for( CLinks& rowLinks : links ) {
		rowLinks.reserve( ( std::max( imageWidth, 0 ) + 3 ) / 2 );
	}
}

void CConnectedAreasFinder::Find( const CRLEImage& image )
{
	links[1].clear();
	links[1].push_back( { RLERowEnd, nullptr } );
	const CRLERun* row = image->Rows();
	for( int y = 0; y < image->Height(); y++ ) {
		CLinks& current = links[y % 2];
		const CLinks& previous = links[( y + 1 ) % 2];
		if( LinkRow( row, y, previous, current ) ) {
			FoldMerged( previous, current );
		}
		row = RLENextRow( row );
	}
}

// Gives each run of a row to an area. Tells whether areas were merged.
bool CConnectedAreasFinder::LinkRow( const CRLERun* run, int row, const CLinks& previous, CLinks& current )
{
	bool hasMerged = false;
	const CLink* above = previous.data();
	current.clear();
	for( ; !run->IsRowEnd(); run++ ) {
		while( !above->run.IsRowEnd() && above->run.end < run->start ) {
			above++;
		}
		CConnectedArea* area = above->area;
		int overlap = 0;
		if( above->run.start > run->end ) {
			area = createArea();
			root.AddChild( area );
			areasCount++;
		} else {
			overlap = std::min( above->run.end, run->end ) - std::max( above->run.start, run->start );
			// The last one may touch the next run too, so it is not passed over.
			for( const CLink* next = above + 1; next->run.start <= run->end; next++ ) {
				overlap += std::min( next->run.end, run->end ) - next->run.start;
				CConnectedArea* const areaRoot = area->Root();
				CConnectedArea* const nextRoot = next->area->Root();
				if( nextRoot != areaRoot ) {
					nextRoot->MergeInto( areaRoot );
					hasMerged = true;
				}
			}
		}
		area->AddRun( *run, overlap, row );
		current.push_back( { *run, area } );
	}
	current.push_back( { RLERowEnd, nullptr } );
	return hasMerged;
}

// Leaves only live areas in the tree and in the links of the row. Only areas of the row above can have been merged.
void CConnectedAreasFinder::FoldMerged( const CLinks& previous, CLinks& current )
{
	for( CLink& link : current ) {
		if( link.area != nullptr ) {
			link.area = link.area->Root();
		}
	}
	for( const CLink& link : previous ) {
		CConnectedArea* const area = link.area;
		if( area == nullptr || area->MergedInto() == nullptr || area->ParentNode() == &merged ) {
			continue;
		}
		area->Root()->Absorb( *area );
		merged.AddChild( area );
		areasCount--;
	}
	merged.DeleteChildren();
}
