/*
 * Keeps the runs of each connected area as areas are found and merged, and then sorts the finished
 * areas by their centres.
 */
#include <Tavel/Page/ConnectedAreaExt.h>
#include <VellObjects/Sort.h>
#include <algorithm>
#include <utility>

void CConnectedAreaExt::OnRunAdded( const CRLERun& run, int, int row )
{
	runs.push_back( { row, run } );
	widestRun = std::max( widestRun, run.Length() );
}

void CConnectedAreaExt::Absorb( CConnectedArea& area )
{
	CConnectedArea::Absorb( area );
	// The cast holds because the finder gets its areas from the factory in FindLineAreas, which
	// makes only this type.
	CConnectedAreaExt& other = static_cast<CConnectedAreaExt&>( area );
	widestRun = std::max( widestRun, other.widestRun );
	// The fewer ones move: an area may be merged into a smaller one again and again.
	if( runs.size() < other.runs.size() ) {
		std::swap( runs, other.runs );
	}
	runs.insert( runs.end(), other.runs.begin(), other.runs.end() );
	other.runs = {};
}

void FindLineAreas( const CRLEImage& image, VObj::CTreeBase& root )
{
	CConnectedAreasFinder finder( root, image->Width(), []() -> CConnectedArea* { return new CConnectedAreaExt; } );
	finder.Find( image );
	// Collected first, since AddChild below relinks the nodes that the walk over the siblings
	// depends on.
	VObj::CArray<CConnectedAreaExt*> areas;
	for( VObj::CTreeBase* node = root.FirstChildNode(); node != nullptr; node = node->NextNode() ) {
		areas.push_back( static_cast<CConnectedAreaExt*>( node ) );
	}
	VObj::QuickSort( areas, []( const CConnectedAreaExt* a, const CConnectedAreaExt* b )
		{ return a->CenterX() - b->CenterX(); } );
	for( CConnectedAreaExt* const area : areas ) {
		root.AddChild( area );
	}
}
