#include <Tavel/Division/VectorCutPointsFinder.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <algorithm>
#include <cstdlib>

using VObj::CArray;
using VObj::Verify;

namespace {

constexpr int sharpTurn = 35;		// degrees

int RoundToPixels( int raw ) { return ( raw + 512 ) >> 10; }

int64_t AreaOf( const CImageRect& rect )
{
	return int64_t( rect.right - rect.left + 1 ) * ( rect.bottom - rect.top + 1 );
}

// The first point that far from a corner, on the way to an end; that end if there is none.
int FindArm( const CChain& chain, int corner, int end, int length )
{
	const int step = end < corner ? -1 : 1;
	int i = corner + step;
	while( i != end && TableDistance( chain.Point( corner ), chain.Point( i ) ) < length ) {
		i += step;
	}
	return i;
}

int TurnAt( const CChain& chain, int corner, int armLength )
{
	const CImagePoint point = chain.Point( corner );
	const int before = TableAngle( chain.Point( FindArm( chain, corner, 0, armLength ) ), point );
	const int behind = TableAngle( point, chain.Point( FindArm( chain, corner, chain.Count() - 1, armLength ) ) );
	const int turn = std::abs( behind - before );
	return turn > 180 ? 360 - turn : turn;
}

} // namespace

double RectOverlapRatio( const CImageRect& a, const CImageRect& b )
{
	Verify( !a.IsEmpty() && !b.IsEmpty() );
	const int width = std::min( a.right, b.right ) - std::max( a.left, b.left ) + 1;
	const int height = std::min( a.bottom, b.bottom ) - std::max( a.top, b.top ) + 1;
	const int64_t common = int64_t( std::max( width, 0 ) ) * std::max( height, 0 );
	return static_cast<double>( common ) / ( AreaOf( a ) + AreaOf( b ) - common );
}

CVectorCutPointsFinder::CVectorCutPointsFinder( CVectorImage& image, const CRLEImage& columnsImage, int lineHeight,
		TDistance lineThickness, CVectorImageDivision& components, CVectorImageDivision& cutParts ) :
	image( image ),
	lineHeight( lineHeight ),
	thickness( RoundToPixels( lineThickness.Raw() ) ),
	doubleThickness( RoundToPixels( 2 * lineThickness.Raw() ) ),
	armLength( RoundToPixels( 3 * lineThickness.Raw() / 2 ) ),
	components( components ),
	cutParts( cutParts ),
	columnsImage( columnsImage )
{
	const CRLERun* column = columnsImage->Rows();
	for( int x = 0; x < columnsImage->Height(); x++ ) {
		columns.push_back( column );
		column = RLENextRow( column );
	}
}

void CVectorCutPointsFinder::Find()
{
	Verify( cutParts.PartsCount() == 0 );
	lowValues.assign( image.Vertices().size(), -1 );
	finishedPointsCount = image.Points().size();
	image.BeginBuild();
	for( int i = 0; i < components.PartsCount(); i++ ) {
		FindCutPoints( i );
	}
	cutParts.SortParts( CVectorImageDivision::CompareByComponentAndCentre );
	const int chainsCount = image.Chains().Size();
	image.Normalize();
	PlaceNewChains( chainsCount );
}

// The chains that normalising has added go where they lie.
void CVectorCutPointsFinder::PlaceNewChains( int firstNew )
{
	for( int i = firstNew; i < image.Chains().Size(); i++ ) {
		CChain* const chain = image.Chains()[i].get();
		int bestPart = -1;
		double bestRatio = -1.0;
		for( int part = 0; part < cutParts.PartsCount(); part++ ) {
			const double ratio = RectOverlapRatio( chain->Rect(), cutParts.Parts()[part].rect );
			if( ratio > bestRatio ) {
				bestRatio = ratio;
				bestPart = part;
			}
		}
		cutParts.InsertChain( bestPart, chain );
	}
}

void CVectorCutPointsFinder::FindCutPoints( int component )
{
	const auto chains = components.ChainsOf( component );
	Verify( !chains.empty() );
	const int firstValue = discoveredCount;
	CalculateLowLinks( *chains.front()->Vertex( 0 ) );
	DistributeChains( component, firstValue );
}

// Walks the component in depth, numbering the vertices as they are met. The low value of a vertex is the smallest
// number that can be reached from it without going back over the chain by which it was met. When a vertex can reach
// none below its own, that chain belongs to no ring, and the vertices met since then that are still open are the ring
// of this one.
void CVectorCutPointsFinder::CalculateLowLinks( const CVectorVertex& start )
{
	struct CStep {
		const CVectorVertex* vertex;
		const CChain* from;
		int number;
		size_t nextLink = 0;
	};
	CArray<CStep> way;
	CArray<int> open;
	const auto enter = [&]( const CVectorVertex* vertex, const CChain* from ) {
		Verify( lowValues.at( vertex->Index() ) == -1 );
		lowValues[vertex->Index()] = discoveredCount;
		open.push_back( vertex->Index() );
		way.push_back( { vertex, from, discoveredCount++ } );
	};
	enter( &start, nullptr );
	while( !way.empty() ) {
		CStep& step = way.back();
		int& lowValue = lowValues[step.vertex->Index()];
		if( step.nextLink < step.vertex->Links().size() ) {
			const CVectorLink& link = step.vertex->Links()[step.nextLink++];
			const CVectorVertex* const next = link.chain->Vertex( 1 - link.end );
			if( link.chain == step.from ) {
				continue;
			}
			if( lowValues.at( next->Index() ) == -1 ) {
				enter( next, link.chain );
			} else {
				lowValue = std::min( lowValue, lowValues[next->Index()] );
			}
			continue;
		}
		if( lowValue == step.number ) {
			int last;
			do {
				last = open.back();
				open.pop_back();
				lowValues[last] = step.number;
			} while( last != step.vertex->Index() );
		}
		const int reached = lowValue;
		way.pop_back();
		if( !way.empty() ) {
			int& previous = lowValues[way.back().vertex->Index()];
			previous = std::min( previous, reached );
		}
	}
}

void CVectorCutPointsFinder::DistributeChains( int component, int firstValue )
{
	// A copy, since the chains that are cut off join the component.
	const auto run = components.ChainsOf( component );
	const CArray<CChain*> chains( run.begin(), run.end() );
	const auto ringOf = [&]( const CChain* chain, int end )
		{ return lowValues.at( chain->Vertex( end )->Index() ) - firstValue; };
	CArray<CArray<CChain*>> rings( discoveredCount - firstValue );
	for( CChain* const chain : chains ) {
		if( ringOf( chain, 0 ) == ringOf( chain, 1 ) ) {
			rings.at( ringOf( chain, 0 ) ).push_back( chain );
		}
	}
	for( CChain* const chain : chains ) {
		const int ring = ringOf( chain, 0 );
		if( ring != ringOf( chain, 1 ) ) {
			CutBridgeChain( chain, component );
		} else if( rings[ring].front() == chain ) {
			AddPart( component, rings[ring] );
		}
	}
}

void CVectorCutPointsFinder::AddPart( int component, std::span<CChain* const> chains )
{
	cutParts.AddPart();
	cutParts.SetComponent( cutParts.PartsCount() - 1, component, components.Parts()[component].MaxSide );
	for( CChain* const chain : chains ) {
		cutParts.AddChainToLastPart( chain );
	}
}

//----------------------------------------------------------------------------------------------------------------------

void CVectorCutPointsFinder::CutBridgeChain( CChain* bridge, int component )
{
	struct CPiece {
		CChain* chain;
		bool isNeckTried;
	};
	// The leftovers of cut chains; the last one is the nearest to the beginning.
	CArray<CPiece> pieces{ { bridge, false } };
	while( !pieces.empty() ) {
		auto [chain, isNeckTried] = pieces.back();
		pieces.pop_back();
		CChain* tail = nullptr;
		if( IsWorthCutting( *chain ) ) {
			tail = SplitAtSharpestCorner( *chain );
			if( tail == nullptr && !isNeckTried ) {
				isNeckTried = true;
				tail = SplitAtNeck( *chain );
			}
		}
		if( tail == nullptr ) {
			AddPart( component, { &chain, 1 } );
			continue;
		}
		components.InsertChain( component, tail );
		pieces.push_back( { tail, isNeckTried } );
		pieces.push_back( { chain, isNeckTried } );
	}
}

bool CVectorCutPointsFinder::IsWorthCutting( const CChain& chain ) const
{
	const bool hasBareEnd = chain.Vertex( 0 )->Links().size() == 1 || chain.Vertex( 1 )->Links().size() == 1;
	const int smallestLength = hasBareEnd ? 3 * lineHeight / 4 : lineHeight / 2;
	const CImageRect& rect = chain.Rect();
	return ChainLength( chain ) >= smallestLength
		&& rect.right - rect.left > ( rect.bottom - rect.top ) / 2;
}

CChain* CVectorCutPointsFinder::SplitAtSharpestCorner( CChain& chain )
{
	const int last = chain.Count() - 1;
	const auto isShort = [&]( int segment )
		{ return TableDistance( chain.Point( segment ), chain.Point( segment + 1 ) ) < lineHeight / 10; };
	int sharpest = -1;
	int sharpestTurn = sharpTurn - 1;
	for( int i = 1; i < last; i++ ) {
		if( ( i == 1 && isShort( 0 ) ) || ( i == last - 1 && isShort( i ) ) ) {
			continue;
		}
		const int turn = TurnAt( chain, i, armLength );
		if( turn > sharpestTurn ) {
			sharpestTurn = turn;
			sharpest = i;
		}
	}
	return sharpest == -1 ? nullptr : SplitChainAtPoint( chain, sharpest );
}

// Returns the part behind the point; the chain keeps what lies before it.
CChain* CVectorCutPointsFinder::SplitChainAtPoint( CChain& chain, int point )
{
	if( point == 0 || point == chain.Count() - 1 ) {
		return nullptr;
	}
	if( image.Points().size() > 2 * finishedPointsCount ) {
		// Every cut leaves points behind that belong to no chain: a long chain would use up the image's room.
		image.EndBuild();
		image.BeginBuild();
		finishedPointsCount = image.Points().size();
	}
	CChain* const tail = chain.SplitAt( point );
	CVectorVertex* const vertex = image.AddVertex( tail->Point( 0 ) );
	chain.AttachVertex( vertex, 1 );
	tail->AttachVertex( vertex, 0 );
	return tail;
}

CChain* CVectorCutPointsFinder::SplitAtNeck( CChain& chain )
{
	CSamples samples;
	if( !SampleChainColumns( chain, samples ) ) {
		return nullptr;
	}
	const int neck = FindNeck( chain, samples );
	if( neck == -1 ) {
		return nullptr;
	}
	const int left = chain.Rect().left;
	const bool isForward = chain.Point( 0 ).x == left;
	const int segment = samples[neck].segment;
	return SplitChainInSegment( chain, isForward ? segment : chain.Count() - 2 - segment, left + neck );
}

// Cuts where the segment passes the column.
CChain* CVectorCutPointsFinder::SplitChainInSegment( CChain& chain, int segment, int x )
{
	const CImagePoint from = chain.Point( segment );
	const CImagePoint to = chain.Point( segment + 1 );
	const int before = std::abs( x - from.x );
	const int behind = std::abs( to.x - x );
	const CImagePoint cut( ( from.x * behind + to.x * before ) / ( before + behind ),
		( from.y * behind + to.y * before ) / ( before + behind ) );
	if( cut == from ) {
		return SplitChainAtPoint( chain, segment );
	}
	if( cut != to ) {
		chain.InsertPoint( segment + 1, cut );
	}
	return SplitChainAtPoint( chain, segment + 1 );
}

// One sample a column. False unless the chain goes from column to column all the way.
bool CVectorCutPointsFinder::SampleChainColumns( const CChain& chain, CSamples& samples ) const
{
	const int last = chain.Count() - 1;
	const bool isForward = chain.Point( 0 ).x < chain.Point( last ).x;
	const auto point = [&]( int i ) { return chain.Point( isForward ? i : last - i ); };
	for( int segment = 0; segment < last; segment++ ) {
		const CImagePoint a = point( segment );
		const CImagePoint b = point( segment + 1 );
		if( b.x <= a.x ) {
			return false;
		}
		for( int x = segment == 0 ? a.x : a.x + 1; x <= b.x; x++ ) {
			const int y = a.y + ( x - a.x ) * ( b.y - a.y ) / ( b.x - a.x );
			const CRLERun* const run = FindRun( x, y );
			if( run == nullptr ) {
				return false;
			}
			samples.push_back( { y, segment, run } );
		}
	}
	return !samples.empty();
}

// The ink that a stroke's middle lies in, or close to; null if there is none.
const CRLERun* CVectorCutPointsFinder::FindRun( int x, int y ) const
{
	const CRLERun* const first = columns.at( x );
	const CRLERun* run = first;
	while( !run->IsRowEnd() && run->end <= y ) {
		run++;
	}
	if( run->start <= y ) {
		return run;
	}
	const bool isNearBefore = run != first && run[-1].end >= y - thickness;
	const bool isNearBehind = !run->IsRowEnd() && run->start <= y + thickness;
	if( isNearBefore && isNearBehind ) {
		return y - run[-1].end + 1 < run->start - y ? run - 1 : run;
	}
	return isNearBefore ? run - 1 : isNearBehind ? run : nullptr;
}

// The column where a chain is to be cut, counted from its left, or -1. Where there is no neck, a long chain is cut near
// its middle, but not where other ink lies above or below it.
int CVectorCutPointsFinder::FindNeck( const CChain& chain, const CSamples& samples ) const
{
	const int thinnest = FindThinnestColumn( samples );
	if( thinnest != -1 || ChainLength( chain ) < lineHeight ) {
		return thinnest;
	}
	const int count = static_cast<int>( samples.size() );
	const auto isAlone = [&]( int i )
		{ return samples[i].run == columns[chain.Rect().left + i] && samples[i].run[1].IsRowEnd(); };
	for( int i = 0; i < count / 5; i++ ) {
		for( const int column : { count / 2 + i, count / 2 - i } ) {
			if( isAlone( column ) ) {
				return column;
			}
		}
	}
	return -1;
}

// The neck of a stroke: its thinnest column, if it is clearly thicker around there.
int CVectorCutPointsFinder::FindThinnestColumn( const CSamples& samples ) const
{
	const int count = static_cast<int>( samples.size() );
	if( thickness >= count - thickness ) {
		return -1;
	}
	const auto thinnest = std::min_element( samples.begin() + thickness, samples.end() - thickness,
		[]( const CSample& a, const CSample& b ) { return a.Thickness() < b.Thickness(); } );
	const int neck = static_cast<int>( thinnest - samples.begin() );
	if( neck == thickness || neck == count - thickness - 1 ) {
		return -1;
	}

	const auto isThin = [&]( const CSample& sample ) { return sample.Thickness() <= doubleThickness; };
	int first = 0;
	while( first < neck && !isThin( samples[first] ) ) {
		first++;
	}
	int last = count - 1;
	while( last > neck && !isThin( samples[last] ) ) {
		last--;
	}
	first = std::max( first, neck - armLength );
	last = std::min( last, neck + armLength );
	if( first >= last ) {
		return -1;
	}
	int sum = 0;
	for( int i = first; i <= last; i++ ) {
		sum += std::min( doubleThickness, samples[i].Thickness() );
	}
	return sum > ( last - first + 1 ) * ( samples[neck].Thickness() + 1 ) ? neck : -1;
}
