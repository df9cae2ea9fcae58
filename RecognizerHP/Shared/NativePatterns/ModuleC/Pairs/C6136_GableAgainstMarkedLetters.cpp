// The first grapheme is a gable: a left (1) and a right leg (2) that run down from the top, and an optional bar (3).
// It is told from gables with a mark above or below (elements from 7 on), and from other marked letters.
#include "FrameMeasures.h"
#include "SubElementFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6136_GableAgainstMarkedLetters {

// The quick rules run first, and a false link in their && chain ends the function. The features
// follow, and their number and order must stay fixed, so a measure that can't be taken puts
// Undefined in its place.
static void NativePatternC6136( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	// Index 4 holds the second grapheme's hypothesis and index 3, in the patterns below, the first
	// one's. The handle is taken before it is known whether the hypothesis exists, so IsPresent()
	// has to be asked before an element is read.
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	const TDistance line = d.LineThickness();
	CConnectedContour* const body = OutermostContour( d, -90 );
	// The contour that reaches highest must fill about 95 % of the frame to count as the letter's
	// body: with a frame 1024 high, 972 passes and 971 does not. A shorter one may be just a
	// separate mark, whose upper side says nothing about the letter.
	if( body->Height() >= Part( 972, d.FrameHeight() ) ) {
		// Shares are in 1024ths. The right fifth and the upper 30 % of the frame are left out, so
		// that a mark on top of the body does not supply the corner points below.
		const CImageRect below = RelativeRect( d.Frame(), 0, 307, 819, 1024 );
		// Contour parts run clockwise on the screen, so the upper left point (-135) comes first
		// and the upper right one (-45) second to get the upper side. Swapped ends would pick the
		// other part of the outline.
		const auto top =
			tools->GetContourPart( body->ExtremumInRect( -135, below ), body->ExtremumInRect( -45, below ) );
		d.Add( BlackHillOf( top, -90, line ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( tools->NumberOfContours( Part( 1536, line ) ) );
	d.Add( h2.IsPresent() ? h2.Segment( 7 )->Length() / line : Undefined );
}

static void NativePatternC6137( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( tools->NumberOfContours( 3 * d.LineThickness() ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// Here the contour that reaches lowest is taken, and its hollow between the lower right (60)
	// and the lower left (120) is measured where the contour is tall enough. A mark under the
	// letter would otherwise be measured in place of the body.
	d.Add( IsTallerThan( d, body, 409 ) ? HollowUnder( d, body, 60, 120 ) : Undefined );
}

static void NativePatternC6138( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	// The measure depends on the order of its two hypotheses, which is why other patterns ask for
	// both directions. Swapping the arguments would put a different quantity into this place of
	// the vector.
	d.Add( d.Black( h2, h1 ) );
	d.Add( WhiteHillOf( UpperHalfOutline( d ), -90, d.FrameHeight() ) );
	// Keeps two cases apart: Undefined when there is no second hypothesis, and a truth value when
	// there is one and its segment 3 may be missing.
	d.Add( h2.IsPresent() ? LacksSegment( h2, 3 ) : Undefined );
}

// Where the outline is met from the left or the right at a quarter of the rectangle's height.
static CContourPixel LeftShoulder( const CDiffFrame& d, CImageRect rect )
{
	// The quarter is 256 of 1024, so 20 in a rectangle 80 high. From the left side the search
	// heads right (0); for the other shoulder it starts at the right side and heads left (180).
	return FirstBlackFrom( d, rect.LeftSide(), 256, 0 );
}

static CSingleContourPart* OutlineBetweenShoulders( const CDiffFrame& d, CImageRect rect )
{
	// Left shoulder first, right shoulder second: clockwise, this leads over the top. The part can
	// be undefined, so C6139 tests it before it asks for an extremum.
	return d.Tools()->GetContourPart( LeftShoulder( d, rect ), FirstBlackFrom( d, rect.RightSide(), 256, 180 ) );
}

// How far from its leg a dot lies that has no contour of its own.
static CFeature AttachedDotDistance( const CDiffFrame& d, const CCompoundRef& h, int dot, int leg )
{
	return h.IsPresent() && h.Point( dot ).IsPresent() && !h.Point( dot )->HasContour()
		? h.Segment( leg )->DistanceTo( SafeRectCenter( h.Point( dot )->Rect() ) ) / d.LineThickness() : Undefined;
}

// The second grapheme has two dots (8, 9).
static void NativePatternC6139( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}

	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// With more than one contour the two shoulders may lie on different ones, and a part between
	// them would not describe the letter's top. The else branch keeps the place in the vector.
	if( contours == 1 ) {
		const auto top = OutlineBetweenShoulders( d, d.Frame() );
		// The lowest pixel of the part must be level with the left shoulder where the part begins.
		// If the outline dips lower on its way to the right shoulder, it is more than the letter's
		// top, and its convexity is not measured.
		d.Add( top->IsDefined() && LowerBy( top->Extremum( 90 ), LeftShoulder( d, d.Frame() ) ) == 0
			? top->ConvexityUpCrash( Px( 1 ) ) / d.LineThickness() : Undefined );
	} else {
		d.Add( Undefined );
	}
	d.Add( { AttachedDotDistance( d, h2, 8, 1 ), AttachedDotDistance( d, h2, 9, 2 ) } );
	// The complement of AttachedDotDistance: for a dot where this is true, the distance above is
	// Undefined.
	const auto standsApart = [&]( int dot ) { return h2.Point( dot ).IsPresent() && h2.Point( dot )->HasContour(); };
	d.Add( h2.IsPresent() ? standsApart( 8 ) || standsApart( 9 ) : Undefined );
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferences( d );
	d.Add( VectorDiffLevel( d ) );
	// Positive where the first grapheme has the greater value: 0.9 against 0.7 gives 0.2.
	d.Add( d.CoveredOr0( h1 ) - d.CoveredOr0( h2 ) );
}

static void NativePatternC6140( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// Asks whether the contour that reaches lowest also holds the topmost pixel of the
		// character. A mark that stands apart above the letter makes this false. It shares one
		// height test with the hollow below, hence the two placeholders in the else branch.
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		d.Add( HollowUnder( d, body, 45, 135 ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// The second grapheme has one of two bowls (2, or else 3), and may reach below the base line.
static void NativePatternC6141( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 2 ), otherBowl = h2.Arc( 3 );
	const auto bar = h1.Segment( 3 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	const bool has2 = h2.IsPresent();
	const TDistance line = d.LineThickness();
	// The directions lean outwards, 120 down and to the left, 60 down and to the right, so that a
	// broad or slanted foot gives its outer corner.
	const CContourPixel leftFoot = LeftHalfExtremum( d, 120 ), rightFoot = RightHalfExtremum( d, 60 );
	// The slope of the line through the feet, positive where the left foot is lower: 5 lower in a
	// frame 50 wide gives 0.1.
	d.Add( LowerBy( leftFoot, rightFoot ) / d.FrameWidth() );
	// Right foot first, since the clockwise way from there to the left foot passes along the
	// underside.
	const auto bottom = tools->GetContourPart( rightFoot, leftFoot );
	d.Add( HasWhiteHill( bottom, -90, 0 ) ? WhiteHillWidthByNeck( bottom, -90 ) : Undefined );
	d.Add( has2 ? bowl.IsPresent() : Undefined );
	const auto right = tools->GetContourPart( d.Extremum( -60 ), rightFoot );
	// Dents of the right side are measured where the outline has no white hill upwards past the
	// one pixel threshold. With such a hill the part is no plain side that runs down to the foot,
	// and a dent in it would mean something else.
	d.Add( !HasWhiteHill( right, -90, Px( 1 ) ) ? WhiteHillOf( right, 180, line ) : Undefined );
	d.Add( SegmentBend( h1, 2 ) );
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// At most one of these two turns is measured. Bowl 2 goes first, and bowl 3 gets its turn
	// where 2 is absent; without the second hypothesis, or with neither bowl, both places are
	// Undefined.
	d.Add( has2 && bowl.IsPresent() ? d.Turn( bowl, line, true ) : Undefined );
	d.Add( has2 && !bowl.IsPresent() && otherBowl.IsPresent() ? d.Turn( otherBowl, line, true ) : Undefined );
	// The sign tells on which side of the left leg the bar begins, and the bar's length is the
	// unit: 4 off the leg with a bar 40 long gives 0.1 in size. HasSegment must stand before the
	// bar is read, as the bar is optional.
	d.Add( HasSegment( h1, 3 ) ? h1.Segment( 1 )->SignedDistanceToPoint( bar->First() ) / bar->Length() : Undefined );
	// Scaled by the height of a small letter and not by the frame, because a tail under the base
	// line makes the frame itself taller.
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / SmallLetterHeight( d ) );
}

// How much lower the outline reaches on the left of the hollow under the character than on its right.
static CFeature LeftLegExcess( const CDiffFrame& d )
{
	const auto bottom = d.GetContourPart( 0, 180 );
	if( !bottom->IsDefined() ) {
		return Undefined;
	}
	// The hollow's top cuts the underside in two. Both pieces keep the clockwise order, from the
	// rightmost point to the crotch and from the crotch to the leftmost point, so each holds one
	// leg.
	const CContourPixel crotch = bottom->WhiteHillLocation( -90 );
	const auto right = d.Tools()->GetContourPart( d.Extremum( 0 ), crotch );
	const auto left = d.Tools()->GetContourPart( crotch, d.Extremum( 180 ) );
	// Larger y is lower. With the left leg ending at 95, the right one at 90 and a frame 50 high
	// the result is 0.1; a longer right leg makes it negative.
	return right->IsDefined() && left->IsDefined()
		? LowerBy( left->Rect().bottom, right->Rect().bottom ) / d.FrameHeight() : Undefined;
}

static void NativePatternC6142( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	CConnectedContour* const body = OutermostContour( d, -90 );
	// The topmost contour has to pass the height test of about 70 % (716 of 1024) before its holes
	// are asked for, so that a hole in a small mark is not taken for one in the letter. The hole's
	// threshold is half a line thickness.
	d.Add( IsTallerThan( d, body, 716 ) ? body->HasLargeInside( Part( 512, d.LineThickness() ) ) : Undefined );
	d.Add( LeftLegExcess( d ) );
}

// The second grapheme is a gable with an accent (7), which may be a mere overshoot of one of the legs.
static void NativePatternC6143( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h2.Segment( 1 ), right = h2.Segment( 2 ), accent = h2.Segment( 7 );
	const TDistance line = d.LineThickness();
	if( !d.Guard() ) {
		return;
	}
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.AddVote();
	d.Add( contours );
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	// Two strokes are joined when they share a vector point index, so a small gap counts as not
	// joined. This lambda and the next read the second hypothesis without a test: in the rules,
	// Leads or IsSole for V2 has to stand before them, and further down has2.
	const auto runsInto = [&]( const CSegmentRef& leg ) { return accent->DestPointIndex() == leg->SourcePointIndex(); };
	// True if the accent's top is above the top of at least one leg: with the accent at 10 and the
	// legs at 14 and 9, the first comparison holds.
	const auto risesAboveLeg = [&] { return left->Top().y > accent->Top().y || right->Top().y > accent->Top().y; };
	if( !( d.Prefer( V2, d.Quality( V2 ) > Ratio( 614 ) && has1 && d.Quality( V1 ) < Ratio( 512 )
			&& accent->Length() > max( Part( 204, d.Height() ), 3 * line )
			&& blackRemainderInRect( h1, d.Rect().TopHalf() ) == accent->Length() && d.Vote() <= 0 )
		&& d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous )
			&& !( HasSegment( h1, 3 ) && h1.Segment( 3 )->DestPointIndex() == accent->SourcePointIndex() )
			&& !runsInto( left ) && !runsInto( right ) && risesAboveLeg() )
		&& d.Sole( V1, Unanimous ) && d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && risesAboveLeg() ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	// The lower half with both hypotheses, the upper one with the first alone.
	d.Add( MissedInRect( d, h2, h1, has2 ? d.Rect().BottomHalf() : d.Rect().TopHalf() ) );
	d.Add( d.White( h1, h2 ) );
	if( has2 ) {
		const auto turnInto = [&]( const CSegmentRef& leg ) {
			return runsInto( leg ) ? CFeature::Angle( AngleClockWise( accent->Angle(), leg->Angle() ) ) : Undefined;
		};
		d.Add( runsInto( left ) || runsInto( right ) );
		d.Add( turnInto( left ) );
		// Accent and left leg of the second gable meet, and the left leg of the first starts where
		// the accent does, so the first gable takes both for one stroke. The bend of that stroke
		// shows how well this fits.
		d.Add( has1 && runsInto( left ) && h1.Segment( 1 )->SourcePointIndex() == accent->SourcePointIndex()
			? LinearitySum( h1.Segment( 1 ) ) : Undefined );
		d.Add( turnInto( right ) );
		// The length is given where the accent's end is joined to something. A bare end yields
		// Undefined, so the two cases stay apart in the vector.
		d.Add( !accent->IsBareEnd( 0 ) ? accent->Length() / line : Undefined );
	} else {
		d.AddUndefined( 5 );
	}
	// Uses the contour count taken before the rules. With a separate accent the shoulders could
	// belong to different contours, so the top is measured for a single contour.
	d.Add( contours == 1 ? UpCrashOf( OutlineBetweenShoulders( d, d.Rect() ), line ) : Undefined );
}

// The second grapheme has a mark of two arcs (5, 6) above its body.
static void NativePatternC6144( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto markLeft = h2.Arc( 5 ), markRight = h2.Arc( 6 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	if( h2.IsPresent() ) {
		// True if the right arc's last point lies on the left arc as well, so that the two arcs of
		// the mark meet there.
		d.Add( markLeft->HasPoint( markRight->Last() ) );
		d.Add( ( markLeft->LeftLinearity() + markRight->RightLinearity() ) / d.LineThickness() );
		d.Add( hasCommonPoints( h2.Arc( 2 ), markLeft ) );
	} else {
		d.AddUndefined( 3 );
	}
	// True if the highest and the lowest point lie on one contour, as when the mark has grown
	// together with the body; false if the mark stands apart.
	d.Add( sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) );
	// Both searches keep to the upper 30 % of the frame. The start is sought in the left 80 % and
	// the end in the right 80 %, so the bands overlap, but neither point can come from the far
	// fifth of the other side. The part between them leads over the top.
	const CContourPixel from = tools->ExtremumInRect( RelativeRect( d.Frame(), 0, 0, 819, 307 ), -170 );
	const CContourPixel to = tools->ExtremumInRect( RelativeRect( d.Frame(), 204, 0, 1024, 307 ), -10 );
	d.Add( UpCrashOf( tools->GetContourPart( from, to ), d.LineThickness() ) );
}

static void NativePatternC6145( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( tools->NumberOfContours( Part( 102, d.Height() ) ) );
}

static void NativePatternC6146( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.LineThickness() ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
	d.Add( SegmentLeftBend( h1, 2 ) );
}

// The shape and slope of a mark that is a contour of its own. The character's size is not guarded.
static void NativePatternC6147( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.StructGuard() ) {
		return;
	}
	// The vote and the contour count go into the vector ahead of the rules, so they precede the
	// recognisers' features. C6147 uses the same two pixel threshold again below, so the count and
	// the test for a separate mark speak of the same contours.
	AddVoteAndContours( d, Px( 2 ) );
	if( !( d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	// The mark can be singled out if there are exactly two contours, one with the top and one with
	// the bottom. With three it would be open which one is the mark, and with one it is part of
	// the letter. The two placeholders stand for the convexity and the slope.
	if( tools->NumberOfContours( Px( 2 ) ) != 2 || sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) ) {
		d.AddUndefined( 2 );
		return;
	}
	CConnectedContour* const mark = OutermostContour( d, -90 );
	d.Add( mark->Height() < Part( 307, d.FrameHeight() )
		? mark->ConvexityCrash( Part( 512, d.LineThickness() ) ) / d.LineThickness() : Undefined );
	// A diameter has no direction of its own. Turning it towards 0 gives the same slope whichever
	// end comes first.
	const CImageSegment axis = safeOrient( mark->Diameter(), 0 );
	// The angle of an axis one pixel long or less would depend on single pixels, so it is left
	// Undefined.
	d.Add( preciseDistance( axis ) > Px( 1 ) ? SafeSegmentAngle( axis ) : Undefined );
}

static void NativePatternC6148( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( RightDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
}

static void NativePatternC6149( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	const auto top = UpperHalfOutline( d );
	// The outline may be undefined, or have no extremum, so both are tested. The value is 0 where
	// the outline touches the top of the frame; 12 below it in a frame 60 high gives 0.2.
	d.Add( top->IsDefined() && top->Extremum( -90 ).IsDefined()
		? LowerBy( top->Extremum( -90 ), d.Frame().top ) / d.FrameHeight() : Undefined );
	d.Add( WhiteHillOf( top, -90, d.FrameHeight() ) );
	d.Add( h2.IsPresent() ? LacksSegment( h2, 3 ) : Undefined );
}

// The second grapheme is a gable with a curved mark (8).
static void NativePatternC6150( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 8 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const TDistance span = RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) );
	// Three of the features below are in line thicknesses, so the division is prepared once.
	const CReciprocal perLine( d.LineThickness() );
	d.Add( span * perLine );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( tools->NumberOfContours( Px( 2 ) ) == 1 && top->IsDefined()
		? top->ConvexityUpCrash() * perLine : Undefined );
	// Six places for the measures that follow: width, height, contact with a leg, difference of
	// the two halves, tangent angle and turn. A feature added below needs this number raised too.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 6 );
		return;
	}
	d.Add( { mark->Width() / d.Width(), mark->Height() * perLine } );
	d.Add( hasCommonPoints( h2.Segment( 1 ), mark ) || hasCommonPoints( h2.Segment( 2 ), mark ) );
	// The sign tells which half of the mark is bent more, positive for the left one.
	d.Add( mark->LeftDimentionlessLinearity() - mark->RightDimentionlessLinearity() );
	d.Add( TangentAngle( mark ) );
	d.Add( d.Turn( mark, d.LineThickness(), false ) );
}

// The second grapheme has a curved mark (3).
static void NativePatternC6151( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	if( h2.IsPresent() ) {
		d.Add( { mark->Width() / d.Width(), mark->RightDimentionlessLinearity(), TangentAngle( mark ) } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( SegmentRightBend( h1, 1 ) );
}

// The second grapheme is a gable with a tail (6) at its right leg.
static void NativePatternC6152( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leg = h2.Segment( 2 );
	const auto tail = h2.Arc( 6 );
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	d.Add( { d.WhiteOrGaps( h1, h2, h1, d.Height() ), d.BlackOrRest( h2, h1, h1, d.Height() ) } );
	// Compared by vector point index: true where the tail starts at the very point where the right
	// leg ends.
	d.Add( h2.IsPresent() ? leg->DestPointIndex() == tail->SourcePointIndex() : Undefined );
	d.Add( h2.IsPresent() ? LinearitySum( tail ) : Undefined );
	// How far the right leg runs on below the bar's end, by the leg's height: leg end at 90, bar
	// end at 60 and a leg 75 high give 0.4.
	d.Add( HasSegment( h2, 3 ) ? LowerBy( leg->Last(), h2.Segment( 3 )->Last() ) / leg->Height() : Undefined );
	const CContourPixel rightFoot = RightHalfExtremum( d, 60 );
	d.Add( LowerBy( rightFoot, LeftHalfExtremum( d, 120 ) ) / d.FrameHeight() );
	// Tells whether the right half holds together from its upper right point down to its foot, or
	// is broken into separate contours.
	d.Add( sameContours( rightFoot, RightHalfExtremum( d, -60 ) ) );
}

// The second grapheme is a ring (1) with a tail under the base line, so the gable wins only if it stays on the line.
static void NativePatternC6153( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	// Less than one line thickness under the base line still counts as on it. The test is tied to
	// the three rules for V1, while those for V2 stand without it, so a gable that leads but hangs
	// lower is left to the features. The wider leads are asked before the narrower ones, and V1
	// before V2 at each step.
	const auto isOnLine = [&] { return BelowBaseLine( d, d.Frame().bottom ) < d.LineThickness(); };
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && isOnLine() ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isOnLine() ) && d.Lead( V2, 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && isOnLine() ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}

	AddScores( d );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	AddBlackOrOwnRest( d, h1, h2 );
	// 0 if the ring sits on the base line, otherwise its distance from the line in ring heights.
	d.Add( h2.IsPresent() ? AboveBaseLine( d, ring->Bottom() ) / ring->Height() : Undefined );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d ), -90, d.FrameHeight() ) );
	d.Add( RighterBy( d.Extremum( -60 ), d.Extremum( -120 ) ) / d.FrameHeight() );
}

// Where along the segment in the second grapheme's variable 6 its strokes (2, 3) start.
static void NativePatternC6154( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}

	// The features come in another order than in the patterns above, with the scores near the end.
	// As the vector goes by position, the calls can't be rearranged to match the others.
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	AddScores( d );
	// Gives two features, for stroke 2 and then for stroke 3. The line they are projected on is a
	// variable of the hypothesis and not one of its elements, so it is read through Vars(), after
	// the presence test.
	for( const int stroke : { 2, 3 } ) {
		d.Add( h2.IsPresent()
			? ProjectionPointToSegment( h2.Segment( stroke )->First(), h2.Vars().Segment( 6 )->GetSegment() )
			: Undefined );
	}
}

// Ties the pattern numbers to their functions, from 6136 to 6154 without a gap. A const object in
// a namespace has internal linkage by default, so without extern the table could not be reached
// from other source files.
extern const CNativePatterns Patterns = {
	{ 6136, NativePatternC6136 }, { 6137, NativePatternC6137 }, { 6138, NativePatternC6138 },
	{ 6139, NativePatternC6139 }, { 6140, NativePatternC6140 }, { 6141, NativePatternC6141 },
	{ 6142, NativePatternC6142 }, { 6143, NativePatternC6143 }, { 6144, NativePatternC6144 },
	{ 6145, NativePatternC6145 }, { 6146, NativePatternC6146 }, { 6147, NativePatternC6147 },
	{ 6148, NativePatternC6148 }, { 6149, NativePatternC6149 }, { 6150, NativePatternC6150 },
	{ 6151, NativePatternC6151 }, { 6152, NativePatternC6152 }, { 6153, NativePatternC6153 },
	{ 6154, NativePatternC6154 } };

} // namespace Native::C6136_GableAgainstMarkedLetters
