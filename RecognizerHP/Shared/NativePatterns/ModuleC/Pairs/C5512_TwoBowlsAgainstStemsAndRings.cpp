// Two bowls, one above the other, against graphemes with a straight stem or bar, and against two rings. What speaks for
// the bowls is a waist on the right and two openings on the left.
#include "StrokeMeasures.h"
#include "TwoBowls.h"
#include <Calligraph/WhiteDiffCalculator.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>
#include <optional>

namespace Native::C5512_TwoBowlsAgainstStemsAndRings {

// The first grapheme's arcs 2 and 3 are its upper and lower bowl throughout these functions, and a
// false answer from the guard or the rules ends each of them early.
static void NativePatternC5512( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( TwoBowlsGuard( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const TDistance line = d.LineThickness();
	const auto left = d.GetContourPart( 135, -135 );
	// The threshold is half the line but at least 2 pixels: a line of 3 gives 1.5 and is raised to
	// 2, a line of 10 gives 5. It keeps the roughness of thin lines from counting as openings.
	d.Add( WhiteHillCountOf( left, 0, max( Part( 512, line ), Px( 2 ) ) ) );
	d.Add( h1.IsPresent() ? d.Turn( h1.Arc( 3 ), line, true ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->Angle() : Undefined );
}

// In the upper half, a has more than a line's thickness that b lacks, and b has nothing that a lacks.
static bool CoversMoreAbove( const CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	const TDistance line = d.LineThickness();
	// The check has to come before the reciprocal, which divides by the thickness.
	CheckInterpreterCondition( line != 0, "Divizion by zero" );
	const CReciprocal perLine( line );
	const CImageRect half = d.Rect().TopHalf();
	// The test is lopsided on purpose of the rule that uses it: with a line of 4, a surplus of 5
	// passes as 1.25, but the smallest measurable surplus on the other side fails it.
	return BlackDifferenceInRect( a, b, half ) * perLine > Ratio( 1024 )
		&& BlackDifferenceInRect( b, a, half ) * perLine == 0;
}

// The second grapheme: a bowl (1), the stem above it (2) with an optional link (3), and a bar (4).
static void NativePatternC5513( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 ), bowl = h2.Arc( 1 );
	const auto stem = h2.Segment( 2 ), link = h2.Segment( 3 ), bar = h2.Segment( 4 );
	if( !TwoBowlsGuard( d ) ) {
		return;
	}
	// The pair, the qualities and the presence flags are read after the guard, and the rules and
	// features below share them.
	CDiffFeatures* const pair = d.Pair();
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	// The first rule that decides ends the chain. For V1 one negative weight difference out of
	// three is enough as support. The rule for V2 starts with the presence of both hypotheses, as
	// it looks into the upper bowl, and excludes a circle before it divides by the length of the
	// tangent.
	if( !( d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V1, q1 > Ratio( 665 ) && q2 < Ratio( 61 )
			&& ( pair->DiffRasterWeights() < 0 || pair->DiffVectorWeights() < 0 || pair->DiffContourWeights() < 0 ) )
		&& d.Prefer( V2, has1 && has2 && q2 > Ratio( 614 ) && q1 < Ratio( 307 ) && !upper->IsCircle()
			&& upper->AntiCurvature() / preciseDistance( upper->Tangent() ) < Ratio( 153 )
			&& CoversMoreAbove( d, h2, h1 ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferences( d );
	d.AddDiffLevels();
	d.Add( !has1 && has2 && !link.IsPresent() ? stem->LeftDimentionlessLinearity() : Undefined );
	d.Add( d.CoveredOr0( h1 ) );
	// Kept in a variable because the rule that follows asks whether the second hypothesis covers
	// everything, which is a share of exactly 1024 / 1024.
	const CFixedNumber covered2 = d.CoveredOr0( h2 );
	d.Add( covered2 );
	// This rule waits for the covered share and so stands among the features. It takes the second
	// variant without a rival of any worth when the stem has no link, is straight on its left,
	// starts to the right of the bowl and the hypothesis crosses no white.
	if( !d.Prefer( V2, q1 == WORST_QUALITY && q2 > Ratio( 409 ) && covered2 == Ratio( 1024 ) && !link.IsPresent()
		&& stem->LeftDimentionlessLinearity() == 0 && RighterBy( stem->First(), bowl->First() ) > 0
		&& whiteLengthInRect( h2, d.Rect() ) == 0 ) )
	{
		return;
	}

	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	// These four describe a hypothesis that stands alone, two for each side. When both are present
	// the four are Undefined, and the differences above do the comparing.
	d.Add( has1 && !has2 ? whiteLengthInRect( h1, d.Rect() ) / d.Height() : Undefined );
	d.Add( has1 && !has2 ? blackRemainderInRect( h1, d.Rect() ) / d.Height() : Undefined );
	d.Add( has2 && !has1 ? blackRemainderInRect( h2, d.Rect() ) / stem->Length() : Undefined );
	d.Add( has2 && !has1 ? whiteLengthInRect( h2, d.Rect() ) / d.Height() : Undefined );

	const auto right = d.GetContourPart( -45, 45 );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	// Without a hill of at least a pixel there is no place whose height could be given.
	d.Add( HasWhiteHill( right, 180, Px( 1 ) ) ? WhiteHillElevation( d, right, 180 ) : Undefined );
	const CContourPixel topLeft = d.Extremum( -135 );
	const auto left = d.Tools()->GetContourPart( d.Extremum( 120 ), topLeft );
	d.Add( WhiteHillCountOf( left, 0, Part( 512, d.LineThickness() ) ) );

	d.Add( has2 ? RighterBy( stem->First(), topLeft ) / stem->Length() : Undefined );
	d.Add( has1 && !upper->IsCircle() ? upper->LeftDimentionlessLinearity() : Undefined );
	d.Add( has1 && has2 && upper->HasPoint( stem->First() ) && !upper->HasPoint( stem->Last() )
		? DistanceBetweenPoints( upper->First(), stem->First() ) / stem->Length() : Undefined );
	// The distance is taken from the link when there is one, since it then stands between the stem
	// and the bowl, and from the stem otherwise.
	d.Add( has2 ? bowl->DistanceTo( ( link.IsPresent() ? link : stem )->First() ) / bowl->Height() : Undefined );
	// The condition that the bar ends off the bowl also keeps the divisor from being zero.
	d.Add( has2 && !link.IsPresent() && bar.IsPresent() && !bowl->HasPoint( bar->Last() )
		? DistanceBetweenPoints( stem->First(), bowl->First() ) / bowl->DistanceTo( bar->Last() ) : Undefined );
}

static void NativePatternC5514( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( TwoBowlsGuard( d ) && WeightsRules( d ) ) ) {
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferences( d );
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
	// The hills are counted from a fixed 2 pixels here, whatever the line's thickness.
	d.Add( WhiteHillCountOf( left, 0, Px( 2 ) ) );
}

// 3: how straight the stem is; the last one as a membership.
static void AddStraightness( CDiffFrame& d, CCalligraphSegment* stem )
{
	d.Add( LinearitySum( stem ) );
	const TDistance length = stem->Length();
	// The deviations to both sides are added, so a stem that sways left and right is not taken for
	// a straight one: 3 and 2 pixels over a length of 50 give 5 / 50 = 0.1.
	const TDistance deviation = stem->LeftLinearity() + stem->RightLinearity();
	d.Add( deviation / length );
	CAll straight;
	// The larger of the two measures counts, so a stem must be straight by both. The limits are
	// shares of its length.
	straight.AtMost( max( stem->RightLocalLinearity( length ), deviation ), 102, 368, length );
	d.Add( straight.Release() );
}

// The second grapheme: a stem (1) with an optional bar across it (4).
static void NativePatternC5515( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 4 );
	if( !TwoBowlsGuard( d ) ) {
		return;
	}
	d.AddVote();
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	// Very wide gaps are settled first. After that a variant needs a quality above 307, or just
	// above 204 when its rival is absent: 250 is enough for V1 without h2 and too little with it.
	// The second variant must also have a fairly straight stem and no bar that ends on it.
	if( !( d.Prefer( V1, d.Gap( V1 ) > Ratio( 819 ) ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 819 ) )
		&& d.Prefer( V1, ( q1 > Ratio( 307 ) || ( q1 > Ratio( 204 ) && !has2 ) ) && q2 < q1
			&& d.IsBacked( V1, TwoWeights ) )
		&& d.Prefer( V2, ( q2 > Ratio( 307 ) || ( q2 > Ratio( 204 ) && !has1 ) ) && q1 < q2
			&& d.IsBacked( V2, Weights ) && ( !bar.IsPresent() || !stem->HasPoint( bar->Last() ) )
			&& stem->LeftDimentionlessLinearity() < Ratio( 153 ) )
		&& d.Prefer( V1, q1 == BEST_QUALITY && q2 < Ratio( 768 ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	const TDistance line = d.LineThickness();
	// A bar that goes through the stem would make a dent on the right by itself.
	if( has2 && bar.IsPresent() && !stem->HasPoint( bar->Last() ) ) {
		d.Add( Undefined );
	} else {
		// The ends are sought separately in the upper and the lower half, so the part spans both
		// bowls even when one sticks out much further than the other.
		const auto right = tools->GetContourPart( TopHalfExtremum( d, -45 ), BottomHalfExtremum( d, 50 ) );
		d.Add( UpCrashOf( right, line ) );
	}
	d.Add( has2
		? RighterBy( stem->Last(), d.At( tools->VectorExtremumInRect( d.Rect().BottomHalf(), 150 ) ) ) / d.Width()
		: Undefined );
	// Measured when the stem is the sole candidate and has no bar, as the end of a bar could shape
	// the left side.
	if( !has1 && has2 && !bar.IsPresent() ) {
		const auto left = d.GetContourPart( 135, -135 );
		d.Add( DownCrashOf( left, line ) );
	} else {
		d.Add( Undefined );
	}
	AddBlackOrOtherRest( d, h2, h1 );
	// The same arm length serves the question whether a point can have a curvature and the
	// curvature itself. The two must stay equal for the answer to fit.
	const TDistance arm = Part( 1536, line );
	d.Add( has1 && upper->HasPointWithCurvature( arm, true )
		? CFeature::Angle( upper->AveragePointCurvature( arm ) ) : Undefined );
	d.Add( has1 ? d.Turn( lower, line, true ) : Undefined );
	// How far the stem bends to both sides, by its length: 6 and 4 over 40 give 0.25. The feature
	// below and the rule for the waist share it, and both need h2.
	const auto stemBend = [&] {
		const TDistance length = stem->Length();
		return ( stem->LeftLocalLinearity( length ) + stem->RightLocalLinearity( length ) ) / length;
	};
	d.Add( has2 ? stemBend() : Undefined );
	d.Add( has2 && bar.IsPresent() ? stem->DistanceTo( bar->Last() ) / ( bar->Length() + Px( 1 ) ) : Undefined );

	if( has1 && has2 ) {
		const CImageSegment tangent = BowlsTangent( upper, lower );
		// The waist is measured from the common tangent of the bowls, so it may be called only
		// after tangent.IsDefined().
		const auto waist = [&] { return WaistDepth( upper, lower, tangent ) / lower->Width(); };
		d.Add( tangent.IsDefined() ? waist() : Undefined );
		// The stem hypothesis is weak, bends by more than 0.46 of its length, and the waist is
		// deeper than 0.64 of the lower bowl's width. The feature is added before the rule, so it
		// is in the plane either way.
		if( !d.Prefer( V1, q1 > Ratio( 337 ) && q2 < Ratio( 102 ) && stemBend() > Ratio( 471 )
			&& tangent.IsDefined() && waist() > Ratio( 655 )
			&& h1.Segment( 4 ).IsPresent() && bar.IsPresent() && stem->HasPoint( bar->First() ) ) )
		{
			return;
		}
	} else {
		d.Add( Undefined );
	}
	// How round the lower bowl is from the waist on.
	if( has1 && upper->HasPoint( lower->First() ) ) {
		d.Add( lower->LeftLinearity() / lower->Height() );
	} else if( has1 && lower->HasPoint( upper->Last() ) ) {
		// Here the upper bowl ends somewhere on the lower one, so what comes before that point is
		// cut off. In the branch above the lower bowl itself begins at the junction and is used
		// whole.
		d.Add( lower->GetEndPart( upper->Last() )->LeftLinearity() / lower->Height() );
	} else {
		d.Add( Undefined );
	}

	d.AddQualities();
	AddWeightDifferences( d );
	AddConfidencesContourLast( d );
	d.AddDiffLevels();
	d.Add( CoveredLead( d, h1, h2 ) );
	// The stem is tested apart from its hypothesis, since AddStraightness follows the pointer at
	// once. Both branches add three features.
	if( has2 && stem.IsPresent() ) {
		AddStraightness( d, stem );
	} else {
		d.AddUndefined( 3 );
	}
}

// ---- Two bowls against two rings: arc 1 of the second grapheme is the upper ring, arc 2 the lower one

static bool IsBrokenRing( CCalligraphArc* arc )
{
	// A closed arc that runs over white somewhere, which means that the ring has a gap in the
	// image.
	return arc->IsCircle() && arc->WhiteSegmentsLength() > 0;
}

// How far its end comes back up from its bottom.
static TDistance EndRise( CCalligraphArc* arc )
{
	return LowerBy( arc->Bottom(), arc->Last() );
}

// The rules before the features.
static bool OpenBowlsRules( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 ), upperRing = h2.Arc( 1 ), lowerRing = h2.Arc( 2 );
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	// The arc ends well below its start, by more than 0.6 of its height: about 12 rows for an arc
	// of 20.
	const auto descends = []( CCalligraphArc* arc ) {
		return LowerBy( arc->Last(), arc->First() ) > Part( 614, arc->Height() );
	};
	// False means that a rule has decided, and the rules after it are then not evaluated. The
	// early ones rest on quality and gap, the later ones accept weaker figures but ask more of the
	// shape. In the fourth, 380 against 70 passes neither pair of limits, while 420 against 70
	// passes the second. The second variant gets its unanimous lead only with at least one ring
	// that has no break.
	return d.Prefer( V1, q1 >= Ratio( 614 ) && d.Gap( V1 ) > Ratio( 204 )
			&& d.Raster( V1 ) > d.Raster( V2 ) && d.Vector( V1 ) > d.Vector( V2 )
			&& !lower->IsCircle() && preciseDistance( lower->Tangent() ) > Part( 307, lower->Height() )
			&& EndRise( upper ) < Part( 409, upper->Height() ) )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, q1 >= Ratio( 307 ) && d.Gap( V1 ) > Ratio( 102 ) && d.Vote() == 3 )
		&& d.Prefer( V1, h1.IsPresent()
			&& ( ( q1 > Ratio( 358 ) && q2 < Ratio( 51 ) ) || ( q1 > Ratio( 409 ) && q2 < Ratio( 102 ) ) )
			&& !upper->IsCircle() && upper->IsBareStart( 0 ) && upper->IsBareEnd( 0 )
			&& ArcOpening( upper ) > Part( 614, upper->Height() )
			&& !lower->IsCircle() && lower->IsBareEnd( 0 )
			&& LowerBowlOpening( upper, lower ) > Part( 716, lower->Height() ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 102, Unanimous )
			&& ( IsUnbrokenRing( upperRing ) || IsUnbrokenRing( lowerRing ) ) )
		&& d.Sole( Unanimous, 0 )
		&& d.Prefer( V1, d.Vote() >= 0 && h1.IsPresent() && !h2.IsPresent() && q1 >= Ratio( 245 )
			&& !upper->IsCircle() && !lower->IsCircle() && !upper->SelfCrossAtStart() && !lower->SelfCrossAtStart()
			&& upper->WhiteSegmentsLength() == 0 && lower->WhiteSegmentsLength() == 0
			&& descends( upper ) && descends( lower ) && lower->IsBareEnd( 0 ) )
		&& d.Prefer( V1, h1.IsPresent() && h2.IsPresent() && q1 >= Ratio( 501 ) && q2 < Ratio( 276 )
			&& !upperRing->IsCircle() && lowerRing->WhiteSegmentsLength() > d.LineThickness()
			&& lowerRing->HasPoint( upperRing->Last() ) && !lowerRing->HasPoint( upperRing->First() ) );
}

// 3: how steep the jump that closes a ring is, how far it stays from the waist, and how far left it lies.
static void AddClosingJump( CDiffFrame& d, CCalligraphArc* ring, bool isUpperRing )
{
	const CImageSegment jump = ring->MaxJump();
	// The pixel added to both sides lets an upright jump without width be divided.
	d.Add( ( SafeSegmentHeight( jump ) + Px( 1 ) ) / ( SafeSegmentWidth( jump ) + Px( 1 ) ) );
	// The waist is the bottom of the upper ring and the top of the lower one, so the distance is
	// taken from a different end for each.
	const TDistance toWaist = isUpperRing ? LowerBy( ring->Bottom(), SafeSegmentBottomExtremum( jump ) )
		: LowerBy( SafeSegmentTopExtremum( jump ), ring->Top() );
	d.Add( toWaist / ring->Height() );
	// Positive when the jump lies left of the centre: in a ring 20 wide with its centre at column
	// 10, a jump around column 2 gives 0.4.
	d.Add( RighterBy( SafeRectCenter( ring->Rect() ), GetMiddlePoint( jump, 512 ) ) / ring->Width() );
}

// The thinnest place between a ring's hole and the left side. The hole is sought from the ring's centre; there is none
// when the contour met is the outline itself.
static std::optional<TDistance> LeftWall( const CDiffFrame& d, CCalligraphArc* ring, TDirection direction,
	CSingleContourPart* left, CContourPixel outline )
{
	CImageTools* const tools = d.Tools();
	const CContourPixel hole = tools->FindContourPixelFromWhiteToBlack(
		CImageLine( SafeRectCenter( ring->Rect() ), direction ) );
	// No hole is reported as nullopt and not as 0, because a thickness of 0 means that the hole
	// and the left side touch, which the rules of the caller act on.
	if( !hole.IsDefined() || sameContours( outline, hole ) ) {
		return std::nullopt;
	}
	return preciseDistance( shortest2( tools->GetContour( hole ), left ) );
}

// 4, with rules between them: the two openings of the left side, and the walls that may close them. Answers whether the
// function goes on.
static bool AddLeftOpenings( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 ), upperRing = h2.Arc( 1 ), lowerRing = h2.Arc( 2 );
	const CContourPixel topLeft = d.Extremum( -135 );
	const auto left = tools->GetContourPart( d.Extremum( 135 ), topLeft );
	// Without a left side there is nothing to decide, so the four places are filled and the caller
	// goes on.
	if( !left->IsDefined() ) {
		d.AddUndefined( 4 );
		return true;
	}

	const TDistance line = d.LineThickness();
	// An opening has to reach in by about a third of the frame's width, 10 columns out of 30, so
	// shallow dents do not count.
	const int openings = left->NumberOfWhiteHills( 0, Part( 337, d.FrameWidth() ) );
	d.Add( openings );
	if( openings == 2 && left->BlackHillHeight( 180 ) > line ) {
		// From the tip of the black between the two openings up to the top left corner, which
		// leaves the upper opening alone.
		const auto above = tools->GetContourPart( left->BlackHillLocation( 180 ), topLeft );
		d.Add( above->IsDefined() && above->WhiteHillHeight( 0 ) > 0
			? preciseDistance( above->WhiteHillNeck( 0 ) ) / line : Undefined );
		// For the first variant the bowls must be open and free of crossings, with ends more than
		// a line apart, and cover no white, while the rings have to cross more than a line's
		// thickness of it.
		if( !d.Prefer( V1, h1.IsPresent() && h2.IsPresent() && d.Quality( V1 ) > d.Quality( V2 ) && d.Vote() > 0
			&& !upper->IsCircle() && !lower->IsCircle()
			&& !upper->SelfCrossAtStart() && !upper->SelfCrossAtEnd() && !lower->SelfCrossAtEnd()
			&& !upper->HasPoint( lower->Last() ) && ArcOpening( upper ) > Part( 512, d.Height() )
			&& DistanceBetweenPoints( upper->Last(), lower->Last() ) > line
			&& whiteLengthInRect( h1, d.Rect() ) == 0 && whiteLengthInRect( h2, d.Rect() ) > line ) )
		{
			return false;
		}
	} else {
		d.Add( Undefined );
	}

	// A wall without thickness in a thick line is a chance touch.
	const auto isTouch = [&]( std::optional<TDistance> wall ) { return wall && *wall == 0 && line >= Px( 4 ); };
	// The search goes up from the centre of the upper ring and down from that of the lower one,
	// away from the waist. The upper ring must be a circle, the lower one just free of white.
	const auto upperWall = h2.IsPresent() && upperRing->IsCircle()
		? LeftWall( d, upperRing, -90, left, topLeft ) : std::nullopt;
	if( !d.Prefer( V1, isTouch( upperWall ) && d.Vote() > 0 && h1.IsPresent() && lower->IsBareEnd( 0 ) ) ) {
		return false;
	}
	// The added pixel keeps a touch apart from zero: no thickness in a line of 5 gives 0.2, and a
	// missing wall stays Undefined.
	d.Add( upperWall ? ( *upperWall + Px( 1 ) ) / line : Undefined );
	const auto lowerWall = h2.IsPresent() && lowerRing->WhiteSegmentsLength() == 0
		? LeftWall( d, lowerRing, 90, left, topLeft ) : std::nullopt;
	// A touch below is accepted with an even vote, whereas the rule for the upper wall needs a
	// positive one. In return the upper ring must not be closed.
	if( !d.Prefer( V1, d.Vote() >= 0 && isTouch( lowerWall ) && h1.IsPresent() && upper->IsBareStart( 0 )
		&& !upperRing->IsCircle() ) )
	{
		return false;
	}
	d.Add( lowerWall ? ( *lowerWall + Px( 1 ) ) / line : Undefined );
	return true;
}

static void NativePatternC5516( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 ), upperRing = h2.Arc( 1 ), lowerRing = h2.Arc( 2 );
	if( !TwoBowlsGuard( d ) ) {
		return;
	}
	// The weight of the right half against the left one, added with the vote before the rules, so
	// both are there for a decided pair too.
	d.Add( tools->ThicknessInRect( d.Frame().RightHalf() ) / tools->ThicknessInRect( d.Frame().LeftHalf() ) );
	d.AddVote();
	if( !OpenBowlsRules( d ) ) {
		return;
	}

	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferences( d );
	d.AddDiffLevels();
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( has1 && !has2 ? whiteLengthInRect( h1, d.Rect() ) / d.Height() : Undefined );
	d.Add( has2 && !has1 ? whiteLengthInRect( h2, d.Rect() ) / d.Height() : Undefined );
	// Read once, as the shares are used both for their difference and on their own.
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( { covered1 - covered2, covered1, covered2 } );

	if( has1 ) {
		d.Add( !upper->IsCircle() && !upper->SelfCrossAtStart() ? ArcOpening( upper ) / upper->Height() : Undefined );
		d.Add( upper->DistanceTo( lower->Last() ) / lower->Height() );
		d.Add( EndRise( upper ) / upper->Height() );
	} else {
		d.AddUndefined( 3 );
	}
	if( has2 && IsBrokenRing( upperRing ) ) {
		AddClosingJump( d, upperRing, true );
	} else {
		d.AddUndefined( 3 );
	}
	// The two upper arcs are compared only if they start at the same point, since otherwise their
	// openings are not measured from the same place.
	d.Add( has2 && !upperRing->IsCircle() && has1 && !upper->IsCircle()
		&& upper->SourcePointIndex() == upperRing->SourcePointIndex()
		? ArcOpening( upperRing ) / upperRing->Height() : Undefined );
	if( has2 && IsBrokenRing( lowerRing ) ) {
		AddClosingJump( d, lowerRing, false );
		// The fourth place belongs to the lower ring alone, which is why the other branch fills
		// four and the upper ring's fills three.
		d.Add( preciseDistance( lowerRing->MaxJump() ) / lowerRing->Height() );
	} else {
		d.AddUndefined( 4 );
	}

	const TDistance line = d.LineThickness();
	d.Add( LeftExcessOf( d.GetContourPart( -135, -45 ), line ) );
	// The call may decide the pair between its own features, and then nothing more may be added.
	if( !AddLeftOpenings( d ) ) {
		return;
	}
	if( has1 && !upper->IsCircle() && !upper->HasEndCurl() ) {
		// The same ratio was added above for a present first hypothesis of whatever shape. Here it
		// is limited to an open bowl without a curl at its end, and both places must stay.
		d.Add( EndRise( upper ) / upper->Height() );
		d.Add( preciseDistance( upper->Tangent() ) / d.Height() );
		d.Add( !lower->IsCircle() ? DistanceBetweenPoints( upper->Last(), lower->Last() ) / line : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	// The rings are just the bowls, closed by a jump from each free end. Both are held against the upper ring's jump.
	if( !d.Prefer( V1, has1 && has2 && !upper->IsCircle() && !lower->IsCircle()
		&& d.Quality( V1 ) > Ratio( 614 ) && d.Quality( V2 ) < Ratio( 522 ) && d.Vote() > 0
		&& upper->WhiteSegmentsLength() == 0 && lower->WhiteSegmentsLength() == 0
		&& IsBrokenRing( upperRing ) && lowerRing->WhiteSegmentsLength() > 0
		&& upper->First() == safeOrient( upperRing->MaxJump(), 90 ).GetSource()
		&& lower->Last() == safeOrient( lowerRing->MaxJump(), 90 ).GetDest()
		&& upperRing->WhiteSegmentsLength() == upperRing->MaxJumpLength()
		&& lowerRing->WhiteSegmentsLength() <= upperRing->MaxJumpLength() ) )
	{
		// In the rule above both jumps are turned to point down, so the source is the upper end
		// and the destination the lower one. The upper bowl has to start at the top of its jump
		// and the lower bowl to end at the bottom of its own. The upper ring may have no white
		// besides that jump, and the lower ring no more white than the jump is long.
		return;
	}

	d.Add( has2 && IsBrokenRing( upperRing ) && has1 && !upper->IsCircle()
		? upperRing->MaxStrictness() / line : Undefined );
	// The lower ring needs just some white here, while the upper one must be a closed arc with a
	// break.
	d.Add( has2 && lowerRing->WhiteSegmentsLength() > 0 && has1 ? lowerRing->MaxStrictness() / line : Undefined );
	d.Add( has2 && !h2.Segment( 4 ).IsPresent() ? HigherBy( d.Rect().top, upperRing->Top() ) / d.Height() : Undefined );
}

// The extern gives the constant table external linkage, which a const object at namespace level
// would otherwise lack. The numbers are tied to the functions here alone.
extern const CNativePatterns Patterns = {
	{ 5512, NativePatternC5512 }, { 5513, NativePatternC5513 }, { 5514, NativePatternC5514 },
	{ 5515, NativePatternC5515 }, { 5516, NativePatternC5516 } };

} // namespace Native::C5512_TwoBowlsAgainstStemsAndRings
