/*
 * Plans the reading of a request when it is constructed. Each line first gets a height, a scale
 * exponent and a flag that says whether its text goes on in the next line; then the exponents are
 * evened out within a run of such lines, which may clear more flags. Items joined by the flags
 * that are left become blocks, and the blocks are put in reading order and written item by item to
 * the public arrays. Those arrays are parallel, so later calls can go from a line number back to
 * its item.
 */
#include <Context/ContextEngine.h>
#include <Tavel/HostAccess.h>
#include <Tavel/Page/BlockLayoutOptimizer.h>
#include <Tavel/Result/ResultText.h>
#include <Tavel/Session/RecognizerParamsPool.h>
#include <Tavel/Settings.h>
#include <algorithm>
#include <cstdlib>
#include <span>

using namespace VObj;

namespace {

constexpr int minResolution = 295;
constexpr int maxImageSize = 32766;

// By a power of two.
int64_t Scaled( int64_t value, int exponent )
{
	return exponent >= 0 ? value << exponent : value / ( int64_t( 1 ) << -exponent );
}

// The largest exponent that keeps the longer side within the limit: 3508 gives 3, since 28064 fits
// and 56128 doesn't. An empty image must skip the loop, which would never end for sides of 0.
int FindMaxExponent( int width, int height )
{
	int exponent = 0;
	if( width > 0 && height > 0 ) {
		while( Scaled( std::max( width, height ), exponent + 1 ) <= maxImageSize ) {
			exponent++;
		}
	}
	return exponent;
}

// Doubles coarse images; without a resolution nobody knows.
int FindBaseExponent( int resolution )
{
	int exponent = 0;
	while( resolution > 0 && Scaled( resolution, exponent ) < minResolution ) {
		exponent++;
	}
	return exponent;
}

// Halves until the letters are below 151 rows, then goes on towards 0 while they keep at least 30.
// With a base of 1, a height of 40 ends at 0 and one of 20 stays at 1; with a base of 0, 400 ends
// at -2.
int FindScaleExponent( int height, int baseExponent )
{
	int exponent = baseExponent;
	while( Scaled( height, exponent ) >= 151 ) {
		exponent--;
	}
	while( exponent > 0 && Scaled( height, exponent - 1 ) >= 30 ) {
		exponent--;
	}
	return exponent;
}

// Words at the end that are 0 may be missing.
std::span<const uint32_t> OptionsOf( const IRecognizerParams& params )
{
	const CArray<uint32_t>& words = params.GetOptions();
	size_t count = words.size();
	while( count > 0 && words[count - 1] == 0 ) {
		count--;
	}
	return { words.data(), count };
}

// Whether a text may go on from one item to the next. The end of the first one is then read while the parameters of the
// second one are selected, so both must agree in all that the reading asks them for.
bool CanJoin( const IRecognizerRequestItem& a, const IRecognizerRequestItem& b, const CRecognizerParamsPool& pool )
{
	const IRecognizerParams& paramsA = pool.GetParams( a.GetParamsId() );
	const IRecognizerParams& paramsB = pool.GetParams( b.GetParamsId() );
	return paramsA.GetTextType() == paramsB.GetTextType()
		&& &pool.GetEngine( a.GetParamsId() ) == &pool.GetEngine( b.GetParamsId() )
		&& paramsA.GetText() == paramsB.GetText()
		&& paramsA.GetSpeedLevel() == paramsB.GetSpeedLevel()
		&& std::ranges::equal( OptionsOf( paramsA ), OptionsOf( paramsB ) );
}

// One-sided, so callers ask both ways. The limit is 9/5: 91 against 50 differs, 90 doesn't.
bool DifferByAlmostTwice( int a, int b ) { return int64_t( a ) * 5 > int64_t( b ) * 9; }

} // namespace

CBlockLayoutOptimizer::CBlockLayoutOptimizer( const CArray<IRecognizerRequestItem*>& items,
		const CRecognizerParamsPool& paramsPool ) :
	paramsPool( paramsPool )
{
	CRequest request = DescribeLines( items, paramsPool );
	// Has to come before BuildBlocks, which reads the flags that are cleared here.
	SmoothExponents( request.records );
	OrderBlocks( request, BuildBlocks( request ) );
}

CBlockLayoutOptimizer::CRequest CBlockLayoutOptimizer::DescribeLines( const CArray<IRecognizerRequestItem*>& items,
	const CRecognizerParamsPool& paramsPool )
{
	CRequest request{ items, {}, {} };
	// The first item's resolution stands for the whole request.
	const int baseExponent =
		items.empty() ? 0 : FindBaseExponent( Required( LookAt( items[0] ).GetImage() ).GetResolution() );
	for( size_t i = 0; i < items.size(); i++ ) {
		const IRecognizerRequestItem& item = LookAt( items[i] );
		const IRecognizerParams& params = paramsPool.GetParams( item.GetParamsId() );
		const IRecognizerImage& image = Required( item.GetImage() );
		const int maxExponent = FindMaxExponent( image.GetWidth(), image.GetHeight() );
		const bool areLinesApart = params.HasOption( IRecognizerParams::RO_LinesAreApart );
		const auto* const lines = item.GetLines();
		request.firstLines.push_back( static_cast<int>( request.records.size() ) );
		for( int j = 0; j < CountOf( lines ); j++ ) {
			const IHostLineDescription& line = Required( lines->Item( j ) );
			const bool endsBlock = ( line.GetFlags() & IHostLineDescription::EndsBlock ) != 0;
			const int height = line.GetLower() - line.GetUpper();
			request.records.push_back( { !endsBlock && !areLinesApart, height,
				std::min( FindScaleExponent( height, baseExponent ), maxExponent ), maxExponent } );
		}
		const bool endsText = areLinesApart || params.HasOption( IRecognizerParams::RO_ItemsAreApart )
			|| i + 1 == items.size() || !CanJoin( item, LookAt( items[i + 1] ), paramsPool );
		// For an item without lines the last record is that of an earlier item, so the text can
		// end there too.
		if( endsText && !request.records.empty() ) {
			request.records.back().BlockFlag = false;
		}
	}
	request.firstLines.push_back( static_cast<int>( request.records.size() ) );
	return request;
}

// Lines of one block are written by one hand: they get about the same scale, and lines that differ too much end the block.
void CBlockLayoutOptimizer::SmoothExponents( CArray<LineLayoutRecord>& records )
{
	for( size_t i = 0; i + 1 < records.size(); i++ ) {
		const LineLayoutRecord& next = records[i + 1];
		LineLayoutRecord& record = records[i];
		if( DifferByAlmostTwice( record.Height, next.Height ) || DifferByAlmostTwice( next.Height, record.Height )
			|| std::abs( record.ScaleExponent - next.ScaleExponent ) >= 2 )
		{
			record.BlockFlag = false;
		}
	}
	for( size_t first = 0; first + 1 < records.size(); ) {
		size_t last = first;
		int sum = records[first].ScaleExponent;
		while( records[last].BlockFlag && last + 1 < records.size() ) {
			sum += records[++last].ScaleExponent;
		}
		// The mean can miss lines at the ends of a slow drift: 0, -1, -2, -3 has the mean -2, so
		// the first line keeps 0, the others get -2, and the block is cut between them.
		const int mean = rational( sum, static_cast<int64_t>( last - first + 1 ) ).RoundHalfAway();
		for( size_t i = first; i <= last; i++ ) {
			if( std::abs( records[i].ScaleExponent - mean ) < 2 ) {
				records[i].ScaleExponent = std::min( mean, records[i].MaxExponent );
			}
			if( i > first && records[i].ScaleExponent != records[i - 1].ScaleExponent ) {
				records[i - 1].BlockFlag = false;
			}
		}
		first = last + 1;
	}
}

CArray<CBlockLayoutOptimizer::LayoutBlock> CBlockLayoutOptimizer::BuildBlocks( const CRequest& request )
{
	CArray<LayoutBlock> blocks;
	bool goesOn = false;
	for( size_t i = 0; i < request.items.size(); i++ ) {
		// An empty item leaves goesOn alone, so a text may run across it. It then lies within the
		// block's range of items, and Emit has to skip it again.
		if( request.firstLines[i] == request.firstLines[i + 1] ) {
			EmptyItems.push_back( request.items[i] );
			continue;
		}
		const int item = static_cast<int>( i );
		if( goesOn ) {
			blocks.back().lastItem = item;
		} else {
			const CRect bounds = Required( LookAt( request.items[i] ).GetRegion() ).GetBounds();
			blocks.push_back( { item, item, bounds.top, bounds.bottom } );
		}
		goesOn = request.records[request.firstLines[i + 1] - 1].BlockFlag;
	}
	return blocks;
}

// From top to bottom. A block is followed by the one that goes on closely below it on the same page.
void CBlockLayoutOptimizer::OrderBlocks( const CRequest& request, CArray<LayoutBlock> blocks )
{
	constexpr int maxGap = 750;

	const auto take = [&]( auto place ) {
		// A copy, since erasing invalidates the iterator.
		const LayoutBlock block = *place;
		Emit( request, block );
		blocks.erase( place );
		return block;
	};
	while( !blocks.empty() ) {
		if( Settings::DisableBlockReordering.Get() ) {
			take( blocks.begin() );
			continue;
		}
		auto next = std::min_element( blocks.begin(), blocks.end(),
			[]( const LayoutBlock& a, const LayoutBlock& b ) { return a.top < b.top; } );
		// Follows one chain downwards, then starts again from the topmost block left. Of blocks
		// with the rows 0-100, 50-300 and 120-200 on one page the third comes second: its gap is
		// 20, while the second one overlaps the first with -50.
		while( next != blocks.end() ) {
			const LayoutBlock block = take( next );
			const IRecognizerRequestItem& last = *request.items[block.lastItem];
			int64_t bestGap = maxGap;
			next = blocks.end();
			for( auto other = blocks.begin(); other != blocks.end(); ++other ) {
				const IRecognizerRequestItem& first = *request.items[other->firstItem];
				const int64_t gap = int64_t( other->top ) - block.bottom;
				if( 0 <= gap && gap <= bestGap && first.GetImage() == last.GetImage()
					&& first.GetReadParameter() == last.GetReadParameter() )
				{
					bestGap = gap;
					next = other;
				}
			}
		}
	}
}

void CBlockLayoutOptimizer::Emit( const CRequest& request, const LayoutBlock& block )
{
	for( int i = block.firstItem; i <= block.lastItem; i++ ) {
		if( request.firstLines[i] == request.firstLines[i + 1] ) {
			continue;
		}
		ItemNumbers.push_back( i );
		// Both indices are taken before the arrays grow: ItemCount() is the place that this item
		// gets after the loop.
		ItemFirstLines.push_back( ExpectedLineCount() );
		for( int line = request.firstLines[i]; line < request.firstLines[i + 1]; line++ ) {
			LineItems.push_back( ItemCount() );
			LineRecords.push_back( request.records[line] );
		}
		Items.push_back( request.items[i] );
	}
}

const IRecognizerParams& CBlockLayoutOptimizer::ParamsOf( int item ) const
{
	return paramsPool.GetParams( Items.at( item )->GetParamsId() );
}

CPtr<IRecognizerTextWord> CBlockLayoutOptimizer::InsertResultWordForLine( int lineNumber,
	IRecognizerTextWord* previousWord ) const
{
	Verify( 1 <= lineNumber && lineNumber <= ExpectedLineCount() );
	const int item = LineItems[lineNumber - 1];
	return InsertResultWord( Required( Required( Items[item]->GetResult() ).GetLines() ),
		lineNumber - 1 - ItemFirstLines[item], previousWord );
}
