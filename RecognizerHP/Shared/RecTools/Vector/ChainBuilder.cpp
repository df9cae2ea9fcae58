#include <Vector/ChainBuilder.h>
#include <algorithm>
#include <climits>

using VObj::Verify;

CChainBuilder::CChainBuilder( const CRLEImage& thinned, CVectorImage& vector ) : image( thinned ), vector( vector )
{
	Verify( static_cast<bool>( thinned ) );
}

// ---- Chains along the runs

void CChainBuilder::BuildChainsFromRuns()
{
	constexpr CEntry sentinel{ INT_MAX, INT_MAX, nullptr };
	VObj::CArray<CEntry> previousRow{ sentinel };
	VObj::CArray<CEntry> currentRow;
	const CRLERun* run = image->Rows();
	for( y = 0; y < image->Height(); y++, run++ ) {
		currentRow.clear();
		const CEntry* above = previousRow.data();
		for( ; !run->IsRowEnd(); run++ ) {
			while( above->End < run->start ) {
				above++;
			}
			CChain* const chain = above->Start > run->end ? StartChainAtRun( *run ) : ContinueChain( above, *run );
			currentRow.push_back( { run->start, run->end, chain } );
		}
		currentRow.push_back( sentinel );
		std::swap( previousRow, currentRow );
	}
}

// Enough for a stroke that runs down to the last row. The room that a chain takes decides on the indices of its points.
CChain* CChainBuilder::AddChain()
{
	return vector.AddChain( image->Height() - y );
}

void CChainBuilder::AppendRun( CChain& chain, CRLERun run ) const
{
	chain.AppendPoint( CImagePoint( run.start, y ) );
	if( run.Length() > 1 ) {
		chain.AppendPoint( CImagePoint( run.end - 1, y ) );
	}
}

void CChainBuilder::AppendRunReversed( CChain& chain, CRLERun run ) const
{
	chain.AppendPoint( CImagePoint( run.end - 1, y ) );
	if( run.Length() > 1 ) {
		chain.AppendPoint( CImagePoint( run.start, y ) );
	}
}

CChain* CChainBuilder::StartChainAtRun( CRLERun run )
{
	CChain* const chain = AddChain();
	AppendRun( *chain, run );
	return chain;
}

// The run touches the one above it, and maybe more behind that.
CChain* CChainBuilder::ContinueChain( const CEntry* above, CRLERun run )
{
	CChain& chain = *above->Chain;
	const int count = chain.Count();
	const CImagePoint last = chain.Point( count - 1 );
	if( run.Length() == 1 && run.start == last.x && count >= 2 && chain.Point( count - 2 ).x == last.x ) {
		chain.Points().back().y = static_cast<int16_t>( y );		// straight down
		return &chain;
	}
	if( above->Start - run.end >= -1 ) {
		const bool isFlatStart = count == 2 && chain.Point( 0 ).y == y - 1;
		if( last.x != above->Start && isFlatStart ) {
			std::swap( chain.Points()[0], chain.Points()[1] );
		}
		if( last.x == above->Start || isFlatStart ) {
			AppendRunReversed( chain, run );
			return &chain;
		}
	}
	CChain* result = nullptr;
	if( run.start - above->End >= -1 && last.x == above->End - 1 ) {
		AppendRun( chain, run );
		result = &chain;
		above++;
	} else if( run.Length() > 1 ) {
		result = StartChainAtRun( run );
	}
	// Every other run above is joined with a chain of its own.
	for( ; above->Start <= run.end; above++ ) {
		const CImagePoint upper( std::max( above->Start, std::min<int>( run.start, above->End - 1 ) ), y - 1 );
		const CImagePoint lower( std::max<int>( run.start, std::min( above->Start, run.end - 1 ) ), y );
		CChain* joining = above->Chain;
		if( joining->EndPoint( 1 ) != upper ) {
			joining = AddChain();
			joining->AppendPoint( upper );
		}
		joining->AppendPoint( lower );
		if( result == nullptr ) {
			result = joining;
		}
	}
	return result;
}

// ---- Vertices

namespace {

// The chains by the columns that they pass, so that those at a point are found without a look at all.
class CChainIndex {
public:
	explicit CChainIndex( const CVectorImage& image )
	{
		for( const auto& chain : image.Chains() ) {
			Add( *chain );
		}
	}

	// Chains grow only smaller later; the list of a block is in the order of the image.
	void Add( CChain& chain )
	{
		const size_t last = chain.Rect().right / blockWidth;
		if( last >= blocks.size() ) {
			blocks.resize( last + 1 );
		}
		for( size_t i = chain.Rect().left / blockWidth; i <= last; i++ ) {
			blocks[i].push_back( &chain );
		}
	}
	VObj::CArray<CChain*>& At( CImagePoint p ) { return blocks[p.x / blockWidth]; }

private:
	static constexpr int blockWidth = 32;
	VObj::CArray<VObj::CArray<CChain*>> blocks;
};

class CVerticesBuilder {
public:
	explicit CVerticesBuilder( CVectorImage& vector ) : vector( vector ), index( vector ) {}

	void AttachChainEnds()
	{
		// Chains that are split on the way add new ones.
		for( size_t i = 0; i < vector.Chains().size(); i++ ) {
			CChain& chain = *vector.Chains()[i];
			if( chain.Vertex( 0 ) == nullptr ) {
				CreateEndVertex( chain, 0 );
			}
			if( chain.Vertex( 1 ) == nullptr ) {
				if( chain.IsClosed() ) {
					chain.AttachVertex( chain.Vertex( 0 ), 1 );
				} else {
					CreateEndVertex( chain, 1 );
				}
			}
		}
	}

private:
	CVectorImage& vector;
	CChainIndex index;

	void CreateEndVertex( CChain& chain, int end )
	{
		const CImagePoint p = chain.EndPoint( end );
		CVectorVertex* const vertex = vector.AddVertex( p );
		chain.AttachVertex( vertex, end );
		const auto attach = [vertex]( CChain& other, int otherEnd ) {
			if( other.Vertex( otherEnd ) == nullptr ) {
				other.AttachVertex( vertex, otherEnd );
			}
		};
		auto& candidates = index.At( p );
		for( size_t i = 0; i < candidates.size(); i++ ) {
			CChain& other = *candidates[i];
			if( &other == &chain || !other.Rect().PtInRect( p ) ) {
				continue;
			}
			if( other.EndPoint( 0 ) == p ) {
				attach( other, 0 );
			} else if( other.EndPoint( 1 ) == p ) {
				attach( other, 1 );
			} else if( CChain* const tail = SplitAt( other, p ) ) {
				other.AttachVertex( vertex, 1 );
				tail->AttachVertex( vertex, 0 );
				index.Add( *tail );
			}
		}
	}

	// Null when the chain doesn't pass the point.
	static CChain* SplitAt( CChain& chain, CImagePoint p )
	{
		for( int k = 0; k + 1 < chain.Count(); k++ ) {
			const CImagePoint from = chain.Point( k );
			const CImagePoint to = chain.Point( k + 1 );
			if( k > 0 && from == p ) {
				return chain.SplitAt( k );
			}
			if( from.y == p.y && to.y == p.y && std::min( from.x, to.x ) < p.x && p.x < std::max( from.x, to.x ) ) {
				return SplitBehind( chain, k, p );
			}
		}
		return nullptr;
	}

	// At a point between two of the chain's own. What stays of the chain has room for it: a new run would put its points
	// behind those of other chains, and where points are equally good the first one counts.
	static CChain* SplitBehind( CChain& chain, int k, CImagePoint p )
	{
		CChain* const tail = chain.Owner().AddChain( chain.Count() - k );
		tail->SetPoints( chain.Points().subspan( k ) );
		tail->Points()[0] = p;
		while( chain.Count() > k + 2 ) {
			chain.RemovePoint( k + 2 );
		}
		chain.Points()[k + 1] = p;
		if( CVectorVertex* const vertex = chain.Vertex( 1 ); vertex != nullptr ) {
			chain.DetachVertex( 1 );
			tail->AttachVertex( vertex, 1 );
		}
		chain.CalculateBoundingRect();
		tail->CalculateBoundingRect();
		return tail;
	}
};

} // namespace

void CChainBuilder::Build()
{
	BuildChainsFromRuns();
	for( const auto& chain : vector.Chains() ) {
		chain->CalculateBoundingRect();
	}
	CVerticesBuilder( vector ).AttachChainEnds();
	vector.JoinTwoLinkVertices();
}
