// The right one (2) of two cups side by side, and a flick (3) at the start of the left one (1).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4265_RightOfTwoCups {

// The right cup.
static void NativePatternC4265( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Arc( 1 );
	const auto belly = left->FindExtremum( 30 );
	// A start at a chain end near the left cup's extremum at 30 can be offered only if that
	// extremum exists; the left cup's own end is offered in either case.
	if( belly != NOT_FOUND ) {
		generator->LocalizeStartByHypothesisChainEnd( newRect3( s.At( belly ), Part( 204, LargerSide( s ) ) ), left,
			CFit() );
	}
	generator->LocalizeStartByHypothesisEnd( left );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 716, 0, 1024, 307 ), CFit( 512 ) );
	generator->LocalizeMiddle( s.RelativeRect( 614, 614, 1024, 1024 ), CFit( 409 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	// With a single contour there is no gap between separate pieces to jump, so the limit is set
	// from two contours on.
	if( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ) {
		generator->SetMaxJump( Part( 409, s.Height() ) );
	}
	generator->SetMinLength( Part( 614, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC4266( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Linear();
	q.AtMost( cup->WhiteSegmentsLength(), 102, 614, q.Height() )
		&& q.AtLeast( cup->Height(), 204, 512, q.Height() )
		&& q.AtLeast( cup->Width(), 102, 307, q.Width() )
		&& q.AtLeast( cup->RightDimentionlessLinearity(), 0, 102 );
}

static bool StartsOnLeftCup( const CQualityFrame& q )
{
	// Compares by point index, so the left cup must hold the very point, not one close to it. The
	// rules below split on this into joined and detached cups.
	return q.Arc( 1 )->ContainsPoint( q.Arc()->SourcePointIndex() );
}

// Where its rims and its bottom are. A rim is the top of the loop at that end, or else the end itself.
static bool RateRims( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 1 );
	CAny any;
	CAll all;
	const auto startLoop = StartLoopOf( cup ), endLoop = EndLoopOf( cup );
	const CImagePoint inner = startLoop->Top(), outer = endLoop->Top(), leftInner = EndLoopOf( left )->Top();
	const CImageRect rect = cup->SafeRect(), leftRect = left->SafeRect();
	// A signed distance of 0 or more means outside a cup. The lower of the two middle rims is
	// measured against the other cup: inner against the left cup when inner is the lower, or the
	// left cup's end against the right cup when leftInner is the lower and that end is bare. At
	// equal height either alternative will do.
	return q.Test( DiameterLengthOf( startLoop ) < 3 * q.LineThickness() )
		&& q.AtLeast( LowerBy( rect.bottom, inner ), 0, 102, q.Height(), 716 )
		&& q.AtMost( RighterBy( inner, rect.left ), 102, 307, q.Width() )
		&& q.Test( DiameterLengthOf( endLoop ) < Part( 102, q.Height() ) )
		&& q.InRange( LowerBy( inner, outer ), -409, -102, 921, 1024, q.Height() )
		&& q.AtLeast( RighterBy( outer, inner ), -307, -256, rect.Width() )
		&& q.Take( any, any.Take( all, all.InRange( left->SignedDistanceToPoint( inner ), 0, 0, 102, 204, q.Width() )
			&& all.Test( inner.y >= leftInner.y ) )
			|| any.Take( all, all.Test( left->IsBareEnd( q.LineThickness() ) )
				&& all.InRange( cup->SignedDistanceToPoint( left->Last() ), 0, 0, 102, 307, q.Width() )
				&& all.Test( leftInner.y >= inner.y ) ) )
		&& q.Test( left->SignedDistanceToPoint( inner ) >= 0 || RighterBy( leftRect.right, inner ) < q.LineThickness() )
		&& q.Test( left->SignedDistanceToPoint( outer ) >= 0
			|| ( RighterBy( outer, leftRect.right ) > Part( -204, q.Width() )
				&& LowerBy( left->Last(), outer ) > Part( 102, q.Height() ) ) )
		&& q.Test( left->SignedDistanceToPoint( cup->Bottom() ) >= 0 || cup->Bottom().x > leftRect.right )
		&& q.InRange( LowerBy( leftRect.bottom, rect.bottom ), -512, -512, 256, 512, q.Height() );
}

// What the left cup rises beyond the start of the right one is straight.
static bool RateMiddleSpur( CQualityFrame& q )
{
	// The start of the right cup must lie on the left one for this part to exist; the caller
	// checks StartsOnLeftCup() first. A spur no higher than 716 parts of the character, about 140
	// of 200, may point anywhere.
	const auto spur = q.Arc( 1 )->GetEndPart( q.Arc()->First() );
	return q.AtMost( spur->MaxStrictness(), 102, 153, q.Width() )
		&& ( spur->Height() <= Part( 716, q.Height() ) || q.Direction( TangentAngle( spur ), -120, -110, -70, -60 ) )
		&& q.AtMost( TotalDeviationOf( spur ), 153, 204, q.Width() );
}

// The cups meet only with their ends.
static bool RateContacts( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 1 );
	const int count = numberOfIntersections( left, cup );
	const bool endsOnLeft = left->ContainsPoint( cup->DestPointIndex() );
	const bool holdsStartOfLeft = cup->ContainsPoint( left->SourcePointIndex() );
	// Two meetings must be the start of the right cup and exactly one of the other two contacts,
	// as != on two bools is an exclusive or. A single meeting must be one of the three. None at
	// all passes.
	return q.Test( count <= 2 )
		&& ( count != 2 || q.Test( endsOnLeft != holdsStartOfLeft && StartsOnLeftCup( q ) ) )
		&& ( count != 1 || q.Test( StartsOnLeftCup( q ) || holdsStartOfLeft || endsOnLeft ) );
}

// One cup at least has no short cut across its mouth.
static bool RateMouths( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 1 );
	CAny any;
	const CImageSegment mouth = cup->Tangent(), leftMouth = left->Tangent();
	const auto acrossLeft = q.Tools()->GetShortestWay( leftMouth.source, leftMouth.dest );
	const auto across = q.Tools()->GetShortestWay( StartsOnLeftCup( q ) ? leftMouth.dest : mouth.source, mouth.dest );
	const TDistance leftLength = left->GetPartBetween( leftMouth.source, leftMouth.dest )->TotalLength();
	TDistance length = cup->GetPartBetween( mouth.source, mouth.dest )->TotalLength();
	// The way across and the length it is compared with must begin at the same point. If the right
	// cup branches off before the end of the left mouth, the stretch between is added: with 50 of
	// the left cup remaining after the branch and 10 after the mouth's end, that is 40.
	if( StartsOnLeftCup( q )
		&& left->GetEndPart( cup->First() )->TotalLength() > left->GetEndPart( leftMouth.dest )->TotalLength() ) {
		length = length + left->GetPartBetween( cup->First(), leftMouth.dest )->TotalLength();
	}
	// A missing way is no short cut. For an arc of 300 between the ends of the mouth, the limits
	// for the way across are about 180 and 210, and one of the two cups is enough.
	return !acrossLeft->IsDefined() || !across->IsDefined()
		|| q.Take( any, any.AtLeast( acrossLeft->TotalLength(), 614, 716, leftLength )
			|| any.AtLeast( across->TotalLength(), 614, 716, length ) );
}

// A curl at the end of the left cup is short, or stays near both cups.
static bool RateCurlOfLeftCup( CQualityFrame& q )
{
	const auto left = q.Arc( 1 );
	CAll all;
	// The exemptions come first, so that EndCurl() is asked for only when there is a curl.
	// Otherwise the left cup's end must be within 204 parts of the width both of the cup before
	// the curl and of the right cup's start.
	return left->SelfCrossAtEnd() || !left->HasEndCurl() || left->EndCurlLength() < Part( 153, q.Width() )
		|| q.Take( all, all.AtMost( left->GetStartPart( left->EndCurl()->First() )->DistanceTo( left->Last() ), 204,
			204, q.Width() )
			&& all.AtMost( DistanceBetweenPoints( left->Last(), q.Arc()->First() ), 204, 204, q.Width() ) );
}

// A cup that starts off the left one can be joined to it only by its own end.
static bool RateDetachedStart( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 1 );
	const auto way = q.Tools()->GetShortestWay( cup->First(), left->Bottom() );
	// If there is a way from the right cup's start to the left cup's bottom, it has to pass close
	// to the right cup's end and be longer than that cup.
	return !way->IsDefined() || ( q.Test( left->ContainsPoint( cup->DestPointIndex() ) )
		&& q.AtMost( way->DistanceTo( cup->Last() ), 51, 102, q.Height() )
		&& q.Test( way->TotalLength() > cup->TotalLength() ) );
}

// The wall between the cups is upright.
static bool RateSlantOfWall( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 1 );
	CImageSegment wall{ left->Extremum( 45 ), EndLoopOf( left )->Extremum( -90 ) };
	if( StartsOnLeftCup( q ) ) {
		wall.source = cup->First();
	} else if( left->Last().y > cup->First().y ) {
		// All three choices of wall run from its foot up to its top, as the limits around -90
		// below expect. The right cup supplies it here because the left one's end lies lower than
		// the right one's start.
		wall = { cup->Extremum( 135 ), cup->First() };
	}
	return DistanceBetweenPoints( wall.source, wall.dest ) <= Part( 102, q.Height() )
		|| q.Direction( SafeSegmentAngle( wall ), -140, -135, -45, -40 );
}

// Of the two ends in the middle, the lower lies outside the other cup and not below it.
static bool RateEndsInMiddle( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 1 );
	const CImagePoint start = cup->First(), end = left->Last(), rim = EndLoopOf( left )->Top();
	const int bottom = cup->SafeRect().bottom, leftBottom = left->SafeRect().bottom;
	// As y grows downwards, start.y > rim.y means that the right cup's start is the lower end. At
	// equal height neither strict comparison holds, and the cups must share the point itself.
	return q.Test( ( start.y > rim.y && LowerBy( leftBottom, start ) > -q.LineThickness()
		&& left->SignedDistanceToPoint( start ) >= 0 )
			|| ( start.y < rim.y && LowerBy( rim, bottom ) < q.LineThickness()
				&& cup->SignedDistanceToPoint( end ) >= 0 )
			|| cup->SourcePointIndex() == left->DestPointIndex() )
		&& q.Test( end.y != leftBottom || start.y <= end.y )
		&& q.Test( start.y != bottom || end.y <= bottom );
}

// The wall rises above the line between the floors of the cups.
static bool RateHeightOfWall( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 1 );
	const CImageSegment floors{ left->Extremum( 110 ), cup->Extremum( 80 ) };
	const auto rise = left->GetEndPart( floors.source ), fall = cup->GetStartPart( floors.dest );
	const auto heightOf = [&]( CCalligraphArc* side ) {
		// If both floors are one point there is no line to measure from, so the distance to the
		// side's top is used. Otherwise it is the point farthest out at a right angle above the
		// line: for level floors, 0 - 90 is straight up.
		return left->FindExtremum( 110 ) == cup->FindExtremum( 80 )
			? DistanceBetweenPoints( side->Top(), floors.source )
			: NonSignedDistanceFromPointToSegment( side->Extremum( NormalizeAngle( SafeSegmentAngle( floors ) - 90 ) ),
				floors );
	};
	const TDistance height = max( heightOf( fall ), heightOf( rise ) );
	return left->DestPointIndex() == cup->SourcePointIndex() ? q.AtLeast( height, 0, 102, q.Height() )
		: q.AtLeast( height, 51, 204, q.Height() );
}

static void NativePatternC4267( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc(), left = q.Arc( 1 );
	// Joined cups go through RateMiddleSpur() and detached ones through RateDetachedStart().
	// Contact at a far end brings in a constant 614 and asks for cups of like size: beside a right
	// cup 100 high, the inner limits for the left one are 80 and 125.
	q.AtLeast( RighterBy( cup->SafeRect().left, left->SafeRect().left ), 153, 153, q.Width() )
		&& ( !StartsOnLeftCup( q ) || left->DestPointIndex() == cup->SourcePointIndex()
			|| q.Test( cup->IsTouchedByStartFromRight( left ) ) )
		&& RateRims( q )
		&& ( !StartsOnLeftCup( q ) || left->SelfCrossAtEnd() || RateMiddleSpur( q ) )
		&& RateContacts( q )
		&& RateMouths( q )
		&& RateCurlOfLeftCup( q )
		&& ( StartsOnLeftCup( q ) || RateDetachedStart( q ) )
		&& ( !( left->ContainsPoint( cup->DestPointIndex() ) || cup->ContainsPoint( left->SourcePointIndex() ) )
			|| ( q.Constant( 614 )
				&& q.InRange( left->Height(), 716, 819, 1280, 1433, cup->Height() )
				&& q.InRange( left->Width(), 409, 716, 1536, 2560, cup->Width() ) ) )
		&& q.AtMost( LowerBy( min( left->Last().y, cup->SafeRect().top ), left->First() ), 512, 614, q.Height() )
		&& RateSlantOfWall( q )
		&& ( cup->First().y < left->Bottom().y
			|| ( q.AtLeast( RighterBy( cup->Last(), left->First() ), 409, 409, q.Width() )
				&& q.AtLeast( RighterBy( cup->First(), left->SafeRect().left ), 204, 307, q.Width() ) ) )
		&& RateEndsInMiddle( q )
		&& RateHeightOfWall( q );
}

// The flick.
static void NativePatternC4268( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Arc( 1 );
	generator->LocalizeStartByHypothesisStart( left, CFit() );
	generator->LocalizeStartByChainEnd( newRect3( left->First(), Part( 102, s.Height() ) ) );
	// With y growing downwards, 135 points down and to the left.
	generator->SetDirection( 135 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( 819, s.Height() ) );
	if( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ) {
		generator->SetMaxJump( Part( 102, s.Height() ) );
	}
}

static void NativePatternC4269( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Linear();
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	// The flick has to keep to the left: its right edge is compared with the right side of the
	// left cup, in that cup's width, and with the left side of the right cup. It may rise above
	// the left cup by less than 102 parts of the height.
	q.Test( flick->DistanceTo( left->First() ) < q.LineThickness() )
		&& q.AtMost( flick->Width(), 307, 512, q.Width() )
		&& q.AtLeast( RighterBy( left->SafeRect().right, flick->SafeRect().right ), 307, 512, left->Width() )
		&& q.AtLeast( RighterBy( right->SafeRect().left, flick->SafeRect().right ), 102, 204, q.Width() )
		&& q.Test( LowerBy( left->SafeRect().top, flick->SafeRect().top ) < Part( 102, q.Height() ) );
}

extern const CNativePatterns Patterns = {
	{ 4265, NativePatternC4265 }, { 4266, NativePatternC4266 }, { 4267, NativePatternC4267 },
	{ 4268, NativePatternC4268 }, { 4269, NativePatternC4269 } };

} // namespace Native::C4265_RightOfTwoCups
