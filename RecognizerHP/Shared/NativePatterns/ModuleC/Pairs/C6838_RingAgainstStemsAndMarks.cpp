// The first grapheme is a ring (arc 1). It is told from rings with stems, bars and marks, by the dents of the outline
// and by what lies above the ring.
#include "MarksOnRings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6838_RingAgainstStemsAndMarks {

// The second grapheme has a stem (1) through two bowls (2, 3).
static void NativePatternC6838( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Linear( 1 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( DentOfShallowPart( d.GetContourPart( 45, 135 ), -90, Part( 614, d.FrameHeight() ), d.LineThickness() ) );
	// The stem is compared with the two bowls taken together. With bowls from row 10 to 30 and a
	// stem from 5 to 35, the three values are 30/20, 5/20 and 5/20. An overhang turns negative
	// where the stem stops short of the bowls. The other arm adds three values as well.
	if( h2.IsPresent() ) {
		const CImageRect bowls = RectUnion( h2.Linear( 2 )->Rect(), h2.Linear( 3 )->Rect() );
		const TDistance height = SafeRectHeight( bowls );
		d.Add( stem->Height() / height );
		d.Add( LowerBy( bowls.top, stem->First() ) / height );
		d.Add( LowerBy( stem->Last(), bowls.bottom ) / height );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC6839( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only Gap is named, so the other fields of the limits keep their defaults.
	if( !( GuardAndVote( d ) && VoteRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	d.Add( CoveredLead( d, h2, h1 ) );
	AddScoresThenVectorLevel( d );
}

static void NativePatternC6840( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	// The ratio needs both shapes, as it sets the coverage of the ring against that of the second
	// grapheme.
	d.Add( h1.IsPresent() && h2.IsPresent() ? fixedNumberDiv( d.CoveredOr0( h1 ), d.CoveredOr0( h2 ) ) : Undefined );
	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	d.Add( d.White( h1, h2, d.Rect(), d.Width() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -120 ), d.FrameWidth() ) );
	const auto outline = OutermostContour( d, -120 );
	// The height test keeps a small mark from being taken for the body, and a dent of half the
	// frame height or more is left out. In a frame 40 tall, a dent of 20 gives Undefined; a dent
	// of 8 in an outline 16 wide gives a half.
	d.Add( IsTallerThan( d, outline, 819 ) && outline->ConvexityCrash() < Part( 512, d.FrameHeight() )
		? outline->ConvexityCrash() / outline->Width() : Undefined );
	d.Add( h2.IsPresent() ? h2.Linear( 1 )->RightDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? h2.Linear( 2 )->Height() / h2.Linear( 1 )->Height() : Undefined );
	d.AddRecognisers();
}

static void NativePatternC6841( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// The part begins at the lower left of the bottom half and ends at the upper left of the top
	// half. Sought in separate halves, the two ends can't fall on the same side of mid-height.
	// Parts run clockwise, so this is the left side.
	const auto left = tools->GetContourPart( BottomHalfExtremum( d, 140 ), TopHalfExtremum( d, -140 ) );
	d.Add( BlackHillOf( left, 180, d.FrameWidth() ) );
}

// The ring leads only where the character is at least as tall as a small letter.
static void NativePatternC6842( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Linear( 1 );
	const auto isTall = [&] { return d.FrameHeight() >= SmallLetterHeight( d ); };
	// The height is asked for in both leads of the ring and in none of the second grapheme. The
	// closing Sole rule doesn't ask for it either, so a low character can still be decided there.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && isTall() )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isTall() )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( DentOfShallowPart( d.GetContourPart( 135, -135 ), -90, d.LineThickness(), d.FrameWidth() ) );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	// Both h2 and its stroke may be missing. The sign tells the direction: the value is positive
	// where the stroke ends lower than it starts.
	d.Add( h2.IsPresent() && stroke.IsPresent()
		? LowerBy( stroke->Last(), stroke->First() ) / stroke->Height() : Undefined );
}

// The second grapheme has two sides (1, 2) and a stroke (4) that may touch them.
static void NativePatternC6843( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h2.Linear( 1 ), right = h2.Linear( 2 ), stroke = h2.Linear( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteOfClosedRing( d, h1, h2 ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	if( h2.IsPresent() ) {
		// Each distance is taken from the start of a side to the far edge of the stroke, and only
		// where the two touch. For the left side it turns negative where the stroke reaches to the
		// right beyond the start; for the right side the signs are reversed.
		const CImageRect rect = stroke->SafeRect();
		d.Add( stroke->HasCommonPointsWith( left ) ? RighterBy( left->First(), rect.right ) / d.Width() : Undefined );
		d.Add( stroke->HasCommonPointsWith( right ) ? RighterBy( right->First(), rect.left ) / d.Width() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( DentOfShallowPart( bottom, -90, Part( 614, d.FrameHeight() ), d.LineThickness() ) );
	d.Add( LeftDeviationOf( bottom, d.LineThickness() ) );
}

// An opening in the left side of the body.
static void NativePatternC6844( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	// Angle 90 picks the contour that reaches lowest, so a mark above is passed over. The height
	// test then drops a low contour. 120 to -120 is the left side, traced upwards.
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 307 ) ? HollowOfContour( d, body, 120, -120, 0 ) : Undefined );
}

// A dent at the lower right.
static void NativePatternC6845( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( SegmentAngle( h2, 3 ) );
	d.Add( tools->NumberOfContours( 3 * d.LineThickness() ) );
	// Two rays run inwards from the frame, one leftwards from the right side and one upwards from
	// the bottom. The part between their first black pixels, taken clockwise, is the lower right
	// corner. With the two swapped it would be all the rest of the outline.
	const CContourPixel from = FirstBlackFrom( d, d.Frame().RightSide(), 614, 180 );
	const CContourPixel to = FirstBlackFrom( d, d.Frame().BottomSide(), 307, -90 );
	d.Add( UpCrashOf( tools->GetContourPart( from, to ), d.FrameHeight() ) );
}

static void NativePatternC6846( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.Black( h1, h2 ) );
	const auto body = OutermostContour( d, 90 );
	// Only a tall body is measured, and a lower one gets two undefined values in place of these.
	// The part climbs from its lowest pixel along the left side to the top, and its dent is
	// divided by the body's own height.
	if( IsTallerThan( d, body, 819 ) ) {
		d.Add( body->HasLargeInside( 3 * d.LineThickness() ) );
		d.Add( UpCrashOf( tools->GetContourPart( body->Extremum( 90 ), body->Extremum( -100 ) ), body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6847( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
}

// The second grapheme has a mark of two strokes (2, 3).
static void NativePatternC6848( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Segment( 2 ), second = h2.Segment( 3 );
	// The ring may win by weights whatever the number of contours. The second grapheme needs more
	// than one, since a separate mark speaks for it.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && tools->NumberOfContours( Px( 1 ) ) > 1 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	AddSeparateMark( d );
	// The rest describes a mark that has grown together with the body, so it needs a single
	// contour. The four undefined values stand for the hole, the hollow, the angle and the height
	// that are added below.
	if( tools->NumberOfContours( Px( 2 ) ) != 1 ) {
		d.AddUndefined( 4 );
		return;
	}

	const auto outline = OutermostContour( d, 135 );
	const bool hasUpperHole = tools->GetInternalContour( outline, outline->Rect().TopHalf() )->IsDefined();
	d.Add( hasUpperHole );
	// The trace starts at the lower left and goes over the top to the lower right. It is used only
	// without an upper hole, because a hole means that the strokes have closed above, and only if
	// its hollow towards 90 is small.
	const auto over = d.GetContourPart( 135, 45 );
	d.Add( !hasUpperHole && over->IsDefined() && over->WhiteHillHeight( 90 ) < Part( 204, d.FrameHeight() )
		? over->WhiteHillHeight( -90 ) / d.FrameHeight() : Undefined );
	if( h1.IsPresent() && HasSegment( h2, 2 ) && HasSegment( h2, 3 ) ) {
		const TDirection betweenEnds = SafeSegmentAngle( { first->Last(), second->Last() } );
		d.Add( CFeature::Angle( AngleClockWise( SafeSegmentAngle( d.Rect().TopSide() ), betweenEnds ) ) );
		d.Add( SafeRectHeight( RectUnion( first->Rect(), second->Rect() ) ) / d.LineThickness() );
	} else {
		d.AddUndefined( 2 );
	}
}

// The deep dents all around the lowest contour, if it is tall and has no deep hollow from above.
static CFeature DentsAroundBody( const CDiffFrame& d )
{
	const CContourPixel lowest = d.Extremum( 90 );
	// Starting one pixel after the lowest and ending on it gives the whole turn round the contour.
	// A part with the same pixel at both ends would not express that.
	const auto around = d.Tools()->GetContourPart( lowest.ForwardNPixels( 1 ), lowest );
	if( !around->IsDefined() ) {
		return Undefined;
	}
	const TDistance height = SafeRectHeight( around->Rect() );
	// In a frame 50 tall the contour must be more than about 20 high, so one of 18 gives
	// Undefined. In a contour of 40 the hollow must stay under about 12.
	return height > Part( 409, d.FrameHeight() ) && around->WhiteHillHeight( 90 ) < Part( 307, height )
		? around->ConvexityUpCrash( Px( 1 ) ) / d.LineThickness() : Undefined;
}

// The second grapheme is a ring (1) with two dots (2, 3).
static void NativePatternC6849( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote, the contours and the dent at the top are added before the rules and so are there
	// even when a rule decides.
	AddVoteAndContours( d, Px( 1 ) );
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -135 ), TopHalfExtremum( d, -45 ) );
	d.Add( DentOfShallowPart( top, 90, Part( 409, d.Height() ), d.LineThickness() ) );
	if( !( d.Lead( 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}
	d.Add( { d.Black( h2, h1 ), WhiteOfClosedRing( d, h1, h2 ) } );
	d.Add( h1.IsPresent() ? blackRemainderInRect( h1, d.Rect().TopHalf() ) / d.Height() : Undefined );
	for( const int dot : { 2, 3 } ) {
		d.Add( HasMergedDot( h2, dot ) ? DotDistance( d, h2.Point( dot ), h2.Arc( 1 ) ) : Undefined );
	}
	d.Add( LacksSegment( h1, 3 ) && tools->NumberOfContours( Px( 1 ) ) == 1 ? DentsAroundBody( d ) : Undefined );
	d.Add( RingFaultsByWidth( h1 ) );
	// One dot has merged with the ring and the other was not found. Only then are slimness and
	// fullness given, in the place that belongs to that dot, so the plane can tell which of the
	// two it was.
	const bool hasOnlyFirst = !HasFoundPoint( h2, 3 ) && HasMergedDot( h2, 2 );
	const bool hasOnlySecond = !HasFoundPoint( h2, 2 ) && HasMergedDot( h2, 3 );
	d.Add( hasOnlyFirst ? DotSlimness( h2.Point( 2 ) ) : Undefined );
	d.Add( hasOnlySecond ? DotSlimness( h2.Point( 3 ) ) : Undefined );
	d.Add( hasOnlyFirst ? DotFullness( d, h2.Point( 2 ) ) : Undefined );
	d.Add( hasOnlySecond ? DotFullness( d, h2.Point( 3 ) ) : Undefined );
	AddRecognisersWithoutDifferences( d );
	d.AddConfidenceDifferences();
}

static void NativePatternC6850( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( BodyHasHole( d, 409, 2 * d.LineThickness() ) );
	// The size passed here is one and a half thicknesses: 6 for a thickness of 4.
	d.Add( tools->NumberOfContours( Part( 512, 3 * d.LineThickness() ) ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

static void NativePatternC6851( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Arc( 1 ), h2.Segment( 2 ) )
		|| hasCommonPoints( h2.Arc( 1 ), h2.Segment( 3 ) ) : Undefined );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 307 ) ? body->NumberOfLargeInside( 3 * d.LineThickness() ) : Undefined );
	// This is false where the highest and the lowest pixel belong to different contours, as with a
	// mark that stands apart above the body.
	d.Add( sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) );
	// The left side comes first here and the right side second. Swapping them would swap two
	// inputs of the plane.
	d.Add( UpCrashOf( d.GetContourPart( 90, -90 ), d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( -90, 90 ), d.FrameWidth() ) );
}

// Each number from 6838 to 6851 has its own function here. Extern makes the constant visible
// outside this source.
extern const CNativePatterns Patterns = {
	{ 6838, NativePatternC6838 }, { 6839, NativePatternC6839 }, { 6840, NativePatternC6840 },
	{ 6841, NativePatternC6841 }, { 6842, NativePatternC6842 }, { 6843, NativePatternC6843 },
	{ 6844, NativePatternC6844 }, { 6845, NativePatternC6845 }, { 6846, NativePatternC6846 },
	{ 6847, NativePatternC6847 }, { 6848, NativePatternC6848 }, { 6849, NativePatternC6849 },
	{ 6850, NativePatternC6850 }, { 6851, NativePatternC6851 } };

} // namespace Native::C6838_RingAgainstStemsAndMarks
