/*
 * Turns cells with signs of texture into rectangular regions, and these into areas with a kind and
 * the size of a typical object. Cells are classified by their counts; the stronger ones are seeds,
 * which merge with each other and then draw in weaker candidates, as long as the result stays
 * close to a rectangle. A region is measured anew as a whole to tell dense from sparse, and may be
 * turned down. Areas can then be pruned where they lie within others, and cut to what their
 * texture fills.
 */
#include <Tavel/Page/Textures/TextureRegions.h>
#include <ImageStructs/Histogram.h>
#include <Tavel/Page/Textures/TextureRectCalculator.h>
#include <algorithm>
#include <iterator>
#include <tuple>

using VObj::CRect;
using VObj::Verify;

CTextureCell::TClass ClassifyTextureCell( const CTextureCell& cell )
{
	const auto hasShortRuns = [&cell]( int minCount, int64_t shrinkage )
		{ return cell.ShortRuns >= minCount && cell.DilatedShortRuns * shrinkage <= cell.ShortRuns; };
	// The strictest test comes first. Of 400 short runs at most 5 may be left after the dilation,
	// and growth by 2 must nearly reach that by 4: if the latter is 1000, 900 passes (6300 >
	// 6000), while 800 fails here but passes the growth test for Melting (2400 > 2000).
	if( hasShortRuns( 400, 80 ) && cell.GrowthBy2 * int64_t( 7 ) > cell.GrowthBy4 * int64_t( 6 ) ) {
		return CTextureCell::SurelyMelting;
	}
	if( hasShortRuns( 200, 30 ) && cell.GrowthBy2 * int64_t( 3 ) > cell.GrowthBy4 * int64_t( 2 ) ) {
		return CTextureCell::Melting;
	}
	if( cell.SmallObjects >= 40 || hasShortRuns( 400, 80 ) ) {
		return CTextureCell::ManySmallParts;
	}
	return cell.SmallObjects >= 10 || hasShortRuns( 200, 30 ) ? CTextureCell::SomeSmallParts : CTextureCell::NoTexture;
}

void CTextureCell::Add( const CTextureCell& other )
{
	// The union can take in ground that belongs to neither part, which the sums then miss.
	// MeasureGrowth replaces the two growths by those of the whole rectangle.
	Rect = Rect.Union( other.Rect );
	SmallObjects += other.SmallObjects;
	ShortRuns += other.ShortRuns;
	DilatedShortRuns += other.DilatedShortRuns;
	GrowthBy2 += other.GrowthBy2;
	GrowthBy4 += other.GrowthBy4;
}

void CDilatedStrips::MeasureGrowth( CTextureCell& cell ) const
{
	const int black = static_cast<int>( Strip.GetBlackPixelCountInRect( cell.Rect ) );
	cell.GrowthBy2 = static_cast<int>( By2.GetBlackPixelCountInRect( cell.Rect ) ) - black;
	cell.GrowthBy4 = static_cast<int>( By4.GetBlackPixelCountInRect( cell.Rect ) ) - black;
}

// ---- Growing of regions ---------------------------------------------------------------------------------------------

namespace {

// Regions are ordered by their top, then by their left edge.
bool IsBefore( const CRect& a, const CRect& b ) { return std::tie( a.top, a.left ) < std::tie( b.top, b.left ); }

void SortRegions( CTextureCells& regions )
{
	std::stable_sort( regions.begin(), regions.end(),
		[]( const CTextureCell& a, const CTextureCell& b ) { return IsBefore( a.Rect, b.Rect ); } );
}

void InsertRegion( CTextureCells& regions, const CTextureCell& region )
{
	regions.insert( std::upper_bound( regions.begin(), regions.end(), region,
		[]( const CTextureCell& a, const CTextureCell& b ) { return IsBefore( a.Rect, b.Rect ); } ), region );
}

struct CRatio {
	int Numerator;
	int Denominator;
};
// The share needed both ways. For seeds, the neighbours along a side of 100 must cover at least 60
// of it and be at most 166 long together; for candidates, at least 34 and at most 300.
constexpr CRatio seedRatio{ 3, 5 };
constexpr CRatio candidateRatio{ 1, 3 };

enum TSide { Left, Right, Top, Bottom };

// Moves the regions that adjoin one side out of the list, if they cover most of it without being much longer. So regions grow into
// rectangles.
bool TakeNeighbours( const CRect& region, TSide side, CRatio ratio, CTextureCells& list, CTextureCell& sum )
{
	const bool isVertical = side == Left || side == Right;			// the common edge
	const auto touches = [&]( const CRect& other ) {
		switch( side ) {
			case Left:
				return other.right == region.left;
			case Right:
				return other.left == region.right;
			case Top:
				return other.bottom == region.top;
			case Bottom:
				return other.top == region.bottom;
		}
		return false;
	};
	const auto lengthOf = [=]( const CRect& rect ) { return isVertical ? rect.Height() : rect.Width(); };
	const auto overlapWith = [&]( const CRect& other ) {
		const CRect common = region.Intersection( other );
		return touches( other ) ? lengthOf( common ) : 0;
	};
	int64_t overlap = 0;
	int64_t length = 0;
	for( const CTextureCell& cell : list ) {
		if( overlapWith( cell.Rect ) > 0 ) {
			overlap += overlapWith( cell.Rect );
			length += lengthOf( cell.Rect );
		}
	}
	const int64_t side1 = lengthOf( region );
	if( length == 0 || overlap * ratio.Denominator < side1 * ratio.Numerator
		|| side1 * ratio.Denominator < length * ratio.Numerator )
	{
		return false;
	}
	std::erase_if( list, [&]( const CTextureCell& cell ) {
		if( overlapWith( cell.Rect ) <= 0 ) {
			return false;
		}
		sum.Add( cell );
		return true;
	} );
	return true;
}

// Merges one region with neighbours. A narrow one grows up and down first.
bool GrowRegion( const CRect& rect, CRatio ratio, CTextureCells& list, CTextureCell& sum )
{
	const bool isNarrow = rect.Width() < rect.Height();
	const TSide narrowOrder[] = { Top, Bottom, Left, Right };
	const TSide wideOrder[] = { Left, Right, Top, Bottom };
	const auto& order = isNarrow ? narrowOrder : wideOrder;
	// Stops at the first side that yields neighbours; the other sides are tried again later, with
	// the larger rectangle.
	return std::any_of( std::begin( order ), std::end( order ),
		[&]( TSide side ) { return TakeNeighbours( rect, side, ratio, list, sum ); } );
}

void DeleteIncluded( const CTextureCells& regions, CTextureCells& candidates )
{
	std::erase_if( candidates, [&]( const CTextureCell& candidate ) {
		return std::any_of( regions.begin(), regions.end(),
			[&]( const CTextureCell& region ) { return region.Rect.Contains( candidate.Rect ); } );
	} );
}

// Those that lie within an earlier one.
void DeleteIncluded( CTextureCells& regions )
{
	CTextureCells kept;
	for( const CTextureCell& region : regions ) {
		// In sorted order a rectangle comes before those inside it that have another top left
		// corner, so it is enough to look back.
		const bool isIncluded = std::any_of( kept.begin(), kept.end(),
			[&]( const CTextureCell& earlier ) { return earlier.Rect.Contains( region.Rect ); } );
		if( !isIncluded ) {
			kept.push_back( region );
		}
	}
	regions = std::move( kept );
}

bool MergeOneSeed( CTextureCells& seeds )
{
	for( size_t i = 0; i < seeds.size(); i++ ) {
		// The region leaves the list while it grows, because the list loses neighbours and the
		// index would no longer fit. Without a merge it returns to its old place, and the order
		// holds.
		CTextureCell region = seeds[i];
		seeds.erase( seeds.begin() + i );
		// A copy, as the region grows while its neighbours are still compared with the old
		// rectangle.
		const CRect rect = region.Rect;
		if( GrowRegion( rect, seedRatio, seeds, region ) ) {
			InsertRegion( seeds, region );
			DeleteIncluded( seeds );
			// The places have shifted and the larger region may have new neighbours, so the search
			// starts over. Each merge leaves at least one region fewer, so the repetition ends.
			return true;
		}
		seeds.insert( seeds.begin() + i, region );
	}
	return false;
}

bool MergeOneCandidate( CTextureCells& seeds, CTextureCells& candidates )
{
	for( size_t i = 0; i < seeds.size(); i++ ) {
		CTextureCell region = seeds[i];
		const CRect rect = region.Rect;
		if( GrowRegion( rect, candidateRatio, candidates, region ) ) {
			seeds.erase( seeds.begin() + i );
			InsertRegion( seeds, region );
			DeleteIncluded( seeds );
			return true;
		}
	}
	return false;
}

void MergeSeedRegions( CTextureCells& seeds )
{
	while( MergeOneSeed( seeds ) ) {
	}
}

void MergeCandidateRegions( CTextureCells& seeds, CTextureCells& candidates )
{
	// A region that took candidates may now fit other seeds, so these merge before more candidates
	// are sought. Candidates that have come to lie inside a seed could not extend it and are
	// dropped.
	while( MergeOneCandidate( seeds, candidates ) ) {
		MergeSeedRegions( seeds );
		DeleteIncluded( seeds, candidates );
	}
}

CTextureCells TakeCells( CTextureCells& cells, bool ( *condition )( const CTextureCell& ) )
{
	CTextureCells taken;
	std::copy_if( cells.begin(), cells.end(), std::back_inserter( taken ), condition );
	std::erase_if( cells, condition );
	return taken;
}

} // namespace

void GrowTextureRegions( CTextureCells& seeds, CTextureCells& candidates )
{
	SortRegions( seeds );
	SortRegions( candidates );
	MergeSeedRegions( seeds );
	DeleteIncluded( seeds, candidates );
	MergeCandidateRegions( seeds, candidates );
}

// Melting cells support the surely melting ones, and also take part among the others.
void GroupTextureCells( CTextureCells& cells )
{
	CTextureCells melting = TakeCells( cells, []( const CTextureCell& cell ) {
		return ClassifyTextureCell( cell ) == CTextureCell::SurelyMelting;
	} );
	CTextureCells support;
	std::copy_if( cells.begin(), cells.end(), std::back_inserter( support ),
		[]( const CTextureCell& cell ) { return ClassifyTextureCell( cell ) == CTextureCell::Melting; } );
	GrowTextureRegions( melting, support );

	// Melting is tested before ManySmallParts, so a cell that is both is recognised by repeating
	// the second test. With 250 short runs, 8 of them left after the dilation, enough growth and
	// 45 small objects, it is Melting but stays a seed. NoTexture cells are not taken out here, so
	// one in the list would be a seed too.
	CTextureCells weak = TakeCells( cells, []( const CTextureCell& cell ) {
		const bool hasManyParts = cell.SmallObjects >= 40
			|| ( cell.ShortRuns >= 400 && cell.DilatedShortRuns * int64_t( 80 ) <= cell.ShortRuns );
		const CTextureCell::TClass kind = ClassifyTextureCell( cell );
		return kind == CTextureCell::SomeSmallParts || ( kind == CTextureCell::Melting && !hasManyParts );
	} );
	GrowTextureRegions( cells, weak );
	// Regions of both groups may cover the same ground, as melting cells can take part in both.
	cells.insert( cells.end(), melting.begin(), melting.end() );
}

// ---- Regions as a whole ---------------------------------------------------------------------------------------------

namespace {

struct CRunSum {
	int64_t Runs = 0;
	int64_t Black = 0;
};

CRunSum CountRuns( const CRLEImage& image, const CRect& rect )
{
	CRunSum sum;
	const CRLERun* run = RLENextRow( image->Rows(), rect.top );
	for( int y = rect.top; y < rect.bottom; y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			const int length = std::min<int>( run->end, rect.right ) - std::max<int>( run->start, rect.left );
			if( length > 0 ) {
				sum.Runs++;
				sum.Black += length;
			}
		}
	}
	return sum;
}

CSmallObjectDeterminant TypicalObject( const CImageObjectPropertiesCalculator& sizes )
{
	return { FindHistogramModeEnd( sizes.PixelCounts ), FindHistogramModeEnd( sizes.Extents ) };
}

// The valley is deep, and the slope behind it long or high.
bool IsSignificantValley( const CHistogram& histogram, int end, int valley, int peak )
{
	// The valley may reach a fifth of the peak at most, and the slope must span three bins or rise
	// to five times the valley. With a peak of 100 and a valley of 10, a top of 50 is enough. An
	// empty valley is always significant.
	const int depth = 5 * static_cast<int>( histogram.Count( valley ) );
	if( depth > peak ) {
		return false;
	}
	const int top = histogram.FindDecrease( valley, end );
	return top - valley >= 3 || depth <= static_cast<int>( histogram.Count( top ) );
}

CTextureArea::TKind DenseKind( const CTextureCell& region, int64_t cellsCount )
{
	// In a region of 6 cells, fewer than 60 small objects make it fine and more than 720 do not;
	// in between, the melting of its runs decides.
	if( region.SmallObjects < 10 * cellsCount ) {
		return CTextureArea::FineDense;
	}
	if( region.SmallObjects > 120 * cellsCount ) {
		return CTextureArea::Dense;
	}
	const bool isFine = region.DilatedShortRuns * int64_t( 80 ) < region.ShortRuns
		&& 8 * int64_t( region.GrowthBy2 ) > 7 * int64_t( region.GrowthBy4 );
	return isFine ? CTextureArea::FineDense : CTextureArea::Dense;
}

} // namespace

bool EvaluateTextureRegion( const CTextureExtractor& extractor, const CDilatedStrips& strips, CTextureCell region,
	CTextureArea& result )
{
	strips.MeasureGrowth( region );
	const CRect& rect = region.Rect;
	const CImageObjectPropertiesCalculator bySides( Find4ConnectedObjects( strips.Strip, rect ), extractor.SmallObject );
	result.Rect = rect;
	if( 5 * int64_t( region.GrowthBy2 ) > 4 * int64_t( region.GrowthBy4 ) ) {
		const int64_t cellArea = int64_t( extractor.CellSize ) * extractor.CellSize;
		result.Kind = DenseKind( region, int64_t( rect.Height() ) * rect.Width() / cellArea );
		result.Objects = TypicalObject( bySides );
	} else {
		const CImageObjectPropertiesCalculator byCorners( Find8ConnectedObjects( strips.Strip, rect ), extractor.SmallObject );
		const CRunSum runs = CountRuns( strips.Strip, rect );
		const CRunSum dilated = CountRuns( strips.ByStep, rect );
		// A dilation neither adds much to the small objects nor joins them.
		const bool areApart = dilated.Black - runs.Black + byCorners.SmallPixels < 10 * int64_t( byCorners.SmallPixels )
			&& 13 * dilated.Runs > 10 * runs.Runs;
		// With 1000 small pixels and 1300 runs, areApart needs less than 9000 pixels of new black
		// and more than 1000 runs left. Failing that, corners may join away a tenth of the objects
		// at most, and growth by 2 may be at most two thirds of that by 4.
		const bool isByCorners = areApart
			|| ( 10 * int64_t( byCorners.Count ) >= 9 * int64_t( bySides.Count )
				&& 3 * int64_t( region.GrowthBy2 ) <= 2 * int64_t( region.GrowthBy4 ) );
		result.Kind = isByCorners ? CTextureArea::SparseByCorners : CTextureArea::Sparse;
		result.Objects = TypicalObject( isByCorners ? byCorners : bySides );
	}
	// The histogram of pixel counts ends at four times the small size, so a typical object that
	// reaches its last bin is turned down. The result is filled in either way.
	return result.Objects.MaxPixelCount <= 3 * extractor.SmallObject.MaxPixelCount
		&& result.Objects.MaxExtent <= extractor.MaxObjectExtent;
}

int FindHistogramModeEnd( const CHistogram& histogram )
{
	const auto value = [&histogram]( int i ) { return static_cast<int>( histogram.Count( i ) ); };
	int mode = histogram.FindHistogramMaximum( histogram.Min(), histogram.Max() );
	const int peak = value( mode );
	int end = mode;
	// With a peak of 200 the tail is cut at the first count below 2. A peak under 100 makes the
	// bound 0, and the end lies just behind the last bin.
	while( end <= histogram.Max() && value( end ) >= peak / 100 ) {
		end++;
	}
	// Goes downhill to the first valley: the counts 200, 40, 10, 30 stop it at 10.
	while( mode < end && value( mode + 1 ) <= value( mode ) ) {
		mode++;
	}
	while( mode < end && !IsSignificantValley( histogram, end, mode, peak ) ) {
		const int next = histogram.FindIncrease( histogram.FindDecrease( mode, end ), end );
		// Goes over the next hill to the valley behind it, but at least one bin further, so that
		// the loop ends.
		mode = std::max( next, mode + 1 );
	}
	return mode;
}

void PruneTextureAreas( CTextureAreas& areas )
{
	std::stable_sort( areas.begin(), areas.end(),
		[]( const CTextureArea& a, const CTextureArea& b ) { return IsBefore( a.Rect, b.Rect ); } );
	const auto sizeOf = []( const CTextureArea& area ) { return int64_t( area.Rect.Width() ) * area.Rect.Height(); };
	CTextureAreas kept;
	for( const CTextureArea& area : areas ) {
		// An area inside another is still kept if its kind comes later in TKind, as a fine dense
		// one within a sparse one, unless it is smaller than a sixteenth: within 1600 pixels one
		// of 99 goes and one of 100 stays.
		const bool isRedundant = std::any_of( kept.begin(), kept.end(), [&]( const CTextureArea& other ) {
			return other.Rect.Contains( area.Rect ) && ( area.Kind <= other.Kind || 16 * sizeOf( area ) < sizeOf( other ) );
		} );
		if( !isRedundant ) {
			kept.push_back( area );
		}
	}
	areas = std::move( kept );
}

void RefineTextureArea( const CTextureExtractor& extractor, CTextureArea& area )
{
	const CRLEImage& strip = extractor.Strip;
	const int margin = extractor.CellSize;
	// The objects of a sparse area are joined in the way of its kind, so that they fit the limits
	// in Objects, which were derived from objects joined like that.
	const CRect refined = area.IsSparse()
		? CTextureObjectRectCalculator( area.Rect, margin, area.FindObjects( strip, area.Rect ), area.Objects ).CalculateRect()
		: CTextureRunRectCalculator( area.Rect, margin, strip ).CalculateRect();
	Verify( area.Rect.Contains( refined ) );
	area.Rect = refined;
}
