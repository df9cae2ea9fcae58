#include <Vector/FeaturesDefectsCorrector.h>
#include <Vector/VectorImageSlant.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <cstdlib>

using VObj::Verify;

namespace {

int AngleBetween( int a, int b ) { return std::abs( VecTools::NormalizeAngle( a - b ) ); }

bool IsBareEnd( const CVectorVertex& vertex ) { return vertex.Links().size() == 1; }

void MoveEnd( CChain& chain, int end, CImagePoint p )
{
	chain.Points()[end == 0 ? 0 : chain.Count() - 1] = p;
	chain.CalculateBoundingRect();
}

} // namespace

void CFeaturesDefectsCorrector::CorrectFeatureDefects( bool correctSlant )
{
	bool isChanged = BridgeGaps();
	isChanged |= RemoveJunctionSpurs();
	isChanged |= RemoveStrayParts();
	isChanged |= MergeCloseJunctions();
	isChanged |= SplitChainsAtSharpCorners();
	if( isChanged ) {
		JoinStraightChains();
		image.Normalize();
		image.RemoveDeleted();
		image.CalculateBoundingRect();
		image.Sort();
	}
	image.EndBuild();
	if( correctSlant ) {
		CorrectVectorImageSlant( image );
	}
}

bool CFeaturesDefectsCorrector::BridgeGaps()
{
	bool isChanged = false;
	for( const auto& vertex : image.Vertices() ) {
		CVectorVertex* const partner = IsBareEnd( *vertex ) ? FindGapPartner( *vertex ) : nullptr;
		if( partner == nullptr ) {
			continue;
		}
		CChain* const bridge = image.AddChain( 2 );
		bridge->AppendPoint( vertex->Point() );
		bridge->AppendPoint( partner->Point() );
		bridge->CalculateBoundingRect();
		bridge->AttachVertex( vertex.get(), 0 );
		bridge->AttachVertex( partner, 1 );
		isChanged = true;
	}
	return isChanged;
}

// The nearest bare end that may be joined to this one. The vertices are still sorted as in the finished image.
CVectorVertex* CFeaturesDefectsCorrector::FindGapPartner( const CVectorVertex& vertex ) const
{
	const auto& vertices = image.Vertices();
	const CImagePoint p = vertex.Point();
	int i = vertex.Index();
	while( i > 0 && vertices[i - 1]->Point().x >= p.x - gapReach ) {
		i--;
	}
	CVectorVertex* partner = nullptr;
	int partnerDistance = gapReach + 1;
	for( ; i < vertices.Size() && vertices[i]->Point().x <= p.x + gapReach; i++ ) {
		CVectorVertex& other = *vertices[i];
		const int gap = TableDistance( p, other.Point() );
		if( &other != &vertex && IsBareEnd( other ) && gap < partnerDistance
			&& IsGapBridgeable( vertex, other, gap ) )
		{
			partner = &other;
			partnerDistance = gap;
		}
	}
	return partner;
}

// A gap between two strokes must be the shortest way between them, and one of them longer than gaps are. The ends of
// one stroke are joined when it is much longer than the gap.
bool CFeaturesDefectsCorrector::IsGapBridgeable( const CVectorVertex& v, const CVectorVertex& w, int gap ) const
{
	const CVectorLink& linkV = v.Links()[0];
	const CVectorLink& linkW = w.Links()[0];
	if( linkV.chain == linkW.chain ) {
		return ChainLength( *linkV.chain ) > 3 * gap;
	}
	if( ChainLength( *linkV.chain ) <= gapReach && ChainLength( *linkW.chain ) <= gapReach ) {
		return false;
	}
	return TableDistance( w.Point(), linkV.chain->EndPoint( 1 - linkV.end ) ) >= gap
		&& TableDistance( v.Point(), linkW.chain->EndPoint( 1 - linkW.end ) ) >= gap;
}

bool CFeaturesDefectsCorrector::RemoveJunctionSpurs()
{
	bool isChanged = false;
	for( const auto& chain : image.Chains() ) {
		if( chain->IsDeleted() || ChainLength( *chain ) > junctionSpurLength ) {
			continue;
		}
		for( const int end : { 0, 1 } ) {
			if( chain->Vertex( end )->Links().size() == 3 && IsBareEnd( *chain->Vertex( 1 - end ) )
				&& StraightenJunction( *chain, end ) )
			{
				chain->Delete();
				isChanged = true;
				break;
			}
		}
	}
	return isChanged;
}

// Where two branches run up or down together and a short spur goes on between them, thinning has moved their meeting:
// the true one is the tip of the spur. Moves it there if it is so.
bool CFeaturesDefectsCorrector::StraightenJunction( CChain& spur, int end )
{
	CVectorVertex* const tip = spur.Vertex( 1 - end );
	VObj::CFastArray<CVectorLink, 2> branches;
	for( const CVectorLink& link : spur.Vertex( end )->Links() ) {
		if( link.chain != &spur ) {
			branches.push_back( link );
		}
	}
	const int first = GetChainEndDirection( *branches[0].chain, branches[0].end );
	const int second = GetChainEndDirection( *branches[1].chain, branches[1].end );
	const int middle = ( first + second ) / 2;
	const bool runTogether = !( first < 0 && second > 0 ) && !( first > 0 && second < 0 )
		&& AngleBetween( first, second ) <= 80 && std::abs( middle - ( first < 0 ? -90 : 90 ) ) <= 45;
	if( !runTogether || AngleBetween( GetChainEndDirection( spur, end ), middle + 180 ) > 30 ) {
		return false;
	}
	for( const CVectorLink& branch : branches ) {
		branch.chain->DetachVertex( branch.end );
		MoveEnd( *branch.chain, branch.end, tip->Point() );
		branch.chain->AttachVertex( tip, branch.end );
	}
	return true;
}

// In which direction a chain leaves its end, taken over a stretch that grows with the character.
int CFeaturesDefectsCorrector::GetChainEndDirection( const CChain& chain, int end ) const
{
	const CImagePoint start = chain.EndPoint( end );
	CImagePoint stop = start;
	int sum = 0;
	for( int i = 1; i < chain.Count(); i++ ) {
		const CImagePoint p = chain.Point( end == 0 ? i : chain.Count() - 1 - i );
		if( p == start ) {
			break;
		}
		stop = p;
		sum += TableDistance( start, p );
		if( sum >= size / 6 ) {
			break;
		}
	}
	Verify( stop != start );
	return TableAngle( start, stop );
}

// Drops dots and short spurs, but never the last chain.
bool CFeaturesDefectsCorrector::RemoveStrayParts()
{
	const auto& chains = image.Chains();
	auto count = std::count_if( chains.begin(), chains.end(), []( const auto& chain ) { return !chain->IsDeleted(); } );
	bool isChanged = false;
	for( const auto& chain : chains ) {
		if( count < 2 ) {
			break;
		}
		if( chain->IsDeleted() ) {
			continue;
		}
		const size_t links[] = { chain->Vertex( 0 )->Links().size(), chain->Vertex( 1 )->Links().size() };
		const bool isSpur = std::min( links[0], links[1] ) == 1 && std::max( links[0], links[1] ) >= 3;
		if( chain->Count() < 2 || ( isSpur && ChainLength( *chain ) < spurLength ) ) {
			chain->Delete();
			count--;
			isChanged = true;
		}
	}
	return isChanged;
}

bool CFeaturesDefectsCorrector::MergeCloseJunctions()
{
	bool isChanged = false;
	for( const auto& chain : image.Chains() ) {
		if( !chain->IsDeleted() && chain->Vertex( 0 ) != chain->Vertex( 1 )
			&& chain->Vertex( 0 )->Links().size() >= 3 && chain->Vertex( 1 )->Links().size() >= 3
			&& ChainLength( *chain ) < junctionDistance )
		{
			isChanged |= CollapseShortChain( *chain );
		}
	}
	return isChanged;
}

// Makes one vertex, halfway, of the two that the chain joins; not if another chain's first step leads there already.
bool CFeaturesDefectsCorrector::CollapseShortChain( CChain& chain )
{
	CVectorVertex* const a = chain.Vertex( 0 );
	CVectorVertex* const b = chain.Vertex( 1 );
	const CImagePoint middle( ( a->Point().x + b->Point().x ) / 2, ( a->Point().y + b->Point().y ) / 2 );
	for( const CVectorVertex* const vertex : { a, b } ) {
		for( const CVectorLink& link : vertex->Links() ) {
			if( link.chain != &chain && link.chain->PointNextToEnd( link.end ) == middle ) {
				return false;
			}
		}
	}
	chain.Delete();
	a->SetPoint( middle );
	for( const CVectorLink& link : a->Links() ) {
		MoveEnd( *link.chain, link.end, middle );
	}
	while( !b->Links().empty() ) {
		const CVectorLink link = b->Links().back();
		MoveEnd( *link.chain, link.end, middle );
		link.chain->DetachVertex( link.end );
		link.chain->AttachVertex( a, link.end );
	}
	return true;
}

bool CFeaturesDefectsCorrector::SplitChainsAtSharpCorners()
{
	bool isChanged = false;
	for( int i = 0; i < image.Chains().Size(); i++ ) {		// the pieces too
		CChain& chain = *image.Chains()[i];
		for( int k = 1; !chain.IsDeleted() && k < chain.Count() - 1; k++ ) {
			const int before = TableAngle( chain.Point( k - 1 ), chain.Point( k ) );
			const int after = TableAngle( chain.Point( k ), chain.Point( k + 1 ) );
			if( AngleBetween( before, after ) >= 90 ) {
				CVectorVertex* const corner = image.AddVertex( chain.Point( k ) );
				chain.SplitAt( k )->AttachVertex( corner, 0 );
				chain.AttachVertex( corner, 1 );
				isChanged = true;
			}
		}
	}
	return isChanged;
}

void CFeaturesDefectsCorrector::JoinStraightChains()
{
	for( const auto& vertex : image.Vertices() ) {
		if( vertex->Links().size() != 2 || vertex->Links()[0].chain == vertex->Links()[1].chain ) {
			continue;
		}
		const CVectorLink a = vertex->Links()[0];
		const CVectorLink b = vertex->Links()[1];
		const int directionA = TableAngle( vertex->Point(), a.chain->PointNextToEnd( a.end ) );
		const int directionB = TableAngle( vertex->Point(), b.chain->PointNextToEnd( b.end ) );
		if( AngleBetween( directionA, directionB ) > 90 ) {
			a.chain->Join( a.end, *b.chain, b.end );
		}
	}
}
