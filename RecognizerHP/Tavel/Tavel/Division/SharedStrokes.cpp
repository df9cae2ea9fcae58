// Characters that touch often share an upright stroke: the right leg of the one is also the left leg of the other. No
// border at a vertex divides them. Such a stroke joins two other chains at either end, one to the left and one to the
// right, and without it the left ones and the right ones don't hang together.
#include <Tavel/Division/VectorLineDivisionBuilder.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <algorithm>
#include <cstdlib>

using VObj::CArray;

// A chain of a part, seen as a stroke between two characters. The part's chains have the numbers of their places in it.
class CVectorLineDivisionBuilder::CSharedStroke {
public:
	enum TSide : uint8_t { Left, Right, Apart, Stroke, Nowhere };

	CSharedStroke( const CVectorLineDivisionBuilder& builder, int part, int index ) :
		builder( builder ), part( part ), index( index ), chain( *builder.cutParts.ChainsOf( part )[index] ) {}

	// What lies on its sides is known only if it is one.
	bool IsShared();

	CChain* Chain() const { return &chain; }
	// Together the two sides have all chains of the part but the stroke.
	bool IsOnSide( int other, TSide side ) const { return sides[other] == side; }

private:
	struct CChainSet {
		CArray<int> chains;
		CArray<const CVectorVertex*> frontier;		// of these, whose other chains may follow
		CImageRect rect = UNDEFINED_RECT;
		int length = 0;
	};

	const CVectorLineDivisionBuilder& builder;
	const int part;
	const int index;
	CChain& chain;
	int length = 0;

	CArray<TSide> sides;			// of the part's chains
	CArray<TSide> vertexSides;		// of the image's vertices
	CChainSet sets[3];

	bool IsNarrowAndStraight() const;
	bool HasSpur( const CVectorVertex& ) const;
	bool PartitionAroundChain();
	bool AddSideChains( const CVectorVertex& );
	bool AddChain( TSide, const CChain* );
	bool FloodChains( TSide );
	void PlaceApart();
	bool AreSidesCharacters() const;
	bool AreNeighboursKept() const;
};

bool CVectorLineDivisionBuilder::CSharedStroke::IsShared()
{
	const CVectorVertex& start = *chain.Vertex( 0 );
	const CVectorVertex& end = *chain.Vertex( 1 );
	if( &start == &end || start.Links().size() != 3 || end.Links().size() != 3 ) {
		return false;
	}
	length = ChainLength( chain );
	return IsNarrowAndStraight() && !HasSpur( start ) && !HasSpur( end )
		&& PartitionAroundChain() && AreSidesCharacters() && AreNeighboursKept();
}

bool CVectorLineDivisionBuilder::CSharedStroke::IsNarrowAndStraight() const
{
	const CImageRect& rect = chain.Rect();
	if( 1024 * ( rect.right - rect.left ) > builder.lineThickness + ( rect.bottom - rect.top ) / 4 * 1024 ) {
		return false;
	}
	const auto points = chain.Points();
	return std::all_of( points.begin() + 1, points.end() - 1, [&]( CImagePoint p )
		{ return std::abs( SignedDistanceToLine( p, points.front(), points.back() ) ) <= length / 10; } );
}

// Whether a chain that meets the stroke is but a serif.
bool CVectorLineDivisionBuilder::CSharedStroke::HasSpur( const CVectorVertex& vertex ) const
{
	const int longest = std::max( ( builder.lineThickness + 512 ) >> 10, length );
	return std::any_of( vertex.Links().begin(), vertex.Links().end(), [&]( const CVectorLink& link ) {
		return link.chain != &chain && link.chain->Vertex( 1 - link.end )->Links().size() == 1
			&& ChainLength( *link.chain ) <= longest;
	} );
}

//----------------------------------------------------------------------------------------------------------------------

// False if the two sides hang together, or if one of them is no longer than the stroke; so it is when it lies in
// another part.
bool CVectorLineDivisionBuilder::CSharedStroke::PartitionAroundChain()
{
	sides.assign( builder.cutParts.Parts()[part].chainsCount, Nowhere );
	sides[index] = Stroke;
	vertexSides.assign( builder.image.Vertices().size(), Nowhere );
	vertexSides[chain.Vertex( 0 )->Index()] = Stroke;
	vertexSides[chain.Vertex( 1 )->Index()] = Stroke;
	if( !AddSideChains( *chain.Vertex( 0 ) ) || !AddSideChains( *chain.Vertex( 1 ) ) || !FloodChains( Left )
		|| !FloodChains( Right ) || std::min( sets[Left].length, sets[Right].length ) <= length )
	{
		return false;
	}
	for( int i = 0; i < static_cast<int>( sides.size() ); i++ ) {
		if( sides[i] == Nowhere ) {
			AddChain( Apart, builder.cutParts.ChainsOf( part )[i] );
			FloodChains( Apart );
			PlaceApart();
		}
	}
	return true;
}

// Of the two chains that meet the stroke at a vertex, one is on the left and one on the right.
bool CVectorLineDivisionBuilder::CSharedStroke::AddSideChains( const CVectorVertex& vertex )
{
	const CChain* others[2]{};
	int count = 0;
	for( const CVectorLink& link : vertex.Links() ) {
		if( link.chain != &chain ) {
			others[count++] = link.chain;
		}
	}
	const auto center = []( const CChain* other ) { return ( other->Rect().left + other->Rect().right ) / 2; };
	if( center( others[1] ) < center( others[0] ) ) {
		std::swap( others[0], others[1] );
	}
	return AddChain( Left, others[0] ) && AddChain( Right, others[1] );
}

// False if the chain hangs together with another side. Chains of other parts don't count.
bool CVectorLineDivisionBuilder::CSharedStroke::AddChain( TSide side, const CChain* added )
{
	const int place = builder.FindInPart( part, added );
	if( place == -1 || sides[place] == side ) {
		return true;
	}
	if( sides[place] != Nowhere ) {
		return false;
	}
	sides[place] = side;
	CChainSet& set = sets[side];
	set.chains.push_back( place );
	set.rect = RectUnion( set.rect, added->Rect() );
	set.length += ChainLength( *added );
	for( const int end : { 0, 1 } ) {
		const CVectorVertex* const vertex = added->Vertex( end );
		TSide& vertexSide = vertexSides[vertex->Index()];
		if( vertexSide == Nowhere ) {
			vertexSide = side;
			set.frontier.push_back( vertex );
		} else if( vertexSide != side && vertexSide != Stroke ) {
			return false;
		}
	}
	return true;
}

// Adds all that hangs together with the side, but not by the stroke. False if the other side does.
bool CVectorLineDivisionBuilder::CSharedStroke::FloodChains( TSide side )
{
	for( size_t i = 0; i < sets[side].frontier.size(); i++ ) {
		for( const CVectorLink& link : sets[side].frontier[i]->Links() ) {
			if( !AddChain( side, link.chain ) ) {
				return false;
			}
		}
	}
	return true;
}

// What doesn't hang together with the stroke goes to the side on which its middle lies.
void CVectorLineDivisionBuilder::CSharedStroke::PlaceApart()
{
	const CChainSet piece = std::exchange( sets[Apart], {} );
	const int middle = ( chain.EndPoint( 0 ).x + chain.EndPoint( 1 ).x ) / 2;
	const TSide side = ( piece.rect.left + piece.rect.right ) / 2 <= middle ? Left : Right;
	sets[side].rect = RectUnion( sets[side].rect, piece.rect );
	for( const int place : piece.chains ) {
		sides[place] = side;
	}
}

//----------------------------------------------------------------------------------------------------------------------

// Whether what lies on either side can be a character together with the stroke.
bool CVectorLineDivisionBuilder::CSharedStroke::AreSidesCharacters() const
{
	const CImageRect left = RectUnion( sets[Left].rect, chain.Rect() );
	const CImageRect right = RectUnion( sets[Right].rect, chain.Rect() );
	const auto width = []( const CImageRect& rect ) { return rect.right - rect.left; };
	const auto isSmall = [&]( const CImageRect& rect )
		{ return 1024 * std::max( width( rect ), rect.bottom - rect.top ) <= 2 * builder.lineThickness; };
	const int largestOverlap =
		std::max( ( builder.lineThickness + 512 ) >> 10, std::min( width( left ), width( right ) ) / 3 );
	const int verticalOverlap = std::min( left.bottom, right.bottom ) - std::max( left.top, right.top );
	return left.right < right.left + largestOverlap && !isSmall( left ) && !isSmall( right )
		&& 1024 * verticalOverlap >= builder.lineThickness;
}

// A chain that the part shares with a neighbour must end up next to that one.
bool CVectorLineDivisionBuilder::CSharedStroke::AreNeighboursKept() const
{
	const auto& borders = builder.cutParts.Borders();
	return ( borders[part].Kind != CDivisionBorder::SharedChain || sides.front() == Left )
		&& ( borders[part + 1].Kind != CDivisionBorder::SharedChain || sides.back() == Right );
}

//----------------------------------------------------------------------------------------------------------------------

// The place of a chain among those of a part, or -1.
int CVectorLineDivisionBuilder::FindInPart( int part, const CChain* chain ) const
{
	const int place = chainPlaces[chain->FirstPointIndex()] - cutParts.Parts()[part].firstChain;
	return 0 <= place && place < cutParts.Parts()[part].chainsCount ? place : -1;
}

// Tells whether the part was split.
bool CVectorLineDivisionBuilder::SplitAtSharedStroke( int part )
{
	for( int i = 0; i < cutParts.Parts()[part].chainsCount; i++ ) {
		CSharedStroke stroke( *this, part, i );
		if( stroke.IsShared() ) {
			SplitPartAtChain( part, stroke );
			return true;
		}
	}
	return false;
}

void CVectorLineDivisionBuilder::SplitPartAtChain( int part, const CSharedStroke& stroke )
{
	const CDivisionPart old = cutParts.Parts()[part];
	const bool isFirstShared = cutParts.Borders()[part].Kind == CDivisionBorder::SharedChain;
	const bool isLastShared = cutParts.Borders()[part + 1].Kind == CDivisionBorder::SharedChain;
	CArray<CChain*> chains[2];
	for( int i = isFirstShared ? 1 : 0; i < old.chainsCount - ( isLastShared ? 1 : 0 ); i++ ) {
		for( const auto side : { CSharedStroke::Left, CSharedStroke::Right } ) {
			if( stroke.IsOnSide( i, side ) ) {
				chains[side].push_back( cutParts.ChainsOf( part )[i] );
			}
		}
	}

	// The neighbours keep the chains that they share with this part.
	cutParts.RemovePart( part );
	for( const int side : { 0, 1 } ) {
		cutParts.InsertEmptyPart( part + side );
		cutParts.SetComponent( part + side, old.component, old.MaxSide );
		cutParts.InsertChains( part + side, chains[side] );
	}
	if( isFirstShared ) {
		cutParts.ShareChainBefore( part );
	}
	if( isLastShared ) {
		cutParts.ShareChainBehind( part + 2 );
	}
	cutParts.InsertSharedChain( part, stroke.Chain() );
	IndexChains( cutParts.Parts()[part].firstChain, cutParts.Parts()[part + 1].EndChain() );
}
