// Pairs whose first grapheme is mostly one long arc, sub-element 1. They are told apart by the dents of the outline, by
// the arc's turns and by how straight the other grapheme's strokes are.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5467_ArcsAgainstStrokes {

// 18: the recognisers, and how the two hypotheses share the image.
static void AddRecognisersAndShares( CDiffFrame& d )
{
	// The 13 recognisers come first, then two covered shares and three values for black and white.
	// Four patterns below start with this block or add it after a contour count, so a change here
	// moves the features of all of them.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
}

// Never decides for the first variant.
static void NativePatternC5467( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	// No rule names V1, so a character where the first variant leads goes on to the features.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Weights ) && d.Sole( V2, Weights ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.White( h1, h2 ) );
	// The size limit follows the line thickness here, while C5468 takes it from the frame height
	// and others give it in pixels. The counts are therefore not interchangeable.
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// A low bottom contour is left out. For the others the left side is walked upwards, from just
	// left of the bottom to just left of the top.
	d.Add( body->Height() > Part( 307, d.FrameHeight() )
		? UpCrashOf( tools->GetContourPart( body->Extremum( 100 ), body->Extremum( -100 ) ), d.FrameHeight() )
		: Undefined );
}

static void NativePatternC5468( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	const TDistance line = d.LineThickness();
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxStrictness() / line : Undefined );
	const int contours = tools->NumberOfContours( Part( 153, d.FrameHeight() ) );
	d.Add( contours );
	// With several contours the top is not measured at all, and the place is filled with an
	// undefined value.
	if( contours == 1 ) {
		const auto top = d.GetContourPart( -135, -45 );
		// The dent is measured only where the top side is defined and its hollow is shallower than
		// one line thickness. A deeper hollow gives an undefined value and not a large one.
		d.Add( top->IsDefined() && top->WhiteHillHeight( 90 ) < line ? top->ConvexityUpCrash() / line : Undefined );
	} else {
		d.Add( Undefined );
	}
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );

	// The height of the hole in the lowest contour.
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The cheaper conditions on size come first, and the inner contour is looked up only when both
	// hold. It is still tested for being defined before its height is read.
	if( body->Height() > Part( 307, d.FrameHeight() ) && body->HasLargeInside( Part( 204, d.FrameHeight() ) ) ) {
		CConnectedContour* const hole = tools->GetInternalContour( body, body->Rect() );
		d.Add( hole->IsDefined() ? hole->Height() / d.FrameHeight() : Undefined );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC5469( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	// The upper end is searched in a rectangle that leaves out the top of the frame, so the part
	// stays on the lower left side even if the character goes on above.
	const auto lowerLeft = tools->GetContourPart( d.Extremum( 135 ),
		tools->ExtremumInRect( RelativeRect( d.Frame(), 0, 409, 1024, 1024 ), -120 ) );
	d.Add( UpCrashOf( lowerLeft, d.FrameHeight() ) );
	// Only the middle of the top, between -120 and -60, without the corners.
	d.Add( UpCrashOf( d.GetContourPart( -120, -60 ), d.FrameHeight() ) );
	AddBlackOrOtherRest( d, h2, h1 );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	d.AddQualities();
	d.AddConfidences();
}

static void NativePatternC5470( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Added between the two groups of rules. A character settled by the vote does not get this
	// feature, one settled by the confidences does.
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
}

static void NativePatternC5472( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameHeight() ) );
	// In line thicknesses, unlike the hollow before it, which is divided by the frame height.
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxStrictness() / d.Height() : Undefined );
	// Negated: true stands for an arc that is not a circle, and a missing second hypothesis stays
	// undefined.
	d.Add( h2.IsPresent() ? !h2.Arc( 1 )->IsCircle() : Undefined );
}

// The second grapheme is two arcs and an optional segment.
static void NativePatternC5473( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto upper = h2.Arc( 1 ), lower = h2.Arc( 2 );
	if( !d.Guard() ) {
		return;
	}
	// Comes before the rules, so these scores are there even when one of the rules ends the
	// pattern.
	AddScoresWithStructDifference( d );
	// Segment 5 of the first hypothesis blocks both lead rules of V1. The final rule does not look
	// at it, so V1 can still be chosen there.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && !h1.Segment( 5 ).IsPresent() )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && !h1.Segment( 5 ).IsPresent() )
		&& d.Lead( V2, 307, 153, Weights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	const TDistance line = d.LineThickness();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h1.IsPresent() ? h1.Segment( 2 ).IsPresent() : Undefined );
	// The linearities of the second arc and of the segment are added up, so a bend in either one
	// raises the value. Without the segment there is no sum, not even for the arc alone.
	d.Add( h2.IsPresent() && h2.Segment( 3 ).IsPresent()
		? lower->LeftDimentionlessLinearity() + h2.Segment( 3 )->RightDimentionlessLinearity() : Undefined );
	d.Add( h1.IsPresent() && h1.Segment( 3 ).IsPresent() ? h1.Segment( 3 )->RightDimentionlessLinearity() : Undefined );

	// From the upper left over the top and down the right side, with both ends kept in the upper
	// half. The two features that follow measure this same part.
	const auto head = tools->GetContourPart( TopHalfExtremum( d, -135 ), TopHalfExtremum( d, 60 ) );
	d.Add( UpCrashOf( head, d.FrameHeight() ) );
	d.Add( LeftExcessOf( head, d.FrameHeight() ) );
	const auto bottom = d.GetContourPart( 45, 135 );
	// Two deviations of one part, left and right kept apart, so that a bulge and a dent in the
	// bottom do not cancel out.
	d.Add( LeftDeviationOf( bottom, d.FrameHeight() ) );
	d.Add( RightDeviationOf( bottom, d.FrameHeight() ) );

	d.Add( FirstArcTurn( d, h1, true ) );
	if( h2.IsPresent() ) {
		d.Add( d.Turn( upper, line, false ) );
		// Measured clockwise from the upper arc's tangent to the lower one's, so exchanging the
		// arguments would change the angle.
		d.Add( CFeature::Angle( AngleClockWise( TangentAngle( upper ), TangentAngle( lower ) ) ) );
		d.Add( RighterBy( upper->Left(), lower->Last() ) / d.Width() );
	} else {
		// Stands for the turn, the angle between the arcs and the sideways distance of their ends.
		d.AddUndefined( 3 );
	}
}

static void NativePatternC5474( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Here only V1 has a rule for the strong lead, the reverse of C5467.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersAndShares( d );
	AddSeparateContours( d, 100, -100 );
	d.Add( WhiteHillOf( d.GetContourPart( 120, -135 ), 0, d.FrameHeight() ) );
}

static void NativePatternC5475( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersAndShares( d );
	AddSeparateContours( d, 100, -100 );
	// The top side, in line thicknesses. C5474 measures the left side at this place, so the last
	// features of the two patterns are not comparable although all before them are.
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
}

static void NativePatternC5476( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	// The lower end is searched in the bottom half only, so the part cannot stop at a point higher
	// up on the right side.
	const auto right = tools->GetContourPart( d.Extremum( -45 ), BottomHalfExtremum( d, 45 ) );
	d.Add( UpCrashOf( right, d.FrameHeight() ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
}

static void NativePatternC5477( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !d.Guard() ) {
		return;
	}
	const CImageRect frame = d.Frame();
	// The upper half is compared with the lower right area, not with the whole lower half, so a
	// thick stroke at the lower left does not count.
	const TDistance above = tools->ThicknessInRect( frame.TopHalf() );
	const TDistance lowerRight = tools->ThicknessInRect(
		newRect( GetMiddlePoint( frame, 409, 512 ), GetMiddlePoint( frame, 1024, 1024 ) ) );
	// The test of the divisor prevents a division by zero, and the test of the upper value turns
	// an empty upper half into undefined instead of 0. With 6 and 4 the result is 1.5. It is added
	// before the rules and so exists for settled characters too.
	d.Add( above > 0 && lowerRight > 0 ? above / lowerRight : Undefined );
	if( !TwoWeightsRules( d, { .Gap = 102 } ) ) {
		return;
	}

	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	const auto left = tools->GetContourPart( BottomHalfExtremum( d, 135 ), TopHalfExtremum( d, -135 ) );
	d.Add( UpCrashOf( left, d.FrameHeight() ) );
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferences( d );
}

// A round head against straight strokes: segment 1 of the second grapheme, its optional lead-in 2, and the foot 3.
static void NativePatternC5478( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto arc = h1.Arc( 1 );
	const auto stroke = h2.Segment( 1 ), leadIn = h2.Segment( 2 ), foot = h2.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int vote = d.Vote();
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	// A smaller linearity means a straighter stroke. Without a second hypothesis the answer is
	// true at once, and the stroke is not touched.
	const auto noStraightStroke = [&] {
		return !h2.IsPresent() || stroke->LeftDimentionlessLinearity() > Ratio( 102 );
	};
	// The first two rules need no lead: one takes V2 when only it has a structure of straight
	// strokes, the other V1 when its quality is high and the start of its arc is clearly bent.
	// Then come the leads, strong before weak, each with a further condition. A strong lead of V1
	// with a vote of 0 counts only if its quality is the best possible. All are tried in this
	// order until one returns false.
	if( !( d.Prefer( V2, !h1.IsPresent() && q2 > Ratio( 307 ) && !leadIn.IsPresent()
			&& stroke->LeftDimentionlessLinearity() < Ratio( 51 )
			&& foot.IsPresent() && foot->RightDimentionlessLinearity() < Ratio( 51 ) )
		&& d.Prefer( V1, q1 >= Ratio( 665 ) && q2 < Ratio( 51 ) && vote >= 1
			&& arc->FindExtremum( -60 ) != arc->SourcePointIndex()
			&& arc->GetStartPart( arc->Extremum( -60 ) )->LeftDimentionlessLinearity() > Ratio( 256 ) )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && ( vote > 0 || q1 == BEST_QUALITY ) && noStraightStroke() )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && ( vote < 0 || q2 == BEST_QUALITY ) )
		&& d.Prefer( V1, d.Leads( V1, 307, 152, Unanimous ) && noStraightStroke() )		// a gap of 153 is enough
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && stroke->LeftDimentionlessLinearity() < Ratio( 153 ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferences( d );
	d.AddDiffLevels();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( h2.IsPresent() ? LinearitySum( foot ) : Undefined );
	// The place where the stroke meets the foot means something only if the stroke's end lies on
	// the foot and the foot is nearly straight.
	if( h2.IsPresent() && foot->HasPoint( stroke->Last() ) && LinearitySum( foot ) < Ratio( 102 ) ) {
		// The position along the foot as a share of its length: 0 at its start and, on a straight
		// foot, 1 at its end. A stroke that meets a foot of 20 at a distance of 5 gives 0.25.
		d.Add( DistanceBetweenPoints( foot->First(), stroke->Last() ) / foot->Length() );
		d.Add( foot->Length() / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
	const TDistance line = d.LineThickness();
	d.Add( h2.IsPresent() && leadIn.IsPresent()
		? leadIn->LeftDimentionlessLinearity() + stroke->LeftDimentionlessLinearity() : Undefined );
	// The absolute deviation measured in line thicknesses, in addition to the dimensionless one of
	// the feature before.
	d.Add( h2.IsPresent() ? stroke->LeftLinearity() / line : Undefined );

	// How round the outline of the head is: left and right of the top, at the top, and down to the neck.
	const CImageRect topHalf = d.Frame().TopHalf(), bottomHalf = d.Frame().BottomHalf();
	// These two pixels divide the head: the rise ends at the left one, the fall and the back start
	// at the right one, and the top lies between them. Moving one changes several features.
	const CContourPixel topRight = d.Extremum( -80 ), topLeft = d.Extremum( -100 );
	const auto rise = tools->GetContourPart( tools->ExtremumInRect( topHalf, -150 ), topLeft );
	const auto fall = tools->GetContourPart( topRight, tools->ExtremumInRect( topHalf, 80 ) );
	// Both sides have to be defined. One side alone would give a sum that looks like a flatter
	// head.
	d.Add( rise->IsDefined() && fall->IsDefined() ? BulgeByLength( rise ) + BulgeByLength( fall ) : Undefined );
	const auto top = tools->GetContourPart( topLeft, topRight );
	d.Add( top->IsDefined() ? BulgeByLength( top ) : Undefined );
	const CContourPixel toe = tools->ExtremumInRect( bottomHalf, 45 );
	const auto right = tools->GetContourPart( topRight, toe );
	// The neck is looked for on the right side itself, as its extreme towards the lower left, so
	// that side must be defined before the shorter part can be cut from it.
	if( right->IsDefined() ) {
		const auto back = tools->GetContourPart( topRight, right->Extremum( 135 ) );
		d.Add( back->IsDefined() ? BulgeByLength( back ) : Undefined );
	} else {
		d.Add( Undefined );
	}
	const CContourPixel heel = tools->ExtremumInRect( bottomHalf, -135 );
	const auto sole = tools->GetContourPart( toe, heel );
	d.Add( RightDeviationOf( sole, d.FrameHeight() ) );
	// A late rule, placed here because it needs the heel and the sole found above. It chooses V1
	// when only the first structure exists, the heel lies well below the start of the arc and the
	// bottom side deviates far to the right. The sole is tested for being defined before its
	// deviation is read.
	if( !d.Prefer( V1, h1.IsPresent() && !h2.IsPresent()
		&& LowerBy( heel.Point(), arc->First() ) > Part( 512, arc->Height() )
		&& sole->IsDefined() && sole->RightDeviation() > Part( 307, d.FrameHeight() ) ) )
	{
		return;
	}

	if( !h1.IsPresent() ) {
		// Stands for the turn, the tail's position and the two self-crossings below, all of which
		// need the first hypothesis.
		d.AddUndefined( 4 );
		return;
	}
	d.Add( !h2.IsPresent() || !h2.Arc( 4 ).IsPresent()
		? d.Turn( arc->GetStartPart( arc->Extremum( 60 ) ), line, true ) : Undefined );
	const auto tail = h1.Segment( 3 );
	if( tail.IsPresent() && arc->HasPoint( tail->First() ) ) {
		// The added pixel keeps the divisor from being zero when the tail starts level with the
		// bottom of the arc. Distances of 9 and 4 give 10 / 5 = 2, and two zero distances give 1.
		d.Add( ( DistanceBetweenPoints( arc->Last(), tail->First() ) + Px( 1 ) )
			/ ( LowerBy( arc->Bottom(), tail->First() ) + Px( 1 ) ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( arc->SelfCrossAtStart() );
	d.Add( arc->SelfCrossAtEnd() );
}

static void NativePatternC5479( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// As in C5470, the count is added after the vote but before the confidence rules, so it comes
	// in front of the recognisers.
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	AddRecognisersAndShares( d );
	d.Add( LeftExcessOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	if( h2.IsPresent() ) {
		const auto arc = h2.Arc( 4 );
		d.Add( arc->Width() / d.Width() );
		d.Add( arc->LeftDimentionlessLinearity() - arc->RightDimentionlessLinearity() );
		d.Add( TangentAngle( arc ) );
	} else {
		// Keeps the places of the width, the linearity difference and the tangent angle of arc 4.
		d.AddUndefined( 3 );
	}
}

// The first variant wins at once only where it is unbroken.
static void NativePatternC5480( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !d.Guard() ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// A strong lead of V1 asks for an arc without white gaps, and its two weaker rules ask for a
	// single contour instead. V2 has no lead rule and can be chosen only by the last one, so a
	// broken character where V2 merely leads goes on to the features.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && h1.Arc( 1 )->WhiteSegmentsLength() == 0 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && contours == 1 )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous ) && contours == 1 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}

	AddRecognisersAndShares( d );
	d.Add( h1.IsPresent() ? blackRemainderInRect( h1, d.Rect().TopHalf() ) / d.Width() : Undefined );
	AddSeparateContours( d, 100, -100 );
	d.Add( UpCrashOf( d.GetContourPart( -140, -45 ), d.LineThickness() ) );
}

static void NativePatternC5481( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The strong lead is tested for both variants in one call, and neither has a further
	// condition.
	if( !( d.Guard() && d.Lead( 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}

	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->SelfCrossAtStart() : Undefined );
	AddScores( d );
	// Kept in variables because each share is used twice: 0.9 and 0.7 are added together with
	// their difference 0.2, which is negative when the second hypothesis covers more.
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( { covered1, covered2, covered1 - covered2 } );
}

// Arc 10 of the second grapheme is a mark above the letter.
static void NativePatternC5482( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), mark = h2.Arc( 10 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// Zero when the arc reaches the top of the character, larger the more room there is above it.
	d.Add( h1.IsPresent() ? LowerBy( arc->SafeRect().top, d.Rect().top ) / d.Height() : Undefined );
	// The gap between the mark and the arc, negative when they overlap in height. It is left
	// undefined for an arc with a jump of a line thickness or more.
	d.Add( h1.IsPresent() && h2.IsPresent() && mark.IsPresent() && arc->MaxJumpLength() < d.LineThickness()
		? LowerBy( arc->SafeRect().top, mark->SafeRect().bottom ) / d.Height() : Undefined );
}

// 17: for the pairs with three struct patterns, of which only the first two are looked at.
static void AddTwoOfThreePatterns( CDiffFrame& d )
{
	// The scores and covered shares give 13, the lead in cover one and the shares of black and
	// white three. Both users of this block construct their frame with the extra argument 8.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
}

static void NativePatternC5483( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddTwoOfThreePatterns( d );
	// Segment 3 is added before segment 2, and the order has to stay, since a feature is known
	// only by its place.
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC5484( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 );
	// Both lead rules are for V2, but the last rule is open to either variant, so V1 can be chosen
	// only there.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}

	AddTwoOfThreePatterns( d );
	d.Add( FirstArcTurn( d, h1, true ) );
}

// 5471 and 5485 have no function of their own and both refer to 5404, so a change to that pattern
// affects them too. The other entries pair a number with its function above.
extern const CNativePatterns Patterns = {
	{ 5467, NativePatternC5467 }, { 5468, NativePatternC5468 }, { 5469, NativePatternC5469 },
	{ 5470, NativePatternC5470 }, { 5471, SameAs( 5404 ) }, { 5472, NativePatternC5472 },
	{ 5473, NativePatternC5473 }, { 5474, NativePatternC5474 }, { 5475, NativePatternC5475 },
	{ 5476, NativePatternC5476 }, { 5477, NativePatternC5477 }, { 5478, NativePatternC5478 },
	{ 5479, NativePatternC5479 }, { 5480, NativePatternC5480 }, { 5481, NativePatternC5481 },
	{ 5482, NativePatternC5482 }, { 5483, NativePatternC5483 }, { 5484, NativePatternC5484 },
	{ 5485, SameAs( 5404 ) } };

} // namespace Native::C5467_ArcsAgainstStrokes
