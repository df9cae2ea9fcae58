// A tall stroke with a hook at either end, as two clockwise arcs that start together: one rises and turns right (1),
// the other falls and turns left (2).
// Variables: 0 the thickness of a line; 1 the straight start of the upper arc.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4678_DoubleHook {

static void LimitHook( const CSetupFrame& s )
{
	// Both hooks are searched under these limits; 4678 and 4681 add the places. The strictness
	// follows the smaller of twice the width and the height: at 30 by 100 the scale is 60 and the
	// limit about 6, at 80 by 100 the scale is 100 and the limit about 10.
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, min( 2 * s.Width(), s.Height() ) ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->IgnoreCircle();
	generator->SetMinHeight( Part( 307, s.Height() ) );
}

// The thickness of a line at the bottom of the character.
static TDistance ThicknessAtBottom( const CQualityFrame& q )
{
	// The same lowest part of the character in which 4681 looks for the middle of the lower hook,
	// so the measure fits the strokes found there.
	return q.Tools()->LineThicknessInRect( RelativeRect( q.Frame(), 0, 716, 1024, 1024 ) );
}

// The hook starts plainly, and ends freely or in a small loop.
static bool RateEndsOfHook( CQualityFrame& q, TDistance endTolerance, int loopQuality )
{
	const auto hook = q.Arc();
	const TDistance thickness = q.LineThickness();
	// A crossing at the start rules the hook out, while one at the end is taken as a small loop
	// and limited by the character's height. Without a crossing the end must be bare and away from
	// the start: at a thickness of 10, ends 20 apart are good and ends less than 10 apart are out,
	// and a curl may measure 20, at worst 50.
	return q.AtLeast( preciseDistance( hook->Tangent() ), 307, 512, TangentExtent( hook ) )
		&& q.Test( !hook->SelfCrossAtStart() )
		&& q.Test( !hook->HasStartCurl() )
		&& ( hook->SelfCrossAtEnd()
			? q.AtMost( hook->GetEndPart( hook->Last() )->Rect().DiagonalLength(), 204, 409, q.Height(), loopQuality )
			: q.Test( hook->IsBareEnd( endTolerance ), 716 )
				&& q.AtLeast( DistanceBetweenPoints( hook->First(), hook->Last() ), 1024, 2048, thickness, 409 )
				&& ( !hook->HasEndCurl()
					|| q.AtMost( hook->EndCurl()->Rect().DiagonalLength(), 2048, 5120, thickness, 819 ) ) );
}

// A straight tip that points into the sector is short.
static void RateTipOfHook( CQualityFrame& q, TDirection from, TDirection to, int quality )
{
	// The tip is cut out with the smaller of the two scales, but its length is judged by the
	// larger. At a height of 200 and a thickness of 8 the cut uses 8, while the length is good up
	// to about 40 and worst at about 100.
	const TDistance tenth = Part( 102, q.Height() ), least = min( tenth, q.LineThickness() );
	const auto tip = q.Arc()->GetPartFromEndByLinearity( Part( 92, least ), 5 * least );
	// Without a tip, or with one that points elsewhere, the quality stays as it is.
	if( tip->IsDefined() && IsInSector( TangentAngle( tip ), from, to ) ) {
		q.AtMost( tip->TotalLength(), 2048, 5120, max( tenth, q.LineThickness() ), quality );
	}
}

// How deep the right side of the topmost contour is hollowed, if that contour is tall.
static TDistance HollowOfRightSide( const CQualityFrame& q )
{
	CImageTools* const tools = q.Tools();
	CConnectedContour* const contour = tools->GetContour( tools->ExtremumInRect( q.Frame(), -90 ) );
	// A contour of half the height or less is reported as 0, which can never pass for a hollow in
	// RateBendOfUpperHook. An undefined side below gives 0 as well.
	if( contour->Rect().Height() <= Part( 512, q.Height() ) ) {
		return 0;
	}
	CSingleContourPart* const side = tools->GetContourPart( contour->Extremum( -90 ), contour->Extremum( 90 ) );
	return side->IsDefined() ? side->WhiteHillHeight( 180 ) : 0;
}

// A leaning hook may be flatter, the more so when its outline shows the bend.
static bool RateBendOfUpperHook( CQualityFrame& q, TDistance topThickness )
{
	const auto hook = q.Arc();
	const TDistance hollow = HollowOfRightSide( q ), thickness = q.LineThickness(), bend = hook->Curvature();
	const bool leans = IsAngleLess( AngleClockWise( TangentAngle( hook ), 0 ), 85 );
	// The bend is held between two limits, the upper one by the character's height and the lower
	// one by the thickness. At a thickness of 10, a leaning hook with a thick top or a hollowed
	// outline needs 5 at the least and is good from 20; any other needs 10 and is good from 25.
	return q.AtMost( bend, 307, 614, q.Height(), 307 )
		&& ( leans && ( topThickness > Part( 1331, thickness ) || hollow > Part( 512, thickness ) )
			? q.AtLeast( bend, 512, 2048, thickness, 819 )
				: q.AtLeast( bend, 1024, 2560, thickness, leans ? 716 : 409 ) );
}

// Well below its top the arc has no corner.
static bool RateShaftOfUpperHook( CQualityFrame& q )
{
	const auto hook = q.Arc();
	const auto shaft = hook->GetStartPart( hook->Top() );
	// The smaller of a tenth of the height and one and a half thicknesses, so that thick strokes
	// in a small character do not stretch the span over which a corner is sought.
	const TDistance arm = min( Part( 102, q.Height() ), Part( 1536, q.LineThickness() ) );
	// The order matters: the point of greatest curvature is asked for only once it is known that
	// there is one. A corner within a tenth of the height below the top belongs to the turn of the
	// hook and is let pass; one further down has its angle rated.
	return !shaft->HasPointWithCurvature( arm, true )
		|| LowerBy( shaft->PointOfMaxCurvature( arm, true ), hook->SafeRect().top ) <= Part( 102, q.Height() )
		|| q.AngleAtMost( shaft->MaxPointCurvature( arm, true ), 60, 100, 409 );
}

static void NativePatternC4678( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 200 );
	// There is no return here, so the set-up below still runs; with no width, the strictness set
	// by LimitHook comes to 0 too.
	if( s.Width() == 0 ) {
		generator->CleanUp();
	}
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 307 ),
		CFit( 512 ).Place( -90 ).Course( 180 ).ShortChain( 0 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 204, 0, 1024, 307 ), CFit().ShortChain( 0 ) );
	LimitHook( s );
	// Set for the upper hook alone, so it stays outside LimitHook.
	generator->DirectionStopAtEnd( 0 );
}

// The upper hook leaves something over for the lower one.
static void NativePatternC4679( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	const TDistance length = hook->TotalLength();
	// An arc as long as the whole vector image would use up all strokes, so nothing could be found
	// for arc 2. The remaining ratings are then skipped.
	if( !q.Test( length != q.Tools()->GetImagesHolder().GetVectorImage().TotalLength() ) ) {
		return;
	}
	const CImageRect rect = hook->SafeRect();
	const TDistance height = q.Height(), offTop = LowerBy( rect.top, q.Rect().top ),
		droop = LowerBy( hook->Last(), rect.top );
	// Measured in the top part only. RateBendOfUpperHook compares it with the thickness of the
	// whole character to see whether the top is blotted: at 10 overall, more than 13 counts.
	const TDistance thickness = q.Tools()->ThicknessInRect( RelativeRect( q.Frame(), 0, 0, 1024, 307 ) );
	// These five ratings stand outside the chain below and are made whether or not it breaks off.
	q.ForGenerator().Test( !hook->IsBareStart( 0 ), 307 );
	q.ForGenerator().AtMost( hook->WhiteSegmentsLength(), 0, 307, length, 614 );
	q.ForGenerator().AtMost( offTop, 0, 307, height, 716 );
	q.ForGenerator().AtMost( hook->GetStartPart( hook->Top() )->TotalStrictness(), 0, 204, height, 614 );
	q.ForGenerator().AtLeast( droop, 0, 204, height, 614 );
	// The arc must start at its lowest point, so it rises from there and its far side does not
	// come down past the start. That far side also has to stay well above the character's bottom,
	// where the lower hook turns. An end that droops by more than the thickness gets a milder
	// rating of its direction.
	if( q.AtMost( hook->Width(), 716, 870, height )
		&& q.Test( offTop < Part( 204, height ) )
		&& q.Test( hook->First().y == rect.bottom )
		&& q.AtLeast( LowerBy( q.Rect().bottom, hook->GetEndPart( hook->Top() )->SafeRect().bottom ), 614, 716, height,
			921 )
		&& q.Direction( TangentAngle( hook ), -105, -90, -60, -25, droop > thickness ? 870 : 409, 716 )
		&& RateEndsOfHook( q, Part( 1536, thickness ), 768 )
		&& RateBendOfUpperHook( q, thickness )
		&& q.AtMost( hook->WhiteSegmentsLength(), 0, 512, hook->Height(), 153 )
		&& q.AtMost( hook->TotalStrictness(), 51, 307, length, 307 )
		&& q.AtMost( offTop, 1024, 3072, thickness, 819 )
		&& RateShaftOfUpperHook( q ) )
	{
		// Made last, and only for a hook that held in the whole chain.
		RateTipOfHook( q, -45, 30, 614 );
	}
}

static void NativePatternC4680( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Both variables are left for later patterns: 4683 reads the thickness, and 4681 uses the
	// straight start to decide what the lower hook may run over again.
	q.Vars().Set( 0, q.LineThickness() );
	q.Vars().SetArc( 1, q.Arc()->GetPartFromStartByLinearity( Part( 51, q.Height() ), Part( 102, q.Height() ) ) );
}

// The lower hook may share the straight start of the upper one.
static void NativePatternC4681( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto shaft = s.Vars().Arc( 1 );
	generator->SetBound( 400 );
	generator->LocalizeStartByHypothesisStart( s.Arc( 1 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 716, 1024, 1024 ),
		CFit( 614 ).Place( 90 ).Course( 0 ).ShortChain( 0 ) );
	LimitHook( s );
	// The upper hook occupies its strokes, so without this the lower one could not use the shaft a
	// second time. If no straight start was found, nothing is released, and 4683 then rates the
	// gap between the two starts.
	if( shaft->IsDefined() ) {
		generator->RemoveImageLock( shaft );
	}
}

// Well above its bottom the arc has no corner.
static bool RateShaftOfLowerHook( CQualityFrame& q )
{
	const auto hook = q.Arc();
	const TDistance arm = Part( 1536, q.LineThickness() );
	// Unlike the upper hook, the whole arc is searched for a corner, and the result is sorted
	// afterwards: a corner close to the bottom, or one that lies beyond the bottom on the way to
	// the end, does no harm.
	if( !hook->HasPointWithCurvature( arm, true ) ) {
		return true;
	}
	const CImagePoint corner = hook->PointOfMaxCurvature( arm, true );
	return LowerBy( hook->SafeRect().bottom, corner ) <= Part( 102, q.Height() )
		|| !hook->GetStartPart( hook->Bottom() )->HasPoint( corner )
		|| q.AngleAtMost( hook->MaxPointCurvature( arm, true ), 60, 100, 512 );
}

static void NativePatternC4682( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	q.ForGenerator().AtMost( hook->WhiteSegmentsLength(), 0, 307, hook->TotalLength(), 614 );
	// The larger of the two scales is taken for the curvature here, so that a thin line in a tall
	// character still has to bend visibly.
	const TDistance height = q.Height(), least = max( Part( 102, height ), q.LineThickness() ),
		thickness = ThicknessAtBottom( q );
	const TDistance offBottom = LowerBy( q.Rect().bottom, hook->SafeRect().bottom );
	// The mirror image of 4679: the arc starts at the highest point of its way down, and the part
	// after the bottom must stay low. An arc that points almost straight down and ends at its
	// lowest point has hardly turned, so its curvature has to reach 2.5 times the scale for the
	// full mark, where 2 is enough for others.
	if( q.Test( offBottom < Part( 204, height ) )
		&& q.Test( hook->First().y == hook->GetStartPart( hook->Bottom() )->SafeRect().top )
		&& q.AtMost( LowerBy( q.Rect().bottom, hook->GetEndPart( hook->Bottom() )->SafeRect().top ), 307, 409, height,
			921 )
		&& q.Direction( TangentAngle( hook ), 70, 90, 145, 160, 716, 716 )
		&& RateEndsOfHook( q, 0, 512 )
		&& q.AtMost( hook->Curvature(), 307, 512, height, 716 )
		&& ( IsAngleLess( TangentAngle( hook ), 95 ) && hook->DestPointIndex() == hook->BottomExtremum()
			? q.AtLeast( hook->Curvature(), 1024, 2560, least, 716 )
				: q.AtLeast( hook->Curvature(), 512, 2048, least, 716 ) )
		&& q.AtMost( hook->WhiteSegmentsLength(), 0, 512, hook->Height(), 102 )
		&& q.AtMost( hook->TotalStrictness(), 102, 307, hook->TotalLength(), 307 )
		&& q.AtMost( offBottom, 1024, 3072, thickness, 768 )
		&& RateShaftOfLowerHook( q ) )
	{
		// The sector runs from 150 across 180 to -110, so it covers tips that point to the left,
		// as the one in 4679 covers those to the right.
		RateTipOfHook( q, 150, -110, 409 );
	}
}

// The arcs leave their only common point in opposite directions.
static void RateHooksFromPoint( CQualityFrame& q, CImagePoint joint, TDistance least )
{
	const auto upper = q.Arc( 1 )->GetPartToEndByLinearity( joint, Part( 51, q.Height() ), least );
	const auto lower = q.Arc()->GetPartToEndByLinearity( joint, Part( 51, q.Height() ), least );
	// A part that cannot be cut out costs nothing. Otherwise the sign of the angle is dropped, as
	// either side will do: 180 is a straight passage through the joint, 150 is still good, and
	// below 120 the rating is at its worst.
	if( upper->IsDefined() && lower->IsDefined() ) {
		q.AngleAtLeast( abs( AngleClockWise( TangentAngle( upper ), TangentAngle( lower ) ) ), 120, 150, 409 );
	}
}

// The arcs share an upright shaft, and each turns off it.
static void RateHooksFromShaft( CQualityFrame& q, CCalligraphLinearObject* shaft, TDistance least )
{
	const auto lower = q.Arc();
	const TDistance thickness = q.Vars().Distance( 0 ), tenth = Part( 102, q.Height() );
	// The shaft follows the lower arc, so it runs downwards and its course should be near 90. For
	// the same reason the head begins at its first point and the foot at its last.
	const TDirection course = SafeSegmentAngle( { shaft->First(), shaft->Last() } );
	if( !( q.Direction( course, 50, 70, 110, 120, 921, 819 )
		&& q.AtMost( shaft->Height(), 716, 1024, q.Height(), 819 )
		&& q.AtLeast( shaft->TotalLength(), 2048, 4096, least, 921 ) ) )
	{
		return;
	}
	const auto head = q.Arc( 1 )->GetEndPart( shaft->First() ), foot = lower->GetEndPart( shaft->Last() );
	// Head and foot must each have some length beyond the shaft. The angle at which they turn off
	// it is rated only if nothing else shows a turn, such as a closed end or enough curvature.
	q.AtLeast( head->TotalLength(), 1024, 3072, min( Part( 76, thickness ), tenth ), 307 )
		&& ( head->IsCircle() || head->Curvature() >= thickness || lower->Curvature() >= tenth
			|| q.AngleAtLeast( abs( AngleClockWise( course, TangentAngle( head ) ) ), 20, 30, 409 ) )
		&& q.AtLeast( foot->TotalLength(), 1024, 3072, min( tenth, ThicknessAtBottom( q ) ), 512 )
		&& ( foot->IsCircle() || foot->LeftDimentionlessLinearity() != 0
			|| foot->RightDimentionlessLinearity() >= Ratio( 102 )
			|| q.AngleAtLeast( AngleClockWise( 0, TangentAngle( foot ) ), 100, 120, 614 ) );
}

static void NativePatternC4683( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	const TDistance thickness = q.Vars().Distance( 0 ), least = min( Part( 102, q.Height() ), thickness );
	// The lower arc has to begin further down than the top of the upper one; a whole thickness
	// gives the full mark.
	if( !q.AtLeast( LowerBy( lower->SafeRect().top, upper->SafeRect().top ), 0, 1024, thickness, 716 ) ) {
		return;
	}
	// The common part is taken in the direction of the lower arc, and the calls below rely on that
	// when they use its first and last points.
	const auto shaft = commonPart( lower, upper );
	// Arcs without a common point may still belong together if both starts are bare and close to
	// each other, with the lower start beneath the upper one.
	if( !shaft->IsDefined() ) {
		const CImageSegment gap{ upper->First(), lower->First() };
		q.Test( upper->IsBareStart( thickness ), 716 )
			&& q.Test( lower->IsBareStart( thickness ), 716 )
			&& q.AtMost( preciseDistance( gap ), 0, 307, q.Height(), 512 )
			&& q.Direction( SafeSegmentAngle( gap ), 60, 70, 110, 120 );
		return;
	}
	// The upper arc climbs, so it comes to the shaft's last point first, and the lower arc to its
	// first. Before that, either may run on its own for a short way: at a thickness of 10, up to
	// 15 at worst.
	if( !( q.Test( shaft->NumberOfParts() == 1 )
		&& q.AtMost( upper->GetStartPart( shaft->Last() )->TotalLength(), 0, 1536, thickness, 716 )
		&& q.AtMost( lower->GetStartPart( shaft->First() )->TotalLength(), 0, 1536, thickness, 768 ) ) )
	{
		return;
	}
	// A common part without length is a single point and has no course, so it cannot be rated as a
	// shaft.
	if( shaft->TotalLength() == 0 ) {
		RateHooksFromPoint( q, shaft->First(), least );
	} else {
		RateHooksFromShaft( q, shaft, least );
	}
}

// 4678 to 4680 deal with arc 1 and 4681 to 4683 with arc 2. 4680 rates nothing; it fills the
// variables that the patterns after it need.
extern const CNativePatterns Patterns = {
	{ 4678, NativePatternC4678 }, { 4679, NativePatternC4679 }, { 4680, NativePatternC4680 },
	{ 4681, NativePatternC4681 }, { 4682, NativePatternC4682 }, { 4683, NativePatternC4683 } };

} // namespace Native::C4678_DoubleHook
