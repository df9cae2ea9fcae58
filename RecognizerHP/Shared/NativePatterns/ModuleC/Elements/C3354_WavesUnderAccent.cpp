// Two letters under a steep accent (3). A wave of a lower (1) and an upper bowl (2), each traced from its free end,
// with an optional lead-in; and a rising stroke (1) from whose top a belly (2) comes down.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3354_WavesUnderAccent {

// Finds and rates the strokes of two accented letters, each built from two body strokes and then
// an accent. Setup functions aim a generator, and the functions after them rate its result alone
// and then against the strokes found earlier. The first letter takes C3355 to C3365 and ends with
// an optional lead-in and the upper base line; the second takes C3366 to C3374 and ends with its
// base line. Stroke numbers start again with the second letter: 1 is an arc in the first and a
// segment in the second, so a helper that reads Arc( 1 ) serves just the first.
static void NativePatternC3355( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( newRect( s.GetMiddlePoint( 0, 512 ), SafeRectRightBottom( s.Rect() ) ) );
	// The bowl starts at a free end in the lower half and has to pass through the bottom fifth of
	// the character, which keeps it from settling on the upper bowl.
	generator->LocalizeMiddle( Region( s, 0, 819, 870, 1024 ), CFit( 102 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 460, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->SetMinLength( Part( 102, s.Height() ) );
}

static bool RateDepthOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	// The frame's own arc is rated, and both C3356 and C3358 call this, so a change of the limits
	// shifts the rating of both bowls.
	return q.InRange( bowl->Curvature(), 71, 256, 2048, 3584, TangentExtent( bowl ) );
}

static void NativePatternC3356( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const TDistance height = bowl->Height(), width = bowl->Width();
	// These tests speak of a free start and a separate end, so they are run for an open bowl and
	// skipped for a circle. The end must come up near the bowl's top unless the start is itself
	// the top point.
	const auto rateOpenBowl = [&] {
		return q.Test( bowl->IsBareStart( Part( 102, q.Height() ) ), 768 )
			&& q.ForGenerator().AtMost( RighterBy( bowl->First(), q.Rect().left ), 0, 819, q.Width() )
			&& ( bowl->SourcePointIndex() == bowl->TopExtremum()
				|| q.AtMost( LowerBy( bowl->Last(), bowl->Top() ), 102, 512, height, 307 ) )
			&& q.AtLeast( HigherBy( bowl->Last(), bowl->Bottom() ), 102, 204, q.Height() )
			&& q.AtMost( RighterBy( bowl->First(), bowl->Left() ), 512, 972, width )
			&& RateDepthOfBowl( q )
			&& q.Direction( TangentAngle( bowl ), -150, -135, 0, 30 )
			&& q.AtLeast( LowerBy( bowl->First(), bowl->Last() ), -256, 204, height );
	};
	// The added pixel keeps a flat bowl from dividing by zero and gives a single point the aspect
	// 1. A bowl 9 wide and 99 high gives 10 / 100, about 102 in 1024ths.
	const CFixedNumber aspect = ( width + Px( 1 ) ) / ( height + Px( 1 ) );
	// A narrow bowl is not thrown out at once. The aspect of 102 misses the first range, which
	// begins at 153, and falls to the second choice, where a constant 512 is combined with a grade
	// from 0 to 153.
	CAny any;
	CAll all;
	// A circle gets through here, but the last test marks it down with 512. The later functions
	// therefore have to handle a lower bowl that is a ring.
	q.AtLeast( height, 102, 204, q.Height() )
		&& q.ForGenerator().AtMost( HigherBy( bowl->Bottom(), q.Rect().bottom ), 0, 512, q.Height() )
		&& ( bowl->IsCircle() || rateOpenBowl() )
		&& q.Take( any, any.AtLeast( aspect, 153, 307 )
			|| any.Take( all, all.Constant( 512 ) && all.AtLeast( aspect, 0, 153 ) ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 512, bowl->TotalLength() )
		&& q.AtMost( bowl->TotalStrictness(), 51, 153, q.Height() )
		&& q.Test( !bowl->IsCircle(), 512 );
}

static void NativePatternC3357( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto lower = s.Arc( 1 );
	generator->SetBound( 200 );
	// The free end may lie anywhere from the top down to about two thirds of the height, since the
	// bowl is traced from there towards the lower one.
	generator->LocalizeStartByBareChainEnd( newRect( SafeRectLeftTop( s.Rect() ), s.GetMiddlePoint( 1024, 665 ) ),
		CFit() );
	const bool isRing = lower->IsCircle();
	// The end of a ring says nothing about where the upper bowl joins it, so its top serves as the
	// joint.
	const CImagePoint joint = isRing ? lower->Top() : lower->Last();
	if( isRing ) {
		// For a ring the end is sought around the joint as well. With a ring 40 high the end gets
		// a reach of 20, while the middle below gets 10.
		generator->LocalizeEndByChainEnd( newRect3( joint, Part( 512, lower->Height() ) ), CFit() );
	}
	generator->LocalizeMiddle( newRect3( joint, Part( 256, lower->Height() ) ), CFit() );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 460, s.Height() ) );
	generator->SetMinLength( Part( 102, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	if( !isRing ) {
		// An open lower bowl gives up its hold on the image, so that the upper one may be traced
		// over the place where they join. A ring keeps its hold.
		generator->RemoveImageLock( lower );
	}
	generator->IgnoreCircle();
}

// The upper bowl is traced downwards, so the lower one's range of directions doesn't suit it.
static void NativePatternC3358( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// Crossing itself at the end rules the bowl out, while crossing at the start just costs
	// something, because C3364 has a use for such a start. The limits for the end's depth are
	// distances and not parts: an end level with the top gives 0, still above the limit of -1, and
	// for a bowl 40 high the upper limit is 30.
	q.Test( !bowl->SelfCrossAtEnd() )
		&& q.Test( !bowl->SelfCrossAtStart(), 512 )
		&& q.AtMost( bowl->TotalStrictness(), 51, 153, q.Height() )
		&& q.AtLeast( LowerBy( bowl->Last(), bowl->Top() ), Px( -1 ), Part( 768, bowl->Height() ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 512, bowl->TotalLength() )
		&& RateDepthOfBowl( q );
}

// Two open bowls overlap in a straight stretch, meet end to end, or end near each other.
static bool RateMeetingOfBowls( CQualityFrame& q )
{
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	CCalligraphLinearObject* const common = commonPart( lower, upper );
	if( common->IsDefined() ) {
		const TDistance shared = common->TotalLength();
		// Each bowl must keep a good part of its own. With lengths of 100 and 80 and 40 shared,
		// the limit is about 72 and the rests are 60 and 40, a ratio of 1.5 within 0.2 to 5. The
		// first test also keeps the rest of the upper bowl above zero, which the second one
		// measures by.
		if( !( q.Test( shared < Part( 921, min( upper->TotalLength(), lower->TotalLength() ) ) )
			&& q.InRange( lower->TotalLength() - shared, 102, 204, 5120, 10240, upper->TotalLength() - shared ) ) )
		{
			return false;
		}
	}
	if( !hasCommonPoints( lower, upper ) ) {
		// Without contact the ends have to be close, and the upper bowl may not climb far again
		// after its lowest point past the top.
		return q.AtMost( DistanceBetweenPoints( lower->Last(), upper->Last() ), 0, 307, q.Width() )
			&& q.AtMost( HigherBy( upper->Last(), upper->GetEndPart( upper->Top() )->Bottom() ), 204, 512,
				upper->Height() );
	}
	if( lower->DestPointIndex() == upper->DestPointIndex() ) {
		// Bowls that end in the same point may share that point but no stretch of any length.
		return q.Test( common->TotalLength() == 0 );
	}
	// In an overlap each bowl's end lies on the other one. The shared stretch must be in one piece
	// and nearly straight, or the bowls would be following the same curve.
	return q.Test( lower->HasPoint( upper->Last() ) )
		&& q.Test( upper->HasPoint( lower->Last() ) )
		&& ( !common->IsDefined() || ( q.Test( common->NumberOfParts() == 1 )
			&& q.Test( LinearitySum( lower->GetPartBetween( upper->Last(), lower->Last() ) ) < Ratio( 153 ) ) ) );
}

static bool RateBowlOverRing( CQualityFrame& q )
{
	const auto upper = q.Arc(), ring = q.Arc( 1 );
	// The upper bowl may touch the ring if its end lies on it, and its bottom has to stay above
	// the ring's centre. A start that lies on the ring as well is marked down rather than refused.
	if( !( q.Test( !hasCommonPoints( ring, upper ) || ring->HasPoint( upper->Last() ) )
		&& q.AtLeast( HigherBy( upper->Bottom(), SafeRectCenter( ring->Rect() ) ), 0, 204, ring->Height() )
		&& q.Test( !ring->HasPoint( upper->First() ), 307 ) ) )
	{
		return false;
	}
	CCalligraphLinearObject* const common = commonPart( ring, upper );
	// A shared stretch that begins and ends in the same point has no direction to rate. Otherwise
	// the part is cut from the upper bowl, so the angle follows that bowl's tracing.
	return !common->IsDefined() || common->SourcePointIndex() == common->DestPointIndex()
		|| q.Direction( TangentAngle( upper->GetPartBetween( common->First(), common->Last() ) ), -45, 10, 80, 120 );
}

static void NativePatternC3359( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	// Like the open-bowl tests of C3356, these are for a lower bowl with two ends; a ring goes to
	// RateBowlOverRing instead.
	const auto rateOpenBowls = [&] {
		return q.Test( upper->SourcePointIndex() != lower->DestPointIndex() )
			&& q.AtLeast( LowerBy( lower->First(), upper->First() ), 0, 102, q.Height(), 307 )
			&& q.AtLeast( RighterBy( upper->First(), upper->Left() ), 0, 153, upper->Width() + Px( 1 ), 409 )
			&& RateMeetingOfBowls( q )
			&& q.Test( lower->SelfCrossAtStart() || !upper->HasPoint( lower->First() ) )
			&& q.Test( !lower->HasPoint( upper->First() ), 307 );
	};
	// The added pixels keep a flat lower bowl from dividing by zero. Heights of 9 and 49 give 10 /
	// 50, about 205 in 1024ths and between the limits; a ratio that fails falls back to 512 and
	// doesn't reject the pair.
	CAny any;
	q.Take( any, any.AtLeast( ( upper->Height() + Px( 1 ) ) / ( lower->Height() + Px( 1 ) ), 102, 358 )
			|| any.Constant( 512 ) )
		&& ( lower->IsCircle() ? RateBowlOverRing( q ) : rateOpenBowls() )
		&& ( lower->IsCircle() || lower->DestPointIndex() == upper->DestPointIndex() )
		&& q.InRange( lower->TotalLength(), 153, 256, 4096, 6144, upper->TotalLength() );
}

static CImageRect CharacterDownTo( const CNativeFrame& frame, int bottom )
{
	// The bottom is a row of the image, not a height, so callers pass the y of a point.
	return newRect( SafeRectLeftTop( frame.Rect() ), CImagePoint( frame.Rect().right, bottom ) );
}

static void NativePatternC3360( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto lower = s.Arc( 1 ), upper = s.Arc( 2 );
	generator->LocalizeStartByBareChainEnd( Band( s, 0, 256 ) );
	// Both the end and the middle are held above the lower bowl, which keeps the accent from being
	// traced down through the wave.
	const CImageRect above = CharacterDownTo( s, lower->Top().y );
	generator->LocalizeEndByBareChainEnd( above );
	generator->LocalizeMiddle( above );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 768 ) );
	generator->SetDirection( 110 );
	generator->AddImageLockForLocalizationOnly( lower );
	generator->BranchingStopAtEnd();
	// The accent may meet the upper bowl once; C3362 then decides whether that contact is
	// acceptable.
	generator->AcceptSingleIntersections( upper, Part( 204, upper->Height() ), 1 );
}

static void NativePatternC3361( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	// The two limits differ on purpose of shape: a bend to the right is allowed to be stronger
	// than one to the left.
	q.AtMost( accent->LeftDimentionlessLinearity(), 256, 512 )
		&& q.AtMost( accent->RightDimentionlessLinearity(), 358, 768 )
		&& RateSegmentBendsOneWay( q, q.LineThickness() )
		&& q.Test( accent->IsBareStart( Part( 102, q.Height() ) ), 675 )
		&& q.AtMost( LowerBy( accent->First(), q.Rect().top ), 51, 256, q.Height() )
		&& q.Test( accent->Length() > Part( 512, q.LineThickness() ) );
}

// An accent that meets the upper bowl ends on its outside, or a little beyond it.
static bool RateAccentOnBowl( CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto upper = q.Arc( 2 );
	// An end on the bowl must be the bowl's own start or arrive from its right as traced. An end
	// off the bowl may overrun to the negative side: for an accent 50 long the grade falls between
	// 15 and 30, and such an accent may not touch the lower bowl.
	if( !( upper->HasPoint( accent->Last() )
		? q.Test( upper->SourcePointIndex() == accent->DestPointIndex() || accent->IsTouchedByEndFromRight( upper ) )
		: q.InRange( -upper->SignedDistanceToPoint( accent->Last() ), 0, 0, 307, 614, accent->Length() )
			&& q.Test( !hasCommonPoints( q.Arc( 1 ), accent ) ) ) )
	{
		return false;
	}
	// Contact may be a point or one short stretch, under 15 for an accent 50 long. More would make
	// the accent a piece of the bowl.
	CCalligraphLinearObject* const common = commonPart( upper, accent );
	return !common->IsDefined()
		|| q.Test( common->NumberOfParts() == 1 && common->TotalLength() < Part( 307, accent->Length() ) );
}

// An accent that runs into the upper bowl's start makes an angle with a straight beginning.
static bool RateAccentIntoBowl( CQualityFrame& q )
{
	const auto upper = q.Arc( 2 );
	const TVectorImagePointIndex shoulder = upper->FindExtremum( -150 );
	// A bowl that starts at its shoulder has no beginning to compare, so there is nothing to rate.
	if( upper->SourcePointIndex() == shoulder ) {
		return true;
	}
	CCalligraphArc* const beginning = upper->GetStartPart( q.At( shoulder ) );
	// A curved beginning passes without a look at the angle. A straight one must turn off from the
	// accent: going straight on gives 0, which lies outside -180 to -10.
	return beginning->RightDimentionlessLinearity() >= Ratio( 102 )
		|| q.Direction( AngleClockWise( TangentAngle( beginning ), q.Segment()->Angle() ), -180, -170, -30, -10 );
}

static void NativePatternC3362( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto lower = q.Arc( 1 ), upper = q.Arc( 2 );
	const TDistance line = q.LineThickness();
	const CImagePoint start = accent->First(), end = accent->Last();
	const CImageRect wave = RectUnion( lower->Rect(), upper->Rect() );
	const bool touches = hasCommonPoints( accent, upper );
	// The slope is taken against the character's top side: 20 and 160 count as flat, 90 doesn't.
	// The caller checks the width first, so an upright accent never gets here.
	const auto isFlat = [&] {
		const TAngle slope = AngleClockWise( SafeSegmentAngle( q.Rect().TopSide() ), accent->Angle() );
		return IsAngleLess( slope, 30 ) || IsAngleMore( slope, 150 );
	};
	// Contact with the upper bowl changes what is asked. A touching accent has to start more than
	// a line thickness above the bowl's top, a detached one just above it. An accent that ends in
	// the bowl's start is rated by its angle there, since its end can't be bare; any other end
	// should be bare.
	if( !( q.Test( accent->SourcePointIndex() != upper->SourcePointIndex() )
		&& q.Test( accent->DestPointIndex() != lower->SourcePointIndex() )
		&& q.Test( !lower->HasPoint( start ) )
		&& q.Test( !upper->HasPoint( start ) )
		&& q.Test( !( upper->DistanceTo( start ) < line || upper->HasPoint( end ) ) || LowerBy( end, start ) > line )
		&& q.AtMost( accent->Width(), 1280, 2560, SafeRectWidth( wave ) )
		&& q.AtMost( accent->Height(), 512, 819, q.Height() )
		&& ( accent->DestPointIndex() == upper->SourcePointIndex() ? RateAccentIntoBowl( q )
			: q.Test( accent->IsBareEnd( Part( 102, q.Height() ) ), 768 ) )
		&& q.Test( !( accent->Width() > 0 && isFlat() && touches ), 512 )
		&& ( !touches || RateAccentOnBowl( q ) )
		&& q.AtMost( LowerBy( end, upper->Top() ), 307, 512, SafeRectHeight( wave ) )
		&& q.Test( HigherBy( start, upper->Top() ) > ( touches ? line : Px( 0 ) ) )
		&& q.AtMost( HigherBy( start, upper->Top() ), 1536, 2662, SafeRectHeight( wave ) )
		&& ( touches ? q.AtLeast( accent->Length(), 51, 204, q.Height() )
			: q.AtLeast( accent->Length() + Px( 1 ), 51, 204, q.Height(), 204 ) ) ) )
	{
		return;
	}

	// The waist runs from the bowl's lower left to its end. An accent that reaches it has passed
	// through the bowl.
	CCalligraphArc* const waist = upper->GetEndPart( upper->Extremum( 135 ) );
	// The accent's middle may lie on the bowl's negative side, where RateAccentOnBowl measures the
	// overrun, by up to a tenth of the character's height: about 20 at a height of 200. Deeper is
	// accepted if the tangent test holds.
	const CImagePoint middle = PointAlong( accent, 512 );
	q.Test( !hasCommonPoints( accent, waist ) )
		&& q.AtMost( LowerBy( end, waist->Top() ), 0, 768, line, 307 )
		&& q.Test( upper->SignedDistanceToPoint( middle ) >= Part( -102, q.Height() )
			|| DistanceFromPointToSegment( middle, upper->Tangent() ) < 0 );
}

// The lead-in.
static void NativePatternC3363( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Arc( 2 );
	generator->LocalizeStartByBareChainEnd( Region( s, 0, 512, 665, 1024 ) );
	generator->LocalizeEndByChainEnd( newRect3( upper->First(), Part( 512, upper->Height() ) ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetDirection( -45 );
	// The letter is complete without this stroke, so failing to find it must not end the search.
	s.MakeOptional( generator );
}

static void NativePatternC3364( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Segment();
	const auto lower = q.Arc( 1 ), upper = q.Arc( 2 );
	// The end must lie on at least one bowl, and each bowl it lies on fixes the side it comes
	// from: left for the lower, right for the upper. An end on both has to meet both conditions.
	const bool endsOnLower = lower->HasPoint( lead->Last() ), endsOnUpper = upper->HasPoint( lead->Last() );
	q.Test( upper->SelfCrossAtStart() || lower->HasPoint( upper->First() ) )
		&& q.Test( endsOnLower || endsOnUpper )
		&& q.Test( !endsOnLower || lead->IsTouchedByEndFromLeft( lower ) )
		&& q.Test( !endsOnUpper || lead->IsTouchedByEndFromRight( upper ) )
		&& q.Test( lead->IsBareStart( Part( 102, q.Height() ) ) )
		&& q.AtMost( lead->Length(), 1536, 2048, SafeRectHeight( RectUnion( lower->Rect(), upper->Rect() ) ) )
		&& q.Direction( lead->Angle(), -90, -90, 0, 0 );
}

static void NativePatternC3365( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto upper = q.Arc( 2 );
	// The line goes by the bowl's top, because the accent above it would put it too high. The flag
	// tells whether the accent stands clear of that bowl.
	q.PlaceUpperBaseLine( upper->Top(), !hasCommonPoints( upper, q.Segment( 3 ) ) );
}

// The rising stroke of the second letter is traced downwards.
static void NativePatternC3366( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The foot is the free end, so it is the end that gets localized. At the top, where the belly
	// joins, the trace stops at the branching instead.
	generator->LocalizeEndByBareChainEnd( Region( s, 0, 409, 768, 1024 ) );
	generator->LocalizeMiddle( Region( s, 0, 512, 204, 1024 ), CFit( 102 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->BranchingStopAtStart();
	generator->SetDirection( 135 );
	generator->DirectionStopAtStart( -90 );
	generator->SetMaxJump( Part( 307, s.Height() ) );
}

static void NativePatternC3367( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The left margin is measured by the character's height, not its width: 100 high gives limits
	// of about 40 and 50.
	q.AtMost( RighterBy( stroke->Left(), q.Rect().left ), 409, 512, q.Height() )
		&& q.AtMost( stroke->LeftDimentionlessLinearity(), 256, 409 )
		&& q.AtMost( stroke->RightDimentionlessLinearity(), 102, 256 )
		&& RateSegmentBendsOneWay( q, Part( 512, q.LineThickness() ) )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 409, stroke->Length() )
		&& q.Direction( stroke->Angle(), 60, 80, 150, 179 )
		&& q.Test( stroke->Length() > q.LineThickness() );
}

static void NativePatternC3368( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The belly is tied to the stroke's start, which is its top because the stroke is traced
	// downwards.
	generator->LocalizeStartByHypothesisStart( s.Segment( 1 ) );
	generator->LocalizeEndByBareChainEnd( newRect( s.Rect().LeftSide().Middle(), SafeRectRightBottom( s.Rect() ) ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMinLength( Part( 358, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC3369( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto belly = q.Arc();
	// The start has to be the belly's highest point exactly, and the bottom must lie at least
	// three quarters of the belly's height below it. This refuses an arc that first climbs away
	// from the stroke.
	q.Test( !belly->SelfCrossAtStart() )
		&& q.Test( !belly->SelfCrossAtEnd() )
		&& q.Test( belly->SourcePointIndex() == belly->TopExtremum() )
		&& q.AtLeast( LowerBy( belly->Bottom(), belly->First() ), 768, 1024, belly->Height() )
		&& q.AtMost( belly->TotalStrictness(), 0, 153, q.Height() )
		&& q.AtMost( HigherBy( belly->Bottom(), q.Rect().bottom ), 512, 768, belly->Height() )
		&& q.AtLeast( belly->Curvature(), 51, 204, TangentExtent( belly ) )
		&& q.AtMost( belly->WhiteSegmentsLength(), 0, 409, belly->TotalLength() )
		&& q.Direction( TangentAngle( belly ), 20, 30, 160, 180 );
}

static void NativePatternC3370( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto belly = q.Linear();
	const auto stroke = q.Segment( 1 );
	// The belly must begin on the stroke, at its top or further down on its left as traced. The
	// distance from the top is graded: 30 to 40 for a stroke 50 long. The two feet must be
	// different points, or the strokes would close into a loop.
	if( !( q.AtMost( DistanceBetweenPoints( stroke->First(), belly->First() ), 614, 819, stroke->Length(), 204 )
		&& q.AtMost( abs( LowerBy( belly->Bottom(), stroke->Bottom() ) ), 614, 870, belly->Height(), 307 )
		&& q.AtLeast( RighterBy( belly->Left(), stroke->Left() ), -102, 102, q.Width() )
		&& q.Test( belly->DestPointIndex() != stroke->DestPointIndex() )
		&& q.Test( stroke->DistanceTo( belly->Last() ) > 0, 768 )
		&& q.InRange( stroke->Height(), 102, 256, 1536, 2560, belly->Height() )
		&& q.Test( stroke->HasPoint( belly->First() ) )
		&& q.Test( stroke->SourcePointIndex() == belly->SourcePointIndex()
			|| belly->IsTouchedByStartFromLeft( stroke ) ) ) )
	{
		return;
	}

	// Its end had better turn back towards the stroke.
	const CImagePoint farthest = belly->Extremum( NormalizeAngle( stroke->Angle() - 90 ) );
	// The axis runs down the stroke and distances on the belly's side are negative, hence the
	// minus signs. The farthest point is sought at right angles to it: a stroke at 110 degrees
	// looks towards 20.
	const CImageLine axis = CreateImageLine( stroke->First(), stroke->Last() );
	const TDistance depth = -DistanceFromPointToLine( farthest, axis );
	// Depth is the measure for the end, so it has to be above zero. At a depth of 50 the end is
	// graded between 30 and 50 from the axis, and one still farther out gets the constant, not a
	// rejection.
	if( depth > 0 ) {
		CAny any;
		q.Take( any,
			any.AtMost( -DistanceFromPointToLine( belly->Last(), axis ), 614, 1024, depth ) || any.Constant( 512 ) );
	}
}

static void NativePatternC3371( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect band = CharacterDownTo( s, s.GetMiddlePoint( 1024, 204 ).y );
	generator->LocalizeStartByBareChainEnd( band );
	// Rows grow downwards, so max picks the lower of the two tops and the accent may end beside
	// the higher stroke.
	generator->LocalizeEndByBareChainEnd( CharacterDownTo( s, max( s.Segment( 1 )->Top().y, s.Arc( 2 )->Top().y ) ) );
	generator->LocalizeMiddle( band, CFit( 102 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetDirection( 120 );
}

static void NativePatternC3372( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const int top = q.Rect().top;
	// The end is measured by the accent's own height: one 20 high may end 30 to 40 below the
	// character's top. A low start therefore leaves less room for the rest.
	q.AtMost( LowerBy( accent->Bottom(), top ), 358, 870, q.Height() )
		&& q.AtMost( LowerBy( accent->First(), top ), 102, 256, q.Height() )
		&& q.AtMost( LowerBy( accent->Last(), top ), 1536, 2048, accent->Height() )
		&& q.AtMost( accent->LeftDimentionlessLinearity(), 256, 512 )
		&& q.AtMost( accent->RightDimentionlessLinearity(), 256, 512 )
		&& RateSegmentBendsOneWay( q, q.LineThickness() )
		&& q.AtMost( accent->WhiteSegmentsLength(), 0, 409, accent->Length() )
		&& q.Direction( accent->Angle(), 20, 20, 200, 200 );
}

static void NativePatternC3373( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment(), stroke = q.Segment( 1 );
	const auto belly = q.Arc( 2 );
	const CImageRect letter = RectUnion( stroke->Rect(), belly->Rect() );
	const CImagePoint start = accent->First(), end = accent->Last();
	const bool touches = hasCommonPoints( accent, belly ) || hasCommonPoints( accent, stroke );
	// The stroke's source is its top, where the belly may start too, so an accent that ends there
	// can touch both without crossing either.
	const bool endsAtApex = accent->DestPointIndex() == stroke->SourcePointIndex();
	// A touching accent must do so with its end and not its start, and needs more length for the
	// full grade. Its end is limited both ways: for a letter 50 high, 50 to 100 above the top and
	// about 10 to 30 below it.
	if( !( q.AtLeast( accent->Length(), 51, touches ? 204 : 102, q.Height() )
		&& ( !touches || ( q.Test( belly->HasPoint( end ) || stroke->HasPoint( end ) )
			&& q.Test( !belly->HasPoint( start ) && !stroke->HasPoint( start ) )
			&& q.Test( endsAtApex || !( hasCommonPoints( stroke, accent ) && hasCommonPoints( belly, accent ) ) ) ) )
		&& q.Test( accent->IsBareStart( q.LineThickness() ), 512 )
		&& q.AtMost( accent->Width(), 1536, 2048, SafeRectWidth( letter ) )
		&& q.Test( start.y < letter.top )
		&& q.AtMost( HigherBy( end, letter.top ), 1024, 2048, SafeRectHeight( letter ) )
		&& q.AtMost( LowerBy( end, letter.top ), 204, 614, SafeRectHeight( letter ) )
		&& q.AtMost( RighterBy( accent->Right(), letter.right ), 1536, 2048, SafeRectWidth( letter ) )
		&& q.AtMost( LefterBy( accent->Left(), letter.left ), 1536, 2048, SafeRectWidth( letter ) )
		&& q.Test( accent->IsBareEnd( Part( 102, q.Height() ) ), touches ? 819 : 675 ) ) )
	{
		return;
	}

	// It is no mere prolongation of the stroke.
	if( endsAtApex && IsInSector( stroke->Angle(), 0, 150 ) ) {
		const TDirection along = stroke->Angle();
		// The range is built around the stroke's own direction and its result is negated, so the
		// better the two line up, the worse the accent does. For a stroke at 110 an accent at 110
		// is fully in line, and one at 85 falls outside 90 to 130.
		CAny inLine;
		inLine.Direction( accent->Angle(), along - 20, along, along, along + 20, 409, 409 );
		q.Take( !inLine.Release() );
	}
}

static void NativePatternC3374( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment( 1 ), accent = q.Segment( 3 );
	const auto belly = q.Arc( 2 );
	// The higher top of the two body strokes gives the line, and the accent counts as free when it
	// touches neither of them.
	q.PlaceUpperBaseLine( HigherTop( belly->Top(), stroke ),
		!( hasCommonPoints( belly, accent ) || hasCommonPoints( stroke, accent ) ) );
}

// Entry 3354 takes over pattern 232, so the functions here begin with 3355. Every number must keep
// its own function, as the ratings rely on the strokes set up before them.
extern const CNativePatterns Patterns = {
	{ 3354, SameAs( 232 ) }, { 3355, NativePatternC3355 }, { 3356, NativePatternC3356 },
	{ 3357, NativePatternC3357 }, { 3358, NativePatternC3358 }, { 3359, NativePatternC3359 },
	{ 3360, NativePatternC3360 }, { 3361, NativePatternC3361 }, { 3362, NativePatternC3362 },
	{ 3363, NativePatternC3363 }, { 3364, NativePatternC3364 }, { 3365, NativePatternC3365 },
	{ 3366, NativePatternC3366 }, { 3367, NativePatternC3367 }, { 3368, NativePatternC3368 },
	{ 3369, NativePatternC3369 }, { 3370, NativePatternC3370 }, { 3371, NativePatternC3371 },
	{ 3372, NativePatternC3372 }, { 3373, NativePatternC3373 }, { 3374, NativePatternC3374 } };

} // namespace Native::C3354_WavesUnderAccent
