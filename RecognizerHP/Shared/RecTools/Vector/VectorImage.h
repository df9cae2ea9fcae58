// The skeleton of a text line or of one character: thin polylines, the chains, that meet at vertices.
//
// A vector image owns all points of its chains in one array; a chain is a run of it. While the image is being built, a
// chain that needs more room takes a new run at the end and leaves its old one behind. EndBuild closes the gaps: the
// runs keep the order in which they were taken, whatever the order of the chains themselves. From then on the position
// of a point in the array is its name, the point index, and a segment has the index of its first point: the locks are
// sets of these indices.
//
// A finished image that was normalised, cleaned and sorted has
//   chains of at least 2 points, by ascending left edge, each with a vertex at both ends (a closed chain with the same);
//   vertices by ascending x, one at a point, each with at least one link and with the point of every linked chain end;
//   current rectangles.
//
// Rectangles hold their right and bottom edges; the empty one is the neutral element of RectUnion. Lengths are sums of
// TableVectorLength over the segments; one that is an int is in whole pixels.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Object.h>
#include <VectorGeometry/ImageGeometry.h>
#include <memory>
#include <span>
#include <vector>

class CChain;
class CVectorImage;

// One chain end: 0 is the first point, 1 the last.
struct CVectorLink {
	CChain* chain;
	int end;

	// The chain's segment at this end, in the chain and among all of the image.
	int FirstSegment() const;
	int FirstEdge() const;

	friend bool operator==( const CVectorLink&, const CVectorLink& ) = default;
};

// A point where chains end. Every linked chain end has a copy of the point in the image's array; the copy of the first
// link is the canonical one, and its index stands for the vertex wherever points are told apart by index.
class CVectorVertex {
public:
	using CLinks = VObj::CFastArray<CVectorLink, 4>;

	const CLinks& Links() const { return links; }
	bool IsBareEnd() const { return links.size() == 1; }
	CImagePoint Point() const { return point; }
	void SetPoint( CImagePoint p ) { point = p; }		// the linked chain ends are the caller's matter
	// The place among the image's vertices.
	int Index() const { return index; }
	TVectorImagePointIndex CanonicalPointIndex() const;

private:
	friend class CChain;
	friend class CVectorImage;

	CLinks links;
	CImagePoint point{ 0, 0 };
	int index = 0;
};

// A polyline of a vector image. A deleted chain hangs on no vertex and waits for CVectorImage::RemoveDeleted. Changing
// points leaves the rectangle as it was, unless the operation says otherwise.
class CChain {
public:
	CChain( const CChain& ) = delete;
	CChain& operator=( const CChain& ) = delete;

	CVectorImage& Owner() const { return *owner; }
	bool IsDeleted() const { return isDeleted; }
	const CImageRect& Rect() const { return rect; }
	CVectorVertex* Vertex( int end ) const { return vertices[end]; }

	int Count() const { return count; }
	CImagePoint Point( int i ) const;
	CImagePoint EndPoint( int end ) const { return Point( end == 0 ? 0 : count - 1 ); }
	// The point next to an end.
	CImagePoint PointNextToEnd( int end ) const { return Point( end == 0 ? 1 : count - 2 ); }
	bool IsClosed() const { return EndPoint( 0 ) == EndPoint( 1 ); }
	// All points, in place. Taking room for points, in this chain or another of the image, ends the validity.
	std::span<const CImagePoint> Points() const;
	std::span<CImagePoint> Points();

	// The index of the first point; no other chain of the image has it. It changes when the chain moves to a larger run
	// and at the end of the build.
	TVectorImagePointIndex FirstPointIndex() const { return first; }
	// The index that stands for point i: at the ends, that of the vertex.
	TVectorImagePointIndex CanonicalPointIndex( int i ) const;

	void CalculateBoundingRect();
	void AttachVertex( CVectorVertex*, int end );
	void DetachVertex( int end );
	// Detaches both ends and marks the chain as deleted.
	void Delete();

	// Room for that many points, at least as many as there are. More than there was needs an image that is being built;
	// so do all operations below that add points.
	void SetBufferSize( int );
	// These leave the vertices alone.
	void SetPoints( std::span<const CImagePoint> );			// of the same image only if there is room already
	void AppendPoint( CImagePoint );						// room grows by doubling
	void InsertPoint( int place, CImagePoint );
	void RemovePoint( int place );

	// Adds a point beyond an end that has no vertex. The rectangle follows.
	void AddEndPoint( CImagePoint, int end );
	// Leaves the points up to the inner point i and gives a new chain, the last of the image, the points from i on,
	// with the vertex at the old end. The ends that meet at the point have no vertex yet.
	CChain* SplitAt( int i );
	// Takes the points of another chain that meets this one at a vertex. This chain goes on to the other's far vertex,
	// the other one is deleted. The order of this chain's own points stays.
	void Join( int end, CChain& other, int otherEnd );
	// A closed chain of three points goes one way and comes back: makes it what it shows, a stroke with a bare end.
	void TurnLoopIntoSpur();

	// Keeps the corner points only: those that turn sharply for the length of their sides, measured by the size of the
	// letters, or lie farther than half the line's thickness from the straight way.
	void Simplify( int size, TDistance lineThickness );

private:
	friend class CVectorImage;

	explicit CChain( CVectorImage& owner ) : owner( &owner ) {}

	CVectorImage* const owner;
	TVectorImagePointIndex first = 0;
	int count = 0;
	int capacity = 0;
	CVectorVertex* vertices[2]{};
	CImageRect rect = UNDEFINED_RECT;
	bool isDeleted = false;

	CImagePoint* PointData();
};

class CVectorImage : public virtual VObj::IObject {
public:
	using CChains = VObj::CFastArray<std::unique_ptr<CChain>, 10>;
	using CVertices = VObj::CFastArray<std::unique_ptr<CVectorVertex>, 10>;

	// An empty image that is being built.
	CVectorImage();
	~CVectorImage() override;
	CVectorImage( const CVectorImage& ) = delete;
	CVectorImage& operator=( const CVectorImage& ) = delete;

	bool IsBuilding() const { return isBuilding; }
	// Makes this new image a copy of a finished one. It is still being built then.
	void CopyFrom( const CVectorImage& );
	void BeginBuild();
	void EndBuild();

	const CChains& Chains() const { return chains; }
	const CVertices& Vertices() const { return vertices; }
	// All points by their index. While the image is being built there are also some that belong to no chain.
	std::span<const CImagePoint> Points() const { return points; }
	CImageRect Rect() const { return rect; }

	// A new chain with room for at least one point and without any; the last of the image.
	CChain* AddChain( int capacity );
	// A new vertex without links; the last of the image.
	CVectorVertex* AddVertex( CImagePoint = { 0, 0 } );
	void DeleteAll();
	// Removes deleted chains and vertices without links.
	void RemoveDeleted();
	// From the rectangles of the chains.
	void CalculateBoundingRect();
	void Sort();
	// Joins chains at every vertex that has two links, of two chains.
	void JoinTwoLinkVertices();
	// Makes a plane graph of what the image is: chains meet at vertices only, with one vertex at a point, no chain
	// passes a point twice, and no two chains of two points are alike. Deleted chains and vertices without links stay
	// to be removed, the image's rectangle and order are to be made anew.
	void Normalize();
	void Offset( int dx, int dy );

	TDistance TotalLength() const;
	// The chains must be sorted.
	TDistance LengthInRect( CImageRect ) const;
	// The first vertex at the point, or null. The vertices must be sorted.
	CVectorVertex* FindVertex( CImagePoint ) const;
	// The chain that has the point in its run of the array; none is an internal error.
	const CChain& ChainOf( TVectorImagePointIndex ) const;
	// The order of finished images: 0 for equal ones.
	static int Compare( const CVectorImage&, const CVectorImage& );

private:
	friend class CChain;

	bool isBuilding = true;
	std::vector<CImagePoint> points;
	CChains chains;
	CVertices vertices;
	CImageRect rect = UNDEFINED_RECT;

	TVectorImagePointIndex AllocatePoints( int count );
	void RenumberVertices();
};

// The length in whole pixels from one point of a chain to a later one; 0 if it isn't later.
int ChainLengthBetween( const CChain&, int from, int to );
inline int ChainLength( const CChain& chain ) { return ChainLengthBetween( chain, 0, chain.Count() - 1 ); }

inline int CVectorLink::FirstSegment() const { return end == 0 ? 0 : chain->Count() - 2; }
inline int CVectorLink::FirstEdge() const { return chain->FirstPointIndex() + FirstSegment(); }

inline CImagePoint* CChain::PointData() { return owner->points.data() + first; }
inline CImagePoint CChain::Point( int i ) const { return owner->points[first + i]; }
inline std::span<CImagePoint> CChain::Points() { return { PointData(), static_cast<size_t>( count ) }; }
inline std::span<const CImagePoint> CChain::Points() const { return owner->Points().subspan( first, count ); }
inline TVectorImagePointIndex CChain::CanonicalPointIndex( int i ) const
{
	const int end = i == 0 ? 0 : 1;
	const bool isInner = i != 0 && i != count - 1;
	return isInner || vertices[end] == nullptr ? first + i : vertices[end]->CanonicalPointIndex();
}
inline TVectorImagePointIndex CVectorVertex::CanonicalPointIndex() const
{
	VObj::Verify( !links.empty() );
	const CVectorLink& link = links[0];
	return link.chain->FirstPointIndex() + ( link.end == 0 ? 0 : link.chain->Count() - 1 );
}
