#include <Vector/BareEndProlonger.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <algorithm>
#include <array>
#include <climits>

using VObj::Verify;

static int PartOf( TDistance thickness, double factor )
{
	return Round( TDistance::FromRaw( VObj::TruncToInt32( thickness.Raw() * factor ) ) );
}

CBareEndProlonger::CBareEndProlonger( CVectorImage& image, const CRasterImage& raster, int size, TDistance lineThickness ) :
	image( image ), raster( raster ), thickness( nonTemplateMax( lineThickness, Px( 1 ) ) ),
	shortLength( std::max( 2, std::min( PartOf( thickness, 1.5 ), size / 4 ) ) ),
	rayLength( std::min( PartOf( thickness, 1.5 ), size / 4 ) ),
	referenceDistance( std::max( 1, Round( thickness ) ) ),
	pairDistance( Round( thickness ) ),
	flags( image.Vertices().size() )
{
}

static CVectorVertex& FarVertex( const CVectorLink& link )
{
	return *link.chain->Vertex( 1 - link.end );
}

static CImagePoint Middle( CImagePoint a, CImagePoint b )
{
	return CImagePoint( ( a.x + b.x ) / 2, ( a.y + b.y ) / 2 );
}

bool CBareEndProlonger::IsBlack( CImagePoint p ) const
{
	return p.x >= -1 && p.x <= raster.Width() && p.y >= -1 && p.y <= raster.Height() && raster.IsBlack( p.x, p.y );
}

// ---- Pairs of ends

namespace {

// The vertices by the columns that they have when it is made.
class CVertexColumns {
public:
	static constexpr int None = INT_MAX;

	explicit CVertexColumns( const CVectorImage& image )
	{
		for( const auto& vertex : image.Vertices() ) {
			entries.push_back( { vertex->Point().x, static_cast<int>( entries.size() ) } );
		}
		std::ranges::sort( entries, {}, &CEntry::Column );
	}

	// The first one after an index that is at most so far from the column.
	int FindNext( int after, int column, int reach ) const
	{
		int next = None;
		auto entry = std::ranges::lower_bound( entries, column - reach, {}, &CEntry::Column );
		for( ; entry != entries.end() && entry->Column <= column + reach; ++entry ) {
			if( after < entry->Index && entry->Index < next ) {
				next = entry->Index;
			}
		}
		return next;
	}

private:
	struct CEntry {
		int Column;
		int Index;
	};
	VObj::CFastArray<CEntry, 32> entries;
};

} // namespace

// The pairs are taken in their order, and only the first end of two can move.
bool CBareEndProlonger::JoinBareEndPairs()
{
	const auto& vertices = image.Vertices();
	const CVertexColumns columns( image );
	const int reach = pairDistance + pairDistance / 8 + 1;			// distances by the table are not exact
	bool isChanged = false;
	for( int i = 0; i < static_cast<int>( vertices.size() ); i++ ) {
		CVectorVertex& a = *vertices[i];
		for( int j = i; a.IsBareEnd() && ( j = columns.FindNext( j, a.Point().x, reach ) ) != CVertexColumns::None; ) {
			CVectorVertex& b = *vertices[j];
			if( !b.IsBareEnd() ) {
				continue;
			}
			const CVectorVertex& fork = FarVertex( a.Links()[0] );
			if( a.Point() == b.Point() ) {
				if( !IsUntouchable( b ) ) {
					DeleteChainOf( b );
					isChanged = true;
				}
			} else if( &FarVertex( b.Links()[0] ) == &fork && TableDistance( a.Point(), b.Point() ) <= pairDistance
				&& IsLineBlack( a.Point(), b.Point() ) && IsBlack( Middle( a.Point(), b.Point() ) )
				&& abs( VecTools::NormalizeAngle( TableAngle( fork.Point(), a.Point() )
					- TableAngle( fork.Point(), b.Point() ) ) ) <= 135 )
			{
				isChanged |= MergeSpurs( a, b );
			}
		}
	}
	return isChanged;
}

// The vertex has changed already, or its chain is a stroke by itself.
bool CBareEndProlonger::IsUntouchable( const CVectorVertex& vertex ) const
{
	return ( flags[vertex.Index()] & ( LostChain | Merged ) ) != 0 || FarVertex( vertex.Links()[0] ).IsBareEnd();
}

void CBareEndProlonger::DeleteChainOf( CVectorVertex& vertex )
{
	const CVectorLink link = vertex.Links()[0];
	flags[vertex.Index()] |= LostChain;
	flags[FarVertex( link ).Index()] |= LostChain;
	link.chain->Delete();
}

bool CBareEndProlonger::RemoveSpur( CVectorVertex& vertex )
{
	if( IsUntouchable( vertex ) ) {
		return false;
	}
	DeleteChainOf( vertex );
	return true;
}

// Makes one end of two spurs: half-way between them, straight from the fork.
bool CBareEndProlonger::MergeSpurs( CVectorVertex& a, CVectorVertex& b )
{
	if( ProlongBareEnd( a, false ) || ProlongBareEnd( b, false ) ) {
		return true;
	}
	if( IsUntouchable( b ) ) {
		return false;
	}
	const CImagePoint pointA = a.Point();
	const CImagePoint pointB = b.Point();
	DeleteChainOf( b );

	const CVectorLink own = a.Links()[0];
	const CVectorVertex& fork = FarVertex( own );
	const CImagePoint target = Middle( pointA, pointB );
	for( const CVectorLink& link : fork.Links() ) {
		if( link.chain == own.chain ) {
			continue;
		}
		for( int k = 0; k + 1 < link.chain->Count(); k++ ) {
			if( SegmentsIntersection( link.chain->Point( k ), link.chain->Point( k + 1 ), pointA, pointB ).IsDefined() ) {
				RemoveSpur( a );
				return true;
			}
		}
	}
	if( fork.Point() == target ) {
		RemoveSpur( a );
		return true;
	}
	const CImagePoint points[] = { own.end == 0 ? target : fork.Point(), own.end == 0 ? fork.Point() : target };
	a.SetPoint( target );
	own.chain->SetPoints( points );
	own.chain->CalculateBoundingRect();
	flags[a.Index()] = ( flags[a.Index()] & ~Treated ) | Merged;
	return true;
}

// ---- One end

bool CBareEndProlonger::ProlongBareEnd( CVectorVertex& vertex, bool mayProlong )
{
	if( ( flags[vertex.Index()] & Treated ) != 0 ) {
		return false;
	}
	CEnd end;
	end.Link = vertex.Links()[0];
	end.Bare = end.Link.chain->EndPoint( end.Link.end );
	if( ChainLength( *end.Link.chain ) >= shortLength ) {
		if( mayProlong && FindReferencePoint( end ) ) {
			flags[vertex.Index()] |= Treated;
			if( CastRay( end ) ) {
				Prolong( end );
			}
		}
		return false;
	}
	if( FarVertex( end.Link ).Links().size() != 3 ) {
		return false;
	}
	if( !FindReferencePoint( end ) || !CastRay( end ) || !CheckEndShape( end ) ) {
		return RemoveSpur( vertex );
	}
	if( mayProlong ) {
		Prolong( end );
		flags[vertex.Index()] |= Treated;
	}
	return false;
}

// The first point of the chain that lies far enough from its end, or the far one. False when that is the same point.
bool CBareEndProlonger::FindReferencePoint( CEnd& end ) const
{
	const int last = end.Link.chain->Count() - 1;
	int step = std::min( 1, last );
	while( step < last && TableDistance( end.Bare, end.Inner( step ) ) < referenceDistance ) {
		step++;
	}
	end.Reference = end.Inner( step );
	end.ReferenceStep = step;
	return end.Reference != end.Bare;
}

// Finds the last black pixel in the stroke's direction. False when the black goes on too far for a stroke's end.
bool CBareEndProlonger::CastRay( CEnd& end ) const
{
	const int dx = end.Bare.x - end.Reference.x;
	const int dy = end.Bare.y - end.Reference.y;
	const int steps = std::max( abs( dx ), abs( dy ) );
	if( !IsBlack( end.Bare ) || steps < 1 ) {
		return false;
	}
	const auto rayPoint = [&]( int k ) {
		return CImagePoint( end.Bare.x + VObj::RoundedQuotient( k * dx, steps ),
			end.Bare.y + VObj::RoundedQuotient( k * dy, steps ) );
	};
	const int maxSteps = VObj::RoundedQuotient( rayLength * steps, TableVectorLength( dx, dy ) );
	int k = 1;
	while( IsBlack( rayPoint( k ) ) ) {
		if( k > maxSteps ) {
			return false;
		}
		k++;
	}
	end.Exit = rayPoint( k - 1 );
	end.SideStep = CImagePoint( -dy / ( steps / 2 + 1 ), dx / ( steps / 2 + 1 ) );
	return true;
}

// Moves the end to the last black pixel, unless the chain turns back on its way from there.
void CBareEndProlonger::Prolong( const CEnd& end ) const
{
	if( end.Exit == end.Bare ) {
		return;
	}
	const TDirection course = TableAngle( end.Reference, end.Bare );
	for( int step = 1; step < end.ReferenceStep; step++ ) {
		if( abs( VecTools::NormalizeAngle( course - TableAngle( end.Bare, end.Inner( step ) ) ) ) < 90 ) {
			return;
		}
	}
	CChain& chain = *end.Link.chain;
	CVectorVertex* const vertex = chain.Vertex( end.Link.end );
	chain.DetachVertex( end.Link.end );
	vertex->SetPoint( end.Exit );
	chain.AddEndPoint( end.Exit, end.Link.end );
	chain.AttachVertex( vertex, end.Link.end );
}

// ---- The shape of the black around an end

namespace {

// The neighbours of a pixel, counter-clockwise from the right one.
constexpr CImagePoint neighbours[8] = { { 1, 0 }, { 1, -1 }, { 0, -1 }, { -1, -1 }, { -1, 0 }, { -1, 1 }, { 0, 1 }, { 1, 1 } };
constexpr uint8_t noHeading = 8;

// Where a walk along the edge of the black goes on, by the heading before and the black neighbours as bits: to the first one
// that has white on its clockwise side.
using CHeadingTable = std::array<std::array<uint8_t, 256>, 8>;
constexpr CHeadingTable nextHeading = [] {
	CHeadingTable result{};
	for( int heading = 0; heading < 8; heading++ ) {
		for( int black = 0; black < 256; black++ ) {
			result[heading][black] = noHeading;
			for( int turn = -3; turn <= 4; turn++ ) {
				const int direction = ( heading + turn ) & 7;
				if( ( black >> direction & 1 ) != 0 && ( black >> ( ( direction - 1 ) & 7 ) & 1 ) == 0 ) {
					result[heading][black] = static_cast<uint8_t>( direction );
					break;
				}
			}
		}
	}
	return result;
}();

struct CBoundaryWalk {
	CImagePoint Stop;
	int Distance = INT_MAX;		// the smallest one to the reference point
	int Steps = 0;
};

// Walks from the end of a stroke along its side until it moves away from the reference point. The mirrored walk sees the image
// upside down, and so goes along the other side.
template<class TIsBlack>
CBoundaryWalk WalkAlongBoundary( TIsBlack isBlack, CImagePoint start, int heading, bool isMirrored, CImagePoint reference,
	int firstMeasuredStep, int maxSteps )
{
	const auto neighbour = [isMirrored]( CImagePoint p, int direction ) {
		const CImagePoint offset = neighbours[direction];
		return CImagePoint( p.x + offset.x, isMirrored ? p.y - offset.y : p.y + offset.y );
	};
	CBoundaryWalk walk;
	CImagePoint p = start;
	for( walk.Steps = 0; walk.Steps < maxSteps; walk.Steps++ ) {
		const CImagePoint previous = p;
		int black = 0;
		for( int direction = 0; direction < 8; direction++ ) {
			black |= isBlack( neighbour( p, direction ) ) << direction;
		}
		const int next = nextHeading[heading][black];
		if( next != noHeading ) {
			heading = next;
			p = neighbour( p, heading );
		}
		if( walk.Steps >= firstMeasuredStep ) {
			const int distance = TableDistance( p, reference );
			if( distance > walk.Distance ) {
				walk.Stop = previous;
				return walk;
			}
			walk.Distance = distance;
		}
	}
	walk.Stop = p;
	return walk;
}

int HeadingOf( int dx, int dy )
{
	return static_cast<int>( std::find( neighbours, neighbours + 8, CImagePoint( dx, dy ) ) - neighbours );
}

} // namespace

// Whether the exit is a stroke's end. A thin sliver is none, nor is what hardly stands out beyond the sides of the stroke.
bool CBareEndProlonger::CheckEndShape( const CEnd& end ) const
{
	const CImagePoint farEnd = end.Link.chain->EndPoint( 1 - end.Link.end );
	if( TableDistance( farEnd, end.Exit ) > shortLength ) {
		return true;
	}
	const int maxSteps = PartOf( thickness, 2 );
	const int firstMeasuredStep = PartOf( thickness, 0.5 );
	const auto isBlackPixel = [this]( CImagePoint p ) { return IsBlack( p ); };
	// The white beyond the exit lies on the clockwise side of both walks.
	const CBoundaryWalk one = WalkAlongBoundary( isBlackPixel, end.Exit, HeadingOf( -end.SideStep.x, -end.SideStep.y ), false,
		end.Reference, firstMeasuredStep, maxSteps );
	const CBoundaryWalk another = WalkAlongBoundary( isBlackPixel, end.Exit, HeadingOf( end.SideStep.x, -end.SideStep.y ), true,
		end.Reference, firstMeasuredStep, maxSteps );

	const int raw = thickness.Raw();
	const int width = TableDistance( one.Stop, another.Stop );
	if( width * 1024 < raw * 341 >> 10 && ( one.Steps + another.Steps ) * 1024 < raw * 1536 >> 10 ) {
		return false;
	}
	const int reach = TableDistance( end.Reference, end.Exit ) - std::max( one.Distance, another.Distance );
	return reach * 1024 > raw * 146 >> 10;
}

// Along a digital line from left to right. The last pixel of a sloping line is not looked at.
bool CBareEndProlonger::IsLineBlack( CImagePoint a, CImagePoint b ) const
{
	Verify( a != b );
	if( a.x > b.x ) {
		std::swap( a, b );
	}
	const int dx = b.x - a.x;
	const int dy = abs( b.y - a.y );
	const int stepY = b.y > a.y ? 1 : -1;
	if( dx == 0 || dy == 0 ) {
		for( CImagePoint p = a;; p = CImagePoint( p.x + ( dx != 0 ), p.y + ( dy != 0 ? stepY : 0 ) ) ) {
			if( !IsBlack( p ) ) {
				return false;
			}
			if( p == b ) {
				return true;
			}
		}
	}
	for( CImagePoint p = a; p != b; ) {
		if( !IsBlack( p ) ) {
			return false;
		}
		const int side = stepY * ( ( p.x - a.x ) * ( b.y - p.y ) - ( p.y - a.y ) * ( b.x - p.x ) );
		if( dy <= dx ) {
			p = CImagePoint( p.x + 1, side >= 0 ? p.y + stepY : p.y );
		} else {
			p = CImagePoint( side > 0 ? p.x : p.x + 1, p.y + stepY );
		}
	}
	return true;
}
