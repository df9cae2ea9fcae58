// A bowl, closed or open to the right (1), a tail down its right side (2), and a left and a right dot above them (3 and
// 4), of which one may be missing.
#include "Diacritics.h"
#include "TailedBowls.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1951_TailedBowlWithDots {

// Searches for a bowl, a tail and two dots in turn and rates each against the strokes found before
// it. The bowl's kind steers much of what follows: a closed ring and an open bowl use opposite
// signs for outside, and only the open one has tips and a mouth to judge. The tail is rated on its
// own shape first and then on how it sits beside the ring or mouth. Both dots share the checks for
// level and for lying outside the bowl. A final rating weighs the pair, accepting one missing dot
// but not two, before the base line is placed.
static void NativePatternC1951( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 300 );
	generator->LocalizeMiddleByDirection( newRect( s.GetMiddlePoint( 0, 512 ), s.GetMiddlePoint( 409, 1024 ) ), 135,
		CFit() );
	generator->LocalizeEndByDirection( s.RelativeRect( 409, 409, 1024, 768 ), -45, CFit( 512 ) );
	generator->SetStrictness( Part( 256, s.Width() ) );
	generator->SetClockwise();
	generator->SetMinLength( Part( 512, s.Height() ) );
	generator->SetMaxJump( Part( 307, max( s.Width(), s.Height() ) ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtEnd( -30 );
	generator->DirectionStopAtStart( -65 );
}

// Curls end freely and are short. A wide mouth looks to the lower right.
static bool RateTipsOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const CImageSegment tangent = bowl->Tangent();
	const bool hasStartCurl = bowl->HasStartCurl(), hasEndCurl = bowl->HasEndCurl();
	// Curls are optional, so each end is tested only if it has one. The curl objects further down
	// are read under the same condition.
	if( !( ( !hasStartCurl || q.Test( bowl->IsBareStart( 0 ) ) )
		&& ( !hasEndCurl || q.Test( bowl->IsBareEnd( 0 ) ) ) ) )
	{
		return false;
	}
	const TDistance width = bowl->Width();
	// The mouth is the narrowest of three gaps: between the tips, and from each curl to the
	// opposite tip. A missing curl puts in the frame's width, which also caps the result: without
	// curls, a width of 80 and tips 30 apart give 30.
	const TDistance mouth = min( hasStartCurl ? bowl->StartCurl()->DistanceTo( end ) : q.Width(),
		hasEndCurl ? bowl->EndCurl()->DistanceTo( start ) : q.Width(), DistanceBetweenPoints( start, end ) );
	// The direction from start to end counts only when the mouth exceeds about 0.6 of the bowl's
	// larger side. Across a small mouth the tips lie so close together that their direction says
	// little.
	return q.AtMost( bowl->EndCurlLength(), 716, 1536, width, 153 )
		&& ( !hasEndCurl || q.Test( SafeSegmentWidth( { end, tangent.dest } ) < Part( 665, width ) ) )
		&& ( !hasStartCurl || q.Test( SafeSegmentWidth( { start, tangent.source } ) < Part( 665, width ) ) )
		&& ( mouth <= Part( 614, max( width, bowl->Height() ) )
			|| q.Direction( SafeSegmentAngle( { start, end } ), -140, -110, -55, -30, 0, 512 ) );
}

// A bowl that opens elsewhere than to the right is nearly closed.
static bool RatePlaceOfMouth( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last(), centre = CentreOf( bowl );
	const CImageSegment tangent = bowl->Tangent();
	const TDistance width = bowl->Width();
	// Both cases need the end below the start. In the first the tangent starts well to the left of
	// the bowl's right side; in the second the bowl's centre lies to the right of the tangent's
	// middle.
	const bool opensAway = ( RighterBy( bowl->Extremum( 10 ), tangent.source ) > Part( 204, width )
			&& LowerBy( end, start ) > Part( 204, bowl->Height() ) )
		|| ( centre.x > GetMiddlePoint( tangent, 512 ).x && end.y > start.y );
	// Either the tangent's source or the real first point is enough, since the two may differ, for
	// instance with a curl.
	const bool startsOnLeft
		= RighterBy( centre, tangent.source ) > Part( 215, width ) || RighterBy( centre, start ) > Part( 215, width );
	// A bowl that opens away passes only if its tangent is short, up to half a line thickness for
	// the full rating and one and a half at most. One that starts on the left should start well
	// below its end.
	return ( !opensAway || q.AtMost( preciseDistance( tangent ), 512, 1536, q.LineThickness() ) )
		&& ( !startsOnLeft || q.AtLeast( LowerBy( start, end ), -1024, 2150, q.LineThickness() ) );
}

static void RateOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	// The part from the start to the extremum must bend enough. If both are the same point, the
	// part is empty and there is no bend to measure, so the check passes.
	const auto hasRoundBottom = [&] {
		CCalligraphArc* const part
			= bowl->GetStartPart( bowl->Extremum( NormalizeAngle( TangentAngle( bowl ) - 50 ) ) );
		return part->SourcePointIndex() == part->DestPointIndex()
			|| q.AtLeast( part->LeftDimentionlessLinearity(), 102, 204, 307 );
	};
	// The bowl may cross itself at one end but not at both. The two checks at the end come from
	// the shared bowl helpers and are reached only if the shape has passed.
	q.AtMost( RighterBy( bowl->First(), bowl->Last() ), 409, 1024, bowl->Width(), 204 )
		&& q.InRange( bowl->Curvature(), 307, 614, 2048, 3072, TangentExtent( bowl ), 204, 204 )
		&& RateTipsOfBowl( q )
		&& hasRoundBottom()
		&& RatePlaceOfMouth( q )
		&& ( !bowl->SelfCrossAtStart() || q.Test( !bowl->SelfCrossAtEnd() ) )
		&& RateLeadInOfOpenBowl( q )
		&& RateBellyOfOpenBowl( q, Part( 256, q.Height() ) );
}

// The search comes last to a bowl that leaves no room for dots.
static void NativePatternC1952( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	// These three calls steer the search and stand before the shape checks, so they are made even
	// for a bowl that is turned down below.
	q.ForGenerator().AtLeast( bowl->TotalLength(), 256, 1024, q.Rect().DiagonalLength() );
	q.ForGenerator().Test( bowl->IsCircle(), 512 );
	q.ForGenerator().Test( bowl->Extremum( -90 ).y != q.Rect().top );
	// A total gap no longer than the longest jump has been rated by the check before it. Only gaps
	// that add up are rated again: with a longest jump of 12, a total of 20 is rated and a total
	// of 12 is not.
	if( !( q.AtMost( bowl->MaxStrictness(), 102, 153, max( q.Width(), q.Height() ), 307 )
		&& q.AtMost( bowl->MaxJumpLength(), 102, 440, q.Width(), 307 )
		&& ( bowl->WhiteSegmentsLength() <= bowl->MaxJumpLength()
			|| q.AtMost( bowl->WhiteSegmentsLength(), 409, 645, q.Width(), 102 ) )
		&& q.InRange( bowl->Width(), 204, 512, 2048, 4096, bowl->Height(), 307, 409 )
		&& q.Test( bowl->Height() > Part( 153, q.Height() ) )
		&& q.AtMost( LowerBy( q.Rect().bottom, bowl->Bottom() ), 0, 1536, bowl->Height() ) ) )
	{
		return;
	}
	if( bowl->IsCircle() ) {
		// A ring has no tips, mouth or tangent to judge, so only the length of its internal part
		// is rated.
		q.AtMost( bowl->InternalPartLength(), 215, 512, bowl->Width() );
	} else {
		RateOpenBowl( q );
	}
}

static void NativePatternC1953( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// Most of this search is set up by the shared helper, so changing the helper changes this tail
	// as well. Only the stop at direction 50 is added here.
	SetTailSearchBesideBowl( s );
	s.ArcGenerator()->DirectionStopAtEnd( 50 );
}

static bool RateShapeOfTail( CQualityFrame& q )
{
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = tail->First(), end = tail->Last();
	const TDistance thickness = q.LineThickness();
	CAny any;
	// Lengths, gaps and strictness are measured in line thicknesses, so they do not depend on the
	// size of the bowl. The tail's end must lie clearly below its start or clearly to its right;
	// one of the two is enough. The fall is rated only if the tail's lowest point is not its very
	// start.
	return q.Test( !tail->SelfCrossAtEnd() )
		&& q.AtLeast( DistanceBetweenPoints( start, end ), 307, 512, tail->Height() )
		&& q.Direction( TangentAngle( tail ), -15, 15, 110, 150, 358, 307 )
		&& q.AtLeast( LowerBy( tail->Extremum( 87 ), bowl->SafeRect().top ), 460, 583, bowl->Height(), 512 )
		&& q.AtLeast( tail->TotalLength(), 1024, 2560, thickness )
		&& q.AtLeast( tail->Rect().DiagonalLength(), 716, 1740, thickness, 307 )
		&& q.AtMost( tail->MaxStrictness(), 512, 2355, thickness, 102 )
		&& q.AtMost( tail->MaxJumpLength(), 870, 2560, thickness, 440 )
		&& q.Take( any, any.AtLeast( LowerBy( end, start ), 102, 358, tail->Height(), 665 )
			|| any.AtLeast( RighterBy( end, start ), 102, 512, tail->Width(), 215 ) )
		&& ( tail->SourcePointIndex() == tail->FindExtremum( 87 )
			|| q.AngleAtLeast( FallOfStem( q, tail ), 0, 25 ) );
}

static bool RateTailBesideRing( CQualityFrame& q )
{
	const auto tail = q.Arc(), ring = q.Arc( 1 );
	CAny any;
	// Outside a ring the signed distance is positive. The tail's back may reach slightly inside,
	// and it is enough if one of its ends lies outside. The right side of the ring may pass the
	// tail's left side only by a limited share of the ring's width.
	return q.AtLeast( ring->SignedDistanceToPoint( tail->Extremum( 157 ) ), -102, 0, q.Height() )
		&& q.Take( any, any.AtLeast( ring->SignedDistanceToPoint( tail->Last() ), 0, 512, q.LineThickness() )
			|| any.AtLeast( ring->SignedDistanceToPoint( tail->First() ), 0, 512, q.LineThickness() ) )
		&& q.AtMost( RighterBy( ring->Extremum( 0 ), tail->Extremum( 177 ) ), 307, 716, ring->Width(), 102 )
		&& RateSingleJoint( q, ring, tail );
}

static bool RateTailBesideMouth( CQualityFrame& q )
{
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint back = tail->Extremum( 157 ), end = tail->Last();
	CAny any;
	// For an open bowl the signs are the reverse of a ring's: a point lies outside if its distance
	// from the arc is not positive or if it lies beyond the tangent across the mouth. Where the
	// bowl starts level with or above the tail's end, a bare start costs nothing; the rating drops
	// only if it hangs clearly lower.
	return q.Take( any, any.AtMost( bowl->SignedDistanceToPoint( back ), 0, 102, q.Height() )
			|| any.AtLeast( DistanceFromPointToSegment( back, bowl->Tangent() ), -204, 0, q.Height() ) )
		&& ( bowl->SignedDistanceToPoint( end ) <= 0
			|| q.Test( DistanceFromPointToSegment( end, bowl->Tangent() ) >= 0 ) )
		&& q.Test( !( bowl->IsBareStart( Part( 921, q.LineThickness() ) )
			&& LowerBy( bowl->First(), end ) > Part( 102, q.Height() ) ), 256 )
		&& ( LowerBy( bowl->Last(), q.Rect().top ) >= Part( 256, q.Height() )
			|| q.AtMost( RighterBy( tail->First(), bowl->Last() ), 512, 890, bowl->Width(), 102 ) );
}

// The tail closes an open bowl. Its own bend is rated only where it hangs on the bowl without passing the bowl's start.
static void RateTailAsLid( CQualityFrame& q )
{
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint lowerTip = bowl->First(), upperTip = bowl->Last();
	const bool passesLowerTip = tail->HasPoint( lowerTip );
	const TDistance height = bowl->Height();
	CAny any;
	// The checks in this condition rate the tail even if the block is not entered. The mouth
	// counts as covered if the tips are nearly level, if the tangent is short or if the tail comes
	// close to the upper tip. The last line rates nothing and merely decides whether the bend
	// matters.
	if( ( !( bowl->SourcePointIndex() != tail->SourcePointIndex() && passesLowerTip )
			|| q.Test( bowl->IsTouchedByStartFromRight( tail ) ) )
		&& q.Take( any, any.AtMost( LowerBy( lowerTip, upperTip ), 204, 716, height )
			|| any.AtMost( preciseDistance( bowl->Tangent() ), 204, 716, height )
			|| any.AtMost( tail->DistanceTo( upperTip ), 102, 409, height ) )
		&& ( bowl->HasPoint( tail->First() ) || tail->HasPoint( upperTip ) ) && !passesLowerTip )
	{
		// The tail has to end to the right of the lower tip and must not bend the wrong way. A
		// straight tail has no bend to show that it closes the bowl, so it must reach below the
		// lower tip.
		q.Test( tail->Last().x > lowerTip.x )
			&& q.Test( tail->AntiCurvature() == 0 )
			&& ( tail->Curvature() != 0 || q.Test( tail->Last().y > lowerTip.y ) );
	}
}

static void NativePatternC1954( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	// The hint for the search comes before the early return, so a tail with a poor shape receives
	// it too.
	q.ForGenerator().Test( tail->IsBareStart( 0 ), 921 );
	if( !RateShapeOfTail( q ) ) {
		return;
	}

	const CImagePoint start = tail->First(), end = tail->Last();
	// A tail that meets the bowl at an end is excused from the checks that would ask that end to
	// lie outside or to be bare.
	const bool isRing = bowl->IsCircle(), startsOnBowl = bowl->HasPoint( start ), endsOnBowl = bowl->HasPoint( end );
	const TDistance width = bowl->Width(), height = bowl->Height(), thickness = q.LineThickness();
	CAny any;
	// The first two checks apply to rings only, because a positive distance does not mean outside
	// for an open bowl. The extremum towards 177 is a leftmost point that favours the lower end of
	// an upright edge: 20 further down adds about 1. A narrow bowl is measured by at least 4
	// thicknesses, so a width of 20 with a thickness of 8 counts as 32. A tail ending on the bowl
	// loses rating; one that also starts there is refused. The final !isRing only keeps rings from
	// being rated as bowls with a lid.
	if( ( !isRing || startsOnBowl || q.Test( bowl->SignedDistanceToPoint( start ) > 0 ) )
		&& ( !isRing || endsOnBowl || q.Test( bowl->SignedDistanceToPoint( end ) > 0 ) )
		&& ( endsOnBowl || q.Test( tail->IsBareEnd( Part( 512, thickness ) ) ) )
		&& q.AtMost( LowerBy( tail->Bottom(), bowl->Bottom() ), 204, 1024, height )
		&& q.AtMost( LowerBy( bowl->Top(), tail->Top() ), 512, 1228, height )
		&& q.AtLeast( RighterBy( tail->Extremum( 177 ), bowl->Extremum( 177 ) ), 512, 1536, thickness )
		&& q.InRange( tail->TotalLength(), 51, 153, 819, 1228, bowl->TotalLength(), 102, 215 )
		&& q.AtMost( LowerBy( bowl->Bottom(), tail->Bottom() ), 307, 614, height )
		&& ( isRing ? RateTailBesideRing( q ) : RateTailBesideMouth( q ) )
		&& ( !hasCommonPoints( bowl, tail )
			|| ( q.AtMost( commonPartLength( bowl, tail ), 409, 972, tail->TotalLength(), 512 )
				&& q.Test( commonPart( bowl, tail )->NumberOfParts() == 1 ) ) )
		&& ( isRing || LowerBy( bowl->Last(), q.Rect().top ) >= Part( 204, q.Width() )
			|| q.Take( any, any.AtLeast( LowerBy( q.Rect().bottom, start ), 409, 716, q.Width(), 204 )
				|| any.AtLeast( RighterBy( end, bowl->SafeRect().right ), 102, 307, width ) ) )
		&& q.Take( any, any.InRange( RighterBy( bowl->Last(), start ), -665, -307, 307, 512, width )
			|| any.InRange( RighterBy( bowl->Extremum( -35 ), start ), -819, -307, 307, 716,
				max( width, 4 * thickness ), 307, 102 ) )
		&& q.AtLeast( RighterBy( tail->Extremum( 175 ), bowl->Extremum( 175 ) ), 256, 512, width, 307 )
		&& q.Test( !( endsOnBowl && startsOnBowl ) )
		&& q.Test( !endsOnBowl, 675 )
		&& RateCommonBase( q, bowl, 70, 102 )
		&& !isRing )
	{
		RateTailAsLid( q );
	}
}

static void NativePatternC1955( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	LocalizeUpperDot( s, MaxSizeOfFirstDot( s ) );
	// A dot may run into the bowl or the tail. Touching is allowed here, and RateLevelOfDot then
	// judges such an attached dot by rules of its own.
	generator->AllowTouchingWith( s.Arc( 1 ) );
	generator->AllowTouchingWith( s.Arc( 2 ) );
	s.MakeOptional( generator );
}

// A detached dot lies above the letter; an attached one is no speck, and sits on top of the bowl.
static bool RateLevelOfDot( CQualityFrame& q )
{
	const auto dot = q.Point();
	const auto bowl = q.Arc( 1 );
	// The distance is positive when the dot's bottom is higher than the letter's top: with the
	// letter starting at 100 and the dot ending at 80 it is 20. A slight overlap is tolerated at a
	// lower rating, and a dot too far up fails as well.
	if( dot->HasContour() ) {
		const CImageRect letter = RectOfTwoArcs( q );
		return q.Test( IsLargerThanPixel( dot ) )
			&& q.InRange( LowerBy( letter.top, dot->Rect().bottom ), -256, 0, 1536, 2048, SafeRectHeight( letter ) );
	}
	return q.Test( SizeOfDot( dot ) > 2 * q.LineThickness() )
		&& q.AtMost( LowerBy( dot->Rect().bottom, bowl->Top() ), 0, 256, bowl->Height() );
}

static bool RateDotOutsideBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc( 1 );
	const CImagePoint centre = CentreOf( q.Point() );
	// The margin grows with the dot, so the centre of a large dot must be further out than that of
	// a small one.
	const TDistance margin = Part( 51, SizeOfDot( q.Point() ) ), aside = bowl->SignedDistanceToPoint( centre );
	// A ring has its outside at positive distances. An open bowl has it at negative ones, but a
	// centre in front of the mouth is also accepted if it lies beyond the tangent.
	return q.Test( bowl->IsCircle() ? aside > margin
		: -aside > margin || DistanceFromPointToSegment( centre, bowl->Tangent() ) > margin );
}

static void NativePatternC1956( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto bowl = q.Arc( 1 );
	const CImagePoint centre = CentreOf( dot );
	const CImageRect letter = RectOfTwoArcs( q );
	q.ForGenerator().AtMost( RighterBy( centre, CentreOf( bowl ) ), 0, 1536, bowl->Width() );
	// A detached dot is placed by the bowl's left edge, an attached one by the middle of bowl and
	// tail together. The size limit is also wider for a detached dot, 768 against 512 of the
	// frame's diagonal.
	RateLevelOfDot( q )
		&& ( dot->HasContour() ? q.InRange( RighterBy( centre, bowl->Left() ), -1024, -819, 1228, 1536, bowl->Width() )
			: q.AtMost( RighterBy( centre, SafeRectCenter( letter ) ), 0, 512, SafeRectWidth( letter ) ) )
		&& RateDotOutsideBowl( q )
		&& q.Test( SizeOfDot( dot ) < Part( dot->HasContour() ? 768 : 512, q.Frame().DiagonalLength() ) );
}

static void NativePatternC1957( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	// Unlike the search for the left dot, this one is limited by the frame's width alone; the size
	// is judged later by RateSizeOfDot.
	LocalizeUpperDot( s, s.FrameWidth() );
	generator->AllowTouchingWith( s.Arc( 1 ) );
	generator->AllowTouchingWith( s.Arc( 2 ) );
}

static void NativePatternC1958( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point(), leftDot = q.Point( 3 );
	const auto bowl = q.Arc( 1 );
	const CImagePoint centre = CentreOf( dot );
	const TDistance pastMiddle = RighterBy( CentreOf( bowl ), centre );
	// The left dot may be missing, so its presence is tested before it is read. The two level
	// checks limit the vertical gap whichever dot is higher: with dots from 10 to 20 and from 12
	// to 22 the gaps are -8 and -12, so both pass.
	q.ForGenerator().AtMost( pastMiddle, -512, 1536, bowl->Width() );
	( !leftDot.IsPresent() || ( q.Test( centre.x > CentreOf( leftDot ).x )
			&& q.AtMost( LowerBy( dot->Rect().top, leftDot->Rect().bottom ), 512, 2048, q.LineThickness() )
			&& q.AtMost( LowerBy( leftDot->Rect().top, dot->Rect().bottom ), 512, 2048, q.LineThickness() ) ) )
		&& RateLevelOfDot( q )
		&& ( dot->HasContour()
			? q.InRange( RighterBy( bowl->Right(), centre ), -1280, -1024, 1024, 1228, bowl->Width() )
			: q.AtMost( pastMiddle, 0, 337, bowl->Width() ) )
		&& RateDotOutsideBowl( q )
		&& ( dot->HasContour() ? RateSizeOfDot( q, q, dot->RasterRect(), !leftDot.IsPresent() )
			: RateSizeOfDot( q, q, dot->Rect(), false ) );
}

// Both dots, either of which may be missing. One that stands alone should be wider than a line.
static void NativePatternC1959( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Point(), left = q.Point( 3 );
	const bool hasLeft = left.IsPresent(), hasRight = right.IsPresent();
	const auto isSpeck = [&]( const CPointRef& dot ) {
		return IsAttachedDot( dot ) && dot->Rect().DiagonalLength() < q.LineThickness();
	};
	// One missing dot lowers the rating through the first check, while the second refuses the
	// letter if both are missing. That second check must stay ahead of the width checks, because
	// each of them reads the one dot that is left.
	q.Test( hasLeft && hasRight, 768 )
		&& q.Test( hasLeft || hasRight )
		&& ( hasLeft || q.Test( right->Width() > q.LineThickness(), 768 ) )
		&& ( hasRight || q.Test( left->Width() > q.LineThickness(), 768 ) )
		&& q.Test( !isSpeck( left ), 512 )
		&& q.Test( !isSpeck( right ), 512 )
		&& ( !hasLeft || RateSizeOfLeftDot( q, left, right ) );
}

static void NativePatternC1960( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Both dots are handed over as they are, although one of them may be missing.
	PlaceBaseLineUnderDots( q, q.Arc( 1 )->Top(), q.Point( 3 ), q.Point( 4 ) );
}

extern const CNativePatterns Patterns = {
	{ 1951, NativePatternC1951 }, { 1952, NativePatternC1952 }, { 1953, NativePatternC1953 },
	{ 1954, NativePatternC1954 }, { 1955, NativePatternC1955 }, { 1956, NativePatternC1956 },
	{ 1957, NativePatternC1957 }, { 1958, NativePatternC1958 }, { 1959, NativePatternC1959 },
	{ 1960, NativePatternC1960 } };

} // namespace Native::C1951_TailedBowlWithDots
