// What the patterns have in common that begin with a stem (1, a segment) and a bowl (2, an arc or a ring) on the right
// of its lower half.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native {

// ---- The stem ----

inline void SetStemOfLowBowl( const CSetupFrame& s, TDistance jumpScale )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetMaxJump( Part( 358, jumpScale ) );
	generator->SetDirection( 100 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
}

// It is tall, reaches down and is straight. Given are the quality of a start at the right edge, and where and to what
// the quality falls with the deviations.
inline void RateStemOfLowBowl( CQualityFrame& q, int rightQuality, int deviation, int deviationQuality )
{
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	q.AtLeast( stem->Height(), 409, 512, q.Height(), 307 )
		&& q.AtMost( RighterBy( stem->First(), q.Rect().left ), 819, 1024, q.Width(), rightQuality )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() )
			< Part( 512, q.Height() ) )
		&& q.Test( stem->LeftLinearity() < Part( 256, length ) )
		&& q.Test( stem->RightLinearity() < Part( 307, length ) )
		&& q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), deviation, 307, length, deviationQuality )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 35, 50, 145, 160 );
}

// ---- The bowl by itself ----

// It runs clockwise to the foot of the stem, or to the bottom of the character; a lowest point there has that quality.
inline void SetLowBowl( const CSetupFrame& s, int bottomQuality, bool mayCrossStem )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeEndByHypothesisEnd( stem, CFit() );
	const CImageRect bottom = Region( s, 0, 716, 1024, 1024 );
	generator->LocalizeEndByDirection( bottom, 90, CFit( bottomQuality ) );
	generator->LocalizeEndByChainEnd( bottom, CFit( 614 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	generator->AcceptSingleIntersections( stem, Part( 204, stem->Length() ), 2 );
	generator->AllowBlockedJump( stem, mayCrossStem );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

// The search prefers a long bowl; an open one has no loops.
inline bool RateLowBowlLoops( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	q.ForGenerator().AtLeast( bowl->TotalLength(), 102, 870, q.Height() );
	return bowl->IsCircle() || ( q.Test( !bowl->SelfCrossAtStart() ) && q.Test( !bowl->SelfCrossAtEnd() ) );
}

// It is convex, and an open one bulges to the right.
inline bool RateLowBowlBulge( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	return q.AtMost( bowl->MaxStrictness(), 81, 204, bowl->Rect().DiagonalLength() )
		&& ( bowl->IsCircle() || ( q.InRange( bowl->Curvature(), 102, 204, 2048, 3584, TangentExtent( bowl ) )
			&& q.Direction( TangentAngle( bowl ), -35, 25, 150, 190 ) ) );
}

// ---- The bowl against the stem ----

// The point of the bowl that is farthest out on the right of the stem, and that farthest on the other side.
inline CImagePoint GetBelly( const CArcRef& bowl, const CSegmentRef& stem )
{
	return bowl->Extremum( NormalizeAngle( stem->Angle() - 90 ) );
}

inline CImagePoint GetBack( CCalligraphArc* bowl, const CSegmentRef& stem )
{
	return bowl->Extremum( NormalizeAngle( stem->Angle() + 90 ) );
}

// A ring reaches from the middle of the stem to its foot.
inline bool RateLowRingLevel( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const auto stem = q.Segment( 1 );
	const TDistance height = stem->Height();
	const TDistance rise = LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), ring->Top() );
	const TDistance lift = LowerBy( stem->Last(), ring->Bottom() );
	return q.AtMost( rise, 307, 512, height )
		&& q.AtMost( -rise, 307, 512, height, 204 )
		&& q.AtMost( lift, 102, 256, height )
		&& q.AtMost( -lift, 358, 768, height );
}

inline bool RateLowRingSize( CQualityFrame& q )
{
	const auto ring = q.Arc();
	return q.InRange( ring->Height(), 102, 256, 870, 1024, q.Segment( 1 )->Height() )
		&& q.InRange( ring->Width(), 337, 512, 1536, 2560, ring->Height() );
}

// An open bowl leaves the stem to the right, about at its middle, and has its belly there.
inline bool RateOpenBowlStart( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	const CImagePoint start = bowl->First(), end = bowl->Last(), middle = stem->GetMiddlePoint( Ratio( 512 ) );
	const TDistance height = stem->Height();
	const bool startsAtTop = bowl->SourcePointIndex() == bowl->TopExtremum();
	return q.Test( stem->SourcePointIndex() != bowl->SourcePointIndex() )
		&& ( !stem->HasPoint( start ) || q.Test( bowl->IsTouchedByStartFromLeft( stem ) ) )
		&& ( !stem->HasPoint( end ) || stem->DestPointIndex() == bowl->DestPointIndex()
			|| q.Test( bowl->IsTouchedByEndFromLeft( stem ) ) )
		&& ( stem->SignedDistanceToPoint( start ) <= 0
			|| ( q.Test( !bowl->HasStartCurl() )
				&& ( stem->SignedDistanceToPoint( end ) <= 0
					|| ( q.Test( !bowl->HasEndCurl() )
						&& q.Test( preciseDistance( bowl->Tangent() ) > Part( 512, bowl->Height() ) ) ) ) ) )
		&& q.Test( LowerBy( start, stem->First() ) >= q.LineThickness(), 307 )
		&& q.AtMost( LowerBy( middle, start ), 256, 409, height )
		&& ( startsAtTop || q.AtMost( LowerBy( middle, bowl->Top() ), 256, 512, height ) )
		&& q.AtMost( LowerBy( start, middle ), 307, 512, height, startsAtTop ? 0 : 204 )
		&& q.Test( DistanceFromPointToLine( GetBelly( bowl, stem ), stem->GetLine() ) < 0 )
		&& q.Test( stem->SignedDistanceToPoint( GetBelly( bowl, stem ) ) < 0 );
}

// Both its ends are near the stem, measured by the depth of the belly; the start may be out by n/1024 of it.
inline bool RateOpenBowlMouth( CQualityFrame& q, int farthestStart )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	const CImageLine axis = stem->GetLine();
	const CImagePoint start = bowl->First(), belly = GetBelly( bowl, stem );
	const TDistance depth = -DistanceFromPointToLine( belly, axis );
	if( !stem->HasPoint( start ) ) {
		const TDistance fromAxis = DistanceFromPointToLine( start, axis );
		const TDistance fromStem = stem->SignedDistanceToPoint( start );
		CAny any;
		if( !( q.Take( any, any.InRange( fromAxis, -614, -614, 512, 512, stem->Length() )
				|| any.InRange( fromStem, -614, -614, 512, 512, stem->Length() ) )
			&& q.Take( any, any.InRange( fromAxis, -972, -614, 307, 1024, depth )
				|| any.InRange( fromStem, -farthestStart, -614, 307, 1024, -stem->SignedDistanceToPoint( belly ) ) ) ) )
		{
			return false;
		}
	}
	return q.InRange( DistanceFromPointToLine( bowl->Last(), axis ), -870, -307, 512, 1024, depth )
		&& q.AtMost( LowerBy( stem->Last(), bowl->Bottom() ), 102, 256, stem->Height(), 307 );
}

// It ends at the foot of the stem, touches the stem, and turns away from it by at least the given angle.
inline bool RateOpenBowlEnd( CQualityFrame& q, TAngle leastTurn )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	const TDistance height = stem->Height();
	if( !( ( LowerBy( bowl->Bottom(), bowl->Last() ) <= q.LineThickness()
			|| ( q.AtMost( LowerBy( stem->Last(), bowl->Last() ), 153, 358, height )
				&& q.AtMost( LowerBy( bowl->Last(), stem->Last() ), 204, 512, height )
				&& q.Test( !bowl->HasPoint( stem->First() ) ) ) )
		&& q.InRange( bowl->Height(), 153, 256, 1024, 1433, height )
		&& q.Test( hasCommonPoints( stem, bowl ), 675 ) ) )
	{
		return false;
	}
	const CImageSegment down = { stem->First(), bowl->First() }, out = { bowl->First(), bowl->Extremum( 0 ) };
	return preciseDistance( down ) <= 0 || preciseDistance( out ) <= 0 || !stem->HasPoint( bowl->First() )
		|| q.AngleAtLeast( AngleCounterClockWise( SafeSegmentAngle( down ), SafeSegmentAngle( out ) ), leastTurn, 30,
			512 );
}

} // namespace Native
