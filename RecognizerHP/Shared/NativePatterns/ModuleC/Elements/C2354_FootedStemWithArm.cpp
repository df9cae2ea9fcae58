// A stem that turns to the right at its foot (1), a sagging arm that joins its head from the left (2), and perhaps a
// stroke that hangs from the arm's start (3).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C2354_FootedStemWithArm {

static void NativePatternC2354( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 1410 );
}

// Both ends of the stem are sought on the right, in regions given in 1024ths: the start from about
// 0.7 of the width and down to 0.4 of the height, the end from 0.6 of the width. The arc bulges to
// the left between them, so from head to foot it turns counter-clockwise, as set below. Angles
// count clockwise from the right: 0 points right, 90 down and -90 up.
static void NativePatternC2355( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeEndByChainEnd( Region( s, 614, 204, 1024, 1024 ), CFit().Place( 0 ).Course( 120 ) );
	generator->LocalizeStartByChainEnd( Region( s, 716, 0, 1024, 409 ), CFit( 921 ).Place( -90 ).Course( -60 ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetCounterClockwise();
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->IgnoreCircle();
	generator->SetMinHeight( Part( 307, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
}

// Takes the diagonal of the bounding rectangle, so that level and upright strokes share one
// measure: a box of 30 by 40 gives 50. A winding arc may be much longer than its size.
static TDistance SizeOf( CCalligraphImageObject* object )
{
	return object->Rect().DiagonalLength();
}

// The stem is smooth before and behind its leftmost point; when it starts there, before and behind its lowest.
static bool RateSmoothnessOfStem( CQualityFrame& q )
{
	const auto stem = q.Arc();
	const CImagePoint left = stem->Left(), bottom = stem->Bottom();
	const TDistance rest = stem->GetEndPart( left )->TotalLength();
	// The split at the leftmost point needs something in front of it. The limits for that upper
	// part are wider when the leftmost point lies more than 0.3 of the stem's height above its
	// bottom: the outer one is then 409 instead of 256.
	if( stem->First().x > left.x ) {
		CCalligraphArc* const upper = stem->GetStartPart( left );
		return ( LowerBy( stem->SafeRect().bottom, left ) > Part( 307, stem->Height() )
				? q.AtMost( upper->MaxStrictness(), 102, 409, upper->TotalLength(), 307 )
				: q.AtMost( upper->MaxStrictness(), 102, 256, upper->TotalLength(), 102 ) )
			&& q.AtMost( stem->GetPartBetween( left, stem->Last() )->MaxStrictness(), 51, 307, rest, 307 );
	}
	CCalligraphArc* const descent = stem->GetStartPart( bottom );
	return q.AtMost( descent->TotalStrictness(), 10, 153, descent->TotalLength(), 409 )
		&& q.AtMost( stem->GetPartBetween( bottom, stem->Last() )->TotalStrictness(), 51, 204, rest, 307 );
}

// Behind a sharp turn well above its bottom the stem runs to the right.
static void RateKinkOfStem( CQualityFrame& q )
{
	const auto stem = q.Arc();
	const TDistance arm = 2 * q.LineThickness();
	CCalligraphArc* const descent = stem->GetStartPart( stem->Bottom() );
	// The greatest curvature is asked for only once a point with curvature is known to exist. The
	// three calls have to keep the same arm and flag, or this check would no longer speak for the
	// point that is used.
	if( !descent->HasPointWithCurvature( arm, false ) ) {
		return;
	}
	const CImagePoint kink = descent->PointOfMaxCurvature( arm, false );
	if( LowerBy( stem->Bottom(), kink ) > Part( 204, stem->Height() )
		&& IsAngleLess( descent->MaxPointCurvature( arm, false ), -60 ) )
	{
		q.Direction( TangentAngle( stem->GetPartBetween( kink, stem->Last() ) ), -30, -30, 70, 80 );
	}
}

// Rates the stem by itself in two stages. The long condition checks span, course, curls and gaps,
// and a failure there returns at once; the second stage needs the heel and then calls the
// smoothness and kink helpers. The first three ratings go through ForGenerator and their results
// are dropped, so they don't stop the function.
static void NativePatternC2356( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	const CImagePoint start = stem->First(), end = stem->Last();
	const TDistance line = q.LineThickness(), height = stem->Height(), span = DistanceBetweenPoints( start, end );
	q.ForGenerator().AtMost( LowerBy( stem->Top(), q.Rect().top ), 0, 716, q.Height(), 512 );
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, stem->Bottom() ), 0, 409, q.Height(), 512 );
	q.ForGenerator().AtMost( RighterBy( q.Rect().right, stem->Right() ), 0, 512, q.Width(), 512 );
	if( !( q.AtLeast( span, 0, 2048, line, 204 )
		&& ( !stem->SelfCrossAtEnd()
			|| q.Test( stem->GetStartPart( end )->TotalLength()
				> stem->GetStartPart( stem->Bottom() )->TotalLength() ) )
		&& q.Test( SizeOf( stem->GetEndPart( end ) ) < Part( 204, q.Rect().DiagonalLength() ) )
		&& q.Test( start == stem->Tangent().source )
		&& q.Direction( TangentAngle( stem ), 0, 30, 115, 130, 512, 0 )
		&& q.InRange( stem->Curvature(), 102, 204, 2560, 2560, TangentExtent( stem ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 307, stem->TotalLength(), 768 )
		&& q.AtLeast( span, 1024, 2048, line, 204 )
		&& q.AtLeast( SafeSegmentWidth( { stem->Left(), end } ), 102, 204, stem->Width() )
		&& ( stem->IsBareStart( Part( 512, line ) )
			? q.AtMost( SafeSegmentHeight( { stem->Top(), start } ), 102, 204, height, 307 )
			: q.AtMost( preciseDistance( { stem->Top(), start } ), 307, 512, height ) )
		&& q.AtMost( SizeOf( stem->GetEndPart( stem->Tangent().dest ) ), 204, 307, SizeOf( stem ) )
		&& ( !stem->HasEndCurl() || q.AtMost( SizeOf( stem->EndCurl() ), 204, 337, SizeOf( stem ) ) ) ) )
	{
		return;
	}

	// The heel is the point furthest out at right angles to the stem's general course. A stem
	// running at 75 degrees gives 165, which points left and slightly down. A course of 115 gives
	// 205, past a half turn, hence the normalizing. The distance is tested next because the angle
	// from start to heel means little when the two nearly coincide.
	const CImagePoint heel = stem->Extremum( NormalizeAngle( TangentAngle( stem ) + 90 ) );
	if( q.Test( preciseDistance( { start, heel } ) > line )
		&& q.Direction( SafeSegmentAngle( { start, heel } ), 60, 80, 140, 170, 204, 204 )
		&& q.Test( stem->GetEndPart( heel )->DistanceTo( start ) > Part( 102, height ) )
		&& RateSmoothnessOfStem( q )
		&& q.Test( stem->MaxStrictness() < Part( 204, stem->TotalLength() ) ) )
	{
		RateKinkOfStem( q );
	}
}

// The arm may share the stem down to its leftmost point.
static void NativePatternC2357( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Arc( 1 );
	// The lock is lifted just from the stem's start to its leftmost point. This call doesn't
	// release the foot, so the arm's freedom to run along the stem ends at the bulge.
	generator->RemoveImageLock( stem->GetStartPart( stem->Left() ) );
	generator->LocalizeEndByHypothesisStart( stem, CFit().Place( -90 ).Course( -60 ) );
	generator->LocalizeStartByDirection( Region( s, 0, 0, 409, 307 ), -135, CFit( 921 ).Place( -135 ).Course( 60 ) );
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetAngleJumpCoefficient( Ratio( 204 ) );
}

// An arm that begins with a long upright stretch costs.
static void NativePatternC2358( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Arc();
	const TDistance extent = TangentExtent( arm );
	const TDirection direction = TangentAngle( arm );
	q.ForGenerator().AtLeast( arm->Curvature(), 0, 512, extent, 512 );
	q.ForGenerator().AtMost( RighterBy( q.Rect().right, arm->Right() ), 102, 716, q.Width(), 512 );
	// The last condition chooses the direction limits by bend. Above 102/1024, about a tenth, the
	// arm may fall at up to 80 degrees but hardly rise; a flatter one may rise by 30 degrees, 50
	// at the limit, and fall by 60.
	if( q.Test( arm->First() == arm->Tangent().source )
		&& q.Test( !arm->SelfCrossAtEnd() )
		&& q.Test( !arm->SelfCrossAtStart() )
		&& q.Test( IsInSector( direction, -60, 80 ) )
		&& q.Test( arm->Curvature() < Part( 2560, extent ) )
		&& q.AtMost( arm->AntiCurvature(), 51, 204, extent, 512 )
		&& q.AtMost( arm->WhiteSegmentsLength(), 0, 307, arm->TotalLength(), 512 )
		&& q.AtMost( RighterBy( arm->First(), arm->Left() ), 204, 307, arm->Width() )
		&& ( arm->LeftDimentionlessLinearity() > Ratio( 102 ) ? q.Direction( direction, -20, 0, 80, 80 )
			: q.Direction( direction, -50, -30, 60, 60 ) ) )
	{
		// The front part may be undefined, so that is checked before its angle is taken. An angle
		// of 80 to 100 degrees counts as upright.
		CCalligraphArc* const front =
			arm->GetPartToEndByLinearity( arm->First(), Part( 51, q.Height() ), Part( 460, q.Height() ) );
		q.Test( !( front->IsDefined() && IsInSector( TangentAngle( front ), 80, 100 ) ), 614 );
	}
}

// The curvature is below n/1024 of the extent.
static bool IsFlatterThan( CCalligraphArc* arc, int n )
{
	return arc->Curvature() < Part( n, TangentExtent( arc ) );
}

// The arm lies left of the stem, at the level of its head. Two straight strokes at a right angle are something else.
static bool RatePlaceOfArm( CQualityFrame& q )
{
	const auto arm = q.Arc(), stem = q.Arc( 1 );
	const CImagePoint start = arm->First(), end = arm->Last(), top = stem->Top();
	const TDistance line = q.LineThickness(), height = stem->Height();
	// Signed distances from the stem are positive on the arm's side, as the later test of the
	// start requires. The arm's rightmost point may therefore cross the stem by one line
	// thickness, with 1.5 as the outer limit. An arm at 0 degrees and a stem at 90 differ by 90,
	// inside the sector of 80 to 110, so two nearly straight strokes like that end the chain when
	// the stem's top is also high up.
	return q.AtLeast( stem->SignedDistanceToPoint( arm->Right() ), -1536, -1024, line )
		&& ( start.y < top.y || q.Test( distanceBetweenHypotheses( arm, stem ) < Part( 1536, line ) ) )
		&& q.Test( LowerBy( min( top.y, arm->Top().y ), q.Rect().top ) < 2 * line )
		&& ( !( LinearitySum( stem ) < Ratio( 307 ) && LinearitySum( arm ) < Ratio( 307 )
				&& LowerBy( top, q.Rect().top ) < Part( 2560, line ) )
			|| q.Test( !IsInSector( AngleClockWise( TangentAngle( arm ), TangentAngle( stem ) ), 80, 110 ) ) )
		&& q.AtMost( LowerBy( arm->Bottom(), top ), 307, 716, height, 409 )
		&& q.Test( LowerBy( top, arm->Bottom() ) < max( line, Part( 307, arm->TotalLength() ) ) )
		&& q.Test( stem->SignedDistanceToPoint( start ) > 0 )
		&& q.Test( stem->DistanceTo( end ) < Part( 819, arm->Width() ) )
		&& ( arm->Curvature() > Part( 204, TangentExtent( arm ) )
			? q.InRange( LowerBy( start, top ), -1024, -716, 307, 512, height, 204, 204 )
			: q.InRange( LowerBy( start, top ), -1228, -921, 307, 512, height, 512, 204 ) )
		&& q.Test( RighterBy( stem->First(), start ) > Part( 409, arm->Width() ) )
		&& q.AtLeast( stem->DistanceTo( start ), 256, 1024, stem->DistanceTo( arm->Left() ) )
		&& q.InRange( LowerBy( end, top ), -512, -409, 409, 512, height );
}

// A straight level arm has to be shorter than others; theirs may be longest/1024 of the stem, at that quality.
static bool RateLengthOfArm( CQualityFrame& q, bool mayBeBar, int longest, int quality )
{
	const auto arm = q.Arc(), stem = q.Arc( 1 );
	// The three conditions before the question mark belong together, so the first range applies
	// just when they hold at once. For a stem 100 long such a bar has an inner limit of 80 and an
	// outer one of 120; another arm has 100, and 150 or 140 depending on the caller.
	return mayBeBar && LinearitySum( arm ) < Ratio( 204 ) && IsInSector( TangentAngle( arm ), -20, 30 )
		? q.InRange( arm->TotalLength(), 102, 204, 819, 1228, stem->TotalLength(), 512, 102 )
		: q.InRange( arm->TotalLength(), 102, 204, 1024, longest, stem->TotalLength(), 512, quality );
}

static bool RateJointOfArm( CQualityFrame& q )
{
	const auto arm = q.Arc(), stem = q.Arc( 1 );
	const CImagePoint start = arm->First(), end = arm->Last(), top = stem->Top();
	CCalligraphLinearObject* const common = commonPart( stem, arm );
	if( !common->IsDefined() ) {
		return q.Test( RighterBy( end, top ) < Part( 307, arm->Width() ) ) && RateLengthOfArm( q, true, 1536, 512 );
	}

	// The fork is a corner of the shared stretch's rectangle, so it need not lie on either arc. It
	// is compared with the arm's start before the angle between them is taken, as equal points
	// would give no direction. The course of the shared stretch is rated just when it is longer
	// than a line is thick, and a bar is considered just when it is shorter.
	const CImagePoint fork = SafeRectLeftBottom( common->Rect() );
	const TDistance height = stem->Height(), shared = commonPartLength( stem, arm );
	return q.Test( stem->DistanceTo( end ) < Part( 204, SizeOf( arm ) ) )
		&& q.Test( preciseDistance( { end, stem->First() } ) < Part( 337, height ) )
		&& q.Test( start != fork )
		&& q.Test( IsInSector( SafeSegmentAngle( { start, fork } ), -45, 100 ) )
		&& ( !( arm->Curvature() > Part( 819, TangentExtent( arm ) )
				&& LowerBy( top, q.Rect().top ) < Part( 204, q.Height() ) )
			|| q.AtLeast( LowerBy( stem->Bottom(), arm->Bottom() ), 512, 614, height ) )
		&& q.AtMost( LowerBy( fork, top ), 409, 716, height, 256 )
		&& ( SafeRectWidth( common->Rect() ) <= min( height, Part( 614, stem->Width() ) )
			|| q.Test( arm->TotalLength() >= Part( 1536, stem->Width() ) ) )
		&& ( shared <= q.LineThickness()
			|| q.Direction( SafeSegmentAngle( { common->First(), common->Last() } ), 80, 90, 170, 230, 0, 921 ) )
		&& RateLengthOfArm( q, shared < q.LineThickness(), 1433, 716 );
}

// The stem is two straight strokes that meet at an acute angle, about half way down.
static bool IsAngular( const CQualityFrame& q )
{
	const auto stem = q.Arc( 1 );
	const CImagePoint corner = stem->Left();
	const TDistance height = stem->Height(), level = LowerBy( stem->Bottom(), corner );
	if( !( level > Part( 204, height ) && level < Part( 819, height )
		&& height > Part( 819, SafeRectHeight( RectUnion( stem->Rect(), q.Arc()->Rect() ) ) ) ) )
	{
		return false;
	}
	// Both parts are taken outwards from the corner, so the upper one runs against the stem's own
	// direction. An upper part at -60 and a lower one at 20 degrees enclose 80, which counts as
	// acute. Parts of a single point are ruled out before their tangents are used.
	CCalligraphArc* const upper = stem->GetPartBetween( corner, stem->First() );
	CCalligraphArc* const lower = stem->GetPartBetween( corner, stem->Last() );
	return !upper->HasOnlyOnePoint() && !lower->HasOnlyOnePoint() && upper->LeftDimentionlessLinearity() < Ratio( 153 )
		&& LinearitySum( lower ) < Ratio( 204 )
		&& IsAngleLess( AngleClockWise( TangentAngle( upper ), TangentAngle( lower ) ), 90 );
}

static void NativePatternC2359( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Arc(), stem = q.Arc( 1 );
	const CImagePoint left = stem->Left();
	const auto hasWindingFoot = [&] {
		return stem->GetPartBetween( left, stem->Last() )->MaxStrictness()
			> Part( 81, stem->GetEndPart( left )->TotalLength() );
	};
	// The special cases are written as "not so, or passes one more test", so an ordinary pair goes
	// through them unrated. A winding foot asks for an arm with little counter-bend, and an
	// angular stem for an arm that stays more than Px( 3 ) above the corner. If a low arm lies
	// wholly above the stem's top, a long enough upper part of the stem has to point between 80
	// and 130 degrees.
	RatePlaceOfArm( q )
		&& RateJointOfArm( q )
		&& q.InRange( SizeOf( arm ), 102, 204, 819, 1433, SizeOf( stem ), 0, 819 )
		&& q.InRange( arm->Width(), 153, 337, 3481, 4096, stem->Width() )
		&& q.Test( preciseDistance( { arm->First(), arm->Last() } ) > Part( 768, arm->Width() ) )
		&& q.Test( stem->DistanceTo( arm->Last() ) < SizeOf( arm ) )
		&& ( !hasWindingFoot() || ( q.AtMost( arm->AntiCurvature(), 51, 102, TangentExtent( arm ), 512 )
			&& ( !IsInSector( TangentAngle( arm ), -60, 30 )
				|| q.AtLeast( arm->Curvature(), 0, 153, TangentExtent( arm ), 614 ) ) ) )
		&& ( !IsAngular( q ) || q.Test( HigherBy( arm->Bottom(), left ) > Px( 3 ) ) )
		&& ( !( stem->Top().y >= arm->Bottom().y
				&& stem->GetStartPart( left )->TotalLength() > Part( 204, stem->TotalLength() )
				&& arm->Height() < Part( 307, stem->Height() ) )
			|| q.Direction( TangentAngle( stem->GetStartPart( left ) ), 80, 80, 130, 130 ) );
}

// The stroke may share the arm down to its lowest point.
static void NativePatternC2360( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arm = s.Arc( 2 );
	generator->LocalizeStartByHypothesisStart( arm, CFit() );
	generator->LocalizeEndByChainEnd( Region( s, 0, 102, 409, 921 ), CFit( 921 ).Place( 135 ).Course( 100 ) );
	generator->SetDirection( 100 );
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->DirectionStopAtEnd( 130 );
	// A result without the stroke is possible, so the rating in 2363 has to handle both cases.
	// When present, the stroke begins at the arm's start and has to be at least half a line
	// thickness long.
	s.MakeOptional( generator );
	generator->RemoveImageLock( arm->GetStartPart( arm->Bottom() ) );
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
	generator->SetMinLength( Part( 512, s.LineThickness() ) );
}

static void NativePatternC2361( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.AtMost( LinearitySum( stroke ), 102, 512, 819 )
		&& q.Direction( stroke->Angle(), 20, 35, 165, 180 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 409, stroke->Length(), 307 );
}

static void NativePatternC2362( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto stem = q.Arc( 1 ), arm = q.Arc( 2 );
	const CImagePoint end = stroke->Last();
	const TDistance line = q.LineThickness(), length = stroke->Length();
	// With an outline 100 high, a stem of size 90 and an arm of size 40 the smallest scale is
	// about 30, which puts the limits of the length at 75 and 90. An arm chord at 20 degrees and a
	// stroke at 100 differ by 80, well inside the inner limits of 40 and 155.
	q.Test( !hasCommonPoints( stem, stroke ) )
		&& q.InRange( LowerBy( stem->Bottom(), end ), 0, 153, 1126, 1536, stem->Height(), 0, 512 )
		&& q.AtMost( preciseDistance( { stroke->First(), arm->First() } ), 409, 512,
			max( 3 * line, SizeOf( arm ) ), 512 )
		&& q.AtLeast( stem->SignedDistanceToPoint( end ), 0, 204, arm->Width() )
		&& q.Test( arm->SignedDistanceToPoint( end ) > 0 )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( { arm->First(), arm->Last() } ), stroke->Angle() ),
			20, 40, 155, 170, 512, 512 )
		&& q.AtMost( length, 2560, 3072, min( Part( 307, q.Height() ), SizeOf( stem ), SizeOf( arm ) ) )
		&& ( !( IsFlatterThan( arm, 102 ) && stem->Width() > Part( 409, q.Width() ) && IsFlatterThan( stem, 256 ) )
			|| q.AtMost( length, 614, 819, stem->Height(), 204 ) )
		&& ( commonPartLength( stroke, arm ) <= line
			|| q.AtLeast( LowerBy( stroke->Top(), arm->GetStartPart( arm->Bottom() )->Top() ), -1024, 0, line ) )
		&& ( !( length > Part( 614, SafeRectHeight( RectUnion( stem->Rect(), arm->Rect() ) ) )
				&& stroke->LeftLinearity() < Part( 102, length ) && IsFlatterThan( arm, 51 ) )
			|| q.AtMost( stroke->RightLinearity(), 102, 204, length, 204 ) )
		&& q.AtLeast( stem->DistanceTo( end ), 0, 1024, line );
}

// The leftmost element reaches further left than the stem.
static bool RateReachToLeft( CQualityFrame& q, CCalligraphLinearObject* element, int quality )
{
	// The unit is a tenth of the width or the line thickness, whichever is larger. With a width of
	// 200 and a line of 8 it is about 20, so the element may end up to 20 short of the stem's
	// leftmost point and rates best from 40 beyond it.
	return q.AtLeast( RighterBy( q.Arc( 1 )->Left(), element->Left() ), -1024, 2048,
		max( Part( 102, q.Width() ), q.LineThickness() ), quality );
}

static void RateArmWithStroke( CQualityFrame& q, CCalligraphLinearObject* common )
{
	const auto stroke = q.Segment();
	const auto stem = q.Arc( 1 ), arm = q.Arc( 2 );
	CAny any;
	// A missing common part skips the questions about it. A present one must stay below 0.9 of the
	// arm's size and meet one of three alternatives, which are tried in turn until one holds.
	RateReachToLeft( q, stroke, 512 )
		&& ( !common->IsDefined() || ( q.Test( SizeOf( common ) < Part( 921, SizeOf( arm ) ) )
			&& q.Take( any, any.Test( SizeOf( common ) > Part( 102, stem->Height() ) )
				|| any.AtMost( stroke->RightLinearity(), 102, 307, preciseDistance( stroke->GetSegment() ) )
				|| any.Test( arm->LeftLinearity() < Part( 102, preciseDistance( { arm->First(), stem->Last() } ) )
					|| preciseDistance( { stroke->First(), stem->First() } ) > 0 ) ) ) )
		&& ( !( IsFlatterThan( arm, 204 ) && IsInSector( TangentAngle( arm ), -20, 20 ) )
			|| q.Direction( AngleClockWise( TangentAngle( arm ), stroke->Angle() ), 0, 0, 120, 150 ) );
}

// Without the stroke the arm begins freely, and has to be longer and more bent.
static void NativePatternC2363( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc( 1 ), arm = q.Arc( 2 );
	CCalligraphLinearObject* const common = commonPart( stem, arm );
	if( q.Segment().IsPresent() ) {
		RateArmWithStroke( q, common );
		return;
	}

	const CImageRect body = RectUnion( stem->Rect(), arm->Rect() );
	// A start that isn't bare costs quality. The arm may share more than 0.3 of its size with the
	// stem if it bends enough, and an arm that rises by more than 10 degrees against the top side
	// needs bend as well.
	q.Test( arm->IsBareStart( q.LineThickness() ), 768 )
		&& RateReachToLeft( q, arm, 716 )
		&& ( !common->IsDefined() || ( q.Test( SizeOf( common ) < Part( 870, SizeOf( arm ) ) )
			&& ( SizeOf( common ) <= Part( 307, SizeOf( arm ) )
				|| q.AtLeast( arm->Curvature(), 102, 153, TangentExtent( arm ), 921 ) )
			&& q.AtMost( LowerBy( arm->Bottom(), stem->Top() ), 307, 512, stem->Height() ) ) )
		&& q.AtLeast( SafeRectWidth( body ), 204, 409, SafeRectHeight( body ), 204 )
		&& q.AtLeast( arm->TotalLength(), 102, 256, stem->TotalLength() )
		&& ( !IsAngleLess( AngleClockWise( SafeSegmentAngle( q.Rect().TopSide() ), TangentAngle( arm ) ), -10 )
			|| q.AtLeast( arm->Curvature(), 51, 204, TangentExtent( arm ), 204 ) )
		&& q.Test( !IsFlatterThan( arm, 102 ), 716 );
}

// A const at namespace scope has internal linkage by default, so extern is what lets other sources
// refer to the table. For the arm and the stroke a set-up function comes first, then the rating
// alone and then the rating in the compound; a number paired with the wrong function would run the
// wrong step.
extern const CNativePatterns Patterns = {
	{ 2354, NativePatternC2354 }, { 2355, NativePatternC2355 }, { 2356, NativePatternC2356 },
	{ 2357, NativePatternC2357 }, { 2358, NativePatternC2358 }, { 2359, NativePatternC2359 },
	{ 2360, NativePatternC2360 }, { 2361, NativePatternC2361 }, { 2362, NativePatternC2362 },
	{ 2363, NativePatternC2363 } };

} // namespace Native::C2354_FootedStemWithArm
