// An arch (1), a stem that runs down into the arch's start (2), perhaps a tail at the arch's end (3) and a spur on its
// top (4), and above them the crest (5) and the trough (6) of a tilde. Variable 0 is the line thickness.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/TildeArcs.h>

namespace Native::C2125_ArchUnderTilde {

// Describes an arch with its stem, tail and spur under a tilde, piece by piece. Functions that
// make a CSetupFrame tell a generator where and how to look for one element; functions that make a
// CQualityFrame rate what it found, alone or against its neighbours. Elements refer to one another
// by number, so the arch has to exist before the stem, tail and spur are sought, and the crest
// before the trough. The ratings are chains of tests joined by &&, and the first that fails ends
// the chain. Lengths are mostly taken in 1024ths of a size such as the height or the line
// thickness. The table at the end ties the functions to their pattern numbers.
static void NativePatternC2125( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The start has two chances: a free chain end, or, with the next call, a place found by
	// direction, which also serves an arch whose foot runs into the stem. In a frame 100 by 100
	// the first window begins at about y 30, the second at about y 65, and both end at about x 70.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 307, 716, 1024 ),
		CFit( 614 ).Place( 90 ).Course( -90 ).ShortChain( 0 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 665, 716, 1024 ), 80,
		CFit().Place( 80 ).Course( -90 ).ShortChain( 0 ) );
	generator->SetClockwise();
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetStrictness( Part( 102, s.Height() ) );
	// Bad curvature and branchings stop the arc at its end alone. A branching at the start has to
	// be tolerated, since the stem joins the arch there.
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->IgnoreCircle();
}

// The search prefers an arch that stands on the bottom, with smooth legs; a kink at the left foot is no harm.
static void PreferSmoothArch( CQualityFrame& q, CCalligraphArc* rise )
{
	const auto arch = q.Arc();
	const TDistance line = q.LineThickness();
	// The results of these calls are dropped, so a poor value cannot end the function; it merely
	// makes the search favour another arch. Here the loss grows with the gap under the arch: in a
	// frame 100 high it starts at 0 and is full at about 30.
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, arch->SafeRect().bottom ), 0, 307, q.Height(), 716 );
	q.ForGenerator().AtMost( arch->GetEndPart( arch->Top() )->TotalStrictness(), 0, 307, arch->Height(), 716 );
	// A start that is attached to other ink should lie near the bottom, or the search would favour
	// arches that begin halfway up the stem. A free start is spared this.
	if( !arch->IsBareStart( 0 ) ) {
		q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, arch->First() ), 0, 512, q.Height(), 819 );
	}
	// The left leg is charged for roughness if it has no sharp point, or if its sharpest one lies
	// a fifth of the arch's height or more above the start. In an arch 100 high a kink 10 above
	// the foot is excused, one 30 above it is not. The existence of such a point is asked first,
	// because the second condition reads it.
	if( !rise->HasPointWithCurvature( line, false )
		|| LowerBy( arch->First(), rise->PointOfMaxCurvature( line, false ) ) >= Part( 204, arch->Height() ) )
	{
		q.ForGenerator().AtMost( rise->TotalStrictness(), 51, 307, rise->TotalLength(), 716 );
	}
}

// The leg that comes down from the summit keeps its distance from the start.
static bool RateRightLegOfArch( CQualityFrame& q )
{
	const auto arch = q.Arc();
	const CContourPixel foot = q.Tools()->TakeNearestPoint( arch->Last(), 87 );
	// Where no contour pixel is found near the end there is nothing to measure, and the test is
	// passed over rather than failed.
	if( foot.IsDefined() && !q.AtMost( LowerBy( q.Frame().bottom, foot ), 194, 307, q.FrameHeight(), 921 ) ) {
		return false;
	}
	// The summit is taken relative to the slope of the tangent. With a level tangent it is the
	// extremum in direction -85, nearly straight up; with a tangent at 10 it is the one at -75. A
	// tilted arch is thus divided where it is highest above its own feet.
	const CImagePoint summit = arch->Extremum( NormalizeAngle( TangentAngle( arch ) - 85 ) );
	if( !q.AtMost( RighterBy( summit, arch->Last() ), 512, 819, arch->Width() ) ) {
		return false;
	}
	CCalligraphArc* const leg = arch->GetEndPart( summit );
	// The distance is asked of an arch that bulges or closes in, and a flat open one passes
	// without it. An arch 200 long counts as bulging from a curvature of 60; one with a tangent
	// extent of 80 counts as closing in when its tangent is shorter than about 56. The leg must be
	// known to exist before it is measured.
	return q.Test( leg->IsDefined() )
		&& q.Test( !leg->HasOnlyOnePoint() )
		&& ( !( arch->Curvature() > Part( 307, arch->TotalLength() )
				|| preciseDistance( arch->Tangent() ) < Part( 716, TangentExtent( arch ) ) )
			|| q.AtLeast( leg->DistanceTo( arch->First() ), 307, 716,
				arch->Extent( NormalizeAngle( TangentAngle( leg ) - 90 ) ), 409 ) );
}

static void NativePatternC2126( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	const TDistance height = arch->Height();
	const CImagePoint end = arch->Last(), top = arch->Top();
	CCalligraphArc* const rise = arch->GetStartPart( top );
	// The preferences are set before the tests below, so they also reach the search for an arch
	// that then fails.
	PreferSmoothArch( q, rise );
	// A curl is refused at the start but allowed at the end, if the arch stands level and the curl
	// is short: with a height of 100 the loss begins at 10 and is full at 40. For the opening the
	// smaller of two distances counts, so that an arch is caught whether it narrows at its feet or
	// between the end and the left leg.
	q.Test( height > Part( 204, q.Height() ) )
		&& q.Test( !arch->HasStartCurl() )
		&& ( !arch->HasEndCurl() || ( q.Direction( TangentAngle( arch ), -25, -20, 10, 15 )
			&& q.AtMost( arch->EndCurl()->TotalLength(), 102, 409, height ) ) )
		&& q.Test( !arch->SelfCrossAtStart() )
		&& q.Test( !arch->SelfCrossAtEnd() )
		&& q.AtLeast( min( rise->DistanceTo( end ), preciseDistance( arch->Tangent() ) ), 204, 409,
			min( height, arch->Width() ), 307 )
		&& q.AtMost( arch->WhiteSegmentsLength(), 0, 512, height, 204 )
		&& q.AtMost( arch->MaxStrictness(), 204, 307, height, 716 )
		&& q.AtLeast( arch->Curvature(), 102, 204, height, 307 )
		&& RateRightLegOfArch( q )
		&& q.AtLeast( LowerBy( arch->First(), top ), 0, 102, q.Height(), 512 )
		&& q.AtLeast( LowerBy( end, top ), 204, 512, height, 512 )
		&& q.Test( end.y > arch->Rect().top );
}

// The stem may share the left leg of the arch.
static void NativePatternC2128( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arch = s.Arc( 1 );
	// Just the stretch from the arch's start to its top is released for the stem. The lock on the
	// right leg is left alone, so that the stem is not led down the far side.
	generator->RemoveImageLock( arch->GetStartPart( arch->Top() ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 204, 409, 1024 ), CFit( 819 ).Place( -90 ) );
	// The stem's end is tied to the start of the arch already found. What remains open is its
	// start, which is why the stops below are set there, the reverse of the arch.
	generator->LocalizeEndByHypothesisStart( arch );
	generator->SetClockwise();
	generator->SetStrictness( Part( 2764, s.Vars().Distance( 0 ) ) );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC2129( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	// The tests below do not ask for a free start. A stem whose head touches something else is
	// therefore still accepted, but the search likes it less.
	q.ForGenerator().Test( stem->IsBareStart( 0 ), 819 );
	q.ForGenerator().AtMost( stem->WhiteSegmentsLength(), 0, 409, stem->TotalLength(), 716 );
	// Directions count downwards as positive, with 90 straight down, so the stem is free of loss
	// between 45 and 125. Its top must also leave room for the tilde: in a frame 100 high it
	// should lie 15 below the upper edge, and 5 is the limit.
	q.Test( stem->TotalLength() > Part( 153, q.Height() ) )
		&& q.Test( !stem->SelfCrossAtStart() )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& q.Direction( TangentAngle( stem ), 0, 45, 125, 145, 1024, 1024 )
		&& q.AtLeast( LowerBy( stem->SafeRect().top, q.Rect().top ), 51, 153, q.Height(), 819 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->TotalLength() )
		&& q.AtMost( LowerBy( q.Rect().bottom, stem->SafeRect().bottom ), 204, 307, q.Height(), 409 );
}

// A stem that meets the arch in its start alone may be less smooth.
static bool RateSmoothnessOfStem( CQualityFrame& q )
{
	const auto stem = q.Arc(), arch = q.Arc( 1 );
	const TDistance diagonal = stem->Rect().DiagonalLength();
	// The indices are compared first, so the common part is measured only for arcs that do share a
	// point. The scale is the smallest of three sizes: for an arch 50 high, a frame of 100 and a
	// diagonal of 80 these are 65, 60 and 80, so 60 counts and the loss is full at about 21.
	if( arch->SourcePointIndex() == stem->DestPointIndex() && commonPart( arch, stem )->TotalLength() == 0 ) {
		return q.AtMost( stem->MaxStrictness(), q.Style( 1 ) ? 307 : 102, 358,
			min( Part( 1331, arch->Height() ), Part( 614, q.Height() ), diagonal ), 614 );
	}
	// With a shared stretch, or with no such joint, the bend to the wrong side is rated too, and
	// the upper bound of the strictness falls from 358 to 307.
	return q.AtMost( stem->AntiCurvature(), 235, 307, TangentExtent( stem ), 307 )
		&& q.AtMost( stem->MaxStrictness(), q.Style( 1 ) ? 204 : 102, 307, diagonal );
}

// From their common foot the arch rises further to the right than the stem.
static bool RateForkOfStemAndArch( CQualityFrame& q )
{
	const auto stem = q.Arc(), arch = q.Arc( 1 );
	// If the highest point of either arc were the foot itself, the segments below would have no
	// length and no direction, so such arcs are refused beforehand.
	if( !( q.Test( stem->FindExtremum( -77 ) != stem->DestPointIndex() )
		&& q.Test( arch->FindExtremum( -70 ) != arch->SourcePointIndex() ) ) )
	{
		return false;
	}
	const TDirection rise = SafeSegmentAngle( { arch->First(), arch->Extremum( -70 ) } );
	// Angles grow clockwise and -90 is straight up. With the arch rising at -60, a stem rising at
	// -100 lies between -135 and -60 and passes; one at -40 would leave to the right of the arch
	// and fails.
	return q.Test( IsInSector( rise, -133, 0 ) )
		&& q.Test( IsInSector( SafeSegmentAngle( { stem->Last(), stem->Extremum( -77 ) } ), -135, rise ) );
}

// A stem that passes through the top of the arch bends from there on.
static bool RateStemOverTop( CQualityFrame& q )
{
	const auto stem = q.Arc(), arch = q.Arc( 1 );
	const CImagePoint top = arch->Extremum( -87 );
	if( !stem->HasPoint( top ) ) {
		return true;
	}
	CCalligraphArc* const rest = stem->GetEndPart( top );
	return q.Test( !rest->HasOnlyOnePoint() )
		&& q.AtLeast( rest->LeftLinearity(), 256, 1024, min( Part( 512, arch->TotalLength() ), q.Vars().Distance( 0 ) ),
			307 );
}

// Of a stem that shares a good stretch with the arch, the direction from the fork on counts; the more strictly when the
// arch is narrow there.
static void RateCourseOfStem( CQualityFrame& q, CCalligraphLinearObject* common )
{
	const auto stem = q.Arc(), arch = q.Arc( 1 );
	if( !( common->IsDefined() && common->TotalLength() > 2 * q.Vars().Distance( 0 ) ) ) {
		q.Direction( TangentAngle( stem ), 0, 45, 125, 145, 102, 563 );
		return;
	}

	const CImagePoint fork = common->First();
	CCalligraphArc* const rest = stem->GetEndPart( fork );
	// A closed remainder has no usable direction, so it is refused before its tangent is asked
	// for.
	if( !q.Test( !rest->IsCircle() ) ) {
		return;
	}
	const CImageSegment cut = intersection( arch, CImageLine( fork, 10 ) );
	// The arch is narrow if a line from the fork meets its far leg at less than half the distance
	// between its feet: with feet 60 apart, a cut of 25 is narrow and one of 35 is not. Whether
	// the cut exists is asked before its end is used.
	const bool isNarrow = cut.IsDefined() && arch->GetEndPart( arch->Top() )->HasPoint( cut.dest )
		&& preciseDistance( { fork, cut.dest } ) < Part( 512, SafeSegmentWidth( { arch->First(), arch->Last() } ) );
	q.Direction( TangentAngle( rest ), 0, 45, 125, 150, 102, isNarrow ? 102 : 512 );
}

static void NativePatternC2130( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc(), arch = q.Arc( 1 );
	const CImagePoint head = stem->First(), foot = stem->Last();
	const CImageRect body = RectUnion( arch->Rect(), stem->Rect() );
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, stem->SafeRect().bottom ), 0, 307, q.Height(), 614 );
	// These tests need no common part and come first. That the stem does not pass through the
	// arch's end also ensures that the foot and that end are two different points, so the segment
	// between them has a direction.
	if( !( RateSmoothnessOfStem( q )
		&& q.AtLeast( LowerBy( q.Rect().bottom, head ), 102, 307, SafeRectHeight( body ), 102 )
		&& q.Test( !stem->HasPoint( arch->Last() ) )
		&& q.Direction( SafeSegmentAngle( { foot, arch->Last() } ), -50, -25, 45, 60, 819, 0 )
		&& q.AtLeast( stem->Height(), 307, 716, arch->Height(), 512 )
		&& RateForkOfStemAndArch( q ) ) )
	{
		return;
	}

	CCalligraphLinearObject* const common = commonPart( stem, arch );
	const TDistance width = SafeRectWidth( body );
	// The head may lie on the outer side of the arch, touch it from the left, or lie on a stretch
	// that both share. Arcs that touch must share one single part and meet foot to start. Arcs
	// that do not touch need a foot well below the arch's start: for an arch 60 high 30 is ample
	// and 18 the limit.
	if( q.Test( arch->SignedDistanceToPoint( head ) < 0 || stem->IsTouchedByStartFromLeft( arch )
			|| ( common->IsDefined() && common->HasPoint( head ) && common->TotalLength() > 0 ) )
		&& q.InRange( stem->SignedDistanceToPoint( arch->First() ), -512, -153, 0, 102, width, 102, 102 )
		&& q.AtLeast( stem->DistanceTo( arch->Extremum( -50 ) ), 0, 204, width, 819 )
		&& RateStemOverTop( q )
		&& ( hasCommonPoints( stem, arch )
			? q.Test( common->IsDefined() )
				&& q.Test( stem->DestPointIndex() == arch->SourcePointIndex() )
				&& q.Test( common->NumberOfParts() == 1 )
			: q.AtLeast( LowerBy( foot, arch->First() ), 307, 512, arch->Height(), 153 ) )
		&& q.Test( hasCommonPoints( arch, stem ) || arch->IsBareStart( 0 ) || stem->IsBareEnd( 0 ), 716 ) )
	{
		RateCourseOfStem( q, common );
	}
}

// The tail may share the straight end of the arch.
static void NativePatternC2131( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arch = s.Arc( 1 ), stem = s.Arc( 2 );
	const TDistance height = SafeRectHeight( RectUnion( arch->Rect(), stem->Rect() ) ), line = s.Vars().Distance( 0 );
	CCalligraphArc* const leg = arch->GetPartFromEndByLinearity( Part( 512, line ), Part( 204, height ) );
	// If the arch has no straight end, no lock is lifted and no start is placed; the search is
	// then guided by the end and the settings below.
	if( leg->IsDefined() ) {
		const CImagePoint hip = leg->First();
		generator->RemoveImageLock( leg );
		if( stem->HasPoint( hip ) ) {
			CCalligraphArc* const thigh =
				arch->GetPartBetween( hip, leg->Extremum( NormalizeAngle( TangentAngle( leg ) - 90 ) ) );
			// The stem may run through the beginning of the leg. That piece is locked again if it
			// is less than half the leg, such as 15 of 40; locking a longer one would leave the
			// tail too little to share.
			if( thigh->TotalLength() < Part( 512, leg->TotalLength() ) ) {
				generator->AddImageLock( thigh );
			}
		}
		// The locks follow the release of the whole leg, which could otherwise lift them again.
		// For a leg straight down at 90 the start is then sought near the hip at the extremum of
		// -60, to the upper right.
		generator->AddImageLock( arch->GetPartBetween( hip, arch->Top() ) );
		generator->LocalizeStartByExtremum( newRect3( hip, Part( 102, s.Height() ) ),
			NormalizeAngle( TangentAngle( leg ) - 150 ), CFit().ShortChain( 0 ) );
	}
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 716, 512, 1024, 1024 ), CFit( 512 ).ShortChain( 0 ) );
	// The tail turns against the sense of the arch: the arch comes over the top and down, the tail
	// goes on below and out to the right.
	generator->SetCounterClockwise();
	generator->SetStrictness( line );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	generator->SetMaxJump( Part( 153, s.Width() ) );
	generator->IgnoreCircle();
	// The tail may be missing, so the patterns of the later elements ask IsPresent before they
	// read it.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2132( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	const TDistance line = q.LineThickness();
	// An end that is neither free within two thicknesses nor crossed by the tail itself costs a
	// little but does not exclude. The strictness is measured in line thickness: with 10, up to 5
	// is free and 15 is the limit.
	q.AtMost( tail->WhiteSegmentsLength(), 0, 409, tail->TotalLength(), 102 )
		&& q.Test( !tail->SelfCrossAtStart() )
		&& q.AtMost( tail->GetEndPart( tail->Last() )->Rect().DiagonalLength(), 1024, 4096, line, 716 )
		&& q.Test( tail->IsBareEnd( 2 * line ) || tail->SelfCrossAtEnd(), 870 )
		&& q.AtLeast( tail->Curvature(), 307, 409, line, 512 )
		&& q.AtMost( tail->MaxStrictness(), 512, 1536, line, 153 );
}

// The tail comes down along the end of the arch, and then goes on to the right.
static bool RateSharedLeg( CQualityFrame& q )
{
	const auto tail = q.Arc(), arch = q.Arc( 1 );
	CCalligraphLinearObject* const common = commonPart( arch, tail );
	if( !( q.Test( common->IsDefined() )
		&& q.Test( common->SourcePointIndex() != common->DestPointIndex() )
		&& q.Test( common->TotalLength() < tail->TotalLength() )
		&& q.Test( arch->HasPoint( tail->First() ) )
		&& q.Test( common->NumberOfParts() == 1 )
		&& q.AtMost( min( DistanceBetweenPoints( arch->Last(), common->Last() ),
			DistanceBetweenPoints( arch->Last(), common->First() ) ), 1024, 1740, q.Vars().Distance( 0 ), 512 ) ) )
	{
		return false;
	}
	CCalligraphArc* const rest = tail->GetEndPart( common->Last() );
	return q.Test( rest->TotalLength() > 0 )
		&& ( rest->IsCircle() || q.Direction( TangentAngle( rest ), -90, -80, 60, 80 ) )
		&& q.Test( common->Last().y > tail->First().y );
}

static void NativePatternC2133( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), arch = q.Arc( 1 );
	// A tail that starts exactly at the arch's end is refused. It either shares a stretch with the
	// arch, which the function above rates, or touches it nowhere and leaves a gap, free of loss
	// up to half a thickness.
	q.Test( arch->DestPointIndex() != tail->SourcePointIndex() )
		&& q.Test( !hasCommonPoints( tail, q.Arc( 2 ) ) )
		&& q.Test( !tail->HasPoint( arch->First() ) )
		&& ( hasCommonPoints( arch, tail ) ? RateSharedLeg( q )
			: q.AtMost( preciseDistance( { arch->Last(), tail->First() } ), 512, 1536, q.Vars().Distance( 0 ), 716 ) )
		&& q.AtMost( LowerBy( tail->Extremum( 91 ), arch->First() ), 307, 665, arch->Height(), 307 )
		&& q.AtMost( tail->Height(), 1536, 2355, arch->Height(), 102 )
		&& q.AtLeast( LowerBy( tail->Last(), arch->SafeRect().top ), -563, -102,
			SafeSegmentHeight( { arch->Top(), tail->Bottom() } ), 204 );
}

// The arch should end freely, unless the tail is attached to it.
static void NativePatternC2134( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), arch = q.Arc( 1 );
	const auto vars = q.Vars();
	q.ForGenerator().Test( arch->IsBareEnd( 0 ) || tail.IsPresent(), 819 );
	// With a tail, either the two touch, or both facing ends are free within one thickness. The
	// presence is asked first, since the other branch reads the tail.
	q.Test( !tail.IsPresent() ? arch->IsBareEnd( vars.Distance( 0 ) ) : hasCommonPoints( tail, arch )
		|| ( arch->IsBareEnd( vars.Distance( 0 ) ) && tail->IsBareStart( vars.Distance( 0 ) ) ), 819 );
}

static void NativePatternC2135( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arch = s.Arc( 1 );
	generator->LocalizeStartByDirection(
		newRect3( arch->Extremum( -45 ), s.Vars().Distance( 0 ) + Part( 512, arch->Height() ) ), -70, CFit() );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetDirection( 80 );
	s.MakeOptional( generator );
}

static void NativePatternC2136( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto arch = q.Arc( 1 ), stem = q.Arc( 2 ), tail = q.Arc( 3 );
	const TDistance line = q.Vars().Distance( 0 );
	const CImagePoint top = arch->Extremum( -91 );
	q.AtMost( spur->Length(), 1536, 2560, line, 921 )
		&& q.Test( arch->HasPoint( spur->Last() ) )
		&& q.AtLeast( RighterBy( spur->First(), stem->First() ), 512, 1024, line, 102 )
		&& q.InRange( stem->Height(), 512, 716, 2150, 2457, arch->Height() + spur->Height(), 716, 204 )
		&& q.Test( DistanceBetweenPoints( spur->Last(), arch->Extremum( -80 ) ) < Part( 1536, line ) )
		&& q.Direction( spur->Angle(), 45, 45, 140, 140 )
		&& q.AtMost( LowerBy( top, stem->Extremum( -87 ) ), 204, 1331, LowerBy( arch->SafeRect().bottom, top ), 614 )
		&& ( !tail.IsPresent() || q.AtMost( LowerBy( top, tail->Last() ), 0, 512, arch->Height() ) );
}

// The arch is not too wide for its height, both taken along the stem, and the tail ends below its top.
static void NativePatternC2137( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto arch = q.Arc( 1 ), stem = q.Arc( 2 ), tail = q.Arc( 3 );
	// If the stem's highest point were its last, no part would remain from which to take the
	// slant.
	if( !q.Test( stem->TopExtremum() != stem->DestPointIndex() ) ) {
		return;
	}
	const TDirection slant = TangentAngle( stem->GetEndPart( stem->Top() ) );
	if( !q.Style( 1 ) ) {
		// The spur adds to the height when there is one. An arch of 40 with a spur of 10 gives 50;
		// the width is then free of loss up to 50 and limited at 90 with a tail, and up to 60 and
		// 125 without.
		const TDistance height = arch->Extent( slant ) + ( spur.IsPresent() ? spur->Length() : 0 );
		const TDistance width = arch->Extent( NormalizeAngle( slant + 90 ) );
		if( !( tail.IsPresent() ? q.AtMost( width, 1024, 1843, height, 614 )
			: q.AtMost( width, 1228, 2560, height, 307 ) ) )
		{
			return;
		}
	}

	CImageRect body = arch->Rect();
	if( spur.IsPresent() ) {
		body = RectUnion( body, spur->Rect() );
	}
	if( tail.IsPresent() ) {
		body = RectUnion( body, CImageSegment{ arch->Top(), tail->Bottom() }.Rect() );
	}
	// The stem is added last, because whether it is needed depends on the height that the other
	// parts have given the body.
	if( SafeRectHeight( body ) < Part( 512, q.Height() ) ) {
		body = RectUnion( body, stem->Rect() );
	}
	if( tail.IsPresent() ) {
		q.AtLeast( LowerBy( tail->Last(), body.top ), 0, 307, SafeRectHeight( body ), 409 );
	}
}

static void NativePatternC2138( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImageRect upperLeft = s.RelativeRect( 0, 0, 614, 512 );
	generator->LocalizeStartByChainEnd( upperLeft, CFit().Place( 180 ) );
	generator->LocalizeMiddle( upperLeft, CFit().Place( 180 ) );
	SetCrestSearch( s );
	AllowDentedCrest( s );
}

static void NativePatternC2139( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto crest = q.Arc();
	// Whether the crest starts freely matters twice: for how its ends are rated, and once more as
	// a small loss of its own. The curvature goes by the tangent: for one of 50 the best range is
	// 10 to 50 and the upper limit 85. Under style 1 the lower bound falls to 0, so a flat crest
	// loses nothing.
	RateEndsOfCrest( q, CrestStartsFreely( q ), 307 )
		&& q.InRange( crest->Curvature(), 0, q.Style( 1 ) ? 0 : 204, 1024, 1740, preciseDistance( crest->Tangent() ),
			512, 0 )
		&& RateBodyOfCrest( q, 409, 614, 307, 409 )
		&& q.Test( CrestStartsFreely( q ), 921 );
}

// An arc of the tilde pays for every part of the body that it touches, and must not touch the tail.
static bool RateContactsWithBody( CQualityFrame& q )
{
	const auto arc = q.Arc(), tail = q.Arc( 3 );
	const auto spur = q.Segment( 4 );
	return q.Test( !hasCommonPoints( arc, q.Arc( 1 ) ), 819 )
		&& q.Test( !hasCommonPoints( arc, q.Arc( 2 ) ), 819 )
		&& ( !spur.IsPresent() || q.Test( !hasCommonPoints( arc, spur ), 819 ) )
		&& ( !tail.IsPresent() || q.Test( !hasCommonPoints( arc, tail ) ) );
}

static void NativePatternC2140( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	KeepSlopeOfCrest( q, 1 );
	RateContactsWithBody( q );
}

static void NativePatternC2141( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The search for the trough is built on the crest, which must have been found by then.
	SetUpTrough( s, s.Arc( 5 ), 153 );
}

static void NativePatternC2142( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto trough = q.Arc();
	// The trough is held flatter than the crest: the upper bounds of its curvature are 716 and
	// 1126, against 1024 and 1740 there.
	RateEndsOfTrough( q )
		&& q.InRange( trough->Curvature(), 0, q.Style( 1 ) ? 0 : 204, 716, 1126, preciseDistance( trough->Tangent() ),
			716, 0 )
		&& RateCourseOfTrough( q );
}

// The arcs overlap, or leave a short level gap; together they are about as long as the body is high, or longer.
static bool RateJointOfTilde( CQualityFrame& q, CImageRect body )
{
	const auto trough = q.Arc(), crest = q.Arc( 5 );
	const auto vars = q.Vars();
	const bool isFlat = q.Style( 1 );
	// The height is capped at 0.6 of the frame, so that a tall body does not demand an oversized
	// tilde: a body of 80 in a frame of 100 counts as 60.
	const TDistance height = min( SafeRectHeight( body ), Part( 614, q.Height() ) );
	CCalligraphLinearObject* const common = commonPart( crest, trough );
	if( !common->IsDefined() ) {
		// The gap counts towards the length of the tilde. With arcs of 30 and 30, a gap of 10 and
		// a body height of 60 the sum is 70, which is enough; below 60 the loss begins.
		const CImageSegment gap{ crest->Last(), trough->First() };
		return q.Direction( SafeSegmentAngle( gap ), -30, -20, 20, 30, 512, 512 )
			&& q.AtMost( preciseDistance( gap ), 0, 2048, vars.Distance( 0 ), 409 )
			&& q.Test( crest->IsBareEnd( vars.Distance( 0 ) ), 819 )
			&& q.Test( trough->IsBareEnd( vars.Distance( 0 ) ), 819 )
			&& q.InRange( preciseDistance( gap ) + crest->TotalLength() + trough->TotalLength(), 512, 1024, 4096, 5120,
				height, 204, 409 );
	}
	return RateOverlapOfTilde( q, crest, common )
		&& q.AtLeast( common->TotalLength(), 102, isFlat ? 204 : 1024,
			min( Part( 204, q.Width() ), 3 * vars.Distance( 0 ) ), 819 )
		&& ( crest->DestPointIndex() != trough->SourcePointIndex() || q.Test( common->TotalLength() == 0 ) )
		&& ( common->HasOnlyOnePoint() || q.Direction( SafeSegmentAngle( { common->First(), common->Last() } ),
			-20, isFlat ? -11 : 0, 70, 130, 921, 614 ) )
		&& RateOwnPartsOfTilde( q, crest, common )
		&& q.InRange( LengthOfTilde( crest, common, trough ), 512, 819, 4096, 5120, height, 409, 819 );
}

static void NativePatternC2143( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto trough = q.Arc(), stem = q.Arc( 2 ), tail = q.Arc( 3 ), crest = q.Arc( 5 );
	const auto spur = q.Segment( 4 );
	const bool isFlat = q.Style( 1 );
	q.ForGenerator().AtLeast( commonPartLength( crest, trough ), 0, isFlat ? 51 : 307, q.Width(), 819 );
	// The tail is left out of this body. It is joined in for the right edge alone, in the last
	// test, because it may reach further right than the rest.
	CImageRect body = q.Arc( 1 )->Rect();
	if( stem.IsPresent() ) {
		body = RectUnion( body, stem->Rect() );
	}
	if( spur.IsPresent() ) {
		body = RectUnion( body, spur->Rect() );
	}

	const CImageRect tilde = RectUnion( crest->Rect(), trough->Rect() );
	// A crest that begins where the trough ends would close the tilde, and the segment between
	// them would have no direction. Under style 1 one arc may be far longer: a trough 8 times the
	// crest is free of loss there, as up to 13 is, but otherwise the loss begins at 7.
	q.Test( crest->SourcePointIndex() != trough->DestPointIndex() )
		&& q.Direction( SafeSegmentAngle( { crest->First(), trough->Last() } ), -70, -45, isFlat ? 20 : 15, 40,
			819, 819 )
		&& ( isFlat ? q.InRange( trough->TotalLength(), 102, 174, 13312, 15360, crest->TotalLength(), 409, 409 )
			: q.InRange( trough->TotalLength(), 102, 307, 7168, 10240, crest->TotalLength(), 409, 409 ) )
		&& RateJointOfTilde( q, body )
		&& RateContactsWithBody( q )
		&& q.AtLeast( LowerBy( body.top, tilde.top ), 0, 1024, q.Vars().Distance( 0 ), 204 )
		&& q.AtLeast( RighterBy( trough->SafeRect().right, body.left ), 0, 307, SafeRectWidth( tilde ), 102 )
		&& q.AtLeast( RighterBy( ( tail.IsPresent() ? RectUnion( body, tail->Rect() ) : body ).right,
			crest->SafeRect().left ), -102, 204, SafeRectWidth( tilde ), 614 );
}

// The whole. The upper base line lies on the body, below the tilde.
static void NativePatternC2144( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc( 1 ), stem = q.Arc( 2 );
	const auto spur = q.Segment( 4 );
	// Since y grows downwards, the larger top is the lower one: with the arch at 40 and the stem
	// at 35 the stem's top is taken. The spur replaces it if it reaches higher still.
	CImagePoint top = arch->SafeRect().top > stem->SafeRect().top ? stem->Top() : arch->Top();
	if( spur.IsPresent() && top.y > spur->SafeRect().top ) {
		top = spur->Top();
	}
	const auto touchesTilde = [&]( CCalligraphLinearObject* element ) {
		return hasCommonPoints( element, q.Arc( 5 ) ) || hasCommonPoints( element, q.Arc( 6 ) );
	};
	// The flag is true when the arch, the stem and the spur, if present, are clear of both arcs of
	// the tilde; one contact makes it false. The tail is not asked.
	q.PlaceUpperBaseLine( top,
		!( touchesTilde( arch ) || touchesTilde( stem ) || ( spur.IsPresent() && touchesTilde( spur ) ) ) );
}

extern const CNativePatterns Patterns = {
	{ 2125, NativePatternC2125 }, { 2126, NativePatternC2126 }, { 2127, SameAs( 756 ) },
	{ 2128, NativePatternC2128 }, { 2129, NativePatternC2129 }, { 2130, NativePatternC2130 },
	{ 2131, NativePatternC2131 }, { 2132, NativePatternC2132 }, { 2133, NativePatternC2133 },
	{ 2134, NativePatternC2134 }, { 2135, NativePatternC2135 }, { 2136, NativePatternC2136 },
	{ 2137, NativePatternC2137 }, { 2138, NativePatternC2138 }, { 2139, NativePatternC2139 },
	{ 2140, NativePatternC2140 }, { 2141, NativePatternC2141 }, { 2142, NativePatternC2142 },
	{ 2143, NativePatternC2143 }, { 2144, NativePatternC2144 } };

} // namespace Native::C2125_ArchUnderTilde
