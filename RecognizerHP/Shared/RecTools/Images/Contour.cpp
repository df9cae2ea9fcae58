/*
 * Turns the step codes of contours into pixel points and measures, and sums these up over the
 * contour tree. The image constructor has CContourizer make the tree, then adds up the areas,
 * moves the contours into place and, if asked, derives their points. Some measures walk the codes
 * from the start point, others need the points built beforehand. Length, diameter, perimeter,
 * thickness and the pixel map are kept in mutable fields after first use, so const calls write,
 * too. CContourPixel steps cyclically along the points of one contour.
 */
#include <Images/Contour.h>
#include <Images/Contourizer.h>
#include <Images/RasterToContourMap.h>
#include <algorithm>
#include <cmath>
#include <new>

using VObj::Verify;

// Between neighbouring pixels, in 1/32 pixel: straight, and across a corner by the length table.
static constexpr int straightStep = 32;
// Slightly below 32 times the square root of 2, which is about 45.25.
static constexpr int diagonalStep = 45;

// Halves go away from zero, as the division cuts off: 47 gives 63 / 32 = 1, 48 gives 64 / 32 = 2.
static constexpr int To32thsRounded( int length ) { return ( length + ( length < 1 ? -16 : 16 ) ) / 32; }

// ---- CContour --------------------------------------------------------------------------------------------------------

void* CContour::operator new( size_t size, int codeCount ) { return ::operator new( size + codeCount ); }
// Pairs with the operator new above: the language calls it if the constructor throws.
void CContour::operator delete( void* place, int /*codeCount*/ ) noexcept { ::operator delete( place ); }
// Serves ordinary delete expressions. It takes no size because the static size of the class leaves
// out the codes behind it.
void CContour::operator delete( void* place ) noexcept { ::operator delete( place ); }

// The parent is either another contour or the image itself, so comparing it with the owner is
// enough.
bool CContour::IsNestedInContour() const noexcept { return ParentNode() != owner; }

CImageRect CContour::PixelRect() const noexcept
{
	// The result includes its right and bottom edge, the lattice rectangle doesn't. A black pixel
	// (5, 7) has the lattice rectangle 5, 7, 6, 8 and gives 5, 7, 5, 7; a hole of that pixel gives
	// 4, 6, 6, 8, the black around it.
	return IsBlackInside() ? CImageRect( rect.left, rect.top, rect.right - 1, rect.bottom - 1 )
		: CImageRect( rect.left - 1, rect.top - 1, rect.right, rect.bottom );
}

int CContour::GetImageArea() const noexcept
{
	// Holes bring negative areas, so a plain sum is right: a 3 by 3 ring around one white pixel
	// gives 9 - 1 = 8.
	int result = area;
	for( const CContour& contour : CAllContours( *this ) ) {
		result += contour.area;
	}
	return result;
}

void CContour::BuildPoints()
{
	BuildOwnPoints();
	for( CContour& contour : CAllContours( *this ) ) {
		contour.BuildOwnPoints();
	}
}

void CContour::BuildOwnPoints()
{
	// A built contour has at least one point, so 0 can stand for "not built".
	if( pointCount != 0 ) {
		return;
	}
	// The steps around one pixel give one point. The walk begins with a new pixel unless its last steps already go
	// round the same one: then the last point is the first one.
	int count = 0;
	for( int i = 1; i < codeCount; i++ ) {
		count += !IsTurnAroundPixel( codes[i - 1], codes[i] );
	}
	const bool isClosedAtPixel = IsTurnAroundPixel( codes[codeCount - 1], codes[0] );
	// A block of 2 by 2 pixels has 8 steps and 4 changes of pixel; its last step turns around the
	// first pixel, so it has 4 points, not 5. A single pixel has no change at all and still needs
	// its one point, hence the test of the count.
	pointCount = isClosedAtPixel && count > 0 ? count : count + 1;
	// One place more than a closed contour counts: the walk below writes the first pixel once
	// again at the end.
	points = std::make_unique_for_overwrite<CImagePoint[]>( count + 1 );

	CImagePoint* point = points.get();
	int x = start.x;
	int y = start.y;
	uint8_t code = codes[0];
	*point = CImagePoint( x + ContourSteps[code].blackX, y + ContourSteps[code].blackY );
	for( int i = 1; i < codeCount; i++ ) {
		x += ContourSteps[code].dx;
		y += ContourSteps[code].dy;
		// Moves on only when the step leads to another pixel. Within a turn the same pixel is
		// written again, with the same value.
		point += !IsTurnAroundPixel( code, codes[i] );
		code = codes[i];
		*point = CImagePoint( x + ContourSteps[code].blackX, y + ContourSteps[code].blackY );
	}
}

void CContour::Shift( int dx, int dy ) noexcept
{
	start.x += dx;
	start.y += dy;
	rect.Offset( dx, dy );
	// Codes are relative and stay valid, but points are absolute. With the count at 0,
	// BuildOwnPoints makes them anew.
	points.reset();
	pointCount = 0;
}

// A straight step leads to the next pixel, a turn to the left across a corner, and a turn to the right stays at the
// pixel.
int CContour::GetLength() const
{
	if( length == -1 ) {
		int straight = 0;
		int left = 0;
		uint8_t previous = codes[codeCount - 1];
		for( int i = 0; i < codeCount; i++ ) {
			// The difference modulo 4 is 0 for straight on, 1 for a right turn and 3 for a left
			// one: CC_Right after CC_Down gives -1 & 3 = 3. Starting from the last code takes in
			// the turn at the start point.
			const int turn = ( codes[i] - previous ) & 3;
			straight += turn == 0;
			left += turn == 3;
			previous = codes[i];
		}
		// A block of 2 by 2 pixels has 4 straight steps and 4 right turns: 128 / 32 = 4. A single
		// pixel has the length 0.
		length = To32thsRounded( straight * straightStep + left * diagonalStep );
	}
	return length;
}

int CContour::PolylineLength( int from, int to ) const
{
	// This fails for a contour without points, too, as no index is below 0 points.
	Verify( 0 <= from && from < pointCount && 0 <= to && to < pointCount );
	int result = 0;
	// The way wraps past the last point. Equal ends give 0, not the whole round.
	for( int i = from; i != to; ) {
		const int next = i + 1 < pointCount ? i + 1 : 0;
		const bool isDiagonal = points[i].x != points[next].x && points[i].y != points[next].y;
		result += isDiagonal ? diagonalStep : straightStep;
		i = next;
	}
	return result;
}

// Only corners can lie farthest apart: points that the contour doesn't pass straight.
CImageSegment CContour::Diameter() const
{
	if( diameter.IsDefined() ) {
		return diameter;
	}
	Verify( pointCount > 0 );
	diameter = { points[0], points[pointCount - 1] };
	// With one or two points, the first and the last are already the farthest pair.
	if( pointCount < 3 ) {
		return diameter;
	}
	VObj::CFastArray<CImagePoint, 64> corners;
	CImagePoint previous = points[pointCount - 1];
	for( int i = 0; i < pointCount; i++ ) {
		const CImagePoint point = points[i];
		const CImagePoint next = points[i + 1 < pointCount ? i + 1 : 0];
		// Neighbouring points are one pixel apart, so equal differences before and after mean
		// going straight. The tip of a line one pixel wide, where the walk turns back, counts as a
		// corner.
		if( point.x - previous.x != next.x - point.x || point.y - previous.y != next.y - point.y ) {
			corners.push_back( point );
		}
		previous = point;
	}
	int greatest = 0;
	for( int i = 1; i < corners.Size(); i++ ) {
		const CImagePoint a = corners[i];
		for( int j = 0; j < i; j++ ) {
			const CImagePoint b = corners[j];
			// The differences are scaled to 1/32 pixel so that nearly equal distances can still be
			// told apart in whole numbers.
			const int distance = TableVectorLength( ( a.x - b.x ) * 32, ( a.y - b.y ) * 32 );
			if( distance > greatest ) {
				greatest = distance;
				diameter = { a, b };
			}
		}
	}
	return diameter;
}

CContour::CPlace CContour::PlaceOfPoint( int index ) const
{
	Verify( 0 <= index && index < pointCount );
	CPlace result{ start, 0 };
	for( int point = 0;; ) {
		if( point == index ) {
			return result;
		}
		const uint8_t code = codes[result.code++];
		result.position.x += ContourSteps[code].dx;
		result.position.y += ContourSteps[code].dy;
		// Reading the next code stays within the array: the wanted point is below the count, so it
		// is reached before the codes run out.
		point += !IsTurnAroundPixel( code, codes[result.code] );
	}
}

CFixedNumber CContour::ChordArea( int from, int to ) const
{
	// Equal points would give the loop below no way to walk.
	Verify( from != to );
	const CPlace begin = PlaceOfPoint( from );
	const CPlace end = PlaceOfPoint( to );
	int64_t area = 0;
	int y = begin.position.y;
	for( int i = begin.code; i != end.code; i = i + 1 < codeCount ? i + 1 : 0 ) {
		// Sums up the area under the horizontal steps; with y growing downwards, a clockwise way
		// comes out positive. Vertical steps add nothing.
		area -= ContourSteps[codes[i]].dx * y;
		y += ContourSteps[codes[i]].dy;
	}
	// The chord leads back.
	const int64_t width = begin.position.x - end.position.x;
	// The chord closes the polygon with a trapezoid, whose area may end in a half; doubling keeps
	// it whole.
	const int64_t doubleArea = 2 * area - width * ( begin.position.y + end.position.y );
	// Half of the doubled area times 1024 is the raw value, so a doubled area of 3 gives 1536,
	// that is 1.5. Too large values stop at the greatest int.
	return CFixedNumber::FromRaw( static_cast<int>( std::min<int64_t>( std::abs( doubleArea ) * 512, INT32_MAX ) ) );
}

bool CContour::HasPointInRect( const VObj::CRect& wanted ) const
{
	// Without points the search would quietly find nothing, so this is caught first.
	Verify( pointCount > 0 );
	if( wanted.IsEmpty() || !rect.Intersects( wanted ) ) {
		return false;
	}
	return std::ranges::any_of( Points(), [&]( CImagePoint p ) { return wanted.Contains( VObj::CPoint{ p.x, p.y } ); } );
}

bool ContoursAreNear( const CContour& a, const CContour& b, int dx, int dy )
{
	Verify( a.pointCount > 0 && b.pointCount > 0 );
	// The contour with more codes becomes a, whose points the rectangle test can discard before
	// the costly inner loop. Equal counts don't swap, so the call recurs at most once.
	if( a.codeCount < b.codeCount ) {
		return ContoursAreNear( b, a, dx, dy );
	}
	// The extra pixel takes in the black around a hole, which lies just outside its lattice
	// rectangle.
	const VObj::CRect near{ b.rect.left - dx - 1, b.rect.top - dy - 1, b.rect.right + dx + 1, b.rect.bottom + dy + 1 };
	if( !a.rect.Intersects( near ) ) {
		return false;
	}
	for( const CImagePoint p : a.Points() ) {
		if( !near.Contains( VObj::CPoint{ p.x, p.y } ) ) {
			continue;
		}
		for( const CImagePoint q : b.Points() ) {
			// Columns and rows are tested apart: with dx 2 and dy 1, (10, 10) is near (12, 11) but
			// not (12, 12).
			if( std::abs( p.x - q.x ) <= dx && std::abs( p.y - q.y ) <= dy ) {
				return true;
			}
		}
	}
	return false;
}

bool CContour::IsInto( const CContour& outer ) const noexcept
{
	// Starting at the parent means that a contour isn't into itself.
	const VObj::CTreeBase* node = ParentNode();
	while( node != nullptr && node != &outer ) {
		node = node->ParentNode();
	}
	return node != nullptr;
}

int CContour::CountChildrenLargerThan( TDistance size ) const noexcept
{
	if( size == 0 ) {
		return NumberOfChildren();
	}
	int result = 0;
	for( const CContour* child = FirstChild(); child != nullptr; child = child->Next() ) {
		// Strictly greater: a child of 3 by 5 pixels counts for a size of 4 pixels, not for 5.
		result += Px( std::max( child->rect.Width(), child->rect.Height() ) ) > size;
	}
	return result;
}

// The pixel is inside if the way from it to the right crosses the boundary an odd number of times.
Logic CContour::IsPointInside( CImagePoint pixel ) const noexcept
{
	if( !rect.Contains( VObj::CPoint{ pixel.x, pixel.y } ) ) {
		return false;
	}
	bool result = false;
	int x = start.x;
	int y = start.y;
	for( const uint8_t code : Codes() ) {
		// A step down from y passes row y, a step up from y passes row y - 1.
		const bool crosses = code == CC_Down ? y == pixel.y : code == CC_Up && y == pixel.y + 1;
		// The crack at x is the left edge of column x, hence the strict comparison. For the single
		// pixel (5, 7) the right side at x = 6 counts and the left one at x = 5 doesn't: one
		// crossing, inside.
		result ^= crosses && x > pixel.x;
		x += ContourSteps[code].dx;
		y += ContourSteps[code].dy;
	}
	return result;
}

int CContour::NumberOfIntersections( CImageLine line ) const
{
	CheckInterpreterCondition( line.GetAngle() % 90 == 0, "The line direction angle must be a multiple of 90 degree" );
	const bool isVertical = line.GetAngle() % 180 != 0;
	const int position = isVertical ? line.GetPoint().x : line.GetPoint().y;
	// Only steps across the line can cross it; those along it are passed over.
	const uint8_t forward = isVertical ? CC_Right : CC_Down;
	const uint8_t backward = isVertical ? CC_Left : CC_Up;
	int result = 0;
	int place = isVertical ? start.x : start.y;
	for( const uint8_t code : Codes() ) {
		if( code == forward ) {
			// The step from 4 to 5 crosses column or row 4, so the place is compared before it
			// grows. On the way back from 5 to 4 it is lowered first, and both count for the same
			// line.
			result += place++ == position;
		} else if( code == backward ) {
			result += --place == position;
		}
	}
	return result;
}

int CContour::CountCornersInRect( const CImageRect& wanted ) const noexcept
{
	int result = CountOwnCorners( wanted );
	for( const CContour& contour : CAllContours( *this ) ) {
		result += contour.CountOwnCorners( wanted );
	}
	return result;
}

int CContour::CountOwnCorners( const CImageRect& wanted ) const noexcept
{
	const CImageRect pixels = PixelRect();
	if( pixels.right < wanted.left || pixels.left > wanted.right
		|| pixels.bottom < wanted.top || pixels.top > wanted.bottom ) {
		return 0;
	}
	const auto isInside = [&]( int x, int y )
		{ return wanted.left <= x && x <= wanted.right && wanted.top <= y && y <= wanted.bottom; };
	int result = 0;
	int x = start.x;
	int y = start.y;
	uint8_t previousCode = codes[codeCount - 1];
	// The contour is closed, so the lattice point before the start is the one the last step came
	// from. Thus a crossing between end and start is counted.
	bool wasInside = isInside( x - ContourSteps[previousCode].dx, y - ContourSteps[previousCode].dy );
	for( const uint8_t code : Codes() ) {
		const bool isNowInside = isInside( x, y );
		// A place where the contour enters and turns at once counts once. Leaving is counted at
		// the first lattice point outside.
		result += isNowInside != wasInside || ( isNowInside && code != previousCode );
		wasInside = isNowInside;
		previousCode = code;
		x += ContourSteps[code].dx;
		y += ContourSteps[code].dy;
	}
	return result;
}

VObj::CRect UniteRects( const VObj::CRect& a, const VObj::CRect& b ) noexcept
{
	const VObj::CRect result = a.Union( b );
	return result.IsEmpty() ? VObj::CRect() : result;
}

// Down first, then to the next one, and up where there is none.
CAllContours::CIterator& CAllContours::CIterator::operator++() noexcept
{
	if( node->FirstChildNode() != nullptr ) {
		node = node->FirstChildNode();
		return *this;
	}
	while( node->NextNode() == nullptr ) {
		node = node->ParentNode();
		// Checked before the siblings are looked at: a walk below a nested contour would otherwise
		// run on into those beside it.
		if( node == root ) {
			node = nullptr;
			return *this;
		}
	}
	node = node->NextNode();
	return *this;
}

// ---- CContourImage ---------------------------------------------------------------------------------------------------

CContourImage::CContourImage( const CRLEImage& image, bool buildPoints, int dx, int dy )
{
	CContourizer( *this, image->Width() ).Contourize( image );
	for( CContour& contour : CAllContours( *this ) ) {
		area += contour.area;
		// Must come before the points are built, since shifting drops them.
		contour.Shift( dx, dy );
		if( buildPoints ) {
			contour.BuildOwnPoints();
		}
	}
	// Nested contours lie within the outermost ones, so these suffice.
	for( const CContour* contour = FirstContour(); contour != nullptr; contour = contour->Next() ) {
		rect = UniteRects( rect, contour->rect );
	}
}

// Defined here because the header only declares CRasterToContourMap, and deleting the map needs
// the whole type.
CContourImage::~CContourImage() = default;

int CContourImage::GetPerimeter() const
{
	if( perimeter == -1 ) {
		int sum = 0;
		for( const CContour& contour : CAllContours( *this ) ) {
			sum += contour.GetLength();
		}
		perimeter = sum;
	}
	return perimeter;
}

// A stroke of length L and width w has the area Lw and the perimeter 2L + 2w - 4. Of the two widths that solve this,
// the smaller one counts.
TDistance CContourImage::LineThickness() const
{
	if( lineThickness == Px( -1 ) ) {
		// With p = perimeter + 4 = 2L + 2w and area = Lw, w solves 2w² - pw + 2 · area = 0, so w =
		// (p - √(p² - 16 · area)) / 4. Length 10 and width 2 give area 20 and p = 24: (24 - √256)
		// / 4 = 2.
		const int64_t p = GetPerimeter() + 4;
		const int64_t discriminant = p * p - 16ll * area;
		// Where no stroke fits or both widths coincide, the root is left out. The factor 1024
		// makes the raw value.
		const int64_t thickness = discriminant < 1 ? p / 4 * 1024
			: ( p * 1024 - static_cast<int64_t>( std::sqrt( static_cast<double>( discriminant ) ) * 1024.0 ) ) / 4;
		Verify( thickness >= 0 );
		lineThickness = TDistance::FromRaw( static_cast<int>( std::min<int64_t>( thickness, INT32_MAX ) ) );
	}
	return lineThickness;
}

CContourPixel CContourImage::GetContourPixelAt( CImagePoint pixel, int side ) const
{
	// Made at the first call from the contours as they are then, and kept.
	if( contourMap == nullptr ) {
		contourMap = std::make_unique<CRasterToContourMap>( *this );
	}
	return contourMap->Find( pixel, side );
}

// ---- CContourPixel ---------------------------------------------------------------------------------------------------

static const CContour& ContourOf( const CContourPixel& pixel )
{
	CheckInterpreterCondition( pixel.IsDefined(), "The point is undefined" );
	return *pixel.Contour();
}

CImagePoint CContourPixel::Point() const
{
	const std::span<const CImagePoint> points = ContourOf( *this ).Points();
	// The cast turns a negative index into a huge one, so one comparison covers both ends and a
	// contour without points.
	Verify( static_cast<size_t>( index ) < points.size() );
	return points[index];
}

CContourPixel CContourPixel::ForwardNPixels( int count ) const
{
	const int64_t pointCount = ContourOf( *this ).PointCount();
	Verify( pointCount > 0 );
	// The sum is formed in 64 bits so that it can't overflow. A negative count goes backward: of
	// 10 points, index 2 and count -5 give -3, which becomes 7.
	const int64_t result = ( index + static_cast<int64_t>( count ) ) % pointCount;
	return { contour, static_cast<int>( result < 0 ? result + pointCount : result ) };
}

CContourPixel CContourPixel::BackwardNPixels( int count ) const
{
	const int64_t pointCount = ContourOf( *this ).PointCount();
	Verify( pointCount > 0 );
	// Subtracts by itself instead of calling ForwardNPixels with -count, which would overflow for
	// the smallest int.
	const int64_t result = ( index - static_cast<int64_t>( count ) ) % pointCount;
	return { contour, static_cast<int>( result < 0 ? result + pointCount : result ) };
}
