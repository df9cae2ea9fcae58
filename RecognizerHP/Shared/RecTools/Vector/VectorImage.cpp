#include <Vector/VectorImage.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <VellObjects/Sort.h>
#include <algorithm>

using VObj::Verify;

namespace {

// The room for all points of an image under construction, with the runs that were left behind.
constexpr size_t maxPointCount = 0x800000 / sizeof( CImagePoint );

// The empty rectangle stays where it is, for it is the neutral element of the union.
CImageRect Moved( CImageRect rect, CImageVector shift )
{
	return rect.IsEmpty() ? rect : rect + shift;
}

} // namespace

//----------------------------------------------------------------------------------------------------------------------

void CChain::CalculateBoundingRect()
{
	rect = UNDEFINED_RECT;
	for( const CImagePoint p : Points() ) {
		rect = RectUnion( rect, CImageRect( p.x, p.y, p.x, p.y ) );
	}
}

void CChain::AttachVertex( CVectorVertex* vertex, int end )
{
	Verify( vertex != nullptr );
	vertices[end] = vertex;
	vertex->links.push_back( { this, end } );
}

void CChain::DetachVertex( int end )
{
	CVectorVertex* const vertex = std::exchange( vertices[end], nullptr );
	if( vertex == nullptr ) {
		return;
	}
	const auto link = std::find( vertex->links.begin(), vertex->links.end(), CVectorLink{ this, end } );
	Verify( link != vertex->links.end() );
	vertex->links.erase( link );
}

void CChain::Delete()
{
	DetachVertex( 0 );
	DetachVertex( 1 );
	isDeleted = true;
}

void CChain::SetBufferSize( int size )
{
	Verify( size >= count );
	if( size <= capacity ) {
		return;
	}
	const TVectorImagePointIndex place = owner->AllocatePoints( size );
	std::copy_n( PointData(), count, owner->points.data() + place );
	first = place;
	capacity = size;
}

void CChain::SetPoints( std::span<const CImagePoint> source )
{
	const int size = static_cast<int>( source.size() );
	count = 0;
	SetBufferSize( size );
	std::copy( source.begin(), source.end(), PointData() );
	count = size;
}

void CChain::AppendPoint( CImagePoint p ) { InsertPoint( count, p ); }

void CChain::InsertPoint( int place, CImagePoint p )
{
	Verify( 0 <= place && place <= count );
	if( count == capacity ) {
		SetBufferSize( std::max( 2 * capacity, 1 ) );
	}
	CImagePoint* const target = PointData() + place;
	std::copy_backward( target, PointData() + count, PointData() + count + 1 );
	*target = p;
	count++;
}

void CChain::RemovePoint( int place )
{
	Verify( 0 <= place && place < count );
	std::copy( PointData() + place + 1, PointData() + count, PointData() + place );
	count--;
}

void CChain::AddEndPoint( CImagePoint p, int end )
{
	Verify( vertices[end] == nullptr );
	SetBufferSize( count + 1 );
	InsertPoint( end == 0 ? 0 : count, p );
	CalculateBoundingRect();
}

CChain* CChain::SplitAt( int i )
{
	Verify( 0 < i && i < count - 1 );
	CChain* const tail = owner->AddChain( count - i );
	tail->SetPoints( Points().subspan( i ) );
	count = i + 1;
	if( CVectorVertex* const vertex = vertices[1]; vertex != nullptr ) {
		DetachVertex( 1 );
		tail->AttachVertex( vertex, 1 );
	}
	CalculateBoundingRect();
	tail->CalculateBoundingRect();
	return tail;
}

void CChain::Join( int end, CChain& other, int otherEnd )
{
	Verify( &other != this && other.owner == owner );
	Verify( vertices[end] != nullptr && vertices[end] == other.vertices[otherEnd] );
	DetachVertex( end );
	other.DetachVertex( otherEnd );

	const int added = other.count - 1;
	SetBufferSize( count + added );
	CImagePoint* place = PointData() + count;
	if( end == 0 ) {
		place = PointData();
		std::copy_backward( place, place + count, place + count + added );
	}
	// The other chain's points without the common one, in the direction of this chain.
	const CImagePoint* const source = other.PointData() + ( otherEnd == 0 ? 1 : 0 );
	if( end != otherEnd ) {
		std::copy_n( source, added, place );
	} else {
		std::reverse_copy( source, source + added, place );
	}
	count += added;

	if( CVectorVertex* const far = other.vertices[1 - otherEnd]; far != nullptr ) {
		other.DetachVertex( 1 - otherEnd );
		AttachVertex( far, end );
	}
	other.Delete();
	CalculateBoundingRect();
}

void CChain::TurnLoopIntoSpur()
{
	Verify( count == 3 );
	DetachVertex( 1 );
	count = 2;
	AttachVertex( owner->AddVertex( Point( 1 ) ), 1 );
}

int ChainLengthBetween( const CChain& chain, int from, int to )
{
	int length = 0;
	for( int i = from + 1; i <= to; i++ ) {
		length += TableDistance( chain.Point( i - 1 ), chain.Point( i ) );
	}
	return length;
}

//----------------------------------------------------------------------------------------------------------------------

CVectorImage::CVectorImage() = default;
CVectorImage::~CVectorImage() = default;

void CVectorImage::CopyFrom( const CVectorImage& source )
{
	Verify( !source.isBuilding && isBuilding && chains.empty() && vertices.empty() );
	rect = source.rect;
	std::vector<CChain*> copies( source.points.size() );		// by the first point of the source
	for( const auto& chain : source.chains ) {
		CChain* const copy = AddChain( chain->capacity );
		copy->SetPoints( chain->Points() );
		copy->CalculateBoundingRect();
		copy->isDeleted = chain->isDeleted;
		copies[chain->first] = copy;
	}
	for( const auto& vertex : source.vertices ) {
		CVectorVertex* const copy = AddVertex( vertex->point );
		for( const CVectorLink& link : vertex->links ) {
			copies[link.chain->first]->AttachVertex( copy, link.end );
		}
	}
}

void CVectorImage::BeginBuild()
{
	Verify( !isBuilding );
	isBuilding = true;
}

void CVectorImage::EndBuild()
{
	Verify( isBuilding );
	std::vector<CChain*> byPlace;
	byPlace.reserve( chains.size() );
	size_t count = 0;
	for( const auto& chain : chains ) {
		byPlace.push_back( chain.get() );
		count += chain->count;
	}
	std::stable_sort( byPlace.begin(), byPlace.end(),
		[]( const CChain* a, const CChain* b ) { return a->first < b->first; } );

	std::vector<CImagePoint> finished;
	finished.reserve( count );
	for( CChain* const chain : byPlace ) {
		const auto run = chain->Points();
		chain->first = static_cast<TVectorImagePointIndex>( finished.size() );
		chain->capacity = chain->count;
		finished.insert( finished.end(), run.begin(), run.end() );
	}
	points = std::move( finished );
	isBuilding = false;
}

TVectorImagePointIndex CVectorImage::AllocatePoints( int count )
{
	Verify( isBuilding );
	const size_t place = points.size();
	if( static_cast<size_t>( count ) > maxPointCount - place ) {
		VObj::ThrowMemoryException();
	}
	points.resize( place + count );
	return static_cast<TVectorImagePointIndex>( place );
}

CChain* CVectorImage::AddChain( int capacity )
{
	Verify( capacity >= 1 );
	std::unique_ptr<CChain> chain( new CChain( *this ) );
	chain->SetBufferSize( capacity );
	chains.push_back( std::move( chain ) );
	return chains.back().get();
}

CVectorVertex* CVectorImage::AddVertex( CImagePoint p )
{
	auto vertex = std::make_unique<CVectorVertex>();
	vertex->point = p;
	vertex->index = vertices.Size();
	vertices.push_back( std::move( vertex ) );
	return vertices.back().get();
}

void CVectorImage::DeleteAll()
{
	chains.clear();
	vertices.clear();
}

void CVectorImage::RemoveDeleted()
{
	const auto isDeleted = []( const auto& chain ) { return chain->isDeleted; };
	const auto isUnused = []( const auto& vertex ) { return vertex->links.empty(); };
	chains.erase( std::remove_if( chains.begin(), chains.end(), isDeleted ), chains.end() );
	vertices.erase( std::remove_if( vertices.begin(), vertices.end(), isUnused ), vertices.end() );
	RenumberVertices();
}

void CVectorImage::RenumberVertices()
{
	int index = 0;
	for( const auto& vertex : vertices ) {
		vertex->index = index++;
	}
}

void CVectorImage::CalculateBoundingRect()
{
	rect = UNDEFINED_RECT;
	for( const auto& chain : chains ) {
		if( !chain->isDeleted ) {
			rect = RectUnion( rect, chain->rect );
		}
	}
}

void CVectorImage::Sort()
{
	VObj::QuickSort( chains, []( const auto& a, const auto& b ) { return a->rect.left - b->rect.left; } );
	VObj::QuickSort( vertices, []( const auto& a, const auto& b ) { return a->point.x - b->point.x; } );
	RenumberVertices();
}

void CVectorImage::JoinTwoLinkVertices()
{
	for( const auto& vertex : vertices ) {
		if( vertex->links.size() == 2 && vertex->links[0].chain != vertex->links[1].chain ) {
			const CVectorLink first = vertex->links[0];
			const CVectorLink second = vertex->links[1];
			first.chain->Join( first.end, *second.chain, second.end );
		}
	}
}

void CVectorImage::Offset( int dx, int dy )
{
	if( chains.empty() ) {
		return;
	}
	const CImageVector shift( dx, dy );
	for( CImagePoint& p : points ) {
		p = p + shift;
	}
	for( const auto& vertex : vertices ) {
		vertex->point = vertex->point + shift;
	}
	for( const auto& chain : chains ) {
		chain->rect = Moved( chain->rect, shift );
	}
	rect = Moved( rect, shift );
}

TDistance CVectorImage::TotalLength() const
{
	int length = 0;
	for( const auto& chain : chains ) {
		length += ChainLength( *chain );
	}
	return Px( length );
}

TDistance CVectorImage::LengthInRect( CImageRect area ) const
{
	int length = 0;
	for( const auto& chain : chains ) {
		const CImageRect& box = chain->rect;
		if( box.left > area.right ) {
			break;
		}
		if( box.right < area.left || box.bottom < area.top || box.top > area.bottom ) {
			continue;
		}
		for( int i = 1; i < chain->count; i++ ) {
			length += SegmentLengthInRect( chain->Point( i - 1 ), chain->Point( i ), area );
		}
	}
	return Px( length );
}

CVectorVertex* CVectorImage::FindVertex( CImagePoint p ) const
{
	const auto end = vertices.end();
	auto place = std::lower_bound( vertices.begin(), end, p.x,
		[]( const auto& vertex, int x ) { return vertex->point.x < x; } );
	for( ; place != end && ( *place )->point.x == p.x; ++place ) {
		if( ( *place )->point.y == p.y ) {
			return place->get();
		}
	}
	return nullptr;
}

const CChain& CVectorImage::ChainOf( TVectorImagePointIndex index ) const
{
	for( const auto& chain : chains ) {
		if( index >= chain->first && index < chain->first + chain->count ) {
			return *chain;
		}
	}
	VObj::GenerateInternalError();
}

int CVectorImage::Compare( const CVectorImage& a, const CVectorImage& b )
{
	Verify( !a.isBuilding && !b.isBuilding );
	const int differences[] = {
		a.chains.Size() - b.chains.Size(),
		a.vertices.Size() - b.vertices.Size(),
		a.rect.left - b.rect.left,
		a.rect.right - b.rect.right,
		a.rect.top - b.rect.top,
		a.rect.bottom - b.rect.bottom
	};
	for( const int difference : differences ) {
		if( difference != 0 ) {
			return difference;
		}
	}
	for( size_t i = 0; i < a.chains.size(); i++ ) {
		const CChain& first = *a.chains[i];
		const CChain& second = *b.chains[i];
		if( first.count != second.count ) {
			return first.count - second.count;
		}
		for( int k = 0; k < first.count; k++ ) {
			const CImagePoint p = first.Point( k );
			const CImagePoint q = second.Point( k );
			if( p != q ) {
				return p.x != q.x ? p.x - q.x : p.y - q.y;
			}
		}
	}
	Verify( a.points.size() == b.points.size() );
	return 0;
}
