#include <ImageStructs/RasterImage.h>
#include <Support/VectorImages.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <algorithm>
#include <cstdlib>
#include <set>
#include <sstream>
#include <utility>

VObj::CPtr<CVectorImage> TraceVectorImage( const std::string& polylines )
{
	const auto image = VObj::MakeObject<CVectorImage>();
	std::istringstream lines( polylines );
	for( std::string line; std::getline( lines, line, '/' ); ) {
		std::istringstream numbers( line );
		std::vector<CImagePoint> points;
		char comma = ',';
		for( int x = 0, y = 0; numbers >> x >> comma >> y; ) {
			points.emplace_back( x, y );
		}
		CChain* const chain = image->AddChain( static_cast<int>( points.size() ) );
		chain->SetPoints( points );
		chain->CalculateBoundingRect();
		chain->AttachVertex( image->AddVertex( points.front() ), 0 );
		chain->AttachVertex( image->AddVertex( points.back() ), 1 );
	}
	return image;
}

void FinishVectorImage( CVectorImage& image )
{
	image.Normalize();
	image.RemoveDeleted();
	image.CalculateBoundingRect();
	image.Sort();
	image.EndBuild();
}

VObj::CPtr<CVectorImage> MakeVectorImage( const std::string& polylines )
{
	const auto image = TraceVectorImage( polylines );
	FinishVectorImage( *image );
	return image;
}

CRLEImage DrawChains( const CVectorImage& image, int thickness )
{
	int width = 0;
	int height = 0;
	for( const auto& chain : image.Chains() ) {
		width = std::max( width, chain->Rect().right + thickness );
		height = std::max( height, chain->Rect().bottom + thickness );
	}
	CRasterImage raster( width, height );
	const auto press = [&]( int left, int top ) {
		for( int y = top; y < top + thickness; y++ ) {
			for( int x = left; x < left + thickness; x++ ) {
				raster.SetBlack( x, y );
			}
		}
	};
	for( const auto& chain : image.Chains() ) {
		for( int i = 1; i < chain->Count(); i++ ) {
			const CImagePoint from = chain->Point( i - 1 );
			const int dx = chain->Point( i ).x - from.x;
			const int dy = chain->Point( i ).y - from.y;
			const int steps = std::max( { std::abs( dx ), std::abs( dy ), 1 } );
			for( int step = 0; step <= steps; step++ ) {
				press( from.x + dx * step / steps, from.y + dy * step / steps );
			}
		}
	}
	return RasterToRLEImage( raster );
}

std::string Describe( const CVectorImage& image )
{
	std::ostringstream text;
	for( const auto& chain : image.Chains() ) {
		text << ( text.tellp() == 0 ? "" : " /" );
		for( const CImagePoint p : chain->Points() ) {
			text << ( text.tellp() == 0 ? "" : " " ) << p.x << ',' << p.y;
		}
	}
	return text.str();
}

namespace {

std::string FindChainFault( const CVectorImage& image, const CChain& chain )
{
	CImageRect rect = UNDEFINED_RECT;
	for( const CImagePoint p : chain.Points() ) {
		rect = RectUnion( rect, Rect( p ) );
	}
	if( chain.Rect() != rect ) {
		return "a chain's rectangle is stale";
	}
	for( const int end : { 0, 1 } ) {
		const CVectorVertex* const vertex = chain.Vertex( end );
		if( vertex == nullptr ) {
			return "a chain end without a vertex";
		}
		if( vertex->Index() >= image.Vertices().Size() || image.Vertices()[vertex->Index()].get() != vertex ) {
			return "a chain end at a vertex that the image doesn't have";
		}
		if( vertex->Point() != chain.EndPoint( end ) ) {
			return "a chain end away from its vertex";
		}
		const auto isThisEnd = [&]( const CVectorLink& link ) { return link.chain == &chain && link.end == end; };
		if( std::count_if( vertex->Links().begin(), vertex->Links().end(), isThisEnd ) != 1 ) {
			return "a chain end that its vertex doesn't know";
		}
	}
	return "";
}

// The points and segments that chains have in common, other than vertices.
std::string FindPlanarFault( const CVectorImage& image )
{
	const auto key = []( CImagePoint p ) { return std::pair( p.x, p.y ); };
	std::set<std::pair<int, int>> vertexPoints;
	for( const auto& vertex : image.Vertices() ) {
		if( !vertexPoints.insert( key( vertex->Point() ) ).second ) {
			return "two vertices at a point";
		}
	}
	std::set<std::pair<int, int>> innerPoints;
	std::vector<CImageSegment> segments;
	for( const auto& chain : image.Chains() ) {
		for( int i = 0; i < chain->Count() - 1; i++ ) {
			const auto point = key( chain->Point( i ) );
			if( i > 0 && ( vertexPoints.contains( point ) || !innerPoints.insert( point ).second ) ) {
				return "chains share an inner point";
			}
			segments.push_back( { chain->Point( i ), chain->Point( i + 1 ) } );
		}
	}
	for( size_t i = 0; i < segments.size(); i++ ) {
		for( size_t j = 0; j < i; j++ ) {
			const CImageSegment& a = segments[i];
			const CImageSegment& b = segments[j];
			const CImageSegment common = SegmentsIntersection( a.source, a.dest, b.source, b.dest );
			for( const CImagePoint p : { common.source, common.dest } ) {
				const bool isInnerA = p != a.source && p != a.dest;
				const bool isInnerB = p != b.source && p != b.dest;
				if( p.IsDefined() && ( isInnerA || isInnerB ) ) {
					return "segments cross";
				}
			}
		}
	}
	return "";
}

} // namespace

std::string FindFault( const CVectorImage& image )
{
	CImageRect rect = UNDEFINED_RECT;
	size_t linkCount = 0;
	for( const auto& chain : image.Chains() ) {
		if( chain->IsDeleted() ) {
			continue;
		}
		rect = RectUnion( rect, chain->Rect() );
		linkCount += 2;
		if( const std::string fault = FindChainFault( image, *chain ); !fault.empty() ) {
			return fault;
		}
	}
	for( int i = 0; i < image.Vertices().Size(); i++ ) {
		linkCount -= image.Vertices()[i]->Links().size();
		if( image.Vertices()[i]->Index() != i ) {
			return "a vertex with a wrong index";
		}
	}
	if( linkCount != 0 ) {
		return "links of chains that aren't there";
	}
	if( image.IsBuilding() ) {
		return "";
	}

	size_t pointCount = 0;
	for( const auto& chain : image.Chains() ) {
		pointCount += chain->Count();
		if( chain->IsDeleted() || chain->Count() < 2 ) {
			return "a chain without a segment";
		}
	}
	if( pointCount != image.Points().size() ) {
		return "points of no chain";
	}
	if( image.Rect() != rect ) {
		return "the image's rectangle is stale";
	}
	const auto isLefter = []( const auto& a, const auto& b ) { return a->Rect().left < b->Rect().left; };
	const auto isBefore = []( const auto& a, const auto& b ) { return a->Point().x < b->Point().x; };
	if( !std::is_sorted( image.Chains().begin(), image.Chains().end(), isLefter )
		|| !std::is_sorted( image.Vertices().begin(), image.Vertices().end(), isBefore ) )
	{
		return "not sorted";
	}
	return FindPlanarFault( image );
}
