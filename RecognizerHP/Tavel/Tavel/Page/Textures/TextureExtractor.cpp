#include <Tavel/Page/Textures/TextureExtractor.h>
#include <ImageStructs/Histogram.h>
#include <Tavel/Page/Textures/TextureMorphology.h>
#include <Tavel/Page/Textures/TextureRegions.h>
#include <Tavel/Page/Textures/TextureRemoval.h>

using VObj::CRect;

namespace {

// The strip's cells, band after band. The last ones may be smaller.
class CCellGrid {
public:
	CCellGrid( const CRLEImage& strip, const CTextureSizes& sizes );

	void CountSmallObjects();
	void CountShortRuns( const CRLEImage&, int CTextureCell::*counter );
	CTextureCells& Cells() { return cells; }

private:
	const CRLEImage& strip;
	const CTextureSizes& sizes;
	int cellsPerBand;
	CTextureCells cells;

	// With this many objects it is a texture, however they lie; with fewer than that it is none.
	static constexpr int sureCount = 40;
	static constexpr int minCount = 10;

	void subtractAligned( CTextureCell&, const VObj::CArray<CRect>& objects ) const;
	void subtractPeaks( CTextureCell&, const CHistogram& ) const;
};

CCellGrid::CCellGrid( const CRLEImage& strip, const CTextureSizes& sizes ) :
	strip( strip ), sizes( sizes ), cellsPerBand( ( strip->Width() + sizes.Cell - 1 ) / sizes.Cell )
{
	for( int y = 0; y < strip->Height(); y += sizes.Cell ) {
		for( int x = 0; x < strip->Width(); x += sizes.Cell ) {
			cells.emplace_back().Rect = { x, y, std::min( x + sizes.Cell, strip->Width() ),
				std::min( y + sizes.Cell, strip->Height() ) };
		}
	}
}

// An object counts in every cell that it touches.
void CCellGrid::CountSmallObjects()
{
	VObj::CArray<VObj::CArray<CRect>> objectsOfCells( cells.size() );
	const CTextureObjects found( strip, { 0, 0, strip->Width(), strip->Height() }, CTextureObjects::ByCorners );
	for( const CTextureObject& object : found.Objects() ) {
		if( !sizes.SmallObject.Accept( object ) ) {
			continue;
		}
		for( int row = object.top / sizes.Cell; row <= ( object.bottom - 1 ) / sizes.Cell; row++ ) {
			for( int column = object.left / sizes.Cell; column <= ( object.right - 1 ) / sizes.Cell; column++ ) {
				const int index = row * cellsPerBand + column;
				if( ++cells[index].SmallObjects < sureCount ) {
					objectsOfCells[index].push_back( object );
				}
			}
		}
	}
	for( size_t i = 0; i < cells.size(); i++ ) {
		if( minCount <= cells[i].SmallObjects && cells[i].SmallObjects < sureCount ) {
			subtractAligned( cells[i], objectsOfCells[i] );
		}
	}
}

// Objects in a row or a column are writing: a dotted line, or the remains of a ruled one.
void CCellGrid::subtractAligned( CTextureCell& cell, const VObj::CArray<CRect>& objects ) const
{
	CHistogram rows( cell.Rect.top, cell.Rect.bottom );
	CHistogram columns( cell.Rect.left, cell.Rect.right );
	const auto project = []( CHistogram& profile, int from, int to ) {
		for( int i = std::max( from - 2, profile.Min() ); i <= std::min( to + 1, profile.Max() ); i++ ) {
			profile[i]++;
		}
	};
	for( const CRect& object : objects ) {
		project( rows, object.top, object.bottom );
		project( columns, object.left, object.right );
	}
	subtractPeaks( cell, rows );
	subtractPeaks( cell, columns );
}

void CCellGrid::subtractPeaks( CTextureCell& cell, const CHistogram& profile ) const
{
	constexpr int margins = 4;				// that each object was widened by
	if( cell.SmallObjects < minCount ) {
		return;
	}
	const int total = static_cast<int>( profile.GetSum( profile.Min(), profile.Max() ) );
	const int threshold = total / 15;
	const int average = total / cell.SmallObjects;
	if( average - margins < 1 ) {
		return;
	}
	const auto isHigh = [&]( int i ) { return static_cast<int>( profile.Count( i ) ) > threshold; };
	int start = profile.Min();
	while( true ) {
		while( start < profile.Max() && !isHigh( start ) ) {
			start++;
		}
		if( start >= profile.Max() ) {
			return;
		}
		int end = start;
		while( isHigh( end ) ) {
			end++;
		}
		const int mass = static_cast<int>( profile.GetSum( start, end ) );
		if( end - start - margins <= 3 * ( average - margins ) && 3 * mass >= total ) {
			cell.SmallObjects -= ( mass + average / 2 ) / average;
		}
		start = end;
	}
}

void CCellGrid::CountShortRuns( const CRLEImage& image, int CTextureCell::*counter )
{
	const CRLERun* run = image->Rows();
	for( int y = 0; y < image->Height(); y++, run++ ) {
		CTextureCell* const band = &cells[y / sizes.Cell * cellsPerBand];
		const auto count = [&]( int from, int to ) {
			if( from < to && to - from <= sizes.ShortRun && from / sizes.Cell == to / sizes.Cell ) {
				( band[from / sizes.Cell].*counter )++;
			}
		};
		int end = 0;
		for( ; !run->IsRowEnd(); run++ ) {
			count( end, run->start );
			count( run->start, run->end );
			end = run->end;
		}
		count( end, image->Width() );
	}
}

} // namespace

CTextureSizes::CTextureSizes( int resolution )
{
	const auto scale = [resolution]( int at300 ) { return static_cast<int>( int64_t( at300 ) * resolution / 300 ); };
	Cell = scale( 72 );
	Dilation = scale( 4 );
	SmallObject = { scale( 16 ), scale( 5 ) };
	MaxObjectExtent = 3 * SmallObject.MaxExtent;
	ShortRun = scale( 3 );
	LargeObject = scale( 20 );
}

CTextureAreas FindTextures( const CRLEImage& strip, const CTextureSizes& sizes )
{
	CCellGrid grid( strip, sizes );
	grid.CountSmallObjects();
	grid.CountShortRuns( strip, &CTextureCell::ShortRuns );
	CTextureCells& cells = grid.Cells();
	const auto isNoTexture = []( const CTextureCell& cell ) { return cell.Classify() == CTextureCell::NoTexture; };
	if( std::all_of( cells.begin(), cells.end(), isNoTexture ) ) {
		return {};
	}
	const CRLEImage dilated = DilateImage( strip, sizes.Dilation );
	grid.CountShortRuns( dilated, &CTextureCell::DilatedShortRuns );
	std::erase_if( cells, isNoTexture );

	const CDilatedStrips strips{ strip, dilated, DilateImage( strip, 2 ),
		sizes.Dilation == 4 ? dilated : DilateImage( strip, 4 ) };
	for( CTextureCell& cell : cells ) {
		strips.MeasureGrowth( cell );
	}
	GroupTextureCells( cells );

	CTextureAreas areas;
	const int margin = sizes.Cell / 2;
	for( CTextureCell& region : cells ) {
		const CRect& rect = region.Rect;
		region.Rect = CRect{ rect.left - margin, rect.top - margin, rect.right + margin, rect.bottom + margin }.Intersection(
			{ 0, 0, strip->Width(), strip->Height() } );
		CTextureArea area;
		if( EvaluateTextureRegion( sizes, strips, region, area ) ) {
			areas.push_back( area );
		}
	}
	PruneTextureAreas( areas );
	for( CTextureArea& area : areas ) {
		RefineTextureArea( strip, sizes.Cell, area );
	}
	return areas;
}

CRLEImage RemoveTextures( const CRLEImage& strip, int resolution, const CRect& line )
{
	const CTextureSizes sizes( resolution );
	if( sizes.Cell == 0 ) {
		return strip;					// without a usable resolution nothing is small or large
	}
	const CTextureAreas areas = FindTextures( strip, sizes );
	if( areas.empty() ) {
		return strip;
	}
	const CRLEImage cleaned = RemoveDetectedTextures( strip, sizes, areas, line );
	return 10 * int64_t( cleaned.GetBlackPixelCount() ) < strip.GetBlackPixelCount() ? strip : cleaned;
}
