// An arch (1) with an optional stem on its left (2), exit stroke (3) and spur on its top (4), over a comma. Variables:
// 0 whether letter and comma are two clean contours, 1 whether the lowest contour is one stroke, 2 and 3 the lowest and
// the highest contour, 4 that stroke, 5 the rectangle of the letter.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3238_ArchOverComma {

// Contour pixels and vector points are separate kinds of location, so the pixel is first turned
// into an image point and then matched to the vector image. The answer can be NOT_FOUND, which
// NativePatternC3238 tests before it passes the index to At().
static TVectorImagePointIndex NearestVectorPoint( const CNativeFrame& frame, CContourPixel pixel )
{
	return frame.Tools()->TakeNearestVectorPoint( ContourPixelToImagePoint( pixel ), 0, 359 );
}

// Tries two readings of the comma in turn. Either letter and comma are separate contours of
// suitable size (flag 0), or the lowest contour follows one stroke (flag 1). The first reading
// returns at once, so the two flags are never true together. When neither holds, both stay false
// and the later patterns search without this help.
static void NativePatternC3238( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CImageTools* const tools = s.Tools();
	const CVariables vars = s.Vars();
	const TDistance line = s.LineThickness();
	// Both flags are cleared before any test, because the function has several early returns and
	// later patterns read the flags whichever way it ended.
	vars.Set( 0, false );
	vars.Set( 1, false );
	// Directions are degrees with 0 to the right and 90 downwards, so 90 finds the lowest pixel
	// and -90 the highest.
	const CContourPixel bottom = tools->ExtremumInRect( s.Frame(), 90 ), top = tools->ExtremumInRect( s.Frame(), -90 );
	CConnectedContour* const comma = tools->GetContour( bottom );
	vars.Set( 2, comma );
	// A lambda rather than a value, because it asks the comma for its rectangle. Both conditions
	// that call it test comma->IsDefined() first, and that order has to stay.
	const auto inkOfComma = [&] { return tools->GetVectorImage().LengthInRect( comma->Rect() ); };

	if( tools->NumberOfContours( line ) == 2 && !sameContours( bottom, top ) && comma->IsDefined() ) {
		CConnectedContour* const letter = tools->GetContour( top );
		vars.Set( 3, letter );
		// Part counts in 1024ths. With a frame height of 100 the letter has to be taller than
		// about 40 and the comma lower than about 60. The ink in the comma's rectangle may reach
		// one and a half times the comma's height, and the shortest link between the two contours
		// has to be longer than a stroke is wide.
		if( letter->IsDefined() && letter->Extent( 90 ) > Part( 409, s.Height() )
			&& comma->Extent( 90 ) < Part( 614, s.Height() ) && inkOfComma() < Part( 1536, comma->Extent( 90 ) )
			&& preciseDistance( comma->Diameter() ) > line && preciseDistance( shortest3( letter, comma ) ) > line )
		{
			vars.Set( 0, true );
			return;
		}
	}

	// The second reading needs no separate letter contour, just a lowest contour that is defined
	// and lower than about 0.6 of the frame height.
	if( !( comma->IsDefined() && comma->Height() < Part( 614, s.Height() ) ) ) {
		return;
	}
	const TVectorImagePointIndex head = NearestVectorPoint( s, comma->Extremum( -90 ) );
	const TVectorImagePointIndex foot = NearestVectorPoint( s, comma->Extremum( 90 ) );
	if( head == NOT_FOUND || foot == NOT_FOUND ) {
		return;
	}
	// The shortest way from the comma's top to its foot stands for the whole contour if it is not
	// much longer than the contour is high and leaves less than one stroke width of other ink in
	// the rectangle. With a line of 5 and a way of 40, the ink has to stay below 45.
	CCalligraphLinearObject* const way = tools->GetShortestWay( s.At( head ), s.At( foot ) );
	if( way->IsDefined() && way->TotalLength() < Part( 1536, comma->Height() )
		&& inkOfComma() < line + way->TotalLength() )
	{
		vars.Set( 1, true );
		// Variable 4 is filled just in this branch, so it may be read only after flag 1 has been
		// tested, as LockLoneComma does.
		vars.SetLinear( 4, way );
	}
}

// The way between the lowest points on both sides of the hollow in the letter's underside; null without one.
static CCalligraphLinearObject* FindWayOverHollow( const CSetupFrame& s, CConnectedContour* letter )
{
	CImageTools* const tools = s.Tools();
	const CContourPixel left = letter->Extremum( 150 ), right = letter->Extremum( 30 );
	// The part is taken from the lower right pixel to the lower left one. The two calls below keep
	// this order, right to hollow and hollow to left, so that both pieces lie on the same
	// underside.
	CSingleContourPart* const underside = tools->GetContourPart( right, left );
	if( !underside->IsDefined() ) {
		return nullptr;
	}
	// A white hill deeper than a stroke width marks the hollow directly. A shallower one is not
	// relied on, and the rightmost underside pixel within the left half of the rectangle divides
	// the legs instead.
	const CContourPixel hollow = s.LineThickness() < underside->WhiteHillHeight( -90 )
		? underside->WhiteHillLocation( -90 ) : underside->ExtremumInRect( 0, underside->Rect().LeftHalf() );
	CSingleContourPart* const rightLeg = tools->GetContourPart( right, hollow );
	CSingleContourPart* const leftLeg = tools->GetContourPart( hollow, left );
	if( !( rightLeg->IsDefined() && leftLeg->IsDefined() ) ) {
		return nullptr;
	}
	const TVectorImagePointIndex from = NearestVectorPoint( s, rightLeg->Extremum( 90 ) );
	const TVectorImagePointIndex to = NearestVectorPoint( s, leftLeg->Extremum( 90 ) );
	CCalligraphLinearObject* const way = tools->GetShortestWay( s.At( from ), s.At( to ) );
	return way->IsDefined() ? way : nullptr;
}

// Used for the arch and for the stem, to keep both from being laid through ink already recognized
// as the comma. It does nothing when flag 1 is false, since variable 4 has no stroke then.
static void LockLoneComma( const CSetupFrame& s )
{
	if( s.Vars().Flag( 1 ) ) {
		s.ArcGenerator()->AddImageLock( s.Vars().Linear( 4 ) );
	}
}

// Sets up the search for the arch in one of three ways. Without a clean letter contour the frame
// is searched with a limit on jumps; with one, the search keeps to the way over the hollow; if
// there is no such way, CleanUp is called. The settings after the branches are applied in all
// three cases.
static void NativePatternC3239( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	if( !s.Vars().Flag( 0 ) ) {
		const auto corner = [&]( TDirection direction ) {
			return s.At( s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), direction ) );
		};
		// Where the ink at the top left and top right is connected, the arch should need no long
		// jump, so the limit is half the width. Where it is not, the gap may be as wide as the
		// frame.
		const bool isJoined = s.Tools()->GetShortestWay( corner( -135 ), corner( -45 ) )->IsDefined();
		generator->SetMaxJump( isJoined ? Part( 512, s.Width() ) : s.Width() );
	} else if( CCalligraphLinearObject* const way = FindWayOverHollow( s, s.Vars().Contour( 3 ) ) ) {
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect().TopHalf() );
	} else {
		generator->CleanUp();
	}
	// Ends are sought in the right 70 percent of the width and starts in the left 30 percent, so a
	// clockwise arc between them goes over the top. For a width of 100 the border lies at about
	// 30.
	generator->LocalizeEndByDirection( s.RelativeRect( 307, 204, 1024, 921 ), 100, CFit().Place( 45 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 307, 204, 1024, 921 ), 120, CFit( 307 ).Place( 45 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 204, 307, 921 ), 100, CFit().Place( 45 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 3788, s.LineThickness() ) );
	generator->DirectionStopAtStart( 110 );
	generator->IgnoreCircle();
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
	LockLoneComma( s );
}

// Rates the arch by itself in two stages. The long condition stops at the first check that fails,
// and only an arch that passes has its crown found and the part behind the crown examined.
static void NativePatternC3240( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	const CImagePoint start = arch->First(), end = arch->Last();
	const TDistance height = arch->Height(), width = arch->Width(), line = q.LineThickness();
	if( !( q.ForGenerator().AtLeast( RighterBy( end, start ), 0, 204, q.Height() )
		&& q.ForGenerator().AtLeast( LowerBy( start, end ), -1034, 0, height )
		&& q.ForGenerator().AtMost( arch->WhiteSegmentsLength(), 0, 512, arch->TotalLength() )
		&& q.Test( !arch->HasStartCurl() || arch->StartCurl()->TotalLength() < 2 * line )
		&& q.Test( !arch->SelfCrossAtStart() || arch->IsBareStart( 2 * line ) )
		&& q.Test( q.FrameHeight() > Part( 256, q.Tools()->GetImagesHolder().GetMetrImage().SmallLetterHeight() ) )
		&& ( !arch->HasEndCurl() || ( q.Direction( TangentAngle( arch ), -30, -20, 10, 15 )
			&& q.AtMost( arch->EndCurl()->TotalLength(), 102, 409, height ) ) )
		&& q.Test( !arch->SelfCrossAtStart() )
		&& q.Test( !arch->SelfCrossAtEnd() )
		&& q.AtLeast( min( arch->GetStartPart( arch->Extremum( -90 ) )->DistanceTo( end ),
			preciseDistance( arch->Tangent() ) ), 204, 512, min( height, width ), 307 )
		&& q.Test( height > Part( 1280, line ) )
		&& q.AtMost( arch->MaxStrictness(), 102, 337, q.Height() )
		&& q.AtMost( arch->WhiteSegmentsLength(), 0, 409, arch->TotalLength() )
		&& q.AtLeast( arch->Curvature(), 71, 153, q.Height(), 307 )
		&& q.AtLeast( LowerBy( end, arch->Extremum( -91 ) ), -102, 102, line, 307 )
		&& q.AtLeast( LowerBy( start, arch->Extremum( -91 ) ), 0, 512, line, 307 )
		&& q.AtLeast( RighterBy( end, start ), 716, 1331, line, 102 )
		&& q.AtLeast( LowerBy( start, arch->Extremum( -90 ) ), 0, 102, q.Height(), 512 )
		&& q.AtLeast( LowerBy( end, arch->Extremum( -90 ) ), 102, 512, height, 512 ) ) )
	{
		return;
	}

	// The crown is looked for relative to the arch's own tangent, so a slanted letter is treated
	// like an upright one. A level tangent of 0 gives direction -85, almost straight up, and a
	// tangent of 10 gives -75.
	const CImagePoint crown = arch->Extremum( NormalizeAngle( TangentAngle( arch ) - 85 ) );
	if( !q.AtMost( RighterBy( crown, end ), 512, 819, width ) ) {
		return;
	}
	CCalligraphArc* const fall = arch->GetEndPart( crown );
	// True for an arch whose curvature exceeds about 0.3 of its length, or whose chord is shorter
	// than about 0.7 of its extent along the tangent. For a length of 100 the first limit is about
	// 30. Just such arches must also keep their falling side away from their start.
	const auto isDeepOrNarrow = [&] {
		return arch->Curvature() > Part( 307, arch->TotalLength() )
			|| preciseDistance( arch->Tangent() ) < Part( 716, TangentExtent( arch ) );
	};
	// The order matters: fall has to be defined and to have two different ends before its tangent
	// angle is taken. If the crown is also the end of the arch, the rating stops at the second
	// test.
	q.Test( fall->IsDefined() )
		&& q.Test( fall->SourcePointIndex() != fall->DestPointIndex() )
		&& ( !isDeepOrNarrow() || q.AtLeast( fall->DistanceTo( start ), 307, 716,
			arch->Extent( NormalizeAngle( TangentAngle( fall ) - 90 ) ), 102 ) )
		&& q.ForGenerator().AtMost( LefterBy( start, q.Rect().left ), 102, 1024, q.Width(), 716 )
		&& q.ForGenerator().AtLeast( arch->TotalLength(), 307, 1024, q.Width(), 307 );
}

// The stem runs down into the start of the arch.
static void NativePatternC3241( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arch = s.Arc( 1 );
	// The lock on the arch is lifted because the stem may share its lower end with the start of
	// the arch. NativePatternC3243 later limits how much they share.
	generator->RemoveImageLock( arch );
	generator->LocalizeEndByHypothesisStart( arch, CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 204, 512 ), CFit( 512 ) );
	generator->LocalizeEndByBareChainEnd( newRect3( arch->First(), Part( 204, s.Height() ) ), CFit( 307 ) );
	generator->SetClockwise();
	generator->SetMinLength( Part( 153, s.Height() ) );
	generator->SetStrictness( Part( 2764, s.LineThickness() ) );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	// Jumps are allowed here only when letter and comma were not told apart as two clean contours,
	// and then up to a quarter of the height.
	if( !s.Vars().Flag( 0 ) ) {
		generator->SetMaxJump( Part( 256, s.Height() ) );
	}
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
	LockLoneComma( s );
}

// Holds the checks that need nothing but the stem; its relation to the arch is rated in
// NativePatternC3243.
static void NativePatternC3242( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( !q.Arc()->SelfCrossAtStart() ) && q.Direction( TangentAngle( q.Arc() ), -30, 0, 125, 140, 307, 512 );
}

// Rates stem and arch as a pair: first the form of the stem and its end points, then the lean of
// the two strokes, their sides and the way they join.
static void NativePatternC3243( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc(), arch = q.Arc( 1 );
	CCalligraphLinearObject* const common = commonPart( stem, arch );
	// The stretch before the junction can be measured only if the strokes share a part. The result
	// of this check is not tested here, so the code goes on to the conditions below either way.
	if( common->IsDefined() ) {
		q.ForGenerator().AtLeast( stem->GetStartPart( common->First() )->TotalLength(), 0, 512, stem->TotalLength(),
			512 );
	}
	// The stem's strictness may pass either as a share of its diagonal or in terms of the stroke
	// width. The second way is tried when the first fails, which helps short stems whose diagonal
	// gives a small limit.
	CAny any;
	if( !( q.AtMost( stem->AntiCurvature(), 153, 307, TangentExtent( stem ), 512 )
		&& q.Take( any, any.AtMost( stem->MaxStrictness(), 102, 307, stem->Rect().DiagonalLength(), 512 )
			|| any.AtMost( stem->MaxStrictness(), 716, 1945, q.LineThickness(), 512 ) )
		&& q.Test( !arch->HasPoint( stem->First() ) )
		&& q.Test( !stem->HasPoint( arch->Last() ) )
		&& q.Test( stem->DestPointIndex() != stem->FindExtremum( -77 ) )
		&& q.Test( arch->SourcePointIndex() != arch->FindExtremum( -70 ) ) ) )
	{
		return;
	}

	// Angles grow clockwise, and the stem may lean at most 30 degrees further clockwise than the
	// arch rises. With a rise of -90, the direction from the stem's foot to its top has to lie
	// between -135 and -60.
	const TDirection rise = SafeSegmentAngle( { arch->First(), arch->Extremum( -70 ) } );
	const TVectorImagePointIndex crown = arch->FindExtremum( -87 );
	// The last condition has two cases. Strokes with common points must share one single run
	// shorter than the stem, and the stem has to end exactly where the arch starts. Strokes
	// without common points are compared by the height of the stem's end against the arch's start.
	q.Test( IsInSector( rise, -133, 45 ) )
		&& q.Test( IsInSector( SafeSegmentAngle( { stem->Last(), stem->Extremum( -77 ) } ), -135,
			NormalizeAngle( rise + 30 ) ) )
		&& q.Test( arch->SignedDistanceToPoint( stem->First() ) < 0 || arch->First().x > stem->First().x )
		&& q.InRange( stem->SignedDistanceToPoint( arch->First() ), -512, -153, 0, 102, q.Width(), 102, 102 )
		&& q.AtLeast( stem->DistanceTo( arch->Extremum( -50 ) ), 0, 204, q.Width(), 102 )
		&& ( !stem->HasPoint( q.At( crown ) ) || ( q.Test( crown != arch->DestPointIndex() )
			&& q.AtLeast( arch->GetEndPart( q.At( crown ) )->LeftLinearity(), 0, 1024,
				min( q.LineThickness(), Part( 512, arch->TotalLength() ) ), 307 ) ) )
		&& q.Test( stem->DestPointIndex() != arch->DestPointIndex() )
		&& q.Direction( SafeSegmentAngle( { stem->Last(), arch->Last() } ), -80, -45, 45, 80, 512, 512 )
		&& q.AtLeast( LowerBy( arch->Extremum( 87 ), stem->Extremum( -91 ) ), 102, 204, q.Height(), 102 )
		&& ( hasCommonPoints( stem, arch )
			? q.Test( commonPartLength( arch, stem ) < stem->TotalLength() )
				&& q.Test( stem->DestPointIndex() == arch->SourcePointIndex() )
				&& q.Test( commonPart( arch, stem )->NumberOfParts() == 1 )
			: q.AtLeast( LowerBy( stem->Last(), arch->First() ), 0, 512, arch->Height(), 512 ) );
}

// The feet are level. Without a stem the arch has to have a left leg of its own.
static void NativePatternC3244( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc(), arch = q.Arc( 1 );
	CAny any;
	// Rates a step in one direction and falls back on a constant rating when the step is past the
	// limit. LowerBy is signed, so callers pass step and then -step to cover both a lower and a
	// higher right foot.
	const auto rateStep = [&]( TDistance step, int free ) {
		return q.Take( any, any.AtMost( step, free, 512, q.Height() ) || any.Constant( 512 ) );
	};
	if( stem.IsPresent() ) {
		const TDistance step = LowerBy( arch->Last(), stem->Last() );
		// With a stem the tolerance is uneven. For a frame height of 100 the arch may end about 20
		// below the stem's foot or about 30 above it before the step counts.
		rateStep( step, 204 ) && rateStep( -step, 307 );
		return;
	}

	// Finds the outermost ink in the upper part of the frame. Below, the rightmost point of the
	// upper 40 percent is compared with the leftmost point of the upper 80 percent, which makes
	// sure that the letter has some breadth near its top.
	const auto extreme = [&]( int bottom, TDirection direction ) {
		return q.At( q.Tools()->VectorExtremumInRect( q.RelativeRect( 0, 0, 1024, bottom ), direction ) );
	};
	const TDistance step = LowerBy( arch->Last(), arch->First() );
	q.AtLeast( LowerBy( arch->First(), arch->Extremum( -87 ) ), 307, 512, arch->Height(), 153 )
		&& q.AtLeast( RighterBy( extreme( 409, -10 ), extreme( 819, -170 ) ), 102, 204, q.Width(), 307 )
		&& q.Direction( TangentAngle( arch ), -60, -45, 45, 60, 512, 512 )
		&& rateStep( step, 204 ) && rateStep( -step, 204 );
}

// The exit stroke begins on the straight end of the arch.
static void NativePatternC3245( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arch = s.Arc( 1 );
	const TDistance height = s.Height();
	CCalligraphArc* const leg = arch->GetPartFromEndByLinearity( s.LineThickness(), Part( 204, height ) );
	generator->RemoveImageLock( arch );
	// The start is tied to the top of the straight leg, a little off its direction. For a leg that
	// falls straight down, at 90, the extremum is taken at -60, up and to the right. Without a
	// straight leg this hint is left out.
	if( leg->IsDefined() ) {
		generator->LocalizeStartByExtremum( newRect3( leg->First(), Part( 102, height ) ),
			NormalizeAngle( TangentAngle( leg ) - 150 ), CFit() );
	}
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 819, 0, 1024, 921 ), CFit( 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( s.LineThickness() );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	if( !s.Vars().Flag( 0 ) ) {
		generator->SetMaxJump( Part( 153, s.Width() ) );
	}
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
	// An arch with a bare end has nothing attached there, so the reading without an exit stroke is
	// kept open.
	if( arch->IsBareEnd( 0 ) ) {
		s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
	}
}

// Checks the exit stroke alone; it must not cross itself at either end and has to finish to the
// right of its start.
static void NativePatternC3246( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	q.AtMost( tail->MaxJumpLength(), 102, 153, q.Width(), 153 )
		&& q.Test( !tail->SelfCrossAtStart() )
		&& q.Test( !tail->SelfCrossAtEnd() )
		&& q.Test( tail->Last().x > tail->First().x );
}

// Rates how the exit stroke leaves the arch. It has to start on the arch but not at its last
// point, share a real stretch with it, run close to its foot and cross it exactly once.
static void NativePatternC3247( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), arch = q.Arc( 1 ), stem = q.Arc( 2 );
	const TDistance line = q.LineThickness();
	if( !( q.AtLeast( tail->Curvature(), 102, 409, line, 512 )
		&& q.AtMost( tail->MaxStrictness(), 512, 1536, line, 153 )
		&& q.Test( arch->DestPointIndex() != tail->SourcePointIndex() ) ) )
	{
		return;
	}

	CCalligraphLinearObject* const common = commonPart( arch, tail );
	const CImagePoint foot = arch->Last();
	// Used when there is no stem. The common tangent under arch and exit stroke serves as a ground
	// line and should be roughly level. If it is undefined or no longer than half a stroke width
	// its angle means little, so the check passes.
	const auto rateGround = [&] {
		const CImageSegment ground = commonTangent( arch, tail, 100 );
		return !( ground.IsDefined() && preciseDistance( ground ) > Part( 512, line ) )
			|| q.Direction( SafeSegmentAngle( safeOrient( ground, 30 ) ), -45, -30, 30, 45, 512, 512 );
	};
	// The common part is tested for existence before its end points are read. The foot of the arch
	// may lie off the exit stroke, but then the distance is measured against the arch's chord.
	q.Test( common->IsDefined() )
		&& q.Test( common->SourcePointIndex() != common->DestPointIndex() )
		&& q.Test( commonPartLength( arch, tail ) < Part( 921, tail->TotalLength() ) )
		&& q.Test( arch->HasPoint( tail->First() ) )
		&& ( tail->HasPoint( foot )
			|| q.AtMost( tail->DistanceTo( foot ), 440, 716, preciseDistance( arch->Tangent() ) ) )
		&& q.AtMost(
			min( DistanceBetweenPoints( foot, common->Last() ), DistanceBetweenPoints( foot, common->First() ) ),
			1024, 1740, line, 512 )
		&& q.Test( !tail->HasPoint( arch->First() ) )
		&& ( stem.IsPresent() ? q.Test( !hasCommonPoints( tail, stem ) ) : rateGround() )
		&& q.AtMost( LowerBy( tail->Extremum( 91 ), arch->First() ), 307, 665, arch->Height(), 307 )
		&& q.AtMost( tail->Height(), 1536, 2355, arch->Height(), 102 )
		&& q.Test( numberOfIntersections( arch, tail ) == 1 );
}

// The spur on the arch.
static void NativePatternC3248( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 409 ), CFit() );
	const TDistance height = s.Height();
	generator->LocalizeStartByDirection( newRect3( s.Arc( 1 )->Extremum( -45 ), Part( 307, height ) ), -70,
		CFit( 512 ) );
	generator->SetLinearity( Part( 153, height ) );
	generator->SetDirection( 80 );
	generator->SetCanCreateNullHypothesis( true );
	// Without a stem the spur is held to about a tenth of the frame height.
	if( !s.Arc( 2 ).IsPresent() ) {
		generator->SetMaxHeight( Part( 102, height ) );
	}
}

// The spur has to end on the arch within a stroke width of the arch's top. The stem, if present,
// is compared with arch and spur together, since the spur adds to the height on that side.
static void NativePatternC3249( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto arch = q.Arc( 1 ), stem = q.Arc( 2 );
	q.AtMost( spur->Height(), 1024, 2560, arch->Height(), 614 )
		&& q.Test( arch->HasPoint( spur->Last() ) )
		&& ( !stem.IsPresent()
			|| ( q.AtLeast( RighterBy( spur->First(), stem->First() ), 512, 1024, q.LineThickness(), 102 )
				&& q.InRange( stem->Height(), 512, 716, 2150, 2457, arch->Height() + spur->Height(), 307, 215 ) ) )
		&& q.Test( DistanceBetweenPoints( spur->Last(), arch->Extremum( -80 ) ) < q.LineThickness() )
		&& q.Direction( spur->Angle(), 45, 45, 140, 140 )
		&& ( spur->Height() <= Part( 204, q.Height() ) || q.Direction( spur->Angle(), 45, 45, 115, 140 ) );
}

// The top of the arch, or of its spur, is not far below that of the stem; without a stem it is not pointed.
static void NativePatternC3250( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto arch = q.Arc( 1 ), stem = q.Arc( 2 ), tail = q.Arc( 3 );
	const CImagePoint top = spur.IsPresent() ? spur->First() : arch->Extremum( -91 );
	const TDistance height = LowerBy( arch->Extremum( 90 ), top );
	CAny any;
	if( !stem.IsPresent() ) {
		const TDistance arm = Part( 71, q.Height() );
		( arch->HasPointWithCurvature( arm, true )
			&& any.AngleAtMost( arch->MaxPointCurvature( arm, true ), 70, 150, 819 ) ) || any.Constant( 307 );
	} else if( stem->LeftDimentionlessLinearity() < Ratio( 103 ) ) {
		any.AtMost( ProjectionPointToSegment( top, { stem->Extremum( -90 ), stem->Extremum( 90 ) } ), 204, 819, 204 )
			|| any.AtMost( LowerBy( top, stem->Extremum( -90 ) ), 307, 819, height, 204 );
	} else {
		any.AtMost( LowerBy( top, stem->Extremum( -87 ) ), 204, 1024, max( Part( 819, stem->Height() ), height ), 256 );
	}
	q.Take( any.Release() )
		&& ( !tail.IsPresent() || q.AtMost( LowerBy( top, tail->Last() ), 0, 1024, arch->Height() ) );
}

// Sets up the search for the comma. Unlike the arch and stem patterns it does not call
// LockLoneComma, because the ink locked there is the very stroke wanted here.
static void NativePatternC3251( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto tail = s.Arc( 3 );
	LocalizeEndOfComma( s );
	generator->SetLinearity( Part( 204, s.Height() ) );
	const TDistance tenth = Part( 102, s.Height() );
	if( !s.Vars().Flag( 0 ) ) {
		generator->SetMaxJump( tenth );
	}
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetEndIndent( tenth );
	generator->SetStartIndent( tenth );
	// The comma may pass through the exit stroke, so a single intersection is accepted. The
	// stretch that arch and exit stroke share gets an allowance of its own.
	if( tail.IsPresent() ) {
		generator->AcceptSingleIntersections( tail, tenth, 1 );
		CCalligraphLinearObject* const common = commonPart( s.Arc( 1 ), tail );
		if( common->IsDefined() ) {
			generator->AcceptSingleIntersections( common, tenth, 1 );
		}
	}
}

// A comma crosses the exit stroke from its left to its right; without one it leaves the side of the arch.
static bool RateCommaThroughLetter( CQualityFrame& q )
{
	const auto comma = q.Segment();
	const auto arch = q.Arc( 1 ), tail = q.Arc( 3 );
	if( !tail.IsPresent() ) {
		return !hasCommonPoints( comma, arch )
			|| ( q.Test( comma->SourcePointIndex() != arch->DestPointIndex() )
				&& ( comma->IsTouchedByStartFromRight( arch )
					|| ( q.Test( comma->IsTouchedByStartFromLeft( arch ) ) && q.AtMost(
						arch->GetEndPart( comma->First() )->TotalLength(), 512, 2048, q.LineThickness() ) ) ) );
	}

	// With an exit stroke present, a comma on the arch is accepted only if it also has points in
	// common with that stroke.
	if( hasCommonPoints( arch, comma ) && !q.Test( hasCommonPoints( tail, comma ) ) ) {
		return false;
	}
	CCalligraphLinearObject* const common = commonPart( comma, tail );
	if( common->IsDefined() ) {
		// The piece before the crossing has to come from the left and the piece after it has to
		// leave to the right. A comma that starts or ends on the exit stroke leaves a piece of one
		// point, which has no side and is let through.
		CCalligraphSegment* const before = comma->GetStartPart( common->First() );
		if( !q.Test( before->HasOnlyOnePoint() || before->IsTouchedByEndFromLeft( tail ) ) ) {
			return false;
		}
		CCalligraphSegment* const after = comma->GetEndPart( common->Last() );
		if( !q.Test( after->HasOnlyOnePoint() || after->IsTouchedByStartFromRight( tail ) ) ) {
			return false;
		}
	}
	return q.Test( LowerBy( comma->Last(), tail->SafeRect().bottom ) > q.LineThickness() );
}

// A comma that goes straight on from the arch's right leg has to reach well below the left foot and the base line.
static bool RateCommaInLineWithLeg( CQualityFrame& q, CImagePoint leftFoot )
{
	const auto comma = q.Segment();
	const auto arch = q.Arc( 1 ), tail = q.Arc( 3 );
	if( !hasCommonPoints( arch, comma ) ) {
		return true;
	}
	CCalligraphLinearObject* const common = commonPart( arch, comma );
	if( !q.Test( common->IsDefined() ) ) {
		return false;
	}
	const CImagePoint end = comma->Last();
	const TDistance tenth = Part( 102, q.Width() );
	// If the junction lies a tenth of the width or more off the line from the arch's upper right
	// to the comma's end, the comma turns away from the leg and needs no further proof. For a
	// width of 100, an offset of 12 returns here and one of 4 goes on.
	if( NonSignedDistanceFromPointToSegment( common->Last(), { arch->Extremum( -45 ), end } ) >= tenth ) {
		return true;
	}

	// Called only when an exit stroke is present. Without a crossing the whole exit stroke counts
	// as the rest.
	const auto restOfTail = [&]() -> CCalligraphArc* {
		CCalligraphLinearObject* const crossing = commonPart( tail, comma );
		return crossing->IsDefined() ? tail->GetEndPart( crossing->Last() ) : tail;
	};
	const int baseLine = q.Tools()->GetImagesHolder().GetMetrImage().AbsoluteBaseLine();
	return q.Test( LowerBy( end, leftFoot ) > Part( 102, q.Height() ) )
		&& q.Test( LowerBy( end, baseLine ) > q.LineThickness(), 716 )
		&& ( !tail.IsPresent() || q.Test( restOfTail()->TotalLength() > tenth ) );
}

// Rates the comma against the whole letter: its contact with the strokes, its connection through
// the ink, its distance from the left side and its reach below the letter. The checks also build
// the rectangle that NativePatternC3254 uses.
static void NativePatternC3253( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto comma = q.Segment();
	const auto arch = q.Arc( 1 ), stem = q.Arc( 2 ), tail = q.Arc( 3 );
	if( !RateCommaThroughLetter( q ) ) {
		return;
	}

	const TDistance line = q.LineThickness();
	const CImagePoint start = comma->First(), end = comma->Last();
	// The lower of the two left ends is taken; y grows downwards, so a stem whose end lies above
	// the arch's start does not count as the foot.
	const CImagePoint leftFoot = stem.IsPresent() && stem->Last().y >= arch->First().y ? stem->Last() : arch->First();
	// If the feet are connected, the connection should go over the top of the arch. A way that
	// stays a stroke width or more away from the top suggests a closed or differently built
	// letter.
	CCalligraphLinearObject* const betweenFeet = q.Tools()->GetShortestWay( arch->Last(), leftFoot );
	if( !( ( !betweenFeet->IsDefined() || q.Test( betweenFeet->DistanceTo( arch->Top() ) < line, 512 ) )
		&& RateCommaInLineWithLeg( q, leftFoot ) ) )
	{
		return;
	}

	// A comma that is connected with the letter had better hang on its right leg.
	const bool touches = hasCommonPoints( arch, comma ) || ( tail.IsPresent() && hasCommonPoints( comma, tail ) );
	if( !( q.Tools()->GetShortestWay( start, arch->Extremum( 45 ) )->IsDefined() ? q.Test( touches, 307 )
		: q.Test( comma->IsBareStart( line ), 716 ) ) )
	{
		return;
	}
	// If the comma's end is connected with the start of the arch, a touching comma is rated by how
	// near that way passes to the arch's top; otherwise the constant rating applies.
	CCalligraphLinearObject* const back = q.Tools()->GetShortestWay( end, arch->First() );
	CAny any;
	if( back->IsDefined() && !q.Take( any,
		( touches && any.AtMost( back->DistanceTo( arch->Top() ), 51, 102, q.Height(), 716 ) )
			|| any.Constant( 307 ) ) )
	{
		return;
	}

	CCalligraphArc* const rise = arch->GetStartPart( arch->Top() );
	// The smallest distance from either end of the comma to the left side of the letter, stem
	// included. A comma that touches the letter needs a tenth of the height here, a free one just
	// a stroke width.
	TDistance gap = min( rise->DistanceTo( start ), rise->DistanceTo( end ) );
	if( stem.IsPresent() ) {
		gap = min( gap, stem->DistanceTo( start ), stem->DistanceTo( end ) );
	}
	// Variable 5 is set to the arch and then widened by exit stroke and stem inside the chain
	// below, before its bottom is read. Keep that order, since the checks after it compare the
	// comma with the finished rectangle.
	const CVariables vars = q.Vars();
	const auto startsOn = [&]( const CArcRef& arc ) { return arc->ContainsPoint( comma->SourcePointIndex() ); };
	( !stem.IsPresent() || q.Test( !hasCommonPoints( comma, stem ) ) )
		&& q.Test( !hasCommonPoints( comma, rise ) )
		&& q.Test( gap > ( touches ? Part( 102, q.Height() ) : line ), 256 )
		&& vars.Set( 5, arch->Rect() )
		&& ( !tail.IsPresent() || vars.Widen( 5, tail ) )
		&& ( !stem.IsPresent() || vars.Widen( 5, stem ) )
		&& q.Test( LowerBy( end, vars.Rect( 5 ).bottom ) > line )
		&& ( !( ( tail.IsPresent() && startsOn( tail ) ) || startsOn( arch ) )
			|| q.Test( LowerBy( end, vars.Rect( 5 ).bottom ) > Part( 102, q.Height() ) ) )
		&& q.AtMost( comma->Height(), 1433, 1638, SafeRectHeight( vars.Rect( 5 ) ), 614 );
}

// The base line comes from the rectangle without the comma, so the comma's depth does not pull it
// down.
static void NativePatternC3254( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.PlaceLowerBaseLine( q.Vars().Rect( 5 ).bottom );
}

// Maps pattern numbers to functions. Number 3252 has no function here and takes over pattern 3234;
// the other numbers lead to the function of the same number.
extern const CNativePatterns Patterns = {
	{ 3238, NativePatternC3238 }, { 3239, NativePatternC3239 }, { 3240, NativePatternC3240 },
	{ 3241, NativePatternC3241 }, { 3242, NativePatternC3242 }, { 3243, NativePatternC3243 },
	{ 3244, NativePatternC3244 }, { 3245, NativePatternC3245 }, { 3246, NativePatternC3246 },
	{ 3247, NativePatternC3247 }, { 3248, NativePatternC3248 }, { 3249, NativePatternC3249 },
	{ 3250, NativePatternC3250 }, { 3251, NativePatternC3251 }, { 3252, SameAs( 3234 ) },
	{ 3253, NativePatternC3253 }, { 3254, NativePatternC3254 } };

} // namespace Native::C3238_ArchOverComma
