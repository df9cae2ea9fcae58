/*
 * Draws one of seven signs with a pen of random width on a canvas two capitals wide and high.
 * DrawSign picks the sign, and its function places strokes and dots in units of a capital's
 * height, which the painter turns into pixels. Finish then trims the canvas and counts the base
 * line from the new top, so the place in the line survives the trimming.
 */
#include "DrawnSigns.h"
#include <ImageStructs/RasterImage.h>
#include <algorithm>
#include <cmath>
#include <vector>

namespace {

// Counts in heights of a capital: rightwards from the middle of the sign, and upwards from the base line.
struct CPlace {
	float X;
	float Y;
};

class CSignPainter {
public:
	// For a capital of 40 pixels the radius is between 1.2 and 3.6. The least one, 0.8, is more
	// than the 0.71 from a pixel's middle to its corner, so even the thinnest pen blackens a pixel
	// wherever it touches the canvas.
	CSignPainter( int capitalHeight, std::mt19937& random ) :
		random( random ), scale( static_cast<float>( capitalHeight ) ), penRadius( std::max( scale * Number( 0.03f, 0.09f ), 0.8f ) ),
		canvas( 2 * capitalHeight, 2 * capitalHeight )
	{
	}

	float Number( float from, float to ) { return std::uniform_real_distribution<float>( from, to )( random ); }
	void DrawStroke( CPlace from, CPlace to );
	// A touch of the pen, in which it seldom stands still.
	void DrawDot( CPlace );
	// A short stroke that mostly bends to the left, as a comma and an apostrophe are.
	void DrawTick( CPlace top );
	CDrawnSign Finish( GraphemeCode ) const;

private:
	// The order of these members matters: penRadius is made from scale and from Number, which
	// already uses the generator.
	std::mt19937& random;
	const float scale;
	const float penRadius;
	CRasterImage canvas;			// with half a capital of room above the line and below it

	// With capitals of 40 pixels the canvas has 80 rows, the base line is row 60 and a capital
	// would begin at row 20.
	int BaseLine() const { return canvas.Height() * 3 / 4; }
};

// The pen goes nearly straight.
void CSignPainter::DrawStroke( CPlace from, CPlace to )
{
	const float length = scale * std::hypot( to.X - from.X, to.Y - from.Y );
	const float bend = length * Number( -0.06f, 0.06f );
	// Steps are less than a pixel long, so the discs join without gaps. Even a stroke without
	// length gets its two ends.
	const int stepCount = static_cast<int>( length ) + 1;
	for( int step = 0; step <= stepCount; step++ ) {
		const float share = static_cast<float>( step ) / static_cast<float>( stepCount );
		// 4 * share * ( 1 - share ) is 0 at both ends and 1 in the middle, where the pen is just
		// bend pixels off the straight line. The lower limit keeps very short strokes from a
		// division by zero.
		const float aside = 4 * bend * share * ( 1 - share ) / std::max( length, 1.f );
		const float x = scale * ( 1 + from.X + share * ( to.X - from.X ) + aside * ( to.Y - from.Y ) );
		// Rows count downwards, so what is upwards is subtracted.
		const float y = static_cast<float>( BaseLine() )
			- scale * ( from.Y + share * ( to.Y - from.Y ) - aside * ( to.X - from.X ) );
		for( int row = static_cast<int>( y - penRadius ); row <= static_cast<int>( y + penRadius + 1 ); row++ ) {
			for( int column = static_cast<int>( x - penRadius ); column <= static_cast<int>( x + penRadius + 1 ); column++ ) {
				// What would fall outside the canvas is left out.
				const bool isInside = 0 <= column && column < canvas.Width() && 0 <= row && row < canvas.Height();
				if( isInside && std::hypot( static_cast<float>( column ) - x, static_cast<float>( row ) - y ) <= penRadius ) {
					canvas.SetBlack( column, row );
				}
			}
		}
	}
}

void CSignPainter::DrawDot( CPlace place )
{
	constexpr float size = 0.035f;
	DrawStroke( place, { place.X + Number( -size, size ), place.Y + Number( -size, size ) } );
}

// The second stroke ends exactly one length below the top, wherever the bend is. With a length of
// 0.3 it goes up to 0.15 to the left.
void CSignPainter::DrawTick( CPlace top )
{
	const float length = Number( 0.15f, 0.38f );
	const CPlace bend{ top.X + Number( -0.03f, 0.05f ), top.Y - length * Number( 0.3f, 0.7f ) };
	DrawStroke( top, bend );
	DrawStroke( bend, { bend.X - length * Number( 0, 0.5f ), top.Y - length } );
}

CDrawnSign CSignPainter::Finish( GraphemeCode code ) const
{
	CRLEImage image = RasterToRLEImage( canvas );
	int top;
	int left;
	image.TrimToBlack( top, left );
	// May lie outside the image: an apostrophe ends well above the line, so its base line is
	// larger than its number of rows.
	return { image, BaseLine() - top, code };
}

// The tilt grows with the width and more often rises to the right: a half of 0.2 and a share of
// 0.25 lift the right end by 0.05.
void DrawHyphen( CSignPainter& painter )
{
	const float half = painter.Number( 0.12f, 0.32f );
	const float height = painter.Number( 0.3f, 0.62f );
	const float rise = half * painter.Number( -0.15f, 0.25f );
	painter.DrawStroke( { -half, height - rise }, { half, height + rise } );
}

void DrawPeriod( CSignPainter& painter ) { painter.DrawDot( { 0, painter.Number( -0.02f, 0.1f ) } ); }
// Shares its shape with the apostrophe; only the height at which the tick begins differs.
void DrawComma( CSignPainter& painter ) { painter.DrawTick( { 0, painter.Number( 0, 0.14f ) } ); }
void DrawApostrophe( CSignPainter& painter ) { painter.DrawTick( { 0, painter.Number( 0.88f, 1.15f ) } ); }

// It leans more than any digit, and often leaves the line.
void DrawSlash( CSignPainter& painter )
{
	const float top = painter.Number( 0.9f, 1.25f );
	const float bottom = painter.Number( -0.25f, 0.05f );
	// The whole slash is thus 0.4 to 0.84 times as wide as it is high.
	const float half = ( top - bottom ) * painter.Number( 0.2f, 0.42f );
	painter.DrawStroke( { half, top }, { -half, bottom } );
}

// The dots start at least 0.25 apart in height, as the lower one is placed at most at 0.15 and the
// upper one at 0.4 or more.
void DrawColon( CSignPainter& painter )
{
	const float lean = painter.Number( -0.04f, 0.08f );
	painter.DrawDot( { -lean, painter.Number( 0, 0.15f ) } );
	painter.DrawDot( { lean, painter.Number( 0.4f, 0.7f ) } );
}

void DrawPlus( CSignPainter& painter )
{
	const float half = painter.Number( 0.2f, 0.4f );
	const float height = painter.Number( 0.38f, 0.58f );
	const float lean = half * painter.Number( -0.15f, 0.3f );
	const float rise = half * painter.Number( -0.15f, 0.2f );
	painter.DrawStroke( { -half, height - rise }, { half, height + rise } );
	painter.DrawStroke( { lean, height + half }, { -lean, height - half } );
}

// Holds the same seven signs as SignGraphemes; a new one has to go into both.
constexpr struct {
	GraphemeCode Code;
	void ( *Draw )( CSignPainter& );
} signs[] = { { FindGraphemeCode( "-" ), DrawHyphen }, { FindGraphemeCode( "." ), DrawPeriod },
	{ FindGraphemeCode( "," ), DrawComma }, { FindGraphemeCode( "'" ), DrawApostrophe }, { FindGraphemeCode( "/" ), DrawSlash },
	{ FindGraphemeCode( ":" ), DrawColon }, { FindGraphemeCode( "+" ), DrawPlus } };

} // namespace

CDrawnSign DrawSign( int capitalHeight, std::mt19937& random )
{
	const auto& sign = signs[random() % std::size( signs )];
	CSignPainter painter( capitalHeight, random );
	sign.Draw( painter );
	return painter.Finish( sign.Code );
}
