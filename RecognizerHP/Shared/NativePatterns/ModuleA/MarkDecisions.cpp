// Is it a mark, or dirt? The first variant is a mark. Its hypothesis may be a cross: two strokes, down to the right (1)
// and to the left (2), and up to four that join their ends (3 to 6).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::MarkDecisions {

// Which mark the recognisers see, if any.
static void AddMarks( CDiffFrame& d )
{
	CCheckmarkRecognitionTools* const mark = d.Checkmark();
	d.Add( { mark->IsMarkCrossByRaster(), mark->IsMarkCheckByRaster() } );
	d.Add( { mark->IsMarkCrossByVector(), mark->IsMarkCheckByVector() } );
	d.Add( { mark->IsMarkCrossByContour(), mark->IsMarkCheckByContour() } );
	d.AddDiffLevels();
}

static void AddDirtAndMarks( CDiffFrame& d )
{
	CCheckmarkRecognitionTools* const mark = d.Checkmark();
	d.Add( { mark->GetRasterConfidenceOfDirt(), mark->GetRasterConfidenceOfMark() } );
	d.Add( { mark->GetVectorConfidenceOfDirt(), mark->GetVectorConfidenceOfMark() } );
	d.Add( { mark->GetContourConfidenceOfDirt(), mark->GetContourConfidenceOfMark() } );
	AddMarks( d );
}

static CFixedNumber Fullness( const CDiffFrame& d, CImageRect rect )
{
	return intDivRetFixedNumber( d.Tools()->AreaInRect( rect ), rectSquare( rect ) );
}

// Of the strokes here, however thick they are where they meet.
static TDistance StrokeWidth( const CDiffFrame& d )
{
	return min( d.LineThickness(), d.Tools()->LineThicknessInRect( d.Frame() ), Px( 10 ) );
}

static TDistance SmallerSide( const CDiffFrame& d ) { return min( d.FrameWidth(), d.FrameHeight() ); }

// Callers ask this only of a hypothesis that is present. The result runs from 0 for a plain cross
// to 4 for one that is joined on all sides.
static int CountJoiningStrokes( const CCompoundRef& cross )
{
	int count = 0;
	for( int i = 3; i <= 6; i++ ) {
		count += cross.Segment( i ).IsPresent();
	}
	return count;
}

// The black that a hypothesis leaves, apart from short remainders with one bare end.
static TDistance RemainingBlack( const CDiffFrame& d, const CCompoundRef& h )
{
	// Short means up to 1.25 times the stroke, so 5 pixels for a stroke of 4.
	return d.Tools()->RemainingBlackTotalLength( h, 0, Part( 1280, StrokeWidth( d ) ), 0 );
}

// The greater share of the skeleton that one of both hypotheses covers.
struct CCoverage {
	CFixedNumber Rough;				// short remainders count as covered
	CFixedNumber Exact;
};

static CCoverage AddCoverage( CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	const TDistance total = d.Tools()->GetVectorImage().TotalLength();
	const auto rough = [&]( const CCompoundRef& h ) {
		// With a skeleton of 200 and 30 left over the share is 0.85. An absent hypothesis covers
		// nothing.
		return h.IsPresent() ? ( total - RemainingBlack( d, h ) ) / total : CFixedNumber( 0 );
	};
	// The maxima are taken one by one, so Rough may come from one hypothesis and Exact from the
	// other.
	const CCoverage result = { max( rough( h1 ), rough( h2 ) ), max( d.CoveredOr0( h1 ), d.CoveredOr0( h2 ) ) };
	d.Add( { result.Rough, result.Exact, max( h1->Quality(), h2->Quality() ) } );
	return result;
}

// 8: how far each joining stroke stays from the two ends that it joins, by the lengths of their strokes.
static void AddJointDistances( CDiffFrame& d, const CCompoundRef& cross, bool acceptsPoints )
{
	const auto first = cross.Segment( 1 ), second = cross.Segment( 2 );
	const auto distance = []( CImagePoint from, const CSegmentRef& stroke, bool isEnd ) {
		return DistanceBetweenPoints( from, isEnd ? stroke->Last() : stroke->First() ) / stroke->Length();
	};
	const auto add = [&]( int i, const CSegmentRef& a, bool isEndOfA, const CSegmentRef& b, bool isEndOfB ) {
		const auto side = cross.Segment( i );
		// The lengths of the strokes are divisors. With acceptsPoints, which NativePatternA66
		// sets, a cross may have a stroke of length 0, and then the pair is undefined.
		if( !side.IsPresent() || ( acceptsPoints && ( first->Length() == 0 || second->Length() == 0 ) ) ) {
			d.AddUndefined( 2 );
		} else {
			d.Add( { distance( side->First(), a, isEndOfA ), distance( side->Last(), b, isEndOfB ) } );
		}
	};
	// The first stroke runs from the upper left to the lower right and the second from the upper
	// right to the lower left. So 3 joins their left ends, 4 the right ones, 5 the upper and 6 the
	// lower ones, and each is compared from its First to its Last.
	add( 3, first, false, second, true );
	add( 4, second, false, first, true );
	add( 5, first, false, second, false );
	add( 6, second, true, first, true );
}

static CFixedNumber BendOfCross( const CCompoundRef& cross )
{
	return LinearitySum( cross.Segment( 1 ) ) + LinearitySum( cross.Segment( 2 ) );
}

// ---- By the outline

// A side of the outline, and its hills: how far the background pushes in and the black bulges out.
struct CSide {
	CSingleContourPart* Part;
	// White hills are measured along this direction and black ones against it. 90 points down, so
	// it belongs to the top side.
	TDirection Inward;
	TDistance White = 0;			// these are 0 for a side that is undefined
	TDistance Black = 0;
	int WhiteHills = 0;				// that count
};

struct COutline {
	TDistance Line;
	TDistance Width;				// StrokeWidth
	TDistance Hill;					// from which height a hill counts
	CConnectedContour* Contour;
	int Holes;
	std::array<CSide, 4> Sides;		// top, right, bottom, left

	// The condition is called only for a defined side, so it may use Part without a test. With a
	// condition that always holds this asks whether the outline is complete.
	template<class TCondition>
	bool Have( const TCondition& condition ) const
	{
		return std::all_of( Sides.begin(), Sides.end(),
			[&]( const CSide& side ) { return side.Part->IsDefined() && condition( side ); } );
	}
	bool IsHigherThan( int n, const CDiffFrame& d ) const { return Contour->Height() > Part( n, d.FrameHeight() ); }
};

// Finds the four corners of the outline, cuts it there into sides and measures their hills once,
// so that the Decide functions can share the result. With a cross the corners lie where its
// strokes leave the black, otherwise where the black reaches furthest in four zones of the frame.
static COutline MeasureOutline( const CDiffFrame& d, const CCompoundRef& cross, bool isCross )
{
	CImageTools* const tools = d.Tools();
	const auto first = cross.Segment( 1 ), second = cross.Segment( 2 );
	// Going on from the tip of a stroke leads out of the black there. For the start of a stroke
	// that is backwards: an angle of 45 becomes 225, which is normalised to -135.
	const auto exit = [&]( CImagePoint from, TDirection direction ) {
		return tools->FindContourPixelFromBlackToWhite( CImageLine( from, NormalizeAngle( direction ) ) );
	};
	const auto extremum = [&]( int left, int top, int right, int bottom, TDirection direction ) {
		return tools->ExtremumInRect( RelativeRect( d.Frame(), left, top, right, bottom ), direction );
	};
	const auto corner = [&]( CContourPixel found, TDirection direction ) {
		// A ray or a zone can come up with nothing; then the extremum of the field stands in.
		return found.IsDefined() ? found : d.Extremum( direction );
	};
	const CContourPixel leftTop = corner( isCross ? exit( first->First(), first->Angle() + 180 )
		: extremum( 0, 0, 409, 665, -120 ), -135 );
	const CContourPixel rightTop = corner( isCross ? exit( second->First(), second->Angle() + 180 )
		: extremum( 665, 0, 1024, 1024, -60 ), -45 );
	const CContourPixel leftBottom = corner( isCross ? exit( second->Last(), second->Angle() )
		: extremum( 0, 665, 409, 1024, 120 ), 135 );
	const CContourPixel rightBottom = corner( isCross ? exit( first->Last(), first->Angle() )
		: extremum( 665, 409, 1024, 1024, 70 ), 45 );

	COutline result;
	result.Line = d.LineThickness();
	result.Width = StrokeWidth( d );
	// StrokeWidth is at most 10 pixels, so this lies between 4 and 5: a width of 6 gives 3 and is
	// raised to 4, a width of 10 gives 5.
	result.Hill = max( Part( 512, result.Width ), Px( 4 ) );
	result.Contour = tools->GetContour( leftTop );
	result.Holes = result.Contour->NumberOfLargeInside( Px( 2 ) );
	// The sides follow the contour clockwise, each from the corner where the last one ended. The
	// functions below unpack them in this order, so it can't be changed here alone.
	result.Sides = { CSide{ tools->GetContourPart( leftTop, rightTop ), 90 },
		CSide{ tools->GetContourPart( rightTop, rightBottom ), 180 },
		CSide{ tools->GetContourPart( rightBottom, leftBottom ), -90 },
		CSide{ tools->GetContourPart( leftBottom, leftTop ), 0 } };
	for( CSide& side : result.Sides ) {
		if( side.Part->IsDefined() ) {
			side.White = side.Part->WhiteHillHeight( side.Inward );
			side.Black = side.Part->BlackHillHeight( NormalizeAngle( side.Inward + 180 ) );
			side.WhiteHills = side.Part->NumberOfWhiteHills( side.Inward, result.Hill );
		}
	}
	return result;
}

// Many hills or holes make a blot, and so do deep hills from above and below that pass each other.
static bool DecideByHills( CDiffFrame& d, const COutline& outline )
{
	const auto& [top, right, bottom, left] = outline.Sides;
	// From here on all four sides are defined, so the lambdas below may use Part without a test.
	if( !outline.Have( []( const CSide& ) { return true; } ) ) {
		return true;
	}
	const TDistance height = d.FrameHeight(), hill = outline.Hill, line = outline.Line;
	const auto location = []( const CSide& side ) { return side.Part->WhiteHillLocation( side.Inward ); };
	// With a line of 4 both hills have to be deeper than 8, and the tip of the upper one has to
	// lie more than 8 below that of the lower one, so they overlap in height.
	const auto areDeep = [&] {
		return top.White > 2 * line && bottom.White > 2 * line
			&& LowerBy( location( top ), location( bottom ) ) > 2 * line;
	};
	const auto areSidesShifted = [&] {
		return left.White > hill && right.White > hill
			&& abs( LowerBy( location( right ), location( left ) ) ) > Part( 512, height );
	};
	const auto isSimple = [&] {
		return d.Tools()->NumberOfNonNakedVertices() < 5
			&& LowerBy( top.Part->Extremum( 90 ), bottom.Part->Extremum( -90 ) ) < Part( 256, height );
	};
	const auto isEven = [&]( const CSide& side ) { return side.Part->ConvexityUpCrash() < Part( 512, outline.Width ); };
	// The first condition that holds decides, so the mark at the end is reached only when no rule
	// for a blot applies. Deep hills with shifted sides are enough for a blot. Deep hills with a
	// shallow side are so only when the skeleton isn't simple, or when the top has two hills and
	// the left side is the shallow one.
	return d.Prefer( V2, outline.Have( []( const CSide& side ) { return side.WhiteHills == 2; } ) )
		&& d.Prefer( V2, top.WhiteHills == 2 && bottom.WhiteHills == 2 && outline.Holes >= 2
			&& ( right.WhiteHills == 0 || left.WhiteHills == 0 || right.Black > outline.Width
				|| left.Black > outline.Width ) )
		&& d.Prefer( V2, areDeep() && ( left.White < hill || right.White < hill || areSidesShifted() )
			&& ( !isSimple() || areSidesShifted() ) )
		&& d.Prefer( V2, areDeep() && top.WhiteHills >= 2 && left.White < hill )
		&& d.Prefer( V1, top.White > Part( 409, height ) && isEven( right ) && isEven( bottom ) && isEven( left )
			&& Fullness( d, d.Frame().BottomHalf() ) < Ratio( 614 ) );
}

// 1: the lowest hill. A thick blot has none; a thick cross has one on each side, and is even otherwise.
static bool DecideByLowestHill( CDiffFrame& d, const COutline& outline )
{
	if( !outline.Have( []( const CSide& ) { return true; } ) ) {
		d.AddUndefined( 1 );
		return true;
	}
	const auto& [top, right, bottom, left] = outline.Sides;
	const TDistance size = SmallerSide( d ), line = outline.Line;
	const TDistance highest = max( top.White, right.White, bottom.White, left.White );
	const TDistance lowest = min( top.White, right.White, bottom.White, left.White );
	const bool isThick = line >= Part( 256, size );
	// In a frame whose smaller side is 40, a line of 10 or more without a hill of about 6 is a
	// blot, provided that over half of the image is black.
	if( !d.Prefer( V2, highest < Part( 153, size ) && isThick && d.Tools()->ImageFullness() > Ratio( 512 ) ) ) {
		return false;
	}
	d.Add( lowest / size );
	// Hills are counted anew from 2 pixels, a finer bound than Hill. Each side may have one at
	// most, and since even the lowest dent has to exceed a pixel, each side is pressed in.
	return d.Prefer( V1, isThick && outline.Contour->NumberOfLargeInside( Px( 1 ) ) == 0
		&& outline.Have( [&]( const CSide& side ) {
			return side.Part->NumberOfWhiteHills( side.Inward, Px( 2 ) ) <= 1
				&& side.Part->ConvexityDownCrash() < Part( 512, line );
		} )
		&& lowest > Px( 1 ) && highest > Part( 337, line ) );
}

// 2: the holes, and how much more the top is open than the bottom.
static bool DecideByOpenSides( CDiffFrame& d, const COutline& outline, bool isSecondBetter )
{
	if( !outline.IsHigherThan( 614, d ) ) {
		d.AddUndefined( 2 );
		return true;
	}
	const auto& [top, right, bottom, left] = outline.Sides;
	d.Add( outline.Holes );
	// Positive when the top is more open: dents of 12 above and 4 below in a height of 40 give
	// 0.2. It is measured only when the second hypothesis is the better one.
	d.Add( top.Part->IsDefined() && bottom.Part->IsDefined() && isSecondBetter
		? ( top.White - bottom.White ) / d.FrameHeight() : Undefined );
	// Either all four sides are pressed in deeper than the line and hardly bulge, or only the top
	// is open and the lower half isn't too full. A hole rules out both.
	return d.Prefer( V1, outline.Holes == 0
			&& outline.Have( [&]( const CSide& side ) { return side.White > outline.Line && side.Black < Px( 2 ); } ) )
		&& d.Prefer( V1, outline.Holes == 0 && outline.Have( []( const CSide& ) { return true; } )
			&& top.White > outline.Line
			&& right.White == 0 && bottom.White == 0 && left.White == 0
			&& Fullness( d, d.Frame().BottomHalf() ) < Ratio( 614 ) );
}

static bool DecideByQualities( CDiffFrame& d, const COutline& outline, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	CImageTools* const tools = d.Tools();
	const auto& [top, right, bottom, left] = outline.Sides;
	const TDistance hill = outline.Hill, line = outline.Line;
	const int holes = outline.Holes;
	const CQuality q1 = h1->Quality(), q2 = h2->Quality();
	// A tie goes to the first hypothesis here, while AddStrokes and NativePatternA66 then take
	// neither. Both flags are false when the one that would win isn't present.
	const bool isFirst = h1.IsPresent() && q1 >= q2, isSecond = h2.IsPresent() && q1 < q2;
	const bool isTall = outline.IsHigherThan( 819, d );
	const auto isPlain = [&] { return CountJoiningStrokes( h1 ) == 0; };
	const auto leavesMuch = [&]( const CCompoundRef& h ) {
		return RemainingBlack( d, h ) > Part( 512, max( d.Width(), d.Height() ) );
	};
	const auto isUneven = [&]( const CSide& side ) { return side.WhiteHills > 1 || side.Black > hill; };
	const auto isStraight = [&]( const CSide& side ) {
		return side.Part->IsDefined() && side.Part->RightDeviation() < hill && side.White < hill;
	};
	// The first rule that holds decides. Take a tall outline with one hole and two hills on top,
	// qualities of 0.2 and 0.1, one joining stroke and much black left over. The first rule wants
	// two holes, the second no joining stroke, the third and fourth a better quality; the fifth
	// applies, so it isn't a mark. The strokes of a hypothesis are asked for only after isFirst or
	// isSecond has shown that it is present.
	return d.Prefer( V2, q1 < Ratio( 307 ) && q2 < q1 && isTall && holes >= 2 && bottom.WhiteHills >= 1
			&& isStraight( right ) && isStraight( left ) )
		&& d.Prefer( V2, isFirst && isPlain() && holes >= 2 && tools->NumberOfNonNakedVertices() > 7
			&& tools->NumberOfLongChains( 2 * line ) >= 7 && q1 < Ratio( 256 ) )
		&& d.Prefer( V1, isFirst && q1 > Ratio( 307 ) && isPlain() && holes == 0
			&& outline.Have( [&]( const CSide& side ) { return side.White >= max( Part( 512, line ), Px( 4 ) ); } )
			&& tools->ImageFullness() < Ratio( 409 ) )
		&& d.Prefer( V1, isFirst && q1 > q2 && q1 >= Ratio( 583 ) && isTall && holes == 0
			&& outline.Have( [&]( const CSide& side ) { return side.WhiteHills == 1 && side.Black < outline.Width; } ) )
		&& d.Prefer( V2, isTall && top.WhiteHills > 1
			&& ( ( isFirst && q1 < Ratio( 358 ) && ( holes >= 1 || q1 <= Ratio( 128 ) ) && leavesMuch( h1 ) )
				|| ( isSecond && q2 < Ratio( 307 ) && ( holes >= 1 || q2 <= Ratio( 122 ) ) && leavesMuch( h2 ) ) ) )
		&& d.Prefer( V2, isFirst && q1 < Ratio( 153 ) && isTall && isUneven( bottom ) && leavesMuch( h1 )
			&& !isPlain() )
		&& d.Prefer( V2, isTall && left.WhiteHills > 1 && isFirst && q1 < Ratio( 307 )
			&& ( holes >= 1 || q1 <= Ratio( 128 ) )
			&& leavesMuch( h1 ) && tools->NumberOfNonNakedVertices() > 4 )
		&& d.Prefer( V2, isFirst && q1 < Ratio( 153 ) && isTall && holes >= 3 && leavesMuch( h1 ) && !isPlain() )
		&& d.Prefer( V2, isSecond && q2 < Ratio( 153 ) && isTall && leavesMuch( h2 )
			&& ( isUneven( right ) || isUneven( bottom ) || holes >= 2 ) );
}

static bool DecideByConfidences( CDiffFrame& d, const COutline& outline, const CCompoundRef& h1, CQuality quality,
	const CCoverage& coverage )
{
	CImageTools* const tools = d.Tools();
	CCheckmarkRecognitionTools* const mark = d.Checkmark();
	const int raster = mark->GetRasterConfidenceOfMark() - mark->GetRasterConfidenceOfDirt();
	const int vector = mark->GetVectorConfidenceOfMark() - mark->GetVectorConfidenceOfDirt();
	const int contour = mark->GetContourConfidenceOfMark() - mark->GetContourConfidenceOfDirt();
	const auto isUneven = []( const CSide& side ) { return side.WhiteHills > 1; };
	const bool isRich = outline.Holes >= 2 || std::any_of( outline.Sides.begin(), outline.Sides.end(), isUneven );
	const bool isUnlikely = quality < Ratio( 102 );
	// The first two rules need all three recognisers on one side, so differences of 5, 3 and 0
	// satisfy neither. The rules after them no longer ask the recognisers, and the last one takes
	// a single piece with many long chains for dirt when the quality is the worst there is.
	return d.Prefer( V1, raster > 0 && vector > 0 && contour > 0 && coverage.Exact > Ratio( 819 )
		&& quality > Ratio( 307 ) )
		&& d.Prefer( V2, raster < 0 && vector < 0 && contour < 0 && coverage.Rough < Ratio( 665 )
			&& quality < Ratio( 358 ) )
		&& d.Prefer( V2, isUnlikely && coverage.Rough < Ratio( 768 ) && isRich
			&& !( h1.IsPresent() && CountJoiningStrokes( h1 ) == 0 ) )
		&& d.Prefer( V2, isUnlikely && coverage.Exact < Ratio( 921 ) && outline.Holes >= 1 && h1.IsPresent()
			&& h1.Segment( 2 )->HasPoint( h1.Segment( 1 )->First() ) )
		&& d.Prefer( V1, coverage.Exact == CFixedNumber( 1 ) && quality > Ratio( 307 )
			&& outline.Line / SmallerSide( d ) < Ratio( 307 ) )
		&& d.Prefer( V2, quality == WORST_QUALITY && tools->NumberOfLongChains( 2 * outline.Line ) > 4
			&& tools->NumberOfContours( outline.Line ) == 1 );
}

// 11: the joining strokes of the cross, and how much the strokes of the better hypothesis bend.
static void AddStrokes( CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	const bool isFirst = h1.IsPresent() && h1->Quality() > h2->Quality();
	if( isFirst ) {
		const int count = CountJoiningStrokes( h1 );
		// More than two joining strokes make dirt at once, so a count that is added below is 0, 1
		// or 2.
		if( !d.Prefer( V2, count > 2 ) ) {
			return;
		}
		d.Add( CFixedNumber( count ) );
		AddJointDistances( d, h1, false );
	} else {
		// 9 is the count and the 8 joint distances, so both branches add the same number of
		// values.
		d.AddUndefined( 9 );
	}
	d.Add( isFirst ? BendOfCross( h1 ) : Undefined );
	d.Add( h2.IsPresent() && h2->Quality() > h1->Quality() ? BendOfCross( h2 ) : Undefined );
}

static void NativePatternA64( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 6 );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 4 ), h2 = d.Hypothesis( 5 );
	if( !d.RectGuard() ) {
		return;
	}
	const CFixedNumber lower = Fullness( d, d.Frame().BottomHalf() );
	d.Add( max( Fullness( d, d.Frame().TopHalf() ), lower ) );
	AddDirtAndMarks( d );
	// What follows rests on the hypotheses, so without the recognition by structure the values end
	// here.
	if( !d.Checkmark()->StructRecognitionAlreadyRun() ) {
		return;
	}

	// The corners are taken from the strokes of the first hypothesis only when it is strictly
	// better than the second; otherwise its tips may not be those of the mark.
	const COutline outline = MeasureOutline( d, h1, h1.IsPresent() && h1->Quality() > h2->Quality() );
	const auto& [top, right, bottom, left] = outline.Sides;
	const auto addBulge = [&]( const CSide& side, TDistance size ) {
		d.Add( side.Part->IsDefined() ? side.Black / size : Undefined );
	};
	// Bulges at the top and bottom are measured by the height and those at the sides by the width,
	// the direction in which each one grows.
	addBulge( top, d.FrameHeight() );
	addBulge( bottom, d.FrameHeight() );
	addBulge( right, d.FrameWidth() );
	addBulge( left, d.FrameWidth() );
	if( !DecideByHills( d, outline ) ) {
		return;
	}

	const TDistance thickness = tools->LineThicknessInRect( d.Frame() );
	d.Add( top.Part->IsDefined() && bottom.Part->IsDefined() ? ( top.White + bottom.White ) / d.FrameHeight()
		: Undefined );
	if( !d.Prefer( V2, thickness > Part( 512, SmallerSide( d ) ) ) ) {
		return;
	}
	d.Add( tools->GetVectorImage().TotalLength() / d.Rect().DiagonalLength() );
	if( !DecideByLowestHill( d, outline ) ) {
		return;
	}
	d.Add( { tools->NumberOfLongChains( 2 * outline.Hill ), thickness / Px( 1 ), tools->ImageFullness(),
		tools->NumberOfNonNakedVertices() } );
	if( !DecideByOpenSides( d, outline, h2->Quality() > h1->Quality() ) ) {
		return;
	}
	d.Add( h1.IsPresent() ? tools->LongestRemainingSequenceLength( h1 ) / outline.Line : Undefined );
	const CCoverage coverage = AddCoverage( d, h1, h2 );
	if( DecideByQualities( d, outline, h1, h2 )
		&& DecideByConfidences( d, outline, h1, max( h1->Quality(), h2->Quality() ), coverage ) )
	{
		AddStrokes( d, h1, h2 );
	}
}

// ---- By the skeleton inside

// The point of the edge's other end, when the edge that is hit from beside the end begins at it.
static CImagePoint ProlongEnd( const CDiffFrame& d, CImagePoint end, TDirection outward )
{
	const int aside = outward == 0 ? 1 : -1;
	// Two probes run outwards just below and just above the end, and the third runs upwards past
	// its outer side, so that an edge going on at a slant can be met.
	const CImageLine probes[] = { { newPoint( end.x, end.y + 1 ), outward }, { newPoint( end.x, end.y - 1 ), outward },
		{ newPoint( end.x + aside, end.y + 1 ), -90 } };
	for( const CImageLine& probe : probes ) {
		const CImageSegment edge = d.Tools()->FindImageSegment( probe );
		// A probe may hit some other edge; only one that begins at the end prolongs the stroke.
		// When none does, the end stays where it is.
		if( edge.IsDefined() && edge.source == end ) {
			return edge.dest;
		}
	}
	return end;
}

// From one corner to the opposite one. Ends where the stroke goes on are moved by one edge.
static CCalligraphLinearObject* FindDiagonal( const CDiffFrame& d, CImagePoint from, CImagePoint to,
	TDirection outwardAtEnd )
{
	CCalligraphLinearObject* const way = d.Tools()->GetShortestWay( from, to );
	if( !way->IsDefined() ) {
		return way;
	}
	// A bare end is where the stroke really stops, so it stays. The start faces the other way,
	// hence 180 - outwardAtEnd: 0 becomes 180 and 180 becomes 0.
	const CImagePoint last = way->IsBareEnd( 0 ) ? way->Last() : ProlongEnd( d, way->Last(), outwardAtEnd );
	const CImagePoint first = way->IsBareStart( 0 ) ? way->First() : ProlongEnd( d, way->First(), 180 - outwardAtEnd );
	// The way is sought again between the moved ends and can be undefined, which the caller has to
	// test.
	return d.Tools()->GetShortestWay( first, last );
}

// 5: the black and the skeleton inside the corners of the frame, and the two diagonals of the skeleton there. Two
// straight diagonals that are nearly all are a cross.
static bool DecideByDiagonals( CDiffFrame& d, CContourPixel leftTop, CContourPixel rightTop, CContourPixel leftBottom,
	CContourPixel rightBottom )
{
	CImageTools* const tools = d.Tools();
	const TDistance width = d.Width(), height = d.Height();
	const auto margin = [&]( TDistance excess ) { return Round( Part( 1331, max( StrokeWidth( d ), excess ) ) ); };
	// Corners 44 apart above and 46 below in a field 42 wide give 90 - 84 + 1 = 7. When that
	// exceeds the stroke width, 1.3 times as much gives a margin of 9.
	const int near = margin( RighterBy( rightTop, leftTop ) + RighterBy( rightBottom, leftBottom ) - 2 * width
		+ Px( 1 ) );
	const int far = margin( LowerBy( rightBottom, rightTop ) + LowerBy( leftBottom, leftTop ) - 2 * height + Px( 1 ) );
	const CImagePoint first = leftTop.Point(), last = rightBottom.Point();
	const CImageRect inside( first.x + near, first.y + near, last.x - far, last.y - far );
	if( inside.Width() < Px( 1 ) || inside.Height() < Px( 1 ) ) {
		d.AddUndefined( 5 );
		return true;
	}

	const int black = tools->AreaInRect( inside );
	const TDistance length = tools->GetVectorImage().LengthInRect( inside );
	d.Add( { intDivRetFixedNumber( black, rectSquare( inside ) ), length / ( inside.Width() + inside.Height() ) } );
	const auto corner = [&]( TDirection direction ) { return tools->VectorExtremumInRect( inside, direction ); };
	const auto a = corner( -135 ), b = corner( -45 ), c = corner( 45 ), e = corner( 135 );
	// Two values are already added, so 3 of the 5 are missing here. The test for a length of 0
	// also guards the division by it below.
	if( a == NOT_FOUND || b == NOT_FOUND || c == NOT_FOUND || e == NOT_FOUND || length == 0 ) {
		d.AddUndefined( 3 );
		return true;
	}
	// Both ways start at the top: down goes from the upper left to the lower right, up from the
	// upper right to the lower left. So down ends on the right, at 0, and up on the left, at 180.
	CCalligraphLinearObject* const down = FindDiagonal( d, d.At( a ), d.At( c ), 0 );
	CCalligraphLinearObject* const up = FindDiagonal( d, d.At( b ), d.At( e ), 180 );
	if( !down->IsDefined() || !up->IsDefined() ) {
		d.AddUndefined( 3 );
		return true;
	}

	const TDistance bound = Part( 307, d.Rect().DiagonalLength() ), both = down->TotalLength() + up->TotalLength();
	const bool areLong = down->TotalLength() > bound && up->TotalLength() > bound;
	if( areLong ) {
		d.Add( { LinearitySum( down ), LinearitySum( up ) } );
	} else {
		d.AddUndefined( 2 );
	}
	// A stretch that both ways share counts twice in the sum, so the value can exceed 1.
	d.Add( both / length );
	// Being straight and long isn't enough: the ends also have to lie about a fifth of the field
	// apart, both in height and in width. Otherwise two ways along the same stroke could pass for
	// a cross.
	return d.Prefer( V1, areLong && LinearitySum( down ) < Ratio( 307 ) && LinearitySum( up ) < Ratio( 307 )
		&& length - both < Part( 512, height )
		&& LowerBy( down->Last(), up->First() ) > Part( 204, height )
		&& LowerBy( up->Last(), down->First() ) > Part( 204, height )
		&& RighterBy( up->First(), down->First() ) > Part( 204, width )
		&& RighterBy( down->Last(), up->Last() ) > Part( 204, width )
		&& black < rectSquare( inside ) / 2 );
}

// 6: the holes of the lowest piece of black, by their sizes, and the largest one by the piece's own size.
static void AddHoles( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	CConnectedContour* const piece = tools->GetContour( tools->ExtremumInRect( d.Frame(), 90 ) );
	// A piece that is too low gives 6 undefined values, for the four counts and the two sizes
	// below.
	if( piece->Height() <= Part( 614, d.FrameHeight() ) ) {
		d.AddUndefined( 6 );
		return;
	}
	for( const TDistance size : { Px( 2 ), Px( 1 ), Part( 307, d.FrameHeight() ), Part( 819, d.FrameHeight() ) } ) {
		d.Add( piece->NumberOfLargeInside( size ) );
	}
	CConnectedContour* const hole = tools->GetInternalContour( piece, piece->Rect() );
	if( hole->IsDefined() ) {
		const CFixedNumber height = hole->Height() / piece->Height(), width = hole->Width() / piece->Width();
		d.Add( { min( height, width ), max( height, width ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternA66( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 6 );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 4 ), h2 = d.Hypothesis( 5 );
	const bool hasRun = d.Checkmark()->StructRecognitionAlreadyRun();
	// An absent hypothesis counts as unlikely, so the test below also asks that one of the two is
	// present. When the recognition has run and found neither, thick strokes alone decide nothing
	// yet.
	const auto isUnlikely = [&]( const CCompoundRef& h ) { return !h.IsPresent() || h->Quality() < Ratio( 409 ); };
	const CFixedNumber fullness = tools->ImageFullness();
	const auto isThick = [&] { return fullness > Ratio( 819 ) && d.LineThickness() > Part( 307, SmallerSide( d ) ); };
	if( !( d.Prefer( V2, fullness > Ratio( 921 ) )
		&& d.Prefer( V2, isThick() && ( !hasRun
			|| ( ( h1.IsPresent() || h2.IsPresent() ) && isUnlikely( h1 ) && isUnlikely( h2 ) ) ) ) ) )
	{
		return;
	}

	const auto corner = [&]( TDirection direction ) { return tools->ExtremumInRect( d.Frame(), direction ); };
	const CContourPixel leftTop = corner( -135 ), rightTop = corner( -45 ), leftBottom = corner( 135 ),
		rightBottom = corner( 45 );
	if( !DecideByDiagonals( d, leftTop, rightTop, leftBottom, rightBottom ) ) {
		return;
	}
	d.Add( { tools->NumberOfLongChains( 3 * d.Height() ), tools->NumberOfLongChains( Part( 512, d.Height() ) ) } );
	AddDirtAndMarks( d );
	AddHoles( d );

	const auto apart = []( CContourPixel a, CContourPixel b ) { return DistanceBetweenPoints( a.Point(), b.Point() ); };
	// The divisor is the four sides and two diagonals between the corners. For a square of 10 it
	// is about 68.3, and the two diagonals of a plain cross are 28.3. That gives about 0.41, which
	// is below 0.5 and so a mark; above 1.5, here about 102, there is too much skeleton for one.
	const CFixedNumber length = tools->GetVectorImage().TotalLength()
		/ ( apart( leftTop, rightTop ) + apart( rightTop, rightBottom ) + apart( rightBottom, leftBottom )
			+ apart( leftBottom, leftTop ) + apart( leftTop, rightBottom ) + apart( rightTop, leftBottom ) );
	d.Add( length );
	if( !( d.Prefer( V2, length > Ratio( 1536 ) ) && d.Prefer( V1, length < Ratio( 512 ) ) ) ) {
		return;
	}
	if( !hasRun ) {
		// 14 is what the rest would add: 3 for the coverage, 8 for the joints and 1 each for the
		// two bends and the distance of the ends.
		d.AddUndefined( 14 );
		return;
	}

	const bool isFirst = h1.IsPresent() && h1->Quality() > h2->Quality();
	const bool isSecond = h2.IsPresent() && h2->Quality() > h1->Quality();
	if( !d.Prefer( V1, isFirst && h1->Quality() > Ratio( 512 ) ) ) {
		return;
	}
	AddCoverage( d, h1, h2 );
	if( isFirst ) {
		AddJointDistances( d, h1, true );
	} else {
		d.AddUndefined( 8 );
	}
	d.Add( isFirst ? BendOfCross( h1 ) : Undefined );
	d.Add( isSecond ? BendOfCross( h2 ) : Undefined );
	const auto first = h2.Segment( 1 ), second = h2.Segment( 2 );
	d.Add( isSecond ? DistanceBetweenPoints( second->Last(), first->Last() ) / first->Length() : Undefined );
}

// ---- By the recognisers alone

static void NativePatternA67( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 4 );
	CCheckmarkRecognitionTools* const mark = d.Checkmark();
	// This pattern prefers no variant itself and only adds values.
	d.Add( { mark->GetRasterConfidenceOfMark(), mark->GetVectorConfidenceOfMark(),
		mark->GetContourConfidenceOfMark() } );
	AddMarks( d );
}

extern const CNativePatterns Patterns = { { 64, NativePatternA64 }, { 66, NativePatternA66 }, { 67, NativePatternA67 } };

} // namespace Native::MarkDecisions
