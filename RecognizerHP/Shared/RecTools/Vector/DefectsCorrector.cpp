#include <Vector/DefectsCorrector.h>
#include <algorithm>

namespace {

// Whether two chains that leave a vertex by these links come to the same one over the same points.
bool AreDuplicates( const CVectorLink& a, const CVectorLink& b, const CVectorVertex& vertex )
{
	const CVectorVertex* const farVertex = a.chain->Vertex( 1 - a.end );
	if( a.chain->Count() != b.chain->Count() || b.chain->Vertex( 1 - b.end ) != farVertex
		|| farVertex == nullptr || farVertex->Index() < vertex.Index() )
	{
		return false;
	}
	const int last = a.chain->Count() - 1;
	const bool isReversed = a.chain->Point( 0 ) != b.chain->Point( 0 );
	for( int i = 1; i < last; i++ ) {
		if( a.chain->Point( i ) != b.chain->Point( isReversed ? last - i : i ) ) {
			return false;
		}
	}
	return true;
}

} // namespace

void CDefectsCorrector::CorrectDefects()
{
	const bool hasSpurs = TurnLoopsIntoSpurs();
	const bool hasRemoved = RemoveDuplicateChains();
	if( hasSpurs || hasRemoved ) {
		image.JoinTwoLinkVertices();
	}
	FixSinglePointChains();
}

bool CDefectsCorrector::TurnLoopsIntoSpurs()
{
	bool isChanged = false;
	for( const auto& chain : image.Chains() ) {
		if( !chain->IsDeleted() && chain->Count() == 3 && chain->Vertex( 0 ) == chain->Vertex( 1 ) ) {
			chain->TurnLoopIntoSpur();
			isChanged = true;
		}
	}
	return isChanged;
}

bool CDefectsCorrector::RemoveDuplicateChains()
{
	bool isChanged = false;
	for( const auto& vertex : image.Vertices() ) {
		const CVectorVertex::CLinks& links = vertex->Links();
		for( int i = 0; i < links.Size(); i++ ) {
			for( int j = i + 1; j < links.Size(); ) {
				if( links[i].chain != links[j].chain && AreDuplicates( links[i], links[j], *vertex ) ) {
					links[j].chain->Delete();		// takes the link away
					isChanged = true;
				} else {
					j++;
				}
			}
		}
	}
	return isChanged;
}

// A dot becomes a segment of one pixel, pointing down. One in the bottom row has no room for it and is dropped, and so
// is one on a vertex of other chains, which show it anyway.
void CDefectsCorrector::FixSinglePointChains()
{
	for( int i = 0; i < image.Chains().Size(); i++ ) {
		CChain& chain = *image.Chains()[i];
		CVectorVertex* const vertex = chain.Vertex( 0 );
		if( chain.IsDeleted() || chain.Count() != 1 || vertex == nullptr || chain.Vertex( 1 ) != vertex ) {
			continue;
		}
		const CImagePoint below( vertex->Point().x, vertex->Point().y + 1 );
		if( vertex->Links().size() != 2 || !bounds.PtInRect( vertex->Point() ) || !bounds.PtInRect( below ) ) {
			chain.Delete();
			continue;
		}
		chain.DetachVertex( 1 );
		chain.AddEndPoint( below, 1 );
		chain.AttachVertex( image.AddVertex( below ), 1 );
	}
}
