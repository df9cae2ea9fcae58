// The first grapheme is a stem (1) with a short arm (2) to the right, an arc that may end in a hook (3). It is told
// from other small letters by where the arm leaves the stem and how it bends, and from marked letters by their mark.
#include "MarkedStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C7812_StemWithArm {

// 3: how high above the foot the arm starts, its bend to the left, and the bend of the stem.
static void AddArmOnStem( CDiffFrame& d )
{
	// The parts are fetched before the test, but each direct read stands behind IsPresent. A
	// missing hypothesis therefore still adds three values, and the features of both callers keep
	// their places.
	const auto h1 = d.Hypothesis( 3 );
	const auto stem = h1.Segment( 1 );
	const auto arm = h1.Arc( 2 );
	// With the foot at 100, the start of the arm at 60 and a stem 80 high the value is 0.5. An arm
	// that starts at the foot gives 0.
	d.Add( h1.IsPresent() ? LowerBy( stem->Last(), arm->First() ) / stem->Height() : Undefined );
	d.Add( { h1.IsPresent() ? arm->LeftDimentionlessLinearity() : Undefined, SegmentBend( h1, 1 ) } );
}

// Measures the second grapheme first, then the arm on its stem, and last the right side of the
// outline. The clear lead is open to the second variant alone; the first can win only by the later
// rules.
static void NativePatternC7812( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !ScoreAndCompareIfUndecided( d,
		GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}
	const auto arc = h2.Arc( 2 );
	d.Add( SegmentRightBend( h2, 1 ) );
	// The divisor is the length of the arc's own tangent and not the size of the character, so the
	// value tells how strongly the arc bends for its length.
	d.Add( h2.IsPresent() ? arc->MaxStrictness() / preciseDistance( arc->Tangent() ) : Undefined );
	AddArmOnStem( d );
	// Goes down the right side from -60 through 0 to 60, with both ends looked for in the right
	// half.
	const auto right = d.Tools()->GetContourPart( RightHalfExtremum( d, -60 ), RightHalfExtremum( d, 60 ) );
	d.Add( RightDeviationOf( right, d.FrameWidth() ) );
}

// The second grapheme: two strokes that meet, with an optional arc (3).
static void NativePatternC7813( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	const auto stem = h1.Segment( 1 ), left = h2.Segment( 1 ), right = h2.Segment( 2 );
	const auto arm = h1.Arc( 2 );
	AddArmOnStem( d );
	// Tells how far apart the lower right and the lower left extremes stand, in line thicknesses.
	d.Add( RighterBy( RightHalfExtremum( d, 45 ), LeftHalfExtremum( d, 135 ) ) / d.LineThickness() );
	d.Add( h1.IsPresent() ? arm->Curvature() / preciseDistance( arm->Tangent() ) : Undefined );
	if( h2.IsPresent() ) {
		// The presence of the optional arc is recorded as a value of its own, so a second
		// hypothesis without it is told from a missing one, which gets Undefined.
		d.Add( h2.Arc( 3 ).IsPresent() );
		// The opening is the distance from the first stroke to the start of the second. It is used
		// in two ratios below, once against the length of the second stroke and once against the
		// distance to its end.
		const TDistance opening = left->DistanceTo( right->First() );
		// The floor of one pixel keeps a stroke without length from becoming a zero divisor: an
		// opening of 12 is then divided by one pixel.
		d.Add( opening / max( right->Length(), Px( 1 ) ) );
		d.Add( DistanceBetweenPoints( left->First(), right->First() ) / max( left->Height(), Px( 1 ) ) );
		d.Add( left->Length() / right->Length() );
		// Compares the distances of both ends of the second stroke from the first. Distances of 10
		// at the start and 40 at the end give 0.25; strokes that run side by side give about 1.
		d.Add( opening / max( left->DistanceTo( right->Last() ), Px( 1 ) ) );
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( h1.IsPresent() ? LowerBy( arm->Extremum( -70 ), stem->First() ) / stem->Height() : Undefined );
	// The curvature of the arm goes in a second time, now in line thicknesses. The earlier value
	// is relative to the arm's own tangent, so the two differ for arms of different length.
	d.Add( h1.IsPresent() ? arm->Curvature() / d.LineThickness() : Undefined );
	d.Add( HasFoundArc( h1, 3 ) ? h1.Arc( 3 )->Curvature() / d.Tools()->LineThicknessInRect( d.Frame() ) : Undefined );
	// Compares point indices and not coordinates: the value is true only if the arc and the first
	// stroke end in the same point of the skeleton.
	d.Add( HasFoundArc( h2, 3 ) ? h2.Arc( 3 )->DestPointIndex() == left->DestPointIndex() : Undefined );
}

static void NativePatternC7814( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	// Positive when the lower left extreme lies deeper than the lower right one: 96 against 90 in
	// a frame 60 high gives 0.1.
	d.Add( LowerBy( LeftHalfExtremum( d, 135 ), RightHalfExtremum( d, 45 ) ) / d.FrameHeight() );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->TotalLength() / d.LineThickness() : Undefined );
}

static void NativePatternC7815( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	const auto arc = h2.Arc( 1 );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	// Measured from the left edge of the first arc in its widths, so 0 means that the second arc
	// ends right at that edge and a negative value that it ends to the left of it.
	d.Add( h2.IsPresent() ? RighterBy( h2.Arc( 2 )->Last(), arc->SafeRect().left ) / arc->Width() : Undefined );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	// The leftmost contour may be a small piece. It is measured only if tall enough, and then its
	// dent is taken relative to its own height and not to that of the frame.
	const auto body = OutermostContour( d, 180 );
	d.Add( IsTallerThan( d, body, 819 ) ? UpCrashOf( SideOf( d, body, 60, 170 ), body->Height() ) : Undefined );
}

// A clear lead of the first variant counts only if its gaps are small against what it covers.
static void NativePatternC7816( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The total length less what the hypothesis leaves over is the length it covers: 200 less 20
	// gives 180, and the white must stay below Part( 204, 180 ). The hypothesis is read only after
	// Leads has held, so the lead has to be tested first.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && whiteLengthInRect( h1, d.Rect() )
			< Part( 204, d.Tools()->GetVectorImage().TotalLength() - blackRemainderInRect( h1, d.Rect() ) ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScores( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->DistanceTo( h1.Arc( 2 )->Last() ) / d.Height() : Undefined );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	// Takes the lowest contour, while C7815 takes the leftmost. The range from -80 to 80 then
	// follows its right side downwards.
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 307 ) ? UpCrashOf( SideOf( d, body, -80, 80 ), d.FrameHeight() ) : Undefined );
}

// The dent of the outline from the bottom of the notch on top, around the arm, to the foot.
static CFeature DentUnderArm( const CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	// The body is the contour that holds the upper left extreme, and not simply the tallest one.
	// If it is too low, nothing further is looked up.
	const CContourPixel corner = d.Extremum( -135 );
	const auto body = tools->GetContour( corner );
	if( !IsTallerThan( d, body, 409 ) ) {
		return Undefined;
	}
	// Runs from the upper left corner to the highest point in the right half of the body, so the
	// notch between stem and arm lies within it.
	const auto top = tools->GetContourPart( corner, body->ExtremumInRect( -80, body->Rect().RightHalf() ) );
	// The lowest point of the top part is the bottom of the notch. The second part starts there
	// and ends at the foot, and it can be built only if the first one is defined.
	return top->IsDefined()
		? UpCrashOf( tools->GetContourPart( top->Extremum( 90 ), body->Extremum( 80 ) ), d.FrameHeight() ) : Undefined;
}

static void NativePatternC7817( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeightsFavouring( d, V1 ) ) {
		AddCoveredOr0( d );
		d.Add( d.White( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
		d.Add( { d.Tools()->NumberOfContours( Part( 1536, d.LineThickness() ) ), DentUnderArm( d ) } );
	}
}

// The outline over the arm; without the hypothesis, or where its edge is not found, between the right extremes.
static CSingleContourPart* OutlineOverArm( const CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	// These are the fallbacks. Each end is replaced separately, so one may lie on the arm while
	// the other stays at the extreme.
	CContourPixel from = d.Extremum( -45 ), to = RightHalfExtremum( d, 30 );
	// The pixel is passed by reference because it is changed in place. If no step from black to
	// white is found along the line, it keeps its former value.
	const auto moveToEdge = [&]( CContourPixel& pixel, CImagePoint point, TDirection direction ) {
		const CContourPixel edge = d.Tools()->FindContourPixelFromBlackToWhite( CImageLine( point, direction ) );
		if( edge.IsDefined() ) {
			pixel = edge;
		}
	};
	if( h1.IsPresent() ) {
		// Looks from the start of the arm against the direction of the stem: a stem running down,
		// at 90, gives -90, so the edge is sought above.
		moveToEdge( from, h1.Arc( 2 )->First(), NormalizeAngle( h1.Segment( 1 )->Angle() - 180 ) );
		moveToEdge( to, h1.Arc( 2 )->Last(), 30 );
	}
	return d.Tools()->GetContourPart( from, to );
}

// A lead of the first variant needs a smooth arm and next to nothing left over.
static void NativePatternC7818( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const TDistance line = d.LineThickness();
	const auto outline = OutlineOverArm( d );
	// This value goes in before the rules are tried, so it is present even if one of them decides.
	// The same outline is needed by isClean below, and so it cannot be built later.
	d.Add( UpCrashOf( outline, line ) );
	// Reads the arm directly and therefore may be called only after a lead of the first variant,
	// as both uses do. An undefined outline does not fail the test. The argument sets how much
	// black may be left over.
	const auto isClean = [&]( int rest ) {
		return h1.Arc( 2 )->MaxStrictness() < Part( 512, line )
			&& blackRemainderInRect( h1, d.Rect() ) < Part( rest, line )
			&& ( !outline->IsDefined() || outline->ConvexityUpCrash() < Px( 1 ) );
	};
	// For the clear lead isClean allows a remainder below Part( 256, line ), for the narrow one
	// twice that share. The clear lead of the second variant counts only if its arc 3 is present.
	if( ScoreAndCompareIfUndecided( d, d.Prefer( V1, d.Leads( V1, 819, 614 ) && isClean( 256 ) )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && h2.Arc( 3 ).IsPresent() )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isClean( 512 ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		d.Add( { ArcMaxStrictness( h1, 2, line ), HeightInLetters( d ), d.FrameHeight() / d.FrameWidth() } );
	}
}

// The second grapheme: a stem (1) under an accent (3).
static void NativePatternC7819( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddDifferencesAndSeparateTop( d );
	d.Add( HollowFromAbove( d ) );
	// The 5 matches the values below: one distance, three measures of the accent and one offset.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	const auto accent = h2.Segment( 3 );
	// The second hypothesis is known to be present at this point, but the stem belongs to the
	// first, which still needs its own test.
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->DistanceTo( accent->First() ) / d.Width() : Undefined );
	d.Add( { accent->Angle(), accent->RightDimentionlessLinearity(), accent->Height() / d.Height() } );
	d.Add( RighterBy( accent->Last(), h2.Segment( 1 )->First() ) / d.Width() );
}

// The second grapheme has two struct patterns. The first of them: an arc (1; its whole in variable 1) with an optional
// stroke (3) under an accent (4).
static void NativePatternC7820( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	CImageTools* const tools = d.Tools();
	// The second grapheme can be found through either of two hypotheses. The parts measured below
	// come from h2; h3 serves only for the cover.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	if( !GuardVoteAndContours( d ) ) {
		return;
	}
	const auto arc = h2.Arc( 1 );
	const auto accent = h2.Segment( 4 );
	const TDistance line = d.LineThickness();
	// LacksSegment stands first because the tests after it read the second hypothesis directly.
	// The angle is taken only if the accent ends on the zero or negative side of the whole arc and
	// more than one line thickness below the start of arc 1.
	d.Add( LacksSegment( h2, 3 ) && h2.Vars().Arc( 1 )->SignedDistanceToPoint( accent->Last() ) <= 0
		&& LowerBy( accent->Last(), arc->First() ) > line
		? CFeature::Angle( AngleClockWise( TangentAngle( arc ), accent->Angle() ) ) : Undefined );
	// A return here leaves the angle above already added. Moving it below this test would take it
	// away from characters that the rules decide.
	if( !WeakConfidenceRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	// The cover of the second grapheme comes from its first pattern if that is present and
	// otherwise from the other one, so the value has one place for both.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( h2.IsPresent() ? h2 : h3 ) } );
	AddBlackReversedAndWhite( d, h1, h2 );
	// The extremes near the top and at the bottom lie on different contours when the mark is
	// separate. Only then is there a gap to measure.
	const bool areApart = !sameContours( d.Extremum( -80 ), d.Extremum( 90 ) );
	d.Add( areApart );
	// The shortest way between the two outlines, in line thicknesses: a gap of 6 with a line of 4
	// gives 1.5.
	d.Add( areApart
		? preciseDistance( shortest3( OutermostContour( d, -80 ), OutermostContour( d, 90 ) ) ) / line : Undefined );
	d.Add( HasContourCount( d, 1 ) ? OutlineDentInLines( d, -135, -45 ) : Undefined );
	// Direction 0 makes the line horizontal, so this counts how often the drawing is crossed at
	// one height.
	d.Add( LacksSegment( h2, 3 )
		? tools->TotalNumberOfIntersections( CImageLine( GetMiddlePoint( d.Frame(), 0, 819 ), 0 ) ) : Undefined );
	d.Add( h2.IsPresent() ? accent->DistanceTo( arc->First() ) / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? distanceBetweenHypotheses( h1.Segment( 1 ), h1.Arc( 2 ) ) / line : Undefined );
	d.Add( SegmentAngle( h2, 4 ) );
}

static void NativePatternC7821( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( OpenByConfidencesCounting( d ) ) {
		AddDifferencesAndSeparateTop( d );
		d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
		// Tells how far the start of the arc lies from stroke 2. An arc that starts on the stroke
		// gives 0.
		d.Add( h2.IsPresent() ? h2.Segment( 2 )->DistanceTo( h2.Arc( 1 )->First() ) / d.Height() : Undefined );
	}
}

static void NativePatternC7822( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const TDistance line = d.LineThickness();
	// The left point ends the part that goes up the left side and begins the part over the top, so
	// the two parts meet there. It also serves for the width between the corners.
	const CContourPixel left = TopHalfExtremum( d, -135 ), right = d.Extremum( -45 );
	d.Add( LeftExcessOf( d.Tools()->GetContourPart( BottomHalfExtremum( d, 150 ), left ), line ) );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( left, right ), line ) );
	d.Add( { RighterBy( right, left ) / line, UpperByLowerThickness( d ) } );
	d.Add( h2.IsPresent() ? RighterBy( h2.Arc( 1 )->First(), h2.Arc( 1 )->Last() ) / d.Width() : Undefined );
}

static void NativePatternC7823( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	// The left end is limited to the upper half, while the right end is the extreme of the whole
	// character.
	const auto top = d.Tools()->GetContourPart( TopHalfExtremum( d, -150 ), d.Extremum( -45 ) );
	d.Add( UpCrashOf( top, d.LineThickness() ) );
	d.Add( { SegmentBend( h2, 1 ), LengthOfSegment( h2, 3, d.LineThickness() ) } );
}

static void NativePatternC7824( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddDifferencesAndSeparateTop( d );
	d.Add( { SegmentBend( h1, 1 ), SegmentAngle( h2, 4 ) } );
	// AddMarkFootOffset is given the accent itself, so the hypothesis has to be tested here. The
	// other branch fills the two places of the offset.
	if( h2.IsPresent() ) {
		AddMarkFootOffset( d, h2.Segment( 4 ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// The second grapheme: a stem (1) with a shoulder (2) under an accent (6).
static void NativePatternC7825( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The first variant's narrow lead and sole result count only with a single contour, and the
	// second variant's sole result only with two. The narrow lead of the second variant holds
	// whatever the count, as does the clear lead of either.
	if( !( GuardVoteAndContours( d ) && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && HasContourCount( d, 1 ) )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous ) && HasContourCount( d, 1 ) )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous ) && HasContourCount( d, 2 ) ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddDifferencesAndSeparateTop( d );
	d.Add( SegmentLeftBend( h1, 1 ) );
	const auto stem = h2.Segment( 1 ), accent = h2.Segment( 6 );
	const auto shoulder = h2.Arc( 2 );
	// One missing part is enough to leave the whole group Undefined, even if the others were
	// found. The 7 is made up of one angle, two values from the foot offset and two pairs.
	if( !( HasSegment( h2, 6 ) && stem.IsPresent() && shoulder.IsPresent() ) ) {
		d.AddUndefined( 7 );
		return;
	}
	d.Add( accent->Angle() );
	AddMarkFootOffset( d, accent );
	d.Add( { shoulder->Height() / stem->Height(), LowerBy( stem->Last(), shoulder->Last() ) / stem->Height() } );
	d.Add( { stem->RightDimentionlessLinearity(), preciseDistance( { stem->First(), accent->First() } ) / d.Width() } );
}

// The second grapheme: a stem (1) with a bar (2).
static void NativePatternC7826( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority )
		&& WeakMixedRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) )
	{
		return;
	}
	AddStandardWithoutLevels( d );
	if( h2.IsPresent() ) {
		const auto stem = h2.Segment( 1 ), bar = h2.Segment( 2 );
		// Deviation and distance are in character heights. The projection of the bar's start on
		// the stem tells where along the stem the bar is attached, which the distance alone does
		// not show.
		d.Add( { TotalDeviationOf( stem ) / d.Height(), stem->DistanceTo( bar->First() ) / d.Height(),
			ProjectionPointToSegment( bar->First(), stem->GetSegment() ) } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

static void NativePatternC7827( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V2 ) ) {
		return;
	}
	AddCoveredOr0( d );
	// The second hypothesis goes in first here. Exchanging the arguments would exchange the places
	// of the values.
	AddBlackReversedAndWhite( d, h2, h1 );
	d.Add( { OutlineDentInLines( d, 120, -120 ), SegmentRightBend( h2, 1 ) } );
	// Projects the start of the arc on the stem, which tells how far along the stem the arc
	// begins.
	d.Add( h2.IsPresent()
		? ProjectionPointToSegment( h2.Arc( 2 )->First(), h2.Segment( 1 )->GetSegment() ) : Undefined );
}

// The second grapheme: an arc (1) under a mark (3), which may be just the top of the first grapheme's stem.
static void NativePatternC7828( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A clear lead of the first variant also needs a single contour and a vote that is not
	// negative; a vote of 0 is enough. Its narrow lead needs the single contour but no vote. The
	// leads of the second variant carry neither condition.
	if( !( GuardVoteAndContours( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && HasContourCount( d, 1 ) && d.Vote() >= 0 ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && HasContourCount( d, 1 ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	const auto stem = h1.Segment( 1 );
	const auto arc = h2.Arc( 1 ), mark = h2.Arc( 3 );
	AddRecognisersThenCover( d );
	AddDifferencesAndSeparateTop( d );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->Width() / d.Height() : Undefined );
	if( h2.IsPresent() ) {
		// HasPoint tells whether the top of the mark already belongs to the arc, in which case the
		// two are not separate strokes. The offset after it is negative when the mark's top is
		// higher than the arc's.
		d.Add( { TangentAngle( mark ), mark->RightDimentionlessLinearity(), mark->Height() / d.Height(),
			arc->HasPoint( mark->Top() ), LowerBy( mark->Top(), arc->Top() ) / d.Width() } );
	} else {
		d.AddUndefined( 5 );
	}
	// True when the mark begins in the same point as the stem and also ends on it, so that it
	// merely repeats the stem's upper part. The comparison needs both hypotheses.
	d.Add( h1.IsPresent() && h2.IsPresent()
		? stem->SourcePointIndex() == mark->SourcePointIndex() && stem->HasPoint( mark->Last() ) : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC7829( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	const TDistance height = d.FrameHeight();
	AddStandardWithoutLevels( d );
	// Tells how high the lower left extreme lies above the bottom of the frame: 100 against 88 in
	// a frame 60 high gives 0.2.
	d.Add( LowerBy( d.Frame().bottom, d.Extremum( 135 ) ) / height );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), height ) );
	// Starts at 10 and so takes in the lower right side as well, unlike the part before it, which
	// covers only the bottom.
	d.Add( WhiteHillOf( d.GetContourPart( 10, 135 ), 0, height ) );
}

static void NativePatternC7830( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersAndSurplus( d );
	const auto left = d.GetContourPart( 100, -100 );
	// The part runs up the left side. It is used only if it spans enough of the frame's height,
	// since the direction of a short piece would say little about the whole side.
	if( left->IsDefined() && SafeRectHeight( left->Rect() ) > Part( 921, d.FrameHeight() ) ) {
		d.Add( { left->ConvexityUpCrash() / left->Length(), left->ContourDirection() } );
	} else {
		d.AddUndefined( 2 );
	}
	const auto accent = h2.Segment( 3 );
	const bool hasBoth = h1.IsPresent() && h2.IsPresent();
	// Reads only the first hypothesis, yet is given only if both are present. Testing h1 alone
	// would fill the value in cases where it is now Undefined.
	d.Add( hasBoth ? LowerBy( h1.Segment( 1 )->First(), d.Rect().top ) / d.Height() : Undefined );
	d.Add( hasBoth ? DistanceBetweenPoints( h1.Arc( 2 )->Last(), accent->Last() ) / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? accent->DistanceTo( h2.Segment( 1 )->First() ) / d.Height() : Undefined );
}

// 28, against a stem (1) under a curved mark (3).
static bool OpenAgainstMarkedStem( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A false result means that the opening has ended the pattern and that none of the features
	// below were added.
	if( !OpenByConfidencesCounting( d ) ) {
		return false;
	}
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	AddSeparateContours( d, 60, -90 );
	d.Add( OutlineDentInLines( d, -135, -45 ) );
	// The first distance also needs the first hypothesis and has an inner test for it. The 6 in
	// the other branch matches one distance, three measures of the mark, one offset and one ratio
	// of sizes.
	if( h2.IsPresent() ) {
		const auto stem = h2.Segment( 1 );
		const auto mark = h2.Arc( 3 );
		d.Add( h1.IsPresent() ? h1.Segment( 1 )->DistanceTo( mark->First() ) / d.Width() : Undefined );
		d.Add( { TangentAngle( mark ), -LeftwardBend( mark ), mark->Height() / d.Height() } );
		d.Add( RighterBy( mark->Last(), stem->First() ) / d.Width() );
		// Compares the diagonal of the mark with the length of the stem it stands on: 15 against
		// 60 gives 0.25.
		d.Add( mark->Rect().DiagonalLength() / stem->Length() );
	} else {
		d.AddUndefined( 6 );
	}
	return true;
}

static void NativePatternC7831( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The result can be ignored because nothing is added after the common features.
	OpenAgainstMarkedStem( d );
}

static void NativePatternC7832( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	// Two more values follow the common ones. Both are measured from the top of the stem, so they
	// are positive when the mark's top or the start of arc 2 lies below it.
	if( OpenAgainstMarkedStem( d ) ) {
		d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 3 )->Top(), stem->Top() ) / d.Height() : Undefined );
		d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 2 )->First(), stem->Top() ) / d.Height() : Undefined );
	}
}

static void NativePatternC7833( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// As in C7804, the second variant's clear lead is held back once the vote reaches 3. The first
	// variant has no clear lead rule here.
	if( GuardAndVote( d ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < 3 ) && WeakConfidenceRules( d ) ) {
		AddRecognisersAndSurplus( d );
		d.Add( { SpanOfTop( d ) / d.FrameWidth(), OutlineDentInLines( d, -135, -45 ) } );
		AddMarkOverBar( d );
	}
}

static void NativePatternC7834( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V2 ) ) {
		return;
	}
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// The hook is optional, and its length is the divisor, so it must have been found first. An
	// arm of 45 with a hook of 15 gives 3.
	d.Add( HasFoundArc( h1, 3 ) ? h1.Arc( 2 )->TotalLength() / h1.Arc( 3 )->TotalLength() : Undefined );
	d.Add( HasFoundArc( h1, 3 ) ? TangentAngleOfArc( h1, 3 ) : Undefined );
	d.Add( { TangentAngleOfArc( h1, 2 ), SegmentLeftBend( h1, 1 ) } );
}

static void NativePatternC7835( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && VoteRules( d ) ) ) {
		d.Add( { HollowFromAbove( d ), SegmentRightBend( h2, 1 ), SegmentRightBend( h2, 2 ) } );
		// Takes the turn of the arm with the line thickness as its length, so the scale follows
		// the pen.
		d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
		d.Add( h1.IsPresent() ? h1.Arc( 2 )->LeftDimentionlessLinearity() : Undefined );
	}
}

// Where only the first variant has a hypothesis, it wins late.
static void NativePatternC7836( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The limits differ between the variants both for the narrow lead and for the sole result: 256
	// against 153, and 102 given only for the first. The four calls can therefore not be joined
	// into two.
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights, 102 ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	// The same part gives the hollow's height in frame heights and its width in frame widths. The
	// part is tested here because it is read directly.
	d.Add( top->IsDefined() ? top->WhiteHillWidth( 90 ) / d.FrameWidth() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	if( h2.IsPresent() ) {
		const auto bowl = h2.Arc( 1 );
		// Compares the bowl with the character and with itself, then tells how far stroke 2
		// reaches below the top of the bowl.
		d.Add( { bowl->Width() / d.Width(), bowl->Width() / bowl->Height(),
			LowerBy( h2.Segment( 2 )->SafeRect().bottom, bowl->SafeRect().top ) / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
	// Called for its effect, with the result left unused. It stands last so that the features are
	// already complete when the first variant is preferred. A quality equal to the limit is not
	// enough, and a second hypothesis, however poor, prevents it.
	d.Prefer( V1, h1.IsPresent() && d.Quality( V1 ) > Ratio( 204 ) && !h2.IsPresent() );
}

// Each number from 7812 to 7836 has its own function here. A number paired with the wrong function
// would still compile, since all the functions have the same signature.
extern const CNativePatterns Patterns = {
	{ 7812, NativePatternC7812 }, { 7813, NativePatternC7813 }, { 7814, NativePatternC7814 },
	{ 7815, NativePatternC7815 }, { 7816, NativePatternC7816 }, { 7817, NativePatternC7817 },
	{ 7818, NativePatternC7818 }, { 7819, NativePatternC7819 }, { 7820, NativePatternC7820 },
	{ 7821, NativePatternC7821 }, { 7822, NativePatternC7822 }, { 7823, NativePatternC7823 },
	{ 7824, NativePatternC7824 }, { 7825, NativePatternC7825 }, { 7826, NativePatternC7826 },
	{ 7827, NativePatternC7827 }, { 7828, NativePatternC7828 }, { 7829, NativePatternC7829 },
	{ 7830, NativePatternC7830 }, { 7831, NativePatternC7831 }, { 7832, NativePatternC7832 },
	{ 7833, NativePatternC7833 }, { 7834, NativePatternC7834 }, { 7835, NativePatternC7835 },
	{ 7836, NativePatternC7836 } };

} // namespace Native::C7812_StemWithArm
