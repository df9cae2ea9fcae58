// A stem that may turn to the right at its foot (1), with a flag or a loop at its left (2), under the left and the
// right slope of a roof (3 and 4). Variables: 0 the rectangle of the letter without the roof, 1 the stem's knee, 2
// whether the stem is bent, 3 the stem down to its lowest point.
#include "Diacritics.h"
#include "StrokesAtStem.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1779_HookedStemUnderRoof {

// Prepares the arc search for the stem, the element against which the flag and both slopes are
// later placed. Both search rectangles begin at 614 of the frame's height, on a scale whose far
// edge is 1024, and run down to its lower edge, which leaves the upper part of the frame to the
// roof. The limits on strictness, jumps and least height are shares of the frame's height, so they
// grow and shrink with the letter.
static void NativePatternC1780( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const TDistance height = s.Height();
	if( height < Px( 5 ) || s.Width() < Px( 5 ) ) {
		generator->CleanUp();
	}
	generator->LocalizeMiddle( s.RelativeRect( 0, 614, 1024, 1024 ), CFit().Place( 90 ).Course( -90 ) );
	generator->LocalizeEndByExtremum( s.RelativeRect( 102, 614, 1024, 1024 ), 60, CFit( 819 ) );
	generator->SetStrictness( Part( 256, height ) );
	generator->SetCounterClockwise();
	generator->IgnoreCircle();
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	generator->DirectionStopAtStart( -150 );
	generator->SetMaxJump( Part( 256, height ) );
	generator->SetWrongArcsAbility();
	generator->SetMinHeight( Part( 307, height ) );
}

// Rates the stem by its own shape and its place in the frame. The measures are joined by &&, so
// the first one that returns false ends the rating and those after it are not taken. A new measure
// therefore belongs after the checks it depends on.
static void NativePatternC1781( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	// These two ratings go through ForGenerator and their results are not used here, so they do
	// not decide whether the chain below is entered.
	if( !stem->IsBareStart( 0 ) ) {
		q.ForGenerator().Constant( 716 );
	}
	q.ForGenerator().AtMost( stem->WhiteSegmentsLength(), 0, 307, stem->TotalLength(), 512 );

	const CImageRect rect = stem->SafeRect();
	const CImagePoint start = stem->First(), end = stem->Last();
	const TDistance height = stem->Height(), thickness = q.LineThickness();
	// The droop is how far the stem's start lies below its topmost point, and it is zero for a
	// stem that begins at its top. With the start at y = 30 and the top at y = 22 it is 8. If the
	// line is 5 thick, 8 is less than 10 and the fallback constant below is 819; at a droop of 10
	// or more that constant is 0.
	const TDistance droop = LowerBy( start, stem->Top() ), arm = Part( 1536, thickness );
	CAny any;
	// Some measures depend on the one before them. The start curl and the end curl are read after
	// the test that they exist, and the point of greatest curvature after HasPointWithCurvature
	// has confirmed one. A sharp bend is held to an angle if it lies further below the stem's
	// upper edge than a share of its height; a bend close to the head is let through unmeasured. A
	// stem that crosses itself at the end is judged by the size of that loop, another one by its
	// bare end and its end curl.
	q.Take( any, any.AtMost( stem->Width(), 1024, 1536, height, 819 ) || any.Constant( 819 ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 102, 409, max( stem->Width(), height ), 307 )
		&& q.AtLeast( LowerBy( stem->GetEndPart( stem->Bottom() )->SafeRect().top, q.Rect().top ), 307, 512, q.Height(),
			409 )
		&& q.Test( LowerBy( q.Rect().bottom, rect.bottom ) < Part( 307, q.Height() ) )
		&& q.AtLeast( LowerBy( rect.top, q.Rect().top ), 0, 256, q.Height(), 921 )
		&& q.Take( any, any.AtMost( droop, 512, 1024, thickness, 819 )
			|| any.Constant( droop < 2 * thickness ? 819 : 0 ) )
		&& ( DistanceFromPointToSegment( start, stem->GetPartBetween( stem->Top(), stem->Bottom() )->Tangent() ) <= 0
			|| q.Test( start.y == rect.top ) )
		&& q.AtLeast( LowerBy( end, start ), 204, 409, height, 512 )
		&& q.AtMost( stem->Curvature(), 1024, 2048, TangentExtent( stem ), 512 )
		&& q.AtMost( TangentExtent( stem ), 1945, 2560, preciseDistance( stem->Tangent() ), 512 )
		&& q.Test( IsInSector( TangentAngle( stem ), 20, 130 ) )
		&& q.Test( !stem->SelfCrossAtStart() )
		&& ( !stem->HasStartCurl() || q.AtMost( stem->StartCurl()->TotalLength(), 512, 1536, thickness, 921 ) )
		&& ( stem->SelfCrossAtEnd()
			? q.AtMost( stem->GetEndPart( end )->Rect().DiagonalLength(), 102, 307, height, 716 )
			: q.Test( stem->IsBareEnd( thickness ), 716 )
				&& ( !stem->HasEndCurl()
					|| q.AtMost( stem->EndCurl()->Rect().DiagonalLength(), 0, 307, height, 614 ) ) )
		&& ( !( stem->HasPointWithCurvature( arm, true )
				&& LowerBy( stem->PointOfMaxCurvature( arm, true ), rect.top ) > Part( 204, height ) )
			|| q.AngleAtMost( stem->MaxPointCurvature( arm, true ), 50, 80 ) );
}

// The parts of a bent stem above and beyond its knee.
static bool RateShaftAndFoot( CQualityFrame& q, CImagePoint knee )
{
	// The caller has to make sure that the knee is neither the first nor the last point of the
	// stem. Otherwise one of the two parts would have no length against which to measure it.
	const auto stem = q.Arc();
	CCalligraphArc* const shaft = stem->GetStartPart( knee );
	CCalligraphArc* const foot = stem->GetEndPart( knee );
	// The shaft may bulge to its right by a limited amount, while the foot is asked to do so by a
	// least amount, and that difference makes the bend. The base for the shaft is capped at six
	// line thicknesses: with a thickness of 4, a chord of 100 is replaced by 24, while a chord of
	// 15 is used as it is. A long shaft thus gets no more leeway than a middling one.
	return q.AtMost( shaft->TotalStrictness(), 51, 256, shaft->Height(), 512 )
		&& q.AtMost( foot->TotalStrictness(), 51, 256, foot->TotalLength(), 512 )
		&& q.AtMost( shaft->RightLinearity(), 307, 512,
			min( 6 * q.LineThickness(), preciseDistance( shaft->Tangent() ) ), 716 )
		&& q.AtLeast( foot->RightLinearity(), 0, 102, preciseDistance( foot->Tangent() ), 921 )
		&& q.Direction( TangentAngle( shaft ), 60, 80, 150, 150, 921, 1024 )
		&& q.AtMost( RighterBy( shaft->SafeRect().right, stem->SafeRect().left ), 307, 716, stem->Height(), 716 );
}

// Decides whether the stem is straight or bent and leaves the result in the variables for the
// flag's patterns. The knee is stored at once, the bent mark within the branch that is taken, and
// the shaft only after that branch has returned true. The flag's patterns read variable 3, so a
// change that lets a stem pass without reaching the last step would leave them without a shaft.
static void NativePatternC1782( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc();
	const auto vars = q.Vars();
	const TDirection course = TangentAngle( stem );
	// The knee is the stem's furthest point in the direction a quarter turn from its course. The
	// sum can pass half a turn, as a course of 100 gives 190, hence the call to NormalizeAngle.
	const CImagePoint knee = stem->Extremum( NormalizeAngle( course + 90 ) );
	vars.Set( 1, knee );
	// Two conditions make a stem straight: its chord is nearly as long as its extent along the
	// course, and the knee lies closer to the chord than one line thickness. With a thickness of
	// 4, a knee 3 away still counts as straight and one 4 away does not. A straight stem is then
	// held to a steep course, while a bent one may lean much further, since its foot pulls the
	// chord to the right.
	const bool isStraight = preciseDistance( stem->Tangent() ) > Part( 921, stem->Extent( course ) )
		&& NonSignedDistanceFromPointToSegment( knee, stem->Tangent() ) < q.LineThickness();
	( isStraight
			? vars.Set( 2, false )
				&& q.Direction( course, 60, 80, 120, 130, 307, 0 )
				&& q.AtMost( stem->TotalStrictness(), 51, 256, max( stem->Height(), Part( 716, stem->TotalLength() ) ),
					512 )
			: q.Test( knee != stem->First() )
				&& q.Test( knee != stem->Last() )
				&& vars.Set( 2, true )
				&& q.Direction( course, 20, 40, 85, 120, 921, 409 )
				&& RateShaftAndFoot( q, knee ) )
		&& vars.SetArc( 3, stem->GetStartPart( stem->Bottom() ) );
}

// Only a bent stem may do without a flag, or be crossed by it.
static void NativePatternC1783( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Arc( 1 );
	const auto vars = s.Vars();
	const TDistance height = stem->Height(), thickness = s.LineThickness();
	// The flag is traced away from the stem. Its start is sought by way of the left half of the
	// stem's rectangle and its end in a rectangle laid out from the stem's top. The later ratings
	// count on this order when they take First() as the joint and Last() as the outer end.
	generator->LocalizeEndByChainEnd(
		newRect1( stem->Top(), 2 * thickness, -s.Width(), s.Height(), -Part( 204, height ) ),
		CFit( 819 ).Place( 180 ) );
	generator->LocalizeStartByHypothesisChainEnd( stem->Rect().LeftHalf(), stem, CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 307, height ) );
	generator->IgnoreCircle();
	generator->SetMaxJump( 2 * thickness );
	// The lower of two caps applies, one from the frame and one from the stem. As 716 is about
	// half of 1433, the stem's cap takes over once the stem is shorter than about half the frame.
	generator->SetMaxHeight( min( Part( 716, s.Height() ), Part( 1433, height ) ) );
	generator->SetMinLength( Part( 512, thickness ) );
	generator->SetWrongArcsAbility();
	// Variables 2 and 3 come from NativePatternC1782, which must have accepted the stem before
	// this runs. For a straight stem the flag stays required and gets none of the allowances for
	// crossing the shaft.
	if( vars.Flag( 2 ) ) {
		s.MakeOptional( generator );
		generator->AllowBlockedJump( vars.Arc( 3 ), true );
		generator->AcceptSingleIntersections( vars.Arc( 3 ), Part( 512, height ), 1 );
	}
}

// Rates the flag without regard to the stem. A flag that hardly bulges to its left has to keep to
// the narrower band of directions, from 80 to 180, while a more curved one may range from 75 to
// 200, slightly past the horizontal. Curls at the start and crossings at either end rule it out,
// because here the flag has to be one plain stroke.
static void NativePatternC1784( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flag = q.Arc();
	q.AtMost( flag->WhiteSegmentsLength(), 102, 409, flag->TotalLength(), 204 )
		&& ( flag->LeftDimentionlessLinearity() < Ratio( 204 )
			? q.Direction( TangentAngle( flag ), 80, 100, 150, 180, 1024, 0 )
			: q.Direction( TangentAngle( flag ), 75, 80, 180, 200, 819, 1024 ) )
		&& q.Test( !flag->HasStartCurl() )
		&& q.Test( flag->Curvature() < TangentExtent( flag ) )
		&& q.AtMost( flag->Curvature(), 153, 409, q.Height(), 409 )
		&& q.AtMost( flag->TotalStrictness(), 153, 409, flag->TotalLength(), 614 )
		&& q.Test( !flag->SelfCrossAtStart() )
		&& q.Test( !flag->SelfCrossAtEnd() )
		&& q.Test( flag->LeftDimentionlessLinearity() < Ratio( 1024 ) )
		&& q.AtMost( flag->RightLinearity(), 102, 307, q.Height() );
}

// The flag's end stands off the shaft.
static bool RateReachOfFlag( CQualityFrame& q )
{
	// The distance is signed, so an end on the other side of the shaft cannot meet the demand
	// however far away it is. The clearance asked for is capped by the line thickness: with a
	// thickness of 4, a long flag whose share comes to 10 is measured against 4, and a short one
	// whose share comes to 2 against 2.
	const auto flag = q.Arc();
	return q.AtLeast( q.Vars().Arc( 3 )->SignedDistanceToPoint( flag->Last() ), 1024, 2560,
		min( Part( 409, flag->TotalLength() ), q.LineThickness() ), 512 );
}

// Rates a flag that shares a single part with the shaft. One of its ends has to lie there. If the
// end of the flag is on the shaft, the stem must be bent and the flag must start on the negative
// side. If the start is not on the shaft, the rating is finished after this first group; otherwise
// the position of the end decides what follows.
static void RateFlagJoinedOnce( CQualityFrame& q )
{
	const auto vars = q.Vars();
	const auto flag = q.Arc(), shaft = vars.Arc( 3 );
	const CImagePoint start = flag->First(), end = flag->Last();
	const bool startsOnShaft = shaft->HasPoint( start ), endsOnShaft = shaft->HasPoint( end );
	if( !( q.Test( startsOnShaft || endsOnShaft )
		&& q.AtMost( shaft->DistanceTo( start ), 0, 1024,
			min( Part( 512, flag->TotalLength() ), q.LineThickness() ), 716 )
		&& ( !endsOnShaft || ( q.Test( vars.Flag( 2 ) )
			&& q.Test( shaft->SignedDistanceToPoint( start ) < 0 )
			&& RateReachOverFoot( q ) ) ) ) || !startsOnShaft )
	{
		return;
	}
	// The sign tells on which side of the shaft the flag ends. Below zero it has passed through to
	// the far side, which needs a bent stem and an end close to the shaft. Above zero it ends on
	// its own side and has to stand off far enough. At zero nothing more is measured.
	const TDistance aside = shaft->SignedDistanceToPoint( end );
	if( aside < 0 ) {
		q.Test( vars.Flag( 2 ) )
			&& q.AtMost( shaft->DistanceTo( end ), 0, 1024, q.LineThickness(), 716 )
			&& RateReachOverFoot( q );
	} else if( aside > 0 ) {
		// The sector from 150 to -160 runs through 180, so courses of 170 and -170 are inside it
		// and one of 100 is not. Inside it the flag lies almost flat to the left, and its length
		// is then limited against the frame's height; outside it the length is not looked at here.
		RateReachOfFlag( q ) && ( !IsInSector( TangentAngle( flag ), 150, -160 )
			|| q.AtMost( flag->TotalLength(), 409, 716, q.Height(), 716 ) );
	}
}

// The flag leaves the shaft and comes back to it, or crosses it, at the given point.
static void RateFlagJoinedTwice( CQualityFrame& q, CImagePoint joint )
{
	const auto flag = q.Arc(), stem = q.Arc( 1 ), shaft = q.Vars().Arc( 3 );
	if( !( q.Test( q.Vars().Flag( 2 ) ) && q.Test( shaft->HasPoint( flag->First() ) ) ) ) {
		return;
	}
	// The flag either ends at the shaft from the left or passes through it at the joint. For a
	// passage, the piece before the joint has to arrive from the left and the piece after it has
	// to leave on the right. The two cases also ask for different lengths of stem beyond the
	// joint, the greater one where the flag ends there.
	const bool endsThere = flag->IsTouchedByEndFromLeft( shaft );
	q.Test( endsThere || ( flag->GetEndPart( joint )->IsTouchedByStartFromRight( shaft )
			&& flag->GetStartPart( joint )->IsTouchedByEndFromLeft( shaft ) ) )
		&& ( flag->GetStartPart( joint )->TotalLength() <= 0 || RateReachOverFoot( q ) )
		&& ( endsThere ? q.AtLeast( stem->GetEndPart( joint )->TotalLength(), 204, 409, stem->Height(), 307 )
			: q.AtLeast( stem->GetEndPart( joint )->TotalLength(), 102, 307, stem->Height(), 614 ) )
		&& q.InRange( LowerBy( flag->SafeRect().top, shaft->SafeRect().top ), -358, -102, 102, 358, stem->Height(), 819,
			819 );
}

// Rates the flag against the stem and sorts it by the number of parts it shares with the shaft:
// none, one or two. More than two are refused before the split. The shared part is taken with the
// shaft of variable 3, not with the whole stem, so a touch at the foot beyond the lowest point
// does not count as a joint.
static void NativePatternC1785( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Arc(), stem = q.Arc( 1 ), shaft = q.Vars().Arc( 3 );
	if( !flag->IsBareEnd( 0 ) && !stem->HasPoint( flag->Last() ) ) {
		q.ForGenerator().Constant( 307 );
	}
	if( !q.Test( flag->TotalLength() < Part( 1536, stem->TotalLength() ) ) ) {
		return;
	}
	CCalligraphLinearObject* const common = commonPart( shaft, flag );
	// Without a joint on the shaft the flag must not touch the stem anywhere, foot included. It
	// then has to start close to the shaft and end well away from it. The return is needed because
	// the code below reads the shared part.
	if( !common->IsDefined() ) {
		q.Test( !hasCommonPoints( flag, stem ) )
			&& q.InRange( shaft->SignedDistanceToPoint( flag->First() ), 0, 0, 0, 2560, q.LineThickness(), 716, 409 )
			&& RateReachOfFlag( q );
		return;
	}

	// Measures the way along the flag from its rightmost point to the given one. The shared part
	// has to begin nearer to that point than it ends: distances of 3 and 12 pass, 12 and 3 do not.
	// A shared part without length skips the comparison, since its two distances would be equal
	// and the strict test would fail.
	const auto fromRight = [&]( CImagePoint point ) {
		return flag->GetPartBetween( flag->Right(), point )->TotalLength();
	};
	if( !( q.Test( common->NumberOfParts() <= 2 )
		&& ( shaft->HasPoint( flag->Last() ) || q.Test( flag->IsBareEnd( q.LineThickness() ), 716 ) )
		&& ( stem->DestPointIndex() != flag->SourcePointIndex()
			|| q.Direction( TangentAngle( flag ), 70, 80, 120, 140 ) )
		&& ( common->TotalLength() <= 0 || q.Test( fromRight( common->First() ) < fromRight( common->Last() ) ) )
		&& ( !common->HasPoint( stem->Bottom() )
			|| q.AtMost( RighterBy( common->Last(), stem->SafeRect().left ), 307, 512, stem->Height() ) ) ) )
	{
		return;
	}
	// For two shared parts, the last point of the common object is handed on as the second joint,
	// at which the flag is cut into the loop and what follows it.
	if( common->NumberOfParts() == 1 ) {
		RateFlagJoinedOnce( q );
	} else if( common->NumberOfParts() == 2 ) {
		RateFlagJoinedTwice( q, common->Last() );
	}
}

// Runs for a missing flag as well, so the presence check has to come before the flag is read. The
// head of the stem is accounted for if the flag starts from the same point; failing that, the
// stem's start has to be bare within one line thickness.
static void NativePatternC1786( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Linear();
	const auto stem = q.Arc( 1 );
	q.Test( ( flag.IsPresent() && flag->SourcePointIndex() == stem->SourcePointIndex() )
		|| stem->IsBareStart( q.LineThickness() ), 921 );
}

// Prepares the search for the left slope, which runs from the ridge down to the left, as the
// direction of 135 says. Its search areas cover the upper left of the frame, opposite to the
// stem's. The slope is optional, so the patterns after it have to check IsPresent before they read
// element 3.
static void NativePatternC1787( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 0, 819, 716 ), CFit().Place( 120 ).Course( -60 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 614, 512 ), CFit( 819 ).Place( -90 ).Course( 135 ) );
	generator->SetDirection( 135 );
	const TDistance height = s.Height();
	generator->SetLinearity( Part( 409, height ) );
	generator->SetRelativeLinearity( Ratio( 614 ) );
	generator->SetStartIndent( Part( 40, height ) );
	generator->BranchingStopAtStart();
	generator->DirectionStopAtStart( -90 );
	generator->SetEndIndent( Part( 51, height ) );
	generator->SetMaxJump( Part( 307, height ) );
	generator->SetMinLength( min( Part( 102, height ), Part( 716, s.LineThickness() ) ) );
	generator->SetMaxHeight( Part( 716, height ) );
	s.MakeOptional( generator );
}

// Rates the left slope without regard to the letter. The bulge to its left is measured against the
// smaller of slope length and a share of the frame's height, the bulge to its right against the
// larger. A very short slope is therefore judged by its own length on the left, while on the right
// the frame's height still gives it some room.
static void NativePatternC1788( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slope = q.Segment();
	const TDistance length = slope->Length();
	PreferFreeEndOfSlope( q );
	RateLevelOfSlope( q, 307, 307 )
		&& q.AtMost( slope->WhiteSegmentsLength(), 0, 512, length )
		&& q.Direction( slope->Angle(), 75, 100, 150, 185, 512, 512 )
		&& q.Test( slope->IsBareEnd( 3 * q.LineThickness() ), 819 )
		&& q.AtMost( slope->LeftLinearity(), 204, 409, min( Part( 563, q.Height() ), length ), 614 )
		&& q.AtMost( slope->RightLinearity(), 153, 409, max( Part( 256, q.Height() ), length ), 512 )
		&& RateStartOfLeftSlope( q )
		&& RateSlopeNotTooLong( q, 819, 512 );
}

// What goes on beyond the stem is short or straight.
static bool RateSlopeBeyondStem( CQualityFrame& q )
{
	const auto slope = q.Segment();
	const auto stem = q.Arc( 1 );
	CCalligraphLinearObject* const common = commonPart( stem, slope );
	if( !common->IsDefined() ) {
		return true;
	}
	if( !q.Test( common->NumberOfParts() == 1 ) ) {
		return false;
	}
	// The rest is the piece from the end of the shared part to the end of the slope. A rest no
	// longer than a small share of the frame's height passes whatever its shape, because so short
	// a piece says little about straightness. A longer one has to be fairly straight.
	CCalligraphSegment* const rest = slope->GetEndPart( commonPart( slope, stem )->Last() );
	return rest->Length() <= Part( 204, q.Height() ) || q.AtMost( rest->RightDimentionlessLinearity(), 153, 307, 307 );
}

static void NativePatternC1789( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment();
	const auto stem = q.Arc( 1 ), flag = q.Arc( 2 );
	// This is a lambda so that the test is made where the chain reaches it and not beforehand. A
	// slope that ends no lower than the stem's top skips it, unless it touches the stem. The left
	// slope has to end at a distance of zero or more and the right slope, in NativePatternC1793,
	// at zero or less, so the two stay on opposite sides and either may end on the stem itself.
	const auto endsOnItsSide = [&] { return q.Test( stem->SignedDistanceToPoint( slope->Last() ) >= 0 ); };
	( slope->Last().y <= stem->SafeRect().top || endsOnItsSide() )
		&& ( !hasCommonPoints( stem, slope )
			|| ( RateSlopeAtHeadOfStem( q, stem ) && endsOnItsSide() && RateSlopeBeyondStem( q ) ) )
		&& q.Test( stem->SourcePointIndex() != slope->DestPointIndex(), 819 )
		&& ( stem->SourcePointIndex() != slope->SourcePointIndex()
			|| q.Test( stem->First().y == stem->SafeRect().top ) )
		&& ( !flag.IsPresent() || RateSingleJoint( q, slope, flag ) );
}

static void NativePatternC1791( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 3 );
	LocalizeRightSlope( s, left );
	generator->SetStartIndent( Part( 10, s.Height() ) );
	generator->SetEndIndent( Part( 10, s.Height() ) );
	// The right slope may be missing if a left one was found that really slopes. With the left
	// slope at 135 the right one is optional; at 175, or without a left slope, it stays required.
	// This keeps a roof from being accepted without a slope, which the later patterns rely on.
	if( left.IsPresent() && IsInSector( left->Angle(), 100, 170 ) ) {
		s.MakeOptional( generator );
	}
}

// Rates the right slope without regard to the letter. Its direction is not measured here, because
// the band depends on whether there is a left slope, which NativePatternC1793 looks at.
static void NativePatternC1792( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slope = q.Segment();
	RateLevelOfSlope( q, 307, 307 )
		&& q.AtMost( slope->WhiteSegmentsLength(), 0, 409, slope->Length(), 102 )
		&& q.AtMost( slope->LeftLinearity(), 204, 512, min( Part( 563, q.Height() ), slope->Length() ), 409 )
		&& q.Test( slope->IsBareEnd( Part( 512, q.LineThickness() ) ), 819 )
		&& RateStartOfSlope( q )
		&& RateSlopeNotTooLong( q, 819, 563 );
}

static void NativePatternC1793( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment(), left = q.Segment( 3 );
	const auto stem = q.Arc( 1 ), flag = q.Arc( 2 );
	const bool meetsStem = hasCommonPoints( stem, slope );
	if( !( ( !meetsStem
			|| ( RateSlopeAtHeadOfStem( q, stem ) && q.Test( stem->SignedDistanceToPoint( slope->Last() ) <= 0 ) ) )
		&& q.Test( stem->SourcePointIndex() != slope->DestPointIndex(), 716 )
		&& ( !flag.IsPresent() || RateSingleJoint( q, slope, flag ) ) ) )
	{
		return;
	}
	// A lone right slope has no partner to be compared with, so its own angle and straightness are
	// rated instead. The return keeps the code below from reading a left slope that does not
	// exist.
	if( !left.IsPresent() ) {
		q.Direction( slope->Angle(), 10, 30, 70, 80, 409, 1024 )
			&& q.AtMost( slope->RightLinearity(), 204, 409, min( Part( 512, q.Height() ), slope->Length() ), 204 );
		return;
	}

	const CImagePoint head = stem->First();
	const auto ridge = slope->SourcePointIndex();
	// The stem may touch both slopes only where the three strokes start from one point, the ridge;
	// otherwise it may touch one of them at most. If both slopes reach below the stem's head, they
	// have to end on either side of it: with the head at x = 50, ends at 30 and 70 pass, while 30
	// and 48 do not.
	RateRightSlopeBesideLeft( q, left )
		&& q.Test( ( stem->SourcePointIndex() == ridge && left->SourcePointIndex() == ridge )
			|| !( hasCommonPoints( stem, left ) && meetsStem ) )
		&& RateOpeningOfRoof( q, left, q.LineThickness() )
		&& ( !( left->SafeRect().bottom > head.y && slope->SafeRect().bottom > head.y )
			|| q.Test( left->Last().x < head.x && slope->Last().x > head.x ) )
		&& RateRidge( q, left, q.LineThickness() );
}

// Rates the roof as a whole over the stem and the flag. It also fills variable 0, first with the
// stem's rectangle and then widened by the flag if there is one. The roof's height over the letter
// is compared after that, so the two steps must stay ahead of the last test.
static void NativePatternC1794( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 3 );
	const auto stem = q.Arc( 1 ), flag = q.Arc( 2 );
	const auto vars = q.Vars();
	const CImageRect roof = RectOfRoof( left, right );
	const TDistance thickness = q.LineThickness();
	const auto servesAlone = [&]( const CSegmentRef& slope ) {
		return RateLengthOfLoneSlope( q, slope, thickness ) && RateWidthOfLoneSlope( q, slope, thickness, 307, 614 );
	};
	// A slope without its partner has to prove itself by its length and width. The call is reached
	// when the other slope is missing, and NativePatternC1791 has made sure that one of the two is
	// there.
	if( !( q.AtMost( LowerBy( roof.top, q.Rect().top ), 102, 307, q.Height(), 102 )
		&& ( left.IsPresent() || servesAlone( right ) )
		&& ( right.IsPresent() || servesAlone( left ) ) ) )
	{
		return;
	}

	// A stem that reaches into the roof has to keep closer to its middle.
	const CImagePoint head = stem->Top();
	const bool reachesRoof = roof.bottom >= stem->SafeRect().top;
	// With the roof's lower edge at y = 40 and the stem's top at 38 the roof reaches the stem, so
	// the narrower margin of 307 and the lower value of 614 apply. With the stem's top at 45 they
	// are 358 and 716.
	const int margin = reachesRoof ? 307 : 358, least = reachesRoof ? 614 : 716;
	CAny any;
	q.Take( any, any.InRange( RighterBy( head, SafeRectCenter( roof ) ), -512, -margin, margin, 512,
				max( SafeRectWidth( roof ) + thickness, 3 * thickness ), least, least )
			|| any.Constant( least ) )
		&& q.AtMost( LefterBy( head, roof.left ), 204, 512, q.Width(), 512 )
		&& q.AtMost( RighterBy( head, roof.right ), 204, 512, q.Width(), 512 )
		&& vars.Set( 0, stem->Rect() )
		&& ( !flag.IsPresent() || vars.Widen( 0, flag ) )
		&& ( left.IsPresent() && right.IsPresent()
			? q.Test( vars.Rect( 0 ).top >= roof.top ) && RatePitchOfRoof( q, roof )
			: RateHalfRoofOverLetter( q, roof ) );
}

static void NativePatternC1795( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PlaceBaseLineUnderRoof( q, q.Linear( 1 ), q.Linear( 2 ), q.Segment( 3 ), q.Segment( 4 ) );
}

// Binds the numbers 1779 to 1795 to their functions. They go element by element: stem, flag, left
// slope, right slope, and at the end the roof as a whole and the base line. The order matters,
// since later functions read earlier elements and the variables set with them. Entries with SameAs
// refer to another number instead of a function here.
extern const CNativePatterns Patterns = {
	{ 1779, SameAs( 232 ) }, { 1780, NativePatternC1780 }, { 1781, NativePatternC1781 }, { 1782, NativePatternC1782 },
	{ 1783, NativePatternC1783 }, { 1784, NativePatternC1784 }, { 1785, NativePatternC1785 },
	{ 1786, NativePatternC1786 }, { 1787, NativePatternC1787 }, { 1788, NativePatternC1788 },
	{ 1789, NativePatternC1789 }, { 1790, SameAs( 1773 ) }, { 1791, NativePatternC1791 },
	{ 1792, NativePatternC1792 }, { 1793, NativePatternC1793 }, { 1794, NativePatternC1794 },
	{ 1795, NativePatternC1795 } };

} // namespace Native::C1779_HookedStemUnderRoof
