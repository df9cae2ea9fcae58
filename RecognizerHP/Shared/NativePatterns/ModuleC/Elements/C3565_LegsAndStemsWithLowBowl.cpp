// Two letters that end in a bowl low on their right stem (2). In the first a leg (1) leans against that stem, and an
// arc may join their tops; in the second a bar (3) joins it to an upright left stem (1). Variables: 0 the thickness of
// the line, 1 how far the stems are apart, 2 the number of contours.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/BarsBetweenStems.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C3565_LegsAndStemsWithLowBowl {

// The stem beside the leg is sought upwards.
static void NativePatternC3565( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto leg = s.Segment( 1 );
	// The stem starts in the lower right and ends in the upper left, so a stem found this way has
	// its first point at the bottom. The ratings further on therefore often try both of its ends.
	generator->LocalizeStartByChainEnd( Region( s, 307, 409, 1024, 1024 ) );
	generator->LocalizeEndByChainEnd( Region( s, 0, 0, 819, 409 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	// With a single contour there is no gap to bridge, so jumps are switched off. With two
	// contours and a height of 100 a jump of about 35 is allowed.
	generator->SetMaxJump( s.Vars().Number( 2 ) > Ratio( 1024 ) ? Part( 358, s.Height() ) : 0 );
	generator->SetDirection( -90 );
	generator->BranchingStopAtStart();
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	// The stem leans against the leg, so one meeting with it must not end the search.
	generator->AcceptSingleIntersections( leg, Part( 716, leg->Length() ), 1 );
}

static void NativePatternC3566( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The stem's last point must keep about one percent of the width from the left edge. This
	// comes first because nothing else is worth rating on a stem that ends on that edge.
	if( !q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().LeftSide() ) > Part( 10, q.Width() ) ) ) {
		return;
	}
	q.ForGenerator().AtLeast( stem->Length(), 358, 430, q.Height(), 512 );
	// The inner range from -117 to 130 holds both -90 and 90, so stems running up and stems
	// running down are accepted. What it leaves out are strokes that run to the left.
	q.AtMost( LinearitySum( stem ), 327, 440, 307 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.Direction( stem->Angle(), -120, -117, 130, 160 );
}

static void NativePatternC3567( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// If leg and stem share points, the stem's first point must be less than a fifth as far from
	// the leg as its last: with the last 50 away, less than about 10. A stem whose middle is lower
	// than the leg's must lie on the leg's negative side, which is the right of the picture for a
	// leg that runs down. The angle bounds of nearly 180 exclude little more than opposite
	// directions. The paired tests near the end accept either of two arrangements, since the stem
	// may run both ways.
	const auto stem = q.Segment(), leg = q.Segment( 1 );
	( !hasCommonPoints( leg, stem ) || q.Test( DistanceFromPointToSegment( stem->First(), leg->GetSegment() )
			< Part( 204, NonSignedDistanceFromPointToSegment( stem->Last(), leg->GetSegment() ) ) ) )
		&& q.Test( !leg->HasPoint( stem->First() ) )
		&& q.Test( !stem->HasPoint( leg->Last() ) )
		&& ( stem->GetMiddlePoint( Ratio( 512 ) ).y <= leg->GetMiddlePoint( Ratio( 512 ) ).y
			|| q.Test( leg->SignedDistanceToPoint( stem->GetMiddlePoint( Ratio( 512 ) ) ) < 0 ) )
		&& q.Direction( AngleClockWise( stem->Angle(), leg->Angle() ), -180, -179, 179, 179 )
		&& q.AtMost( LowerBy( stem->First(), leg->First() ), 1433, 1792, leg->Height() )
		&& q.AtMost( LowerBy( leg->First(), stem->First() ), 512, 768, stem->Height() )
		&& q.InRange( leg->Length(), 307, 409, 5120, 5632, stem->Length() )
		&& q.Test( DistanceBetweenPoints( leg->Last(), stem->Last() ) > q.LineThickness() )
		&& q.Test( DistanceBetweenPoints( leg->First(), stem->Last() ) < Part( 204, stem->Length() )
			|| leg->DistanceTo( stem->Last() ) < Part( 204, stem->Length() ) )
		&& q.Test( LowerBy( leg->Last(), stem->Last() ) < Part( 512, leg->Length() )
			|| LowerBy( leg->Last(), stem->First() ) < Part( 512, leg->Length() ) );
}

// A flick that comes to the foot of the leg from outside.
static void NativePatternC3570( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Linear();
	// For a leg that runs down, its positive side is the left of the picture, which is the outside
	// of the letter. The flick's start and its rightmost point must both lie there or on the leg's
	// line.
	const auto leg = q.Segment( 1 );
	// The flick must be longer than the line is thick, or it would be mere thickness of the leg.
	// Variable 0 has to be set by then. Its end must meet the foot within a tenth of its own
	// length: a flick of 30 may miss by about 3.
	q.Test( leg->SourcePointIndex() != flick->SourcePointIndex() )
		&& q.Test( flick->TotalLength() > q.Vars().Distance( 0 ) )
		&& q.Test( !leg->HasPoint( flick->First() ) )
		&& q.Test( leg->SignedDistanceToPoint( flick->First() ) >= 0 )
		&& q.Test( leg->SignedDistanceToPoint( flick->Right() ) >= 0 )
		&& q.Test( DistanceBetweenPoints( flick->Last(), leg->Last() ) < Part( 102, flick->TotalLength() ) );
}

static void NativePatternC3572( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cap = q.Arc();
	// The cap runs to the right, so its left side is the upper one. It may bulge upwards by 409 to
	// 716 of 1024 but downwards by hardly a tenth, and curls at its ends are refused because they
	// would spoil its two meeting points.
	q.AtMost( cap->WhiteSegmentsLength(), 0, 204, cap->TotalLength(), 204 )
		&& q.AtMost( cap->MaxStrictness(), 102, 337, cap->Rect().DiagonalLength() )
		&& q.Test( !cap->HasStartCurl() )
		&& q.Test( !cap->HasEndCurl() )
		&& q.AtMost( cap->LeftDimentionlessLinearity(), 409, 716 )
		&& q.AtMost( cap->RightDimentionlessLinearity(), 81, 102 )
		&& q.Direction( TangentAngle( cap ), -70, -70, 70, 70 );
}

// The cap spans the starts of the leg and the stem.
static void NativePatternC3573( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cap = q.Arc();
	const auto leg = q.Segment( 1 ), stem = q.Segment( 2 );
	// A cap makes sense only where leg and stem do not meet already. It must also be shorter than
	// the longer of them, or it would be a main stroke itself.
	if( !( q.Test( cap->TotalLength() < max( stem->Length(), leg->Length() ) )
		&& q.Test( !hasCommonPoints( leg, stem ) ) ) )
	{
		return;
	}

	// The line from the leg's start to the stem's start is the ideal cap; most distances below are
	// measured by its length.
	const CImageSegment span{ leg->First(), stem->First() };
	const TDistance spanLength = preciseDistance( span );
	const TDistance offLeg = DistanceBetweenPoints( cap->First(), leg->First() );
	const TDistance offStem = DistanceBetweenPoints( cap->Last(), stem->First() );
	// The ends are rated one by one first. Their offsets are added up only if both are above zero:
	// with a span of 20 the sum has bounds of about 22.6 and 23. An end that sits exactly on its
	// stroke frees the other from this limit. The cap's centre is then compared with the middle of
	// the span.
	if( !( q.AtMost( LowerBy( stem->First(), cap->Last() ), 1024, 1536, spanLength )
		&& q.AtMost( LowerBy( leg->First(), cap->First() ), 512, 1024, spanLength )
		&& q.Test( LowerBy( cap->First(), leg->First() ) < Part( 409, leg->Height() ) )
		&& q.Test( LowerBy( cap->Last(), stem->First() ) < Part( 409, stem->Height() ) )
		&& q.AtMost( offLeg, 307, 512, max( stem->Height(), leg->Height() ), 307 )
		&& q.AtMost( offStem, 1433, 1843, max( stem->Height(), leg->Height() ), 307 )
		&& ( !( offLeg > 0 && offStem > 0 ) || q.AtMost( offLeg + offStem, 1157, 1177, spanLength ) )
		&& q.InRange( RighterBy( SafeRectCenter( cap->Rect() ), GetMiddlePoint( span, 512 ) ), -1024, -512, 512, 1024,
			SafeSegmentWidth( span ) ) ) )
	{
		return;
	}

	const TDistance height = SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() );
	// An end counts as nearest if no point of the segment is closer to the tip by more than half a
	// pixel. With the segment 3 pixels away, an end at 3.4 passes and one at 3.6 does not.
	const auto isNearest = []( CImagePoint tip, const CSegmentRef& segment, CImagePoint end ) {
		return DistanceBetweenPoints( tip, end ) <= segment->DistanceTo( tip ) + Part( 512, Px( 1 ) );
	};
	// At least one end of the cap must face a real end of its stroke and not its flank. The two
	// comparisons of distances make sure that the cap starts at the leg and ends at the stem, and
	// not the other way round.
	q.AtMost( cap->Height(), 409, 512, height )
		&& q.AtMost( cap->Width(), 1228, 2048, height )
		&& q.Test( isNearest( cap->Last(), stem, stem->First() ) || isNearest( cap->Last(), stem, stem->Last() )
			|| isNearest( cap->First(), leg, leg->First() ) )
		&& q.Test( hasCommonPoints( leg, cap ) || hasCommonPoints( stem, cap ), 675 )
		&& q.Direction( AngleClockWise( TangentAngle( cap ), SafeSegmentAngle( span ) ), -45, -45, 77, 77 )
		&& q.Test( leg->DistanceTo( cap->First() ) < stem->DistanceTo( cap->First() ) )
		&& q.Test( stem->DistanceTo( cap->Last() ) < leg->DistanceTo( cap->Last() ) )
		&& q.Test( cap.IsPresent() || DistanceBetweenPoints( leg->First(), stem->Last() ) <= Px( 2 ), 409 );
}

// The bowl has no loops and few gaps. The search prefers one of n/1024 of the character's height in length.
static bool RateStrokeOfBowl( CQualityFrame& q, int preferredLength, int maxWhite )
{
	const auto bowl = q.Arc();
	q.ForGenerator().AtLeast( bowl->TotalLength(), 102, preferredLength, q.Height() );
	// A closed bowl crosses itself by nature, so the tests for crossings are for open ones. The
	// height of the largest gap is rated only if there is a gap at all.
	return ( bowl->IsCircle() || ( q.Test( !bowl->SelfCrossAtStart() ) && q.Test( !bowl->SelfCrossAtEnd() ) ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, maxWhite, bowl->TotalLength(), 204 )
		&& ( bowl->WhiteSegmentsLength() <= 0
			|| q.AtMost( SafeSegmentHeight( bowl->MaxJump() ), 512, 716, bowl->Height() ) )
		&& q.AtMost( bowl->MaxStrictness(), 81, 204, bowl->Rect().DiagonalLength() );
}

// An open bowl is round, and no angle: its two halves together bend by n/1024 of the line's thickness.
static bool RateBulgeOfBowl( CQualityFrame& q, TDirection from, TDirection to, int leastBend )
{
	const auto bowl = q.Arc();
	// The arc is cut at its rightmost point and the leftward deviation of both halves is added.
	// Two straight halves that meet in a corner add up to about 0 and fail, while a round bowl
	// passes: at a thickness of 4 and a least bend of 512 the sum must reach 2.
	return bowl->IsCircle()
		|| ( q.InRange( bowl->Curvature(), 102, 204, 2048, 3584, TangentExtent( bowl ) )
			&& q.Direction( TangentAngle( bowl ), -35, from, to, 190 )
			&& q.Test( bowl->GetEndPart( bowl->Right() )->LeftLinearity()
				+ bowl->GetStartPart( bowl->Right() )->LeftLinearity() >= Part( leastBend, q.LineThickness() ), 296 ) );
}

static void NativePatternC3575( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The gap bound of 972/1024 tolerates a bowl that is largely broken, and the bend must reach
	// half the line's thickness. C3589 has it the other way round, with fewer gaps and less bend.
	RateStrokeOfBowl( q, 389, 972 ) && RateBulgeOfBowl( q, 25, 157, 512 );
}

// The extreme of an arc that lies this angle off the direction of the stem.
static CImagePoint ExtremeAcross( CCalligraphArc* arc, const CSegmentRef& stem, TAngle turn )
{
	// For a stem that runs straight down at 90 degrees, a turn of -90 asks for the extreme at 0,
	// the right of the picture, and a turn of 90 for the one at 180, the left. If the stem runs
	// up, the sides swap, so callers think in sides of the stem and not of the picture.
	return arc->Extremum( NormalizeAngle( stem->Angle() + turn ) );
}

static TDistance HeightWithStem( const CQualityFrame& q )
{
	// The union counts a bowl that hangs below the stem too, so the measure grows with it.
	return SafeRectHeight( RectUnion( q.Segment( 2 )->Rect(), q.Arc()->Rect() ) );
}

// An open bowl is more than a bend of the stem.
static bool RateBowlApartFromStem( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 2 );
	// The bowl must be wider than the stem's own bulge by more than a pixel and bend more than the
	// stem does. If both end at the same point, the bowl's top must in addition lie well below the
	// stem's first point, or the bowl would be the stem over again.
	return q.Test( bowl->RightExtremum() != stem->DestPointIndex() )
		&& q.Test( bowl->Width() > stem->RightLinearity() + Px( 1 ) )
		&& q.Test( stem->LeftLinearity() + stem->RightLinearity() < bowl->AntiCurvature() + bowl->Curvature() )
		&& ( stem->DestPointIndex() != bowl->DestPointIndex()
			|| q.AtLeast( LowerBy( bowl->Top(), stem->First() ), 102, 256, HeightWithStem( q ) ) );
}

// The bowl ends not far below this end of the stem.
static bool RateEndOfBowlAgainst( CMemberships& m, const CQualityFrame& q, CImagePoint end )
{
	// One and a half line thicknesses are free. At a thickness of 4, an end 6 below the stem's end
	// counts as 0. The memberships are a parameter so that a caller can gather alternatives in a
	// CAny or rate directly into its frame.
	return m.AtMost( LowerBy( q.Arc()->Last(), end ) - Part( 1536, q.LineThickness() ), 0, 409, HeightWithStem( q ),
		204 );
}

// A bowl that rises again at its end still ends near the stem's last point.
static bool RateRisingEndOfBowl( CQualityFrame& q, int above, int maxAbove )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 2 );
	// A bowl whose last point is within one line thickness of its lowest does not rise again, so
	// the limits are skipped. Otherwise its end is bounded above and below the stem's last point,
	// and it must not pass through the stem's first.
	return LowerBy( bowl->Bottom(), bowl->Last() ) <= q.LineThickness()
		|| ( q.AtMost( LowerBy( stem->Last(), bowl->Last() ), above, maxAbove, stem->Height() )
			&& q.AtMost( LowerBy( bowl->Last(), stem->Last() ), 204, 512, stem->Height() )
			&& q.Test( !bowl->HasPoint( stem->First() ) ) );
}

// A ring lies on the left side of the stem, as that runs, and close to it.
static bool RateRingBesideStem( CQualityFrame& q, int off, int maxOff )
{
	const auto ring = q.Arc();
	const auto stem = q.Segment( 2 );
	// The belly is the ring's far side and the back its near one; both count positive on the
	// stem's left. The back is measured to the prolonged line, so a ring beyond the stem's end is
	// still comparable.
	const TDistance belly = -stem->SignedDistanceToPoint( ExtremeAcross( ring, stem, -90 ) );
	const TDistance back = -DistanceFromPointToLine( ExtremeAcross( ring, stem, 90 ), stem->GetLine() );
	// The back may cross the line by a pixel. Its distance is then measured by the belly's, which
	// must be positive for that: with a belly of 20 and a bound of 819 the back may be 16 away,
	// with 256 it may be 5.
	return q.Test( belly > 0 )
		&& q.Test( back >= -Px( 1 ) )
		&& q.AtMost( back, off, maxOff, belly )
		&& q.InRange( ring->Height(), 102, 256, 870, 1024, stem->Height() )
		&& q.InRange( ring->Width(), 337, 512, 1536, 2560, ring->Height() );
}

static bool RateOpenBowlAtLeaningStem( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 2 );
	CAny any;
	// Bowls that start on the stem take extra conditions: they end near one of the stem's ends,
	// whichever way it runs, and meet it from the right side. Stem and bowl may not begin at the
	// same point. An end on the stem needs no test of its side if both strokes finish at the same
	// point.
	if( !( RateBowlApartFromStem( q )
		&& ( !stem->HasPoint( bowl->First() ) || q.Take( any,
			RateEndOfBowlAgainst( any, q, stem->Last() ) || RateEndOfBowlAgainst( any, q, stem->First() ) ) )
		&& q.Test( stem->SourcePointIndex() != bowl->SourcePointIndex() )
		&& ( !stem->HasPoint( bowl->First() ) || q.Test( bowl->IsTouchedByStartFromRight( stem ) ) )
		&& ( !stem->HasPoint( bowl->Last() ) || stem->DestPointIndex() == bowl->DestPointIndex()
			|| q.Test( bowl->IsTouchedByEndFromRight( stem ) ) ) ) )
	{
		return false;
	}

	// Positive offsets lie on the stem's right, the side away from the belly.
	const TDistance startOff = stem->SignedDistanceToPoint( bowl->First() );
	const TDistance endOff = stem->SignedDistanceToPoint( bowl->Last() );
	const TDistance height = stem->Height();
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	const bool startsAtTop = bowl->SourcePointIndex() == bowl->TopExtremum();
	// A bowl that starts on the far side must have its tangent begin at its first point. If its
	// end is there too, the tangent must also finish at the last point and be longer than half the
	// bowl's height. The start's level is compared with the stem's middle. If the start is not the
	// top, the top has a limit of its own, because the start then says nothing about it.
	if( !( ( startOff <= 0 || ( q.Test( bowl->Tangent().source == bowl->First() )
			&& ( endOff <= 0 || ( q.Test( bowl->Tangent().dest == bowl->Last() )
				&& q.Test( preciseDistance( bowl->Tangent() ) > Part( 512, bowl->Height() ) ) ) ) ) )
		&& q.AtMost( LowerBy( middle, bowl->First() ), 256, 409, height )
		&& ( startsAtTop ? q.AtMost( LowerBy( bowl->First(), middle ), 307, 512, height )
			: q.AtMost( LowerBy( middle, bowl->Top() ), 512, 614, height )
				&& q.AtMost( LowerBy( bowl->First(), middle ), 460, 512, height, 204 ) ) ) )
	{
		return false;
	}

	const CImagePoint belly = ExtremeAcross( bowl, stem, -90 );
	// This measures to the prolonged line, SignedDistanceToPoint to the stem itself. The two
	// differ on a bent stem or beyond its ends, so a start off the stem may satisfy either
	// measure.
	const auto offLine = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, stem->GetLine() ); };
	const TDistance depthToLine = abs( offLine( belly ) );
	const TDistance depth = abs( stem->SignedDistanceToPoint( belly ) );
	// A start on the stem needs no distance check. Otherwise it is rated twice, by the stem's
	// length and by the bowl's depth, so that a shallow bowl cannot start too far away. A bowl
	// that hangs far below the stem is still accepted if the two share points.
	return ( stem->HasPoint( bowl->First() )
			|| ( q.Take( any, any.InRange( offLine( bowl->First() ), -614, -614, 512, 512, stem->Length() )
					|| any.InRange( startOff, -921, -819, 512, 512, stem->Length() ) )
				&& q.Take( any, any.InRange( offLine( bowl->First() ), -972, -911, 307, 1024, depthToLine )
					|| any.InRange( startOff, -1024, -921, 307, 1024, depth ) ) ) )
		&& q.InRange( offLine( bowl->Last() ), -1433, -1024, 512, 1024, depthToLine )
		&& q.AtMost( LowerBy( stem->Last(), bowl->Bottom() ), 286, 296, height, 307 )
		&& q.Take( any, any.AtMost( LowerBy( bowl->Bottom(), stem->Last() ), 563, 768, height )
			|| any.Test( hasCommonPoints( bowl, stem ) ) )
		&& RateRisingEndOfBowl( q, 184, 358 )
		&& q.InRange( bowl->Height(), 153, 256, 1228, 1433, height );
}

// A ring hangs in the lower half of the stem.
static bool RateLevelOfRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const auto stem = q.Segment( 2 );
	// On a stem from y 0 to 100, a ring from 60 to 95 leaves 5 below and 60 above and passes; one
	// from 20 to 60 leaves 40 below and 20 above and fails.
	return q.Test( LowerBy( stem->Last(), ring->Bottom() ) < LowerBy( ring->Top(), stem->First() ) )
		&& q.AtMost( ring->Height(), 716, 921, HeightWithStem( q ) )
		&& q.AtMost( LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), ring->Top() ), 307, 512, stem->Height() );
}

static bool RateRingAtLeaningStem( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const auto stem = q.Segment( 2 );
	CAny any;
	// The ring may be up to one and a half of its widths from the stem, or twice at the outer
	// bound. A ring closer than 6.5 line thicknesses to the stem's last point is accepted as well.
	// The upright stem has much tighter limits.
	return q.Take( any, any.AtMost( stem->DistanceTo( ring->Left() ), 1536, 2048, ring->Width() )
			|| any.Test( ring->DistanceTo( stem->Last() ) < Part( 6656, q.LineThickness() ) ) )
		&& RateLevelOfRing( q )
		&& q.AtMost( LowerBy( ring->Top(), stem->GetMiddlePoint( Ratio( 512 ) ) ), 307, 512, stem->Height(), 204 )
		&& q.AtMost( LowerBy( stem->Last(), ring->Bottom() ), 153, 256, stem->Height() )
		&& q.AtMost( LowerBy( ring->Bottom(), stem->Last() ), 460, 768, stem->Height() )
		&& RateRingBesideStem( q, 819, 1024 );
}

static void NativePatternC3576( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	// After the rating for its kind, ring or open, a bowl must end near one of the stem's ends.
	// The limit is a fifth of the bowl's length at the last point but only about 15% at the first.
	// The remaining tests tie it to the leg: it ends more than half the leg's length below the
	// leg's start, yet not far below its foot.
	const auto leg = q.Segment( 1 ), stem = q.Segment( 2 );
	( bowl->IsCircle() ? RateRingAtLeaningStem( q ) : RateOpenBowlAtLeaningStem( q ) )
		&& q.Test( DistanceBetweenPoints( bowl->Last(), stem->Last() ) < Part( 204, bowl->TotalLength() )
			|| DistanceBetweenPoints( bowl->Last(), stem->First() ) < Part( 153, bowl->TotalLength() ) )
		&& q.Test( LowerBy( bowl->Last(), leg->First() ) > Part( 512, leg->Length() ) )
		&& q.Test( bowl->TotalLength() > Part( 512, stem->Length() ) )
		&& q.Test( LowerBy( bowl->Last(), leg->Last() ) < Part( 204, bowl->TotalLength() ) );
}

// The upright left stem.
static void NativePatternC3578( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	// These four steer the search: both ends in the left half, the start near the top and the end
	// near the bottom.
	q.ForGenerator().AtMost( RighterBy( stem->First(), q.Rect().left ), 512, 1024, q.Width() );
	q.ForGenerator().AtMost( RighterBy( stem->Last(), q.Rect().left ), 512, 1024, q.Width() );
	q.ForGenerator().AtMost( LowerBy( stem->First(), q.Rect().top ), 0, 614, q.Height() );
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, stem->Last() ), 102, 614, q.Height() );
	// The local deviations look at stretches of half the length and of the whole length. The added
	// pixel keeps both stretches above zero even for a stem of length 0.
	q.AtMost( stem->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 51, 204, length, 204 )
		&& q.Test( stem->RightLocalLinearity( Part( 512, length ) + Px( 1 ) )
			+ stem->LeftLocalLinearity( length + Px( 1 ) ) < Part( 337, length ) )
		&& q.Direction( stem->Angle(), 40, 55, 130, 150 );
}

static void NativePatternC3579( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Two ways of finding the lower end, by extremum and by direction, cover nearly the same area
	// in the lower right, so a stem that runs on into another stroke can still be caught.
	generator->LocalizeEndByExtremum( Region( s, 204, 512, 1024, 1024 ), 80, CFit() );
	generator->LocalizeEndByDirection( Region( s, 256, 512, 1024, 1024 ), 150 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
}

static void NativePatternC3580( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// A right stem must end at least a fifth of the width from the left edge and cover more than
	// 409/1024 of the height. Where it bulges to the left, both deviations are added and graded; a
	// stem that bulges to the right only has the firm limit of about a third of its length.
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().LeftSide() ) > Part( 204, q.Width() ) )
		&& q.Test( stem->Height() > Part( 409, q.Height() ) )
		&& ( stem->LeftLinearity() > 0
			? q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 153, 337, stem->Length(), 204 )
			: q.Test( stem->RightLinearity() < Part( 337, stem->Length() ) ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 256, stem->Length(), 204 )
		&& q.Direction( stem->Angle(), 40, 55, 130, 150 );
}

static void NativePatternC3581( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	// The stems must be apart, roughly parallel and of similar height and level. The distance
	// between their middles is measured by the character's height, since its width depends on that
	// very distance.
	if( !( q.Test( !hasCommonPoints( left, right ) )
		&& q.InRange( RighterBy( right->GetMiddlePoint( Ratio( 512 ) ), left->GetMiddlePoint( Ratio( 512 ) ) ),
			102, 204, 2048, 3072, q.Height() )
		&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -50, -15, 23, 45 )
		&& q.AtMost( LowerBy( right->First(), left->First() ), 512, 768, left->Height() )
		&& q.AtMost( LowerBy( left->First(), right->First() ), 512, 768, right->Height() )
		&& q.AtMost( abs( LowerBy( right->Last(), left->Last() ) ), 512, 614, max( left->Height(), right->Height() ) )
		&& q.InRange( left->Length(), 256, 614, 2048, 4096, right->Length(), 614, 614 ) ) )
	{
		return;
	}

	// Both are distances to the prolonged right stem, positive on the left of the picture if that
	// stem runs down. Their ratio is rated only if both are positive, as crossing stems have none
	// that makes sense. With 20 at the top and 30 at the foot the ratio is about 683/1024 and
	// variable 1 becomes 30.
	const TDistance atTop = DistanceFromPointToLine( left->First(), right->GetLine() );
	const TDistance atFoot = DistanceFromPointToLine( left->Last(), right->GetLine() );
	( !( atTop > 0 && atFoot > 0 ) || q.InRange( atTop, 256, 307, 2048, 4096, atFoot, 614, 614 ) )
		&& q.Vars().Set( 1, max( atTop, atFoot ) )
		&& q.Test( q.Vars().Distance( 1 ) > 0 )
		&& q.Test( Part( 614, left->Length() ) < right->Length() );
}

static void NativePatternC3582( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->SetBound( 75 );
	// The bar starts at the left in the middle of the height and ends further right, possibly
	// higher, so a rising bar is found too.
	generator->LocalizeStartByChainEnd( Region( s, 0, 409, 307, 512 ) );
	generator->LocalizeEndByChainEnd( Region( s, 204, 204, 716, 512 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	// The gap is limited by the width, because the bar runs across; for the stems it is limited by
	// the height.
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 0 );
	// The bar may run through each stem once, so its ends can stick out on both sides.
	generator->AcceptSingleIntersections( left, Part( 256, left->Length() ), 1 );
	generator->AcceptSingleIntersections( right, Part( 256, right->Length() ), 1 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
}

static void NativePatternC3583( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// The added pixel keeps the measure above zero for a bar of length 0. Negative angles rise, so
	// a bar may rise by 59 degrees within the inner bounds but fall by only 30.
	q.AtMost( bar->WhiteSegmentsLength(), 0, 409, bar->Length(), 204 )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 358, 460, bar->Length() + Px( 1 ), 204 )
		&& q.Direction( bar->Angle(), -63, -59, 30, 60, 0, 307 );
}

static void NativePatternC3584( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto vars = q.Vars();
	// C3587 reads the thickness from variable 0, so it has to be stored before the curl is rated.
	vars.Set( 0, q.LineThickness() );
	// For stems that run down, a positive distance means left of the stem in the picture. A bar
	// that just fits has its start near 0 from the left stem and its end near 0 from the right
	// one.
	const TDistance startToLeft = left->SignedDistanceToPoint( bar->First() );
	const TDistance startToRight = right->SignedDistanceToPoint( bar->First() );
	const TDistance endToLeft = left->SignedDistanceToPoint( bar->Last() );
	const TDistance endToRight = right->SignedDistanceToPoint( bar->Last() );
	// The start must be left of the right stem and the end right of the left one, so the bar at
	// least enters the space between. What sticks out is measured by the part inside: 5 outside
	// and 20 inside give 256/1024, well within 1024. A bar that sticks out on either side is also
	// limited in length. Contact with a stem is rated by RateBarAlongStem, and without contact on
	// the right the bar's end is tested for being bare. Finally the end must keep away from the
	// right stem's top and foot.
	q.Test( startToRight > 0 )
		&& q.Test( endToLeft < 0 )
		&& ( startToLeft <= 0 || q.AtMost( startToLeft, 1024, 3072, abs( endToLeft ) ) )
		&& ( endToRight >= 0 || q.AtMost( -endToRight, 1024, 3072, abs( startToRight ) ) )
		&& q.InRange( startToLeft, -768, -614, 768, 1536, vars.Distance( 1 ) )
		&& q.AtLeast( startToRight, 102, 204, vars.Distance( 1 ) )
		&& q.AtLeast( bar->Length(), 76, 153, q.Width() )
		&& ( !( startToLeft > 0 || endToRight < 0 ) || q.AtMost( bar->Length(), 512, 1536, vars.Distance( 1 ), 307 ) )
		&& q.AtLeast( LowerBy( bar->GetMiddlePoint( Ratio( 512 ) ), max( right->First().y, left->First().y ) ), 0, 204,
			SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() ), 307 )
		&& q.AtMost( abs( startToLeft ), 2048, 3072, abs( startToRight ) )
		&& q.AtMost( abs( endToRight ), 2048, 3072, abs( endToLeft ) )
		&& q.Test( left->Last().y >= bar->First().y )
		&& q.Test( right->Last().y >= bar->Last().y )
		&& ( !hasCommonPoints( left, bar ) || RateBarAlongStem( q, left, bar->First() ) )
		&& ( hasCommonPoints( right, bar ) ? RateBarAlongStem( q, right, bar->Last() )
			: q.Test( bar->IsBareEnd( 0 ), 512 ) )
		&& q.Test( LowerBy( bar->Last(), right->First() ) >= Px( 1 ) )
		&& q.Test( DistanceBetweenPoints( bar->Last(), right->Last() ) > Part( 102, right->Length() ) );
}

// A curl at the foot of the left stem.
static void NativePatternC3586( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto curl = q.Arc();
	// The curl must lie low: its bottom in the lower half and its top below the upper third. A
	// slight bend the wrong way, down to -102/1024, is still within the outer bound.
	q.Test( LowerBy( q.Rect().bottom, curl->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( LowerBy( curl->Top(), q.Rect().top ) > Part( 337, q.Height() ) )
		&& q.AtMost( curl->MaxStrictness(), 204, 512, curl->Rect().DiagonalLength(), 307 )
		&& q.AtMost( curl->Curvature(), 1024, 1024, TangentExtent( curl ), 512 )
		&& q.AtLeast( curl->Curvature(), -102, 0, TangentExtent( curl ), 870 )
		&& q.Direction( TangentAngle( curl ), -90, -90, 150, 150 );
}

static void NativePatternC3587( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Linear();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 3 );
	const TDistance line = q.Vars().Distance( 0 );
	// The curl must begin more than a line's thickness below the bar, or it could be taken for a
	// part of it. One no longer than a tenth of the character's height is too small for its side
	// to mean much. A longer one must have its start and its rightmost point on the stem's
	// positive side, the outside of the letter.
	q.Test( LowerBy( curl->Top(), bar->First() ) > line )
		&& q.AtLeast( LowerBy( curl->First(), stem->First() ), 0, 409, stem->Height() )
		&& q.AtMost( curl->Rect().DiagonalLength(), 1228, 1792, stem->Length() )
		&& q.AtMost( curl->Height(), 1024, 1024, stem->Height() )
		&& ( curl->TotalLength() <= Part( 102, q.Height() )
			|| ( q.InRange( stem->SignedDistanceToPoint( curl->First() ), 0, 51, 409, 768, stem->Length(), 512, 512 )
				&& q.Test( stem->SignedDistanceToPoint( curl->Right() ) >= 0 ) ) );
}

static void NativePatternC3588( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 1 );
	// The bowl may end exactly at the right stem's end, or near the bottom of the character.
	// Clockwise means that it leaves the stem to the right, turns down and comes back to the left.
	generator->LocalizeEndByHypothesisEnd( s.Segment( 2 ), CFit() );
	generator->LocalizeEndByDirection( Band( s, 716, 1024 ), 90, CFit( 614 ) );
	generator->LocalizeEndByChainEnd( Band( s, 716, 1024 ), CFit( 614 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	generator->AcceptSingleIntersections( left, Part( 204, left->Length() ), 2 );
	generator->AllowBlockedJump( left, false );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

static void NativePatternC3589( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Half a bowl's worth of gaps is too much here: the outer bound is 460/1024, against 972 in
	// C3575. A bend of a tenth of the line's thickness is enough.
	RateStrokeOfBowl( q, 409, 460 ) && RateBulgeOfBowl( q, 4, 150, 102 );
}

// A bowl that starts on the stem turns away from it.
static bool RateDepartureOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 2 );
	// The first line follows the stem down to where the bowl starts, the second leads from there
	// to the bowl's rightmost point.
	const CImageSegment down{ stem->First(), bowl->First() }, away{ bowl->First(), bowl->Extremum( 0 ) };
	// If either line has no length there is no angle, so the bowl passes unrated. With the stem
	// heading down at 90 degrees and the bowl away at 40, the turn is 50, above the bound of 30; a
	// bowl that clings to the stem comes near 0.
	return preciseDistance( down ) <= 0 || preciseDistance( away ) <= 0 || !stem->HasPoint( bowl->First() )
		|| q.AngleAtLeast( AngleCounterClockWise( SafeSegmentAngle( down ), SafeSegmentAngle( away ) ), 8, 30, 512 );
}

static bool RateOpenBowlAtUprightStem( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 2 );
	// These are the conditions of the leaning stem with two differences: the bowl is compared with
	// the stem's last point alone, and contact is expected from the left. Passing q twice rates
	// that end directly, without an alternative.
	if( !( RateBowlApartFromStem( q )
		&& ( !stem->HasPoint( bowl->First() ) || RateEndOfBowlAgainst( q, q, stem->Last() ) )
		&& q.Test( stem->SourcePointIndex() != bowl->SourcePointIndex() )
		&& ( !stem->HasPoint( bowl->First() ) || q.Test( bowl->IsTouchedByStartFromLeft( stem ) ) )
		&& ( !stem->HasPoint( bowl->Last() ) || stem->DestPointIndex() == bowl->DestPointIndex()
			|| q.Test( bowl->IsTouchedByEndFromLeft( stem ) ) ) ) )
	{
		return false;
	}

	const TDistance startOff = stem->SignedDistanceToPoint( bowl->First() );
	const TDistance endOff = stem->SignedDistanceToPoint( bowl->Last() );
	const TDistance height = stem->Height();
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	const bool startsAtTop = bowl->SourcePointIndex() == bowl->TopExtremum();
	// A start or end on the far side is refused if it curls. The bowl's start must also be at
	// least one line thickness below the stem's top, so that a bowl covering the whole stem stands
	// out from a low one.
	if( !( ( startOff <= 0 || ( q.Test( !bowl->HasStartCurl() )
			&& ( endOff <= 0 || ( q.Test( !bowl->HasEndCurl() )
				&& q.Test( preciseDistance( bowl->Tangent() ) > Part( 512, bowl->Height() ) ) ) ) ) )
		&& q.Test( LowerBy( bowl->First(), stem->First() ) >= q.LineThickness(), 307 )
		&& q.AtMost( LowerBy( middle, bowl->First() ), 358, 409, height )
		&& ( startsAtTop ? q.AtMost( LowerBy( bowl->First(), middle ), 307, 512, height )
			: q.AtMost( LowerBy( middle, bowl->Top() ), 256, 512, height )
				&& q.AtMost( LowerBy( bowl->First(), middle ), 471, 512, height, 204 ) ) ) )
	{
		return false;
	}

	const CImagePoint belly = ExtremeAcross( bowl, stem, -90 );
	const auto offLine = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, stem->GetLine() ); };
	// The sign is kept and tested next, so the belly must lie on the stem's left as it runs; at
	// the leaning stem the absolute value is taken.
	const TDistance depthToLine = -offLine( belly );
	const TDistance depth = -stem->SignedDistanceToPoint( belly );
	CAny any;
	// Both depths must be positive before they serve as measures for the start and the end. The
	// departure comes last because it concerns only bowls that start on the stem.
	return q.Test( depthToLine > 0 )
		&& q.Test( depth > 0 )
		&& ( stem->HasPoint( bowl->First() )
			|| ( q.Take( any, any.InRange( offLine( bowl->First() ), -614, -614, 512, 512, stem->Length() )
					|| any.InRange( startOff, -921, -870, 512, 512, stem->Length() ) )
				&& q.Take( any, any.InRange( offLine( bowl->First() ), -972, -819, 307, 1024, depthToLine )
					|| any.InRange( startOff, -1024, -614, 307, 1024, depth ) ) ) )
		&& q.InRange( offLine( bowl->Last() ), -870, -819, 512, 1024, depthToLine )
		&& q.AtMost( LowerBy( stem->Last(), bowl->Bottom() ), 256, 358, height, 307 )
		&& q.Take( any, any.AtMost( LowerBy( bowl->Bottom(), stem->Last() ), 358, 768, height )
			|| any.Test( hasCommonPoints( bowl, stem ) ) )
		&& RateRisingEndOfBowl( q, 460, 563 )
		&& q.InRange( bowl->Height(), 153, 174, 1024, 1433, height )
		&& RateDepartureOfBowl( q );
}

// How far the ring's top is below the middle of the right stem is measured by the left one.
static bool RateRingAtUprightStem( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const auto left = q.Segment( 1 ), stem = q.Segment( 2 );
	// The ring must be within half its width of the stem, or closer than one and a half line
	// thicknesses to the stem's last point. These are firm limits, while the leaning stem has
	// graded and wider ones.
	return q.Test( stem->DistanceTo( ring->Left() ) <= Part( 512, ring->Width() )
			|| ring->DistanceTo( stem->Last() ) < Part( 1536, q.LineThickness() ) )
		&& RateLevelOfRing( q )
		&& q.AtMost( LowerBy( ring->Top(), stem->GetMiddlePoint( Ratio( 512 ) ) ), 307, 512, left->Height(), 204 )
		&& q.AtMost( LowerBy( stem->Last(), ring->Bottom() ), 102, 256, stem->Height() )
		&& q.AtMost( LowerBy( ring->Bottom(), stem->Last() ), 358, 768, stem->Height() )
		&& RateRingBesideStem( q, 256, 512 );
}

static void NativePatternC3590( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 2 );
	// The stretch from the bowl's start to its rightmost point may stick out behind the stem by no
	// more than half the distance from the stem to the belly: by 10 for a belly 20 away. This
	// holds for rings and open bowls alike, so it comes before they part.
	q.Test( bowl->Height() < stem->Length() )
		&& q.AtMost( stem->SignedDistanceToPoint( ExtremeAcross( bowl->GetStartPart( bowl->Right() ), stem, 90 ) ),
			512, 512, stem->DistanceTo( ExtremeAcross( bowl, stem, -90 ) ), 1024 )
		&& ( bowl->IsCircle() ? RateRingAtUprightStem( q ) : RateOpenBowlAtUprightStem( q ) );
}

// Patterns up to 3576 build the letter with the leg, those from 3577 on the one with two stems and
// a bar. RateStrokeOfBowl, RateBulgeOfBowl and the ratings of level and side serve both, so a
// change there affects both letters.
extern const CNativePatterns Patterns = {
	{ 3565, NativePatternC3565 }, { 3566, NativePatternC3566 }, { 3567, NativePatternC3567 },
	{ 3568, SameAs( 1227 ) }, { 3569, SameAs( 1228 ) }, { 3570, NativePatternC3570 },
	{ 3571, SameAs( 1234 ) }, { 3572, NativePatternC3572 }, { 3573, NativePatternC3573 },
	{ 3574, SameAs( 1405 ) }, { 3575, NativePatternC3575 }, { 3576, NativePatternC3576 },
	{ 3577, SameAs( 441 ) }, { 3578, NativePatternC3578 }, { 3579, NativePatternC3579 },
	{ 3580, NativePatternC3580 }, { 3581, NativePatternC3581 }, { 3582, NativePatternC3582 },
	{ 3583, NativePatternC3583 }, { 3584, NativePatternC3584 }, { 3585, SameAs( 449 ) },
	{ 3586, NativePatternC3586 }, { 3587, NativePatternC3587 }, { 3588, NativePatternC3588 },
	{ 3589, NativePatternC3589 }, { 3590, NativePatternC3590 } };

} // namespace Native::C3565_LegsAndStemsWithLowBowl
