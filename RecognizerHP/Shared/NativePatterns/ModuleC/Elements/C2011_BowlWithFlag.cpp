// A clockwise bowl at the bottom (1), perhaps a neck that rises from it (2), a flag at the top (3) and perhaps a stroke
// to the right (4). Variables: 0 the line thickness; 1 and 2 the bowl before and after its lowest point; 3 its part up
// to its right side, and 4 the sharpest turn of that; 5 whether the stroke comes close to the flag.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2011_BowlWithFlag {

// Searches for a clockwise bowl, an optional neck, a flag and an optional stroke, and rates them
// alone and against each other. Each element has a setup function for its generator, a rating on
// its own and, where it has neighbours, a rating in the compound; the last function rates the
// whole. They share numbered variables, so order matters: the bowl's rating stores the line
// thickness and the two halves of the bowl before the neck, flag and stroke read them. A missing
// neck sends the flag down a different path, both in the search and in the rating.
static void NativePatternC2011( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 0, 716, 1024, 1024 ), CFit().Place( 90 ).Course( 0 ) );
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetMaxJump( min( Part( 614, s.Width() ), Part( 512, s.Height() ) ) );
	generator->SetClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->DirectionStopAtEnd( 20 );
	generator->SetReverseSearchDirection();
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
	generator->SetMinLength( Part( 307, s.Rect().DiagonalLength() ) );
}

// The arc is little but the loop at its end, or winds before it comes to its right side.
static bool HasToBeRing( const CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const TDistance shortest = 2 * q.LineThickness();
	// Taking the end part from the last point gives the loop when the arc crosses itself there.
	// With a line of 6, an arc that has run for less than 12 before that point counts as a ring,
	// and so does one whose loop fills most of the height.
	if( bowl->GetEndPart( bowl->Last() )->Height() > Part( 819, q.Height() )
		|| bowl->GetStartPart( bowl->Last() )->TotalLength() < shortest )
	{
		return true;
	}
	// A head no longer than two lines is not judged for winding. The caller lets an arc that has
	// to be a ring pass the test only if it is a circle.
	CCalligraphArc* const head = bowl->GetStartPart( bowl->Right() );
	return head->TotalLength() > shortest && head->TotalStrictness() > Part( 512, head->TotalLength() );
}

static bool RateEndOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint end = bowl->Last();
	// Without a crossing, the right side of the curl, or the bare end if there is no curl, must
	// stay close to the right side of the bowl.
	if( !bowl->SelfCrossAtEnd() ) {
		return bowl->HasEndCurl()
			? q.AtMost( RighterBy( bowl->Right(), bowl->EndCurl()->Right() ), 512, 1024, bowl->Width(), 665 )
			: q.AtMost( RighterBy( bowl->Rect().right, end ), 716, 1126, bowl->Width(), 460 );
	}

	CCalligraphArc* const loop = bowl->GetEndPart( end );
	// Variable 1 must be set before this call. An end that lies on the descent means the arc has
	// come right round, so the loop must be large and the part before it must run in the given
	// sector. A crossing elsewhere is the opposite case: the loop must be small and sit near the
	// bowl's right side.
	if( q.Vars().Arc( 1 )->HasPoint( end ) ) {
		return q.AtLeast( loop->Rect().DiagonalLength(), 153, 256, q.Height() )
			&& q.Test( IsInSector( TangentAngle( bowl->GetStartPart( end ) ), 20, 90 ) )
			&& q.AtMost( RighterBy( loop->Rect().right, end ), 512, 1024, loop->Width(), 307 );
	}
	return q.AtMost( loop->Rect().DiagonalLength(), 204, 409, q.Height() )
		&& q.AtMost( RighterBy( bowl->Rect().right, loop->Rect().right ), 512, 921, bowl->Width() );
}

// The bowl either rises above its start again, or comes down from high above.
static bool RateSidesOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc(), descent = q.Vars().Arc( 1 ), rise = q.Vars().Arc( 2 );
	// Y grows downwards, so a smaller top means that the second half climbs higher than the start.
	// That case is decided here in full; what follows applies only to a bowl that ends lower than
	// it began.
	if( rise->Rect().top < bowl->First().y ) {
		return q.AtLeast( LowerBy( bowl->Bottom(), bowl->First() ), 2048, 4096, q.LineThickness() )
			&& q.Test( IsInSector( TangentAngle( bowl ), 180, -120 ) )
			&& q.InRange( bowl->Height(), 307, 307, 614, 819, q.Height() )
			&& q.AtMost( preciseDistance( bowl->Tangent() ), 716, 921, preciseDistance( bowl->Chord() ) );
	}

	if( !( q.Test( bowl->HasEndCurl(), 512 )
		&& q.Direction( TangentAngle( bowl ), 30, 60, 145, 180, 512, 1024 )
		&& q.InRange( bowl->Height(), 307, 512, 819, 1024, q.Height(), 0, 1024 )
		&& q.Test( !descent->IsCircle() )
		&& q.Test( IsInSector( TangentAngle( descent ), 30, 120 ) ) ) )
	{
		return false;
	}
	if( bowl->SourcePointIndex() == bowl->TopExtremum() ) {
		return true;
	}
	// What comes before the highest point is judged by direction only if it is long enough to have
	// one. With a line of 8, a lead of 15 is accepted as it is, and one of 17 must pass the
	// direction check.
	CCalligraphArc* const lead = bowl->GetStartPart( bowl->Top() );
	return lead->TotalLength() <= 2 * q.LineThickness() || q.Direction( TangentAngle( lead ), -30, 0, 0, 0, 1024, 0 );
}

// Leaves variables 0 to 2.
static void NativePatternC2012( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto vars = q.Vars();
	const TDistance line = q.LineThickness();
	// The generator's rating is kept apart from the element's own, and only an open bowl gets this
	// constant in it.
	if( !bowl->IsCircle() ) {
		q.ForGenerator().Constant( 614 );
	}
	q.ForGenerator().AtMost( bowl->WhiteSegmentsLength(), 0, 204, bowl->TotalLength(), 716 );
	// The variables are stored inside the chain, so a failed check leaves the later ones unset.
	// The thickness comes first; the two halves come last, after the checks on the arc as a whole
	// and before the helpers that read them. A closed bowl leaves them too, and the flag's rating
	// relies on that.
	if( !( vars.Set( 0, line )
		&& ( !HasToBeRing( q ) || q.Test( bowl->IsCircle() ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 358, bowl->TotalLength(), 256 )
		&& q.Test( !( bowl->Height() > Part( 512, bowl->Width() )
			&& bowl->MaxJumpLength() > Part( 819, bowl->Height() ) ), 307 )
		&& q.AtMost( bowl->TotalStrictness(), 0, 256, bowl->TotalLength(), 256 )
		&& q.AtMost( LowerBy( q.Rect().bottom, bowl->Rect().bottom ), 2048, 4096,
			min( Part( 102, q.Height() ), line ), 102 )
		&& vars.SetArc( 1, bowl->GetStartPart( bowl->Bottom() ) )
		&& vars.SetArc( 2, bowl->GetEndPart( bowl->Bottom() ) ) ) )
	{
		return;
	}

	// A circle is rated by size, proportions and internal part alone. The checks after this block
	// deal with ends, curls and tangents, so they are kept for open bowls.
	if( bowl->IsCircle() ) {
		q.InRange( bowl->Height(), 102, 307, 614, 921, q.Height(), 0, 614 )
			&& q.AtLeast( bowl->Width(), 102, 204, q.Width(), 307 )
			&& q.Test( bowl->InternalPartLength() < Part( 307, bowl->Rect().DiagonalLength() ) )
			&& q.InRange( bowl->Width(), 204, 512, 1228, 3072, bowl->Height(), 51, 153 );
		return;
	}
	const auto rise = vars.Arc( 2 );
	// The helpers come after the proportions and need variables 1 and 2. The last line concerns a
	// bowl that takes up nearly the whole height: its second half must then be clearly shorter
	// than the bowl.
	q.Test( !bowl->HasStartCurl() )
		&& q.AtLeast( bowl->Width(), 153, 204, q.Width() )
		&& q.InRange( bowl->Width(), 102, 256, 1126, 2560, bowl->Height(), 563, 614 )
		&& RateEndOfBowl( q )
		&& RateSidesOfBowl( q )
		&& q.AtLeast( LowerBy( bowl->Bottom(), rise->Top() ), 1024, 3072, line )
		&& q.InRange( bowl->Curvature(), 102, 512, 2048, 2560, TangentExtent( bowl ), 512, 512 )
		&& q.AtMost( bowl->AntiCurvature(), 0, 204, TangentExtent( bowl ), 512 )
		&& ( bowl->Height() <= Part( 921, q.Height() ) || q.Test( rise->Height() < Part( 819, bowl->Height() ) ) );
}

// An open bowl that reaches high enough does without a neck.
static void NativePatternC2013( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	const auto vars = s.Vars();
	// Variable 1 is the descent, so the second condition means that the bowl closes on itself.
	// CleanUp runs before any setting is made, and there is no return, so the settings below are
	// made in this case as well.
	if( !bowl->IsCircle() && ( LowerBy( bowl->Rect().top, s.Rect().top ) < Part( 307, s.Height() )
		|| vars.Arc( 1 )->HasPoint( bowl->Last() ) ) )
	{
		generator->CleanUp();
		generator->SetCanCreateNullHypothesis( true );
	}
	generator->LocalizeMiddle( s.RelativeRect( 0, 102, 1024, 819 ), CFit().Place( 90 ).Course( -90 ) );
	generator->SetDirection( -120 );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->DirectionStopAtEnd( -110 );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	// A second way to do without a neck: the bowl's right half stays below its start, while the
	// bowl as a whole reaches high. Here the generator is not cleaned up, so a neck can still be
	// sought beside the null hypothesis.
	if( !bowl->IsCircle() && vars.Arc( 2 )->Rect().top > bowl->First().y
		&& LowerBy( s.Rect().bottom, bowl->Rect().top ) > Part( 460, s.Height() ) )
	{
		generator->SetCanCreateNullHypothesis( true );
	}
	// This is set on the stroke, element 4, and not on the neck that is being prepared here.
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
	generator->SetMinLength( Part( 512, s.LineThickness() ) );
}

static void NativePatternC2014( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto neck = q.Segment();
	// Bending to the left and to the right have separate limits. The neck must also begin clearly
	// above the bottom edge, because the bowl takes up the space beneath it.
	q.AtMost( neck->WhiteSegmentsLength(), 0, 409, neck->Length(), 409 )
		&& q.Direction( neck->Angle(), -200, -150, -90, -45, 614, 0 )
		&& q.AtMost( neck->LeftDimentionlessLinearity(), 204, 460, 716 )
		&& q.AtMost( neck->RightDimentionlessLinearity(), 307, 409, 512 )
		&& q.Test( LowerBy( q.Rect().bottom, neck->First() ) > Part( 204, q.Height() ) );
}

// The bowl up to its right side, when it starts well left of that and has a turn to measure on the way; else null.
static CCalligraphArc* FindShoulder( CCalligraphArc* bowl, TDistance line )
{
	// With a line of 8, a bowl that starts 16 or less to the left of its right edge gives null.
	// Both callers use the result as a condition, so null just skips their shoulder checks.
	if( RighterBy( bowl->Rect().right, bowl->First() ) <= 2 * line ) {
		return nullptr;
	}
	CCalligraphArc* const shoulder = bowl->GetStartPart( bowl->Extremum( 10 ) );
	// The callers ask for the point of greatest curvature with this same reach and turning sense.
	// Keep the three in step, or a shoulder may be returned that has no such point for them.
	return shoulder->HasPointWithCurvature( Part( 1536, line ), true ) ? shoulder : nullptr;
}

// May leave variables 3 and 4.
static void NativePatternC2015( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto neck = q.Segment();
	const auto bowl = q.Arc( 1 );
	const auto vars = q.Vars();
	const CImagePoint start = neck->First();
	const TDistance gap = bowl->DistanceTo( start );
	// The same gap is rated twice with different limits: once for the generator, without stopping,
	// and once for the neck itself, where failure ends the function before the costlier checks.
	q.ForGenerator().AtMost( gap, 0, 153, q.Height(), 307 );
	if( !q.AtMost( gap, 0, 358, q.Height(), 204 ) ) {
		return;
	}

	const TDistance line = vars.Distance( 0 ), reach = Part( 1536, line );
	// Equal contour indices mean that the neck starts exactly where the bowl ends. This excuses
	// several things below that would otherwise count against the pair.
	const bool continuesBowl = neck->SourcePointIndex() == bowl->DestPointIndex();
	const auto isUpright = [&] {
		return IsAngleLess( AngleClockWise( neck->Angle(), SafeSegmentAngle( q.Rect().TopSide() ) ), 110 );
	};
	const auto fromRightSide = [&]( CImagePoint point ) { return RighterBy( bowl->SafeRect().right, point ); };
	CAny any;
	// An open bowl that starts well below its top needs a neck that continues it, and a neck may
	// touch the bowl's second half only at the bowl's end. The bowl's end must be crossed, bare or
	// close to its start, with a constant as the last resort. How near the right side the neck
	// must start depends on whether it stands on a circle; otherwise this is asked only of a
	// close, upright neck.
	if( !( ( bowl->IsCircle() || LowerBy( bowl->First(), bowl->Rect().top ) <= line || q.Test( continuesBowl, 819 ) )
		&& q.Test( bowl->IsCircle() ? bowl->SignedDistanceToPoint( neck->Last() ) > 0
			: !vars.Arc( 2 )->HasPoint( start ) || continuesBowl )
		&& q.Take( any, any.Test( bowl->SelfCrossAtEnd() || bowl->IsBareEnd( reach ) )
			|| ( continuesBowl
				&& any.AtMost( DistanceBetweenPoints( bowl->First(), bowl->Last() ), 0, 307,
					bowl->TotalLength(), 204 ) )
			|| any.Constant( 563 ) )
		&& ( bowl->IsCircle() && bowl->HasPoint( start )
			? q.AtMost( fromRightSide( start ), 512, 1024, bowl->Width(), 307 )
			: !( gap < reach && isUpright() ) || q.AtMost( fromRightSide( start ), 819, 1228, bowl->Width(), 204 ) )
		&& q.Test( bowl->HasPoint( start ) || neck->IsBareStart( reach ), 512 ) ) )
	{
		return;
	}

	// Both variables are written before the check that may return, so they remain even when an
	// upright neck fails because the bowl ends too far from its right side.
	if( CCalligraphArc* const shoulder = FindShoulder( bowl, line ) ) {
		vars.SetArc( 3, shoulder );
		vars.Set( 4, shoulder->PointOfMaxCurvature( reach, true ) );
		if( isUpright() && !q.AtMost( fromRightSide( bowl->Last() ), 614, 1331, bowl->Width(), 102 ) ) {
			return;
		}
	}
	// The neck should reach higher than the bowl, with a small allowance. Counted in Px, a neck
	// top 1 lower than the bowl's top still passes, and one 2 lower does not.
	q.Test( LowerBy( bowl->SafeRect().top, neck->SafeRect().top ) > Px( -2 ) );
}

static void NativePatternC2016( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto neck = s.Segment( 2 );
	// With a neck, the flag is sought from the neck's upper end and may cross the neck near there.
	// Without one, the search is guided by the upper half of the picture and by a box made from
	// the bowl's first point.
	if( neck.IsPresent() ) {
		generator->LocalizeStartByChainEnd( newRect2( neck->Last(), Part( 409, s.Width() ), Part( 204, s.Height() ) ),
			CFit( 819 ).Place( 180 ).Course( 0 ) );
		generator->LocalizeStartByHypothesisEnd( neck );
		generator->AcceptSingleIntersections( neck, Part( 409, neck->Length() ), 1 );
	} else {
		generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 1024, 512 ), -90, CFit( 819 ) );
		generator->LocalizeMiddle( newRect2( s.Arc( 1 )->First(), Part( 512, s.Width() ), Part( 409, s.Height() ) ),
			CFit().Place( -90 ).Course( 0 ) );
	}
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetClockwise();
	// With a single contour, no jump limit is set here at all.
	if( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ) {
		generator->SetMaxJump( Part( 409, s.Height() ) );
	}
	// The smaller of the two is taken, so in a narrow picture a flag shorter than the line
	// thickness can still be found. Variable 0 comes from the bowl's rating.
	generator->SetMinLength( min( Part( 102, s.Width() ), s.Vars().Distance( 0 ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// The curvature counts twice.
static void NativePatternC2017( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flag = q.Arc();
	const TDistance line = q.LineThickness();
	// A flag whose end is not bare takes one of two constants, chosen by how large the part from
	// its last point onwards is against the flag's width.
	if( !( q.AtMost( LowerBy( flag->Rect().top, q.Rect().top ), 4096, 6144, line, 716 )
		&& q.AtMost( flag->WhiteSegmentsLength(), 0, 460, flag->TotalLength(), 409 )
		&& q.Test( !flag->HasStartCurl() )
		&& q.Direction( TangentAngle( flag ), -70, -70, 80, 85 )
		&& ( flag->IsBareEnd( Part( 1536, line ) ) || q.Constant(
			flag->GetEndPart( flag->Last() )->Rect().DiagonalLength() < Part( 512, flag->Width() ) ? 563 : 307 ) )
		&& q.AtMost( flag->Curvature(), 1024, 2048, TangentExtent( flag ), 512 )
		&& q.AtMost( flag->TotalStrictness(), 204, 358, flag->TotalLength(), 819 )
		&& q.AtMost( flag->Curvature(), 1024, 2048, TangentExtent( flag ), 512 ) ) )
	{
		return;
	}

	// The tip runs from the highest point to the end. Its tangent angle is read only if it is open
	// and has some length. A tip that heads into the given sector must be short in height;
	// otherwise the flag's end must stay high above the bottom edge. The total length is checked
	// in both cases.
	CCalligraphArc* const tip = flag->GetEndPart( flag->Top() );
	( !tip->IsCircle() && tip->TotalLength() > 0 && IsInSector( TangentAngle( tip ), 70, 180 )
			? q.AtMost( tip->Height(), 307, 512, q.Height() )
			: q.AtLeast( LowerBy( q.Rect().bottom, flag->Last() ), 512, 716, q.Height(), 409 ) )
		&& q.AtLeast( flag->TotalLength(), 1024, 2560, min( line, Part( 102, q.Width() ) ), 102 );
}

static void NativePatternC2018( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto flag = q.Arc(), bowl = q.Arc( 1 ), descent = vars.Arc( 1 ), rise = vars.Arc( 2 );
	const TDistance fromRise = rise->DistanceTo( flag->First() );
	// The distance from the bowl's second half counts only when the flag starts nearer to it than
	// to the first half. With 30 to the descent and 12 to the rise, the 12 is rated; the other way
	// round, the check is skipped. The flag must also reach far enough right, measured from the
	// rise of an open bowl or from the whole of a closed one.
	if( !( ( descent->DistanceTo( flag->First() ) >= fromRise
			|| q.AtLeast( fromRise, 1536, 3072, vars.Distance( 0 ), 512 ) )
		&& q.AtLeast( RighterBy( flag->Rect().right, ( bowl->IsCircle() ? bowl : rise )->Rect().left ), -204, 204,
			bowl->Width(), 409 )
		&& q.Test( !bowl->HasPoint( flag->Last() ) ) ) )
	{
		return;
	}

	CCalligraphArc* const tip = flag->GetEndPart( flag->Top() );
	// The tip's distance from the bowl is rated only when the flag has run a fair length before
	// its highest point; a short approach leaves the tip unrated here.
	if( flag->GetStartPart( tip->First() )->TotalLength() > Part( 2560, vars.Distance( 0 ) ) ) {
		q.AtLeast( distanceBetweenHypotheses( tip, bowl ), 1536, 2560, vars.Distance( 0 ) );
	}
}

static bool RateStartOfFlagOnBowl( CQualityFrame& q, TDistance line )
{
	const auto bowl = q.Arc( 1 );
	const CImagePoint start = q.Arc()->First();
	// A flag may start on the bowl if little of the bowl comes before that point, so that it grows
	// from the bowl's beginning.
	if( bowl->HasPoint( start ) ) {
		return q.AtMost( bowl->GetStartPart( start )->Rect().DiagonalLength(), 204, 460, q.Height() );
	}
	const CImageSegment gap{ start, bowl->First() };
	// For a start off the bowl, the direction of the gap matters only when the gap is long. With a
	// line of 7, a gap of 21 passes at once, and one of 22 must point into the sector from 0 to
	// 180.
	return q.AtMost( bowl->DistanceTo( start ), 0, 307, q.Height(), 204 )
		&& ( preciseDistance( gap ) <= 3 * line || q.Test( IsInSector( SafeSegmentAngle( gap ), 0, 180 ) ) );
}

static void RateFlagOnBowl( CQualityFrame& q )
{
	const auto flag = q.Arc(), bowl = q.Arc( 1 );
	const TDistance line = q.Vars().Distance( 0 ), arm = Part( 1536, line );
	const CImagePoint start = flag->First();
	// True when the flag bends in one sense only and its sharpest turn is both early and strong.
	// The presence of a turn is tested before its position is asked for. Being a lambda, it runs
	// only if the checks before it in the chain have passed.
	const auto hasEarlyCorner = [&] {
		return !flag->HasPointWithCurvature( arm, false ) && flag->HasPointWithCurvature( arm, true )
			&& flag->GetStartPart( flag->PointOfMaxCurvature( arm, true ) )->TotalLength()
				< Part( 716, flag->TotalLength() )
			&& IsAngleMore( flag->MaxPointCurvature( arm, true ), 50 );
	};
	// The flag must end to the right of the bowl's start and on the negative side of the bowl's
	// signed distance. With an early corner, its start may not lie far below its own top.
	if( !( q.Test( RighterBy( flag->Last(), bowl->First() ) > line )
		&& RateStartOfFlagOnBowl( q, line )
		&& q.AtMost( bowl->SignedDistanceToPoint( flag->Last() ), -2560, -1024, line )
		&& ( !hasEarlyCorner() || q.AtMost( LowerBy( start, flag->Rect().top ), 102, 358, q.Height(), 512 ) ) ) )
	{
		return;
	}

	// A sharp corner high on the bowl could itself be taken for the join. In that case the flag
	// must reach further right than the corner, and if it starts on the bowl it should start at
	// the corner.
	if( CCalligraphArc* const shoulder = FindShoulder( bowl, line ) ) {
		const CImagePoint corner = shoulder->PointOfMaxCurvature( arm, true );
		if( IsAngleMore( shoulder->MaxPointCurvature( arm, true ), 60 )
			&& LowerBy( q.Rect().bottom, corner ) > Part( 614, bowl->Height() )
			&& !( q.Test( RighterBy( flag->Last(), corner ) > 0 )
				&& q.Test( !bowl->HasPoint( start ) || start == corner, 512 ) ) )
		{
			return;
		}
	}
	// A flag that floats high above the bowl must be long enough. With a flag height of 10 and a
	// bowl top at y 50, a flag bottom at y 45 leaves a gap of 5 and passes; at y 35 the gap is 15,
	// and with a line of 6 the flag must be longer than 18.
	q.Test( bowl->HasPoint( start ) || flag->IsBareStart( arm ), 819 )
		&& ( LowerBy( bowl->SafeRect().top, flag->SafeRect().bottom ) <= flag->Height()
			|| q.Test( flag->TotalLength() > 3 * line, 307 ) );
}

static void NativePatternC2019( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Arc(), bowl = q.Arc( 1 );
	const auto neck = q.Segment( 2 );
	// The neck may be a null hypothesis, so its presence is asked before anything is read from it.
	// Without it, the flag is rated directly against the bowl.
	if( !neck.IsPresent() ) {
		RateFlagOnBowl( q );
		return;
	}

	const auto vars = q.Vars();
	// A start on the neck may leave only a small remainder of the neck beyond it; a start off the
	// neck must be near the neck's end. The flag then has to leave to the positive side, turn away
	// from the neck's direction and not end on the neck. The bowl's width is compared with that of
	// flag and neck together.
	const CImagePoint start = flag->First();
	( neck->HasPoint( start ) ? q.AtMost( neck->GetEndPart( start )->Rect().DiagonalLength(), 204, 409, q.Height() )
			: q.AtMost( DistanceBetweenPoints( start, neck->Last() ), 0, 307, q.Height(), 512 ) )
		&& q.Test( neck->SignedDistanceToPoint( start ) >= 0 )
		&& q.AtLeast( distanceBetweenHypotheses( flag, bowl ), 512, 2048, vars.Distance( 0 ), 409 )
		&& q.Test( !neck->HasPoint( flag->Last() ) )
		&& q.Test( IsAngleMore( AngleClockWise( neck->Angle(), TangentAngle( flag ) ), 10 ) )
		&& q.AtLeast( neck->SignedDistanceToPoint( flag->Last() ), 1024, 2560, vars.Distance( 0 ) )
		&& q.InRange( bowl->Width(), 102, 204, 1024, 3072, SafeRectWidth( RectUnion( flag->Rect(), neck->Rect() ) ),
			358, 204 );
}

static void NativePatternC2020( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 204, 307, 921, 819 ), CFit().Place( 180 ).Course( 0 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetDirection( 0 );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	// The stroke must be longer than a blot of the line's own thickness, as measured when the bowl
	// was rated.
	generator->SetMinLength( Part( 1536, s.Vars().Distance( 0 ) ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2021( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// Only the rough direction and the share of white are checked here; the tighter limits on both
	// follow in C2022.
	q.Test( IsInSector( stroke->Angle(), -90, 50 ) )
		&& q.Test( stroke->WhiteSegmentsLength() < Part( 512, stroke->Length() ) );
}

// Leaves variable 5. A stroke that comes close to the flag is rated no further: the whole pays for it.
static void NativePatternC2022( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto stroke = q.Segment(), neck = q.Segment( 2 );
	const auto bowl = q.Arc( 1 ), flag = q.Arc( 3 ), descent = vars.Arc( 1 );
	// The end must lie clear of the bowl and beyond the neck, if there is one, and the start must
	// be close to the neck or else to the bowl. Variable 5 is stored only after these checks. It
	// becomes true for an end near the flag, a top near the flag's top, or a steep stroke that is
	// long: with a line of 6, longer than 18.
	const CImagePoint start = stroke->First(), end = stroke->Last();
	( bowl->IsCircle() ? q.Test( bowl->SignedDistanceToPoint( end ) > 0 )
			: !descent->HasPoint( bowl->Last() ) || q.Test( descent->SignedDistanceToPoint( end ) < 0 ) )
		&& ( !neck.IsPresent() || q.Test( neck->SignedDistanceToPoint( end ) > 0 ) )
		&& q.Test( !bowl->HasPoint( end ) )
		&& ( !neck.IsPresent() || q.Test( !neck->HasPoint( end ) ) )
		&& q.Test( bowl->DistanceTo( start ) < Part( 204, q.Height() ) )
		&& q.Test( ( neck.IsPresent() ? neck->DistanceTo( start ) : bowl->DistanceTo( start ) )
			< 2 * vars.Distance( 0 ) )
		&& vars.Set( 5, flag->DistanceTo( end ) < Part( 1536, vars.Distance( 0 ) )
			|| LowerBy( stroke->Rect().top, flag->Rect().top ) < Part( 102, q.Height() )
			|| ( IsInSector( stroke->Angle(), -90, -30 ) && stroke->Length() > 3 * vars.Distance( 0 ) ) )
		&& !vars.Flag( 5 )
		&& q.Direction( stroke->Angle(), -50, -30, 30, 50, 512, 819 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 102, stroke->Length() )
		&& q.Test( stroke->IsBareEnd( q.LineThickness() ), 716 );
}

// The whole. The upper base line lies on the bowl.
static void NativePatternC2023( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc( 1 );
	// Presence is asked first, because variable 5 is set only while a stroke is being rated.
	q.Test( !( q.Segment( 4 ).IsPresent() && q.Vars().Flag( 5 ) ), 256 );
	const int top = bowl->SafeRect().top;
	// An open bowl may start far above its body, so its own top would put the line too high. If it
	// starts at y 10 and its right half climbs only to y 40, the line goes to 40. A circle has no
	// such lead and uses its full top.
	q.PlaceUpperBaseLine( bowl->IsCircle() ? top : q.Vars().Arc( 2 )->SafeRect().top );
}

// The entries follow the order in which the variables are filled and read, from bowl to whole. A
// new function has no effect until it is entered here.
extern const CNativePatterns Patterns = {
	{ 2011, NativePatternC2011 }, { 2012, NativePatternC2012 }, { 2013, NativePatternC2013 },
	{ 2014, NativePatternC2014 }, { 2015, NativePatternC2015 }, { 2016, NativePatternC2016 },
	{ 2017, NativePatternC2017 }, { 2018, NativePatternC2018 }, { 2019, NativePatternC2019 },
	{ 2020, NativePatternC2020 }, { 2021, NativePatternC2021 }, { 2022, NativePatternC2022 },
	{ 2023, NativePatternC2023 } };

} // namespace Native::C2011_BowlWithFlag
