#include <Tavel/Line.h>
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

CStroke strokeOf( const CChain& chain )
{
	const TDirection angle = TableAngle( chain.EndPoint( 0 ), chain.EndPoint( 1 ) );
	if( -90 <= angle && angle <= 90 ) {
		return { chain.Vertex( 0 ), chain.Vertex( 1 ), angle };
	}
	return { chain.Vertex( 1 ), chain.Vertex( 0 ), angle > 0 ? angle - 180 : angle + 180 };
}

bool isNearlyStraight( const CChain& chain )
{
	const int chord = TableDistance( chain.EndPoint( 0 ), chain.EndPoint( 1 ) );
	return ChainLengthBetween( chain, 0, chain.Count() - 1 ) - chord <= chord / 3;
}

} // namespace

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
			length += ChainLengthBetween( *chain, 0, chain->Count() - 1 );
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
		if( chains.size() != 1 || chains[0]->Vertex( 0 ) == chains[0]->Vertex( 1 ) || !isNearlyStraight( *chains[0] ) ) {
			return false;
		}
		const CStroke stroke = strokeOf( *chains[0] );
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
