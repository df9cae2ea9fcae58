// One arch (1). It may have an arc that leads into it (2), a tail (3), and a spike on its top.
// Variable 0: the thickness of the line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0898_SingleArch {

// Traces and rates the parts of one arch-shaped element. For each part a setup function tells a
// generator where and how to trace, then rating functions judge the result by its own shape or
// against the parts found before it. The steps share data through numbered hypotheses, where the
// arch is 1, and through variable 0, which the arch's compound rating fills and later parts read.
// Ratings are mostly && chains, so a miss early in a chain skips what follows. The lead-in arc,
// the tail and the spike may be missing, so code that rates the parts together asks IsPresent
// before it reads them.
static void NativePatternC898( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Style 4 lets the arch end anywhere in the lower half, the other styles in the right 70% of
	// it. In those styles both calls get the same rectangle and differ in the direction, 100
	// against 120, and in the fit.
	generator->LocalizeEndByDirection(
		s.RelativeRect( s.Style( 4 ) ? 0 : 307, 512, 1024, 1024 ), 100, CFit().Place( 45 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 307, 512, 1024, 1024 ), 120, CFit( 307 ).Place( 45 ) );
	generator->SetClockwise();
	// Limits are 1024ths of a base size: 512 lets a jump span half the width, and 3788 below
	// allows about 3.7 line thicknesses, or 37 for a line of 10.
	generator->SetMaxJump( Part( 512, s.Width() ) );
	generator->SetStrictness( Part( 3788, s.LineThickness() ) );
	generator->DirectionStopAtStart( 110 );
	generator->IgnoreCircle();
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
}

// The arch is open, and its ends curl little.
static void NativePatternC899( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	// The results of the ForGenerator calls are dropped, so none of them keeps the chain of tests
	// below from running.
	q.ForGenerator().AtLeast( RighterBy( arch->Last(), arch->First() ), 0, 204, q.Height() );
	const TDistance height = arch->Height(), line = q.LineThickness();
	// The start may lie above the end. The two cannot be further apart than the arch's own height,
	// so the lower limit, -1034, is just out of reach even for an arch that starts at its top and
	// ends at its bottom.
	q.ForGenerator().AtLeast( LowerBy( arch->First(), arch->Last() ), -1034, 0, height );
	q.ForGenerator().AtMost( arch->WhiteSegmentsLength(), 0, 512, arch->TotalLength() );
	// A curl is measured after the check that it exists. The last rating takes the smaller of two
	// gaps, from the left leg to the end point and along the tangent, so an arch whose end bends
	// back to its left leg rates as nearly closed even if its two ends are far apart. For an arch
	// 80 high and 50 wide the limits are about 10 and 25, from the smaller side.
	q.Test( !arch->HasStartCurl() || arch->StartCurl()->TotalLength() < 2 * line )
		&& q.Test( !arch->SelfCrossAtStart() || arch->IsBareStart( 2 * line ) )
		&& q.Test( q.FrameHeight() > Part( 256, q.Tools()->GetImagesHolder().GetMetrImage().SmallLetterHeight() ) )
		&& ( !arch->HasEndCurl() || ( q.Direction( TangentAngle( arch ), -30, -20, 10, 15 )
			&& q.AtMost( arch->EndCurl()->TotalLength(), 102, 409, height ) ) )
		&& q.Test( !arch->SelfCrossAtStart() )
		&& q.Test( !arch->SelfCrossAtEnd() )
		&& q.AtLeast(
			min( arch->GetStartPart( arch->Top() )->DistanceTo( arch->Last() ), preciseDistance( arch->Tangent() ) ),
			204, 512, min( height, arch->Width() ), 307 );
}

// The right leg does not turn back far, and keeps away from the start of a deep arch.
static bool RateRightLeg( CQualityFrame& q )
{
	const auto arch = q.Arc();
	// Angles grow clockwise on the screen, with 0 to the right and -90 up. For a level tangent
	// this asks for the extremum at -85, just off straight up.
	const CImagePoint crown = arch->Extremum( NormalizeAngle( TangentAngle( arch ) - 85 ) );
	if( !q.AtMost( RighterBy( crown, arch->Last() ), 512, 819, arch->Width() ) ) {
		return false;
	}
	// When the crown is the arch's last point, the leg has no extent. Both tests come before the
	// return below takes the leg's angle.
	const auto leg = arch->GetEndPart( crown );
	if( !( q.Test( leg->IsDefined() ) && q.Test( leg->SourcePointIndex() != leg->DestPointIndex() ) ) ) {
		return false;
	}
	// Either sign makes an arch deep: for a length of 200 a curvature above about 60, or for an
	// extent of 100 a tangent shorter than about 70. A shallow arch skips the distance rating and
	// passes.
	const bool isDeep = arch->Curvature() > Part( 307, arch->TotalLength() )
		|| preciseDistance( arch->Tangent() ) < Part( 716, TangentExtent( arch ) );
	return !isDeep || q.AtLeast( leg->DistanceTo( arch->First() ), 307, 716,
		arch->Extent( NormalizeAngle( TangentAngle( leg ) - 90 ) ), 102 );
}

// Leaves the thickness.
static void NativePatternC900( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	const TDistance line = q.LineThickness();
	// Stored before the first return, so the value is there even when the rating stops early. The
	// lead-in arc, the tail and the spike measure against it.
	q.Vars().Set( 0, line );
	if( !q.Test( arch->Height() > Part( 1280, line ) ) ) {
		return;
	}

	const bool isStyle4 = q.Style( 4 );
	const CImagePoint start = arch->First(), end = arch->Last(), top = arch->Top();
	// In style 4 strictness is taken from the start to the rightmost point, so the way the right
	// leg runs on after it does not count against the arch.
	CCalligraphArc* const smooth = isStyle4 ? arch->GetStartPart( arch->Extremum( -10 ) ) : arch;
	// The drop of each foot is judged twice, against a small and a large base. With a line of 10
	// and a frame height of 200, a start 8 below the top clears the limit of 5 from the line, but
	// lies between 0 and 20 in the rating from the height.
	if( !( q.AtMost( smooth->MaxStrictness(), 102, 337, q.Height() )
		&& q.AtMost( arch->WhiteSegmentsLength(), 0, 409, arch->TotalLength() )
		&& q.AtLeast( arch->Curvature(), 71, 153, q.Height(), 307 )
		&& q.AtLeast( LowerBy( end, top ), -102, 102, line, 307 )
		&& q.AtLeast( LowerBy( start, top ), 0, 512, line, 307 )
		&& ( isStyle4 ? q.AtLeast( RighterBy( end, start ), -3072, 1024, line, 512 )
			: q.AtLeast( RighterBy( end, start ), 716, 1331, line, 102 ) )
		&& q.AtLeast( LowerBy( start, top ), 0, 102, q.Height(), 512 )
		&& q.AtLeast( LowerBy( end, top ), 204, 512, arch->Height(), 512 ) ) )
	{
		return;
	}

	// With no point found near the end there is nothing to measure, and the test counts as passed.
	// Otherwise that point may not lie too high above the frame's bottom.
	const CContourPixel foot = q.Tools()->TakeNearestPoint( end, 87 );
	if( ( !foot.IsDefined() || q.AtMost( LowerBy( q.Frame().bottom, foot ), 204, 614, q.FrameHeight(), 102 ) )
		&& ( isStyle4 || RateRightLeg( q ) ) )
	{
		q.ForGenerator().AtMost( RighterBy( q.Rect().left, start ), 102, 1024, q.Width(), 716 );
		// Reached by arches that passed everything above; the result is dropped.
		q.ForGenerator().AtLeast( arch->TotalLength(), 307, 1024, q.Width(), 307 );
	}
}

// ---- The arc that leads in ----

static void NativePatternC901( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arch = s.Arc( 1 );
	generator->SetBound( 200 );
	generator->ProcessedSegmentsBound( 25 );
	// The lead-in arc may run over points the arch already holds. NativePatternC903 judges how
	// much the two share.
	generator->RemoveImageLock( arch );
	// Three kinds of place can fix the arc: an end at the arch's start, a bare chain end at the
	// left edge as its start, or one at the lower left as its end.
	generator->LocalizeEndByHypothesisStart( arch, CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 204, 1024 ), CFit( 512 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 665, 716, 1024 ), CFit( 307 ) );
	generator->SetClockwise();
	generator->SetMinLength( Part( 153, s.Height() ) );
	generator->SetStrictness( Part( 2764, s.LineThickness() ) );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// The arc may be missing, so later ratings that use it must test IsPresent first.
	generator->SetCanCreateNullHypothesis( true );
}

// Rates the direction of the lead-in arc by itself. Style 3 accepts flatter ones: an angle of 20
// lies inside its inner range of 0 to 125, but in the other styles falls in the margin between -10
// and 35.
static void NativePatternC902( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto lead = q.Arc();
	q.Test( !lead->SelfCrossAtStart() )
		&& ( q.Style( 3 ) ? q.Direction( TangentAngle( lead ), -30, 0, 125, 140, 307, 512 )
			: q.Direction( TangentAngle( lead ), -10, 35, 125, 140, 307, 512 ) );
}

// The arc rises about as high above the arch's feet as the arch does. If it holds the arch's top, the arch still bends
// after that.
static bool RateHeightOfLead( CQualityFrame& q )
{
	const auto lead = q.Arc(), arch = q.Arc( 1 );
	// Heights are taken square to the arch's tangent and not to the frame, so a slanted arch is
	// measured along its own axis.
	const TDirection up = NormalizeAngle( TangentAngle( arch ) - 90 );
	const CImageSegment floor = arch->Tangent();
	// If the arch rises 100 above its tangent, an arc that rises 70 to 110 lies in the inner
	// range, and one below 30 or above 270 lies outside the outer one.
	if( !q.InRange( NonSignedDistanceFromPointToSegment( lead->Extremum( up ), floor ), 307, 716, 1126, 2764,
		NonSignedDistanceFromPointToSegment( arch->Extremum( up ), floor ), 512, 512 ) )
	{
		return false;
	}
	const auto top = arch->FindExtremum( -87 );
	return !lead->HasPoint( q.At( top ) ) || ( q.Test( top != arch->DestPointIndex() )
		&& q.AtLeast( arch->GetEndPart( q.At( top ) )->LeftLinearity(), 256, 1024,
			min( Part( 512, arch->TotalLength() ), q.LineThickness() ), 307 ) );
}

// Rates the lead-in arc against the arch in stages: smoothness and which end points may be shared,
// then directions and distances, then the join itself. Each stage returns on a miss, and the later
// ones rely on points the earlier ones proved distinct.
static void NativePatternC903( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Arc(), arch = q.Arc( 1 );
	if( q.Style( 3 ) ) {
		const auto shared = commonPart( lead, arch );
		if( shared->IsDefined() ) {
			q.ForGenerator().AtLeast( lead->GetStartPart( shared->First() )->TotalLength(), 0, 512,
				lead->TotalLength(), 512 );
		}
	}
	CAny any;
	// One of the two smoothness measures is enough. With a diagonal of 100 and a line of 10 the
	// limits are about 10 and 30 by size, or 7 and 19 by thickness. The index tests after it make
	// the arc pass its top before it ends and the arch rise from its start.
	if( !( q.AtMost( lead->AntiCurvature(), 153, 307, TangentExtent( lead ), 307 )
		&& q.Take( any, any.AtMost( lead->MaxStrictness(), 102, 307, lead->Rect().DiagonalLength() )
			|| any.AtMost( lead->MaxStrictness(), 716, 1945, q.Vars().Distance( 0 ), 256 ) )
		&& q.Test( !arch->HasPoint( lead->First() ) )
		&& q.Test( !lead->HasPoint( arch->Last() ) )
		&& q.Test( lead->DestPointIndex() != lead->FindExtremum( -77 ) )
		&& q.Test( arch->SourcePointIndex() != arch->FindExtremum( -70 ) ) ) )
	{
		return;
	}

	// The arch's start and this extremum are different points, as the last test above has shown,
	// so the angle has a direction.
	const TDirection rise = SafeSegmentAngle( { arch->First(), arch->Extremum( -70 ) } );
	// Kept as a lambda so that the angle is taken after the test that the two end points differ.
	const auto betweenEnds = [&] { return SafeSegmentAngle( { lead->Last(), arch->Last() } ); };
	// Seen from the arc's end, its top must lie further to the left than the way the arch rises.
	// With a rise of -60, an angle of -100 passes and one of -45 does not.
	if( !( q.Test( IsInSector( rise, -133, 45 ) )
		&& q.Test( IsInSector( SafeSegmentAngle( { lead->Last(), lead->Extremum( -77 ) } ), -135, rise ) )
		&& q.Test( arch->SignedDistanceToPoint( lead->First() ) < 0 || arch->First().x > lead->First().x )
		&& q.InRange( lead->SignedDistanceToPoint( arch->First() ), -512, -153, 0, 102, q.Width(), 102, 102 )
		&& q.AtLeast( lead->DistanceTo( arch->Extremum( -50 ) ), 0, 204, q.Width(), 102 )
		&& RateHeightOfLead( q )
		&& q.Test( lead->DestPointIndex() != arch->DestPointIndex() )
		&& ( q.Style( 4 ) ? q.Direction( betweenEnds(), -35, -25, 60, 110, 307, 307 )
			: q.Direction( betweenEnds(), -35, -25, 45, 80 ) )
		&& q.AtLeast( LowerBy( arch->Extremum( 87 ), lead->Extremum( -91 ) ), 102, 204, q.Height(), 102 ) ) )
	{
		return;
	}

	// Two ways to join: with common points, they form one piece shorter than the arc, and the arc
	// ends exactly where the arch starts. Without them, the arc has to end well below the arch's
	// start.
	if( hasCommonPoints( lead, arch ) ) {
		const auto shared = commonPart( arch, lead );
		q.Test( shared->NumberOfParts() == 1 )
			&& q.Test( shared->TotalLength() < lead->TotalLength() )
			&& q.Test( lead->DestPointIndex() == arch->SourcePointIndex() );
	} else {
		q.AtLeast( LowerBy( lead->Last(), arch->First() ), 307, 512, arch->Height(), 153 );
	}
}

// Without the arc, the arch needs a left leg of its own. Either way both feet stand about level.
static void NativePatternC904( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Linear();
	const auto arch = q.Arc( 1 );
	const bool isStyle4 = q.Style( 4 );
	// Looks in the frame's upper part down to the given share of its height. The calls below
	// compare the rightmost point of the upper 40% with the leftmost of the upper 80%.
	const auto extremum = [&]( int bottom, TDirection direction ) {
		return q.At( q.Tools()->VectorExtremumInRect( q.RelativeRect( 0, 0, 1024, bottom ), direction ) );
	};
	if( !lead.IsPresent()
		&& !( q.AtLeast( LowerBy( arch->First(), arch->Extremum( -87 ) ), 307, 512, arch->Height(), 153 )
			&& q.AtLeast( RighterBy( extremum( 409, -10 ), extremum( 819, -170 ) ), 102, 204, q.Width(), 307 )
			&& ( isStyle4 ? q.Direction( TangentAngle( arch ), -45, -35, 60, 100 )
				: q.Direction( TangentAngle( arch ), -45, -35, 35, 45 ) ) ) )
	{
		return;
	}

	// The left foot is the arc's end if there is one, else the arch's start. A positive step means
	// that the right foot stands lower.
	const TDistance step = LowerBy( arch->Last(), lead.IsPresent() ? lead->Last() : arch->First() );
	CAny any;
	// Each sign of the step has its own limits, and Constant is the fallback when a limit is
	// missed. At a height of 100 a right foot 60 lower stays under the first limit of 65 in style
	// 4, but is past the last limit of 50 elsewhere.
	q.Take( any, ( isStyle4 ? any.AtMost( step, 665, 870, q.Height(), 307 ) : any.AtMost( step, 204, 512, q.Height() ) )
			|| any.Constant( 512 ) )
		&& q.Take( any, any.AtMost( -step, 204, 512, q.Height() ) || any.Constant( 512 ) );
}

// ---- The tail ----

static void NativePatternC905( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arch = s.Arc( 1 );
	generator->SetBound( 75 );
	const auto leg = arch->GetPartFromEndByLinearity( Part( 307, s.LineThickness() ), Part( 204, s.Height() ) );
	generator->RemoveImageLock( arch );
	// The arch may have no straight end part. Then no start area is set, and the tail is placed by
	// its end alone.
	if( leg->IsDefined() ) {
		generator->LocalizeStartByExtremum(
			newRect3( leg->First(), Part( 102, s.Height() ) ), NormalizeAngle( TangentAngle( leg ) - 150 ), CFit() );
	}
	// Style 3 takes the right fifth over the full height, the other styles the right 30% without
	// the top 30%.
	generator->LocalizeEndByBareChainEnd(
		s.Style( 3 ) ? s.RelativeRect( 819, 0, 1024, 1024 ) : s.RelativeRect( 716, 307, 1024, 1024 ), CFit( 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( s.LineThickness() );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	generator->SetMaxJump( Part( 153, s.Width() ) );
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

// Rates the tail by itself. It has to end to the right of its start, though style 4 leaves some
// play: at a width of 100 an end 5 to the left still clears the upper limit of -10.
static void NativePatternC906( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	q.AtMost( tail->MaxJumpLength(), 102, 153, q.Width(), 153 )
		&& q.Test( !tail->SelfCrossAtStart() )
		&& q.Test( !tail->SelfCrossAtEnd() )
		&& ( q.Style( 4 ) ? q.AtLeast( RighterBy( tail->Last(), tail->First() ), -204, -102, q.Width() )
			: q.Test( tail->Last().x > tail->First().x ) );
}

// The line that touches the arch and the tail from below is about level.
static bool RateFloorOfTail( CQualityFrame& q )
{
	// A tangent that is missing or no longer than half a line passes at once, since so short a
	// segment says little about slope. A longer one is oriented towards 30 first, so its angle
	// does not depend on which end comes first.
	const CImageSegment floor = commonTangent( q.Arc( 1 ), q.Arc(), 100 );
	return !floor.IsDefined() || preciseDistance( floor ) <= Part( 512, q.LineThickness() )
		|| q.Direction( SafeSegmentAngle( safeOrient( floor, 30 ) ), -30, -15, 15, 25 );
}

// The tail begins in the arch's right leg, and goes on where that ends.
static void NativePatternC907( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), arch = q.Arc( 1 ), lead = q.Arc( 2 );
	const TDistance line = q.Vars().Distance( 0 );
	// The tail must not start at the arch's very end, or the two would share no stretch of leg.
	if( !( q.AtLeast( tail->Curvature(), 307, 409, line, 512 )
		&& q.AtMost( tail->MaxStrictness(), 512, 1536, line, 153 )
		&& q.Test( arch->DestPointIndex() != tail->SourcePointIndex() ) ) )
	{
		return;
	}

	const auto shared = commonPart( arch, tail );
	const CImagePoint foot = arch->Last();
	const TDistance depth = LowerBy( tail->Extremum( 91 ), arch->First() );
	// The shared part must be defined before its indices and length are read. Its distance from
	// the arch's foot is the smaller one of its two ends, so its direction does not matter. With a
	// lead-in arc the tail must not touch it; without one the common floor is rated instead.
	q.Test( shared->IsDefined() )
		&& q.Test( shared->SourcePointIndex() != shared->DestPointIndex() )
		&& q.Test( shared->TotalLength() < Part( 819, tail->TotalLength() ) )
		&& q.Test( arch->HasPoint( tail->First() ) )
		&& ( tail->HasPoint( foot )
			|| q.AtMost( tail->DistanceTo( foot ), 440, 716, preciseDistance( arch->Tangent() ) ) )
		&& q.AtMost(
			min( DistanceBetweenPoints( foot, shared->Last() ), DistanceBetweenPoints( foot, shared->First() ) ),
			1024, 1740, line, 512 )
		&& q.Test( !tail->HasPoint( arch->First() ) )
		&& ( lead.IsPresent() ? q.Test( !hasCommonPoints( tail, lead ) ) : RateFloorOfTail( q ) )
		&& ( q.Style( 4 ) ? q.AtMost( depth, 512, 665, q.Height(), 307 )
			: q.AtMost( depth, 307, 665, arch->Height(), 307 ) )
		&& q.AtMost( tail->Height(), 1536, 2355, arch->Height(), 102 )
		&& q.Test( shared->NumberOfParts() == 1 );
}

// ---- The spike ----

// None is sought where the arch leaves no room for it.
static void NativePatternC908( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arch = s.Arc( 1 );
	const TDistance line = s.Vars().Distance( 0 );
	generator->SetBound( 75 );
	generator->ProcessedSegmentsBound( 5 );
	generator->LocalizeEndByHypothesisChainEnd( newRect3( arch->Extremum( -80 ), line ), arch, CFit() );
	generator->SetLinearity( Part( 153, s.Height() ) );
	// The spike runs downwards: its first point is the tip and its last one lies on the arch. The
	// ratings below rely on that order.
	generator->SetDirection( 80 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMinLength( Part( 512, line ) );
	// This comes after the settings, so CleanUp acts on a generator that is already filled. With a
	// line of 10, an arch top 9 below the frame's top triggers it, and one 10 below does not.
	if( LowerBy( arch->SafeRect().top, s.Rect().top ) < line ) {
		generator->CleanUp();
	}
}

// Rates the spike by its size, its foot near the arch's top and its direction. Where there is a
// lead-in arc, that arc's height is judged against arch and spike together.
static void NativePatternC909( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spike = q.Segment();
	const auto arch = q.Arc( 1 ), lead = q.Arc( 2 );
	const TDistance line = q.Vars().Distance( 0 );
	// Reads the lead-in arc without a check, so the chain below calls it after IsPresent.
	const auto rateLead = [&] {
		const TDistance height = arch->Height() + spike->Height();
		return q.AtLeast( RighterBy( spike->First(), lead->First() ), 512, 1024, line, 102 )
			&& ( q.Style( 4 ) ? q.InRange( lead->Height(), 204, 409, 2150, 2457, height, 307, 204 )
				: q.InRange( lead->Height(), 512, 716, 2150, 2457, height, 307, 215 ) );
	};
	CAny any;
	// Either size is enough. With a line of 10 and an arch 100 high, a spike of length 14 is under
	// the first limit of 15, and a longer one still does well if its height stays under 50.
	q.Take( any, any.AtMost( spike->Length(), 1536, 2560, line, 307 )
			|| any.AtMost( spike->Height(), 512, 1536, arch->Height(), 307 ) )
		&& q.Test( arch->HasPoint( spike->Last() ) )
		&& ( !lead.IsPresent() || rateLead() )
		&& q.Test( DistanceBetweenPoints( spike->Last(), arch->Extremum( -80 ) ) < line )
		&& q.Direction( spike->Angle(), 45, 45, 140, 140 );
}

// Neither the arc that leads in nor the tail rises far above the arch and its spike. An arch that stands alone is
// round rather than pointed.
static void NativePatternC910( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spike = q.Linear();
	const auto arch = q.Arc( 1 ), lead = q.Arc( 2 ), tail = q.Arc( 3 );
	// The highest point of the arch with its spike; every comparison below starts from it.
	const CImagePoint top = spike.IsPresent() ? spike->First() : arch->Extremum( -91 );
	const TDistance height = LowerBy( arch->Extremum( 90 ), top );
	CAny any;
	// Each of the three branches must set this, because the tail is rated after them.
	bool goesOn;
	if( !lead.IsPresent() ) {
		const TDistance arm = Part( 71, q.Height() );
		// The point of curvature is read after the check that there is one. An arch without such a
		// point falls through to Constant.
		goesOn = q.Take( any, ( arch->HasPointWithCurvature( arm, true )
			&& any.AngleAtMost( arch->MaxPointCurvature( arm, true ), 70, 120, 358 ) ) || any.Constant( 307 ) );
	} else if( lead->LeftDimentionlessLinearity() <= Ratio( 102 ) ) {
		// For an arc that is almost straight, the top is projected on the line from its top to its
		// bottom. The plain height difference is the alternative.
		goesOn = q.Take( any,
			any.AtMost( ProjectionPointToSegment( top, { lead->Top(), lead->Bottom() } ), 204, 819, 204 )
				|| any.AtMost( LowerBy( top, lead->Top() ), 307, 819, height, 204 ) );
	} else {
		// The base keeps a low arch from making the limits too tight: an arch of 50 beside an arc
		// of 100 is measured against about 80.
		goesOn = q.AtMost( LowerBy( top, lead->Extremum( -87 ) ), 204, 1024,
			max( arch->Height(), Part( 819, lead->Height() ) ), 256 );
	}
	if( goesOn && tail.IsPresent() ) {
		q.AtMost( LowerBy( top, tail->Last() ), 0, q.Style( 3 ) ? 1024 : 512, arch->Height() );
	}
}

// The whole. In style 4 the right leg hangs below the base line, and the left one gives it.
static void NativePatternC911( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc( 1 ), lead = q.Arc( 2 );
	int baseLine = q.Frame().bottom;
	if( q.Style( 4 ) ) {
		int foot = arch->GetStartPart( arch->Top() )->SafeRect().bottom;
		if( lead.IsPresent() ) {
			foot = max<int>( foot, lead->SafeRect().bottom );
		}
		// Half a line is added below the lower of the left feet, but the result stays inside the
		// frame. A foot at 80 with a line of 10 gives 85, or 82 if the frame ends there.
		baseLine = min( foot + Round( Part( 512, q.LineThickness() ) ), baseLine );
	}
	q.Tools()->SetBaseLine( baseLine );
}

// Ties each number to its function; the two must stay in step, as the numbers in the names show. A
// const object is local to its source unless declared extern, so other sources could not link to
// the table without that word.
extern const CNativePatterns Patterns = {
	{ 898, NativePatternC898 }, { 899, NativePatternC899 }, { 900, NativePatternC900 }, { 901, NativePatternC901 },
	{ 902, NativePatternC902 }, { 903, NativePatternC903 }, { 904, NativePatternC904 }, { 905, NativePatternC905 },
	{ 906, NativePatternC906 }, { 907, NativePatternC907 }, { 908, NativePatternC908 }, { 909, NativePatternC909 },
	{ 910, NativePatternC910 }, { 911, NativePatternC911 } };

} // namespace Native::C0898_SingleArch
