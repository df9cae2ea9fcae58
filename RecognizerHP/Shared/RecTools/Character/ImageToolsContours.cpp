// Pixels of contours, colour changes along rays, and the contours as a tree.
#include <Character/ImageTools.h>
#include <Character/PixelWalk.h>
#include <ImageStructs/RasterImage.h>
#include <algorithm>

using VObj::Verify;

// The raster frame and the vector image's rectangle, the latter widened by one at the left and
// top, as the raster frame is. The union covers both, whichever reaches further.
CImageRect CImageTools::BigRect()
{
	const CImageRect vector = GetVectorImage().Rect();
	return RectUnion( GetRasterFrame(), CImageRect( vector.left - 1, vector.top - 1, vector.right, vector.bottom ) );
}

// The contour image's rectangle excludes its right and bottom, a CImageRect includes them. So
// right and bottom, taken as they are, already name the white column and row behind the last
// pixels: an image of columns 0 to 9 gives a frame from -1 to 10. The walks along rays below need
// this white border to see the black end at the image's edge.
CImageRect CImageTools::GetRasterFrame()
{
	const VObj::CRect& rect = holder.GetContourImage().Rect();
	return CImageRect( rect.left - 1, rect.top - 1, rect.right, rect.bottom );
}

Logic CImageTools::IsPixelBlack( CImagePoint p )
{
	// Outside the frame everything is white, and the raster isn't asked. On the border it is asked
	// with column -1 or with its width, and the same for rows.
	if( !GetRasterFrame().PtInRect( p ) ) {
		return false;
	}
	const CRasterImage& image = holder.GetBitImage();
	return image.IsBlack( p.x - image.Origin().x, p.y - image.Origin().y );
}

// ---- The nearest pixel

static int64_t SquaredDistanceToRect( CImagePoint p, CImageRect rect )
{
	// For a point inside the rectangle this is the point itself, so the distance is 0. From (0, 0)
	// to a rectangle whose left top is (3, 4) it is 9 + 16 = 25.
	const CImagePoint nearest( std::clamp( p.x, rect.left, rect.right ), std::clamp( p.y, rect.top, rect.bottom ) );
	return SquaredDistance( p, nearest );
}

// Of two pixels at the same distance the one whose boundary faces the point.
static CContourPixel ChooseFacingPixel( const CContourImage& image, CImagePoint p, CContourPixel a, CContourPixel b )
{
	const CImagePoint pointA = a.Point();
	const CImagePoint pointB = b.Point();
	// From a pixel to itself there is no direction, so no side can be chosen.
	if( pointA == p ) {
		return a;
	}
	const TDirection fromA = TableAngle( pointA, p );
	const TDirection fromB = TableAngle( pointB, p );
	// The order is the preference: first the side of each pixel that looks most toward the point,
	// then the second such side of each, and at last the second side for the opposite direction.
	// The pixel is looked up by place and side, so the result may be another pass of a contour
	// through the same place than a or b.
	const std::pair<CImagePoint, int> places[] = {
		{ pointA, NearestSide( fromA ) },
		{ pointB, NearestSide( fromB ) },
		{ pointA, SecondNearestSide( fromA ) },
		{ pointB, SecondNearestSide( fromB ) },
		{ pointA, SecondNearestSide( fromA + 180 ) }
	};
	for( const auto& [point, side] : places ) {
		const CContourPixel pixel = image.GetContourPixelAt( point, side );
		if( pixel.IsDefined() ) {
			return pixel;
		}
	}
	return b;
}

// The distance to a contour's rectangle is never more than that to its pixels, so the contours are
// searched in the order of their rectangles and most of the far ones need no search of their
// pixels.
CContourPixel CImageTools::TakeNearestPoint( CImagePoint p )
{
	struct CCandidate {
		int64_t Distance;		// of the contour's rectangle
		CContour* Contour;
	};
	VObj::CFastArray<CCandidate, 16> candidates;
	CContourImage& image = holder.GetContourImage();
	for( CContour& contour : CAllContours( image ) ) {
		candidates.push_back( { SquaredDistanceToRect( p, contour.PixelRect() ), &contour } );
	}
	// Stable, so that contours with equally distant rectangles keep their order in the image and
	// the result for ties doesn't vary.
	std::stable_sort( candidates.begin(), candidates.end(),
		[]( const CCandidate& a, const CCandidate& b ) { return a.Distance < b.Distance; } );

	CContourPixel best;
	int64_t bestDistance = INT64_MAX;
	for( const CCandidate& candidate : candidates ) {
		// With the best pixel at 25, a rectangle at 25 or more can't hold a nearer one, and
		// neither can those after it. Ties therefore come only from contours whose rectangle is
		// nearer than their pixel, as when the point lies inside it.
		if( candidate.Distance >= bestDistance ) {
			break;
		}
		const CContourPixel pixel = CSingleContourPart( *candidate.Contour ).NearestPixel( p );
		CheckInterpreterCondition( pixel.IsDefined(), "The point is undefined" );
		const int64_t distance = SquaredDistance( p, pixel.Point() );
		if( distance < bestDistance ) {
			best = pixel;
			bestDistance = distance;
		} else if( distance == bestDistance ) {
			best = ChooseFacingPixel( image, p, best, pixel );
		}
	}
	// Without contours the loop has not run, and there is no pixel to give.
	CheckInterpreterCondition( best.IsDefined(), "The point is undefined" );
	return best;
}

// Goes from a black point along the direction to the last black pixel before white, and returns
// the contour pixel at the side through which the ray leaves it. A white start gives an undefined
// pixel.
CContourPixel CImageTools::TakeNearestPoint( CImagePoint p, TDirection direction )
{
	if( !IsPixelBlack( p ) ) {
		return CContourPixel();
	}
	CPixelWalk walk( p, direction );
	// The loop ends at the latest on the frame's border or behind it, since IsPixelBlack takes all
	// that is outside the frame for white.
	for( ;; ) {
		const CImagePoint black = walk.Position();
		const int side = walk.Step();
		if( !IsPixelBlack( walk.Position() ) ) {
			return holder.GetContourImage().GetContourPixelAt( black, side );
		}
	}
}

CContourPixel CImageTools::TakeNearestPoint( CImagePoint p, TDirection from, TDirection to )
{
	// If from is greater than to, the sector goes through 180, and the plain average points the
	// opposite way: 170 and -170 give 0, and the added 180 turns it right. For -30 and 50 the
	// middle is simply 10.
	const TDirection middle = ( from + to ) / 2 + ( from <= to ? 0 : 180 );
	const CContourPixel start = TakeNearestPoint( p, middle );
	if( !start.IsDefined() || start.Point() == p ) {
		return start;
	}
	CContourPixel best = start;
	int64_t bestDistance = SquaredDistance( p, start.Point() );
	// Along the contour to both sides, as far as it stays in the sector.
	for( const bool isForward : { true, false } ) {
		for( CContourPixel pixel = start;; ) {
			pixel = isForward ? pixel.ForwardNPixels( 1 ) : pixel.BackwardNPixels( 1 );
			// The whole contour lies in the sector, so the walk to the other side would only meet
			// the same pixels again.
			if( pixel == start ) {
				return best;
			}
			// Nothing is nearer than the point itself, and it has no direction to be checked
			// against the sector.
			if( pixel.Point() == p ) {
				return pixel;
			}
			const TDirection direction = TableAngle( p, pixel.Point() );
			// Leaving the sector ends the walk to this side only; the other one begins again at
			// the start pixel.
			if( !IsInSector( direction, from, to ) ) {
				break;
			}
			const int64_t distance = SquaredDistance( p, pixel.Point() );
			if( distance < bestDistance ) {
				best = pixel;
				bestDistance = distance;
			}
		}
	}
	return best;
}

// ---- Colour changes

// Brings the start of a ray to the border of the frame that it enters. False if it doesn't.
static bool ClampToFrame( CImagePoint& p, TDirection direction, CImageRect frame )
{
	// The comparisons expect a direction normalized to the half turns around 0, with 0 to the
	// right and positive angles downward. A ray that starts left of the frame can reach it only at
	// less than 90 degrees to either side. Only the coordinate that is outside gets moved.
	if( p.x < frame.left ) {
		if( abs( direction ) >= 90 ) {
			return false;
		}
		p.x = frame.left;
	} else if( p.x > frame.right ) {
		if( abs( direction ) <= 90 ) {
			return false;
		}
		p.x = frame.right;
	}
	if( p.y < frame.top ) {
		// 180 is positive but horizontal, so it has to be excluded by itself: such a ray never
		// comes down to the frame.
		if( direction <= 0 || direction == 180 ) {
			return false;
		}
		p.y = frame.top;
	} else if( p.y > frame.bottom ) {
		if( direction >= 0 ) {
			return false;
		}
		p.y = frame.bottom;
	}
	return true;
}

// Follows the line pixel by pixel through the frame and stops at the first change to the wanted
// colour. Changes of the other kind are passed over: from a black start, a search for black must
// first leave the black it is in.
static CContourPixel FindColorChange( CImageTools& tools, CImageLine line, bool toWhite )
{
	const CImageRect frame = tools.GetRasterFrame();
	const CContourImage& image = tools.GetImagesHolder().GetContourImage();
	// ClampToFrame compares the angle with fixed limits, so it has to be normalized before.
	const TDirection direction = VecTools::NormalizeAngle( line.GetAngle() );
	CImagePoint start = line.GetPoint();
	if( !ClampToFrame( start, direction, frame ) ) {
		return CContourPixel();
	}
	CPixelWalk walk( start, direction );
	bool isBlack = tools.IsPixelBlack( start );
	for( ;; ) {
		const CImagePoint previous = walk.Position();
		const int side = walk.Step();
		if( !frame.PtInRect( walk.Position() ) ) {
			return CContourPixel();
		}
		const bool wasBlack = isBlack;
		isBlack = tools.IsPixelBlack( walk.Position() );
		if( wasBlack && !isBlack && toWhite ) {
			// The contour pixel is the black one of the pair. Here it is the pixel just left, and
			// the side of the step is its own.
			return image.GetContourPixelAt( previous, side );
		}
		if( !wasBlack && isBlack && !toWhite ) {
			// Here the black pixel is the one just entered, so the side is seen from its other
			// end: a step to the right enters it through its left side.
			return image.GetContourPixelAt( walk.Position(), OppositeSide( side ) );
		}
	}
}

CContourPixel CImageTools::FindContourPixelFromBlackToWhite( CImageLine line )
{
	return FindColorChange( *this, line, true );
}

CContourPixel CImageTools::FindContourPixelFromWhiteToBlack( CImageLine line )
{
	return FindColorChange( *this, line, false );
}

// Each change of colour counts, in both directions: a ray from white through one stroke gives 2,
// and from inside the stroke 1. The start isn't brought to the frame, so if the first step doesn't
// land in it the result is 0.
int CImageTools::TotalNumberOfIntersections( CImageLine line )
{
	const CImageRect frame = GetRasterFrame();
	bool isBlack = IsPixelBlack( line.GetPoint() );
	int count = 0;
	CPixelWalk walk( line.GetPoint(), line.GetAngle() );
	for( ;; ) {
		walk.Step();
		if( !frame.PtInRect( walk.Position() ) ) {
			return count;
		}
		if( IsPixelBlack( walk.Position() ) != isBlack ) {
			isBlack = !isBlack;
			count++;
		}
	}
}

// ---- Extremes

CContourPixel CImageTools::Extremum( TDirection direction )
{
	return ExtremumInRect( GetRasterFrame(), direction );
}

// Finds the contour point that lies furthest in the direction, by its projection on it: 0 looks
// for the greatest x, 90 for the greatest y. Of different points with the same projection the
// first one found stays.
CContourPixel CImageTools::ExtremumInRect( CImageRect rect, TDirection direction )
{
	direction = VecTools::NormalizeAngle( direction );
	const int c = TableCosine( direction );
	const int s = TableSine( direction );
	CContourImage& image = holder.GetContourImage();
	CContour* bestContour = nullptr;
	int bestIndex = 0;
	CImagePoint bestPoint = UNDEFINED_POINT;
	int bestProjection = INT32_MIN;
	bool isRepeated = false;		// a contour passes the point twice
	for( CContour& contour : CAllContours( image ) ) {
		const CImageRect pixels = contour.PixelRect();
		// Both rectangles include their right and bottom, so contours that share just one column
		// or row with rect are still searched.
		if( pixels.left > rect.right || pixels.right < rect.left || pixels.top > rect.bottom || pixels.bottom < rect.top ) {
			continue;
		}
		const auto points = contour.Points();
		for( size_t i = 0; i < points.size(); i++ ) {
			const CImagePoint p = points[i];
			if( !rect.PtInRect( p ) ) {
				continue;
			}
			const int projection = p.x * c + p.y * s;
			if( projection > bestProjection ) {
				bestContour = &contour;
				bestIndex = static_cast<int>( i );
				bestPoint = p;
				bestProjection = projection;
				isRepeated = false;
			} else if( projection == bestProjection && p == bestPoint ) {
				isRepeated = true;
			}
		}
	}
	if( !isRepeated ) {
		return CContourPixel( bestContour, bestIndex );
	}
	// The boundary that faces the direction is wanted. Three sides are tried, and the one turned
	// away from the direction is left out.
	for( const int side : { NearestSide( direction ), SecondNearestSide( direction ),
		OppositeSide( SecondNearestSide( direction ) ) } )
	{
		const CContourPixel pixel = image.GetContourPixelAt( bestPoint, side );
		if( pixel.IsDefined() ) {
			return pixel;
		}
	}
	VObj::GenerateInternalError();
}

// ---- The black behind a contour pixel

// Toward the darker side of the pixels around the point; undefined where they are balanced.
static TDirection DirectionToBlack( const CRasterImage& image, CImagePoint p )
{
	const int x = p.x - image.Origin().x;
	const int y = p.y - image.Origin().y;
	const auto black = [&]( int dx, int dy ) {
		const int column = x + dx;
		const int row = y + dy;
		return column >= -1 && column <= image.Width() && row >= -1 && row <= image.Height() && image.IsBlack( column, row );
	};
	int gx = 0;
	int gy = 0;
	for( int i = -1; i <= 1; i++ ) {
		// Right column minus left, lower row minus upper, each from -3 to 3. With a black row
		// below, a white one above and the point's own row black, gx is 0 and gy is 3, which is 90
		// degrees, downward.
		gx += black( 1, i ) - black( -1, i );
		gy += black( i, 1 ) - black( i, -1 );
	}
	return gx == 0 && gy == 0 ? INVALID_ANGLE_VALUE : TableAngle( gx, gy );
}

// The average over the pixel and those of its neighbours that agree with it.
TDirection CImageTools::PerpendicularToBlack( CContourPixel pixel )
{
	CheckInterpreterCondition( pixel.IsDefined(), "The contour pixel is undefined" );
	const CRasterImage& image = holder.GetBitImage();
	const CImagePoint previous = pixel.BackwardNPixels( 1 ).Point();
	TDirection own = DirectionToBlack( image, pixel.Point() );
	TDirection one = DirectionToBlack( image, pixel.ForwardNPixels( 1 ).Point() );
	TDirection another = DirectionToBlack( image, previous );
	if( own == INVALID_ANGLE_VALUE ) {
		// A defined neighbour takes the place of the pixel's own direction. The undefined value
		// goes to the neighbour's place, where agrees rejects it.
		std::swap( own, one );
	}
	if( own == INVALID_ANGLE_VALUE ) {
		std::swap( own, another );
	}
	if( own == INVALID_ANGLE_VALUE ) {
		// All three are balanced, as on a line one pixel thick. The way of the contour from the
		// previous pixel, turned by a quarter, stands in.
		return TableAngle( previous, pixel.Point() ) + 90;
	}
	const auto agrees = [own]( TDirection direction )
		{ return direction != INVALID_ANGLE_VALUE && abs( VecTools::NormalizeAngle( direction - own ) ) < 25; };
	const bool oneAgrees = agrees( one );
	const bool anotherAgrees = agrees( another );
	// Near 180 the signed angles can't be averaged: 170 and -170 would give 0, but 170 and 190
	// give 180. The agreement is tested before this, while undefined values can still be told
	// apart. The result may then be above 180.
	if( abs( own ) > 90 ) {
		own = NormalizeAngle360( own );
		one = NormalizeAngle360( one );
		another = NormalizeAngle360( another );
	}
	if( oneAgrees && anotherAgrees ) {
		return ( own + one + another ) / 3;
	}
	if( oneAgrees || anotherAgrees ) {
		return ( own + ( oneAgrees ? one : another ) ) / 2;
	}
	return own;
}

TDirection CImageTools::DirectionOfBlack( CContourPixel pixel )
{
	return PerpendicularToBlack( pixel ) - 90;
}

// Measures across the stroke, from the pixel along the perpendicular to the first white behind the
// black. Where no opposite pixel is found, the line thickness of the whole image is returned.
TDistance CImageTools::ThicknessInPoint( CContourPixel pixel )
{
	const TDirection direction = PerpendicularToBlack( pixel );
	const CImagePoint p = pixel.Point();
	const CContourPixel opposite = TakeNearestPoint( p, direction );
	if( !opposite.IsDefined() ) {
		return holder.GetContourImage().LineThickness();
	}
	CPixelWalk walk( p, opposite.Point(), direction );
	// One step beyond the last black pixel, so that a stroke of one pixel measures 1 and not 0.
	walk.Step();
	const CImagePoint white = walk.Position();
	// 32 twice makes 1024, the raw units of one pixel: 3 pixels across give 96, and 96 * 32 =
	// 3072.
	return TDistance::FromRaw( TableVectorLength( 32 * ( p.x - white.x ), 32 * ( p.y - white.y ) ) * 32 );
}

// ---- Contours

static int LargerSide( const CContour& contour )
{
	return std::max( contour.Rect().Width(), contour.Rect().Height() );
}

int CImageTools::NumberOfContours( TDistance size )
{
	int count = 0;
	for( CContour* contour = holder.GetContourImage().FirstContour(); contour != nullptr; contour = contour->Next() ) {
		// Strictly larger: a contour whose longer side equals the size isn't counted.
		if( Px( LargerSide( *contour ) ) > size ) {
			count++;
		}
	}
	return count;
}

// An undefined start, ends on different contours or two equal ends give an empty part, not an
// error.
CSingleContourPart* CImageTools::GetContourPart( CContourPixel from, CContourPixel to )
{
	if( !from.IsDefined() || from.Contour() != to.Contour() || from == to ) {
		return Own( std::make_unique<CSingleContourPart>() );
	}
	return Own( std::make_unique<CSingleContourPart>( from, to ) );
}

CConnectedContour* CImageTools::GetContour( CContourPixel pixel )
{
	return Own( std::make_unique<CConnectedContour>( pixel.Contour() ) );
}

// The largest by its diagonal among the contours that lie in rect with both corners. If two share
// the largest size the result is null: 25, 100, 100 gives none, but 25, 25, 100 gives the third,
// since a larger one clears the tie.
CContour* FindBiggestContourInRect( CContour* first, CImageRect rect )
{
	CContour* best = nullptr;
	// Below 0, because a contour of a single pixel has a diagonal of 0 and must still be found.
	int64_t bestSize = -1;
	bool isShared = false;
	for( CContour* contour = first; contour != nullptr; contour = contour->Next() ) {
		const CImageRect pixels = contour->PixelRect();
		const CImagePoint leftTop( pixels.left, pixels.top );
		const CImagePoint rightBottom( pixels.right, pixels.bottom );
		if( !rect.PtInRect( leftTop ) || !rect.PtInRect( rightBottom ) ) {
			continue;
		}
		const int64_t size = SquaredDistance( leftTop, rightBottom );
		if( size > bestSize ) {
			best = contour;
			bestSize = size;
			isShared = false;
		} else if( size == bestSize ) {
			isShared = true;
		}
	}
	return isShared ? nullptr : best;
}

CConnectedContour* CImageTools::GetInternalContour( CConnectedContour* outer, CImageRect rect )
{
	return Own( std::make_unique<CConnectedContour>( FindBiggestContourInRect( outer->Contour()->FirstChild(), rect ) ) );
}

CConnectedContour* CImageTools::GetBiggestContour( CImageRect rect )
{
	return Own( std::make_unique<CConnectedContour>(
		FindBiggestContourInRect( holder.GetContourImage().FirstContour(), rect ) ) );
}

CConnectedContour* CImageTools::GetExternalContour( CConnectedContour* inner )
{
	// An undefined contour is tested first and never asked for its parent. It gives the same
	// result as a contour that isn't nested: one made of null.
	const bool isNested = inner->IsDefined() && inner->Contour()->IsNestedInContour();
	return Own( std::make_unique<CConnectedContour>( isNested ? inner->Contour()->Parent() : nullptr ) );
}

// Of a piece of a contour the piece that goes all around.
static std::unique_ptr<CMultipleContourParts> MakeMultiplePart( const CSingleContourBase& part )
{
	CheckInterpreterCondition( part.IsDefined(), "The contour in undefined" );
	return std::make_unique<CMultipleContourParts>( part.GetWholeContourPart() );
}

CMultipleContourParts* CImageTools::GetMultiplePart( CConnectedContour* contour )
{
	return Own( MakeMultiplePart( *contour ) );
}

CMultipleContourParts* CImageTools::GetMultiplePart( CSingleContourPart* part )
{
	return Own( MakeMultiplePart( *part ) );
}

static std::unique_ptr<CMultipleContourParts> GetAllContours( const CContourImage& image )
{
	auto result = std::make_unique<CMultipleContourParts>();
	for( CContour& contour : CAllContours( image ) ) {
		const CConnectedContour whole( &contour );
		result->ConcatenateWith( &whole );
	}
	return result;
}

// The set of all contours is built anew for each call, and the given one is taken out of that set.
CMultipleContourParts* CImageTools::GetComplement( CConnectedContour* contour )
{
	CheckInterpreterCondition( contour->IsDefined(), "The contour is undefined" );
	auto result = GetAllContours( holder.GetContourImage() );
	result->RemoveContour( *contour );
	return Own( std::move( result ) );
}

CMultipleContourParts* CImageTools::GetComplement( CSingleContourPart* part )
{
	CheckInterpreterCondition( part->IsDefined(), "The contour is undefined" );
	auto result = GetAllContours( holder.GetContourImage() );
	result->Minus( part );
	return Own( std::move( result ) );
}
