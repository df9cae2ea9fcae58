#include <Vector/VectorImage.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <VellObjects/BitSet.h>
#include <algorithm>
#include <utility>

using VObj::Verify;

namespace {

// For each segment of a chain the point where something crosses it, or an undefined one.
class CCrossings {
public:
	explicit CCrossings( const CChain& chain ) : points( std::max( chain.Count() - 1, 0 ) )
		{ std::fill( points.begin(), points.end(), UNDEFINED_POINT ); }

	int Count() const { return points.Size(); }
	CImagePoint& operator[]( int segment ) { return points[segment]; }

private:
	VObj::CFastArray<CImagePoint, 64> points;
};

bool Overlap( const CImageRect& a, const CImageRect& b )
	{ return a.left <= b.right && b.left <= a.right && a.top <= b.bottom && b.top <= a.bottom; }

CImageSegment Segment( const CChain& chain, int i ) { return { chain.Point( i ), chain.Point( i + 1 ) }; }

VObj::CDynamicBitSet AllSegments( const CChain& chain )
{
	VObj::CDynamicBitSet result;
	for( int i = 0; i < chain.Count() - 1; i++ ) {
		result.Set( i );
	}
	return result;
}

bool IsEnd( CImagePoint p, const CImageSegment& s ) { return p == s.source || p == s.dest; }

// Notes where two segments cross, for each that the point divides. Two segments on one line cross where either ends
// within the other.
void RecordSegmentCrossing( const CImageSegment& x, const CImageSegment& y, CImagePoint& crossingX, CImagePoint& crossingY )
{
	if( crossingX.IsDefined() || crossingY.IsDefined() || !Overlap( x.Rect(), y.Rect() ) ) {
		return;
	}
	const CImageSegment common = SegmentsIntersection( x.source, x.dest, y.source, y.dest );
	if( !common.source.IsDefined() ) {
		return;
	}
	for( const CImagePoint p : { common.source, common.dest } ) {
		if( !crossingX.IsDefined() && !IsEnd( p, x ) ) {
			crossingX = p;
		}
		if( !crossingY.IsDefined() && !IsEnd( p, y ) ) {
			crossingY = p;
		}
	}
}

// Leaves in the set the halves of the segments that were divided.
bool InsertCrossingPoints( CCrossings& crossings, CChain& chain, VObj::CDynamicBitSet& changed )
{
	Verify( crossings.Count() == chain.Count() - 1 );
	changed.Clear();
	int inserted = 0;
	for( int i = 0; i < crossings.Count(); i++ ) {
		if( crossings[i].IsDefined() ) {
			const int place = i + inserted;
			chain.InsertPoint( place + 1, crossings[i] );
			changed.Set( place );
			changed.Set( place + 1 );
			inserted++;
		}
	}
	if( inserted > 0 ) {
		chain.CalculateBoundingRect();
	}
	return inserted > 0;
}

// Puts a point wherever a chain crosses itself. Dividing a segment bends it by the rounding of the crossing, so the
// halves are looked at again; they are always smaller.
void InsertSelfCrossings( CChain& chain )
{
	if( chain.IsDeleted() ) {
		return;
	}
	VObj::CDynamicBitSet changed = AllSegments( chain );
	while( !changed.IsEmpty() ) {
		CCrossings crossings( chain );
		for( int i = changed.FindNotBelow( 0 ); i >= 0; i = changed.FindNotBelow( i + 1 ) ) {
			Verify( i < crossings.Count() );
			for( int j = 0; j < crossings.Count(); j++ ) {
				if( j != i ) {
					RecordSegmentCrossing( Segment( chain, i ), Segment( chain, j ), crossings[i], crossings[j] );
				}
			}
		}
		InsertCrossingPoints( crossings, chain, changed );
	}
}

// Puts a point into either chain wherever they cross.
bool InsertMutualCrossings( CChain& x, CChain& y )
{
	if( !Overlap( x.Rect(), y.Rect() ) ) {
		return false;
	}
	bool hasInserted = false;
	VObj::CDynamicBitSet changedX = AllSegments( x );
	VObj::CDynamicBitSet changedY = AllSegments( y );
	while( !changedX.IsEmpty() || !changedY.IsEmpty() ) {
		CCrossings crossingsX( x );
		CCrossings crossingsY( y );
		for( int i = changedX.FindNotBelow( 0 ); i >= 0; i = changedX.FindNotBelow( i + 1 ) ) {
			Verify( i < crossingsX.Count() );
			for( int j = 0; j < crossingsY.Count(); j++ ) {
				RecordSegmentCrossing( Segment( x, i ), Segment( y, j ), crossingsX[i], crossingsY[j] );
			}
		}
		for( int j = changedY.FindNotBelow( 0 ); j >= 0; j = changedY.FindNotBelow( j + 1 ) ) {
			Verify( j < crossingsY.Count() );
			for( int i = 0; i < crossingsX.Count(); i++ ) {
				if( !changedX.Has( i ) ) {
					RecordSegmentCrossing( Segment( x, i ), Segment( y, j ), crossingsX[i], crossingsY[j] );
				}
			}
		}
		const bool hasInsertedX = InsertCrossingPoints( crossingsX, x, changedX );
		const bool hasInsertedY = InsertCrossingPoints( crossingsY, y, changedY );
		hasInserted = hasInserted || hasInsertedX || hasInsertedY;
	}
	return hasInserted;
}

// The chains by the columns of the image that they pass: only those that pass the same can meet. A chain never leaves its
// columns while the image is normalised; chains that are added take their places by themselves.
class CChainColumns {
public:
	using CIndices = VObj::CFastArray<int, 32>;

	explicit CChainColumns( const CVectorImage::CChains& chains ) : chains( chains )
	{
		for( const auto& chain : chains ) {
			left = std::min<int>( left, chain->Rect().left );
		}
	}

	// The chains behind this one in the image that may meet it, in their order.
	CIndices FindBehind( int i )
	{
		for( ; count < chains.Size(); count++ ) {
			const CImageRect& rect = chains[count]->Rect();
			for( int column = ColumnOf( rect.left ); !rect.IsEmpty() && column <= ColumnOf( rect.right ); column++ ) {
				while( lastEntries.Size() <= column ) {
					lastEntries.push_back( none );
				}
				entries.push_back( { count, std::exchange( lastEntries[column], entries.Size() ) } );
			}
		}
		CIndices found;
		const CImageRect& rect = chains[i]->Rect();
		for( int column = ColumnOf( rect.left ); !rect.IsEmpty() && column <= ColumnOf( rect.right ); column++ ) {
			for( int k = lastEntries[column]; k != none && entries[k].chain > i; k = entries[k].previous ) {
				found.push_back( entries[k].chain );
			}
		}
		std::sort( found.begin(), found.end() );
		found.resize( std::unique( found.begin(), found.end() ) - found.begin() );
		return found;
	}

private:
	static constexpr int columnWidth = 16;
	static constexpr int none = -1;

	// Those of a column form a list, from its last chain to its first.
	struct CEntry {
		int chain;
		int previous;
	};

	const CVectorImage::CChains& chains;
	int left = INT16_MAX;
	int count = 0;
	VObj::CFastArray<CEntry, 128> entries;
	VObj::CFastArray<int, 64> lastEntries;			// of each column

	int ColumnOf( int x ) const { return ( x - left ) / columnWidth; }
};

void InsertAllCrossings( const CVectorImage::CChains& chains )
{
	CChainColumns columns( chains );
	VObj::CDynamicBitSet changed;
	for( int i = 0; i < chains.Size(); i++ ) {
		InsertSelfCrossings( *chains[i] );
		changed.Set( i );
	}
	while( !changed.IsEmpty() ) {
		for( int i = 0; i < chains.Size(); i++ ) {
			changed.Reset( i );
			if( chains[i]->IsDeleted() ) {
				continue;
			}
			for( const int j : columns.FindBehind( i ) ) {
				if( chains[j]->IsDeleted() || !( changed.Has( i ) || changed.Has( j ) ) ) {
					continue;
				}
				if( InsertMutualCrossings( *chains[i], *chains[j] ) ) {
					changed.Set( i );
					changed.Set( j );
					InsertSelfCrossings( *chains[i] );
					InsertSelfCrossings( *chains[j] );
				}
			}
		}
	}
}

void RemoveRepeatedPoints( CChain& chain )
{
	for( int i = chain.Count() - 1; i >= 1; i-- ) {
		if( chain.Point( i ) != chain.Point( i - 1 ) ) {
			continue;
		}
		if( chain.Count() == 2 ) {
			chain.Delete();
			return;
		}
		chain.RemovePoint( std::max( i - 1, 1 ) );		// either copy, but neither end
	}
}

// Cuts a chain that passes the same point at i and, later, at j. What lies between becomes a loop of its own. A chain
// that is a loop as a whole stays one.
void SplitAtRepeatedPoint( CVectorImage& image, CChain& chain, int i, int j )
{
	Verify( i < j && chain.Point( i ) == chain.Point( j ) );
	const int last = chain.Count() - 1;
	if( i == 0 && j == last ) {
		return;
	}
	if( i == 0 ) {
		CVectorVertex* const vertex = chain.Vertex( 0 );
		CChain* const rest = chain.SplitAt( j );
		chain.AttachVertex( vertex, 1 );
		rest->AttachVertex( vertex, 0 );
		return;
	}
	if( j == last ) {
		CChain* const loop = chain.SplitAt( i );
		CVectorVertex* const vertex = loop->Vertex( 1 );
		chain.AttachVertex( vertex, 1 );
		loop->AttachVertex( vertex, 0 );
		return;
	}
	CVectorVertex* const vertex = image.AddVertex( chain.Point( i ) );
	CChain* const rest = chain.SplitAt( j );
	CChain* const loop = chain.SplitAt( i );
	chain.AttachVertex( vertex, 1 );
	loop->AttachVertex( vertex, 0 );
	loop->AttachVertex( vertex, 1 );
	rest->AttachVertex( vertex, 0 );
}

void SplitAtFirstRepeatedPoint( CVectorImage& image, CChain& chain )
{
	const auto points = chain.Points();
	for( auto point = points.begin(); point != points.end(); ++point ) {
		const auto earlier = std::find( points.begin(), point, *point );
		if( earlier != point ) {
			SplitAtRepeatedPoint( image, chain, earlier - points.begin(), point - points.begin() );
			return;
		}
	}
}

// Cuts a chain at its inner point iy, where another has the point ix, and gives them a common vertex.
void SplitAtTouchPoint( CVectorImage& image, CChain& x, int ix, CChain& y, int iy )
{
	CChain* const restY = y.SplitAt( iy );
	CVectorVertex* vertex = nullptr;
	if( ix == 0 || ix == x.Count() - 1 ) {
		vertex = x.Vertex( ix == 0 ? 0 : 1 );
	} else {
		vertex = image.AddVertex( x.Point( ix ) );
		CChain* const restX = x.SplitAt( ix );
		restX->AttachVertex( vertex, 0 );
		x.AttachVertex( vertex, 1 );
	}
	y.AttachVertex( vertex, 1 );
	restY->AttachVertex( vertex, 0 );
}

// Cuts two chains at the first point that both have, unless it is an end of both.
bool SplitAtCommonPoint( CVectorImage& image, CChain& a, CChain& b )
{
	Verify( &a != &b );
	if( !Overlap( a.Rect(), b.Rect() ) ) {
		return false;
	}
	for( int i = 0; i < a.Count(); i++ ) {
		const CImagePoint p = a.Point( i );
		if( !b.Rect().PtInRect( p ) ) {
			continue;
		}
		const bool isInnerA = 0 < i && i < a.Count() - 1;
		for( int j = 0; j < b.Count(); j++ ) {
			if( b.Point( j ) != p ) {
				continue;
			}
			if( isInnerA ) {
				SplitAtTouchPoint( image, b, j, a, i );
				return true;
			}
			if( 0 < j && j < b.Count() - 1 ) {
				SplitAtTouchPoint( image, a, i, b, j );
				return true;
			}
		}
	}
	return false;
}

void SplitTouchingChains( CVectorImage& image )
{
	const auto& chains = image.Chains();
	const auto split = [&]( int i, int j ) {
		while( !chains[j]->IsDeleted() && SplitAtCommonPoint( image, *chains[i], *chains[j] ) ) {}
	};
	CChainColumns columns( chains );
	for( int i = 0; i < chains.Size(); i++ ) {
		if( chains[i]->IsDeleted() ) {
			continue;
		}
		const auto others = columns.FindBehind( i );
		int added = chains.Size();
		for( const int j : others ) {
			split( i, j );
		}
		for( ; added < chains.Size(); added++ ) {
			split( i, added );
		}
	}
}

// The first vertex at a point takes the links of the others.
void MergeCoincidentVertices( const CVectorImage::CVertices& vertices )
{
	VObj::CArray<CVectorVertex*> byPoint;
	for( const auto& vertex : vertices ) {
		if( !vertex->Links().empty() ) {
			byPoint.push_back( vertex.get() );
		}
	}
	std::stable_sort( byPoint.begin(), byPoint.end(), []( const CVectorVertex* a, const CVectorVertex* b )
		{ return std::pair( a->Point().x, a->Point().y ) < std::pair( b->Point().x, b->Point().y ); } );
	CVectorVertex* first = nullptr;
	for( CVectorVertex* const vertex : byPoint ) {
		if( first == nullptr || first->Point() != vertex->Point() ) {
			first = vertex;
			continue;
		}
		while( !vertex->Links().empty() ) {
			const CVectorLink link = vertex->Links()[0];
			link.chain->DetachVertex( link.end );
			link.chain->AttachVertex( first, link.end );
		}
	}
}

// Of chains of two points between the same vertices only the first stays.
void DeleteDuplicates( CChain& chain )
{
	const CVectorVertex& start = *chain.Vertex( 0 );
	for( int i = 0; i < start.Links().Size(); ) {
		const CVectorLink link = start.Links()[i];
		const bool hasSameEnds = link.chain->Vertex( 1 - link.end ) == chain.Vertex( 1 );
		if( link.chain != &chain && link.chain->Count() == 2 && hasSameEnds ) {
			link.chain->Delete();		// takes the link away
		} else {
			i++;
		}
	}
}

} // namespace

void CVectorImage::Normalize()
{
	// Steps that add chains go on to them.
	const auto forEachChain = [this]( auto action ) {
		for( int i = 0; i < chains.Size(); i++ ) {
			if( !chains[i]->IsDeleted() ) {
				action( *chains[i] );
			}
		}
	};

	forEachChain( RemoveRepeatedPoints );
	InsertAllCrossings( chains );
	forEachChain( [this]( CChain& chain ) { SplitAtFirstRepeatedPoint( *this, chain ); } );
	SplitTouchingChains( *this );
	forEachChain( []( CChain& chain ) {
		if( chain.Count() == 3 && chain.IsClosed() ) {
			chain.TurnLoopIntoSpur();
		}
	} );
	MergeCoincidentVertices( vertices );
	forEachChain( []( CChain& chain ) {
		if( chain.Count() == 2 ) {
			DeleteDuplicates( chain );
		}
	} );
}
