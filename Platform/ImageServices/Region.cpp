#include <ImageServices/Region.h>

using namespace VObj;

namespace Image {

void CRegion::SetRect( const CRect& rect )
{
	Assign( { rect } );
}

CPtr<IRegion> CRegion::Copy() const
{
	return MakeObject<CRegion>( *this );
}

void CRegion::Intersect( const CRect& rect )
{
	CArray<CRect> common;
	for( const CRect& own : rects ) {
		common.push_back( own.Intersection( rect ) );
	}
	Assign( common );
}

void CRegion::Intersect( const IRegion& region )
{
	const CArray<CRect> others = region.GetRects();
	CArray<CRect> common;
	for( const CRect& own : rects ) {
		for( const CRect& other : others ) {
			if( own.Intersects( other ) ) {
				common.push_back( own.Intersection( other ) );
			}
		}
	}
	Assign( common );
}

void CRegion::Add( const IRegion& region )
{
	CArray<CRect> all = region.GetRects();
	all.insert( all.end(), rects.begin(), rects.end() );
	Assign( all );
}

CRect CRegion::GetBounds() const
{
	CRect bounds;
	for( const CRect& rect : rects ) {
		bounds = bounds.Union( rect );
	}
	return bounds;
}

bool CRegion::Intersects( const CRect& other ) const
{
	return std::ranges::any_of( rects, [&other]( const CRect& rect ) { return rect.Intersects( other ); } );
}

void CRegion::Assign( const CArray<CRect>& overlapping )
{
	CArray<CRect> ordered;
	CArray<int> edges;
	for( const CRect& rect : overlapping ) {
		if( !rect.IsEmpty() ) {
			ordered.push_back( rect );
			edges.push_back( rect.top );
			edges.push_back( rect.bottom );
		}
	}
	std::ranges::sort( ordered, {}, &CRect::left );
	std::ranges::sort( edges );
	edges.erase( std::unique( edges.begin(), edges.end() ), edges.end() );

	CArray<CRect> result;
	size_t previousBand = 0;
	for( size_t i = 0; i + 1 < edges.size(); i++ ) {
		const int top = edges[i];
		const size_t band = result.size();
		for( const CRect& rect : ordered ) {
			if( rect.top > top || rect.bottom <= top ) {
				continue;
			}
			if( result.size() > band && rect.left <= result.back().right ) {
				result.back().right = std::max( result.back().right, rect.right );
			} else {
				result.push_back( { rect.left, top, rect.right, edges[i + 1] } );
			}
		}
		const auto continues = []( const CRect& above, const CRect& below ) {
			return above.bottom == below.top && above.left == below.left && above.right == below.right;
		};
		const auto bandStart = result.begin() + band;
		if( std::equal( result.begin() + previousBand, bandStart, bandStart, result.end(), continues ) ) {
			for( size_t j = previousBand; j < band; j++ ) {
				result[j].bottom = edges[i + 1];
			}
			result.resize( band );
		} else {
			previousBand = band;
		}
	}
	rects = std::move( result );
}

} // namespace Image
