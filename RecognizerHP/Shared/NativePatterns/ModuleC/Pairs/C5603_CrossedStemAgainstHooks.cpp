// A stem crossed by a bar against graphemes of a stem or an arc with hooks, arches and side strokes: the hollows of the
// outline, the place in the line, and how straight the first one's strokes are.
#include "CoverFeatures.h"
#include "CrossedStem.h"
#include "FrameMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5603_CrossedStemAgainstHooks {

// Tells two competing graphemes apart, one function per numbered pair, either by settling the
// matter through rules or by collecting features. A function wraps the state and the output in a
// CDiffFrame, takes the structural hypotheses from slots 3 and 4, and runs guard and lead tests
// joined by &&, where the first false result returns from the function. A pair that gets past them
// has its measures added to the frame one after another. A hypothesis may be absent, so a measure
// that reads its strokes is usually replaced by Undefined then. The table at the end ties the
// numbers to the functions.
static void NativePatternC5603( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}

	d.Add( d.Pair()->DiffRasterWeights() );
	AddConfidencesContourLast( d );
	d.AddQualities();
	d.AddDiffLevels();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
	AddCoveredOrUndefined( d );
}

// The second grapheme: a stem (1) and an arch (2). The weight differences stand twice.
static void NativePatternC5604( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the reference is taken here, before anything is known about the hypothesis. It is
	// dereferenced further down behind h2.IsPresent(), and that order has to stay.
	const auto arch = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}

	AddBlackBothWays( d, h1, h2 );
	// The extra pixel keeps the divisor above zero when the arch is flat. With a difference of 6
	// pixels and an arch 11 pixels high the feature is 6 / 12, one half.
	d.Add( h2.IsPresent()
		? LowerBy( h2.Segment( 1 )->Last(), arch->Extremum( -90 ) ) / ( arch->Height() + Px( 1 ) ) : Undefined );
	AddBottomHollow( d );
	AddWeightsAndScores( d );
	d.AddDiffLevels();
	AddWeightDifferences( d );
}

static void NativePatternC5605( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// Outline angles run clockwise with 90 pointing down and -90 up, so the part from 45 to 135 is
	// the bottom side and its hollow is measured upwards.
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
	// From 135 through 180 to -135 is the left side. The dent is divided by the line thickness, so
	// bold and thin writing give comparable values.
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 2 )->Last(), h2.Segment( 1 )->First() ) / d.Height() : Undefined );
	d.Add( StemBendOf( h2 ) );
}

static void NativePatternC5606( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

static void NativePatternC5607( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arch = h2.Arc( 1 );
	if( !( d.Guard() && InclusiveRules( d, Weights ) ) ) {
		return;
	}

	d.Add( h2.IsPresent() ? LowerBy( arch->First(), arch->Extremum( -90 ) ) / arch->Height() : Undefined );
	AddBottomHollow( d );
	d.Add( d.StructDifferenceOfTwo() );
	AddWeightsAndScores( d );
}

static void NativePatternC5608( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( ArmsBendOf( h1 ) );
	d.Add( AboveBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

// Runs without structural results as well, and then leaves their difference out.
static void NativePatternC5609( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.RectGuard() && InclusiveRules( d, Weights ) ) ) {
		return;
	}

	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	const auto left = d.Tools()->GetContourPart( d.Extremum( 100 ), LeftHalfExtremum( d, -120 ) );
	// IsDefined comes first because the ends may not give a usable part. The hill is divided by
	// the rows of this same part, not by the frame, so it tells how deep the left side is for its
	// own height.
	d.Add( left->IsDefined() ? left->BlackHillHeight( 180 ) / HeightInRows( left ) : Undefined );
	// The number of features depends on this test: with structural results there is one more, and
	// the weights and scores that follow stand one place later.
	if( d.HaveStruct() ) {
		d.Add( d.StructDifferenceOfTwo() );
	}
	AddWeightsAndScores( d );
}

static void NativePatternC5610( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && InclusiveLead( d, 307, 204, Unanimous ) ) ) {
		return;
	}

	AddAgainstStemWithCup( d );
}

// Without the first hypothesis, a clear lead of the second is distrusted where the upper half is much thicker: the
// triangle may have run together.
static void NativePatternC5611( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	// Called only in the test of V2 below, so the two halves are measured only when V2 leads and
	// the first hypothesis is absent. A line of 10 pixels or more fails before any thickness is
	// measured or divided.
	const auto isEvenlyThin = [&] {
		return line < Px( 10 ) && tools->ThicknessInRect( d.Frame().TopHalf() )
			/ tools->ThicknessInRect( d.Frame().BottomHalf() ) < Ratio( 1433 );
	};
	// Each variant's lead carries its own condition: V1 needs a vote that is not negative, V2
	// needs the first hypothesis or an evenly thin image. The weaker confidence rules are reached
	// only while both tests let the pair through.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() >= 0 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && ( h1.IsPresent() || isEvenlyThin() ) )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}

	AddBlackBothWays( d, h2, h1 );
	AddCoveredOr0( d );
	d.Add( h1.IsPresent() ? h1.Segment( 3 )->Length() / d.Height() : Undefined );
	const CContourPixel peak = d.Extremum( -100 );
	// The part climbs from the left of the upper half to the peak, so it is the upper left
	// shoulder. If its hollow is as deep as a line or deeper, the deviation is left Undefined.
	const auto shoulder = tools->GetContourPart( TopHalfExtremum( d, -170 ), peak );
	d.Add( shoulder->IsDefined() && shoulder->WhiteHillHeight( 90 ) < line
		? shoulder->RightDeviation() / line : Undefined );
	d.Add( WhiteHillOf( tools->GetContourPart( d.Extremum( -135 ), TopHalfExtremum( d, -40 ) ), 90, d.FrameHeight() ) );
	CConnectedContour* const body = tools->GetContour( peak );
	// The insides are counted only in a contour that takes up enough of the frame height. A peak
	// on a small separate piece gives Undefined, which stays distinct from a large contour with a
	// count of zero.
	d.Add( body->Height() > Part( 819, d.FrameHeight() ) ? body->NumberOfLargeInside( Px( 2 ) ) : Undefined );
	AddScores( d );
	AddDiffLevelsVectorFirst( d );
}

static void NativePatternC5612( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const CImageRect frame = d.Frame();
	const TDistance upper = d.Tools()->ThicknessInRect(
		newRect( CImagePoint( frame.left, frame.top ), GetMiddlePoint( frame.RightSide(), 675 ) ) );
	const TDistance lower = d.Tools()->ThicknessInRect(
		newRect( GetMiddlePoint( frame.LeftSide(), 614 ), CImagePoint( frame.right, frame.bottom ) ) );
	// The ratio is given only where the upper part is clearly the thicker one; otherwise the
	// feature is Undefined. If both thicknesses are zero the comparison fails too, so there is no
	// division by zero.
	d.Add( upper > Part( 1331, lower ) ? lower / upper : Undefined );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	AddWeightDifferencesVectorFirst( d );
	d.AddQualities();
	AddConfidencesContourLast( d );
	// The rules run after the first features here. Those above are therefore already in the frame
	// when the rules end the pattern, and only the two below are skipped.
	if( !WeightsRules( d ) ) {
		return;
	}

	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
}

static void NativePatternC5613( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// The right side is measured towards the left. This depth runs sideways, so it is divided by
	// the frame width, while the bottom hollow in C5606 is divided by the height.
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	d.Add( StemBendOf( h1 ) );
}

// The second grapheme: its stroke 3 may go on in an optional tail (6).
static void NativePatternC5614( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 3 ), tail = h2.Segment( 6 );
	if( !( GuardProductsAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	const TDistance line = d.LineThickness();
	d.Add( StemBendOf( h1 ) );
	// The tail is optional, so the hypothesis and the tail are both tested. The branch adds three
	// features and the other one three Undefined values, which keeps the later features in their
	// places; change both together.
	if( h2.IsPresent() && tail.IsPresent() ) {
		d.Add( tail->Height() / d.Height() );
		// Only the size of the bend counts: a tail turned by 20 to one side or to the other gives
		// the same value. The sideways gap on the next line loses its sign in the same way.
		d.Add( CFeature::Angle( abs( AngleClockWise( stroke->Angle(), tail->Angle() ) ) ) );
		d.Add( abs( RighterBy( stroke->Last(), tail->First() ) ) / line );
	} else {
		d.AddUndefined( 3 );
	}
	// Segment 5 is the spur of the crossed stem, and with it the right side is not measured.
	// Without it, a hollow of a line's thickness or more still gives Undefined.
	if( h1.IsPresent() && !h1.Segment( 5 ).IsPresent() ) {
		const auto right = d.GetContourPart( -45, 60 );
		d.Add( right->IsDefined() && right->WhiteHillHeight( 90 ) < line
			? right->ConvexityUpCrash() / line : Undefined );
	} else {
		d.Add( Undefined );
	}
}

// The second grapheme is three straight strokes. A clear lead of the first counts only if it stands on a single pixel.
static void NativePatternC5615( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Segment( 1 ), second = h2.Segment( 2 ), third = h2.Segment( 3 );
	if( !GuardProductsAndVote( d ) ) {
		return;
	}
	// The lowest points towards the left and towards the right. When they are the same pixel, the
	// outline stands on one point, which the second test below asks for.
	const CContourPixel left = d.Extremum( 135 ), right = d.Extremum( 60 );
	// The leads of V1 each come with a further condition, while those of V2 have none. In the
	// first test h2.IsPresent() has to stand before the use of its stroke. The sole winner by
	// weights is asked for last, when no lead has settled the pair.
	if( !( d.Prefer( V1, d.Leads( V1, 921, 204 ) && h2.IsPresent()
			&& ProjectionPointToSegment( first->Last(), h1.Segment( 1 )->GetSegment() ) < Ratio( 563 ) )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && left == right ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, h2.IsPresent() && d.Leads( V1, 307, 102, Weights ) ) && d.Lead( V2, 307, 102, Weights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->Angle() : Undefined );
	d.Add( DirectionBetween( left, right ) );
	if( h2.IsPresent() ) {
		d.Add( ProjectionPointToSegment( first->Last(), third->GetSegment() ) );
		d.Add( LowerBy( second->Last(), third->First() ) / third->Length() );
		d.Add( third->Length() / first->Length() );
	} else {
		d.AddUndefined( 3 );
	}
	// The part goes from the right point to the left one along the bottom. Its extremum may be
	// asked for only after IsDefined.
	const auto bottom = d.Tools()->GetContourPart( right, left );
	d.Add( bottom->IsDefined() ? DirectionBetween( left, bottom->Extremum( -60 ) ) : Undefined );
}

static void NativePatternC5616( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	// The dent is taken only of a top side with no hollow at all from above; even a shallow one
	// makes the feature Undefined.
	d.Add( top->IsDefined() && top->WhiteHillHeight( 90 ) == 0
		? top->ConvexityUpCrash() / d.LineThickness() : Undefined );
}

// ---- The second grapheme has two struct patterns, in slots 4 and 5

// The height of an arc by the character's, where the arc is nearly straight and runs along the stroke.
static CFeature StraightRunOf( const CDiffFrame& d, const CArcRef& arc, const CSegmentRef& stroke )
{
	// A curved arc leaves here, before its tangent is taken, since one direction says little about
	// a bent line.
	if( LinearitySum( arc ) >= Ratio( 153 ) ) {
		return Undefined;
	}
	// The arc may differ from the stroke by 15 to either side: for a stroke at 90 the sector is 75
	// to 105, so a tangent of 80 passes and one of 110 does not. NormalizeAngle brings a bound
	// back into range when it passes the half turn.
	const TDirection along = stroke->Angle();
	return IsInSector( TangentAngle( arc ), NormalizeAngle( along - 15 ), NormalizeAngle( along + 15 ) )
		? arc->Height() / d.Height() : Undefined;
}

// The dent of the right side in lines; only of a crossed stem without a spur.
static CFeature RightDentWithoutSpur( const CDiffFrame& d )
{
	// Undefined stands for three cases that the value doesn't separate: no first hypothesis, a
	// spur, or a dent that could not be measured. Segment 5 is asked for only after the hypothesis
	// itself.
	const auto h1 = d.Hypothesis( 3 );
	return h1.IsPresent() && !h1.Segment( 5 ).IsPresent()
		? UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) : Undefined;
}

static void NativePatternC5617( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// Slot 5 holds the other struct pattern of the same second grapheme. It is tested by itself
	// further down, as the presence of slot 4 says nothing about it.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), other2 = d.Hypothesis( 5 );
	const auto stem = h1.Segment( 1 ), stroke = h2.Segment( 4 );
	const auto tail = h2.Arc( 3 );
	// V1 is preferred only together with a test of its stem. The second test needs no lead: it
	// takes a good quality against a poor one, a nearly straight stem, a positive vote and a foot
	// long enough for the stem's height.
	if( !( GuardProductsAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && HasStraightStem( h1 ) && d.Vote() > 0 )
		&& d.Prefer( V1, d.Quality( V1 ) >= Ratio( 512 ) && d.Quality( V2 ) < Ratio( 307 )
			&& LinearitySum( stem ) < Ratio( 82 ) && d.Vote() > 0 && FootLength( h1 ) > Part( 512, stem->Height() ) )
		&& d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && HasStraightStem( h1 ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredWithStandIn( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( FootShareOf( h1 ) );
	d.Add( StemBendOf( h1 ) );
	if( h2.IsPresent() ) {
		d.Add( RighterBy( tail->First(), stroke->Last() ) / d.LineThickness() );
		d.Add( CFeature::Angle( AngleClockWise( TangentAngle( tail ), stroke->Angle() ) ) );
		d.Add( LinearitySum( tail ) );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( other2.IsPresent() ? LinearitySum( other2.Arc( 3 ) ) : Undefined );
	// StraightRunOf reads the stroke's angle without testing for presence, so the caller has to do
	// it.
	d.Add( h2.IsPresent() ? StraightRunOf( d, tail, stroke ) : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
	d.Add( RightDentWithoutSpur( d ) );
	d.Add( FirstArcTurn( d, other2, false ) );
}

static void NativePatternC5618( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// The dent of the left side is divided by the frame width here, not by the line thickness as
	// in C5605, so the values of the two patterns are not on one scale.
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.FrameWidth() ) );
}

static void NativePatternC5619( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h2.Arc( 4 );
	if( !( d.Guard() && StraightStemLeads( d ) && d.Sole( Weights ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredWithStandIn( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( StemBendOf( h1 ) );
	d.Add( h2.IsPresent() ? LinearitySum( tail ) : Undefined );
	// The same measure as in C5617, but the tail is arc 4 and its stroke segment 5, where C5617
	// has 3 and 4. The numbers belong to the struct pattern of the pair and can't be carried over.
	d.Add( h2.IsPresent() ? StraightRunOf( d, tail, h2.Segment( 5 ) ) : Undefined );
	// Hills are counted here, with the line thickness as the measure, where C5617 takes the hill
	// of the same top side by the frame height.
	d.Add( WhiteHillCountOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	d.Add( RightDentWithoutSpur( d ) );
}

// A const at namespace scope is local to its file by default, and extern makes the table visible
// outside. A new pattern has to be entered here with its number, or nothing in this file refers to
// it.
extern const CNativePatterns Patterns = {
	{ 5603, NativePatternC5603 }, { 5604, NativePatternC5604 }, { 5605, NativePatternC5605 },
	{ 5606, NativePatternC5606 }, { 5607, NativePatternC5607 }, { 5608, NativePatternC5608 },
	{ 5609, NativePatternC5609 }, { 5610, NativePatternC5610 }, { 5611, NativePatternC5611 },
	{ 5612, NativePatternC5612 }, { 5613, NativePatternC5613 }, { 5614, NativePatternC5614 },
	{ 5615, NativePatternC5615 }, { 5616, NativePatternC5616 }, { 5617, NativePatternC5617 },
	{ 5618, NativePatternC5618 }, { 5619, NativePatternC5619 } };

} // namespace Native::C5603_CrossedStemAgainstHooks
