// The dotted arc is told from letters with an accent or another mark on top, by the size, the direction and the place
// of that mark.
#include "MarkedStrokes.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7638_DottedArcAgainstMarks {

static void NativePatternC7638( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByVoteCounting( d ) ) {
		AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		// The width of the top is counted in line widths, so it does not depend on the size of the
		// character. 7646 adds the same value after a different set of black features.
		d.Add( SpanOfTop( d ) / d.LineThickness() );
	}
}

static void NativePatternC7639( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	const CContourPixel corner = d.Extremum( -135 );
	// The contour is the one that owns the upper left corner. If that is a small mark and not the
	// body, the height test below gives Undefined.
	const auto body = d.Tools()->GetContour( corner );
	// The right end is taken from the same contour, not from the whole character. Otherwise a mark
	// at the upper right could supply the end, and the two points would not bound one outline.
	d.Add( IsTallerThan( d, body, 409 )
		? WhiteHillOf( d.Tools()->GetContourPart( corner, body->Extremum( -45 ) ), 90, body->Height() ) : Undefined );
}

static void NativePatternC7640( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	const auto body = OutermostContour( d, 90 );
	// The contour is chosen by its lowest point here, where 7639 chooses by the upper left corner.
	// The walk from 180 to 0 passes over its top, and the depth of the hollow is measured
	// downwards.
	d.Add( IsTallerThan( d, body, 307 ) ? WhiteHillOf( SideOf( d, body, 180, 0 ), 90, body->Height() ) : Undefined );
}

// 3: the height of a separate top contour by the body's; if it is small, its thickness by its length and its direction.
static void AddMarkShape( CDiffFrame& d )
{
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	// If the highest and the lowest point share a contour, there is no separate mark. Every way
	// out of this function leaves three features: 3 here, 1 + 2 for a small mark, and 1 + 2
	// Undefined for the rest.
	if( sameContours( top, bottom ) ) {
		d.AddUndefined( 3 );
		return;
	}
	const auto mark = d.Tools()->GetContour( top ), body = d.Tools()->GetContour( bottom );
	d.Add( mark->Height() / body->Height() );
	if( mark->Height() < Part( 512, body->Height() ) ) {
		const CImageSegment diameter = mark->Diameter();
		// A contour whose diameter starts and ends at the same point has no direction and would
		// divide by zero. It falls through to the two Undefined below, as a mark that is too tall
		// does.
		if( diameter.source != diameter.dest ) {
			const TDirection along = SafeSegmentAngle( diameter );
			// The thickness is the extent at right angles to the diameter: 4 across and 16 along
			// give 0.25. The angle must be normalised after the turn, as 120 + 90 is 210, the same
			// direction as -150.
			d.Add( { mark->Extent( NormalizeAngle( along + 90 ) ) / preciseDistance( diameter ), along } );
			return;
		}
	}
	d.AddUndefined( 2 );
}

// The second grapheme has two struct patterns, each with an accent.
static void NativePatternC7641( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	// The second grapheme gets a single value for cover. The pattern of h3 supplies it when
	// present, and otherwise that of h2.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( h3.IsPresent() ? h3 : h2 ) } );
	AddBlackBothWays( d, h2, h1 );
	// The black features are taken for both patterns of the second grapheme against the same h1,
	// so the two sets are not merged even when one pattern is absent.
	AddBlackBothWays( d, h3, h1 );
	AddMarkShape( d );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	if( h2.IsPresent() ) {
		// The body is read through Vars() and the accent from the hypothesis itself. The two are
		// numbered separately, so Arc( 1 ) of one must not be put in place of Arc( 1 ) of the
		// other.
		const auto body = h2.Vars().Arc( 1 );
		const auto accent = h2.Segment( 4 );
		d.Add( { accent->Length() / body->TotalLength(), accent->Angle(), body->RightDimentionlessLinearity() } );
	} else {
		d.AddUndefined( 3 );
	}
	// The accent is segment 3 in this pattern but segment 4 in h2. Its length is divided by the
	// height of the character here and by the length of the body there.
	d.Add( { LengthOfSegment( h3, 3, d.Height() ), SegmentAngle( h3, 3 ) } );
}

static void NativePatternC7642( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.Tools()->NumberOfContours( Px( 1 ) ) } );
	// Both lengths come first and both angles after them, so the values of one accent are not
	// neighbours. The accent is segment 4 in h2 and segment 2 in h3.
	d.Add( { LengthOfSegment( h2, 4, d.LineThickness() ), LengthOfSegment( h3, 2, d.LineThickness() ) } );
	d.Add( { SegmentAngle( h2, 4 ), SegmentAngle( h3, 2 ) } );
}

static void NativePatternC7643( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	AddBlackReversedAndWhite( d, h2, h1 );
	// The corner serves twice: it ends the walk up the left side, and it is the left end of the
	// top width in the next feature.
	const CContourPixel corner = TopHalfExtremum( d, -135 );
	d.Add( LeftDeviationOf( tools->GetContourPart( BottomHalfExtremum( d, 180 ), corner ), d.LineThickness() ) );
	d.Add( RighterBy( d.Extremum( -45 ), corner ) / d.LineThickness() );
	d.Add( UpperByLowerThickness( d ) );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	d.Add( FirstArcTurn( d, h1, false ) );
	// This is how far right of its leftmost point the arc begins: 0 if it begins at that point,
	// and 0.25 if it begins 12 further right in a character 48 wide.
	d.Add( h1.IsPresent() ? RighterBy( h1.Arc( 1 )->First(), h1.Arc( 1 )->Left() ) / d.Width() : Undefined );
}

// The second grapheme: a stem (1) with an optional flag (2) on a foot (3).
static void NativePatternC7644( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && OneContourRules( d, V2 ) && d.Sole( Unanimous, 0 ) ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	AddRecognisersThenCover( d );
	AddBlackReversedAndWhite( d, h2, h1 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), line ) );
	// The flag belongs to the left side, so the deviation of this side is left Undefined when a
	// flag is found. Note the reversed test: the measurement is in the branch without the flag.
	d.Add( HasSegment( h2, 2 ) ? Undefined : LeftDeviationOf( d.GetContourPart( 135, -135 ), line ) );
	d.Add( { SegmentRightBend( h2, 1 ), SegmentRightBend( h2, 3 ) } );
	// The end of the stem is compared with the start of the foot. The result is the sideways step
	// at their joint, in line widths, and its sign gives the direction.
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 1 )->Last(), h2.Segment( 3 )->First() ) / line : Undefined );
}

static void NativePatternC7645( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByConfidences( d ) ) {
		AddBlackAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		AddEighthArcMark( d );
	}
}

static void NativePatternC7646( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByVoteCounting( d ) ) {
		AddBlackReversedAndWhite( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
		d.Add( SpanOfTop( d ) / d.LineThickness() );
	}
}

// The second grapheme: a stem (variable 0) with a hook (2) at its foot.
static void NativePatternC7647( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The settings named here override the defaults, and the rest keep them. Unlike 7624, this
	// pattern also sets SoleAbove, and it votes before the weight rules are tried.
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	const auto arc = h1.Arc( 1 ), hook = h2.Arc( 2 );
	const auto dot = h1.Point( 2 );
	AddBlackBothWays( d, h1, h2 );
	// Cover is added after the black features here, and a missing value stays Undefined instead of
	// becoming 0. Both differ from the patterns that open with AddCoveredOr0.
	AddCoveredOrUndefined( d );
	d.Add( HasFoundPoint( h1, 2 ) ? dot->Width() / d.Width() : Undefined );
	// Decides nothing, but both parts of the arc must be there.
	if( HasFoundPoint( h1, 2 ) && d.Quality( V1 ) > Ratio( 512 ) && dot->Width() < Part( 716, d.Width() ) ) {
		arc->GetEndPart( arc->Bottom() )->SafeRect();
		arc->GetStartPart( arc->Bottom() )->SafeRect();
	}
	// The four Undefined stand for the two shares of the rise, the black remainder and the sum of
	// linearities below.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 4 );
		return;
	}
	const auto stem = h2.Vars().Segment( 0 );
	// The height of the tip of the hook above the bottom of the hook. It is used on two scales: a
	// rise of 10 gives 0.5 for a hook 20 high and 0.125 for a character 80 high.
	const TDistance rise = LowerBy( hook->SafeRect().bottom, hook->Last() );
	d.Add( { rise / hook->Height(), rise / d.Height() } );
	// Joining the stem to the top side widens the rectangle to the full width of the character,
	// from the top down to the foot of the stem. Black there that h2 does not explain speaks
	// against a bare stem.
	d.Add( blackRemainderInRect( h2, RectUnion( stem->Rect(), d.Rect().TopSide().Rect() ) ) / d.Width() );
	d.Add( LinearitySum( stem ) );
}

// The second grapheme: a cup (1) with an optional tail (2) under an optional dot (3).
static void NativePatternC7648( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	// The tail is optional, so its presence is a feature by itself, with Undefined kept for a
	// missing h2. The dot gets no such feature here, and its absence shows through the two
	// Undefined below.
	d.Add( { HollowFromAbove( d ), FirstArcFall( h2 ), h2.IsPresent() ? h2.Arc( 2 ).IsPresent() : Undefined } );
	if( HasFoundPoint( h2, 3 ) ) {
		const CReciprocal perLine( d.LineThickness() );
		d.Add( { h2.Point( 3 )->Height() * perLine, h2.Point( 3 )->Width() * perLine } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7649( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The lead of V2 is tried before the weaker confidence rules, and && skips those when it
	// returns false. No hypothesis is needed until the rules have let the character through.
	if( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) {
		AddRecognisersThenCover( d );
		AddBlackBothWays( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
		d.Add( HollowFromAbove( d ) );
	}
}

static void NativePatternC7650( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// Both the order of the hypotheses and the half of the character change between these two
	// features: h1 goes first in the lower half and h2 in the upper one. Swapping just one of them
	// would measure something else.
	d.Add( d.White( h1, h2, d.Rect().BottomHalf(), d.Height() ) );
	d.Add( d.White( h2, h1, d.Rect().TopHalf(), d.Height() ) );
	// The ratio has a clear meaning for exactly two contours, one above the other. With one
	// contour both extrema would belong to it, and with three it would be uncertain which one was
	// left out.
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) == 2
		? ContourHeightsRatio( d, d.Extremum( -90 ), d.Extremum( 90 ) ) : Undefined );
}

static void NativePatternC7651( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	const auto stem = h2.Segment( 1 );
	const auto dot = h1.Point( 2 );
	AddStandardWithoutLevels( d );
	d.Add( { d.Width() / d.Height(), d.LineThickness() / d.FrameWidth() } );
	d.Add( h2.IsPresent() ? stem->Width() / d.LineThickness() : Undefined );
	// The lean counts without its side, so -80 and 80 both give 80. The result is wrapped again
	// because abs yields a plain number, while the feature has to be an angle.
	d.Add( h2.IsPresent() ? CFeature::Angle( abs( stem->Angle() ) ) : Undefined );
	// The width is the divisor of both features, so a dot without width makes both Undefined.
	if( HasFoundPoint( h1, 2 ) && dot->Width() > 0 ) {
		d.Add( { dot->Height() / dot->Width(), dot->BlackSegmentsLength() / dot->Width() } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7652( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Only the second hypothesis is read, so when it is missing the features after the scores have
	// nothing to measure.
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	const auto arc = h2.Arc( 1 );
	AddScores( d );
	d.Add( h2.IsPresent() ? RighterBy( arc->First(), arc->Left() ) / arc->Width() : Undefined );
	d.Add( h2.IsPresent() ? arc->Curvature() / arc->Width() : Undefined );
	d.Add( LengthOfSegment( h2, 2, d.LineThickness() ) );
}

// The second grapheme: a curve (1) under a mark, the first of some alternatives (3).
static void NativePatternC7653( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The mark is reached through compound element 3, one level deeper than the curve. That is why
	// h2, the compound and the arc inside are tested in this order before the mark is read.
	const auto arc = h1.Arc( 1 ), curve = h2.Arc( 1 ), mark = h2.Compound( 3 ).Arc( 1 );
	// A lead of V1 is not enough by itself: the start of its arc, up to the extremum at 170, must
	// also bend to the right by less than the line thickness. The && after Leads( V1 ) keeps the
	// arc from being read earlier.
	if( !( d.Guard() && d.Lead( V2, 819, 768 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights )
			&& arc->GetStartPart( arc->Extremum( 170 ) )->RightLinearity() < d.LineThickness() )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	const TDistance line = d.LineThickness();
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	if( h2.IsPresent() && h2.Compound( 3 ).IsPresent() && mark.IsPresent() ) {
		// The length is the straight distance between the ends, not the path along the mark, so a
		// bent mark counts as shorter. The linearity next to it tells how much it bends.
		d.Add( { preciseDistance( { mark->First(), mark->Last() } ) / line, mark->RightDimentionlessLinearity(),
			TangentAngle( mark ) } );
	} else {
		d.AddUndefined( 3 );
	}
	// The walk from -45 to -135 goes down the right, along the bottom and up the left, so the top
	// edge, where the mark stands, is left out.
	d.Add( { UpCrashOf( d.GetContourPart( -45, -135 ), line ), line / d.FrameWidth() } );
	if( h2.IsPresent() ) {
		const auto head = curve->GetStartPart( curve->Extremum( -150 ) );
		// A head of one point or a closed one has no usable curvature. The ratio of widths below
		// has its own test for zero, so one of the two features can be Undefined without the
		// other.
		d.Add( head->HasOnlyOnePoint() || head->IsCircle() ? Undefined : head->Curvature() / d.Width() );
		d.Add( curve->Width() == 0 ? Undefined : head->Width() / curve->Width() );
	} else {
		d.AddUndefined( 2 );
	}
	if( HasFoundPoint( h1, 2 ) ) {
		// The outline is looked up again within the rectangle of the dot, and the biggest contour
		// is taken so that a small speck there does not stand in for the dot.
		const auto dot = d.Tools()->GetBiggestContour( h1.Point( 2 )->RasterRect() );
		d.Add( dot->IsDefined() ? dot->ConvexityCrash() / line : Undefined );
		d.Add( WhiteHillOf( SideOf( d, dot, -135, -45 ), 90, dot->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( { h1.IsPresent() ? arc->Curvature() / d.Width() : Undefined, TangentAngleOfArc( h1, 1 ) } );
	const auto body = OutermostContour( d, 90 );
	// The limit for an inside grows with the height of the frame, unlike the fixed Px( 1 ) in
	// 7635, so small gaps in a large character are not counted.
	d.Add( body->IsDefined() && IsTallerThan( d, body, 409 )
		? body->NumberOfLargeInside( Part( 102, d.FrameHeight() ) ) : Undefined );
}

static void NativePatternC7654( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeightsFavouring( d, V2 ) ) {
		AddCoveredOr0( d );
		AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	}
}

// 7, against a stem (1) with a foot (2) under a mark (4): how round the corner is, and how high the mark stands.
static void AddCornerUnderMark( CDiffFrame& d )
{
	// The hypotheses are fetched again from the frame, so 7655 and 7657 need to pass nothing else.
	// Of the seven features, two come from the black ones, then one, three and one follow. Both
	// callers add their own features after these, so the number must stay the same.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddBlackBothWays( d, h2, h1 );
	// The walk covers 55 to 125, narrower than the 45 to 135 used for the bottom edge elsewhere,
	// which keeps it further from the lower corners.
	d.Add( LeftDeviationOf( d.GetContourPart( 55, 125 ), d.LineThickness() ) );
	d.Add( { SegmentRightBend( h2, 2 ), SegmentRightBend( h2, 1 ), SegmentPresence( h1, 3 ) } );
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 1 )->First(), h2.Arc( 4 )->Bottom() ) / d.Height() : Undefined );
}

static void NativePatternC7655( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidences( d ) ) {
		return;
	}
	AddCornerUnderMark( d );
	if( h2.IsPresent() ) {
		const auto mark = h2.Arc( 4 );
		// The sideways distance from the top of the stem to the centre of the mark, whichever side
		// the mark is on. 7657 measures to both edges of the mark instead and keeps the sign.
		d.Add( abs( RighterBy( h2.Segment( 1 )->First(), SafeRectCenter( mark->Rect() ) ) ) / d.Width() );
		// Four features here and one above match AddUndefined( 5 ). The added Px( 1 ) keeps a flat
		// mark from dividing by zero.
		d.Add( { TangentAngle( mark ), LinearitySum( mark ), mark->Height() / d.LineThickness(),
			( mark->Width() + Px( 1 ) ) / ( mark->Height() + Px( 1 ) ) } );
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( FirstArcTurn( d, h1, false ) );
}

static void NativePatternC7656( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	if( h2.IsPresent() ) {
		const auto mark = h2.Arc( 3 );
		const CReciprocal perLine( d.LineThickness() );
		// The size of the mark is given on two scales: in line widths, and by its diagonal against
		// the diagonal of arc 1, which relates it to the letter below.
		d.Add( { mark->Height() * perLine, preciseDistance( mark->Tangent() ) * perLine,
			mark->RightDimentionlessLinearity(),
			mark->Rect().DiagonalLength() / h2.Arc( 1 )->Rect().DiagonalLength() } );
	} else {
		d.AddUndefined( 4 );
	}
	if( HasFoundPoint( h1, 2 ) ) {
		// Of a dot without a contour these are the sides of the undefined rectangle.
		const CImageRect dot = h1.Point( 2 )->RasterRect();
		const auto arc = h1.Arc( 1 );
		// The last two values together tell whether the arc begins under the dot. With the start
		// at 30, the dot from 25 to 40 and a width of 50 they are 0.1 and -0.2: opposite signs
		// mean that the start lies between the edges.
		d.Add( { LowerBy( arc->Top(), dot.bottom ) / d.Height(), RighterBy( arc->First(), dot.left ) / d.Width(),
			RighterBy( arc->First(), dot.right ) / d.Width() } );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7657( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( V2, Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddCornerUnderMark( d );
	if( h2.IsPresent() ) {
		const auto mark = h2.Arc( 4 );
		const CImagePoint top = h2.Segment( 1 )->First();
		// Signed distances to the left and the right edge of the mark show whether the top of the
		// stem is under it and how far off centre it is, which one distance to the centre cannot
		// tell.
		d.Add( { RighterBy( top, mark->Rect().left ) / d.Width(), RighterBy( top, mark->Rect().right ) / d.Width(),
			TangentAngle( mark ), LinearitySum( mark ), mark->Rect().DiagonalLength() / d.LineThickness() } );
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( FirstArcTurn( d, h1, false ) );
}

// A character without width goes on.
static void NativePatternC7658( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The height and the struct patterns are checked by separate guards, so that the width is not
	// asked for. For this reason the vote is added by hand, and only after both guards have
	// passed.
	if( !( d.HeightGuard() && d.StructGuard() ) ) {
		return;
	}
	d.AddVote();
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 409, Unanimous ) && d.Lead( V2, 307, 307, Unanimous )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	const auto stem = h2.Segment( 1 );
	const TDistance line = d.LineThickness();
	d.AddStandard( h1, h2 );
	d.Add( line / d.FrameWidth() );
	// A found dot may still lack a contour of its own, for instance when it touches the arc. That
	// gives no, while a dot that was not found gives Undefined.
	d.Add( HasFoundPoint( h1, 2 ) ? h1.Point( 2 )->HasContour() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 90, -90 ), line ) );
	// The points are compared by index and not by position, so this holds only if the stem starts
	// at a point of the mark itself. A stem that merely passes near the mark gives Undefined.
	d.Add( h2.IsPresent() && h2.Arc( 3 )->ContainsPoint( stem->SourcePointIndex() )
		? stem->Height() / line : Undefined );
}

static void NativePatternC7659( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The lead of V2 is combined with a limit on the vote: 2 meets it and 3 does not. The weak
	// confidence rules are tried after it.
	if( !( GuardAndVote( d ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < 3 )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}
	const auto stroke = h2.Segment( 2 );
	const auto mark = h2.Arc( 5 );
	AddRecognisersThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ), SpanOfTop( d ) / d.FrameWidth() } );
	d.Add( { TangentAngleOfArc( h2, 5 ), h2.IsPresent() ? LinearitySum( mark ) : Undefined } );
	// The angle is taken only where the mark starts at the very point at which the stroke ends,
	// and only for a nearly straight mark, because one tangent does not describe a bent one.
	// Otherwise the joint has no single angle and the feature is Undefined.
	d.Add( h2.IsPresent() && mark->SourcePointIndex() == stroke->DestPointIndex() && LinearitySum( mark ) < Ratio( 51 )
		? CFeature::Angle( AngleClockWise( TangentAngle( mark ), stroke->Angle() ) ) : Undefined );
}

// This table has the same name as the one for 7622 to 7637. The enclosing namespaces keep them
// apart, which matters because extern makes both visible to the linker.
extern const CNativePatterns Patterns = {
	{ 7638, NativePatternC7638 }, { 7639, NativePatternC7639 }, { 7640, NativePatternC7640 },
	{ 7641, NativePatternC7641 }, { 7642, NativePatternC7642 }, { 7643, NativePatternC7643 },
	{ 7644, NativePatternC7644 }, { 7645, NativePatternC7645 }, { 7646, NativePatternC7646 },
	{ 7647, NativePatternC7647 }, { 7648, NativePatternC7648 }, { 7649, NativePatternC7649 },
	{ 7650, NativePatternC7650 }, { 7651, NativePatternC7651 }, { 7652, NativePatternC7652 },
	{ 7653, NativePatternC7653 }, { 7654, NativePatternC7654 }, { 7655, NativePatternC7655 },
	{ 7656, NativePatternC7656 }, { 7657, NativePatternC7657 }, { 7658, NativePatternC7658 },
	{ 7659, NativePatternC7659 } };

} // namespace Native::C7638_DottedArcAgainstMarks
