#include <Vector/VectorFeatures.h>
#include <Vector/VectorImage.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <VellObjects/Rational.h>
#include <algorithm>
#include <cstdlib>

using VObj::rational;
using VObj::Verify;

namespace {

// The kinds of vertices at which chains end. Only the first ones are features.
enum TVertexKind { VK_BareEnd, VK_Corner, VK_Junction, VK_Crossing, VK_FeaturesCount, VK_Loop };

TVertexKind GetVertexKind( const CVectorVertex& vertex )
{
	const CVectorVertex::CLinks& links = vertex.Links();
	Verify( !links.empty() );
	switch( links.size() ) {
		case 1:
			return VK_BareEnd;
		case 2:
			return links[0].chain == links[1].chain ? VK_Loop : VK_Corner;
		case 3:
			return VK_Junction;
		default:
			return VK_Crossing;
	}
}

// The features, written by their index.
class CFeatureBytes {
public:
	explicit CFeatureBytes( std::vector<uint8_t>& bytes ) : bytes( bytes )
		{ std::fill( bytes.begin(), bytes.end(), uint8_t{} ); }

	void Set( int index ) { bytes[index] = 1; }
	// A count is kept in a run of features.
	void AddOne( int first, int size )
	{
		const auto run = bytes.begin() + first;
		if( const auto free = std::find( run, run + size, 0 ); free != run + size ) {
			*free = 1;
		}
	}
	void SetCount( int first, int size, int count )
		{ std::fill_n( bytes.begin() + first, std::clamp( count, 0, size ), uint8_t{ 1 } ); }

private:
	std::vector<uint8_t>& bytes;
};

// Counts how often a horizontal and a vertical line across the box meet a stroke, on the average, in quarters: the
// strokes cover that much of the box's height and width, each by itself.
void AddCrossingCountFeatures( const CVectorImage& image, CFeatureBytes& features, int horizontalLines, int verticalLines )
{
	int width = 0;
	int height = 0;
	for( const auto& chain : image.Chains() ) {
		for( int i = 1; i < chain->Count(); i++ ) {
			width += std::abs( chain->Point( i ).x - chain->Point( i - 1 ).x );
			height += std::abs( chain->Point( i ).y - chain->Point( i - 1 ).y );
		}
	}
	const CImageRect box = image.Rect();
	features.SetCount( horizontalLines, 16, VObj::RoundedQuotient( 4 * height, std::max( box.bottom - box.top, 1 ) ) );
	features.SetCount( verticalLines, 16, VObj::RoundedQuotient( 4 * width, std::max( box.right - box.left, 1 ) ) );
}

// The beginning, the middle and the end of a side of the box. They overlap, so a coordinate can lie in two.
class CZones {
public:
	CZones() = default;
	CZones( int from, int to ) :
		firstEnd( ( 6 * from + 4 * to + 9 ) / 10 ),
		middleStart( ( 7 * from + 3 * to ) / 10 ),
		middleEnd( ( 3 * from + 7 * to + 9 ) / 10 ),
		lastStart( ( 4 * from + 6 * to ) / 10 )
	{
	}

	bool Has( int zone, int coordinate ) const
	{
		return zone == 0 ? coordinate <= firstEnd
			: zone == 1 ? middleStart <= coordinate && coordinate <= middleEnd
			: coordinate >= lastStart;
	}

private:
	int firstEnd = 0;
	int middleStart = 0;
	int middleEnd = 0;
	int lastStart = 0;
};

// The features of symbols are found chain by chain.
class CVectorFeaturesCalculator {
public:
	CVectorFeaturesCalculator( const CVectorImage& image, CFeatureBytes& features ) :
		image( image ), box( image.Rect() ), features( features ) {}

	void Calculate();

private:
	// Where the features of each sort begin.
	static constexpr int extremumFeatures = 0;
	static constexpr int extremumColumnFeatures = 12;
	static constexpr int chainEndFeatures = 24;
	static constexpr int heightFeatures = 60;
	static constexpr int widthFeatures = 114;
	static constexpr int horizontalLineFeatures = 168;
	static constexpr int verticalLineFeatures = 184;
	static constexpr int halfLengthFeatures = 200;

	enum TShape { S_StraightHorizontal, S_StraightVertical, S_Bulge, S_WavyHorizontal = 6, S_WavyVertical, S_Closed };

	// The points of a chain that everything is said by.
	struct CChainPoints {
		CImagePoint first;
		CImagePoint last;
		CImagePoint extrema[4];		// top, bottom, left, right

		explicit CChainPoints( const CChain& );
	};

	const CVectorImage& image;
	const CImageRect box;
	CFeatureBytes& features;
	CZones zonesX;
	CZones zonesY;
	// Brings width and height to a common measure where the box is wide or high.
	rational aspectFactor;
	// Of the left, right, top and bottom half of the box.
	int halfLengths[4]{};

	void CalculateZones();
	void AddChainFeatures( const CChain& );
	void AddExtremumFeatures( const CChainPoints& );
	void AddChainEndFeature( const CVectorVertex&, CImagePoint );
	void AddChainShapeFeatures( const CChain&, const CChainPoints& );
	void AddShapeExtentFeatures( int shape, const CChainPoints& );
	void AddHalfLengths( const CChain& );
	void AddHalfLengthFeatures();
};

CVectorFeaturesCalculator::CChainPoints::CChainPoints( const CChain& chain ) :
	first( chain.EndPoint( 0 ) ), last( chain.EndPoint( 1 ) ), extrema{ first, first, first, first }
{
	for( const CImagePoint p : chain.Points() ) {
		if( p.y < extrema[0].y ) {
			extrema[0] = p;
		}
		if( p.y > extrema[1].y ) {
			extrema[1] = p;
		}
		if( p.x < extrema[2].x ) {
			extrema[2] = p;
		}
		if( p.x > extrema[3].x ) {
			extrema[3] = p;
		}
	}
}

void CVectorFeaturesCalculator::Calculate()
{
	CalculateZones();
	for( const auto& chain : image.Chains() ) {
		AddChainFeatures( *chain );
	}
	AddCrossingCountFeatures( image, features, horizontalLineFeatures, verticalLineFeatures );
	AddHalfLengthFeatures();
}

void CVectorFeaturesCalculator::AddChainFeatures( const CChain& chain )
{
	const CChainPoints points( chain );
	AddExtremumFeatures( points );
	AddChainEndFeature( *chain.Vertex( 0 ), points.first );
	AddChainEndFeature( *chain.Vertex( 1 ), points.last );
	AddChainShapeFeatures( chain, points );
	AddHalfLengths( chain );
}

// A box that is much wider than high, or the other way round, is divided as if it were less so.
void CVectorFeaturesCalculator::CalculateZones()
{
	const rational widest( 5, 2 );
	const rational narrowest( 2, 5 );
	const int width = box.right - box.left;
	const int height = box.bottom - box.top;
	rational aspect( width, std::max( height, 1 ) );
	int growthX = 0;
	int growthY = 0;
	if( aspect > widest ) {
		aspect = widest;
		growthY = ( ( width * narrowest - height ) / 2 ).RoundHalfUp();
	} else if( aspect < narrowest ) {
		aspect = narrowest;
		growthX = ( ( height * narrowest - width ) / 2 ).RoundHalfUp();
	}
	aspectFactor = rational( 4, 5 ) / aspect;
	zonesX = CZones( box.left - growthX, box.right + growthX );
	zonesY = CZones( box.top - growthY, box.bottom + growthY );
}

// An extreme point counts when the chain turns there, not when it ends there.
void CVectorFeaturesCalculator::AddExtremumFeatures( const CChainPoints& points )
{
	const CImagePoint first = points.first;
	const CImagePoint last = points.last;
	const auto& extrema = points.extrema;
	const bool areInner[] = {
		extrema[0].y < std::min( first.y, last.y ),
		extrema[1].y > std::max( first.y, last.y ),
		extrema[2].x < std::min( first.x, last.x ),
		extrema[3].x > std::max( first.x, last.x ),
	};
	for( int i = 0; i < 4; i++ ) {
		if( !areInner[i] && first != last ) {
			continue;
		}
		for( int zone = 0; zone < 3; zone++ ) {
			if( zonesY.Has( zone, extrema[i].y ) ) {
				features.Set( extremumFeatures + 3 * i + zone );
			}
			if( zonesX.Has( zone, extrema[i].x ) ) {
				features.Set( extremumColumnFeatures + 3 * i + zone );
			}
		}
	}
}

void CVectorFeaturesCalculator::AddChainEndFeature( const CVectorVertex& vertex, CImagePoint p )
{
	const TVertexKind kind = GetVertexKind( vertex );
	if( kind >= VK_FeaturesCount ) {
		return;
	}
	for( int row = 0; row < 3; row++ ) {
		for( int column = 0; column < 3; column++ ) {
			if( zonesY.Has( row, p.y ) && zonesX.Has( column, p.x ) ) {
				features.Set( chainEndFeatures + 9 * kind + 3 * row + column );
			}
		}
	}
}

// A chain is nearly straight, bulges to one side or swings to both; what lies between two of these counts as both.
void CVectorFeaturesCalculator::AddChainShapeFeatures( const CChain& chain, const CChainPoints& points )
{
	const CImagePoint first = points.first;
	const CImagePoint last = points.last;
	if( first == last ) {
		AddShapeExtentFeatures( S_Closed, points );
		return;
	}
	const TDirection direction = TableAngle( first, last );
	int negative = 0;
	int positive = 0;
	for( int i = 1; i < chain.Count() - 1; i++ ) {
		const int deviation = TableDistanceToLine( chain.Point( i ), first, direction );
		negative = std::max( negative, -deviation );
		positive = std::max( positive, deviation );
	}
	const int deviation = std::max( negative, positive );
	const int dx = first.x - last.x;
	const int dy = first.y - last.y;
	const int chord = TableVectorLength( dx, dy );
	const bool isHorizontal = aspectFactor * std::abs( dx ) >= std::max( std::abs( dy ), 1 );

	if( 5 * deviation <= chord ) {
		AddShapeExtentFeatures( isHorizontal ? S_StraightHorizontal : S_StraightVertical, points );
		if( 10 * deviation <= chord ) {
			return;
		}
	}
	if( negative < 5 * positive && positive < 5 * negative ) {
		AddShapeExtentFeatures( isHorizontal ? S_WavyHorizontal : S_WavyVertical, points );
		if( negative < 2 * positive && positive < 2 * negative ) {
			return;
		}
	}
	// To the same side whichever end the chain starts at.
	const bool isNegative = negative > positive;
	const int bulge = isHorizontal ? ( !isNegative == ( dx > 0 ) ? 2 : 3 ) : ( isNegative == ( dy > 0 ) ? 0 : 1 );
	AddShapeExtentFeatures( S_Bulge + bulge, points );
}

// From which zone to which a chain of the shape reaches.
void CVectorFeaturesCalculator::AddShapeExtentFeatures( int shape, const CChainPoints& points )
{
	int feature = 6 * shape;
	for( int from = 0; from < 3; from++ ) {
		for( int to = from; to < 3; to++, feature++ ) {
			if( zonesY.Has( from, points.extrema[0].y ) && zonesY.Has( to, points.extrema[1].y ) ) {
				features.Set( heightFeatures + feature );
			}
			if( zonesX.Has( from, points.extrema[2].x ) && zonesX.Has( to, points.extrema[3].x ) ) {
				features.Set( widthFeatures + feature );
			}
		}
	}
}

void CVectorFeaturesCalculator::AddHalfLengths( const CChain& chain )
{
	// How much of a segment of this length lies up to the middle.
	const auto lengthBefore = []( int from, int to, int middle, int length ) {
		if( from > to ) {
			std::swap( from, to );
		}
		return to <= middle ? length : from <= middle ? ( middle - from ) * length / ( to - from ) : 0;
	};
	const int middleX = ( box.left + box.right ) / 2;
	const int middleY = ( box.top + box.bottom ) / 2;
	for( int i = 1; i < chain.Count(); i++ ) {
		const CImagePoint p = chain.Point( i - 1 );
		const CImagePoint q = chain.Point( i );
		const int length = TableDistance( p, q );
		const int left = lengthBefore( p.x, q.x, middleX, length );
		const int top = lengthBefore( p.y, q.y, middleY, length );
		halfLengths[0] += left;
		halfLengths[1] += length - left;
		halfLengths[2] += top;
		halfLengths[3] += length - top;
	}
}

void CVectorFeaturesCalculator::AddHalfLengthFeatures()
{
	const int side = std::max( { box.right - box.left, box.bottom - box.top, 1 } );
	for( int i = 0; i < 4; i++ ) {
		features.SetCount( halfLengthFeatures + 6 * i, 6, VObj::RoundedQuotient( 3 * halfLengths[i], side ) );
	}
}

} // namespace

void CVectorFeaturesSymbolHolder::Calculate( const CVectorImage& image )
{
	CFeatureBytes bytes( features );
	if( !image.Rect().IsEmpty() ) {
		CVectorFeaturesCalculator( image, bytes ).Calculate();
	}
}

void CVectorFeaturesCheckmarkHolder::Calculate( const CVectorImage& image )
{
	constexpr int lengthFeatures = 64;
	constexpr int horizontalLineFeatures = 96;
	constexpr int verticalLineFeatures = 112;

	CFeatureBytes bytes( features );
	const CImageRect box = image.Rect();
	if( box.IsEmpty() ) {
		return;
	}
	const int diagonal = TableVectorLength( box.right - box.left, box.bottom - box.top );
	for( const auto& chain : image.Chains() ) {
		const int length = ChainLength( *chain );
		const int lengthClass = diagonal == 0 ? 0 : std::min( 8 * length / diagonal, 3 );
		bytes.AddOne( lengthFeatures + 8 * lengthClass, 8 );
		for( const int end : { 0, 1 } ) {
			if( const TVertexKind kind = GetVertexKind( *chain->Vertex( end ) ); kind < VK_FeaturesCount ) {
				bytes.AddOne( 16 * kind, 16 );
			}
		}
	}
	AddCrossingCountFeatures( image, bytes, horizontalLineFeatures, verticalLineFeatures );
}

std::vector<int> BuildFeatureIndexList( const CVectorFeaturesHolder& holder )
{
	const auto features = holder.Features();
	const int size = static_cast<int>( features.size() );
	std::vector<int> indices;
	for( int lane = 0; lane < 4; lane++ ) {
		for( int i = lane; i < size; i += 4 ) {
			if( features[i] != 0 ) {
				indices.push_back( i );
			}
		}
	}
	return indices;
}
