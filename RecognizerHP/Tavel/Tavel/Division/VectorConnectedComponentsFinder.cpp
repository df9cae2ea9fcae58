#include <Tavel/Division/VectorConnectedComponentsFinder.h>

namespace {

class CVectorConnectedComponentsFinder {
public:
	explicit CVectorConnectedComponentsFinder( CVectorImageDivision& components, size_t pointsCount ) :
		components( components ), isMarked( pointsCount ) {}

	void MarkComponent( CChain* chain )
	{
		if( isMarked[chain->FirstPointIndex()] ) {
			return;
		}
		components.AddPart();
		MarkChain( chain );
		while( !vertices.empty() ) {
			MarkVertexChains();
		}
	}

private:
	struct CVertexLinks {
		const CVectorVertex* vertex;
		size_t next;
	};

	CVectorImageDivision& components;
	VObj::CArray<bool> isMarked;			// by the first point
	VObj::CArray<CVertexLinks> vertices;	// on the way from the component's first chain

	void MarkChain( CChain* chain )
	{
		isMarked[chain->FirstPointIndex()] = true;
		components.AddChainToLastPart( chain );
		vertices.push_back( { chain->Vertex( 1 ), 0 } );
		vertices.push_back( { chain->Vertex( 0 ), 0 } );
	}

	// Goes on at the last vertex, up to its next chain.
	void MarkVertexChains()
	{
		CVertexLinks& last = vertices.back();
		while( last.next < last.vertex->Links().size() ) {
			CChain* const chain = last.vertex->Links()[last.next++].chain;
			if( !isMarked[chain->FirstPointIndex()] ) {
				MarkChain( chain );
				return;
			}
		}
		vertices.pop_back();
	}
};

} // namespace

void FindConnectedComponents( const CVectorImage& image, CVectorImageDivision& components )
{
	VObj::Verify( components.PartsCount() == 0 );
	CVectorConnectedComponentsFinder finder( components, image.Points().size() );
	for( const auto& chain : image.Chains() ) {
		finder.MarkComponent( chain.get() );
	}
}
