#include <Fuzz/Drawing.h>
#include <Samples/ReadForm/SampleForm.h>

using namespace VObj;

namespace {

constexpr int blackFrom = 128;

class CSampleDigits {
public:
	const CInkImage Form = DrawSampleForm();
	CArray<CRect> Rects;

	// They are parted by white rows, then by white columns.
	CSampleDigits()
	{
		for( int top = 0, bottom = 0; top < Form.Height(); top = ++bottom ) {
			while( HasInk( { 0, bottom, Form.Width(), bottom + 1 } ) ) {
				bottom++;
			}
			for( int left = 0, right = 0; top < bottom && left < Form.Width(); left = ++right ) {
				while( HasInk( { right, top, right + 1, bottom } ) ) {
					right++;
				}
				if( left < right ) {
					Rects.push_back( { left, top, right, bottom } );
				}
			}
		}
	}

private:
	bool HasInk( const CRect& rect ) const
	{
		for( int y = rect.top; y < std::min( rect.bottom, Form.Height() ); y++ ) {
			for( int x = rect.left; x < std::min( rect.right, Form.Width() ); x++ ) {
				if( Form.Darkness( x, y ) >= blackFrom ) {
					return true;
				}
			}
		}
		return false;
	}
};

// Calls isInk( x, y ) with the place in the rectangle.
template<class TIsInk>
void Paint( CPageImage& page, const CRect& rect, uint8_t darkness, TIsInk isInk )
{
	const CRect inside = rect.Intersection( { 0, 0, page.GetWidth(), page.GetHeight() } );
	for( int y = inside.top; y < inside.bottom; y++ ) {
		for( int x = inside.left; x < inside.right; x++ ) {
			if( isInk( x - rect.left, y - rect.top ) ) {
				page.SetPixel( x, y, darkness );
			}
		}
	}
}

CPoint PointIn( const CRect& rect, CChoices& choices )
{
	return { rect.left + rect.Width() * choices.Below( 256 ) / 256,
		rect.top + rect.Height() * choices.Below( 256 ) / 256 };
}

CRect PartOf( const CRect& rect, CChoices& choices )
{
	const CPoint a = PointIn( rect, choices );
	const CPoint b = PointIn( rect, choices );
	return { std::min( a.x, b.x ), std::min( a.y, b.y ), std::max( a.x, b.x ) + 1, std::max( a.y, b.y ) + 1 };
}

void DrawScribble( CPageImage& page, const CRect& rect, uint8_t darkness, CChoices& choices )
{
	const int pen = choices.Between( 1, 6 );
	CPoint from = PointIn( rect, choices );
	for( int left = choices.Between( 1, 7 ); left > 0; left-- ) {
		const CPoint to = PointIn( rect, choices );
		const int steps = std::max( { std::abs( to.x - from.x ), std::abs( to.y - from.y ), 1 } );
		for( int i = 0; i <= steps; i++ ) {
			const int x = from.x + ( to.x - from.x ) * i / steps;
			const int y = from.y + ( to.y - from.y ) * i / steps;
			page.Fill( { x, y, x + pen, y + pen }, darkness );
		}
		from = to;
	}
}

} // namespace

void DrawDigit( CPageImage& page, const CRect& rect, int number, uint8_t darkness )
{
	static const CSampleDigits digits;
	const CRect& source = digits.Rects[number % digits.Rects.size()];
	Paint( page, rect, darkness, [&]( int x, int y ) {
		return digits.Form.Darkness( source.left + x * source.Width() / rect.Width(),
			source.top + y * source.Height() / rect.Height() ) >= blackFrom;
	} );
}

void DrawClutter( CPageImage& page, const CRect& rect, CChoices& choices )
{
	const uint8_t darkness = choices.OneOf<uint8_t>( { 255, 255, 255, 255, 190, 128, 100, 0 } );
	const int thickness = choices.Between( 1, 4 );
	const int period = choices.Between( 2, 48 );
	const int height = rect.Height();
	switch( choices.Below( 8 ) ) {
		case 0:
		case 1:
			DrawScribble( page, rect, darkness, choices );
			break;
		case 2:
			page.Fill( PartOf( rect, choices ), darkness );
			break;
		case 3: {		// a rule, perhaps a dotted one
			const int top = PointIn( rect, choices ).y;
			Paint( page, { rect.left, top, rect.right, top + thickness }, darkness,
				[=]( int x, int ) { return period > 12 || x / period % 2 == 0; } );
			break;
		}
		case 4: {		// a comb, or boxes
			const int teethTop = choices.OneOf( { 0, height / 2, 3 * height / 4 } );
			Paint( page, rect, darkness, [=]( int x, int y ) {
				return y >= height - thickness || ( y >= teethTop && ( y < thickness || x % period < thickness ) );
			} );
			break;
		}
		case 5: {		// a screen
			const int pitch = thickness + 1 + period % 4;
			Paint( page, choices.OneIn( 2 ) ? rect : PartOf( rect, choices ), darkness, [=]( int x, int y )
				{ return ( x + y / pitch * period ) % pitch < thickness && y % pitch < thickness; } );
			break;
		}
		case 6: {		// noise
			std::minstd_rand random( 1 + choices.Below( 256 ) );
			Paint( page, PartOf( rect, choices ), darkness, [&]( int, int ) { return random() % period == 0; } );
			break;
		}
		default: {		// a frame
			const CRect frame = choices.OneIn( 2 ) ? rect : PartOf( rect, choices );
			Paint( page, frame, darkness, [&]( int x, int y )
				{ return std::min( { x, y, frame.Width() - 1 - x, frame.Height() - 1 - y } ) < thickness; } );
		}
	}
}

void DrawWriting( CPageImage& page, const CRect& line, int maxCount, CChoices& choices )
{
	const int height = line.Height();
	int x = line.left + choices.Below( 16 );
	for( int left = choices.Between( 1, maxCount ); left > 0 && x < line.right; left-- ) {
		CRect rect{ x, line.top, x + 1 + height * choices.OneOf( { 6, 7, 5, 3, 10 } ) / 10, line.bottom };
		rect.Offset( 0, height * choices.OneOf( { 0, 0, 0, 0, 1, -1, 3, -3 } ) / 12 );
		switch( choices.Below( 10 ) ) {
			case 7:
				DrawScribble( page, rect, 255, choices );
				break;
			case 8: {		// a period, a dash or a quote
				const int top = rect.top + height * choices.OneOf( { 7, 4, 0 } ) / 8;
				rect.right = x + 1 + height * choices.OneOf( { 1, 4 } ) / 8;
				page.Fill( { x, top, rect.right, top + 1 + height * choices.OneOf( { 1, 1, 3 } ) / 9 }, 255 );
				break;
			}
			case 9:
				DrawClutter( page, rect, choices );
				[[fallthrough]];
			default:
				DrawDigit( page, rect, choices.Below( 30 ) );
		}
		x = rect.right + height * choices.OneOf( { 2, 2, 3, 1, 0, -1, -2, 10 } ) / 10;
	}
}

CRunRows RunsOf( const CPageImage& page )
{
	CRunRows rows;
	CArray<uint8_t> pixels( page.GetWidth() );
	for( int y = 0; y < page.GetHeight(); y++ ) {
		for( int x = 0; x < page.GetWidth(); x++ ) {
			pixels[x] = page.GetPixel( x, y );
		}
		rows.push_back( Image::MakeRuns( pixels.data(), page.GetWidth(), blackFrom ) );
	}
	return rows;
}
