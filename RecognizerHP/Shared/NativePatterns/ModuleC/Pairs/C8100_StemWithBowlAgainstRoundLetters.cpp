// Up to entry 8115 the first grapheme is a stem (segment 1) with a bowl (arc 2), and is told from round letters by the
// straightness of its left side; from there on it is an open arc (1).
#include "JoinedArcs.h"
#include "RecurringRuns.h"
#include "StrokeAndBodyFeatures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8100_StemWithBowlAgainstRoundLetters {

// How far the bowl's top is below the stem's start, by the stem's height.
static CFeature BowlDrop( const CCompoundRef& h )
{
	// A bowl whose top is 10 below the start of a stem 40 high gives 0.25. A bowl that rises above
	// the stem's start gives a negative value.
	return h.IsPresent() ? LowerBy( h.Arc( 2 )->Top(), h.Segment( 1 )->First() ) / h.Segment( 1 )->Height() : Undefined;
}

// The left side of the outline, upwards.
static CSingleContourPart* LeftOutline( const CDiffFrame& d )
{
	// From down left (135) to up left (-135). The order of the two directions sets the way the
	// outline is followed, and the callers rely on it when they ask for an upward crash.
	return d.GetContourPart( 135, -135 );
}

// One of the rules needs a value that is first computed as a feature, so it stands among the
// features and not in the opening chain.
static void NativePatternC8100( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), link = h1.Segment( 4 );
	const auto bowl = h1.Arc( 2 ), other = h2.Arc( 2 );
	// V2 must have exactly the best quality in the second step, with a weak V1 and a vote below
	// zero. Votes below zero speak for the second variant.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V2, d.Quality( V2 ) == BEST_QUALITY && d.Quality( V1 ) < Ratio( 512 ) && d.Vote() < 0 )
		&& d.Lead( 307, 153, Unanimous ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( DownCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	// Covers both presence and shape, so the code behind it may use the bowl's points freely. A
	// closed bowl has no start whose gap to the stem would mean anything.
	const bool isOpen = h1.IsPresent() && !bowl->IsCircle();
	d.Add( isOpen && !link.IsPresent() ? stem->DistanceTo( bowl->First() ) / d.Width() : Undefined );
	// If the extreme is the bowl's first point, the part before it would be empty, so both
	// features are undefined instead.
	if( isOpen && bowl->FindExtremum( 70 ) != bowl->SourcePointIndex() ) {
		const auto start = bowl->GetStartPart( bowl->Extremum( 70 ) );
		const CFixedNumber bend = start->LeftDimentionlessLinearity();
		d.Add( bend );
		// The angle between link and bowl is worth taking only where the bowl starts nearly
		// straight; a bent start has no clear direction. Otherwise one undefined value holds the
		// place.
		if( link.IsPresent() && bend < Ratio( 153 ) ) {
			const TAngle turn = AngleClockWise( link->Angle(), TangentAngle( start ) );
			d.Add( CFeature::Angle( turn ) );
			// When this rule gives false the function ends here, with the bend and the turn
			// already added and the rest left out. It takes a strong V2, a weak V1, a vote below
			// zero and a turn of more than 170 degrees.
			if( !d.Prefer( V2, d.Quality( V1 ) < Ratio( 512 ) && d.Quality( V2 ) > Ratio( 870 ) && d.Vote() < 0
				&& IsAngleMore( turn, 170 ) ) )
			{
				return;
			}
		} else {
			d.Add( Undefined );
		}
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( ArcMaxStrictness( h2, 2, d.Width() ) );
	d.Add( h1.IsPresent() ? RighterBy( bowl->Right(), bowl->First() ) / d.Width() : Undefined );
	if( h2.IsPresent() ) {
		// The arc is split at its lowest point and the bend of each half is taken. If it ends at
		// that point there is no second half, which leaves the second value undefined.
		const TVectorImagePointIndex foot = other->FindExtremum( 90 );
		d.Add( other->GetStartPart( d.At( foot ) )->LeftDimentionlessLinearity() );
		d.Add( foot != other->DestPointIndex() ? other->GetEndPart( d.At( foot ) )->LeftDimentionlessLinearity()
			: Undefined );
	} else {
		d.AddUndefined( 2 );
	}
}

// The top is measured on one contour, the one that reaches lowest, so a separate mark above does
// not spoil it. The contour must be tall enough first, or its hollow would be that of a speck.
static void NativePatternC8101( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 409 ) ? WhiteHillOf( SideOf( d, body, -120, -45 ), 90, body->Height() ) : Undefined );
	d.Add( IsTopOnBody( d ) );
}

static void NativePatternC8102( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	// The contour that reaches furthest left is used here, as that is where the stem is expected.
	// Large means relative to the line, so small gaps inside a stroke do not count.
	const auto body = OutermostContour( d, 180 );
	d.Add( IsTallerThan( d, body, 819 ) ? body->HasLargeInside( Part( 1536, d.LineThickness() ) ) : Undefined );
}

static void NativePatternC8103( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	const auto body = OutermostContour( d, 90 );
	// Both features belong to the lowest-reaching contour, and a low one gives two undefined
	// values.
	if( IsTallerThan( d, body, 409 ) ) {
		d.Add( WhiteHillOf( SideOf( d, body, -80, 80 ), 180, body->Height() ) );
		const auto hole = d.Tools()->GetInternalContour( body, body->Rect() );
		// The hole must exist and its diagonal must exceed two lines: with a line of 4, 9 counts
		// and 8 does not. The value is the height of its bottom above the bottom of the frame.
		d.Add( hole->IsDefined() && 2 * d.LineThickness() < hole->Rect().DiagonalLength()
			? LowerBy( d.Frame().bottom, hole->Rect().bottom ) / d.FrameHeight() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8104( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// There is no sole rule for V2 in this chain; being the only candidate is taken into account
	// for V1 alone.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( UpCrashOf( LeftOutline( d ), d.LineThickness() ) );
	// Counted once and used twice: as a feature, and to limit the last feature below to images
	// made of a single contour, where bowl and stem hang together.
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h1.IsPresent() && contours == 1 ? LowerBy( h1.Arc( 2 )->Extremum( -90 ), h1.Segment( 1 )->First() )
		/ h1.Arc( 2 )->Height() : Undefined );
}

// The left side is fetched once and measured in two ways, for its deviation and for its upward
// crash, both by the line thickness. The bend of the stem gives the same evidence from the
// hypothesis.
static void NativePatternC8105( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	const auto left = LeftOutline( d );
	d.Add( { LeftDeviationOf( left, d.LineThickness() ), UpCrashOf( left, d.LineThickness() ) } );
	d.Add( SegmentBend( h1, 1 ) );
}

// The second grapheme has two legs (1, 2), an optional bar (3) and a mark (7).
static void NativePatternC8106( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto bowl = h1.Arc( 2 );
	if( !( GuardVoteAndContours( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	// Separate contours are looked for in two directions, down to the right (60) and straight up
	// (-90), where a loose mark may lie.
	AddSeparateContours( d, 60, -90 );
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	// The width by the neck is taken only if the bottom has a hollow deeper than a line. A
	// shallower one has no clear neck.
	d.Add( HasWhiteHill( bottom, -90, d.LineThickness() ) ? WhiteHillWidthByNeck( bottom, -90 ) : Undefined );
	d.Add( SegmentAngle( h1, 1 ) );
	// Both ends of the bowl must lie on the stem. Only then does the level of its lower end say
	// how much of the stem the bowl spans.
	d.Add( h1.IsPresent() && stem->HasPoint( bowl->First() ) && stem->HasPoint( bowl->Last() )
		? LowerBy( stem->First(), bowl->Last() ) / stem->Height() : Undefined );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	if( h2.IsPresent() ) {
		const auto first = h2.Segment( 1 ), second = h2.Segment( 2 ), bar = h2.Segment( 3 ), mark = h2.Segment( 7 );
		d.Add( RighterBy( mark->Left(), first->First() ) / d.Width() );
		d.Add( RighterBy( mark->Left(), first->Last() ) / d.Width() );
		// The bar is optional inside a present h2, so it has its own test here and in the next
		// feature. The branch adds six values in all, matching the six undefined ones.
		d.Add( bar.IsPresent() ? preciseDistance( { second->Last(), bar->Last() } ) / d.Width() : Undefined );
		d.Add( bar.IsPresent() ? bar->RightDimentionlessLinearity() : Undefined );
		d.Add( LinearitySum( second ) );
		d.Add( ClockwiseTurn( h2, 1, 2 ) );
	} else {
		d.AddUndefined( 6 );
	}
}

// V2 needs a wide lead before the weaker weight rules are asked. The features weigh the
// straightness of the left side against the turn of the arc in h2.
static void NativePatternC8107( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto bowl = h1.Arc( 2 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.White( h1, h2 ) );
	d.Add( UpCrashOf( LeftOutline( d ), d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h1.IsPresent() ? LowerBy( bowl->Bottom(), stem->Last() ) / bowl->Height() : Undefined );
	// Measures the piece of stem after the point where the bowl starts. The bowl must start on the
	// stem, but not at its very end, where nothing would be left to measure.
	d.Add( h1.IsPresent() && stem->HasPoint( bowl->First() ) && stem->DestPointIndex() != bowl->SourcePointIndex()
		? stem->GetEndPart( bowl->First() )->RightDimentionlessLinearity() : Undefined );
}

// The same drop is taken for both hypotheses, since h2 is read here as a stem with a bowl too.
// Each is undefined on its own when its hypothesis is absent.
static void NativePatternC8108( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( UpCrashOf( LeftOutline( d ), d.FrameHeight() ) );
	d.Add( BowlDrop( h1 ) );
	d.Add( BowlDrop( h2 ) );
}

static void NativePatternC8109( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( LeftOutline( d ), d.FrameHeight() ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->DistanceTo( h1.Arc( 2 )->First() ) / d.FrameHeight() : Undefined );
	// Compares the strokes of the upper and the lower half: a thickness of 6 above and 4 below
	// gives 1.5, and an even image gives about 1.
	d.Add( d.Tools()->ThicknessInRect( d.Frame().TopHalf() ) / d.Tools()->ThicknessInRect( d.Frame().BottomHalf() ) );
}

static void NativePatternC8110( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// Runs from 120 to -120, which is a wider span than LeftOutline covers, so some of the curve
	// at the bottom and at the top takes part.
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.FrameHeight() ) );
}

static void NativePatternC8111( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	// V1 and V2 have separate narrow leads, 256 and 153. The step after them prefers V1 on
	// quality, and there the weights must back it as well.
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Prefer( V1, d.Quality( V1 ) >= Ratio( 307 ) && d.Quality( V2 ) < Ratio( 102 )
			&& d.IsBacked( V1, Weights ) )
		&& d.Sole( V2, Weights, 10 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -60, 45 ), d.FrameHeight() ) );
	const CImageRect rect = d.Rect();
	// The stroke of h2 is optional while its arc is not, so the two stroke features are tested
	// separately. All positions are measured from the top left of the rectangle, in shares of its
	// height or width.
	if( h2.IsPresent() ) {
		const auto arc = h2.Arc( 1 );
		const auto stroke = h2.Segment( 2 );
		d.Add( LowerBy( arc->SafeRect().top, rect.top ) / d.Height() );
		d.Add( stroke.IsPresent() ? RighterBy( stroke->SafeRect().left, rect.left ) / d.Width() : Undefined );
		d.Add( stroke.IsPresent() ? RighterBy( stroke->SafeRect().right, rect.left ) / d.Width() : Undefined );
		d.Add( LowerBy( arc->Extremum( -60 ), arc->SafeRect().top ) / d.Height() );
	} else {
		d.AddUndefined( 4 );
	}
	// Segment 4 has its own test outside the block, so it holds one place whatever became of the
	// four before it.
	d.Add( HasSegment( h2, 4 ) ? h2.Segment( 4 )->Length() / d.Height() : Undefined );
	if( h1.IsPresent() ) {
		d.Add( stem->LeftLinearity() / d.Width() );
		d.Add( RighterBy( stem->SafeRect().left, rect.left ) / d.Width() );
		d.Add( RighterBy( stem->SafeRect().right, rect.left ) / d.Width() );
	} else {
		d.AddUndefined( 3 );
	}
	// A last rule after all the features. Its result is not used, because nothing follows that
	// could be skipped. The quality of V1 is compared before the parts of h1 are read, and the
	// bowl must start far below the top of the stem.
	d.Prefer( V1, d.Quality( V1 ) > Ratio( 102 ) && LowerBy( h1.Arc( 2 )->SafeRect().top, stem->SafeRect().top )
		> Part( 716, d.Height() ) );
}

static void NativePatternC8113( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto bowl = h1.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// Curvature is divided by the height of the arc, so the same shape gives a similar value in a
	// small and in a large image.
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->Curvature() / h2.Arc( 2 )->Height() : Undefined );
	// This feature and the next one show how well the bowl closes on the stem at both ends: two
	// distances near 0 mean that it spans the whole stem.
	d.Add( h1.IsPresent() ? DistanceBetweenPoints( bowl->First(), stem->First() ) / bowl->Height() : Undefined );
	d.Add( h1.IsPresent() ? DistanceBetweenPoints( bowl->Last(), stem->Last() ) / bowl->Height() : Undefined );
}

static void NativePatternC8116( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	const TDistance line = d.LineThickness();
	// Compares the lower left extreme with the upper left one: positive when the foot is further
	// right, so it measures the slant of the left side.
	d.Add( RighterBy( d.Extremum( 135 ), d.Extremum( -135 ) ) / d.FrameHeight() );
	const auto left = LeftOutline( d );
	// Hollows on the left are counted only if the outline exists and the image is a single
	// contour. With several contours the left side could belong to any of them.
	d.Add( left->IsDefined() && d.Tools()->NumberOfContours( line ) == 1 ? left->NumberOfWhiteHills( 0, line )
		: Undefined );
	d.Add( h1.IsPresent() ? DistanceBetweenPoints( h1.Arc( 1 )->Last(), h1.Segment( 2 )->First() ) / line : Undefined );
	d.Add( SegmentAngle( h1, 2 ) );
	d.Add( SegmentLeftBend( h1, 2 ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->IsBareEnd( 0 ) : Undefined );
	if( HasFoundArc( h2, 1 ) ) {
		// The foot is the part of the arc after its lower left extreme. It may be empty, so it is
		// tested before the turn is taken; without the arc one undefined value keeps the count
		// equal.
		const auto foot = h2.Arc( 1 )->GetEndPart( h2.Arc( 1 )->Extremum( 135 ) );
		d.Add( foot->IsDefined() ? d.Turn( foot, Part( 512, line ), true ) : Undefined );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8117( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	// Adds the scores without the cover, unlike the other entries here that use scores, so its
	// list of features is shorter from this point on.
	AddScores( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( d.Tools()->NumberOfContours( 2 * d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	// Looks for a bulge to the left on the body's left side, not for a hollow. The body must be
	// tall enough first.
	d.Add( IsTallerThan( d, body, 307 ) ? BlackHillOf( SideOf( d, body, 135, -135 ), 180, body->Height() )
		: Undefined );
}

static void NativePatternC8118( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( h2.IsPresent() ) {
		// The two arcs of h2 are treated as one bow, so that its right edge can be compared with
		// the start of the stem.
		const auto bow = JoinedArcs( h2 );
		const auto stem = h2.Segment( 3 );
		d.Add( stem->DistanceTo( h2.Segment( 5 )->Last() ) / d.Width() );
		d.Add( RighterBy( bow->SafeRect().right, stem->First() ) / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
	// Five features describe the arc's reach and its start, and five undefined values replace them
	// without h1.
	if( h1.IsPresent() ) {
		const auto arc = h1.Arc( 1 );
		d.Add( RighterBy( d.Rect().right, arc->SafeRect().right ) / d.Width() );
		d.Add( arc->GetStartPart( arc->Extremum( 30 ) )->MaxStrictness() / d.Height() );
		// Takes the black that h1 leaves unexplained in the top half only, so a poor fit in the
		// lower half does not hide a stroke missed at the top.
		d.Add( blackRemainderInRect( h1, d.Rect().TopHalf() ) / d.Height() );
		d.Add( RighterBy( arc->SafeRect().right, arc->Extremum( -60 ) ) / d.Width() );
		d.Add( LowerBy( arc->Extremum( -20 ), arc->SafeRect().top ) / d.Height() );
	} else {
		d.AddUndefined( 5 );
	}
}

static void NativePatternC8119( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( HollowFromAbove( d ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// Uses the outline alone and reads no hypothesis itself. A hollow on the left side of the
// lowest-reaching contour is sought in direction 0, and the contours thicker than a line are
// counted last.
static void NativePatternC8120( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 512 ) ? WhiteHillOf( SideOf( d, body, 135, -135 ), 0, body->Height() ) : Undefined );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC8121( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( { d.White( h1, h2 ), d.Black( h2, h1 ) } );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->Curvature() / d.Height() : Undefined );
	// True if the lowest and the highest point lie on one contour, so a loose mark on top gives
	// false.
	d.Add( sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) );
	// The two extremes are sought in rectangles that overlap between 204 and 819, both limited to
	// the same upper band. An outline pushed to one side can therefore still be found in both.
	const CContourPixel left = d.Tools()->ExtremumInRect( RelativeRect( d.Frame(), 0, 0, 819, 307 ), -170 );
	const CContourPixel right = d.Tools()->ExtremumInRect( RelativeRect( d.Frame(), 204, 0, 1024, 307 ), -10 );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( left, right ), d.LineThickness() ) );
}

static void NativePatternC8122( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A lead of V1 needs a vote of at least zero, so an even vote does not block it. V2 has no
	// such condition.
	if( !( GuardAndVote( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() >= 0 ) && d.Lead( V2, 819, 614 )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
}

static void NativePatternC8123( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Tools()->NumberOfContours( 2 * d.LineThickness() ) );
	// Two points are found by going inwards from the frame: leftwards from the right side and
	// upwards from the bottom. The outline between them is the lower right corner.
	const CContourPixel right = FirstBlackFrom( d, d.Frame().RightSide(), 614, 180 );
	const CContourPixel bottom = FirstBlackFrom( d, d.Frame().BottomSide(), 307, -90 );
	const auto corner = d.Tools()->GetContourPart( right, bottom );
	// The points may lie on different contours or not be found, so the piece is tested before it
	// is measured. Dividing by its own length makes the value a share.
	d.Add( corner->IsDefined() ? corner->ConvexityUpCrash() / corner->Length() : Undefined );
}

static void NativePatternC8124( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	if( HasFoundArc( h1, 1 ) ) {
		const auto arc = h1.Arc( 1 );
		// The width of the arc at the level of its end.
		const CImagePoint end = arc->HasEndCurl() ? arc->EndCurl()->Right() : arc->Last();
		// A level line through the arc's end is cut with the arc, and the distance to the first
		// crossing is the width there. No crossing gives undefined, not a width of 0.
		const CImageSegment crossings = intersection( arc, CImageLine( end, 0 ) );
		d.Add( crossings.IsDefined() ? preciseDistance( { end, crossings.source } ) / arc->Height() : Undefined );
		// Asked only when the arc crosses itself at its end. It then tells whether the end falls
		// on the part before the lowest point.
		d.Add( arc->SelfCrossAtEnd() ? arc->GetStartPart( arc->Bottom() )->HasPoint( arc->Last() ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( d.Tools()->NumberOfContours( 2 * d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	const bool isTall = IsTallerThan( d, body, 307 );
	d.Add( isTall ? HollowUnder( d, body, 45, 135 ) : Undefined );
	// The highest contour must be taller than its bound in lines, so a dot on top gives undefined,
	// not a false that would look like a real break.
	d.Add( isTall && OutermostContour( d, -90 )->Height() > Part( 1536, d.LineThickness() )
		? sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) : Undefined );
}

static void NativePatternC8125( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -60, 45 ), 180, d.FrameHeight() ) );
}

// Black and white are added before the cover, the reverse of most entries here. Features are told
// apart by place, so this order must not be brought in line with the others.
static void NativePatternC8126( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), d.Black( h2, h1 ) } );
	AddCoveredOrUndefined( d );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	// The plane has a place here that nothing fills.
	d.Add( Undefined );
	d.Add( SegmentAngle( h2, 4 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
	// True when arc 2 ends exactly where arc 1 starts, that is, when the two were traced as one
	// stroke; neighbouring points are not enough.
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->DestPointIndex() == h2.Arc( 1 )->SourcePointIndex() : Undefined );
}

static void NativePatternC8127( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( UpCrashOf( LeftOutline( d ), d.LineThickness() ) );
	d.Add( HasFoundArc( h2, 2 ) ? h2.Arc( 2 )->RightDimentionlessLinearity() : Undefined );
	// The internal part is fetched only from a closed ring that has one, and both tests come
	// before the call. The bend and the direction of its ends are added together or not at all.
	if( h2.IsPresent() && ring->IsCircle() && ring->HasInternalPart() ) {
		const auto inner = ring->InternalPart();
		d.Add( inner->RightDimentionlessLinearity() );
		d.Add( SafeSegmentAngle( { inner->First(), inner->Last() } ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// Rows run from 8100 to 8127 without a gap. Three of them, 8112, 8114 and 8115, refer to other
// entries instead of a function here, so a change to those entries reaches these pairs too.
extern const CNativePatterns Patterns = {
	{ 8100, NativePatternC8100 }, { 8101, NativePatternC8101 }, { 8102, NativePatternC8102 },
	{ 8103, NativePatternC8103 }, { 8104, NativePatternC8104 }, { 8105, NativePatternC8105 },
	{ 8106, NativePatternC8106 }, { 8107, NativePatternC8107 }, { 8108, NativePatternC8108 },
	{ 8109, NativePatternC8109 }, { 8110, NativePatternC8110 }, { 8111, NativePatternC8111 },
	{ 8112, SameAs( 5404 ) }, { 8113, NativePatternC8113 }, { 8114, SameAs( 5495 ) },
	{ 8115, SameAs( 5404 ) }, { 8116, NativePatternC8116 }, { 8117, NativePatternC8117 },
	{ 8118, NativePatternC8118 }, { 8119, NativePatternC8119 }, { 8120, NativePatternC8120 },
	{ 8121, NativePatternC8121 }, { 8122, NativePatternC8122 }, { 8123, NativePatternC8123 },
	{ 8124, NativePatternC8124 }, { 8125, NativePatternC8125 }, { 8126, NativePatternC8126 },
	{ 8127, NativePatternC8127 } };

} // namespace Native::C8100_StemWithBowlAgainstRoundLetters
