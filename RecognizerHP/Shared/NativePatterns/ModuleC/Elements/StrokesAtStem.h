// What the patterns share that begin with a stem (1) and go on with the strokes at it.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// From the stem's line; above 0 on the left of a stem that is followed downwards, as the character is seen.
inline TDistance OffStem( const CQualityFrame& q, CImagePoint point )
{
	return DistanceFromPointToLine( point, q.Segment( 1 )->GetLine() );
}

// How far the point lies to the right of the stem's line.
inline TDistance RightOfStem( const CQualityFrame& q, CImagePoint point )
{
	return -DistanceFromPointToLine( point, q.Segment( 1 )->GetLine() );
}

// On the stem or on the cup (2) that it carries.
inline bool LiesOnFork( const CQualityFrame& q, CImagePoint point )
{
	return q.Arc( 2 )->HasPoint( point ) || q.Segment( 1 )->HasPoint( point );
}

inline bool StartsOnStemOrHasFreeEnd( const CSegmentRef& bar, const CSegmentRef& stem, TDistance endTolerance = 0 )
{
	return stem->HasPoint( bar->First() ) || bar->IsBareEnd( endTolerance ) || bar->IsBareStart( 0 );
}

// The element is a serif. It lies across the stem.
inline bool RateSerifAgainstStem( CQualityFrame& q )
{
	return q.Direction( AngleClockWise( q.Segment()->Angle(), q.Segment( 1 )->Angle() ), 30, 60, 125, 160 );
}

// The element is a hook: smooth, and no deeper than it is wide.
inline bool RateShallowHook( CQualityFrame& q )
{
	const auto hook = q.Arc();
	return q.AtMost( hook->MaxStrictness(), 81, 204, hook->Rect().DiagonalLength() )
		&& q.Test( hook->Curvature() <= TangentExtent( hook ) )
		&& q.Test( hook->Curvature() >= 0 );
}

// The element is an upstroke or a loop on the right of a curved stem. It stays within the reach of the foot.
inline bool RateReachOverFoot( CQualityFrame& q )
{
	const auto stem = q.Arc( 1 );
	return q.AtMost( RighterBy( q.Arc()->SafeRect().right, stem->Last() ), 102, 307, stem->Height(), 409 );
}

// The middle of a serif that doesn't touch the stem lies near the stem's line.
inline bool RateCentringOfSerif( CQualityFrame& q )
{
	const auto serif = q.Segment();
	return q.InRange( OffStem( q, serif->GetMiddlePoint( Ratio( 512 ) ) ), -665, -204, 204, 665, serif->Length() );
}

// The element is a bar across the stem. Between its long left arm and the long head of the stem the outline has a corner.
inline bool RateCornerOverLeftArm( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const CContourPixel arm = q.Tools()->TakeNearestPoint( bar->First(), NormalizeAngle( bar->Angle() - 170 ) );
	const CContourPixel head = q.Tools()->TakeNearestPoint( stem->First(), NormalizeAngle( stem->Angle() + 170 ) );
	CSingleContourPart* const outline = q.Tools()->GetContourPart( arm, head );
	if( !( stem->DistanceTo( bar->First() ) > 2 * q.LineThickness()
		&& NonSignedDistanceFromPointToSegment( stem->First(), bar->GetSegment() ) > Part( 256, q.Height() )
		&& arm.IsDefined() && head.IsDefined() && arm != head && outline->IsDefined() ) )
	{
		return true;
	}
	const TDirection inward = NormalizeAngle( SafeSegmentAngle( { arm.Point(), head.Point() } ) + 90 );
	return q.AtLeast( outline->WhiteHillHeight( inward ), 0, 1126, q.LineThickness(), 307 );
}

} // namespace Native
