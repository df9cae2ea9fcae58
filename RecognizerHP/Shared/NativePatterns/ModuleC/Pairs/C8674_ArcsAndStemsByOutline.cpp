// Letters of arcs and stems, told from their neighbours by the hollows and dents of the outline, and by how the strokes
// of the rival hypothesis run.
#include "PatternChoice.h"
#include "RecurringRuns.h"
#include "StrokeAndBodyFeatures.h"
#include "WholeOpenings.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C8674_ArcsAndStemsByOutline {

// 1: the vote. Then the usual rules, where the first variant needs that gap and a sole result a quality above 0.
static bool VoteAndWaryRules( CDiffFrame& d, int firstGap, int secondGap = 153 )
{
	// The guard and vote come first, so their features stand ahead of the caller's and a failed
	// guard skips the rules. All callers but 8688 keep the default second gap of 153.
	return GuardAndVote( d ) && VoteWeightsRules( d, { .Gap = secondGap, .FirstGap = firstGap, .SoleAbove = 0 } );
}

// The lowest contour, if the top belongs to another one and it is taller than n/1024 of the frame; else null.
static CConnectedContour* TallBodyUnderMark( const CDiffFrame& d, int n )
{
	// With a single contour the lowest one would include the mark, so no body can be told apart
	// and callers get null. They must then add their features as undefined.
	if( IsInOneContour( d ) ) {
		return nullptr;
	}
	CConnectedContour* const body = OutermostContour( d, 90 );
	return IsTallerThan( d, body, n ) ? body : nullptr;
}

static void NativePatternC8674( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the first variant has a narrow lead. The second can come out through the wide lead or
	// the sole result, neither of which names a variant.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	// The second hypothesis is passed first, unlike in 8675. The argument order decides which way
	// each of the features is taken, so it must not be evened out.
	AddBlackBothWays( d, h2, h1 );
	if( const auto body = TallBodyUnderMark( d, 614 ) ) {
		// From 135 to -135 the outline runs from the lower left corner to the upper left one,
		// which is the left side of the body.
		const auto left = SideOf( d, body, 135, -135 );
		d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
		// The width by the neck is taken only if the hollow passes the test against the line
		// thickness. On a nearly straight side there is no neck worth measuring, and the feature
		// is undefined.
		d.Add( HasWhiteHill( left, 0, d.LineThickness() ) ? WhiteHillWidthByNeck( left, 0 ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
	d.Add( SegmentAngle( h1, 1 ) );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( SegmentBend( h2, 2 ) );
}

static void NativePatternC8675( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	// The arcs share no way, or only one with which the second begins.
	const auto joinAtStartOnly = [&] {
		// Three cases pass: no common part, one without length, and one that begins right where
		// the second arc begins. If the common part starts 10 pixels into the second arc, the part
		// before it has length and the answer is false.
		const auto common = commonPart( first, second );
		return !common->IsDefined() || common->TotalLength() == 0
			|| second->GetStartPart( common->First() )->TotalLength() == 0;
	};
	// The lambda reads arcs of the second hypothesis, so it may run only after the V2 lead has
	// been found to hold; the && inside Prefer sees to that.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && joinAtStartOnly() )
		&& d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// How much of the sample lies below the stroke: with a height of 40 and a stroke ending 8
	// pixels above the bottom, 0.2. For the second hypothesis the lower of its two arcs counts,
	// hence max, as y grows downwards.
	d.Add( h1.IsPresent() ? LowerBy( d.Rect().bottom, h1.Segment( 1 )->SafeRect().bottom ) / d.Height() : Undefined );
	d.Add( SegmentAngle( h1, 1 ) );
	d.Add( h2.IsPresent() ? LowerBy( d.Rect().bottom, max( first->Rect().bottom, second->Rect().bottom ) ) / d.Height()
		: Undefined );
	const auto body = OutermostContour( d, 90 );
	// The early return must add as many undefined features as follow below, which is four.
	if( !IsTallerThan( d, body, 307 ) ) {
		d.AddUndefined( 4 );
		return;
	}
	const TDistance height = d.FrameHeight();
	d.Add( UpCrashOf( SideOf( d, body, 100, -160 ), height ) );
	// The upper end is sought in the left half of the body only, so a higher point on the right
	// cannot draw the whole top into what should be the left side.
	const auto left = d.Tools()->GetContourPart( body->Extremum( 90 ),
		body->ExtremumInRect( -100, body->Rect().LeftHalf() ) );
	d.Add( WhiteHillOf( left, 0, height ) );
	// The hill is measured only if the left side stops more than 102/1024 of the height short of
	// the frame's top, so over about 5 pixels in a frame of 50. IsDefined comes first because the
	// rectangle is read next.
	d.Add( left->IsDefined() && LowerBy( left->Rect().top, d.Frame().top ) > Part( 102, height )
		? left->WhiteHillHeight( 90 ) / height : Undefined );
	d.Add( body->HasLargeInside( d.LineThickness() ) );
}

// Whether the ends of the two arcs are joined by shorter ways than the arcs themselves.
static void NativePatternC8676( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !VoteAndWaryRules( d, 256 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto first = h1.Arc( 1 ), second = h1.Arc( 2 );
	if( !( h1.IsPresent() && first.IsPresent() && second.IsPresent() ) ) {
		d.AddUndefined( 2 );
		return;
	}
	// The ratios below are near 1 where the arc is itself the shortest way between its ends, and
	// small where a short cut exists: a way of 30 against an arc of 60 gives 0.5.
	const auto firstWay = d.Tools()->GetShortestWay( first->First(), first->Last() );
	const auto secondWay = d.Tools()->GetShortestWay( second->First(), second->Last() );
	// If either way is missing both features are undefined, even though one could have been
	// computed, so the two always appear together.
	if( firstWay->IsDefined() && secondWay->IsDefined() ) {
		d.Add( firstWay->TotalLength() / first->TotalLength() );
		d.Add( secondWay->TotalLength() / second->TotalLength() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8677( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( RightBendOfArc( h1, 3 ) );
	const TDistance markSize = OutermostContour( d, -90 )->Rect().DiagonalLength();
	// A contour whose diagonal is half the frame's or more is taken for the body and not for a
	// mark. With a frame diagonal of 100 and a line of 4, a mark of 12 gives 3 and one of 60 is
	// undefined.
	d.Add( markSize < Part( 512, d.Frame().DiagonalLength() ) ? markSize / d.LineThickness() : Undefined );
	d.Add( tools->NumberOfContours( 2 * d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	if( !IsTallerThan( d, body, 409 ) ) {
		d.AddUndefined( 2 );
		return;
	}
	// The foot is the lowest fifth of the frame. Searching the lower ends of both sides there
	// keeps a bulge further up from being taken for the end of the stroke.
	const CImageRect foot = RelativeRect( d.Frame(), 0, 819, 1024, 1024 );
	const auto right = tools->GetContourPart( body->Extremum( -85 ), body->ExtremumInRect( 0, foot ) );
	d.Add( WhiteHillOf( right, -90, d.FrameHeight() ) );
	const auto left = tools->GetContourPart( body->ExtremumInRect( 95, foot ), body->Extremum( -135 ) );
	d.Add( WhiteHillOf( left, 90, d.FrameHeight() ) );
}

// What the first hypothesis leaves unexplained around the top of its second arc, and the outline to the right of the
// second one's body, whose rectangle is its variable 4.
static void NativePatternC8680( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !VoteAndWaryRules( d, 256 ) ) {
		return;
	}
	AddStandardWithoutLevels( d );
	if( h1.IsPresent() ) {
		// The band is centred on the top of the arc, half the sample wide and a tenth high: 50 by
		// 5 pixels in a sample of 100 by 50. Black left over there is ink the first hypothesis
		// does not account for.
		const CImageRect band = newRect2( h1.Arc( 2 )->Top(), Part( 512, d.Width() ), Part( 102, d.Height() ) );
		d.Add( blackRemainderInRect( h1, band ) / d.Width() );
	} else {
		d.Add( Undefined );
	}
	if( !h2.IsPresent() ) {
		d.AddUndefined( 2 );
		return;
	}
	// The variable belongs to the second hypothesis, so it may be read only after the return
	// above.
	const CImageRect body = h2.Vars().Rect( 4 );
	// The corner is found in two steps: first the extreme point of the strokes inside the body's
	// rectangle, then the outline point nearest to it in the same direction. GetContourPart needs
	// such outline points as ends.
	const auto corner = [&]( TDirection direction )
		{ return tools->TakeNearestPoint( d.At( tools->VectorExtremumInRect( body, direction ) ), direction ); };
	const CContourPixel upper = corner( -45 ), lower = corner( 45 );
	const auto right = tools->GetContourPart( upper, lower );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( UpCrashOf( right, d.FrameWidth() ) );
}

// The second grapheme has a loop (arc 3) under its body (arc 2); it wins when it hangs far below the line.
static void NativePatternC8681( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !VoteAndWaryRules( d, 409 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto body = h2.Arc( 2 ), loop = h2.Arc( 3 );
	// Height and width of the loop are divisors below, so a flat loop is turned away here. This
	// return also skips the last rule, so that rule is tried only with a usable loop.
	if( !h2.IsPresent() || loop->Height() == 0 || loop->Width() == 0 ) {
		d.AddUndefined( 6 );
		return;
	}
	// Of this feature and the one two lines down exactly one is defined: the largest jump for a
	// closed loop, the drop from start to end for an open one.
	d.Add( loop->IsCircle() ? loop->MaxJumpLength() / d.Height() : Undefined );
	d.Add( LowerBy( loop->SafeRect().bottom, body->SafeRect().top ) / loop->Height() );
	d.Add( !loop->IsCircle() ? LowerBy( loop->Last(), loop->First() ) / d.Height() : Undefined );
	d.Add( loop->Height() / d.Height() );
	const auto foot = loop->GetPartBetween( loop->Extremum( 135 ), loop->Extremum( 45 ) );
	// The direction of the foot counts only if it is wider than a fifth of the loop and its top
	// lies more than a tenth below the loop's top. A shorter or higher piece would give a
	// direction that says little.
	d.Add( foot->Width() > Part( 204, loop->Width() )
		&& LowerBy( foot->SafeRect().top, loop->SafeRect().top ) > Part( 102, loop->Height() )
		? TangentAngle( foot ) : Undefined );
	d.Add( RighterBy( loop->SafeRect().right, body->First() ) / loop->Width() );
	// This rule comes after the features, so they are complete whatever it decides, and its result
	// is not needed. Hanging low is not enough: the second variant's quality must also be the
	// higher one.
	d.Prefer( V2, BelowBaseLine( d, d.Rect().bottom ) > SmallLetterHeight( d ) && d.Quality( V2 ) > d.Quality( V1 ) );
}

static void NativePatternC8682( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V2 ) ) {
		return;
	}
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

// The first grapheme has two patterns, both with a mark (segment 3); it wins when no way leads from mark to body.
static void NativePatternC8683( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// Slots 3 and 4 hold the two patterns of the first grapheme and slot 5 the second grapheme, so
	// the usual slot 4 would be the wrong rival here.
	const auto h1 = d.Hypothesis( 3 ), other = d.Hypothesis( 4 ), h2 = d.Hypothesis( 5 );
	if( !( d.Guard() && VoteWeightsRules( d, { .Gap = 563, .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	const auto shoulder = d.GetContourPart( 170, -100 );
	d.Add( UpCrashOf( shoulder, d.FrameWidth() ) );
	d.Add( DownCrashOf( shoulder, d.FrameWidth() ) );
	if( HasSegment( h2, 2 ) ) {
		const auto stroke = h2.Segment( 2 );
		const CImageRect rect = d.Rect();
		const TDistance height = d.Height();
		d.Add( stroke->MaxJumpLength() / stroke->Length() );
		d.Add( stroke->Height() / height );
		// The rectangle spans the sample's full width from its top down to the stroke's bottom.
		// What remains black in it is ink at the stroke's level or above that the second
		// hypothesis leaves out.
		const TDistance rest = blackRemainderInRect( h2,
			newRect( CImagePoint( rect.left, rect.top ), CImagePoint( rect.right, stroke->SafeRect().bottom ) ) );
		d.Add( rest / height );
		d.Add( LinearitySum( stroke ) );
		// The first variant needs one of its patterns, some quality, and a stroke higher than
		// 409/1024 of the sample; in addition the stroke must deviate by over two lines, or much
		// ink must remain. In a sample 50 high with a line of 4 that means over 20 pixels, and
		// over 8 of deviation or 20 of remainder.
		if( !d.Prefer( V1, ( h1.IsPresent() || other.IsPresent() ) && d.Quality( V1 ) > Ratio( 102 )
			&& stroke->Height() > Part( 409, height )
			&& ( TotalDeviationOf( stroke ) > 2 * d.LineThickness() || rest > Part( 409, height ) ) ) )
		{
			return;
		}
	} else {
		d.AddUndefined( 4 );
	}
	const auto isMarkApart = [&]( const CCompoundRef& h, int arc )
		{ return !d.Tools()->GetShortestWay( h.Segment( 3 )->First(), h.Arc( arc )->First() )->IsDefined(); };
	// HasSegment stands before isMarkApart because that reads segment 3 unasked. The pattern in
	// slot 4 has one arc to test; the one in slot 3 must be apart from both its arcs and counts
	// only if the second grapheme was not found.
	d.Prefer( V1, HasSegment( other, 3 ) && isMarkApart( other, 2 ) && other->Quality() > Ratio( 0 ) )
		&& d.Prefer( V1, !h2.IsPresent() && HasSegment( h1, 3 ) && isMarkApart( h1, 1 ) && isMarkApart( h1, 2 )
			&& h1->Quality() > Ratio( 0 ) );
}

static void NativePatternC8684( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidences( d ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	const auto body = TallBodyUnderMark( d, 512 );
	// The value is 0 for a pointed top, where both directions find the same place, and negative
	// for a broad one: a top 12 pixels wide with a line of 4 gives -3.
	d.Add( body != nullptr ? RighterBy( body->Extremum( -120 ), body->Extremum( -60 ) ) / d.LineThickness()
		: Undefined );
	if( h1.IsPresent() ) {
		const auto stem = h1.Segment( 1 );
		const auto arc = h1.Arc( 2 );
		// Each distance is scaled by the element whose end is not being measured from the other:
		// the stem's end by the stem's length, the arc's start by the arc's height. Small values
		// mean the two strokes meet.
		d.Add( arc->DistanceTo( stem->Last() ) / stem->Length() );
		d.Add( stem->DistanceTo( arc->First() ) / arc->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( SegmentAngle( h2, 2 ) );
}

static void NativePatternC8686( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !VoteAndWaryRules( d, 256 ) ) {
		return;
	}
	AddStandardWithoutLevels( d );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	// Both segments are optional, so each is tested before one is set against the other.
	d.Add( HasSegment( h1, 2 ) && HasSegment( h1, 4 ) ? EndAlongSegment( h1, 2, 4 ) : Undefined );
	const auto arc = h2.Arc( 2 );
	d.Add( h2.IsPresent() ? arc->GetEndPart( arc->Extremum( -45 ) )->AntiCurvature() / d.Width() : Undefined );
}

static void NativePatternC8687( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !VoteAndWaryRules( d, 409 ) ) {
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	const CContourPixel right = d.Extremum( 45 ), left = d.Extremum( 135 );
	d.Add( RighterBy( right, left ) / d.FrameWidth() );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( right, left ), d.FrameHeight() ) );
	// The upper end comes from the bottom half, so only the low right side is looked at and dents
	// further up do not count.
	d.Add( UpCrashOf( d.Tools()->GetContourPart( BottomHalfExtremum( d, -45 ), right ), d.FrameWidth() ) );
}

// The lower outline, and the two ends of the second grapheme's arc 2.
static void NativePatternC8688( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// This is the one caller that sets both gaps; the second variant's is 614 in place of 153.
	if( !VoteAndWaryRules( d, 409, 614 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto foot = d.GetContourPart( 45, 135 );
	d.Add( UpCrashOf( foot, d.FrameHeight() ) );
	d.Add( DownCrashOf( foot, d.FrameHeight() ) );
	d.Add( foot->IsDefined() ? foot->Extent( 0 ) / d.FrameWidth() : Undefined );
	if( !h2.IsPresent() ) {
		d.AddUndefined( 4 );
		return;
	}
	const auto arc = h2.Arc( 2 );
	// A direction means something only for a part wider than a tenth of the sample that does not
	// close on itself. The strictness below is added without this test, as it needs no direction.
	const auto hasCourse = [&]( CCalligraphArc* part )
		{ return part->Width() > Part( 102, d.Width() ) && !part->IsCircle(); };
	d.Add( arc->GetEndPart( arc->Extremum( -30 ) )->MaxStrictness() / d.Width() );
	const auto end = arc->GetEndPart( arc->Extremum( 45 ) );
	d.Add( hasCourse( end ) ? CFeature::Angle( AngleClockWise( TangentAngle( end ), 180 ) ) : Undefined );
	const auto start = arc->GetStartPart( arc->Extremum( -45 ) );
	if( hasCourse( start ) ) {
		d.Add( LinearitySum( start ) );
		// The tangent is first turned to face right, so the angle does not depend on which way the
		// arc was traversed.
		d.Add( SafeSegmentAngle( safeOrient( start->Tangent(), 0 ) ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// No lead decides for the second variant.
static void NativePatternC8689( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	// The second hypothesis is in slot 5 here, and slot 4 is not read.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 5 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddCoverOfBoth( d, h1, h2 );
	d.Add( SegmentAngle( h1, 4 ) );
	d.Add( LengthOfSegment( h1, 4, d.LineThickness() ) );
}

static void NativePatternC8690( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// Only the guard runs before the rules, so unlike in 8691 no vote feature comes ahead of the
	// standard ones.
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 5 ) );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( UpCrashOf( top, d.FrameHeight() ) );
	d.Add( DownCrashOf( top, d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
}

static void NativePatternC8691( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 5 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d ) ) ) {
		return;
	}
	// An absent hypothesis gives an undefined cover here, where the pairs using CoveredOr0 get 0.
	// The two must not be exchanged, as 0 would read as a found but useless hypothesis.
	d.Add( { d.Black( h1, h2 ), d.CoveredOrUndefined( h1 ), d.CoveredOrUndefined( h2 ) } );
	d.AddRecognisers();
	d.Add( ArcTotalStrictness( h2, 1, d.LineThickness() ) );
}

static void NativePatternC8694( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackOrOtherRest( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	// From -135 to -45 is the top of the outline, between its upper left and upper right corners.
	d.Add( HollowBetweenHalves( d, -135, -45 ) );
}

// The numbers 8674 to 8702 each appear once. Every SameAs here names a number outside this range,
// so none of these entries depends on another in the table.
extern const CNativePatterns Patterns = {
	{ 8674, NativePatternC8674 }, { 8675, NativePatternC8675 }, { 8676, NativePatternC8676 },
	{ 8677, NativePatternC8677 }, { 8678, SameAs( 8320 ) }, { 8679, SameAs( 5495 ) }, { 8680, NativePatternC8680 },
	{ 8681, NativePatternC8681 }, { 8682, NativePatternC8682 }, { 8683, NativePatternC8683 },
	{ 8684, NativePatternC8684 }, { 8685, SameAs( 8320 ) }, { 8686, NativePatternC8686 },
	{ 8687, NativePatternC8687 }, { 8688, NativePatternC8688 }, { 8689, NativePatternC8689 },
	{ 8690, NativePatternC8690 }, { 8691, NativePatternC8691 }, { 8692, SameAs( 6492 ) }, { 8693, SameAs( 6492 ) },
	{ 8694, NativePatternC8694 }, { 8695, SameAs( 6492 ) }, { 8696, SameAs( 5758 ) }, { 8697, SameAs( 5758 ) },
	{ 8698, SameAs( 5410 ) }, { 8699, SameAs( 6882 ) }, { 8700, SameAs( 5410 ) }, { 8701, SameAs( 5410 ) },
	{ 8702, SameAs( 5494 ) } };

} // namespace Native::C8674_ArcsAndStemsByOutline
