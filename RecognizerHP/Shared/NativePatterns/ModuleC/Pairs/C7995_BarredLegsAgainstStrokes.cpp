// The first grapheme has two legs (segments 1, 2), a bar (3) and optional arcs (4, 6). It is told from shapes of stems
// and arcs, by the bend of the strokes and the hollows of the outline.
#include "RecurringRuns.h"
#include "StrokeAndBodyFeatures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7995_BarredLegsAgainstStrokes {

// 14: the scores, the cover and what either hypothesis has beyond the other.
static void AddComparison( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	// The covers are read from the two hypotheses passed in, because callers compare hypothesis 3
	// with 4 or, in C8007 to C8009, with 5. Callers pass the first grapheme as a, and swapping the
	// two would exchange the paired features.
	AddRecognisersWithoutDifferences( d );
	d.Add( { d.CoveredOr0( a ), d.CoveredOr0( b ) } );
	AddBlackBothWays( d, a, b );
}

static void NativePatternC7995( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddComparison( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	// This part begins just left of the bottom and runs up the left side; the next one is the top.
	d.Add( LeftDeviationOf( d.GetContourPart( 100, -135 ), d.LineThickness() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( LeftBendOfArc( h2, 2 ) );
	d.Add( HasSegment( h1, 3 ) ? h1.Segment( 3 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC7997( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d, 0, 307 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddLowerSide( d );
	AddLeftSide( d );
	AddRightSide( d );
	const TDistance height = d.FrameHeight();
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( { UpCrashOf( top, height ), DownCrashOf( top, height ) } );
	d.Add( top->IsDefined() ? top->Extent( 0 ) / height : Undefined );
	d.Add( WhiteHillOf( top, 90, height ) );
	d.Add( SegmentBend( h1, 1 ) );
	// The height by which arc 4 exceeds arc 3, where a missing arc 3 counts as 0: heights of 40
	// and 15 give 25 over the image height, and 40 alone gives 40. Without arc 4 the feature is
	// Undefined.
	d.Add( HasFoundArc( h2, 4 )
		? ( h2.Arc( 4 )->Height() - ( h2.Arc( 3 ).IsPresent() ? h2.Arc( 3 )->Height() : Px( 0 ) ) ) / d.Height()
		: Undefined );
}

static void NativePatternC7998( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h1.Segment( 3 );
	// The first variant's narrow lead counts only with a bar that is nearly straight on its right
	// side, and the bar's presence is tested before it is read. The second variant's leads have no
	// such condition.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && bar.IsPresent() && bar->RightDimentionlessLinearity()
			< Ratio( 204 ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( top->IsDefined() ? ( top->RightDeviation() + top->LeftDeviation() ) / d.FrameWidth() : Undefined );
	d.Add( HasSegment( h1, 3 ) ? LinearitySum( bar ) : Undefined );
	d.Add( SegmentLeftBend( h1, 1 ) );
	d.Add( HasSegment( h1, 3 ) ? ClockwiseTurn( h1, 3, 1 ) : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC7999( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( HasSegment( h1, 3 ) ? h1.Segment( 3 )->Length() / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->LeftLinearity() / d.Height() : Undefined );
	// Two bands of the frame, at the bottom and at the top, with a middle that belongs to neither.
	// The foot serves twice: for the thickness and, with the head, for the ends of the left side
	// below.
	const CImageRect foot = RelativeRect( d.Frame(), 0, 716, 1024, 1024 ),
		head = RelativeRect( d.Frame(), 0, 0, 1024, 307 );
	d.Add( d.Tools()->ThicknessInRect( foot ) / d.LineThickness() );
	const auto body = OutermostContour( d, 90 );
	// The height is tested first because the leftmost points are sought in both bands, and a short
	// contour might not reach them. The part taken runs from the foot up to the head.
	if( IsTallerThan( d, body, 819 ) ) {
		const auto left = d.Tools()->GetContourPart( body->ExtremumInRect( 180, foot ),
			body->ExtremumInRect( 180, head ) );
		d.Add( RightDeviationOf( left, d.LineThickness() ) );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8001( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( HollowFromBelow( d ) );
	d.Add( SegmentPresence( h2, 8 ) );
	d.Add( LengthOfSegment( h1, 1, d.Width() ) );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( SegmentBend( h2, 2 ) );
}

static void NativePatternC8002( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddComparison( d, h1, h2 );
	d.Add( HollowFromAbove( d ) );
	d.Add( NeckByWidthOfHill( d.GetContourPart( -135, -45 ), 90, Part( 337, d.FrameHeight() ) ) );
	d.Add( HollowFromBelow( d ) );
	if( h1.IsPresent() ) {
		const auto leg = h1.Segment( 2 ), bar = h1.Segment( 3 );
		const auto hook = h1.Arc( 4 );
		// With a hook, its end takes the place of the leg's start: the course runs from there to
		// the leg's end, and the distance to the bar below is measured from the same point.
		// Without one, the leg's own angle and first point are used.
		const TDirection course = hook.IsPresent() ? SafeSegmentAngle( { hook->Last(), leg->Last() } ) : leg->Angle();
		d.Add( CFeature::Angle( AngleClockWise( bar->Angle(), course ) ) );
		d.Add( DistanceFromPointToLine( hook.IsPresent() ? hook->Last() : leg->First(), bar->GetLine() )
			/ DistanceBetweenPoints( leg->Last(), bar->Last() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8003( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	const TDistance line = d.LineThickness();
	d.Add( ArcTurn( d, h2, 2, line, false ) );
	d.Add( HollowFromBelow( d ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, line ) );
	d.Add( DownCrashOf( d.GetContourPart( -45, 45 ), line ) );
	d.Add( SegmentBend( h1, 2 ) );
	d.Add( h1.IsPresent() ? RighterBy( h1.Segment( 1 )->Last(), h1.Segment( 3 )->Last() ) / line : Undefined );
	d.Add( h1.IsPresent() ? RighterBy( h1.Segment( 2 )->Last(), h1.Segment( 1 )->First() ) / line : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->Width() / d.Width() : Undefined );
	d.Add( ArcTotalStrictness( h2, 1, line ) );
}

static void NativePatternC8004( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC8007( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	// The second hypothesis is number 5 here, not 4, although it is held as h2 as in the other
	// patterns; C8008 and C8009 do the same.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 5 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddComparison( d, h1, h2 );
	d.Add( BlackHillOf( d.GetContourPart( 45, 135 ), 90, d.FrameHeight() ) );
}

static void NativePatternC8008( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 5 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddComparison( d, h1, h2 );
	d.Add( BlackHillOf( d.GetContourPart( 45, 135 ), 90, d.FrameHeight() ) );
	d.Add( HollowFromBelow( d ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
}

static void NativePatternC8009( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 5 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddComparison( d, h1, h2 );
	d.Add( BlackHillOf( d.GetContourPart( 45, 135 ), 90, d.FrameHeight() ) );
	// The long way round, over the top.
	d.Add( UpCrashOf( d.GetContourPart( 135, 45 ), d.LineThickness() ) );
	d.Add( WhiteHillCountOf( d.GetContourPart( -135, -45 ), 90, Px( 2 ) ) );
}

// The second grapheme has a dot (4).
static void NativePatternC8010( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto dot = h2.Point( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddComparison( d, h1, h2 );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	// True if the dot holds at least one of three stroke ends. The ends are looked up by point
	// index rather than by distance.
	d.Add( h2.IsPresent() ? dot->ContainsPoint( h2.Segment( 3 )->SourcePointIndex() )
		|| dot->ContainsPoint( h2.Segment( 2 )->DestPointIndex() )
		|| dot->ContainsPoint( h2.Segment( 1 )->SourcePointIndex() ) : Undefined );
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( h1.Segment( 1 )->CountCommonVerticesWith( dot ) );
		// Rows grow downwards, so the minimum is the highest of the three tops. The dot may start
		// one pixel lower than that: with a top of 10, a dot at 11 gives -1 and passes, and one at
		// 12 gives -2 and fails.
		const int top = min( { h1.Segment( 2 )->Rect().top, h1.Segment( 1 )->Rect().top,
			h1.Segment( 3 )->Rect().top } );
		d.Add( LowerBy( top, dot->SafeRect().top ) >= Px( -1 ) );
	} else {
		d.AddUndefined( 2 );
	}
	// Compares vertex indices, so it is true only if the arc ends in the very vertex where the
	// first leg starts.
	d.Add( HasFoundArc( h1, 4 ) ? h1.Arc( 4 )->DestPointIndex() == h1.Segment( 1 )->SourcePointIndex() : Undefined );
}

static void NativePatternC8011( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddComparison( d, h1, h2 );
	d.Add( HollowFromAbove( d ) );
	d.Add( BlackHillOf( d.GetContourPart( 135, -45 ), -90, d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? LowerBy( h1.Segment( 3 )->First(), h1.Segment( 1 )->First() ) / d.Height() : Undefined );
}

// The second grapheme has two struct patterns.
static void NativePatternC8012( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	// A lambda, because it reads the second hypothesis, which may be absent; both uses below run
	// it only after the presence test.
	const auto turn = [&] { return AngleClockWise( h2.Segment( 4 )->Angle(), TangentAngle( h2.Arc( 3 ) ) ); };
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// These two low points bound the bottom side, which is passed from right to left like the
	// range 45 to 135 elsewhere.
	const CContourPixel left = d.Extremum( 135 ), right = RightHalfExtremum( d, 60 );
	d.Add( LowerBy( right, left ) / d.FrameHeight() );
	d.Add( WhiteHillOf( d.Tools()->GetContourPart( right, left ), -90, d.FrameHeight() ) );
	d.Add( SegmentLeftBend( h1, 3 ) );
	d.Add( LeftBendOfArc( h2, 3 ) );
	d.Add( h2.IsPresent() ? CFeature::Angle( turn() ) : Undefined );
	// This verdict comes after the features, so they are added even when it applies. It needs a
	// second variant of almost no quality and no third hypothesis; if h2 exists, its arc must also
	// be nearly straight and turn less than 10 degrees either way from stroke 4.
	d.Prefer( V1, d.Quality( V1 ) > Ratio( 409 ) && d.Quality( V2 ) < Ratio( 10 ) && !h3.IsPresent()
		&& ( !h2.IsPresent() || ( h2.Arc( 3 )->LeftDimentionlessLinearity() < Ratio( 61 )
		&& IsAngleLess( abs( turn() ), 10 ) ) ) );
}

static void NativePatternC8013( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// The lead and the sole result are both asked for the first variant alone, so neither rule
	// settles the pair for the second.
	if( !( GuardAndVote( d ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	d.Add( HollowFromBelow( d ) );
	d.Add( LowerBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameHeight() );
	d.Add( SegmentAngle( h1, 2 ) );
	d.Add( EndAlongSegment( h1, 1, 3 ) );
	d.Add( EndAlongSegment( h1, 2, 3 ) );
}

// The second grapheme is a stem (1) with two bowls (2, 3) and an optional tail (4).
static void NativePatternC8014( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leg = h1.Segment( 2 ), stem = h2.Segment( 1 ), tail = h2.Segment( 4 );
	const auto bowl = h2.Arc( 2 );
	// A second variant with a quality under Ratio( 10 ) counts as outweighed at once, which also
	// keeps the division away from values near zero.
	const auto outweighs = [&]( int ratio ) { return d.Quality( V2 ) < Ratio( 10 )
		|| qualitiesDiv( d.Quality( V1 ), d.Quality( V2 ) ) > Ratio( ratio ); };
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.Vote() == 3 && outweighs( 4608 ) ) && d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddComparison( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( h1.IsPresent() ? leg->LeftLocalLinearity( leg->Length() ) / leg->Length() : Undefined );
	// The two flags exclude each other, and both are false without the second hypothesis. The
	// features that follow are split between them, so those of the other case come out Undefined.
	const bool startsOnStem = h2.IsPresent() && stem->HasPoint( bowl->First() );
	const bool startsApart = h2.IsPresent() && !startsOnStem;
	// The bowl's extreme point at a right angle to the stem. It is computed on demand because it
	// reads the second hypothesis, whose presence is established before each use.
	const auto farthest = [&] { return bowl->Extremum( NormalizeAngle( stem->Angle() - 90 ) ); };
	d.Add( startsApart ? bowl->LeftDimentionlessLinearity() : Undefined );
	d.Add( startsOnStem ? bowl->Height() / stem->Height() : Undefined );
	d.Add( startsOnStem ? bowl->Width() / d.Width() : Undefined );
	d.Add( startsApart && h1.IsPresent() && hasCommonPoints( leg, bowl )
		? NonSignedDistanceFromPointToSegment( bowl->First(), leg->GetSegment() ) / leg->Length() : Undefined );
	// How open the bowl is: a start 12 away from the stem and an extreme point 20 away give 12 /
	// 20. An extreme point on the stem would make the divisor zero, so it is excluded first.
	d.Add( startsApart && bowl.IsPresent() && stem.IsPresent() && !stem->HasPoint( farthest() )
		? stem->DistanceTo( bowl->First() ) / stem->DistanceTo( farthest() ) : Undefined );
	if( startsApart && tail.IsPresent() ) {
		d.Add( tail->LeftLinearity() / d.LineThickness() );
		d.Add( DistanceBetweenPoints( bowl->First(), tail->First() ) / bowl->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	// The same two distances as in the ratio above, compared without a division, so a zero
	// distance needs no test.
	const auto isWideOpen = [&] {
		return stem->DistanceTo( bowl->First() ) > Part( 819, stem->DistanceTo( farthest() ) );
	};
	// Late verdicts for the first variant, given after the features are added. The first asks for
	// a larger quality ratio than the early rule, 20480 against 4608, but for no vote; the other
	// two want a positive vote. The flags startsApart and startsOnStem stand before the reads of
	// the bowl, the stem and the tail because they imply the second hypothesis.
	d.Prefer( V1, h1.IsPresent() && d.Quality( V1 ) > Ratio( 409 ) && startsApart && outweighs( 20480 )
			&& isWideOpen() )
		&& d.Prefer( V1, d.Quality( V1 ) >= Ratio( 337 ) && d.Quality( V2 ) <= Ratio( 174 ) && startsOnStem
			&& bowl->Height() / stem->Height() < Ratio( 215 ) && bowl->Width() < Part( 204, d.Width() )
			&& d.Vote() > 0 )
		&& d.Prefer( V1, h1.IsPresent() && d.Quality( V1 ) >= Ratio( 655 ) && startsApart && d.Quality( V2 )
			<= Ratio( 476 ) && tail.IsPresent() && LowerBy( tail->Last(), h2.Arc( 3 )->First() )
			> Part( 389, h2.Arc( 3 )->Height() ) && bowl->SourcePointIndex() == tail->SourcePointIndex() && d.Vote() > 0
			&& isWideOpen() );
}

// The SameAs entries point to patterns with other numbers instead of a function here, and 8005 and
// 8006 share 5404.
extern const CNativePatterns Patterns = {
	{ 7995, NativePatternC7995 }, { 7996, SameAs( 5410 ) }, { 7997, NativePatternC7997 },
	{ 7998, NativePatternC7998 }, { 7999, NativePatternC7999 }, { 8000, SameAs( 5508 ) },
	{ 8001, NativePatternC8001 }, { 8002, NativePatternC8002 }, { 8003, NativePatternC8003 },
	{ 8004, NativePatternC8004 }, { 8005, SameAs( 5404 ) }, { 8006, SameAs( 5404 ) },
	{ 8007, NativePatternC8007 }, { 8008, NativePatternC8008 }, { 8009, NativePatternC8009 },
	{ 8010, NativePatternC8010 }, { 8011, NativePatternC8011 }, { 8012, NativePatternC8012 },
	{ 8013, NativePatternC8013 }, { 8014, NativePatternC8014 } };

} // namespace Native::C7995_BarredLegsAgainstStrokes
