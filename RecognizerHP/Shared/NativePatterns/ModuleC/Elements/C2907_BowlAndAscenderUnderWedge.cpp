// A letter with a low bowl and an ascender on its right, under a wedge.
// - The letter is a compound of its own: the bowl as a ring (1) or else as an open arc (2), the ascender (3), perhaps a
//   link from the ascender to the bowl (4) and the other side of a loop in the ascender (5). Variables: 0 where no
//   black should be left, 1 where the letter lies, 2 the bowl.
// - The whole: perhaps the wedge as a contour of its own (1), the letter (2), the wedge as an arc (3). Variables: 0 and
//   2, which become the letter's 0 and 1.
#include "BowlBesideAscender.h"
#include "BrevesOverLetters.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2907_BowlAndAscenderUnderWedge {

// ---- The bowl

static const CFit BowlFit = CFit().Place( 150 );

// Both bowl searches start from here. The middle of the arc is tied to a small square, about a
// fifth of the character's height, round the lower left black of the letter. Variable 1 must
// already hold the letter's rectangle, which NativePatternC2928 puts there.
static void LocalizeBowlAtLowerLeft( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 20 );
	// Directions are in degrees with y growing downwards: 0 is right, 90 down, 180 left and -90
	// up, so 135 asks for the lower left.
	const CImagePoint corner = s.At( s.Tools()->VectorExtremumInRect( s.Vars().Rect( 1 ).BottomHalf(), 135 ) );
	generator->LocalizeMiddle( newRect3( corner, Part( 204, s.Height() ) ), BowlFit );
}

// The ring and the open bowl are traced with the same limits, all scaled to the letter and not to
// the character, so that a tall wedge does not loosen them. The jump follows the longer side: in a
// letter 40 wide and 100 high a gap of about 30 may be bridged.
static void SetBowlSearch( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const CImageRect letter = s.Vars().Rect( 1 );
	generator->SetStrictness( Part( 153, SafeRectWidth( letter ) ) );
	generator->SetClockwise();
	generator->SetMaxJump( Part( 307, max( SafeRectHeight( letter ), SafeRectWidth( letter ) ) ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( 45 );
}

// Setup functions like this one build a CSetupFrame, limit a generator and leave the second
// parameter unused; the rating functions build a CQualityFrame on it instead. A missing ring is
// allowed, since the next element may still supply an open bowl.
static void NativePatternC2907( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Only closed arcs are taken here and only open ones in NativePatternC2910, so the two
	// elements do not compete for the same bowl.
	generator->IgnoreNonCircle();
	generator->SetCanCreateNullHypothesis( true );
	LocalizeBowlAtLowerLeft( s );
	SetBowlSearch( s );
	generator->SetMinLength( Part( 204, s.Height() ) );
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
}

// An open bowl has no loops, and should open to the right.
static bool RateEndsOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	if( bowl->IsCircle() ) {
		return true;
	}
	// Both ends must lie beyond about three fifths of the bowl's width, that is, right of 30 in a
	// bowl 50 wide. The start must also be lower than the end by more than a line thickness, as a
	// clockwise trace from the lower right round the left side gives.
	const CImageRect right = RelativeRect( bowl->Rect(), 614, 0, 1024, 1024 );
	return q.Test( !bowl->SelfCrossAtStart() )
		&& q.Test( !bowl->SelfCrossAtEnd() )
		&& q.Test( right.PtInRect( bowl->First() ) && right.PtInRect( bowl->Last() )
			&& LowerBy( bowl->First(), bowl->Last() ) > q.LineThickness(), 921 );
}

// A ring passes RateEndsOfBowl at once, so the checks after it decide. The longest jump is
// compared with half the ring's extent in the jump's own direction, and only when there is a jump,
// because without one there is no angle to measure along. The last check keeps the ring's left
// edge close to the leftmost black of the lower half.
static void NativePatternC2908( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	RateEndsOfBowl( q )
		&& ( ring->MaxJumpLength() <= 0
			|| q.Test( ring->MaxJumpLength() < Part( 512, ring->Extent( SafeSegmentAngle( ring->MaxJump() ) ) ) ) )
		&& q.Test( !ring->HasInternalPart() )
		&& q.AtMost( RighterBy( ring->SafeRect().left,
			q.At( q.Tools()->VectorExtremumInRect( q.Rect().BottomHalf(), 170 ) ) ), 102, 307, q.Width(), 716 );
}

// The ring goes into variable 2 before its size is rated. Everything after the bowl reads that
// variable, so it need not ask which kind of bowl was found.
static void NativePatternC2909( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Arc();
	q.Vars().SetArc( 2, ring )
		&& q.AtLeast( preciseDistance( ring->Diameter() ), 204, 512, SafeRectWidth( q.Vars().Rect( 1 ) ), 819 );
}

// An open bowl is sought only when there is no ring.
static void NativePatternC2910( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	if( s.Arc( 1 ).IsPresent() ) {
		// Absence is allowed only in this branch. Without a ring the open bowl is obligatory, so a
		// letter cannot go on to the ascender with no bowl at all.
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	LocalizeBowlAtLowerLeft( s );
	const CImageRect letter = s.Vars().Rect( 1 );
	// Besides the corner, the arc has to pass through the left two fifths of the letter, somewhat
	// below its middle, which keeps out arcs that only touch the corner and lie further right.
	generator->LocalizeMiddle( RelativeRect( letter, 0, 460, 409, 1024 ), BowlFit );
	generator->LocalizeMiddleByDirection( RelativeRect( letter, 0, 716, 614, 1024 ), 135, BowlFit );
	SetBowlSearch( s );
	generator->SetMinLength( Part( 153, SafeRectHeight( letter ) ) );
	generator->IgnoreCircle();
}

static void NativePatternC2911( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateEndsOfBowl( q );
}

// The open bowl takes the same variable as the ring, which lets the ascender, link and loop treat
// both alike.
static void NativePatternC2912( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Vars().SetArc( 2, q.Arc() );
}

// A bowl whose ends and curls are far apart opens to the right, or upwards with a long curl at its end.
static bool RateWideMouth( CQualityFrame& q, const CArcRef& bowl, TDistance letterWidth )
{
	const CImagePoint start = bowl->First(), end = bowl->Last();
	// A curl exists only where the tangent across the mouth does not touch the very end of the
	// bowl. Where there is none, the letter's width stands in, and so also caps the mouth.
	const TDistance fromStartCurl =
		start != bowl->Tangent().source ? bowl->StartCurl()->DistanceTo( end ) : letterWidth;
	const TDistance fromEndCurl = end != bowl->Tangent().dest ? bowl->EndCurl()->DistanceTo( start ) : letterWidth;
	// The narrowest of the three gaps counts. If the ends are 40 apart but the curl at the end
	// comes within 12 of the start, the mouth is 12.
	const TDistance mouth = min( DistanceBetweenPoints( start, end ), min( fromEndCurl, fromStartCurl ) );
	const TDistance height = bowl->Height();
	CAny any;
	CAll all;
	// A mouth up to about 0.6 of the bowl's longer side is accepted without a rating: up to about
	// 30 for a bowl 50 high and 40 wide. Beyond that, either the line from start to end runs
	// roughly upwards, or it runs roughly left with a long curl. The second range is written below
	// -180 so that its bounds keep rising across straight left.
	return mouth <= Part( 614, max( height, bowl->Width() ) )
		|| q.Take( any, any.Direction( SafeSegmentAngle( { start, end } ), -145, -110, -70, -30, 512, 512 )
			|| any.Take( all, all.Direction( TangentAngle( bowl ), -230, -220, -150, -120, 614, 614 )
				&& all.AtLeast( bowl->EndCurlLength(), 0, 358, height, 512 )
				&& all.AtLeast( LowerBy( end, bowl->Extremum( -91 ) ), 0, 512, height, 512 ) ) );
}

// The bowl of either kind is in variable 2; the element is the open one, and absent beside a ring.
static void NativePatternC2913( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Vars().Arc( 2 );
	if( !q.AtMost( blackRemainderInRect( q.Hypothesis( 4 ), q.Arc()->Rect() ), 102, 1536, q.Height(), 256 ) ) {
		return;
	}
	const CImageRect letter = q.Vars().Rect( 1 );
	const TDistance letterWidth = SafeRectWidth( letter ), letterHeight = SafeRectHeight( letter );
	// The arm is the distance at which bends are probed. It follows the shorter side, so a letter
	// 100 by 60 is probed at about 4.
	const TDistance width = bowl->Width(), arm = Part( 71, min( letterHeight, letterWidth ) );
	// These checks hold for both kinds of bowl and place it within the letter. In a letter 100
	// high, for example, the bounds 153 and 870 put the top of the bowl about 15 to 85 below the
	// letter's top. Curvature is looked at only if the bowl has a point where the arm fits.
	if( !( q.AtMost( bowl->TotalStrictness(), 102, 307, max( letterWidth, letterHeight ), 153 )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 440, bowl->TotalLength(), 512 )
		&& q.InRange( LowerBy( bowl->Extremum( -87 ), letter.top ), 0, 153, 870, 870, letterHeight )
		&& q.AtLeast( LowerBy( bowl->Extremum( 87 ), letter.top ), 563, 870, letterHeight, 215 )
		&& q.Test( RighterBy( bowl->SafeRect().left, letter.left ) < Part( 512, letterWidth ) )
		&& q.InRange( width, 204, 409, 1914, 3072, bowl->Height(), 337, 716 )
		&& q.AtMost( bowl->TotalLength(), 3072, 3788, max( Part( 512, letterHeight ), letterWidth ), 307 )
		&& ( !bowl->HasPointWithCurvature( arm, true )
			|| q.AngleAtMost( bowl->MaxPointCurvature( arm, true ), 120, 180, 512 ) ) ) )
	{
		return;
	}
	// A ring is finished here, since everything below measures a mouth, which only an open bowl
	// has.
	if( bowl->IsCircle() ) {
		q.Test( bowl->InternalPartLength() == 0 );
		return;
	}
	const CImageSegment mouth = bowl->Tangent();
	// The point must be left of the bowl's centre by more than about a fifth of its width, so by
	// more than 10 in a bowl 50 wide.
	const auto isOnLeft = [&]( CImagePoint point ) {
		return LefterBy( point, SafeRectCenter( bowl->Rect() ) ) > Part( 215, width );
	};
	// A long curl at the start is forgiven when the start itself is within a tenth of the letter's
	// width of the mouth line. Further down, isOnLeft is a plain condition and not a rating:
	// unless the start side reaches well to the left, the chain ends there without loss and the
	// final height check is skipped.
	CAny any;
	q.Take( any, any.AtMost( bowl->StartCurlLength(), 204, 512, letterWidth )
			|| any.Test( NonSignedDistanceFromPointToSegment( q.Arc()->First(), mouth ) < Part( 102, letterWidth ) ) )
		&& q.AtLeast( bowl->Curvature(), 102, 563, preciseDistance( mouth ), 307 )
		&& q.AtLeast( RighterBy( GetMiddlePoint( mouth, 512 ), letter.left ), 0, 512, width, 307 )
		&& RateWideMouth( q, bowl, letterWidth )
		&& RateFloorOfOpenBowl( q, bowl, letter.left )
		&& RateClosureOfBowl( q, bowl )
		&& ( isOnLeft( mouth.source ) || isOnLeft( bowl->First() ) )
		&& q.AtLeast( LowerBy( bowl->First(), bowl->Last() ), -1024, 2150,
			q.Tools()->GetImagesHolder().GetStrokeWidthFromLine(), 716 );
}

// ---- The ascender

// It may run along an open bowl for any length, and along the right side of a ring.
static void NativePatternC2914( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImageRect letter = s.Vars().Rect( 1 );
	const auto bowl = s.Vars().Arc( 2 );
	// Points locked by earlier elements are passed over, so this is the lower right black that the
	// bowl has not used. If nothing is left, the search runs on with the other limits alone.
	const TVectorImagePointIndex foot = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( letter, 45 );
	if( foot != NOT_FOUND ) {
		generator->LocalizeMiddle( newRect3( s.At( foot ), Part( 102, s.Height() ) ) );
	}
	generator->ProcessedSegmentsBound( 30 );
	// Black taken by the bowl is locked, and an ascender that runs down along the bowl could not
	// use it. For a ring only the stretch from top to bottom is released, so its left side stays
	// closed to the ascender.
	if( bowl->IsCircle() ) {
		generator->RemoveImageLock( bowl->GetPartBetween( bowl->Top(), bowl->Bottom() ) );
	} else {
		// The limit of 10956 is more than ten times the character's height, about 1070 for a
		// height of 100, so in practice it does not bind.
		generator->AcceptSingleIntersections( bowl, Part( 10956, s.Height() ), 2 );
	}
	// The ascender is traced from its top downwards, so its start is sought in the upper half,
	// right of the first fifth. The ratings after this rely on that order: First is the top, Last
	// the foot, and the signed distances take their sign from it.
	const CImageRect head = RelativeRect( letter, 204, 0, 1024, 512 );
	generator->LocalizeStartByDirection( head, -90, CFit( 716 ) );
	generator->LocalizeStartByDirection( head, -69, CFit( 716 ) );
	generator->LocalizeMiddle( RelativeRect( bowl->Rect(), 307, 0, 1024, 1024 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, SafeRectHeight( letter ) ) );
	generator->SetMaxJump( Part( 153, SafeRectHeight( letter ) ) );
	generator->DirectionStopAtStart( -45 );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetWrongArcsAbility();
}

// Judged on shape alone, the ascender must not cross itself and must run mainly down, with 90
// degrees well inside the inner range of 35 to 115. Its ends are compared with its height so that
// an arc curling back to its start loses: one 80 high should have them about 40 apart.
static void NativePatternC2915( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ascender = q.Arc();
	q.Test( !ascender->SelfCrossAtStart() )
		&& q.Test( !ascender->SelfCrossAtEnd() )
		&& q.AtLeast( DistanceBetweenPoints( ascender->First(), ascender->Last() ), 102, 512, ascender->Height(), 102 )
		&& q.Direction( TangentAngle( ascender ), -15, 35, 115, 155, 870, 870 )
		&& q.AtLeast( LowerBy( ascender->Last(), ascender->First() ), -102, 460, ascender->Height(), 819 )
		&& q.AtMost( ascender->MaxStrictness(), 102, 204, q.FrameHeight() )
		&& q.AtMost( ascender->MaxJumpLength(), 870, 2560, q.Tools()->LineThicknessInRect( q.Frame() ), 440 )
		&& RateLeanOfAscender( q );
}

// The bowl lies left of the ascender, and reaches it or nearly so.
static bool RateBowlLeftOfAscender( CQualityFrame& q, const CArcRef& bowl, TDistance letterWidth )
{
	const auto ascender = q.Arc();
	// The distance is positive on the left only because the ascender is traced downwards.
	// Reversing the search in NativePatternC2914 would turn round each check that uses it.
	const auto leftOf = [&]( CImagePoint point ) { return ascender->SignedDistanceToPoint( point ); };
	if( bowl->IsCircle() ) {
		return q.AtMost( leftOf( bowl->Right() ), 512, 819, bowl->Rect().DiagonalLength() );
	}
	const CImagePoint start = bowl->First(), end = bowl->Last();
	CAny any;
	// The end of the bowl may overshoot the ascender a little: the bound of -102 allows about 6 in
	// a letter 60 wide. If the bowl merely ends on the ascender and starts lower than it ends, the
	// ascender must also reach down past that end. Finally it is enough for either end of the bowl
	// to be near.
	return q.Test( leftOf( bowl->Left() ) > 0 )
		&& q.AtLeast( leftOf( end ), -307, -102, letterWidth )
		&& q.AtMost( leftOf( end ), 512, 2048, leftOf( bowl->Left() ), 307 )
		&& ( !OnlyEndsOnAscender( bowl, ascender ) || start.y <= end.y
			|| q.AtLeast( LowerBy( ascender->Bottom(), end ), 0, 512, LowerBy( start, end ), 512 ) )
		&& q.Take( any, any.AtMost( leftOf( start ), 512, 819, bowl->Width() )
			|| any.AtMost( leftOf( end ), 512, 1536, bowl->Width(), 512 ) );
}

static void NativePatternC2916( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ascender = q.Arc(), bowl = q.Vars().Arc( 2 );
	CImageTools* const tools = q.Tools();
	// The segment runs from about three fifths down the right side to the foot of the ascender,
	// and its rectangle is the corner between them. Black left there belongs to a stroke that
	// neither the bowl nor the ascender explains.
	const CImageSegment corner{ GetMiddlePoint( q.Rect().RightSide(), 614 ), ascender->Bottom() };
	if( !q.AtMost( blackRemainderInRect( q.Hypothesis( 4 ), corner.Rect() ), 0, 512, q.Height(), 716 ) ) {
		return;
	}
	const CImageRect letter = q.Vars().Rect( 1 );
	const TDistance letterWidth = SafeRectWidth( letter ), letterHeight = SafeRectHeight( letter );
	const int baseLine = tools->GetImagesHolder().GetMetrImage().AbsoluteBaseLine();
	CAny any;
	// An ascender may go below the base line by about 0.15 of the letter's height, 15 for a height
	// of 100. The constant alternative limits the loss when it goes deeper, so a long tail is not
	// rejected by this check alone.
	if( !( q.Take( any, any.AtLeast( LowerBy( baseLine, ascender->Extremum( 91 ) ), -256, -153, letterHeight, 716 )
			|| any.Constant( 716 ) )
		&& q.InRange( ascender->TotalLength(), 307, 512, 1638, 2355, max( letterWidth, letterHeight ), 512, 512 )
		&& q.AtLeast( LowerBy( ascender->Extremum( 87 ), letter.top ), 102, 153, letterHeight, 512 )
		&& q.AtLeast( bowl->Rect().DiagonalLength(), 102, 256, ascender->Rect().DiagonalLength() ) ) )
	{
		return;
	}
	CCalligraphArc* const shaft = ShaftOfAscender( ascender, bowl );
	const CImageRect rect = bowl->SafeRect();
	// This is the end of the whole ascender, not of its shaft. It matters when the ascender runs
	// out on the floor of the bowl: the end must then be clearly above the bowl's bottom, or close
	// to the lower right black of the letter.
	const CImagePoint end = ascender->Last();
	q.AtLeast( RighterBy( shaft->Last(), rect.left ), 204, 512, bowl->Width(), 512 )
		&& q.AtLeast( LowerBy( shaft->Last(), rect.top ), -102, 102, bowl->Height(), 716 )
		&& q.AtMost( shaft->Curvature(), 153, 512, preciseDistance( shaft->Tangent() ), 768 )
		&& RateKinkOfShaft( q, shaft, Part( 102, letterWidth ) )
		&& RateBowlLeftOfAscender( q, bowl, letterWidth )
		&& q.AtLeast( ascender->SignedDistanceToPoint( bowl->Extremum( 150 ) ), 102, 256, bowl->Width(), 307 )
		&& ( !EndsOnFloorOfBowl( ascender, bowl )
			|| q.Take( any, any.AtLeast( LowerBy( rect.bottom, end ), 102, 307, bowl->Height() )
				|| any.Test( DistanceBetweenPoints( end, q.At( tools->VectorExtremumInRect( letter, 60 ) ) )
					< Part( 102, q.Width() ) ) ) )
		&& q.AtLeast( LowerBy( bowl->Extremum( -90 ), ascender->Extremum( -90 ) ), -102, 307,
			SafeRectHeight( RectUnion( rect, ascender->Rect() ) ), 307 )
		&& q.Test( !OnlyEndsOnAscender( bowl, ascender ) || bowl->IsBareStart( 0 ) || ascender->IsBareEnd( 0 ), 819 );
}

// ---- The link, of a bowl that does not reach the ascender

static void NativePatternC2917( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ascender = s.Arc( 3 );
	generator->SetBound( 10 );
	generator->SetLinearity( 2 * s.LineThickness() );
	// The link runs down and to the left, from a chain end in the left half of the ascender
	// towards the bowl.
	generator->SetDirection( 135 );
	generator->LocalizeStartByHypothesisChainEnd( ascender->Rect().LeftHalf(), ascender, CFit() );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( 614, s.Height() ) );
	// If the bowl already shares points with the ascender there is nothing to link, and the search
	// is emptied so that only the absent link remains.
	if( hasCommonPoints( s.Vars().Arc( 2 ), ascender ) ) {
		generator->CleanUp();
	}
}

static void NativePatternC2918( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Linear();
	const auto bowl = q.Vars().Arc( 2 );
	// The link must end on a point of the bowl itself, not merely near it, and in its right half,
	// the side that faces the ascender.
	q.Test( bowl->ContainsPoint( link->DestPointIndex() ) )
		&& q.Test( bowl->Rect().RightHalf().PtInRect( link->Last() ) );
}

// Without a link the bowl has to be near the ascender.
static void NativePatternC2919( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( q.Linear().IsPresent() ) {
		return;
	}
	const auto bowl = q.Vars().Arc( 2 ), ascender = q.Arc( 3 );
	// Touching arcs skip the distance check. The test for a ring is a plain condition that ends
	// the chain without loss, and it must come before the last rating, which reads the start of
	// the open bowl. A start far from the ascender costs no more than the constant alternative
	// allows.
	CAny any;
	( hasCommonPoints( bowl, ascender )
			|| q.AtMost( bowl->DistanceTo( ascender->Extremum( 160 ) ), 102, 768,
				SafeRectWidth( q.Vars().Rect( 1 ) ) ) )
		&& !q.Arc( 1 ).IsPresent()
		&& q.Take( any, any.AtMost( ascender->SignedDistanceToPoint( q.Arc( 2 )->First() ), 358, 409, q.Height() )
			|| any.Constant( 256 ) );
}

// ---- The loop

static void NativePatternC2920( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ascender = s.Arc( 3 );
	generator->SetBound( 50 );
	generator->ProcessedSegmentsBound( 10 );
	// The start lies in the top three tenths of the ascender and the end between one tenth and one
	// half of its height, so the loop closes downwards in the upper part of the stroke.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( ascender->Rect(), 0, 0, 1024, 307 ), ascender, CFit() );
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( ascender->Rect(), 0, 102, 1024, 512 ), ascender, CFit() );
	generator->LocalizeStartByHypothesisStart( ascender );
	// The ascender is traced counterclockwise and the loop clockwise. Both begin at the top, and
	// the two together enclose the white of the loop.
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, SafeRectWidth( s.Vars().Rect( 1 ) ) ) );
	generator->SetMaxJump( Part( 153, SafeRectHeight( s.Vars().Rect( 1 ) ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// An ascender without a loop is normal; NativePatternC2923 then checks that its top is bare.
	generator->SetCanCreateNullHypothesis( true );
}

// The end must be below the start and the line between them close to vertical, 75 to 105 degrees
// in the inner range. The curvature is measured in line thicknesses, up to a little over two of
// them.
static void NativePatternC2921( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	q.InRange( loop->Curvature(), 0, 0, 2355, 3072, q.Tools()->LineThicknessInRect( q.Frame() ), 0, 819 )
		&& q.AtLeast( LowerBy( loop->Last(), loop->First() ), 409, 716, loop->Height() )
		&& q.Direction( TangentAngle( loop ), 50, 75, 105, 135, 819, 819 );
}

// The loop starts on a point of the ascender and ends on it or to its right; zero or a negative
// distance means exactly that for an ascender traced downwards.
static void NativePatternC2922( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), ascender = q.Arc( 3 );
	q.AtMost( loop->MaxJumpLength(), 51, 153, SafeRectHeight( q.Vars().Rect( 1 ) ) )
		&& q.Test( ascender->HasPoint( loop->First() ) )
		&& q.Test( ascender->SignedDistanceToPoint( loop->Last() ) <= 0 )
		&& RateBulgeOfLoop( q, q.Vars().Arc( 2 ) );
}

// The letter and the whole both end with this check. Each reads variable 0 of its own compound, so
// the same code looks at the area fixed for the letter in NativePatternC2928 and for the whole in
// NativePatternC2927.
static bool RateRemainingBlack( CQualityFrame& q )
{
	return q.Take( q.Tools()->RemainingBlackPenaltyInRect( q.Hypothesis( 4 ), q.Vars().Rect( 0 ), 0, 0, 0 ) );
}

// This closes the letter. If black goes on from the top of the ascender, a loop should account for
// it. The remaining black can be judged only now, when all elements of the letter have taken their
// share.
static void NativePatternC2923( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Test( q.Arc( 3 )->IsBareStart( 0 ) || q.Arc().IsPresent(), 819 ) && RateRemainingBlack( q );
}

// ---- The wedge as a contour of its own

static void NativePatternC2924( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	// A wedge that touches the letter has no contour of its own. The mark is then absent, and the
	// wedge is found only as an arc after the letter.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxSize( max( s.FrameWidth(), Part( 614, s.FrameHeight() ) ) );
	generator->LocalizeInRect( RelativeRect( s.Frame(), 0, 0, 1024, 716 ) );
}

// The mark must start in the upper half and must not be a speck: in a character 100 wide, its
// height and width together have to exceed about 20.
static void NativePatternC2925( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto mark = q.Point();
	q.Test( mark->HasContour() )
		&& q.Test( LowerBy( mark->SafeRect().top, q.Rect().top ) < Part( 512, q.Height() ) )
		&& q.Test( mark->Height() + mark->Width() > Part( 204, q.Width() ) );
}

// The letter's way from top to bottom leaves the band once, and its part in the band accounts for the black there.
static bool RisesIntoBand( const CQualityFrame& q, CConnectedContour* letter, CImageRect band, TDistance black )
{
	CImageTools* const tools = q.Tools();
	const auto top = tools->TakeNearestVectorPoint( ContourPixelToImagePoint( letter->Extremum( -90 ) ), 0, 180 );
	const auto bottom = tools->TakeNearestVectorPoint( ContourPixelToImagePoint( letter->Extremum( 90 ) ), 180, 0 );
	if( top == NOT_FOUND || bottom == NOT_FOUND ) {
		return false;
	}
	CCalligraphLinearObject* const way = tools->GetShortestWay( q.At( top ), q.At( bottom ) );
	if( !way->IsDefined() ) {
		return false;
	}
	// A crossing of zero length is a single point. If the way left the band and came back, the
	// crossing would have some length and the letter would be refused.
	const CImageSegment crossing = way->IntersectionWithSegment( band.BottomSide() );
	// The straight distance from the letter's top to the crossing stands for the ascender's part
	// in the band. With a height of 100 and an ascender reaching 25 into it, at least about 35 of
	// black is required.
	return crossing.IsDefined() && preciseDistance( crossing ) == 0
		&& preciseDistance( { q.At( top ), crossing.source } ) + Part( 102, q.Height() ) <= black;
}

// Black at the level of the mark has to be the ascender, which passes it at a distance.
static void NativePatternC2926( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Point();
	CImageTools* const tools = q.Tools();
	// The band covers the full width, from the top of the character to the bottom of the mark. Its
	// lowest tenth is left out when black is measured, so a letter that only just reaches the
	// level of the mark does not count.
	const CImageRect band = RectUnion( mark->RasterRect(), q.Rect().TopSide().Rect() );
	const TDistance black = blackRemainderInRect( q.Hypothesis( 4 ), RelativeRect( band, 0, 0, 1024, 921 ) );
	CConnectedContour* letter = tools->GetBiggestContour( q.Frame() );
	// The biggest contour can be the mark itself, when the letter is small or broken. The contour
	// at the lower right is then taken as the letter.
	if( !letter->IsDefined() || letter->Rect() == mark->RasterRect() ) {
		letter = tools->GetContour( tools->ExtremumInRect( q.Frame(), 45 ) );
	}
	// There are two ways out here: with little black beside the mark there is nothing more to
	// check, otherwise a failed test ends the rating. Black of more than twice the band's height
	// is too much for one passing stroke unless there are exactly two contours: with a band of 30,
	// 50 passes directly and 70 needs that proof.
	if( black <= Part( 153, q.Height() )
		|| !( ( 2 * SafeRectHeight( band ) >= black || q.Test( tools->NumberOfContours( q.LineThickness() ) == 2 ) )
			&& q.Test( preciseDistance( letter->Diameter() ) > Part( 512, q.Height() ) )
			&& RisesIntoBand( q, letter, band, black ) ) )
	{
		return;
	}
	bool hasEdge = false;
	// From the lowest point of the mark the edge is sought to the left and to the right. Each edge
	// found must be further from the letter than a line thickness.
	for( const TDirection side : { 180, 0 } ) {
		const CContourPixel edge = tools->FindContourPixelFromBlackToWhite( CImageLine( mark->Extremum( 90 ), side ) );
		if( edge.IsDefined() && !q.Test( distance( edge.Point(), letter ) > q.LineThickness() ) ) {
			return;
		}
		hasEdge = hasEdge || edge.IsDefined();
	}
	// If neither side gave an edge, no distance was measured, and the mark is not accepted on that
	// ground.
	q.Test( hasEdge );
}

// The letter is what the mark has left free.
static void NativePatternC2927( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Point();
	const auto vars = q.Vars();
	const CImageRect rect = q.Rect();
	if( !mark.IsPresent() ) {
		vars.Set( 2, rect );
		// Without a mark the wedge is still somewhere in the upper part, so only the lower half is
		// required to be free of remaining black.
		vars.Set( 0, rect.BottomHalf() );
	} else {
		if( !q.Test( LowerBy( rect.bottom, mark->SafeRect().bottom ) > Px( 2 ) ) ) {
			return;
		}
		// The points of the mark are locked, so the extremes found here are those of the letter
		// alone.
		const auto extreme = [&]( TDirection direction ) {
			return q.At( q.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( rect, direction ) );
		};
		vars.Set( 2, newRect4( extreme( 180 ).x, extreme( -90 ).y, extreme( 0 ).x, rect.bottom ) );
		// The area starts one pixel below the mark, which keeps the mark's own lowest row out of
		// it. Joined with the bottom side of the character, it spans the full width.
		const CImagePoint below( mark->Bottom().x, mark->Bottom().y + 1 );
		vars.Set( 0, RectUnion( Rect( below ), rect.BottomSide().Rect() ) );
	}
	q.Test( q.LineThickness() < Part( 307, q.Width() ) );
}

// ---- The letter within the whole

static void NativePatternC2928( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 6 );
	// This has to happen before the first element of the letter is sought, because the bowl,
	// ascender, link and loop all scale their limits by variable 1.
	s.Vars( 3 ).Set( 1, s.Vars( 4 ).Rect( 2 ) );
	s.Vars( 3 ).Set( 0, s.Vars( 4 ).Rect( 0 ) );
}

// An open bowl does not start far below both its end and the ascender, and the ascender rises above their joint.
static void NativePatternC2929( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 6 );
	const auto open = q.Compound().Arc( 2 ), ascender = q.Compound().Arc( 3 );
	// Taking the smaller of the two drops means that one of them may be large. With a height of
	// 100 the limit is about 35: a start 50 below the bowl's end passes if it is only 10 below the
	// foot of the ascender.
	if( open.IsPresent() && !q.Test( min( LowerBy( open->First(), open->Last() ),
		LowerBy( open->First(), ascender->SafeRect().bottom ) ) < Part( 358, q.Height() ) ) )
	{
		return;
	}
	// Where bowl and ascender share a stretch, the part of the ascender before it must be longer
	// than a tenth of the height. Without a shared stretch there is no joint to measure from, and
	// nothing is tested.
	CCalligraphLinearObject* const common = commonPart( ascender, q.Vars().Arc( 2 ) );
	if( common->IsDefined() ) {
		q.Test( ascender->GetStartPart( common->First() )->TotalLength() > Part( 102, q.Height() ) );
	}
}

// ---- The wedge as an arc

// It is sought in the mark, or along a wide way above the letter. It may share the ascender of a letter that fills the
// character, and one that ends high.
static void NativePatternC2930( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	const auto letter = s.Compound( 2 );
	const auto ascender = letter.Arc( 3 ), loop = letter.Arc( 5 );
	const CImageRect rect = s.Rect();
	const TDistance height = s.Height();
	// Both edges are moved up by one pixel. When the ascender reaches the very top they coincide,
	// and the rectangle shrinks to a line and does not turn inside out.
	const CImageRect above = newRect4( rect.left, rect.top - 1, rect.right, ascender->SafeRect().top - 1 );
	ConfineBreve( s, above );
	if( letter.Vars().Rect( 1 ) == rect ) {
		generator->RemoveImageLock( ascender );
		if( loop.IsPresent() ) {
			generator->RemoveImageLock( loop );
		}
	}
	// The ascender ends high when its last point is more than half the height above its own lowest
	// point, as with a foot at 95 and an end at 40 in a height of 100.
	if( LowerBy( ascender->SafeRect().bottom, ascender->Last() ) > Part( 512, height ) ) {
		generator->RemoveImageLock( ascender );
	}
	const auto aroundCorner = [&]( TDirection direction ) {
		return newRect3( s.At( tools->VectorExtremumInRect( rect.TopHalf(), direction ) ), Part( 102, height ) );
	};
	// The wedge is traced from the upper left corner, down and up again to the upper right. That
	// path is counterclockwise, so the corners and the sense of rotation below must be changed
	// together.
	generator->LocalizeStartByChainEnd( aroundCorner( -135 ) );
	generator->LocalizeEndByChainEnd( aroundCorner( -45 ) );
	generator->LocalizeMiddle( RectUnion( s.RelativeRect( 0, 153, 1024, 512 ), above ), CFit( 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, height ) );
	generator->SetMaxLength( 2 * height );
	generator->SetMaxJump( Part( 102, height ) );
	generator->SetWrongArcsAbility();
}

static void NativePatternC2931( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto wedge = q.Arc();
	// A small loop at a tip is tolerated if it is shorter than half the wedge: under 30 for a
	// wedge 60 long.
	const auto isShort = [&]( CCalligraphArc* loop ) {
		return loop->TotalLength() < Part( 512, wedge->TotalLength() );
	};
	q.AtMost( wedge->Height(), 512, 716, q.Height(), 307 )
		&& q.AtMost( wedge->WhiteSegmentsLength(), 51, 102, q.Height() )
		&& ( !wedge->SelfCrossAtEnd() || q.Test( isShort( wedge->GetEndPart( wedge->Last() ) ), 512 ) )
		&& ( !wedge->SelfCrossAtStart() || q.Test( isShort( wedge->GetStartPart( wedge->First() ) ), 512 ) );
}

// The wedge lies at the top, fills the mark, and touches the ascender once or is near it.
static bool RatePlaceOfWedge( CQualityFrame& q )
{
	const auto wedge = q.Arc(), ascender = q.Compound( 2 ).Arc( 3 );
	const auto mark = q.Point( 1 );
	const TDistance height = q.Height(), length = wedge->TotalLength();
	CAny any;
	// A long open wedge close to the top of the ascender should run from left to right within
	// about 45 degrees. The constant alternative limits the loss, and the result is not used, so
	// the remaining checks follow in either case.
	if( wedge->DistanceTo( ascender->Top() ) < Part( 102, height ) && length > Part( 512, q.Width() )
		&& !wedge->IsCircle() )
	{
		q.Take( any, any.Direction( TangentAngle( wedge ), -60, -45, 45, 60, 512, 512 ) || any.Constant( 512 ) );
	}
	// A wedge inside the mark needs no check of its height, since the mark's own place was rated
	// in NativePatternC2925.
	if( !mark.IsPresent() || !mark->ContainsObject( wedge ) ) {
		const CImageRect letter = q.Compound( 2 ).Vars().Rect( 1 );
		if( !( q.AtMost( LowerBy( wedge->SafeRect().bottom, letter.top ), 512, 768, SafeRectHeight( letter ) )
			&& q.AtLeast( LowerBy( letter.top, wedge->SafeRect().top ), -512, -102, height )
			&& q.AtLeast( length, 51, 102, height ) ) )
		{
			return false;
		}
	}
	// The way is searched only when this is called, which happens only if wedge and ascender have
	// no common points.
	const auto hasLongBridge = [&] {
		CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( wedge->Bottom(), ascender->Top() );
		return way->IsDefined() && way->TotalLength() > Part( 204, q.Width() );
	};
	// The quotients below are read in 1024ths. The end may be about one character height from the
	// ascender, and both distances together should be at least a quarter of the wedge's length, 10
	// for a length of 40, so that the wedge does not simply lie along the ascender.
	const TDistance fromStart = ascender->DistanceTo( wedge->First() ), fromEnd = ascender->DistanceTo( wedge->Last() );
	return ( hasCommonPoints( wedge, ascender ) ? q.Test( numberOfIntersections( wedge, ascender ) == 1 )
			: q.Test( !hasLongBridge(), 307 ) )
		&& ( !mark.IsPresent() || q.AtLeast( length, 102, 819, mark->BlackSegmentsLength() ) )
		&& q.AtMost( fromEnd / height, 1024, 1126, 307 )
		&& q.InRange( ( fromStart + fromEnd ) / length, 0, 256, 2355, 13312 );
}

// Each tip is free or on the letter. A loop at the start excuses either of them.
static bool RateTipsOfWedge( CQualityFrame& q )
{
	const auto wedge = q.Arc(), ascender = q.Compound( 2 ).Arc( 3 ), loop = q.Compound( 2 ).Arc( 5 );
	// Tips are compared by point index, so a tip is excused only if it is itself a point of the
	// ascender or the loop. Other tips have to be bare, with a tenth of the height as tolerance.
	const auto isExcused = [&]( TVectorImagePointIndex tip ) {
		return ascender->ContainsPoint( tip ) || ( loop.IsPresent() && loop->ContainsPoint( tip ) )
			|| wedge->SelfCrossAtStart();
	};
	const TDistance tolerance = Part( 102, q.Height() );
	return q.Test( isExcused( wedge->SourcePointIndex() ) || wedge->IsBareStart( tolerance ), 512 )
		&& q.Test( isExcused( wedge->DestPointIndex() ) || wedge->IsBareEnd( tolerance ), 512 );
}

// A wedge that shares a stretch with the ascender stays above the bowl, and has a part of its own.
static bool RateWedgeOnAscender( CQualityFrame& q )
{
	const auto letter = q.Compound( 2 );
	const auto wedge = q.Arc(), ring = letter.Arc( 1 ), open = letter.Arc( 2 );
	CCalligraphArc* const bowl = ring.IsPresent() ? ring : open;
	CCalligraphLinearObject* const common = commonPart( wedge, letter.Arc( 3 ) );
	if( !common->IsDefined() ) {
		return true;
	}
	const int bottom = wedge->SafeRect().bottom;
	// What remains after the shared stretch is the wedge's own part. A wedge of 60 that shares 45
	// has 15 of its own: at a height of 100 this meets the bound of about 10 for a bent wedge, but
	// falls short of the 20 set for a nearly straight one.
	const TDistance height = q.Height(), own = wedge->TotalLength() - common->TotalLength();
	return ( LowerBy( bottom, common->SafeRect().bottom ) > Part( 512, wedge->Height() )
			|| q.InRange( LowerBy( bowl->SafeRect().top, bottom ) / height, -307, -204, 563, 614 ) )
		&& ( !wedge->IsCircle() && wedge->LeftLinearity() + wedge->RightLinearity() <= Part( 102, height )
			? q.AtLeast( own, 51, 204, height ) : q.AtLeast( own, 0, 102, height ) );
}

// A straight stroke that is no contour of its own turns away from the ascender.
static bool RateShapeOfWedge( CQualityFrame& q )
{
	const auto wedge = q.Arc(), ascender = q.Compound( 2 ).Arc( 3 );
	// A closed wedge has no useful direction and passes. The angle to the ascender matters only
	// without a mark and for a nearly straight stroke, which could otherwise be a mere
	// continuation of the ascender. A difference of 20 degrees falls between the bounds of 15 and
	// 30.
	return wedge->IsCircle()
		|| ( q.Direction( AngleClockWise( TangentAngle( wedge ), 0 ), -179, -100, 135, 180, 204, 204 )
			&& q.AtMost( wedge->Curvature() / q.Height(), 614, 716 )
			&& q.AtMost( wedge->AntiCurvature() / q.Height(), 153, 204 )
			&& ( q.Point( 1 ).IsPresent() || wedge->LeftLinearity() + wedge->RightLinearity() >= Part( 102, q.Width() )
				|| q.AngleAtLeast( abs( AngleClockWise( SafeSegmentAngle( { ascender->Top(), ascender->Bottom() } ),
					TangentAngle( wedge ) ) ), 15, 30 ) ) );
}

// Without a mark, the elements cover most of the way from the character's top to one of its sides.
static bool RateWayFromTop( CQualityFrame& q, TDirection side )
{
	CImageTools* const tools = q.Tools();
	CCalligraphLinearObject* const way = tools->GetShortestWay( q.At( tools->VectorExtremumInRect( q.Rect(), -90 ) ),
		q.At( tools->VectorExtremumInRect( q.Rect(), side ) ) );
	// With a mark, the way from the top is not judged, as the top then belongs to a separate
	// contour.
	if( !way->IsDefined() || q.Point( 1 ).IsPresent() ) {
		return true;
	}
	TDistance rest = way->TotalLength();
	// Each element takes off only the stretch it shares with the way. If the way is 90 long and
	// two elements cover 50 and 30 of it, 10 is left, which is within the limit of about 20 for a
	// height of 100.
	const auto cover = [&]( CCalligraphLinearObject* element ) {
		CCalligraphLinearObject* const common = commonPart( way, element );
		if( common->IsDefined() ) {
			rest = rest - common->TotalLength();
		}
	};
	const auto letter = q.Compound( 2 );
	cover( letter.Vars().Arc( 2 ) );
	cover( letter.Arc( 3 ) );
	if( letter.Arc( 5 ).IsPresent() ) {
		cover( letter.Arc( 5 ) );
	}
	if( letter.Segment( 4 ).IsPresent() ) {
		cover( letter.Segment( 4 ) );
	}
	cover( q.Arc() );
	return q.Test( rest < Part( 204, q.Height() ), 512 );
}

// The first failed check ends the rating. The last two look from the top towards the left and the
// right side, 170 and 10 degrees being just below the horizontal.
static void NativePatternC2932( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RatePlaceOfWedge( q )
		&& RateTipsOfWedge( q )
		&& RateWedgeOnAscender( q )
		&& RateShapeOfWedge( q )
		&& RateWayFromTop( q, 170 )
		&& RateWayFromTop( q, 10 );
}

// The wedge is the last element, so black still left in the whole's variable 0 can no longer be
// explained.
static void NativePatternC2933( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateRemainingBlack( q );
}

static void NativePatternC2934( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The upper base line is put half a line thickness above the bowl, so it follows the low part
	// of the letter and neither the ascender nor the wedge.
	const int top = q.Compound( 2 ).Vars().Arc( 2 )->SafeRect().top - Round( Part( 512, q.LineThickness() ) );
	// As y grows downwards, max picks the lower line and keeps it at least a fifth of the frame
	// from the top. With a frame of 100 from 0 and a thickness of 6, a bowl at 40 gives 37, while
	// a bowl at 15 gives 20 and not 12.
	q.Tools()->SetUpperBaseLine( max( top, q.Frame().top + Round( Part( 204, q.FrameHeight() ) ) ) );
}

// Each number must stay paired with the function that carries it in its name, because the table is
// the only place here that ties the two together.
extern const CNativePatterns Patterns = {
	{ 2907, NativePatternC2907 }, { 2908, NativePatternC2908 }, { 2909, NativePatternC2909 },
	{ 2910, NativePatternC2910 }, { 2911, NativePatternC2911 }, { 2912, NativePatternC2912 },
	{ 2913, NativePatternC2913 }, { 2914, NativePatternC2914 }, { 2915, NativePatternC2915 },
	{ 2916, NativePatternC2916 }, { 2917, NativePatternC2917 }, { 2918, NativePatternC2918 },
	{ 2919, NativePatternC2919 }, { 2920, NativePatternC2920 }, { 2921, NativePatternC2921 },
	{ 2922, NativePatternC2922 }, { 2923, NativePatternC2923 }, { 2924, NativePatternC2924 },
	{ 2925, NativePatternC2925 }, { 2926, NativePatternC2926 }, { 2927, NativePatternC2927 },
	{ 2928, NativePatternC2928 }, { 2929, NativePatternC2929 }, { 2930, NativePatternC2930 },
	{ 2931, NativePatternC2931 }, { 2932, NativePatternC2932 }, { 2933, NativePatternC2933 },
	{ 2934, NativePatternC2934 } };

} // namespace Native::C2907_BowlAndAscenderUnderWedge
