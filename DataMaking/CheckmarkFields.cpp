#include <DataMaking/CheckmarkFields.h>
#include <ImageStructs/RasterImage.h>
#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

namespace {

struct CPlace {
	float X;
	float Y;
};

// The field's own places lie between -1 and 1; its frame stands on the edges.
class CFieldPainter {
public:
	explicit CFieldPainter( std::mt19937& random ) :
		random( random ), halfWidth( Number( 12, 32 ) ), halfHeight( halfWidth * Number( 0.85f, 1.15f ) ),
		slant( Number( -0.08f, 0.08f ) ), margin( Number( 3, 12 ) ), pen( Number( 1.6f, 4 ) ),
		image( static_cast<int>( 2 * ( halfWidth + margin ) ), static_cast<int>( 2 * ( halfHeight + margin ) ) )
	{
	}

	void DrawBox()
	{
		const float line = Number( 1, 3 );
		DrawLine( { { -1, -1 }, { 1, -1 }, { 1, 1 }, { -1, 1 }, { -1, -1 } }, line );
	}
	void DrawCircle()
	{
		constexpr int sides = 40;
		std::vector<CPlace> places;
		for( int i = 0; i <= sides; i++ ) {
			const float angle = 2 * std::numbers::pi_v<float> * i / sides;
			places.push_back( { std::cos( angle ), std::sin( angle ) } );
		}
		DrawLine( places, Number( 1, 3 ) );
	}
	void DrawCheck()
	{
		const float size = Number( 0.5f, 1.3f );
		DrawByHand( { { -0.7f * size, 0 }, { -0.2f * size, 0.6f * size }, { 0.8f * size, -0.8f * size } } );
	}
	void DrawCross()
	{
		const float size = Number( 0.4f, 1.2f );
		DrawByHand( { { -size, -size }, { size, size } } );
		DrawByHand( { { size, -size }, { -size, size } } );
	}
	// As on an answer sheet: black without gaps.
	void Fill() { Scribble( Number( 0.55f, 0.8f ), 14, halfHeight / 6 ); }
	void DrawDirt()
	{
		DrawCross();
		Scribble( Number( 0.85f, 1.1f ), 11, pen );
	}
	// Single specks, as a scanner sees them on paper.
	void Sprinkle()
	{
		for( int count = static_cast<int>( Number( 0, 4 ) ); count > 0; count-- ) {
			const CPlace place{ Number( -0.9f, 0.9f ), Number( -0.9f, 0.9f ) };
			DrawLine( { place, place }, Number( 1, 2 ) );
		}
	}
	CRLEImage Image() const { return RasterToRLEImage( image ); }

private:
	std::mt19937& random;
	const float halfWidth;
	const float halfHeight;
	const float slant;
	const float margin;
	const float pen;
	CRasterImage image;

	// The standard distributions differ from one library to the other.
	float Number( float least, float greatest ) { return least + ( greatest - least ) * ( random() % 1024 ) / 1023; }

	CPlace ToImage( CPlace place ) const
	{
		return { halfWidth + margin + halfWidth * ( place.X + slant * place.Y ),
			halfHeight + margin + halfHeight * ( place.Y - slant * place.X ) };
	}
	void DrawByHand( std::vector<CPlace> places ) { DrawByHand( std::move( places ), pen ); }
	void DrawByHand( std::vector<CPlace> places, float width )
	{
		for( CPlace& place : places ) {
			place.X += Number( -0.15f, 0.15f );
			place.Y += Number( -0.15f, 0.15f );
		}
		DrawLine( places, width );
	}
	// To and fro, from the top to the bottom.
	void Scribble( float size, int turns, float width )
	{
		std::vector<CPlace> places;
		for( int i = 0; i <= turns; i++ ) {
			places.push_back( { i % 2 == 0 ? -size : size, size * ( 2.f * i / turns - 1 ) } );
		}
		DrawByHand( places, width );
	}
	void DrawLine( const std::vector<CPlace>& places, float width )
	{
		for( size_t i = 1; i < places.size(); i++ ) {
			DrawStroke( ToImage( places[i - 1] ), ToImage( places[i] ), width / 2 );
		}
	}
	void DrawStroke( CPlace from, CPlace to, float radius )
	{
		const float dx = to.X - from.X;
		const float dy = to.Y - from.Y;
		const float squaredLength = std::max( dx * dx + dy * dy, 0.01f );
		for( int y = 0; y < image.Height(); y++ ) {
			for( int x = 0; x < image.Width(); x++ ) {
				const float along = ( ( x - from.X ) * dx + ( y - from.Y ) * dy ) / squaredLength;
				const float nearest = std::clamp( along, 0.f, 1.f );
				if( std::hypot( x - from.X - nearest * dx, y - from.Y - nearest * dy ) <= radius ) {
					image.SetBlack( x, y );
				}
			}
		}
	}
};

} // namespace

CRLEImage DrawCheckmarkField( uint32_t kind, TFieldContent content, std::mt19937& random )
{
	CFieldPainter painter( random );
	if( kind == ICheckmarkField::FramedBox ) {
		painter.DrawBox();
	} else if( kind == ICheckmarkField::Circle ) {
		painter.DrawCircle();
	}
	switch( content ) {
		case TFieldContent::Nothing:
			break;
		case TFieldContent::Check:
			painter.DrawCheck();
			break;
		case TFieldContent::Cross:
			painter.DrawCross();
			break;
		case TFieldContent::Fill:
			painter.Fill();
			break;
		case TFieldContent::Dirt:
			painter.DrawDirt();
			break;
	}
	painter.Sprinkle();
	return painter.Image();
}
