// Pairs whose first grapheme is a stem (element 1) that may have a flag at its top (2), a foot (4) and a hook (6),
// against other narrow graphemes: a stem with an arm or a bowl, a single arc, a slanted stroke, two legs.
#include "RecurringRuns.h"
#include "RoofOutline.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5369_FlaggedStemAgainstStrokes {

// 10 features.
static void AddConfidencesThenQualities( CDiffFrame& d )
{
	// The order of the three calls fixes which feature lands in which place, and the places matter
	// to whatever reads them. Other patterns here, such as 5391 and 5392, put the qualities first,
	// so this helper cannot stand in for their calls.
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.AddQualities();
}

// Against a stem (1) with a bowl (2). A lead counts only with the flag, or with a bowl that stands out from its stem.
static void NativePatternC5369( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Elements are fetched up front, before it is known whether they exist. They may be
	// dereferenced only after a presence check or behind a lead of their own hypothesis, as in the
	// rules and features below.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto flag = h1.Segment( 2 ), stem = h2.Segment( 1 );
	const auto standsOut = [&] {
		// The stem's angle less 90 is the direction in which the bowl is expected to bulge. Angles
		// grow clockwise from the right, so a stem running straight down at 90 gives 0 and the
		// rightmost point of the bowl is taken.
		const CImagePoint bulge = h2.Arc( 2 )->Extremum( NormalizeAngle( stem->Angle() - 90 ) );
		return DistanceFromPointToLine( bulge, stem->GetLine() ) > 2 * d.LineThickness();
	};
	// The terms run from left to right and the first false one returns before the features are
	// added. A preference whose condition does not hold lets the chain go on, so a V1 lead without
	// a flag still leaves the later terms to be tried. The lambda stands behind Leads, so the bowl
	// is not touched until V2 leads.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && flag.IsPresent() )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && standsOut() )
		&& d.Prefer( V1, d.Leads( V1, 307, 102, TwoWeights ) && flag.IsPresent() )
		&& d.Prefer( V2, d.Leads( V2, 307, 102, TwoWeights ) && standsOut() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddBlackByWidthOrOtherRest( d, h1, h2 );
	AddConfidencesThenQualities( d );
}

// How wide the bottom is, and the hollows on the right and below. No rules.
static void NativePatternC5370( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !GuardAndVote( d ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOrUndefined( d );
	// The distance between the bottom right and the bottom left corner points is measured in line
	// thicknesses, so a single stroke gives a small value however large the character is.
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.LineThickness() );
	// Contour parts run clockwise, so -45 to 45 is the right side and 45 to 135 the bottom. A
	// hollow in the side is a horizontal depth and is scaled by the width; the one below is
	// vertical and is scaled by the height.
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
}

// Against a stem (1) with an arm (2): to which end of the stem the arm begins nearer.
static void NativePatternC5371( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), arm = h2.Segment( 2 );
	// Naming Gap replaces that one setting and leaves the others at their defaults.
	if( !( d.Guard() && TwoWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	AddBlackByWidthOrOtherRest( d, h1, h2 );
	if( h2.IsPresent() ) {
		d.Add( stem->Angle() );
		const TDistance toEnd = DistanceBetweenPoints( stem->Last(), arm->First() );
		const TDistance toStart = DistanceBetweenPoints( stem->First(), arm->First() );
		// One pixel is added to both distances so that an arm starting exactly at the stem's end
		// does not divide by zero. With the arm 0 from the start and 9 from the end the ratio is 1
		// / 10; the other way round it is 10.
		d.Add( ( toStart + Px( 1 ) ) / ( toEnd + Px( 1 ) ) );
	} else {
		// Stands for the angle and the ratio above, so that the number of features stays the same
		// without the second hypothesis.
		d.AddUndefined( 2 );
	}
	AddConfidencesThenQualities( d );
}

// Against two arcs. Their lead counts only when they explain everything and the second begins away from the first.
static void NativePatternC5372( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto areApart = [&] {
		return blackRemainderInRect( h2, d.Rect() ) == 0
			&& h2.Arc( 1 )->DistanceTo( h2.Arc( 2 )->First() ) > 2 * d.LineThickness();
	};
	// The first hypothesis wins on its lead alone, while the second must also pass areApart at
	// both strengths. A V2 lead that fails this test does not decide, and the weaker rules and the
	// features still follow.
	if( !( d.Guard()
		&& d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && areApart() )
		&& d.Lead( V1, 307, 102, TwoWeights )
		&& d.Prefer( V2, d.Leads( V2, 307, 102, TwoWeights ) && areApart() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddConfidencesThenQualities( d );
}

// The hollow under the flag, and how far the foot reaches out.
static void NativePatternC5373( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 ), foot = h1.Segment( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// From 135 clockwise to -135 is the left side, from the bottom left up to the top left corner,
	// where the space under the flag lies.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), -90, d.FrameHeight() ) );
	d.Add( h1.IsPresent() && flag.IsPresent() ? flag->Angle() : Undefined );
	// The presence of the hypothesis is tested before that of its foot, and both before the
	// dereference. The distance is from the stem to the far end of the foot, so a foot running
	// down along the stem gives little even when it is long.
	d.Add( h1.IsPresent() && foot.IsPresent() ? stem->DistanceTo( foot->Last() ) / d.LineThickness() : Undefined );
}

// Weighs scores, unexplained black and gaps, without looking at single elements of either
// grapheme.
static void NativePatternC5374( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The scores go in before the rules, so they are already there when the rules decide and
	// return early. Moving this call below the rules would change what such a return leaves
	// behind.
	AddScores( d );
	if( !TwoWeightsRules( d ) ) {
		return;
	}
	d.Add( { d.BlackOrRest( h2, h1, h1, d.Height() ), d.WhiteOrGaps( h2, h1, h2, d.Height() ) } );
}

// Against a stem (1) with an optional arc (4). No rules.
static void NativePatternC5375( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto arc = h2.Arc( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddConfidencesContourLast( d );
	d.AddQualities();
	// The arc is optional, so its rectangle may be read only after its own presence check; the
	// hypothesis being there is not enough.
	d.Add( h1.IsPresent() && h2.IsPresent() && arc.IsPresent()
		? d.Black( h2, h1, arc->Rect(), d.Height() ) : Undefined );
	d.Add( h2.IsPresent() ? stem->Angle() : Undefined );
	d.Add( h2.IsPresent() ? stem->IsBareEnd( 0 ) : Undefined );
}

// Against an arc: its sharpest turn.
static void NativePatternC5376( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( FirstArcTurn( d, h2, false ) );
}

// The dent between the lowest points of the right and the left half.
static void NativePatternC5377( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Everything down to the confidence differences is added before the rules and so remains when
	// they return early. The black and the dent below are added only when the rules leave the pair
	// open.
	d.AddQualities();
	d.AddConfidences();
	AddCoveredOrUndefined( d );
	d.Add( d.StructDifference() );
	d.AddConfidenceDifferences();
	if( !TwoWeightsRules( d ) ) {
		return;
	}
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	const CContourPixel left = LeftHalfExtremum( d, 100 );
	const CContourPixel right = RightHalfExtremum( d, 80 );
	// Going clockwise from the right point to the left one follows the bottom of the contour.
	// Swapping the two would take the way over the top instead.
	d.Add( UpCrashOf( tools->GetContourPart( right, left ), d.FrameHeight() ) );
}

// Whether there is a foot. Needs no structural results.
static void NativePatternC5378( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// This guard takes the place of Guard because the pattern has to work without structural
	// results; the element feature at the end therefore checks the hypothesis itself.
	if( !d.RectGuard() ) {
		return;
	}
	AddScores( d );
	if( !TwoWeightsRules( d ) ) {
		return;
	}
	d.Add( { d.WhiteOrGaps( h1, h2, h1, d.Height() ), d.BlackOrRest( h1, h2, h2, d.Height() ) } );
	// The feature has three states: undefined without the first hypothesis, otherwise no foot or a
	// foot. The outer check keeps a missing hypothesis from looking like a missing foot.
	d.Add( h1.IsPresent() ? h1.Segment( 4 ).IsPresent() : Undefined );
}

// Against an arc (1) that may have a dot (2) and a lead-in stroke (3).
static void NativePatternC5379( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 ), foot = h1.Segment( 4 ), leadIn = h2.Segment( 3 );
	const auto arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}

	// Three cases: undefined without the own hypothesis, a comparison when both are there, and the
	// plain white length inside the given half when the other one is missing. The last two are
	// both taken relative to the height, so they can share one feature.
	const auto gapsOf = [&]( const CCompoundRef& own, const CCompoundRef& other, CImageRect half ) -> CFeature {
		if( !own.IsPresent() ) {
			return Undefined;
		}
		return other.IsPresent()
			? d.White( own, other, half, d.Height() ) : whiteLengthInRect( own, half ) / d.Height();
	};
	// The first grapheme is measured in the top half, where its flag is, and the second in the
	// bottom half two features further on.
	d.Add( gapsOf( h1, h2, d.Rect().TopHalf() ) );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	d.Add( gapsOf( h2, h1, d.Rect().BottomHalf() ) );
	const bool hasLeadIn = h2.IsPresent() && leadIn.IsPresent();
	// The lead-in either ends on the arc or may run through the arc's start and end elsewhere. The
	// first case fills the next two features and the second the one after them, so the three are
	// never all defined together.
	const bool endsOnArc = hasLeadIn && arc->HasPoint( leadIn->Last() );
	d.Add( endsOnArc ? LowerBy( leadIn->Last(), arc->First() ) / arc->Height() : Undefined );
	d.Add( endsOnArc ? leadIn->Angle() : Undefined );
	d.Add( hasLeadIn && leadIn->HasPoint( arc->First() ) && !endsOnArc
		? SafeSegmentAngle( { leadIn->Last(), arc->First() } ) : Undefined );
	// A rising flag and a foot, one of them with an overhang, and no dot.
	if( !d.Prefer( V1, h1.IsPresent() && flag.IsPresent() && foot.IsPresent() && hasLeadIn
		&& stem->HasPoint( flag->Last() )
		&& ( LowerBy( flag->Last(), stem->First() ) > d.LineThickness()
			|| RighterBy( foot->Last(), stem->Last() ) > d.LineThickness() )
		&& !h2.Point( 2 ).IsPresent() && IsInSector( flag->Angle(), -90, -20 ) && d.Vote() >= -1 ) )
	{
		// The six features added above stay in place when the rule decides; the contour, foot and
		// recogniser features below are then left out.
		return;
	}

	const CContourPixel waist = TopHalfExtremum( d, 80 );
	const CContourPixel bottom = LeftHalfExtremum( d, 100 );
	d.Add( UpCrashOf( tools->GetContourPart( waist, bottom ), d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? foot.IsPresent() : Undefined );
	// The reach is signed: a foot that ends to the left of where it began gives a negative value.
	d.Add( h1.IsPresent() && foot.IsPresent() ? RighterBy( foot->Last(), foot->First() ) / d.Width() : Undefined );
	d.AddRecognisers();
	AddCoveredOr0( d );
}

// The size and the place of the hook. The plane expects the confidences and the qualities twice.
static void NativePatternC5380( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto flag = h1.Segment( 2 );
	const auto hook = h1.Arc( 6 );
	// Both terms name V2, so beyond what Guard settles these rules can decide only for the second
	// hypothesis. A strong first one goes on to the features.
	if( !( d.Guard() && d.Lead( V2, 307, 153, Weights ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	if( h1.IsPresent() && hook.IsPresent() ) {
		d.Add( hook->Height() / d.Height() );
		// A hook can exist without a flag, so the flag needs a check of its own inside this
		// branch.
		d.Add( flag.IsPresent() ? LowerBy( flag->Last(), hook->Last() ) / d.Height() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	AddConfidencesContourLast( d );
	d.AddQualities();
}

// How wide the top is.
static void NativePatternC5381( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	// The top is divided by the height and the next feature gives height by width. A top of 30 in
	// a frame 60 high and 40 wide gives 0.5 and 1.5, whose product 0.75 is the share of the width.
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameHeight() );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

// Against a stem (1) under a roof (2). A roof that begins at the stem's top has to be about level.
static void NativePatternC5382( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto roof = h2.Arc( 2 );
	// The condition on the second lead reads as an implication: if roof and stem start at the same
	// source point, the roof's tangent must lie between -30 and 45. A shared start with a tangent
	// of 60 does not count, while a roof starting elsewhere passes at that angle. The elements are
	// read only after V2 has been found to lead.
	if( !( d.Guard()
		&& d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 )
			&& ( stem->SourcePointIndex() != roof->SourcePointIndex() || IsInSector( TangentAngle( roof ), -30, 45 ) ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	const CContourPixel topLeft = d.Extremum( -135 ), topRight = d.Extremum( -45 );
	d.Add( RighterBy( topRight, topLeft ) / d.FrameHeight() );
	// Left to right is the clockwise way over the top, so the dent is looked for in the roof
	// itself.
	d.Add( UpCrashOf( d.Tools()->GetContourPart( topLeft, topRight ), d.FrameHeight() ) );
	d.Add( h2.IsPresent() ? LowerBy( roof->First(), stem->First() ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? CFeature::Angle( AngleClockWise( stem->Angle(), TangentAngle( roof ) ) ) : Undefined );
}

// The dent in the upper half of the right side.
static void NativePatternC5383( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOrUndefined( d );
	AddBlackOrOtherRest( d, h1, h2 );
	const CContourPixel waist = TopHalfExtremum( d, 70 );
	// The part runs clockwise from the topmost point down to the waist. The dent is measured
	// against the line thickness, not the frame, so it does not shrink in a tall character.
	d.Add( UpCrashOf( d.Tools()->GetContourPart( d.Extremum( -90 ), waist ), d.LineThickness() ) );
}

// Against an arc. A hollow under the flag speaks for the stem; a foot that goes on from its end could be the arc's.
static void NativePatternC5384( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 ), foot = h1.Segment( 4 );
	const auto hook = h1.Arc( 6 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance thickness = d.LineThickness();
	const auto left = d.GetContourPart( 120, -120 );
	// Added before the rules, which test the same stretch of contour, so the feature is there even
	// when they decide.
	d.Add( WhiteHillOf( left, -90, thickness ) );
	// The second hypothesis must have exactly the worst quality; a slightly better one already
	// makes this false, however good the first is.
	const auto isAloneFrom = [&]( int n ) { return d.Quality( V1 ) >= Ratio( n ) && d.Quality( V2 ) == WORST_QUALITY; };
	// The foot goes on when it starts at the very point where the stem ends. It dereferences the
	// stem once a foot is present, so call it only where the first hypothesis is known to lead or
	// to exist.
	const auto footGoesOn = [&] { return foot.IsPresent() && foot->SourcePointIndex() == stem->DestPointIndex(); };
	// The less quality the stem needs, the stronger the evidence asked for: at 512 a hollow of one
	// line thickness, at 409 one of two, at 358 a hook. Among the unanimous leads only the first
	// hypothesis has an extra condition, since a foot that goes on from the stem leaves room for
	// an arc.
	if( !( d.Prefer( V1, isAloneFrom( 512 ) && HasWhiteHill( left, -90, thickness ) )
		&& d.Prefer( V1, isAloneFrom( 409 ) && HasWhiteHill( left, -90, 2 * thickness ) )
		&& d.Prefer( V1, isAloneFrom( 358 ) && hook.IsPresent() )
		&& d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && !footGoesOn() )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( DownCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->RightDimentionlessLinearity() : Undefined );
	if( !h1.IsPresent() ) {
		// Seven matches the features below: flag angle, flag height, linearity difference, hook,
		// foot angle and the two foot offsets. Adding or removing one there means changing this
		// number too.
		d.AddUndefined( 7 );
		return;
	}
	d.Add( flag.IsPresent() ? flag->Angle() : Undefined );
	d.Add( flag.IsPresent()
		? LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), flag->Last() ) / stem->Height() : Undefined );
	// The sign tells to which side the stem bends more; equal bends to both sides cancel to zero.
	d.Add( stem->LeftDimentionlessLinearity() - stem->RightDimentionlessLinearity() );
	d.Add( hook.IsPresent() );
	d.Add( footGoesOn() ? foot->Angle() : Undefined );
	if( foot.IsPresent() ) {
		// A foot that runs straight down can have no width at all, so one pixel is the least
		// divisor.
		const TDistance width = max( Px( 1 ), foot->Width() );
		d.Add( RighterBy( foot->Last(), stem->Last() ) / width );
		d.Add( RighterBy( stem->Last(), foot->First() ) / width );
	} else {
		d.AddUndefined( 2 );
	}
}

// Against a plain stroke, whose contour has no dent. Needs no structural results.
static void NativePatternC5385( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 ), foot = h1.Segment( 4 );
	if( !d.RectGuard() ) {
		return;
	}
	CConnectedContour* const contour = OutermostContour( d, -90 );
	const TDistance dent = contour->ConvexityCrash();
	// The feature is left undefined for a contour that is short against the frame, but the rule
	// below reads the dent itself, whatever the height.
	d.Add( contour->Height() > Part( 819, d.FrameHeight() ) ? dent / d.LineThickness() : Undefined );
	if( !( d.Prefer( V1, d.Leads( V1, 307, 153, TwoWeights ) && dent > d.LineThickness() ) && d.Sole( Weights ) ) ) {
		return;
	}
	// One feature serves both cases: the flag's length against the stem when there is a flag,
	// otherwise the foot's. With both present the flag is taken and the foot is ignored.
	if( h1.IsPresent() && flag.IsPresent() ) {
		d.Add( flag->Length() / stem->Length() );
	} else {
		d.Add( h1.IsPresent() && foot.IsPresent() ? foot->Length() / stem->Length() : Undefined );
	}
	AddScores( d );
}

// Against two legs (1, 2): a long flag on a slanted stem may be the left one. Never decides for the legs.
static void NativePatternC5386( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 ), foot = h1.Segment( 4 );
	// Measures the stem clockwise from the top side of the rectangle. With that side at 0, a stem
	// at 80 is steep and one at 60 is not.
	const auto isSteep = [&] {
		return IsAngleMore( AngleClockWise( SafeSegmentAngle( d.Rect().TopSide() ), stem->Angle() ), 70 );
	};
	// Taken from the end of the stem to the start of the flag, so a flag that begins far down
	// gives a small value. It needs both elements, hence the presence checks before its calls.
	const auto flagHeight = [&] { return LowerBy( stem->Last(), flag->First() ); };
	// The first rule needs the best quality for the stem, the second a clear lead, the third a
	// small lead with a weak rival and backing. The last two distrust a flag: the second accepts
	// it on a steep stem or with a foot, the third when its start is bare and high enough above
	// the stem's end. Testing for a missing flag first keeps the flag from being read when there
	// is none.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Quality( V1 ) == BEST_QUALITY && d.Quality( V2 ) < Ratio( 768 ) )
		&& d.Prefer( V1, d.Leads( V1, 819, 665 ) && ( !flag.IsPresent() || isSteep() || foot.IsPresent() ) )
		&& d.Prefer( V1, d.Leads( V1, 307, 102 ) && d.Quality( V2 ) < Ratio( 409 ) && d.IsBacked( V1, Weights )
			&& ( !flag.IsPresent() || ( flagHeight() > Part( 2560, d.LineThickness() ) && flag->IsBareStart( 0 ) ) ) )
		&& d.Sole( V1, Weights ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( h1.IsPresent() ? stem->Angle() : Undefined );
	const bool hasFlag = h1.IsPresent() && flag.IsPresent();
	d.Add( hasFlag ? flagHeight() / d.FrameHeight() : Undefined );
	// Defined only without a foot; the line from the stem's end to the flag's start then shows how
	// far apart the two possible legs stand.
	d.Add( hasFlag && !foot.IsPresent() ? SafeSegmentAngle( { stem->Last(), flag->First() } ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 6 ).IsPresent() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->Length() / h2.Segment( 2 )->Length() : Undefined );
	// The foot has to lie closer to the stem than one line thickness, otherwise the offset between
	// them is left undefined.
	d.Add( h1.IsPresent() && foot.IsPresent() && distanceBetweenHypotheses( stem, foot ) < d.LineThickness()
		? RighterBy( stem->Last(), foot->First() ) / d.FrameWidth() : Undefined );
}

// Against a smaller grapheme of up to three segments that is open above. The stem's clear lead counts only when the
// character fills the image's height.
static void NativePatternC5387( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Segment( 1 ), second = h2.Segment( 2 ), third = h2.Segment( 3 );
	// This is the height of the whole image, not of the character's frame, and so tells how large
	// the character was written in its surroundings.
	const auto imageHeight = [&] { return d.Tools()->GetImagesHolder().GetMetrImage().ImageHeight(); };
	// In a frame that is low against the image the first lead is passed over, but the second
	// hypothesis may still win by its lead and the weaker rules still run.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.FrameHeight() > Part( 819, imageHeight() ) )
		&& d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
	d.Add( d.Height() / imageHeight() );
	// The third segment is optional and checked separately, while the first and second are read
	// below as soon as the hypothesis is present.
	d.Add( h2.IsPresent() && third.IsPresent()
		? LowerBy( third->First(), first->First() ) / first->Height() : Undefined );
	d.Add( h2.IsPresent() ? CFeature::Angle( AngleClockWise( first->Angle(), second->Angle() ) ) : Undefined );
	d.Add( d.Tools()->NumberOfContours( Part( 409, d.FrameHeight() ) ) );
}

// The hollow in the underside of a tall contour.
static void NativePatternC5388( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	CConnectedContour* const contour = OutermostContour( d, -90 );
	if( contour->Height() > Part( 716, d.FrameHeight() ) ) {
		// Clockwise from the rightmost to the leftmost point runs along the bottom. The hollow is
		// then scaled by this contour's own height, since other contours may enlarge the frame.
		const auto underside = d.Tools()->GetContourPart( contour->Extremum( 0 ), contour->Extremum( 180 ) );
		d.Add( WhiteHillOf( underside, -90, contour->Height() ) );
	} else {
		d.Add( Undefined );
	}
}

// Adds to the usual scores the dent in the top side and how straight the stem is.
static void NativePatternC5389( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 1 ) ) : Undefined );
}

// How much lower a contour reaches to the left of the hollow in its underside than to the right, by its height.
static CFeature LegsAroundHollow( const CDiffFrame& d, CConnectedContour* contour )
{
	CImageTools* const tools = d.Tools();
	const CContourPixel right = contour->Extremum( 0 ), left = contour->Extremum( 180 );
	const auto underside = tools->GetContourPart( right, left );
	// Must come before the hollow is located, because there is nothing to search in an undefined
	// part.
	if( !underside->IsDefined() ) {
		return Undefined;
	}
	const CContourPixel hollow = underside->WhiteHillLocation( -90 );
	// The hollow cuts the underside in two. Clockwise the order is right, hollow, left, so the
	// right leg ends at the hollow and the left one starts there.
	const auto leftLeg = tools->GetContourPart( hollow, left ), rightLeg = tools->GetContourPart( right, hollow );
	// With the left leg reaching down to 90, the right one to 80 and a contour 100 high, the
	// result is 0.1. It turns negative when the right leg reaches lower.
	return leftLeg->IsDefined() && rightLeg->IsDefined()
		? LowerBy( leftLeg->Rect().bottom, rightLeg->Rect().bottom ) / contour->Height() : Undefined;
}

// Judges by the straightness of the stem and by how unevenly the lowest contour stands on its two
// legs; the elements of the second grapheme are not consulted.
static void NativePatternC5390( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	d.Add( { d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	d.AddDiffLevels();
	AddCoveredOr0( d );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 1 ) ) : Undefined );
	CConnectedContour* const contour = OutermostContour( d, 90 );
	// Undefined can arise in two ways: here, when the contour is too short against the frame, and
	// inside the helper, when the underside or one of its legs cannot be formed.
	d.Add( contour->Height() > Part( 512, d.FrameHeight() ) ? LegsAroundHollow( d, contour ) : Undefined );
}

// Against two legs that meet at the top.
static void NativePatternC5391( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 102, Weights ) ) ) {
		return;
	}
	// Built once, after the rules have left the pair open, and read for the three roof features
	// that follow.
	const CRoofOutline roof( d );
	d.Add( roof.LegDifference() );
	d.Add( { roof.LeftDent(), roof.RightDent() } );
	AddBlackBothWays( d, h1, h2 );
	d.AddQualities();
	d.AddConfidences();
	d.Add( d.Black( h2, h1, d.Rect(), d.Width() ) );
	d.AddDiffLevels();
}

// Sets the slope of the flag and the straightness of the stem's right side beside the unexplained
// black, which is scaled by the width here.
static void NativePatternC5392( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	d.Add( h1.IsPresent() && flag.IsPresent() ? flag->Angle() : Undefined );
	// Dividing by the stem's length makes the deviation independent of the character's size.
	d.Add( h1.IsPresent() ? stem->RightLinearity() / stem->Length() : Undefined );
	d.AddQualities();
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.AddDiffLevels();
	AddCoveredOrUndefined( d );
}

// Against two legs (1, 2): how far down the flag reaches, and whether the legs end level.
static void NativePatternC5393( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	// The black of the second hypothesis is taken from the bottom half alone, where a second leg
	// would stand free of the flag.
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ) } );
	d.Add( h1.IsPresent() && flag.IsPresent() ? LowerBy( stem->Last(), flag->First() ) / d.Height() : Undefined );
	// Zero means that both legs end level; a positive value means that the second ends lower.
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 2 )->Last(), h2.Segment( 1 )->Last() ) / d.Height() : Undefined );
}

// The patterns are static, so this table is how the rest of the program reaches them. A const
// object at namespace scope would be private to its source file without extern. A new pattern
// needs its entry here, with the number it is looked up by.
extern const CNativePatterns Patterns = {
	{ 5369, NativePatternC5369 }, { 5370, NativePatternC5370 }, { 5371, NativePatternC5371 },
	{ 5372, NativePatternC5372 }, { 5373, NativePatternC5373 }, { 5374, NativePatternC5374 },
	{ 5375, NativePatternC5375 }, { 5376, NativePatternC5376 }, { 5377, NativePatternC5377 },
	{ 5378, NativePatternC5378 }, { 5379, NativePatternC5379 }, { 5380, NativePatternC5380 },
	{ 5381, NativePatternC5381 }, { 5382, NativePatternC5382 }, { 5383, NativePatternC5383 },
	{ 5384, NativePatternC5384 }, { 5385, NativePatternC5385 }, { 5386, NativePatternC5386 },
	{ 5387, NativePatternC5387 }, { 5388, NativePatternC5388 }, { 5389, NativePatternC5389 },
	{ 5390, NativePatternC5390 }, { 5391, NativePatternC5391 }, { 5392, NativePatternC5392 },
	{ 5393, NativePatternC5393 } };

} // namespace Native::C5369_FlaggedStemAgainstStrokes
