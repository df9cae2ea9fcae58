// The first grapheme is a slanting stem (1) under a roof (2), with an optional hook at the roof's start (3) and an
// optional bar across the stem (4). It is told from shapes with a loop at the top, and from other straight strokes.
#include "RecurringRuns.h"
#include "RoofedStem.h"
#include "SubElementFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5827_RoofedStemAgainstLoops {

// The hypothesis is present, and its quality is not next to nothing.
static bool IsCredible( const CDiffFrame& d, TVariant v )
{
	// Relies on V1 and V2 having the values 0 and 1, so that they lead to the hypotheses 3 and 4
	// that the patterns use. An absent hypothesis fails before its quality is read.
	return d.Hypothesis( 3 + v ).IsPresent() && d.Quality( v ) > Ratio( 10 );
}

// How wide the outline is at its foot.
static TDistance FootWidth( const CDiffFrame& d )
{
	// 60 is the lower right corner and 120 the lower left one, so the result is above zero for an
	// ordinary foot.
	return RighterBy( d.Extremum( 60 ), d.Extremum( 120 ) );
}

// Against two rings (1, 2).
static void NativePatternC5827( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ) } );
	d.Add( { d.Raster( V1 ) - d.Raster( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	d.Add( { d.Vector( V1 ), d.Vector( V2 ), d.Vector( V1 ) - d.Vector( V2 ) } );
	d.AddDiffLevels();
	// A hypothesis of almost no quality counts as absent here, so its coverage is Undefined and
	// not a low number that would look like a real measurement.
	d.Add( IsCredible( d, V1 ) ? d.CoveredOr0( h1 ) : Undefined );
	d.Add( IsCredible( d, V2 ) ? d.CoveredOr0( h2 ) : Undefined );
	// One hypothesis that is not credible is enough to drop the comparison. The gaps of the second
	// hypothesis and the rests of both then fill its place.
	if( IsCredible( d, V1 ) && IsCredible( d, V2 ) ) {
		AddBlackAndWhite( d, h2, h1 );
	} else {
		d.Add( { GapsOf( d, h2, d.Height() ), RestOf( d, h1, d.Height() ), RestOf( d, h2, d.Height() ) } );
	}
	const TDistance line = d.LineThickness();
	d.Add( FootWidth( d ) / line );
	CConnectedContour* const body = OutermostContour( d, 120 );
	// Holes are counted only in a contour that takes up enough of the frame's height, so that a
	// small fragment does not pass for a letter without holes.
	d.Add( body->Height() > Part( 614, d.FrameHeight() ) ? body->NumberOfLargeInside( Px( 1 ) ) : Undefined );
	d.Add( { ArcTurn( d, h2, 1, Part( 1536, line ), true ), ArcTurn( d, h2, 2, Part( 1536, line ), true ) } );
	// True only if both arcs are closed and lie wholly on black. If the second hypothesis is
	// absent the value is false, not Undefined.
	d.Add( h2.IsPresent() && first->IsCircle() && second->IsCircle() && first->WhiteSegmentsLength() == 0
		&& second->WhiteSegmentsLength() == 0 );
	d.Add( SegmentBend( h1, 1 ) );
}

// ---- Against a loop (1) with a tail (2)

// Every part of the first grapheme is there and has its proper shape.
static bool IsPlainRoofedStem( const CDiffFrame& d, const CCompoundRef& h )
{
	const auto stem = h.Segment( 1 ), hook = h.Segment( 3 ), bar = h.Segment( 4 );
	// The hook must bend to the left only, with nothing at all on its right. The bar must end at
	// least a line's thickness away on the negative side of the stem: with a line of 8, a distance
	// of -8 passes and -7 does not. Hook and bar are tested for presence before they are read, but
	// the stem and the roof are not, so the caller must make sure of the hypothesis.
	return stem->LeftDimentionlessLinearity() < Ratio( 51 )
		&& hook.IsPresent() && hook->RightDimentionlessLinearity() == 0 && hook->LeftDimentionlessLinearity() > 0
		&& h.Arc( 2 )->LeftDimentionlessLinearity() < Ratio( 61 )
		&& bar.IsPresent() && stem->SignedDistanceToPoint( bar->Last() ) <= -d.LineThickness();
}

// The roof and its hook run on into strokes that the hypothesis leaves unexplained.
static bool RoofRunsOn( const CDiffFrame& d, const CCompoundRef& h )
{
	const auto hook = h.Segment( 3 );
	// The black left over must exceed two line thicknesses and the roof must not start bare. An
	// absent hook does not stand in the way, but one that is present must not end bare either. The
	// hypothesis itself has to be present.
	return blackRemainderInRect( h, d.Rect() ) > 2 * d.LineThickness() && !h.Arc( 2 )->IsBareStart( 0 )
		&& !( hook.IsPresent() && hook->IsBareEnd( 0 ) );
}

// 5: how straight the stem and the hook are, and whether the bar and the roof end freely.
static void AddRoofedStem( CDiffFrame& d, const CCompoundRef& h )
{
	const auto stem = h.Segment( 1 ), hook = h.Segment( 3 ), bar = h.Segment( 4 );
	const auto roof = h.Arc( 2 );
	// The caller adds five Undefined values when there is no first hypothesis, so the calls here
	// must go on adding five: one for the stem, one for the bar and three for the hook or the
	// roof.
	d.Add( stem->LeftLocalLinearity( stem->Length() + Px( 1 ) ) / stem->Length() );
	d.Add( bar.IsPresent() ? bar->IsBareEnd( 0 ) : Undefined );
	// The two cases use different places among the three. With a hook only the first is defined,
	// and without one only the last two are, so values of the hook and the roof never share a
	// place.
	if( hook.IsPresent() ) {
		d.Add( { ( hook->RightLinearity() - hook->LeftLinearity() ) / hook->Length(), Undefined, Undefined } );
	} else {
		d.Add( { Undefined, roof->IsBareStart( 0 ), roof->LeftDimentionlessLinearity() } );
	}
}

// A loop that has run together shows as an upper half that is thicker than the lower one.
static void NativePatternC5828( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto loop = h2.Arc( 1 ), tail = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	// Compared as upper / lower throughout the pattern. An upper half of 12 over a lower half of 8
	// gives 1.5, and equal halves give 1.
	const TDistance upper = tools->ThicknessInRect( d.Frame().TopHalf() );
	const TDistance lower = tools->ThicknessInRect( d.Frame().BottomHalf() );
	const TDistance line = d.LineThickness();
	// The rules are tried in this order. A clear lead settles the pair only together with evidence
	// from the shape: a plain roofed stem for the first variant, or a closed loop that leaves no
	// black unexplained for the second. The later rules for the first variant ask for more support
	// when there is no second hypothesis to compare with, and then the upper half must not be too
	// thick either, as a filled loop may be hidden there. Tests such as !has2 stand before the
	// loop is read.
	if( !( d.Prefer( V1, d.Leads( V1, 512, 102 ) && ( !has2 || loop->WhiteSegmentsLength() > line )
			&& IsPlainRoofedStem( d, h1 ) )
		&& d.Prefer( V2, q2 > Ratio( 665 ) && q1 < Ratio( 102 ) && d.Vote() <= -1 && ( !has1 || RoofRunsOn( d, h1 ) )
			&& loop->IsCircle() && blackRemainderInRect( h2, d.Rect() ) == 0 )
		&& d.Prefer( V1, q1 > Ratio( 819 )
			&& ( has2 ? d.Gap( V1 ) > Ratio( 614 ) : d.Vote() == 3 && upper / lower < Ratio( 1536 ) ) )
		&& d.Prefer( V1, d.Leads( V1, 307, 102, Unanimous ) && has2 && blackRemainderInRect( h1, d.Rect() ) == 0
			&& upper / lower < Ratio( 1331 ) )
		&& d.Lead( V2, 307, 102, Unanimous ) && d.Sole( V2, Unanimous )
		&& d.Prefer( V1, q1 > Ratio( 614 ) && !has2 && d.IsBacked( V1, TwoWeights )
			&& upper / lower < Ratio( 1331 ) ) ) )
	{
		return;
	}

	const bool areCredible = IsCredible( d, V1 ) && IsCredible( d, V2 );
	d.Add( areCredible ? d.Black( h2, h1, d.Rect(), d.Width() ) : Undefined );
	// These two differences need the bar (4) as well as two credible hypotheses, while the one
	// above does without the bar.
	if( areCredible && HasSegment( h1, 4 ) ) {
		d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	} else {
		d.AddUndefined( 2 );
	}
	// Given only when the second hypothesis is absent, so that the thickness stands in for a loop
	// that was not found.
	d.Add( !has2 ? upper / lower : Undefined );
	if( has1 ) {
		AddRoofedStem( d, h1 );
	} else {
		d.AddUndefined( 5 );
	}
	// Zero when the tail ends at its lowest point, and above zero when it turns up again before it
	// ends. Style 6 is left out.
	d.Add( !d.Style( V2, 6 ) && has2 ? LowerBy( tail->Bottom(), tail->Last() ) / line : Undefined );

	// The upper left point of the top half. It is reused below as the end of the left side and of
	// the underside, and to find the contour that carries the roof.
	const CContourPixel roofStart = TopHalfExtremum( d, -150 );
	const auto right = d.GetContourPart( -45, 90 );
	// The dent is measured only on a right side whose hollow is shallower than a line. With a
	// deeper hollow it is the hill's height that describes the side, provided that there is no
	// bar.
	d.Add( right->IsDefined() && right->WhiteHillHeight( 180 ) < line
		? right->ConvexityUpCrash( Px( 1 ) ) / d.Width() : Undefined );
	d.Add( right->IsDefined() && !HasSegment( h1, 4 ) ? right->WhiteHillHeight( 180 ) / d.Width() : Undefined );
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -135 ), d.Extremum( -45 ) );
	d.Add( { LeftDeviationOf( top, d.FrameWidth() ), UpCrashOf( top, d.FrameWidth() ) } );
	const auto left = tools->GetContourPart( d.Extremum( 90 ), roofStart );
	d.Add( WhiteHillOf( left, -90, d.FrameHeight() ) );
	const CFixedNumber thickening = upper / lower;
	// The underside of the roof is looked at only when the upper half is clearly thicker and the
	// second hypothesis is absent or of almost no quality. It starts at the upper right point of
	// the left side and ends at the start of the roof.
	if( thickening > Ratio( 1474 ) && left->IsDefined() && ( !has2 || h2->Quality() < Ratio( 10 ) ) ) {
		const auto underside = tools->GetContourPart( left->Extremum( -45 ), roofStart );
		d.Add( underside->IsDefined() ? underside->ConvexityUpCrash( Px( 1 ) ) / line : Undefined );
	} else {
		d.Add( Undefined );
	}
	CConnectedContour* const body = tools->GetContour( roofStart );
	if( body->Height() > Part( 512, d.FrameHeight() ) ) {
		// The count serves two purposes. As a feature it is withheld when the upper half is too
		// thick, but the rule below still uses it as it is.
		const int holes = body->NumberOfLargeInside( Px( 1 ) );
		d.Add( thickening < Ratio( 1433 ) ? holes : Undefined );
		// No hole together with a very thick upper half is taken for a filled loop, provided that
		// both weight differences are above zero. If the rule settles the pair, the function
		// returns and the loop's curvature, the qualities and the weights are not added.
		if( !d.Prefer( V2, thickening > Ratio( 1792 ) && holes == 0 && d.Pair()->DiffRasterWeights() > 0
			&& d.Pair()->DiffContourWeights() > 0 ) )
		{
			return;
		}
	} else {
		d.Add( Undefined );
	}

	d.Add( ArcMaxStrictness( h2, 1, line ) );
	// The sharpest curvature is asked for only after a point with a curvature has been found under
	// the same arguments.
	if( has2 && loop->HasPointWithCurvature( line, false ) ) {
		d.Add( CFeature::Angle( loop->MaxPointCurvature( line, false ) ) );
		d.Add( CFeature::Angle( loop->AveragePointCurvature( line ) ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferencesVectorFirst( d );
	d.AddDiffLevels();
}

// ---- Against the others

// Against two strokes (1, 2).
static void NativePatternC5829( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), first = h2.Segment( 1 ), second = h2.Segment( 2 );
	const auto roof = h1.Arc( 2 );
	// A lead of the first variant needs a majority here, while the second variant can win by the
	// same limits without one.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 614 )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( SegmentRightBend( h2, 1 ) );
	const CContourPixel corner = d.Extremum( -45 );
	// The height difference between the two upper corners shows how far the roof slopes. It is
	// above zero when the right corner is the lower one.
	d.Add( LowerBy( corner, d.Extremum( -135 ) ) / d.FrameHeight() );
	d.Add( LowerBy( corner, d.Frame().top ) / d.FrameHeight() );
	d.Add( { SegmentPresence( h1, 3 ), SegmentPresence( h1, 4 ) } );
	if( h1.IsPresent() ) {
		d.Add( { TangentAngle( roof ), stem->Angle(), preciseDistance( roof->Tangent() ) / stem->Length() } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( h2.IsPresent() ? RighterBy( first->First(), second->First() ) / d.Width() : Undefined );
	// Above zero when the first stroke ends above the middle of the image, and below zero when it
	// reaches into the lower half.
	d.Add( h2.IsPresent() ? LowerBy( SafeRectCenter( d.Rect() ), first->Last() ) / d.Height() : Undefined );
}

// Against an arc (1) with a dot below it.
static void NativePatternC5830( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	// An arc with a separate dot has its highest and lowest points on different contours. In a
	// connected shape they are on the same one.
	const bool areApart = !sameContours( top, bottom );
	d.Add( areApart );
	// The sizes are looked at only if the contours are apart. The upper one must take up much of
	// the frame's height and the lower one little, so a letter broken into two similar pieces does
	// not pass for an arc with a dot.
	if( !d.Prefer( V2, areApart && tools->GetContour( top )->Height() > Part( 614, d.FrameHeight() )
		&& tools->GetContour( bottom )->Height() < Part( 307, d.FrameHeight() ) && d.Leads( V2, 614, 512 ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// The comparison of black comes before the scores here, and the levels come last.
static void NativePatternC5831( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && TwoWeightsRules( d ) ) ) {
		return;
	}
	AddBlackOrOwnRest( d, h1, h2 );
	AddScoresWithStructDifference( d );
	d.AddDiffLevels();
}

// The table also uses this function for 5836, so both pairs get the same rules and features.
static void NativePatternC5832( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndCoverage( d );
	d.Add( FootWidth( d ) / d.FrameWidth() );
	d.Add( SegmentLeftBend( h1, 1 ) );
}

// Shared by 5833 and 5834. The depth is measured downwards into the stretch between the two upper
// corners.
static CFeature HollowInTop( const CDiffFrame& d )
{
	return WhiteHillOf( d.GetContourPart( -130, -50 ), 90, d.FrameHeight() );
}

// One structural result is enough to go on; the vector is then shorter by the struct difference.
static void NativePatternC5833( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The choice is refused when neither variant has a structural result, and this is settled
	// before any lead is looked at.
	if( !( d.RectGuard() && d.DontChoose( !d.HasStruct( V1 ) && !d.HasStruct( V2 ) ) && d.Lead( 819, 614 )
		&& d.Lead( 307, 153, TwoWeights ) && WeightsAloneRule( d ) ) )
	{
		return;
	}
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 2 )->Last(), h2.Segment( 1 )->Last() ) / d.Height() : Undefined );
	d.Add( HollowInTop( d ) );
	AddScoresWithStructDifference( d );
}

// Against two legs (1, 2) with a bar (3).
static void NativePatternC5834( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Segment( 1 ), second = h2.Segment( 2 );
	// A lambda and not a value, because the strokes may be read only once the second hypothesis is
	// known to be present. Each call below stands behind such a test.
	const auto reach = [&] { return DistanceBetweenPoints( second->Last(), first->First() ); };
	// The end of the second leg must be far enough from the start of the first, compared with the
	// distance between the two starts. This keeps a second leg that runs back towards the first
	// from winning by a narrow lead.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, TwoWeights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, TwoWeights )
			&& Part( 512, DistanceBetweenPoints( second->First(), first->First() ) ) < reach() )
		&& WeightsAloneRule( d ) ) )
	{
		return;
	}
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( h2.IsPresent() ? reach() / second->Length() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->DistanceTo( first->Last() ) / first->Length() : Undefined );
	d.Add( SegmentPresence( h1, 3 ) );
	d.Add( HollowInTop( d ) );
	AddScoresWithStructDifference( d );
}

// Against one arc (1) that keeps two of its parts in the variables 3 and 4. The rules depend on its style.
static void NativePatternC5835( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	// Called only after a lead of the first variant has been found, as it reads the stem. Style 4
	// never allows the narrow lead, and style 5 allows it only if the stem does not bend to the
	// left at all.
	const auto allowsNarrowLead = [&] {
		return !( d.Style( V2, 5 ) && h1.Segment( 1 )->LeftLinearity() != 0 ) && !d.Style( V2, 4 );
	};
	// Style 4 is shut out by allowsNarrowLead and has its own rule after each of the two that use
	// it, with a different second limit.
	if( !( GuardAndVote( d ) && d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && allowsNarrowLead() )
		&& d.Prefer( V1, d.Style( V2, 4 ) && d.Leads( V1, 819, 768, Majority ) )
		&& d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && allowsNarrowLead() )
		&& d.Prefer( V1, d.Style( V2, 4 ) && d.Leads( V1, 307, 768, Weights ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( V1, Weights, 102 ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOrUndefined( d );
	AddBlackOrOwnRest( d, h2, h1 );
	d.Add( FootWidth( d ) / d.FrameWidth() );
	d.Add( SegmentLeftBend( h1, 1 ) );

	const TDistance line = d.LineThickness(), height = d.Height();
	// The arc is measured only if it passes within a line's thickness of the lowest black point in
	// the rectangle. Otherwise its end would say little about the foot of the image.
	if( h2.IsPresent() && arc->DistanceTo( d.At( tools->VectorExtremumInRect( d.Rect(), 90 ) ) ) < line ) {
		d.Add( h2.Vars().Arc( 4 )->LeftLinearity() / d.Width() );
		CCalligraphArc* const tail = arc->GetEndPart( arc->Extremum( 60 ) );
		d.Add( { tail->TotalLength() / height, tail->WhiteSegmentsLength() / height, arc->MaxJumpLength() / height,
			arc->SelfCrossAtEnd() } );
		// Tried in the middle of the features, since it needs the tail. It asks for a long tail,
		// almost wholly on black, without a large jump or a crossing. If it settles the pair, the
		// two values below are not added.
		if( !d.Prefer( V2, d.Style( V2, 5 ) && tail->TotalLength() / height > Ratio( 153 )
			&& tail->WhiteSegmentsLength() < line && arc->MaxJumpLength() < Part( 153, height )
			&& d.Quality( V2 ) > Ratio( 102 ) && !arc->SelfCrossAtEnd() ) )
		{
			return;
		}
	} else {
		d.AddUndefined( 5 );
	}
	if( h2.IsPresent() && d.Style( V2, 4 ) ) {
		const auto part = h2.Vars().Arc( 3 );
		d.Add( part->Width() / line );
		// A single point and a closed circle have no useful direction from start to end, so the
		// angle is left Undefined.
		d.Add( part->HasOnlyOnePoint() || part->IsCircle() ? Undefined : TangentAngle( part ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// Against a ring (1) with optional strokes (2, 3). The vote counts for the second variant here.
static void NativePatternC5837( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	// There is a single rule, and it can only choose the second variant. It wants a bare closed
	// ring without strokes, wholly on black, and a first hypothesis that is absent or very poor.
	// Presence is tested first because the ring is read further on.
	if( !( d.Guard()
		&& d.Prefer( V2, h2.IsPresent() && d.Quality( V2 ) > Ratio( 921 ) && LacksSegment( h2, 3 )
			&& LacksSegment( h2, 2 ) && ring->IsCircle() && ring->WhiteSegmentsLength() == 0
			&& blackRemainderInRect( h2, d.Rect() ) < d.LineThickness()
			&& ( !h1.IsPresent() || d.Quality( V1 ) < Ratio( 102 ) ) ) ) )
	{
		return;
	}
	d.Add( h1.IsPresent() ? d.BlackOrRest( h2, h1, h1, d.Height() ) : GapsOf( d, h2, d.Height() ) );
	d.Add( d.White( h2, h1 ) );
	d.Add( { SegmentLeftBend( h1, 1 ), SegmentPresence( h1, 5 ) } );
	d.Add( ArcTurn( d, h2, 1, 2 * d.LineThickness(), true ) );
	AddWeightDifferencesVectorFirst( d );
	AddConfidencesContourLast( d );
	d.AddQualities();
	// The sign is turned round, so that votes for the second variant come out above zero.
	d.Add( CFixedNumber( -d.Vote() ) );
	// Asks less of the ring's quality than the rule at the start, but wants a vote of -2 or lower
	// in return. The features are already complete, so the result is not needed.
	d.Prefer( V2, h2.IsPresent() && ring->IsCircle() && d.Quality( V1 ) < Ratio( 51 ) && d.Quality( V2 ) > Ratio( 204 )
		&& d.Vote() <= -2 );
}

static void NativePatternC5838( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndCoverage( d );
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.LineThickness() ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
}

extern const CNativePatterns Patterns = {
	{ 5827, NativePatternC5827 }, { 5828, NativePatternC5828 }, { 5829, NativePatternC5829 },
	{ 5830, NativePatternC5830 }, { 5831, NativePatternC5831 }, { 5832, NativePatternC5832 },
	{ 5833, NativePatternC5833 }, { 5834, NativePatternC5834 }, { 5835, NativePatternC5835 },
	{ 5836, NativePatternC5832 }, { 5837, NativePatternC5837 }, { 5838, NativePatternC5838 } };

} // namespace Native::C5827_RoofedStemAgainstLoops
