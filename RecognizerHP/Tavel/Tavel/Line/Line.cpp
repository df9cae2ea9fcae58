#include <LineFrag/VectorBound.h>
#include <Tavel/Line/Line.h>
#include <Vector/Vectorizer.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <algorithm>

using VObj::Verify;

namespace {

// A chain as it is read: from left to right, or upwards.
struct CStroke {
	const CVectorVertex* start;
	const CVectorVertex* end;
	TDirection angle;
};

CStroke StrokeOf( const CChain& chain )
{
	const TDirection angle = TableAngle( chain.EndPoint( 0 ), chain.EndPoint( 1 ) );
	if( -90 <= angle && angle <= 90 ) {
		return { chain.Vertex( 0 ), chain.Vertex( 1 ), angle };
	}
	return { chain.Vertex( 1 ), chain.Vertex( 0 ), angle > 0 ? angle - 180 : angle + 180 };
}

bool IsNearlyStraight( const CChain& chain )
{
	const int chord = TableDistance( chain.EndPoint( 0 ), chain.EndPoint( 1 ) );
	return ChainLength( chain ) - chord <= chord / 3;
}

} // namespace

CVectorLine::CVectorLine( const CRLEImage& image, const CLineDescription& description, uint32_t flags, int alphabetIndex,
		VObj::rational slant ) :
	description( description ), image( image ), flags( flags ), baseRow( description.BaseLine ),
	wordGapLimit( description.Height ), lowerGapLimit( description.Height ), alphabetIndex( alphabetIndex ), slant( slant )
{
	constexpr int minSmallGap = 3;

	Verify( description.Height >= 1 && description.BaseLine >= 1 );
	if( description.Resolution <= 0 ) {
		this->description.Resolution = 1;
	}
	smallGapLimit = std::max( VObj::rational( description.Height, 8 ).RoundHalfUp(), minSmallGap );
	CVectorizer vectorizer( image, vectorImage, description.Height, false );
	vectorizer.Vectorize();
	RemoveSpecks();
	vectorImage.EndBuild();
	penWidth = vectorizer.LineThickness();
}

// Single specks may be dots; if every third stroke is one they are dirt.
void CVectorLine::RemoveSpecks()
{
	constexpr size_t manyChains = 51;
	constexpr int speckLength = 4;

	const auto isBare = []( const CChain& chain, int end ) { return chain.Vertex( end )->Links().size() == 1; };
	VObj::CArray<CChain*> specks;
	for( const auto& chain : vectorImage.Chains() ) {
		if( isBare( *chain, 0 ) && isBare( *chain, 1 ) && ChainLength( *chain ) < speckLength ) {
			specks.push_back( chain.get() );
		}
	}
	const size_t chainsCount = vectorImage.Chains().size();
	if( chainsCount < manyChains || specks.size() <= chainsCount / 3 ) {
		return;
	}
	for( CChain* const speck : specks ) {
		speck->Delete();
	}
	vectorImage.RemoveDeleted();
	vectorImage.CalculateBoundingRect();
	vectorImage.Sort();
}

CRLEImage CVectorLine::CalculateBounds( int part, VObj::CPoint& position, CRLEBound& endBound )
{
	const auto [first, last] = std::pair( parts.at( part ).FirstBorder, parts[part].LastBorder );
	Verify( first <= last );
	const auto findBound = [this]( int border ) {
		CRLEBound bound( *this );
		Verify( CalculateVectorBounds( { this, border }, bound, image->Width() ) );
		return bound;
	};
	endBound = findBound( last );
	if( first == 0 && last == division.PartsCount() ) {
		position = {};
		return image;
	}
	return ExtractImageBetweenBounds( findBound( first ), endBound, false, 0, position );
}

int CVectorLine::GetProfileCorrelation( int firstRow, std::span<const int> rowCounts, int imageBaseRow ) const
{
	Verify( !rowWeights.empty() );
	const int lastWeight = static_cast<int>( rowWeights.size() ) - 1;
	int row = description.BaseLine - imageBaseRow + firstRow;
	int result = 0;
	for( const int count : rowCounts ) {
		result += count * rowWeights[std::clamp( row++, 0, lastWeight )];
	}
	return result;
}

bool CVectorLine::IsSmallInkRange( int firstBorder, int lastBorder ) const
{
	const auto& borders = division.Borders();
	if( borders.at( firstBorder ).Kind < CDivisionBorder::BetweenComponents
		|| borders.at( lastBorder ).Kind < CDivisionBorder::BetweenComponents )
	{
		return false;
	}
	int length = 0;
	CImageRect rect = UNDEFINED_RECT;
	for( int part = firstBorder; part < lastBorder; part++ ) {
		for( const CChain* chain : division.ChainsOf( part ) ) {
			length += ChainLength( *chain );
			rect = RectUnion( rect, chain->Rect() );
		}
	}
	const int size = std::max( rect.right - rect.left, rect.bottom - rect.top );
	return length <= description.Height / 6 || 2 * Px( size ) < 3 * penWidth;
}

bool CVectorLine::IsSingleStrokeRange( int firstBorder, int lastBorder ) const
{
	Verify( firstBorder < lastBorder );
	for( const int i : { firstBorder, lastBorder } ) {
		const CDivisionBorder& border = division.Borders().at( i );
		if( border.Kind > CDivisionBorder::WithinComponent || border.Gap() < -( description.Height / 4 ) ) {
			return false;
		}
	}
	CImageRect rect = UNDEFINED_RECT;
	const CVectorVertex* end = nullptr;
	for( int part = firstBorder; part < lastBorder; part++ ) {
		const auto chains = division.ChainsOf( part );
		if( chains.size() != 1 || chains[0]->Vertex( 0 ) == chains[0]->Vertex( 1 ) || !IsNearlyStraight( *chains[0] ) ) {
			return false;
		}
		const CStroke stroke = StrokeOf( *chains[0] );
		const bool isJoined = end == nullptr ? stroke.start->Links().size() >= 2 :
			stroke.start == end && end->Links().size() == 2;
		if( stroke.angle > 0 || !isJoined ) {
			return false;
		}
		end = stroke.end;
		rect = RectUnion( rect, chains[0]->Rect() );
	}
	return end->Links().size() >= 2
		&& rect.top < description.BaseLine && rect.bottom > description.BaseLine - description.Height;
}
