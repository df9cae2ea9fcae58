// An arc (1) that comes down on the left, turns below and coils back into itself. Short strokes may lie beside its end
// (2) and on the right of its lower turn (3). The arc leaves in the variables the stroke thickness of the character's
// upper (0) and lower half (1), and its own part from the lowest point on (2).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0233_CoiledArcs {

static void NativePatternC233( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Two kinds of start are offered: a bare chain end anywhere in the character, or any chain end
	// in its upper strip, down to 307, with a fit of its own.
	generator->ProcessedSegmentsBound( 100 );
	generator->SetBound( 1500 );
	generator->LocalizeStartByBareChainEnd( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 1024 ) ),
		CFit().Place( -45 ) );
	generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 307 ) ),
		CFit( 716 ).Place( -80 ) );
	// The middle has to come through the band from 768 to 1024, at the foot of the character,
	// which keeps out arcs that turn too early.
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 0, 768 ), s.GetMiddlePoint( 1024, 1024 ) ),
		CFit().Place( 60 ) );
	generator->SetReverseSearchDirection();
	generator->SetCounterClockwise();
	generator->DirectionStopAtStart( -60 );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 512, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetMinHeight( Part( 512, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 128 ) );
	// Suspicious segments are locked only when the character has a single contour.
	if( s.Tools()->NumberOfContours( Px( 1 ) ) == 1 ) {
		generator->AddImageLock( s.Tools()->GetSuspiciousSegmentsObject() );
	}
}

// A gap down the left side, below the arc's end, has to be short. Elsewhere it matters only within the lower turn.
static bool RateLongestGap( CQualityFrame& q )
{
	const auto arc = q.Arc();
	// Oriented towards 90, which is downwards here, the gap has its source above its end whichever
	// way the arc crosses it. The comparisons below rely on that.
	const CImageSegment gap = safeOrient( arc->MaxJump(), 90 );
	const auto isOnLeftSide = [&]( CImagePoint p ) {
		return NonSignedDistanceFromPointToSegment( p, q.Rect().LeftSide() ) < Px( 5 );
	};
	// A gap that touches the left side but runs mostly across fails the last comparison and is
	// treated like any other gap.
	if( ( isOnLeftSide( gap.source ) || isOnLeftSide( gap.dest ) ) && LowerBy( gap.source, arc->Last() ) >= 0
		&& LowerBy( gap.dest, gap.source ) >= Part( 512, preciseDistance( gap ) ) )
	{
		return q.AtMost( preciseDistance( gap ), 0, 128, arc->TotalLength() );
	}
	// A gap that is not wholly within the turn passes unrated. A turn without height passes too,
	// as it would leave nothing to measure the gap against.
	const auto turn = arc->GetEndPart( arc->Bottom() );
	return !( turn->Height() > 0 && turn->HasPoint( gap.source ) && turn->HasPoint( gap.dest ) )
		|| q.AtMost( preciseDistance( gap ), 512, 1024, min( Part( 819, turn->Height() ), arc->Width() ) );
}

static void NativePatternC234( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The returned values of these three are not used, so the chain below runs whatever they give.
	q.ForGenerator().AtLeast( arc->Height(), 0, 921, q.Height() );
	q.ForGenerator().AtLeast( arc->TotalLength(), 1024, 1331, q.Height() );
	q.ForGenerator().Test( LowerBy( q.Rect().bottom, arc->Bottom() ) <= Part( 204, q.Height() ), 512 );

	// Gaps of one pixel in all are not looked at one by one. The last Test concerns only an arc
	// that starts at the extremum towards -70: such a start has to be bare, while any other
	// passes.
	q.AtMost( arc->WhiteSegmentsLength(), 0, 512, arc->TotalLength(), 204 )
		&& ( arc->WhiteSegmentsLength() <= Px( 1 ) || RateLongestGap( q ) )
		&& q.AtMost( arc->TotalStrictness(), 81, 307, arc->Rect().DiagonalLength(), 204 )
		&& q.Direction( TangentAngle( arc ), 10, 45, 135, 160 )
		&& q.Test( q.Tools()->VectorExtremumInRect( q.Rect(), -70 ) != arc->SourcePointIndex()
			|| arc->IsBareStart( 0 ), 819 );
}

// The lower strokes are thick, as if they had run together: the coil need not be seen.
static bool RateFilledCoil( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const auto below = LowerBy( q.Rect().bottom, arc->Bottom() );
	// The first Test fails only when the arc ends at a point that is both its leftmost and its
	// lowest. For the room below the arc one of two limits is enough, a share of the arc's height
	// or the height of the lower turn.
	return q.Test( arc->LeftExtremum() != arc->DestPointIndex() || arc->BottomExtremum() != arc->DestPointIndex() )
		&& q.Test( below < Part( 286, arc->Height() ) || below <= q.Vars().Arc( 2 )->Height() )
		&& q.InRange( arc->Curvature(), 0, 256, 1382, 2048, TangentExtent( arc ) )
		&& q.Test( arc->HasEndCurl() && arc->EndCurl()->TotalLength() > q.LineThickness(), 675 );
}

// The coil is the part behind the tangent's end; depth is how far it reaches over the tangent.
static bool RateOpenCoil( CQualityFrame& q, CCalligraphArc* coil, TDistance depth, TDistance arcBulge,
	TDistance turnBulge )
{
	// The lower turn and both thicknesses are read from the variables, so NativePatternC235 has to
	// store them before it calls this.
	const auto arc = q.Arc(), turn = q.Vars().Arc( 2 );
	const CVariables vars = q.Vars();
	const TDirection outwards = NormalizeAngle( TangentAngle( arc ) + 90 );
	// The part from the last point on has more than one point only if the arc had already passed
	// there. That is asked first, since the measures after it mean nothing for a single point.
	const auto loop = arc->GetEndPart( arc->Last() );
	// A flat loop calls for more curvature: a share of 148 is within the inner bounds when they
	// begin at 143, but below them when they begin at 153.
	const bool isFlatLoop = !loop->HasOnlyOnePoint() && loop->WhiteSegmentsLength() == 0
		&& loop->Height() < Part( 307, arc->Height() )
		&& vars.Distance( 1 ) > Part( 921, vars.Distance( 0 ) )
		&& blackRemainderInRect( q.Hypothesis( 4 ), q.Rect().BottomHalf() )
			< min( Part( 512, loop->Width() ), 2 * vars.Distance( 1 ) )
		&& loop->Width() > Part( 819, loop->Height() );
	// Depth and turnBulge are both held against arcBulge. All three are taken from the same
	// tangent, so the shares do not depend on the size of the character.
	return q.AtLeast( LowerBy( arc->Bottom(), coil->Top() ), 102, 204, arc->Height() )
		&& q.InRange( arc->Curvature(), 102, isFlatLoop ? 153 : 143, 1382, 2048, TangentExtent( arc ) )
		&& q.Test( arc->HasEndCurl() )
		&& q.AtLeast( coil->Extent( outwards ), 102, 307, arc->Extent( outwards ) )
		&& q.Test( coil->WhiteSegmentsLength() < Part( 563, coil->TotalLength() ) )
		&& q.AtLeast( depth, 153, 512, arcBulge )
		&& q.AtLeast( turnBulge, 204, 358, arcBulge )
		&& q.AtLeast( turn->TotalLength(), 128, 256, arc->TotalLength() )
		&& q.AtMost( arc->GetStartPart( arc->Top() )->Height(), 1280, 2048, turn->Height(), 204 );
}

// The parts outside the tangent, at the start and at the end of the arc, stay apart.
static bool RateEndsOfCoil( CQualityFrame& q, CCalligraphArc* coil )
{
	const auto arc = q.Arc();
	const CImageSegment tangent = arc->Tangent();
	const TDirection along = SafeSegmentAngle( tangent ), back = NormalizeAngle( along - 180 );
	const auto head = arc->GetStartPart( tangent.source );
	CAny any;
	// Both reaches are projected onto the tangent. With the head reaching 3 and the coil going
	// back to 5 the result is 2, a gap; the other way round it is -2, an overlap, of which only a
	// little is allowed.
	const auto overlap = [&] {
		const CFixedNumber headReach = ProjectionPointToSegment( head->Extremum( along ), tangent );
		return ProjectionPointToSegment( coil->Extremum( back ), tangent ) - headReach;
	};
	if( !( q.Test( head->Width() <= coil->Width() )
		&& q.AtLeast( coil->DistanceTo( head->Bottom() ), 0, 102, arc->Height() )
		&& q.AtLeast( overlap(), -102, 204 )
		&& q.AtLeast( coil->DistanceTo( arc->Extremum( back ) ), 153, 358, TangentExtent( arc ) )
		&& q.AtMost( LefterBy( head->Left(), tangent.source ), 512, 870, arc->Width() )
		&& q.AtMost( LowerBy( head->Bottom(), tangent.source ), 358, 614, arc->Height() )
		&& q.Test( !hasCommonPoints( coil, head ) ) ) )
	{
		return false;
	}
	// Either the arc ends on its own way down, or the loop at its end has fitting proportions. The
	// first may fail without harm, as it is tried on any and not on q.
	const auto loop = arc->GetEndPart( arc->Last() );
	return q.Take( any, any.Test( arc->GetPartBetween( arc->Top(), arc->Bottom() )->HasPoint( arc->Last() ) )
		|| any.InRange( loop->Width(), 204, 614, 2560, 5120, loop->Height() ) );
}

// Rates the arc as a coil and leaves behind the variables that the patterns for the short strokes
// and for the whole character read. The cheap proportions come first; when one of them fails, the
// function returns before anything is stored.
static void NativePatternC235( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const CVariables vars = q.Vars();
	const CImageSegment tangent = arc->Tangent();
	const TDirection along = SafeSegmentAngle( tangent ), outwards = NormalizeAngle( along + 90 );
	// These also turn away a tangent that is short against the arc, before distances are measured
	// from the line through it.
	if( !( q.InRange( TangentExtent( arc ), 512, 819, 6144, 7680, arc->Extent( NormalizeAngle( along - 90 ) ) )
		&& q.AtLeast( DistanceBetweenPoints( arc->First(), arc->Last() ), 51, 256, arc->Height() )
		&& q.AtLeast( preciseDistance( tangent ), 102, 153, arc->Height() ) ) )
	{
		return;
	}

	const TDistance arcBulge = NonSignedDistanceFromPointToSegment( arc->Extremum( outwards ), tangent );
	// The variables must be set before RateFilledCoil and RateOpenCoil run, as both take the turn
	// from there and not as a parameter.
	vars.SetArc( 2, arc->GetEndPart( arc->Bottom() ) );
	const TDistance turnBulge = NonSignedDistanceFromPointToSegment( vars.Arc( 2 )->Extremum( outwards ), tangent );
	const auto coil = arc->GetEndPart( tangent.dest );
	vars.Set( 0, q.Tools()->ThicknessInRect( q.Frame().TopHalf() ) );
	vars.Set( 1, q.Tools()->ThicknessInRect( q.Frame().BottomHalf() ) );
	const TDistance upper = vars.Distance( 0 ), lower = vars.Distance( 1 );
	// Only a thick upper half is limited here. With 4 above and 6 below the quotient is under one
	// and passes; a thick lower half is dealt with further down.
	if( !q.AtMost( upper / lower, 1413, 2048 ) ) {
		return;
	}

	// The largest of three measures counts, so that a coil is not taken for shallow because its
	// end has turned back towards the tangent: 5, 8 and 6 give 8.
	const TDistance depth = max( { DistanceFromPointToLine( arc->Last(), SafeSegmentLine( tangent ) ),
		DistanceFromPointToLine( coil->Left(), SafeSegmentLine( tangent ) ), LefterBy( coil->Left(), tangent.dest ) } );
	// An arc that ends at its lowest point has to cross itself there. Outside style 2 this is
	// waived once the lower half reaches the share 1536 of the upper thickness.
	if( ( q.Style( 2 ) || lower < Part( 1536, upper ) )
		&& !q.Test( arc->BottomExtremum() != arc->DestPointIndex() || arc->SelfCrossAtEnd() ) )
	{
		return;
	}
	// The share here is 1331, below the 1536 above. Between the two, an arc without a crossing may
	// still count as filled, but only if it does not end at its lowest point. Either way
	// RateEndsOfCoil follows when the first rating holds.
	const bool isFilled = !q.Style( 2 ) && lower >= Part( 1331, upper ) && arc->WhiteSegmentsLength() <= Px( 1 )
		&& !arc->SelfCrossAtEnd();
	( isFilled ? RateFilledCoil( q ) : RateOpenCoil( q, coil, depth, arcBulge, turnBulge ) )
		&& RateEndsOfCoil( q, coil );
}

static void NativePatternC236( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 1 );
	generator->SetCanCreateNullHypothesis( true );
	// The box reaches from the arc's left edge to a little right of its end, and from a little
	// above that end down to the arc's lowest point. The margins grow with the arc.
	generator->LocalizeEndByChainEnd( newRect(
		newPoint( arc->Left().x, arc->Last().y - Round( Part( 256, arc->Height() ) ) ),
		newPoint( arc->Last().x + Round( Part( 337, arc->Width() ) ), arc->Bottom().y ) ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( -50 );
	generator->AddImageLock( arc );
}

// From within the coil to the left side of the arc.
static void NativePatternC237( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto arc = q.Arc( 1 );
	const CVariables vars = q.Vars();
	// Inner and outer bounds are equal on both sides, so there is no band between them in which
	// the rating could fall off.
	const auto rateStart = [&] {
		return q.InRange( LowerBy( arc->Last(), stroke->First() ), -768, -768, 256, 256, arc->Height() );
	};
	// The stroke makes sense only where the arc crosses itself. It has to end on the left side,
	// before the lowest point, and start on the positive side of the arc.
	if( !( q.Test( arc->SelfCrossAtEnd() )
		&& q.Test( arc->GetPartBetween( arc->Extremum( -135 ), arc->Bottom() )->HasPoint( stroke->Last() ) )
		&& q.Test( arc->SignedDistanceToPoint( stroke->First() ) > 0 ) ) )
	{
		return;
	}

	const auto turn = arc->GetEndPart( arc->Bottom() );
	// With a thick lower half and no real gaps the end of the stroke is measured against the arc's
	// width and may not lie right of the lowest point. Otherwise the height of the lower turn is
	// the measure, and the bounds reach much further up.
	const bool isThickBelow = vars.Distance( 1 ) >= Part( 1433, vars.Distance( 0 ) )
		&& arc->WhiteSegmentsLength() <= Px( 1 );
	( isThickBelow
			? q.AtMost( LowerBy( arc->Last(), stroke->Last() ), 204, 307, arc->Width() ) && rateStart()
				&& q.Test( RighterBy( arc->Bottom(), stroke->Last() ) >= 0 )
			: q.InRange( LowerBy( arc->Last(), stroke->Last() ), -870, -870, 204, 307, turn->Height() ) && rateStart() )
		&& q.Test( stroke->Length() > vars.Distance( 0 ) )
		&& q.Test( LowerBy( stroke->Bottom(), arc->Bottom() ) < Part( 614, arc->Height() ) )
		&& q.Test( stroke->Length() < Part( 665, max( arc->Height(), arc->TotalLength() ) ) )
		&& q.Test( stroke->IsBareStart( Part( 337, stroke->Length() ) ) );
}

static void NativePatternC238( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto arc = q.Arc( 1 );
	// A stroke that was found must be short against the arc. Without one, the room below the arc
	// may be no more than the lower stroke thickness.
	if( stroke.IsPresent() ) {
		q.Test( stroke->Length() <= Part( 409, arc->TotalLength() ), 512 );
	} else {
		q.Test( LowerBy( q.Rect().bottom, arc->Bottom() ) <= q.Vars().Distance( 1 ), 819 );
	}
}

static void NativePatternC239( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetCanCreateNullHypothesis( true );
	// The search starts at the right of the stored lower turn, in a box that grows with the lower
	// stroke thickness, so it depends on what NativePatternC235 has stored.
	generator->LocalizeStartByChainEnd( newRect3( s.Vars().Arc( 2 )->Right(), Part( 512, s.Vars().Distance( 1 ) ) ) );
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 204 ) );
	generator->SetDirection( 0 );
}

static void NativePatternC240( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	// The stroke has to begin on the lower turn itself, not just near it, and may slope by up to
	// 45 either way.
	q.Test( q.Vars().Arc( 2 )->HasPoint( stroke->First() ) )
		&& q.Direction( stroke->Angle(), -45, -45, 45, 45 )
		&& q.Test( stroke->Length() < Part( 1536, q.Vars().Distance( 1 ) ) );
}

// The whole character. Another way from the arc's start to the right of its lower turn speaks against it, and so does a
// dent in the outline on the right when nothing was found within the coil.
static void NativePatternC241( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc( 1 );
	const auto way = q.Tools()->GetShortestWay( arc->First(), q.Vars().Arc( 2 )->Right() );
	// A way through the arc's lowest point or its end is mostly the arc itself and does not count.
	// The function goes on after the constant, so a dent can count as well.
	if( way->IsDefined() && !way->HasPoint( arc->Last() ) && way->TotalLength() > Part( 204, arc->Height() )
		&& way->TotalLength() > Part( 1536, q.Vars().Distance( 0 ) ) && !way->HasPoint( arc->Bottom() )
		&& RighterBy( way->Left(), arc->Left() ) > Part( 409, arc->Width() ) )
	{
		q.Constant( 204 );
	}

	// The outline is judged only when the arc itself reaches both the bottom and the left edge of
	// the character and no stroke was found within the coil.
	if( q.Segment( 2 ).IsPresent() || LowerBy( q.Rect().bottom, arc->Extremum( 90 ) ) != 0
		|| RighterBy( arc->Extremum( 180 ), q.Rect().left ) != 0 )
	{
		return;
	}
	const auto side = q.Tools()->GetContourPart( q.Tools()->ExtremumInRect( q.Frame(), 120 ),
		q.Tools()->ExtremumInRect( q.Frame(), -90 ) );
	if( side->IsDefined() ) {
		const TDistance dent = side->ConvexityUpCrash(), thickness = q.LineThickness();
		// Dents smaller than two pixels and than the line thickness are passed over. The divisor
		// is never below two pixels, so a thin line cannot blow up the quotient.
		if( dent >= min( thickness, Px( 2 ) ) ) {
			// The constant stays between 512 and 1024: a raw quotient of 200 gives 824, while 700
			// is cut to 512 and gives 512.
			q.Constant( 1024 - min<int>( 512, ( Part( 512, dent ) / max( thickness, Px( 2 ) ) ).Raw() ) );
		}
	}
}

// The other table has the same name, and only the namespaces keep the two apart.
extern const CNativePatterns Patterns = {
	{ 233, NativePatternC233 }, { 234, NativePatternC234 }, { 235, NativePatternC235 }, { 236, NativePatternC236 },
	{ 237, NativePatternC237 }, { 238, NativePatternC238 }, { 239, NativePatternC239 }, { 240, NativePatternC240 },
	{ 241, NativePatternC241 } };

} // namespace Native::C0233_CoiledArcs
