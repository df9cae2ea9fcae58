// Pairs in which one grapheme is mostly drawn as an arc and the other with straight strokes. They are told apart by how
// straight the strokes are, how sharply the arc turns, and by the hollows in the sides of the outline.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5407_ArcsAgainstStrokes {

// 5: the hollows on the left and on the right, and how far the first hypothesis' second stroke ends from the way that
// joins it to its first one.
static void AddHollowsAndBranch( CDiffFrame& d )
{
	// The sides of the outline are cut out by pairs of directions, and the walk goes from bottom
	// left (135) up to top left (-135), then from top right (-45) down to bottom right (45).
	// Swapping a pair would give the rest of the outline instead. The hill directions 0 and 180
	// point inwards from the left and the right side.
	const auto h1 = d.Hypothesis( 3 );
	const auto stroke = h1.Segment( 1 ), branch = h1.Segment( 2 );
	const TDistance width = d.FrameWidth();
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, width ) );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( WhiteHillOf( right, 180, width ) );
	// The same right side is read twice: first for the hollow itself in widths, then for the
	// number of hollows that pass a bar which grows with the frame.
	d.Add( WhiteHillCountOf( right, 180, Part( 102, width ) ) );
	d.Add( width / d.LineThickness() );
	// The second stroke may be missing even when the hypothesis is there, so both are tested. Each
	// way through adds one value, which keeps the count at five.
	if( h1.IsPresent() && branch.IsPresent() ) {
		const auto way = d.Tools()->GetShortestWay( branch->First(), stroke->Last() );
		// A second stroke that ends 6 away from the way in an image 30 high gives 0.2.
		d.Add( way->IsDefined() ? way->DistanceTo( branch->Last() ) / d.Height() : Undefined );
	} else {
		d.Add( Undefined );
	}
}

// Decides by the vote and the weights where it can, and otherwise adds the standard features and
// the shape of the first hypothesis' two strokes.
static void NativePatternC5407( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h1.Segment( 1 ), second = h1.Segment( 2 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// The last value compares the two strokes, so one missing stroke makes all four undefined,
	// even those that need only the other one.
	if( h1.IsPresent() && first.IsPresent() && second.IsPresent() ) {
		d.Add( { first->Angle(), first->RightDimentionlessLinearity(), LinearitySum( second ) } );
		// Positive when the first stroke reaches lower than the second: bottoms at 90 and 70 in an
		// image 100 high give 0.2.
		d.Add( LowerBy( first->SafeRect().bottom, second->SafeRect().bottom ) / d.Height() );
	} else {
		// Three values of the list and one height difference. The number must follow the branch
		// above, since the features are told apart by their places.
		d.AddUndefined( 4 );
	}
}

// Adds the same features as C5411, but reaches them through other rules: a lead of the first
// variant backed by a majority is tried before the weaker mixed rules.
static void NativePatternC5408( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && WeakMixedRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddHollowsAndBranch( d );
}

// Joins the straightness of the first hypothesis' strokes with the arc of the second and the shape
// of the underside. The number of contours is both a feature and the condition for the last
// measure.
static void NativePatternC5409( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto secondStroke = h1.Segment( 2 );
	const auto arc = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance thickness = d.LineThickness();
	const int contours = tools->NumberOfContours( Px( 1 ) );
	// Added before the rules, so it stands between the vote and the recognisers. Moving it below
	// them would shift the features that follow.
	d.Add( contours );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	if( h1.IsPresent() ) {
		// For a present hypothesis a missing element 4 is a plain false, while a missing second
		// stroke leaves its straightness undefined. Only a missing hypothesis makes all three
		// undefined.
		d.Add( { LinearitySum( h1.Segment( 1 ) ), h1.Segment( 4 ).IsPresent() } );
		d.Add( secondStroke.IsPresent() ? LinearitySum( secondStroke ) : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	if( h2.IsPresent() ) {
		d.Add( { arc->LeftDimentionlessLinearity(), h2.Segment( 3 )->Length() / thickness } );
		d.Add( d.Turn( arc, Part( 512, thickness ), true ) );
	} else {
		d.AddUndefined( 3 );
	}

	// The lower side, on both slopes of its highest point.
	const CContourPixel lowerRight = d.Extremum( 45 ), lowerLeft = d.Extremum( 135 );
	// From bottom right to bottom left the walk follows the underside. The last feature of this
	// function asks for the same two points in the other order and so gets the way round over the
	// top.
	const auto bottom = tools->GetContourPart( lowerRight, lowerLeft );
	if( bottom->IsDefined() ) {
		const CContourPixel peak = bottom->Extremum( -90 );
		const auto ascent = tools->GetContourPart( lowerRight, peak );
		const auto descent = tools->GetContourPart( peak, lowerLeft );
		d.Add( ascent->IsDefined() && descent->IsDefined()
			? ( descent->RightDeviation() + ascent->RightDeviation() ) / thickness : Undefined );
	} else {
		d.Add( Undefined );
	}
	// Taken only when one contour was counted. With more of them the place stays filled, but
	// undefined.
	d.Add( contours == 1 ? UpCrashOf( tools->GetContourPart( lowerLeft, lowerRight ), thickness ) : Undefined );
}

// Serves many pairs: it knows no element of either hypothesis.
static void NativePatternC5410( CProgramState& state, CTypifiedObjectBase* out )
{
	// The table below also gives this function to 6241 and 6247, so a change to its rules or
	// features reaches those pairs too.
	CDiffFrame d( state, out );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	d.AddSides();
}

// Has the rules of C5407 and the features of C5408, so a change to AddHollowsAndBranch touches
// both this function and C5408.
static void NativePatternC5411( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddHollowsAndBranch( d );
}

// Looks for a link between the hypotheses: whether the second one's arc begins on the first one's
// stroke and closes at the point where that stroke starts.
static void NativePatternC5412( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h1.Segment( 1 );
	const auto secondArc = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	// White is compared in one direction only, unlike black.
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( UpCrashOf( d.GetContourPart( 45, 150 ), d.LineThickness() ) );
	// The arc runs from the other hypothesis' stroke back to its start.
	d.Add( h1.IsPresent() && h2.IsPresent()
		? stroke->HasPoint( secondArc->First() ) && stroke->SourcePointIndex() == secondArc->DestPointIndex()
		: Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// Differs from C5410 only in the last rule, which names the second variant here.
static void NativePatternC5413( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	d.AddSides();
}

// Measures how well the arc of the second hypothesis accounts for the lower right of the image,
// and how it ends.
static void NativePatternC5414( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	// Nothing is searched here: the extreme points are looked up at the calls below, after the
	// rules have let the pair through.
	const auto extreme = [&]( TDirection to ) { return d.At( d.Tools()->VectorExtremumInRect( d.Rect(), to ) ); };
	if( !( d.Guard() && d.Lead( V2, 819, 614, Majority ) && WeakMixedRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	if( h2.IsPresent() ) {
		// Close to 0 when the arc itself forms the lower right extreme of the image, and larger
		// when other ink does.
		d.Add( DistanceBetweenPoints( arc->Extremum( 45 ), extreme( 45 ) ) / d.Width() );
		// 0 when the arc ends at its lowest level. With the bottom at 80, the end at 60 and an arc
		// 40 high it is 0.5, so the end has turned up again.
		d.Add( LowerBy( arc->SafeRect().bottom, arc->Last() ) / arc->Height() );
		// From the arc's top to its end, without a curl there.
		const CImagePoint top = arc->Extremum( -80 );
		// The turn is to describe the descent alone, so an end curl is cut off at its first point.
		// A circle is sorted out first and keeps its last point.
		const CImagePoint end = !arc->IsCircle() && arc->HasEndCurl() ? arc->EndCurl()->First() : arc->Last();
		const auto descent = arc->GetPartBetween( top, end );
		d.Add( descent->IsDefined() ? d.Turn( descent, d.LineThickness(), true ) : Undefined );
		d.Add( RighterBy( arc->SafeRect().right, top ) / d.Width() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( d.Height() / d.Width() );
	// The height that the right side spans between its lower and upper extremes: levels 70 and 20
	// in an image 100 high give 0.5.
	d.Add( LowerBy( extreme( 30 ), extreme( -30 ) ) / d.Height() );
}

// Sets the turn and the drop of the second hypothesis' arc against the straightness of the first
// one's strokes.
static void NativePatternC5415( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h1.Segment( 1 ), second = h1.Segment( 2 );
	const auto arc = h2.Arc( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Counted before the rules, so that it follows the vote directly in the list of features.
	d.Add( d.Tools()->NumberOfContours( Part( 512, d.FrameHeight() ) ) );
	if( !( d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( FirstArcTurn( d, h2, true ) );
	// Positive when the arc ends lower than it starts, negative when it climbs.
	d.Add( h2.IsPresent() ? LowerBy( arc->Last(), arc->First() ) / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? first->LeftDimentionlessLinearity() : Undefined );
	// Has its own test, so a missing second stroke does not take the value of the first one with
	// it, as it would in C5407.
	d.Add( h1.IsPresent() && second.IsPresent() ? second->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC5416( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Segment( 1 ), second = h2.Segment( 2 );
	// The lower pair of bounds, 307 and 153, is accepted only together with unanimous support; the
	// higher pair stands without it. After that a variant may still win as the sole one supported,
	// and only the first variant has a bound of 0 written out for it.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous, 0 ) && d.Sole( V2, Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	// The plane was trained on the same value in both places.
	const CFeature black = d.Black( h1, h2 );
	// Dropping one of the two would move the hill and the angle one place forward.
	d.Add( { black, black } );
	const auto right = d.GetContourPart( -60, 45 );
	d.Add( BlackHillOf( right, 0, d.FrameWidth() ) );
	// The angle runs from the first stroke to the second, so their order matters. It is wrapped as
	// an angle, not passed as a plain number.
	d.Add( h2.IsPresent() ? CFeature::Angle( AngleClockWise( first->Angle(), second->Angle() ) ) : Undefined );
}

// Adds two measures of the outline to the scores and the coverage: the dent in the top side and
// the deviation of the underside, both in frame heights.
static void NativePatternC5418( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
}

// Compares a stroke with an optional foot against an arc, then measures two stretches of the
// outline that are bounded by level lines. The guards are called one by one, and no vote is added
// here.
static void NativePatternC5419( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h1.Segment( 1 ), foot = h1.Segment( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.HeightGuard() && d.StructGuard() && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	if( h1.IsPresent() ) {
		d.Add( { stroke->LeftDimentionlessLinearity(), stroke->RightDimentionlessLinearity() } );
		// A bare end and an end that the foot touches count alike. The foot is optional, so its
		// presence is tested before its points.
		const bool endsThere = stroke->IsBareEnd( 0 ) || ( foot.IsPresent() && foot->HasPoint( stroke->Last() ) );
		d.Add( CFixedNumber( endsThere ? 1 : 0 ) );
	} else {
		d.AddUndefined( 3 );
	}
	if( h2.IsPresent() ) {
		d.Add( { TangentAngle( arc ), arc->LeftLinearity() / d.Height() } );
	} else {
		d.AddUndefined( 2 );
	}

	// The upper part of the right side and the lower part of the left one, as far as a level line meets them.
	const CImageRect frame = d.Frame();
	// The stretch starts at the rightmost point of the frame's upper strip. Its end is found by
	// going left (180) from the right edge, so the first change from white to black lies on the
	// right side of the outline.
	const auto right = tools->GetContourPart( tools->ExtremumInRect( RelativeRect( frame, 0, 0, 1024, 307 ), 0 ),
		tools->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( frame.RightSide(), 716 ), 180 ) ) );
	d.Add( { UpCrashOf( right, d.FrameHeight() ), WhiteHillOf( right, -90, d.FrameHeight() ) } );
	// The mirror case: from the lowest point up the left side, to the first black met when going
	// right (0) from the left edge.
	const auto left = tools->GetContourPart( d.Extremum( 90 ),
		tools->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( frame.LeftSide(), 307 ), 0 ) ) );
	d.Add( WhiteHillOf( left, 90, d.FrameHeight() ) );
}

// The first stroke that a low level line meets goes far up, and the outline around it has no dent.
static bool HasTallLeftStroke( const CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const CImageLine level( GetMiddlePoint( d.Frame().LeftSide(), 768 ), 0 );
	const CContourPixel entry = tools->FindContourPixelFromWhiteToBlack( level );
	// Both searches use the same line, so entry and exit bound the first black stretch on it.
	const CContourPixel exit = tools->FindContourPixelFromBlackToWhite( level );
	// Not the width of the stroke: the difference is taken from the entry, which lies on the left.
	if( !( entry.IsDefined() && exit.IsDefined() && RighterBy( entry, exit ) < 2 * d.LineThickness() ) ) {
		return false;
	}
	// From the entry on the left the walk climbs, passes over the top and comes down to the exit.
	// The hill towards -90 is therefore the height of the stroke above the level line.
	const auto around = tools->GetContourPart( entry, exit );
	return around->IsDefined() && around->ConvexityUpCrash() < Part( 153, d.FrameHeight() )
		&& around->HillHeight( -90 ) > Part( 512, d.FrameHeight() );
}

static void NativePatternC5420( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d ) ) ) {
		return;
	}
	// The second hypothesis' own black is looked for in the lower half only, but both values are
	// divided by the full height.
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ) } );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	// Three outcomes: undefined without the hypothesis, otherwise true or false for its second
	// stroke.
	d.Add( h1.IsPresent() ? h1.Segment( 2 ).IsPresent() : Undefined );
	// Comes after the last feature, so its result need not be looked at. The search for the stroke
	// stands last in the condition and runs only when the qualities already speak for the first
	// variant.
	d.Prefer( V1, d.Quality( V1 ) > Ratio( 307 ) && d.Quality( V2 ) < Ratio( 102 ) && HasTallLeftStroke( d ) );
}

// 3: the thinnest place in the wall of a hole in the upper half of a tall contour, and where the hole lies from there.
static void AddUpperHoleWall( CDiffFrame& d, CConnectedContour* contour )
{
	if( !( contour->Height() > Part( 819, d.FrameHeight() ) ) ) {
		d.AddUndefined( 3 );
		return;
	}
	const TDistance thickness = d.LineThickness();
	// The upper half is that of this contour and not of the whole image. A hole whose diagonal is
	// no longer than the line thickness is passed over below.
	CConnectedContour* const hole = d.Tools()->GetInternalContour( contour, contour->Rect().TopHalf() );
	if( !( hole->IsDefined() && hole->Rect().DiagonalLength() > thickness ) ) {
		d.AddUndefined( 3 );
		return;
	}
	const CImageSegment wall = shortest3( contour, hole );
	const TDistance wallThickness = preciseDistance( wall );
	// A wall of no thickness counts only when the lines are thicker than the bound in pixels; on
	// thin lines this is false.
	d.Add( wallThickness == 0 && thickness > Px( 5 ) );
	d.Add( ( thickness - wallThickness ) / thickness );
	const CImagePoint middle = GetMiddlePoint( wall, 512 ), centre = SafeRectCenter( hole->Rect() );
	// Two equal points have no direction between them, so that case is undefined.
	d.Add( middle == centre ? Undefined : SafeSegmentAngle( CImageSegment::Create( middle, centre ) ) );
}

// Mixes rules and features: a preference based on the outline can still settle the pair after the
// first features are in. The outline is cut at three points into a right side, an underside and a
// left side, which the measures share.
static void NativePatternC5422( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), bowl = h2.Arc( 3 );
	const auto tail = h1.Segment( 3 ), tailEnd = h1.Segment( 4 );
	// An arc 1 in the second hypothesis speaks for the second variant before the structural guard
	// is asked.
	if( !( d.RectGuard() && d.Prefer( V2, h2.IsPresent() && h2.Arc( 1 ).IsPresent() ) && d.StructGuard() ) ) {
		return;
	}
	const TDistance thickness = d.LineThickness(), height = d.Height();
	d.AddVote();
	// Unanimous support alone is not enough for the first variant: its arc, if there is one, must
	// also have a total strictness below the line thickness. The second variant has no such
	// condition.
	if( !( d.Lead( V1, 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous ) && ( !h1.IsPresent() || arc->TotalStrictness() < thickness ) )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}

	const bool hasBoth = h1.IsPresent() && h2.IsPresent();
	// The bowl's width is the scale only when both hypotheses are there; otherwise the height
	// replaces it. A black length of 12 gives 0.5 for a bowl 24 wide, but 0.3 for a height of 40.
	d.Add( { d.BlackOrRest( h2, h1, h1, hasBoth ? bowl->Width() : height ), d.BlackOrRest( h1, h2, h2, height ) } );
	d.Add( { d.WhiteOrGaps( h2, h1, h1, height ), d.WhiteOrGaps( h1, h2, h2, height ) } );
	if( h1.IsPresent() && tail.IsPresent() && tailEnd.IsPresent() ) {
		// Both tail angles are taken against the top side of the rectangle, so their sum is
		// measured from a level line. The sum can leave the range of a single angle and is
		// normalised for that reason.
		const TDirection level = SafeSegmentAngle( d.Rect().TopSide() );
		d.Add( CFeature::Angle(
			NormalizeAngle( AngleClockWise( tail->Angle(), level ) + AngleClockWise( tailEnd->Angle(), level ) ) ) );
	} else {
		d.Add( Undefined );
	}

	const CContourPixel top = d.Extremum( -80 ), lowerRight = d.Extremum( 60 ), lowerLeft = d.Extremum( 120 );
	const auto right = tools->GetContourPart( top, lowerRight );
	d.Add( right->IsDefined() ? right->HillHeight( 180 ) / height : Undefined );
	// On thin lines the bound in pixels takes over, so the bar for a hollow does not shrink along
	// with the lines.
	const TDistance smallHill = max( Part( 512, thickness ), Part( 1536, Px( 1 ) ) );
	const auto left = tools->GetContourPart( lowerLeft, top );
	d.Add( WhiteHillCountOf( left, 0, smallHill ) );
	// A second count with a bar that depends on the frame height. When the first count is 2 and
	// this one is 1, one of the two hollows is shallow.
	d.Add( WhiteHillCountOf( left, 0, Part( 307, d.FrameHeight() ) ) );
	// The second variant wins here only if its hypothesis leaves no black over and covers no
	// white, the first is missing or leaves much black, and the left side has exactly two hollows.
	// The side must be defined before its hollows are counted.
	if( !d.Prefer( V2, d.Quality( V2 ) > Ratio( 716 ) && d.Quality( V1 ) < Ratio( 102 )
		&& blackRemainderInRect( h2, d.Rect() ) == 0 && whiteLengthInRect( h2, d.Rect() ) == 0
		&& ( !h1.IsPresent() || blackRemainderInRect( h1, d.Rect() ) > Part( 512, d.Width() ) )
		&& left->IsDefined() && left->NumberOfWhiteHills( 0, smallHill ) == 2 ) )
	{
		return;
	}

	d.Add( WhiteHillOf( tools->GetContourPart( lowerRight, lowerLeft ), -90, smallHill ) );
	AddUpperHoleWall( d, tools->GetContour( top ) );
	d.Add( h2.IsPresent() ? bowl->Curvature() / height : Undefined );
	d.Add( h1.IsPresent() ? arc->MaxStrictness() / height : Undefined );
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( hasBoth ? LowerBy( bowl->Rect().bottom, max( arc->Rect().bottom, tail->Rect().bottom ) ) / height
		: Undefined );
	// The same ratio as in the unanimous rule for the first variant, which asks for less than 1.
	d.Add( h1.IsPresent() ? arc->TotalStrictness() / thickness : Undefined );
}

// Describes the outline side by side, then adds the recognisers and the coverage near the end,
// after the measures and not before them as most of its neighbours do.
static void NativePatternC5423( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto tail = h1.Segment( 3 );
	// The last two rules mirror each other: a variant needs the other's quality below the bound
	// and support for itself from the weights.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.Quality( V2 ) < Ratio( 10 ) && d.IsBacked( V1, Weights ) )
		&& d.Prefer( V2, d.Quality( V1 ) < Ratio( 10 ) && d.IsBacked( V2, Weights ) ) ) )
	{
		return;
	}

	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h1, h2 ), d.White( h2, h1 ) } );
	if( h1.IsPresent() ) {
		d.Add( { arc->SourcePointIndex() == arc->TopExtremum(), arc->DestPointIndex() == arc->BottomExtremum() } );
		// The gap is measured only when element 2 is absent and the tail is present, so that the
		// arc's end and the tail's start are compared directly.
		d.Add( !h1.Segment( 2 ).IsPresent() && tail.IsPresent()
			? LowerBy( arc->Last(), tail->First() ) / arc->Height() : Undefined );
		d.Add( arc->Curvature() / SafeSegmentHeight( arc->Tangent() ) );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 3 ) ) : Undefined );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );

	const TDistance thickness = d.LineThickness();
	const CContourPixel upperRight = RightHalfExtremum( d, -60 );
	const CContourPixel lowerRight = RightHalfExtremum( d, 60 );
	const CContourPixel upperLeft = TopHalfExtremum( d, -135 );
	// Each side is read towards the inside of the shape: 180 on the right, 90 on the top and 0 on
	// the left. The left side is also read upwards (-90), in line thicknesses.
	d.Add( WhiteHillOf( tools->GetContourPart( upperRight, lowerRight ), 180, d.FrameWidth() ) );
	d.Add( WhiteHillOf( tools->GetContourPart( upperLeft, upperRight ), 90, d.FrameHeight() ) );
	const auto left = tools->GetContourPart( BottomHalfExtremum( d, 135 ), upperLeft );
	d.Add( { WhiteHillOf( left, 0, d.FrameWidth() ), WhiteHillOf( left, -90, thickness ) } );
	d.Add( RighterBy( lowerRight, d.Extremum( 120 ) ) / thickness );
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( FirstArcTurn( d, h1, true ) );
}

// How high the hollows of the left and the right side lie.
static void NativePatternC5424( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOrUndefined( d );
	AddBlackOrOtherRest( d, h1, h2 );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	const auto left = d.Tools()->GetContourPart( d.Extremum( 135 ), TopHalfExtremum( d, -135 ) );
	// A hollow must pass the line thickness before its height is taken. Without one the value is
	// undefined, since 0 could be read as a position.
	d.Add( HasWhiteHill( left, 0, d.LineThickness() ) ? WhiteHillElevation( d, left, 0 ) : Undefined );
	const auto right = d.Tools()->GetContourPart( TopHalfExtremum( d, -60 ), d.Extremum( 60 ) );
	d.Add( HasWhiteHill( right, 180, d.LineThickness() ) ? WhiteHillElevation( d, right, 180 ) : Undefined );
}

static void NativePatternC5425( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// No rule follows the guard, so a pair that passes it goes straight on to the features.
	if( !d.Guard() ) {
		return;
	}
	// Both branches fill the same place at the same scale: the first hypothesis' own black in the
	// upper half, or what the second one leaves when the first is missing.
	if( h1.IsPresent() ) {
		d.Add( d.Black( h1, h2, d.Rect().TopHalf(), d.Height() ) );
	} else {
		d.Add( RestOf( d, h2, d.Height() ) );
	}
	d.Add( UpCrashOf( d.GetContourPart( 90, -90 ), d.Width() ) );
	AddRecognisersWithoutDifferences( d );
	AddCoveredOrUndefined( d );
}

// Joins pair numbers to functions. SameAs lends the function of another number: 5410 is defined
// here, while 5404 belongs to the table of the stems, so a change there also reaches 5417 and
// 5421.
extern const CNativePatterns Patterns = {
	{ 5407, NativePatternC5407 }, { 5408, NativePatternC5408 }, { 5409, NativePatternC5409 },
	{ 5410, NativePatternC5410 }, { 5411, NativePatternC5411 }, { 5412, NativePatternC5412 },
	{ 5413, NativePatternC5413 }, { 5414, NativePatternC5414 }, { 5415, NativePatternC5415 },
	{ 5416, NativePatternC5416 }, { 5417, SameAs( 5404 ) }, { 5418, NativePatternC5418 },
	{ 5419, NativePatternC5419 }, { 5420, NativePatternC5420 }, { 5421, SameAs( 5404 ) },
	{ 5422, NativePatternC5422 }, { 5423, NativePatternC5423 }, { 5424, NativePatternC5424 },
	{ 5425, NativePatternC5425 }, { 6241, SameAs( 5410 ) }, { 6247, SameAs( 5410 ) } };

} // namespace Native::C5407_ArcsAgainstStrokes
