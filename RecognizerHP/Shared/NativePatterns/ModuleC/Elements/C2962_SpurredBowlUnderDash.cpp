// A bowl that opens to the right (1), perhaps with a tongue from its tail (2) and a spur that hangs from there (3), and
// a dash above (5). An arc that closes the mouth (4) is sought only to rule the letter out.
// Variables: 0 the rectangle of what was found; the bowl 1 up to the start of its tangent, 2 from its lowest point on,
// 3 up to its top, 4 up to its lowest point, 5 up to its leftmost one.
#include "ArcAndStemMeasures.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2962_SpurredBowlUnderDash {

// Builds a letter hypothesis stroke by stroke. For each stroke one function aims a generator,
// another rates the candidate by its own shape, and a third rates it against the strokes accepted
// before it. The rating functions are mostly chains of &&, so a check that fails also keeps the
// later steps from running, including those that fill variables. The bowl has to come first,
// because its compound rating fills the variables that the tongue, spur, arc and dash read.
// Tongue, spur and arc may be missing, so functions that look back at them ask IsPresent first.
// The table at the end ties each function to its number.
static void NativePatternC2962( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 800 );
}

// Searches for an open arc drawn counterclockwise. The box for its middle and the tolerances are
// shares of the character's width and height, so the search scales with the writing.
static void NativePatternC2963( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// A closed ring is passed over, because the bowl has to have a mouth.
	generator->IgnoreCircle();
	generator->LocalizeMiddle(
		newRect2( s.GetMiddlePoint( 512, 153 ), Part( 409, s.Width() ), Part( 440, s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// The smaller share wins, so that a narrow character does not allow wide jumps. The width
	// decides once it falls below about two thirds of the height (307 / 460): at 60 by 100 the
	// width gives about 27 and the height about 30.
	generator->SetMaxJump( min( Part( 307, s.Height() ), Part( 460, s.Width() ) ) );
}

// Rates the bowl without reading a variable or another stroke. Curvature is measured against the
// size of the arc and strictness against the height of the character, so the limits hold for small
// and large writing alike.
static void NativePatternC2964( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.Gaps( bowl, bowl->TotalLength() )
		&& q.InRange( bowl->Curvature(), 102, 317, 1382, 2048, SizeOfArc( bowl ) )
		&& q.AtMost( bowl->MaxStrictness(), 51, 153, q.Height() )
		&& q.Direction( TangentAngle( bowl ), 10, 10, 150, 160 );
}

// The curl at the head is small, and stays above the tail.
static void NativePatternC2965( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto vars = q.Vars();
	// These handles are taken before slots 1 and 2 are filled. The chain below fills both slots
	// before its first check that uses head or tail, and that order has to stay.
	const auto head = vars.Linear( 1 );
	const auto tail = vars.Arc( 2 );
	// This stands outside the chain, so the rectangle is started even for a bowl that is then
	// turned down. The later strokes widen it.
	vars.Set( 0, bowl->Rect() );
	const TDistance width = bowl->Width(), height = bowl->Height();
	// The checks that need only the bowl come first, then slots 1 and 2 are cut from it, then the
	// checks on head and tail. Slots 3 to 5 are filled last and only if everything before them
	// holds. Limits are in 1024ths of the last argument: a bowl 150 high and 100 wide gives 1536,
	// which lies between the inner limits 614 and 3788. The -102 lets the tail reach slightly
	// above the bottom of the head.
	q.InRange( height, 409, 614, 3788, 6144, width )
		&& q.AtLeast( preciseDistance( { bowl->First(), bowl->Last() } ), 51, 276, height )
		&& q.AtLeast( preciseDistance( bowl->Tangent() ), 102, 163, height )
		&& q.AtLeast( RighterBy( bowl->Tangent().source, bowl->Left() ), 0, 512, width )
		&& vars.SetLinear( 1, bowl->GetStartPart( bowl->Tangent().source ) )
		&& vars.SetArc( 2, bowl->GetEndPart( bowl->Bottom() ) )
		&& q.AtLeast( SafeSegmentWidth( { tail->Right(), bowl->Left() } ), 204, 490, width )
		&& RateNotPast( q, bowl->Last().y, tail->Top().y, tail->Bottom().y, 512 )
		&& q.AtLeast( tail->DistanceTo( head->Bottom() ), 0, 71, height )
		&& q.AtLeast( LowerBy( tail->Top(), head->Bottom() ), -102, 102, height )
		&& q.AtLeast( LowerBy( tail->Top(), bowl->Top() ), 153, 332, height )
		&& q.AtMost( RighterBy( bowl->Tangent().source, head->Left() ), 389, 768, width )
		&& q.AtMost( LowerBy( head->Bottom(), bowl->Tangent().source ), 491, 614, height )
		&& q.Test( !hasCommonPoints( tail, head ) )
		&& vars.SetLinear( 3, bowl->GetStartPart( bowl->Top() ) )
		&& vars.SetLinear( 4, bowl->GetStartPart( bowl->Bottom() ) )
		&& vars.SetArc( 5, bowl->GetStartPart( bowl->Left() ) );
}

// ---- The tongue

static void NativePatternC2966( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	// The box takes its width from the character but its height from the bowl, so it follows the
	// bowl that was actually found.
	generator->LocalizeEndByDirection( newRect2( s.GetMiddlePoint( 1024, 512 ), Part( 512, s.Width() ),
		Part( 512, SafeRectHeight( bowl->Rect() ) ) ), -45 );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	// The tongue may run over points that the tail already uses. RateTongueFromTail depends on
	// this, since it asks for points common to both. The lock is lifted for the tail only, not for
	// the rest of the bowl.
	generator->RemoveImageLock( s.Vars().Arc( 2 ) );
	generator->AcceptSingleIntersections( bowl, bowl->TotalLength(), 1 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( 0 );
	generator->SetDirection( 0 );
	// The tongue may be missing. NativePatternC2969 and NativePatternC2973 then rate the letter
	// without it.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 252, s.Width() ) );
}

// Its bulges are bounded in parts of the character's width.
static void RateLevelStroke( CQualityFrame& q, int leftBulge, int rightBulge )
{
	const auto stroke = q.Segment();
	// The comparisons are strict, so a bulge equal to its limit already fails. Tongue and dash
	// share this function and differ only in the two limits they pass.
	q.Gaps( stroke, stroke->Length() )
		&& q.Test( stroke->LeftLinearity() < Part( leftBulge, q.Width() ) )
		&& q.Test( stroke->RightLinearity() < Part( rightBulge, q.Width() ) )
		&& q.Direction( stroke->Angle(), -50, -16, 60, 60 );
}

// The left bulge gets a tighter limit than the right one, and 252 is also the share that the
// tongue's generator was given. The pattern list of the ring with a descender refers to this
// number for its own dash, so new limits here change that letter too.
static void NativePatternC2967( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateLevelStroke( q, 153, 252 );
}

// The stroke starts right of this limit, and not far right of the bowl's end.
static bool RateStartOverBowl( CQualityFrame& q, int leftLimit )
{
	const auto bowl = q.Arc( 1 );
	const int start = q.Segment()->First().x, end = bowl->Last().x;
	// Taking the larger x keeps the right limit from falling left of the bowl's end when the
	// tangent ends further left. With the end at 80, the tangent's end at 90 and a width of 100,
	// the limit is 90 + 25 = 115.
	const int rightLimit = max<int>( end, bowl->Tangent().dest.x ) + Round( Part( 256, bowl->Width() ) );
	return RateNotPast( q, start, end, rightLimit, 1024 )
		&& RateNotBefore( q, start, end, leftLimit, 1024 );
}

// The tongue starts at the end of the tail, makes a corner with it, and leaves the bowl.
static bool RateTongueFromTail( CAll& all, const CQualityFrame& q )
{
	// Results go into all, while q is const and only read. A failure here therefore spoils just
	// this alternative, and the caller can still try its others.
	const auto tongue = q.Segment();
	const auto bowl = q.Arc( 1 ), tail = q.Vars().Arc( 2 );
	const CImageSegment step{ bowl->Last(), tongue->First() };
	// Called only if the tongue starts exactly at the centre of the part it shares with the tail.
	// The corner must differ from the lowest point of the bowl, or the segment between them would
	// have no direction to measure.
	const auto rateCorner = [&] {
		const CImagePoint corner = SafeRectRightTop( commonPart( tail, tongue )->Rect() );
		return all.Test( corner != bowl->Bottom() ) && all.Direction(
			AngleClockWise( tongue->Angle(), SafeSegmentAngle( { corner, bowl->Bottom() } ) ), 45, 78, 155, 170 );
	};
	// Used for a tail of a single point or one whose right side is too straight. The first test
	// makes sure that the bowl goes on past its lowest point, since the angle is taken along that
	// stretch.
	const auto rateStraightTail = [&] {
		return all.Test( bowl->BottomExtremum() != bowl->DestPointIndex() ) && all.Direction(
			AngleClockWise( SafeSegmentAngle( { bowl->Bottom(), bowl->Last() } ), tongue->Angle() ), 60, 75, 120, 150 );
	};
	// Common points are tested first because the next line takes the centre of the common part.
	// The step from the bowl's end to the tongue may be as high as the larger of half the tail's
	// height and the tongue's length: with a tail 30 high and a tongue 40 long it must stay under
	// 40.
	return all.Test( hasCommonPoints( tail, tongue ) && SafeSegmentWidth( step ) < Part( 204, bowl->Width() )
			&& SafeSegmentHeight( step ) < max( Part( 512, tail->Height() ), tongue->Length() ) )
		&& ( preciseDistance( { CentreOf( commonPart( tongue, tail ) ), tongue->First() } ) > 0 || rateCorner() )
		&& ( ( tail->SourcePointIndex() != tail->DestPointIndex()
			&& tail->RightDimentionlessLinearity() >= Ratio( 204 ) ) || rateStraightTail() )
		&& all.Test( bowl->DistanceTo( tongue->Last() ) > 0 );
}

// Works in two stages: shape and horizontal start first, and only if these hold the height, the
// link to the tail, the length and the angle.
static void NativePatternC2968( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tongue = q.Segment();
	const auto bowl = q.Arc( 1 ), tail = q.Vars().Arc( 2 );
	const CImagePoint start = tongue->First();
	if( !( q.Vars().Widen( 0, tongue )
		&& q.AtMost( tongue->LeftDimentionlessLinearity(), 215, 256 )
		&& q.AtMost( tongue->RightDimentionlessLinearity(), 204, 337 )
		&& q.Test( !hasCommonPoints( q.Vars().Linear( 3 ), tongue ) )
		&& RateStartOverBowl( q, bowl->Left().x ) ) )
	{
		return;
	}
	// Because y grows downwards, highest lies a quarter of the way down the bowl: 25 for a bowl
	// from 0 to 100. Neither the end of the bowl's tangent nor the start of the tongue may be
	// above it.
	const int lip = bowl->Tangent().dest.y, highest = SafeRectCenter( bowl->Rect().TopHalf() ).y;
	const TDistance height = bowl->Height();
	CAny any;
	CAll all;
	// The alternatives in any are tried in order, and the first that holds ends the search. The
	// condition on the tail near the end is not handed to q. If it is false the chain merely
	// stops, so the angle stays unrated and the tongue is not turned down for it.
	RateNotPast( q, start.y, lip, bowl->Bottom().y, 512 )
		&& q.Test( lip >= highest && start.y >= highest )
		&& q.InRange( tongue->SignedDistanceToPoint( tail->Top() ), -204, -153, 460, 614, height )
		&& q.Test( tongue->DistanceTo( bowl->First() ) >= Part( 81, height ) )
		&& q.Take( any, any.Take( all, RateTongueFromTail( all, q ) )
			|| any.Test( tongue->LeftDimentionlessLinearity() <= Ratio( 0 ) )
			|| TakeHeightPenalty( any, q, 972 )
			|| any.Test( !hasCommonPoints( bowl, tongue )
				|| preciseDistance( { CentreOf( commonPart( bowl, tongue ) ), start } ) > 0 ) )
		&& q.InRange( SafeSegmentHeight( { bowl->Bottom(), tongue->Top() } ), 153, 256, 686, 870, height )
		&& q.InRange( tongue->Length(), 153, 153, 1740, 3072, bowl->Width() )
		&& ( tail->HasOnlyOnePoint() || tail->DistanceTo( tongue->Last() ) <= 0 )
		&& q.Direction( tongue->Angle(), -45, -22, 30, 60 );
}

// Without a tongue the tail has to rise.
static void NativePatternC2969( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CAll all;
	// The tail takes over the tongue's part: its height has to meet the same four limits that
	// NativePatternC2968 sets for the rise from the bowl's lowest point to the tongue. With a bowl
	// 100 high, a tail of 40 gives about 410, between 256 and 686.
	if( !q.Segment().IsPresent() ) {
		q.Take( all, TakeHeightPenalty( all, q, 921 )
			&& all.InRange( q.Vars().Arc( 2 )->Height(), 153, 256, 686, 870, q.Arc( 1 )->Height() ) );
	}
}

// ---- The spur

static void NativePatternC2970( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	generator->LocalizeEndByDirection(
		newRect2( s.GetMiddlePoint( 614, 1024 ), Part( 409, s.Width() ), Part( 409, s.Height() ) ), 70 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->AcceptSingleIntersections( bowl, bowl->TotalLength(), 1 );
	generator->SetDirection( 90 );
	// A letter without a spur stays possible. Its absence is weighed in NativePatternC2972 and
	// NativePatternC2973.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 102, s.Height() ) );
}

// Both bulges are measured against the character's height, not its width as for tongue and dash,
// because the spur runs downwards. Inner and outer angle limits coincide at 45 and 135.
static void NativePatternC2971( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto spur = q.Segment();
	q.Gaps( spur, spur->Length() )
		&& q.Test( spur->LeftLinearity() < Part( 102, q.Height() ) )
		&& q.Test( spur->RightLinearity() < Part( 102, q.Height() ) )
		&& q.Direction( spur->Angle(), 45, 45, 135, 135 );
}

// The spur starts above the tongue, or without one at the tip of the tail.
static bool RateStartOfSpur( CQualityFrame& q )
{
	const auto spur = q.Segment(), tongue = q.Segment( 2 );
	const auto bowl = q.Arc( 1 ), tail = q.Vars().Arc( 2 );
	const CImagePoint start = spur->First();
	// With a tongue, the start has to lie on its negative side. It must also be off a tail of more
	// than one point, or else be near the tongue's tip with the spur clear of the tail. Near means
	// less than half the spur's length, so under 20 for a spur of 40.
	if( tongue.IsPresent() ) {
		return q.Test( tongue->SignedDistanceToPoint( start ) < 0
				&& ( ( !tail->HasOnlyOnePoint() && tail->DistanceTo( start ) > 0 )
					|| ( preciseDistance( { start, tongue->Last() } ) < Part( 512, spur->Length() )
						&& !hasCommonPoints( spur, tail ) ) ) )
			&& q.Direction( AngleClockWise( tongue->Angle(), spur->Angle() ), 30, 30, 135, 150 );
	}
	// Without a tongue, the sideways step to the tail's rightmost point is rated only if the spur
	// starts below that point. The spur also has to be at least about a fifth as high as the bowl.
	CAll all;
	return q.Take( all, all.Test( tail->DistanceTo( start ) > 0 )
		&& ( tail->Right().y >= start.y
			|| all.AtMost( SafeSegmentWidth( { start, tail->Right() } ), 102, 204, bowl->Width() ) )
		&& all.AtMost( SafeSegmentHeight( { start, tail->Top() } ), 256, 512, tail->Height() )
		&& all.Test( spur->Height() >= Part( 204, bowl->Height() ) ) );
}

// The last factor is 1 for every spur that was found.
static void NativePatternC2972( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment(), tongue = q.Segment( 2 );
	const auto vars = q.Vars();
	const auto bowl = q.Arc( 1 ), tail = vars.Arc( 2 ), crown = vars.Arc( 5 );
	vars.Widen( 0, spur );
	const CImagePoint end = spur->Last(), bottom = bowl->Bottom();
	CAll all;
	CAny any;
	// The end of the spur may hang below the bowl, but by a limited amount: with the lowest point
	// at 200 and a height of 100 the limit is 275. If there is a tongue, the spur may be at most
	// two and a half times as long as the rise from the bowl's lowest point to the tongue, so 50
	// for a rise of 20.
	q.Test( SafeRectCenter( spur->GetSegment().Rect() ).x >= CentreOf( bowl ).x )
		&& RateStartOfSpur( q )
		&& q.Direction( AngleClockWise( TangentAngle( bowl ), spur->Angle() ), -60, -30, 53, 70 )
		&& q.Test( !hasCommonPoints( spur, crown ) )
		&& q.Test( bowl->SignedDistanceToPoint( end ) >= 0 )
		&& q.InRange( spur->Length(), 102, 102, 1126, 1126, bowl->Height() )
		&& q.Take( all, RateNotPast( all, end.y, bottom.y, bottom.y + Round( Part( 768, bowl->Height() ) ), 819 )
			&& RateNotBefore( all, end.y, bottom.y, tail->Top().y, 512 ) )
		&& q.Test( !tongue.IsPresent() || ( tongue->SignedDistanceToPoint( end ) >= 0
			&& spur->Length() <= Part( 2560, SafeSegmentHeight( { tongue->Top(), bottom } ) ) ) )
		&& q.Test( spur->SignedDistanceToPoint( tail->Right() ) >= 0 )
		&& q.Take( any, any.Test( spur.IsPresent() || tongue->IsBareEnd( 0 ) )
			|| any.AtLeast( crown->RightDimentionlessLinearity(), 51, 153 )
			|| any.Test( LinearitySum( tongue ) <= Ratio( 122 ) && tongue->Width() >= Part( 256, bowl->Width() ) ) );
}

// With or without a spur. A tongue that misses the tail stays near its tip.
static void NativePatternC2973( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment(), tongue = q.Segment( 2 );
	const auto bowl = q.Arc( 1 ), tail = q.Vars().Arc( 2 );
	if( !tongue.IsPresent() ) {
		if( !spur.IsPresent() ) {
			TakeHeightPenalty( q, q, 665 );
		} else if( bowl->SignedDistanceToPoint( spur->Last() ) < 0 ) {
			TakeHeightPenalty( q, q, 819 );
		}
		return;
	}
	// A tongue that shares points with the tail needs no further rating here.
	if( hasCommonPoints( tongue, tail ) ) {
		return;
	}
	// Shared by the cases with and without a spur. The gap between tongue and tail is measured
	// against the drop from the bowl's start to the tail: a gap of 40 over a drop of 80 gives 512,
	// below 573.
	const auto rateLevel = [&] {
		return q.AtMost( SafeSegmentHeight( { tongue->Bottom(), tail->Top() } ), 573, 768,
			SafeSegmentHeight( { bowl->First(), tail->Top() } ) );
	};
	if( spur.IsPresent() ) {
		rateLevel();
		return;
	}
	// The offset is negative when the tongue's centre lies left of the tail's rightmost point,
	// hence the abs below. For a tongue 60 wide half is 30, so an offset of 15 gives 512 and one
	// of 30 gives 1024, where the tip is level with the tongue's edge. Failing that, a tongue that
	// starts close to the tail will do.
	const TDistance aside = RighterBy( SafeRectCenter( tongue->GetSegment().Rect() ), tail->Right() );
	const TDistance half = Px( Round( Part( 512, tongue->Width() ) ) );
	CAny any;
	TakeHeightPenalty( q, q, 921 )
		&& rateLevel()
		&& q.Take( any, any.AtMost( abs( aside ), 512, 1024, half )
			|| any.AtMost( tail->DistanceTo( tongue->First() ), 71, 204, bowl->Width() ) );
}

// ---- An arc across the mouth

static void NativePatternC2974( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	// The search is anchored at the upper right corner of the tail, so slot 2 must have been
	// filled by the bowl.
	generator->LocalizeEndByChainEnd(
		newRect2( SafeRectRightTop( s.Vars().Arc( 2 )->Rect() ), Part( 768, s.Width() ), Part( 512, s.Height() ) ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetCanCreateNullHypothesis( true );
}

// The negative lower limit also admits an arc that is straight or bends slightly the other way.
static void NativePatternC2975( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.Gaps( arc, arc->TotalLength() )
		&& q.InRange( arc->Curvature(), -204, -204, 686, 1024, SizeOfArc( arc ) )
		&& q.Direction( TangentAngle( arc ), 0, 0, 180, 180 );
}

static void NativePatternC2976( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto arc = q.Arc(), tail = vars.Arc( 2 );
	// A stroke that is missing gives false, so an absent tongue or spur can never account for the
	// end of the arc.
	const auto endsLeftOf = [&]( const CSegmentRef& stroke ) {
		return stroke.IsPresent() && stroke->SignedDistanceToPoint( arc->Last() ) < 0;
	};
	// The arc has to end off the tail, or on the negative side of the tongue or the spur. The
	// distance between its start and the bowl's start is measured against the arc's own diagonal:
	// for a diagonal of 60, 512 stands for 30.
	vars.Widen( 0, arc )
		&& q.Test( ( !tail->HasOnlyOnePoint() && tail->DistanceTo( arc->Last() ) > 0 )
			|| endsLeftOf( q.Segment( 2 ) ) || endsLeftOf( q.Segment( 3 ) ) )
		&& q.Test( vars.Arc( 5 )->SignedDistanceToPoint( arc->First() ) < 0 )
		&& q.AtMost( preciseDistance( { arc->First(), q.Arc( 1 )->First() } ), 512, 1024,
			arc->Rect().DiagonalLength() );
}

// ---- The dash

static void NativePatternC2978( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	generator->LocalizeEndByDirection( newRect2( s.GetMiddlePoint( 1024, 0 ), Part( 716, s.Width() ),
		Part( 358, SafeRectHeight( bowl->Rect() ) ) ), -45 );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	// The dash may meet the bowl along about a tenth of the bowl's length only, whereas the tongue
	// and the spur are given the whole length.
	generator->AcceptSingleIntersections( bowl, Part( 102, bowl->TotalLength() ), 1 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( 0 );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 306, s.Width() ) );
}

// Both sides get the same limit, equal to the linearity share that the dash's generator was given.
static void NativePatternC2979( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateLevelStroke( q, 306, 306 );
}

static void NativePatternC2980( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dash = q.Segment();
	const auto bowl = q.Arc( 1 );
	// The character's own rectangle limits the dash on the left and above. It may therefore start
	// further left than the tongue, whose limit is the bowl's leftmost point.
	const CImageRect rect = q.Rect();
	// Slot 3 keeps the dash off the stretch of the bowl before its top. The dash has to lie at
	// least a full bowl height above the bowl's lowest point: 130 above a bowl 100 high gives
	// 1331, between 1239 and 1689.
	q.Vars().Widen( 0, dash )
		&& q.AtMost( dash->LeftDimentionlessLinearity(), 307, 337 )
		&& q.AtMost( dash->RightDimentionlessLinearity(), 307, 337 )
		&& q.Test( !hasCommonPoints( q.Vars().Linear( 3 ), dash ) )
		&& RateStartOverBowl( q, rect.left )
		&& RateNotPast( q, dash->First().y, rect.top, bowl->First().y, 921 )
		&& q.Test( dash->First().y >= rect.top )
		&& q.InRange( dash->SignedDistanceToPoint( bowl->Top() ), -102, 0, 849, 1024, bowl->Height() )
		&& q.InRange( SafeSegmentHeight( { bowl->Bottom(), dash->Top() } ), 1024, 1239, 1689, 2048, bowl->Height() )
		&& q.InRange( dash->Length(), 512, 512, 1433, 2048, bowl->Width() );
}

static void NativePatternC2981( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc( 1 );
	const CImagePoint top = bowl->Top();
	q.PlaceUpperBaseLine( top, !hasCommonPoints( bowl, q.Segment( 5 ) ) );
	// The base line lies half a line thickness below the bowl but never below the frame. With the
	// bowl's bottom at 200 and a thickness of 6 it is 203, or 201 if the frame ends there. Tail,
	// spur and dash have no say in it.
	const int bottom = bowl->SafeRect().bottom + Round( Part( 512, q.LineThickness() ) );
	q.Tools()->SetBaseLine( min<int>( bottom, q.Frame().bottom ) );
}

// Entries follow the strokes in the order setup, alone, in compound, with a second compound rating
// for tongue and spur. The closing arc's last entry and the final one are borrowed through SameAs.
extern const CNativePatterns Patterns = {
	{ 2962, NativePatternC2962 }, { 2963, NativePatternC2963 }, { 2964, NativePatternC2964 },
	{ 2965, NativePatternC2965 }, { 2966, NativePatternC2966 }, { 2967, NativePatternC2967 },
	{ 2968, NativePatternC2968 }, { 2969, NativePatternC2969 }, { 2970, NativePatternC2970 },
	{ 2971, NativePatternC2971 }, { 2972, NativePatternC2972 }, { 2973, NativePatternC2973 },
	{ 2974, NativePatternC2974 }, { 2975, NativePatternC2975 }, { 2976, NativePatternC2976 },
	{ 2977, SameAs( 929 ) }, { 2978, NativePatternC2978 }, { 2979, NativePatternC2979 },
	{ 2980, NativePatternC2980 }, { 2981, NativePatternC2981 }, { 2982, SameAs( 2764 ) } };

} // namespace Native::C2962_SpurredBowlUnderDash
