// The first grapheme is a gable: a left (1) and a right leg (2) that run down from the top, an optional bar (3) between
// them, and an optional arc (6) that joins their tops. It is told from shapes that are closed below, or open above,
// mostly by the hollow between its feet.
#include "FrameMeasures.h"
#include "RecurringRuns.h"
#include "SubElementFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6109_GableAgainstBowlsAndStems {

// A clear lead, or a very narrow one that the raster and vector weights back.
static bool LeadRules( CDiffFrame& d )
{
	// The two calls are chained by &&, so the second pair of thresholds is tried only after the
	// first call returned true. True lets the pattern go on to its features, false makes it return
	// at once.
	return d.Lead( 819, 614 ) && d.Lead( 307, 102, TwoWeights );
}

// The legs (1, 2) meet, or an arc (6) joins them.
static bool IsClosedAtTop( const CCompoundRef& h )
{
	// Segments 1 and 2 are read without a test, so the hypothesis must be present. TopClosure and
	// C6112 both check that before they call.
	return hasCommonPoints( h.Segment( 1 ), h.Segment( 2 ) ) || h.Arc( 6 ).IsPresent();
}

static CFeature TopClosure( const CCompoundRef& h )
{
	// An absent hypothesis gives Undefined and not false, which keeps "no such shape" apart from
	// "open at the top".
	return h.IsPresent() ? IsClosedAtTop( h ) : Undefined;
}

// 14: levels, qualities, confidences, weight differences, and the gap of the qualities.
static void AddScoresAndWeights( CDiffFrame& d )
{
	// The order of these calls is the order of the features. C6115, C6116, C6117 and C6118 share
	// this block, so a change here shifts the later features of all four.
	d.AddDiffLevels();
	d.AddQualities();
	AddConfidencesContourLast( d );
	AddWeightDifferences( d );
	// Without structural results the slot is filled with Undefined, so the block keeps its 14
	// features in both cases.
	d.Add( d.HaveStruct() ? d.Gap( V1 ) : Undefined );
}

// 13: levels, confidences, weight differences, qualities.
static void AddScoresQualitiesLast( CDiffFrame& d )
{
	// The same groups as in AddScoresAndWeights without the last gap, hence 14 - 1 = 13, and with
	// the qualities moved to the end. The two helpers cannot replace each other.
	d.AddDiffLevels();
	AddConfidencesContourLast( d );
	AddWeightDifferences( d );
	d.AddQualities();
}

// Of a present hypothesis: the gaps that it alone has in the lower half; all of them when the gable is absent.
static CFeature LowerGaps( const CDiffFrame& d, const CCompoundRef& h, const CCompoundRef& gable )
{
	// h must be present; the callers test that, while the gable may be missing. Both branches are
	// scaled by the width: one passes it as an argument, the other divides by it.
	const CImageRect lower = d.Rect().BottomHalf();
	return gable.IsPresent() ? d.White( h, gable, lower, d.Width() ) : whiteLengthInRect( h, lower ) / d.Width();
}

// What the bar's rectangle holds that the other hypothesis lacks.
static CFeature MissedBar( const CDiffFrame& d, const CCompoundRef& gable, const CCompoundRef& other )
{
	// Only the rectangle of the bar is looked at, so a difference elsewhere in the image does not
	// count. With either hypothesis absent there is nothing to compare, and the result is
	// Undefined.
	return gable.IsPresent() && other.IsPresent()
		? d.Black( gable, other, gable.Segment( 3 )->Rect(), d.Width() ) : Undefined;
}

static void NativePatternC6109( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leg = h1.Segment( 2 );
	// A lead of the gable also needs a right leg whose right extremum is its own end point: a leg
	// that bulges farther to the right before its foot, as a bowl does, gets no preference. The
	// leg is read only after d.Leads has returned true.
	if( !( d.RectGuard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && leg->RightExtremum() == leg->DestPointIndex() )
		&& d.Lead( V2, 819, 614 ) && d.Lead( 307, 102, TwoWeights ) && WeightsAloneRule( d ) ) )
	{
		return;
	}

	d.Add( h1.IsPresent() ? leg->RightLocalLinearity( Part( 768, leg->Length() ) ) / leg->Length() : Undefined );
	// Scaled by the height of the frame, where C6110 and C6111 divide the same kind of hollow by
	// d.Height(); the values of these patterns are not interchangeable.
	d.Add( WhiteHillOf( OutlineBetweenFeet( d ), -90, d.FrameHeight() ) );
	const auto right = tools->GetContourPart( RightHalfExtremum( d, -60 ), RightHalfExtremum( d, 60 ) );
	// The hollow towards the left (180) is measured only if this stretch of the outline has none
	// upwards (-90). Otherwise the slot stays Undefined.
	d.Add( right->IsDefined() && right->WhiteHillHeight( -90 ) == 0
		? right->WhiteHillHeight( 180 ) / d.FrameWidth() : Undefined );
	// The scores are added one by one, with the vector level and its confidences together at the
	// end. This is not the order of AddScoresAndWeights, so that helper would not fit here.
	d.Add( d.Pair()->RasterRecognizerDiffLevel() );
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ) } );
	d.Add( { d.Pair()->VectorRecognizerDiffLevel(), d.Vector( V1 ), d.Vector( V2 ) } );
	if( h2.IsPresent() ) {
		// Without the gable there is no bar to look for, and the slot takes what the second
		// hypothesis leaves over in the right half. LowerGaps makes its own choice for a missing
		// gable, so this branch adds two features in both cases.
		d.Add( h1.IsPresent() ? MissedBar( d, h1, h2 ) : blackRemainderInRect( h2, d.Rect().RightHalf() ) / d.Width() );
		d.Add( LowerGaps( d, h2, h1 ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6110( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.RectGuard() && LeadRules( d ) ) ) {
		return;
	}

	d.Add( WhiteHillOf( OutlineBetweenFeet( d ), -90, d.Height() ) );
	d.AddDiffLevels();
	d.AddQualities();
	AddConfidencesContourLast( d );
	const CImageRect lower = d.Rect().BottomHalf();
	// Three features on either path. When only the gable is present, the first slot holds its
	// remainder in the lower half, and two Undefined follow; when both are absent, all three are
	// Undefined.
	if( h2.IsPresent() ) {
		d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
		d.Add( LowerGaps( d, h2, h1 ) );
		d.Add( d.Black( h2, h1, lower, d.Width() ) );
	} else {
		d.Add( h1.IsPresent() ? blackRemainderInRect( h1, lower ) / d.Width() : Undefined );
		d.AddUndefined( 2 );
	}
}

// The vector recogniser is not trusted with an image of more than two contours.
static void NativePatternC6111( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// There are two ways to count: a narrow lead backed by two weights, or a sole result with two
	// weights whose quality is at least Ratio( 153 ). The same test is applied to each side in
	// turn.
	const auto leadsNarrowly = [&]( TVariant v ) {
		return d.Leads( v, 307, 102, TwoWeights ) || ( d.Quality( v ) >= Ratio( 153 ) && d.IsSole( v, TwoWeights ) );
	};
	if( !( d.RectGuard() && d.Lead( 819, 614 ) && d.Prefer( V1, leadsNarrowly( V1 ) )
		&& d.Prefer( V2, leadsNarrowly( V2 ) ) ) )
	{
		return;
	}

	const bool has1 = h1.IsPresent();
	const auto leg = h1.Segment( 1 );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d, 70, 110 ), -90, d.Height() ) );
	// The sign tells to which side the leg bends. Equal deviations on both sides cancel out, so 0
	// does not prove that the leg is straight.
	d.Add( has1 ? leg->LeftDimentionlessLinearity() - leg->RightDimentionlessLinearity() : Undefined );
	const CImageRect lower = d.Rect().BottomHalf();
	// Two features on either path, but the first slot changes its meaning: gaps when the second
	// hypothesis is present, uncovered black of the gable when it is not.
	if( h2.IsPresent() ) {
		d.Add( LowerGaps( d, h2, h1 ) );
		d.Add( has1 ? d.Black( h2, h1, lower, d.Width() ) : RestOf( d, h2, d.Width() ) );
	} else {
		d.Add( { has1 ? blackRemainderInRect( h1, lower ) / d.Width() : Undefined, Undefined } );
	}
	d.Add( d.Black( h1, h2, d.Rect(), d.Width() ) );
	d.Add( HasSegment( h2, 5 ) ? h2.Segment( 5 )->Length() / d.Height() : Undefined );
	d.Add( RasterDiffLevel( d ) );
	d.AddQualities();
	// Three confidences, without Contour( V1 ), where C6109 adds four. One more here would shift
	// the features that follow.
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V2 ) } );
	// An image with three contours, for instance, gets three Undefined here. The weight
	// differences below are added in either case.
	if( tools->NumberOfContours( Px( 2 ) ) <= 2 ) {
		d.Add( { VectorDiffLevel( d ), d.Vector( V1 ), d.Vector( V2 ) } );
	} else {
		d.AddUndefined( 3 );
	}
	AddWeightDifferencesVectorFirst( d );
}

// The distance of the stem's start from the line of the other stem, by that of its end; one pixel stands in for 0.
static CFixedNumber Convergence( const CSegmentRef& stem, const CSegmentRef& other )
{
	// Parallel stems give 1. Starting 40 pixels away and ending 8 pixels away gives 40 / 8 = 5;
	// starting 12 away and ending on the line gives 12 / 1 = 12. The distances are signed, so a
	// stem that crosses the line between its ends gives a negative value.
	const TDistance atStart = DistanceFromPointToLine( stem->First(), other->GetLine() );
	const TDistance atEnd = DistanceFromPointToLine( stem->Last(), other->GetLine() );
	return atStart / ( atEnd == 0 ? Px( 1 ) : atEnd );
}

// The second grapheme has two stems (1, 2) that stay apart above.
static void NativePatternC6112( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// The stems are taken here but read only in the branch that has found the second hypothesis
	// present.
	const auto left = h2.Segment( 1 ), right = h2.Segment( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The distance between the feet is the divisor of the next feature, which is therefore
	// Undefined unless the right foot lies to the right of the left one. With 40 pixels between
	// the feet and 10 between the tops the value is 10 / 40 = 0.25; upright stems come near 1.
	const TDistance stance = RighterBy( d.Extremum( 60 ), d.Extremum( 120 ) );
	d.Add( stance > 0 ? RighterBy( d.Extremum( -60 ), d.Extremum( -120 ) ) / stance : Undefined );
	const auto top = d.GetContourPart( -120, -60 );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	// The result is used twice: a shallow dent gets no width ratio, and it cannot support the
	// second grapheme in the rules below.
	const bool isOpen = HasWhiteHill( top, 90, d.LineThickness() );
	d.Add( isOpen ? WhiteHillWidthByNeck( top, 90 ) : Undefined );
	// Leading is not enough for the second grapheme: the top must be open, and the hollow must not
	// be much wider than its mouth, as it would be in a shape that nearly closes above. isOpen
	// comes first, so the neck is read only where there is a hollow. A return from here leaves the
	// three features above already added.
	if( !( d.Prefer( V2, d.Leads( V2, 819, 614 ) && isOpen
			&& top->WhiteHillWidth( 90 ) < Part( 1536, preciseDistance( top->WhiteHillNeck( 90 ) ) ) )
		&& WeakWeightsRules( d, { .Gap = 102 } ) ) )
	{
		return;
	}

	// Stems that meet or are joined by an arc have no gap to measure. The four Undefined of the
	// other branch match two convergences, one angle and one difference of distances.
	if( h2.IsPresent() && !IsClosedAtTop( h2 ) ) {
		d.Add( { Convergence( left, right ), Convergence( right, left ) } );
		d.Add( CFeature::Angle( AngleClockWise( right->Angle(), left->Angle() ) ) );
		// Positive when the starts are farther apart than the ends. Starts 30 apart, ends 50 apart
		// and a height of 100 give ( 30 - 50 ) / 100 = -0.2.
		d.Add( ( DistanceBetweenPoints( left->First(), right->First() )
			- DistanceBetweenPoints( left->Last(), right->Last() ) ) / d.Height() );
	} else {
		d.AddUndefined( 4 );
	}
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferences( d );
	d.Add( d.Pair()->DiffStructWeights() );
	d.AddDiffLevels();
}

// The second grapheme: a stem (1) with a bowl (2).
static void NativePatternC6114( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	d.Add( h2.IsPresent() ? TangentAngle( h2.Arc( 2 ) ) : Undefined );
	// The direction is square to the stem, so a slanted stem does not distort the hollow. A stem
	// that runs straight down has the angle 90, and 90 + 90 = 180 is also the value taken when
	// there is no stem.
	const TDirection towardsStem = h2.IsPresent() ? NormalizeAngle( h2.Segment( 1 )->Angle() + 90 ) : 180;
	const CContourPixel top = RightHalfExtremum( d, -80 );
	d.Add( WhiteHillOf( tools->GetContourPart( top, RightHalfExtremum( d, 80 ) ), towardsStem, d.Height() ) );
	// The contour that holds the top point is taken for the body. If it fails the height test it
	// may be only a fragment, and its count would say nothing about the letter, hence Undefined.
	CConnectedContour* const body = tools->GetContour( top );
	d.Add( IsTallerThan( d, body, 819 ) ? body->NumberOfLargeInside( Px( 1 ) ) : Undefined );
	AddScoresQualitiesLast( d );
	AddCoveredOr0( d );
}

static void NativePatternC6115( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && LeadRules( d ) && WeightsAloneRule( d ) ) ) {
		return;
	}

	// Here it is black that is measured, downwards (90), where C6116 measures the white hollow
	// upwards (-90) on the same stretch.
	d.Add( BlackHillOf( OutlineBetweenFeet( d ), 90, d.Height() ) );
	// Both corners serve twice: their distance is the width of the top, which shrinks towards 0
	// for a pointed gable, and they bound the outline that is searched for a hollow in the top.
	const CContourPixel topLeft = LeftHalfExtremum( d, -110 ), topRight = RightHalfExtremum( d, -50 );
	d.Add( RighterBy( topRight, topLeft ) / d.Width() );
	d.Add( WhiteHillOf( tools->GetContourPart( topLeft, topRight ), 90, d.Height() ) );
	AddScoresAndWeights( d );
	d.Add( TopClosure( h1 ) );
}

// A sole result counts for the gable with a hollow between the feet, for the other grapheme without any.
static bool SoleByHollowRules( CDiffFrame& d, CSingleContourPart* bottom )
{
	// An undefined outline returns true without any preference. Otherwise there is a gap between
	// the two cases: with a line of 6 pixels, a hollow of 6 or more can count for the gable and
	// one of 0 for the other grapheme, while a hollow of 3 supports neither.
	return !bottom->IsDefined()
		|| ( d.Prefer( V1, bottom->WhiteHillHeight( -90 ) >= d.LineThickness() && d.IsSole( V1, Weights ) )
			&& d.Prefer( V2, bottom->WhiteHillHeight( -90 ) == 0 && d.IsSole( V2, Weights ) ) );
}

static void NativePatternC6116( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.RectGuard() && LeadRules( d ) ) ) {
		return;
	}
	const auto bottom = OutlineBetweenFeet( d );
	d.Add( WhiteHillOf( bottom, -90, d.Height() ) );
	// The hollow decides only when both qualities are WORST_QUALITY; in other cases && stops
	// before SoleByHollowRules is called. The hollow itself has already been added as a feature
	// when this returns.
	if( d.Quality( V1 ) == WORST_QUALITY && d.Quality( V2 ) == WORST_QUALITY && !SoleByHollowRules( d, bottom ) ) {
		return;
	}

	AddScoresAndWeights( d );
}

static void NativePatternC6117( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 102, TwoWeights ) ) ) {
		return;
	}
	const auto bottom = OutlineBetweenFeet( d );
	d.Add( WhiteHillOf( bottom, -90, d.Height() ) );
	// The outline runs from the upper right, round the right side and the bottom, to the left
	// foot. It is used only if no hollow as deep as a line opens towards the left (180) in it;
	// what then sticks out downwards is the feature.
	const auto around = tools->GetContourPart( RightHalfExtremum( d, -45 ), LeftHalfExtremum( d, 120 ) );
	d.Add( around->IsDefined() && around->WhiteHillHeight( 180 ) < d.LineThickness()
		? around->BlackHillHeight( 90 ) / d.Height() : Undefined );
	// Unlike in C6116, the rule is asked whatever the qualities are.
	if( !SoleByHollowRules( d, bottom ) ) {
		return;
	}

	AddScoresAndWeights( d );
	d.Add( TopClosure( h1 ) );
	d.Add( d.Black( h1, h2, d.Rect(), d.Width() ) );
}

// A clear lead of the gable; a very narrow lead of either, but only where both have some quality.
static bool ContestedLeadRules( CDiffFrame& d, TBacking backing )
{
	// If either quality is WORST_QUALITY, the narrow rule is skipped and the result is true, so
	// the features are still computed. The caller chooses the backing: TwoWeights in C6118,
	// Unanimous in C6119.
	return d.Lead( V1, 819, 614 )
		&& ( d.Quality( V1 ) == WORST_QUALITY || d.Quality( V2 ) == WORST_QUALITY || d.Lead( 307, 102, backing ) );
}

static void NativePatternC6118( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.RectGuard() && ContestedLeadRules( d, TwoWeights ) ) ) {
		return;
	}

	AddScoresAndWeights( d );
	d.Add( TopClosure( h1 ) );
}

// How much farther from the stem (1) the bowl (2) reaches than the leg (3) starts.
static CFeature BowlOverhang( const CDiffFrame& d, const CCompoundRef& h )
{
	const auto stem = h.Segment( 1 );
	// For a stem that runs straight down (90) the direction is 90 - 90 = 0, so the point is the
	// rightmost one of the bowl.
	const CImagePoint farthest = h.Arc( 2 )->Extremum( NormalizeAngle( stem->Angle() - 90 ) );
	// Points on the side of the bowl have a negative distance from the stem's line, hence the
	// minus signs. A bowl that reaches 30 pixels and a leg that starts at 22 give ( 30 - 22 ) / 40
	// = 0.2 for a width of 40. If either lies on the line or behind it, the result is Undefined.
	const TDistance bowl = -DistanceFromPointToLine( farthest, stem->GetLine() );
	const TDistance leg = -DistanceFromPointToLine( h.Arc( 3 )->First(), stem->GetLine() );
	return bowl > 0 && leg > 0 ? ( bowl - leg ) / d.Width() : Undefined;
}

// The second grapheme: a stem (1) with a bowl (2) and a leg (3).
static void NativePatternC6119( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leg = h1.Segment( 2 );
	if( !( GuardAndVote( d ) && ContestedLeadRules( d, Unanimous ) ) ) {
		return;
	}

	if( h1.IsPresent() ) {
		// The argument is one pixel more than the length of the leg, where C6109 passes Part( 768,
		// ... ) of it, so the two features are not the same measure.
		d.Add( leg->RightLocalLinearity( leg->Length() + Px( 1 ) ) / leg->Length() );
		d.Add( LinearitySum( leg ) );
		// Legs that start at the same point give 0; the value grows as the top gets wider.
		d.Add( RighterBy( leg->First(), h1.Segment( 1 )->First() ) / d.Width() );
	} else {
		d.AddUndefined( 3 );
	}
	const CContourPixel topRight = RightHalfExtremum( d, -60 );
	d.Add( WhiteHillOf( tools->GetContourPart( topRight, RightHalfExtremum( d, 60 ) ), 180, d.Height() ) );
	d.Add( RighterBy( topRight, d.Extremum( -120 ) ) / d.Width() );
	d.Add( h2.IsPresent() ? BowlOverhang( d, h2 ) : Undefined );
	AddScoresQualitiesLast( d );
	d.Add( TopClosure( h1 ) );
	d.Add( MissedBar( d, h1, h2 ) );
	d.Add( d.Black( h2, h1, d.Rect().BottomHalf(), d.Width() ) );
	AddCoveredOr0( d );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
}

// How much a hollow that is deeper than a line widens behind its mouth.
static CFeature HollowShape( const CDiffFrame& d, CSingleContourPart* bottom )
{
	// The ratio of a shallow dent would depend on single pixels, so it is given only from the
	// depth of a line on.
	return HasWhiteHill( bottom, -90, d.LineThickness() ) ? WhiteHillWidthByNeck( bottom, -90 ) : Undefined;
}

// The second grapheme is an arch (1). The bar makes the top of the hollow flat.
static void NativePatternC6120( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}

	const TDistance line = d.LineThickness();
	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	d.Add( HasSegment( h1, 3 ) ? h1.Segment( 3 )->Angle() : Undefined );
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( HollowShape( d, bottom ) );
	// The lower bound of two pixels matters for thin strokes, where a part of the line alone would
	// let single-pixel dents through.
	if( HasWhiteHill( bottom, -90, max( Part( 512, line ), Px( 2 ) ) ) ) {
		const CContourPixel corner = bottom->Extremum( -70 );
		// A flat ceiling keeps its two upper corners far apart, a round one brings them together.
		// Corners 18 pixels apart in an outline 29 wide give 18 / ( 29 + 1 ) = 0.6.
		d.Add( RighterBy( corner, bottom->Extremum( -110 ) ) / ( SafeRectWidth( bottom->Rect() ) + Px( 1 ) ) );
		// From the corner of the hollow the outline goes round the left foot and up to the top. It
		// is measured only if no hollow as deep as a line opens towards the right (0) in it.
		const auto left = tools->GetContourPart( corner, d.Extremum( -90 ) );
		d.Add( left->IsDefined() && left->WhiteHillHeight( 0 ) < line ? left->ConvexityUpCrash() / line : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( ArcTurn( d, h2, 1, Part( 204, d.Height() ), true ) );
	d.AddRecognisers();
	AddCoveredOr0( d );
}

// 4: the covered shares, then what the first and what the second hypothesis leaves out, by the width.
static void AddCoverageByWidth( CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	AddCoveredOrUndefined( d );
	// The arguments are swapped between the two calls: the first gives what h1 leaves out, the
	// second what h2 does. C6121 and C6122 rely on this order.
	d.Add( { d.BlackOrRest( h2, h1, h1, d.Width() ), d.BlackOrRest( h1, h2, h2, d.Width() ) } );
}

static void NativePatternC6121( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && TwoWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	const auto bottom = OutlineBetweenFeet( d, 45, 135 );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	d.Add( HollowShape( d, bottom ) );
	AddCoverageByWidth( d, h1, h2 );
	d.Add( d.WhiteOrGaps( h2, h1, h2, d.Width() ) );
	d.AddRecognisers();
}

static void NativePatternC6122( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && TwoWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	d.Add( WhiteHillOf( d.GetContourPart( 60, 120 ), -90, d.FrameHeight() ) );
	AddCoverageByWidth( d, h1, h2 );
	AddScoresWithStructDifference( d );
}

static void NativePatternC6123( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The second grapheme has to earn both of its preferences. A narrow lead needs a right half
	// without any remainder; a sole result needs a bowl (2) whose left linearity exceeds Ratio(
	// 102 ), unless its quality is WORST_QUALITY. IsSole is passed Unbacked because IsBacked asks
	// for the backing separately.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153 ) && blackRemainderInRect( h2, d.Rect().RightHalf() ) == 0
			&& d.IsBacked( V2, Unanimous ) )
		&& d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unbacked )
			&& ( d.Quality( V2 ) == WORST_QUALITY
				|| ( h2.IsPresent() && h2.Arc( 2 )->LeftDimentionlessLinearity() > Ratio( 102 ) ) )
			&& d.IsBacked( V2, Unanimous ) ) ) )
	{
		return;
	}

	d.Add( BlackHillOf( d.GetContourPart( 120, -120 ), 180, d.FrameHeight() ) );
	AddRecognisersWithoutDifferences( d );
	d.AddConfidenceDifferences();
	AddCoveredOrUndefined( d );
	AddBlackOrOtherRest( d, h1, h2 );
}

static void NativePatternC6124( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Segment( 1 ), second = h2.Segment( 2 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// The distance is 0 when the second stroke ends on the first one.
	d.Add( h2.IsPresent() ? first->DistanceTo( second->Last() ) / first->Height() : Undefined );
	d.Add( h2.IsPresent() ? CFeature::Angle( AngleClockWise( second->Angle(), first->Angle() ) ) : Undefined );
}

// The second grapheme is an arch (1): it has to explain the bar, and its sides are parallel.
static void NativePatternC6125( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Reads the rectangle of the bar, so it may be called only when the gable has segment 3. Both
	// uses test HasSegment first.
	const auto missedBar = [&] { return blackRemainderInRect( h2, h1.Segment( 3 )->Rect() ); };
	// The gable can also win by quality alone: above Ratio( 614 ) against less than Ratio( 102 ),
	// and with no black left over. The arch wins by its lead only if there is no bar or if it
	// leaves nothing of the bar uncovered.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 614 ) && d.Quality( V2 ) < Ratio( 102 )
			&& blackRemainderInRect( h1, d.Rect() ) == 0 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && ( !HasSegment( h1, 3 ) || missedBar() == 0 ) )
		&& d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( HasSegment( h1, 3 ) && h2.IsPresent() ? missedBar() / d.LineThickness() : Undefined );
	d.Add( h1.IsPresent() && h2.IsPresent() ? h2.Arc( 1 )->WhiteSegmentsLength() / d.Width() : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
	const CContourPixel topLeft = d.Extremum( -120 ), topRight = d.Extremum( -60 );
	const CContourPixel bottomLeft = d.Extremum( 120 ), bottomRight = d.Extremum( 60 );
	const auto course = []( CContourPixel from, CContourPixel to ) {
		return SafeSegmentAngle( { ContourPixelToImagePoint( from ), ContourPixelToImagePoint( to ) } );
	};
	// Two equal points have no direction between them, hence the test. Both sides are followed
	// from top to bottom, so parallel sides give 0 and not a half turn.
	d.Add( bottomLeft == topLeft || topRight == bottomRight ? Undefined
		: CFeature::Angle( AngleClockWise( course( topLeft, bottomLeft ), course( topRight, bottomRight ) ) ) );
	CConnectedContour* const body = tools->GetContour( topLeft );
	d.Add( IsTallerThan( d, body, 819 ) ? body->NumberOfLargeInside( Px( 1 ) ) : Undefined );
	d.Add( RighterBy( topRight, topLeft ) / d.FrameWidth() );
	d.Add( UpCrashOf( tools->GetContourPart( topLeft, topRight ), d.LineThickness() ) );
}

static void NativePatternC6126( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
}

// A const object in a namespace is local to its file unless it is declared extern, and the
// functions are static, so this table is the way to reach them. Each number must stand beside its
// own function; 6113 has none here and refers to 5758.
extern const CNativePatterns Patterns = {
	{ 6109, NativePatternC6109 }, { 6110, NativePatternC6110 }, { 6111, NativePatternC6111 },
	{ 6112, NativePatternC6112 }, { 6113, SameAs( 5758 ) }, { 6114, NativePatternC6114 },
	{ 6115, NativePatternC6115 }, { 6116, NativePatternC6116 }, { 6117, NativePatternC6117 },
	{ 6118, NativePatternC6118 }, { 6119, NativePatternC6119 }, { 6120, NativePatternC6120 },
	{ 6121, NativePatternC6121 }, { 6122, NativePatternC6122 }, { 6123, NativePatternC6123 },
	{ 6124, NativePatternC6124 }, { 6125, NativePatternC6125 }, { 6126, NativePatternC6126 } };

} // namespace Native::C6109_GableAgainstBowlsAndStems
