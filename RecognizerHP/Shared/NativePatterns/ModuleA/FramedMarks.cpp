// Is there a mark in the box? The first variant is a mark, the second one an empty box.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::FramedMarks {

static int Black( const CDiffFrame& d, CImageRect rect ) { return d.Tools()->AreaInRect( rect ); }
static CFixedNumber Fullness( const CDiffFrame& d, CImageRect rect )
	{ return intDivRetFixedNumber( Black( d, rect ), rectSquare( rect ) ); }
static int Area( CImageRect rect ) { return Round( rect.Width() ) * Round( rect.Height() ); }
// Both sides move inwards, so 10 to 30 becomes 13 to 27 for a dx of 3. A rectangle that is too
// small comes out with its sides crossed, which callers have to rule out.
static CImageRect Shrink( CImageRect r, int dx, int dy )
	{ return { r.left + dx, r.top + dy, r.right - dx, r.bottom - dy }; }
static TDistance SmallerSide( CImageRect rect ) { return min( rect.Width(), rect.Height() ); }

// The largest hole, or undefined.
static CConnectedContour* HoleOf( const CDiffFrame& d, CConnectedContour* contour )
{
	return d.Tools()->GetInternalContour( contour, contour->Rect() );
}

// ---- A thick frame

// The rectangle whose sides run along those of the contour; undefined when they aren't straight. Contours of black run
// clockwise, those of holes the other way.
static CImageRect FindStraightSides( const CDiffFrame& d, CConnectedContour* contour, bool isHole )
{
	// The directions name the corners in clockwise order, with -135 at the upper left. A hole runs
	// the other way, so its two ends are swapped; otherwise the part would go the long way round
	// through the other three sides.
	const auto side = [&]( TDirection from, TDirection to ) {
		return isHole ? d.Tools()->GetContourPart( contour->Extremum( to ), contour->Extremum( from ) )
			: d.Tools()->GetContourPart( contour->Extremum( from ), contour->Extremum( to ) );
	};
	const CImageLine left = side( 135, -135 )->VerticalLine( Ratio( 409 ) ),
		right = side( -45, 45 )->VerticalLine( Ratio( 409 ) );
	const CImageLine top = side( -135, -45 )->HorizontalLine( Ratio( 409 ) ),
		bottom = side( 45, 135 )->HorizontalLine( Ratio( 409 ) );
	if( !left.IsDefined() || !right.IsDefined() || !top.IsDefined() || !bottom.IsDefined() ) {
		return UNDEFINED_RECT;
	}
	return { left.GetPoint().x, top.GetPoint().y, right.GetPoint().x, bottom.GetPoint().y };
}

// The inside of a frame that is equally thick on all sides, black, and nearly all that there is.
static CImageRect FindInsideOfFrame( const CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	CConnectedContour* const outer = tools->GetBiggestContour( d.Frame() );
	// An undefined outer contour is passed on as the inner one, so that one test covers both.
	CConnectedContour* const inner = outer->IsDefined() ? tools->GetInternalContour( outer, d.Frame() ) : outer;
	if( !inner->IsDefined() ) {
		return UNDEFINED_RECT;
	}
	const auto corner = [&]( TDirection direction ) {
		return ContourPixelToImagePoint( inner->Extremum( direction ) );
	};
	const CImagePoint corners[] = { corner( -135 ), corner( -45 ), corner( 135 ), corner( 45 ) };
	for( int i = 0; i < 4; i++ ) {
		// Each corner is sought among those before it, and std::find returns the end of that range
		// when it is new. A hole where one point serves as two corners, as in a triangle, is no
		// frame.
		if( std::find( corners, corners + i, corners[i] ) != corners + i ) {
			return UNDEFINED_RECT;
		}
	}

	const CImageRect hole = FindStraightSides( d, inner, true );
	// The hole has to be at least 5 wide and high. Shrinking it by 1 below leaves 3, and
	// DecideByFrame shrinks it once more to 1, so there is still something to measure.
	if( !hole.IsDefined() || hole.left + 4 >= hole.right || hole.top + 4 >= hole.bottom ) {
		return UNDEFINED_RECT;
	}
	const CImageRect inside = Shrink( hole, 1, 1 ), outside = FindStraightSides( d, outer, false );
	if( !outside.IsDefined() || outside.left >= outside.right || outside.top >= outside.bottom ) {
		return UNDEFINED_RECT;
	}

	const TDistance margins[] = { Px( inside.left - outside.left ), Px( outside.right - inside.right ),
		Px( inside.top - outside.top ), Px( outside.bottom - inside.bottom ) };
	// 256 / 1024 of the sum of four margins is their mean. Margins of 5, 5, 6 and 4 pixels give 5,
	// which allows about 3.5 to 6.5, so they pass as even. The extra pixel either way matters most
	// for thin frames.
	const TDistance mean = Part( 256, margins[0] + margins[1] + margins[2] + margins[3] );
	const bool isEven = std::all_of( std::begin( margins ), std::end( margins ), [&]( TDistance margin ) {
		return margin > 0 && margin >= Part( 921, mean ) - Px( 1 ) && margin <= Part( 1126, mean ) + Px( 1 );
	} );
	const auto isAtLeast = []( int black, int n, int area ) { return CFixedNumber( black ) >= area * Ratio( n ); };
	const bool isFrame = isEven && isAtLeast( Black( d, outside ), 921, Black( d, d.Frame() ) )
		&& isAtLeast( Black( d, outside ) - Black( d, inside ), 972, Area( outside ) - Area( inside ) );
	return isFrame ? inside : UNDEFINED_RECT;
}

// Returns false once a variant is preferred, which ends the pattern, and true while the question
// stays open; the other Decide functions do the same. Without a thick frame nothing is decided
// here.
static bool DecideByFrame( CDiffFrame& d )
{
	const CImageRect inside = FindInsideOfFrame( d );
	if( !inside.IsDefined() ) {
		return true;
	}
	const CFixedNumber black( Black( d, Shrink( inside, 1, 1 ) ) );
	// For an inside of 20 by 20 the bounds are about 59.8 and 3.9: 60 black or more is a mark, 3
	// or less an empty box, and what lies between is left to the later steps.
	return d.Prefer( V1, black > Area( inside ) * Ratio( 153 ) )
		&& d.Prefer( V2, black < Area( inside ) * Ratio( 10 ) );
}

// Of the strokes, unless the box is so small that its frame is measured better by what lies around the skeleton.
static TDistance StrokeWidth( const CDiffFrame& d )
{
	const TDistance line = d.LineThickness();
	if( line < Part( 204, d.FrameWidth() ) ) {
		return line;
	}
	const CImageRect frame = d.Frame(), rect = d.Rect();
	const int margin = max( rect.top - frame.top, frame.bottom - rect.bottom, rect.left - frame.left,
		frame.right - rect.right );
	// A margin of 3 gives 4 pixels, and one of 1 would give 0 and is raised to 1. The measured
	// line plus a pixel is the upper bound, so a line of 6 with a margin of 3 comes out as 4.
	return min( line + Px( 1 ), Px( max( 2 * margin - 2, 1 ) ) );
}

// ---- The centre

// Around the centre there is a ring: an even one is an empty box, one with dents on both sides has a mark.
static bool DecideByRing( CDiffFrame& d, CImagePoint centre, CContourPixel edge )
{
	CImageTools* const tools = d.Tools();
	CConnectedContour* const ring = tools->GetContour( edge );
	const TDistance line = d.LineThickness(), near = min( line, Px( 8 ) ), size = SmallerSide( d.Frame() );
	const CContourPixel rightTop = ring->Extremum( -60 ), rightBottom = ring->Extremum( 60 );
	const CContourPixel leftTop = ring->Extremum( -120 ), leftBottom = ring->Extremum( 120 );
	const CImageRect rect = ring->Rect();
	// The corners have to form an upright rectangle that fills the ring's bounds. Only the right
	// top and the left bottom one are compared with the bounds, since the first four tests tie the
	// other two to them. A ring of another shape is left undecided.
	if( !( abs( RighterBy( rightTop, rightBottom ) ) < near && abs( LowerBy( leftTop, rightTop ) ) < near
		&& abs( RighterBy( leftBottom, leftTop ) ) < near && abs( LowerBy( rightBottom, leftBottom ) ) < near
		&& RighterBy( rect.right, rightTop ) < near && LowerBy( rightTop, rect.top ) < near
		&& RighterBy( leftBottom, rect.left ) < near && LowerBy( rect.bottom, leftBottom ) < near ) )
	{
		return true;
	}

	// These rays find where the black ends on either side of the centre. In an even box both meet
	// the outer outline, which has to be one contour and not the ring itself.
	const CContourPixel right = tools->FindContourPixelFromBlackToWhite( CImageLine( centre, 0 ) );
	const CContourPixel left = tools->FindContourPixelFromBlackToWhite( CImageLine( centre, 180 ) );
	CConnectedContour* const outer = tools->GetContour( right );
	const auto isLargerThan = [&]( int n ) { return min( ring->Height(), ring->Width() ) > Part( n, size ); };
	const auto isStraight = [&]( CContourPixel from, CContourPixel to ) {
		CSingleContourPart* const side = tools->GetContourPart( from, to );
		return side->IsDefined() && side->RightDeviation() < near;
	};
	const auto isEven = [&] {
		return right.IsDefined() && left.IsDefined() && isLargerThan( 460 ) && ring->ConvexityCrash() < near
			&& ring->NumberOfLargeInside( Px( 1 ) ) == 0 && sameContours( right, left ) && !sameContours( right, edge )
			&& isStraight( rightBottom, rightTop ) && isStraight( leftBottom, rightBottom )
			&& isStraight( leftTop, leftBottom ) && isStraight( rightTop, leftTop );
	};
	const auto hasDents = [&] {
		const TDistance depth = max( Px( 5 ), line );
		return isLargerThan( 512 ) && !sameContours( right, edge ) && ring->ConvexityCrash() > depth
			&& outer->ConvexityCrash() > depth;
	};
	return d.Prefer( V2, isEven()
		&& ( outer->NumberOfLargeInside( Px( 3 ) ) == 0 || ring->ConvexityCrash() < Px( 4 ) ) )
		&& d.Prefer( V1, hasDents() );
}

static bool DecideByCentre( CDiffFrame& d, int piecesCount )
{
	CImageTools* const tools = d.Tools();
	if( d.FrameWidth() <= Part( 512, d.FrameHeight() ) || d.FrameHeight() <= Part( 512, d.FrameWidth() ) ) {
		return true;
	}
	const CImagePoint centre = SafeRectCenter( d.Frame() );
	if( tools->IsPixelBlack( centre ) ) {
		// With several pieces the edge stays undefined, so the test below fails and nothing is
		// decided. With one piece the contour has to be longer than half the frame's width, so
		// that a speck at the centre isn't enough.
		const CContourPixel edge = piecesCount == 1 ? tools->FindContourPixelFromBlackToWhite( CImageLine( centre, 0 ) )
			: CContourPixel();
		return d.Prefer( V1, edge.IsDefined() && tools->GetContour( edge )->Length() > Part( 512, d.FrameWidth() ) );
	}
	const CContourPixel edge = tools->FindContourPixelFromWhiteToBlack( CImageLine( centre, 0 ) );
	return !edge.IsDefined() || DecideByRing( d, centre, edge );
}

// ---- A stray stroke beside the box

// 2: the dents of the box and of its inside, when there is a thin stroke beside it. The gap is that between the two.
static bool DecideBesideStroke( CDiffFrame& d, CConnectedContour* box, TDistance gap, bool isLargeEnough,
	bool isAboveOrBelow )
{
	const TDistance width = StrokeWidth( d );
	CConnectedContour* const hole = HoleOf( d, box );
	d.Add( box->ConvexityCrash() / box->Width() );
	d.Add( hole->IsDefined() ? hole->ConvexityCrash() / box->Width() : Undefined );
	// The outline of an upright rectangle is as long as its four sides together. A hole of 20 by
	// 10 with strokes of 3 passes with a length between 57 and 63. This is asked only for strokes
	// above or below.
	const auto isRectangular = [&] { return abs( hole->Length() - 2 * ( hole->Height() + hole->Width() ) ) < width; };
	// The stroke has to be clear of the box by more than 2 pixels, or by more than a stroke width
	// when that is less. The hole has to fill over half of the box both ways.
	return d.Prefer( V2, gap > min( Px( 2 ), width ) && hole->IsDefined() && isLargeEnough
		&& box->NumberOfLargeInside( width ) == 1
		&& hole->Height() > Part( 512, box->Height() ) && hole->Width() > Part( 512, box->Width() )
		&& hole->NumberOfLargeInside( width ) == 0 && hole->ConvexityCrash() < width
			&& ( !isAboveOrBelow || isRectangular() ) );
}

// 8: strokes on the left, on the right, above and below. Leaves the inside of the box.
static bool DecideByStrayStrokes( CDiffFrame& d, int piecesCount, CImageRect& inside )
{
	CImageTools* const tools = d.Tools();
	// A width of 4 gives 7: a stray stroke may be half as thick again as the others, and a pixel
	// more.
	const TDistance width = StrokeWidth( d ), thin = Part( 1536, width ) + Px( 1 );
	const int margin = Round( width );
	const CImageRect frame = d.Frame();
	const auto extremum = [&]( TDirection direction ) { return tools->ExtremumInRect( frame, direction ); };
	const CContourPixel right = extremum( 0 ), bottom = extremum( 90 ), left = extremum( 180 ), top = extremum( -90 );
	// The default for a box without stray strokes; the branches below move single bounds. It is
	// set before the first return, because DecideByInside reads it.
	inside = Shrink( frame, 3 + margin, 3 + margin );

	const auto isBox = [&]( CConnectedContour* box ) {
		return box->Width() > Part( 512, d.FrameWidth() ) && box->Height() > Part( 512, d.FrameHeight() );
	};
	const bool areSidesApart = !sameContours( right, left ) && piecesCount >= 2;
	CConnectedContour* box = tools->GetContour( right );
	// A thin contour on the far left beside a box that takes over half the frame both ways. Each
	// of the four branches accounts for 2 values, measured or undefined, so that later values keep
	// their places.
	if( areSidesApart && tools->GetContour( left )->Width() <= thin && isBox( box ) ) {
		const int edge = box->Extremum( 180 ).Point().x;
		inside.left = static_cast<int16_t>( edge + margin + 2 );
		const bool isLarge = box->Height() > Part( 716, d.FrameHeight() );
		if( !DecideBesideStroke( d, box, RighterBy( edge, left ), isLarge, false ) ) {
			return false;
		}
	} else {
		d.AddUndefined( 2 );
	}
	box = tools->GetContour( left );
	if( areSidesApart && tools->GetContour( right )->Width() <= thin && isBox( box ) ) {
		const int edge = box->Extremum( 0 ).Point().x;
		inside.right = static_cast<int16_t>( edge - margin - 2 );
		const bool isLarge = box->Height() > Part( 716, d.FrameHeight() );
		if( !DecideBesideStroke( d, box, RighterBy( right, edge ), isLarge, false ) ) {
			return false;
		}
	} else {
		d.AddUndefined( 2 );
	}

	// With a stroke below the box the upper bound follows the box, and with one above it the lower bound.
	const bool areEndsApart = !sameContours( bottom, top ) && piecesCount >= 2;
	box = tools->GetContour( top );
	if( areEndsApart && tools->GetContour( bottom )->Height() <= thin && isBox( box ) ) {
		inside.top = static_cast<int16_t>( box->Extremum( -90 ).Point().y + margin + 2 );
		const bool isLarge = box->Width() > Part( 768, d.FrameWidth() );
		if( !DecideBesideStroke( d, box, LowerBy( bottom, box->Extremum( 90 ) ), isLarge, true ) ) {
			return false;
		}
	} else {
		d.AddUndefined( 2 );
	}
	box = tools->GetContour( bottom );
	if( areEndsApart && tools->GetContour( top )->Height() <= thin && isBox( box ) ) {
		inside.bottom = static_cast<int16_t>( box->Extremum( 90 ).Point().y - margin - 2 );
		const bool isLarge = box->Width() > Part( 614, d.FrameWidth() );
		return DecideBesideStroke( d, box, LowerBy( box->Extremum( -90 ), top ), isLarge, true );
	}
	d.AddUndefined( 2 );
	return true;
}

// ---- The inside

// 1: the skeleton inside the box.
static bool DecideByInside( CDiffFrame& d, CImageRect inside )
{
	CImageTools* const tools = d.Tools();
	const CImageRect frame = d.Frame();
	const TDistance width = StrokeWidth( d ), size = SmallerSide( d.Rect() );
	// Bounds that have met or crossed would give Fullness an area that it can't divide by. The one
	// undefined value stands for the length that is added below.
	if( width >= Part( 512, d.FrameHeight() ) || width >= Part( 512, d.FrameWidth() )
		|| inside.left >= inside.right || inside.top >= inside.bottom || inside.left >= frame.right
		|| inside.right <= frame.left || inside.top <= frame.top || inside.bottom >= frame.bottom )
	{
		d.AddUndefined( 1 );
		return true;
	}
	const TDistance length = tools->GetVectorImage().LengthInRect( inside );
	d.Add( length / size );
	const CFixedNumber fullness = Fullness( d, inside );
	// Both counts have to be 2, so no piece may be smaller than about 60% of the field's smaller
	// side: a box and one large mark without specks. Below about 2% of black the box is empty; up
	// to about 10% it is so only when there is no skeleton inside.
	return d.Prefer( V1, length > size && tools->NumberOfContours( Part( 614, size ) ) == 2
		&& tools->NumberOfContours( Px( 1 ) ) == 2
			&& Black( d, newRect3( SafeRectCenter( inside ), Part( 256, inside.DiagonalLength() ) ) ) > 0 )
		&& d.Prefer( V2, fullness < Ratio( 20 ) )
		&& d.Prefer( V2, fullness < Ratio( 102 ) && length == 0 );
}

// 3: the holes and dents of the lowest contour, when it goes round the whole box.
static bool DecideByLowestContour( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const TDistance width = StrokeWidth( d );
	const CContourPixel last = d.Extremum( 100 );
	CConnectedContour* const contour = tools->GetContour( last );
	CSingleContourPart* const whole = tools->GetContourPart( last.ForwardNPixels( 1 ), last );
	// The contour goes round the box when it is over 80% as high as the frame and is dented by
	// less than about a third from above and from the left.
	if( whole->IsDefined() && whole->Rect().Height() > Part( 819, d.FrameHeight() )
		&& whole->WhiteHillHeight( 90 ) < Part( 337, whole->Rect().Height() )
		&& whole->WhiteHillHeight( 0 ) < Part( 337, whole->Rect().Width() ) )
	{
		CConnectedContour* const hole = HoleOf( d, contour );
		const TDistance dent = contour->ConvexityCrash();
		const int holes = contour->NumberOfLargeInside( Px( 1 ) );
		d.Add( dent < width ? holes : Undefined );
		d.Add( hole->IsDefined() ? hole->ConvexityCrash() / width : Undefined );
		d.Add( dent / width );
		// For strokes of 3 the hole has to be dented by more than 6 pixels, for strokes of 2 by
		// more than 5, as the fixed bound then takes over.
		if( !d.Prefer( V1, holes == 1 && hole->ConvexityCrash() > max( 2 * width, Px( 5 ) ) && dent > width ) ) {
			return false;
		}
	} else {
		d.AddUndefined( 3 );
	}
	return d.Prefer( V1, contour->Height() > Part( 819, d.FrameHeight() ) && tools->NumberOfContours( Px( 1 ) ) == 1
		&& contour->NumberOfLargeInside( width ) > 1 );
}

// 3: how much skeleton there is, and how black the field is without its frame, measured in two ways.
static void AddFullness( CDiffFrame& d )
{
	const CImageRect rect = d.Rect();
	d.Add( d.Tools()->GetVectorImage().LengthInRect( rect ) / ( d.Width() + d.Height() ) );
	// For a line of 10 the margin is about 3, so the left and upper sides move by 3 and the other
	// two by 1, which is 409 / 1024 of 3, rounded.
	const TDistance margin = Part( 307, d.LineThickness() );
	const int near = Round( margin ), far = Round( Part( 409, margin ) );
	const CImageRect inside( rect.left + near, rect.top + near, rect.right - far, rect.bottom - far );
	d.Add( inside.left < inside.right && inside.top < inside.bottom ? Fullness( d, inside ) : Undefined );
	const CImageRect middle = Shrink( d.Frame(), Round( Part( 204, d.FrameWidth() ) ),
		Round( Part( 204, d.FrameHeight() ) ) );
	d.Add( !middle.IsEmpty() ? Fullness( d, middle ) : Undefined );
}

// 3: the points of the skeleton that are nearest to the centre on all sides lie on the frame of an empty box.
static bool DecideByNearestPoints( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const CImagePoint centre = SafeRectCenter( d.Rect() );
	CImageRect around = UNDEFINED_RECT;
	// Each start covers a quarter turn, from 180 to -90, from -90 to 0 and so on; 180 + 90 is 270
	// and has to be normalised. A quarter without skeleton means that nothing surrounds the
	// centre.
	for( const TDirection from : { 180, -90, 0, 90 } ) {
		const auto nearest = tools->TakeNearestVectorPoint( centre, from, NormalizeAngle( from + 90 ) );
		if( nearest == NOT_FOUND ) {
			d.AddUndefined( 3 );
			return true;
		}
		around = RectUnion( around, Rect( d.At( nearest ) ) );
	}
	const CFixedNumber width = around.Width() / d.Width(), height = around.Height() / d.Height();
	d.Add( { min( width, height ), max( width, height ) } );
	if( min( width, height ) <= Ratio( 614 ) || max( width, height ) <= Ratio( 819 ) ) {
		d.AddUndefined( 1 );
		return true;
	}
	// Looks at the middle 80% or so of that rectangle, so that the frame itself doesn't count. For
	// a height of 40 an empty box may have less than about 4 of skeleton there.
	const TDistance length = tools->GetVectorImage().LengthInRect( RelativeRect( around, 102, 102, 921, 921 ) );
	d.Add( length / d.Height() );
	return d.Prefer( V2, length < Part( 102, d.Height() ) );
}

// The box with a mark is the first or the second hypothesis, the empty one the third.
static bool DecideByStructure( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 4 ), h2 = d.Hypothesis( 5 ), empty = d.Hypothesis( 6 );
	if( d.Tools()->ImageFullness() <= Ratio( 102 ) || StrokeWidth( d ) <= Part( 10, SmallerSide( d.Frame() ) )
		|| !d.Checkmark()->StructRecognitionAlreadyRun() || ( !h1.IsPresent() && !h2.IsPresent() ) )
	{
		return true;
	}
	const auto quality = []( const CCompoundRef& h ) { return h.IsPresent() ? h->Quality() : WORST_QUALITY; };
	const CQuality best = max( quality( h1 ), quality( h2 ) );
	// A quality above about 0.4 is enough by itself. Below it the mark has to beat the empty box:
	// 0.37 loses against 0.38, but passes the bound of about 0.35 when there is no empty
	// hypothesis.
	return d.Prefer( V1, best > Ratio( 409 ) || ( empty.IsPresent() ? best > empty->Quality() : best > Ratio( 358 ) ) );
}

static void NativePatternA65( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const CImageRect rect = d.Rect();
	// This test goes first, because later steps divide by the width and height of the field.
	if( !( d.Prefer( V2, !rect.IsDefined() || rect.Width() == 0 || rect.Height() == 0 ) && DecideByFrame( d ) ) ) {
		return;
	}
	const int piecesCount = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( piecesCount );
	CImageRect inside;
	// The order matters: DecideByStrayStrokes fills in the inside that DecideByInside reads, and
	// the steps add their values one after the other. The first step that decides ends the chain.
	if( !( DecideByCentre( d, piecesCount )
		&& d.Prefer( V2, d.FrameWidth() < Px( 4 ) || d.FrameHeight() < Px( 4 ) )
		&& DecideByStrayStrokes( d, piecesCount, inside )
		&& DecideByInside( d, inside )
		&& DecideByLowestContour( d ) ) )
	{
		return;
	}
	AddFullness( d );
	if( !( DecideByNearestPoints( d ) && DecideByStructure( d ) ) ) {
		return;
	}
	CCheckmarkRecognitionTools* const mark = d.Checkmark();
	const int raster = mark->GetRasterConfidenceOfMark(), noRaster = mark->GetRasterConfidenceOfEmpty();
	const int vector = mark->GetVectorConfidenceOfMark(), noVector = mark->GetVectorConfidenceOfEmpty();
	const int contour = mark->GetContourConfidenceOfMark(), noContour = mark->GetContourConfidenceOfEmpty();
	d.Add( { raster, noRaster, vector, noVector, contour, noContour } );
	// All three recognisers have to agree, and a tie in one of them is enough to leave the
	// question open.
	d.Prefer( V1, raster > noRaster && contour > noContour && vector > noVector );
}

extern const CNativePatterns Patterns = { { 65, NativePatternA65 } };

} // namespace Native::FramedMarks
