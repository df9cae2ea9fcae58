// A stem (2) that comes down into a loop at the lower left (1), which may have collapsed into an open arc, and a foot
// (3) that runs on to the right. Style 1 has a higher loop or a straight lead-in. The second pattern, from 4694 on,
// knows only that style, and has a mark (4) above the stem.
// Variables: 0 the thickness of a line; 1 whether the stem's start is joined to something.
#include <NativePatterns/ModuleC/Elements/DotsAbove.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4684_LoopAtFootOfStem {

// ---- The loop ----

static void SetUpLoop( const CSetupFrame& s, int right, bool mayBeHigh )
{
	// Both patterns search for the loop with this. They differ in how far to the right it may lie,
	// 409 in 4684 and 512 in 4694, and in whether it may be high.
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 50 );
	generator->SetBound( 250 );
	generator->LocalizeMiddle( s.RelativeRect( 0, 409, right, 1024 ) );
	// The second place reaches further up but counts for half, so a loop low in the character is
	// still preferred.
	if( mayBeHigh ) {
		generator->LocalizeMiddle( s.RelativeRect( 0, 204, right, 819 ), CFit( 512 ) );
	}
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetClockwise();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
}

// An open arc stands for the loop at half the quality.
static bool RateOpenLoop( CQualityFrame& q )
{
	const auto loop = q.Arc();
	// The constant is applied first, so an open arc that passes both size tests still keeps the
	// reduced quality.
	return q.Constant( 512 ) && q.Test( loop->Width() < Part( 716, q.Width() ) )
		&& q.Test( loop->Height() < Part( 716, q.Height() ) );
}

static bool RateLoopStaysLow( CQualityFrame& q )
{
	// At a height of 1024, a loop whose top lies 512 below the character's top is good, and one
	// less than 307 below it is out.
	return q.AtLeast( LowerBy( q.Arc()->Top(), q.Rect().top ), 307, 512, q.Height() );
}

static bool RateSmoothLoop( CQualityFrame& q )
{
	const auto loop = q.Arc();
	// A closed loop is measured from 0 on, while an open one has 51 free before its roughness
	// counts.
	return loop->IsCircle() ? q.AtMost( loop->MaxStrictness(), 0, 153, q.Width() )
		: q.AtMost( loop->MaxStrictness(), 51, 153, q.Width(), 307 );
}

static TDistance LiftOfLoop( const CQualityFrame& q )
{
	// 0 where the loop rests on the bottom of the character; it grows as the loop moves up.
	return LowerBy( q.Rect().bottom, q.Arc()->SafeRect().bottom );
}

static bool RateGapInLoop( CQualityFrame& q )
{
	// The longest single gap counts, against the loop's own length, so several short gaps do not
	// add up.
	return q.AtMost( q.Arc()->MaxJumpLength(), 102, 307, q.Arc()->TotalLength() );
}

// Leaves variable 0.
static void RateTinyLoop( CQualityFrame& q, bool matters )
{
	const auto loop = q.Arc();
	// Set whether or not the size matters, because the ratings of stem, foot and mark all use
	// variable 0 as their scale.
	q.Vars().Set( 0, q.LineThickness() );
	// At a thickness of 10, a closed loop less than 20 across is marked down, as it may be no more
	// than a thickening of the line. An open arc is not touched by this.
	q.Test( !( matters && loop->IsCircle() && preciseDistance( loop->Diameter() ) < 2 * q.LineThickness() ), 512 );
}

// ---- The stem ----

static void LimitStem( const CSetupFrame& s, int startIndent )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 409, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 90 );
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
	// The caller chooses the indent at the start, 102 in 4687 and 51 in 4697; the one at the end
	// is the same for both.
	generator->SetStartIndent( Part( startIndent, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
}

// The point lies at the right side of the loop (1).
static bool RateAtRightOfLoop( CQualityFrame& q, CImagePoint point )
{
	const auto loop = q.Arc( 1 );
	// The scale has a lower limit, so that a tiny loop does not demand an impossible precision. In
	// a character 1024 wide, a loop of 100 is rated as one of 358: a point 107 to the left of its
	// right side is good, and one beyond 215 is out. Points to the right of the loop pass.
	return q.AtMost( RighterBy( loop->Right(), point ), 307, 614, max( Part( 358, q.Width() ), loop->Width() ) );
}

// The stem ends on an open loop, and is all that this is joined to; or near the right side of a closed one.
static bool RateStemAtLoop( CQualityFrame& q, bool mayBeHigh, int freeGap )
{
	const auto stem = q.Segment();
	const auto loop = q.Arc( 1 );
	const TDistance lift = LowerBy( q.Rect().bottom, stem->Last() );
	// With an open loop, the stem must end on a point of the arc, and an end of the arc that is
	// not free must be that very point. A closed loop needs nothing but nearness to its right
	// side. The free gap at the end is counted in thicknesses: two from 4689, one from 4699.
	return ( loop->IsCircle() ? RateAtRightOfLoop( q, stem->Last() )
			: q.Test( loop->ContainsPoint( stem->DestPointIndex() ) )
				&& ( loop->IsBareStart( 0 ) || q.Test( stem->DestPointIndex() == loop->SourcePointIndex() ) )
				&& ( loop->IsBareEnd( 0 ) || q.Test( stem->DestPointIndex() == loop->DestPointIndex() ) )
				&& ( mayBeHigh ? q.Test( lift < Part( 614, q.Height() ) ) : q.AtMost( lift, 307, 614, q.Height() ) ) )
		&& q.AtMost( loop->DistanceTo( stem->Last() ), freeGap, 5120, q.Vars().Distance( 0 ) )
		&& q.AtMost( stem->RightDimentionlessLinearity(), 102, 256, 819 );
}

// A stroke that deviates from its chord does so in one sweep: by that deviation, it is little longer than the chord.
static bool RateEvenBend( CAny& any, const CQualityFrame& q, CCalligraphLinearObject* stroke, TDistance chord,
	bool hasLength )
{
	const TDistance bend = max( stroke->RightLinearity(), stroke->LeftLinearity() );
	// The surplus of length over the chord, divided by the deviation. With a length of 105, a
	// chord of 100 and a bend of 10 it is 0.5 and good; with a length of 110 it is 1 and at its
	// worst. A straight stroke or one without length gets 0, which also keeps the division away
	// from a bend of 0.
	const CFixedNumber excess = LinearitySum( stroke ) > 0 && hasLength
		? stroke->PreciseTotalLength() / bend - chord / bend : 0;
	// A bend of up to half the thickness, or below a tenth of the character's width, is let pass
	// without a look at the surplus.
	return any.Test( bend <= Part( 512, q.LineThickness() ) || bend < Part( 102, q.Width() ) )
		|| any.AtMost( excess, 665, 1024, 819 );
}

static bool RateEvenStem( CQualityFrame& q )
{
	const auto stem = q.Segment();
	CAny any;
	// The alternatives are collected in any, and q learns of them through Take alone, so a first
	// alternative that fails does not count against q when the second one holds.
	return q.Take( any, RateEvenBend( any, q, stem, stem->Length(), stem->Length() > 0 ) );
}

static TDistance RoomAboveLetter( const CQualityFrame& q )
{
	// Measured from the higher of stem and loop, since a high loop may rise above the stem's
	// start.
	return LowerBy( min( q.Segment()->Rect().top, q.Arc( 1 )->Rect().top ), q.Rect().top );
}

// The loop lies to the left of the stem. A stem that ends off it may pass it a little only where the loop may be high.
static bool RateLoopBesideStem( CQualityFrame& q, bool mayBeHigh )
{
	const auto stem = q.Segment();
	const auto loop = q.Arc( 1 );
	// Positive values mean that the stem ends higher than the loop's rightmost point, and to the
	// right of it.
	const TDistance above = LowerBy( loop->Right(), stem->Last() ), beside = RighterBy( stem->Last(), loop->Right() );
	CAll all;
	// Half the loop's width may reach over the line of the stem. For an end off the loop, the
	// second way is strict about its side; the third opens a window where the loop may be high: at
	// a height of 1024 the stem may then end 204 below the loop's rightmost point, at worst 307.
	return q.Test( DistanceFromPointToLine( loop->Right(), stem->GetLine() ) >= -Part( 512, loop->Width() )
			|| ( !loop->IsCircle() && DistanceFromPointToLine( loop->Left(), stem->GetLine() ) > 0 ) )
		&& ( loop->HasPoint( stem->Last() ) || ( above > Part( -102, q.Height() ) && beside > 0 )
			|| q.Take( all, all.Test( mayBeHigh ) && all.InRange( above, -307, -204, 102, 102, q.Height() )
				&& all.InRange( beside, 0, 102, 409, 409, q.Width() ) ) );
}

// The stem may bulge to the right; then, over a closed loop that is large by the given length, it may lean back.
static bool RateSweptStem( CQualityFrame& q, TDistance loopScale )
{
	const auto stem = q.Segment();
	const auto loop = q.Arc( 1 );
	CAny any;
	CAll all;
	// A stem with almost no deviation on the right may have much on the left, 409 and more, but
	// one with both is held to 102. That lets a single sweep through and stops a double one.
	return ( stem->RightDimentionlessLinearity() <= Ratio( 10 ) ? q.AtMost( stem->LeftDimentionlessLinearity(), 409,
		460, 512 ) : q.AtMost( stem->LeftDimentionlessLinearity(), 102, 256 ) )
		&& q.Take( any, any.Direction( stem->Angle(), 60, 70, 145, 170 )
			|| any.Take( all, all.Direction( stem->Angle(), 30, 40, 70, 70 )
				&& all.Test( loop->IsCircle() )
				&& all.AtLeast( loop->Rect().DiagonalLength(), 256, 409, loopScale )
				&& all.Test( stem->RightDimentionlessLinearity() < Ratio( 102 ) )
				&& all.AtLeast( stem->LeftDimentionlessLinearity(), 71, 153 ) ) );
}

static bool RateOutsideLoop( CQualityFrame& q, CImagePoint point )
{
	// The loop is searched clockwise, so a positive distance is its outer side. An open arc
	// encloses nothing and passes untested.
	return !q.Arc( 1 )->IsCircle() || q.Test( q.Arc( 1 )->SignedDistanceToPoint( point ) > 0 );
}

// ---- The foot ----

static void SetUpFoot( const CSetupFrame& s, bool mayBeHigh )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto loop = s.Arc( 1 );
	const auto stem = s.Segment( 2 );
	generator->SetWrongArcsAbility();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	// The foot has to end freely in the lower right quarter. If the loop may be high, the right
	// side above that is added at half the fit.
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 512, 1024, 1024 ), CFit() );
	if( mayBeHigh ) {
		generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 307, 1024, 512 ), CFit( 512 ) );
	}
	generator->SetStrictness( Part( 256, s.Height() ) );
	// The foot may meet stem and loop once each. RatePlaceOfFoot holds to the same rule when it
	// asks for fewer than two intersections.
	generator->AcceptSingleIntersections( stem, Part( 102, stem->TotalLength() ), 1 );
	generator->AcceptSingleIntersections( loop, Part( 102, loop->TotalLength() ), 1 );
	// The foot turns the opposite way to the loop, which is set up clockwise.
	generator->SetCounterClockwise();
	generator->IgnoreCircle();
}

// Between the stem's end and the foot's start, where they differ, the stroke runs to the right.
static bool RateLinkToFoot( CQualityFrame& q )
{
	const auto foot = q.Arc(), loop = q.Arc( 1 );
	const auto stem = q.Segment( 2 );
	// From slightly rising, -25 at worst, to falling by 50 degrees.
	const auto runsRight = [&]( CImagePoint from,
		CImagePoint to ) { return q.Direction( SafeSegmentAngle( { from, to } ), -25, -18, 45, 50 ); };
	if( stem->DestPointIndex() == foot->SourcePointIndex() ) {
		return true;
	}
	// A stem that ends off the loop must end on the foot, as RateJointOfFoot demands. The foot
	// then starts first, and so the link is followed from its start to the stem's end, the reverse
	// of the case below.
	if( !loop->ContainsPoint( stem->DestPointIndex() ) ) {
		return runsRight( foot->First(), stem->Last() );
	}
	// If the foot starts on the loop as well, the loop itself is the link and no direction is
	// asked for.
	return loop->ContainsPoint( foot->SourcePointIndex() ) || runsRight( stem->Last(), foot->First() );
}

// Stem and foot meet the loop close together, or the stem ends on the foot.
static bool RateJointOfFoot( CQualityFrame& q )
{
	const auto foot = q.Arc(), loop = q.Arc( 1 );
	const auto stem = q.Segment( 2 );
	if( !loop->ContainsPoint( stem->DestPointIndex() ) ) {
		return q.Test( foot->ContainsPoint( stem->DestPointIndex() ) );
	}
	const TDistance apart = DistanceBetweenPoints( foot->First(), stem->Last() );
	// On an open loop, a foot that starts on the stem needs only to be nearer than the loop is
	// long. Otherwise the scale is the loop's length, but at least 409 of the width: in a
	// character 1024 wide with a loop 300 long, 122 apart is good and 204 is the worst.
	return ( !loop->IsCircle() && stem->ContainsPoint( foot->SourcePointIndex() ) && apart <= loop->TotalLength() )
		|| ( q.AtMost( apart, 307, 512, max( Part( 409, q.Width() ), loop->TotalLength() ) )
			&& q.Test( RighterBy( loop->Right(), foot->First() )
				< max( Part( 204, q.Width() ), Part( 307, loop->Width() ) ) ) );
}

// The foot starts at the right of the loop, and leads away from loop and stem.
static bool RatePlaceOfFoot( CQualityFrame& q )
{
	const auto foot = q.Arc(), loop = q.Arc( 1 );
	const auto stem = q.Segment( 2 );
	// A foot steeper than 70 degrees could be mistaken for a piece of the stem, so the stem's
	// lower right must then not lie far below the loop's centre.
	if( IsAngleMore( TangentAngle( foot ), 70 )
		&& !q.AtMost( LowerBy( stem->Extremum( 30 ), CentreOf( loop ) ), 0, 102, loop->Height() ) )
	{
		return false;
	}
	const auto shared = commonPart( stem, foot );
	const CImagePoint end = foot->Last();
	// Where the foot runs along the stem at first, only the way after the common part counts as
	// its length. The places of start and end come next, and then the joints, for which the stem's
	// end and the foot's start are compared by point index.
	return q.AtLeast( shared->IsDefined() ? DistanceBetweenPoints( shared->Last(), end )
		: foot->TotalLength(), 102, 204, q.Width() )
		&& RateLinkToFoot( q )
		&& q.AtLeast( LowerBy( end, q.GetMiddlePoint( 0, 512 ) ), -204, 153, q.Height() )
		&& q.AtLeast( loop->DistanceTo( end ), 512, 1536, q.Vars().Distance( 0 ), 665 )
		&& ( !loop->IsCircle() || q.AtMost( loop->DistanceTo( foot->First() ), 512, 4096, q.Vars().Distance( 0 ) ) )
		&& RateAtRightOfLoop( q, foot->First() )
		&& q.Test( loop->ContainsPoint( foot->SourcePointIndex() ) || stem->ContainsPoint( foot->SourcePointIndex() ) )
		&& RateJointOfFoot( q )
		&& q.Test( stem->SignedDistanceToPoint( end ) < Part( 102, q.Width() ) )
		&& q.Test( numberOfIntersections( stem, foot ) < 2 )
		&& q.Test( numberOfIntersections( loop, foot ) < 2 )
		&& q.Test( LowerBy( loop->SafeRect().top, foot->Top() ) <= Part( 204, q.Height() ) )
		&& RateOutsideLoop( q, end );
}

// Where the loop may be high, the foot turns clearly off the stem, and off an open loop by minTurn degrees at least.
static bool RateTurnOfFoot( CQualityFrame& q, TAngle minTurn )
{
	const auto foot = q.Arc(), loop = q.Arc( 1 );
	const auto stem = q.Segment( 2 );
	const TDirection course = TangentAngle( foot );
	// The second link is free if the loop reaches down to 716 of the height. With a higher loop,
	// the stem has to be upright or lean back, with little deviation on the right, and the foot
	// must be nearly straight on that side. An open loop further needs a foot that ends low and
	// turns off the chord between the loop's ends.
	return q.AngleAtLeast( AngleClockWise( course, stem->Angle() ), 10, 20 )
		&& ( q.GetMiddlePoint( 0, 716 ).y <= loop->SafeRect().bottom
			|| ( q.Test( stem->RightDimentionlessLinearity() < Ratio( 102 ) )
				&& q.Test( IsAngleMoreOrEqual( stem->Angle(), 90 ) )
				&& q.AtMost( foot->RightDimentionlessLinearity(), 153, 256 ) ) )
		&& ( loop->IsCircle()
			|| ( q.AtMost( LowerBy( q.Rect().bottom, foot->SafeRect().bottom ), 102, 204, q.Height(), 512 )
				&& q.Direction( AngleClockWise( course, SafeSegmentAngle( { loop->Last(), loop->First() } ) ), minTurn,
					90, 150, 170 ) ) );
}

static bool RateLengthOfFoot( CQualityFrame& q )
{
	// For a stem 1024 high, a foot of 184 is long enough, and one under 102 is out.
	return q.AtLeast( q.Arc()->TotalLength(), 102, 184, q.Segment( 2 )->Height() );
}

static bool RateEvenFoot( CAny& any, const CQualityFrame& q )
{
	const auto foot = q.Arc();
	// The collector comes from the caller, so that 4702 can add an alternative of its own before
	// Take.
	return RateEvenBend( any, q, foot, preciseDistance( foot->Tangent() ), foot->TotalLength() > 0 );
}

// From the stem's start to the foot's end the stroke is not straight, and both meet a closed loop close together.
static void RateWayThroughLoop( CQualityFrame& q, bool matters, int good, int worst )
{
	const auto foot = q.Linear();
	const auto loop = q.Arc( 1 );
	const auto stem = q.Segment( 2 );
	const auto way = q.Tools()->GetShortestWay( stem->First(), foot->Last() );
	// Does nothing where it does not matter. An undefined way is let pass; one that is almost
	// straight shows that stem and foot are a single stroke with the loop merely attached. The
	// nearness of the two joints is checked only if both lie on a closed loop.
	matters
		&& ( !way->IsDefined() || q.AtLeast( LinearitySum( way ), 71, 102 ) )
		&& ( !( loop->IsCircle() && loop->ContainsPoint( foot->SourcePointIndex() )
			&& loop->ContainsPoint( stem->DestPointIndex() ) )
			|| q.AtMost( DistanceBetweenPoints( foot->First(), stem->Last() ), good, worst, q.Height() ) );
}

// ---- The first pattern ----

static void NativePatternC4684( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The higher place is opened for style 1 alone.
	SetUpLoop( s, 409, s.Style( 1 ) );
}

static void NativePatternC4685( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	const bool isStyle1 = q.Style( 1 );
	const auto rateOpenEnds = [&] {
		const TDistance chord = DistanceBetweenPoints( loop->First(), loop->Last() );
		const bool bareStart = loop->IsBareStart( 0 ), bareEnd = loop->IsBareEnd( 0 );
		// In style 1 the arc has one free end, its start, and the other must be joined. Elsewhere
		// one free end is enough, though two are better, and the distance between the ends is
		// limited only if one of them is joined.
		if( isStyle1 ) {
			return q.Test( bareStart && !bareEnd )
				&& q.AtLeast( chord, 204, 307, q.Height() )
				&& q.Test( LinearitySum( loop ) < Ratio( 256 ) )
				&& q.Direction( TangentAngle( loop ), -100, -90, -30, -20 )
				&& q.AtMost( chord, 512, 614, q.Rect().DiagonalLength() )
				&& RateLoopStaysLow( q );
		}
		return q.Test( bareEnd || bareStart )
			&& q.Test( bareEnd && bareStart, 819 )
			&& RateLoopStaysLow( q )
			&& ( ( bareEnd && bareStart ) || q.AtMost( chord, 307, 716, q.Width() ) );
	};
	// At a height of 1024, a closed loop of style 1 may hang 512 above the bottom, an open one
	// 102, and a loop of the other style 204. The high one must in return be wide enough, and
	// between half and three and a half times as wide as it is high.
	const auto ratePlace = [&] {
		if( !isStyle1 ) {
			return q.AtMost( LiftOfLoop( q ), 204, 512, q.Height(), 204 );
		}
		if( !loop->IsCircle() ) {
			return q.AtMost( LiftOfLoop( q ), 102, 204, q.Height() );
		}
		return q.AtMost( LiftOfLoop( q ), 512, 716, q.Height(), 512 )
			&& q.AtLeast( loop->Width(), 102, 256, q.Width() )
			&& q.InRange( loop->Width(), 512, 512, 3584, 5120, loop->Height() );
	};
	( loop->IsCircle() ? q.Test( loop->DestPointIndex() == loop->SourcePointIndex() ) : RateOpenLoop( q )
		&& rateOpenEnds() )
		&& RateSmoothLoop( q ) && ratePlace() && RateGapInLoop( q );
}

static void NativePatternC4686( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The size counts in style 1 only, but the call is needed in either style for variable 0.
	RateTinyLoop( q, q.Style( 1 ) );
}

static void NativePatternC4687( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The lock covers the localization alone, because the stem must still be able to end on the
	// loop.
	generator->AddImageLockForLocalizationOnly( s.Arc( 1 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 512 ), -90, CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 512 ), CFit( 512 ) );
	LimitStem( s, 102 );
}

static void NativePatternC4688( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The free start has to be four and a half thicknesses long: 45 at a thickness of 10. In 4699
	// the same length decides the flag in variable 1 and rejects nothing.
	q.AtLeast( stem->Length(), 102, 204, q.Height() )
		&& q.Test( stem->IsBareStart( Part( 4608, q.LineThickness() ) ) )
		&& q.AtMost( stem->MaxJumpLength(), 102, 204, q.Height(), 307 );
}

// The loop's size is measured against itself here, against the character in 4699.
static void NativePatternC4689( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	const auto loop = q.Arc( 1 );
	const bool isStyle1 = q.Style( 1 );
	// Needs variable 0 from 4686. The style decides three things here: how high the loop may be,
	// how far the stem may bend, and whether it may start below the loop's top, by up to 358 of
	// the height without loss in style 1, where the other style wants it 102 above.
	RateStemAtLoop( q, isStyle1, 2048 )
		&& RateEvenStem( q )
		&& q.AtMost( RoomAboveLetter( q ), 0, 204, q.Height(), 512 )
		&& RateLoopBesideStem( q, isStyle1 )
		&& ( isStyle1 ? RateSweptStem( q, loop->Rect().DiagonalLength() )
			: q.AtMost( stem->LeftDimentionlessLinearity(), 256, 307 )
			&& q.Direction( stem->Angle(), 60, 70, 130, 150 ) )
		&& RateOutsideLoop( q, stem->First() )
		&& ( isStyle1 ? q.AtLeast( LowerBy( loop->Top(), stem->First() ), -409, -358, q.Height() )
			: q.AtLeast( LowerBy( loop->Top(), stem->First() ), -102, 102, q.Height() ) )
		&& q.Test( loop->TotalLength() > Part( 102, stem->Height() ) );
}

static void NativePatternC4690( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFoot( s, s.Style( 1 ) );
}

static void NativePatternC4691( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtMost( q.Arc()->MaxStrictness(), 153, 256, q.Width(), 819 );
}

static void NativePatternC4692( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Arc(), loop = q.Arc( 1 );
	const auto stem = q.Segment( 2 );
	// The counterpart of RateTurnOfFoot for the style with a low loop: the foot must end more than
	// half the height below the stem's start, and reach down more than 665 of it.
	const auto staysLow = [&] {
		return ( loop->IsCircle() || q.AtLeast( LowerBy( foot->Top(), loop->Top() ), -153, 204, q.Height() ) )
			&& q.Test( LowerBy( foot->Last(), stem->First() ) > Part( 512, q.Height() ) )
			&& q.Test( LowerBy( foot->SafeRect().bottom, stem->First() ) > Part( 665, q.Height() ) );
	};
	CAny any;
	// The place comes first because it settles how stem, loop and foot are joined; the turn and
	// the evenness are worth rating only after that.
	RatePlaceOfFoot( q ) && ( q.Style( 1 ) ? RateTurnOfFoot( q, 80 ) : staysLow() ) && RateLengthOfFoot( q )
		&& q.Take( any, RateEvenFoot( any, q ) );
}

static void NativePatternC4693( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateWayThroughLoop( q, q.Style( 1 ), 204, 256 );
}

// ---- The second pattern ----

static void NativePatternC4694( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpLoop( s, 512, true );
}

static void NativePatternC4695( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	// Closed loops are dealt with here and leave by the return, so the rules for free ends below
	// see open arcs only. A loop narrower than half its height is tolerated further than in 4685,
	// down to 307.
	if( loop->IsCircle() ) {
		q.Test( loop->DestPointIndex() == loop->SourcePointIndex() )
			&& RateSmoothLoop( q )
			&& q.AtMost( LiftOfLoop( q ), 512, 716, q.Height(), 512 )
			&& q.AtLeast( loop->Width(), 102, 204, q.Width(), 819 )
			&& q.InRange( loop->Width(), 307, 512, 3584, 5120, loop->Height() )
			&& RateGapInLoop( q );
		return;
	}
	const TDistance chord = DistanceBetweenPoints( loop->First(), loop->Last() );
	RateOpenLoop( q )
		&& q.Test( loop->IsBareStart( 0 ) && !loop->IsBareEnd( 0 ) )
		&& q.AtLeast( chord, 102, 204, q.Width(), 921 )
		&& q.Test( LinearitySum( loop ) < Ratio( 256 ) )
		&& q.Direction( TangentAngle( loop ), -100, -90, -20, 10 )
		&& q.AtMost( chord, 307, 409, q.Rect().DiagonalLength(), 512 )
		&& RateLoopStaysLow( q )
		&& RateSmoothLoop( q )
		&& q.AtMost( LiftOfLoop( q ), 102, 204, q.Height() )
		&& RateGapInLoop( q );
}

static void NativePatternC4696( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateTinyLoop( q, true );
}

static void NativePatternC4697( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->AddImageLockForLocalizationOnly( s.Arc( 1 ) );
	// The places lie lower than in 4687, from 204 down, which leaves the top of the character to
	// the mark.
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 204, 1024, 921 ), CFit( 870 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 204, 1024, 819 ), CFit( 512 ) );
	LimitStem( s, 51 );
}

static void NativePatternC4698( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtLeast( q.Segment()->Length(), 102, 204, q.Height() );
}

static void NativePatternC4699( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	const auto loop = q.Arc( 1 );
	// A start that is not free is recorded and not marked down, because the mark may end there.
	// 4704 reads the flag to choose where it looks.
	q.Vars().Set( 1, !stem->IsBareStart( Part( 4608, q.LineThickness() ) ) )
		&& RateStemAtLoop( q, true, 1024 )
		&& RateEvenStem( q )
		&& q.AtMost( stem->MaxJumpLength(), 102, 204, q.Height(), 307 )
		&& q.AtMost( RoomAboveLetter( q ), 512, 716, q.Height(), 512 )
		&& RateLoopBesideStem( q, true )
		&& RateSweptStem( q, q.Rect().DiagonalLength() )
		&& RateOutsideLoop( q, stem->First() )
		&& q.AtLeast( LowerBy( loop->Top(), stem->First() ), -563, 102, loop->Height(), 307 )
		&& q.Test( loop->TotalLength() > Part( 102, stem->Height() ) );
}

static void NativePatternC4700( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFoot( s, true );
}

static void NativePatternC4701( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtMost( q.Arc()->MaxStrictness(), 153, 256, q.Width(), 819 )
		&& q.AtMost( q.Arc()->LeftDimentionlessLinearity(), 102, 307 );
}

static void NativePatternC4702( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CAny any;
	// The smallest turn off an open loop is 60 degrees, against 80 in 4692. A foot that is not
	// even can still pass if its strictness stays under a tenth of the width.
	RatePlaceOfFoot( q ) && RateTurnOfFoot( q, 60 ) && RateLengthOfFoot( q )
		&& q.Take( any, RateEvenFoot( any, q ) || any.Test( q.Arc()->MaxStrictness() < Part( 102, q.Width() ) ) );
}

static void NativePatternC4703( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Holds without regard to style, and the joints must lie a little closer together than in
	// 4693.
	RateWayThroughLoop( q, true, 184, 235 );
}

static void NativePatternC4704( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 2 );
	// With a joined stem, the mark has to end on the stem's start. Otherwise it is sought by its
	// own start in the top quarter, and the stem is kept out of the localization so that its head
	// is not taken for the mark.
	if( s.Vars().Flag( 1 ) ) {
		generator->LocalizeEndByHypothesisStart( stem );
	} else {
		generator->AddImageLockForLocalizationOnly( stem );
		generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 256 ), CFit() );
		generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 256 ), -90, CFit( 512 ) );
	}
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetDirection( 90 );
	// A small gap only, since a larger one could bridge the space between mark and letter.
	generator->SetMaxJump( Part( 51, s.Height() ) );
}

static void NativePatternC4705( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), 0, 45, 135, 180 );
}

// The outline around a start that is not bare is no more than a blot.
static bool RateBlotAtStart( CQualityFrame& q, TDistance thickness )
{
	CImageTools* const tools = q.Tools();
	const CImagePoint start = q.Segment()->First();
	// The nearest outline points to the left and to the right of the start; the contour between
	// them goes round the tip. Either may be missing, so both are tested before the part is cut
	// out.
	const CContourPixel left = tools->TakeNearestPoint( start, 180 ), right = tools->TakeNearestPoint( start, 0 );
	if( !q.Test( left.IsDefined() && right.IsDefined() ) ) {
		return false;
	}
	CSingleContourPart* const cap = tools->GetContourPart( left, right );
	// At a thickness of 10, an outline up to 20 wide and high is good, and 30 is the worst.
	// Anything larger is a stroke of its own.
	return q.Test( cap->IsDefined() )
		&& q.AtMost( SafeRectWidth( cap->Rect() ), 2048, 3072, thickness )
		&& q.AtMost( SafeRectHeight( cap->Rect() ), 2048, 3072, thickness );
}

// The mark stands apart from the letter, or ends on it.
static void NativePatternC4706( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Segment(), stem = q.Segment( 2 );
	const auto loop = q.Arc( 1 ), foot = q.Arc( 3 );
	const TDistance thickness = q.Vars().Distance( 0 );
	// Tells whether strokes lead from the mark's end to the point. A mark that ends on neither
	// loop nor stem must have no such way to either of them or to the foot, or it would be part of
	// the letter.
	const auto leadsTo = [&]( CImagePoint point ) { return q.Tools()->GetShortestWay( mark->Last(),
		point )->IsDefined(); };
	const auto rateJoint = [&] {
		// Called only where mark and stem have exactly one intersection. If that is not the stem's
		// start, the quality is halved; if it is, the mark must turn off the stem by 20 degrees,
		// better 40, as otherwise it would just prolong it.
		if( mark->DestPointIndex() != stem->SourcePointIndex() ) {
			return q.Constant( 512 );
		}
		return q.Test( IsAngleMore( mark->Angle(), 30 ) )
			&& q.AngleAtLeast( AngleClockWise( mark->Angle(), stem->Angle() ), 20, 40 );
	};
	// The mark may touch stem and loop once in all. Where its end is not bare, it must be longer
	// than three thicknesses, 30 at a thickness of 10, and still loses quality.
	q.AtLeast( mark->Length(), 512, 1024, thickness )
		&& ( mark->IsBareStart( thickness ) || RateBlotAtStart( q, thickness ) )
		&& q.AtLeast( LowerBy( foot->SafeRect().top, mark->SafeRect().bottom ), 0, 102, q.Height() )
		&& q.AtLeast( LowerBy( loop->SafeRect().top, mark->SafeRect().bottom ), -102, 0, q.Height() )
		&& q.Test( numberOfIntersections( mark, stem ) + numberOfIntersections( mark, loop ) < 2 )
		&& ( mark->IsBareEnd( thickness ) || ( q.Test( mark->Length() > 3 * thickness ) && q.Constant( 614 ) ) )
		&& q.Test( loop->ContainsPoint( mark->DestPointIndex() ) || stem->ContainsPoint( mark->DestPointIndex() )
			|| !( leadsTo( loop->Top() ) || leadsTo( foot->Top() ) || leadsTo( stem->First() ) ) )
		&& ( numberOfIntersections( mark, stem ) != 1 || rateJoint() )
		&& q.Test( mark->IsBareStart( thickness ) || stem->HasPoint( mark->First() ), 512 );
}

// Unless the mark ends on it, the stem had better start freely.
static void NativePatternC4707( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Linear();
	const TDistance thickness = q.Vars().Distance( 0 );
	// This has to wait for the mark: 4699 could not know yet whether a joined stem would be
	// explained by it. A mark that ends on the loop explains nothing about the stem's start, so it
	// is treated like one that ends freely.
	if( mark->IsBareEnd( thickness ) || q.Arc( 1 )->HasPoint( mark->Last() ) ) {
		q.Test( q.Segment( 2 )->IsBareStart( Part( 1536, thickness ) ), 512 );
	}
}

static void NativePatternC4708( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 2 );
	// The line is placed by the top of the stem, so the mark stays above it. The second argument
	// is true when mark and stem have no common point, in which case the stem's top is not blurred
	// by a joint.
	q.PlaceUpperBaseLine( stem->Top(), !hasCommonPoints( stem, q.Segment( 4 ) ) );
}

// 4684 to 4693 form the first pattern and 4694 to 4708 the second; they share the static helpers
// above, so a change to one of those affects both.
extern const CNativePatterns Patterns = {
	{ 4684, NativePatternC4684 }, { 4685, NativePatternC4685 }, { 4686, NativePatternC4686 },
	{ 4687, NativePatternC4687 }, { 4688, NativePatternC4688 }, { 4689, NativePatternC4689 },
	{ 4690, NativePatternC4690 }, { 4691, NativePatternC4691 }, { 4692, NativePatternC4692 },
	{ 4693, NativePatternC4693 }, { 4694, NativePatternC4694 }, { 4695, NativePatternC4695 },
	{ 4696, NativePatternC4696 }, { 4697, NativePatternC4697 }, { 4698, NativePatternC4698 },
	{ 4699, NativePatternC4699 }, { 4700, NativePatternC4700 }, { 4701, NativePatternC4701 },
	{ 4702, NativePatternC4702 }, { 4703, NativePatternC4703 }, { 4704, NativePatternC4704 },
	{ 4705, NativePatternC4705 }, { 4706, NativePatternC4706 }, { 4707, NativePatternC4707 },
	{ 4708, NativePatternC4708 } };

} // namespace Native::C4684_LoopAtFootOfStem
