// Pairs whose first grapheme is made of straight strokes: told apart by the lengths, slopes and heights of the strokes
// and bars, by the corners of the outline and by the number of contours.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5260_StrokesAndBars {

// 17: the recognisers, both shares, and the black that either hypothesis has alone.
static void AddRecognisersAndShares( CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	d.AddRecognisers();
	// A share that cannot be had goes in as Undefined here, and not as 0 as with AddCoveredOr0 in
	// C5260 and others. The two are different values for the same place, so one call cannot simply
	// replace the other.
	AddCoveredOrUndefined( d );
	AddBlackOrOwnRest( d, h1, h2 );
}

// The first two strokes together, by the character's height.
static CFeature FirstStrokesLength( const CDiffFrame& d, const CCompoundRef& h )
{
	// The strokes are read only after IsPresent() holds. Strokes of 30 and 20 in a character 40
	// high give 50 / 40 = 1.25, so the value may well exceed 1.
	return h.IsPresent() ? ( h.Segment( 1 )->Length() + h.Segment( 2 )->Length() ) / d.Height() : Undefined;
}

// Carries its own test for an absent hypothesis, so C5266, C5275 and C5276 can add the result
// without asking first. Strokes of 12 and 24 give 0.5.
static CFeature ThirdByFourthStroke( const CCompoundRef& h )
{
	return h.IsPresent() ? h.Segment( 3 )->Length() / h.Segment( 4 )->Length() : Undefined;
}

static CImagePoint MiddleOf( const CSegmentRef& stroke )
{
	return stroke->GetSegment().Middle();
}

// Rules come first and features after. Each rule in the chain returns false when it has settled
// the pair, and the method then leaves without adding the rest. Since && goes from left to right,
// the order of the rules is their precedence: V1 is tried before V2, and the weak confidence rules
// come last.
static void NativePatternC5260( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto second = h2.Segment( 2 );
	// A strong lead is enough for V1. V2 needs in addition a vote that does not speak for V1 (0 is
	// still accepted) or a fourth stroke in its structure. Without either, the lead settles
	// nothing and the weaker rules are asked.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && ( d.Vote() <= 0 || h2.Segment( 4 ).IsPresent() ) )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const auto right = d.GetContourPart( -80, 80 );
	d.Add( LeftExcessOf( right, d.FrameWidth() ) );
	// Both the hypothesis and its second stroke must be there. The other branch adds exactly as
	// many Undefined values as this one adds features, so that the length ratio at the end keeps
	// its place. Whoever adds a feature here must raise the 2 below.
	if( h2.IsPresent() && second.IsPresent() ) {
		d.Add( second->Angle() );
		d.Add( LowerBy( second->Last(), h2.Segment( 1 )->First() ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->Length() / h1.Segment( 1 )->Length() : Undefined );
}

// Differs from C5260 in its rules, where no variant needs structural backing, and in looking at
// the outline of the top, from -120 to -60, and at the third stroke of the second hypothesis.
static void NativePatternC5261( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto third = h2.Segment( 3 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( -120, -60 ), d.FrameWidth() ) );
	if( h2.IsPresent() && third.IsPresent() ) {
		// The height at which the third stroke starts, counted up from the bottom of the
		// rectangle. A start 15 above the bottom of a character 60 high gives 0.25.
		d.Add( LowerBy( d.Rect().bottom, third->First() ) / d.Height() );
		d.Add( third->Angle() );
	} else {
		d.AddUndefined( 2 );
	}
}

// The upper left corner, and how much thicker the upper half is than the lower.
static void NativePatternC5262( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const CImageRect frame = d.Frame();
	const TDistance upper = tools->ThicknessInRect( frame.TopHalf() );
	const TDistance lower = tools->ThicknessInRect( frame.BottomHalf() );
	// A lambda, so that the thickness ratio is compared only when V1 has the lead or is the only
	// result. It is the extra condition in each of the three rules for V1; the rules for V2 do
	// without it.
	const auto isEven = [&] { return upper / lower < Ratio( 1228 ); };
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && isEven() ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isEven() ) && d.Lead( V2, 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && isEven() ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	d.Add( { d.Raster( V1 ) - d.Raster( V2 ), d.Contour( V1 ) - d.Contour( V2 ), d.Vector( V1 ) - d.Vector( V2 ) } );
	// The other way round than usual: the ratio is given when the second hypothesis is absent, and
	// Undefined when it is present.
	d.Add( h2.IsPresent() ? Undefined : upper / lower );
	d.Add( d.CoveredOrUndefined( h1 ) );

	// The outline from the leftmost to the topmost pixel, and the corner of the frame that it cuts off.
	const CContourPixel leftPixel = d.Extremum( -179 ), topPixel = d.Extremum( -91 );
	// Angles run clockwise: 0 is right, 90 down, 180 left and -90 up. So -179 and -91 are each one
	// degree off the axis towards the upper left, and the part between them goes over the shoulder
	// of the character.
	const auto shoulder = tools->GetContourPart( leftPixel, topPixel );
	const CImagePoint left = leftPixel.Point(), top = topPixel.Point(), origin( frame.left, frame.top );
	// Spanned by the frame's corner, the column of the topmost pixel and the row of the leftmost.
	// With the origin at (0, 0), left at (0, 40) and top at (30, 0), the rectangle is 30 wide and
	// 40 high.
	const CImageRect corner = newRect( origin, CImagePoint( top.x, left.y ) );
	const auto isWiderThan = [&]( int n ) { return RighterBy( top, left ) > Part( n, d.FrameWidth() ); };
	// When the topmost pixel lies hardly to the right of the leftmost, there is no corner worth
	// measuring, and the features that depend on this flag become Undefined instead of quotients
	// of tiny lengths.
	const bool isWide = isWiderThan( 102 );
	const bool hasShoulder = shoulder->IsDefined() && isWide, hasCorner = corner.IsDefined() && isWide;
	d.Add( hasShoulder ? shoulder->RightDeviation() / d.FrameHeight() : Undefined );
	d.Add( hasShoulder ? shoulder->WhiteHillHeight( 45 ) / d.FrameHeight() : Undefined );
	const CContourPixel nearest = d.Extremum( -135 );
	d.Add( nearest.IsDefined() && isWide ? tools->ThicknessInPoint( nearest ) / lower : Undefined );
	d.Add( nearest.IsDefined() && hasShoulder
		? DistanceBetweenPoints( origin, nearest.Point() ) / d.FrameHeight() : Undefined );
	d.Add( hasCorner ? tools->AreaInRect( corner ) : Undefined );
	d.Add( tools->ImageFullness() );
	// The horizontal place of the centre of mass is divided by the corner's width, and asks for a
	// corner twice as wide as the other features do: 204 against 102. The vertical place below is
	// content with the lower limit.
	d.Add( corner.IsDefined() && isWiderThan( 204 )
		? RighterBy( tools->CenterOfMass( corner ), corner.left ) / SafeRectWidth( corner ) : Undefined );
	d.Add( hasCorner ? LowerBy( tools->CenterOfMass( corner ), corner.top ) / SafeRectHeight( corner ) : Undefined );

	// The two legs of the shoulder, parted where the diagonal from the frame's corner meets the black.
	const CContourPixel knee = tools->FindContourPixelFromWhiteToBlack( CImageLine( origin, 45 ) );
	if( hasShoulder && knee.IsDefined() ) {
		// Two points no more than a pixel apart have no meaningful direction, so that leg alone
		// becomes Undefined while the other may still have its angle.
		const auto slope = []( CImagePoint from, CImagePoint to )
			{ return DistanceBetweenPoints( from, to ) > Px( 1 ) ? SafeSegmentAngle( { from, to } ) : Undefined; };
		d.Add( slope( left, knee.Point() ) );
		d.Add( slope( knee.Point(), top ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.AddDiffLevels();
	// A last rule, asked only after the features above are in. It picks V2 when the outline bends
	// little from the straight line between its ends and the upper half is much thicker. With left
	// at (0, 40) and top at (30, 0) that line is 50 long, and the bend is held against a part of
	// 51. The thickness limit, 1945, lies above the 1228 of isEven, so the two conditions exclude
	// each other.
	if( !d.Prefer( V2, shoulder->IsDefined()
		&& shoulder->RightDeviation() < Part( 102, preciseDistance( { left, top } ) + Px( 1 ) )
		&& upper / lower > Ratio( 1945 ) ) )
	{
		return;
	}

	// The two Undefined values stand for the two distances at the end of the method, and both ways
	// out leave the same number of features.
	if( !h1.IsPresent() ) {
		d.AddUndefined( 2 );
		return;
	}
	// The outline on both sides of the first stroke's end.
	const CImagePoint end = h1.Segment( 1 )->Last();
	// The two sectors are opposite each other: -175 + 180 = 5 and -95 + 180 = 85. The points found
	// therefore lie on either side of the stroke's end, one to the upper left and one to the lower
	// right, and their distance measures the black there.
	const CContourPixel above = tools->TakeNearestPoint( end, -175, -95 );
	const CContourPixel below = tools->TakeNearestPoint( end, 5, 85 );
	d.Add( above.IsDefined() && below.IsDefined()
		? DistanceBetweenPoints( above.Point(), below.Point() ) / lower : Undefined );
	d.Add( corner.IsDefined() && above.IsDefined()
		? DistanceBetweenPoints( origin, above.Point() ) / corner.DiagonalLength() : Undefined );
}

static void NativePatternC5263( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersAndShares( d, h1, h2 );
	// The breadth of the top, from the pixel farthest to the upper left to the one farthest to the
	// upper right. Pixels in columns 10 and 40 of a frame 60 wide give 0.5.
	d.Add( RighterBy( d.Extremum( -60 ), d.Extremum( -120 ) ) / d.FrameWidth() );
	const auto top = d.GetContourPart( -150, -60 );
	// One piece of outline is measured in two directions, and each goes with its own dimension:
	// 90, downwards, with the height, and 0, to the right, with the width.
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( top, 0, d.FrameWidth() ) );
	d.Add( FirstStrokesLength( d, h1 ) );
}

static void NativePatternC5264( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// The outline of the foot, from the lower right to the lower left. The direction -90 points
	// up, so this is about white that enters the character from below.
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
}

// The rules and features of C5263 without the two white hills of the top. The breadth of the top
// and the length of the first strokes are worked out in the same way in both.
static void NativePatternC5265( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersAndShares( d, h1, h2 );
	d.Add( RighterBy( d.Extremum( -60 ), d.Extremum( -120 ) ) / d.FrameWidth() );
	d.Add( FirstStrokesLength( d, h1 ) );
}

// How flat and how heavy the top is.
static void NativePatternC5266( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardAndVote( d ) && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	// The contour difference stands last here, while C5262 puts the vector difference last.
	// Features are added without a name, so their order is all that tells them apart and must stay
	// as it is.
	d.Add( { d.Raster( V1 ) - d.Raster( V2 ), d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	const CImageRect frame = d.Frame();
	// Goes straight down from a point of the frame's top side to the first black pixel. The two
	// pixels found this way, one towards each end of the side, bound the outline that counts as
	// the top.
	const auto firstBlackBelow = [&]( int n )
		{ return tools->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( frame.TopSide(), n ), 90 ) ); };
	const auto top = tools->GetContourPart( firstBlackBelow( 204 ), firstBlackBelow( 921 ) );
	// With a pixel added, a perfectly level top still has a height above 0. The smaller the value,
	// the flatter the top.
	d.Add( top->IsDefined() ? ( SafeRectHeight( top->Rect() ) + Px( 1 ) ) / d.FrameHeight() : Undefined );
	const CImageRect body = newRect( SafeRectLeftTop( d.Rect() ), GetMiddlePoint( frame.BottomSide(), 1024 ) );
	// How far the centre of mass lies below the top, by the character's height. More black in the
	// upper part pulls the centre up and makes the value smaller.
	d.Add( LowerBy( tools->CenterOfMass( body ), d.Rect().top ) / d.Height() );
	d.Add( tools->AreaInRect( newRect( SafeRectLeftTop( frame ), GetMiddlePoint( frame, 1024, 153 ) ) ) );
	d.Add( h1.IsPresent() ? h1.Segment( 4 )->Angle() : Undefined );
	d.Add( ThirdByFourthStroke( h1 ) );
}

static void NativePatternC5267( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	d.AddQualities();
	// The vector confidences are not given by themselves, only their difference in the next line.
	// For the raster it is the reverse: both confidences, but no difference.
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ) } );
	d.Add( { d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	// A height, but by the width.
	d.Add( h2.IsPresent() ? LowerBy( d.Rect().bottom, h2.Arc( 1 )->Last() ) / d.Width() : Undefined );
	d.Add( RighterBy( d.Extremum( 50 ), d.Extremum( 130 ) ) / d.FrameWidth() );
}

static void NativePatternC5268( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// V2 wins by its lead only if the second stroke of its structure is also nearly straight. The
	// lead is asked first, so the stroke is not touched when V2 does not lead.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && h2.Segment( 2 )->RightDimentionlessLinearity() < Ratio( 102 ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	// The straightness of the first stroke is given only when the first hypothesis leaves no black
	// over in the rectangle. A structure that explains just part of the character gives Undefined.
	d.Add( h1.IsPresent() && blackRemainderInRect( h1, d.Rect() ) == 0 ? LinearitySum( h1.Segment( 1 ) ) : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 3 )->RightDimentionlessLinearity() : Undefined );
	// Positive when the middle of the second stroke lies above the centre of the character,
	// negative when below. With the centre in row 30, the stroke's middle in row 21 and a height
	// of 60, the value is 9 / 60 = 0.15.
	d.Add( h1.IsPresent() ? LowerBy( SafeRectCenter( d.Rect() ), MiddleOf( h1.Segment( 2 ) ) ) / d.Height()
		: Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 3 )->RightDimentionlessLinearity() : Undefined );
	// Three outcomes: the arc is there, it is not, or there is no second hypothesis to ask. The
	// last must not be merged with the second.
	d.Add( h2.IsPresent() ? h2.Arc( 4 ).IsPresent() : Undefined );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

static void NativePatternC5269( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h2.Arc( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	// Undefined stands both for an absent hypothesis and for one without a third arc; this feature
	// does not tell the two apart, as the one in C5270 does.
	d.Add( h2.IsPresent() && tail.IsPresent() ? tail->TotalLength() / h2.Arc( 2 )->TotalLength() : Undefined );
	d.Add( h1.IsPresent() ? LowerBy( MiddleOf( h1.Segment( 1 ) ), MiddleOf( h1.Segment( 2 ) ) ) / d.Height()
		: Undefined );
}

static void NativePatternC5270( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h2.Arc( 3 );
	// Reads the first hypothesis at the moment of the call, so it may be used only behind a test
	// of h1.IsPresent(), as below.
	const auto length = [&]( int stroke ) { return h1.Segment( stroke )->Length(); };
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights )
			&& ( tail.IsPresent() || d.FrameHeight() > Part( 1228, d.FrameWidth() ) ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddRecognisers();
	d.Add( d.Black( h2, h1 ) );
	AddCoveredOr0( d );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	// The first stroke is measured only in structures without the third arc. The presence of that
	// arc is a feature of its own further down, which tells why this one is Undefined.
	d.Add( h2.IsPresent() && !tail.IsPresent() ? h2.Segment( 1 )->RightDimentionlessLinearity() : Undefined );
	d.Add( h1.IsPresent() ? ( length( 1 ) + length( 2 ) ) / ( length( 3 ) + length( 4 ) ) : Undefined );
	d.Add( h1.IsPresent() ? LowerBy( SafeRectCenter( d.Rect() ), h1.Segment( 3 )->Last() ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? tail.IsPresent() : Undefined );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

// Whether the lowest contour reaches the top, and whether it has a hole.
static void NativePatternC5271( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// A lowest contour that is too low, such as a dot or a loose piece, says nothing about the
	// whole character, so both questions are then left open.
	if( body->Height() > Part( 409, d.FrameHeight() ) ) {
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		CConnectedContour* const hole = tools->GetInternalContour( body, body->Rect() );
		d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > 2 * d.LineThickness() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5272( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), second = h2.Segment( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( DownCrashOf( d.GetContourPart( -90, 90 ), d.FrameHeight() ) );
	// The angle is taken between the two strokes and not against the page, so a slant that turns
	// both alike does not change it.
	d.Add( h2.IsPresent() && second.IsPresent()
		? CFeature::Angle( AngleClockWise( second->Angle(), stem->Angle() ) ) : Undefined );
	// How far the middle of the third stroke lies above the end of the stem, by the stem's own
	// length: 20 above the end of a stem of 40 gives 0.5.
	d.Add( h2.IsPresent() ? LowerBy( stem->Last(), MiddleOf( h2.Segment( 3 ) ) ) / stem->Length() : Undefined );
}

static void NativePatternC5273( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
	AddScores( d );
	// Shares with 0 for an absent hypothesis are plain numbers, so the difference can be formed in
	// every case. Without a first hypothesis and with 0.7 for the second, the three features are
	// 0, 0.7 and -0.7.
	const CFixedNumber first = d.CoveredOr0( h1 ), second = d.CoveredOr0( h2 );
	d.Add( { first, second, first - second } );
}

static void NativePatternC5274( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const CContourPixel bottom = d.Extremum( 100 ), top = d.Extremum( -100 );
	const bool areApart = !sameContours( bottom, top );
	d.Add( areApart );
	// An outline from the lower to the upper pixel exists only when both lie on one contour, hence
	// Undefined when they are apart. The part runs up the left side, and 180 asks for the black
	// that bulges to the left.
	d.Add( areApart ? Undefined : BlackHillOf( d.Tools()->GetContourPart( bottom, top ), 180, d.FrameWidth() ) );
}

static void NativePatternC5275( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( ThirdByFourthStroke( h1 ) );
	AddSeparateContours( d, 100, -100 );
}

// The first grapheme is one contour, the second two.
static void NativePatternC5276( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Counted and added before the rules, so the number is among the features even when a rule
	// ends the method.
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// The only unanimous result wins just when the number of contours fits its grapheme. If V1 is
	// the only one but there are two contours, neither of the last two rules applies and the
	// features are collected.
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous ) && contours == 1 )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous ) && contours == 2 ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( ThirdByFourthStroke( h1 ) );
	AddSeparateContours( d, 100, -100 );
}

static void NativePatternC5277( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A point of the structure may be present and yet have no contour of its own; only one with a
	// contour counts as a dot. Presence is tested first, before the point is used.
	const auto hasDot = [&]( int i ) { return h2.Point( i ).IsPresent() && h2.Point( i )->HasContour(); };
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Stands between the guards and the rules on purpose: moved below VoteRules, it would be lost
	// for the characters that those rules settle.
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( h2.IsPresent() ? hasDot( 4 ) || hasDot( 5 ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->RightDimentionlessLinearity() : Undefined );
}

// The methods are static, so this table is the way to them from outside. A const object at
// namespace level is local to its file in C++ unless declared extern, which is why the word is
// needed here.
extern const CNativePatterns Patterns = {
	{ 5260, NativePatternC5260 }, { 5261, NativePatternC5261 }, { 5262, NativePatternC5262 },
	{ 5263, NativePatternC5263 }, { 5264, NativePatternC5264 }, { 5265, NativePatternC5265 },
	{ 5266, NativePatternC5266 }, { 5267, NativePatternC5267 }, { 5268, NativePatternC5268 },
	{ 5269, NativePatternC5269 }, { 5270, NativePatternC5270 }, { 5271, NativePatternC5271 },
	{ 5272, NativePatternC5272 }, { 5273, NativePatternC5273 }, { 5274, NativePatternC5274 },
	{ 5275, NativePatternC5275 }, { 5276, NativePatternC5276 }, { 5277, NativePatternC5277 } };

} // namespace Native::C5260_StrokesAndBars
