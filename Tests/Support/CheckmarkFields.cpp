/*
 * Paints a check mark field of random size and slant on rows of characters and makes an image of
 * them. The painter draws its measures from the generator when it is made; then come the frame,
 * the content and the specks, most of them taking more numbers. The same generator state gives the
 * same field only while the order of these draws stays as it is.
 */
#include <Support/CheckmarkFields.h>
#include <Support/DrawnImages.h>
#include <cmath>
#include <numbers>

namespace {

struct CPlace {
	float X;
	float Y;
};

// The field's own places lie between -1 and 1; its frame stands on the edges.
class CFieldPainter {
public:
	// Members are initialised in the order of their declaration, and halfHeight and rows use
	// values set before them. Moving a declaration would break that or change which random number
	// goes where.
	explicit CFieldPainter( std::mt19937& random ) :
		random( random ), halfWidth( number( 12, 32 ) ), halfHeight( halfWidth * number( 0.85f, 1.15f ) ),
		slant( number( -0.08f, 0.08f ) ), margin( number( 3, 12 ) ), pen( number( 1.6f, 4 ) ),
		rows( static_cast<int>( 2 * ( halfHeight + margin ) ), std::string( static_cast<int>( 2 * ( halfWidth + margin ) ), '.' ) )
	{
	}

	void DrawBox()
	{
		const float line = number( 1, 3 );
		drawLine( { { -1, -1 }, { 1, -1 }, { 1, 1 }, { -1, 1 }, { -1, -1 } }, line );
	}
	void DrawCircle()
	{
		constexpr int sides = 40;
		std::vector<CPlace> places;
		// Runs to sides inclusive, so the last place meets the first and the circle closes.
		for( int i = 0; i <= sides; i++ ) {
			const float angle = 2 * std::numbers::pi_v<float> * i / sides;
			places.push_back( { std::cos( angle ), std::sin( angle ) } );
		}
		drawLine( places, number( 1, 3 ) );
	}
	void DrawCheck()
	{
		// Above 1 the mark may leave the frame: at 1.3 its right end lies at 1.04, even before the
		// hand's wobble.
		const float size = number( 0.5f, 1.3f );
		drawByHand( { { -0.7f * size, 0 }, { -0.2f * size, 0.6f * size }, { 0.8f * size, -0.8f * size } } );
	}
	void DrawCross()
	{
		const float size = number( 0.4f, 1.2f );
		drawByHand( { { -size, -size }, { size, size } } );
		drawByHand( { { size, -size }, { -size, size } } );
	}
	// As on an answer sheet: black without gaps.
	void Fill() { scribble( number( 0.55f, 0.8f ), 14, halfHeight / 6 ); }
	void DrawDirt()
	{
		DrawCross();
		scribble( number( 0.85f, 1.1f ), 11, pen );
	}
	// Single specks, as a scanner sees them on paper.
	void Sprinkle()
	{
		// The fraction is cut off, so there are mostly 0 to 3 specks; 4 needs the greatest number
		// that can be drawn.
		for( int count = static_cast<int>( number( 0, 4 ) ); count > 0; count-- ) {
			const CPlace place{ number( -0.9f, 0.9f ), number( -0.9f, 0.9f ) };
			// A line from a place to itself leaves a dot as wide as the pen.
			drawLine( { place, place }, number( 1, 2 ) );
		}
	}
	CRLEImage Image() const { return ImageFromRows( rows ); }

private:
	std::mt19937& random;
	const float halfWidth;
	const float halfHeight;
	const float slant;
	const float margin;
	const float pen;
	std::vector<std::string> rows;

	// The standard distributions differ from one library to the other.
	float number( float least, float greatest ) { return least + ( greatest - least ) * ( random() % 1024 ) / 1023; }

	CPlace toImage( CPlace place ) const
	{
		// With a half width of 20, a margin of 5 and no slant, -1 lands on column 5 and 1 on
		// column 45. The slant enters with opposite signs, which turns the field slightly.
		return { halfWidth + margin + halfWidth * ( place.X + slant * place.Y ),
			halfHeight + margin + halfHeight * ( place.Y - slant * place.X ) };
	}
	void drawByHand( std::vector<CPlace> places ) { drawByHand( std::move( places ), pen ); }
	void drawByHand( std::vector<CPlace> places, float width )
	{
		for( CPlace& place : places ) {
			place.X += number( -0.15f, 0.15f );
			place.Y += number( -0.15f, 0.15f );
		}
		drawLine( places, width );
	}
	// To and fro, from the top to the bottom.
	void scribble( float size, int turns, float width )
	{
		std::vector<CPlace> places;
		for( int i = 0; i <= turns; i++ ) {
			places.push_back( { i % 2 == 0 ? -size : size, size * ( 2.f * i / turns - 1 ) } );
		}
		drawByHand( places, width );
	}
	void drawLine( const std::vector<CPlace>& places, float width )
	{
		for( size_t i = 1; i < places.size(); i++ ) {
			drawStroke( toImage( places[i - 1] ), toImage( places[i] ), width / 2 );
		}
	}
	void drawStroke( CPlace from, CPlace to, float radius )
	{
		const float dx = to.X - from.X;
		const float dy = to.Y - from.Y;
		// The lower bound keeps the division below from dividing by zero when both ends are the
		// same.
		const float squaredLength = std::max( dx * dx + dy * dy, 0.01f );
		for( int y = 0; y < static_cast<int>( rows.size() ); y++ ) {
			for( int x = 0; x < static_cast<int>( rows[y].size() ); x++ ) {
				const float along = ( ( x - from.X ) * dx + ( y - from.Y ) * dy ) / squaredLength;
				// Beyond an end the nearest point is the end itself, which makes it round: on a
				// stroke from 0,0 to 10,0 the pixel 13,0 has 1.3 along, is held at 1 and lies 3
				// away.
				const float nearest = std::clamp( along, 0.f, 1.f );
				if( std::hypot( x - from.X - nearest * dx, y - from.Y - nearest * dy ) <= radius ) {
					rows[y][x] = '#';
				}
			}
		}
	}
};

} // namespace

CRLEImage DrawCheckmarkField( uint32_t kind, TFieldContent content, std::mt19937& random )
{
	CFieldPainter painter( random );
	// Any other kind gets no frame, just its content and specks.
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
