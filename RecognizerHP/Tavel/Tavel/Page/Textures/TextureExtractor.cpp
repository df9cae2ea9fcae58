/*
 * Finds textured background in a strip and removes it. The strip is divided into square cells,
 * whose small objects and short runs are counted; cells classified as no texture are dropped, and
 * the rest are measured on dilated copies of the strip and grouped into regions. Regions that pass
 * evaluation become areas, which are pruned, refined and handed to the removal. RemoveTextures
 * runs all this and returns the strip itself if nothing is found or too little ink would remain.
 */
#include <Tavel/Page/Textures/TextureExtractor.h>
#include <ImageStructs/Histogram.h>
#include <Tavel/Page/Textures/TextureMorphology.h>
#include <Tavel/Page/Textures/TextureRegions.h>
#include <Tavel/Page/Textures/TextureRemoval.h>

using VObj::CRect;

namespace {

// The strip's cells, band after band. The last ones may be smaller.
struct CCellGrid {
	const int CellSize;
	const int CellsPerBand;
	CTextureCells Cells;

	CCellGrid( const CRLEImage& strip, int cellSize );

	void CountShortRuns( const CRLEImage&, int shortRun, int CTextureCell::*counter );
};

// Cells lie row by row, so a cell's index is its band times CellsPerBand plus its column. A strip
// 1000 wide with cells of 72 has 14 per band, the last one 64 wide.
CCellGrid::CCellGrid( const CRLEImage& strip, int cellSize ) :
	CellSize( cellSize ), CellsPerBand( ( strip->Width() + cellSize - 1 ) / cellSize )
{
	for( int y = 0; y < strip->Height(); y += cellSize ) {
		for( int x = 0; x < strip->Width(); x += cellSize ) {
			Cells.emplace_back().Rect =
				{ x, y, std::min( x + cellSize, strip->Width() ), std::min( y + cellSize, strip->Height() ) };
		}
	}
}

// Counts white gaps as well as black runs, those at both ends of the row included. Start and
// excluded end must fall into the same cell: with cells of 72, a run from 60 to 62 counts and one
// from 70 to 72 doesn't. The image may not be larger than the strip, or the index leaves the grid.
void CCellGrid::CountShortRuns( const CRLEImage& image, int shortRun, int CTextureCell::*counter )
{
	const CRLERun* run = image->Rows();
	for( int y = 0; y < image->Height(); y++, run++ ) {
		CTextureCell* const band = &Cells[y / CellSize * CellsPerBand];
		const auto count = [&]( int from, int to ) {
			if( from < to && to - from <= shortRun && from / CellSize == to / CellSize ) {
				( band[from / CellSize].*counter )++;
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

// Counts the small objects of the cells.
class CImageObjectDistributor {
public:
	CImageObjectDistributor( CCellGrid& grid, const CSmallObjectDeterminant& small ) : grid( grid ), small( small ) {}

	void ProcessObjects( const CConnectedObjectsFinder& );

private:
	// With this many objects it is a texture, however they lie; with fewer than that it is none.
	static constexpr int sureCount = 40;
	static constexpr int minCount = 10;

	CCellGrid& grid;
	const CSmallObjectDeterminant small;

	static void CorrectSmallObjectCount( CTextureCell&, const VObj::CArray<CRect>& objects );
	static void SubtractAlignedObjects( CTextureCell&, const CHistogram& );
};

// An object counts in every cell that it touches.
void CImageObjectDistributor::ProcessObjects( const CConnectedObjectsFinder& found )
{
	CTextureCells& cells = grid.Cells;
	VObj::CArray<VObj::CArray<CRect>> objectsOfCells( cells.size() );
	for( const CSimpleConnArea& object : found.Objects() ) {
		if( !small.IsSmall( object ) ) {
			continue;
		}
		for( int row = object.top / grid.CellSize; row <= ( object.bottom - 1 ) / grid.CellSize; row++ ) {
			for( int column = object.left / grid.CellSize; column <= ( object.right - 1 ) / grid.CellSize; column++ ) {
				const int index = row * grid.CellsPerBand + column;
				// From sureCount on the cell is never corrected, so its further objects needn't be
				// kept.
				if( ++cells[index].SmallObjects < sureCount ) {
					objectsOfCells[index].push_back( object );
				}
			}
		}
	}
	for( size_t i = 0; i < cells.size(); i++ ) {
		if( minCount <= cells[i].SmallObjects && cells[i].SmallObjects < sureCount ) {
			CorrectSmallObjectCount( cells[i], objectsOfCells[i] );
		}
	}
}

// Objects in a row or a column are writing: a dotted line, or the remains of a ruled one.
void CImageObjectDistributor::CorrectSmallObjectCount( CTextureCell& cell, const VObj::CArray<CRect>& objects )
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
	SubtractAlignedObjects( cell, rows );
	SubtractAlignedObjects( cell, columns );
}

void CImageObjectDistributor::SubtractAlignedObjects( CTextureCell& cell, const CHistogram& profile )
{
	constexpr int margins = 4;				// that each object was widened by
	if( cell.SmallObjects < minCount ) {
		return;
	}
	const int total = static_cast<int>( profile.GetSum( profile.Min(), profile.Max() ) );
	const int threshold = total / 15;
	// The average is an object's mean extent with its margins. Twelve dots 3 high in one row give
	// 7 each and a total of 84; their stretch of 7 rows is narrow enough and holds over a third of
	// the total, so ( 84 + 3 ) / 7 = 12 objects are taken off.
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

int Scale( int at300, int resolution )
{
	return static_cast<int>( int64_t( at300 ) * resolution / 300 );
}

} // namespace

CTextureExtractor::CTextureExtractor( int resolution, const CRLEImage& strip ) :
	Strip( strip ),
	CellSize( Scale( 72, resolution ) ),
	DilationStep( Scale( 4, resolution ) ),
	SmallObject{ Scale( 16, resolution ), Scale( 5, resolution ) },
	MaxObjectExtent( 3 * SmallObject.MaxExtent ),
	ShortRun( Scale( 3, resolution ) ),
	LargeObject( Scale( 20, resolution ) )
{
}

CTextureAreas CTextureExtractor::FindTextures() const
{
	// A resolution below 5 scales the cell down to 0, and the grid would divide by it.
	if( CellSize <= 0 ) {
		return {};
	}
	const CRect all{ 0, 0, Strip->Width(), Strip->Height() };
	CCellGrid grid( Strip, CellSize );
	CImageObjectDistributor( grid, SmallObject ).ProcessObjects( Find8ConnectedObjects( Strip, all ) );
	grid.CountShortRuns( Strip, ShortRun, &CTextureCell::ShortRuns );
	CTextureCells& cells = grid.Cells;
	const auto isNoTexture = []( const CTextureCell& cell ) { return ClassifyTextureCell( cell ) == CTextureCell::NoTexture; };
	if( std::all_of( cells.begin(), cells.end(), isNoTexture ) ) {
		return {};
	}
	const CRLEImage dilated = DilateImage( Strip, DilationStep );
	// Must come before the cells are erased, because counting finds a cell by its place in the
	// full grid. The cells are then classified again, now with this count filled in.
	grid.CountShortRuns( dilated, ShortRun, &CTextureCell::DilatedShortRuns );
	std::erase_if( cells, isNoTexture );

	const CDilatedStrips strips{ Strip, dilated, DilateImage( Strip, 2 ), DilationStep == 4 ? dilated : DilateImage( Strip, 4 ) };
	for( CTextureCell& cell : cells ) {
		strips.MeasureGrowth( cell );
	}
	GroupTextureCells( cells );

	CTextureAreas areas;
	const int margin = CellSize / 2;
	for( CTextureCell& region : cells ) {
		const CRect& rect = region.Rect;
		// Half a cell more on each side takes in the texture's fringe, which may lie in cells that
		// were dropped.
		region.Rect = CRect{ rect.left - margin, rect.top - margin, rect.right + margin, rect.bottom + margin }.Intersection( all );
		CTextureArea area;
		if( EvaluateTextureRegion( *this, strips, region, area ) ) {
			areas.push_back( area );
		}
	}
	// Pruning comes first, so that only the areas that remain are refined.
	PruneTextureAreas( areas );
	for( CTextureArea& area : areas ) {
		RefineTextureArea( *this, area );
	}
	return areas;
}

CRLEImage RemoveTextures( const CRLEImage& strip, int resolution, const CRect& line )
{
	const CTextureExtractor extractor( resolution, strip );
	const CTextureAreas areas = extractor.FindTextures();
	if( areas.empty() ) {
		return strip;
	}
	const CRLEImage cleaned = RemoveDetectedTextures( extractor, areas, line );
	// If less than a tenth of the ink would be left, the strip stays as it was: of 1000 black
	// pixels, 99 left bring the strip back, while 100 are enough to keep the result.
	return 10 * int64_t( cleaned.GetBlackPixelCount() ) < strip.GetBlackPixelCount() ? strip : cleaned;
}
